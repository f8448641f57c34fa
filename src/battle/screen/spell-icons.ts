/** The sign and the colour of a spell, by what it does. */
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { SkillDef } from "../../data/skills";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Registry {
    SPELL_ICON_COLORS: Record<string, string>;
    spellIconInfo(skill?: SkillDef | null): SpellIcon;
    spellIconSrc(skill?: SkillDef | null): string;
    /** The icon in its coloured orb. */
    spellIconNode(skill?: SkillDef | null, classes?: string): HTMLElement;
  }
}

interface SpellIcon {
  src: string;
  color: string;
  kind: string;
}

/**
 * Keyed by the kinds that `kindOf` returns. A kind without a colour here falls back to the arcane
 * one.
 */
const COLORS = {
  physical: "#e2e8f0",
  fire: "#fb7185",
  water: "#38bdf8",
  earthen: "#a3e635",
  lightning: "#c084fc",
  holy: "#fcd34d",
  dark: "#a78bfa",
  arcane: "#818cf8",
  dragon: "#f97316",
  ward: "#a855f7",
  ward_mend: "#c4b5fd",
  buff: "#ffd36b",
  debuff: "#f87171",
  heal: "#4ade80",
  drain: "#f43f5e",
  banner: "#fbbf24",
  summon: "#c084fc",
  all: "#ffd36b",
};
/**
 * The elements that are kinds of their own; `kindOf` turns every other element into "arcane".
 */
const ELEMENTS = ["physical", "fire", "water", "earthen", "lightning", "holy", "dark", "arcane", "dragon"];

export function install() {
  // A copy, so that changes to the shared table leave the constant as it is.
  G.SPELL_ICON_COLORS = { ...COLORS };
  provide(G, { spellIconInfo, spellIconNode });
  // Asks through `G` and not the local function, so a replaced `spellIconInfo` counts here too.
  G.spellIconSrc = (skill) => G.spellIconInfo(skill).src;
}

/**
 * A summon spell shows the sprite of its creature. If the creature has no row or no sprite, it
 * gets the general summon picture like any other kind.
 */
function spellIconInfo(skill?: SkillDef | null) {
  const kind = kindOf(skill);
  const creature = kind === "summon" && own(G.SUMMONS, skill?.summon)?.sprite;
  return {
    src: creature ? G.spriteUrl(creature) : `assets/icons/spells/${kind}.png`,
    color: own(G.SPELL_ICON_COLORS, kind) ?? G.SPELL_ICON_COLORS.arcane,
    kind,
  };
}

/**
 * The first match wins, so the order matters: a heal with a blood pact stays "heal", while a buff
 * with one becomes "drain".
 */
function kindOf(skill?: SkillDef | null) {
  if (!skill) return "arcane";
  const { type, recoverOnly, pactKind } = skill;
  if (type === "summon") return "summon";
  if (type === "weapon_call") return "banner";
  if (type === "ward") return recoverOnly ? "ward_mend" : "ward";
  if (type === "heal") return "heal";
  if (type === "drain" || pactKind === "blood" || pactKind === "sacrifice") return "drain";
  if (type === "buff" || type === "debuff") return type;
  // Without an element a physical skill counts as "physical" and the rest as "arcane". "Earth" is
  // lowered to "earth" and then becomes "earthen", the name used by the colours and pictures.
  const element = (skill.el ?? (type === "phys" ? "physical" : "arcane")).toLowerCase();
  const known = element === "earth" ? "earthen" : element;
  return ELEMENTS.includes(known) ? known : "arcane";
}

function spellIconNode(skill?: SkillDef | null, classes = "orb sp-ico-orb") {
  const { src, color, kind } = G.spellIconInfo(skill);
  const style = kind === "summon" ? "sp-ico-img is-summon" : "sp-ico-img";
  return h(
    "i",
    { class: classes, style: { "--c": color } },
    h("img", { class: style, src, alt: skill?.name ?? "" }),
  );
}
