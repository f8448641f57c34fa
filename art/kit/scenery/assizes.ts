// What stands about where judgement is spoken, under oaks and thunder. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, plus, times, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { rook } from "../wares";
import { spokedWheel } from "./march";
import { around, GOLD, MARBLE, over, STONE, WOOD } from "./stuff";

/** Three holes, two of them just the size of your wrists. */
export function pillory(m: Model, _look: Look) {
  // Box sizes are half extents here: a height of 0.3 with 0.05 gives a cart bed from 0.25 to 0.35.
  m.part(WOOD, 0.006).box([0.06, 0.3, 0], [0.36, 0.05, 0.3], { round: 0.02 });
  // Hub height and wheel size are both 0.19, which sets the rims on the ground. Change the two
  // together.
  for (const x of BOTH) for (const side of BOTH) spokedWheel(m, [x * 0.28 + 0.06, 0.19, side * 0.36], 0.19);
  m.part(WOOD, 0.006).limb([0, 0.3, 0], [0, 1.0, 0], 0.09);
  // What is drawn in the callback uses coordinates local to the place, with y 0 at the seam
  // between the boards. The turn of -0.6 radians swings a front built towards +z round to the
  // left.
  m.place([-0.02, 1.22, 0], [0, -0.6, 0], 1, () => {
    // The boards sit at -0.19 and 0.19 with a half height of 0.17, so a slit of 0.04 stays open at
    // the seam. Each board is a part of its own, which is why the three cuts are repeated inside
    // this loop: every cutter is centred on the seam and takes half a hole from the upper board
    // and half from the lower.
    for (const up of BOTH) {
      m.part(WOOD, 0.006).box([0, up * 0.19, 0], [0.74, 0.17, 0.07], { round: 0.03 });
      for (const [x, r] of [
        [0, 0.2],
        [-0.46, 0.1],
        [0.46, 0.1],
      ])
        m.cone([x, 0, 0], 0.2, r, r, { turn: [Math.PI / 2, 0, 0], carve: true, melt: 0.004 });
    }
    m.part("iron #6a7084", 0.004);
    // The straps run from -0.3 to 0.3 and so bridge the slit. They sit at z 0.07, the boards' half
    // thickness, to stand proud of the wood.
    for (const x of BOTH) {
      m.box([x * 0.66, 0, 0.07], [0.05, 0.3, 0.02], { round: 0.01 });
      for (const y of BOTH) m.ball([x * 0.66, y * 0.2, 0.1], 0.034);
    }
  });
}

/** Brass, on one foot, and one pan knows something. */
export function greatScales(m: Model, look: Look) {
  m.part(GOLD, 0.02)
    .cone([0, 0.05, 0], 0.05, 0.34, 0.2)
    .limb([0, 0.06, 0], [0, 1.5, 0], 0.06, 0.045)
    .ball([0, 0.76, 0], 0.1)
    .ball([0, 1.56, 0], 0.09);
  // The beam turns by -0.6 and tips by 0.2, so its left end sinks and its right end rises. The
  // pans are drawn outside this place and don't follow it; their hanging points repeat the result
  // by hand.
  m.place([0, 1.42, 0], [0, -0.6, 0.2], 1, () => {
    m.part(GOLD, 0.01).tube(
      [
        [-0.7, -0.05, 0],
        [-0.35, 0.05, 0],
        [0, 0, 0],
        [0.35, 0.05, 0],
        [0.7, -0.05, 0],
      ],
      0.04,
      12,
    );
  });
  // These heights are the tipped beam's ends. An end at x 0.7, y -0.05 comes out near 1.42 - 0.05
  // + 0.14 = 1.51, and the other near 1.23. Change the tilt and these must be worked out again.
  for (const [side, top] of [
    [-1, 1.24],
    [1, 1.52],
  ]) {
    // The factors 0.57 and 0.39 are about 0.7 times the cosine and sine of 0.6, which puts the
    // cords under the turned beam's ends.
    const at: Vector = [side * 0.57, top, side * 0.39];
    const low = top - 0.62;
    m.part(GOLD, 0.004);
    // Three cords spread from one point to a circle of 0.26, just inside the pan's upper radius of
    // 0.29, so they end in the pan and not beside it.
    for (const [x, , z] of around(3, 0.26)) m.limb(at, [at[0] + x, low, at[2] + z], 0.012);
    m.cone([at[0], low - 0.03, at[2]], 0.04, 0.16, 0.29, { round: 0.02 });
    // The left pan hangs 0.28 lower, with its floor near 0.62 against 0.9, so the sack goes there
    // and the feather to the right. Swap the heights and the loads must swap too.
    if (side < 0) {
      m.part({ is: "cloth", colour: look.accent }, 0.03).blob([at[0], low + 0.1, at[2]], [0.16, 0.13, 0.15]);
      m.part(GOLD, 0.004).ring([at[0], low + 0.19, at[2]], 0.07, 0.02);
    } else
      m.part({ is: "feather", colour: "#ffffff" }, 0.002).leaf(
        [at[0] - 0.12, low + 0.04, at[2]],
        [at[0] + 0.2, low + 0.2, at[2]],
        0.07,
        { thick: 0.02 },
      );
  }
}

