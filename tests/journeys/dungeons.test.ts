/*
 * Plays dungeons of several kinds from the entrance to the reward or the fall, and leaves them in
 * between to see whether they can be taken up again. A test walks or fights a few steps as a
 * player would, then changes the stored run to reach the last floor without playing those between.
 * The helpers read two sources: the state that is saved, and the run that is open in the page.
 * After each end the run must be gone from the state, and the count of cleared dungeons shows
 * whether it was paid.
 */
import { beforeEach, expect, test } from "vitest";
import { endFight, hold, newHero, open, type Phone, stand, told, win } from "./phone";

let phone: Phone;
// Each test gets its own hero, so runs, counts and sealed entrances don't carry over. The level is
// raised first, because the full health is calculated from it.
beforeEach(async () => {
  phone = await newHero("Ariadne");
  await phone.page.evaluate(() => {
    const { player } = G.state;
    player.level = 60;
    player.hp = G.calcStats().maxHp;
  });
});

/** Goes to an entrance beside the hero and holds the button. */
async function enter(phone: Phone, dtype: string) {
  await stand(phone, { id: `p:${dtype}`, type: "dungeon", dtype });
  await hold(phone.page.getByText("HOLD TO ENTER"));
}

/**
 * Takes the last button with this label, since an earlier one may still be in the page. The label
 * may be just a part of its text.
 */
const tap = ({ page }: Phone, label: string) => page.locator(".btn", { hasText: label }).last().tap();
/**
 * Reads the first stored run, so it fits tests with one run at a time. It gives undefined once
 * that run has ended.
 */
const run = ({ page }: Phone) => page.evaluate(() => Object.values(G.state.runs!)[0]);
const cleared = ({ page }: Phone) => page.evaluate(() => G.state.player.stats.dungeons);

/** Comes back to the game later, and to the dungeon by the button on the map. */
async function resume(phone: Phone) {
  // Loads the page anew, so whatever shows afterwards must come from what was stored.
  await open(phone);
  await phone.page.locator("#resume-col button").tap();
  await tap(phone, "Continue");
}

/** Down and up at once: a key that stays down for longer takes him further. */
const press = ({ page }: Phone, key: string) =>
  page.evaluate((key) => {
    for (const type of ["keydown", "keyup"]) document.dispatchEvent(new KeyboardEvent(type, { key }));
  }, key);

/** Walks by keys up to the nearest cell of a kind. Gives the key that leads into it. */
async function walkTo(phone: Phone, kind: string) {
  const { page } = phone;
  // Searches breadth first: a Map also visits entries that are added during the loop, so nearer
  // cells come before farther ones and the first hit has a shortest path.
  const keys = await page.evaluate((kind) => {
    const { cells, cols, rows, pos } = G.dgx.run!.maze!;
    const ways = [
      ["ArrowUp", -cols],
      ["ArrowDown", cols],
      ["ArrowLeft", -1],
      ["ArrowRight", 1],
    ] as const;
    const found = new Map([[pos, [] as string[]]]);
    for (const [at, path] of found) {
      for (const [key, step] of ways) {
        const next = at + step;
        // The columns are compared so that a step can't wrap around an edge. With 9 columns, a
        // step right from 17 gives 18, whose column is 0 instead of 8, and is refused.
        const isNeighbour = Math.abs((next % cols) - (at % cols)) <= 1 && next >= 0 && next < cols * rows;
        if (!isNeighbour || found.has(next)) continue;
        // The goal is checked before the kinds that can be walked on, so it may itself be a cell
        // that no path leads through, such as a guardian.
        if (cells[next].t === kind) return [...path, key];
        if (["f", "c", "go"].includes(cells[next].t)) found.set(next, [...path, key]);
      }
    }
    throw new Error(`no way to ${kind}`);
  }, kind);
  // Leaves out the last key, which would enter the goal; the caller presses it when it is ready.
  // If the goal is next to him, he doesn't move at all.
  for (const key of keys.slice(0, -1)) {
    const before = await page.evaluate(() => G.dgx.run!.maze!.pos);
    await press(phone, key);
    // Waits for each step to be done, because a key pressed during a step might be lost and the
    // rest of the path would lead elsewhere.
    await page.waitForFunction((before) => G.dgx.run!.maze!.pos !== before, before);
  }
  return keys.at(-1)!;
}

