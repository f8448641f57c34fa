// Lights of the sky that look back: suns, moons, stars, wheels full of eyes, and holes where a star has been.

import { lit, shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, facing, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * These defaults are spread under what the caller gives, so a recipe names only what differs.
 * Leave a key out rather than passing undefined, because the spread would copy undefined over the
 * default.
 */
const LUMINARY = {
  seed: 39,
  /** body, rays and rings, eyes */
  colours: "gold ember white",
  form: "sun" as keyof typeof FORMS,
  /** its small companions */
  moons: 0,
};

interface Tints {
  main: string;
  second: string;
  glow: string;
}

/**
 * The body, its moons and the anchors handed to adorn are all measured from this point, so moving
 * it moves them together.
 */
const MIDDLE: Vector = [0, 0.86, 0];

/**
 * Angles are spread evenly over one turn, and the end of the turn is left out because it would
 * repeat the start: circle(4) gives 0, π/2, π and 3π/2. A count of 0 gives an empty list, so a
 * loop over it does nothing.
 */
const circle = (count: number, start = 0) =>
  Array.from({ length: count }, (_, index) => (index / count) * 2 * Math.PI + start);

/** An old face: heavy lids, a long nose, a mouth that has said everything. */
function oldFace(m: Model, skin: object, glow: string, size = 1) {
  m.place([0, 0, 0], [], size, () => {
    m.part(skin, 0.03);
    m.limb([0, 0.12, 0.34], [0, -0.06, 0.42], 0.035, 0.06);
    for (const side of BOTH) {
      m.limb([side * 0.05, 0.17, 0.33], [side * 0.24, 0.15, 0.28], 0.04, 0.03).blob(
        [side * 0.2, -0.08, 0.28],
        [0.085, 0.075, 0.06],
      );
    }
    m.blob([0, -0.2, 0.31], [0.12, 0.035, 0.05]).blob([0, -0.27, 0.3], [0.09, 0.035, 0.05]);
    m.part("void", 0.01);
    // The dark sockets reach z 0.36 and the glowing balls 0.379, so the eyes stand just proud of
    // the hollows they sit in.
    for (const side of BOTH) m.blob([side * 0.14, 0.07, 0.32], [0.075, 0.045, 0.04]);
    m.part(`glow ${glow}`, 0.004);
    for (const side of BOTH) m.ball([side * 0.14, 0.065, 0.345], 0.034);
  });
}

/** All are built to look along z and turned to the viewer afterwards. */
const FORMS = {
  sun(m: Model, { main, second, glow }: Tints) {
    const skin = { is: "gold", colour: main, glow: 0.25 };
    m.part(skin, 0.02).blob([0, 0, 0], [0.42, 0.42, 0.34]);
    oldFace(m, skin, glow);
    m.part({ is: "glow", colour: second, glow: 0.7 }, 0.004);
    // Even rays are straight and reach 0.86; odd ones stop at 0.76 and sway. The sway adds 0.07
    // along (-y, x), square to the ray, at the middle point and takes it away again at the tip,
    // which makes an S. Keep the count even, or two rays of the same sort would meet where the
    // circle closes.
    for (const [ray, angle] of circle(16).entries()) {
      const [x, y] = [Math.cos(angle), Math.sin(angle)];
      const bend = ray % 2 ? 0.07 : 0;
      m.tube(
        [
          [x * 0.4, y * 0.4, 0],
          [x * 0.56 - y * bend, y * 0.56 + x * bend, 0],
          [x * (ray % 2 ? 0.76 : 0.86) + y * bend, y * (ray % 2 ? 0.76 : 0.86) - x * bend, 0],
        ],
        [0.085, 0.06, 0.005],
        8,
      );
    }
  },
  /** a crescent with a face in its hollow */
  moon(m: Model, { main, second, glow }: Tints) {
    const skin = { is: "marble", colour: main, glow: 0.2 };
    // The second blob bites the crescent out of the first. At mid height the body runs from x
    // -0.56 to 0.76 and the bite ends at 0.36, so 0.4 is left there. The bite is deeper in z than
    // the body and goes right through.
    m.part(skin, 0.02)
      .blob([0.1, 0, 0], [0.66, 0.72, 0.3])
      .blob([-0.24, 0.02, 0], [0.6, 0.58, 0.6], { carve: true, melt: 0.03 });
    m.limb([0.3, 0.06, 0.06], [0.1, -0.04, 0.08], 0.08, 0.055);
    m.part("void", 0.01).blob([0.36, 0.16, 0.26], [0.07, 0.045, 0.04]);
    m.part(`glow ${glow}`, 0.004).ball([0.35, 0.155, 0.295], 0.034);
    m.part("void", 0.01).tube(
      [
        [0.28, -0.2, 0.24],
        [0.36, -0.24, 0.26],
        [0.46, -0.2, 0.24],
      ],
      0.018,
      6,
    );
    // A nightcap: the tube thins from 0.2 to 0.03 as it flops over, and the golden bobble hangs
    // just below its last point.
    m.part({ is: "cloth", colour: second }, 0.03).tube(
      [
        [0.5, 0.58, 0],
        [0.3, 0.86, 0],
        [-0.04, 0.78, 0],
        [-0.1, 0.62, 0.04],
      ],
      [0.2, 0.17, 0.09, 0.03],
      10,
    );
    m.part("gold", 0.01).ball([-0.11, 0.56, 0.04], 0.055);
  },
  star(m: Model, { main, second, glow }: Tints) {
    m.part({ is: "gold", colour: main, glow: 0.35 }, 0.05).ball([0, 0, 0], 0.27);
    // Starting at π/2 puts the first of the five points straight up.
    for (const angle of circle(5, Math.PI / 2))
      m.limb([0, 0, 0], [Math.cos(angle) * 0.74, Math.sin(angle) * 0.74, 0], 0.24, 0.04);
    m.part("void", 0.01);
    for (const side of BOTH) m.blob([side * 0.11, 0.05, 0.26], [0.05, 0.075, 0.03]);
    m.tube(
      [
        [-0.09, -0.1, 0.27],
        [0, -0.14, 0.28],
        [0.09, -0.1, 0.27],
      ],
      0.02,
      6,
    );
    m.part(`glow ${glow}`, 0.004);
    for (const side of BOTH) m.ball([side * 0.11 - 0.01, 0.08, 0.29], 0.022);
    m.fire([lit(second, 0.5), second, shaded(second, 0.3)], { wild: 0.7, glow: 0.4 });
    // The tails leave the star 0.14 and 0.16 apart but end at heights 0.076, 0.3 and 0.556, so
    // they fan out as they rise and fall back in z.
    for (const y of [-0.14, 0, 0.16])
      m.flame(
        [
          [0.2, y, -0.2],
          [0.6, y * 1.4 + 0.12, -0.3],
          [0.98, y * 1.6 + 0.3, -0.36],
        ],
        [0.16, 0.1, 0.01],
      );
  },
  planet(m: Model, { main, second, glow }: Tints) {
    m.part({ is: "marble", colour: main, patchy: 0.8 }, 0.02).ball([0, 0, 0], 0.44);
    // Each band is 0.7 wide in x and z against a ball of 0.44, so it runs all the way round, while
    // 0.055 in y keeps it narrow.
    for (const band of [-0.26, -0.08, 0.14, 0.3]) m.spray([0, band, 0], [0.7, 0.055, 0.7], second, 0.85);
    m.part({ is: "gold", colour: lit(second, 0.2) }, 0.004);
    for (const ring of [0.62, 0.7, 0.79]) m.ring([0, 0, 0], ring, 0.026, { turn: [0.35, 0, 0.3] });
    // The eye is stacked towards the viewer: socket to z 0.46, glow to 0.48, slit pupil to 0.5. A
    // layer that reached less far than the one before would be swallowed by it.
    m.part("void", 0.01).blob([0, 0.04, 0.4], [0.17, 0.11, 0.06]);
    m.part(`glow ${glow}`, 0.004).blob([0, 0.04, 0.43], [0.09, 0.09, 0.05]);
    m.part("void", 0.004).blob([0, 0.04, 0.47], [0.02, 0.07, 0.03]);
  },
  /** rings within rings, and all of them see */
  wheel(m: Model, { main, second, glow }: Tints) {
    // The index does three jobs: it alternates the colours, takes one eye off each smaller ring
    // (9, 8, 7), and shifts the starting angle so that the eyes do not line up. The cast is needed
    // because the bare literal would mix numbers and arrays in one element type.
    for (const [ring, [far, turn]] of (
      [
        [0.74, [0.3, 0, 0.2]],
        [0.6, [1.3, 0.3, 0.4]],
        [0.46, [0.8, 0, -0.8]],
      ] as [number, number[]][]
    ).entries()) {
      // Ring and eyes are laid flat in x and z and tilted together here, which keeps the eyes on
      // their ring whatever the turn.
      m.place([0, 0, 0], turn, 1, () => {
        m.part({ is: "gold", colour: ring % 2 ? second : main }, 0.006).ring([0, 0, 0], far, 0.055);
        for (const angle of circle(9 - ring, ring)) {
          const at: Vector = [Math.cos(angle) * far, 0, Math.sin(angle) * far];
          m.part("marble #fbf4e6", 0.004).ball(at, 0.085);
          // Two irises for each eyeball: one pushed 9% outwards from the rim, one raised along the
          // ring's axis, so it seems to look both ways.
          m.part(`glow ${glow}`, 0.004)
            .ball([at[0] * 1.09, 0.02, at[2] * 1.09], 0.05)
            .ball([at[0], 0.06, at[2]], 0.045);
        }
      });
    }
    m.part({ is: "glow", colour: glow, glow: 1 }, 0.01).ball([0, 0, 0], 0.2);
    m.part("void", 0.004).blob([0, 0, 0.18], [0.03, 0.1, 0.04]);
  },
  /** light falls into it and does not come back */
  hole(m: Model, { main, second, glow }: Tints) {
    m.part("void", 0.01).ball([0, 0, 0], 0.4);
    // A ring lies flat in x and z, so a quarter turn about x stands it up to face along z, just
    // outside the black ball.
    m.part({ is: "glow", colour: glow, glow: 1.2 }, 0.01).ring([0, 0, 0], 0.43, 0.025, {
      turn: [Math.PI / 2, 0, 0],
    });
    m.fire([lit(main, 0.6), main, second], { wild: 0.5, thick: 0.9, soft: 0.4, glow: 0.4 });
    // Three streams about a third of a turn apart. Each takes 12 steps of 0.33, a little over half
    // a turn, while its distance shrinks from 0.92 to 0.535. Squeezing y and z and mixing some of
    // x into y tilts the whole disc.
    for (const start of [0, 2.1, 4.2]) {
      const path = Array.from({ length: 12 }, (_, step): Vector => {
        const angle = start + step * 0.33;
        const far = 0.92 - step * 0.035;
        return [
          Math.cos(angle) * far,
          Math.sin(angle) * far * 0.42 + Math.cos(angle) * far * 0.25,
          Math.sin(angle) * far * -0.8,
        ];
      });
      m.flame(path, [0.01, 0.085, 0.12, 0.08, 0.02]);
    }
    m.part(`glow ${glow}`, 0.004);
    for (const side of BOTH)
      m.blob([side * 0.13, 0.06, 0.38], [0.06, 0.025, 0.03], { turn: [0, 0, side * 0.3] });
  },
};

export function luminary(given: Partial<typeof LUMINARY> & Adorned) {
  const recipe = { ...LUMINARY, ...given };
  const tints = tones(recipe.colours);
  const m = new Model(recipe.seed);
  // Forms are drawn around the origin, then moved to the middle and turned towards -x and +z. A
  // new form has to keep its face on +z to be seen.
  m.place(MIDDLE, facing([0, 1, 0], [-0.75, 0.05, 0.66]), 1, () => FORMS[recipe.form](m, tints));
  m.part({ is: "marble", colour: lit(tints.second, 0.3) }, 0.01);
  // The moons are placed outside the turned frame, on a slanted ellipse of their own. With two of
  // them the angles are 0.6 and 3.74, which puts one at about [0.76, 1.14, 0.4] and the other
  // opposite, at [-0.76, 0.58, -0.4].
  for (const angle of circle(recipe.moons, 0.6))
    m.ball(plus(MIDDLE, [Math.cos(angle) * 0.92, Math.sin(angle) * 0.5, Math.sin(angle) * 0.7]), 0.085);
  // Later spreads win: the eye colour replaces the kit's glow, and the caller's own look replaces
  // both.
  const look = { ...LOOK, glow: tints.glow, ...recipe.look };
  adorn(m, { ...recipe, look }, { head: { at: MIDDLE, size: 0.42 }, back: plus(MIDDLE, [0.24, 0.1, 0]) });
  return m;
}
