// Axes, maces, hammers and pole arms for the bag: bolder heads than figures carry. The hand would be at the origin.

import type { Paint } from "../../sculptor/materials";
import { BOTH, curveThrough, times, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import type { Outline } from "../weapons";
import { type Aspect, aspect } from "./aspects";
import { type Blade, bareBlade } from "./blades";

const mirrored = (outline: Outline): Outline => outline.map(([x, y]) => [-x, y]);

/** Axe blades to the left of the shaft, from the upper root round to the lower one. */
const EDGES: Record<string, Outline> = {
  /** a bearded axe */
  bearded: [
    [0, 0.09],
    [-0.16, 0.12],
    [-0.36, 0.24],
    [-0.41, 0.06],
    [-0.4, -0.14],
    [-0.32, -0.34],
    [-0.24, -0.14],
    [-0.12, -0.08],
    [0, -0.08],
  ],
  broad: [
    [0, 0.1],
    [-0.14, 0.14],
    [-0.28, 0.34],
    [-0.4, 0.22],
    [-0.45, 0],
    [-0.4, -0.22],
    [-0.28, -0.34],
    [-0.14, -0.14],
    [0, -0.1],
  ],
  hatchet: [
    [0, 0.08],
    [-0.18, 0.1],
    [-0.34, 0.18],
    [-0.37, 0.02],
    [-0.34, -0.18],
    [-0.16, -0.08],
    [0, -0.07],
  ],
  moon: [
    [0, 0.07],
    [-0.18, 0.08],
    [-0.2, 0.28],
    [-0.08, 0.52],
    [-0.34, 0.4],
    [-0.48, 0.14],
    [-0.48, -0.14],
    [-0.34, -0.4],
    [-0.08, -0.52],
    [-0.2, -0.28],
    [-0.18, -0.08],
    [0, -0.07],
  ],
  jagged: [
    [0, 0.1],
    [-0.14, 0.12],
    [-0.22, 0.4],
    [-0.36, 0.24],
    [-0.47, 0.26],
    [-0.42, 0.04],
    [-0.52, -0.08],
    [-0.38, -0.18],
    [-0.36, -0.36],
    [-0.2, -0.2],
    [-0.12, -0.1],
    [0, -0.1],
  ],
  winged: [
    [0, 0.1],
    [-0.12, 0.12],
    [-0.34, 0.5],
    [-0.38, 0.3],
    [-0.5, 0.28],
    [-0.46, 0.1],
    [-0.52, -0.04],
    [-0.4, -0.12],
    [-0.3, -0.32],
    [-0.14, -0.12],
    [0, -0.1],
  ],
};

const haft = (m: Model, look: Look, low: number, high: number, thick = 0.036) => {
  m.part(look.shaft ?? "wood", 0.004).limb([0, low, 0], [0, high, 0], thick);
  m.part(look.leather, 0.002);
  for (let turn = 0; turn < 6; turn++)
    m.ring([0, low + 0.08 + turn * 0.045, 0], thick * 0.95, 0.012, { turn: [0, 0, 0.3] });
  m.part(look.trim, 0.01).ball([0, low, 0], thick * 1.45);
};

export function battleaxe(
  m: Model,
  look: Look,
  {
    edge = "bearded" as keyof typeof EDGES,
    other = "none" as keyof typeof EDGES | "none" | "spike" | "hammer",
    length = 0.66,
    size = 1,
    top = "none" as "none" | "spike" | "knob" | "skull",
    inlay = null as Paint | null,
    element = null as Aspect | null,
  } = {},
) {
  haft(m, look, -0.42, length + 0.1 * size);
  m.place([0, length, 0], [], size, () => {
    const head = (outline: Outline) => {
      m.part(look.blade ?? "steel", 0.002).plate([0, 0, 0], outline, { thick: 0.055, bevel: 0.16 });
      if (!inlay) return;
      const inner = outline.map(([x, y]): [number, number] => [x * 0.72, y * 0.62]);
      m.part(inlay, 0.002).plate([0, 0, 0], inner, { thick: 0.066, bevel: 0.09 });
    };
    head(EDGES[edge]);
    if (other === "spike") m.part(look.blade ?? "steel", 0.01).limb([0, 0, 0], [0.3, -0.03, 0], 0.07, 0.005);
    else if (other === "hammer") {
      m.part(look.blade ?? "steel", 0.01)
        .box([0.13, 0, 0], [0.1, 0.07, 0.07])
        .box([0.24, 0, 0], [0.035, 0.1, 0.09]);
    } else if (other !== "none") head(mirrored(EDGES[other]));
    m.part(look.trim, 0.01).box([0, 0, 0], [0.06, 0.13, 0.065], { round: 0.02 });
    m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.002).blob([0, 0, 0.07], [0.036, 0.05, 0.025]);
    if (top === "spike") m.part(look.blade ?? "steel", 0.01).limb([0, 0.1, 0], [0, 0.42, 0], 0.055, 0.004);
    if (top === "knob") m.part(look.trim, 0.01).ball([0, 0.18, 0], 0.07);
    if (top === "skull") skull(m, [0, 0.2, 0.02], 0.13);
    if (element)
      aspect(
        m,
        element,
        [
          [-0.2, -0.3, 0.02],
          [-0.36, 0, 0.02],
          [-0.2, 0.34, 0.02],
        ],
        0.11,
      );
  });
}

