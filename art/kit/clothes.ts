// Cloth, leather and fur for everybody who stands on two legs.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { between, plus, times } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { boot, handOf } from "./bodies";
import type { Body } from "./figure";
import { limbsOf, SIDES } from "./figure";
import type { Look } from "./look";

/**
 * The buckle sits at 0.17 times girth, near the outer edge of the ring, so that it shows in front
 * of the leather.
 */
export function belt(m: Model, body: Body, look: Look) {
  const { girth: g, hips } = body;
  m.part(look.leather, 0.01).ring(plus(hips, [0, 0.09, 0]), 0.142 * g, 0.032);
  m.part(look.trim, 0.01).box(plus(hips, [-0.17 * g, 0.09, 0]), [0.024, 0.045, 0.05], { round: 0.012 });
}

/** A cloth that hangs from the belt in front and behind. */
export function tabard(m: Model, body: Body, look: Look, { length = 0.8, ragged = 0.1, wide = 0.6 } = {}) {
  const { girth: g, hips, hip } = body;
  // A cloth is placed by its lower edge. Subtracting the height keeps the top at 0.1 above the
  // hips for every length: a hip of 1 and a length of 0.8 give a hem 0.7 below them.
  const height = hip * length;
  const cloth = { height, hem: 0.25 * g, top: 0.15 * g, folds: 5, depth: 0.14, ragged };
  m.part(look.tabard ?? look.cloth, 0.01);
  m.cloth(plus(hips, [0, 0.1 - height, 0]), { ...cloth, spread: wide });
  // The second panel is the first one turned half around, a little narrower and with its folds
  // shifted, so the two do not look like copies.
  m.cloth(plus(hips, [0, 0.1 - height, 0]), {
    ...cloth,
    spread: wide * 0.9,
    turn: [0, Math.PI, 0],
    phase: 1,
  });
}

/** The cloth around a chest, which the skirt of a robe melts into. */
export function bodice(m: Model, body: Body, look: Look) {
  const { girth: g, ribs, hips, throat, shoulder } = body;
  // This part stays current after the return, and robe relies on that: it adds its skirt without
  // choosing a material again.
  m.part(look.cloth, 0.05);
  m.blob(ribs, [0.15 * g, 0.19, shoulder * 0.86], { turn: [0, 0, 0.12] });
  m.blob(plus(hips, [0, 0.08, 0]), [0.14 * g, 0.14, 0.16 * g]);
  m.limb(plus(ribs, [0, -0.04, 0]), plus(hips, [0, 0.1, 0]), 0.15 * g, 0.135 * g);
  m.limb(plus(throat, [0.02, -0.05, 0]), plus(throat, [0, 0.02, 0]), 0.13 * g, 0.1 * g);
}

/** Wide sleeves, a cord around the waist, and two hems that cross the chest and meet at the belt under a stone. */
export function sleeves(m: Model, body: Body, look: Look, { wide = 1 } = {}) {
  const { girth: g, ribs, hips, shoulder } = body;
  for (const arm of limbsOf(body)) {
    const { shoulder: joint, elbow, hand } = arm;
    // The cloth has to be chosen anew for each arm, because the previous one ended with skin.
    m.part(look.cloth, 0.05);
    m.limb(joint, elbow, 0.095 * g, 0.075 * g);
    m.limb(elbow, between(elbow, hand, 0.7), 0.075 * g, 0.115 * g * wide);
    // The lining is thinner than the cuff but reaches past it, to 0.78 of the forearm instead of
    // 0.7, so it fills the opening and the sleeve looks hollow.
    m.part(look.under ?? "void", 0.005).limb(
      between(elbow, hand, 0.6),
      between(elbow, hand, 0.78),
      0.09 * g * wide,
    );
    m.part(look.trim, 0.005);
    // The wrist starts inside the lining, so the arm seems to come out of the sleeve.
    m.part(look.skin, 0.015).limb(between(elbow, hand, 0.6), hand, 0.042);
    handOf(m, arm, 0.058);
  }
  m.part(look.trim, 0.01).ring(plus(hips, [0, 0.12, 0]), 0.148 * g, 0.026);
  const onChest = (x: number, y: number, z: number) => plus(ribs, [x * g, y, z * shoulder]);
  for (const [, side] of SIDES) {
    // Both hems end at 0.04 of the shoulder width from the middle, almost touching; the stone
    // below sits slightly ahead of their ends and covers the meeting point.
    m.tube(
      [
        onChest(-0.02, 0.19, side * 0.55),
        onChest(-0.15, 0.06, side * 0.32),
        onChest(-0.15, -0.12, side * 0.04),
      ],
      0.019,
      8,
    );
  }
  m.part({ is: "gem", colour: look.glow }).ball(onChest(-0.165, -0.11, 0), 0.032);
}

