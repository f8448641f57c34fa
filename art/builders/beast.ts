// Four-legged hunters and grazers: wolves, hounds, bears, boars, great cats.

import { ridge, tufts } from "../kit/fur";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, curveThrough, minus, plus, times, unit } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

const WOLF = {
  seed: 3,
  fur: "fur #aaa498" as Paint,
  dark: "#403e4c",
  light: "#c8bca4",
  eyes: "glow #ffc23c" as Paint,
  claws: "horn #2a2422" as Paint,
  length: 0.66,
  height: 0.5,
  chest: 0.3,
  belly: 0.2,
  neck: 0.32,
  head: 0.28,
  snout: 0.26,
  muzzle: 0.1,
  ears: 0.24,
  jaw: 0.09,
  tail: 0.62,
  bushy: 1,
  mane: 1,
  shaggy: 1,
  horns: 0,
  horn: "horn" as Paint,
  tusks: 0,
  spikes: null as Paint | null,
  /** how high it carries its head */
  rise: 0.3,
  /** how far it strides: 0 stands, 1 runs */
  stride: 0,
  smoke: null as FireColours | null,
  /** plates on its back and around its neck */
  armour: null as Paint | null,
};

/** The recipe, and what follows from it. */
type Beast = typeof WOLF & {
  back: Vector[];
  brush: Vector[];
  hips: Vector;
  shoulders: Vector;
  skull: Vector;
};

/** Where the feet of one side stand: in front and behind, the joints above them first. */
function steps({ length, stride }: Beast, side: number) {
  const front = -length * 0.42 + (side > 0 ? -0.06 : 0.12);
  const back = length * 0.5 + (side > 0 ? 0.06 : -0.1);
  return { front, back, paw: front - side * 0.2 * stride, hind: back + side * 0.18 * stride };
}

function legs(m: Model, look: Beast) {
  const { height, chest } = look;
  for (const side of BOTH) {
    const { front, back, paw, hind } = steps(look, side);
    const z = side * chest * 0.62;
    const elbow: Vector = [front + 0.04 + (paw - front) * 0.3, height * 0.42, z];
    const hock: Vector = [back + 0.08 + (hind - back) * 0.7, height * 0.46, z];
    m.melt(0.06);
    m.blob([front + 0.03, height * 0.95, z * 0.95], [0.13, 0.2, 0.1], { turn: [0, 0, -0.2] });
    m.limb([front, height * 0.8, z], elbow, 0.095, 0.062).limb(elbow, [paw - 0.02, 0.09, z], 0.058, 0.048);
    m.blob([paw - 0.06, 0.055, z], [0.1, 0.055, 0.072]);
    m.blob([back - 0.04, height * 0.9, z * 0.92], [0.17, 0.2, 0.1], { turn: [0, 0, 0.3] });
    m.limb([back - 0.1, height * 0.72, z], hock, 0.1, 0.058).limb(hock, [hind + 0.01, 0.09, z], 0.054, 0.046);
    m.blob([hind - 0.04, 0.055, z], [0.1, 0.055, 0.072]);
  }
}

function claws(m: Model, look: Beast) {
  m.part(look.claws, 0.004);
  for (const side of BOTH) {
    const { paw, hind } = steps(look, side);
    for (const foot of [paw - 0.14, hind - 0.12]) {
      for (let toe = -1; toe <= 1; toe++) {
        const z = side * look.chest * 0.62 + toe * 0.042;
        m.limb([foot, 0.05, z], [foot - 0.06, 0.012, z], 0.02, 0.004);
      }
    }
  }
}

