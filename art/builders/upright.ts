// Everything that stands on two legs: people, the dead, orcs, demons, angels. A recipe chooses a skeleton and a pose
// and lists pieces of the kit by name. A piece with options is written [name, options].

import { handOf } from "../kit/bodies";
import { type BuildChoice, type PoseChoice, SIDES, skeleton } from "../kit/figure";
import { LOOK, type Look } from "../kit/look";
import { type BodyPiece, type HandPiece, type HeadPiece, hold, holdOf, putOn, wear } from "../kit/pieces";
import { feathered, insect, leather } from "../kit/wings";
import { plus, type Vector } from "../sculptor/maths";
import { type Angles, type FireColours, type FireOptions, Model } from "../sculptor/model";

const WINGS = { feathered, insect, leather };

export interface Upright {
  build?: BuildChoice;
  pose?: PoseChoice;
  look?: Partial<Look>;
  /** what the body is and wears, from the inside out */
  wear?: BodyPiece[];
  head?: HeadPiece[];
  /** turns the head */
  nod?: Angles;
  /** what the hands hold; the near hand is the right one of a figure that looks to the left */
  near?: HandPiece;
  far?: HandPiece;
  wings?: keyof typeof WINGS | [keyof typeof WINGS, WingOptions];
  /** painted fires: paths, each with its widths */
  fires?: (FireOptions & { colours: FireColours; paths: [Vector[], number[]][] })[];
  /** whether the near hand and what it holds become layers of their own */
  rigged?: boolean;
  /** where the flat side of weapons and shields turns */
  viewer?: Vector;
  seed?: number;
}

interface WingOptions {
  span?: number;
  lift?: number;
  back?: number;
  fingers?: number;
  quills?: number;
  ragged?: number;
  broad?: number;
  tips?: string;
  leaves?: number;
  wide?: number;
  /** several pairs, `up` higher or lower on the back; `only` gives one side */
  pairs?: (Omit<WingOptions, "pairs"> & { up?: number; only?: number })[];
}

export function upright(recipe: Upright) {
  const m = new Model(recipe.seed ?? 1);
  figure(m, recipe);
  return m;
}

/** Sculpts a person into a model, also into that of another creature. */
export function figure(m: Model, recipe: Upright) {
  const look = { ...LOOK, ...recipe.look };
  const body = skeleton(recipe.build, recipe.pose, { near: holdOf(recipe.near), far: holdOf(recipe.far) });
  for (const piece of recipe.wear ?? []) wear(m, body, look, piece);
  m.place(body.crown, recipe.nod ?? [], body.head, () => {
    for (const piece of recipe.head ?? []) putOn(m, look, piece);
  });
  for (const [name, side] of SIDES) {
    const held = recipe[name];
    if (!held) continue;
    const { hand } = body.arms[name];
    m.layer = name === "near" ? "staff" : "body";
    hold(m, hand, look, held, side, recipe.viewer);
    if (!recipe.rigged || name === "far") continue;
    // The fingers that close around a staff which the battle swings by itself.
    m.layer = "hand";
    m.part(look.skin, 0.012);
    handOf(m, body.arms.near, 0.064 * body.girth ** 0.5);
  }
  m.layer = "body";
  if (recipe.wings) addWings(m, plus(body.throat, [0.14, -0.08, 0]), look, recipe.wings);
  for (const { colours, paths, ...options } of recipe.fires ?? []) {
    m.fire(colours, options);
    for (const [points, widths] of paths) m.flame(points, widths);
  }
}

function addWings(m: Model, root: Vector, look: Look, wanted: NonNullable<Upright["wings"]>) {
  const [name, { pairs = [{}], ...options }] = typeof wanted === "string" ? [wanted, {}] : wanted;
  const wing = look.wing ?? look.skin;
  const stuff = { skin: wing, bone: look.skin, feathers: wing, vein: look.trim };
  for (const pair of pairs) {
    for (const [, side] of SIDES) {
      if (pair.only && pair.only !== side) continue;
      WINGS[name](m, side, plus(root, [0, pair.up ?? 0, side * 0.08]), { ...stuff, ...options, ...pair });
    }
  }
}
