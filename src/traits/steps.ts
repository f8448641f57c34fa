/** What gear, classes and monsters do besides their stats. */

import type { Steps } from "../registry";
import * as earnedStats from "./earned-stats";
import * as heroInFights from "./hero-in-fights";
import * as monsterPassives from "./monster-passives";
import * as traitRecords from "./records";
import * as wornEffects from "./worn-effects";

/** From the words of an effect to what it does. */
export const traits: Steps = {
  wornEffects: wornEffects.install,
  traits: traitRecords.install,
  earnedStats: earnedStats.install,
  heroInFights: heroInFights.install,
  monsterPassives: monsterPassives.install,
};
