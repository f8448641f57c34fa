// Dragons and hydras: a heavy body on four legs, long necks, horned heads and wide wings.

import type { Beat } from "../kit/wings";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { along, BOTH, curveThrough, minus, plus, unit } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

const DRAGON = {
  seed: 4,
  scales: "scales #b03a22" as Paint,
  dark: "#4a1414",
  belly: "#e0a860",
  skin: "membrane #8a2a1a" as Paint,
  horn: "horn #e2cfa0" as Paint,
  eyes: "glow #ffd23c" as Paint,
  breath: "ember" as FireColours | null,
  heads: 1,
  winged: true,
  horns: 1,
  beard: 0,
  frill: null as Paint | null,
  crown: false,
  wounds: null as string | null,
  wings: "up" as Beat,
  /** the last neck ends in a wound instead of a head */
  stump: null as string | null,
  /** how long the spines of its back are */
  spines: 1,
  /** lies on the coils of a snake instead of walking */
  coiled: false,
};

/** The recipe, and what follows from it. */
type Dragon = typeof DRAGON & { roads: Vector[][]; thin: number };

/** Skull, long jaws and brows. */
function skull(m: Model, { scales, dark, belly }: Dragon) {
  m.part({ is: scales, top: dark }, 0.05);
  m.blob([0.02, 0.03, 0], [0.2, 0.15, 0.17]);
  m.limb([-0.1, 0.04, 0], [-0.46, -0.02, 0], 0.125, 0.085);
  m.blob([-0.48, 0.03, 0], [0.08, 0.07, 0.085]);
  m.melt(0.03);
  m.limb([0.0, -0.1, 0], [-0.36, -0.25, 0], 0.08, 0.05);
  for (const side of BOTH) {
    m.limb([-0.3, 0.11, side * 0.05], [-0.02, 0.16, side * 0.13], 0.04, 0.055);
    m.blob([0.04, -0.02, side * 0.14], [0.1, 0.1, 0.06]);
    m.spray([-0.17, 0.08, side * 0.13], [0.12, 0.08, 0.08], "#14060a", 0.95);
    m.spray([-0.5, 0.06, side * 0.08], [0.05, 0.04, 0.04], "#14060a", 0.9);
  }
  m.spray([-0.2, -0.2, 0], [0.26, 0.1, 0.16], belly, 0.7);
}

function teeth(m: Model) {
  m.part({ is: "hide", colour: "#7a1420" }, 0.02).limb([-0.02, -0.06, 0], [-0.34, -0.12, 0], 0.055, 0.035);
  m.part("tooth", 0.003);
  for (const side of BOTH) {
    for (let tooth = 0; tooth < 6; tooth++) {
      const x = -0.13 - tooth * 0.066;
      const long = tooth === 5 ? 0.11 : 0.06;
      m.limb(
        [x, -0.045, side * (0.095 - tooth * 0.006)],
        [x - 0.01, -0.045 - long, side * (0.09 - tooth * 0.006)],
        0.018,
        0.003,
      );
      if (tooth < 5) {
        m.limb(
          [x + 0.03, -0.15 - tooth * 0.02, side * 0.055],
          [x + 0.02, -0.09 - tooth * 0.02, side * 0.06],
          0.014,
          0.003,
        );
      }
    }
  }
}

function hornsOf(m: Model, { horn, horns }: Dragon) {
  m.part(horn, 0.006);
  for (const side of BOTH) {
    m.tube(
      [
        [0.08, 0.12, side * 0.09],
        [0.3, 0.22, side * 0.17],
        [0.5 * horns, 0.4 * horns, side * 0.16],
      ],
      [0.06, 0.046, 0.004],
      9,
    );
    m.limb([0.1, 0.0, side * 0.14], [0.3, -0.02, side * 0.25], 0.045, 0.004);
    m.limb([0.06, -0.08, side * 0.12], [0.2, -0.16, side * 0.2], 0.035, 0.004);
    if (horns > 1.15) {
      m.tube(
        [
          [0.02, 0.15, side * 0.05],
          [0.16, 0.34, side * 0.09],
          [0.14, 0.56, side * 0.08],
        ],
        [0.045, 0.034, 0.004],
        8,
      );
    }
  }
  m.limb([-0.42, 0.07, 0], [-0.46, 0.19, 0], 0.035, 0.004);
}

