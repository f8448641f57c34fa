// Plants that hunt and mushrooms that walk.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { cactus, flower, mandrake, type Plant } from "../kit/sprouts";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, plus, times } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * The first colour goes to petals and cap alike, the second to leaves and stalk, so changing the
 * kind alone still gives a fitting plant.
 */
const PLANT = {
  seed: 16,
  kind: "trap" as keyof typeof KINDS,
  /** petals or cap, leaves or stalk, and eyes or nectar */
  colours: "#b8284a #4f8a34 #e8ff6a",
};

/**
 * A road needs four points: the thorns sit between the second and third, and the head on the
 * fourth. The size scales stem and head alike.
 */
interface Head {
  road: Vector[];
  size: number;
}

type Green = Pick<Plant, "leaf" | "petal" | "glow"> & { green: Paint };

/** A toothed trap at the end of its stem. */
function trapHead(m: Model, { road, size }: Head, { leaf, petal, glow, green }: Green) {
  // The stem lies outside the scaled frame of the head, so its radii are multiplied by size by
  // hand. Its points are not scaled.
  m.part(green, 0.03).tube(road, [0.11 * size, 0.08 * size, 0.07 * size], 14);
  // Five thorns at sixths of the way, leaving out both ends, and pointing to alternate sides.
  for (let thorn = 1; thorn < 6; thorn++) {
    m.limb(
      between(road[1], road[2], thorn / 6),
      plus(between(road[1], road[2], thorn / 6), [0.1, 0.08, thorn % 2 ? 0.08 : -0.08]),
      0.03 * size,
      0.003,
    );
  }
  m.place(road[3], [0, 0, 0.1], size, () => {
    m.part(petal, 0.03);
    // The two jaws are tilted against each other so that they gape towards -x, and the carve that
    // follows hollows out the space between them.
    m.blob([-0.18, 0.12, 0], [0.34, 0.16, 0.32], { turn: [0, 0, -0.42] }).blob(
      [-0.18, -0.14, 0],
      [0.32, 0.13, 0.3],
      { turn: [0, 0, 0.4] },
    );
    m.blob([-0.3, -0.02, 0], [0.32, 0.13, 0.27], { carve: true, melt: 0.05 });
    // Leaf colour on the outer sides of both jaws ties the head to its stem and leaves the petal
    // colour for the inside.
    m.spray([-0.1, 0.3, 0], [0.4, 0.14, 0.4], leaf, 0.9).spray(
      [-0.05, -0.28, 0],
      [0.4, 0.12, 0.4],
      leaf,
      0.9,
    );
    m.part({ is: "slime", colour: glow, glow: 0.5 }, 0.02).blob([-0.12, -0.02, 0], [0.15, 0.07, 0.17]);
    m.part("tooth", 0.003);
    for (let tooth = 0; tooth < 11; tooth++) {
      // Eleven teeth fan over 2.7 radians, from -1.35 to 1.35, with tooth 5 at the very front. The
      // upper row ends at y 0.02 and the lower at -0.04, so the rows nearly meet.
      const angle = (tooth / 10 - 0.5) * 2.7;
      const at = (far: number, y: number): Vector => [
        -0.16 - Math.cos(angle) * far * 1.1,
        y,
        Math.sin(angle) * far,
      ];
      m.limb(at(0.29, 0.2), at(0.33, 0.02), 0.024, 0.002).limb(at(0.28, -0.2), at(0.32, -0.04), 0.022, 0.002);
    }
  });
}

