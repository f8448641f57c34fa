// Three ways to play. Each looks at the running fight and says what the hero does next.

import type { ActionKind, FoeActor } from "../../src/battle/rules/actors";
import type { Fighter, StrikeDef } from "../../src/battle/rules/battle-formulas";
import type { SkillDef } from "../../src/data/skills";
import { G } from "../../src/registry";

type Choice = [deed: ActionKind, what?: string];
export type PlayerKind = keyof typeof PLAYERS;

export const PLAYERS = {
  /** "Attack, Attack." */
  hasty: (): Choice => ["attack"],
  /** One spell after the other as long as the Mana lasts, whatever they do, and a draught when it hurts. */
  steady(): Choice {
    const { me, turn } = G.battle;
    const spells = castable();
    if (me.hp < me.maxHp * 0.3 && has("hp_s")) return ["item", "hp_s"];
    return spells.length ? cast(spells[turn % spells.length]) : ["attack"];
  },
  /** Asks what each deed is worth now. */
  wise(): Choice {
    const scene = look();
    return end(scene) ?? shield(scene) ?? cure(scene) ?? prepare(scene) ?? strike(scene) ?? ["attack"];
  },
};

const BLOW: StrikeDef = { name: "Attack", type: "phys", el: "physical", pow: 1, basic: true };
/** Luck may turn against him by this much. */
const SURE = 0.92;
/** A spell must do so much more than a free blow. */
const WORTH_ITS_MANA = 1.15;
const DRAUGHT = 0.35;
/** What a foe's lost turn is worth beside a blow. */
const PEACE = 0.6;
/** Nobody counts on turns further away. */
const FORESIGHT = 4;

type Scene = ReturnType<typeof look>;

function look() {
  const { me, foe, foes } = G.battle;
  const standing = foes.filter(({ hp }) => hp > 0);
  const spells = castable();
  const strikes = spells
    .filter(({ type }) => type === "phys" || type === "mag")
    .map((spell) => ({ spell, damage: damageOf(spell, standing), cost: G.skillMpCost(spell, me) }));
  const free = damageOf(BLOW, standing);
  const best = Math.max(1, free, ...strikes.map(({ spell, damage }) => damage / (spell.cast ?? 1)));
  const left = standing.reduce((sum, { hp }) => sum + hp, 0);
  /** What the foes do to him until his next turn. */
  const threat = standing.reduce((sum, one) => sum + threatOf(one), 0);
  return { me, foe, standing, spells, strikes, free, best, left, threat, rounds: left / best };
}

const has = (id: string) => !G.battle.opts.noItems && G.state.consumables[id] > 0;
const cast = ({ id }: SkillDef): Choice => ["skill", id];
const most = <Thing>(things: Thing[], worth: (thing: Thing) => number): Thing | undefined =>
  things.toSorted((a, b) => worth(b) - worth(a))[0];

function castable() {
  const { me } = G.battle;
  const spells = G.battleLoadout().map((id) => G.SKILLS[id]);
  return spells.filter(
    (spell) => me.mp >= G.skillMpCost(spell, me) && (spell.type !== "summon" || G.battle.summonRoom()),
  );
}

/** What a strike does with ordinary luck. */
function expected(attacker: Fighter, target: Fighter, skill: StrikeDef) {
  const luck = Math.random;
  Math.random = () => 0.5;
  try {
    return G.battle.calcDamage(attacker, target, skill).dmg * (skill.hits ?? 1);
  } finally {
    Math.random = luck;
  }
}

/** No more than there is to take. */
function damageOf(skill: StrikeDef, standing: FoeActor[]) {
  const { me, foe } = G.battle;
  const struck = skill.aoe ? standing : [foe];
  return struck.reduce((sum, one) => {
    const absorbed = G.battle.wardOn(one) ? one.absorb : 0;
    return sum + Math.min(one.hp, expected(me, one, skill) * (1 - absorbed));
  }, 0);
}

function threatOf(foe: FoeActor) {
  const plain: StrikeDef = { name: "Attack", type: "phys", el: foe.element ?? "physical", pow: 1 };
  return expected(foe, G.battle.me, foe.pendingSkill ?? plain);
}

/** The cheapest deed that ends the fight now. */
function end({ strikes, free, left }: Scene): Choice | undefined {
  if (free * SURE >= left) return ["attack"];
  const deadly = strikes.filter(({ spell, damage }) => damage * SURE >= left && !spell.cast);
  const cheapest = most(deadly, ({ cost }) => -cost);
  return cheapest && cast(cheapest.spell);
}

