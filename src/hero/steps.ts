/** The hero: his rules, then his windows. */

import * as classPathTable from "../data/class-paths";
import * as pathSkills from "../data/path-skills";
import type { Steps } from "../registry";
import * as blessings from "./blessings";
import * as classChange from "./class-change";
import * as classSkills from "./class-skills";
import * as classTree from "./class-tree";
import * as dailyQuests from "./daily-quests";
import * as experience from "./experience";
import * as experienceCurve from "./experience-curve";
import * as heroStats from "./hero-stats";
import * as newHero from "./new-hero";
import * as regeneration from "./regeneration";
import * as skillDescription from "./skill-description";
import * as skillScale from "./skill-scale";
import * as spellLoadouts from "./spell-loadouts";
import * as timedBoosts from "./timed-boosts";
import * as blessingDetails from "./windows/blessing-details";
import * as characterHub from "./windows/character-hub";
import * as classPage from "./windows/class-page";
import * as classPaths from "./windows/class-paths";
import * as levelUp from "./windows/level-up";
import * as spellsWindow from "./windows/spells-window";
import * as statusWindow from "./windows/status-window";
import * as wornGear from "./worn-gear";

/**
 * The object holds references, so building it installs nothing; its keys keep the order in which
 * they are written. That order matters where a step works on data at once: `skillScale` multiplies
 * the numbers in G.SKILLS in place, so it must run a single time and before `pathSkills` brings in
 * more. Functions that look up G when called are less strict: `tickRegen` uses `G.calcStats`,
 * though `heroStats` stands further down. `questRewards` is a second step from the module of
 * `experienceCurve`.
 */
export const rules: Steps = {
  wornGear: wornGear.install,
  newHero: newHero.install,
  blessings: blessings.install,
  experience: experience.install,
  regeneration: regeneration.install,
  dailyQuests: dailyQuests.install,
  spellLoadouts: spellLoadouts.install,
  skillDescription: skillDescription.install,
  experienceCurve: experienceCurve.install,
  heroStats: heroStats.install,
  questRewards: experienceCurve.scaleQuestRewards,
  skillScale: skillScale.install, // the skills so far: all that join later stand in the present scale
  pathSkills: pathSkills.install,
  timedBoosts: timedBoosts.install,
};

/**
 * Kept apart from the rules so that the caller can run other steps in between. `classPathTable`
 * and `classChange` are not windows themselves; they stand ahead of `classPaths` and `classPage`.
 */
export const windows: Steps = {
  blessingDetails: blessingDetails.install,
  levelUp: levelUp.install,
  characterHub: characterHub.install,
  statusWindow: statusWindow.install,
  spellsWindow: spellsWindow.install,
  classPathTable: classPathTable.install, // it names skills of the catalogue
  classChange: classChange.install,
  classPaths: classPaths.install,
  classPage: classPage.install,
};

/** The catalogue's classes. */
export const catalogued: Steps = {
  classTree: classTree.install,
  classSkills: classSkills.install,
};
