// Who begins in Jupiter: storm-tin, oak. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const jupiter: Recipes = {
};
