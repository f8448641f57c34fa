// What is drunk, burnt, thrown or read once: bottles, candles, coins, scrolls. About 1 high, around the origin.

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { FireColours, Model } from "../../sculptor/model";
import type { Look } from "../look";
import { skull } from "./hafted";
import { at, FLAT, round } from "./rounds";

/**
 * The phial, square, twist and star get this glass through `neck`; the empty bottle spreads it and
 * replaces some keys, so a change here reaches them all except where a key is replaced.
 */
const GLASS: Paint = { is: "marble", colour: "#a8c4cc", shine: 1.5, polish: 50, soft: 0.2, patchy: 0.1 };
/**
 * A function and not a constant, because the colour depends on the look. It builds a new object on
 * every call, so a caller can spread and alter it without touching another bottle.
 */
const juice = (look: Look): Paint => ({ is: "slime", colour: look.glow, patchy: 0.3, soft: 0.45 });

/** The neck with its cork, from `low` upwards. */
function neck(m: Model, look: Look, low: number, wide = 0.11) {
  // Heights count from `low`, so a bottle moves its whole neck with one number. With `low` 0.14
  // the glass runs from 0.14 to 0.34, the rings sit at 0.19 and 0.39 and the cork at 0.49.
  m.part(GLASS, 0.04).limb([0, low, 0], [0, low + 0.2, 0], wide * 1.1, wide);
  m.part(look.trim, 0.004)
    .ring([0, low + 0.05, 0], wide * 1.12, 0.028)
    .ring([0, low + 0.25, 0], wide * 1.12, 0.034);
  // Wood is still the present part when this returns, so a caller has to begin a part of its own
  // before it adds more shapes, or they would turn to wood.
  m.part("wood", 0.01).cone([0, low + 0.35, 0], 0.07, wide * 0.75, wide * 0.95);
}

/** Bubbles that shine in front of a body. */
function bubbles(m: Model, look: Look, places: [number, number, number, number][]) {
  // One part serves the whole list, since the bubbles differ in place and size but not in paint.
  // An empty list leaves a part without shapes.
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004);
  for (const [x, y, z, size] of places) m.ball([x, y, z], size);
}

/**
 * The keys are also the forms that `flask` accepts, through `keyof typeof`. A new entry with the
 * same two parameters can be chosen at once, and a renamed key breaks callers who name it.
 */
