/*
 * Leads a hero up to Archons on tiny floors, has him answer, and checks the battle, the rewards
 * and the saved entities of the floor. Chance is steered through luck and the mocked Math.random,
 * so the order in which archons.ts draws is part of what these tests rely on. A battle is ended by
 * fight, with true for a victory.
 */
import { expect, test, vi } from "vitest";
import { newFloor } from "../../../tests/new-floor";
import { play } from "../../../tests/new-game";
import { otherDevice } from "../../../tests/other-device";

test("only a right answer fells the guardian of the vault: after its wardens it asks again", async () => {
  const { G, floor, walk, answer, question, fight, words, luck } = await newFloor(["S", "@"], { level: 10 });
  const { player } = G.state;
  await walk("f");
  const asked = question();
  await answer("Turn back");
  await walk("f");
  // Turning back only closes the window; the Archon keeps its question until an answer clears it.
  expect(question()).toBe(asked);

  luck(0.4); // a pack
  // 0.4 is below the 0.5 that decides on a pack, and the draw between 3 and 4 then gives 3.
  await answer("wrong");
  expect([G.battle.ent!.rank, G.battle.foes.length]).toEqual(["berserk", 3]);
  await fight(true);
  expect([floor().unlocked, question() === asked]).toEqual([undefined, false]);
  expect(words()).toBe('"Again, child of the Kenoma..." The Archon asks once more.');
  luck(0.1); // others of its rank would bring company
  // The first draw after a wrong answer decides on the pack, so 0.6 goes to it and 0.1 to the
  // draws that follow.
  vi.mocked(Math.random).mockReturnValueOnce(0.6); // one steps out
  await answer("wrong");
  expect(G.battle.foes).toHaveLength(1);
  await fight(null);
  expect(question()).toBe(undefined);

  await walk("f");
  const { gold, orns } = player;
  await answer("right");
  // The guardian pays three times 80 * 13 = 1040, so 3120 gold, and 4 Gnosis for each tier, here
  // 1.
  expect([player.gold - gold, player.orns - orns]).toEqual([80 * 3 * 13, 4]);
  expect([floor().unlocked, G.$("#crawl .task")!.textContent]).toEqual([1, "The way is open"]);
  expect(floor().ents).toMatchObject([
    { k: "statue", done: 1 },
    { k: "s", locked: 0 },
  ]);
});

test("on the last floor the boss rises behind the guardian, and its fall ends the run, once", async () => {
  const { G, floor, walk, answer, fight } = await newFloor(["S", "@"], { level: 60, cleared: 2 });
  await walk("f");
  await answer("right");
  expect(floor().ents).toMatchObject([{ done: 1 }, { k: "b", hidden: 0 }, { k: "s", locked: 0 }]);
  await walk("f");
  await play(400);
  expect(G.battle.ent).toMatchObject({ mid: "hydra", rank: "dungeonBoss", final: true });
  await fight(true);
  expect([G.state.runs, G.crawl.run, G.state.player.stats.dungeons]).toEqual([{}, null, 1]);
  expect(G.$("#popup h2")!.textContent).toBe("Forsaken Catacombs cleared!");
});

test("an Archon among the monsters lets the wise pass, and strikes the others, once", async () => {
  const { G, floor, walk, answer, fight } = await newFloor(["a", "@", "m"], { level: 10 });
  const { player } = G.state;
  await walk("f");
  await answer("wrong");
  expect(G.battle.ent).toMatchObject({ mid: "lich", rank: "normal" });
  // Without a victory the Archon is not done, so the next step meets a question again.
  await fight(null);
  await walk("f");
  const { exp, orns } = player;
  await answer("right");
  expect([floor().ents[0].done, player.exp - exp, player.orns - orns]).toEqual([1, 0, 2]);
  await walk("f");
  expect(floor()).toMatchObject({ x: 1, y: 1 });
});

test("an Archon that has let the hero pass on another device gives nothing here", async () => {
  const { G, floor, walk, question } = await newFloor(["a", "@"]);
  const bring = otherDevice();
  const { runs } = structuredClone(G.state);
  await walk("f");
  runs!.d1.crawl!.ents[0].done = 1;
  bring({ runs });
  expect(question()).toBeUndefined();
  await walk("f");
  expect(floor()).toMatchObject({ x: 1, y: 1 });
});

test("no riddle is asked twice before all were asked", async () => {
  const { G, floor, walk, answer } = await newFloor(["a", "@"]);
  // Of 100 riddles only place 42 is left. The entry 100 lies past the last place, 99, and is
  // dropped, so the list ends with 99 + 1 places.
  G.state.riddleSeen = [...G.RIDDLES.keys(), 100].filter((nth) => nth !== 42);
  await walk("f");
  expect([floor().ents[0].qi, G.state.riddleSeen!.length]).toEqual([42, 100]);
  await answer("Turn back");
  floor().ents[0].qi = undefined;
  await walk("f");
  // Nothing was left, so the draw was from all 100, and the list starts anew with that one place.
  expect(G.state.riddleSeen).toEqual([50]);
});
