// Light, before it had anything to fall on, and what there was instead. Each stands on the origin, for a man of 1.55, and
// looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, FLAT, GOLD, over } from "./stuff";

/** Light, without anything that it comes from. It leans. */
export function looseLight(m: Model, _look: Look) {
  // Set before any flame, and the dust below burns with it too. The body floats from 0.72 to 1.4
  // while x goes from 0.2 to -0.34, which is the lean. Its last width is 0.3, so it stays blunt
  // and doesn't end in a tip.
  m.fire(["#fffbe4", "#ffd86a", "#e88a1e"], { wild: 0.3, soft: 0.4, thick: 0.9, bright: 1, glow: 0.5 });
  m.flame(
    [
      [0.2, 0.72, 0],
      [0.06, 0.92, 0],
      [-0.12, 1.14, 0],
      [-0.34, 1.4, 0],
    ],
    [0.34, 0.5, 0.54, 0.3],
  );
  // Dust dances in it, as in any light.
  for (let speck = 0; speck < 14; speck++) {
    const angle = speck * 2.4;
    // The specks go round the middle of the light at 0.62, 0.74 or 0.86. Each flame is a mere 0.03
    // high and 0.05 wide, which makes it a dot.
    const far = 0.62 + (speck % 3) * 0.12;
    const at: Vector = [Math.cos(angle) * far - 0.08, 1.06 + Math.sin(angle) * far, 0.1];
    m.flame([at, plus(at, [0.01, 0.03, 0])], 0.05);
  }
}

/** Somebody opened it for the first time. Look what there is. */
export function glancingEye(m: Model, look: Look) {
  m.place([0, 0.92, 0], [0, -0.6, 0], 1, () => {
    // Three wreaths of rays, the widest first. Each next one is shorter, paler and 0.05 nearer to
    // the front, so it lies on top of the last. The turn of 0.26 is about half the gap between
    // thirteen rays, which puts the second wreath between the rays of the first. Without the cast
    // TypeScript would see lists of mixed numbers and strings.
    for (const [ring, [count, far, colour]] of (
      [
        [13, 0.98, "#ffd86a"],
        [13, 0.8, "#fff0b8"],
        [11, 0.64, "#ffffff"],
      ] as [number, number, string][]
    ).entries()) {
      m.part({ is: "glow", colour, glow: 0.55 }, 0.002);
      for (const [x, , y] of around(count, far, 0, ring * 0.26))
        m.leaf([x * 0.3, y * 0.3, ring * 0.05 - 0.12], [x, y, ring * 0.05 - 0.16], 0.17, { thick: 0.03 });
    }
    // White, iris, pupil and glint have to come forward step by step or they vanish inside each
    // other. Their fronts are at 0.4, 0.43, 0.45 and 0.465.
    m.part("marble #ffffff", 0.01).ball([0, 0, 0], 0.4);
    m.part(look.eyes, 0.004).blob([0, 0, 0.3], [0.21, 0.21, 0.13]);
    m.part("void", 0.004).blob([0, 0, 0.4], [0.1, 0.1, 0.05]);
    m.part("glow #ffffff", 0.004).ball([-0.08, 0.1, 0.42], 0.045);
  });
}

/** One wheel, and eyes all round it, so that it sees where it has been. */
export function ophan(m: Model, look: Look) {
  m.place([0, 0.82, 0], [0, -0.3, 0], 1, () => {
    // A ring without a turn lies level, like the rails of a fence. FLAT brings it into x and y,
    // where the spokes and the eyes are.
    m.part(GOLD, 0.006).ring([0, 0, 0], 0.66, 0.1, { turn: FLAT }).ball([0, 0, 0], 0.15);
    for (const [x, , y] of around(10, 0.62)) m.limb([0, 0, 0], [x, y, 0], 0.026);
    // Eleven eyes to ten spokes, and turned by 0.1, so they don't keep step with each other. The
    // fronts of white, iris and pupil are at 0.16, 0.185 and 0.199; a larger white would swallow
    // the rest.
    for (const [x, , y] of around(11, 0.7, 0, 0.1)) {
      m.part("marble #ffffff", 0.004).ball([x, y, 0.06], 0.1);
      m.part(look.eyes, 0.002).ball([x * 1.0, y * 1.0, 0.13], 0.055);
      m.part("void", 0.002).ball([x, y, 0.175], 0.024);
    }
    m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.004).ball([0, 0, 0.13], 0.08);
  });
  m.fire("gold", { wild: 0.8, glow: 0.4, thick: 0.7 });
  // Two trails, low and to the right, since the wheel rolls to the left. They are drawn outside
  // the callback and so keep the model's own axes.
  for (const far of [0.95, 1.15])
    m.flame(
      [
        [0.5, 0.1, 0.3],
        [far, 0.16, 0.34],
        [far + 0.3, 0.3, 0.4],
      ],
      [0.02, 0.06, 0.01],
    );
}

