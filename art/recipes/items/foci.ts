// What mages hold in the other hand.

import type { Recipes } from "../../sculptures";
import { BLACK_STEEL, RED_STEEL, SILVER, upright, WHITE_GOLD } from "./metals";

/**
 * Makes upright recipes from three models: books use "tome", most other pieces use "focus" with a
 * kind, and the sigil uses "seal". A book's cover material goes in cloth even when it is leather,
 * as in focus_1 and focus_6. The two orbs, focus_12 and focus_13, carry their main material in
 * metal, where the other kinds use trim; they differ in element, metal and glow. focus_3 passes no
 * kind and so takes the model's own default. The numbers skip from focus_10 to focus_12.
 */
export const foci: Recipes = {
  focus_1: upright(["tome", { corners: false, clasps: 1 }], {
    cloth: "leather #8a5a34",
    trim: "bronze",
  }),
  focus_2: upright(["focus", { kind: "charm" }], { glow: "#4ad08a" }),
  focus_3: upright("focus", { trim: "bronze", glow: "#7ab8e8" }),
  focus_4: upright(["focus", { kind: "hourglass" }], { trim: "wood #9a5a34", glow: "#ffc04a" }),
  focus_5: upright(["tome", { cover: "moon", ribbon: "#e0c05a" }], {
    cloth: "cloth #2a4a9a",
    trim: SILVER,
    glow: "#7ae0ff",
  }),
  focus_6: upright(["tome", { cover: "eye", clasps: 2, ribbon: "#2a1a34" }], {
    cloth: "leather #7a1a30",
    trim: "gold",
    glow: "#ffb02a",
  }),
  focus_7: upright(["focus", { kind: "prism" }], { trim: SILVER, glow: "#5ad8c8" }),
  focus_8: upright(["focus", { kind: "eye" }], { trim: "gold", glow: "#3a9aff" }),
  focus_9: upright(["focus", { kind: "spheres" }], { trim: "gold", glow: "#ffb02a", accent: "#4ac8ff" }),
  focus_10: upright(["focus", { kind: "heart" }], { trim: "gold", glow: "#e04aa8" }),
  focus_12: upright(["focus", { kind: "orb", element: "water" }], { metal: SILVER, glow: "#2a9aff" }),
  focus_13: upright(["focus", { kind: "orb", element: "fire" }], { metal: RED_STEEL, glow: "#ff8a2a" }),
  focus_14: upright(["tome", { cover: "sun", clasps: 2, ribbon: "#ff5ac0" }], {
    cloth: "cloth #f4ead8",
    trim: "gold",
    glow: "#ff6ac8",
  }),
  focus_15: upright(["focus", { kind: "skull", element: "dark" }], { trim: BLACK_STEEL, glow: "#d04aff" }),
  focus_16: upright(["focus", { kind: "star" }], { trim: "gold", wing: WHITE_GOLD, glow: "#ffc83a" }),
  sigil_1: upright("seal", { metal: "iron #4a4870", trim: "gold", glow: "#a07aff" }),
};
