// The emblem of the front page: a face that is awake, and around it the ring of the seven spheres, which turns alone (from
// 61.5 % to 98 % of the radius). The skin over each eye is plain, so that a copy of it can close the eye: both are 51 %
// down, at 37.75 % and 62.25 % of the width, and 14 % wide. Here the radius is 1.

import { clamp, mix, smoothstep } from "../sculptor/maths";
import { type Outline, Relief, type Skin } from "./relief";
import { disc, line, rim, star, without } from "./shapes";

const gold: Skin = { light: "#f8cc6c", dark: "#94591c", grain: 9, rough: 0.004, shine: 0.7 };
const night: Skin = { light: "#3c2c6c", dark: "#140e2c", grain: 3, rough: 0 };
const skin: Skin = { light: "#ffe0a0", dark: "#b87838", grain: 3, rough: 0, shine: 0.35 };

const [RING, EDGE] = [0.615, 0.98];
/**
 * Measured from the centre, with `wide` and `high` as half sizes. They must agree with the shares
 * named above: (1 - 0.245) / 2 = 37.75 % across and (1 + 0.02) / 2 = 51 % down.
 */
const EYE = { x: 0.245, y: 0.02, wide: 0.142, high: 0.062 };

const SPHERES = ["#e8ecf8", "#9cc8d8", "#7cd89c", "#ffc83c", "#f0604c", "#a88cf4", "#6c8cd0"];

/**
 * The layers go from back to front: sky, rays, face, ring. The centre is at (1, 1), and the rays
 * end at 0.61, short of the ring at 0.615, so that none is cut when the ring turns.
 */
export function emblem() {
  const relief = new Relief({ width: 512, height: 512, across: 2, down: 2 }, 61);
  relief.lay(disc(1, 1, EDGE), night, { lift: 0 });
  nebula(relief);
  for (let i = 0; i < 16; i++) {
    const angle = (i / 16) * Math.PI * 2;
    const reach = i % 2 ? 0.61 : 0.575;
    const ray: Outline = (x, y) => {
      // Turns the point into the ray's own axes, along it and across it. Angle 0 points up,
      // because y grows downwards.
      const along = (x - 1) * Math.sin(angle) - (y - 1) * Math.cos(angle);
      const aside = (x - 1) * Math.cos(angle) + (y - 1) * Math.sin(angle);
      const sway = i % 2 ? 0.014 * Math.sin((along - 0.42) * 40) : 0;
      // The half width shrinks to nothing at `reach`. Without the cut below 0.3 the wedge would go
      // on widening through the centre and out on the other side.
      return along < 0.3 ? -1 : (reach - along) * 0.62 - Math.abs(aside + sway);
    };
    relief.lay(ray, gold, { lift: 0.04, soft: 0.035, tone: i % 2 ? 0.4 : 0.65 });
  }
  face(relief);
  ring(relief);
  return relief;
}

function nebula(relief: Relief) {
  const dust = relief.painter({ light: "#b45cd8", dark: "#6c2c9c", grain: 4, rough: 0 });
  const cold = relief.painter({ light: "#4c9ce8", dark: "#2c4ca0", grain: 4, rough: 0 });
  relief.each([0.3, 0.3, 1.7, 1.7], (x, y, at) => {
    // Keeps the clouds off the ring, as the box reaches 0.7 from the centre.
    if (Math.hypot(x - 1, y - 1) > RING) return;
    dust(x, y, at, 0.6, smoothstep(0.42, 0.68, relief.grain(x, y, 3)) * 0.8);
    cold(x, y, at, 0.6, smoothstep(0.5, 0.7, relief.grain(x + 0.7, y, 3)) * 0.7);
  });
}

/** A soft bump or dent. */
const bump = (x: number, y: number, wide: number, high = wide) =>
  Math.exp(-((x / wide) ** 2 + (y / high) ** 2));

/** A soft swelling between 0 and 1. */
const swell = (share: number) => (share > 0 && share < 1 ? Math.sin(share * Math.PI) : 0);

