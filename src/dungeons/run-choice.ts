/** How a new run shall be: its tier, its mode, and whether it is hard. */

import { keysOf, own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { DungeonTypeDef } from "../data/dungeon-types";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import { rubric, tick } from "../ui/parts";
import type { DungeonMode } from "./modes";

/**
 * Draws the choice and keeps it: the tier in `chosen`, the others where the run reads them. The personal dungeon says
 * it in fewer words.
 */
export function runChoice({ id, grid }: DungeonTypeDef, chosen: { tier: number }, isPersonal = false) {
  // The mode and the hard flag live on `G` and may still hold an earlier choice, so each call
  // starts from normal. The tier stays as the caller set it in `chosen`.
  G._dMode = "normal";
  G._dHard = false;
  const box = h("div", { class: "run-choice" });
  draw();
  return box;

  // Fills the same box again after each press, so the element handed to the caller stays in place
  // while the marks are read anew.
  function draw() {
    const tiers = Array.from({ length: heroTier() }, (_, i) => i + 1);
    box.replaceChildren(
      rubric(isPersonal ? "Tier" : "Choose tier"),
      h(
        "div",
        { class: "chips" },
        tiers.map((tier) => chip(`T${tier}`, tier === chosen.tier, () => (chosen.tier = tier))),
      ),
      ...(grid || id === "endless" ? [] : modes()),
    );
  }

  // Ticking Hard Mode only stores the flag; the next draw hands it back to `tick`, so it outlasts
  // a change of tier or mode.
  function modes() {
    return [
      rubric("Mode"),
      h("div", { class: "chips modes" }, keysOf(G.DUNGEON_MODES).map(modeChip)),
      h("p", { class: "about-mode" }, modeText(isPersonal)),
      tick(
        h("span", {}, h("b", {}, "Hard Mode"), " — ", "Disables item use in combat (+35% rewards)"),
        G._dHard,
        (on) => (G._dHard = on),
      ),
    ];
  }

  function modeChip(mode: DungeonMode) {
    const { name, desc, minLevel = 1 } = G.DUNGEON_MODES[mode];
    const isOpen = G.state.player.level >= minLevel;
    // Becomes false below the level, which disables the chip: a mode with `minLevel` 125 reads
    // "(Lv 125)" for a hero of level 60.
    const choose = isOpen && (() => (G._dMode = mode));
    const button = chip(isOpen ? name : `${name} (Lv ${minLevel})`, mode === G._dMode, choose);
    if (!isPersonal) button.title = isOpen ? desc : `Requires: Level ${minLevel}`;
    return button;
  }

  function chip(label: string, here: boolean, choose: (() => void) | false) {
    const press = () => {
      if (choose) choose();
      // The choice must be stored before this, since `draw` compares each chip with the stored
      // values.
      draw();
    };
    return h(
      "button",
      { class: here && "on", "aria-pressed": String(here), disabled: !choose, onclick: press },
      label,
    );
  }
}

function modeText(isPersonal: boolean) {
  const { desc, minLevel, key } = G.DUNGEON_MODES[G._dMode];
  // Without a row for the keys the count is 0.
  const keys = own(G.state.consumables, "sealbreaker") ?? 0;
  return h(
    "span",
    {},
    desc,
    minLevel && [" (", `Requires: Level ${minLevel}`, ")"],
    key && [" · ", `costs 1 Sealbreaker Key (${isPersonal ? keys : `you have ${keys}`})`],
  );
}
