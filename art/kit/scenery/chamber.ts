// Beds, mirrors, doors and curtains. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, LINEN, WOOD } from "./stuff";

/** Somebody sleeps in it, badly. */
export function bed(m: Model, look: Look) {
  m.part("wood #8a5a38", 0.008).box([0.1, 0.17, 0], [0.78, 0.06, 0.34], { round: 0.02 });
  // Negative x is the head end, and the sign alone decides: posts of 0.74 there and 0.46 at the
  // feet, and the boards likewise. If the bed is moved across zero, these tests move the
  // headboard.
  for (const x of [-0.7, 0.88]) {
    for (const side of BOTH) {
      const high = x < 0 ? 0.74 : 0.46;
      m.limb([x, 0, side * 0.34], [x, high, side * 0.34], 0.035).ball([x, high + 0.03, side * 0.34], 0.055);
    }
    m.box([x, x < 0 ? 0.48 : 0.32, 0], [0.03, x < 0 ? 0.2 : 0.12, 0.33], { round: 0.02 });
  }
  m.part(LINEN, 0.04).box([0.1, 0.27, 0], [0.76, 0.06, 0.32], { round: 0.05 });
  // The pillow is still linen, from the mattress above, and has to come before the blanket changes
  // the stuff.
  m.blob([-0.5, 0.37, 0], [0.17, 0.08, 0.27]);
  // The blanket begins at x -0.26 and leaves the pillow free. The blob and the limb beneath it are
  // the sleeper, of whom no more than a bulge and a leg is modelled.
  m.part({ is: "cloth", colour: look.accent }, 0.06)
    .box([0.3, 0.32, 0], [0.56, 0.06, 0.36], { round: 0.05 })
    .blob([0.14, 0.35, 0], [0.4, 0.11, 0.24])
    .limb([0.4, 0.36, 0.1], [0.8, 0.38, 0.1], 0.08);
  // The head is built about one unit large and then shrunk to 0.13, so 0.95 becomes 0.12.
  // Thicknesses inside are meant for the large size too. The nose points along negative x, and
  // shut lids and an open mouth lie on that side.
  m.place([-0.46, 0.5, 0.02], [0, 0, -1.35], 0.13, () => {
    m.part("skin", 0.1).blob([0, 0, 0], [0.84, 0.95, 0.78]).limb([-0.8, 0.1, 0], [-1.05, -0.1, 0], 0.1, 0.14);
    m.part("void", 0.01);
    for (const side of BOTH) m.limb([-0.76, 0.16, side * 0.2], [-0.66, 0.16, side * 0.5], 0.05);
    m.blob([-0.72, -0.5, 0], [0.14, 0.14, 0.18]);
    m.part(LINEN, 0.1).blob([0.2, 0.5, 0], [0.86, 0.6, 0.86]).limb([0.3, 0.9, 0], [0.9, 1.5, 0.5], 0.5, 0.08);
  });
}

/** It rocks by itself. */
export function cradle(m: Model, _look: Look) {
  m.part(WOOD, 0.008).box([0.04, 0.16, 0], [0.36, 0.05, 0.26], { round: 0.03 });
  // The sides tilt by 0.2 in opposite directions, so the cradle opens towards the top.
  for (const side of BOTH)
    m.box([0.04, 0.26, side * 0.28], [0.38, 0.12, 0.03], { round: 0.02, turn: [side * 0.2, 0, 0] });
  m.box([0.42, 0.42, 0], [0.03, 0.3, 0.28], { round: 0.06 }).box([-0.34, 0.24, 0], [0.03, 0.12, 0.27], {
    round: 0.02,
  });
  // The runners are lowest in the middle, 0.02 against 0.14 at the ends, and they lie across the
  // cradle: it rocks from side to side, not from head to foot.
  for (const x of [-0.26, 0.34])
    m.tube(
      [
        [x, 0.14, -0.36],
        [x, 0.02, 0],
        [x, 0.14, 0.36],
      ],
      0.036,
      10,
    );
}

/** Plump, white, and sewn up along one side only. */
export function pillow(m: Model, look: Look) {
  m.part({ is: "cloth", colour: "#f4eee4", soft: 0.2 }, 0.1).box([0, 0.4, 0], [0.18, 0.32, 0.5], {
    round: 0.17,
  });
  // Four lumps fill the corners, which the strong rounding of 0.17 would otherwise take away. The
  // tassels sit further out on the same corners.
  for (const y of BOTH) for (const z of BOTH) m.blob([0, 0.4 + y * 0.28, z * 0.47], [0.09, 0.09, 0.1]);
  m.part({ is: "cloth", colour: look.accent }, 0.01);
  for (const y of BOTH) for (const z of BOTH) m.ball([0, 0.4 + y * 0.37, z * 0.56], 0.05);
  m.part("feather #ffffff", 0.004);
  // The remainders by 2 and by 3 run out of step, so none of the five feathers has the same reach
  // and height as another.
  for (let quill = 0; quill < 5; quill++)
    m.leaf(
      [0.1, 0.8, quill * 0.1 - 0.2],
      [0.2 + 0.1 * (quill % 2), 1 + 0.07 * (quill % 3), quill * 0.16 - 0.3],
      0.04,
      { thick: 0.014 },
    );
}

