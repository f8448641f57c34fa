// Things of palaces, deserts and noon: suns, thrones of stone, dials, chariots. Each stands on the origin, for a man of
// 1.55, and looks to the left.

import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

const MARBLE = "marble #ece0d0";
const GOLD = { is: "gold", colour: "#f0b03a" };
/**
 * Spreads points evenly on a level circle, with `start` turning the whole of it. Dividing by
 * `count` and not by `count - 1` keeps the last point off the first: four points at distance 1 lie
 * at angles 0, 90, 180 and 270 degrees.
 */
const around = (count: number, far: number, y = 0, start = 0): Vector[] =>
  Array.from({ length: count }, (_, index): Vector => {
    const angle = (index / count) * 2 * Math.PI + start;
    return [Math.cos(angle) * far, y, Math.sin(angle) * far];
  });

/** A small sun, or a large disc. */
export function sunDisc(m: Model, look: Look, { size = 1, rays = 0 } = {}) {
  // Height and radius are the same number, so the ball touches the ground at every size.
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.01).ball([0, 0.24 * size, 0], 0.24 * size);
  if (!rays) return;
  m.part(GOLD, 0.004);
  for (let ray = 0; ray < rays; ray++) {
    const angle = (ray / rays) * 2 * Math.PI;
    // The wreath of rays stands upright, on a plane slanting between x and z. The factors 0.45 and
    // 0.8 together give a length of 0.92, so the circle stays nearly round.
    const at = (far: number): Vector => [
      Math.cos(angle) * far * 0.45 * size,
      (0.24 + Math.sin(angle) * far) * size,
      Math.cos(angle) * far * 0.8 * size,
    ];
    // Long and short rays take turns, beginning with a long one. An even count keeps that up all
    // the way round; with seven, the last and the first are both long.
    m.limb(at(0.26), at(ray % 2 ? 0.36 : 0.44), 0.045 * size, 0.004);
  }
}

/** Ripe corn, higher than children should go. */
export function cornfield(m: Model, _look: Look) {
  for (let stalk = 0; stalk < 54; stalk++) {
    // Turning by 2.4 from stalk to stalk, close to the golden angle, keeps them from lining up in
    // rows. Distances start at 0.3, which leaves a clearing in the middle, and end just under 0.8.
    const far = 0.3 + 0.5 * Math.sqrt(stalk / 54);
    const [x, z] = [Math.cos(stalk * 2.4) * far, Math.sin(stalk * 2.4) * far];
    // Stalks towards the left and the viewer stay low, so that they don't hide what stands in the
    // clearing. At x = -0.3, z = 0.4 the sum is 0.168 + 0.332 = 0.5, which gives a height of 0.5
    // to 0.66; the others get 1.0 to 1.3.
    const high = x * -0.56 + z * 0.83 > 0.05 ? 0.5 + 0.08 * (stalk % 3) : 1.0 + 0.1 * (stalk % 4);
    const top: Vector = [x + 0.06, high, z + 0.02];
    m.part("horn #d8a83a", 0.004).limb([x, -0.02, z], top, 0.016);
    m.part("gold #f0b83a", 0.006).blob(plus(top, [0.02, 0.07, 0]), [0.036, 0.1, 0.036]);
    // Every sixth stalk has a red flower beside it at 0.8 of its height, nine in all.
    if (stalk % 6 === 0)
      m.part({ is: "feather", colour: "#e0242c" }, 0.01).ball([x - 0.04, high * 0.8, z + 0.06], 0.06);
  }
}

