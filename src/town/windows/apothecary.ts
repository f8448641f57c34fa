/**
 * The Apothecary: brews from herbs, fish and lesser draughts. Some are on the fire every day, the others change
 * with it, for all players alike.
 */

import { hash, rng, shuffled } from "../../basics/chance";
import { clamp } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { DAY, hoursAndMinutes, MINUTE, utcDay } from "../../basics/time";
import { amountOf } from "../../lang/amounts";
import { G } from "../../registry";
import type { Building, Counts } from "../../save/save-record";
import { button, card, cell, holdButton, picture, timeUntil } from "../../ui/parts";
import { levelOf } from "../building-looks";
import { front, inHand, openHouse } from "../building-window";
import { buildingOf, isOwn, ofTown } from "../town-record";

declare module "../../registry" {
  interface Registry {
    /** The Apothecary. */
    herbalist: { RECIPES: Recipe[]; open(hut: Building): void };
  }
  interface Ui {
    /** How much of each brew the player wants at once. */
    _brews?: Counts;
  }
}

/**
 * One line of a recipe, with n counted for a single brew. An alt has to lie in the same store as
 * k, since kind holds for both.
 */
interface Ingredient {
  k: string;
  /** Draughts stand among the consumables. */
  kind: keyof typeof STORES;
  n: number;
  /** Counts like the first one, and is taken after it. */
  alt?: string;
  /** What the two are called together. */
  label?: string;
}

interface Recipe {
  /** The consumable that comes out of it. */
  id: string;
  stars: number;
  /** It is offered every day. */
  staple?: boolean;
  needs: Ingredient[];
}

const MOST_AT_ONCE = 99;
const HOLD_MS = 380;

/**
 * Leads from an ingredient's kind to the field of G.state, and of a price, that holds it.
 */
const STORES = { mat: "mats", cons: "consumables" } as const;

/**
 * May call thing() although that is declared below, because it first runs when RECIPES is built,
 * after both exist.
 */
const herb = (id: string, n = 1) => thing(`cm_${id}`, n);
const thing = (k: string, n = 1): Ingredient => ({ k, kind: "mat", n });
/**
 * The order of k and alt matters: k is used up first. The label replaces the name of k on the
 * card, because the count shown there covers both.
 */
const either = (label: string, k: string, alt: string, n: number, kind: Ingredient["kind"] = "cons") => ({
  k,
  kind,
  alt,
  n,
  label,
});
const health = (n: number) => either("Large Health Draught", "hp_l", "u_large_health_potion", n);
const mana = (n: number) => either("Large Mana Draught", "mp_l", "u_large_mana_potion", n);

// biome-ignore format: one brew a line
const RECIPES: Recipe[] = [
  { id: "u_cure_all", stars: 3, staple: true, needs: [thing("bottle_small"), thing("fish_carp"), herb("mandrake")] },
  { id: "u_nostrum", stars: 4, needs: [thing("bottle_great"), health(5), herb("silphium", 5), herb("mandrake"), herb("bone")] },
  { id: "u_exp_potion", stars: 1, staple: true, needs: [thing("bottle_small"), herb("bone", 10), herb("soul", 2)] },
  { id: "u_ichor", stars: 4, needs: [thing("bottle_large"), thing("fish_crimson"), herb("nightshade"), herb("dayleaf")] },
  { id: "u_bestial_potion", stars: 4, needs: [thing("bottle_great"), thing("fish", 10), herb("bone", 2)] },
  { id: "u_elixir", stars: 2, staple: true, needs: [
    either("Small Health Draught", "hp_s", "u_small_health_potion", 2), either("Small Mana Draught", "mp_s", "u_small_mana_potion", 2)] },
  { id: "u_large_elixir", stars: 3, staple: true, needs: [
    either("Health Draught", "hp_m", "u_large_health_potion", 2), either("Mana Draught", "mp_m", "u_large_mana_potion", 2)] },
  { id: "u_greater_elixir", stars: 4, needs: [
    either("Greater Health Draught", "u_greater_health_potion", "hp_l", 2), either("Greater Mana Draught", "u_greater_mana_potion", "mp_l", 2)] },
  { id: "u_attack_tonic", stars: 2, needs: [thing("bottle_large"), health(5), herb("dayleaf", 5)] },
  { id: "u_speed_tonic", stars: 3, needs: [thing("bottle_large"), thing("fish_embered", 2)] },
  { id: "u_magic_tonic", stars: 2, needs: [thing("bottle_large"), mana(5), herb("silphium", 5)] },
  { id: "u_defense_tonic", stars: 2, needs: [thing("bottle_large"), health(5), herb("mandrake", 5)] },
  { id: "u_magic_defense_tonic", stars: 2, needs: [thing("bottle_large"), mana(5), herb("nightshade", 5)] },
  { id: "u_panacea", stars: 4, needs: [thing("bottle_huge"), { k: "u_nostrum", kind: "cons", n: 1 }, herb("silphium", 5), herb("dayleaf", 5)] },
  { id: "farsight", stars: 5, needs: [thing("bottle_super"), herb("dayleaf", 10)] },
  { id: "u_beast_s_blood", stars: 2, staple: true, needs: [thing("bottle_small"), herb("mandrake"), herb("bone")] },
  { id: "u_greater_health_potion", stars: 4, staple: true, needs: [thing("bottle_great"), health(10)] },
  { id: "u_greater_mana_potion", stars: 4, staple: true, needs: [thing("bottle_great"), mana(10)] },
  { id: "u_stone_cure", stars: 3, needs: [thing("bottle_small"), either("Kenoma Stone", "stone", "cm_stone", 1, "mat"), herb("waterstone")] },
];

