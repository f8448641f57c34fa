// Things of the night and of the sea: beds, bells, mirrors, oysters, and the moon itself. They stand on the origin, for a
// man of 1.55, and look to the left.

import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * Shared by the mattress, the pillow and the covering of the sleeper's head, so a change here
 * alters all of them.
 */
const LINEN = { is: "cloth", colour: "#f0ece4", soft: 0.2 };

/** Somebody sleeps in it, badly. */
export function bed(m: Model, look: Look) {
  m.part("wood #8a5a38", 0.008).box([0.1, 0.17, 0], [0.78, 0.06, 0.34], { round: 0.02 });
  for (const x of [-0.7, 0.88]) {
    for (const side of BOTH) {
      // The end at negative x is the head of the bed and gets the higher posts. The board below
      // repeats the same test, so change both together.
      const high = x < 0 ? 0.74 : 0.46;
      m.limb([x, 0, side * 0.34], [x, high, side * 0.34], 0.035).ball([x, high + 0.03, side * 0.34], 0.055);
    }
    m.box([x, x < 0 ? 0.48 : 0.32, 0], [0.03, x < 0 ? 0.2 : 0.12, 0.33], { round: 0.02 });
  }
  // The layers overlap in height on purpose: the frame ends at 0.23, the mattress runs from 0.21
  // to 0.33 and the blanket from 0.26 to 0.38. Raising one alone opens a gap.
  m.part(LINEN, 0.04).box([0.1, 0.27, 0], [0.76, 0.06, 0.32], { round: 0.05 });
  m.blob([-0.5, 0.37, 0], [0.17, 0.08, 0.27]);
  m.part({ is: "cloth", colour: look.accent }, 0.06)
    .box([0.3, 0.32, 0], [0.56, 0.06, 0.36], { round: 0.05 })
    .blob([0.14, 0.35, 0], [0.4, 0.11, 0.24])
    .limb([0.4, 0.36, 0.1], [0.8, 0.38, 0.1], 0.08);
  // The head is modelled at a radius of about 1 and shrunk to 0.13 here, which makes it about 0.11
  // deep. Sizes inside the callback are therefore not those of the bed.
  m.place([-0.46, 0.5, 0.02], [0, 0, -1.35], 0.13, () => {
    m.part("skin", 0.1).blob([0, 0, 0], [0.84, 0.95, 0.78]).limb([-0.8, 0.1, 0], [-1.05, -0.1, 0], 0.1, 0.14);
    m.part("void", 0.01);
    for (const side of BOTH) m.limb([-0.76, 0.16, side * 0.2], [-0.66, 0.16, side * 0.5], 0.05);
    m.blob([-0.72, -0.5, 0], [0.14, 0.14, 0.18]);
    m.part(LINEN, 0.1).blob([0.2, 0.5, 0], [0.86, 0.6, 0.86]).limb([0.3, 0.9, 0], [0.9, 1.5, 0.5], 0.5, 0.08);
  });
}

