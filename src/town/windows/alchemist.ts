/** The Alchemist, in the cellar of the Fortress: draughts from ore, and ore and crystals turned into each other. */

import { lacks } from "../../bag/prices";
import { entriesOf, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import type { Building, Counts } from "../../save/save-record";
import { button, buttonRow, card, cell, picture, row, section } from "../../ui/parts";
import { front, inHand, openHouse } from "../building-window";
import { socketedGear } from "../socketed-gear";
import { growth } from "../upgrades";

declare module "../../registry" {
  interface Town {
    BREW_RECIPES: Brew[];
    openAlchemist(alchemist: Building): void;
    /** Makes one draught. */
    brew(recipe: Brew): void;
    /** Five ore become a crystal with "ore_to_crystal", else a crystal three ore. */
    transmute(mode: string): void;
  }
}

/**
 * One row of the table below. Its gold and mats are handed on together as a single price, so what
 * the row shows and what is paid come from the same numbers.
 */
interface Brew {
  /** The consumable that comes out of it. */
  id: string;
  name: string;
  desc: string;
  /** The level of the laboratory that it needs. */
  reqLvl: number;
  gold: number;
  mats: Counts;
}

// biome-ignore format: one draught a line
const BREW_RECIPES: Brew[] = [
  { id: "hp_m", reqLvl: 1, name: "Health Draught", desc: "Restores 65% HP", gold: 20, mats: { ore: 1 } },
  { id: "mp_m", reqLvl: 1, name: "Mana Draught", desc: "Restores 65% Mana", gold: 20, mats: { ore: 1 } },
  { id: "hp_l", reqLvl: 3, name: "Major Health Draught", desc: "Restores 100% HP", gold: 50, mats: { ore: 2, crystal: 1 } },
  { id: "mp_l", reqLvl: 3, name: "Major Mana Draught", desc: "Restores 100% Mana", gold: 50, mats: { ore: 2, crystal: 1 } },
  { id: "panacea", reqLvl: 5, name: "Panacea", desc: "Cures all ailments & restores 50% HP/MP", gold: 80, mats: { crystal: 2 } },
  { id: "gold_coin", reqLvl: 7, name: "Fortune Coin", desc: "+50% Gold for 1 hour", gold: 120, mats: { ore: 3, crystal: 2 } },
  { id: "luck_rod", reqLvl: 7, name: "Sophic Fortune Diviner", desc: "+50% Item drop rate for 1 hour", gold: 150, mats: { crystal: 3 } },
  { id: "elixir_life", reqLvl: 8, name: "Elixir of Life", desc: "Restores 100% HP, MP, Ward & cleanses all", gold: 120, mats: { ore: 3, crystal: 2 } },
  { id: "exp_pot", reqLvl: 9, name: "Elixir of Enlightenment", desc: "+50% EXP for 1 hour", gold: 150, mats: { crystal: 4 } },
  { id: "affinity_candle", reqLvl: 9, name: "Hylic Lure Candle", desc: "Draws powerful & berserk foes for 1 hour", gold: 180, mats: { crystal: 4 } },
];

/**
 * Wording only; socketedGear() gets it along with the inventory. With two gems in three sockets,
 * filled gives "Gems socketed: 2/3 slots".
 */
const GEM_WORK = {
  set: "Socket Gems",
  purge: "Purge",
  filled: (gems: number, sockets: number) => `Gems socketed: ${gems}/${sockets} slots`,
  none: "No socketable gear found. Masterforge gear to unlock additional slots!",
};

/**
 * Both the buttons and transmute() read takes from here, so they agree on what is enough. The
 * amounts are also spelled out in label, told and refusal and must be changed there too. Going
 * there and back loses ore: 5 ore make 1 crystal, which returns 3.
 */
const TRANSMUTATIONS = {
  ore_to_crystal: {
    label: "5 Ore ➔ 1 Crystal",
    takes: { ore: 5 },
    gives: { crystal: 1 },
    told: "Transmuted 5 Ore into 1 Power Crystal!",
    refusal: "Requires 5 Ore to transmute into 1 Power Crystal.",
  },
  crystal_to_ore: {
    label: "1 Crystal ➔ 3 Ore",
    takes: { crystal: 1 },
    gives: { ore: 3 },
    told: "Transmuted 1 Power Crystal into 3 Ore!",
    refusal: "Requires 1 Power Crystal to transmute into 3 Ore.",
  },
};

/**
 * The window is opened through G.town at the time of the tap, so it uses whatever openAlchemist is
 * registered there by then.
 */
export function install() {
  provide(G.town, { BREW_RECIPES, openAlchemist, brew, transmute });
  G.townUI.alchemist = (alchemist) => G.town.openAlchemist(alchemist);
}

function openAlchemist(alchemist: Building) {
  openHouse(alchemist, draw);
}

/**
 * Runs again on each redraw, which is how stocks, prices and buttons catch up after a brew. A
 * building without a level counts as level 1 and so knows the two draughts with reqLvl 1; at level
 * 3 the two major ones join them.
 */
function draw(alchemist: Building) {
  const { level = 1 } = alchemist;
  return [
    front(
      alchemist,
      "Read the label twice. I wrote it once, and in a hurry.",
      "Alchemical Laboratory",
      "Brew potent draughts, socket adornments into weapons, and transmute ores.",
      inHand("gold", "ore", "crystal"),
    ),
    growth(alchemist, "All recipes and alchemical secrets mastered"),
    section(
      `Herbalism & Potion Brewing (Unlocked up to Lv ${level})`,
      BREW_RECIPES.map((recipe) => draught(recipe, recipe.reqLvl <= level)),
    ),
    section("Adornment Jeweler (Socket & Purge)", socketedGear(G.state.inventory, GEM_WORK)),
    transmutation(),
  ];
}

/**
 * An unknown recipe keeps its row, but shows the level it needs where a known one has its button,
 * and leaves out stock and cost. A known recipe gets false in place of a handler while anything is
 * short, which disables its button.
 */
function draught(recipe: Brew, isKnown: boolean) {
  const { id, name, desc, reqLvl, gold, mats } = recipe;
  const owned = own(G.state.consumables, id) ?? 0;
  const needs = Object.entries(mats).map(([key, count]) => `${count} ${key}`);
  return row({
    image: cell(picture(G.consumableIconSrc(id), [], G.CONSUMABLES[id].filter)),
    name: isKnown ? [name, " ", h("span", { class: "count-held" }, `(Owned: ${owned})`)] : name,
    note: [h("p", {}, desc), isKnown && h("p", {}, `Cost: ${gold}●, ${needs.join(", ")}`)],
    deed: isKnown
      ? button(["Brew", lacks({ gold, mats })], !G.shortOf({ gold, mats }) && (() => G.town.brew(recipe)))
      : h("span", { class: "badge" }, `Requires Lv ${reqLvl}`),
    look: isKnown ? "" : "unlearnt",
  });
}

/**
 * The draught is added only after the whole price has been paid; a refusal ends in a toast,
 * without saving or redrawing.
 */
function brew({ id, name, gold, mats }: Brew) {
  if (!G.pay({ gold, mats })) {
    // Only the first shortage is named. If that is ore for the Elixir of Life, mats holds the 3 to
    // show; gold has no entry in mats, so the lookup falls back to the 120 of the gold price. The
    // assertion relies on G.shortOf finding something whenever G.pay has refused the same price.
    const [[key]] = Object.entries(G.shortOf({ gold, mats })!);
    return G.toast(`Not enough ${key} (${mats[key] ?? gold} required)`, "bad");
  }
  G.gain({ consumables: { [id]: 1 } });
  // Saved once payment and draught are both in the state, so that this save doesn't hold one
  // without the other.
  G.save();
  G.ui.rerender();
  G.toast(`Brewed 1x ${name}!`, "good");
}

/**
 * The keys of the table serve as modes, so a further entry there would get its button here without
 * more code.
 */
function transmutation() {
  return section(
    "Elemental Transmutation",
    card(
      h("p", { class: "note" }, "Transmute common minerals into potent arcane catalysts."),
      buttonRow(
        entriesOf(TRANSMUTATIONS).map(([mode, { label, takes }]) =>
          button([label, lacks({ mats: takes })], G.hasMats(takes) && (() => G.town.transmute(mode))),
        ),
      ),
    ),
  );
}

function transmute(mode: string) {
  // Any mode without a row of its own is treated as crystal_to_ore, so a misspelt one spends a
  // crystal rather than failing.
  const { takes, gives, told, refusal } = own(TRANSMUTATIONS, mode) ?? TRANSMUTATIONS.crystal_to_ore;
  // The button is already off when stock is short. This check covers direct calls and stock that
  // was spent after the button was drawn.
  if (!G.pay({ mats: takes })) return G.toast(refusal, "bad");
  G.gain({ mats: gives });
  G.save();
  G.ui.rerender();
  G.toast(told, "good");
}
