// Beelzebub: the lord of flies, crowned, with eyes like lamps and a hive for a belly.

import { tufts } from "../kit/fur";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

/**
 * Draws a crowned fly demon into one model: wings and robe, a ringed body, a ruff, six limbs with
 * two sceptres, the head and a swarm around it. The recipe changes only the seed, the materials
 * and the colours; the shape is written as fixed points, with the front at negative x and y up.
 * Parts meet only because their numbers agree, so moving one means moving its neighbours too. Each
 * step sets its material before it draws.
 */
const LORD = {
  seed: 19,
  shell: "horn #3f3152" as Paint,
  hair: "fur #2a2030" as Paint,
  eyes: "#ff2a3a",
  skin: { is: "membrane", colour: "#b8c8a0", soft: 0.4, patchy: 0.3 },
  vein: "horn #2c2030" as Paint,
  glow: "#c8ff4a",
  robe: "cloth #5a1430" as Paint,
};

type Beelzebub = typeof LORD;

/**
 * Wings and robe are set at positive x, behind the hive, whose rings are centred on x 0.
 */
function wingsAndRobe(m: Model, { skin, vein, robe }: Beelzebub) {
  for (const side of BOTH) {
    wings.insect(m, side, [0.2, 1.16, side * 0.12], {
      span: 1.3,
      back: 0.1,
      wide: 0.2,
      skin,
      vein,
      spread: [0.95, 1.75],
    });
  }

  m.part(robe, 0.02);
  m.cloth([0.16, 0.06, 0], {
    height: 1.12,
    hem: 0.62,
    top: 0.24,
    folds: 9,
    depth: 0.18,
    ragged: 0.3,
    spread: 1.9,
  });
}

/** The hive: rings with holes that glow. */
function hive(m: Model, { shell, glow }: Beelzebub) {
  m.part(shell, 0.03);
  // Height and half width of each ring, from top to bottom. Neighbours are at most 0.18 apart
  // while each reaches 0.11 up and down, so they overlap and leave no gap.
  const rings: [number, number][] = [
    [0.96, 0.2],
    [0.8, 0.29],
    [0.62, 0.34],
    [0.44, 0.33],
    [0.28, 0.26],
    [0.16, 0.16],
  ];
  for (const [y, wide] of rings) m.blob([0, y, 0], [wide * 0.9, 0.11, wide]);
  m.blob([0, 1.16, 0], [0.2, 0.16, 0.27]);
  m.part({ is: "glow", colour: glow, glow: 0.9 }, 0.002);
  // The top and bottom rings get no holes. Odd rows are shifted by half a step: an even row has
  // angles from -0.84 to 0.84, while an odd one runs from -0.63 to 1.05, where the last is
  // skipped. So rows of five and four alternate, all on the front.
  for (const [row, [y, wide]] of rings.slice(1, 5).entries()) {
    for (let hole = -2; hole <= 2; hole++) {
      const angle = (hole + (row % 2) * 0.5) * 0.42;
      if (Math.abs(angle) > 0.95) continue;
      m.ball([-Math.cos(angle) * wide * 0.91, y, Math.sin(angle) * wide * 1.0], 0.038);
    }
  }
}

function ruff(m: Model, { hair }: Beelzebub) {
  m.part(hair, 0.01);
  // The radii are barely larger than those of the blob between the shoulders, so the hair starts
  // at its surface.
  tufts(m, [0, 1.2, 0], [0.21, 0.16, 0.28], {
    count: 90,
    flow: [0, -0.7, 0],
    length: 0.16,
    width: 0.035,
    lift: 0.5,
  });
}

/** Six limbs: two hold sceptres, four wait. */
function limbs(m: Model, { shell }: Beelzebub) {
  m.part(shell, 0.02);
  // Root, knee and foot of each limb on the side of positive z; the loop below mirrors them.
  const limbs: Vector[][] = [
    [
      [-0.04, 1.2, 0.24],
      [-0.1, 1.06, 0.62],
      [-0.3, 1.34, 0.78],
    ],
    [
      [-0.06, 1.08, 0.24],
      [-0.22, 0.82, 0.56],
      [-0.52, 0.98, 0.5],
    ],
    [
      [0, 0.34, 0.26],
      [-0.12, 0.56, 0.62],
      [-0.2, 0.02, 0.72],
    ],
  ];
  for (const side of BOTH) {
    for (const limb of limbs) {
      const [root, knee, foot] = limb.map(([x, y, z]): Vector => [x, y, side * z]);
      // The ball is wider than both limb ends that meet there, and so covers the joint.
      m.limb(root, knee, 0.062, 0.052).ball(knee, 0.066).limb(knee, foot, 0.052, 0.026);
      for (let barb = 1; barb < 4; barb++) {
        const at = between(knee, foot, barb * 0.22);
        m.limb(at, plus(at, [0, 0.03, side * 0.1]), 0.018, 0.002);
      }
      for (let claw = -1; claw <= 1; claw += 2)
        m.limb(foot, plus(foot, [-0.09, 0.05, claw * 0.05]), 0.024, 0.003);
    }
  }
  m.part("gold", 0.01);
  for (const side of BOTH) {
    // Nearly the foot of the first limb, [-0.3, 1.34, 0.78]. If that limb moves, this must follow,
    // or the sceptre floats beside the claws.
    const hand: Vector = [-0.32, 1.34, side * 0.78];
    m.limb(plus(hand, [0, -0.5, 0]), plus(hand, [0, 0.36, 0]), 0.024);
    m.leaf(plus(hand, [0, 0.3, 0]), plus(hand, [0, 0.68, 0]), 0.085, { thick: 0.02, face: [-1, 0, 0] });
    for (const hook of BOTH) {
      m.tube(
        [plus(hand, [0, 0.34, 0]), plus(hand, [0, 0.38, hook * 0.13]), plus(hand, [0, 0.56, hook * 0.15])],
        [0.026, 0.022, 0.004],
        6,
      );
    }
  }
}

