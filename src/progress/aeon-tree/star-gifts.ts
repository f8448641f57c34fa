/** What the stars of the tree hold. */

import { GOLD_SCALE, round } from "../../basics/numbers";

export type ConstellationId = "wealth" | "avarice" | "ascension" | "power";

export interface AeonReward {
  k: "gold" | "orns" | "mats" | "boost" | "chest" | "key" | "exalt" | "cons";
  /** How much. */
  n?: number;
  /** The material. */
  m?: string;
  /** A blessing for a while, and its share. */
  b?: BoostKey;
  v?: number;
  /** Of a chest. */
  luck?: number;
  /** The chance of the highest quality. */
  p?: number;
  rare?: boolean;
}

export type BoostKey = "gold" | "exp" | "dungeon" | "luck" | "weapon" | "second";

/** By a draw, and by the strength of the star, which grows with the hero's tier and its distance. */
type Maker = (r: number, strength: number) => AeonReward;

const one = <T>(r: number, ...list: T[]) => list[Math.floor(r * list.length)];
const gold = (base: number, strength: number): AeonReward => ({
  k: "gold",
  n: round((base * strength * GOLD_SCALE) / 10) * 10,
});
const mats = (m: string, n: number): AeonReward => ({ k: "mats", m, n: round(n) });
const boost = (b: BoostKey, v: number): AeonReward => ({ k: "boost", b, v });

export const POOL: Record<ConstellationId, Maker[]> = {
  wealth: [
    (r, s) => gold(400 + 800 * r, s),
    (r, s) => ({ k: "orns", n: round((8 + 16 * r) * s) }),
    (r) => boost("gold", one(r, 0.1, 0.15, 0.2)),
    (r, s) => gold(300 + 500 * r, s),
  ],
  avarice: [
    () => ({ k: "chest", luck: 1.5 }),
    (r) => boost("luck", one(r, 0.03, 0.04, 0.05)),
    () => ({ k: "key" }),
    (r, s) => gold(300 + 600 * r, s),
  ],
  ascension: [
    (r, s) => mats(one(r, "wood", "stone", "hide"), (3 + 6 * r) * s),
    (r, s) => mats(one(r, "ore", "crystal"), (2 + 4 * r) * s),
    (r) => boost("exp", one(r, 0.15, 0.2, 0.3)),
    (r) => boost("dungeon", one(r, 0.15, 0.2, 0.25)),
  ],
  power: [
    (r) => ({ k: "cons", n: 2 + Math.floor(3 * r) }),
    (r) => boost("weapon", one(r, 0.05, 0.08, 0.1)),
    (r) => boost("second", one(r, 0.15, 0.2, 0.25)),
    (r) => boost("luck", one(r, 0.02, 0.03, 0.04)),
  ],
};

export const RARE: Record<ConstellationId, Maker> = {
  wealth: (r, s) => gold(2500 + 2500 * r, s),
  avarice: () => ({ k: "exalt", p: 0.5 }),
  ascension: (r, s) => mats("crystal", (8 + 8 * r) * s),
  power: (r) => boost("weapon", one(r, 0.15, 0.2, 0.25)),
};
