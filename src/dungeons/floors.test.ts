/*
 * Leads runs to chosen floors through G.dungeon.next and checks who waits there, at what level and
 * for what loot, and what a win or a fall leaves in the record. The first three tests only read
 * the terms of a fight: the helper puts a recorder in place of G.battle.start and makes a new game
 * for each floor. The last two let a fight end and then look into localStorage, so they also prove
 * that the result was saved. There the order counts: the outcome must be stored before the record
 * is replaced, emptied or loaded again.
 */
import { expect, test } from "vitest";
import { toasts } from "../../tests/fingers";
import { newGame, play } from "../../tests/new-game";
import { newRun } from "../../tests/new-run";
import type { DungeonRun } from "./runs";

type Run = Parameters<typeof newRun>[0] & { hero?: number };

/** The fight of a floor, on its terms. */
function floor(n: number, { hero = 60, ...run }: Run = {}) {
  const G = newGame({ level: hero, catalogue: {} });
  let met: Parameters<typeof G.battle.start> | undefined;
  // Keeps the terms and starts nothing. If next gave up before this call, met would stay undefined
  // and taking it apart below would throw.
  G.battle.start = (...terms) => (met = terms);
  G.dungeon.next(newRun({ cleared: n - 1, ...run }));
  const [foe, options] = met!;
  const { mid, rank, level, final } = foe;
  return {
    mid,
    rank,
    level,
    final,
    pack: options!.pack,
    loot: options!.lootMul,
    on: !!options!.dungeon!.next,
  };
}

test("each floor has its foes, whoever comes and however often", () => {
  const met = (run: Run) =>
    [1, 2, 3, 12, 13].map((n) => {
      // A pack without a size is undefined, which join turns into an empty string; trim removes
      // the space left behind.
      const { mid, rank, pack } = floor(n, run);
      return [mid, rank, pack].join(" ").trim();
    });
  // The draws start from the entrance's seed plus floor * 7919, so a new game meets the same foes.
  // A draw added or moved in next would change these rows.
  expect(met({ seed: 1 })).toMatchInlineSnapshot(`
    [
      "rat_p normal",
      "bat_v normal",
      "wolf_i normal",
      "tower_archon normal",
      "asmodeus dungeonBoss",
    ]
  `);
  expect(met({ seed: 2 ** 32 + 5, mode: "horde" })).toMatchInlineSnapshot(`
    [
      "bat berserk 2",
      "skel_m normal 2",
      "spider_q normal 2",
      "golem_l normal 3",
      "hydra_t dungeonBoss 2",
    ]
  `);
  expect(met({ seed: 5, dtype: "roost", mode: "wrath" })).toMatchInlineSnapshot(`
    [
      "dragon_i dungeonBoss",
      "dragon_v dungeonBoss",
      "dragon_a dungeonBoss",
      "hydra dungeonBoss",
      "dragon_v dungeonBoss",
    ]
  `);
});

test("the levels stay within the tier, and close to the hero", () => {
  const levels = (run: Run) => [1, 2, 7, 13, 30].map((n) => floor(n, run).level);
  // The entrance has level 22. Floor 7 would add 3 and give 25, but the tier ends at 24.
  expect(levels({ hero: 40 })).toEqual([22, 23, 24, 24, 24]);
  expect(levels({ hero: 60, level: 60 })).toEqual([60, 61, 62, 62, 62]);
  // Torment's 5 levels are added after the limit, so 24 becomes 29 and may pass the end of the
  // tier.
  expect(levels({ hero: 40, mode: "torment" })).toEqual([27, 28, 29, 29, 29]);
  // Endless runs also gain a level every third floor: floor 30 gives 225 + 15 + 10 = 250, held at
  // the tier's 249.
  expect(levels({ hero: 300, level: 225, mode: "endless" })).toEqual([225, 226, 230, 235, 249]);
  expect(levels({ hero: 300, level: 300 })[4]).toBe(302);
});

test("the mode decides where lords wait, and what their floors bring", () => {
  const lords = (run: Run) => [1, 10, 12, 13, 20].filter((n) => floor(n, run).rank === "dungeonBoss");
  expect([lords({}), lords({ mode: "endless" }), lords({ mode: "wrath" })]).toEqual([
    [13],
    [10, 20],
    [1, 10, 12, 13, 20],
  ]);
  expect(floor(13, { mode: "horde" })).toMatchObject({ pack: 2, loot: 1.6, final: true, on: false });
  expect(floor(99, { dtype: "endless" })).toMatchObject({ rank: "dungeonBoss", final: true, on: false });
  // Past the last floor, 99, a floor is neither final nor does it lead on.
  expect(floor(101, { dtype: "endless" })).toMatchObject({ final: false, on: false });
  expect(floor(13, { mode: "endless", hard: true })).toMatchObject({ loot: 1.35, final: false, on: true });
});

test("a won floor counts at once, and only for the run in which it was won", async () => {
  const G = newGame({ level: 60 });
  const run = newRun({ mode: "endless", cleared: 9 });
  G.battle.sleep = async () => {};
  G.dungeon.next(run);
  expect(G.battle.active).toBe(true);
  const { gold } = G.state.player;
  for (const foe of G.battle.foes) foe.hp = 0;
  await Promise.all([G.battle.end(true), play(1000)]);
  const stored = (): DungeonRun => JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!).runs.d1;
  expect(stored()).toMatchObject({ cleared: 10, gold: run.gold, exp: run.exp });
  expect(run.exp).toBeGreaterThan(0);
  expect(G.state.player.stats.endlessBest).toBe(10);
  // Floor 10 is a milestone: (50 + 60 * 15) * 6 * 13 = 74,100 gold, with 13 in the place of
  // GOLD_SCALE.
  expect(G.state.player.gold - gold).toBeGreaterThan((50 + 60 * 15) * 6 * 13);

  // A server's copy has replaced the record: the one in it goes on.
  G.state.runs = { d1: structuredClone(run) };
  G.$$("#popup .btn")
    .find(({ textContent }) => textContent === "Next floor ▸")!
    .click();
  expect(G.battle.opts.dungeon!.floor).toBe(11);
  // The fight still holds the old run object, so countFloor must look up the kept one: the old
  // stays at 10, the copy rises to 11.
  G.battle.opts.dungeon!.onWin!({ gold: 1, exp: 1, orns: 0, items: [], mats: {}, cons: {}, follower: null });
  expect([run.cleared, G.state.runs.d1.cleared]).toEqual([10, 11]);

  const { next } = G.battle.opts.dungeon!;
  G.state.runs = {};
  G.battle.active = false;
  next!();
  expect([G.battle.active, toasts().at(-1)]).toEqual([false, "This run has ended on another device."]);
});

test("who has fallen has lost the run, also when he starts the game anew before he has read it", async () => {
  const G = newGame({ level: 60 });
  G.battle.sleep = async () => {};
  G.dungeon.next(newRun({ cleared: 5 }));
  await Promise.all([G.battle.end(false), play(1000)]);
  // Stands for a new start of the game: only what was saved at the fall is left.
  G.state = JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!);
  G.dungeon.resume("d1");
  expect([G.battle.active, G.state.runs]).toEqual([false, {}]);
  expect(toasts().at(-1)).toBe("Crypt: you perished - the run is lost. Sealed for 60 min.");
});
