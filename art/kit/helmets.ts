// What covers a head of radius 1 at the origin: helmets, hoods, hats, masks.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** A helmet with an eye slit. */
export function helmet(m: Model, look: Look, { crest = "plume", slit = 1 } = {}) {
  // The face looks towards negative x, y is up, and the two sides differ only in the sign of z.
  // The eyes further down sit at x -0.8 for that reason.
  m.part(look.metal, 0.08);
  m.blob([0.02, 0.12, 0], [1.02, 1.1, 0.94]);
  m.cone([0, -0.42, 0], 0.42, 0.84, 0.93, { round: 0.08 });
  m.melt(0.04);
  m.limb([-0.9, 0.25, 0], [-1.06, -0.55, 0], 0.1, 0.16);
  // The slit is cut at y 0.1, the height at which the eyes are set below, so both must move
  // together. `slit` changes only its height, not its place or width.
  m.box([-1.0, 0.1, 0], [0.5, 0.1 * slit, 0.66], { round: 0.04, carve: true });
  // Breathing holes in three rows, at y -0.64, -0.5 and -0.36, with one on each side of the ridge.
  for (let hole = -1; hole <= 1; hole++) {
    for (const side of BOTH)
      m.box([-0.95, -0.5 + hole * 0.14, side * 0.38], [0.3, 0.03, 0.1], { carve: true });
  }
  // A dark filling, smaller than the shell, so that the openings show shadow. It starts a new part
  // only after the cuts in the metal are done, and the eyes reach a little way out of it.
  m.part("void", 0.01).blob([0.02, 0.05, 0], [0.86, 0.9, 0.8]);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.8, 0.1, side * 0.3], [0.1, 0.075, 0.15]);
  m.part(look.trim, 0.03);
  m.ring([0.02, 0.28, 0], 0.99, 0.06, { turn: [0, 0, 0.03] });
  m.tube(
    [
      [-1.02, 0.3, 0],
      [-0.7, 0.98, 0],
      [0, 1.24, 0],
      [0.75, 0.95, 0],
      [1.02, 0.3, 0],
    ],
    0.07,
    10,
  );
  // Any other word leaves the top bare, and since `crest` is a plain string the compiler will not
  // object to a misspelt one.
  if (crest === "plume") {
    m.part({ is: "fur", colour: look.accent, scale: 9 }, 0.12);
    const path: Vector[] = [
      [-0.5, 1.25, 0],
      [0.1, 1.75, 0],
      [0.95, 1.55, 0],
      [1.45, 0.75, 0],
      [1.5, -0.25, 0],
    ];
    m.tube(path, [0.12, 0.34, 0.36, 0.3, 0.04], 14);
  }
}

/** An old bronze helmet with cheek pieces and a tall comb, worn over a shadowed face. */
export function comb(m: Model, look: Look, { height = 0.75 } = {}) {
  m.part(look.metal, 0.06);
  m.blob([0.05, 0.15, 0], [1.04, 1.08, 0.94]);
  m.tube(
    [
      [0.6, 0.1, 0],
      [0.8, -0.6, 0],
      [1.05, -0.85, 0],
    ],
    [0.75, 0.6, 0.5],
    4,
  );
  for (const side of BOTH) m.limb([-0.45, 0.0, side * 0.66], [-0.6, -0.85, side * 0.42], 0.34, 0.2);
  m.limb([-0.95, 0.45, 0], [-1.08, -0.1, 0], 0.1, 0.12);
  // The eye holes are cut after the cheek pieces and the nose guard are in place, at the same
  // height, y 0.06, as the eyes that are added later.
  for (const side of BOTH) {
    m.blob([-0.95, 0.06, side * 0.35], [0.34, 0.15, 0.22], { carve: true, melt: 0.03 });
  }
  // A narrow gap down the front between the cheek pieces. Its centre is at y -0.65, well under the
  // nose guard, which ends at -0.1.
  m.box([-0.95, -0.65, 0], [0.4, 0.42, 0.1], { carve: true });
  m.part("void", 0.01).blob([0, -0.05, 0], [0.84, 0.85, 0.72]);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.82, 0.06, side * 0.33], [0.1, 0.08, 0.13]);
  m.part(look.trim, 0.03).tube(
    [
      [-1.0, 0.5, 0],
      [-0.6, 1.08, 0],
      [0.05, 1.24, 0],
      [0.8, 0.95, 0],
      [1.1, 0.2, 0],
    ],
    0.09,
    12,
  );
  m.part({ is: "fur", colour: look.accent, scale: 8 }, 0.05);
  // The hairs stand in the middle plane, z 0, and run from the brow over the top to the neck.
  // Dividing by 16 lets the last of the 17 reach the full sweep: the angle goes from 2.75 to
  // -0.45.
  for (let hair = 0; hair < 17; hair++) {
    const angle = 2.75 - (hair / 16) * 3.2;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    // Roots follow the shell closely, and `height` is added to both radii of the tips, so the comb
    // grows evenly all round: 1.05 becomes 1.8 across at the default 0.75.
    m.limb(
      [0.05 + x * 1.05, 0.1 + y * 1.1, 0],
      [0.1 + x * (1.05 + height), 0.15 + y * (1.1 + height), 0],
      0.1,
      0.16,
    );
  }
}

