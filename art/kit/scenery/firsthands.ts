// What the first hands made, and the first hand. Each stands on the origin, for a man of 1.55, and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, STONE, WOOD } from "./stuff";

const CLAY = { is: "hide", colour: "#b8744c", bump: 0.2, shine: 0.6 };

/** Wet clay, as far as somebody got before lunch. */
export function clayLump(m: Model, _look: Look) {
  // The cone is the foot, the blob widens it, and the two balls are loose lumps leaning on its
  // side. All of them share one part, so they stay one piece of clay.
  m.part(CLAY, 0.07)
    .cone([0, 0.14, 0], 0.16, 0.5, 0.36, { round: 0.06 })
    .blob([0, 0.36, 0], [0.34, 0.22, 0.32])
    .ball([-0.3, 0.12, 0.24], 0.18)
    .ball([0.3, 0.1, 0.26], 0.16);
  // Thumb marks, cut out of the lumps above. Their x and z are pushed 12 percent outwards, so that
  // a mark bites with its inner side instead of sinking in whole: the first goes from -0.4 and
  // 0.16 to about -0.45 and 0.18, while its height stays 0.3.
  for (const [x, y, z] of [
    [-0.4, 0.3, 0.16],
    [-0.24, 0.42, 0.28],
    [-0.3, 0.16, 0.38],
    [0.06, 0.3, 0.42],
    [-0.46, 0.14, 0.06],
  ])
    m.blob([x * 1.12, y, z * 1.12], [0.05, 0.075, 0.05], { carve: true, melt: 0.03 });
}

/** It has just made itself a hand. Look! A hand! */
export function mudHand(m: Model, _look: Look) {
  const mud = { is: "hide", colour: "#9a7450", dark: "#3a2014", bump: 0.3, shine: 1.1, polish: 40 };
  m.part(mud, 0.1)
    .blob([0.2, 0.16, 0], [0.86, 0.26, 0.66])
    .ball([0.46, 0.36, -0.1], 0.3)
    .ball([-0.22, 0.34, 0.16], 0.3)
    .ball([0.16, 0.4, 0.3], 0.24)
    .ball([0.74, 0.2, 0.24], 0.2);
  // The arm ends here, and the fingers and the thumb are measured from here. Move it and the whole
  // hand goes along, but the first two points of the arm stay behind.
  const palm: Vector = [-0.62, 1.14, 0.3];
  m.tube([[-0.2, 0.4, 0.2], [-0.52, 0.66, 0.34], palm], [0.17, 0.12, 0.14], 9).blob(palm, [0.14, 0.19, 0.22]);
  // Set after the heap and before the fingers, so that the fingers are the ones drawn with the
  // smaller value. Their roots are 0.1 apart and 0.06 thick, so they already overlap at the palm.
  m.melt(0.03);
  for (let finger = 0; finger < 4; finger++) {
    // The roots run from -0.14 to 0.16, and the tips spread to 1.8 times that. The two in the
    // middle rise to 0.395 above the palm, the outer two to 0.345.
    const z = finger * 0.1 - 0.14;
    m.limb(
      plus(palm, [0, 0.12, z]),
      plus(palm, [-0.02, 0.42 - Math.abs(finger - 1.5) * 0.05, z * 1.8]),
      0.06,
      0.045,
    );
  }
  // The thumb leaves from the side of the last finger and goes out more than up: 0.26 along z
  // against 0.14 in height.
  m.limb(plus(palm, [0, 0, 0.14]), plus(palm, [-0.04, 0.14, 0.4]), 0.065, 0.05);
  m.part(STONE, 0.01);
  for (const [x, y, z] of [
    [0.5, 0.62, 0.1],
    [0.9, 0.18, 0.4],
    [-0.5, 0.12, 0.5],
    [0.1, 0.1, 0.7],
  ])
    m.ball([x, y, z], 0.085);
  m.part({ is: "leaf", colour: "#7ac04a" }, 0.004);
  // Three blades grow from one root. The straight one reaches 0.86, and the two that lean by 0.12
  // lose just that much and end at 0.74.
  for (const [x, z] of [
    [0.3, -0.1],
    [0.62, 0.2],
    [0.84, -0.2],
  ])
    for (const way of [-0.12, 0, 0.12])
      m.leaf([x, 0.4, z], [x + way, 0.86 - Math.abs(way), z], 0.03, { thick: 0.012 });
}

