// Heads with faces. Every function builds around the origin a head of radius 1 that looks to the left (-x).
// look.skin and look.eyes colour them; look.hair and look.horn where they have some.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** Bright eyes in dark hollows: the first thing that one sees of a figure on the map. `pupil` makes them look. */
export function eyes(
  m: Model,
  look: Look,
  { at = [-0.78, 0.12, 0.34], size = 0.13, slant = 0.35, pupil = 0.32 } = {},
) {
  // The z of `at` is a distance from the middle line: side * z sets one eye on each side, and
  // hollows, eyes and pupils all start from the same point, so a caller moves them together.
  const [x, y, z] = at;
  // The hollows have a fixed reach that does not grow with `size`. They are sprayed before the
  // eye's own part is chosen, so a caller should have its skin as the current part when it calls
  // this.
  for (const side of BOTH) m.spray([x, y, side * z], [0.4, 0.34, 0.36], "#1a0c10", 0.85);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) {
    // With the default size of 0.13 the radii are 0.13, 0.094 and 0.163: an almond wider than it
    // is high. The slant is multiplied by side so that the two eyes tilt as mirror images.
    m.blob([x, y, side * z], [size, size * 0.72, size * 1.25], { turn: [side * slant, 0, 0] });
  }
  // A pupil of 0 leaves plain eyes. Either way the current part is no longer the skin afterwards,
  // which is why the heads here choose a new part before they add anything else.
  if (!pupil) return;
  m.part("void", 0.004);
  // They watch whom they are about to fight, who stands between them and the viewer.
  for (const side of BOTH) {
    // The shift of size * 0.3 in z has no side factor, so both pupils move the same way: by
    // default from 0.34 to 0.379 and from -0.34 to -0.301. Stepping out by size * 0.86 in x keeps
    // them on the front of the eye.
    m.blob([x - size * 0.86, y, side * z + size * 0.3], [size * 0.36, size * 0.6, size * pupil]);
  }
}

/**
 * Pointed ears for the heads that are not human. It chooses no part, so the ears take the paint
 * and melt that are current; call it while the skin is still being built.
 */
function ears(m: Model, length: number, { up = 0.3, back = 0.3, wide = 0.22 } = {}) {
  for (const side of BOTH) {
    // Length pushes the tip back, up and out at once. An imp's 1.1 with up 0.35 and back 0.25
    // gives x 0.54, y 0.80 and z 1.525, while the root stays at 0.65.
    const tip: Vector = [0.1 + back * length * 1.6, 0.15 + up * length * 1.7, side * (0.7 + length * 0.75)];
    m.limb([0.05, 0.05, side * 0.65], tip, wide, 0.02);
    // The web ends in the same tip as the limb, so the flap follows the ear at every length.
    m.web([0, 0.25, side * 0.7], [0.05, -0.25, side * 0.7], tip, 0.05);
  }
}

/** Orcs, ogres and other heavy jaws. */
export function brute(m: Model, look: Look, { tusks = 0.5, ear = 0.5, hair = "", jaw = 1 } = {}) {
  m.part(look.skin, 0.18);
  m.blob([0.08, 0.25, 0], [0.85, 0.75, 0.74]);
  // Centre and half height both scale with jaw, so the top hardly moves while the chin drops: 0.04
  // to -0.88 at 1, 0.05 to -1.14 at 1.3. Mouth and tusks keep their heights, so stay near 1.
  m.blob([-0.32, -0.42 * jaw, 0], [0.68, 0.46 * jaw, 0.66]);
  m.melt(0.1);
  m.limb([-0.66, 0.36, -0.42], [-0.66, 0.36, 0.42], 0.2);
  m.blob([-0.92, 0.02, 0], [0.16, 0.2, 0.2]);
  for (const side of BOTH) m.blob([-0.6, -0.1, side * 0.5], [0.2, 0.18, 0.18]);
  // The slit is carved after the jaw and nose that it has to cut into. The dark spray that follows
  // is centred near it and a little larger, which makes the shallow cut read as a mouth.
  m.blob([-1.02, -0.38, 0], [0.2, 0.07, 0.4], { carve: true, melt: 0.05 });
  // The test is needed because a length of 0 would still leave stubs, with a tip at z 0.7 beyond
  // the root at 0.65.
  if (ear) ears(m, ear, { up: 0.2 });
  m.spray([-1, -0.42, 0], [0.35, 0.14, 0.55], "#2a0d0d", 0.8);
  eyes(m, look, { at: [-0.82, 0.15, 0.33], size: 0.16, slant: 0.5 });
  m.part("tooth", 0.02);
  // The tip ends at -0.52 + tusks, so 0.5 brings it up to -0.02. Under 0.22 it falls below the
  // middle point at -0.3 and the tusk curls down again; 0 does not remove it.
  for (const side of BOTH) {
    m.tube(
      [
        [-0.86, -0.5, side * 0.36],
        [-1.06, -0.3, side * 0.46],
        [-1.0, -0.52 + tusks, side * 0.54],
      ],
      [0.11, 0.1, 0.01],
    );
  }
  // Here hair is a bare colour, set behind the word fur to make a paint; do not pass a whole
  // paint. It gives one crest along the middle line, from the brow over the crown to the nape.
  if (hair) {
    m.part(`fur ${hair}`, 0.1);
    m.tube(
      [
        [-0.45, 0.95, 0],
        [0.2, 1.25, 0],
        [0.85, 0.8, 0],
        [1.1, 0, 0],
      ],
      [0.12, 0.26, 0.26, 0.03],
      10,
    );
  }
}

