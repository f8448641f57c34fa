// Thrones, chariots and standards, all of them gold. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { GOLD, MARBLE } from "./stuff";

/** A small sun, or a large disc. */
export function sunDisc(m: Model, look: Look, { size = 1, rays = 0 } = {}) {
  // Centre height and radius are the same number, so the sun rests on the ground at any size.
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.01).ball([0, 0.24 * size, 0], 0.24 * size);
  // Without rays it stays a plain ball, and nothing below is drawn.
  if (!rays) return;
  m.part(GOLD, 0.004);
  for (let ray = 0; ray < rays; ray++) {
    const angle = (ray / rays) * 2 * Math.PI;
    // A point at the given distance from the sun's centre. The sideways part is shared between x
    // and z, which turns the wreath of rays at an angle to the viewer.
    const at = (far: number): Vector => [
      Math.cos(angle) * far * 0.45 * size,
      (0.24 + Math.sin(angle) * far) * size,
      Math.cos(angle) * far * 0.8 * size,
    ];
    // Even rays are long, odd ones short. An even number of rays alternates all the way round;
    // with an odd one, such as 5, the first and the last are both long and stand side by side.
    m.limb(at(0.26), at(ray % 2 ? 0.36 : 0.44), 0.045 * size, 0.004);
  }
}

/** Two wheels, a rail, and nobody to steer. */
export function chariot(m: Model, _look: Look) {
  m.part(GOLD, 0.01);
  // A ring is turned by a quarter to stand upright as a wheel. The spokes are 0.785 apart, an
  // eighth of a full turn, and end on the ring's radius of 0.32.
  for (const side of BOTH) {
    m.ring([0, 0.34, side * 0.46], 0.32, 0.04, { turn: [Math.PI / 2, 0, 0] }).ball(
      [0, 0.34, side * 0.46],
      0.07,
    );
    for (let spoke = 0; spoke < 8; spoke++)
      m.limb(
        [0, 0.34, side * 0.46],
        [Math.cos(spoke * 0.785) * 0.32, 0.34 + Math.sin(spoke * 0.785) * 0.32, side * 0.46],
        0.02,
      );
  }
  m.limb([0, 0.34, -0.46], [0, 0.34, 0.46], 0.03)
    .box([0.06, 0.42, 0], [0.34, 0.03, 0.34], { round: 0.02 })
    .limb([-0.28, 0.42, 0], [-1.0, 0.5, 0], 0.03);
  // Nine panels on an arc around the left, which is the front. Panel 4 stands at an angle of π,
  // straight ahead, and the others reach 1.6 to either side, a little over half a circle, which
  // leaves the back open for getting on. The turn by -angle keeps them facing outwards.
  for (let panel = 0; panel < 9; panel++) {
    const angle = Math.PI + (panel / 8 - 0.5) * 3.2;
    m.box([0.1 + Math.cos(angle) * 0.38, 0.68, Math.sin(angle) * 0.35], [0.03, 0.24, 0.085], {
      round: 0.02,
      turn: [0, -angle, 0],
    });
  }
  m.part({ is: "glow", colour: "#ffe08a", glow: 0.9 }, 0.004).ball([-0.32, 0.72, 0], 0.075);
}

