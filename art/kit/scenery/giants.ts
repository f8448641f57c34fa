// What giants sit on, carry, chew and lose. Each stands on the origin, for a man of 1.55, and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { boot, handOf } from "../bodies";
import type { Look } from "../look";
import { around, GOLD, STONE, WOOD } from "./stuff";

/** Carved oak, for a guest who has not been weighed. */
export function highSeat(m: Model, look: Look) {
  m.part(WOOD, 0.01).box([0, 0.4, 0], [0.38, 0.06, 0.46], { round: 0.02 });
  // The middle board stands tallest: centred at 1.08 it ends at 1.66, while the outermost pair,
  // centred at 0.96, end at 1.54. A pitch of 0.18 against a width of 0.17 leaves a slit of 0.01
  // between neighbours.
  for (const board of [-2, -1, 0, 1, 2])
    m.box([0.36, 0.96 + 0.06 * (2 - Math.abs(board)), board * 0.18], [0.05, 0.58, 0.085], { round: 0.02 });
  for (const side of BOTH) {
    m.limb([-0.3, 0.4, side * 0.4], [-0.34, 0, side * 0.42], 0.06).limb(
      [0.34, 1.5, side * 0.48],
      [0.4, 0, side * 0.46],
      0.07,
    );
    m.limb([0.34, 0.74, side * 0.48], [-0.36, 0.7, side * 0.5], 0.055).limb(
      [-0.3, 0.7, side * 0.48],
      [-0.3, 0.4, side * 0.44],
      0.045,
    );
    // The curl starts at the very point where the back post ends, so the two must move together.
    // From there it bends forward, to smaller x, and thins from 0.08 to 0.03.
    m.tube(
      [
        [0.34, 1.5, side * 0.48],
        [0.3, 1.8, side * 0.5],
        [0.04, 1.86, side * 0.52],
        [-0.02, 1.72, side * 0.52],
      ],
      [0.08, 0.075, 0.07, 0.03],
      10,
    );
    m.part(GOLD, 0.004)
      .ball([0.06, 1.9, side * 0.56], 0.03)
      .ball([-0.36, 0.7, side * 0.5], 0.07);
    // The chosen material stays in force until the next one. Without this line the second side
    // would get golden legs and arms.
    m.part(WOOD, 0.01);
  }
  m.part({ is: "cloth", colour: look.accent }, 0.03).box([-0.02, 0.48, 0], [0.32, 0.05, 0.38], {
    round: 0.04,
  });
}

/** A hole in the middle, and teeth marks at the edge. */
export function millWheel(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [0, -0.5, 0], size, () => {
    // A quarter turn about x lays the axis along z, so the wheel stands on its edge. It is centred
    // on the origin and reaches 0.4 below it.
    m.part(STONE, 0.02).cone([0, 0, 0], 0.09, 0.4, 0.4, { round: 0.03, turn: [Math.PI / 2, 0, 0] });
    m.cone([0, 0, 0], 0.2, 0.1, 0.1, { turn: [Math.PI / 2, 0, 0], carve: true, melt: 0.01 });
    // The third coordinate is read as y because the wheel's face is upright. The grooves run from
    // 0.6 * 0.26 = 0.156 to 1.3 * 0.26 = 0.338 from the middle, clear of the hole at 0.1 and short
    // of the rim at 0.4.
    for (const [x, , y] of around(8, 0.26))
      m.limb([x * 0.6, y * 0.6, 0.1], [x * 1.3, y * 1.3, 0.1], 0.022, 0.022, { carve: true, melt: 0.004 });
  });
}

/** It was nailed up over the door, until she came for it. */
export function tornArm(m: Model, _look: Look) {
  // Both joints are named because the limbs and the hand share them; a changed number here moves
  // flesh and fingers together. The shoulder is written out twice below and has to be changed in
  // both places.
  const hand: Vector = [-0.5, 1.36, 0.1];
  const elbow: Vector = [-0.02, 1.02, 0.06];
  m.part({ is: "hide", colour: "#6a8a5a" }, 0.04)
    .limb([0.2, 0.3, 0], elbow, 0.19, 0.14)
    .limb(elbow, hand, 0.14, 0.1);
  handOf(m, { side: 1, hold: "reach", shoulder: [0.2, 0.3, 0], elbow, hand, wrist: hand }, 0.14);
  // The red ball sits 0.06 from the shoulder, inside an arm 0.19 thick, so it shows just at the
  // torn end. The bone then starts from its centre and comes out of it.
  m.part({ is: "hide", colour: "#a82a30", shine: 0.8 }, 0.03).ball([0.22, 0.24, 0], 0.17);
  m.part("bone", 0.01).limb([0.22, 0.24, 0], [0.26, 0.04, 0], 0.05).ball([0.26, 0.02, 0], 0.065);
}

