// Things that should not move: weapons that fight without a hand, masks that look back.

import { tones } from "../kit/colours";
import { LOOK, type Look } from "../kit/look";
import { make, type ThingPiece } from "../kit/pieces";
import { type Stare, stares } from "../kit/stares";
import type { Vector } from "../sculptor/maths";
import { BOTH, facing, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Makes either a group of hovering things or one large mask, depending on kind, and returns the
 * finished Model. relic turns the colour words into tones and lays them, then the caller's look,
 * over the shared LOOK; that one look feeds both the shaping and the adornments. living sets up
 * each thing in a frame of its own, while mask works straight in the model's coordinates. adorn
 * runs last, with the same head and back points for both kinds.
 */
const RELIC = {
  seed: 18,
  kind: "thing" as "thing" | "mask",
  /** trim, cloth and light */
  colours: "gold wine red",
  look: {} as Partial<Look>,
  /** one thing, or several that fly together */
  things: [["sword", { blade: "great", rune: true }]] as ThingPiece[],
  /** how large it is */
  grown: 1.35,
  /** how it hangs in the air, and where its foot is */
  lean: 0.42,
  low: 0.42,
  /** what it has for a face, and where: to the side, up, and out of the thing */
  face: "eye" as Stare | null,
  at: [0, 0.1, 0.06] as Vector,
  stare: 1,
  trail: "void" as FireColours | null,
  /** cloth that flutters from it */
  ribbons: true,
};

type Relic = typeof RELIC;

function burningTrail(m: Model, trail: FireColours) {
  m.fire(trail, { wild: 1.3, thick: 0.8, soft: 0.4 });
  for (let tongue = 0; tongue < 6; tongue++) {
    // Tongues start higher and reach less far back with each step: the first, at y 0.3, ends at x
    // 0.62, the sixth, at 1.15, ends at 0.42.
    const y = 0.3 + tongue * 0.17;
    m.flame(
      [
        [0.12, y, 0],
        [0.34, y + 0.06, 0],
        [0.62 - tongue * 0.04, y + 0.2, 0],
      ],
      [0.1, 0.085, 0.01],
    );
  }
}

/** The first one has the face, the others follow it in a fan. */
function living(m: Model, look: Look, { things, grown, lean, low, face, at, stare, trail, ribbons }: Relic) {
  if (trail) burningTrail(m, trail);
  for (const [index, thing] of things.entries()) {
    const side = index % 2 ? 1 : -1;
    // Followers go out in pairs: index 1 and 2 both get far 1, on opposite sides, and 3 and 4 get
    // far 2. Index 0 gets far 0, which keeps its foot in the middle and its size whole.
    const far = Math.ceil(index / 2);
    const foot: Vector = [0.1 + far * 0.2, low + far * 0.04, side * far * 0.28];
    const up: Vector = [-lean + far * 0.1, 1, 0.1 + side * far * 0.4];
    m.place(foot, facing(up, [-0.5, 0, 0.85]), grown * (far ? 0.8 : 1), () => {
      make(m, look, thing);
      // Leaves this callback, not the loop, so later things are still made but go without face and
      // ribbons.
      if (index) return;
      if (face) m.place(at, [], stare, () => stares(m, look, face));
      if (!ribbons) return;
      m.part(look.cloth, 0.01);
      for (const aside of BOTH)
        m.leaf([0, -0.14, 0], [aside * 0.12 + 0.05, -0.44, 0], 0.05, { thick: 0.012 });
    });
  }
}

/** A mask as large as a man, with hands of its own. */
function mask(m: Model, look: Look, { trail }: Relic) {
  // Unlike in living, a null trail falls back to shade here, so the mask burns either way.
  m.fire(trail ?? "shade", { wild: 1.5, thick: 0.75, soft: 0.5 });
  for (let strand = -4; strand <= 4; strand++) {
    const z = strand * 0.12;
    m.flame(
      [
        [0.1, 0.5, z],
        [0.3, 0.3, z * 1.2],
        [0.6, 0.12 + Math.abs(strand) * 0.03, z * 1.5],
      ],
      [0.15, 0.12, 0.01],
    );
    m.flame(
      [
        [0.14, 1.1, z],
        [0.34, 1.2 - Math.abs(z) * 0.5, z * 1.2],
        [0.56, 1.34 - Math.abs(z) * 0.8, z * 1.3],
      ],
      [0.13, 0.1, 0.01],
    );
  }
  m.part(look.mask ?? "marble #e8dfca", 0.06);
  // The carving blob sits 0.18 further back: in the middle it leaves a front wall from x -0.26 to
  // -0.08 and opens the rear. Being a little lower and narrower, it also leaves a rim.
  m.blob([0, 0.8, 0], [0.26, 0.5, 0.42]).blob([0.18, 0.8, 0], [0.26, 0.46, 0.38], {
    carve: true,
    melt: 0.03,
  });
  m.limb([-0.24, 0.96, 0], [-0.33, 0.72, 0], 0.04, 0.06);
  for (const side of BOTH) {
    m.limb([-0.2, 1.04, side * 0.28], [-0.26, 0.98, side * 0.05], 0.045, 0.05);
    m.blob([-0.24, 0.9, side * 0.17], [0.2, 0.06, 0.11], {
      carve: true,
      melt: 0.02,
      turn: [side * -0.4, 0, 0],
    });
    m.spray([-0.2, 0.7, side * 0.18], [0.3, 0.2, 0.03], "#5a1218", 0.95);
  }
  m.tube(
    [
      [-0.3, 0.6, -0.2],
      [-0.33, 0.49, 0],
      [-0.3, 0.6, 0.2],
    ],
    [0.04, 0.075, 0.04],
    8,
    { carve: true, melt: 0.01 },
  );
  // Fills the hollow with darkness for the sockets to look into. Its front stops at x -0.2, and
  // the eyes that follow reach -0.22, so they stand out of it.
  m.part("void", 0.01).blob([-0.04, 0.78, 0], [0.16, 0.36, 0.3]);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.19, 0.9, side * 0.16], [0.03, 0.04, 0.05]);
  m.part(look.trim, 0.01);
  for (let ray = -3; ray <= 3; ray++) {
    m.leaf(
      [-0.06, 1.18 - Math.abs(ray) * 0.05, ray * 0.1],
      [0.0, 1.6 - Math.abs(ray) * 0.1, ray * 0.19],
      0.06,
      {
        thick: 0.022,
        face: [-1, 0, 0.3],
      },
    );
  }
  m.tube(
    [
      [-0.22, 1.12, -0.26],
      [-0.27, 1.18, 0],
      [-0.22, 1.12, 0.26],
    ],
    0.03,
    8,
  );
  m.part({ is: "gem", colour: look.glow, glow: 0.6 }).ball([-0.29, 1.17, 0], 0.055);
  for (const side of BOTH) {
    const hand: Vector = [-0.24, side > 0 ? 0.5 : 0.68, side * 0.66];
    m.part(look.mask ?? "marble #e8dfca", 0.015).blob(hand, [0.05, 0.075, 0.07]);
    // Half steps give four fingers, even about the middle: the knuckles lie 0.0275 and 0.0825 to
    // each side.
    for (let finger = -1.5; finger <= 1.5; finger++) {
      const knuckle = plus(hand, [-0.08, 0.12, finger * 0.055]);
      m.limb(plus(hand, [-0.02, 0.04, finger * 0.036]), knuckle, 0.024, 0.02).limb(
        knuckle,
        plus(knuckle, [-0.1, 0.03, finger * 0.02]),
        0.02,
        0.005,
      );
    }
  }
}

export function relic(given: Partial<typeof RELIC> & Adorned) {
  const recipe = { ...RELIC, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  // Later entries win, so the caller's look overrides the tones. eyes is made from the tone before
  // that: a glow passed in look changes the mask's gem but not the eyes.
  const look = {
    ...LOOK,
    trim: { is: "gold", colour: main },
    cloth: `cloth ${second}`,
    eyes: `glow ${glow}`,
    glow,
    ...recipe.look,
  };
  if (recipe.kind === "mask") mask(m, look, recipe);
  else living(m, look, recipe);
  adorn(m, { ...recipe, look }, { head: { at: [-0.1, 1.1, 0], size: 0.3 }, back: [0.14, 0.8, 0] });
  return m;
}