/** A throne wide enough to lie across. */
export function goldenSeat(m: Model, _look: Look) {
  // The back stands to the right and the seat is open to the left, the way the sitter looks.
  m.part(GOLD, 0.02)
    .box([0.34, 0.9, 0], [0.08, 0.9, 0.52], { round: 0.06 })
    .box([0, 0.3, 0], [0.34, 0.12, 0.5], { round: 0.05 });
  // For either side an armrest, a front leg with its knob, and a horn on the back.
  for (const side of BOTH) {
    m.box([0, 0.56, side * 0.54], [0.36, 0.06, 0.08], { round: 0.04 })
      .limb([-0.3, 0.56, side * 0.54], [-0.34, 0, side * 0.54], 0.06, 0.08)
      .ball([-0.36, 0.58, side * 0.54], 0.1);
    m.limb([0.34, 1.7, side * 0.44], [0.34, 2.0, side * 0.5], 0.07, 0.01);
  }
  m.blob([0.32, 1.86, 0], [0.06, 0.2, 0.2]);
  // Both cushions sink a little into the gold, the lower from 0.39 where the seat ends at 0.42, so
  // there is no gap underneath.
  m.part({ is: "cloth", colour: "#a81c3a" }, 0.04)
    .box([-0.02, 0.46, 0], [0.3, 0.07, 0.42], { round: 0.07 })
    .box([0.24, 1.1, 0], [0.04, 0.5, 0.38], { round: 0.04 });
  m.part({ is: "gem", colour: "#4ac8ff", glow: 0.5 }, 0.004).ball([0.24, 1.86, 0], 0.08);
}

/** Three steps that lead up to somebody. */
export function marbleSteps(m: Model, _look: Look) {
  m.part(MARBLE, 0.008);
  // The steps go down from the origin: the upper face of the first is at y = 0, where the feet
  // are, and the third ends at -0.42. Each is larger than the one above, which leaves a tread
  // showing.
  for (let step = 0; step < 3; step++)
    m.box([0.1 + step * 0.02, -0.07 - step * 0.14, 0], [0.72 + step * 0.14, 0.07, 0.5 + step * 0.12], {
      round: 0.015,
    });
  m.part({ is: "cloth", colour: "#b81c34" }, 0.006);
  // The carpet follows the same drop of 0.14 a step but lies 0.015 higher than the marble. At the
  // same height the two surfaces would coincide.
  for (let step = 0; step < 3; step++)
    m.box([-0.1 - step * 0.08, -0.055 - step * 0.14, 0.1], [0.6, 0.07, 0.22], { round: 0.02 });
}

/** Pole, wreath, and four letters. */
export function standardPole(m: Model, look: Look) {
  // The pole hangs down from the origin to -1.3, which leaves its top at y = 0 for whatever it
  // carries.
  m.part("wood #8a5c3a", 0.006).limb([0, -0.05, 0], [0, -1.3, 0], 0.045);
  m.part(GOLD, 0.006)
    .ball([0, -0.06, 0], 0.09)
    .limb([0, -0.06, -0.3], [0, -0.06, 0.3], 0.034)
    .ring([0, -0.4, 0], 0.14, 0.036, { turn: [Math.PI / 2, -0.7, 0] });
  // Wreath, cloth and the ring on the cloth share a turn of -0.7. They face the same way only as
  // long as the three agree.
  m.part({ is: "cloth", colour: look.accent }, 0.004).plate(
    [0, -0.62, 0.02],
    [
      [-0.24, 0.06],
      [0.24, 0.06],
      [0.24, -0.34],
      [0, -0.46],
      [-0.24, -0.34],
    ],
    { thick: 0.03, bevel: 0.03, turn: [0, -0.7, 0] },
  );
  m.part(GOLD, 0.002).place([-0.03, -0.74, 0.05], [0, -0.7, 0], 1, () =>
    m.ring([0, 0, 0], 0.08, 0.018, { turn: [Math.PI / 2, 0, 0] }),
  );
}

