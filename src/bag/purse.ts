/** What the hero gains and what he pays: the one way for finds, rewards, shops and forges. The caller saves. */

import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { Counts } from "../save/save-record";
import type { Item } from "./item-model";

declare module "../registry" {
  interface Registry {
    gain(finds: Finds): void;
    /** Takes the whole price, or nothing when the hero can't pay it all; tells which. */
    pay(price: Amounts): boolean;
    /** What the hero lacks of a price, by the names of the price; nothing when he can pay it. */
    shortOf(price: Amounts): Counts | null;
  }
}

/** Amounts by the names that they have in the record. */
export interface Amounts {
  gold?: number;
  /** Gnosis. */
  orns?: number;
  /** Gold in the Keep's vault. */
  vaultGold?: number;
  /** Starshards. */
  ichor?: number;
  towerKeys?: number;
  towerShards?: number;
  mats?: Counts;
  consumables?: Counts;
  runes?: Counts;
  /** Gems, by "<id>:<tier>". */
  adorns?: Counts;
}

export interface Finds extends Amounts {
  items?: Item[];
}

export function install() {
  G.gain = ({ items = [], ...amounts }) => {
    change(amounts, 1);
    G.state.inventory.push(...items);
  };
  G.pay = (price) => {
    if (G.shortOf(price)) return false;
    change(price, -1);
    return true;
  };
  G.shortOf = shortOf;
}

/** Where single amounts are kept; the others lie in the record itself. */
const KEEPERS: Partial<Record<string, "player" | "cosm">> = {
  gold: "player",
  orns: "player",
  vaultGold: "player",
  ichor: "cosm",
};

/** Every amount by itself: the store that holds it, its name there, and how much. */
function each(amounts: Amounts) {
  const state = G.state as unknown as Record<string, Counts>;
  return Object.entries(amounts).flatMap(([name, amount]: [string, number | Counts]) => {
    if (typeof amount === "number") return [{ store: state[KEEPERS[name] ?? ""] ?? state, name, amount }];
    const store = (state[name] ??= {});
    return Object.entries(amount).map(([id, count]) => ({ store, name: id, amount: count }));
  }) as { store: Counts; name: string; amount: number }[];
}

function change(amounts: Amounts, sign: 1 | -1) {
  for (const { store, name, amount } of each(amounts)) store[name] = (own(store, name) ?? 0) + sign * amount;
}

function shortOf(price: Amounts) {
  const missing = each(price).flatMap(({ store, name, amount }) => {
    const rest = amount - (own(store, name) ?? 0);
    return rest <= 0 ? [] : [[name, rest] as const]; // a price that is no number is never paid
  });
  return missing.length ? (Object.fromEntries(missing) as Counts) : null;
}
