// Who begins in Mars: iron, blood. A recipe a line.

import type { Recipes } from "../../../sculptures";

// biome-ignore format: one creature a line
export const mars: Recipes = {
};
