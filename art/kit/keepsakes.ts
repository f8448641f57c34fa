// Things of the sea, the bedroom and the lamp-lit street. Each stands on the origin, for a man of 1.55, and looks to the
// left.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

const WOOD = { is: "wood", colour: "#9a6c42", dark: "#3a2018" };

/** All over a ball, as directions. */
const over = (count: number): Vector[] =>
  Array.from({ length: count }, (_, index) => {
    // Equal steps in height cover equal areas of a ball, so the directions are spread evenly. The
    // half step keeps clear of the poles: for 90 the heights run from about 0.989 to -0.989.
    const up = 1 - ((index + 0.5) / count) * 2;
    // The radius of the circle at that height, which makes each direction one unit long. The
    // steady turn of 2.39996 radians keeps neighbours from lining up in columns.
    const out = Math.sqrt(1 - up * up);
    return [Math.cos(index * 2.39996) * out, up, Math.sin(index * 2.39996) * out];
  });

/** A window with its sill, and the evening in it. */
export function windowAndSill(m: Model, look: Look) {
  // The pane lies behind its frame: its front is at x 0.28, while the frame comes forward to 0.21,
  // towards the viewer on the left.
  m.part({ is: "glow", colour: look.glow, glow: 0.45 }, 0.004).box([0.3, 0.74, 0], [0.02, 0.7, 0.56], {
    round: 0.02,
  });
  m.part("wood #e0d0b0", 0.006);
  for (const side of BOTH) m.box([0.27, 0.74, side * 0.58], [0.06, 0.78, 0.06], { round: 0.02 });
  for (const y of [0.04, 0.76, 1.48])
    m.box([0.26, y, 0], [0.06, y === 0.76 ? 0.03 : 0.06, 0.6], { round: 0.02 });
  m.box([0.26, 0.74, 0], [0.04, 0.7, 0.03], { round: 0.01 });
  // The top of the sill is at y 0, the height on which visitors stand.
  m.part("stone #9a94a4", 0.01).box([0, -0.07, 0], [0.42, 0.07, 0.74], { round: 0.03 });
}

/** It walks barefoot, and so do those who meet it. */
export function urchinBall(m: Model, look: Look) {
  m.part({ is: "hide", colour: "#4a2460" }, 0.01).ball([0, 0.5, 0], 0.3);
  m.part({ is: "horn", colour: look.accent }, 0.002);
  for (const [index, [x, y, z]] of over(90).entries()) {
    // The two factors form a direction of length one, to the left and towards the viewer. Spikes
    // within about 31 degrees of it are left out.
    if (-0.75 * x + 0.66 * z > 0.86) continue; // the face stays free
    // Three lengths in turn, 0.62, 0.7 and 0.78. The spikes start at 0.26, inside the ball of 0.3,
    // so none of them floats.
    const far = 0.62 + 0.08 * (index % 3);
    m.limb([x * 0.26, 0.5 + y * 0.26, z * 0.26], [x * far, 0.5 + y * far, z * far], 0.034, 0.003);
  }
}

/** A painted lady's lower half: planks, and a splinter of the bow. */
export function prow(m: Model, look: Look) {
  m.part(WOOD, 0.01);
  for (let plank = 0; plank < 6; plank++) {
    // Planks lie 0.11 apart and are 0.116 thick, so they overlap and leave no slit. The remainder
    // by three shortens their right ends by 0, 0.12 or 0.24, which makes the break look
    // splintered.
    const y = 0.06 + plank * 0.11;
    for (const side of BOTH)
      m.limb(
        [-0.26 + plank * 0.02, y, side * 0.05],
        [0.6 - (plank % 3) * 0.12, y - 0.03, side * (0.3 + plank * 0.02)],
        0.058,
      );
  }
  m.part(look.trim, 0.006).tube(
    [
      [-0.24, 0.02, 0],
      [-0.34, 0.4, 0],
      [-0.2, 0.74, 0],
      [-0.34, 0.86, 0],
    ],
    [0.05, 0.06, 0.05, 0.02],
    10,
  );
}

