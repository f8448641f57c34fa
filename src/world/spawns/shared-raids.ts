/**
 * Raid bosses that all players wound together. The server keeps their health. A blow waits here until the server
 * knows it, through dead spots and reloads, and counts once however often it has to be sent.
 */
import * as v from "valibot";
import {
  amount,
  foeLevel,
  foeRank,
  ifSound,
  listOf,
  place,
  shownName,
  soundParts,
  tier,
  word,
} from "../../basics/forms";
import { guarded } from "../../basics/guarded";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { distM, type Position } from "../../basics/places";
import { SECOND } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { askServer, type Refused } from "../../online/ask-server";
import { G, layer, provide } from "../../registry";

declare module "../../registry" {
  interface World {
    /** Raids near the hero as the server last told them, less the blows that it doesn't know yet; by id. */
    _publicRaids: Record<string, SharedRaid>;
    /** Raids that have fallen or left; the map hides them until the server lists them again. */
    _gonePublicRaids: Set<string>;
    /** Whether all players see a raid and fight it together. */
    isPublicRaid(ent: MapEntity): boolean;
    /** Forgets a raid that has fallen. */
    markDefeatedSummonedRaid(id: string): void;
    /** Gives a called raid to the server, for all players. Until it has taken it, the raid waits with its caller. */
    publishPublicRaid(raid: MapEntity): Promise<SharedRaid | null>;
    /** What the server knows of a raid. One that is over is forgotten. */
    fetchPublicRaid(id: string): Promise<SharedRaid | null>;
    /** Counts a blow for all players. */
    damagePublicRaid(id: string, damage: number): Promise<Answer | null>;
    /** Brings raids and blows in step with the server; not too often, unless it must be now. */
    syncPublicRaids(now?: boolean): Promise<SharedRaid[] | null>;
  }
}

declare module "../../save/save-record" {
  interface WorldMemory {
    /** Blows that the server doesn't know yet. */
    blows?: Blow[];
  }
}

export interface Blow {
  id: string;
  raid: string;
  damage: number;
}

type SharedRaid = MapEntity & { hp: number; defeated?: boolean; expired?: boolean };
type Answer = v.InferOutput<typeof answer>;

const PREFIX = "pub:raid:";
const SIGHT_KM = 15;
const REST_MS = 12 * SECOND;
const SYNC_BEATS = 20;
const MOST_IDS = 100;

/** One bad record of another player would stop the whole map. */
const sharedRaid = v.object({
  id: v.pipe(word, v.startsWith(PREFIX)),
  type: v.fallback(v.literal("raid"), "raid"),
  mid: v.pipe(
    word,
    v.check((mid) => !!G.monsterDef(mid)),
  ),
  level: foeLevel,
  tier,
  rank: v.fallback(foeRank, "raid"),
  hp: amount,
  pos: place,
  maxHp: ifSound(amount),
  born: ifSound(amount),
  exp: ifSound(amount),
  summoned: ifSound(v.boolean()),
  public: ifSound(v.boolean()),
  visibility: ifSound(v.literal("public")),
  summonerName: ifSound(shownName),
  rune: ifSound(word),
  defeated: ifSound(v.boolean()),
  expired: ifSound(v.boolean()),
});
/** What the server may say; all of it may be missing. */
const answer = soundParts({
  ok: v.boolean(),
  hp: amount,
  gone: v.boolean(),
  defeated: v.boolean(),
  expired: v.boolean(),
  raid: sharedRaid,
  raids: listOf(sharedRaid),
  goneIds: listOf(word),
});

