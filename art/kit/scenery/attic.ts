// What is kept because it was dear, and what keeps it company. Each stands on the origin, for a man of 1.55, and looks
// to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, GOLD, IRON, PAPER, WOOD } from "./stuff";

/** It has not been wound for years, and is never wrong. */
export function caseClock(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    // The case is stacked with overlaps: plinth up to 0.28, trunk from 0.22 to 1.22, hood from
    // 1.18 to 1.82, and a cornice sunk slightly into the hood.
    m.part({ is: "wood", colour: "#8a4a2a", dark: "#2a1014" }, 0.01)
      .box([0, 0.14, 0], [0.34, 0.14, 0.2], { round: 0.02 })
      .box([0, 0.72, 0], [0.24, 0.5, 0.15], { round: 0.02 })
      .box([0, 1.5, 0], [0.34, 0.32, 0.19], { round: 0.03 })
      .box([0, 1.84, 0], [0.38, 0.035, 0.22], { round: 0.02 });
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.34, 1.88, 0.1],
          [side * 0.2, 2.06, 0.1],
          [side * 0.04, 1.98, 0.1],
        ],
        [0.05, 0.05, 0.02],
        8,
      );
    // A ring lies flat unless it is turned. The quarter turn about x stands it up to face +z, and
    // the dial's disc needs the same.
    m.part(GOLD, 0.01)
      .ball([0, 2.04, 0.08], 0.06)
      .ring([0, 1.5, 0.2], 0.26, 0.028, { turn: [Math.PI / 2, 0, 0] });
    m.part("marble #f8f0e0", 0.004).cone([0, 1.5, 0.18], 0.02, 0.25, 0.25, { turn: [Math.PI / 2, 0, 0] });
    m.part("void", 0.002);
    // The points come as a level circle, so their third number is used as height here to stand the
    // twelve marks upright around 1.5.
    for (const [x, , y] of around(12, 0.2)) m.ball([x, 1.5 + y, 0.205], 0.016);
    // The hands hang down on both sides of the nose, and are combed.
    for (const side of BOTH)
      m.tube(
        [
          [0, 1.44, 0.22],
          [side * 0.1, 1.39, 0.23],
          [side * 0.21, 1.45, 0.22],
        ],
        [0.034, 0.036, 0.006],
        9,
      );
    // The door panel is drawn before the next part begins, so it shares the dark material of the
    // hands and marks.
    m.box([0, 0.74, 0.15], [0.15, 0.36, 0.012], { round: 0.01 });
    // The pendulum hangs at z 0.17, in front of the panel that ends at 0.162. Its lower end is
    // 0.04 to the side, caught in mid swing.
    m.part(GOLD, 0.004)
      .limb([0.02, 1.06, 0.17], [0.06, 0.62, 0.17], 0.014)
      .blob([0.07, 0.56, 0.175], [0.09, 0.09, 0.02]);
  });
}

