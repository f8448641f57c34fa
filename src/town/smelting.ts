/** Gear goes back into the fire: one level of it, or the whole piece. */

import { takeFromBag, wornSlot } from "../bag/gear-rules";
import type { Item } from "../bag/item-model";
import { fmt, round } from "../basics/numbers";
import { G, provide } from "../registry";

declare module "../registry" {
  interface Town {
    /** Lowers an upgraded item of the bag by one level, which gives back a little. */
    smeltGear(uid: string): void;
    /** Makes ore, crystals and gold of an item of the bag. */
    salvage(uid: string): void;
  }
}

/** From the level that is left on, a crystal comes out too. */
const CRYSTAL_LEVEL = 5;
const FINE_QUALITY = 1.2;
const SALVAGED_VALUE = 0.35;

export function install() {
  provide(G.town, { smeltGear, salvage });
}

/** What one level less costs and gives. */
export function smelting({ tier, lvl = 1 }: Item) {
  const hasCrystal = lvl - 1 >= CRYSTAL_LEVEL;
  return { fee: round(25 * tier ** 2 * (lvl - 1)), mats: { ore: 1, ...(hasCrystal && { crystal: 1 }) } };
}

/** What honing stones have raised stays, and so does what was crowned. */
export function canSmelt({ lvl = 1, whetFloor = 1, masterforged, forging }: Item) {
  return lvl > whetFloor && !masterforged && !forging;
}

function smeltGear(uid: string) {
  const item = G.itemByUid(uid);
  if (!item) return;
  if (item.forging) return G.toast("Cannot smelt an item while it is forging.", "bad");
  if (!canSmelt(item)) return G.toast(`Cannot smelt below Level ${item.whetFloor ?? item.lvl}!`, "bad");
  const { fee, mats } = smelting(item);
  if (!G.pay({ gold: fee })) return G.toast(`Requires ${fmt(fee)} Gold to smelt`, "bad");
  item.lvl--;
  G.gain({ mats });
  G.save();
  G.ui.rerender();
  const crystal = mats.crystal ? ", +1 Crystal" : "";
  G.toast(`Smelted ${G.itemName(item)} to Lv ${item.lvl}: +1 Ore${crystal}`, "good");
}

function salvage(uid: string) {
  const item = G.itemByUid(uid);
  if (!item) return;
  if (item.forging) return G.toast("Cannot salvage an item while it is forging.", "bad");
  if (wornSlot(item)) return G.toast("Cannot salvage equipped gear! Unequip it first.", "bad");
  const { tier, lvl = 1, q, masterforged } = item;
  const ore = 1 + Math.floor(tier / 2) + (lvl - 1);
  const crystal = q >= FINE_QUALITY ? 1 : masterforged ? 2 : 0;
  const gold = round(G.itemValue(item) * SALVAGED_VALUE);
  const name = G.itemName(item);
  takeFromBag([uid]);
  G.gain({ gold, mats: { ore, crystal } }, item);
  G.save();
  G.ui.rerender();
  G.toast(`Salvaged ${name}: +${ore} Ore, +${crystal} Crystals, +${fmt(gold)} Gold!`, "good");
}
