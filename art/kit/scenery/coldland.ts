// Ice, basalt and ash, and who has been waiting in them. Each stands on the origin, for a man of 1.55, and looks to the
// left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { rooftops } from "./giants";
import { around } from "./stuff";

/**
 * One set of ice settings shared by iceCase, floe and iceWall, so a change of colour or glow here
 * shows in the three of them.
 */
const ICE = { is: "gem", colour: "#9fd8f4", glow: 0.15, soft: 0.5 };

/** One can see that he was right about the map. */
export function iceCase(m: Model, _look: Look) {
  // The first two are heights above the ground, the last two half-widths from the middle, so the
  // case is 0.84 long, 0.72 deep and 1.22 tall.
  const [low, high, wide, deep] = [0.5, 1.72, 0.42, 0.36];
  m.part(ICE, 0.02);
  // Four uprights, drawn in by a twenty-fifth at the top: they start at 0.42 from the middle and
  // end at 0.403.
  for (const x of BOTH)
    for (const z of BOTH) m.limb([x * wide, low, z * deep], [x * wide * 0.96, high, z * deep], 0.055);
  // Eight bars, four at the bottom and four at the top, which close the uprights into a box frame.
  for (const y of [low, high])
    for (const side of BOTH)
      m.limb([-wide, y, side * deep], [wide, y, side * deep], 0.055).limb(
        [side * wide, y, -deep],
        [side * wide, y, deep],
        0.055,
      );
  // Snow on the lid. It reaches a little past the frame both ways, which hides the upper bars from
  // above.
  m.part({ is: "skin", colour: "#f8fcff", soft: 0.4 }, 0.04).blob(
    [0, high + 0.04, 0],
    [wide * 1.02, 0.07, deep * 1.05],
  );
  // Icicles under the lower bars. The points come for a radius of 1 and are stretched by wide and
  // deep to fit the case. The length grows towards the two ends: at x = 0 one hangs from 0.5 to
  // 0.38, at x = 1 down to 0.30.
  for (const [x, , z] of around(9, 1, 0, 0.2))
    m.limb([x * wide, low, z * deep], [x * wide, low - 0.12 - 0.08 * Math.abs(x), z * deep], 0.045, 0.006);
  m.fire(["#f0fbff", "#9ad4f4", "#4a90c8"], { wild: 0.1, soft: 0.3, thick: 0.42, bright: 0.9, glow: 0.05 });
  // Inside place the numbers are local. The flames run from 0.64 to 1.58 and so keep clear of both
  // the bottom and the top bars; the offset of 0.48 puts them in front of the frame, whose
  // half-depth is 0.36.
  m.place([-0.32, 0, 0.48], [0, -0.6, 0], 1, () => {
    for (const x of [-0.3, -0.1, 0.1, 0.3])
      m.flame(
        [
          [x, low + 0.14, 0],
          [x, 1.1, 0],
          [x, high - 0.14, 0],
        ],
        0.2,
      );
  });
}

/** It used to be larger. */
export function floe(m: Model, _look: Look, { wide = 0.5 } = {}) {
  // The upper face lies at y = 0, which is where feet stand, and the ice goes down from there to
  // -0.2. The wider radius is on top: with wide = 0.5 it narrows from 0.5 to 0.3 underneath.
  m.part(ICE, 0.03).cone([0, -0.1, 0], 0.1, wide * 0.6, wide, { round: 0.03 });
  m.part({ is: "skin", colour: "#f8fcff", soft: 0.4 }, 0.03).cone([0, 0.0, 0], 0.02, wide, wide * 0.96, {
    round: 0.02,
  });
  // The water reaches up to -0.17, above the foot of the floe at -0.2, so the ice sits in it and
  // not over it. It grows with wide, as do the distances of the small pieces.
  m.part({ is: "slime", colour: "#2a6a9a", patchy: 0.4 }, 0.02).blob(
    [0, -0.22, 0],
    [wide * 1.9, 0.05, wide * 1.7],
  );
  // Small pieces with their tops at -0.12, which leaves 0.05 of them showing above the water.
  for (const [x, , z] of around(3, wide * 1.35, 0, 0.9))
    m.part(ICE, 0.02).cone([x, -0.16, z], 0.04, 0.08, 0.12);
}

