// What stands where a face should be. For a head of radius 1 at the origin.

import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** An open shackle, which bites. */
export function shackle(m: Model, look: Look) {
  m.part(look.metal, 0.03);
  // The jaws mirror each other in y and open towards -x, the way these heads look. The ball at 0.5
  // hides where they begin.
  for (const side of BOTH) {
    m.tube(
      [
        [0.5, side * 0.1, 0],
        [0.1, side * 1.1, 0],
        [-0.9, side * 1.35, 0],
        [-1.7, side * 0.75, 0],
      ],
      [0.34, 0.32, 0.3, 0.2],
      14,
    );
    m.ball([-1.75, side * 0.7, 0], 0.3);
  }
  m.ball([0.5, 0, 0], 0.5);
  m.part("steel", 0.004);
  // Teeth start on the jaws and point to the middle: the one at 0.95 ends at 0.4, the first at 0.
  // They taper from 0.14 to 0.01.
  for (const side of BOTH)
    for (const [x, y] of [
      [-1.7, 0.55],
      [-1.2, 0.95],
      [-0.6, 1.05],
    ])
      m.limb([x, side * y, 0], [x + 0.1, side * (y - 0.55), 0], 0.14, 0.01);
  m.part(look.eyes, 0.004).ball([-0.3, 1.42, 0.26], 0.2);
  // The pupil's centre is about 0.2 from the eye's, exactly the eye's radius, so half of it stands
  // out.
  m.part("void", 0.004).ball([-0.42, 1.44, 0.42], 0.09);
}

/** A bucket, and two holes to see whether anybody notices. */
export function bucketHelm(m: Model, look: Look) {
  m.part({ is: "wood", colour: "#a8743c", dark: "#3a2018" }, 0.004);
  // The step 0.4189 is a fifteenth of a circle; a new count needs a new step. At the foot the
  // staves are 0.48 apart and 0.5 thick, so the wall has no gaps.
  for (let stave = 0; stave < 15; stave++) {
    const [x, z] = [Math.cos(stave * 0.4189), Math.sin(stave * 0.4189)];
    m.limb([x * 1.15, -0.75, z * 1.15], [x * 0.92, 1.1, z * 0.92], 0.25, 0.22);
  }
  m.cone([0, 1.14, 0], 0.1, 0.95, 0.9, { round: 0.05 });
  // The staves lean inwards, so the upper hoop is narrower. Both radii match the wall's outer side
  // at their height, and the hoops lie half sunk in it.
  m.part(look.metal, 0.004).ring([0, -0.55, 0], 1.36, 0.09).ring([0, 0.8, 0], 1.18, 0.08);
  m.part("void", 0.02);
  // The pair is centred on z 0.42 and not on 0, which turns the gaze towards the player. The eyes
  // below are shifted in the same way and must follow.
  for (const side of BOTH) m.ball([-1.16 + side * 0.08, 0.16, 0.42 + side * 0.32], 0.24);
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.ball([-1.3 + side * 0.1, 0.16, 0.52 + side * 0.34], 0.12);
}

/** Red wax where others have a face. He may not open it. */
export function waxSeal(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#c01a2a", shine: 1, polish: 30, bump: 0.05 }, 0.1).blob(
    [-0.62, 0, 0],
    [0.34, 0.78, 0.72],
  );
  // Lumps in the same part as the seal run together with it and give it an uneven edge.
  for (const [y, z, r] of [
    [-0.72, 0.3, 0.24],
    [0.66, -0.3, 0.2],
    [-0.5, -0.56, 0.2],
    [0.4, 0.62, 0.22],
  ])
    m.ball([-0.6, y, z], r);
  // Lowers the melting from 0.1 for what follows in this part, so the stamped ring keeps its shape
  // and doesn't flow into the wax.
  m.melt(0.02).ring([-0.86, 0, 0], 0.54, 0.06, { turn: [0, 0, Math.PI / 2] });
  // The sign's strokes lie at about -0.98, just beyond the wax's front at -0.62 - 0.34 = -0.96.
  m.part({ is: "hide", colour: "#8a0e1e", shine: 1 }, 0.02);
  for (const side of BOTH) m.limb([-0.98, 0.26, side * 0.12], [-0.96, 0.2, side * 0.34], 0.07);
  m.limb([-0.98, 0.1, 0], [-0.98, -0.26, 0], 0.07).limb([-0.96, -0.32, -0.2], [-0.96, -0.32, 0.2], 0.06);
}