/** Sandals of those who had no answer. */
export function sandalHeap(m: Model, _look: Look) {
  for (let shoe = 0; shoe < 34; shoe++) {
    // The square root spreads the shoes evenly over the area; without it they would crowd in the
    // middle. The half keeps the first one off the exact centre.
    const far = 0.85 * Math.sqrt((shoe + 0.5) / 34);
    // The heap lies below the origin and slopes down outwards, from about -0.11 to -0.33, so a
    // figure at the origin stands on top.
    const at: Vector = [Math.cos(shoe * 2.4) * far, -0.08 - far * 0.3, Math.sin(shoe * 2.4) * far * 0.85];
    // Everything in the callback is built around the shoe's own origin, and `place` sets it into
    // the heap. The turn about y is simply the shoe's number in radians, which leaves neighbours
    // pointing different ways.
    m.place(at, [m.some(-0.5, 0.5), shoe, m.some(-0.4, 0.4)], 1, () => {
      m.part({ is: "leather", colour: ["#b8743a", "#8a4a2a", "#d8a05a", "#6a3a4a"][shoe % 4] }, 0.01).blob(
        [0, 0, 0],
        [0.17, 0.03, 0.07],
      );
      m.tube(
        [
          [-0.08, 0.01, -0.07],
          [-0.06, 0.07, 0],
          [-0.08, 0.01, 0.07],
        ],
        0.018,
        6,
      ).tube(
        [
          [0.1, 0.01, -0.06],
          [0.13, 0.08, 0],
          [0.1, 0.01, 0.06],
        ],
        0.016,
        6,
      );
    });
  }
}

/** Two wheels, a rail, and nobody to steer. */
export function chariot(m: Model, _look: Look) {
  m.part(GOLD, 0.01);
  for (const side of BOTH) {
    m.ring([0, 0.34, side * 0.46], 0.32, 0.04, { turn: [Math.PI / 2, 0, 0] }).ball(
      [0, 0.34, side * 0.46],
      0.07,
    );
    // 0.785 is an eighth of a full turn, and the spokes end at 0.32, the radius of the ring, so
    // the two must change together.
    for (let spoke = 0; spoke < 8; spoke++)
      m.limb(
        [0, 0.34, side * 0.46],
        [Math.cos(spoke * 0.785) * 0.32, 0.34 + Math.sin(spoke * 0.785) * 0.32, side * 0.46],
        0.02,
      );
  }
  m.limb([0, 0.34, -0.46], [0, 0.34, 0.46], 0.03)
    .box([0.06, 0.42, 0], [0.34, 0.03, 0.34], { round: 0.02 })
    .limb([-0.28, 0.42, 0], [-1.0, 0.5, 0], 0.03);
  // The panels bend around the front, from 1.6 before the angle that points left to 1.6 after it,
  // and leave the back open. Dividing by 8 puts one of the nine at each end, and panel 4 exactly
  // in front at x = 0.1 - 0.38 = -0.28. The turn by `-angle` sets each one along the curve.
  for (let panel = 0; panel < 9; panel++) {
    const angle = Math.PI + (panel / 8 - 0.5) * 3.2;
    m.box([0.1 + Math.cos(angle) * 0.38, 0.68, Math.sin(angle) * 0.35], [0.03, 0.24, 0.085], {
      round: 0.02,
      turn: [0, -angle, 0],
    });
  }
  m.part({ is: "glow", colour: "#ffe08a", glow: 0.9 }, 0.004).ball([-0.32, 0.72, 0], 0.075);
}

/** Blue and white tiles, a door, and somebody's tail. */
export function tiledStove(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#e8f0f4", shine: 1, polish: 40 }, 0.01)
    .box([0.3, 0.62, 0], [0.36, 0.62, 0.5], { round: 0.03 })
    .box([0.3, 1.3, 0], [0.42, 0.06, 0.56], { round: 0.03 });
  // The carved box cuts the door. It begins well outside the front at x = -0.06 and reaches in to
  // 0.08, so the hollow is 0.14 deep, and the flames at x = 0 burn within it.
  m.box([0.3, 1.5, 0], [0.2, 0.16, 0.3], { round: 0.04 }).box([-0.16, 0.44, 0.02], [0.24, 0.28, 0.3], {
    carve: true,
    melt: 0.02,
  });
  m.part({ is: "gem", colour: "#3a6ad0", glow: 0.05 }, 0.004);
  for (let row = 0; row < 4; row++)
    for (let tile = 0; tile < 4; tile++) {
      m.box([0.02 + tile * 0.19, 0.2 + row * 0.3, 0.5], [0.05, 0.08, 0.012], {
        round: 0.01,
        turn: [0, 0, 0.785],
      });
      // The two middle tiles of row 1 are left out, because at height 0.5 and z = -0.12 and 0.12
      // they would hang in the open door.
      if (row !== 1 || tile === 0 || tile === 3)
        m.box([-0.062, 0.2 + row * 0.3, -0.36 + tile * 0.24], [0.012, 0.08, 0.05], {
          round: 0.01,
          turn: [0.785, 0, 0],
        });
    }
  m.part({ is: "glow", colour: "#ff8a2a", glow: 1 }, 0.01).box([0.12, 0.42, 0.02], [0.03, 0.24, 0.26], {
    round: 0.02,
  });
  m.fire("ember", { wild: 1, glow: 0.5 });
  for (const z of [-0.16, 0, 0.16])
    m.flame(
      [
        [0, 0.2, z],
        [0, 0.36, z],
        [0.02, 0.56, z],
      ],
      [0.1, 0.08, 0.006],
    );
  m.part("iron #4a4658", 0.006).box([-0.08, 0.12, 0], [0.05, 0.04, 0.36], { round: 0.01 });
}

