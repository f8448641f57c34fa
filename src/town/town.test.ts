/*
 * Plays the town through G and its windows, then compares the save record, the toasts and the text
 * on the page. `newTown` puts a Keep at `HOME` and behind it the houses it is given, which is why
 * the results are taken apart as keep first and the ids run from b0. Where a second device or a
 * reload matters, `G.state` is replaced by another copy. Buildings fetched before such a swap no
 * longer belong to the state, so those tests look them up again.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newGame, play } from "../../tests/new-game";
import { HOME, newTown, visit } from "../../tests/new-town";
import type { Item } from "../bag/item-model";
import { offsetM } from "../basics/places";
import { DAY, HOUR } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import type { Building, SaveState } from "../save/save-record";
import { moreEncounters } from "../world/spawns/spawn-cells";

test("the town's records are completed, and what can't stand there goes", () => {
  newGame();
  const lodge = { id: "f", type: "b_seekers_lodge", pos: HOME };
  // Each entry tries one rule: the second hall is one too many, the altar asks for a higher level,
  // and the houses without a `level` get one.
  G.state.buildings = [
    { id: "a", type: "b_town_hall", pos: HOME },
    { id: "b", type: "b_town_hall", pos: HOME },
    { id: "c", type: "b_market", pos: HOME },
    { id: "d", type: "b_circle_anguish", pos: HOME },
    lodge,
    { id: "k", type: "b_keep", pos: HOME },
  ];
  Object.assign(G.state, { activeFollower: "wolf", mats: { ore: 3 } });
  // `getState` runs `init` first. As no centre was fixed yet, it is taken from the Keep, here
  // `HOME`.
  expect(G.town.getState()).toMatchObject({ name: "Ariston's Haven", established: true, lat: 50, lng: 20 });
  // Id and level joined: the survivors keep their order and have all been given level 1.
  expect(G.state.buildings.map(({ id, level }) => id + level)).toEqual(["a1", "f1", "k1"]);
  // An active follower who is missing from the list is added to it.
  expect(G.state.followers).toEqual(["wolf"]);
  // The first materials only fill gaps; the 3 ore that were there are not raised to 10.
  expect(G.state.mats).toEqual({ ore: 3, crystal: 2, wood: 10, stone: 10, hide: 5 });
});

test("the whole town moves with its centre, and nobody is left outside", () => {
  const [keep, far, near] = newTown({ type: "b_shop" }, { type: "b_shop" });
  // Reads both positions at the time of the call, so after the move it measures from the Keep's
  // new place.
  const east = (building: Building) => Math.round(G.distM(keep.pos, building.pos));
  // Beyond 150 - 8 = 142 metres, so the move pulls this one in to 150 - 12 = 138. The other, at
  // 140, keeps its distance.
  far.pos = offsetM(HOME, 145, 0);
  near.pos = offsetM(HOME, 140, 0);
  // Only the longitude changes. A degree of it is equally long at both places, so distances can be
  // compared.
  G.town.relocateOriginTown([50, 21]);
  expect([keep.pos, east(far), east(near)]).toEqual([[50, 21], 138, 140]);
  expect(G.getOriginCenter()).toEqual([50, 21]);
});

test("a town is called in the language of its player until he types a name of his own", async () => {
  newTown();
  const title = async (name: string) => {
    G.state.originTown!.name = name;
    G.town.openBuilding("b_keep");
    await play(0);
    return G.$(".win-sub")!.textContent;
  };
  await G.setLanguage("pl");
  // The name that the game gives by itself is translated when shown; "Town" was typed by the
  // player and stays.
  expect(await title("Ariston's Haven")).toBe("Przystań Ariston");
  expect(await title("Town")).toBe("Town");
});

test("a tap, a call by type and an inner house lead to one window each", () => {
  const [keep] = newTown({ type: "b_shop", level: 3 });
  visit({ id: "v", type: "b_shop", pos: HOME, level: 9 });
  const opened: string[] = [];
  for (const ui of ["keep", "shop", "bestiary", "alchemist"])
    G.townUI[ui] = ({ id, level }) => opened.push(`${id} ${level}`);
  const ent = (bid: string) => G.ui.openEntity({ id: `pb:${bid}`, type: "building", pos: HOME, bid });
  ent("b1");
  ent("v");
  // No building has this id, so no window opens and the list below has no entry for it.
  ent("gone");
  // By type, the player's own shop b1 is found, although the visited town has one as well.
  G.town.openBuilding("b_shop");
  // Stands nowhere on the map; the house is made on first entry, with level 1 and an id of its
  // own.
  G.town.openBuilding("b_bestiary");
  G.town.openBuilding("b_alchemist"); // the Keep is no Fortress yet
  // With this stage the inner alchemist opens. Before, the same call led to the Keep's window, the
  // "b0 1" in the list, and to a toast.
  keep.stage = "castle";
  G.town.openBuilding("b_alchemist");
  expect(opened).toEqual(["b1 3", "v 9", "b1 3", "b_bestiary_town 1", "b0 1", "b_alchemist_fort 1"]);
  G.town.openBuilding("b_circle_anguish");
  G.town.openBuilding("b_of_another_time");
  expect(toasts()).toEqual([
    "Evolve The Keep into a Fortress (Lv 10 Keep) to unlock the inner Alchemist!",
    "Altar of Torment unlocks at level 175.",
    "Build this building in your town first.",
  ]);
});

// `matsTxt` lists what is to be paid besides gold, so it is empty for the Keep. From level 1 to 4
// the hall's gold, ore, wood and stone grow to two and a half times, but its crystals only from 1
// to 2.
test.each([
  [
    "b_town_hall",
    1,
    { gold: 10_000, ore: 10, crystal: 1, wood: 8, stone: 8 },
    "10 Ore, 1 Crystals, 8 Wood, 8 Stone",
  ],
  [
    "b_town_hall",
    4,
    { gold: 25_000, ore: 25, crystal: 2, wood: 20, stone: 20 },
    "25 Ore, 2 Crystals, 20 Wood, 20 Stone",
  ],
  ["b_refinery", 1, { gold: 5000, ore: 4 }, "4 Ore"],
  ["b_demonforge", 1, { gold: 100_000, ore: 50, crystal: 25, orns: 500 }, "50 Ore, 25 Crystals, 500 Gnosis"],
  ["b_keep", 10, { gold: 2_750_000 }, ""],
])("the next level of %s %i has its price", (type, level, price, matsTxt) => {
  newTown();
  expect(G.town.getBuildingUpgradeCost({ type, level })).toEqual({ ...price, matsTxt });
});

test("a level is paid whole or not at all, and each house has its highest", () => {
  const [keep, hall] = newTown({ type: "b_town_hall" });
  // Gives the level after the attempt and the newest toast, so that a refusal and a success are
  // read in the same way.
  const raise = (building: Building) => {
    G.town.upgradeBuildingInstance(building);
    return [building.level, G.$("#toasts .toast:last-child")!.textContent];
  };
  G.state.player.gold = 10_000;
  // One wood short. The refusal must come before anything is taken, which the untouched gold
  // shows.
  G.state.mats = { ore: 10, crystal: 1, wood: 7, stone: 8 };
  expect(raise(hall)).toEqual([1, "Not enough wood (8 required)"]);
  expect(G.state.player.gold).toBe(10_000);
  G.state.mats.wood = 8;
  // Opened so that the title can be checked after the upgrade: the window has to show the new
  // level by itself.
  G.town.openBuilding(hall.id);
  expect(raise(hall)).toEqual([2, "Town Hall upgraded to Level 2!"]);
  // The materials were set without hide. The 5 come from the first materials, which fill in a
  // missing entry but leave a 0 alone.
  expect([G.state.player.gold, G.state.mats]).toEqual([
    0,
    { ore: 0, crystal: 0, wood: 0, stone: 0, hide: 5 },
  ]);
  expect(G.$(".win-title")!.textContent).toBe("Town Hall · Level 2/10");
  expect(G.ui._stack).toEqual([]); // the way back leads out, not to the level before
  G.ui.closeModal();
  // A Keep without a stage ends at level 10. As a castle it may go on, at the price from the table
  // above.
  keep.level = 10;
  expect(raise(keep)).toEqual([10, "The Keep is at its maximum level (10)."]);
  keep.stage = "castle";
  G.state.player.gold = 2_750_000;
  expect(raise(keep)).toEqual([11, "The Castle reached level 11!"]);
});

test("taxes grow for a day, follow the morale and the hall, also a friend's, and are paid once", () => {
  const [, hall] = newTown({ type: "b_town_hall", level: 2 });
  const town = G.town.getState();
  // Moves the last collection into the past, or into the future with a negative span, and asks
  // what is due.
  const dueAfter = (ms: number) => {
    town.lastTax = Date.now() - ms;
    return G.town.getTaxDue(hall.level);
  };
  // 30 hours count as 24, which makes 156,000 / 24 = 6500 an hour for a level 2 hall. A collection
  // that lies in the future yields 0 and no debt.
  expect([dueAfter(30 * HOUR), dueAfter(-DAY)]).toEqual([156_000, 0]);
  hall.level = 1;
  town.morale = 65;
  expect(dueAfter(2 * HOUR)).toBe(7474);

  // The friend's hall has level 3 and earns for the same two hours three times what a level 1 hall
  // does. The 500 below are the gold from the start.
  visit({ id: "v", type: "b_town_hall", pos: HOME, level: 3 });
  G.town.openBuilding("v");
  G.$<HTMLButtonElement>(".taxes .btn")!.click();
  expect(G.state.player.gold).toBe(500 + 22_425);
  expect(G.$<HTMLButtonElement>(".taxes .btn")!.disabled).toBe(true);
  // With the clock set back, the last collection lies in the future, so nothing is due.
  vi.setSystemTime(Date.now() - DAY);
  expect(G.town.collectTaxes()).toBe(0);
});

test("a building is placed within the circle, paid once, moved for nothing and half given back", () => {
  newTown();
  Object.assign(G.state, { mats: { wood: 20, stone: 20 } });
  G.state.player.gold = 1500;
  // Moves the ghost of the building and confirms, as if the player had dragged it there.
  const putAt = (metres: number) => {
    G.groundPlan!.ghosts[0].pos = offsetM(HOME, metres, 0);
    G.confirmBuildLocation();
  };
  G.placeBuilding("b_town_hall");
  // One metre too far, so nothing is built; 150 itself still counts as inside.
  putAt(151);
  expect(G.state.buildings).toHaveLength(1);
  putAt(150);
  const [keep, hall] = G.state.buildings;
  // The hall took 1000 gold, 10 wood and 10 stone, and a `placing` of null shows that the mode has
  // ended.
  expect([G.state.player.gold, G.state.mats, G.placing]).toEqual([500, { wood: 10, stone: 10 }, null]);
  G.moveBuilding(hall.id);
  putAt(-20);
  expect(Math.round(G.distM(HOME, hall.pos))).toBe(20);
  G.moveBuilding(keep.id);
  putAt(100);
  // Moving the Keep must move the centre too, or the circle would stay behind at `HOME`.
  expect(G.getOriginCenter()).toEqual(keep.pos); // the town goes with its Keep

  // The Keep can't be pulled down. The optional click lets the loop pass when there is no question
  // to confirm.
  for (const id of [keep.id, hall.id]) {
    G.demolishBuilding(id);
    G.$<HTMLButtonElement>("#popup.open .btn.gold")?.click();
  }
  expect(G.state.buildings).toEqual([keep]);
  // 10 were left, and half of the hall's 10 came back. Moving the two buildings cost nothing.
  expect(G.state.mats).toEqual({ wood: 15, stone: 15 });
});

test("who demolishes a house has all that lay in its fires", () => {
  const [, crucible, smithy] = newTown({ type: "b_refinery" }, { type: "b_blacksmith", level: 9 });
  const now = Date.now();
  // Two loads of 10, one finished at this moment and one due in an hour. The 10 coral expected at
  // the end are one load, not both.
  crucible.queue = [now, now + HOUR].map((at) => ({ k: "coral", n: 10, at }));
  Object.assign(G.state.player, { gold: 1e6, equipped: {} });
  G.state.mats = { ore: 10, wood: 0, stone: 0 };
  const gear = ["done", "hot"].map((uid) => ({ uid, type: "sword", tier: 3, q: 1, lvl: 2 }) as Item);
  G.state.inventory = [...gear];
  for (const { uid } of gear) G.town.upgradeGear(smithy, uid);
  // Ends the first piece's forging early, while the second is still in the fire.
  gear[0].forging!.endsAt = now;
  // Taken after both forgings were paid, so the difference below is only what demolishing returns.
  const paid = G.state.player.gold;
  for (const { id } of [crucible, smithy]) {
    G.demolishBuilding(id);
    press("Demolish");
  }
  // The finished piece has its new level, the other keeps its old one, and neither is left
  // forging.
  expect(gear.map(({ lvl, forging }) => [lvl, forging])).toEqual([
    [3, undefined],
    [2, undefined],
  ]);
  expect(G.state.player.gold - paid).toBe(900);
  // Chance stands at a half: four draws of two pieces of wood. Half of what the houses were made of comes, too.
  expect(G.state.mats).toMatchObject({ coral: 10, wood: 8 + 7, stone: 20 + 10, ore: 8 });
});

test("placing ends when another device has built the last one, and goes on while only the price is missing", () => {
  newTown();
  Object.assign(G.state, { mats: { wood: 20, stone: 20 } });
  G.state.player.gold = 1500;
  G.placeBuilding("b_town_hall");
  // The money goes after placing has begun. The player may earn it, so a missing price doesn't end
  // the mode.
  G.state.player.gold = 0;
  G.confirmBuildLocation();
  expect(G.placing).toBe("b_town_hall");
  // Stands for the hall that came from another device. As only one is allowed, placing can't
  // succeed any more and stops.
  G.state.buildings.push({ id: "hall", type: "b_town_hall", pos: HOME });
  G.confirmBuildLocation();
  expect([G.placing, toasts().at(-1)]).toEqual([null, "You can only build 1 Town Hall in your Origin Town."]);
});

test("who can't build is told why before anything starts", () => {
  newTown(...Array.from({ length: 20 }, () => ({ type: "b_residence" })));
  // Clears earlier toasts, so the first one belongs to this call. Undefined means that nothing was
  // refused and placing began.
  const reason = (type: string) => {
    G.$("#toasts")!.replaceChildren();
    G.placeBuilding(type);
    return toasts()[0];
  };
  // Rich enough for any price asked here, so that the limits and the level are what refuses.
  Object.assign(G.state.player, { gold: 1e9, orns: 1e9 });
  Object.assign(G.state.mats, { wood: 999, stone: 999, crystal: 999 });
  expect(reason("b_residence")).toBe("You can have at most 20 Soul Dwelling.");
  expect(reason("b_circle_anguish")).toBe("Requires level 175.");
  G.geo.pos = offsetM(HOME, 181, 0);
  expect(reason("b_shop")).toContain("You are outside your Origin Town!");
  // An outpost may be put up away from the town; its circle lies around the hero instead.
  for (const start of [181, 900]) {
    G.geo.pos = offsetM(HOME, start, 0);
    expect(reason("b_outpost")).toBeUndefined();
    expect(G.groundPlan!.centre).toEqual(G.geo.pos);
    // From either start this is well over 150 metres, 319 or 400, so the spot chosen first now
    // lies outside the circle.
    G.geo.setPos(offsetM(HOME, 500, 0)); // he walks on, and the circle with him
    expect(G.groundPlan!.centre).toEqual(G.geo.pos);
    expect(G.$("#place-bar p")!.textContent).toContain("Outside circle");
    G.cancelPlacing();
  }
  G.geo.pos = HOME;
  // One less than the 25 that the shop needs.
  G.state.mats.wood = 24;
  expect(reason("b_shop")).toBe("Not enough materials: 25 Ashwood");
  // With the Keep and the 20 dwellings this makes 40 buildings, the limit for the town.
  G.state.buildings.push(
    ...Array.from({ length: 19 }, (_, i) => ({ id: `s${i}`, type: "b_shop", pos: HOME })),
  );
  expect(reason("b_town_hall")).toBe("Structure limit reached (40).");
});

test("of a whole layout only what lies within the circle is kept", () => {
  const [keep, shop, far] = newTown({ type: "b_shop" }, { type: "b_shop", pos: offsetM(HOME, 300, 0) });
  G.rearrangeTown();
  // The ghosts stand in the order of the buildings, so this is the shop. The third remains at 300
  // metres.
  G.groundPlan!.ghosts[1].pos = offsetM(HOME, 50, 0);
  G.$<HTMLButtonElement>("#place-bar .gold")!.click();
  expect([keep.pos, Math.round(G.distM(HOME, shop.pos)), Math.round(G.distM(HOME, far.pos))]).toEqual([
    HOME,
    50,
    300,
  ]);
  // The Keep and the shop are counted; the one outside keeps its old place instead of spoiling the
  // whole layout.
  expect(toasts()).toContain("Saved Origin Town layout (2 structures positioned).");
});

test("the town is founded where the hero stands, and keeps its name and what was raised before", () => {
  newGame();
  G.geo.pos = HOME;
  // Before the town is founded the Keep is open without standing on the map, kept as `_townKeep`.
  // Its level has to pass to the real one.
  G.town.openBuilding("b_keep");
  G.state._townKeep!.level = 4;
  G.ui.open("build");
  expect(G.$(".win-title")!.textContent).toBe("Origin Town");
  G.$<HTMLButtonElement>("#modal-body .gold")!.click();
  expect(G.state.buildings).toMatchObject([{ type: "b_keep", pos: HOME, stage: "keep", level: 4 }]);
  expect(G.state.originTown).toMatchObject({ name: "Ariston's Haven", established: true });
  expect([G.$(".win-title")!.textContent, G.state.player.gold]).toEqual(["Area Development", 500]);
  expect(G.ui._stack).toEqual([]); // no step back founds it again
  expect(G.$$(".area-dev .gallery article")).toHaveLength(24); // the Border Bastion is for those who are away
  G.geo.pos = offsetM(HOME, 200, 0);
  G.ui.rerender();
  expect(G.$$(".area-dev .gallery article")).toHaveLength(25);
});

test("the Keep evolves twice, each time from its first level", () => {
  const [keep] = newTown();
  // Pays for exactly two evolutions. The 0 at the end also shows that the refused presses took
  // nothing.
  Object.assign(G.state.player, { orns: 11_000_000, level: 224 });
  G.town.openBuilding("b_keep");
  // Refused, as the Keep is still at level 1 and evolving needs level 10.
  press("Evolve into");
  expect(keep.stage).toBeUndefined();
  keep.level = 10;
  // The level was set behind the window's back, so it must be drawn again before the button can
  // work.
  G.ui.rerender();
  press("Evolve into");
  expect(keep).toMatchObject({ stage: "fortress", level: 1 });
  keep.level = 10;
  G.ui.rerender();
  press("Evolve into"); // at level 224 the hero is of the ninth tier
  expect(keep.stage).toBe("fortress");
  G.state.player.level = 225;
  G.ui.rerender();
  press("Evolve into");
  expect([keep.stage, G.state.player.orns]).toEqual(["castle", 0]);
  expect(G.$(".win-title")!.textContent).toBe("The Keep · Level 1/30");

  visit({ id: "friend", type: "b_keep", level: 10, pos: HOME });
  G.state.player.orns = 1_000_000;
  G.town.openBuilding("friend");
  press("Evolve into"); // it would be lost with the end of the visit
  expect(G.state.player.orns).toBe(1_000_000);
});

test("a Keep that another device has made a Castle does not fall back to a Fortress", () => {
  const [{ id }] = newTown();
  Object.assign(G.state.player, { orns: 1_000_000, level: 225 });
  G.state.buildings[0].level = 10;
  G.town.openBuilding("b_keep");
  // A copy that is further on takes the place of the state while the window is still open. The
  // button was drawn for the old Keep, so its action has to look at the present record.
  const synced = structuredClone(G.state);
  Object.assign(synced.buildings[0], { stage: "castle", level: 12 });
  G.state = synced;
  press("Evolve into");
  expect(G.state.buildings).toMatchObject([{ id, stage: "castle", level: 12 }]);
  expect(G.state.player.orns).toBe(1_000_000);
});

/**
 * Gold that one collection brings, used to turn a gain into a number of collections.
 */
