// The moon, large and small, and lights that are lit instead of it. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import type { Vector } from "../../sculptor/maths";
import type { FireColours, Model } from "../../sculptor/model";
import { lit, shaded } from "../colours";
import type { Look } from "../look";

/** The moon as children draw it, with both horns up; wide enough to lie in. */
export function crescentMoon(m: Model, look: Look, { wide = 0.7, thick = 0.2 } = {}) {
  m.part({ is: "skin", colour: look.glow, scale: 5, bump: 0.3, glow: 0.45, patchy: 0.7 }, 0.03);
  const path = Array.from({ length: 13 }, (_, step): Vector => {
    // The sweep is 1.12 of a half turn, and the 0.19 takes back half of what exceeds it, so both
    // horns end equally high. With wide at 0.7 they end near y 0.83, while step 6 lies at the very
    // bottom, y 0. The thickness of the tube comes on top of that line.
    const angle = Math.PI + (step / 12) * Math.PI * 1.12 - 0.19;
    return [Math.cos(angle) * wide, wide + Math.sin(angle) * wide, 0];
  });
  // Five widths serve thirteen points: they describe the swelling from horn to horn, not one point
  // each.
  m.tube(path, [0.01, thick * 0.7, thick, thick * 0.7, 0.01], 26);
}

/** The full moon, or as much of it as fits. */
export function moonBall(m: Model, look: Look, { size = 0.2 } = {}) {
  // The ball is centred on the origin, so half of it lies below; whoever uses it has to lift it.
  m.part({ is: "skin", colour: look.accent, scale: 6, bump: 0.3, glow: 0.4, patchy: 0.6 }, 0.02).ball(
    [0, 0, 0],
    size,
  );
  // Places and radii are fractions of the size, which keeps the pattern the same on a moon of any
  // size. At 0.2 the first stain sits at -0.06, 0.06, 0.17 with a radius of 0.068, close to the
  // surface. All three are on the side towards +z.
  for (const [x, y, r] of [
    [-0.3, 0.3, 0.34],
    [0.3, -0.2, 0.26],
    [-0.2, -0.4, 0.2],
  ])
    m.spray([x * size, y * size, size * 0.85], r * size, "#8a90b0", 0.6);
}

/** One of those that fall. */
export function star(m: Model, look: Look, { size = 1 } = {}) {
  // Even points reach 0.22 and odd ones 0.09, which gives five rays. Sine goes to x and cosine to
  // y, so point 0, at angle 0, stands straight up.
  const points = Array.from({ length: 10 }, (_, point): [number, number] => {
    const far = (point % 2 ? 0.09 : 0.22) * size;
    const angle = (point / 10) * 2 * Math.PI;
    return [Math.sin(angle) * far, Math.cos(angle) * far];
  });
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.004).plate([0, 0, 0], points, {
    thick: 0.06 * size,
    bevel: 0.1 * size,
    turn: [0, -0.7, 0],
  });
}

/** A mortar for the herb that lets nobody die. */
export function mortar(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#a8b0d0" }, 0.02)
    .cone([0, 0.05, 0], 0.05, 0.2, 0.14)
    .cone([0, 0.27, 0], 0.17, 0.15, 0.28, { round: 0.03 });
  // No new paint is set, so the rim is of the same marble. Its radius of 0.28 matches the wide end
  // of the bowl.
  m.ring([0, 0.45, 0], 0.28, 0.035);
  m.part({ is: "leaf", colour: "#8ae06a", glow: 0.5 }, 0.02).blob([0, 0.44, 0], [0.25, 0.05, 0.25]);
  // Seven steps of 0.9 come to 6.3, almost exactly one turn, so the leaves stand evenly round the
  // middle.
  for (let leaf = 0; leaf < 7; leaf++)
    m.leaf([0, 0.44, 0], [Math.cos(leaf * 0.9) * 0.24, 0.62, Math.sin(leaf * 0.9) * 0.24], 0.04, {
      thick: 0.014,
    });
}

