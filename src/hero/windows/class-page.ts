/** The page of one class: what it is, what it teaches, and the way to become one. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, empty, lookPicture, niche, tabs } from "../../ui/parts";
import {
  bonusTexts,
  type ClassRowLike,
  type ClassView,
  classNames,
  classView,
  isCurrent,
  ownsView,
  slotsOf,
  switchClass,
  unlockClass,
  weaponNames,
} from "../class-change";
import { shownPower, toldOf } from "../skill-description";

declare module "../../registry" {
  interface Registry {
    /** Opens the page of a class, from which the player leafs through the others of the list. */
    openClassPreview(row: ClassRowLike, list?: ClassRowLike[], index?: number): void;
  }
}

interface ClassAbilityLine {
  name: string;
  /**
   * Shown in one small line with dots between them; an ability without facts leaves it out.
   */
  text: string;
  /** Facts, one a text. */
  values?: (string | number)[];
}

type PageTab = "spells" | "abilities";

const TABS: { key: PageTab; label: string }[] = [
  { key: "spells", label: "✧ SPELLS & SKILLS" },
  { key: "abilities", label: "✦ PASSIVE ABILITIES" },
];

const PALE = "#cbd5e1";

export function install() {
  G.openClassPreview = openClassPreview;
}

/**
 * Without an index the place in the list is searched by id, and also by altId in both directions,
 * as a class may be known under two ids.
 */
function openClassPreview(row: ClassRowLike, list: ClassRowLike[] = G.TREE_CLASSES, index?: number) {
  // A copy, because a class may be put in front below, and that must not change the caller's list
  // or the shared class tree. An empty list becomes a list of this one class.
  const rows = list.length ? [...list] : [row];
  let at =
    index ?? rows.findIndex((one) => one.id === row.id || one.altId === row.id || one.id === row.altId);
  // Covers a class that isn't in the list, also when the caller passes -1. It goes to the front;
  // unshift returns the new length, which is at least 1, so the expression gives 0.
  if (at < 0) at = rows.unshift(row) && 0;
  // Kept outside draw, so the chosen tab stays open while the player leafs to another class.
  let tab: PageTab = "spells";

  const page = h("div", { class: "class-page" });
  // Rebuilds the whole page from the list, the position and the tab. Handlers change those
  // variables first and then call this.
  const draw = () => {
    const view = classView(rows[at]);
    page.replaceChildren(
      leafing(view, at, rows.length, (step) => {
        at += step;
        draw();
        // Another class begins at its top, even if the player had scrolled down in the last one.
        // Changing the tab leaves the scroll position alone.
        page.closest(".panel")?.scrollTo(0, 0);
      }),
      ...about(view),
      tabs(TABS, tab, (chosen) => {
        tab = chosen;
        draw();
      }),
      tab === "spells" ? spells(view) : abilities(view),
      h("div", { class: "deed" }, deed(view)),
    );
  };
  // Draws first, so the popup opens with a filled page.
  draw();
  G.ui.popup((body) => body.append(page), { dim: true, x: true, over: true });
}

/**
 * At either end the button gets false in place of a handler, which keeps the position within the
 * list. The counter starts at 1 for the player, the position at 0.
 */
function leafing({ name }: ClassView, at: number, count: number, go: (step: number) => void) {
  return h(
    "nav",
    { class: "leafing" },
    button("‹ Previous", at > 0 && (() => go(-1))),
    h("span", { class: "dim" }, `${at + 1} / ${count} · `, h("span", {}, name)),
    button("Next ›", at < count - 1 && (() => go(1))),
  );
}

/**
 * Also used by the cards of the class paths, so a change here shows in both windows.
 */
export function portrait({ sprite, filter }: ClassView, lit: boolean) {
  return niche(lookPicture(sprite, filter), { look: lit ? "" : "unlit" });
}

/** Whether the picture of a class stands in the light: the hero has it, or can have it now. */
export function isLit(view: ClassView) {
  return ownsView(view) || G.classCanUnlock(view).ok;
}

/**
 * Role and sign have defaults because a class may come without them.
 */
function about(view: ClassView) {
  const { tier, name, desc, role = "Warrior", roleIc = "⚔", weapons, bonus } = view;
  return [
    h("p", { class: "tier", style: { color: G.tierColor(tier) } }, `★ TIER ${tier}`),
    h("h2", {}, name),
    portrait(view, isLit(view)),
    h("p", {}, desc),
    h("p", { class: "dim" }, `${roleIc} Role: ${role} · Level ${G.classUnlockLevel(tier)}+`),
    h("p", { class: "dim" }, requirement(view)),
    h("p", { class: "dim" }, `Weapons: ${weaponNames(weapons)}`),
    h("p", { class: "dim" }, `Spell Slots: ${slotsOf(view)}`),
    h(
      "p",
      { class: "chips" },
      bonusTexts(bonus).map((text) => h("span", { class: "chip" }, text)),
    ),
  ];
}