/** A bronze bell that has grown legs, claws and barnacles. */
export function seaBell(m: Model, look: Look) {
  const bronze = { is: "bronze", colour: "#5a9a84", dark: "#1c3a38" };
  for (const side of BOTH) {
    for (let leg = 0; leg < 3; leg++) {
      // Legs start at x -0.2, 0.06 and 0.32. The factor `leg - 1` sends the feet to -0.36, 0.06
      // and 0.48, so that they stand wider than the hips.
      const x = -0.2 + leg * 0.26;
      m.part({ is: "hide", colour: "#c8583a", shine: 0.8 }, 0.01);
      m.limb([x, 0.42, side * 0.3], [x + 0.06, 0.54, side * 0.72], 0.07, 0.055).limb(
        [x + 0.06, 0.54, side * 0.72],
        [x + (leg - 1) * 0.16, 0.02, side * 0.92],
        0.055,
        0.012,
      );
    }
    // One claw is held at 0.5 and the other at 0.74. No new part is opened, so arms and pincers
    // keep the hide of the last leg.
    const claw: Vector = [-0.72, side > 0 ? 0.5 : 0.74, side * 0.56];
    m.limb([-0.3, 0.42, side * 0.34], [-0.52, 0.36, side * 0.62], 0.08, 0.07).limb(
      [-0.52, 0.36, side * 0.62],
      claw,
      0.07,
      0.08,
    );
    m.blob(claw, [0.13, 0.16, 0.09]);
    // Both pincers are offsets from `claw` and follow it when it is moved.
    m.limb(plus(claw, [-0.04, 0.1, 0]), plus(claw, [-0.12, 0.36, 0]), 0.08, 0.012);
    m.limb(plus(claw, [0.08, 0.1, 0]), plus(claw, [0.06, 0.34, 0]), 0.06, 0.01);
  }
  // Only the bell itself is lifted and tilted. The legs were built outside this placement, so
  // their feet remain on the ground.
  m.place([0, 0.36, 0], [0, 0, 0.1], 1, () => {
    m.part(bronze, 0.05).cone([0, 0.1, 0], 0.1, 0.56, 0.44, { round: 0.03 });
    m.cone([0, 0.42, 0], 0.26, 0.43, 0.32, { round: 0.05 }).blob([0, 0.7, 0], [0.33, 0.2, 0.33]);
    m.part(bronze, 0.01).ring([0, 0.02, 0], 0.57, 0.045);
    // The upper band needs the smaller radius because the bell narrows: 0.425 at height 0.24, 0.35
    // at height 0.62.
    for (const y of [0.24, 0.62]) m.ring([0, y, 0], y > 0.5 ? 0.35 : 0.425, 0.022);
    m.ring([0, 0.94, 0], 0.1, 0.035, { turn: [Math.PI / 2, 0, 0] });
    m.part("void", 0.004);
    for (const side of BOTH) m.blob([-0.36, 0.44, side * 0.17], [0.07, 0.09, 0.08]);
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004);
    // The eyes reach x -0.46 and their dark sockets only -0.43, so the light stands a little proud
    // of the dark.
    for (const side of BOTH) m.ball([-0.41, 0.44, side * 0.17], 0.05);
    m.part("bone #e8dcc8", 0.004);
    for (let shell = 0; shell < 15; shell++) {
      // Fifteen steps of 0.62 go round more than once, by nearly 1.4 turns. Heights cycle through
      // 0.05, 0.1 and 0.15, and the tilt is taken from the same angle, so each shell leans
      // according to its place on the rim.
      const angle = shell * 0.62 + 1;
      m.cone(
        [Math.cos(angle) * 0.56, 0.05 + 0.05 * (shell % 3), Math.sin(angle) * 0.56],
        0.035,
        0.06,
        0.026,
        {
          turn: [Math.sin(angle) * 1.2, 0, -Math.cos(angle) * 1.2],
        },
      );
    }
    m.part("leaf #4a8a44", 0.008);
    for (let strand = 0; strand < 6; strand++)
      m.leaf(
        [0.1 - strand * 0.07, 0.86, 0.16],
        [-0.24 + strand * 0.13, 0.3 + 0.07 * (strand % 3), 0.46],
        0.04,
        { thick: 0.016, face: [0, 0.3, 1] },
      );
  });
}

/** The moon as children draw it, with both horns up; wide enough to lie in. */
export function crescentMoon(m: Model, look: Look, { wide = 0.7, thick = 0.2 } = {}) {
  m.part({ is: "skin", colour: look.glow, scale: 5, bump: 0.3, glow: 0.45, patchy: 0.7 }, 0.03);
  const path = Array.from({ length: 13 }, (_, step): Vector => {
    // The arc is 1.12 half turns long, and the 0.19 taken off is half of the surplus, which shares
    // it between the two horns. The angle runs from about 169 to 371 degrees with its middle at
    // 270, so the centre line is lowest at y 0, on the ground.
    const angle = Math.PI + (step / 12) * Math.PI * 1.12 - 0.19;
    return [Math.cos(angle) * wide, wide + Math.sin(angle) * wide, 0];
  });
  // The radii are smallest at both ends and full in the middle, which turns a plain arc into a
  // crescent.
  m.tube(path, [0.01, thick * 0.7, thick, thick * 0.7, 0.01], 26);
}