/** Whatever hangs there bends towards it: the frame, the wall, you. */
export function bentFrame(m: Model, _look: Look) {
  m.place([0, 1.0, 0], [0, -0.6, 0], 1, () => {
    m.part({ is: "gold", colour: "#c8923a" }, 0.01);
    // One side of the frame, drawn four times with a quarter turn between. The extra 0.12 hangs it
    // crooked. A side sags from 0.94 at the corners to 0.5 in the middle, and it brings a single
    // knob, because the next side brings the knob for its other end.
    for (const turn of [0, 1, 2, 3])
      m.place([0, 0, 0], [0, 0, (turn * Math.PI) / 2 + 0.12], 1, () => {
        m.tube(
          [
            [-1.0, 0.94, 0],
            [-0.5, 0.7, -0.05],
            [0, 0.5, -0.12],
            [0.5, 0.7, -0.05],
            [1.0, 0.94, 0],
          ],
          [0.1, 0.085, 0.06, 0.085, 0.1],
          18,
        );
        m.ball([1.0, 0.96, 0], 0.13);
      });
    m.part("void", 0.01).ball([0, 0, -0.1], 0.46);
    m.part({ is: "stone", colour: "#7a7488" }, 0.01);
    for (const [chip, [x, y, z]] of over(15).entries()) {
      // The splinters begin at 0.66 to 1.02 and end at 0.74 of that, thin end inwards, as if they
      // were being pulled in. Math.abs keeps them all on the front.
      const far = 0.66 + (chip % 4) * 0.12;
      m.limb([x * far, y * far, Math.abs(z) * 0.2], [x * far * 0.74, y * far * 0.74, 0.05], 0.04, 0.008);
    }
  });
  m.fire("void", { wild: 0.6, soft: 0.4, thick: 0.8, glow: 0.4 });
  // Three arms, a third of a circle apart. Each goes round by 3.2 radians while its distance falls
  // from 0.86 to 0.46, the radius of the black ball.
  for (const start of [0, 2.1, 4.2])
    m.flame(
      Array.from({ length: 9 }, (_, step): Vector => {
        const [angle, far] = [start + step * 0.4, 0.86 - step * 0.05];
        // These flames are outside the callback and are turned by hand: 0.83 and 0.56 are about
        // the cosine and sine of 0.6. Change the turn or the height of the frame, and these have
        // to change as well.
        return [Math.cos(angle) * far * 0.83, 1 + Math.sin(angle) * far, Math.cos(angle) * far * 0.56 + 0.2];
      }),
      [0.01, 0.05, 0.07, 0.05, 0.01],
    );
}

/** Glass that holds nothing, for a light that has not been thought of. */
export function candlestick(m: Model, _look: Look, { lit = "dark" as "dark" | "not" } = {}) {
  m.part(GOLD, 0.02)
    .cone([0, 0.05, 0], 0.05, 0.36, 0.24)
    .limb([0, 0.08, 0], [0, 0.62, 0], 0.055)
    .ball([0, 0.3, 0], 0.11)
    .cone([0, 0.66, 0], 0.05, 0.1, 0.26);
  m.part({ is: "marble", colour: "#f8f0e0", soft: 0.4 }, 0.01).limb([0, 0.7, 0], [0, 1.14, 0], 0.115);
  // The drips start at 1.12, just below the rim, and run down to 0.92 and 0.82. They are thicker
  // at the lower end, as wax is where it stops.
  for (const [x, z, long] of [
    [-0.1, 0.06, 0.2],
    [0.04, 0.12, 0.3],
  ])
    m.limb([x, 1.12, z], [x, 1.12 - long, z], 0.036, 0.045);
  m.part("void", 0.002).limb([0, 1.16, 0], [0.01, 1.26, 0], 0.02);
  // Everything above is the bare candle, wick included. With "not" it ends here, and no fire is
  // set.
  if (lit === "not") return;
  m.fire(["#0a0610", "#1c1230", "#7a5ad0"], { wild: 0.7, glow: 0.5, thick: 1 });
  m.flame(
    [
      [0, 1.2, 0],
      [-0.05, 1.5, 0],
      [0.02, 1.76, 0],
      [0.03, 2.1, 0],
    ],
    [0.12, 0.24, 0.17, 0.01],
  );
}

