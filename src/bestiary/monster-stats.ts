/** The numbers of a foe, by species, level, tier and rank, and the rules of raids. */

import { clamp, GOLD_SCALE, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { HOUR, SECOND } from "../basics/time";
import type { MonsterDef } from "../data/monster-species";
import { G } from "../registry";
import type { MapEntity } from "./map-entity";
import { hasBossRank } from "./map-entity";
import { byTier, raidHp } from "./raid-hp";

declare module "../registry" {
  interface Registry {
    RANK_MULT: Record<string, RankDef>;
    /** Computed afresh on every call. Later modules add their layers to it. */
    monsterStats(ent: MonsterRecord): MonsterStats;
    raidHp(tier: number): number;
    /** Gnosis for a tier. */
    ornsFor(tier: number, factor?: number): number;
    /** How long a raid stays closed after a fight without a victory, in milliseconds. */
    raidLeaveCd(ent: MonsterRecord): number;
  }
}

/** What the stats read of a site or of a rolled monster. */
export type MonsterRecord = Partial<MapEntity>;

export interface MonsterStats {
  hp: number;
  /**
   * Equal to hp, as a foe is computed at full health; any hp stored on the record is not read.
   */
  maxHp: number;
  ward: number;
  maxWard: number;
  att: number;
  mag: number;
  def: number;
  res: number;
  dex: number;
  crit: number;
  mp: number;
  maxMp: number;
  element?: string;
  weak: string[];
  resist: string[];
  immune: string[];
  statusImmune: string[];
  skills: string[];
  exp: number;
  gold: number;
  orns: number;
}

/** Factors on the attack and on the rewards. */
interface RankDef {
  /**
   * Acts on ordinary foes only, since raids have an attack formula of their own. What a rank does
   * to HP stands in rankHp.
   */
  att: number;
  exp: number;
  gold: number;
  orns: number;
}

// biome-ignore format: one row a line
const RANK_MULT: Record<string, RankDef> = {
  normal: { att: 1, exp: 1, gold: 1, orns: 1 },
  berserk: { att: 1.35, exp: 3, gold: 2.5, orns: 2.5 },
  risen: { att: 1.5, exp: 6, gold: 5, orns: 5 },
  boss: { att: 1, exp: 8, gold: 6, orns: 6 },
  dungeonBoss: { att: 1, exp: 6, gold: 5, orns: 5 },
  raid: { att: 1.25, exp: 60, gold: 40, orns: 40 },
};

// By tier.
const TIER_SCALARS = [1, 1.1, 1.75, 2.5, 3.5, 5.5, 7, 8, 10, 11, 12.5];

export function install() {
  // A copy for each game, so that changes made to G.RANK_MULT don't reach the constant.
  G.RANK_MULT = structuredClone(RANK_MULT);
  G.monsterStats = monsterStats;
  G.raidHp = raidHp;
  // The factor is applied before rounding: tier 3 gives 8 * 1.9 ** 2 = 28.88, so 29.
  G.ornsFor = (tier, factor = 1) => round(8 * 1.9 ** (tier - 1) * factor);
  // Half a minute less for each tier above the first: 15 minutes at tier 1, 10 at tier 11. A
  // kingdom's raid takes an hour at any tier.
  G.raidLeaveCd = (ent) =>
    ent.kingdom ? HOUR : round((15 - 0.5 * (clamp(tierOf(ent), 1, 11) - 1)) * 60) * SECOND;
}

export function tierOf({ tier, level }: MonsterRecord) {
  return tier ?? G.tierForLevel(level);
}

function monsterStats(ent: MonsterRecord): MonsterStats {
  // An unknown species becomes an empty one, and each field read below has a fallback.
  const species: Partial<MonsterDef> = G.monsterDef(ent.mid) ?? {};
  const level = ent.level ?? 1;
  const tier = tierOf(ent);
  const raid = ent.rank === "raid" || ent.type === "raid";
  const rank = raid ? G.RANK_MULT.raid : (own(G.RANK_MULT, ent.rank) ?? G.RANK_MULT.normal);
  // Either the rank or the species' own mark is enough. It decides the share of ward, and the HP
  // where the species has no measured base.
  const boss = hasBossRank(ent) || !!species.boss;

  const [, , ownScalar, defence] = species.hpf ?? [];
  const ofTier = byTier(TIER_SCALARS, tier);
  // A species' own scalar replaces that of the tier, but can only raise a raid's, never lower it.
  const scalar = raid ? Math.max(ofTier, ownScalar ?? 0) : (ownScalar ?? ofTier);

  const full = raid ? G.raidHp(tier) * (ent.kingdom ? 2 : 1) : hpOf(ent.rank, species, level, boss);
  const hp = ent.final ? round(full * 1.3) : full;
  const ward = raid ? round(hp * 0.25) : Math.floor(hp * (boss ? 0.75 : 0.5));

  // Found only for a variant in the table; without it, weakness and resistance stay those of the
  // species.
  const opposite = own(G.OPPOSITE, ent.variant);
  const skills = species.sk ?? [];
  const bias = leaning(skills);
  const base = Math.max(8, round(8 + level * 1.18 * scalar ** 0.72));
  // The larger of two curves, so a raid has at least 1.28 times the base. At level 150 and tier 7
  // the second wins, with about 971 against 931.
  const ofRaid = Math.max(base * 1.28, 75 + level * 2.85 * scalar ** 0.38) * (ent.kingdom ? 1.12 : 1);
  const offence = round(raid ? ofRaid : base * rank.att);
  const att = Math.max(6, round(offence * bias.att));
  const mag = Math.max(6, round(offence * bias.mag));
  const def = Math.max(4, round(4 + level * scalar * (defence ?? 0.7) * 0.68));
  // Foes whose mind outweighs their body get nearly twice the MP per level.
  const mp = Math.max(15, round(15 + level * 6 * (mag > att ? 1.5 : 0.8)));

  // The lists are copied, so a caller may change them without altering the species.
  return {
    hp,
    maxHp: hp,
    ward,
    maxWard: ward,
    att,
    mag,
    def,
    res: def,
    dex: Math.max(6, round(6 + level * 1.1 * scalar ** 0.35)),
    crit: 0.05,
    mp,
    maxMp: mp,
    element: ent.element ?? species.el,
    weak: opposite ? [opposite] : [...(species.weak ?? [])],
    resist: opposite ? [ent.variant!] : [...(species.resist ?? [])],
    immune: [...(species.immune ?? [])],
    statusImmune: [...(species.sImm ?? [])],
    skills: [...skills],
    exp: round(G.monsterExp(level) * rank.exp),
    gold: round((6 + 3 * level) * G.tierMul(tier) * 0.5 * rank.gold * GOLD_SCALE),
    orns: G.ornsFor(tier, rank.orns),
  };
}

function hpOf(rank: MonsterRecord["rank"], species: Partial<MonsterDef>, level: number, boss: boolean) {
  const [base, perLevel] = species.hpf ?? [];
  // Also false for null, so a species may leave its base open and still set its scalar or defence.
  const measured = base != null;
  const plain = measured
    ? base + (perLevel ?? (species.boss ? 30 : 7.5)) * level
    : boss
      ? 100 + 30 * level
      : 50 + 7.5 * level;
  // The floor of 10 comes before the rank's factor, so a berserk foe has at least 20.
  const hp = round(Math.max(10, round(plain)) * rankHp(rank, measured && !species.boss));
  // Eases low bosses in: the factor is 0.6 at level 0 and would reach 1 at 25, so HP doesn't jump
  // at the border.
  return !measured && boss && level < 25 ? round(hp * (0.6 + (0.4 * level) / 25)) : hp;
}

/** An ordinary species with HP of its own grows most when it leads. */
function rankHp(rank: MonsterRecord["rank"], ordinary: boolean) {
  if (rank === "berserk") return 2;
  if (rank === "risen") return 3;
  if (rank === "boss") return ordinary ? 1.6 : 1;
  if (rank === "dungeonBoss") return ordinary ? 2.4 : 1.25;
  return 1;
}

/** Whether a species fights with body or mind. Only skills that heroes know too are counted. */
function leaning(skills: string[]) {
  // Skills missing from G.SKILLS give undefined and count for neither side.
  const types = skills.map((id) => own(G.SKILLS, id)?.type);
  const lead = types.filter((type) => type === "phys").length - types.filter((type) => type === "mag").length;
  if (lead > 0) return { att: 1.05, mag: 0.92 };
  // A tie, like an empty list, is neutral, which still favours the body slightly.
  return lead < 0 ? { att: 0.92, mag: 0.94 } : { att: 1.02, mag: 0.96 };
}
