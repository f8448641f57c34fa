// What hangs in the sky, and what has fallen out of it. Each stands on the origin, for a man of 1.55, and looks to the
// left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { lit, shaded } from "../colours";
import type { Look } from "../look";
import { star } from "./night";
import { around, FLAT, GOLD, over } from "./stuff";

/** A thin golden line, on which the sun and one crab are allowed to walk. */
export function goldenLine(m: Model, _look: Look) {
  m.part({ is: "glow", colour: "#ffd86a", glow: 0.8 }, 0.002).tube(
    [
      [-1.15, 0.02, -0.1],
      [-0.4, -0.06, 0],
      [0.4, -0.06, 0.1],
      [1.15, 0.02, 0.1],
    ],
    0.03,
    14,
  );
  // Nine marks from -1 to 1 in steps of 0.25; the even ones, and so both ends, are the long ones.
  for (let mark = 0; mark < 9; mark++)
    m.limb([-1 + mark * 0.25, -0.06, 0], [-1 + mark * 0.25, mark % 2 ? 0.03 : 0.09, 0], 0.014);
}

/** A clay jar on its side; the river is not its fault. */
export function pouringJar(m: Model, _look: Look) {
  // The jar is built upright and then tipped by 1.25 to the left. That brings the mouth from 0.74
  // above its centre to about (-0.6, 0.69), where the water starts; another tilt needs another
  // start for the stream.
  m.place([0.1, 0.46, 0], [0, 0, 1.25], 1, () => {
    m.part({ is: "hide", colour: "#c8743c", bump: 0.1, shine: 0.5 }, 0.04)
      .blob([0, 0, 0], [0.42, 0.5, 0.42])
      .limb([0, 0.4, 0], [0, 0.68, 0], 0.2, 0.16)
      .cone([0, 0.74, 0], 0.05, 0.2, 0.28, { round: 0.03 });
    m.part({ is: "hide", colour: "#2a4a9a" }, 0.004)
      .ring([0, 0.14, 0], 0.42, 0.03)
      .ring([0, -0.1, 0], 0.43, 0.03);
    for (const side of BOTH)
      m.part({ is: "hide", colour: "#a85a2c" }, 0.01).tube(
        [
          [side * 0.16, 0.62, 0],
          [side * 0.4, 0.56, 0],
          [side * 0.36, 0.28, 0],
        ],
        0.045,
        8,
      );
  });
  m.part({ is: "slime", colour: "#3a6ad0", dark: "#14205c", patchy: 0.4, glow: 0.2 }, 0.04);
  // The water is drawn outside the jar's frame, so it falls straight down however the jar lies.
  // The growing factors on z fan the strands out: the one at 0.16 goes from 0.1 at the mouth to
  // 0.35 at the bottom.
  for (const z of [-0.1, 0.04, 0.16])
    m.tube(
      [
        [-0.58, 0.68, z * 0.6],
        [-0.86, 0.62, z],
        [-1.0, 0.26, z * 1.5],
        [-1.1, -0.14, z * 2.2],
      ],
      [0.1, 0.12, 0.12, 0.14],
      10,
    );
  m.blob([-0.95, -0.2, 0.1], [0.55, 0.07, 0.5]);
  m.part({ is: "glow", colour: "#fff4c0", glow: 1.3 }, 0.002);
  for (const [x, y, z] of [
    [-0.84, 0.7, 0.16],
    [-1.1, 0.34, 0.24],
    [-1.16, 0.04, 0.34],
    [-1.24, -0.13, 0.2],
    [-0.8, -0.13, 0.44],
    [-0.96, 0.16, 0.36],
  ])
    m.ball([x, y, z], 0.036);
}

