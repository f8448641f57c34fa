/** What gear and its hero do to each other: where a thing goes, what changes when he wears it, who can use it. */

import { fixed, fmt } from "../basics/numbers";
import { keysOf, own } from "../basics/own-rows";
import { twoDigits } from "../basics/time";
import type { Slot } from "../data/gear-quality";
import { capBars, mirrorDefault, presetGear, type StatMode } from "../hero/worn-gear";
import { G, provide } from "../registry";
import { type Item, SHARES } from "./item-model";

declare module "../registry" {
  interface Registry {
    slotFor: typeof targetSlot;
    equippedSlotOf(uid: string): Slot | undefined;
  }
}

/** One stat of an item, beside that of the item it would replace. */
export interface StatLine {
  stat: string;
  /** Missing for stats that the table of names lacks. */
  label?: string;
  value: string;
  /** The difference with its sign, when there is one. */
  change?: string;
  better?: boolean;
}

const SMALLEST_CHANGE = 0.0005;

export function install() {
  provide(G, { slotFor: targetSlot, equippedSlotOf: (uid) => wornSlot({ uid }) });
}

/** The slot in which the hero wears the item outside of presets. */
export function wornSlot({ uid }: Pick<Item, "uid">) {
  const { equipped } = G.state.player;
  return keysOf(equipped).find((slot) => equipped[slot] === uid);
}

/** Where the item goes: an accessory takes the first free place, or the first one. */
export function targetSlot({ type }: Item): Slot | undefined {
  const kind = own(G.ITEM_TYPES, type)?.slot;
  if (kind !== "acc") return kind;
  const { acc1, acc2 } = G.state.player.equipped;
  return acc1 && !acc2 ? "acc2" : "acc1";
}

export function fitsSlot({ type }: Item, slot: Slot) {
  const kind = own(G.ITEM_TYPES, type)?.slot;
  return kind === slot || (kind === "acc" && slot.startsWith("acc"));
}

/** What the item would replace when it is put on now. */
export function wornInstead(item: Item) {
  return wornSlot(item) ? undefined : G.itemByUid(G.state.player.equipped[targetSlot(item)!]);
}

/** Why the hero cannot put the item on; nothing when he can. */
export function whyNotWear(item: Item) {
  if (item.forging) return "Forging";
  const answer = G.canEquip(item, G.state.player);
  return answer.ok ? undefined : answer.why;
}

/**
 * Puts on an item of the bag, and takes it out of the other slots of the same preset. False when he does
 * not have it or cannot wear it. The caller saves.
 */
export function wear({ uid }: Item, slot?: Slot, preset: StatMode = "default") {
  const item = G.itemByUid(uid);
  if (!item || whyNotWear(item)) return false;
  const place = slot ?? targetSlot(item)!;
  const gear = presetGear(preset);
  for (const other of keysOf(gear)) if (gear[other] === uid) gear[other] = null;
  gear[place] = uid;
  item.junk = false;
  if (preset === "default") {
    mirrorDefault();
    capBars();
  }
  return true;
}

/** The stats of an item, then those that only the compared one has. */
export function statLines(item: Item, compared?: Item): StatLine[] {
  const stats: Record<string, number> = G.itemStats(item);
  const before: Record<string, number> = compared ? G.itemStats(compared) : {};
  return Object.keys({ ...stats, ...before }).map((stat) => {
    const value = stats[stat] ?? 0;
    const change = compared ? value - (before[stat] ?? 0) : 0;
    const line = { stat, label: own(G.STAT_NAMES, stat), value: statText(stat, value) };
    if (Math.abs(change) <= SMALLEST_CHANGE) return line;
    return { ...line, change: (change > 0 ? "+" : "") + statText(stat, change), better: change > 0 };
  });
}

/** Shares read as percentages. */
export function statText(stat: string, value: number) {
  return SHARES.includes(stat) ? `${fixed(value * 100, 1).toFixed(1)}%` : fmt(value);
}

/** The highest upgrade level, by the forge mark. */
export function levelCap({ godforged, demonforged, masterforged }: Item) {
  if (godforged) return 13;
  if (demonforged) return 12;
  return masterforged ? 11 : G.MAX_ITEM_LVL;
}

/** Who can use the item: families for named gear, else the paths whose classes hold such a weapon. */
export function usableBy(item: Item) {
  if (G.itemDef(item)) return G.itemFamName(item);
  const wtype = own(G.ITEM_TYPES, item.type)?.wtype;
  if (!wtype) return "All classes";
  const users = Object.values(G.CLASSES).filter(({ weapons }) => weapons.includes(wtype));
  const paths = [...new Set(users.map(({ path }) => path))];
  if (paths.length >= Object.keys(G.PATH_INFO).length) return "All classes";
  return paths.map(pathName).join(", ");
}

function pathName(path: string) {
  const first = Object.values(G.CLASSES).find((row) => row.path === path && row.tier === 1);
  return own(G.PATH_INFO, path)?.name ?? `Path of the ${first?.name ?? path}`;
}

/** Takes items out of the bag; gives those that were there. */
export function takeFromBag(uids: Iterable<string>) {
  const wanted = new Set(uids);
  const taken = G.state.inventory.filter(({ uid }) => wanted.has(uid));
  G.state.inventory = G.state.inventory.filter(({ uid }) => !wanted.has(uid));
  return taken;
}

/** Pays for what leaves the bag, and for nothing else; gives what was sold, and the gold. */
export function sellGear(gear: Item[]) {
  const sold = takeFromBag(gear.map(({ uid }) => uid));
  for (const item of sold) G.gain({ gold: G.itemValue(item) }, item);
  return { sold: sold.length, gold: worth(sold) };
}

export const worth = (gear: Item[]) => gear.reduce((sum, item) => sum + G.itemValue(item), 0);

/** The day on which it was found, as 14/03/2026. */
export function dayFound({ acq }: Item) {
  if (!acq) return "-";
  const day = new Date(acq);
  return `${twoDigits(day.getDate())}/${twoDigits(day.getMonth() + 1)}/${day.getFullYear()}`;
}
