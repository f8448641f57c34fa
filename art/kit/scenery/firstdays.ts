// The first days: mud, snow, an egg, and somebody who had just made a hand. Each stands on the origin, for a man of
// 1.55, and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { human } from "../faces";
import type { Look } from "../look";
import { koi } from "./seaside";
import { around, GOLD, over, STONE, WOOD } from "./stuff";

const CLAY = { is: "hide", colour: "#b8744c", bump: 0.2, shine: 0.6 };
const SNOW = { is: "skin", colour: "#f6fbff", soft: 0.4 };

/** Wet clay, as far as somebody got before lunch. */
export function clayLump(m: Model, _look: Look) {
  m.part(CLAY, 0.07)
    .cone([0, 0.14, 0], 0.16, 0.5, 0.36, { round: 0.06 })
    .blob([0, 0.36, 0], [0.34, 0.22, 0.32])
    .ball([-0.3, 0.12, 0.24], 0.18)
    .ball([0.3, 0.1, 0.26], 0.16);
  for (const [x, y, z] of [
    [-0.4, 0.3, 0.16],
    [-0.24, 0.42, 0.28],
    [-0.3, 0.16, 0.38],
    [0.06, 0.3, 0.42],
    [-0.46, 0.14, 0.06],
  ])
    m.blob([x * 1.12, y, z * 1.12], [0.05, 0.075, 0.05], { carve: true, melt: 0.03 });
}

/** It has just made itself a hand. Look! A hand! */
export function mudHand(m: Model, _look: Look) {
  const mud = { is: "hide", colour: "#9a7450", dark: "#3a2014", bump: 0.3, shine: 1.1, polish: 40 };
  m.part(mud, 0.1)
    .blob([0.2, 0.16, 0], [0.86, 0.26, 0.66])
    .ball([0.46, 0.36, -0.1], 0.3)
    .ball([-0.22, 0.34, 0.16], 0.3)
    .ball([0.16, 0.4, 0.3], 0.24)
    .ball([0.74, 0.2, 0.24], 0.2);
  const palm: Vector = [-0.62, 1.14, 0.3];
  m.tube([[-0.2, 0.4, 0.2], [-0.52, 0.66, 0.34], palm], [0.17, 0.12, 0.14], 9).blob(palm, [0.14, 0.19, 0.22]);
  m.melt(0.03);
  for (let finger = 0; finger < 4; finger++) {
    const z = finger * 0.1 - 0.14;
    m.limb(
      plus(palm, [0, 0.12, z]),
      plus(palm, [-0.02, 0.42 - Math.abs(finger - 1.5) * 0.05, z * 1.8]),
      0.06,
      0.045,
    );
  }
  m.limb(plus(palm, [0, 0, 0.14]), plus(palm, [-0.04, 0.14, 0.4]), 0.065, 0.05);
  m.part(STONE, 0.01);
  for (const [x, y, z] of [
    [0.5, 0.62, 0.1],
    [0.9, 0.18, 0.4],
    [-0.5, 0.12, 0.5],
    [0.1, 0.1, 0.7],
  ])
    m.ball([x, y, z], 0.085);
  m.part({ is: "leaf", colour: "#7ac04a" }, 0.004);
  for (const [x, z] of [
    [0.3, -0.1],
    [0.62, 0.2],
    [0.84, -0.2],
  ])
    for (const way of [-0.12, 0, 0.12])
      m.leaf([x, 0.4, z], [x + way, 0.86 - Math.abs(way), z], 0.03, { thick: 0.012 });
}

/** Warm, shallow, and promising. */
export function warmPuddle(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#d89a4a", dark: "#6a3414", patchy: 0.5, glow: 0.1 }, 0.06)
    .blob([0, 0.06, 0], [0.98, 0.1, 0.8])
    .blob([-0.06, 0.16, 0.05], [0.5, 0.18, 0.44]);
  for (const [bubble, [x, , z]] of around(11, 0.66).entries())
    m.ball([x, 0.12, z], 0.07 + (bubble % 3) * 0.03);
  m.part(STONE, 0.01);
  for (const [x, , z] of around(17, 1, 0, 0.1)) m.ball([x * 0.98, 0.02, z * 0.82], 0.09);
  m.fire("storm", { wild: 0.2, soft: 0.3, bright: 1.5, glow: 0.6 });
  for (const [x, z] of [
    [0.5, 0.1],
    [0.2, -0.4],
    [-0.66, -0.2],
  ])
    m.flame(
      [
        [x, 0.1, z],
        [x - 0.12, 0.42, z],
        [x + 0.08, 0.5, z],
        [x - 0.06, 0.94, z],
      ],
      [0.05, 0.045, 0.035, 0.006],
      { jagged: true },
    );
}

