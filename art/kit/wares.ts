// What people and beasts carry about: tankards, bowls, jars, hens. Built like weapons, see weapons.ts.

import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** Wood and hoops, and more foam than beer. */
export function tankard(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    // The mug stands off to -x so that the origin, where the hand is, falls inside the handle
    // drawn next.
    m.part("wood #a8703c", 0.006).cone([-0.11, 0.02, 0], 0.13, 0.105, 0.09);
    m.tube(
      [
        [-0.03, 0.11, 0],
        [0.06, 0.07, 0],
        [0.06, -0.06, 0],
        [-0.02, -0.08, 0],
      ],
      0.024,
      8,
    );
    m.part(look.metal, 0.004);
    for (const y of [-0.07, 0.1]) m.ring([-0.11, y, 0], 0.1, 0.014);
    m.part({ is: "skin", colour: "#fff4d8" }, 0.03);
    for (let foam = 0; foam < 7; foam++) {
      const angle = foam * 0.9;
      // The rim is at 0.02 + 0.13 = 0.15, so foam centred at 0.17 and 0.19 by turns swells over
      // it. Seven steps of 0.9 radians nearly close the circle.
      m.ball([-0.11 + Math.cos(angle) * 0.06, 0.17 + (foam % 2) * 0.02, Math.sin(angle) * 0.06], 0.05);
    }
  });
}

/** A bowl on the palm; `of` is what is in it. */
export function bowl(m: Model, _look: Look, { size = 1, of = "#fff2d4", clay = "#b8683a" } = {}) {
  // The lift is multiplied by size because it is given outside the scaled drawing. The foot is
  // 0.095 below the local origin, so at size 1 it rests at 0.005 and at size 2 at 0.01, still on
  // the palm.
  m.place([0, 0.1 * size, 0], [], size, () => {
    m.part({ is: "hide", colour: clay, bump: 0.1, shine: 0.6 }, 0.01).cone([0, -0.02, 0], 0.075, 0.07, 0.17);
    m.ring([0, 0.055, 0], 0.17, 0.016);
    // A radius of 0.155 keeps the filling within the rim's 0.17, while its top at 0.105 heaps it
    // above the rim at 0.055.
    m.part({ is: "slime", colour: of, soft: 0.3 }, 0.02).blob([0, 0.06, 0], [0.155, 0.045, 0.155]);
  });
}

/** A hen that was somebody else's. */
export function hen(m: Model, _look: Look, { size = 1, feathers = "#f4ece0" } = {}) {
  m.place([0, -0.02, 0], [], size, () => {
    m.part({ is: "feather", colour: feathers, under: "#c8a888" }, 0.04)
      .blob([0.02, -0.2, 0], [0.19, 0.14, 0.13], { turn: [0, 0, -0.2] })
      .limb([-0.1, -0.14, 0], [-0.17, 0.02, 0], 0.08, 0.06);
    // Body and neck flow together under the wider 0.04 given to part. The feathers keep the same
    // paint but need this smaller value to stand out as separate quills.
    m.melt(0.004);
    // Five quills share one root and fan out behind: their tips climb from -0.14 to 0.1 and cross
    // from z -0.06 to 0.06.
    for (let quill = -2; quill <= 2; quill++)
      m.leaf([0.12, -0.18, 0], [0.36, -0.02 + quill * 0.06, quill * 0.03], 0.05, { thick: 0.012 });
    for (const side of BOTH)
      for (let quill = 0; quill < 3; quill++)
        m.leaf([-0.06, -0.14 - quill * 0.04, side * 0.12], [0.16, -0.24 - quill * 0.03, side * 0.16], 0.06, {
          thick: 0.014,
          face: [0, 0.2, side],
        });
    m.part({ is: "hide", colour: "#e03a2a" }, 0.02);
    // Three balls in a row make the comb, and the one after them, below the beak, uses the same
    // red.
    for (const x of [-0.2, -0.16, -0.12]) m.ball([x, 0.09, 0], 0.03);
    m.ball([-0.22, -0.04, 0], 0.024);
    m.part("horn #f0a82a", 0.004).limb([-0.21, 0.02, 0], [-0.29, 0, 0], 0.028, 0.004);
    for (const side of BOTH) m.limb([0.02, -0.32, side * 0.05], [0.03, -0.46, side * 0.06], 0.014);
    m.part("void", 0.002);
    for (const side of BOTH) m.ball([-0.2, 0.04, side * 0.048], 0.015);
  });
}

