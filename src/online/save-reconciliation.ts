/** One hero in two copies, here and on the server: which of them wins, and how the server's is taken in. */

import type { Item } from "../bag/item-model";
import { guarded } from "../basics/guarded";
import { clamp } from "../basics/numbers";
import { isRecord } from "../basics/own-rows";
import { G, provide } from "../registry";
import type { AeonState, Player, SaveState } from "../save/save-record";
import { giveStarterPotions } from "../save/save-repair";
import { travels } from "../save/save-table";
import { readCharacter, type ServerCharEnvelope, type ServerPlayerRecord } from "./session";

declare module "../registry" {
  interface Auth {
    /** The game was started without the server's copy: the first sync asks for it. */
    _needsServerHydrate: boolean;
    /** The hero here is a blank one, made offline: the server's copy always wins. */
    _localFallbackBlank: boolean;
    /** Whether the record here stays in force. The revision does not enter the rule. */
    shouldKeepLocalOverServer(
      server: ServerPlayerRecord | null | undefined,
      revision?: number,
      options?: { nickname?: string; isNew?: boolean },
    ): boolean;
    /** Makes the server's copy the record here; false when there was nothing to take. */
    applyServerSnapshot(server: ServerPlayerRecord | null | undefined, options?: SnapshotOptions): boolean;
    /** Takes in what the server keeps beside the player: items, counts and the other keys of the record. */
    restoreExt(server: ServerPlayerRecord, options?: RestoreOptions): void;
    /** The keys of the record that travel beside the player. */
    extState(): Partial<SaveState>;
    /** Looks whether another device has played on, and takes that over. */
    refreshEntitlements(): Promise<void>;
    _totalExpOf(level: unknown, exp: unknown): number;
    _killsOf(record: ServerPlayerRecord): number;
    _maxAcqOf(items?: Item[]): number;
    _cloneVal<T>(value: T): T;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** The hero is a blank one, made offline in place of the account's own. */
    _isStandIn?: boolean;
  }
}

export interface SnapshotOptions {
  /** Of the server's character, when it comes apart from the record. */
  nickname?: string;
  classId?: string;
  isNew?: boolean;
  replaceInv?: boolean;
  replaceExt?: boolean;
  /** Items found since the server's copy do not survive. */
  dropFresh?: boolean;
}

export interface RestoreOptions {
  /** The server's values win; otherwise they only fill what is empty here. */
  replace?: boolean;
  sameChar?: boolean;
  dropFresh?: boolean;
}

/** Fields of the server's copy that belong beside the player here. */
const BESIDE_PLAYER = [
  ..."inventory battles inv_srv inv_t _ext cosm _last_nonce _recent_nonces".split(" "),
] as (keyof Player)[];

export const TOP_LEVEL = 300;

export function install() {
  provide(G.auth, {
    _needsServerHydrate: false,
    _localFallbackBlank: false,
    shouldKeepLocalOverServer,
    applyServerSnapshot,
    restoreExt,
    extState,
    refreshEntitlements,
    _totalExpOf: totalExp,
    _killsOf: killsOf,
    _maxAcqOf: newestFind,
    _cloneVal: <T>(value: T) => structuredClone(value),
  });
}

function totalExp(level: unknown, exp: unknown) {
  const reached = clamp(Math.floor(Number(level)) || 1, 1, TOP_LEVEL);
  let total = Math.max(0, Math.floor(Number(exp)) || 0);
  for (let l = 1; l < reached; l++) total += G.expForLevel(l);
  return total;
}

function killsOf(record: ServerPlayerRecord) {
  const kills = Number(record.stats?.kills ?? record.public?.kills);
  return Number.isFinite(kills) ? Math.max(0, Math.floor(kills)) : 0;
}

/** When the newest of the items was found. */
function newestFind(items: Item[] = []) {
  return items.reduce((newest, { acq = 0 }) => Math.max(newest, acq), 0);
}

