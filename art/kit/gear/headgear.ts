// Helmets for the bag. They stand around the origin, about 1 high, empty, and look to the player (+z).

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";

type Part = (m: Model, look: Look) => void;

/** Around a head, 0 is ahead. */
const around = (angle: number, far: number, y: number, deep = far * 0.95): Vector => [
  Math.sin(angle) * far,
  y,
  Math.cos(angle) * deep,
];

const SKULLS = {
  round: (m: Model) => m.blob([0, 0.08, 0], [0.4, 0.42, 0.4]),
  pointed: (m: Model) =>
    m.blob([0, 0.04, 0], [0.4, 0.38, 0.4]).melt(0.16).limb([0, 0.3, 0], [0, 0.6, 0], 0.16, 0.02),
  flat: (m: Model) => m.melt(0.02).cone([0, 0.16, 0], 0.2, 0.385, 0.36, { round: 0.03 }),
  ridged: (m: Model) => {
    m.blob([0, 0.08, 0], [0.39, 0.41, 0.4]);
    m.melt(0.06).plate(
      [0, 0.1, 0],
      [
        [-0.36, -0.1],
        [-0.42, 0.2],
        [-0.2, 0.46],
        [0.1, 0.5],
        [0.42, 0.3],
        [0.4, -0.1],
      ],
      { thick: 0.05, bevel: 0.1, turn: [0, Math.PI / 2, 0] },
    );
  },
};

/** Cheeks and neck, and the hole for the eyes. */
const FACES = {
  /** a cap */
  open: (m: Model) => {
    m.box([0, -0.42, 0], [0.6, 0.36, 0.6], { carve: true, melt: 0.01 });
  },
  /** falls over ears and neck, the face is free */
  cheeks: (m: Model) => {
    m.melt(0.03).cone([0, -0.17, -0.04], 0.22, 0.42, 0.38, { round: 0.02 });
    m.box([0, -0.3, 0.42], [0.42, 0.36, 0.42], { carve: true, melt: 0.01 });
    for (const side of BOTH) {
      m.plate(
        [side * 0.3, 0.06, 0.2],
        [
          [-0.16, 0],
          [-0.15, -0.3],
          [side * -0.08, -0.5],
          [0.15, -0.3],
          [0.16, 0],
        ],
        {
          thick: 0.06,
          bevel: 0.1,
          turn: [0, side * 0.95, 0],
        },
      );
    }
  },
  /** an old helmet, open from the eyes to the chin */
  tee: (m: Model) => {
    m.melt(0.05).cone([0, -0.2, -0.02], 0.24, 0.36, 0.4, { round: 0.02 });
    m.limb([0, -0.1, 0.38], [0, -0.44, 0.42], 0.09, 0.03);
    for (const side of BOTH) {
      m.blob([side * 0.17, -0.02, 0.4], [0.13, 0.075, 0.2], {
        carve: true,
        melt: 0.01,
        turn: [0, 0, side * -0.2],
      });
    }
    m.box([0, -0.34, 0.42], [0.055, 0.26, 0.3], { round: 0.01, carve: true, melt: 0.01 });
  },
  slit: (m: Model) => {
    m.melt(0.05).cone([0, -0.2, 0], 0.24, 0.33, 0.4, { round: 0.03 });
    m.limb([0, 0.1, 0.36], [0, -0.4, 0.36], 0.05, 0.07);
    m.box([0, 0.0, 0.42], [0.3, 0.042, 0.3], { round: 0.01, carve: true, melt: 0.01 });
    for (const side of BOTH) {
      for (let hole = 0; hole < 3; hole++) {
        m.box([side * (0.12 + 0.02 * hole), -0.2 - 0.075 * hole, 0.4], [0.05, 0.014, 0.2], {
          carve: true,
          melt: 0.005,
        });
      }
    }
  },
  /** a beak that narrows to the front */
  beak: (m: Model) => {
    m.melt(0.08).cone([0, -0.2, 0], 0.22, 0.36, 0.38, { round: 0.03 });
    m.limb([0, -0.1, 0.3], [0, -0.26, 0.64], 0.26, 0.03);
    for (const side of BOTH) {
      for (let hole = 0; hole < 3; hole++) {
        m.box([side * (0.1 + hole * 0.05), -0.24 - hole * 0.035, 0.44], [0.014, 0.06, 0.2], {
          carve: true,
          melt: 0.004,
        });
      }
      m.blob([side * 0.18, 0.045, 0.36], [0.14, 0.05, 0.24], {
        carve: true,
        melt: 0.005,
        turn: [0, 0, side * 0.25],
      });
    }
  },
  /** a face of metal */
  mask: (m: Model) => {
    m.melt(0.08).cone([0, -0.18, 0], 0.22, 0.28, 0.38, { round: 0.05 });
    m.limb([0, 0.02, 0.39], [0, -0.16, 0.43], 0.03, 0.045);
    for (const y of [-0.25, -0.31, -0.37])
      m.box([0, y, 0.36], [0.1 + y * 0.1, 0.012, 0.2], { carve: true, melt: 0.004 });
    for (const side of BOTH) {
      m.limb([side * 0.05, 0.06, 0.42], [side * 0.26, 0.12, 0.34], 0.04, 0.03);
      m.blob([side * 0.15, 0.0, 0.42], [0.085, 0.045, 0.2], {
        carve: true,
        melt: 0.01,
        turn: [0, 0, side * 0.25],
      });
    }
  },
};

