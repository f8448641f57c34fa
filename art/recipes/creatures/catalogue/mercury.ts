// Who begins in Mercury: quicksilver, glass. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const mercury: Recipes = {
};
