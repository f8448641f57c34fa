// Who begins in the Pleroma: light, first names. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const pleroma: Recipes = {
};