/** Goblins and imps: a wide grin, a long nose and great ears. */
export function imp(m: Model, look: Look, { ear = 1.1, nose = 0.5 } = {}) {
  m.part(look.skin, 0.15);
  m.blob([0, 0.15, 0], [0.88, 0.8, 0.9]);
  m.blob([-0.3, -0.38, 0], [0.62, 0.42, 0.66]);
  m.melt(0.08);
  // Both halves of the brow end in the same low point above the nose, and this makes the frown.
  m.limb([-0.72, 0.4, -0.45], [-0.78, 0.26, 0], 0.14).limb([-0.72, 0.4, 0.45], [-0.78, 0.26, 0], 0.14);
  // The nose grows forward and not down. At 0.5 the bend lies at x -1.3 and the tip at -1.4; below
  // about 0.17 the tip falls behind the bend and the nose hooks inwards.
  m.tube(
    [
      [-0.8, 0.12, 0],
      [-0.95 - nose * 0.7, 0.02, 0],
      [-0.9 - nose, -0.22, 0],
    ],
    [0.12, 0.15, 0.05],
  );
  m.blob([-0.9, -0.36, 0], [0.24, 0.1, 0.5], { carve: true, melt: 0.05 });
  ears(m, ear, { up: 0.35, back: 0.25, wide: 0.26 });
  // This blush sits at a fixed z of 1.2, about the middle of an ear of length 1.1, whose tip is at
  // 1.525. It does not follow `ear`, so much shorter ears end before its centre.
  for (const side of BOTH) m.spray([0.1, 0.2, side * 1.2], [0.5, 0.3, 0.5], "#a0505a", 0.5);
  m.spray([-0.9, -0.36, 0], [0.35, 0.16, 0.6], "#24090c", 0.9);
  eyes(m, look, { at: [-0.76, 0.16, 0.38], size: 0.16, slant: 0.5 });
  m.part("tooth", 0.01);
  // Five teeth in a row that bends back with the jaw: x is -0.86 in the middle and -0.76 at the
  // outer two.
  for (let tooth = -2; tooth <= 2; tooth++) {
    const z = tooth * 0.17;
    m.limb([-0.86 + Math.abs(tooth) * 0.05, -0.3, z], [-0.88 + Math.abs(tooth) * 0.05, -0.44, z], 0.06, 0.01);
  }
}

