// Heads with scales or wet skin: lizards, snakes, turtles, frogs, fish. Radius 1 at the origin, looking to the left.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * The head that every kind starts from; a kind names only what differs. `Jaws` is derived from
 * this object, so a new field needs a usual value here. The casts keep the types wide enough:
 * without them `skull` would be a plain list of numbers and `crest` could be nothing but null.
 */
const JAWS = {
  skull: [0.9, 0.66, 0.78] as Vector,
  /** how far the jaws stand out, how thick and how wide they are */
  long: 0.6,
  thick: 0.3,
  wide: 0.5,
  open: 0.35,
  /** how many teeth on each side, and how long they are */
  teeth: 5,
  tooth: 0.18,
  fangs: 0,
  tongue: false,
  eye: 0.19,
  /** how far the eyes stand out of the skull */
  bulge: 0,
  /** a slit or a round pupil */
  slit: true,
  crest: null as keyof typeof CRESTS | null,
  tall: 1,
};

type Jaws = typeof JAWS;

/**
 * What may grow on a head, picked by name through `crest`. All take the same arguments, so a new
 * entry can be used by a kind at once. Each opens a part of its own before it draws.
 */
const CRESTS = {
  /** a sail of skin between rays */
  sail(m: Model, look: Look, tall: number) {
    m.part(look.fin ?? { is: "membrane", colour: look.accent }, 0.01);
    // The tips spread wider than the roots, from x -0.5 to 1.4, and stand highest near the third
    // ray. With `tall` 0.7 that one reaches about 1.5 and the last about 1.21.
    const rays = Array.from(
      { length: 6 },
      (_, ray): Vector => [-0.5 + ray * 0.38, 1.0 + tall * (0.75 - Math.abs(ray - 2.2) * 0.16), 0],
    );
    for (const [ray, tip] of rays.entries()) {
      const root: Vector = [-0.4 + ray * 0.2, 0.45, 0];
      m.limb(root, tip, 0.05, 0.015);
      // Two triangles fill the four-cornered gap to the ray before. The first ray has none before
      // it and only draws its own spoke. -0.6 + ray * 0.2 is the root of the previous ray.
      if (ray)
        m.web(root, rays[ray - 1], tip, 0.03).web([-0.6 + ray * 0.2, 0.45, 0], rays[ray - 1], root, 0.03);
    }
  },
  /** a collar of skin around the neck */
  collar(m: Model, look: Look, tall: number) {
    m.part(look.fin ?? { is: "membrane", colour: look.accent }, 0.01);
    // A point on the fan at distance `far` from the neck. The four steps give angles of -0.9,
    // -0.28, 0.34 and 0.96, from below the jaw to above it; `out` mirrors them to the other side
    // through z.
    const at = (step: number, far: number): Vector => {
      const angle = -0.9 + step * 0.62;
      return [0.55 - far * 0.05, 0.05 + Math.sin(angle) * far, Math.cos(angle) * far];
    };
    for (const side of BOTH) {
      const out = (step: number, far: number): Vector => {
        const [x, y, z] = at(step, far);
        return [x, y, z * side];
      };
      for (let step = 0; step < 4; step++) {
        const far = 1.75 * tall;
        m.limb(out(step, 0.5), out(step, far), 0.05, 0.02);
        if (step) m.web([0.4, 0, side * 0.3], out(step - 1, far), out(step, far), 0.03);
      }
    }
  },
  horns(m: Model, look: Look, tall: number) {
    m.part(look.horn ?? "horn", 0.02);
    for (const side of BOTH) {
      // `tall` moves only the tip of the horn. Root and bend stay where they are.
      m.tube(
        [
          [0.1, 0.45, side * 0.4],
          [0.6, 0.85, side * 0.62],
          [0.85 * tall, 1.45 * tall, side * 0.6],
        ],
        [0.2, 0.15, 0.01],
        8,
      );
      m.limb([0.25, 0.1, side * 0.6], [0.85, 0.2, side * 1.0], 0.14, 0.01);
    }
  },
  /** the crown of a basilisk: skin, not gold */
  crown(m: Model, look: Look, tall: number) {
    m.part(look.horn ?? "horn", 0.03);
    for (let point = 0; point < 7; point++) {
      const angle = (point / 7) * 2 * Math.PI;
      const [x, z] = [Math.cos(angle) * 0.5, Math.sin(angle) * 0.45];
      m.limb([x, 0.4, z], [x * 1.5, 0.7 + 0.6 * tall, z * 1.5], 0.12, 0.01);
    }
  },
};