/** What is left of a gate when half of it has walked away. */
export function sunGate(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#d8b888", scale: 5 }, 0.01);
  // Sizes count from the middle of a box, so blocks 0.34 high set 0.36 apart leave joints of 0.02.
  // The top one ends at 1.64 + 0.17 = 1.81, just under the lintel, which begins at 1.83.
  for (const side of BOTH)
    for (let row = 0; row < 5; row++)
      m.box([0.5, 0.2 + row * 0.36, side * 0.72], [0.2, 0.17, 0.2], {
        round: 0.03,
        turn: [0, m.some(-0.05, 0.05), 0],
      });
  m.box([0.5, 1.98, 0], [0.24, 0.15, 1.0], { round: 0.03 });
  m.part(GOLD, 0.01).blob([0.24, 1.98, 0], [0.05, 0.14, 0.14]);
  // Each quill starts from the same point beside the disc, and each is lower and shorter than the
  // one before, so together they open as a wing.
  for (const side of BOTH)
    for (let quill = 0; quill < 4; quill++)
      m.leaf([0.26, 1.98, side * 0.12], [0.26, 2.06 - quill * 0.06, side * (0.62 - quill * 0.06)], 0.05, {
        thick: 0.024,
        face: [-1, 0, 0],
      });
}

/** It was rolled down the hill burning, and came up again. */
export function fireWheel(m: Model, _look: Look) {
  // The wheel is built flat in x and y around its hub. `place` then lifts it to 0.84 and turns it
  // towards the viewer, which spares every spoke and flame that sum.
  m.place([0, 0.84, 0], [0, -0.72, 0], 1, () => {
    m.part("wood #8a5c3a", 0.01)
      .ring([0, 0, 0], 0.66, 0.075, { turn: [Math.PI / 2, 0, 0] })
      .cone([0, 0, 0], 0.1, 0.26, 0.26, { turn: [Math.PI / 2, 0, 0] });
    for (let spoke = 0; spoke < 8; spoke++)
      m.limb(
        [0, 0, 0],
        [Math.cos(spoke * 0.785 + 0.4) * 0.64, Math.sin(spoke * 0.785 + 0.4) * 0.64, 0],
        0.045,
      );
    m.part({ is: "bark", colour: "#e8b04a", scale: 20 }, 0.006);
    for (let sheaf = 0; sheaf < 26; sheaf++) {
      const angle = (sheaf / 26) * 2 * Math.PI;
      const at = (far: number, turn = 0, z = 0): Vector => [
        Math.cos(angle + turn) * far,
        Math.sin(angle + turn) * far,
        z,
      ];
      // Two stalks per sheaf cross from one face of the rim to the other. Sheaves are 0.24 apart
      // and the first stalk runs on by 0.26, so it passes the root of the next and the straw
      // closes into a ring.
      m.limb(at(0.68, 0, 0.07), at(0.74, 0.26, -0.07), 0.06, 0.04).limb(
        at(0.68, 0, -0.07),
        at(0.8, 0.2, 0.06),
        0.05,
        0.012,
      );
    }
    m.fire("ember", { wild: 1.2, glow: 0.5 });
    for (let tongue = 0; tongue < 20; tongue++) {
      const angle = (tongue / 20) * 2 * Math.PI;
      const at = (far: number, turn: number): Vector => [
        Math.cos(angle + turn) * far,
        Math.sin(angle + turn) * far,
        0,
      ];
      // The tongues lean back against the direction of the straw, by 0.14 and then 0.4, which
      // makes the wheel look as if it were turning.
      m.flame([at(0.72, 0), at(0.88, -0.14), at(1.06, -0.4)], [0.12, 0.1, 0.008]);
    }
  });
}

