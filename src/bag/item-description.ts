/** What a piece of gear is and does, told from its data. Effects that nothing applies yet are crossed out. */
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { statName } from "../data/gear-quality";
import { G, provide } from "../registry";
import { dot, whole } from "../ui/parts";
import { levelCap, statText } from "./gear-rules";
import type { Item } from "./item-model";
import type { CodexItemDef } from "./named-gear";

/**
 * Merging into the registry gives G these members for the type checker only; at run time they
 * exist once install has provided them.
 */
declare module "../registry" {
  interface Registry {
    rarityOf(item: Item): { name: string; color: string };
    describeItem(item: Item): ItemDescription;
    itemSummary(item: Item): ItemSummary;
    /** A row of badges: tier, rarity, quality, first stats. */
    itemBadges(item: Item): HTMLElement;
    itemDescNode(item: Item): HTMLElement;
    /** Whether a row of the catalogue does anything at all; the others never drop. */
    itemUseful(row: Partial<CodexItemDef>): boolean;
    /** The id of a status by its id or by the catalogue's word for it. */
    normStatus(word: string): string | null;
  }
}

/**
 * Everything is ready for display except `k` in the stats, which keeps the stat's raw id beside
 * its readable label.
 */
interface ItemDescription {
  name: string;
  tier: number;
  tierColor: string;
  rarity: string;
  rarityColor: string;
  quality: string;
  qualityColor: string;
  /**
   * A whole percentage of the quality factor, so a `q` of 1.2 shows as 120.
   */
  qualityPct: number;
  slot: string;
  usage: string;
  stats: { k: string; label: string; v: string }[];
  effects: { text: string; active: boolean }[];
  immunities: string[];
  /**
   * Null both for gear without an element and for an element that G.ELEMENTS has no row for.
   */
  element: string | null;
  reqLevel: number;
  usableBy: string;
  sockets: number;
  level: number;
  maxLevel: number;
}

/**
 * The short form holds text only. The stats are joined into one string here, and itemBadges takes
 * that string apart again.
 */
interface ItemSummary {
  tier: string;
  tierColor: string;
  rarity: string;
  rarityColor: string;
  quality: string;
  qualityColor: string;
  stats: string;
}

/**
 * Keyed by the slot that an item type names, so the single key "acc" serves both accessory slots.
 * A slot without a key gets "Equipment." in describeItem.
 */
const USAGE = {
  weapon: "Weapon - adds its stats to your attacks and character while equipped.",
  head: "Head armor - worn in the Head slot.",
  body: "Body armor - worn in the Armor slot.",
  offhand: "Off-hand - worn in the Off-hand slot.",
  legs: "Leg armor - worn in the Legs slot.",
  acc: "Accessory - worn in one of the two Accessory slots.",
};

const SHOWN_STATS = 3;

/** The catalogue's words for statuses. */
const STATUS_WORDS = {
  poisoned: "poison",
  burning: "burn",
  bleeding: "bleed",
  blinded: "blind",
  sleep: "asleep",
  paralysis: "paralyzed",
  freeze: "frozen",
  curse: "cursed",
  hexed: "cursed",
  dazed: "lulled",
  withering: "rot",
  frenzied: "berserk",
};

export function install() {
  provide(G, {
    rarityOf,
    describeItem,
    itemSummary,
    itemBadges,
    itemDescNode,
    itemUseful,
    normStatus,
  });
}

/**
 * Gear without a catalogue row counts as Common. A rarity name that G.RARITY does not know is
 * still shown as it is, but in the colour of Common.
 */
function rarityOf(item: Item) {
  const name = G.itemDef(item)?.rar ?? "Common";
  return { name, color: (own(G.RARITY, name) ?? G.RARITY.Common).color };
}

/**
 * Gathers every displayed fact in one place; itemSummary and itemDescNode only choose from it and
 * lay it out. It calls its helpers through G where they are registered, so an operation that
 * another module has wrapped there takes effect here too.
 */
function describeItem(item: Item): ItemDescription {
  const row = G.itemDef(item);
  // A type without a row gives an empty slot and no weapon type, so the description falls back to
  // general words instead of failing.
  const { slot = "", wtype } = own(G.ITEM_TYPES, item.type) ?? {};
  // Item types say "acc", while G.SLOTS is asked for "acc1", so an accessory is named after the
  // first of its two slots.
  const slotName = own(G.SLOTS, slot === "acc" ? "acc1" : slot)?.name ?? slot;
  const rarity = G.rarityOf(item);
  const quality = G.qualityOf(item.q);
  return {
    name: G.itemName(item),
    tier: item.tier,
    tierColor: G.tierColor(item.tier),
    rarity: rarity.name + (row?.ex ? " (Exotic)" : ""),
    rarityColor: rarity.color,
    quality: quality.name,
    qualityColor: quality.color,
    qualityPct: round(item.q * 100),
    slot: slotName + (wtype ? ` (${G.WEAPON_TYPES[wtype]})` : ""),
    usage: own(USAGE, slot) ?? "Equipment.",
    stats: statsOf(item),
    effects: effectsOf(row?.fx),
    immunities: immunitiesOf(row?.imm),
    element: own(G.ELEMENTS, item.el)?.name ?? null,
    reqLevel: G.itemLevelReq(item),
    usableBy: usableBy(item, !!row),
    sockets: G.adornSlots(item),
    level: item.lvl ?? 1,
    maxLevel: levelCap(item),
  };
}

