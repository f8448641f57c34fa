// What there was before there was anything: breath, marks, and one good question. Each stands on the origin, for a man
// of 1.55, and looks to the left.

import { plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { glyph, type Letter } from "../glyphs";
import type { Look } from "../look";
import { around, FLAT, PAPER } from "./stuff";

/** As thick as a road, and everything hangs on it. */
export function paleRoot(m: Model, _look: Look) {
  // The path starts low on the right, rises and leans over to the left. The thicknesses below pair
  // off with its six points, from 0.32 down to 0.1.
  const road: Vector[] = [
    [1.0, 0.04, 0.3],
    [0.6, 0.24, 0.1],
    [0.24, 0.5, 0],
    [0.3, 1.0, 0],
    [0.02, 1.5, 0],
    [-0.36, 1.66, 0],
  ];
  m.part({ is: "bark", colour: "#e8d4b0", dark: "#8a5a3a", scale: 6 }, 0.04).tube(
    road,
    [0.32, 0.34, 0.3, 0.24, 0.19, 0.1],
    20,
  );
  for (let hair = 0; hair < 16; hair++) {
    // Rootlets spring from points 1 to 4 in turn. Both ends are left out, and the tip keeps room
    // for its shoot. A shorter path would need this remainder lowered.
    const from = road[1 + (hair % 4)];
    const angle = hair * 2.4;
    const out: Vector = [Math.cos(angle) * 0.5, -0.2 + (hair % 3) * 0.12, Math.sin(angle) * 0.6];
    // The middle point has gone 0.6 of the way out but only 0.2 of the way down, so a rootlet
    // leaves nearly level and droops at its end.
    m.tube(
      [from, plus(from, [out[0] * 0.6, out[1] * 0.2, out[2] * 0.6]), plus(from, out)],
      [0.07, 0.045, 0.008],
      7,
    );
  }
  // The shoot starts at the root's last point, [-0.36, 1.66, 0], and must move with it.
  m.part({ is: "leaf", colour: "#6ad04a", glow: 0.2 }, 0.004)
    .limb([-0.38, 1.68, 0], [-0.46, 1.84, 0.02], 0.02)
    .leaf([-0.46, 1.82, 0.02], [-0.72, 2.06, 0.1], 0.1, { thick: 0.03 });
}

/** One open mouth, `wide` across. */
function openMouth(m: Model, wide: number, lips = "#e0485a") {
  // The mouth is built about the origin, facing +z, and nearly all its measures are shares of
  // wide. Callers set its place and turn.
  m.part({ is: "skin", colour: lips, shine: 0.9 }, 0.02).ring([0, 0, 0], wide, wide * 0.24, {
    turn: FLAT,
  });
  m.part("void", 0.01).cone([0, 0, -0.02], 0.02, wide * 0.98, wide * 0.98, { turn: FLAT });
  m.part({ is: "hide", colour: "#c8384a", shine: 1 }, 0.02).blob(
    [0, -wide * 0.5, 0.02],
    [wide * 0.55, wide * 0.34, 0.04],
  );
  m.part("tooth", 0.004);
  // The upper teeth follow the curve of the lip: the middle one sits at 0.74 of wide and the
  // outermost at 0.56.
  for (let tooth = -2; tooth <= 2; tooth++)
    m.box(
      [tooth * wide * 0.27, wide * (0.74 - Math.abs(tooth) * 0.09), 0.02],
      [wide * 0.12, wide * 0.15, 0.025],
      { round: 0.02 },
    );
}

/** They come before the voice, and get larger. */
export function echoes(m: Model, _look: Look) {
  for (let mouth = 0; mouth < 5; mouth++) {
    // The first mouth is the largest, 0.38, and stands furthest left, lowest and nearest. The
    // fifth is down to 0.124, up at 1.58 and well behind.
    const wide = 0.38 - mouth * 0.064;
    m.place([-0.78 + mouth * 0.46, 0.62 + mouth * 0.24, 0.4 - mouth * 0.26], [0, -0.6, 0.1], 1, () =>
      openMouth(m, wide),
    );
  }
}

/** O. */
export function vowel(m: Model, _look: Look) {
  // The height follows from the size: 0.62 for the ring and about 0.15 for the lip's thickness
  // make 0.77, so at 0.78 the mouth just clears the ground.
  m.place([0, 0.78, 0], [0, -0.6, 0], 1, () => openMouth(m, 0.62, "#f0a02a"));
}

/** Everybody waits for it. */
export function commaMark(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    // The tail begins inside the ball, about 0.32 from its centre against a radius of 0.48, so
    // head and tail join without a neck.
    m.part({ is: "hide", colour: "#2a2636", shine: 1.2, polish: 40, bump: 0.05 }, 0.06)
      .ball([-0.1, 1.2, 0], 0.48)
      .tube(
        [
          [0.2, 1.1, 0],
          [0.36, 0.78, 0],
          [0.2, 0.36, 0],
          [-0.24, 0.06, 0],
        ],
        [0.36, 0.28, 0.16, 0.01],
        14,
      );
  });
}

