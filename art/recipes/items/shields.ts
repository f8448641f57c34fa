// Shields, and what archers and mages carry instead: quivers and mirrors.

import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  DRAGON_BONE,
  EMBER,
  ICE,
  RED_STEEL,
  SILVER,
  upright,
  WHITE_GOLD,
} from "./metals";

/**
 * Shapes and paints are paired here into recipes that are ready at load time. Bucklers and mirrors
 * go through `upright`, which sets no `view` at all, while the two quivers go through `aslant`. So
 * `shield_7` becomes builder "item", thing "mirror" and a look of trim and glow, with no other
 * keys. A buckler's `form` and `emblem` are chosen separately: "winged" carries a flame in
 * `shield_10` and a sun in `shield_13`. Mind where a paint belongs: `field` is an option of the
 * buckler and sits beside `form`, but `shield`, `trim` and `metal` are part of the look. The keys
 * skip 14.
 */
export const shields: Recipes = {
  shield_1: upright(["buckler", { form: "round", emblem: "boss", planks: 6 }], {
    shield: "wood #a5764a",
    trim: "leather #6a4628",
    metal: "iron",
  }),
  shield_2: upright(["buckler", { form: "round", emblem: "boss", rivets: 12, field: "wood #7a4a2c" }], {
    shield: "iron",
    trim: "iron #7a8296",
    metal: "bronze",
  }),
  shield_3: upright(["buckler", { form: "heater", emblem: "cross" }], {
    shield: "cloth #a02a34",
    trim: "steel",
    glow: "#ffc83a",
  }),
  shield_4: upright(["buckler", { form: "kite", emblem: "sun", field: SILVER }], {
    shield: BLUE_STEEL,
    trim: "gold",
    glow: "#ff5a4a",
  }),
  shield_5: aslant("quiver", { accent: "#b8402a" }),
  shield_6: aslant(["quiver", { arrows: 7, carved: true, point: "feather #fff6e0" }], {
    leather: "leather #2a4a8a",
    accent: "#3ab0e0",
    glow: "#6af0ff",
  }),
  shield_7: upright("mirror", { trim: "bronze", glow: "#ff6a4a" }),
  shield_8: upright(["mirror", { frame: "wings" }], { trim: SILVER, wing: SILVER, glow: "#4a9aff" }),
  shield_9: upright(["buckler", { form: "wave", emblem: "wave" }], {
    shield: BLUE_STEEL,
    trim: ICE,
    glow: "#5ad8ff",
  }),
  shield_10: upright(["buckler", { form: "winged", emblem: "flame", element: "fire" }], {
    shield: RED_STEEL,
    trim: "gold",
    glow: "#ffa02a",
  }),
  shield_11: upright(["buckler", { form: "tower", emblem: "rune" }], {
    shield: "steel #3c5a9a",
    trim: SILVER,
    glow: "#3ae0ff",
  }),
  shield_12: upright(["buckler", { form: "fang", emblem: "skull" }], {
    shield: "leather #6a3a2a",
    trim: DRAGON_BONE,
  }),
  shield_13: upright(["buckler", { form: "winged", emblem: "sun", field: "gold" }], {
    shield: WHITE_GOLD,
    trim: "gold",
    glow: "#ff5ac0",
  }),
  shield_15: upright(["buckler", { form: "fang", emblem: "eye", element: "dark" }], {
    shield: BLACK_STEEL,
    trim: "steel #6a5a8a",
    glow: "#d04aff",
  }),
  shield_16: upright(["mirror", { frame: "sun" }], { trim: "gold", glow: "#ff5ac0", metal: EMBER }),
};