/** The full moon, or as much of it as fits. */
export function moonBall(m: Model, look: Look, { size = 0.2 } = {}) {
  m.part({ is: "skin", colour: look.accent, scale: 6, bump: 0.3, glow: 0.4, patchy: 0.6 }, 0.02).ball(
    [0, 0, 0],
    size,
  );
  // Spots are given as shares of the radius, so they grow with the moon. At size 0.2 the first
  // lands at [-0.06, 0.06, 0.17] with a radius of 0.068. All lie towards positive z, just under
  // the surface.
  for (const [x, y, r] of [
    [-0.3, 0.3, 0.34],
    [0.3, -0.2, 0.26],
    [-0.2, -0.4, 0.2],
  ])
    m.spray([x * size, y * size, size * 0.85], r * size, "#8a90b0", 0.6);
}

/** A mirror in which somebody still stands, or no longer. */
export function standingMirror(m: Model, look: Look) {
  m.place([0, 0.88, 0], [0, 0, -0.08], 1, () => {
    m.part({ is: "gem", colour: "#a8d0f0", glow: 0.25, patchy: 0.5 }, 0.01).blob(
      [0.02, 0, 0],
      [0.04, 0.82, 0.48],
    );
    m.part(look.trim, 0.01);
    // Twenty-five points for 24 steps: the last falls on the first, which closes the rim. Its half
    // axes of 0.85 and 0.5 are slightly larger than the glass, so the frame covers the edge.
    const rim = Array.from({ length: 25 }, (_, step): Vector => {
      const angle = (step / 24) * 2 * Math.PI;
      return [0, Math.cos(angle) * 0.85, Math.sin(angle) * 0.5];
    });
    m.tube(rim, 0.05, 44);
    for (const side of BOTH)
      m.leaf([0, 0.82, side * 0.05], [0, 1.1, side * 0.2], 0.08, { thick: 0.04, face: [-1, 0, 0] });
    m.ball([0, 0.95, 0], 0.08);
    // The feet end at -0.9, and the placement lifts everything by 0.88, which brings them to the
    // ground. Change the two together.
    for (const side of BOTH)
      m.tube(
        [
          [0, -0.7, side * 0.3],
          [0.02, -0.82, side * 0.46],
          [-0.1, -0.9, side * 0.62],
        ],
        [0.05, 0.05, 0.03],
        7,
      );
  });
}

/** What the village has washed, or thinks it has. */
export function washingLine(m: Model, look: Look) {
  for (const x of [-0.85, 0.95])
    m.part("wood", 0.006)
      .limb([x, 0, 0], [x, 1.5, 0], 0.034)
      .limb([x - 0.1, 1.36, 0], [x + 0.1, 1.36, 0], 0.024);
  // The ends are tied at 1.42 and the middle sags to 1.3, close to the 1.33 from which the washing
  // hangs.
  m.part("leather #c8b08a", 0.004).tube(
    [
      [-0.85, 1.42, 0],
      [0.05, 1.3, 0],
      [0.95, 1.42, 0],
    ],
    0.014,
    10,
  );
  // The cast keeps each row a tuple. Without it every entry would be typed as number or string,
  // and the arithmetic below would not compile.
  for (const [x, wide, long, colour] of [
    [-0.52, 0.22, 0.62, "#f4f0e8"],
    [0.02, 0.26, 0.42, look.accent],
    [0.52, 0.2, 0.7, "#e8eef4"],
  ] as [number, number, number, string][]) {
    // The outline is relative to the hanging point, and the differing shares of `long` make the
    // hem uneven. The longest piece, 0.7, reaches down 0.714, to a height of about 0.62.
    m.part({ is: "cloth", colour, soft: 0.25 }, 0.01).plate(
      [x, 1.33, 0],
      [
        [-wide, 0.03],
        [-wide * 0.92, -long],
        [-wide * 0.3, -long * 0.93],
        [wide * 0.3, -long * 1.02],
        [wide, -long * 0.95],
        [wide, 0.03],
      ],
      { thick: 0.026, bevel: 0.05 },
    );
  }
}

