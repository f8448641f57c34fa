/** What all screens share. */

import type { Steps } from "../registry";
import * as bloodDrips from "./blood-drips";
import * as holdToConfirm from "./hold-to-confirm";
import * as hoverTexts from "./hover-texts";
import * as lostFonts from "./lost-fonts";
import * as lostPictures from "./lost-pictures";
import * as music from "./music";
import * as secondTaps from "./second-taps";
import * as backStack from "./windows/back-stack";
import * as celebrations from "./windows/celebrations";
import * as freeHands from "./windows/free-hands";
import * as guideHints from "./windows/guide-hints";
import * as windowKeys from "./windows/window-keys";
import * as windowLayout from "./windows/window-layout";
import * as windowShell from "./windows/window-shell";

/**
 * Each entry is a module's own install function, named here and not yet called. The place of
 * backStack matters: windowLayout assigns G.ui.modal outright, while backStack lays itself around
 * the modal it finds. Were backStack installed first, that assignment would replace its layer, and
 * windows would open without the one before them being put on the stack.
 */
export const ui: Steps = {
  windowShell: windowShell.install,
  freeHands: freeHands.install,
  windowLayout: windowLayout.install,
  backStack: backStack.install, // around the drawing of the window
  windowKeys: windowKeys.install,
  lostPictures: lostPictures.install,
  lostFonts: lostFonts.install,
  secondTaps: secondTaps.install,
  holdToConfirm: holdToConfirm.install,
  hoverTexts: hoverTexts.install,
  guideHints: guideHints.install,
  bloodDrips: bloodDrips.install,
  music: music.install,
  celebrations: celebrations.install,
};
