// Small things that all gear is built with: places on a circle, stars, and the paint of stones.

import type { Paint } from "../../sculptor/materials";
import type { Vector } from "../../sculptor/maths";
import type { Look } from "../look";
import type { Outline } from "../weapons";

/** The angles of things that stand in a circle. */
export const round = (count: number, start = 0) =>
  Array.from({ length: count }, (_, i) => start + (i / count) * 2 * Math.PI);

/** A place on a circle that looks to the player; 0 is above. */
export const at = (angle: number, far: number, z = 0): Vector => [
  Math.sin(angle) * far,
  Math.cos(angle) * far,
  z,
];

/** Turns a ring or a disc to the player. */
export const FLAT = [Math.PI / 2, 0, 0];

/** A star with eight points, every second one long. */
export const star = (inner: number, short: number, long: number): Outline =>
  round(16).map((angle, index) => {
    const [x, y] = at(angle, index % 2 ? inner : index % 4 ? short : long);
    return [x, y];
  });

/** Stones shine in the colour of the look. */
export const stone = (look: Look, glow = 0.8): Paint => ({ is: "gem", colour: look.glow, glow });