function shouldKeepLocalOverServer(
  server: ServerPlayerRecord | null | undefined,
  _revision?: number,
  { nickname, isNew }: SnapshotOptions = {},
) {
  const { player, inventory, storage } = G.state ?? {};
  if (!server || !player || G.auth._localFallbackBlank || isNew) return false;
  const name = nickname || server.name;
  if (name && player.name && name !== player.name) return false;

  const lead = totalExp(player.level, player.exp) - totalExp(server.level, server.exp);
  if (lead !== 0) return lead > 0;
  if (isOwnWrite(server) || killsOf(player) > killsOf(server)) return true;
  return Math.max(newestFind(inventory), newestFind(storage)) > (server.inv_t ?? 0) + 1000;
}

/**
 * The server's copy came from this very record, perhaps in a request whose answer nobody read, as when the
 * page was left: its revision may be higher, but whatever has happened since is news.
 */
function isOwnWrite({ _last_nonce: nonce }: ServerPlayerRecord) {
  return !!nonce && !!G.state?._sentAs?.includes(nonce);
}

function applyServerSnapshot(server: ServerPlayerRecord | null | undefined, options: SnapshotOptions = {}) {
  if (!isRecord(server)) {
    if (G.state?.player) return false;
    server = {}; // The account has a name and a class: enough for a new hero.
  }
  G.auth._suppressScheduleSync = true;
  try {
    takeIn(server, options);
  } finally {
    G.auth._suppressScheduleSync = false;
  }
  return true;
}

function takeIn(server: ServerPlayerRecord, options: SnapshotOptions) {
  const { isNew, replaceInv, replaceExt, dropFresh } = options;
  const name = options.nickname || server.name;
  const sameChar = !!G.state?.player && !G.state._isStandIn && (!name || name === G.state.player.name);
  if (!G.state?.player || (!sameChar && !isNew)) {
    G.newState(name || "Wanderer", options.classId || server.classId || server.class || "warrior");
  }
  if (!sameChar && !isNew && (replaceInv || bringsItems(server))) {
    Object.assign(G.state, { inventory: [], storage: [] });
  }

  const { player } = G.state;
  G.state._sentAs = server._last_nonce ? [server._last_nonce] : []; // what that request wrote is known here now
  const revision = player._sync_rev ?? 0;
  const aeon = structuredClone(player.aeon);
  Object.assign(player, structuredClone(server));
  if (sameChar && aeon) player.aeon = mergeAeon(player.aeon, aeon, replaceInv);
  if (server._sync_rev != null) player._sync_rev = Number(server._sync_rev) || 0;

  G.auth._needsServerHydrate = false;
  G.auth._localFallbackBlank = false;
  const replace = replaceExt || !sameChar || (player._sync_rev ?? 0) > revision;
  G.auth.restoreExt(server, { replace, sameChar, dropFresh });
  guarded(() => fitBars(player));
  showHero();
  G.applyLang(); // The record may have been kept in another language.
}

function bringsItems(server: ServerPlayerRecord): server is ServerPlayerRecord & { inventory: Item[] } {
  return !!server.inv_srv && Array.isArray(server.inventory);
}

/** What was earned for the Aeon Tree never gets less. */
function mergeAeon(theirs: AeonState | undefined, mine: AeonState, replaceInv = false) {
  const merged = { ...mine, ...theirs };
  if (!Array.isArray(merged.nodes)) merged.nodes = mine.nodes;
  if (replaceInv) {
    if (!theirs?.nodes?.length) merged.seeds = theirs?.seeds || mine.seeds;
    merged.shBase = theirs?.shBase || mine.shBase || 0;
    merged.shSpent = theirs?.shSpent || mine.shSpent || 0;
  } else {
    for (const key of ["seeds", "shBase", "shSpent"] as const) {
      merged[key] = Math.max(theirs?.[key] ?? 0, mine[key] ?? 0);
    }
  }
  return merged;
}

/** Bars are never above their ends; an empty or missing one is full. */
function fitBars(player: Player) {
  const { maxHp, maxMp } = G.calcStats();
  player.hp = clamp(player.hp || maxHp, 1, maxHp);
  player.mp = clamp(player.mp || maxMp, 0, maxMp);
}