/** Stands before the lord of the last floor at once, and beats him. */
async function endRun(phone: Phone) {
  const { page } = phone;
  const floors = await page.evaluate(() => {
    const run = G.dgx.run!;
    const { floors } = G.dungeon.dt(run)!;
    // With all floors but one cleared, gen builds the last one.
    run.cleared = floors - 1;
    G.dgx.gen(run);
    const board = run.maze!;
    // One row further is the cell just below the lord: with 9 columns and the lord at 13, the hero
    // stands at 22. That cell is made floor, whatever it was, so that one step up meets him.
    board.pos = board.cells.findIndex(({ t }) => t === "b") + board.cols;
    board.cells[board.pos] = { t: "f" };
    // Called only when the board is ready, as this is what shows the floor with the changed
    // position.
    G.dungeon.next(run);
    return floors;
  });
  await page.getByText(`Floor ${floors}/${floors}`).waitFor();
  await press(phone, "w");
  await page.locator("#dgx").getByText("FINAL BOSS").waitFor();
  await tap(phone, "Fight");
  await win(phone);
  await tap(phone, "Continue");
}

test("a crypt: floor by floor, left and taken up again, paid once, and lost another time", async () => {
  await enter(phone, "crypt");
  await win(phone);
  await phone.page.getByText("Floor 1 Cleared!").waitFor();
  await tap(phone, "Next floor");
  await win(phone);
  await tap(phone, "Leave");
  await resume(phone);
  // Two floors were won before he left, so he must come back to the third and not to the first.
  expect(await phone.page.evaluate(() => G.battle.opts.dungeon!.floor)).toBe(3);
  await phone.page.evaluate(() => {
    // Skips ahead: with 12 floors cleared, the next fight is the one of floor 13, which ends the
    // crypt.
    Object.values(G.state.runs!)[0].cleared = 12;
  });
  await endFight(phone, null);
  await tap(phone, "Continue");
  await resume(phone);
  await win(phone);
  await phone.page.getByText("Floor 13 Cleared!").waitFor();
  await open(phone); // before the reward was fetched
  // Resume isn't used here, because nothing is left to continue: the button leads straight to the
  // reward.
  await phone.page.locator("#resume-col button").tap();
  await phone.page.getByText("Crypt cleared!").waitFor();
  await tap(phone, "Great!");
  expect([await cleared(phone), await run(phone)]).toEqual([1, undefined]);

  await enter(phone, "battle");
  await endFight(phone, false);
  await tap(phone, "Continue");
  await told(phone, "Warfield: you perished");
  // The count is still 1 from the crypt, so the lost run ended without being paid.
  expect([await cleared(phone), await run(phone)]).toEqual([1, undefined]);
  await phone.page.locator(".ent-dungeon:not(.vanish)").tap();
  await phone.page.getByText("Sealed - the entrance reopens in 60 min.").waitFor();
  await tap(phone, "Leave");
});

test("the halls: a guardian asks, its gate stays open, the last lord ends the run", async () => {
  const { page } = phone;
  await enter(phone, "halls");
  await page.locator("#dgx .pad").waitFor();
  // The inner call walks up to the guardian first; only then does the outer one press the key that
  // leads into him.
  await press(phone, await walkTo(phone, "g"));
  await page.getByText("Gate Guardian").waitFor();
  // The press that has called him answers nothing, also where nothing moves.
  const guard = page.locator("#dgx .ask").evaluate((question) => getComputedStyle(question).animationName);
  expect(await guard).toBe("let-pass");
  await tap(phone, "Fight");
  await win(phone);
  await tap(phone, "Continue");
  await page.locator("#battle").waitFor({ state: "hidden" });
  // Remembers the board after the guardian has fallen, to compare it with the one that is loaded
  // again.
  const left = await run(phone);
  await page.locator("#dgx").getByText("Leave").tap();
  await resume(phone);
  await page.locator("#dgx .pad").waitFor();
  expect((await run(phone)).maze).toEqual(left.maze);
  // The beaten guardian's cell has become an open gate, and it is the only one.
  expect(left.maze!.cells.filter(({ t }) => t === "go")).toHaveLength(1);
  await page.locator("#dgx [data-go=u]").tap();
  // One step up lowers the position by one row, so with 9 columns 22 becomes 13.
  expect((await run(phone)).maze!.pos).toBe(left.maze!.pos - left.maze!.cols); // in the gate

  await endRun(phone);
  await page.getByText("Warded Halls cleared!").waitFor();
  await tap(phone, "Great!");
  expect([await cleared(phone), await run(phone), await page.locator("#dgx").count()]).toEqual([
    1,
    undefined,
    0,
  ]);
});

