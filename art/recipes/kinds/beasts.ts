// What goes on four legs.

import type { Kind } from ".";

/**
 * Maps names of four-legged creatures, and the bat, to builder settings that recipes can start
 * from. The table is spread into `KINDS`, where `whole` looks a name up and lays the recipe's own
 * values over it. An entry states only what differs from the builder's own shape, so `wolf` gives
 * no more than a camera. Horses and lions each have a base object, which their relatives spread
 * and then override. `satisfies` checks the entries yet keeps each `builder` as its exact word,
 * and `Kindred` needs that to offer a recipe only the options of the right builder.
 */
const HORSE = {
  builder: "beast",
  face: ["steed"],
  head: 0.21,
  tall: 0.7,
  long: 0.82,
  chest: 0.25,
  belly: 0.2,
  rump: 0.245,
  neck: 0.44,
  rise: 0.55,
  leg: 0.8,
  feet: "hoof",
  tail: "fall",
  mane: 1.3,
  shag: 0,
} satisfies Kind;
/**
 * The base for `lion`, `griffin`, `sphinx`, `manticore` and `chimera`. In each of these the spread
 * comes first, so that what follows can override it: the sphinx ends with `head` 0.24, not 0.25,
 * and would fall back to 0.25 if the spread came last. The chimera keeps the lion's face and adds
 * a goat under `others`, while the griffin replaces the face but keeps the tufted tail. `long`,
 * `belly`, `rump` and `neck` are left to the builder. The tiger doesn't build on this object, so
 * changes here pass it by.
 */
const LION = {
  builder: "beast",
  face: ["lion"],
  head: 0.25,
  tall: 0.46,
  chest: 0.29,
  leg: 1.3,
  shag: 0.15,
  tail: "tuft",
} satisfies Kind;

