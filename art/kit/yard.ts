// What stands about in a yard and by the road: walls, pots, kennels, buckets. Each stands on the origin, for a man of
// 1.55, and looks to the left.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { shaded } from "./colours";
import type { Look } from "./look";

/**
 * Builds props for a scene out of simple solids, adding them to the model it is given and
 * returning nothing. A function picks a paint with part, and the shapes that follow use it until
 * the next part or fire, so the order of these calls decides the colours. Round things such as
 * staves, legs, petals and grass take their places from the helper for points on a circle. Props
 * that scale as a whole are built inside m.place, in their own small coordinates. Left is negative
 * x, so fronts and openings are on that side, and positive z is the near side.
 */
const WOOD = { is: "wood", colour: "#9a6c42", dark: "#3a2018" };
const STONE = { is: "stone", colour: "#a49c9c", top: "#7a8a52" };
/**
 * The points stop one step short of a full turn, so the first is not doubled; a count of 0 gives
 * an empty list. `start` is an angle in radians. Callers whose radius changes with height ask for
 * a distance of 1 and scale x and z themselves.
 */
const around = (count: number, far: number, y = 0, start = 0): Vector[] =>
  Array.from({ length: count }, (_, index): Vector => {
    const angle = (index / count) * 2 * Math.PI + start;
    return [Math.cos(angle) * far, y, Math.sin(angle) * far];
  });

/** Field stones without mortar. */
export function dryWall(m: Model, _look: Look, { high = 0.5, long = 0.85 } = {}) {
  m.part(STONE, 0.01);
  // A height of 0.5 gives round(3.125) = 3 rows, and anything under 0.08 gives none. Rows are laid
  // downwards from the origin: the first is centred at -0.08, the third at -0.39, so the top of
  // the wall is at about y 0.
  const rows = Math.round(high / 0.16);
  // Blocks are as wide as their spacing, 0.42 of `long`, and so touch. Odd rows shift by a fifth
  // of a block to keep the joints from lining up.
  for (let row = 0; row < rows; row++)
    for (let block = 0; block < 5; block++)
      m.box(
        [-long + (block + (row % 2 ? 0.6 : 0.4)) * long * 0.42, -0.08 - row * 0.155, 0],
        [long * 0.21, 0.076, 0.24],
        {
          round: 0.045,
          turn: [m.some(-0.05, 0.05), m.some(-0.1, 0.1), 0],
        },
      );
}

/** A pot of clay, and some earth. */
export function flowerPot(m: Model, _look: Look, { high = 0.44, wide = 0.3 } = {}) {
  // The second argument of cone is half the height, so a centre at the same value puts the foot on
  // the ground.
  m.part({ is: "hide", colour: "#c8683a", bump: 0.1 }, 0.01).cone(
    [0, high * 0.42, 0],
    high * 0.42,
    wide * 0.72,
    wide,
  );
  // The rim runs from 0.8 to 1.04 of `high` and overlaps the pot, which ends at 0.84.
  m.cone([0, high * 0.92, 0], high * 0.12, wide * 1.14, wide * 1.18, { round: 0.02 });
  // The earth is a flat mound at y `high`. With the default sizes it tops out at 0.49, a little
  // over the rim at 0.458.
  m.part({ is: "stone", colour: "#4a3428" }, 0.02).blob([0, high, 0], [wide * 0.98, 0.05, wide * 0.98]);
}

/** Somebody was proud of it. */
export function cabbage(m: Model, _look: Look, { size = 1 } = {}) {
  // Placed at the origin without a turn, only so that `size` scales everything inside.
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "leaf", colour: "#a8d05a" }, 0.02).ball([0, 0.2, 0], 0.19);
    // The inner ring stands at 0.3 and the outer, wider one at 0.16, so the leaves open downwards.
    // The ring number also serves as the start angle.
    for (const [ring, far] of [0.24, 0.36].entries())
      for (const [leaf, at] of around(7, far, 0.3 - ring * 0.14, ring).entries()) {
        m.part({ is: "leaf", colour: leaf % 2 ? "#6aa83a" : "#8ac04a" }, 0.004);
        // A leaf grows from near the middle, and its face points outward and up, so the leaves cup
        // the heart.
        m.leaf([at[0] * 0.2, 0.02, at[2] * 0.2], at, 0.16, { thick: 0.03, face: [at[0], 0.6, at[2]] });
      }
  });
}