const BOTTLES = {
  phial: (m: Model, look: Look) => {
    // The neck begins at 0.14, which is 0.16 above the upper end of this limb and less than the
    // radius 0.2 there, so glass and juice meet without a gap.
    m.part(juice(look), 0.05).limb([0, -0.34, 0], [0, -0.02, 0], 0.24, 0.2);
    neck(m, look, 0.14, 0.12);
    m.part(look.trim, 0.001).ring([0, -0.2, 0], 0.235, 0.026);
    bubbles(m, look, [
      [-0.07, -0.02, 0.18, 0.034],
      [0.06, -0.34, 0.22, 0.04],
      [0.1, 0.05, 0.16, 0.022],
    ]);
  },
  /** nothing in it yet, and no cork */
  empty: (m: Model, look: Look) => {
    // A paint may also be a plain string such as "wood", so the cast tells the compiler to spread
    // this one as an object. The later keys win: colour, soft and shine change, while the kind,
    // the polish and the patchiness stay as in `GLASS`.
    m.part({ ...(GLASS as object), colour: "#5fa6cc", soft: 0.5, shine: 1.8 }, 0.08)
      .blob([0, -0.26, 0], [0.33, 0.36, 0.3])
      .limb([0, 0.04, 0], [0, 0.42, 0], 0.13, 0.12);
    // The mouth is cut while the glass is still the present part. The hollow reaches down from 0.5
    // to 0.3 with a radius of 0.08, inside a throat of about 0.12, which leaves a rim of roughly
    // 0.04.
    m.blob([0, 0.5, 0], [0.08, 0.2, 0.08], { carve: true, melt: 0.01 });
    m.part(look.trim, 0.004).ring([0, 0.44, 0], 0.135, 0.036).ring([0, 0.08, 0], 0.15, 0.026);
    m.part({ is: "glow", colour: "#ffffff", glow: 0.5 }, 0.004).blob(
      [-0.14, -0.14, 0.25],
      [0.035, 0.1, 0.02],
      {
        turn: [0, 0, -0.4],
      },
    );
  },
  /** square, with a bright heart */
  square: (m: Model, look: Look) => {
    m.part(juice(look), 0.04).box([0, -0.2, 0], [0.3, 0.29, 0.22], { round: 0.07 });
    neck(m, look, 0.14, 0.13);
    m.part(look.trim, 0.004);
    // Two signs in two loops give four studs, at x -0.25 and 0.25 and at y -0.44 and 0.04. They
    // lie just within the box's edges, so a new box size needs new numbers here.
    for (const x of BOTH) for (const y of BOTH) m.ball([x * 0.25, -0.2 + y * 0.24, 0.18], 0.06);
    // Two bars with swapped width and height cross at one centre. Their z of 0.22 is the box's
    // half depth, which puts the cross on the front face.
    m.part({ is: "glow", colour: "#ffffff", glow: 0.6 }, 0.004)
      .box([0, -0.2, 0.22], [0.035, 0.15, 0.02], { round: 0.015 })
      .box([0, -0.2, 0.22], [0.15, 0.035, 0.02], { round: 0.015 });
  },
  /** two juices that don't mix */
  twist: (m: Model, look: Look) => {
    // The two turns lie half a circle apart, so the strands stay opposite each other. The turn
    // also picks the colour: 0 counts as false and takes `glow`, while pi takes `accent`.
    for (const turn of [0, Math.PI]) {
      m.part({ ...(juice(look) as object), colour: turn ? look.accent : look.glow }, 0.001).tube(
        Array.from({ length: 16 }, (_, i): Vector => {
          const angle = i * 0.62 + turn;
          // The sine is 0 at both ends and near 1 halfway, so the strand starts 0.03 from the
          // axis, swells to about 0.16 and closes to 0.03 again. The 15 is the number of points
          // less one; change both together.
          const far = Math.sin((i / 15) * Math.PI) * 0.13 + 0.03;
          return [Math.cos(angle) * far, -0.5 + i * 0.05, Math.sin(angle) * far];
        }),
        [0.05, 0.14, 0.19, 0.15, 0.07],
        60,
      );
    }
    neck(m, look, 0.2, 0.12);
    m.part(look.trim, 0.006).cone([0, -0.55, 0], 0.035, 0.22, 0.12, { round: 0.015 });
  },
  /** a star burns in it */
  star: (m: Model, look: Look) => {
    m.part(juice(look), 0.02).cone([0, -0.26, 0], 0.25, 0.38, 0.12, { round: 0.05 });
    neck(m, look, 0.08, 0.12);
    m.part(look.trim, 0.001).ring([0, -0.5, 0], 0.42, 0.034);
    m.part({ is: "glow", colour: "#fff2a8", glow: 1 }, 0.004).plate(
      [0, -0.28, 0.32],
      round(10).map((angle, index): [number, number] => {
        // Even corners reach out 0.15 and odd ones 0.06, so ten corners make five points. The
        // count given to `round` must stay even, or two long corners would meet where the outline
        // closes.
        const far = index % 2 ? 0.06 : 0.15;
        return [Math.sin(angle) * far, Math.cos(angle) * far];
      }),
      { thick: 0.05, bevel: 0.06, turn: [-0.45, 0, 0] },
    );
  },
  /** blown in the shape of a fish */
  fish: (m: Model, look: Look) => {
    // The fish is built upright and `place` then tilts the whole of it by half a radian, so the
    // numbers inside can be read as if it stood straight.
    m.place([0, 0, 0], [0, 0, -0.5], 1, () => {
      m.part({ is: "scales", colour: look.glow, shine: 1.4, polish: 50, soft: 0.35, scale: 9 }, 0.05).blob(
        [0, -0.06, 0],
        [0.27, 0.37, 0.2],
      );
      m.part({ is: "membrane", colour: look.accent, soft: 0.3 }, 0.004);
      for (const side of BOTH) m.leaf([0, -0.36, 0], [side * 0.27, -0.68, 0], 0.1, { thick: 0.026 });
      // Three fins down the back with one slant: each drops 0.2 on its way out. For y 0.1 that is
      // from 0.16 at the body to -0.04 at the tip.
      for (const y of [0.1, -0.04, -0.18])
        m.leaf([0.2, y + 0.06, 0], [0.42, y - 0.14, 0], 0.06, { thick: 0.022 });
      m.leaf([-0.1, -0.04, 0.18], [-0.2, -0.28, 0.22], 0.06, { thick: 0.02 });
      // The fish has its own ring and cork and doesn't call `neck`, so a change to the common neck
      // has to be repeated here by hand.
      m.part(look.trim, 0.001).ring([0, 0.3, 0], 0.13, 0.04);
      m.part("wood", 0.01).cone([0, 0.42, 0], 0.09, 0.09, 0.12);
      m.part("marble #f8f4e4", 0.002).ball([-0.1, 0.13, 0.16], 0.065);
      // The pupil's front lies at 0.21 + 0.034 = 0.244, ahead of the white's 0.16 + 0.065 = 0.225.
      // Further back it would sink into the white and vanish.
      m.part("void", 0.002).ball([-0.11, 0.135, 0.21], 0.034);
    });
  },
};

