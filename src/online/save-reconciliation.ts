/** One hero on several devices and on the server: which copy leads, and how the others' deeds come into it. */

import type { Item } from "../bag/item-model";
import { guarded } from "../basics/guarded";
import { clamp } from "../basics/numbers";
import { isRecord } from "../basics/own-rows";
import { totalExp } from "../hero/experience-curve";
import { G, provide } from "../registry";
import { takeDown, textsOf } from "../save/known-states";
import type { Player, SaveState } from "../save/save-record";
import { giveStarterPotions } from "../save/save-repair";
import { saveRecord, travels } from "../save/save-table";
import { redrawUntouched } from "../ui/windows/window-shell";
import { newsFor } from "./hero-merge";
import { readCharacter, type ServerCharEnvelope, type ServerPlayerRecord } from "./session";

declare module "../registry" {
  interface Auth {
    /** The game was started without the server's copy: the first sync asks for it. */
    _needsServerHydrate: boolean;
    /** The hero here is a blank one, made offline: the server's copy always wins. */
    _localFallbackBlank: boolean;
    /** Whether the record here leads. The revision does not enter the rule. */
    shouldKeepLocalOverServer(
      server: ServerPlayerRecord | null | undefined,
      revision?: number,
      options?: SnapshotOptions,
    ): boolean;
    /** Makes one hero of the record here and the server's copy; false when there was nothing to take. */
    applyServerSnapshot(server: ServerPlayerRecord | null | undefined, options?: SnapshotOptions): boolean;
    /** Brings the server's copy into the record, beside what was done here or in its place. True when it is news. */
    restoreExt(server: ServerPlayerRecord, options?: SnapshotOptions): boolean;
    /** The keys of the record that travel beside the player and his bag. */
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
    /** This device, among those of the player. */
    _device?: string;
    /** By device: the last state from there that is in this record, and when the device had kept one before. */
    _devices?: Record<string, string>;
  }
}

interface SnapshotOptions {
  /** Of the server's character, when it comes apart from the record. */
  nickname?: string;
  classId?: string;
  isNew?: boolean;
  /** In the place of what is here. */
  replace?: boolean;
}

export function install() {
  let asking: Promise<void> | undefined;
  /** A page that comes back is shown and focused at once: one answer serves both. */
  const refreshEntitlements = () =>
    (asking ??= lookElsewhere().finally(() => {
      asking = undefined;
    }));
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
    _cloneVal: (value) => structuredClone(value),
  });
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
  options: SnapshotOptions = {},
) {
  if (!server || !isSameHero(server, options)) return false;
  const { player, inventory, storage } = G.state;
  const lead = totalExp(player.level, player.exp) - totalExp(server.level, server.exp);
  if (lead !== 0) return lead > 0;
  if (killsOf(player) > killsOf(server)) return true;
  return Math.max(newestFind(inventory), newestFind(storage)) > (server.inv_t ?? 0) + 1000;
}

function isSameHero({ name }: ServerPlayerRecord, { nickname = name, isNew }: SnapshotOptions) {
  const { player } = G.state ?? {};
  return !!player && !isNew && !G.auth._localFallbackBlank && (!nickname || nickname === player.name);
}

function applyServerSnapshot(server: ServerPlayerRecord | null | undefined, options: SnapshotOptions = {}) {
  if (!isRecord(server) && G.state?.player) return false;
  server ??= {}; // The account has a name and a class: enough for a new hero.
  const isSame = isSameHero(server, options);
  provide(G.auth, { _needsServerHydrate: false, _localFallbackBlank: false });
  // Nobody else has written it since, or it comes late.
  if (isSame && (Number(server._sync_rev) || 0) <= (G.state.player._sync_rev ?? 0)) return true;
  let isNews = !isSame;
  if (isNews) takeOver(server, options);
  // A damaged copy must not keep the player from his hero.
  else guarded(() => (isNews = G.auth.restoreExt(server, options)));
  guarded(fitHero);
  showHero(isNews);
  G.applyLang(); // The record may have been kept in another language.
  return true;
}

/** Another hero leaves nothing of the one before. */
function takeOver(server: ServerPlayerRecord, { nickname, classId }: SnapshotOptions) {
  const name = nickname || server.name || "Wanderer";
  const { player } = G.newState(name, classId || server.classId || server.class || "warrior");
  Object.assign(player, recordOf(server).player);
  G.auth.restoreExt(server, { replace: true });
  G.save({ noSync: true });
  G.state._known = [{ texts: {} }];
}

function restoreExt(server: ServerPlayerRecord, options: SnapshotOptions = {}) {
  if (!options.replace) return join(server, options);
  const { player, ...theirs } = recordOf(G.auth._cloneVal(server));
  saveRecord.mend(Object.assign(G.state, theirs));
  if (theirs.consumables && !player._starterPotions30) giveStarterPotions(G.state.consumables);
  return true;
}

