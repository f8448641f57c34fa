/** Runes call a World Raid Boss when they are broken. A rune key is "<id>:<tier>". */
import { own } from "../basics/own-rows";
import { DAY } from "../basics/time";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    RUNES: Record<string, RuneDef>;
    /** How long a called raid boss stays, unless it is beaten. */
    RAID_SUMMON_DAYS: number;
    RAID_SUMMON_MS: number;
    runeKey(id: string, tier: number): string;
    runeParse(key: string): { id: string; tier: number; ru?: RuneDef };
    /** "Rune of Ash ★★★" */
    runeName(key: string): string;
  }
}

export interface RuneDef {
  name: string;
  /** The element of the boss; none takes any. */
  el?: string;
  /** Levels that the boss has more. */
  lvl: number;
  /** One who always answers, from this level and tier on. */
  boss?: { mid: string; level: number; tier: number };
  /** Only bosses and raids leave it behind. */
  great?: boolean;
  desc: string;
  filter: string;
}

// biome-ignore format: one row a line
const RUNES: Record<string, Omit<RuneDef, "filter">> = {
  rune_ash: { name: "Rune of Ash", el: "fire", lvl: 0, desc: "Smoulders with old fire. Calls a burning raid boss." },
  rune_tide: { name: "Rune of the Drowned", el: "water", lvl: 0, desc: "Always wet, always cold. Calls a raid boss from the deep." },
  rune_storm: { name: "Rune of Storms", el: "lightning", lvl: 0, desc: "Crackles in the hand. Calls a storm-born raid boss." },
  rune_grave: { name: "Rune of the Grave", el: "earthen", lvl: 0, desc: "Smells of turned soil. Calls a raid boss from below." },
  rune_void: { name: "Rune of the Void", el: "dark", lvl: 3, desc: "Swallows light. Calls a stronger raid boss of darkness." },
  rune_light: { name: "Rune of the Pleroma", el: "holy", lvl: 6, boss: { mid: "archon_hierophant", level: 75, tier: 6 }, desc: "Radiates celestial sacred warmth. Summons the Archon Hierophant raid boss." },
  rune_blood: { name: "Blood Rune", lvl: 8, great: true, desc: "Carved in living blood. Calls the mightiest raid boss of any kind." },
};

const RAID_SUMMON_DAYS = 31;

export function install() {
  G.RUNES = Object.fromEntries(Object.entries(RUNES).map(([id, row]) => [id, { ...row, filter: "none" }]));
  G.RAID_SUMMON_DAYS = RAID_SUMMON_DAYS;
  G.RAID_SUMMON_MS = RAID_SUMMON_DAYS * DAY;
  G.runeKey = (id, tier) => `${id}:${tier}`;
  G.runeParse = runeParse;
  G.runeName = (key) => {
    const { ru, tier } = G.runeParse(key);
    return ru ? `${ru.name} ${G.stars(tier)}` : key;
  };
}

function runeParse(key: string) {
  const [id, tier] = key.split(":");
  return { id, tier: Number(tier) || 1, ru: own(G.RUNES, id) };
}