/** Fish on a string. */
export function catchOfFish(m: Model, _look: Look, { count = 4, size = 1 } = {}) {
  for (let fish = 0; fish < count; fish++) {
    // Fish hang left and right by turns, one below another. Fish 3 lands at (0.06, -0.39, 0.06).
    // Size is not applied here, so larger fish hang closer together, and a count of 0 draws
    // nothing.
    const at: Vector = [((fish % 2) - 0.5) * 0.12, -0.12 - fish * 0.09, fish * 0.02];
    m.place(at, [0, 0, 0.2 * (fish % 2 ? 1 : -1)], size, () => {
      m.part({ is: "scales", colour: fish % 2 ? "#8ac0d0" : "#c0d4dc", shine: 1 }, 0.01).blob(
        [0, -0.12, 0],
        [0.055, 0.14, 0.035],
      );
      for (const side of BOTH) m.leaf([0, -0.22, 0], [side * 0.08, -0.35, 0], 0.03, { thick: 0.01 });
      m.part("void", 0.002).ball([-0.02, -0.04, 0.03], 0.014);
    });
  }
}

/** A corked jar; somebody looks out of it, or sleeps in it. */
export function jar(m: Model, look: Look, { size = 1, glass = "#8ac0d8", asleep = true } = {}) {
  // The cork is centred at 0.2 in local terms, so lowering the jar by 0.2 * size brings the cork
  // to the hand at any size, and the glass hangs beneath it.
  m.place([0, -0.2 * size, 0], [], size, () => {
    m.part({ is: "slime", colour: glass, glow: 0.2, patchy: 0.2 }, 0.02).blob([0, 0, 0], [0.13, 0.15, 0.13]);
    m.limb([0, 0.1, 0], [0, 0.17, 0], 0.07);
    m.part("wood #c89a6a", 0.004).cone([0, 0.2, 0], 0.035, 0.055, 0.07);
    // One blob serves both cases. Asleep, it is a skin-coloured lid, and the dark curve below is
    // drawn as its closed edge; awake, it is the white behind the ball in the colour of look.eyes.
    m.part(asleep ? { is: "skin", colour: "#e8c0a8" } : "marble #fbf4ea", 0.01).blob(
      [-0.03, 0, 0.1],
      [0.075, 0.055, 0.05],
    );
    if (asleep)
      m.part("void", 0.002).tube(
        [
          [-0.1, 0, 0.135],
          [-0.03, -0.03, 0.155],
          [0.04, 0, 0.14],
        ],
        0.012,
        6,
      );
    else m.part(look.eyes, 0.002).ball([-0.04, 0, 0.135], 0.03);
  });
}

/** Cups upon cups, each turned over something that should not get out. */
export function cups(m: Model, look: Look, { count = 6, size = 1 } = {}) {
  for (let cup = 0; cup < count; cup++) {
    // A cup is 0.11 high and the step is 0.125, both times size, so the stack keeps its
    // proportions as it grows. Opposite shifts and leans for odd and even cups make it totter.
    m.place(
      [((cup % 2) - 0.5) * 0.04, (0.08 + cup * 0.125) * size, 0],
      [0, 0, cup % 2 ? 0.09 : -0.07],
      size,
      () => {
        // The wide radius, 0.105, comes first and is therefore at the bottom, which is what turns
        // the cup upside down; the bowl above has its radii the other way round.
        m.part({ is: "marble", colour: cup % 2 ? "#f8f4ea" : "#e8d8e0" }, 0.008).cone(
          [0, 0, 0],
          0.055,
          0.105,
          0.07,
        );
        m.ring([0.12, 0, 0.02], 0.036, 0.012, { turn: [Math.PI / 2, 0, 0] });
        m.part({ is: "cloth", colour: cup % 2 ? look.accent : "#3a5ac0" }, 0.002).ring(
          [0, -0.02, 0],
          0.1,
          0.009,
        );
      },
    );
  }
}

/** Keys on a ring, one of which you should not use. */
export function keys(m: Model, look: Look, { size = 1 } = {}) {
  // The ring hangs 0.12 * size down with a radius of 0.11 * size, so its upper edge lies just
  // under the hand.
  m.part(look.metal, 0.004).ring([0, -0.12 * size, 0], 0.11 * size, 0.014, { turn: [Math.PI / 2, 0, 0] });
  for (const [index, lean] of [-0.6, -0.2, 0.2, 0.6].entries()) {
    m.place([Math.sin(lean) * 0.1 * size, -0.22 * size, 0], [0, 0, lean], size, () => {
      // The second key alone gets the glowing gem. The choice goes by place in the list, so
      // putting a new lean before -0.2 hands the glow to another key.
      m.part(index === 1 ? { is: "gem", colour: look.glow, glow: 0.5 } : look.trim, 0.004);
      m.ring([0, -0.05, 0], 0.045, 0.016, { turn: [Math.PI / 2, 0, 0] }).limb(
        [0, -0.09, 0],
        [0, -0.3, 0],
        0.018,
      );
      for (const y of [-0.22, -0.28]) m.box([0.04, y, 0], [0.04, 0.014, 0.012], { round: 0.004 });
    });
  }
}