const DUE: Record<string, number> = { b_keep: 1_300_000, b_citadel: 130_000 };

// The hours say when the next collection is due. The Keep's tribute comes back at midnight, 14
// hours after the start, the citadel's after a full day.
test.each([
  ["b_keep", "Collect daily tribute", 14],
  ["b_citadel", "Collect", 24],
])(
  "%s pays once, after a reload, in a visited town, rebuilt, and with the clock set back",
  (type, label, hours) => {
    newTown({ type: "b_citadel" });
    /** At home and in a town that was just entered. */
    const collect = () => {
      // Tries at home and then in a freshly entered town, and returns how often it was paid. 1
      // means that the second try gave nothing.
      const { gold } = G.state.player;
      visit({ id: "v", type, pos: HOME, level: 3 });
      for (const id of [type, "v"]) {
        G.town.openBuilding(id);
        press(label);
        G.ui.closeModal();
      }
      return Math.round((G.state.player.gold - gold) / DUE[type]);
    };
    expect(collect()).toBe(1);
    G.save();
    const now = Date.now();
    const stored = { halvenir_save_v1: localStorage.getItem("halvenir_save_v1")! };
    newGame({ hero: null, now, stored });
    G.load();
    // New ids and a cleared `last` stand for houses that were pulled down and rebuilt. What was
    // collected must therefore be remembered elsewhere than on the building.
    G.state.buildings = G.state.buildings.map((building) => ({
      ...building,
      id: `${building.id}-new`,
      last: 0,
    }));
    expect(collect()).toBe(0);
    vi.setSystemTime(now - 3 * DAY);
    expect(collect()).toBe(0);
    // One millisecond too early still pays nothing, so the bound is exact.
    vi.setSystemTime(now + hours * HOUR - 1);
    expect(collect()).toBe(0);
    vi.setSystemTime(now + hours * HOUR);
    expect(collect()).toBe(1);
  },
);