/** Six sides, one note. */
export function basaltPipe(m: Model, _look: Look, { high = 1 } = {}) {
  // The boxes take half of high as centre and as half-height, so the pipe stands on y = 0 whatever
  // its height. Their two other half-sizes belong together: in a regular hexagon 0.19 from middle
  // to side, half a side is 0.19 × tan 30°, or about 0.11. Change one without the other and the
  // corners no longer meet.
  m.part({ is: "stone", colour: "#5a5a70", relief: 0.01, scale: 5 }, 0.006);
  // Three boxes make six sides.
  for (const side of [0, 1, 2])
    m.box([0, high / 2, 0], [0.19, high / 2, 0.11], { round: 0.008, turn: [0, (side * Math.PI) / 3, 0] });
  // The dark mouth straddles the top, 0.03 above and 0.03 below. Wholly inside the stone it would
  // not be seen. Its radius of 0.14 leaves a rim.
  m.part("void", 0.004).cone([0, high, 0], 0.03, 0.13, 0.14);
}

/** Turf, smoke, and a red line that has been there since before you were born. */
export function peatMound(m: Model, look: Look) {
  m.part({ is: "stone", colour: "#4a3830", top: "#5a6a34", relief: 0.05, scale: 5 }, 0.08)
    .blob([0, 0.22, 0], [0.84, 0.36, 0.7])
    .blob([0.2, 0.46, -0.1], [0.46, 0.26, 0.4]);
  // Glowing veins that climb from the left foot of the mound. The second number in a row bends the
  // vein sideways: with z = -0.1 and turn = 0.1 it goes through 0, -0.14 and -0.07. The four
  // thicknesses go with the four points.
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.01);
  for (const [z, turn] of [
    [-0.1, 0.1],
    [-0.4, 0.1],
    [0.9, -0.3],
  ])
    m.tube(
      [
        [-0.84, 0.16, z],
        [-0.66, 0.36 + turn * 0.2, z + 0.1],
        [-0.42, 0.48, z - turn * 0.4],
        [-0.1, 0.58, z + turn * 0.3],
      ],
      [0.03, 0.05, 0.035, 0.01],
      10,
    );
  m.fire("smoke", { wild: 1.5, soft: 0.6, bright: 2.6, glow: 0 });
  // Three plumes, given by where they stand and how high they end. The middle point is halfway up,
  // at 1.05 for the one that ends at 1.5, and is pushed 0.12 to the right before the tip comes
  // back, which gives the smoke its bend.
  for (const [x, high] of [
    [0.1, 1.5],
    [-0.24, 1.1],
    [0.42, 1.2],
  ])
    m.flame(
      [
        [x, 0.6, 0],
        [x + 0.12, (high + 0.6) / 2, 0],
        [x - 0.06, high, 0],
      ],
      [0.1, 0.16, 0.05],
    );
}

/** It hangs from nothing, and has time. */
export function stalactite(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#b8a890", relief: 0.012, scale: 4, shine: 0.7, polish: 30 }, 0.04);
  // Nine flat rings stacked from 0.34 up to 1.74. They are 0.175 apart and 0.3 thick, so they
  // overlap and leave ripples rather than gaps. Dividing by 8 lets the last ring reach a share of
  // exactly 1. The power of 1.3 keeps the lower part slim: halfway up the radius is about 0.22,
  // where a straight taper would give 0.26.
  for (let ring = 0; ring < 9; ring++) {
    const share = ring / 8;
    m.blob([0, 0.34 + share * 1.4, 0], [0.05 + share ** 1.3 * 0.42, 0.15, 0.05 + share ** 1.3 * 0.4]);
  }
  // A tapering core through the lower rings, which carries the point down to 0.24, just above the
  // drop.
  m.limb([0, 1.0, 0], [0, 0.24, 0], 0.2, 0.02);
  // Lesser icicles of stone around the root. The third number is the length, measured from 1.7, so
  // the longest ends at 1.2.
  for (const [x, z, long] of [
    [0.32, 0.1, 0.5],
    [-0.26, -0.2, 0.36],
    [0.02, 0.34, 0.32],
  ])
    m.limb([x, 1.74, z], [x * 1.04, 1.7 - long, z * 1.04], 0.11, 0.01);
  // The drop reaches from 0.03 to 0.21 and so hangs free, touching neither the tip nor the floor.
  m.part({ is: "gem", colour: "#8ad8ff", glow: 0.4 }, 0.01).blob([0, 0.12, 0], [0.06, 0.09, 0.06]);
}