/** Before a blow that was announced. */
function shield({ me, standing, spells, threat }: Scene): Choice | undefined {
  if (!standing.some(({ pendingSkill }) => pendingSkill) || threat < me.maxHp * 0.2) return undefined;
  const wards = spells.filter(({ type, absorb = 0, cast }) => type === "ward" && absorb > 0.55 && !cast);
  const ward = me.ward > threat / 2 && most(wards, ({ absorb = 0 }) => absorb);
  return ward ? cast(ward) : ["defend"];
}

function cure({ me, spells, threat }: Scene): Choice | undefined {
  if (me.st.cursed || me.hp >= Math.max(threat * 1.5, me.maxHp * 0.3)) return undefined;
  const spell = most(
    spells.filter(({ type }) => type === "heal"),
    ({ heal = 0 }) => heal,
  );
  if (spell && (spell.heal! >= DRAUGHT || !has("hp_s"))) return cast(spell);
  return has("hp_s") ? ["item", "hp_s"] : undefined;
}

/** What lasts pays in long fights, and once. */
function prepare(scene: Scene): Choice | undefined {
  if (scene.rounds < 3) return undefined;
  const best = most(scene.spells, (spell) => roundsSaved(spell, scene));
  return best && roundsSaved(best, scene) > 1.1 ? cast(best) : undefined;
}

function strike({ me, foe, strikes, free, best, rounds }: Scene): Choice | undefined {
  const worth = ({ spell, damage }: Scene["strikes"][number]) =>
    damage / (spell.cast ?? 1) + aftermath(spell, foe, best, rounds);
  const dearest = most(strikes, worth);
  if (dearest && worth(dearest) > free * WORTH_ITS_MANA) return cast(dearest.spell);
  const dreamt = G.battleLoadout().some((id) => {
    const spell = G.SKILLS[id];
    const lacking = G.skillMpCost(spell, me) - me.mp;
    return lacking > 0 && lacking <= me.maxMp * DRAUGHT && damageOf(spell, [foe]) > 2 * free;
  });
  return dreamt && rounds > 1.5 && has("mp_s") ? ["item", "mp_s"] : undefined;
}

/** What the statuses of a spell add, counted in damage. */
function aftermath({ st = [] }: SkillDef, foe: FoeActor, best: number, rounds: number) {
  if (G.battle.wardOn(foe)) return 0;
  const toughness = foe.rank === "raid" ? 40 : foe.rank === "boss" || foe.rank === "dungeonBoss" ? 4 : 1;
  return st.reduce((sum, [id, odds, turns]) => {
    if (foe.st[id] || foe.statusImmune.includes(id)) return sum;
    const { dot = 0, skip = 0, miss = 0, dmgDown = 0 } = G.STATUSES[id];
    const felt = odds * Math.min(turns, Math.max(0, rounds - 1), FORESIGHT);
    return sum + felt * ((dot * foe.maxHp) / toughness + (skip + miss + dmgDown) * best * PEACE);
  }, 0);
}

/** By a spell that strikes nobody; it costs a round itself. */
function roundsSaved(spell: SkillDef, { me, foe, rounds, threat, best }: Scene) {
  const { type, name, cast = 1, absorb = 0.35, turns = 3, self = {}, foe: theirs = {} } = spell;
  const danger = Math.min(2, (threat * rounds) / me.maxHp);
  const felt = Math.min(rounds, FORESIGHT);
  if (type === "summon") return (rounds * 2) / 3 / cast;
  if (type === "ward") {
    const stands = G.battle.wardOn(me) || me.ward < me.maxWard / 5;
    return stands ? 0 : (danger * absorb * Math.min(rounds, turns)) / 2;
  }
  if (type === "buff" && !me.buffSrc?.[name]) {
    const { att = 0, mag = 0, def = 0, res = 0 } = self;
    return felt * (0.22 * Math.max(att, mag) + 0.08 * danger * (def + res));
  }
  if (type === "debuff" && !foe.buffSrc?.[name]) {
    const { att = 0, mag = 0, def = 0, res = 0 } = theirs;
    return (
      felt * (-0.15 * danger * (att + mag) - 0.1 * (def + res)) + aftermath(spell, foe, best, rounds) / best
    );
  }
  return 0;
}
