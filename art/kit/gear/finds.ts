// What is dug up, cut down or picked up: ores, crystals, stones, wood, hides. About 1 high, around the origin.

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";

/** Crystals that grow from a foot of stone; each is [x, height, lean, width]. */
export function crystals(
  m: Model,
  look: Look,
  {
    grown = [
      [0, 0.95, 0.04, 0.17],
      [-0.24, 0.62, 0.42, 0.12],
      [0.25, 0.68, -0.38, 0.13],
      [0.06, 0.42, -0.12, 0.11, 0.2],
    ] as [number, number, number, number, number?][],
    foot = "stone #5a5470" as Paint | null,
    glow = 0.35,
  } = {},
) {
  // Without a foot the crystals keep their places and only the stone is left out.
  if (foot) {
    m.part({ is: foot, relief: 0.01 }, 0.05);
    for (const [x, z, size] of [
      [-0.22, 0, 0.16],
      [0.2, 0.02, 0.17],
      [0, 0.1, 0.17],
    ]) {
      m.blob([x, -0.42, z], [size * 1.25, size * 0.7, size]);
    }
  }
  m.part({ is: "gem", colour: look.glow, glow }, 0.002);
  // The fifth number of a crystal is its depth; the first three leave it out and stand at z = 0.
  for (const [x, tall, lean, wide, z = 0] of grown) {
    // All feet start at -0.46, a little below the middle of the stones at -0.42, so the crystals
    // seem to grow out of them. The turn about y comes from x, which shows other facets on each: x
    // = -0.24 gives -0.96 radians. The two outer ones have leans of opposite sign and so tilt
    // opposite ways.
    m.place([x, -0.46, z], [0, x * 4, lean], 1, () => shard(m, tall, wide));
  }
}

/** One six-sided crystal, its foot at the origin. */
function shard(m: Model, tall: number, wide: number) {
  // The outline widens by 6% up to 68% of the height and then runs to a point. A crystal 0.95 tall
  // and 0.17 wide has its shoulder about 0.18 out, at y = 0.646.
  const side: [number, number][] = [
    [-wide, 0],
    [-wide * 1.06, tall * 0.68],
    [0, tall],
    [wide * 1.06, tall * 0.68],
    [wide, 0],
  ];
  // Three plates, 60 degrees apart, give six sides, since each plate has a front and a back. A
  // fourth would be turned by 180 degrees and fall on the first.
  for (let turn = 0; turn < 3; turn++) {
    m.plate([0, 0, 0], side, { thick: wide * 0.58, bevel: wide * 1.2, turn: [0, (turn * Math.PI) / 3, 0] });
  }
}

/** A lump of rock with veins of metal. */
export function ore(m: Model, look: Look, { vein = "gold" as Paint, rock = "stone #6a6478" as Paint } = {}) {
  m.part({ is: rock, relief: 0.03 }, 0.04);
  m.blob([-0.05, -0.05, 0], [0.42, 0.34, 0.32]).blob([0.25, -0.16, 0.08], [0.26, 0.24, 0.26]);
  m.blob([-0.2, 0.18, 0], [0.22, 0.2, 0.22]).blob([0.12, 0.16, -0.02], [0.22, 0.2, 0.2]);
  m.part(vein, 0.02);
  for (const [x, y, size] of [
    [-0.2, 0.14, 0.12],
    [-0.06, 0.0, 0.14],
    [0.12, -0.06, 0.12],
    [0.3, -0.14, 0.11],
    [0.14, 0.24, 0.09],
    [-0.28, -0.14, 0.09],
  ]) {
    // Depth shrinks towards the sides and the top, so that the nuggets follow the round of the
    // rock. The one at [-0.2, 0.14] gets 0.3 - 0.07 - 0.042 = 0.188. The turn also comes from the
    // place, so each nugget lies at its own angle and the lump looks the same on every call.
    m.box([x, y, 0.3 - Math.abs(x) * 0.35 - Math.max(0, y) * 0.3], [size, size * 0.8, size * 0.8], {
      round: 0.02,
      turn: [x * 5, y * 7, x * 8 + 0.6],
    });
  }
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002)
    .ball([0.02, 0.06, 0.42], 0.022)
    .ball([-0.25, 0.2, 0.32], 0.018);
}

