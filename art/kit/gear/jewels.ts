// Rings and amulets for the bag, around the origin, looking to the player (+z).

import { BOTH, type Vector } from "../../sculptor/maths";
import type { FireColours, Model } from "../../sculptor/model";
import type { Look } from "../look";
import { skull } from "./hafted";
import { at, FLAT, round, star, stone } from "./rounds";

/** Cut stones, their foot at the origin, about 0.3 high. */
const CUTS = {
  brilliant: (m: Model, look: Look) => {
    m.part(stone(look, 0.5), 0.002)
      .cone([0, 0.1, 0], 0.06, 0.1, 0.21, { round: 0.004 })
      .cone([0, 0.2, 0], 0.045, 0.21, 0.11, { round: 0.004 });
  },
  drop: (m: Model, look: Look) => {
    m.part(stone(look, 0.5), 0.01).ball([0, 0.12, 0], 0.15).limb([0, 0.14, 0], [0, 0.38, 0], 0.12, 0.006);
  },
  square: (m: Model, look: Look) => {
    m.part(stone(look, 0.5), 0.002)
      .box([0, 0.13, 0], [0.19, 0.12, 0.17], { round: 0.004 })
      .box([0, 0.23, 0], [0.13, 0.05, 0.12], { round: 0.004 });
  },
  shards: (m: Model, look: Look) => {
    m.part(stone(look, 0.5), 0.002);
    for (const [x, tall, lean] of [
      [0, 0.44, 0],
      [-0.1, 0.32, 0.4],
      [0.1, 0.34, -0.42],
    ]) {
      m.place([x, 0, 0], [0, x * 3, lean], 1, () => {
        for (const turn of [0, 1.05, 2.1])
          m.plate(
            [0, 0, 0],
            [
              [-0.06, 0],
              [-0.075, tall * 0.6],
              [0, tall],
              [0.075, tall * 0.6],
              [0.06, 0],
            ],
            { thick: 0.05, bevel: 0.08, turn: [0, turn, 0] },
          );
      });
    }
  },
  pearl: (m: Model) => {
    m.part({ is: "marble", colour: "#f4f0ea", top: "#ffffff", shine: 1.4, polish: 50 }, 0.002).ball(
      [0, 0.15, 0],
      0.18,
    );
  },
  eye: (m: Model, look: Look) => {
    m.part(stone(look, 0.9), 0.004).blob([0, 0.14, 0], [0.23, 0.15, 0.15]);
    m.part("void", 0.002).blob([0, 0.14, 0.13], [0.03, 0.12, 0.03]);
  },
  skull: (m: Model, look: Look) => {
    skull(m, [0, 0.17, 0], 0.19, look.bone ?? "bone");
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.002);
    for (const side of BOTH) m.ball([side * 0.072, 0.175, 0.145], 0.032);
  },
  moon: (m: Model, look: Look) => {
    m.part(stone(look, 0.9), 0.004)
      .blob([0, 0.2, 0], [0.22, 0.22, 0.07])
      .blob([0.07, 0.26, 0], [0.18, 0.18, 0.3], { carve: true, melt: 0.004 });
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.004);
    for (const [index, angle] of round(12).entries()) {
      const [x, y] = at(angle, 1);
      m.limb(
        [x * 0.1, 0.2 + y * 0.1, 0],
        [x * (index % 2 ? 0.24 : 0.32), 0.2 + y * (index % 2 ? 0.24 : 0.32), 0],
        0.04,
        0.004,
      );
    }
    m.part(stone(look, 1), 0.002).blob([0, 0.2, 0.02], [0.14, 0.14, 0.1]);
  },
  star: (m: Model, look: Look) => {
    m.part(stone(look, 0.8), 0.002).plate([0, 0.24, 0], star(0.1, 0.18, 0.32), { thick: 0.1, bevel: 0.12 });
  },
  wave: (m: Model, look: Look) => {
    m.part(stone(look, 0.6), 0.001).tube(
      [
        [-0.26, 0.02, 0],
        [-0.16, 0.24, 0],
        [0.06, 0.36, 0],
        [0.2, 0.22, 0],
        [0.08, 0.14, 0],
      ],
      [0.1, 0.1, 0.08, 0.05, 0.01],
      20,
    );
  },
  none: () => {},
};

