/*
 * These tests fight battles in a new game and read what the log keeps of them, how a damaged or
 * full log behaves, and what a server correction does to the hero. An entry needs a start that
 * took hold and then a win, since the start leaves the record that the end of the fight uses up.
 * The last test calls `applyGuard` directly and needs no server.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import type { MapEntity } from "../bestiary/map-entity";

const wolf: MapEntity = {
  id: "w",
  type: "monster",
  pos: [0, 0],
  mid: "wolf",
  level: 7,
  tier: 2,
  rank: "boss",
};

test("won battles are written down, others are not", async () => {
  const G = newGame();
  G.battle.start(wolf, { lootMul: 2, pack: 2 });
  await play(9000);
  G.battle.end(true);
  // The first end has used up the record of the start, so this second one adds no entry.
  G.battle.end(true);
  G.battle.start(wolf);
  G.battle.end(false);
  // A hero without hit points starts no fight, so the win reported below has nothing to write
  // down.
  G.state.player.hp = 0;
  G.battle.start(wolf);
  G.battle.end(true);
  const now = Date.now();
  expect(G.state.battleLog).toEqual([
    {
      t0: now - 9000,
      mid: "wolf",
      level: 7,
      tier: 2,
      rank: "boss",
      type: "monster",
      kingdom: false,
      pvp: false,
      t1: now,
      turns: 1,
      lootMul: 2,
      foes: [
        { level: 7, rank: "boss" },
        { level: 4, rank: "normal" },
      ],
    },
  ]);
});

test("a damaged log holds up no victory", () => {
  const G = newGame();
  vi.spyOn(console, "error").mockReturnValue();
  G.battle.start(wolf);
  // An empty object cannot be spread into an array, so writing down the win throws; the kill must
  // count all the same.
  G.state.battleLog = {} as never;
  G.battle.end(true);
  expect(G.state.player.stats.kills).toBe(1);
});

test("the log keeps the newest 400 until the server has taken them in", () => {
  const G = newGame();
  const win = (level: number) => {
    G.battle.start({ ...wolf, level });
    G.battle.end(true);
  };
  win(0);
  const [entry] = G.state.battleLog!;
  G.state.battleLog = Array.from({ length: 400 }, (_, level) => ({ ...entry, level }));
  // The log held levels 0 to 399. The 401st entry pushes out the oldest, so it now begins at level
  // 1. The payload ends at level 300 and leaves the newest 100 for later.
  win(400);
  expect(G.state.battleLog!.length).toBe(400);
  expect(G.state.battleLog![0].level).toBe(1);
  expect(JSON.parse(G.auth._buildSyncPayload("n", [])).data.battles.at(-1).level).toBe(300);
});

test("a correction takes back what is too much, and never more than there is", () => {
  const G = newGame({ level: 4 });
  const { state } = G;
  const { player } = state;
  const worn = player.equipped.weapon!;
  Object.assign(player, { exp: 5, gold: 100, orns: 100, hp: 99_999, godMode: true });
  state.cosm.owned = ["aura:a", "aura:b"];
  G.auth.applyGuard({
    exp: G.expForLevel(3) + 5,
    gold: 30,
    orns: 900,
    owned: true,
    ownedNow: ["aura:a"],
    look: { aura: null },
    invRemove: [worn],
    counts: { mats: { ore: 1 } },
    invFix: { [player.equipped.head!]: { lvl: 3 } },
  });
  // Gold is 100 - 30 = 70, while 900 orns taken from 100 stop at 0. The experience taken is just
  // what the hero had above the start of level 3.
  expect(player).toMatchObject({ level: 3, exp: 0, gold: 70, orns: 0, godMode: false });
  expect(player.equipped.weapon).toBeNull();
  expect(player.hp).toBe(G.calcStats().maxHp);
  expect(state.cosm.owned).toEqual(["aura:a"]);
  expect(state.mats).toEqual({ ore: 1, crystal: 0 });
  expect([G.itemByUid(worn), G.itemByUid(player.equipped.head)?.lvl]).toEqual([undefined, 3]);
  expect(G.$("#toasts .warn")?.textContent).toBe("Progress verified by the server.");

  // Lists that are null must be passed over, and a loss beyond all experience ends at level 1 with
  // 0.
  G.auth.applyGuard({ exp: 1e9, invRemove: null, counts: null, invFix: null } as never);
  expect(player).toMatchObject({ level: 1, exp: 0 });
});
