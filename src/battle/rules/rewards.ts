/** What a won fight brings, from the leader's drops to the hooks that may change them. */

import type { Rewards } from "../../bag/purse";
import { chance, pick, randInt } from "../../basics/chance";
import { guarded } from "../../basics/guarded";
import { clamp, fixed, round } from "../../basics/numbers";
import { add, own } from "../../basics/own-rows";
import { hasBossRank, type MapEntity } from "../../bestiary/map-entity";
import { type MonsterRecord, tierOf } from "../../bestiary/monster-stats";
import { heroTier } from "../../data/tiers";
import type { HeroStats } from "../../hero/hero-stats";
import { G } from "../../registry";
import { codexEntry } from "../../save/shared-lookups";
import type { BattleOptions, SpireBattleOptions } from "./actors";

declare module "../../registry" {
  interface Registry {
    /** Raises the rewards of a won battle, in place. */
    boostRewards(rewards: Rewards, ent: Partial<MapEntity>, options?: BattleOptions): void;
  }
}

interface Loot {
  /** Pieces of gear; the fraction is the chance of one more. */
  gear: number;
  /**
   * Added to the hero's own luck for the leader's gear.
   */
  luck: number;
  /**
   * The chance of a rune, as adorn is the chance of a gem.
   */
  rune: number;
  adorn: number;
  /** How much of the plain materials. */
  mats: number;
}

// biome-ignore format: one row a line
const LOOT: Record<string, Loot> = {
  normal: { gear: 0.25, luck: 0, rune: 0.01, adorn: 0.03, mats: 1 },
  berserk: { gear: 0.7, luck: 0.4, rune: 0.06, adorn: 0.1, mats: 2 },
  risen: { gear: 1, luck: 1, rune: 0.15, adorn: 0.25, mats: 3 },
  boss: { gear: 1.5, luck: 0.5, rune: 0.25, adorn: 0.35, mats: 3 },
  dungeonBoss: { gear: 1.5, luck: 0, rune: 0.2, adorn: 0.3, mats: 3 },
  raid: { gear: 3, luck: 1.5, rune: 1, adorn: 1, mats: 6 },
};
/**
 * For a rank without a row: gear and materials as from a normal foe, but no rune and no gem.
 */
const OTHER_LOOT: Loot = { gear: 0.25, luck: 0, rune: 0, adorn: 0, mats: 1 };
const FORGING_RANKS = ["raid", "boss", "dungeonBoss", "risen"];
const FORGED_SLOTS = ["weapon", "offhand", "head", "body", "legs"] as const;
const POTIONS = ["hp_s", "mp_s", "hp_s", "cure"];

export function install() {
  G.boostRewards = boostRewards;
}

export function noRewards(): Rewards {
  return { exp: 0, gold: 0, orns: 0, items: [], mats: {}, cons: {}, follower: null };
}

/** Gathers the rewards of a victory. */
export function gather(rewards: Rewards) {
  const { ent, opts, foes } = G.battle;
  const [{ rank }] = foes;
  const loot = own(LOOT, rank) ?? OTHER_LOOT;
  const stats = G.calcStats();
  // This has to come first: it sets exp, gold, orns and ore, while later steps add to them.
  leaderDrops(rewards, loot, stats);
  packDrops(rewards, stats);
  adornment(rewards, loot);
  // The sure piece must be settled before smallLoot, which puts items on the list in any case.
  if (!rewards.items.length) rewards.items.push(gear(ent, stats, loot.luck));
  // The bonus is laid on the sum of the whole pack, and at least 1 is left: 40 gold with a
  // goldBonus of 0.25 give 50.
  rewards.gold = Math.max(1, round(rewards.gold * (1 + stats.goldBonus)));
  rewards.orns = Math.max(1, round(rewards.orns * (1 + stats.gnosisBonus)));
  plainMaterials(rewards, loot);
  smallLoot(rewards);
  godforge();
  keys(rewards);
  guarded(() => G.codexMatDrops(ent, rank, rewards.mats, rewards));
  joiningFollower(rewards);
  countLeader();

  // Experience, gold, orns and materials that the dungeon adds here are still multiplied and
  // boosted below; what the later onWin hooks add is not.
  guarded(() => opts.dungeon?.onWin?.(rewards));
  if (opts.lootMul) multiply(rewards, opts.lootMul);
  guarded(() => G.boostRewards(rewards, ent, opts));
  guarded(() => opts.onWin?.(rewards));
  // The shards are set before the tower's hook runs, so it can read shardsEarned.
  if (opts.tower) earnShards(opts.tower);
  guarded(() => opts.tower?.onWin?.(rewards));
}