/** Her back goes on. And on. */
export function endlessBack(m: Model, look: Look) {
  // One spine for two skins: points 0 to 4 carry the fur and points 4 to 7 the scales. Point 4
  // belongs to both, and both tubes are 0.2 thick there, so the change has no step. Whoever adds a
  // point must shift the slices, the widths and the fins as well.
  const road: Vector[] = [
    [0.1, 0.52, 0],
    [0.34, 1.06, -0.04],
    [0.86, 1.46, -0.1],
    [1.4, 1.2, -0.14],
    [1.56, 0.6, -0.1],
    [1.4, 0.2, 0.1],
    [1.0, 0.12, 0.42],
    [0.62, 0.14, 0.66],
  ];
  m.part({ is: "fur", colour: "#8a8e9c", under: "#c8ccd4" }, 0.06).tube(
    road.slice(0, 5),
    [0.22, 0.27, 0.29, 0.27, 0.2],
    16,
  );
  for (let stripe = 0; stripe < 9; stripe++) {
    // The stripes walk along a circle around (0.84, 0.82) that roughly follows the arch of the
    // back. Stripe 0, at 2.75, lands near (0.27, 1.06), close to the second point of the road;
    // stripe 8, at -0.13, lands near (1.45, 0.74), shortly before the fur ends.
    const angle = 2.75 - stripe * 0.36;
    m.spray(
      [0.84 + Math.cos(angle) * 0.62, 0.82 + Math.sin(angle) * 0.62, 0],
      [0.05, 0.3, 0.5],
      "#3a3c4c",
      0.9,
    );
  }
  m.part({ is: "scales", colour: "#4a8a8a", under: "#a8c8a0", scale: 14 }, 0.04).tube(
    road.slice(4),
    [0.2, 0.17, 0.12, 0.02],
    14,
  );
  m.part(look.fin ?? "membrane #6ab0a8", 0.004);
  for (const at of [road[4], road[5], road[6]])
    m.leaf(at, plus(at, [0.26, 0.22, 0.06]), 0.09, { thick: 0.02 });
}

/** Six men, and all that one sees of them. */
export function porters(m: Model, look: Look) {
  for (let man = 0; man < 6; man++) {
    // Two files of three: men 0 to 2 walk at z 0.28 and men 3 to 5 at -0.28. Man 4, for example,
    // gets x = 0 and z = -0.28.
    const [x, z] = [(man % 3) * 0.34 - 0.34, man < 3 ? 0.28 : -0.28];
    for (const side of BOTH) {
      // Adding one for the positive side gives the two legs of a man opposite parity, so one foot
      // is forward when the other is back. Man 0 has 0.11 on the positive side and -0.08 on the
      // other; man 1 has it the other way round.
      const step = (man + (side > 0 ? 1 : 0)) % 2 ? 0.11 : -0.08;
      const ankle: Vector = [x + step, 0.07, z + side * 0.09];
      // The cloth is chosen anew for each leg, because the boot before it left leather in force.
      // The trouser ends 0.08 above the ankle.
      m.part({ is: "cloth", colour: man % 2 ? look.accent : "#3a5a9a" }, 0.02).limb(
        [x, 0.56, z + side * 0.07],
        plus(ankle, [0, 0.08, 0]),
        0.075,
        0.055,
      );
      m.part("leather #4a3020", 0.02);
      boot(m, { ankle }, 1);
    }
  }
}

/** One. It was all that he got. */
export function oldSock(m: Model, look: Look) {
  // The sock hangs down from the origin and turns to the left at the heel. Steps of at most 0.12
  // are shorter than the blobs are wide or high, so they run into one another. With seven of them,
  // both the top and the toe get the accent colour.
  for (const [stripe, [x, y]] of [
    [0, 0],
    [0, -0.12],
    [0.01, -0.24],
    [0, -0.36],
    [-0.06, -0.45],
    [-0.18, -0.5],
    [-0.28, -0.5],
  ].entries())
    m.part({ is: "cloth", colour: stripe % 2 ? "#f8f0e0" : look.accent }, 0.02).blob(
      [x, y, 0],
      [0.105, 0.085, 0.075],
    );
}

