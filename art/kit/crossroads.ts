// Things of the road, the post and the market: letters, flasks, signposts. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * Builds props out of simple shapes on the model that is handed in, and returns nothing. A call to
 * part picks the material, and the shapes after it wear that material until part is called again,
 * so the order of the calls decides what is made of what. Left is negative x, which is where
 * fronts, noses and openings go. Where a size is offered, it is either given to place, which
 * scales all that is drawn inside, or multiplied into the numbers by hand. The three materials
 * below are shared, and are spread into a new object when one prop needs another colour.
 */
const WOOD = { is: "wood", colour: "#9a6c42", dark: "#3a2018" };
const BRASS = { is: "gold", colour: "#c88a3a" };
const PAPER = { is: "cloth", colour: "#f6ecd4", soft: 0.2 };

/** Sealed, and not for you. */
export function letter(m: Model, look: Look, { size = 1 } = {}) {
  // Only width and height grow with size. The paper stays 0.012 thick, and so the folds at 0.014
  // and the seal at 0.016 can keep fixed depths and still lie just in front of it.
  m.part(PAPER, 0.002).box([0, 0, 0], [0.12 * size, 0.08 * size, 0.012], { round: 0.006 });
  m.part("void", 0.002);
  // Two lines run from the upper corners to one point a little below the middle, which makes the V
  // of the flap. The seal is set on that same point.
  for (const side of BOTH)
    m.limb([side * 0.115 * size, 0.075 * size, 0.014], [0, -0.01 * size, 0.016], 0.005);
  m.part({ is: "hide", colour: look.accent, shine: 1 }, 0.002).ball([0, -0.01 * size, 0.016], 0.026 * size);
}

/** Where letters wait for those who have moved, or died: a counter before, a rack behind. */
export function pigeonholes(m: Model, look: Look) {
  // The centre is as high as the box's own y size, 0.86, so the rack stands on the ground and
  // reaches 1.72. Its front lies at 0.42 - 0.1 = 0.32, where the holes are put.
  m.part(WOOD, 0.008).box([0.42, 0.86, 0], [0.1, 0.86, 0.74], { round: 0.02 });
  m.part("void", 0.004);
  const holes: Vector[] = [];
  // Four rows of five make twenty holes, from 0.66 to 1.5 in height and from -0.54 to 0.54 across.
  for (let row = 0; row < 4; row++)
    for (let hole = -2; hole <= 2; hole++) holes.push([0.32, 0.66 + row * 0.28, hole * 0.27]);
  // The holes are all drawn before the first letter. A letter picks materials of its own, so a
  // hole drawn after one would no longer be black.
  for (const at of holes) m.box(at, [0.02, 0.1, 0.1], { round: 0.01 });
  // Every third hole stays empty: 0, 3, 6 and so on up to 18, which leaves thirteen letters. The
  // quarter turn makes the sealed side look left. The tilt runs from -0.2 to 0.2 by index % 5,
  // which is the column, so letters above each other lean alike.
  for (const [index, [x, y, z]] of holes.entries())
    if (index % 3)
      m.place([x - 0.02, y - 0.02, z], [0, -Math.PI / 2, (index % 5) * 0.1 - 0.2], 0.75, () =>
        letter(m, look),
      );
  // The counter needs its own call to part, as the last letter has left the colour of its seal
  // behind. It is a paler wood than the rack, so that the two stand apart.
  m.part({ ...WOOD, colour: "#b8804a" }, 0.008)
    .box([-0.42, 0.24, 0], [0.06, 0.24, 0.66], { round: 0.02 })
    .box([-0.4, 0.5, 0], [0.17, 0.035, 0.72], { round: 0.02 });
}

