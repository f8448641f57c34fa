/** Bosses and raid bosses that a player calls to his side. */

import { clamp, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { Position } from "../../basics/places";
import { HOUR } from "../../basics/time";
import type { MapEntity, Visibility } from "../../bestiary/map-entity";
import type { MonsterRoll } from "../../bestiary/spawn-roll";
import type { RuneDef } from "../../data/runes";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Registry {
    /** Calls a monster of the catalogue beside the hero. Gives the id of its site; nothing when none came. */
    summonCodex(
      kind: string,
      tier?: number,
      options?: { visibility?: Visibility; sourceId?: string },
    ): string | null;
    /** Breaks a rune that the hero holds; without a visibility he is asked first. */
    summonRaid(
      runeKey: string,
      options?: { visibility?: Visibility; direct?: boolean; onSummon?(raid: string): void },
    ): string | null;
    /** Puts a raid boss on the map, for its month. */
    spawnSummonedRaid(call: RaidCall): string | null;
  }
}

declare module "../../bestiary/map-entity" {
  interface MapEntity {
    /** What called it. */
    rune?: string;
    /** A public raid that the server does not know yet. */
    _pendingPublic?: boolean;
    /** Called as a berserk boss. */
    berserk?: boolean;
  }
}

/**
 * What spawnSummonedRaid needs to place a raid. The monster is required; the other entries have
 * defaults there or may stay out.
 */
interface RaidCall {
  /** Who comes. */
  m: MonsterRoll;
  visibility?: Visibility;
  pos?: Position;
  /**
   * How long the raid stays, in milliseconds from its call.
   */
  expMs?: number;
  /**
   * The rune's key, or the sourceId of a codex call.
   */
  rune?: string;
  /** Takes what has called it. */
  consume?(): void;
  /** False tells nothing. */
  toast?: boolean;
  toastText?: string;
}

/** Levels above the hero's. */
const LEAD: Record<string, number> = { raid: 8, great_boss: 5 };
/**
 * For kinds without an entry in LEAD: a plain boss called at level 100 stands at 103.
 */
const USUAL_LEAD = 3;
const BOSS_STAYS = HOUR;

/**
 * Counts the first roll too, so at most 39 follow it.
 */
const ROLLS_FOR_ELEMENT = 40;

export function install() {
  provide(G, { summonCodex, summonRaid, spawnSummonedRaid });
}

/**
 * Rolls a monster for the hero's level and sets it beside him. A raid is handed on to
 * spawnSummonedRaid; any other kind is stored here as a boss for an hour.
 */
function summonCodex(
  kind: string,
  tier = 10,
  { visibility, sourceId }: { visibility?: Visibility; sourceId?: string } = {},
) {
  const { level } = G.state.player;
  // An item cannot call above the hero's own tier: tier 10 at level 60 becomes 3.
  const highest = clamp(tier, 1, G.tierForLevel(level));
  const rank = kind === "raid" ? "raid" : "boss";
  const m = G.rollMonster(Math.random, level + (own(LEAD, kind) ?? USUAL_LEAD), highest, rank);
  const pos = besideHero([0.00018, 0.00028], 0.0005);
  const name = G.monsterName(m);
  if (kind === "raid") {
    const toastText = `${name} answers the call (${scope(visibility)})!`;
    return G.spawnSummonedRaid({ m, pos, visibility, rune: sourceId, toastText });
  }
  const now = Date.now();
  const id = `p:${kind}:${G.uid()}`;
  const stay = { pos, exp: now + BOSS_STAYS, born: now, summoned: true };
  // The roll is spread first, so the site's own id and type stand over anything it brings along.
  G.state.world.persist[id] = {
    ...m,
    id,
    type: "monster",
    ...stay,
    berserk: kind === "great_boss" || undefined,
  };
  // Comes after the site is stored, so that the refresh can find it.
  G.map.refreshSpawns(true);
  G.toast(`${name} answers the call!`, "good");
  return id;
}

/** A little north-east of the hero, in degrees, and nowhere exactly. */
function besideHero([north, east]: Position, spread: number): Position {
  const [lat, lon] = G.geo.pos ?? G.geo.savedPos();
  // Drawn anew for each axis, up to half the spread either way. With a spread of 0.0005, a shift
  // of 0.00018 north ends between -0.00007 and 0.00043; a spread of 0 gives the exact shift.
  const drift = () => (Math.random() - 0.5) * spread;
  return [lat + drift() + north, lon + drift() + east];
}

/** "Private, 31 days" */
function scope(visibility?: Visibility) {
  // A missing visibility reads as private, in step with the default in spawnSummonedRaid.
  return `${visibility === "public" ? "Public" : "Private"}, ${G.RAID_SUMMON_DAYS} days`;
}

