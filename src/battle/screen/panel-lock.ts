/** While a round resolves, the action panel is dead and shows what was chosen. */
import { $, $$ } from "../../basics/page-elements";
import { G, provide } from "../../registry";

/**
 * lockPanel disables the buttons of the action panel and marks the chosen one; unlockPanel lifts
 * the marks and asks for the main actions again.
 */
declare module "../../registry" {
  interface Battle {
    lockPanel(action?: string, skillId?: string): void;
    unlockPanel(): void;
  }
}

export function install() {
  provide(G.battle, { lockPanel, unlockPanel });
}

function lockPanel(action = "", skillId = "") {
  $("#battle")?.classList.add("acting");
  const panel = $("#battle-actions");
  if (!panel) return;
  panel.classList.add("resolving");
  const buttons = $$<HTMLButtonElement>("button", panel);
  for (const button of buttons) {
    // Tested before the button is disabled, so that only those that could be used until now are
    // marked as waiting.
    if (!button.disabled) button.classList.add("waiting");
    button.disabled = true;
    button.classList.remove("active-cast");
  }
  // A spell without a button of its own here lights up "spells" instead. With no skill given, the
  // empty id matches no button that lacks the attribute, and the action decides.
  const chosen =
    buttons.find(({ dataset }) => dataset.skill === skillId) ??
    buttons.find(({ dataset }) => dataset.act === (skillId ? "spells" : action));
  chosen?.classList.add("active-cast");
}

function unlockPanel() {
  $("#battle")?.classList.remove("acting");
  $("#battle-actions")?.classList.remove("resolving");
  G.battle.showActions("main");
}