/** It has been away for 76 years, and brought nothing. */
export function comet(m: Model, look: Look) {
  m.part({ is: "glow", colour: "#fff0b0", glow: 0.7 }, 0.03).ball([-0.4, 0.9, 0], 0.34);
  // All three colours of the tail are derived from the look's glow, so one colour changes the
  // whole tail. The head keeps its own.
  m.fire([lit(look.glow, 0.6), look.glow, shaded(look.glow, 0.35)], { wild: 0.9, glow: 0.5, soft: 0.3 });
  // The four tails share a root inside the head and part from there: the first number lifts the
  // end, the second spreads it, the third is its reach. The first row ends at x 1.5 and y 1.05 +
  // 0.34 * 1.3 = 1.49.
  for (const [y, z, long] of [
    [0.34, 0, 1.5],
    [0.1, 0.2, 1.2],
    [0.6, -0.2, 1.3],
    [0.26, -0.1, 1.7],
  ])
    m.flame(
      [
        [-0.3, 0.9, -0.2],
        [0.3, 0.9 + y * 0.4, z - 0.2],
        [long * 0.7, 0.9 + y, z - 0.2],
        [long, 1.05 + y * 1.3, z - 0.2],
      ],
      [0.36, 0.3, 0.16, 0.02],
    );
  m.flame(
    [
      [-0.62, 0.7, 0.1],
      [-0.74, 0.95, 0.1],
      [-0.5, 1.2, 0.05],
    ],
    [0.1, 0.14, 0.1],
  );
}

/** Black, pitted, and in a mood. */
export function pittedRock(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#4a4454", relief: 0.02, shine: 0.5 }, 0.08)
    .blob([0, 0.52, 0], [0.5, 0.46, 0.48])
    .ball([0.2, 0.74, -0.1], 0.3)
    .ball([-0.2, 0.3, 0.16], 0.3);
  // The pits are centred a little outside the main lump, 0.56 against its 0.5 along x, so they
  // bite shallow bowls and not caves. Their radii go round 0.09, 0.12 and 0.15.
  for (const [way, [x, y, z]] of over(13).entries())
    m.ball([x * 0.56, 0.54 + y * 0.52, z * 0.54], 0.09 + (way % 3) * 0.03, { carve: true, melt: 0.03 });
  m.part({ is: "stone", colour: "#7a6a5a", relief: 0.04 }, 0.06);
  for (const [x, , z] of around(15, 0.78)) m.ball([x, 0.0, z], 0.16);
}

/** It was told by letter. */
export function greyWorld(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#b8bccc", patchy: 0.8 }, 0.02).ball([0, 0.72, 0], 0.5);
  // The centres lie on or close to the surface of the ball, about 0.5 from its middle, so roughly
  // half of each crater sphere cuts into the stone.
  for (const [x, y, z, r] of [
    [0.2, 1.0, 0.36, 0.13],
    [0.36, 0.56, 0.3, 0.1],
    [-0.1, 0.4, 0.42, 0.09],
  ])
    m.ball([x, y, z], r, { carve: true, melt: 0.03 });
  m.part({ is: "gold", colour: "#a8a0b8" }, 0.004).tube(
    Array.from({ length: 17 }, (_, step): Vector => {
      // Seventeen points over sixteen steps: the last falls on the first and closes the ring.
      const angle = (step / 16) * 2 * Math.PI;
      // Steps 2 to 4 are pulled in by 0.26 and lifted by 0.18. At step 4 the ring passes at z 0.6
      // and y 0.9, where it would otherwise be at 0.86 and 0.72.
      const dent = step > 1 && step < 5 ? 0.26 : 0;
      return [
        Math.cos(angle) * (0.86 - dent),
        0.72 + Math.cos(angle) * 0.22 + dent * 0.7,
        Math.sin(angle) * (0.86 - dent),
      ];
    }),
    0.036,
    50,
  );
}

/** It stands behind every light, and one sees it when that moves. */
export function darkDisc(m: Model, _look: Look) {
  m.place([0.12, 0.9, -0.1], [0, -0.6, 0], 1, () => {
    m.part("void", 0.01).cone([0, 0, 0], 0.05, 0.72, 0.72, { turn: FLAT, round: 0.04 });
    // The ring is a little wider than the disc, 0.74 against 0.72, so a thin light shows around
    // the dark. Both use the same turn and must keep it to stay in one plane.
    m.part({ is: "glow", colour: "#7a6ad0", glow: 0.7 }, 0.004).ring([0, 0, -0.02], 0.74, 0.022, {
      turn: FLAT,
    });
  });
  m.part({ is: "glow", colour: "#fff0b0", glow: 1.2 }, 0.01).ball([-0.86, 1.2, 0.3], 0.13);
  // This look holds nothing but a glow, and the cast keeps the compiler quiet about the rest. If
  // the star ever reads another field, it will find undefined here.
  m.place([-0.86, 1.2, 0.36], [], 1, () => star(m, { glow: "#ffe48a" } as Look, { size: 1.5 }));
}