/** Traps of different size between leaves like blades. */
function trap(m: Model, { leaf, dark, petal, glow }: Plant) {
  const green = { is: "leaf", colour: leaf, under: dark };
  m.part({ is: "bark", colour: "#4a3a28" }, 0.05);
  for (let root = 0; root < 7; root++) {
    // Seven steps of 0.9 come to 6.3, almost exactly one turn, so the roots stand evenly all
    // round.
    const angle = root * 0.9;
    m.tube(
      [
        [0.1, 0.14, 0],
        [0.1 + Math.cos(angle) * 0.3, 0.1, Math.sin(angle) * 0.3],
        [0.1 + Math.cos(angle) * 0.54, 0.02, Math.sin(angle) * 0.52],
      ],
      [0.12, 0.07, 0.01],
    );
  }
  m.part(green, 0.01);
  for (let blade = 0; blade < 9; blade++) {
    // Steps of 2.4 radians scatter the blades so that later ones fall between earlier ones, and
    // the remainder by 3 gives them heights of 0.42, 0.46 and 0.5.
    const angle = blade * 2.4;
    const out: Vector = [Math.cos(angle), 0, Math.sin(angle)];
    const middle = plus([0.1, 0.42 + 0.04 * (blade % 3), 0], times(out, 0.38));
    // A blade is two leaves. The second starts 0.6 of the way along the first, which hides the
    // joint, and ends 0.2 lower than the first does, so the blade arches over. The large y in face
    // turns the broad side mostly upwards.
    m.leaf([0.1, 0.08, 0], middle, 0.13, { thick: 0.016, face: [out[0], 1.6, out[2]] }).leaf(
      between([0.1, 0.08, 0], middle, 0.6),
      plus(middle, plus(times(out, 0.3), [0, -0.2, 0])),
      0.12,
      { thick: 0.016, face: [out[0], 1.6, out[2]] },
    );
  }
  // The stems all rise from nearly the same spot among the leaves. The smaller two lean to
  // opposite sides in z, which keeps the three heads apart.
  const heads: Head[] = [
    {
      road: [
        [0.1, 0.1, 0],
        [0.3, 0.62, 0.02],
        [0.06, 1.02, 0],
        [-0.2, 1.08, 0],
      ],
      size: 1,
    },
    {
      road: [
        [0.1, 0.1, 0.04],
        [0.3, 0.36, 0.34],
        [0.1, 0.62, 0.54],
        [-0.08, 0.66, 0.56],
      ],
      size: 0.55,
    },
    {
      road: [
        [0.1, 0.1, -0.04],
        [0.24, 0.4, -0.34],
        [0.02, 0.72, -0.5],
        [-0.14, 0.76, -0.52],
      ],
      size: 0.6,
    },
  ];
  for (const head of heads) trapHead(m, head, { leaf, petal, glow, green });
}

