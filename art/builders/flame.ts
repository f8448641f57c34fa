// Living fire: wisps, flames and the elementals that rise from them. Almost nothing here is sculpted.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, facing, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

const FLAME = {
  kind: "flame",
  colours: "ember" as FireColours,
  eyes: "#fff8d0",
  arms: false,
  core: null as Paint | null,
  sparks: 8,
  tall: 1.25,
  seed: 3,
};

/** Slanted eyes and a crooked grin: solid, so that the fire does not cover them. */
function face(m: Model, eyes: string) {
  m.place([-0.32, 0.5, 0.24], facing([0, 1, 0], [-0.86, 0, 0.5]), 1, () => {
    m.part({ is: "void", colour: "#2a0608" }, 0.004);
    for (const side of BOTH) {
      const eye: [number, number][] = [
        [0.03, -0.05],
        [0.1, -0.055],
        [0.19, 0.02],
        [0.2, 0.1],
        [0.1, 0.035],
      ];
      m.plate(
        [0, 0.1, 0],
        eye.map(([x, y]): [number, number] => [x * side, y]),
        { thick: 0.02, bevel: 0.03 },
      );
    }
    const grin: [number, number][] = [
      [-0.17, 0.03],
      [-0.1, -0.03],
      [-0.05, 0.0],
      [0, -0.045],
      [0.05, 0.0],
      [0.1, -0.03],
      [0.17, 0.03],
      [0.1, -0.1],
      [0, -0.13],
      [-0.1, -0.1],
    ];
    m.plate([0, -0.08, 0], grin, { thick: 0.02, bevel: 0.03 });
    m.part({ is: "glow", colour: eyes, glow: 1.6 }, 0.002);
    for (const side of BOTH) m.blob([side * 0.12, 0.085, 0.03], [0.026, 0.018, 0.01]);
  });
}

/** Two large calm eyes. */
function calmFace(m: Model, eyes: string) {
  m.place([-0.26, 0.66, 0.3], facing([0, 1, 0], [-0.86, 0, 0.5]), 1, () => {
    for (const side of BOTH) {
      m.part({ is: "void", colour: "#4a2a08" }, 0.002).blob([side * 0.1, 0, 0], [0.05, 0.085, 0.03]);
      m.part({ is: "glow", colour: eyes, glow: 1.6 }, 0.002).ball([side * 0.1 - 0.012, 0.032, 0.03], 0.019);
    }
  });
}

/** A ball of light with a tail. */
function wisp(m: Model, colours: FireColours) {
  m.fire(colours, { wild: 0.9, glow: 0.4, bright: 1.15 });
  m.flame(
    [
      [0, 0.62, 0],
      [0, 0.64, 0],
    ],
    [0.3, 0.3],
  );
  m.flame(
    [
      [0.06, 0.5, 0],
      [0.2, 0.24, 0.06],
      [0.06, 0.1, 0.12],
      [0.2, 0.0, 0.16],
    ],
    [0.2, 0.12, 0.07, 0.01],
  );
  for (const [x, z, high] of [
    [0.1, 0.1, 1.1],
    [0.16, -0.12, 1.0],
    [0.26, 0.02, 0.94],
  ]) {
    m.flame(
      [
        [x * 0.6, 0.72, z],
        [x, 0.9, z],
        [x * 1.9, high, z * 1.4],
      ],
      [0.14, 0.09, 0.01],
    );
  }
}

function body(m: Model, colours: FireColours, tall: number, arms: boolean) {
  m.fire(colours, { wild: 1.15, glow: 0.35, bright: 1.15 });
  m.flame(
    [
      [0, 0.14, 0],
      [0, 0.4, 0],
      [0.03, 0.72, 0],
      [0.12, tall, 0],
    ],
    [0.14, 0.27, 0.2, 0.02],
  );
  for (let tongue = 0; tongue < 11; tongue++) {
    const angle = tongue * 2.4;
    const [x, z] = [Math.cos(angle) * 0.2, Math.sin(angle) * 0.24];
    const high = tall * m.some(0.5, 0.88);
    m.flame(
      [
        [x, 0.26, z],
        [x * 1.7, high * 0.6, z * 1.5],
        [x * 1.1 + 0.14, high, z * 1.3],
      ],
      [0.1, 0.1, 0.01],
    );
  }
  if (!arms) return;
  for (const side of BOTH) {
    m.flame(
      [
        [0, 0.55, side * 0.22],
        [-0.2, 0.5, side * 0.52],
        [-0.42, 0.76, side * 0.6],
        [-0.4, 1.02, side * 0.54],
      ],
      [0.13, 0.12, 0.11, 0.01],
    );
    m.flame(
      [
        [-0.38, 0.72, side * 0.6],
        [-0.5, 0.84, side * 0.66],
        [-0.52, 0.96, side * 0.72],
      ],
      [0.09, 0.07, 0.01],
    );
  }
}

export function flame(given: Partial<typeof FLAME>) {
  const { kind, colours, eyes, arms, core, sparks, tall, seed } = { ...FLAME, ...given };
  const m = new Model(seed);
  if (kind === "wisp") {
    calmFace(m, eyes);
    wisp(m, colours);
  } else {
    face(m, eyes);
    body(m, colours, tall, arms);
  }
  if (core) {
    m.part(core, 0.02);
    for (let stone = 0; stone < 11; stone++) {
      const angle = stone * 2.4;
      const far = 0.2 + 0.02 * stone;
      m.box([Math.cos(angle) * far, 0.08 + 0.03 * (stone % 4), Math.sin(angle) * far], [0.09, 0.06, 0.08], {
        round: 0.02,
        turn: [angle, angle, 0],
      });
    }
  }
  m.fire(colours, { wild: 0.2, glow: 0.5, bright: 1.3 });
  for (let spark = 0; spark < sparks; spark++) {
    const angle = spark * 2.4;
    const at: Vector = [
      Math.cos(angle) * 0.3,
      0.3 + (spark / sparks) * tall * 0.8,
      Math.sin(angle) * m.some(0.42, 0.62),
    ];
    m.flame([at, plus(at, [0, 0.05, 0])], [m.some(0.016, 0.03), 0.006]);
  }
  return m;
}
