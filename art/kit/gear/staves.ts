// Staves and wands for the bag, and a lyre. The point is up; the shaft is short, so that the head is seen.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";
import { round, stone } from "./rounds";

/** A crystal with two points, upright. */
function crystal(m: Model, look: Look, at: Vector, wide: number, tall: number) {
  // The paint is set once for all three plates and stays current afterwards, so whoever adds trim
  // after this must call part again.
  m.part(stone(look, 0.5), 0.002);
  // The widest place lies a little under the middle, and the lower point is shorter than the
  // upper. With a tall of 0.32 at height 0.34, as in the rings head, it runs from 0.084 up to
  // 0.66.
  const side: [number, number][] = [
    [0, -tall * 0.8],
    [-wide, -tall * 0.1],
    [0, tall],
    [wide, -tall * 0.1],
  ];
  // The plates stand at 0, 60 and 120 degrees. The outline is its own mirror image, so a fourth
  // step, at 180 degrees, would lie on the first.
  for (let turn = 0; turn < 3; turn++)
    m.plate(at, side, { thick: wide * 0.5, bevel: wide, turn: [0, (turn * Math.PI) / 3, 0] });
}

/** Each stands on the top of the shaft at the origin and is about 0.6 high. */
const HEADS = {
  /** roots that hold a stone */
  roots: (m: Model, look: Look) => {
    m.part(look.shaft ?? "wood", 0.03);
    for (const [lean, far, high] of [
      [-1, 0.2, 0.5],
      [1, 0.22, 0.42],
      [0.3, 0.1, 0.3],
    ]) {
      // Each root bows out and closes in again above the stone. The first goes through x 0, -0.2,
      // -0.21 and -0.06 while it climbs from -0.1 to 0.5; the stone's top is at 0.31.
      m.tube(
        [
          [0, -0.1, 0],
          [lean * far, 0.08, 0.03],
          [lean * far * 1.05, high * 0.7, 0],
          [lean * far * 0.3, high, 0.02],
        ],
        [0.07, 0.06, 0.045, 0.008],
        12,
      );
    }
    m.part("leaf", 0.004).leaf([-0.2, 0.3, 0.05], [-0.4, 0.4, 0.05], 0.055, { thick: 0.012 });
    m.leaf([0.22, 0.2, 0.05], [0.42, 0.24, 0.05], 0.05, { thick: 0.012 });
    m.part(stone(look), 0.002).ball([0, 0.2, 0], 0.11);
  },
  crook: (m: Model, look: Look) => {
    m.part(look.trim, 0.001).tube(
      [
        [0, -0.05, 0],
        [0.2, 0.12, 0],
        [0.22, 0.44, 0],
        [-0.02, 0.56, 0],
        [-0.22, 0.38, 0],
        [-0.14, 0.18, 0],
        [0, 0.22, 0],
      ],
      [0.07, 0.066, 0.06, 0.054, 0.045, 0.03, 0.01],
      26,
    );
    m.part(stone(look), 0.002).ball([0, 0.33, 0], 0.1);
  },
  /** a bowl of fire */
  brazier: (m: Model, look: Look) => {
    m.part(look.metal, 0.01).cone([0, 0.04, 0], 0.07, 0.06, 0.2, { round: 0.015 });
    for (const angle of round(5, 0.3)) {
      const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.tube([at(0.18, 0.08), at(0.27, 0.2), at(0.17, 0.36)], [0.04, 0.034, 0.004], 7);
    }
    m.fire("ember", { wild: 1.1, glow: 0.6 });
    for (const [x, high, wide] of [
      [0, 0.66, 0.15],
      [-0.1, 0.46, 0.11],
      [0.1, 0.5, 0.11],
    ]) {
      // Side flames swing out, and all tips drift 0.05 to the left: the one at -0.1 goes to -0.17
      // and back to -0.1, the one at 0.1 goes to 0.17 and ends at 0. The middle tip reaches 0.76.
      m.flame(
        [
          [x, 0.08, 0],
          [x * 1.7, 0.1 + high * 0.45, 0],
          [x * 0.5 - 0.05, 0.1 + high, 0],
        ],
        [wide, wide * 0.85, 0.008],
      );
    }
  },
  /** a black moon */
  moon: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).blob([0, 0.28, 0], [0.32, 0.32, 0.07]);
    // The hollow sits higher than the disc and is deeper, so it cuts right through and leaves a
    // crescent open at the top: the disc spans -0.04 to 0.6, the cut 0.14 to 0.66.
    m.blob([0, 0.4, 0], [0.25, 0.26, 0.3], { carve: true, melt: 0.01 });
    for (const side of BOTH) m.limb([side * 0.27, 0.12, 0], [side * 0.4, 0.0, 0], 0.045, 0.004);
    m.limb([0, -0.04, 0], [0, 0.06, 0], 0.05, 0.09);
    m.part(stone(look, 1), 0.002).ball([0, 0.34, 0], 0.12);
  },
  /** a shell with a drop */
  shell: (m: Model, look: Look) => {
    m.part(look.metal, 0.015);
    for (let rib = -3; rib <= 3; rib++) {
      const angle = rib * 0.36;
      m.limb([0, 0, -0.02], [Math.sin(angle) * 0.36, 0.06 + Math.cos(angle) * 0.42, 0.02], 0.05, 0.078);
    }
    m.part(look.trim, 0.01).ball([0, 0, 0.03], 0.085).ring([0, -0.06, 0], 0.05, 0.025);
    m.part(stone(look), 0.01).ball([0, 0.2, 0.12], 0.1).limb([0, 0.22, 0.12], [0, 0.4, 0.12], 0.075, 0.004);
  },
  /** a dragon's claw */
  claw: (m: Model, look: Look) => {
    m.part(look.metal, 0.001).ball([0, 0, 0], 0.085);
    for (const angle of round(5, 0.3)) {
      const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.tube([at(0.04, 0), at(0.24, 0.1), at(0.25, 0.34), at(0.08, 0.52)], [0.055, 0.05, 0.04, 0.004], 12);
    }
    m.part(stone(look, 1), 0.002).ball([0, 0.22, 0], 0.16);
  },
  /** a crystal that floats in rings */
  rings: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).cone([0, 0, 0], 0.05, 0.045, 0.085);
    m.ring([0, 0.34, 0], 0.3, 0.026, { turn: [0.6, 0, 0.35] }).ring([0, 0.34, 0], 0.3, 0.026, {
      turn: [-0.8, 0, -0.35],
    });
    crystal(m, look, [0, 0.34, 0], 0.14, 0.32);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.01)
      .ring([0, 0.3, 0], 0.2, 0.045, { turn: [Math.PI / 2, 0, 0] })
      .ball([0, 0.02, 0], 0.07);
    for (const [index, angle] of round(12).entries()) {
      // Sine for x and cosine for y make angle 0 point straight up. The count of rays must stay
      // even, or two long ones would meet where the circle closes.
      const way: Vector = [Math.sin(angle), Math.cos(angle), 0];
      const at = (far: number): Vector => [way[0] * far, 0.3 + way[1] * far, 0];
      m.limb(at(0.22), at(index % 2 ? 0.31 : 0.42), 0.045, 0.004);
    }
    m.part(stone(look, 1), 0.002).blob([0, 0.3, 0], [0.15, 0.15, 0.1]);
  },
  /** wings around a star */
  wings: (m: Model, look: Look) => {
    m.part(look.wing ?? look.trim, 0.006);
    for (const side of BOTH) {
      for (let feather = 0; feather < 5; feather++) {
        const angle = 0.25 + feather * 0.34;
        const long = 0.52 - feather * 0.05;
        m.leaf(
          [side * 0.03, 0.06, 0.01 * feather],
          [side * Math.sin(angle) * long, 0.06 + Math.cos(angle) * long, -0.03],
          0.055,
          { thick: 0.018 },
        );
      }
    }
    m.part(look.trim, 0.01).cone([0, 0, 0], 0.05, 0.05, 0.08);
    crystal(m, look, [0, 0.24, 0.08], 0.1, 0.24);
  },
  thorn: (m: Model, look: Look) => {
    m.part(look.metal, 0.001);
    for (const side of BOTH) {
      // The strands swap sides at the third point. There they are 0.12 apart in depth, more than
      // twice their 0.04 radius, so they pass each other instead of merging.
      m.tube(
        [
          [0, -0.1, 0],
          [side * 0.14, 0.08, 0],
          [side * -0.02, 0.28, side * 0.06],
          [side * 0.1, 0.5, 0],
        ],
        [0.055, 0.05, 0.04, 0.004],
        12,
      );
      m.limb([side * 0.12, 0.06, 0], [side * 0.28, 0.14, 0], 0.036, 0.003);
    }
    m.part(stone(look, 1), 0.002).ball([0, 0.13, 0.02], 0.07);
  },
  // The call inside reaches the function at the top, not this entry, since a key of an object is
  // no name in scope.
  crystal: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).cone([0, -0.02, 0], 0.06, 0.045, 0.09);
    for (const side of BOTH)
      m.tube(
        [
          [0, 0, 0],
          [side * 0.14, 0.06, 0],
          [side * 0.16, 0.22, 0],
        ],
        [0.04, 0.034, 0.004],
        7,
      );
    crystal(m, look, [0, 0.24, 0], 0.11, 0.3);
  },
  star: (m: Model, look: Look) => {
    m.part(stone(look, 0.8), 0.004);
    // Ten corners, far and near by turns, make five points. The return type keeps each corner a
    // pair; without it the map would give plain number arrays.
    const star = round(10).map((angle, index): [number, number] => {
      const far = index % 2 ? 0.13 : 0.31;
      return [Math.sin(angle) * far, Math.cos(angle) * far];
    });
    m.plate([0, 0.26, 0], star, { thick: 0.085, bevel: 0.13 });
    m.part(look.trim, 0.01).cone([0, -0.01, 0], 0.05, 0.04, 0.07);
  },
  /** a bud of glass */
  bud: (m: Model, look: Look) => {
    m.part(look.trim, 0.012);
    for (const angle of round(4, 0.5)) {
      const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.leaf(at(0.02, -0.06), at(0.17, 0.24), 0.06, { thick: 0.02, face: at(1, 0) });
    }
    m.part(stone(look, 0.9), 0.01).ball([0, 0.14, 0], 0.115).limb([0, 0.16, 0], [0, 0.36, 0], 0.08, 0.005);
  },
};

