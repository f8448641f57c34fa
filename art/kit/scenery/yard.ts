// What stands about in a yard: walls, pots, kennels, kettles. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { shaded } from "../colours";
import type { Look } from "../look";
import { around, STONE, WOOD } from "./stuff";

/** Field stones without mortar. */
export function dryWall(m: Model, _look: Look, { high = 0.5, long = 0.85 } = {}) {
  m.part(STONE, 0.01);
  // The height is rounded to whole courses: 0.5 / 0.16 = 3.1 gives three, and anything below 0.08
  // gives none.
  const rows = Math.round(high / 0.16);
  // Courses are laid downwards, at -0.08, -0.235 and so on, so a greater height deepens the wall
  // and leaves its top at the origin. Stones are 0.42 of the length apart and as wide as that, so
  // they meet. Odd courses are shifted by a fifth of a stone, which puts the first at -0.64
  // instead of -0.71 and breaks the joints.
  for (let row = 0; row < rows; row++)
    for (let block = 0; block < 5; block++)
      m.box(
        [-long + (block + (row % 2 ? 0.6 : 0.4)) * long * 0.42, -0.08 - row * 0.155, 0],
        [long * 0.21, 0.076, 0.24],
        {
          round: 0.045,
          turn: [m.some(-0.05, 0.05), m.some(-0.1, 0.1), 0],
        },
      );
}

/** Rows of stones or cloth that keep something in. */
export function fence(m: Model, _look: Look, { colour = "#e8e0d0" } = {}) {
  m.part({ is: "wood", colour }, 0.006);
  // The posts reach from -0.02 to 0.5, a little into the ground. The rails lie 0.04 in front of
  // their middle and run past the outer ones.
  for (const x of [-0.8, -0.4, 0, 0.4, 0.8]) m.box([x, 0.24, 0], [0.05, 0.26, 0.03], { round: 0.02 });
  for (const y of [0.16, 0.36]) m.box([0, y, 0.04], [0.92, 0.04, 0.02], { round: 0.01 });
}

/** A kennel with a chain, which came along. */
export function kennel(m: Model, _look: Look) {
  m.part(WOOD, 0.006);
  // The planks are 0.12 high and 0.13 apart, which leaves a thin gap between them.
  for (let plank = 0; plank < 4; plank++)
    for (const side of BOTH) m.box([0, 0.08 + plank * 0.13, side * 0.3], [0.34, 0.06, 0.03], { round: 0.01 });
  m.box([0.34, 0.28, 0], [0.03, 0.28, 0.3], { round: 0.01 });
  // The doorway is a dark rounded board at the open left end, not a hole.
  m.part("void", 0.004).box([-0.3, 0.24, 0], [0.02, 0.22, 0.2], { round: 0.1 });
  m.part({ is: "wood", colour: "#b8442e" }, 0.006);
  // The two halves of the roof tilt by the same angle in opposite ways and meet over the middle.
  for (const side of BOTH)
    m.box([0, 0.66, side * 0.19], [0.42, 0.03, 0.28], { round: 0.01, turn: [side * 0.75, 0, 0] });
  m.part("iron #8a90a0", 0.004);
  // The chain leads left from the doorway. The distance from link 4 sets the height, so it hangs
  // from 0.28 at both ends to 0.16 in the middle. Every second link is turned a quarter to look
  // threaded through its neighbours.
  for (let link = 0; link < 9; link++)
    m.ring([-0.4 - link * 0.09, 0.16 + Math.abs(link - 4) * 0.03, 0.1], 0.05, 0.017, {
      turn: [link % 2 ? 0 : Math.PI / 2, 0, 0.4],
    });
}

