/**
 * The Strongholds. Of the areas of the world one in five holds one, the same for every player, and each has five
 * Seats, one for each bracket of levels.
 */
import { hash, pick, randInt, rng } from "../../basics/chance";
import { own } from "../../basics/own-rows";
import { distM, type Position } from "../../basics/places";
import type { MapEntity } from "../../bestiary/map-entity";
import { inOwnWords, type OwnText } from "../../lang/own-texts";
import { G, provide } from "../../registry";
import { addSites } from "../spawns/map-contents";
import { type Cell, cellsAround, type Grid, spotIn } from "../spawns/seeded-grid";

declare module "../../registry" {
  interface Settle {
    /** The brackets, the lowest first. */
    BRACKETS: BracketDef[];
    /** What the hero knows of a Stronghold. */
    rec(area: SettlementArea): SettlementRecord;
  }
}

declare module "../../bestiary/map-entity" {
  interface MapEntity {
    area?: SettlementArea;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** The Strongholds that the hero knows, by area. */
    settlements: Record<string, SettlementRecord>;
    /** By which names he holds his Seats: each of his devices has another. */
    heldAs: string[];
  }
}

export interface SettlementArea {
  id: string;
  name: string;
  pos: Position;
  /** From which its Sentinels are drawn. */
  h: number;
}

export interface BracketDef {
  k: string;
  /** The lowest and the highest tier. */
  t: [lowest: number, highest: number];
  title: string;
  cap: number;
  main?: true;
}

export interface SettlementRecord {
  name: string;
  /** Not known of one that the hero has only heard of. */
  pos?: Position;
  /** By bracket. */
  slots: Record<string, SettlementSlot>;
  /** Until then the Gate-Champion rests. */
  duelCd: number;
}

/** A Seat, and who holds it. */
export interface SettlementSlot {
  owner: string;
  name: string;
  level: number;
  /** The share of his health that is left. */
  hp: number;
  /** When it was claimed, and when it was last looked after. */
  since?: number;
  visit?: number;
  /** The chosen tribute, and those from which it is chosen. */
  reward?: string | null;
  offers?: string[] | null;
  /** Until then it is warded. */
  rampart?: number;
  /** The share by which a signet strengthens its defence, and until when. */
  guard?: { v: number; until: number };
  /** The last day that has brought a tribute. */
  accruedDay?: number;
}

// biome-ignore format: one bracket a line
const BRACKETS: BracketDef[] = [
  { k: "b23", t: [2, 3], title: "Warden", cap: 75 },
  { k: "b45", t: [4, 5], title: "Archon-Elect", cap: 125 },
  { k: "b67", t: [6, 7], title: "Prefect", cap: 175 },
  { k: "b89", t: [8, 9], title: "Regent", cap: 225 },
  { k: "b1011", t: [10, 11], title: "Sovereign", cap: 250, main: true },
];

/** In the player's own language: a class and a summon are called like two of them. */
const TITLES: Record<string, OwnText> = {
  Warden: ["Warden", "Strażnik", "Страж", "守护官"],
  "Archon-Elect": ["Archon-Elect", "Archont-elekt", "Избранный архонт", "候任执政官"],
  Prefect: ["Prefect", "Prefekt", "Префект", "总督"],
  Regent: ["Regent", "Regent", "Регент", "摄政"],
  Sovereign: ["Sovereign", "Władca", "Владыка", "君主"],
};
export const titleOf = ({ title }: BracketDef) => inOwnWords(TITLES)[title];

const GRID: Grid = { height: 0.012, width: 0.02, margin: 0.35 };
const SIGHT_M = 2500;
/** Areas of a hundred that hold a Stronghold. */
const SETTLED = 20;
const BEGINNINGS = "Ash Grave Veil Thorn Ember Hollow Raven Sable Iron Bone Mire Gloam".split(" ");
const ENDINGS = "reach mark hold moor vale fen crest wold march gate".split(" ");
const LOOK = {
  own: "hue-rotate(30deg) saturate(1.6) brightness(1.1)",
  others: "grayscale(.4) brightness(.8)",
};
const SENTINEL = "ai";

export function install() {
  provide(G.settle, { BRACKETS: structuredClone(BRACKETS), rec });
  addSites((pos) => cellsAround(GRID, pos, 1).flatMap((cell) => strongholdIn(cell, pos) ?? []));
}

function strongholdIn(cell: Cell, hero: Position): MapEntity | undefined {
  const area = areaOf(cell);
  const known = own(G.state.settlements, area.id);
  if (distM(hero, area.pos) > SIGHT_M || (area.h % 100 >= SETTLED && !known)) return undefined;
  const filter = LOOK[Object.values(known?.slots ?? {}).some(isOwn) ? "own" : "others"];
  return { id: area.id, type: "settlement", pos: area.pos, sprite: "places/settlement", filter, area };
}

function areaOf(cell: Cell): SettlementArea {
  const h = hash("settle", ...cell);
  const r = rng(h);
  const name = pick(BEGINNINGS, r) + pick(ENDINGS, r);
  return { id: `settle:${cell.join(":")}`, name, pos: spotIn(GRID, cell, r), h };
}

function rec(area: SettlementArea): SettlementRecord {
  const { id, name, pos, h } = area;
  const { settlements } = G.state;
  const known = own(settlements, id);
  if (known) return Object.assign(known, { pos: known.pos ?? pos });
  const slots = G.settle.BRACKETS.map((bracket) => {
    const level = topLevel(bracket) - randInt(0, 12, rng(h + bracket.t[0]));
    return [bracket.k, sentinel(bracket, Math.max(1, level))];
  });
  settlements[id] = { name, pos, slots: Object.fromEntries(slots), duelCd: 0 };
  return settlements[id];
}

function sentinel({ title }: BracketDef, level: number): SettlementSlot {
  return { owner: SENTINEL, name: `${title} Sentinel (Unclaimed Guard)`, level, hp: 1 };
}

/** The Seat of a bracket. Of a Stronghold that the hero has only heard of, some are still to be filled. */
export function seatIn(area: SettlementArea, bracket: BracketDef) {
  const { slots } = G.settle.rec(area);
  slots[bracket.k] ??= sentinel(bracket, topLevel(bracket));
  return slots[bracket.k];
}

/** The highest level at which one fights for a Seat of this bracket. */
export function topLevel({ t, cap }: BracketDef) {
  const next = G.TIER_LEVELS[t[1]];
  return next ? next - 1 : cap;
}

/** The bracket in which the hero stands now; below the first there is none. */
export const isIn = ({ t: [lowest, highest] }: BracketDef, tier: number) => tier >= lowest && tier <= highest;

/** The name by which the hero holds what he claims now. */
export function holderId() {
  return G.net.id ?? (G.state.player.name || "local_hero");
}

export function isOwn({ owner }: SettlementSlot) {
  return owner === holderId() || G.state.heldAs.includes(owner);
}

export const isGuarded = ({ owner }: SettlementSlot) => owner === SENTINEL;

export const isWarded = ({ rampart = 0 }: SettlementSlot) => rampart > Date.now();

/** What a signet of the hero's does for his Seats now. */
export const guardNow = () => (G.boost("crownguard") ? G.state.boosts!.crownguard : undefined);

/** The hero's Seats in one area, or everywhere. */
export function heldSeats(only?: string) {
  return Object.entries(G.state.settlements).flatMap(([area, record]) =>
    G.settle.BRACKETS.flatMap((bracket) => {
      const seat = own(record.slots, bracket.k);
      return seat && isOwn(seat) && (!only || area === only) ? { area, record, bracket, seat } : [];
    }),
  );
}