/** Four rings inside each other, and a small blue spark that keeps them turning. */
export function armillarySphere(m: Model, _look: Look) {
  m.part(GOLD, 0.01).cone([0, 0.05, 0], 0.05, 0.34, 0.2).limb([0, 0.06, 0], [0, 0.34, 0], 0.06, 0.045);
  for (const [far, turn, thick] of [
    [0.68, [Math.PI / 2, -0.6, 0], 0.05],
    [0.6, [0.5, 0, 0.4], 0.042],
    [0.52, [1.2, 0.5, 0.2], 0.036],
    [0.43, [0.2, 0, -0.7], 0.032],
  ] as [number, number[], number][])
    m.place([0, 1.04, 0], turn, 1, () => {
      m.part(GOLD, 0.004).ring([0, 0, 0], far, thick);
      // The beads are set in the ring's own frame and at its radius, so they stay on it whichever
      // way it is turned. At 1.35 times its thickness they stand out from the metal.
      for (const at of around(12, far)) m.ball(at, thick * 1.35);
    });
  m.part({ is: "glow", colour: "#6ac8ff", glow: 1.2 }, 0.01).ball([0, 1.04, 0], 0.17);
  m.fire("storm", { wild: 0.2, soft: 0.3, bright: 1.4, glow: 0.5 });
  for (const [x, y] of [
    [-0.4, 0.26],
    [0.36, 0.3],
    [0.1, -0.4],
  ])
    m.flame(
      [
        [0, 1.04, 0.1],
        [x * 0.4 + 0.06, 1.04 + y * 0.5, 0.1],
        [x * 0.6, 1.04 + y * 0.5, 0.1],
        [x, 1.04 + y, 0.1],
      ],
      [0.03, 0.03, 0.024, 0.006],
      { jagged: true },
    );
}

/**
 * Before the bar stand the dots as x,y pairs; after it the lines, as chains of dot numbers counted
 * from 0. So 0-1-2 draws two lines, and a dot put in at the front renumbers all the others.
 * Nothing checks the numbers.
 */
const DOTS = {
  /** seven dots and much good will */
  lynx: "-0.9,0.9 -0.5,1.2 -0.3,1.62 -0.06,1.14 0.5,1.06 0.86,0.5 -0.34,0.36|0-1-2-3-4-5 3-6 1-6",
  /** a crossbow, cocked */
  crossbow: "-0.95,1.0 0.9,1.0 -0.16,1.7 -0.16,0.3|0-1 2-3 2-1 3-1",
} as const;

/** Dots, and hopeful lines. */
export function dots(m: Model, look: Look, { of = "lynx" as keyof typeof DOTS, size = 1 } = {}) {
  const [points, lines] = DOTS[of].split("|");
  const at = points.split(" ").map((point): Vector => {
    const [x, y] = point.split(",").map(Number);
    return [x, y, 0];
  });
  // The scale stays 1 here: size thickens lines and stars but does not spread the figure.
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    for (const line of lines.split(" ")) {
      const stops = line.split("-").map(Number);
      m.part({ is: "glow", colour: shaded(look.glow, 0.1), glow: 0.8 }, 0.002);
      // It starts at 1 because each line needs the stop before it; a chain of one dot would draw
      // nothing.
      for (let stop = 1; stop < stops.length; stop++)
        m.limb(at[stops[stop - 1]], at[stops[stop]], 0.028 * size);
    }
    // The turn of 0.6 undoes the -0.6 of the figure, so the stars keep facing forward while their
    // places follow the slant. Even dots are the bigger ones.
    for (const [dot, place] of at.entries())
      m.place(place, [0, 0.6, 0], 1, () => star(m, look, { size: (dot % 2 ? 0.95 : 1.25) * size }));
  });
}

