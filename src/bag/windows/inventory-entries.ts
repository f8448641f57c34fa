/** What the hero owns, as the inventory lists it: the kinds of things, the things of each, and their order. */
import { own } from "../../basics/own-rows";
import type { Slot } from "../../data/gear-quality";
import type { SlotKind } from "../../data/gear-types";
import { G } from "../../registry";
import type { Counts } from "../../save/save-record";
import { wornSlot } from "../gear-rules";
import type { Item } from "../item-model";
import { gemGain } from "./sockets";

declare module "../../save/save-record" {
  interface SaveState {
    /** Gear kept outside the bag. */
    storage?: Item[];
    /** Gems, by "<id>:<tier>". */
    adorns?: Counts;
    /** Keys that are no consumables. */
    keys?: Counts;
  }
}

/** One thing on the list. It is built anew for each drawing. */
export interface InventoryEntry {
  /** Unique in the whole inventory. */
  key: string;
  kind: "gear" | "cons" | "mat" | "adorn" | "rune" | "key" | "currency";
  name: string;
  count: number;
  /** Of the halo on its page. */
  glow?: string;
  /** Of its name and its frame. */
  color?: string;
  /** Whole sentences, one by one, so that each is found by the translator. */
  desc?: string | string[];
  /** A line under the name. */
  sub?: string;
  icon?: string;
  /** The picture of `assets/items` that stands in for the icon. */
  spare?: string;
  filter?: string;
  id?: string;
  tier?: number;
  /** Gear: the item, whether it lies in the storage, and where it is worn. */
  it?: Item;
  stored?: boolean;
  eq?: Slot;
  /** Currencies: a sign on a disc of this colour. */
  orb?: string;
  glyph?: string;
}

export interface Category {
  id: string;
  label: string;
  /** Its picture below `assets`. */
  icon: string;
  /** Gear only: which items of the bag it holds. */
  holds?(item: Item): boolean;
  entries(): InventoryEntry[];
}

const CATEGORIES: Category[] = [
  ofBag("new", "New", "items/ring", (item) => !item.seen),
  { id: "cur", label: "Curatives", icon: "items/potion_hp", entries: () => consumables(isCurative) },
  {
    id: "items",
    label: "Items",
    icon: "items/potion_mp",
    entries: () => consumables((id) => !isCurative(id)),
  },
  ofSlot("weapon", "Weapons", "items/sword"),
  ofSlot("head", "Head", "items/helmet"),
  ofSlot("body", "Armor", "items/armor"),
  ofSlot("offhand", "Off-hand", "items/shield"),
  ofSlot("legs", "Legs", "items/legs"),
  ofSlot("acc", "Accessories", "items/amulet"),
  { id: "mats", label: "Materials", icon: "items/ore", entries: materials },
  { id: "adorn", label: "Adornments", icon: "items/ring", entries: gems },
  { id: "runes", label: "Runes", icon: "items/crystal", entries: runes },
  { id: "keys", label: "Keys", icon: "items/crystal", entries: keys },
  { id: "currency", label: "Currencies", icon: "items/ring", entries: currencies },
  { id: "storage", label: "Storage", icon: "places/chest", entries: stored },
  { id: "other", label: "Other", icon: "places/chest", entries: () => [] },
  ofBag("junk", "Junk", "items/axe", (item) => !!item.junk),
];

/** The orders in which gear can be listed; from "att" on by that stat. */
export const SORTS: Record<string, string> = {
  default: "Default",
  recent: "Recent",
  name: "Name",
  power: "Power",
  tier: "Tier",
  level: "Level",
  count: "Count",
  att: "Attack",
  mag: "Magic",
  hp: "HP",
  mp: "Mana",
  def: "Defense",
  res: "Resistance",
  dex: "Dexterity",
  crit: "Crit",
  ward: "Ward",
};

const HOW_TO_SOCKET = "Socket it into Fine or better gear (open the gear and tap an empty slot).";
const KEY_PICTURE = "assets/items/gear/key_sealbreaker.png";
const SPIRE_KEY_TINT = "hue-rotate(170deg) saturate(1.8)";

export const byName = new Intl.Collator().compare;

export function categories() {
  return CATEGORIES;
}

export function category(id: string) {
  return CATEGORIES.find((one) => one.id === id) ?? CATEGORIES[0];
}

/** Categories of gear, in which several things can be chosen at once. */
export function isOfGear({ id, holds }: Category) {
  return !!holds || id === "storage";
}

function ofBag(id: string, label: string, icon: string, holds: (item: Item) => boolean): Category {
  return { id, label, icon, holds, entries: () => G.state.inventory.filter(holds).map((it) => gear(it)) };
}

function ofSlot(slot: SlotKind, label: string, icon: string) {
  return ofBag(slot, label, icon, ({ type, junk }) => !junk && own(G.ITEM_TYPES, type)?.slot === slot);
}

function stored() {
  return (G.state.storage ??= []).map((it) => gear(it, true));
}

/** Of thousands only a few are drawn, so the name waits until it is asked for. */
function gear(it: Item, stored = false): InventoryEntry {
  const { color } = G.qualityOf(it.q);
  return {
    key: `g:${it.uid}`,
    kind: "gear",
    get name() {
      return G.itemName(it);
    },
    count: 1,
    color,
    glow: color,
    it,
    stored,
    eq: stored ? undefined : wornSlot(it),
  };
}

export function isCurative(id: string) {
  const { heal, mana, ward, cleanse } = G.CONSUMABLES[id];
  return !!(heal || mana || ward || cleanse);
}

/** Ids with a count above 0 and a row in the table. */
function owned(counts: Counts | undefined, table?: Record<string, unknown>) {
  return Object.entries(counts ?? {}).filter(([id, count]) => count > 0 && (!table || own(table, id)));
}

