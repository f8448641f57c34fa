// What people tie around their heads and necks: ribbons, flowers, lace, caps. For a head of radius 1 at the origin.

import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** A long soft cap that falls to one side; `drips` tells in what it was dyed. */
export function softCap(m: Model, look: Look, { drips = false, long = 1 } = {}) {
  m.part(look.hat ?? look.cloth, 0.1).blob([0.12, 0.55, 0], [0.98, 0.66, 0.94]);
  m.tube(
    [
      [0.12, 0.9, 0],
      [0.3, 1.5 * long, 0.1],
      [0.9, 1.75 * long, 0.4],
      [1.45, 1.1, 0.75],
    ],
    [0.8, 0.55, 0.34, 0.12],
    12,
  );
  m.ring([0.08, 0.42, 0], 0.95, 0.17, { turn: [0, 0, -0.06] });
  if (!drips) return;
  m.part({ is: "slime", colour: "#c01424" }, 0.02);
  for (const [angle, fall] of [
    [2.2, 0.55],
    [2.9, 0.3],
    [3.6, 0.5],
    [1.5, 0.7],
    [0.9, 0.4],
  ]) {
    const [x, z] = [0.08 + Math.cos(angle) * 1.0, Math.sin(angle) * 1.0];
    m.limb([x, 0.42, z], [x, 0.42 - fall, z], 0.08, 0.05).ball([x, 0.38 - fall, z], 0.085);
  }
  m.ball([1.48, 0.62, 0.78], 0.1);
}

/** A tall hat for those who want to be taken for gentlemen. */
export function topHat(m: Model, look: Look, { height = 1.3 } = {}) {
  m.part(look.hat ?? look.cloth, 0.04);
  m.cone([0.06, 0.6, 0], 0.035, 1.35, 1.3, { round: 0.05, turn: [0, 0, -0.08] });
  m.cone([0.12, 0.62 + height / 2, 0], height / 2, 0.82, 0.95, { round: 0.05, turn: [0, 0, -0.08] });
  m.part(look.trim, 0.02).ring([0.07, 0.78, 0], 0.84, 0.1, { turn: [0, 0, -0.08] });
}

/** Fresh flowers around the brow. */
export function flowers(m: Model, look: Look, { petal = "", wide = 0.92, count = 9 } = {}) {
  m.part({ is: "leaf", colour: "#5a8a34" }, 0.02).ring([0.06, 0.62, 0], wide, 0.09);
  for (let bloom = 0; bloom < count; bloom++) {
    const angle = (bloom / count) * 2 * Math.PI;
    const at: Vector = [0.06 + Math.cos(angle) * wide * 1.04, 0.68, Math.sin(angle) * wide * 1.04];
    m.part({ is: "feather", colour: petal || (bloom % 2 ? look.accent : "#fff0d8") }, 0.01);
    for (let leaf = 0; leaf < 5; leaf++) {
      const turn = leaf * 1.257;
      m.ball(
        [
          at[0] + Math.cos(turn) * 0.13 * Math.sin(angle),
          at[1] + Math.sin(turn) * 0.15,
          at[2] - Math.cos(turn) * 0.13 * Math.cos(angle),
        ],
        0.115,
      );
    }
    m.part("gold", 0.01).ball([at[0] * 1.12 - 0.01, at[1], at[2] * 1.12], 0.08);
  }
}

/** A ribbon around the neck, tied by somebody who meant well. */
export function bow(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.02).ring([0.55, -0.35, 0], 0.86, 0.15, {
    turn: [0, 0, 0.75],
  });
  for (const side of BOTH) {
    m.blob([-0.02, -1.0, side * 0.36 + 0.2], [0.14, 0.24, 0.3], { turn: [side * 0.4, 0, 0] });
    m.leaf([0, -1.0, 0.2], [-0.1, -1.75, side * 0.4 + 0.2], 0.16, { thick: 0.05, face: [-1, 0, 0.5] });
  }
  m.ball([-0.08, -1.0, 0.2], 0.15);
}

/** Grass that took root on a helmet. */
export function greens(m: Model, _look: Look, { count = 16 } = {}) {
  m.part({ is: "leaf", colour: "#6a9a3a" }, 0.01);
  for (let blade = 0; blade < count; blade++) {
    const [x, z] = [Math.cos(blade * 2.4) * 0.5, Math.sin(blade * 2.4) * 0.5];
    m.leaf([x, 0.85, z], [x * 1.5, 1.5 + 0.14 * (blade % 4), z * 1.5], 0.11, {
      thick: 0.04,
      face: [-1, 0, 0.5],
    });
  }
}

/** A cap with a peak and a badge, which makes any request official. */
export function peakedCap(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.06)
    .cone([0.08, 0.66, 0], 0.17, 0.92, 0.96, { round: 0.05 })
    .cone([0.1, 0.98, 0], 0.12, 1.0, 1.24, { round: 0.08 });
  m.part({ is: "leather", colour: "#1c1824", shine: 1 }, 0.02).blob([-0.92, 0.46, 0], [0.5, 0.07, 0.66], {
    turn: [0, 0, 0.2],
  });
  m.part(look.trim, 0.02)
    .ring([0.08, 0.56, 0], 0.95, 0.07)
    .leaf([-1.02, 0.62, 0], [-1.14, 1.16, 0], 0.22, { thick: 0.06, face: [-1, 0, 0] });
}

