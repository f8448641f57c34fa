/** The inbox: what the game and the server have to tell the player. */
import * as v from "valibot";
import { beginning, count, ifSound, listOf, word } from "../basics/forms";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { tryServer } from "../online/ask-server";
import { renderDailyRewards } from "../progress/quests/daily-rewards-page";
import { G } from "../registry";
import { dateText, empty, searchField, selection } from "../ui/parts";
import { holds } from "../ui/search";

declare module "../registry" {
  interface Registry {
    /** What the game has to tell beside the map: it waits in the inbox. The caller saves. */
    leaveMessage(type: string, title: string, body: string): void;
  }
  interface Screens {
    inbox(tab?: string): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Oldest first. */
    inbox?: InboxMessage[];
  }
}

/**
 * Messages carry no id; fetchMessages takes title and time together as their identity.
 */
export interface InboxMessage {
  type?: string;
  /** Title and body. */
  t: string;
  b: string;
  /**
   * Milliseconds, as Date.now() gives them. A message without a time is shown with the present
   * one.
   */
  at?: number;
  /** It was shown in the list. */
  read?: boolean;
}

/**
 * A body that fails its check becomes an empty string, while the title has no such fallback.
 */
const letterBox = v.object({
  messages: listOf(
    v.object({
      type: ifSound(word),
      t: beginning(200),
      b: v.fallback(beginning(5000), ""),
      at: ifSound(count),
      read: ifSound(v.boolean()),
    }),
  ),
});

/**
 * Keys are in lower case because typeOf lowers what it compares. A type without a row here is
 * labelled with its own name in capitals, in the colour of "system", and has no option of its own
 * in the selection.
 */
const TYPES: Record<string, [option: string, label: string, color: string]> = {
  kingdom: ["Orders", "ORDER", "#f59e0b"],
  conquest: ["Dominion", "DOMINION", "#60a5fa"],
  events: ["Trials", "TRIALS", "#c084fc"],
  pvp: ["Arena", "PVP", "#f87171"],
  system: ["System", "SYSTEM", "#94a3b8"],
};
/**
 * Must not become a key of TYPES, or that type could no longer be sifted out by itself.
 */
const ALL = "all";

export function install() {
  G.screens.inbox = inbox;
  // Going through letters() puts the welcome in the list before the first message is added.
  G.leaveMessage = (type, t, b) => letters().push({ type, t, b, at: Date.now() });
}

/** The first of them lies there from the start. */
function letters() {
  // Fills in a missing list only; one that exists but is empty stays empty.
  G.state.inbox ??= [
    {
      type: "system",
      t: "Welcome, Halvenir",
      b: "The Archons watch you. Walk, fight, and claw your way out of the Kenoma.",
      at: Date.now(),
    },
  ];
  return G.state.inbox;
}

function inbox(tab?: string) {
  letters();
  // Not awaited, so the window opens at once with what is stored.
  void fetchMessages();
  // Made once per opening and shared with renderMessages, so search and type outlast a redraw of
  // the tab but start afresh with the next opening.
  const sieve = { text: "", type: ALL };
  G.ui.modal(
    "Inbox",
    [
      { key: "in", label: "Inbox", render: (body) => renderMessages(body, sieve) },
      { key: "daily", label: "Daily Rewards", render: renderDailyRewards },
    ],
    tab === "daily" ? "daily" : "in",
    { sub: "Messages & Breakdowns" },
  );
}

/** Adds what the server has for this player. It shows when the list is drawn next. */
async function fetchMessages() {
  // Remembered before the wait, to be compared with the token that holds after it.
  const token = G.auth.getToken();
  const { messages } = (await tryServer("/inbox", letterBox)) ?? {};
  // Meanwhile another player may have signed in.
  if (!messages || !G.state || G.auth.getToken() !== token) return;
  // Read after the answer has come, so that a message left during the wait is not overwritten.
  const stored = G.state.inbox ?? [];
  // A message that is already stored wins over the server's copy and thereby keeps its read mark.
  const isKnown = ({ t, at }: InboxMessage) => stored.some((one) => one.t === t && one.at === at);
  G.state.inbox = [...stored, ...messages.filter((one) => !isKnown(one))];
}

interface Sieve {
  text: string;
  type: string;
}

/**
 * A missing or empty type counts as "system", and "PVP" is the same as "pvp".
 */
const typeOf = ({ type }: InboxMessage) => String(type || "system").toLowerCase();

function renderMessages(body: HTMLElement, sieve: Sieve) {
  const list = h("div", { class: "letters" });
  // A change of the sieve redraws the list alone; the search field stays in place, so typing is
  // not interrupted.
  const draw = () => drawMessages(list, sieve);
  const sift = (change: Partial<Sieve>) => {
    Object.assign(sieve, change);
    draw();
  };
  const types = Object.entries(TYPES).map(([type, [option]]) => [type, option]);
  body.append(
    h(
      "div",
      { class: "inbox-window" },
      h(
        "div",
        { class: "toolbar" },
        searchField(sieve.text, (text) => sift({ text }), "Search messages..."),
        selection("Type", Object.fromEntries([[ALL, "All Types"], ...types]), sieve.type, (type) =>
          sift({ type }),
        ),
      ),
      list,
    ),
  );
  draw();
}

function drawMessages(list: HTMLElement, { text, type }: Sieve) {
  // The filters yield a new array, so reversing it puts the newest on top without turning round
  // the saved list, which must stay oldest first.
  const shown = (G.state.inbox ?? [])
    .filter((message) => type === ALL || typeOf(message) === type)
    .filter(({ t, b }) => holds([t, b], text))
    .reverse();
  // The cards are built before the messages are marked as read. In the other order none would ever
  // appear as new.
  list.replaceChildren(...(shown.length ? shown.map(letter) : [empty("No matching messages.")]));
  if (!shown.length) return;
  // What the sieve holds back stays unread and goes on counting in the badge.
  for (const message of shown) message.read = true;
  G.save();
  // Brings the number of unread messages on the map up to date.
  G.ui.updateHud();
}

function letter(message: InboxMessage) {
  const { t, b, at = Date.now(), read } = message;
  const type = typeOf(message);
  const [, label, color] = own(TYPES, type) ?? ["", type.toUpperCase(), TYPES.system[2]];
  return h(
    "article",
    { class: read ? "card" : "card new" },
    h("header", {}, h("b", { style: { color } }, label), h("time", { class: "dim" }, dateText(at))),
    h("h3", {}, t),
    b.split("\n").map((line) => h("p", {}, line)), // each is translated by itself
  );
}