function consumables(belongs: (id: string) => boolean) {
  return owned(G.state.consumables, G.CONSUMABLES)
    .filter(([id]) => !G.isKeyConsumable(id) && belongs(id))
    .map(([id, count]): InventoryEntry => {
      const { name, desc, filter, icon: spare = "potion_hp" } = G.CONSUMABLES[id];
      const icon = G.consumableIconSrc(id);
      return { key: `c:${id}`, kind: "cons", id, name, count, desc, icon, spare, filter, glow: "#7df9a0" };
    });
}

function materials() {
  return Object.entries(G.MATS).flatMap(([id, { name, desc, filter, icon: spare }]): InventoryEntry[] => {
    const count = own(G.state.mats, id) ?? 0;
    const icon = G.matIconSrc(id);
    const entry = { key: `m:${id}`, id, name, count, desc, icon, spare, filter, glow: "#c9a46b" };
    return count > 0 ? [{ kind: "mat", ...entry }] : [];
  });
}

function gems() {
  return owned(G.state.adorns).flatMap(([key, count]): InventoryEntry[] => {
    const [id, tierText] = key.split(":");
    const row = own(G.ADORNS, id);
    if (!row) return [];
    const tier = Number(tierText) || 1;
    const { color, aug, cst } = row;
    const name = G.adornLabel(id, tier);
    // What a gem of the catalogue adds stands in its description.
    const told = cst ? [`${row.desc}.`] : [row.desc, `${gemGain({ id, t: tier })}.`];
    const desc = aug ? row.desc : [...told, HOW_TO_SOCKET];
    return [{ key: `a:${key}`, kind: "adorn", id, tier, name, count, color, glow: color, desc }];
  });
}

function runes() {
  return owned(G.state.runes).flatMap(([key, count]): InventoryEntry[] => {
    const { ru, tier } = G.runeParse(key);
    if (!ru) return [];
    const call = `Breaking it raises a raid boss beside you for ${G.RAID_SUMMON_DAYS} days (Public or Private).`;
    const about = { name: ru.name, sub: G.stars(tier), desc: [ru.desc, call], icon: G.runeIconSrc(key) };
    return [
      { key: `r:${key}`, kind: "rune", id: key, tier, count, ...about, spare: "crystal", glow: "#ff3b4a" },
    ];
  });
}

function keys() {
  const { consumables, towerKeys, keys } = G.state;
  const ofConsumables = owned(consumables, G.CONSUMABLES)
    .filter(([id]) => G.isKeyConsumable(id))
    .map(([id, count]) => {
      const { name, desc } = G.CONSUMABLES[id];
      return keyEntry(`k:c:${id}`, id, count, { name, desc, icon: G.consumableIconSrc(id) });
    });
  const ofSpires = keyEntry("k:tower_key", "tower_key", towerKeys, {
    name: "Spire Key",
    desc: "Automatically consumed when ascending locked floors of the Spire.",
  });
  const others = owned(keys).map(([id, count]) =>
    keyEntry(`k:${id}`, id, count, { name: id, desc: "Opens a dungeon." }),
  );
  return [...ofConsumables, ...(towerKeys > 0 ? [{ ...ofSpires, filter: SPIRE_KEY_TINT }] : []), ...others];
}

/** The table of keys tells more than `known` does, where it has the key. */
function keyEntry(
  key: string,
  id: string,
  count: number,
  known: Pick<InventoryEntry, "name" | "desc" | "icon">,
): InventoryEntry {
  const { name, desc, icon } = { icon: KEY_PICTURE, ...known, ...own(G.KEYS, id) };
  return { key, kind: "key", id, count, name, desc, icon, spare: "crystal", glow: "#ffd36b" };
}

function currencies(): InventoryEntry[] {
  const { gold, orns } = G.state.player;
  return [
    {
      key: "cur:gold",
      kind: "currency",
      name: "Gold",
      count: gold,
      orb: "#ffcf4a",
      glyph: "●",
      glow: "#ffcf4a",
      desc: "Coin of the Kenoma. Buys gear, potions and structures.",
    },
    {
      key: "cur:orns",
      kind: "currency",
      name: "Gnosis",
      count: orns,
      orb: "#c77dff",
      glyph: "◆",
      glow: "#c77dff",
      desc: "Hidden knowledge of the Plenitude. Unlocks classes and spells.",
    },
  ];
}

/** The entries in the order of `sort`; those that are equal keep the order of their category. */
export function sorted(entries: InventoryEntry[], sort: string) {
  if (sort === "default") return entries;
  if (sort === "recent") return [...entries].reverse();
  if (sort === "name") return [...entries].sort((a, b) => byName(a.name, b.name));
  const places = new Map(entries.map((entry) => [entry, rank(entry, sort)]));
  return [...entries].sort((a, b) => {
    const [first, second] = [places.get(a)!, places.get(b)!];
    return second[0] - first[0] || second[1] - first[1];
  });
}

/** The value by which an entry is sorted, and the one that decides between equals. */
function rank({ it, tier, count }: InventoryEntry, sort: string): [number, number] {
  if (sort === "count") return [count, 0];
  if (sort === "tier") return [it?.tier ?? tier ?? 0, it?.q ?? 0];
  if (!it) return [0, 0];
  if (sort === "level") return [it.lvl ?? 0, 0];
  if (sort === "power") return [powerOf(it), 0];
  const stats: Record<string, number> = G.itemStats(it);
  return [stats[sort] ?? 0, 0];
}

/** All its points together; shares don't count. */
export function powerOf(item: Item) {
  return Object.values(G.itemStats(item)).reduce((sum, value) => sum + (value > 1 ? value : 0), 0);
}
