// Leviathan: a sea serpent as wide as a harbour, seen from where it is about to bite.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, curveThrough, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

/**
 * `scales` and `dark` are not used directly by the parts; `leviathan` joins them into one skin,
 * dark on top, which coils and head share.
 */
const LEVIATHAN = {
  seed: 21,
  scales: "scales #1f7484" as Paint,
  dark: "#0b2436",
  belly: "#d9cf9e",
  fin: "membrane #2a8fb0" as Paint,
  glow: "#5cf0ff",
  horn: "horn #d8d0b8" as Paint,
};

/** The recipe, and what follows from it. */
type Leviathan = typeof LEVIATHAN & { skin: Paint };

/** Coils behind the head, rising out of foam. */
function coils(m: Model, { fin, skin }: Leviathan) {
  m.part(skin, 0.06);
  const rings: Vector[][] = [
    [
      [0.5, 0.06, -0.5],
      [0.5, 0.62, -0.98],
      [0.56, 1.1, -0.72],
      [0.6, 0.86, -0.3],
    ],
    [
      [0.5, 0.06, 0.5],
      [0.5, 0.5, 1.0],
      [0.56, 1.0, 0.84],
      [0.6, 0.9, 0.3],
    ],
    [
      [0.1, 0.05, -0.86],
      [0.0, 0.34, -0.5],
      [-0.02, 0.36, 0.2],
      [0.06, 0.05, 0.66],
    ],
  ];
  for (const road of rings) m.tube(road, [0.2, 0.19, 0.17, 0.15], 16);
  // The neck climbs out from between the coils and ends at (0.1, 1.12), just behind the origin of
  // the frame in which `head` is built. Moving one means moving the other.
  m.tube(
    [
      [0.5, 0.7, 0],
      [0.34, 1.0, 0],
      [0.1, 1.12, 0],
    ],
    [0.3, 0.3, 0.28],
    8,
  );
  m.tube(
    [
      [0.2, 0.08, 0.74],
      [0.1, 0.3, 0.98],
      [0.12, 0.62, 0.92],
      [0.2, 0.78, 1.02],
    ],
    [0.12, 0.09, 0.05, 0.01],
    12,
  );
  m.part(fin, 0.01);
  // Two triangles with a common edge make the fin at the tip of the tail, which the tube before
  // them raised out of the water.
  m.web([0.12, 0.6, 0.92], [0.2, 0.98, 0.86], [0.2, 0.82, 1.08], 0.012).web(
    [0.12, 0.6, 0.92],
    [0.2, 0.82, 1.08],
    [0.2, 0.6, 1.14],
    0.012,
  );
  // Only the two high coils carry fins, not the low one in front. The first two points of each are
  // skipped because they lie nearest the foam, and the sign of z leans each fin away from the
  // middle.
  for (const road of rings.slice(0, 2)) {
    for (const [index, at] of curveThrough(road, 9).entries()) {
      if (index > 1) {
        m.leaf(at, plus(at, [0.06, 0.3, Math.sign(at[2]) * 0.1]), 0.085, { thick: 0.012, face: [-1, 0, 0] });
      }
    }
  }
}

/** The fan of fins stands around the head like a crown. */
function fan(m: Model, { fin, horn }: Leviathan) {
  for (const side of BOTH) {
    const rays: Vector[] = [];
    for (let ray = 0; ray <= 6; ray++) {
      // Seven rays turn from almost upright, 1.5, to below the root, -1.02, while the cosine
      // varies their length between about 0.74 and 0.98. The first ends near y 2.0, z 0.17 on its
      // side.
      const angle = 1.5 - ray * 0.42;
      const far = 0.86 + 0.12 * Math.cos(ray * 1.1);
      rays.push([0.24, 1.2 + Math.sin(angle) * far * 0.82, side * (0.1 + Math.cos(angle) * far)]);
    }
    const root: Vector = [0.1, 1.14, side * 0.16];
    m.part(fin, 0.006);
    for (let ray = 0; ray < 6; ray++) {
      // The middle of each edge is drawn 12 percent back towards the root. Filling the gap with
      // two triangles through that point gives the fan a scalloped rim.
      const middle = between(between(rays[ray], rays[ray + 1], 0.5), root, 0.12);
      m.web(root, rays[ray], middle, 0.012).web(root, middle, rays[ray + 1], 0.012);
    }
    m.part(horn, 0.01);
    // Horn spines run along the rays, with tips slightly in front of the web so that they aren't
    // hidden in it.
    for (const ray of rays) m.limb(root, plus(ray, [-0.02, 0, 0]), 0.032, 0.006);
  }
}