/**
 * The chosen amounts start out empty, and a brew without an entry counts as 1.
 */
export function install() {
  G.ui._brews = {};
  G.herbalist = { RECIPES, open };
  G.townUI.herbalist = (hut) => G.herbalist.open(hut);
}

function open(hut: Building) {
  openHouse(hut, [{ key: "herb_cauldron", label: "⚗️ Cauldron", draw }], {
    title: "Apothecary",
    town: G.state.originTown?.name,
    // Finds the building again whenever it is asked, so the count follows an upgrade. If the
    // building is gone, offered() falls back to level 1.
    sub: () => `${offered(buildingOf(hut.id)).length} Brews`,
  });
}

/** The same for everybody on the same day; the level only tells how many of them one gets to see. */
function offered({ level = 1 }: Partial<Building> = {}) {
  const changing = RECIPES.filter(({ staple }) => !staple);
  // The seed holds only a fixed word and the UTC day, neither player nor level. Adding anything
  // personal to it would give players different brews.
  const order = shuffled(changing, rng(hash("apothecary", utcDay())));
  // Cut after the shuffle, so a higher level sees the same brews in the same order and then some
  // more. Level 1 gets 6 of the 12 changing ones; from level 7 the slice reaches past the end and
  // simply yields all.
  return [...RECIPES.filter(({ staple }) => staple), ...order.slice(0, 5 + level)];
}

function draw(hut: Building) {
  const recipes = offered(hut);
  // Gets the milliseconds left and rounds down to whole minutes. The brew count in it is that of
  // the last drawing.
  const tell = (left: number) =>
    `Daily rotating brews refresh in ${hoursAndMinutes(Math.floor(left / MINUTE))} (${recipes.length}/${RECIPES.length} active).`;
  return [
    front(
      hut,
      "Bitter means it works. Sweet means I have run out of bitter.",
      ofTown("Apothecary"),
      timeUntil((utcDay() + 1) * DAY, tell),
      inHand("gold"),
    ),
    isOwn(hut) && upgrade(hut),
    recipes.map(brewCard),
  ];
}

/** It is paid in gold alone. */
function upgrade(hut: Building) {
  const { id } = hut;
  const { level, levels } = levelOf(hut);
  // At the highest level there is no button at all.
  if (level >= levels) return null;
  const { gold } = G.town.getBuildingUpgradeCost(hut);
  // Works on the building as it is at the tap, not on the one that was drawn. If it is gone or its
  // level has moved, the window is only redrawn, because the price shown belonged to the old
  // level.
  const raise = () => {
    const building = buildingOf(id);
    if (!building || levelOf(building).level !== level) return G.ui.rerender(); // changed on another device
    // Pays before the level rises, so a refusal leaves the building as it was.
    if (!G.pay({ gold }, `${id} level ${level + 1}`)) return G.toast("Not enough Gold.", "bad");
    building.level = level + 1;
    G.save();
    G.ui.rerender();
    G.toast(`Apothecary upgraded to Level ${level + 1}!`, "good");
  };
  return button(`Upgrade Lv ${level + 1}`, raise, "red");
}