/** Nobody finds gear above the own tier. */
function lootTier(foe: MonsterRecord) {
  // A foe of tier 7 gives a hero of tier 4 gear of tier 4.
  return clamp(tierOf(foe), 1, heroTier());
}

function gear(foe: MonsterRecord, stats: HeroStats, luck = 0) {
  const options = { luck: stats.luck + luck, qualBonus: stats.dropQual };
  return G.makeItem(G.randomItemType(), lootTier(foe), options);
}

/**
 * A factor from 0.8 up to 1.2: 100 gold become 80 to 120.
 */
const varied = () => 0.8 + Math.random() * 0.4;

function leaderDrops(rewards: Rewards, loot: Loot, stats: HeroStats) {
  const { ent, foes } = G.battle;
  const [leader] = foes;
  const plain = leader.rank === "normal";
  rewards.exp = round(leader.exp * (1 + stats.expBonus));
  rewards.gold = round(leader.gold * varied());
  // The whole part is sure and the rest is a chance: 1.5 gives one piece, and half the time a
  // second.
  const pieces = Math.floor(loot.gear) + (chance(loot.gear % 1) ? 1 : 0);
  for (let i = 0; i < pieces; i++) {
    rewards.items.push(gear(ent, stats, loot.luck));
  }
  if (!plain || chance(0.3)) rewards.mats.ore = plain ? 1 : randInt(1, 3);
  if (!plain && chance(0.4)) rewards.mats.crystal = 1;
  if (chance(0.12)) rewards.cons[pick(POTIONS)] = 1;
  if (chance(loot.rune)) {
    const isGreat = leader.rank === "raid" || leader.rank === "boss";
    // Great runes come only from the ranks raid and boss. The rune bears the hero's tier, not the
    // foe's.
    const ids = Object.keys(G.RUNES).filter((id) => isGreat || !G.RUNES[id].great);
    rewards.runes = { [G.runeKey(pick(ids), heroTier())]: 1 };
  }
  rewards.orns = round(leader.orns * varied());
}

/** Every other foe of the pack. */
function packDrops(rewards: Rewards, stats: HeroStats) {
  // The leader is left out, as leaderDrops and countLeader deal with it. The others have a flat
  // 0.25 for gear, whatever their rank, and add no luck to the hero's.
  for (const foe of G.battle.foes.slice(1)) {
    rewards.exp += round(foe.exp * (1 + stats.expBonus));
    rewards.gold += round(foe.gold * varied());
    rewards.orns += round((foe.orns ?? 0) * varied());
    if (chance(0.25)) rewards.items.push(gear(foe.ent, stats));
    countKill(foe.ent.mid);
  }
}

/** Gems keep the foe's own tier. */
function adornment(rewards: Rewards, loot: Loot) {
  const { ent, foes } = G.battle;
  const ids = Object.keys(G.ADORNS).filter((id) => !G.ADORNS[id].cx);
  if (!ids.length || !chance(loot.adorn)) return;
  const tier = clamp(tierOf(ent), 1, 10);
  rewards.adorns = { [`${pick(ids)}:${tier}`]: foes[0].rank === "raid" ? 2 : 1 };
}

function plainMaterials({ mats, cons }: Rewards, { mats: n }: Loot) {
  for (const id of ["wood", "stone", "hide"]) add(mats, id, randInt(1, n + 1) + randInt(1, n + 2));
  add(mats, "ore", randInt(1, n + 1));
  // The chance grows from 0.35 at n = 1 to 0.85 at n = 6.
  if (chance(0.25 + 0.1 * n)) add(mats, "crystal");
  const potion = pick(POTIONS);
  if (chance(0.35) && own(G.CONSUMABLES, potion)) add(cons, potion);
}

/** Pieces of little worth, for the smith. */
function smallLoot({ items }: Rewards) {
  const { ent, foes } = G.battle;
  const pieces = 2 + randInt(0, foes[0].rank === "normal" ? 1 : 2);
  for (let i = 0; i < pieces; i++) {
    // The quality is given outright, from 0.72 to 1.08, so the hero's luck and dropQual are not
    // passed on.
    const q = fixed(0.72 + Math.random() * 0.36, 2);
    items.push(G.makeItem(G.randomItemType(), lootTier(ent), { q }));
  }
}

/** The mightiest foes may finish what the demon's forge began. */
function godforge() {
  // This works on what the hero wears, straight in the save and not through the rewards. Each slot
  // rolls for itself, so one fight can finish several pieces; an empty slot, a piece that is not
  // demonforged and one already godforged are passed over.
  const [{ rank }] = G.battle.foes;
  if (!FORGING_RANKS.includes(rank)) return;
  for (const slot of FORGED_SLOTS) {
    const item = G.itemByUid(G.state.player.equipped[slot]);
    if (!item?.demonforged || item.godforged || !chance(rank === "raid" ? 0.4 : 0.15)) continue;
    item.godforged = true;
    item.lvl = 13;
    const name = G.itemName(item);
    G.toast(`⚡ GODFORGED! ${name} has been touched by the divine! (+45% stats, +1 Socket)`, "good");
  }
}

