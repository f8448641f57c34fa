/** Small questions about the two sides of a fight. */
import { own } from "../../basics/own-rows";
import { G } from "../../registry";
import type { BattleActor, SkillUse, SummonActor } from "./actors";

export const alive = ({ hp }: { hp: number }) => hp > 0;

const HELPLESS = ["stasis", "paralyzed", "asleep"];
export const isHelpless = ({ st }: BattleActor) => HELPLESS.some((id) => st[id]);

/** Everybody whom a skill strikes on the other side. */
export function targetsOf({ attacker, target, skill }: SkillUse): BattleActor[] {
  if (!skill.aoe) return [target];
  const { me, foes, summons } = G.battle;
  return attacker.side === "me" ? foes.filter(alive) : [me, ...summons.filter(alive)];
}

/** Who has a staff of his own swings it before he casts. */
export function hasStaff(actor: BattleActor) {
  const species = "ent" in actor && G.monsterDef(actor.ent?.mid);
  return !!species && !!own(G.SPRITE_RIGS, species.sprite);
}

/** Tells it, and lets its card go. */
export function summonFalls({ name, uid }: SummonActor) {
  G.battle.say(`${name} is defeated!`, "sys");
  G.battle.summonDies(uid);
}

/** Summons that have fallen leave the row. */
export function buryFallen() {
  G.battle.summons = G.battle.summons.filter(alive);
  G.battle.renderSummons();
}