/** Three steps that lead up to somebody. */
export function marbleSteps(m: Model, _look: Look) {
  m.part(MARBLE, 0.008);
  // The top of the first step lies at -0.07 + 0.07 = 0, so a figure at the origin stands on it.
  // The others go down by 0.14 each, without gaps, and grow wider.
  for (let step = 0; step < 3; step++)
    m.box([0.1 + step * 0.02, -0.07 - step * 0.14, 0], [0.72 + step * 0.14, 0.07, 0.5 + step * 0.12], {
      round: 0.015,
    });
  m.part({ is: "cloth", colour: "#b81c34" }, 0.006);
  // The carpet repeats the steps 0.015 higher, or it would vanish in the marble.
  for (let step = 0; step < 3; step++)
    m.box([-0.1 - step * 0.08, -0.055 - step * 0.14, 0.1], [0.6, 0.07, 0.22], { round: 0.02 });
}

/** Twice his size, and he is proud of it. */
export function dungBall(m: Model, _look: Look, { size = 1 } = {}) {
  m.part({ is: "stone", colour: "#7a5234", scale: 9, relief: 0.04 }, 0.05).ball(
    [0, 0.55 * size, 0],
    0.55 * size,
  );
  m.part({ is: "bark", colour: "#d8b060" }, 0.004);
  for (let straw = 0; straw < 14; straw++) {
    // `up` runs from 1 at the top to -0.8, so no straw lies under the ball. `out` is the radius of
    // the ball at that height: 0 for the first straw and 0.6 for the last.
    const [up, turn] = [1 - (straw / 13) * 1.8, straw * 2.4];
    // Rounding could push the difference a hair below 0, and the root would then be NaN.
    const out = Math.sqrt(Math.max(0, 1 - up * up));
    const at: Vector = [
      Math.cos(turn) * out * 0.55 * size,
      (0.55 + up * 0.55) * size,
      Math.sin(turn) * out * 0.55 * size,
    ];
    m.limb(at, plus(at, [0.1, 0.05, -0.08]), 0.014);
  }
}

/** Pole, wreath, and four letters. */
export function standardPole(m: Model, look: Look) {
  // The pole hangs down from the origin instead of standing on it. Wreath, cloth and the small
  // ring share the turn of -0.7 about y, so they face the same way and should be changed together.
  m.part("wood #8a5c3a", 0.006).limb([0, -0.05, 0], [0, -1.3, 0], 0.045);
  m.part(GOLD, 0.006)
    .ball([0, -0.06, 0], 0.09)
    .limb([0, -0.06, -0.3], [0, -0.06, 0.3], 0.034)
    .ring([0, -0.4, 0], 0.14, 0.036, { turn: [Math.PI / 2, -0.7, 0] });
  m.part({ is: "cloth", colour: look.accent }, 0.004).plate(
    [0, -0.62, 0.02],
    [
      [-0.24, 0.06],
      [0.24, 0.06],
      [0.24, -0.34],
      [0, -0.46],
      [-0.24, -0.34],
    ],
    { thick: 0.03, bevel: 0.03, turn: [0, -0.7, 0] },
  );
  m.part(GOLD, 0.002).place([-0.03, -0.74, 0.05], [0, -0.7, 0], 1, () =>
    m.ring([0, 0, 0], 0.08, 0.018, { turn: [Math.PI / 2, 0, 0] }),
  );
}

