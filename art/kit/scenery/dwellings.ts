// Houses and bridges that got up and left. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, STONE } from "./stuff";

const LOGS = { is: "wood", colour: "#a06a3c", dark: "#3a1c14", scale: 10 };

/** A log hut with a lit window for each eye and a door for a mouth; its floor is at the origin. */
export function hut(m: Model, look: Look) {
  m.part(LOGS, 0.006);
  // Six courses 0.105 apart, with logs of radius 0.062, leave no gaps. The cross logs sit 0.05
  // higher, about half a course, and both kinds run 0.1 past the corner, so the ends interlock.
  for (let log = 0; log < 6; log++) {
    const y = 0.06 + log * 0.105;
    for (const side of BOTH) {
      m.limb([-0.46, y, side * 0.38], [0.46, y, side * 0.38], 0.062);
      m.limb([side * 0.36, y + 0.05, -0.48], [side * 0.36, y + 0.05, 0.48], 0.062);
    }
  }
  m.box([0, 0.33, 0], [0.34, 0.32, 0.36], { round: 0.01 });
  m.part({ is: "bark", colour: "#8a7a4a", top: "#6a8a3a", scale: 16 }, 0.008);
  for (const side of BOTH) {
    for (let row = 0; row < 5; row++) {
      // Each row lies 0.13 further in and 0.125 higher than the one before, from 0.62 at the eaves
      // to 0.1 beside the ridge. The turn of 0.72 is close to that slope; change one and the other
      // must follow.
      const out = 0.62 - row * 0.13;
      m.box([0, 0.62 + row * 0.125, side * out], [0.58, 0.035, 0.13], {
        round: 0.02,
        turn: [side * 0.72, 0, m.some(-0.02, 0.02)],
      });
    }
  }
  m.part(LOGS, 0.006);
  // The outline is flat in its own x and y, and the quarter turn lays its width along z, across
  // the two ends of the hut.
  for (const x of BOTH)
    m.plate(
      [x * 0.4, 0.64, 0],
      [
        [-0.46, 0],
        [0, 0.52],
        [0.46, 0],
      ],
      { thick: 0.04, bevel: 0.02, turn: [0, Math.PI / 2, 0] },
    );
  // Each rafter starts 0.08 beyond the ridge, on the opposite side, so the two cross at the top.
  for (const side of BOTH) m.limb([-0.6, 1.22, side * -0.08], [-0.6, 0.56, side * 0.66], 0.035);
  m.part("void", 0.004).box([-0.46, 0.26, 0], [0.03, 0.2, 0.13], { round: 0.05 });
  m.part("tooth", 0.004);
  for (let tooth = -1; tooth <= 1; tooth++)
    m.limb([-0.5, 0.45, tooth * 0.075], [-0.51, 0.34, tooth * 0.075], 0.035, 0.004);
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004);
  for (const side of BOTH) m.box([-0.47, 0.56, side * 0.24], [0.02, 0.065, 0.075], { round: 0.02 });
  m.box([0, 0.4, 0.45], [0.1, 0.1, 0.02], { round: 0.02 });
  m.part(LOGS, 0.004);
  for (const side of BOTH) m.limb([-0.5, 0.48, side * 0.24], [-0.5, 0.64, side * 0.24], 0.014);
  m.part("stone #8a8494", 0.02).box([0.28, 1.12, -0.2], [0.09, 0.26, 0.09], { round: 0.02 });
  m.fire("smoke", { wild: 1.4, thick: 0.8, soft: 0.7, bright: 1.4, glow: 0 });
  m.flame(
    [
      [0.28, 1.4, -0.2],
      [0.4, 1.62, -0.2],
      [0.36, 1.82, -0.18],
      [0.62, 2.0, -0.16],
    ],
    [0.08, 0.13, 0.15, 0.03],
  );
}

