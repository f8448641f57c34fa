// What the sea gave back, and what it only lent. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { over, WOOD } from "./stuff";

/** A bronze bell that has grown legs, claws and barnacles. */
export function seaBell(m: Model, look: Look) {
  const bronze = { is: "bronze", colour: "#5a9a84", dark: "#1c3a38" };
  for (const side of BOTH) {
    for (let leg = 0; leg < 3; leg++) {
      // Hips stand at x -0.2, 0.06 and 0.32. The foot moves by (leg - 1) * 0.16 from there, so the
      // front leg reaches forward, the middle one goes straight out and the last one trails.
      const x = -0.2 + leg * 0.26;
      m.part({ is: "hide", colour: "#c8583a", shine: 0.8 }, 0.01);
      // The knee at 0.54 is higher than the hip at 0.42, which gives the crab's stoop. The second
      // limb starts at the same point and thickness as the first one ends, so change both
      // together.
      m.limb([x, 0.42, side * 0.3], [x + 0.06, 0.54, side * 0.72], 0.07, 0.055).limb(
        [x + 0.06, 0.54, side * 0.72],
        [x + (leg - 1) * 0.16, 0.02, side * 0.92],
        0.055,
        0.012,
      );
    }
    // One claw is held at 0.5 and the other at 0.74. Arm, palm and both fingers are built from
    // this point, so moving it moves the whole claw. No new part is begun, so the claws keep the
    // hide of the legs.
    const claw: Vector = [-0.72, side > 0 ? 0.5 : 0.74, side * 0.56];
    m.limb([-0.3, 0.42, side * 0.34], [-0.52, 0.36, side * 0.62], 0.08, 0.07).limb(
      [-0.52, 0.36, side * 0.62],
      claw,
      0.07,
      0.08,
    );
    m.blob(claw, [0.13, 0.16, 0.09]);
    m.limb(plus(claw, [-0.04, 0.1, 0]), plus(claw, [-0.12, 0.36, 0]), 0.08, 0.012);
    m.limb(plus(claw, [0.08, 0.1, 0]), plus(claw, [0.06, 0.34, 0]), 0.06, 0.01);
  }
  // Everything inside is measured from the bell's own foot and leans with it by 0.1. The legs and
  // claws stay outside, so they do not lean.
  m.place([0, 0.36, 0], [0, 0, 0.1], 1, () => {
    m.part(bronze, 0.05).cone([0, 0.1, 0], 0.1, 0.56, 0.44, { round: 0.03 });
    m.cone([0, 0.42, 0], 0.26, 0.43, 0.32, { round: 0.05 }).blob([0, 0.7, 0], [0.33, 0.2, 0.33]);
    m.part(bronze, 0.01).ring([0, 0.02, 0], 0.57, 0.045);
    // The upper band is narrower because the bell tapers: 0.425 near the foot and 0.35 near the
    // shoulder lie just outside the cone, which goes from 0.43 to 0.32.
    for (const y of [0.24, 0.62]) m.ring([0, y, 0], y > 0.5 ? 0.35 : 0.425, 0.022);
    m.ring([0, 0.94, 0], 0.1, 0.035, { turn: [Math.PI / 2, 0, 0] });
    m.part("void", 0.004);
    for (const side of BOTH) m.blob([-0.36, 0.44, side * 0.17], [0.07, 0.09, 0.08]);
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004);
    for (const side of BOTH) m.ball([-0.41, 0.44, side * 0.17], 0.05);
    m.part("bone #e8dcc8", 0.004);
    for (let shell = 0; shell < 15; shell++) {
      // Fifteen steps of 0.62 go round more than once, and shell 10 comes within 0.09 of a full
      // turn from shell 0. The height by shell % 3 keeps such neighbours apart, here at 0.1 and
      // 0.05.
      const angle = shell * 0.62 + 1;
      m.cone(
        [Math.cos(angle) * 0.56, 0.05 + 0.05 * (shell % 3), Math.sin(angle) * 0.56],
        0.035,
        0.06,
        0.026,
        {
          turn: [Math.sin(angle) * 1.2, 0, -Math.cos(angle) * 1.2],
        },
      );
    }
    m.part("leaf #4a8a44", 0.008);
    for (let strand = 0; strand < 6; strand++)
      m.leaf(
        [0.1 - strand * 0.07, 0.86, 0.16],
        [-0.24 + strand * 0.13, 0.3 + 0.07 * (strand % 3), 0.46],
        0.04,
        { thick: 0.016, face: [0, 0.3, 1] },
      );
  });
}

