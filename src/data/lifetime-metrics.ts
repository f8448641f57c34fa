/** What a hero has done in all his life, as stories, achievements and his record ask for it. */

import { G } from "../registry";
import type { PlayerCounters } from "../save/save-record";
import { countClasses } from "./classes";

interface Metric {
  /** What a chapter of the story asks for, before the number. */
  label: string;
  /** Stands beside it. */
  image?: string;
  /**
   * A function and not a number, because the game state changes: the value is worked out when it
   * is asked for, not when the table is built.
   */
  value(): number;
}

/**
 * The union of the literal keys. It depends on `satisfies` below: annotating METRICS as a
 * Record<string, Metric> would widen this to string, and misspelt names would compile.
 */
export type MetricName = keyof typeof METRICS;

/**
 * Returns a reader, not the number, which is why derived rows call it twice over, as in
 * counter("walked")(). A counter that was never set reads as 0. With 2750 walked, `meters` gives
 * 2750 and `km` gives 2.
 */
const counter = (name: keyof PlayerCounters) => () => G.state.player.stats[name] ?? 0;
/**
 * The leading 0 covers an empty object, for which Math.max alone would give -Infinity. Floors of
 * 12 and 30 give 30, none give 0.
 */
const most = (counts: object) => Math.max(0, ...Object.values(counts));

// biome-ignore format: one row a line
const METRICS = {
  level: { label: "Reach level", image: "aeon/tome", value: () => G.state.player.level },
  visits: { label: "Open the game", value: () => G.state.player.stats.visits || 1 },
  kills: { label: "Defeat monsters", image: "monsters/wolf", value: counter("kills") },
  bosses: { label: "Slay bosses", image: "monsters/lich", value: counter("bosses") },
  pvpWins: { label: "Defeat Arena foes", value: () => Math.max(counter("pvpWins")(), G.state.arena?.wins ?? 0) },
  livePvpWins: { label: "Defeat players in live PvP", value: counter("livePvpWins") },
  researcher: { label: "Study creatures in Codex", value: () => Object.keys(G.state.codex).filter(isStudied).length },
  angler: { label: "Catch fish", value: () => G.state.fishing.totalCaught },
  upgrades: { label: "Upgrade items", value: counter("upgrades") },
  brewed: { label: "Brew draughts", value: counter("brewed") },
  areas: { label: "Explore map zones", value: () => Object.keys(G.state.world.cells).length },
  conquests: { label: "Claim Stronghold seats", value: counter("conquests") },
  questsDone: { label: "Complete quests", value: () => counter("questsDone")() + G.state.completedQuests.length },
  meters: { label: "Travel distance (m)", value: () => Math.round(counter("walked")()) },
  dungeons: { label: "Clear dungeons", image: "places/dungeon", value: counter("dungeons") },
  km: { label: "Walk (km)", image: "aeon/feather", value: () => Math.floor(counter("walked")() / 1000) },
  caches: { label: "Open caches", value: counter("caches") },
  spire: { label: "Reach Spire floor", image: "places/spire_order", value: () => most(G.state.towerBestFloors) },
  endlessBest: { label: "Endless dungeon floor", value: counter("endlessBest") },
  crucible: { label: "Win Grand Crucible", value: () => G.state.arena?.coliseumClears ?? 0 },
  shards: { label: "Bank Spire Shards", image: "aeon/shard", value: () => G.state.towerShards },
  codex: { label: "Discover species", image: "ui/codex", value: () => Object.keys(G.state.codex).length },
  classes: { label: "Unlock classes", image: "items/helmet", value: () => countClasses(G.state.player.ownedClasses) },
  skills: { label: "Learn skills", value: () => G.state.player.learned.length },
  builds: { label: "Raise structures", image: "places/bld_town_hall", value: () => G.state.buildings.length },
  followers: { label: "Gain followers", image: "monsters/f_fae", value: () => G.state.followers.length },
  groups: { label: "Defeat monster groups", image: "items/axe", value: counter("groups") },
} satisfies Record<string, Metric>;

/** Wherever they stood. */
export function allBosses({ bosses = 0, lords = 0 }: Partial<PlayerCounters> = G.state.player.stats) {
  // A missing counter counts as 0, so 4 bosses and no `lords` give 4. The `bosses` metric leaves
  // the lords out. The default argument is read at each call and follows the current player.
  return bosses + lords;
}

function isStudied(species: string) {
  // The species may have no row. Then `?.` and `!!` turn the missing row into false, and it is
  // judged as an ordinary monster.
  return G.codexKnown(species, !!G.monsterDef(species)?.boss);
}

export function metric(name: MetricName) {
  // Nothing is cached, so metrics that filter or count the codex do that work at every call.
  return METRICS[name].value();
}

/** How a chapter tells it. */
export function metricSign(name: MetricName): Pick<Metric, "label" | "image"> {
  // This is the row of the table itself, with `value` hidden by the return type alone. Writing to
  // it would change the table for everyone.
  return METRICS[name];
}
