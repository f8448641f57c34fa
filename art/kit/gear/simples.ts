// Simples: single herbs, as an apothecary buys them. About 1 high, around the origin.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { lit } from "../colours";
import type { Look } from "../look";
import { round } from "./rounds";

/**
 * Makes one herb with a function from this table, chosen by kind in simple, with root as the
 * default. A function sets a paint with part before the shapes that use it, and sets it again
 * inside a loop where neighbours differ. Of the look only glow and accent are read, so these two
 * give a herb its colours, next to a few that are fixed here.
 */
const HERBS = {
  /** A root that looks like somebody, with its leaves for hair. */
  root(m: Model, look: Look) {
    m.part({ is: "bark", colour: look.accent, scale: 14 }, 0.05).blob([0, -0.08, 0], [0.2, 0.27, 0.17]);
    m.ball([0, 0.24, 0.02], 0.16);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.12, 0.02, 0.03],
          [side * 0.34, -0.02, 0.06],
          [side * 0.4, 0.2, 0.05],
        ],
        [0.08, 0.05, 0.018],
      );
      m.tube(
        [
          [side * 0.08, -0.26, 0],
          [side * 0.17, -0.48, 0.04],
          [side * 0.1, -0.7, 0],
        ],
        [0.11, 0.06, 0.014],
      );
    }
    m.part("void", 0.002);
    for (const side of BOTH) m.blob([side * 0.06, 0.26, 0.16], [0.028, 0.034, 0.02]);
    m.blob([0, 0.16, 0.17], [0.05, 0.018, 0.02]);
    for (let leaf = 0; leaf < 7; leaf++) {
      // Seven leaves lean from -1.08 to 1.08 radians around the upright. The tips of the odd ones
      // come 0.1 forward, so neighbours do not lie in one plane.
      const lean = (leaf - 3) * 0.36;
      m.part({ is: "leaf", colour: leaf % 2 ? look.glow : lit(look.glow, 0.2) }, 0.004);
      m.leaf([0, 0.36, 0], [Math.sin(lean) * 0.5, 0.36 + Math.cos(lean) * 0.42, (leaf % 2) * 0.1], 0.1, {
        thick: 0.024,
      });
    }
  },

  /** Fronds around a small sun. */
  sun(m: Model, look: Look) {
    m.part("leaf #5a8a3a", 0.01).tube(
      [
        [0.02, 0, 0],
        [-0.04, -0.4, 0],
        [0.06, -0.76, 0],
      ],
      [0.04, 0.034, 0.03],
    );
    for (const [index, angle] of round(12).entries()) {
      const far = index % 2 ? 0.46 : 0.6;
      m.part({ is: "leaf", colour: index % 2 ? look.accent : look.glow }, 0.004);
      m.leaf([0, 0.14, 0], [Math.sin(angle) * far, 0.14 + Math.cos(angle) * far, 0.08], 0.085, {
        thick: 0.024,
      });
    }
    // Has the same middle as the ring of leaves, y 0.14, and sits in front of it, so it covers the
    // place where they meet.
    m.part({ is: "glow", colour: lit(look.accent), glow: 0.7 }, 0.01).blob(
      [0, 0.14, 0.07],
      [0.13, 0.13, 0.08],
    );
  },

  /** Small bells of silver on bent stalks. */
  bells(m: Model, look: Look) {
    const stalks: Vector[] = [
      [-0.42, 0.3, 0.06],
      [-0.12, 0.58, 0],
      [0.24, 0.46, 0.05],
      [0.46, 0.12, 0.1],
    ];
    for (const [x, y, z] of stalks) {
      m.part({ is: "leaf", colour: look.glow }, 0.01);
      // The third point lies 0.1 above the last, so a stalk rises past its bell and bends down to
      // it: the first goes through x -0.336, y 0.4 to x -0.42, y 0.3. The leaf paint is set anew
      // in each round, as the steel of a bell would otherwise reach the next stalk.
      m.tube(
        [
          [0, -0.7, 0],
          [x * 0.4, y * 0.3, 0],
          [x * 0.8, y + 0.1, z],
          [x, y, z],
        ],
        [0.036, 0.03, 0.024, 0.02],
      );
      m.part({ is: "steel", colour: look.accent, dark: "#5a648c" }, 0.01);
      m.cone([x, y - 0.1, z], 0.11, 0.15, 0.05, { round: 0.03 });
      for (const angle of round(5))
        m.leaf([x, y - 0.16, z], [x + Math.sin(angle) * 0.15, y - 0.28, z + Math.cos(angle) * 0.12], 0.05, {
          thick: 0.02,
        });
    }
    // Back to leaf, or the two leaves at the foot would be of steel like the last bell.
    m.part({ is: "leaf", colour: look.glow }, 0.004);
    for (const side of BOTH) m.leaf([0, -0.66, 0], [side * 0.4, -0.24, 0.06], 0.11, { thick: 0.024 });
  },

  /** A thorny twig with three berries that nobody should eat. */
  thorn(m: Model, look: Look) {
    const twig: Vector[] = [
      [-0.3, -0.68, 0],
      [-0.06, -0.3, 0],
      [-0.1, 0.16, 0],
      [0.26, 0.66, 0],
    ];
    m.part({ is: "bark", colour: "#5a4060" }, 0.01).tube(twig, [0.06, 0.05, 0.04, 0.014]);
    for (const [x, y, side] of [
      [-0.16, -0.5, -1],
      [-0.06, -0.18, 1],
      [-0.1, 0.1, -1],
      [0.06, 0.36, 1],
    ])
      m.limb([x, y, 0], [x + side * 0.16, y + 0.12, 0.06], 0.034, 0.004);
    m.part({ is: "leaf", colour: look.glow }, 0.004);
    // The leaves grow from points of the twig itself and move with it; the thorns above have
    // coordinates of their own and must be moved by hand.
    for (const [from, to] of [
      [twig[1], [0.46, -0.34, 0.04]],
      [twig[2], [-0.54, 0.34, 0.04]],
      [twig[2], [0.46, 0.24, -0.04]],
    ] as [Vector, Vector][])
      m.leaf(from, to, 0.15, { thick: 0.026 });
    m.part({ is: "gem", colour: look.accent, glow: 0.15 }, 0.002);
    for (const at of [
      [-0.3, -0.06, 0.14],
      [-0.1, -0.16, 0.2],
      [-0.24, -0.28, 0.16],
    ] as Vector[])
      m.ball(at, 0.125);
  },
};

export const simple = (m: Model, look: Look, { kind = "root" as keyof typeof HERBS } = {}) =>
  HERBS[kind](m, look);
