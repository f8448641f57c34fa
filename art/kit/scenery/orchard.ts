// Fruit, honey, and what lives on them. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, GOLD } from "./stuff";

/** Red, shining, and one bite missing. */
export function apple(m: Model, _look: Look, { size = 1, colour = "#d8242c", bitten = false } = {}) {
  // The callback is written for size 1, and place scales the whole of it, widths and distances
  // alike.
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "hide", colour, shine: 1.3, polish: 40, bump: 0.03 }, 0.05)
      .blob([0, 0, 0], [0.2, 0.18, 0.2])
      .blob([0, 0.2, 0], [0.05, 0.07, 0.05], { carve: true, melt: 0.05 });
    // These two overlapping hollows belong to the skin, so they have to be carved before the next
    // call of part starts the stalk. Together they give the bite its scalloped edge.
    if (bitten)
      m.ball([0.1, 0.1, 0.18], 0.1, { carve: true, melt: 0.01 }).ball([0.16, 0.0, 0.17], 0.08, {
        carve: true,
        melt: 0.01,
      });
    // The stalk begins at 0.13, which is the floor of the dimple: 0.2 - 0.07.
    m.part("wood #5a3a24", 0.004).tube(
      [
        [0, 0.13, 0],
        [0.01, 0.22, 0],
        [0.05, 0.29, 0],
      ],
      0.018,
      5,
    );
    m.part("leaf #5aa83a", 0.004).leaf([0.01, 0.21, 0], [0.17, 0.27, 0.03], 0.045, {
      thick: 0.016,
      face: [0, 0.5, 0.9],
    });
    // The flesh is a part of its own, laid behind the bite and drawn after it, so the carving
    // leaves it whole and it shows pale in the hollow.
    if (bitten) m.part({ is: "skin", colour: "#f8ecc0" }, 0.02).ball([0.06, 0.04, 0.06], 0.12);
  });
}

/** Seeds that are counted. */
export function pomegranate(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#c8242e", shine: 0.9, bump: 0.1 }, 0.03)
    .ball([0, 0.14, 0], 0.14)
    .cone([0, 0.29, 0], 0.035, 0.03, 0.06);
  // The opening is carved while the skin is still the current part; the seeds come afterwards, so
  // they are not cut away with it.
  m.ball([-0.08, 0.16, 0.12], 0.1, { carve: true, melt: 0.01 });
  m.part({ is: "gem", colour: "#ff3a5a", glow: 0.5 }, 0.004);
  // A step of 2.4 radians is close to the golden angle, so neighbours in the count never land side
  // by side. The remainder by 3 sets the seeds in three layers, at z 0.06, 0.072 and 0.084.
  for (let seed = 0; seed < 13; seed++)
    m.ball(
      [-0.045 + Math.cos(seed * 2.4) * 0.05, 0.15 + Math.sin(seed * 2.4) * 0.05, 0.06 + (seed % 3) * 0.012],
      0.022,
    );
}

/** Figs, grapes, and something that moved. */
export function fruitBasket(m: Model, _look: Look) {
  m.part({ is: "bark", colour: "#c8965a" }, 0.004);
  // The rings widen from 0.4 to 0.54 as they rise, and tilt to and fro by 0.03, which passes for
  // weaving.
  for (let row = 0; row < 5; row++)
    m.ring([0, row * 0.075, 0], 0.4 + row * 0.035, 0.04, { turn: [row % 2 ? 0.03 : -0.03, 0, 0] });
  m.cone([0, 0.04, 0], 0.04, 0.36, 0.4);
  // Nine fruits lie in the outer circle and five in the inner one. The test for index > 8 picks
  // out those five and lifts them by 0.1 into a heap, so it must follow if the first count
  // changes.
  for (const [index, [x, , z]] of [...around(9, 0.34), ...around(5, 0.17, 0, 0.4)].entries()) {
    m.part(
      { is: "hide", colour: ["#6a3a6a", "#8ab03a", "#d8602a"][index % 3], shine: 0.8, bump: 0.05 },
      0.004,
    ).ball([x, 0.36 + (index > 8 ? 0.1 : 0), z], 0.13);
  }
}

