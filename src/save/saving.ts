/** Writes the record down, here and on the server. */

import { G } from "../registry";
import { isKept, writeDown } from "./known-states";
import type { SaveState } from "./save-record";
import { saveRecord } from "./save-table";

declare module "../registry" {
  interface Registry {
    /** The keys that every record has, with the values they start from. */
    newStateDefaults(): Omit<SaveState, "player">;
    /** Writes the record to the local store and asks for a sync with the server. */
    save(options?: SaveOptions): void;
  }
}

interface SaveOptions {
  /** The change came from the server: write it, and ask for no sync. */
  noSync?: boolean;
  /** Ask for the sync at once, not after the usual delay. */
  syncNow?: boolean;
}

const SYNC_DELAY_MS = 450;

export function install() {
  G.newStateDefaults = () => saveRecord.mend({});
  G.save = save;
}

function save({ noSync = false, syncNow = false }: SaveOptions = {}) {
  if (!G.state) return;
  const wasKept = isKept();
  // Later than the one before, also when the clock was set back.
  G.state._savedAt = Math.max(Date.now(), (G.state._savedAt ?? 0) + 1);
  try {
    writeDown(G.state);
  } catch (error) {
    console.warn("save failed", error);
    if (wasKept) {
      const advice = "This device is full and cannot save. Free some storage, and stay online until then.";
      G.toast(advice, "warn");
      G.auth.reportClientEvent("save_error", { message: String((error as Error).message ?? error) });
    }
  }
  // Counted after a failed write too: the record in memory has changed, and the server can still keep it.
  G.auth._saveGen++;
  if (noSync) return;
  G.auth._prepareKeepaliveGz();
  if (syncNow) G.auth.syncProgress();
  else G.auth.scheduleSync(SYNC_DELAY_MS);
}
