/** Gear that holds gems, as the houses that work on it list it, and the fire that empties all sockets of a piece. */

import type { Item } from "../bag/item-model";
import { lackText } from "../bag/prices";
import { gemsOf } from "../bag/windows/sockets";
import { type Child, h } from "../basics/page-elements";
import { capBars } from "../hero/worn-gear";
import { G } from "../registry";
import { button } from "../ui/parts";
import { ware, wares } from "./windows/wares";

declare module "../registry" {
  interface Town {
    /** Asks first, then burns every gem out of a piece of gear, for a fee. */
    purgeSockets(uid: string): void;
  }
}

/** What a house calls its work. */
interface Words {
  set: string;
  purge: string;
  filled(gems: number, sockets: number): Child;
  none: string;
}

const FEE = 500;

export function install() {
  G.town.purgeSockets = purgeSockets;
}

const gemsIn = ({ adorn = [] }: Item) => adorn.filter(Boolean).length;

/** Those of the items that have sockets. */
export function socketedGear(items: Item[], { set, purge, filled, none }: Words) {
  const gear = items.filter((item) => gemsOf(item).length > 0);
  const piece = (item: Item) => {
    const gems = gemsOf(item);
    return ware(
      item,
      [
        h("p", {}, filled(gemsIn(item), gems.length)),
        h(
          "p",
          { class: "stones" },
          gems.map((gem) => (gem ? G.gem(gem.id, 24) : h("i", {}, "○"))),
        ),
      ],
      button(set, () => G.itemPopup(item, { allowAdorn: true })),
      gemsIn(item) > 0 && button(purge, () => G.town.purgeSockets(item.uid), "danger"),
    );
  };
  return wares(gear, piece, none);
}

function purgeSockets(uid: string) {
  const item = G.itemByUid(uid);
  if (!item || !gemsIn(item)) return G.toast("This item has no socketed adornments.", "bad");
  const price = { gold: FEE * (item.tier || 1) };
  if (G.shortOf(price)) return G.toast(`Purging sockets costs ${price.gold} gold.`, "bad");
  const question = `Clear all gems from ${G.itemName(item)} for ${price.gold} gold? (Socketed gems will be destroyed)`;
  G.ui.confirm(question, () => {
    const now = G.itemByUid(uid); // the server's copy may have come while he thought
    if (!now || !gemsIn(now)) return;
    if (!G.pay(price)) return G.toast(lackText(price), "bad");
    now.adorn = [];
    capBars();
    G.save();
    G.ui.rerender();
    G.toast("Adornment sockets cleansed!", "good");
  });
}
