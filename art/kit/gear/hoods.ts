// What mages wear on their heads: hoods, hats, mitres and crowns. About 1 high, empty, looking to the player (+z).

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { FireColours, Model } from "../../sculptor/model";
import type { Look } from "../look";
import { round, star, stone } from "./rounds";

/** Around a head; 0 is ahead, y is the height. */
const around = (angle: number, far: number, y: number): Vector => [
  Math.sin(angle) * far,
  y,
  Math.cos(angle) * far,
];
/** A hood with nobody inside, or almost nobody. */
export function cowl(
  m: Model,
  look: Look,
  { peak = 0.16, eyes = false, clasp = true, mantle = true, patches = 0, horns = false } = {},
) {
  m.part(look.cloth, 0.08);
  m.blob([0, 0.14, -0.04], [0.38, 0.42, 0.38]).limb([0, 0.34, -0.06], [0, 0.46 + peak, -0.26], 0.22, 0.03);
  m.limb([0, -0.06, -0.04], [0, -0.24, -0.04], 0.34, 0.33);
  m.blob([0, 0.06, 0.36], [0.22, 0.32, 0.28], { carve: true, melt: 0.03 });
  m.part("void", 0.01).blob([0, 0.06, -0.02], [0.27, 0.34, 0.3]);
  m.part(look.trim, 0.001).tube(
    [
      [0, -0.24, 0.31],
      [-0.19, -0.1, 0.31],
      [-0.235, 0.12, 0.27],
      [-0.13, 0.34, 0.25],
      [0, 0.41, 0.23],
      [0.13, 0.34, 0.25],
      [0.235, 0.12, 0.27],
      [0.19, -0.1, 0.31],
      [0, -0.24, 0.31],
    ],
    0.032,
    32,
  );
  if (mantle) {
    m.part(look.cloth, 0.01).cloth([0, -0.56, -0.02], {
      height: 0.42,
      hem: 0.56,
      top: 0.3,
      folds: 9,
      depth: 0.06,
      thick: 0.03,
      flat: 0.75,
    });
  }
  if (clasp)
    m.part(look.trim, 0.004)
      .ball([0, -0.26, 0.32], 0.06)
      .part(stone(look), 0.002)
      .ball([0, -0.26, 0.37], 0.036);
  if (eyes) {
    m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.002);
    for (const side of BOTH)
      m.blob([side * 0.1, 0.08, 0.27], [0.05, 0.024, 0.02], { turn: [0, 0, side * 0.3] });
  }
  if (horns) {
    m.part(look.horn ?? "horn", 0.001);
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.26, 0.34, 0],
          [side * 0.5, 0.5, 0],
          [side * 0.46, 0.8, 0.04],
        ],
        [0.075, 0.06, 0.004],
        12,
      );
  }
  for (let patch = 0; patch < patches; patch++) {
    m.part(`cloth ${look.accent}`, 0.002).box(
      [0.26 - patch * 0.53, 0.24 - patch * 0.3, 0.2],
      [0.075, 0.07, 0.03],
      { round: 0.01, turn: [0, 0.8 - patch * 1.7, 0.3] },
    );
  }
}

/** A wizard's hat. */
export function pointedHat(
  m: Model,
  look: Look,
  { bent = 0.25, brim = 0.6, stars = 0, flames = null as FireColours | null, gem = true } = {},
) {
  m.part(look.cloth, 0.06);
  m.cone([0, -0.36, 0], 0.02, brim, brim * 0.96, { round: 0.025, turn: [0.12, 0, -0.06] });
  m.cone([0, -0.18, 0], 0.17, 0.34, 0.26, { round: 0.02 });
  m.tube(
    [
      [0, 0, 0],
      [bent * 0.2, 0.26, -0.02],
      [bent, 0.52, -0.03],
      [bent * 2.1, 0.5, 0],
    ],
    [0.265, 0.18, 0.1, 0.01],
    18,
  );
  m.part(look.trim, 0.006).cone([0, -0.24, 0], 0.055, 0.345, 0.325, { round: 0.012 });
  m.box([0, -0.24, 0.34], [0.08, 0.085, 0.025], { round: 0.02 });
  if (gem) m.part(stone(look), 0.002).ball([0, -0.24, 0.37], 0.045);
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
  for (let star = 0; star < stars; star++) {
    const [x, y, size] = [
      [0.08, 0.02, 0.055],
      [-0.13, -0.08, 0.034],
      [0.05, 0.25, 0.032],
      [-0.06, 0.16, 0.026],
      [0.2, -0.12, 0.028],
    ][star];
    const z = Math.sqrt((0.29 - 0.32 * y) ** 2 - x * x);
    for (const angle of [0, Math.PI / 2])
      m.leaf(
        [x - Math.cos(angle) * size * 1.6, y - Math.sin(angle) * size * 1.6, z],
        [x + Math.cos(angle) * size * 1.6, y + Math.sin(angle) * size * 1.6, z],
        size * 0.45,
        { thick: 0.012 },
      );
  }
  if (!flames) return;
  m.fire(flames, { wild: 1, glow: 0.5 });
  for (let tongue = -3; tongue <= 3; tongue++) {
    const x = tongue * 0.12;
    m.flame(
      [
        [x, -0.26, 0.2],
        [x * 1.3, -0.02, 0.16],
        [x * 1.1, 0.16 - Math.abs(x) * 0.2, 0.12],
      ],
      [0.085, 0.06, 0.005],
    );
  }
}