/**
 * The shaft runs down from the origin, where the head joins it, so size scales the head alone,
 * while low and thick shape the shaft.
 */
export function rod(
  m: Model,
  look: Look,
  {
    head = "crook" as keyof typeof HEADS,
    size = 1,
    low = 0.95,
    thick = 0.045,
    shaft = "straight" as "straight" | "twisted" | "gnarled" | "banded",
    element = null as Aspect | null,
  } = {},
) {
  const wood = look.shaft ?? "wood";
  // Zero here puts all four path points in line. A gnarled shaft sways 0.045 each way, with both
  // ends kept on the axis.
  const bend = shaft === "gnarled" ? 0.045 : 0;
  const path: Vector[] = [
    [0, -low, 0],
    [bend, -low * 0.66, 0],
    [-bend, -low * 0.33, 0],
    [0, 0, 0],
  ];
  m.part(wood, 0.01);
  if (shaft === "twisted") {
    for (const turn of [0, Math.PI]) {
      // Thirteen points give twelve steps, from -low up to 0, and 13.2 radians, about two turns.
      // The strands lie half a turn apart, and a radius of 0.72 against an offset of 0.7 closes
      // the gap between them.
      const strand = Array.from({ length: 13 }, (_, i): Vector => {
        const angle = i * 1.1 + turn;
        return [Math.cos(angle) * thick * 0.7, -low + (i / 12) * low, Math.sin(angle) * thick * 0.7];
      });
      m.tube(strand, thick * 0.72, 36);
    }
  } else m.tube(path, shaft === "gnarled" ? [thick * 0.7, thick, thick * 1.2, thick * 1.3] : thick, 9);
  m.part(look.trim, 0.008);
  // Shares of the length, not heights: with low at 0.95 the bands sit at about -0.19, -0.43 and
  // -0.67.
  if (shaft === "banded") for (const y of [0.2, 0.45, 0.7]) m.ring([0, -low * y, 0], thick * 1.05, 0.018);
  if (shaft !== "gnarled") m.limb([0, -low, 0], [0, -low - 0.1, 0], thick * 1.25, 0.008);
  // Scaling is about the origin, so the joint with the shaft stays put. The aspect is drawn within
  // the same scale and so grows with the head.
  m.place([0, 0, 0], [], size, () => {
    HEADS[head](m, look);
    if (element)
      aspect(
        m,
        element,
        [
          [0, -0.1, 0],
          [0, 0.2, 0],
          [0, 0.5, 0],
        ],
        0.13,
      );
  });
}