/** A cross of light with a ring, which heals. */
export function holyCross(m: Model, look: Look) {
  m.part(look.trim, 0.012);
  const arms: Vector[] = [
    [0, 0.5, 0],
    [0, -0.56, 0],
    [0.4, 0.12, 0],
    [-0.4, 0.12, 0],
  ];
  // Every arm starts at the crossing, [0, 0.12, 0], and not at the origin; the lower one is 0.68
  // long and the upper 0.38.
  for (const [x, y] of arms) {
    m.limb([0, 0.12, 0], [x, y, 0], 0.075, 0.1).ball([x, y, 0], 0.12);
  }
  m.ring([0, 0.12, 0], 0.25, 0.036, { turn: [Math.PI / 2, 0, 0] });
  m.part({ is: "gem", colour: "#f8fbff", glow: 0.5 }, 0.006);
  // The inlay covers the stretch from 30% to 85% of each arm, measured from the crossing. The
  // lower arm ends at -0.56, so its inlay runs from 0.12 - 0.68 * 0.3 = -0.084 to -0.458. Only y
  // needs the 0.12 taken off and put back, as the crossing lies at x = 0.
  for (const [x, y] of arms)
    m.limb([x * 0.3, 0.12 + (y - 0.12) * 0.3, 0.08], [x * 0.85, 0.12 + (y - 0.12) * 0.85, 0.08], 0.036);
  m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.002).ball([0, 0.12, 0.1], 0.1);
}

/** A stone to sharpen a blade, with its sparks. */
export function whetstone(m: Model, look: Look) {
  m.place([0, -0.06, 0], [0.5, 0, -0.32], 1, () => {
    m.part({ is: "stone", colour: "#8e94a6", relief: 0.004, scale: 6 }, 0.01).box(
      [0, 0, 0],
      [0.52, 0.12, 0.2],
      { round: 0.035 },
    );
    m.part({ is: "stone", colour: "#b9c0cf", relief: 0.003, scale: 8 }, 0.01).box(
      [0, 0.1, 0],
      [0.49, 0.05, 0.17],
      { round: 0.02 },
    );
    // The leather is a little larger than the stone in height and depth, 0.165 against 0.12 and
    // 0.225 against 0.2, so it wraps round the end and does not sink into it.
    m.part(look.leather, 0.006).box([-0.28, 0, 0], [0.11, 0.165, 0.225], { round: 0.03 });
    m.part(look.trim, 0.004).box([-0.28, 0.02, 0.22], [0.045, 0.05, 0.025], { round: 0.01 });
  });
  m.fire("gold", { wild: 0.1, soft: 0.4, glow: 0.7 });
  for (let spark = 0; spark < 7; spark++) {
    // The sparks are drawn outside the turned group, so the tilt of the stone does not move them.
    // Their angles fan out from 0.35 to 1.97 radians around one point.
    const angle = 0.35 + spark * 0.27;
    const at = (far: number): Vector => [0.16 + Math.cos(angle) * far, 0.14 + Math.sin(angle) * far, 0.3];
    // Even sparks reach 0.4 and odd ones 0.27, so the fan starts and ends with a long one.
    m.flame([at(0.07), at(spark % 2 ? 0.27 : 0.4)], [0.032, 0.006]);
  }
}