test("the tribute that was collected today is there again at midnight, also in the open window", async () => {
  newTown();
  // Two seconds before midnight in local time; the three seconds played below cross it.
  vi.setSystemTime(new Date(2026, 4, 4, 23, 59, 58));
  const { gold } = G.state.player;
  G.town.openBuilding("b0");
  press("Collect daily tribute");
  expect(G.$("#modal-body")!.textContent).toContain("Collected today");
  await play(3000);
  // The window was not opened again, so it must have brought the button back by itself.
  press("Collect daily tribute");
  expect(G.state.player.gold - gold).toBe(2 * DUE.b_keep);
});

test("the Keep's brazier draws a quarter more monsters, as the blessing says", () => {
  newTown();
  const before = moreEncounters();
  G.town.openBuilding("b0");
  press("Light Keep Brazier");
  expect(moreEncounters() - before).toBeCloseTo(0.25);
});

test("who is fresh keeps the rest in the Keep for when he needs it, once an hour", () => {
  const [keep] = newTown();
  const { player } = G.state;
  // Sets the health, presses the button and returns the health after it, so an unchanged number
  // means a refusal.
  const restAt = (hp: number) => {
    player.hp = hp;
    G.town.openBuilding("b0");
    press("Rest");
    return player.hp;
  };
  const { maxHp } = G.calcStats();
  restAt(maxHp);
  // With full health nothing is used up: `lastRest` stays unset, and the hourly wait doesn't
  // begin.
  expect([keep.lastRest, toasts().at(-1)]).toEqual([undefined, "HP and Mana are already full!"]);
  // The first rest heals fully; the second comes within the hour and leaves the hero at 1.
  expect([restAt(1), restAt(1)]).toEqual([maxHp, 1]);
});

