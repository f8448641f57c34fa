/** What opens over the arena from the action panel: all spells, the bag, and the choice of an ally. */

import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { summaryLine } from "../../hero/skill-description";
import { G } from "../../registry";
import { picture, rubric } from "../../ui/parts";
import type { AllyUid, HeroActor, SummonActor } from "../rules/actors";
import { alive } from "../rules/sides";
import { cast, castable, costOf, knownLoadout, shownName } from "./casting";

/**
 * Takes no argument, so as an onclick handler it does not pass the click event on as a panel mode.
 */
const toMain = () => G.battle.showActions("main");

function closeButton() {
  return h("button", { class: "orb list-x", "aria-label": "Close", onclick: toMain }, "✕");
}

/**
 * Spells granted by the weapon come first, then the loadout. The Set keeps the first place of a
 * repeated id: weapon `a` and loadout `b, a` give the rows `a, b`.
 */
export function spellList() {
  const ids = new Set([...G.battle.me.weaponSkills.map(({ id }) => id), ...knownLoadout()]);
  return [h("div", { class: "list" }, [...ids].map(spellRow)), closeButton()];
}

/**
 * An id without an entry in G.SKILLS gives null instead of a row, so an old id does not break the
 * list.
 */
function spellRow(id: string) {
  const spell = own(G.SKILLS, id);
  if (!spell) return null;
  // Two buttons side by side, not one inside the other: the details can still be opened while the
  // spell itself is disabled.
  return h(
    "div",
    { class: "cast-row" },
    h(
      "button",
      { class: "cast-card", disabled: !castable(id), onclick: () => cast(id) },
      G.spellIconNode(spell),
      h("span", {}, h("b", { class: "name" }, shownName(spell)), h("small", {}, summaryLine(spell))),
      h("b", { class: "cost" }, costOf(spell, "R")),
    ),
    h("button", { class: "orb", title: "Details", onclick: () => G.showSkillInfo(spell) }, "i"),
  );
}

/** What is held and does something in a fight. */
export function usableItems() {
  // A count may have dropped to 0 with its key still there, hence the first test. The bag button
  // sums the same entries, so its number agrees with this list.
  return Object.entries(G.state.consumables).filter(
    ([id, count]) => count > 0 && G.canUseConsumableInBattle(id),
  );
}

export function itemList() {
  const cards = usableItems().map(([id, count]) => {
    const { name, desc, filter } = G.CONSUMABLES[id];
    return h(
      "button",
      { class: "item-card", title: desc, onclick: () => G.battle.act("item", id) },
      picture(G.consumableIconSrc(id), [], filter),
      h("span", {}, name),
      h("b", { class: "count" }, count),
    );
  });
  return [h("div", { class: "list two" }, cards), closeButton()];
}

/** Who receives the spell: the hero or one of his summons. */
export function allyPicker(sid: string) {
  const { battle } = G;
  // Taken once, when the picker is built: each redraw offers the same living summons.
  const living = battle.summons.filter(alive);
  const remembered = battle._lastAllyTargetUid;
  // The last choice is offered again only if that summon is still alive. With 7 remembered and
  // only 8 living, the hero is preselected.
  let chosen: AllyUid = living.some(({ uid }) => uid === remembered) ? remembered : "me";
  const go = () => battle.act("skill", sid, { allyTargetChosen: true, allyTargetUid: chosen });
  const options = h("div", { class: "list two" });
  // Fills `options` for the first time. It must come after `chosen` and `options` are set, since
  // draw() reads both.
  draw();
  return [
    rubric(`Use ${G.SKILLS[sid].name} on who?`),
    options,
    h(
      "div",
      { class: "btn-row" },
      h("button", { class: "btn", onclick: toMain }, "Cancel"),
      h("button", { class: "btn gold", "data-act": "ally-confirm", onclick: go }, "Continue"),
    ),
  ];

  function draw() {
    options.replaceChildren(
      option("me", battle.me, `${battle.me.name} (Hero)`),
      ...living.map((summon) => option(summon.uid, summon, `${summon.name} · Lv ${summon.level ?? 1}`)),
    );
  }

  function option(uid: AllyUid, { hp, maxHp, ward, maxWard }: HeroActor | SummonActor, title: string) {
    const choose = () => {
      // Stored twice: `chosen` for this picker, the battle field for the next one. The field is
      // written at the tap, so the choice is remembered even after Cancel.
      chosen = battle._lastAllyTargetUid = uid;
      draw();
    };
    const of = (value: number, most: number) => `${fmt(round(value))}/${fmt(round(most))}`;
    return h(
      "button",
      { class: uid === chosen ? "ally-option on" : "ally-option", onclick: choose },
      h("b", {}, title),
      h("small", {}, `HP ${of(hp, maxHp)} · Ward ${of(ward, maxWard)}`),
    );
  }
}
