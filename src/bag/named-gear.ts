/** Named gear: every piece that the game makes takes a row of the catalogue. */
import type { CodexItemRow } from "../../catalogue/rows";
import { pick, type Random, weighted } from "../basics/chance";
import { fixed } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { G, layer } from "../registry";
import { forgedName, type Item } from "./item-model";

declare module "../registry" {
  interface Registry {
    CODEX_ITEMS: Record<string, CodexItemDef>;
    RARITY: Record<string, RarityDef>;
    /** The monster whose drop list holds for items made now. */
    _dropMid?: string | null;
    /** The catalogue's row of an item. */
    itemDef(item?: Partial<Item> | null): CodexItemDef | null;
    /** The families of classes that wear it, as a text. */
    itemFamName(item: Partial<Item>): string;
    /** The rows of a type that a tier's loot is drawn from. */
    itemPool(tier: number, type: string): CodexItemDef[];
    /** One of them, by rarity; from the nearest tier where this one has none. */
    codexPick(type: string, tier: number, r?: Random, luck?: number): CodexItemDef | null;
  }
}

declare module "./item-model" {
  interface MakeItemOptions {
    /** Makes this row of the catalogue. */
    cid?: string;
    /** Raises a rolled quality by this share. */
    qualBonus?: number;
  }
}

/** A row of gear, and what the loader adds to banners. */
export interface CodexItemDef extends CodexItemRow {
  /** A skill that it grants while worn. */
  grantsSkill?: string;
  bannerRunes?: { max: number; start: number; fillChance: number };
}

interface RarityDef {
  color: string;
  /** Weight in the pick. */
  w: number;
}

const RARITY: Record<string, RarityDef> = {
  Common: { color: "#e8e8e8", w: 50 },
  Rare: { color: "#4ade80", w: 34 },
  Famed: { color: "#38bdf8", w: 12 },
  Legendary: { color: "#c084fc", w: 3.5 },
  Celestial: { color: "#fbbf24", w: 0.5 },
};
const OTHER_WEIGHT = 10;

const FAMILY_NAMES: Record<string, string> = {
  all: "All classes",
  mage: "Magic users",
  thief: "Thief classes",
  warrior: "Warrior classes",
  summoner: "Summoner classes",
  melee: "Melee classes",
};
const PATH_FAM: Record<string, string[]> = {
  warrior: ["warrior", "melee"],
  thief: ["thief", "melee"],
  mage: ["mage"],
  binder: ["summoner", "mage"],
  cleric: ["warrior", "mage", "melee"],
};

const BANNERS = ["ca965eef", "c9407707"];
const BANNER_CLAUSE = "+Skill: Herald's Muster";
const BANNER = {
  grantsSkill: "x_nous_calling",
  bannerRunes: { max: 5, start: 1, fillChance: 0.65 },
};
const STONEVEIN_BANNER: CodexItemDef = {
  id: "c_stonevein_banner",
  name: "Stonevein Banner",
  tier: 7,
  rar: "Rare",
  ty: "staff",
  fam: "summoner",
  st: { mag: 135, dex: 24, mp: 30, ward: 0.24 },
  ad: 5,
  fx: `Summon Stats: +15%; ${BANNER_CLAUSE}`,
  ...BANNER,
  mat: ["mythril", "stone"],
};

const OWN_DROP_CHANCE = 0.45;
const FARTHEST_TIER = 10;
const BEST_QUALITY = 2;