test("what two devices have collected apart is paid once, and what is due on two days twice", () => {
  newTown({ type: "b_citadel" }, { type: "b_town_hall" });
  G.town.getState().lastTax = Date.now() - DAY;
  const before = structuredClone(G.state);
  // Each device starts from its own copy of the same record and collects taxes, tribute and
  // citadel at its own time.
  const collectAt = (ms: number) => {
    vi.setSystemTime(before.lastTick + ms);
    G.state = structuredClone(before);
    G.town.collectTaxes();
    for (const [type, label] of [
      ["b_keep", "Collect daily"],
      ["b_citadel", "Collect"],
    ]) {
      G.town.openBuilding(type);
      press(label);
    }
    return structuredClone(G.state);
  };
  const purse = ({ player }: Partial<SaveState>) => [player!.gold, player!.orns];
  const one = collectAt(0);
  const sameDay = collectAt(HOUR);
  const nextDay = collectAt(DAY);
  // Makes sure that the presses did pay, since the comparisons below would also hold if nothing
  // had been collected: 1,300,000 and 130,000 already exceed the bound.
  expect(one.player.gold - before.player.gold).toBeGreaterThan(1_400_000);
  // Both devices collected what was due on the same day, so the merged purse holds one gain.
  expect(purse(mergeHeroes(before, sameDay, one))).toEqual(purse(one));
  // Twice the sum less the start is the start with two gains: from 500 to 1500 gives 2500. Taxes
  // stop growing after a day, so both days bring the same.
  const [gold, gnosis] = purse(one).map((sum, i) => 2 * sum - purse(before)[i]);
  expect(purse(mergeHeroes(before, nextDay, one))).toEqual([gold, gnosis]);
});