/** The only one there is. */
export function onlyBranch(m: Model, _look: Look) {
  m.part("bark #8a6244", 0.02)
    .tube(
      [
        [1.0, -0.22, 0.2],
        [0.5, -0.06, 0.08],
        [-0.1, -0.07, 0],
        [-0.66, 0.04, 0.05],
      ],
      [0.09, 0.07, 0.055, 0.015],
      14,
    )
    .limb([-0.3, -0.04, 0.02], [-0.5, -0.2, 0.14], 0.03, 0.008);
  m.part({ is: "leaf", colour: "#7ac04a" }, 0.004)
    .leaf([-0.66, 0.04, 0.05], [-0.88, 0.16, 0.1], 0.06, { thick: 0.02 })
    .leaf([-0.5, -0.2, 0.14], [-0.66, -0.3, 0.2], 0.05, { thick: 0.02 });
}

/** The sea above, and it looks down at you. */
export function seaAbove(m: Model, look: Look) {
  m.part({ is: "slime", colour: "#3a86d0", dark: "#123a70", top: "#6ab8f0", patchy: 0.4 }, 0.05);
  for (let fold = -3; fold <= 3; fold++) {
    const z = fold * 0.2;
    const low = 0.95 + Math.abs(fold) * 0.08;
    m.tube(
      [
        [0.66, 1.86, z],
        [0.34, 1.62, z],
        [0.1, low + 0.2, z],
        [-0.2, low, z],
        [-0.46, low + 0.14, z],
      ],
      [0.2, 0.24, 0.2, 0.13, 0.04],
      12,
    );
  }
  m.blob([-0.1, 1.86, 0], [0.95, 0.2, 0.78]);
  m.part({ is: "skin", colour: "#f4fbff", soft: 0.4 }, 0.03);
  for (let foam = 0; foam < 19; foam++) {
    const z = (foam / 18 - 0.5) * 1.3;
    m.ball([-0.4 + m.some(-0.08, 0.08), 1.0 + Math.abs(z) * 0.25 + m.some(0, 0.08), z], m.some(0.04, 0.075));
  }
  for (const [x, y, z, turn] of [
    [-1.0, 1.24, 0.34, 0.75],
    [0.56, 1.36, 0.72, 0.9],
  ])
    m.place([x, y, z], [0, 0.2, turn], 0.42, () => koi(m, look));
}

/** Red earth, blown round somebody's hand, a very long time ago. */
export function handprint(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    const paint = { is: "hide", colour: "#c0442a", bump: 0.3 };
    m.part(paint, 0.05).blob([0, 0.98, 0], [0.34, 0.36, 0.12]).limb([0, 1.16, 0], [0.02, 1.36, 0], 0.24, 0.2);
    m.melt(0.03);
    for (const [root, foot, wide] of [
      [-0.24, -0.52, 0.085],
      [-0.08, -0.2, 0.095],
      [0.08, 0.14, 0.095],
      [0.24, 0.48, 0.08],
    ])
      m.tube(
        [
          [root, 0.8, 0],
          [(root + foot) / 2 - 0.02, 0.44, 0.06],
          [foot, 0.04, 0],
        ],
        [wide * 1.15, wide, wide * 0.85],
        8,
      );
    m.tube(
      [
        [-0.3, 1.04, 0],
        [-0.6, 0.98, 0.02],
        [-0.8, 0.74, 0],
      ],
      [0.11, 0.095, 0.07],
      8,
    );
    m.part({ is: "hide", colour: "#e0704a" }, 0.004);
    for (let drop = 0; drop < 40; drop++) {
      const angle = drop * 2.4;
      const far = 0.62 + (drop % 5) * 0.09;
      m.ball([Math.cos(angle) * far, 1.06 + Math.sin(angle) * far * 0.86, -0.06], 0.014 + (drop % 4) * 0.009);
    }
  });
}