/** What was done here and elsewhere, since both copies were the same, comes together. False when it was all done here. */
function join(server: ServerPlayerRecord, options: SnapshotOptions) {
  const { state } = G;
  const record = recordOf(server);
  const ours = { record: state, texts: takeDown(state) };
  const theirs = { record, texts: textsOf(record) };
  const weLead = shouldKeepLocalOverServer(server, undefined, options);

  const known = state._known ?? [];
  const [mark = server._last_nonce, keptAt] = record._devices?.[state._device!]?.split(" ") ?? [];
  const place = known.findIndex((one) => one.mark === mark);
  const oldest = known.find(({ isOpen }) => !isOpen);
  // Marks begin with their time. A copy that grew from a restored backup may name a state older than all that are known.
  const isForgotten = !!mark && !!oldest?.mark && mark < oldest.mark;
  // Of a server by somebody else that keeps no marks, nobody knows whether it has what nobody has heard an answer to.
  const isUnclear = mark || record._devices ? isForgotten : known.some(({ isOpen }) => isOpen);
  const common = known[place] ?? known.find((one) => one.mark === keptAt) ?? (isUnclear ? undefined : oldest);
  // Without a common state the leading copy stands alone.
  const before = !common && weLead ? theirs.texts : { ...ours.texts, ...common?.texts };

  putInto(state, newsFor(ours, theirs, before, weLead));
  saveRecord.mend(state);
  state.player._sync_rev = Number(server._sync_rev) || 0;
  const missing = Object.fromEntries(Object.keys(ours.texts).map((key) => [key, "null"]));
  // What this device has sent since may still arrive, unless another one has written in between.
  const wroteLast = place >= 0 && server._last_nonce === mark;
  const later = wroteLast ? known.slice(place + 1).filter(({ isOpen }) => isOpen) : [];
  state._known = [{ mark, texts: { ...missing, ...theirs.texts } }, ...later];
  return !wroteLast;
}

/** Records stay the same ones: a running climb holds on to its own. */
function putInto<T extends object>(record: T, news: Partial<T>) {
  for (const [key, value] of Object.entries(news) as [keyof T, T[keyof T]][]) {
    const present = record[key];
    if (!isRecord(present) || !isRecord(value)) {
      record[key] = value;
      continue;
    }
    for (const gone of Object.keys(present)) if (!(gone in value)) delete present[gone];
    putInto(present, value);
  }
}

/** The server's copy in the form of the record here. */
function recordOf(server: ServerPlayerRecord): Partial<SaveState> & { player: Player } {
  const { inventory, inv_srv, inv_t, _ext, cosm, _last_nonce, public: profile, class: _, ...player } = server;
  return {
    ...Object.fromEntries(Object.entries(_ext ?? {}).filter(([key]) => travels(key))),
    ...(inv_srv && Array.isArray(inventory) && { inventory }),
    ...(cosm && { cosm: { ...(_ext?.cosm as object), ...cosm } as SaveState["cosm"] }),
    player: player as Player,
  };
}

function fitHero() {
  const { player } = G.state;
  G.learnClassSkills();
  takeOffMissing(G.state);
  const { maxHp, maxMp } = G.calcStats();
  player.hp = clamp(player.hp || maxHp, 1, maxHp);
  player.mp = clamp(player.mp || maxMp, 0, maxMp);
}

/** Nobody wears what he has given away elsewhere. */
export function takeOffMissing({ player, inventory }: SaveState) {
  const owned = new Set(inventory.map(({ uid }) => uid));
  for (const worn of [player.equipped, ...Object.values(player.presets ?? {})]) {
    for (const [slot, uid] of Object.entries(worn)) {
      if (uid && !owned.has(uid)) Object.assign(worn, { [slot]: null });
    }
  }
}

/** After an answer of the server, which may have changed him. */
export function showHero(isNews = true) {
  guarded(() => G.cosm.applyPlayer());
  G.save({ noSync: true });
  if (!isNews) return G.ui.updateHud();
  guarded(redrawUntouched); // a window that showed the old state would sell what is gone
}

/** What is empty travels too: so the other devices hear that a follower was sent away. */
function extState() {
  const { player, inventory, ...others } = G.state;
  return Object.fromEntries(Object.entries(others).filter(([key]) => travels(key)));
}

async function lookElsewhere() {
  if (!G.auth.getToken()) return;
  const answer = await readCharacter("refreshEntitlements");
  if (answer?.data && takeServerCopy(answer)) G.auth.scheduleSync(500);
}

/** The server's answer about the character comes into the hero here; not into a fight, which is tried again later. */
export function takeServerCopy({ data, sync_rev, nickname, class_id: classId }: ServerCharEnvelope) {
  if (G.battle.active) return false;
  const server = data && { ...data, _sync_rev: sync_rev ?? data._sync_rev };
  return G.auth.applyServerSnapshot(server, { nickname, classId });
}
