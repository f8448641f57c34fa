/** Rounding and the texts of amounts. The game knows no other rounding than this. */
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    clamp: typeof clamp;
    fmt: typeof fmt;
    uid: typeof uid;
  }
}

export function install() {
  provide(G, { clamp, fmt, uid });
}

/** To the nearest whole number, halves upwards: 2.5 gives 3 and -2.5 gives -2. */
export function round(x: number): number {
  return Math.round(x) + 0; // never -0
}

/** To a fixed number of decimals, by the exact value, halves upwards. Gives a number. */
export function fixed(x: number, decimals: number): number {
  // Only a multiple of 2^-(decimals + 1) can lie exactly half-way; toFixed would send a negative one down.
  if (x < 0 && Number.isInteger(x * 2 ** (decimals + 1))) return round(x * 10 ** decimals) / 10 ** decimals;
  return Number(x.toFixed(decimals)) + 0;
}

/** `v` held between `lo` and `hi`; `lo` wins when the two are crossed. */
export function clamp(v: number, lo: number, hi: number): number {
  return Math.max(lo, Math.min(hi, v));
}

/** "1 kill", "5 kills" */
export function several(count: number, word: string): string {
  return `${count} ${word}${count === 1 ? "" : "s"}`;
}

/** The text of an amount: 9999, 10.4k, 1.2M, 3.0B. */
export function fmt(n: number): string {
  const whole = Math.floor(n);
  if (whole >= 1e9) return tenths(whole, 1e9, "B");
  if (whole >= 1e6) return tenths(whole, 1e6, "M");
  if (whole >= 1e4) return tenths(whole, 1e3, "k");
  return String(whole);
}

function tenths(whole: number, unit: number, sign: string) {
  return (round(whole / (unit / 10)) / 10).toFixed(1) + sign;
}

const ROMAN = { C: 100, XC: 90, L: 50, XL: 40, X: 10, IX: 9, V: 5, IV: 4, I: 1 };

/** A rank from 1 to 250 in Roman numerals. */
export function roman(rank: number) {
  let rest = clamp(Math.floor(rank), 1, 250);
  let text = "";
  for (const [sign, value] of Object.entries(ROMAN)) for (; rest >= value; rest -= value) text += sign;
  return text;
}

/** Every find and reward of gold is multiplied by it; prices are not. */
export const GOLD_SCALE = 13;

/** A new identifier: the time and up to five random characters. */
export function uid(): string {
  return Date.now().toString(36) + Math.random().toString(36).slice(2, 7);
}

/** A whole number as "24,880". */
export function withCommas(n: number) {
  return Math.floor(n).toLocaleString("en-US");
}
