// Who begins in Kenoma: ash wood, bone, tin nails. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const kenoma: Recipes = {
};
