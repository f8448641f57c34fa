// The first days: mud, snow, an egg, and somebody who had just made a hand. Each stands on the origin, for a man of
// 1.55, and looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { human } from "../faces";
import type { Look } from "../look";
import { koi } from "./seaside";
import { around, GOLD, SNOW, STONE, WOOD } from "./stuff";

/** Warm, shallow, and promising. */
export function warmPuddle(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#d89a4a", dark: "#6a3414", patchy: 0.5, glow: 0.1 }, 0.06)
    .blob([0, 0.06, 0], [0.98, 0.1, 0.8])
    .blob([-0.06, 0.16, 0.05], [0.5, 0.18, 0.44]);
  for (const [bubble, [x, , z]] of around(11, 0.66).entries())
    m.ball([x, 0.12, z], 0.07 + (bubble % 3) * 0.03);
  m.part(STONE, 0.01);
  // A unit circle stretched to the puddle's own oval, so the stones sit along its edge.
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

/** The sea above, and it looks down at you. */
export function seaAbove(m: Model, look: Look) {
  m.part({ is: "slime", colour: "#3a86d0", dark: "#123a70", top: "#6ab8f0", patchy: 0.4 }, 0.05);
  for (let fold = -3; fold <= 3; fold++) {
    const z = fold * 0.2;
    // The middle fold hangs lowest, at 0.95, and the outermost at 1.19. The tubes are 0.2 apart,
    // so they merge while they are thick, and only the thin tips of 0.04 come apart as fingers.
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
  // Two koi at 0.42 of their size; the frame around each call moves and tilts them, so koi needs
  // to be told nothing about it.
  for (const [x, y, z, turn] of [
    [-1.0, 1.24, 0.34, 0.75],
    [0.56, 1.36, 0.72, 0.9],
  ])
    m.place([x, y, z], [0, 0.2, turn], 0.42, () => koi(m, look));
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
  // Less blending from here on, or the toes would run into one another. They keep the foot's skin,
  // as no new part is opened.
  m.melt(0.02);
  const toes: [number, number, number][] = [
    [-0.86, -0.46, 0.23],
    [-0.86, -0.13, 0.185],
    [-0.8, 0.13, 0.17],
    [-0.7, 0.36, 0.155],
    [-0.5, 0.58, 0.17],
  ];
  // Each toe starts 0.4 further back, inside the foot and a little nearer the middle, so they fan
  // out. The nails are placed and sized from the same list, so a toe that is moved keeps its nail.
  for (const [x, z, size] of toes) m.limb([x + 0.4, 0.36, z * 0.9], [x, 0.24, z], size, size * 1.05);
  m.part("horn #f4e0cc", 0.01);
  for (const [x, z, size] of toes)
    m.blob([x - size * 0.62, 0.32, z], [size * 0.5, size * 0.42, size * 0.6], { turn: [0, 0, 0.5] });
  m.part({ is: "cloth", pattern: "plain", colour: "#dce4f4", under: "#8a9ac8", soft: 0.35 }, 0.05);
  // The leg stops at 1.5 in a blunt end; the cloud covers it, so a longer leg needs a higher
  // cloud.
  for (const [x, , z] of around(13, 0.52)) m.ball([0.7 + x, 1.6 + 0.08 * Math.cos(x * 9), z], 0.25);
  m.ball([0.7, 1.84, 0], 0.42).ball([0.3, 1.74, 0.1], 0.26);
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
    // Set inside the turned frame, so the head turns with the shoulders. The hair is named after
    // the spread and so replaces the look's own; the rest of the look is kept.
    m.place([-0.02, 0.34, 0], [], 0.21, () => human(m, { ...look, hair: "fur #a8682a" }, { beard: 0.4 }));
  });
}

/** As large as a hill. Something looks out. */
export function crackedEgg(m: Model, look: Look) {
  m.part({ is: "marble", colour: "#e8ecf8", shine: 1, patchy: 0.6 }, 0.02).blob(
    [0, 0.96, 0],
    [0.72, 0.98, 0.72],
  );
  // The hole and what looks out of it are built facing +z; the turn of -0.6 swings them towards
  // the left.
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
    // The cracks are given flat, and z is found from the shell: 0.53 is about 0.72 squared, and
    // 0.54 makes up for the egg being taller than it is wide. [0.5, 0.06] gives the root of 0.278
    // plus 0.01, about 0.54. The floor of 0.02 keeps the root real for a point drawn beyond the
    // outline; none of these nine needs it.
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
  // The pair is set askew, at x -0.15 and -0.35 with z 0.34 and 0.2, so that the face looks
  // between the left and +z while both stones stay on the surface of the head.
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

/** Sticks, and the first reason to come closer. */
export function campfire(m: Model, _look: Look) {
  m.part(STONE, 0.01);
  for (const [x, , z] of around(9, 0.36)) m.ball([x, 0.04, z], 0.09);
  m.part(WOOD, 0.004);
  // Each stick starts on the ring and ends at 0.3 of that distance on the far side, so all five
  // cross over the middle.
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
  // Each slab is 0.2 high but only 0.19 above the last, so they overlap by a hair and no gap
  // shows.
  for (let step = 0; step < 5; step++)
    m.box([0, 0.1 + step * 0.19, 0], [0.86 - step * 0.1, 0.1, 0.76 - step * 0.09], { round: 0.015 });
  m.part(GOLD, 0.01).box([0.4, 1.76, 0], [0.07, 0.86, 0.4], { round: 0.04 });
  for (const side of BOTH)
    m.limb([0.4, 2.5, side * 0.34], [0.42, 2.94, side * 0.44], 0.075, 0.008).box(
      [0.04, 1.2, side * 0.42],
      [0.3, 0.05, 0.06],
      { round: 0.03 },
    );
  // The ring comes back lying flat in x and z. Taking its z as y here, and adding its x to the
  // height, stands it upright as nine rays at the top of the back.
  for (const [x, , y] of around(9, 0.3, 0, 0)) m.limb([0.36, 2.52, 0], [0.36, 2.52 + x, y], 0.045, 0.006);
  m.part({ is: "cloth", colour: "#7a1c44" }, 0.02).box([0.32, 1.66, 0], [0.03, 0.66, 0.3], { round: 0.03 });
}
