/**
 * What the server may know of the hero: the last state that it and this device had in common, and those sent since
 * whose answer nobody has read. They are written down with the record: when a full device, or one that was switched
 * off, forgets the last deeds, it also forgets that the server knows them, and learns both from there.
 */
import { G } from "../registry";
import type { SaveState } from "./save-record";
import { travels } from "./save-table";

declare module "../registry" {
  interface Registry {
    /** The record as it was written down last. */
    written?: WrittenRecord;
  }
}

declare module "./save-record" {
  interface SaveState {
    /** Oldest first. */
    _known?: KnownState[];
  }
}

/** The JSON of each key. */
export type Texts = Record<string, string>;

interface WrittenRecord {
  state: SaveState;
  texts: Texts;
  /** When the device last had room for it. */
  keptAt?: number;
}

export interface KnownState {
  /** Of the request that took it to the server. */
  mark?: string;
  /** The keys that are different in the record as it was written down last. */
  texts: Texts;
  /** Sent, and never answered. */
  isOpen?: boolean;
}

/** Each state may hold a whole bag, and some phones keep little. */
const KEPT_STARTS = 3;

/** Fails when the device has no room: then it keeps the record before. */
export function writeDown(state: SaveState) {
  const texts = takeDown(state);
  localStorage.setItem(G.CONFIG.saveKey, asJson({ ...texts, _known: JSON.stringify(state._known ?? []) }));
  G.written!.keptAt = state._savedAt;
}

/** Brings the texts up to date, and nothing to the device. */
export function takeDown(state: SaveState) {
  const before = writtenTexts();
  const texts = textsOf(state);
  for (const known of state._known ?? []) {
    for (const key of Object.keys({ ...before, ...texts })) {
      const text = known.texts[key] ?? before[key] ?? "null";
      if (text === (texts[key] ?? "null") || !travels(key)) delete known.texts[key];
      else known.texts[key] = text;
    }
  }
  G.written = { state, texts, keptAt: G.written?.keptAt };
  return texts;
}

/**
 * After the record was read. `texts` are of before anything in it was mended. That state counts as known: the server
 * may have more from this device than the device remembers, and then it has at least this.
 */
export function readBack(state: SaveState, texts: Texts) {
  const { _savedAt: keptAt, _known = [] } = state;
  G.written = { state, texts, keptAt };
  const mark = String(keptAt);
  if (!_known.length || _known.some((known) => known.mark === mark)) return;
  _known.push({ mark, texts: {} });
  const starts = _known.slice(1).filter(({ isOpen }) => !isOpen);
  if (starts.length > KEPT_STARTS) _known.splice(_known.indexOf(starts[0]), 1);
}

/** Whether the device had room for the last save. */
export function isKept() {
  return G.written?.keptAt === G.state._savedAt;
}

/** Of this hero; nothing when he was never written down. */
export function writtenTexts() {
  return G.written?.state === G.state ? G.written.texts : {};
}

export function stateOf({ texts }: KnownState): SaveState {
  return JSON.parse(asJson({ ...writtenTexts(), ...texts }));
}

export function textsOf(record: object): Texts {
  const known = Object.entries(record).filter(([key, value]) => value !== undefined && key !== "_known");
  return Object.fromEntries(known.map(([key, value]) => [key, JSON.stringify(value)]));
}

export function asJson(texts: Texts) {
  return `{${Object.entries(texts).map(([key, text]) => `${JSON.stringify(key)}:${text}`)}}`;
}
