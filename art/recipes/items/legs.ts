// Trousers and greaves.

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
 * Draws all sixteen pieces from one model, "leggings", so they differ just in options and look.
 * Each entry names a shin and a knee; thigh, skirt, boot and the rest are added where wanted. The
 * first three are soft wear: they switch cuffs off and set no metal, while legs_4 onwards all do.
 */
export const legs: Recipes = {
  legs_1: upright(["leggings", { shin: "bare", knee: "none", cuffs: false, patches: 3 }], {
    under: "cloth #a08460",
    accent: "#a8503a",
    trim: "iron",
  }),
  legs_2: upright(["leggings", { shin: "wraps", knee: "none", cuffs: false, skirt: "cloth" }], {
    under: "cloth #7a6a50",
    cloth: "cloth #6a7a4a",
    trim: "iron",
  }),
  legs_3: upright(["leggings", { shin: "wraps", thigh: "puffed", knee: "cap", cuffs: false }], {
    under: "cloth #8a2f34",
    trim: "leather #a06a3c",
  }),
  legs_4: upright(["leggings", { shin: "plate", knee: "cap", skirt: "fur" }], {
    under: "cloth #5a4a3a",
    metal: RUST,
    trim: "iron",
    fur: "fur #8a7458",
  }),
  legs_5: upright(["leggings", { shin: "ridged", knee: "none", skirt: "strips" }], {
    under: "cloth #d8c8a8",
    metal: "bronze #d89a50",
    trim: "bronze #8a5428",
    leather: "leather #8a2a2a",
  }),
  legs_6: upright(["leggings", { shin: "plate", thigh: "plate", knee: "cap" }], {
    metal: "iron #7a8296",
    trim: "steel",
  }),
  legs_7: upright(["leggings", { shin: "ridged", thigh: "plate", knee: "spike", skirt: "tassets" }], {
    metal: "steel",
    trim: "gold",
  }),
  legs_8: upright(["leggings", { shin: "scales", thigh: "scales", knee: "fan", boot: "pointed" }], {
    metal: GREEN_STEEL,
    trim: "gold",
  }),
  legs_9: upright(["leggings", { shin: "ridged", thigh: "cloth", knee: "fan", skirt: "tabard", gem: true }], {
    under: "cloth #2a3a6a",
    metal: SILVER,
    tabard: "cloth #2a5ab0",
    glow: "#4a9aff",
  }),
  legs_10: upright(
    ["leggings", { shin: "plate", thigh: "puffed", knee: "wing", boot: "pointed", gem: true }],
    {
      under: "cloth #5a3a9a",
      metal: VIOLET_STEEL,
      trim: "gold",
      glow: "#ff6aff",
    },
  ),
  legs_11: upright(
    ["leggings", { shin: "ridged", thigh: "plate", knee: "spike", gem: true, element: "fire" }],
    {
      metal: RED_STEEL,
      trim: "gold",
      glow: "#ffb02a",
    },
  ),
  legs_12: upright(
    ["leggings", { shin: "ridged", thigh: "cloth", knee: "skull", skirt: "fur", boot: "claws" }],
    {
      under: "leather #6a2a24",
      metal: DRAGON_BONE,
      trim: "bone #e8dab4",
      fur: "fur #8a4a34",
    },
  ),
  legs_13: upright(
    ["leggings", { shin: "scales", thigh: "plate", knee: "fan", gem: true, element: "water" }],
    {
      metal: BLUE_STEEL,
      trim: ICE,
      glow: "#3ac8ff",
    },
  ),
  legs_14: upright(
    [
      "leggings",
      { shin: "ridged", thigh: "plate", knee: "wing", skirt: "tabard", boot: "winged", gem: true },
    ],
    {
      metal: WHITE_GOLD,
      tabard: "cloth #f4ead8",
      wing: "feather #fff6e0",
      glow: "#5ad0ff",
    },
  ),
  legs_15: upright(
    [
      "leggings",
      { shin: "ridged", thigh: "plate", knee: "spike", boot: "claws", gem: true, element: "dark" },
    ],
    {
      metal: BLACK_STEEL,
      trim: "steel #6a5a8a",
      glow: "#d04aff",
    },
  ),
  legs_16: upright(
    [
      "leggings",
      { shin: "plate", thigh: "plate", knee: "wing", skirt: "tassets", boot: "winged", gem: true },
    ],
    {
      metal: WHITE_GOLD,
      wing: "gold",
      glow: "#ff5ac0",
    },
  ),
};