/** Two letters of a word that was longer. */
export function carvedLetter(m: Model, look: Look, { of = "A" as Letter, colour = "#d8c8a8" } = {}) {
  m.place([0, 0.72, 0], [0, -0.6, 0], 1, () => {
    m.part({ is: "stone", colour, relief: 0.006, scale: 6 }, 0.01);
    glyph(m, of, { size: 1.12, bold: 0.11 });
    m.part(look.trim, 0.002);
    // The same letter is drawn again at the same size but with a thin stroke, moved forward by
    // 0.1. It runs down the middle of the thick strokes like inlay, in the trim chosen just
    // before. Keep both sizes equal or the lines part.
    m.place([0, 0, 0.1], [], 1, () => glyph(m, of, { size: 1.12, bold: 0.035 }));
  });
}

/** A dozen strokes, and one paw tried twice. */
export function sketchedLion(m: Model, look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    // A stroke is a flat path whose thickness swells early and dies away, like a brush. At 0.05 it
    // goes 0.02, 0.06, 0.05, 0.015. The last number grows with the points, so long strokes stay as
    // smooth as short ones.
    const ink = (points: [number, number][], wide = 0.05) =>
      m.tube(
        points.map(([x, y]): Vector => [x, y, 0]),
        [wide * 0.4, wide * 1.2, wide, wide * 0.3],
        points.length * 8,
      );
    m.part({ is: "hide", colour: "#241f2c", shine: 0.6 }, 0.02);
    ink(
      [
        [-0.3, 1.2],
        [0.2, 1.12],
        [0.66, 1.06],
        [0.94, 0.8],
        [0.86, 0.5],
      ],
      0.07,
    );
    ink([
      [-0.3, 0.6],
      [0.1, 0.52],
      [0.5, 0.58],
    ]);
    ink(
      [
        [-0.3, 0.74],
        [-0.36, 0.34],
        [-0.28, 0.06],
        [-0.48, 0.03],
      ],
      0.06,
    );
    ink(
      [
        [-0.52, 0.7],
        [-0.78, 0.44],
        [-0.98, 0.46],
        [-1.1, 0.34],
      ],
      0.05,
    );
    // This is the second try at the raised foreleg: it starts close to the first, ends lower and
    // is drawn thinner.
    ink(
      [
        [-0.5, 0.6],
        [-0.72, 0.26],
        [-0.94, 0.18],
        [-1.08, 0.06],
      ],
      0.034,
    );
    ink(
      [
        [0.86, 0.56],
        [0.7, 0.34],
        [0.82, 0.08],
        [0.58, 0.03],
      ],
      0.06,
    );
    ink([
      [0.62, 0.6],
      [0.48, 0.32],
      [0.54, 0.06],
      [0.34, 0.03],
    ]);
    ink(
      [
        [0.92, 0.94],
        [1.16, 1.06],
        [1.24, 1.36],
        [1.1, 1.54],
      ],
      0.04,
    );
    m.ball([1.08, 1.58, 0], 0.1);
    // The mane went well, so there is a lot of it.
    for (let stroke = 0; stroke < 13; stroke++) {
      // The strokes fan from -2.2 to 2.12 radians around the head. The gap left open is on the
      // left, where the muzzle goes.
      const turn = -2.2 + stroke * 0.36;
      const at = (far: number, twist: number): [number, number] => [
        -0.6 + Math.cos(turn + twist) * far,
        1.16 + Math.sin(turn + twist) * far,
      ];
      // The twist grows from 0 to 0.34 as the stroke moves out from 0.3 to 0.6, so the hair sweeps
      // round instead of standing out like spokes.
      ink([at(0.3, 0), at(0.46, 0.12), at(0.6, 0.34)], 0.06);
    }
    ink(
      [
        [-0.8, 1.36],
        [-0.98, 1.2],
        [-1.06, 1.04],
        [-0.9, 0.96],
        [-0.72, 0.98],
      ],
      0.045,
    );
    m.ball([-1.06, 1.08, 0], 0.055);
    m.part(look.eyes, 0.004).ball([-0.78, 1.2, 0.03], 0.075);
    // The pupil sits further forward than the eye and a little to the left, so it shows on the
    // surface and looks that way.
    m.part("void", 0.004).ball([-0.8, 1.2, 0.09], 0.034);
  });
}

