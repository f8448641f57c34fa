// Glass, brass and wheels, which clever people left running. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, BRASS, GOLD, MARBLE, WOOD } from "./stuff";

/** A great round flask on three brass legs; its front is open, so that one sees who lives in it. */
export function greatFlask(m: Model, _look: Look) {
  m.part(BRASS, 0.01);
  for (let leg = 0; leg < 3; leg++) {
    // 2.094 is a third of a full turn in radians; the 0.5 turns the whole tripod.
    const angle = leg * 2.094 + 0.5;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // The leg bows out to 0.66 at the knee and comes back to 0.56 at the foot. The ring below uses
    // the same 0.56 and must move with it.
    m.tube(
      [
        [x * 0.4, 0.5, z * 0.4],
        [x * 0.66, 0.3, z * 0.66],
        [x * 0.56, 0.04, z * 0.56],
      ],
      [0.045, 0.045, 0.05],
      8,
    );
    m.ring([x * 0.56, 0.09, z * 0.56], 0.07, 0.026, { turn: [Math.PI / 2, angle, 0] });
  }
  m.ring([0, 0.46, 0], 0.46, 0.04);
  const glass = { is: "slime", colour: "#8ad0c0", soft: 0.4, shine: 1.6 };
  m.part(glass, 0.01).ball([0, 0.98, 0], 0.6);
  // The first cut opens the front and the second hollows the ball, leaving a wall of 0.06 between
  // radius 0.6 and 0.54. Both must follow the solid ball, and the liquid must come after them,
  // because it stands in the space they clear.
  m.ball([-0.3, 1.0, 0.26], 0.55, { carve: true, melt: 0.02 }).ball([0, 0.98, 0], 0.54, {
    carve: true,
    melt: 0.01,
  });
  // The neck starts at 1.54, below the top of the ball at 1.58, so that the two join.
  m.part(glass, 0.01).limb([0, 1.54, 0], [0, 1.84, 0], 0.13, 0.11).ring([0, 1.86, 0], 0.12, 0.035);
  m.part("wood #c89a6a", 0.01).cone([0, 1.95, 0], 0.07, 0.1, 0.13);
  // The liquid widens from 0.34 to 0.42, much as the round wall does at that height.
  m.part({ is: "slime", colour: "#5ab88a", glow: 0.2 }, 0.02).cone([0, 0.56, 0], 0.05, 0.34, 0.42);
  m.part("glow #ffffff", 0.004);
  for (const [x, y, z] of [
    [0.06, 1.5, 0.26],
    [-0.52, 1.2, -0.18],
  ])
    m.ball([x, y, z], 0.035);
}

/** A green bottle with somebody's shape in it. */
export function bottle(m: Model, _look: Look, { glass = "#3a9a6a" } = {}) {
  m.part({ is: "slime", colour: glass, soft: 0.4, patchy: 0.3 }, 0.06).cone([0, 0.36, 0], 0.34, 0.3, 0.3, {
    round: 0.06,
  });
  // Shoulder and lip are drawn while the glass is current, so they take its colour. The shoulder
  // narrows from 0.2 to 0.1, where the lip closes it.
  m.limb([0, 0.72, 0], [0, 1.04, 0], 0.2, 0.1).ring([0, 1.08, 0], 0.11, 0.035);
  m.part("wood #c89a6a", 0.01).cone([0, 1.2, 0], 0.09, 0.1, 0.14);
  // The label is centred at the body's radius of 0.3, so half of its thickness stands out of the
  // glass.
  m.part("bone #f4e8cc", 0.004).box([-0.02, 0.24, 0.3], [0.16, 0.1, 0.03], {
    round: 0.01,
    turn: [0, -0.3, 0],
  });
}

