/** The window of the arena: whom one can meet there, and what is remembered. */

import { type Child, h } from "../basics/page-elements";
import { G } from "../registry";
import { called, empty, medal, row, typed } from "../ui/parts";
import { type ArenaReplay, arenaRecord, inOrder } from "./duels";
import { mirrorTab } from "./mirror";
import { welcome } from "./sigils";
import { sparringTab } from "./sparring";

declare module "../registry" {
  interface Screens {
    arena(): void;
  }
}

export function install() {
  // `welcome` runs before the tabs are drawn, so what it changes is already in the state they
  // read.
  G.screens.arena = () => {
    welcome();
    const tabs = [
      { key: "sparring", label: "Sparring", render: draw(sparringTab) },
      { key: "mirror", label: "Mirror", render: draw(mirrorTab) },
      { key: "crucible", label: "Crucible", render: draw(crucibleTab) },
      { key: "replays", label: "Replays", render: draw(replaysTab) },
    ];
    G.ui.modal("Arena", tabs, null, { nav: "arena" });
  };
}

/**
 * A tab returns its children, while the window hands over an element to fill; this joins the two.
 * The tab is called at each drawing, so it shows the state of that moment.
 */
const draw = (tab: () => Child[]) => (body: HTMLElement) => body.append(h("div", { class: "arena" }, tab()));

/**
 * The Crucible draws into an element it is given, so an empty one is made, filled while still off
 * the page, and returned as the only child.
 */
function crucibleTab() {
  const body = h("div");
  G.coliseum.render(body);
  return [body];
}

function replaysTab() {
  const { replays } = arenaRecord();
  return replays.length
    ? inOrder(replays).reverse().map(replay)
    : [empty("No Arena battle replays recorded yet.")];
}

function replay({ win, foe, at, rule, turns }: ArenaReplay) {
  // Two looks are enough: a duel left by flight is recorded with `win` false, like a defeat.
  return row({
    image: medal("⚔", win ? "#ffd36b" : "#6d6478"),
    name: [win ? "Victory vs" : "Defeat vs", " ", called(foe)],
    note: [
      h(
        "p",
        {},
        typed(new Date(at).toLocaleString(G.curLang(), { dateStyle: "medium", timeStyle: "short" })),
      ),
      h("p", {}, "Edict: ", h("span", {}, rule), " · ", `Turns: ${turns}`),
    ],
    look: win ? "won" : "lost",
  });
}