/** A jug for a great thirst. */
export function jug(m: Model, _look: Look, { size = 1, clay = "#c8743c" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "hide", colour: clay, bump: 0.1, shine: 0.5 }, 0.02)
      .blob([-0.1, -0.06, 0], [0.15, 0.18, 0.15])
      .limb([-0.1, 0.08, 0], [-0.1, 0.18, 0], 0.065, 0.08);
    // Both ends of the handle lie towards the body at -x while its bend reaches 0.08, so it passes
    // round the hand at the origin.
    m.tube(
      [
        [-0.05, 0.16, 0],
        [0.08, 0.12, 0],
        [0.04, -0.04, 0],
      ],
      0.022,
      8,
    );
    // The neck ends at 0.18 with a radius of 0.08 and so reaches 0.26. This flat dark disc, from
    // 0.24 to 0.26, lies at that end and reads as the opening.
    m.part("void", 0.002).cone([-0.1, 0.25, 0], 0.01, 0.05, 0.06);
    m.part({ is: "cloth", colour: "#3a2a3a" }, 0.002).ring([-0.1, -0.02, 0], 0.148, 0.012);
  });
}

/** A hand mirror for those who deserve it. */
export function handMirror(m: Model, look: Look, { size = 1 } = {}) {
  // Size applies to the ring and the glass but not to the handle, whose thickness must suit the
  // hand. The quarter turn stands the ring upright, facing z.
  m.part(look.trim, 0.01)
    .limb([0, -0.14, 0], [0, 0.12, 0], 0.026)
    .ring([0, 0.28 * size, 0], 0.15 * size, 0.03, {
      turn: [Math.PI / 2, 0, 0],
    });
  m.part({ is: "gem", colour: "#cfe8ff", glow: 0.25 }, 0.004).blob(
    [0, 0.28 * size, 0],
    [0.14 * size, 0.14 * size, 0.02],
  );
}

/** A rook that is at home here. */
export function rook(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("feather #2c2a3c", 0.02)
      .blob([0, 0.08, 0], [0.12, 0.07, 0.065], { turn: [0, 0, -0.5] })
      .ball([-0.1, 0.17, 0], 0.06);
    m.melt(0.004);
    // These two long leaves slope down and back from the shoulders to x = 0.22, past the end of
    // the body, so they serve as wings and tail at once.
    for (const side of BOTH)
      m.leaf([-0.05, 0.12, side * 0.05], [0.22, 0, side * 0.07], 0.05, {
        thick: 0.016,
        face: [0, 0.4, side],
      });
    m.part("horn #d8c8a0", 0.002).limb([-0.15, 0.17, 0], [-0.27, 0.14, 0], 0.026, 0.003);
    m.part(look.eyes, 0.002);
    for (const side of BOTH) m.ball([-0.13, 0.19, side * 0.042], 0.017);
  });
}

/** One coin, larger than it is worth. */
export function coin(m: Model, _look: Look, { size = 1 } = {}) {
  // Equal radii and a small half height make a disc. The turn is 0.2 radians short of a quarter,
  // so the coin tilts a little instead of standing straight up.
  m.part("gold", 0.01).cone([0, 0, 0], 0.024 * size, 0.15 * size, 0.15 * size, {
    turn: [Math.PI / 2 - 0.2, 0, 0],
  });
  m.part("void", 0.004).box([0, 0, 0.01], [0.035 * size, 0.035 * size, 0.03], { round: 0.005 });
}

/** The end of a candle on a long nail. */
export function candleEnd(m: Model, _look: Look, { size = 1 } = {}) {
  m.part({ is: "marble", colour: "#fff0c8", soft: 0.4 }, 0.01).limb(
    [0, -0.3 * size, 0],
    [0, 0.62 * size, 0],
    0.075 * size,
    0.065 * size,
  );
  // Two runs of wax start just under the top and end at different heights, 0.4 and 0.3. They must
  // come before the fire, as they use the candle's own paint.
  for (const [x, y] of [
    [0.07, 0.4],
    [-0.07, 0.3],
  ])
    m.limb([x * size, 0.6 * size, 0.02], [x * size, y * size, 0.03], 0.03 * size);
  m.fire("gold", { wild: 0.6, glow: 0.6 }).flame(
    [
      [0, 0.62 * size, 0],
      [0, 0.8 * size, 0],
      [0.03, 1 * size, 0],
    ],
    [0.08 * size, 0.09 * size, 0.006],
  );
}