/** A wooden bucket; `low` is where its bottom is. */
export function bucket(m: Model, look: Look, { size = 1, full = "" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(WOOD, 0.004);
    // The ring has radius 1, so the factors are the real radii: 0.22 at the bottom and 0.29 at the
    // top.
    for (const [x, , z] of around(13, 1))
      m.limb([x * 0.22, 0.03, z * 0.22], [x * 0.29, 0.48, z * 0.29], 0.064, 0.068);
    // The hoops are sized to the outer face of the staves at their height. At 0.4 the staves stand
    // at about 0.278 and are about 0.067 thick, which makes 0.345. Change the slope of the staves
    // and these no longer fit.
    m.part(look.metal, 0.004).ring([0, 0.12, 0], 0.295, 0.02).ring([0, 0.4, 0], 0.345, 0.02);
    // `full` is both the switch and the colour: with one there is liquid, without one a dark
    // surface at the same height.
    m.part(full ? { is: "slime", colour: full } : "void", 0.01).cone([0, 0.4, 0], 0.02, 0.27, 0.27);
  });
}

/** A basket of willow; `full` shows who or what was taken along. */
export function basket(m: Model, look: Look, { size = 1, full = "#c8442e" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "bark", colour: "#b8864a" }, 0.004);
    // Each row is a little wider than the last, from 0.19 to 0.274, and tilts the other way, which
    // gives the look of weaving.
    for (let row = 0; row < 8; row++)
      m.ring([0, row * 0.07, 0], 0.19 + row * 0.012, 0.034, { turn: [row % 2 ? 0.04 : -0.04, 0, 0] });
    for (let rib = 0; rib < 9; rib++) {
      const angle = (rib / 9) * 2 * Math.PI;
      m.limb(
        [Math.cos(angle) * 0.21, 0, Math.sin(angle) * 0.21],
        [Math.cos(angle) * 0.3, 0.56, Math.sin(angle) * 0.3],
        0.02,
      );
    }
    // Without a colour the part is not set and the loop below does not start, so the basket stays
    // empty.
    if (full) m.part({ is: "cloth", colour: full }, 0.05);
    // The pieces lie 0.12 from the middle at three heights from 0.55 up, above the top row at
    // 0.49, so that they show over the rim.
    for (let piece = 0; full && piece < 6; piece++)
      m.ball([Math.cos(piece * 2.4) * 0.12, 0.55 + 0.04 * (piece % 3), Math.sin(piece * 2.4) * 0.12], 0.1);
    m.part(look.leather, 0.004);
    for (const side of BOTH) m.limb([-0.2, 0.46, side * 0.14], [-0.24, 0.1, side * 0.16], 0.026);
  });
}

/** A full sack, tied at the top. */
export function sackful(m: Model, _look: Look, { size = 1, cloth = "#a8845a" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "cloth", colour: cloth }, 0.06)
      .blob([0, 0.26, 0], [0.32, 0.3, 0.3])
      .blob([0.1, 0.14, 0.08], [0.24, 0.18, 0.24])
      .limb([0, 0.5, 0], [-0.02, 0.66, 0], 0.1, 0.05);
    // Above the tie the cloth flares from 0.05 to 0.12, like the gathered mouth of a sack. The
    // cord at 0.63 covers the place where it is narrowest.
    m.limb([-0.02, 0.64, 0], [-0.04, 0.76, 0], 0.05, 0.12);
    m.part("leather", 0.004).ring([-0.02, 0.63, 0], 0.07, 0.024);
    m.part({ is: "cloth", colour: "#8a3a3a" }, 0.004).box([-0.24, 0.24, 0.14], [0.03, 0.08, 0.08], {
      round: 0.01,
      turn: [0, -0.5, 0.3],
    });
  });
}