export function skull(m: Model, at: Vector, size: number, bone: Paint = "bone") {
  m.place(at, [], size, () => {
    m.part(bone, 0.12)
      .blob([0, 0.2, 0], [0.85, 0.8, 0.85])
      .box([0, -0.65, 0.25], [0.42, 0.34, 0.4], { round: 0.15 });
    for (const side of BOTH) m.ball([side * 0.38, 0.02, 0.8], 0.27, { carve: true, melt: 0.05 });
    m.blob([0, -0.32, 0.8], [0.1, 0.16, 0.2], { carve: true, melt: 0.05 });
    m.part("void", 0.02).blob([0, 0.05, 0.1], [0.7, 0.5, 0.6]);
  });
}

const HEADS = {
  /** blades around a core */
  flanges: (m: Model, look: Look) => {
    m.part(look.blade ?? "steel", 0.004);
    const flange: Outline = [
      [0, 0.24],
      [0.12, 0.2],
      [0.27, 0.03],
      [0.2, -0.1],
      [0.08, -0.22],
      [0, -0.24],
    ];
    for (let turn = 0; turn < 7; turn++) {
      m.plate([0, 0, 0], flange, { thick: 0.035, bevel: 0.06, turn: [0, (turn / 7) * 2 * Math.PI + 0.2, 0] });
    }
    m.part(look.trim, 0.01).ball([0, 0.25, 0], 0.075).cone([0, -0.23, 0], 0.03, 0.06, 0.085);
  },
  /** a ball with thorns */
  thorns: (m: Model, look: Look) => {
    m.part(look.blade ?? "steel", 0.02).ball([0, 0, 0], 0.2);
    m.part(look.trim, 0.005);
    for (let spike = 0; spike < 16; spike++) {
      const y = 1 - (spike + 0.5) / 8;
      const flat = Math.sqrt(1 - y * y);
      const way: Vector = [Math.cos(spike * 2.4) * flat, y, Math.sin(spike * 2.4) * flat];
      m.limb(times(way, 0.17), times(way, 0.33), 0.05, 0.004);
    }
  },
  knots: (m: Model, look: Look) => {
    m.part(look.blade ?? { is: "bark", relief: 0.02 }, 0.001).tube(
      [
        [0, -0.34, 0],
        [0.01, -0.1, 0],
        [-0.01, 0.2, 0],
      ],
      [0.06, 0.14, 0.19],
      8,
    );
    for (const [x, y] of [
      [0.14, 0.02],
      [-0.15, 0.14],
      [0.08, 0.26],
    ]) {
      m.ball([x, y, 0.06], 0.08);
    }
    m.part(look.trim, 0.006);
    for (const [x, y, side] of [
      [0.14, 0.12, 1],
      [-0.14, 0.0, -1],
      [0.1, -0.1, 1],
      [-0.12, 0.24, -1],
    ]) {
      m.limb([x, y, 0.05], [x + side * 0.14, y + 0.04, 0.08], 0.036, 0.004);
    }
    m.ring([0, -0.12, 0], 0.13, 0.024);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.blade ?? "gold", 0.01).ball([0, 0, 0], 0.15);
    for (let ray = 0; ray < 12; ray++) {
      const angle = (ray / 12) * 2 * Math.PI;
      const at = (far: number): Vector => [Math.sin(angle) * far, Math.cos(angle) * far, 0];
      m.limb(at(0.12), at(ray % 2 ? 0.26 : 0.36), 0.05, 0.004);
    }
    m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.002).blob([0, 0, 0.1], [0.1, 0.1, 0.08]);
  },
  star: (m: Model, look: Look) => {
    m.part({ is: "gem", colour: look.glow, glow: 0.5 }, 0.002);
    for (const turn of [0, 0.5]) {
      m.box([0, 0, 0], [0.19, 0.19, 0.19], { round: 0.01, turn: [0.6 + turn, 0.6 + turn * 2, turn] });
    }
    m.part(look.trim, 0.001);
    for (const side of BOTH) {
      m.tube(
        [
          [0, -0.28, 0],
          [side * 0.26, -0.16, 0],
          [side * 0.3, 0.1, 0],
          [side * 0.16, 0.32, 0],
        ],
        [0.05, 0.04, 0.035, 0.004],
        10,
      );
    }
  },
  skull: (m: Model, look: Look) => {
    skull(m, [0, 0.04, 0], 0.24, look.bone ?? "bone");
    m.part(look.horn ?? "horn", 0.01);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.16, 0.14, 0],
          [side * 0.36, 0.2, 0],
          [side * 0.36, 0.42, 0.04],
        ],
        [0.06, 0.05, 0.004],
        8,
      );
    }
    m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.002);
    for (const side of BOTH) m.ball([side * 0.09, 0.05, 0.2], 0.038);
  },
  hammer: (m: Model, look: Look) => {
    m.part(look.blade ?? "steel", 0.006).box([0, 0, 0], [0.2, 0.12, 0.12], { round: 0.02 });
    for (const side of BOTH) m.box([side * 0.27, 0, 0], [0.08, 0.17, 0.16], { round: 0.035 });
    m.part(look.trim, 0.004);
    for (const side of BOTH) m.box([side * 0.17, 0, 0], [0.02, 0.145, 0.14], { round: 0.01 });
    m.box([0, 0, 0], [0.055, 0.15, 0.135], { round: 0.02 });
    m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.002).ball([0, 0, 0.13], 0.05);
  },
  /** a hammer with a beak */
  pick: (m: Model, look: Look) => {
    m.part(look.blade ?? "steel", 0.01)
      .box([0.1, 0, 0], [0.14, 0.11, 0.11], { round: 0.02 })
      .box([0.26, 0, 0], [0.05, 0.16, 0.15], { round: 0.03 });
    m.tube(
      [
        [0, 0.02, 0],
        [-0.24, 0.03, 0],
        [-0.5, -0.14, 0],
      ],
      [0.12, 0.1, 0.005],
      9,
    ).limb([0, 0.05, 0], [0, 0.34, 0], 0.06, 0.004);
    m.part(look.trim, 0.004).box([0, 0, 0], [0.07, 0.15, 0.13], { round: 0.02 });
    m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.002).ball([0, 0, 0.13], 0.05);
  },
  /** a block of stone in a cage of metal */
  maul: (m: Model, look: Look) => {
    m.part(look.blade ?? { is: "stone", relief: 0.012 }, 0.01).box([0, 0, 0], [0.34, 0.2, 0.2], {
      round: 0.04,
    });
    m.part(look.trim, 0.008);
    for (const x of [-0.26, 0, 0.26]) m.box([x, 0, 0], [0.036, 0.215, 0.215], { round: 0.02 });
    for (const side of BOTH) {
      for (const z of BOTH) m.limb([side * 0.36, 0.1 * z, 0.12], [side * 0.47, 0.1 * z, 0.12], 0.05, 0.004);
    }
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
    for (const side of BOTH) {
      const x = side * 0.13;
      m.limb([x - 0.06, -0.08, 0.21], [x, 0.1, 0.21], 0.016).limb(
        [x + 0.06, -0.08, 0.21],
        [x, 0.1, 0.21],
        0.016,
      );
      m.limb([x - 0.06, -0.08, 0.21], [x + 0.06, -0.08, 0.21], 0.016);
    }
  },
};