/**
 * The cast widens the default to the union of keys; without it the option would not accept the
 * other names. The name is looked up unchecked at run time, so it must be one of the keys.
 */
export const flask = (m: Model, look: Look, { form = "phial" as keyof typeof BOTTLES } = {}) =>
  BOTTLES[form](m, look);

export function candle(
  m: Model,
  look: Look,
  { foot = "dish" as "dish" | "skull", colours = "ember" as FireColours, twisted = false } = {},
) {
  // Where the wax begins: low in the dish, or 0.24 above the skull's centre, which is within the
  // 0.3 passed as its size. The twisted band is measured from this height too.
  const low = foot === "skull" ? -0.08 : -0.4;
  if (foot === "skull") skull(m, [0, -0.32, 0], 0.3);
  else {
    m.part(look.trim, 0.01)
      .cone([0, -0.48, 0], 0.03, 0.34, 0.42, { round: 0.025 })
      .cone([0, -0.38, 0], 0.06, 0.2, 0.2, { round: 0.02 });
    m.ring([0.46, -0.42, 0], 0.1, 0.034, { turn: FLAT });
  }
  // A cloth given as text, like "cloth #c8a878", lends its second word as the wax colour. Any
  // other kind of cloth adds no colour key at all.
  m.part(
    {
      is: "marble",
      ...(typeof look.cloth === "string" ? { colour: look.cloth.split(" ")[1] } : {}),
      soft: 0.3,
      shine: 0.5,
    },
    0.02,
  );
  m.limb([0, low, 0], [0, 0.22, 0], 0.16, 0.15);
  for (const [angle, long] of [
    [0.3, 0.22],
    [-0.7, 0.32],
    [1.5, 0.16],
    [2.6, 0.26],
  ]) {
    // A drip starts at 0.27 near the rim and ends at 0.24 - `long`, so 0.32 runs down to -0.08,
    // just where the wax on a skull begins. It moves outwards from 0.13 to 0.155 on the way, which
    // keeps it proud of the wax.
    m.limb(
      [Math.sin(angle) * 0.13, 0.27, Math.cos(angle) * 0.13],
      [Math.sin(angle) * 0.155, 0.24 - long, Math.cos(angle) * 0.155],
      0.04,
      0.05,
    );
  }
  // Twelve points, 0.9 radians and 0.045 apart, wind a little over one and a half times round. The
  // distance 0.16 is the wax's lower radius, so the band lies half sunk in its surface.
  if (twisted) {
    m.part(look.trim, 0.001).tube(
      Array.from(
        { length: 12 },
        (_, i): Vector => [Math.sin(i * 0.9) * 0.16, low + 0.1 + i * 0.045, Math.cos(i * 0.9) * 0.16],
      ),
      0.022,
      40,
    );
  }
  // The wick ends at 0.44 and the flame begins at 0.4, so the two overlap and the fire doesn't
  // float.
  m.part("void", 0.002).limb([0, 0.34, 0], [0.01, 0.44, 0], 0.018);
  // `fire` comes before `flame`, as it does for the censer and the firebrand: it takes the
  // colours, while `flame` is given just a path and its widths.
  m.fire(colours, { wild: 0.5, glow: 0.7 });
  m.flame(
    [
      [0, 0.4, 0],
      [-0.015, 0.56, 0],
      [0.02, 0.84, 0],
    ],
    [0.085, 0.12, 0.006],
  );
}

