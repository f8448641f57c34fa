/** The Orders that players have founded, to be joined, and the founding of another one. */

import { withCommas } from "../basics/numbers";
import { $, h } from "../basics/page-elements";
import { inOwnWords, type OwnText } from "../lang/own-texts";
import { tryServer } from "../online/ask-server";
import { NO_ANSWER } from "../online/session";
import { G } from "../registry";
import {
  button,
  card,
  dialog,
  empty,
  picture,
  searchField,
  selection,
  typed,
  WITH_WAY_OUT,
  wayOut,
} from "../ui/parts";
import { directory, ENGAGEMENTS, JOIN_LEVEL, LANGUAGES, shownOf } from "./charter";
import {
  changeButton,
  FOUNDING_PRICE,
  found,
  join,
  mayFound,
  type OrderListing,
  register,
} from "./membership";

declare module "../registry" {
  interface Registry {
    openKingdomDirectory(): void;
  }
}

/**
 * These windows write out levels as plain words, 25 and 100 here and in NOBODY and the notice
 * below, so a change of JOIN_LEVEL or FOUND_LEVEL has to be made in the texts as well.
 */
const PROMISE =
  "Create a real Covenant Order on the server where fellow players can rally for Raids, Braziers, and Citadel War.";
/** To those who listen to the screen; the phrase means a weapon. */
const WORDS = { focus: ["Focus", "Styl", "Настрой", "风格"] } satisfies Record<string, OwnText>;
const NOBODY = "No player-founded Orders found yet. Reach Level 100 to found the first real Order!";
/**
 * It is the key of a choice, the word in its label and the value that lets everything through the
 * sieve, so it must not equal an entry of LANGUAGES or ENGAGEMENTS.
 */
const ALL = "All";
/** The directory redraws its grid on it. */
const REFRESH = "ord-refresh";

/**
 * Counts of beats that divide by it, such as 60 and 120, call register; those between do nothing.
 */
const REGISTERED_EVERY = 60;

export function install() {
  G.bus.on("beat", (beats) => {
    // The register function returns at once unless the current Order still waits to be heard of.
    // The flag keeps it from sending the same Order again while a button is already telling the
    // server of it.
    if (beats % REGISTERED_EVERY === 0 && !G._changesOrder) void register();
  });
  /** What the server has told last. */
  let ordersCache: OrderListing[] | null = null;
  /** What stands there while nobody is listed. */
  let nobody = NOBODY;

  G.openKingdomDirectory = () => {
    if (G.state.player.level < JOIN_LEVEL) return showLevelNotice();
    // The callback runs after an await, hence after the dialog below has been opened. If the grid
    // is no longer in the page by then, nothing is redrawn.
    void fetchServerOrders(() => $("#ord-dir-grid")?.dispatchEvent(new Event(REFRESH)));
    // An empty list of the server counts like none, and the Orders founded with this hero take its
    // place. It is a function because the cache may be filled only after the window stands open.
    const listed = () => (ordersCache?.length ? ordersCache : (G.state.playerOrders ?? []));
    openOrderDirectory(listed, () => nobody);
  };

  async function fetchServerOrders(then: () => void) {
    if (!G.auth.getToken()) return;
    // Once a list is there, a later request that fails leaves it standing, and NOBODY remains the
    // word for an empty grid. NO_ANSWER appears only as long as no request has succeeded.
    if (!ordersCache) nobody = "Connecting…";
    const answer = await tryServer("/orders", directory);
    if (answer) ordersCache = answer.orders;
    nobody = ordersCache ? NOBODY : NO_ANSWER;
    then();
  }
}

function showLevelNotice() {
  const draw = () => [
    picture("ui/kingdom"),
    h("h2", {}, "Player Orders"),
    h("p", {}, "Reach Level 25 to join a player-founded Order, or Level 100 to found your own!"),
    wayOut("CONTINUE", "gold wide"),
  ];
  dialog("kingdom-notice", draw, WITH_WAY_OUT);
}

/**
 * The sieve and the grid are made outside draw, so each drawing takes the same grid with its
 * listener, and the choices made so far stay as they are.
 */
