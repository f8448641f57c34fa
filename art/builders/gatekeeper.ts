// The Gatekeeper: a gate that has learned to walk. Its chest is the portal it guards.

import { tones } from "../kit/colours";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { type Angles, type FireColours, Model } from "../sculptor/model";

/**
 * The glow is a bare colour, not a paint, because chest, limbs and head each wrap it in a glowing
 * material, in two of them with a strength of their own.
 */
const GATE = {
  seed: 29,
  /** stone, trim and light, where they are not named apart */
  colours: null as string | null,
  stone: "marble #cfc5b0" as Paint,
  dark: "stone #6f6878" as Paint,
  trim: "gold" as Paint,
  glow: "#ffd76a",
  portal: ["#fffbe0", "#ffc84a", "#b06a14"] as FireColours,
};

type Gatekeeper = typeof GATE;

/**
 * Lays a flaring rim and seven teeth on it. The teeth stand at 1.08 times the width, between the
 * rim's two radii: for a tower of width 0.18 that is about 0.194. It opens its own part, so the
 * caller has to choose a paint again before drawing anything else.
 */
function battlements(m: Model, at: Vector, wide: number, stone: Paint) {
  m.part(stone, 0.01).cone(at, 0.035, wide * 1.02, wide * 1.22, { round: 0.012 });
  for (let tooth = 0; tooth < 7; tooth++) {
    // Dividing by seven, not six, keeps the last tooth from falling on the first. The negative
    // turn below makes each box follow the circle.
    const angle = (tooth / 7) * 2 * Math.PI;
    m.box(
      plus(at, [Math.cos(angle) * wide * 1.08, 0.085, Math.sin(angle) * wide * 1.08]),
      [0.05, 0.055, 0.05],
      {
        round: 0.012,
        turn: [0, -angle, 0],
      },
    );
  }
}

/**
 * Each call opens a new part in the given stone. Shapes drawn straight on the model afterwards
 * would join that part, which is why callers set a paint before their next direct call.
 */
const block = (m: Model, stone: Paint, at: Vector, half: Vector, turn?: Angles) =>
  m.part(stone, 0.01).box(at, half, { round: 0.035, turn });

/** Chest: two pillars, an arch, and light between them. */
function chest(m: Model, { stone, dark, glow, portal }: Gatekeeper) {
  for (const side of BOTH) block(m, stone, [0, 0.98, side * 0.34], [0.22, 0.36, 0.13]);
  // The portal is layered along x: this dark slab at the back, the glow at 0, flames at -0.1 and
  // the iron grille at -0.2 in front. Moving one layer past its neighbour would hide it.
  block(m, dark, [0.12, 0.98, 0], [0.12, 0.38, 0.3]);
  block(m, stone, [0, 0.62, 0], [0.24, 0.08, 0.44]);
  m.part(stone, 0.01);
  for (let wedge = 0; wedge < 7; wedge++) {
    // The half step centres the wedges on the arch. Wedge 3 gets 3.5 / 7 of the half circle, a
    // right angle, so it sits at y 1.45 and z 0 with no turn, and the others mirror each other
    // around it.
    const angle = ((wedge + 0.5) / 7) * Math.PI;
    m.box([0, 1.2 + Math.sin(angle) * 0.25, Math.cos(angle) * 0.31], [0.23, 0.1, 0.075], {
      round: 0.02,
      turn: [Math.PI / 2 - angle, 0, 0],
    });
  }
  m.part({ is: "glow", colour: glow, glow: 0.9 }, 0.03).blob([0.0, 1.0, 0], [0.05, 0.34, 0.2]);
  m.fire(portal, { wild: 1, glow: 0.35 });
  // Flames further from the middle are lower, and each leans inwards to half its z. At z -0.12 the
  // tip is at about 1.2, at -0.04 about 1.27.
  for (const z of [-0.12, -0.04, 0.05, 0.13]) {
    m.flame(
      [
        [-0.1, 0.74, z],
        [-0.1, 0.98, z * 0.9],
        [-0.1, 1.3 - Math.abs(z) * 0.8, z * 0.5],
      ],
      [0.09, 0.075, 0.012],
    );
  }
  m.part("iron", 0.004);
  // Five bars whose tops follow the arch, from 1.32 in the middle to 1.24 at the edges. Each ends
  // in a spike that tapers to 0.002.
  for (let bar = -2; bar <= 2; bar++) {
    m.limb([-0.2, 1.32 - Math.abs(bar) * 0.04, bar * 0.085], [-0.2, 1.08, bar * 0.085], 0.018).limb(
      [-0.2, 1.08, bar * 0.085],
      [-0.2, 1.0, bar * 0.085],
      0.026,
      0.002,
    );
  }
  m.limb([-0.2, 1.17, -0.2], [-0.2, 1.17, 0.2], 0.016);
}