/** A board from the undertaker's, and nails. */
export function coffinBoard(m: Model, _look: Look) {
  // The outline is drawn in x and y, and the quarter turn about x lays it flat, so the second
  // number of a corner becomes z. The board is widest at x -0.5, where the shoulders were.
  m.part({ is: "wood", colour: "#6a4a3a" }, 0.004).plate(
    [0, -0.04, 0],
    [
      [-0.95, 0.2],
      [-0.5, 0.42],
      [0.95, 0.26],
      [0.95, -0.26],
      [-0.5, -0.42],
      [-0.95, -0.2],
    ],
    { thick: 0.05, bevel: 0.02, turn: [Math.PI / 2, 0, 0] },
  );
  m.part("iron", 0.002);
  // The board is about 0.27 wide to either side at the outer nails, so 0.2 keeps them inside its
  // edge.
  for (const x of [-0.8, 0.2, 0.85]) for (const side of BOTH) m.ball([x, 0.02, side * 0.2], 0.03);
}

/** A kennel with a chain, which came along. */
export function kennel(m: Model, _look: Look) {
  m.part(WOOD, 0.006);
  // Planks are 0.12 high and 0.13 apart, which leaves a thin gap between them. The walls end at
  // 0.53.
  for (let plank = 0; plank < 4; plank++)
    for (const side of BOTH) m.box([0, 0.08 + plank * 0.13, side * 0.3], [0.34, 0.06, 0.03], { round: 0.01 });
  m.box([0.34, 0.28, 0], [0.03, 0.28, 0.3], { round: 0.01 });
  // The front has no planks; this black slab passes for the dark inside, so it must face left,
  // opposite the back wall.
  m.part("void", 0.004).box([-0.3, 0.24, 0], [0.02, 0.22, 0.2], { round: 0.1 });
  m.part({ is: "wood", colour: "#b8442e" }, 0.006);
  // The two roof halves are tilted in mirrored directions and meet above z 0, at about 0.85. Their
  // lower edges come down to about 0.47 and cover the tops of the walls.
  for (const side of BOTH)
    m.box([0, 0.66, side * 0.19], [0.42, 0.03, 0.28], { round: 0.01, turn: [side * 0.75, 0, 0] });
  m.part("iron #8a90a0", 0.004);
  // Links are 0.09 apart but wider than that, so they hook into each other, and every second one
  // is turned a quarter. Height falls from 0.28 at the ends to 0.16 at link 4, which makes the
  // chain sag.
  for (let link = 0; link < 9; link++)
    m.ring([-0.4 - link * 0.09, 0.16 + Math.abs(link - 4) * 0.03, 0.1], 0.05, 0.017, {
      turn: [link % 2 ? 0 : Math.PI / 2, 0, 0.4],
    });
}

/** Pots and pans, and the noise of them. */
export function pansAndPots(m: Model, _look: Look) {
  for (const side of BOTH) {
    // The cast is needed because rows that mix numbers and a string would otherwise be typed as
    // arrays of either. The same four pans hang on both sides, down to -0.46, so this load sits
    // around y 0 and not on top of it.
    for (const [x, y, r, colour] of [
      [-0.2, 0, 0.17, "#c87a3a"],
      [0.14, -0.1, 0.2, "#7a8294"],
      [-0.06, -0.32, 0.14, "#d8a03a"],
      [0.36, 0.06, 0.12, "#c87a3a"],
    ] as [number, number, number, string][]) {
      // The quarter turn about x sets the pan on edge, with its flat side facing out along z.
      m.part({ is: "steel", colour }, 0.006).cone([x, y, side * 0.34], 0.05, r, r * 0.85, {
        turn: [Math.PI / 2, 0, 0],
      });
      m.limb([x, y + r, side * 0.34], [x + 0.03, y + r + 0.2, side * 0.3], 0.024);
    }
  }
  m.part({ is: "cloth", colour: "#a83a3a" }, 0.03).blob([0.06, 0.22, 0], [0.34, 0.1, 0.34]);
  // The pot ends at 0.5, exactly where its lid is centred.
  m.part({ is: "steel", colour: "#7a8294" }, 0.01)
    .blob([0.06, 0.36, 0], [0.17, 0.14, 0.17])
    .cone([0.06, 0.5, 0], 0.02, 0.13, 0.1);
}

