/*
 * Generates floors from many seeds and checks that they stay the same and can be played to the
 * end. `floorOf` makes one floor without showing it, and `reached` floods its open cells from the
 * start, before and after the vault is opened.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import { newRun } from "../../../tests/new-run";
import { hash } from "../../basics/chance";
import { type CatacombFloor, CELL, cellAt, DIRS, placeOf } from "./floor";

const G = newGame({ level: 60, catalogue: {} });

function floorOf(seed: number, cleared = 0) {
  const run = newRun({ dtype: "crawl", seed, cleared });
  G.crawl.gen(run);
  return run.crawl!;
}

test("an entrance has the same floors for everybody", () => {
  // For seed 1 on floor 1, the kind is entry (1 + 1) % 9 = 2 of `EXITS` and the colour entry (1 +
  // 7) % 5 = 3 of `PAL`.
  expect([1, 2, 3].map((floor) => floorOf(1, floor - 1).exit)).toEqual([
    { kind: "abyss", col: "#6dff9e" },
    { kind: "gate", col: "#59c7ff" },
    { kind: "portal", col: "#ff5a6e" },
  ]);
  // `gen` takes seed 0 as 1.
  expect(floorOf(0)).toEqual(floorOf(1));
  const floors = Array.from({ length: 400 }, (_, i) => floorOf(i * 10_737_418, i % 3));
  // One more, one less or one moved random draw in `gen` changes this number.
  expect(hash(floors.map((floor) => JSON.stringify(floor)).join(""))).toBe(4282846159);
});

/** The cells that the hero can come to. */
function reached({ g, x, y }: CatacombFloor) {
  const cells = new Set([cellAt(x, y)]);
  // A set also hands out what is added during the loop, so this runs until no new cell is found.
  for (const cell of cells) {
    for (const [dx, dy] of DIRS) {
      const next = cell + cellAt(dx, dy);
      if (g[next] === CELL.open) cells.add(next);
    }
  }
  return cells;
}

test("on thousands of floors the lever can be pulled, and then there is one way into the vault", () => {
  for (let seed = 1; seed <= 3000; seed++) {
    const floor = floorOf(seed, seed % 3);
    const { g, lever, vault, vaultGoal, ents } = floor;
    const before = reached(floor);
    const isNear = (cell: number) => DIRS.some(([dx, dy]) => before.has(cell + cellAt(dx, dy)));
    expect([before.has(vaultGoal), isNear(lever!), isNear(vault)], `seed ${seed}`).toEqual([
      false,
      true,
      true,
    ]);
    g[vault] = CELL.open;
    // Rooms have odd x and odd y: 7 * 7 = 49.
    const rooms = [...reached(floor)].filter((cell) => placeOf(cell).every((place) => place % 2));
    expect([rooms.length, reached(floor).has(vaultGoal)]).toEqual([49, true]);
    expect(DIRS.filter(([dx, dy]) => g[vaultGoal + cellAt(dx, dy)] === CELL.open)).toHaveLength(1);
    expect(ents.filter(({ k }) => "bs".includes(k)).map(({ k }) => k)).toEqual(
      seed % 3 === 2 ? ["b", "s"] : ["s"],
    );
  }
});
