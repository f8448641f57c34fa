// What grows, melts or was hewn.

import type { Kind } from ".";

// biome-ignore format: one kind a line
export const plants = {
  slime: { builder: "slime" },
  cube: { builder: "slime", form: "cube" },
  treant: { builder: "treant" },
  golem: { builder: "golem" },
  snapvine: { builder: "plant" },
  mushroom: { builder: "plant", kind: "fungus", colours: "#a83a2a #d8ccaa #e8ff6a" },
  flower: { builder: "plant", kind: "flower", colours: "sun leaf red" },
  cactus: { builder: "plant", kind: "cactus", colours: "rose leaf sun" },
  mandrake: { builder: "plant", kind: "mandrake", colours: "leaf clay sun" },
} satisfies Record<string, Kind>;
