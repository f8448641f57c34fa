/** What the Orders give: seals and supplies, titles, followers, relics, and a way to fight. */

import type { Amounts } from "../bag/purse";
import { clamp } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { heroTier } from "../data/tiers";
import { earnedTitle } from "../data/titles";
import { relic } from "../progress/quests/quest-rewards";
import { G } from "../registry";

declare module "../save/save-record" {
  interface SaveState {
    /** Specializations that the hero has been given. */
    specs?: string[];
  }
}

export interface OrderReward extends Amounts {
  title?: [id: string, name: string];
  follower?: string;
  relics?: OrderRelic[];
  /** A specialization. */
  spec?: string;
}

/** A piece of gear of the hero's tier. */
interface OrderRelic {
  /** Its quality is at least this. */
  q: number;
  leastTier?: number;
  anguished?: boolean;
}

const RELIC_LUCK = 2.8;

const SPECIALIZATIONS = {
  sp_blades_grace: {
    id: "sp_blades_grace",
    name: "Crimson Blade",
    tier: 5,
    sprite: "warrior",
    skills: [],
    stats: { att: 0.08, dex: 0.12, crit: 0.05 },
    desc: "Arena specialization earned through the Crimson Duellists.",
  },
};

export function install() {
  for (const { name, unlocks } of Object.values(G.guilds.GUILDS)) {
    for (const { title: [id, title] = [] } of unlocks.map(({ grant }) => grant))
      if (id) G.TITLES[id] ??= earnedTitle(title!, name);
  }
  G.bus.on("beat", showSpecializations);
}

/** `once` names what the hero gets only once. The caller saves. */
export function grant(reward: OrderReward, once?: string) {
  const { title, follower, relics = [], spec, ...amounts } = reward;
  const { state } = G;
  const items = relics.map((one, place) => makeRelic(one, once && `${once} ${place}`));
  G.gain({ ...amounts, items }, once);
  for (const item of items) G.toast(`Received ${G.itemName(item)}!`, "good");
  if (title) G.cosm.addTitle(...title);
  if (follower && own(G.FOLLOWERS, follower) && !hasAlready(reward)) state.followers.push(follower);
  if (!spec) return;
  if (!hasAlready(reward)) state.specs = [...(state.specs ?? []), spec];
  showSpecializations();
  G.toast("Unlocked Specialization: Crimson Blade!", "good");
}

/** A companion or a specialization: who has it gets nothing more. */
export function hasAlready({ follower, spec }: OrderReward) {
  const { followers, specs = [] } = G.state;
  return (!!follower && followers.includes(follower)) || (!!spec && specs.includes(spec));
}

function makeRelic({ q, leastTier = 1, anguished }: OrderRelic, once?: string) {
  const tier = clamp(heroTier(), leastTier, 11);
  const item = once
    ? relic(once, tier, RELIC_LUCK)
    : G.makeItem(G.randomItemType(), tier, { luck: RELIC_LUCK });
  item.q = Math.max(item.q, q);
  if (anguished) item.anguished = true;
  return item;
}

/** Who has been given one finds it among the others, also after a reload and on another device. */
function showSpecializations() {
  for (const id of G.state?.specs ?? []) {
    const row = own(SPECIALIZATIONS, id);
    if (row) G.SPECS[id] ??= row;
  }
}
