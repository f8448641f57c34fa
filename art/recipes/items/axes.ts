// Axes, and what else is swung from afar: whips, scythes, stranger things.

import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  DRAGON_BONE,
  EMBER,
  ICE,
  RED_STEEL,
  RUST,
  SILVER,
  WHITE_GOLD,
} from "./metals";

/**
 * Maps item keys to recipes by handing a model name, its shape options and a set of materials and
 * colours to aslant. The first argument is a bare name such as "ankh" when no options are needed,
 * or a pair of name and options. The calls run once, when the module loads, so importers share the
 * same recipe objects. The constants from ./metals must be ready by then, so that module should
 * not import this table back.
 */
export const axes: Recipes = {
  axe_1: aslant(["battleaxe", { edge: "hatchet", length: 0.42, size: 1.15 }], {
    blade: "stone #8a8698",
    trim: "leather #8a5a34",
    glow: "#a8845a",
  }),
  axe_2: aslant(["battleaxe", { edge: "hatchet", other: "hammer", length: 0.5, size: 1.15 }], {
    blade: RUST,
    trim: "iron",
    glow: "#8a94a8",
  }),
  axe_3: aslant(["battleaxe", { edge: "bearded", other: "spike", size: 1.2 }], {
    trim: "iron",
    glow: "#ff5a4a",
  }),
  axe_4: aslant(
    ["battleaxe", { edge: "broad", other: "broad", size: 1.15, top: "spike", inlay: "steel #5a6a8a" }],
    {
      blade: SILVER,
      glow: "#4ad0ff",
    },
  ),
  axe_5: aslant(["battleaxe", { edge: "winged", other: "spike", size: 1.2, inlay: "gold", top: "knob" }], {
    blade: BLUE_STEEL,
    glow: "#4af0ff",
    leather: "leather #2a2a5a",
  }),
  axe_6: aslant(["battleaxe", { edge: "jagged", other: "jagged", size: 1.12, top: "skull" }], {
    blade: DRAGON_BONE,
    trim: "horn #7a4a34",
    glow: "#ff6a2a",
    leather: "leather #5a2a24",
  }),
  axe_7: aslant(["battleaxe", { edge: "jagged", other: "spike", size: 1.2, inlay: EMBER, element: "fire" }], {
    blade: RED_STEEL,
    glow: "#ffb02a",
    shaft: "wood #4a2420",
  }),
  axe_8: aslant(
    ["battleaxe", { edge: "moon", other: "spike", size: 1.05, inlay: "gem #2a7ae0", element: "water" }],
    {
      blade: ICE,
      trim: SILVER,
      glow: "#2ab4ff",
      shaft: "wood #3a5a7a",
    },
  ),
  axe_9: aslant("lash", { whip: "leather #8a5030", trim: "gold" }),
  axe_10: aslant(["lash", { fire: true, barbs: 6 }], {
    whip: EMBER,
    trim: BLACK_STEEL,
    leather: "leather #4a1c1c",
  }),
  axe_11: aslant("ankh", { glow: "#2ad0c0", shaft: "wood #5a3a6a" }),
  axe_12: aslant("tentacle", { trim: "bronze" }),
  axe_13: aslant(["reaper", { hook: "scythe", low: -0.75, high: 0.5, ridge: BLACK_STEEL }], {
    blade: SILVER,
    glow: "#b060ff",
    shaft: "wood #4a3a4a",
  }),
  axe_14: aslant(["reaper", { hook: "scythe", low: -0.75, high: 0.5, ridge: EMBER, element: "fire" }], {
    blade: RED_STEEL,
    glow: "#ffd02a",
    trim: BLACK_STEEL,
    shaft: "wood #4a2420",
  }),
  axe_15: aslant(["battleaxe", { edge: "moon", other: "winged", size: 1.05, inlay: "gold", top: "spike" }], {
    blade: WHITE_GOLD,
    glow: "#ff5ac0",
    shaft: "wood #6a3a6a",
    leather: "leather #e0d4c0",
  }),
};
