/*
 * Plays the crawl on tiny drawn maps and checks what it leaves in the hero's place, the run, the
 * page and the saved state. A test builds its floor, sends steps or turns, and lets time pass with
 * `play`, because walking, alarms and exits end only after a delay. The first drawn sign is cell
 * 1,1, inside the outer ring, so an `@` that opens the fourth row stands at x 1, y 4.
 */
import { expect, test } from "vitest";
import { toasts } from "../../../tests/fingers";
import { newFloor } from "../../../tests/new-floor";
import { play } from "../../../tests/new-game";

const place = ({ x, y, dir }: { x: number; y: number; dir: number }) => [x, y, dir];

test("a held step walks on to the next wall, a held turn turns once", async () => {
  const { G, floor } = await newFloor(["..#", ".##", ".##", "@##"]);
  G.crawl.hold("f");
  await play(300);
  expect(place(floor())).toEqual([1, 2, 0]);
  await play(2000);
  // The camera rests in the middle of a cell, hence 1.5 for cell 1. Its angle is a quarter turn
  // behind `dir`: north, 0, gives -π/2, and east, 1, gives 0.
  expect([place(floor()), G.crawl.cam]).toEqual([[1, 1, 0], { x: 1.5, y: 1.5, a: -Math.PI / 2 }]);
  G.crawl.hold("r");
  await play(2000);
  expect([floor().dir, G.crawl.cam.a]).toEqual([1, 0]);
  expect(JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!).runs).toEqual(G.state.runs);
});

test("keys walk like the pad", async () => {
  const { floor } = await newFloor(["..", "@#"]);
  for (const key of ["w", "ArrowRight", "ArrowUp"]) {
    document.dispatchEvent(new KeyboardEvent("keydown", { key }));
    document.dispatchEvent(new KeyboardEvent("keyup", { key }));
    await play(400);
  }
  expect(place(floor())).toEqual([2, 1, 1]);
});

test("a floor waits as it was left, in any way: a chest is emptied once, and the lever stays pulled", async () => {
  const { G, floor, walk, words } = await newFloor(["L#", "c#", ".#", "@D"], { level: 10 });
  await walk("r");
  await walk("f");
  expect(words()).toBe("A sealed iron door burning with Archon runes. Somewhere a lever opens it...");
  const { gold } = G.state.player;
  await walk("lff");
  // `goldOf` starts from 20 + 6 * 10 = 80 at level 10. The factor from 0.8 to 1.3 is drawn with
  // `Math.random`, so an exact sum needs that draw to be predictable.
  expect(G.state.player.gold - gold).toBe(1092);
  expect(toasts().at(-1)).toMatch(/^Treasure! \+1092 gold \+ /);
  await walk("f");
  expect([words(), G.$("#crawl .task")!.textContent]).toEqual([
    "You pull the lever... far away a heavy iron door grinds open!",
    "Face the Archon",
  ]);

  // A copy, so that nothing done to the live floor later can change what it is compared with.
  const left = structuredClone(floor());
  G.crawl.close();
  expect([G.ui.blocking(), G.$("#crawl")]).toEqual([false, null]);
  G.state = JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!); // the page was loaded anew
  G.dungeon.next(G.state.runs!.d1);
  expect(floor()).toEqual(left);
  // Turns round, goes two cells south over the emptied chest's cell, then left through the opened
  // door at 2,4. The gold must not grow again.
  await walk("bfflf");
  expect([place(floor()), G.state.player.gold]).toEqual([[2, 4, 1], gold + 1092]);
});

test("the exit counts at once, also for who leaves in the middle of it", async () => {
  const { G, floor, walk } = await newFloor(["S", "@"]);
  // With the statue done and the exit unlocked, one step north is enough to leave.
  for (const one of floor().ents) Object.assign(one, one.k === "statue" ? { done: 1 } : { locked: 0 });
  await walk("f");
  G.crawl.close();
  // Longer than the 820 ms of the passage: its timer must find another `run` than its own and open
  // nothing.
  await play(1000);
  expect([G.crawl.run, G.state.runs!.d1.cleared]).toEqual([null, 1]);
  G.dungeon.next(G.state.runs!.d1);
  expect([floor().floor, place(floor())]).toEqual([2, [1, 13, 0]]);
});

test("a monster strikes when the hero walks into it, and bars the way until it is beaten", async () => {
  const { G, floor, walk, fight } = await newFloor(
    ["m", "@"],
    { level: 40, tier: 2, cleared: 1 },
    { level: 40 },
  );
  await walk("f");
  await play(400);
  // One floor is cleared, so the fight is on floor 2, at cell 1:1.
  expect(G.battle.ent).toMatchObject({ id: "d1:c2:1:1", mid: "wolf", level: 41, tier: 2, final: false });
  expect([G.$("#crawl")!.style.display, G.ui.blocking()]).toEqual(["none", true]);
  // A fight that ends without a victory leaves the monster undone, so the hero is still on his old
  // cell.
  await fight(null);
  expect([place(floor()), G.$("#crawl")!.style.display]).toEqual([[1, 2, 0], "block"]);
  await walk("f");
  await play(400);
  await fight(true);
  await walk("f");
  expect(place(floor())).toEqual([1, 1, 0]);
});

test("who falls loses the run", async () => {
  const { G, walk, fight } = await newFloor(["m", "@"]);
  await walk("f");
  await play(400);
  await fight(false);
  expect([G.state.runs, G.crawl.run, G.dungeon.cdLeft("d1") > 0]).toEqual([{}, null, true]);
});
