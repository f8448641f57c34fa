/** The hall of an Order of players: who belongs to it, and the ways to all that its members do together. */

import type * as v from "valibot";
import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { inOwnWords, type OwnText } from "../lang/own-texts";
import { tryServer } from "../online/ask-server";
import { G } from "../registry";
import {
  battlements,
  button,
  buttonRow,
  card,
  empty,
  picture,
  row,
  scene,
  section,
  timeUntil,
  typed,
} from "../ui/parts";
import { redrawWith } from "../ui/windows/window-shell";
import { roster, shownOf } from "./charter";
import { changeButton, FIRST_MOTTO, leave } from "./membership";
import { questsTab } from "./quests";
import { autoSpawnOrderRaids, raidsTab } from "./raids";
import { currentOrder, kFmt, kLeft, type PlayerOrder } from "./record";
import { researchTab } from "./research";
import { trialsTab } from "./trials";

declare module "../registry" {
  interface Screens {
    /** The Order of players to which the hero belongs, or the way into one. */
    kingdom(tab?: string): void;
  }
}

/**
 * Taken from the form of the answer, so a field added there appears here. Fallbacks have filled in
 * role, level, class and contribution by then.
 */
type RosterMember = v.InferOutput<typeof roster>["roster"][number];
type ShownMember = Omit<RosterMember, "role"> & { role: string; isYou: boolean };

/**
 * The form for an Order's level in the charter ends at 20 as well; the two have to change
 * together.
 */
const HIGHEST_LEVEL = 20;
const NO_MOTTO = "Player-founded Covenant Order.";
/**
 * This sum and the reward below are also written out in the button and the toasts, which don't
 * follow the constants.
 */
const DONATION = 100_000;
const REWARD = 500;

export function install() {
  /** What the server has told last, by Order. */
  const rosterCache = new Map<string, RosterMember[]>();

  // Opens at once with what is known. The roster is asked for without waiting, and the Hall is
  // redrawn if the answer brings anything new.
  G.screens.kingdom = (tab = "citadel") => {
    if (!G.state.player) return;
    const order = currentOrder();
    if (!order) return G.openKingdomDirectory();
    autoSpawnOrderRaids();
    void fetchOrderRoster(order.id);
    const { name, level = 1, orns = 0 } = order;
    // Only the Hall needs the members, so it alone is wrapped; they are looked up at each drawing
    // and not when the window opens.
    const tabs = [
      { key: "citadel", label: "Hall", draw: (order: PlayerOrder) => hall(order, realRosterFor(order)) },
      { key: "raids", label: "Raids", draw: raidsTab },
      { key: "war", label: "War", draw: warTab },
      { key: "gauntlet", label: "Trials", draw: trialsTab },
      { key: "quests", label: "Quests", draw: questsTab },
      { key: "research", label: "Research", draw: researchTab },
      { key: "options", label: "Options", draw: optionsTab },
    ].map(({ key, label, draw }) => ({
      key,
      label,
      // Each drawing takes the record as it is now. The order read above serves only the title,
      // the line below it and the request.
      render(body: HTMLElement) {
        const now = currentOrder(); // it may have been left on another device
        body.append(h("div", { class: "house kingdom" }, now ? draw(now) : empty("You belong to no Order.")));
      },
    }));
    const sub = `Lv ${level} · ◆ ${fmt(orns)} O.Gnosis`;
    // Callers may ask for "temple", which is no key of a tab here and leads to "research".
    G.ui.modal("Order", tabs, tab === "temple" ? "research" : tab, { sub, named: shownOf(name) });
  };

  async function fetchOrderRoster(id: string) {
    // Encoded so that an id with a slash or a question mark in it stays one part of the path.
    const answer = await tryServer(`/orders/${encodeURIComponent(id)}/roster`, roster);
    if (!answer) return;
    // The first answer for an Order is always news, even an empty list, since "[]" differs from
    // undefined. The same roster again causes no redrawing.
    const isNews = JSON.stringify(answer.roster) !== JSON.stringify(rosterCache.get(id));
    // Must come before the redrawing, which reads the members from this cache.
    rosterCache.set(id, answer.roster);
    if (isNews) redrawWith(".kingdom .banner"); // in the Hall
  }

  /** Without an answer of the server the hero stands there alone. */
  function realRosterFor({ id, role = "Arch-Magister", benched, myContrib = 0 }: PlayerOrder): ShownMember[] {
    const { name, level, classId } = G.state.player;
    const known = rosterCache.get(id);
    // An empty list counts as no answer, so the hero isn't missing from his own hall. He is
    // recognised by his name alone.
    if (known?.length) return known.map((member) => ({ ...member, isYou: member.name === name }));
    const cls = G.classDef(classId)?.name ?? "Halvenir";
    // Made up from the hero and his record in the shape of a roster entry, so that the Hall draws
    // both kinds alike.
    return [{ name: name || "You", role, lvl: level || 1, cls, benched, contrib: myContrib, isYou: true }];
  }
}

// ---------- Hall ----------