/** A wooden bucket; `low` is where its bottom is. */
export function bucket(m: Model, look: Look, { size = 1, full = "" } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(WOOD, 0.004);
    // Thirteen staves lean outward, from 0.22 at the foot to 0.29 at the top. Their thickness
    // nearly equals their spacing at the top, so fewer staves would show gaps.
    for (const [x, , z] of around(13, 1))
      m.limb([x * 0.22, 0.03, z * 0.22], [x * 0.29, 0.48, z * 0.29], 0.064, 0.068);
    // Hoop radii follow the outer face of the staves at their height: at 0.4 the staves are
    // centred at about 0.278 and 0.067 thick, which gives 0.345. Change the lean and the hoops
    // must change too.
    m.part(look.metal, 0.004).ring([0, 0.12, 0], 0.295, 0.02).ring([0, 0.4, 0], 0.345, 0.02);
    // `full` is both the switch and the colour of what is inside; without it a black disc stands
    // in for depth.
    m.part(full ? { is: "slime", colour: full } : "void", 0.01).cone([0, 0.4, 0], 0.02, 0.27, 0.27);
  });
}

/** What is left of somebody's justice: iron bars in the shape of a man. */
export function gibbet(m: Model, _look: Look, { high = 1.62 } = {}) {
  // Only the top follows `high`. Bars and hoops keep their heights up to 1.3, so a smaller value
  // would bend the bars back down.
  m.part("iron #5a6074", 0.006);
  for (const [x, , z] of around(8, 1, 0, 0.2))
    m.tube(
      [
        [x * 0.26, 0.34, z * 0.26],
        [x * 0.42, 0.9, z * 0.42],
        [x * 0.36, 1.3, z * 0.36],
        [x * 0.04, high, z * 0.04],
      ],
      0.019,
      12,
    );
  for (const [y, r] of [
    [0.34, 0.27],
    [0.72, 0.39],
    [1.16, 0.4],
  ])
    m.ring([0, y, 0], r, 0.026);
  // The eye for hanging it up, turned upright, with its lower edge just above the point where the
  // bars meet.
  m.ring([0, high + 0.08, 0], 0.07, 0.022, { turn: [Math.PI / 2, 0, 0] });
}

/** A stone that knows how far it is, or says so. */
export function milestone(m: Model, look: Look) {
  m.part(STONE, 0.03)
    .box([0, 0.4, 0], [0.22, 0.4, 0.3], { round: 0.09 })
    .blob([0, 0.8, 0], [0.21, 0.24, 0.29]);
  m.part("void", 0.002);
  // Two slanting strokes that cross. They lie at x -0.235 because the face of the stone is at
  // -0.22: they are sunk in halfway and still show.
  m.limb([-0.235, 0.34, -0.16], [-0.235, 0.22, 0.1], 0.018).limb(
    [-0.235, 0.24, -0.16],
    [-0.235, 0.34, 0.12],
    0.018,
  );
  m.part({ is: "glow", colour: look.accent, glow: 0.2 }, 0.002);
  for (const z of [-0.1, 0, 0.1]) m.limb([-0.24, 0.16, z], [-0.24, 0.06, z], 0.016);
}

