// Spiders: a small armed head before a swollen body, legs like spears.

import { lit, shaded, tones } from "../kit/colours";
import { tufts } from "../kit/fur";
import { LOOK } from "../kit/look";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";
import { figure, type Upright } from "./upright";

const SPIDER = {
  seed: 8,
  /** body, marks and eyes */
  colours: "#66557c #ff3a4a #ff5a3a",
  /** the upper half of a woman instead of its head */
  torso: null as Upright | null,
  crown: 0,
  eggs: null as Paint | null,
  swell: 1,
};

/** The recipe, and what follows from it. */
type Spider = typeof SPIDER & {
  body: Vector;
  size: Vector;
  hair: string;
  dark: string;
  mark: string;
  shell: Paint;
  eyes: Paint;
};

/** Each leg: where the knee and the foot stand, from the front pair to the last. */
const LEGS = [
  { root: -0.3, knee: [-0.46, 1.0, 0.5], foot: [-0.84, 1.34, 0.56] },
  { root: -0.22, knee: [-0.06, 0.92, 0.68], foot: [-0.42, 0, 0.9] },
  { root: -0.12, knee: [0.3, 0.94, 0.66], foot: [0.3, 0, 0.86] },
  { root: -0.02, knee: [0.64, 0.92, 0.5], foot: [0.84, 0, 0.6] },
];

function abdomen(m: Model, { hair, dark, body, size }: Spider) {
  m.part({ is: "fur", colour: hair, under: dark }, 0.02);
  m.blob(body, size, { turn: [0, 0, 0.3] });
  tufts(m, body, size, { count: 110, flow: [1, 0.1, 0], length: 0.12, width: 0.035, lift: 0.5 });
}

function legsAndHead(m: Model, { shell, eyes, torso }: Spider) {
  m.part(shell, 0.05);
  m.blob([-0.14, 0.5, 0], [0.26, 0.17, 0.22]).blob([-0.42, 0.5, 0], [0.23, 0.2, 0.22]);
  for (const side of BOTH) {
    for (const { root, knee, foot } of LEGS) {
      // LEGS holds one side only. side mirrors z for the other, which is also moved back by 0.05
      // so that the two legs of a pair do not match exactly.
      const [from, bent, end] = [[root, 0.5, 0.15], knee, foot].map(
        ([x, y, z]): Vector => [x + (side > 0 ? 0 : 0.05), y, side * z],
      );
      // The middle joint lies 0.45 of the way from knee to foot, pushed outwards and a little up
      // so that the lower leg bends. For the second leg on the positive side it is near [-0.2,
      // 0.53, 0.83].
      const shin = plus(between(bent, end, 0.45), [side * 0.02, 0.02, side * 0.05]);
      m.melt(0.02);
      m.limb(from, bent, 0.06, 0.05)
        .ball(bent, 0.062)
        .limb(bent, shin, 0.05, 0.036)
        .ball(shin, 0.044)
        .limb(shin, end, 0.036, 0.006);
      // At one, two and three quarters of the stretch, so that no spine lands on the balls at the
      // joints.
      for (let spine = 1; spine < 4; spine++) {
        const at = between(bent, shin, spine / 4);
        m.limb(at, plus(at, [0.0, 0.09, side * 0.06]), 0.018, 0.002);
      }
    }
    m.melt(0.02);
    m.limb([-0.56, 0.46, side * 0.08], [-0.68, 0.36, side * 0.1], 0.085, 0.066);
    m.tube(
      [
        [-0.5, 0.4, side * 0.2],
        [-0.74, 0.4, side * 0.26],
        [-0.8, 0.16, side * 0.22],
      ],
      [0.045, 0.04, 0.02],
    );
  }
  // A torso takes the place of the head, so fangs and eyes are left out. What stands above belongs
  // to both kinds and must stay before this line.
  if (torso) return;
  m.part("horn #140f14", 0.01);
  for (const side of BOTH) {
    m.tube(
      [
        [-0.68, 0.36, side * 0.1],
        [-0.76, 0.22, side * 0.09],
        [-0.66, 0.08, side * 0.04],
      ],
      [0.052, 0.042, 0.003],
      7,
    );
  }
  m.part(eyes, 0.002);
  for (const side of BOTH) {
    m.ball([-0.62, 0.56, side * 0.065], 0.05).ball([-0.56, 0.59, side * 0.155], 0.038);
    m.ball([-0.57, 0.655, side * 0.05], 0.03).ball([-0.5, 0.665, side * 0.13], 0.026);
  }
}