/** Half a shell, from which something hatched late. */
export function halfShell(m: Model, _look: Look, { colour = "#c8bcd0" } = {}) {
  m.part({ is: "bone", colour }, 0.01);
  for (let tooth = 0; tooth < 14; tooth++) {
    const angle = (tooth / 14) * 2 * Math.PI;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // One splinter of the shell: two corners at the bottom and a tip halfway between them, taller
    // on every second one. The 0.45 is a hair more than a fourteenth of a full turn, so neighbours
    // meet at the foot.
    m.web(
      [x * 0.24, 0.02, z * 0.24],
      [Math.cos(angle + 0.45) * 0.24, 0.02, Math.sin(angle + 0.45) * 0.24],
      [Math.cos(angle + 0.22) * 0.5, tooth % 2 ? 0.5 : 0.38, Math.sin(angle + 0.22) * 0.5],
      0.03,
    );
    // The triangles narrow upwards and would leave wedges open between them. These ribs stand on
    // the seams and close the lower part.
    m.limb([x * 0.24, 0.03, z * 0.24], [x * 0.46, 0.34, z * 0.46], 0.07, 0.06);
  }
}

/** A blanket over somebody's back. */
export function blanket(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.05).blob([0.1, 0.42, 0], [0.6, 0.22, 0.56]);
  m.cloth([0.1, 0.02, 0], { height: 0.46, hem: 0.68, top: 0.5, folds: 9, depth: 0.12, ragged: 0.08 });
  m.part({ is: "cloth", colour: "#f4e8d0" }, 0.01).ring([0.1, 0.08, 0], 0.66, 0.03);
  // The patches sink with z, from 0.57 to about 0.49, to follow the curve of the back.
  for (const [x, z] of [
    [-0.1, 0.3],
    [0.3, 0.36],
    [0.14, 0.1],
  ])
    m.box([x, 0.6 - z * 0.3, z], [0.11, 0.03, 0.1], { round: 0.02, turn: [0.5, 0.3, 0] });
}

/** Plump, white, and sewn up along one side only. */
export function pillow(m: Model, look: Look) {
  m.part({ is: "cloth", colour: "#f4eee4", soft: 0.2 }, 0.1).box([0, 0.4, 0], [0.18, 0.32, 0.5], {
    round: 0.17,
  });
  // `BOTH` serves for up and down as well as for the two sides, which gives the four corners.
  for (const y of BOTH) for (const z of BOTH) m.blob([0, 0.4 + y * 0.28, z * 0.47], [0.09, 0.09, 0.1]);
  m.part({ is: "cloth", colour: look.accent }, 0.01);
  for (const y of BOTH) for (const z of BOTH) m.ball([0, 0.4 + y * 0.37, z * 0.56], 0.05);
  m.part("feather #ffffff", 0.004);
  // The feathers fly off above one edge. The remainders vary how far and how high they go without
  // any chance, so the pillow looks the same each time.
  for (let quill = 0; quill < 5; quill++)
    m.leaf(
      [0.1, 0.8, quill * 0.1 - 0.2],
      [0.2 + 0.1 * (quill % 2), 1 + 0.07 * (quill % 3), quill * 0.16 - 0.3],
      0.04,
      { thick: 0.014 },
    );
}