/** Legs of a hen for something larger than a hen; they end at `high`. */
export function hensLegs(m: Model, _look: Look, { high = 0.9, feathers = "#c8602e" } = {}) {
  for (const side of BOTH) {
    // One foot is set to the right and one to the left, which makes a stride. The knee is always
    // 0.26 to the right of its foot, so the shin slants back the way a bird's does.
    const foot: Vector = side > 0 ? [0.24, 0.04, 0.36] : [-0.34, 0.04, -0.26];
    const knee: Vector = [foot[0] + 0.26, high * 0.5, side * 0.36];
    const hip: Vector = [0, high, side * 0.22];
    m.part({ is: "feather", colour: feathers }, 0.03).limb(
      hip,
      [knee[0] - 0.05, high * 0.6, knee[2]],
      0.2,
      0.09,
    );
    m.melt(0.004);
    // Twelve steps of 0.55 go once round. The feathers start at 0.82 of high and end at 0.44,
    // below the knee at 0.5, so they cover the place where thigh meets shin.
    for (let quill = 0; quill < 12; quill++) {
      const angle = quill * 0.55;
      m.leaf(
        [hip[0] + Math.cos(angle) * 0.14, high * 0.82, hip[2] + Math.sin(angle) * 0.14],
        [knee[0] - 0.04 + Math.cos(angle) * 0.17, high * 0.44, knee[2] + Math.sin(angle) * 0.17],
        0.07,
        { thick: 0.02, face: [Math.cos(angle), 0.2, Math.sin(angle)] },
      );
    }
    m.part("horn #f0a83a", 0.02).limb(knee, foot, 0.062, 0.055);
    for (const [x, z] of [
      [-0.3, -0.2],
      [-0.36, 0],
      [-0.3, 0.2],
      [0.22, 0],
    ])
      m.tube(
        [foot, [foot[0] + x * 0.6, 0.08, foot[2] + z * 0.7], [foot[0] + x, 0.02, foot[2] + z]],
        [0.06, 0.05, 0.014],
        7,
      );
  }
}

/** An old stone bridge on its hind arch, with a toll gate for a mouth. */
export function walkingBridge(m: Model, look: Look) {
  const stone = { is: "stone", colour: "#a49a90", top: "#6f8a44", scale: 5 };
  m.part(stone, 0.03);
  // The road runs up and down again; two arches are its legs.
  const road: Vector[] = [
    [-0.72, 0.92, 0],
    [-0.36, 1.2, 0],
    [0.1, 1.3, 0],
    [0.6, 1.14, 0],
    [1.0, 0.8, 0],
  ];
  // The counter hides the paint of the same name inside this loop, so the paint cannot be set from
  // here. Each block is 0.56 long and the longest stretch of road about 0.53, which makes the
  // blocks overlap at the bends.
  for (let stone = 0; stone < road.length - 1; stone++) {
    const [a, b] = [road[stone], road[stone + 1]];
    m.box([(a[0] + b[0]) / 2, (a[1] + b[1]) / 2 - 0.12, 0], [0.28, 0.2, 0.34], {
      round: 0.05,
      turn: [0, 0, Math.atan2(b[1] - a[1], b[0] - a[0])],
    });
  }
  const legs: [Vector, Vector, Vector][] = [
    [
      [-0.5, 0.9, 0.2],
      [-0.62, 0.5, 0.24],
      [-0.82, 0.1, 0.26],
    ],
    [
      [-0.3, 0.9, -0.2],
      [-0.2, 0.5, -0.24],
      [-0.3, 0.1, -0.26],
    ],
    [
      [0.56, 0.9, 0.2],
      [0.5, 0.5, 0.24],
      [0.3, 0.1, 0.26],
    ],
    [
      [0.86, 0.8, -0.2],
      [1.0, 0.5, -0.24],
      [1.02, 0.1, -0.26],
    ],
  ];
  for (const [hip, knee, foot] of legs) {
    for (const [from, to] of [
      [hip, knee],
      [knee, foot],
    ]) {
      // Measured from straight down, because these boxes are tall where the road's are long: a
      // plumb leg gives 0. The first thigh goes 0.12 to the left over a drop of 0.4, so it leans
      // by about -0.29.
      const lean = Math.atan2(to[0] - from[0], from[1] - to[1]);
      m.part(stone, 0.02).box(
        [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2, (from[2] + to[2]) / 2],
        [0.14, 0.25, 0.15],
        {
          round: 0.05,
          turn: [0, 0, lean],
        },
      );
    }
    m.box([foot[0] - 0.06, 0.08, foot[2]], [0.22, 0.09, 0.18], { round: 0.04 });
  }
  // parapets
  m.part({ ...stone, colour: "#b8aea2" }, 0.01);
  for (const side of BOTH)
    for (let block = 0; block < 9; block++) {
      const share = block / 8;
      const x = -0.62 + share * 1.55;
      // A parabola with its top at x 0.1, y 1.3, which is the road's highest point. At x -0.62 it
      // gives 1.3 - 0.5184 * 0.5, about 1.04. The turn below follows the slope of the same curve,
      // slightly eased.
      const y = 1.3 - (x - 0.1) ** 2 * 0.5;
      m.box([x, y, side * 0.3], [0.085, block % 2 ? 0.1 : 0.15, 0.06], {
        round: 0.025,
        turn: [0, 0, -(x - 0.1) * 0.9],
      });
    }
  // the face: two gate towers, lanterns for eyes, and a portcullis
  m.part(stone, 0.02).box([-0.86, 0.98, 0], [0.16, 0.34, 0.36], { round: 0.05 });
  for (const side of BOTH) {
    // The stone is set again for each tower, since the pass before ends on the lantern's glow.
    m.part(stone, 0.02).box([-0.9, 1.2, side * 0.36], [0.15, 0.42, 0.13], { round: 0.04 });
    m.part({ is: "wood", colour: "#a8402e" }, 0.01).cone([-0.9, 1.78, side * 0.36], 0.17, 0.2, 0.01);
    m.part("void", 0.004).blob([-1.04, 1.4, side * 0.36], [0.04, 0.085, 0.075]);
    m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.004).ball([-1.07, 1.39, side * 0.36], 0.05);
  }
  m.part("void", 0.004).box([-1.0, 0.92, 0], [0.05, 0.24, 0.24], { round: 0.05 });
  m.part("iron #4a4250", 0.004);
  for (let bar = -2; bar <= 2; bar++)
    m.limb([-1.07, 1.16, bar * 0.1], [-1.08, 0.86, bar * 0.1], 0.024, 0.006);
  // The lower teeth are shifted by 0.05, half the spacing, and stop 0.04 short of the height where
  // the upper ones end, so the gate reads as a bite that does not quite close.
  for (let bar = -2; bar <= 2; bar++)
    m.limb([-1.07, 0.7, bar * 0.1 + 0.05], [-1.08, 0.82, bar * 0.1 + 0.05], 0.024, 0.006);
  m.limb([-1.07, 1.06, -0.23], [-1.07, 1.06, 0.23], 0.018);
  // it still drips
  m.part({ is: "slime", colour: "#5ab0d8" }, 0.01);
  for (const [x, y, z] of [
    [0.1, 0.98, 0.3],
    [-0.1, 0.92, 0.32],
    [0.3, 0.86, 0.3],
    [-0.56, 0.3, 0.42],
  ])
    m.limb([x, y, z], [x, y - 0.14, z], 0.03, 0.012).ball([x, y - 0.24, z], 0.03);
  m.part("leaf #5a8a34", 0.01);
  for (let strand = 0; strand < 7; strand++)
    m.leaf(
      [-0.3 + strand * 0.17, 1.1, 0.36],
      [-0.28 + strand * 0.17, 0.74 - 0.07 * (strand % 3), 0.39],
      0.035,
      { thick: 0.014 },
    );
}

