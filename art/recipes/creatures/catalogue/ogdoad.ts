// Who begins in the Ogdoad: star-iron, ortanite. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const ogdoad: Recipes = {
};