/** Long cloth down to the ground, wide sleeves, a stole with a trim. */
export function robe(
  m: Model,
  body: Body,
  look: Look,
  { hem = 0.36, ragged = 0.04, stole = true, sleeves: wide = 1, sway = 0.04, skirt = 1 } = {},
) {
  const { girth: g, hips, ground } = body;
  const top = hips[1] + 0.16 - ground;
  bodice(m, body, look);
  // A smaller skirt lifts the hem and leaves the waist where it is. With a top of 1.16, a skirt of
  // 0.5 starts 0.58 higher and is 0.58 tall.
  m.cloth([hips[0], ground + 0.015 + top * (1 - skirt), hips[2]], {
    height: top * skirt,
    hem: hem * g,
    top: 0.15 * g,
    folds: 8,
    depth: 0.15,
    ragged,
    sway,
  });
  // The option is renamed to wide above because a local called sleeves would hide this function.
  sleeves(m, body, look, { wide });
  if (!stole) return;
  m.part(look.stole ?? look.trim, 0.008);
  // The band is wider than the skirt at hem and waist, so it lies on top of the cloth instead of
  // sinking into it.
  const band = {
    height: top * 0.96,
    hem: hem * g + 0.025,
    top: 0.165 * g,
    folds: 8,
    depth: 0.15,
    ragged: 0.06,
    thick: 0.012,
  };
  // The half turn also reverses the sway, so the sign is flipped to make the stole lean the same
  // way as the skirt.
  m.cloth([hips[0], ground + 0.05, hips[2]], { ...band, sway: -sway, spread: 0.3, turn: [0, Math.PI, 0] });
}

/** Leather over cloth: quick on its feet. */
export function jerkin(m: Model, body: Body, look: Look, { skirt = true, straps = true } = {}) {
  const { girth: g, ribs, hips, throat, shoulder } = body;
  m.part(look.under ?? look.cloth, 0.05);
  // The cloth layer comes first and thinner. It covers arms and thighs only; the lower legs get
  // their leather further down.
  for (const { shoulder: joint, elbow, hand, leg } of limbsOf(body)) {
    m.limb(joint, elbow, 0.08 * g, 0.062 * g).limb(elbow, hand, 0.06 * g, 0.045 * g);
    m.limb(leg.hip, leg.knee, 0.105 * g, 0.078 * g);
  }
  m.limb(throat, plus(throat, [-0.02, 0.05, 0]), 0.08 * g, 0.07 * g);
  m.part(look.leather, 0.04);
  m.blob(ribs, [0.155 * g, 0.185, shoulder * 0.84], { turn: [0, 0, 0.12] }).limb(
    ribs,
    hips,
    0.14 * g,
    0.13 * g,
  );
  m.blob(plus(hips, [0, 0.05, 0]), [0.135 * g, 0.15, 0.165 * g]);
  for (const { elbow, hand, leg } of limbsOf(body)) {
    // The lower melt is for bracers and boots. The bracers are thicker than the sleeves beneath,
    // 0.066 against at most 0.06 times girth, so they stay visible.
    m.melt(0.012);
    m.limb(between(elbow, hand, 0.25), between(elbow, hand, 0.85), 0.066 * g, 0.062 * g);
    m.limb(between(leg.knee, leg.ankle, 0.15), leg.ankle, 0.085 * g, 0.066 * g);
    boot(m, leg, 1);
  }
  m.part(look.skin, 0.01);
  for (const arm of limbsOf(body)) handOf(m, arm, 0.06 * g ** 0.5);
  if (skirt) {
    const height = body.hip * 0.42;
    m.part(look.cloth, 0.01).cloth(plus(hips, [0, 0.1 - height, 0]), {
      height,
      hem: 0.25 * g,
      top: 0.15 * g,
      folds: 7,
      depth: 0.16,
      ragged: 0.3,
    });
  }
  if (!straps) return;
  m.part(look.trim, 0.006);
  // The strap runs over the front from one shoulder to the opposite hip, in coordinates around the
  // ribs that are scaled by girth as a whole.
  const strap: Vector[] = [
    [-0.05, 0.16, 0.2],
    [-0.165, 0.04, 0.06],
    [-0.14, -0.14, -0.12],
  ];
  m.tube(
    strap.map((point) => plus(ribs, times(point, g))),
    0.022,
    6,
  );
}

