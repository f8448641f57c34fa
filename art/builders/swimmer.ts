// What lives in the water and does not mind the air: sharks, rays, whales, globes with spines, horses of the sea.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK, type Look } from "../kit/look";
import { BOTH, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const SWIMMER = {
  seed: 38,
  /** back, belly and fins, eyes */
  colours: "storm silver red",
  form: "shark" as keyof typeof FORMS,
  skin: "hide",
};

interface Body {
  back: object;
  /**
   * The forms take this in as pale, because under its own name it would hide the function fin that
   * they call.
   */
  fin: object;
  second: string;
  eyes: string;
}

/** A flat fin from its root to its tip. */
const fin = (m: Model, root: Vector, tip: Vector, wide: number, face: Vector = [0, 0, 1]) =>
  m.leaf(root, tip, wide, { thick: 0.022, face });

/**
 * Each eye is three balls that reach further and further out: from z the socket goes 1.25 sizes,
 * the glow 1.5 and the pupil 1.6, so that all three show. Give z as a positive distance, since
 * side mirrors it. The last part left open is the black one, so a body shape added afterwards
 * needs a part of its own.
 */
function eyePair(m: Model, eyes: string, [x, y, z]: Vector, size: number) {
  for (const side of BOTH) {
    m.part("void", 0.004).ball([x, y, side * z], size * 1.25);
    m.part(`glow ${eyes}`, 0.004).ball([x - size * 0.4, y, side * (z + size * 0.5)], size);
    m.part("void", 0.004).ball([x - size * 0.9, y, side * (z + size * 1.1)], size * 0.5);
  }
}

function gapingMouth(m: Model, at: Vector, wide: number, high: number, teeth: number) {
  m.part("hide #7a1a30", 0.01).blob(at, [0.12, high, wide]);
  m.part("tooth", 0.004);
  for (let tooth = 0; tooth < teeth; tooth++) {
    // Spreads the teeth over 0.86 of the width on either side. With 9 teeth and wide 0.16, z runs
    // from -0.138 to 0.138 and the fifth stands at 0. A single tooth would divide zero by zero, so
    // ask for two or more.
    const z = ((tooth / (teeth - 1)) * 2 - 1) * wide * 0.86;
    // The square of z sets the teeth further back towards the corners of the mouth.
    const x = at[0] - 0.08 + z * z * 0.5;
    // Upper teeth stop a tenth of high above the middle and lower ones two tenths below it, so the
    // jaws stay apart.
    m.limb([x, at[1] + high * 0.9, z], [x - 0.01, at[1] + high * 0.1, z], 0.03, 0.003);
    m.limb([x + 0.03, at[1] - high * 0.9, z], [x + 0.02, at[1] - high * 0.2, z], 0.026, 0.003);
  }
}

/** Each gives the places of its head and its back. */
const FORMS = {
  shark(m: Model, { back, fin: pale, eyes }: Body) {
    m.part(back, 0.06).tube(
      [
        [-0.66, 0.66, 0.02],
        [-0.3, 0.7, 0],
        [0.14, 0.66, -0.02],
        [0.56, 0.56, 0.06],
        [0.86, 0.62, 0.18],
      ],
      [0.13, 0.27, 0.27, 0.14, 0.06],
      12,
    );
    m.limb([-0.6, 0.66, 0.02], [-0.86, 0.74, 0.03], 0.17, 0.07);
    m.melt(0.02);
    fin(m, [0.04, 0.86, 0], [0.3, 1.3, 0], 0.13);
    fin(m, [0.82, 0.62, 0.18], [1.06, 1.06, 0.24], 0.1);
    fin(m, [0.82, 0.6, 0.18], [1.04, 0.3, 0.24], 0.085);
    // The side fins lie flat, with a face that points mostly up, where the default face suits fins
    // that stand upright.
    for (const side of BOTH) fin(m, [-0.14, 0.54, side * 0.2], [0.12, 0.22, side * 0.62], 0.11, [0.4, 1, 0]);
    m.part(pale, 0.05).blob([-0.2, 0.54, 0], [0.46, 0.15, 0.22]);
    gapingMouth(m, [-0.6, 0.53, 0.01], 0.16, 0.1, 9);
    eyePair(m, eyes, [-0.52, 0.74, 0.15], 0.036);
    return { head: [-0.5, 0.72, 0] as Vector, back: [0.1, 0.86, 0] as Vector };
  },
  ray(m: Model, { back, fin: pale, eyes }: Body) {
    m.part(back, 0.05).blob([0, 0.7, 0], [0.42, 0.13, 0.34]);
    for (const side of BOTH) {
      // The web is the sheet of the wing. The limb after it runs along the front edge and gives it
      // thickness.
      m.web([-0.36, 0.7, side * 0.16], [0.32, 0.7, side * 0.16], [0.06, 0.95, side * 0.95], 0.045);
      m.limb([-0.34, 0.7, side * 0.16], [0.06, 0.95, side * 0.95], 0.07, 0.03);
      m.tube(
        [
          [-0.36, 0.7, side * 0.12],
          [-0.56, 0.74, side * 0.2],
          [-0.64, 0.7, side * 0.12],
        ],
        [0.05, 0.045, 0.01],
        6,
      );
    }
    m.tube(
      [
        [0.36, 0.7, 0],
        [0.74, 0.62, 0.06],
        [0.96, 0.84, 0.14],
        [0.86, 1.12, 0.2],
      ],
      [0.08, 0.05, 0.03, 0.006],
      12,
    );
    m.part("bone", 0.004).limb([0.9, 1.0, 0.18], [0.72, 1.24, 0.24], 0.035, 0.003);
    m.part(pale, 0.04).blob([0, 0.64, 0], [0.36, 0.1, 0.28]);
    eyePair(m, eyes, [-0.24, 0.8, 0.13], 0.036);
    return { head: [-0.2, 0.76, 0] as Vector, back: [0.06, 0.8, 0] as Vector };
  },
  /** a globe with spines */
  globe(m: Model, { back, fin: pale, eyes, second }: Body) {
    m.part(back, 0.05).blob([0, 0.7, 0], [0.5, 0.48, 0.46]);
    m.part(`horn ${lit(second, 0.3)}`, 0.006);
    for (let spine = 0; spine < 46; spine++) {
      // Equal steps in height and a turn of 2.39996 radians, the golden angle, spread the spines
      // evenly over a sphere. up runs from 0.978 to -0.978, and out is the radius of the circle at
      // that height, so way has length 1.
      const up = 1 - ((spine + 0.5) / 46) * 2;
      const angle = spine * 2.39996;
      const out = Math.sqrt(1 - up * up);
      const way: Vector = [Math.cos(angle) * out, up, Math.sin(angle) * out];
      if (way[0] < -0.62) continue;
      // Each spine starts 0.04 inside the globe's radii of 0.5, 0.48 and 0.46 and ends 0.2 outside
      // them, so no gap shows at its root.
      m.limb(
        plus([0, 0.7, 0], [way[0] * 0.46, way[1] * 0.44, way[2] * 0.42]),
        plus([0, 0.7, 0], [way[0] * 0.7, way[1] * 0.68, way[2] * 0.66]),
        0.04,
        0.003,
      );
    }
    m.part(pale, 0.01);
    for (const side of BOTH)
      for (const up of [-0.08, 0.04, 0.16])
        fin(m, [0.02, 0.68, side * 0.42], [0.24, 0.68 + up * 1.6, side * 0.72], 0.055, [0, 1, side]);
    for (const up of [-0.22, 0, 0.22]) fin(m, [0.44, 0.7, 0], [0.74, 0.7 + up, 0.08], 0.07);
    // A ring lies flat unless it is turned, as those around the horse do. The quarter turn stands
    // it up so that its opening faces the front.
    m.part("hide #c86a6a", 0.02).ring([-0.49, 0.6, 0.03], 0.085, 0.04, { turn: [0, 0, Math.PI / 2] });
    eyePair(m, eyes, [-0.36, 0.84, 0.24], 0.07);
    return { head: [0, 0.78, 0] as Vector, back: [0.2, 1.0, 0] as Vector };
  },
  whale(m: Model, { back, fin: pale, eyes }: Body) {
    m.part(back, 0.08)
      .blob([-0.14, 0.62, 0], [0.62, 0.46, 0.46])
      .tube(
        [
          [0.2, 0.6, 0],
          [0.6, 0.6, 0.04],
          [0.86, 0.86, 0.12],
        ],
        [0.34, 0.16, 0.08],
        9,
      );
    m.melt(0.02);
    for (const side of BOTH) {
      fin(m, [0.86, 0.88, 0.12], [1.04, 1.1, 0.12 + side * 0.4], 0.12, [0.5, 1, 0]);
      fin(m, [-0.1, 0.4, side * 0.4], [0.16, 0.14, side * 0.74], 0.12, [0.4, 1, 0]);
    }
    m.part(pale, 0.03);
    // Seven folds that spread towards the belly: the outermost go from z 0.24 to 0.36 and close to
    // 0.33. With a radius of 0.062 they still touch where they are 0.12 apart.
    for (let groove = -3; groove <= 3; groove++)
      m.tube(
        [
          [-0.72, 0.46, groove * 0.08],
          [-0.4, 0.24, groove * 0.12],
          [0.06, 0.2, groove * 0.11],
        ],
        0.062,
        8,
      );
    m.part("void", 0.01).tube(
      [
        [-0.5, 0.52, -0.42],
        [-0.77, 0.55, 0],
        [-0.5, 0.52, 0.42],
      ],
      0.02,
      9,
    );
    m.part({ is: "gem", colour: "#bfeaff", glow: 0.3 }, 0.02);
    for (const z of [-0.2, 0, 0.2])
      m.tube(
        [
          [-0.2, 1.04, 0],
          [-0.2, 1.34, z * 0.5],
          [-0.22, 1.42, z * 1.4],
          [-0.22, 1.24, z * 2],
        ],
        [0.045, 0.05, 0.05, 0.015],
        9,
      );
    eyePair(m, eyes, [-0.5, 0.66, 0.34], 0.045);
    return { head: [-0.3, 0.84, 0] as Vector, back: [0.1, 1.0, 0] as Vector };
  } /** leaps, and laughs at the top of it */,
  dolphin(m: Model, { back, fin: pale, eyes }: Body) {
    m.part(back, 0.06).tube(
      [
        [-0.7, 0.72, 0.06],
        [-0.46, 0.98, 0.04],
        [-0.04, 1.08, 0],
        [0.36, 0.86, 0],
        [0.64, 0.44, 0.02],
      ],
      [0.15, 0.24, 0.26, 0.17, 0.06],
      14,
    );
    m.limb([-0.72, 0.66, 0.06], [-0.94, 0.48, 0.08], 0.085, 0.05);
    m.melt(0.02);
    fin(m, [0.02, 1.28, 0], [0.4, 1.52, 0], 0.13);
    for (const side of BOTH) {
      fin(m, [0.64, 0.44, 0.02], [0.8, 0.24, side * 0.36], 0.11, [0.5, 1, 0]);
      fin(m, [-0.3, 0.86, side * 0.2], [-0.2, 0.5, side * 0.52], 0.1, [0.4, 1, 0]);
    }
    // Runs along the underside of the back, 0.16 to 0.2 lower, so the two tubes must be bent
    // together.
    m.part(pale, 0.05).tube(
      [
        [-0.76, 0.56, 0.06],
        [-0.42, 0.82, 0.04],
        [0.06, 0.88, 0],
        [0.36, 0.7, 0],
      ],
      [0.06, 0.16, 0.16, 0.08],
      10,
    );
    eyePair(m, eyes, [-0.64, 0.84, 0.16], 0.036);
    return { head: [-0.6, 0.84, 0] as Vector, back: [0.1, 1.26, 0] as Vector };
  },
  /** a plain honest fish, on its way up a waterfall */
  leap(m: Model, { back, fin: pale, eyes, second }: Body) {
    // Spreads back first and then overrides its material, so this form has scales whatever skin
    // the recipe names. Colours and shine stay.
    m.part({ ...back, is: "scales", scale: 16 }, 0.05).tube(
      [
        [-0.72, 1.16, 0.06],
        [-0.5, 1.06, 0.03],
        [-0.1, 0.78, 0],
        [0.3, 0.42, 0],
        [0.56, 0.3, 0.04],
      ],
      [0.09, 0.21, 0.29, 0.18, 0.075],
      14,
    );
    for (let spot = 0; spot < 22; spot++) {
      // Two rows of eleven: the remainder walks a row from head to tail, and spot > 10 picks the
      // lower one. Spot 5 lands at [0, 0.83, 0.2] and spot 16 at [0, 0.67, 0.2].
      const share = (spot % 11) / 10;
      m.spray(
        [-0.5 + share, 1.2 - share * 0.86 + (spot > 10 ? -0.1 : 0.06), 0.2],
        0.045,
        shaded(second, 0.7),
        1,
      );
    }
    m.melt(0.01);
    fin(m, [0.02, 0.92, 0], [0.36, 1.08, 0.02], 0.15);
    for (const up of BOTH) fin(m, [0.52, 0.32, 0.04], [0.86, 0.32 + up * 0.3, 0.1], 0.11);
    m.part(pale, 0.01);
    for (const side of BOTH) fin(m, [-0.34, 0.82, side * 0.2], [-0.16, 0.52, side * 0.5], 0.1, [0.4, 1, 0]);
    fin(m, [0.12, 0.44, 0], [0.16, 0.16, 0.02], 0.09);
    m.part("void", 0.01).tube(
      [
        [-0.72, 1.08, -0.12],
        [-0.84, 1.14, 0.06],
        [-0.64, 1.0, 0.2],
      ],
      0.022,
      7,
    );
    eyePair(m, eyes, [-0.58, 1.2, 0.16], 0.055);
    return { head: [-0.56, 1.1, 0] as Vector, back: [0, 0.96, 0] as Vector };
  },
  /** stands upright and holds on to nothing */
  horse(m: Model, { back, fin: pale, eyes }: Body) {
    // Eight points and eight radii, paired by their order. The last points turn back to curl the
    // tail, and z drifts to 0.06 so that the curl does not lie in one plane.
    m.part(back, 0.05).tube(
      [
        [-0.1, 1.4, 0],
        [0.1, 1.22, 0],
        [-0.04, 0.86, 0],
        [0.1, 0.5, 0],
        [0.28, 0.26, 0.02],
        [0.2, 0.06, 0.04],
        [0.02, 0.1, 0.06],
        [0.06, 0.22, 0.06],
      ],
      [0.16, 0.15, 0.24, 0.17, 0.11, 0.075, 0.05, 0.02],
      26,
    );
    m.limb([-0.16, 1.42, 0], [-0.52, 1.26, 0], 0.12, 0.055).ball([-0.55, 1.25, 0], 0.066);
    m.part(pale, 0.008);
    // Each ring is lower, further back and narrower than the one before, to follow the body: ring
    // 2 lies at [0.05, 0.76, 0] with radius 0.187.
    for (let ring = 0; ring < 6; ring++)
      m.ring([-0.02 + ring * 0.035, 0.98 - ring * 0.11, 0], 0.235 - ring * 0.024, 0.022, {
        turn: [0, 0, ring * 0.05],
      });
    // Roots step down by 0.1 and tips by 0.15, so the fan goes from pointing up to pointing
    // slightly down.
    for (let ray = 0; ray < 6; ray++) fin(m, [0.1, 1.42 - ray * 0.1, 0], [0.36, 1.62 - ray * 0.15, 0], 0.05);
    for (const side of BOTH) fin(m, [0.04, 0.86, side * 0.16], [0.34, 0.98, side * 0.44], 0.1, [0, 1, side]);
    eyePair(m, eyes, [-0.2, 1.47, 0.09], 0.04);
    return { head: [-0.1, 1.46, 0] as Vector, back: [0.1, 1.0, 0] as Vector };
  },
};

export function swimmer(given: Partial<typeof SWIMMER> & Adorned) {
  const recipe = { ...SWIMMER, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const back = { is: recipe.skin, colour: main, under: second, top: shaded(main, 0.2), shine: 0.6 };
  const body: Body = { back, fin: { is: "hide", colour: second, shine: 0.5 }, second, eyes: glow };
  // Builds the whole figure and tells where its head and back ended up, since these differ from
  // form to form.
  const places = FORMS[recipe.form](m, body);
  // The given look comes last and wins, but the figure is already built from back, so it reaches
  // what adorn adds and no more.
  const look: Look = { ...LOOK, skin: back, glow, eyes: `glow ${glow}`, belly: second, ...recipe.look };
  adorn(m, { ...recipe, look }, { head: { at: places.head, size: 0.26 }, back: places.back });
  return m;
}
