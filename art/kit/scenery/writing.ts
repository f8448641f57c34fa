// What was written down, and did not stay there. Each stands on the origin, for a man of 1.55, and looks to the viewer.

import { BOTH } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { glyph, type Letter } from "../glyphs";
import type { Look } from "../look";

/** Orders in cipher, drawn up in the shape of whoever gave them. */
export function writtenGeneral(m: Model, look: Look) {
  // The figure is laid out flat, facing forward, and turned as one. The places of the letters are
  // measured in this turned frame.
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    // Letter, x, y, size and lean. The H is the head, K and F the raised left arm, X and E the
    // right one, and the last Z and E the feet. The cast keeps the first entry a Letter and the
    // rest numbers.
    for (const [index, [letter, x, y, size, lean]] of (
      [
        ["H", 0, 1.5, 0.36, 0],
        ["T", -0.3, 1.14, 0.36, 0.1],
        ["M", 0.02, 1.1, 0.38, 0],
        ["R", 0.34, 1.14, 0.36, -0.1],
        ["K", -0.64, 1.12, 0.34, 0.3],
        ["F", -0.9, 1.36, 0.34, 0.5],
        ["X", 0.6, 0.86, 0.34, 0.2],
        ["E", 0.66, 0.5, 0.32, -0.2],
        ["A", -0.18, 0.74, 0.36, 0],
        ["N", 0.2, 0.72, 0.36, 0],
        ["L", -0.24, 0.4, 0.34, 0.1],
        ["V", 0.26, 0.38, 0.34, -0.1],
        ["Z", -0.32, 0.06, 0.34, 0],
        ["E", 0.32, 0.04, 0.34, 0],
      ] as [Letter, number, number, number, number][]
    ).entries()) {
      // The letters at index 0, 3, 6, 9 and 12 take the trim, the others the accent. The glyph
      // names no part of its own here, so this has to come first.
      m.part(index % 3 ? { is: "hide", colour: look.accent, shine: 0.8 } : look.trim, 0.004);
      // Every second letter stands 0.05 forward, so that neighbours which touch do not share one
      // face.
      m.place([x, y, (index % 2) * 0.05], [0, 0, lean], 1, () => glyph(m, letter, { size, bold: 0.12 }));
    }
  });
}

/** Open at a good place, and large enough to sleep on. */
export function openBook(m: Model, look: Look) {
  // The two halves mirror each other across the spine at z = 0. Each has a cover, a thinner block
  // of pages on it, and lines of writing.
  for (const side of BOTH) {
    m.part({ is: "leather", colour: look.accent }, 0.01).box([0, -0.09, side * 0.42], [0.5, 0.02, 0.44], {
      round: 0.01,
    });
    m.part({ is: "cloth", colour: "#f8ecd0" }, 0.02).box([0, -0.03, side * 0.42], [0.46, 0.05, 0.4], {
      round: 0.04,
      turn: [side * -0.06, 0, 0],
    });
    m.part({ is: "cloth", colour: "#4a3040" }, 0.002);
    // Six lines of writing, ending at 0.72, 0.62 and 0.52 from the spine in turn, so that the
    // margin looks ragged.
    for (let row = 0; row < 6; row++)
      m.limb(
        [-0.34 + row * 0.13, 0.03, side * 0.12],
        [-0.34 + row * 0.13, 0.045, side * (0.72 - (row % 3) * 0.1)],
        0.014,
      );
  }
  // The ribbon leaves the book past the edge of the cover at -0.5 and drops below it.
  m.part({ is: "cloth", colour: "#c81a34" }, 0.004).limb([-0.46, 0.03, 0], [-0.78, -0.1, 0.03], 0.035);
  m.part(look.trim, 0.01).box([-0.3, 0.05, -0.3], [0.1, 0.012, 0.1], { round: 0.01 });
}