/**
 * Builds the head from the skull outwards. Mouth, teeth and tongue are placed from `long`,
 * `thick`, `wide` and `open`, so a change of one number moves them along with the jaws. Shapes go
 * to the part opened last, which is why the order of the `part` calls counts.
 */
function jaws(m: Model, look: Look, shape: Jaws) {
  const { skull, long, thick, wide, open, teeth, tooth, fangs, tongue, eye, bulge, slit, crest, tall } =
    shape;
  const light = look.belly ?? "#e8dcb0";
  m.part(look.skin, 0.14).blob([0, 0.1, 0], skull);
  // The snout grows forwards while its back end stays in the skull. `long` 0.6 gives x from -1.52
  // to -0.08, and 1.5 gives -2.53 to 0.03.
  m.blob([-0.5 - long * 0.5, 0.02, 0], [0.35 + long * 0.62, thick, wide]);
  // Socket, shading, eyeball, pupil and glint all start from this point, so they move together. A
  // bulge of 0.75 lifts it from 0.36 to 0.735 and pushes it out from 0.5 to 0.575.
  const eyeAt = (side: number): Vector => [-0.4, 0.36 + bulge * 0.5, side * (0.5 + bulge * 0.1)];
  m.melt(0.06);
  // Bulging eyes get a socket a third larger than the eyeball; flat ones lie under a slanting brow
  // instead.
  if (bulge) for (const side of BOTH) m.ball(eyeAt(side), eye * 1.35);
  else for (const side of BOTH) m.limb([-0.72, 0.34, side * 0.22], [-0.24, 0.54, side * 0.56], 0.09, 0.13);
  m.melt(0.05).blob(
    [-0.42 - long * 0.42, -thick * 0.9 - open * 0.42, 0],
    [0.36 + long * 0.55, thick * 0.6, wide * 0.86],
    { turn: [0, 0, open * 0.45] },
  );
  m.spray([-0.4 - long * 0.4, -0.45 - open * 0.5, 0], [0.8 + long, 0.42, 1], light, 0.85);
  for (const side of BOTH)
    m.spray([-0.78 - long, 0.12, side * wide * 0.35], 0.08, "#140c12", 0.95).spray(
      eyeAt(side),
      [0.32, 0.26, 0.28],
      "#140c12",
      0.7,
    );
  m.part({ is: "hide", colour: "#8a2438" }, 0.02).blob(
    [-0.36 - long * 0.42, -thick * 0.52 - open * 0.2, 0],
    [0.3 + long * 0.52, 0.06 + open * 0.2, wide * 0.78],
  );
  if (tongue) {
    m.tube(
      [
        [-0.5 - long, -thick - open * 0.3, 0],
        [-1.1 - long, -thick - 0.12, 0],
        [-1.45 - long, -0.1, 0],
      ],
      [0.07, 0.05, 0.03],
      8,
    );
    for (const side of BOTH) m.limb([-1.42 - long, -0.12, 0], [-1.7 - long, 0.02, side * 0.14], 0.03, 0.006);
  }
  m.part("tooth", 0.004);
  for (const side of BOTH) {
    for (let at = 0; at < teeth; at++) {
      // Runs from 0 at the front tooth to 1 at the last. The `max` keeps a single tooth from
      // dividing zero by zero. Towards the back the row widens from 0.42 to about 0.84 of `wide`,
      // as the snout does.
      const share = at / Math.max(1, teeth - 1);
      const x = -0.72 - long * (0.98 - share * 1.1);
      const z = side * wide * (0.42 + 0.42 * Math.sin(share * 1.7));
      m.limb([x, -thick * 0.55, z], [x, -thick * 0.55 - tooth, z], 0.055, 0.006);
      // The lower teeth point upwards, set 0.07 further back and a little inwards, so that they
      // pass beside the upper ones.
      m.limb(
        [x + 0.07, -thick - open * 0.5, z * 0.9],
        [x + 0.07, -thick - open * 0.5 + tooth * 0.9, z * 0.9],
        0.045,
        0.006,
      );
    }
    // The number is both switch and length: 0 means none, and 0.62 with a `thick` of 0.24 puts the
    // tips at y -0.86.
    if (fangs)
      m.tube(
        [
          [-0.66 - long, -thick * 0.4, side * wide * 0.5],
          [-0.72 - long, -thick - fangs * 0.5, side * wide * 0.5],
          [-0.6 - long, -thick - fangs, side * wide * 0.46],
        ],
        [0.08, 0.06, 0.004],
        6,
      );
  }
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob(plus(eyeAt(side), [-0.06, 0.02, side * 0.08]), [eye, eye, eye]);
  m.part("void", 0.004);
  for (const side of BOTH)
    m.blob(
      plus(eyeAt(side), [-0.06 - eye * 0.6, 0.02, side * (0.08 + eye * 0.55)]),
      slit ? [eye * 0.34, eye * 0.8, eye * 0.3] : [eye * 0.5, eye * 0.5, eye * 0.5],
    );
  m.part("glow #ffffff", 0.004);
  // The offset is about 1.02 times the eye's radius, so the glint sits right on the surface, above
  // the pupil.
  for (const side of BOTH)
    m.ball(
      plus(eyeAt(side), [-0.06 - eye * 0.85, 0.02 + eye * 0.45, side * (0.08 + eye * 0.35)]),
      eye * 0.18,
    );
  if (crest) CRESTS[crest](m, look, tall);
}

