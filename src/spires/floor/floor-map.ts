/**
 * A floor of a spire: its cells, its rooms and all that stands in them. It is made anew from the seed of the climb
 * whenever it is shown; a climb remembers only the ids and cells of what was done there.
 */

import type { MonsterRank } from "../../bestiary/map-entity";
import type { Archetype, Hazard, SealKind } from "../../data/spires";
import { G } from "../../registry";
import { CELLS, type Cell } from "./cells";

declare module "../../registry" {
  interface Registry {
    /** What a cell of a floor is. */
    TG: typeof CELLS;
  }
}

export interface SpireFloorMap {
  towerId: string;
  floor: number;
  arch: Archetype;
  archName: string;
  cols: number;
  rows: number;
  /** Row by row from the north, by `G.TG`. */
  grid: Uint8Array;
  isSummit: boolean;
  rooms: SpireRoom[];
  edges: SpireEdge[];
  /** In the order in which they were made. */
  ents: SpireEntity[];
  decor: SpireDecor;
  /** Where the hero comes in. */
  entry: Cell;
}

export type RoomRole = "entry" | "hall" | "stairs" | "vault" | "titan";

export interface SpireRoom {
  /** Its place in the list. */
  id: number;
  /** The part of the ground plan that it takes. */
  c0: number;
  r0: number;
  c1: number;
  r1: number;
  merged: boolean;
  /** Its first and last cells. */
  x0: number;
  y0: number;
  x1: number;
  y1: number;
  cx: number;
  cy: number;
  role: RoomRole;
  /** Links between it and the entry. */
  dist: number;
  name: string;
  stairX?: number;
  hasFont?: boolean;
}

/** A corridor between two rooms. */
export interface SpireEdge {
  /** The room in the west or north, and the other. */
  a: number;
  b: number;
  dir: "ew" | "ns";
  /** Without it some rooms could not be reached. */
  tree: boolean;
  /** The one way into the heart of a ring. */
  forcedVault?: boolean;
  /** The line in its middle, its first and last cells along it, and the door between them. */
  c: number;
  g0: number;
  g1: number;
  g: number;
  /** The end that is nearer to the entry, and the other. */
  from: number;
  to: number;
  kind: "open" | "guard" | "puzzle";
  puzzle?: SealKind;
  /** What lies behind it. */
  leads: RoomRole;
  cells: number[];
  doorId?: string;
}

interface Thing extends Cell {
  id: string;
}

export interface SpireStairs extends Thing {
  t: "stairs";
  dir: "up" | "down";
  stairId?: string;
  /** Who guards them. */
  groupId?: string;
}

export interface SpireGroup extends Thing {
  t: "group";
  role: GroupRole;
  /** The first one leads. */
  members: SpireGroupMember[];
  shards: number;
  name: string;
  title?: string;
  /** What they guard. */
  stairId?: string;
  doorId?: string;
}

export type GroupRole = "stairs" | "door" | "titan" | "roam";

export interface SpireGroupMember {
  mid: string;
  level: number;
  rank: MonsterRank;
  element: string;
}

export interface SpireDoor extends Thing {
  t: "door";
  kind: "guard" | "puzzle";
  dir: "ew" | "ns";
  cells: number[];
  puzzle?: SealKind;
  leads: RoomRole;
  edge: number;
  roomTo: number;
  roomFrom: number;
  name: string;
  /** The seed of its seal. */
  pseed: number;
  /** Its wardens. */
  groupId?: string;
}

export interface SpireChest extends Thing {
  t: "chest";
  tier: "gold" | "silver" | "wood";
  vault?: boolean;
}

/** The font that restores the hero, and the altar of boons. */
export interface SpireShrine extends Thing {
  t: "spring" | "altar";
}

export type SpireEntity = SpireStairs | SpireGroup | SpireDoor | SpireChest | SpireShrine;

interface SpireDecor {
  torches: Cell[];
  fres: (Cell & { img: string })[];
  props: (Cell & { k: string; s: number })[];
  haz: (Cell & { w: number; h: number; k: Hazard })[];
  pillars: (Cell & { k: "pillar" | "guardstatue" })[];
  arches: (Cell & { dir: "ew" | "ns" })[];
  alcoves: (Cell & { dir: "up" | "down"; stairId?: string })[];
  carpets: { pts: [x: number, y: number][] }[];
  sigils: (Cell & { r: number })[];
  /** They alone matter to who walks there. */
  traps: Cell[];
}

export function install() {
  G.TG = CELLS;
}

export function roomAt({ rooms }: SpireFloorMap, { x, y }: Cell) {
  return rooms.find(({ x0, y0, x1, y1 }) => x >= x0 && x <= x1 && y >= y0 && y <= y1);
}

/** How many steps lie between two cells for who could also go askew. */
export function distance(a: Cell, b: Cell) {
  return Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y));
}