export function cudgel(
  m: Model,
  look: Look,
  { head = "flanges" as keyof typeof HEADS, length = 0.62, size = 1, element = null as Aspect | null } = {},
) {
  haft(m, look, -0.36, length - 0.1 * size, 0.04);
  m.place([0, length, 0], [], size, () => {
    HEADS[head](m, look);
    if (element)
      aspect(
        m,
        element,
        [
          [0, -0.3, 0.03],
          [0, 0, 0.03],
          [0, 0.3, 0.03],
        ],
        0.115,
      );
  });
}

const POINTS: Record<string, Partial<Blade>> = {
  glaive: {
    length: 0.72,
    bend: 0.14,
    edge: [
      [0, 0.05],
      [0.12, 0.07, 0.05],
      [0.16, 0.15, 0.05],
      [0.3, 0.13, 0.06],
      [0.68, 0.17, 0.07],
      [1, 0],
    ],
  },
  pike: {
    length: 0.62,
    edge: [
      [0, 0.04],
      [0.16, 0.12],
      [0.3, 0.07],
      [1, 0],
    ],
  },
  halberd: {
    length: 0.5,
    edge: [
      [0, 0.05],
      [0.3, 0.05],
      [0.4, 0.075],
      [1, 0],
    ],
  },
};

export function polearm(m: Model, look: Look, { head = "glaive" as keyof typeof POINTS, low = -0.62 } = {}) {
  haft(m, look, low, 0.08, 0.036);
  if (head === "halberd") {
    m.place([0, 0.06, 0], [], 0.95, () => {
      m.part(look.blade ?? "steel", 0.002).plate([0, 0, 0], EDGES.bearded, { thick: 0.05, bevel: 0.16 });
      m.tube(
        [
          [0, 0, 0],
          [0.2, 0.03, 0],
          [0.34, -0.12, 0],
        ],
        [0.07, 0.055, 0.004],
        7,
      );
    });
  }
  m.place([0, 0.06, 0], [], 1, () =>
    bareBlade(m, look, { core: "steel #c9d4e6", coreWide: 0.3, ...POINTS[head] }),
  );
  m.part(look.trim, 0.01).cone([0, 0.05, 0], 0.06, 0.045, 0.07, { round: 0.012 });
  for (const side of BOTH) m.limb([0, 0.02, 0], [side * 0.14, 0.08, 0], 0.034, 0.005);
  m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.002).blob([0, 0.06, 0.07], [0.034, 0.045, 0.025]);
  if (head !== "pike") return;
  m.part({ is: "fur", colour: look.accent, scale: 12 }, 0.02);
  for (let lock = 0; lock < 7; lock++) {
    const angle = lock * 0.9;
    m.tube(
      [
        [0, -0.03, 0],
        [Math.sin(angle) * 0.13, -0.1, Math.cos(angle) * 0.1],
        [Math.sin(angle) * 0.12, -0.27, 0.05],
      ],
      [0.03, 0.045, 0.005],
      5,
    );
  }
}