/** What tells one dragon from another: beard, crown and frill. */
function ornaments(m: Model, { beard, crown, frill, horn }: Dragon) {
  if (beard) {
    m.part(horn, 0.006);
    for (let lock = -2; lock <= 2; lock++) {
      m.limb(
        [-0.24 + Math.abs(lock) * 0.04, -0.22, lock * 0.03],
        [-0.12, -0.28 - beard * m.some(0.7, 1.1), lock * 0.07],
        0.04,
        0.004,
      );
    }
  }
  if (crown) {
    m.part("gold", 0.006);
    for (let point = -2; point <= 2; point++) {
      m.limb([-0.02, 0.14, point * 0.055], [0.0, 0.32 - Math.abs(point) * 0.04, point * 0.08], 0.028, 0.004);
    }
  }
  if (frill) {
    m.part(frill, 0.01);
    for (const side of BOTH) {
      const rays: Vector[] = [
        [0.3, 0.34, 0.22],
        [0.4, 0.14, 0.34],
        [0.38, -0.1, 0.32],
        [0.24, -0.28, 0.22],
      ].map(([x, y, z]): Vector => [x, y, side * z]);
      for (let ray = 0; ray < 3; ray++) m.web([0.04, 0.02, side * 0.13], rays[ray], rays[ray + 1], 0.01);
      for (const ray of rays) m.limb([0.04, 0.02, side * 0.13], ray, 0.022, 0.005);
    }
  }
}

function jawedHead(m: Model, look: Dragon) {
  const { eyes, breath } = look;
  skull(m, look);
  teeth(m);
  hornsOf(m, look);
  ornaments(m, look);
  m.part(eyes, 0.003);
  for (const side of BOTH) m.blob([-0.17, 0.085, side * 0.12], [0.048, 0.028, 0.03], { turn: [0, 0, -0.35] });
  if (!breath) return;
  m.fire(breath, { wild: 1.0, glow: 0.35, bright: 1.4 });
  m.flame(
    [
      [-0.2, -0.12, 0],
      [-0.36, -0.14, 0.02],
      [-0.5, -0.08, 0.03],
    ],
    [0.045, 0.055, 0.01],
  );
  m.flame(
    [
      [-0.3, -0.13, 0],
      [-0.44, -0.2, 0.02],
      [-0.56, -0.2, 0.03],
    ],
    [0.045, 0.04, 0.01],
  );
}

/** Where the neck of each head leads, from the chest to the skull. */
function necks(count: number): Vector[][] {
  if (count === 1) {
    return [
      [
        [-0.26, 0.82, 0],
        [-0.5, 0.98, 0],
        [-0.4, 1.26, 0.02],
        [-0.56, 1.46, 0.03],
      ],
    ];
  }
  return [
    [
      [-0.2, 0.86, 0],
      [-0.3, 1.18, 0],
      [-0.14, 1.46, 0],
      [-0.3, 1.68, 0],
    ],
    [
      [-0.24, 0.78, 0.12],
      [-0.44, 0.88, 0.36],
      [-0.3, 1.08, 0.6],
      [-0.46, 1.2, 0.68],
    ],
    [
      [-0.26, 0.78, -0.12],
      [-0.52, 0.9, -0.3],
      [-0.46, 1.14, -0.5],
      [-0.68, 1.26, -0.56],
    ],
  ];
}

