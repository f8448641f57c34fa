import { expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import { offsetM, type Position } from "../basics/places";
import { DAY, HOUR } from "../basics/time";
import { G } from "../registry";
import type { Building } from "../save/save-record";

const HOME: Position = [50, 20];

/** A hero at home, with these buildings. */
function newTown(...buildings: Partial<Building>[]) {
  newGame({ level: 120 });
  G.geo.pos = HOME;
  G.state.buildings = [{ type: "b_keep" }, ...buildings].map(
    (building, i) => ({ id: `b${i}`, pos: HOME, ...building }) as Building,
  );
  G.town.init();
  return G.state.buildings;
}

const toasts = () => G.$$("#toasts .toast").map(({ textContent }) => textContent);

test("the town's records are completed, and what can't stand there goes", () => {
  newGame();
  const lodge = { id: "f", type: "b_seekers_lodge", pos: HOME };
  G.state.buildings = [
    { id: "a", type: "b_town_hall", pos: HOME },
    { id: "b", type: "b_town_hall", pos: HOME },
    { id: "c", type: "b_market", pos: HOME },
    { id: "d", type: "b_circle_anguish", pos: HOME },
    lodge,
    { id: "k", type: "b_keep", pos: HOME },
  ];
  Object.assign(G.state, { activeFollower: "wolf", mats: { ore: 3 } });
  expect(G.town.getState()).toMatchObject({ name: "Ariston's Haven", established: true, lat: 50, lng: 20 });
  expect(G.state.buildings.map(({ id, level }) => id + level)).toEqual(["a1", "f1", "k1"]);
  expect(G.state.followers).toEqual(["wolf"]);
  expect(G.state.mats).toEqual({ ore: 3, crystal: 2, wood: 10, stone: 10, hide: 5 });
});

test("the whole town moves with its centre, and nobody is left outside", () => {
  const [keep, far, near] = newTown({ type: "b_shop" }, { type: "b_shop" });
  const east = (building: Building) => Math.round(G.distM(keep.pos, building.pos));
  far.pos = offsetM(HOME, 145, 0);
  near.pos = offsetM(HOME, 140, 0);
  G.town.relocateOriginTown([50, 21]);
  expect([keep.pos, east(far), east(near)]).toEqual([[50, 21], 138, 140]);
  expect(G.getOriginCenter()).toEqual([50, 21]);
});

test("a tap, a call by type and an inner house lead to one window each", () => {
  const [keep] = newTown({ type: "b_shop", level: 3 });
  G.state.visitingTown = { buildings: [{ id: "v", type: "b_shop", pos: HOME, level: 9 }] };
  const opened: string[] = [];
  for (const ui of ["keep", "shop", "bestiary", "alchemist"])
    G.townUI[ui] = ({ id, level }) => opened.push(`${id} ${level}`);
  const ent = (bid: string) => G.ui.openEntity({ id: `pb:${bid}`, type: "building", pos: HOME, bid });
  ent("b1");
  ent("v");
  ent("gone");
  G.town.openBuilding("b_shop");
  G.town.openBuilding("b_bestiary");
  G.town.openBuilding("b_alchemist"); // the Keep is no Fortress yet
  keep.stage = "castle";
  G.town.openBuilding("b_alchemist");
  expect(opened).toEqual(["b1 3", "v 9", "b1 3", "b_bestiary_town 1", "b0 1", "b_alchemist_fort 1"]);
  G.town.openBuilding("b_circle_anguish");
  expect(toasts()).toEqual([
    "Evolve The Keep into a Fortress (Lv 10 Keep) to unlock the inner Alchemist!",
    "Altar of Torment unlocks at level 175.",
  ]);
});

test.each([
  ["b_town_hall", 1, { gold: 10_000, mats: { ore: 10, crystal: 1, wood: 8, stone: 8 } }],
  ["b_town_hall", 4, { gold: 25_000, mats: { ore: 25, crystal: 2, wood: 20, stone: 20 } }],
  ["b_refinery", 1, { gold: 5000, mats: { ore: 4 } }],
  ["b_demonforge", 1, { gold: 100_000, mats: { ore: 50, crystal: 25 }, orns: 500 }],
  ["b_keep", 10, { gold: 2_750_000 }],
])("the next level of %s %i has its price", (type, level, price) => {
  newTown();
  expect(G.town.getBuildingUpgradeCost({ id: "", type, level, pos: HOME })).toEqual(price);
});

test("a level is paid whole or not at all, and each house has its highest", () => {
  const [keep, hall] = newTown({ type: "b_town_hall" });
  const raise = (building: Building) => {
    G.town.upgradeBuildingInstance(building);
    return [building.level, G.$("#toasts .toast:last-child")!.textContent];
  };
  G.state.player.gold = 10_000;
  G.state.mats = { ore: 10, crystal: 1, wood: 7, stone: 8 };
  expect(raise(hall)).toEqual([1, "Not enough wood (8 required)"]);
  expect(G.state.player.gold).toBe(10_000);
  G.state.mats.wood = 8;
  G.town.openBuilding(hall.id);
  expect(raise(hall)).toEqual([2, "Town Hall upgraded to Level 2!"]);
  expect([G.state.player.gold, G.state.mats]).toEqual([
    0,
    { ore: 0, crystal: 0, wood: 0, stone: 0, hide: 5 },
  ]);
  expect(G.$(".win-title")!.textContent).toBe("Town Hall · Level 2/10");
  expect(G.ui._stack).toEqual([]); // the way back leads out, not to the level before
  G.ui.closeModal();
  keep.level = 10;
  expect(raise(keep)).toEqual([10, "The Keep is at its maximum level (10)."]);
  keep.stage = "castle";
  G.state.player.gold = 2_750_000;
  expect(raise(keep)).toEqual([11, "The Castle upgraded to Level 11!"]);
});

test("taxes grow for a day, follow the morale, and are paid once, whoever's hall it is", () => {
  const [, hall] = newTown({ type: "b_town_hall", level: 2 });
  const town = G.town.getState();
  const dueAfter = (ms: number) => {
    town.lastTax = Date.now() - ms;
    return G.town.getTaxDue();
  };
  expect([dueAfter(30 * HOUR), dueAfter(-DAY)]).toEqual([156_000, 0]);
  hall.level = 1;
  town.morale = 65;
  expect(dueAfter(2 * HOUR)).toBe(7474);

  G.state.visitingTown = { buildings: [{ id: "v", type: "b_town_hall", pos: HOME, level: 1e9 }] };
  G.town.openBuilding("v");
  G.$<HTMLButtonElement>(".taxes .btn")!.click();
  expect(G.state.player.gold).toBe(500 + 7474);
  expect(G.$<HTMLButtonElement>(".taxes .btn")!.disabled).toBe(true);
  vi.setSystemTime(Date.now() - DAY);
  expect(G.town.collectTaxes()).toBe(0);
});