const HOOKS: Record<string, Outline> = {
  /** a reaper's */
  scythe: [
    [0.06, -0.06],
    [0.07, 0.1],
    [-0.16, 0.17],
    [-0.42, 0.12],
    [-0.66, -0.06],
    [-0.84, -0.36],
    [-0.58, -0.14],
    [-0.34, -0.04],
    [-0.14, -0.03],
  ],
  /** for the last harvest */
  sickle: [
    [0.05, -0.02],
    [0.2, 0.2],
    [0.2, 0.46],
    [0.04, 0.7],
    [-0.26, 0.82],
    [-0.58, 0.72],
    [-0.3, 0.66],
    [-0.1, 0.52],
    [-0.02, 0.34],
    [-0.06, 0.16],
    [-0.14, 0.04],
  ],
};

/** The backs of the hooks. */
const RIDGES: Record<string, Vector[]> = {
  scythe: [
    [0, 0.03, 0],
    [-0.2, 0.11, 0],
    [-0.5, 0.02, 0],
    [-0.78, -0.28, 0],
  ],
  sickle: [
    [0.05, 0.06, 0],
    [0.15, 0.3, 0],
    [0.06, 0.6, 0],
    [-0.24, 0.77, 0],
    [-0.52, 0.72, 0],
  ],
};

