/** Skills that only gear grants. */
import type { SkillDef } from "../data/skills";

// biome-ignore format: one row a line
export const GEAR_SKILLS: Record<string, SkillDef> = {
  x_nous_calling: { name: "Herald's Muster", tier: 7, kind: "Skill", mp: 0, type: "weapon_call", weaponOnly: true, desc: "Banner weapon skill. Consumes filled Banner Runes to instantly summon allies from your equipped summon spells (1 per rune, no channeling). If your side is full (5/5), rallies all summons for +10% Ward." },
  x_item_araes_edge: { name: "Arae's Edge", tier: 9, kind: "Spell", mp: 65, type: "mag", el: "arcane", pow: 2.1, desc: "Channels astral resonance into a sweeping arcane blade." },
  x_item_ruzeur: { name: "Ruzeur", tier: 9, kind: "Spell", mp: 75, type: "mag", el: "dark", pow: 2.2, foe: { res: -1 }, desc: "Dark astral incantation that rends enemy resistance." },
  x_item_bartoiel: { name: "Bartoiel", tier: 8, kind: "Spell", mp: 55, type: "buff", self: { att: 1, mag: 1, def: 1, res: 1 }, desc: "Harmonic hymn uplifting Attack, Magic, Defense, and Resistance." },
  x_item_poison_ptaraas: { name: "Poison Ptaraas", tier: 8, kind: "Skill", mp: 60, type: "phys", el: "physical", pow: 1.75, hits: 3, st: [["poison", 0.6, 3]], desc: "Threefold venomous strike inflicting Poison." },
  x_item_belroeth: { name: "Belroeth", tier: 8, kind: "Skill", mp: 45, type: "phys", el: "dragon", pow: 1.6, st: [["rot", 0.45, 3]], desc: "Draconic fang strike that inflicts Blight." },
  x_item_iaroeus: { name: "Iaroeus", tier: 9, kind: "Spell", mp: 55, type: "mag", el: "holy", pow: 1.85, self: { mag: 1 }, desc: "Radiant lance that bolsters Magic." },
  x_item_nebsiur: { name: "Nebsiur", tier: 8, kind: "Skill", mp: 40, type: "debuff", el: "dark", foe: { def: -1, res: -1 }, st: [["blind", 0.35, 3]], desc: "Shadow veil that weakens defenses and blinds the foe." },
};
