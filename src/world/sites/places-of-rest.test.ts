/*
 * Drives the popups of inns, bazaars, scriptoria and monuments as a player would: a site is opened
 * through G.ui.openEntity, buttons are found by their label, and the popup's text, the last toast
 * and the saved state tell the result. Each test starts from a new game of level 60 with the hero
 * at HOME, so nothing bought or drawn in one reaches the next. Within a test the order counts:
 * after changing the state by hand, a test often enters the site again so that the popup is drawn
 * from the new values. A new day comes by moving the clock.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";
import { untranslated } from "../../../tests/untranslated";
import { distM, offsetM, type Position } from "../../basics/places";
import { DAY, HOUR } from "../../basics/time";
import type { MapEntity, SiteType } from "../../bestiary/map-entity";

const HOME: Position = [50, 20];
let G: ReturnType<typeof newGame>;
beforeEach(() => {
  G = newGame({ level: 60 });
  G.geo.pos = HOME;
  G.map.init();
});

/**
 * The same id for each site of a type unless `more` brings another; daily offers are kept by id,
 * so a second call returns to the same place.
 */
const enter = (type: SiteType, more: Partial<MapEntity> = {}) =>
  G.ui.openEntity({ id: `poi:${type}:1:1:1`, type, pos: HOME, seed: 0, ...more });
/**
 * Matches part of a label, so "●" finds whatever has a price in gold.
 */
const buttons = (label: string) =>
  G.$$<HTMLButtonElement>("#popup .btn").filter((button) => button.textContent!.includes(label));
/**
 * Takes the first match and throws when there is none, which fails the test at that press.
 */
const press = (label: string) => buttons(label)[0].click();
const text = () => G.$("#popup-body")!.textContent!;
const told = () => G.$("#toasts")!.lastChild?.textContent;

test("an inn hangs up three jobs a day, and pays each of them once", () => {
  const { player, mats } = G.state;
  // Kills made before the board is drawn must not count for the hunt: it is done only at 1000 +
  // hunt.n.
  player.stats.kills = 1000;
  enter("inn");
  const [hunt, , delivery] = Object.values(G.state.innJobs!)[0];
  expect(buttons("Turn in").map(({ disabled }) => disabled)).toEqual([true, true, true]);
  player.stats.kills = 1000 + hunt.n;
  // Three more than asked, to show that the delivery takes its due and leaves the rest.
  mats[delivery.mat!] = delivery.n + 3;
  enter("inn");
  const turnIn = buttons("Turn in");
  const [gold, orns] = [player.gold, player.orns];
  // Five presses, one a letter, on a button that is no longer on the board: only the first may
  // pay.
  for (const _ of "twice") turnIn[0].click(); // the first press has drawn the board anew
  // One job brings 1500 * 3 * 13 = 58,500 gold and 45 orns.
  expect([player.gold - gold, player.orns - orns]).toEqual([1500 * 3 * 13, 45]);
  buttons("Turn in").at(-1)!.click();
  expect([mats[delivery.mat!], player.gold - gold]).toEqual([3, 2 * 1500 * 3 * 13]);
  expect(text().match(/✓/g)).toHaveLength(2);

  vi.setSystemTime(Date.now() + DAY);
  // Another inn on the next day: its draw drops the entries of yesterday, so one key is left.
  enter("inn", { id: "poi:inn:2:2:1" });
  expect(Object.keys(G.state.innJobs!)).toEqual(["poi:inn:2:2:1:Tue May 05 2026"]);
  expect(text()).not.toContain("✓");
});

test("an inn sells a bed by the wound, and what it has heard", () => {
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  // A wound of 0.4 is less than one point and does not open the bed for sale.
  Object.assign(player, { gold: 1029, hp: maxHp - 0.4, mp: maxMp });
  enter("inn");
  expect(buttons("Rest (HP & Mana Full)")[0].disabled).toBe(true);
  player.hp = maxHp - 3;
  enter("inn");
  press("Rest (30●");
  // Three points cost 30 gold: 1029 becomes 999, and subtracting -3 brings the health back to the
  // full.
  expect([player.gold, player.hp]).toEqual([1029, maxHp - 3].map((before, i) => before - [30, -3][i]));
  player.gold = 1000;
  enter("inn");
  // The farther site is listed first, so a rumour that merely took the first one would name 120 m
  // and fail.
  G.state.world.persist = Object.fromEntries(
    [120, 60].map((metres) => {
      const site = { id: `p:dungeon:${metres}`, type: "dungeon", pos: offsetM(HOME, metres, 0) } as const;
      return [site.id, { ...site, exp: Date.now() + HOUR }];
    }),
  );
  press("Buy a rumour (1,000●)");
  // Other sites may lie around HOME as well, so the distance expected is worked out from all that
  // a rumour can tell of.
  const nearest = G.world
    .entitiesAround(HOME)
    .filter(({ type, rank }) => ["dungeon", "raid", "shrine"].includes(type) || rank === "boss")
    .map(({ pos }) => Math.round(distM(HOME, pos)));
  expect(told()).toMatch(new RegExp(`^"They say an? .+ lies ${Math.min(...nearest)} m from here..."$`));
  // The price is the whole purse, and the map has stopped following the hero.
  expect([player.gold, G.map.follow]).toEqual([0, false]);
  enter("inn");
  press("Buy a rumour");
  expect(told()).toBe("A rumour costs 1,000 gold.");
});