/** A blanket over somebody's back. */
export function blanket(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.05).blob([0.1, 0.42, 0], [0.6, 0.22, 0.56]);
  // The cloth hangs wider at the hem, 0.68, than at the top, 0.5. The pale ring below runs at
  // 0.66, close to that hem, and has to change with it.
  m.cloth([0.1, 0.02, 0], { height: 0.46, hem: 0.68, top: 0.5, folds: 9, depth: 0.12, ragged: 0.08 });
  m.part({ is: "cloth", colour: "#f4e8d0" }, 0.01).ring([0.1, 0.08, 0], 0.66, 0.03);
  // The patches sink with z to follow the curve of the back: 0.57 high at z 0.1, but 0.49 at z
  // 0.36.
  for (const [x, z] of [
    [-0.1, 0.3],
    [0.3, 0.36],
    [0.14, 0.1],
  ])
    m.box([x, 0.6 - z * 0.3, z], [0.11, 0.03, 0.1], { round: 0.02, turn: [0.5, 0.3, 0] });
}

/** A mirror in which somebody still stands, or no longer. */
export function standingMirror(m: Model, look: Look) {
  m.place([0, 0.88, 0], [0, 0, -0.08], 1, () => {
    m.part({ is: "gem", colour: "#a8d0f0", glow: 0.25, patchy: 0.5 }, 0.01).blob(
      [0.02, 0, 0],
      [0.04, 0.82, 0.48],
    );
    m.part(look.trim, 0.01);
    // There are 25 points but the division is by 24, so the last falls on the first and the rim
    // closes. It is a little larger than the glass, 0.85 by 0.5 against 0.82 by 0.48, and covers
    // its edge.
    const rim = Array.from({ length: 25 }, (_, step): Vector => {
      const angle = (step / 24) * 2 * Math.PI;
      return [0, Math.cos(angle) * 0.85, Math.sin(angle) * 0.5];
    });
    m.tube(rim, 0.05, 44);
    for (const side of BOTH)
      m.leaf([0, 0.82, side * 0.05], [0, 1.1, side * 0.2], 0.08, { thick: 0.04, face: [-1, 0, 0] });
    m.ball([0, 0.95, 0], 0.08);
    // The feet go down to -0.9 from a middle at 0.88, which brings them to the floor. Raise the
    // mirror and they must grow.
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

/** A window with its sill, and the evening in it. */
export function windowAndSill(m: Model, look: Look) {
  // The pane lies at x 0.3, behind the frame at 0.26, so the bars stand dark before the light when
  // seen from the left.
  m.part({ is: "glow", colour: look.glow, glow: 0.45 }, 0.004).box([0.3, 0.74, 0], [0.02, 0.7, 0.56], {
    round: 0.02,
  });
  m.part("wood #e0d0b0", 0.006);
  for (const side of BOTH) m.box([0.27, 0.74, side * 0.58], [0.06, 0.78, 0.06], { round: 0.02 });
  // The middle bar is half as thick as the other two. It is recognised by its exact height, so
  // 0.76 must be changed in both places.
  for (const y of [0.04, 0.76, 1.48])
    m.box([0.26, y, 0], [0.06, y === 0.76 ? 0.03 : 0.06, 0.6], { round: 0.02 });
  m.box([0.26, 0.74, 0], [0.04, 0.7, 0.03], { round: 0.01 });
  // The top of the sill is at y 0, not its foot. Whoever stands on the origin therefore stands on
  // the sill, and the window rises behind him.
  m.part("stone #9a94a4", 0.01).box([0, -0.07, 0], [0.42, 0.07, 0.74], { round: 0.03 });
}

/** A door, a step, and light behind it. */
export function doorway(m: Model, look: Look) {
  m.part("stone #8a8494", 0.012);
  // Blocks of 0.26 at steps of 0.28 leave narrow joints. The sixth ends at 1.54 + 0.13 = 1.67,
  // exactly where the lintel begins; another number of blocks needs another lintel height. The
  // small chance turn keeps the pillars from looking machined.
  for (const side of BOTH)
    for (let block = 0; block < 6; block++)
      m.box([0, 0.14 + block * 0.28, side * 0.56], [0.12, 0.13, 0.13], {
        round: 0.03,
        turn: [0, m.some(-0.1, 0.1), 0],
      });
  m.box([0, 1.8, 0], [0.15, 0.13, 0.74], { round: 0.04 }).box([-0.2, 0.03, 0], [0.34, 0.05, 0.66], {
    round: 0.02,
  });
  m.part({ is: "glow", colour: look.glow, glow: 0.55 }, 0.01).box([0.08, 0.86, 0], [0.02, 0.82, 0.46]);
  m.part("wood #7a4a34", 0.006);
  // The origin of this placing is the hinge. The planks all run from there towards negative z, so
  // the turn of -1.15 swings the door on its edge and not about its middle.
  m.place([0.02, 0.86, 0.46], [0, -1.15, 0], 1, () => {
    for (let plank = 0; plank < 4; plank++)
      m.box([0, 0, -0.11 - plank * 0.21], [0.03, 0.8, 0.1], { round: 0.012 });
    m.part("iron", 0.004);
    // The straps start at the hinge and reach 0.72 along the door; the ring hangs near the free
    // edge, at -0.7.
    for (const y of [-0.5, 0.5]) m.box([-0.035, y, -0.36], [0.01, 0.04, 0.36], { round: 0.006 });
    m.ring([-0.06, 0, -0.7], 0.07, 0.016, { turn: [0, 0, Math.PI / 2] });
  });
}

/** Velvet to look round. */
export function curtain(m: Model, look: Look) {
  m.part("gold", 0.006)
    .limb([0.3, 1.9, -0.9], [0.3, 1.9, 0.8], 0.03)
    .ball([0.3, 1.9, -0.92], 0.06)
    .ball([0.3, 1.9, 0.82], 0.06);
  m.part({ is: "cloth", colour: look.accent }, 0.03);
  // The folds are thicker than their spacing, 0.15 against 0.12 at the top, so they merge into one
  // cloth. They all hang at positive z and leave the other half of the rod empty. Towards the
  // floor the steps widen to 0.15 and the curtain spreads.
  for (let fold = 0; fold < 6; fold++)
    m.tube(
      [
        [0.3, 1.86, 0.1 + fold * 0.12],
        [0.26, 1.0, 0.14 + fold * 0.12],
        [0.24, 0.04, 0.06 + fold * 0.15],
      ],
      [0.075, 0.08, 0.1],
      8,
    );
  // The cord lies at x 0.16, just in front of the folds, which come forward to about 0.18 at that
  // height.
  m.part("gold", 0.004).limb([0.16, 0.9, 0.1], [0.16, 0.86, 0.86], 0.026);
}

/** Gold, and somebody's thirst for it. */
export function goblet(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("gold", 0.01).cone([0, 0.02, 0], 0.02, 0.1, 0.06).limb([0, 0.02, 0], [0, 0.16, 0], 0.024);
    m.blob([0, 0.13, 0], [0.045, 0.03, 0.045]).cone([0, 0.25, 0], 0.08, 0.07, 0.125, { round: 0.02 });
    m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.004);
    // 1.257 is a fifth of a full circle in radians. At 0.11 from the middle the stones sit half
    // sunk in the wall of the cup, which is about 0.1 wide there.
    for (let stone = 0; stone < 5; stone++)
      m.ball([Math.cos(stone * 1.257) * 0.11, 0.26, Math.sin(stone * 1.257) * 0.11], 0.028);
  });
}