// biome-ignore format: one kind a line
export const beasts = {
  bat: { builder: "bat", camera: { yaw: 1.15 } },

  wolf: { builder: "beast", camera: { yaw: 1 } },
  hound: { builder: "beast", face: ["hound"], chest: 0.31, leg: 1.2, shag: 0.1, tail: "whip", tailed: 0.8 },
  fox: { builder: "beast", camera: { yaw: 1 }, face: ["fox"], head: 0.24, tall: 0.34, long: 0.56, chest: 0.2, belly: 0.16, rump: 0.18, neck: 0.2, tailed: 1.35 },
  jackal: { builder: "beast", face: ["jackal"], head: 0.22, tall: 0.56, chest: 0.23, belly: 0.15, rump: 0.17, neck: 0.34, rise: 0.6, leg: 0.8, shag: 0, tail: "whip" },
  cerberus: { builder: "beast", camera: { yaw: 1 }, face: ["hound"], others: [["hound"], ["hound"]], chest: 0.33, leg: 1.4, shag: 0.2, tail: "snake" },
  bear: { builder: "beast", face: ["bear"], head: 0.27, tall: 0.36, chest: 0.36, belly: 0.33, rump: 0.34, hump: 0.06, neck: 0.14, leg: 1.9, shag: 0.4, tail: "stub" },
  cat: { builder: "beast", face: ["cat"], head: 0.26, tall: 0.38, long: 0.56, chest: 0.19, belly: 0.17, rump: 0.19, neck: 0.14, shag: 0, tail: "whip", tailed: 1.2 },
  tiger: { builder: "beast", face: ["cat"], head: 0.26, leg: 1.4, shag: 0.1, marks: "stripes", tail: "whip", pose: "stride" },
  lion: LION,
  griffin: { ...LION, face: [["eagle", { crest: "tufts" }]], feet: "talon", flies: "feathered", pose: "rear" },
  sphinx: { ...LION, face: ["human"], flies: "feathered", pose: "sit", head: 0.24 },
  manticore: { ...LION, flies: "leather", tail: "sting", tailed: 1.2 },
  chimera: { ...LION, others: [["goat"]], flies: "leather", tail: "snake" },

  boar: { builder: "beast", camera: { yaw: 1 }, face: ["boar", "tusks"], head: 0.27, tall: 0.42, chest: 0.34, belly: 0.26, rump: 0.24, neck: 0.1, rise: 0, feet: "hoof", tail: "whip", tailed: 0.5, mane: 1.2 },
  stag: { builder: "beast", face: ["deer", "antlers"], head: 0.2, tall: 0.68, long: 0.66, chest: 0.25, belly: 0.2, rump: 0.22, neck: 0.42, rise: 0.72, leg: 0.7, feet: "hoof", tail: "stub", shag: 0.2 },
  goat: { builder: "beast", face: ["goat"], head: 0.2, tall: 0.48, long: 0.56, chest: 0.24, belly: 0.22, rump: 0.22, neck: 0.22, rise: 0.6, leg: 0.9, feet: "hoof", tail: "stub", shag: 0.8 },
  ram: { builder: "beast", face: ["ram", "ramHorns"], head: 0.23, tall: 0.44, long: 0.6, chest: 0.3, belly: 0.29, rump: 0.29, neck: 0.18, rise: 0.5, feet: "hoof", tail: "stub", shag: 1 },
  bull: { builder: "beast", face: ["bull", "horns"], head: 0.27, tall: 0.46, long: 0.78, chest: 0.4, belly: 0.3, rump: 0.28, hump: 0.12, neck: 0.1, rise: 0.1, leg: 1.5, feet: "hoof", tail: "tuft", shag: 0.2 },
  mammoth: { builder: "beast", face: ["elephant"], head: 0.34, tall: 0.5, long: 0.62, chest: 0.42, belly: 0.38, rump: 0.36, hump: 0.1, neck: 0.05, rise: 0.5, leg: 1.7, feet: "pad", tail: "tuft", tailed: 0.5, shag: 1.2 },
  horse: HORSE,
  unicorn: { ...HORSE, face: ["steed", "spire"], pose: "stride" },
  pegasus: { ...HORSE, flies: "feathered", pose: "rear" },
  centaur: { ...HORSE, tall: 0.62, long: 0.74, pose: "stride", torso: { wear: [["bare", { legs: false }], "pauldrons"], head: [["human", { beard: 0.5 }]], near: "spear" } },

  hare: { builder: "beast", face: ["hare"], head: 0.27, tall: 0.26, long: 0.34, chest: 0.19, belly: 0.2, rump: 0.24, neck: 0.06, rise: 0.8, shag: 0.2, tail: "stub", pose: "sit" },
  rat: { builder: "beast", camera: { yaw: 1 }, face: ["mouse"], head: 0.23, tall: 0.2, long: 0.42, chest: 0.18, belly: 0.22, rump: 0.24, neck: 0.1, rise: 0.3, shag: 0.7, tail: "whip", tailed: 1.4 },
  beaver: { builder: "beast", face: ["beaver"], head: 0.25, tall: 0.2, long: 0.4, chest: 0.2, belly: 0.24, rump: 0.26, neck: 0.05, rise: 0.6, shag: 0.3, tail: "paddle", pose: "sit" },

  lizard: { builder: "beast", coat: "scales", face: ["lizard"], head: 0.26, tall: 0.26, long: 0.55, chest: 0.18, belly: 0.2, rump: 0.17, neck: 0.1, rise: 0.5, shag: 0, tail: "taper", pose: "stride" },
  crocodile: { builder: "beast", camera: { yaw: 1 }, coat: "scales", face: ["crocodile"], head: 0.27, tall: 0.22, long: 0.66, chest: 0.23, belly: 0.26, rump: 0.22, neck: 0.05, rise: 0.2, leg: 1.8, shag: 0, tail: "taper" },
  basilisk: { builder: "beast", coat: "scales", face: ["basilisk"], head: 0.26, tall: 0.32, long: 0.62, chest: 0.24, neck: 0.3, rise: 0.75, leg: 1.4, shag: 0, tail: "taper", spines: "horn" },
  newt: { builder: "beast", camera: { yaw: 1 }, coat: "slime", face: ["newt"], head: 0.28, tall: 0.18, long: 0.5, chest: 0.19, belly: 0.2, rump: 0.16, neck: 0.02, rise: 0.3, shag: 0, tail: "taper" },
  toad: { builder: "beast", coat: "hide", face: ["toad"], head: 0.34, tall: 0.24, long: 0.26, chest: 0.27, belly: 0.34, rump: 0.33, neck: -0.02, rise: 0.5, leg: 1.5, shag: 0, marks: "spots", tail: "none", pose: "sit" },
  turtle: { builder: "beast", coat: "hide", face: ["turtle"], head: 0.24, tall: 0.2, long: 0.46, chest: 0.18, belly: 0.2, rump: 0.18, neck: 0.26, rise: 0.5, leg: 1.7, shag: 0, tail: "stub", house: "dome", housed: 1.35 },
} satisfies Record<string, Kind>;
