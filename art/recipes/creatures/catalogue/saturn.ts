// Who begins in Saturn: lead, basalt. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const saturn: Recipes = {
};
