// Who begins in the Sun: gold, amber. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const sun: Recipes = {
};