/** What is left of a gate when half of it has walked away. */
export function sunGate(m: Model, _look: Look) {
  // Blocks 0.34 high are set 0.36 apart, and the missing 0.02 shows as a joint. The same gap
  // remains under the lintel, which begins at 1.83 above pillars that end at 1.81.
  m.part({ is: "stone", colour: "#d8b888", scale: 5 }, 0.01);
  for (const side of BOTH)
    for (let row = 0; row < 5; row++)
      m.box([0.5, 0.2 + row * 0.36, side * 0.72], [0.2, 0.17, 0.2], {
        round: 0.03,
        turn: [0, m.some(-0.05, 0.05), 0],
      });
  m.box([0.5, 1.98, 0], [0.24, 0.15, 1.0], { round: 0.03 });
  m.part(GOLD, 0.01).blob([0.24, 1.98, 0], [0.05, 0.14, 0.14]);
  // Wings on either side of the disc. From the top quill to the fourth, the tip comes down from
  // 2.06 to 1.88 and in from 0.62 to 0.44.
  for (const side of BOTH)
    for (let quill = 0; quill < 4; quill++)
      m.leaf([0.26, 1.98, side * 0.12], [0.26, 2.06 - quill * 0.06, side * (0.62 - quill * 0.06)], 0.05, {
        thick: 0.024,
        face: [-1, 0, 0],
      });
}

/** A fan for somebody else's comfort. */
export function ostrichFan(m: Model, look: Look, { size = 1 } = {}) {
  // The origin is about the middle of the handle, where a hand would hold it. The size spreads the
  // feathers but leaves the handle alone.
  m.part("wood #8a5c3a", 0.006).limb([0, -0.75, 0], [0, 0.72, 0], 0.026);
  m.part(GOLD, 0.006).blob([0, 0.76, 0], [0.15, 0.09, 0.05]);
  // Nine feathers from -1.3 to 1.3 radians, the fifth straight up. Even ones take the accent, so
  // both outer feathers have it. The colour changes from one to the next, which is why the part is
  // set inside the loop.
  for (let quill = 0; quill < 9; quill++) {
    const angle = (quill / 8 - 0.5) * 2.6;
    m.part({ is: "feather", colour: quill % 2 ? "#f8f0e4" : look.accent }, 0.004).leaf(
      [Math.sin(angle) * 0.1, 0.78, 0],
      [Math.sin(angle) * 0.52 * size, 0.78 + Math.cos(angle) * 0.56 * size, 0],
      0.1,
      { thick: 0.024 },
    );
  }
}

/** Sandals of those who had no answer. */
export function sandalHeap(m: Model, _look: Look) {
  for (let shoe = 0; shoe < 34; shoe++) {
    // The square root spreads the shoes evenly over the area; without it they would crowd in the
    // middle. The first lies about 0.10 out, the last about 0.84. The height falls with the
    // distance, which makes a mound.
    const far = 0.85 * Math.sqrt((shoe + 0.5) / 34);
    const at: Vector = [Math.cos(shoe * 2.4) * far, -0.08 - far * 0.3, Math.sin(shoe * 2.4) * far * 0.85];
    // The shoe's number serves as its turn in radians, enough to point neighbours in quite
    // different directions. The two tilts are drawn at random.
    m.place(at, [m.some(-0.5, 0.5), shoe, m.some(-0.4, 0.4)], 1, () => {
      m.part({ is: "leather", colour: ["#b8743a", "#8a4a2a", "#d8a05a", "#6a3a4a"][shoe % 4] }, 0.01).blob(
        [0, 0, 0],
        [0.17, 0.03, 0.07],
      );
      m.tube(
        [
          [-0.08, 0.01, -0.07],
          [-0.06, 0.07, 0],
          [-0.08, 0.01, 0.07],
        ],
        0.018,
        6,
      ).tube(
        [
          [0.1, 0.01, -0.06],
          [0.13, 0.08, 0],
          [0.1, 0.01, 0.06],
        ],
        0.016,
        6,
      );
    });
  }
}

