/*
 * Plays the part of the other players: say and meet bring in their messages and their state, while
 * heard shows what the hero's game has sent. The tests follow a shared fight from telling blows,
 * through joining and losing allies, to the fights that can't be joined. The last one checks that
 * raid damage reaches the server without the blows of others. Since blows are told on a timer,
 * play has to move the time on before they can be heard.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newFight } from "../../tests/new-fight";
import { newGame, play } from "../../tests/new-game";
import { joinChannel, meet, say } from "../../tests/peers";
import { SECOND } from "../basics/time";
import type { BattleOptions } from "../battle/rules/actors";
import type { MapEntity } from "../bestiary/map-entity";
import { G } from "../registry";

const place: MapEntity["pos"] = [50, 20];
const wolf = {
  id: "m:1",
  type: "monster",
  pos: place,
  mid: "wolf",
  level: 9,
  tier: 1,
  rank: "normal",
} as const;
const raid = { ...wolf, id: "pub:raid:1", type: "raid", mid: "mammon", rank: "raid" } as const;

function fight(opts: BattleOptions = {}) {
  newFight({ catalogue: undefined, level: 9 });
  const { heard } = joinChannel();
  G.battle.start(wolf, opts);
  // Each call of heard gives only what was sent since the one before, so this drops whatever the
  // start of the fight has sent.
  heard();
  return { heard, foes: G.battle.foes, bid: G.battle.netBid! };
}

test("each blow is told once, as a share, and none that others have told", async () => {
  const { heard, foes, bid } = fight({ pack: 2 });
  const [{ maxHp }] = foes;
  foes[0].hp -= 10;
  await play(400);
  expect(heard("battle-dmg")).toEqual([["battle-dmg", { bid, pct: [10 / maxHp, 0], raid: null }, null]]);
  // These 5 points are still untold when the blow of p2 arrives. They must go out first, because
  // afterwards the health last told is set anew and they would be lost.
  foes[0].hp -= 5;
  say("p2", "battle-dmg", { bid, pct: [0.5, 0], raid: null });
  expect(heard("battle-dmg")[0][1]).toMatchObject({ pct: [5 / maxHp, 0] });
  expect(foes[0].hp).toBe(maxHp - 15 - Math.round(maxHp / 2));
  // A foe that gains health counts as no wound, so nothing is sent in the two seconds.
  foes[0].hp += 3;
  await play(2 * SECOND);
  say("p2", "battle-dmg", { bid: "another", pct: [0.5, 0.5], raid: null });
  expect([heard("battle-dmg"), foes[1].hp]).toEqual([[], foes[1].maxHp]);
});

test("who falls, falls for everybody, and the last one ends the fight", async () => {
  const { heard, foes, bid } = fight({ pack: 2 });
  G.battle.foe = foes[0];
  foes[0].hp = 0;
  await play(400);
  // A fallen foe is told as a whole 1, whatever share the last blow took, so that rounding leaves
  // him alive in nobody's game.
  expect(heard("battle-dmg")[0][1]).toMatchObject({ pct: [1, 0] });
  say("p2", "battle-dmg", { bid, pct: [0, 1], raid: null });
  await play(SECOND);
  expect([G.battle.active, G.state.player.stats.kills]).toEqual([false, 2]);
});

test("the last blow is told before the fight ends", async () => {
  const { heard, foes } = fight();
  foes[0].hp = 0;
  // No 400 ms pass here: the blow is told by the fightEnd listener, not by the timer.
  await G.battle.end(true);
  expect(heard("battle-dmg")[0][1]).toMatchObject({ pct: [1] });
});

const health = (share: number) => ({ hp: 1000 * share, maxHp: 1000 });

/** Another player fights; his foes have these shares of their health left. */
function meetFighter(shares: number[], ent: typeof wolf | typeof raid = wolf) {
  const battle = { bid: "b-p2", ent, opts: { pack: null, lootMul: null }, foes: shares.map(health) };
  meet("p2", { name: "Zeno", battle });
}

test("a joiner meets the foes as they are now, and both stand side by side", () => {
  // A fight that is still active would make join refuse with a toast.
  newFight({ catalogue: undefined, level: 9 }).battle.active = false;
  const { heard } = joinChannel();
  meetFighter([0.6, 0.5]);
  // The hero isn't in this fight yet, but the blow is taken off what he knows of it: 0.6 - 0.2
  // leaves 0.4, the 4 tenths expected below.
  say("p3", "battle-dmg", { bid: "b-p2", pct: [0.2, 0], raid: null });
  G.netBattle.join(G.net.peers.p2);
  const { foes, netAllies, opts } = G.battle;
  expect(foes.map(({ hp, maxHp }) => Math.round((10 * hp) / maxHp))).toEqual([4, 5]);
  expect([opts.partyAllies, netAllies.map(({ name }) => name)]).toEqual([1, ["Zeno"]]);
  const [[, told, to]] = heard("battle-join");
  expect([told, to]).toEqual([expect.objectContaining({ bid: "b-p2", name: "Ariston" }), "p2"]);

  say("p3", "battle-join", { bid: "b-p2", name: "Bias", sprite: "mage", filter: "none" });
  // The same message twice adds one ally only, as addAlly skips an id that it has: Zeno and Bias
  // make 2.
  say("p3", "battle-join", { bid: "b-p2", name: "Bias", sprite: "mage", filter: "none" });
  expect(G.battle.opts.partyAllies).toBe(2);
  G.netBattle.join(G.net.peers.p2);
  expect(toasts()).toEqual(["You are already fighting."]);
});