/** As large as a house, and as old as the bay. One pearl looks out. */
export function oyster(m: Model, look: Look) {
  // The fan divides by ribs - 1, so there must be at least two.
  const ribs = 11;
  // Draws one half of the shell around the hinge at x 0.62. The sign of up mirrors the heights,
  // and lift swings the half about the hinge, because that is where the place has its origin.
  const half = (up: number, lift: number) => {
    m.place([0.62, 0.3, 0], [0, 0, lift], 1, () => {
      m.part(
        { is: "stone", colour: up > 0 ? "#8a8cb0" : "#6a6c94", scale: 7, top: up > 0 ? "#b0a8c0" : null },
        0.05,
      );
      m.blob([-0.62, up * 0.1, 0], [0.7, 0.2, 0.78]);
      for (let rib = 0; rib < ribs; rib++) {
        // The ribs spread 1.25 to either side of Math.PI, which points left, away from the hinge.
        // Rib 0 lies at Math.PI - 1.25, rib 5 straight ahead and rib 10 at Math.PI + 1.25.
        const angle = Math.PI + (rib / (ribs - 1) - 0.5) * 2.5;
        const at = (far: number, y: number): Vector => [
          Math.cos(angle) * far * 1.0,
          up * y,
          Math.sin(angle) * far * 0.92,
        ];
        m.tube([at(0.1, 0.12), at(0.6, 0.3), at(1.06, 0.19), at(1.42, -0.02)], [0.07, 0.17, 0.17, 0.05], 9);
      }
      m.part({ is: "marble", colour: "#f4e4f0", shine: 1.2, soft: 0.3 }, 0.03).blob(
        [-0.64, up * 0.03, 0],
        [0.68, 0.07, 0.72],
      );
    });
  };
  half(-1, 0.06);
  // A negative lift raises the lip, since the shell lies on the negative side of its hinge: at
  // 1.42 from it, -0.62 lifts by about 0.82, while the lower half's 0.06 lets its lip sink by
  // 0.09.
  half(1, -0.62);
  m.part({ is: "slime", colour: "#e8a8b8" }, 0.05);
  for (let fold = 0; fold < 9; fold++)
    m.blob([-0.2 + 0.07 * (fold % 3), 0.36, -0.56 + fold * 0.14], [0.34, 0.09, 0.11]);
  m.part({ is: "marble", colour: "#fff4f8", glow: 0.3, shine: 1.6, polish: 60 }, 0.01).ball(
    [-0.24, 0.62, 0.04],
    0.25,
  );
  // Iris and pupil are pushed out from the pearl's middle towards the left and the front. Measured
  // from there the pearl reaches 0.25, the iris 0.29 and the pupil 0.32, so neither is swallowed
  // by what lies beneath it.
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.004).ball([-0.4, 0.64, 0.12], 0.11);
  m.part("void", 0.004).ball([-0.48, 0.65, 0.16], 0.05);
  m.part("leaf #5a9a5a", 0.01);
  for (const [x, z] of [
    [0.5, 0.5],
    [0.2, 0.74],
    [0.7, -0.2],
  ])
    m.leaf([x, 0.5, z], [x + 0.12, 0.06, z + 0.1], 0.06, { thick: 0.02, face: [0, 0, 1] });
}

/** A mast with its sail, on the way to the bottom. */
export function mast(m: Model, look: Look, { size = 1 } = {}) {
  // The measures inside are those of size 1, and the place scales them all at once, so nothing in
  // here needs to multiply by size.
  m.place([0, 0, 0], [], size, () => {
    m.part("wood #8a5c3a", 0.006)
      .limb([0, -0.1, 0], [0, 1.1, 0], 0.045, 0.03)
      .limb([-0.36, 0.86, 0], [0.36, 0.86, 0], 0.026);
    // A look without a banner gets plain cloth. The outline counts from the point just below the
    // yard: its upper edge is straight at 0, and the uneven negative heights make the torn hem,
    // which ends at 0.28 above the ground.
    m.part(look.banner ?? "cloth #f0e8d8", 0.01).plate(
      [0, 0.84, 0.03],
      [
        [-0.33, 0],
        [-0.28, -0.34],
        [-0.1, -0.5],
        [0.08, -0.3],
        [0.3, -0.56],
        [0.33, 0],
      ],
      { thick: 0.03, bevel: 0.06 },
    );
    m.part({ is: "cloth", colour: look.accent }, 0.004).web(
      [0, 1.1, 0],
      [0, 0.98, 0],
      [0.26, 1.04, 0],
      0.012,
    );
  });
}

