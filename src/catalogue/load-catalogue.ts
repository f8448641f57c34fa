/**
 * Turns the catalogue into the live tables of the game, in fixed steps: nearly every number depends on
 * which layer lies inside which. A catalogue is never changed: what needs completing is copied first.
 */

import * as materials from "../bag/materials-and-drops";
import * as items from "../bag/named-gear";
import * as itemStats from "../bag/named-gear-stats";
import * as startingGear from "../bag/starting-gear";
import * as effectTexts from "../bag/worn-effects";
import * as spawnRoll from "../bestiary/spawn-roll";
import * as species from "../bestiary/species";
import * as summonedCreatures from "../bestiary/summoned-creatures";
import * as classSkills from "../hero/class-skills";
import * as classTree from "../hero/class-tree";
import { G } from "../registry";
import type { Catalogue } from "./catalogue";
import * as spells from "./spells";

declare module "../registry" {
  interface Registry {
    /** Every step has run. */
    CODEX_READY?: boolean;
  }
}

const steps: ((catalogue: Catalogue) => void)[] = [
  spells.install,
  effectTexts.install,
  items.install,
  itemStats.install,
  classTree.install,
  classSkills.install,
  species.install,
  summonedCreatures.enrich,
  // followers and their turn
  spawnRoll.install,
  species.giveRaidsTheirHp,
  materials.exposeTheBeaten,
  // sockets of gear
  // gear effects out of battle
  // classes without followers
  // gear effects in battle
  // class passives
  // monster passives
  startingGear.install,
  materials.install,
  // timed boosts in the hero's stats
  spawnRoll.raiseBerserkers,
  // consumables, summoning and usable items
  // gems and augments
  itemStats.completeGems,
];

export function install() {
  for (const step of steps) step(G.CODEX);
  G.CODEX_READY = true;
}