export function install() {
  const deliver = messenger();
  provide(G.world, {
    _publicRaids: {},
    _gonePublicRaids: new Set(),
    isPublicRaid,
    markDefeatedSummonedRaid,
    publishPublicRaid,
    fetchPublicRaid,
    damagePublicRaid: striker(deliver),
    syncPublicRaids: syncer(deliver),
  });
  layer(G.world, "entitiesAround", (earlier) => (pos) => withSharedRaids(earlier(pos), pos));
  layer(G.map, "refreshSpawns", (earlier) => (atOnce, fromRaids) => {
    earlier(atOnce);
    if (!fromRaids && G.state?.player) G.world.syncPublicRaids();
  });
  G.bus.on("beat", (beats) => {
    if (beats % SYNC_BEATS === 0 && !document.hidden) G.world.syncPublicRaids();
  });
}

function isPublicRaid({ id, visibility, public: isPublic }: MapEntity) {
  return !!isPublic || visibility === "public" || id.startsWith(PREFIX);
}

function markDefeatedSummonedRaid(id: string) {
  forget(id);
  G.save();
}

function forget(id: string) {
  delete G.world._publicRaids[id];
  G.world._gonePublicRaids.add(id);
  delete G.state.world.persist[id];
  delete G.state.raids[id];
}

/** Asks the server, or sends it something. With a refusal, an empty answer or none at all, there is nothing. */
async function ask(path: string, body?: object, headers = {}): Promise<Answer | null> {
  const told = await askServer(path, answer, body, headers).catch(({ status }: Refused) =>
    status === 404 ? { gone: true, defeated: true } : null,
  );
  if (!G.state?.player) return null; // somebody has signed out meanwhile
  return told && Object.keys(told).length ? told : null;
}

async function publishPublicRaid(raid: MapEntity) {
  if (!G.auth.getToken()) return null;
  const { id, mid, level, tier, rank = "raid", hp, maxHp, pos, summonerName, rune = "" } = raid;
  const [lat, lng] = pos;
  const call = { id, mid, level, tier, rank, hp, maxHp, lat, lng, summonerName, rune };
  const answer = await ask("/raids/summon", call);
  if (!answer?.ok || !answer.raid) return null;
  delete G.state.world.persist[id];
  const shared = learn(answer.raid);
  G.save();
  showAnew();
  return shared;
}

async function fetchPublicRaid(id: string) {
  const answer = id.startsWith(PREFIX) ? await ask(`/raids/${encodeURIComponent(id)}`) : null;
  if (!answer) return null;
  if (answer.raid) return learn(answer.raid);
  forget(id);
  showAnew();
  return null;
}

/** Takes over what the server says of a raid. */
function learn(raid: SharedRaid) {
  G.world._publicRaids[raid.id] = { ...raid };
  setHp(raid.id, raid.hp);
  return G.world._publicRaids[raid.id];
}

function setHp(id: string, onServer: number) {
  const unknown = blows().filter(({ raid }) => raid === id);
  const hp = unknown.reduce((left, { damage }) => Math.max(0, left - damage), onServer);
  G.state.raids[id] = hp;
  const shared = own(G.world._publicRaids, id);
  if (shared) shared.hp = hp;
}

function blows() {
  return G.state.world.blows ?? [];
}

function striker(deliver: () => Promise<Answer | null>) {
  return async (raid: string, damage: number) => {
    const points = round(damage);
    if (!(points >= 1)) return null;
    const shared = own(G.world._publicRaids, raid);
    if (shared) shared.hp = Math.max(0, shared.hp - points);
    G.state.world.blows = [...blows(), { id: G.uid(), raid, damage: points }];
    return deliver();
  };
}

/** Tells the server one blow after the other; what gets no answer is told again the next time. */
function messenger() {
  let under: Promise<Answer | null> = Promise.resolve(null);
  const isKnownThere = ({ raid }: Blow) => !own(G.state.world.persist, raid)?._pendingPublic;
  const tellAll = async () => {
    let answer: Answer | null = null;
    if (!G.auth.getToken()) return answer;
    for (const blow of blows().filter(isKnownThere)) {
      if (blows().includes(blow)) answer = await tell(blow); // its raid may have fallen, its hero have left
    }
    return answer;
  };
  return () => {
    under = under.then(tellAll).catch(() => null);
    return under;
  };
}

