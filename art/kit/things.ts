// Things for the bag that nobody holds in a fist: potions, rings, armour. They stand around the origin, about 1 high,
// and look to the player (+z).

import type { Paint } from "../sculptor/materials";
import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

export function potion(m: Model, _look: Look, { liquid = "#e0283a", trim = "gold" as Paint } = {}) {
  m.part({ is: "slime", colour: liquid, patchy: 0.3, soft: 0.45 }, 0.05).blob(
    [0, -0.12, 0],
    [0.36, 0.34, 0.3],
  );
  m.part({ is: "marble", colour: "#a8c4cc", shine: 1.5, polish: 50, soft: 0.2, patchy: 0.1 }, 0.04).limb(
    [0, 0.16, 0],
    [0, 0.42, 0],
    0.12,
    0.1,
  );
  m.part(trim, 0.01).ring([0, 0.22, 0], 0.125, 0.03).ring([0, 0.46, 0], 0.12, 0.036);
  // The half step puts the bands at 45, 135, 225 and 315 degrees, so none runs straight down the
  // front, where the bubbles sit.
  for (let band = 0; band < 4; band++) {
    const angle = (band + 0.5) * (Math.PI / 2);
    // The depth is pressed to 0.86 because the body is an ellipse too, 0.36 wide but only 0.3
    // deep; a round path would leave the glass at the front and back.
    const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far * 0.86];
    m.tube([at(0.13, 0.2), at(0.35, 0.04), at(0.36, -0.22), at(0.1, -0.45)], 0.02, 9);
  }
  m.part("wood", 0.01).cone([0, 0.57, 0], 0.07, 0.075, 0.095);
  m.part({ is: "glow", colour: liquid, glow: 1.2 }, 0.004);
  for (const [x, y, size] of [
    [-0.08, -0.2, 0.05],
    [0.1, -0.06, 0.03],
    [0.03, -0.28, 0.024],
    [-0.16, -0.02, 0.022],
  ]) {
    // A bubble further from the middle is set further back to follow the curve: x 0.03 gives z
    // 0.288, x -0.16 gives z 0.236.
    m.ball([x, y, 0.3 - Math.abs(x) * 0.4], size);
  }
}

export function ring(m: Model, _look: Look, { metal = "gold" as Paint, gem = "#5ad0ff" } = {}) {
  // A ring lies flat unless turned; the quarter turn about x stands it up, so that its hole looks
  // to the player and its top, at y 0.4, can carry the setting.
  m.part(metal, 0.03).ring([0, 0, 0], 0.4, 0.066, { turn: [Math.PI / 2, 0, 0] });
  for (const [x, z] of [
    [0.16, 0],
    [-0.16, 0],
    [0, 0.13],
    [0, -0.13],
  ]) {
    m.limb([x, 0.42, z], [x * 0.85, 0.58, z * 0.85], 0.045, 0.026);
  }
  m.cone([0, 0.45, 0], 0.035, 0.13, 0.17);
  for (const side of BOTH) {
    m.tube(
      [
        [side * 0.3, 0.32, 0.02],
        [side * 0.44, 0.28, 0.04],
        [side * 0.44, 0.12, 0.03],
      ],
      [0.055, 0.04, 0.012],
      7,
    );
  }
  m.part({ is: "gem", colour: gem, glow: 0.4 }, 0.002);
  // The second number of a cone is half its height, so the lower cone spans 0.5 to 0.6 and the
  // upper 0.595 to 0.685. Both are 0.19 wide where they meet, which gives the stone its girdle.
  m.cone([0, 0.55, 0], 0.05, 0.1, 0.19, { round: 0.004 }).cone([0, 0.64, 0], 0.045, 0.19, 0.1, {
    round: 0.004,
  });
}

export function armour(
  m: Model,
  _look: Look,
  { metal = "steel" as Paint, trim = "gold" as Paint, gem = "#ff5a4a" } = {},
) {
  m.part(metal, 0.08).blob([0, 0.2, 0], [0.42, 0.34, 0.27]).blob([0, -0.12, 0], [0.31, 0.3, 0.22]);
  for (const side of BOTH) m.blob([side * 0.16, 0.24, 0.14], [0.2, 0.17, 0.14]);
  m.blob([0, 0.6, 0], [0.19, 0.22, 0.3], { carve: true, melt: 0.02 }).box([0, -0.62, 0], [0.6, 0.22, 0.6], {
    carve: true,
    melt: 0.02,
  });
  // The neck was carved down to y 0.38 and this darkness reaches up to 0.42, so the opening looks
  // hollow instead of showing a metal floor.
  m.part("void", 0.01).blob([0, 0.34, 0], [0.2, 0.08, 0.15]);
  m.part(metal, 0.012);
  for (const side of BOTH) {
    for (let layer = 0; layer < 3; layer++) {
      // Each plate sits lower and further out than the last, from x 0.47, y 0.42 to x 0.54, y
      // 0.18. The tilt takes the sign of the side, so both shoulders slope outwards.
      m.blob([side * (0.47 + 0.035 * layer), 0.42 - 0.12 * layer, 0], [0.2 - 0.012 * layer, 0.12, 0.22], {
        turn: [0, 0, side * -0.5],
      });
    }
  }
  for (let layer = 0; layer < 3; layer++) {
    m.blob([0, -0.36 - 0.075 * layer, 0], [0.33 + 0.035 * layer, 0.07, 0.24 + 0.02 * layer]);
  }
  m.part(trim, 0.006).tube(
    [
      [-0.24, 0.47, 0.14],
      [-0.12, 0.33, 0.27],
      [0, 0.26, 0.3],
      [0.12, 0.33, 0.27],
      [0.24, 0.47, 0.14],
    ],
    0.024,
    12,
  );
  m.limb([0, 0.26, 0.31], [0, -0.28, 0.235], 0.02, 0.016);
  for (const side of BOTH) m.ring([side * 0.55, 0.18, 0], 0.16, 0.02, { turn: [0, 0, side * -1.0] });
  m.part({ is: "gem", colour: gem, glow: 0.8 }).ball([0, 0.25, 0.325], 0.05);
}

/** The sign that should not be looked at: three arms that reach out of one eye. */
export function yellowSign(m: Model, look: Look) {
  m.part({ is: "gold", colour: "#ffc928", glow: 0.5 }, 0.03);
  for (let arm = 0; arm < 3; arm++) {
    // The arms are drawn once and turned by a third of a circle each; the 0.2 is the same for all
    // and only tips the whole sign.
    m.place([0, 0, 0], [0, 0, (arm * 2 * Math.PI) / 3 + 0.2], 1, () => {
      m.tube(
        [
          [0.05, 0.13, 0],
          [0.2, 0.34, 0],
          [0.06, 0.56, 0],
          [-0.18, 0.62, 0],
          [-0.3, 0.46, 0],
          [-0.2, 0.36, 0],
        ],
        [0.085, 0.08, 0.066, 0.05, 0.03, 0.006],
        26,
      );
      m.tube(
        [
          [0.12, 0.5, 0],
          [0.26, 0.66, 0],
          [0.22, 0.86, 0],
        ],
        [0.055, 0.045, 0.005],
        10,
      );
    });
  }
  // Each arm starts about 0.14 from the centre, so a ring of radius 0.15 covers the three roots.
  m.ring([0, 0, 0], 0.15, 0.045, { turn: [Math.PI / 2, 0, 0] });
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }).ball([0, 0, 0.02], 0.06);
}