/** Somebody has just stepped out of them, or never in. */
export function oldBoots(m: Model, look: Look) {
  // The fourth number is the lean about z in radians. Its sign also decides which boot gets teeth,
  // so turning the first one the other way would take them off.
  for (const [x, y, z, lean] of [
    [-0.34, 0.14, -0.22, 0.28],
    [0.26, 0, 0.2, -0.12],
  ]) {
    // Everything inside is in the boot's own units and comes out 1.4 times larger.
    m.place([x, y, z], [0, 0, lean], 1.4, () => {
      m.part("leather #7a4a2e", 0.04)
        .limb([0.08, 0.1, 0], [0.1, 0.6, 0], 0.115, 0.14)
        .blob([-0.08, 0.07, 0], [0.24, 0.085, 0.11]);
      // The black disc lies at the very top of the shaft, a little narrower than it, and looks
      // like the opening.
      m.part("void", 0.004).cone([0.1, 0.72, 0], 0.02, 0.125, 0.13);
      m.part("leather #a86a3e", 0.01)
        .ring([0.1, 0.68, 0], 0.135, 0.036)
        .box([-0.03, -0.01, 0], [0.24, 0.024, 0.105], { round: 0.02 });
      m.part({ is: "cloth", colour: look.accent }, 0.004);
      for (let lace = 0; lace < 4; lace++)
        m.limb(
          [-0.06 + lace * 0.01, 0.2 + lace * 0.09, -0.08],
          [-0.06 + lace * 0.01, 0.26 + lace * 0.09, 0.08],
          0.014,
        );
      m.limb([-0.03, 0.52, 0.08], [-0.14, 0.34, 0.15], 0.013);
      m.part("tooth", 0.003);
      if (lean > 0)
        for (const tooth of [-1, 0, 1])
          m.limb([-0.32, 0.03, tooth * 0.05], [-0.33, -0.02, tooth * 0.05], 0.018, 0.003);
    });
  }
}

/** A plank door with a heart cut in it, a little open. */
export function privyDoor(m: Model, _look: Look, { heart = true } = {}) {
  m.part(WOOD, 0.004);
  // `plank & 1` is 1 for -1 as well, where `%` would give -1 and make that plank shorter than its
  // neighbours. Odd planks stand 0.02 higher than even ones.
  for (let plank = -2; plank <= 2; plank++)
    m.box([0, 0.74, plank * 0.19], [0.035, 0.74 + 0.02 * (plank & 1), 0.09], { round: 0.012 });
  for (const y of [0.3, 1.2]) m.box([-0.05, y, 0], [0.02, 0.06, 0.45], { round: 0.01 });
  // Without the heart the door gets a knob, and nothing more is drawn.
  if (!heart) {
    m.part("gold", 0.004).ball([-0.06, 0.74, 0.34], 0.045);
    return;
  }
  // The heart is drawn upright in x and y, then turned a quarter about y so that it faces left.
  // Its outline reaches from 0.86 to 1.13 and just clears the upper crossbar, which begins at
  // 1.14.
  m.place([-0.05, 1.0, 0], [0, -Math.PI / 2, 0], 1, () =>
    m.part("void", 0.002).plate(
      [0, 0, 0],
      [
        [0, -0.14],
        [-0.14, 0.03],
        [-0.12, 0.12],
        [-0.05, 0.13],
        [0, 0.07],
        [0.05, 0.13],
        [0.12, 0.12],
        [0.14, 0.03],
      ],
      { thick: 0.03, bevel: 0.01 },
    ),
  );
}

/** Black iron on three legs over a small fire. */
export function kettle(m: Model, _look: Look, { brew = "#8ae04a", size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("iron #4a4658", 0.02).blob([0, 0.34, 0], [0.32, 0.26, 0.32]).ring([0, 0.54, 0], 0.28, 0.045);
    // The legs start inside the belly, whose underside is at 0.08, and spread by a fifth on their
    // way to the ground.
    for (const [x, , z] of around(3, 0.24)) m.limb([x, 0.2, z], [x * 1.2, 0, z * 1.2], 0.04, 0.026);
    m.part({ is: "slime", colour: brew, glow: 0.6 }, 0.02).blob([0, 0.54, 0], [0.26, 0.05, 0.26]);
    // Bubbles break the surface of the brew and take its paint, so they must come before the fire
    // is chosen.
    for (const [x, , z] of around(5, 0.13, 0, 1)) m.ball([x, 0.59, z], m.some(0.03, 0.06));
    m.fire("ember", { wild: 1, glow: 0.3 });
    // The flames reach 0.22 and lick up around the belly.
    for (const [x, , z] of around(6, 0.2))
      m.flame(
        [
          [x, 0.02, z],
          [x, 0.12, z],
          [x * 1.1, 0.22, z * 1.1],
        ],
        [0.07, 0.05, 0.006],
      );
  });
}

