// Beasts of several beasts: a lion's body with a goat's head on its back, wings, and a snake for a tail.

import * as faces from "../kit/faces";
import { LOOK, type Look } from "../kit/look";
import { leather } from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import { BOTH, type Vector } from "../sculptor/maths";
import { beast } from "./beast";

/**
 * Takes a finished beast and adds up to three extras to the same Model: a goat's neck and head,
 * two leather wings and a snake for a tail. Each is built only if its field is given. Their places
 * are fixed and don't follow the body's recipe, so they suit a beast whose back is roughly 0.7 to
 * 0.85 high.
 */
interface Chimera {
  /** the beast below */
  body: Parameters<typeof beast>[0];
  goat?: Partial<Look>;
  wing?: Paint;
  snake?: Paint;
}

export function chimera({ body, goat, wing, snake }: Chimera) {
  const m = beast(body);
  if (goat) {
    // An empty object is enough to get a goat; it then has the default look.
    const look = { ...LOOK, ...goat };
    m.part(look.skin, 0.05).limb([0.06, 0.72, 0.04], [-0.08, 1.12, 0.06], 0.17, 0.13);
    m.place([-0.16, 1.26, 0.06], [0, 0, 0.2], 0.19, () => faces.goat(m, look));
  }
  if (wing) {
    for (const side of BOTH) {
      leather(m, side, [0.02, 0.84, side * 0.12], {
        span: 0.95,
        lift: 0.8,
        back: 0.7,
        skin: wing,
        bone: wing,
      });
    }
  }
  if (snake) {
    const road: Vector[] = [
      [0.4, 0.72, 0],
      [0.78, 0.7, 0.06],
      [0.96, 1.0, 0.1],
      [0.8, 1.26, 0.16],
      [0.6, 1.24, 0.2],
    ];
    // The head is a blob that overlaps the end of the road, so moving the last point means moving
    // head, eyes and fangs too.
    m.part(snake, 0.03).tube(road, [0.1, 0.085, 0.075, 0.07], 18).blob([0.5, 1.22, 0.22], [0.15, 0.075, 0.1]);
    m.part("glow #e8ff5a", 0.002);
    for (const side of BOTH) m.ball([0.44, 1.265, 0.22 + side * 0.065], 0.024);
    m.part("tooth", 0.002);
    for (const side of BOTH)
      m.limb([0.4, 1.18, 0.22 + side * 0.04], [0.39, 1.1, 0.22 + side * 0.04], 0.014, 0.002);
  }
  return m;
}
