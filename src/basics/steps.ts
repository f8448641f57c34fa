/** The tools that everything stands on. */

import type { Steps } from "../registry";
import * as chance from "./chance";
import * as eventBus from "./event-bus";
import * as numbers from "./numbers";
import * as pageElements from "./page-elements";
import * as places from "./places";
import * as settings from "./settings";

/**
 * Holds the `install` functions without calling them. The settings may be installed before
 * `G.auth` exists, since `G.apiUrl` reads it only when it is called.
 */
export const basics: Steps = {
  settings: settings.install,
  numbers: numbers.install,
  chance: chance.install,
  places: places.install,
  pageElements: pageElements.install,
  eventBus: eventBus.install,
};