/** A spoon for soup, for cream, and for other people's soup. */
export function spoon(m: Model, look: Look, { size = 1 } = {}) {
  // The lower end stays at -0.2 whatever the size, so only the part above the hand grows. The bowl
  // below is drawn in the same paint.
  m.part(look.shaft ?? "wood #c89a5a", 0.01).limb([0, -0.2, 0], [0, 0.42 * size, 0], 0.024);
  m.blob([0, 0.54 * size, 0], [0.11 * size, 0.15 * size, 0.04]);
}

/** A shell with a hole at its tip, and all the sea in it. */
export function conch(m: Model, _look: Look, { size = 1 } = {}) {
  // Fourteen points wind round the x axis for about one and three quarter turns, while the
  // distance from it grows from 0.02 to 0.137 and x runs from -0.18 to 0.184. Scaling the finished
  // point keeps the coil's shape at any size.
  const road = Array.from({ length: 14 }, (_, step): Vector => {
    const angle = step * 0.85;
    const far = 0.02 + step * 0.009;
    return [-0.18 + step * 0.028, Math.sin(angle) * far, Math.cos(angle) * far].map(
      (x) => x * size,
    ) as Vector;
  });
  m.part({ is: "hide", colour: "#f0c8b0", shine: 1, polish: 30 }, 0.01).tube(
    road,
    [0.012 * size, 0.05 * size, 0.1 * size, 0.14 * size],
    30,
  );
  m.part("skin #e87a7a", 0.01).blob([0.24 * size, 0.02, 0.02], [0.04, 0.11 * size, 0.11 * size]);
}

/** Flowers that were meant for somebody. */
export function bouquet(m: Model, look: Look, { size = 1 } = {}) {
  m.part({ is: "cloth", colour: "#f8f0ec", soft: 0.2 }, 0.01).cone(
    [0, 0.12 * size, 0],
    0.15 * size,
    0.035 * size,
    0.15 * size,
  );
  for (let bloom = 0; bloom < 9; bloom++) {
    // The square root spaces the blooms evenly over the disc instead of crowding the middle: bloom
    // 0 is at the centre, bloom 2 at 0.07 and bloom 8 at 0.14. Outer blooms sit lower, which
    // rounds the bunch.
    const out = 0.14 * Math.sqrt(bloom / 8) * size;
    m.part({ is: "feather", colour: ["#e83a5a", "#ffd0dc", look.accent][bloom % 3] }, 0.02);
    m.ball(
      [Math.cos(bloom * 2.4) * out, (0.34 - out * 0.4) * size, Math.sin(bloom * 2.4) * out],
      0.07 * size,
    );
  }
  m.part("leaf #5a9a3a", 0.004);
  // One radian a leaf puts six of them almost evenly round the circle, since a full turn is 6.28.
  for (let leaf = 0; leaf < 6; leaf++)
    m.leaf(
      [0, 0.2 * size, 0],
      [Math.cos(leaf) * 0.24 * size, 0.32 * size, Math.sin(leaf) * 0.24 * size],
      0.045,
      { thick: 0.014 },
    );
}

/** Alas. */
export function skullInHand(m: Model, _look: Look, { size = 1 } = {}) {
  m.part("bone", 0.02)
    .blob([0, 0.16 * size, 0], [0.13 * size, 0.12 * size, 0.11 * size])
    .blob([-0.06 * size, 0.05 * size, 0], [0.075 * size, 0.07 * size, 0.075 * size]);
  m.part("void", 0.004);
  for (const side of BOTH) m.ball([-0.11 * size, 0.14 * size, side * 0.048 * size], 0.034 * size);
  for (let tooth = -1; tooth <= 1; tooth++)
    m.limb([-0.13 * size, 0.05 * size, tooth * 0.025], [-0.13 * size, 0.01, tooth * 0.025], 0.005);
}

/** Four in one paw, and not a drop lost. */
export function fourMugs(m: Model, look: Look) {
  // The turn follows from x: the two side mugs swing by 0.84 radians in opposite directions, and
  // the two at x = 0 keep straight. The tankard opens its own place inside this one, so its size
  // of 1 is reduced to 0.85.
  for (const [x, z] of [
    [-0.14, 0.06],
    [0.14, 0.06],
    [0, -0.1],
    [0, 0.2],
  ])
    m.place([x, 0.04, z], [0, x * 6, 0], 0.85, () => tankard(m, look));
}