/** A glass belly, a long nose, and a drop at the end of it. */
export function alembic(m: Model, look: Look) {
  m.part(BRASS, 0.01);
  for (let leg = 0; leg < 3; leg++) {
    const angle = leg * 2.094 + 0.5;
    m.tube(
      [
        [Math.cos(angle) * 0.26, 0.42, Math.sin(angle) * 0.26],
        [Math.cos(angle) * 0.5, 0.3, Math.sin(angle) * 0.5],
        [Math.cos(angle) * 0.42, 0.02, Math.sin(angle) * 0.42],
      ],
      [0.036, 0.034, 0.03],
      8,
    );
  }
  m.ring([0, 0.44, 0], 0.28, 0.034);
  // Belly and head overlap between 0.88 and 0.98, and the short limb fills the waist between them.
  // The brass collar further down sits at 0.94 to cover that joint.
  m.part({ is: "slime", colour: "#8ac8d8", soft: 0.4 }, 0.05)
    .blob([0, 0.66, 0], [0.38, 0.32, 0.38])
    .blob([0.02, 1.12, 0], [0.26, 0.24, 0.26])
    .limb([0, 0.8, 0], [0, 1.1, 0], 0.13);
  // The nose belongs to the same glass. It starts inside the head, falls from 1.24 to 0.62 and
  // thins from 0.13 to 0.036 on the way.
  m.tube(
    [
      [-0.1, 1.2, 0],
      [-0.5, 1.24, 0.02],
      [-0.8, 0.98, 0.04],
      [-0.94, 0.62, 0.05],
    ],
    [0.13, 0.085, 0.06, 0.036],
    14,
  );
  m.part(BRASS, 0.004).ring([0, 0.94, 0], 0.17, 0.036).ball([0.02, 1.4, 0], 0.06);
  // Two drops below the end of the nose, at the same x to within 0.01. Moving the nose means
  // moving them too.
  m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.004)
    .ball([-0.95, 0.46, 0.05], 0.05)
    .ball([-0.94, 0.3, 0.05], 0.036);
}

/** The key in the back of a toy. */
export function windKey(m: Model, _look: Look, { size = 1 } = {}) {
  // Everything drawn inside is turned and scaled together, so the numbers within are those of a
  // key of size one standing straight.
  m.place([0, 0, 0], [0, -0.6, 0], size, () => {
    m.part(BRASS, 0.01).limb([0, 0, 0], [0, 0.34, 0], 0.045);
    // A ring lies flat unless it is turned; a quarter turn about x stands the two bows upright.
    for (const side of BOTH) m.ring([side * 0.16, 0.46, 0], 0.14, 0.045, { turn: [Math.PI / 2, 0, 0] });
  });
}

/** Wheels that were inside until it began to think. */
export function gears(m: Model, _look: Look) {
  // The wheels sit 0.02 above one another, at -0.05, -0.03 and -0.01, so that their faces do not
  // fall into one plane where they come close.
  for (const [index, [x, z, size]] of [
    [0.1, 0, 0.62],
    [-0.56, 0.4, 0.26],
    [0.5, 0.56, 0.3],
  ].entries()) {
    m.part({ is: "gold", colour: index % 2 ? "#a86a34" : "#c8934a" }, 0.004).cone(
      [x, -0.05 + index * 0.02, z],
      0.045,
      size,
      size,
    );
    // All wheels have 14 teeth, and these scale with the wheel. They are centred at 1.06 of its
    // radius and reach 0.11 to either side, so they are rooted in the rim. The turn by the
    // negative angle points them outwards.
    for (let tooth = 0; tooth < 14; tooth++) {
      const angle = (tooth / 14) * 2 * Math.PI;
      m.box(
        [x + Math.cos(angle) * size * 1.06, -0.05 + index * 0.02, z + Math.sin(angle) * size * 1.06],
        [size * 0.11, 0.045, size * 0.1],
        { round: 0.01, turn: [0, -angle, 0] },
      );
    }
  }
}