/** A great round flask on three brass legs; its front is open, so that one sees who lives in it. */
export function greatFlask(m: Model, _look: Look) {
  m.part(BRASS, 0.01);
  for (let leg = 0; leg < 3; leg++) {
    // 2.094 is a third of a full turn in radians, and 0.5 turns the whole tripod. Cosine and sine
    // then give a direction, and each point of the leg is that direction times a distance: out
    // from 0.4 to 0.66 at the knee, and back to 0.56 at the foot.
    const angle = leg * 2.094 + 0.5;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    m.tube(
      [
        [x * 0.4, 0.5, z * 0.4],
        [x * 0.66, 0.3, z * 0.66],
        [x * 0.56, 0.04, z * 0.56],
      ],
      [0.045, 0.045, 0.05],
      8,
    );
    m.ring([x * 0.56, 0.09, z * 0.56], 0.07, 0.026, { turn: [Math.PI / 2, angle, 0] });
  }
  m.ring([0, 0.46, 0], 0.46, 0.04);
  const glass = { is: "slime", colour: "#8ad0c0", soft: 0.4, shine: 1.6 };
  m.part(glass, 0.01).ball([0, 0.98, 0], 0.6);
  // Two cuts make a vessel of the solid ball. The first is set off to the front left and opens it,
  // the second shares its centre and hollows it, leaving a wall of 0.6 - 0.54 = 0.06.
  m.ball([-0.3, 1.0, 0.26], 0.55, { carve: true, melt: 0.02 }).ball([0, 0.98, 0], 0.54, {
    carve: true,
    melt: 0.01,
  });
  // The neck starts at 1.54, a little below the top of the ball at 0.98 + 0.6 = 1.58, so that no
  // gap shows between them.
  m.part(glass, 0.01).limb([0, 1.54, 0], [0, 1.84, 0], 0.13, 0.11).ring([0, 1.86, 0], 0.12, 0.035);
  m.part("wood #c89a6a", 0.01).cone([0, 1.95, 0], 0.07, 0.1, 0.13);
  // The liquid widens upwards as the ball does. Its edges, 0.34 below and 0.42 above, end within
  // the thickness of the glass at those heights, so it touches the wall without coming through.
  m.part({ is: "slime", colour: "#5ab88a", glow: 0.2 }, 0.02).cone([0, 0.56, 0], 0.05, 0.34, 0.42);
  m.part("glow #ffffff", 0.004);
  for (const [x, y, z] of [
    [0.06, 1.5, 0.26],
    [-0.52, 1.2, -0.18],
  ])
    m.ball([x, y, z], 0.035);
}

/** Wheel, treadle, and thread that comes out golden if you know the name. */
export function spinningWheel(m: Model, _look: Look) {
  m.part(WOOD, 0.008).box([0, 0.34, 0], [0.44, 0.035, 0.1], { round: 0.02, turn: [0, 0, 0.14] });
  // Each pair is a direction for a leg, not a point on it. The leg starts at 0.8 of x and 0.4 of z
  // and ends at 1.15 and 1.5 of them, so it spreads outwards on its way down. The third has z = 0
  // and stays in the middle.
  for (const [x, z] of [
    [-0.36, 0.14],
    [-0.36, -0.14],
    [0.4, 0],
  ])
    m.limb([x * 0.8, 0.32, z * 0.4], [x * 1.15, 0, z * 1.5], 0.03);
  m.limb([0.14, 0.36, 0.09], [0.14, 0.86, 0.09], 0.026)
    .limb([0.14, 0.36, -0.09], [0.14, 0.86, -0.09], 0.026)
    .limb([-0.34, 0.28, 0], [-0.34, 0.66, 0], 0.026);
  // A ring lies flat unless it is turned. A quarter turn about x sets it upright, between the two
  // posts at z 0.09 and -0.09.
  m.ring([0.14, 0.84, 0], 0.4, 0.04, { turn: [Math.PI / 2, 0, 0] }).ball([0.14, 0.84, 0], 0.06);
  // 0.785 is an eighth of a full turn, so eight spokes close the circle. They end at 0.4 from the
  // hub, which is the radius of the ring.
  for (let spoke = 0; spoke < 8; spoke++)
    m.limb(
      [0.14, 0.84, 0],
      [0.14 + Math.cos(spoke * 0.785) * 0.4, 0.84 + Math.sin(spoke * 0.785) * 0.4, 0],
      0.018,
    );
  // The spool, the two threads from it to the wheel and the straw below share this one material,
  // so the straw is already gold.
  m.part("gold", 0.004)
    .blob([-0.34, 0.7, 0], [0.12, 0.075, 0.075])
    .limb([-0.34, 0.76, 0], [0.08, 1.24, 0], 0.01)
    .limb([-0.36, 0.62, 0], [0.02, 0.48, 0], 0.01);
  // The remainders by 3 and by 4 scatter the ends without chance, and the model comes out the same
  // each time. The pair only repeats after twelve, so the nine straws end in nine different
  // places.
  for (let straw = 0; straw < 9; straw++)
    m.limb(
      [-0.6, 0.02, 0.1 * (straw - 4) * 0.4],
      [-0.3 + (straw % 3) * 0.08, 0.08 + (straw % 4) * 0.03, 0.2],
      0.016,
    );
}