/** Red earth, blown round somebody's hand, a very long time ago. */
export function handprint(m: Model, _look: Look) {
  // The print is laid out flat in x and y, and then the whole of it is turned by 0.6 radians.
  // Whatever is drawn outside this callback would not turn with it.
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    const paint = { is: "hide", colour: "#c0442a", bump: 0.3 };
    m.part(paint, 0.05).blob([0, 0.98, 0], [0.34, 0.36, 0.12]).limb([0, 1.16, 0], [0.02, 1.36, 0], 0.24, 0.2);
    m.melt(0.03);
    // The hand points down: the wrist is at 1.36 and the fingertips stand at 0.04. Root and foot
    // are the x of the upper and lower ends, and the bend lies halfway, 0.02 to the left. For the
    // first finger that is (-0.24 - 0.52) / 2 - 0.02 = -0.4.
    for (const [root, foot, wide] of [
      [-0.24, -0.52, 0.085],
      [-0.08, -0.2, 0.095],
      [0.08, 0.14, 0.095],
      [0.24, 0.48, 0.08],
    ])
      m.tube(
        [
          [root, 0.8, 0],
          [(root + foot) / 2 - 0.02, 0.44, 0.06],
          [foot, 0.04, 0],
        ],
        [wide * 1.15, wide, wide * 0.85],
        8,
      );
    m.tube(
      [
        [-0.3, 1.04, 0],
        [-0.6, 0.98, 0.02],
        [-0.8, 0.74, 0],
      ],
      [0.11, 0.095, 0.07],
      8,
    );
    m.part({ is: "hide", colour: "#e0704a" }, 0.004);
    // Distance goes through five steps, 0.62 to 0.98, and size through four, so forty drops use
    // each pairing twice. Height is squeezed to 0.86, which keeps even the farthest drop above
    // 0.21.
    for (let drop = 0; drop < 40; drop++) {
      const angle = drop * 2.4;
      const far = 0.62 + (drop % 5) * 0.09;
      m.ball([Math.cos(angle) * far, 1.06 + Math.sin(angle) * far * 0.86, -0.06], 0.014 + (drop % 4) * 0.009);
    }
  });
}

/** Red and black earth, thin legs, and the fear of those who ate it. */
export function paintedBull(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    // The outline goes once round the beast, from the muzzle over the hump to the rump and back
    // along the belly. The order of the points is the shape: swap two and the edge crosses itself.
    m.part({ is: "hide", colour: "#a83c24", bump: 0.5, patchy: 0.9 }, 0.02).plate(
      [0, 0, 0],
      [
        [-0.98, 0.82],
        [-0.84, 1.12],
        [-0.56, 1.24],
        [-0.3, 1.56],
        [0.1, 1.42],
        [0.6, 1.3],
        [0.9, 1.2],
        [0.98, 0.8],
        [0.84, 0.56],
        [0.4, 0.5],
        [-0.1, 0.42],
        [-0.46, 0.5],
        [-0.66, 0.72],
        [-0.86, 0.7],
      ],
      { thick: 0.1, bevel: 0.04 },
    );
    m.part({ is: "hide", colour: "#2e1c1c", bump: 0.4 }, 0.01);
    // Lean is how far the hoof stands from the hip. The legs start at 0.6, above the belly line,
    // so that their tops are covered by the body and leave no gap.
    for (const [x, lean] of [
      [-0.4, -0.1],
      [-0.2, 0.04],
      [0.62, -0.04],
      [0.82, 0.08],
    ])
      m.limb([x, 0.6, 0.02], [x + lean, 0.04, 0.02], 0.06, 0.026);
    // This line retraces the upper edge of the plate, a little in front of its middle. Its points
    // are written out again, so a new outline needs a new line here.
    m.tube(
      [
        [-0.98, 0.8, 0.06],
        [-0.56, 1.24, 0.06],
        [-0.28, 1.57, 0.06],
        [0.4, 1.36, 0.06],
        [0.94, 1.2, 0.06],
      ],
      [0.03, 0.04, 0.05, 0.04, 0.03],
      24,
    );
    m.tube(
      [
        [0.94, 1.16, 0],
        [1.14, 0.96, 0],
        [1.1, 0.5, 0],
      ],
      [0.036, 0.03, 0.045],
      9,
    );
    // The second horn is shifted along x and not along z, because the bull is a flat picture and
    // would otherwise hide one horn behind the other.
    for (const side of [0, 0.14])
      m.tube(
        [
          [-0.76 + side, 1.14, 0],
          [-0.94 + side, 1.4, 0],
          [-0.8 + side, 1.62, 0],
        ],
        [0.05, 0.04, 0.008],
        9,
      );
    m.ball([-0.72, 0.98, 0.07], 0.045);
    m.part("wood #d8b078", 0.004);
    for (const [x, y, up] of [
      [0.1, 1.0, 0.5],
      [0.36, 0.9, 0.62],
      [-0.1, 0.84, 0.44],
    ])
      m.limb([x, y, 0.05], [x + 0.3, y + up, 0.3], 0.018);
  });
}