/** Ribs over ribs, half out of the stone. */
export function trilobite(m: Model, look: Look) {
  // The stone lies to the right, under the tail. The head on the left stays clear of it.
  m.part({ is: "stone", colour: "#b0a08a", relief: 0.03, scale: 4 }, 0.04).blob(
    [0.46, 0.08, 0],
    [0.62, 0.2, 0.6],
  );
  // Kept in a variable because the eyes at the end go back to the same shell after other materials
  // have been used.
  const shell = { is: "hide", colour: "#7a84a0", dark: "#24263c", shine: 0.8, polish: 26, bump: 0.2 };
  m.part(shell, 0.02).blob([-0.5, 0.2, 0], [0.34, 0.2, 0.5]);
  // Ten hoops from neck to tail, 0.115 apart and up to 0.17 thick, so they overlap like plates.
  // They get narrower and lower as they go: the half-width falls from 0.5 to 0.194 and the ridge
  // from 0.36 to 0.234. That last figure is under the stone's peak of 0.28, which is how the tail
  // comes to sink in.
  for (let ring = 0; ring < 10; ring++) {
    const [x, wide] = [-0.28 + ring * 0.115, 0.5 - ring * 0.034];
    m.tube(
      [
        [x + 0.07, 0.06, -wide],
        [x, 0.3 - ring * 0.012, -wide * 0.4],
        [x - 0.02, 0.36 - ring * 0.014, 0],
        [x, 0.3 - ring * 0.012, wide * 0.4],
        [x + 0.07, 0.06, wide],
      ],
      [0.04, 0.075, 0.085, 0.075, 0.04],
      12,
    );
  }
  // Cheek spines that sweep back, then feelers that reach forward. Both are still drawn in the
  // shell set before the hoops.
  for (const side of BOTH) {
    m.tube(
      [
        [-0.5, 0.12, side * 0.46],
        [-0.1, 0.08, side * 0.62],
        [0.2, 0.06, side * 0.6],
      ],
      [0.06, 0.05, 0.008],
      8,
    );
    m.tube(
      [
        [-0.78, 0.2, side * 0.14],
        [-1.06, 0.3, side * 0.3],
        [-1.24, 0.2, side * 0.36],
      ],
      [0.026, 0.02, 0.006],
      9,
    );
  }
  // The eyes need a loop of their own because it changes the material. Joined to the loop above,
  // the second side's spines and feelers would be drawn in the void left by the first eye.
  for (const side of BOTH) {
    m.part(shell, 0.01).ball([-0.58, 0.36, side * 0.24], 0.1);
    // Eye and pupil each move further left than what they sit in, to -0.70 and -0.722 against the
    // lid's -0.68. Without that they would be buried.
    m.part(look.eyes, 0.004).ball([-0.63, 0.4, side * 0.25], 0.07);
    m.part("void", 0.002).ball([-0.69, 0.41, side * 0.27], 0.032);
  }
}

/** Somebody chipped her free on one side only. The slab has learned to use that. */
export function fossilSlab(m: Model, look: Look) {
  m.part({ is: "stone", colour: "#f0ece4", relief: 0.02, scale: 3 }, 0.02);
  // The slab is turned and tilted as one with the bones on it. Its face is at a local z of 0.1,
  // and the bones are centred from 0.13 on, so they stand out as a relief.
  m.place([0, 0.94, 0], [0, -0.5, 0.05], 1, () => {
    m.box([0, 0, 0], [0.92, 0.66, 0.1], { round: 0.05 });
    const bone = { is: "bone", colour: "#a8825a", dark: "#4a2c1c" };
    m.part(bone, 0.01);
    // From the tip of the tail, over the back, to the neck. The six thicknesses below match these
    // six points one for one.
    const spine: Vector[] = [
      [0.74, -0.34, 0.13],
      [0.78, 0.08, 0.13],
      [0.4, 0.3, 0.13],
      [0, 0.12, 0.13],
      [-0.3, 0.24, 0.13],
      [-0.46, 0.44, 0.13],
    ];
    m.tube(spine, [0.02, 0.04, 0.055, 0.06, 0.05, 0.045], 26);
    for (let rib = 0; rib < 6; rib++)
      m.tube(
        [
          [0.42 - rib * 0.1, 0.26 - rib * 0.02, 0.14],
          [0.4 - rib * 0.1, 0.02, 0.17],
          [0.32 - rib * 0.1, -0.16, 0.13],
        ],
        [0.03, 0.026, 0.012],
        8,
      );
    // Two legs, given flat as hip, knee and foot; the depth of 0.13 is added when they are drawn.
    // The shin is thinner than the thigh and tapers to the foot.
    for (const [a, b, c] of [
      [
        [0.36, 0.28],
        [0.66, 0.6],
        [0.1, 0.56],
      ],
      [
        [0.3, 0.28],
        [0.3, 0.62],
        [-0.1, 0.5],
      ],
    ])
      m.limb([a[0], a[1], 0.13], [b[0], b[1], 0.13], 0.034).limb(
        [b[0], b[1], 0.13],
        [c[0], c[1], 0.13],
        0.026,
        0.008,
      );
    // The skull with two jaws. They start close together and end 0.12 apart at the snout, which
    // leaves the mouth open.
    m.blob([-0.56, 0.42, 0.14], [0.15, 0.11, 0.07])
      .limb([-0.62, 0.4, 0.14], [-0.86, 0.26, 0.14], 0.07, 0.04)
      .limb([-0.56, 0.3, 0.14], [-0.78, 0.14, 0.14], 0.045, 0.02);
    for (const up of [0, 0.06]) m.limb([-0.46, 0.48 + up, 0.14], [-0.22, 0.6 + up, 0.13], 0.034, 0.005);
    // The teeth lie at 0.17, in front of the jaws at 0.14, and step down to the left along the
    // slant of the upper jaw.
    m.part("tooth", 0.003);
    for (let tooth = 0; tooth < 4; tooth++)
      m.limb(
        [-0.66 - tooth * 0.055, 0.32 - tooth * 0.03, 0.17],
        [-0.66 - tooth * 0.05, 0.23 - tooth * 0.03, 0.17],
        0.018,
        0.003,
      );
    m.part(look.eyes, 0.004).ball([-0.58, 0.45, 0.21], 0.045);
  });
  m.part({ is: "bone", colour: "#c8a87a" }, 0.02);
  // Four legs, outside the place above, so they do not tilt with the slab and the feet stay flat
  // on the ground. They start at 0.34, a little above the slab's lower edge at about 0.28, and are
  // joined to it that way.
  for (const [x, z] of [
    [-0.56, 0.34],
    [0.4, 0.6],
    [-0.5, -0.3],
    [0.46, -0.1],
  ]) {
    m.limb([x, 0.34, z], [x - 0.06, 0.08, z], 0.08, 0.06);
    for (const toe of [-1, 0, 1]) m.limb([x - 0.06, 0.06, z], [x - 0.26, 0.01, z + toe * 0.1], 0.045, 0.006);
  }
}

