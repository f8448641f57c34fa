/** Gear: making, naming and measuring one piece of it. Later modules wrap most of these operations. */
import { pick, type Random } from "../basics/chance";
import { fixed, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { Stat } from "../data/gear-quality";
import { G, provide } from "../registry";
import type { Player } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** The item of the bag with this uid. */
    itemByUid(uid?: string | null): Item | undefined;
    /** A new item; the caller stores it. */
    makeItem(type: string, tier: number, options?: MakeItemOptions): Item;
    itemName(item: Item): string;
    itemStats(item: Item): ItemStats;
    canEquip(item: Item, player: Player): { ok: true } | { ok: false; why: string };
    /** The hero's level needed to wear the item. */
    itemLevelReq(item: Item): number;
    /** What it sells for, in gold. */
    itemValue(item: Item): number;
    /** The price of one upgrade from its current level. */
    upgradeCost(item: Item): UpgradeCost;
    randomItemType(r?: Random): string;
    hashStr(text?: string | null): number;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    inventory: Item[];
  }
}

/** Later modules extend it with marks of their own. */
export interface Item {
  uid: string;
  type: string;
  tier: number;
  /** Quality factor, 0.70 to 2.00. */
  q: number;
  /** 1 to 10; 11, 12 and 13 with the three forge marks. */
  lvl: number;
  el?: string;
  /** Its row in the catalogue. */
  cid?: string;
  /** When it was found. */
  acq?: number;
  masterforged?: boolean;
  demonforged?: boolean;
  godforged?: boolean;
  celestial?: boolean;
  anguished?: boolean;
  /** Its exact quality is known. */
  assessed?: boolean;
  /** The lowest level to which it may be smelted back. */
  whetFloor?: number;
  locked?: boolean;
  fav?: boolean;
  junk?: boolean;
  seen?: boolean;
}

export interface MakeItemOptions {
  r?: Random;
  /** A fixed quality; 0 is one too. */
  q?: number;
  luck?: number;
}

export type ItemStats = Partial<Record<Stat, number>>;

interface UpgradeCost {
  gold: number;
  ore: number;
  crystal: number;
  mats?: Record<string, number>;
}

/** Stats that are fractions; all others are whole numbers. */
export const SHARES: readonly string[] = ["crit", "ward", "bind"];
const WEAPON_ELEMENT_CHANCE = 0.35;
const WEAPON_ELEMENTS = ["fire", "water", "lightning", "earthen", "holy", "dark", "arcane"];

export function install() {
  G.itemByUid = itemFinder();
  provide(G, { makeItem, itemName, itemStats, canEquip });
  G.itemLevelReq = (item) => G.TIER_LEVELS[item.tier - 1] ?? 1;
  G.itemValue = ({ tier, q, lvl }) => round(15 * G.tierMul(tier) * q * tier * (1 + 0.2 * ((lvl ?? 1) - 1)));
  G.upgradeCost = ({ tier, lvl }) => ({
    gold: round(40 * tier ** 2 * lvl),
    ore: lvl,
    crystal: Math.max(0, lvl - 4),
  });
  G.randomItemType = (r = Math.random) => pick(Object.keys(G.ITEM_TYPES), r);
  G.hashStr = hashStr;
}

/** Seeded shops rely on the order of draws: quality, chance of an element, element. */
function makeItem(type: string, tier: number, { r = Math.random, q, luck = 0 }: MakeItemOptions = {}) {
  const item: Item = { uid: G.uid(), type, tier, q: q ?? G.rollQuality(r, luck), lvl: 1, acq: Date.now() };
  if (own(G.ITEM_TYPES, type)?.slot === "weapon" && r() < WEAPON_ELEMENT_CHANCE) {
    item.el = pick(WEAPON_ELEMENTS, r);
  }
  return item;
}

function itemName(item: Item) {
  const type = own(G.ITEM_TYPES, item.type);
  const name = type?.name ?? "Item";
  const material = G.MATERIALS_T[item.tier - 1] ?? `T${item.tier ?? 1}`;
  const ending = own(G.EL_SUFFIX, item.el);
  const core =
    (type?.celestial || item.celestial ? `✨ ${name}` : `${material} ${name}`) + (ending ? ` ${ending}` : "");
  return forgedName(item, core);
}

/** The name of gear with its forge mark, or with its upgrades. */
export function forgedName(item: Item, core: string) {
  if (item.godforged) return `⚡ ${core} (Godforged)`;
  if (item.demonforged) return `🔥 ${core} (Demonforged)`;
  if (item.masterforged) return `👑 ${core} (Masterforged)`;
  return item.lvl > 1 ? `${core} +${item.lvl - 1}` : core;
}

/** By how much each of its forge marks strengthens a piece. */
export function forgeMarks({ masterforged, demonforged, godforged }: Item) {
  return [masterforged ? 1.25 : 1, demonforged ? 1.35 : 1, godforged ? 1.45 : 1];
}

function itemStats(item: Item) {
  const steps = (item.lvl ?? 1) - 1;
  const forged = forgeMarks(item).reduce((all, mark) => all * mark);
  const stats: ItemStats = {};
  for (const [stat, base] of Object.entries(own(G.ITEM_TYPES, item.type)?.st ?? {})) {
    stats[stat as Stat] = SHARES.includes(stat)
      ? fixed(base * (1 + 0.25 * (item.tier - 1)) * item.q * (1 + 0.05 * steps) * forged, 3)
      : round(base * G.tierMul(item.tier) * item.q * (1 + 0.1 * steps) * forged);
  }
  return stats;
}

function canEquip(item: Item, player: Player): { ok: true } | { ok: false; why: string } {
  const type = own(G.ITEM_TYPES, item.type);
  if (!type) return { ok: false, why: "Nobody knows how to wear this." };
  const level = G.itemLevelReq(item);
  if (player.level < level) return { ok: false, why: `Requires level ${level}` };
  const hero = G.classDef(player.classId);
  if (type.wtype && hero && !hero.weapons.includes(type.wtype)) {
    return { ok: false, why: `${hero.name} cannot use: ${G.WEAPON_TYPES[type.wtype]}` };
  }
  return { ok: true };
}

/** Chooses among variants of a picture by a text. */
function hashStr(text?: string | null) {
  let h = 0;
  for (let i = 0; i < (text?.length ?? 0); i++) h = (Math.imul(h, 31) + text!.charCodeAt(i)) | 0;
  return Math.abs(h);
}

/** Remembers where each item stood: the bag may hold thousands, and the stats ask several times a second. */
function itemFinder(): typeof G.itemByUid {
  const places = new Map<string, number>();
  return (uid) => {
    if (!uid) return undefined;
    const { inventory } = G.state;
    const place = places.get(uid) ?? -1;
    if (inventory[place]?.uid === uid) return inventory[place];
    const found = inventory.findIndex((item) => item.uid === uid);
    if (found >= 0) places.set(uid, found);
    return inventory[found];
  };
}
