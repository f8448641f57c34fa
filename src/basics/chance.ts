/**
 * Hashing and chance. Seeded content depends on the exact order of draws: a draw too many moves the world.
 * Without a generator the draws come from `Math.random`.
 */
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    hash: typeof hash;
    rng: typeof rng;
    randInt: typeof randInt;
    pick: typeof pick;
    chance: typeof chance;
    weighted: typeof weighted;
  }
}

/** Gives the next number in [0, 1) on each call. */
export type Random = () => number;

export function install() {
  provide(G, { hash, rng, randInt, pick, chance, weighted });
}

/** FNV-1a over the parts joined by "|", as an unsigned 32-bit number. */
export function hash(...parts: (string | number | boolean | null | undefined)[]): number {
  const text = parts.join("|");
  let h = 2166136261;
  for (let i = 0; i < text.length; i++) h = Math.imul(h ^ text.charCodeAt(i), 16777619);
  return h >>> 0;
}

/** A generator (mulberry32) that gives the same sequence for the same seed. */
export function rng(seed: number): Random {
  let s = seed >>> 0;
  return () => {
    s = (s + 0x6d2b79f5) >>> 0;
    let t = Math.imul(s ^ (s >>> 15), s | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** A whole number from `a` to `b`, both included. */
export function randInt(a: number, b: number, r: Random = Math.random): number {
  return Math.floor(r() * (b - a + 1)) + a;
}

export function pick<T>(list: readonly T[], r: Random = Math.random): T {
  return list[Math.floor(r() * list.length)];
}

export function chance(p: number, r: Random = Math.random): boolean {
  return r() < p;
}

/** One entry, by the weights `w`. */
export function weighted<T extends { w: number }>(list: readonly T[], r: Random = Math.random): T {
  let roll = r() * list.reduce((sum, entry) => sum + entry.w, 0);
  for (const entry of list) {
    roll -= entry.w;
    if (roll <= 0) return entry;
  }
  return list[list.length - 1];
}

/** The one shuffle of the game. */
export function shuffled<T>(list: readonly T[], r: Random = Math.random): T[] {
  return drawnInOrder(list, () => r() - 0.5);
}

/** Sorts by comparisons that may draw: an insertion walk that swaps two neighbours while the answer is positive. */
export function drawnInOrder<T>(list: readonly T[], compare: (left: T, moved: T) => number): T[] {
  const result = [...list];
  for (let i = 1; i < result.length; i++) {
    for (let j = i; j > 0 && compare(result[j - 1], result[j]) > 0; j--) {
      [result[j - 1], result[j]] = [result[j], result[j - 1]];
    }
  }
  return result;
}