/** Sand as high as a man, and a hand that waves. */
export function drowningGlass(m: Model, look: Look) {
  m.part(WOOD, 0.01)
    .cone([0, 0.05, 0], 0.05, 0.46, 0.44, { round: 0.02 })
    .cone([0, 1.75, 0], 0.05, 0.44, 0.46, { round: 0.02 });
  // The posts run from 0.08 to 1.72 so that both ends are buried in the base, which tops out at
  // 0.1, and in the lid, which starts at 1.7.
  for (const [x, , z] of around(3, 0.4, 0, 0.5)) m.limb([x, 0.08, z], [x, 1.72, z], 0.04);
  const glass = { is: "gem", colour: "#b8d8e8", glow: 0.1, soft: 0.5 };
  const sand = { is: "skin", colour: "#f0b04a", scale: 18, bump: 0.5 };
  // The heap and the falling thread of sand are one part with the funnel above. The thread's
  // radius of 0.022 fits easily through a neck of about 0.07.
  m.part(sand, 0.03)
    .cone([0, 0.3, 0], 0.2, 0.34, 0.3)
    .blob([0, 0.46, 0], [0.3, 0.14, 0.3])
    .limb([0, 0.5, 0], [0, 1.0, 0], 0.022);
  m.cone([0, 1.22, 0], 0.12, 0.06, 0.26);
  // The glass is only outlined, with level rings and upright lines, which leaves the sand and the
  // hand in view.
  m.part(glass, 0.004);
  for (const [y, r] of [
    [0.12, 0.35],
    [0.74, 0.22],
    [0.9, 0.07],
    [1.08, 0.2],
    [1.68, 0.35],
  ])
    m.ring([0, y, 0], r, 0.024);
  // The circle has radius 1, so x and z serve as pure directions and are scaled by the profile's
  // radius at each height.
  for (const [x, , z] of around(5, 1, 0, 0.2))
    m.tube(
      [0.12, 0.5, 0.8, 0.9, 1.0, 1.34, 1.68].map((y, step): Vector => {
        // Radii are matched to the heights above by position, seven of each. A height added
        // without its radius would give undefined here and spoil the line. The rings follow the
        // same outline, so reshape them along with it.
        const r = [0.35, 0.36, 0.17, 0.075, 0.15, 0.36, 0.35][step];
        return [x * r, y, z * r];
      }),
      0.012,
      16,
    );
  // The arm starts at 0.5, inside the heap whose top is at 0.6, so it comes out of the sand.
  m.part(look.skin, 0.02)
    .limb([-0.1, 0.5, 0.16], [-0.2, 0.74, 0.22], 0.045, 0.04)
    .ball([-0.2, 0.76, 0.22], 0.055);
  // The fingers fan out from one point in the palm; the outer two end 0.024 lower than the middle
  // one.
  for (let finger = -2; finger <= 2; finger++)
    m.limb(
      [-0.2, 0.78, 0.22],
      [-0.2 + finger * 0.035, 0.9 - Math.abs(finger) * 0.012, 0.22 + finger * 0.025],
      0.018,
      0.012,
    );
}

/** It was played on Sundays. He carries it as others carry a loaf. */
export function cottagePiano(m: Model, _look: Look, { size = 1 } = {}) {
  // Everything sits inside the place, so size scales the piano about its foot and it stays on the
  // ground.
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "wood", colour: "#6a3424", dark: "#200c10", shine: 0.8, polish: 30 }, 0.01)
      .box([0, 0.36, 0], [0.5, 0.36, 0.15], { round: 0.02 })
      .box([0, 0.36, 0.2], [0.5, 0.05, 0.13], { round: 0.02 })
      .box([0, 0.75, 0], [0.54, 0.03, 0.18], { round: 0.01 });
    for (const side of BOTH) m.limb([side * 0.44, 0.34, 0.28], [side * 0.44, 0, 0.28], 0.04);
    // The white keys are a single slab, and only the black ones are laid on it singly.
    m.part("marble #fbf6ec", 0.002).box([0, 0.42, 0.22], [0.43, 0.012, 0.09], { round: 0.004 });
    m.part("void", 0.002);
    // Skipping keys 2, 6 and 10 leaves eight black keys in groups of two, three and three, which
    // is enough to read as a keyboard.
    for (let key = 0; key < 11; key++)
      if (key % 4 !== 2) m.box([-0.38 + key * 0.076, 0.44, 0.19], [0.018, 0.014, 0.05], { round: 0.004 });
    m.part(GOLD, 0.004);
    for (const side of BOTH)
      m.limb([side * 0.3, 0.58, 0.16], [side * 0.3, 0.58, 0.3], 0.02).ball([side * 0.3, 0.62, 0.3], 0.035);
  });
}

/** Bars, a counter, three golden balls. He takes it along. */
export function pawnWindow(m: Model, _look: Look) {
  // The window is set to the left and forward of the origin, which leaves room for whoever stands
  // behind it.
  m.place([-0.46, 0, 0.3], [0, -0.6, 0], 1, () => {
    m.part(WOOD, 0.006)
      .box([0, 0.66, 0], [0.52, 0.05, 0.12], { round: 0.02 })
      .box([0, 1.68, 0], [0.52, 0.06, 0.07], { round: 0.02 });
    for (const side of BOTH) m.box([side * 0.47, 1.16, 0], [0.05, 0.5, 0.06], { round: 0.02 });
    m.box([0, 0.34, 0], [0.46, 0.3, 0.03], { round: 0.01 });
    m.part("iron #5a6074", 0.004);
    // The bars run from 0.7 to 1.64, a little into the counter's top at 0.71 and the beam's
    // underside at 1.62, so no gap shows at either end.
    for (const x of [-0.3, -0.15, 0, 0.15, 0.3]) m.limb([x, 0.7, 0], [x, 1.64, 0], 0.018);
    m.part(GOLD, 0.004).limb([0, 1.74, 0], [0, 1.9, 0], 0.024).limb([-0.2, 1.92, 0], [0.2, 1.92, 0], 0.02);
    // The two outer balls hang from the ends of the crossbar and the third hangs 0.08 lower
    // between them.
    for (const [x, y] of [
      [-0.2, 1.86],
      [0.2, 1.86],
      [0, 1.78],
    ])
      m.ball([x, y - 0.04, 0.06], 0.1);
  });
}

