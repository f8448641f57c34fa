// Faces that are no faces: pumpkins, sacks, stone, one eye, a nest of snakes. Radius 1 at the origin, looking to the left.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Look } from "./look";

/** One eye is enough to be angry. */
export function cyclops(m: Model, look: Look, { horn = 0 } = {}) {
  m.part(look.skin, 0.16).blob([0.05, 0.2, 0], [0.86, 0.84, 0.78]).blob([-0.3, -0.46, 0], [0.6, 0.46, 0.6]);
  // The brow and the nose get a tighter blend than the skull, so they stay distinct.
  m.melt(0.08)
    .tube(
      [
        [-0.62, 0.5, -0.55],
        [-0.86, 0.62, 0],
        [-0.62, 0.5, 0.55],
      ],
      0.17,
      6,
    )
    .blob([-0.9, -0.16, 0], [0.15, 0.14, 0.18]);
  m.blob([-0.86, -0.5, 0], [0.24, 0.1, 0.42], { carve: true, melt: 0.05 });
  for (const side of BOTH) m.limb([0.05, 0.1, side * 0.7], [0.2, 0.34, side * 1.08], 0.2, 0.05);
  m.spray([-0.8, 0.22, 0], [0.3, 0.4, 0.46], "#1c0c12", 0.85).spray(
    [-0.9, -0.5, 0],
    [0.3, 0.14, 0.5],
    "#2a0d0d",
    0.9,
  );
  // The eye is built in layers, each reaching a little further to the left: white to -0.94, iris
  // to -0.97, pupil to -1.0, glint to -1.005. Move one and the next may vanish inside it.
  m.part("marble #fbf2e0", 0.01).ball([-0.6, 0.22, 0], 0.34);
  m.part(look.eyes, 0.004).blob([-0.85, 0.22, 0.02], [0.12, 0.19, 0.19]);
  m.part("void", 0.004).blob([-0.95, 0.22, 0.03], [0.05, 0.1, 0.1]);
  m.part("glow #ffffff", 0.004).ball([-0.97, 0.3, 0.08], 0.035);
  m.part("tooth", 0.01);
  for (const side of BOTH) m.limb([-0.88, -0.56, side * 0.22], [-0.94, -0.28, side * 0.24], 0.085, 0.01);
  // The number is both switch and height: 0 means no horn, 0.6 puts the tip at y 1.5. Below 0.35
  // the tip drops under the bend at 1.25.
  if (horn)
    m.part(look.horn ?? "horn", 0.03).tube(
      [
        [-0.5, 0.85, 0],
        [-0.8, 1.25, 0],
        [-0.75, 0.9 + horn, 0],
      ],
      [0.24, 0.18, 0.01],
      8,
    );
}

/** A face cut in a hurry, with a light behind it. */
function lanternFace(m: Model, glow: string, x: number) {
  m.part({ is: "glow", colour: glow, glow: 1.3 }, 0.004);
  // Only x is flipped, so one list of corners serves both eyes as mirror images.
  const corner = (points: [number, number][], side: number): [number, number][] =>
    points.map(([a, b]) => [a * side, b]);
  // The face is drawn flat, looking to +z, and this quarter turn makes it look to the left. What
  // is x in the drawing becomes z on the head, and x in the call says how deep the face sits.
  m.place([x, 0, 0], [0, -Math.PI / 2, 0], 1, () => {
    for (const side of BOTH)
      m.plate(
        [0, 0.16, 0],
        corner(
          [
            [0.12, 0],
            [0.5, 0.06],
            [0.44, 0.34],
          ],
          side,
        ),
        { thick: 0.12, bevel: 0.04 },
      );
    m.plate(
      [0, -0.08, 0.05],
      [
        [-0.08, 0],
        [0.08, 0],
        [0, 0.16],
      ],
      { thick: 0.1, bevel: 0.03 },
    );
    // The corners follow the upper lip from left to right and then the lower lip back. The teeth
    // are the jumps between them, uneven on purpose of shape, so no mirroring is used here.
    m.plate(
      [0, -0.44, 0],
      [
        [-0.56, 0.24],
        [-0.34, 0.06],
        [-0.24, 0.16],
        [-0.1, 0.02],
        [0.1, 0.14],
        [0.24, 0.02],
        [0.36, 0.1],
        [0.56, 0.24],
        [0.34, -0.16],
        [0.12, -0.06],
        [-0.02, -0.2],
        [-0.2, -0.08],
        [-0.36, -0.16],
      ],
      { thick: 0.12, bevel: 0.03 },
    );
  });
}

