// The things that every bag knows: the game shows them also where a picture of its own is missing.

import type { Recipes } from "../../sculptures";

export const basics: Recipes = {
  sword: { builder: "item", thing: ["sword", { width: 0.075, length: 0.95 }], view: "aslant" },
  axe: {
    builder: "item",
    thing: ["axe", { double: true, size: 1.35 }],
    look: { glow: "#ff7a2a" },
    view: "aslant",
  },
  staff: {
    builder: "item",
    thing: ["staff", { head: "claw", size: 1.3, low: 0.7, high: 0.55 }],
    look: { glow: "#8a7aff" },
    view: "aslant",
  },
  potion_hp: { builder: "item", thing: "potion" },
  potion_mp: { builder: "item", thing: ["potion", { liquid: "#2a6ae0", trim: "steel" }] },
  ring: { builder: "item", thing: "ring", camera: { yaw: 0.5 } },
  armor: { builder: "item", thing: "armour" },
  shield: { builder: "item", thing: "shield" },
};