/** It burnt out before anybody made a wish. */
export function clinker(m: Model, _look: Look) {
  m.place([0, 0.82, 0], [0, -0.6, 0.12], 1, () => {
    m.part({ is: "stone", colour: "#6a6470", relief: 0.04, scale: 5 }, 0.07).ball([0, 0, 0], 0.34);
    // The quarter turn at the start makes the first ray point straight up. Ray 1 is the broken
    // one: it stops at 0.82 * 0.66 = 0.54 and ends blunt, at 0.14 instead of 0.05.
    for (const [ray, [x, , y]] of around(5, 0.82, 0, Math.PI / 2).entries())
      m.limb(
        [0, 0, 0],
        [x * (ray === 1 ? 0.66 : 1), y * (ray === 1 ? 0.66 : 1), 0],
        0.3,
        ray === 1 ? 0.14 : 0.05,
      );
    m.part({ is: "glow", colour: "#ff5a24", glow: 1.2 }, 0.004).tube(
      [
        [0.36, 0.42, 0.14],
        [0.2, 0.2, 0.26],
        [0.3, 0.0, 0.28],
        [0.16, -0.22, 0.26],
        [0.26, -0.42, 0.14],
      ],
      [0.01, 0.034, 0.04, 0.03, 0.008],
      12,
    );
  });
  m.fire("smoke", { wild: 1.5, soft: 0.5, bright: 2.8, glow: 0 });
  for (const y of [0.1, 0.3])
    m.flame(
      [
        [-0.4, 0.7, 0.3],
        [-0.7, 0.74 + y * 0.4, 0.3],
        [-1.0, 0.8 + y, 0.3],
      ],
      [0.05, 0.12, 0.12],
    );
}

/** As many as fit around one queen. */
export function lightSwarm(m: Model, _look: Look, { count = 40, far = 0.72 } = {}) {
  m.part({ is: "glow", colour: "#ffe07a", glow: 1.3 }, 0.002);
  for (const [light, [x, y, z]] of over(count).entries())
    m.ball([x * far, 0.8 + y * far, z * far], 0.034 + (light % 3) * 0.012);
}

/** All of the sky, and one man to hold it. */
export function starGlobe(m: Model, look: Look, { size = 0.62 } = {}) {
  m.part({ is: "marble", colour: "#24386e", shine: 1, patchy: 0.6 }, 0.02).ball([0, 0, 0], size);
  m.part(GOLD, 0.004)
    .ring([0, 0, 0], size * 1.04, 0.03, { turn: [0.4, 0, 0.3] })
    .ring([0, 0, 0], size * 1.04, 0.024, { turn: [1.6, 0.3, 0.2] });
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.002);
  // The stars sit on the surface and move out with size, but their own radii, 0.014 to 0.038, do
  // not grow with it.
  for (const [one, way] of over(44).entries())
    m.ball([way[0] * size, way[1] * size, way[2] * size], 0.014 + (one % 4) * 0.008);
}

/** Three in a row. One can find everything else from there. */
export function threeStars(m: Model, look: Look) {
  for (const [one, [x, y, z]] of [
    [-0.08, 0.05, -0.12],
    [-0.06, 0, 0.08],
    [0.02, -0.05, 0.26],
  ].entries())
    m.place([x, y, z], [], 1, () => star(m, look, { size: one === 1 ? 0.8 : 0.65 }));
}

/** Wood of light between four stars, and a string that holds its breath. */
export function southBow(m: Model, look: Look) {
  m.place([0, 1.0, 0], [0, -0.6, 0], 1, () => {
    m.part(GOLD, 0.01).limb([-0.9, 0, -0.04], [0.9, 0, -0.04], 0.055);
    m.tube(
      [
        [-0.16, 0.72, -0.04],
        [-0.44, 0.42, -0.04],
        [-0.5, 0, -0.04],
        [-0.44, -0.42, -0.04],
        [-0.16, -0.72, -0.04],
      ],
      [0.03, 0.05, 0.06, 0.05, 0.03],
      14,
    );
    // The head starts where the shaft ends, at x -1.1, jumps to a width of 0.07 and runs out to a
    // point at -1.34. Move one and the other must follow.
    m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.002)
      .limb([-1.1, 0.09, 0], [0.4, 0.09, 0], 0.024)
      .limb([-1.1, 0.09, 0], [-1.34, 0.09, 0], 0.07, 0.004);
  });
}