/** Pale twigs, white berries, and one sprig that means it. */
export function mistletoeBall(m: Model, _look: Look) {
  m.part("bark #a8b070", 0.01);
  // Both loops use this one list, so leaves and berries land on the twigs drawn first.
  const ways = over(34);
  for (const way of ways) {
    // Every twig starts at the ball's centre, 0.86 up, and is drawn in two tapering pieces: 0.3 to
    // this point, then 0.2 more.
    const mid = plus([0, 0.86, 0], times(way, 0.3));
    m.limb([0, 0.86, 0], mid, 0.034, 0.026).limb(mid, plus(mid, times(way, 0.2)), 0.024, 0.014);
  }
  for (const [twig, way] of ways.entries()) {
    // The twig ends at 0.5 from the centre. Starting the leaves at 0.48 roots them in the wood.
    const tip = plus([0, 0.86, 0], times(way, 0.48));
    m.part({ is: "leaf", colour: twig % 2 ? "#a8c060" : "#8aa848", under: "#4a6a34" }, 0.004);
    // The pair spreads along the horizontal direction square to the twig. For a twig along [1, 0,
    // 0] the leaves go 0.14 outwards and 0.15 to either side in z, with a lift of 0.05.
    for (const side of BOTH)
      m.leaf(
        tip,
        plus(tip, [
          way[0] * 0.14 - way[2] * side * 0.15,
          way[1] * 0.16 + 0.05,
          way[2] * 0.14 + way[0] * side * 0.15,
        ]),
        0.05,
        {
          thick: 0.024,
          face: [-0.5, 0.2, 0.85],
        },
      );
    // Odd twigs carry a berry, which makes 17 on 34 twigs. It hangs 0.02 below the tip and a
    // little towards +z.
    if (twig % 2)
      m.part({ is: "gem", colour: "#fbfff0", glow: 0.25 }, 0.004).ball(plus(tip, [0, -0.02, 0.03]), 0.062);
  }
  // The long sprig starts inside the ball and thins from 0.07 to 0.004 on its way left, so it ends
  // as a point.
  m.part("bark #c8c880", 0.004).limb([-0.2, 0.86, 0.1], [-1.5, 1.04, 0.3], 0.07, 0.004);
  m.limb([-0.62, 0.9, 0.2], [-0.78, 1.02, 0.2], 0.03, 0.004);
}

/** An acorn with its cap on straight. */
export function acorn(m: Model, _look: Look, { armed = true } = {}) {
  m.part({ is: "hide", colour: "#c88a3a", bump: 0.08, shine: 0.9, polish: 30 }, 0.02).blob(
    [0, 0.46, 0],
    [0.32, 0.42, 0.32],
  );
  m.limb([0, 0.1, 0], [0, -0.04, 0], 0.08, 0.01);
  // The cap is centred above the nut's middle and is 0.4 wide against 0.32, so it overhangs the
  // nut as a rim.
  m.part({ is: "scales", colour: "#7a5230", scale: 20 }, 0.02).blob([0, 0.72, 0], [0.4, 0.23, 0.4]);
  m.part("bark #6a4a2a", 0.01).limb([0, 0.9, 0], [0.05, 1.1, 0], 0.05, 0.034);
  // The spear stands clear of the nut and is its own part, so leaving it out with armed set to
  // false changes nothing else.
  if (armed) m.part("horn #8a4a3a", 0.004).limb([-0.62, -0.1, 0.1], [-0.7, 1.3, 0.1], 0.045, 0.004);
}

