/** The monsters. */

import type { Steps } from "../registry";
import * as followers from "./followers";
import * as monsterLookup from "./monster-lookup";
import * as monsterStats from "./monster-stats";
import * as spawnRoll from "./spawn-roll";
import * as species from "./species";
import * as summonedCreatures from "./summoned-creatures";

/**
 * Install steps by name, in two sets. Here are the base lookup and stats. In the other set,
 * species goes before summonedCreatures, which reads the monsters it files, and raidHp wraps the
 * monsterStats that this set puts in place.
 */
export const rules: Steps = {
  monsterLookup: monsterLookup.install,
  monsterStats: monsterStats.install,
};

/** The catalogue's creatures, and who comes out. */
export const catalogued: Steps = {
  species: species.install,
  summonedCreatures: summonedCreatures.install,
  followers: followers.install,
  spawnRoll: spawnRoll.install,
  raidHp: species.giveRaidsTheirHp,
  berserkers: spawnRoll.raiseBerserkers,
};
