/**
 * One fight of several players, each in a game of his own. All of them know it by one id and tell each other what
 * their blows have done, as shares of each foe's health: in their games it may have another measure.
 */

import * as v from "valibot";
import {
  amount,
  count,
  foeLevel,
  foeRank,
  pictureName,
  place,
  shownName,
  tier,
  tint,
  word,
} from "../basics/forms";
import { hear } from "../basics/hear";
import { clamp, fmt, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { PlayerAlly } from "../battle/rules/actors";
import type { MapEntity } from "../bestiary/map-entity";
import { G, layer, provide } from "../registry";
import { SILENT_MS } from "./channel";

declare module "../registry" {
  interface NetBattle {
    /** Joins the fight that another player tells of, as it stands now. */
    join(peer: Fighter): void;
    /** Somebody fights beside the hero from now on. */
    addAlly(ally: PlayerAlly): void;
    /** Tells the others what has happened to the foes since the last time. */
    tick(): void;
  }
  interface Battle {
    /** By which all its players know the fight. */
    netBid?: string;
    /** The other players in it. */
    netAllies: PlayerAlly[];
    /** What a joiner takes over of its terms; null where each fights for himself. */
    netOpts: { pack: number | null; lootMul: number | null } | null;
    /** The health of the foes when the others heard of it last. */
    _netLast: number[];
  }
}

declare module "../battle/rules/actors" {
  interface BattleOptions {
    /** The id of a fight that is joined. */
    joinBid?: string;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** By the id of a raid: its whole health, by which the shares of others are measured. */
    raidMax?: Record<string, number>;
  }
}

const MOST_FOES = 6;

/** Who is fought: as much as it takes to meet the same one. */
export const foeForm = v.object({
  id: word,
  type: v.picklist(["monster", "raid"]),
  pos: place,
  mid: word,
  level: foeLevel,
  tier: v.optional(tier), // the lord of a chasm has none of his own
  rank: v.optional(foeRank),
  variant: v.nullish(word),
  element: v.optional(word),
  name: v.optional(shownName),
  final: v.optional(v.boolean()),
  luminescent: v.optional(v.boolean()),
  remembered: v.optional(v.boolean()),
  kingdom: v.optional(v.pipe(v.unknown(), v.transform(Boolean))),
});

/** What a player tells of the fight that he is in. */
export const sharedFight = v.object({
  bid: word,
  /** Null where nobody can join. */
  ent: v.nullable(foeForm),
  opts: v.nullable(v.object({ pack: v.nullable(count), lootMul: v.nullable(v.pipe(amount, v.maxValue(5))) })),
  foes: v.pipe(
    v.array(v.object({ hp: amount, maxHp: v.pipe(amount, v.gtValue(0)) })),
    v.maxLength(MOST_FOES),
  ),
});

/** Another player, and the fight that he is in. */
interface Fighter extends Pick<PlayerAlly, "id" | "name" | "sprite" | "filter"> {
  battle?: v.InferOutput<typeof sharedFight> | null;
}

const joining = v.object({ bid: word, name: shownName, sprite: pictureName, filter: tint });
const share = v.pipe(amount, v.minValue(0), v.maxValue(1));
const blows = v.object({
  bid: word,
  pct: v.pipe(v.array(share), v.maxLength(MOST_FOES)),
  raid: v.nullish(word),
});

const TOLD_EVERY_MS = 400;

export function install() {
  provide(G.netBattle, { join, addAlly, tick });
  provide(G.battle, { netAllies: [], netOpts: null, _netLast: [] });
  layer(G.battle, "start", (earlier) => (ent, opts) => {
    G.battle.netAllies = [];
    earlier(ent, opts);
    if (G.battle.active) open();
  });
  G.bus.on("fightEnd", () => G.netBattle.tick()); // the last blow, too
  G.bus.on("beat", dropGone);
  hear("battle-join", joining, ({ bid, ...ally }, id) => {
    if (G.battle.active && G.battle.netBid === bid) G.netBattle.addAlly({ id, ...ally });
  });
  hear("battle-dmg", blows, ({ bid, pct, raid }) => {
    if (raid) woundRaid(raid, pct[0]);
    woundKnown(bid, pct);
    if (G.battle.active && G.battle.netBid === bid) woundFoes(pct);
  });
}

/** Every fight gets its id, and what happens in it is told while it lasts. */
function open() {
  const { battle, net, state } = G;
  const { ent, opts, foes } = battle;
  const { pack = null, lootMul = null, joinBid } = opts;
  const netBid = joinBid ?? `b-${net.id}-${Date.now()}`;
  const netOpts = opts.dungeon || opts.tower ? null : { pack, lootMul };
  provide(battle, { netBid, netOpts, _netLast: foes.map(({ hp }) => hp) });
  if (ent.type === "raid") {
    const known = Object.entries(state.raidMax ?? {}).filter(([id]) => id in state.raids);
    state.raidMax = { ...Object.fromEntries(known), [ent.id]: foes[0].maxHp };
  }
  if (state.party) net.beat();
  const timer = setInterval(() => {
    if (G.battle.active && G.battle.netBid === netBid) G.netBattle.tick();
    else clearInterval(timer);
  }, TOLD_EVERY_MS);
}

export function ownFight(): v.InferOutput<typeof sharedFight> {
  const { netBid = "", netOpts, foes, ent, opts } = G.battle;
  const known = v.safeParse(foeForm, ent);
  return {
    bid: netBid,
    ent: known.success && !opts.pvp ? known.output : null,
    opts: netOpts,
    foes: foes.map(({ hp, maxHp }) => ({ hp, maxHp })),
  };
}

function join(peer: Fighter) {
  const told = peer.battle;
  if (!told?.ent) return;
  const { battle: fight } = own(G.net.peers, peer.id) ?? peer; // a window may have shown him long ago
  const isOver = fight?.bid !== told.bid || (fight.foes.length && fight.foes.every(({ hp }) => hp <= 0));
  if (!fight || isOver) return G.toast("That fight is over.", "warn");
  if (G.battle.active) return G.toast("You are already fighting.", "warn");
  if (!(G.state.player.hp >= 1)) return G.toast("You are too weak to fight.", "bad");
  const { bid, foes, opts } = fight;
  const terms = { pack: foes.length || 1, lootMul: opts?.lootMul ?? undefined };
  G.battle.start(told.ent as MapEntity, { ...terms, partyAllies: 1, joinBid: bid });
  if (G.battle.active) standBeside({ ...peer, battle: fight });
}

/** The hero has begun the fight of another player: he meets the foes as they are now, and both see each other. */
export function standBeside({ id, name, sprite, filter, battle: fight }: Fighter) {
  const bid = G.battle.netBid;
  const known = fight?.bid === bid ? fight!.foes : [];
  for (const [i, foe] of G.battle.foes.entries()) {
    const { hp, maxHp } = known[i] ?? foe;
    foe.hp = clamp(round((hp / maxHp) * foe.maxHp), hp > 0 ? 1 : 0, foe.maxHp);
  }
  settle();
  G.battle.renderFoe();
  G.battle.checkFoes();
  G.battle.render();
  G.net.send("battle-join", { bid, name: G.state.player.name, ...G.heroLook() }, id);
  G.netBattle.addAlly({ id, name, sprite, filter });
}

/** From here on the hero's own blows count. What others have done to a raid, they tell the server themselves. */
function settle() {
  const { battle } = G;
  battle._netLast = battle.foes.map(({ hp }) => hp);
  if (battle.ent.type === "raid") battle._raidSyncedHp = battle.foes[0].hp;
}

function addAlly(ally: PlayerAlly) {
  const { netAllies, opts } = G.battle;
  if (netAllies.some(({ id }) => id === ally.id)) return;
  netAllies.push({ ...ally, since: Date.now() });
  opts.partyAllies = netAllies.length;
  G.battle.say(`${ally.name} joins the battle!`, "sys");
  G.battle.renderSummons();
}

/** Who has fled, fallen or vanished stands no longer beside the hero. */
function dropGone() {
  const { active, netBid, netAllies, opts } = G.battle;
  const here = netAllies.filter(({ id, since = 0 }) => {
    const peer = own(G.net.peers, id);
    if (!peer) return Date.now() - since <= SILENT_MS;
    return peer._seen <= since || peer.battle?.bid === netBid;
  });
  if (!active || here.length === netAllies.length) return;
  G.battle.netAllies = here;
  opts.partyAllies = here.length;
  G.battle.renderSummons();
}

function tick() {
  const { active, netBid, ent, foes, _netLast: before } = G.battle;
  if (!active) return;
  G.battle._netLast = foes.map(({ hp }) => hp);
  const pct = foes.map(({ hp, maxHp }, i) => {
    const wound = (before[i] ?? hp) - hp;
    if (wound <= 0) return 0;
    return hp > 0 ? wound / maxHp : 1; // who falls, falls for everybody
  });
  const raid = ent.type === "raid" ? ent.id : null;
  if (pct.some((share) => share > 0)) G.net.send("battle-dmg", { bid: netBid, pct, raid });
}

/** Another player's blows, in the fight of the hero. */
function woundFoes(pct: number[]) {
  const { battle } = G;
  G.netBattle.tick(); // first, what the hero has done himself
  for (const [i, foe] of battle.foes.entries()) {
    const wound = Math.min(foe.hp, round((pct[i] ?? 0) * foe.maxHp));
    if (!wound) continue;
    foe.hp -= wound;
    if (!i && battle._raidSyncedHp !== null) battle._raidSyncedHp -= wound;
    battle.pop(foe, `-${fmt(wound)}`);
  }
  battle._netLast = battle.foes.map(({ hp }) => hp);
  const isWon = battle.checkFoes();
  battle.render();
  // A round that is running ends the fight itself.
  if (isWon && !battle.busy) battle.end(true);
}

/** The fights that others can be seen in: who joins one finds the foes as they are now. */
function woundKnown(bid: string, pct: number[]) {
  for (const { battle } of Object.values(G.net.peers)) {
    if (battle?.bid !== bid) continue;
    for (const [i, foe] of battle.foes.entries()) foe.hp = Math.max(0, foe.hp - (pct[i] ?? 0) * foe.maxHp);
  }
}

/** A raid that the hero knows, and doesn't fight now. */
function woundRaid(id: string, pct = 0) {
  const { raids, raidMax } = G.state;
  const [hp, maxHp] = [own(raids, id), own(raidMax, id)];
  if (hp === undefined || !maxHp || (G.battle.active && G.battle.ent.id === id)) return;
  raids[id] = Math.max(0, round(hp - pct * maxHp));
  G.save();
}
