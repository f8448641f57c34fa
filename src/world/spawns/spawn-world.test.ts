/*
 * Runs whole games at fixed moments and checks what stands on the map around a place. The first
 * tests pin down exact sites, because a game keeps its marks under a site's id: were ids to shift,
 * an old mark would no longer hide its site. The later tests follow a site through its life:
 * discover fills state.world.persist, consume and markUsed hide, cleanup forgets, and
 * entitiesAround gives what is left to show. Limits are tried to the millisecond by setting the
 * clock.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { visit } from "../../../tests/new-town";
import { hash } from "../../basics/chance";
import { distM, offsetM, type Position } from "../../basics/places";
import { DAY, HOUR, MINUTE } from "../../basics/time";
import { hideRaid } from "../../battle/rules/set-up";
import type { MapEntity } from "../../bestiary/map-entity";
import type { Catalogue } from "../../catalogue/rows";
import { metric } from "../../data/lifetime-metrics";

/**
 * The cat sorts a species: wyrm, the one boss here, is the foe in every b: line of the snapshots.
 */
const species = (id: string, cat = "monster") => ({
  id,
  name: id,
  family: "beast",
  tiers: [1, 10],
  sk: [],
  cat,
});
const BESTIARY = {
  monsters: [species("fox"), species("owl"), species("wyrm", "boss"), species("giant", "raid")],
} as unknown as Partial<Catalogue>;

const HOME: Position = [50.0616, 19.9373];

/** Under a clear sky, since the weather follows the clock of the place. */
function worldAt(time: string, level = 30) {
  const G = newGame({ now: time, level, catalogue: BESTIARY });
  G.weather.now = () => ({ id: "clear", name: "Clear skies", icon: "☀" });
  return G;
}

/**
 * One line for a site. A node, for example, gives id, kind, what is left and place:
 * "p:node:31287:7786:2939:0 ore 3 50.06046 19.93427". Only undefined is dropped, so a left of 0
 * would still be printed. Five decimals of latitude are about 1.1 m; smaller shifts go unseen.
 */
const told = ({ id, mid, level, pos, name, shrine, node, left, dtype, towerId }: MapEntity) =>
  [id, mid, level, name, shrine, node, left, dtype, towerId, ...pos.map((degrees) => degrees.toFixed(5))]
    .filter((part) => part !== undefined)
    .join(" ");

/** Everything that is drawn around a place; of the monsters, who are many, a sum. */
function worldAround(pos: Position, time: string) {
  // High enough for towers and chasms, which a hero finds from level 200 on.
  const G = worldAt(time, 220);
  const [cx, cy] = G.world.cellOf(pos);
  const near = [-3, -2, -1, 0, 1, 2, 3];
  // Seven by seven cells, 49 in all. Their order counts, since the lines are listed and summed in
  // it.
  const drawn = near.flatMap((dx) => near.flatMap((dy) => G.world.genCell(cx + dx, cy + dy).map(told)));
  const isMonster = (site: string) => site.startsWith("m:");
  G.world.discover(pos);
  // The sum covers every drawn line, those of bosses and shrines too. The finds that discover
  // stored come last, in the order in which they were stored.
  return [
    `${drawn.filter(isMonster).length} monsters, sum ${hash(...drawn)}`,
    ...drawn.filter((site) => !isMonster(site)),
    ...Object.values(G.state.world.persist).map(told),
  ];
}