/** A length of drain. */
export function pipe(m: Model, _look: Look, { long = 0.55, wide = 0.24 } = {}) {
  const clay = { is: "hide", colour: "#b8643e", bump: 0.15 };
  // `wide` is the radius. The axis is raised by the same amount, so the pipe rests on the ground
  // at any width.
  m.part(clay, 0.01).limb([-long, wide, 0], [long, wide, 0], wide);
  for (const x of [-long, 0, long])
    m.ring([x * 1.05, wide, 0], wide * 1.02, 0.045, { turn: [0, 0, Math.PI / 2] });
  m.part("void", 0.004);
  // The black mouths lie 0.98 of a radius beyond the end points of the limb, at 0.55 + 0.235 =
  // 0.785 by default, so they move with both length and width.
  for (const x of [-1, 1])
    m.cone([x * (long + wide * 0.98), wide, 0], 0.01, wide * 0.8, wide * 0.8, { turn: [0, 0, Math.PI / 2] });
}

/** Runners that arch and root, root and arch. */
export function brambleArch(m: Model, _look: Look, { flower = "#3a1a4a" } = {}) {
  for (const [from, top, to] of [
    [
      [-0.8, 0, 0.3],
      [-0.1, 1.3, 0.2],
      [0.6, 0, 0.5],
    ],
    [
      [-0.6, 0, -0.4],
      [0, 1.1, -0.2],
      [0.85, 0, -0.2],
    ],
    [
      [-0.7, 0, 0],
      [0.1, 1.5, 0.05],
      [0.8, 0, 0.2],
    ],
    [
      [-0.2, 0, 0.62],
      [0.05, 0.95, 0.1],
      [0.3, 0, -0.6],
    ],
  ] as [Vector, Vector, Vector][]) {
    // Three points become five. The added ones stand at 0.7 of the top height or a little more and
    // 0.08 further out, which rounds the arch: the first runner passes through x -0.53, y 0.936.
    // This counts on the start being left of the end, as it is in these four.
    const path: Vector[] = [
      from,
      [(from[0] + top[0]) / 2 - 0.08, top[1] * 0.72, (from[2] + top[2]) / 2],
      top,
      [(to[0] + top[0]) / 2 + 0.08, top[1] * 0.7, (to[2] + top[2]) / 2],
      to,
    ];
    m.part("bark #8a4a3a", 0.006).tube(path, [0.012, 0.06, 0.075, 0.06, 0.012], 18);
    for (let thorn = 0; thorn < 9; thorn++) {
      // Picks one of the three inner points in turn, so the rooted ends stay bare and an inner
      // point gets three thorns.
      const at = path[1 + (thorn % 3)];
      const [x, y, z] = [at[0] + m.some(-0.16, 0.16), at[1] + m.some(-0.12, 0.06), at[2]];
      m.limb([x, y, z], [x + m.some(-0.12, 0.12), y + 0.12, z + m.some(-0.08, 0.12)], 0.03, 0.002);
      m.part({ is: "leaf", colour: thorn % 2 ? "#5a9a3a" : "#3a7a34" }, 0.004).leaf(
        [x, y, z],
        [x + m.some(-0.2, 0.2), y + m.some(-0.05, 0.2), z + 0.12],
        0.07,
        {
          thick: 0.016,
          face: [-0.4, 0.5, 0.7],
        },
      );
      // The leaf has changed the paint, and without this the next thorn would be green.
      m.part("bark #8a4a3a", 0.006);
    }
  }
  m.part({ is: "gem", colour: flower, glow: 0.1 }, 0.01);
  // The circle of petals is level, so its z is used here as height. That stands the flower up to
  // face the near side.
  for (const [x, y, z] of [
    [-0.36, 1.0, 0.3],
    [0.42, 0.9, 0.34],
    [0.3, 1.3, 0.2],
  ])
    for (const [a, b, c] of around(6, 0.05)) m.ball([x + a, y + c + b, z + 0.04], 0.042);
}

