/** The tracks of achievements, each with its stages, in the order of their window. */

import { G } from "../registry";
import type { MetricName } from "./lifetime-metrics";

/**
 * Tells the compiler that G carries the tracks; the value itself is there only after install below
 * has run.
 */
declare module "../registry" {
  interface Registry {
    ACH: AchievementTrack[];
  }
}

/**
 * A track is plain data except for req, which words the task of one stage. It takes the threshold
 * as text, so the caller decides how the number is written. The form matters in the crucible
 * track, which compares it with "1": that gives "1 time", while "5" gives "5 times".
 */
export interface AchievementTrack {
  /**
   * Must differ from track to track. In the table below it equals m in every row, but the type
   * does not ask for that: m has to be a known metric, while the id may be any string.
   */
  id: string;
  /**
   * The name of the whole track, kept apart from titleBase: "Slayer of the Kenoma" gives titles
   * built on "Kenoma Slayer". Tracks such as level or dungeons have no titleBase and so give no
   * titles.
   */
  name: string;
  /** On its medal. */
  sign: string;
  /** What it watches. */
  m: MetricName;
  /** What a stage asks for. */
  req(threshold: string): string;
  /** Each stage also gives a title, made of this and its numeral. */
  titleBase?: string;
  /** The threshold of each stage, and the Gnosis that it pays. */
  tiers: number[];
  /**
   * Runs parallel to tiers: the reward at an index belongs to the threshold at the same index. In
   * the kills track the fourth stage asks for 500 monsters and pays 10,000, the fifth asks for
   * 2000 and pays 25,000. Both lists must have the same length, which the types do not check, so a
   * stage is added or removed in both at once. The thresholds of every track rise from stage to
   * stage, and a new one belongs in its place by size.
   */
  rewards: number[];
}