function limbs(m: Model, { stone, dark, trim, glow }: Gatekeeper) {
  for (const side of BOTH) {
    // Sets one foot back and the other forward. Thigh, foot and trim all use it, so a leg moves as
    // a whole.
    const step = side > 0 ? 0.1 : -0.12;
    // Shoulders are towers with lit windows.
    m.part(stone, 0.01).cone([0.02, 1.32, side * 0.66], 0.24, 0.2, 0.18, { round: 0.015 });
    battlements(m, [0.02, 1.6, side * 0.66], 0.18, stone);
    m.part(trim, 0.006)
      .ring([0.02, 1.2, side * 0.66], 0.2, 0.02)
      .ring([0.02, 1.48, side * 0.66], 0.19, 0.018);
    m.part({ is: "glow", colour: glow, glow: 1.2 }, 0.01);
    // These three angles all have a negative cosine, which puts the windows on the front of the
    // tower, the side the face looks to.
    for (const angle of [2.3, 3.3, 4.2]) {
      m.blob(
        [0.02 + Math.cos(angle) * 0.19, 1.35, side * 0.66 + Math.sin(angle) * -0.19],
        [0.03, 0.065, 0.03],
      );
    }
    block(m, dark, [-0.04, 0.98, side * 0.74], [0.11, 0.14, 0.11], [0, 0, -0.2]);
    block(m, stone, [-0.2, 0.66, side * 0.78], [0.17, 0.22, 0.17], [0, 0, -0.2]);
    m.part(trim, 0.006).box([-0.22, 0.86, side * 0.78], [0.18, 0.02, 0.18], {
      round: 0.01,
      turn: [0, 0, -0.2],
    });
    block(m, dark, [-0.3, 0.4, side * 0.78], [0.14, 0.08, 0.14]);
    for (let finger = -1; finger <= 1; finger++) {
      block(m, stone, [-0.42, 0.35, side * 0.78 + finger * 0.1], [0.05, 0.09, 0.042], [0, 0, 0.3]);
    }
    block(m, dark, [step, 0.45, side * 0.24], [0.13, 0.12, 0.13]);
    // Centre 0.17 less half height 0.17 puts the sole exactly at y 0.
    block(m, stone, [step - 0.02, 0.17, side * 0.26], [0.2, 0.17, 0.17]);
    m.part(trim, 0.006).box([step - 0.02, 0.31, side * 0.26], [0.21, 0.02, 0.18], { round: 0.01 });
  }
}

/** The head is the keystone, with a face worn smooth. */
function head(m: Model, { stone, trim, glow }: Gatekeeper) {
  // One tilted frame holds face and crown, so both lean together and their coordinates stay
  // relative to the head's centre.
  m.place([-0.16, 1.66, 0], [0, 0, 0.08], 1, () => {
    block(m, stone, [0, 0, 0], [0.15, 0.19, 0.17]);
    block(m, stone, [-0.1, 0.13, 0], [0.1, 0.04, 0.19], [0, 0, -0.1]);
    m.part("void", 0.01).box([-0.14, 0.04, 0], [0.03, 0.045, 0.13]);
    m.part({ is: "glow", colour: glow }, 0.01);
    for (const side of BOTH) m.blob([-0.17, 0.045, side * 0.07], [0.025, 0.034, 0.045]);
    m.part(stone, 0.02).limb([-0.16, 0.06, 0], [-0.18, -0.08, 0], 0.026, 0.034);
    m.part(trim, 0.01);
    // The crown's points rise to 0.46 in the middle, then 0.39 and 0.32 outwards, and spread from
    // 0.15 at the base to 0.24 at the tip.
    for (let point = -2; point <= 2; point++) {
      m.leaf([-0.02, 0.16, point * 0.075], [0.02, 0.46 - Math.abs(point) * 0.07, point * 0.12], 0.05, {
        thick: 0.02,
        face: [-1, 0, 0.3],
      });
    }
  });
}

/** The key is his weapon. */
function key(m: Model) {
  m.part({ is: "gold", colour: "#f0b84a" }, 0.01);
  // This is where the fingers of the positive side are, set by hand. If that arm moves in limbs,
  // the grip has to follow. It is the origin of the frame below, so the shaft runs 0.32 down and
  // 0.98 up from the fist.
  const grip: Vector = [-0.42, 0.4, 0.78];
  m.place(grip, [0.1, -0.55, 0.2], 1, () => {
    m.limb([0, -0.32, 0], [0, 0.98, 0], 0.04).ring([0, 1.12, 0], 0.13, 0.042, { turn: [Math.PI / 2, 0, 0] });
    m.box([-0.1, -0.2, 0], [0.1, 0.04, 0.03], { round: 0.01 })
      .box([-0.08, -0.3, 0], [0.08, 0.035, 0.03], { round: 0.01 })
      .ring([0, 0.9, 0], 0.05, 0.024);
  });
}

export function gatekeeper(given: Partial<typeof GATE>) {
  const { main, second, glow } = tones(given.colours ?? "pearl gold sun");
  // Without colours this stays empty and the defaults stand. With them, stone, trim and glow
  // change, while the dark stone and the portal fire keep theirs.
  const painted = given.colours
    ? { stone: `marble ${main}`, trim: { is: "gold", colour: second }, glow }
    : {};
  const recipe = { ...GATE, ...painted, ...given };
  const m = new Model(recipe.seed);
  chest(m, recipe);
  limbs(m, recipe);
  head(m, recipe);
  key(m);
  return m;
}
