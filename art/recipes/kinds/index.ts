// Kinds of creatures: shapes that a recipe takes over by name, and then colours and changes.

import type { Sculpture } from "../../builders";
import type { Recipe, Staging } from "../../sculptures";
import { beasts } from "./beasts";
import { birds } from "./birds";
import { crawlers } from "./crawlers";
import { insects } from "./insects";
import { people } from "./people";
import { plants } from "./plants";
import { serpents } from "./serpents";
import { spirits } from "./spirits";
import { swimmers } from "./swimmers";

export type Kind = Sculpture & Staging;

export const KINDS = {
  ...beasts,
  ...birds,
  ...crawlers,
  ...insects,
  ...people,
  ...plants,
  ...serpents,
  ...spirits,
  ...swimmers,
};

type Kinds = typeof KINDS;
type Of<Builder> = Omit<Extract<Sculpture, { builder: Builder }>, "builder">;

/** A kind by its name, with whatever differs. */
export type Kindred = {
  [Name in keyof Kinds]: { is: Name } & Partial<Of<Kinds[Name]["builder"]>>;
}[keyof Kinds];

/** A recipe with all that its kind adds to it. */
export function whole(recipe: Recipe): Kind {
  if (!("is" in recipe)) return recipe;
  const { is, ...own } = recipe;
  const kind: Kind = KINDS[is];
  const look = "look" in kind && "look" in own ? { look: { ...kind.look, ...own.look } } : {};
  return { ...kind, ...own, ...look } as Kind;
}