/** Two palms, some water, and a smile. Only the smile is real. */
export function mirage(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#6ac0e0", soft: 0.4, glow: 0.15 }, 0.02)
    .cone([0, 0.26, 0], 0.04, 0.8, 0.78, { round: 0.04 })
    .blob([-0.3, 0.34, 0.2], [0.36, 0.12, 0.3]);
  for (const [x, z, lean, high] of [
    [0.26, 0.16, 0.24, 0.95],
    [0.06, -0.4, -0.2, 0.75],
  ]) {
    // `lean` moves the crown sideways, while the middle of the trunk takes only 0.3 of it at half
    // the height. That bends the trunk instead of tilting it: the first palm leans by 0.07 there
    // and by 0.24 at the top.
    const top: Vector = [x + lean, 0.3 + high, z];
    m.part("bark #a8845a", 0.01).tube(
      [[x, 0.28, z], [x + lean * 0.3, 0.3 + high * 0.5, z], top],
      [0.08, 0.055, 0.045],
      9,
    );
    for (let fan = 0; fan < 9; fan++) {
      const angle = fan * 0.698;
      const tip: Vector = plus(top, [Math.cos(angle) * 0.42, -0.1, Math.sin(angle) * 0.42]);
      m.part({ is: "leaf", colour: fan % 2 ? "#4aa05a" : "#6ac06a" }, 0.004).leaf(top, tip, 0.08, {
        thick: 0.018,
        face: [0, 1, 0.5],
      });
    }
  }
  m.fire(["#ffffff", "#c8f0ff", "#f8e0a0"], { wild: 0.8, soft: 0.8, glow: 0.2, bright: 0.8 });
  // These flames run downwards, from 0.2 to 0, so the picture seems to float on its own shimmer.
  for (const [x, , z] of around(6, 0.6))
    m.flame(
      [
        [x, 0.2, z],
        [x + 0.06, 0.1, z],
        [x, 0, z],
      ],
      [0.07, 0.05, 0.01],
    );
}

/** Dust that learned to turn. */
export function dustCone(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#d8a868", pattern: "skin", soft: 0.35 }, 0.04);
  // Eleven rings widen from 0.06 to 0.48 on the way up. Sine and cosine of the ring's number shift
  // and tilt them, so the cone looks stirred yet comes out the same each time.
  for (let turn = 0; turn < 11; turn++) {
    const y = 0.05 + turn * 0.125;
    m.ring([Math.sin(turn * 0.8) * 0.06, y, 0], 0.06 + turn * 0.042, 0.05 + turn * 0.005, {
      turn: [Math.sin(turn) * 0.16, 0, Math.cos(turn) * 0.16],
    });
  }
  // The limb fills the inside of the rings, widening with them from 0.04 to 0.34.
  m.blob([0, 1.2, 0], [0.36, 0.24, 0.36]).limb([0, 0.06, 0], [0, 1.1, 0], 0.04, 0.34);
  m.part("stone #a88a5a", 0.004);
  // The stones climb by 0.12 from one to the next while going round, which winds them into a
  // spiral from 0.2 to 1.16.
  for (const [index, [x, , z]] of around(9, 0.62).entries())
    m.ball([x, 0.2 + index * 0.12, z], 0.03 + 0.01 * (index % 3));
}

/** Clay, with a neck that was a mistake. */
export function clayJar(m: Model, look: Look, { high = 0.62 } = {}) {
  // `high` changes the height alone, so a taller jar is slimmer and not larger. The body reaches
  // from 0 to `high`.
  m.part({ is: "hide", colour: "#c8743c", bump: 0.15 }, 0.04)
    .blob([0, high * 0.5, 0], [0.34, high * 0.5, 0.34])
    .cone([0, high * 0.96, 0], 0.07, 0.2, 0.25, { round: 0.02 })
    .cone([0, 0.03, 0], 0.035, 0.2, 0.17);
  for (const side of BOTH)
    m.tube(
      [
        [0, high * 0.9, side * 0.22],
        [0, high * 0.96, side * 0.42],
        [0, high * 0.5, side * 0.33],
      ],
      0.034,
      8,
    );
  // The bands must be a little wider than the belly at their height. At 0.62 of the height the
  // clay has a radius of about 0.33, and the ring 0.34.
  m.part({ is: "cloth", colour: look.accent }, 0.004)
    .ring([0, high * 0.62, 0], 0.34, 0.022)
    .ring([0, high * 0.42, 0], 0.345, 0.018);
}