/** All its eyes, and all of them narrowed. */
export function peacockFan(m: Model, _look: Look) {
  m.place([0.2, 0.5, 0], [0, 0, -0.12], 1, () => {
    // Two fans, the longer one with 15 feathers and the shorter with 13.
    for (const [ring, far] of [1.2, 0.86].entries()) {
      for (let quill = 0; quill < 15 - ring * 2; quill++) {
        // The divisor is one less than the number of feathers, so the fan runs evenly from -1.45
        // to 1.45. It has to change along with the count in the loop.
        const angle = (quill / (14 - ring * 2) - 0.5) * 2.9;
        // A point along the feather, in an upright plane. The second ring is set 0.05 to the left,
        // in front of the first.
        const at = (out: number): Vector => [-ring * 0.05, Math.cos(angle) * out, Math.sin(angle) * out];
        m.part({ is: "feather", colour: ring ? "#2a9a8a" : "#1e7a9a" }, 0.004).leaf(at(0.1), at(far), 0.13, {
          thick: 0.02,
          face: [-1, 0, 0.2],
        });
        // The eye sits at 84 hundredths of the feather. Its blue centre is set further left than
        // the gold disc, reaching 0.066 against 0.05, and would vanish inside the gold otherwise.
        const eye = at(far * 0.84);
        m.part({ is: "gem", colour: "#e0b02a", glow: 0.15 }, 0.002).blob(
          plus(eye, [-0.03, 0, 0]),
          [0.02, 0.085, 0.085],
        );
        m.part({ is: "gem", colour: "#2a4ac8", glow: 0.2 }, 0.002).blob(
          plus(eye, [-0.05, 0, 0]),
          [0.016, 0.03, 0.06],
        );
      }
    }
  });
}

/** Picture-writing on four sides, and all of it is about you. */
export function obelisk(m: Model, look: Look) {
  m.place([0, 0, 0], [0, 0.72, 0], 1, () => {
    m.part({ is: "stone", colour: "#d8a078", scale: 6 }, 0.01).cone([0, 0.72, 0], 0.7, 0.3, 0.2, {
      round: 0.01,
    });
    // The gold point starts at 1.41, just below the stone's top at 1.42, and with the same radius
    // of 0.2, so the edge runs on without a step.
    m.part(GOLD, 0.006).cone([0, 1.56, 0], 0.15, 0.2, 0.005);
    m.part({ is: "glow", colour: look.glow, glow: 0.5 }, 0.002);
    // Five signs, one above another. They move in by 0.006 a row, which roughly follows the taper
    // of the stone. Odd ones slant upwards by 0.06, even ones lie flat.
    for (let sign = 0; sign < 5; sign++) {
      const y = 0.16 + sign * 0.12;
      m.limb(
        [-0.29 + sign * 0.006, y, -0.05],
        [-0.29 + sign * 0.006, y + (sign % 2 ? 0.06 : 0), 0.06],
        0.016,
      ).ball([-0.29 + sign * 0.006, y + 0.05, 0.0], 0.018);
    }
  });
}

/** One sandal, gold. The other one is in another story. */
export function sandal(m: Model, look: Look) {
  // Two blobs make the sole: a long one, and a shorter, wider one to the left for the toes.
  m.part({ is: "gold", colour: "#e0a030" }, 0.03)
    .blob([-0.1, 0.08, 0], [0.62, 0.07, 0.24])
    .blob([-0.4, 0.09, 0], [0.3, 0.065, 0.28]);
  m.part({ is: "leather", colour: look.accent }, 0.01);
  for (const x of [-0.46, -0.22])
    m.tube(
      [
        [x, 0.1, -0.27],
        [x + 0.03, 0.36, 0],
        [x, 0.1, 0.27],
      ],
      0.05,
      10,
    );
  // The strap over the instep climbs from the height of the two bands to the ring at the ankle.
  m.tube(
    [
      [-0.34, 0.36, 0],
      [-0.04, 0.46, 0],
      [0.22, 0.62, 0],
    ],
    0.045,
    8,
  ).ring([0.34, 0.62, 0], 0.17, 0.05, { turn: [0, 0, 0.3] });
  // The heel strap rises from the sole to the back of the ankle ring, which lies at about 0.51.
  m.tube(
    [
      [0.44, 0.1, 0],
      [0.54, 0.36, 0],
      [0.5, 0.6, 0],
    ],
    0.055,
    8,
  );
}