test("what two devices have raised or pulled down apart is paid once", () => {
  const [keep] = newTown({ type: "b_town_hall" }, { type: "b_blacksmith", level: 9 }, { type: "b_shop" });
  keep.level = 10;
  Object.assign(G.state.player, { gold: 1e6, orns: 1_000_150 });
  G.state.mats = { ore: 100, crystal: 100, wood: 100, stone: 100, hide: 5 };
  const plain: Item = { uid: "plain", type: "sword", tier: 3, q: 1, lvl: 3 };
  G.state.inventory = [plain, { ...plain, uid: "done", lvl: 10 }];
  const before = structuredClone(G.state);
  const [one, other] = [0, 1].map(() => {
    G.state = structuredClone(before);
    // Looked up after the swap, because the buildings from `newTown` belong to the state before
    // it.
    const [, hall, smithy, shop] = G.state.buildings;
    G.demolishBuilding(shop.id);
    press("Demolish");
    G.town.upgradeBuildingInstance(hall);
    G.town.upgradeGear(smithy, "plain");
    // The house is made up for the call and stands nowhere in the town.
    G.town.masterforgeGear({ id: "", type: "b_demonforge", pos: HOME }, "done");
    G.town.adoptFollower(hall, "f_wolf");
    G.town.openBuilding("b_keep");
    press("Evolve into");
    return structuredClone(G.state);
  });
  const left = ({ player, mats }: Partial<SaveState>) => [player!.gold, player!.orns, mats];
  // One term for each payment: the hall, the sword's level, the masterforging and the follower.
  // Wood falls by 8 for the hall and rises by 12 for the shop, half of its 25 rounded down.
  expect(left(one)).toEqual([
    1e6 - 10_000 - 1350 - 75_000 - 400,
    0,
    { ore: 100 - 10 - 3 - 45, crystal: 100 - 1 - 15, wood: 92 + 12, stone: 92, hide: 5 },
  ]);
  // Both did the same things, so merging must neither charge the prices twice nor give the shop's
  // wood back twice.
  expect(left(mergeHeroes(before, one, other))).toEqual(left(one));
});