/** Gold, and somebody's thirst for it. */
export function goblet(m: Model, look: Look, { size = 1 } = {}) {
  // Scaling happens around the origin, so the foot stays on the ground at any size.
  m.place([0, 0, 0], [], size, () => {
    m.part("gold", 0.01).cone([0, 0.02, 0], 0.02, 0.1, 0.06).limb([0, 0.02, 0], [0, 0.16, 0], 0.024);
    m.blob([0, 0.13, 0], [0.045, 0.03, 0.045]).cone([0, 0.25, 0], 0.08, 0.07, 0.125, { round: 0.02 });
    m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.004);
    // 1.257 is a fifth of a full turn, so the step must change along with the number of stones.
    for (let stone = 0; stone < 5; stone++)
      m.ball([Math.cos(stone * 1.257) * 0.11, 0.26, Math.sin(stone * 1.257) * 0.11], 0.028);
  });
}

/** A mortar for the herb that lets nobody die. */
export function mortar(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#a8b0d0" }, 0.02)
    .cone([0, 0.05, 0], 0.05, 0.2, 0.14)
    .cone([0, 0.27, 0], 0.17, 0.15, 0.28, { round: 0.03 });
  // The bowl ends at 0.27 + 0.17 = 0.44 with a radius of 0.28; the ring has the same radius and
  // covers that edge.
  m.ring([0, 0.45, 0], 0.28, 0.035);
  m.part({ is: "leaf", colour: "#8ae06a", glow: 0.5 }, 0.02).blob([0, 0.44, 0], [0.25, 0.05, 0.25]);
  for (let leaf = 0; leaf < 7; leaf++)
    m.leaf([0, 0.44, 0], [Math.cos(leaf * 0.9) * 0.24, 0.62, Math.sin(leaf * 0.9) * 0.24], 0.04, {
      thick: 0.014,
    });
}

/** Sand that has covered more than one thing. */
export function dune(m: Model, _look: Look, { colour = "#e0bc80" } = {}) {
  m.part({ is: "cloth", colour, pattern: "skin", scale: 10, bump: 0.2 }, 0.12);
  for (const [x, y, z, wide, high] of [
    [0, 0, 0, 0.9, 0.26],
    [0.34, 0.06, -0.2, 0.5, 0.34],
    [-0.44, 0.02, 0.3, 0.4, 0.18],
    [0.5, 0.0, 0.4, 0.36, 0.22],
  ])
    m.blob([x, y, z], [wide, high, wide * 0.8]);
  // Cuts the undersides of the mounds flat. The box spans y from -1.04 to -0.04, while the mounds
  // reach down to -0.28, and at 1.8 to each side it is wider than the whole dune. A larger dune
  // needs a larger box.
  m.box([0, -0.54, 0], [1.8, 0.5, 1.8], { carve: true, melt: 0.01 });
  m.part("leaf #8aa04a", 0.004);
  // Each tuft fans five blades from one root: the middle one reaches 0.46 and the outer ones 0.36.
  for (const [x, z] of [
    [-0.62, 0.36],
    [0.62, 0.44],
  ])
    for (let blade = -2; blade <= 2; blade++)
      m.leaf([x, 0.14, z], [x + blade * 0.08, 0.46 - Math.abs(blade) * 0.05, z], 0.022, { thick: 0.01 });
}

