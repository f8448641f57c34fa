// Rings and amulets.

import type { Recipes } from "../../sculptures";
import {
  BLACK_STEEL,
  BLUE_STEEL,
  COPPER,
  DRAGON_BONE,
  RED_STEEL,
  SILVER,
  upright,
  VIOLET_STEEL,
  WHITE_GOLD,
} from "./metals";

/**
 * Describes rings with the "signet" model and amulets with "necklace", sixteen of each, all
 * through upright. A ring is put together from band, hold and cut, an amulet from chain and
 * pendant, and the look then colours the parts. Since the parts are chosen separately, a new piece
 * can be a new mix of names that are already in use.
 */
export const jewels: Recipes = {
  ring_1: upright(["signet", { band: "thin", hold: "plain", cut: "none" }], { metal: "wood #a5764a" }),
  ring_2: upright(["signet", { band: "plain", hold: "cup", cut: "drop", size: 0.6 }], {
    metal: COPPER,
    trim: COPPER,
    glow: "#8ad04a",
  }),
  ring_3: upright(["signet", { band: "twisted", hold: "plain", cut: "pearl" }], {
    metal: "iron #8a94a8",
    trim: "bronze",
  }),
  ring_4: upright(["signet", { band: "plain", hold: "cup", cut: "square", size: 0.9 }], {
    metal: SILVER,
    trim: SILVER,
    glow: "#2ab46a",
  }),
  ring_5: upright(["signet", { band: "plain", hold: "claws", cut: "drop", flames: "ember" }], {
    metal: RED_STEEL,
    trim: "gold",
    glow: "#ff8a1a",
  }),
  ring_6: upright(["signet", { band: "thorns", hold: "cup", cut: "skull", size: 1.15 }], {
    metal: BLACK_STEEL,
    trim: BLACK_STEEL,
    glow: "#d04aff",
  }),
  ring_7: upright(["signet", { band: "broad", hold: "cup", cut: "eye", size: 1.1 }], {
    metal: BLACK_STEEL,
    trim: "steel #7a5ab0",
    glow: "#c83aff",
  }),
  ring_8: upright(["signet", { band: "wings", hold: "cup", cut: "sun", size: 0.9 }], {
    metal: WHITE_GOLD,
    trim: "gold",
    wing: "feather #fff6e0",
    glow: "#5ad0ff",
  }),
  ring_9: upright(["signet", { band: "snake", hold: "plain", cut: "none" }], {
    metal: { is: "steel", colour: "#5ab88a" },
    glow: "#ffd03a",
  }),
  ring_10: upright(["signet", { band: "broad", hold: "claws", cut: "brilliant" }], {
    metal: "gold",
    trim: "gold",
    glow: "#ff3a4a",
  }),
  ring_11: upright(["signet", { band: "twisted", hold: "plain", cut: "moon", size: 1.3 }], {
    metal: SILVER,
    trim: BLUE_STEEL,
    glow: "#a8c8ff",
  }),
  ring_12: upright(["signet", { band: "thorns", hold: "claws", cut: "drop", size: 1.05 }], {
    metal: DRAGON_BONE,
    trim: "horn #9a4a34",
    glow: "#ff5a1a",
  }),
  ring_13: upright(["signet", { band: "plain", hold: "cup", cut: "shards", size: 1.1 }], {
    metal: BLUE_STEEL,
    trim: SILVER,
    glow: "#3ac8ff",
  }),
  ring_14: upright(["signet", { band: "studs", hold: "claws", cut: "square" }], {
    metal: VIOLET_STEEL,
    trim: "gold",
    glow: "#ff6aff",
  }),
  ring_15: upright(["signet", { band: "broad", hold: "plain", cut: "star", size: 1.25 }], {
    metal: "steel #3c5a9a",
    trim: "gold",
    glow: "#ffe06a",
  }),
  ring_16: upright(["signet", { band: "wings", hold: "claws", cut: "brilliant", size: 1.2 }], {
    metal: "gold",
    trim: "gold",
    wing: WHITE_GOLD,
    glow: "#ff5ac0",
  }),

  amulet_1: upright(["necklace", { chain: "cord", pendant: "tooth" }]),
  amulet_2: upright(["necklace", { chain: "cord", pendant: "feather" }], {
    trim: "bone",
    accent: "#c8583a",
    glow: "#4a8aa8",
  }),
  amulet_3: upright(["necklace", { chain: "beads", pendant: "shell" }], {
    metal: "wood #a0562c",
    trim: "marble #f0c8b0",
  }),
  amulet_4: upright(["necklace", { chain: "links", pendant: "coin" }], {
    metal: "bronze",
    trim: "bronze #d89a50",
  }),
  amulet_5: upright(["necklace", { chain: "links", pendant: "drop" }], {
    metal: "steel",
    trim: SILVER,
    glow: "#2ab46a",
  }),
  amulet_6: upright(["necklace", { chain: "beads", pendant: "cross" }], {
    metal: "marble #f4ecd8",
    trim: "gold",
    glow: "#5ad0ff",
  }),
  amulet_7: upright(["necklace", { chain: "links", pendant: "hammer" }], {
    metal: "iron",
    trim: "iron #8a94a8",
    glow: "#5ae0ff",
  }),
  amulet_8: upright(["necklace", { chain: "links", pendant: "moon" }], {
    metal: SILVER,
    trim: SILVER,
    glow: "#8aa8ff",
  }),
  amulet_9: upright(["necklace", { chain: "plates", pendant: "heart" }], { metal: "gold", glow: "#ff3a5a" }),
  amulet_10: upright(["necklace", { chain: "links", pendant: "wings" }], {
    metal: "gold",
    wing: "feather #fff6e0",
    glow: "#ffd24a",
  }),
  amulet_11: upright(["necklace", { chain: "plates", pendant: "crystal" }], {
    metal: BLUE_STEEL,
    trim: SILVER,
    glow: "#3ac8ff",
  }),
  amulet_12: upright(["necklace", { chain: "links", pendant: "skull" }], {
    metal: BLACK_STEEL,
    trim: BLACK_STEEL,
    glow: "#d04aff",
  }),
  amulet_13: upright(["necklace", { chain: "beads", pendant: "eye" }], {
    metal: "gem #3a8ad0",
    trim: "gold",
    glow: "#3ad0b0",
  }),
  amulet_14: upright(["necklace", { chain: "plates", pendant: "star" }], {
    metal: VIOLET_STEEL,
    trim: "gold",
    glow: "#ff7aff",
  }),
  amulet_15: upright(["necklace", { chain: "plates", pendant: "sun" }], {
    metal: "gold",
    trim: "gold",
    glow: "#ff5ac0",
  }),
  amulet_16: upright(["necklace", { chain: "plates", pendant: "flame" }], { metal: RED_STEEL, trim: "gold" }),
};
