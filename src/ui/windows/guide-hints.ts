/** The guide explains a window, the map or a fight in a few steps, until the player has finished them once. */

import { own } from "../../basics/own-rows";
import { $, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, buttonRow, picture } from "../parts";

declare module "../../registry" {
  interface Registry {
    /** `force` shows the steps to a player who has finished them, too. */
    showGuideHint(key: string, title: string, steps: string[], force?: boolean): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** The hints that were finished. */
    seenHints?: Record<string, boolean>;
  }
}

export function install() {
  G.showGuideHint = showGuideHint;
}

function showGuideHint(key: string, title: string, steps: string[], force = false) {
  if (!G.state) return;
  G.state.seenHints ??= {};
  if (!force && own(G.state.seenHints, key)) return;

  $("#velmo-guide-hint")?.remove();
  const hint = h("aside", { id: "velmo-guide-hint", class: "velmo-guide-banner", "data-hint": key });
  document.body.append(hint);
  showStep(0);

  function showStep(at: number) {
    const last = at === steps.length - 1;
    hint.replaceChildren(
      h("b", { class: "badge" }, title),
      picture("heroes/mage"),
      h("p", {}, steps[at]),
      buttonRow(
        at > 0 && button("BACK", () => showStep(at - 1)),
        last ? button("FINISH", finish, "gold") : button("NEXT", () => showStep(at + 1), "gold"),
      ),
    );
  }

  function finish() {
    (G.state.seenHints ??= {})[key] = true;
    G.save();
    hint.remove();
  }
}