/** A wall that got here. There is a village in its lap. */
export function iceWall(m: Model, look: Look, { village = true, high = 1.9 } = {}) {
  // The spread makes a copy, so the darker tone stays with this wall and does not get into the
  // shared ice.
  m.part({ ...ICE, dark: "#2a6aa8" }, 0.01);
  // Two rows from one count: blocks 0 to 6 form the front row, 7 to 12 a row of six set 0.3
  // further back. The cosine makes the wall highest near the middle, and odd blocks are 0.16 lower
  // for a broken edge. With high = 1.9, block 0 comes to about 1.61 and block 3, at z = 0, to 1.9
  // - 0.16 = 1.74.
  for (let block = 0; block < 13; block++) {
    const z = -0.84 + (block % 7) * 0.28;
    const back = block > 6 ? 0.3 : 0;
    const tall = high * (0.78 + 0.22 * Math.cos(z * 1.5 + back)) - (block % 2) * 0.16;
    m.box([0.3 + back + (block % 3) * 0.05, tall / 2, z], [0.24, tall / 2, 0.17], {
      round: 0.03,
      turn: [m.some(-0.05, 0.05), m.some(-0.25, 0.25), m.some(-0.06, 0.06)],
    });
  }
  m.part({ is: "skin", colour: "#f8fcff", soft: 0.4 }, 0.05);
  // Snow along the front row. It repeats the height curve of the blocks without their odd-even
  // step, so a change to the one curve has to be made in the other as well.
  for (let cap = 0; cap < 7; cap++) {
    const z = -0.84 + cap * 0.28;
    m.blob([0.4, high * (0.78 + 0.22 * Math.cos(z * 1.5)) + 0.0, z], [0.4, 0.09, 0.18]);
  }
  // The village is drawn by rooftops at four fifths of its size, in front of the wall. With
  // village off, the wall stands alone.
  if (village) m.place([-0.3, 0, 0.1], [], 0.8, () => rooftops(m, look));
}

