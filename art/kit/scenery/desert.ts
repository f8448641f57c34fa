// Sand, heat, and what hides in them. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around } from "./stuff";

/** A funnel of sand, and the reason for it. */
export function sandFunnel(m: Model, look: Look) {
  m.part({ is: "cloth", colour: "#e0bc80", pattern: "skin", scale: 10, bump: 0.25 }, 0.06);
  // The tubes are thick enough to overlap their neighbours, so four rings read as one slope: it
  // crests at radius 0.72 and falls to y 0.02 at radius 0.3. The disc after the loop closes the
  // bottom.
  for (const [far, y, thick] of [
    [0.92, 0.14, 0.16],
    [0.72, 0.2, 0.14],
    [0.5, 0.1, 0.14],
    [0.3, 0.02, 0.12],
  ])
    m.ring([0, y, 0], far, thick);
  m.cone([0, -0.02, 0], 0.04, 1.0, 0.9);
  m.part({ is: "hide", colour: "#6a4a34", shine: 0.8 }, 0.03).blob([0, 0.2, 0], [0.24, 0.2, 0.24]);
  for (const side of BOTH) {
    m.part("horn #3a2420", 0.01).tube(
      [
        [-0.08, 0.28, side * 0.15],
        [-0.2, 0.66, side * 0.46],
        [-0.22, 1.02, side * 0.38],
        [-0.26, 1.22, side * 0.06],
      ],
      [0.1, 0.09, 0.06, 0.008],
      14,
    );
    // The inward step is taken before the side is applied, so the teeth of both jaws point to the
    // middle: z 0.42 goes to 0.22, and -0.42 to -0.22.
    for (const [y, z] of [
      [0.62, 0.42],
      [0.84, 0.46],
    ])
      m.limb([-0.2, y, side * z], [-0.24, y + 0.1, side * (z - 0.2)], 0.04, 0.004);
    m.part(look.eyes, 0.004).ball([-0.2, 0.32, side * 0.11], 0.06);
  }
}

/** Dust that learned to turn. */
export function dustCone(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#d8a868", pattern: "skin", soft: 0.35 }, 0.04);
  // Eleven rings climb from y 0.05 to 1.3 and widen from 0.06 to 0.48. The sines shift and tilt
  // them by differing amounts, and the blob and the widening limb after the loop fill the middle,
  // so that the stack has no hollow core.
  for (let turn = 0; turn < 11; turn++) {
    const y = 0.05 + turn * 0.125;
    m.ring([Math.sin(turn * 0.8) * 0.06, y, 0], 0.06 + turn * 0.042, 0.05 + turn * 0.005, {
      turn: [Math.sin(turn) * 0.16, 0, Math.cos(turn) * 0.16],
    });
  }
  m.blob([0, 1.2, 0], [0.36, 0.24, 0.36]).limb([0, 0.06, 0], [0, 1.1, 0], 0.04, 0.34);
  m.part("stone #a88a5a", 0.004);
  // The radius stays at 0.62 while y rises by 0.12 a stone, from 0.2 to 1.16, so the ring becomes
  // a climbing spiral.
  for (const [index, [x, , z]] of around(9, 0.62).entries())
    m.ball([x, 0.2 + index * 0.12, z], 0.03 + 0.01 * (index % 3));
}

/** Two palms, some water, and a smile. Only the smile is real. */
export function mirage(m: Model, _look: Look) {
  // The water lies at y 0.26, clear of the ground; the flames at the end run downwards through the
  // space below it, from 0.2 to 0.
  m.part({ is: "slime", colour: "#6ac0e0", soft: 0.4, glow: 0.15 }, 0.02)
    .cone([0, 0.26, 0], 0.04, 0.8, 0.78, { round: 0.04 })
    .blob([-0.3, 0.34, 0.2], [0.36, 0.12, 0.3]);
  for (const [x, z, lean, high] of [
    [0.26, 0.16, 0.24, 0.95],
    [0.06, -0.4, -0.2, 0.75],
  ]) {
    // The trunk ends here and the fronds start here. The first palm stands at x 0.26 and ends at x
    // 0.5, y 1.25; halfway up it has taken only 0.3 of its lean, so it bends more towards the top.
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

/** It has been swearing since before there were words. */
export function amberBlock(m: Model, _look: Look) {
  m.place([0, 0.72, 0], [0.3, -0.1, 0.5], 1, () => {
    m.part({ is: "slime", colour: "#f0a02a", soft: 0.5, glow: 0.25 }, 0.02).box(
      [0, 0, 0],
      [0.44, 0.44, 0.44],
      { round: 0.1 },
    );
    // The scoop is centred inside the block but wide enough to break out through its left and its
    // +z face, so the hollow lies open along the edge they share.
    m.ball([-0.3, 0.1, 0.4], 0.34, { carve: true, melt: 0.04 });
  });
}

/** Clay, with a neck that was a mistake. */
export function clayJar(m: Model, look: Look, { high = 0.62 } = {}) {
  // Heights are shares of high but widths are fixed, so another high makes the jar taller, not
  // fatter. The bands rely on this: at 0.62 of the height the belly has a radius of about 0.33,
  // and a band at 0.34 stays just proud of it.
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
  m.part({ is: "cloth", colour: look.accent }, 0.004)
    .ring([0, high * 0.62, 0], 0.34, 0.022)
    .ring([0, high * 0.42, 0], 0.345, 0.018);
}

/** Blue and white tiles, a door, and somebody's tail. */
export function tiledStove(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#e8f0f4", shine: 1, polish: 40 }, 0.01)
    .box([0.3, 0.62, 0], [0.36, 0.62, 0.5], { round: 0.03 })
    .box([0.3, 1.3, 0], [0.42, 0.06, 0.56], { round: 0.03 });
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
      // At y 0.5 the two middle tiles, z -0.12 and 0.12, would hang in front of the open mouth, so
      // that row keeps only its outer pair.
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

/** It was rolled down the hill burning, and came up again. */
export function fireWheel(m: Model, _look: Look) {
  // Everything inside is drawn upright in the xy plane around the hub, then lifted to 0.84 and
  // turned as one.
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
      // Sheaves stand 0.24 radians apart, and the first limb sweeps 0.26 while it crosses from one
      // face of the rim to the other, so it reaches past the start of the next. The second crosses
      // the other way and ends in a thin, loose tip.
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
      // The angle falls as the distance grows, so the tongues trail the opposite way from the
      // straw.
      m.flame([at(0.72, 0), at(0.88, -0.14), at(1.06, -0.4)], [0.12, 0.1, 0.008]);
    }
  });
}

/** Somebody's roof is on fire. */
export function roofFire(m: Model, _look: Look) {
  m.fire("ember", { wild: 1.2, glow: 0.5 });
  for (const [x, , z] of around(7, 0.3))
    m.flame(
      [
        [x, 0.1, z],
        [x, 0.5, z],
        [x + 0.1, 0.95, z],
      ],
      [0.17, 0.14, 0.01],
    );
}
