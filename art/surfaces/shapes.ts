// Outlines to lay on a surface or to cut out of it.

import type { Outline } from "./relief";

export type Point = [x: number, y: number];

export const disc =
  (cx: number, cy: number, radius: number): Outline =>
  (x, y) =>
    radius - Math.hypot(x - cx, y - cy);

export const oval =
  (cx: number, cy: number, wide: number, high: number): Outline =>
  (x, y) =>
    (1 - Math.hypot((x - cx) / wide, (y - cy) / high)) * Math.min(wide, high);

export const oblong =
  (left: number, top: number, right: number, bottom: number): Outline =>
  (x, y) =>
    Math.min(x - left, right - x, y - top, bottom - y);

/** An opening with a round head; `half` its width, from the spring of the arch down to its foot. */
export const arch =
  (cx: number, spring: number, half: number, foot: number): Outline =>
  (x, y) =>
    y > spring ? Math.min(half - Math.abs(x - cx), foot - y) : half - Math.hypot(x - cx, y - spring);

/** The same with a pointed head. */
export const lancet =
  (cx: number, spring: number, half: number, foot: number): Outline =>
  (x, y) =>
    y > spring
      ? Math.min(half - Math.abs(x - cx), foot - y)
      : 2 * half - Math.hypot(Math.abs(x - cx) + half, y - spring);

/** A line of some thickness through the points. */
export const line =
  (path: Point[], wide: number): Outline =>
  (x, y) => {
    let far = 99;
    for (let i = 0; i + 1 < path.length; i++) {
      const [[ax, ay], [bx, by]] = [path[i], path[i + 1]];
      const [dx, dy] = [bx - ax, by - ay];
      const share = Math.max(0, Math.min(1, ((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy || 1)));
      far = Math.min(far, Math.hypot(x - ax - dx * share, y - ay - dy * share));
    }
    return wide - far;
  };

/** A star or a flower: `depth` is how far its valleys reach to the middle. */
export const star =
  (cx: number, cy: number, radius: number, points: number, depth = 0.5, turn = 0): Outline =>
  (x, y) => {
    const angle = Math.atan2(y - cy, x - cx) + Math.PI / 2 + turn;
    const part = (((angle / Math.PI / 2) * points) % 1) + 1;
    const tip = Math.abs((part % 1) - 0.5) * 2;
    return (radius * (1 - depth * (1 - tip)) - Math.hypot(x - cx, y - cy)) * (1 - depth * 0.5);
  };

/** Only the border of an outline, so wide. */
export const rim =
  (inside: Outline, wide: number): Outline =>
  (x, y) => {
    const depth = inside(x, y);
    return Math.min(depth, wide - depth);
  };

export const both =
  (a: Outline, b: Outline): Outline =>
  (x, y) =>
    Math.min(a(x, y), b(x, y));

export const without =
  (a: Outline, b: Outline): Outline =>
  (x, y) =>
    Math.min(a(x, y), -b(x, y));