/** Warm, round, and just his size. */
export function crater(m: Model, look: Look) {
  m.part({ is: "stone", colour: "#4a4048", relief: 0.05, scale: 5 }, 0.08);
  // Two balls at a time: a big one for the rim and a lower one, a fifth further out, for the outer
  // slope.
  for (const [x, , z] of around(15, 0.72)) m.ball([x, 0.14, z], 0.24).ball([x * 1.2, 0.0, z * 1.2], 0.2);
  // The pool's radius of 0.62 goes in under the rim, whose balls reach inwards to about 0.48, so
  // no gap shows at the edge.
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.03).cone([0, 0.22, 0], 0.03, 0.62, 0.62);
  m.part({ is: "stone", colour: "#3a3038" }, 0.03);
  // Crusts float on the pool: they are centred on its surface at 0.25 and rise 0.03 above it.
  for (const [x, , z] of around(5, 0.46, 0, 0.4)) m.blob([x, 0.25, z], [0.1, 0.03, 0.08]);
  // Three overflows. Each starts at the edge of the pool, crosses the rim and drops to 0.1 on the
  // outside.
  for (const angle of [2.4, 1.2, 4.4]) {
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.02).tube(
      [
        [x * 0.62, 0.3, z * 0.62],
        [x * 0.86, 0.3, z * 0.86],
        [x * 1.06, 0.1, z * 1.02],
      ],
      [0.07, 0.06, 0.05],
      8,
    );
  }
}

/** Steep; he knows every stone of it, and one of them best. */
export function slope(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#9a8a74", relief: 0.008, scale: 5, top: "#8a9a5a" }, 0.01);
  // Before the tilt, the blocks share one underside at -0.15, since centre and half-height grow by
  // the same 0.05. The tops therefore climb by 0.1 a step, from 0.03 to 0.73. They are 0.28 long
  // but only 0.23 apart, so there are no holes between them.
  for (let step = 0; step < 8; step++)
    m.box(
      [-0.76 + step * 0.23, step * 0.05 - 0.06, 0],
      [0.14, 0.09 + step * 0.05, 0.56 - (step % 2) * 0.04],
      { round: 0.03, turn: [0, 0, 0.35] },
    );
}

/** Worn smooth where two hands have been. */
export function wornBoulder(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#a89c90", relief: 0.02, scale: 3 }, 0.03).ball([0, 0.62, 0], 0.62);
  // The origin moves to the middle of the boulder, so the hands can be measured against its radius
  // of 0.62. A palm's centre is about 0.60 out, just under the surface, and its thickness brings
  // it through.
  m.place([0, 0.62, 0], [0, -0.6, 0], 1, () => {
    for (const side of BOTH) {
      m.part({ is: "skin", colour: "#e8c8a0", patchy: 0.2, shine: 0.9 }, 0.02).blob(
        [side * 0.27, -0.22, 0.49],
        [0.09, 0.1, 0.05],
      );
      // The distance from 1.5 makes the two middle fingers longest: their tips are at -0.03, the
      // outer two at -0.05. The last term lets the outer fingers follow the curve of the stone.
      for (let finger = 0; finger < 4; finger++)
        m.limb(
          [side * 0.27, -0.18, 0.52],
          [side * (0.2 + finger * 0.055), -0.02 - Math.abs(finger - 1.5) * 0.02, 0.56 - finger * 0.015],
          0.024,
          0.02,
        );
      // The thumbs point inwards, towards each other.
      m.limb([side * 0.24, -0.24, 0.53], [side * 0.14, -0.16, 0.57], 0.026, 0.02);
    }
  });
}

/** It has lain there since October. */
export function snowCap(m: Model, _look: Look) {
  m.part({ is: "skin", colour: "#f8fcff", soft: 0.4 }, 0.06);
  // Flat cushions of different size, centred on y = 0. The lower half sinks into whatever they are
  // laid on, and 0.09 shows.
  for (const [x, z, r] of [
    [-0.36, 0, 0.2],
    [-0.1, 0.1, 0.24],
    [0.16, -0.06, 0.22],
    [0.4, 0.04, 0.17],
    [-0.12, -0.14, 0.2],
  ])
    m.blob([x, 0, z], [r, 0.09, r]);
}

/** It has not decided where to strike, and will not be hurried. */
export function standingBolt(m: Model, look: Look) {
  // The lowest corner of the outline is at -0.72, so raising it by 0.72 puts the point exactly on
  // the ground.
  m.place([0, 0.72, 0], [0, -0.6, 0], 1, () => {
    // A white glow is exchanged for yellow, any other is kept. The comparison is by exact text, so
    // a white written as #fff would pass through unchanged.
    m.part({ is: "glow", colour: look.glow === "#ffffff" ? "#ffd84a" : look.glow, glow: 0.75 }, 0.01).plate(
      [0, 0, 0],
      [
        [0.1, 1.02],
        [-0.46, 0.24],
        [-0.12, 0.28],
        [-0.4, -0.24],
        [-0.1, -0.2],
        [-0.16, -0.72],
        [0.42, 0.0],
        [0.12, 0.0],
        [0.46, 0.46],
        [0.16, 0.44],
        [0.5, 1.02],
      ],
      { thick: 0.22, bevel: 0.08 },
    );
  });
}
