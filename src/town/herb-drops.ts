/** Herbs and empty phials for the Apothecary, which beaten monsters carry besides everything else. */

import { chance, pick } from "../basics/chance";
import { add, own } from "../basics/own-rows";
import { G, layer } from "../registry";

const HERBS = ["cm_mandrake", "cm_silphium", "cm_dayleaf", "cm_nightshade", "cm_bone"];
const PHIALS = ["bottle_small", "bottle_small", "bottle_large", "bottle_great"];

export function install() {
  layer(G, "boostRewards", (earlier) => (rewards, ent, options) => {
    earlier(rewards, ent, options);
    if (options?.pvp) return;
    if (own(G.MATS, HERBS[0]) && chance(0.14)) add(rewards.mats, pick(HERBS));
    if (chance(0.08)) add(rewards.mats, pick(PHIALS));
  });
}