/** It folds, in case the first customers come back. */
export function stage(m: Model, look: Look) {
  m.part(WOOD, 0.006);
  // The deck hangs below the origin, with its upper side at -0.06 + 0.045 = -0.015, so whoever
  // stands at height 0 stands on it. Planks lie 0.17 apart and are 0.16 wide, which leaves a
  // narrow gap between them.
  for (let plank = -3; plank <= 3; plank++)
    m.box([0, -0.06, plank * 0.17], [0.62, 0.045, 0.08], { round: 0.012 });
  // Each leg starts at one end and finishes past the middle, from 0.5 to -0.1 or from -0.5 to 0.1.
  // On either side two of them cross, as on a folding table.
  for (const x of BOTH)
    for (const side of BOTH) m.limb([x * 0.5, -0.08, side * 0.5], [x * -0.1, -0.42, side * 0.5], 0.03);
  m.part({ is: "cloth", colour: look.accent }, 0.006);
  // Six triangles hang edge to edge, each 0.2 wide, at x = -0.63, just in front of the plank ends
  // at -0.62.
  for (let flag = 0; flag < 6; flag++)
    m.web(
      [-0.63, -0.08, -0.58 + flag * 0.2],
      [-0.63, -0.08, -0.38 + flag * 0.2],
      [-0.64, -0.28, -0.48 + flag * 0.2],
      0.014,
    );
}

/** Everything that you own, and some of what others do. */
export function suitcase(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("leather #a8643a", 0.01).box([0, 0, 0], [0.09, 0.2, 0.28], { round: 0.03 });
    m.part(BRASS, 0.004);
    // The straps are slightly larger than the case, 0.205 against 0.2 in height, and are moved to
    // the left. They stand out from its top and front instead of vanishing inside it. The buckles
    // sit further out still.
    for (const side of BOTH)
      m.box([-0.02, 0, side * 0.17], [0.085, 0.205, 0.025], { round: 0.008 }).box(
        [-0.1, 0.06, side * 0.17],
        [0.02, 0.036, 0.036],
        { round: 0.01 },
      );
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
    // Handle, knob and pad overlap in height: the pad ends at 0.07 and the cone starts at 0.06,
    // the cone ends at 0.26 and the ball starts at 0.18. Move one of them and the stamp may come
    // apart.
    m.part("wood #b8643a", 0.02).cone([0, 0.16, 0], 0.1, 0.16, 0.09).ball([0, 0.3, 0], 0.12);
    m.part({ is: "hide", colour: look.accent, glow: 0.2 }, 0.01).box([0, 0.02, 0], [0.24, 0.05, 0.2], {
      round: 0.03,
    });
  });
}

