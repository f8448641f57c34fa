/*
 * Plays runs through `G.dungeon` from the first step to the seal, and reads the outcome from the
 * save state, the toasts and the popup. Each test gets a new game at level 60, in which `next` is
 * a mock, so going on to a floor is only recorded. Exact waits such as HOUR hold only while the
 * clock stands still between sealing and reading.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newGame } from "../../tests/new-game";
import { newRun } from "../../tests/new-run";
import { HOUR, MINUTE } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import { mergeHeroes } from "../online/hero-merge";
import type { SaveState } from "../save/save-record";
import type { DungeonMode } from "./modes";

let G: ReturnType<typeof newGame>;
const next = vi.fn();
beforeEach(() => {
  G = newGame({ level: 60 });
  next.mockClear();
  G.dungeon.next = next;
});

const crypt: MapEntity = { id: "d1", type: "dungeon", dtype: "crypt", seed: 7, level: 60, pos: [50, 20] };
const keys = () => G.state.consumables.sealbreaker;

test("a run keeps the terms on which it was begun", () => {
  G.dungeon.run(crypt, 2, { hard: true });
  const run = G.state.runs!.d1;
  // Tier 2 puts the run at level 47, three below the tier's entry in `TIER_LEVELS`, and not at the
  // 60 of the entrance.
  expect(run).toMatchObject({ tier: 2, mode: "normal", hard: true, cleared: 0, ent: { level: 47, seed: 7 } });
  G.state.consumables.sealbreaker = 1;
  G._dMode = "wrath";
  // A run is already there, so `begin` is not reached: tier 1, wrath and the key go unused, yet
  // the choice is still reset to normal.
  G.dungeon.run(crypt, 1);
  expect(next.mock.calls).toEqual([[run], [run]]);
  expect([G.state.runs!.d1, keys(), G._dMode]).toEqual([run, 1, "normal"]);
});

test("a refused start costs nothing", () => {
  const enter = (mode: DungeonMode, ent = crypt) => {
    G._dMode = mode;
    G.dungeon.run(ent);
  };
  G.state.consumables.sealbreaker = 0;
  enter("endless");
  enter("wrath");
  G.state.consumables.sealbreaker = 1;
  G.dungeon.seal("d1");
  // The seal is checked before the mode asks for its price, so the key stays.
  enter("wrath");
  expect([keys(), G.state.runs, next.mock.calls]).toEqual([1, {}, []]);
  expect(toasts()).toEqual([
    "Endless mode requires Level 125.",
    "Wrath mode needs a Sealbreaker Key.",
    "Sealed - reopens in 60 min.",
  ]);
  enter("wrath", { ...crypt, id: "d2" });
  enter("wrath", { ...crypt, id: "d3", dtype: "halls" }); // knows no modes
  // The run at d2 took the only key. The one at d3 starts with none left, because a kind with a
  // grid is entered as normal whatever was chosen.
  expect([keys(), G.state.runs!.d2.mode, G.state.runs!.d3.mode]).toEqual([0, "wrath", "normal"]);
});

test("the tier decides how deep a dungeon lies, and the hero's own tier is the deepest", () => {
  const levels = (level: number) => {
    G.state.player.level = level;
    // `map` passes the index as well, which `tierLevel` ignores. At level 60 tier 3 is already the
    // hero's own, so 3, 10 and 11 all give 60.
    return [1, 2, 3, 10, 11].map(G.dungeon.tierLevel);
  };
  expect([levels(12), levels(60), levels(300)]).toEqual([
    [12, 12, 12, 12, 12],
    [22, 47, 60, 60, 60],
    [22, 47, 72, 247, 300],
  ]);
  G.state.player.level = 60;
  // Tier 9 is clamped to the hero's tier, 3.
  G.dungeon.run(crypt, 9);
  expect(G.state.runs!.d1).toMatchObject({ tier: 3, ent: { level: 60 } });
});

test("gear opens a sealed entrance sooner, yet never at once", () => {
  const gear = G.gearBonus();
  const waits = [0, -0.5, -0.95].map((dungCd) => {
    G.gearBonus = () => ({ ...gear, dungCd });
    G.dungeon.seal("d1");
    return G.dungeon.cdLeft("d1") / MINUTE;
  });
  // A bonus of -0.95 would leave 0.05 of the hour; the lower bound of 0.2 makes it 12 minutes.
  expect(waits).toEqual([60, 30, 12]);
  expect([0, 1, 61 * MINUTE + 1].map(G.dungeon.cdText)).toEqual(["0 min", "1 min", "62 min"]);
});

test("a key breaks a seal, and is not spent when the seal has ended before the tap", () => {
  G.state.consumables.sealbreaker = 2;
  const tap = (wait: number) => {
    G.dungeon.seal("d1");
    G.ui.openEntity(crypt);
    // The clock moves after the popup is drawn, so with HOUR the button is still there although
    // the seal has run out.
    vi.setSystemTime(Date.now() + wait);
    press("Sealbreaker Key");
    return [keys(), G.dungeon.cdLeft("d1"), G.$("#popup .sealed")];
  };
  expect([tap(0), tap(HOUR)]).toEqual([
    [1, 0, null],
    [1, 0, null],
  ]);
});

test("who falls or gives up loses the run once, and the entrance remembers how far he came", () => {
  G.state.world.persist.d1 = { ...crypt, best: 3 };
  const run = newRun({ cleared: 5 });
  G.dungeon.fail(run);
  G.dungeon.cds().d1 = 0;
  // The run is no longer kept, so this call neither seals nor toasts: the time set to 0 above
  // stays 0.
  G.dungeon.fail(run); // another device has told it, too
  expect([G.state.runs, G.state.dgCd!.d1, G.state.world.persist.d1]).toMatchObject([{}, 0, { best: 5 }]);
  expect(toasts()).toEqual(["Crypt: you perished - the run is lost. Sealed for 60 min."]);

  newRun({ at: 2, dtype: "sunken_mill" }); // its kind is gone from the game: it can only be given up
  G.dungeon.resume("d1");
  expect(G.$$("#popup .btn").map(({ textContent }) => textContent)).toEqual(["Abandon"]);
  press("Abandon");
  // The first press only opens the question; this one confirms it.
  press("Abandon");
  expect([G.state.runs, G.dungeon.cdLeft("d1")]).toEqual([{}, HOUR]);
});

test("who has finished a dungeon on one device does not go on with it on another, though both had begun it", () => {
  // The merge needs the common start and both later states apart, hence clones: `G.state` itself
  // goes on changing.
  const before = structuredClone(G.state);
  G.dungeon.run(crypt);
  const underWay = structuredClone(G.state);
  G.dungeon.finish(Object.assign(G.state.runs!.d1, { cleared: 99 }), true);
  G.state = mergeHeroes(before, underWay, G.state) as SaveState;
  expect([G.dungeon.runs(), G.dungeon.cdLeft("d1")]).toEqual([{}, HOUR]);

  G.state.consumables.sealbreaker = 1;
  G.ui.openEntity(crypt);
  press("Sealbreaker");
  // The first run began with no seal and is named "dungeon d1 0". When that name is already spent,
  // `beginRun` drops the seal and the start time names the run instead.
  G.dungeon.run(crypt); // another run, though no seal lay on the entrance before either
  expect(G.dungeon.runs()).toHaveProperty("d1");
});