/** Cash boxes, and they come when he pulls. */
export function cashBoxes(m: Model, _look: Look) {
  // The rows hold x, z and the turn about the upright axis. Turning them differently keeps the
  // boxes from looking parked.
  for (const [box, [x, z, turn]] of [
    [0.62, 0.34, 0.3],
    [0.98, -0.06, -0.2],
    [1.3, 0.3, 0.1],
  ].entries()) {
    m.place([x, 0, z], [0, turn, 0], 1, () => {
      m.part(box % 2 ? "iron #5a6484" : "iron #7a5a44", 0.01).box([0, 0.14, 0], [0.17, 0.13, 0.13], {
        round: 0.02,
      });
      m.part(GOLD, 0.004)
        .limb([-0.17, 0.2, -0.12], [-0.17, 0.2, 0.14], 0.014)
        .box([-0.18, 0.16, 0.02], [0.02, 0.05, 0.04], { round: 0.01 });
      // The handle is a ring stood on edge. Its centre is at 0.3 and the lid's top at 0.27, so
      // less than half of it is sunk in the lid.
      m.ring([0, 0.3, 0], 0.07, 0.016, { turn: [Math.PI / 2, 0, 0] });
    });
  }
  m.part(IRON, 0.002);
  // Seventeen links make sixteen steps, so share ends at exactly 1.
  for (let link = 0; link < 17; link++) {
    const share = link / 16;
    // The chain falls from 0.62 to about 0.2, and the sine, nearly zero at both ends, adds a sag
    // of 0.12 halfway. Links are about 0.06 apart in x but 0.09 across, and alternate ones get a
    // quarter turn, so neighbours pass through each other.
    m.ring([0.1 + share * 0.98, 0.62 - share * 0.42 - Math.sin(share * 3.1) * 0.12, 0.3], 0.046, 0.016, {
      turn: link % 2 ? [0, 0, 0.4] : [Math.PI / 2, 0, 0.4],
    });
  }
}

/** A loose pane, ferns of ice, and somebody's breath. */
export function frostedPane(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0.06], 1, () => {
    m.part({ is: "gem", colour: "#5a8ac0", glow: 0.15, patchy: 0.4 }, 0.002).box(
      [0, 0.9, 0],
      [0.56, 0.74, 0.012],
      { round: 0.004 },
    );
    m.part(WOOD, 0.006);
    // One pass makes an upright and a rail: side is used first as left or right, then as bottom or
    // top. The rails, at 0.12 and 1.68, are long enough to cover the corners.
    for (const side of BOTH) {
      m.box([side * 0.58, 0.9, 0], [0.05, 0.82, 0.04], { round: 0.015 }).box(
        [0, 0.9 + side * 0.78, 0],
        [0.63, 0.05, 0.04],
        { round: 0.015 },
      );
    }
    m.part({ is: "skin", colour: "#f8fcff", glow: 0.35, soft: 0.3 }, 0.004);
    // Each row gives a fern's root, its direction and its length. Direction 0 points straight up,
    // since sine goes to x and cosine to y; 2.4 therefore grows down from the upper left corner.
    for (const [x, y, turn, long] of [
      [-0.52, 0.2, 0.5, 0.9],
      [0.5, 0.2, -0.6, 0.85],
      [-0.5, 1.58, 2.4, 0.7],
      [0.52, 1.6, -2.5, 0.75],
      [0, 0.18, 0, 0.5],
    ])
      for (let frond = 0; frond < 7; frond++) {
        // Far runs from 0 at the root to 1 at the tip, and the direction bends by up to half a
        // radian on the way. The depth of 0.024 keeps the ice in front of the pane, whose half
        // thickness is 0.012.
        const at = (far: number): Vector => [
          x + Math.sin(turn + far * 0.5) * far * long,
          y + Math.cos(turn + far * 0.5) * far * long,
          0.024,
        ];
        const stem = at(frond / 7);
        m.limb(stem, at((frond + 1) / 7), 0.022);
        for (const side of BOTH) {
          const angle = turn + side * 0.9;
          // Side barbs shorten towards the tip, from 0.2 at the root to 0.05 on the last piece,
          // which gives the fern its pointed outline.
          const reach = 0.2 * (1 - frond / 8);
          m.limb(stem, plus(stem, [Math.sin(angle) * reach, Math.cos(angle) * reach, 0]), 0.018, 0.006);
        }
      }
  });
}

