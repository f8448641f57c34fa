// Beetles and scarabs: a domed shell on six strong legs.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Draws a beetle in a fixed frame, front at negative x and feet at y 0, and tips the whole of it
 * back when it rears. Legs, armour, head, sun disc and adornments are drawn in turn into one model
 * from a look that joins the recipe with its derived colours. Counts and sizes of 0, or null,
 * leave out the horn, antlers, spots, bands, trim and disc.
 */
const BEETLE = {
  seed: 15,
  /** shell, spots and trim, and eyes */
  colours: "jade deep sun",
  legs: "horn #4a3430" as Paint,
  /** how far it rears up on its hind legs */
  rear: 0,
  /** one great horn, jaws like antlers, or neither */
  horn: 0.5,
  antlers: 0,
  /** how round its back is */
  dome: 1,
  spots: 0,
  /** how many stripes run across it */
  bands: 0,
  trim: null as Paint | null,
  disc: null as string | null,
};

/** The recipe, and what follows from it. */
type Beetle = typeof BEETLE & { plate: Paint; second: string; glow: string };

function sixLegs(m: Model, { legs }: Beetle) {
  m.part(legs, 0.015);
  for (const side of BOTH) {
    // For each leg the x of its root, then x and y of knee and foot. The distance to the side is
    // the same for all: 0.24, 0.56 and 0.68.
    for (const [x, knee, foot] of [
      [-0.26, [-0.56, 0.42], [-0.72, 0]],
      [0.04, [0.0, 0.46], [-0.02, 0]],
      [0.34, [0.56, 0.44], [0.74, 0]],
    ] as const) {
      const bent: Vector = [knee[0], knee[1], side * 0.56];
      const tip: Vector = [foot[0], foot[1], side * 0.68];
      m.limb([x, 0.26, side * 0.24], bent, 0.075, 0.06)
        .ball(bent, 0.066)
        .limb(bent, tip, 0.055, 0.012);
      for (let thorn = 1; thorn < 4; thorn++) {
        const at = between(bent, tip, thorn * 0.23);
        m.limb(at, plus(at, [0.02, 0.02, side * 0.09]), 0.02, 0.002);
      }
    }
  }
  // The underside still has the material of the legs and joins their roots.
  m.blob([0.1, 0.26, 0], [0.46, 0.16, 0.32]);
}

function armour(m: Model, { trim, plate, dome, spots, bands, second }: Beetle) {
  m.part(plate, 0.01);
  for (const side of BOTH) {
    // The two wing cases are turned in opposite ways and overlap in the middle, which leaves a
    // seam along the back. The dome stretches only their height.
    m.blob([0.2, 0.38, side * 0.13], [0.5, 0.32 * dome, 0.28], { turn: [side * 0.16, side * -0.05, -0.04] });
  }
  for (const side of BOTH) {
    for (let rib = 1; rib < 4; rib++) {
      m.tube(
        [
          [-0.2, 0.58, side * rib * 0.075],
          [0.2, 0.72 - rib * 0.05, side * rib * 0.1],
          [0.62, 0.46 - rib * 0.03, side * rib * 0.07],
        ],
        [0.012, 0.02, 0.006],
        9,
      );
    }
  }
  // Bands start at x -0.06 and are 0.34 apart. The cases end near 0.7, so the third, at 0.62, is
  // the last that lies on them.
  for (let band = 0; band < bands; band++)
    m.spray([-0.06 + band * 0.34, 0.5, 0], [0.085, 0.6, 0.6], second, 1);
  m.part(plate, 0.03).blob([-0.32, 0.4, 0], [0.24, 0.24, 0.33]).blob([-0.58, 0.3, 0], [0.19, 0.15, 0.19]);
  if (spots) {
    m.part({ is: "horn", colour: second, shine: 1.2 }, 0.002);
    for (let spot = 0; spot < spots; spot++) {
      const angle = spot * 2.4;
      // The square root spreads the spots evenly over the area instead of crowding the middle. Of
      // 7 spots the first lies 0.088 out and the last 0.291; the distance stays below 0.3.
      const far = 0.3 * Math.sqrt((spot + 0.6) / spots);
      const [x, z] = [Math.cos(angle) * far * 1.3, Math.sin(angle) * far];
      // The height follows the wing case: 4 is 1 / 0.5², 13 is about 1 / 0.28², and 0.13 is the
      // offset of its centre. With dome 1, a spot at x 0 and z 0.13 sits at 0.72. The floor of 0.1
      // keeps the root from a negative number, which would give NaN.
      m.blob(
        [
          0.2 + x,
          0.4 + 0.32 * dome * Math.sqrt(Math.max(0.1, 1 - x * x * 4 - (Math.abs(z) - 0.13) ** 2 * 13)),
          z,
        ],
        [0.075, 0.035, 0.075],
      );
    }
  }
  if (trim) {
    m.part(trim, 0.01)
      .limb([-0.24, 0.64, 0], [0.66, 0.42, 0], 0.022)
      .ring([-0.16, 0.38, 0], 0.3, 0.022, { turn: [0, 0, Math.PI / 2] });
  }
}