/** Staves and hoops around whoever stands in it. */
export function barrel(m: Model, look: Look, { high = 0.62, wide = 0.36 } = {}) {
  m.part(WOOD, 0.006);
  for (let stave = 0; stave < 16; stave++) {
    const angle = (stave / 16) * 2 * Math.PI;
    // Distances are given as shares of the barrel's width, so the curve of the staves keeps its
    // shape at any width.
    const at = (far: number, y: number): Vector => [
      Math.cos(angle) * far * wide,
      y,
      Math.sin(angle) * far * wide,
    ];
    // The stave is widest halfway up, 1.08 against 0.86 and 0.9 at the ends, which gives the
    // belly. The hoops below follow the same bulge with their largest at half the height.
    m.tube([at(0.86, 0), at(1.08, high * 0.5), at(0.9, high)], [0.07, 0.08, 0.07], 6);
  }
  m.part(look.metal, 0.004);
  for (const [y, far] of [
    [0.14, 1.17],
    [0.5, 1.27],
    [0.86, 1.18],
  ])
    m.ring([0, high * y, 0], wide * far, 0.024);
  // The tap stands out on the left, and its place is taken from the barrel's width and height, so
  // it moves with them.
  m.part(look.trim, 0.006).limb([-wide * 1.2, high * 0.24, 0.1], [-wide * 1.55, high * 0.2, 0.12], 0.03);
  m.ball([-wide * 1.5, high * 0.32, 0.12], 0.045);
}

/** Black iron on three legs over a small fire. */
export function kettle(m: Model, _look: Look, { brew = "#8ae04a", size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("iron #4a4658", 0.02).blob([0, 0.34, 0], [0.32, 0.26, 0.32]).ring([0, 0.54, 0], 0.28, 0.045);
    // The legs start inside the pot, at 0.2, and spread by a fifth on the way to the floor.
    for (const [x, , z] of around(3, 0.24)) m.limb([x, 0.2, z], [x * 1.2, 0, z * 1.2], 0.04, 0.026);
    m.part({ is: "slime", colour: brew, glow: 0.6 }, 0.02).blob([0, 0.54, 0], [0.26, 0.05, 0.26]);
    // Five bubbles on the brew, still in its part; their sizes vary between 0.03 and 0.06.
    for (const [x, , z] of around(5, 0.13, 0, 1)) m.ball([x, 0.59, z], m.some(0.03, 0.06));
    // The fire is chosen once and holds for all six flames. They start under the pot and lean
    // slightly outwards to end at 0.22, above its lowest point at 0.08.
    m.fire("ember", { wild: 1, glow: 0.3 });
    for (const [x, , z] of around(6, 0.2))
      m.flame(
        [
          [x, 0.02, z],
          [x, 0.12, z],
          [x * 1.1, 0.22, z * 1.1],
        ],
        [0.07, 0.05, 0.006],
      );
  });
}

/** A churn with its staff, and what it made. */
export function churn(m: Model, look: Look, { high = 0.62 } = {}) {
  // The colour must come after the spread, or the wood's own would win.
  m.part({ ...WOOD, colour: shaded("#c89a5a", 0.05) }, 0.004);
  // Unlike the bucket it is wider below, 0.3 against 0.2. The two hoops are sized for the outer
  // face at a fifth and four fifths of the height.
  for (const [x, , z] of around(13, 1))
    m.limb([x * 0.3, 0.03, z * 0.3], [x * 0.2, high, z * 0.2], 0.08, 0.056);
  m.part(look.metal, 0.004)
    .ring([0, high * 0.2, 0], 0.36, 0.022)
    .ring([0, high * 0.8, 0], 0.285, 0.02);
  m.part({ is: "slime", colour: "#fff6dc", soft: 0.3 }, 0.03).ring([0, high, 0], 0.19, 0.05);
  // Here x is an angle in radians and not a place; `fall` is how far the drip runs down from the
  // rim. The longest is 0.34, so a churn lower than that would let it reach under the floor.
  for (const [x, fall] of [
    [0.6, 0.24],
    [2.4, 0.34],
    [3.6, 0.2],
  ])
    m.limb(
      [Math.cos(x) * 0.26, high, Math.sin(x) * 0.26],
      [Math.cos(x) * 0.31, high - fall, Math.sin(x) * 0.31],
      0.045,
      0.03,
    );
}

/** Rungs for those who look after the lamps, or the apples. */
export function ladder(m: Model, _look: Look, { high = 1.5 } = {}) {
  m.part(WOOD, 0.006);
  // The rails come closer together towards the top and lean 0.06 to the right over the whole
  // height.
  for (const side of BOTH) m.limb([0, 0, side * 0.17], [0.06, high, side * 0.13], 0.03);
  // The rungs are fixed at 0.2 apart, from 0.14 to 1.34, and do not follow the height. Their shift
  // of 0.008 each matches the lean of the rails at the default: 0.06 / 1.5 * 0.2.
  for (let rung = 0; rung < 7; rung++)
    m.limb([rung * 0.008, 0.14 + rung * 0.2, -0.17], [rung * 0.008, 0.14 + rung * 0.2, 0.17], 0.022);
}