/** It tells the hour, and cuts it. */
export function sundial(m: Model, _look: Look) {
  m.part(MARBLE, 0.02);
  for (const [x, , z] of around(3, 0.34, 0, 0.5))
    m.tube(
      [
        [x * 0.7, 0.66, z * 0.7],
        [x * 1.3, 0.36, z * 1.3],
        [x * 1.1, 0.04, z * 1.1],
      ],
      [0.08, 0.06, 0.07],
      8,
    );
  // Plate, hour marks and blade are laid out level in here, and `place` tilts them as one. Heights
  // inside count from the middle of the dial.
  m.place([0, 0.84, 0], [0.5, 0, 0.42], 1, () => {
    m.part(MARBLE, 0.01).cone([0, 0, 0], 0.06, 0.58, 0.6, { round: 0.02 });
    m.part(GOLD, 0.004).ring([0, 0.07, 0], 0.52, 0.02);
    for (const [x, , z] of around(12, 0.46)) m.limb([x * 0.86, 0.075, z * 0.86], [x, 0.075, z], 0.018);
    m.part("steel", 0.002).plate(
      [0, 0.06, 0],
      [
        [-0.3, 0],
        [0.22, 0.62],
        [0.1, 0],
      ],
      { thick: 0.03, bevel: 0.05, turn: [0, 0.5, 0] },
    );
  });
}

/** Picture-writing on four sides, and all of it is about you. */
export function obelisk(m: Model, look: Look) {
  m.place([0, 0, 0], [0, 0.72, 0], 1, () => {
    m.part({ is: "stone", colour: "#d8a078", scale: 6 }, 0.01).cone([0, 0.72, 0], 0.7, 0.3, 0.2, {
      round: 0.01,
    });
    m.part(GOLD, 0.006).cone([0, 1.56, 0], 0.15, 0.2, 0.005);
    m.part({ is: "glow", colour: look.glow, glow: 0.5 }, 0.002);
    // The signs sit on the side that looks left before the turn. Each is 0.12 higher and 0.006
    // further in, because the stone narrows; with x fixed, the upper ones would float in front of
    // it.
    for (let sign = 0; sign < 5; sign++) {
      const y = 0.16 + sign * 0.12;
      m.limb(
        [-0.29 + sign * 0.006, y, -0.05],
        [-0.29 + sign * 0.006, y + (sign % 2 ? 0.06 : 0), 0.06],
        0.016,
      ).ball([-0.29 + sign * 0.006, y + 0.05, 0.0], 0.018);
    }
  });
}

/** Brass, glass, and bad intentions towards hats. */
export function burningLens(m: Model, look: Look) {
  m.part({ is: "gold", colour: "#c88a3a" }, 0.01);
  for (const side of BOTH)
    m.tube(
      [
        [0.1, 0.1, side * 0.2],
        [0.1, 0.4, side * 0.66],
        [0, 0.9, side * 0.68],
      ],
      [0.05, 0.045, 0.05],
      9,
    );
  m.cone([0.1, 0.06, 0], 0.06, 0.4, 0.3);
  // Inside `place` the lens stands upright around its own middle. The glass has a radius of 0.58
  // within a ring of 0.6, so its edge is hidden in the brass.
  m.place([0, 0.92, 0], [0, -0.7, 0.15], 1, () => {
    m.part({ is: "gold", colour: "#c88a3a" }, 0.01).ring([0, 0, 0], 0.6, 0.07, { turn: [Math.PI / 2, 0, 0] });
    for (let screw = 0; screw < 8; screw++)
      m.ball([Math.cos(screw * 0.785) * 0.6, Math.sin(screw * 0.785) * 0.6, 0.06], 0.045);
    m.part({ is: "gem", colour: "#c8ecff", glow: 0.3 }, 0.01).blob([0, 0, 0], [0.58, 0.58, 0.13]);
  });
  // The beam is drawn outside `place`, so it doesn't follow when the lens is turned. It ends at
  // [-0.95, 0.1, 0.6], where the flame below starts, and those two belong together.
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004).limb(
    [-0.4, 0.84, 0.3],
    [-0.95, 0.1, 0.6],
    0.045,
    0.01,
  );
  m.fire("ember", { wild: 1, glow: 0.5 }).flame(
    [
      [-0.96, 0.04, 0.62],
      [-0.95, 0.16, 0.62],
      [-0.92, 0.34, 0.62],
    ],
    [0.08, 0.07, 0.006],
  );
}

