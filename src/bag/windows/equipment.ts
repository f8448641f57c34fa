/** The hero as a doll with seven places for gear, in four sets: one for the world, three for other fights. */

import { fmt } from "../../basics/numbers";
import { keysOf } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { type Slot, statName } from "../../data/gear-quality";
import { useSwitch } from "../../hero/windows/use-switch";
import { presetGear, type StatMode } from "../../hero/worn-gear";
import { G } from "../../registry";
import { heroPicture } from "../../ui/parts";
import type { Item } from "../item-model";
import { gearPicture, quality } from "./gear-parts";
import { pickForSlot, SLOT_LABEL } from "./slot-picker";

declare module "../../registry" {
  interface Screens {
    equipment(): void;
  }
  interface Registry {
    /** The names of the sets of gear, in the order of their tabs. */
    PRESETS: Record<StatMode, string>;
  }
}

declare module "../../save/save-record" {
  interface Player {
    /** The preset that was looked at last. */
    preset?: StatMode;
  }
}

export function install() {
  // A shallow copy, so a tab added or renamed here leaves `G.LOADOUTS` as it is. The loadouts must
  // be there before this runs, as a later addition to them would not appear among the tabs.
  G.PRESETS = { ...G.LOADOUTS }; // a set of gear for the same kinds of battle
  G.screens.equipment = equipment;
}

function equipment() {
  const tabs = keysOf(G.PRESETS).map((preset) => ({
    key: preset,
    label: G.PRESETS[preset],
    // Runs when its tab is drawn, not when the list of tabs is built; otherwise every preset would
    // overwrite `player.preset` in turn.
    render: (body: HTMLElement) => drawPreset(body, preset),
  }));
  G.ui.modal("Equipment", tabs, G.state.player.preset, { nav: "status" });
  G.showGuideHint("equipment", "Equipment", [
    "Here is your Equipment loadout. Tap any stone slot around your hero to compare and equip weapons, armor, off-hand relics, and accessories.",
    "You can also configure dedicated gear presets for Dungeons, PvP, and Raids using the tabs above.",
  ]);
}

/**
 * Drawing has a side effect: it notes the preset as the one looked at last, which `equipment`
 * hands to the modal at the next opening.
 */
function drawPreset(body: HTMLElement, preset: StatMode) {
  const { player } = G.state;
  player.preset = preset;
  const gear = presetGear(preset);
  // These are the numbers the hero would fight with, not the sum of the doll: as long as the arena
  // set is switched off, its tab shows the stats of the default gear.
  const { att, mag, def, res, maxHp } = G.calcStats(player, preset);
  const sums = Object.entries({ ATT: att, MAG: mag, DEF: def, RES: res, HP: maxHp });
  // The default set gets a note in place of a switch, because it is what the others fall back on.
  body.append(
    h(
      "div",
      { class: "equipment" },
      preset === "default" ? defaultNote() : useSwitch("equipment", preset),
      h(
        "div",
        { class: "doll" },
        heroPicture(),
        keysOf(SLOT_LABEL).map((slot) => stone(slot, preset, G.itemByUid(gear[slot]))),
      ),
      h(
        "p",
        { class: "sums" },
        sums.map(([label, value]) => h("span", {}, h("b", {}, label), ` ${fmt(value)}`)),
      ),
      h("p", { class: "dim" }, `Preset "${G.PRESETS[preset]}" is saved automatically.`),
    ),
  );
}

function defaultNote() {
  const text = "Active in World battles & fallback for inactive loadouts.";
  return h(
    "p",
    { class: "card use" },
    h("span", {}, h("b", {}, "★ Default Equipment"), h("small", {}, text)),
  );
}

/**
 * An empty place has no item, so it shows a cross and neither colour, name nor stats. The button
 * stays, as it is the way to fill the place.
 */
function stone(slot: Slot, preset: StatMode, item?: Item) {
  return h(
    "div",
    { class: `place ${slot}`, style: item && quality(item) },
    h("span", {}, SLOT_LABEL[slot]),
    h(
      "button",
      {
        class: item?.locked ? "stone cell locked" : "stone cell",
        "aria-label": SLOT_LABEL[slot],
        // The preset goes along so that the picker changes the set on show and not what is worn in
        // the world.
        onclick: () => pickForSlot(slot, preset),
      },
      item ? gearPicture(item) : "✕",
    ),
    item && h("b", { class: "name" }, G.itemName(item)),
    item && h("small", {}, leadingStats(item)),
  );
}

/**
 * Takes the first two stats in the order of `G.itemStats`. Crit and ward are shares such as 0.02,
 * which would say little as plain numbers. Names are cut to three letters, so "Attack" becomes
 * "Att".
 */
function leadingStats(item: Item) {
  return Object.entries(G.itemStats(item))
    .filter(([stat]) => stat !== "crit" && stat !== "ward")
    .slice(0, 2)
    .map(([stat, value]) => h("span", {}, `${statName(stat).slice(0, 3)}: ${fmt(value)}`));
}
