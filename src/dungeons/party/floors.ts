/**
 * The floors of a party: the leader's run leads, and on each floor the others fight beside him against the same foes.
 * In the end everybody has a reward and a sealed entrance of his own.
 */

import * as v from "valibot";
import { randInt } from "../../basics/chance";
import { count, foeLevel, shownName, tier, word } from "../../basics/forms";
import { hear } from "../../basics/hear";
import { clamp } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { $ } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G, layer } from "../../registry";
import { foeForm, standBeside } from "../../together/shared-fights";
import { isShown } from "../../ui/windows/window-shell";
import { portrait } from "../entrance";
import { completionReward, showPrize } from "../rewards";
import { type DungeonRun, isCleared, kept, kindAt, tierOf } from "../runs";
import { followed, type Membership } from "./lobby";

declare module "../../registry" {
  interface Registry {
    /** The foes of the leader, while a member's fight against them begins. */
    _pdMembers?: PartyFoe[];
  }
  interface Dungeon {
    /** The run of a party, while its next floor begins. */
    _pd?: DungeonRun;
  }
}

declare module "../runs" {
  interface DungeonRun {
    /** The others who went down with the hero, by their names on the channel. */
    party?: string[];
  }
}

declare module "./lobby" {
  interface Membership {
    /** The floor on which the others are. */
    at?: Floor;
  }
}

type PartyFoe = v.InferOutput<typeof partyFoe>;
type Floor = v.InferOutput<typeof floorForm>;

const MOST_FOES = 6;
const CALL_MS = 300;
const RETRY_MS = 800;

const partyFoe = v.object({ mid: word, level: foeLevel, rank: foeForm.entries.rank });
const floorForm = v.object({
  dgId: word,
  bid: word,
  ent: foeForm,
  floor: count,
  floors: count,
  pack: v.pipe(count, v.minValue(1), v.maxValue(MOST_FOES)),
  members: v.pipe(v.array(partyFoe), v.maxLength(MOST_FOES)),
});
const victory = v.object({
  dgId: word,
  name: shownName,
  level: foeLevel,
  tier,
  floors: v.pipe(count, v.minValue(1), v.maxValue(99)),
});

export function install() {
  layer(G.dungeon, "next", (earlier) => (run) => {
    G.dungeon._pd = run.party?.length ? run : undefined;
    try {
      earlier(run);
    } finally {
      G.dungeon._pd = undefined;
    }
  });
  layer(G.battle, "start", (earlier) => (ent, options) => {
    const run = options?.dungeon && G.dungeon._pd;
    if (!run) return earlier(ent, options);
    earlier(ent, { ...options, pack: Math.min(MOST_FOES, randInt(2, 3) + run.party!.length) });
    if (G.battle.active) call(run);
  });
  layer(G.battle, "packMember", (earlier) => (ent, place) => {
    const foe = G._pdMembers?.[place];
    if (!foe) return earlier(ent, place);
    const { mid, level, rank = "normal" } = foe;
    return { mid, level, rank, tier: G.tierForLevel(level), variant: null, element: G.monsterDef(mid)?.el };
  });
  layer(G.dungeon, "finish", (earlier) => (given, win) => {
    const run = win !== false && kept(given);
    const isDone = run && isCleared(run);
    earlier(given, win);
    if (!isDone) return;
    const { name, floors } = G.dungeon.dt(run)!;
    tell(run, "dg-done", { tier: tierOf(run), level: run.ent.level, floors, name });
  });
  layer(G.dungeon, "fail", (earlier) => (given) => {
    const run = kept(given);
    earlier(given);
    if (run) tell(run, "dg-fail");
  });

  hear("dg-floor", floorForm, (floor, from) => {
    const lobby = followed(from, floor.dgId);
    if (!lobby) return;
    lobby.at = floor;
    G.toast(`Floor ${floor.floor}: your party engages!`, "warn");
    setTimeout(() => engage(lobby, floor), CALL_MS);
  });
  hear("dg-done", victory, (run, from) => {
    if (followed(from, run.dgId)) reward(run);
  });
  hear("dg-fail", v.object({ dgId: word }), ({ dgId }, from) => {
    if (!followed(from, dgId)) return;
    leave(dgId);
    G.toast("Your party fell - the dungeon run is lost.", "bad");
  });
}

// ---------- The leader ----------

function tell({ id, party = [] }: DungeonRun, type: string, data = {}) {
  for (const member of party) G.net.send(type, { dgId: id, ...data }, member);
}

function call(run: DungeonRun) {
  const { netBid: bid, ent, foes, opts } = G.battle;
  const { floor, floors } = opts.dungeon!;
  const members = foes.map(({ ent: { mid, level, rank } }) => ({ mid, level, rank }));
  tell(run, "dg-floor", { bid, ent, pack: foes.length, floor, floors, members });
}

// ---------- Who follows him ----------

/** As soon as his hands are free, the hero stands beside the others, if they are still on that floor. */
function engage(lobby: Membership, floor: Floor) {
  if (G.pdLobby.asMember !== lobby || lobby.at !== floor) return;
  if (isFighting() || G.dgx.run || G.crawl.run || isShown("tower-screen")) {
    setTimeout(() => engage(lobby, floor), RETRY_MS);
    return;
  }
  const leader = own(G.net.peers, lobby.leader);
  const isOver = leader?.battle?.bid === floor.bid && leader.battle.foes.every(({ hp }) => hp <= 0);
  if (isOver) return;
  if (!(G.state.player.hp >= 1)) {
    return G.toast("You are too weak to fight - heal to rejoin your party.", "bad");
  }
  G.ui.leaveFight();
  G.ui.closeModal();
  fight(floor);
  if (G.battle.active && leader) standBeside(leader);
}

/** Also in the moment after the last blow, when what it has brought is still to be shown. */
const isFighting = () => !!$("#battle.active") && !G.ui._battleResultRestore;

/** What happens in it changes no run: the leader's goes on, whoever falls or flees. */
function fight({ ent, pack, members, bid, floor, floors }: Floor) {
  const dungeon = { floor, floors, canFlee: true, onWin() {}, leave() {}, finish() {} };
  G._pdMembers = members;
  try {
    G.battle.start(ent as MapEntity, { dungeon, pack, partyAllies: 1, joinBid: bid });
  } finally {
    G._pdMembers = undefined;
  }
}

/** The run is over for him, too. */
function leave(dgId: string) {
  G.pdLobby.asMember = null;
  G.dungeon.seal(dgId);
  G.save();
}

function reward({ dgId, name, floors, level, tier }: v.InferOutput<typeof victory>) {
  const kind = kindAt(G.pdLobby.asMember!.ent);
  const relic = { tier: clamp(heroTier(), 1, tier), luck: 1 + floors * 0.1 };
  const items = [G.makeItem(G.randomItemType(), relic.tier, { luck: relic.luck })];
  const prize = { ...completionReward(floors, level, tier), items };
  G.gain(prize);
  G.state.player.stats.dungeons++;
  G.questProgress("dungeon");
  leave(dgId);
  G.ui.whenFree(() => showPrize(portrait(kind), `${name} cleared with your party!`, prize));
}
