/**
 * The catalogue becomes the live tables of the game, around the balance of the base game and innermost around
 * the fight. Nearly every number depends on which layer lies inside which, so the order is fixed.
 */
import * as gems from "../bag/gems";
import * as materialDrops from "../bag/materials-and-drops";
import * as namedGear from "../bag/named-gear";
import * as namedGearStats from "../bag/named-gear-stats";
import * as startingGear from "../bag/starting-gear";
import * as supplies from "../bag/supplies";
import * as suppliesInFights from "../bag/supplies-in-fights";
import * as supplyUse from "../bag/supply-use";
import * as followers from "../bestiary/followers";
import * as spawnRoll from "../bestiary/spawn-roll";
import * as species from "../bestiary/species";
import * as summonedCreatures from "../bestiary/summoned-creatures";
import * as classSkills from "../hero/class-skills";
import * as classTree from "../hero/class-tree";
import type { Steps } from "../registry";
import * as earnedStats from "../traits/earned-stats";
import * as heroInFights from "../traits/hero-in-fights";
import * as monsterPassives from "../traits/monster-passives";
import * as traitRecords from "../traits/records";
import * as wornEffects from "../traits/worn-effects";
import * as rows from "./rows";
import * as spells from "./spells";

export const catalogue: Steps = {
  rows: rows.install,
  spells: spells.install,
  wornEffects: wornEffects.install,
  namedGear: namedGear.install,
  namedGearStats: namedGearStats.install,
  classTree: classTree.install,
  classSkills: classSkills.install,
  species: species.install,
  summonedCreatures: summonedCreatures.install,
  followers: followers.install,
  spawnRoll: spawnRoll.install,
  raidHp: species.giveRaidsTheirHp,
  traits: traitRecords.install,
  earnedStats: earnedStats.install,
  heroInFights: heroInFights.install,
  monsterPassives: monsterPassives.install,
  startingGear: startingGear.install,
  materialDrops: materialDrops.install,
  berserkers: spawnRoll.raiseBerserkers,
  supplies: supplies.install,
  supplyUse: supplyUse.install,
  suppliesInFights: suppliesInFights.install,
  gems: gems.joinCatalogue,
  gemsInGear: gems.addToGear,
  ready: rows.tellReady,
};
