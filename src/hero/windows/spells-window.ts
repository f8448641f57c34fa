/** The spells window: which of the learned spells the hero takes into which fights. */

import { round } from "../../basics/numbers";
import { entriesOf, nameIn, own } from "../../basics/own-rows";
import { $, type Child, h } from "../../basics/page-elements";
import { type SkillDef, stepText } from "../../data/skills";
import { inOwnWords, type OwnText } from "../../lang/own-texts";
import { G } from "../../registry";
import { longList } from "../../ui/long-list";
import { button, buttonRow, empty, picture, searchField } from "../../ui/parts";
import { holds } from "../../ui/search";
import { summaryLine } from "../skill-description";
import type { StatMode } from "../worn-gear";
import { useSwitch } from "./use-switch";

declare module "../../registry" {
  interface Screens {
    spells(): void;
    skills(): void;
  }
  interface Ui {
    /** The slot that is being filled, and how the spells are sifted; it lasts as long as the page. */
    _spState?: { slotIdx: number | null; cat: string; q: string };
  }
}

/** Gear is put on, a spell is chosen. */
const DEEDS = {
  choose: ["Equip", "Wybierz", "Выбрать", "选用"],
  chosen: ["★ Equipped", "★ Wybrane", "★ Выбрано", "★ 已选用"],
  leave: ["Unequip", "Usuń", "Убрать", "移除"],
} satisfies Record<string, OwnText>;

const CATEGORIES = {
  all: "All",
  physical: "Skills",
  arcane: "Arcane",
  fire: "Fire",
  water: "Water",
  earthen: "Earthen",
  lightning: "Lightning",
  holy: "Holy",
  dark: "Dark",
  dragon: "Dragon",
  summon: "Summons",
  ward: "Ward",
  buff: "Buffs",
  debuff: "Debuffs",
  heal: "Healing",
};

export function install() {
  G.screens.spells = spells;
  G.screens.skills = spells;
}

function spells() {
  G.ui._spState = { cat: "all", q: "", ...G.ui._spState, slotIdx: null };
  const tabs = entriesOf(G.LOADOUTS).map(([key, label]) => ({
    key,
    label,
    render: (body: HTMLElement) => render(body, key),
  }));
  G.ui.modal("Spells", tabs, "default", { nav: "spells" });
  G.showGuideHint("spells", "Spells", [
    "Here are your Spell Slots. Tap any square stone slot to open your learned skills and assign a spell to that slot.",
    "Inside a slot, use the category icons on the left or the search bar to inspect full spell descriptions, mana costs, and effects.",
  ]);
}

function render(body: HTMLElement, key: StatMode) {
  const slot = G.ui._spState!.slotIdx;
  body.append(slot !== null && slot < G.skillSlots() ? picker(key, slot) : slots(key));
}

/** Shows the slots, or the spells for one of them, from the top. */
function goTo(slot: number | null) {
  G.ui._spState!.slotIdx = slot;
  G.ui.modalTab(G.ui._activeTab!);
}

function changed() {
  G.save();
  goTo(null);
}

// ---------- The slots ----------

function slots(key: StatMode) {
  const { classId } = G.state.player;
  const list = G.loadout(key);
  const count = G.skillSlots();
  return h(
    "div",
    { class: "spell-slots" },
    key !== "default" && useSwitch("spell loadout", key),
    h(
      "p",
      { class: "dim" },
      `${G.classDef(classId)?.name} · ${count} Spell Slots · Tap any slot to choose a spell`,
    ),
    h(
      "div",
      { class: "stones" },
      Array.from({ length: count }, (_, i) => stone(own(G.SKILLS, list[i]), i)),
    ),
  );
}

function stone(skill: SkillDef | undefined, slot: number) {
  return h(
    "button",
    { class: skill ? "stone" : "stone free", onclick: () => goTo(slot) },
    h(
      "span",
      { class: "cell" },
      h("small", {}, `#${slot + 1}`),
      skill ? G.spellIconNode(skill) : h("i", {}, "✕"),
    ),
    h("b", {}, skill?.name ?? `Slot #${slot + 1}`),
    h("small", {}, skill ? strength(skill) : "Tap to assign"),
  );
}

function strength(skill: SkillDef) {
  const { pow = 0, type } = skill;
  return pow > 0 && type !== "heal" ? `Power: ${round(pow * 100)}` : `${G.skillMpCost(skill)} Mana`;
}

// ---------- The spells for one slot ----------

function picker(key: StatMode, slot: number) {
  const state = G.ui._spState!;
  const assigned = own(G.SKILLS, G.loadout(key)[slot]);
  const found = h("div", { class: "things" });
  const drawFound = () => {
    const spells = foundSpells();
    if (spells.length) longList(found, spells, (spell) => card(spell, key, slot));
    else found.replaceChildren(empty("No learned spells match this filter."));
  };
  drawFound();

  const search = (text: string) => {
    state.q = text;
    drawFound();
  };
  const unequip = () => {
    G.loadout(key)[slot] = null;
    changed();
  };
  return h(
    "div",
    { class: "spell-picker" },
    h(
      "header",
      {},
      button("‹ Back to Slots", () => goTo(null)),
      h(
        "p",
        {},
        h("b", {}, `Skills · Slot #${slot + 1}`),
        h("small", {}, assigned ? `Assigned: ${assigned.name}` : "Empty Slot"),
      ),
      assigned && button(inOwnWords(DEEDS).leave, unequip),
    ),
    searchField(state.q, search, "Search spells & descriptions..."),
    h("nav", { class: "kinds" }, Object.entries(CATEGORIES).map(category)),
    found,
  );
}

