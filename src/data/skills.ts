/** The skills and spells of heroes: the form of a skill, and the first rows. */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import { type Stat, statName } from "./gear-quality";

declare module "../registry" {
  interface Registry {
    SKILLS: Record<string, SkillDef>;
    /** A skill of heroes, else one of monsters. */
    skillDef(id?: string | null): SkillDef | undefined;
  }
}

export type SkillType =
  | "phys"
  | "mag"
  /** Heals the caster by a share of the damage. */
  | "drain"
  /** Also takes gold. */
  | "steal"
  | "heal"
  | "ward"
  | "buff"
  | "debuff"
  | "summon"
  | "weapon_call";

export type StatusTry = [status: string, chance: number, turns: number];
/** Stat to signed steps of a buff. */
export type StatSteps = Partial<Record<Stat, number>>;

/** Later modules extend it with fields of their own. */
export interface SkillDef {
  id?: string;
  name: string;
  type: SkillType;
  tier?: number;
  /** Mana, before what gear saves. */
  mp?: number;
  desc?: string;

  // A strike.
  el?: string;
  /** 1 is shown as 1000. */
  pow?: number;
  /** Hits on each target. */
  hits?: number;
  /** Strikes the whole other side. */
  aoe?: boolean;
  /** Its strength comes from the caster's Ward. */
  scale?: "ward";
  critBonus?: number;
  /** Share of the target's HP below which the damage doubles. */
  execute?: number;
  /** Tried on every target that lost HP to it; a debuff tries them on each target. */
  st?: StatusTry[];
  /** The share that a drain heals; a half when absent. */
  drain?: number;

  // What the caster and the target get.
  self?: StatSteps;
  foe?: StatSteps;
  /** Turns of these steps, when not the usual ones. */
  buffTurns?: number;
  /** Always taken on, whatever the chance says. */
  selfSt?: StatusTry[];
  /** Share of the maximum HP. */
  heal?: number;
  cleanse?: boolean;

  // A Ward: the share of the pool filled, its turns, and the share of each hit that it takes.
  ward?: number;
  turns?: number;
  absorb?: number;
  /** Fills the pool without raising the Ward. */
  recoverOnly?: boolean;
  allyTarget?: boolean;

  /** Turns of channelling. */
  cast?: number;
  summon?: string;

  /** A cast sequence of its own. */
  anim?: string;
  /** A foe announces it with `chargeMsg` and releases it on its next turn. */
  bossCharge?: number;
  chargeMsg?: string;

  /** Power and mana stand in the final scale. */
  halvenir?: boolean;
}

