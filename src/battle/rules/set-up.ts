/** How a fight begins: the hero, the foes, the companions, and the first lines of the log. */
import { own } from "../../basics/own-rows";
import { HOUR } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { hasBossRank } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { codexEntry } from "../../save/shared-lookups";
import type { BattleOptions, FoeActor, HeroActor } from "./actors";
import { weakenPack } from "./packs";
import { firstHp, heroBars, isFloor } from "./wounds";

declare module "../../registry" {
  interface Battle {
    /** Begins a fight. When that is refused, `active` stays false. */
    start(ent: MapEntity, opts?: BattleOptions): void;
  }
}

/**
 * For foes of boss rank. closeRound takes one turn per round, so this Ward lasts through the first
 * three.
 */
const FIRST_WARD = { turns: 3, absorb: 0.25 };
/**
 * Defaults that a weapon skill may override one by one: a skill with just start: 3 gets max 5,
 * start 3 and a chance of 0.65.
 */
const BANNER = { max: 5, start: 1, fillChance: 0.65 };

export function install() {
  // With active false from the beginning, act turns away any action before the first fight.
  provide(G.battle, {
    start,
    active: false,
    busy: false,
    _ending: false,
    turn: 0,
    foes: [],
    summons: [],
    history: [],
  });
}

function start(ent: MapEntity, opts: BattleOptions = {}) {
  const { battle, state } = G;
  // Mode, ent and opts must be on the battle before the fighters are made, because heroActor,
  // gatherPack and gatherCompanions read them from there.
  battle.mode = modeOf(ent, opts);
  Object.assign(battle, {
    ent,
    opts,
    turn: 0,
    summons: [],
    history: [],
    actor: "me",
    bindBuff: 0,
    raidSessionDmg: 0,
    _summonUid: 0,
    _battalionGuard: null,
    _lastAllyTargetUid: "me",
    _curAtt: null,
  });

  // Written this way round so that a missing or NaN value is refused as well; hp < 1 would let
  // both through.
  if (!(state.player.hp >= 1)) return G.toast("You are too weak to fight. Rest or drink a potion.", "bad");
  battle.me = heroActor();
  const leader = foeActor(ent, 0);
  // The leader may come in with fewer HP than its maximum; _runStartHp keeps the number it began
  // this fight with.
  leader.hp = leader._runStartHp = firstHp(ent, opts, leader.maxHp);
  if (leader.hp <= 0) return clearFallenRaid(ent);
  battle.foe = leader;
  battle.foes = [leader];
  gatherPack();
  gatherCompanions();

  // Switched on only when both sides stand, so that neither of the refusals above leaves a
  // half-made fight active.
  Object.assign(battle, { _folRevived: false, _ending: false, active: true, busy: false });
  battle.openScreen();
  battle.autoSummonOnStart();
  battle.renderFoe();
  battle.render();
  battle.updateWaterReflections();
  battle.showActions("main");
  battle.layoutStage();
  announce();
  // Counted after the refusals, so that a fight which did not begin leaves no trace in the codex.
  // The rest of a pack is counted in gatherPack.
  codexEntry(ent.mid).seen++;
}

/**
 * The order decides: a raid boss on a floor counts as dungeon, and a raid goes before pvp.
 */
function modeOf(ent: MapEntity, opts: BattleOptions) {
  if (isFloor(opts)) return "dungeon";
  if (ent.type === "raid" || ent.rank === "raid") return "raids";
  return opts.pvp ? "pvp" : "default";
}

/**
 * Later entries win: the bars replace what the stats hold, and god mode then fills the HP. The
 * Ward has its points from the start but no turns and no share yet.
 */
function heroActor(): HeroActor {
  const { player } = G.state;
  const { mode, opts } = G.battle;
  const stats = G.calcStats(player, mode);
  const weaponSkills = G.equippedSkills(player, { pvp: !!opts.pvp, mode });
  // The first weapon skill with runes counts, and those of a second one are ignored.
  const carried = weaponSkills.find(({ def }) => def.bannerRunes)?.def.bannerRunes;
  const banner = carried ? { ...BANNER, ...carried } : { max: 0, start: 0, fillChance: 0 };
  return {
    ...stats,
    side: "me",
    name: player.name,
    godMode: player.godMode,
    ...heroBars(stats),
    ...(player.godMode && { hp: stats.maxHp }),
    ward: stats.maxWard,
    wardTurns: 0,
    absorb: 0,
    baseAbsorb: 0.25,
    weaponSkills,
    bannerRunesMax: banner.max,
    bannerRunes: banner.start,
    bannerFillCh: banner.fillChance,
    buffs: {},
    st: {},
    weak: [],
    resist: [],
    immune: [],
    statusImmune: [],
  };
}

