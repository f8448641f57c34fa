// The restless dead: torn cloth that hangs on nothing, a skull in a hood, long hands.

import { chain } from "../kit/armour";
import { crown as crownOf } from "../kit/crowns";
import * as faces from "../kit/faces";
import { hood as hoodOf } from "../kit/helmets";
import { LOOK, type Look } from "../kit/look";
import { scythe as scytheOf } from "../kit/weapons";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, facing, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

/**
 * Sculpts a floating dead figure that looks toward negative x: painted mist first, then the robe,
 * two sleeved arms with bony hands, the head, and at last a scythe and chains if wanted. The
 * recipe's paints go into one look that the kit's skull, hood, crown, scythe and chains all draw
 * from. The scythe also changes the pose, since one hand moves to its shaft.
 */
const WRAITH = {
  seed: 5,
  bone: "bone" as Paint,
  cloth: "cloth #56608e" as Paint,
  eyes: "glow #8fe8ff" as Paint,
  mist: ["#a8d8ff", "#4a68b8", "#1c2450"] as FireColours,
  glow: "#8fe8ff",
  crown: false,
  chains: false,
  scythe: null as number | null,
  hood: true,
  trim: "iron" as Paint,
};

/** A bony hand that reaches to the left. */
function claw(m: Model, at: Vector, side: number, bone: Paint) {
  m.part(bone, 0.01);
  m.limb(plus(at, [0.16, -0.03, 0]), at, 0.034, 0.03);
  m.blob(at, [0.06, 0.035, 0.06]);
  for (let finger = 0; finger < 4; finger++) {
    const spread = (finger - 1.5) * 0.042;
    // Knuckles rise 0.05 above the palm and the tips drop 0.09 from there, which bends the fingers
    // like hooks.
    const knuckle = plus(at, [-0.14, 0.05, spread * 1.5]);
    m.limb(plus(at, [-0.04, 0.01, spread]), knuckle, 0.021, 0.018);
    m.limb(knuckle, plus(knuckle, [-0.1, -0.09, spread * 0.3]), 0.019, 0.004);
  }
  // The minus sign puts the thumb on the inner side, toward the other hand.
  m.limb(plus(at, [0, 0, -side * 0.04]), plus(at, [-0.09, -0.07, -side * 0.09]), 0.02, 0.005);
}

export function wraith(given: Partial<typeof WRAITH>) {
  const recipe = { ...WRAITH, ...given };
  const { cloth, eyes, mist, glow, crown, chains, scythe, hood, trim, bone, seed } = recipe;
  const look: Look = {
    ...LOOK,
    cloth,
    eyes,
    glow,
    trim,
    bone,
    metal: "iron",
    shaft: "wood #4a3a34",
    blade: "steel",
  };
  const m = new Model(seed);

  m.fire(mist, { wild: 1.6, thick: 0.7, soft: 0.5, bright: 0.9, glow: 0.12 });
  for (let wisp = 0; wisp < 7; wisp++) {
    const z = (wisp - 3) * 0.09;
    // The wisps start in three staggered depths, 0.12, 0.17 and 0.22, while their tails grow
    // longer from one to the next, from 0.34 to 0.76 behind the start.
    const x = 0.12 + 0.05 * (wisp % 3);
    m.flame(
      [
        [x, 0.5, z],
        [x + 0.1, 0.24, z * 1.3],
        [x + 0.34 + 0.07 * wisp, 0.08 + 0.03 * (wisp % 3), z * 1.5],
      ],
      [0.16, 0.11, 0.015],
    );
  }

  m.part(cloth, 0.05);
  m.cloth([0.14, 0.12, 0], {
    height: 0.98,
    hem: 0.36,
    top: 0.15,
    folds: 7,
    depth: 0.26,
    ragged: 0.42,
    sway: 0.22,
    turn: [0, 0, 0.06],
  });
  m.blob([0.03, 1.1, 0], [0.2, 0.17, 0.31]);
  for (const side of BOTH) {
    // With a scythe the hand on positive z goes to [-0.3, 0.82, 0.5], the point where the scythe
    // is placed further down, so change both together. Otherwise both hands reach forward, at
    // heights 0.98 and 1.14.
    const hand: Vector =
      scythe && side > 0 ? [-0.3, 0.82, 0.5] : [-0.62, side > 0 ? 0.98 : 1.14, side * 0.42];
    const elbow: Vector = [-0.16, 0.82, side * 0.46];
    m.part(cloth, 0.04);
    // The sleeve ends 0.2 behind the hand and widens toward its opening.
    m.limb([0.02, 1.14, side * 0.24], elbow, 0.12, 0.1).limb(elbow, plus(hand, [0.2, -0.03, 0]), 0.1, 0.13);
    for (let strip = 0; strip < 4; strip++) {
      const at = plus(elbow, [0.02 - strip * 0.075, -0.02 + strip * 0.03, 0]);
      m.limb(at, plus(at, [0.09, m.some(-0.42, -0.24), side * 0.03]), 0.065, 0.004, { melt: 0.02 });
    }
    // A dark ball fills the sleeve's mouth, so the wrist comes out of blackness.
    m.part("void", 0.01).ball(plus(hand, [0.17, -0.02, 0]), 0.105);
    claw(m, hand, side, bone);
  }

  // Inside this block lengths count in fifths of a unit, so the crown at 1.15 sits 0.23 above the
  // head's centre. It drops to 0.72 when there is no hood to clear.
  m.place([-0.12, 1.38, 0], [0, 0, 0.15], 0.2, () => {
    faces.skull(m, look, { jaw: 0.25 });
    if (hood) hoodOf(m, { ...look, hood: cloth }, { face: true, tip: 0.9, deep: 1.15 });
    if (crown) crownOf(m, { ...look, crown: trim }, { at: hood ? 1.15 : 0.72, points: 9, height: 0.9 });
  });
  if (scythe) {
    m.place([-0.3, 0.82, 0.5], facing([0.25, 1, 0.1], [-0.5, 0, 0.85]), 1, () =>
      scytheOf(m, look, { low: 0.5, high: 0.95, size: scythe }),
    );
  }
  // The first chain sags across the chest, 0.2 lower in the middle than at its start. The second
  // hangs straight down by 0.42 at the forearm on positive z.
  if (chains) {
    chain(
      m,
      look,
      [
        [-0.2, 1.18, 0.24],
        [-0.24, 0.98, 0.0],
        [-0.18, 1.16, -0.24],
      ],
      0.04,
    );
    chain(
      m,
      look,
      [
        [-0.34, 0.92, 0.5],
        [-0.26, 0.5, 0.5],
      ],
      0.036,
    );
  }
  return m;
}
