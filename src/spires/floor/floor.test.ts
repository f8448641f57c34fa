/*
 * Builds floors straight from the generator with fixed seeds, so a failure can be repeated. Whole
 * floors are first pinned by hash, then a thousand are walked with a flood fill that stops at
 * finds and, in a second pass, at gatekeepers too. At the end the levels, sizes and shards of
 * groups are gathered over a hundred seeds and compared as ranges. The flood fill and the filter
 * for groups are shared by the tests.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import { hash } from "../../basics/chance";
import { isWay } from "./cells";
import type { SpireFloorMap, SpireGroup } from "./floor-map";

const G = newGame({ catalogue: {} });
const { build } = G.towerGen;
const groups = ({ ents }: SpireFloorMap) => ents.filter((one): one is SpireGroup => one.t === "group");

/** The cells that can be reached on foot, with doors open; `closed` cells stop everybody. */
function reached({ grid, cols, entry }: SpireFloorMap, closed: number[]) {
  // Cells that are no way count as seen from the start, so one array holds both the walls and the
  // visited cells. It is a copy; the grid stays as it was.
  const seen = grid.map((code) => Number(!isWay(code)));
  for (const cell of closed) seen[cell] = 1;
  const found = [entry.y * cols + entry.x];
  seen[found[0]] = 1;
  // The loop also visits what is pushed while it runs, so this list is both the queue and the
  // result.
  for (const cell of found) {
    // Plain index steps without a check for the edge: the floor has to be rimmed with cells that
    // are no way.
    for (const next of [cell - cols, cell + cols, cell - 1, cell + 1]) {
      if (!seen[next]) found.push(next);
      seen[next] = 1;
    }
  }
  return found;
}

test("a floor is the same whenever it is made, and one's own gives fewer shards", () => {
  const worlds = G.TOWER_IDS.map((id) =>
    hash(...Array.from({ length: 40 }, (_, i) => JSON.stringify(build(id, i + 11, i * 24_000_001, 50)))),
  );
  // Floors 11 to 50 go into one hash per tower, so a draw that is added, dropped or moved can
  // change it.
  expect(worlds).toMatchInlineSnapshot(`
    [
      1501262334,
      2232998377,
      3290264323,
      1332817046,
      2602622598,
    ]
  `);

  const withoutShards = (map: SpireFloorMap) => ({
    ...map,
    ents: map.ents.map((one) => ({ ...one, shards: 0 })),
  });
  const [wild, own] = [false, true].map((isOwn) => build("spire_order", 12, 7, 50, isOwn));
  expect(withoutShards(own)).toEqual(withoutShards(wild));
  expect(groups(own)[0].shards).toBe(Math.round(groups(wild)[0].shards * 0.6));
  expect(build("tower_themis", 12, 7, 50).grid).not.toEqual(wild.grid); // as in climbs of long ago
});

test("on a thousand floors everything can be reached, and no stairs past living gatekeepers", () => {
  // Seed 49 gives floor 50 of the fifth tower, seed 50 floor 1 of the first.
  for (let seed = 0; seed < 1000; seed++) {
    const floor = 1 + (seed % 50);
    const map = build(G.TOWER_IDS[seed % 5], floor, seed * 999_983, 50);
    const at = ({ x, y }: { x: number; y: number }) => y * map.cols + x;
    const things = map.ents.filter(({ t }) => ["chest", "spring", "altar"].includes(t)).map(at);
    const ways = map.grid.reduce((sum, code) => sum + Number(isWay(code)), 0);
    // Finds block the walker, so exactly their own cells may be missing. One more missing cell
    // means that a find cuts something off.
    expect(reached(map, things).length, `seed ${seed}`).toBe(ways - things.length);

    const gatekeepers = groups(map).filter(({ role }) => role === "stairs");
    const past = new Set(reached(map, [...things, ...gatekeepers.map(at)]));
    const up = map.ents.filter((one) => one.t === "stairs" && one.dir === "up").map(at);
    expect([up.length > 0, up.filter((stairs) => past.has(stairs))]).toEqual([floor < 50, []]);
    expect(groups(map).filter(({ role }) => role === "titan")).toHaveLength(floor < 50 ? 0 : 1);
  }
});

test("groups grow with the floors, in number, level and shards", () => {
  /** Of many floors: the levels, the numbers and the shards that occur. */
  const met = (floor: number, role: string) => {
    const found = Array.from({ length: 100 }, (_, seed) => groups(build("spire_dawn", floor, seed, 50)))
      .flat()
      .filter((group) => group.role === role);
    const range = (values: number[]) => [Math.min(...values), Math.max(...values)];
    return [
      range(found.flatMap(({ members }) => members.map(({ level }) => level))),
      range(found.map(({ members }) => members.length)),
      range(found.map(({ shards }) => shards)),
    ];
  };
  // The base level is 201 here: elites have 202, a lone risen guard 206. The shards are 30 times
  // 0.85 to 1.15.
  expect(met(1, "stairs")).toEqual([
    [202, 206],
    [1, 4],
    [26, 34],
  ]);
  expect(met(1, "door")).toEqual([
    [201, 204],
    [2, 3],
    [17, 23],
  ]);
  expect(met(1, "roam")).toEqual([
    [200, 201],
    [1, 4],
    [8, 11],
  ]);
  // The top values come from the door to the Titan: a fifth warden of level 257 + 10, and 190 *
  // 2.6 = 494 more shards.
  expect(met(50, "door")).toEqual([
    [257, 267],
    [2, 5],
    [226, 304 + 494],
  ]);
  expect(met(50, "roam")).toEqual([
    [256, 257],
    [1, 4],
    [66, 90],
  ]);
  expect(met(50, "titan")).toEqual([
    [260, 260],
    [1, 1],
    [5000, 5000],
  ]);
  // With 3 as the last floor the Titan already stands there, and one's own spire gives 5000 * 0.6.
  expect(groups(build("spire_dawn", 3, 1, 3, true)).find(({ role }) => role === "titan")!.shards).toBe(3000);
});
