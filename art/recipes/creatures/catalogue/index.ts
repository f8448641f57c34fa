// The monsters of the catalogue: a recipe stands under the key of the monster's line, and takes name, element and size
// from there.

import { readFileSync } from "node:fs";
import type { CodexMonsterRow } from "../../../../catalogue/rows";
import type { Recipe, Recipes } from "../../../sculptures";
import { dragons } from "./dragons";
import { jupiter } from "./jupiter";
import { kenoma } from "./kenoma";
import { mars } from "./mars";
import { mercury } from "./mercury";
import { moon } from "./moon";
import { ogdoad } from "./ogdoad";
import { people } from "./people";
import { pleroma } from "./pleroma";
import { saturn } from "./saturn";
import { spirits } from "./spirits";
import { sun } from "./sun";
import { venus } from "./venus";
import { wilds } from "./wilds";

/** Old names, and lines that grow from sphere to sphere. */
const lines = { ...wilds, ...spirits, ...people, ...dragons };

const spheres = {
  ...kenoma,
  ...moon,
  ...mercury,
  ...venus,
  ...sun,
  ...mars,
  ...jupiter,
  ...saturn,
  ...ogdoad,
  ...pleroma,
};

/** All of them, by the names of their files. */
export const catalogue = ofLines({ ...lines, ...spheres });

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