/** Wet stones around a long way down; its rim is at `high`. */
export function well(m: Model, look: Look, { high = 0.5, wide = 0.46 } = {}) {
  m.part(STONE, 0.008);
  // 0.285 is half the angle between two of eleven blocks, so each joint lies over the middle of a
  // block below. The box's turn has to carry the same offset, with the sign reversed, or the
  // stones would no longer face the centre.
  for (let row = 0; row < 3; row++)
    for (const [block, [x, , z]] of around(11, wide, 0, row * 0.285).entries())
      m.box([x, (high * (row + 0.5)) / 3, z], [0.08, high / 6.3, wide * 0.27], {
        round: 0.03,
        turn: [0, -(block / 11) * 2 * Math.PI - row * 0.285, 0],
      });
  m.part({ is: "slime", colour: look.accent }, 0.01).cone([0, high * 0.8, 0], 0.02, wide * 0.9, wide * 0.9);
}

/** Four pews, one bell, and evening service. */
export function chapel(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#f0e8dc" }, 0.01)
    .box([0.1, 0.26, 0], [0.3, 0.26, 0.2], { round: 0.01 })
    .box([-0.3, 0.4, 0], [0.12, 0.4, 0.13], { round: 0.01 });
  m.part({ is: "wood", colour: "#b84a34" }, 0.004);
  for (const side of BOTH)
    m.box([0.12, 0.62, side * 0.12], [0.34, 0.025, 0.18], { round: 0.01, turn: [side * 0.8, 0, 0] });
  m.cone([-0.3, 1.02, 0], 0.24, 0.19, 0.01);
  m.part("gold", 0.004)
    .limb([-0.3, 1.24, 0], [-0.3, 1.44, 0], 0.014)
    .limb([-0.36, 1.36, 0], [-0.24, 1.36, 0], 0.014);
  // Still gold from the cross: the bell is tilted, and hangs at the tower's left wall.
  m.cone([-0.46, 0.62, 0.02], 0.06, 0.08, 0.03, { turn: [0, 0, 0.3] });
  m.part({ is: "glow", colour: "#ffcf5a", glow: 1.2 }, 0.002);
  for (const x of [-0.06, 0.12, 0.3]) m.blob([x, 0.28, 0.2], [0.04, 0.1, 0.014]);
  m.blob([-0.42, 0.24, 0], [0.014, 0.13, 0.06]);
}