test("no window lies over the way down into the hero's own dungeon", () => {
  const [keep] = newTown();
  keep.stage = "fortress";
  G.town.openBuilding(keep.id);
  press("Private Dungeon");
  // The large window has to close by itself, or it would cover the popup with the way down.
  expect([G.$("#modal.open"), G.$("#popup.open h2")!.textContent]).toEqual([null, "Crypt"]);
});

test("offerings follow the people and their mood", () => {
  newTown(...Array.from({ length: 20 }, () => ({ type: "b_residence" })));
  Object.assign(G.state.player, { level: 225, gold: 0, orns: 0 });
  const items = G.state.inventory.length;
  G.citadelCollect();
  expect([G.state.player.gold, G.state.player.orns]).toEqual([1_300_000, 1000]);
  expect(G.state.inventory).toHaveLength(items + 1); // a chance of 0.9 against the draw of 0.5
  expect(G.state.consumables.mnemonic).toBeUndefined();
});

test("gold moves between purse and vault, with what older versions have left there", () => {
  newTown();
  Object.assign(G.state, { keepGold: 5000 });
  Object.assign(G.state.player, { gold: 800, vaultGold: 1200 });
  // The first call moves the 5000 over to the 1200 and clears the old entry; without that the
  // second call would add them again.
  expect([G.town.vault(), G.town.vault(), G.state.keepGold]).toEqual([6200, 6200, 0]);
  const move = (way: "dep" | "wd", amount: number) => {
    G.town.vaultDialog(way);
    G.$<HTMLInputElement>("#popup input")!.value = String(amount);
    G.$<HTMLButtonElement>("#popup .gold")!.click();
    return [G.state.player.gold, G.town.vault()];
  };
  // One more than the purse holds, so nothing moves, not even the 800 that are there.
  expect(move("dep", 801)).toEqual([800, 6200]);
  // Only whole gold moves: 300.9 counts as 300.
  expect(move("dep", 300.9)).toEqual([500, 6500]);
  expect(move("wd", 6500)).toEqual([7000, 0]);
});

// Tier 7 is still paid in gold, while tier 8 costs `orns` and no gold at all.
test.each([
  [1, { gold: 400, orns: 0 }],
  [2, { gold: 8485, orns: 0 }],
  [7, { gold: 194_463, orns: 0 }],
  [8, { gold: 0, orns: 133_717 }],
])("a follower of tier %i has its price", (tier, price) => {
  newTown();
  expect(G.town.getFollowerCost({ tier })).toEqual(price);
});
