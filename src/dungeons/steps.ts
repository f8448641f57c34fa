/** What lies below: the runs and their floors, then the ways in. */

import type { Steps } from "../registry";
import * as board from "./boards/board";
import * as boardView from "./boards/board-view";
import * as encounters from "./boards/encounters";
import * as exitStairs from "./boards/exit-stairs";
import * as ground from "./boards/ground";
import * as walking from "./boards/walking";
import * as archons from "./catacombs/archons";
import * as catacombEncounters from "./catacombs/encounters";
import * as finds from "./catacombs/finds";
import * as catacombFloor from "./catacombs/floor";
import * as eyes from "./catacombs/sight/eyes";
import * as catacombView from "./catacombs/view";
import * as catacombWalking from "./catacombs/walking";
import * as entrance from "./entrance";
import * as floorScreen from "./floor-screen";
import * as floors from "./floors";
import * as modes from "./modes";
import * as partyFloors from "./party/floors";
import * as partyLobby from "./party/lobby";
import * as personalDungeon from "./personal-dungeon";
import * as pictures from "./pictures";
import * as rewards from "./rewards";
import * as runs from "./runs";

/**
 * The rows are to be read from top to bottom, and their order matters: a step that wraps or
 * replaces functions of `G.dungeon` must find them already there. So `dungeonRuns` stands before
 * the floors and the screens, the boards and catacombs follow the plain floors whose place they
 * take, and `partyFloors` comes last to enclose them all. `dungeonRuns` itself needs no modes
 * while it installs; it looks them up when a run begins.
 */
export const below: Steps = {
  dungeonModes: modes.install,
  dungeonRuns: runs.install,
  dungeonFloors: floors.install,
  dungeonRewards: rewards.install,
  floorScreen: floorScreen.install, // around the step back
  dungeonPictures: pictures.install,
  boards: board.install, // in place of the floors
  boardGround: ground.install,
  exitStairs: exitStairs.install,
  boardView: boardView.install,
  boardWalking: walking.install,
  boardEncounters: encounters.install,
  catacombFloor: catacombFloor.install, // in place of the floors
  catacombView: catacombView.install,
  catacombWalking: catacombWalking.install,
  catacombSight: eyes.install,
  catacombFinds: finds.install,
  catacombEncounters: catacombEncounters.install,
  archons: archons.install,
  dungeonEntrance: entrance.install,
  personalDungeon: personalDungeon.install,
  partyLobby: partyLobby.install, // around the entrance
  partyFloors: partyFloors.install, // around all floors
};

/**
 * A table of its own for the second step of `floorScreen`, whose `install` stands in `below`. Both
 * come from the same module, so a change there touches both tables.
 */
export const inStep: Steps = {
  floorsInStep: floorScreen.keepInStep,
};