function headOf(m: Model, look: Beast) {
  const { snout, muzzle, ears, jaw, horns, tusks, shaggy } = look;
  m.part({ is: look.fur, top: look.dark, scale: 16 }, 0.07);
  m.blob([0.02, 0.0, 0], [0.22, 0.165, 0.19]);
  m.blob([-0.1, 0.045, 0], [0.12, 0.085, 0.13]);
  m.limb([-0.12, -0.01, 0], [-0.14 - snout, -0.05, 0], muzzle * 1.25, muzzle * 0.8);
  m.melt(0.03);
  m.limb([-0.06, -0.12, 0], [-0.1 - snout * 0.8, -0.15 - jaw, 0], muzzle * 0.95, muzzle * 0.5);
  for (const side of BOTH) {
    m.limb([-0.23, 0.05, side * 0.04], [-0.06, 0.13, side * 0.15], 0.036, 0.04);
    if (ears) {
      const tip: Vector = [0.17, 0.08 + ears, side * 0.2];
      m.limb([0.07, 0.06, side * 0.12], tip, 0.085, 0.008);
      m.limb([-0.02, 0.1, side * 0.15], plus(tip, [-0.05, -0.05, 0]), 0.05, 0.004, {
        carve: true,
        melt: 0.01,
      });
    }
  }
  m.spray([-0.16 - snout, -0.05, 0], [0.2, 0.15, 0.2], look.dark, 0.75);
  for (const side of BOTH) {
    m.spray([-0.02, -0.08, side * 0.2], [0.24, 0.14, 0.14], look.light, 0.8);
    m.spray([-0.18, 0.04, side * 0.13], [0.12, 0.08, 0.09], "#120a0e", 0.95);
  }
  if (shaggy) {
    m.melt(0.02);
    tufts(m, [0.03, -0.02, 0], [0.23, 0.2, 0.22], {
      count: 80,
      flow: [1, -0.45, 0],
      length: 0.18 * shaggy,
      width: 0.045,
      where: ([x, y]) => x > -0.35 && y < 0.45,
    });
  }
  m.part("void", 0.01).limb([-0.06, -0.1, 0], [-0.12 - snout * 0.7, -0.11 - jaw * 0.5, 0], 0.055, 0.03);
  m.part({ is: "horn", colour: "#15101a", shine: 1 }, 0.01).blob(
    [-0.155 - snout - muzzle * 0.6, -0.02, 0],
    [0.036, 0.032, 0.045],
  );
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.blob([-0.19, 0.04, side * 0.115], [0.042, 0.024, 0.03], { turn: [0, 0, -0.65] });
  m.part("tooth", 0.004);
  for (const side of BOTH) {
    for (let tooth = 0; tooth < 4; tooth++) {
      const x = -0.11 - snout * (1 - tooth * 0.2);
      const long = tooth === 0 ? 0.085 : 0.045;
      m.limb([x, -0.09, side * muzzle * 0.55], [x, -0.09 - long, side * muzzle * 0.5], 0.016, 0.003);
      m.limb(
        [x + 0.04, -0.14 - jaw * 0.9, side * muzzle * 0.4],
        [x + 0.03, -0.1 - jaw * 0.4, side * muzzle * 0.45],
        0.013,
        0.003,
      );
    }
    if (tusks) {
      m.tube(
        [
          [-0.12 - snout * 0.7, -0.1, side * 0.08],
          [-0.2 - snout * 0.8, -0.08, side * 0.17],
          [-0.2 - snout * 0.7, 0.02 + tusks, side * 0.18],
        ],
        [0.035, 0.03, 0.004],
      );
    }
  }
  if (!horns) return;
  m.part(look.horn, 0.01);
  for (const side of BOTH) {
    m.tube(
      [
        [0.02, 0.14, side * 0.1],
        [0.16, 0.28, side * 0.24],
        [0.1, 0.28 + horns, side * 0.3],
        [-0.06, 0.34 + horns, side * 0.26],
      ],
      [0.06, 0.05, 0.03, 0.004],
      10,
    );
  }
}

function trunk(m: Model, look: Beast) {
  const { length, height, chest, belly, head, tail, shoulders, hips, skull, brush } = look;
  m.part({ is: look.fur, top: look.dark, under: look.light }, 0.1);
  m.blob(shoulders, [0.26, chest, chest * 0.78], { turn: [0, 0, -0.2] });
  m.blob(between(shoulders, hips, 0.5), [length * 0.45, belly, belly * 0.8]);
  m.blob(hips, [0.23, belly * 1.1, belly * 0.85]);
  m.limb(plus(shoulders, [0, 0.06, 0]), plus(skull, [0.06, -0.01, 0]), chest * 0.72, head * 0.82);
  legs(m, look);
  if (tail) m.tube(brush, [0.07, 0.055, 0.05, 0.03, 0.004], 9);
  m.spray([0, 0.05, 0], [1.2, height * 0.6, 1], look.dark, 0.55);
}

function coat(m: Model, { chest, belly, tail, bushy, shaggy, shoulders, hips, skull, brush }: Beast) {
  if (!shaggy) return;
  m.melt(0.025);
  const flow: Vector = [1, -0.55, 0];
  const coat = { flow, length: 0.2 * shaggy, width: 0.05 };
  tufts(m, shoulders, [0.26, chest, chest * 0.8], { ...coat, count: 80 });
  tufts(m, hips, [0.23, belly * 1.1, belly * 0.88], { ...coat, count: 44 });
  tufts(m, between(shoulders, skull, 0.55), [0.2, 0.22, 0.21], {
    ...coat,
    count: 60,
    flow: [1, -0.9, 0],
    length: 0.24 * shaggy,
  });
  for (let lock = 1; tail && bushy > 0.3 && lock < brush.length; lock++) {
    const share = lock / 9;
    const way = unit(minus(brush[lock], brush[lock - 1]));
    const out = 0.11 * Math.sin(share * Math.PI) * bushy;
    for (let around = 0; around < 5; around++) {
      const angle = around * 1.257 + lock;
      const side: Vector = [Math.cos(angle) * out, Math.cos(angle) * out * -0.5, Math.sin(angle) * out];
      m.limb(
        brush[lock],
        plus(brush[lock], plus(times(way, 0.17), side)),
        0.05 * bushy * (1 - share * 0.55),
        0.003,
      );
    }
  }
}