function head(m: Model, { glow, horn, antlers }: Beetle) {
  m.part("horn #3a2a20", 0.02);
  if (horn) {
    m.tube(
      [
        [-0.66, 0.36, 0],
        [-0.86, 0.52, 0],
        [-0.92, 0.52 + horn * 0.7, 0],
      ],
      [0.075, 0.055, 0.03],
    );
    // The fork starts a little below the tip, inside the horn, so that no gap shows: with horn 0.5
    // at y 0.81, under a tip at 0.87.
    for (const side of BOTH) {
      m.limb([-0.92, 0.48 + horn * 0.66, 0], [-1.0, 0.6 + horn * 0.8, side * 0.11], 0.034, 0.004);
    }
    m.tube(
      [
        [-0.42, 0.6, 0],
        [-0.64, 0.82, 0],
        [-0.84, 0.86, 0],
      ],
      [0.075, 0.05, 0.006],
      8,
    );
  }
  for (const side of BOTH) {
    m.tube(
      [
        [-0.7, 0.24, side * 0.09],
        [-0.88, 0.2, side * 0.16],
        [-0.94, 0.14, side * 0.04],
      ],
      [0.045, 0.036, 0.004],
    );
  }
  if (antlers) {
    m.part("horn #7a3a20", 0.01);
    for (const side of BOTH) {
      // Only the middle points widen with the factor. The tips stay at z 0.14, so larger antlers
      // bow further out but still close in front.
      m.tube(
        [
          [-0.72, 0.3, side * 0.1],
          [-0.98, 0.4, side * 0.36 * antlers],
          [-1.22, 0.56, side * 0.34 * antlers],
          [-1.34, 0.7, side * 0.14],
        ],
        [0.075, 0.06, 0.045, 0.006],
        12,
      );
      m.limb([-1.06, 0.44, side * 0.36 * antlers], [-1.14, 0.5, side * 0.14 * antlers], 0.04, 0.005);
    }
  }
  m.part({ is: "glow", colour: glow }, 0.002);
  for (const side of BOTH) m.blob([-0.67, 0.34, side * 0.13], [0.045, 0.045, 0.04]);
}

function sun(m: Model, { disc }: Beetle) {
  if (!disc) return;
  m.part({ is: "glow", colour: disc, glow: 0.8 }, 0.01).ball([-0.8, 0.98, 0], 0.2);
  // The ring gets a quarter turn to stand upright and face forward, and its radius leaves a narrow
  // gap around the ball.
  m.part("gold", 0.01).ring([-0.8, 0.98, 0], 0.25, 0.022, { turn: [0, 0, Math.PI / 2] });
}

export function beetle(given: Partial<typeof BEETLE> & Adorned) {
  const recipe = { ...BEETLE, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const plate = {
    is: "hide",
    colour: main,
    under: shaded(main, 0.5),
    shine: 1.3,
    polish: 34,
    bump: 0.1,
    patchy: 0.5,
    metal: 0.35,
  };
  const look: Beetle = { ...recipe, plate, second, glow };
  const heel = 0.74;
  // The outer frame turns about the hind feet, near x 0.74, and the inner one moves everything
  // back, so a rear of 0 changes nothing. At 0.3 the front feet, 1.46 from the pivot, rise by
  // about 0.43 while the hind feet stay down. Adornments are drawn inside too, and tilt along.
  m.place([heel, 0, 0], [0, 0, -recipe.rear], 1, () =>
    m.place([-heel, 0, 0], [], 1, () => {
      sixLegs(m, look);
      armour(m, look);
      head(m, look);
      sun(m, look);
      const made = { ...LOOK, skin: plate, glow, eyes: `glow ${glow}`, ...recipe.look };
      adorn(
        m,
        { ...recipe, look: made },
        { head: { at: [-0.56, 0.34, 0], size: 0.2 }, back: [0, 0.6, 0], saddle: [0.16, 0.7, 0] },
      );
    }),
  );
  return m;
}