/**
 * The leader has uid 0 and the pack counts on from 1; the markers of the foes' turns are built
 * from it. Without a rank, an entity of type raid gets raid and others get normal.
 */
function foeActor(ent: Partial<MapEntity>, uid: number): FoeActor {
  const rank = ent.rank ?? (ent.type === "raid" ? "raid" : "normal");
  const { turns, absorb } = hasBossRank({ rank }) ? FIRST_WARD : { turns: 0, absorb: 0 };
  const stats = G.monsterStats(ent);
  return {
    ...stats,
    side: "foe",
    uid,
    ent,
    rank,
    def0: G.monsterDef(ent.mid),
    name: G.monsterName(ent),
    hp: stats.maxHp,
    ward: stats.maxWard,
    wardTurns: turns,
    absorb,
    buffs: {},
    st: {},
  };
}

/** It fell to others since it was last seen: there is nothing to fight, and its marker goes. */
function clearFallenRaid(ent: MapEntity) {
  G.toast("This raid boss has already fallen.", "warn");
  // Recorded before the spawns are refreshed, so that the refresh can already take it into
  // account.
  hideRaid(ent);
  G.map.refreshSpawns(true);
}

/**
 * The chasm is asked first because its ids, such as p:chasm:7, begin with p: too and would
 * otherwise be marked as summoned raids. A raid of neither kind is marked as used for three hours.
 */
export function hideRaid({ id, summoned }: MapEntity) {
  const called = summoned || id.startsWith("p:") || id.startsWith("pub:");
  // A lord of a chasm is gone for his week: without the record his chasm would open anew at once.
  if (id.startsWith("p:chasm:")) G.world.consume(id);
  else if (called) G.world.markDefeatedSummonedRaid(id);
  else G.world.markUsed(id, 3 * HOUR);
}

function gatherPack() {
  const { battle } = G;
  const { ent, opts, foes } = battle;
  // The size includes the leader: 3 adds uids 1 and 2, and 1 adds nobody.
  const size = battle.packSize(ent, opts);
  for (let uid = 1; uid < size; uid++) {
    const foe = foeActor(battle.packMember(ent, uid), uid);
    foes.push(foe);
    codexEntry(foe.ent.mid).seen++;
  }
  // Comes after the loop, as it needs the whole pack.
  if (opts.dungeon && foes.length > 1) weakenPack(foes);
}

function gatherCompanions() {
  const { activeFollower, player } = G.state;
  const alone = G.noFollowers(player.classId);
  const row = alone ? undefined : own(G.FOLLOWERS, activeFollower);
  // A copy, so that what the fight sets on the follower does not land in the shared table. An
  // unknown id, or a class without followers, gives null.
  G.battle.follower = row ? { ...row, id: activeFollower! } : null;
  const { foeFollower } = G.battle.opts;
  G.battle.foeFollower = foeFollower ? { ...foeFollower } : null;
}

function announce() {
  // say is called here without its battle, so it must not depend on this.
  const { ent, foes, follower, foeFollower, say } = G.battle;
  const [{ name }] = foes;
  const level = ent.level ?? 1;
  if (foes.length > 1) {
    say(`A pack of ${foes.length} foes led by ${name} (Lv ${level}) appears! Tap a foe to target it.`, "sys");
  } else {
    // "A wild Greymaw", but a champion or a name such as "The Pale King" stands without it.
    const foe = ent.champ || name.startsWith("The ") ? name : `A wild ${name}`;
    say(`${foe} (Lv ${level}) appears!`, "sys");
  }
  if (follower) say(`${follower.name} fights by your side.`, "sys");
  if (foeFollower) say(`${name}'s ${foeFollower.name} fights by their side!`, "foe");
}