function backRidge(m: Model, look: Beast) {
  const { mane, spikes, back } = look;
  if (mane) {
    m.part({ is: "fur", colour: look.dark }, 0.02);
    ridge(m, back.slice(0, 9), { flow: [1, 0.55, 0], length: 0.2 * mane, width: 0.05 });
  }
  if (spikes) {
    m.part(spikes, 0.004);
    for (const [index, root] of back.entries()) {
      const tall = 0.16 + 0.14 * Math.sin((index / 11) * Math.PI);
      m.cone(plus(root, [0.05, tall * 0.35, m.some(-0.06, 0.06)]), tall * 0.6, 0.045, 0.003, {
        round: 0.002,
        turn: [m.some(-0.3, 0.3), 0, -0.5],
      });
    }
  }
}

function barding(m: Model, { armour, back, chest, shoulders, skull }: Beast) {
  if (!armour) return;
  m.part(armour, 0.006);
  for (const [index, root] of back.entries()) {
    if (index < 3 || index % 2) continue;
    m.blob(plus(root, [0, -0.07, 0]), [0.14, 0.1, chest * 0.72], { turn: [0, 0, -0.15] });
  }
  const throat = between(shoulders, skull, 0.45);
  m.part(armour, 0.01).ring(throat, chest * 0.74, 0.045, { turn: [0, 0, Math.PI / 2 + 0.5] });
  for (let spike = 0; spike < 12; spike++) {
    const angle = (spike / 12) * 2 * Math.PI;
    const at = (far: number) =>
      plus(throat, [0.12 * Math.sin(angle), Math.sin(angle) * far, Math.cos(angle) * far]);
    m.limb(at(chest * 0.74), at(chest * 0.74 + 0.17), 0.035, 0.003);
  }
}

function headAndClaws(m: Model, look: Beast) {
  const { head, skull } = look;
  m.place(skull, [0, 0, 0.22], head / 0.235, () => headOf(m, look));
  claws(m, look);
}

function haze(m: Model, { smoke, brush, back }: Beast) {
  if (!smoke) return;
  m.fire(smoke, { wild: 1.4, thick: 0.85, bright: 1, soft: 0.4, glow: 0.15 });
  for (const root of back) {
    const z = m.some(-0.12, 0.12);
    m.flame(
      [plus(root, [0, -0.08, z]), plus(root, [0.12, 0.08, z]), plus(root, [0.32, m.some(0.14, 0.32), z])],
      [0.1, 0.08, 0.01],
    );
  }
  m.flame([brush[3], brush[6], plus(brush[9], [0.1, 0.1, 0])], [0.1, 0.1, 0.01]);
}

export function beast(given: Partial<typeof WOLF>) {
  const recipe = { ...WOLF, ...given };
  const { length, height, chest, belly, neck, tail, rise } = recipe;
  const m = new Model(recipe.seed);
  const shoulders: Vector = [-length * 0.4, height + chest * 0.35, 0];
  const hips: Vector = [length * 0.46, height + belly * 0.55, 0];
  const skull = plus(shoulders, [-neck, neck * rise * 1.6 + 0.06, 0]);
  const sweep: Vector[] = [
    [0.02, 0.02, 0],
    [0.24, 0.06, 0.02],
    [0.44, 0.22, 0.05],
    [0.58, 0.46, 0.08],
    [0.62, 0.74, 0.1],
  ];
  const brush = curveThrough(
    sweep.map((point) => plus(hips, times(point, tail * 1.2))),
    9,
  );
  const back = curveThrough(
    [plus(skull, [0.12, 0.14, 0]), plus(shoulders, [0.02, chest * 0.9, 0]), plus(hips, [-0.15, belly, 0])],
    11,
  );
  const look = { ...recipe, shoulders, hips, skull, brush, back };
  trunk(m, look);
  coat(m, look);
  backRidge(m, look);
  barding(m, look);
  headAndClaws(m, look);
  haze(m, look);
  return m;
}