// Vitest rewrites these lines when told to update snapshots, so a difference needs an explanation
// before it is accepted: it means that sites have moved or changed for running games.
test("the world stands where it always stood: north and east", () => {
  expect(worldAround(HOME, "2026-05-04T08:00:00Z")).toMatchInlineSnapshot(`
    [
      "83 monsters, sum 1546712651",
      "s:31285:7790:493856 life 50.05700 19.94420",
      "t:31287:7785 Goldenmill 50.06005 19.93146",
      "t:31288:7790 Wolfmill 50.06168 19.94287",
      "b:31289:7788:987712 wyrm 112 50.06269 19.93859",
      "b:31289:7791:987712 wyrm 85 50.06263 19.94576",
      "b:31291:7785:987712 wyrm 226 50.06595 19.93162",
      "p:node:31287:7786:2939:0 ore 3 50.06046 19.93427",
      "p:dungeon:31288:7786:2939:1 220 stronghold 50.06219 19.93414",
      "p:node:31289:7788:2939:2 crystal 3 50.06323 19.93883",
      "p:dungeon:31290:7785:2939:3 220 maze 50.06418 19.93080",
      "p:cache:31290:7786:2939:4 50.06519 19.93295",
      "p:cache:31290:7787:2939:5 50.06431 19.93600",
      "p:cache:31290:7789:2939:6 50.06487 19.94024",
      "p:tower:R2086:518:2939 spire_embers 50.08017 19.90636",
    ]
  `);
});

// Both cell numbers are negative here, and the clock stands ten minutes before the year ends.
test("the world stands where it always stood: south and west", () => {
  expect(worldAround([-12.0464, -77.0428], "2026-12-31T23:50:00Z")).toMatchInlineSnapshot(`
    [
      "108 monsters, sum 2486371851",
      "s:-7532:-30094:499655 might -12.05059 -77.04016",
      "b:-7529:-30098:999311 wyrm 144 -12.04506 -77.05035",
      "b:-7529:-30095:999311 wyrm 28 -12.04619 -77.04175",
      "s:-7527:-30094:499655 might -12.04180 -77.04029",
      "s:-7526:-30097:499655 wisdom -12.04058 -77.04598",
      "b:-7526:-30095:999311 wyrm 225 -12.04031 -77.04094",
      "b:-7526:-30094:999311 wyrm 93 -12.04014 -77.03866",
      "p:cache:-7532:-30094:2974:0 -12.05015 -77.03989",
      "p:node:-7532:-30092:2974:1 ore 6 -12.05013 -77.03455",
      "p:node:-7531:-30098:2974:2 ore 4 -12.04850 -77.04870",
      "p:cache:-7529:-30098:2974:3 -12.04543 -77.04990",
      "p:dungeon:-7528:-30098:2974:4 220 endless -12.04450 -77.05001",
      "p:cache:-7526:-30093:2974:5 -12.04113 -77.03612",
      "p:tower:R-503:-2006:2974 spire_twilight -12.05968 -77.02169",
      "p:tower:R-502:-2006:2974 spire_tides -12.02886 -77.00333",
      "p:tower:R-501:-2007:2974 spire_dawn -12.02038 -77.04400",
      "p:tower:R-501:-2006:2974 spire_embers -12.01783 -77.01935",
    ]
  `);
});

// Cells must be rounded down, not towards zero. The ids run from -4 to 2, seven cells around -1,
// so latitude -0.0001 lies in cell -1; cut off to 0, it would share a cell with places north of
// the line.
test("the world stands where it always stood: where the hemispheres meet", () => {
  expect(worldAround([-0.0001, 0], "2026-08-09T12:00:00Z")).toMatchInlineSnapshot(`
    [
      "82 monsters, sum 229430527",
      "b:-4:-3:992376 wyrm 103 -0.00607 -0.00743",
      "t:-4:0 Stormkeep -0.00555 0.00099",
      "s:-3:-2:496188 aegis -0.00466 -0.00466",
      "b:-2:0:992376 wyrm 238 -0.00278 0.00124",
      "b:0:-2:992376 wyrm 61 0.00071 -0.00333",
      "b:2:-1:992376 wyrm 232 0.00395 -0.00163",
      "b:2:3:992376 wyrm 52 0.00437 0.00891",
      "p:node:1:2:2953:0 ore 5 0.00192 0.00690",
      "p:cache:2:2:2953:1 0.00385 0.00725",
      "p:tower:R-1:0:2953 spire_embers -0.00267 0.01061",
      "p:chasm:R-1:1:2953 leviathan 250 -0.02028 0.05044",
      "p:tower:R0:-1:2953 spire_dawn 0.01659 -0.01900",
      "p:tower:R0:1:2953 spire_twilight 0.02148 0.07141",
    ]
  `);
});