async function tell({ id, raid, damage }: Blow) {
  const blow = { id: raid, damage, playerName: G.state.player.name || "Traveler" };
  const answer = await ask("/raids/damage", blow, { "Idempotency-Key": id });
  if (!answer) return null;
  const isOver = answer.gone || answer.defeated || answer.expired;
  G.state.world.blows = blows().filter((one) => one.id !== id && !(isOver && one.raid === raid));
  if (isOver) {
    G.world.markDefeatedSummonedRaid(raid);
    showAnew();
  } else if (answer.hp !== undefined) setHp(raid, answer.hp);
  return answer;
}

function syncer(deliver: () => Promise<unknown>) {
  let last = Number.NEGATIVE_INFINITY;
  let running: Promise<SharedRaid[] | null> | null = null;
  return (now = false) => {
    if (running) return running;
    if (!now && Math.abs(Date.now() - last) < REST_MS) return Promise.resolve(null);
    last = Date.now();
    running = sync(deliver)
      .catch(() => null)
      .finally(() => {
        running = null;
      });
    return running;
  };
}

async function sync(deliver: () => Promise<unknown>) {
  for (const raid of Object.values(G.state.world.persist)) {
    if (raid._pendingPublic) await G.world.publishPublicRaid(raid); // or its blows would find nobody there
  }
  await deliver();
  const here = G.state?.player && (G.geo.pos ?? G.geo.savedPos());
  if (!here?.every(Number.isFinite)) return null;

  const known = picture();
  dropEnded();
  const ids = Object.keys(G.world._publicRaids).slice(0, MOST_IDS).join();
  const place = here.map((degrees) => degrees.toFixed(6));
  const query = `lat=${place[0]}&lng=${place[1]}&radiusKm=${SIGHT_KM}`;
  const answer = await ask(`/raids/nearby?${query}${ids && `&ids=${encodeURIComponent(ids)}`}`);
  if (answer?.ok) {
    for (const id of answer.goneIds ?? []) forget(id);
    G.world._publicRaids = {};
    for (const raid of answer.raids ?? []) {
      if (isAlive(learn(raid))) G.world._gonePublicRaids.delete(raid.id);
    }
  }
  if (picture() !== known) showAnew();
  return answer?.ok ? (answer.raids ?? []) : null;
}

/** Changes with everything that the map should show anew. */
function picture() {
  const shared = Object.values(G.world._publicRaids).map(({ id, hp }) => `${id} ${hp}`);
  return [...shared.sort(), Object.keys(G.state.world.persist).length].join();
}

function dropEnded() {
  const { persist } = G.state.world;
  for (const { id, exp } of Object.values(persist)) {
    if (exp === undefined || exp >= Date.now()) continue;
    delete persist[id];
    delete G.state.raids[id];
  }
}

/** An error in the map must not end a sync. */
function showAnew() {
  guarded(() => G.map.refreshSpawns(true, true));
}

function isAlive({ hp, defeated, expired, exp = 0 }: SharedRaid) {
  return hp > 0 && !defeated && !expired && exp > Date.now();
}

/** What the server says of a raid holds; what it lists besides stands behind all others. */
function withSharedRaids(sites: MapEntity[], pos: Position) {
  const { _publicRaids: raids, _gonePublicRaids: gone } = G.world;
  const now = Date.now();
  const shown = new Map<string, MapEntity>();
  for (const site of sites) {
    const { id, exp } = site;
    if (!id || shown.has(id) || gone.has(id) || (exp !== undefined && exp <= now)) continue;
    const shared = own(raids, id);
    if (!shared) shown.set(id, site);
    else if (isAlive(shared)) shown.set(id, { ...site, ...shared });
  }
  for (const raid of Object.values(raids)) {
    if (isAlive(raid) && !shown.has(raid.id) && distM(pos, raid.pos) <= SIGHT_KM * 1000) {
      shown.set(raid.id, raid);
    }
  }
  return [...shown.values()];
}
