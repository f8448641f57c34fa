// What has scales and few legs, or none.

import type { Kind } from ".";

// biome-ignore format: one kind a line
export const serpents = {
  snake: { builder: "serpent" },
  cobra: { builder: "serpent", hood: 1, marks: "diamonds" },
  rattlesnake: { builder: "serpent", pose: "strike", marks: "diamonds", rattle: true },
  seaSerpent: { builder: "serpent", pose: "loops", face: [["saurian", { crest: "sail" }]], fat: 1.15, head: 0.24, amid: ["pond"] },
  amphisbaena: { builder: "serpent", others: [["viper"]] },
  tatzelwurm: { builder: "serpent", face: ["cat"], skin: "hide", arms: true, head: 0.25, fat: 1.15 },
  dragon: { builder: "dragon" },
  hydra: { builder: "dragon", heads: 3, winged: false },
  wyvern: { builder: "bird", coat: "scales", face: ["wyrm"], head: 0.22, neck: 0.36, fat: 1.2, legs: 0.36, pose: "strike", beak: "horn #2a2226", camera: { yaw: 0.7 } },
  drake: { builder: "beast", coat: "scales", face: ["wyrm"], head: 0.25, tall: 0.46, long: 0.72, chest: 0.3, belly: 0.24, rump: 0.24, neck: 0.4, rise: 0.7, leg: 1.4, shag: 0, tail: "taper", tailed: 1.2, spines: "horn" },
} satisfies Record<string, Kind>;
