/** What the hero can do now, under the thumb: one tap is one round. */

import { nameIn, own } from "../../basics/own-rows";
import { $, type Child, h } from "../../basics/page-elements";
import { DRAUGHTS } from "../../data/consumables";
import type { SkillDef } from "../../data/skills";
import { AT_HAND } from "../../hero/spell-loadouts";
import { G, layer, provide } from "../../registry";
import { isCelebrating } from "../../ui/windows/back-stack";
import { isOpen } from "../../ui/windows/window-shell";
import { allyPicker, itemList, spellList, usableItems } from "./action-lists";
import { cast, castable, costOf, knownLoadout, shownName } from "./casting";

declare module "../../registry" {
  interface Battle {
    /** Draws the panel; `sid` is the spell for which an ally is picked. */
    showActions(mode?: PanelMode, extra?: { sid?: string }): void;
    /** The spells within reach: those cast last, the latest first, filled up from the loadout. */
    getRecentSkills(): string[];
    /**
     * Puts the spell first in the saved list. A missing id, an unknown spell and one that only a
     * weapon grants are ignored.
     */
    pushRecentSkill(id?: string): void;
  }
}

type PanelMode = "main" | "skills" | "items" | "ally_target";

const CHANNEL_MS = 1100;
/**
 * The order of `ids` counts: potion() takes the first one that is held.
 */
const POTIONS = {
  HP: { sign: "🍷", ids: DRAUGHTS.hp },
  MP: { sign: "🧪", ids: DRAUGHTS.mp },
};
const BLOCKED = "Disabled in Arena PvP & Hard Mode";

/**
 * Hangs the panel's functions on G.battle and lays a handler of its own over the "back" of G.ui.
 * Back belongs to the fight only while it is active and nothing lies over it; otherwise the
 * earlier handler runs.
 */
export function install() {
  /** Only the latest drawing of the channel goes on by itself. */
  let token = 0;
  provide(G.battle, { showActions, getRecentSkills, pushRecentSkill });
  layer(G.ui, "back", (earlier) => () => {
    const isOnTop = G.battle.active && !isCelebrating() && !isOpen("popup") && !isOpen("modal");
    (isOnTop ? stepBack : earlier)();
  });

  // Every change of the panel goes through here, the lists and their way back included. Without
  // the panel in the page it does nothing.
  function showActions(mode: PanelMode = "main", { sid }: { sid?: string } = {}) {
    const panel = $("#battle-actions");
    if (!panel) return;
    const spell = own(G.SKILLS, sid);
    // An ally can only be picked for a known spell; otherwise the main panel is shown. So
    // content() can count on a `sid` when it builds the picker.
    const shown = mode === "ally_target" && !spell ? "main" : mode;
    // A running channel takes the place of the main panel only, not of a list.
    const channelling = shown === "main" && !!G.battle.me.channel;
    // Stays "main" during a channel too, which is why stepBack() looks at the channel separately.
    G.battle._panelMode = shown;
    // Replaces the whole class, so a `resolving` set on the panel is gone after a redraw.
    panel.className = channelling ? "channel" : shown;
    panel.replaceChildren(...(channelling ? [channelLine()] : content(shown, sid!)));
    // Each drawing of the channel outdates the timer of the one before. Drawn twice within the
    // wait, the first timer holds 1, finds the token at 2 and does nothing, so one round is played
    // and not two.
    if (channelling) keepChannelling(++token);
  }

  /** The player waits this long also with fast animations. */
  function keepChannelling(mine: number) {
    // The fight or the channel may have ended during the wait, so both are asked again when the
    // time is up.
    setTimeout(() => {
      if (mine === token && G.battle.active && G.battle.me.channel) G.battle.act("channel");
    }, CHANNEL_MS);
  }
}

/** Nobody leaves a fight by accident: out of a list, then the question. */
function stepBack() {
  // While the panel is marked as resolving, back is swallowed: it neither changes the list nor
  // asks about fleeing.
  if ($("#battle-actions")?.matches(".resolving")) return;
  // During a channel neither branch applies, and back does nothing.
  if (G.battle._panelMode !== "main") G.battle.showActions("main");
  else if (!G.battle.me.channel) G.ui.fleeConfirm(() => G.battle.act("flee"));
}

function content(mode: PanelMode, sid: string) {
  if (mode === "skills") return spellList();
  if (mode === "items") return itemList();
  if (mode === "ally_target") return allyPicker(sid);
  return mainPanel();
}

/**
 * Needs a running channel. With 1 of 3 rounds done it ends in "(1/3)"; a spell without words of
 * its own gets the general line, an unknown one its id.
 */
function channelLine() {
  const { name, channel } = G.battle.me;
  const { id, done, need } = channel!;
  const spell = own(G.SKILLS, id);
  const told = spell?.channelMsg
    ? `${name} ${spell.channelMsg} (${done}/${need})`
    : `✦ Channeling ${spell?.name ?? id} (${done}/${need})…`;
  return h("p", { class: "channelled" }, told);
}