export function install() {
  const catalogue = G.CODEX;
  catalogue.items = catalogue.items.map(completed);
  const rows = catalogue.items.length ? [...catalogue.items, STONEVEIN_BANNER] : [];
  G.CODEX_ITEMS = Object.fromEntries(rows.map((row) => [row.id, row]));
  G.RARITY = structuredClone(RARITY);
  const shelf = shelves(rows);
  G.itemPool = (tier, type) => shelf(tier).get(type) ?? [];
  G.codexPick = pickFrom(shelf);
  G.itemDef = (item) => own(G.CODEX_ITEMS, item?.cid) ?? null;
  G.itemFamName = (item) => own(FAMILY_NAMES, G.itemDef(item)?.fam) ?? "";

  layer(G, "makeItem", (earlier) => (type, tier, options = {}) => {
    const unnamed = earlier(type, tier, options);
    if (type === "sigil" && !options.cid) return unnamed;
    const row = rowFor(type, tier, options);
    if (!row) return unnamed;
    const { el, ...others } = unnamed; // the row knows its element
    const item: Item = {
      ...others,
      cid: row.id,
      type: row.ty,
      tier: row.tier,
      ...(row.el && { el: row.el }),
    };
    const { q, qualBonus = 0 } = options;
    if (q === undefined && qualBonus > 0) item.q = fixed(Math.min(BEST_QUALITY, item.q * (1 + qualBonus)), 2);
    return item;
  });
  layer(G, "itemName", (earlier) => (item) => {
    const row = G.itemDef(item);
    return row ? forgedName(item, row.name) : earlier(item);
  });
  layer(G, "canEquip", (earlier) => (item, player) => {
    const row = G.itemDef(item);
    if (!row) return earlier(item, player);
    const level = G.itemLevelReq(item);
    if (player.level < level) return { ok: false, why: `Requires level ${level}` };
    const hero = G.classDef(player.classId);
    const families = hero?.fam?.length ? hero.fam : own(PATH_FAM, hero?.path);
    if (row.fam === "all" || !families || families.includes(row.fam)) return { ok: true };
    return { ok: false, why: `Only ${own(FAMILY_NAMES, row.fam)}` };
  });
}

function completed(row: CodexItemDef): CodexItemDef {
  if (!BANNERS.includes(row.id)) return row;
  const fx = row.fx?.includes(BANNER_CLAUSE) ? row.fx : [row.fx, BANNER_CLAUSE].filter(Boolean).join("; ");
  return { ...row, fx, ...BANNER };
}

/** The order of draws is part of what seeded shops show: own drop, which one, then the pool. */
function rowFor(
  type: string,
  tier: number,
  { cid, r = Math.random, luck = 0 }: Parameters<typeof G.makeItem>[2] = {},
) {
  const asked = own(G.CODEX_ITEMS, cid);
  if (asked) return asked;
  if (G._dropMid && r() < OWN_DROP_CHANCE) {
    const carried = (G.monsterDef(G._dropMid)?.dr ?? []).flatMap((id) => own(G.CODEX_ITEMS, id) ?? []);
    const fitting = carried.filter((row) => row.tier <= tier);
    if (carried.length) return pick(fitting.length ? fitting : carried, r);
  }
  return G.codexPick(type, tier, r, luck);
}

type Shelf = Map<string, CodexItemDef[]>;

/** What may appear as loot, by tier and type. A tier is sorted when it is first asked for. */
function shelves(rows: CodexItemDef[]) {
  const sortedTiers = new Map<number, Shelf>();
  return (tier: number) => {
    const shelf = sortedTiers.get(tier) ?? sorted(rows.filter((row) => row.tier === tier));
    sortedTiers.set(tier, shelf);
    return shelf;
  };
}

function pickFrom(shelf: (tier: number) => Shelf): typeof G.codexPick {
  return (type, tier, r = Math.random, luck = 0) => {
    let from = nearest(tier, FARTHEST_TIER, (at) => shelf(at).size > 0);
    if (from === undefined) return null;
    if (!shelf(from).has(type)) from = nearest(tier, FARTHEST_TIER - 1, (at) => shelf(at).has(type)) ?? from;
    return byRarity(shelf(from).get(type) ?? pick([...shelf(from).values()], r), luck, r);
  };
}

/** One of the rows; luck favours those that are not common. */
export function byRarity(rows: CodexItemDef[], luck: number, r: Random) {
  const entries = rows.map((row) => ({
    row,
    w: (own(G.RARITY, row.rar)?.w ?? OTHER_WEIGHT) * (row.rar === "Common" ? 1 : 1 + luck),
  }));
  return weighted(entries, r).row;
}

function sorted(rows: CodexItemDef[]): Shelf {
  const shelf: Shelf = new Map();
  for (const row of rows) {
    if (!row.ex && G.itemUseful(row)) shelf.set(row.ty, [...(shelf.get(row.ty) ?? []), row]);
  }
  return shelf;
}

/** The nearest tier that fits; of two, the lower one. */
function nearest(tier: number, farthest: number, fits: (tier: number) => boolean) {
  for (let distance = 0; distance <= farthest; distance++) {
    if (fits(tier - distance)) return tier - distance;
    if (fits(tier + distance)) return tier + distance;
  }
  return undefined;
}