/** It fell point first, and has not finished. */
export function thunderstone(m: Model, look: Look) {
  // The cone's first radius belongs to its lower end: 0.03 at height 0.06, widening to 0.4 at
  // 0.98. That is what stands it on its point.
  m.part({ is: "stone", colour: "#4a4658", relief: 0.03, shine: 0.6, polish: 30 }, 0.03)
    .cone([0, 0.52, 0], 0.46, 0.03, 0.4, { round: 0.02 })
    .blob([0.02, 1.04, 0], [0.42, 0.3, 0.4])
    .ball([0.14, 1.22, 0.06], 0.22);
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.002);
  // Two glowing cracks start at different heights, 1.04 and 0.84, and meet in the same last point
  // near the tip. The second dips to 0.56 and climbs back to 0.66 before it gets there, which
  // gives it its kink.
  for (const z of [0.1, 0.3])
    m.tube(
      [
        [-0.36, 1.14 - z, z],
        [-0.25, 0.86 - z, z + 0.06],
        [-0.24, 0.66, z - 0.06],
        [-0.1, 0.4, 0.06],
      ],
      0.015,
      8,
    );
}

/** As large as a head, and with one of its own opinions. */
export function hailstone(m: Model, _look: Look) {
  m.part({ is: "gem", colour: "#cfeeff", glow: 0.2, soft: 0.5 }, 0.06).ball([0, 0.32, 0], 0.29);
  // The lumps belong to the same part as the core. Their centres lie 0.2 out with a radius of
  // 0.13, so they reach 0.33 and stand 0.04 beyond the core's 0.29.
  for (const way of over(11)) m.ball([way[0] * 0.2, 0.32 + way[1] * 0.2, way[2] * 0.2], 0.13);
}

/** Horned stone, and it was pulled here by whoever should have lain on it. */
export function draggedAltar(m: Model, look: Look) {
  // Foot, block and slab overlap by 0.02 in height: 0 to 0.12, 0.1 to 0.46, 0.44 to 0.56. Keep the
  // overlap when resizing, or a gap opens between them.
  m.part(MARBLE, 0.01)
    .box([0, 0.06, 0], [0.3, 0.06, 0.26], { round: 0.02 })
    .box([0, 0.28, 0], [0.22, 0.18, 0.19], { round: 0.02 })
    .box([0, 0.5, 0], [0.3, 0.06, 0.26], { round: 0.02 });
  // The horns start at 0.54, just under the slab's top at 0.56, and lean outwards as they thin.
  for (const x of BOTH)
    for (const z of BOTH) m.limb([x * 0.25, 0.54, z * 0.21], [x * 0.29, 0.68, z * 0.24], 0.05, 0.01);
  m.fire("ember", { wild: 1.2, glow: 0.5 });
  // The flames stand on the slab's top. The added 0.05 shifts both tips to the right, to 0.018 and
  // 0.082, so the fire trails behind an altar that is drawn to the left.
  for (const x of [-0.08, 0.08])
    m.flame(
      [
        [x, 0.56, 0],
        [x * 1.4, 0.7, 0],
        [x * 0.4 + 0.05, 0.92, 0],
      ],
      [0.1, 0.09, 0.01],
    );
  // The rope leaves the block's left face at x -0.22, sags to 0.16 and rises to 0.8, where a hand
  // can hold it.
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004).tube(
    [
      [-0.22, 0.36, 0],
      [-0.5, 0.16, 0.04],
      [-0.8, 0.34, 0.02],
      [-1.0, 0.8, 0],
    ],
    0.03,
    12,
  );
  m.part({ is: "cloth", colour: look.accent }, 0.004).ring([0, 0.4, 0], 0.24, 0.03);
}

/** The door came along. So did the lock. */
export function burstDoor(m: Model, _look: Look) {
  m.part(WOOD, 0.004);
  // Five planks stand 0.2 apart with a half width of 0.092, which leaves a seam of 0.016 between
  // neighbours.
  for (let plank = -2; plank <= 2; plank++) {
    // Only the two outer planks run the full height. The middle three are stumps, ending at 0.32
    // below and starting at 1.26 above, with the hole between.
    const whole = Math.abs(plank) === 2;
    if (whole) m.box([0, 0.84, plank * 0.2], [0.045, 0.84, 0.092], { round: 0.012 });
    else {
      m.box([0, 1.46, plank * 0.2], [0.045, 0.2, 0.092], { round: 0.012 });
      // Splinters start inside the stumps and taper into the hole, down to 1.12 here and up to
      // 0.46 from below.
      m.limb([0, 1.28, plank * 0.2 + 0.04], [-0.05, 1.12, plank * 0.2], 0.06, 0.005);
      m.box([0, 0.16, plank * 0.2], [0.045, 0.16, 0.092], { round: 0.012 });
      m.limb([0, 0.3, plank * 0.2 - 0.02], [-0.04, 0.46, plank * 0.2 + 0.03], 0.06, 0.005);
    }
  }
  m.part("iron #4a4658", 0.004);
  // Both bands lie at heights where the broken planks still have wood, so they hold something all
  // the way across.
  for (const y of [0.2, 1.48]) m.box([-0.05, y, 0], [0.014, 0.05, 0.46], { round: 0.01 });
  m.part(GOLD, 0.004).ball([-0.07, 0.8, 0.42], 0.055);
}