/** Straw, wound up, with a hole and a good many opinions inside. */
export function hive(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "bark", colour: "#e0b050", scale: 20 }, 0.006);
    // The cosine draws the coils in slowly at first and faster towards the top: 0.27 wide at the
    // bottom, about 0.1 at the seventh.
    for (let row = 0; row < 7; row++) m.ring([0, 0.06 + row * 0.085, 0], 0.27 * Math.cos(row * 0.2), 0.055);
    m.blob([0, 0.32, 0], [0.26, 0.32, 0.26]).ball([0, 0.66, 0], 0.05);
    m.part("void", 0.002).ball([-0.22, 0.18, 0.18], 0.075);
    // Steps of 2.4 radians scatter the bees round the hive while each flies 0.08 higher than the
    // last. Fur is set again for every bee, because the wing changes the paint.
    for (let bee = 0; bee < 7; bee++) {
      const angle = bee * 2.4;
      const at: Vector = [Math.cos(angle) * 0.46, 0.2 + bee * 0.08, Math.sin(angle) * 0.46];
      m.part({ is: "fur", colour: bee % 2 ? "#f0b02a" : "#3a2a1c" }, 0.004).blob(at, [0.045, 0.03, 0.03]);
      m.part("glow #f4f8ff", 0.002).leaf(at, plus(at, [0.03, 0.07, 0.02]), 0.02, { thick: 0.008 });
    }
    // The honey starts under the entrance and runs down to y -0.06, so it hangs a little below the
    // origin.
    m.part({ is: "slime", colour: "#f0a020", glow: 0.2 }, 0.01).limb(
      [-0.26, 0.12, 0.2],
      [-0.28, -0.06, 0.22],
      0.04,
      0.024,
    );
  });
}

/** They came with the honey. */
export function bees(m: Model, _look: Look, { count = 13 } = {}) {
  for (let bee = 0; bee < count; bee++) {
    const angle = bee * 2.4;
    // Height depends on the share of the count, so more bees make a denser swarm and not a taller
    // one. With 13 they fly from 0.3 to about 1.13. The circle is slightly flattened, 0.72 by
    // 0.62.
    const at: Vector = [Math.cos(angle) * 0.72, 0.3 + (bee / count) * 0.9, Math.sin(angle) * 0.62];
    m.part({ is: "fur", colour: bee % 2 ? "#3a2a1c" : "#e8481e" }, 0.004).blob(at, [0.065, 0.042, 0.042]);
    m.part("glow #f4f8ff", 0.002);
    for (const side of BOTH) m.leaf(at, plus(at, [0.05, 0.1, side * 0.05]), 0.03, { thick: 0.008 });
  }
}

/** Who lives in the apple. */
export function wormlet(m: Model, _look: Look) {
  // The tail starts at y -0.1, below the origin, so that the worm comes out of whatever it is set
  // upon.
  m.part({ is: "hide", colour: "#8ac83a", shine: 0.8, bump: 0.1 }, 0.02).tube(
    [
      [0, -0.1, -0.06],
      [0, 0.08, 0.06],
      [-0.05, 0.26, 0.08],
      [-0.16, 0.3, 0.12],
    ],
    [0.075, 0.075, 0.07, 0.08],
    10,
  );
  m.part("void", 0.002);
  // Eyes and mouth share the dark paint and are both centred on z 0.13. Move one and the other
  // must follow.
  for (const side of BOTH) m.ball([-0.22, 0.34, 0.13 + side * 0.045], 0.02);
  m.tube(
    [
      [-0.24, 0.28, 0.08],
      [-0.25, 0.25, 0.13],
      [-0.23, 0.28, 0.18],
    ],
    0.009,
    5,
  );
}