/**
 * The first case that holds wins: a quest class doesn't list the classes that lead to it. One with
 * neither quest nor predecessors gets an empty line.
 */
function requirement({ tier, quest, req }: ClassView) {
  if (tier === 1) return "✓ Starter class (no requirements)";
  if (quest) return "★ Quest unlock (Level 150)";
  return req.length ? `Arrow from: ${classNames(req).join(" or ")}` : "";
}

function spells(view: ClassView) {
  // Skill ids without a definition drop out here, so a class with only such ids shows the empty
  // notice.
  const known = view.skills.flatMap((id) => own(G.SKILLS, id) ?? []);
  if (!known.length) return empty("No unique spells at this tier.");
  return h(
    "div",
    {},
    known.map((skill) => {
      const { id, name, el, pow, hits, type } = skill;
      const element = own(G.ELEMENTS, el);
      // The level that the class itself sets for the skill goes first, then the unlock level of
      // the skill's tier, then that of the class's tier.
      const level = own(view.skLv, id) ?? G.classUnlockLevel(skill.tier ?? view.tier);
      // A skill with power that hits three times ends in " x3"; one without power shows its type
      // instead.
      const power = pow ? `Power: ${shownPower(pow)}${hits ? ` x${hits}` : ""}` : type;
      return h(
        "div",
        { class: "taught" },
        h("i", { style: { background: element?.color ?? PALE } }),
        h(
          "p",
          {},
          h("b", {}, name),
          h("span", { class: "dim" }, ` (Level ${level})`),
          toldOf(skill).map((text) => h("span", {}, text)),
          h("small", {}, [`${G.skillMpCost(skill)} mana`, power, element?.name].filter(Boolean).join(" · ")),
        ),
      );
    }),
  );
}

/**
 * The class cards count these lines too. Weapons and spell slots are always among them, so the
 * count is at least 2.
 */
export function abilityLines(view: ClassView): ClassAbilityLine[] {
  const { px, ab = [], weapons } = view;
  // The effects stand together in one line under a single heading, and a class without any has no
  // such line.
  const effects = px?.raw ?? [];
  return [
    ...(effects.length
      ? [
          {
            name: "Class Effects",
            text: "Active while this class is equipped.",
            values: effects,
          },
        ]
      : []),
    ...ab.map(({ n, d }) => ({ name: n, text: d })),
    {
      name: "Allowed Weapons",
      text: "Can wield these weapons with full proficiency.",
      values: [weaponNames(weapons)],
    },
    { name: "Spell Slots", text: "Total active spell slots for combat.", values: [slotsOf(view)] },
  ];
}

/**
 * The values are joined by hand and not as one string, so each keeps its own element and the dots
 * fall only between them.
 */
function abilities(view: ClassView) {
  return h(
    "div",
    {},
    abilityLines(view).map(({ name, text, values = [] }) =>
      h(
        "div",
        { class: "taught" },
        h("i", { class: "sign" }, "✦ "),
        h(
          "p",
          {},
          h("b", {}, name),
          h("span", {}, text),
          h(
            "small",
            {},
            values.map((value, i) => [i > 0 && " · ", h("span", {}, value)]),
          ),
        ),
      ),
    ),
  );
}

/**
 * The order of the cases matters. A class that is worn is also owned, and a celestial one must be
 * caught before the ordinary unlocking rules and price are asked.
 */
function deed(view: ClassView) {
  if (isCurrent(view)) return button("★ EQUIPPED", null, "wide");
  if (ownsView(view)) return button("EQUIP", () => switchClass(view), "wide gold");
  if (view.celestial) {
    // The popup closes first so that it doesn't lie over the spire.
    const visit = () => {
      G.ui.closePopup();
      G.tower.openCelestialSpire();
    };
    return button("✨ UNLOCK IN AEON FORGE", visit, "wide gold");
  }
  const verdict = G.classCanUnlock(view);
  // A refused unlock shows its reason on a button without a handler.
  if (!verdict.ok) return button(verdict.why, null, "wide");
  const price = view.cost ? `UNLOCK · ${fmt(view.cost)} Gnosis` : "UNLOCK (Free)";
  // Gold marks a price that the hero can pay. If he is short of Gnosis the button loses the gold
  // but keeps its handler.
  const look = G.shortOf({ orns: view.cost ?? 0 }) ? "wide" : "wide gold";
  return button(price, () => unlockClass(view), look);
}
