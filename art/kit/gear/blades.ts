// Blades with a hilt, for the bag: bolder than those that figures hold. The hand would be at the origin, the tip is up.

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";
import { stone } from "./rounds";

/** Half the width at shares of the length; a third number is that of the right edge where it differs. */
export type Edge = [along: number, left: number, right?: number][];

const BLADE = {
  length: 0.95,
  edge: [
    [0, 0.085],
    [0.8, 0.07],
    [1, 0],
  ] as Edge,
  /** how far the tip leans to the right, and how a flame-like blade sways */
  bend: 0,
  wave: 0,
  waves: 3,
  thick: 0.03,
  /** a raised or inlaid middle: its paint, and its share of width and length */
  core: null as Paint | null,
  coreWide: 0.4,
  coreLong: 0.82,
  /** shining signs along the middle */
  runes: 0,
};

export type Blade = typeof BLADE;

/** A point in the middle of the blade. */
const spine = ({ length, bend, wave, waves }: Blade, share: number): [number, number] => [
  bend * share * share + Math.sin(share * waves * 2 * Math.PI) * wave,
  share * length,
];

/**
 * Runs up the left edge from root to tip and back down the right one as a single loop. `wide` and
 * `long` shrink it for the core, while the middle is still that of the full blade, so a core
 * follows the same bend and sway: at the default 0.4 and 0.82, the stop at 0.8 lands on 0.656 of
 * the length, 0.028 to each side.
 */
function outline(blade: Blade, wide = 1, long = 1) {
  const { edge, bend, wave, waves } = blade;
  // Steps between two stops of the edge: a straight blade needs just the stops, a bent or swaying
  // one needs more to look round. `waves * 8` must be whole, or the last step falls short of its
  // stop.
  const steps = wave ? waves * 8 : bend ? 5 : 1;
  const left: [number, number][] = [];
  const right: [number, number][] = [];
  for (let stop = 1; stop < edge.length; stop++) {
    const [from, fromLeft, fromRight = fromLeft] = edge[stop - 1];
    const [to, toLeft, toRight = toLeft] = edge[stop];
    // Later stretches skip step 0, since it is the point where the one before them ended.
    for (let step = stop === 1 ? 0 : 1; step <= steps; step++) {
      const share = step / steps;
      const [x, y] = spine(blade, (from + (to - from) * share) * long);
      left.push([x - (fromLeft + (toLeft - fromLeft) * share) * wide, y]);
      right.push([x + (fromRight + (toRight - fromRight) * share) * wide, y]);
    }
  }
  // A pointed blade has one tip, not two.
  const isPointed = left.at(-1)![0] === right.at(-1)![0];
  // The default edge gives five points: (-0.085, 0), (-0.07, 0.76), (0, 0.95), (0.07, 0.76),
  // (0.085, 0).
  return [...left, ...(isPointed ? right.slice(0, -1) : right).reverse()];
}

/** The blade alone, its root at the origin. */
export function bareBlade(m: Model, look: Look, given: Partial<Blade> = {}) {
  const blade = { ...BLADE, ...given };
  // For an uneven blade this is half the full width, so a stop with 0.02 left and 0.1 right counts
  // as 0.06.
  const widest = Math.max(...blade.edge.map(([, left, right = left]) => (left + right) / 2));
  const { thick, core, coreWide, coreLong, runes } = blade;
  m.part(look.blade ?? "steel", 0.002).plate([0, 0, 0], outline(blade), { thick, bevel: widest });
  if (core) {
    // In the same place but a quarter thicker, so that the core stands out of the blade instead of
    // vanishing inside it.
    m.part(core, 0.002).plate([0, 0, 0], outline(blade, coreWide, coreLong), {
      thick: thick * 1.25,
      bevel: widest * coreWide * 0.8,
    });
  }
  if (!runes) return;
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
  for (let rune = 0; rune < runes; rune++) {
    // Four signs would sit at shares 0.14, 0.305, 0.47 and 0.635. Taking the points from the spine
    // keeps them on a bent or swaying blade.
    const [x, y] = spine(blade, 0.14 + (rune / runes) * 0.66);
    const size = widest * 0.5;
    const z = thick * 1.2;
    const lean = rune % 2 ? 1 : -1;
    m.limb([x, y - size * 0.7, z], [x, y + size * 0.7, z], size * 0.17);
    // Flipping lean turns the arm half round the staff: lower left on even signs, upper right on
    // odd ones.
    m.limb([x, y + size * 0.5 * lean, z], [x + size * 0.7 * lean, y, z], size * 0.15);
  }
}