const CRESTS = {
  none: () => {},
  comb: (m: Model, look: Look) => {
    m.part({ is: "fur", colour: look.accent, scale: 9 }, 0.03);
    for (let hair = 0; hair < 15; hair++) {
      const angle = 0.75 - (hair / 14) * 2.7;
      const [z, y] = [Math.sin(angle), Math.cos(angle)];
      m.limb([0, 0.08 + y * 0.42, z * 0.42], [0, 0.1 + y * 0.68, z * 0.66], 0.05, 0.075);
    }
  },
  /** a comb from ear to ear */
  fan: (m: Model, look: Look) => {
    m.part({ is: "fur", colour: look.accent, scale: 9 }, 0.03);
    for (let hair = 0; hair < 17; hair++) {
      const angle = (hair / 16 - 0.5) * 2.9;
      const [x, y] = [Math.sin(angle), Math.cos(angle)];
      m.limb([x * 0.42, 0.08 + y * 0.44, 0], [x * 0.7, 0.1 + y * 0.76, -0.03], 0.05, 0.075);
    }
  },
  plume: (m: Model, look: Look) => {
    m.part({ is: "fur", colour: look.accent, scale: 9 }, 0.05);
    m.tube(
      [
        [0, 0.46, 0.06],
        [0.06, 0.76, -0.04],
        [0.3, 0.82, -0.24],
        [0.52, 0.56, -0.34],
        [0.58, 0.16, -0.36],
      ],
      [0.05, 0.13, 0.15, 0.12, 0.01],
      14,
    );
  },
  horns: (m: Model, look: Look) => {
    m.part(look.horn ?? "horn", 0.02);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.34, 0.16, 0],
          [side * 0.6, 0.18, 0.02],
          [side * 0.72, 0.42, 0.04],
          [side * 0.62, 0.72, 0.06],
        ],
        [0.1, 0.09, 0.06, 0.006],
        12,
      );
    }
    m.part(look.trim, 0.01);
    for (const side of BOTH) m.limb([side * 0.36, 0.16, 0], [side * 0.42, 0.16, 0], 0.115, 0.1);
  },
  /** horns of a ram */
  ram: (m: Model, look: Look) => {
    m.part(look.horn ?? "horn", 0.012);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.26, 0.34, 0.05],
          [side * 0.54, 0.42, -0.05],
          [side * 0.68, 0.14, 0.02],
          [side * 0.56, -0.12, 0.14],
          [side * 0.42, 0.0, 0.26],
          [side * 0.5, 0.12, 0.3],
        ],
        [0.12, 0.12, 0.105, 0.08, 0.05, 0.006],
        18,
      );
    }
  },
  wings: (m: Model, look: Look) => {
    m.part(look.wing ?? look.trim, 0.006);
    for (const side of BOTH) {
      for (let feather = 0; feather < 5; feather++) {
        const high = 0.84 - 0.15 * feather;
        m.leaf(
          [side * 0.37, 0.04 - 0.02 * feather, 0.08],
          [side * (0.5 + 0.05 * feather), high, -0.16 - 0.03 * feather],
          0.075,
          { thick: 0.022, face: [side * 0.5, 0, 1] },
        );
      }
      m.ball([side * 0.39, 0.03, 0.08], 0.08);
    }
  },
  spikes: (m: Model, look: Look) => {
    m.part(look.trim, 0.01);
    for (let spike = -2; spike <= 2; spike++) {
      const angle = spike * 0.52;
      const [x, y] = [Math.sin(angle), Math.cos(angle)];
      const far = 0.85 - 0.06 * Math.abs(spike);
      m.limb([x * 0.36, 0.08 + y * 0.38, 0], [x * far, 0.1 + y * far, 0], 0.07, 0.004);
    }
  },
  crown: (m: Model, look: Look) => {
    m.part(look.trim, 0.012).ring([0, 0.2, 0], 0.4, 0.045);
    for (let point = 0; point < 9; point++) {
      const angle = (point / 9) * 2 * Math.PI;
      m.limb(around(angle, 0.41, 0.22), around(angle, 0.5, point % 2 ? 0.52 : 0.62), 0.055, 0.004);
    }
  },
  fin: (m: Model, look: Look) => {
    m.part(look.trim, 0.004).plate(
      [0, 0.1, -0.04],
      [
        [-0.42, 0.06],
        [-0.5, 0.3],
        [-0.34, 0.44],
        [-0.3, 0.68],
        [-0.06, 0.62],
        [0.12, 0.82],
        [0.3, 0.56],
        [0.62, 0.54],
        [0.56, 0.2],
        [0.74, -0.04],
        [0.4, -0.1],
      ],
      { thick: 0.05, bevel: 0.18, turn: [0, Math.PI / 2, 0] },
    );
  },
  /** a dragon's swept horns */
  swept: (m: Model, look: Look) => {
    m.part(look.horn ?? "horn", 0.015);
    for (const side of BOTH) {
      for (const [x, y, long] of [
        [0.2, 0.38, 0.62],
        [0.34, 0.2, 0.5],
        [0.38, 0, 0.36],
      ]) {
        m.tube(
          [
            [side * x, y, 0.06],
            [side * (x + long * 0.45), y + long * 0.3, -0.1],
            [side * (x + long * 0.62), y + long * 0.85, -0.2],
          ],
          [0.085, 0.06, 0.004],
          8,
        );
      }
    }
  },
  flames: (m: Model) => {
    m.fire("ember", { wild: 1.1, glow: 0.5 });
    for (let tongue = -4; tongue <= 4; tongue++) {
      const angle = tongue * 0.33;
      const at = (far: number): Vector => [Math.sin(angle) * far, 0.08 + Math.cos(angle) * far, -0.02];
      m.flame([at(0.36), at(0.56), at(tongue % 2 ? 0.74 : 0.94)], [0.13, 0.11, 0.006]);
    }
  },
  halo: (m: Model) => {
    m.part({ is: "glow", colour: "#ffe9a0", glow: 1 }, 0.002).ring([0, 0.3, -0.3], 0.52, 0.032, {
      turn: [Math.PI / 2, 0, 0],
    });
  },
} satisfies Record<string, Part>;