test("a strong hero finds the same places as a weak one, and landmarks besides", () => {
  const finds = (level: number) => {
    const G = worldAt("2026-05-04T08:00:00Z", level);
    G.world.discover(HOME);
    return Object.values(G.state.world.persist);
  };
  // Only id and place are compared, and in order, so levels may differ between the heroes.
  // Landmarks must not use up the running number at the end of the other ids, or the later finds
  // would be named differently.
  const places = (sites: MapEntity[]) => sites.map(({ id, pos }) => [id, pos]);
  const isLandmark = ({ type }: MapEntity) => type === "tower" || type === "hell_chasm";
  expect(finds(199).some(isLandmark)).toBe(false);
  expect(finds(200).some(isLandmark)).toBe(true);
  // The weak hero's finds are not filtered, so this also fails if he comes upon a landmark.
  expect(places(finds(200).filter((site) => !isLandmark(site)))).toEqual(places(finds(5)));
});

test("a cell is searched once a week", async () => {
  const G = worldAt("2026-05-04T08:00:00Z");
  G.world.discover(HOME);
  const found = Object.keys(G.state.world.persist);
  // A consumed site stays in persist, marked as done. That is why the second search leaves the
  // same keys, while the map shows none of them.
  for (const id of found) G.world.consume(id);
  G.world.discover(HOME);
  expect(Object.keys(G.state.world.persist)).toEqual(found);
  expect(G.world.entitiesAround(HOME).some(({ id }) => found.includes(id))).toBe(false);

  const explored = metric("areas");
  // cleanup drops a stored site only if its exp is less than now, so the extra millisecond also
  // removes one that ends exactly seven days on.
  vi.setSystemTime(Date.now() + 7 * DAY + 1);
  G.world.cleanup();
  // An ended cell is set to 0 rather than deleted, so searching it again finds new sites but adds
  // nothing to the explored areas.
  expect([G.state.world.persist, metric("areas")]).toEqual([{}, explored]);
  G.world.discover(HOME);
  expect(Object.keys(G.state.world.persist)).not.toEqual(found);
  expect(metric("areas")).toBe(explored);
});

// The mark lies a year and an hour ahead once the clock is back. isUsed alone would hide the site
// all that time, since it only asks whether the end is still to come; cleanup has to clear it.
test("what was closed while the clock stood a year ahead is open again", () => {
  const G = worldAt("2027-05-04T08:00:00Z");
  G.world.discover(HOME);
  G.world.markUsed("poi:1", HOUR);
  G.state.raidCd = { r: Date.now() + HOUR };
  vi.setSystemTime("2026-05-04T08:00:00Z");
  G.world.cleanup();
  expect(G.state.world.used).toEqual({});
  // The set also proves that cells were kept: with none left it would be empty, not hold a 0.
  expect(new Set(Object.values(G.state.world.cells))).toEqual(new Set([0])); // to be searched anew
  expect(G.raidCooldown("r")).toBe(0);
});

test("the lord of a chasm is beaten once a week", () => {
  const G = worldAt("2026-08-09T12:00:00Z", 220);
  // About 58 m from the chasm in the snapshot above, which has the same moment and hero's level.
  const pos: Position = [-0.02, 0.05];
  const chasmNearby = () => G.world.entitiesAround(pos).find(({ type }) => type === "hell_chasm");
  G.world.discover(pos);
  hideRaid({ ...chasmNearby()!, type: "raid" });
  G.load();
  G.world.discover(pos);
  expect(chasmNearby()).toBeUndefined();
});