/** A human face; the beard is as long as its number, `gentle` softens brow and jaw, `asleep` closes the eyes. */
export function human(
  m: Model,
  look: Look,
  { beard = 0, hair = true, gentle = false, asleep = false, sings = false } = {},
) {
  // Narrows the lower face and the chin together: the half width of 0.6 becomes 0.504 and the
  // chin's radius of 0.2 becomes 0.168.
  const jaw = gentle ? 0.84 : 1;
  m.part(look.skin, 0.14);
  m.blob([0.04, 0.2, 0], [0.82, 0.84, 0.76]).blob([-0.26, -0.3, 0], [0.54, 0.5, 0.6 * jaw]);
  // Melt is a setting that stays until it is changed, and it shrinks as the features get finer:
  // 0.14 for the skull, 0.08 for the chin, then 0.04 for nose, ears and brow ridges.
  m.melt(0.08).ball([-0.6, -0.62, 0], 0.2 * jaw);
  m.melt(0.04).limb([-0.8, 0.08, 0], [gentle ? -0.92 : -0.96, -0.12, 0], 0.05, gentle ? 0.08 : 0.12);
  for (const side of BOTH) {
    m.blob([0.06, 0.02, side * 0.78], [0.14, 0.21, 0.08]);
    if (!gentle) m.limb([-0.74, 0.3, side * 0.1], [-0.62, 0.35, side * 0.46], 0.08);
    m.spray([-0.72, 0.1, side * 0.32], [0.3, 0.2, 0.24], "#8a4030", 0.25);
    m.spray([-0.66, -0.18, side * 0.46], 0.24, "#e0604a", gentle ? 0.4 : 0.25);
  }
  m.spray([-1, -0.14, 0], 0.16, "#d8604a", 0.3);
  // An open, singing mouth replaces the lips altogether, so `gentle` has no effect on the mouth
  // then.
  if (sings) m.part("void", 0.01).blob([-0.8, -0.42, 0], [0.1, 0.14, 0.12]);
  else mouth(m, gentle);
  // A sleeper has no eyeballs, so look.eyes goes unused. A gentle face gets eyes 12 percent
  // larger.
  if (asleep) closedEyes(m);
  else gaze(m, look, gentle ? 1.12 : 1);
  // Brows, locks and whiskers all go into this one part, since neither helper chooses its own. It
  // has to come after the mouth and the eyes, which change the current part, and before those two
  // calls.
  m.part(look.hair ?? "fur #4a2f1c", 0.1);
  for (const side of BOTH) {
    // The inner end decides the mood. From the middle at 0.43 it drops by 0.11 to 0.32 in a stern
    // face, but by 0.05 to 0.38 in a gentle one.
    const brow: Vector[] = [
      [-0.85, gentle ? 0.38 : 0.32, side * 0.12],
      [-0.83, 0.43, side * 0.34],
      [-0.62, 0.36, side * 0.58],
    ];
    m.tube(brow, gentle ? [0.03, 0.045, 0.01] : [0.075, 0.075, 0.02], 6);
  }
  // Without hair the brows remain, and a beard can still grow: the two options are independent.
  if (hair) locks(m);
  if (beard) whiskers(m, beard);
}

/** A corner of it knows that this will end well. */
function mouth(m: Model, gentle: boolean) {
  // The ends are uneven on purpose of the line: the one at z -0.22 is 0.01 higher and a little
  // farther out than the one at 0.2. Mirroring them would lose the half smile.
  const line: Vector[] = [
    [-0.72, -0.36, -0.22],
    [-0.8, -0.41, 0],
    [-0.72, -0.37, 0.2],
  ];
  m.part({ is: "skin", colour: gentle ? "#c8384a" : "#7a2e28", soft: 0.3 }, 0.03);
  m.tube(line, gentle ? [0.02, 0.06, 0.02] : [0.03, 0.035, 0.03], 8);
}

/** Only the lashes are seen. */
function closedEyes(m: Model) {
  m.part("void", 0.01);
  for (const side of BOTH) {
    // The middle point hangs lower than both ends, 0.0 against 0.1 and 0.08, so the lid reads as
    // shut and not as a raised brow.
    m.tube(
      [
        [-0.8, 0.1, side * 0.13],
        [-0.79, 0.0, side * 0.3],
        [-0.67, 0.08, side * 0.46],
      ],
      0.035,
      8,
    );
  }
}