/** Somebody's last drop of Evening in Gehenna. */
export function perfume(m: Model, look: Look) {
  m.part({ is: "gem", colour: "#f0a8d0", glow: 0.3 }, 0.01).box([0, 0.18, 0], [0.22, 0.17, 0.12], {
    round: 0.05,
  });
  // These side panels are deeper than the bottle, 0.145 against 0.12, and so stand out at front
  // and back like cut glass.
  for (const side of BOTH) m.box([side * 0.14, 0.18, 0], [0.06, 0.14, 0.145], { round: 0.03 });
  m.part(look.trim, 0.006).cone([0, 0.38, 0], 0.035, 0.075, 0.06);
  // The tube leaves the neck and ends inside the tassel ball, which hides its open end.
  m.part({ is: "cloth", colour: look.accent }, 0.01)
    .tube(
      [
        [0.04, 0.4, 0],
        [0.26, 0.36, 0.04],
        [0.4, 0.16, 0.08],
      ],
      0.02,
      7,
    )
    .ball([0.42, 0.12, 0.08], 0.08);
}

/** From behind she is a hollow tree. */
export function hollow(m: Model, _look: Look) {
  // Two lips of bark, mirrored in z, spread to 0.17 in the middle and draw together at both ends.
  // The darkness between them is 0.13 wide, so the bark frames it. Heights run below zero, so the
  // origin lies within the hollow and not at its foot.
  m.part("bark #6a4a34", 0.02)
    .tube(
      [
        [0.04, -0.5, -0.1],
        [0.1, 0, -0.17],
        [0.05, 0.36, -0.1],
      ],
      0.06,
      9,
    )
    .tube(
      [
        [0.04, -0.5, 0.1],
        [0.1, 0, 0.17],
        [0.05, 0.36, 0.1],
      ],
      0.06,
      9,
    );
  m.part("void", 0.004).blob([0.04, -0.05, 0], [0.05, 0.36, 0.13]);
}