/** A small tree, and golden apples which are not for you. */
export function appleTree(m: Model, _look: Look, { fruit = "#ffc02a" } = {}) {
  m.part("bark #7a5638", 0.03).tube(
    [
      [0, 0, 0],
      [0.05, 0.6, 0],
      [-0.03, 1.1, 0],
      [0.04, 1.5, 0],
    ],
    [0.17, 0.11, 0.1, 0.06],
    12,
  );
  // The boughs all start inside the trunk at 0.96. They have covered 0.7 of the way outwards by y
  // 1.3, and climb more steeply after that.
  for (const [x, z] of [
    [-0.36, 0.2],
    [0.4, 0.2],
    [0.1, -0.4],
  ])
    m.tube(
      [
        [0, 0.96, 0],
        [x * 0.7, 1.3, z * 0.7],
        [x, 1.56, z],
      ],
      [0.08, 0.055, 0.03],
      7,
    );
  // Each row is one ball of leaves with its radius, and it carries three apples of its own.
  for (const [x, y, z, r] of [
    [0, 1.86, 0, 0.38],
    [-0.4, 1.62, 0.2, 0.3],
    [0.42, 1.66, 0.14, 0.3],
    [0.08, 1.6, -0.4, 0.3],
  ]) {
    m.part(
      { is: "leaf", colour: "#3e8a3e", under: "#1e5030", relief: 0.03, pattern: "scales", scale: 9 },
      0.06,
    ).ball([x, y, z], r);
    m.part({ is: "gold", colour: fruit, glow: 0.5 }, 0.004);
    // The circle of three is stood up to face +z: its third coordinate is added to the height, and
    // every apple gets the same z, 0.72 of the radius in front. The last argument depends on x, so
    // the four clusters are not copies of each other.
    for (const [a, b, c] of around(3, r * 0.72, 0, x * 3))
      m.ball([x - 0.1 + a * 0.5, y - r * 0.4 + b + c * 0.4, z + r * 0.72], 0.075);
  }
}

/** A birch, and its door is open. */
export function birch(m: Model, _look: Look, { high = 1.9 } = {}) {
  m.part({ is: "hide", colour: "#f0ece0", bump: 0.3 }, 0.03).tube(
    [
      [0.16, 0, 0],
      [0.12, 0.8, 0],
      [0.2, high, 0],
    ],
    [0.26, 0.2, 0.12],
    10,
  );
  // The marks wind up the trunk from 0.1 to 1.78. These heights are fixed and suit the default of
  // 1.9; they do not follow high.
  for (let scar = 0; scar < 13; scar++)
    m.spray(
      [0.14 + Math.cos(scar * 2.1) * 0.2, 0.1 + scar * 0.14, Math.sin(scar * 2.1) * 0.2],
      [0.1, 0.022, 0.14],
      "#2a2428",
      1,
    );
  m.part({ is: "leaf", colour: "#9ac84a", under: "#4a7a30" }, 0.004);
  for (let leaf = 0; leaf < 60; leaf++) {
    // The square root spreads twenty leaves evenly over the area, where equal steps would crowd
    // them in the middle. Distances run from 0.2 to about 0.61, then start again, three times in
    // all, while the height keeps rising.
    const far = 0.2 + 0.42 * Math.sqrt((leaf % 20) / 20);
    const at: Vector = [
      0.2 + Math.cos(leaf * 2.4) * far,
      high - 0.3 + (leaf / 60) * 0.7,
      Math.sin(leaf * 2.4) * far,
    ];
    m.leaf(at, plus(at, [0.05, -0.14, 0.03]), 0.05, { thick: 0.014, face: [-0.5, 0.2, 0.8] });
  }
  m.part("bark #7a6a5c", 0.004);
  // Six twigs leave the trunk at high - 0.5 and end among the leaves, so the crown moves with the
  // height of the tree.
  for (const [x, , z] of around(6, 0.5))
    m.tube(
      [
        [0.18, high - 0.5, 0],
        [0.2 + x * 0.6, high - 0.1, z * 0.6],
        [0.2 + x, high + 0.05, z],
      ],
      [0.05, 0.03, 0.008],
      6,
    );
}

/** A branch over the water. */
export function willowBranch(m: Model, _look: Look, { y = 0.5 } = {}) {
  m.part("bark #6a5a40", 0.02).tube(
    [
      [0.95, y - 0.36, -0.4],
      [0.5, y - 0.06, -0.12],
      [0, y - 0.04, 0],
      [-0.62, y + 0.1, 0.16],
    ],
    [0.16, 0.12, 0.1, 0.03],
    12,
  );
  m.part({ is: "leaf", colour: "#8ab04a" }, 0.004);
  for (let strand = 0; strand < 9; strand++) {
    const x = 0.8 - strand * 0.17;
    // Here z is -0.3 of x, which follows the slant of the branch closely enough for the strands to
    // hang from it: at x 0.8 it is -0.24, at -0.56 about 0.17. Their lengths alternate between
    // 0.34, 0.41 and 0.48.
    const at: Vector = [x, y, x * -0.3];
    m.tube(
      [at, plus(at, [0.03, -0.2, 0.06]), plus(at, [0, -0.34 - 0.07 * (strand % 3), 0.08])],
      [0.022, 0.028, 0.006],
      6,
    );
  }
}

