// Swords: greatswords, pole arms, and the blades that rise from a wooden one to the last harvest's.

import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  DRAGON_BONE,
  EMBER,
  ICE,
  OLD_WOOD,
  RED_STEEL,
  RUST,
  SILVER,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

// biome-ignore format: the edge of a blade reads best in one line
export const swords: Recipes = {
  // Greatswords
  sword_1: aslant(["blade", { length: 1.15, edge: [[0, 0.1], [0.84, 0.1], [1, 0]], core: "iron", span: 0.27, grip: 0.34 }], { glow: "#c8d4e8", trim: "iron" }),
  sword_2: aslant(["blade", { length: 1.15, edge: [[0, 0.07], [0.13, 0.07], [0.17, 0.2], [0.23, 0.1], [0.86, 0.12], [1, 0]], guard: "droop", span: 0.28, grip: 0.34, core: SILVER, coreWide: 0.3 }], { glow: "#4fb8ff" }),
  sword_3: aslant(["blade", { length: 1.15, edge: [[0, 0.1], [0.85, 0.085], [1, 0]], wave: 0.03, waves: 4, guard: "horns", span: 0.24, grip: 0.32, pommel: "ring" }], { blade: SILVER, glow: "#ff5a3a" }),
  sword_4: aslant(["blade", { length: 1.1, edge: [[0, 0.09], [0.1, 0.15], [0.72, 0.19], [0.9, 0.19], [1, 0.05]], core: BLACK_STEEL, coreWide: 0.5, runes: 5, guard: "spikes", span: 0.28, grip: 0.32, pommel: "gem" }], { blade: BLUE_STEEL, glow: "#20c8ff" }),
  sword_5: aslant(["blade", { length: 1.1, edge: [[0, 0.1], [0.12, 0.21], [0.2, 0.12], [0.38, 0.2], [0.46, 0.12], [0.62, 0.18], [0.7, 0.11], [0.84, 0.13], [1, 0]], core: EMBER, coreWide: 0.22, guard: "horns", span: 0.3, grip: 0.32, pommel: "spike" }], { blade: DRAGON_BONE, trim: "horn #6a4030", glow: "#ff7a2a" }),
  // Pole arms
  sword_6: aslant(["polearm", { head: "glaive" }], { glow: "#5ad08a" }),
  sword_7: aslant(["polearm", { head: "pike" }], { glow: "#ff5a4a", accent: "#c02634" }),
  sword_8: aslant(["polearm", { head: "halberd" }], { glow: "#4fb8ff" }),

  sword_16: aslant(["blade", { length: 0.8, edge: [[0, 0.085], [0.86, 0.085], [1, 0.03]], thick: 0.045, guard: "collar", span: 0.15, gem: false, pommel: "knob" }], { blade: OLD_WOOD, trim: "wood #6a4628" }),
  sword_17: aslant(["blade", { length: 0.75, edge: [[0, 0.085], [0.3, 0.08], [0.34, 0.05, 0.08], [0.4, 0.08], [0.6, 0.075], [0.64, 0.075, 0.05], [0.7, 0.075], [0.82, 0.07], [1, 0]], guard: "bar", span: 0.15, gem: false }], { blade: RUST, trim: "iron" }),
  sword_18: aslant(["blade", { length: 0.78, edge: [[0, 0.1], [0.25, 0.085], [0.62, 0.12], [1, 0]], core: "bronze #e0a860", coreWide: 0.16, guard: "crescent", span: 0.17, pommel: "ball" }], { blade: "bronze", trim: "bronze #8a5428", glow: "#ffb84a" }),
  sword_19: aslant(["blade", { length: 0.95, edge: [[0, 0.095], [0.8, 0.08], [1, 0]], core: "iron #7a8296", coreWide: 0.34, coreLong: 0.7, guard: "bar", span: 0.23 }], { trim: "steel", glow: "#ff4a4a", leather: "leather #7a2a2a" }),
  sword_20: aslant(["blade", { length: 1.12, edge: [[0, 0.05], [0.3, 0.04], [1, 0]], thick: 0.036, guard: "basket", span: 0.17, grip: 0.24 }], { blade: SILVER, glow: "#4a8aff" }),
  sword_21: aslant(["blade", { length: 0.95, bend: 0.22, edge: [[0, 0.07], [0.35, 0.075], [0.66, 0.14, 0.09], [0.76, 0.15, 0.085], [1, 0]], guard: "droop", span: 0.17, pommel: "ball" }], { blade: SILVER, glow: "#3ad0b0", leather: "leather #2a5a6a" }),
  sword_22: aslant(["blade", { length: 1.05, bend: 0.13, edge: [[0, 0.055], [0.9, 0.05], [1, 0, 0.02]], core: "steel #5a6278", coreWide: 0.42, coreLong: 0.97, guard: "disc", span: 0.1, grip: 0.34, pommel: "knob", gem: false }], { blade: SILVER, leather: "leather #7a1a30", trim: "gold" }),
  sword_23: aslant(["blade", { length: 0.95, edge: [[0, 0.09], [0.8, 0.07], [1, 0]], wave: 0.03, waves: 2, core: EMBER, coreWide: 0.45, guard: "horns", span: 0.18, element: "fire" }], { blade: RED_STEEL, glow: "#ffb02a", leather: "leather #4a1c1c" }),
  sword_24: aslant(["blade", { length: 0.95, edge: [[0, 0.08], [0.2, 0.1], [0.55, 0.075], [0.75, 0.1], [1, 0]], core: "gem #2a7ae0", coreWide: 0.4, guard: "crescent", span: 0.18, pommel: "gem", element: "water" }], { blade: ICE, trim: SILVER, glow: "#2ab4ff", leather: "leather #24406a" }),
  sword_25: aslant(["blade", { length: 1, edge: [[0, 0.08], [0.3, 0.02, 0.14], [0.34, 0.13, 0.04], [0.62, 0, 0.12], [0.66, 0.11, 0.02], [1, 0]], core: "glow #e8dcff", coreWide: 0.28, guard: "spikes", span: 0.22, element: "lightning" }], { blade: VIOLET_STEEL, glow: "#d8c8ff", leather: "leather #3a2a5a" }),
  sword_26: aslant(["blade", { length: 0.98, edge: [[0, 0.12], [0.08, 0.1], [0.78, 0.1], [1, 0]], core: "steel #3c5a9a", coreWide: 0.52, runes: 5, guard: "crescent", span: 0.22, pommel: "gem" }], { blade: BLUE_STEEL, trim: SILVER, glow: "#20d0ff", leather: "leather #2a2a5a" }),
  sword_27: aslant(["blade", { length: 0.95, edge: [[0, 0.08], [0.14, 0.14, 0.08], [0.24, 0.07], [0.42, 0.13, 0.08], [0.52, 0.07], [0.7, 0.11, 0.07], [0.78, 0.06], [1, 0]], bend: -0.16, core: "scales #b8402a", coreWide: 0.34, guard: "crescent", span: 0.2, pommel: "spike" }], { blade: DRAGON_BONE, trim: "horn #9a4a34", glow: "#ff5a2a", leather: "leather #5a2a24" }),
  sword_28: aslant(["blade", { length: 1, edge: [[0, 0.08], [0.1, 0.1], [0.75, 0.08], [1, 0]], core: "gold", coreWide: 0.34, guard: "wings", span: 0.27, element: "holy" }], { blade: WHITE_GOLD, wing: "feather #fff6e0", glow: "#8ae0ff", leather: "leather #e0d4c0" }),
  sword_29: aslant(["blade", { length: 1.02, edge: [[0, 0.1], [0.12, 0.17], [0.2, 0.09], [0.72, 0.12], [0.8, 0.16], [1, 0]], core: "gem #c060ff", coreWide: 0.4, guard: "sun", span: 0.2, pommel: "gem" }], { blade: VIOLET_STEEL, glow: "#ff8aff", leather: "leather #2c1a44" }),
  sword_30: aslant(["blade", { length: 1, edge: [[0, 0.08], [0.16, 0.17, 0.1], [0.22, 0.08], [0.4, 0.09, 0.16], [0.46, 0.08], [0.64, 0.14, 0.07], [0.7, 0.06], [1, 0]], core: "glow #a040ff", coreWide: 0.18, guard: "spikes", span: 0.24, pommel: "spike", element: "dark" }], { blade: BLACK_STEEL, trim: BLACK_STEEL, glow: "#c45aff", leather: "leather #2a1a34" }),
  sword_31: aslant(["reaper", { ridge: "gold" }], { blade: WHITE_GOLD, glow: "#ff5ac0", leather: "leather #6a3a6a" }),
};
