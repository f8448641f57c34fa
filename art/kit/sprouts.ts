// Plants that have had enough of standing still: flowers, cactuses, roots that scream.

import type { Paint } from "../sculptor/materials";
import { BOTH, between, facing, plus, times, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { shaded } from "./colours";

/** What a plant is coloured with. */
export interface Plant {
  leaf: string;
  dark: string;
  petal: Paint;
  glow: string;
  cap: Paint;
  stalk: Paint;
  spots: string;
}

/**
 * Draws a rosette on the ground. Each blade is two leaves, one rising to a bend and one falling
 * from it, because a single leaf runs straight from end to end.
 */
const leafBlades = (m: Model, leaf: string, count: number, long: number) => {
  m.part({ is: "leaf", colour: leaf, under: shaded(leaf, 0.5) }, 0.01);
  for (let blade = 0; blade < count; blade++) {
    const angle = blade * 2.4;
    const out: Vector = [Math.cos(angle), 0, Math.sin(angle)];
    // With long 0.6 the bend is 0.33 out. Its height repeats over three blades, 0.2, 0.24 and
    // 0.28, so that neighbours don't lie in one plane.
    const bow = plus([0, 0.2 + 0.04 * (blade % 3), 0], times(out, long * 0.55));
    m.leaf([0, 0.04, 0], bow, 0.12, { thick: 0.016, face: [out[0], 1.6, out[2]] });
    // Starts at 0.6 of the way along the first leaf, so that the two overlap at the bend. The tip
    // ends 0.14 below the bend, and for long 0.6 it is 0.63 out.
    m.leaf(between([0, 0.04, 0], bow, 0.6), plus(bow, plus(times(out, long * 0.5), [0, -0.14, 0])), 0.11, {
      thick: 0.016,
      face: [out[0], 1.6, out[2]],
    });
  }
};

/** Eyes in a plant's face, which looks at the viewer. */
function plantFace(m: Model, at: Vector, size: number, glow: string) {
  // Takes care of position and direction itself, so it should be called outside any place that is
  // already turned; the callers pass a point on the head in the plant's own measures.
  m.place(at, facing([0, 1, 0], [-0.7, 0.1, 0.7]), size, () => {
    m.part("void", 0.01);
    for (const side of BOTH)
      m.blob([side * 0.13, 0.05, 0], [0.07, 0.085, 0.04], { turn: [0, 0, side * 0.3] });
    m.tube(
      [
        [-0.13, -0.13, 0],
        [0, -0.17, 0.02],
        [0.13, -0.13, 0],
      ],
      0.034,
      8,
    );
    m.part(`glow ${glow}`, 0.004);
    // The lights sit at the front of the dark hollows, with their centres as far forward as the
    // hollows are deep.
    for (const side of BOTH) m.ball([side * 0.13, 0.04, 0.04], 0.034);
  });
}

/** A flower that turns to whoever passes. */
export function flower(m: Model, { leaf, petal, glow }: Plant) {
  leafBlades(m, leaf, 7, 0.6);
  // The stem, the head and the face are all placed from this point, so the flower can be raised or
  // moved here.
  const heart: Vector = [-0.2, 1.12, 0.14];
  // The stem ends behind the heart, on the side away from where the head looks, and is hidden by
  // the petals.
  m.part({ is: "leaf", colour: leaf }, 0.02).tube(
    [[0.06, 0.04, 0], [0.24, 0.5, -0.02], [0.08, 0.92, 0], plus(heart, [0.12, 0, -0.1])],
    [0.1, 0.075, 0.065, 0.08],
    14,
  );
  for (const side of BOTH)
    m.tube(
      [
        [0.2, 0.56, 0],
        [0, 0.62, side * 0.3],
        [-0.2, 0.54, side * 0.5],
      ],
      [0.05, 0.045, 0.03],
      8,
    ).leaf([-0.16, 0.54, side * 0.48], [-0.44, 0.62, side * 0.62], 0.1, { thick: 0.02, face: [0, 1, 0.4] });
  m.place(heart, facing([0, 1, 0], [-0.75, 0.05, 0.66]), 1, () => {
    // The inner ring has fewer and shorter petals, lies 0.03 further forward at the root and is
    // turned by half a petal, so it shows in the gaps of the outer one.
    for (const [ring, count, far] of [
      [0, 13, 0.56],
      [1, 11, 0.44],
    ]) {
      m.part(petal, 0.006);
      for (let one = 0; one < count; one++) {
        const angle = ((one + ring * 0.5) / count) * 2 * Math.PI;
        m.leaf(
          [Math.cos(angle) * 0.12, Math.sin(angle) * 0.12, ring * 0.03],
          [Math.cos(angle) * far, Math.sin(angle) * far, -0.05 + ring * 0.05],
          0.1,
          { thick: 0.02, face: [0, 0, 1] },
        );
      }
    }
    // At 0.24 wide the disc covers the roots of the petals, which start 0.12 from the middle.
    m.part("fur #6a4424", 0.02).blob([0, 0, 0.04], [0.24, 0.24, 0.09]);
  });
  // Drawn after the place has ended, since the face brings its own turn and would otherwise be
  // turned twice.
  plantFace(m, plus(heart, [-0.1, 0, 0.09]), 0.9, glow);
}

export function cactus(m: Model, { leaf, petal, glow }: Plant) {
  const green = { is: "hide", colour: leaf, dark: shaded(leaf, 0.7) };
  m.part(green, 0.03);
  // No core is needed: at 0.22 from the axis neighbouring ribs are about 0.15 apart but 0.13 thick
  // to each side, so they merge into a closed, grooved body.
  for (let rib = 0; rib < 9; rib++) {
    const angle = (rib / 9) * 2 * Math.PI;
    m.tube(
      [
        [Math.cos(angle) * 0.16, 0.04, Math.sin(angle) * 0.16],
        [Math.cos(angle) * 0.22, 0.6, Math.sin(angle) * 0.22],
        [Math.cos(angle) * 0.1, 1.28, Math.sin(angle) * 0.1],
      ],
      [0.14, 0.13, 0.1],
      7,
    );
  }
  // The arms come before the next part call and therefore stay in the green of the body. They
  // start within the ribs.
  m.tube(
    [
      [0, 0.62, 0.24],
      [-0.04, 0.58, 0.6],
      [-0.1, 1.04, 0.66],
    ],
    [0.13, 0.12, 0.1],
    8,
  ).tube(
    [
      [0, 0.5, -0.24],
      [0.04, 0.44, -0.6],
      [-0.06, 0.8, -0.7],
    ],
    [0.13, 0.12, 0.1],
    8,
  );
  m.part("bone", 0.002);
  for (let thorn = 0; thorn < 60; thorn++) {
    const angle = thorn * 2.4;
    const y = 0.12 + (thorn / 60) * 1.1;
    // The roots keep to 0.32 up to a height of 0.7 and then draw in with the narrowing body, to
    // about 0.22 for the last thorn.
    const far = 0.32 - Math.max(0, y - 0.7) * 0.2;
    m.limb(
      [Math.cos(angle) * far, y, Math.sin(angle) * far],
      [Math.cos(angle) * (far + 0.11), y + 0.02, Math.sin(angle) * (far + 0.11)],
      0.013,
      0.002,
    );
  }
  m.part(petal, 0.006);
  // One blossom on the crown and one on the tip of the front arm. If that arm is moved, its row
  // has to follow.
  for (const [x, y, z] of [
    [0.02, 1.36, 0],
    [-0.1, 1.12, 0.66],
  ])
    for (let one = 0; one < 7; one++)
      m.leaf(
        [x, y - 0.04, z],
        [x + Math.cos(one * 0.9) * 0.16, y + 0.12, z + Math.sin(one * 0.9) * 0.16],
        0.05,
        { thick: 0.012 },
      );
  plantFace(m, [-0.23, 0.86, 0.23], 0.95, glow);
}

/** The root that screams: a man of earth with leaves for hair. */
export function mandrake(m: Model, { leaf, stalk, glow }: Plant) {
  m.part(stalk, 0.05).blob([0, 0.56, 0], [0.26, 0.32, 0.25]).blob([0, 0.94, 0], [0.27, 0.25, 0.26]);
  // Arms and legs go on in the part of the body, so they grow out of it without a seam.
  for (const side of BOTH) {
    m.tube(
      [
        [0, 0.72, side * 0.2],
        [-0.1, 0.64, side * 0.46],
        [-0.3, 0.82, side * 0.6],
      ],
      [0.1, 0.075, 0.03],
      9,
    ).limb([-0.14, 0.68, side * 0.5], [-0.2, 0.5, side * 0.62], 0.045, 0.006);
    // Here `side` also enters x: one foot ends at 0 and the other at -0.2, so the root is caught
    // in mid-stride.
    m.tube(
      [
        [0.02, 0.36, side * 0.12],
        [0.06 * side, 0.18, side * 0.22],
        [-0.1 + 0.1 * side, 0.03, side * 0.24],
      ],
      [0.13, 0.09, 0.05],
      8,
    ).limb([0, 0.1, side * 0.24], [0.18, 0.02, side * 0.34], 0.05, 0.008);
  }
  m.part({ is: "leaf", colour: leaf, under: shaded(leaf) }, 0.008);
  for (let blade = 0; blade < 9; blade++) {
    const angle = blade * 2.4;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // All blades leave one point on the head; the tips repeat three heights, 1.56, 1.62 and 1.68,
    // for an untidy look.
    m.leaf([0, 1.12, 0], [x * 0.34, 1.56 + 0.06 * (blade % 3), z * 0.36], 0.1, {
      thick: 0.018,
      face: [x, 0.6, z],
    });
  }
  plantFace(m, [-0.18, 0.94, 0.19], 1, glow);
  // The open mouth lies over the narrow one that plantFace has just drawn, at about the same
  // height.
  m.part("void", 0.01).blob([-0.23, 0.8, 0.22], [0.06, 0.1, 0.07]);
}