function hall(order: PlayerOrder, roster: ShownMember[]): Child[] {
  const { name, el, motto, level = 1, orns = 0, florens = 0, raidsSlain = 0, benched } = order;
  // An element that the table doesn't have is shown as fire.
  const element = own(G.ELEMENTS, el) ?? G.ELEMENTS.fire;
  // Reads the record again at the tap, as it may have changed since the drawing. A missing mark
  // counts as active, so the first tap puts him in reserve.
  const turnReserve = () => {
    const now = currentOrder();
    if (now) now.benched = !now.benched;
    G.save();
    G.ui.rerender();
  };
  // The motto has three cases: none gives NO_MOTTO, the first motto goes in bare like other words
  // of the game, and anything else counts as typed by a player.
  return [
    scene(picture("ui/kingdom"), battlements(level, HIGHEST_LEVEL)),
    h(
      "h3",
      { class: "banner" },
      h("i", { style: { color: element.color } }, element.icon),
      " ",
      typed(shownOf(name)),
    ),
    h("p", { class: "keeper" }, !motto || motto === FIRST_MOTTO ? motto || NO_MOTTO : typed(motto)),
    h("p", { class: "level" }, h("span", { class: "badge" }, `Lv ${level} / ${HIGHEST_LEVEL}`)),
    h(
      "div",
      { class: "figures" },
      [
        `◆ Order Gnosis: ${fmt(orns)}`,
        `🪙 Order Treasury: ${fmt(florens)}`,
        `⚔ Real Members: ${roster.length}`,
        `🛡 Raids Slain: ${fmt(raidsSlain)}`,
      ].map((text) => h("p", {}, text)),
    ),
    donation(order),
    buttonRow(
      button("Order Browser", () => G.openKingdomDirectory()),
      button(benched ? "Roster: Reserve" : "Roster: Active", turnReserve, benched ? "on" : ""),
    ),
    section(`Real Member Roster (${roster.length})`, roster.map(memberRow)),
  ];
}

function donation({ lastDonateAt }: PlayerOrder) {
  const wait = kLeft(lastDonateAt);
  if (wait) {
    // Called with the time that is left, so the words can follow the clock: a full wait reads
    // "Donate in 24h 0m".
    const tell = (left: number) => `Donate in ${kFmt(left)}`;
    return button(timeUntil(Date.now() + wait, tell), null, "wide");
  }
  return button("Donate 100k● (+500 Gnosis)", donate, "gold wide");
}

function donate() {
  const order = currentOrder();
  if (!order) return;
  // One key for both the payment and what it earns, built from the time of the last donation,
  // "Order donation 0" for the first. It has to be made before that time is overwritten below.
  const once = `Order donation ${order.lastDonateAt ?? 0}`;
  // The wait is checked first, so a tap during it never reaches the payment.
  if (kLeft(order.lastDonateAt) || !G.pay({ gold: DONATION }, once))
    return G.toast("Requires 100,000 Gold.", "bad");
  order.lastDonateAt = Date.now();
  // The Order gets the whole 100,000 and 500 Gnosis, and the same 500 are noted as the hero's own
  // contribution.
  G.gain({ kingdom: { florens: DONATION, orns: REWARD, myContrib: REWARD } }, once);
  G.save();
  G.toast("Donated 100,000 Gold (+500 Order Gnosis)!", "good");
  G.ui.rerender();
}

/** A specialization is called like one of them. */
const ROLES: Record<string, OwnText> = {
  "Arch-Magister": ["Arch-Magister", "Arcymagister", "Архимагистр", "大宗师"],
  Initiate: ["Initiate", "Wtajemniczony", "Посвящённый", "新晋成员"],
};

/**
 * Places count from 1 in the order of the roster. A role that ROLES doesn't know is shown as it
 * came.
 */
function memberRow({ name, role, lvl, cls, benched, contrib, isYou }: ShownMember, i: number) {
  return row({
    image: h("b", { class: "place" }, `#${i + 1}`),
    name: [typed(name), isYou && " (You)", " · ", h("span", {}, own(inOwnWords(ROLES), role) ?? role)],
    note: [h("span", {}, `Lv ${lvl}`), " ", h("span", {}, cls), benched && " · Reserve"],
    deed: h("b", { class: "gnosis-sum" }, `◆ ${fmt(contrib)}`),
    look: isYou ? "ranked you" : "ranked",
  });
}

// ---------- War, options ----------

function warTab(): Child[] {
  return [
    scene(picture("ui/arena")),
    section("Order War Matchmaking"),
    card(
      "Wars exclusively pair real player-founded Orders when two online Orders queue with active rosters. Fight in Order Raids & Order Trials while awaiting an opposing real Order!",
    ),
  ];
}

function optionsTab({ role, archMagister, motto = "" }: PlayerOrder): Child[] {
  // A hero without a name was recorded as "You" when he founded, so the same word has to stand in
  // for him here.
  const leads = role === "Arch-Magister" || archMagister === (G.state.player.name || "You");
  return [changeButton("LEAVE ORDER", leave, "danger wide"), leads && charter(motto)];
}

function charter(motto: string) {
  const first = G.tr(FIRST_MOTTO); // what stands in a field isn't translated by itself
  // Only the first motto is put into the reader's language; a motto of the founder's own stands as
  // written.
  const value = motto === FIRST_MOTTO ? first : motto;
  const field = h("input", { class: "search", placeholder: "Order charter...", value });
  // Turns the translated first motto back into FIRST_MOTTO: a Polish reader who saves "Zjednoczeni
  // pod Pierwszym Światłem." stores the English words. An emptied field stores an empty motto, for
  // which the Hall shows NO_MOTTO.
  const keep = () => {
    const order = currentOrder();
    const text = field.value.trim();
    if (order) order.motto = text === first ? FIRST_MOTTO : text;
    G.save();
    G.ui.rerender();
  };
  return h("div", { class: "charter" }, field, button("Save Charter", keep, "gold wide"));
}