/** Eyes that look at something: white, iris, pupil, a dark line of lashes, and the light that they catch. */
function gaze(m: Model, look: Look, size: number) {
  // The layers overlap, and each must reach farther to the front than the last or it is swallowed.
  // The foremost x runs from -0.8 for the white over -0.815 for the dark rim, -0.83 for the iris
  // and -0.85 for the pupil to -0.87 for the glint.
  m.part({ is: "marble", colour: "#ffffff", soft: 0.7, patchy: 0 }, 0.01);
  for (const side of BOTH) m.blob([-0.7, 0.07, side * 0.31], [0.1, 0.145 * size, 0.185 * size]);
  m.part("void", 0.01);
  // This is larger than the iris by 0.015 * size in height and width, and so shows as a thin dark
  // ring around it.
  for (const side of BOTH) m.blob([-0.755, 0.07, side * 0.285], [0.06, 0.125 * size, 0.115 * size]);
  m.part({ is: look.eyes, glow: 0.25 }, 0.01);
  for (const side of BOTH) m.blob([-0.775, 0.07, side * 0.283], [0.055, 0.11 * size, 0.1 * size]);
  // Below the lid an eye is darker, also one that shines.
  for (const side of BOTH) m.spray([-0.8, 0.15, side * 0.28], [0.2, 0.14, 0.2], "#1c2438", 0.6);
  m.part("void", 0.01);
  for (const side of BOTH) {
    // The pupil does not scale with size, so larger eyes gain white and iris around the same
    // pupil.
    m.blob([-0.82, 0.07, side * 0.28], [0.03, 0.065, 0.055]);
    // Only the middle of the lash line rises with size, to stay just above the white: 0.225 over a
    // top of 0.215 at size 1, 0.252 over 0.232 at 1.12.
    m.tube(
      [
        [-0.79, 0.15, side * 0.11],
        [-0.81, 0.225 * size, side * 0.3],
        [-0.68, 0.16, side * 0.52],
      ],
      [0.02, 0.035, 0.025],
      8,
    );
  }
  m.part({ is: "marble", colour: "#ffffff", soft: 1.5, patchy: 0 }, 0.004);
  // The 0.04 is not mirrored: the glints sit at z 0.32 and -0.24, on the same side of both eyes,
  // as from one light.
  for (const side of BOTH) m.ball([-0.84, 0.12, side * 0.28 + 0.04], 0.03);
}

/** Hair that parts above the brow and falls in heavy locks behind the ears. */
function locks(m: Model) {
  // A cap over the skull: it reaches up to 1.2 where the head ends at 1.04, but to the front only
  // to x -0.64, behind the forehead at -0.78, so that the face stays free.
  m.blob([0.2, 0.42, 0], [0.84, 0.78, 0.82]);
  for (let lock = 0; lock < 9; lock++) {
    // Angle 0 is the back of the head. Nine locks spread over 1.85 radians to each side, a little
    // past the ears, where the outer ends hang at x -0.06; the front stays open.
    const angle = (lock / 8 - 0.5) * 3.7;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    m.tube(
      [
        [0.16 + x * 0.3, 1.05, z * 0.3],
        [0.2 + x * 0.72, 0.5, z * 0.86],
        [0.16 + x * 0.8, -0.3, z * 0.94],
        [0.14 + x * 0.66, m.some(-1.1, -0.85), z * 0.74],
      ],
      [0.2, 0.26, 0.24, 0.02],
      8,
    );
  }
  // Two strands start almost together at the crown, 0.02 from the middle, and sweep apart to frame
  // the face; this is the parting.
  for (const side of BOTH) {
    m.tube(
      [
        [-0.4, 0.84, side * 0.02],
        [-0.6, 0.7, side * 0.3],
        [-0.58, 0.4, side * 0.66],
        [-0.46, 0.0, side * 0.78],
      ],
      [0.14, 0.16, 0.14, 0.02],
      8,
    );
  }
}

/**
 * A beard and its moustache, laid into the hair part that is current. `long` lengthens the beard
 * alone; the moustache below keeps its size, so even a tiny beard brings all of it.
 */
function whiskers(m: Model, long: number) {
  m.melt(0.09);
  for (let lock = -3; lock <= 3; lock++) {
    const z = lock * 0.14;
    // Outer locks grow less, which gives the beard its point. With long 1 and a factor of 1, the
    // middle falls to -1.95 and the outermost to -1.44.
    const fall = -0.95 - long * (1 - Math.abs(lock) * 0.17) * m.some(0.9, 1.05);
    // Roots climb along the jaw, from y -0.42 at the chin to -0.21 at the sides, while the factors
    // 1.35, 1.15 and 0.7 on z draw the tips together.
    m.tube(
      [
        [-0.62 + Math.abs(z) * 0.35, -0.42 + Math.abs(z) * 0.5, z * 1.35],
        [-0.78 + Math.abs(z) * 0.3, -0.85, z * 1.15],
        [-0.66, fall, z * 0.7],
      ],
      [0.14, 0.2, 0.02],
      7,
    );
  }
  for (const side of BOTH) {
    m.tube(
      [
        [-0.96, -0.29, side * 0.02],
        [-0.95, -0.37, side * 0.24],
        [-0.8, -0.42, side * 0.46],
        [-0.74, -0.3, side * 0.6],
      ],
      [0.08, 0.105, 0.07, 0.01],
      6,
    );
  }
}

