// What smiths ask for and monsters leave behind: wings, bones, scales, metals. About 1 high, around the origin.

import { BOTH, between, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";

/**
 * Makes one trophy or raw material with a function from this table, picked by kind in spoil, with
 * bones as the default. An entry works on the Model it is handed: part or fire sets what the
 * following shapes are made of, so a shape moved across such a call changes its stuff. Things that
 * repeat, such as windings, leaves and blocks, mostly get their place from the loop counter by a
 * small formula. Nails and bars are drawn around their own origin, and place then moves and turns
 * them.
 */
const SPOILS = {
  /** A bat's wing, spread like a fan. */
  wing(m: Model, look: Look) {
    const wrist: Vector = [-0.2, 0.34, 0];
    const tips: Vector[] = [
      [0.56, 0.5, 0],
      [0.52, 0.04, 0],
      [0.24, -0.36, 0],
      [-0.14, -0.5, 0],
    ];
    const root: Vector = [-0.5, -0.36, 0];
    m.part({ is: "membrane", colour: look.glow }, 0.004);
    // slice(1) shifts the list by one, so finger is the index of the tip before this one:
    // tips[finger] and tip are neighbours.
    for (const [finger, tip] of tips.slice(1).entries()) {
      // The edge of the wing is drawn in between two fingers: the bay starts as the middle of
      // their tips, x 0.54 and y 0.27 for the first pair, and is moved part of the way to the
      // wrist. Two webs that share the line from wrist to bay fill the gap.
      const bay = between(between(tips[finger], tip, 0.5), wrist, 0.24);
      m.web(wrist, tips[finger], bay, 0.02).web(wrist, bay, tip, 0.02);
    }
    // The last piece joins the lowest finger to the root of the arm, which is not in tips and so
    // is not reached by the loop.
    const bay = between(between(tips[3], root, 0.5), wrist, 0.2);
    m.web(wrist, tips[3], bay, 0.02).web(wrist, bay, root, 0.02);
    m.part(look.skin, 0.01).limb(root, wrist, 0.07, 0.055).ball(root, 0.085);
    for (const tip of tips) m.limb(plus(wrist, [0, 0, 0.02]), plus(tip, [0, 0, 0.02]), 0.042, 0.01);
    m.limb(wrist, plus(wrist, [-0.16, 0.18, 0]), 0.045, 0.005);
  },
  /** Silk on a reel. */
  thread(m: Model, look: Look) {
    m.part("wood #b0743c", 0.01);
    for (const y of BOTH) m.cone([0, y * 0.42, 0], 0.045, 0.32, 0.32, { round: 0.02 });
    m.part(look.cloth, 0.01);
    for (let turn = 0; turn < 9; turn++) {
      // The silk swells in the middle: the radius is 0.2 at turns 0 and 8 and 0.23 at turn 4. Odd
      // and even turns tilt opposite ways, so the windings look wound by hand.
      m.ring([0, -0.32 + turn * 0.08, 0], 0.2 + 0.03 * Math.sin((turn / 8) * Math.PI), 0.052, {
        turn: [0.06, 0, turn % 2 ? 0.05 : -0.05],
      });
    }
    m.tube(
      [
        [0.2, 0.1, 0.14],
        [0.4, -0.06, 0.2],
        [0.36, -0.3, 0.24],
        [0.52, -0.44, 0.2],
      ],
      0.022,
      12,
    );
  },
  bones(m: Model, look: Look) {
    m.part(look.bone ?? "bone", 0.02);
    for (const side of BOTH) {
      // side mirrors the slope and also sets z, so the two bones cross with one in front of the
      // other.
      const [low, high]: Vector[] = [
        [-0.36 * side, -0.4, side * 0.07],
        [0.36 * side, 0.4, side * 0.07],
      ];
      m.limb(low, high, 0.075, 0.075);
      for (const end of [low, high]) {
        m.ball(plus(end, [0.08, -0.05 * side, 0]), 0.115).ball(plus(end, [-0.08, 0.05 * side, 0]), 0.115);
      }
    }
  },
  nails(m: Model, look: Look) {
    for (const lean of [-0.45, 0, 0.45]) {
      // Only the middle nail has a lean of 0, and it gets z 0.08 to stand before the other two.
      // Inside the call a nail is drawn upright; place puts it in its spot and tilts it.
      m.place([lean * 0.3, 0, lean ? 0 : 0.08], [0, 0, -lean], 1, () => {
        m.part(look.metal, 0.006)
          .limb([0, 0.4, 0], [0, -0.52, 0], 0.062, 0.006)
          .cone([0, 0.44, 0], 0.04, 0.13, 0.16, { round: 0.01 });
      });
    }
    m.part(look.leather, 0.01).ring([0, 0.06, 0.02], 0.14, 0.04, { turn: [0.1, 0, 0.05] });
  },
  horn(m: Model, look: Look) {
    m.part(look.horn ?? "horn", 0.01).tube(
      [
        [-0.34, -0.42, 0],
        [0.12, -0.34, 0.04],
        [0.4, 0.06, 0],
        [0.22, 0.54, 0],
      ],
      [0.2, 0.17, 0.1, 0.006],
      18,
    );
    // The rings follow the thick end of the horn: each is 0.012 smaller, 0.045 higher and turned
    // 0.12 further than the last, so it stays across the curve. Change the first points of the
    // tube and these numbers must follow.
    for (let ridge = 0; ridge < 4; ridge++)
      m.ring([-0.18 + ridge * 0.13, -0.4 + ridge * 0.045, 0.01], 0.175 - ridge * 0.012, 0.024, {
        turn: [0, 0, Math.PI / 2 + 0.2 + ridge * 0.12],
      });
    m.part(look.trim, 0.006).ring([-0.32, -0.42, 0], 0.19, 0.04, { turn: [0, 0, Math.PI / 2 + 0.1] });
  },
  /** Claws and teeth on a string. */
  claws(m: Model, look: Look) {
    m.part(look.leather, 0.008).tube(
      [
        [-0.5, 0.4, 0],
        [-0.26, 0.2, 0],
        [0, 0.14, 0],
        [0.26, 0.2, 0],
        [0.5, 0.4, 0],
      ],
      0.034,
      12,
    );
    m.part(look.horn ?? "horn #f0e2c0", 0.006);
    for (const [x, y, long] of [
      [-0.3, 0.18, 0.4],
      [0, 0.1, 0.56],
      [0.3, 0.18, 0.4],
    ]) {
      m.tube(
        [
          [x, y, 0.02],
          [x - 0.06, y - long * 0.5, 0.05],
          [x + 0.08, y - long, 0.02],
        ],
        [0.11, 0.085, 0.004],
        9,
      );
    }
  },
  scales(m: Model, look: Look) {
    for (const [x, y, z, size] of [
      [-0.24, 0.12, -0.06, 1],
      [0.26, 0.1, -0.03, 1],
      [0, -0.1, 0.06, 1.15],
    ]) {
      m.part({ is: "hide", colour: look.glow, shine: 1.2, polish: 30, scale: 5 }, 0.01);
      m.leaf([x, y - 0.42 * size, z], [x, y + 0.4 * size, z], 0.28 * size, { thick: 0.05 });
      for (const ring of [0.24, 0.34])
        m.ring([x, y - 0.1 * size, z + 0.05], ring * 0.6 * size, 0.012, { turn: [Math.PI / 2, 0, 0] });
    }
  },
  /** The back of a beetle. */
  shell(m: Model, look: Look) {
    m.part({ is: "horn", colour: look.glow, shine: 1.4, polish: 36, bump: 0.1 }, 0.01);
    for (const side of BOTH)
      m.blob([side * 0.2, -0.06, 0], [0.25, 0.46, 0.2], { turn: [0, side * 0.3, side * 0.1] });
    m.part({ is: "horn", colour: look.glow, shine: 1.4 }, 0.02).blob([0, 0.4, 0.02], [0.32, 0.15, 0.17]);
    m.part(look.trim, 0.004).limb([0, 0.3, 0.17], [0, -0.46, 0.12], 0.018);
  },
  /** Ash or powder in an open pouch. */
  dust(m: Model, look: Look) {
    m.part(look.leather, 0.05).blob([0, -0.2, 0], [0.44, 0.32, 0.36]).blob([0, 0.02, 0], [0.36, 0.18, 0.3]);
    m.part(look.trim, 0.006).ring([0, 0.12, 0], 0.31, 0.035);
    m.part({ is: "skin", colour: look.accent, scale: 14 }, 0.05)
      .blob([0, 0.17, 0], [0.29, 0.17, 0.25])
      .blob([0.02, 0.3, 0], [0.14, 0.1, 0.13]);
    m.fire([look.glow, look.glow, look.accent], { wild: 0.6, soft: 0.6, thick: 0.8, glow: 0.5 });
    for (const x of [-0.12, 0.06, 0.18])
      m.flame(
        [
          [x, 0.34, 0],
          [x + 0.05, 0.5, 0],
          [x, 0.62, 0],
        ],
        [0.035, 0.03, 0.004],
      );
  },
  /** A soul, as large as its glass. */
  soul(m: Model, look: Look) {
    m.fire([look.accent, look.glow, look.glow], { wild: 0.7, glow: 0.6 });
    // The two points lie only 0.02 apart and have the same radius, so this flame is almost a ball;
    // the three after it are tongues that rise from it.
    m.flame(
      [
        [0, -0.16, 0],
        [0, -0.14, 0],
      ],
      [0.34, 0.34],
    );
    for (const [x, high] of [
      [0, 0.6],
      [-0.14, 0.36],
      [0.16, 0.42],
    ])
      m.flame(
        [
          [x * 0.6, 0, 0],
          [x, high * 0.6, 0],
          [x + 0.08, high, 0],
        ],
        [0.2, 0.13, 0.01],
      );
    m.part("void", 0.004);
    for (const side of BOTH) m.blob([side * 0.11, -0.14, 0.3], [0.045, 0.075, 0.03]);
    m.part(look.metal, 0.01).cone([0, -0.5, 0], 0.04, 0.27, 0.22, { round: 0.02 });
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.22, -0.48, 0.12],
          [side * 0.4, -0.24, 0.1],
          [side * 0.34, 0.02, 0.08],
        ],
        [0.03, 0.026, 0.006],
      );
  },
  vial(m: Model, look: Look) {
    m.part({ is: "gem", colour: look.glow, glow: 0.15 }, 0.03)
      .blob([0, -0.2, 0], [0.26, 0.32, 0.24])
      .limb([0, 0, 0], [0, 0.26, 0], 0.13, 0.09);
    m.part("wood #a87848", 0.01).cone([0, 0.38, 0], 0.08, 0.085, 0.105, { round: 0.01 });
    m.part(look.trim, 0.006).ring([0, 0.24, 0], 0.1, 0.03).ring([0, -0.2, 0], 0.265, 0.022);
  },
  /** A stone heart with light in its cracks. */
  core(m: Model, look: Look) {
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.01).ball([0, 0, 0], 0.36);
    m.part("stone #6a6478", 0.01);
    for (let block = 0; block < 14; block++) {
      // up takes 14 evenly spaced values from about 0.93 to -0.93. The half step keeps blocks off
      // the poles, and 1 - up * up stays above zero for the root.
      const up = 1 - ((block + 0.5) / 14) * 2;
      // 2.4 radians is close to the golden angle, so blocks that follow each other do not line up
      // in columns, and the light shows through the gaps between them.
      const angle = block * 2.4;
      const around = Math.sqrt(1 - up * up);
      const at: Vector = [Math.cos(angle) * around * 0.36, up * 0.36, Math.sin(angle) * around * 0.36];
      m.box(at, [0.13, 0.12, 0.13], { round: 0.03, turn: [angle, up * 2, angle * 0.7] });
    }
    m.part(look.trim, 0.006).ring([0, 0, 0], 0.5, 0.032, { turn: [0.5, 0, 0.35] });
  },
  /** A splinter of the first morning. */
  star(m: Model, look: Look) {
    m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.02).ball([0, 0, 0], 0.15);
    for (let ray = 0; ray < 8; ray++) {
      const angle = (ray / 8) * 2 * Math.PI + Math.PI / 2;
      // The test for 4 must come first, since rays 0 and 4 are even as well. These two point up
      // and down and reach 0.62; rays 2 and 6 reach 0.46 and the odd ones 0.26.
      const far = ray % 4 === 0 ? 0.62 : ray % 2 ? 0.26 : 0.46;
      m.limb([0, 0, 0], [Math.cos(angle) * far, Math.sin(angle) * far, 0], 0.1, 0.004);
    }
  },
  /** Herbs, tied and dried. */
  herbs(m: Model, look: Look) {
    for (let leaf = 0; leaf < 9; leaf++) {
      const lean = (leaf - 4) * 0.2;
      const tip: Vector = [Math.sin(lean) * 0.66, -0.16 + Math.cos(lean) * 0.72, (leaf % 3) * 0.07 - 0.07];
      m.part({ is: "leaf", colour: leaf % 2 ? look.glow : look.accent }, 0.004).leaf(
        [lean * 0.1, -0.2, 0],
        tip,
        0.085,
        { thick: 0.025 },
      );
    }
    m.part({ is: "bark", colour: "#8a7a44" }, 0.01);
    for (const x of [-0.1, 0, 0.1]) m.limb([x * 0.3, -0.1, 0], [x * 1.4, -0.58, 0], 0.035, 0.028);
    m.part(look.cloth, 0.006).ring([0, -0.2, 0], 0.1, 0.045);
  },
  /** Bars of metal in a stack. */
  bars(m: Model, look: Look) {
    m.part(look.metal, 0.006);
    for (const [x, y, z] of [
      [-0.26, -0.26, 0],
      [0.26, -0.26, 0],
      [0, 0.06, 0],
    ]) {
      m.place([x, y, z], [0.24, 0.5, 0], 1, () =>
        m
          .box([0, 0, 0], [0.2, 0.12, 0.34], { round: 0.03 })
          .box([0, 0.06, 0], [0.15, 0.1, 0.29], { round: 0.02 }),
      );
    }
  },
  /** Metal that does not stay where it is put. */
  drops(m: Model, look: Look) {
    m.part(look.metal, 0.09).blob([0, -0.3, 0], [0.46, 0.13, 0.34]).ball([-0.08, -0.12, 0], 0.24);
    // A new part with the same metal: the melt of 0.09 above lets pool and ball run together,
    // while 0.01 keeps the small drops round.
    m.part(look.metal, 0.01)
      .ball([0.28, 0.08, 0], 0.13)
      .ball([0.02, 0.34, 0], 0.09)
      .ball([-0.3, 0.2, 0.02], 0.06);
  },
};

export const spoil = (m: Model, look: Look, { kind = "bones" as keyof typeof SPOILS } = {}) =>
  SPOILS[kind](m, look);
