// Bats with their wings spread: best seen almost from the front.

import { lit, shaded, tones } from "../kit/colours";
import { tufts } from "../kit/fur";
import type { Beat } from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import { BOTH, between, plus, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Builds a bat by laying a given recipe over the defaults and drawing wings, body, head and
 * adornments into one model. The creature looks along negative x, y points up, and its two sides
 * mirror each other in z. The model is the shared state: a call of part sets the material for the
 * shapes after it, so shapes must stay behind the part they belong to. Colours are worked out once
 * at the start and handed on with the recipe.
 */
const BAT = {
  seed: 4,
  /** fur, wings and eyes */
  colours: "violet rose sun",
  wings: "up" as Beat,
  span: 1,
  /** share of the skin that is torn */
  torn: 0,
  ears: 1,
  snout: "leaf" as "leaf" | "fox" | "pug",
  fangs: 0.16,
  fat: 1,
  burning: null as FireColours | null,
};

/** The recipe, and what follows from it. */
type Bat = typeof BAT & { coat: Paint; skin: string; glow: string; bare: string };

/**
 * Only the lower blob takes fat, and only in x and z, so a fat bat grows wider but no taller.
 */
function body(m: Model, { coat, fat }: Bat) {
  m.part(coat, 0.05)
    .blob([0, 0.34, 0], [0.2 * fat, 0.26, 0.23 * fat])
    .blob([-0.03, 0.5, 0], [0.19, 0.15, 0.24]);
  m.melt(0.03);
  tufts(m, [-0.02, 0.5, 0], [0.2, 0.16, 0.25], {
    count: 46,
    flow: [0, -1, 0],
    lift: 0.25,
    length: 0.17,
    width: 0.055,
  });
  m.part("horn #2a2026", 0.01);
  for (const side of BOTH) {
    for (let toe = -1; toe <= 1; toe++) {
      // Three toes share this root at y 0.14 and drop by 0.14, so their tips end at y 0, fanned
      // out by 0.045 in z.
      const root: Vector = [0, 0.14, side * 0.09];
      m.tube(
        [root, plus(root, [-0.05, -0.07, toe * 0.04]), plus(root, [0, -0.14, toe * 0.045])],
        [0.035, 0.024, 0.003],
      );
    }
  }
}

/**
 * Length grows straight with the factor, width with its square root: a factor of 4 only doubles
 * the width, so long ears stay slender. The bare inner leaf lies 0.14 further forward than the
 * fur, or the fur would cover it.
 */
function ears(m: Model, { coat, bare, ears: tall }: Bat) {
  for (const side of BOTH) {
    const root: Vector = [0.1, 0.5, side * 0.5];
    const tip: Vector = [0.25, 0.5 + 1.3 * tall, side * (0.75 + 0.35 * tall)];
    const face: Vector = [-1, 0.1, side * 0.35];
    m.part(coat, 0.1).leaf(root, tip, 0.5 * tall ** 0.5, { thick: 0.05, face });
    m.part({ is: "skin", colour: bare, dark: shaded(bare, 0.5) }, 0.05).leaf(
      plus(root, [-0.14, 0.1, 0]),
      plus(between(root, tip, 0.86), [-0.12, 0, 0]),
      0.32 * tall ** 0.5,
      { thick: 0.04, face },
    );
  }
}

/**
 * The whole muzzle slides forward by the length of the snout, so nose, mouth and teeth keep
 * together. A fox has its nose at x -1.7, a pug at -1.13. Fangs count double: 0.16 reaches from y
 * -0.42 down to -0.76.
 */
function muzzle(m: Model, { coat, bare, snout, fangs }: Bat) {
  const long = { leaf: 0.16, fox: 0.62, pug: 0.05 }[snout];
  m.part(coat, 0.15).limb([-0.6, -0.2, 0], [-0.78 - long, -0.28, 0], 0.42, snout === "fox" ? 0.2 : 0.32);
  m.part({ is: "skin", colour: bare }, 0.06);
  const nose: Vector = [-1.08 - long, -0.12, 0];
  if (snout === "leaf")
    m.leaf(plus(nose, [0.04, -0.16, 0]), plus(nose, [0.16, 0.42, 0]), 0.16, {
      thick: 0.09,
      face: [-1, 0.2, 0],
    });
  else m.blob(plus(nose, [0.04, 0, 0]), [0.11, 0.12, snout === "pug" ? 0.26 : 0.15]);
  m.part("void", 0.02).blob([-0.92 - long, -0.52, 0], [0.18, 0.13, 0.36]);
  m.part("tooth", 0.01);
  for (const side of BOTH) {
    m.limb([-1.05 - long, -0.42, side * 0.22], [-1.07 - long, -0.44 - fangs * 2, side * 0.2], 0.075, 0.01);
    m.limb([-1.04 - long, -0.66, side * 0.09], [-1.06 - long, -0.54, side * 0.09], 0.045, 0.01);
  }
}

function head(m: Model, look: Bat) {
  m.place([-0.08, 0.78, 0], [], 0.265, () => {
    ears(m, look);
    m.part(look.coat, 0.12).blob([0, 0, 0], [0.95, 0.9, 1]);
    for (const side of BOTH) {
      m.limb([-0.8, 0.36, side * 0.12], [-0.55, 0.5, side * 0.7], 0.14, 0.16);
      m.spray([-0.82, 0.14, side * 0.4], [0.4, 0.34, 0.34], "#160c18", 0.9);
    }
    muzzle(m, look);
    m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.01);
    for (const side of BOTH) m.ball([-0.78, 0.12, side * 0.42], 0.22);
    m.part("void", 0.01);
    // The eye ball ends at x -1.0 and this pupil at -1.03, so it just stands out of the glow;
    // further back it would vanish inside.
    for (const side of BOTH) m.blob([-0.97, 0.12, side * 0.42], [0.06, 0.16, 0.06]);
  });
}

