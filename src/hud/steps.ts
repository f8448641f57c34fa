/** What lies over the map, and the menus. */

import type { Steps } from "../registry";
import * as firstSteps from "./first-steps";
import * as hudBase from "./hud";
import * as hudTools from "./hud-tools";
import * as inbox from "./inbox";
import * as locationWindow from "./location-window";
import * as mainMenu from "./main-menu";
import * as mapScreens from "./map-screens";

export const hud: Steps = {
  hud: hudBase.install,
  hudTools: hudTools.install, // around the base HUD
  mapScreens: mapScreens.install,
  locationWindow: locationWindow.install,
  mainMenu: mainMenu.install,
  inbox: inbox.install,
  firstSteps: firstSteps.install,
};