/** A scythe or a sickle. */
export function reaper(
  m: Model,
  look: Look,
  {
    hook = "sickle" as keyof typeof HOOKS,
    low = -0.32,
    high = 0,
    /** a raised back, set with stones */
    ridge = null as Paint | null,
    wings = false,
    element = null as Aspect | null,
  } = {},
) {
  haft(m, look, low, high);
  if (wings) {
    m.part(look.wing ?? look.trim, 0.004);
    for (const side of BOTH) {
      for (let feather = 0; feather < 4; feather++) {
        m.leaf(
          [0, high - 0.04, 0.05],
          [side * (0.36 - feather * 0.04), high + 0.16 - feather * 0.16, 0.03],
          0.05,
          { thick: 0.016 },
        );
      }
    }
  }
  m.place([0, high, 0], [], 1, () => {
    const outline = HOOKS[hook];
    m.part(look.blade ?? "steel", 0.002).plate([0, 0, 0], outline, { thick: 0.04, bevel: 0.09 });
    const edge = RIDGES[hook];
    if (ridge) {
      m.part(ridge, 0.001).tube(edge, [0.045, 0.036, 0.008], 14);
      m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.002);
      for (const [x, y] of curveThrough(edge, 5).slice(1, 4)) m.ball([x, y, 0.045], 0.036);
    }
    m.part(look.trim, 0.01).ball([0, 0, 0], 0.085).limb([0, 0, 0], [0.16, 0.06, 0], 0.05, 0.005);
    m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.002).blob([0, 0, 0.08], [0.045, 0.045, 0.03]);
    if (element) aspect(m, element, edge, 0.09);
  });
}

/** A weight on a chain. */
export function flail(
  m: Model,
  look: Look,
  { balls = 1, head = "thorns" as keyof typeof HEADS, element = null as Aspect | null } = {},
) {
  haft(m, look, -0.45, 0.36, 0.04);
  m.part(look.trim, 0.01)
    .cone([0, 0.38, 0], 0.04, 0.05, 0.06)
    .ring([0, 0.46, 0], 0.04, 0.016, { turn: [Math.PI / 2, 0, 0] });
  for (let ball = 0; ball < balls; ball++) {
    const end: Vector = [0.52 - ball * 0.36, 0.06 + ball * 0.5, ball * -0.1];
    const chain = curveThrough(
      [
        [0, 0.46, 0],
        [0.2 - ball * 0.1, 0.62 + ball * 0.04, 0],
        [0.45 - ball * 0.3, 0.42 + ball * 0.28, 0],
        end,
      ],
      9,
    );
    m.part("steel", 0.002);
    for (const [link, at] of chain.slice(1, -1).entries()) {
      m.ring(at, 0.032, 0.013, { turn: link % 2 ? [Math.PI / 2, 0, 0] : [0, 0.4, 0.6] });
    }
    m.place(end, [0, 0, 0.4], balls > 1 ? 0.66 : 0.85, () => {
      HEADS[head](m, look);
      if (element)
        aspect(
          m,
          element,
          [
            [0, -0.2, 0],
            [0, 0, 0],
            [0, 0.2, 0],
          ],
          0.15,
        );
    });
  }
}