test.each([
  { ...wolf, luminescent: true, remembered: true },
  { id: "p:chasm:1", type: "raid", pos: place, mid: "leviathan", level: 250, rank: "raid" },
] as const)("a joiner meets the same foe: $mid", (foe) => {
  newFight({ catalogue: undefined, level: 9 }).battle.active = false;
  joinChannel();
  G.battle.start(foe);
  // What the hero would tell of his own fight is handed back to him as that of p2, so the foe
  // passes through foeForm on the way.
  const { battle } = G.net.me();
  G.battle.active = false;
  G.netBattle.join({ id: "p2", name: "Zeno", sprite: "mage", filter: "none", battle }); // who was never heard
  expect(G.battle).toMatchObject({ active: true, ent: foe });
});

test("who fights elsewhere, or is heard no more, stands no longer beside the hero", async () => {
  const { bid } = fight();
  const alliesIn = async (ms: number) => {
    await play(ms);
    G.bus.emit("beat", 1);
    return G.battle.netAllies.map(({ name }) => name);
  };
  const tell = (id: string, of: string) =>
    meet(id, { battle: { bid: of, ent: wolf, opts: null, foes: [health(1)] } });
  // At first all three are known from an older fight. They stay all the same, since nothing was
  // heard of them after they joined.
  for (const id of ["p2", "p3", "p4"]) {
    tell(id, "before");
    say(id, "battle-join", { bid, name: id, sprite: "mage", filter: "none" });
  }
  expect(await alliesIn(SECOND)).toEqual(["p2", "p3", "p4"]);
  tell("p2", bid);
  tell("p3", "another");
  // Newer word keeps p2, who names this fight, and drops p3, who names another. Nothing new was
  // heard of p4, so he stays for now.
  expect([await alliesIn(SECOND), G.battle.opts.partyAllies]).toEqual([["p2", "p4"], 2]);
  await play(5 * SECOND);
  tell("p2", bid);
  // About 12 seconds after joining, p4 is no longer among the peers and his time of grace,
  // SILENT_MS, is over; p2 has spoken in between.
  expect(await alliesIn(5 * SECOND)).toEqual(["p2"]);
});

test("nobody joins with his last breath, nor a fight that is over, nor a duel", () => {
  newGame();
  joinChannel();
  meetFighter([0]);
  G.netBattle.join(G.net.peers.p2);
  // Without an ent, join returns without a word, which is why only two toasts are expected for
  // three attempts.
  meet("p3", { battle: { bid: "b", ent: null, opts: null, foes: [health(1)] } });
  G.netBattle.join(G.net.peers.p3);
  G.state.player.hp = 0.4;
  meetFighter([1]);
  G.netBattle.join(G.net.peers.p2);
  expect([G.battle.active, toasts()]).toEqual([false, ["That fight is over.", "You are too weak to fight."]]);
});

test("a fight that has ended since the party was drawn can't be fought again", () => {
  newGame();
  joinChannel();
  meetFighter([0.1]);
  G.state.party = { id: "party", leader: "p2", members: ["p2", G.net.id!] };
  G.ui.open("party");
  // The window still holds the button drawn while Zeno fought. On the press, join looks him up
  // among the peers again and finds no fight.
  meet("p2", { name: "Zeno", battle: null });
  press("Join");
  expect([G.battle.active, toasts()]).toEqual([false, ["That fight is over."]]);
});

test("of a raid that two fight together, the server hears each blow once", async () => {
  newFight({ catalogue: undefined, level: 9 }).battle.active = false;
  joinChannel();
  G.world.damagePublicRaid = vi.fn();
  meetFighter([0.5], raid);
  G.netBattle.join(G.net.peers.p2);
  const [boss] = G.battle.foes;
  say("p2", "battle-dmg", { bid: "b-p2", pct: [0.1], raid: raid.id });
  // Only these 30 points are the hero's own. The blows of p2 before and after also lower the
  // health last synced with the server, so they don't count as his.
  boss.hp -= 30;
  say("p2", "battle-dmg", { bid: "b-p2", pct: [0.1], raid: raid.id });
  await G.battle.end(false);
  expect(vi.mocked(G.world.damagePublicRaid).mock.calls).toEqual([[raid.id, 30]]);

  // The fight is over, so a blow now goes to the raid that the save remembers, measured by its
  // whole health in raidMax.
  const left = G.state.raids[raid.id];
  say("p2", "battle-dmg", { bid: "b-p2", pct: [0.1], raid: raid.id });
  expect(left - G.state.raids[raid.id]).toBe(Math.round(boss.maxHp / 10));
  // The raid began at half its health, so nine more tenths are more than is left, and the rest
  // stops at 0.
  for (let i = 0; i < 9; i++) say("p2", "battle-dmg", { bid: "b-p2", pct: [0.1], raid: raid.id });
  expect(G.state.raids[raid.id]).toBe(0);
});