/** An eye that has gone to sleep on its own lashes. */
export function shutEye(m: Model, _look: Look) {
  m.part({ is: "skin", colour: "#e8b090" }, 0.05).ball([0, 0.66, 0], 0.36);
  // The points lie 0.37 to 0.4 from the middle of the ball, just outside its radius of 0.36, so
  // the line of the lid stays visible on the skin.
  m.part("void", 0.01).tube(
    [
      [-0.1, 0.58, -0.35],
      [-0.34, 0.5, -0.02],
      [-0.27, 0.5, 0.24],
      [0.04, 0.58, 0.37],
    ],
    0.034,
    14,
  );
  // Nine lashes go around the left half only, from one side over the front to the other. They rise
  // first and then come down to y 0.01, so they carry the ball, whose underside hangs at 0.3.
  for (let lash = 0; lash < 9; lash++) {
    const angle = 1.5 + lash * 0.42;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    m.tube(
      [
        [x * 0.34, 0.52, z * 0.34],
        [x * 0.66, 0.62 + 0.06 * (lash % 2), z * 0.66],
        [x * 0.86, 0.01, z * 0.86],
      ],
      [0.036, 0.03, 0.006],
      9,
    );
  }
}

/** Rungs for those who look after the lamps, or the apples. */
export function ladder(m: Model, _look: Look, { high = 1.5 } = {}) {
  m.part(WOOD, 0.006);
  for (const side of BOTH) m.limb([0, 0, side * 0.17], [0.06, high, side * 0.13], 0.03);
  // The rungs keep their places whatever `high` is: seven of them, from 0.14 to 1.34. Their small
  // shift to the right follows the lean of the rails at the usual height of 1.5, so another height
  // needs other rungs.
  for (let rung = 0; rung < 7; rung++)
    m.limb([rung * 0.008, 0.14 + rung * 0.2, -0.17], [rung * 0.008, 0.14 + rung * 0.2, 0.17], 0.022);
}

/** Paper, hoops and a candle, and a tear across the middle. */
export function paperLantern(m: Model, look: Look) {
  m.part({ is: "membrane", colour: look.accent, soft: 0.5, glow: 0.35 }, 0.03);
  // Hoops are 0.09 apart and 0.132 thick, so they run together into paper. From the fifth on they
  // are lifted by 0.1 and tilted the other way. That leaves 0.19 between the fourth and the fifth,
  // and so a tear of roughly 0.06 through which the light shows. The sine makes the fifth hoop the
  // widest, with 0.37.
  for (let hoop = 0; hoop < 9; hoop++) {
    const y = 0.24 + hoop * 0.09;
    m.ring(
      [0, y + (hoop > 3 ? 0.1 : 0), hoop > 3 ? 0.04 : 0],
      0.24 + 0.13 * Math.sin(((hoop + 0.7) / 9.4) * Math.PI),
      0.066,
      { turn: [0, 0, hoop > 3 ? -0.12 : 0.06] },
    );
  }
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.01).ball([0, 0.62, 0], 0.28);
  m.part("wood #3a2430", 0.01).cone([0, 1.2, 0], 0.035, 0.2, 0.17).cone([0, 0.16, 0], 0.035, 0.16, 0.2);
  m.limb([0, 1.2, 0], [0.02, 1.42, 0], 0.016).ring([0.02, 1.47, 0], 0.05, 0.014, {
    turn: [Math.PI / 2, 0, 0],
  });
  // It hangs out of the tear, starting just above the lower edge.
  m.part({ is: "slime", colour: "#e0304a" }, 0.01).tube(
    [
      [-0.3, 0.54, 0.1],
      [-0.52, 0.5, 0.18],
      [-0.56, 0.3, 0.2],
      [-0.48, 0.16, 0.2],
    ],
    [0.07, 0.08, 0.07, 0.02],
    10,
  );
}

