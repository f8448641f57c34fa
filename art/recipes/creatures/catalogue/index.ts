// The monsters of the catalogue: a recipe stands under the key of the monster's line, and takes name, element and size
// from there.

import { readFileSync } from "node:fs";
import type { CodexMonsterRow } from "../../../../catalogue/rows";
import type { Recipe, Recipes } from "../../../sculptures";
import { dragons } from "./dragons";
import { people } from "./people";
import { spirits } from "./spirits";
import { wilds } from "./wilds";

/** All of them, by the names of their files. */
export const catalogue = ofLines({ ...wilds, ...spirits, ...people, ...dragons });

function ofLines(recipes: Recipes): Recipes {
  const rows: CodexMonsterRow[] = JSON.parse(readFileSync("catalogue/rows/monsters.json", "utf8"));
  const byId = new Map(rows.map((row) => [row.id, row]));
  return Object.fromEntries(
    Object.entries(recipes).map(([key, recipe]): [string, Recipe] => {
      const row = byId.get(`x_${key}`);
      const size = row && row.cat !== "monster" ? 384 : 256;
      return [`cm_x_${key}`, { name: row?.name, element: row?.el, size, ...recipe } as Recipe];
    }),
  );
}