/** Roofs, from above. The snow is fresh. */
export function rooftops(m: Model, _look: Look) {
  // The cast is needed because rows that mix numbers and a string would be inferred as loose
  // arrays, and the five names would lose their types.
  for (const [x, z, high, turn, colour] of [
    [-0.62, 0.42, 0.34, 0.3, "#b8643a"],
    [0.1, 0.66, 0.28, -0.2, "#d8a860"],
    [0.68, 0.3, 0.38, 0.5, "#8a5a7a"],
    [-0.9, -0.2, 0.3, 0.1, "#6a7a9a"],
  ] as [number, number, number, number, string][]) {
    m.place([x, 0, z], [0, turn, 0], 1, () => {
      // Half the height serves as both centre and half-size, which puts the foot of the wall at 0
      // whatever the height.
      m.part({ is: "stone", colour, relief: 0.004 }, 0.006).box([0, high / 2, 0], [0.2, high / 2, 0.17], {
        round: 0.01,
      });
      m.part({ is: "skin", colour: "#f4faff", soft: 0.3 }, 0.02);
      // The slabs lean by 0.75 in opposite directions and meet in a ridge. They reach 0.25 along x
      // where the wall reaches 0.2, which makes the eaves at the gables.
      for (const side of BOTH)
        m.box([0, high + 0.1, side * 0.1], [0.25, 0.03, 0.16], { round: 0.03, turn: [side * 0.75, 0, 0] });
      m.part(STONE, 0.01).box([0.1, high + 0.24, 0.03], [0.035, 0.09, 0.035], { round: 0.01 });
      m.part({ is: "glow", colour: "#ffc84a", glow: 1.1 }, 0.002);
      for (const side of BOTH)
        m.box([-0.2, high * 0.55, side * 0.07], [0.012, 0.05, 0.035], { round: 0.004 });
      m.box([0.04, high * 0.55, 0.17], [0.04, 0.05, 0.012], { round: 0.004 });
    });
  }
}

/** Wool that has made up its mind to rain. */
export function stormFleece(m: Model, _look: Look) {
  m.part(
    { is: "cloth", pattern: "plain", colour: "#6a7090", under: "#3a3c5c", dark: "#24243c", soft: 0.3 },
    0.05,
  );
  for (let ball = 0; ball < 24; ball++) {
    // Six balls to a row, and four rows bent over the back from one flank to the other. Ball 13 is
    // in column 1 of row 2: x = -0.25, angle = 0.6, so it lies near y 0.27 and z 0.18.
    const [x, angle] = [-0.42 + (ball % 6) * 0.17, Math.floor(ball / 6) * 0.85 - 1.1];
    m.ball([x, 0.06 + Math.cos(angle) * 0.26, Math.sin(angle) * 0.32], 0.17 + (ball % 3) * 0.02);
  }
  m.fire("gold", { wild: 0.15, soft: 0.3, bright: 1.5, glow: 0.5 });
  // Each bolt drops, jerks sideways at nearly the same height, from -0.22 to -0.24, and drops
  // again. That level stretch makes the zigzag.
  for (const x of [-0.3, 0.06, 0.36])
    m.flame(
      [
        [x, -0.05, 0.42],
        [x - 0.08, -0.22, 0.44],
        [x + 0.04, -0.24, 0.44],
        [x - 0.05, -0.46, 0.44],
      ],
      [0.04, 0.04, 0.034, 0.006],
      { jagged: true },
    );
}

/** A harp for somebody eight times your size; its pillar calls his name. */
export function greatHarp(m: Model, look: Look) {
  m.part(GOLD, 0.02)
    .tube(
      [
        [0.02, 1.7, 0],
        [0.3, 1.86, 0],
        [0.6, 1.66, 0],
        [0.94, 1.78, 0],
      ],
      [0.08, 0.085, 0.08, 0.09],
      12,
    )
    .tube(
      [
        [0, 0.08, 0],
        [0.36, 0.34, 0],
        [0.74, 1.0, 0],
        [0.94, 1.74, 0],
      ],
      [0.1, 0.14, 0.11, 0.08],
      12,
    )
    .cone([0.06, 0.04, 0], 0.05, 0.36, 0.26);
  m.ball([0.98, 1.82, 0], 0.12);
  m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.002);
  for (let string = 0; string < 9; string++) {
    // The lower ends climb by 0.135 a string to follow the rising frame, from 0.28 to 1.36, while
    // the upper ends wave by 0.06 about 1.74.
    const x = 0.16 + string * 0.082;
    m.limb([x, 0.28 + string * 0.135, 0], [x, 1.74 + Math.sin(string * 0.9) * 0.06, 0], 0.012);
  }
}