export function pumpkin(m: Model, look: Look, { size = 1 } = {}) {
  // The face is cut inside this block, so it grows and moves with the fruit.
  m.place([0, 0.05, 0], [], size, () => {
    m.part({ is: "hide", colour: "#e8761c", dark: "#7a2a10", shine: 0.7, polish: 24 }, 0.03);
    for (let rib = 0; rib < 10; rib++) {
      const angle = (rib / 10) * 2 * Math.PI;
      // Ten fat ribs overlap around the axis and leave grooves where they meet. Each reaches 0.42
      // + 0.56 = 0.98, and rib 5 points straight to the left, behind the face.
      m.blob([Math.cos(angle) * 0.42, 0, Math.sin(angle) * 0.42], [0.56, 0.8, 0.56]);
    }
    m.part("bark #5a7a34", 0.02).tube(
      [
        [0, 0.62, 0],
        [0.08, 0.95, 0],
        [0.3, 1.15, 0.05],
      ],
      [0.17, 0.11, 0.09],
      6,
    );
    lanternFace(m, look.glow, -0.94);
  });
}

/** A turnip, white below and purple above, with its greens. */
export function turnip(m: Model, look: Look) {
  const skin = { is: "hide", colour: "#f0e2d0", top: "#a03a78", dark: "#7a3a4a", shine: 0.6, polish: 24 };
  m.part(skin, 0.1).blob([0.05, 0.1, 0], [0.98, 0.86, 0.94]).limb([0, -0.5, 0], [0.15, -1.35, 0], 0.34, 0.03);
  m.part({ is: "leaf", colour: "#7ab83a" }, 0.01);
  for (let leaf = 0; leaf < 9; leaf++) {
    const lean = leaf * 2.4;
    // The leaves go round by about 137.5 degrees each, and the remainder gives them three heights
    // in turn: 1.7, 1.95 and 2.2.
    m.leaf(
      [0.05, 0.85, 0],
      [0.15 + Math.cos(lean) * 0.7, 1.7 + 0.25 * (leaf % 3), Math.sin(lean) * 0.75],
      0.24,
      {
        thick: 0.05,
        face: [-1, 0.3, 0.5],
      },
    );
  }
  // The front of the turnip is at x -0.93, so the face sits 0.07 deeper than that; it differs from
  // the pumpkin because the body does.
  lanternFace(m, look.glow, -0.86);
}

/** Sackcloth, stitched up in the wrong places. */
export function sack(m: Model, look: Look, { hat = true } = {}) {
  const cloth = { is: "cloth", colour: "#c8a468" };
  m.part(look.mask ?? cloth, 0.1)
    .blob([0, 0.15, 0], [0.84, 0.88, 0.8])
    .cone([0, -0.82, 0], 0.12, 0.62, 0.4, { round: 0.04 });
  m.part("leather", 0.02).ring([0, -0.66, 0], 0.44, 0.09);
  m.part("void", 0.01);
  for (const side of BOTH) m.blob([-0.74, 0.22, side * 0.34], [0.12, 0.19, 0.17]);
  m.part(look.eyes, 0.004);
  // The eyes reach to x -0.905, past the dark holes that end at -0.86; otherwise the holes would
  // swallow them.
  for (const side of BOTH) m.ball([-0.83, 0.2, side * 0.35], 0.075);
  m.part("void", 0.01).tube(
    [
      [-0.72, -0.14, -0.42],
      [-0.86, -0.3, 0],
      [-0.72, -0.14, 0.42],
    ],
    0.04,
    8,
  );
  for (let stitch = -3; stitch <= 3; stitch++) {
    const z = stitch * 0.13;
    // The stitches follow the curved mouth: further from the middle they move back and up. The
    // middle one runs from y -0.16 to -0.38 at x -0.86, the outer ones from about -0.08 to -0.30
    // at x -0.76.
    m.limb(
      [-0.86 + Math.abs(z) * 0.25, -0.16 + z * z * 0.5, z],
      [-0.86 + Math.abs(z) * 0.25, -0.38 + z * z * 0.5, z],
      0.03,
    );
  }
  // What this switch leaves out is the straw that sticks out below the neck.
  if (!hat) return;
  m.part({ is: "bark", colour: "#d8a848" }, 0.01);
  for (let straw = 0; straw < 14; straw++) {
    // Fourteen steps of 0.45 make 6.3, almost exactly a full turn, so the straw closes to a ring.
    const angle = straw * 0.45;
    m.limb(
      [Math.cos(angle) * 0.4, -0.72, Math.sin(angle) * 0.4],
      [Math.cos(angle) * 0.95, -1.02 - (straw % 3) * 0.1, Math.sin(angle) * 0.95],
      0.06,
      0.01,
    );
  }
}