/** A hood with a shadow inside, in which only eyes can be seen; `face` leaves room for a face. */
export function hood(m: Model, look: Look, { face = false, tip = 0.7, deep = 1 } = {}) {
  m.part(look.hood ?? look.cloth, 0.15);
  m.blob([0.18, 0.15, 0], [1.22, 1.25, 1.08]);
  m.tube(
    [
      [0.3, 0.95, 0],
      [0.9, 1.2, 0],
      [1.1 + tip, 0.75, 0],
    ],
    [0.6, 0.4, 0.05],
    6,
  );
  m.blob([0.15, -0.9, 0], [0.95, 0.5, 1.15]);
  // The opening is cut through hood, point and collar together, so it has to follow them. `deep`
  // stretches the cut only along x: at 1 it reaches back to about x -0.15.
  m.blob([-1.0, -0.05, 0], [0.85 * deep, 0.88, 0.68], { carve: true, melt: 0.12 });
  m.part(look.trim, 0.02);
  // With `face` there is neither shadow nor eyes, since either would fill the room where a face
  // goes.
  if (face) return;
  m.part("void", 0.01).blob([0.05, 0.0, 0], [0.75, 0.98, 0.9]);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.66, 0.08, side * 0.3], [0.1, 0.1, 0.17], { turn: [side * 0.35, 0, 0] });
}

/** A wide-brimmed pointed hat. */
export function hat(m: Model, look: Look, { brim = 1.9, height = 2.3 } = {}) {
  m.part(look.hat ?? look.cloth, 0.12);
  m.cone([0.05, 0.5, 0], 0.03, brim, brim * 0.94, { round: 0.05, turn: [0, 0, -0.1] });
  // Centre and half height are both `height * 0.2`, so the foot of the crown stays at y 0.5
  // however tall the hat is. At 2.3 it ends near 1.42.
  m.cone([0.1, 0.5 + height * 0.2, 0], height * 0.2, 0.98, 0.62, { turn: [0, 0, -0.05] });
  // The point begins at 0.35 of the height, below the crown's top at 0.4, so the two overlap at
  // any positive height. The last points then bend it backwards.
  const path: Vector[] = [
    [0.14, 0.5 + height * 0.35, 0],
    [0.26, 0.5 + height * 0.65, 0],
    [0.5, 0.6 + height * 0.85, 0],
    [1.2, 0.5 + height, 0.1],
  ];
  m.tube(path, [0.64, 0.46, 0.28, 0.05], 10);
  m.part(look.trim, 0.02).ring([0.07, 0.75, 0], 0.96, 0.11, { turn: [0, 0, -0.1] });
  m.part({ is: "gem", colour: look.glow }).blob([-0.93, 0.84, 0], [0.1, 0.2, 0.16]);
}