const BANDS = {
  plain: (m: Model, look: Look) => m.part(look.metal, 0.001).ring([0, 0, 0], 0.4, 0.07, { turn: FLAT }),
  thin: (m: Model, look: Look) => m.part(look.metal, 0.001).ring([0, 0, 0], 0.4, 0.045, { turn: FLAT }),
  broad: (m: Model, look: Look) => {
    m.part(look.metal, 0.004)
      .cone([0, 0, 0], 0.13, 0.45, 0.45, { round: 0.02, turn: FLAT })
      .cone([0, 0, 0], 0.4, 0.37, 0.37, { carve: true, turn: FLAT });
    m.part(look.trim, 0.001);
    for (const side of BOTH) m.ring([0, 0, side * 0.13], 0.45, 0.026, { turn: FLAT });
  },
  twisted: (m: Model, look: Look) => {
    for (const turn of [0, Math.PI]) {
      m.part(turn ? look.trim : look.metal, 0.001).tube(
        round(37)
          .map((angle, index): Vector => {
            const wind = index * 1.02 + turn;
            return at((angle * 36) / 36, 0.4 + Math.cos(wind) * 0.045, Math.sin(wind) * 0.045);
          })
          .concat([at(0, 0.4 + Math.cos(37 * 1.02 + turn) * 0.045, Math.sin(37 * 1.02 + turn) * 0.045)]),
        0.05,
        90,
      );
    }
  },
  /** a snake that bites its tail */
  snake: (m: Model, look: Look) => {
    m.part(
      {
        is: "scales",
        colour: "#5aa890",
        shine: 1,
        scale: 18,
        ...(typeof look.metal === "string" ? {} : { colour: look.metal.colour }),
      },
      0.001,
    ).tube(
      round(24, 0.35)
        .slice(0, 23)
        .map((angle, index) => at(angle, 0.4, Math.sin(index) * 0.02)),
      [0.05, 0.075, 0.08, 0.085, 0.08, 0.03],
      60,
    );
    m.blob(at(0.34, 0.42, 0.03), [0.12, 0.085, 0.095], { turn: [0, 0, -0.3] });
    m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.002).ball(at(0.3, 0.47, 0.1), 0.03);
  },
  thorns: (m: Model, look: Look) => {
    m.part(look.metal, 0.001).ring([0, 0, 0], 0.4, 0.058, { turn: FLAT });
    for (const [index, angle] of round(13, 0.55).entries()) {
      if (index < 12) m.limb(at(angle, 0.42), at(angle + 0.16, 0.58), 0.05, 0.004);
    }
  },
  studs: (m: Model, look: Look) => {
    m.part(look.metal, 0.001).ring([0, 0, 0], 0.4, 0.066, { turn: FLAT });
    m.part(stone(look, 0.6), 0.002);
    for (const angle of round(9, 0.7).slice(0, 8)) m.ball(at(angle, 0.42, 0.05), 0.042);
  },
  wings: (m: Model, look: Look) => {
    m.part(look.metal, 0.001).ring([0, 0, 0], 0.4, 0.06, { turn: FLAT });
    m.part(look.wing ?? look.trim, 0.004);
    for (const side of BOTH) {
      for (let feather = 0; feather < 4; feather++)
        m.leaf(
          [side * 0.1, 0.42 - feather * 0.01, 0.05],
          [side * (0.62 - feather * 0.06), 0.62 - feather * 0.15, 0.04],
          0.055,
          { thick: 0.02 },
        );
    }
  },
};

