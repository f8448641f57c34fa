// What gear is made of, from the first day to the last, and short forms for its recipes.

import type { Look } from "../../kit/look";
import type { ThingPiece } from "../../kit/pieces";
import type { Paint } from "../../sculptor/materials";
import type { Recipe } from "../../sculptures";

export const OLD_WOOD: Paint = "wood #a5764a";
export const RUST: Paint = { is: "iron", colour: "#8a6a58" };
export const COPPER: Paint = { is: "bronze", colour: "#c27a4a" };
export const SILVER: Paint = { is: "steel", colour: "#d4e0f4", dark: "#46527c" };
export const BLUE_STEEL: Paint = { is: "steel", colour: "#6f8fc8", dark: "#1c2858" };
export const BLACK_STEEL: Paint = { is: "steel", colour: "#6e68a0", dark: "#1c1636" };
export const RED_STEEL: Paint = { is: "steel", colour: "#c8584a", dark: "#4a1018" };
export const GREEN_STEEL: Paint = { is: "steel", colour: "#5aa890", dark: "#123c40" };
export const VIOLET_STEEL: Paint = { is: "steel", colour: "#8a68c8", dark: "#28124e" };
export const DRAGON_BONE: Paint = { is: "bone", colour: "#f0e2c0", shine: 0.5 };
export const WHITE_GOLD: Paint = { is: "steel", colour: "#ffe196", dark: "#a8682a" };
export const ICE: Paint = { is: "gem", colour: "#8adcff", glow: 0.2 };
export const EMBER: Paint = { is: "gem", colour: "#ff7a2a", glow: 0.5 };

/** A long thing lies aslant, its point at the upper right. */
export const aslant = (thing: ThingPiece, look?: Partial<Look>): Recipe => ({
  builder: "item",
  thing,
  look,
  view: "aslant",
});

/** Everything else stands or hangs, turned a little. */
export const upright = (thing: ThingPiece, look?: Partial<Look>): Recipe => ({
  builder: "item",
  thing,
  look,
});