function marks(m: Model, { mark, body, size }: Spider) {
  // Turns fractions of the abdomen's radii into a place, so the marks follow swell. The squares of
  // the three fractions add up to nearly 1, which puts a mark about at the surface: (0.1, 0.72,
  // 0.66) gives 0.96, and at swell 1 the place is [0.462, 1.019, 0.238]. z is positive in all of
  // them, so one flank carries the marks.
  const onBack = (x: number, y: number, z: number): Vector => [
    body[0] + x * size[0],
    body[1] + y * size[1],
    body[2] + z * size[2],
  ];
  m.part({ is: "glow", colour: mark, glow: 0.7 }, 0.03);
  m.blob(onBack(-0.3, 0.72, 0.62), [0.12, 0.06, 0.07], { turn: [0.6, 0, 0.3] });
  m.blob(onBack(0.1, 0.72, 0.66), [0.05, 0.05, 0.05]);
  m.blob(onBack(0.42, 0.62, 0.66), [0.12, 0.06, 0.07], { turn: [0.6, 0, -0.3] });
  m.blob(onBack(0.06, 0.16, 0.98), [0.1, 0.09, 0.035]).blob(onBack(0.42, 0.1, 0.9), [0.06, 0.06, 0.035]);
}

function horns(m: Model, { crown }: Spider) {
  if (!crown) return;
  m.part("bone", 0.01);
  for (let horn = 0; horn < 7; horn++) {
    // Seven horns fan out from -1.2 to 1.2 radians, with horn 3 at 0. Another count must also
    // change the 6 here and the 3 in tall.
    const angle = (horn / 6 - 0.5) * 2.4;
    const at = (far: number, y: number): Vector => [
      -0.3 + Math.cos(angle) * far * 0.6,
      y,
      Math.sin(angle) * far,
    ];
    // The middle horn has the full crown. Each step outwards takes off 0.16 of it, so the
    // outermost keep 0.52.
    const tall = crown * (1 - Math.abs(horn - 3) * 0.16);
    m.tube([at(0.13, 0.62), at(0.26, 0.62 + tall * 0.55), at(0.22, 0.62 + tall)], [0.045, 0.034, 0.003], 7);
  }
}

function eggSacs(m: Model, { eggs }: Spider) {
  if (!eggs) return;
  m.part(eggs, 0.03);
  for (let egg = 0; egg < 9; egg++) {
    // The remainder further down cycles through 0, 1 and 2, so the sacs lie at heights 0.12, 0.22
    // and 0.32, while far widens the heap from 0.2 to 0.42.
    const angle = egg * 2.4;
    const far = 0.2 + 0.25 * (egg / 9);
    m.blob(
      [0.98 + Math.cos(angle) * far * 0.5, 0.12 + 0.1 * ((egg * 7) % 3), 0.1 + Math.sin(angle) * far],
      [0.1, 0.13, 0.1],
    );
  }
}

export function spider(given: Partial<typeof SPIDER> & Adorned) {
  const recipe = { ...SPIDER, ...given };
  const { swell } = recipe;
  const m = new Model(recipe.seed);
  // The centre rises more slowly than the radius grows, so the underside sinks as swell goes up:
  // 0.4 at swell 1, 0.2 at swell 2, leaving the tilt aside.
  const body: Vector = [0.42, 0.6 + 0.16 * swell, 0];
  const size: Vector = [0.42 * swell, 0.36 * swell, 0.36 * swell];
  const { main, second, glow } = tones(recipe.colours);
  const shell = `horn ${lit(main, 0.12)}`;
  const look: Spider = {
    ...recipe,
    body,
    size,
    hair: main,
    dark: shaded(main),
    mark: second,
    shell,
    eyes: `glow ${glow}`,
  };
  abdomen(m, look);
  legsAndHead(m, look);
  marks(m, look);
  horns(m, look);
  eggSacs(m, look);
  const { torso } = recipe;
  if (torso) m.place([-0.36, -0.02, 0], [], 0.95, () => figure(m, torso));
  // Used by adorn alone, since the body is already painted from the recipe's colours. The given
  // look wins here.
  const made = { ...LOOK, skin: shell, glow, eyes: `glow ${glow}`, ...recipe.look };
  adorn(
    m,
    { ...recipe, look: made },
    { head: { at: [-0.42, 0.54, 0], size: 0.22 }, back: [0.1, 0.7, 0], saddle: [0.42, 0.94, 0] },
  );
  return m;
}
