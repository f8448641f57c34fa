/** What lies below: the runs and their floors, then the ways in. */

import type { Steps } from "../registry";
import * as entrance from "./entrance";
import * as floorScreen from "./floor-screen";
import * as floors from "./floors";
import * as modes from "./modes";
import * as personalDungeon from "./personal-dungeon";
import * as rewards from "./rewards";
import * as runs from "./runs";

export const dungeons: Steps = {
  dungeonModes: modes.install,
  dungeonRuns: runs.install,
  dungeonFloors: floors.install,
  dungeonRewards: rewards.install,
  floorScreen: floorScreen.install, // around the step back
  dungeonEntrance: entrance.install,
  personalDungeon: personalDungeon.install,
};
