// What covers a body: plate for fighters, robes for mages, leather for thieves.

import type { Recipes } from "../../sculptures";
import {
  BLACK_STEEL,
  BLUE_STEEL,
  DRAGON_BONE,
  GREEN_STEEL,
  ICE,
  RED_STEEL,
  RUST,
  SILVER,
  upright,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

/**
 * Lists the body armour as plain data: sixteen warrior pieces built on "cuirass", eight mage robes
 * on "gown" and eight thief jackets on "jerkin". Each entry hands upright a shape, either a bare
 * name or a pair of name and options, and then the materials by role. A role is a slot and not a
 * substance: the "metal" of armor_warrior_1 is cloth. Glow takes a bare colour, where the other
 * roles name a material. A cuirass has its cape among the options, a gown among the materials. The
 * constants from metals are shared, so changing SILVER alters pieces of all three classes.
 */
export const armours: Recipes = {
  armor_warrior_1: upright(
    ["cuirass", { chest: "round", shoulders: "sleeves", skirt: "strips", sign: "straps", hem: false }],
    { metal: "cloth #c0a478", under: "cloth #8a7a60", trim: "iron", leather: "leather #6a4628" },
  ),
  armor_warrior_2: upright(
    ["cuirass", { chest: "round", shoulders: "balls", skirt: "strips", sign: "none", studs: 12, hem: false }],
    { metal: "leather #8a5a34", trim: "iron #9aa4b8", leather: "leather #5a3a24" },
  ),
  armor_warrior_3: upright(
    ["cuirass", { chest: "plate", shoulders: "fur", skirt: "strips", sign: "straps", hem: false }],
    {
      metal: RUST,
      trim: "iron",
      fur: "fur #8a7458",
    },
  ),
  armor_warrior_4: upright(
    ["cuirass", { chest: "muscles", shoulders: "layers", skirt: "strips", sign: "none" }],
    {
      metal: "bronze #d89a50",
      trim: "bronze #8a5428",
      leather: "leather #8a2a2a",
    },
  ),
  armor_warrior_5: upright(
    ["cuirass", { chest: "round", shoulders: "balls", skirt: "cloth", sign: "cross" }],
    {
      metal: "iron #7a8296",
      cloth: "cloth #a02a34",
      trim: "steel",
    },
  ),
  armor_warrior_6: upright(
    ["cuirass", { chest: "keel", shoulders: "blocks", skirt: "rings", sign: "none" }],
    {
      metal: "steel",
      trim: "gold",
    },
  ),
  armor_warrior_7: upright(
    ["cuirass", { chest: "keel", shoulders: "layers", skirt: "points", cape: "cloth #2a5ab0" }],
    {
      metal: SILVER,
      glow: "#4a9aff",
    },
  ),
  armor_warrior_8: upright(["cuirass", { chest: "plate", shoulders: "fins", skirt: "points", sign: "gem" }], {
    metal: GREEN_STEEL,
    trim: "gold",
    glow: "#8aff6a",
  }),
  armor_warrior_9: upright(
    ["cuirass", { chest: "keel", shoulders: "blocks", skirt: "points", sign: "rune", collar: 0.1 }],
    {
      metal: BLUE_STEEL,
      trim: SILVER,
      glow: "#3ae0ff",
    },
  ),
  armor_warrior_10: upright(
    ["cuirass", { chest: "muscles", shoulders: "spikes", skirt: "points", sign: "eye" }],
    {
      metal: VIOLET_STEEL,
      trim: "gold",
      glow: "#ff6aff",
    },
  ),
  armor_warrior_11: upright(
    ["cuirass", { chest: "plate", shoulders: "spikes", skirt: "points", sign: "flame", element: "fire" }],
    { metal: RED_STEEL, trim: "gold", glow: "#ffb02a" },
  ),
  armor_warrior_12: upright(
    ["cuirass", { chest: "muscles", shoulders: "skulls", skirt: "strips", sign: "straps" }],
    {
      metal: DRAGON_BONE,
      trim: "horn #9a4a34",
      leather: "leather #6a2a24",
    },
  ),
  armor_warrior_13: upright(
    ["cuirass", { chest: "keel", shoulders: "fins", skirt: "rings", sign: "gem", element: "water" }],
    { metal: BLUE_STEEL, trim: ICE, glow: "#3ac8ff" },
  ),
  armor_warrior_14: upright(
    ["cuirass", { chest: "keel", shoulders: "wings", skirt: "cloth", sign: "sun", cape: "cloth #f4ead8" }],
    { metal: WHITE_GOLD, cloth: "cloth #f4ead8", wing: "feather #fff6e0", glow: "#5ad0ff" },
  ),
  armor_warrior_15: upright(
    [
      "cuirass",
      { chest: "muscles", shoulders: "spikes", skirt: "points", sign: "eye", collar: 0.12, element: "dark" },
    ],
    { metal: BLACK_STEEL, trim: "steel #6a5a8a", horn: "horn #5a4a6a", glow: "#d04aff" },
  ),
  armor_warrior_16: upright(
    [
      "cuirass",
      {
        chest: "plate",
        shoulders: "wings",
        skirt: "points",
        sign: "sun",
        collar: 0.12,
        cape: "cloth #a8307a",
      },
    ],
    { metal: WHITE_GOLD, wing: "gold", glow: "#ff5ac0" },
  ),

  armor_mage_1: upright(["gown", { patches: 2, stole: false, ragged: 0.12 }], {
    cloth: "cloth #9a8464",
    trim: "cloth #6a5640",
    accent: "#a8503a",
    glow: "#c8a86a",
  }),
  armor_mage_2: upright(["gown", { mantle: "cloth" }], {
    cloth: "cloth #3a6ab0",
    trim: "cloth #e0d4b0",
    cape: "cloth #2a4a8a",
    stole: "cloth #e0d4b0",
    glow: "#4ad0ff",
  }),
  armor_mage_3: upright(["gown", { mantle: "points", sleeve: 0.2, element: "fire" }], {
    cloth: "cloth #b8301c",
    wing: "cloth #ffa02a",
    glow: "#ffb02a",
  }),
  armor_mage_4: upright(["gown", { mantle: "cloth", sleeve: 0.2, element: "water" }], {
    cloth: "cloth #2a9ac8",
    trim: SILVER,
    cape: "cloth #bfeaf4",
    stole: "cloth #e4f8ff",
    glow: "#2a9aff",
  }),
  armor_mage_5: upright(["gown", { hood: true, mantle: "feathers", ragged: 0.14, element: "dark" }], {
    cloth: "cloth #3c2a54",
    wing: "feather #2a2038",
    trim: "steel #6a5a8a",
    stole: "cloth #7a2ab0",
    glow: "#d04aff",
  }),
  armor_mage_6: upright(["gown", { hood: true, stars: 6 }], {
    cloth: "cloth #3a2c8a",
    trim: "gold",
    glow: "#ffe06a",
  }),
  armor_mage_7: upright(["gown", { mantle: "cloth", sleeve: 0.2, sign: "sun" }], {
    cloth: "cloth #f4ead8",
    cape: "cloth #ffd86a",
    trim: "gold",
    glow: "#5ad0ff",
  }),
  armor_mage_8: upright(["gown", { mantle: "feathers", sleeve: 0.22, sign: "gem", stars: 6 }], {
    cloth: "cloth #a8307a",
    wing: WHITE_GOLD,
    trim: "gold",
    glow: "#ffe06a",
  }),

  armor_thief_1: upright("jerkin", { cloth: "leather #a8794a", trim: "iron" }),
  armor_thief_2: upright(["jerkin", { front: "buckles", sleeves: "short" }], {
    cloth: "leather #7a4a2c",
    under: "cloth #b09468",
    trim: "bronze",
    boots: "leather #4a3020",
  }),
  armor_thief_3: upright(["jerkin", { front: "straps", hood: true, tails: 0.4 }], {
    cloth: "leather #42325a",
    trim: "steel #6a5a8a",
    boots: "leather #2a2038",
  }),
  armor_thief_4: upright(["jerkin", { front: "straps", fur: true, sleeves: "pads" }], {
    cloth: "leather #5a6a3a",
    metal: "leather #8a5a34",
    trim: "steel",
    boots: "leather #4a3020",
  }),
  armor_thief_5: upright(["jerkin", { front: "buckles", scarf: "cloth #c02634", hood: true, tails: 0.38 }], {
    cloth: "leather #3a4a6a",
    trim: SILVER,
    boots: "leather #2a2c44",
  }),
  armor_thief_6: upright(["jerkin", { front: "scales", sleeves: "pads" }], {
    cloth: "leather #2c5a4a",
    metal: GREEN_STEEL,
    trim: "gold",
  }),
  armor_thief_7: upright(["jerkin", { front: "gem", sleeves: "feathers", tails: 0.42 }], {
    cloth: "leather #4a3a8a",
    wing: "feather #6a8ae0",
    trim: SILVER,
    glow: "#5ae0ff",
  }),
  armor_thief_8: upright(
    ["jerkin", { front: "gem", sleeves: "feathers", scarf: "cloth #a8307a", tails: 0.42 }],
    {
      cloth: "leather #f0e0c0",
      wing: "gold",
      trim: "gold",
      glow: "#ff5ac0",
    },
  ),
};
