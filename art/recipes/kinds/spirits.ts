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
} satisfies Record<string, Kind>;
