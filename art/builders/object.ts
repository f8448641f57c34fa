// Things that got up: any thing of the kit with a face, feet to walk on, and hands if it needs them.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { make, type Place, type ThingPiece } from "../kit/pieces";
import { type Stare, stares } from "../kit/stares";
import type { Paint } from "../sculptor/materials";
import { BOTH, facing, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Heights in a recipe are given as if the thing stood on the ground; the lift for its feet is
 * added later. With no things listed, the face, legs and whatever adorn adds are still built.
 */
const OBJECT = {
  seed: 41,
  /** trim, cloth and eyes */
  colours: "gold wine sun",
  things: [] as [ThingPiece, Place?][],
  /** what looks out of it, from where, and how large */
  face: "eyes" as Stare | null,
  at: [-0.3, 0.6, 0.3] as Vector,
  stare: 1.6,
  /** on what it walks, how high that lifts it, and how far its feet stand apart */
  feet: "boots" as keyof typeof FEET | null,
  high: 0.24,
  apart: 0.18,
  skin: null as Paint | null,
  /** where its hands are: ahead, up and aside */
  hands: null as Vector | null,
};

/**
 * The caller must set the skin part first: bare feet and the pads of paws are drawn in it, while
 * boots choose their own leather.
 */
const FEET = {
  boots(m: Model, at: Vector) {
    m.part("leather #5a3a2a", 0.015).limb(plus(at, [0.02, 0.14, 0]), plus(at, [0, 0.05, 0]), 0.062);
    m.blob(plus(at, [-0.05, 0.045, 0]), [0.13, 0.05, 0.066]);
  },
  bare(m: Model, at: Vector) {
    m.blob(plus(at, [-0.05, 0.035, 0]), [0.12, 0.04, 0.07]);
    for (const toe of [-1, 0, 1]) m.ball(plus(at, [-0.16, 0.03, toe * 0.04]), 0.03);
  },
  paws(m: Model, at: Vector) {
    m.blob(plus(at, [-0.04, 0.05, 0]), [0.13, 0.065, 0.1]);
    m.part("horn #241c20", 0.004);
    for (const toe of [-1, 0, 1])
      m.limb(plus(at, [-0.14, 0.05, toe * 0.05]), plus(at, [-0.22, 0.01, toe * 0.055]), 0.026, 0.003);
  },
};

export function object(given: Partial<typeof OBJECT> & Adorned) {
  const recipe = { ...OBJECT, ...given };
  const { things, face, at, stare, feet, high, apart, hands } = recipe;
  const { main, second, glow } = tones(recipe.colours);
  const skin = recipe.skin ?? { is: "hide", colour: shaded(main, 0.25) };
  const m = new Model(recipe.seed);
  // The things and the face are painted from this look, and recipe.look has the last word in it.
  // Legs and arms use the local skin directly.
  const look = {
    ...LOOK,
    skin,
    trim: `gold ${main}`,
    cloth: `cloth ${second}`,
    accent: second,
    glow,
    eyes: `glow ${glow}`,
    ...recipe.look,
  };
  // Without feet nothing is raised. Whatever sits above the ground has to add this itself.
  const lift = feet ? high : 0;
  for (const side of feet ? BOTH : []) {
    // One foot is set 0.13 forward and the other as far back, so the thing is caught in mid
    // stride.
    const foot: Vector = [side * -0.13, 0, side * apart];
    m.part(skin, 0.02).limb([0, high + 0.06, side * apart * 0.8], plus(foot, [0, 0.08, 0]), 0.055, 0.05);
    // The loop is empty when feet is null, so the assertion holds here; the same goes for hands
    // below.
    FEET[feet!](m, foot);
  }
  // A thing without a place stands at the origin, unturned and at full size.
  for (const [thing, { at: place = [0, 0, 0], turn = [], size = 1 } = {}] of things)
    m.place(plus(place as Vector, [0, lift, 0]), turn, size, () => make(m, look, thing));
  // Also the anchor for adorn, so a hat follows the face even when none is drawn. With the
  // defaults it is [-0.3, 0.84, 0.3].
  const eyes = plus(at, [0, lift, 0]);
  if (face) m.place(eyes, facing([0, 1, 0], [-0.75, 0.02, 0.66]), stare, () => stares(m, look, face));
  for (const side of hands ? BOTH : []) {
    const [ahead, up, aside] = hands!;
    // The hands are kept from mirroring each other. For hands of [0.4, 0.5, 0.5] and a lift of
    // 0.24, one is at [-0.4, 0.68, 0.5] and the other, further forward and higher, at [-0.48, 0.8,
    // -0.5].
    const hand: Vector = [-ahead * (side > 0 ? 1 : 1.2), lift + up + side * -0.06, side * aside];
    m.part(skin, 0.02)
      .tube(
        [[0.04, lift + up * 0.9, side * aside * 0.4], [0.06, lift + up * 0.8, side * aside], hand],
        [0.045, 0.04, 0.04],
        8,
      )
      .ball(hand, 0.065);
    for (const finger of [-1, 0, 1]) m.limb(hand, plus(hand, [-0.1, 0.03, finger * 0.05]), 0.026, 0.018);
  }
  // The head's centre lies behind and above the eyes, away from where they look.
  adorn(
    m,
    { ...recipe, look },
    { head: { at: plus(eyes, [0.24, 0.1, -0.2]), size: 0.3 }, back: [0.2, eyes[1], 0] },
  );
  return m;
}