/** A lash in the air: leather, chain or fire. */
export function lash(m: Model, look: Look, { fire = false, barbs = 0 } = {}) {
  haft(m, look, -0.42, -0.02, 0.05);
  const path: Vector[] = [
    [0, 0, 0],
    [-0.14, 0.32, 0],
    [0.02, 0.66, 0],
    [0.36, 0.6, 0.04],
    [0.4, 0.28, 0.06],
    [0.14, 0.2, 0.08],
    [0.12, 0.44, 0.1],
    [0.34, 0.9, 0.06],
  ];
  m.part(look.whip ?? look.leather, 0.001).tube(path, [0.055, 0.05, 0.046, 0.04, 0.032, 0.024, 0.006], 40);
  m.part(look.trim, 0.006);
  for (const at of curveThrough(path, barbs + 1).slice(1, -1)) {
    m.limb(at, [at[0] - 0.07, at[1] + 0.06, at[2] + 0.02], 0.034, 0.003).limb(
      at,
      [at[0] + 0.06, at[1] - 0.06, at[2] + 0.02],
      0.03,
      0.003,
    );
  }
  if (!fire) return;
  m.fire("ember", { wild: 1.1, glow: 0.5 });
  for (const [index, [x, y, z]] of curveThrough(path, 17).entries()) {
    const out = index % 2 ? 0.1 : -0.06;
    m.flame(
      [
        [x, y, z - 0.03],
        [x + out, y + 0.08, z - 0.03],
        [x + out * 0.6 - 0.06, y + 0.22, z - 0.03],
      ],
      [0.085, 0.06, 0.006],
    );
  }
}

/** The sign of life with a sharp edge. */
export function ankh(m: Model, look: Look) {
  haft(m, look, -0.6, 0.1, 0.042);
  m.part(look.blade ?? "gold", 0.001);
  m.tube(
    [
      [0, 0.16, 0],
      [-0.22, 0.4, 0],
      [-0.2, 0.66, 0],
      [0, 0.78, 0],
      [0.2, 0.66, 0],
      [0.22, 0.4, 0],
      [0, 0.16, 0],
    ],
    0.062,
    26,
  );
  for (const side of BOTH) {
    m.plate(
      [side * 0.04, 0.12, 0],
      [
        [0, 0.05],
        [side * 0.3, 0.12],
        [side * 0.36, 0],
        [side * 0.3, -0.12],
        [0, -0.05],
      ],
      { thick: 0.05, bevel: 0.08 },
    );
  }
  m.limb([0, 0.12, 0], [0, -0.08, 0], 0.07, 0.05);
  m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.002)
    .blob([0, 0.13, 0.06], [0.06, 0.06, 0.04])
    .ball([0, 0.46, 0], 0.085);
  m.part("steel #d4e0f4", 0.002);
  for (const side of BOTH) m.leaf([side * 0.24, 0.36, 0], [side * 0.26, 0.76, 0], 0.05, { thick: 0.014 });
}

/** An arm of something that still lives. */
export function tentacle(m: Model, look: Look) {
  haft(m, look, -0.4, 0, 0.05);
  const path: Vector[] = [
    [0, 0, 0],
    [0.12, 0.24, 0],
    [-0.06, 0.5, 0],
    [0.08, 0.8, 0],
    [0.36, 0.82, 0],
    [0.4, 0.6, 0.03],
    [0.24, 0.56, 0.05],
  ];
  m.part({ is: "hide", colour: "#7a3a8a", top: "#b060b0", shine: 0.9, polish: 30 }, 0.001).tube(
    path,
    [0.13, 0.13, 0.12, 0.1, 0.08, 0.05, 0.01],
    30,
  );
  m.part({ is: "skin", colour: "#f0b0c8", shine: 0.7 }, 0.003);
  for (const [index, [x, y, z]] of curveThrough(path, 15).slice(1, -2).entries()) {
    const size = 0.046 - index * 0.0022;
    m.ring([x - 0.02, y - 0.02, z + 0.125 - index * 0.007], size, size * 0.42, {
      turn: [Math.PI / 2, 0, 0],
    });
  }
  m.part(look.trim, 0.01);
  for (let claw = 0; claw < 5; claw++) {
    const angle = (claw - 2) * 0.7;
    m.tube(
      [
        [Math.sin(angle) * 0.1, -0.02, Math.cos(angle) * 0.1],
        [Math.sin(angle) * 0.17, 0.1, Math.cos(angle) * 0.16],
        [Math.sin(angle) * 0.13, 0.22, Math.cos(angle) * 0.14],
      ],
      [0.045, 0.036, 0.004],
      6,
    );
  }
}
