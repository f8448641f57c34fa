/** Fishing: the cords, what bites on them, and what the wharf pays for a fish. */

import type { Finds } from "../bag/purse";
import { weighted } from "../basics/chance";
import { round } from "../basics/numbers";
import { heroTier } from "../data/tiers";
import { G } from "../registry";

declare module "../save/save-record" {
  interface SaveState {
    fishing: {
      /** Without those that got away. */
      totalCaught: number;
      /** The latest catches, the newest first. */
      log: { name: string; at: number }[];
      /** The cord on the rod, and the casts that it still has. */
      activeLine?: { id: string; left: number };
    };
  }
}

export interface Cord {
  /** The consumable that it is. */
  id: string;
  casts: number;
  /** What it adds to the chance of a rare catch. */
  rare: number;
  desc: string;
  gold?: number;
  amber?: number;
}

// biome-ignore format: one cord a line
export const LINES: Cord[] = [
  { id: "line_string", casts: 4, rare: 0, gold: 500, desc: "Simple hemp cord. 4 casts before fraying." },
  { id: "line_strong", casts: 8, rare: 0.12, amber: 2, desc: "Sturdy sinew line. 8 casts, +12% rare catch rate." },
  { id: "line_mighty", casts: 14, rare: 0.24, amber: 5, desc: "Reinforced silver filament. 14 casts, +24% rare catches." },
  { id: "line_perfect", casts: 22, rare: 0.36, amber: 10, desc: "Fine masterwork line. 22 casts, +36% rare catches." },
  { id: "line_abyssal", casts: 35, rare: 0.52, amber: 18, desc: "Abyss-spun silk thread. 35 casts, +52% Cinder/Chest odds." },
];

export interface Catch {
  id: string;
  name: string;
  kind: "mats" | "consumables" | "coffer";
  w: number;
  /** Reef Amber for each piece, in trade. */
  amber: number;
  /** What the wharf's Order thinks of it. */
  xp: number;
}

// biome-ignore format: one catch a line
export const CATCHES: Catch[] = [
  { id: "fish", name: "Kenomic Carp", kind: "mats", w: 40, amber: 1, xp: 2 },
  { id: "fish_carp", name: "Gloom Tench", kind: "mats", w: 28, amber: 2, xp: 3 },
  { id: "fish_crimson", name: "Scarlet Snapper", kind: "mats", w: 16, amber: 3, xp: 5 },
  { id: "fish_embered", name: "Cinder Pike", kind: "mats", w: 8, amber: 5, xp: 8 },
  { id: "coral", name: "Reef Amber", kind: "mats", w: 5, amber: 0, xp: 6 },
  { id: "mnemonic", name: "Clouded Remembrance", kind: "consumables", w: 2, amber: 0, xp: 10 },
  { id: "wharf_lock", name: "Sunken Mythic Coffer", kind: "coffer", w: 1, amber: 0, xp: 14 },
];

const COFFER_QUALITY = 1.72;
const COFFER_LUCK = 2.6;
const LOG_LENGTH = 8;
const XP_OF_TRADE = 2;

/** The cord on the rod; once it has frayed, the first one that the hero has. */
export function cordAtHand() {
  const { fishing, consumables } = G.state;
  const { id, left = 0 } = fishing.activeLine ?? {};
  const rigged = left > 0 && LINES.find((cord) => cord.id === id);
  return rigged || LINES.find((cord) => consumables[cord.id] > 0);
}

export function castsLeft({ id }: Cord) {
  const { activeLine } = G.state.fishing;
  return activeLine?.id === id ? activeLine.left : 0;
}

/** Puts a new cord on the rod, unless this one still holds. */
export function rig(cord: Cord) {
  if (castsLeft(cord) > 0) return true;
  if (!G.pay({ consumables: { [cord.id]: 1 } })) return false;
  const left = Math.max(1, round(cord.casts * (1 + G.gearBonus().fishCatch)));
  G.state.fishing.activeLine = { id: cord.id, left };
  G.save();
  return true;
}

/** A cast is over, with or without a catch. */
export function fray() {
  const { activeLine } = G.state.fishing;
  if (activeLine) activeLine.left = Math.max(0, activeLine.left - 1);
  G.save();
}

/** Draws what hangs on the cord, and gives it to the hero. */
export function land(cord: Cord) {
  const bonus = cord.rare + G.gearBonus().fishCatch;
  const likely = CATCHES.map((one, i) => ({
    ...one,
    w: one.w * (i ? 1 + 2 * bonus : Math.max(0, 1 - 0.5 * bonus)),
  }));
  const caught = weighted(likely);
  const { id, name, kind, xp } = caught;
  const { fishing } = G.state;
  fishing.totalCaught++;
  fishing.log = [{ name, at: Date.now() }, ...fishing.log].slice(0, LOG_LENGTH);
  G.gain(kind === "coffer" ? coffer(COFFER_LUCK) : { [kind]: { [id]: 1 } });
  G.guilds.addXp("angler", xp);
  fray();
  return caught;
}

/** A coffer holds one treasure of the hero's tier. */
export function coffer(luck: number): Finds {
  const item = G.makeItem(G.randomItemType(), heroTier(), { luck });
  item.q = Math.max(item.q, COFFER_QUALITY);
  G.toast(`Received ${G.itemName(item)}!`, "good");
  return { items: [item] };
}

/** All fish of a kind for Reef Amber; gives how much it was. */
export function trade({ id, amber }: Catch) {
  const count = G.state.mats[id] ?? 0;
  if (!G.pay({ mats: { [id]: count } })) return 0;
  G.gain({ mats: { coral: count * amber } });
  G.guilds.addXp("angler", XP_OF_TRADE * count);
  return count * amber;
}
