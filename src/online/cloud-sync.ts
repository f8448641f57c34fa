/** Keeps the hero on this device and the server's copy in step while the player is signed in. */

import { clamp } from "../basics/numbers";
import { SECOND } from "../basics/time";
import { totalExp } from "../hero/experience-curve";
import { G, provide } from "../registry";
import type { Player } from "../save/save-record";
import { inTestMode } from "../save/save-repair";
import { takeServerCopy } from "./save-reconciliation";
import type { GuardCorrection } from "./server-corrections";
import { readCharacter, readJson, refusesToken, type ServerPlayerRecord } from "./session";
import { countAsSent, send, unanswered } from "./sync-request";

declare module "../registry" {
  interface Auth {
    _loopStarted: boolean;
    _listenersAttached: boolean;
    _debouncedSyncTimer?: ReturnType<typeof setTimeout>;
    /** A regular pass is under way. */
    _syncBusy: boolean;
    _syncPromise?: Promise<void>;
    /** A sync was asked for during the pass. */
    _syncPending: boolean;
    /** The last pass has failed, and how many since the last good one. */
    _failedSyncOffline: boolean;
    _syncFailCount: number;
    /** The save that the server has taken in last. */
    _takenGen: number;
    /** When a refused sync was last tried again at once. */
    _last409MergeTs: number;
    /** Counts the saves of this page's life. */
    _saveGen: number;
    /** The save for which a body to send on leaving was last prepared. */
    _gzPendingGen: number;
    _gzCache: PreparedFlush | null;
    /** The record must be settled. Comes before the game's own listeners: what leaves the page is prepared from the save before. */
    startSyncLoop(): void;
    /** One sync after a burst of changes. */
    scheduleSync(delayMs?: number): void;
    syncProgress(options?: SyncOptions): Promise<void>;
    /** Saves, and waits a few seconds at most until the server has the hero as he is now: true when it has. */
    saveOnServer(): Promise<boolean>;
    /** Whether the server keeps up with this hero, as far as anybody knows. */
    isInStep(): boolean;
    /** Packs the hero ahead of time: when the page is left there is none. */
    _prepareKeepaliveGz(): void;
  }
}

interface SyncOptions {
  /** The page goes away: send at once, and expect no answer. */
  keepalive?: boolean;
  /** Instead of the sync that was about to come. */
  forceFlush?: boolean;
  _merged409Retry?: boolean;
  /** It comes by itself, and may have nothing new to tell. */
  isRound?: boolean;
}

interface PreparedFlush {
  saveGen: number;
  nonce: string;
  gzBytes: Uint8Array<ArrayBuffer>;
}

interface SyncResponse {
  sync_rev?: number;
  battlesAck?: number;
  guard?: GuardCorrection;
}

interface SyncConflict {
  stale?: boolean;
  character?: ServerPlayerRecord;
  nickname?: string;
  sync_rev?: number;
  level?: number;
  class_id?: string;
}

const PERIOD = 25 * SECOND;
/** More unanswered requests than this are no accident: the server is asked what it has. */
const MOST_UNANSWERED = 6;
/** What a browser still sends when the page is gone. */
const KEEPALIVE_LIMIT = 58_000;
const PACKED_ABOVE = 16_384;
const AT_ONCE_AGAIN = 30 * SECOND;
const PATIENCE = 4 * SECOND;

export function install() {
  provide(G.auth, {
    _loopStarted: false,
    _listenersAttached: false,
    _syncBusy: false,
    _syncPending: false,
    _failedSyncOffline: false,
    _syncFailCount: 0,
    _takenGen: -1,
    _last409MergeTs: 0,
    _saveGen: 0,
    _gzPendingGen: -1,
    _gzCache: null,
    startSyncLoop,
    scheduleSync,
    syncProgress,
    saveOnServer,
    isInStep,
    _prepareKeepaliveGz: prepareFlush,
  });
}

function startSyncLoop() {
  G.auth._loopStarted = true;
  clearInterval(G.auth.syncTimer);
  G.auth.syncTimer = setInterval(() => G.auth.syncProgress({ isRound: true }), PERIOD);
  if (!G.auth._listenersAttached) listen();
  G.auth._listenersAttached = true;
  G.auth._prepareKeepaliveGz();
}