/** A coin with a face, and some of its like. */
export function coins(m: Model, look: Look, { face = "sun" as "sun" | "moon" } = {}) {
  // Each coin lies 0.085 higher and 0.04 further left than the one below, so the pile leans. At z
  // -0.12 it stays behind the large coin.
  for (let coin = 0; coin < 3; coin++) {
    m.part(look.metal, 0.004).cone([0.2 - coin * 0.04, -0.5 + coin * 0.085, -0.12], 0.028, 0.3, 0.3, {
      round: 0.012,
    });
  }
  // Within this frame the large coin faces +z squarely and its signs lie flat at z 0.06. The tilt
  // is applied to the whole, so no sign needs a slant of its own.
  m.place([-0.06, 0.06, 0.06], [-0.1, -0.12, 0.1], 1, () => {
    m.part(look.metal, 0.004)
      .cone([0, 0, 0], 0.045, 0.42, 0.42, { round: 0.02, turn: FLAT })
      .ring([0, 0, 0.055], 0.39, 0.034, { turn: FLAT });
    m.part(look.trim, 0.004);
    if (face === "sun") {
      // Rays begin at 0.15, just outside the disc of 0.14, and end in turn at 0.31 and 0.24. An
      // even count keeps long and short alternating all the way round.
      for (const [index, angle] of round(12).entries())
        m.limb(at(angle, 0.15, 0.06), at(angle, index % 2 ? 0.24 : 0.31, 0.06), 0.036, 0.006);
      m.blob([0, 0, 0.06], [0.14, 0.14, 0.04]);
    } else {
      // The crescent is a disc less a second one, set to the right. On the left it keeps 0.15,
      // from -0.26 to -0.11; on the right the cut ends at 0.27, beyond the disc's 0.22, so nothing
      // remains. The cut is 0.2 deep to pass through the whole thickness.
      m.blob([-0.02, 0, 0.06], [0.24, 0.24, 0.036]).blob([0.08, 0.05, 0.06], [0.19, 0.19, 0.2], {
        carve: true,
        melt: 0.004,
      });
      // Two leaves, one level and one upright, cross at (0.12, 0.05) and make a star of four
      // points in the crescent's hollow.
      for (const angle of [0, Math.PI / 2])
        m.leaf(
          [0.12 - Math.cos(angle) * 0.1, 0.05 - Math.sin(angle) * 0.1, 0.06],
          [0.12 + Math.cos(angle) * 0.1, 0.05 + Math.sin(angle) * 0.1, 0.06],
          0.03,
          { thick: 0.02 },
        );
    }
  });
}

/** A forked rod that finds what is hidden. */
export function dowsingRod(m: Model, look: Look) {
  m.part("wood #a5764a", 0.001);
  // Both arms start from one point, and the stem begins 0.02 below it, so the fork has no seam
  // where three pieces meet.
  for (const side of BOTH)
    m.tube(
      [
        [0, 0.26, 0],
        [side * 0.16, -0.02, 0],
        [side * 0.3, -0.3, 0.04],
        [side * 0.28, -0.56, 0.06],
      ],
      [0.07, 0.06, 0.05, 0.045],
      16,
    );
  m.limb([0, 0.24, 0], [0.02, 0.56, 0], 0.072, 0.05);
  m.part(look.trim, 0.001).ring([0, 0.32, 0], 0.072, 0.024).ring([0.01, 0.5, 0], 0.06, 0.022);
  // These knobs repeat the last point of the arms. Whoever moves the arm ends must move the knobs
  // as well.
  for (const side of BOTH) m.ball([side * 0.28, -0.56, 0.06], 0.06);
  m.part(look.trim, 0.001).tube(
    [
      [0, 0.2, 0.08],
      [0.01, 0.06, 0.12],
      [0, -0.08, 0.12],
    ],
    0.014,
    8,
  );
  // The gem's top corner is at -0.24 + 0.16 = -0.08, the very height at which the cord ends, so it
  // appears to hang from it.
  m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.002);
  // One flat outline is set three times about the upright axis, about 60 degrees apart. It is the
  // same left and right, so half a turn is enough to give a stone with six edges.
  for (const turn of [0, 1.05, 2.1])
    m.plate(
      [0, -0.24, 0.12],
      [
        [0, 0.16],
        [-0.1, 0.05],
        [0, -0.22],
        [0.1, 0.05],
      ],
      { thick: 0.05, bevel: 0.09, turn: [0, turn, 0] },
    );
}

