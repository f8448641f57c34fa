// What has no bones, or wears them outside.

import type { Kind } from ".";

// biome-ignore format: one kind a line
export const crawlers = {
  snail: { builder: "snail" },
  slug: { builder: "snail", house: null, rise: 1, teeth: true },
  crab: { builder: "crab", camera: { yaw: 1.1 } },
  hermit: { builder: "crab", house: "spiral", wide: 0.8, threat: false },
  lobster: { builder: "crab", long: 1.3, wide: 0.7, claw: 1.2, thorns: 1, tail: "fan", threat: false },
  scorpion: { builder: "crab", long: 1.2, wide: 0.7, legs: 4, uneven: 0, stalks: 0.2, tail: "sting", threat: false },
  centipede: { builder: "crawler", camera: { yaw: 1 }, fat: 0.18 },
  caterpillar: { builder: "crawler", rings: 11, fat: 0.21, legs: 0.1, hairs: 1, jaws: 0, eye: 0.09 },
  jellyfish: { builder: "jellyfish" },
  spider: { builder: "spider", camera: { yaw: 1 } },
  scarab: { builder: "beetle", camera: { yaw: 0.95, pitch: 0.4 }, horn: 0 },
  stagBeetle: { builder: "beetle", camera: { yaw: 0.95, pitch: 0.4 }, horn: 0, antlers: 1 },
  rhinoBeetle: { builder: "beetle", camera: { yaw: 0.95, pitch: 0.4 } },
  ladybird: { builder: "beetle", camera: { yaw: 0.95, pitch: 0.4 }, colours: "red soot white", horn: 0, dome: 1.4, spots: 9 },
  swarm: { builder: "swarm" },
} satisfies Record<string, Kind>;