function openOrderDirectory(listed: () => OrderListing[], nobody: () => string) {
  const sieve = { text: "", lang: ALL, engagement: ALL };
  const grid = h("div", { id: "ord-dir-grid" });
  // Changes one part of the sieve and keeps the others: sift({ lang: "Polski" }) leaves the text
  // alone. Without an argument it only filters again, which is what REFRESH needs after new Orders
  // have come in.
  const sift = (change: Partial<typeof sieve> = {}) => {
    Object.assign(sieve, change);
    // Empty text is part of each name, so it shuts nobody out. The text is trimmed and both sides
    // are lowered: " IMG " finds a name with "img" in it.
    const orders = listed().filter(
      ({ name, lang, engagement }) =>
        name.toLowerCase().includes(sieve.text.trim().toLowerCase()) &&
        (sieve.lang === ALL || lang === sieve.lang) &&
        (sieve.engagement === ALL || engagement === sieve.engagement),
    );
    grid.replaceChildren(...(orders.length ? orders.map(orderCard) : [empty(nobody())]));
  };
  grid.addEventListener(REFRESH, () => sift());
  sift();
  const draw = () => [
    h("h2", {}, "Player Orders"),
    searchField(sieve.text, (text) => sift({ text }), "Search player Orders..."),
    h(
      "div",
      { class: "sieve" },
      selection("Language", choices("Language", LANGUAGES.slice(0, 4)), sieve.lang, (lang) => sift({ lang })),
      selection(inOwnWords(WORDS).focus, choices("Focus", ENGAGEMENTS), sieve.engagement, (engagement) =>
        sift({ engagement }),
      ),
    ),
    button("+ Found Order (Lv 100)", openFoundOrderPopup, "wide"),
    grid,
  ];
  dialog("kingdom-directory", draw, WITH_WAY_OUT);
}

/**
 * The keys are the bare values that the sieve compares, and only the labels carry the prefix:
 * "Pacifist" is shown as "Focus: Pacifist".
 */
const choices = (what: string, values: readonly string[]): Record<string, string> =>
  Object.fromEntries([ALL, ...values].map((value) => [value, `${what}: ${value}`]));

function orderCard(order: OrderListing) {
  const {
    name,
    crest = "🏰",
    lang = "English",
    engagement = "Balanced",
    level = 1,
    member_count = 1,
  } = order;
  // A listing of the server has arch_magister_name, one made on this device has archMagister. The
  // lowest level below is looked up in the same way, from min_lvl, then minLvl, then JOIN_LEVEL.
  const founder = order.arch_magister_name ?? order.archMagister ?? "Founder";
  // An Order founded on this device keeps its name uncut in the record, so shownOf has to shorten
  // it here.
  return h(
    "article",
    { class: "card" },
    h("i", { class: "crest" }, crest),
    h("h3", {}, typed(shownOf(name))),
    h(
      "p",
      { class: "note" },
      typed(lang),
      " · ",
      h("span", {}, engagement),
      " · ",
      h("span", {}, "Arch-Magister:"),
      " ",
      typed(founder),
    ),
    h(
      "p",
      { class: "figures" },
      [
        `Lv ${level}`,
        `Members: ${member_count}`,
        `Min Lv ${order.min_lvl ?? order.minLvl ?? JOIN_LEVEL}`,
      ].map((text) => h("span", {}, text)),
    ),
    changeButton("Join", () => join(order), "green"),
  );
}

function openFoundOrderPopup() {
  const { level, gold } = G.state.player;
  // Declared as plain strings, since the first entries alone would give types that take no other
  // choice. Standing outside draw, they outlast a redrawing; the name field is made anew each
  // time.
  const terms: { lang: string; engagement: string } = { lang: LANGUAGES[0], engagement: ENGAGEMENTS[0] };
  const canFound = mayFound();
  const price = `${withCommas(FOUNDING_PRICE.gold)}●`;
  const draw = () => {
    const name = h("input", { class: "search", placeholder: "Order Name..." });
    const language = selection("Language", plain(LANGUAGES), terms.lang, (lang) => {
      terms.lang = lang;
    });
    language.setAttribute("data-noi18n", ""); // each in its own words
    const focus = selection(inOwnWords(WORDS).focus, plain(ENGAGEMENTS), terms.engagement, (engagement) => {
      terms.engagement = engagement;
    });
    const label = canFound ? `Found Order (${price})` : "Requires Level 100";
    // The name and the terms are read at the tap, not when the button is made. Too short a name is
    // turned down by found before anything is paid, and changeButton then enables the button
    // again.
    const deed = changeButton(label, () => found(name.value, terms.lang, terms.engagement), "gold wide");
    // Exactly 100,000 gold is enough. The level and the gold are those of the moment when the
    // window was opened; found still pays through G.pay, which may refuse.
    deed.disabled = !canFound || gold < FOUNDING_PRICE.gold;
    return [
      h("h2", {}, "Found a Player Order"),
      h("p", {}, PROMISE),
      card(
        canFound
          ? `Lv 100+ Requirement Met · Cost: ${price} Gold`
          : `Requires Level 100 (You are Lv ${level})`,
      ),
      name,
      h("div", { class: "sieve" }, language, focus),
      deed,
    ];
  };
  dialog("kingdom-directory", draw, WITH_WAY_OUT);
}

const plain = (values: readonly string[]) => Object.fromEntries(values.map((value) => [value, value]));