/** A burner that swings on chains and smokes. */
export function censer(m: Model, look: Look) {
  m.part(look.metal, 0.01)
    .blob([0, -0.28, 0], [0.32, 0.25, 0.32])
    .cone([0, -0.54, 0], 0.035, 0.2, 0.13, { round: 0.015 });
  m.limb([0, -0.02, 0], [0, 0.12, 0], 0.15, 0.03);
  // The holes are cut before the glow begins, while the metal is the present part. They reach in
  // to 0.24 or less from the axis, past the ember's 0.26, so the light shows through.
  for (const angle of round(7)) {
    m.blob([Math.sin(angle) * 0.3, -0.24, Math.cos(angle) * 0.3], [0.06, 0.1, 0.1], {
      carve: true,
      melt: 0.004,
    });
  }
  // Smaller than the shell on every axis, 0.26 against 0.32 and 0.19 against 0.25, so the ember
  // stays hidden except at the holes.
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.01).blob([0, -0.26, 0], [0.26, 0.19, 0.26]);
  m.part(look.trim, 0.001)
    .ring([0, -0.3, 0], 0.325, 0.03)
    .ring([0, -0.1, 0], 0.25, 0.026)
    .ring([0, 0.62, 0], 0.075, 0.024, { turn: FLAT });
  for (const angle of round(3, 0.5)) {
    for (let link = 0; link < 9; link++) {
      // Runs from 0 to 1 over nine links, hence the 8. The chains leave the rim at 0.26 from the
      // axis and meet at height 0.54, right under the hanging ring, whose lower edge is near
      // 0.545.
      const share = link / 8;
      m.ball(
        [Math.sin(angle) * 0.26 * (1 - share), -0.06 + share * 0.6, Math.cos(angle) * 0.26 * (1 - share)],
        0.026,
      );
    }
  }
  // The smoke is made of flames too: three colours in place of a named fire, more `wild` and much
  // less glow than the candle's.
  m.fire(["#ffe0f4", "#e08ad8", "#7a3a9a"], { wild: 1.4, soft: 0.5, glow: 0.2 });
  for (const side of BOTH)
    m.flame(
      [
        [side * 0.2, -0.1, 0.1],
        [side * 0.42, 0.14, 0.1],
        [side * 0.26, 0.4, 0.1],
        [side * 0.46, 0.64, 0.1],
      ],
      [0.04, 0.085, 0.07, 0.01],
    );
}

export function firebrand(m: Model, look: Look) {
  m.part("wood", 0.01).limb([0, -0.75, 0], [0, 0.02, 0], 0.05, 0.075);
  m.part(look.trim, 0.006)
    .cone([0, 0.06, 0], 0.06, 0.08, 0.14, { round: 0.015 })
    .ring([0, -0.12, 0], 0.075, 0.02)
    .ball([0, -0.77, 0], 0.065);
  m.part("cloth #c8a878", 0.002);
  // The windings rise by 0.055, less than their thickness of 0.072, so they overlap and cover the
  // wood.
  for (let turn = 0; turn < 3; turn++)
    m.ring([0, 0.13 + turn * 0.055, 0], 0.105, 0.036, { turn: [0.15, 0, 0.2] });
  m.fire("ember", { wild: 1.1, glow: 0.7 });
  for (const [x, high, wide] of [
    [0, 0.62, 0.2],
    [-0.12, 0.42, 0.14],
    [0.12, 0.46, 0.14],
  ]) {
    // The fixed -0.2 pulls the tips to the left, as if the brand were moving to the right. For x
    // 0.12 and `high` 0.46 the flame bulges to 0.154 and ends at (-0.14, 0.62).
    m.flame(
      [
        [x, 0.14, 0.05],
        [x * 1.7 - 0.05, 0.16 + high * 0.45, 0.05],
        [x * 0.5 - 0.2, 0.16 + high, 0.05],
      ],
      [wide, wide * 0.85, 0.008],
    );
  }
}