function face(relief: Relief) {
  const paint = relief.painter(skin);
  const blush = relief.painter({ light: "#f0a45c", dark: "#d88440", rough: 0 });
  const lips = relief.painter({ light: "#f0a060", dark: "#a8502c", rough: 0, shine: 0.5 });
  const shade = relief.painter({ light: "#5c2c20", dark: "#3c1c18", rough: 0 });
  const white = relief.painter({ light: "#fffaf0", dark: "#e4dcd8", rough: 0, shine: 0.5 });
  const iris = relief.painter({ light: "#a4f4ff", dark: "#1c6cc0", grain: 30, rough: 0, glow: 0.3 });
  const pupil = relief.painter({ light: "#180c10", dark: "#180c10", rough: 0 });
  const locks = relief.painter({ light: "#f4ac3c", dark: "#6c2c10", grain: 12, rough: 0.004, shine: 0.5 });
  const spark = relief.painter({ light: "#ffffff", dark: "#ffffff", rough: 0, glow: 0.5 });
  // For each point the height is summed first, then colours go on from the skin up, later ones
  // over earlier ones. Most features use `side`, the distance from the middle line, so one formula
  // serves both halves.
  relief.each([0.45, 0.4, 1.55, 1.6], (px, py, at) => {
    const [x, y] = [px - 1, py - 1];
    const side = Math.abs(x);
    // narrower towards the chin
    const wide = 0.47 - 0.1 * smoothstep(0.1, 0.6, y);
    const round = 1 - (x / wide) ** 2 - (y / 0.55) ** 2;
    // Leaves out what lies beyond the face; a negative `round` would also make the fractional
    // power below NaN.
    if (round <= 0) return;
    const [ex, ey] = [side - EYE.x, y - EYE.y];
    // an almond, its outer corner a little higher
    const lid = EYE.high * clamp(1 - (ex / EYE.wide) ** 2) ** 0.75;
    const lift = ex * 0.12;
    // Positive between the lids, 0 on their edge, negative on the skin. The eye's height, colours
    // and lashes all go by this value.
    const open = lid - Math.abs(ey + lift);
    const brow = bump(y + 0.2 + 0.06 * Math.cos((side - 0.25) * 6), side - 0.26, 0.05, 0.19);
    const bridge = mix(0.026, 0.062, smoothstep(-0.1, 0.26, y));
    // Rises down the bridge and ends quickly between 0.25 and 0.31. The fourth power gives a flat
    // ridge with steep sides.
    const nose = smoothstep(-0.3, 0.22, y) * smoothstep(0.31, 0.25, y) * Math.exp(-((x / bridge) ** 4));
    // closed lips, close to a smile
    const parting = 0.402 - 1.3 * side ** 2;
    const arc = clamp(1 - (side / 0.155) ** 2);
    const peak = parting - 0.042 * arc ** 0.8 + 0.012 * bump(x, 0, 0.025, 1);
    const upper = swell((y - peak) / (parting - peak));
    // The added 0.001 keeps the divisor above zero past the corner of the lower lip.
    const lower = swell((y - parting) / (0.05 * clamp(1 - (side / 0.125) ** 2) + 0.001));
    let high = 0.3 * round ** 0.42;
    high += 0.028 * brow - 0.05 * bump(ex, ey, 0.17, 0.1) + 0.045 * bump(ex, ey, 0.13, 0.085);
    high += 0.085 * nose + 0.024 * bump(side - 0.058, y - 0.25, 0.03, 0.03);
    high += 0.026 * bump(side - 0.3, y - 0.2, 0.13) + 0.03 * bump(x, y - 0.51, 0.1, 0.06);
    high += 0.02 * upper * arc + 0.026 * lower * arc - 0.012 * bump(x, y - 0.33, 0.018, 0.03);
    // Sinks the eyeball by 0.02 and, above the eye alone, presses a crease into the lid 0.045 from
    // its edge.
    high -= 0.02 * smoothstep(0, 0.012, open) + (ey < 0 ? 0.01 : 0) * bump(open + 0.045, ex, 0.012, 0.11);
    relief.high[at] = 0.05 + high;
    // parted hair frames the face
    const frame = (x / 0.465) ** 2 + ((y - 0.1) / 0.49) ** 2 - 1 + 0.12 * bump(x, 1, 0.1, 99);
    const hair = smoothstep(0, 0.06, frame) * smoothstep(0.42, 0.25, y);
    const lock = Math.sin(frame * 22 + Math.sin(Math.atan2(x, -y) * 9) * 0.8);
    relief.high[at] += hair * (0.03 + 0.012 * lock);
    paint(px, py, at, 0.62, smoothstep(0, 0.02, round));
    blush(
      px,
      py,
      at,
      0.5,
      0.45 * bump(side - 0.31, y - 0.19, 0.1, 0.08) + 0.2 * nose * smoothstep(0.15, 0.25, y),
    );
    lips(px, py, at, 0.6, clamp((upper + lower) * 1.6) * 0.8);
    shade(px, py, at, 0.5, smoothstep(0, 0.2, arc) * bump(y - parting, 0, 0.0055, 1) * 0.85);
    shade(px, py, at, 0.5, bump(side - 0.036, y - 0.283, 0.016, 0.008) * 0.7);
    locks(px, py, at, 0.5 + 0.3 * lock, hair);
    // What follows belongs to the eye. The lashes begin at -0.026, so this limit cuts nothing off.
    if (open < -0.03) return;
    // the lashes draw the eye
    shade(px, py, at, 0.5, smoothstep(-0.026, -0.01, open) * (ey < -lift ? 1 : 0.45) * (lid > 0 ? 1 : 0));
    white(px, py, at, 0.6, smoothstep(0, 0.008, open));
    const look = Math.hypot(ex, ey + 0.01);
    // Holds the iris, pupil and spark between the lids, which matters because the iris, at 0.068,
    // is larger than the half height of the eye, 0.062.
    const seen = smoothstep(0, 0.008, open);
    shade(px, py, at, 0.3, smoothstep(0.076, 0.07, look) * seen);
    iris(px, py, at, mix(1, 0.2, look / 0.068), smoothstep(0.068, 0.062, look) * seen);
    pupil(px, py, at, 0.5, smoothstep(0.027, 0.022, look) * seen);
    // Uses the signed x, not `side`, so that the light falls on the left of both eyes instead of
    // being mirrored.
    spark(
      px,
      py,
      at,
      1,
      smoothstep(0.02, 0.012, Math.hypot(x - Math.sign(x) * EYE.x + 0.024, ey + 0.028)) * seen,
    );
  });
  // the star of those who woke
  const light: Skin = { light: "#ffffff", dark: "#ffe49c", rough: 0, glow: 0.5 };
  relief.lay(star(1, 0.7, 0.1, 8, 0.6), light, { lift: 0.02, soft: 0.03 });
}