/** A pin along the back; it also holds a shawl. */
export function broochPin(m: Model, _look: Look) {
  // The pin thins from 0.022 to 0.006, and the ring sits at the thick end as its eye. It runs
  // along one flank, at z 0.62 to 0.5.
  m.part("gold", 0.004)
    .limb([-0.9, 0.2, 0.62], [0.95, 0.24, 0.5], 0.022, 0.006)
    .ring([-0.94, 0.2, 0.62], 0.06, 0.02, { turn: [Math.PI / 2, 0, 0] });
}

/** White fur with black tails on it, over a red back. */
export function ermine(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.05).blob([0.1, 0.5, 0], [0.5, 0.44, 0.54]);
  m.part({ is: "fur", colour: "#f8f4ec" }, 0.04).tube(
    [
      [-0.3, 0.3, -0.46],
      [-0.28, 0.82, -0.2],
      [-0.2, 0.92, 0.06],
      [-0.32, 0.74, 0.4],
      [-0.3, 0.2, 0.5],
    ],
    0.1,
    16,
  );
  m.ring([0.12, 0.12, 0], 0.56, 0.09);
  m.part("void", 0.004);
  // The tails share the shifted middle of the fur ring, hence the 0.12 on x. At 0.64 they lie on
  // its outer edge, 0.56 + 0.09 = 0.65; closer in, the white would swallow them.
  for (const [x, , z] of around(11, 0.64, 0, 0.3))
    m.limb([0.12 + x, 0.17, z], [0.12 + x, 0.08, z], 0.02, 0.005);
}

/** An eye that has gone to sleep on its own lashes. */
export function shutEye(m: Model, _look: Look) {
  m.part({ is: "skin", colour: "#e8b090" }, 0.05).ball([0, 0.66, 0], 0.36);
  // The points lie 0.37 to 0.4 from the middle of a ball of 0.36, so the closed lid rests on the
  // skin instead of vanishing in it.
  m.part("void", 0.01).tube(
    [
      [-0.1, 0.58, -0.35],
      [-0.34, 0.5, -0.02],
      [-0.27, 0.5, 0.24],
      [0.04, 0.58, 0.37],
    ],
    0.034,
    14,
  );
  // Nine lashes go from 1.5 to 4.86 radians, which is the half that looks to the left.
  for (let lash = 0; lash < 9; lash++) {
    const angle = 1.5 + lash * 0.42;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // Every lash rises to a knee, higher for odd numbers, and comes down to 0.01. The ball itself
    // ends at 0.3, so the eye stands on its lashes like a spider on its legs.
    m.tube(
      [
        [x * 0.34, 0.52, z * 0.34],
        [x * 0.66, 0.62 + 0.06 * (lash % 2), z * 0.66],
        [x * 0.86, 0.01, z * 0.86],
      ],
      [0.036, 0.03, 0.006],
      9,
    );
  }
}

/** Linen, open at the top, and it moves. */
export function openSack(m: Model, _look: Look) {
  m.part(LINEN, 0.05).blob([0, 0.24, 0], [0.5, 0.26, 0.5]).cone([0, 0.4, 0], 0.2, 0.5, 0.44, { round: 0.04 });
  // The gathers lean in slightly and end at 0.66, 0.70 or 0.74 in turn, which gives the mouth an
  // uneven edge.
  for (const [index, [x, , z]] of around(13, 0.47).entries())
    m.limb([x * 1.04, 0.1, z * 1.04], [x, 0.66 + 0.04 * (index % 3), z], 0.07, 0.055);
  // The sack is not hollow: a dark disc lies on top of the linen at 0.6. The gathers rise above it
  // and make it look like an opening.
  m.part("void", 0.01).cone([0, 0.6, 0], 0.01, 0.38, 0.38);
}
