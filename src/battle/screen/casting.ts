/** The hero's spells in a fight: which he has at hand, what each costs now, and the way to cast it. */
import { own } from "../../basics/own-rows";
import type { SkillDef } from "../../data/skills";
import { G } from "../../registry";
import { alive } from "../rules/sides";

export function knownLoadout() {
  return G.battleLoadout().filter((id) => own(G.SKILLS, id));
}

/** The name without the word that every such spell begins with. */
export const shownName = ({ name }: SkillDef) => name.replace(/^(summon|call|invoke):?\s+/i, "");

/** What the spell costs; a banner spends runes. */
export function costOf(spell: SkillDef, runes: string) {
  const { me } = G.battle;
  if (spell.type !== "weapon_call" || !(me.bannerRunesMax > 0)) return `${G.skillMpCost(spell, me)} MP`;
  return `${me.bannerRunes}/${me.bannerRunesMax} ${runes}`;
}

export function castable(id: string) {
  const { me, summonRoom } = G.battle;
  const spell = own(G.SKILLS, id);
  if (!spell) return false;
  if (spell.type === "weapon_call") return me.bannerRunes > 0;
  return me.mp >= G.skillMpCost(spell, me) && (spell.type !== "summon" || summonRoom());
}

export function cast(id: string) {
  const { battle } = G;
  const spell = own(G.SKILLS, id);
  if (!spell) return;
  if (spell.allyTarget && battle.summons.some(alive)) return battle.showActions("ally_target", { sid: id });
  battle.act("skill", id);
}
