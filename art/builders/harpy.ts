// Harpies: a woman's head and body in feathers, great wings and the legs of a bird of prey.

import { shaded, tones } from "../kit/colours";
import { human } from "../kit/faces";
import { tufts } from "../kit/fur";
import { LOOK } from "../kit/look";
import type { Beat } from "../kit/wings";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * The feathers, dark and tips are bare colours that become feather material later, whereas skin,
 * hair, eyes and talons are whole paints.
 */
const HARPY = {
  seed: 3,
  /** feathers, their tips and eyes, where they are not named apart */
  colours: null as string | null,
  feathers: "#8a6a4a",
  dark: "#3a2c30",
  tips: "#d8c49a",
  skin: "skin #c99a80" as Paint,
  hair: "feather #5a2a2a" as Paint,
  eyes: "glow #ffd84a" as Paint,
  talons: "horn #d89a3a" as Paint,
  wings: "up" as Beat,
};

/** The recipe, and what follows from it. */
type Harpy = typeof HARPY & { down: Paint };

/**
 * Lays bare skin for the chest and neck, then down over belly and thighs, then loose tufts, and
 * last the tail in its own darker part.
 */
function body(m: Model, { dark, skin, down }: Harpy) {
  m.part(skin, 0.05);
  m.blob([-0.02, 0.98, 0], [0.13, 0.17, 0.17]).limb([0, 1.08, 0], [-0.06, 1.22, 0], 0.075, 0.062);
  m.part(down, 0.05);
  m.blob([0.05, 0.7, 0], [0.18, 0.2, 0.19]).blob([-0.04, 0.93, 0], [0.145, 0.1, 0.185]);
  for (const side of BOTH) m.limb([0.04, 0.66, side * 0.1], [-0.06, 0.42, side * 0.15], 0.14, 0.085);
  // The tufts join the same part as the down, so the melt is lowered first. At 0.05 they would
  // blur into the body instead of standing out as feathers.
  m.melt(0.01);
  // Centre and radii repeat those of the belly above, which lets the feathers sit on its surface.
  // Change both together.
  tufts(m, [0.05, 0.7, 0], [0.18, 0.2, 0.19], { count: 60, flow: [0.3, -1, 0], length: 0.16, width: 0.045 });
  tufts(m, [-0.04, 0.93, 0], [0.15, 0.1, 0.19], { count: 40, flow: [0, -1, 0], length: 0.13, width: 0.04 });
  tufts(m, [0.02, 1.1, 0], [0.14, 0.07, 0.2], { count: 40, flow: [0.2, -1, 0], length: 0.14, width: 0.04 });
  for (const side of BOTH) {
    tufts(m, [0, 0.52, side * 0.13], [0.12, 0.16, 0.11], {
      count: 26,
      flow: [0.3, -1, 0],
      length: 0.14,
      width: 0.04,
    });
  }

  m.part({ is: "feather", colour: dark }, 0.006);
  for (let quill = -3; quill <= 3; quill++) {
    // The tail is a fan: the middle quill reaches x 0.65 and y 0.34, the outermost 0.5 and 0.28,
    // spread to z 0.36 on either side.
    const far: Vector = [0.5 + 0.05 * (3 - Math.abs(quill)), 0.34 - Math.abs(quill) * 0.02, quill * 0.12];
    m.limb([0.14, 0.64, quill * 0.03], far, 0.035, 0.06).limb(
      far,
      plus(far, [0.14, -0.08, quill * 0.02]),
      0.06,
      0.01,
    );
  }
}