/** A mast with its sail, on the way to the bottom. */
export function mast(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("wood #8a5c3a", 0.006)
      .limb([0, -0.1, 0], [0, 1.1, 0], 0.045, 0.03)
      .limb([-0.36, 0.86, 0], [0.36, 0.86, 0], 0.026);
    // The sail hangs from just under the yard, slightly in front of the mast, and its uneven lower
    // points make the torn edge.
    m.part(look.banner ?? "cloth #f0e8d8", 0.01).plate(
      [0, 0.84, 0.03],
      [
        [-0.33, 0],
        [-0.28, -0.34],
        [-0.1, -0.5],
        [0.08, -0.3],
        [0.3, -0.56],
        [0.33, 0],
      ],
      { thick: 0.03, bevel: 0.06 },
    );
    m.part({ is: "cloth", colour: look.accent }, 0.004).web(
      [0, 1.1, 0],
      [0, 0.98, 0],
      [0.26, 1.04, 0],
      0.012,
    );
  });
}

/** As large as a house, and as old as the bay. One pearl looks out. */
export function oyster(m: Model, look: Look) {
  const ribs = 11;
  // Builds either shell: `up` mirrors the heights and `lift` is the turn. The placement sits at
  // the back edge, so the shell swings around that point like a hinge.
  const half = (up: number, lift: number) => {
    m.place([0.62, 0.3, 0], [0, 0, lift], 1, () => {
      m.part(
        { is: "stone", colour: up > 0 ? "#8a8cb0" : "#6a6c94", scale: 7, top: up > 0 ? "#b0a8c0" : null },
        0.05,
      );
      m.blob([-0.62, up * 0.1, 0], [0.7, 0.2, 0.78]);
      for (let rib = 0; rib < ribs; rib++) {
        // Ribs fan out around the direction of negative x, 1.25 radians to either side: rib 0 at
        // one edge, rib 5 in the middle, rib 10 at the other edge. Dividing by `ribs - 1` reaches
        // both edges but needs at least two ribs.
        const angle = Math.PI + (rib / (ribs - 1) - 0.5) * 2.5;
        const at = (far: number, y: number): Vector => [
          Math.cos(angle) * far * 1.0,
          up * y,
          Math.sin(angle) * far * 0.92,
        ];
        m.tube([at(0.1, 0.12), at(0.6, 0.3), at(1.06, 0.19), at(1.42, -0.02)], [0.07, 0.17, 0.17, 0.05], 9);
      }
      m.part({ is: "marble", colour: "#f4e4f0", shine: 1.2, soft: 0.3 }, 0.03).blob(
        [-0.64, up * 0.03, 0],
        [0.68, 0.07, 0.72],
      );
    });
  };
  // The lower shell lies nearly flat and the upper one is turned by 0.62 the other way, which
  // opens the mouth at the front.
  half(-1, 0.06);
  half(1, -0.62);
  m.part({ is: "slime", colour: "#e8a8b8" }, 0.05);
  for (let fold = 0; fold < 9; fold++)
    m.blob([-0.2 + 0.07 * (fold % 3), 0.36, -0.56 + fold * 0.14], [0.34, 0.09, 0.11]);
  m.part({ is: "marble", colour: "#fff4f8", glow: 0.3, shine: 1.6, polish: 60 }, 0.01).ball(
    [-0.24, 0.62, 0.04],
    0.25,
  );
  // Glow and dark spot turn the pearl into an eye. Each smaller ball sits further forward and
  // breaks through the one before: the fronts are at x -0.49, -0.51 and -0.53.
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.004).ball([-0.4, 0.64, 0.12], 0.11);
  m.part("void", 0.004).ball([-0.48, 0.65, 0.16], 0.05);
  m.part("leaf #5a9a5a", 0.01);
  for (const [x, z] of [
    [0.5, 0.5],
    [0.2, 0.74],
    [0.7, -0.2],
  ])
    m.leaf([x, 0.5, z], [x + 0.12, 0.06, z + 0.1], 0.06, { thick: 0.02, face: [0, 0, 1] });
}

