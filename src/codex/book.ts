/** The codex: all that there is in the world, to leaf through. */
import { $, h } from "../basics/page-elements";
import { G } from "../registry";
import { longList } from "../ui/long-list";
import { bar, button, empty, picture, searchField, tabs, tick } from "../ui/parts";
import { CHAPTERS, type Entry } from "./chapters";

declare module "../registry" {
  interface Registry {
    renderCodexBrowser(body: HTMLElement): void;
    /** Where the book lies open; it lasts as long as the page. */
    _cx: CodexView;
  }
}

interface CodexView {
  cat: string;
  q: string;
  /** 0 shows all tiers. */
  tier: number;
  /** Only monsters about which something is still to be learned. */
  incomplete: boolean;
  /** How many pages of the list are shown. */
  page: number;
  /** How far the list is scrolled. */
  top: number;
}

type Change = Partial<CodexView>;

const PAGE = 48;
/** The list follows once no key was pressed for so long. */
const TYPING_MS = 200;
const collator = new Intl.Collator();

export function install() {
  G._cx = { cat: "monsters", q: "", tier: 0, incomplete: false, page: 1, top: 0 };
  G.renderCodexBrowser = renderCodexBrowser;
}

function renderCodexBrowser(body: HTMLElement) {
  const view = G._cx;
  const { look, entries, tally } = CHAPTERS[view.cat];
  const all = entries()
    .filter(({ name }) => name)
    .sort((a, b) => a.tier - b.tier || collator.compare(a.name, b.name));
  const held = all.filter(({ has }) => has).length;
  let typing = 0;
  const count = h("p", { class: "tally" });
  const list = h("div", { class: `things ${look}`, onscroll: () => (view.top = list.scrollTop) });
  body.replaceChildren(
    h("div", { class: "codex" }, chapters(show), search(seek, sift), tiers(show), count, list),
  );
  showChosen(body);
  drawFound();

  function drawFound() {
    const found = all.filter(isSought);
    count.replaceChildren(bar(held / (all.length || 1), `${found.length} entries · ${tally(held)}`, "exp"));
    if (!found.length) return list.replaceChildren(empty("No such page."));
    const shown = found.slice(0, view.page * PAGE);
    const leaf = (entry: Entry) => entry.draw(() => turnTo(found, found.indexOf(entry)));
    longList(list, shown, leaf, { top: view.top, even: true });
    const more = () => sift({ page: view.page + 1, top: list.scrollTop });
    if (shown.length < found.length) list.append(button("Show more", more, "wide"));
  }

  /** Every other look at the book begins at its top. */
  function sift(change: Change = {}) {
    Object.assign(view, { page: 1, top: 0, ...change });
    drawFound();
  }

  function seek(q: string) {
    view.q = q;
    clearTimeout(typing);
    typing = window.setTimeout(sift, TYPING_MS);
  }

  function show(change: Change) {
    clearTimeout(typing);
    Object.assign(view, { page: 1, top: 0, ...change });
    renderCodexBrowser(body);
  }
}

function isSought({ name, translated = "", tier, complete }: Entry) {
  const view = G._cx;
  if (view.tier && tier !== view.tier) return false;
  if (view.cat === "monsters" && view.incomplete && complete) return false;
  return `${name}\n${translated}`.toLowerCase().includes(view.q.trim().toLowerCase());
}

function chapters(show: (change: Change) => void) {
  const choices = Object.entries(CHAPTERS).map(([key, { label, image }]) => ({
    key,
    label,
    image: picture(image),
  }));
  return tabs(choices, G._cx.cat, (cat) => show({ cat }));
}

function search(seek: (q: string) => void, sift: (change: Change) => void) {
  const { q, cat, incomplete } = G._cx;
  return h(
    "div",
    { class: "search-row" },
    searchField(q, seek, "Search…"),
    cat === "monsters" && tick("Incomplete", incomplete, (on) => sift({ incomplete: on })),
  );
}

function tiers(show: (change: Change) => void) {
  const choices = Array.from({ length: G.MAX_TIER + 1 }, (_, tier) => ({
    key: tier,
    label: tier ? `T${tier}` : "All",
  }));
  return tabs(choices, G._cx.tier, (tier) => show({ tier }));
}

/** Chapters and tiers may run out of the window. */
function showChosen(body: HTMLElement) {
  for (const chosen of body.querySelectorAll<HTMLElement>(":is(.strip, .tabs) > .on")) {
    const row = chosen.parentElement!;
    row.scrollLeft = chosen.offsetLeft - (row.clientWidth - chosen.offsetWidth) / 2;
  }
}

/** The page of one entry, from which the player leafs on to the next. */
function turnTo(entries: Entry[], at: number) {
  entries[at].open();
  const leaf = (sign: string, label: string, to: number) =>
    h(
      "button",
      { class: "orb", "aria-label": label, disabled: !entries[to], onclick: () => turnTo(entries, to) },
      sign,
    );
  const place = h("span", { class: "dim" }, `${at + 1} / ${entries.length}`);
  $("#popup-body")!.append(
    h("nav", { class: "leaves" }, leaf("‹", "Previous", at - 1), place, leaf("›", "Next", at + 1)),
  );
}
