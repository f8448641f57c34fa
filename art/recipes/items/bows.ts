// Bows and crossbows.

import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  DRAGON_BONE,
  EMBER,
  ICE,
  RED_STEEL,
  SILVER,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

/**
 * Builds recipes from two models, "bow" and "crossbow", under one run of bow_ keys, so the key
 * does not tell which model an entry uses. The options choose limbs, back and extras, while the
 * look names the surfaces they are made of. The numbers go from bow_13 straight to bow_15, so code
 * that walks them must not count on an unbroken run.
 */
export const bows: Recipes = {
  bow_1: aslant(["bow", { limb: "long", thick: 0.05, bands: 0 }], {
    shaft: "wood #a5764a",
    trim: "leather #6a4628",
  }),
  bow_2: aslant(["bow", { limb: "recurve", thick: 0.05 }], { shaft: "wood #7a4a2c", trim: "bronze" }),
  bow_3: aslant(["bow", { limb: "horn", thick: 0.055, bands: 3 }], {
    shaft: "horn",
    trim: "iron",
    leather: "leather #7a2a2a",
  }),
  bow_4: aslant("crossbow", { glow: "#ffa03a", trim: "iron" }),
  bow_5: aslant(["bow", { limb: "angular", thick: 0.055, back: "blades", bands: 1 }], {
    shaft: "steel",
    glow: "#4ad0ff",
  }),
  bow_6: aslant(["bow", { limb: "recurve", thick: 0.055, back: "feathers", gem: true, bands: 1 }], {
    shaft: "wood #4a6a3a",
    wing: "feather #e0d4b0",
    glow: "#6aff9a",
  }),
  bow_7: aslant(["crossbow", { bow: "recurve", stirrup: true }], {
    blade: "steel",
    shaft: "wood #6a3a24",
    glow: "#4a9aff",
    accent: "#2a5ac0",
  }),
  bow_8: aslant(["bow", { limb: "double", thick: 0.06, gem: true, bands: 3 }], {
    shaft: BLUE_STEEL,
    glow: "#4af0ff",
    leather: "leather #2a2a5a",
  }),
  bow_9: aslant(["bow", { limb: "recurve", thick: 0.06, gem: true, bands: 1, element: "water" }], {
    shaft: ICE,
    trim: SILVER,
    glow: "#2ab4ff",
    leather: "leather #24406a",
  }),
  bow_10: aslant(["bow", { limb: "horn", thick: 0.065, back: "thorns", gem: true, bands: 1 }], {
    shaft: DRAGON_BONE,
    trim: "horn #9a4a34",
    glow: "#ff6a2a",
    leather: "leather #5a2a24",
  }),
  bow_11: aslant(["bow", { limb: "double", thick: 0.055, back: "blades", gem: true, arrow: VIOLET_STEEL }], {
    shaft: VIOLET_STEEL,
    blade: SILVER,
    glow: "#ff7aff",
    accent: "#a040d0",
  }),
  bow_12: aslant(["crossbow", { bow: "wings", thick: 0.06, spikes: 2, stirrup: true }], {
    blade: DRAGON_BONE,
    shaft: "wood #5a2a24",
    trim: "gold",
    glow: "#ff6a2a",
  }),
  bow_13: aslant(["bow", { limb: "angular", thick: 0.06, gem: true, bands: 1, element: "fire" }], {
    shaft: RED_STEEL,
    glow: "#ffb02a",
    leather: "leather #4a1c1c",
  }),
  bow_15: aslant(["crossbow", { bow: "crescent", thick: 0.06, bolt: "gem #c45aff", element: "dark" }], {
    blade: BLACK_STEEL,
    shaft: "wood #3a2c44",
    trim: BLACK_STEEL,
    glow: "#c45aff",
    accent: "#8a3ac0",
  }),
  bow_16: aslant(["bow", { limb: "recurve", thick: 0.065, back: "feathers", gem: true, arrow: EMBER }], {
    shaft: WHITE_GOLD,
    wing: "feather #fff6e0",
    glow: "#ff5ac0",
    leather: "leather #6a3a6a",
    accent: "#ffd24a",
  }),
};