function trunk(m: Model, { scales, roads, thin }: Dragon) {
  m.part(scales, 0.1);
  m.blob([-0.1, 0.72, 0], [0.36, 0.33, 0.32], { turn: [0, 0, 0.25] }).blob(
    [0.3, 0.62, 0],
    [0.34, 0.27, 0.28],
  );
  m.tube(
    [
      [0.5, 0.58, 0],
      [0.86, 0.36, 0.04],
      [1.02, 0.2, 0.32],
      [0.74, 0.13, 0.66],
      [0.36, 0.12, 0.7],
    ],
    [0.23, 0.16, 0.11, 0.07, 0.012],
    16,
  );
  for (const road of roads) {
    m.tube(
      road,
      [0.25, 0.19, 0.15, 0.14].map((wide) => wide * thin),
      10,
      { melt: 0.08 },
    );
  }
  for (const side of BOTH) {
    const step = side > 0 ? -0.05 : 0.12;
    m.melt(0.06);
    m.blob([-0.24 + step, 0.7, side * 0.24], [0.15, 0.2, 0.12]);
    m.limb([-0.26 + step, 0.62, side * 0.3], [-0.2 + step, 0.36, side * 0.36], 0.13, 0.085);
    m.limb([-0.2 + step, 0.36, side * 0.36], [-0.3 + step, 0.1, side * 0.37], 0.085, 0.07);
    m.blob([-0.36 + step, 0.06, side * 0.37], [0.13, 0.06, 0.11]);
    m.blob([0.38 - step, 0.5, side * 0.26], [0.23, 0.24, 0.13]);
    m.limb([0.4 - step, 0.42, side * 0.32], [0.54 - step, 0.26, side * 0.36], 0.12, 0.075);
    m.limb([0.54 - step, 0.26, side * 0.36], [0.42 - step, 0.08, side * 0.36], 0.075, 0.06);
    m.blob([0.34 - step, 0.055, side * 0.36], [0.14, 0.058, 0.11]);
  }
  m.spray([0.1, 0.1, 0], [1.3, 0.45, 1], "#0e0608", 0.5);
}

/** Loops on the ground, from which the neck rises. */
function coils(m: Model, { scales, roads }: Dragon) {
  const loops = Array.from({ length: 15 }, (_, step): Vector => {
    const share = step / 14;
    const angle = 2.2 + share * 9.6;
    const far = 0.74 - 0.5 * share;
    return [0.2 + Math.cos(angle) * far, 0.12 + share ** 1.4 * 0.5, Math.sin(angle) * far * 0.9];
  });
  m.part(scales, 0.03).tube(
    [...loops, [0.02, 0.76, 0], roads[0][0]],
    [0.01, 0.09, 0.17, 0.21, 0.24, 0.25],
    44,
  );
  m.tube(roads[0], [0.25, 0.19, 0.15, 0.14], 10, { melt: 0.08 });
  m.spray([0.1, 0.05, 0], [1.3, 0.3, 1.2], "#0e0608", 0.5);
}

/** Broad plates run from the throat down to the belly. */
function bellyPlates(m: Model, { belly, roads, thin, coiled }: Dragon) {
  m.part({ is: "horn", colour: belly, scale: 8, bump: 0.2 }, 0.012);
  for (const road of roads) {
    const path = curveThrough(road, 17);
    for (let plate = 1; plate < 17; plate++) {
      const way = unit(minus(path[plate + 1] ?? path[17], path[plate - 1]));
      const wide = along([0.25, 0.19, 0.15, 0.14], plate / 17) * thin;
      const out = plus(path[plate], [-way[1] * wide * 0.62, way[0] * wide * 0.62, 0]);
      m.blob(out, [wide * 0.58, 0.056, wide * 0.78], { turn: [0, 0, Math.atan2(-way[0], way[1])] });
    }
  }
  for (let plate = 0; plate < (coiled ? 0 : 4); plate++) {
    m.blob([-0.43 + plate * 0.07, 0.72 - plate * 0.09, 0], [0.1, 0.055, 0.22], { turn: [0, 0, 0.4] });
  }
}

function spines(m: Model, { heads, horn, roads, spines: size, coiled }: Dragon) {
  m.part(horn, 0.004);
  const ridge: Vector[] =
    heads === 1
      ? [
          ...roads[0].slice(1).reverse(),
          [-0.05, 1.04, 0],
          [0.3, 0.88, 0],
          [0.6, 0.7, 0],
          [0.9, 0.48, 0.06],
          [1.08, 0.3, 0.3],
        ]
      : [
          [-0.05, 1.04, 0],
          [0.3, 0.88, 0],
          [0.6, 0.7, 0],
          [0.9, 0.48, 0.06],
          [1.08, 0.3, 0.3],
        ];
  const rest = coiled ? curveThrough(roads[0], 8).reverse() : curveThrough(ridge, heads === 1 ? 19 : 11);
  for (const [index, at] of rest.entries()) {
    const share = index / rest.length;
    const onNeck = coiled || (heads === 1 && share < 0.42);
    const base = onNeck ? plus(at, [0.13, 0.04, 0]) : plus(at, [0, -0.03, 0]);
    const tall = 0.17 * (1 - share * 0.5) * size;
    m.limb(
      base,
      plus(base, onNeck ? [tall, tall * 0.5, 0] : [tall * 0.6, tall, 0]),
      0.046 * (1 - share * 0.4) * size ** 0.5,
      0.004,
    );
  }
}