function head(m: Model, { belly, glow, horn, skin }: Leviathan) {
  // Only shifts the origin to the end of the neck, without turning or scaling; everything in the
  // head is measured from there.
  m.place([-0.1, 1.12, 0], [], 1, () => {
    m.part(skin, 0.06);
    m.blob([0.05, 0.16, 0], [0.34, 0.26, 0.38]);
    m.blob([-0.3, 0.15, 0], [0.3, 0.15, 0.31]);
    for (const side of BOTH) {
      m.limb([-0.46, 0.27, side * 0.1], [-0.12, 0.36, side * 0.32], 0.055, 0.07);
      m.limb([0, 0.02, side * 0.34], [-0.2, -0.34, side * 0.29], 0.1, 0.085);
      m.blob([-0.54, 0.22, side * 0.1], [0.07, 0.05, 0.06]);
    }
    // The lower jaw lies well below the upper one, and the throat, tongue and teeth that follow
    // fill the space between.
    m.blob([-0.24, -0.42, 0], [0.32, 0.12, 0.3]);
    m.spray([-0.3, -0.48, 0], [0.5, 0.16, 0.4], belly, 0.9);
    for (const side of BOTH) m.spray([-0.44, 0.22, side * 0.24], [0.2, 0.1, 0.14], "#04101a", 0.95);

    // The open throat, lit from within.
    m.part({ is: "hide", colour: "#7a1a3a" }, 0.03).blob([-0.06, -0.12, 0], [0.3, 0.3, 0.3]);
    m.part({ is: "glow", colour: glow, glow: 0.9 }, 0.03).blob([-0.3, -0.12, 0], [0.08, 0.13, 0.15]);
    m.part({ is: "hide", colour: "#a8325a" }, 0.03).tube(
      [
        [-0.2, -0.3, 0],
        [-0.46, -0.33, 0.02],
        [-0.62, -0.26, 0.04],
      ],
      [0.12, 0.09, 0.03],
    );
    m.part("tooth", 0.004);
    for (let tooth = 0; tooth < 9; tooth++) {
      // Spreads nine teeth from -1.25 to 1.25 around the front of the mouth, with the fifth at 0
      // in the middle.
      const angle = (tooth / 8 - 0.5) * 2.5;
      const at = (far: number, y: number): Vector => [
        -0.28 - Math.cos(angle) * far * 0.95,
        y,
        Math.sin(angle) * far,
      ];
      // The third and seventh teeth are fangs. The upper one comes down from 0.06 to -0.18 and its
      // lower partner, at three quarters of that length, rises from -0.36 to -0.18, so their
      // points meet at one height. The shorter pairs leave a gap.
      const long = tooth % 4 === 2 ? 0.24 : 0.15;
      m.limb(at(0.28, 0.06), at(0.27, 0.06 - long), 0.032, 0.004).limb(
        at(0.27, -0.36),
        at(0.26, -0.36 + long * 0.75),
        0.028,
        0.004,
      );
    }
    m.part(`glow ${glow}`, 0.004);
    for (const side of BOTH) {
      // The turn changes sign with the side, so the slant of the eyes is mirrored. Two smaller
      // lights follow behind each of them.
      m.blob([-0.5, 0.23, side * 0.22], [0.05, 0.034, 0.062], { turn: [side * 0.35, 0, 0] });
      m.ball([-0.4, 0.315, side * 0.3], 0.028).ball([-0.3, 0.24, side * 0.38], 0.026);
    }

    m.part(horn, 0.006);
    for (const side of BOTH) {
      // Each side gets a tall horn, a shorter one spreading sideways and a thin barb hanging from
      // the lower jaw, all in the same horn.
      m.tube(
        [
          [0.02, 0.34, side * 0.2],
          [0.16, 0.6, side * 0.4],
          [0.0, 0.92, side * 0.42],
        ],
        [0.075, 0.06, 0.006],
        9,
      );
      m.tube(
        [
          [0.04, 0.24, side * 0.34],
          [0.12, 0.34, side * 0.62],
          [-0.04, 0.5, side * 0.74],
        ],
        [0.06, 0.045, 0.005],
        8,
      );
      m.tube(
        [
          [-0.46, -0.42, side * 0.14],
          [-0.56, -0.6, side * 0.2],
          [-0.5, -0.8, side * 0.26],
        ],
        [0.03, 0.022, 0.004],
        8,
      );
    }
    // These two spikes stand on the middle line, so they are kept out of the loop, which would
    // draw them twice.
    m.limb([-0.36, 0.28, 0], [-0.36, 0.5, 0], 0.05, 0.005).limb(
      [-0.2, 0.34, 0],
      [-0.16, 0.66, 0],
      0.06,
      0.005,
    );
  });
}

/** Torn water around the coils. */
function water(m: Model) {
  m.fire(["#e4fbff", "#3aa4bc", "#0f4460"], { wild: 1.1, soft: 0.2, bright: 1, glow: 0.08 });
  for (let wave = 0; wave < 19; wave++) {
    // Nineteen waves run from z -1.125 to 1.125 in a row in front of the coils. Tall and low ones
    // alternate, and each leans away from the middle; at z 0 the sign is 0, so that one stands
    // straight.
    const z = (wave - 9) * 0.125;
    const tall = wave % 2 ? m.some(0.13, 0.21) : m.some(0.07, 0.11);
    const lean = Math.sign(z) * 0.06;
    m.flame(
      [
        [-0.5, 0.03, z],
        [-0.5, 0.08 + tall * 0.4, z + lean],
        [-0.5, 0.08 + tall, z + lean * 2.4],
      ],
      [0.1, 0.07, 0.01],
    );
  }
}

/**
 * Builds the shared skin first, then hands the same look to coils, fan and head. The water needs
 * none of the recipe, so its colours stay the same whatever is given.
 */
export function leviathan(given: Partial<typeof LEVIATHAN>) {
  const recipe = { ...LEVIATHAN, ...given };
  const { scales, dark } = recipe;
  const m = new Model(recipe.seed);
  const skin = { is: scales, top: dark };
  const look = { ...recipe, skin };
  coils(m, look);
  fan(m, look);
  head(m, look);
  water(m);
  return m;
}
