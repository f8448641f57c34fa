/*
 * Plays the seals through the popup as a player would, by clicking stones and letting time pass
 * with `play`. `open` sets up a door and clears the shared `solved` mock, so the counts belong to
 * the latest visit. The waits follow the delays in the seals and have to change along with them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import type { SealKind } from "../../data/spires";
import type { SpireDoor } from "../floor/floor-map";

let G: ReturnType<typeof newGame>;
beforeEach(() => {
  G = newGame({ catalogue: {} });
});
const solved = vi.fn();
const stones = () => G.$$<HTMLButtonElement>("#popup .stones button, #popup .seal .btn");
const told = () => G.$("#popup .seal")!.textContent!;

function open(puzzle: SealKind, pseed = 7) {
  solved.mockClear();
  const door = { puzzle, pseed, id: "d9", leads: "vault" } as SpireDoor;
  G.towerPuzzle.open(door, undefined, solved);
  // The markup lets a test compare how two visits begin.
  return G.$("#popup .seal")!.innerHTML;
}

/** Every set of the stones, until one solves the seal: each stone counts only by how often it is touched. */
async function solveByTouch(times: number) {
  const all = stones();
  for (let way = 0; way < times ** all.length; way++) {
    // Reads `way` as a number in base `times`, one digit per stone: with 4, way 6 touches stone 0
    // twice and stone 1 once. That makes at most 1024 ways for five runes and 512 for nine stars.
    const touches = all.map((_, stone) => Math.floor(way / times ** stone) % times);
    const touch = (by: (times: number) => number) => {
      for (const [stone, n] of touches.entries()) for (let i = by(n); i > 0; i--) all[stone].click();
    };
    touch((n) => n);
    if (all.every((stone) => stone.matches(".lit"))) return play(400);
    // Takes the attempt back by filling each stone up to `times` touches: after 1 of 4 come 3
    // more, after 0 none.
    touch((n) => (times - n) % times);
  }
}

test("runes and stars never start solved, begin anew at each visit, and can be solved", async () => {
  for (const [kind, times] of [
    ["runes", 4],
    ["lights", 2],
  ] as const) {
    for (let seed = 0; seed < 50; seed++) {
      open(kind, seed);
      expect(stones().every((stone) => stone.matches(".lit"))).toBe(false);
    }
    const before = open(kind);
    // Leaves a changed board behind, so that equal markup on the next visit proves a fresh start.
    stones()[1].click();
    G.ui.closePopup();
    expect(open(kind)).toBe(before);
    await solveByTouch(times);
    expect([solved.mock.calls.length, G.$("#popup.open")]).toEqual([1, null]);
  }
});

test("the chime listens only when it has shown its pattern, and draws another after a mistake", async () => {
  open("memory");
  const seen: number[] = [];
  const watch = async () => {
    seen.length = 0;
    // The seal leaves the class on a stone after it has rung, so old ones must go before the next
    // pattern is read.
    for (const stone of stones()) stone.classList.remove("rings");
    // Just past the 500 ms before the first glyph; the 660 ms below are the step from one glyph to
    // the next.
    await play(510);
    for (let i = 0; i < 5; i++) {
      const ringing = stones().findIndex((stone) => stone.matches(".rings"));
      seen.push(ringing);
      stones()[ringing].classList.remove("rings");
      stones()[0].click(); // nobody listens yet
      await play(660);
    }
  };
  await watch();
  // The neighbour of the first glyph is certainly a wrong one, and `% 6` stays among the glyphs.
  stones()[(seen[0] + 1) % 6].click();
  expect(told()).toContain("Wrong glyph!");
  // Right presses during the pause after a mistake must not count. The new pattern is due 900 ms
  // after it, hence 895 and then 5.
  for (const stone of seen) stones()[stone].click();
  await play(895);
  expect(solved).not.toBeCalled();
  await play(5);
  await watch();
  for (const stone of seen) stones()[stone].click();
  await play(400);
  expect(solved).toBeCalledTimes(1);
});

test("a riddle takes the right answer after wrong ones; levers tell how many were right", async () => {
  open("riddle");
  const [, right, wrong] = G.RIDDLES.find(([question]) => told().includes(question))!;
  const choose = (answer: string) => stones().find(({ textContent }) => textContent === answer)!;
  choose(wrong[0]).click();
  expect([choose(wrong[0]).disabled, choose(wrong[1]).disabled]).toEqual([true, false]);
  choose(right).click();
  await play(600);
  expect(solved).toBeCalledTimes(1);

  open("levers");
  const pull = (order: number[]) => {
    for (const lever of order) stones()[lever - 1].click();
    // The newest try stands on top of the history, so the first match is its count.
    return Number(/(\d) correct/.exec(told())![1]);
  };
  // The levers add up to 10, so the fourth follows from the other three. Of these 64 orders, the
  // filter keeps the 24 in which each lever occurs once.
  const orders = [1, 2, 3, 4].flatMap((a) =>
    [1, 2, 3, 4].flatMap((b) => [1, 2, 3, 4].map((c) => [a, b, c, 10 - a - b - c])),
  );
  const fair = orders.filter((order) => new Set(order).size === 4 && order.every((lever) => lever > 0));
  // `some` stops at the first order that solves the seal, so no lever is pulled after that.
  expect(fair.some((order) => pull(order) === 4)).toBe(true);
  await play(500);
  expect(solved).toBeCalledTimes(1);
});

test("who steps away has solved nothing", async () => {
  open("runes");
  G.$("#popup [data-way-out]")!.click();
  await play(1000);
  expect([solved.mock.calls.length, G.$("#popup.open")]).toEqual([0, null]);
});
