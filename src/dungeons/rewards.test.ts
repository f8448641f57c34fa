/*
 * Finishes runs that are set up at a given floor and compares the hero before and after. Most
 * checks go through G.dungeon.finish, called twice where a second payment must not happen. The
 * last test repeats the same deed on two copies of one state and merges them, to prove that what
 * both have found is not added up.
 */
import { expect, test } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newBoard } from "../../tests/new-board";
import { newFloor } from "../../tests/new-floor";
import { newGame, play } from "../../tests/new-game";
import { newRun } from "../../tests/new-run";
import { HOUR } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import type { SaveState } from "../save/save-record";

type Run = Parameters<typeof newRun>[0];
/**
 * A finished monument of the hero's own element: that makes its seals 8 instead of 5, and its
 * theme carries the blessing.
 */
const MONUMENT: Run = {
  dtype: "monument",
  cleared: 3,
  ent: {
    type: "monument",
    matchFac: true,
    monTheme: { name: "Monument of the Sunpyre", buffName: "Blessing of Ignis", buff: { att: 0.15 } },
  },
};

/** What the end of a run brings. */
function paid(run: Run, { level = 120, chance = 0.5 } = {}) {
  // The fixed chance decides about the key: 0.5 is not enough for the usual 0.25, but does for the
  // 0.75 of wrath.
  const G = newGame({ level, chance });
  // A deep copy, since the reward changes the state in place.
  const before = structuredClone(G.state);
  const finished = newRun(run);
  for (let again = 0; again < 2; again++) G.dungeon.finish(finished, true); // pays once
  const { player, inventory, consumables, proofs = {} } = G.state;
  return {
    gold: player.gold - before.player.gold,
    gnosis: player.orns - before.player.orns,
    items: inventory.length - before.inventory.length,
    keys: consumables.sealbreaker ?? 0,
    seals: proofs.monument ?? 0,
    runs: player.stats.dungeons,
    G,
  };
}

test("a finished run pays once, by its floors, its level, its kind and its mode", () => {
  const crypt = { level: 22, cleared: 13 };
  const vale = { dtype: "gods", level: 120, cleared: 7 };
  const rest = { seals: 0, runs: 1 };
  // The crypt gives (50 + 22 × 15) × 13 × 0.6 × 13 = 38,532 gold, and 13 × 1.5 = 19.5, so 20
  // Gnosis.
  expect(paid(crypt)).toMatchObject({ gold: 38_532, gnosis: 20, items: 1, keys: 0, ...rest });
  // The bonus "all" raises 101,010 gold by half to 151,515 and 25 Gnosis to 38, and adds two items
  // to the first.
  expect(paid(vale)).toMatchObject({ gold: 151_515, gnosis: 38, items: 3, keys: 0, ...rest });
  // Wrath doubles the Gnosis to 76 and adds two more items; the loot factor for the hard run then
  // multiplies both sums.
  expect(paid({ ...vale, mode: "wrath", hard: true })).toMatchObject({
    gold: 450_000,
    gnosis: 226,
    items: 5,
    keys: 1,
    ...rest,
  });
  const { G } = paid(crypt);
  expect([G.state.runs, G.dungeon.cdLeft("d1")]).toEqual([{}, HOUR]);
});

test("a monument blesses, and one of its reliquaries can be opened", async () => {
  const { G, seals } = paid(MONUMENT);
  expect([seals, G.state.buffs]).toMatchObject([8, [{ name: "Blessing of Ignis", buff: { att: 0.15 } }]]);
  expect(G.world.isUsed("d1")).toBe(true);
  const { length } = G.state.inventory;
  const chests = G.$$("#popup .btn").filter(({ textContent }) => textContent!.startsWith("🎁 Reliquary"));
  // Opening one chest takes the others out of the page, so isConnected is false for them. This is
  // how a player would find them: only the first click counts.
  for (const chest of chests) if (chest.isConnected) chest.click();
  // Three chests were offered, one item came, and the seals are 8 from the run and 3 from the
  // reliquary.
  expect([chests.length, G.state.inventory.length - length, G.state.proofs!.monument]).toEqual([3, 1, 11]);
  await play(2 * HOUR);
  expect(G.activeBuffs().att ?? 0).toBe(0);
});

test("who leaves before the end keeps the floor, and an endless run never ends so", () => {
  const G = newGame({ level: 130 });
  newRun({ cleared: 4 });
  // Null means that he left between fights. With 4 floors cleared, the fifth is the one to return
  // to.
  G.dungeon.finish(G.state.runs!.d1, null);
  newRun({ id: "d2", dtype: "endless", cleared: 99 });
  // A crypt has 13 floors, but in the endless mode even 14 cleared do not finish it.
  newRun({ id: "d3", mode: "endless", cleared: 14 });
  for (const id of ["d2", "d3"]) G.dungeon.finish(G.state.runs![id], true);
  expect(toasts()).toEqual([
    "Crypt: floor 5 saved. Tap Continue on the right to return.",
    "Endless Spire: floor 100 saved. Tap Continue on the right to return.",
    "Crypt: floor 15 saved. Tap Continue on the right to return.",
  ]);
  expect([Object.keys(G.state.runs!), G.state.player.stats.dungeons]).toEqual([["d1", "d2", "d3"], 0]);
});

test("a reward that was not fetched waits behind Continue", () => {
  const G = newGame({ level: 60 });
  newRun({ cleared: 13 });
  // All floors are cleared already, so resuming pays at once and opens no fight.
  G.dungeon.resume("d1");
  expect([G.state.player.stats.dungeons, G.state.runs, G.battle.active]).toEqual([1, {}, false]);
  expect(G.$("#popup h2")!.textContent).toBe("Crypt cleared!");
});

test("what two devices have both found in a run counts once, whatever gear each has drawn", async () => {
  const enter = async () => {
    G.dungeon.next(G.state.runs!.d1);
    // Lets the promises that entering has started settle before the hero walks.
    await play(0);
  };
  /** What the hero has when two devices have done the same, beside what one of them has. */
  const found = async (act: () => unknown) => {
    const before = structuredClone(G.state);
    const copies: SaveState[] = [];
    // Both devices begin from the same copy and do the same deed, each drawing gear for itself.
    for (let device = 0; device < 2; device++) {
      G.state = structuredClone(before);
      await act();
      copies.push(structuredClone(G.state));
    }
    const count = ({ player, inventory, proofs }: Partial<SaveState>) => [
      player!.gold - before.player.gold,
      player!.orns - before.player.orns,
      inventory!.length - before.inventory.length,
      proofs?.monument ?? 0,
    ];
    // Pairs the merged hero with a single device. If a gain were counted for each device, the
    // first would show twice the second.
    return [mergeHeroes(before, copies[0], copies[1]), copies[0]].map(count);
  };

  newGame({ level: 60 });
  newRun(MONUMENT);
  const end = await found(() => {
    G.dungeon.finish(G.state.runs!.d1, true);
    press("Reliquary of Gold");
  });
  const board = await newBoard(["c", "@"]);
  board.luck(0.4);
  const chest = await found(() => enter().then(() => board.walk("u")));
  const floor = await newFloor(["c", "@"]);
  const treasure = await found(() => enter().then(() => floor.walk("f")));
  for (const [both, one] of [end, chest, treasure]) expect(both).toEqual(one);
  // The finished run gives two pieces, its own and the one from the reliquary; the chest and the
  // treasure give one each.
  expect([end, chest, treasure].map(([[, , gear]]) => gear)).toEqual([2, 1, 1]);
});
