// The things that every bag knows: the game shows them also where a picture of its own is missing.

import type { Recipes } from "../../sculptures";

/**
 * Spells out recipes as plain objects, without the helpers from ./metals, so each names its
 * builder itself and a changed metal constant does not reach them. The six weapons at the top set
 * view to "aslant"; the rest leave view out, and ring turns its camera by a yaw of 0.5 instead.
 * Material strings come as a name, a name with a colour, or a colour alone, as in "gold", "steel
 * #c9d4e6" and "#2a6ae0". The dagger's edge pairs must keep their order: 0, 0.5, 1 first, with
 * 0.07, 0.1, 0 beside them.
 */
export const basics: Recipes = {
  sword: { builder: "item", thing: ["blade", { core: "steel #c9d4e6" }], view: "aslant" },
  axe: {
    builder: "item",
    thing: ["battleaxe", { edge: "broad", other: "broad", size: 1.2 }],
    look: { glow: "#ff7a2a" },
    view: "aslant",
  },
  mace: { builder: "item", thing: "cudgel", view: "aslant" },
  dagger: {
    builder: "item",
    thing: [
      "blade",
      {
        length: 0.56,
        edge: [
          [0, 0.07],
          [0.5, 0.1],
          [1, 0],
        ],
        span: 0.16,
        guard: "droop",
      },
    ],
    look: { glow: "#5ad08a" },
    view: "aslant",
  },
  bow: { builder: "item", thing: ["bow", { arrow: "steel" }], view: "aslant" },
  staff: {
    builder: "item",
    thing: ["staff", { head: "claw", size: 1.9, low: 0.6, high: 0.45 }],
    look: { glow: "#8a7aff" },
    view: "aslant",
  },
  potion_hp: { builder: "item", thing: "potion" },
  potion_mp: { builder: "item", thing: ["potion", { liquid: "#2a6ae0", trim: "steel" }] },
  ring: { builder: "item", thing: "ring", camera: { yaw: 0.5 } },
  amulet: { builder: "item", thing: "necklace", look: { metal: "gold", glow: "#3ad0b0" } },
  helmet: { builder: "item", thing: ["helm", { crest: "plume" }] },
  armor: { builder: "item", thing: "armour" },
  legs: { builder: "item", thing: "leggings" },
  shield: { builder: "item", thing: "shield" },
  crystal: { builder: "item", thing: "crystals", look: { glow: "#4fb8ff" } },
  ore: { builder: "item", thing: ["ore", { vein: "gold" }] },
  cons_whetstone: { builder: "item", thing: "whetstone" },
  cons_falcon: { builder: "item", thing: "falcon", look: { glow: "#ffc83a" } },
  holy_cross: { builder: "item", thing: "holyCross", look: { glow: "#ff4a5a" } },
};