/**
 * Null means that the rune is unknown, that the hero lacks it, or that he is being asked first.
 * The rune is not paid here but handed on as consume, so it is spent once the raid stands.
 */
function summonRaid(
  runeKey: string,
  { visibility, direct, onSummon }: Parameters<typeof G.summonRaid>[1] = {},
) {
  const { tier, ru } = G.runeParse(runeKey);
  const price = { runes: { [runeKey]: 1 } };
  if (!ru || G.shortOf(price)) return null;
  if (!visibility && !direct) {
    G.promptRuneSummon(runeKey, onSummon);
    return null;
  }
  const first = G.TIER_LEVELS[tier - 1];
  // The last level of a tier lies one below the first of the next; the highest tier ends at
  // MAX_LEVEL.
  const last = (G.TIER_LEVELS[tier] ?? G.MAX_LEVEL + 1) - 1;
  // The hero's level is held within the rune's tier before the leads are added. A hero of 120 with
  // a rune of tier 4 thus counts as that tier's last level, and the raid may still end above it.
  const level = clamp(G.state.player.level, first, last) + LEAD.raid + ru.lvl;
  const m = ru.boss ? bossOf(ru.boss, level, tier) : rollOfElement(level, tier, ru.el);
  // Lifts the rolled tier towards the rune's, but not past the monster's highest, and does not
  // lower it. A roll of 3 under a rune of tier 5 becomes 4 for a monster with tiers 1 to 4.
  m.tier = Math.max(m.tier, Math.min(tier, G.monsterDef(m.mid)?.tiers[1] ?? tier));
  return G.spawnSummonedRaid({
    m,
    visibility,
    rune: runeKey,
    pos: besideHero([0.00022, 0.00035], 0),
    consume: () => G.pay(price),
    toastText: `${ru.name} shatters - ${G.monsterName(m)} rises (${scope(visibility)})!`,
  });
}

/**
 * The rune's own level and tier are lower bounds: a boss of tier 6 on a rune of tier 1 comes at 6.
 * Its mid must be in the catalogue, as the element is read from there.
 */
function bossOf({ mid, ...least }: NonNullable<RuneDef["boss"]>, level: number, tier: number): MonsterRoll {
  const stands = { level: Math.max(least.level, level), tier: Math.max(least.tier, tier) };
  return { mid, ...stands, rank: "raid", variant: null, element: G.monsterDef(mid)!.el };
}

/** The first who comes with the rune's element; else the very first. */
function rollOfElement(level: number, tier: number, element?: string) {
  const roll = () => G.rollMonster(Math.random, level, tier, "raid");
  const fits = ({ mid }: MonsterRoll) => !element || G.monsterDef(mid)?.el === element;
  const first = roll();
  let m = first;
  // Stops at the first that fits. Without an element anyone fits, so the first roll stands and no
  // more are drawn.
  for (let left = ROLLS_FOR_ELEMENT - 1; left > 0 && !fits(m); left--) m = roll();
  return fits(m) ? m : first;
}

/**
 * Stores the raid and its health, then takes the price, saves, publishes and shows. The order
 * matters: without a player it returns before anything is spent, and the save holds raid and
 * payment together.
 */
function spawnSummonedRaid(call: RaidCall) {
  if (!G.state?.player) return null;
  const { m, visibility = "private", expMs = G.RAID_SUMMON_MS, rune, consume, toast = true } = call;
  const { toastText = `${G.monsterName(m)} rises (${scope(visibility)})!` } = call;
  const isPublic = visibility === "public";
  // The prefix tells public raids from private ones by id alone.
  const id = `${isPublic ? "pub" : "p"}:raid:${G.uid()}`;
  const now = Date.now();
  // At least 1, so that a raid does not begin without health.
  const maxHp = Math.max(1, round(G.monsterStats(m).maxHp));
  const raid: MapEntity = {
    ...m,
    id,
    type: "raid",
    pos: call.pos ?? besideHero([0.0002, 0.0003], 0.0004),
    exp: now + expMs,
    born: now,
    summoned: true,
    summonerName: G.state.player.name || "Traveler",
    visibility,
    rune,
    hp: maxHp,
    maxHp,
    ...(isPublic && { public: true, _pendingPublic: true }),
  };
  G.state.world.persist[id] = raid;
  // Paired with the site above under one id; whoever removes one must remove the other.
  G.state.raids[id] = maxHp;
  consume?.();
  G.save();
  if (isPublic) G.world.publishPublicRaid(raid);
  G.map.refreshSpawns(true);
  if (toast) G.toast(toastText, "good");
  return id;
}
