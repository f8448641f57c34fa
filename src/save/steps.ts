/** The save record. */

import type { Steps } from "../registry";
import * as preferences from "./preferences";
import * as profile from "./profile";
import * as saveRecord from "./save-record";
import * as saveRepair from "./save-repair";
import * as sharedLookups from "./shared-lookups";

export const save: Steps = {
  profile: profile.install,
  saveRecord: saveRecord.install,
  saveRepair: saveRepair.install,
  preferences: preferences.install,
  sharedLookups: sharedLookups.install,
};
