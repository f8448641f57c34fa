// Recipes for the large catalogue that no picture uses yet.

import type { Recipes } from "../../sculptures";

export const samples: Recipes = {
  f_living_sword: {
    name: "Living Sword",
    builder: "relic",
    look: { glow: "#c070ff", eyes: "glow #ff5a5a", cloth: "cloth #5a2a7a" },
    element: "arcane",
  },
};