/** A scarf over mouth and nose, with its ends in the wind. */
export function scarf(m: Model, look: Look, { tails = 1 } = {}) {
  m.part(look.scarf ?? look.cloth, 0.08);
  m.blob([-0.3, -0.5, 0], [0.66, 0.42, 0.62]).limb([-0.84, -0.2, 0], [-0.7, -0.6, 0], 0.16, 0.2);
  m.ring([0.02, -0.86, 0], 0.68, 0.24);
  // `tails` works as a switch: 0 leaves them off, and any other number gives the same two ends.
  if (!tails) return;
  m.melt(0.03);
  // Here `side` shifts the height as well, so the ends do not fly as a mirrored pair: their second
  // points lie at y -0.63 and -0.87.
  for (const side of BOTH) {
    m.tube(
      [
        [0.6, -0.8, side * 0.2],
        [1.25, -0.75 + side * 0.12, side * 0.45],
        [1.7, -1.15 + side * 0.2, side * 0.6],
        [2.3, -1.05 + side * 0.3, side * 0.85],
      ],
      [0.2, 0.2, 0.18, 0.05],
      8,
    );
  }
}

/** A tall priest's cap. */
export function mitre(m: Model, look: Look, { height = 1.7 } = {}) {
  // The outline is drawn as width and height. The quarter turn about y below lays its width along
  // z, which makes one plate the front and the other the back.
  const side: [number, number][] = [
    [-0.8, 0],
    [-0.95, height * 0.5],
    [0, height],
    [0.95, height * 0.5],
    [0.8, 0],
  ];
  m.part(look.hat ?? look.cloth, 0.05);
  for (const x of [-0.35, 0.45])
    m.plate([x, 0.5, 0], side, { thick: 0.42, bevel: 0.5, turn: [0, Math.PI / 2, 0] });
  m.part(look.trim, 0.02);
  m.ring([0.05, 0.58, 0], 0.88, 0.1);
  m.limb([-0.78, 0.6, 0], [-0.7, 0.35 + height, 0], 0.07);
  // The crossbar lies at the widest point of the outline, half the height above its foot at y 0.5,
  // so 1.35 for the default cap.
  m.limb([-0.79, 0.5 + height * 0.5, -0.42], [-0.79, 0.5 + height * 0.5, 0.42], 0.07);
}

/** A smooth mask without a mouth. */
export function mask(m: Model, look: Look, { long = 1, slits = true, tears = false } = {}) {
  m.part(look.mask ?? "marble", 0.08);
  // `long` stretches only the face itself. Brows, nose, slits and eyes keep their places.
  m.blob([-0.28, -0.05, 0], [0.72, 0.95 * long, 0.74]);
  m.limb([-0.94, 0.15, 0], [-1.02, -0.25, 0], 0.06, 0.09);
  m.limb([-0.82, 0.32, -0.42], [-0.9, 0.3, 0], 0.07).limb([-0.82, 0.32, 0.42], [-0.9, 0.3, 0], 0.07);
  if (slits) {
    for (const side of BOTH) {
      m.blob([-0.95, 0.1, side * 0.32], [0.2, 0.07, 0.2], {
        carve: true,
        melt: 0.02,
        turn: [side * 0.2, 0, 0],
      });
    }
  }
  // Tears come before the return below, so a mask without slits can still weep. They are sprayed
  // while the mask is the current part.
  if (tears) for (const side of BOTH) m.spray([-0.9, -0.3, side * 0.32], [0.4, 0.45, 0.07], "#20100c", 0.9);
  if (!slits) return;
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.78, 0.1, side * 0.31], [0.08, 0.08, 0.18]);
}

/** A veil or a blindfold across the eyes. */
export function blindfold(m: Model, look: Look) {
  m.part(look.blind ?? look.cloth, 0.03).ring([0.02, 0.12, 0], 0.78, 0.16);
  for (const side of BOTH) {
    m.tube(
      [
        [0.75, 0.1, side * 0.1],
        [1.1, -0.2, side * 0.2],
        [1.3, -0.8, side * 0.35],
      ],
      [0.1, 0.09, 0.03],
      5,
    );
  }
}

/** Thin cloth over the face, held by a circlet. */
export function veil(m: Model, look: Look) {
  m.part(look.trim, 0.02).ring([0.02, 0.55, 0], 0.88, 0.07);
  m.part({ is: "gem", colour: look.glow }).blob([-0.9, 0.6, 0], [0.08, 0.16, 0.12]);
  // `look.veil` replaces the whole material, softness included, and not just the colour.
  m.part(look.veil ?? { is: "cloth", colour: "#a898e0", soft: 0.2 }, 0.01);
  m.cloth([0, -1.1, 0], {
    height: 1.05,
    hem: 1.02,
    top: 0.84,
    folds: 9,
    depth: 0.07,
    ragged: 0.05,
    thick: 0.03,
    spread: 1.2,
    turn: [0, Math.PI, 0],
  });
}

