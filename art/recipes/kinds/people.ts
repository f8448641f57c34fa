// Who walks upright, or did. `colours` dyes what `dyes` names: usually the clothes, for bare ones their skin.

import type { Upright } from "../../builders/upright";
import type { Kind } from ".";

/**
 * Describes upright figures as plain data, one entry a name, for the shared "upright" builder to
 * turn into a body. An entry layers a build and pose, the parts worn, the head's parts and what
 * the hands hold, while `look` sets materials and `dyes` groups the parts that take a recipe's
 * colours. A part is either a bare name or a pair of name and options. SKIN is the grouping shared
 * by seven bare figures, from zombie to cyclops, with skin first and cloth second, where clothed
 * ones such as the archer put cloth first. They hold the same array, so changing it in place would
 * change them together.
 */
const SKIN: NonNullable<Upright["dyes"]> = [["skin"], ["cloth"]];

// biome-ignore format: one kind a line
export const people = {
  // people of the road
  footpad: { builder: "upright", build: "lean", pose: "strike", look: { hood: "cloth #3a4a3a", scarf: "cloth #8a2a2a", metal: "iron", trim: "iron" }, dyes: [["hood", "cape"], ["cloth", "scarf"]], wear: ["cape", "jerkin", "belt", "boots"], head: [["human", { hair: false }], ["hood", { face: true, tip: 0.3 }], "scarf"], near: ["dagger", { size: 1.3 }], far: "lantern" },
  soldier: { builder: "upright", dyes: [["tabard", "shield"], ["cape"]], look: { metal: "iron #7a8498", trim: "bronze" }, wear: ["plate", "tabard", "belt"], head: ["human", ["sallet", { brim: 1.5 }]], near: "spear", far: "shield" },
  knight: { builder: "upright", build: { is: "hero", girth: 1.15 }, dyes: [["tabard", "shield", "cape"], ["metal"]], wear: ["cape", "plate", "pauldrons", "tabard"], head: ["greatHelm"], near: ["sword", { size: 1.2 }], far: "shield" },
  archer: { builder: "upright", build: "lean", dyes: [["cloth", "hat"], ["leather"]], wear: ["jerkin", "quiver", "boots"], head: ["human", "featherCap"], near: "longbow" },
  pirate: { builder: "upright", pose: "rage", dyes: [["cloth", "hat"], ["under", "scarf"]], wear: ["jerkin", "boots"], head: [["human", { beard: 0.4 }], "cockedHat"], near: ["sword", { blade: "leaf" }], far: "lantern" },
  peasant: { builder: "upright", pose: "rage", dyes: [["cloth"], ["leather"]], wear: ["jerkin"], head: [["human", { beard: 0.2 }], ["hat", { height: 0.9 }]], near: "pitchfork", far: "torch" },
  sailor: { builder: "upright", build: "brute", dyes: [["cloth", "under"], ["leather"]], wear: ["jerkin", "weeds"], head: [["human", { beard: 0.5 }], "beret"], near: ["anchor", { size: 1.1 }] },
  merchant: { builder: "upright", build: { is: "brute", girth: 1.3 }, pose: "open", dyes: [["cloth"], ["stole", "accent"]], wear: ["robe"], head: [["human", { beard: 0.4 }], "turban"], near: ["purse", { size: 1.3 }], far: "balance" },

  // the wise and the possessed
  wizard: { builder: "upright", pose: "ritual", dyes: [["cloth", "hat"], ["stole"]], look: { beard: "fur #e8e4e8" }, wear: ["robe"], head: [["human", { beard: 0.8 }], "hat"], near: ["staff", { head: "crystal" }], far: "spell" },
  witch: { builder: "upright", build: { is: "lean", hunch: 0.2 }, pose: "ritual", dyes: [["cloth", "hat"], ["stole", "weed"]], look: { skin: "hide #8aa07a" }, wear: [["robe", { ragged: 0.35 }], "weeds"], head: [["corpse", { hair: "#6a6a5a" }], ["hat", { brim: 1.6 }]], near: ["staff", { head: "claw" }], far: "spell" },
  cultist: { builder: "upright", pose: "ritual", dyes: [["cloth", "hood"], ["stole"]], wear: ["robe"], head: ["hood"], near: ["staff", { head: "skull" }], far: "spell" },
  priest: { builder: "upright", pose: "ritual", dyes: [["cloth"], ["stole", "hat"]], wear: ["robe"], head: [["human", { hair: false }], "mitre"], near: ["staff", { head: "sun" }], far: "book" },
  disciple: { builder: "upright", pose: "ritual", dyes: [["cloth", "cape"], ["stole"]], wear: [["cape", { ragged: 0.35, wide: 1.25 }], "robe", "orbits"], head: ["human", "blindfold"], near: ["staff", { head: "moon" }], far: "spell" },
  king: { builder: "upright", pose: "throned", dyes: [["cloth", "cape"], ["stole"]], wear: ["throne", "robe", ["mantle", { length: 0.16 }]], head: [["human", { beard: 0.6 }], "crown"], near: ["sword", { aim: [-0.1, -1, 0.1], size: 0.9 }], far: "orb", camera: { yaw: 0.75 } },
  queen: { builder: "upright", build: "tall", pose: "ritual", dyes: [["cloth"], ["stole", "cape"]], wear: ["cape", "robe", "highCollar"], head: [["human", { gentle: true }], "mane", "crown"], near: ["staff", { head: "moon" }] },

  // the dead
  zombie: { builder: "upright", pose: "lurch", dyes: SKIN, look: { skin: "hide" }, wear: ["bare", ["rags", { length: 0.7 }]], head: [["corpse", { hair: "#3a2a22" }]] },
  skeleton: { builder: "upright", build: "lean", dyes: [["cloth"], ["cape", "shield"]], wear: ["bones", "rags"], head: ["skull"], near: "sword", far: "shield" },
  mummy: { builder: "upright", pose: "lurch", dyes: [["mask"], ["trim"]], look: { mask: "cloth #d8ccaa" }, wear: ["wound"], head: ["bandages"] },
  ghost: { builder: "upright", pose: "lurch", dyes: [["cloth", "skin"], ["hair"]], look: { skin: "skin", hair: "fur" }, wear: ["shroud"], head: [["corpse", {}], "mane"] },
  banshee: { builder: "upright", build: "tall", pose: "rage", dyes: [["cloth"], ["mane", "hair"]], look: { skin: "marble #dfe6ea" }, wear: [["shroud", { ragged: 0.55 }]], head: ["corpse", ["tresses", { length: 1.5 }]] },
  reaper: { builder: "upright", build: "tall", pose: "strike", dyes: [["cloth", "hood"], ["trim"]], look: { skin: "bone" }, wear: [["shroud", { ragged: 0.5 }]], head: ["skull", ["hood", { face: true, tip: 0.9 }]], near: ["scythe", { size: 1.15 }] },

  // the wild
  goblin: { builder: "upright", build: { is: "imp", head: 0.3 }, pose: "rage", dyes: SKIN, look: { skin: "hide" }, wear: ["bare", "rags", "wraps"], head: ["imp"], near: "dagger" },
  imp: { builder: "upright", build: { is: "imp", head: 0.3 }, pose: "rage", dyes: [["skin"], ["wing", "cloth"]], look: { skin: "hide", wing: "membrane", horn: "horn #2a1c1c" }, wear: [["bare", { belly: 0.05, claws: 1 }], "rags"], head: [["imp", { ear: 0.7, nose: 0.9 }], ["horns", { size: 0.9, curl: 0.4 }]], near: "torch", flies: ["leather", { span: 0.5, back: 0.2 }] },
  orc: { builder: "upright", build: "brute", dyes: SKIN, look: { skin: "hide" }, wear: ["bare", "rags", "pauldrons", "wraps"], head: ["brute"], near: "axe" },
  troll: { builder: "upright", build: { is: "giant", hunch: 0.2 }, dyes: SKIN, look: { skin: "hide" }, wear: [["bare", { belly: 0.09 }], "rags", "weeds"], head: [["brute", { ear: 0.9, tusks: 0.9, jaw: 1.25 }]], near: ["hammer", { size: 1.3 }] },
  ogre: { builder: "upright", build: "giant", pose: "rage", dyes: SKIN, look: { skin: "hide" }, wear: [["bare", { belly: 0.12 }], "rags", "trophies"], head: ["brute"], near: "club" },
  giant: { builder: "upright", build: "giant", dyes: SKIN, wear: ["bare", "rags", "wraps", "mantle"], head: [["human", { beard: 0.8 }]], near: ["club", { size: 1.2 }] },
  cyclops: { builder: "upright", build: "giant", pose: "rage", dyes: SKIN, wear: [["bare", { belly: 0.08 }], "rags"], head: ["cyclops"], near: ["club", { size: 1.1 }] },
  minotaur: { builder: "upright", build: "brute", pose: "rage", dyes: [["skin"], ["cloth", "belly"]], look: { skin: "fur", belly: "#c8a888" }, wear: [["bare", { legs: false }], "goatLegs", "rags"], head: ["bull", "horns"], near: ["axe", { double: true, size: 1.3 }] },
  werewolf: { builder: "upright", build: "brute", pose: "rage", dyes: [["skin", "fur"], ["cloth"]], look: { skin: "fur" }, wear: [["bare", { claws: 1.2 }], "mantle", "rags"], head: ["wolf"] },
  satyr: { builder: "upright", dyes: [["fur"], ["skin"]], look: { fur: "fur" }, wear: [["bare", { legs: false }], "goatLegs"], head: [["human", { beard: 0.4 }], ["horns", { size: 0.7, curl: 0.5 }]], near: "lute" },
  scarecrow: { builder: "upright", build: "lean", pose: "open", dyes: [["cloth"], ["hat", "leather"]], wear: ["strawman"], head: ["sack", "hat"], near: "pitchfork" },
  pumpkinhead: { builder: "upright", build: "lean", dyes: [["cloth"], ["cape"]], wear: ["strawman", "cape"], head: ["pumpkin"], near: "scythe" },

  // those who come from elsewhere
  demon: { builder: "upright", build: "brute", pose: "rage", dyes: [["skin"], ["wing", "cloth"]], look: { skin: "hide", wing: "membrane" }, wear: [["bare", { claws: 1 }], "rags"], head: ["fiend"], near: "trident", flies: ["leather", { span: 0.95 }], camera: { yaw: 0.8 } },
  succubus: { builder: "upright", build: "tall", pose: "ritual", dyes: [["cloth"], ["wing", "stole"]], look: { wing: "membrane", horn: "horn #2a1c24", hair: "fur #3a1424" }, wear: [["robe", { ragged: 0.25 }], "highCollar"], head: [["human", { gentle: true }], "mane", ["horns", { size: 1.1, curl: 0.6 }]], far: "spell", flies: ["leather", { span: 0.9, back: 0.2 }], camera: { yaw: 0.8 } },
  jinn: { builder: "upright", build: "brute", pose: "ritual", dyes: [["skin"], ["hat", "accent"]], wear: [["bare", { legs: false }], "smokeTail"], head: [["human", { hair: false, beard: 0.4 }], "turban"], far: "spell" },
  naga: { builder: "upright", build: { is: "tall", hip: 0.62 }, pose: "ritual", dyes: [["tail"], ["metal", "cloth"]], look: { tail: "scales" }, wear: [["bare", { legs: false }], "coils", "pauldrons"], head: [["human", { gentle: true }], "crown"], near: "trident", far: "spell" },
  gorgon: { builder: "upright", build: { is: "tall", hip: 0.62 }, dyes: [["tail", "serpent"], ["skin"]], look: { tail: "scales", serpent: "scales" }, wear: [["bare", { legs: false }], "coils"], head: [["human", { gentle: true, hair: false }], "snakeHair"], near: "longbow" },
  merfolk: { builder: "upright", build: { is: "hero", hip: 0.56 }, pose: "ritual", dyes: [["tail"], ["fin", "hair"]], look: { tail: "scales", fin: "membrane" }, wear: [["bare", { legs: false }], ["coils", { fins: "membrane #8ad0e0" }], "weeds"], head: [["human", { gentle: true }], "fins"], near: "trident", amid: ["pond"] },
  fairy: { builder: "upright", build: { is: "imp", head: 0.3, girth: 0.8 }, pose: "open", dyes: [["cloth", "hair"], ["wing"]], look: { wing: "membrane" }, wear: [["robe", { ragged: 0.4, stole: false }]], head: [["human", { gentle: true }], "laurel"], near: "wand", flies: ["fairy", { span: 0.9 }] },
  angel: { builder: "upright", build: "tall", dyes: [["cloth", "wing"], ["stole", "metal"]], look: { wing: "feather" }, wear: ["robe", "pauldrons"], head: [["human", { gentle: true }], "halo"], near: ["sword", { size: 1.2 }], flies: ["feathered", { span: 1.15 }], camera: { yaw: 0.8 } },
  armour: { builder: "upright", build: { is: "hero", girth: 1.2 }, dyes: [["metal"], ["cape", "tabard"]], wear: ["cape", "plate", ["pauldrons", { size: 1.2, spikes: 2 }], "core"], head: ["flameHead"], near: ["sword", { blade: "great", size: 1.15 }] },
  statue: { builder: "upright", build: "brute", dyes: [["skin"], ["cloth"]], look: { skin: "stone", metal: "bronze #7a9a84", trim: "bronze" }, wear: ["bare", "cracks", "rags"], head: ["idol"] },
} satisfies Record<string, Kind>;