/** After a change that came from the server. */
export function showHero() {
  guarded(() => G.cosm.applyPlayer());
  G.save({ noSync: true });
  G.ui.updateHud();
}

function restoreExt(server: ServerPlayerRecord, options: RestoreOptions = {}) {
  if (!G.state) return;
  const state = G.state as SaveState & Record<string, unknown>;
  const ext = isRecord(server._ext) ? server._ext : {};
  const handled = new Set(["cosm"]);

  if (bringsItems(server)) {
    restoreItems(server, options);
    if (Array.isArray(ext.storage)) handled.add("storage");
    for (const key of ["mats", "consumables", "runes"]) {
      if (isRecord(ext[key])) state[key] = structuredClone(ext[key]);
    }
  }
  for (const key of BESIDE_PLAYER) delete state.player[key];
  Object.assign((state.cosm ??= G.newStateDefaults().cosm), server.cosm, ext.cosm);

  for (const [key, theirs] of Object.entries(ext)) {
    if (theirs == null || handled.has(key) || !travels(key)) continue;
    const wins = options.replace && key !== "settings";
    if (wins || isBlank(key, state[key])) state[key] = structuredClone(theirs);
  }
  // Once for each character, and after the server's counts have been taken over.
  if (!state.player._starterPotions30) giveStarterPotions(state.consumables);
  state.player._starterPotions30 = true;
  G.save({ noSync: true });
}

function isBlank(key: string, value: unknown) {
  return value == null || (Array.isArray(value) && !value.length) || (key === "keepGold" && value === 0);
}

/** The server's items, and those of ours that it cannot know yet. */
function restoreItems(server: ServerPlayerRecord, { replace, sameChar, dropFresh }: RestoreOptions) {
  const stored = server._ext?.storage as Item[] | undefined;
  const known = new Set([...server.inventory!, ...(stored ?? [])].map(({ uid }) => uid));
  const since = (server.inv_t ?? 0) + (replace ? 1000 : -60_000);
  const survives = ({ uid, acq = 0 }: Item) =>
    !dropFresh && (!replace || sameChar) && !known.has(uid) && acq > since;
  const join = (theirs: Item[], ours: Item[] = []) => [...structuredClone(theirs), ...ours.filter(survives)];

  G.state.inventory = join(server.inventory!, G.state.inventory);
  if (Array.isArray(stored)) G.state.storage = join(stored, G.state.storage);
}

function extState() {
  const { player, inventory, ...others } = G.state;
  return Object.fromEntries(Object.entries(others).filter(([key, value]) => value != null && travels(key)));
}

async function refreshEntitlements() {
  if (!G.auth.getToken()) return;
  const answer = await readCharacter("refreshEntitlements");
  const player = G.state?.player;
  if (!answer?.data || !player) return;
  const { revision, isNewer, hasMoreExp } = compare(answer);
  const { nickname } = answer;
  const staysOurs = G.auth.shouldKeepLocalOverServer(answer.data, revision, { nickname });
  const isAhead = (isNewer && player._sync_rev !== undefined) || hasMoreExp;
  if (isNewer && isOwnWrite(answer.data)) player._sync_rev = revision;
  if (G.battle.active) return;
  if (staysOurs) G.auth.scheduleSync(500);
  else if (isAhead) takeServerCopy(answer, isNewer);
}

/** How far the server's copy has come, against the record here; the copy of another hero always counts as newer. */
export function compare({ data, sync_rev, level, nickname }: ServerCharEnvelope) {
  const { player } = G.state;
  const revision = Number(sync_rev ?? data?._sync_rev) || 0;
  const name = nickname || data?.name || player.name;
  return {
    revision,
    isNewer: name !== player.name || revision > (player._sync_rev ?? 0),
    hasMoreExp: totalExp(level ?? data?.level, data?.exp) > totalExp(player.level, player.exp),
  };
}

export function takeServerCopy({ data, nickname, class_id }: ServerCharEnvelope, replace: boolean) {
  const options = { nickname, classId: class_id, replaceInv: replace, replaceExt: replace };
  G.auth.applyServerSnapshot(data, options);
}
