/*
 * Checks how a fight gets its ground, from the choice of a theme to the pieces on the page. Each
 * case starts a new game, since `set` leaves its theme in `G.battleBg` and its pieces in the page.
 * Sizes and counts are compared with numbers worked out from the theme tables.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import type { MapEntity } from "../../bestiary/map-entity";
import type { BattleOptions } from "../rules/actors";

const onFloor = { dungeon: {} };
const inSpire = { tower: { towerId: "t", spireId: "ash" } };
const atSummit = { tower: { ...inSpire.tower, isSummit: true } };

// The rows follow the order of the questions in `pick`: a dungeon outranks the monster's own
// arena, that outranks its rank, and the hour decides last. Day includes 7:00 but not 19:00.
test.each<[string, Partial<MapEntity>, BattleOptions, string]>([
  ["06:59", { mid: "wolf" }, {}, "field"],
  ["07:00", { mid: "wolf", rank: "berserk" }, {}, "meadow"],
  ["18:59", { mid: "constructor" }, {}, "meadow"],
  ["19:00", {}, {}, "field"],
  ["12:00", { mid: "wolf", rank: "boss" }, {}, "rift"],
  ["12:00", { mid: "hydra", rank: "raid" }, {}, "rift"],
  ["12:00", { mid: "mammon", rank: "raid" }, {}, "hell_mammon"],
  ["12:00", { mid: "hildread", rank: "boss" }, {}, "carcosa"],
  ["12:00", { mid: "mammon", rank: "boss" }, onFloor, "dungeon"],
  ["12:00", { mid: "mammon", rank: "dungeonBoss" }, onFloor, "rift"],
  ["12:00", { mid: "wolf", rank: "raid" }, inSpire, "dungeon"],
  ["12:00", { mid: "wolf" }, atSummit, "rift"],
])("at %s a fight against %o with %o stands before %s", (clock, ent, opts, theme) => {
  const G = newGame({ now: `2026-05-04T${clock}:00` });
  expect(G.battleBg.pick(ent, opts)).toBe(theme);
});

test("a spire with a painted arena stands in it, on the floor of a dungeon", () => {
  const G = newGame();
  G.TOWERS.ash = { ...G.TOWERS.spire_dawn, key: "ash" };
  G.TOWER_BATTLE_BG = ["spire_ash"];
  const theme = G.battleBg.pick({}, atSummit);
  expect(theme).toBe("spire_ash");
  G.battleBg.set("dungeon");
  const floor = G.battleBg.groundPx();
  G.battleBg.set(theme);
  expect(G.battleBg.groundPx()).toEqual(floor);
  expect(G.$("#battle-bg")?.style.backgroundImage).toContain("spire_ash.jpg");
  expect(G.$$("#bg-anim .bg-torch")).toHaveLength(3);
});

test("the scene is drawn anew when the window changes during a fight, and never piles up", () => {
  const G = newGame();
  const pieces = () => G.$$("#bg-anim > *");
  G.battleBg.set("hell_lucifer");
  const first = pieces();
  // One vignette, 2 vortex discs, 3 glows, 14 bodies, 50 drops, 7 mists, one splash and 28 + 14
  // embers.
  expect(first).toHaveLength(120);
  dispatchEvent(new Event("resize"));
  expect(pieces()).toEqual(first);
  G.battle.active = true;
  dispatchEvent(new Event("resize"));
  expect(pieces()).toHaveLength(120);
  expect(pieces()[0]).not.toBe(first[0]);
  // No scene has this name, so the container is replaced by an empty one.
  G.battleBg.set("a theme of a later version");
  expect(pieces()).toEqual([]);
});

test("the painted floor moves with the picture, also on a wide window", () => {
  const G = newGame();
  G.battleBg.set("rift");
  // The wide window needs scale 2, as 1536 / 768 exceeds 1000 / 1376. The picture is then 2752
  // high, and centring puts its top at (1000 - 2752) / 2 = -876.
  for (const [W, H, y0, y1] of [
    [768, 1376, 0.57 * 1376, 0.75 * 1376],
    [1536, 1000, 0.57 * 2752 - 876, 0.75 * 2752 - 876],
  ]) {
    const ground = G.$("#battle-bg");
    // Must be configurable, because the second round defines both again on the same element.
    Object.defineProperties(ground, {
      clientWidth: { configurable: true, value: W },
      clientHeight: { configurable: true, value: H },
    });
    expect(G.battleBg.groundPx().y0).toBeCloseTo(y0);
    expect(G.battleBg.groundPx().y1).toBeCloseTo(y1);
  }
});