/** For the best of three. */
export function prizeBelt(m: Model, look: Look) {
  m.part({ is: "leather", colour: look.accent }, 0.01).ring([0, 0, 0], 0.4, 0.075, { turn: [0, 0, -0.15] });
  // The plate sits 0.44 from the axis, just outside the ring of 0.4, and is turned to face
  // outwards. The small plates lie 0.05 further back to follow the curve.
  m.place([-0.3, 0.02, 0.32], [0, -0.75, 0], 1, () => {
    m.part(GOLD, 0.01)
      .blob([0, 0, 0], [0.2, 0.16, 0.05])
      .blob([-0.24, 0, -0.05], [0.08, 0.08, 0.04])
      .blob([0.24, 0, -0.05], [0.08, 0.08, 0.04]);
    m.part({ is: "gem", colour: "#ff3a4a", glow: 0.4 }, 0.004).ball([0, 0, 0.05], 0.06);
  });
}

/** The tread of a cat, the beard of a woman, the breath of a fish. */
export function thinRibbon(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#ff9ac8", glow: 0.3 }, 0.004);
  for (const y of [0, 0.07]) m.ring([0, y, 0], 0.12, 0.015, { turn: [0.1, 0, 0.1] });
  for (const side of BOTH)
    m.leaf([-0.08, 0.04, 0.1], [-0.2, 0.12 * side + 0.06, 0.22], 0.045, { thick: 0.016 });
  m.tube(
    [
      [-0.06, 0.04, 0.12],
      [-0.3, -0.06, 0.3],
      [-0.1, -0.14, 0.5],
      [0.3, -0.16, 0.6],
      [0.7, -0.1, 0.5],
    ],
    [0.017, 0.017, 0.008],
    16,
  );
}

/** Red ribbons around straw, so that it stays a goat. */
export function strawRibbons(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#d8202c" }, 0.004);
  for (const x of [-0.32, 0, 0.32]) m.ring([x, 0.26, 0], 0.33, 0.04, { turn: [0, 0, Math.PI / 2 + 0.1] });
  for (const x of [-0.36, 0.32]) for (const side of BOTH) m.ring([x, -0.22, side * 0.17], 0.09, 0.034);
}

/** Thatch, a ridge, and two heels on the tiles. */
export function roofRidge(m: Model, _look: Look) {
  for (const side of BOTH)
    for (let row = 0; row < 5; row++) {
      m.part({ is: "wood", colour: row % 2 ? "#a85a3a" : "#8a4630", dark: "#2a1014" }, 0.006);
      // Odd rows are shifted by half a pitch, 0.12, so that their joints fall on the middle of the
      // tiles above. A row goes down 0.12 and out 0.13, a slope of about 0.75, and the tilt of
      // 0.72 has to stay close to that.
      for (let tile = 0; tile < 8; tile++)
        m.box(
          [-0.86 + (tile + (row % 2) * 0.5) * 0.24, -0.06 - row * 0.12, side * (0.1 + row * 0.13)],
          [0.115, 0.03, 0.1],
          { round: 0.02, turn: [side * 0.72, 0, 0] },
        );
    }
  m.part(WOOD, 0.006).limb([-0.98, 0.0, 0], [0.98, 0.0, 0], 0.06);
  for (const x of BOTH)
    for (const side of BOTH) m.limb([x * 0.98, 0.06, 0], [x * 1.06, 0.34, side * 0.2], 0.045, 0.03);
}

/** Five small fists, from the inside. */
export function knocking(m: Model, look: Look) {
  m.part(look.skin, 0.05);
  for (const [x, y, z] of [
    [0, 0.12, 0.2],
    [-0.05, -0.04, 0.05],
    [0.05, -0.14, 0.3],
  ])
    for (let knuckle = 0; knuckle < 4; knuckle++)
      m.ball([x - 0.02, y + (knuckle % 2) * 0.02, z - 0.06 + knuckle * 0.042], 0.045);
  m.fire("gold", { wild: 0.2, soft: 0.4, bright: 1.3, glow: 0.3 });
  for (const angle of [2.2, 2.8, 3.4])
    m.flame(
      [
        [Math.cos(angle) * 0.2, Math.sin(angle) * 0.26, 0.2],
        [Math.cos(angle) * 0.38, Math.sin(angle) * 0.46, 0.2],
      ],
      [0.022, 0.012],
    );
}

/** Sand, a rope, and no applause. */
export function wrestlersRing(m: Model, look: Look) {
  // The sand ends just below 0, so that feet at the origin touch it; the rope's radius of 0.56
  // keeps it within the edge.
  m.part({ is: "skin", colour: "#d8b078", scale: 16, bump: 0.5 }, 0.02).cone(
    [0, -0.06, 0],
    0.05,
    0.62,
    0.58,
    { round: 0.03 },
  );
  m.part({ is: "bark", colour: look.accent, scale: 24 }, 0.004).ring([0, 0.02, 0], 0.56, 0.036);
}
