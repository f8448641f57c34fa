/** What can befall a fighter, and for how much: the battle applies exactly these numbers. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    STATUSES: Record<string, StatusDef>;
    /** The steps as they were first counted; what a step does today stands in `BUFF_UP` and `BUFF_DOWN`. */
    BUFF_STEPS: number[];
  }
}

interface StatusDef {
  name: string;
  /** Harmful: an active Ward keeps it out, a cure removes it. */
  neg: boolean;
  icon: string;
  color: string;
  desc: string;
  /** Share of the maximum HP lost, or healed, at the start of each of the unit's turns. */
  dot?: number;
  hot?: number;
  /** Chance to lose the turn. */
  skip?: number;
  wakeOnHit?: boolean;
  /** Chance that a hit of the unit misses. */
  miss?: number;
  dmgDown?: number;
  dmgUp?: number;
  defDown?: number;
  healBlock?: boolean;
  wardBlock?: boolean;
  /** Foes turn to summons and allies instead of the hero: 1 more often, 2 much more often. */
  targetDown?: 1 | 2;
}

// biome-ignore format: one row a line
const STATUSES: Record<string, StatusDef> = {
  poison: { name: "Poisoned", neg: true, icon: "☠", color: "#7dd64a", dot: 0.08, desc: "Loses 8% max HP per turn" },
  toxic: { name: "Toxic", neg: true, icon: "☣", color: "#3fae2a", dot: 0.16, desc: "Loses 16% max HP per turn" },
  burn: { name: "Burning", neg: true, icon: "🔥", color: "#ff6a2b", dot: 0.1, desc: "Loses 10% max HP per turn" },
  bleed: { name: "Bleeding", neg: true, icon: "🩸", color: "#d1223b", dot: 0.07, desc: "Loses 7% max HP per turn" },
  rot: { name: "Withering", neg: true, icon: "🦠", color: "#6b5a2e", dot: 0.12, desc: "Loses 12% HP per turn" },
  frozen: { name: "Frozen", neg: true, icon: "❄", color: "#9fe8ff", skip: 0.6, desc: "60% chance to lose turn" },
  paralyzed: { name: "Paralyzed", neg: true, icon: "⚡", color: "#ffe23b", skip: 0.4, desc: "40% chance to lose turn" },
  asleep: { name: "Asleep", neg: true, icon: "💤", color: "#9aa7ff", skip: 1, wakeOnHit: true, desc: "Loses turns, wakes when hit" },
  stasis: { name: "Stasis", neg: true, icon: "⏳", color: "#c0c0ff", skip: 1, desc: "Completely unable to act" },
  blind: { name: "Blinded", neg: true, icon: "🌑", color: "#888", miss: 0.5, desc: "50% chance to miss" },
  lulled: { name: "Dazed", neg: true, icon: "🌙", color: "#8f7aff", dmgDown: 0.3, desc: "Deals 30% less damage" },
  cursed: { name: "Hexed", neg: true, icon: "💀", color: "#7a2bff", healBlock: true, desc: "Cannot be healed" },
  berserk: { name: "Frenzied", neg: true, icon: "😡", color: "#ff2b2b", dmgUp: 0.5, defDown: 0.5, desc: "+50% damage dealt, -50% defense" },
  wardbreak: { name: "Ward Broken", neg: true, icon: "🛡", color: "#88a", wardBlock: true, desc: "Ward cannot be restored" },
  regen: { name: "Regenerating", neg: false, icon: "✚", color: "#5cff8a", hot: 0.08, desc: "Restores 8% max HP per turn" },
  defending: { name: "Defending", neg: false, icon: "🛡", color: "#60a5fa", desc: "Reduces damage taken by 50%" },
  target_down: { name: "T. Target ↓", neg: false, icon: "🎯↓", color: "#fde047", targetDown: 1, desc: "Enemies are less likely to target you while summons or allies are present" },
  target_down2: { name: "T. Target ↓↓", neg: false, icon: "🎯↓↓", color: "#facc15", targetDown: 2, desc: "Enemies rarely target you while summons or allies are present" },
};

export function install() {
  G.STATUSES = structuredClone(STATUSES);
  G.BUFF_STEPS = [0, 0.2, 0.4, 0.6];
}