/**
 * An id that the store doesn't hold counts as 0. The default lets need() ask for the alt of an
 * ingredient that has none.
 */
const held = (kind: Ingredient["kind"], id = "") => own(G.state[STORES[kind]], id) ?? 0;

/**
 * Splits what is needed between an ingredient and its alt according to present stock. For 20 Large
 * Health Draughts with 6 of hp_l held, second is 14 and the price asks for 6 and 14. If both
 * together fall short, hp_l is still asked only for what is there and the gap lands on the alt,
 * where G.shortOf finds it. Entries are set, not added up, so a recipe must not name the same id
 * twice.
 */
function priceOf({ needs }: Recipe, count: number) {
  const price: Record<"mats" | "consumables", Counts> = { mats: {}, consumables: {} };
  for (const { k, kind, alt, n } of needs) {
    const second = alt ? Math.max(0, n * count - held(kind, k)) : 0;
    price[STORES[kind]][k] = n * count - second;
    // Without a remainder the alt stays out of the price altogether.
    if (alt && second) price[STORES[kind]][alt] = second;
  }
  return price;
}

function brewCard(recipe: Recipe) {
  const { id, stars, needs } = recipe;
  const { name, desc, filter } = G.CONSUMABLES[id];
  // The amount is remembered per brew in G.ui, so it outlasts redraws without being part of
  // G.state.
  const count = G.ui._brews![id] ?? 1;
  return card(
    h(
      "header",
      {},
      cell(picture(G.consumableIconSrc(id), [], filter)),
      h(
        "div",
        {},
        h("b", {}, name),
        " ",
        h("span", { class: "stars" }, G.stars(stars)),
        " ",
        h("span", { class: "note" }, `(Owned: ${held("cons", id)})`),
        h("p", { class: "note" }, desc),
      ),
    ),
    h(
      "ul",
      { class: "needs" },
      needs.map((ingredient) => need(ingredient, count)),
    ),
    h("footer", {}, howMany(id, count), brewButton(recipe, count)),
  );
}

/**
 * Each handler counts from the amount that was drawn, and the redraw then makes new ones. At 1 and
 * at MOST_AT_ONCE the button on that side gets no handler.
 */
function howMany(id: string, count: number) {
  const change = (by: number) => () => {
    G.ui._brews![id] = clamp(count + by, 1, MOST_AT_ONCE);
    G.ui.rerender();
  };
  return [
    button("−", count > 1 && change(-1)),
    h("output", {}, count),
    button("+", count < MOST_AT_ONCE && change(1)),
  ];
}

function brewButton(recipe: Recipe, count: number) {
  const { id } = recipe;
  // While anything is short, a plain button without a handler takes the place of the one to hold.
  if (G.shortOf(priceOf(recipe, count))) return button("NEED REAGENTS");
  const brew = () => {
    // The price is worked out again when the hold completes, since stock may have changed after
    // the drawing and with it the split between a draught and its alt.
    if (!G.pay(priceOf(recipe, count))) return G.toast("Insufficient reagents.", "bad");
    G.gain({ consumables: { [id]: count } });
    // Counts the draughts and not the holds: one hold for two adds 2.
    G.state.player.stats.brewed += count;
    G.save();
    G.ui.rerender();
    G.toast(`Brewed ${G.CONSUMABLES[id].name} ×${count}!`, "good");
  };
  return holdButton("HOLD TO BREW", brew, "green", HOLD_MS);
}

/**
 * Compares the sum of both kinds with the whole amount. With 6 and 13 held against 10 × 2, it
 * shows 19 held and marks the line as short. The name and picture are looked up by k alone.
 */
function need({ k, kind, alt, n, label }: Ingredient, count: number) {
  const there = held(kind, k) + held(kind, alt);
  const isDraught = kind === "cons";
  const { name, filter } = (isDraught ? G.CONSUMABLES : G.MATS)[k];
  const image = isDraught ? G.consumableIconSrc(k) : G.matIconSrc(k);
  return h(
    "li",
    { class: there < n * count && "short" },
    picture(image, [], filter),
    h("span", {}, amountOf(label ?? name, n * count)),
    h("small", {}, `(Held: ${there})`),
  );
}