/** It has been swearing since before there were words. */
export function amberBlock(m: Model, _look: Look) {
  m.place([0, 0.72, 0], [0.3, -0.1, 0.5], 1, () => {
    m.part({ is: "slime", colour: "#f0a02a", soft: 0.5, glow: 0.25 }, 0.02).box(
      [0, 0, 0],
      [0.44, 0.44, 0.44],
      { round: 0.1 },
    );
    // The ball reaches past the left and the near face of the block, so the hollow is open to the
    // viewer and not sealed inside.
    m.ball([-0.3, 0.1, 0.4], 0.34, { carve: true, melt: 0.04 });
  });
}

/** Planks, wheels, and people who pull. */
export function smallCart(m: Model, look: Look) {
  // The planks lie just under the origin, with their top at -0.03, so that a load can stand at 0.
  // The wheels reach down to -0.36.
  m.part("wood #a8703c", 0.008)
    .box([0.02, -0.08, 0], [0.7, 0.05, 0.32], { round: 0.02 })
    .limb([-0.68, -0.08, 0], [-1.0, 0.06, 0.05], 0.026);
  // BOTH serves twice here, for front and back as well as for the two sides, which makes four
  // wheels.
  for (const x of BOTH)
    for (const side of BOTH) {
      m.part({ is: "wood", colour: look.accent }, 0.006).cone(
        [x * 0.44, -0.2, side * 0.36],
        0.03,
        0.16,
        0.16,
        { turn: [Math.PI / 2, 0, 0] },
      );
      m.part(GOLD, 0.004).ball([x * 0.44, -0.2, side * 0.4], 0.05);
    }
}

/** A fan for somebody else's comfort. */
export function ostrichFan(m: Model, look: Look, { size = 1 } = {}) {
  m.part("wood #8a5c3a", 0.006).limb([0, -0.75, 0], [0, 0.72, 0], 0.026);
  m.part(GOLD, 0.006).blob([0, 0.76, 0], [0.15, 0.09, 0.05]);
  // The nine quills open from -1.3 to 1.3, with the fifth upright. `size` lengthens them but
  // leaves stick and quill width alone. Even ones take the accent, so both outer quills have it.
  for (let quill = 0; quill < 9; quill++) {
    const angle = (quill / 8 - 0.5) * 2.6;
    m.part({ is: "feather", colour: quill % 2 ? "#f8f0e4" : look.accent }, 0.004).leaf(
      [Math.sin(angle) * 0.1, 0.78, 0],
      [Math.sin(angle) * 0.52 * size, 0.78 + Math.cos(angle) * 0.56 * size, 0],
      0.1,
      { thick: 0.024 },
    );
  }
}

/** Baked this morning, and gold by noon. */
export function loaf(m: Model, _look: Look, { size = 1, crust = "" } = {}) {
  // A `crust` takes the place of the gold. The loaf dips 0.03 * size below the ground, so it rests
  // on a flat base and not on a point.
  m.part(crust || GOLD, 0.03).blob([0, 0.08 * size, 0], [0.22 * size, 0.11 * size, 0.12 * size]);
  for (const x of [-0.1, 0, 0.1])
    m.limb(
      [x * size - 0.03, 0.16 * size, -0.07 * size],
      [x * size + 0.03, 0.16 * size, 0.07 * size],
      0.03 * size,
    );
}