/** Pots and pans, and the noise of them. */
export function pansAndPots(m: Model, _look: Look) {
  // The same four pans hang on both sides, with their faces turned outwards by the quarter turn
  // about x. Each strap starts at the pan's upper edge, y + r, and goes up and inwards.
  for (const side of BOTH) {
    for (const [x, y, r, colour] of [
      [-0.2, 0, 0.17, "#c87a3a"],
      [0.14, -0.1, 0.2, "#7a8294"],
      [-0.06, -0.32, 0.14, "#d8a03a"],
      [0.36, 0.06, 0.12, "#c87a3a"],
    ] as [number, number, number, string][]) {
      m.part({ is: "steel", colour }, 0.006).cone([x, y, side * 0.34], 0.05, r, r * 0.85, {
        turn: [Math.PI / 2, 0, 0],
      });
      m.limb([x, y + r, side * 0.34], [x + 0.03, y + r + 0.2, side * 0.3], 0.024);
    }
  }
  m.part({ is: "cloth", colour: "#a83a3a" }, 0.03).blob([0.06, 0.22, 0], [0.34, 0.1, 0.34]);
  m.part({ is: "steel", colour: "#7a8294" }, 0.01)
    .blob([0.06, 0.36, 0], [0.17, 0.14, 0.17])
    .cone([0.06, 0.5, 0], 0.02, 0.13, 0.1);
}

/** The rope of a well, still round whoever came up on it. */
export function ropeCoil(m: Model, _look: Look, { wide = 0.62 } = {}) {
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004);
  // Three turns of rope, 0.07 apart and 0.08 thick, so they touch. The lean changes sign from one
  // to the next, which keeps the coil from looking stacked by machine.
  for (const [y, lean] of [
    [0, 0.06],
    [0.07, -0.04],
    [0.14, 0.05],
  ])
    m.ring([0, y, 0], wide, 0.04, { turn: [lean, 0, 0.25] });
  // The loose end begins on the coil itself, since (-0.8, 0.6) has length one, and then falls
  // below the origin.
  m.limb([-wide * 0.8, 0.1, wide * 0.6], [-wide, -0.3, wide * 0.72], 0.04);
}

/** A board from the undertaker's, and nails. */
export function coffinBoard(m: Model, _look: Look) {
  // The outline is drawn upright and laid flat by the quarter turn, so its second number becomes
  // the board's width. It is widest at the shoulders, 0.42 to each side at x = -0.5.
  m.part({ is: "wood", colour: "#6a4a3a" }, 0.004).plate(
    [0, -0.04, 0],
    [
      [-0.95, 0.2],
      [-0.5, 0.42],
      [0.95, 0.26],
      [0.95, -0.26],
      [-0.5, -0.42],
      [-0.95, -0.2],
    ],
    { thick: 0.05, bevel: 0.02, turn: [Math.PI / 2, 0, 0] },
  );
  m.part("iron", 0.002);
  // Nails in pairs at 0.2 from the middle line, which at these three places is still within the
  // edge of the board.
  for (const x of [-0.8, 0.2, 0.85]) for (const side of BOTH) m.ball([x, 0.02, side * 0.2], 0.03);
}

/** A length of drain. */
export function pipe(m: Model, _look: Look, { long = 0.55, wide = 0.24 } = {}) {
  const clay = { is: "hide", colour: "#b8643e", bump: 0.15 };
  // The centre is raised by the radius, so the pipe rests on the ground at any width.
  m.part(clay, 0.01).limb([-long, wide, 0], [long, wide, 0], wide);
  for (const x of [-long, 0, long])
    m.ring([x * 1.05, wide, 0], wide * 1.02, 0.045, { turn: [0, 0, Math.PI / 2] });
  m.part("void", 0.004);
  // Dark discs serve as openings. They sit almost at the end of the rounded limb, at long + wide *
  // 0.98, or about 0.79 by default; further in, its round end would cover them.
  for (const x of [-1, 1])
    m.cone([x * (long + wide * 0.98), wide, 0], 0.01, wide * 0.8, wide * 0.8, { turn: [0, 0, Math.PI / 2] });
}

