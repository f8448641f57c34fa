// Letters and books, and whatever else is carried from door to door. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { BRASS, PAPER, WOOD } from "./stuff";

/** Sealed, and not for you. */
export function letter(m: Model, look: Look, { size = 1 } = {}) {
  m.part(PAPER, 0.002).box([0, 0, 0], [0.12 * size, 0.08 * size, 0.012], { round: 0.006 });
  m.part("void", 0.002);
  // The two lines run from the upper corners to the point that the seal covers. They lie at z
  // 0.014 to 0.016, just in front of the paper's 0.012, and would vanish inside it otherwise.
  for (const side of BOTH)
    m.limb([side * 0.115 * size, 0.075 * size, 0.014], [0, -0.01 * size, 0.016], 0.005);
  m.part({ is: "hide", colour: look.accent, shine: 1 }, 0.002).ball([0, -0.01 * size, 0.016], 0.026 * size);
}

/** Where letters wait for those who have moved, or died: a counter before, a rack behind. */
export function pigeonholes(m: Model, look: Look) {
  m.part(WOOD, 0.008).box([0.42, 0.86, 0], [0.1, 0.86, 0.74], { round: 0.02 });
  m.part("void", 0.004);
  const holes: Vector[] = [];
  // Rows are filled one after the other, five holes each, so index % 5 is the column further down.
  // There are twenty holes, from y 0.66 to 1.5.
  for (let row = 0; row < 4; row++)
    for (let hole = -2; hole <= 2; hole++) holes.push([0.32, 0.66 + row * 0.28, hole * 0.27]);
  for (const at of holes) m.box(at, [0.02, 0.1, 0.1], { round: 0.01 });
  for (const [index, [x, y, z]] of holes.entries())
    if (index % 3)
      m.place([x - 0.02, y - 0.02, z], [0, -Math.PI / 2, (index % 5) * 0.1 - 0.2], 0.75, () =>
        letter(m, look),
      );
  // WOOD is spread and only its colour replaced, so the counter keeps every other property of the
  // wood. That works because WOOD is an object and not a string.
  m.part({ ...WOOD, colour: "#b8804a" }, 0.008)
    .box([-0.42, 0.24, 0], [0.06, 0.24, 0.66], { round: 0.02 })
    .box([-0.4, 0.5, 0], [0.17, 0.035, 0.72], { round: 0.02 });
}

/** Everything that you own, and some of what others do. */
export function suitcase(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("leather #a8643a", 0.01).box([0, 0, 0], [0.09, 0.2, 0.28], { round: 0.03 });
    m.part(BRASS, 0.004);
    // The straps are slimmer than the case but shifted by -0.02, so they stand out by 0.015 on the
    // side facing left: -0.105 against -0.09. On the other side they stay inside the leather.
    for (const side of BOTH)
      m.box([-0.02, 0, side * 0.17], [0.085, 0.205, 0.025], { round: 0.008 }).box(
        [-0.1, 0.06, side * 0.17],
        [0.02, 0.036, 0.036],
        { round: 0.01 },
      );
    // Both ends of the handle touch the top of the case at y 0.2. The case is centred on the
    // origin, not set upon it.
    m.part("leather #4a2e20", 0.004).tube(
      [
        [-0.04, 0.2, -0.09],
        [-0.04, 0.27, 0],
        [-0.04, 0.2, 0.09],
      ],
      0.022,
      8,
    );
  });
}

/** A stamp for a fist: REFUSED, or something like it. */
export function stamp(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    // The knob is centred at 0.3, where it swallows the upper end of the handle.
    m.part("wood #b8643a", 0.02).cone([0, 0.16, 0], 0.1, 0.16, 0.09).ball([0, 0.3, 0], 0.12);
    m.part({ is: "hide", colour: look.accent, glow: 0.2 }, 0.01).box([0, 0.02, 0], [0.24, 0.05, 0.2], {
      round: 0.03,
    });
  });
}

/** It says how much, and who asks. */
export function priceTag(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#f6ecd4", glow: 0.15 }, 0.002).plate(
    [0, 0, 0],
    [
      [-0.14, 0.08],
      [0.08, 0.1],
      [0.17, 0],
      [0.08, -0.1],
      [-0.14, -0.08],
    ],
    { thick: 0.02, bevel: 0.01, turn: [0, -0.6, 0.3] },
  );
  // The writing is not turned along with the tag; its slope and depth are given by hand. A new
  // angle for the tag needs new ends here.
  m.part("void", 0.002).limb([-0.06, 0.0, 0.05], [0.03, 0.03, 0.02], 0.014);
}