export function tallMitre(m: Model, look: Look, { sun = false } = {}) {
  m.part(look.cloth, 0.001).tube(
    [
      [0, -0.3, 0],
      [0, -0.02, 0],
      [0, 0.3, 0],
      [0, 0.62, 0],
    ],
    [0.36, 0.4, 0.27, 0.03],
    20,
  );
  m.box([0, -0.74, 0], [0.8, 0.3, 0.8], { carve: true, melt: 0.005 });
  m.limb([0.6, 0.74, -0.06], [-0.6, 0.74, -0.06], 0.2, 0.2, { carve: true, melt: 0.03 });
  m.part(look.trim, 0.004).cone([0, -0.36, -0.02], 0.065, 0.4, 0.42, { round: 0.02 });
  m.tube(
    [
      [0, -0.34, 0.37],
      [0, -0.02, 0.4],
      [0, 0.3, 0.27],
      [0, 0.56, 0.09],
    ],
    0.04,
    14,
  );
  m.tube(
    [
      [-0.3, 0.04, 0.25],
      [0, 0.04, 0.39],
      [0.3, 0.04, 0.25],
    ],
    0.036,
    10,
  );
  m.ball([0, 0.58, 0.09], 0.065);
  m.part(stone(look), 0.002).blob([0, 0.04, 0.42], [0.085, 0.1, 0.05]);
  for (const angle of [-0.8, -0.4, 0, 0.4, 0.8]) m.ball(around(angle, 0.42, -0.36), 0.042);
  if (!sun) return;
  m.part({ is: "glow", colour: "#ffe9a0", glow: 1 }, 0.002).ring([0, 0.2, -0.3], 0.56, 0.03, {
    turn: [Math.PI / 2, 0, 0],
  });
  for (const angle of round(14).filter((turn) => Math.cos(turn) > -0.6))
    m.limb(
      [Math.sin(angle) * 0.6, 0.2 + Math.cos(angle) * 0.6, -0.3],
      [Math.sin(angle) * 0.74, 0.2 + Math.cos(angle) * 0.74, -0.3],
      0.03,
      0.004,
    );
}

const POINTS = {
  /** plain points */
  tips: (m: Model, _look: Look, angle: number, tall: number) => {
    m.limb(around(angle, 0.44, -0.12), around(angle, 0.53, tall), 0.075, 0.008);
  },
  balls: (m: Model, _look: Look, angle: number, tall: number) => {
    m.limb(around(angle, 0.44, -0.12), around(angle, 0.51, tall - 0.06), 0.055, 0.03).ball(
      around(angle, 0.52, tall),
      0.06,
    );
  },
  leaves: (m: Model, _look: Look, angle: number, tall: number) => {
    m.leaf(around(angle, 0.42, -0.18), around(angle + 0.1, 0.54, tall), 0.1, {
      thick: 0.022,
      face: around(angle, 1, 0),
    });
  },
  thorns: (m: Model, _look: Look, angle: number, tall: number) => {
    m.tube(
      [
        around(angle, 0.42, -0.16),
        around(angle + 0.25, 0.56, tall * 0.4),
        around(angle - 0.05, 0.56, tall + 0.08),
      ],
      [0.06, 0.05, 0.004],
      8,
    );
  },
  crystals: (m: Model, _look: Look, angle: number, tall: number) => {
    m.cone(around(angle, 0.45, -0.02 + tall * 0.2), tall * 0.5 + 0.08, 0.05, 0.075, {
      round: 0.002,
      turn: [0.1, angle, 0],
    });
    m.cone(around(angle, 0.47, 0.1 + tall * 0.84), 0.1, 0.075, 0.004, {
      round: 0.002,
      turn: [0.1, angle, 0],
    });
  },
  rays: (m: Model, _look: Look, angle: number, tall: number) => {
    m.leaf(around(angle, 0.43, -0.2), around(angle, 0.62, tall + 0.12), 0.06, {
      thick: 0.03,
      face: around(angle, 1, 0),
    });
  },
  wings: (m: Model, _look: Look, angle: number, tall: number) => {
    const side = Math.sin(angle) < 0 ? -1 : 1;
    m.leaf(
      around(angle, 0.43, -0.16),
      [around(angle, 0.5, 0)[0] + side * 0.2, tall + 0.05, Math.cos(angle) * 0.35],
      0.075,
      { thick: 0.02 },
    );
  },
};

