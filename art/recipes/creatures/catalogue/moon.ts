// Who begins in the Moon: silver, pearl. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const moon: Recipes = {
};
