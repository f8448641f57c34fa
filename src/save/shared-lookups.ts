/** Small questions that many modules ask about the save record. */

import { nameIn, own } from "../basics/own-rows";
import { knownTime } from "../basics/time";
import { amountOf } from "../lang/amounts";
import { G } from "../registry";
import type { CodexEntry, Counts } from "./save-record";

declare module "../registry" {
  interface Registry {
    /** Whether a monster was beaten often enough to show its weaknesses. */
    codexKnown(monsterId: string, raidBoss?: boolean): boolean;
    /** "5 Ashwood, 5 Kenoma Stone". */
    matsText(mats: Counts): string;
    hasMats(mats?: Counts | null): boolean;
    /** Milliseconds until a raid may be fought again. */
    raidCooldown(id: string): number;
  }
}

/** Kills after which all about a species is known. */
export const killsToKnow = (raidBoss = false) => (raidBoss ? 15 : 50);

export function install() {
  G.codexKnown = (id, raidBoss) => (own(G.state.codex, id)?.kills ?? 0) >= killsToKnow(raidBoss);
  G.matsText = (mats) =>
    Object.entries(mats)
      .map(([id, count]) => amountOf(nameIn(G.MATS, id), count))
      .join(", ");
  G.hasMats = (mats) =>
    Object.entries(mats ?? {}).every(([id, count]) => (own(G.state.mats, id) ?? 0) >= count);
  G.raidCooldown = (id) => Math.max(0, knownTime(own(G.state.raidCd, id)) - Date.now());
}

/** What the hero knows of a species. */
export function codexEntry(mid = ""): CodexEntry {
  const { codex } = G.state;
  const known = own(codex, mid) ?? { seen: 0, kills: 0 };
  if (mid) codex[mid] = known;
  return known;
}
