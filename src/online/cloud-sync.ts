/** Keeps the hero on this device and the server's copy in step while the player is signed in. */
import { clamp } from "../basics/numbers";
import { SECOND } from "../basics/time";
import { G, provide } from "../registry";
import { compare, takeServerCopy } from "./save-reconciliation";
import type { GuardCorrection } from "./server-corrections";
import { readCharacter, refusesToken, type ServerPlayerRecord } from "./session";
import { newRequest, send, withNonce } from "./sync-request";

declare module "../registry" {
  interface Auth {
    _loopStarted: boolean;
    _listenersAttached: boolean;
    _debouncedSyncTimer?: ReturnType<typeof setTimeout>;
    /** A server's copy is being taken in. */
    _suppressScheduleSync: boolean;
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

export interface SyncOptions {
  /** The page goes away: send at once, and expect no answer. */
  keepalive?: boolean;
  /** Instead of the sync that was about to come. */
  forceFlush?: boolean;
  _merged409Retry?: boolean;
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
/** What a browser still sends when the page is gone. */
const KEEPALIVE_LIMIT = 58_000;
const PACKED_ABOVE = 16_384;
const AT_ONCE_AGAIN = 30 * SECOND;
const PATIENCE = 4 * SECOND;

export function install() {
  provide(G.auth, {
    _loopStarted: false,
    _listenersAttached: false,
    _suppressScheduleSync: false,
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
  G.auth.syncTimer = setInterval(() => G.auth.syncProgress(), PERIOD);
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

const canSync = () => !!G.auth.getToken() && !!G.state?.player;

function scheduleSync(delayMs?: number) {
  if (G.auth._suppressScheduleSync || !G.auth._loopStarted || !canSync()) return;
  clearTimeout(G.auth._debouncedSyncTimer);
  const delay = clamp(Number(delayMs) || 450, 120, 10 * SECOND);
  G.auth._debouncedSyncTimer = setTimeout(() => G.auth.syncProgress(), delay);
}

async function syncProgress({ keepalive, forceFlush, _merged409Retry }: SyncOptions = {}) {
  const { auth } = G;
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
  auth._syncPromise = runPass(_merged409Retry);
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
  const ready = G.auth._gzCache;
  if (ready?.saveGen === G.auth._saveGen) {
    G.auth._gzCache = null;
    G.auth._pushUnackedNonce(ready.nonce);
    await send(ready.gzBytes, true);
    return;
  }
  const { text } = newRequest();
  const fits = text.length <= KEEPALIVE_LIMIT;
  const packed = fits || G.auth._syncBusy ? null : await G.auth._gzipString(text);
  if (packed && packed.length <= KEEPALIVE_LIMIT) await send(packed, true);
  else await send(text, fits);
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
    const text = auth._buildSyncPayload(nonce, withNonce(auth._getUnackedNonces(), nonce));
    auth._gzCache = null;
    if (text.length <= KEEPALIVE_LIMIT) return;
    const gzBytes = await auth._gzipString(text);
    if (gzBytes && gzBytes.length <= KEEPALIVE_LIMIT && auth._saveGen === saveGen) {
      auth._gzCache = { saveGen, nonce, gzBytes };
    }
  });
}

async function runPass(isRetry?: boolean) {
  const { auth } = G;
  let again = false;
  try {
    again = await pass(isRetry);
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
async function pass(isRetry?: boolean) {
  if (G.auth._needsServerHydrate && !(await catchUp())) return false;
  const saveGen = G.auth._saveGen;
  const { text, nonces } = newRequest();
  const packed = text.length > PACKED_ABOVE ? await G.auth._gzipString(text) : null;
  const answer = await send(packed && packed.length < text.length ? packed : text).catch(() => null);
  if (answer && refusesToken(answer)) {
    G.auth._handleAuthExpired("sync");
    return false;
  }
  if (answer?.status === 409) return settleConflict(await readJson<SyncConflict>(answer), isRetry);
  const response = answer?.ok ? await readJson<SyncResponse>(answer) : null;
  if (response) {
    takeAnswer(response, nonces);
    G.auth._takenGen = saveGen;
  } else {
    G.auth._failedSyncOffline = true;
    G.auth._syncFailCount++;
  }
  return false;
}

const readJson = <T>(answer: Response): Promise<T | null> => answer.json().catch(() => null);

/** After a start without the server: whose hero has come further? True when ours may be sent. */
async function catchUp() {
  const answer = await readCharacter("hydrate");
  if (!answer?.data || !G.state?.player) return false;
  const { revision, isNewer, hasMoreExp } = compare(answer);
  const isBlank = G.auth._localFallbackBlank;
  const staysOurs = G.auth.shouldKeepLocalOverServer(answer.data, revision, { nickname: answer.nickname });
  if (!staysOurs && (isBlank || isNewer || hasMoreExp)) {
    takeServerCopy(answer, isBlank || isNewer);
    return false;
  }
  G.state.player._sync_rev = revision;
  G.auth._needsServerHydrate = false;
  return true;
}

/** The server holds a newer copy than the one that ours is based on. */
function settleConflict(conflict: SyncConflict | null, isRetry?: boolean) {
  const { character, sync_rev, level, nickname } = conflict ?? {};
  if (!conflict?.stale || !character || !G.state?.player) return false;
  const details = { srvRev: sync_rev, srvL: level, srvE: character.exp };
  if (!G.auth.shouldKeepLocalOverServer(character, sync_rev, { nickname })) {
    G.auth.reportClientEvent("sync_409_accept_srv", details);
    takeServerCopy({ ...conflict, data: character }, true);
    G.toast("Progress verified by the server.", "warn");
    return false;
  }
  G.auth.reportClientEvent("sync_409_local_ahead", details);
  G.state.player._sync_rev = Number(sync_rev) || 0;
  G.save({ noSync: true });
  if (isRetry || Date.now() - G.auth._last409MergeTs <= AT_ONCE_AGAIN) return false;
  G.auth._last409MergeTs = Date.now();
  return true;
}

function takeAnswer({ sync_rev, battlesAck, guard }: SyncResponse, nonces: string[]) {
  // Only what this request carried: the page may have been left, and flushed, while it was under way.
  G.auth._clearUnackedNonces(nonces);
  if (G.auth._failedSyncOffline) {
    G.auth.reportClientEvent("sync_recovered", { fails: Math.max(1, G.auth._syncFailCount) });
    G.auth._failedSyncOffline = false;
    G.auth._syncFailCount = 0;
  }
  if (!G.state?.player) return;
  const marks = G.state._sentAs ?? [];
  G.state._sentAs = marks.slice(Math.max(0, marks.indexOf(nonces.at(-1)!)));
  if (sync_rev != null) G.state.player._sync_rev = Number(sync_rev) || 0;
  if (battlesAck) G.state.battleLog = (G.state.battleLog ?? []).filter(({ t1 }) => t1 > battlesAck);
  if (guard) {
    G.auth.reportClientEvent("guard_applied", guard);
    G.auth.applyGuard(guard);
  }
  G.save({ noSync: true });
}