test("a bazaar sells each of its wares once a day", () => {
  G.state.player.gold = 1e9;
  enter("bazaar");
  const wares = () => buttons("●").length;
  const full = wares();
  expect(full).toBeGreaterThan(6);
  // Finds the key by its price, since the button bears no name.
  press("36.0k●");
  expect(G.state.consumables.sealbreaker).toBe(1);
  const owned = G.state.inventory.length;
  buttons("●").at(-1)!.click();
  // The last ware is a piece of gear. With the key that makes two sold, so two buttons with a
  // price are gone.
  expect([G.state.inventory.length, wares()]).toEqual([owned + 1, full - 2]);
  enter("bazaar");
  expect(wares()).toBe(full - 2);
  vi.setSystemTime(Date.now() + DAY);
  enter("bazaar");
  expect(wares()).toBe(full);
  // The popup is already open: the purse is looked at when the button is pressed, not when the
  // shop is drawn.
  G.state.player.gold = 5;
  press("36.0k●");
  expect([told(), G.state.player.gold]).toEqual(["Not enough gold.", 5]);
});

test("a scriptorium teaches six skills a day, of all that the hero has the tier for", () => {
  G.state.player.gold = 1e9;
  const offered = new Set<string>();
  // Each id has a draw of its own, so 600 places on one day are enough to bring up every skill of
  // the pool.
  for (let place = 0; place < 600; place++) {
    enter("arcanist", { id: `poi:arcanist:${place}:1:1` });
    // A new draw is put behind those kept for the day, so the last entry belongs to the place just
    // entered.
    const skills = Object.values(G.state.arcanists!).at(-1)!;
    expect(new Set(skills).size).toBe(6);
    for (const id of skills) offered.add(id);
  }
  // The same conditions as in the scriptorium's own draw, with 3 as the tier of a level 60 hero.
  // Change both together.
  const pool = Object.values(G.SKILLS).filter(
    ({ id, weaponOnly, tier = 1 }) => id && !weaponOnly && tier <= 3,
  );
  expect([...offered].sort()).toEqual(pool.map(({ id }) => id).sort());

  // Rows stand in the order of the draw, so the first price belongs to the first id.
  const [first] = Object.values(G.state.arcanists!).at(-1)!;
  press("●");
  expect(G.state.player.learned).toContain(first);
  expect(buttons("Known").length).toBeGreaterThan(0);
});

test("a monument is free for those who keep its element; all others bring a key, once a run", () => {
  const run = vi.spyOn(G.dungeon, "run");
  // The seeds 0 to 3 bring up each of the four themes once.
  const free = () =>
    [0, 1, 2, 3].filter((seed) => {
      enter("monument", { seed });
      return text().includes("✓ Matches your Elemental Covenant");
    });
  expect(free()).toEqual([0]);
  G.state.player.faction = "frost";
  expect(free()).toEqual([1]);

  // A fixed id, because a run is found again by the id of its monument.
  const tempest = { seed: 3, id: "tempest" };
  enter("monument", tempest);
  press("Enter Monument (1 Sealbreaker Key · 3 Floors)");
  expect([told(), run.mock.calls.length]).toEqual([
    "Requires 1 Sealbreaker Key (or a Monument matching your Covenant).",
    0,
  ]);
  G.state.consumables.sealbreaker = 1;
  // Two entries, one a character, with a single key: the second finds the run under way and asks
  // for none.
  for (const _ of "12") {
    enter("monument", tempest);
    press("Enter Monument");
  }
  expect([G.state.consumables.sealbreaker, run.mock.calls.length]).toEqual([0, 2]);
  const monTheme = expect.objectContaining({ name: "Monument of the Tempest" });
  // The run gets the level of the hero, not one of the site, and the tier that belongs to level
  // 60.
  expect(run).toHaveBeenLastCalledWith(
    expect.objectContaining({ dtype: "monument", matchFac: false, level: 60, monTheme }),
    3,
  );

  G.dungeon.fail(G.dungeon.runs().tempest);
  enter("monument", tempest);
  // The key comes after the popup was drawn, and is still found, as keys are counted at the press.
  // The sealed monument then refuses, and the key stays.
  G.state.consumables.sealbreaker = 1;
  press("Enter Monument");
  expect([told(), G.state.consumables.sealbreaker]).toEqual(["Sealed - reopens in 60 min.", 1]);
});

test("no place speaks English only", async () => {
  // Words are gathered from all the windows first, so one failure lists everything that lacks a
  // translation.
  const english: string[] = [];
  for (const type of ["inn", "bazaar", "arcanist", "monument", "hunting_site"] as const) {
    enter(type, { siteKind: "starlit", siteTier: 3 });
    english.push(...(await untranslated()));
  }
  G.chooseFaction();
  expect([...english, ...(await untranslated())]).toEqual([]);
});