function head(m: Model, { shell, hair, eyes }: Beelzebub) {
  // Inside this frame lengths count 0.3, so the mouth at y -1.4 ends up at 1.08, in front of the
  // chest.
  m.place([-0.12, 1.5, 0], [], 0.3, () => {
    m.part(shell, 0.08);
    m.blob([0.1, 0.1, 0], [0.6, 0.62, 0.66]).blob([-0.4, -0.35, 0], [0.34, 0.4, 0.32]);
    m.tube(
      [
        [-0.55, -0.5, 0],
        [-0.8, -0.9, 0],
        [-0.74, -1.4, 0],
      ],
      [0.16, 0.12, 0.1],
      7,
    ).blob([-0.74, -1.42, 0], [0.16, 0.08, 0.2]);
    for (const side of BOTH) {
      m.tube(
        [
          [-0.5, -0.45, side * 0.2],
          [-0.75, -0.7, side * 0.36],
          [-0.8, -1.0, side * 0.22],
        ],
        [0.1, 0.08, 0.01],
        6,
      );
    }
    m.part(
      { is: "scales", colour: eyes, scale: 5, shine: 1.6, polish: 50, soft: 0.3, glow: 0.4, bump: 0.35 },
      0.02,
    );
    for (const side of BOTH)
      m.blob([-0.24, 0.22, side * 0.62], [0.5, 0.6, 0.46], { turn: [side * 0.25, 0, 0] });
    m.part(hair, 0.02);
    // Seven hairs whose tips lie twice as far apart as their roots, which makes a fan.
    for (let hairs = -3; hairs <= 3; hairs++) {
      m.limb([-0.2, 0.62, hairs * 0.07], [-0.35, 1.0, hairs * 0.14], 0.07, 0.01);
    }
    m.part(shell, 0.02);
    for (const side of BOTH) {
      m.tube(
        [
          [-0.52, 0.34, side * 0.1],
          [-0.8, 0.75, side * 0.22],
          [-0.85, 1.1, side * 0.5],
        ],
        [0.06, 0.045, 0.05],
        7,
      );
    }
    m.part("gold", 0.03).ring([0.15, 0.74, 0], 0.66, 0.1);
    for (let point = 0; point < 9; point++) {
      // Half a turn is added so that point 0 stands at the front. Even points reach 1.7 and odd
      // ones 1.3; as nine is odd, the tall points 8 and 0 are neighbours.
      const angle = (point / 9) * 2 * Math.PI + Math.PI;
      const at = (far: number, y: number): Vector => [0.15 + Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.limb(at(0.66, 0.75), at(0.86, point % 2 ? 1.3 : 1.7), 0.11, 0.012);
    }
  });
}

/** Flies, as dark specks with bright wings. */
function flies(m: Model, { skin }: Beelzebub) {
  for (let fly = 0; fly < 17; fly++) {
    // A step of 2.4 radians is close to the golden angle, so the flies do not line up in rows.
    // Distances run from 0.72 to 1.04 in five steps, and x switches between 0.1 and -0.2. No
    // chance is involved: the places are the same for any seed.
    const angle = fly * 2.4;
    const far = 0.72 + (0.4 * ((fly * 7) % 5)) / 5;
    const at: Vector = [0.1 - 0.3 * (fly % 2), 0.95 + Math.sin(angle) * far * 0.85, Math.cos(angle) * far];
    m.part("horn #1a141c", 0.004).blob(at, [0.024, 0.02, 0.026]);
    m.part(skin, 0.002)
      .leaf(at, plus(at, [0, 0.045, 0.045]), 0.014, { thick: 0.004 })
      .leaf(at, plus(at, [0, 0.045, -0.045]), 0.014, { thick: 0.004 });
  }
}

export function beelzebub(given: Partial<typeof LORD>) {
  const recipe = { ...LORD, ...given };
  const m = new Model(recipe.seed);
  wingsAndRobe(m, recipe);
  hive(m, recipe);
  ruff(m, recipe);
  limbs(m, recipe);
  head(m, recipe);
  flies(m, recipe);
  return m;
}