type Guard = (m: Model, look: Look, span: number) => void;

/** What stands between hand and blade, at the height 0. */
const GUARDS = {
  bar: (m, look, span) => {
    m.part(look.trim, 0.02);
    for (const side of BOTH) m.limb([0, 0, 0], [side * span, 0.03, 0], 0.045, 0.03);
    for (const side of BOTH) m.ball([side * span, 0.03, 0], 0.042);
  },
  droop: (m, look, span) => {
    m.part(look.trim, 0.001);
    for (const side of BOTH) {
      m.tube(
        [
          [0, 0.02, 0],
          [side * span * 0.6, 0.02, 0],
          [side * span, -0.08, 0],
        ],
        [0.05, 0.04, 0.03],
        7,
      );
    }
  },
  horns: (m, look, span) => {
    m.part(look.trim, 0.001).ball([0, 0, 0], 0.06);
    for (const side of BOTH) {
      m.tube(
        [
          [0, 0, 0],
          [side * span * 0.7, -0.02, 0],
          [side * span * 1.05, 0.08, 0],
          [side * span * 0.95, 0.2, 0],
        ],
        [0.05, 0.045, 0.035, 0.004],
        10,
      );
    }
  },
  wings: (m, look, span) => {
    m.part(look.trim, 0.008).ball([0, 0, 0], 0.055);
    for (const side of BOTH) {
      for (let feather = 0; feather < 4; feather++) {
        const out = span * (1.25 - 0.17 * feather);
        m.leaf(
          [side * 0.02, 0.02 - feather * 0.018, 0.006 * feather],
          [side * out, 0.2 - feather * 0.085, 0],
          0.042,
          { thick: 0.016 },
        );
      }
    }
  },
  disc: (m, look, span) => {
    m.part(look.trim, 0.01).cone([0, 0, 0], 0.014, span, span, { round: 0.012 });
  },
  /** the basket of a rapier */
  basket: (m, look, span) => {
    m.part(look.trim, 0.001).cone([0, -0.01, 0], 0.045, span * 0.45, span * 0.85, { round: 0.012 });
    for (const side of BOTH) m.limb([0, 0.03, 0], [side * span * 1.5, 0.03, 0], 0.022, 0.03);
    // The bow for the hand is on the right alone. Its heights do not depend on the grip: it ends
    // at -0.3, where a ball pommel sits if the grip is 0.27.
    m.tube(
      [
        [span * 0.8, 0, 0.03],
        [span * 1.1, -0.13, 0.03],
        [span * 0.6, -0.27, 0.02],
        [0, -0.3, 0],
      ],
      0.022,
      10,
    );
  },
  crescent: (m, look, span) => {
    m.part(look.trim, 0.01);
    // The carving blob sits higher and is much deeper than the body, so it cuts right through and
    // leaves horns that point up. The body has to come first, or there is nothing to carve from.
    m.blob([0, 0.03, 0], [span, span * 0.8, 0.045]).blob(
      [0, span * 0.75, 0],
      [span * 0.95, span * 0.85, 0.2],
      {
        carve: true,
        melt: 0.01,
      },
    );
  },
  sun: (m, look, span) => {
    m.part(look.trim, 0.01).blob([0, 0, 0], [span * 0.5, span * 0.5, 0.05]);
    for (let ray = 0; ray < 12; ray++) {
      const angle = (ray / 12) * 2 * Math.PI;
      const at = (far: number): Vector => [Math.sin(angle) * far, Math.cos(angle) * far, 0];
      m.limb(at(span * 0.4), at(span * (ray % 2 ? 0.75 : 1.05)), 0.03, 0.004);
    }
  },
  spikes: (m, look, span) => {
    m.part(look.trim, 0.015).ball([0, 0, 0], 0.06);
    for (const side of BOTH) {
      m.limb([0, 0, 0], [side * span, 0.06, 0], 0.045, 0.004);
      m.limb([0, 0, 0], [side * span * 0.75, -0.09, 0], 0.04, 0.004);
      m.limb([side * span * 0.4, 0, 0], [side * span * 0.55, 0.17, 0], 0.03, 0.003);
    }
  },
  collar: (m, look, span) => {
    m.part(look.trim, 0.01).box([0, 0, 0], [span, 0.032, 0.042], { round: 0.015 });
  },
  none: () => {},
} satisfies Record<string, Guard>;

