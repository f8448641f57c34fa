/** The Alchemist, in the cellar of the Fortress: draughts from ore, and ore and crystals turned into each other. */

import { held, priceButton, priceText } from "../../bag/prices";
import type { Amounts } from "../../bag/purse";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { buttonRow, card, cell, picture, row, section } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { socketedGear } from "../socketed-gear";
import { growth } from "../upgrades";

interface Brew {
  id: string;
  name: string;
  desc: string;
  /** The level of the laboratory that it needs. */
  reqLvl: number;
  price: Amounts;
}

// biome-ignore format: one draught a line
const BREW_RECIPES: Brew[] = [
  { id: "hp_m", reqLvl: 1, name: "Health Draught", desc: "Restores 65% HP", price: { gold: 20, mats: { ore: 1 } } },
  { id: "mp_m", reqLvl: 1, name: "Mana Draught", desc: "Restores 65% Mana", price: { gold: 20, mats: { ore: 1 } } },
  { id: "hp_l", reqLvl: 3, name: "Major Health Draught", desc: "Restores 100% HP", price: { gold: 50, mats: { ore: 2, crystal: 1 } } },
  { id: "mp_l", reqLvl: 3, name: "Major Mana Draught", desc: "Restores 100% Mana", price: { gold: 50, mats: { ore: 2, crystal: 1 } } },
  { id: "panacea", reqLvl: 5, name: "Panacea", desc: "Cures all ailments & restores 50% HP/MP", price: { gold: 80, mats: { crystal: 2 } } },
  { id: "gold_coin", reqLvl: 7, name: "Fortune Coin", desc: "+50% Gold for 1 hour", price: { gold: 120, mats: { ore: 3, crystal: 2 } } },
  { id: "luck_rod", reqLvl: 7, name: "Sophic Fortune Diviner", desc: "+50% Item drop rate for 1 hour", price: { gold: 150, mats: { crystal: 3 } } },
  { id: "elixir_life", reqLvl: 8, name: "Elixir of Life", desc: "Restores 100% HP, MP, Ward & cleanses all", price: { gold: 120, mats: { ore: 3, crystal: 2 } } },
  { id: "exp_pot", reqLvl: 9, name: "Elixir of Enlightenment", desc: "+50% EXP for 1 hour", price: { gold: 150, mats: { crystal: 4 } } },
  { id: "affinity_candle", reqLvl: 9, name: "Hylic Lure Candle", desc: "Draws powerful & berserk foes for 1 hour", price: { gold: 180, mats: { crystal: 4 } } },
];

const GEM_WORK = {
  set: "Socket Gems",
  purge: "Purge",
  filled: (gems: number, sockets: number) => `Gems socketed: ${gems}/${sockets} slots`,
  none: "No socketable gear found. Masterforge gear to unlock additional slots!",
};

export function install() {
  G.townUI.alchemist = (alchemist) => openHouse(alchemist, draw);
}

function draw(alchemist: Building) {
  const { level = 1 } = alchemist;
  return [
    front(alchemist, "Read the label twice. I wrote it once, and in a hurry."),
    section(
      `Herbalism & Potion Brewing (Unlocked up to Lv ${level})`,
      BREW_RECIPES.map((recipe) => draught(recipe, recipe.reqLvl <= level)),
    ),
    growth(alchemist, "All recipes and alchemical secrets mastered"),
    transmutation(),
    section("Adornment Jeweler (Socket & Purge)", socketedGear(GEM_WORK)),
  ];
}

function draught({ id, name, desc, reqLvl, price }: Brew, isKnown: boolean) {
  const brew = () => {
    G.gain({ consumables: { [id]: 1 } });
    G.toast(`Brewed 1x ${name}!`, "good");
  };
  const owned = G.state.consumables[id] ?? 0;
  return row({
    image: cell(picture(G.consumableIconSrc(id), [], G.CONSUMABLES[id].filter)),
    name: isKnown ? [name, " ", h("span", { class: "count-held" }, `(Owned: ${owned})`)] : name,
    note: [h("p", {}, desc), isKnown && h("p", {}, "Cost:", " ", priceText(price))],
    deed: isKnown ? priceButton("Brew", price, brew) : h("span", { class: "badge" }, `Requires Lv ${reqLvl}`),
    look: isKnown ? "" : "unlearnt",
  });
}

function transmutation() {
  const { ore = 0, crystal = 0 } = G.state.mats;
  const turn = (label: string, price: Amounts, finds: Amounts, told: string, refusal: string) =>
    priceButton(
      label,
      price,
      () => {
        G.gain(finds);
        G.toast(told, "good");
      },
      { refusal },
    );
  return section(
    "Elemental Transmutation",
    card(
      h("p", { class: "stock" }, held("ore", ore), held("crystal", crystal)),
      h("p", { class: "note" }, "Transmute common minerals into potent arcane catalysts."),
      buttonRow(
        turn(
          "5 Ore ➔ 1 Crystal",
          { mats: { ore: 5 } },
          { mats: { crystal: 1 } },
          "Transmuted 5 Ore into 1 Power Crystal!",
          "Requires 5 Ore to transmute into 1 Power Crystal.",
        ),
        turn(
          "1 Crystal ➔ 3 Ore",
          { mats: { crystal: 1 } },
          { mats: { ore: 3 } },
          "Transmuted 1 Power Crystal into 3 Ore!",
          "Requires 1 Power Crystal to transmute into 3 Ore.",
        ),
      ),
    ),
  );
}
