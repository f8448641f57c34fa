// What swims, also through the air.

import type { Kind } from ".";

// biome-ignore format: one kind a line
export const swimmers = {
  angler: { builder: "fish", camera: { yaw: 1 } },
  eel: { builder: "fish", eel: true, lamp: null },
  shark: { builder: "swimmer" },
  ray: { builder: "swimmer", form: "ray", camera: { yaw: 0.75, pitch: 0.75 } },
  globefish: { builder: "swimmer", form: "globe" },
  whale: { builder: "swimmer", form: "whale" },  dolphin: { builder: "swimmer", form: "dolphin", camera: { yaw: 0.4 } },
  salmon: { builder: "swimmer", form: "leap", camera: { yaw: 0.4 } },
  seahorse: { builder: "swimmer", form: "horse", camera: { yaw: 0.4 } },
  kraken: { builder: "kraken" },
} satisfies Record<string, Kind>;
