// Eyes that float: one great one, smaller ones on stalks, a mouth that has seen too much, or less and less of that.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import type { Paint } from "../sculptor/materials";
import { BOTH, facing, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * The colours here are always read, and hide supplies just the material. The great eye's white and
 * iris come from the second and third tone.
 */
const GAZER = {
  seed: 13,
  /** hide, the white of its eyes, iris */
  colours: "wine bone sun",
  hide: "hide",
  /** how large the great eye is; `lids` half close it */
  eye: 1,
  lids: 1,
  slit: true,
  stalks: 9,
  stalked: 1,
  mouth: true,
  hangs: "tentacles" as keyof typeof BELOW,
  /** spikes all over */
  spikes: null as Paint | null,
  /** others of its kind around it */
  young: 0,
};

/**
 * The recipe plus three values that gazer derives from the colours. The drawing functions take
 * this type, so they can run only after those are known.
 */
type Gazer = typeof GAZER & { skin: Paint; white: string; iris: string };

/** The viewer's side, on which the great eye is. */
const AHEAD: Vector = [-0.8, 0.02, 0.6];

/**
 * Draws in a frame whose z axis looks out of the eye. The layers are nested balls, each reaching a
 * little further than the last: with eye 1 the white ends at 0.3, the iris at 0.31, its bright
 * middle at 0.32 and the pupil at 0.33. Shrinking an outer layer's reach below its neighbour's
 * makes it vanish.
 */
function greatEye(m: Model, { skin, white, iris, eye, lids, slit }: Gazer, at: Vector, size: number) {
  m.place(at, facing([0, 1, 0], AHEAD), size, () => {
    m.part({ is: "marble", colour: white, soft: 0.3 }, 0.01).ball([0, 0, 0], 0.3 * eye);
    m.part({ is: "glow", colour: iris, dark: shaded(iris), glow: 0.6 }, 0.004).blob(
      [0, 0, 0.21 * eye],
      [0.16 * eye, 0.17 * eye, 0.1 * eye],
    );
    m.part({ is: "glow", colour: lit(iris, 0.5), glow: 0.8 }, 0.004).blob(
      [0, 0, 0.25 * eye],
      [0.1 * eye, 0.11 * eye, 0.07 * eye],
    );
    m.part("void", 0.002).blob([0, 0, 0.3 * eye], [(slit ? 0.026 : 0.055) * eye, 0.085 * eye, 0.03]);
    m.part("glow #ffffff", 0.002).ball([-0.06 * eye, 0.07 * eye, 0.31 * eye], 0.024 * eye);
    // Zero lids leave a bare eyeball. Otherwise the number scales the thickness of both tubes, so
    // a larger one covers more of the eye.
    if (!lids) return;
    m.part(skin, 0.03).tube(
      [
        [-0.32 * eye, 0.02, 0.08],
        [-0.14 * eye, 0.25 * eye, 0.16],
        [0.14 * eye, 0.25 * eye, 0.16],
        [0.32 * eye, 0.02, 0.08],
      ],
      0.075 * lids,
      9,
    );
    m.tube(
      [
        [-0.3 * eye, -0.03, 0.08],
        [0, -0.25 * eye, 0.16],
        [0.3 * eye, -0.03, 0.08],
      ],
      0.055 * lids,
      8,
    );
  });
}

function mouthOf(m: Model, at: Vector) {
  m.place(at, facing([0, 1, 0], AHEAD), 1, () => {
    m.part("void", 0.02).blob([0, 0, 0], [0.26, 0.085, 0.08]);
    m.part("tooth", 0.004);
    for (let tooth = -4; tooth <= 4; tooth++) {
      const x = tooth * 0.055;
      // The teeth follow the curve of the lips: at the corner x is 0.22, which brings z from 0.08
      // down to about 0.046 and lowers the root by about 0.03.
      const z = 0.08 - x * x * 0.7;
      // The remainder keeps the sign of tooth, so odd teeth end at 0.02 on the negative side and
      // at -0.02 on the positive one; even ones end at 0. The lower row is shifted by about half a
      // gap to fit between them.
      m.limb([x, 0.075 - x * x * 0.6, z], [x, 0.0 - (tooth % 2) * 0.02, z], 0.026, 0.003);
      m.limb([x + 0.026, -0.08 + x * x * 0.6, z], [x + 0.026, -0.015, z], 0.022, 0.003);
    }
  });
}

/**
 * What hangs below, looked up by the recipe's name for it. All entries can be called with model
 * and skin, and the empty one lets the caller do without a test.
 */
const BELOW = {
  tentacles(m: Model, skin: Paint) {
    m.part(skin, 0.03);
    for (let arm = 0; arm < 7; arm++) {
      // Seven steps of 0.9 end at 5.4, which leaves about 0.88 to the full circle, so the arms
      // look evenly spread.
      const angle = arm * 0.9;
      const [x, z] = [Math.cos(angle) * 0.22, Math.sin(angle) * 0.22];
      m.tube(
        [
          [x, 0.62, z],
          [x * 1.5, 0.36, z * 1.5],
          [x * 1.3 + 0.08, m.some(0.02, 0.16), z * 1.4],
        ],
        [0.1, 0.075, 0.012],
        9,
      );
    }
  },
  /** an optic nerve that nobody holds */
  nerve(m: Model) {
    m.part({ is: "slime", colour: "#c83a4a" }, 0.02);
    for (const [x, z, low] of [
      [0.1, 0, 0.02],
      [0.02, 0.12, 0.2],
      [0.06, -0.12, 0.26],
    ]) {
      m.tube(
        [
          [0.14, 0.72, z * 0.4],
          [0.24, 0.46, z],
          [x + 0.02, 0.3, z * 1.6],
          [x + 0.16, low, z * 1.3],
        ],
        [0.08, 0.05, 0.036, 0.006],
        12,
      );
    }
  },
  /** thin hands that wait */
  hands(m: Model, skin: Paint) {
    m.part(skin, 0.02);
    for (const side of BOTH) {
      const hand: Vector = [-0.36, 0.36, side * 0.52];
      m.tube([[0, 0.68, side * 0.26], [0.06, 0.4, side * 0.56], hand], [0.07, 0.045, 0.04], 8).ball(
        hand,
        0.06,
      );
      // Half steps give four fingers with none in the middle. Each goes forward to a knuckle, then
      // bends down.
      for (const finger of [-1.5, -0.5, 0.5, 1.5]) {
        const knuckle = plus(hand, [-0.11, 0.03, finger * 0.05]);
        m.limb(hand, knuckle, 0.026, 0.02).limb(knuckle, plus(knuckle, [-0.07, -0.11, 0]), 0.019, 0.004);
      }
    }
  },
  nothing() {},
};

/**
 * Spreads the stalks evenly round the crown, alternating between two distances and cycling through
 * three heights so that the eyes do not line up. Stalk 1 at stalked 1 ends 0.532 out and at y
 * 1.57. Height grows with stalked but reach with its root: at 4 they rise four times as high and
 * lean out twice as far.
 */
function stalkEyes(m: Model, { skin, white, iris, stalks, stalked }: Gazer) {
  for (let stalk = 0; stalk < stalks; stalk++) {
    const angle = (stalk / stalks) * 2 * Math.PI + 0.3;
    const far = 0.2 + 0.08 * (stalk % 2);
    const at = (out: number, y: number): Vector => [
      0.06 + Math.cos(angle) * out,
      y,
      Math.sin(angle) * out * 1.25,
    ];
    const tip = at(far * 1.9 * stalked ** 0.5, 1.14 + (0.36 + 0.07 * (stalk % 3)) * stalked);
    m.part(skin, 0.02)
      .tube([at(far, 1.14), at(far * 1.6, 1.14 + 0.2 * stalked), tip], [0.065, 0.042, 0.036], 7)
      .ball(tip, 0.072);
    // The offset is the same for all stalks, so the small eyes look forwards instead of away from
    // the body.
    m.part({ is: "marble", colour: white }, 0.002).ball(plus(tip, [-0.03, 0.005, 0.01]), 0.055);
    m.part({ is: "glow", colour: iris, glow: 1.1 }, 0.002).ball(plus(tip, [-0.062, 0.008, 0.018]), 0.032);
  }
}

/**
 * Builds hanging parts, body, spikes, stalks, eyes and mouth in turn. With lids, the great eye
 * sits at the front of the body. Without them it is centred with size 1.5 / eye, which cancels eye
 * inside greatEye: the radius is 0.3 × 1.5 = 0.45, just more than the body's 0.44, so the ball
 * swallows it. For that, eye must not be zero.
 */
export function gazer(given: Partial<typeof GAZER> & Adorned) {
  const recipe = { ...GAZER, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { mouth, hangs, spikes, eye, young, stalks } = recipe;
  const m = new Model(recipe.seed);
  const skin = { is: recipe.hide, colour: main, under: shaded(main, 0.5), patchy: 0.9 };
  const look: Gazer = { ...recipe, skin, white: second, iris: glow };
  const middle: Vector = [0, 0.9, 0];
  BELOW[hangs](m, skin);
  m.part(skin, 0.06).blob(middle, [0.44, 0.42, 0.44]);
  if (spikes) {
    m.part(spikes, 0.006);
    for (let spike = 0; spike < 26; spike++) {
      // Even steps in height, from about 0.96 to -0.96, with a turn of 2.4 radians each, scatter
      // the spikes evenly over a ball. The root below makes each direction one unit long.
      const up = 1 - ((spike + 0.5) / 26) * 2;
      const angle = spike * 2.4;
      const out = Math.sqrt(1 - up * up);
      const way: Vector = [Math.cos(angle) * out, up, Math.sin(angle) * out];
      // Keeps the front free for the eye. AHEAD is about one unit long, so at the equator this
      // drops spikes within 60 degrees of it; steep ones have a short flat part and stay.
      if (way[0] * AHEAD[0] + way[2] * AHEAD[2] > 0.5) continue;
      m.limb(
        plus(middle, [way[0] * 0.38, way[1] * 0.38, way[2] * 0.38]),
        plus(middle, [way[0] * 0.64, way[1] * 0.62, way[2] * 0.64]),
        0.07,
        0.004,
      );
    }
  }
  if (stalks) stalkEyes(m, look);
  // Without lids there is nothing but the eye.
  if (recipe.lids) greatEye(m, look, [-0.2, mouth ? 1.0 : 0.92, 0.15], 1);
  else greatEye(m, look, middle, 1.5 / eye);
  if (mouth) mouthOf(m, [-0.32, 0.66, 0.24]);
  // The list has three places, so a larger young still gives three.
  for (const [index, at] of (
    [
      [-0.2, 0.42, 0.72],
      [0.3, 1.5, -0.1],
      [-0.4, 1.36, -0.5],
    ] as Vector[]
  )
    .slice(0, young)
    .entries()) {
    if (recipe.lids) m.part(skin, 0.03).ball(plus(at, [0.07, 0, -0.05]), 0.19 - index * 0.02);
    // Dividing by eye undoes the scaling in greatEye, so the young keep their size whatever the
    // parent's: radii of about 0.2, 0.17 and 0.15.
    greatEye(m, look, at, (0.66 - index * 0.08) / eye);
  }
  const made = { ...LOOK, skin, glow, eyes: `glow ${glow}`, ...recipe.look };
  adorn(m, { ...recipe, look: made }, { head: { at: [0, 0.98, 0], size: 0.42 }, back: [0.24, 1, 0] });
  return m;
}