/** Red and black earth, thin legs, and the fear of those who ate it. */
export function paintedBull(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    m.part({ is: "hide", colour: "#a83c24", bump: 0.5, patchy: 0.9 }, 0.02).plate(
      [0, 0, 0],
      [
        [-0.98, 0.82],
        [-0.84, 1.12],
        [-0.56, 1.24],
        [-0.3, 1.56],
        [0.1, 1.42],
        [0.6, 1.3],
        [0.9, 1.2],
        [0.98, 0.8],
        [0.84, 0.56],
        [0.4, 0.5],
        [-0.1, 0.42],
        [-0.46, 0.5],
        [-0.66, 0.72],
        [-0.86, 0.7],
      ],
      { thick: 0.1, bevel: 0.04 },
    );
    m.part({ is: "hide", colour: "#2e1c1c", bump: 0.4 }, 0.01);
    for (const [x, lean] of [
      [-0.4, -0.1],
      [-0.2, 0.04],
      [0.62, -0.04],
      [0.82, 0.08],
    ])
      m.limb([x, 0.6, 0.02], [x + lean, 0.04, 0.02], 0.06, 0.026);
    m.tube(
      [
        [-0.98, 0.8, 0.06],
        [-0.56, 1.24, 0.06],
        [-0.28, 1.57, 0.06],
        [0.4, 1.36, 0.06],
        [0.94, 1.2, 0.06],
      ],
      [0.03, 0.04, 0.05, 0.04, 0.03],
      24,
    );
    m.tube(
      [
        [0.94, 1.16, 0],
        [1.14, 0.96, 0],
        [1.1, 0.5, 0],
      ],
      [0.036, 0.03, 0.045],
      9,
    );
    for (const side of [0, 0.14])
      m.tube(
        [
          [-0.76 + side, 1.14, 0],
          [-0.94 + side, 1.4, 0],
          [-0.8 + side, 1.62, 0],
        ],
        [0.05, 0.04, 0.008],
        9,
      );
    m.ball([-0.72, 0.98, 0.07], 0.045);
    m.part("wood #d8b078", 0.004);
    for (const [x, y, up] of [
      [0.1, 1.0, 0.5],
      [0.36, 0.9, 0.62],
      [-0.1, 0.84, 0.44],
    ])
      m.limb([x, y, 0.05], [x + 0.3, y + up, 0.3], 0.018);
  });
}

/** It is coming down, with its four brothers. The rest of him is behind the weather. */
export function littleToe(m: Model, look: Look) {
  m.part(look.skin, 0.07)
    .blob([-0.1, 0.44, -0.06], [0.56, 0.32, 0.56])
    .tube(
      [
        [0, 0.5, -0.06],
        [0.5, 0.86, -0.04],
        [0.72, 1.5, 0],
      ],
      [0.38, 0.4, 0.36],
      8,
    )
    .blob([0.72, 0.4, -0.04], [0.4, 0.32, 0.34]);
  m.melt(0.02);
  const toes: [number, number, number][] = [
    [-0.86, -0.46, 0.23],
    [-0.86, -0.13, 0.185],
    [-0.8, 0.13, 0.17],
    [-0.7, 0.36, 0.155],
    [-0.5, 0.58, 0.17],
  ];
  for (const [x, z, size] of toes) m.limb([x + 0.4, 0.36, z * 0.9], [x, 0.24, z], size, size * 1.05);
  m.part("horn #f4e0cc", 0.01);
  for (const [x, z, size] of toes)
    m.blob([x - size * 0.62, 0.32, z], [size * 0.5, size * 0.42, size * 0.6], { turn: [0, 0, 0.5] });
  m.part({ is: "cloth", pattern: "plain", colour: "#dce4f4", under: "#8a9ac8", soft: 0.35 }, 0.05);
  for (const [x, , z] of around(13, 0.52)) m.ball([0.7 + x, 1.6 + 0.08 * Math.cos(x * 9), z], 0.25);
  m.ball([0.7, 1.84, 0], 0.42).ball([0.3, 1.74, 0.1], 0.26);
}