function mainPanel() {
  const { battle } = G;
  const { me } = battle;
  // The main panel means that it is the hero's turn again. The turn display is redrawn only if
  // somebody else was marked, or it would go on showing him.
  if ((battle.actor || "me") !== "me") {
    battle.actor = "me";
    battle.renderTurns();
  }
  const recent = battle.getRecentSkills();
  // The filter at the end removes the `false` of an absent weapon row; replaceChildren would write
  // it out as a word.
  return [
    h("div", { class: "quick" }, potion("HP"), potion("MP"), bag()),
    h(
      "div",
      { class: "recent" },
      recent.length
        ? recent.map((id) => {
            const spell = G.SKILLS[id];
            return spellButton(id, spell, shownName(spell), G.describeSkill(spell).summary);
          })
        : h("p", { class: "dim" }, "No spells equipped - set them in Spells."),
    ),
    me.weaponSkills.length > 0 &&
      h(
        "div",
        { class: "recent granted" },
        me.weaponSkills.map(({ id, sk }) => spellButton(id, sk, sk.name, sk.desc)),
      ),
    h("div", { class: "deeds" }, deeds()),
  ].filter((part) => !!part);
}

const itemsBlocked = () => !!(G.battle.opts.noItems || G.battle.opts.pvp);

/**
 * `act` is false when there is nothing to do: the button is then disabled and has no handler.
 */
function pill(sign: string, label: string, title: string, act: (() => void) | false) {
  return h("button", { class: "pill", title, disabled: !act, onclick: act || undefined }, `${sign} `, label);
}

/** Drinks the smallest draught that the hero has. */
function potion(kind: keyof typeof POTIONS) {
  const { sign, ids } = POTIONS[kind];
  if (itemsBlocked()) return pill(sign, `${kind} (Locked)`, BLOCKED, false);
  // A draught never held gives undefined, which is not above 0, so the search goes on to the next
  // size.
  const id = ids.find((one) => own(G.state.consumables, one)! > 0);
  // Counts this size alone. With 2 of the first and 5 of the second the button says 2, and 5 once
  // the first are used up.
  const count = id ? G.state.consumables[id] : 0;
  const title = id ? `${nameIn(G.CONSUMABLES, id)} (${count})` : `No ${kind} potions`;
  return pill(sign, `${kind} (${count})`, title, !!id && (() => G.battle.act("item", id)));
}

function bag() {
  if (itemsBlocked()) return pill("🎒", "Items (Locked)", BLOCKED, false);
  // Adds up pieces, not kinds: 2 of one and 3 of another make "Items (5)".
  const total = usableItems().reduce((sum, [, count]) => sum + count, 0);
  return pill(
    "🎒",
    `Items (${total})`,
    "Open battle items",
    total > 0 && (() => G.battle.showActions("items")),
  );
}

function spellButton(id: string, spell: SkillDef, name: string, about?: string) {
  const title = about || spell.name;
  return h(
    "button",
    { class: "spell", "data-skill": id, title, disabled: !castable(id), onclick: () => cast(id) },
    G.spellIconNode(spell),
    h("span", {}, name),
    h("b", {}, costOf(spell, "RUNES")),
  );
}

function deeds() {
  const { battle } = G;
  const { me, foe } = battle;
  // Only asks whether there is any spell. Whether one can be cast now is decided button by button
  // with castable().
  const hasSpells = me.weaponSkills.length > 0 || knownLoadout().length > 0;
  // Against a raid the way out is called "Leave" and acts at once; against others the question
  // comes first. Both end in the same "flee" act.
  const leaving = foe.rank === "raid";
  const flee = () => battle.act("flee");
  const color = own(G.ELEMENTS, me.weaponEl)?.color ?? "#ffd36b";
  return [
    deed("Attack", h("i", { style: { "--c": color } }, "⚔"), () => battle.act("attack")),
    deed("Defend", h("i", {}, "🛡"), () => battle.act("defend")),
    deed("Spells", h("i", {}, "🪄"), hasSpells && (() => battle.showActions("skills"))),
    deed(leaving ? "Leave" : "Flee", h("i", {}, "👢"), leaving ? flee : () => G.ui.fleeConfirm(flee)),
  ];
}

function deed(label: string, sign: Child, act: (() => void) | false) {
  // `data-act` follows the label, so the last button is "leave" in a raid and "flee" elsewhere.
  const name = label.toLowerCase();
  return h(
    "button",
    { class: "deed", "data-act": name, disabled: !act, onclick: act || undefined },
    sign,
    label,
  );
}

/**
 * Recent spells no longer in the loadout are passed over, but stay in the save. With recent `c, x`
 * and loadout `a, b, c` the result is `c, a, b`, cut to AT_HAND.
 */
function getRecentSkills() {
  const equipped = knownLoadout();
  const recent = (G.state.player.recentSkills ?? []).filter((id) => equipped.includes(id));
  return [...new Set([...recent, ...equipped])].slice(0, AT_HAND);
}

function pushRecentSkill(id?: string) {
  const spell = own(G.SKILLS, id);
  if (!id || !spell || spell.weaponOnly) return;
  const { player } = G.state;
  // Removed before it is put in front, so that no id stands twice: `a, b` with `b` cast becomes
  // `b, a`.
  const others = (player.recentSkills ?? []).filter((other) => other !== id);
  player.recentSkills = [id, ...others].slice(0, AT_HAND);
  G.save();
}