/** What is left of a great beast. */
export function remains(m: Model, look: Look) {
  m.part("bone #d8c8a0", 0.01);
  for (const side of BOTH) {
    // The sign mirrors the bone, so the two runs cross behind the skull. Both belong to the bone
    // part, which must begin before them.
    m.limb([side * -0.46, -0.5, -0.1], [side * 0.46, -0.1, -0.1], 0.055);
    // The product of both signs finds the right x: a bone's upper end lies on its own side, its
    // lower end on the other. Two balls at each end make the knuckles.
    for (const end of BOTH)
      m.ball([side * end * 0.48, end > 0 ? -0.06 : -0.52, -0.1], 0.075).ball(
        [side * end * 0.5, end > 0 ? -0.16 : -0.42, -0.1],
        0.07,
      );
  }
  skull(m, [0, 0.04, 0.04], 0.36);
  m.part("horn #8a5a44", 0.001);
  for (const side of BOTH)
    m.tube(
      [
        [side * 0.24, 0.22, 0],
        [side * 0.5, 0.24, 0],
        [side * 0.54, 0.52, 0.04],
        [side * 0.4, 0.7, 0.06],
      ],
      [0.1, 0.085, 0.055, 0.004],
      18,
    );
  m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.002);
  // These places are fitted by hand to the skull's centre and its size of 0.36; nothing links
  // them, so a moved skull leaves its eyes behind.
  for (const side of BOTH) m.ball([side * 0.137, 0.05, 0.31], 0.055);
}

/** A roll with a spell on it. */
export function writ(m: Model, look: Look) {
  m.place([0, 0, 0], [0, 0, -0.12], 1, () => {
    m.part({ is: "bone", colour: "#f4e2b4", bump: 0.15 }, 0.004).box([0, 0, 0], [0.33, 0.44, 0.016], {
      round: 0.01,
    });
    // The rollers reach a little past the sheet, 0.35 against 0.33 and 0.46 against 0.44, which
    // hides its upper and lower edges.
    for (const y of BOTH) m.limb([-0.35, y * 0.46, 0.03], [0.35, y * 0.46, 0.03], 0.075);
    m.part(look.trim, 0.004);
    for (const y of BOTH)
      for (const x of BOTH) m.limb([x * 0.35, y * 0.46, 0.03], [x * 0.45, y * 0.46, 0.03], 0.05, 0.06);
    m.part(`cloth ${look.accent}`, 0.001).ring([0, 0.1, 0.03], 0.15, 0.018, { turn: FLAT });
    // Adding 2.094, a third of a circle, joins each corner to the next and closes a triangle. `at`
    // works around the origin, so 0.1 is added to y to bring the corners to the ring's centre;
    // `map` returns a plain array, hence the cast.
    for (const angle of round(3))
      m.limb(
        at(angle, 0.15, 0.03).map((v, i) => (i === 1 ? v + 0.1 : v)) as Vector,
        at(angle + 2.094, 0.15, 0.03).map((v, i) => (i === 1 ? v + 0.1 : v)) as Vector,
        0.014,
      );
    for (const [y, wide] of [
      [-0.14, 0.22],
      [-0.22, 0.16],
    ]) {
      // Lines start at one margin and end by length: 0.22 gives 0.132 and 0.16 gives 0.036. The
      // lower one stops short of the seal, which begins near 0.1.
      m.limb([-0.22, y, 0.025], [-0.22 + wide * 1.6, y, 0.025], 0.014);
    }
    m.part({ is: "gem", colour: look.glow, glow: 0.2 }, 0.01).blob([0.2, -0.34, 0.05], [0.1, 0.1, 0.04]);
    m.box([0.16, -0.46, 0.04], [0.03, 0.1, 0.01], { turn: [0, 0, -0.3] }).box(
      [0.25, -0.46, 0.04],
      [0.03, 0.1, 0.01],
      { turn: [0, 0, 0.2] },
    );
  });
}