/** Rows of stones or cloth that keep something in. */
export function fence(m: Model, _look: Look, { colour = "#e8e0d0" } = {}) {
  m.part({ is: "wood", colour }, 0.006);
  // Posts reach from just under the ground to 0.5. The rails lie on the near side of them and run
  // a little past the outer ones.
  for (const x of [-0.8, -0.4, 0, 0.4, 0.8]) m.box([x, 0.24, 0], [0.05, 0.26, 0.03], { round: 0.02 });
  for (const y of [0.16, 0.36]) m.box([0, y, 0.04], [0.92, 0.04, 0.02], { round: 0.01 });
}

/** A burnt ring in the grass. */
export function scorchedRing(m: Model, _look: Look, { wide = 0.8 } = {}) {
  m.part({ is: "stone", colour: "#3a3034", relief: 0.02 }, 0.03).cone([0, -0.03, 0], 0.02, wide, wide * 0.96);
  m.part("leaf #7aa83a", 0.004);
  // Blades start just outside the burnt disc, slightly below the ground, and lean outward from it.
  for (const [x, , z] of around(24, wide * 1.02))
    m.leaf([x, -0.04, z], [x * 1.1, m.some(0.1, 0.2), z * 1.1], 0.04, { thick: 0.014, face: [x, 0, z] });
}

/** A churn with its staff, and what it made. */
export function churn(m: Model, look: Look, { high = 0.62 } = {}) {
  // Spreading WOOD makes a new paint, so the other wooden props keep their colour.
  m.part({ ...WOOD, colour: shaded("#c89a5a", 0.05) }, 0.004);
  for (const [x, , z] of around(13, 1))
    m.limb([x * 0.3, 0.03, z * 0.3], [x * 0.2, high, z * 0.2], 0.08, 0.056);
  // The staves lean inward, so the lower hoop is the larger. Both radii match the outer face of
  // the staves at their height.
  m.part(look.metal, 0.004)
    .ring([0, high * 0.2, 0], 0.36, 0.022)
    .ring([0, high * 0.8, 0], 0.285, 0.02);
  m.part({ is: "slime", colour: "#fff6dc", soft: 0.3 }, 0.03).ring([0, high, 0], 0.19, 0.05);
  // Here `x` is an angle in radians and `fall` how far a drip runs down the outside. The falls do
  // not shrink with `high`, so below 0.34 the longest one would pass the ground.
  for (const [x, fall] of [
    [0.6, 0.24],
    [2.4, 0.34],
    [3.6, 0.2],
  ])
    m.limb(
      [Math.cos(x) * 0.26, high, Math.sin(x) * 0.26],
      [Math.cos(x) * 0.31, high - fall, Math.sin(x) * 0.31],
      0.045,
      0.03,
    );
}

