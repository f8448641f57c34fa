/** The ten chapters of the story, told by somebody who has walked this road before, and three goals beside it. */

import { G } from "../registry";
import type { MetricName } from "./lifetime-metrics";

/**
 * Puts the story chapters and the goals beside them into the registry. Chapters are pure data:
 * their goals are pairs of metric and target, with nothing here that judges them. Goals bring
 * their own functions, which read the hero from `G.state` whenever they are called, so they need a
 * game in place by then, though not while the module loads. `levelOf` makes those functions for
 * goals that ask for a level; the walking goal writes its own.
 */
declare module "../registry" {
  interface Registry {
    STORY: StoryChapter[];
    GOAL_MILESTONES: GoalMilestone[];
  }
}

/** What a chapter, a goal or a quest pays. */
export interface ProgressReward {
  gold?: number;
  /** Gnosis. */
  orns?: number;
  exp?: number;
  /** Aeon Seeds. */
  seeds?: number;
  /** Star Shards of the Aeon Tree. */
  shards?: number;
  /** Path Imprints of the Horizon. */
  aspects?: number;
}

export interface StoryChapter {
  /** The title. */
  t: string;
  /** Where it plays: a backdrop of the battles. */
  place: string;
  /**
   * The chapters speak in one voice and refer back to each other (the nine earlier tries, the name
   * in the stone, the purse), so moving or rewriting one can break the thread of the next.
   */
  lore: string;
  /**
   * `MetricName` lets the compiler refuse a misspelt metric. `["kills", 15]` asks for 15 of the
   * metric `kills`.
   */
  goals: [metric: MetricName, target: number][];
}

export interface GoalMilestone {
  id: string;
  title: string;
  /** What it opens. */
  lore: string;
  /**
   * Written by hand beside the condition: "Reach Level 15" and `levelOf(15)` have to be changed
   * together.
   */
  reqLbl: string;
  /**
   * Works the answer out afresh at each call and stores nothing, so it can be asked repeatedly
   * without changing the game.
   */
  check(): boolean;
  /** For its bar. */
  prog(): [current: number, required: number];
  rw: ProgressReward;
}

// biome-ignore format: one chapter a block
const STORY: StoryChapter[] = [
  { t: "The Spark Awakens", place: "meadow", goals: [["level", 5], ["kills", 15], ["km", 1]],
    lore: "Do not turn round: there is nobody behind you. I am the warm place under your ribs, and I have been calling since before you had a name. Walk a little, and let me see whether you are better on your feet than the last nine." },
  { t: "Ashes of the First Gate", place: "hell_asmodeus", goals: [["level", 25], ["bosses", 3], ["dungeons", 1]],
    lore: "Somebody has burned the first gate already, and the ashes are still warm. Go in and look. But if you find a name scratched into the stone, do not read it aloud." },
  { t: "The Toll Keepers", place: "hell_mammon", goals: [["level", 50], ["dungeons", 5], ["classes", 3]],
    lore: "You read it, of course, and it was your own, in your own hand. At every gate sits a keeper who takes one memory from each soul that climbs, and you have paid nine times, very promptly. Today we argue." },
  { t: "Builders in the Ruin", place: "field", goals: [["level", 75], ["builds", 3], ["followers", 1]],
    lore: "Nine times you ran for the heights, and nine times there was nobody below to hold the door. So stay a while. Raise a roof, light a fire, and see who comes to it." },
  { t: "The Archons' Hunt", place: "hell_azazel", goals: [["level", 100], ["bosses", 25], ["groups", 10]],
    lore: "They have seen your smoke. Seven hunters are on the road, and they come in packs, since none of them cares to meet you alone again." },
  { t: "Memory of the Pleroma", place: "rift", goals: [["level", 125], ["codex", 40], ["km", 25]],
    lore: "One of the hunters carried a purse, and in it lay the first memory you ever paid: a morning without a sun, because everyone in it shone. There are more. Keep walking, and learn the name of whatever crosses your path; it may be somebody you knew." },
  { t: "The Sevenfold Wrath", place: "hell_beelzebub", goals: [["level", 150], ["kills", 2500], ["dungeons", 40]],
    lore: "Now the Seven are angry, all of them on the same day, which has not happened since they divided up the sky. Good. Angry people forget to lock their doors." },
  { t: "Spires of Quindora", place: "carcosa", goals: [["level", 175], ["spire", 10], ["shards", 5000]],
    lore: "Quindora built the spires so that her god could look upon his world, and learned on the last floor that he is blind. She never came down. She saw something else from up there, and you are the first who climbs to ask." },
  { t: "The Blind God's Court", place: "hell_lucifer", goals: [["level", 200], ["spire", 25], ["bosses", 150]],
    lore: "She saw that his throne stands against a door. Nine times you came this far, and nine times he asked you to stay, so softly that you did. Whose voice did you think this was?" },
  { t: "Return to the Source", place: "dungeon", goals: [["level", 225], ["spire", 50], ["classes", 12]],
    lore: "The door is so low that no god has ever fitted through it. Go now, and bring nothing; I shall stay here and keep him talking. And leave it open behind you." },
];