/** A toadstool among herbs. */
export function mushroom(m: Model, look: Look) {
  m.part({ is: "leaf", colour: "#4f9a3a" }, 0.004);
  for (const [x, y, wide] of [
    [-0.5, -0.2, 0.1],
    [0.52, -0.16, 0.1],
    [-0.4, -0.44, 0.08],
    [0.42, -0.46, 0.08],
  ]) {
    m.leaf([0, -0.5, -0.04], [x, y, -0.08], wide, { thick: 0.016 });
  }
  m.part({ is: "marble", colour: "#f4e6cc" }, 0.04)
    .limb([0, -0.48, 0], [0, 0.1, 0], 0.17, 0.12)
    .ring([0, -0.06, 0], 0.14, 0.034);
  m.limb([0.28, -0.5, 0.1], [0.3, -0.26, 0.1], 0.07, 0.05);
  // The box's top is at -0.3 + 0.36 = 0.06, so it cuts the lower half off the blob and leaves a
  // dome from 0.06 to 0.52.
  m.part({ is: "skin", colour: look.glow, shine: 0.7, polish: 30 }, 0.02)
    .blob([0, 0.12, 0], [0.48, 0.4, 0.46])
    .box([0, -0.3, 0], [0.7, 0.36, 0.7], { carve: true, melt: 0.05 });
  // The small cap lies within the space that the box has just cut away, so it has to be added
  // after the cut.
  m.blob([0.3, -0.2, 0.1], [0.16, 0.12, 0.15]);
  m.part("marble #fff6e4", 0.002);
  for (const [x, y, size] of [
    [-0.2, 0.26, 0.085],
    [0.08, 0.34, 0.075],
    [0.26, 0.18, 0.07],
    [0.02, 0.14, 0.06],
    [-0.34, 0.12, 0.05],
    [-0.14, 0.43, 0.05],
  ]) {
    // Solves the cap's ellipsoid for z, so a spot sits on its surface: x -0.2 and y 0.26 give
    // about 0.386. The numbers 0.48, 0.4, 0.46 and 0.12 repeat the cap's and must change with it.
    // The `max` keeps a spot outside the outline from becoming NaN.
    const z = 0.46 * Math.sqrt(Math.max(0, 1 - (x / 0.48) ** 2 - ((y - 0.12) / 0.4) ** 2));
    m.blob([x, y, z], [size, size * 0.9, 0.03]);
  }
}

/** A key with a sign in its bow. */
export function bigKey(m: Model, look: Look) {
  m.part(look.metal, 0.001).limb([0, -0.7, 0], [0, 0.14, 0], 0.06);
  m.ring([0, 0.4, 0], 0.25, 0.062, { turn: FLAT });
  // Index 0 is false, so the first knob is the larger one. The places are worked out around the
  // origin and lifted by 0.4 to the bow's centre; 0.32 puts them on its outer edge.
  for (const [index, angle] of round(4).entries())
    m.ball([at(angle, 0.32)[0], 0.4 + at(angle, 0.32)[1], 0], index ? 0.07 : 0.085);
  // Two teeth and an upright bar overlap, which leaves a small window between them. They lie to
  // the right of the shaft, with the lower tooth starting inside it.
  m.box([0.15, -0.6, 0], [0.13, 0.05, 0.04], { round: 0.012 })
    .box([0.13, -0.42, 0], [0.1, 0.045, 0.04], { round: 0.012 })
    .box([0.23, -0.52, 0], [0.04, 0.12, 0.04], { round: 0.012 });
  m.part(look.trim, 0.001)
    .ring([0, 0.08, 0], 0.075, 0.03)
    .ring([0, -0.04, 0], 0.07, 0.024)
    .ring([0, -0.3, 0], 0.066, 0.022);
  m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.002);
  // The same three turns of 60 degrees as the dowsing rod's gem. Its tips reach 0.2 from the
  // centre, past the bow's inner edge at 0.188, so the gem is held and doesn't float.
  for (const turn of [0, 1.05, 2.1])
    m.plate(
      [0, 0.4, 0],
      [
        [0, 0.2],
        [-0.1, 0],
        [0, -0.2],
        [0.1, 0],
      ],
      { thick: 0.06, bevel: 0.1, turn: [0, turn, 0] },
    );
}