function ring(relief: Relief) {
  const middle = (RING + EDGE) / 2;
  const band = without(disc(1, 1, EDGE), disc(1, 1, RING));
  relief.lay(band, night, { lift: 0.05, soft: 0.03, level: true, tone: 0.35 });
  relief.lay(rim(disc(1, 1, EDGE), 0.05), gold, { lift: 0.11, soft: 0.025, round: true, level: true });
  relief.lay(rim(disc(1, 1, RING + 0.045), 0.045), gold, {
    lift: 0.1,
    soft: 0.022,
    round: true,
    level: true,
  });
  relief.lay(rim(disc(1, 1, middle + 0.006), 0.012), gold, { lift: 0.02, soft: 0.006 });
  // Angle 0 is the top and angles grow clockwise.
  const at = (angle: number, far: number): [number, number] => [
    1 + Math.sin(angle) * far,
    1 - Math.cos(angle) * far,
  ];
  for (const [i, colour] of SPHERES.entries()) {
    const angle = (i / SPHERES.length) * Math.PI * 2;
    const [x, y] = at(angle, middle);
    // The fourth sphere is larger than the others.
    const size = i === 3 ? 0.088 : 0.07;
    relief.lay(disc(x, y, size + 0.034), gold, { lift: 0.1, soft: 0.02, level: true });
    relief.lay(
      disc(x, y, size),
      { light: colour, dark: colour, shine: 1, rough: 0, glow: 0.08 },
      { lift: 0.09, soft: size, round: true },
    );
    // signs between the spheres, as on the dial of a clock
    for (let k = 1; k < 6; k++) {
      const turn = angle + (k / 6) * ((Math.PI * 2) / SPHERES.length);
      if (k === 3) {
        const [sx, sy] = at(turn, middle);
        relief.lay(star(sx, sy, 0.066, 4, 0.66, -turn), gold, { lift: 0.05, soft: 0.03 });
        continue;
      }
      const far = k % 2 ? 0.055 : 0.035;
      relief.lay(line([at(turn, middle - far), at(turn, middle + far)], 0.008), gold, {
        lift: 0.03,
        soft: 0.008,
      });
    }
  }
}