/** Two sticks, some paper, and a tail that took all afternoon. */
export function kite(m: Model, look: Look) {
  // The kite is drawn flat and upright around its own middle, then lifted and turned as one. The
  // tail is drawn outside, in the coordinates of the scene, and has to be moved by hand if this
  // changes.
  m.place([0, 1.0, 0], [0, -0.62, 0.16], 1, () => {
    m.part({ is: "cloth", colour: look.accent }, 0.004).plate(
      [0, 0, 0],
      [
        [0, 0.72],
        [-0.58, 0.14],
        [0, -0.72],
        [0.58, 0.14],
      ],
      { thick: 0.03, bevel: 0.04 },
    );
    m.part(look.trim, 0.004);
    m.limb([0, 0.76, 0.03], [0, -0.76, 0.03], 0.02).limb([-0.62, 0.14, 0.03], [0.62, 0.14, 0.03], 0.02);
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.12, 0.6, 0.04],
          [side * 0.36, 0.82, 0.06],
          [side * 0.3, 1.06, 0.06],
        ],
        [0.05, 0.045, 0.006],
        7,
      );
    for (const side of BOTH) m.leaf([side * 0.58, 0.14, 0], [side * 0.86, -0.12, 0], 0.08, { thick: 0.02 });
  });
  const tail: Vector[] = [
    [0.1, 0.3, 0],
    [0.44, 0.16, 0.1],
    [0.34, -0.16, 0.2],
    [0.74, -0.3, 0.3],
    [0.7, -0.6, 0.4],
  ];
  m.part("leather #e8e0d0", 0.002).tube(tail, 0.014, 18);
  // The first point is where the tail is tied on and gets no bow. The others take two colours in
  // turn, hence a new part for each.
  for (const [index, [x, y, z]] of tail.slice(1).entries()) {
    m.part({ is: "cloth", colour: index % 2 ? "#3a7ad8" : "#f0b83a" }, 0.004);
    for (const side of BOTH)
      m.leaf([x, y, z], [x + 0.14 * side, y + 0.09, z + 0.05 * side], 0.06, { thick: 0.016 });
  }
}

/** Ships are tied to it, and sometimes other things. */
export function bollard(m: Model, _look: Look) {
  m.part("stone #8a8494", 0.02).box([0, -0.09, 0], [0.7, 0.09, 0.6], { round: 0.03 });
  m.part("iron #4a5064", 0.03).cone([-0.1, 0.2, 0], 0.22, 0.2, 0.15).blob([-0.1, 0.42, 0], [0.28, 0.1, 0.28]);
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004);
  // The coils are 0.07 apart and 0.072 thick, so they touch like wound rope.
  for (const y of [0.12, 0.19, 0.26]) m.ring([-0.1, y, 0], 0.21, 0.036, { turn: [0.05, 0, 0] });
}

/** Five arms, and a wish in each. */
export function starfish(m: Model, look: Look) {
  m.place([0, 0.74, 0], [0, -0.72, 0.1], 1, () => {
    m.part({ is: "hide", colour: look.accent, bump: 0.5, scale: 14, glow: 0.12 }, 0.08).blob(
      [0, 0, 0],
      [0.28, 0.28, 0.12],
    );
    for (let arm = 0; arm < 5; arm++) {
      // 1.257 is a fifth of a full turn, and the quarter turn added to it points the first arm
      // upwards.
      const angle = arm * 1.257 + Math.PI / 2;
      const [x, y] = [Math.cos(angle), Math.sin(angle)];
      m.tube(
        [
          [0, 0, 0],
          [x * 0.36, y * 0.36, 0.03],
          [x * 0.74, y * 0.74, arm % 2 ? 0.1 : -0.04],
        ],
        [0.2, 0.15, 0.03],
        8,
      );
    }
    m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.004);
    // A second round, because the spots glow and need a part of their own, while the arms should
    // melt into the body. The angle must stay the same as above, or the spots leave the arms.
    // Outwards they get smaller and sink from z 0.165 to 0.115, as the arm grows thinner.
    for (let arm = 0; arm < 5; arm++)
      for (let spot = 1; spot < 4; spot++) {
        const angle = arm * 1.257 + Math.PI / 2;
        m.ball(
          [Math.cos(angle) * spot * 0.17, Math.sin(angle) * spot * 0.17, 0.19 - spot * 0.025],
          0.036 - spot * 0.005,
        );
      }
  });
}