/** A world in the vice, somebody else's plans, and shavings of night. */
export function workbench(m: Model, _look: Look) {
  m.part(WOOD, 0.008).box([0, 0.56, 0], [0.42, 0.05, 0.5], { round: 0.02 });
  for (const x of BOTH)
    for (const z of BOTH) m.limb([x * 0.34, 0.54, z * 0.4], [x * 0.38, 0, z * 0.42], 0.055);
  // Bench top and globe meet at the same height: 0.56 + 0.05 is 0.61, and so is 0.88 - 0.27. The
  // jaws further down stand 0.28 to either side, close enough to bite into the globe.
  m.part({ is: "marble", colour: "#3a86c8", patchy: 0.7 }, 0.02).ball([-0.04, 0.88, 0.05], 0.27);
  m.part({ is: "hide", colour: "#6ab04a" }, 0.03);
  // The lands have their centres about 0.23 to 0.26 from the middle of a globe of 0.27, so they
  // lie half sunk and bulge out a little.
  for (const [x, y, z] of [
    [-0.2, 1.0, 0.2],
    [-0.06, 0.8, 0.3],
    [0.06, 1.08, 0.12],
  ])
    m.blob([x, y, z], [0.1, 0.08, 0.07]);
  m.part("iron #5a6074", 0.006);
  for (const side of BOTH) m.box([-0.04, 0.72, 0.05 + side * 0.28], [0.09, 0.12, 0.035], { round: 0.01 });
  m.part({ is: "cloth", colour: "#f4e8cc" }, 0.004).box([0.22, 0.625, -0.2], [0.16, 0.012, 0.2], {
    round: 0.006,
    turn: [0, 0.3, 0],
  });
}

/** Blue glaze, gold lions, and a gate that one is meant to be afraid of. */
export function tiledWall(m: Model, _look: Look) {
  for (let row = 0; row < 7; row++)
    for (let tile = 0; tile < 7; tile++) {
      // The bottom and top rows are gold, and the five between them are a chequer of two blues. A
      // tile is 0.27 wide on a step of 0.28, which leaves a joint of 0.01.
      const isGold = row === 0 || row === 6;
      m.part(
        { is: "marble", colour: isGold ? "#e8b04a" : (row + tile) % 2 ? "#2a5ab0" : "#2450a0", shine: 1.1 },
        0.002,
      ).box([-0.84 + tile * 0.28, 0.12 + row * 0.235, 0], [0.135, 0.113, 0.06], { round: 0.01 });
    }
  m.part({ is: "marble", colour: "#f4ecd8" }, 0.006);
  // The third value of the circle is used as height, so the flowers stand upright on the wall. At
  // 1.3 they sit on the highest blue row, whose middle is at 1.295.
  for (let flower = 0; flower < 4; flower++)
    for (const [x, , y] of around(6, 0.075)) m.ball([-0.7 + flower * 0.46 + x, 1.3 + y, 0.06], 0.036);
}

/** They cannot agree whose turn it is. */
export function maskCrowd(m: Model, look: Look) {
  // The index chooses the colour, the tilt of -0.3, 0 or 0.3, and the expression. A sixth mask
  // needs a sixth colour in the list.
  for (const [mask, [x, y, z, size]] of [
    [-0.5, 1.02, 0.42, 0.15],
    [-0.2, 0.72, 0.5, 0.17],
    [-0.46, 0.58, -0.1, 0.14],
    [0.16, 1.0, 0.56, 0.14],
    [-0.1, 0.42, 0.36, 0.13],
  ].entries())
    m.place([x, y, z], [0, 0.75, (mask % 3) * 0.3 - 0.3], size, () => {
      m.part(
        { is: "marble", colour: ["#f4ecd8", "#e8b04a", "#c8384a", "#8ad0c8", "#f0e8f4"][mask] },
        0.06,
      ).blob([0, 0, 0], [0.5, 1, 0.8]);
      m.part("void", 0.02);
      // The face is drawn at full size and shrunk by place. Odd masks get taller eyes, 0.22
      // against 0.14, and a mouth of 0.22 instead of 0.08, so they gape while the others press
      // their lips.
      for (const side of BOTH) m.blob([-0.46, 0.22, side * 0.32], [0.14, 0.14 + (mask % 2) * 0.08, 0.2]);
      m.blob([-0.46, -0.44, 0], [0.12, mask % 2 ? 0.22 : 0.08, 0.32]);
      m.part(look.eyes, 0.004);
      for (const side of BOTH) m.ball([-0.5, 0.22, side * 0.32], 0.08);
    });
}

/** It stands on end and wonders what it might have been. */
export function spareRib(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    // Thirteen points over 4 of the 6.28 radians, which leaves the ring open to the right. The
    // first is at about 0.53 and 1.59; the lowest comes down to 0.02, and so the rib stands on its
    // own curve.
    const arc = Array.from({ length: 13 }, (_, step): Vector => {
      const angle = 1.05 + (step / 12) * 4.0;
      return [0.2 + Math.cos(angle) * 0.66, 0.86 + Math.sin(angle) * 0.84, 0];
    });
    m.part("bone", 0.02).tube(arc, [0.12, 0.13, 0.15, 0.13, 0.1, 0.05], 40);
    // One end was fastened to somebody's back.
    for (const side of BOTH) m.ball([arc[0][0] + 0.06, arc[0][1] + side * 0.09, side * 0.03], 0.14);
    // A short spur. It is tied to the second point of the arc, as the two knobs are to the first,
    // so all three follow if the curve is changed.
    m.limb(arc[1], [arc[1][0] + 0.05, arc[1][1] + 0.2, 0], 0.08, 0.05);
  });
}