/** Wheel, treadle, and thread that comes out golden if you know the name. */
export function spinningWheel(m: Model, _look: Look) {
  m.part(WOOD, 0.008).box([0, 0.34, 0], [0.44, 0.035, 0.1], { round: 0.02, turn: [0, 0, 0.14] });
  // Two legs on the left and one on the right. They start closer in than the listed point and
  // reach the floor beyond it, so they splay.
  for (const [x, z] of [
    [-0.36, 0.14],
    [-0.36, -0.14],
    [0.4, 0],
  ])
    m.limb([x * 0.8, 0.32, z * 0.4], [x * 1.15, 0, z * 1.5], 0.03);
  // The first two posts stand on either side of the wheel and carry its hub; the third holds the
  // bobbin on the left.
  m.limb([0.14, 0.36, 0.09], [0.14, 0.86, 0.09], 0.026)
    .limb([0.14, 0.36, -0.09], [0.14, 0.86, -0.09], 0.026)
    .limb([-0.34, 0.28, 0], [-0.34, 0.66, 0], 0.026);
  m.ring([0.14, 0.84, 0], 0.4, 0.04, { turn: [Math.PI / 2, 0, 0] }).ball([0.14, 0.84, 0], 0.06);
  // 0.785 is an eighth of a turn, and the spokes end at 0.4, the radius of the rim.
  for (let spoke = 0; spoke < 8; spoke++)
    m.limb(
      [0.14, 0.84, 0],
      [0.14 + Math.cos(spoke * 0.785) * 0.4, 0.84 + Math.sin(spoke * 0.785) * 0.4, 0],
      0.018,
    );
  // One thread goes to the top of the rim, at 0.84 + 0.4 = 1.24, and the other comes back from
  // near its bottom, so together they look like a band around the wheel. The straw that follows
  // names no part and stays gold.
  m.part("gold", 0.004)
    .blob([-0.34, 0.7, 0], [0.12, 0.075, 0.075])
    .limb([-0.34, 0.76, 0], [0.08, 1.24, 0], 0.01)
    .limb([-0.36, 0.62, 0], [0.02, 0.48, 0], 0.01);
  for (let straw = 0; straw < 9; straw++)
    m.limb(
      [-0.6, 0.02, 0.1 * (straw - 4) * 0.4],
      [-0.3 + (straw % 3) * 0.08, 0.08 + (straw % 4) * 0.03, 0.2],
      0.016,
    );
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
  // Rim, screws and glass share one turned frame centred between the tops of the two arms. The
  // glass is 0.58 wide, just within the ring of 0.6.
  m.place([0, 0.92, 0], [0, -0.7, 0.15], 1, () => {
    m.part({ is: "gold", colour: "#c88a3a" }, 0.01).ring([0, 0, 0], 0.6, 0.07, { turn: [Math.PI / 2, 0, 0] });
    for (let screw = 0; screw < 8; screw++)
      m.ball([Math.cos(screw * 0.785) * 0.6, Math.sin(screw * 0.785) * 0.6, 0.06], 0.045);
    m.part({ is: "gem", colour: "#c8ecff", glow: 0.3 }, 0.01).blob([0, 0, 0], [0.58, 0.58, 0.13]);
  });
  // The beam thins from 0.045 to 0.01 towards the ground and ends where the small fire below
  // burns. Keep the two places together.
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

/** It tells the hour, and cuts it. */
export function sundial(m: Model, _look: Look) {
  m.part(MARBLE, 0.02);
  // Three curved feet, each scaled from one point on the ring: 0.7 of it under the dial, 1.3 at
  // the knee, 1.1 on the floor.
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
  // The dial is built flat and then tilted as a whole, so the ring, the hour marks and the blade
  // stay on its face.
  m.place([0, 0.84, 0], [0.5, 0, 0.42], 1, () => {
    m.part(MARBLE, 0.01).cone([0, 0, 0], 0.06, 0.58, 0.6, { round: 0.02 });
    m.part(GOLD, 0.004).ring([0, 0.07, 0], 0.52, 0.02);
    // Twelve marks from about 0.4 to 0.46, inside the gold ring at 0.52. Their height of 0.075
    // lifts them just clear of the plate.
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

/** So that nobody loses it. */
export function watchChain(m: Model, _look: Look) {
  m.part(GOLD, 0.004).ring([0, 1.86, 0], 0.1, 0.035, { turn: [Math.PI / 2, -0.7, 0] });
  for (let link = 0; link < 11; link++) {
    // Divided by ten, not eleven, so that the last link reaches the full share of 1. The sine of
    // share * 3 covers nearly half a wave: the chain hangs deepest, by 0.24, a little past the
    // middle and comes back almost level at the end.
    const share = link / 10;
    m.ring([0.1 + share * 0.8, 1.86 - Math.sin(share * 3) * 0.24, -0.1 - share * 0.2], 0.062, 0.02, {
      turn: [link % 2 ? 0 : Math.PI / 2, 0.4, 0.4],
    });
  }
}

/** Somebody wanted the first slice. */
export function breadKnife(m: Model, _look: Look) {
  // The blade runs from -0.25 to 0.25, with the point below the origin as if it stuck in
  // something. The handle begins above it at 0.28.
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
  m.part("wood #6a3a24", 0.01).limb([0, 0.28, 0], [0, 0.52, 0], 0.05, 0.06);
}

/** It fitted its last owner, who was a smith and rather small. */
export function dwarfHelm(m: Model, _look: Look) {
  m.part("steel", 0.02).blob([0, 0.04, 0], [0.12, 0.12, 0.12]).ring([0, 0, 0], 0.12, 0.024);
  m.part(GOLD, 0.006).limb([0, 0.15, 0], [0, 0.23, 0], 0.03, 0.006);
  // The horns start at 0.11, inside the bowl's radius of 0.12, go outwards and then up, and thin
  // to a point.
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

/** The only one he has. */
export function nail(m: Model, _look: Look) {
  // The turn of -1.35 tips the head over until its axis lies nearly along the shaft, which rises
  // 0.05 over a length of 0.24. If the shaft's slope changes, this must follow.
  m.part("iron #8a94a8", 0.004)
    .limb([-0.16, 0, 0], [0.08, 0.05, 0], 0.045)
    .cone([0.1, 0.055, 0], 0.02, 0.1, 0.1, { turn: [0, 0, -1.35] });
}