test("the labyrinth: stairs of light lead on, something strikes from the dark, a fall ends it all, and the next run does not", async () => {
  const { page } = phone;
  await enter(phone, "maze");
  await page.locator("#dgx .pad").waitFor();
  // The returned key isn't pressed, so he stops beside the stairs without taking them.
  await walkTo(phone, "e");
  const place = async () => (await run(phone)).maze!.pos;
  const before = await place();
  await open(phone); // the page is gone in the middle of a step
  await page.locator("#resume-col button").tap();
  await tap(phone, "Continue");
  await page.locator("#dgx .exit-stairs.near").waitFor();
  expect(await place()).toBe(before);
  await page.locator("#dgx .exit-stairs").tap();
  await page.getByText("Floor 2/5").waitFor();

  await press(phone, await walkTo(phone, "m"));
  await page.locator("#battle.active").waitFor();
  await endFight(phone, false);
  await tap(phone, "Continue");
  await told(phone, "Shrouded Labyrinth: you perished");
  // After the fall nothing may cover the map, and no run may be left to return to.
  expect([await run(phone), await page.evaluate(() => G.ui.blocking())]).toEqual([undefined, false]);

  // Clears the waiting times, since the fall has sealed this entrance and the second run uses the
  // same one.
  await page.evaluate(() => (G.state.dgCd = {}));
  await enter(phone, "maze");
  await endRun(phone);
  await page.getByText("Shrouded Labyrinth cleared!").waitFor();
  await tap(phone, "Great!");
  // Counts 1 after two runs, so the fall added nothing.
  expect(await cleared(phone)).toBe(1);
});

/** Puts the hero of the catacombs before a place, so that the next step leads into it. */
async function standBefore({ page }: Phone, what: "lever" | "vaultGoal") {
  await page.evaluate((what) => {
    const run = G.crawl.run!;
    const floor = run.crawl!;
    // Turns the index of a cell into column and row: with W = 11, cell 37 is column 4 in row 3.
    const [x, y] = [floor[what]! % floor.W, Math.floor(floor[what]! / floor.W)];
    // The order is that of the directions. Whoever stands below looks up (0), on the left looks
    // right (1), above looks down (2), on the right looks left (3), so the index found also serves
    // as dir.
    const around = [
      [x, y + 1],
      [x - 1, y],
      [x, y - 1],
      [x + 1, y],
    ];
    // Takes the first neighbour that is open. For cell 37 and W = 11 it tries column 4 in row 4
    // first, which is index 48.
    const dir = around.findIndex(([x, y]) => floor.g[y * floor.W + x] === 0);
    Object.assign(floor, { x: around[dir][0], y: around[dir][1], dir });
    // Opens the run again, so that the page shows the new place before a key is pressed.
    G.crawl.open(run);
  }, what);
}

async function answer({ page }: Phone, isRight: boolean) {
  const asked = await page.locator("#crawl .question").textContent();
  const text = await page.evaluate(
    ([asked, isRight]) => {
      // Finds the riddle by the words on the screen, as the test can't know which one was drawn.
      // Each entry holds the question, the right answer and a list of wrong ones.
      const [, right, wrong] = G.RIDDLES.find(([question]) => question === asked)!;
      return isRight ? right : wrong[0];
    },
    [asked, isRight] as const,
  );
  await page.locator("#crawl .answer").getByText(text, { exact: true }).tap();
}

test("the catacombs: a lever opens the vault, its Archon asks, a fall ends it all, and the next run pays once", async () => {
  const { page } = phone;
  await enter(phone, "crawl");
  await page.locator("#crawl .pad").waitFor();
  await standBefore(phone, "lever");
  await press(phone, "w");
  await page.getByText("Face the Archon").waitFor();
  // Compares the whole floor as text, so any change to it would show, including a lever that has
  // fallen back.
  const floor = async () => JSON.stringify((await run(phone)).crawl);
  const left = await floor();
  await open(phone); // the page is gone before anything else was done
  await page.locator("#resume-col button").tap();
  await tap(phone, "Continue");
  await page.getByText("Face the Archon").waitFor();
  expect(await floor()).toBe(left);

  await standBefore(phone, "vaultGoal");
  await press(phone, "w");
  // A wrong answer leads to a fight, and winning it doesn't open the way: the riddle still has to
  // be solved.
  await answer(phone, false);
  await win(phone);
  await tap(phone, "Continue");
  await answer(phone, true); // he asks again, without a step
  await page.getByText("The way is open").waitFor();
  await page.locator("#crawl [data-go=f]").tap();
  await page.getByText("Floor 2/3").waitFor();
  // Starts the fight with a monster directly, which spares the search for a path to it.
  await page.evaluate(() => G.crawl.fight(G.crawl.run!.crawl!.ents.find(({ k }) => k === "m")!));
  await endFight(phone, false);
  await tap(phone, "Continue");
  await told(phone, "Forsaken Catacombs: you perished");
  // The first floor was passed, but the fall ends the run unpaid, so the count is 0.
  expect([await run(phone), await cleared(phone)]).toEqual([undefined, 0]);

  await page.evaluate(() => (G.state.dgCd = {}));
  await enter(phone, "crawl");
  await page.locator("#crawl .pad").waitFor();
  await page.evaluate(() => {
    const run = G.crawl.run!;
    // Two of the three floors count as cleared, so the run opens on the last one.
    run.cleared = 2;
    G.crawl.open(run);
    G.crawl.pull();
  });
  await standBefore(phone, "vaultGoal");
  await press(phone, "w");
  await answer(phone, true);
  // After the right answer one more step forward is needed to reach the final fight.
  await press(phone, "w");
  await win(phone);
  await tap(phone, "Continue");
  await page.getByText("Forsaken Catacombs cleared!").waitFor();
  await tap(phone, "Great!");
  expect([await run(phone), await cleared(phone), await page.locator("#crawl").count()]).toEqual([
    undefined,
    1,
    0,
  ]);
});

