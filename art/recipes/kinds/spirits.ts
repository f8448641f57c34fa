// What burns, floats or watches.

import type { Kind } from ".";

// biome-ignore format: one kind a line
export const spirits = {
  wisp: { builder: "flame", kind: "wisp", face: "calm", eyes: "#ffffff", tall: 1 },
  flame: { builder: "flame" },
  core: { builder: "core" },
  cloud: { builder: "cloud" },
  gazer: { builder: "gazer", camera: { yaw: 0.7 } },
  evilEye: { builder: "gazer", hide: "slime", colours: "bone bone red", eye: 1.3, lids: 0, stalks: 0, mouth: false, hangs: "nerve", camera: { yaw: 0.7 } },
  sun: { builder: "luminary" },
  moon: { builder: "luminary", form: "moon", colours: "moon storm sky" },
  star: { builder: "luminary", form: "star", colours: "sun ember white" },
  planet: { builder: "luminary", form: "planet", colours: "clay sand sun", moons: 2 },
  wheel: { builder: "luminary", form: "wheel", colours: "gold silver sky" },
  blackHole: { builder: "luminary", form: "hole", colours: "ember plum white" },
  mask: { builder: "relic", kind: "mask" },
  relic: { builder: "relic" },
  mimic: { builder: "mimic" },
  seraph: { builder: "seraph", camera: { yaw: 1.1 } },
  wraith: { builder: "wraith" },
  sheetGhost: { builder: "sheet" },
  gargoyle: { builder: "gargoyle", camera: { yaw: 0.8 } },
  harpy: { builder: "harpy", wings: "level", camera: { yaw: 0.9 } },
  gatekeeper: { builder: "gatekeeper" },
} satisfies Record<string, Kind>;
