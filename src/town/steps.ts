/** The town: its rules, then the windows of its buildings. */

import type { Steps } from "../registry";
import * as buildingRoutes from "./building-routes";
import * as townRecord from "./town-record";
import * as upgrades from "./upgrades";
import * as townHall from "./windows/town-hall";

export const town: Steps = {
  townRecord: townRecord.install,
  upgrades: upgrades.install,
  buildingRoutes: buildingRoutes.install,
  townHall: townHall.install,
};