/** Folded once, cut out in a hurry, and pinned to your back. */
export function paperFish(m: Model, look: Look) {
  m.place([0, 0.9, 0], [0, -0.55, 0.12], 1, () => {
    // One outline serves both halves, as up is 1 or -1 and mirrors it. The first and last points
    // have y = 0 for both, so the halves meet along the fold.
    const half = (up: number): [number, number][] => [
      [-0.95, 0],
      [-0.6, up * 0.36],
      [-0.1, up * 0.46],
      [0.34, up * 0.26],
      [0.6, up * 0.1],
      [1.0, up * 0.44],
      [0.86, 0],
    ];
    for (const up of BOTH) {
      // The turn changes its sign with the half, so both lean to the same side of the fold, like
      // paper that has been opened again. The lower half is darker, which makes the crease
      // visible.
      m.part({ ...PAPER, colour: up > 0 ? "#fdf6e4" : "#dccfb4" }, 0.002).plate([0, 0, 0], half(up), {
        thick: 0.05,
        bevel: 0.02,
        turn: [up * -0.35, 0, 0],
      });
    }
    m.part({ is: "cloth", colour: "#4a6ac0" }, 0.002);
    // The four strokes grow shorter towards the tail, by 0.03 at either end: the first runs from
    // 0.24 to -0.2, the last from 0.15 to -0.11.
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
    // The pin starts near the fin and slants up and outwards. part can stand in the middle of a
    // chain, so the red head follows the steel without a new statement.
    m.part("steel", 0.002)
      .limb([0.1, 0.3, 0.1], [0.3, 0.78, 0.3], 0.018)
      .part({ is: "gem", colour: "#e0303a" }, 0.002)
      .ball([0.31, 0.8, 0.31], 0.08);
  });
}

/** A green bottle with somebody's shape in it. */
export function bottle(m: Model, _look: Look, { glass = "#3a9a6a" } = {}) {
  m.part({ is: "slime", colour: glass, soft: 0.4, patchy: 0.3 }, 0.06).cone([0, 0.36, 0], 0.34, 0.3, 0.3, {
    round: 0.06,
  });
  // The shoulder starts at 0.72, just above the top of the body at 0.36 + 0.34 = 0.7. It narrows
  // from 0.2 to 0.1, where the lip goes round it.
  m.limb([0, 0.72, 0], [0, 1.04, 0], 0.2, 0.1).ring([0, 1.08, 0], 0.11, 0.035);
  m.part("wood #c89a6a", 0.01).cone([0, 1.2, 0], 0.09, 0.1, 0.14);
  m.part("bone #f4e8cc", 0.004).box([-0.02, 0.24, 0.3], [0.16, 0.1, 0.03], {
    round: 0.01,
    turn: [0, -0.3, 0],
  });
}

/** A glass belly, a long nose, and a drop at the end of it. */
export function alembic(m: Model, look: Look) {
  m.part(BRASS, 0.01);
  for (let leg = 0; leg < 3; leg++) {
    const angle = leg * 2.094 + 0.5;
    m.tube(
      [
        [Math.cos(angle) * 0.26, 0.42, Math.sin(angle) * 0.26],
        [Math.cos(angle) * 0.5, 0.3, Math.sin(angle) * 0.5],
        [Math.cos(angle) * 0.42, 0.02, Math.sin(angle) * 0.42],
      ],
      [0.036, 0.034, 0.03],
      8,
    );
  }
  m.ring([0, 0.44, 0], 0.28, 0.034);
  // Two bellies and a wide tube through both make one piece of glass. The lower one reaches 0.98
  // and the upper one starts at 0.88, so they overlap even without the tube.
  m.part({ is: "slime", colour: "#8ac8d8", soft: 0.4 }, 0.05)
    .blob([0, 0.66, 0], [0.38, 0.32, 0.38])
    .blob([0.02, 1.12, 0], [0.26, 0.24, 0.26])
    .limb([0, 0.8, 0], [0, 1.1, 0], 0.13);
  // The nose begins inside the upper belly and is still of the same glass, so this has to come
  // before the next brass. It thins from 0.13 to 0.036, and the drops hang below its end.
  m.tube(
    [
      [-0.1, 1.2, 0],
      [-0.5, 1.24, 0.02],
      [-0.8, 0.98, 0.04],
      [-0.94, 0.62, 0.05],
    ],
    [0.13, 0.085, 0.06, 0.036],
    14,
  );
  m.part(BRASS, 0.004).ring([0, 0.94, 0], 0.17, 0.036).ball([0.02, 1.4, 0], 0.06);
  m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.004)
    .ball([-0.95, 0.46, 0.05], 0.05)
    .ball([-0.94, 0.3, 0.05], 0.036);
}