/** Snakes where others have hair. */
export function snakeHair(m: Model, look: Look, { count = 13 } = {}) {
  for (let snake = 0; snake < count; snake++) {
    // The snakes spread over 1.95 radians to either side of straight up, about 112 degrees. The
    // first and the last sit exactly on the ends, which needs a count of at least 2, as count - 1
    // divides.
    const angle = (snake / (count - 1) - 0.5) * 3.9;
    const [y, z] = [Math.cos(angle), Math.sin(angle)];
    // Every second snake grows further back, at 0.5 instead of 0.15, so that two rows form and
    // neighbours do not merge.
    const back = 0.15 + (snake % 2) * 0.35;
    // The lengths repeat every four snakes: 1.25, 1.41, 1.57, 1.73.
    const long = 1.25 + ((snake * 5) % 4) * 0.16;
    // The tip lies in front of the root while the bend at back + 0.3 lies behind it, so each snake
    // rears back and then strikes to the left. Head and eyes are placed from this point.
    const tip: Vector = [back - 0.55, 0.25 + y * long * 1.1 + 0.1, z * long * 1.05];
    m.part(look.serpent ?? "scales #4a8a4a", 0.03);
    m.tube(
      [
        [back * 0.6, 0.2 + y * 0.7, z * 0.66],
        [back + 0.3, 0.25 + y * long * 0.8, z * long * 0.8],
        plus(tip, [0.34, 0.12, 0]),
        tip,
      ],
      [0.15, 0.13, 0.1, 0.1],
      10,
    );
    m.blob(plus(tip, [-0.08, 0, 0]), [0.18, 0.1, 0.13]);
    m.part("glow #f8ff6a", 0.004);
    for (const side of BOTH) m.ball(plus(tip, [-0.15, 0.05, side * 0.09]), 0.036);
  }
}

/** A face hewn out of one stone, long ago and not by men. */
export function idol(m: Model, look: Look, { long = 1.25 } = {}) {
  m.part(look.skin, 0.05);
  m.box([0.08, 0.1, 0], [0.72, 0.95 * long, 0.66], { round: 0.22 });
  // The nose hangs from the brow, which moves with the height, but its lower end stays at y -0.2;
  // a longer face gets a longer nose.
  m.box([-0.62, 0.48 * long, 0], [0.26, 0.14, 0.6], { round: 0.08 }).limb(
    [-0.74, 0.42 * long, 0],
    [-1.0, -0.2, 0],
    0.14,
    0.22,
  );
  m.box([-0.66, -0.52 * long, 0], [0.18, 0.07, 0.36], { round: 0.05 }).box(
    [-0.62, -0.72 * long, 0],
    [0.2, 0.09, 0.34],
    { round: 0.05 },
  );
  for (const side of BOTH) {
    m.box([0.1, 0.05, side * 0.7], [0.16, 0.46, 0.09], { round: 0.05 });
    // Sockets and eyes share y and z, so they must be moved together. The eyes reach x -0.69, well
    // behind the brow at -0.88, and so lie deep in the face.
    m.blob([-0.74, 0.2 * long, side * 0.34], [0.2, 0.13, 0.17], { carve: true, melt: 0.03 });
  }
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.blob([-0.62, 0.2 * long, side * 0.34], [0.07, 0.08, 0.12]);
}