function feet(m: Model, { talons }: Harpy) {
  for (const side of BOTH) {
    // One foot is forward at x -0.09, the other back at 0.06. The shank ends here and all toes
    // start here, so moving it moves the whole foot.
    const ankle: Vector = [-0.02 + (side > 0 ? -0.07 : 0.08), 0.12, side * 0.16];
    m.part(talons, 0.015);
    // Starts at the point where the thigh in body ends, which keeps the leg in one piece.
    m.limb([-0.06, 0.42, side * 0.15], [0.06, 0.3, side * 0.16], 0.055, 0.042).limb(
      [0.06, 0.3, side * 0.16],
      ankle,
      0.042,
      0.036,
    );
    // Sideways and lengthwise reach of the toes, three in front and one behind. The list is walked
    // twice because toes and claws are different parts.
    const toes: [number, number][] = [
      [-0.17, -0.06],
      [-0.19, 0],
      [-0.17, 0.06],
      [0.12, 0],
    ];
    for (const [x, z] of toes) {
      m.tube(
        [ankle, plus(ankle, [x * 0.6, 0.0, z]), plus(ankle, [x, -0.08, z * 1.3])],
        [0.034, 0.032, 0.022],
      );
    }
    m.part("horn #1a1418", 0.004);
    for (const [x, z] of toes) {
      // The claw starts just inside the toe's end and goes down 0.12 from an ankle at 0.12, so its
      // tip touches the ground at y 0.
      m.limb(plus(ankle, [x, -0.07, z * 1.3]), plus(ankle, [x * 1.35, -0.12, z * 1.35]), 0.022, 0.002);
    }
  }
}

/** A sharp face under a crest that streams back. */
function head(m: Model, { skin, hair, eyes }: Harpy) {
  // Everything inside is in units of the head, a quarter of the outer scale: the cap's 0.84
  // becomes 0.21. The kit's own hair is switched off because the crest takes its place.
  m.place([-0.1, 1.43, 0], [0, 0, 0.1], 0.25, () => {
    human(m, { ...LOOK, skin, eyes, hair }, { hair: false, gentle: true });
    m.part(hair, 0.03);
    m.blob([0.2, 0.4, 0], [0.84, 0.78, 0.82]);
    for (let plume = -2; plume <= 2; plume++) {
      const z = plume * 0.24;
      m.limb([-0.52 + Math.abs(z) * 0.3, 0.66, z], [0.7, 1.7 - Math.abs(z) * 0.6, z * 1.6], 0.2, 0.02);
    }
    for (let lock = 0; lock < 22; lock++) {
      const side = lock % 2 ? 1 : -1;
      // Locks come in pairs, one for each side, and each pair is 0.17 lower than the last, from 1
      // down to -0.7. The root below stands out furthest near height 0, where the head is widest.
      const high = 1 - Math.floor(lock / 2) * 0.17;
      const root: Vector = [0.1 + (1 - high) * 0.3, high * 0.9, side * (0.25 + (1 - Math.abs(high)) * 0.6)];
      m.limb(root, plus(root, [m.some(1.1, 1.7), 0.5 * high + 0.25, side * 0.25]), 0.24, 0.02);
    }
  });
}

/**
 * The recipe's wings are renamed to beat, since the plain name would hide the imported module that
 * is called below.
 */
function wingPair(m: Model, { feathers, tips, wings: beat }: Harpy) {
  const plumage = {
    feathers: { is: "feather", colour: feathers },
    tips,
    lift: { up: 0.95, level: 0.3, down: -0.5 }[beat],
  };
  // The two wings differ only in side and sweep, so the far one is not a mirror image of the near
  // one.
  for (const side of BOTH)
    wings.feathered(m, side, [0.06, 1.06, side * 0.14], {
      ...plumage,
      span: 1,
      back: side > 0 ? 0.34 : wings.FAR_SWEEP,
    });
}

/**
 * Skin and talons are left out and keep their defaults. The dark tone is shaded from the main
 * colour, and the hair shares its colour with the tips.
 */
function painted(colours?: string | null): Partial<typeof HARPY> {
  if (!colours) return {};
  const { main, second, glow } = tones(colours);
  return {
    feathers: main,
    dark: shaded(main, 0.6),
    tips: second,
    hair: `feather ${second}`,
    eyes: `glow ${glow}`,
  };
}

export function harpy(given: Partial<typeof HARPY> & Adorned) {
  const recipe = { ...HARPY, ...painted(given.colours), ...given };
  const { feathers, dark } = recipe;
  const m = new Model(recipe.seed);
  // Made from the merged recipe, so feathers or dark named by the caller also show in the down of
  // the body.
  const down = { is: "feather", colour: feathers, under: dark };
  const look = { ...recipe, down };
  body(m, look);
  feet(m, look);
  head(m, look);
  wingPair(m, look);
  adorn(m, recipe, { head: { at: [-0.1, 1.34, 0], size: 0.19 }, back: [0.1, 0.9, 0] });
  return m;
}