/** Somebody was proud of it. */
export function cabbage(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "leaf", colour: "#a8d05a" }, 0.02).ball([0, 0.2, 0], 0.19);
    // The inner leaves end at 0.24 out and 0.3 up, the outer ones at 0.36 and only 0.16. The ring
    // number also goes in as the last argument, so that the second circle does not repeat the
    // first.
    for (const [ring, far] of [0.24, 0.36].entries())
      for (const [leaf, at] of around(7, far, 0.3 - ring * 0.14, ring).entries()) {
        m.part({ is: "leaf", colour: leaf % 2 ? "#6aa83a" : "#8ac04a" }, 0.004);
        m.leaf([at[0] * 0.2, 0.02, at[2] * 0.2], at, 0.16, { thick: 0.03, face: [at[0], 0.6, at[2]] });
      }
  });
}

/** A pot of clay, and some earth. */
export function flowerPot(m: Model, _look: Look, { high = 0.44, wide = 0.3 } = {}) {
  // Centre and second number are both 0.42 of the height, so the foot of the pot rests at y 0.
  m.part({ is: "hide", colour: "#c8683a", bump: 0.1 }, 0.01).cone(
    [0, high * 0.42, 0],
    high * 0.42,
    wide * 0.72,
    wide,
  );
  // The lip is wider than the wall and overlaps its top, which hides the seam. The earth then lies
  // at high itself, inside the lip.
  m.cone([0, high * 0.92, 0], high * 0.12, wide * 1.14, wide * 1.18, { round: 0.02 });
  m.part({ is: "stone", colour: "#4a3428" }, 0.02).blob([0, high, 0], [wide * 0.98, 0.05, wide * 0.98]);
}

/** For hedges, for roses, and for one surprised gardener. */
export function shears(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    // One pass makes a blade and its handle, and side mirrors both. The mirrored outline runs
    // round in the opposite direction, so plate is given corners in either order. The 0.02 along z
    // keeps the blades out of each other's plane.
    for (const side of BOTH) {
      m.part("steel", 0.002).plate(
        [0, 0.72, side * 0.02],
        [
          [side * -0.05, -0.1],
          [side * 0.12, 0],
          [side * 0.3, 0.78],
          [side * 0.12, 0.6],
        ],
        { thick: 0.035, bevel: 0.05, turn: [0, -0.6, 0] },
      );
      m.part("wood #b8643a", 0.01).tube(
        [
          [0, 0.7, 0],
          [side * 0.14, 0.4, side * -0.1],
          [side * 0.2, 0.05, side * -0.16],
        ],
        [0.04, 0.05, 0.055],
        8,
      );
    }
    m.part("gold", 0.004).ball([-0.02, 0.7, 0.05], 0.07);
  });
}

/** Marble, with a name that is not hers. */
export function pedestal(m: Model, look: Look, { high = 0.34 } = {}) {
  // The block hangs from the origin downwards: its top is at y 0 and its foot at -high. Whatever
  // is modelled to stand on the origin therefore stands on it.
  m.part("marble #d8ccc0", 0.01).box([0, -high * 0.5, 0], [0.36, high * 0.5, 0.36], { round: 0.02 });
  m.box([0, -0.03, 0], [0.42, 0.035, 0.42], { round: 0.015 }).box([0, -high + 0.03, 0], [0.46, 0.045, 0.46], {
    round: 0.015,
  });
  m.part(look.trim, 0.004).box([-0.37, -high * 0.5, 0], [0.01, 0.05, 0.2], { round: 0.006 });
}

/** Baked this morning, and gold by noon. */
export function loaf(m: Model, _look: Look, { size = 1, crust = "" } = {}) {
  // There is no place here, so size is multiplied in by hand, and a new measure has to do the
  // same.
  m.part(crust || GOLD, 0.03).blob([0, 0.08 * size, 0], [0.22 * size, 0.11 * size, 0.12 * size]);
  // The cuts lie at 0.16 under a crown of 0.08 + 0.11 = 0.19, so they show only as low ridges.
  for (const x of [-0.1, 0, 0.1])
    m.limb(
      [x * size - 0.03, 0.16 * size, -0.07 * size],
      [x * size + 0.03, 0.16 * size, 0.07 * size],
      0.03 * size,
    );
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