test("a monument: it blesses whoever reaches its end, and opens one of three chests", async () => {
  const { page } = phone;
  // Given before he enters, so that it is at hand when the chests are offered at the end.
  await page.evaluate(() => (G.state.consumables.sealbreaker = 1));
  await stand(phone, { id: "poi:monument", type: "monument" });
  await tap(phone, "Enter Monument");
  await page.locator("#dgx .pad").waitFor();
  // Works here as in the halls and the labyrinth, because the monument keeps its board in the same
  // kind of run.
  await endRun(phone);
  await page.getByText("active for 2 hours!").waitFor();
  await tap(phone, "Reliquary of Silver");
  await page.getByText("Opened Reliquary of Silver").waitFor();
  await tap(phone, "Great!");
  expect(await page.evaluate(() => [G.state.proofs!.monument > 9, G.state.buffs.length])).toEqual([true, 1]);
  expect([await run(phone), phone.errors]).toEqual([undefined, []]);
});

test("a party of two: one lobby, one fight on each floor, and a reward for each", async () => {
  const mate = await newHero("Theseus", { beside: phone, starter: "mage" });
  // The first peer is surely the mate, provided no third player is near.
  await phone.page.evaluate(() => G.party.invite(Object.keys(G.net.peers)[0]));
  await tap(mate, "Join");
  // Joining reaches the other page a moment later, and the label tapped below names the number of
  // members.
  await expect.poll(() => phone.page.evaluate(() => G.state.party!.members.length)).toBe(2);

  await stand(phone, { id: "p:party", type: "dungeon", dtype: "roost" });
  await tap(phone, "Continue with your party (2)");
  await tap(mate, "Join lobby");
  await tap(phone, "Enter");
  const result = mate.page.locator(".battle-result");
  // Only three floors are fought: after the second, five count as cleared, so the next is the
  // sixth and last.
  for (const floor of [1, 2, 6]) {
    await mate.page.locator("#summon-wrap .ally", { hasText: "Ariadne" }).waitFor();
    await phone.page.locator("#summon-wrap .ally", { hasText: "Theseus" }).waitFor();
    await mate.page.evaluate(() => {
      // He stands idle in each fight, so he must not fall before she has won it.
      G.battle.me.godMode = true;
      for (const foe of G.battle.foes) foe.exp = 0; // no new level is celebrated
    });
    await win(phone);
    await result.getByText(`Floor ${floor} Cleared!`).waitFor(); // he has done nothing, and won with her
    // Changed after the floor was counted and before the next begins; earlier, the count of this
    // victory would come on top.
    if (floor === 2) await phone.page.evaluate(() => (Object.values(G.state.runs!)[0].cleared = 5));
    if (floor < 6) await tap(phone, "Next floor"); // it takes him along from where he is
  }
  await tap(phone, "Continue");
  await phone.page.getByText("Wyrm Nest cleared!").waitFor();
  await tap(mate, "Continue");
  await mate.page.getByText("Wyrm Nest cleared with your party!").waitFor();
  // Read on the page of the mate: the dungeon counts for him too, the entrance is closed for him
  // as well, and he is no longer in a lobby.
  const end = () => [G.state.player.stats.dungeons > 0, G.dungeon.cdLeft("p:party") > 0, G.pdLobby.asMember];
  expect(await mate.page.evaluate(end)).toEqual([true, true, null]);
  expect([await run(phone), mate.errors, phone.errors]).toEqual([undefined, [], []]);
});
