// Dragons and hydras: a heavy body on four legs, long necks, horned heads and wide wings.

import { lit, shaded, tones } from "../kit/colours";
import { jawedHead } from "../kit/dragon-head";
import type { Beat } from "../kit/wings";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { along, BOTH, curveThrough, minus, plus, unit } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const DRAGON = {
  seed: 4,
  /** scales, skin of the wings, and eyes, where they are not named apart */
  colours: null as string | null,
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

/** Where the neck of each head leads, from the chest to the skull. */
function necks(count: number): Vector[][] {
  // A road has four points from chest to skull, to match the four widths of the neck tubes, and
  // road[3] is where a head or a stump goes. Any count but 1 gets the three necks.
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
  // thin slims the necks when there are several: the chest end goes from 0.25 to 0.195. coils and
  // bellyPlates repeat these four widths, so the lists must change together.
  for (const road of roads) {
    m.tube(
      road,
      [0.25, 0.19, 0.15, 0.14].map((wide) => wide * thin),
      10,
      { melt: 0.08 },
    );
  }
  for (const side of BOTH) {
    // The front is toward negative x. On one side the front leg reaches forward and the hind leg
    // back, on the other they close up, which gives a stride: the front feet land at -0.41 and
    // -0.24. claws repeats these offsets and has to match.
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
  // A spiral of about one and a half turns (9.6 radians) that winds inward and up: the radius
  // shrinks from 0.74 to 0.24 while the height grows from 0.12 to 0.62, slowly at first because of
  // the power 1.4.
  const loops = Array.from({ length: 15 }, (_, step): Vector => {
    const share = step / 14;
    const angle = 2.2 + share * 9.6;
    const far = 0.74 - 0.5 * share;
    return [0.2 + Math.cos(angle) * far, 0.12 + share ** 1.4 * 0.5, Math.sin(angle) * far * 0.9];
  });
  // The thin start of the widths is the tip of the tail. The tube ends at the first point of the
  // neck with 0.25, just what the neck tube starts with, so the two join without a step.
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
      // Plates sit on the front of the neck: a quarter turn of the way in the x-y plane points to
      // negative x where the neck rises straight up. At 0.62 of the width the middle stays inside
      // the neck, and the plate's own 0.58 carries it out to 1.2 widths.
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
  // The ridge runs from the skull down the neck and along the back to the tail. slice makes a
  // copy, so reverse leaves the road itself in order for the heads that are placed on it later.
  // With several heads the spines start at the back.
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
  // A coiled body has spines on its neck alone. All three variants put the front end first,
  // because spines shrink as the index grows.
  const rest = coiled ? curveThrough(roads[0], 8).reverse() : curveThrough(ridge, heads === 1 ? 19 : 11);
  for (const [index, at] of rest.entries()) {
    const share = index / rest.length;
    // On the neck a spine starts behind the middle line and leans backward; on the back it stands
    // more upright. With one head, the first 0.42 of the samples count as neck.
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
  // At 0.135 the slime ball is wider than the thinned end of the neck, 0.14 * 0.78 = 0.109, and so
  // caps it.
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
    // Index 1 is the neck that reaches out to positive z. A single neck has no index 1, so stump
    // changes nothing there.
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
  for (const side of BOTH) {
    // The far wing is swept by its own constant, whatever back the near one has.
    const back = side > 0 ? spread.back : wings.FAR_SWEEP;
    wings.leather(m, side, [0.04, 0.96, side * 0.16], { ...spread, back });
  }
}

function painted(colours?: string | null): Partial<typeof DRAGON> {
  if (!colours) return {};
  const { main, second, glow } = tones(colours);
  return {
    scales: `scales ${main}`,
    dark: shaded(main, 0.55),
    belly: lit(second, 0.35),
    skin: `membrane ${second}`,
    eyes: `glow ${glow}`,
  };
}

export function dragon(given: Partial<typeof DRAGON> & Adorned) {
  // Later spreads win: defaults, then what colours yields, then the caller's own keys. So a named
  // belly beats the one from colours, but a key passed as undefined also overwrites.
  const recipe = { ...DRAGON, ...painted(given.colours), ...given };
  const { heads, dark } = recipe;
  const m = new Model(recipe.seed);
  // From here on the helpers get scales with a dark top; recipe keeps the plain paint, and that is
  // what adorn receives.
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
  // What is worn on the head goes to the first neck, even when there are three.
  const skull = plus(roads[0][3], [-0.06, 0.1, 0]);
  adorn(m, recipe, { head: { at: skull, size: 0.2 }, back: [0.04, 0.96, 0], saddle: [0.2, 1, 0] });
  return m;
}