const HOLDS = {
  claws: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).cone([0, 0.45, 0], 0.035, 0.12, 0.17);
    for (const angle of round(4, 0.78))
      m.limb(
        [Math.cos(angle) * 0.14, 0.46, Math.sin(angle) * 0.14],
        [Math.cos(angle) * 0.2, 0.62, Math.sin(angle) * 0.2],
        0.04,
        0.024,
      );
  },
  cup: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).cone([0, 0.46, 0], 0.05, 0.12, 0.21, { round: 0.015 });
  },
  plain: () => {},
};

export function signet(
  m: Model,
  look: Look,
  {
    band = "plain" as keyof typeof BANDS,
    hold = "claws" as keyof typeof HOLDS,
    cut = "brilliant" as keyof typeof CUTS,
    size = 1,
    flames = null as FireColours | null,
  } = {},
) {
  BANDS[band](m, look);
  HOLDS[hold](m, look);
  m.place([0, hold === "plain" ? 0.42 : 0.5, 0], [], size, () => CUTS[cut](m, look));
  if (!flames) return;
  m.fire(flames, { wild: 1, glow: 0.5 });
  for (let tongue = -2; tongue <= 2; tongue++)
    m.flame(
      [
        [tongue * 0.09, 0.5, -0.1],
        [tongue * 0.14, 0.72, -0.1],
        [tongue * 0.1, 1.02 - Math.abs(tongue) * 0.12, -0.1],
      ],
      [0.13, 0.1, 0.006],
    );
}

