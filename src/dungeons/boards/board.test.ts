/*
 * Checks that an entrance's seed and the floor fix a board, that its foes can be reached, and that
 * a run keeps its board until the floor changes. Boards come either straight from the generator or
 * through `G.dungeon.next`, which decides whether the old one may stay. Cells are numbered row by
 * row, so a cell's number is its row times the columns, plus its column.
 */
import { beforeEach, expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import { newRun } from "../../../tests/new-run";
import { hash } from "../../basics/chance";
import type { GridBoard } from "./board";
import type { GridCell } from "./plan";

let G: ReturnType<typeof newGame>;
beforeEach(() => {
  G = newGame({ level: 60, catalogue: {} });
});

function boardOf(dtype: string, seed: number, cleared = 0) {
  const run = newRun({ dtype, seed, cleared });
  G.dgx.gen(run);
  return run.maze!;
}

const places = ({ cells }: GridBoard, kind: string) => cells.flatMap(({ t }, at) => (t === kind ? [at] : []));

test("an entrance has the same boards for everybody, floor by floor", () => {
  const halls = boardOf("halls", 1);
  expect(places(halls, "gc")).toEqual([4, 9 * 11 + 8, 18 * 11 + 8]);
  const labyrinth = boardOf("maze", 1);
  expect([labyrinth.pos, ...places(labyrinth, "e")]).toEqual([14 * 15 + 9, 4 * 15 + 14]);
  expect([places(labyrinth, "m").length, places(labyrinth, "c").length]).toEqual([11, 3]);

  const look = ({ t, d, torch }: GridCell) => `${t}${d ?? ""}${torch ? "!" : ""}`;
  const worlds = ["halls", "maze", "monument"].map((dtype) => {
    const { floors } = G.DUNGEON_TYPES.find(({ id }) => id === dtype)!;
    // The seeds spread over nearly all unsigned 32-bit numbers, up to 399 * 10,737,418 =
    // 4,284,229,782. The cleared floors run from 0 to `floors - 1`, so last floors with their
    // lords are among the boards.
    const boards = Array.from({ length: 400 }, (_, i) => boardOf(dtype, i * 10_737_418, i % floors));
    return hash(boards.map(({ cells, pos }) => cells.map(look).join("") + pos).join(""));
  });
  // A change in the order or number of random draws can move these sums, and with them the boards
  // that players find behind an entrance.
  expect(worlds).toEqual([4203229108, 527298159, 3012198526]);
});

test("a run that names no cleared floors stands on the first", () => {
  const [board, catacombs] = ["maze", "crawl"].map((dtype) => newRun({ dtype, cleared: undefined }));
  G.dgx.gen(board);
  G.crawl.gen(catacombs);
  expect([board.maze!.floor, catacombs.crawl!.floor]).toEqual([1, 1]);
});

test("on thousands of boards every gate can be reached, and the last one has a lord and no other end", () => {
  // Gates count as a way even when shut; only walls and lava block the path from the start in
  // column 5 of row 26.
  const isWay = ({ t }: GridCell) => !["w", "l"].includes(t);
  for (let seed = 1; seed <= 1500; seed++) {
    const halls = boardOf("halls", seed, seed % 5);
    const isLast = seed % 5 === 4;
    const guards = [...places(halls, "b"), ...places(halls, "g")];
    expect([guards.length, places(halls, "b").length]).toEqual([3, isLast ? 1 : 0]);
    for (const at of guards) {
      const target = [at % 11, Math.floor(at / 11)] as const;
      expect(G.dgx.reach(halls.cells, 11, 27, [5, 26], target, isWay), `seed ${seed}`).toBe(true);
    }
    const labyrinth = boardOf("maze", seed, seed % 5);
    expect([places(labyrinth, "b").length, places(labyrinth, "e").length]).toEqual(isLast ? [1, 0] : [0, 1]);
  }
});

test("a board waits as it was left, until the floor is another one", () => {
  const run = newRun({ dtype: "halls" });
  G.dungeon.next(run);
  const board = run.maze!;
  board.pos = 280;
  board.cells[200] = { t: "f" };
  G.dgx.close();
  G.state = JSON.parse(JSON.stringify(G.state));
  G.dungeon.next(G.state.runs!.d1);
  expect(G.state.runs!.d1.maze).toEqual(board);
  // The kept board is of floor 1 and the run now needs floor 2, so a new one is made: its theme is
  // (2 - 1) % 3 = 1, and the hero is back at 26 * 11 + 5 = 291.
  G.state.runs!.d1.cleared = 1;
  G.dungeon.next(G.state.runs!.d1);
  expect(G.state.runs!.d1.maze).toMatchObject({ floor: 2, theme: 1, pos: 291 });
});