// biome-ignore format: one track a line, its rewards below
const ACH: AchievementTrack[] = [
  { id: "level", name: "Path of Experience", sign: "★", m: "level", req: (n) => `Reach level ${n}`, tiers: [10, 25, 50, 75, 100, 125, 150, 175, 200, 225],
    rewards: [20, 50, 100, 5000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000] },
  { id: "visits", name: "Devoted Pilgrim", sign: "☀", m: "visits", req: (n) => `Open the game ${n} times`, tiers: [5, 25, 100, 500, 2000],
    rewards: [500, 1000, 2500, 5000, 10_000] },
  { id: "kills", name: "Slayer of the Kenoma", sign: "☠", m: "kills", req: (n) => `Defeat ${n} monsters`, titleBase: "Kenoma Slayer", tiers: [5, 25, 100, 500, 2000, 5000, 10_000, 25_000, 100_000, 250_000],
    rewards: [20, 50, 100, 10_000, 25_000, 50_000, 100_000, 250_000, 1_000_000, 2_500_000] },
  { id: "bosses", name: "Bane of the Archons", sign: "👑", m: "bosses", req: (n) => `Slay ${n} bosses`, titleBase: "Archon Bane", tiers: [2, 10, 50, 100, 250, 500, 1000, 2500, 5000, 10_000],
    rewards: [100, 1000, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000] },
  { id: "pvpWins", name: "Arena Duelist", sign: "⚔", m: "pvpWins", req: (n) => `Defeat ${n} challengers`, titleBase: "Arena Duelist", tiers: [5, 25, 100, 500, 2000, 5000, 10_000, 25_000, 100_000, 250_000],
    rewards: [20, 50, 100, 5000, 25_000, 50_000, 100_000, 250_000, 1_000_000, 2_500_000] },
  { id: "livePvpWins", name: "Arch-Duelist", sign: "🗡", m: "livePvpWins", req: (n) => `Defeat ${n} players in live PvP`, titleBase: "Arch-Duelist", tiers: [5, 25, 100, 500, 2000, 5000, 10_000, 25_000, 100_000],
    rewards: [20, 50, 100, 5000, 25_000, 50_000, 100_000, 250_000, 1_000_000] },
  { id: "researcher", name: "Archivist of the Codex", sign: "📖", m: "researcher", req: (n) => `Study ${n} creatures`, titleBase: "Codex Archivist", tiers: [10, 20, 50, 100, 150, 200, 250, 300, 350, 400],
    rewards: [100, 1000, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000] },
  { id: "angler", name: "Wharf Angler", sign: "🎣", m: "angler", req: (n) => `Catch ${n} fish`, titleBase: "Wharf Angler", tiers: [10, 25, 50, 100, 200, 400, 800, 1000, 1250, 1500],
    rewards: [100, 1000, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000] },
  { id: "upgrades", name: "Master Forgesmith", sign: "🔨", m: "upgrades", req: (n) => `Upgrade ${n} items`, titleBase: "Master Forgesmith", tiers: [5, 25, 100, 500, 2000],
    rewards: [500, 5000, 10_000, 25_000, 50_000] },
  { id: "brewed", name: "Skilled Apothecary", sign: "🧪", m: "brewed", req: (n) => `Brew ${n} draughts`, titleBase: "Skilled Apothecary", tiers: [5, 25, 100, 500, 2000],
    rewards: [500, 5000, 10_000, 25_000, 50_000] },
  { id: "areas", name: "World Explorer", sign: "🗺", m: "areas", req: (n) => `Explore ${n} map zones`, titleBase: "World Explorer", tiers: [5, 25, 100, 500, 2000],
    rewards: [25, 500, 1000, 10_000, 25_000] },
  { id: "conquests", name: "Dominion Conqueror", sign: "🏰", m: "conquests", req: (n) => `Claim ${n} Stronghold seats`, titleBase: "Dominion Conqueror", tiers: [5, 50, 250, 750, 2000],
    rewards: [25_000, 50_000, 75_000, 100_000, 250_000] },
  { id: "questsDone", name: "Quest Seeker", sign: "📜", m: "questsDone", req: (n) => `Complete ${n} quests`, titleBase: "Quest Seeker", tiers: [2, 5, 10, 25, 50, 100, 250, 500, 1000, 2000],
    rewards: [500, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000, 2_500_000] },
  { id: "meters", name: "The Wayfarer", sign: "👢", m: "meters", req: (n) => `Travel ${n} meters`, tiers: [100, 1000, 50_000, 100_000, 250_000],
    rewards: [500, 5000, 10_000, 25_000, 50_000] },
  { id: "classes", name: "The Polymath", sign: "☰", m: "classes", req: (n) => `Unlock ${n} classes`, tiers: [2, 5, 7, 10, 15],
    rewards: [500, 5000, 10_000, 25_000, 50_000] },
  { id: "skills", name: "The Scholar", sign: "🔮", m: "skills", req: (n) => `Learn ${n} spells & skills`, tiers: [5, 10, 25, 40, 60],
    rewards: [500, 5000, 10_000, 25_000, 50_000] },
  { id: "dungeons", name: "Labyrinth Master", sign: "🗝", m: "dungeons", req: (n) => `Clear ${n} dungeons`, tiers: [2, 5, 10, 25, 50, 100, 250, 500, 1000, 2000],
    rewards: [500, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000, 2_500_000] },
  { id: "crucible", name: "Crucible Champion", sign: "🔥", m: "crucible", req: (n) => `Win Grand Crucible ${n} time${n === "1" ? "" : "s"}`, tiers: [1, 5, 10, 20, 40, 50, 60, 100, 125, 150],
    rewards: [500, 5000, 10_000, 25_000, 50_000, 100_000, 250_000, 500_000, 1_000_000, 2_500_000] },
  { id: "spire", name: "Spire Ascendant", sign: "🏛", m: "spire", req: (n) => `Reach Floor ${n} in a Celestial Spire`, tiers: [5, 10, 15, 20, 25, 30, 35, 40, 45, 50],
    rewards: [500_000, 1_000_000, 2_000_000, 5_000_000, 10_000_000, 15_000_000, 20_000_000, 30_000_000, 40_000_000, 50_000_000] },
  { id: "endlessBest", name: "The Endless", sign: "🕳", m: "endlessBest", req: (n) => `Complete floor ${n} in an Endless Dungeon`, tiers: [150, 175, 200, 225, 250, 275, 300, 350, 375, 400],
    rewards: [100_000, 250_000, 500_000, 1_000_000, 2_500_000, 5_000_000, 10_000_000, 25_000_000, 50_000_000, 100_000_000] },
];

/**
 * Puts the tracks where the rest of the game reads them, in the order of the table. It assigns
 * without looking at what is there, unlike the catalogue, which keeps a value already set: a list
 * placed in G.ACH earlier is replaced, and running this again brings back the full table.
 */
export function install() {
  // The copy is shallow. Adding, removing or sorting entries of G.ACH leaves the table here as it
  // was, but the track objects are shared, so a change to the tiers or rewards of one track shows
  // in both and is not undone by a second install.
  G.ACH = [...ACH];
}