function keys({ cons }: Rewards) {
  const { ent, foes } = G.battle;
  const raid = ent.type === "raid";
  if (!raid && !hasBossRank(foes[0])) return;
  // Two separate rolls, so one fight can give both.
  if (chance(raid ? 0.3 : 0.06)) add(cons, "sealbreaker");
  if (chance(raid ? 0.2 : 0.04)) add(cons, "mnemonic");
}

function joiningFollower(rewards: Rewards) {
  const { ent, foes } = G.battle;
  const id = own(G.FOLLOWER_FROM, ent.mid);
  // A follower whom the hero already has is not offered again. A new one is only noted in the
  // rewards, and joins when pay runs.
  if (!id || G.state.followers.includes(id)) return;
  if (chance(foes[0].rank === "normal" ? 0.04 : 0.15)) rewards.follower = id;
}

function countLeader() {
  const { ent, foes, opts } = G.battle;
  const { stats } = G.state.player;
  const [{ rank }] = foes;
  // packDrops has counted the others, so each foe of the pack counts once.
  countKill(ent.mid);
  if (opts.tower) stats.spireFights = (stats.spireFights ?? 0) + 1;
  if (rank === "dungeonBoss" || rank === "raid") stats.lords = (stats.lords ?? 0) + 1;
  // Only the rank boss goes on from here; dungeonBoss and raid are counted as lords above.
  if (rank !== "boss") return;
  stats.bosses++;
  G.questProgress("boss");
}

function countKill(mid?: string) {
  const known = codexEntry(mid);
  known.seen ||= 1; // the record may have been replaced while they fought
  known.kills++;
  G.state.player.stats.kills++;
  G.questProgress("kill");
}

function multiply(rewards: Rewards, factor: number) {
  // Items, consumables, runes and gems keep their number.
  for (const field of ["exp", "gold", "orns"] as const) rewards[field] = round(rewards[field] * factor);
  for (const id of Object.keys(rewards.mats)) rewards.mats[id] = round(rewards.mats[id] * factor);
}

/** They are at risk until the climb is over. */
function earnShards(tower: SpireBattleOptions) {
  const { shardsReward, isSummit, isGuardian, run } = tower;
  // A summit goes before a guardian, and a shardsReward of 0 falls back to the usual sum too. With
  // 120 and a bonus of 0.25 the fight earns 150.
  const usual = isSummit ? 5000 : isGuardian ? 120 : 35;
  tower.shardsEarned = round((shardsReward || usual) * (1 + shardBonus()));
  if (run) run.unbankedShards += tower.shardsEarned;
}

/** The share by which gear and coins raise the shards of a fight. */
export function shardBonus() {
  // The shares are added, not multiplied: 0.1 and 0.05 make 0.15.
  return G.gearBonus().towerShards + G.boost("tower_shards") + G.boost("spire_rw");
}

/** Puts the rewards into the save, and gives the levels that the hero has reached. */
export function pay(rewards: Rewards) {
  const { exp, gold, orns, items, mats, cons, follower, runes = {}, adorns = {}, once } = rewards;
  // The follower goes straight into the save, while G.gain receives the rest. Nothing here looks
  // for a duplicate; joiningFollower did that when the rewards were gathered.
  if (follower) G.state.followers.push(follower);
  return G.gain({ exp, gold, orns, items, mats, consumables: cons, runes, adorns }, once);
}

function boostRewards(rewards: Rewards, ent: Partial<MapEntity>, options?: BattleOptions) {
  const ofRaid = ent.type === "raid" ? G.boost("raid") : 0;
  const ofPlace = ofRaid + (options?.dungeon ? G.boost("dungeon") : 0);
  // Each step rounds.
  rewards.orns = round(rewards.orns * (1 + G.boost("orns")));
  // For orns this is the second raise, on a rounded sum: 10 with 0.2 for orns and 0.1 for the
  // place become 12, then 13.
  for (const gain of ["exp", "gold", "orns"] as const) rewards[gain] = round(rewards[gain] * (1 + ofPlace));
  // For materials the shares are added up before the one rounding: 0.2 and 0.1 turn 10 into 13.
  const ofMats = 1 + G.boost("mats") + ofPlace;
  for (const id of Object.keys(rewards.mats)) rewards.mats[id] = round(rewards.mats[id] * ofMats);
}
