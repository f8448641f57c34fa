// The dead as building material.

import { clamp, mix, smoothstep } from "../sculptor/maths";
import type { Relief, Skin } from "./relief";
import type { Point } from "./shapes";

const bone: Skin = { light: "#d8c8a0", dark: "#6e5c42", grain: 26, rough: 0.008, shine: 0.15 };
const hollow: Skin = { light: "#1c1216", dark: "#0a060a", grain: 10, rough: 0 };

interface Skull {
  at: Point;
  /** half its width */
  size: number;
  /** to which side it looks, from -1 to 1 */
  turn?: number;
  /**
   * In radians; above 0 it tips clockwise, as y points down.
   */
  lean?: number;
  /**
   * Without it the chin and the line of the bite go, but the marks between the teeth stay.
   */
  jaw?: boolean;
  /** how far it stands out of what lies behind it */
  out?: number;
  tone?: number;
}

/**
 * Each point gets a height from a few domes and is drawn only where that height tops what is
 * there. Thus skulls and bone ends can overlap and hide one another without outlines of their own.
 */
export function skull(
  relief: Relief,
  { at: [cx, cy], size, turn = 0, lean = 0, jaw = true, out = 0, tone = 0.5 }: Skull,
) {
  const [paint, darken] = [relief.painter(bone), relief.painter(hollow)];
  const [c, s] = [Math.cos(lean), Math.sin(lean)];
  // The chin reaches farthest, to about 1.2 sizes from the middle, so 1.4 holds the skull at any
  // lean.
  const reach = size * 1.4;
  relief.each([cx - reach, cy - reach, cx + reach, cy + reach], (x, y, at) => {
    const u = ((x - cx) * c + (y - cy) * s) / size;
    const v = ((y - cy) * c - (x - cx) * s) / size;
    // what sits on the face moves when the head turns
    const f = u - turn * 0.26;
    // Here x and y are the middle of the dome in skull units, not the point being drawn. The
    // result is 1 in the middle and 0 from the rim outwards.
    const ball = (x: number, y: number, wide: number, high: number) =>
      Math.max(0, 1 - ((u - x) / wide) ** 2 - ((v - y) / high) ** 2);
    const mark = (x: number, y: number, wide: number, high: number) =>
      Math.max(0, 1 - ((f - x) / wide) ** 2 - ((v - y) / high) ** 2);
    const head = Math.sqrt(ball(-turn * 0.08, -0.28, 0.86, 0.8));
    const face = 0.88 * Math.sqrt(ball(turn * 0.12, 0.26, 0.62, 0.62));
    const chin = jaw ? 0.62 * Math.sqrt(ball(turn * 0.16, 0.74, 0.46, 0.44)) : 0;
    let z = Math.max(head, face, chin);
    if (z <= 0) return;
    // These come after the test for z, so they swell the face but can't widen its outline.
    for (const side of [-1, 1]) {
      z += 0.12 * mark(side * 0.52, 0.3, 0.24, 0.16); // cheekbones
      z += 0.1 * mark(side * 0.3, -0.12, 0.34, 0.12); // brows
    }
    const sockets = Math.max(mark(-0.3, 0.12, 0.24, 0.21), mark(0.3, 0.12, 0.24, 0.21));
    // Narrow at the top, wide at the bottom: the half width grows from 0.04 at v 0.28 to 0.15 at v
    // 0.5.
    const nose = mark(0, 0.42, 0.04 + 0.11 * clamp((v - 0.28) / 0.22), 0.15);
    const bite = smoothstep(0.05, 0.02, Math.abs(v - 0.77)) * smoothstep(0.44, 0.36, Math.abs(f));
    // Eight teeth to a unit of f, with a gap at each whole number of f * 8. Adding 1 before the
    // second remainder keeps the pattern even left of the middle, where f is below 0.
    const gaps = smoothstep(0.3, 0.42, Math.abs(((((f * 8) % 1) + 1) % 1) - 0.5));
    const teeth = gaps * smoothstep(0.17, 0.13, Math.abs(v - 0.78)) * smoothstep(0.46, 0.38, Math.abs(f));
    const dark = clamp(Math.max(sockets * 2.6, nose * 3, bite * (jaw ? 1 : 0), teeth * 0.6));
    // With size 0.2 and z 1, bone stands 0.16 over `out`, and a fully dark hollow only 0.088.
    const height = out + (z - 0.45 * dark) * size * 0.8;
    if (height <= relief.high[at]) return;
    relief.high[at] = height;
    paint(x, y, at, tone * smoothstep(-0.1, 0.5, z));
    darken(x, y, at, 0.4, dark);
  });
}

/** The end of a thigh bone, as one sees it in a stack. */
export function boneEnd(
  relief: Relief,
  [cx, cy]: Point,
  { size, out, tone }: { size: number; out: number; tone: number },
) {
  const paint = relief.painter(bone);
  relief.each([cx - size, cy - size, cx + size, cy + size], (x, y, at) => {
    const [u, v] = [(x - cx) / size, (y - cy) / size];
    // Taking u without its sign makes two knobs, at 0.4 to each side. Between them the value falls
    // to 0.49, which leaves the groove.
    const knuckle = 1 - ((Math.abs(u) - 0.4) / 0.56) ** 2 - (v / 0.74) ** 2;
    if (knuckle <= 0) return;
    const height = out + Math.sqrt(knuckle) * size * 0.65;
    if (height <= relief.high[at]) return;
    relief.high[at] = height;
    paint(x, y, at, mix(0.1, tone, smoothstep(0, 0.5, knuckle)));
  });
}
