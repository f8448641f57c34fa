/*
 * Plays hunts from start to finish in a real game: candles burn down, a Beacon is opened, fought
 * for and cleared, and tallies are spent in the hall. Before each test a new game begins at level
 * 160 on a Monday morning, with battle pauses cut to nothing. The tests share that game through
 * `G`, and move a faked clock to reach the moments at which candles, Beacons and weekly limits run
 * out.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { toasts } from "../../../tests/fingers";
import { newGame, play } from "../../../tests/new-game";
import type { Position } from "../../basics/places";
import { DAY, HOUR, MINUTE } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";

const HOME: Position = [50, 20];
let G: ReturnType<typeof newGame>;
beforeEach(() => {
  G = newGame({ level: 160, now: "2026-05-04T08:00:00Z" });
  G.geo.pos = HOME;
  G.battle.sleep = async () => {};
  G.map.init();
});

/**
 * Wild Hunt, Arch-Foe and Starlit Tallies in that order; a record without any counts as zeros.
 */
const tallies = () => {
  const { watch_beast = 0, watch_arisen = 0, watch_rarity = 0 } = G.state.proofs ?? {};
  return [watch_beast, watch_arisen, watch_rarity];
};
const beacons = () => G.world.entitiesAround(HOME).filter(({ type }) => type === "hunting_site");

async function fight(win: boolean | null) {
  G.battle.foe.hp = 0;
  await G.battle.end(win);
  // Outlasts the 350 and 420 ms by which the reward toasts are delayed.
  await play(500);
  // This drops the waiting battle result. Otherwise `closePopup` would bring the result back
  // instead of closing.
  G.ui.showBattle(false);
  G.ui.closePopup();
}

test("a candle burns an hour, two burn two, and their own boost never starts", () => {
  G.state.consumables = { wax_fallen: 2 };
  expect([G.useConsumable("wax_fallen"), G.worldHunts.lightCandle("fallen")]).toEqual([true, true]);
  expect(toasts().at(-1)).toBe("Tallow Vigil lit! Active for 120m.");
  // Both candles are used up by now, and no decree was ever owned.
  expect([G.useConsumable("wax_fallen"), G.useConsumable("royal_decree")]).toEqual([false, false]);
  expect([G.boost("watch_fallen"), G.state.consumables.wax_fallen]).toEqual([0, 0]);
  // The last millisecond of the two hours still counts as lit; the next one does not.
  vi.setSystemTime(Date.now() + 2 * HOUR - 1);
  expect(G.worldHunts.candleActive("fallen")).toBe(true);
  vi.setSystemTime(Date.now() + 1);
  expect(G.worldHunts.candleActive("fallen")).toBe(false);
});

test("the candle of dusk draws more monsters", () => {
  const monsters = () => G.world.entitiesAround(HOME).filter(({ type }) => type === "monster").length;
  const before = monsters();
  G.state.consumables = { wax_fallen: 1 };
  G.useConsumable("wax_fallen");
  expect(monsters()).toBeGreaterThan(before);
});

test("a won Starlit hunt pays its tallies once, and clears its Beacon for an hour", async () => {
  const exp = vi.spyOn(G.guilds, "addXp");
  G.state.consumables = { wax_scarce: 1 };
  G.worldHunts.lightCandle("scarce");
  const [place] = beacons();
  // Kind and tier are fixed here, so the sums below do not hang on what the hour's seed put there.
  const beacon: MapEntity = { ...place, siteKind: "starlit", siteTier: 6 };
  const hunt = () => {
    G.ui.openEntity(beacon);
    G.$<HTMLButtonElement>("#popup .red")!.click();
  };
  hunt();
  // An end that is neither won nor lost pays nothing and leaves the Beacon standing.
  await fight(null);
  expect([tallies(), beacons().length > 0]).toEqual([[0, 0, 0], true]);

  hunt();
  expect(G.variantFilter(G.battle.ent)).toContain("saturate(1.38) brightness(1.18)");
  const { orns } = G.state.player;
  const gains = vi.spyOn(G, "gain");
  // The same fight ends twice at once, and must still pay once.
  await Promise.all([fight(true), G.battle.end(true)]);
  // Tier 6 gives 3 Wild Hunt Tallies. With the candle lit, the Starlit foe gives 2 Starlit Tallies
  // and the Beacon 3 more, hence 5.
  expect(tallies()).toEqual([3, 0, 5]);
  expect(gains).toHaveBeenCalledWith({ orns: 60 * G.tierForLevel(160) });
  expect(G.state.player.orns).toBeGreaterThan(orns);
  expect(exp.mock.calls.reduce((sum, [, points]) => sum + points, 0)).toBe(36);
  expect(toasts()).toContain("🎯 Quarry cleared! +3 Wild Hunt Tally · +3 Starlit Tally");

  const here = () => beacons().some(({ id }) => id === beacon.id);
  expect(here()).toBe(false);
  G.ui.openEntity(beacon);
  expect(G.$("#popup")!.textContent).toContain("Secured! Beacon respawns in 60 minutes.");
  G.state.consumables.royal_decree = 1;
  G.useConsumable("royal_decree");
  expect(here()).toBe(true);
});

