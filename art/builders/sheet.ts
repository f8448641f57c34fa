// The ghosts that everybody knows: a sheet, two holes, and nobody below.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, facing, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Drapes a ghost from a dome, a skirt of cloth and two arms, then sets a face on its front and
 * adds the adornments. Heights are mostly taken from top, which follows tall, and the spread of
 * the body follows wide. The face is laid out in a frame of its own, where mood picks the mouth
 * and the shape of the eyes.
 */
const SHEET = {
  seed: 40,
  /** cloth, what shows in its mouth, and eyes */
  colours: "snow wine sky",
  tall: 1,
  wide: 1,
  mood: "boo" as "boo" | "shy" | "grin",
  /** how high it raises its arms */
  arms: 1,
};

export function sheet(given: Partial<typeof SHEET> & Adorned) {
  const recipe = { ...SHEET, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { tall, wide, mood, arms } = recipe;
  const m = new Model(recipe.seed);
  const cloth = { is: "cloth", colour: main, under: shaded(main, 0.3), soft: 0.3, bump: 0.1 };
  const top = 0.5 + 0.62 * tall;
  m.part(cloth, 0.08).blob([0, top, 0], [0.36 * wide, 0.38, 0.36 * wide]);
  // An upper width of 0.34 keeps the edge of the cloth just inside the dome's 0.36.
  m.cloth([0.04, 0.06, 0], {
    height: top,
    hem: 0.5 * wide,
    top: 0.34 * wide,
    folds: 7,
    depth: 0.2,
    ragged: 0.16,
    sway: 0.2,
  });
  m.melt(0.06);
  for (const side of BOTH) {
    // The arms are lifted unevenly: with tall and arms at 1 the hands are at 0.9 and 1.08, with
    // arms at 0 both are at 0.82.
    const hand: Vector = [-0.42, top - 0.3 + arms * (side > 0 ? 0.08 : 0.26), side * 0.6 * wide];
    m.tube(
      [[0, top - 0.24, side * 0.26 * wide], [-0.16, top - 0.2, side * 0.46 * wide], hand],
      [0.14, 0.12, 0.1],
      8,
    );
    m.limb(hand, plus(hand, [-0.03, -0.2, 0]), 0.085, 0.02).limb(
      plus(hand, [0.14, 0, 0]),
      plus(hand, [0.16, -0.26, 0]),
      0.085,
      0.02,
    );
  }
  // The sideways offset is about 0.36 times wide, the dome's radius, and runs along the facing
  // direction, so the face lies on the surface at any width. The features inside keep their size.
  m.place([-0.29 * wide, top + 0.04, 0.21 * wide], facing([0, 1, 0], [-0.8, 0, 0.6]), 1, () => {
    m.part({ is: "void", colour: shaded(second, 0.8) }, 0.01);
    for (const side of BOTH)
      m.blob([side * 0.12, 0.05, 0], [0.07, mood === "grin" ? 0.06 : 0.095, 0.05], {
        turn: [0, 0, mood === "grin" ? side * 0.5 : 0],
      });
    if (mood === "boo") m.blob([0, -0.16, 0.0], [0.075, 0.12, 0.05]);
    if (mood === "shy") m.blob([0, -0.1, 0.02], [0.035, 0.03, 0.04]);
    if (mood === "grin")
      m.tube(
        [
          [-0.2, -0.06, 0],
          [-0.08, -0.14, 0.03],
          [0.08, -0.14, 0.03],
          [0.2, -0.06, 0],
        ],
        [0.02, 0.06, 0.06, 0.02],
        10,
      );
    m.part(`glow ${glow}`, 0.004);
    // Reaches 0.071 outwards, past the 0.05 of the holes, so the lights show.
    for (const side of BOTH) m.ball([side * 0.12, 0.05, 0.045], 0.026);
    if (mood === "boo")
      m.part(`hide ${lit(second, 0.1)}`, 0.01).blob([0, -0.22, 0.025], [0.045, 0.05, 0.035]);
  });
  const look = { ...LOOK, skin: cloth, glow, ...recipe.look };
  adorn(
    m,
    { ...recipe, look },
    { head: { at: [0, top + 0.06, 0], size: 0.33 * wide }, back: [0.2, top - 0.2, 0] },
  );
  return m;
}