/** How high a wing is raised, and how far it is stretched. */
const BEATS = { up: [0.75, 0.8], level: [0.4, 0.8], down: [-0.62, 0.71] };

/** Lies in the plane across the body, and is turned up or down at the shoulder. */
function wing(m: Model, side: number, { skin, coat, span, torn, wings, burning }: Bat) {
  const [lift, spread] = BEATS[wings];
  m.place([0.04, 0.52, side * 0.18], [-side * lift, 0, 0], span * spread, () => {
    // Points are written for the side of positive z; this mirrors them for the other wing.
    const at = (x: number, y: number, z: number): Vector => [x, y, side * z];
    const elbow = at(0.05, -0.03, 0.26);
    const wrist = at(0.02, 0.16, 0.52);
    const tips = [at(0.1, 0.1, 1.14), at(0.14, -0.26, 0.98), at(0.16, -0.46, 0.64), at(0.12, -0.42, 0.3)];
    const hip = at(0.04, -0.34, 0.02);
    m.part(coat, 0.01).limb([0, 0, 0], elbow, 0.06, 0.045).limb(elbow, wrist, 0.045, 0.036);
    for (const tip of tips) m.limb(wrist, tip, 0.026, 0.008);
    m.limb(wrist, plus(wrist, at(-0.06, 0.12, -0.02)), 0.028, 0.004);
    m.part({ is: "membrane", colour: skin, under: shaded(skin, 0.3) }, 0.006);
    // The edge of the skin sags from the middle between two tips towards the wrist: by 24% when
    // torn is 0, and by a random share more otherwise. The random number is drawn even when torn
    // is 0.
    const bay = (a: Vector, b: Vector) => between(between(a, b, 0.5), wrist, 0.24 + m.random() * torn);
    // The slice drops the first tip but the index starts at 0, so tips[finger] is the neighbour
    // before tip.
    for (const [finger, tip] of tips.slice(1).entries()) {
      const middle = bay(tips[finger], tip);
      m.web(wrist, tips[finger], middle, 0.008).web(wrist, middle, tip, 0.008);
    }
    const middle = bay(tips[3], hip);
    m.web(wrist, tips[3], elbow, 0.008).web(elbow, tips[3], middle, 0.008);
    m.web(elbow, middle, hip, 0.008).web(elbow, hip, [0, 0, 0], 0.008);
    if (!burning) return;
    m.fire(burning, { wild: 1.3, glow: 0.4, bright: 1.4 });
    // Tongues 0 to 3 stand at 0, 25, 50 and 75% from elbow to wrist, 4 to 7 likewise from the
    // wrist to the first tip.
    for (let tongue = 0; tongue < 8; tongue++) {
      const root = tongue < 4 ? between(elbow, wrist, tongue / 4) : between(wrist, tips[0], (tongue - 4) / 4);
      m.flame(
        [root, plus(root, at(0, 0.1, 0.02)), plus(root, at(0.02, m.some(0.18, 0.32), 0.07))],
        [0.07, 0.06, 0.01],
      );
    }
  });
}

export function bat(given: Partial<typeof BAT> & Adorned) {
  const recipe = { ...BAT, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const coat = { is: "fur", colour: main, under: shaded(main, 0.45), scale: 15, bump: 0.4 };
  const look = { ...recipe, coat, glow, skin: second, bare: lit(second, 0.25) };
  for (const side of BOTH) wing(m, side, look);
  body(m, look);
  head(m, look);
  // Place and size of the head repeat those in head(); change both together, or hats and horns
  // come off the skull.
  adorn(m, recipe, { head: { at: [-0.08, 0.78, 0], size: 0.265 }, back: [0.1, 0.5, 0] });
  return m;
}
