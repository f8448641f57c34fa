// What has happened to a head, or is about to. For a head of radius 1 at the origin.

import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { glyph, type Letter } from "./glyphs";
import type { Look } from "./look";

/** A red nose, and what comes out of it. */
export function sneeze(m: Model, _look: Look) {
  m.part({ is: "skin", colour: "#f0402a", shine: 0.8 }, 0.03).ball([-1.16, -0.06, 0], 0.3);
  m.fire(["#ffffff", "#c8e8ff", "#6aa0d0"], { wild: 1.6, soft: 0.6, thick: 0.8, glow: 0.1 });
  for (const [x, y] of [
    [-2.5, 0.5],
    [-2.9, -0.1],
    [-2.6, -0.8],
  ])
    m.flame(
      [
        [-1.3, -0.24, 0],
        [(x - 1.3) / 2, (y - 0.24) / 2, 0.1],
        [x, y, 0.2],
      ],
      [0.06, 0.2, 0.26],
    );
  m.part({ is: "slime", colour: "#b8e4f8", glow: 0.3 }, 0.004);
  for (let drop = 0; drop < 9; drop++)
    m.ball([-1.9 - (drop % 5) * 0.3, 0.75 - drop * 0.2, 0.2 + (drop % 3) * 0.2], 0.07 + (drop % 3) * 0.03);
}

/** It fits rats, squires and very small saints. */
export function thimble(m: Model, look: Look) {
  m.part(look.metal, 0.01).cone([0.1, 0.98, 0], 0.42, 0.66, 0.5, { round: 0.1, turn: [0, 0, -0.15] });
  m.ring([0.04, 0.58, 0], 0.68, 0.09, { turn: [0, 0, -0.15] });
  m.part("void", 0.004);
  for (let row = 0; row < 3; row++)
    for (let dent = 0; dent < 13; dent++) {
      const angle = (dent + row * 0.5) * 0.483;
      const far = 0.63 - row * 0.05;
      m.ball([0.07 + row * 0.03 + Math.cos(angle) * far, 0.82 + row * 0.2, Math.sin(angle) * far], 0.045);
    }
}

/** It was sown, and it still fits. */
export function toothHelm(m: Model, _look: Look) {
  m.part("tooth", 0.12)
    .blob([0.06, 0.5, 0], [1.04, 0.62, 0.98])
    .limb([0.1, 0.8, 0], [0.22, 1.9, 0], 0.62, 0.2)
    .limb([0.2, 1.8, 0], [-0.12, 2.5, 0], 0.2, 0.03);
  m.melt(0.05);
  for (const angle of [0.9, 2.2, -0.9, -2.2])
    m.limb(
      [0.06 + Math.cos(angle) * 0.8, 0.4, Math.sin(angle) * 0.8],
      [0.06 + Math.cos(angle) * 0.98, -0.5, Math.sin(angle) * 0.96],
      0.3,
      0.06,
    );
}

/** Somebody found the way out, and did not wind it up again. */
export function redThread(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#e0182c", glow: 0.15 }, 0.004);
  const loops: Vector[] = Array.from({ length: 17 }, (_, step): Vector => {
    const side = Math.sin(step * 1.25);
    return [0.3 * Math.cos(step * 2.1), 1.25 + 0.5 * Math.abs(side) + 0.2 * Math.sin(step * 2.6), side * 1.5];
  });
  m.tube(loops, 0.055, 70);
  m.tube(
    [
      [0.1, 1.4, 1.45],
      [-0.3, 0.3, 1.7],
      [0.3, -1.2, 1.6],
      [-0.2, -2.6, 1.9],
      [0.4, -4.2, 1.7],
    ],
    0.05,
    24,
  );
}

/** Loaves on a string, for a horse that has won. */
export function loafCollar(m: Model, _look: Look) {
  for (let loaf = 0; loaf < 11; loaf++) {
    const angle = loaf * 0.571;
    m.part({ is: "hide", colour: "#e09a4a", top: "#f4c87a", bump: 0.2 }, 0.03).blob(
      [0.6 + Math.cos(angle) * 0.95, -0.4 + Math.cos(angle) * 0.8, Math.sin(angle) * 1.3],
      [0.46, 0.42, 0.46],
    );
  }
}

