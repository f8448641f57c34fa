// Faces for what should have none. They look to the player (+z), and are about 0.3 wide.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * All faces are drawn around the origin, so whoever calls has to place them first. Stare is read
 * from these keys.
 */
const FACES = {
  eye(m: Model, look: Look) {
    // Four layers from back to front. Their foremost points are at z 0.02, 0.035, 0.046 and 0.052,
    // so each shows in front of the last; making one deeper can hide the next.
    m.part(look.trim, 0.01).blob([0, 0, -0.04], [0.12, 0.085, 0.06]);
    m.part("marble #f4ecd8", 0.004).blob([0, 0, 0], [0.085, 0.06, 0.035]);
    m.part(look.eyes, 0.004).blob([0, 0, 0.03], [0.034, 0.045, 0.016]);
    m.part("void", 0.002).blob([0, 0, 0.044], [0.011, 0.036, 0.008]);
  },
  eyes(m: Model, look: Look) {
    m.part("void", 0.01);
    // Multiplying the turn by `side` mirrors the slant, so that the two eyes tilt against each
    // other.
    for (const side of BOTH)
      m.blob([side * 0.075, 0, -0.01], [0.062, 0.05, 0.03], { turn: [0, 0, side * 0.35] });
    m.part(look.eyes, 0.004);
    for (const side of BOTH)
      m.blob([side * 0.072, 0, 0.016], [0.034, 0.026, 0.016], { turn: [0, 0, side * 0.35] });
  },
  /** angry eyes above teeth */
  maw(m: Model, look: Look) {
    FACES.eyes(m, look);
    m.part("void", 0.01).blob([0, -0.14, -0.01], [0.13, 0.05, 0.03]);
    m.part("tooth", 0.004);
    for (let tooth = -3; tooth <= 3; tooth++) {
      // Odd teeth hang from above, from -0.095 down to -0.165, and even ones rise from -0.185 to
      // -0.115, so the rows interlock. A remainder of -1 counts as true, which keeps both sides
      // alike.
      const up = tooth % 2 ? 1 : -1;
      m.limb(
        [tooth * 0.034, -0.14 + up * 0.045, 0.02],
        [tooth * 0.034, -0.14 - up * 0.025, 0.025],
        0.016,
        0.003,
      );
    }
  },
  /** round eyes, and pleased with itself */
  smile(m: Model, look: Look) {
    // An anger of 0 leaves the lids level at 0.08.
    openEyes(m, look, 0);
    m.part("void", 0.004).tube(
      [
        [-0.1, -0.08, 0.01],
        [0, -0.15, 0.02],
        [0.1, -0.08, 0.01],
      ],
      0.018,
      8,
    );
  },
  /** round eyes, and offended */
  sulk(m: Model, look: Look) {
    // With 0.5 the lids drop to 0.055 at the nose and rise to 0.105 outside, which makes the
    // frown.
    openEyes(m, look, 0.5);
    m.part("void", 0.004).tube(
      [
        [-0.08, -0.16, 0.01],
        [0, -0.11, 0.02],
        [0.08, -0.16, 0.01],
      ],
      0.018,
      8,
    );
  },
  /** nobody should wake it */
  asleep(m: Model) {
    m.part("void", 0.004);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.03, 0.01, 0.01],
          [side * 0.085, -0.035, 0.02],
          [side * 0.14, 0.01, 0.01],
        ],
        0.015,
        7,
      );
    }
    // A small round mouth, in the same dark part as the lids.
    m.blob([0, -0.13, 0.01], [0.03, 0.035, 0.012]);
  },
};

/** Eyes with lids that say what it thinks. */
function openEyes(m: Model, look: Look, angry: number) {
  m.part("marble #fbf4ea", 0.004);
  for (const side of BOTH) m.blob([side * 0.08, 0, 0], [0.06, 0.07, 0.03]);
  m.part(look.eyes, 0.002);
  for (const side of BOTH) m.ball([side * 0.075, -0.005, 0.018], 0.034);
  m.part("void", 0.002);
  for (const side of BOTH) {
    m.ball([side * 0.073, -0.005, 0.04], 0.017);
    m.limb([side * 0.02, 0.08 - angry * 0.05, 0.024], [side * 0.15, 0.08 + angry * 0.05, 0.016], 0.014);
  }
  m.part({ is: "marble", colour: "#ffffff", soft: 1.5, patchy: 0 }, 0.002);
  // The 0.012 is taken off on both sides and not mirrored, so both glints sit to the left, as from
  // a single light.
  for (const side of BOTH) m.ball([side * 0.073 - 0.012, 0.01, 0.05], 0.009);
}

export type Stare = keyof typeof FACES;

export const stares = (m: Model, look: Look, face: Stare) => FACES[face](m, look);

/** An eye anywhere, open or shut, that looks to the left and to the viewer. */
export function oneEye(m: Model, look: Look, at: Vector, size: number, shut: boolean) {
  // A shut eye is the same ball in the colour of the skin; only the line of the lid is added to it
  // before the early return.
  m.part(shut ? look.skin : "marble #fbf4ea", 0.01).ball(at, size);
  if (shut) {
    // The three points lie near the surface of the ball, round its left front, and the thickness
    // also follows `size`, so the line fits at any scale.
    m.part("void", 0.002).tube(
      [
        plus(at, [-size * 0.7, -size * 0.2, -size * 0.5]),
        plus(at, [-size * 0.9, -size * 0.42, size * 0.3]),
        plus(at, [-size * 0.2, -size * 0.2, size * 0.98]),
      ],
      size * 0.13,
      6,
    );
    return;
  }
  // Iris and pupil are balls pushed out in the same direction. The iris reaches about 1.16 sizes
  // from the middle and the pupil about 1.23, so the pupil stays visible in front.
  m.part(look.eyes, 0.002).ball(plus(at, [-size * 0.5, 0, size * 0.3]), size * 0.58);
  m.part("void", 0.002).ball(plus(at, [-size * 0.82, 0, size * 0.5]), size * 0.27);
}