function category([key, label]: [string, string]) {
  const state = G.ui._spState!;
  const choose = () => {
    state.cat = key;
    const kinds = $(".spell-picker .kinds")!.scrollTop;
    G.ui.rerender();
    $(".spell-picker .kinds")!.scrollTop = kinds;
  };
  return h(
    "button",
    { class: state.cat === key && "on", onclick: choose },
    picture(`icons/spells/${key}`),
    h("span", {}, label),
  );
}

interface FoundSpell {
  id: string;
  skill: SkillDef;
}

function foundSpells() {
  const { cat, q } = G.ui._spState!;
  return G.state.player.learned.flatMap((id): FoundSpell[] => {
    const skill = own(G.SKILLS, id);
    if (!skill || !matchSpellSideCat(skill, cat)) return [];
    const { summary } = G.describeSkill(skill);
    const { name, desc = "", el = "" } = skill;
    return holds([name, desc, summary, el], q) ? [{ id, skill }] : [];
  });
}

function card({ id, skill }: FoundSpell, key: StatMode, slot: number) {
  const { name, tier = 1, desc } = skill;
  return h(
    "article",
    { class: "card" },
    h(
      "header",
      {},
      G.spellIconNode(skill),
      h("p", {}, h("b", { class: "name" }, name), h("small", {}, G.stars(tier))),
    ),
    desc && h("p", { class: "dim" }, desc),
    h("p", {}, summaryLine(skill)),
    h("p", { class: "badges" }, spellBadges(skill)),
    h("p", { class: "dim" }, `Costs ${G.skillMpCost(skill)} mana`),
    buttonRow(
      button("Details", () => G.showSkillInfo(skill)),
      assignButton(id, key, slot),
    ),
  );
}

function assignButton(id: string, key: StatMode, slot: number) {
  const { choose, chosen } = inOwnWords(DEEDS);
  const findPlace = () => G.loadout(key).slice(0, G.skillSlots()).indexOf(id);
  const place = findPlace();
  if (G.loadout(key)[slot] === id) return button(chosen);
  const assign = () => {
    const list = G.loadout(key);
    const before = findPlace();
    if (before >= 0) list[before] = list[slot] ?? null;
    list[slot] = id;
    changed();
  };
  return h("button", { class: "btn green", onclick: assign }, place < 0 ? choose : `Swap (#${place + 1})`);
}

/** Whether a spell stands under a category of the picker; one spell can stand under several. */
export function matchSpellSideCat(skill: SkillDef, cat: string) {
  const { type, self, foe, pactKind } = skill;
  const element = elementOf(skill);
  switch (cat) {
    case "all":
      return true;
    case "physical":
      return (type === "phys" || type === "steal") && element === "physical";
    case "summon":
      return type === "summon" || type === "weapon_call";
    case "ward":
      return type === "ward";
    case "buff":
      return type === "buff" || (!!self && type !== "ward" && type !== "heal");
    case "debuff":
      return type === "debuff" || !!foe;
    case "heal":
      return type === "heal" || type === "drain" || pactKind === "life" || pactKind === "blood";
    default:
      return element === cat && type !== "summon";
  }
}

function elementOf({ el, type }: SkillDef) {
  const element = (
    el || (type === "mag" ? "arcane" : /phys|steal/.test(type) ? "physical" : "")
  ).toLowerCase();
  return element === "earth" ? "earthen" : element;
}

/** What a spell does besides its strike, one chip each. */
export function spellBadges({ cast = 1, self = {}, foe = {}, st = [], selfSt = [], el }: SkillDef) {
  const badge = (kind: string, text: Child, color?: string) =>
    h("span", { class: `chip ${kind}`, style: color && { "--c": color } }, text);
  const status = (id: string) => nameIn(G.STATUSES, id);
  const element = el !== "physical" && own(G.ELEMENTS, el);
  return [
    ...(cast > 1 ? [badge("cast", ["⏳ ", `${cast} turns`])] : []),
    ...Object.entries(self).map(([stat, by]) => badge(by > 0 ? "buff" : "debuff", stepText(stat, by))),
    ...Object.entries(foe).map(([stat, by]) => badge("debuff", stepText(stat, by))),
    ...st.map(([id, chance = 1]) => badge("status", `${status(id)} (${round(chance * 100)}%)`)),
    ...selfSt.map(([id]) => badge("buff", status(id))),
    ...(element ? [badge("", `${element.icon} ${element.name}`, element.color)] : []),
  ];
}
