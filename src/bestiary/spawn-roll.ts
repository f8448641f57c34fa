/**
 * Which monster stands at a place, and how strong it is. The same generator gives the same monster on every
 * device: each draw has its fixed place, and is taken only where it is written.
 */
import { pick, type Random, randInt, weighted } from "../basics/chance";
import { clamp } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { PRINCES } from "../data/hell-chasms";
import type { MonsterDef } from "../data/monster-species";
import { G, layer } from "../registry";
import type { MonsterRank } from "./map-entity";

declare module "../registry" {
  interface Registry {
    /**
     * Rolls a monster around a level.
     * @param tier the highest tier allowed; none or 0 sets no limit
     * @param rank leaves the rank to the roll when absent
     * @param lower asks for a lower tier than the hero's, or forbids it; an even chance when absent
     */
    rollMonster(
      r: Random,
      level: number,
      tier?: number | null,
      rank?: MonsterRank | null,
      lower?: boolean | null,
      options?: RollOptions,
    ): MonsterRoll;
  }
}

export interface RollOptions {
  /** Any tier of the world, as for the bosses and raids of the map. */
  anyLevel?: boolean;
  /** The hero's real level, which caps bosses. */
  playerLevel?: number;
}

export interface MonsterRoll {
  mid: string;
  level: number;
  tier: number;
  rank: MonsterRank;
  /** An element that is not its species' own. */
  variant: string | null;
  element: string;
}

type Pool = { species: MonsterDef; w: number }[];

const RAR_W: Record<string, number> = { Common: 1, Rare: 0.35, Cryptid: 0.12 };
/** They are met at their chasms only. */
const HELL_LORDS = PRINCES.map((lord) => `x_${lord}`);
const VARIANTS = "fire water lightning earthen dark holy arcane".split(" ");
const HIGHEST_TIER = 10;
const BOSS_LEAD = 20;

export function install() {
  const pools = new Map<string, Pool>();
  const poolOf: typeof poolFor = (...home) => {
    const key = home.join();
    if (!pools.has(key)) pools.set(key, poolFor(...home));
    return pools.get(key)!;
  };
  G.rollMonster = (...terms) => rollMonster(poolOf, ...terms);
}

function rollMonster(
  poolOf: typeof poolFor,
  r: Random,
  level: number,
  tierLimit?: number | null,
  wanted?: MonsterRank | null,
  lower?: boolean | null,
  { anyLevel = false, playerLevel }: RollOptions = {},
): MonsterRoll {
  const isBoss = wanted === "boss";
  const isRaid = wanted === "raid";
  const isNormal = !isBoss && !isRaid;
  const bossLevel = Math.max(1, (playerLevel || G.state?.player?.level || level || 1) + BOSS_LEAD);
  const tierCap = isBoss ? clamp(G.tierForLevel(bossLevel), 1, HIGHEST_TIER) : HIGHEST_TIER;
  const ownTier = Math.max(1, Math.min(G.tierForLevel(level), tierLimit || Infinity));

  let target = ownTier;
  if (anyLevel) target = randInt(1, tierCap, r);
  else if (isNormal && ownTier > 1 && (lower ?? r() < 0.5)) target = randInt(1, ownTier - 1, r);

  const cat = isRaid ? "raid" : isBoss ? "boss" : "monster";
  const { species } = weighted(poolOf(target, cat, tierCap), r);

  let tier = target;
  let rolled: number;
  if (anyLevel) {
    const lowest = clamp(species.tiers[0] ?? target, 1, tierCap);
    const highest = clamp(species.tiers[1] ?? lowest, 1, tierCap);
    if (target < lowest || target > highest) tier = randInt(lowest, highest, r);
    rolled = levelIn(tier, isBoss ? bossLevel : Infinity, r);
  } else {
    rolled = target === ownTier ? Math.max(1, level + randInt(-2, 2, r)) : levelIn(target, level, r);
    tier = Math.max(1, Math.min(G.tierForLevel(rolled), target, ownTier));
  }
  if (isBoss && rolled > bossLevel) {
    rolled = bossLevel;
    tier = tierCap;
  }

  const q = r(); // also where the rank is given
  const rank =
    wanted ?? (q < 0.015 && level >= 10 ? "risen" : q < 0.075 && level >= 5 ? "berserk" : "normal");
  const variant = isNormal && r() < 0.08 && level >= 8 ? pick(VARIANTS, r) : null;
  return { mid: species.id, level: rolled, tier, rank, variant, element: variant ?? species.el };
}

/** A level of the tier's band, not above `most`, but never below the band. */
function levelIn(tier: number, most: number, r: Random) {
  const first = G.TIER_LEVELS[tier - 1];
  return randInt(first, Math.max(first, Math.min(G.TIER_LEVELS[tier] - 1, most)), r);
}

/** The rarer, the lighter. A new hour rolls a hundred monsters at once, so that each pool is made only once. */
function poolFor(...home: Parameters<typeof speciesFor>): Pool {
  return speciesFor(...home).map((species) => ({ species, w: own(RAR_W, species.rar) ?? 1 }));
}

/** Whoever lives in the tier; else those whose lowest tier is nearest. */
function speciesFor(tier: number, cat: MonsterDef["cat"], tierCap: number) {
  const eligible = G.CODEX_MONSTERS.filter(
    (species) => species.cat === cat && (cat === "raid" || !species.ev) && !HELL_LORDS.includes(species.id),
  );
  const atHome = eligible.filter(({ tiers }) => tiers[0] <= tier && tier <= tiers[1]);
  if (atHome.length) return atHome;
  const allowed = eligible.filter(({ tiers }) => cat !== "boss" || tiers[0] <= tierCap);
  for (let distance = 1; distance <= HIGHEST_TIER; distance++) {
    const near = allowed.filter(({ tiers }) => Math.abs(tiers[0] - tier) <= distance);
    if (near.length) return near;
  }
  return allowed.length ? allowed : eligible;
}

/** Monster power and some gear turn ordinary monsters into berserk ones. */
export function raiseBerserkers() {
  layer(G, "rollMonster", (earlier) => (r, level, tier, rank, ...rest) => {
    const roll = earlier(r, level, tier, rank, ...rest);
    if (rank || roll.rank !== "normal") return roll;
    const { monPow, berserkEnc } = G.gearBonus();
    const power = G.boost("mpow") + monPow;
    const berserk = (power > 0 && r() < 0.35 * power) || (berserkEnc > 0 && r() < berserkEnc);
    return berserk ? { ...roll, rank: "berserk" } : roll;
  });
}
