// Slugs and snails: a soft body, eyes on stalks, and a house if they have one.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { type ShellKind, shell } from "../kit/shells";
import { BOTH, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const SNAIL = {
  seed: 31,
  /** body, house and eyes */
  colours: "sand rust sun",
  house: "spiral" as ShellKind | null,
  housed: 1,
  stalks: 1,
  /** how high it lifts its head */
  rise: 0.5,
  teeth: false,
};

export function snail(given: Partial<typeof SNAIL> & Adorned) {
  const recipe = { ...SNAIL, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { house, housed, stalks, rise, teeth } = recipe;
  const m = new Model(recipe.seed);
  const skin = {
    is: "slime",
    colour: main,
    under: lit(main),
    dark: shaded(main, 0.6),
    shine: 0.9,
    patchy: 0.8,
  };
  // The given look is spread last and wins; its eyes also paint the eyeballs below.
  const look = { ...LOOK, skin, belly: second, eyes: `glow ${glow}`, glow, ...recipe.look };
  // Everything on the head is placed from here, so rise lifts eyes, mouth and teeth together. A
  // rise of 0.5 puts it at 0.55.
  const neck: Vector = [-0.52, 0.3 + rise * 0.5, 0];

  m.part(skin, 0.08);
  m.tube(
    [[0.86, 0.05, 0.04], [0.4, 0.13, 0], [0, 0.16, 0], [-0.34, 0.18, 0], plus(neck, [0.1, -0.14, 0]), neck],
    [0.04, 0.17, 0.2, 0.19, 0.15, 0.17],
    20,
  );
  m.blob([0.05, 0.06, 0], [0.74, 0.07, 0.26]);
  for (const side of BOTH) {
    // Stalks of 1 raise the eye 0.48 above the neck, and 0 leaves it at 0.14. The eyeballs and
    // pupils below repeat 0.34 * stalks and must keep in step.
    const eye = plus(neck, [-0.18, 0.14 + 0.34 * stalks, side * 0.2]);
    m.melt(0.03)
      .limb(plus(neck, [-0.04, 0.06, side * 0.09]), eye, 0.055, 0.042)
      .ball(eye, 0.085);
    m.limb(plus(neck, [-0.13, -0.04, side * 0.07]), plus(neck, [-0.25, -0.13, side * 0.12]), 0.026, 0.02);
  }
  // Cut while the skin part is still open, before the eyes begin a part of their own.
  m.blob(plus(neck, [-0.17, -0.03, 0]), [0.1, 0.04, 0.09], { carve: true, melt: 0.02 });
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.ball(plus(neck, [-0.22, 0.15 + 0.34 * stalks, side * 0.21]), 0.07);
  m.part("void", 0.004);
  for (const side of BOTH) m.ball(plus(neck, [-0.27, 0.15 + 0.34 * stalks, side * 0.235]), 0.036);
  if (teeth) {
    m.part("tooth", 0.004);
    for (let tooth = -2; tooth <= 2; tooth++) {
      // The row bends back by 0.01 for each step away from the middle tooth.
      const at = plus(neck, [-0.16 + Math.abs(tooth) * 0.01, 0.01, tooth * 0.035]);
      m.limb(at, plus(at, [-0.01, -0.08, 0]), 0.018, 0.003);
    }
  }
  // Without a house there is no shell. With one, housed scales it, and the saddle rises too: 0.3
  // when bare, 1.0 at housed 1.
  if (house) m.place([0.16, 0.2, 0], [], housed * 1.15, () => shell(m, look, house));
  adorn(
    m,
    { ...recipe, look },
    {
      head: { at: plus(neck, [0, 0.02, 0]), size: 0.17 },
      back: [0.1, 0.36, 0],
      saddle: [0.16, 0.3 + (house ? 0.7 * housed : 0), 0],
    },
  );
  return m;
}
