// Daggers, claws and blades for the fist.

import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  EMBER,
  GREEN_STEEL,
  ICE,
  RED_STEEL,
  RUST,
  SILVER,
  upright,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

// biome-ignore format: the edge of a blade reads best in one line
export const daggers: Recipes = {
  dagger_1: aslant(["blade", { length: 0.5, edge: [[0, 0.06], [0.2, 0.09], [0.5, 0.07, 0.06], [0.56, 0.09, 0.06], [1, 0]], guard: "none", gem: false, pommel: "knob", grip: 0.22 }], { blade: "bone #d8c8a0" }),
  dagger_2: aslant(["blade", { length: 0.5, edge: [[0, 0.09], [0.6, 0.08], [1, 0]], guard: "collar", span: 0.13, gem: false }], { blade: RUST, trim: "iron" }),
  dagger_3: aslant(["blade", { length: 0.55, edge: [[0, 0.1], [1, 0]], core: "steel #c9d4e6", coreWide: 0.3, guard: "bar", span: 0.15, pommel: "ring" }], { trim: "bronze", glow: "#ff6a4a" }),
  dagger_4: aslant(["blade", { length: 0.66, edge: [[0, 0.035], [0.1, 0.055], [1, 0]], thick: 0.045, guard: "droop", span: 0.16, pommel: "gem" }], { blade: SILVER, glow: "#4ad07a", leather: "leather #24442c" }),
  dagger_5: aslant(["blade", { length: 0.62, edge: [[0, 0.13, 0.09], [0.12, 0.075], [0.7, 0.06], [1, 0]], wave: 0.042, waves: 3, guard: "none", grip: 0.2, pommel: "spike" }], { blade: SILVER, glow: "#ff4a5a", leather: "wood #5a2a1c" }),
  dagger_6: aslant(["blade", { length: 0.52, edge: [[0, 0.06], [0.55, 0.12], [1, 0]], core: "steel #3c5a9a", coreWide: 0.4, guard: "wings", span: 0.22 }], { blade: BLUE_STEEL, trim: "gold", glow: "#6ae8ff", leather: "leather #2a2a5a" }),
  dagger_7: upright(["twinBlades", { length: 0.62, bend: 0.06, edge: [[0, 0.06], [0.55, 0.09], [1, 0]], guard: "crescent", span: 0.12 }], { blade: SILVER, glow: "#ff5a8a" }),
  dagger_8: aslant(["blade", { length: 0.56, edge: [[0, 0.09], [0.16, 0.15], [0.26, 0.09], [0.6, 0.11], [1, 0]], core: BLACK_STEEL, coreWide: 0.5, runes: 3, guard: "horns", span: 0.16, pommel: "gem" }], { blade: VIOLET_STEEL, glow: "#ff48d8", leather: "leather #2c1a44" }),
  dagger_9: upright(["claws", { count: 3 }], { blade: "steel", metal: "bronze", glow: "#ff6a3a" }),
  dagger_10: upright(["claws", { count: 4, long: 0.7, curl: 0.3, wide: 0.046 }], { blade: GREEN_STEEL, metal: BLACK_STEEL, glow: "#8aff6a", leather: "leather #2c3a2c" }),
  dagger_11: aslant(["katar", { length: 0.62, edge: [[0, 0.15], [0.3, 0.1], [0.72, 0.09], [1, 0]], core: "steel #c9d4e6", coreWide: 0.3 }], { glow: "#ffb03a" }),
  dagger_12: aslant(["blade", { length: 0.58, edge: [[0, 0.08], [0.5, 0.1], [1, 0]], wave: 0.02, waves: 2, core: EMBER, guard: "horns", span: 0.14, element: "fire" }], { blade: RED_STEEL, glow: "#ffb02a", leather: "leather #4a1c1c" }),
  dagger_13: aslant(["blade", { length: 0.6, edge: [[0, 0.06], [0.2, 0.09], [1, 0]], core: "gold", coreWide: 0.34, guard: "bar", span: 0.18, pommel: "gem", element: "holy" }], { blade: WHITE_GOLD, glow: "#8ae0ff", leather: "leather #e0d4c0" }),
  dagger_14: aslant(["blade", { length: 0.56, bend: -0.1, edge: [[0, 0.07], [0.45, 0.11], [1, 0]], core: "gem #2a7ae0", guard: "crescent", span: 0.14, element: "water" }], { blade: ICE, trim: SILVER, glow: "#2ab4ff", leather: "leather #24406a" }),
  dagger_15: aslant(["blade", { length: 0.6, edge: [[0, 0.07], [0.2, 0.14, 0.08], [0.3, 0.07], [0.5, 0.07, 0.13], [0.6, 0.06], [1, 0]], core: "glow #a040ff", coreWide: 0.22, guard: "spikes", span: 0.17, pommel: "spike", element: "dark" }], { blade: BLACK_STEEL, trim: BLACK_STEEL, glow: "#c45aff", leather: "leather #2a1a34" }),
  dagger_16: aslant(["blade", { length: 0.6, edge: [[0, 0.07], [0.12, 0.13], [0.34, 0.06], [0.62, 0.12], [1, 0]], core: "glow #fff0b0", coreWide: 0.3, guard: "sun", span: 0.16, pommel: "gem" }], { blade: WHITE_GOLD, glow: "#ff6ac0", leather: "leather #6a3a6a" }),
};