/** The key in the back of a toy. */
export function windKey(m: Model, _look: Look, { size = 1 } = {}) {
  // The foot of the shaft is at the origin, so whoever uses the key moves that point to the toy's
  // back. The two upright rings come close enough to the top of the shaft to touch it and each
  // other.
  m.place([0, 0, 0], [0, -0.6, 0], size, () => {
    m.part(BRASS, 0.01).limb([0, 0, 0], [0, 0.34, 0], 0.045);
    for (const side of BOTH) m.ring([side * 0.16, 0.46, 0], 0.14, 0.045, { turn: [Math.PI / 2, 0, 0] });
  });
}

/** Four arms, each of which knows better. */
export function signpost(m: Model, look: Look) {
  m.part(WOOD, 0.01)
    .tube(
      [
        [0.04, 0, 0],
        [-0.02, 0.7, 0],
        [0.03, 1.7, 0],
      ],
      [0.085, 0.07, 0.05],
      8,
    )
    .blob([0, 0.03, 0], [0.2, 0.06, 0.16]);
  // Each row holds a height, a turn about the post and a side. The side, 1 or -1, is multiplied
  // into the x of the outline, so the point of the arm changes ends. It also goes into the tilt,
  // so arms on both sides slope alike towards their points.
  for (const [index, [y, turn, back]] of [
    [1.5, -0.5, 1],
    [1.24, -0.7, -1],
    [0.96, -0.35, 1],
    [0.7, -0.8, -1],
  ].entries()) {
    m.part({ is: "wood", colour: index % 2 ? "#e8d8b0" : look.accent }, 0.004).plate(
      [0, y, 0],
      [
        [-0.12 * back, 0.09],
        [0.5 * back, 0.09],
        [0.66 * back, 0],
        [0.5 * back, -0.09],
        [-0.12 * back, -0.09],
      ],
      { thick: 0.034, bevel: 0.02, turn: [0, turn, back * 0.12] },
    );
  }
}

/** Volumes one to four. */
export function books(m: Model, look: Look) {
  for (const [row, [x, colour]] of (
    [
      [0, "#8a2a3a"],
      [0.06, "#2a5a8a"],
      [-0.04, "#3a7a4a"],
      [0.03, "#b8842a"],
    ] as [number, string][]
  ).entries()) {
    // A book is 0.14 high and the next one starts 0.15 further up, which gives 0.08, 0.23, 0.38
    // and 0.53. The top of the pile is at 0.6, where the ribbon lies.
    const y = 0.08 + row * 0.15;
    m.part({ is: "leather", colour }, 0.006).box([x, y, 0], [0.27, 0.07, 0.36], { round: 0.02 });
    // The pages are a little smaller than the cover but moved by -0.03 in x and 0.02 in z. They
    // show at the left and at one end, and stay hidden at the spine.
    m.part("bone #f4e8cc", 0.002).box([x - 0.03, y, 0.02], [0.265, 0.05, 0.352], { round: 0.01 });
  }
  m.part(look.trim, 0.004).box([0.03, 0.61, 0.1], [0.05, 0.015, 0.3], { round: 0.005 });
}

/** Ink, more than any letter needs. */
export function inkwell(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#6a8ab0", soft: 0.3 }, 0.03).cone([0, 0.2, 0], 0.2, 0.5, 0.4, {
    round: 0.05,
  });
  m.part(BRASS, 0.006).ring([0, 0.42, 0], 0.36, 0.045);
  m.part({ is: "slime", colour: "#1c1830" }, 0.03).cone([0, 0.42, 0], 0.02, 0.32, 0.32);
  // Each run of ink begins at the rim, 0.4 from the middle, and ends 0.5 from it, as the glass
  // widens downwards. The longest falls 0.4 and nearly reaches the ground at 0.02.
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

