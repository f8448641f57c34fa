/** The long road: what a hero has to look forward to, evening after evening. */

import type { Steps } from "../registry";
import * as achievements from "./achievements";
import * as charmsInFights from "./memories/charms-in-fights";
import * as soulCharms from "./memories/soul-charms";

/** Followers' bonds, then Soul-Charms: around what the catalogue gives, inside what party, arena and town add. */
export const bonds: Steps = {
  soulCharms: soulCharms.install,
  charmsInFights: charmsInFights.install,
};

export const road: Steps = {
  achievements: achievements.install,
};

/** The Aeon Tree, then companion spirits. */
export const sky: Steps = {};

/** Specializations: measured on all that the others have made of the hero. */
export const callings: Steps = {};