/** Red paper, and the noise that goes with it. */
export function crackers(m: Model, _look: Look, { count = 9, high = 1.4 } = {}) {
  m.part("wood #8a5a34", 0.004)
    .limb([0, 0, 0], [0.04, high, 0], 0.026)
    .limb([0.04, high, 0], [-0.3, high + 0.04, 0], 0.02);
  for (let cracker = 0; cracker < count; cracker++) {
    // Crackers hang 0.11 apart and alternate between the two sides of the string. With the
    // defaults the last one starts at 0.42.
    const y = high - 0.1 - cracker * 0.11;
    m.part({ is: "cloth", colour: "#e0202c", glow: 0.15 }, 0.004).limb(
      [-0.3, y, 0],
      [-0.3 + (cracker % 2 ? 0.13 : -0.13), y - 0.1, 0.03],
      0.042,
    );
    m.part("gold", 0.002).ball([-0.3 + (cracker % 2 ? 0.14 : -0.14), y - 0.11, 0.03], 0.034);
  }
  m.fire("gold", { wild: 1.6, glow: 0.6 });
  // Uses the same spacing as the loop, so the sparks start just below the last cracker: 1.4 - 0.12
  // - 0.99 = 0.29. At the default height a count of 12 would already put them under the ground.
  const end = high - 0.12 - count * 0.11;
  for (let spark = 0; spark < 7; spark++)
    m.flame(
      [
        [-0.3, end, 0],
        [-0.3 + Math.cos(spark * 0.9) * 0.2, end + Math.sin(spark * 0.9) * 0.2, 0.04],
      ],
      [0.05, 0.006],
    );
}

/** A door, a step, and light behind it. */
export function doorway(m: Model, look: Look) {
  m.part("stone #8a8494", 0.012);
  // Blocks are 0.26 high at a spacing of 0.28, which leaves narrow joints. The sixth ends at 1.67,
  // exactly where the lintel begins.
  for (const side of BOTH)
    for (let block = 0; block < 6; block++)
      m.box([0, 0.14 + block * 0.28, side * 0.56], [0.12, 0.13, 0.13], {
        round: 0.03,
        turn: [0, m.some(-0.1, 0.1), 0],
      });
  m.box([0, 1.8, 0], [0.15, 0.13, 0.74], { round: 0.04 }).box([-0.2, 0.03, 0], [0.34, 0.05, 0.66], {
    round: 0.02,
  });
  // The panel is 0.46 wide to each side and the posts begin at 0.43, so its edges disappear behind
  // the stone.
  m.part({ is: "glow", colour: look.glow, glow: 0.55 }, 0.01).box([0.08, 0.86, 0], [0.02, 0.82, 0.46]);
  m.part("wood #7a4a34", 0.006);
  // The origin is moved to the hinge at one post, and the planks run from there towards negative
  // z, so the turn of -1.15 swings the door open instead of spinning it around its middle.
  m.place([0.02, 0.86, 0.46], [0, -1.15, 0], 1, () => {
    for (let plank = 0; plank < 4; plank++)
      m.box([0, 0, -0.11 - plank * 0.21], [0.03, 0.8, 0.1], { round: 0.012 });
    m.part("iron", 0.004);
    // The bands are sunk slightly into the face of the planks, which lies at x -0.03, so no gap
    // shows behind them.
    for (const y of [-0.5, 0.5]) m.box([-0.035, y, -0.36], [0.01, 0.04, 0.36], { round: 0.006 });
    m.ring([-0.06, 0, -0.7], 0.07, 0.016, { turn: [0, 0, Math.PI / 2] });
  });
}
