// What flies on six legs.

import type { Kind } from ".";

// biome-ignore format: one kind a line
export const insects = {
  gnat: { builder: "insect", long: 0.52, fat: 0.2, droop: 1, waist: -0.02, pitch: 0.35, eyes: 1.25, reach: 0.9, wings: "narrow", hind: null, legs: "threads", mouth: "needle", feelers: "combs" },
  firefly: { builder: "insect", long: 0.6, fat: 0.2, droop: 0.3, waist: -0.06, swell: 0.6, rings: 7, lamp: true, hind: null, span: 0.95, covers: 0.8, feelers: "whips", reach: 0.75, eyes: 0.8 },
  wasp: { builder: "insect", long: 0.66, fat: 0.23, droop: 1.5, waist: 0.14, sting: 0.3 },
  bee: { builder: "insect", long: 0.48, fat: 0.3, droop: 0.5, waist: -0.1, sting: 0.24, rings: 5, pitch: 0.25, fur: 1.1, span: 0.8, reach: 0.7 },
  fly: { builder: "insect", long: 0.4, fat: 0.26, droop: 0.5, waist: -0.1, rings: 4, pitch: 0.2, wings: "round", hind: null, eyes: 1.55, reach: 0.8, mouth: "needle", fur: 0.5 },
  moth: { builder: "insect", long: 0.44, fat: 0.16, droop: 0.5, waist: -0.04, fur: 1, reach: 0.8, wings: "broad", hind: "round", feelers: "combs", mouth: "coil" },
  butterfly: { builder: "insect", long: 0.5, fat: 0.1, droop: 0.3, waist: 0, pitch: 0.7, reach: 0.7, wings: "scalloped", hind: "tailed", span: 1.15, feelers: "clubs", mouth: "coil" },
  dragonfly: { builder: "insect", long: 1.2, fat: 0.09, droop: -0.25, waist: -0.04, swell: 0.1, rings: 9, pitch: 0.1, wings: "long", hind: "long", span: 1.1, eyes: 1.5, reach: 0.7 },
  locust: { builder: "insect", long: 0.85, fat: 0.17, droop: -0.1, waist: -0.06, rings: 7, pitch: 0.3, legs: "springs", wings: "narrow", hind: "round", feelers: "whips", span: 0.9 },
  ant: { builder: "insect", long: 0.5, fat: 0.24, droop: 0.2, waist: 0.16, rings: 4, pitch: 0.08, swell: 0.5, wings: null, hind: null, eyes: 0.7, reach: 1.15 },
  mantis: { builder: "insect", long: 0.7, fat: 0.15, droop: 0.2, waist: 0.1, rings: 6, pitch: 0.95, legs: "sickles", wings: "narrow", hind: "round", reach: 1.25, span: 0.75, eyes: 1.2 },
} satisfies Record<string, Kind>;