export function lyre(m: Model, look: Look) {
  m.part(look.trim, 0.001);
  for (const side of BOTH) {
    m.tube(
      [
        [side * 0.12, -0.42, 0],
        [side * 0.38, -0.22, 0],
        [side * 0.3, 0.14, 0],
        [side * 0.38, 0.42, 0],
        [side * 0.56, 0.5, 0],
        [side * 0.56, 0.36, 0],
      ],
      [0.09, 0.085, 0.065, 0.055, 0.045, 0.01],
      22,
    );
  }
  m.limb([-0.38, 0.3, 0], [0.38, 0.3, 0], 0.045);
  m.part(look.shaft ?? "wood #a0562c", 0.03)
    .blob([0, -0.34, 0], [0.34, 0.2, 0.12])
    .box([0, -0.46, 0], [0.2, 0.08, 0.1]);
  m.part({ is: "steel", colour: "#fff4d0", glow: 0.3 }, 0.001);
  // Strings spread from 0.075 apart at the foot to 0.095 at the bar. The pegs below use the same
  // 0.095 and the same count, so change them together.
  for (let string = -2; string <= 2; string++)
    m.limb([string * 0.075, -0.3, 0.1], [string * 0.095, 0.32, 0.04], 0.011);
  m.part(look.trim, 0.004);
  for (let peg = -2; peg <= 2; peg++) m.ball([peg * 0.095, 0.36, 0.02], 0.034);
  m.box([0, -0.28, 0.12], [0.2, 0.022, 0.03], { round: 0.01 });
  m.part(stone(look), 0.002).blob([0, -0.42, 0.11], [0.06, 0.06, 0.04]);
}