/** Paper, hoops and a candle, and a tear across the middle. */
export function paperLantern(m: Model, look: Look) {
  m.part({ is: "membrane", colour: look.accent, soft: 0.5, glow: 0.35 }, 0.03);
  // The first four hoops stay low, and the other five are lifted by 0.1, pushed forward by 0.04
  // and tilted the other way. Hoop 3 lies at y 0.51 and hoop 4 at 0.70, and that wider gap is the
  // tear. The sine makes hoop 4 the widest, at 0.37, and both ends about 0.27.
  for (let hoop = 0; hoop < 9; hoop++) {
    const y = 0.24 + hoop * 0.09;
    m.ring(
      [0, y + (hoop > 3 ? 0.1 : 0), hoop > 3 ? 0.04 : 0],
      0.24 + 0.13 * Math.sin(((hoop + 0.7) / 9.4) * Math.PI),
      0.066,
      { turn: [0, 0, hoop > 3 ? -0.12 : 0.06] },
    );
  }
  // The light is centred at 0.62, within the tear, so it shows through there as well as through
  // the paper.
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.01).ball([0, 0.62, 0], 0.28);
  m.part("wood #3a2430", 0.01).cone([0, 1.2, 0], 0.035, 0.2, 0.17).cone([0, 0.16, 0], 0.035, 0.16, 0.2);
  // The ring has its centre at 1.47 and a radius of 0.05, so its lowest point meets the end of the
  // stem at 1.42.
  m.limb([0, 1.2, 0], [0.02, 1.42, 0], 0.016).ring([0.02, 1.47, 0], 0.05, 0.014, {
    turn: [Math.PI / 2, 0, 0],
  });
  // This starts at y 0.54, between the hoops on either side of the tear, then bends out towards -x
  // and hangs down like a tongue.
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

/** Red paper, and the noise that goes with it. */
export function crackers(m: Model, _look: Look, { count = 9, high = 1.4 } = {}) {
  m.part("wood #8a5a34", 0.004)
    .limb([0, 0, 0], [0.04, high, 0], 0.026)
    .limb([0.04, high, 0], [-0.3, high + 0.04, 0], 0.02);
  // Crackers hang 0.11 apart and swing to alternate sides. Each one sets its cloth anew, because
  // the golden end of the one before has changed the paint.
  for (let cracker = 0; cracker < count; cracker++) {
    const y = high - 0.1 - cracker * 0.11;
    m.part({ is: "cloth", colour: "#e0202c", glow: 0.15 }, 0.004).limb(
      [-0.3, y, 0],
      [-0.3 + (cracker % 2 ? 0.13 : -0.13), y - 0.1, 0.03],
      0.042,
    );
    m.part("gold", 0.002).ball([-0.3 + (cracker % 2 ? 0.14 : -0.14), y - 0.11, 0.03], 0.034);
  }
  m.fire("gold", { wild: 1.6, glow: 0.6 });
  // This is the foot of the string, just below the last cracker: with the defaults, 1.4 - 0.12 -
  // 0.99 = 0.29. A longer string needs a higher pole; at 1.4, a count of 12 would already put the
  // sparks' centre below the ground.
  const end = high - 0.12 - count * 0.11;
  for (let spark = 0; spark < 7; spark++)
    m.flame(
      [
        [-0.3, end, 0],
        [-0.3 + Math.cos(spark * 0.9) * 0.2, end + Math.sin(spark * 0.9) * 0.2, 0.04],
      ],
      [0.05, 0.006],
    );
}

/** A hand that did not get to keep its owner. */
export function handOfGlory(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#a89a6a", dark: "#3a2a1c", bump: 0.6 }, 0.05)
    .limb([0.02, 0.06, 0], [0, 0.46, 0], 0.17, 0.15)
    .blob([0, 0.7, 0], [0.14, 0.26, 0.28]);
  // The fire is set once for all five fingers. Limbs and flames take turns from here on, and the
  // code counts on the limbs keeping the hide while the flames keep this fire.
  m.fire("gold", { wild: 0.8, glow: 0.5 });
  // Each row holds a finger's place along z, the height of its tip, and how far it leans by then.
  // The first goes from z -0.22 over -0.25 at the knuckle to -0.28.
  for (const [z, high, lean] of [
    [-0.22, 1.24, -0.06],
    [-0.08, 1.36, 0],
    [0.07, 1.32, 0.04],
    [0.21, 1.18, 0.1],
  ]) {
    // Both halves of the finger share the knuckle's position and its width of 0.066, so the joint
    // shows no step.
    m.limb([0, 0.84, z], [-0.02, 1.04, z + lean * 0.5], 0.075, 0.066).limb(
      [-0.02, 1.04, z + lean * 0.5],
      [0, high, z + lean],
      0.066,
      0.05,
    );
    m.flame(
      [
        [0, high + 0.02, z + lean],
        [0.01, high + 0.13, z + lean],
        [0.03, high + 0.28, z + lean],
      ],
      [0.06, 0.06, 0.006],
    );
  }
  // The thumb is built the same way but stands apart from the row, since it starts lower and
  // reaches sideways to z 0.5.
  m.limb([-0.04, 0.6, 0.24], [-0.1, 0.8, 0.46], 0.085, 0.07).limb(
    [-0.1, 0.8, 0.46],
    [-0.12, 0.96, 0.5],
    0.07,
    0.055,
  );
  m.flame(
    [
      [-0.12, 0.98, 0.5],
      [-0.11, 1.08, 0.5],
      [-0.09, 1.2, 0.5],
    ],
    [0.06, 0.055, 0.006],
  );
  m.part("cloth #6a2a3a", 0.01).ring([0.02, 0.12, 0], 0.18, 0.06);
}

