/** The base tables. */

import type { Steps } from "../registry";
import * as achievements from "./achievements";
import * as buildings from "./buildings";
import * as classes from "./classes";
import * as consumables from "./consumables";
import * as cosmetics from "./cosmetics";
import * as dungeonTypes from "./dungeon-types";
import * as elements from "./elements";
import * as factions from "./factions";
import * as followers from "./followers";
import * as gearQuality from "./gear-quality";
import * as gearTypes from "./gear-types";
import * as gems from "./gems";
import * as hellChasms from "./hell-chasms";
import * as lore from "./lore";
import * as materials from "./materials";
import * as monsterSkills from "./monster-skills";
import * as monsterSpecies from "./monster-species";
import * as monsterVariants from "./monster-variants";
import * as riddles from "./riddles";
import * as runes from "./runes";
import * as shrines from "./shrines";
import * as skills from "./skills";
import * as spires from "./spires";
import * as statuses from "./statuses";
import * as story from "./story";
import * as summons from "./summons";
import * as tiers from "./tiers";
import * as titles from "./titles";

/**
 * Gathers the install functions of the data modules under the step names that `Steps` asks for.
 * Building the object calls none of them: an entry is the function itself, so a table reaches the
 * registry `G` only once somebody calls its step. The annotation makes the compiler check the
 * names here against `Steps`, so a step is added or renamed in both places. Three names differ
 * from their module's: `spireTables` comes from spires, `factionTable` from factions and
 * `achievementTracks` from achievements.
 */
export const tables: Steps = {
  elements: elements.install,
  statuses: statuses.install,
  gearQuality: gearQuality.install,
  tiers: tiers.install,
  shrines: shrines.install,
  gearTypes: gearTypes.install,
  classes: classes.install,
  buildings: buildings.install,
  lore: lore.install,
  riddles: riddles.install,
  dungeonTypes: dungeonTypes.install,
  skills: skills.install,
  summons: summons.install,
  monsterSkills: monsterSkills.install,
  monsterVariants: monsterVariants.install,
  monsterSpecies: monsterSpecies.install,
  hellChasms: hellChasms.install,
  spireTables: spires.install,
  consumables: consumables.install,
  materials: materials.install,
  runes: runes.install,
  gems: gems.install,
  factionTable: factions.install,
  followers: followers.install,
  titles: titles.install,
  achievementTracks: achievements.install,
  story: story.install,
  cosmetics: cosmetics.install,
};
