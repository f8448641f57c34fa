// What any creature can be given besides its own body: something on its head, wings, and what surrounds it.

import { skeleton } from "../kit/figure";
import { LOOK, type Look } from "../kit/look";
import { type BodyPiece, type HeadPiece, putOn, wear } from "../kit/pieces";
import { growWings, type WingPairs } from "../kit/wings";
import { seenParts } from "../sculptor/field";
import { plus, STRAIGHT, type Vector } from "../sculptor/maths";
import type { Angles, Model } from "../sculptor/model";

import { drawStars, type Starred } from "./starred";
import { figure, type Upright } from "./upright";

export interface Adorned extends Starred {
  /** on its head: crowns, horns, hats, halos */
  wears?: HeadPiece[];
  /** grows wings on its back */
  flies?: WingPairs;
  /** sits on its back */
  rider?: Upright;
  /** around and below it: storms, stars, rubble, a nest */
  amid?: BodyPiece[];
  /** what all of it is made of */
  look?: Partial<Look>;
}

/** Where these things have their place on a body. */
interface Places {
  head: { at: Vector; turn?: Angles; size: number };
  /** between the shoulders */
  back: Vector;
  /** where a rider sits, and how large he is */
  saddle?: Vector;
}

export function adorn(
  m: Model,
  { wears = [], flies, rider, amid = [], look, stars, joined }: Adorned,
  { head, back, saddle = back }: Places,
) {
  const made = { ...LOOK, ...look };
  m.place(head.at, head.turn ?? [], head.size, () => {
    for (const piece of wears) putOn(m, made, piece);
  });
  if (flies) growWings(m, back, made, flies, true);
  if (rider) {
    m.part(made.leather, 0.02).blob(plus(saddle, [0, -0.02, 0]), [0.24, 0.09, 0.2]);
    m.place(plus(saddle, [0, -0.5, 0]), [], 0.9, () => figure(m, { pose: "riding", ...rider }));
  }
  drawStars(m, { stars, joined }, made.glow, head);
  if (amid.length === 0) return;
  const { low, high } = extent(m);
  // Pieces are made for a man of 1.55; they grow with the creature.
  const size = Math.max((high[1] - low[1]) / 1.55, (high[0] - low[0]) / 1.8);
  m.place([(low[0] + high[0]) / 2, low[1], (low[2] + high[2]) / 2], [], size, () => {
    for (const piece of amid) wear(m, skeleton("hero", "open"), made, piece);
  });
}

/** The corners of the box around a model and its fires. */
function extent(m: Model) {
  const solids = seenParts(m, STRAIGHT).flatMap((part) => part.solids);
  const stops = m.fires.flatMap((fire) => fire.strokes.flat());
  const reach = (pick: "low" | "high", most: typeof Math.min, side: number) =>
    [0, 1, 2].map((axis) =>
      most(
        ...solids.map((solid) => solid[pick][axis]),
        ...stops.map(({ at, width }) => at[axis] + side * width * 0.6),
      ),
    ) as Vector;
  return { low: reach("low", Math.min, -1), high: reach("high", Math.max, 1) };
}
