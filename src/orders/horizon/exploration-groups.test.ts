/*
 * Checks that the daily groups of monsters come out the same for each player at a place, and that
 * beating them pays as it should. Places, names and sizes are compared with fixed lists, while the
 * roll of the leader is replaced, because it depends on the hero. The last test follows the groups
 * onto the map, beats some of them and moves the clock past midnight.
 */
import { expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";
import type { Position } from "../../basics/places";
import { G } from "../../registry";

/**
 * The day goes into the seed of each group as text, so another spelling of the same date would
 * give other groups.
 */
const DAY = "Mon May 04 2026";

/** As a hero of a level finds them, with the level by which their leader differs from him. */
function groups(pos: Position, level = 100) {
  newGame({ level });
  const rolls = vi.spyOn(G, "rollMonster").mockImplementation((_r, at) => ({
    mid: "wolf",
    level: at,
    tier: 1,
    rank: "normal",
    variant: null,
    element: "physical",
  }));
  const found = G.traveler.nearbyExplorationNodes(DAY, pos);
  // One roll for each of the 3 × 3 areas around the position.
  expect(rolls).toHaveBeenCalledTimes(9);
  return found.map(({ dist, dir, deg, areaName, packN, lat, lng, ent }) => {
    const place = [lat, lng].map((degrees) => degrees.toFixed(5)).join(" ");
    return `${dist} m ${dir} ${deg}°: ${areaName}, ${packN} at ${place}, ${ent.level - level}`;
  });
}

// Worked out by a second program, written apart from the game.
test.each<[Position, string[]]>([
  [
    [50.0616, 19.9373],
    [
      "169 m NW -131°: Upper Miregate, 5 at 50.06275 19.93574, -1",
      "187 m E -13°: West Crossing, 3 at 50.06198 19.93985, 0",
      "266 m S 110°: South Hold, 4 at 50.05935 19.93604, 14",
      "266 m S 72°: Old Cairnhill, 3 at 50.05932 19.93845, -1",
      "319 m NW -119°: South Thornwood, 4 at 50.06412 19.93514, -13",
      "325 m NE -57°: New Duskmarsh, 4 at 50.06404 19.93981, 11",
      "354 m SW 145°: South Crossing, 3 at 50.05979 19.93322, -15",
      "378 m W -165°: North Miregate, 2 at 50.06248 19.93219, 1",
      "397 m NW -138°: Upper Crossing, 4 at 50.06400 19.93317, -2",
    ],
  ],
  [
    [-22.9519, -43.2105],
    [
      "175 m W 175°: South Duskmarsh, 4 at -22.95204 -43.21221, 11",
      "226 m E -8°: Upper Dale, 2 at -22.95162 -43.20832, -3",
      "261 m SW 150°: South Thornwood, 3 at -22.95306 -43.21272, 1",
      "281 m SE 61°: Lower Steppe, 2 at -22.95410 -43.20915, 3",
      "313 m N -71°: South Ironwatch, 3 at -22.94925 -43.20949, -1",
      "414 m NW -125°: New Steppe, 3 at -22.94884 -43.21279, -2",
      "440 m E -4°: New Duskmarsh, 5 at -22.95164 -43.20622, -1",
      "542 m E 20°: Old Hold, 3 at -22.95359 -43.20553, 12",
      "568 m NE -30°: Outer Cairnhill, 5 at -22.94933 -43.20571, 1",
    ],
  ],
])("every player finds the groups of a day at the same places: %j", (pos, expected) => {
  expect(groups(pos)).toEqual(expected);
  // The lists hold differences in level, which are a shift of -12, 0 or 12 and a spread of -3 to
  // 3: 14 is 12 + 2, and -15 is -12 - 3. At level 60 none of them reaches the lower bound of 1, so
  // the same list holds.
  expect(groups(pos, 60)).toEqual(expected);
});

test("no lord and no champion leads a group", () => {
  newGame({ level: 100 });
  const roll = { level: 90, tier: 4, variant: null, element: "fire" };
  // Each breaks one condition alone: the first has a normal rank but is a prince, the second is a
  // common wolf with a higher rank.
  for (const leader of [
    { ...roll, mid: "lucifer", rank: "normal" },
    { ...roll, mid: "wolf", rank: "berserk" },
  ] as const) {
    vi.spyOn(G, "rollMonster").mockReturnValue(leader);
    for (const { ent } of G.traveler.nearbyExplorationNodes(DAY, [50, 20]))
      expect(ent).toMatchObject({ mid: "goblin", rank: "normal", element: "physical" });
  }
});

test("a beaten group pays once, leaves the map until midnight, and every fifth one pays more", () => {
  newGame({ level: 100, now: new Date(2026, 4, 4, 10), chance: 0.5 });
  G.toast = vi.fn();
  const pos: Position = [50.0616, 19.9373];
  const onMap = () => G.world.entitiesAround(pos).filter((site) => site.isExploreGroup);
  const all = onMap();
  // At this latitude an area is about 245 m each way and a group lies at most 1.8 areas off on
  // either axis, some 620 m in all, so the nine are within the 650 m of sight.
  expect(all).toHaveLength(9);
  expect(all.every(({ pos, _origPos }) => pos === _origPos)).toBe(true);

  const { orns } = G.state.player;
  // Five different groups and then the first one again. The sixth call must pay nothing, or there
  // would be 18 seals and a count of 6.
  for (const { expNodeKey, expAreaName, packN } of [...all.slice(0, 5), all[0]])
    G.traveler.markExplorationCleared(expNodeKey!, expAreaName!, packN);
  expect(G.state.proofs?.distance).toBe(5 * 3);
  expect(G.state.player).toMatchObject({ orns: orns + 50, stats: { groups: 5 } });
  expect(G.state.consumables.lure).toBe(1);
  expect(G.toast).toHaveBeenCalledWith(
    "Explorer milestone: 5 groups defeated! +50 Gnosis, +1 Siren Censer",
    "good",
  );
  expect(onMap()).toHaveLength(4);
  vi.setSystemTime(new Date(2026, 4, 5));
  // The new day brings groups with new keys and an empty list of beaten ones, so all nine areas
  // are filled again.
  expect(onMap()).toHaveLength(9);
});
