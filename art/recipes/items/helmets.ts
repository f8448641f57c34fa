// What covers a head: helmets for fighters, hoods and crowns for mages.

import type { Recipes } from "../../sculptures";
import {
  BLACK_STEEL,
  BLUE_STEEL,
  COPPER,
  DRAGON_BONE,
  ICE,
  RED_STEEL,
  RUST,
  SILVER,
  upright,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

/**
 * Holds two sets of upright recipes in one table, helmet_1 to helmet_16 and helmet_mage_1 to
 * helmet_mage_16. The first set is a single model, "helm", varied by face, crest and skull; the
 * second is shared among "cowl", "pointedHat", "diadem" and "tallMitre". Both prefixes begin with
 * helmet_, so a test for that start alone matches the mage pieces too.
 */
export const helmets: Recipes = {
  helmet_1: upright(["helm", { face: "open", band: true, ridge: true }], {
    metal: "leather #a06a3c",
    trim: "leather #6a4628",
  }),
  helmet_2: upright(["helm", { face: "open", nose: true, rivets: 10, skull: "pointed" }], {
    metal: RUST,
    trim: "iron",
  }),
  helmet_3: upright(["helm", { face: "open", brim: 0.2, ridge: true, band: false }], {
    metal: "iron",
    trim: "iron #7a8296",
  }),
  helmet_4: upright(["helm", { face: "cheeks", nose: true, skull: "pointed", rivets: 12 }], {
    metal: COPPER,
    trim: "bronze #8a5428",
  }),
  helmet_5: upright(["helm", { face: "slit", skull: "flat", nose: false, ridge: false }], {
    metal: "steel",
    trim: "bronze",
  }),
  helmet_6: upright(["helm", { face: "tee", crest: "comb" }], { metal: "bronze #d89a50", trim: "gold" }),
  helmet_7: upright(["helm", { face: "cheeks", crest: "horns", ridge: true, nose: true }], {
    metal: "iron #6a7084",
    trim: "gold",
  }),
  helmet_8: upright(["helm", { face: "beak", crest: "plume", gem: true }], {
    metal: SILVER,
    accent: "#3a6ad0",
    glow: "#4a9aff",
  }),
  helmet_9: upright(["helm", { face: "tee", crest: "fin", gem: true }], {
    metal: BLUE_STEEL,
    trim: ICE,
    glow: "#5ae0ff",
  }),
  helmet_10: upright(["helm", { face: "beak", crest: "flames", gem: true, eyes: "glow #ffb02a" }], {
    metal: RED_STEEL,
    trim: "gold",
    glow: "#ffb02a",
  }),
  helmet_11: upright(["helm", { face: "slit", crest: "spikes", skull: "ridged", gem: true }], {
    metal: BLUE_STEEL,
    trim: SILVER,
    glow: "#3ae0ff",
  }),
  helmet_12: upright(["helm", { face: "beak", crest: "swept", eyes: "glow #ff7a2a" }], {
    metal: DRAGON_BONE,
    trim: "horn #9a4a34",
    horn: "horn #9a4a34",
  }),
  helmet_13: upright(["helm", { face: "mask", crest: "ram", eyes: "glow #d04aff", gem: true }], {
    metal: BLACK_STEEL,
    trim: "steel #6a5a8a",
    horn: "horn #5a4a6a",
    glow: "#d04aff",
  }),
  helmet_14: upright(["helm", { face: "tee", crest: "wings", crests: ["halo"], gem: true }], {
    metal: WHITE_GOLD,
    wing: "feather #fff6e0",
    glow: "#5ad0ff",
  }),
  helmet_15: upright(["helm", { face: "mask", crest: "crown", gem: true, eyes: "glow #ff8aff" }], {
    metal: VIOLET_STEEL,
    trim: "gold",
    glow: "#ff6aff",
  }),
  helmet_16: upright(["helm", { face: "beak", crest: "wings", crests: ["fan"], gem: true, ridge: true }], {
    metal: WHITE_GOLD,
    wing: "feather #fff6e0",
    accent: "#f0a020",
    glow: "#ff5ac0",
  }),

  helmet_mage_1: upright(["cowl", { patches: 2, clasp: false, peak: 0.05 }], {
    cloth: "cloth #8a7458",
    trim: "cloth #6a5640",
    accent: "#a8503a",
  }),
  helmet_mage_2: upright(["pointedHat", { bent: 0.12, gem: false }], {
    cloth: "cloth #7a5a3a",
    trim: "leather #4a3020",
  }),
  helmet_mage_3: upright("cowl", { cloth: "cloth #3a6a4a", trim: "bronze", glow: "#8ae04a" }),
  helmet_mage_4: upright(["diadem", { tall: 0.06, points: 11, point: "balls", brow: "drop" }], {
    trim: SILVER,
    glow: "#4a9aff",
  }),
  helmet_mage_5: upright(
    ["diadem", { point: "leaves", points: 9, tall: 0.3, stones: "gem #4ac8f0", brow: "drop" }],
    {
      trim: SILVER,
      glow: "#2a9aff",
    },
  ),
  helmet_mage_6: upright(["pointedHat", { bent: 0.3, flames: "ember" }], {
    cloth: "cloth #a8281c",
    trim: "gold",
    glow: "#ffb02a",
  }),
  helmet_mage_7: upright(["cowl", { eyes: true, peak: 0.22 }], {
    cloth: "cloth #3c2a54",
    trim: "steel #6a5a8a",
    glow: "#d04aff",
  }),
  helmet_mage_8: upright(["diadem", { point: "tips", points: 9, tall: 0.34, cap: "cloth #8a1f3a" }], {
    glow: "#4ad07a",
  }),
  helmet_mage_9: upright(["pointedHat", { bent: 0.26, stars: 5 }], {
    cloth: "cloth #2c3a8a",
    trim: "gold",
    glow: "#ffe06a",
  }),
  helmet_mage_10: upright("tallMitre", { cloth: "cloth #7a2a8a", trim: "gold", glow: "#4ad8c8" }),
  helmet_mage_11: upright(["diadem", { point: "thorns", points: 11, tall: 0.36, fall: 0.1 }], {
    trim: BLACK_STEEL,
    glow: "#c83aff",
  }),
  helmet_mage_12: upright(["diadem", { point: "crystals", points: 7, tall: 0.36, stones: "gem #8adcff" }], {
    trim: SILVER,
    glow: "#2a8aff",
  }),
  helmet_mage_13: upright(["diadem", { point: "tips", points: 9, tall: 0.2, flames: "ember" }], {
    trim: RED_STEEL,
    glow: "#ffb02a",
  }),
  helmet_mage_14: upright(["tallMitre", { sun: true }], {
    cloth: "cloth #f4ead8",
    trim: "gold",
    glow: "#5ad0ff",
  }),
  helmet_mage_15: upright(
    [
      "diadem",
      {
        point: "wings",
        points: 8,
        tall: 0.42,
        brow: "moon",
        veil: { is: "cloth", colour: "#8a7ae0", soft: 0.2 },
      },
    ],
    { trim: SILVER, glow: "#bfa8ff" },
  ),
  helmet_mage_16: upright(
    ["diadem", { point: "rays", points: 13, tall: 0.5, brow: "star", cap: "cloth #a8307a" }],
    {
      glow: "#ffe06a",
    },
  ),
};