/** A thin young one, a fruit, and a fence that it grew itself. */
export function fencedSapling(m: Model, _look: Look) {
  m.part("bark #8a6244", 0.01).tube(
    [
      [0, 0, 0],
      [-0.06, 0.7, 0],
      [0.06, 1.3, 0],
      [-0.02, 1.74, 0],
    ],
    [0.07, 0.055, 0.045, 0.02],
    14,
  );
  for (let twig = 0; twig < 8; twig++) {
    const angle = twig * 2.4;
    const from: Vector = [0, 0.94 + twig * 0.1, 0];
    const tip = plus(from, [Math.cos(angle) * 0.4, 0.2, Math.sin(angle) * 0.4]);
    m.part("bark #8a6244", 0.004).limb(from, tip, 0.024, 0.008);
    m.part({ is: "leaf", colour: twig % 2 ? "#5ab04a" : "#8ad06a", under: "#2a6a3a" }, 0.004);
    for (let leaf = 0; leaf < 5; leaf++)
      m.leaf(
        plus(from, [Math.cos(angle) * 0.1 * leaf, 0.05 * leaf, Math.sin(angle) * 0.1 * leaf]),
        plus(tip, [Math.cos(leaf * 2.4) * 0.16, 0.04, Math.sin(leaf * 2.4) * 0.16]),
        0.065,
        { thick: 0.02, face: [-0.5, 0.4, 0.8] },
      );
  }
  m.part({ is: "hide", colour: "#f0303c", shine: 1.2, polish: 40, glow: 0.25, bump: 0.04 }, 0.02).ball(
    [-0.42, 1.02, 0.3],
    0.15,
  );
  m.part("bark #6a4a34", 0.004).limb([-0.42, 1.16, 0.3], [-0.34, 1.28, 0.24], 0.016);
  m.part({ is: "wood", colour: "#b89060" }, 0.006);
  for (const [x, , z] of around(13, 0.62))
    m.limb([x, -0.02, z], [x, 0.34, z], 0.04, 0.03).limb([x, 0.34, z], [x, 0.44, z], 0.03, 0.004);
  m.ring([0, 0.22, 0], 0.62, 0.022).ring([0, 0.1, 0], 0.62, 0.022);
}

/** A long stem, and no reason. */
export function burningRose(m: Model, _look: Look) {
  m.part({ is: "leaf", colour: "#4a8a3a", under: "#24502c" }, 0.004).tube(
    [
      [0.1, 0, 0],
      [-0.04, 0.5, 0],
      [0.06, 1.0, 0],
      [0, 1.34, 0],
    ],
    [0.05, 0.045, 0.04, 0.036],
    12,
  );
  for (const [x, y, z] of [
    [0.4, 0.56, 0.2],
    [-0.42, 0.8, 0.24],
    [0.36, 1.0, -0.2],
  ] as Vector[])
    m.leaf([0, y - 0.1, 0], [x, y + 0.06, z], 0.12, { thick: 0.024 });
  for (let thorn = 0; thorn < 7; thorn++)
    m.limb(
      [0, 0.2 + thorn * 0.15, 0.02],
      [thorn % 2 ? 0.13 : -0.12, 0.26 + thorn * 0.15, 0.05],
      0.028,
      0.003,
    );
  m.fire("ember", { wild: 1.2, glow: 0.6 });
  for (const [x, high] of [
    [-0.46, 2.06],
    [-0.22, 2.3],
    [0.06, 2.46],
    [0.32, 2.26],
    [0.52, 1.98],
  ])
    m.flame(
      [
        [x * 0.7, 1.3, -0.3],
        [x, 1.74, -0.3],
        [x + 0.06, high, -0.3],
      ],
      [0.2, 0.17, 0.01],
    );
}

/** A block with a great deal of salt in it, and somebody's hair. */
export function lickedIce(m: Model, look: Look) {
  m.part({ is: "gem", colour: "#9fd8f4", glow: 0.15, soft: 0.5 }, 0.05).box([0, 0.4, 0], [0.4, 0.4, 0.38], {
    round: 0.1,
    turn: [0, 0.3, 0.06],
  });
  // He is out as far as his shoulders, and looks at you.
  m.place([-0.08, 0.78, 0.05], [0, 0.7, 0], 1, () => {
    m.part(look.skin, 0.04).blob([0, 0.04, 0], [0.16, 0.12, 0.27]);
    m.place([-0.02, 0.34, 0], [], 0.21, () => human(m, { ...look, hair: "fur #a8682a" }, { beard: 0.4 }));
  });
}