/** Nobody has answered it yet. It has grown. */
export function questionMark(m: Model, look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    m.part({ is: "hide", colour: "#281c48", shine: 0.8, polish: 30 }, 0.02).tube(
      [
        [-0.5, 1.5, 0],
        [-0.42, 1.92, 0],
        [0, 2.1, 0],
        [0.44, 1.9, 0],
        [0.44, 1.46, 0],
        [0.14, 1.1, 0],
        [0.02, 0.66, 0],
      ],
      [0.1, 0.17, 0.19, 0.19, 0.18, 0.16, 0.1],
      26,
    );
    // The dot reaches up to 0.44 and the hook ends near 0.56, which keeps the two apart.
    m.part({ is: "glow", colour: look.glow, glow: 1.4 }, 0.01).ball([0.02, 0.24, 0], 0.2);
  });
}

/** A line that he ploughed. One can nearly read it. */
export function writtenFurrow(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#8a5a3a", relief: 0.04, scale: 7 }, 0.05).tube(
    [
      [-1.2, -0.02, 0.2],
      [0, 0.0, 0.26],
      [1.2, -0.02, 0.2],
    ],
    [0.1, 0.18, 0.1],
    9,
  );
  m.part({ is: "glow", colour: "#ffd86a", glow: 0.7 }, 0.002);
  // The letters stand 0.44 apart, from -0.7 to 1.06. They are tipped back by 0.9 radians so that
  // they lie along the furrow and can still be read from the front.
  for (const [index, letter] of (["K", "A", "L", "E", "F"] as Letter[]).entries())
    m.place([-0.7 + index * 0.44, 0.2, 0.32], [-0.9, 0, 0], 1, () =>
      glyph(m, letter, { size: 0.3, bold: 0.1 }),
    );
}

/** Folded this morning. It has never seen rain. */
export function paperHelm(m: Model, _look: Look) {
  // The colour comes after the spread so that it replaces the paper's own. The brim hangs to
  // -0.14, so the origin lies within the helm and not at its lower edge.
  m.part({ ...PAPER, colour: "#fbf8f0" }, 0.004).plate(
    [0, 0, 0],
    [
      [-0.62, 0],
      [0, 0.66],
      [0.62, 0],
      [0.5, -0.14],
      [-0.5, -0.14],
    ],
    { thick: 0.22, bevel: 0.16, turn: [0, -0.4, 0] },
  );
}

/** A stand for coats, hats, and whatever one takes off at night. */
export function coatStand(m: Model, _look: Look) {
  m.part({ is: "wood", colour: "#8a5a3a", dark: "#2a1418" }, 0.01)
    .limb([0, 0.04, 0], [0, 1.7, 0], 0.045)
    .ball([0, 1.76, 0], 0.08);
  // Three feet leave the pole at 0.2 and come down to the ground 0.4 out.
  for (const [x, , z] of around(3, 0.4, 0, 0.4))
    m.tube(
      [
        [0, 0.2, 0],
        [x * 0.6, 0.12, z * 0.6],
        [x, 0, z],
      ],
      [0.05, 0.045, 0.04],
      6,
    );
  // The arms dip to 1.36 before they turn up to 1.52, which makes the hollow that holds a hat or a
  // collar.
  for (const [x, , z] of around(4, 0.3, 0, 2.2))
    m.tube(
      [
        [0, 1.4, 0],
        [x * 0.8, 1.36, z * 0.8],
        [x, 1.52, z],
      ],
      [0.035, 0.03, 0.02],
      7,
    );
}
