/** The long road: what a hero has to look forward to, evening after evening. */

import type { Steps } from "../registry";
import * as achievements from "./achievements";

/** Followers' bonds, then Soul-Charms: around what the catalogue gives, inside what arena and town add. */
export const bonds: Steps = {};

export const road: Steps = {
  achievements: achievements.install,
};

/** The Aeon Tree, then companion spirits. */
export const sky: Steps = {};

/** Specializations: measured on all that the others have made of the hero. */
export const callings: Steps = {};
