/** What the hero gains and what he pays: the one way for finds, rewards, shops and forges. The caller saves. */
import { add, own } from "../basics/own-rows";
import { totalExp } from "../hero/experience-curve";
import { G } from "../registry";
import type { Counts, SaveState } from "../save/save-record";
import type { Item } from "./item-model";

declare module "../registry" {
  interface Registry {
    /** Where single amounts are kept, if not in the record itself. Rooms add those that are theirs. */
    KEEPERS: { [Name in keyof Finds]: (state: Partial<SaveState>) => object | undefined };
    /**
     * `once` names what the hero gets only once, as the reward of a quest, or is the piece of gear that he gives for
     * it: when two devices have both given it before they heard of each other, it counts once. Gives the levels that
     * he has reached.
     */
    gain(finds: Finds, once?: string | Item): number[];
    /**
     * Takes the whole price, or nothing when the hero can't pay it all; tells which. With `once`, what two devices
     * have both paid for one thing is paid once.
     */
    pay(price: Amounts, once?: string): boolean;
    /** What the hero lacks of a price, by the names of the price; nothing when he can pay it. */
    shortOf(price: Amounts): Counts | null;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** The last things that are given only once, by name: how much of each amount came with them. */
    hadOnce?: Record<string, Counts>;
    /** The same of the last gear that he gave away: so much goes at once that it would crowd out the others. */
    hadFor?: Record<string, Counts>;
  }
}

/** Amounts by the names that they have in the record. Rooms add their own. */
export interface Amounts {
  gold?: number;
  /** Gnosis. */
  orns?: number;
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
  /** It comes last, since it may raise the hero's level. */
  exp?: number;
}

/** What one won fight brings. Hooks may change it, and add what the result window shows. */
export interface Rewards {
  exp: number;
  gold: number;
  /** Gnosis. */
  orns: number;
  items: Item[];
  mats: Counts;
  cons: Counts;
  follower: string | null;
  /** By rune key. */
  runes?: Counts;
  /** By "<id>:<tier>". */
  adorns?: Counts;
  /** The name of a victory that there is only once, as for `G.gain`. */
  once?: string;
}

const ONCE_KEPT = 300;

const ofPlayer = ({ player }: Partial<SaveState>) => player;

export function install() {
  G.KEEPERS = { gold: ofPlayer, orns: ofPlayer, exp: ofPlayer, ichor: ({ cosm }) => cosm };
  G.gain = gain;
  G.pay = (price, once) => {
    if (G.shortOf(price)) return false;
    change(price, -1);
    if (once) note(once, price, -1);
    return true;
  };
  G.shortOf = shortOf;
}

/** The store of single amounts called `name`, or of amounts by id. */
function storeOf(name: string, state: Partial<SaveState>) {
  return (own(G.KEEPERS, name as keyof Finds)?.(state) ?? state) as Counts;
}

/** Every amount by itself: the store that holds it, its name there, and how much. */
function each(amounts: Amounts) {
  const state = G.state as unknown as Record<string, Counts>;
  return Object.entries(amounts).flatMap(([kind, amount]: [string, number | Counts]) => {
    if (typeof amount === "number") {
      return [{ store: storeOf(kind, G.state), name: kind, amount, path: kind }];
    }
    const store = (state[kind] ??= {});
    return Object.entries(amount).map(([id, count]) => ({
      store,
      name: id,
      amount: count,
      path: `${kind} ${id}`,
    }));
  });
}

function change(amounts: Amounts, sign: 1 | -1) {
  for (const { store, name, amount } of each(amounts)) add(store, name, sign * amount);
}

function gain({ items = [], exp = 0, ...amounts }: Finds, once?: string | Item) {
  const { player, inventory } = G.state;
  change(amounts, 1);
  inventory.push(...items);
  const before = totalExp(player.level, player.exp);
  const levels = exp ? G.gainExp(exp) : [];
  if (once) note(once, { ...amounts, exp: totalExp(player.level, player.exp) - before });
  if (once) for (const item of items) noteOnce(once, pathOf(item), 1);
  return levels;
}

function note(once: string | Item, amounts: Finds, sign: 1 | -1 = 1) {
  for (const { path, amount } of each(amounts)) noteOnce(once, path, sign * amount);
}

/** What comes only once, and is no matter of the purse. `path` leads to it through the record: "guilds grace xp". */
export function noteOnce(once: string | Item, path: string, amount: number) {
  const [book, one] =
    typeof once === "string" ? (["hadOnce", once] as const) : (["hadFor", once.uid] as const);
  const known = (G.state[book] ??= {});
  const had = (known[one] ??= {});
  if (amount) add(had, path, amount);
  for (const name of Object.keys(known).slice(0, -ONCE_KEPT)) delete known[name];
}

/** Whether the hero has had it already, on whichever device. */
export const wasGiven = (once: string) => !!own(G.state.hadOnce, once);

const pathOf = ({ uid }: Item) => `item ${uid}`;
/** In a list it is the thing with this key. */
const within = (at: object | undefined, key: string) =>
  Array.isArray(at) ? at.find(({ k }) => k === key) : own(at, key);
const gearOnlyIn = (amounts: Counts, others: Counts) =>
  Object.keys(amounts).filter((path) => path.startsWith("item ") && !own(others, path));
const allOnce = ({ hadOnce, hadFor }: Partial<SaveState>) => ({ ...hadOnce, ...hadFor });

/**
 * Takes out of a copy what the leading one has given or paid too, though it happens only once. `base` is what both
 * come from.
 */
export function withoutSeconds(
  copy: Partial<SaveState>,
  base: Partial<SaveState>,
  leading: Partial<SaveState>,
) {
  const state = structuredClone(copy);
  const [known, ofLeading, left] = [base, leading, state].map(allOnce);
  for (const [once, amounts] of Object.entries(allOnce(copy))) {
    const theirs = own(ofLeading, once);
    for (const [path, sum] of Object.entries(amounts)) {
      const there = theirs?.[path] ?? 0;
      const before = own(known, once)?.[path] ?? 0;
      const inBoth = Math.sign(sum) * Math.min(Math.abs(sum), Math.abs(there)) - before;
      const names = path.split(" ");
      const name = names.pop()!;
      const store = names.length ? names.reduce<object | undefined>(within, state) : storeOf(name, state);
      if (!there) continue;
      left[once][path] -= inBoth;
      if (store && Object.hasOwn(store, name)) (store as Counts)[name] -= inBoth;
    }
    // Each has drawn its own gear for it: as many pieces go as the leading one has.
    if (!theirs || own(known, once)) continue;
    const seconds = gearOnlyIn(amounts, theirs).slice(0, gearOnlyIn(theirs, amounts).length);
    for (const path of seconds) delete left[once][path];
    state.inventory = state.inventory?.filter((item) => !seconds.includes(pathOf(item)));
  }
  return state;
}

function shortOf(price: Amounts) {
  const missing = each(price).flatMap(({ store, name, amount }) => {
    const rest = amount - (own(store, name) ?? 0);
    return rest <= 0 ? [] : [[name, rest] as const]; // a price that is no number is never paid
  });
  return missing.length ? (Object.fromEntries(missing) as Counts) : null;
}
