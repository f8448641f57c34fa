/** Wounds that outlast a fight: those of a lone monster for a day, those of a raid boss until it falls. */
import { clamp, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { DAY } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import type { BattleOptions } from "./actors";

declare module "../../save/save-record" {
  interface SaveState {
    /** By the id of a monster on the map: the share of its HP that is left, and when that was. */
    mobHp?: Record<string, { f: number; t: number }>;
    /** Raid id to the time from which it may be fought again. */
    raidCd?: Counts;
  }
}

interface Bars {
  maxHp: number;
  maxMp: number;
}

/** The hero enters with his bars as full as they are. */
export const heroBars = (bars: Bars) => fitted(G.state.player, usual(bars), bars);

export function keepHero() {
  const { me } = G.battle;
  Object.assign(G.state.player, fitted(me, me, usual(me)));
}

/** How long his bars are outside of this fight: those of a duel are longer. */
function usual(bars: Bars): Bars {
  return G.battle.mode === "pvp" ? G.calcStats(G.state.player, "default") : bars;
}

function fitted({ hp, mp }: { hp: number; mp: number }, from: Bars, to: Bars) {
  return { hp: scaled(hp, from.maxHp, to.maxHp), mp: scaled(mp, from.maxMp, to.maxMp) };
}

/** Whoever has some left, keeps some. */
function scaled(value: number, from: number, to: number) {
  return value > 0 ? clamp(round((value / from) * to), 1, to) : 0;
}

/** A floor of a dungeon, a room of a spire, a monument: one fight of several. */
export function isFloor({ dungeon, tower, monument }: BattleOptions) {
  return !!(dungeon || tower || monument);
}

function staysWounded(ent: MapEntity, opts: BattleOptions) {
  return ent.type !== "raid" && !isFloor(opts) && !opts.pvp;
}

/** The HP with which the leader of the foes enters this fight. */
export function firstHp(ent: MapEntity, opts: BattleOptions, maxHp: number) {
  G.battle._raidIsPublic = G.world.isPublicRaid(ent);
  G.battle._raidSyncedHp = null;
  if (ent.type === "raid") return (G.battle._raidSyncedHp = raidHpLeft(ent, maxHp));
  const wounds = staysWounded(ent, opts) && own(G.state.mobHp, ent.id);
  return wounds ? clamp(round(maxHp * wounds.f), 1, maxHp) : maxHp;
}

function raidHpLeft({ id }: MapEntity, maxHp: number) {
  const { raids } = G.state;
  G.battle.raidEnteredAt = Date.now();
  const shared = G.battle._raidIsPublic ? own(G.world._publicRaids, id)?.hp : undefined;
  raids[id] = shared ?? own(raids, id) ?? maxHp;
  return raids[id];
}

/** The fight is over: what the next one will find. */
export function keepWounds(won: boolean) {
  if (G.battle.ent.type === "raid") keepRaid(won);
  else keepMonster(won);
}

function keepRaid(won: boolean) {
  const { ent, foes, _raidSyncedHp, _raidIsPublic, raidEnteredAt } = G.battle;
  const hp = Math.max(0, round(foes[0].hp));
  G.state.raids[ent.id] = hp;
  if (_raidIsPublic) {
    const damage = (_raidSyncedHp ?? hp) - hp;
    G.battle._raidSyncedHp = hp;
    if (damage > 0) G.world.damagePublicRaid(ent.id, damage);
  }
  if (won) return;
  const now = Date.now();
  const since = ent.kingdom ? raidEnteredAt : now;
  const waits = Object.entries(G.state.raidCd ?? {}).filter(([, until]) => until > now);
  G.state.raidCd = { ...Object.fromEntries(waits), [ent.id]: since + G.raidLeaveCd(ent) };
}

function keepMonster(won: boolean) {
  const { ent, opts, foes } = G.battle;
  const now = Date.now();
  const wounds = { ...G.state.mobHp };
  if (staysWounded(ent, opts)) {
    delete wounds[ent.id];
    const [{ hp, maxHp }] = foes;
    if (!won && hp > 0 && foes.length === 1) wounds[ent.id] = { f: hp / maxHp, t: now };
  }
  G.state.mobHp = Object.fromEntries(Object.entries(wounds).filter(([, { t }]) => now - t <= DAY));
}