/** All that was saved from the fire was the fire. It can read. */
export function readingLamp(m: Model, look: Look) {
  m.part({ is: "bronze", colour: "#c88a4a" }, 0.03)
    .blob([0.05, 0.62, 0], [0.46, 0.2, 0.3])
    .limb([-0.3, 0.64, 0], [-0.72, 0.8, 0], 0.12, 0.085)
    .cone([0.08, 0.82, 0], 0.06, 0.16, 0.06);
  // The handle leaves the body at x = 0.4 and returns to the same x lower down, which closes the
  // loop against it. It is still bronze.
  m.tube(
    [
      [0.4, 0.66, 0],
      [0.78, 0.86, 0],
      [0.72, 0.52, 0],
      [0.4, 0.54, 0],
    ],
    0.045,
    12,
  );
  m.part("gold", 0.01);
  // Thigh and shin share the knee at (0.14, 0.24), and the toes fan out from the ankle. A change
  // to one of these points must be made in both limbs that meet there.
  for (const side of BOTH) {
    m.limb([0.06, 0.46, side * 0.12], [0.14, 0.24, side * 0.16], 0.04).limb(
      [0.14, 0.24, side * 0.16],
      [0.02, 0.03, side * 0.18],
      0.036,
    );
    for (const toe of [-1, 0, 1])
      m.limb([0.02, 0.03, side * 0.18], [-0.2, 0.015, side * 0.18 + toe * 0.1], 0.032, 0.006);
  }
  m.fire("gold", { wild: 0.8, glow: 0.6, thick: 0.85 });
  // The flame starts just above the end of the spout, swells to 0.3 and thins to a tip at 1.98.
  // The letters below are placed along this path.
  m.flame(
    [
      [-0.74, 0.86, 0],
      [-0.86, 1.14, 0],
      [-0.7, 1.5, 0],
      [-0.78, 1.98, 0],
    ],
    [0.1, 0.3, 0.28, 0.02],
  );
  m.part({ is: "void", colour: "#5a1c10" }, 0.002);
  // Five places for five letters, matched by index, so a new place needs a new letter in the list
  // as well. The lean goes -0.3, 0, 0.3 and starts again.
  for (const [index, [x, y, size]] of [
    [-0.8, 1.02, 0.15],
    [-0.68, 1.18, 0.17],
    [-0.92, 1.24, 0.15],
    [-0.74, 1.42, 0.15],
    [-0.78, 1.62, 0.12],
  ].entries())
    m.place([x - 0.06, y, 0.1], [0, -0.6, (index % 3) * 0.3 - 0.3], 1, () =>
      glyph(m, (["A", "K", "E", "R", "N"] as Letter[])[index], { size, bold: 0.12 }),
    );
  m.part(look.eyes, 0.002);
}

/** It was the only copy. */
export function starChart(m: Model, _look: Look) {
  // The right edge zigzags between 0.36 and 0.22, which makes the sheet look torn there.
  m.part({ is: "cloth", colour: "#24346c" }, 0.004).plate(
    [0, 0, 0],
    [
      [-0.4, 0.3],
      [0.3, 0.32],
      [0.36, 0.14],
      [0.24, 0.06],
      [0.34, -0.04],
      [0.22, -0.3],
      [-0.38, -0.32],
    ],
    { thick: 0.03, bevel: 0.02, turn: [0, -0.6, 0] },
  );
  // The same turn as the sheet's, so that the stars lie on its face. Change both or neither.
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    m.part({ is: "glow", colour: "#ffe48a", glow: 1 }, 0.002);
    const dots = [
      [-0.28, 0.16],
      [-0.1, 0.06],
      [0.08, 0.18],
      [0.06, -0.14],
      [-0.2, -0.18],
    ];
    for (const [dot, [x, y]] of dots.entries()) {
      m.ball([x, y, 0.025], 0.03);
      // Joins each star to the one before it. The first has none, and looking it up would fail on
      // an undefined entry.
      if (dot) m.limb([x, y, 0.02], [dots[dot - 1][0], dots[dot - 1][1], 0.02], 0.009);
    }
  });
}
