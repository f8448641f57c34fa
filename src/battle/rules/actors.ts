/**
 * The records of a fight: who takes part, on which terms, and what is won. A fight lives in memory only;
 * its state stands on `G.battle`, and so does every step of it.
 */

import type { Item } from "../../bag/item-model";
import type { Rewards } from "../../bag/purse";
import type { MapEntity, MonsterRank } from "../../bestiary/map-entity";
import type { MonsterStats } from "../../bestiary/monster-stats";
import type { FollowerDef } from "../../data/followers";
import type { MonsterDef } from "../../data/monster-species";
import type { SkillDef, StatSteps } from "../../data/skills";
import type { HeroStats } from "../../hero/hero-stats";
import type { StatMode } from "../../hero/worn-gear";
import type { SpireRun } from "../../save/save-record";
import type { Fighter, HitOptions } from "./battle-formulas";

declare module "../../registry" {
  /** The fight in progress; the last one until the next begins. */
  interface Battle {
    /** From the start of a fight until its end begins: the rest of the game holds still. */
    active: boolean;
    /** A round or the end is running, and no action is taken. */
    busy: boolean;
    /** The end has begun. */
    _ending: boolean;
    mode: StatMode;
    ent: MapEntity;
    opts: BattleOptions;
    /** The round. */
    turn: number;
    me: HeroActor;
    /** The current target. The leader of the pack is always `foes[0]`. */
    foe: FoeActor;
    foes: FoeActor[];
    summons: SummonActor[];
    follower: FollowerActor | null;
    foeFollower: FollowerActor | null;
    /** Whose turn it is: "me", "s:" and a summon's uid, "fol", "f:" and a foe's uid, "ffol". */
    actor: string;
    history: CombatLogLine[];
    /** What consumables have added to the chance of a swift binding. */
    bindBuff: number;
    /** HP that raid bosses have lost in this fight. */
    raidSessionDmg: number;
    raidEnteredAt: number;
    _raidIsPublic: boolean;
    /** The raid's HP when the server last heard of it. */
    _raidSyncedHp: number | null;
    /** Whose hit is being applied. */
    _curAtt: BattleActor | null;
    /** The summon that stepped in front of the hero. */
    _battalionGuard: SummonActor | null;
    /** The ally last chosen in the action panel: "me" or a summon's uid. */
    _lastAllyTargetUid: AllyUid;
    _summonUid: number;
    /** Summons that follow to the next floor. */
    _carriedSummons: SummonActor[] | null;
    _folRevived: boolean;
  }
}

/** Everybody who has HP and can be hit. */
export type BattleActor = HeroActor | FoeActor | SummonActor;

export interface Unit extends Fighter {
  name: string;
  crit: number;
  maxWard: number;
  /** Turns of Ward left. The Ward is on while it has turns and a pool. */
  wardTurns: number;
  /** The share of each hit that the Ward takes. */
  absorb: number;
  weak: string[];
  resist: string[];
  immune: string[];
  /** Statuses that never take on it. */
  statusImmune: string[];
  /** What raises and lowers its stats, by source; `buffs` is their sum. */
  buffSrc?: Record<string, BuffEntry>;
}

export interface BuffEntry {
  mods: StatSteps;
  /** Turns of its owner left. */
  turns: number;
}

export interface HeroActor extends Unit, Omit<HeroStats, keyof Unit> {
  side: "me";
  isSummon?: false;
  godMode?: boolean;
  mp: number;
  /** The Ward's share of a hit when nothing names another. */
  baseAbsorb: number;
  weaponSkills: WeaponSkill[];
  /** Charged runes of a banner, and how it charges. */
  bannerRunes: number;
  bannerRunesMax: number;
  bannerFillCh: number;
  channel?: ChannelState | null;
}

export interface FoeActor extends Unit, Omit<MonsterStats, keyof Unit> {
  side: "foe";
  isSummon?: false;
  uid: number;
  rank: MonsterRank;
  /** The entity that was attacked; of others in the pack, what was rolled. */
  ent: Partial<MapEntity>;
  def0?: MonsterDef;
  /** Its fall has been noticed. */
  dead?: boolean;
  /** Announced, and used on its next turn. */
  pendingSkill?: BattleSkill | null;
  /** The Apocalypse Flame: turns until it falls, and until the next warning. */
  apocCountdown?: number | null;
  apocCooldown?: number;
}