/** They hang from the origin, about 0.6 long. */
const PENDANTS = {
  drop: (m: Model, look: Look) => {
    m.part(look.trim, 0.01)
      .blob([0, -0.24, 0], [0.19, 0.24, 0.06])
      .limb([0, -0.06, 0], [0, 0.04, 0], 0.09, 0.04);
    m.part(stone(look, 0.5), 0.002).blob([0, -0.26, 0.05], [0.13, 0.17, 0.08]);
  },
  tooth: (m: Model) => {
    m.part("tooth", 0.001);
    for (const [x, long] of [
      [0, 0.42],
      [-0.14, 0.3],
      [0.14, 0.3],
    ]) {
      m.tube(
        [
          [x, 0, 0],
          [x * 1.3, -long * 0.55, 0],
          [x * 1.1 + 0.04, -long, 0],
        ],
        [0.065, 0.06, 0.004],
        9,
      );
    }
  },
  coin: (m: Model, look: Look) => {
    m.part(look.trim, 0.004)
      .cone([0, -0.24, 0], 0.035, 0.23, 0.23, { round: 0.02, turn: FLAT })
      .ring([0, -0.24, 0.05], 0.2, 0.024, { turn: FLAT });
    for (const angle of round(4))
      m.limb([0, -0.24, 0.06], [Math.sin(angle) * 0.13, -0.24 + Math.cos(angle) * 0.13, 0.06], 0.03, 0.014);
  },
  cross: (m: Model, look: Look) => {
    m.part(look.trim, 0.01);
    for (const [x, y] of [
      [0, 0.02],
      [0, -0.56],
      [-0.2, -0.2],
      [0.2, -0.2],
    ]) {
      m.limb([0, -0.2, 0], [x, y, 0], 0.045, 0.065).ball([x, y, 0], 0.068);
    }
    m.part(stone(look, 0.9), 0.002).blob([0, -0.2, 0.05], [0.085, 0.085, 0.05]);
  },
  moon: (m: Model, look: Look) => {
    m.part(look.trim, 0.004)
      .blob([0, -0.25, 0], [0.26, 0.26, 0.06])
      .blob([0.03, -0.16, 0], [0.2, 0.2, 0.3], { carve: true, melt: 0.004 });
    m.part(stone(look, 0.9), 0.002).ball([0.02, -0.16, 0], 0.095);
  },
  eye: (m: Model, look: Look) => {
    m.part(look.trim, 0.006).leaf([-0.31, -0.22, 0], [0.31, -0.22, 0], 0.21, { thick: 0.04 });
    m.part(stone(look, 1), 0.002).blob([0, -0.22, 0.04], [0.15, 0.15, 0.06]);
    m.part("void", 0.002).blob([0, -0.22, 0.095], [0.03, 0.12, 0.02]);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.004);
    for (const [index, angle] of round(14).entries()) {
      const [x, y] = at(angle, 1);
      const far = index % 2 ? 0.26 : 0.34;
      m.limb([x * 0.12, -0.26 + y * 0.12, 0], [x * far, -0.26 + y * far, 0], 0.045, 0.005);
    }
    m.part(stone(look, 1), 0.002).blob([0, -0.26, 0.03], [0.155, 0.155, 0.085]);
  },
  skull: (m: Model, look: Look) => {
    skull(m, [0, -0.2, 0], 0.22, look.bone ?? "bone");
    m.part(look.trim, 0.001);
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.14, -0.08, 0],
          [side * 0.34, -0.04, 0],
          [side * 0.34, 0.14, 0.02],
        ],
        [0.05, 0.045, 0.004],
        9,
      );
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.002);
    for (const side of BOTH) m.ball([side * 0.084, -0.195, 0.17], 0.036);
  },
  wings: (m: Model, look: Look) => {
    m.part(look.wing ?? look.trim, 0.004);
    for (const side of BOTH)
      for (let feather = 0; feather < 5; feather++)
        m.leaf(
          [side * 0.05, -0.2 - feather * 0.01, -0.01],
          [side * (0.46 - feather * 0.06), 0.1 - feather * 0.13, -0.02],
          0.06,
          { thick: 0.018 },
        );
    m.part(stone(look, 0.8), 0.004)
      .ball([0, -0.26, 0.03], 0.11)
      .limb([0, -0.28, 0.03], [0, -0.54, 0.02], 0.09, 0.005)
      .limb([0, -0.24, 0.03], [0, -0.06, 0.02], 0.07, 0.02);
  },
  flame: (m: Model, look: Look) => {
    m.part(look.trim, 0.01)
      .cone([0, -0.42, 0], 0.06, 0.05, 0.16)
      .ring([0, -0.02, 0], 0.05, 0.02, { turn: FLAT });
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.12, -0.4, 0],
          [side * 0.24, -0.24, 0],
          [side * 0.04, -0.02, 0],
        ],
        0.024,
        10,
      );
    m.fire("ember", { wild: 0.7, glow: 0.6 });
    for (const [x, high] of [
      [0, 0.36],
      [-0.07, 0.26],
      [0.07, 0.24],
    ]) {
      m.flame(
        [
          [x, -0.38, 0.04],
          [x * 1.6, -0.38 + high * 0.5, 0.04],
          [x * 0.4, -0.38 + high, 0.04],
        ],
        [0.1, 0.09, 0.006],
      );
    }
  },
  crystal: (m: Model, look: Look) => {
    m.part(look.trim, 0.004).cone([0, -0.02, 0], 0.05, 0.11, 0.06, { round: 0.01 });
    m.part(stone(look, 0.6), 0.002);
    for (const turn of [0, 1.05, 2.1])
      m.plate(
        [0, 0, 0],
        [
          [-0.1, -0.04],
          [-0.14, -0.2],
          [0, -0.6],
          [0.14, -0.2],
          [0.1, -0.04],
        ],
        { thick: 0.07, bevel: 0.12, turn: [0, turn, 0] },
      );
  },
  heart: (m: Model, look: Look) => {
    m.part(stone(look, 0.45), 0.04);
    for (const side of BOTH)
      m.ball([side * 0.105, -0.16, 0.02], 0.135).limb(
        [side * 0.1, -0.18, 0.02],
        [0, -0.44, 0.02],
        0.12,
        0.02,
      );
    m.part(look.trim, 0.001);
    for (const side of BOTH)
      m.tube(
        [
          [0, 0.02, 0],
          [side * 0.2, 0.02, 0],
          [side * 0.29, -0.16, 0],
          [0, -0.52, 0],
        ],
        0.036,
        18,
      );
  },
  feather: (m: Model, look: Look) => {
    for (const [x, colour, long] of [
      [-0.13, look.accent, 0.42],
      [0.13, "#f0e2c0", 0.42],
      [0, look.glow, 0.54],
    ] as const) {
      m.part({ is: "feather", colour }, 0.002).leaf([x * 0.6, 0, x ? 0 : 0.02], [x * 1.6, -long, 0], 0.085, {
        thick: 0.014,
      });
    }
    m.part(look.trim, 0.002).ball([0, 0, 0.03], 0.06);
  },
  star: (m: Model, look: Look) => {
    m.part(look.trim, 0.001).ring([0, -0.27, 0], 0.27, 0.03, { turn: FLAT });
    m.part(stone(look, 0.8), 0.002).plate([0, -0.27, 0], star(0.1, 0.19, 0.35), { thick: 0.1, bevel: 0.12 });
  },
  shell: (m: Model, look: Look) => {
    m.part(look.trim, 0.012);
    for (let rib = -3; rib <= 3; rib++)
      m.limb(
        [0, -0.02, 0],
        [Math.sin(rib * 0.3) * 0.34, -0.02 - Math.cos(rib * 0.3) * 0.38, 0.02],
        0.04,
        0.062,
      );
    m.part("marble #ffffff", 0.002).ball([0, -0.1, 0.08], 0.075);
  },
  hammer: (m: Model, look: Look) => {
    m.part(look.trim, 0.006)
      .box([0, -0.38, 0], [0.24, 0.11, 0.08], { round: 0.025 })
      .limb([0, -0.3, 0], [0, 0.02, 0], 0.06, 0.05);
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002)
      .limb([-0.1, -0.38, 0.085], [0.1, -0.38, 0.085], 0.018)
      .limb([0, -0.44, 0.085], [0, -0.31, 0.085], 0.018);
  },
};