/**
 * Stats of zero are left out, but negative ones stay, such as the -6 dexterity of an axe. The
 * order is the one in which G.itemStats lists them, and it decides which stats the summary has
 * room for.
 */
function statsOf(item: Item) {
  return Object.entries(G.itemStats(item))
    .filter(([, value]) => value)
    .map(([k, value]) => ({ k, label: statName(k), v: statText(k, value) }));
}

/**
 * Catalogue gear names its family. Other gear is judged by its weapon type: without one it suits
 * all classes, otherwise the classes whose `weapons` include that type are counted.
 */
function usableBy(item: Item, ofCatalogue: boolean) {
  if (ofCatalogue) return G.itemFamName(item);
  const wtype = own(G.ITEM_TYPES, item.type)?.wtype;
  if (!wtype) return "All classes";
  return `${Object.values(G.CLASSES).filter(({ weapons }) => weapons.includes(wtype)).length} classes`;
}

/**
 * With five stats, the first three are joined by commas and ", ..." marks the rest; with exactly
 * three, nothing is added.
 */
function itemSummary(item: Item): ItemSummary {
  const { stats, ...about } = G.describeItem(item);
  const first = stats.slice(0, SHOWN_STATS).map(({ label, v }) => `${label} ${v}`);
  return {
    tier: `T${about.tier}`,
    tierColor: about.tierColor,
    rarity: about.rarity,
    rarityColor: about.rarityColor,
    quality: `${about.quality} ${about.qualityPct}%`,
    qualityColor: about.qualityColor,
    stats: first.join(", ") + (stats.length > SHOWN_STATS ? ", ..." : ""),
  };
}

function itemBadges(item: Item) {
  const about = G.itemSummary(item);
  // Splits at the same ", " with which itemSummary joined the stats, so a change of separator must
  // be made in both places. The closing "..." becomes a part of its own.
  const stats = about.stats.split(", ").map((stat, i) => [i > 0 && ", ", whole(stat)]);
  const badge = (name: string, color: string, text: string) =>
    h("span", { class: name, style: { color, borderColor: color } }, text);
  return h(
    "div",
    { class: "it-badges" },
    badge("t-badge", about.tierColor, about.tier),
    h("span", { class: "r-badge", style: { color: about.rarityColor } }, about.rarity),
    h("span", { class: "q-txt", style: { color: about.qualityColor } }, about.quality),
    about.stats && h("span", { class: "st-txt" }, stats),
  );
}

function itemDescNode(item: Item) {
  const { usage, element, effects, immunities, ...about } = G.describeItem(item);
  // Parts that do not apply are removed before the dots are placed between them. With no adornment
  // slots the last entry is 0, and without the filter a dot would lead up to it.
  const asked = [
    whole(`Requires level ${about.reqLevel}`),
    about.usableBy,
    whole(`Upgrade level ${about.level}/${about.maxLevel}`),
    about.sockets && whole(`${about.sockets} adornment slot${about.sockets > 1 ? "s" : ""}`),
  ].filter((part) => !!part);
  return h(
    "div",
    { class: "it-desc" },
    h("p", {}, usage + (element ? ` ${element} element.` : "")),
    effects.length > 0 && h("b", {}, "Special effects"),
    effects.map(effectLine),
    immunities.length > 0 && h("p", {}, `Immune to: ${immunities.join(", ")}`),
    h(
      "p",
      { class: "dim" },
      asked.map((part, i) => [i > 0 && dot(), part]),
    ),
  );
}

/** Names of the statuses that gear keeps off, by the catalogue's words for them. */
export function immunitiesOf(words: string[] = []) {
  // A word that leads to no known status yields an empty array, which flatMap drops, so the list
  // holds names only.
  return words.flatMap((word) => own(G.STATUSES, G.normStatus(word))?.name ?? []);
}

/**
 * The active mark comes from G.itemFxActive, which itemUseful asks too, so an effect crossed out
 * here does not make a catalogue row useful there.
 */
export function effectsOf(fx?: string) {
  return G.fxParts(fx).map((text) => ({ text, active: G.itemFxActive(text) }));
}

export function effectLine({ text, active }: ItemDescription["effects"][number]) {
  return active
    ? h("p", { class: "fx" }, `✔ ${text}`)
    : h("p", { class: "fx off" }, `✖ ${text} (not active in Halvenir yet)`);
}

/**
 * One reason is enough: a stat other than `fs` that is not zero, an active effect, or an immunity
 * to a known status. A row with only { fs: 5 } in `st` fails the first check, while { att: -2 }
 * passes it, since a penalty also does something.
 */
function itemUseful(row: Partial<CodexItemDef>) {
  return (
    Object.entries(row.st ?? {}).some(([stat, value]) => stat !== "fs" && value) ||
    G.fxParts(row.fx).some((text) => G.itemFxActive(text)) ||
    (row.imm ?? []).some((word) => G.normStatus(word))
  );
}

function normStatus(word: string) {
  const text = word.toLowerCase();
  // A real id wins over a catalogue word of the same spelling. "Burning" is lower-cased first and,
  // if it is no id itself, becomes "burn".
  const id = own(G.STATUSES, text) ? text : own(STATUS_WORDS, text);
  // The translated id is checked as well, so whatever is returned has a row in G.STATUSES and
  // callers may look it up directly.
  return id && own(G.STATUSES, id) ? id : null;
}
