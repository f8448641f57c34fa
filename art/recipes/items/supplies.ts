// What is used up: draughts, boosts, relics that call, and the key.

import type { Recipes } from "../../sculptures";
import { aslant, SILVER, upright } from "./metals";

/**
 * One shape often serves several entries here, told apart by options and paints: "flask" alone
 * covers small draughts, elixir, panacea and tonic. Where a call has no second argument, the
 * recipe's `look` is undefined; `cons_mp_l` is such a case, since its liquid and trim are options
 * of the potion itself. The torch and the key lie aslant, and the rest stand upright.
 * `cons_coin_gold` and `key_sealbreaker` have the same values as `gold` and `key` in the `aeon`
 * table but are written out separately, so a change to one must be repeated in the other.
 */
export const supplies: Recipes = {
  cons_hp_s: upright("flask", { glow: "#e0283a", trim: "bronze" }),
  cons_hp_l: upright("potion"),
  cons_mp_s: upright("flask", { glow: "#2a6ae0", trim: "iron #8a94a8" }),
  cons_mp_l: upright(["potion", { liquid: "#2a6ae0", trim: "steel" }]),
  cons_elixir: upright(["flask", { form: "twist" }], { glow: "#e0284a", accent: "#2a7ae8" }),
  cons_panacea: upright(["flask", { form: "square" }], { glow: "#2ab46a" }),
  cons_exp: upright(["flask", { form: "star" }], { glow: "#7a3ad8" }),
  cons_tonic: upright(["flask", { form: "fish" }], { glow: "#4a9ab0", accent: "#d8703a" }),
  cons_coin_gold: upright("coins", { metal: "gold" }),
  cons_coin_silver: upright(["coins", { face: "moon" }], { metal: SILVER, trim: "steel #b0c4e8" }),
  cons_dowsing: upright("dowsingRod", { glow: "#4ad07a" }),
  cons_candle_aff: upright(["candle", { twisted: true }], { cloth: "marble #d84a5a" }),
  cons_candle_occ: upright(["candle", { foot: "skull", colours: "soul" }], { cloth: "marble #5a4a7a" }),
  cons_censer: upright("censer", { metal: "gold", trim: "bronze", glow: "#ff6ac0" }),
  cons_torch: aslant("firebrand", { trim: "iron" }),
  cons_remains: upright("remains", { glow: "#ff5a2a" }),
  cons_writ: upright("writ", { glow: "#c02634", accent: "#7a3ab0" }),
  cons_whetstone: upright("whetstone"),
  cons_falcon: upright("falcon", { glow: "#ffc83a" }),
  cons_mushroom: upright("mushroom", { glow: "#d8382a" }),
  cons_compass: upright(["treasure", { kind: "astrolabe" }], {
    metal: "marble #dfe8f4",
    trim: SILVER,
    glow: "#3a8aff",
  }),
  cons_memory: upright(["treasure", { kind: "splinter" }], { glow: "#8cc0ff" }),
  key_sealbreaker: aslant("bigKey", { metal: "gold", trim: "steel #6a5a9a", glow: "#a05aff" }),
};