function listen() {
  const life = { signal: G.signal };
  const flush = () => G.auth.syncProgress({ keepalive: true, forceFlush: true });
  addEventListener("pagehide", flush, life);
  addEventListener("beforeunload", flush, life);
  document.addEventListener("pause", flush, life); // from the host app
  document.addEventListener("visibilitychange", () => (document.hidden ? flush() : comeBack()), life);
  addEventListener("focus", () => G.auth.refreshEntitlements(), life);
  addEventListener("online", () => G.auth.syncProgress({ forceFlush: true }), life);
}

async function comeBack() {
  await G.auth.refreshEntitlements();
  if (G.auth._failedSyncOffline) G.auth.syncProgress();
}

/** The server never hears of a hero that was raised for a test. */
const canSync = () => !!G.auth.getToken() && !!G.state?.player && !inTestMode();

function scheduleSync(delayMs?: number) {
  if (!G.auth._loopStarted || !canSync()) return;
  clearTimeout(G.auth._debouncedSyncTimer);
  const delay = clamp(Number(delayMs) || 450, 120, 10 * SECOND);
  G.auth._debouncedSyncTimer = setTimeout(() => G.auth.syncProgress(), delay);
}

async function syncProgress(options: SyncOptions = {}) {
  const { auth } = G;
  const { keepalive, forceFlush } = options;
  if (forceFlush) clearTimeout(auth._debouncedSyncTimer);
  // Before it has seen the server's copy, the game must not send its own.
  const isFlush = keepalive && !auth._needsServerHydrate;
  if (auth._syncBusy) {
    auth._syncPending = true;
    if (!isFlush) return auth._syncPromise;
  }
  if (!canSync()) return;
  if (isFlush) return sendFlush().catch(() => {});
  auth._syncBusy = true;
  auth._syncPending = false;
  auth._syncPromise = runPass(options);
  return auth._syncPromise;
}

async function saveOnServer() {
  G.save({ noSync: true });
  const wanted = G.auth._saveGen;
  const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
  const late = pause(PATIENCE);
  // The pass under way may carry an earlier hero, and a refused one is tried again.
  for (let passes = 0; passes < 3; passes++) {
    await Promise.race([G.auth.syncProgress({ forceFlush: true }), late]);
    if (G.auth._takenGen >= wanted) return true;
    await Promise.race([pause(200), late]);
  }
  return false;
}

function isInStep() {
  const { _failedSyncOffline, _needsServerHydrate } = G.auth;
  return canSync() && navigator.onLine !== false && !_failedSyncOffline && !_needsServerHydrate;
}

/** Everything up to the sending happens at once, unless a large hero must be packed first. */
async function sendFlush() {
  const ready = takeReady();
  if (ready) {
    countAsSent(ready.nonce);
    await send(ready.gzBytes, true);
    return;
  }
  G.save({ noSync: true }); // with the last moments
  const nonce = G.auth._newNonce();
  const text = G.auth._buildSyncPayload(nonce, G.auth._getUnackedNonces());
  countAsSent(nonce);
  const fits = text.length <= KEEPALIVE_LIMIT;
  const packed = fits || G.auth._syncBusy ? null : await G.auth._gzipString(text);
  if (packed && packed.length <= KEEPALIVE_LIMIT) await send(packed, true);
  else await send(text, fits);
}

/** What was packed ahead of time, when nothing has changed since. */
function takeReady() {
  const ready = G.auth._gzCache;
  G.auth._gzCache = null;
  return ready?.saveGen === G.auth._saveGen ? ready : null;
}

function prepareFlush() {
  const { auth } = G;
  const saveGen = auth._saveGen;
  if (typeof CompressionStream === "undefined" || !canSync() || navigator.onLine === false) return;
  if (auth._gzPendingGen === saveGen) return;
  auth._gzPendingGen = saveGen;
  setTimeout(async () => {
    if (auth._saveGen !== saveGen || !canSync()) return;
    const nonce = auth._newNonce();
    const text = auth._buildSyncPayload(nonce, [...auth._getUnackedNonces(), nonce]);
    auth._gzCache = null;
    if (text.length <= KEEPALIVE_LIMIT) return;
    const gzBytes = await auth._gzipString(text);
    if (gzBytes && gzBytes.length <= KEEPALIVE_LIMIT && auth._saveGen === saveGen) {
      auth._gzCache = { saveGen, nonce, gzBytes };
    }
  });
}