/**
 * Each is drawn at or just below the origin; `blade` moves it to the end of the grip, so none
 * needs to know how long that is.
 */
const POMMELS = {
  ball: (m: Model, look: Look) => m.part(look.trim, 0.01).ball([0, -0.03, 0], 0.052),
  ring: (m: Model, look: Look) =>
    m.part(look.trim, 0.01).ring([0, -0.06, 0], 0.052, 0.019, { turn: [Math.PI / 2, 0, 0] }),
  gem: (m: Model, look: Look) => {
    m.part(look.trim, 0.01).cone([0, -0.01, 0], 0.02, 0.05, 0.035);
    m.part({ is: "gem", colour: look.glow, glow: 0.3 }, 0.002).ball([0, -0.055, 0], 0.048);
  },
  spike: (m: Model, look: Look) =>
    m.part(look.trim, 0.015).ball([0, -0.01, 0], 0.045).limb([0, -0.02, 0], [0, -0.13, 0], 0.035, 0.003),
  knob: (m: Model, look: Look) => m.part(look.leather, 0.01).ball([0, -0.02, 0], 0.042),
};

const HILT = {
  guard: "bar" as keyof typeof GUARDS,
  /** how far the guard reaches to each side */
  span: 0.2,
  grip: 0.2,
  pommel: "ball" as keyof typeof POMMELS,
  /** a stone in the guard */
  gem: true,
  element: null as Aspect | null,
};

type Hilt = typeof HILT;

export function blade(m: Model, look: Look, given: Partial<Blade & Hilt> = {}) {
  // What is left in `shape` is what `bareBlade` takes. A field added to HILT must be named here
  // too, or it slips into the shape.
  const { guard, span, grip, pommel, gem, element, ...shape } = { ...HILT, ...BLADE, ...given };
  bareBlade(m, look, shape);
  m.part(look.leather, 0.002).limb([0, 0, 0], [0, -grip, 0], 0.034, 0.03);
  // A grip of 0.2 gets wraps at 0.05, 0.1 and 0.15 below the guard; its very end is left to the
  // pommel.
  for (let turn = 1; turn < grip / 0.05; turn++) {
    m.ring([0, -turn * 0.05, 0], 0.03, 0.011, { turn: [0, 0, 0.35] });
  }
  GUARDS[guard](m, look, span);
  m.place([0, -grip, 0], [], 1, () => POMMELS[pommel](m, look));
  if (gem) m.part(stone(look, 0.6), 0.002).blob([0, 0.005, 0.045], [0.034, 0.04, 0.024]);
  if (!element) return;
  const widest = Math.max(...shape.edge.map(([, left]) => left));
  // The element follows the spine, from just over the guard to just under the tip, so it bends and
  // sways with the blade.
  const path = [0.12, 0.4, 0.7, 0.95].map((share): Vector => [...spine(shape, share), 0]);
  aspect(m, element, path, widest);
}

