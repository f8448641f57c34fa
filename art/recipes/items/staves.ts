// Staves, wands and a lyre.

import type { Recipes } from "../../sculptures";
import { aslant, BLACK_STEEL, BLUE_STEEL, ICE, RED_STEEL, SILVER, upright, WHITE_GOLD } from "./metals";

/**
 * These recipes nearly all share one shape, "rod", and differ in its head, measures and paints;
 * the lyre alone stands upright. The word `shaft` has two meanings, depending on the argument it
 * is in. Among the rod's options it names a form, such as "gnarled", "banded" or "twisted"; in the
 * look it is a paint. `staff_6` uses both: a twisted shaft painted with ICE. `staff_11` gives a
 * paint but no form, which leaves the form to the builder. `low`, `thick` and `size` are given
 * only where a staff departs from what the builder does by itself. The keys skip 14.
 */
export const staves: Recipes = {
  staff_1: aslant(["rod", { head: "roots", shaft: "gnarled" }], { glow: "#8ad04a" }),
  staff_2: aslant(["rod", { head: "bud", low: 0.55, thick: 0.034, shaft: "gnarled" }], {
    glow: "#ffc83a",
    trim: "leaf",
  }),
  staff_3: aslant(["rod", { head: "thorn", low: 0.6, thick: 0.036, shaft: "gnarled" }], {
    metal: BLACK_STEEL,
    trim: BLACK_STEEL,
    shaft: "wood #3a2c44",
    glow: "#d04aff",
  }),
  staff_4: upright("lyre", { glow: "#4ad0ff" }),
  staff_5: aslant(["rod", { head: "crook", shaft: "banded" }], { trim: "bronze", glow: "#4ad07a" }),
  staff_6: aslant(["rod", { head: "crystal", low: 0.55, thick: 0.036, shaft: "twisted" }], {
    shaft: ICE,
    trim: SILVER,
    glow: "#3aa8ff",
  }),
  staff_7: aslant(["rod", { head: "star", low: 0.6, thick: 0.034, shaft: "banded" }], {
    shaft: SILVER,
    glow: "#ffd83a",
  }),
  staff_8: aslant(["rod", { head: "brazier", shaft: "banded" }], { metal: "iron", shaft: "wood #5a2a20" }),
  staff_9: aslant(["rod", { head: "moon", shaft: "twisted" }], {
    trim: BLACK_STEEL,
    shaft: "wood #4a3a5a",
    glow: "#c04aff",
  }),
  staff_10: aslant(["rod", { head: "shell", shaft: "twisted" }], {
    metal: "marble #bfe8f4",
    trim: SILVER,
    shaft: "wood #4a7a9a",
    glow: "#2a9aff",
  }),
  staff_11: aslant(["rod", { head: "claw", size: 0.75, low: 0.5, thick: 0.036, element: "fire" }], {
    metal: RED_STEEL,
    shaft: "wood #4a2420",
    glow: "#ff9a2a",
  }),
  staff_12: aslant(["rod", { head: "wings", low: 0.6, thick: 0.036, shaft: "twisted" }], {
    shaft: WHITE_GOLD,
    wing: "feather #fff6e0",
    glow: "#ff6ac8",
  }),
  staff_13: aslant(["rod", { head: "claw", shaft: "twisted" }], {
    metal: "horn #c8583a",
    shaft: RED_STEEL,
    glow: "#ff8a1a",
  }),
  staff_15: aslant(["rod", { head: "rings", shaft: "banded" }], { shaft: BLUE_STEEL, glow: "#3ae0ff" }),
  staff_16: aslant(["rod", { head: "sun", shaft: "twisted" }], { shaft: WHITE_GOLD, glow: "#ff7ac8" }),
};
