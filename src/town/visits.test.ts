/*
 * Follows the hero to a friend's town and back: by the Beacon's list, by the hour running out, by
 * the button home and by a clock turned back. `enterBeacon` sets up the town, the friends and the
 * party, and has to run before `press("Travel")`, which takes the first row, Hypatia's. `fix` then
 * plays the phone, whose reports must not move the hero during a visit and must count again after
 * it.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newSocialState } from "../../tests/friends";
import { newGame, play } from "../../tests/new-game";
import { HOME, newTown } from "../../tests/new-town";
import { joinChannel, meet } from "../../tests/peers";
import { offsetM, type Position } from "../basics/places";
import { HOUR } from "../basics/time";
import { G } from "../registry";
import type { PlayerCard } from "../together/profiles/profile-form";

const AFAR: Position = [51, 21];
/**
 * Made to be corrected: the origin town must win over `lat` and `lon`, level 999 must be cut to
 * the highest that the hall allows, and "constructor", a name that plain objects inherit, must not
 * pass for a building.
 */
const hypatia: PlayerCard = {
  id: "2",
  name: "Hypatia",
  level: 30,
  online: true,
  lat: 40,
  lon: 10,
  originTown: { name: "Wolf", lat: AFAR[0], lng: AFAR[1] },
  buildings: [
    { id: "h1", type: "b_town_hall", pos: AFAR, level: 999 },
    { id: "h2", type: "constructor", pos: AFAR, level: 1 },
  ],
};

function enterBeacon() {
  newTown({ type: "b_wayvessel" });
  // Hypatia is both party member and friend, yet may be listed once. Ariston has the hero's own id
  // and is left out, and Thales lacks a longitude.
  G.social.st = newSocialState({
    members: [{ ...hypatia, id: "1", name: "Ariston" }, hypatia],
    friends: [
      hypatia,
      { id: "3", name: "Zeno", level: 9, lat: 40, lon: 10 },
      { id: "4", name: "Thales", level: 8, lat: 40 },
    ],
  });
  // Nobody meets p3, so there is no peer to list for it.
  G.state.party = { id: "party-1", leader: "p1", members: ["p1", "p2", "p3"] };
  joinChannel();
  meet("p2", { name: "Diotima", pos: HOME, origin: [52, 22] });
  G.town.openBuilding("b_wayvessel");
}

const fix = ([latitude, longitude]: Position) =>
  G.geo.onGps({ coords: { latitude, longitude, accuracy: 5 } });

test("each friend is listed once, and none without a place can be visited", () => {
  enterBeacon();
  const rows = G.$$(".wayvessel .row").map(({ textContent }) => textContent);
  expect(rows).toEqual([
    "WolfHypatia (Lv 30 · Party Member) · 🟢 Online🌀 Travel",
    "Zeno's HavenZeno (Lv 9 · Ally) · ⚪ Offline🌀 Travel",
    "Thales's HavenThales (Lv 8 · Ally) · ⚪ OfflineNo Coords",
    "Diotima's TownDiotima (Lv 1 · Party Peer) · 🟢 Online🌀 Travel",
  ]);
});

test("a visit lasts for an hour, whatever the phone knows of its place", async () => {
  enterBeacon();
  const { player } = G.state;
  fix(HOME);
  press("Travel");
  expect(toasts().at(-1)).toBe("🌀 The Astral Beacon carries you to Wolf!");
  expect(G.state.visitingTown!.buildings).toEqual([{ id: "h1", type: "b_town_hall", pos: AFAR, level: 10 }]);
  fix(HOME);
  // Code 3 is a timeout; it must not replace the status of the visit.
  G.geo.onGpsError({ code: 3 });
  expect([G.geo.pos, player.lastPos, player.stats.walked]).toEqual([AFAR, null, 0]);
  expect(G.geo.status).toBe("🌀 Visiting another town");

  // The game starts again from its save at the same moment, so the visit has to come back with the
  // rest of its hour.
  const now = Date.now();
  G.save();
  const stored = { halvenir_save_v1: localStorage.getItem("halvenir_save_v1")! };
  newGame({ hero: null, now, stored });
  G.load();
  G.geo.start();
  expect(G.geo.pos).toEqual(AFAR);

  // Now no time is left: the timer set on arrival ends the visit without any fix, and the next one
  // moves the hero again.
  await play(HOUR);
  expect([G.geo.pos, G.state.visitingTown]).toEqual([G.geo.savedPos(), undefined]);
  fix([50.1, 20]);
  expect(G.geo.pos).toEqual([50.1, 20]);
});

test.each([
  ["the Beacon", () => G.town.openBuilding("b_wayvessel")],
  ["Area Development", () => G.town.openDirectory("buildings")],
  ["its details", () => G.town.openDirectory("area_details")],
  ["the Location window", () => G.ui.open("gps")],
])("the way back stands in %s, and nobody moves his town to where he is a guest", (_window, open) => {
  enterBeacon();
  press("Travel");
  // Copies, because a change made in place would otherwise alter both sides of the comparison.
  const town = structuredClone([G.state.buildings, G.state.originTown]);
  G.town.relocateOriginTown();
  open();
  press("Make Origin Town");
  expect([G.$("#popup.open"), G.state.buildings, G.state.originTown]).toEqual([null, ...town]);
  press("Return to");
  expect([G.geo.pos, G.state.visitingTown, G.geo.status]).toEqual([HOME, undefined, "🛰️ Searching for GPS…"]);
});

test("the way from the town to where the player is was walked by nobody", async () => {
  enterBeacon();
  // The return puts the hero in his town, 200 m from the player. The next fix closes that gap, and
  // `walked` must not grow by it.
  const here = offsetM(HOME, 200, 0);
  fix(here);
  await play(5000);
  const { walked } = G.state.player.stats;
  for (const way of ["Travel", "Return to"]) press(way);
  fix(here);
  await play(5000);
  expect(G.distM(G.geo.pos!, here)).toBeLessThan(1);
  expect(G.state.player.stats.walked).toBe(walked);
});

test("no wrong clock keeps the hero away", () => {
  enterBeacon();
  press("Travel");
  // Three hours now seem to be left, more than a visit can last, so it ends and the same fix
  // already counts.
  vi.setSystemTime(Date.now() - 2 * HOUR);
  fix(HOME);
  expect(G.geo.pos).toEqual(HOME);
});
