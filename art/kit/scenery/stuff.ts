// What scenery is made of, and how it is spread around a place.

import type { Vector } from "../../sculptor/maths";

export const WOOD = { is: "wood", colour: "#9a6c42", dark: "#3a2018" };
export const STONE = { is: "stone", colour: "#a49c9c", top: "#7a8a52" };
export const PAPER = { is: "cloth", colour: "#f6ecd4", soft: 0.2 };
export const LINEN = { is: "cloth", colour: "#f0ece4", soft: 0.2 };
export const BRASS = { is: "gold", colour: "#c88a3a" };
export const GOLD = { is: "gold", colour: "#f0b03a" };
export const MARBLE = "marble #ece0d0";
export const IRON = "iron #6a7084";
export const SNOW = { is: "skin", colour: "#f6fbff", soft: 0.4 };

/** Turns a ring or a disc so that it stands and looks to the player. */
export const FLAT = [Math.PI / 2, 0, 0];

/** Places on a circle. */
export const around = (count: number, far: number, y = 0, start = 0): Vector[] =>
  Array.from({ length: count }, (_, index): Vector => {
    const angle = (index / count) * 2 * Math.PI + start;
    return [Math.cos(angle) * far, y, Math.sin(angle) * far];
  });

/** All over a ball, as directions. */
export const over = (count: number): Vector[] =>
  Array.from({ length: count }, (_, index) => {
    const up = 1 - ((index + 0.5) / count) * 2;
    const out = Math.sqrt(1 - up * up);
    return [Math.cos(index * 2.39996) * out, up, Math.sin(index * 2.39996) * out];
  });