/** Frills that frame any face. */
export function bonnet(m: Model, look: Look) {
  m.part(look.hat ?? look.cloth, 0.06).blob([0.26, 0.22, 0], [0.98, 1.02, 1]);
  m.blob([-0.86, 0, 0], [0.8, 0.86, 0.74], { carve: true, melt: 0.08 });
  m.part({ is: "cloth", colour: "#ffffff", soft: 0.2 }, 0.02);
  for (let frill = 0; frill < 17; frill++) {
    const angle = -0.75 + (frill / 16) * 4.64;
    m.ball([-0.34, 0.12 + Math.sin(angle) * 0.96, Math.cos(angle) * 0.92], 0.17);
  }
  m.part({ is: "cloth", colour: look.accent }, 0.02).ball([-0.56, -0.92, 0.1], 0.14);
  for (const side of BOTH) m.blob([-0.56, -0.94, side * 0.26 + 0.1], [0.1, 0.14, 0.2]);
}

/** Lace, in many folds, around the neck. */
export function ruff(m: Model, look: Look, { wide = 1.5 } = {}) {
  m.place([0.42, -0.62, 0], [0, 0, 0.35], 1, () => {
    m.part(look.mask ?? { is: "cloth", colour: "#fdfaf4", soft: 0.25 }, 0.01);
    for (let fold = 0; fold < 26; fold++) {
      const angle = (fold / 26) * 2 * Math.PI;
      const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.tube([at(0.6, 0), at(wide, 0.2), at(wide * 1.06, 0), at(wide, -0.18), at(0.6, -0.04)], 0.06, 9);
    }
  });
}

/** A golden collar, and a chain that somebody let go. */
export function collar(m: Model, look: Look) {
  m.part(look.trim, 0.01).ring([0.5, -0.62, 0], 0.86, 0.14, { turn: [0, 0, 0.75] });
  m.part({ is: "gem", colour: look.glow, glow: 0.6 }, 0.01).ball([-0.2, -1.12, 0.1], 0.19);
}

/** Summer in one half of the hair, frost in the other. */
export function halfAndHalf(m: Model, _look: Look) {
  for (let bloom = 0; bloom < 7; bloom++) {
    const angle = 0.3 + bloom * 0.4;
    const at: Vector = [0.1 + Math.cos(angle) * 0.86, 0.55 - (bloom % 3) * 0.3, Math.sin(angle) * 0.95];
    m.part({ is: "feather", colour: ["#ff6a8a", "#ffe06a", "#ffffff"][bloom % 3] }, 0.02);
    for (let leaf = 0; leaf < 5; leaf++)
      m.ball(
        [at[0] + Math.cos(leaf * 1.257) * 0.13, at[1] + Math.sin(leaf * 1.257) * 0.13, at[2] + 0.05],
        0.1,
      );
  }
  m.part({ is: "gem", colour: "#c8f0ff", glow: 0.4 }, 0.004);
  for (let spike = 0; spike < 9; spike++) {
    const angle = -0.2 - spike * 0.32;
    const [x, z] = [0.1 + Math.cos(angle) * 0.8, Math.sin(angle) * 0.85];
    m.limb([x, 0.5, z], [x * 1.5, 0.9 + 0.3 * (spike % 3), z * 1.6], 0.13, 0.01);
  }
}

/** A napkin, tied by somebody who has done this before. */
export function napkin(m: Model, look: Look) {
  m.part({ is: "cloth", colour: "#fffaf0" }, 0.02).ring([0.1, -0.92, 0], 0.72, 0.14);
  m.plate(
    [-0.7, -1.0, 0.1],
    [
      [-0.75, 0.06],
      [0.75, 0.06],
      [0, -1.35],
    ],
    { thick: 0.08, bevel: 0.04, turn: [0, -1.2, 0] },
  );
  m.part({ is: "cloth", colour: look.accent }, 0.01);
  for (const x of BOTH) m.limb([0.75, -0.9, 0.1], [1.2, -0.62 + x * 0.2, 0.1 + x * 0.3], 0.16, 0.05);
}

/** Black gauze that hides half a sorrow. */
export function tearVeil(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#3a3450", soft: 0.3 }, 0.02);
  for (let fold = 0; fold < 9; fold++) {
    const angle = Math.PI + (fold / 8 - 0.5) * 3.6;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    m.tube(
      [
        [x * 0.8, 0.72, z * 0.8],
        [x * 1.04, 0.5, z * 1.0],
        [x * 1.06, 0.34 + (fold % 2) * 0.08, z * 1.04],
      ],
      [0.16, 0.14, 0.04],
      6,
    );
  }
  m.ring([0.02, 0.76, 0], 0.86, 0.1);
}
