/** What every victory in a spire brings besides: no boost changes it. */

import type { Rewards } from "../bag/purse";
import { chance, pick, randInt } from "../basics/chance";
import { round } from "../basics/numbers";
import { add } from "../basics/own-rows";
import { G } from "../registry";
import { POTIONS } from "./chests";
import type { GroupRole, SpireGroup } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    /** What a victory on this floor brings besides. */
    grantWinLoot(group: SpireGroup, rewards: Rewards): void;
  }
}

interface Loot {
  items: [least: number, most: number];
  /** Added to their quality. */
  q: number;
  /** Factor on materials, Gnosis and gold. */
  much: number;
  /** The chance of a gem, and how many come with it. */
  gem: number;
  gems: number;
  potions: number;
  /** Factor on each of them. */
  flasks: number;
}

const LOOT: Record<GroupRole, Loot> = {
  roam: { items: [1, 2], q: 0, much: 1, gem: 0.25, gems: 1, potions: 1, flasks: 1 },
  door: { items: [2, 3], q: 0, much: 1.6, gem: 0.45, gems: 1, potions: 2, flasks: 1 },
  stairs: { items: [3, 4], q: 0.15, much: 2.4, gem: 0.8, gems: 1, potions: 2, flasks: 1 },
  titan: { items: [8, 10], q: 0.3, much: 6, gem: 1, gems: 3, potions: 2, flasks: 2 },
};
const MATERIALS = { ore: [3, 7], crystal: [1, 3], wood: [2, 5], stone: [2, 5], hide: [2, 5] } as const;
const LARGE_GROUP = 4;

export function install() {
  G.tower.grantWinLoot = grantWinLoot;
}

function grantWinLoot({ role, members }: SpireGroup, rewards: Rewards) {
  const { floor } = G.tower.run!;
  const { items, q, much, gem, gems, potions, flasks } = LOOT[role];
  const pieces = randInt(...items) + (members.length >= LARGE_GROUP ? 1 : 0);
  for (let i = 0; i < pieces; i++) {
    rewards.items.push(G.makeItem(G.randomItemType(), 10, { q: 1.15 + Math.random() * 0.45 + q }));
  }
  for (const [id, [least, most]] of Object.entries(MATERIALS)) {
    add(rewards.mats, id, round(randInt(least, most) * much));
  }
  const ids = Object.keys(G.ADORNS).filter((id) => !G.ADORNS[id].cx);
  if (ids.length && chance(gem)) {
    rewards.adorns ??= {};
    for (let i = 0; i < gems; i++) add(rewards.adorns, `${pick(ids)}:${randInt(8, 10)}`, 1);
  }
  for (let i = 0; i < potions; i++) add(rewards.cons, pick(POTIONS), randInt(1, 2) * flasks);
  rewards.orns += round(randInt(20, 60) * much * (1 + floor / 25));
  rewards.gold += round(randInt(800, 2000) * floor * much);
}