// In the scale in which they were first written; hero/skill-scale.ts lifts them to the present one.
// biome-ignore format: one row a line
const SKILLS: Record<string, SkillDef> = {
  s_bash: { name: "Bash", tier: 1, type: "phys", el: "physical", pow: 1.5, mp: 4, st: [["paralyzed", 0.2, 1]], desc: "A heavy blow that may paralyze." },
  s_cleave: { name: "Cleave", tier: 2, type: "phys", el: "physical", pow: 2.1, mp: 8, desc: "A powerful cut." },
  s_rally: { name: "Battle Shout", tier: 1, type: "buff", mp: 6, self: { att: 1 }, desc: "Attack ↑." },
  s_ironskin: { name: "Ironhide", tier: 2, type: "buff", mp: 8, self: { def: 1, res: 1 }, desc: "Defense & Resistance ↑." },
  s_rend: { name: "Rend", tier: 2, type: "phys", el: "physical", pow: 1.4, mp: 7, st: [["bleed", 0.6, 3]], desc: "Causes bleeding." },
  s_quake: { name: "Earthsplitter", tier: 3, type: "phys", el: "earthen", pow: 2.4, mp: 14, st: [["paralyzed", 0.25, 1]], desc: "Earth-element strike." },
  s_berserk: { name: "Blood Frenzy", tier: 3, type: "buff", mp: 10, self: { att: 2, def: -1 }, desc: "Attack ↑↑, Defense ↓." },
  s_execute: { name: "Execution", tier: 4, type: "phys", el: "physical", pow: 3.2, mp: 22, execute: 0.3, desc: "Double damage vs foes under 30% HP." },
  s_backstab: { name: "Backstab", tier: 1, type: "phys", el: "physical", pow: 1.3, mp: 4, critBonus: 0.4, desc: "+40% crit chance." },
  s_venom: { name: "Venom Edge", tier: 1, type: "phys", el: "physical", pow: 1, mp: 5, st: [["poison", 0.75, 4]], desc: "Poisons the foe." },
  s_pilfer: { name: "Pilfer", tier: 1, type: "steal", el: "physical", pow: 0.9, mp: 3, desc: "Strike and steal gold." },
  s_smoke: { name: "Smoke Bomb", tier: 2, type: "debuff", mp: 7, st: [["blind", 0.7, 3]], foe: { dex: -1 }, desc: "Blinds the foe." },
  s_flurry: { name: "Blade Dance", tier: 2, type: "phys", el: "physical", pow: 0.75, mp: 10, hits: 3, desc: "3 quick strikes." },
  s_evade: { name: "Shadowstep", tier: 2, type: "buff", mp: 6, self: { dex: 2 }, desc: "Dexterity ↑↑ (dodge)." },
  s_assassin: { name: "Deathmark", tier: 3, type: "phys", el: "dark", pow: 2.6, mp: 16, critBonus: 0.5, desc: "Shadow strike with high crit chance." },
  s_fireball: { name: "Cinderbolt", tier: 1, type: "mag", el: "fire", pow: 1.6, mp: 5, st: [["burn", 0.3, 3]], desc: "Fire, may burn." },
  s_icebolt: { name: "Rime Shard", tier: 1, type: "mag", el: "water", pow: 1.5, mp: 5, st: [["frozen", 0.2, 1]], desc: "Water, may freeze." },
  s_shock: { name: "Static Lash", tier: 1, type: "mag", el: "lightning", pow: 1.6, mp: 5, st: [["paralyzed", 0.2, 1]], desc: "Lightning, may paralyze." },
  s_stone: { name: "Stone Spear", tier: 2, type: "mag", el: "earthen", pow: 1.9, mp: 8, desc: "Earth magic." },
  s_arcane: { name: "Arcane Vortex", tier: 2, type: "mag", el: "arcane", pow: 2, mp: 10, desc: "Pure arcane force." },
  s_mshield: { name: "Mind Barrier", tier: 2, type: "buff", mp: 8, self: { res: 2 }, desc: "Resistance ↑↑." },
  s_inferno: { name: "Conflagration", tier: 3, type: "mag", el: "fire", pow: 2.7, mp: 18, st: [["burn", 0.5, 3]], desc: "Strong fire." },
  s_blizzard: { name: "Whiteout", tier: 3, type: "mag", el: "water", pow: 2.6, mp: 18, st: [["frozen", 0.35, 2]], desc: "Strong water." },
  s_storm: { name: "Archon Thunder", tier: 3, type: "mag", el: "lightning", pow: 2.7, mp: 18, st: [["paralyzed", 0.35, 2]], desc: "Strong lightning." },
  s_sleep: { name: "Lullaby", tier: 2, type: "debuff", mp: 8, st: [["asleep", 0.6, 3]], desc: "Puts the foe to sleep." },
  s_heal: { name: "Mending Light", tier: 1, type: "heal", mp: 6, heal: 0.35, desc: "Heals 35% max HP." },
  s_smite: { name: "Radiant Smite", tier: 1, type: "mag", el: "holy", pow: 1.6, mp: 5, desc: "Radiant attack." },
  s_bless: { name: "Benediction", tier: 1, type: "buff", mp: 6, self: { def: 1, res: 1 }, selfSt: [["regen", 1, 4]], desc: "Regeneration and Defense ↑." },
  s_purify: { name: "Purify", tier: 2, type: "heal", mp: 8, heal: 0.15, cleanse: true, desc: "Removes negative statuses." },
  s_sanct: { name: "Sanctuary", tier: 3, type: "heal", mp: 16, heal: 0.6, desc: "Heals 60% max HP." },
  s_judg: { name: "Final Judgment", tier: 3, type: "mag", el: "holy", pow: 2.8, mp: 18, desc: "Strong radiant attack." },
  s_veil: { name: "Veil of Sophia", tier: 1, type: "ward", mp: 4, ward: 0.6, turns: 1, absorb: 0.3, desc: "Ward for 1 turn. Absorbs 30% of every hit." },
  s_aegis: { name: "Aegis", tier: 1, type: "ward", mp: 8, ward: 1, turns: 3, absorb: 0.4, desc: "Ward for 3 turns. Absorbs 40% of every hit." },
  s_bulwark: { name: "Soul Bulwark", tier: 2, type: "ward", mp: 12, self: { res: 1 }, ward: 1, turns: 4, absorb: 0.6, cast: 2, desc: "Takes 2 turns to cast. Ward for 4 turns, absorbs 60% of every hit. Resistance ↑." },
  s_pleroma: { name: "Pleroma Bastion", tier: 4, type: "ward", mp: 30, ward: 1, turns: 10, absorb: 0.85, cast: 3, desc: "Takes 3 turns to cast. The strongest Ward: 10 turns, absorbs 85% of every hit." },
  s_wardburst: { name: "Barrier Burst", tier: 3, type: "mag", el: "arcane", pow: 1.2, mp: 14, scale: "ward", desc: "Damage based on your current Ward." },
  s_sum_wisp: { name: "Summon: Lumen", tier: 1, type: "summon", mp: 8, summon: "wisp", desc: "A Lumen strikes with Radiant power for 5 turns." },
  s_sum_wolf: { name: "Summon: Spirit Wolf", tier: 2, type: "summon", mp: 12, cast: 2, summon: "swolf", desc: "Takes 2 turns to summon. A spirit wolf attacks for 5 turns." },
  s_sum_golem: { name: "Summon: Warden", tier: 3, type: "summon", mp: 16, cast: 2, summon: "sgolem", desc: "Takes 2 turns to summon. A stone warden restores Ward and strikes with Earth." },
  s_sum_drake: { name: "Summon: Drakeling", tier: 4, type: "summon", mp: 24, cast: 3, summon: "sdrake", desc: "Takes 3 turns to summon. A drake breathes fire for 5 turns." },
  s_sum_hydra: { name: "Summon: Tri-Maw", tier: 4, type: "summon", mp: 40, cast: 4, summon: "shydra", desc: "Takes 4 turns to summon. A three-headed horror tears at the foe for 6 turns." },
  s_ursa_bastion: { name: "Ursa Bastion", tier: 10, type: "ward", mp: 25, ward: 1.5, turns: 5, absorb: 0.6, desc: "Titan Bastion: activates 60% absorption Ward for 5 turns." },
  s_ursa_shieldslam: { name: "Ursa Shield Slam", tier: 10, type: "phys", el: "physical", pow: 3.5, mp: 30, scale: "ward", st: [["paralyzed", 0.6, 2]], desc: "Strikes using current Ward strength." },
  s_auriga_titan: { name: "Summon: Star Titan", tier: 10, type: "summon", mp: 40, summon: "star_titan", desc: "Summons a colossal Star Titan to fight at your side." },
  s_auriga_burst: { name: "Auriga Stellar Burst", tier: 10, type: "mag", el: "holy", pow: 3.8, mp: 35, st: [["blind", 0.7, 3]], desc: "Channels cosmic starlight in a devastating burst." },
  s_ara_singularity: { name: "Ara Singularity", tier: 10, type: "mag", el: "arcane", pow: 4.2, mp: 45, st: [["stasis", 0.5, 2]], desc: "Collapses space-time into a catastrophic black hole." },
  s_ara_entropy: { name: "Ara Cosmic Entropy", tier: 10, type: "buff", mp: 30, self: { mag: 2, crit: 0.2 }, desc: "Magic power ↑↑ and Critical Strike chance ↑." },
  s_dorado_flurry: { name: "Dorado Starlight Flurry", tier: 10, type: "phys", el: "physical", pow: 1.4, mp: 35, hits: 5, critBonus: 0.5, desc: "5 strikes in the blink of an eye with high critical chance." },
  s_dorado_shift: { name: "Dorado Phase Shift", tier: 10, type: "buff", mp: 25, self: { dex: 3 }, desc: "Dexterity ↑↑↑ (extreme evasion)." },
  s_aurum_roar: { name: "Aurum Primal Roar", tier: 10, type: "buff", mp: 30, self: { att: 2, mag: 2 }, desc: "Primal roar: Attack ↑↑ and Magic ↑↑." },
  s_aurum_bond: { name: "Aurum Celestial Bond", tier: 10, type: "heal", mp: 25, heal: 0.5, selfSt: [["regen", 1, 4]], desc: "Restores 50% HP and grants continuous regeneration." },
};

export function install() {
  G.SKILLS = structuredClone(SKILLS);
  G.skillDef = (id) => own(G.SKILLS, id) ?? own(G.MSKILLS, id);
}

/** Buffs count in whole steps; the shares that some rows carry (+0.15, -0.2) are one step in their direction. */
export function wholeSteps(steps: number) {
  return Math.sign(steps) * Math.ceil(Math.abs(steps)) + 0;
}

/** "Attack ↑↑" */
export function stepText(stat: string, steps: number) {
  return `${statName(stat)} ${(steps > 0 ? "↑" : "↓").repeat(Math.abs(wholeSteps(steps)))}`;
}