/** A tall mushroom: a wet bell on it, or a striped cap with a tassel. */
export function tallMushroom(
  m: Model,
  look: Look,
  { cap = "bell" as "bell" | "nightcap", flesh = "#f0e4d0" } = {},
) {
  m.part({ is: "hide", colour: flesh, soft: 0.2 }, 0.05).tube(
    [
      [0, 0.04, 0],
      [0.02, 0.5, 0],
      [0, 0.95, 0],
    ],
    [0.25, 0.17, 0.15],
    9,
  );
  m.blob([0, 0.08, 0], [0.3, 0.12, 0.3]);
  if (cap === "bell") {
    m.part({ is: "slime", colour: "#5a6a34", scale: 9 }, 0.02).tube(
      [
        [0, 0.9, 0],
        [0, 1.08, 0],
        [0.03, 1.34, 0],
      ],
      [0.46, 0.36, 0.1],
      9,
    );
    // Drips hang from just inside the brim, whose radius is 0.46, to differing lengths.
    for (const [x, , z] of around(9, 0.44))
      m.limb([x, 0.8, z], [x * 1.05, m.some(0.5, 0.68), z * 1.1], 0.04, 0.024);
    return;
  }
  const road: Vector[] = [
    [0, 0.92, 0],
    [0, 1.24, 0],
    [0.2, 1.52, 0.06],
    [0.56, 1.46, 0.2],
    [0.72, 1.08, 0.3],
  ];
  // Four bands need five points on the road. A band ends at the width where the next begins, 0.38,
  // 0.30, 0.22, 0.14, 0.06, so a change to one step must be made in both numbers.
  for (let band = 0; band < 4; band++) {
    m.part({ is: "cloth", colour: band % 2 ? "#f4ecdc" : look.accent }, 0.02);
    m.tube([road[band], road[band + 1]], [0.38 - band * 0.08, 0.3 - band * 0.08], 4);
  }
  // The tassel hangs just below the last point of the road and has to move with it.
  m.part({ is: "fur", colour: "#ffe9a0" }, 0.02).ball([0.73, 0.98, 0.31], 0.1);
  m.part({ is: "cloth", colour: "#f4ecdc" }, 0.02).ring([0, 0.9, 0], 0.34, 0.07);
}

/** A weed with its leaves on its hips. */
export function nettleStalk(m: Model, _look: Look) {
  m.part({ is: "leaf", colour: "#5a8a3a" }, 0.02).tube(
    [
      [0.02, 0, 0],
      [0, 0.7, 0],
      [0, 1.4, 0],
    ],
    [0.07, 0.06, 0.04],
    9,
  );
  for (let pair = 0; pair < 5; pair++) {
    const y = 0.14 + pair * 0.27;
    // The second and third pairs are the longest, at 0.446 and 0.464, and the top pair the
    // shortest at 0.284.
    const long = 0.5 - Math.abs(pair - 1.6) * 0.09;
    for (const side of BOTH) {
      // Pairs alternate between two directions a radian apart, so they do not hide each other.
      const turn = pair % 2 ? 1.2 : 0.2;
      const way: Vector = [Math.sin(turn) * side, 0, Math.cos(turn) * side];
      // The middle pair drops by 0.2 where the others rise by 0.1: these are the hands on the
      // hips.
      const tip: Vector = [way[0] * long, y + (pair === 2 ? -0.2 : 0.1), way[2] * long];
      m.part({ is: "leaf", colour: pair % 2 ? "#6aa840" : "#4a8a38", under: "#2a5a30" }, 0.004).leaf(
        [0, y, 0],
        tip,
        0.13,
        { thick: 0.02, face: [-0.3, 1, 0.4] },
      );
      // Teeth stand at a quarter, half and three quarters of the leaf. Swapping the two parts of
      // `way` and negating one gives the direction square to it, and `out` picks the edge.
      for (let tooth = 1; tooth < 4; tooth++) {
        const [x, z] = [way[0] * long * tooth * 0.25, way[2] * long * tooth * 0.25];
        for (const out of BOTH)
          m.limb([x, y + 0.02, z], [x + way[2] * out * 0.16, y + 0.03, z - way[0] * out * 0.16], 0.03, 0.003);
      }
    }
  }
  m.part({ is: "leaf", colour: "#b8d86a" }, 0.004);
  for (const [x, , z] of around(7, 0.09)) m.limb([0, 1.36, 0], [x, 1.6, z], 0.03, 0.01);
}

