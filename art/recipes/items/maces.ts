// Maces, hammers and flails.

import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  EMBER,
  ICE,
  RED_STEEL,
  RUST,
  SILVER,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

/**
 * Each entry turns a key into a finished recipe when the module loads, and nothing is built later.
 * The first argument picks the shape, either a bare name or a pair of name and options, and the
 * second gives the paints. In `mace_9` the star head and the water element go into `thing`, while
 * ICE and the blue glow go into `look`. Element and glow are set apart from each other: `mace_8`
 * has fire but no glow, `mace_2` a glow but no element. Paints such as SILVER are shared objects,
 * so changing one in place would recolour other gear too. The keys skip 12, so don't count entries
 * to find the last number.
 */
export const maces: Recipes = {
  mace_1: aslant(["cudgel", { head: "knots", length: 0.52, size: 1.1 }], { trim: "iron" }),
  mace_2: aslant(["cudgel", { head: "hammer", size: 1.15 }], {
    blade: "iron",
    trim: "bronze",
    glow: "#ffa03a",
  }),
  mace_3: aslant("flail", { blade: "iron", trim: "steel" }),
  mace_4: aslant(["cudgel", { head: "flanges", size: 1.15 }], { blade: RUST, trim: "iron" }),
  mace_5: aslant(["cudgel", { head: "thorns", size: 1.1 }], { trim: SILVER }),
  mace_6: aslant(["cudgel", { head: "flanges", size: 1.3 }], {
    blade: BLUE_STEEL,
    trim: "gold",
    leather: "leather #2a2a5a",
  }),
  mace_7: aslant(["flail", { head: "sun", element: "holy" }], {
    blade: WHITE_GOLD,
    glow: "#ffd24a",
    leather: "leather #e0d4c0",
  }),
  mace_8: aslant(["cudgel", { head: "thorns", size: 1.15, element: "fire" }], {
    blade: EMBER,
    trim: BLACK_STEEL,
    shaft: "wood #4a2420",
  }),
  mace_9: aslant(["cudgel", { head: "star", size: 1.05, element: "water" }], {
    blade: ICE,
    trim: SILVER,
    glow: "#3aa8ff",
    shaft: "wood #3a5a7a",
  }),
  mace_10: aslant(["cudgel", { head: "star", size: 1.2 }], {
    trim: "gold",
    glow: "#b05aff",
    shaft: "wood #4a3a5a",
    leather: "leather #2c1a44",
  }),
  mace_11: aslant(["cudgel", { head: "maul", size: 1.15 }], { glow: "#4ae0ff", trim: "gold" }),
  mace_13: aslant(["cudgel", { head: "flanges", size: 1.15, element: "fire" }], {
    blade: RED_STEEL,
    glow: "#ffb02a",
    leather: "leather #4a1c1c",
  }),
  mace_14: aslant(["cudgel", { head: "hammer", size: 1.1, element: "holy" }], {
    blade: WHITE_GOLD,
    glow: "#5ad0ff",
    shaft: "wood #8a5a7a",
    leather: "leather #e0d4c0",
  }),
  mace_15: aslant(["cudgel", { head: "skull", size: 1.2, element: "dark" }], {
    glow: "#d04aff",
    trim: BLACK_STEEL,
    shaft: "wood #3a2c44",
    horn: "horn #4a3a5a",
  }),
  mace_16: aslant(["cudgel", { head: "pick", size: 1.05, element: "lightning" }], {
    blade: VIOLET_STEEL,
    glow: "#e0d0ff",
    leather: "leather #3a2a5a",
  }),
};
