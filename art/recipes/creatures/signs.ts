// What creatures leave in the air when they cast.

import type { Recipes } from "../../sculptures";

export const signs: Recipes = {
  yellow_sign: {
    name: "Yellow Sign",
    builder: "item",
    thing: "yellowSign",
    look: { glow: "#fff6c0" },
    element: "holy",
    camera: { yaw: 0, pitch: 0 },
  },
};