/** A funnel of sand, and the reason for it. */
export function sandFunnel(m: Model, look: Look) {
  m.part({ is: "cloth", colour: "#e0bc80", pattern: "skin", scale: 10, bump: 0.25 }, 0.06);
  // Rings inside one another make the slope. From the second one, 0.2 high, they sink to 0.02 at
  // the middle, and the flat cone below closes the floor.
  for (const [far, y, thick] of [
    [0.92, 0.14, 0.16],
    [0.72, 0.2, 0.14],
    [0.5, 0.1, 0.14],
    [0.3, 0.02, 0.12],
  ])
    m.ring([0, y, 0], far, thick);
  m.cone([0, -0.02, 0], 0.04, 1.0, 0.9);
  m.part({ is: "hide", colour: "#6a4a34", shine: 0.8 }, 0.03).blob([0, 0.2, 0], [0.24, 0.2, 0.24]);
  for (const side of BOTH) {
    // Each jaw swings out to 0.46 and comes back to 0.06 at the tip, so the two nearly close above
    // the body. The teeth on it point inwards, since their ends lie 0.2 nearer the middle.
    m.part("horn #3a2420", 0.01).tube(
      [
        [-0.08, 0.28, side * 0.15],
        [-0.2, 0.66, side * 0.46],
        [-0.22, 1.02, side * 0.38],
        [-0.26, 1.22, side * 0.06],
      ],
      [0.1, 0.09, 0.06, 0.008],
      14,
    );
    for (const [y, z] of [
      [0.62, 0.42],
      [0.84, 0.46],
    ])
      m.limb([-0.2, y, side * z], [-0.24, y + 0.1, side * (z - 0.2)], 0.04, 0.004);
    m.part(look.eyes, 0.004).ball([-0.2, 0.32, side * 0.11], 0.06);
  }
}

/** One sandal, gold. The other one is in another story. */
export function sandal(m: Model, look: Look) {
  m.part({ is: "gold", colour: "#e0a030" }, 0.03)
    .blob([-0.1, 0.08, 0], [0.62, 0.07, 0.24])
    .blob([-0.4, 0.09, 0], [0.3, 0.065, 0.28]);
  m.part({ is: "leather", colour: look.accent }, 0.01);
  for (const x of [-0.46, -0.22])
    m.tube(
      [
        [x, 0.1, -0.27],
        [x + 0.03, 0.36, 0],
        [x, 0.1, 0.27],
      ],
      0.05,
      10,
    );
  // This strap starts between the two that cross the foot and runs back to the ankle ring. The
  // ring spans x from 0.17 to 0.51, so this strap meets its front and the next one, up from the
  // heel, its back.
  m.tube(
    [
      [-0.34, 0.36, 0],
      [-0.04, 0.46, 0],
      [0.22, 0.62, 0],
    ],
    0.045,
    8,
  ).ring([0.34, 0.62, 0], 0.17, 0.05, { turn: [0, 0, 0.3] });
  m.tube(
    [
      [0.44, 0.1, 0],
      [0.54, 0.36, 0],
      [0.5, 0.6, 0],
    ],
    0.055,
    8,
  );
}