/** Two halves of what should be thrown, and a grip between them. */
export function firstBolt(m: Model, look: Look) {
  m.place([0, 1.0, 0], [0, -0.6, 0.08], 1, () => {
    m.part(GOLD, 0.01).limb([0, -0.22, 0], [0, 0.22, 0], 0.1).ball([0, 0, 0], 0.15);
    // Both halves are mirrored about the grip. A point reaches 0.98 from a middle at 1.0, so the
    // lower one stops just above the ground.
    for (const up of BOTH) {
      m.part(GOLD, 0.01)
        .ring([0, up * 0.2, 0], 0.14, 0.045)
        .limb([0, up * 0.2, 0], [0, up * 0.98, 0], 0.1, 0.006);
      for (const side of BOTH)
        m.tube(
          [
            [side * 0.08, up * 0.24, 0],
            [side * 0.38, up * 0.4, 0],
            [side * 0.3, up * 0.66, 0],
            [side * 0.1, up * 0.84, 0],
          ],
          [0.06, 0.06, 0.05, 0.008],
          10,
        );
    }
    m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.004);
    // The sparks zigzag because the third point steps back, from 0.62 to 0.54, before the last one
    // jumps out to 0.78.
    for (const up of BOTH)
      for (const side of BOTH)
        m.tube(
          [
            [side * 0.42, up * 0.3, 0],
            [side * 0.62, up * 0.44, 0],
            [side * 0.54, up * 0.54, 0],
            [side * 0.78, up * 0.76, 0],
          ],
          [0.03, 0.034, 0.03, 0.005],
          4,
        );
  });
}

/** It is larger than you, and on its way. */
export function greatTear(m: Model, look: Look) {
  // The spike starts inside the ball, whose top is at 0.56, and runs out to 0.008. Begun any
  // higher than that, it would come loose from the drop.
  m.part({ is: "gem", colour: "#8ad4ff", glow: 0.4, soft: 0.5 }, 0.1)
    .ball([0, 0.3, 0], 0.26)
    .limb([0, 0.38, 0], [0, 0.86, 0], 0.18, 0.008);
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.004).blob([-0.1, 0.38, 0.2], [0.04, 0.07, 0.03]);
}

/** Born this morning, and already everybody looks at it. */
export function babySun(m: Model, look: Look) {
  for (const [ray, [x, , y]] of around(14, 1).entries()) {
    m.part({ is: "glow", colour: ray % 2 ? "#ffb02a" : "#ffd84a", glow: 0.6 }, 0.004);
    // Long and short rays take turns, 0.92 and 0.78, and the longest stays above the ground at
    // 0.95 - 0.92 = 0.03. They begin inside the head, which has a radius of 0.5. The factors 0.83
    // and 0.56 turn the wreath by about 0.6 radians.
    const far = ray % 2 ? 0.78 : 0.92;
    m.limb(
      [x * 0.36 * 0.83, 0.95 + y * 0.4, x * 0.36 * 0.56 - 0.1],
      [x * far * 0.83, 0.95 + y * far, x * far * 0.56 - 0.1],
      0.13,
      0.012,
    );
  }
  // The head is built with a radius of 1 and halved here, so all numbers in the callback are twice
  // what one sees.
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
    // The mouth has no part of its own. It uses the black of the pupils, so it must come before
    // the hair.
    m.blob([-0.98, -0.46, 0], [0.06, 0.09, 0.12]);
    // A look without hair gets a golden curl, but ?? steps in for null and undefined alone.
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
