/** What the rules of the battle fix of single spells, and the skills that only gear grants. */
import type { SkillDef, StatSteps } from "../data/skills";

/**
 * Holds what is fixed for single spells, as partial skill rows by spell id, and whole rows for
 * skills granted by gear. Small builders make the shapes that recur: recovery and elementWall both
 * go through ward, while bloodPact and lifePact stand alone, and entries that fit none of them are
 * written out. Everything is built once, when the module loads, and reads no game state. Shares
 * are fractions of 1, and many texts repeat them as percentages typed by hand, so number and text
 * must change together.
 */
type Override = Partial<SkillDef>;

/** A spell that raises the Ward: share refilled, turns, share of each hit that it takes. */
function ward(share: number, turns: number, absorb: number, desc: string, more: Override = {}): Override {
  // The order of the fields matters. self is set to undefined, not left out, so that spreading
  // this over a row also clears the boosts the row had. more comes last and can bring them back:
  // x_walls_of_aaru ends with self { def: 1, res: 1 }, x_bastion with none.
  return { type: "ward", ward: share, turns, absorb, self: undefined, desc, ...more };
}

/**
 * Only the share varies, while turns and absorption are fixed: x_mend_wall_ii passes 0.35 and
 * becomes ward 0.35, turns 1, absorb 0.25.
 */
function recovery(share: number, desc: string, more: Override = {}): Override {
  // Both flags stand before more, so an entry adds to them without repeating them: x_mend_wall_iii
  // brings cast 2 and channelMsg and still has recoverOnly and allyTarget.
  return ward(share, 1, 0.25, desc, { recoverOnly: true, allyTarget: true, ...more });
}

/**
 * The drain comes before the power. Both are plain numbers, so the compiler won't notice a swap:
 * (0.1, 1.5) means 10% of HP from each summon for a power of 1.5.
 */
function bloodPact(pactDrain: number, pow: number, desc: string): Override {
  // Type and element are left open here. Some texts name the drain, as x_blood_pact does with 10%,
  // and must follow a changed number; that of x_hydrus_pact names none.
  return { pactKind: "blood", pactDrain, pow, desc };
}

function lifePact(heal: number): Override {
  // The text is made from the share, so the two can't drift apart, but the product isn't rounded:
  // 0.35, 0.5 and 0.65 print as 35, 50 and 65, whereas 0.55 would print as 55.00000000000001.
  return {
    pactKind: "life",
    type: "heal",
    heal,
    desc: `Restores ${heal * 100}% max HP to you and all living summons.`,
  };
}

/**
 * One object shared by all six walls: writing to the self of one would change the others too.
 */
const RES_UP: StatSteps = { res: 1 };
/**
 * A function, so that each wall gets an override of its own. RES_UP goes in through more, since
 * ward would otherwise leave self undefined.
 */
const elementWall = () =>
  ward(0.1, 3, 0.5, "Activates Ward (50% absorption, +3 turns) & RES↑.", { self: RES_UP });

