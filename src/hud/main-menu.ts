/** The menu window: what concerns the whole game, and the settings. */
import { h } from "../basics/page-elements";
import { G } from "../registry";
import { isKept } from "../save/known-states";
import { button, buttonRow, card, rubric } from "../ui/parts";
import { renderSettings } from "./settings-tab";

declare module "../registry" {
  interface Screens {
    menu(tab?: "main" | "set"): void;
  }
}

/**
 * The entries are functions, so G.ui is looked up at the tap and not while the module loads.
 */
const SHORTCUTS: [label: string, open: () => void][] = [
  ["Origin Town", () => G.ui.open("build")],
  ["Achievements", () => G.ui.open("achievements")],
  ["Codex", () => G.ui.open("codex")],
  ["Hub", () => G.ui.open("character")],
  ["Arena", () => G.ui.open("arena")],
  ["Personal Dungeon", () => G.ui.open("dungeon_quick")],
];

export function install() {
  // Opening the menu without naming a tab leads to the settings; the main tab has to be asked for.
  G.screens.menu = (tab: "main" | "set" = "set") =>
    G.ui.modal(
      "Settings",
      [
        { key: "main", label: "Main Menu", render: renderMenu },
        { key: "set", label: "Settings", render: renderSettings },
      ],
      tab,
    );
}

function renderMenu(body: HTMLElement) {
  // A nameless hero is shown as "Halvenir", and a missing or zero level as 1.
  const { name, level } = G.state.player;
  body.append(
    h(
      "div",
      { class: "main-menu" },
      h(
        "section",
        { class: "card about-hero" },
        G.cosm.figure("mid"),
        h("h3", { "data-noi18n": true }, name || "Halvenir"),
        h("p", { class: "dim" }, `Level ${level || 1} · Origin Town & Cloud Profile`),
        buttonRow(
          button("Save & Sync Cloud", saveAndSync, "gold"),
          button("Options", () => G.ui.open("menu", "set")),
        ),
      ),
      card(
        rubric("Quick Shortcuts"),
        h(
          "div",
          { class: "two-columns" },
          SHORTCUTS.map(([label, open]) => button(label, open)),
        ),
      ),
      card(
        h("p", {}, "Save your progress and return to the Title Screen to switch character or sign in."),
        button("Return to Title Screen", returnToTitle, "wide"),
      ),
    ),
  );
}

/** Answers at once, and takes its word back when the server doesn't. */
async function saveAndSync() {
  const here = "Progress saved on this device.";
  // The request starts here but is not awaited yet, so the usual answer need not wait for the
  // network.
  const sent = G.auth.saveOnServer();
  // When the device could not keep the save, the server's answer alone decides what is true, so
  // nothing is said until it has come.
  if (!isKept()) {
    const isSafe = await sent;
    G.toast(
      isSafe
        ? "This device is full. Your progress is saved on the server."
        : "This device is full, and the server does not answer: nothing was saved.",
      "warn",
    );
    return;
  }
  // Read before the wait. If it is true, success is announced at once, and a failed request adds a
  // second toast that speaks of this device only. If it is false, the first toast already says so
  // and the outcome of the request is not looked at.
  const isInStep = G.auth.isInStep();
  G.toast(isInStep ? "Progress saved & synced to Halvenir cloud!" : here, "good");
  if (isInStep && !(await sent)) G.toast(here, "warn");
}

function returnToTitle() {
  // Leaving is handed over as a callback, so opening the question does not yet end the game.
  G.ui.confirm("Save progress and return to Title Screen?", () => G.main.leave(), "Return to Title");
}