/** Thick, green, and on its way up. Its leaves have fingers. */
export function stalk(m: Model, _look: Look) {
  // Fifteen points make fourteen steps, so share runs from 0 to exactly 1. The path climbs to 2.1
  // while it turns 9 radians, nearly one and a half rounds, and draws in from 0.34 to 0.22.
  const road = Array.from({ length: 15 }, (_, step): Vector => {
    const share = step / 14;
    const far = 0.34 - share * 0.12;
    return [Math.cos(share * 9) * far, share * 2.1, Math.sin(share * 9) * far];
  });
  m.part({ is: "leaf", colour: "#5aa83a", under: "#2a6a2c" }, 0.02).tube(
    road,
    [0.2, 0.17, 0.15, 0.12, 0.04],
    44,
  );
  // Negating x and z sets the second strand half a round away from the first, at 0.8 of its
  // distance, so the two wind about each other. The five thicknesses serve all fifteen points; the
  // lists need not match in length.
  m.tube(
    road.map(([x, y, z]): Vector => [-x * 0.8, y, -z * 0.8]),
    [0.13, 0.1, 0.09, 0.06, 0.02],
    40,
  );
  for (const [leaf, [x, y, z]] of (
    [
      [-1.0, 0.34, 0.06],
      [0.74, 0.76, 0.34],
      [-0.86, 1.2, -0.1],
      [0.62, 1.52, -0.3],
    ] as Vector[]
  ).entries()) {
    // The palm lies at 0.78 of the listed point. Its stem starts further in, at 0.25, and 0.16
    // lower, so it seems to grow out of the strands.
    const palm: Vector = [x * 0.78, y, z * 0.78];
    m.part({ is: "leaf", colour: leaf % 2 ? "#7ac04a" : "#6ab040", under: "#2a6a2c" }, 0.02);
    m.limb([x * 0.25, y - 0.16, z * 0.25], palm, 0.036).blob(palm, [0.13, 0.1, 0.12]);
    // Finger 0 points along the leaf's own direction. The others fan out in height, from 0.08
    // below the palm to 0.36 above it.
    for (let finger = -2; finger <= 2; finger++)
      m.leaf(
        palm,
        plus(palm, [x * 0.3 + Math.abs(finger) * 0.02, 0.14 + finger * 0.11, z * 0.3 + finger * 0.04]),
        0.052,
        {
          thick: 0.03,
          face: [-0.5, 0.1, 0.85],
        },
      );
  }
  m.part({ is: "leaf", colour: "#9ad86a" }, 0.004);
  for (const side of BOTH)
    m.tube(
      [
        [0.1, 2.0, side * 0.1],
        [0.2, 2.26, side * 0.2],
        [0.06, 2.3, side * 0.26],
        [0.12, 2.18, side * 0.22],
      ],
      [0.03, 0.024, 0.01],
      9,
    );
}

/** A house that storms have to go round. */
export function cloudBank(m: Model, _look: Look, { wide = 0.9, colour = "#e8eef8" } = {}) {
  m.part({ is: "cloth", pattern: "plain", colour, under: "#8a9ac8", dark: "#5a6a9a", soft: 0.35 }, 0.12);
  for (let ball = 0; ball < 13; ball++) {
    // The square root spreads the balls evenly over the area instead of crowding them in the
    // middle. With wide at 0.9 the first lies 0.18 out and the last 0.88; the step of 2.4 radians
    // keeps them from lining up.
    const far = wide * Math.sqrt((ball + 0.5) / 13);
    // Height is jittered by m.some. Balls shrink with distance, from about 0.23 to 0.17 at the
    // default width, and the radius would reach zero at a distance of 3, so wide has to stay below
    // that.
    m.ball(
      [Math.cos(ball * 2.4) * far, m.some(-0.05, 0.05), Math.sin(ball * 2.4) * far * 0.8],
      0.24 - far * 0.08,
    );
  }
}