/**
 * Ears are given as root radius, tip radius and tip height; muzzles as root radius, tip radius and
 * the x of the tip. The wolf's ears narrow from 0.3 to 0.03 and are pointed, while the bear's stay
 * round at 0.26. The keys are also the permitted values of `beast`.
 */
const BEASTS = {
  wolf: { ears: [0.3, 0.03, 1.85], muzzle: [0.38, 0.22, -1.35] },
  bear: { ears: [0.3, 0.26, 1.4], muzzle: [0.44, 0.33, -1.2] },
  lion: { ears: [0.28, 0.22, 1.4], muzzle: [0.44, 0.35, -1.1] },
};

/** A beast's head worn as a hood, its upper jaw over the brow. */
export function pelt(m: Model, look: Look, { beast = "wolf" as keyof typeof BEASTS } = {}) {
  const { ears, muzzle } = BEASTS[beast];
  // The mane sets a part of its own, so it must come before the fur is chosen, or the head would
  // take the mane's material.
  if (beast === "lion") lionsMane(m, look);
  m.part(look.fur ?? "fur #6f6a66", 0.1);
  m.blob([0.12, 0.45, 0], [1.1, 0.85, 1.0]);
  m.limb([-0.5, 1.0, 0], [muzzle[2], 0.86, 0], muzzle[0], muzzle[1]);
  for (const side of BOTH) {
    m.limb([0.25, 1.0, side * 0.6], [0.45, ears[2], side * 0.75], ears[0], ears[1]);
    m.tube(
      [
        [0.2, 0.1, side * 0.9],
        [0.1, -0.7, side * 0.95],
        [-0.05, -1.3, side * 0.7],
      ],
      [0.34, 0.3, 0.06],
      5,
    );
  }
  m.tube(
    [
      [0.7, 0.2, 0],
      [0.95, -0.7, 0],
      [0.9, -1.4, 0],
    ],
    [0.7, 0.7, 0.3],
    5,
  );
  // Cut last of all the fur shapes, so that it clears the face through jaw, cheeks and neck alike.
  m.blob([-1.05, -0.2, 0], [0.85, 0.74, 0.62], { carve: true, melt: 0.06 });
  // The nose follows the muzzle's tip: x -1.56 for the wolf, -1.31 for the lion.
  m.part("void", 0.02).ball([muzzle[2] - 0.21, 0.92, 0], beast === "wolf" ? 0.13 : 0.19);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.76, 1.18, side * 0.34], [0.12, 0.08, 0.1]);
  m.part("tooth", 0.01);
  // The teeth stand at fixed places from x -1.25 to -0.74 and do not follow the table, so check
  // them when a muzzle changes length.
  for (let tooth = 0; tooth < 4; tooth++) {
    for (const side of BOTH) {
      m.limb([-1.25 + tooth * 0.17, 0.7, side * 0.22], [-1.25 + tooth * 0.17, 0.46, side * 0.24], 0.06, 0.01);
    }
  }
}

/**
 * Two rings of 19 locks around the x axis. `back` does two things: it sets how far behind the brow
 * a ring starts, and it turns the ring by that fraction of a step. With 0.1 and 0.45 the rings are
 * about a third of a step apart, so the longer locks behind show between those in front.
 */
function lionsMane(m: Model, look: Look) {
  m.part(look.mane ?? "fur #a8541c", 0.05);
  for (const [far, back] of [
    [1.55, 0.1],
    [1.95, 0.45],
  ]) {
    for (let lock = 0; lock < 19; lock++) {
      const angle = ((lock + back) / 19) * 2 * Math.PI;
      const [y, z] = [Math.cos(angle), Math.sin(angle)];
      const long = far * m.some(0.9, 1.1);
      m.limb([back, 0.3 + y * 0.8, z * 0.85], [back + 0.3, 0.25 + y * long, z * long], 0.3, 0.02);
    }
  }
}
