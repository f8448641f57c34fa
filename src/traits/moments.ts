/** When a trait of the hero counts. Each row of his gear's effects and of his class's passives brings its own. */
import type { BattleActor, BattleSkill, FoeActor } from "../battle/rules/actors";
import type { Fighter, HitOptions, HitResult, StrikeDef } from "../battle/rules/battle-formulas";
import type { HeroStats } from "../hero/hero-stats";

/** What a row does; `n` is what all that the hero wears and is adds up to. */
export interface Moments<N = number> {
  /** His stats are counted. */
  stats?(n: N, stats: HeroStats): void;
  /** A fight begins. */
  begin?(n: N): void;
  /** His turn begins. */
  turn?(n: N): void;
  /** He strikes: a factor on the damage. */
  strike?(n: N, blow: Blow): number;
  /** What his state adds to a blow, once its damage is a whole number. */
  press?(n: N, blow: Blow): number;
  /** He is struck: a factor on the damage. */
  endure?(n: N, blow: Blow): number;
  /** He has used a skill, whatever came of it. */
  cast?(n: N, deed: Deed): void;
  /** He has hurt somebody. */
  hurt?(n: N, deed: Deed): unknown;
  /** His Ward has taken a part of a hit. */
  warded?(n: N, absorbed: number): void;
  /** A blow would fell him: whether he withstands it. */
  withstand?(n: N): boolean;
  /** A foe is about to act: whether it loses its turn. */
  forestall?(n: N, foe: FoeActor): boolean;
}

/** A hit, while its damage is worked out. */
export interface Blow {
  attacker: Fighter;
  target: Fighter;
  skill: StrikeDef;
  options: HitOptions;
  hit: HitResult;
}

/** A skill that has been used. */
export interface Deed {
  target: BattleActor;
  skill: BattleSkill;
  /** The damage, before Wards. */
  total: number;
  /** Whether one of its hits was critical. */
  crit: boolean;
}