/** A drowned or buried face: hollow cheeks and a jaw that hangs open. */
export function corpse(m: Model, look: Look, { hair = "" } = {}) {
  m.part(look.skin, 0.12);
  m.blob([0.05, 0.22, 0], [0.86, 0.84, 0.74]);
  m.blob([-0.3, -0.7, 0], [0.45, 0.28, 0.42]);
  for (const side of BOTH) {
    // These cheeks are all that ties the low jaw to the skull at the sides; between them the mouth
    // is left open for the dark blob.
    m.limb([-0.55, -0.02, side * 0.5], [-0.25, -0.7, side * 0.45], 0.13, 0.11);
    m.limb([-0.78, 0.34, side * 0.12], [-0.6, 0.34, side * 0.5], 0.13);
  }
  m.limb([-0.78, 0.1, 0], [-0.9, -0.08, 0], 0.08, 0.1);
  m.part("void", 0.01).blob([-0.35, -0.4, 0], [0.42, 0.34, 0.36]);
  m.part("tooth", 0.01);
  // The upper row ends at -0.32 and the lower at -0.46, so a gap of 0.14 shows that the jaw hangs.
  for (let tooth = -2; tooth <= 2; tooth++) {
    m.limb([-0.74, -0.2, tooth * 0.13], [-0.74, -0.32, tooth * 0.13], 0.05, 0.03);
    m.limb([-0.68, -0.56, tooth * 0.13], [-0.7, -0.46, tooth * 0.13], 0.05, 0.03);
  }
  // Skin is chosen again because eyes() sprays its hollows before it picks a part, and the teeth
  // were current until here.
  m.part(look.skin, 0.01);
  eyes(m, look, { at: [-0.74, 0.14, 0.32], size: 0.14, slant: 0.1 });
  if (!hair) return;
  m.part(`fur ${hair}`, 0.05);
  for (let lock = 0; lock < 11; lock++) {
    // Eleven locks reach 2.2 radians to each side, farther round to the face than human hair, and
    // the wide range for their ends makes them ragged.
    const angle = (lock / 10 - 0.5) * 4.4;
    const [x, z] = [Math.cos(angle) * 0.8, Math.sin(angle) * 0.8];
    m.tube(
      [
        [x * 0.3, 1.0, z * 0.3],
        [x * 1.05 + 0.05, 0.45, z * 1.05],
        [x * 1.15, m.some(-1.3, -0.6), z * 1.1],
      ],
      [0.2, 0.22, 0.03],
      5,
    );
  }
}

/** A bare skull. */
export function skull(m: Model, look: Look, { jaw = 0.1 } = {}) {
  m.part(look.bone ?? "bone", 0.12);
  m.blob([0.12, 0.24, 0], [0.98, 0.86, 0.8]);
  m.blob([-0.48, -0.18, 0], [0.46, 0.44, 0.48]);
  for (const side of BOTH) {
    m.limb([-0.74, 0.34, side * 0.12], [-0.5, 0.26, side * 0.6], 0.13);
    m.limb([-0.6, -0.16, side * 0.5], [0.0, -0.1, side * 0.66], 0.11, 0.09);
    // The hinge end stays put and the chin end drops by jaw, so the bone swings open instead of
    // sliding down.
    m.limb([0.0, -0.3, side * 0.6], [-0.35, -0.66 - jaw, side * 0.38], 0.1, 0.12);
  }
  m.blob([-0.5, -0.72 - jaw, 0], [0.38, 0.16, 0.38]);
  for (const side of BOTH)
    m.blob([-0.84, 0.02, side * 0.34], [0.32, 0.25, 0.25], { carve: true, melt: 0.06 });
  m.blob([-0.98, -0.28, 0], [0.16, 0.16, 0.1], { carve: true, melt: 0.04 });
  m.part("void", 0.01);
  for (const side of BOTH) m.blob([-0.6, 0.02, side * 0.32], [0.12, 0.2, 0.2]);
  // The dark fills whatever the jaw opens: at 0.1 it spans -0.45 to -0.73, at 0.5 from -0.49 to
  // -1.09.
  m.blob([-0.55, -0.54 - jaw * 0.5, 0], [0.3, 0.1 + jaw * 0.4, 0.34]);
  m.part("tooth", 0.01);
  // The upper row is fixed and the lower one sinks with the jaw, so the bite is open by 0.03 +
  // jaw, which is 0.13 by default.
  for (let tooth = -3; tooth <= 3; tooth++) {
    const x = -0.88 + Math.abs(tooth) * 0.05;
    m.limb([x, -0.44, tooth * 0.115], [x, -0.54, tooth * 0.11], 0.06, 0.05);
    m.limb([x + 0.05, -0.66 - jaw, tooth * 0.1], [x + 0.04, -0.57 - jaw, tooth * 0.1], 0.05, 0.04);
  }
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.ball([-0.7, 0.02, side * 0.33], 0.15);
}

