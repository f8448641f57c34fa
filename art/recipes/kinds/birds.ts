// What has feathers.

import type { Kind } from ".";

/**
 * Every bird starts from this base, and `raven` is the base itself. `as const` keeps "bird" as an
 * exact word, which the `Kind` check needs. Spreading is shallow: `heron` and `peacock` replace
 * the whole `camera`, so a `pitch` added here would not reach those two, though the others would
 * get it.
 */
const BIRD = { builder: "bird", camera: { yaw: 0.45 } } as const;

// biome-ignore format: one kind a line
export const birds = {
  raven: BIRD,
  hawk: { ...BIRD, face: ["eagle"], pose: "strike" },
  eagle: { ...BIRD, face: ["eagle"], pose: "threat", fat: 1.15, span: 1.15, tail: "fan" },
  gull: { ...BIRD, face: ["gull"], pose: "swoop", tail: "short" },
  vulture: { ...BIRD, face: ["vulture"], pose: "threat", neck: 0.4, head: 0.16, ragged: 0.2, tail: "fan" },
  owl: { ...BIRD, face: ["owl"], pose: "threat", head: 0.27, neck: 0.05, fat: 1.2, tail: "short" },
  heron: { ...BIRD, face: ["heron"], pose: "stand", neck: 0.6, legs: 0.62, head: 0.16, tail: "short", camera: { yaw: 0.5 } },
  cock: { ...BIRD, face: ["cock"], pose: "threat", neck: 0.24, tail: "fan" },
  peacock: { ...BIRD, face: ["peacock"], pose: "stand", neck: 0.34, head: 0.15, tail: "train", tailed: 1.2, camera: { yaw: 0.85 } },
  swallow: { ...BIRD, face: [["gull", { long: 0.4 }]], pose: "swoop", tail: "fork", tailed: 1.3, fat: 0.8 },
  phoenix: { ...BIRD, face: [["eagle", { crest: "plumes" }]], burning: "ember", tail: "train" },
} satisfies Record<string, Kind>;