export interface SummonActor extends Unit {
  side: "me";
  isSummon: true;
  uid: number;
  /** Its row in `G.SUMMONS`. */
  id: string;
  level: number;
  tier: number;
  element: string;
  sk: string[];
  /** Its place in the formation, given by the screen. */
  slot?: number;
}

/** A companion acts, but cannot be hit. */
export interface FollowerActor extends FollowerDef {
  slot?: number;
}

/** Another player in this fight. */
export interface PlayerAlly {
  /** His name on the channel. */
  id: string;
  name: string;
  sprite: string;
  filter: string;
  /** When he came. */
  since?: number;
  /** His place in the formation, given by the screen. */
  slot?: number;
}

export type AllyUid = "me" | number;

/** A skill of several turns. */
export interface ChannelState {
  id: string;
  done: number;
  need: number;
  allyTargetUid: AllyUid;
}

/** A skill that a worn item grants. */
export interface WeaponSkill {
  id: string;
  sk: SkillDef;
  item: Item;
  def: { bannerRunes?: { max?: number; start?: number; fillChance?: number } };
  slot: string;
}

/** The terms of a fight. Modules extend it with what their own layers read. */
export interface BattleOptions {
  /** Foes, 1 to 6. */
  pack?: number;
  /** Against another player's champion or construct. */
  pvp?: boolean;
  noItems?: boolean;
  /** Factor on experience, gold, Gnosis and materials. */
  lootMul?: number;
  foeFollower?: FollowerDef | null;
  /** Other players in this fight. */
  partyAllies?: number;
  monument?: boolean;
  raid?: boolean;
  dungeon?: DungeonFloorOptions;
  tower?: SpireBattleOptions;
  onWin?(rewards: Rewards): void;
}

interface DungeonFloorOptions {
  floor?: number;
  floors?: number;
  canFlee?: boolean;
  onWin?(rewards: Rewards): void;
  next?(): void;
  leave?(): void;
  finish?(win: boolean | null): void;
}

export interface SpireBattleOptions {
  towerId: string;
  spireId?: string;
  name?: string;
  floor?: number;
  group?: { mid: string; level: number; rank?: MonsterRank; element?: string }[];
  isGuardian?: boolean;
  /** In the upper half of the spire. */
  isHigh?: boolean;
  isSummit?: boolean;
  /** Before gear and boosts; a summit, a guardian and any other group have their own when this is missing. */
  shardsReward?: number;
  /** The climb to which the fight belongs. */
  run?: SpireRun;
  onWin?(rewards: Rewards): void;

  // For the result: what a victory has brought, or what a fall has put at risk and left.
  shardsEarned?: number;
  unbankedShards?: number;
  keptShards?: number;
}

/** A skill, or an attack that has no row of its own. */
export type BattleSkill = SkillDef & { basic?: boolean };

/** What the caller of a skill knows about it. */
export interface SkillUseOptions extends HitOptions {
  /** Receives the Ward in place of the hero. */
  allyTarget?: HeroActor | SummonActor | null;
  /** Spells start at the card of the foe's follower. */
  foeFollowerNode?: boolean;
}

/** One use of a skill, while it resolves. */
export interface SkillUse {
  attacker: BattleActor;
  target: BattleActor;
  skill: BattleSkill;
  options: SkillUseOptions;
  /** Who is said to act. */
  name: string;
}

export type ActionKind = "attack" | "defend" | "skill" | "channel" | "item" | "flee";

export interface ActionOptions {
  allyTargetUid?: AllyUid;
  /** The player has picked the ally. */
  allyTargetChosen?: boolean;
}

export type LogClass = "sys" | "me" | "foe" | "";

interface CombatLogLine {
  turn: number;
  msg: string;
  /** Whose doing it tells; its colour. */
  cls: LogClass;
  time: number;
}