/** Fresh earth, and nobody saw who threw it up. */
export function molehills(m: Model, _look: Look) {
  for (const [x, z, size] of [
    [0, 0, 0.62],
    [-0.62, 0.3, 0.24],
    [0.55, 0.5, 0.3],
    [0.6, -0.5, 0.26],
    [-0.42, -0.56, 0.22],
  ]) {
    // The hills are centred below the ground, so little more than their caps show. The largest
    // rises to -0.1 + 0.62 * 0.42 = 0.16.
    m.part({ is: "stone", colour: "#6a4630", scale: 9, relief: 0.03, top: "#8a6242" }, 0.05).blob(
      [x, -0.1, z],
      [size, size * 0.42, size * 0.9],
    );
    for (let clod = 0; clod < 7; clod++) {
      // Seven steps of 0.9 come to 6.3 radians, just over a full turn, so the clods go once around
      // the foot of the hill.
      const angle = clod * 0.9;
      m.ball([x + Math.cos(angle) * size * 0.95, -0.06, z + Math.sin(angle) * size * 0.85], 0.06);
    }
  }
  // Cuts away what lies below -0.14, so the hills get a flat underside. It has to come last, after
  // the hills and clods it trims.
  m.box([0, -0.52, 0], [1.6, 0.38, 1.6], { carve: true, melt: 0.01 });
}

/** A besom that stands on its own twigs, and runs. */
export function broomstick(m: Model, look: Look) {
  m.part("wood #b8804a", 0.01).tube(
    [
      [0.12, 0.5, 0],
      [0, 1.0, 0],
      [-0.16, 1.7, 0],
    ],
    [0.045, 0.045, 0.036],
    9,
  );
  m.part({ is: "bark", colour: "#d0a04a", scale: 20 }, 0.006);
  // Two bundles of 16 twigs make the legs. Their feet are set apart in x and z at once, one
  // forward and one back, which gives the stride.
  for (const side of BOTH)
    for (let twig = 0; twig < 16; twig++) {
      // The foot of each twig lies on a small oval around the leg's end and up to 0.05 above the
      // ground, so the bristles look uneven.
      const out: Vector = [
        side * 0.3 + Math.cos(twig * 2.4) * 0.13,
        m.some(0, 0.05),
        side * 0.17 + Math.sin(twig * 2.4) * 0.12,
      ];
      m.limb([0.1, 0.62, side * 0.03], out, 0.032, 0.012);
    }
  // The two bands cover the place where the twigs begin, at 0.62, and the lower end of the stick.
  m.part({ is: "cloth", colour: look.accent }, 0.01)
    .ring([0.1, 0.62, 0], 0.075, 0.036)
    .ring([0.1, 0.54, 0], 0.095, 0.03);
}

/** Velvet, and far too small. */
export function cushion(m: Model, look: Look, { wide = 0.55 } = {}) {
  m.part({ is: "cloth", colour: look.accent, shine: 0.3 }, 0.08).box(
    [0, -0.05, 0],
    [wide, 0.12, wide * 0.85],
    { round: 0.12 },
  );
  m.part("gold", 0.006);
  // Going through both signs twice gives the four corners. The buttons sit close to the cushion's
  // edge, and the tassels start there and hang outwards to -0.2. They follow the width sideways
  // but keep their own size.
  for (const x of BOTH)
    for (const z of BOTH) {
      m.ball([x * wide * 0.98, -0.05, z * wide * 0.84], 0.055);
      m.limb([x * wide * 1.0, -0.06, z * wide * 0.86], [x * wide * 1.12, -0.2, z * wide * 0.96], 0.045, 0.02);
    }
}