/** A chain with something on it. */
export function necklace(
  m: Model,
  look: Look,
  {
    chain = "links" as "links" | "cord" | "beads" | "plates",
    pendant = "drop" as keyof typeof PENDANTS,
    size = 1.35,
  } = {},
) {
  const links = chain === "plates" ? 13 : chain === "beads" ? 19 : 25;
  const along = (share: number): Vector => {
    const angle = (share - 0.5) * 5.3;
    return [
      Math.sin(angle) * 0.36 * (1 - 0.12 * Math.cos(angle)),
      0.26 + Math.cos(angle) * 0.26,
      -Math.cos(angle) * 0.1,
    ];
  };
  m.part(chain === "cord" ? look.leather : look.metal, 0.001);
  if (chain === "cord") {
    m.tube(
      Array.from({ length: 12 }, (_, i) => along(i / 11)),
      0.026,
      40,
    );
  } else {
    for (let link = 0; link <= links; link++) {
      const [x, y, z] = along(link / links);
      if (chain === "links") m.blob([x, y, z], link % 2 ? [0.036, 0.036, 0.02] : [0.024, 0.024, 0.036]);
      else if (chain === "beads") m.ball([x, y, z], 0.045);
      else m.box([x, y, z], [0.05, 0.07, 0.02], { round: 0.012, turn: [0, 0, -(link / links - 0.5) * 5.3] });
    }
  }
  for (const side of BOTH) m.limb([side * 0.13, -0.0, 0.08], [0, -0.03, 0.06], 0.022);
  m.place([0, 0, 0.08], [], size, () => PENDANTS[pendant](m, look));
}
