// Small companions that stay with a hero: on the shoulder, in the air, or at the feet.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Body } from "./figure";
import type { Look } from "./look";
import { leather } from "./wings";

/** The place over a shoulder; `side` is 1 for the near one. */
const over = ({ arms, head }: Body, side: number, up: number, out = 0): Vector =>
  plus(arms[side > 0 ? "near" : "far"].shoulder, [0.02, up, side * (0.04 + out * head)]);

/** A bird on the shoulder: raven, owl or falcon by its colours. */
export function bird(
  m: Model,
  body: Body,
  look: Look,
  {
    side = -1,
    size = 1,
    feathers = "feather #2c2838" as Paint,
    beak = "horn #d8a040" as Paint,
    ears = false,
    up = 0.17,
  } = {},
) {
  // Inside the callback everything is built around the bird's own origin. `up` goes to the place
  // and is not multiplied by size, so a much larger bird needs a higher `up` to stay clear of the
  // shoulder.
  m.place(over(body, side, up), [0, 0.15 * side, 0], size, () => {
    m.part(feathers, 0.03);
    m.blob([0.02, 0.02, 0], [0.085, 0.125, 0.08], { turn: [0, 0, 0.5] }).ball([-0.05, 0.16, 0], 0.075);
    m.melt(0.004);
    // Five tail feathers start almost in one point and fan out, from 0.024 to 0.07 at the outer
    // two.
    for (let quill = -2; quill <= 2; quill++) {
      m.leaf([0.06, -0.04, quill * 0.012], [0.2, -0.2, quill * 0.035], 0.035, {
        thick: 0.012,
        face: [0.6, 1, 0],
      });
    }
    for (const edge of BOTH) {
      // Each quill lies 0.03 below the last, and its face turns outwards with edge, so the wings
      // lie folded against the flanks.
      for (let quill = 0; quill < 3; quill++) {
        m.leaf([-0.02, 0.07 - quill * 0.03, edge * 0.075], [0.15, -0.1 - quill * 0.03, edge * 0.085], 0.05, {
          thick: 0.014,
          face: [0, 0, edge],
        });
      }
      // The tufts have to be added before the beak changes the part, so that they are feathers.
      // The same flag also enlarges eyes and pupils, which makes the owl.
      if (ears) m.limb([-0.04, 0.21, edge * 0.045], [-0.02, 0.28, edge * 0.07], 0.026, 0.003);
    }
    m.part(beak, 0.004).limb([-0.11, 0.155, 0], [-0.19, 0.125, 0], 0.03, 0.004);
    m.part(look.eyes, 0.003);
    for (const edge of BOTH) m.ball([-0.1, 0.18, edge * 0.042], ears ? 0.032 : 0.022);
    m.part("void", 0.002);
    // The pupil's front must pass that of the eye: -0.136 against -0.122, or -0.14 against -0.132
    // with ears.
    for (const edge of BOTH) m.ball([-0.126, 0.18, edge * 0.044], ears ? 0.014 : 0.01);
  });
}

/** Spirits of light with eyes and a tail. */
export function wisps(
  m: Model,
  body: Body,
  _look: Look,
  { colours = "soul" as FireColours, count = 2, size = 1 } = {},
) {
  for (let wisp = 0; wisp < count; wisp++) {
    // Wisps alternate between the shoulders, starting at the far one, and wisp >> 1 counts the
    // pairs.
    const side = wisp % 2 ? 1 : -1;
    // Each pair floats 0.36 higher and 0.9 heads closer in: 0.34 up and 1.2 out, then 0.70 and
    // 0.3. A third pair gets -0.6 and so drifts inwards past the shoulder.
    const at = over(body, side, 0.34 + (wisp >> 1) * 0.36, 1.2 - (wisp >> 1) * 0.9);
    const big = size * (wisp % 2 ? 0.85 : 1);
    // The fire is set anew for every wisp, because the eyes of the one before have switched to the
    // void part.
    m.fire(colours, { wild: 0.5, glow: 0.5 });
    m.flame(
      [
        plus(at, [0, 0.02, 0]),
        plus(at, [0.06, 0.16 * big, side * 0.03]),
        plus(at, [0.02, 0.32 * big, side * 0.1]),
      ],
      [0.11 * big, 0.07 * big, 0.006],
    );
    m.part("void", 0.002);
    // The eyes lie 0.12 * big in front of the centre, just outside the flame's radius of 0.11 *
    // big, so the fire does not hide them.
    for (const eye of BOTH)
      m.blob(plus(at, [-0.12 * big, 0.03, eye * 0.038 * big]), [0.01, 0.026 * big, 0.017 * big]);
  }
}

