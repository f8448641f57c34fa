/**
 * Turns the catalogue into the live tables of the game, in fixed steps: nearly every number depends on
 * which layer lies inside which. A catalogue is never changed: what needs completing is copied first.
 */
import { G } from "../registry";
import type { Catalogue } from "./catalogue";
import * as classSkills from "./class-skills";
import * as classTree from "./class-tree";
import * as effectTexts from "./effect-texts";
import * as itemStats from "./item-stats";
import * as items from "./items";
import * as materials from "./materials";
import * as spawnRoll from "./spawn-roll";
import * as species from "./species";
import * as spells from "./spells";
import * as startingGear from "./starting-gear";
import * as summonedCreatures from "./summoned-creatures";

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
