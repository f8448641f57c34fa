// Everything that stands on two legs: people, the dead, orcs, demons, angels. A recipe chooses a skeleton and a pose
// and lists pieces of the kit by name. A piece with options is written [name, options].

import { handOf } from "../kit/bodies";
import { tones } from "../kit/colours";
import { type BuildChoice, type PoseChoice, SIDES, skeleton } from "../kit/figure";
import { LOOK, type Look } from "../kit/look";
import { type BodyPiece, type HandPiece, type HeadPiece, hold, holdOf, putOn, wear } from "../kit/pieces";
import { growWings, type WingPairs } from "../kit/wings";
import { plus, type Vector } from "../sculptor/maths";
import { type Angles, type FireColours, type FireOptions, Model } from "../sculptor/model";

export interface Upright {
  build?: BuildChoice;
  pose?: PoseChoice;
  /** two colours and a light, for the things that `dyes` names */
  colours?: string;
  dyes?: [(keyof Look)[], (keyof Look)[]];
  look?: Partial<Look>;
  /** more on the head and around the figure, for kinds that have a dress of their own */
  wears?: HeadPiece[];
  amid?: BodyPiece[];
  /** what the body is and wears, from the inside out */
  wear?: BodyPiece[];
  head?: HeadPiece[];
  /** turns the head */
  nod?: Angles;
  /** what the hands hold; the near hand is the right one of a figure that looks to the left */
  near?: HandPiece;
  far?: HandPiece;
  flies?: WingPairs;
  /** painted fires: paths, each with its widths */
  fires?: (FireOptions & { colours: FireColours; paths: [Vector[], number[]][] })[];
  /** whether the near hand and what it holds become layers of their own */
  rigged?: boolean;
  /** where the flat side of weapons and shields turns */
  viewer?: Vector;
  seed?: number;
}

export function upright(recipe: Upright) {
  const m = new Model(recipe.seed ?? 1);
  figure(m, recipe);
  return m;
}

/** Things that have a colour, but are of no stuff of their own. */
const PLAIN: (keyof Look)[] = ["accent", "belly", "glow", "paint"];

function dyed({ look: own, colours, dyes = [["cloth"], ["cape", "stole", "tabard"]] }: Upright): Look {
  const look: Look = { ...LOOK, ...own };
  if (!colours) return look;
  const { main, second, glow } = tones(colours);
  const colour = (thing: keyof Look, tone: string) => ({
    [thing]: PLAIN.includes(thing) ? tone : { is: look[thing] ?? "cloth", colour: tone },
  });
  return Object.assign(
    look,
    { glow, eyes: `glow ${glow}` },
    ...dyes[0].map((thing) => colour(thing, main)),
    ...dyes[1].map((thing) => colour(thing, second)),
  );
}

/** Sculpts a person into a model, also into that of another creature. */
export function figure(m: Model, recipe: Upright) {
  const look = dyed(recipe);
  const body = skeleton(recipe.build, recipe.pose, { near: holdOf(recipe.near), far: holdOf(recipe.far) });
  for (const piece of [...(recipe.wear ?? []), ...(recipe.amid ?? [])]) wear(m, body, look, piece);
  m.place(body.crown, recipe.nod ?? [], body.head, () => {
    for (const piece of [...(recipe.head ?? []), ...(recipe.wears ?? [])]) putOn(m, look, piece);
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
  if (recipe.flies) growWings(m, plus(body.throat, [0.14, -0.08, 0]), look, recipe.flies, !recipe.viewer);
  for (const { colours, paths, ...options } of recipe.fires ?? []) {
    m.fire(colours, options);
    for (const [points, widths] of paths) m.flame(points, widths);
  }
}