/** Nothing but a flame in the dark. */
export function flameHead(m: Model, look: Look, { colours = "soul" as FireColours, high = 1.9 } = {}) {
  m.fire(colours, { wild: 0.9, glow: 0.45 });
  m.flame(
    [
      [-0.1, -0.6, 0],
      [-0.1, 0.1, 0],
      [0.05, 0.9, 0],
      [0.3, high, 0],
    ],
    [0.7, 1.05, 0.6, 0.03],
  );
  // The side flames end at 0.72 of the height, 1.37 by default, so the middle one stays the
  // tallest.
  for (const z of [-0.42, 0.42])
    m.flame(
      [
        [0, -0.1, z],
        [0.1, 0.7, z * 1.3],
        [0.35, high * 0.72, z * 1.2],
      ],
      [0.5, 0.36, 0.02],
    );
  m.part("void", 0.01);
  // The 0.1 shifts both holes to the same side, to z -0.22 and 0.42, and the eyes below repeat it
  // to stay in their holes.
  for (const side of BOTH)
    m.blob([-0.6, 0.1, side * 0.32 + 0.1], [0.1, 0.2, 0.14], { turn: [side * 0.5, 0, 0] });
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.ball([-0.68, 0.1, side * 0.32 + 0.1], 0.07);
}

/** Bandages, and one of them loose. */
export function bandages(m: Model, look: Look) {
  m.part(look.mask ?? { is: "cloth", colour: "#d8ccaa" }, 0.02)
    .blob([0, 0.1, 0], [0.82, 0.92, 0.74])
    .blob([-0.24, -0.5, 0], [0.5, 0.4, 0.5]);
  // The wraps climb from y -0.62 to 0.78 and are widest at the fifth, 0.78, then shrink with the
  // skull to 0.54 below and 0.60 above. Remainders by 2 and by 3 repeat together only after six,
  // so the tilts look untidy.
  for (let turn = 0; turn < 8; turn++)
    m.ring([-0.05, -0.62 + turn * 0.2, 0], 0.78 - Math.abs(turn - 4) * 0.06, 0.1, {
      turn: [turn % 2 ? 0.22 : -0.16, 0, turn % 3 ? 0.1 : -0.12],
    });
  // The loose end has to come before the next part, since it is made of the same cloth.
  m.tube(
    [
      [0.6, -0.3, 0.4],
      [0.95, -0.7, 0.6],
      [1.0, -1.4, 0.5],
    ],
    [0.09, 0.08, 0.04],
    8,
  );
  m.part("void", 0.01).blob([-0.78, 0.16, 0], [0.16, 0.13, 0.52]);
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.ball([-0.86, 0.16, side * 0.28], 0.1);
}