/** Crowns, circlets and diadems; the brow is the highest. */
export function diadem(
  m: Model,
  look: Look,
  {
    point = "tips" as keyof typeof POINTS,
    points = 9,
    tall = 0.26,
    /** how much lower it is behind */
    fall = 0.3,
    band = 0.06,
    /** what the points are made of, where it is not the band's metal */
    stones = null as Paint | null,
    brow = "gem" as "gem" | "moon" | "star" | "drop" | "none",
    cap = null as Paint | null,
    veil = null as Paint | null,
    flames = null as FireColours | null,
  } = {},
) {
  if (veil)
    m.part(veil, 0.01).cloth([0, -0.66, -0.04], {
      height: 0.52,
      hem: 0.52,
      top: 0.42,
      folds: 10,
      depth: 0.06,
      thick: 0.02,
      spread: 2.3,
      turn: [0, Math.PI / 2, 0],
    });
  if (cap)
    m.part(cap, 0.05)
      .blob([0, -0.12, 0], [0.4, 0.34, 0.4])
      .box([0, -0.55, 0], [0.6, 0.36, 0.6], { carve: true, melt: 0.01 });
  m.part(look.trim, 0.004).cone([0, -0.13, 0], band, 0.43, 0.45, { round: 0.02 });
  m.cone([0, -0.13, 0], 0.3, 0.38, 0.4, { carve: true, melt: 0.004 });
  m.ring([0, -0.13 - band, 0], 0.445, 0.026).ring([0, -0.13 + band, 0], 0.465, 0.022);
  m.part(stones ?? look.trim, 0.004);
  for (const [index, angle] of round(points).entries()) {
    const high = tall * (1 - fall * 0.5 * (1 - Math.cos(angle))) * (index % 2 ? 0.68 : 1);
    POINTS[point](m, look, angle, high);
  }
  const front: Vector = [0, -0.14, 0.49];
  if (brow === "moon") {
    m.part(stone(look, 0.9), 0.004)
      .blob([0, 0.04, 0.48], [0.2, 0.2, 0.05])
      .blob([0, 0.13, 0.48], [0.17, 0.17, 0.2], { carve: true, melt: 0.005 });
  } else if (brow === "star") {
    m.part(stone(look, 0.9), 0.002).plate([0, 0.08, 0.54], star(0.075, 0.13, 0.24), {
      thick: 0.05,
      bevel: 0.08,
    });
  } else if (brow === "drop") {
    m.part(stone(look, 0.8), 0.004)
      .ball([0, -0.28, 0.48], 0.075)
      .limb([0, -0.26, 0.48], [0, -0.12, 0.48], 0.055, 0.004);
  } else if (brow === "gem") m.part(stone(look, 0.8), 0.002).blob(front, [0.085, 0.1, 0.05]);
  if (brow !== "none") {
    m.part(stone(look, 0.6), 0.002);
    for (const angle of [-1.1, -0.6, 0.6, 1.1]) m.ball(around(angle, 0.49, -0.18), 0.042);
  }
  if (!flames) return;
  m.fire(flames, { wild: 1, glow: 0.5 });
  for (const [index, angle] of round(12).entries()) {
    const high = tall + 0.28 - (index % 2) * 0.14;
    m.flame(
      [around(angle, 0.42, -0.1), around(angle + 0.15, 0.5, high * 0.45), around(angle, 0.46, high)],
      [0.11, 0.085, 0.006],
    );
  }
}