async function runPass(options: SyncOptions) {
  const { auth } = G;
  let again = false;
  try {
    again = await pass(options);
  } catch (error) {
    console.warn("sync failed", error);
  }
  auth._syncBusy = false;
  if (again) {
    setTimeout(() => auth.syncProgress({ _merged409Retry: true }), 150);
  } else if (auth._syncPending) {
    auth._syncPending = false;
    setTimeout(() => auth.syncProgress(), 50);
  }
}

/** True when the same should be tried again at once. */
async function pass(options: SyncOptions) {
  const { auth } = G;
  if (unanswered().length > MOST_UNANSWERED) auth._needsServerHydrate = true;
  if (auth._needsServerHydrate) {
    const answer = await readCharacter("hydrate");
    // What was done here goes out with the next pass.
    if (answer?.data && takeServerCopy(answer)) auth._syncPending = true;
    return false;
  }
  const saveGen = auth._saveGen;
  const ready = takeReady();
  const nonce = ready?.nonce ?? auth._newNonce();
  const text = ready ? "" : auth._buildSyncPayload(nonce, auth._getUnackedNonces());
  countAsSent(nonce);
  const packed = ready?.gzBytes ?? (text.length > PACKED_ABOVE ? await auth._gzipString(text) : null);
  const answer = await send(packed ?? text).catch(() => null);
  if (answer && refusesToken(answer)) {
    auth._handleAuthExpired("sync");
    return false;
  }
  if (answer?.status === 409) return settleConflict(await readJson(answer).catch(() => null), options);
  const response: SyncResponse | null = answer?.ok ? await readJson(answer).catch(() => null) : null;
  if (response) {
    takeAnswer(response, nonce);
    auth._takenGen = saveGen;
  } else {
    auth._failedSyncOffline = true;
    auth._syncFailCount++;
  }
  return false;
}

/** Another device has been faster: what it has done comes into the hero here, and both go back. */
function settleConflict(conflict: SyncConflict | null, { _merged409Retry: isRetry, isRound }: SyncOptions) {
  const { character, sync_rev, level, nickname } = conflict ?? {};
  if (!conflict?.stale || !character || !G.state?.player) return false;
  const leads = G.auth.shouldKeepLocalOverServer(character, sync_rev, { nickname });
  const details = { srvRev: sync_rev, srvL: level, srvE: character.exp };
  G.auth.reportClientEvent(leads ? "sync_409_local_ahead" : "sync_409_accept_srv", details);
  const before = expOf(G.state.player);
  if (!takeServerCopy({ ...conflict, data: character })) return false;
  // Two idle devices take turns with the server: only who has come further elsewhere needs to hear of it.
  if (!leads && expOf(G.state.player) > before) G.toast("Progress verified by the server.", "warn");
  if (isRetry || Date.now() - G.auth._last409MergeTs <= AT_ONCE_AGAIN) return false;
  if (!leads && isRound && !G.auth._failedSyncOffline) return false; // nothing was done here
  G.auth._last409MergeTs = Date.now();
  if (!leads) G.auth.scheduleSync();
  return leads;
}

const expOf = ({ level, exp }: Player) => totalExp(level, exp);

function takeAnswer({ sync_rev, battlesAck, guard }: SyncResponse, nonce: string) {
  const { auth, state } = G;
  if (auth._failedSyncOffline) {
    auth.reportClientEvent("sync_recovered", { fails: Math.max(1, auth._syncFailCount) });
    auth._failedSyncOffline = false;
    auth._syncFailCount = 0;
  }
  const known = state?._known ?? [];
  const place = known.findIndex(({ mark }) => mark === nonce);
  if (place < 0) return; // Another hero has come meanwhile.
  // What was sent later may have arrived, too: the page may have been left while this request was under way.
  state._known = known.slice(place);
  delete state._known[0].isOpen;
  auth._clearUnackedNonces();
  for (const { mark } of unanswered()) auth._pushUnackedNonce(mark!);
  if (sync_rev != null) state.player._sync_rev = Number(sync_rev) || 0;
  if (battlesAck) state.battleLog = (state.battleLog ?? []).filter(({ t1 }) => t1 > battlesAck);
  if (guard) {
    auth.reportClientEvent("guard_applied", guard);
    auth.applyGuard(guard);
  }
  G.save({ noSync: true });
}