/** Torn trousers or a loincloth, for those who own nothing else. */
export function rags(m: Model, body: Body, look: Look, { length = 0.55 } = {}) {
  const { girth: g, hips } = body;
  const height = body.hip * length;
  m.part(look.cloth, 0.01).cloth(plus(hips, [0, 0.08 - height, 0]), {
    height,
    hem: 0.25 * g,
    top: 0.165 * g,
    folds: 7,
    depth: 0.18,
    ragged: 0.35,
  });
  // The ring has the height and radius of the cloth's upper edge and hides it.
  m.part(look.leather, 0.01).ring(plus(hips, [0, 0.08, 0]), 0.165 * g, 0.028);
}

/** Leather wound around the lower legs and arms. */
export function wraps(m: Model, body: Body, look: Look) {
  const g = body.girth;
  m.part(look.leather, 0.012);
  for (const { elbow, hand, leg } of limbsOf(body)) {
    for (let turn = 0; turn < 4; turn++) {
      const onLeg = between(leg.knee, leg.ankle, 0.35 + turn * 0.19);
      m.blob(onLeg, [0.078 * g, 0.03, 0.074 * g], { turn: [0.2, 0, 0.25] });
      // The arms get three windings, at 0.4, 0.57 and 0.74 of the forearm; a fourth would lie at
      // 0.91, almost on the hand. The legs take four, down to 0.92.
      if (turn < 3) m.blob(between(elbow, hand, 0.4 + turn * 0.17), [0.06 * g, 0.05, 0.06 * g]);
    }
  }
}

/** A cape from the shoulders, with a collar of fur if wanted; the wind blows it to one side. */
export function cape(
  m: Model,
  body: Body,
  look: Look,
  { length = 0.98, wide = 1, ragged = 0.06, sway = 0.14, blown = 0, collar = null as Paint | null } = {},
) {
  const { throat, shoulder, neck, ground, girth: g } = body;
  const height = (neck - ground) * length;
  m.part(look.cape ?? look.cloth, 0.02);
  // Inside this call the throat is the origin, so blown swings the whole cape around its upper
  // edge and the cloth stays attached at the neck.
  m.place(throat, [blown, 0, 0], 1, () =>
    m.cloth([0.0, -height - 0.02, 0], {
      height,
      hem: 0.42 * wide * g ** 0.5,
      top: shoulder * 0.72,
      folds: 8,
      depth: 0.14,
      ragged,
      spread: 1.75,
      sway,
    }),
  );
  if (!collar) return;
  m.part(collar, 0.05);
  for (let tuft = 0; tuft < 13; tuft++) {
    // The tufts cover -2.4 to 2.4 radians around the back, which is +x, and leave the collar open
    // in front.
    const angle = (tuft / 12 - 0.5) * 4.8;
    const out: Vector = [Math.cos(angle) * 0.17, 0, Math.sin(angle) * shoulder * 1.05];
    m.limb(
      plus(throat, [out[0] * 0.8, 0.0, out[2] * 0.8]),
      plus(throat, [out[0] * 1.25, m.some(-0.13, -0.08), out[2] * 1.2]),
      0.07,
      0.03,
    );
  }
}