/** A lantern where others have a face; nobody passes it unseen. */
export function lanternHead(m: Model, look: Look) {
  m.part(look.metal, 0.01)
    .cone([0, 0.95, 0], 0.22, 0.92, 0.2, { round: 0.05 })
    .cone([0, -0.72, 0], 0.08, 0.86, 0.86, { round: 0.04 });
  m.ring([0, 1.34, 0], 0.2, 0.06, { turn: [Math.PI / 2, 0, 0] });
  for (const x of BOTH)
    for (const z of BOTH) m.limb([x * 0.56, 0.74, z * 0.56], [x * 0.56, -0.68, z * 0.56], 0.08);
  // The light stays within the four posts, and the dark eyes below overlap its front, which ends
  // at -0.5.
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.02).blob([0, 0.02, 0], [0.5, 0.62, 0.5]);
  m.part("void", 0.004);
  for (const side of BOTH) m.blob([-0.44, 0.12, side * 0.2 + 0.14], [0.1, 0.15, 0.1]);
}

/** A lamp for a skull, and seven planets that have heard it all before. */
export function orreryHead(m: Model, look: Look) {
  m.part(look.metal, 0.02).cone([0.05, -0.62, 0], 0.2, 0.5, 0.62, { round: 0.05 });
  m.part({ is: "glow", colour: look.glow, glow: 0.85 }, 0.02).ball([0, 0.24, 0], 0.74);
  m.part("gold", 0.01);
  for (const side of BOTH)
    m.ring([-0.66, 0.3, side * 0.34], 0.25, 0.06, { turn: [0, side * 0.4, Math.PI / 2] });
  m.part("void", 0.004);
  for (const side of BOTH) m.ball([-0.7, 0.3, side * 0.33], 0.12);
  m.tube(
    [
      [-0.72, -0.1, -0.3],
      [-0.86, -0.16, 0],
      [-0.72, -0.1, 0.3],
    ],
    0.05,
    7,
  );
  const planets = ["#d8d0c8", "#f0b04a", "#5aa8e8", "#e0583a", "#e8c890", "#c8a8e0", "#7ad0c8"];
  for (const [planet, colour] of planets.entries()) {
    // Orbits lie 0.3 apart, from 1.2 to 3, while planets measure up to 0.43. The step of 1.9
    // radians keeps neighbours from touching.
    const [far, angle] = [1.2 + planet * 0.3, 2.2 + planet * 1.9];
    // One centre, the lamp, and one tilt for all seven, so the orbits lie in a single plane and
    // don't cross.
    m.place([0, 0.24, 0], [0.24, 0, 0.12], 1, () => {
      m.part("gold", 0.002).ring([0, 0, 0], far, 0.02);
      m.part({ is: "marble", colour, shine: 1 }, 0.004).ball(
        [Math.cos(angle) * far, 0, Math.sin(angle) * far],
        0.25 + (planet % 3) * 0.09,
      );
    });
  }
}

/** Woven against stings; the bees have found the way in. */
export function wickerMask(m: Model, _look: Look) {
  m.part({ is: "bark", colour: "#d8aa5a", scale: 20 }, 0.01);
  for (let row = 0; row < 9; row++) {
    const up = -0.85 + row * 0.22;
    // The radius follows a sphere: 0.73 at the lowest row, 1.12 at the middle, 0.65 at the top.
    // The floor of 0.08 keeps the root real if rows are added. The alternating tilt makes
    // neighbours look woven.
    m.ring([0, up, 0], Math.sqrt(Math.max(0.08, 1.25 - up * up)), 0.12, {
      turn: [row % 2 ? 0.05 : -0.05, 0, 0],
    });
  }
  m.cone([0.05, 0.72, 0], 0.05, 1.75, 1.7, { round: 0.05 }).cone([0.05, 0.95, 0], 0.2, 0.95, 0.7, {
    round: 0.08,
  });
  m.part("void", 0.02).blob([-0.98, 0.05, 0.24], [0.24, 0.34, 0.55]);
  m.part({ is: "glow", colour: "#bfe8ff", glow: 1.2 }, 0.004);
  // The eyes are centred at -1.22, exactly where the dark opening ends, so half of each stands out
  // of it.
  for (const side of BOTH) m.ball([-1.22, 0.1, 0.28 + side * 0.26], 0.13);
}