function claws(m: Model) {
  m.part("horn #1d1416", 0.004);
  for (const side of BOTH) {
    const step = side > 0 ? -0.05 : 0.12;
    for (let toe = -1; toe <= 1; toe++) {
      m.limb(
        [-0.46 + step, 0.05, side * 0.37 + toe * 0.065],
        [-0.56 + step, 0.012, side * 0.37 + toe * 0.075],
        0.03,
        0.004,
      );
      m.limb(
        [0.23 - step, 0.05, side * 0.36 + toe * 0.065],
        [0.13 - step, 0.012, side * 0.36 + toe * 0.075],
        0.03,
        0.004,
      );
    }
  }
}

function sores(m: Model, { wounds }: Dragon) {
  if (!wounds) return;
  m.part({ is: "slime", colour: wounds, glow: 0.6 }, 0.03);
  for (const [x, y, z, r] of [
    [0.1, 0.82, 0.24, 0.09],
    [0.34, 0.72, 0.26, 0.08],
    [-0.1, 0.66, 0.33, 0.07],
    [0.56, 0.56, 0.2, 0.06],
    [0.24, 0.6, 0.3, 0.05],
  ]) {
    m.ball([x, y, z], r);
  }
}

/** Bare bone, and what runs down from it. */
function woundedNeck(m: Model, end: Vector, colour: string) {
  m.part("bone", 0.02).limb(plus(end, [0.04, -0.06, 0]), plus(end, [-0.13, 0.14, 0.02]), 0.06, 0.045);
  m.ball(plus(end, [-0.15, 0.2, 0]), 0.055).ball(plus(end, [-0.12, 0.17, 0.06]), 0.05);
  m.part({ is: "slime", colour, glow: 0.6 }, 0.03).ball(plus(end, [-0.01, 0.03, 0]), 0.135);
  for (const [x, z, fall] of [
    [-0.13, 0.02, 0.34],
    [-0.06, 0.12, 0.46],
    [0.06, 0.13, 0.24],
  ]) {
    m.limb(plus(end, [x, 0, z]), plus(end, [x - 0.02, -fall, z + 0.02]), 0.045, 0.014);
    m.ball(plus(end, [x - 0.02, -fall, z + 0.02]), 0.03);
  }
}

function headsAndWings(m: Model, look: Dragon) {
  const { heads, winged, skin, wings: beat, scales, roads } = look;
  for (const [index, road] of roads.entries()) {
    if (look.stump && index === 1) {
      woundedNeck(m, road[3], look.stump);
      continue;
    }
    m.place(plus(road[3], [-0.06, 0.03, 0]), [0, 0, 0.12], heads > 1 ? 0.98 : 1.12, () =>
      jawedHead(m, { ...look, scales }),
    );
  }
  if (!winged) return;
  const spread = {
    span: 1.12,
    lift: { up: 0.85, level: 0.25, down: -0.45 }[beat],
    back: 0.62,
    skin,
    bone: scales,
    fingers: 5,
  };
  for (const side of BOTH) wings.leather(m, side, [0.04, 0.96, side * 0.16], spread);
}

export function dragon(given: Partial<typeof DRAGON>) {
  const recipe = { ...DRAGON, ...given };
  const { heads, dark } = recipe;
  const m = new Model(recipe.seed);
  const scales = { is: recipe.scales, top: dark };
  const roads = necks(heads);
  const thin = heads > 1 ? 0.78 : 1;
  const look = { ...recipe, scales, roads, thin };
  if (look.coiled) coils(m, look);
  else {
    trunk(m, look);
    claws(m);
  }
  bellyPlates(m, look);
  spines(m, look);
  sores(m, look);
  headsAndWings(m, look);
  return m;
}
