/** The marks beyond the tenth level: the Demonforge crowns what the smith has finished. */

import type { Item } from "../bag/item-model";
import type { Amounts } from "../bag/purse";
import { G, provide } from "../registry";
import type { Building } from "../save/save-record";
import { buildingOf } from "./town-record";

declare module "../registry" {
  interface Town {
    /** Crowns an item of level 10. */
    masterforgeGear(forge: Building, uid: string): void;
    /** Crowns it a second time; the Demonforge must be at its second level. */
    demonforgeGear(forge: Building, uid: string): void;
  }
}

/** With their prices for each tier of the item. */
const MARKS = {
  masterforged: {
    verb: "Masterforge",
    lvl: 11,
    forgeLevel: 1,
    gold: 25_000,
    ore: 15,
    crystal: 5,
    orns: 50,
    told: (name: string) => `👑 MASTERFORGED! ${name} has been crowned! (+1 Socket, +25% stats)`,
  },
  demonforged: {
    verb: "Demonforge",
    lvl: 12,
    forgeLevel: 2,
    gold: 75_000,
    ore: 25,
    crystal: 10,
    orns: 150,
    told: (name: string) =>
      `🔥 DEMONFORGED! ${name} has attained pinnacle infernal power! (+1 Socket, +35% stats)`,
  },
};
type Mark = keyof typeof MARKS;

export function install() {
  provide(G.town, {
    masterforgeGear: (forge, uid) => crown("masterforged", forge, uid),
    demonforgeGear: (forge, uid) => crown("demonforged", forge, uid),
  });
}

/** The mark that an item can take next. */
export function nextMark({ lvl = 1, masterforged, demonforged }: Item): Mark | null {
  if (demonforged) return null;
  if (masterforged) return "demonforged";
  return lvl >= G.MAX_ITEM_LVL ? "masterforged" : null;
}

export function markPrice(mark: Mark, { tier }: Item): Amounts {
  const { gold, ore, crystal, orns } = MARKS[mark];
  return { gold: gold * tier, orns: orns * tier, mats: { ore: ore * tier, crystal: crystal * tier } };
}

function crown(mark: Mark, { id }: Building, uid: string) {
  const { verb, lvl, forgeLevel, told } = MARKS[mark];
  const item = G.itemByUid(uid);
  if (!item || nextMark(item) !== mark) return;
  if ((buildingOf(id)?.level ?? 1) < forgeLevel)
    return G.toast(`Demonforge must be upgraded to Level ${forgeLevel} first!`, "bad");
  if (!G.pay(markPrice(mark, item), `${uid} ${mark}`))
    return G.toast(`Not enough resources to ${verb}!`, "bad");
  const name = G.itemName({ ...item, lvl: 1, masterforged: false });
  Object.assign(item, { [mark]: true, lvl });
  G.save();
  G.ui.rerender();
  G.toast(told(name), "good");
}