/** The bear that walks while he sleeps: all mist, but for what it fights with. */
export function dreamBear(m: Model, look: Look) {
  // It stands before the sleeper and looks to the left; the picture is as flat as its mist.
  m.place([-0.42, 0, 0.62], [0, -0.6, 0], 1, () => {
    // Three shades come from the one glow colour, lighter, plain and darker, so a different look
    // recolours the whole bear.
    const mist: FireColours = [lit(look.glow, 0.4), look.glow, shaded(look.glow, 0.45)];
    m.fire(mist, { wild: 0.5, soft: 0.35, thick: 0.6, bright: 0.85, glow: 0.25 });
    // Paths are drawn flat and put at z 0 here. Give one width for each point.
    const limb = (path: [number, number][], widths: number[]) =>
      m.flame(
        path.map(([x, y]): Vector => [x, y, 0]),
        widths,
      );
    // The trunk comes first, from the hips up to the shoulders. The head, the raised paw, the
    // lowered paw, the legs and the ears follow as strokes of their own.
    limb(
      [
        [0.12, 0.62],
        [0.05, 1],
        [-0.08, 1.4],
      ],
      [0.5, 0.56, 0.42],
    );
    limb(
      [
        [-0.2, 1.78],
        [-0.36, 1.76],
        [-0.62, 1.66],
      ],
      [0.3, 0.27, 0.15],
    );
    limb(
      [
        [-0.3, 1.4],
        [-0.7, 1.5],
        [-0.98, 1.8],
      ],
      [0.22, 0.19, 0.16],
    );
    limb(
      [
        [0.36, 1.36],
        [0.66, 1.2],
        [0.76, 0.9],
      ],
      [0.22, 0.18, 0.15],
    );
    // Both feet are shifted by the same -0.16 at the end, so they point to the left instead of
    // mirroring each other.
    for (const x of [-0.2, 0.36])
      limb(
        [
          [x, 0.5],
          [x * 1.1, 0.2],
          [x * 1.1 - 0.16, 0.09],
        ],
        [0.26, 0.2, 0.13],
      );
    for (const x of [-0.02, -0.36])
      limb(
        [
          [x, 1.96],
          [x, 2.06],
        ],
        [0.1, 0.09],
      );
    m.part(look.eyes, 0.004);
    // The solid parts of the face sit at z 0.04 to 0.06, in front of the mist at z 0, or they
    // would sink into it.
    for (const x of [-0.44, -0.24]) m.blob([x, 1.82, 0.06], [0.055, 0.034, 0.03]);
    m.part("void", 0.004).blob([-0.76, 1.72, 0.04], [0.06, 0.05, 0.05]);
    m.part("tooth", 0.003);
    for (const x of [-0.7, -0.58]) m.limb([x, 1.62, 0.04], [x, 1.5, 0.04], 0.03, 0.003);
    // Claws keep the paint of the teeth. Their tips are spaced wider than their roots, 0.12
    // against 0.08 on the raised paw, so they spread.
    for (const claw of [-1, 0, 1]) {
      m.limb([-1 + claw * 0.08, 1.88, 0], [-1.08 + claw * 0.12, 2.06, 0], 0.032, 0.003);
      m.limb([0.78 + claw * 0.08, 0.82, 0], [0.78 + claw * 0.11, 0.64, 0], 0.032, 0.003);
    }
    m.part("leather #8a4a2a", 0.004).tube(
      [
        [-0.42, 0.72, 0.02],
        [0.05, 0.64, 0.08],
        [0.52, 0.72, 0.02],
      ],
      0.055,
      12,
    );
    m.part("gold", 0.006).ring([0.05, 0.65, 0.1], 0.09, 0.03, { turn: [Math.PI / 2, 0, 0] });
  });
}

/** One of those that one does not remember, because somebody ate it. */
export function badDream(m: Model, _look: Look) {
  m.fire("shade", { wild: 1.4, soft: 0.4, thick: 0.9, glow: 0.2 });
  // All three wisps grow from one root at 0.24, 0.04. A row gives the direction: the second passes
  // -0.1, 0.18 and ends at -0.3, 0.3. The middle width of 0.22 gives each its belly.
  for (const [x, y] of [
    [0, 0.5],
    [-0.2, 0.3],
    [0.16, 0.3],
  ])
    m.flame(
      [
        [0.24, 0.04, 0],
        [x * 0.5, y * 0.6, 0],
        [x - 0.1, y, 0],
      ],
      [0.06, 0.22, 0.16],
    );
  m.part({ is: "glow", colour: "#ff5a7a", glow: 1.3 }, 0.004)
    .ball([-0.16, 0.34, 0.16], 0.035)
    .ball([-0.02, 0.36, 0.18], 0.035);
}