/** Thick fur over the shoulders. */
export function mantle(m: Model, body: Body, look: Look, { length = 0.24 } = {}) {
  const { throat, shoulder, girth: g } = body;
  m.part(look.fur ?? "fur #6a5a4a", 0.04);
  m.blob(plus(throat, [0.02, -0.05, 0]), [0.19 * g, 0.09, shoulder * 1.08]);
  for (let row = 0; row < 2; row++) {
    for (let lock = 0; lock < 18; lock++) {
      // The second row is turned by half a step, 10 degrees, so its locks hang in the gaps of the
      // first.
      const angle = ((lock + row * 0.5) / 18) * 2 * Math.PI;
      const [x, z] = [Math.cos(angle) * 0.2 * g, Math.sin(angle) * shoulder * 1.12];
      const down = -0.04 - row * 0.07;
      const from = plus(throat, [x * 0.85, down + 0.03, z * 0.85]);
      // Each lock gets 60 to 100% of the length, so 0.24 hangs between 0.144 and 0.24 below its
      // row and the edge looks uneven.
      m.limb(from, plus(throat, [x * 1.18, down - length * m.some(0.6, 1), z * 1.12]), 0.055, 0.008);
    }
  }
}

/** A tall stiff collar that frames the head. */
export function highCollar(m: Model, body: Body, look: Look, { height = 0.34 } = {}) {
  const { throat } = body;
  m.part(look.collar ?? look.cloth, 0.01);
  const blades = 9;
  for (let blade = 0; blade < blades; blade++) {
    // Dividing by blades - 1 puts a blade at both ends, 1.85 radians to either side of the back,
    // with the face left free.
    const angle = (blade / (blades - 1) - 0.5) * 3.7;
    const way: Vector = [Math.cos(angle), 0, Math.sin(angle)];
    // The squared cosine makes the rim wavy: the middle blade has the full height, and those at
    // 0.925 radians are the lowest with about 72% of it.
    const tall = height * (0.7 + 0.3 * Math.cos(angle * 2) ** 2);
    const from = plus(throat, [way[0] * 0.1 + 0.02, -0.06, way[2] * 0.15]);
    m.leaf(from, plus(throat, [way[0] * 0.3, tall, way[2] * 0.36]), 0.085, { thick: 0.014, face: way });
  }
  m.part(look.trim, 0.01).ring(plus(throat, [0.02, -0.03, 0]), 0.14, 0.026);
}

/** Heavy folds over one shoulder, as emperors wore them. */
export function toga(m: Model, body: Body, look: Look) {
  const { ribs, hips, shoulder, girth: g } = body;
  m.part(look.cloth, 0.03);
  for (let fold = 0; fold < 6; fold++) {
    // The folds fan out: the last lies 0.105 below the first on the shoulder but 0.21 below it at
    // the front, where low counts 1.2 times.
    const low = fold * 0.035;
    const path: Vector[] = [
      [0.02, 0.24 - low * 0.6, -0.95],
      [-0.16, 0.12 - low, -0.5],
      [-0.19, -0.08 - low * 1.2, 0.1],
      [-0.1, -0.26 - low, 0.6],
    ];
    m.tube(
      path.map(([x, y, z]) => plus(ribs, [x * g, y, z * shoulder])),
      0.032,
      10,
    );
  }
  const height = hips[1] + 0.12;
  // The lower cloth reaches 0.14 above the hips, under the ends of the folds. No trunk is made
  // here, so a body has to be built as well.
  m.cloth([hips[0], 0.16, 0], {
    height: height - 0.14,
    hem: 0.3 * g,
    top: 0.16 * g,
    folds: 11,
    depth: 0.16,
    ragged: 0.12,
  });
}

/** Teeth and small skulls on a string around the neck. */
export function trophies(m: Model, body: Body, look: Look) {
  const { throat, shoulder, girth: g } = body;
  m.part(look.bone ?? "bone", 0.01);
  for (let piece = -4; piece <= 4; piece++) {
    // Half a turn is the front, so the nine pieces spread from there to both sides. The middle one
    // hangs 0.24 below the throat and the outermost 0.1, like a slack string.
    const angle = Math.PI + piece * 0.27;
    const at = plus(throat, [
      Math.cos(angle) * 0.19 * g,
      -0.1 - 0.035 * (4 - Math.abs(piece)),
      Math.sin(angle) * shoulder * 0.75,
    ]);
    // Odd pieces are teeth and even ones skulls. The remainder of a negative odd number is -1,
    // which still counts as true, so both sides match.
    if (piece % 2) m.limb(plus(at, [0, 0.03, 0]), plus(at, [-0.02, -0.09, 0]), 0.028, 0.004);
    else m.blob(at, [0.045, 0.05, 0.045]).blob(plus(at, [-0.02, -0.035, 0]), [0.028, 0.028, 0.03]);
  }
}
