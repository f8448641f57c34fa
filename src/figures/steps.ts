/** How everybody looks. */

import type { Steps } from "../registry";
import * as addOns from "./add-ons";
import * as auras from "./auras";
import * as cosmeticCanvas from "./cosmetic-canvas";
import * as cosmeticStrokes from "./cosmetic-strokes";
import * as heroLook from "./hero-look";
import * as sprites from "./sprites";
import * as wardrobe from "./wardrobe";
import * as wingFlaps from "./wing-flaps";

/**
 * The functions are named here, not called. The step heroLook sets G.cosm to a new object, so a
 * step that adds to G.cosm must run after it, or what it added is lost.
 */
export const figures: Steps = {
  sprites: sprites.install,
  wingFlaps: wingFlaps.install,
  heroLook: heroLook.install,
  cosmeticCanvas: cosmeticCanvas.install,
  cosmeticStrokes: cosmeticStrokes.install,
  auras: auras.install,
  addOns: addOns.install,
  wardrobe: wardrobe.install,
};
