/** What all screens share, and the screens of the whole game. */

import type { Steps } from "../registry";
import * as backStack from "./back-stack";
import * as bloodDrips from "./blood-drips";
import * as celebrations from "./celebrations";
import * as freeHands from "./free-hands";
import * as guideHints from "./guide-hints";
import * as holdToConfirm from "./hold-to-confirm";
import * as hud from "./hud";
import * as hudTools from "./hud-tools";
import * as inbox from "./inbox";
import * as lostPictures from "./lost-pictures";
import * as mainMenu from "./main-menu";
import * as mapScreens from "./map-screens";
import * as music from "./music";
import * as windowKeys from "./window-keys";
import * as windowLayout from "./window-layout";
import * as windowShell from "./window-shell";

export const ui: Steps = {
  windowShell: windowShell.install,
  freeHands: freeHands.install,
  windowLayout: windowLayout.install,
  backStack: backStack.install, // around the drawing of the window
  windowKeys: windowKeys.install,
  lostPictures: lostPictures.install,
  holdToConfirm: holdToConfirm.install,
  guideHints: guideHints.install,
  bloodDrips: bloodDrips.install,
  hud: hud.install,
  hudTools: hudTools.install, // around the base HUD
  mapScreens: mapScreens.install,
  music: music.install,
  mainMenu: mainMenu.install,
  inbox: inbox.install,
  celebrations: celebrations.install,
};