/** Volumes one to four. */
export function books(m: Model, look: Look) {
  // The cast makes each entry a pair. Without it TypeScript would take every element as string or
  // number, and x could not be used in sums.
  for (const [row, [x, colour]] of (
    [
      [0, "#8a2a3a"],
      [0.06, "#2a5a8a"],
      [-0.04, "#3a7a4a"],
      [0.03, "#b8842a"],
    ] as [number, string][]
  ).entries()) {
    // The volumes are 0.14 thick and 0.15 apart, so a thin gap remains between them: 0.08, 0.23,
    // 0.38, 0.53.
    const y = 0.08 + row * 0.15;
    m.part({ is: "leather", colour }, 0.006).box([x, y, 0], [0.27, 0.07, 0.36], { round: 0.02 });
    // The pages are thinner than the cover but shifted, so they peep out by 0.025 at the left and
    // by 0.012 towards +z.
    m.part("bone #f4e8cc", 0.002).box([x - 0.03, y, 0.02], [0.265, 0.05, 0.352], { round: 0.01 });
  }
  // The ribbon lies on the top volume, whose upper side is at 0.53 + 0.07 = 0.6, and shares its x
  // of 0.03.
  m.part(look.trim, 0.004).box([0.03, 0.61, 0.1], [0.05, 0.015, 0.3], { round: 0.005 });
}

/** Ink, more than any letter needs. */
export function inkwell(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#6a8ab0", soft: 0.3 }, 0.03).cone([0, 0.2, 0], 0.2, 0.5, 0.4, {
    round: 0.05,
  });
  m.part(BRASS, 0.006).ring([0, 0.42, 0], 0.36, 0.045);
  m.part({ is: "slime", colour: "#1c1830" }, 0.03).cone([0, 0.42, 0], 0.02, 0.32, 0.32);
  // Each row gives a direction and the length of a drip. Drips move out from 0.4 to 0.5 as they
  // fall, because the glass widens downwards by just as much. A fall above 0.42 would end below
  // the ground.
  for (const [angle, fall] of [
    [2, 0.4],
    [2.9, 0.26],
    [1, 0.34],
  ])
    m.limb(
      [Math.cos(angle) * 0.4, 0.42, Math.sin(angle) * 0.4],
      [Math.cos(angle) * 0.5, 0.42 - fall, Math.sin(angle) * 0.5],
      0.06,
      0.04,
    );
}

/** A feather that was lost, or plucked, or cut for writing. */
export function quill(m: Model, _look: Look, { size = 1, colour = "#f8f0e0" } = {}) {
  m.part({ is: "feather", colour }, 0.004).leaf([0, 0, 0], [0.06 * size, 0.42 * size, 0], 0.06 * size, {
    thick: 0.016,
    face: [-0.5, 0, 0.85],
  });
  // The shaft begins below the vane and stops short of its tip, 0.38 against 0.42. Lengths follow
  // size, but its thickness stays 0.01.
  m.part("horn", 0.002).limb([-0.02, -0.12 * size, 0], [0.05 * size, 0.38 * size, 0], 0.01);
}

/** Folded once, cut out in a hurry, and pinned to your back. */
export function paperFish(m: Model, look: Look) {
  m.place([0, 0.9, 0], [0, -0.55, 0.12], 1, () => {
    // One half of the outline, above or below the fold. The first and last corners lie at y 0
    // whatever up is, so the two halves meet along that line.
    const half = (up: number): [number, number][] => [
      [-0.95, 0],
      [-0.6, up * 0.36],
      [-0.1, up * 0.46],
      [0.34, up * 0.26],
      [0.6, up * 0.1],
      [1.0, up * 0.44],
      [0.86, 0],
    ];
    // The halves are turned by 0.35 in opposite directions about the fold, and the upper one is
    // paler, so the crease can be seen.
    for (const up of BOTH) {
      m.part({ ...PAPER, colour: up > 0 ? "#fdf6e4" : "#dccfb4" }, 0.002).plate([0, 0, 0], half(up), {
        thick: 0.05,
        bevel: 0.02,
        turn: [up * -0.35, 0, 0],
      });
    }
    m.part({ is: "cloth", colour: "#4a6ac0" }, 0.002);
    // The stripes shorten towards the tail along with the body: the first spans 0.24 to -0.2, the
    // last 0.15 to -0.11.
    for (let line = 0; line < 4; line++)
      m.limb(
        [-0.3 + line * 0.2, 0.24 - line * 0.03, 0.16],
        [-0.22 + line * 0.2, -0.2 + line * 0.03, 0.14],
        0.016,
      );
    for (const y of [0.1, -0.06]) m.limb([0.66, y * 0.6, 0.06], [0.88, y * 3, 0.1], 0.014);
    m.part({ is: "cloth", colour: look.accent }, 0.002).plate(
      [0.02, 0.4, 0.02],
      [
        [-0.24, 0],
        [0.06, 0.34],
        [0.26, -0.06],
      ],
      { thick: 0.03, bevel: 0.02 },
    );
    // The second call of part stands in the middle of the chain, so the pin is steel and only its
    // head is a gem.
    m.part("steel", 0.002)
      .limb([0.1, 0.3, 0.1], [0.3, 0.78, 0.3], 0.018)
      .part({ is: "gem", colour: "#e0303a" }, 0.002)
      .ball([0.31, 0.8, 0.31], 0.08);
  });
}