/** As large as a hill. Something looks out. */
export function crackedEgg(m: Model, look: Look) {
  m.part({ is: "marble", colour: "#e8ecf8", shine: 1, patchy: 0.6 }, 0.02).blob(
    [0, 0.96, 0],
    [0.72, 0.98, 0.72],
  );
  m.place([0, 1.0, 0], [0, -0.6, 0], 1, () => {
    m.part("void", 0.01).plate(
      [0, 0, 0.6],
      [
        [-0.56, 0.1],
        [-0.34, 0.24],
        [-0.22, 0.12],
        [0, 0.34],
        [0.14, 0.16],
        [0.36, 0.26],
        [0.56, 0.04],
        [0.32, -0.1],
        [0.18, -0.02],
        [0, -0.2],
        [-0.16, -0.06],
        [-0.36, -0.12],
      ],
      { thick: 0.3, bevel: 0.02 },
    );
    m.part(look.eyes, 0.004).ball([0, 0.05, 0.8], 0.17);
    m.part("void", 0.004).blob([0, 0.05, 0.96], [0.035, 0.12, 0.03]);
    m.part("void", 0.002);
    for (const crack of [
      [
        [0.5, 0.06],
        [0.58, 0.3],
        [0.46, 0.46],
      ],
      [
        [-0.3, 0.24],
        [-0.36, 0.5],
        [-0.2, 0.72],
      ],
      [
        [0, -0.2],
        [0.1, -0.44],
        [-0.04, -0.62],
      ],
    ] as [number, number][][])
      m.tube(
        crack.map(([x, y]): Vector => [x, y, Math.sqrt(Math.max(0.02, 0.53 - x * x - y * y * 0.54)) + 0.01]),
        [0.024, 0.02, 0.006],
        8,
      );
  });
  m.part({ is: "stone", colour: "#8a7a5a", top: "#6a9a3a", relief: 0.03 }, 0.07);
  for (const [x, , z] of around(13, 0.8)) m.blob([x, 0.02, z], [0.26, 0.16, 0.26]);
  m.part({ is: "leaf", colour: "#3a7a3a" }, 0.006);
  for (const [x, z] of [
    [-0.74, 0.46],
    [-0.56, 0.66],
    [0.3, 0.84],
    [0.62, 0.62],
  ])
    m.cone([x, 0.3, z], 0.14, 0.085, 0.005);
}

/** Nobody had made one before. It is not bad at all. */
export function snowBody(m: Model, _look: Look) {
  m.part(SNOW, 0.04).ball([0, 0.5, 0], 0.54).ball([-0.03, 1.28, 0], 0.38);
  m.part({ is: "stone", colour: "#3a3644" }, 0.01);
  for (const side of BOTH) m.ball([-0.25 + side * 0.1, 1.36, 0.27 + side * 0.07], 0.062);
  m.part("bark #6a4a34", 0.01)
    .tube(
      [
        [0.3, 0.7, 0.3],
        [0.64, 0.98, 0.5],
        [0.96, 1.34, 0.6],
      ],
      [0.045, 0.035, 0.02],
      9,
    )
    .limb([0.74, 1.08, 0.54], [0.98, 1.06, 0.7], 0.022, 0.008)
    .limb([0.84, 1.2, 0.57], [0.78, 1.46, 0.6], 0.022, 0.008);
}

/** Roots and all. It was the only one that was left. */
export function oliveTree(m: Model, _look: Look) {
  m.part("bark #9a8a74", 0.02).tube(
    [
      [0, -0.1, 0],
      [0.06, 0.3, 0],
      [-0.05, 0.6, 0],
    ],
    [0.1, 0.09, 0.07],
    9,
  );
  for (const [x, , z] of around(7, 0.36))
    m.tube(
      [
        [0, 0, 0],
        [x * 0.6, -0.12, z * 0.6],
        [x, -0.36, z],
      ],
      [0.07, 0.04, 0.008],
      7,
    );
  for (let twig = 0; twig < 13; twig++) {
    const [angle, far] = [twig * 2.4, 0.22 + (twig % 3) * 0.12];
    const at: Vector = [Math.cos(angle) * far, 0.72 + (twig % 4) * 0.12, Math.sin(angle) * far];
    m.part({ is: "leaf", colour: twig % 2 ? "#8aa868" : "#6a9058", under: "#c8d4a8" }, 0.004);
    for (let leaf = 0; leaf < 9; leaf++)
      m.leaf(
        at,
        plus(at, [Math.cos(leaf * 0.7) * 0.2, Math.sin(leaf * 1.3) * 0.12, Math.sin(leaf * 0.7) * 0.2]),
        0.04,
        { thick: 0.016, face: [-0.5, 0.4, 0.8] },
      );
    if (twig % 3 === 0)
      m.part({ is: "hide", colour: "#3a3a5a", shine: 1 }, 0.004).ball(plus(at, [0, -0.1, 0.08]), 0.045);
  }
}