/** The skull of a horse, with ribbons for a mane. */
export function horseSkull(m: Model, look: Look, { ribbons = true } = {}) {
  m.part(look.bone ?? "bone", 0.1).blob([0.05, 0.2, 0], [0.72, 0.62, 0.52]);
  m.limb([-0.3, 0.16, 0], [-1.5, -0.5, 0], 0.44, 0.25);
  // The lower jaw blends less than the skull, so the gap to the upper one stays open.
  m.melt(0.05).limb([0.1, -0.24, 0], [-1.32, -0.98, 0], 0.2, 0.13);
  for (const side of BOTH) {
    m.limb([-0.5, 0.42, side * 0.3], [0.2, 0.3, side * 0.56], 0.12);
    // These hollows for eyes and nostrils are carved from the bone before teeth and eyes are
    // added.
    m.blob([-0.42, 0.2, side * 0.46], [0.25, 0.2, 0.2], { carve: true, melt: 0.05 });
    m.blob([-1.46, -0.42, side * 0.18], [0.2, 0.09, 0.1], { carve: true, melt: 0.03 });
  }
  m.part("tooth", 0.006);
  for (let tooth = 0; tooth < 7; tooth++) {
    for (const side of BOTH) {
      const x = -1.52 + tooth * 0.13;
      // Each pair stands 0.13 further back and 0.05 higher, so the row rises with the slope of the
      // jaws, from y -0.68 at the front to -0.38.
      m.limb([x, -0.68 + tooth * 0.05, side * 0.13], [x + 0.02, -0.82 + tooth * 0.05, side * 0.12], 0.05);
    }
  }
  m.part(look.eyes, 0.004);
  for (const side of BOTH) m.ball([-0.4, 0.2, side * 0.38], 0.13);
  if (!ribbons) return;
  for (let ribbon = 0; ribbon < 11; ribbon++) {
    // Eleven ribbons spread from z -0.65 to 0.65; dividing by 10 puts the last one on the end.
    const z = (ribbon / 10 - 0.5) * 1.3;
    // The four colours and three lengths run in different rhythms, so the same pair returns only
    // after twelve ribbons, one more than there are.
    m.part({ is: "cloth", colour: ["#d8283a", "#3a6ad8", "#f0b83a", "#4aa84a"][ribbon % 4] }, 0.01).tube(
      [
        [0.1, 0.7 - Math.abs(z) * 0.3, z * 0.5],
        [0.62, 0.8, z],
        [0.95, -0.1, z * 1.4],
        [0.9, -1.1 - 0.2 * (ribbon % 3), z * 1.6],
      ],
      [0.09, 0.11, 0.1, 0.04],
      8,
    );
  }
}

/** A beak of leather, with herbs in it, against bad air and bad debts. */
export function plagueMask(m: Model, look: Look) {
  m.part(look.mask ?? "leather #d0b48a", 0.08).blob([0, 0.06, 0], [0.9, 0.98, 0.8]);
  m.tube(
    [
      [-0.6, 0.02, 0],
      [-1.2, -0.06, 0],
      [-1.8, -0.4, 0],
      [-2.1, -0.85, 0],
    ],
    [0.5, 0.34, 0.2, 0.03],
    14,
  );
  m.part(look.trim, 0.02);
  // The quarter turn about z makes the rims look along x, and the small turn by side swings them
  // outwards to fit the cheeks. Lenses of 0.18 then fill rims of 0.22.
  for (const side of BOTH)
    m.ring([-0.66, 0.28, side * 0.46], 0.22, 0.06, { turn: [0, side * 0.6, Math.PI / 2] });
  m.part({ is: "gem", colour: look.glow, glow: 0.8 }, 0.01);
  for (const side of BOTH) m.ball([-0.62, 0.28, side * 0.44], 0.18);
  m.part("void", 0.004);
  // The seam goes along one flank only, the one at +z. It drops and moves inwards with the beak,
  // from z 0.4 to 0.2.
  for (let stitch = 0; stitch < 5; stitch++)
    m.limb(
      [-0.9 - stitch * 0.2, 0.1 - stitch * 0.09, 0.4 - stitch * 0.05],
      [-0.96 - stitch * 0.2, -0.12 - stitch * 0.09, 0.42 - stitch * 0.05],
      0.025,
    );
}

/** The ring of a key, with something in it that looks at locks. */
export function keyBow(m: Model, look: Look) {
  m.part(look.bone ?? "iron", 0.06);
  // Rows of y, z and radius: a larger ring on top and two below, turned so that one can look
  // through them along x.
  for (const [y, z, r] of [
    [0.9, 0, 0.52],
    [0.1, 0.56, 0.46],
    [0.1, -0.56, 0.46],
  ])
    m.ring([0, y, z], r, 0.17, { turn: [0, 0, Math.PI / 2] });
  m.limb([0, -0.3, 0], [0, -0.95, 0], 0.24);
  m.part(look.eyes, 0.01);
  // The eyes hang in the centres of the two lower rings, at z 0.56; a radius of 0.2 inside 0.46
  // leaves a gap around them.
  for (const side of BOTH) m.ball([-0.06, 0.1, side * 0.56], 0.2);
}