/** A young dragon on the shoulder. */
export function drake(
  m: Model,
  body: Body,
  look: Look,
  { side = -1, size = 1, skin = "scales #d0502a" as Paint } = {},
) {
  m.place(over(body, side, 0.13), [0, 0.25 * side, 0], size, () => {
    m.part(skin, 0.02);
    m.blob([0.03, 0.02, 0], [0.11, 0.09, 0.075], { turn: [0, 0, 0.4] });
    m.tube(
      [
        [-0.02, 0.06, 0],
        [-0.07, 0.15, 0],
        [-0.06, 0.24, 0],
      ],
      [0.06, 0.045, 0.05],
      6,
    );
    m.ball([-0.07, 0.26, 0], 0.068).limb([-0.08, 0.25, 0], [-0.2, 0.22, 0], 0.05, 0.032);
    // The tail drops behind the shoulder and its end swings by side, away from the hero's middle.
    m.tube(
      [
        [0.1, 0, 0],
        [0.2, -0.14, 0.02],
        [0.12, -0.32, side * 0.05],
        [0.0, -0.38, side * 0.08],
      ],
      [0.055, 0.04, 0.025, 0.004],
      10,
    );
    m.part(look.horn ?? "horn", 0.004);
    for (const edge of BOTH) m.limb([-0.04, 0.31, edge * 0.035], [0.05, 0.4, edge * 0.06], 0.02, 0.003);
    // Without a wing paint of its own the membrane takes the hero's accent colour, while the bones
    // take the dragon's skin, so that the wings belong to its body.
    const wing = { skin: look.wing ?? { is: "membrane", colour: look.accent }, bone: skin };
    for (const edge of BOTH) leather(m, edge, [0.05, 0.06, edge * 0.04], { span: 0.3, back: 0.5, ...wing });
    m.part(look.eyes, 0.003);
    for (const edge of BOTH) m.ball([-0.12, 0.28, edge * 0.042], 0.021);
  });
}

/** A dog, a wolf, a bear cub or a goat that sits by the hero's side. */
export function hound(
  m: Model,
  body: Body,
  look: Look,
  { side = -1, size = 1, fur = "fur #8a7a68" as Paint, round = false, horned = false, out = 0.42 } = {},
) {
  // It sits on the ground, not on a shoulder, so y is 0. The scale follows the hero's head: a head
  // of 0.215 gives about 1 at size 1. `out` is not scaled, so a larger animal may need more of it.
  m.place([-0.12, 0, side * out], [0, 0.2 * side, 0], size * body.head * 4.65, () => {
    m.part(fur, 0.04);
    m.blob([0.1, 0.15, 0], [0.13, 0.15, 0.12]).limb([0.06, 0.2, 0], [-0.03, 0.34, 0], 0.11, 0.09);
    for (const edge of BOTH) {
      m.limb([-0.05, 0.24, edge * 0.06], [-0.08, 0.04, edge * 0.065], 0.045, 0.032);
      // Paws are centred at 0.025 with a half height of 0.025, so their soles touch y 0; keep the
      // two numbers equal.
      m.blob([-0.105, 0.025, edge * 0.065], [0.05, 0.025, 0.035]).blob(
        [0.06, 0.07, edge * 0.11],
        [0.1, 0.065, 0.05],
      );
    }
    m.blob([-0.07, 0.43, 0], [0.1, 0.095, 0.1]).limb(
      [-0.1, 0.41, 0],
      [-0.22, 0.385, 0],
      round ? 0.062 : 0.056,
      round ? 0.05 : 0.034,
    );
    for (const edge of BOTH) {
      // Round ears win over everything. Pointed ones grow just where there are no horns, and a
      // horned animal that is not round gets none.
      if (round) m.ball([-0.03, 0.52, edge * 0.07], 0.034);
      else if (!horned) m.limb([-0.03, 0.49, edge * 0.06], [0.0, 0.61, edge * 0.085], 0.04, 0.004);
    }
    m.tube(
      [
        [0.18, 0.08, 0],
        [0.3, 0.1, side * 0.05],
        [0.33, 0.24, side * 0.07],
      ],
      [0.04, 0.055, 0.006],
      7,
    );
    if (horned) {
      m.part("horn #6a4a30", 0.006);
      for (const edge of BOTH) {
        m.tube(
          [
            [-0.06, 0.49, edge * 0.05],
            [0.02, 0.58, edge * 0.13],
            [0.04, 0.48, edge * 0.21],
            [-0.06, 0.42, edge * 0.2],
            [-0.1, 0.48, edge * 0.19],
          ],
          [0.045, 0.042, 0.03, 0.006],
          9,
        );
      }
    }
    // The nose sits at the very end of a narrow muzzle, which reaches -0.22 - 0.034 = -0.254.
    m.part("void", 0.002).blob([-0.255, 0.395, 0], [0.02, 0.02, 0.024]);
    m.part(look.eyes, 0.002);
    for (const edge of BOTH) m.ball([-0.15, 0.455, edge * 0.045], 0.021);
  });
}

/** Golden fish that leap around a hero. */
export function fishes(m: Model, body: Body, look: Look, { size = 1 } = {}) {
  // Each row is a height as a share of the hero's neck, a distance to the side and a lean. The
  // fish keep their places on tall and short heroes, but the sideways distance stays the same for
  // broad ones.
  for (const [up, side, lean] of [
    [0.95, -0.62, 0.5],
    [0.3, 0.6, 0.3],
    [0.16, -0.56, -0.2],
  ]) {
    // The sign of the side turns the fish on the two flanks in opposite directions, and the lean
    // tips each one into its leap.
    m.place([-0.1, body.neck * up, side], [0, Math.sign(side) * 1.3, lean], size, () => {
      m.part("gold #ffb52c", 0.012).blob([0, 0, 0], [0.15, 0.08, 0.05]);
      m.part({ is: "membrane", colour: look.accent }, 0.004);
      // Both tail fins share one root and part upwards and downwards.
      for (const tail of BOTH) m.leaf([0.11, 0, 0], [0.3, tail * 0.13, 0], 0.034, { thick: 0.014 });
      m.leaf([-0.04, 0.05, 0], [0.12, 0.16, 0], 0.042, { thick: 0.014 });
      m.part("void", 0.002);
      for (const edge of BOTH) m.ball([-0.095, 0.02, edge * 0.038], 0.017);
    });
  }
}
