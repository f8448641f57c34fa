/** The small screens that the buttons of the map and of a fight lead to. */

import { h } from "../basics/page-elements";
import { G, provide } from "../registry";
import { button, buttonRow, card, pageButton, wayOut } from "../ui/parts";

declare module "../registry" {
  interface Screens {
    help(): void;
    codex(): void;
    build(): void;
  }
  interface Ui {
    /** Asks before a flight, and calls `yes` on consent. */
    fleeConfirm(yes: () => void): void;
  }
}

export function install() {
  // `build` looks up `G.town` only when the screen is opened, so this step can be installed before
  // anything has set `G.town`.
  provide(G.screens, { help, codex, build: () => G.town.openDirectory() });
  G.screens.ent_tower = ({ towerId }) => G.tower.openHub(towerId);
  G.ui.fleeConfirm = fleeConfirm;
}

function help() {
  G.ui.popup((body) =>
    body.append(
      h("h2", {}, "How to play & Community Help"),
      h(
        "div",
        { class: "story" },
        h(
          "p",
          {},
          "Walk in the real world - your hero walks with you. Tap monsters near you to battle. Visit shrines, caches, towns and dungeons.",
        ),
        h(
          "p",
          {},
          "Cast a Ward spell in battle to raise your violet shield. Build your Origin Town structures (Town Hall, Blacksmith, Menagerie, Keep, Astral Beacon) from the Build menu.",
        ),
        card(
          h("p", { class: "gold-sum" }, "💬 Need help or want to chat with players?"),
          h("p", {}, "Join the community, report bugs, find party allies & get help!"),
        ),
        pageButton("Open the community", G.CONFIG.communityLink),
      ),
      wayOut("OK", "gold wide"),
    ),
  );
}

/**
 * A modal with a single tab, "c". `render` reads `G.renderCodexBrowser` when the tab is drawn, not
 * when the modal is set up here.
 */
function codex() {
  const render = (body: HTMLElement) => G.renderCodexBrowser(body);
  G.ui.modal("Codex", [{ key: "c", label: "Codex", render }], null, { nav: "status" });
}

/**
 * "No" is a plain way out, so `yes` never runs from it. The popup itself keeps no answer: consent
 * is nothing more than the call of `yes`, and a refusal is not reported to the caller.
 */
function fleeConfirm(yes: () => void) {
  const flee = () => {
    // Closed before `yes` runs: if `yes` opens a popup of its own, closing afterwards could take
    // away the new one instead of this question.
    G.ui.closePopup();
    yes();
  };
  G.ui.popup(
    (body) =>
      body.append(
        h("h2", {}, "Flee from battle"),
        h("p", { class: "question" }, "Are you sure you would like to flee from this battle?"),
        buttonRow(wayOut("No"), button("Yes", flee, "red")),
      ),
    { dim: true },
  );
}