/**
 * Later values win: first `JAWS`, then the usual ones of the kind, then the caller's own.
 * `lizard(m, look, { teeth: 3 })` has three teeth a side but keeps its tongue and the narrow gap
 * of 0.16. Lists such as `skull` are replaced whole, and a field given as undefined hides the
 * usual value.
 */
const kind =
  (usual: Partial<Jaws>) =>
  (m: Model, look: Look, own: Partial<Jaws> = {}) =>
    jaws(m, look, { ...JAWS, ...usual, ...own });

export const lizard = kind({ tongue: true, teeth: 0, open: 0.16 });
export const crocodile = kind({
  skull: [0.8, 0.58, 0.7],
  long: 1.5,
  thick: 0.22,
  wide: 0.4,
  open: 0.5,
  teeth: 8,
  bulge: 0.45,
  eye: 0.15,
});
export const basilisk = kind({ long: 0.6, crest: "crown", fangs: 0.5, open: 0.5, teeth: 4 });
/**
 * No row of teeth, only the fangs, which are switched on separately.
 */
export const viper = kind({
  skull: [0.84, 0.5, 0.86],
  long: 0.42,
  thick: 0.24,
  wide: 0.56,
  open: 0.6,
  teeth: 0,
  fangs: 0.62,
  tongue: true,
});
export const turtle = kind({
  skull: [0.84, 0.72, 0.72],
  long: 0.3,
  thick: 0.36,
  wide: 0.46,
  open: 0.18,
  teeth: 0,
  slit: false,
  eye: 0.2,
});
/**
 * `wide` almost equals the skull's 1, so the mouth spans the whole head, and the bulge carries the
 * eyes above it.
 */
export const toad = kind({
  skull: [0.9, 0.58, 1],
  long: 0.2,
  thick: 0.34,
  wide: 0.98,
  open: 0.14,
  teeth: 0,
  eye: 0.27,
  bulge: 0.75,
});
export const newt = kind({
  skull: [0.84, 0.5, 0.84],
  long: 0.3,
  thick: 0.28,
  wide: 0.68,
  open: 0.1,
  teeth: 0,
  slit: false,
  bulge: 0.3,
  crest: "collar",
  tall: 0.7,
});
export const carp = kind({
  skull: [0.9, 0.78, 0.6],
  long: 0.34,
  thick: 0.34,
  wide: 0.34,
  open: 0.5,
  teeth: 0,
  slit: false,
  eye: 0.24,
  crest: "sail",
  tall: 0.7,
});
export const pike = kind({
  skull: [0.9, 0.62, 0.56],
  long: 0.95,
  thick: 0.24,
  wide: 0.3,
  open: 0.5,
  teeth: 7,
  slit: false,
  eye: 0.22,
});
export const saurian = kind({
  long: 0.95,
  thick: 0.32,
  wide: 0.44,
  open: 0.55,
  teeth: 6,
  tooth: 0.22,
  crest: "horns",
});
