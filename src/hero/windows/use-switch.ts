/** Above a set of gear or spells that serves one kind of battle only: whether it is used there. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { StatMode } from "../worn-gear";

/** What is chosen, how the game says that it is used, and where the record keeps the choice. */
const SETS = {
  equipment: ["Equipped", "activePresets"],
  "spell loadout": ["Used", "activeSpells"],
} as const;

export function useSwitch(what: keyof typeof SETS, mode: StatMode) {
  const [used, choices] = SETS[what];
  const label = G.LOADOUTS[mode];
  const battles = label.toLowerCase();
  const on = !!G.state.player[choices]?.[mode];
  const toggle = () => {
    const { player } = G.state;
    player[choices] = { dungeon: false, raids: false, pvp: false, ...player[choices], [mode]: !on };
    G.save();
    if (on) G.toast(`${label} ${what} inactive (using Default)`, "warn");
    else G.toast(`${label} ${what} active for ${battles} battles!`, "good");
    G.ui.rerender();
  };
  return h(
    "label",
    { class: "card use" },
    h("input", { class: "tick-box", type: "checkbox", checked: on, onchange: toggle }),
    h(
      "span",
      {},
      h("b", {}, `Active for ${label}`),
      h(
        "small",
        {},
        on ? `${used} in ${battles} battles` : `Unchecked: Default ${what} is used in all battles`,
      ),
    ),
  );
}