/** What an owl, an oak and a thunderbolt have agreed on. */
export function lawTablet(m: Model, look: Look, { size = 1 } = {}) {
  // Size works through the place, so stone and writing scale together from the ground up.
  m.place([0, 0, 0], [], size, () => {
    m.part(STONE, 0.01)
      .box([0, 0.3, 0], [0.22, 0.3, 0.05], { round: 0.04 })
      .blob([0, 0.58, 0], [0.2, 0.12, 0.05]);
    m.part({ is: "glow", colour: look.glow, glow: 0.7 }, 0.002);
    // Odd rows stop at 0.07 instead of 0.14, like lines of uneven text. At z 0.055 the strokes lie
    // just outside the stone's face at 0.05.
    for (let row = 0; row < 4; row++)
      m.limb([-0.14, 0.5 - row * 0.11, 0.055], [0.14 - (row % 2) * 0.07, 0.5 - row * 0.11, 0.055], 0.014);
  });
}

/** Three coats of arms, pinned over each other; the newest is on top. */
export function pinnedArms(m: Model, _look: Look) {
  // The first number in a row is called x but is added to z, the sideways direction for something
  // seen from the left. Later entries hang lower and 0.02 further left, which is what puts the
  // last one on top.
  for (const [one, [x, y, colour]] of (
    [
      [0.06, 0.0, "#2a5ac0"],
      [-0.06, -0.1, "#e8b02a"],
      [0.03, -0.22, "#2a9a5a"],
    ] as [number, number, string][]
  ).entries())
    m.place([-0.3 - one * 0.02, 1.02 + y, 0.2 + x], [0, -0.9, (one - 1) * 0.14], 1, () => {
      m.part({ is: "cloth", colour }, 0.004).plate(
        [0, 0, 0],
        [
          [-0.13, 0.13],
          [0.13, 0.13],
          [0.12, -0.05],
          [0, -0.18],
          [-0.12, -0.05],
        ],
        { thick: 0.03, bevel: 0.02 },
      );
      m.part("cloth #f8f0e0", 0.002).limb([-0.08, 0.06, 0.03], [0.06, -0.08, 0.03], 0.022);
      m.part(GOLD, 0.002).ball([0, 0.11, 0.035], 0.022);
    });
}

/** A bill so long that it gets there before him. */
export function longBill(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.3, 0], 1, () => {
    // The bill hangs from its roller at 0.2 down to -0.86, so the origin is near its top and not
    // on the ground.
    const road: Vector[] = [
      [0, 0.2, 0],
      [-0.06, 0, 0.02],
      [0.02, -0.4, 0.02],
      [-0.12, -0.78, 0.04],
      [-0.5, -0.86, 0.08],
    ];
    m.part({ is: "cloth", colour: "#f8ecd0" }, 0.01).limb([0, 0.2, -0.16], [0, 0.2, 0.16], 0.06);
    // Four strands 0.08 apart with a radius of 0.045 overlap and read as one sheet. Widen the
    // spacing past 0.09 and it falls into ribbons.
    for (const z of [-0.12, -0.04, 0.04, 0.12])
      m.tube(
        road.map(([x, y, depth]): Vector => [x, y, depth + z]),
        0.045,
        16,
      );
    m.limb([-0.54, -0.84, -0.08], [-0.54, -0.84, 0.24], 0.06);
    m.part({ is: "cloth", colour: "#3a2430" }, 0.002);
    for (let row = 0; row < 6; row++)
      m.limb([-0.08, 0.0 - row * 0.11, -0.08], [-0.08, 0.0 - row * 0.11, 0.1 - (row % 2) * 0.05], 0.013);
    m.part({ is: "hide", colour: "#c01a28" }, 0.01).ball([-0.12, -0.62, 0.08], 0.05);
  });
}

/** One branch, and all of them sit on it: they are the jury. */
export function ravenBranch(m: Model, look: Look) {
  m.part("bark #5a4030", 0.02).tube(
    [
      [0.1, 1.1, -0.2],
      [0.5, 1.34, -0.1],
      [1.1, 1.4, 0.1],
      [1.7, 1.56, 0.2],
    ],
    [0.13, 0.09, 0.065, 0.02],
    10,
  );
  // Position climbs with the branch: the first bird is at x 0.42 and 1.44 high, the last at 1.52
  // and 1.54. The steps are tuned to the points above, so bend the branch and they need changing
  // too.
  for (let raven = 0; raven < 6; raven++)
    m.place([0.42 + raven * 0.22, 1.44 + raven * 0.02, -0.06 + raven * 0.05], [0, -0.3, 0], 1.15, () =>
      rook(m, look),
    );
}