test("young heroes meet Starlit monsters, and no Beacons", () => {
  G.state.player.level = 14;
  const sites = G.world.entitiesAround(HOME);
  const monsters = sites.filter(({ type }) => type === "monster");
  const bright = monsters.filter(({ luminescent }) => luminescent).length;
  expect([bright > 0, bright < monsters.length / 2]).toEqual([true, true]);
  expect(sites.some(({ type }) => type === "hunting_site")).toBe(false);
  G.state.player.level = 15;
  expect(beacons().length).toBeGreaterThan(0);
});

test("a bounty takes its tallies once, so often a week, and hands out what it names", async () => {
  const claim = (name: string) => {
    G.worldHunts.openHall();
    G.ui.modalTab("bounties");
    const row = G.$$("#modal .row").find((one) => one.textContent!.includes(name))!;
    return row.querySelector<HTMLButtonElement>(".btn")!;
  };
  expect(claim("100,000 Gnosis").disabled).toBe(true);
  G.auth.setSession("token", null);
  // The answer never comes, so the claim has to pay without waiting for it.
  vi.mocked(fetch).mockImplementation(() => new Promise(() => {})); // the server thinks about it
  // Enough for one grant at 30 and 10, but not for two: 29 and 10 are left, and the second press
  // fails.
  G.state.proofs = { watch_beast: 59, watch_arisen: 20 };
  const { orns, level } = G.state.player;
  const button = claim("100,000 Gnosis");
  button.click();
  button.click(); // impatient
  expect([G.state.player.orns - orns, tallies()]).toEqual([100_000, [29, 10, 0]]);
  const asked = vi.mocked(fetch).mock.calls.filter(([path]) => String(path).includes("bounty"));
  expect(asked.map(([path, request]) => [path, request!.body])).toEqual([
    ["/api/guilds/watch/bounty", '{"kind":"gnosis"}'],
  ]);

  G.state.proofs = { watch_beast: 999, watch_arisen: 999, watch_rarity: 999 };
  G.state.player.exp = G.expForLevel(level) * 0.4;
  claim("+1 Level").click();
  expect(G.state.player.level).toBe(level + 1);
  // Two presses more than the weekly limit of ten.
  for (let left = 12; left > 0; left--) claim("Archon Class Reliquary").click();
  const relics = G.state.inventory.filter(({ q = 0 }) => q >= 1.74);
  expect(relics).toHaveLength(10);
  expect(relics.filter((relic) => !G.canEquip(relic, G.state.player).ok)).toEqual([]);
  expect(claim("Archon Class Reliquary").textContent).toBe("Cap Reached");
  vi.setSystemTime(new Date("2026-05-10T23:59:00Z")); // Sunday
  expect(claim("Archon Class Reliquary").disabled).toBe(true);
  await play(MINUTE);
  expect(claim("Archon Class Reliquary").disabled).toBe(false);
  // Time is counted from a Thursday, so taking off four days makes weeks turn on Monday at
  // midnight UTC.
  expect(G.state.hunting.weekly.wk).toBe(Math.floor((Date.now() - 4 * DAY) / (7 * DAY)));
  expect(claim("+1 Level").disabled).toBe(false);
  // The new week has freed the limit, but at the highest level the bounty stays shut.
  G.state.player.level = G.MAX_LEVEL;
  expect(claim("+1 Level").disabled).toBe(true);
});
