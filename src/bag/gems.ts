/** Gems: those of the catalogue beside the base ones, what they add to gear, and how many gear can hold. */
import type { CodexGemRow } from "../../catalogue/rows";
import { fixed, round } from "../basics/numbers";
import { entriesOf, own } from "../basics/own-rows";
import { type AdornDef, GEM_COLORS } from "../data/gems";
import { G, layer, provide } from "../registry";
import { picture } from "../ui/parts";
import { type Item, SHARES } from "./item-model";

declare module "../data/gems" {
  interface AdornDef {
    /** Of the catalogue: its key, all that it adds, its own tier, its special effects. */
    id?: string;
    cst?: CodexGemRow["st"];
    t?: number;
    fx?: string;
    /** An augment: it fits only Celestial weapons. */
    aug?: 1;
  }
}

declare module "../registry" {
  interface Registry {
    /** How many gems an item can hold. */
    adornSlots(item?: Item | null): number;
    /** Whether a gem fits an item. */
    adornOk(item: Item, id: string): boolean;
    /** What a gem adds to its main stat. */
    adornStat(id: string, tier: number): number;
    /** Its name and its stars. */
    adornLabel(id: string, tier: number): string;
    /** The caller saves. */
    addAdorn(id: string, tier: number, count?: number): void;
    /** The picture of a gem. */
    gem(id: string, size?: number): HTMLElement;
  }
}

declare module "./item-model" {
  interface Item {
    /** Its sockets: gem and tier. */
    adorn?: ({ id: string; t: number } | null)[];
  }
}

/** Sockets by the band of quality: those of plain gear, and those that named gear has besides its own. */
const PLAIN_SOCKETS = { superior: 1, famed: 2, legendary: 3, ornate: 3 };
const MORE_SOCKETS = { famed: 1, legendary: 2, ornate: 3 };
const CELESTIAL_SOCKETS = 5;

export function install() {
  provide(G, { adornSlots, adornOk, adornStat, adornLabel, gem });
  G.addAdorn = (id, tier, count = 1) => G.gain({ adorns: { [`${id}:${tier}`]: count } });
}

function adornSlots(item?: Item | null) {
  const type = own(G.ITEM_TYPES, item?.type);
  if (!item || !type) return 0;
  const { masterforged, demonforged, godforged } = item;
  const marks = [masterforged, demonforged, godforged].filter(Boolean).length;
  const quality = G.qualityOf(item.q).id;
  const row = G.itemDef(item);
  if (row) return (row.ad ?? 0) + (own(MORE_SOCKETS, quality) ?? 0) + marks;
  if (type.slot === "acc") return 0;
  if (type.celestial || item.celestial) return CELESTIAL_SOCKETS + marks;
  return (own(PLAIN_SOCKETS, quality) ?? 0) + marks;
}

function adornOk(item: Item, id: string) {
  const row = own(G.ADORNS, id);
  if (!row?.aug) return !!row;
  return G.itemDef(item)?.rar === "Celestial" && own(G.ITEM_TYPES, item.type)?.slot === "weapon";
}

function adornStat(id: string, tier: number) {
  const row = own(G.ADORNS, id);
  if (!row) return 0;
  if (row.cst) return own(row.cst, row.stat) ?? 0;
  return Math.max(1, round(row.base * (row.cx ? 1 : G.tierMul(tier))));
}

function adornLabel(id: string, tier: number) {
  const { name = id, t = tier }: Partial<AdornDef> = own(G.ADORNS, id) ?? {};
  return `${name} ${G.stars(t)}`;
}

function gem(id: string, size = 30) {
  const image = picture(G.adornIconSrc(id), "items/crystal");
  image.alt = own(G.ADORNS, id)?.name ?? "Gem";
  image.width = image.height = size;
  return image;
}

// ---------- With the catalogue ----------

/** The gems of the catalogue, each with several stats or with effects of its own. */
export function joinCatalogue() {
  for (const { id, name, tier: t, st: cst, fx, aug } of G.CODEX.adorns) {
    const stat = mainStat(cst);
    const about = [gains(cst), fx, aug && "Augment: socket it into a Celestial weapon."];
    const desc = about.filter(Boolean).join(". ");
    G.ADORNS[id] = { id, name, stat, base: 0, cx: true, color: GEM_COLORS[stat]!, desc, cst, t, fx, aug };
  }
}

/** The highest of its points; a gem without any has its share, and one that only takes counts as armour. */
function mainStat(block: CodexGemRow["st"]) {
  const gained = entriesOf(block).filter(([, value]) => value > 0);
  const points = gained.filter(([stat]) => !SHARES.includes(stat));
  const [most] = points.sort(([, a], [, b]) => b - a);
  return (most ?? gained[0])?.[0] ?? "def";
}

/** "+4 Attack, -6 Defense, +1% Ward" */
function gains(block: CodexGemRow["st"]) {
  return Object.entries(block)
    .map(([stat, value]) => {
      const amount = SHARES.includes(stat) ? `${round(value * 100)}%` : value;
      return `${value > 0 ? "+" : ""}${amount} ${G.STAT_NAMES[stat]}`;
    })
    .join(", ");
}

/** Around the stats of all gear, plain or named. */
export function addToGear() {
  layer(G, "itemStats", (earlier) => (item) => {
    const stats = { ...earlier(item) };
    for (const socket of item.adorn ?? []) {
      const row = own(G.ADORNS, socket?.id);
      if (!socket || !row) continue;
      const block = row.cst ?? { [row.stat]: G.adornStat(socket.id, socket.t) };
      for (const [stat, value] of entriesOf(block)) {
        stats[stat] = fixed((stats[stat] ?? 0) + value, 3);
      }
    }
    return stats;
  });
}