/** An iron collar, and as much of the chain as came along. */
export function brokenChain(m: Model, look: Look) {
  m.part(look.metal, 0.004).ring([0.5, -0.62, 0], 0.92, 0.16, { turn: [0, 0, 0.75] });
  for (let link = 0; link < 5; link++)
    m.ring([-0.2 - link * 0.03, -1.32 - link * 0.34, 0.1 + link * 0.02], 0.2, 0.075, {
      turn: link % 2 ? [0, 0, Math.PI / 2] : [Math.PI / 2, 0, 0],
    });
}

/** It sees nothing, and asks who did it. */
export function headBandage(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#f4ecdc" }, 0.01);
  for (const [up, lean] of [
    [0.1, 0.08],
    [0.3, -0.1],
    [0.48, 0.1],
  ])
    m.ring([-0.02, up, 0], 0.92, 0.15, { turn: [lean, 0, lean] });
  m.limb([0.8, 0.3, 0.2], [1.4, -0.2, 0.5], 0.13, 0.04);
  m.part({ is: "cloth", colour: "#c01a28" }, 0.03).blob([-1.02, 0.28, 0.08], [0.07, 0.2, 0.22]);
}

/** Smoke, and what it comes from. */
export function smokyBreath(m: Model, _look: Look) {
  m.fire("smoke", { wild: 1.5, soft: 0.5, bright: 3, glow: 0 });
  for (const [x, y] of [
    [-2.6, 0.5],
    [-3.0, -0.2],
    [-2.4, 1.2],
  ])
    m.flame(
      [
        [-1.0, -0.5, 0.1],
        [x * 0.68, y * 0.5 - 0.3, 0.1],
        [x, y, 0.1],
      ],
      [0.14, 0.42, 0.5],
    );
  m.fire("ember", { wild: 1.2, glow: 0.6 });
  m.flame(
    [
      [-0.8, -0.45, 0.1],
      [-1.4, -0.5, 0.12],
      [-2.0, -0.35, 0.12],
    ],
    [0.18, 0.26, 0.02],
  );
}

/** Two steady jets; she is paid by the bucket. */
export function weeping(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#8ad4f8", glow: 0.3, soft: 0.4 }, 0.02);
  for (const side of BOTH)
    m.tube(
      [
        [-0.8, 0.05, side * 0.3],
        [-1.5, 0.35, side * 0.4],
        [-2.2, -0.6, side * 0.46],
        [-2.6, -2.8, side * 0.4],
        [-2.7, -4.6, side * 0.3],
      ],
      [0.09, 0.1, 0.11, 0.12, 0.12],
      20,
    );
}

/** A coin on each eye; the fare is paid. */
export function coinEyes(m: Model, _look: Look) {
  m.part("gold", 0.01);
  for (const side of BOTH)
    m.cone([-0.84, 0.12, side * 0.36], 0.05, 0.25, 0.25, { turn: [0, side * -0.35, Math.PI / 2] });
  m.part({ is: "gold", colour: "#a8641a" }, 0.004);
  for (const side of BOTH)
    m.ring([-0.9, 0.12, side * 0.38], 0.14, 0.035, { turn: [0, side * -0.35, Math.PI / 2] });
}

/** One eye shut: it has done this before. */
export function wink(m: Model, look: Look) {
  m.part(look.skin, 0.02).blob([-0.74, 0.1, 0.3], [0.13, 0.15, 0.2]);
  m.part("void", 0.004).tube(
    [
      [-0.84, 0.1, 0.12],
      [-0.9, 0.02, 0.32],
      [-0.76, 0.1, 0.5],
    ],
    0.035,
    7,
  );
}

/** Three strokes on the brow: the first letter, and what is left of its horns. */
export function brand(m: Model, look: Look) {
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.01);
  m.limb([-0.92, 0.74, 0.3], [-0.86, 0.3, -0.1], 0.075)
    .limb([-0.88, 0.62, -0.05], [-0.84, 0.84, -0.24], 0.065)
    .limb([-0.94, 0.46, 0.12], [-0.9, 0.22, 0.3], 0.065);
}

/** One word, and the last of its letters has run. */
export function browWord(m: Model, look: Look) {
  m.place([-0.92, 0.52, 1.02], [0, -0.7, 0], 1, () => {
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.01);
    for (const [letter, x] of [
      ["T", -0.54],
      ["R", -0.18],
      ["V", 0.18],
      ["E", 0.54],
    ] as [Letter, number][])
      m.place([x, 0, 0.06], [], 1, () => glyph(m, letter, { size: 0.4, bold: 0.12 }));
    m.limb([0.5, -0.2, 0.06], [0.5, -0.62, 0.04], 0.08, 0.05);
  });
}
