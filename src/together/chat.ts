/** Comms & Rankings: what the players around the hero say, and how he stands among all of them. */

import * as v from "valibot";
import { shownName, word } from "../basics/forms";
import { hear } from "../basics/hear";
import { entriesOf, keysOf } from "../basics/own-rows";
import { $, h } from "../basics/page-elements";
import { dayText, MINUTE } from "../basics/time";
import { currentOrder } from "../player-orders/record";
import { G } from "../registry";
import { empty, typed } from "../ui/parts";

declare module "../registry" {
  interface Screens {
    chat(tab?: Channel | "ranks"): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    chatLog?: Record<Channel, ChatMessage[]>;
  }
}

export interface ChatMessage {
  who: string;
  txt: string;
  /** In words, while it is new. */
  at: string;
  /** When it was heard. */
  t?: number;
  /** The hero's own. */
  me: boolean;
}

/**
 * The keys are what goes over the channel and into the save; the labels are only shown. The
 * picklist of the message, the tabs and the type Channel all come from here, but log() names its
 * empty lists itself.
 */
const CHANNELS = { local: "Local", party: "Party", kingdom: "Order" };
type Channel = keyof typeof CHANNELS;
const LONGEST = 300;
/** So many lines of a channel are kept. */
const KEPT = 200;

/**
 * A message that breaks one of these rules isn't added to the log. The text is trimmed before it
 * is measured, so blanks alone fail the least length of 1, and 300 letters with blanks around them
 * pass.
 */
const message = v.object({
  chan: v.picklist(keysOf(CHANNELS)),
  who: shownName,
  txt: v.pipe(v.string(), v.trim(), v.minLength(1), v.maxLength(LONGEST)),
  order: v.nullish(word),
});

export function install() {
  G.screens.chat = (tab = "local") => {
    const channels = entriesOf(CHANNELS).map(([key, label]) => ({
      key,
      label,
      render: (body: HTMLElement) => body.append(...channel(key)),
    }));
    const ranking = {
      key: "ranks",
      label: "Players",
      render: (body: HTMLElement) => G.renderLeaderboards(body),
    };
    // A function, so that the name of the Order can be read when it is needed and not once at the
    // opening.
    const sub = () => {
      const order = currentOrder();
      return order ? typed(order.name) : "World Comms";
    };
    G.ui.modal("Comms & Rankings", [...channels, ranking], tab, { sub });
  };
  // Whoever plays in this browser is near; the party and the Order keep to themselves.
  hear("chat", message, ({ chan, who, txt, order }, from) => {
    // The sender's id on the channel decides here, not the name that he gives in the message.
    if (chan === "party" && !G.party.inParty(from)) return;
    // The test for a missing order comes first: without it, a message with no order would match a
    // hero who is in none, as undefined equals undefined.
    if (chan === "kingdom" && (!order || order !== currentOrder()?.id)) return;
    add(chan, { who, txt, me: false });
  });
}

/**
 * The lists are made at the first use, so a save without a chatLog needs no preparation.
 */
function log() {
  G.state.chatLog ??= { local: [], party: [], kingdom: [] };
  return G.state.chatLog;
}

function add(chan: Channel, said: Pick<ChatMessage, "who" | "txt" | "me">) {
  const lines = log()[chan];
  lines.push({ ...said, at: "Just now", t: Date.now() });
  // With 201 lines one is cut from the front, the oldest. Below 200 the count is negative, which
  // splice takes as 0, so nothing goes.
  lines.splice(0, lines.length - KEPT);
  G.save({ noSync: true });
  // The feed is found by its channel, so a message for a tab that isn't drawn is only kept in the
  // log and shows when that tab is next drawn.
  const open = $(`.feed[data-channel=${chan}]`);
  if (open) fill(open, chan); // the words that are being written stay
}

function channel(chan: Channel) {
  const feed = h("div", { class: "feed", "data-channel": chan });
  const field = h("input", {
    class: "search",
    placeholder: `Message ${CHANNELS[chan]}...`,
    maxlength: LONGEST,
    enterkeyhint: "send",
    autocomplete: "off",
  });
  const send = (event: Event) => {
    event.preventDefault();
    const txt = field.value.trim();
    if (!txt) return;
    field.value = "";
    const who = G.state.player.name;
    G.net.send("chat", { chan, who, txt, order: chan === "kingdom" ? currentOrder()?.id : null });
    // The hero's own line is added here directly, with me set to true; hear() above marks what it
    // takes in as false.
    add(chan, { who, txt, me: true });
  };
  queueMicrotask(() => fill(feed, chan)); // once it stands in the window, it can be scrolled
  return [
    feed,
    h("form", { class: "say", onsubmit: send }, field, h("button", { class: "btn gold" }, "Send")),
  ];
}

function fill(feed: HTMLElement, chan: Channel) {
  const lines = log()[chan];
  feed.replaceChildren(
    ...(lines.length ? lines.map(line) : [empty("No messages yet in this real-player channel.")]),
  );
  // Goes to the newest line after every filling, also when the reader had scrolled up.
  feed.scrollTop = feed.scrollHeight;
}

/**
 * The rest, when, still holds at and t for whenSaid.
 */
function line({ who, txt, me, ...when }: ChatMessage) {
  return h(
    "article",
    { class: me && "me" },
    h("b", {}, typed(who)),
    h("time", {}, whenSaid(when)),
    h("p", {}, typed(txt)),
  );
}

/**
 * A line without t keeps its words in at. Otherwise at is shown for less than a MINUTE, then the
 * time alone, and from another day the date as well. Nothing here renews a label that is already
 * drawn.
 */
function whenSaid({ at, t }: Pick<ChatMessage, "at" | "t">) {
  if (!t || Date.now() - t < MINUTE) return at;
  const said = new Date(t);
  const isToday = dayText(said) === dayText();
  return typed(
    said.toLocaleString(G.curLang(), { ...(!isToday && { dateStyle: "short" }), timeStyle: "short" }),
  );
}
