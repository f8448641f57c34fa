/** Labels of the stats, quality bands of gear, equipment slots. */
import { type Random, weighted } from "../basics/chance";
import { fixed } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    STAT_NAMES: Record<string, string>;
    /** In rising order; the place of a band counts. */
    QUALITIES: QualityDef[];
    SLOTS: Record<Slot, SlotDef>;
    /** The band of a quality factor: only the lower limits count. */
    qualityOf(q: number): QualityDef;
    /** A new quality factor, 0.70 to 2.00; luck raises the better bands. */
    rollQuality(r?: Random, luck?: number): number;
  }
}

export type Slot = "weapon" | "head" | "body" | "legs" | "offhand" | "acc1" | "acc2";
/** Stats in whole numbers, and those that are shares. */
export type Stat = "att" | "mag" | "def" | "res" | "dex" | "hp" | "mp" | "crit" | "ward" | "bind";

interface QualityDef {
  id: string;
  name: string;
  min: number;
  max: number;
  color: string;
  /** Weight in the roll. */
  w: number;
}

interface SlotDef {
  name: string;
}

const STAT_NAMES: Record<Stat, string> = {
  att: "Attack",
  mag: "Magic",
  def: "Defense",
  res: "Resistance",
  dex: "Dexterity",
  crit: "Crit",
  ward: "Ward",
  bind: "Swift Binding",
  hp: "HP",
  mp: "Mana",
};

const QUALITIES: QualityDef[] = [
  { id: "broken", name: "Broken", min: 0.7, max: 0.79, color: "#7a6a6a", w: 8 },
  { id: "poor", name: "Poor", min: 0.8, max: 0.99, color: "#a89b9b", w: 18 },
  { id: "common", name: "Common", min: 1.0, max: 1.09, color: "#e8e8e8", w: 40 },
  { id: "superior", name: "Fine", min: 1.1, max: 1.24, color: "#4ade80", w: 22 },
  { id: "famed", name: "Renowned", min: 1.25, max: 1.44, color: "#38bdf8", w: 9 },
  { id: "legendary", name: "Mythic", min: 1.45, max: 1.69, color: "#c084fc", w: 2.6 },
  { id: "ornate", name: "Exalted", min: 1.7, max: 2.0, color: "#fbbf24", w: 0.4 },
];
const FIRST_LUCKY_BAND = 3;

const SLOTS: Record<Slot, SlotDef> = {
  weapon: { name: "Weapon" },
  head: { name: "Head" },
  body: { name: "Body" },
  legs: { name: "Legs" },
  offhand: { name: "Off-hand" },
  acc1: { name: "Accessory" },
  acc2: { name: "Accessory" },
};

export function install() {
  G.STAT_NAMES = { ...STAT_NAMES };
  G.QUALITIES = structuredClone(QUALITIES);
  G.SLOTS = structuredClone(SLOTS);
  G.qualityOf = (q) => G.QUALITIES.findLast((band) => band.min <= q) ?? G.QUALITIES[0];
  G.rollQuality = rollQuality;
}

/** Of a stat of any table: what has no label keeps its key. */
export function statName(stat: string) {
  return own(G.STAT_NAMES, stat) ?? stat;
}

function rollQuality(r: Random = Math.random, luck = 0) {
  const bands = G.QUALITIES.map((band, i) => ({
    ...band,
    w: band.w * (i >= FIRST_LUCKY_BAND ? 1 + luck : 1),
  }));
  const band = weighted(bands, r);
  return fixed(band.min + r() * (band.max - band.min), 2);
}