/**
 * Metres, rounded to whole ones so that the bar shows no fractions. The goal's check uses the same
 * rounding, hence 99.5 already counts as 100.
 */
const counterWalked = () => Math.round(G.state.player.stats.walked);

// biome-ignore format: one goal a block
const GOAL_MILESTONES: GoalMilestone[] = [
  { id: "aeon_intro", title: "The Aeon Tree", reqLbl: "Reach Level 15", ...levelOf(15),
    lore: "Look up after dark: the stars hang on a tree, and with Aeon Seeds you light its constellations one by one.",
    rw: { gold: 5200, orns: 150, exp: 471, seeds: 2 } },
  { id: "tier2", title: "Tier II", reqLbl: "Reach Level 25", ...levelOf(25),
    lore: "From here on the smiths show you Tier 2 gear, the Orders open their doors, and whatever waits in the dark has grown as well.",
    rw: { gold: 6500, orns: 175, exp: 493, seeds: 2 } },
  { id: "traveler_intro", title: "Traveler Aspects", reqLbl: "Walk 100m or open Order of the Horizon",
    // Either way is enough. A state without `traveler` counts as not opened, and `!!` turns that
    // undefined into the boolean that `check` promises.
    check: () => counterWalked() >= 100 || !!G.state.traveler?.opened,
    // Shows the walk alone, capped at the goal: 250 m gives [100, 100]. Whoever opened the Order
    // after 30 m has passed the check while this still says [30, 100], so completion must be read
    // from `check`, not from the bar.
    prog: () => [Math.min(100, counterWalked()), 100],
    lore: "A shadow with too many legs has fallen into step with yours: keep walking, and your first Monster Aspect wakes.",
    rw: { gold: 3250, orns: 150, exp: 535, seeds: 1, aspects: 1 } },
];

/**
 * Has to stay a function declaration: `GOAL_MILESTONES` above calls it while the module loads,
 * which works only because declarations are hoisted. A `const` arrow function here would throw at
 * that moment.
 */
function levelOf(needed: number): Pick<GoalMilestone, "check" | "prog"> {
  // A function and not a value, since `levelOf` runs at load time; a level read there would be
  // frozen for good, if there were a state to read at all.
  const level = () => G.state.player.level;
  // With `needed` 25, level 12 gives false and [12, 25], level 40 gives true and [25, 25]. The cap
  // keeps the bar from running past its end.
  return { check: () => level() >= needed, prog: () => [Math.min(level(), needed), needed] };
}

export function install() {
  // Copies the list but not its rows: rows added to `G.STORY` vanish with the next install, while
  // a change inside a row would reach the constant above and stay.
  G.STORY = [...STORY];
  // The rows hold functions, which `structuredClone` refuses with an error, so the deep copy that
  // other tables use is not possible here.
  G.GOAL_MILESTONES = [...GOAL_MILESTONES];
}
