// Heads of beasts, for those on four legs and for people with such heads. Radius 1 at the origin, looking to the left.
// look.skin is the coat, look.belly the lighter colour of cheeks and muzzle.

import { BOTH, between, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * The measures a head falls back on, laid by `kind` under those of each beast. The type of every
 * shape is taken from this object, so the casts matter: without them `nose` and `ears` would be
 * plain strings that can't index the tables, and `eyes` would be any number.
 */
const MUZZLE = {
  skull: [0.9, 0.82, 0.8] as Vector,
  /** how far the snout stands out, its radius at the root and at the tip, and how far it hangs down */
  long: 0.7,
  root: 0.5,
  tip: 0.28,
  drop: 0.25,
  /** how far the mouth is open */
  open: 0.3,
  fangs: 0.26,
  /** front teeth like those of a hare */
  gnaws: 0,
  nose: "dog" as keyof typeof NOSES | "soft",
  ears: "point" as keyof typeof EARS,
  ear: 1,
  eye: 0.17,
  /** one in the middle, or the usual two */
  eyes: 2 as 1 | 2,
  brow: 1,
  cheeks: 0,
  whiskers: 0,
  /** stripes from the nose to the nape, as badgers have them */
  striped: false,
};

type Muzzle = typeof MUZZLE;

/** Root and tip of an ear, its width, and where its inside looks. */
const EARS = {
  point: { root: [0.1, 0.45, 0.5], tip: [0.3, 1.6, 0.8], wide: 0.27, face: [-1, 0.1, 0.55] },
  round: { root: [0.12, 0.45, 0.58], tip: [0.2, 1.15, 0.95], wide: 0.33, face: [-1, 0.2, 0.5] },
  long: { root: [0.15, 0.55, 0.36], tip: [0.75, 2.5, 0.7], wide: 0.3, face: [-0.8, 0.2, 0.7] },
  hang: { root: [0.05, 0.6, 0.62], tip: [0.2, -0.75, 1.08], wide: 0.34, face: [-0.3, 0, 1] },
  side: { root: [0.15, 0.45, 0.6], tip: [0.5, 0.62, 1.7], wide: 0.26, face: [-1, -0.3, 0.1] },
  tuft: { root: [0.12, 0.5, 0.42], tip: [0.2, 1.95, 0.7], wide: 0.2, face: [-1, 0.1, 0.5] },
} satisfies Record<string, { root: Vector; tip: Vector; wide: number; face: Vector }>;

/**
 * `ear` stretches the way from root to tip and leaves the root in place, so a point ear at 1.25
 * ends 1.15 * 1.25 = 1.44 above its root. At 0 nothing is added, which is how the mole goes
 * without.
 */
function earsOf(m: Model, look: Look, { ears, ear }: Muzzle) {
  if (!ear) return;
  const { root, tip, wide, face } = EARS[ears];
  for (const side of BOTH) {
    const from: Vector = [root[0], root[1], side * root[2]];
    const way: Vector = [(tip[0] - root[0]) * ear, (tip[1] - root[1]) * ear, side * (tip[2] - root[2]) * ear];
    // The far ear turns to the viewer, too.
    const looks: Vector = [face[0], face[1], side > 0 ? face[2] : face[2] * 0.4];
    // The width grows more slowly than the length: the mouse has 1.6 times the length, but only
    // 1.6 ** 0.6 = 1.33 times the width.
    const broad = wide * ear ** 0.6;
    m.part(look.skin, 0.08).leaf(from, plus(from, way), broad, {
      thick: ears === "round" ? 0.13 : 0.06,
      face: looks,
    });
    // The inside is pushed out towards where the ear looks, or the coat would swallow it. At 0.76
    // of the length and 0.62 of the width it leaves a rim of coat around it.
    const inner = plus(from, [looks[0] * 0.09, 0.1, looks[2] * 0.09]);
    m.part("skin #a0605a", 0.03).leaf(
      inner,
      plus(inner, [way[0] * 0.76, way[1] * 0.76, way[2] * 0.76]),
      broad * 0.62,
      {
        thick: 0.05,
        face: looks,
      },
    );
  }
}

/** Where the snout ends. */
const tipOf = ({ long, drop }: Muzzle): Vector => [-0.62 - long, -0.12 - drop, 0];

/**
 * Models skull, upper snout and lower jaw, paints them and lays a dark limb in the mouth. It hands
 * back the chin because the lower fangs in `teeth` must move with the jaw.
 */
function snout(m: Model, look: Look, shape: Muzzle) {
  const { skull, long, root, tip, open, brow, cheeks, striped } = shape;
  const end = tipOf(shape);
  m.part(look.skin, 0.16).blob([0, 0.1, 0], skull).limb([-0.35, -0.06, 0], end, root, tip);
  if (cheeks) for (const side of BOTH) m.blob([-0.1, -0.3, side * 0.5], [0.46 * cheeks, 0.4, 0.36 * cheeks]);
  m.melt(0.08);
  // Opening the mouth lowers the chin and draws it back a little. With the defaults the snout ends
  // at [-1.32, -0.37, 0], so the chin comes to x = -1.32 + 0.16 + 0.03 = -1.13 and y = -0.37 -
  // 0.196 - 0.165 = -0.73.
  const chin: Vector = [end[0] + 0.16 + open * 0.1, end[1] - tip * 0.7 - open * 0.55, 0];
  m.limb([-0.2, -0.42, 0], chin, root * 0.66, tip * 0.62);
  if (brow)
    for (const side of BOTH)
      m.limb([-0.74, 0.36, side * 0.16], [-0.42, 0.52, side * 0.56], 0.13 * brow, 0.15 * brow);
  const light = look.belly ?? "#e0d0b4";
  m.spray(plus(end, [0.1, -0.1, 0]), [0.5 + long * 0.4, 0.42, 0.7], light, 0.7);
  for (const side of BOTH) {
    m.spray([-0.25, -0.42, side * 0.6], [0.5, 0.36, 0.4], light, 0.6);
    // These dark patches surround the places where `eyesOf` puts a pair of eyes, 0.44 to either
    // side. Whoever moves the eyes must move them too.
    m.spray([-0.62, 0.2, side * 0.45], [0.36, 0.28, 0.3], "#140c12", 0.85);
  }
  if (striped) {
    for (const [z, colour] of [
      [0, "#f8f4ec"],
      [0.4, "#16121c"],
      [-0.4, "#16121c"],
      [0.72, "#f8f4ec"],
    ] as [number, string][])
      m.spray([-0.5, 0.36, z], [1.2, 0.8, 0.17], colour, 1);
  }
  // The dark ends halfway between the underside of the snout and the chin. When `open` is 0 both
  // points are the same, so it ends at the chin itself.
  m.part("void", 0.04).limb(
    [-0.4, -0.4, 0],
    between(plus(end, [0.16, -tip * 0.7, 0]), chin, 0.5),
    root * 0.45,
    tip * 0.5,
  );
  return chin;
}

/** Their colours. */
const NOSES = { dog: "#1c141c", disc: "#c08078", bare: "#f09a94" };

/**
 * A soft nose is only two nostrils sprayed on, and ends the work early. That return also takes
 * "soft" out of the type, which the lookup in NOSES needs, as the table has no such key.
 */
function noseOf(m: Model, shape: Muzzle) {
  const { nose, tip } = shape;
  const end = tipOf(shape);
  const at = plus(end, [-tip * 0.85, tip * 0.35, 0]);
  if (nose === "soft") {
    for (const side of BOTH) m.spray(plus(at, [0.04, -0.05, side * tip * 0.6]), tip * 0.4, "#140a0c", 0.95);
    return;
  }
  m.part({ is: "hide", colour: NOSES[nose], shine: 1 }, 0.05);
  if (nose !== "disc") m.blob(at, [0.14, 0.12, tip * 0.62]);
  else {
    // The quarter turn about z makes the flat side look forwards, and the extra 0.25 tilts it.
    // Both radii exceed `tip`, so a rim stands out around the snout.
    m.cone(plus(end, [-tip * 0.8, 0.02, 0]), 0.1, tip * 1.1, tip * 1.15, {
      round: 0.05,
      turn: [0, 0, Math.PI / 2 + 0.25],
    });
    m.part("void", 0.02);
    for (const side of BOTH)
      m.blob(plus(end, [-tip * 0.8 - 0.15, 0.02, side * tip * 0.45]), [0.04, 0.1, 0.06]);
  }
}

function teeth(m: Model, shape: Muzzle, chin: Vector) {
  const { fangs, gnaws, tip, long } = shape;
  const end = tipOf(shape);
  m.part("tooth", 0.01);
  for (const side of BOTH) {
    if (gnaws)
      m.box(plus(end, [-tip * 0.5, -tip * 0.9 - gnaws * 0.3, side * 0.09]), [0.05, gnaws * 0.5, 0.08], {
        round: 0.03,
      });
    // The front teeth come before this check so that a hare, whose `fangs` are 0, still gets them.
    if (!fangs) continue;
    const root = plus(end, [-tip * 0.2, -tip * 0.55, side * tip * 0.72]);
    m.limb(root, plus(root, [-0.02, -fangs * 1.2, 0]), 0.085, 0.01);
    m.limb(
      plus(chin, [0.02, 0.06, side * tip * 0.45]),
      plus(chin, [0, 0.06 + fangs, side * tip * 0.5]),
      0.06,
      0.01,
    );
    // Three smaller teeth follow behind each upper fang. A short snout draws them together: for
    // the cat the step is 0.15 * 0.46 = 0.069, and from a `long` of 0.7 on it stays 0.15.
    for (let tooth = 1; tooth < 4; tooth++) {
      const back = plus(root, [tooth * 0.15 * Math.min(1, long + 0.3), 0.03 * tooth, side * 0.03 * tooth]);
      m.limb(back, plus(back, [0, -fangs * 0.6, 0]), 0.06, 0.01);
    }
  }
}

/** Eyes that shine, with a pupil and a light in them. */
function eyesOf(m: Model, look: Look, { eye, eyes }: Muzzle) {
  // Side 0 stands for the single eye, higher and further forwards. It also cancels the sideways
  // shift of pupil and light below.
  const at = (side: number): Vector => (side ? [-0.68, 0.24, side * 0.44] : [-0.74, 0.42, 0.06]);
  const sides = eyes === 1 ? [0] : BOTH;
  m.part(look.eyes, 0.01);
  for (const side of sides) m.blob(at(side), [eye * 0.9, eye, eye * 1.05]);
  m.part("void", 0.004);
  // Each layer must break through the one beneath to be seen. Measured in `eye` along x, the ball
  // reaches 0.9, the pupil 0.68 + 0.4 = 1.08 and the light 0.92 + 0.2 = 1.12.
  for (const side of sides)
    m.blob(plus(at(side), [-eye * 0.68, -0.01, side * eye * 0.42]), [eye * 0.4, eye * 0.62, eye * 0.34]);
  m.part("glow #ffffff", 0.004);
  for (const side of sides) m.ball(plus(at(side), [-eye * 0.92, eye * 0.36, side * eye * 0.3]), eye * 0.2);
}

/**
 * `snout` has to run before `teeth`, which needs its chin. Nose, teeth and whiskers find the end
 * of the snout through `tipOf`, so they stay attached at any length.
 */
function muzzle(m: Model, look: Look, shape: Muzzle) {
  earsOf(m, look, shape);
  const chin = snout(m, look, shape);
  noseOf(m, shape);
  teeth(m, shape, chin);
  eyesOf(m, look, shape);
  if (!shape.whiskers) return;
  m.part("horn #e8e0d8", 0.004);
  for (const side of BOTH) {
    for (let hair = -1; hair <= 1; hair++) {
      const root = plus(tipOf(shape), [0.04, -0.02, side * shape.tip * 0.8]);
      m.limb(root, plus(root, [0.12, hair * 0.2, side * shape.whiskers]), 0.026, 0.006);
    }
  }
}

/**
 * Binds the measures of one beast and leaves room for those of a single head. Later spreads win,
 * so `wolf(m, look, { open: 0 })` shuts a mouth that would stand at 0.42. The merge is shallow: a
 * new `skull` replaces all three numbers, and a key given as undefined hides the default.
 */
const kind =
  (usual: Partial<Muzzle>) =>
  (m: Model, look: Look, own: Partial<Muzzle> = {}) =>
    muzzle(m, look, { ...MUZZLE, ...usual, ...own });

export const wolf = kind({ long: 0.85, fangs: 0.32, open: 0.42, ear: 0.92, brow: 1.25, cheeks: 1 });
export const fox = kind({
  long: 0.72,
  root: 0.42,
  tip: 0.17,
  ear: 1.25,
  cheeks: 1.1,
  fangs: 0.16,
  open: 0.1,
});
export const jackal = kind({ long: 0.95, root: 0.4, tip: 0.2, ear: 1.55, fangs: 0.16, open: 0.12 });
export const hound = kind({ long: 0.6, root: 0.54, tip: 0.36, ears: "hang", drop: 0.3 });
export const bear = kind({
  long: 0.42,
  root: 0.52,
  tip: 0.36,
  ears: "round",
  ear: 0.75,
  cheeks: 1,
  drop: 0.22,
});
export const cat = kind({
  long: 0.16,
  root: 0.46,
  tip: 0.3,
  drop: 0.2,
  ears: "point",
  ear: 0.85,
  eye: 0.22,
  brow: 0.6,
  cheeks: 0.9,
  whiskers: 0.9,
  open: 0.15,
  fangs: 0.2,
});
export const boar = kind({
  long: 0.8,
  root: 0.56,
  tip: 0.36,
  nose: "disc",
  ear: 0.7,
  fangs: 0,
  open: 0.08,
  eye: 0.13,
});
/**
 * `fangs` must be named as 0, since leaving it out would bring in the default of 0.26.
 */
export const bull = kind({
  long: 0.6,
  root: 0.58,
  tip: 0.44,
  drop: 0.42,
  nose: "soft",
  ears: "side",
  fangs: 0,
  open: 0.04,
});
export const deer = kind({
  skull: [0.78, 0.72, 0.64],
  long: 0.72,
  root: 0.4,
  tip: 0.22,
  drop: 0.34,
  ears: "side",
  fangs: 0,
  open: 0,
  eye: 0.2,
  brow: 0.5,
});
export const ram = kind({
  long: 0.55,
  root: 0.48,
  tip: 0.28,
  drop: 0.45,
  nose: "soft",
  ears: "side",
  ear: 0.8,
  fangs: 0,
  open: 0,
});
export const steed = kind({
  skull: [0.8, 0.78, 0.6],
  long: 1.15,
  root: 0.48,
  tip: 0.32,
  drop: 0.6,
  nose: "soft",
  ear: 0.75,
  fangs: 0,
  open: 0.04,
  brow: 0.6,
});
export const mouse = kind({
  long: 0.6,
  root: 0.46,
  tip: 0.14,
  drop: 0.3,
  ears: "round",
  ear: 1.6,
  fangs: 0,
  gnaws: 0.3,
  eye: 0.2,
  open: 0,
  brow: 0,
  whiskers: 1,
});
export const hare = kind({
  long: 0.22,
  root: 0.48,
  tip: 0.26,
  ears: "long",
  fangs: 0,
  gnaws: 0.34,
  eye: 0.24,
  open: 0.05,
  brow: 0,
  cheeks: 0.9,
  whiskers: 0.7,
});
export const beaver = kind({
  long: 0.26,
  root: 0.56,
  tip: 0.4,
  ears: "round",
  ear: 0.5,
  fangs: 0,
  gnaws: 0.6,
  eye: 0.18,
  open: 0.1,
  brow: 0.4,
  cheeks: 1,
  whiskers: 0.6,
});
export const hippo = kind({
  skull: [0.86, 0.74, 0.8],
  long: 0.62,
  root: 0.62,
  tip: 0.66,
  drop: 0.26,
  nose: "soft",
  ears: "round",
  ear: 0.4,
  fangs: 0.5,
  open: 0.35,
  eye: 0.15,
  brow: 1.2,
});
export const badger = kind({
  long: 0.75,
  root: 0.46,
  tip: 0.24,
  ears: "round",
  ear: 0.5,
  cheeks: 0.9,
  fangs: 0.14,
  open: 0.08,
  brow: 0.5,
  striped: true,
});
export const mole = kind({
  skull: [0.95, 0.74, 0.8],
  long: 0.85,
  root: 0.56,
  tip: 0.2,
  drop: 0.2,
  ear: 0,
  fangs: 0,
  gnaws: 0.2,
  eye: 0.08,
  brow: 0,
  cheeks: 0.8,
  open: 0.05,
  whiskers: 1.1,
  nose: "bare",
});
export const squirrel = kind({
  long: 0.3,
  root: 0.44,
  tip: 0.22,
  ears: "tuft",
  fangs: 0,
  gnaws: 0.28,
  eye: 0.24,
  open: 0.02,
  brow: 0,
  cheeks: 0.9,
  whiskers: 0.7,
});

/** Great ears, a trunk, and tusks as long as `tusks`. */
export function elephant(m: Model, look: Look, { tusks = 1 } = {}) {
  for (const side of BOTH) {
    m.part(look.skin, 0.05).leaf([0.1, 0.9, side * 0.5], [0.4, -0.9, side * 1.25], 0.62, {
      thick: 0.07,
      face: [-1, 0.1, 0.5],
    });
  }
  m.part(look.skin, 0.14).blob([0, 0.15, 0], [0.86, 0.92, 0.78]).blob([-0.2, 0.62, 0], [0.56, 0.42, 0.56]);
  m.tube(
    [
      [-0.6, 0, 0],
      [-1.1, -0.5, 0],
      [-1.15, -1.2, 0],
      [-1.5, -1.55, 0],
      [-1.85, -1.25, 0],
    ],
    [0.46, 0.36, 0.27, 0.21, 0.17],
    16,
  );
  for (let fold = 0; fold < 6; fold++)
    m.spray([-1.0 - fold * 0.05, -0.3 - fold * 0.2, 0], [0.5, 0.05, 0.5], "#2a2024", 0.5);
  m.part("bone #f4e8cc", 0.01);
  for (const side of BOTH) {
    // `tusks` stretches x alone and spares the first point, so the root stays in the face. At 1.5
    // the ends reach x = -3.0 at the same height.
    m.tube(
      [
        [-0.6, -0.35, side * 0.42],
        [-1.2 * tusks, -0.95, side * 0.62],
        [-1.75 * tusks, -0.85, side * 0.6],
        [-2.0 * tusks, -0.35, side * 0.5],
      ],
      [0.17, 0.15, 0.11, 0.01],
      12,
    );
  }
  eyesOf(m, look, { ...MUZZLE, eye: 0.13 });
}

/** Tusks that grow upwards. */
export function tusks(m: Model, look: Look, { size = 1, at = [-1.05, -0.5, 0.3] } = {}) {
  m.part(look.bone ?? "bone", 0.01);
  const [x, y, z] = at;
  for (const side of BOTH) {
    m.tube(
      [
        [x, y, side * z],
        [x - 0.22 * size, y + 0.05, side * (z + 0.2 * size)],
        [x - 0.12 * size, y + 0.6 * size, side * (z + 0.26 * size)],
      ],
      [0.14 * size, 0.12 * size, 0.01],
      8,
    );
  }
}

/** Horns that turn into a snail. */
export function ramHorns(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.horn ?? "horn", 0.02);
  for (const side of BOTH) {
    // Ten points wind inwards. The angle falls by 0.62 each time, 5.58 in all or about 320
    // degrees, while the radius shrinks from 0.62 to 0.305. At size 1, z moves out from 0.5 to
    // 1.175, which keeps the coil from running into itself.
    const curl = Array.from({ length: 10 }, (_, step): Vector => {
      const angle = 1.9 - step * 0.62;
      const far = (0.62 - step * 0.035) * size;
      return [
        0.35 * size + Math.cos(angle) * far,
        0.4 + Math.sin(angle) * far,
        side * (0.5 + step * 0.075 * size),
      ];
    });
    m.tube(curl, [0.25 * size, 0.23 * size, 0.18 * size, 0.03], 26);
  }
}
