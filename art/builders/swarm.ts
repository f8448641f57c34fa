// Many small things that hunt as one: locusts, bats, fish, skulls, or the souls of birds.

import { tones } from "../kit/colours";
import type { Paint } from "../sculptor/materials";
import { BOTH, plus, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const SWARM = {
  seed: 20,
  /** bodies, wings and eyes */
  colours: "night ash red",
  of: "locusts" as keyof typeof ONES,
  mist: "shade" as FireColours | null,
  form: "beast" as keyof typeof FORMS,
  count: 44,
  grown: 1,
  /** how far they stray */
  stray: 0.4,
};

/** Along which the cloud is laid: places and how far it spreads there. */
const FORMS = {
  /** leaps to the left */
  beast: [
    [-0.5, 0.95],
    [-0.34, 1.02],
    [-0.1, 0.86],
    [0.16, 0.72],
    [0.42, 0.56],
    [0.62, 0.34],
    [0.5, 0.14],
  ],
  /** stands like a man */
  man: [
    [0, 1.5],
    [-0.02, 1.2],
    [-0.3, 1.16],
    [0.05, 0.94],
    [0, 0.7],
    [0.14, 0.4],
    [-0.1, 0.2],
  ],
  /** five fingers, spread */
  hand: [
    [-0.5, 1.02],
    [-0.3, 1.4],
    [0, 1.5],
    [0.26, 1.34],
    [0.5, 0.9],
    [0, 0.8],
    [0.04, 0.5],
    [-0.2, 1.0],
    [0.2, 1.0],
  ],
  heart: Array.from({ length: 26 }, (_, step): [number, number] => {
    const angle = (step / 26) * 2 * Math.PI;
    const up = 13 * Math.cos(angle) - 5 * Math.cos(2 * angle) - 2 * Math.cos(3 * angle) - Math.cos(4 * angle);
    return [Math.sin(angle) ** 3 * 0.95, 1.1 + up * 0.06];
  }),
  whirl: [
    [-0.5, 1.4],
    [0.4, 1.34],
    [-0.34, 1.04],
    [0.3, 0.9],
    [-0.14, 0.64],
    [0.14, 0.4],
    [0, 0.14],
  ],
} satisfies Record<string, [number, number][]>;

interface Stuff {
  body: Paint;
  wing: Paint;
  eyes: string;
}

function eyePair(m: Model, eyes: string, x: number, y: number, apart: number, size: number) {
  m.part({ is: "glow", colour: eyes }, 0.002);
  for (const side of BOTH) m.ball([x, y, side * apart], size);
}

/** Each looks to the left and is about 0.2 long. */
const ONES = {
  locusts(m: Model, { body, wing, eyes }: Stuff, one: number) {
    m.part(body, 0.02).limb([-0.06, 0, 0], [0.08, -0.01, 0], 0.034, 0.012).ball([-0.075, 0.008, 0], 0.03);
    m.part(wing, 0.004);
    const lift = one % 2 ? 0.12 : -0.02;
    for (const side of BOTH)
      m.leaf([-0.02, 0.02, side * 0.02], [0.05, 0.03 + lift, side * 0.15], 0.04, {
        thick: 0.005,
        face: [0, 1, -side * 0.5],
      });
    eyePair(m, eyes, -0.095, 0.014, 0.018, 0.012);
  },
  bats(m: Model, { body, wing, eyes }: Stuff, one: number) {
    m.part(body, 0.01).ball([0, 0, 0], 0.042);
    for (const side of BOTH) m.limb([0, 0.02, side * 0.02], [0.01, 0.075, side * 0.035], 0.016, 0.003);
    const lift = one % 2 ? 0.07 : -0.01;
    m.part(wing, 0.004);
    for (const side of BOTH)
      m.web([0, 0.02, side * 0.03], [0, lift + 0.03, side * 0.2], [0.03, -0.04, side * 0.1], 0.006).web(
        [0, lift + 0.03, side * 0.2],
        [0.03, -0.04, side * 0.1],
        [0.02, -0.03, side * 0.19],
        0.006,
      );
    eyePair(m, eyes, -0.038, 0.01, 0.016, 0.009);
  },
  skulls(m: Model, { body, eyes }: Stuff) {
    m.part(body, 0.02)
      .blob([0, 0.02, 0], [0.075, 0.07, 0.062])
      .blob([-0.04, -0.035, 0], [0.036, 0.035, 0.036]);
    m.part("void", 0.004);
    for (const side of BOTH) m.ball([-0.06, 0.015, side * 0.026], 0.02);
    eyePair(m, eyes, -0.074, 0.013, 0.026, 0.009);
  },
  fish(m: Model, { body, wing, eyes }: Stuff) {
    m.part(body, 0.01).blob([0, 0, 0], [0.1, 0.045, 0.026]);
    m.part(wing, 0.004)
      .leaf([0.08, 0, 0], [0.17, 0.05, 0], 0.03, { thick: 0.006 })
      .leaf([0.08, 0, 0], [0.17, -0.05, 0], 0.03, { thick: 0.006 });
    eyePair(m, eyes, -0.06, 0.012, 0.02, 0.012);
  },
  birds(m: Model, { body, wing, eyes }: Stuff, one: number) {
    m.part(body, 0.01)
      .limb([-0.07, 0.012, 0], [0.08, -0.01, 0], 0.034, 0.014)
      .limb([-0.09, 0.01, 0], [-0.13, 0, 0], 0.014, 0.003);
    m.part(wing, 0.004);
    const lift = one % 2 ? 0.1 : 0.01;
    for (const side of BOTH) {
      m.leaf([-0.01, 0, side * 0.02], [0.03, lift, side * 0.14], 0.034, { thick: 0.008, face: [-0.2, 1, 0] });
      m.leaf([0.02, lift * 0.9, side * 0.12], [0.08, lift * 0.6, side * 0.24], 0.028, {
        thick: 0.008,
        face: [-0.2, 1, 0],
      });
    }
    eyePair(m, eyes, -0.088, 0.022, 0.016, 0.008);
  },
};

export function swarm(given: Partial<typeof SWARM> & Adorned) {
  const recipe = { ...SWARM, ...given };
  const { of, mist, form, count, grown, stray } = recipe;
  const { main, second, glow } = tones(recipe.colours);
  const stuff = {
    body: of === "skulls" ? "bone" : `horn ${main}`,
    wing: { is: "membrane", colour: second, patchy: 0.2 },
    eyes: glow,
  };
  const m = new Model(recipe.seed);
  const ways = FORMS[form];
  if (mist) {
    m.fire(mist, { wild: 1.9, thick: 0.7, soft: 0.8, bright: 0.8, glow: 0.1 });
    m.flame(
      ways.map(([x, y]): Vector => [x, y, 0]),
      [0.14, 0.3, 0.32, 0.26, 0.2, 0.12, 0.03],
    );
  }
  for (let one = 0; one < count; one++) {
    const [x, y] = ways[one % ways.length];
    const far = m.some(0.05, stray);
    const angle = one * 2.4;
    const at: Vector = [
      x + Math.cos(angle) * far * 0.7,
      Math.max(0.1, y + Math.sin(angle) * far * 0.7),
      m.some(-0.42, 0.42),
    ];
    const turn = [m.some(-0.5, 0.5), m.some(-0.6, 0.6), m.some(-0.3, 0.5)];
    m.place(at, turn, grown * m.some(0.8, 1.35), () => ONES[of](m, stuff, one));
  }
  adorn(m, recipe, {
    head: { at: plus([ways[0][0], ways[0][1], 0], [0, 0.1, 0]), size: 0.22 },
    back: [0.1, 0.9, 0],
  });
  return m;
}
