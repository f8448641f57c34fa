// Stone that walks: heavy blocks, held together by the light in their cracks.

import { tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { type HeadPiece, putOn } from "../kit/pieces";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { type Angles, type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Crystals, bolts and plates are off while null, and each one's value is also its colour or paint.
 */
const GOLEM = {
  seed: 7,
  /** stone and light, where they are not named apart */
  colours: null as string | null,
  /** of what it is built: squared blocks, boulders, or beams */
  cut: "blocks" as keyof typeof CUTS,
  /** a head of the kit instead of the one of stone */
  face: null as HeadPiece[] | null,
  stone: "stone #978d7e" as Paint,
  top: "#5f7636" as string | null,
  glow: "#ffa23c",
  core: "ember" as Paint,
  crystals: null as string | null,
  bolts: null as FireColours | null,
  plates: null as Paint | null,
  /** whether the fists carry signs */
  runes: true,
};

/** The recipe, and what follows from it. */
type Golem = typeof GOLEM & { rock: Paint };

/**
 * Ways to fill a box given by centre, half extents and turn. All entries share one signature, so
 * the same plan of blocks serves every kind of golem. They draw into the part that is already open
 * and choose no paint.
 */
const CUTS = {
  // Rounding follows the thinnest side so that it cannot exceed it: halves of 0.15, 0.08 and 0.16
  // give about 0.026.
  blocks: (m: Model, at: Vector, half: Vector, turn: Angles) =>
    m.box(at, half, { round: Math.min(...half) * 0.32, turn }),
  // An ellipsoid leaves the corners of its box empty, so it is made 1.3 times as large to keep
  // neighbouring stones touching.
  boulders: (m: Model, at: Vector, half: Vector, turn: Angles) =>
    m.blob(at, [half[0] * 1.3, half[1] * 1.3, half[2] * 1.3], { turn }),
  /** beams and planks, side by side */
  beams(m: Model, at: Vector, half: Vector, turn: Angles) {
    // Three beams in the block's own frame. In parts of the half depth, the middle one covers -0.3
    // to 0.3 and the outer ones 0.36 to 0.96, which leaves narrow gaps between them.
    return m.place(at, turn, 1, () => {
      for (const z of [-0.66, 0, 0.66])
        m.box([0, m.some(-0.03, 0.03), z * half[2]], [half[0], half[1] * 1.08, half[2] * 0.3], {
          round: 0.02,
        });
    });
  },
  /** sharp at all corners */
  shards: (m: Model, at: Vector, half: Vector, turn: Angles) =>
    m.box(at, half, { round: 0.004, turn }).box(at, [half[0] * 0.9, half[1] * 0.9, half[2] * 0.9], {
      round: 0.004,
      turn: [turn[0] + 0.7, turn[1], turn[2] + 0.6],
    }),
};

/** Lays pieces of one kind of stone. */
const mason =
  (m: Model, { rock, cut }: Golem) =>
  (at: Vector, half: Vector, turn: Angles) => {
    // Each stone opens its own part in the rock paint, so a block can be laid after any other
    // material without setting the paint again.
    CUTS[cut](m.part(rock, 0.02), at, half, turn);
  };

/**
 * Lays trunk, shoulders, arms and legs from one plan whatever the cut. The other functions repeat
 * some of these positions by hand: the bands ring the shoulders and fists, and the runes lie on
 * the fists' fronts. Move a block and they must move too.
 */
function bodyBlocks(m: Model, look: Golem) {
  const block = mason(m, look);
  block([0.06, 1.0, 0], [0.3, 0.25, 0.36], [0, 0.1, 0.12]);
  block([0.02, 0.64, 0], [0.18, 0.12, 0.22], [0, 0.1, 0]);
  block([0.2, 1.28, 0.14], [0.18, 0.1, 0.16], [0.3, 0.4, -0.3]);
  block([0.22, 1.26, -0.2], [0.18, 0.12, 0.17], [-0.3, -0.3, -0.2]);
  for (const side of BOTH) {
    // One leg is forward and one back. The thigh takes 0.7 of the step, so the leg slants from hip
    // to foot: -0.084 above against -0.15 below on the positive side.
    const step = side > 0 ? -0.12 : 0.14;
    block([0.06, 1.2, side * 0.6], [0.23, 0.2, 0.2], [side * 0.35, 0.2, 0.1]);
    block([-0.06, 0.86, side * 0.72], [0.11, 0.16, 0.11], [side * 0.1, 0, -0.25]);
    block([-0.26, 0.5, side * 0.74], [0.21, 0.24, 0.2], [0, side * 0.2, -0.2]);
    block([-0.38, 0.21, side * 0.72], [0.15, 0.08, 0.16], [0, side * 0.1, 0]);
    for (let finger = -1; finger <= 1; finger++) {
      block([-0.54, 0.17, side * 0.72 + finger * 0.125], [0.06, 0.1, 0.05], [0, 0, 0.35]);
    }
    block([step * 0.7, 0.42, side * 0.2], [0.13, 0.12, 0.12], [0, side * 0.2, 0]);
    block([step - 0.03, 0.14, side * 0.25], [0.22, 0.14, 0.17], [0, side * 0.2, 0]);
  }
}

/** The head sits low between the shoulders. */
function head(m: Model, look: Golem) {
  // Boulders get one melted lump with a brow, the other cuts three separate blocks. The lump's
  // face sits higher, which is why the eye height below depends on the cut.
  const { glow, cut } = look;
  const block = mason(m, look);
  if (cut === "boulders") {
    // One lump, pressed into shape by two thumbs.
    m.part(look.rock, 0.08)
      .blob([-0.32, 1.38, 0], [0.25, 0.26, 0.26])
      .blob([-0.42, 1.2, 0], [0.17, 0.13, 0.2]);
    m.melt(0.04).limb([-0.53, 1.5, -0.15], [-0.53, 1.5, 0.15], 0.055);
  } else {
    block([-0.34, 1.34, 0], [0.2, 0.18, 0.2], [0, 0, 0.12]);
    block([-0.47, 1.17, 0], [0.13, 0.075, 0.17], [0, 0, 0.1]);
    block([-0.48, 1.46, 0], [0.12, 0.05, 0.23], [0, 0, -0.12]);
  }
  const eyes = cut === "boulders" ? 1.405 : 1.335;
  // The dark slot ends at x -0.56 and the eyes reach -0.595, so they stand out of it. Their outer
  // edge at z 0.15 stays within its 0.17.
  m.part("void", 0.01).box([-0.52, eyes - 0.005, 0], [0.04, 0.07, 0.17]);
  m.part({ is: "glow", colour: glow }, 0.01);
  for (const side of BOTH) m.blob([-0.565, eyes, side * 0.09], [0.03, 0.042, 0.06]);
}

/** Light in the chest, and runes on the fists. */
function cracks(m: Model, { glow, runes }: Golem) {
  // Joins neighbouring points with tapering limbs, so four points make three pieces and a single
  // point draws nothing.
  const crack = (points: Vector[]) => {
    for (let index = 1; index < points.length; index++)
      m.limb(points[index - 1], points[index], 0.024, 0.016);
  };
  m.part({ is: "glow", colour: glow, glow: 1.3 }, 0.02);
  crack([
    [-0.24, 1.1, 0.12],
    [-0.27, 0.98, 0.02],
    [-0.26, 0.88, 0.12],
    [-0.22, 0.78, 0.0],
  ]);
  // This branch starts at the second point of the first crack and the next one at its third, so
  // the light looks like one connected net.
  crack([
    [-0.27, 0.98, 0.02],
    [-0.26, 1.0, -0.14],
    [-0.24, 0.9, -0.24],
  ]);
  crack([
    [-0.26, 0.88, 0.12],
    [-0.22, 0.86, 0.26],
    [-0.19, 0.96, 0.34],
  ]);
  m.ball([-0.28, 0.97, 0.03], 0.07);
  if (runes) {
    for (const side of BOTH) {
      // The fist's centre is at x -0.26 and its half depth 0.21, so this lies about on its front
      // face. The strokes' z offsets ignore the side, so both fists show the same sign, not a
      // mirrored one.
      const at: Vector = [-0.455, 0.52, side * 0.74];
      m.limb(plus(at, [0.02, 0.13, 0]), plus(at, [-0.02, -0.12, 0]), 0.018);
      m.limb(plus(at, [0, 0.08, 0]), plus(at, [0, 0.0, 0.09]), 0.016).limb(
        plus(at, [0, 0.0, 0.09]),
        plus(at, [-0.01, -0.06, 0]),
        0.016,
      );
      m.limb(plus(at, [0, 0.02, 0]), plus(at, [0, 0.09, -0.08]), 0.016);
    }
  }
}

function bands(m: Model, { plates }: Golem) {
  if (!plates) return;
  m.part(plates, 0.004);
  for (const side of BOTH) {
    // Uses the shoulder block's own turn plus a quarter circle, so the ring stays fitted to the
    // tilted stone.
    m.ring([0.05, 1.18, side * 0.6], 0.28, 0.03, { turn: [side * 0.35 + Math.PI / 2, 0.2, 0.1] });
    m.ring([-0.22, 0.62, side * 0.74], 0.26, 0.026, { turn: [0, 0, 0.25] });
    m.ring([-0.3, 0.4, side * 0.74], 0.26, 0.026, { turn: [0, 0, 0.25] });
  }
}

function shards(m: Model, { crystals }: Golem) {
  if (!crystals) return;
  m.part({ is: "gem", colour: crystals, glow: 0.5 }, 0.003);
  // Each row holds x, y, z, height and lean.
  const shards = [
    [0.2, 1.42, 0.2, 0.3, -0.2],
    [0.3, 1.34, -0.16, 0.36, 0.3],
    [0.06, 1.42, 0.46, 0.22, 0.4],
    [0.08, 1.4, -0.5, 0.26, -0.4],
    [0.34, 1.2, 0.3, 0.2, 0.5],
  ];
  for (const [x, y, z, tall, lean] of shards) {
    m.cone([x, y, z], tall * 0.6, 0.075, 0.05, { round: 0.003, turn: [lean, 0.4, -0.35] });
    // The tip is drawn in the crystal's leaning frame so that it moves along its axis. Its lower
    // end is at 0.78 - 0.18 = 0.6 of the height, just where the shaft stops.
    m.place([x, y, z], [lean, 0.4, -0.35], 1, () =>
      m.cone([0, tall * 0.78, 0], tall * 0.18, 0.052, 0.002, { round: 0.003 }),
    );
  }
}

function lightning(m: Model, { bolts }: Golem) {
  if (!bolts) return;
  m.fire(bolts, { wild: 0.2, soft: 0.3, bright: 1.6, glow: 0.5 });
  const arcs: Vector[][] = [
    [
      [-0.1, 1.36, 0.5],
      [-0.22, 1.5, 0.42],
      [-0.12, 1.58, 0.3],
      [-0.24, 1.68, 0.2],
    ],
    [
      [-0.3, 0.82, 0.7],
      [-0.48, 0.74, 0.74],
      [-0.44, 0.62, 0.78],
      [-0.62, 0.5, 0.74],
    ],
    [
      [-0.36, 0.9, -0.6],
      [-0.52, 0.86, -0.6],
      [-0.5, 0.72, -0.64],
      [-0.66, 0.62, -0.6],
    ],
    [
      [0.26, 1.4, -0.1],
      [0.34, 1.56, -0.14],
      [0.26, 1.62, -0.1],
      [0.38, 1.8, -0.06],
    ],
    [
      [0.16, 1.0, 0.74],
      [0.3, 0.9, 0.76],
      [0.26, 0.78, 0.74],
      [0.42, 0.66, 0.7],
    ],
  ];
  // The arcs all belong to the one fire opened above and share its look.
  for (const arc of arcs) m.flame(arc, [0.028, 0.03, 0.008], { jagged: true });
}

function painted(colours?: string | null): Partial<typeof GOLEM> {
  if (!colours) return {};
  const { main, second, glow } = tones(colours);
  return { stone: `stone ${main}`, top: second, glow };
}

export function golem(given: Partial<typeof GOLEM> & Adorned) {
  const recipe = { ...GOLEM, ...painted(given.colours), ...given };
  const { stone, top } = recipe;
  const m = new Model(recipe.seed);
  // Built after the recipe is merged, so the stone and the growth on top are the final ones,
  // whether from defaults, colours or the caller.
  const rock = { is: stone, top };
  const look = { ...recipe, rock };
  bodyBlocks(m, look);
  // The kit's head and the adornments share this anchor, so a hat fits where the face is.
  const skull = { at: [-0.34, 1.42, 0] as Vector, size: 0.27 };
  const made = { ...LOOK, skin: rock, glow: recipe.glow, eyes: `glow ${recipe.glow}`, ...recipe.look };
  // A list of pieces replaces the stone head and is put on in order. An empty list still counts as
  // one and leaves the golem headless.
  if (recipe.face) {
    m.place(skull.at, [0, 0, 0.1], skull.size, () => {
      for (const piece of recipe.face!) putOn(m, made, piece);
    });
  } else head(m, look);
  cracks(m, look);
  bands(m, look);
  shards(m, look);
  lightning(m, look);
  adorn(m, { ...recipe, look: made }, { head: skull, back: [0.3, 1.2, 0], saddle: [0.14, 1.36, 0] });
  return m;
}