/** Two of a kind, crossed. */
export function twinBlades(m: Model, look: Look, given: Partial<Blade & Hilt> = {}) {
  for (const side of BOTH) {
    // Each hilt is on one side and its blade leans to the other, so they cross about 0.34 up from
    // the guards. The small shift in depth lets one pass before the other.
    m.place([side * 0.2, -0.24, side * 0.04], [0, 0, side * 0.62], 1, () => blade(m, look, given));
  }
}

/** A glove with blades instead of fingers. */
export function claws(
  m: Model,
  look: Look,
  { count = 3, long = 0.62, curl = 0.16, wide = 0.055, element = null as Aspect | null } = {},
) {
  m.part(look.leather, 0.03)
    .blob([0, -0.14, 0], [0.2, 0.17, 0.13])
    .limb([0, -0.2, 0], [0, -0.42, 0], 0.13, 0.15);
  m.part(look.metal, 0.01).box([0, -0.02, 0.06], [0.23, 0.07, 0.1], { round: 0.035 });
  m.cone([0, -0.44, 0], 0.03, 0.165, 0.16);
  m.part(look.trim, 0.006);
  for (let claw = 0; claw < count; claw++)
    m.ball([((claw - (count - 1) / 2) * 0.4) / count, -0.02, 0.16], 0.034);
  for (let claw = 0; claw < count; claw++) {
    // Counted from the middle: three claws get -1, 0 and 1. The outer ones fan out and are 0.05
    // shorter. Dividing by count below keeps their roots within 0.22 of the middle, however many
    // there are.
    const place = claw - (count - 1) / 2;
    m.place([(place * 0.44) / count, 0, 0.05], [0, 0, -place * 0.14], 1, () =>
      bareBlade(m, look, {
        length: long - Math.abs(place) * 0.05,
        bend: -curl,
        edge: [
          [0, wide],
          [0.6, wide * 0.85],
          [1, 0],
        ],
      }),
    );
  }
  m.part(stone(look, 0.6), 0.002).blob([0, -0.18, 0.13], [0.06, 0.07, 0.03]);
  // One element serves the whole row: its path leans left as the claws do, and 0.14 is meant for
  // all of them together, not for a single blade.
  if (element)
    aspect(
      m,
      element,
      [
        [0, 0, 0],
        [0, 0.2, 0],
        [-0.06, long * 0.8, 0],
      ],
      0.14,
    );
}

/** A blade on the fist: the hand closes round a bar between two rails. */
export function katar(m: Model, look: Look, given: Partial<Blade & Hilt> = {}) {
  // Guard, grip and pommel may be given but have no effect here; they are taken out so that
  // `shape` holds blade fields alone.
  const { element, span, gem, guard: _g, grip: _r, pommel: _p, ...shape } = { ...HILT, ...BLADE, ...given };
  bareBlade(m, look, shape);
  m.part(look.trim, 0.001);
  for (const side of BOTH)
    m.tube(
      [
        [side * span * 0.8, 0.03, 0],
        [side * span, -0.16, 0],
        [side * span * 0.92, -0.4, 0],
      ],
      [0.05, 0.036, 0.034],
      6,
    );
  m.box([0, 0.02, 0], [span * 0.95, 0.045, 0.05], { round: 0.02 });
  m.part(look.leather, 0.004);
  // The bars end at the full span because the rails are widest about here, at -0.16.
  for (const y of [-0.15, -0.25]) m.limb([-span, y, 0], [span, y, 0], 0.034);
  if (gem) m.part(stone(look, 0.6), 0.002).blob([0, 0.02, 0.05], [0.045, 0.045, 0.03]);
  if (element)
    aspect(
      m,
      element,
      [
        [0, 0.1, 0],
        [0, shape.length * 0.8, 0],
      ],
      0.1,
    );
}