/** Sticks, and the first reason to come closer. */
export function campfire(m: Model, _look: Look) {
  m.part(STONE, 0.01);
  for (const [x, , z] of around(9, 0.36)) m.ball([x, 0.04, z], 0.09);
  m.part(WOOD, 0.004);
  for (const [x, , z] of around(5, 0.26, 0, 0.4)) m.limb([x, 0.04, z], [-x * 0.3, 0.34, -z * 0.3], 0.045);
  m.fire("ember", { wild: 1.2, glow: 0.7 });
  for (const [x, high] of [
    [0, 0.9],
    [-0.14, 0.6],
    [0.15, 0.66],
  ])
    m.flame(
      [
        [x, 0.1, 0.04],
        [x * 1.2, high * 0.5, 0.04],
        [x * 0.5 + 0.04, high, 0.04],
      ],
      [0.15, 0.14, 0.01],
    );
}

/** Seven steps up, and no way to look at ease on it. */
export function lonelyThrone(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#8a7a9a" }, 0.01);
  for (let step = 0; step < 5; step++)
    m.box([0, 0.1 + step * 0.19, 0], [0.86 - step * 0.1, 0.1, 0.76 - step * 0.09], { round: 0.015 });
  m.part(GOLD, 0.01).box([0.4, 1.76, 0], [0.07, 0.86, 0.4], { round: 0.04 });
  for (const side of BOTH)
    m.limb([0.4, 2.5, side * 0.34], [0.42, 2.94, side * 0.44], 0.075, 0.008).box(
      [0.04, 1.2, side * 0.42],
      [0.3, 0.05, 0.06],
      { round: 0.03 },
    );
  for (const [x, , y] of around(9, 0.3, 0, 0)) m.limb([0.36, 2.52, 0], [0.36, 2.52 + x, y], 0.045, 0.006);
  m.part({ is: "cloth", colour: "#7a1c44" }, 0.02).box([0.32, 1.66, 0], [0.03, 0.66, 0.3], { round: 0.03 });
}

/** It is larger than you, and on its way. */
export function greatTear(m: Model, look: Look) {
  m.part({ is: "gem", colour: "#8ad4ff", glow: 0.4, soft: 0.5 }, 0.1)
    .ball([0, 0.3, 0], 0.26)
    .limb([0, 0.38, 0], [0, 0.86, 0], 0.18, 0.008);
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.004).blob([-0.1, 0.38, 0.2], [0.04, 0.07, 0.03]);
}

/** Dots of light all over, so that one sees where it is. */
export function lightDust(m: Model, look: Look, { count = 30, far = 0.9 } = {}) {
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.002);
  for (const [mote, [x, y, z]] of over(count).entries())
    m.ball([x * far, 0.9 + y * far, z * far], 0.012 + (mote % 4) * 0.007);
}

/** Born this morning, and already everybody looks at it. */
export function babySun(m: Model, look: Look) {
  for (const [ray, [x, , y]] of around(14, 1).entries()) {
    m.part({ is: "glow", colour: ray % 2 ? "#ffb02a" : "#ffd84a", glow: 0.6 }, 0.004);
    const far = ray % 2 ? 0.78 : 0.92;
    m.limb(
      [x * 0.36 * 0.83, 0.95 + y * 0.4, x * 0.36 * 0.56 - 0.1],
      [x * far * 0.83, 0.95 + y * far, x * far * 0.56 - 0.1],
      0.13,
      0.012,
    );
  }
  m.place([0, 0.95, 0], [0, 0.72, 0], 0.5, () => {
    m.part(look.skin, 0.1)
      .ball([0, 0, 0], 1)
      .blob([-0.78, -0.3, 0.42], [0.3, 0.28, 0.32])
      .blob([-0.78, -0.3, -0.42], [0.3, 0.28, 0.32])
      .ball([-1.02, -0.1, 0], 0.13);
    m.spray([-0.9, -0.3, 0.5], 0.26, "#ff7a4a", 0.7).spray([-0.9, -0.3, -0.5], 0.26, "#ff7a4a", 0.7);
    m.part("marble #ffffff", 0.01);
    for (const side of BOTH) m.blob([-0.84, 0.2, side * 0.36], [0.15, 0.24, 0.2]);
    m.part(look.eyes, 0.004);
    for (const side of BOTH) m.ball([-0.95, 0.18, side * 0.36], 0.13);
    m.part("void", 0.004);
    for (const side of BOTH) m.ball([-1.05, 0.18, side * 0.37], 0.06);
    m.blob([-0.98, -0.46, 0], [0.06, 0.09, 0.12]);
    m.part(look.hair ?? "gold", 0.02).tube(
      [
        [-0.3, 0.95, 0],
        [-0.5, 1.25, 0.1],
        [-0.2, 1.4, 0],
        [-0.3, 1.18, -0.12],
      ],
      [0.1, 0.09, 0.03],
      10,
    );
  });
}