/** A painted lady's lower half: planks, and a splinter of the bow. */
export function prow(m: Model, look: Look) {
  m.part(WOOD, 0.01);
  for (let plank = 0; plank < 6; plank++) {
    const y = 0.06 + plank * 0.11;
    // Both sides begin almost together at z 0.05 and part towards the back, which makes the wedge
    // of a bow. The back ends stop at 0.6, 0.48 or 0.36 by plank % 3, so they look broken off and
    // not sawn.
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
    // Each tooth spans 0.45, a hair more than the 0.449 between two of fourteen, so the feet close
    // the ring without a gap, and 0.22 sets the tip in the middle. Another number of teeth needs
    // other spans, and an even one, or two of equal height meet at the seam.
    m.web(
      [x * 0.24, 0.02, z * 0.24],
      [Math.cos(angle + 0.45) * 0.24, 0.02, Math.sin(angle + 0.45) * 0.24],
      [Math.cos(angle + 0.22) * 0.5, tooth % 2 ? 0.5 : 0.38, Math.sin(angle + 0.22) * 0.5],
      0.03,
    );
    m.limb([x * 0.24, 0.03, z * 0.24], [x * 0.46, 0.34, z * 0.46], 0.07, 0.06);
  }
}

/** It walks barefoot, and so do those who meet it. */
export function urchinBall(m: Model, look: Look) {
  m.part({ is: "hide", colour: "#4a2460" }, 0.01).ball([0, 0.5, 0], 0.3);
  m.part({ is: "horn", colour: look.accent }, 0.002);
  for (const [index, [x, y, z]] of over(90).entries()) {
    // The sum is close to the cosine of the angle between the spine and the way the face looks, as
    // (-0.75, 0, 0.66) is nearly of length one. 0.86 leaves out what lies within some 31 degrees.
    if (-0.75 * x + 0.66 * z > 0.86) continue; // the face stays free
    const far = 0.62 + 0.08 * (index % 3);
    // Spines start at 0.26, inside the ball of 0.3, so that they are rooted in it. Their tips lie
    // 0.62, 0.7 or 0.78 from its middle.
    m.limb([x * 0.26, 0.5 + y * 0.26, z * 0.26], [x * far, 0.5 + y * far, z * far], 0.034, 0.003);
  }
}