/** They are all overdue. So are you. */
export function orbitingBooks(m: Model, _look: Look, { count = 9 } = {}) {
  for (let book = 0; book < count; book++) {
    // Steps of 2.4 radians scatter neighbouring books around the circle instead of setting them in
    // a row.
    const angle = book * 2.4;
    // Height is shared out by count, so more books sit closer together and don't climb higher.
    // With nine they go from 0.5 to about 1.52. The tilts come from m.some.
    m.place(
      [Math.cos(angle) * 0.78, 0.5 + (book / count) * 1.15, Math.sin(angle) * 0.72],
      [m.some(-0.4, 0.4), angle, m.some(-0.5, 0.5)],
      1,
      () => {
        m.part({ is: "leather", colour: ["#a8283a", "#2a5a9a", "#3a8a5a", "#b87a2a"][book % 4] }, 0.004).box(
          [0, 0, 0],
          [0.13, 0.17, 0.045],
          { round: 0.012 },
        );
        // The pages are thinner and lower than the cover but shifted by 0.012, so they show along
        // one edge and the other side remains the spine.
        m.part(PAPER, 0.002).box([0.012, 0, 0], [0.13, 0.155, 0.034], { round: 0.006 });
      },
    );
  }
}

/** A scarf that has been nearly done since she was young. */
export function knitting(m: Model, look: Look) {
  // The scarf hangs down from the origin. The right end of a row has the same depth as the left
  // end of the next, sin(row + 1), which makes the edge waver. Rows are 0.075 apart and 0.1 thick,
  // so no gaps open.
  for (let row = 0; row < 9; row++)
    m.part({ is: "cloth", colour: row % 2 ? look.accent : "#f4e8d0" }, 0.01).limb(
      [-0.2, -row * 0.075, 0.04 * Math.sin(row)],
      [0.2, -row * 0.075, 0.04 * Math.sin(row + 1)],
      0.05,
    );
  m.part("steel", 0.002)
    .limb([-0.42, 0.16, 0.02], [0.24, -0.03, 0.03], 0.02)
    .limb([0.42, 0.16, -0.02], [-0.24, -0.03, -0.03], 0.02);
  m.part({ is: "cloth", colour: look.accent }, 0.01).ball([-0.5, -0.78, 0.1], 0.19);
  // The wound threads are rings about the ball's centre. They lie just under its radius of 0.19
  // but are thick enough to show.
  for (const turn of [0, 0.8, 1.6]) m.ring([-0.5, -0.78, 0.1], 0.185, 0.024, { turn: [turn, 0, turn * 0.7] });
  m.tube(
    [
      [-0.4, -0.7, 0.16],
      [-0.2, -0.9, 0.2],
      [-0.14, -0.62, 0.06],
    ],
    0.014,
    9,
  );
}

/** A good coat, and what is left of it. */
export function holedCoat(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.03).blob([0, 0.34, 0], [0.24, 0.16, 0.26]);
  m.cloth([0, -0.4, 0], {
    height: 0.78,
    hem: 0.42,
    top: 0.2,
    folds: 7,
    depth: 0.16,
    ragged: 0.5,
    sway: 0.08,
  });
  // The holes are cut while the coat is still the current part. They have to come before the
  // switch to gold, because a cut belongs with the part it is drawn in.
  for (const [x, y, z, r] of [
    [-0.24, 0, 0.18, 0.1],
    [-0.3, -0.22, 0.02, 0.08],
    [-0.1, -0.16, 0.32, 0.09],
  ])
    m.ball([x, y, z], r, { carve: true, melt: 0.01 });
  m.part(GOLD, 0.004);
  for (const y of [0.3, 0.16]) m.ball([-0.24, y, 0.06], 0.034);
}

