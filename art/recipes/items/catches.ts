// What the Drowned Wharf is about.

import type { Recipes } from "../../sculptures";
import { upright } from "./metals";

/**
 * Gives four fish one shared model, told apart by kind and colours, plus a float with a model of
 * its own. Here trim is a bare colour, without a material name.
 */
export const catches: Recipes = {
  fish_carp: upright(["fresh", { kind: "carp" }], { glow: "#c8923a", accent: "#d86a2a" }),
  fish_tench: upright(["fresh", { kind: "tench" }], { glow: "#5a4a9a", accent: "#8a6ad0" }),
  fish_snapper: upright(["fresh", { kind: "snapper" }], { glow: "#d8283a", accent: "#ff8a5a" }),
  fish_pike: upright(["fresh", { kind: "pike" }], { glow: "#6a4a3a", accent: "#ff7a2a", trim: "#ff9a3a" }),
  float: upright("angleFloat", { accent: "#d82a2a" }),
};
