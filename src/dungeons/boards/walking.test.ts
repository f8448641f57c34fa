/*
 * Plays tiny boards drawn as text and compares the page and the saved state with what the hero
 * should have met. Boards are given row by row with @ for the hero, and seen returns them in the
 * same signs, while walk takes steps by letter and play lets the timers run. The waits are counted
 * from the 210 ms step and the 320 ms fade of walking.ts, so other times there break the
 * expectations here.
 */
import { expect, test } from "vitest";
import { toasts } from "../../../tests/fingers";
import { newBoard } from "../../../tests/new-board";
import { play } from "../../../tests/new-game";
import { otherDevice } from "../../../tests/other-device";

const words = () => document.querySelector("#dgx .words")?.textContent;

test("walls, lava and closed gates stop a step, spikes hurt, and a chest is emptied once", async () => {
  const { G, walk, seen } = await newBoard(["#G#", "lxc", ".@."], { level: 10 });
  const { player } = G.state;
  const { maxHp } = G.calcStats();
  await walk("u");
  expect([seen(), player.hp, words()]).toEqual([
    ["#G#", "l@c", "..."],
    maxHp - Math.round(maxHp * 0.06),
    `Spike trap! -${Math.round(maxHp * 0.06)} HP`,
  ]);
  // A refused step returns before the position changes, so he is still on the spikes when he tries
  // the gate above them.
  await walk("l");
  expect(words()).toBe("Molten ground - you cannot pass");
  await walk("u");
  expect(words()).toBe("The gate is sealed - defeat its guardian");
  player.hp = 1;
  // Stepping off and on again sets the spikes off anew, but the last health point stays.
  await walk("du");
  expect(player.hp).toBe(1);

  const { gold } = player;
  await walk("rlr");
  // The second r enters the emptied cell, so the gold counts once: level 10 gives 20 + 10 * 6 =
  // 80, and 1040 is 13 times that.
  expect([seen()[1], player.gold - gold]).toEqual(["lx@", 1040]);
  expect(toasts().at(-1)).toBe("Chest: +1040 gold");

  // Cell 5 is row 1, column 2, where he stands. What was given is known by floor and position, so
  // a chest put back there stays empty.
  G.state.runs!.d1.maze!.cells[5] = { t: "c" }; // as another device has it
  await walk("lr");
  expect([words(), player.gold - gold]).toEqual(["The chest is empty.", 1040]);
});

test("a held direction walks on, one step after the other, until it is released", async () => {
  const { G, seen } = await newBoard([".....", "@...."]);
  G.dgx.hold("r");
  // Steps come at 0, 210 and 420 ms, which takes him from column 0 to 3.
  await play(430);
  expect(seen()[1]).toBe("...@.");
  G.dgx.hold("u"); // the other key is still down
  G.dgx.release("r");
  await play(210);
  expect(seen()[0]).toBe("...@.");
  G.dgx.release("u");
  await play(2000);
  expect(seen()[0]).toBe("...@.");

  // The first tap steps at once. The second finds the timer running and is kept as the wish, which
  // the next loop walks although nothing is held: column 3 to 1.
  for (let taps = 0; taps < 2; taps++) {
    G.dgx.hold("l"); // faster than he can walk
    G.dgx.release("l");
  }
  await play(2000);
  expect(seen()[0]).toBe(".@...");
});

test("keys walk only where nothing is asked", async () => {
  const { G, seen } = await newBoard(["m..", "@.."]);
  const press = async (key: string, more = {}) => {
    document.dispatchEvent(new KeyboardEvent("keydown", { key, ...more }));
    document.dispatchEvent(new KeyboardEvent("keyup", { key }));
    await play(210);
  };
  await press("d");
  await press("ArrowRight", { repeat: true });
  expect(seen()[1]).toBe(".@.");
  await press("ArrowLeft");
  await press("w");
  expect(G.$("#dgx .ask h2")!.textContent).toBe("Greymaw");
  await press("d");
  expect(seen()[1]).toBe("@..");
  G.ui.back(); // out of the question, then out of the dungeon
  expect([G.$("#dgx .ask"), G.dgx.run]).toMatchObject([null, { id: "d1" }]);
  await play(1000);
  G.ui.back();
  expect([G.$("#dgx"), G.dgx.run, G.ui.blocking()]).toEqual([null, null, false]);
});

test("the way on leads to a new board, also for who leaves while the light fades", async () => {
  const { G, walk } = await newBoard(["#O#", ".@."]);
  const run = () => G.state.runs!.d1;
  G.dgx.hold("u");
  G.dgx.close();
  expect([run().cleared, run().maze!.floor]).toEqual([1, 1]);
  // The fade has run out by now, but its callback opens a floor only while the same run is on the
  // screen.
  await play(1000);
  expect(G.dgx.run).toBeNull();
  G.dungeon.next(run());
  await play(0);
  expect(run().maze).toMatchObject({ floor: 2, rows: 27 });

  const stairs = await newBoard([".e", "@."], { dtype: "maze" });
  // The stairs lie diagonally, where no single step leads, yet a tap puts him on them at once.
  G.$("#dgx .exit-stairs")!.dispatchEvent(new Event("pointerdown"));
  await play(0);
  expect(stairs.seen()[0]).toBe(".@");
  await play(320);
  expect(run().maze).toMatchObject({ floor: 2, mode: "maze" });
  await walk("l"); // the game before is over
});

test("in the dark only what is next to the hero shows", async () => {
  const { G, walk } = await newBoard(["..c..", ".....", "@m..."], { dtype: "maze" });
  const clearness = () => G.$("#dgx .chest")!.style.opacity;
  const shown = [clearness()];
  for (const way of ["u", "r", "u"]) {
    await walk(way);
    shown.push(clearness());
  }
  // The chest is off by 2 columns and 2 rows, then by 2 and 1, 1 and 1, 1 and 0: a diagonal
  // neighbour shows at 0.75.
  expect(shown).toEqual(["0", "0", "0.75", "1"]);
  expect(G.$$("#dgx .ent")).toHaveLength(1);
});

test("what another device has done is seen on the board at once, and takes no step that was taken here", async () => {
  const { G, walk, seen } = await newBoard(["c..", "@.."]);
  const bring = otherDevice();
  const { runs } = structuredClone(G.state);
  const board = G.$("#dgx .board");
  await walk("r");
  bring({ runs });
  expect([G.$("#dgx .board"), seen()]).toEqual([board, ["c..", ".@."]]);

  Object.assign(runs!.d1.maze!, { cells: runs!.d1.maze!.cells.with(0, { t: "f" }), pos: 2 });
  // Back at 3, the place in the save brought before, this device has no step of its own to keep,
  // so place 2 is taken.
  G.state.runs!.d1.maze!.pos = 3;
  bring({ runs });
  await play(0);
  expect([G.$("#dgx .chest"), seen()]).toEqual([null, ["..@", "..."]]);
  bring({ runs: {} });
  expect([G.dgx.run, G.$("#dgx"), toasts().at(-1)]).toEqual([
    null,
    null,
    "This run has ended on another device.",
  ]);
});

test("a board that can't be painted lets the hero out", async () => {
  const { G } = await newBoard(["@."]);
  G.dgx.composeBoard = () => Promise.reject(new Error("no memory"));
  G.state.runs!.d1.maze!.cells[1] = { t: "go" };
  await expect(G.dgx.build()).rejects.toThrow("no memory");
  expect([G.dgx.run, G.$("#dgx")]).toEqual([null, null]);
});