/** A horned fiend. */
export function fiend(m: Model, look: Look, { horns = 1, beard = 0.4 } = {}) {
  m.part(look.skin, 0.14);
  m.blob([0.05, 0.2, 0], [0.84, 0.82, 0.7]);
  m.blob([-0.36, -0.36, 0], [0.52, 0.46, 0.46]);
  m.melt(0.07);
  m.limb([-0.66, 0.44, -0.5], [-0.82, 0.24, 0], 0.15).limb([-0.66, 0.44, 0.5], [-0.82, 0.24, 0], 0.15);
  m.limb([-0.84, 0.16, 0], [-1.0, -0.12, 0], 0.1, 0.15);
  for (const side of BOTH) m.blob([-0.56, -0.1, side * 0.45], [0.18, 0.16, 0.16]);
  // No part is chosen for the beard, so it is a spike of the fiend's own skin, not hair.
  if (beard) {
    m.tube(
      [
        [-0.75, -0.65, 0],
        [-0.9, -0.95, 0],
        [-0.8, -0.95 - beard, 0],
      ],
      [0.2, 0.16, 0.02],
      5,
    );
  }
  ears(m, 0.6, { up: 0.5 });
  m.blob([-0.92, -0.4, 0], [0.18, 0.08, 0.34], { carve: true, melt: 0.04 });
  m.spray([-0.9, -0.4, 0], [0.3, 0.12, 0.42], "#1c0508", 0.9);
  eyes(m, look, { at: [-0.78, 0.14, 0.32], size: 0.15, slant: 0.55 });
  m.part("tooth", 0.01);
  for (const side of BOTH) m.limb([-0.9, -0.34, side * 0.2], [-0.95, -0.58, side * 0.2], 0.07, 0.01);
  if (!horns) return;
  m.part(look.horn ?? "horn", 0.05);
  for (const side of BOTH) {
    // Horns scales the height of the last two points alone. Below about 0.71 the third point sinks
    // under the second at 1.25, and the horn bends over instead of rising.
    const path: Vector[] = [
      [-0.1, 0.75, side * 0.45],
      [0.3, 1.25, side * 1.15],
      [-0.1, 1.75 * horns, side * 1.5],
      [-0.6, 2.0 * horns, side * 1.2],
    ];
    m.tube(path, [0.28, 0.25, 0.17, 0.02], 10);
  }
}

