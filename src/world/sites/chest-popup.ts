/** A chest in the wild: always the same finds, whoever waits for how long. */

import type { Item } from "../../bag/item-model";
import { pick, type Random, rng } from "../../basics/chance";
import { clamp, fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { nameIn, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { DAY, HOUR } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { button, cell, glory, niche, picture, row, wayOut } from "../../ui/parts";
import { isEmptied, nameOfFind } from "../spawns/used-sites";
import { sitePopup } from "./site-popup";

// biome-ignore format: one list a line
const CONSUMABLES = ["hp_s", "mp_s", "hp_m", "mp_m", "ward_p", "cure", "torch", "elix_h", "elix_m", "coin_gold", "coin_gnosis", "dowsing_rod"];
/**
 * Kept in a fixed order, because a draw picks by place: moving or adding an entry changes what a
 * given seed yields.
 */
const MATERIALS = ["wood", "stone", "ore", "hide", "crystal"];

interface Finds {
  /** Pictures and texts. */
  lines: [image: HTMLElement, text: string][];
  /**
   * Kept apart from the lines because it is shown as an item that can be tapped for its details.
   */
  gear?: Item;
}

export function install() {
  G.screens.ent_cache = (ent: MapEntity) => {
    // A chest younger than an hour still reads "1h".
    const hours = Math.max(1, round((Date.now() - (ent.born ?? 0)) / HOUR));
    // Rounded up: with 30 hours left it says 2 days.
    const days = Math.ceil(((ent.exp ?? 0) - Date.now()) / DAY);
    sitePopup(
      {},
      niche(picture("places/chest")),
      h("h2", {}, "Chest"),
      h("p", { class: "dim" }, `Appeared ${hours}h ago · vanishes in ${days} days`),
      button("Open", () => open(ent), "gold big wide"),
    );
  };
}

/**
 * The chest is checked again at the press, not only when the popup was drawn. One already emptied
 * is just taken off the map: no finds, no count in the statistics, no quest progress.
 */
function open(ent: MapEntity) {
  if (isEmptied(ent)) {
    // On another device, since the popup was opened.
    G.world.consume(ent.id);
    return G.ui.closePopup();
  }
  const { lines, gear } = takeFinds(ent);
  G.state.player.stats.caches++;
  G.questProgress("chest");
  G.world.consume(ent.id);
  sitePopup(
    {},
    glory(picture("aeon/chest")),
    h("h2", {}, "Chest opened!"),
    h(
      "div",
      { class: "finds" },
      lines.map(([image, name]) => row({ image: cell(image), name })),
      gear && G.ui.itemLine(gear, () => G.itemPopup(gear)),
    ),
    wayOut("Close", "wide"),
  );
  G.ui.updateHud();
}

/** The order of the draws decides what a chest holds. */
function takeFinds(ent: MapEntity): Finds {
  const { seed = 0, tier = 1 } = ent;
  const { player } = G.state;
  // One source, seeded by the chest, feeds the draws below. The hero still matters: his level
  // scales the gold and his tier caps the gear.
  const r = rng(seed);
  // The same name goes with each gain from this chest.
  const once = nameOfFind(ent);
  // At level 10 the base is 65; a draw of 0.5 makes the factor 1.1, so 71.5 before GOLD_SCALE and
  // rounding. The factor runs from 0.8 to just under 1.4.
  const gold = round((15 + player.level * 5) * (0.8 + r() * 0.6) * GOLD_SCALE);
  G.gain({ gold }, once);

  const lines: Finds["lines"] = [[picture("aeon/gold"), `● ${fmt(gold)} gold`]];
  const add = (kind: "consumables" | "mats", id: string, count: number, name: string) => {
    G.gain({ [kind]: { [id]: count } }, once);
    const image =
      kind === "mats"
        ? picture(G.matIconSrc(id))
        : picture(G.consumableIconSrc(id), [], own(G.CONSUMABLES, id)?.filter);
    lines.push([image, `${name} ×${count}`]);
  };
  // Leaves out ids that the game has no consumable for, so the name can be read below without a
  // check.
  const pool = CONSUMABLES.filter((id) => own(G.CONSUMABLES, id));
  // One or two finds; the number is drawn once, before the first of them.
  for (let left = 1 + Math.floor(r() * 2); left > 0; left--) {
    // The draw comes before the test of the pool, so it is spent even if the pool is empty.
    if (r() < 0.55 && pool.length) {
      const id = pick(pool, r);
      add("consumables", id, r() < 0.35 ? 2 : 1, G.CONSUMABLES[id].name);
    } else {
      const id = pick(MATERIALS, r);
      add("mats", id, materialCount(id, r), nameIn(G.MATS, id));
    }
  }
  // An extra on top of the finds above, in about 15 of 100 chests.
  if (r() < 0.15 && own(G.CONSUMABLES, "sealbreaker")) {
    add("consumables", "sealbreaker", 1, G.CONSUMABLES.sealbreaker.name);
  }
  // Four chests in five end here. The gear comes last, so the draws that `makeItem` takes from `r`
  // shift nothing else.
  if (r() >= 0.2) return { lines };
  const type = G.randomItemType(r);
  // A chest of tier 7 gives a hero of tier 4 gear of tier 4; above 10 nothing is made.
  const highest = Math.min(10, heroTier());
  const gear = G.makeItem(type, clamp(tier, 1, highest), { r, luck: 0 });
  G.gain({ items: [gear] }, once);
  return { lines, gear };
}

/**
 * Crystals come singly and spend no draw; the others come in twos to fives.
 */
function materialCount(id: string, r: Random) {
  return id === "crystal" ? 1 : 2 + Math.floor(r() * 4);
}