/** A hand that did not get to keep its owner. */
export function handOfGlory(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#a89a6a", dark: "#3a2a1c", bump: 0.6 }, 0.05)
    .limb([0.02, 0.06, 0], [0, 0.46, 0], 0.17, 0.15)
    .blob([0, 0.7, 0], [0.14, 0.26, 0.28]);
  // The fire is set once for all five flames. Fingers and flames then take turns below without
  // either being set again.
  m.fire("gold", { wild: 0.8, glow: 0.5 });
  for (const [z, high, lean] of [
    [-0.22, 1.24, -0.06],
    [-0.08, 1.36, 0],
    [0.07, 1.32, 0.04],
    [0.21, 1.18, 0.1],
  ]) {
    // A finger bends at 1.04, where half of its lean is used up, and the rest follows towards the
    // tip. The first goes from z = -0.22 to -0.25 and then to -0.28. Its flame starts 0.02 above
    // that tip, so both must use the same height and lean.
    m.limb([0, 0.84, z], [-0.02, 1.04, z + lean * 0.5], 0.075, 0.066).limb(
      [-0.02, 1.04, z + lean * 0.5],
      [0, high, z + lean],
      0.066,
      0.05,
    );
    m.flame(
      [
        [0, high + 0.02, z + lean],
        [0.01, high + 0.13, z + lean],
        [0.03, high + 0.28, z + lean],
      ],
      [0.06, 0.06, 0.006],
    );
  }
  m.limb([-0.04, 0.6, 0.24], [-0.1, 0.8, 0.46], 0.085, 0.07).limb(
    [-0.1, 0.8, 0.46],
    [-0.12, 0.96, 0.5],
    0.07,
    0.055,
  );
  m.flame(
    [
      [-0.12, 0.98, 0.5],
      [-0.11, 1.08, 0.5],
      [-0.09, 1.2, 0.5],
    ],
    [0.06, 0.055, 0.006],
  );
  m.part("cloth #6a2a3a", 0.01).ring([0.02, 0.12, 0], 0.18, 0.06);
}