/** A throne wide enough to lie across. */
export function goldenSeat(m: Model, _look: Look) {
  m.part(GOLD, 0.02)
    .box([0.34, 0.9, 0], [0.08, 0.9, 0.52], { round: 0.06 })
    .box([0, 0.3, 0], [0.34, 0.12, 0.5], { round: 0.05 });
  for (const side of BOTH) {
    m.box([0, 0.56, side * 0.54], [0.36, 0.06, 0.08], { round: 0.04 })
      .limb([-0.3, 0.56, side * 0.54], [-0.34, 0, side * 0.54], 0.06, 0.08)
      .ball([-0.36, 0.58, side * 0.54], 0.1);
    m.limb([0.34, 1.7, side * 0.44], [0.34, 2.0, side * 0.5], 0.07, 0.01);
  }
  m.blob([0.32, 1.86, 0], [0.06, 0.2, 0.2]);
  // The cushions sink a little into the gold: the seat ends at 0.42, and the lower one begins at
  // 0.39. Without that overlap they would seem to hover.
  m.part({ is: "cloth", colour: "#a81c3a" }, 0.04)
    .box([-0.02, 0.46, 0], [0.3, 0.07, 0.42], { round: 0.07 })
    .box([0.24, 1.1, 0], [0.04, 0.5, 0.38], { round: 0.04 });
  m.part({ is: "gem", colour: "#4ac8ff", glow: 0.5 }, 0.004).ball([0.24, 1.86, 0], 0.08);
}

/** It fitted its last owner, who was a smith and rather small. */
export function dwarfHelm(m: Model, _look: Look) {
  m.part("steel", 0.02).blob([0, 0.04, 0], [0.12, 0.12, 0.12]).ring([0, 0, 0], 0.12, 0.024);
  m.part(GOLD, 0.006).limb([0, 0.15, 0], [0, 0.23, 0], 0.03, 0.006);
  for (const side of BOTH)
    m.tube(
      [
        [0, 0.05, side * 0.11],
        [0, 0.1, side * 0.2],
        [-0.02, 0.2, side * 0.2],
      ],
      [0.035, 0.03, 0.005],
      7,
    );
}

/** So that nobody loses it. */
export function watchChain(m: Model, _look: Look) {
  m.part(GOLD, 0.004).ring([0, 1.86, 0], 0.1, 0.035, { turn: [Math.PI / 2, -0.7, 0] });
  // The chain sags by up to 0.24 near its middle, as sin(share * 3) runs through almost half a
  // wave and comes back close to 0.
  for (let link = 0; link < 11; link++) {
    const share = link / 10;
    // Every other link is turned by a quarter, so they hook into each other. Neighbours are at
    // most about 0.11 apart, less than the 0.124 across a link; fewer links over the same way
    // would come loose.
    m.ring([0.1 + share * 0.8, 1.86 - Math.sin(share * 3) * 0.24, -0.1 - share * 0.2], 0.062, 0.02, {
      turn: [link % 2 ? 0 : Math.PI / 2, 0.4, 0.4],
    });
  }
}

/** Somebody wanted the first slice. */
export function breadKnife(m: Model, _look: Look) {
  m.part("steel", 0.002).plate(
    [0, -0.25, 0],
    [
      [-0.05, 0],
      [-0.05, 0.5],
      [0.06, 0.5],
      [0.06, 0.1],
    ],
    { thick: 0.03, bevel: 0.03, turn: [0, -0.6, 0] },
  );
  // The handle begins at 0.28 with a radius of 0.05, so it overlaps the blade, which ends at -0.25
  // + 0.5 = 0.25. The knife points down.
  m.part("wood #6a3a24", 0.01).limb([0, 0.28, 0], [0, 0.52, 0], 0.05, 0.06);
}

/** Whoever finds it in the cake is king until midnight. */
export function bean(m: Model, _look: Look) {
  m.part({ is: "gold", colour: "#ffc83a", glow: 0.4 }, 0.03).tube(
    [
      [-0.09, 0.1, 0],
      [-0.04, 0.2, 0],
      [0.05, 0.22, 0],
      [0.12, 0.14, 0],
    ],
    [0.06, 0.07, 0.07, 0.055],
    9,
  );
}
