/** Gear that falls from a star: it always fits who lit it. */

import { byRarity, type CodexItemDef } from "../../bag/named-gear";
import { chance, pick, type Random } from "../../basics/chance";
import { own } from "../../basics/own-rows";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";

/**
 * Makes one piece of gear from a source of chance: first the tier, then the catalogue rows that
 * suit it, then a type among them, then a row of that type. When no row suits, the type comes from
 * the plain item types and the item has no row behind it. The draws share one generator, so adding
 * or reordering one changes what the same star gives.
 */
const HIGHEST_TIER = 10;
const LOWER_CHANCE = 0.35;

export interface GearOptions {
  /** The highest tier that the hero can use, and nothing less. */
  exalt?: boolean;
  luck?: number;
  q?: number;
}

/** The tier of a star's gear. */
export function gearTier() {
  return Math.min(HIGHEST_TIER, heroTier());
}

export function starGear({ exalt = false, ...options }: GearOptions, r: Random) {
  const best = gearTier();
  // With a best tier of 6, about 35% of chests give tier 5 and the rest tier 6. At tier 1, or with
  // exalt, the test stops before chance is called and takes no draw.
  const tier = !exalt && best > 1 && chance(LOWER_CHANCE, r) ? best - 1 : best;
  const beaten = G._dropMid;
  G._dropMid = null; // who was beaten last has no say here
  try {
    const rows = rowsFor(tier, best, exalt);
    // Types are made distinct before the draw, so one with ten rows is listed once, just like one
    // with a single row.
    const kind = pick([...new Set(rows.length ? rows.map(({ ty }) => ty) : plainTypes(tier))], r);
    const fitting = rows.filter(({ ty }) => ty === kind);
    const row = fitting.length ? byRarity(fitting, options.luck ?? 0, r) : undefined;
    // The row's own tier goes before the drawn one, since rowsFor may have fallen back to another
    // tier.
    return { ...G.makeItem(kind, row?.tier ?? tier, { ...options, cid: row?.id, r }), seen: false };
  } finally {
    G._dropMid = beaten;
  }
}

/** Of the wanted tier, or the nearest that there are. */
function rowsFor(tier: number, best: number, exalt: boolean) {
  const all = G.CODEX.items.filter((row) => !row.ex && !row.cel && !isCelestial(row.ty) && G.itemUseful(row));
  const eligible = all.filter(fitsClass);
  const ofTier = (rows: CodexItemDef[], ...tiers: number[]) => rows.filter((row) => tiers.includes(row.tier));
  // Without eligible rows this is -Infinity, which matches no tier, so that choice is simply
  // empty.
  const highest = Math.max(...eligible.map((row) => row.tier).filter((one) => one <= best));
  // The first list with rows in it wins. Exalt holds on to the tier and loosens the fit to the
  // hero; the other way holds on to the fit and loosens the tier.
  const choices = exalt
    ? [ofTier(eligible, tier), ofTier(all, tier).filter(canWear), ofTier(all, tier)]
    : [ofTier(eligible, tier), ofTier(eligible, best, best - 1), ofTier(eligible, highest), eligible];
  return choices.find((rows) => rows.length) ?? [];
}

/** Without a catalogue. */
function plainTypes(tier: number) {
  const types = Object.keys(G.ITEM_TYPES).filter((ty) => !isCelestial(ty) && canHold(ty));
  return types.filter((ty) => canWear({ id: "", ty, tier }));
}

const isCelestial = (type: string) => !!own(G.ITEM_TYPES, type)?.celestial;

function fitsClass(row: CodexItemDef) {
  return canHold(row.ty) && canWear(row);
}

function canHold(type: string) {
  const { wtype } = own(G.ITEM_TYPES, type) ?? {};
  // A type without a wtype is open to every class.
  return !wtype || !!G.classDef(G.state.player.classId)?.weapons.includes(wtype);
}

function canWear({ id, ty, tier }: Pick<CodexItemDef, "id" | "tier"> & { ty: string }) {
  return G.canEquip({ uid: "", cid: id, type: ty, tier, q: 1, lvl: 1 }, G.state.player).ok;
}