/** A counter with a bell. Take a number; it will be called. */
export function waitingDesk(m: Model, _look: Look) {
  m.part(WOOD, 0.008)
    .box([0, 0.36, 0], [0.22, 0.36, 0.62], { round: 0.02 })
    .box([-0.02, 0.75, 0], [0.3, 0.035, 0.7], { round: 0.02 });
  m.part("void", 0.002);
  // The dark panels straddle the desk's left face at -0.22 and stand out by only 0.011, so they
  // look like recesses without any cutting.
  for (const z of BOTH) m.box([-0.225, 0.36, z * 0.3], [0.006, 0.26, 0.22], { round: 0.004 });
  m.part(GOLD, 0.01).blob([-0.1, 0.8, 0.48], [0.1, 0.08, 0.1]).ball([-0.1, 0.9, 0.48], 0.026);
  m.part(PAPER, 0.01).box([-0.06, 0.81, 0], [0.16, 0.025, 0.24], { round: 0.01 });
  m.part("void", 0.002);
  // Lines run across the desk and are stepped away from the reader, who stands on the left. At
  // 0.84 they lie just over the pad's top at 0.835.
  for (let row = 0; row < 5; row++)
    m.limb([-0.17 + row * 0.055, 0.84, -0.2], [-0.17 + row * 0.055, 0.84, 0.18], 0.007);
}

/** Springs, and boots on them. */
export function springBoots(m: Model, _look: Look) {
  for (const [x, z] of [
    [-0.24, 0.24],
    [0.2, 0.26],
    [-0.2, -0.24],
    [0.26, -0.2],
  ]) {
    // Twenty-two points at 1.05 radians make about three and a half coils, rising from 0.1 to
    // 0.65.
    m.part("steel", 0.004).tube(
      Array.from(
        { length: 22 },
        (_, turn): Vector => [
          x + Math.cos(turn * 1.05) * 0.07,
          0.1 + turn * 0.026,
          z + Math.sin(turn * 1.05) * 0.07,
        ],
      ),
      0.02,
      60,
    );
    // The toe is moved 0.06 to the left, the way the wearer looks, while the ankle stays under the
    // spring.
    m.part({ is: "leather", colour: "#b8303a" }, 0.03)
      .blob([x - 0.06, 0.05, z], [0.15, 0.06, 0.08])
      .limb([x, 0.06, z], [x, 0.16, z], 0.08, 0.085);
  }
}

/** Mother of pearl, four holes. It was missed for years. */
export function button(m: Model, look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    m.part({ is: "marble", colour: look.accent, shine: 1.2 }, 0.01).cone([0, 0, 0], 0.025, 0.16, 0.16, {
      turn: [Math.PI / 2, 0, 0],
    });
    m.ring([0, 0, 0.02], 0.13, 0.03, { turn: [Math.PI / 2, 0, 0] });
    m.part("void", 0.002);
    // The four holes are dark dots sunk into the face, not cuts through it.
    for (const x of BOTH) for (const y of BOTH) m.ball([x * 0.045, y * 0.045, 0.03], 0.022);
  });
}

/** Chalk, string, and somebody who is already there. */
export function finishLine(m: Model, _look: Look) {
  // The posts start at -0.05, in the ground, and the pennants stream to the right.
  for (const side of BOTH) {
    m.part(WOOD, 0.004).limb([0, -0.05, side * 0.62], [0, 1.1, side * 0.62], 0.035);
    m.part({ is: "cloth", colour: "#e8382c" }, 0.004).leaf(
      [0, 1.08, side * 0.62],
      [0.3, 0.98, side * 0.62],
      0.09,
      { thick: 0.02 },
    );
  }
  // Ten squares 0.125 apart and 0.124 wide almost touch. They run from -0.622 to 0.627, so both
  // ends of the band meet the posts at 0.62.
  for (let square = 0; square < 10; square++)
    m.part({ is: "cloth", colour: square % 2 ? "#241f2c" : "#fbf6ec" }, 0.002).box(
      [0, 0.8 + (square % 2) * 0.0, -0.56 + square * 0.125],
      [0.02, 0.09, 0.062],
      { round: 0.006 },
    );
}