/** A mushroom with a face, and children around its feet. */
function fungus(m: Model, { cap, stalk, spots, glow, dark }: Plant) {
  // Draws one mushroom in its own scaled frame. With walks it also gets legs, arms and a face;
  // without, it is a plain one.
  const grow = (at: Vector, size: number, lean: number, walks: boolean) => {
    m.place(at, [lean, 0, 0], size, () => {
      m.part(stalk, 0.05);
      m.tube(
        [
          [0, 0.1, 0],
          [0, 0.4, 0],
          [0.02, 0.78, 0],
        ],
        [0.25, 0.2, 0.15],
        6,
      );
      if (walks) {
        for (const side of BOTH) {
          m.limb([side * 0.05, 0.14, side * 0.14], [side * 0.05 - 0.06, 0.05, side * 0.17], 0.1, 0.075);
          m.tube(
            [
              [0.02, 0.42, side * 0.18],
              [0.0, 0.28, side * 0.36],
              [-0.12, 0.22, side * 0.42],
            ],
            [0.07, 0.06, 0.075],
            6,
          );
        }
        m.limb([-0.18, 0.4, 0], [-0.25, 0.37, 0], 0.05, 0.06);
        // Dark patches for the eyes and mouth. The glowing eyes are set into the upper two at the
        // end, at the same height and distance aside, so move them together.
        for (const side of BOTH) m.spray([-0.2, 0.5, side * 0.1], [0.14, 0.11, 0.1], dark, 1);
        m.spray([-0.24, 0.27, 0], [0.12, 0.05, 0.14], dark, 1);
      }
      // The carve is wider than the cap and reaches up to 0.86, the cap's own middle, so it takes
      // away the lower half and leaves a hollow dome.
      m.part(cap, 0.03)
        .blob([0.02, 0.86, 0], [0.5, 0.34, 0.5])
        .blob([0.02, 0.62, 0], [0.6, 0.24, 0.6], { carve: true, melt: 0.05 });
      for (const [angle, far, wide] of [
        [2.2, 0.25, 0.11],
        [3.3, 0.33, 0.09],
        [4.4, 0.2, 0.12],
        [1.2, 0.34, 0.1],
        [5.6, 0.34, 0.1],
        [3.0, 0.08, 0.08],
        [2.7, 0.42, 0.06],
        [3.9, 0.42, 0.07],
      ]) {
        // The height follows the curve of the dome, so the spots land on its surface: a spot 0.25
        // out sits at 0.86 + 0.33 · 0.866, about 1.15, and one 0.42 out at about 1.04.
        m.spray(
          [
            Math.cos(angle) * far,
            0.86 + 0.33 * Math.sqrt(Math.max(0, 1 - (far / 0.5) ** 2)),
            Math.sin(angle) * -far,
          ],
          wide,
          spots,
          1,
        );
      }
      m.part({ is: "bone", colour: "#c8b890" }, 0.006);
      for (let gill = 0; gill < 18; gill++) {
        const angle = (gill / 18) * 2 * Math.PI;
        // Each gill is a thin triangle: from beside the stalk, out towards the rim, and back up
        // inside the dome.
        m.web(
          [Math.cos(angle) * 0.13, 0.76, Math.sin(angle) * 0.13],
          [Math.cos(angle) * 0.44, 0.8, Math.sin(angle) * 0.44],
          [Math.cos(angle) * 0.16, 0.88, Math.sin(angle) * 0.16],
          0.01,
        );
      }
      // The children stop here, without eyes.
      if (!walks) return;
      m.part({ is: "glow", colour: glow }, 0.004);
      for (const side of BOTH) m.blob([-0.215, 0.5, side * 0.1], [0.03, 0.045, 0.036]);
    });
  };
  grow([0, 0, 0], 1, 0, true);
  // The children are grown outside the parent's frame, so their positions are not scaled by its
  // size. They lean by different amounts, to both sides, so they do not look like copies.
  grow([0.3, 0, 0.44], 0.4, 0.15, false);
  grow([0.36, 0, -0.4], 0.5, -0.1, false);
  grow([-0.1, 0, 0.58], 0.26, 0.25, false);
}

/**
 * Each kind is called with the same model and look, and takes from the look what it needs. A new
 * kind also needs an entry in the table of heights in plant.
 */
const KINDS = { trap, fungus, flower, cactus, mandrake };

export function plant(given: Partial<typeof PLANT> & Adorned) {
  const recipe = { ...PLANT, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  // This look is for the plant builders alone; adorn gets a separate one made from the kit's. Some
  // entries are bare colours and others full paints, because trap and fungus use leaf, dark, glow
  // and spots as colours but hand petal, cap and stalk straight to part.
  const look = {
    leaf: second,
    dark: shaded(second, 0.6),
    petal: `hide ${main}`,
    glow,
    cap: `hide ${main}`,
    stalk: `hide ${second}`,
    spots: "#f4e8c8",
  };
  KINDS[recipe.kind](m, look);
  // Roughly the top of each kind, where adorn should take the head to be.
  const high = { trap: 1.1, fungus: 1, flower: 1.1, cactus: 1.1, mandrake: 1 }[recipe.kind];
  adorn(
    m,
    { ...recipe, look: { ...LOOK, glow, ...recipe.look } },
    { head: { at: [0, high, 0], size: 0.27 }, back: [0.2, 0.7, 0] },
  );
  return m;
}
