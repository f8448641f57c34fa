/** The save record. */

import type { Steps } from "../registry";
import * as preferences from "./preferences";
import * as profile from "./profile";
import * as saveRepair from "./save-repair";
import * as saving from "./saving";
import * as sharedLookups from "./shared-lookups";

/**
 * Each step puts its functions on the shared `G` when it runs; `G.save`, for one, does not exist
 * before `saving` has run.
 */
export const save: Steps = {
  profile: profile.install,
  saving: saving.install,
  saveRepair: saveRepair.install,
  preferences: preferences.install,
  sharedLookups: sharedLookups.install,
};
