/** Reads the special effects of what the hero wears, and finds the skills that gear grants. */

import type { Item } from "../bag/item-model";
import type { CodexItemDef } from "../bag/named-gear";
import { own } from "../basics/own-rows";
import type { WeaponSkill } from "../battle/rules/actors";
import { gearOf, type StatMode } from "../hero/worn-gear";
import { G, provide } from "../registry";
import type { Player } from "../save/save-record";
import { type Effect, readEffect } from "./effect-text";

declare module "../registry" {
  interface Registry {
    /** Cuts an effect text into its clauses. */
    fxParts(text?: string | null): string[];
    /** Whether a condition such as "Duelist, PvE" holds for the hero. */
    fxCondOk(condition?: string | null, player?: Player, options?: WearOptions): boolean;
    /** The clauses of everything the hero wears, gems included. */
    iterEquippedFx(player?: Player, options?: WearOptions): EquippedClause[];
    /** The skills that worn gear grants. */
    equippedSkills(player?: Player, options?: WearOptions): WeaponSkill[];
    skillByName(name?: string | null): string | null;
    /** Whether the game applies a special effect. */
    itemFxActive(text: string): boolean;
  }
}

export interface WearOptions {
  /** In a fight against another player. */
  pvp?: boolean;
  /** Whose set of gear is in force; the usual one when absent. */
  mode?: StatMode;
}

interface EquippedClause {
  slot: string;
  it: Item;
  def: CodexItemDef | null;
  /** The gem from which it comes. */
  adorn?: { fx?: string };
  clause: string;
  /** What it means; null when that is nothing. */
  effect: Effect | null;
}

/** Words of conditions that mean more than themselves. */
const FX_COND_ALIAS: Record<string, string[]> = {
  warden: ["warden", "k_templar", "sp_pikeman", "sp_guardian"],
  "high cleric": ["cleric", "sp_cleric", "k_paladin", "k_templar"],
  "zwei-fencer": ["zwei", "greatblade fencer", "sp_zwei_fencer"],
  duelist: ["duelist", "sp_duelist"],
  thelmaeus: ["duelist", "sp_duelist"],
  rezova: ["berserker", "sp_berserker", "k_gladiator", "k_titanguard"],
  benefactor: ["benefactor", "sp_benefactor"],
  assassin: ["assassin", "sp_assassin"],
  trickster: ["trickster", "sp_trickster"],
  ranger: ["ranger", "sp_ranger"],
  omnimagy: ["omnimag", "k_omnimancer"],
  zoroas: ["veilshifter", "k_realmshifter", "night aeon", "k_nyx"],
  merchant: ["scholar", "sp_scholar", "merchant"],
};

export function install() {
  const clausesOf = clauseReader();
  G.fxParts = (text) => clausesOf(text).map(({ clause }) => clause);
  G.fxCondOk = fxCondOk;
  G.iterEquippedFx = (player: Player | undefined = G.state?.player, options) =>
    worn(player, options).flatMap(({ slot, it, def }) => [
      ...clausesOf(def?.fx).map((read) => ({ slot, it, def, ...read })),
      ...(it.adorn ?? []).flatMap((socket) => {
        const adorn = own(G.ADORNS, socket?.id);
        return clausesOf(adorn?.fx).map((read) => ({ slot, it, def, adorn, ...read }));
      }),
    ]);
  G.equippedSkills = equippedSkills;
  G.skillByName = skillFinder();
  provide(G, { itemFxActive });
}

/** The stats ask several times a second, and texts never change. */
function clauseReader() {
  const known = new Map<string, Pick<EquippedClause, "clause" | "effect">[]>();
  return (text?: string | null) => {
    if (!text) return [];
    const clauses = known.get(text) ?? cut(text).map((clause) => ({ clause, effect: readEffect(clause) }));
    known.set(text, clauses);
    return clauses;
  };
}

function cut(text: string) {
  return text
    .split(";")
    .flatMap(atSlashes)
    .flatMap((piece) => piece.split(/,\s*(?=\+)/))
    .map((clause) => clause.trim())
    .filter(Boolean);
}

/** Cuts at " / " while both sides have a colon: "Collateral Chance / Damage: +5%" stays whole. */
function atSlashes(segment: string): string[] {
  const at = segment.indexOf(" / ");
  const [head, rest] = [segment.slice(0, at), segment.slice(at + 3)];
  if (at < 0 || !head.includes(":") || !rest.includes(":")) return [segment];
  return [head, ...atSlashes(rest)];
}

function fxCondOk(
  condition?: string | null,
  player: Player | undefined = G.state?.player,
  options: WearOptions = {},
) {
  if (!condition || condition.includes("%")) return true; // a chance, no condition
  const hero = [
    player?.classId,
    G.classDef(player?.classId)?.id,
    G.classDef(player?.classId)?.name,
    player?.spec,
    G.specDef(player)?.id,
    G.specDef(player)?.name,
  ].flatMap((text) => text?.toLowerCase() ?? []);
  return condition.split(",").every((part) => {
    const word = part
      .trim()
      .replace(/^class:\s*/i, "")
      .trim()
      .toLowerCase();
    if (!word) return true;
    if (word === "pve") return !options.pvp;
    if (word === "dual-wielding") return wieldsTwo(player, options);
    return (own(FX_COND_ALIAS, word) ?? [word]).some((token) => hero.some((name) => name.includes(token)));
  });
}

function wieldsTwo(player?: Player, options?: WearOptions) {
  const held = worn(player, options);
  const offhand = held.find(({ slot }) => slot === "offhand")?.it;
  return held.some(({ slot }) => slot === "weapon") && own(G.ITEM_TYPES, offhand?.type)?.slot === "weapon";
}

/** What a hero has on, catalogue or not. */
export function worn(player?: Player, { mode }: WearOptions = {}) {
  return Object.entries(player?.equipped ? gearOf(player, mode) : {}).flatMap(([slot, uid]) => {
    const it = G.itemByUid(uid);
    return it ? { slot, it, def: G.itemDef(it) } : [];
  });
}

function equippedSkills(player: Player | undefined = G.state?.player, options?: WearOptions) {
  const granted: WeaponSkill[] = [];
  const add = (id: string | null | undefined, { it, def, slot }: ReturnType<typeof worn>[number]) => {
    const sk = own(G.SKILLS, id);
    if (id && sk && !granted.some((known) => known.id === id)) {
      granted.push({ id, sk, item: it, def: def ?? {}, slot });
    }
  };
  for (const piece of worn(player, options)) add(piece.def?.grantsSkill, piece);
  for (const { effect, ...piece } of G.iterEquippedFx(player, options)) {
    if (!effect || !("skill" in effect) || effect.forAllies) continue;
    if (G.fxCondOk(effect.condition, player, options)) add(G.skillByName(effect.skill), piece);
  }
  return granted;
}

/** All skills are known when the first name is asked for. */
function skillFinder(): typeof G.skillByName {
  let byName: Map<string, string> | undefined;
  const keyOf = (name: string) => name.trim().toLowerCase();
  return (name) => {
    byName ??= new Map(Object.entries(G.SKILLS).map(([id, skill]) => [keyOf(skill.name), id]));
    return (name && byName.get(keyOf(name))) || null;
  };
}

function itemFxActive(text: string) {
  const effect = readEffect(text);
  return !!effect && (!("skill" in effect) || !!G.skillByName(effect.skill));
}
