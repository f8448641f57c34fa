// Who begins in Venus: copper, rose. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const venus: Recipes = {
};