/** A world in the vice, somebody else's plans, and shavings of night. */
export function workbench(m: Model, _look: Look) {
  m.part(WOOD, 0.008).box([0, 0.56, 0], [0.42, 0.05, 0.5], { round: 0.02 });
  for (const x of BOTH)
    for (const z of BOTH) m.limb([x * 0.34, 0.54, z * 0.4], [x * 0.38, 0, z * 0.42], 0.055);
  m.part({ is: "marble", colour: "#3a86c8", patchy: 0.7 }, 0.02).ball([-0.04, 0.88, 0.05], 0.27);
  m.part({ is: "hide", colour: "#6ab04a" }, 0.03);
  for (const [x, y, z] of [
    [-0.2, 1.0, 0.2],
    [-0.06, 0.8, 0.3],
    [0.06, 1.08, 0.12],
  ])
    m.blob([x, y, z], [0.1, 0.08, 0.07]);
  m.part("iron #5a6074", 0.006);
  for (const side of BOTH) m.box([-0.04, 0.72, 0.05 + side * 0.28], [0.09, 0.12, 0.035], { round: 0.01 });
  m.part({ is: "cloth", colour: "#f4e8cc" }, 0.004).box([0.22, 0.625, -0.2], [0.16, 0.012, 0.2], {
    round: 0.006,
    turn: [0, 0.3, 0],
  });
}

/** Blue glaze, gold lions, and a gate that one is meant to be afraid of. */
export function tiledWall(m: Model, _look: Look) {
  for (let row = 0; row < 7; row++)
    for (let tile = 0; tile < 7; tile++) {
      const isGold = row === 0 || row === 6;
      m.part(
        { is: "marble", colour: isGold ? "#e8b04a" : (row + tile) % 2 ? "#2a5ab0" : "#2450a0", shine: 1.1 },
        0.002,
      ).box([-0.84 + tile * 0.28, 0.12 + row * 0.235, 0], [0.135, 0.113, 0.06], { round: 0.01 });
    }
  m.part({ is: "marble", colour: "#f4ecd8" }, 0.006);
  for (let flower = 0; flower < 4; flower++)
    for (const [x, , y] of around(6, 0.075)) m.ball([-0.7 + flower * 0.46 + x, 1.3 + y, 0.06], 0.036);
}

/** They cannot agree whose turn it is. */
export function maskCrowd(m: Model, look: Look) {
  for (const [mask, [x, y, z, size]] of [
    [-0.5, 1.02, 0.42, 0.15],
    [-0.2, 0.72, 0.5, 0.17],
    [-0.46, 0.58, -0.1, 0.14],
    [0.16, 1.0, 0.56, 0.14],
    [-0.1, 0.42, 0.36, 0.13],
  ].entries())
    m.place([x, y, z], [0, 0.75, (mask % 3) * 0.3 - 0.3], size, () => {
      m.part(
        { is: "marble", colour: ["#f4ecd8", "#e8b04a", "#c8384a", "#8ad0c8", "#f0e8f4"][mask] },
        0.06,
      ).blob([0, 0, 0], [0.5, 1, 0.8]);
      m.part("void", 0.02);
      for (const side of BOTH) m.blob([-0.46, 0.22, side * 0.32], [0.14, 0.14 + (mask % 2) * 0.08, 0.2]);
      m.blob([-0.46, -0.44, 0], [0.12, mask % 2 ? 0.22 : 0.08, 0.32]);
      m.part(look.eyes, 0.004);
      for (const side of BOTH) m.ball([-0.5, 0.22, side * 0.32], 0.08);
    });
}