/** Five arms, and a wish in each. */
export function starfish(m: Model, look: Look) {
  m.place([0, 0.74, 0], [0, -0.72, 0.1], 1, () => {
    m.part({ is: "hide", colour: look.accent, bump: 0.5, scale: 14, glow: 0.12 }, 0.08).blob(
      [0, 0, 0],
      [0.28, 0.28, 0.12],
    );
    for (let arm = 0; arm < 5; arm++) {
      // 1.257 is a fifth of a full turn, and the quarter turn added to it lets the first arm point
      // up. The spots below work out the same angle again, so both must change together.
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
    for (let arm = 0; arm < 5; arm++)
      for (let spot = 1; spot < 4; spot++) {
        // Going outward, the three spots lie at 0.17, 0.34 and 0.51, and get both lower and
        // smaller, from 0.165 high and 0.031 thick to 0.115 and 0.021, because the arm thins
        // beneath them.
        const angle = arm * 1.257 + Math.PI / 2;
        m.ball(
          [Math.cos(angle) * spot * 0.17, Math.sin(angle) * spot * 0.17, 0.19 - spot * 0.025],
          0.036 - spot * 0.005,
        );
      }
  });
}

/** What the village has washed, or thinks it has. */
export function washingLine(m: Model, look: Look) {
  for (const x of [-0.85, 0.95])
    m.part("wood", 0.006)
      .limb([x, 0, 0], [x, 1.5, 0], 0.034)
      .limb([x - 0.1, 1.36, 0], [x + 0.1, 1.36, 0], 0.024);
  m.part("leather #c8b08a", 0.004).tube(
    [
      [-0.85, 1.42, 0],
      [0.05, 1.3, 0],
      [0.95, 1.42, 0],
    ],
    0.014,
    10,
  );
  // Here wide is half the width. The pieces reach from -0.74 to -0.3, from -0.24 to 0.28 and from
  // 0.32 to 0.72, so a wider one would soon touch its neighbour.
  for (const [x, wide, long, colour] of [
    [-0.52, 0.22, 0.62, "#f4f0e8"],
    [0.02, 0.26, 0.42, look.accent],
    [0.52, 0.2, 0.7, "#e8eef4"],
  ] as [number, number, number, string][]) {
    m.part({ is: "cloth", colour, soft: 0.25 }, 0.01).plate(
      [x, 1.33, 0],
      [
        [-wide, 0.03],
        [-wide * 0.92, -long],
        [-wide * 0.3, -long * 0.93],
        [wide * 0.3, -long * 1.02],
        [wide, -long * 0.95],
        [wide, 0.03],
      ],
      { thick: 0.026, bevel: 0.05 },
    );
  }
}

/** Sand that has covered more than one thing. */
export function dune(m: Model, _look: Look, { colour = "#e0bc80" } = {}) {
  m.part({ is: "cloth", colour, pattern: "skin", scale: 10, bump: 0.2 }, 0.12);
  for (const [x, y, z, wide, high] of [
    [0, 0, 0, 0.9, 0.26],
    [0.34, 0.06, -0.2, 0.5, 0.34],
    [-0.44, 0.02, 0.3, 0.4, 0.18],
    [0.5, 0.0, 0.4, 0.36, 0.22],
  ])
    m.blob([x, y, z], [wide, high, wide * 0.8]);
  // Cuts the mounds off flat. The box is given by half its size, so its upper face lies at -0.54 +
  // 0.5 = -0.04, just below the ground, and everything under that goes.
  m.box([0, -0.54, 0], [1.8, 0.5, 1.8], { carve: true, melt: 0.01 });
  m.part("leaf #8aa04a", 0.004);
  for (const [x, z] of [
    [-0.62, 0.36],
    [0.62, 0.44],
  ])
    for (let blade = -2; blade <= 2; blade++)
      m.leaf([x, 0.14, z], [x + blade * 0.08, 0.46 - Math.abs(blade) * 0.05, z], 0.022, { thick: 0.01 });
}

/** A swan with its head under its wing. */
export function swanAsleep(m: Model, _look: Look) {
  const down = { is: "feather", colour: "#f4f6fa", under: "#a8b8d8" };
  m.part(down, 0.08)
    .blob([0, 0.34, 0], [0.66, 0.32, 0.36])
    .blob([-0.36, 0.38, 0], [0.3, 0.27, 0.28])
    .limb([0.5, 0.42, 0], [0.86, 0.64, 0], 0.18, 0.03);
  // The neck rises from the breast, bends back at 1.06 and comes down on the side of positive z,
  // where beak and eye are set. Each point has its own thickness, so the two lists must stay
  // equally long.
  m.melt(0.05).tube(
    [
      [-0.56, 0.46, 0],
      [-0.74, 0.86, 0.02],
      [-0.5, 1.06, 0.08],
      [-0.14, 0.88, 0.18],
      [0.02, 0.7, 0.24],
    ],
    [0.16, 0.1, 0.085, 0.1, 0.13],
    16,
  );
  for (const side of BOTH) {
    // Each quill starts further back and higher than the one before, and its tip draws in from
    // 0.38 to 0.26, so the feathers lie in steps up the wing.
    for (let quill = 0; quill < 9; quill++) {
      m.part(down, 0.004).leaf(
        [-0.26 + quill * 0.05, 0.44 + quill * 0.02, side * 0.3],
        [0.5 + quill * 0.05, 0.4 + quill * 0.05, side * (0.38 - quill * 0.015)],
        0.12,
        {
          thick: 0.03,
          face: [0, 0.4, side],
        },
      );
    }
  }
  m.part("horn #f08a3a", 0.01).limb([0.1, 0.64, 0.32], [0.24, 0.56, 0.4], 0.055, 0.02);
  // The eye is a line that sags from 0.72 to 0.69 and rises again, which reads as a closed lid.
  m.part("void", 0.004).tube(
    [
      [0.0, 0.72, 0.35],
      [0.04, 0.69, 0.37],
      [0.09, 0.71, 0.37],
    ],
    0.014,
    5,
  );
}

/** Red and white, with whiskers, and a bridge for very small visitors. */
export function koi(m: Model, look: Look) {
  const skin = { is: "scales", colour: "#f8f4ec", shine: 1, scale: 12 };
  m.part(skin, 0.06).tube(
    [
      [-0.78, 0.52, 0],
      [-0.4, 0.56, 0],
      [0.16, 0.5, 0],
      [0.66, 0.6, 0.04],
    ],
    [0.16, 0.32, 0.27, 0.08],
    16,
  );
  // Middle and radius of each red patch. All of them lie at positive z.
  for (const [x, y, z, r] of [
    [-0.66, 0.74, 0.1, 0.24],
    [-0.1, 0.72, 0.16, 0.3],
    [0.36, 0.6, 0.1, 0.22],
    [-0.34, 0.44, 0.34, 0.17],
  ])
    m.spray([x, y, z], r, "#e0341c", 1);
  m.part({ is: "membrane", colour: "#f06a3a", soft: 0.4 }, 0.006);
  for (const [y, z] of [
    [1.06, 0.06],
    [0.76, 0.2],
    [0.3, 0.1],
  ])
    m.leaf([0.62, 0.6, 0.03], [1.16, y, z], 0.12, { thick: 0.026 });
  for (const side of BOTH)
    m.leaf([-0.4, 0.42, side * 0.26], [-0.14, 0.14, side * 0.66], 0.13, { thick: 0.024, face: [0, 1, 0.4] });
  m.part("skin #f0b090", 0.01).ring([-0.93, 0.5, 0], 0.075, 0.035, { turn: [0, 0, Math.PI / 2] });
  for (const side of BOTH)
    m.tube(
      [
        [-0.9, 0.44, side * 0.08],
        [-1.06, 0.36, side * 0.2],
        [-1.02, 0.16, side * 0.28],
      ],
      [0.022, 0.016, 0.004],
      8,
    );
  m.part("marble #fbf4ea", 0.004);
  // White, iris and pupil are three balls, each smaller and moved further left and outward. They
  // reach x -0.745, -0.76 and -0.764, so each one just shows through the one before.
  for (const side of BOTH) m.ball([-0.66, 0.62, side * 0.2], 0.085);
  m.part(look.eyes, 0.002);
  for (const side of BOTH) m.ball([-0.7, 0.62, side * 0.24], 0.06);
  m.part("void", 0.002);
  for (const side of BOTH) m.ball([-0.73, 0.62, side * 0.27], 0.034);
  m.part("wood #c8283a", 0.006);
  for (const side of BOTH) {
    m.tube(
      [
        [-0.4, 0.72, side * 0.12],
        [-0.02, 0.98, side * 0.12],
        [0.34, 0.68, side * 0.12],
      ],
      0.022,
      12,
    ).tube(
      [
        [-0.4, 0.84, side * 0.13],
        [-0.02, 1.1, side * 0.13],
        [0.34, 0.8, side * 0.13],
      ],
      0.016,
      12,
    );
    for (const [x, y] of [
      [-0.32, 0.8],
      [-0.02, 1.0],
      [0.26, 0.76],
    ])
      m.limb([x, y - 0.04, side * 0.13], [x, y + 0.12, side * 0.13], 0.016);
  }
  for (let plank = 0; plank < 11; plank++) {
    // The planks follow a parabola whose top of 0.98 is at x -0.03, the middle of the row. The
    // first, at -0.4, comes to 0.72, where the lower rail starts. Its turn of 0.96 nearly matches
    // the slope there, so 1.9 and 2.6 belong together.
    const x = -0.4 + plank * 0.074;
    m.box([x, 0.98 - (x + 0.03) ** 2 * 1.9, 0], [0.03, 0.012, 0.13], {
      round: 0.006,
      turn: [0, 0, -(x + 0.03) * 2.6],
    });
  }
}