/** Two sticks, some paper, and a tail that took all afternoon. */
export function kite(m: Model, look: Look) {
  m.place([0, 1.0, 0], [0, -0.62, 0.16], 1, () => {
    m.part({ is: "cloth", colour: look.accent }, 0.004).plate(
      [0, 0, 0],
      [
        [0, 0.72],
        [-0.58, 0.14],
        [0, -0.72],
        [0.58, 0.14],
      ],
      { thick: 0.03, bevel: 0.04 },
    );
    m.part(look.trim, 0.004);
    // Both sticks reach 0.04 past the corners of the paper, 0.76 against 0.72 and 0.62 against
    // 0.58, and lie slightly in front of it.
    m.limb([0, 0.76, 0.03], [0, -0.76, 0.03], 0.02).limb([-0.62, 0.14, 0.03], [0.62, 0.14, 0.03], 0.02);
    for (const side of BOTH)
      m.tube(
        [
          [side * 0.12, 0.6, 0.04],
          [side * 0.36, 0.82, 0.06],
          [side * 0.3, 1.06, 0.06],
        ],
        [0.05, 0.045, 0.006],
        7,
      );
    for (const side of BOTH) m.leaf([side * 0.58, 0.14, 0], [side * 0.86, -0.12, 0], 0.08, { thick: 0.02 });
  });
  // The tail is drawn outside place, so it does not turn with the kite. Its first point is worked
  // out to meet the lower corner: 0.72 below 1.0, tilted by 0.16, comes to about 0.1, 0.29. Move
  // or turn the kite and this point must follow.
  const tail: Vector[] = [
    [0.1, 0.3, 0],
    [0.44, 0.16, 0.1],
    [0.34, -0.16, 0.2],
    [0.74, -0.3, 0.3],
    [0.7, -0.6, 0.4],
  ];
  m.part("leather #e8e0d0", 0.002).tube(tail, 0.014, 18);
  // The slice leaves out the knot at the kite, so the four bows sit on the remaining points, and
  // the index for the colours starts at 0 again.
  for (const [index, [x, y, z]] of tail.slice(1).entries()) {
    m.part({ is: "cloth", colour: index % 2 ? "#3a7ad8" : "#f0b83a" }, 0.004);
    for (const side of BOTH)
      m.leaf([x, y, z], [x + 0.14 * side, y + 0.09, z + 0.05 * side], 0.06, { thick: 0.016 });
  }
}

/** Lit, which in a cradle is unusual. */
export function tobaccoPipe(m: Model, _look: Look) {
  // The origin is the mouthpiece, not the ground; the stem leads from there to the bowl at x -0.2.
  m.part("wood #6a3a24", 0.006)
    .tube(
      [
        [0, 0, 0],
        [-0.12, -0.03, 0],
        [-0.18, -0.03, 0],
      ],
      [0.014, 0.016, 0.02],
      6,
    )
    .cone([-0.2, 0.01, 0], 0.045, 0.03, 0.045);
  // The smoke starts at 0.07, a little above the bowl's rim at 0.04, and sways right and then left
  // as it rises.
  m.fire("smoke", { wild: 1.2, soft: 0.6, bright: 1.8, glow: 0 }).flame(
    [
      [-0.2, 0.07, 0],
      [-0.17, 0.2, 0],
      [-0.24, 0.32, 0],
    ],
    [0.03, 0.06, 0.01],
  );
}

/** Rats go where the tune goes. */
export function ratling(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    // The snout points to -x and ends at -0.2, where the pink nose is set. The tail drops to y
    // -0.14, below the origin, as if over an edge.
    m.part("fur #5a5264", 0.02)
      .blob([0.02, 0.07, 0], [0.13, 0.08, 0.08])
      .limb([-0.08, 0.1, 0], [-0.2, 0.07, 0], 0.055, 0.02);
    for (const side of BOTH) m.ball([-0.06, 0.17, side * 0.045], 0.036);
    m.part("skin #d89088", 0.004)
      .tube(
        [
          [0.12, 0.06, 0],
          [0.24, 0.02, 0.04],
          [0.26, -0.14, 0.06],
        ],
        [0.02, 0.016, 0.005],
        8,
      )
      .ball([-0.21, 0.07, 0], 0.018);
    m.part(look.eyes, 0.002);
    for (const side of BOTH) m.ball([-0.13, 0.12, side * 0.034], 0.016);
  });
}
