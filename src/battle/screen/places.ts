/**
 * Where everybody stands: the middle of a unit across its side and the line of its feet down the floor, the
 * width of its box, all in per cent, and by how much its figure is enlarged.
 */
import { hasBossRank } from "../../bestiary/map-entity";
import type { FoeActor } from "../rules/actors";

type Place = [middle: number, feet: number, width: number, scale: number];
type Spot = [middle: number, feet: number];

/** By the slot; the hero stands at 56 / 60. */
const ALLIES: Record<number, Place> = {
  1: [32, 24, 42, 1.24],
  2: [76, 28, 42, 1.24],
  3: [20, 54, 42, 1.26],
  4: [24, 84, 42, 1.28],
  5: [74, 92, 42, 1.28],
};

/** Few stand closer to him: by their number with him, then by the slot. */
const FEW: Record<number, Record<number, Spot>> = {
  2: { 1: [26, 40], 5: [30, 82] },
  3: { 1: [28, 28], 5: [74, 88] },
  4: { 5: [74, 90] },
};

/** By the size of the pack, the leader first. */
const PACKS: Record<number, Spot[]> = {
  // biome-ignore format: one row a pack
  2: [[38, 56], [70, 38]],
  // biome-ignore format: one row a pack
  3: [[38, 54], [70, 32], [66, 84]],
  // biome-ignore format: one row a pack
  4: [[28, 48], [64, 28], [32, 88], [68, 76]],
  // biome-ignore format: one row a pack
  6: [[18, 50], [52, 30], [15, 94], [48, 82], [82, 24], [85, 62]],
};

const GIANTS = ["asmodeus", "lucifer", "fallen_angel", "king_in_yellow", "hildread"];

export function allyPlace(slot: number, side: number): Place {
  const [middle, feet, width, scale] = ALLIES[slot] ?? ALLIES[1];
  const closer = FEW[side]?.[slot];
  return closer ? [...closer, width, scale] : [middle, feet, width, scale];
}

export function foePlace({ ent, rank }: FoeActor, at: number, count: number, hasFollower: boolean): Place {
  if (count > 1) {
    const spots = PACKS[count] ?? PACKS[6];
    if (count < 4) return [...spots[at], 40, 1.48];
    return [...spots[at], 38, at ? 1.38 : 1.46];
  }
  if (hasFollower) return [36, 60, 64, 1.38];
  // Whole beside the edge of a narrow screen.
  if (GIANTS.includes(ent.mid!)) return [34, 60, 100, 2.85];
  if (rank === "raid") return [45, 60, 100, 2.15];
  return [50, 60, 100, hasBossRank({ rank }) ? 1.78 : 1.38];
}

export const FOE_FOLLOWER: Place = [76, 46, 36, 1.22];

export function stand(card: HTMLElement, place: Place) {
  for (const [i, name] of ["--cx", "--fy", "--cw", "--us"].entries()) {
    card.style.setProperty(name, String(place[i]));
  }
}