/** A falcon that lands: wings high, claws ahead. */
export function falcon(m: Model, look: Look) {
  m.part({ is: "feather", colour: "#a06a3c", scale: 16 }, 0.05);
  m.tube(
    [
      [0.16, -0.34, -0.06],
      [0.06, -0.08, 0],
      [-0.04, 0.16, 0.04],
    ],
    [0.08, 0.17, 0.13],
    8,
  );
  m.limb([-0.04, 0.16, 0.04], [-0.12, 0.28, 0.08], 0.12, 0.125);
  m.part({ is: "feather", colour: "#f2dfb4", scale: 18 }, 0.03).blob([-0.03, -0.04, 0.1], [0.11, 0.2, 0.1]);
  m.blob([-0.17, 0.23, 0.12], [0.09, 0.07, 0.09]);
  for (const side of BOTH) {
    m.part({ is: "feather", colour: side > 0 ? "#7c4c2a" : "#6b4026", under: "#c99a62", scale: 16 }, 0.006);
    // One wing sits slightly further back and has a darker brown, which keeps the two apart to the
    // eye.
    const root: Vector = [side * 0.1, 0.1, side > 0 ? 0 : -0.02];
    const wrist: Vector = [side * 0.38, 0.34, -0.04];
    m.limb(root, wrist, 0.07, 0.05);
    for (let feather = 0; feather < 9; feather++) {
      // Nine feathers divided by eight let share run from exactly 0 to 1. Roots go from the wrist
      // back to a tenth of the way out from the shoulder, while the length falls from 0.44 to
      // 0.27.
      const share = feather / 8;
      const angle = 1.75 - share * 2.35;
      const long = 0.44 - 0.17 * share;
      const from: Vector = [
        root[0] + (wrist[0] - root[0]) * (1 - share * 0.9),
        root[1] + (wrist[1] - root[1]) * (1 - share * 0.9),
        -0.02 - share * 0.02,
      ];
      // The first feather, at 1.75 - 0.35 = 1.4 radians, points almost straight up; the last, at
      // -0.95, points out and down. Only the cosine is multiplied by side, so the wings mirror
      // across and keep the same heights.
      m.leaf(
        from,
        [from[0] + side * Math.cos(angle - 0.35) * long, from[1] + Math.sin(angle - 0.35) * long, -0.05],
        0.062,
        { thick: 0.012 },
      );
    }
  }
  m.part({ is: "feather", colour: "#7c4c2a", scale: 16 }, 0.006);
  for (let feather = -2; feather <= 2; feather++) {
    // All five tail feathers share one root, and the middle tip hangs lowest: -0.66 against -0.6
    // at the edges.
    m.leaf([0.13, -0.26, -0.06], [0.24 + feather * 0.09, -0.66 + Math.abs(feather) * 0.03, -0.08], 0.055, {
      thick: 0.012,
    });
  }
  m.part("gold", 0.01).tube(
    [
      [-0.2, 0.28, 0.14],
      [-0.31, 0.27, 0.18],
      [-0.33, 0.17, 0.19],
    ],
    [0.06, 0.045, 0.004],
    6,
  );
  for (const side of BOTH) {
    const foot: Vector = [-0.1 + side * 0.09, -0.4, 0.12];
    m.limb([side * 0.07, -0.2, 0.06], foot, 0.05, 0.03);
    for (let claw = -1; claw <= 1; claw++) {
      // The claws spread by 0.05 at the joint and 0.07 at the tip, so they open as they bend down.
      m.tube(
        [
          foot,
          [foot[0] - 0.07 + claw * 0.05, foot[1] - 0.03, 0.18],
          [foot[0] - 0.07 + claw * 0.07, foot[1] - 0.1, 0.18],
        ],
        [0.026, 0.022, 0.003],
        5,
      );
    }
  }
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.002).ball([-0.17, 0.32, 0.185], 0.034);
  // The pupil lies further to +z than the glowing eye, or it would be hidden inside it.
  m.part("void", 0.002).ball([-0.178, 0.322, 0.21], 0.019);
  m.part("feather #4c2c1a", 0.002).limb([-0.22, 0.365, 0.17], [-0.1, 0.375, 0.19], 0.017);
}