/** The rope of a well, still round whoever came up on it. */
export function ropeCoil(m: Model, _look: Look, { wide = 0.62 } = {}) {
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004);
  // The rings are 0.07 apart and 0.08 thick, so they lie on each other, and their differing leans
  // keep the coil untidy.
  for (const [y, lean] of [
    [0, 0.06],
    [0.07, -0.04],
    [0.14, 0.05],
  ])
    m.ring([0, y, 0], wide, 0.04, { turn: [lean, 0, 0.25] });
  // The loose end starts exactly on the ring, since 0.8 and 0.6 give a distance of 1 * wide, and
  // hangs below y 0.
  m.limb([-wide * 0.8, 0.1, wide * 0.6], [-wide, -0.3, wide * 0.72], 0.04);
}

/** A post, a beam, and a rope that is too short by now. */
export function gallows(m: Model, _look: Look) {
  m.part(WOOD, 0.006)
    .limb([0.6, -0.05, -0.1], [0.6, 1.95, -0.1], 0.05)
    .limb([0.6, 1.88, -0.1], [-0.1, 1.88, 0], 0.045);
  m.limb([0.6, 1.5, -0.1], [0.3, 1.88, -0.06], 0.03);
  // The rope ends at 1.2 and the loop, centred at 1.06 with radius 0.13, begins at 1.19, so moving
  // one means moving the other. It hangs over the origin, with the post off to the right.
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004)
    .limb([0, 1.88, 0], [0, 1.2, 0], 0.026)
    .ring([0, 1.06, 0], 0.13, 0.028, { turn: [Math.PI / 2, 0, 0] });
}

/** A besom that stands on its own twigs, and runs. */
export function broomstick(m: Model, look: Look) {
  m.part("wood #b8804a", 0.01).tube(
    [
      [0.12, 0.5, 0],
      [0, 1.0, 0],
      [-0.16, 1.7, 0],
    ],
    [0.045, 0.045, 0.036],
    9,
  );
  m.part({ is: "bark", colour: "#d0a04a", scale: 20 }, 0.006);
  // `side` shifts both x and z, so the twigs part into two bundles set diagonally, like legs in
  // mid-stride.
  for (const side of BOTH)
    for (let twig = 0; twig < 16; twig++) {
      const out: Vector = [
        side * 0.3 + Math.cos(twig * 2.4) * 0.13,
        m.some(0, 0.05),
        side * 0.17 + Math.sin(twig * 2.4) * 0.12,
      ];
      m.limb([0.1, 0.62, side * 0.03], out, 0.032, 0.012);
    }
  // The bindings come last and cover the place where the twigs spring from the handle.
  m.part({ is: "cloth", colour: look.accent }, 0.01)
    .ring([0.1, 0.62, 0], 0.075, 0.036)
    .ring([0.1, 0.54, 0], 0.095, 0.03);
}

/** One of those that fall. */
export function star(m: Model, look: Look, { size = 1 } = {}) {
  // Even points are the five tips at 0.22, odd ones the notches at 0.09. Angle 0 points straight
  // up because sine gives x and cosine y. The star is centred on the origin, so half of it lies
  // below y 0.
  const points = Array.from({ length: 10 }, (_, point): [number, number] => {
    const far = (point % 2 ? 0.09 : 0.22) * size;
    const angle = (point / 10) * 2 * Math.PI;
    return [Math.sin(angle) * far, Math.cos(angle) * far];
  });
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.004).plate([0, 0, 0], points, {
    thick: 0.06 * size,
    bevel: 0.1 * size,
    turn: [0, -0.7, 0],
  });
}

/** Something clear that fell from the sky. */
export function lump(m: Model, look: Look) {
  // A tall mass over a flatter, wider one, which makes the lump sag at its foot.
  m.part({ is: "slime", colour: "#a8c0f0", soft: 0.5, glow: 0.15 }, 0.06)
    .blob([0, 0.44, 0], [0.56, 0.46, 0.52])
    .blob([0, 0.1, 0], [0.66, 0.13, 0.62]);
  m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.004);
  // The sparks have positive z and sit close to the surface, so they show on the near side.
  for (const [x, y, z] of [
    [-0.36, 0.2, 0.4],
    [0.1, 0.74, 0.36],
    [-0.1, 0.3, 0.52],
  ])
    m.ball([x, y, z], 0.024);
}