/** Rats go where the tune goes. */
export function ratling(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("fur #5a5264", 0.02)
      .blob([0.02, 0.07, 0], [0.13, 0.08, 0.08])
      .limb([-0.08, 0.1, 0], [-0.2, 0.07, 0], 0.055, 0.02);
    for (const side of BOTH) m.ball([-0.06, 0.17, side * 0.045], 0.036);
    // The tail ends at -0.14, below the origin, and hangs over the edge of whatever the rat sits
    // on.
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

/** A feather that was lost, or plucked, or cut for writing. */
export function quill(m: Model, _look: Look, { size = 1, colour = "#f8f0e0" } = {}) {
  // Length and width grow with size, but the thickness of the feather and of its shaft does not.
  // The shaft starts below the feather, and so a bare end is left to hold.
  m.part({ is: "feather", colour }, 0.004).leaf([0, 0, 0], [0.06 * size, 0.42 * size, 0], 0.06 * size, {
    thick: 0.016,
    face: [-0.5, 0, 0.85],
  });
  m.part("horn", 0.002).limb([-0.02, -0.12 * size, 0], [0.05 * size, 0.38 * size, 0], 0.01);
}

/** Three fires and a knife, all of them in the air. */
export function juggled(m: Model, _look: Look) {
  for (const [x, y, z] of [
    [-0.7, 1.46, 0.1],
    [-0.32, 1.86, 0.1],
    [0.5, 1.5, 0.2],
  ]) {
    // Wood is chosen inside the loop, and the fire too, because each torch needs both. The flame
    // starts at the point where its handle ends.
    m.part("wood", 0.004).limb([x, y, z], [x + 0.08, y - 0.24, z], 0.024);
    m.fire("ember", { wild: 1, glow: 0.6 }).flame(
      [
        [x, y, z],
        [x - 0.02, y + 0.13, z],
        [x + 0.04, y + 0.3, z],
      ],
      [0.085, 0.075, 0.006],
    );
  }
  m.part("steel", 0.002).plate(
    [0.16, 1.84, 0.1],
    [
      [-0.05, 0],
      [0, 0.36],
      [0.05, 0],
    ],
    { thick: 0.024, bevel: 0.04, turn: [0, -0.5, -0.9] },
  );
  // The handle leaves from the same point as the blade and goes the opposite way: the blade is
  // turned by -0.9 and rises to the right, the handle falls to the left.
  m.part("wood #7a3a2a", 0.004).limb([0.16, 1.84, 0.1], [0.03, 1.74, 0.1], 0.028);
}

/** The bracket of an inn, and the chains of its sign. */
export function innSign(m: Model, _look: Look) {
  m.part("iron #4a4658", 0.006)
    .limb([0.72, -0.05, -0.2], [0.72, 1.9, -0.2], 0.035)
    .limb([0.72, 1.84, -0.2], [-0.5, 1.84, 0.1], 0.028);
  m.tube(
    [
      [0.72, 1.5, -0.2],
      [0.5, 1.56, -0.16],
      [0.4, 1.84, -0.12],
    ],
    0.022,
    8,
  );
  // Links follow at 0.07, about twice their radius, so each begins where the last one ends. Every
  // second one is given a quarter turn, as in a real chain.
  for (const x of [-0.4, 0.16])
    for (let link = 0; link < 3; link++)
      m.ring([x, 1.76 - link * 0.07, 0.05], 0.034, 0.012, { turn: [link % 2 ? 0 : Math.PI / 2, 0.6, 0] });
}

/** One of those by which people cross, if he lets them. */
export function steppingStone(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#9a94a4", top: "#7a9a5a" }, 0.04).blob([0.08, 0.1, 0], [0.34, 0.16, 0.36]);
  m.blob([-0.62, 0, 0.3], [0.22, 0.08, 0.2]).blob([0.66, 0, -0.3], [0.22, 0.08, 0.2]);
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
  m.part("void", 0.002).limb([-0.06, 0.0, 0.05], [0.03, 0.03, 0.02], 0.014);
}

/** It rocks by itself. */
export function cradle(m: Model, _look: Look) {
  m.part(WOOD, 0.008).box([0.04, 0.16, 0], [0.36, 0.05, 0.26], { round: 0.03 });
  // The tilt changes its sign with the side, so both walls lean outwards.
  for (const side of BOTH)
    m.box([0.04, 0.26, side * 0.28], [0.38, 0.12, 0.03], { round: 0.02, turn: [side * 0.2, 0, 0] });
  m.box([0.42, 0.42, 0], [0.03, 0.3, 0.28], { round: 0.06 }).box([-0.34, 0.24, 0], [0.03, 0.12, 0.27], {
    round: 0.02,
  });
  // The runners sag from 0.14 at their ends to 0.02 in the middle, and lie across the cradle, so
  // it rocks from side to side.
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

/** Lit, which in a cradle is unusual. */
export function tobaccoPipe(m: Model, _look: Look) {
  // The origin is the mouthpiece, so the pipe can be put straight to a mouth. The stem leads left
  // to the bowl, and the smoke starts just above its rim.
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
  m.fire("smoke", { wild: 1.2, soft: 0.6, bright: 1.8, glow: 0 }).flame(
    [
      [-0.2, 0.07, 0],
      [-0.17, 0.2, 0],
      [-0.24, 0.32, 0],
    ],
    [0.03, 0.06, 0.01],
  );
}

/** Wheels that were inside until it began to think. */
export function gears(m: Model, _look: Look) {
  for (const [index, [x, z, size]] of [
    [0.1, 0, 0.62],
    [-0.56, 0.4, 0.26],
    [0.5, 0.56, 0.3],
  ].entries()) {
    // The discs overlap when seen from above, so each lies 0.02 higher than the one before and
    // their faces do not fall together.
    m.part({ is: "gold", colour: index % 2 ? "#a86a34" : "#c8934a" }, 0.004).cone(
      [x, -0.05 + index * 0.02, z],
      0.045,
      size,
      size,
    );
    for (let tooth = 0; tooth < 14; tooth++) {
      // Every wheel has fourteen teeth whatever its size, and the teeth grow with it. Turning a
      // tooth by -angle points its x side away from the middle.
      const angle = (tooth / 14) * 2 * Math.PI;
      m.box(
        [x + Math.cos(angle) * size * 1.06, -0.05 + index * 0.02, z + Math.sin(angle) * size * 1.06],
        [size * 0.11, 0.045, size * 0.1],
        { round: 0.01, turn: [0, -angle, 0] },
      );
    }
  }
}