export function helm(
  m: Model,
  look: Look,
  {
    skull = "round" as keyof typeof SKULLS,
    face = "slit" as keyof typeof FACES,
    crest = "none" as keyof typeof CRESTS,
    crests = [] as (keyof typeof CRESTS)[],
    /** a rim above the brow, as wide as this */
    brim = 0,
    band = true,
    ridge = false,
    gem = false,
    /** eyes that burn inside */
    eyes = null as Paint | null,
    nose = false,
    rivets = 0,
  } = {},
) {
  m.part(look.metal, 0.05);
  SKULLS[skull](m);
  FACES[face](m);
  if (face !== "open") {
    m.part("void", 0.01).blob([0, 0.0, 0], [0.33, 0.38, 0.34]).cone([0, -0.25, 0], 0.17, 0.25, 0.32);
  }
  const brow = face === "open" ? -0.03 : 0.14;
  m.part(look.trim, 0.012);
  if (band) m.ring([0, brow, 0], 0.405, 0.034, { turn: [0.06, 0, 0] });
  if (brim) m.cone([0, brow - 0.02, 0], 0.016, 0.4 + brim, 0.39, { round: 0.016 });
  if (ridge) {
    m.tube(
      [
        [0, brow, 0.42],
        [0, 0.38, 0.32],
        [0, 0.52, 0],
        [0, 0.38, -0.32],
      ],
      0.042,
      10,
    );
  }
  if (nose) m.limb([0, brow, 0.42], [0, brow - 0.22, 0.46], 0.035, 0.05);
  for (let rivet = 0; rivet < rivets; rivet++) {
    m.ball(around((rivet / rivets) * 2 * Math.PI, 0.43, brow), 0.03);
  }
  if (gem)
    m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.002).blob(
      [0, brow + 0.03, 0.44],
      [0.06, 0.08, 0.04],
    );
  if (eyes) {
    m.part(eyes, 0.01);
    for (const side of BOTH) m.blob([side * 0.14, 0, 0.34], [0.06, 0.03, 0.03], { turn: [0, 0, side * 0.2] });
  }
  for (const one of [crest, ...crests]) CRESTS[one](m, look);
}