// markUsed saves by itself, so the mark is there again after the load without a save here.
test("a used site is hidden for its time, also after a reload", async () => {
  const G = worldAt("2026-05-04T08:00:00Z");
  const [first] = G.world.entitiesAround(HOME).filter(({ id }) => id.startsWith("mp:"));
  G.world.markUsed(first.id, 10 * MINUTE);
  G.load();
  expect(G.world.entitiesAround(HOME).map(({ id }) => id)).not.toContain(first.id);
  // At the exact end the site still counts as used, because isUsed compares with >=. It takes a
  // later moment to free it, and that call also deletes the mark.
  vi.setSystemTime(Date.now() + 10 * MINUTE);
  expect(G.world.isUsed(first.id)).toBe(true);
  await play(1);
  expect(G.world.isUsed(first.id)).toBe(false);
});

test("there is always somebody to fight within reach, and nobody stands in the hero or in another", () => {
  const G = worldAt("2026-05-04T08:00:00Z");
  // Bosses and explore groups are left out, so they can't help to reach the fifteen.
  const isOrdinary = ({ type, rank, isExploreGroup }: MapEntity) =>
    type === "monster" && rank !== "boss" && !isExploreGroup;
  // One game visits all three places, so the later ones are checked with whatever the earlier ones
  // left in its state.
  for (const pos of [HOME, offsetM(HOME, 60, 0), offsetM(HOME, 5000, 900)]) {
    const sites = G.world.entitiesAround(pos);
    const pack = sites.filter((site) => isOrdinary(site) && site._inCircle);
    expect(pack.length).toBeGreaterThanOrEqual(15);
    for (const { pos: spot } of pack) {
      expect(distM(pos, spot)).toBeGreaterThanOrEqual(20);
      expect(distM(pos, spot)).toBeLessThanOrEqual(G.viewRange() - 12);
    }
    for (const site of sites.filter((one) => isOrdinary(one) && !one._inCircle)) {
      expect(distM(pos, site._origPos!)).toBeGreaterThan(164);
    }
    // Asking again without moving must give the same sites in the same order, or markers would
    // jump at each refresh.
    const again = G.world.entitiesAround(pos);
    expect(again.map(told)).toEqual(sites.map(told));
  }
});

test("a boss is never far above the hero, a raid may be", () => {
  const G = worldAt("2026-05-04T08:00:00Z");
  const exp = Date.now() + HOUR;
  // All three sites share one spot 1500 m away. The hero is level 30: the boss comes down from 200
  // to 50, with the tier to match, the raid keeps its 200, and the cache is too far off to be
  // shown.
  const foe = { mid: "wyrm", level: 200, tier: 9, exp, pos: offsetM(HOME, 1500, 0) };
  Object.assign(G.state.world.persist, {
    boss: { ...foe, id: "boss", type: "monster", rank: "boss" },
    raid: { ...foe, id: "raid", type: "raid", rank: "raid" },
    cache: { id: "cache", type: "cache", exp, pos: foe.pos },
  });
  const sites = G.world.entitiesAround(HOME);
  expect(sites.find(({ id }) => id === "boss")).toMatchObject({ level: 50, tier: G.tierForLevel(50) });
  expect(sites.find(({ id }) => id === "raid")).toMatchObject({ level: 200 });
  expect(sites.some(({ id }) => id === "cache")).toBe(false);
});

test("a building of the hero's town is shown once, where it stands", () => {
  const G = worldAt("2026-05-04T08:00:00Z");
  const keep = { id: "k", type: "b_keep", pos: offsetM(HOME, 10, 0) };
  G.state.buildings = [keep];
  const visited = { ...keep, id: "v", pos: offsetM(HOME, 12, 0) };
  // The visited town holds the hero's own keep again and its other building twice. The copies are
  // new objects, so comparing references would not unite them. The two buildings stand only 2 m
  // apart, yet neither may be moved.
  visit({ ...keep }, visited, { ...visited });
  const shown = G.world.entitiesAround(HOME).filter(({ type }) => type === "building");
  expect(shown.map(({ bid, pos }) => [bid, pos])).toEqual([
    ["k", keep.pos],
    ["v", visited.pos],
  ]);
});