// biome-ignore format: one row a line
export const SPELL_FX: Record<string, Override> = {
  x_ward_of_iron: ward(0.05, 2, 0.5, "Activates Ward (50% absorption, +2 turns, +5% Ward recovery)."),
  x_ward_of_steel: ward(0.05, 3, 0.5, "Activates Ward (50% absorption, +3 turns, +5% Ward recovery)."),
  x_ward_of_mythril: ward(0.1, 5, 0.75, "Activates Ward (75% absorption, +5 turns stacking, +10% Ward recovery)."),
  x_ward_of_bone: ward(0.1, 6, 0.75, "Activates Ward (75% absorption, +6 turns stacking, +10% Ward recovery)."),
  x_ward_of_annwn: ward(0.1, 5, 0.75, "Activates Ward (75% absorption, +5 turns stacking, +10% Ward recovery)."),
  x_ward_of_balor: ward(0.1, 4, 0.75, "Activates Ward (75% absorption, +4 turns stacking, +10% Ward recovery)."),
  x_ward_of_balor_ii: ward(0.15, 5, 0.8, "Activates Ward (80% absorption, +5 turns stacking, +15% Ward recovery)."),
  x_ward_of_balor_iii: ward(0.2, 6, 0.85, "Activates Ward (85% absorption, +6 turns stacking, +20% Ward recovery)."),
  x_ward_of_ortanite: ward(0.25, 7, 0.85, "Activates Ward (85% absorption, +7 turns stacking, +25% Ward recovery)."),
  x_divine_bastion: ward(1, 5, 1, "3-turn cast. Restores 100% Ward with 100% absorption for +5 turns.", { cast: 3 }),
  x_divine_bastion_ii: ward(1, 5, 1, "2-turn cast. Restores 100% Ward with 100% absorption for +5 turns.", { cast: 2 }),
  x_bastion: ward(0.25, 3, 0.5, "Activates Ward (50% absorption, +3 turns, +25% Ward recovery)."),
  x_bastion_ii: ward(0.5, 4, 0.65, "Activates Ward (65% absorption, +4 turns, +50% Ward recovery)."),
  x_bastion_iii: ward(0.75, 5, 0.75, "Activates Ward (75% absorption, +5 turns, +75% Ward recovery)."),
  x_fortify: ward(0.15, 2, 0.5, "Activates Ward (50% absorption, +2 turns, +15% Ward recovery)."),
  x_fortify_ii: ward(0.25, 3, 0.6, "Activates Ward (60% absorption, +3 turns, +25% Ward recovery)."),
  x_fortify_iii: ward(0.35, 4, 0.75, "Activates Ward (75% absorption, +4 turns, +35% Ward recovery)."),
  x_walls_of_aaru: ward(0.5, 5, 0.85, "Activates Ward (85% absorption, +5 turns, +50% Ward, DEF↑ RES↑).", { self: { def: 1, res: 1 } }),
  x_giants_lesser_wall: ward(0.2, 3, 0.6, "Activates Ward (60% absorption, +3 turns, +20% Ward recovery)."),
  x_titans_lesser_wall: ward(0.35, 4, 0.75, "Activates Ward (75% absorption, +4 turns, +35% Ward recovery)."),
  x_fire_wall: elementWall(),
  x_ice_wall: elementWall(),
  x_lightning_wall: elementWall(),
  x_earthen_wall: elementWall(),
  x_dark_wall: elementWall(),
  x_holy_wall: elementWall(),

  x_mend_wall: recovery(0.25, "Recovers 25% of target's max Ward."),
  x_mend_wall_ii: recovery(0.35, "Recovers 35% of target's max Ward."),
  x_mend_wall_iii: recovery(0.5, "2-turn cast. Recovers 50% of target's max Ward (usable on self or an active summon).", { cast: 2, channelMsg: "is recovering Ward!" }),

  x_appease: { type: "buff", self: {}, selfSt: [["target_down", 1, 8]], desc: "Lowers the chance enemies target you while summons are present (T. Target ↓)." },
  x_appease_ii: { type: "buff", self: {}, selfSt: [["target_down2", 1, 12]], desc: "Drastically lowers the chance enemies target you while summons are present (T. Target ↓↓)." },

  x_transference: { wardGain: 0.15 },
  x_transference_ii: { wardGain: 0.25 },
  x_transference_iii: { wardGain: 0.35 },
  x_darkrift_transference: { wardGain: 0.35 },

  x_blood_pact: bloodPact(0.1, 1.5, "Draws 10% HP from living summons to unleash devastating Arcane damage."),
  x_blood_pact_ii: bloodPact(0.14, 2, "Draws 14% HP from living summons to unleash greater Arcane damage."),
  x_blood_pact_iii: bloodPact(0.18, 2.5, "Draws 18% HP from living summons to unleash massive Arcane damage."),
  x_hydrus_pact: bloodPact(0.15, 2.2, "Channels living summons' vitality into crushing Arcane damage."),
  x_hydrus_pact_ii: bloodPact(0.2, 2.8, "Channels living summons' vitality into supreme Arcane damage."),
  x_charon_pact: bloodPact(0.18, 2.4, "Ferryman's pact draining summon vitality for heavy Arcane damage."),
  x_achlys_pact: bloodPact(0.2, 2.7, "Abyssal pact draining summon vitality for catastrophic Arcane damage."),
  x_life_pact: lifePact(0.35),
  x_life_pact_ii: lifePact(0.5),
  x_life_pact_iii: lifePact(0.65),
  x_rhada_pact: { pactKind: "rhada", type: "buff", self: {}, desc: "Transfers all of your active stat buffs onto your living summons." },
  x_rhada_pact_ii: { pactKind: "rhada", pactWard: 0.15, type: "buff", self: {}, desc: "Transfers all of your active stat buffs onto your living summons and restores 15% Ward." },
  x_sacrificial_pact: { pactKind: "sacrifice", pow: 3, desc: "Sacrifices one living summon to deal massive Arcane damage." },
  x_sacrificial_pact_ii: { pactKind: "sacrifice", pow: 3.8, desc: "Sacrifices one living summon to deal obliterating Arcane damage." },

  x_great_fireball: { aoe: true, bossCharge: 2, chargeMsg: "is conjuring Solar Cataclysm..." },

  x_summon_hydra: { cast: 3 },
  x_summon_great_hydra: { cast: 4 },
  x_summon_colossus: { cast: 3 },
  x_summon_ancient_jinn: { cast: 3 },
  x_summon_anubis: { cast: 4 },
  x_summon_mighty_griffin: { cast: 3 },

  x_dragon_breath: { el: "dragon", pow: 1.2 },
};

// biome-ignore format: one row a line
export const ITEM_EXTRA_SKILLS: Record<string, SkillDef> = {
  x_item_araes_edge: { name: "Arae's Edge", tier: 9, kind: "Spell", mp: 65, type: "mag", el: "arcane", pow: 2.1, desc: "Channels astral resonance into a sweeping arcane blade." },
  x_item_ruzeur: { name: "Ruzeur", tier: 9, kind: "Spell", mp: 75, type: "mag", el: "dark", pow: 2.2, foe: { res: -1 }, desc: "Dark astral incantation that rends enemy resistance." },
  x_item_bartoiel: { name: "Bartoiel", tier: 8, kind: "Spell", mp: 55, type: "buff", self: { att: 1, mag: 1, def: 1, res: 1 }, desc: "Harmonic hymn uplifting Attack, Magic, Defense, and Resistance." },
  x_item_poison_ptaraas: { name: "Poison Ptaraas", tier: 8, kind: "Skill", mp: 60, type: "phys", el: "physical", pow: 1.75, hits: 3, st: [["poison", 0.6, 3]], desc: "Threefold venomous strike inflicting Poison." },
  x_item_belroeth: { name: "Belroeth", tier: 8, kind: "Skill", mp: 45, type: "phys", el: "dragon", pow: 1.6, st: [["rot", 0.45, 3]], desc: "Draconic fang strike that inflicts Blight." },
  x_item_iaroeus: { name: "Iaroeus", tier: 9, kind: "Spell", mp: 55, type: "mag", el: "holy", pow: 1.85, self: { mag: 1 }, desc: "Radiant lance that bolsters Magic." },
  x_item_nebsiur: { name: "Nebsiur", tier: 8, kind: "Skill", mp: 40, type: "debuff", el: "dark", foe: { def: -1, res: -1 }, st: [["blind", 0.35, 3]], desc: "Shadow veil that weakens defenses and blinds the foe." },
};