/** A goat's head: a long muzzle, hanging ears and great turned horns. */
export function goat(m: Model, look: Look, { horns = 1 } = {}) {
  m.part(look.skin, 0.12);
  m.blob([0.05, 0.25, 0], [0.78, 0.72, 0.66]);
  m.limb([-0.4, 0.12, 0], [-1.05, -0.55, 0], 0.46, 0.27);
  m.melt(0.06);
  m.limb([-0.2, -0.35, 0], [-0.8, -0.85, 0], 0.26, 0.16);
  for (const side of BOTH) {
    m.limb([-0.66, 0.42, side * 0.16], [-0.3, 0.6, side * 0.5], 0.13, 0.12);
    m.tube(
      [
        [0.1, 0.35, side * 0.6],
        [0.2, 0.25, side * 1.15],
        [0.15, -0.1, side * 1.5],
      ],
      [0.15, 0.2, 0.03],
      6,
    );
    m.spray([-1.2, -0.45, side * 0.14], [0.14, 0.1, 0.1], "#14060a", 0.95);
  }
  m.spray([-1.1, -0.7, 0], [0.3, 0.12, 0.4], "#14060a", 0.9);
  eyes(m, look, { at: [-0.62, 0.24, 0.4], size: 0.15, slant: 0.5 });
  m.part(look.fur ?? "fur #2a1a1c", 0.04);
  m.tube(
    [
      [-0.75, -0.85, 0],
      [-0.8, -1.3, 0],
      [-0.6, -1.75, 0],
    ],
    [0.2, 0.2, 0.02],
    6,
  );
  // Nine tufts along the crown fan out: roots reach z 0.64 to each side, tips 1.02, and the outer
  // tips are lower, 0.88 against 1.2.
  for (let lock = 0; lock < 9; lock++) {
    const z = (lock - 4) * 0.16;
    m.limb([-0.2, 0.85, z], [0.3, 1.2 - Math.abs(z) * 0.5, z * 1.6], 0.2, 0.02);
  }
  m.part("tooth", 0.01);
  for (const side of BOTH) m.limb([-0.98, -0.62, side * 0.16], [-1.0, -0.84, side * 0.16], 0.06, 0.01);
  m.part(look.horn ?? "horn", 0.05);
  for (const side of BOTH) {
    // The curve is written for one side and mirrored below. There horns scales every point from
    // the origin, roots included, but no radius: large values lift the roots off the skull, and 0
    // folds the horns into the head rather than leaving them out.
    const path: Vector[] = [
      [-0.15, 0.72, 0.3],
      [0.05, 1.2, 0.75],
      [0.2, 1.35, 1.45],
      [0.1, 1.75, 2.0],
      [-0.15, 2.45, 2.05],
      [-0.3, 2.95, 1.8],
    ];
    m.tube(
      path.map(([x, y, z]): Vector => [x * horns, y * horns, side * z * horns]),
      [0.34, 0.32, 0.26, 0.2, 0.12, 0.02],
      22,
    );
  }
}

/** A lion's face in a mane of pointed leaves. */
export function lion(m: Model, look: Look, { mane = 1 } = {}) {
  m.part(look.mane ?? "gold #b8701e", 0.01);
  // Each row is reach, number of leaves and depth. The widest ring lies farthest back, so the
  // shorter ones in front overlap it.
  for (const [far, count, back] of [
    [1.75, 17, 0.5],
    [1.45, 15, 0.22],
    [1.15, 13, -0.05],
  ]) {
    for (let leaf = 0; leaf < count; leaf++) {
      // The depth serves as a turn too, which keeps the rings from starting at the same angle.
      const angle = (leaf / count) * 2 * Math.PI + back;
      const at = (out: number, x: number): Vector => [x, 0.1 + Math.sin(angle) * out, Math.cos(angle) * out];
      // Mane moves the tips but not the roots at 0.5, so the inner ring needs 1.15 * mane to stay
      // above that, or its leaves point inwards.
      m.leaf(at(0.5, back - 0.1), at(far * mane, back + 0.25), 0.2, { thick: 0.05, face: [-1, 0, 0] });
    }
  }
  m.part(look.skin, 0.12);
  m.blob([0.1, 0.2, 0], [0.8, 0.78, 0.78]);
  m.blob([-0.62, -0.18, 0], [0.42, 0.32, 0.4]).limb([-0.5, 0.36, 0], [-0.96, 0.04, 0], 0.2, 0.17);
  m.blob([-0.5, -0.6, 0], [0.34, 0.22, 0.3]);
  for (const side of BOTH) {
    m.limb([-0.72, 0.42, side * 0.16], [-0.5, 0.52, side * 0.52], 0.13, 0.11);
    m.blob([0.0, 0.86, side * 0.58], [0.12, 0.22, 0.22]);
  }
  m.spray([-1.0, 0.06, 0], [0.22, 0.12, 0.2], "#3a0f08", 0.95).spray(
    [-0.95, -0.42, 0],
    [0.3, 0.09, 0.36],
    "#2a0805",
    0.95,
  );
  eyes(m, look, { at: [-0.7, 0.28, 0.36], size: 0.13, slant: 0.45 });
  m.part("tooth", 0.01);
  for (const side of BOTH) m.limb([-0.92, -0.34, side * 0.2], [-0.95, -0.6, side * 0.2], 0.065, 0.01);
}
