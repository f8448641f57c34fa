// An angel as the old books saw it: one eye, rings that turn in each other, and more wings than anything needs.

import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

/**
 * Merges the recipe and builds wings, flames, an eyeball and two rings set with eyes into one
 * Model, all measured from the point heart, so moving that moves the whole figure. Wings and
 * flames come first, then the central eye, and last the rings, each in a tilted frame centred on
 * the heart.
 */
const SERAPH = {
  feathers: "feather #f2ead6" as Paint,
  tips: "#e0a23c",
  ring: "gold" as Paint,
  iris: "#5ac8ff",
  fire: "gold" as FireColours,
  pairs: 3,
  seed: 22,
};

export function seraph(given: Partial<typeof SERAPH>) {
  const { feathers, tips, ring, iris, fire, pairs, seed } = { ...SERAPH, ...given };
  const m = new Model(seed);
  const heart: Vector = [0, 0.95, 0];

  const spread = [
    { lift: 1, span: 1.0, up: 0.14 },
    { lift: 0.25, span: 1.05, up: 0 },
    { lift: -0.75, span: 0.95, up: -0.1 },
  ];
  // Takes the pairs from the raised one downwards: 1 gives just the top pair, 0 none, and more
  // than 3 still gives three.
  for (const { lift, span, up } of spread.slice(0, pairs)) {
    for (const side of BOTH) {
      wings.feathered(m, side, plus(heart, [0.16, up, side * 0.16]), {
        span,
        lift,
        back: 0.2,
        feathers,
        tips,
        quills: 10,
      });
    }
  }
  m.fire(fire, { wild: 1.1, glow: 0.4 });
  for (let tongue = 0; tongue < 9; tongue++) {
    const angle = (tongue / 9) * 2 * Math.PI;
    const at = (far: number) => plus(heart, [0.1, Math.sin(angle) * far, Math.cos(angle) * far]);
    // The roots lie within the eyeball's radius of 0.26, which hides where the flames begin.
    m.flame([at(0.22), at(0.34), at(m.some(0.46, 0.56))], [0.12, 0.09, 0.01]);
  }
  m.part("marble #f4ecdc", 0.02).ball(heart, 0.26);
  m.spray(plus(heart, [0, 0, 0]), 0.27, "#c8503a", 0.18);
  m.part({ is: "glow", colour: iris, glow: 0.9 }, 0.01).blob(
    plus(heart, [-0.2, 0, 0.06]),
    [0.08, 0.13, 0.13],
  );
  // Reaches 0.292 forward of the heart against the iris's 0.28, so the pupil shows; both sit
  // towards positive z, which turns the gaze aside.
  m.part("void", 0.01).blob(plus(heart, [-0.262, 0, 0.08]), [0.03, 0.1, 0.045]);
  for (const { radius, turn } of [
    { radius: 0.44, turn: [0.5, 0, 0.35] },
    { radius: 0.52, turn: [-0.45, 0, -0.9] },
  ]) {
    m.place(heart, turn, 1, () => {
      m.part(ring, 0.006).ring([0, 0, 0], radius, 0.034);
      for (let eye = 0; eye < 9; eye++) {
        const angle = (eye / 9) * 2 * Math.PI;
        // The ring lies in the frame's own x-z plane, so y stays 0 here and the frame does the
        // tilting.
        const at: Vector = [Math.cos(angle) * radius, 0, Math.sin(angle) * radius];
        m.part("marble #f8f2e6", 0.002).ball(at, 0.052);
        // Pushed outwards by 0.03, the iris reaches about 0.06 from the ball's centre, just past
        // its 0.052.
        m.part({ is: "glow", colour: iris, glow: 0.8 }, 0.002).ball(
          plus(at, [Math.cos(angle) * 0.03, 0.01, Math.sin(angle) * 0.03]),
          0.032,
        );
      }
    });
  }
  return m;
}
