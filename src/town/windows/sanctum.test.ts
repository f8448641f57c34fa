/*
 * Checks the rite, the growth and the charm fusion of a Sanctum, partly through its window and
 * partly by direct calls on G. Each test begins with a new hero of level 100 and one Sanctum of
 * level 1. Results are read from the state, mostly as the number of Remembrances, which the
 * consumables hold under the key mnemonic. Chance and time are set by hand, so that success,
 * failure and waiting are certain.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press } from "../../../tests/fingers";
import { newGame } from "../../../tests/new-game";
import { HOUR } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";

const sanctum: Building = { id: "s", type: "b_echo_temple", pos: [50, 20], level: 1 };
const remembrances = () => G.state.consumables.mnemonic ?? 0;

beforeEach(() => {
  newGame({ level: 100 });
  // The Sanctum is copied for each test, so an upgrade in one does not reach the next.
  Object.assign(G.state, { buildings: [{ ...sanctum }], consumables: {} });
});

/** Charms that are told apart by a letter. */
function own(letters: string) {
  const charm = { name: "Veil-Thread", rar: "Common", color: "#fff", traits: [] };
  G.state.echoCharms = [...letters].map((uid) => ({ uid, ...charm }));
}

test("the rite succeeds as often as the Sanctum is high, and once in 23 hours in whatever Sanctum", () => {
  // The chance starts at 19% and gains 9 points a level: level 10 has 19 + 9 × 9 = 100%.
  const odds = Array.from({ length: 10 }, (_, i) => G.echoRitualChance({ level: i + 1 }));
  expect(odds.map((one) => Math.round(one * 100))).toEqual([19, 28, 37, 46, 55, 64, 73, 82, 91, 100]);
  G.town.openBuilding("s");
  // Just below the 0.19 of level 1, so the rite succeeds; the 0.2 further down is just above it
  // and fails.
  vi.mocked(Math.random).mockReturnValue(0.18);
  press("ATTEMPT RITE");
  expect(remembrances()).toBe(1);
  // A Sanctum of level 10 cannot fail, so if the count stays at 1 there, it is the waiting time
  // that holds, shared between the hero's own town and the one he visits.
  const buildings = [{ ...sanctum, id: "t", level: 10 }];
  const until = Date.now() + HOUR;
  G.state.visitingTown = { name: "Ann", townName: "Ann's Haven", pos: [50, 20], buildings, until };
  G.town.openBuilding("t");
  press("ATTEMPT RITE");
  expect(remembrances()).toBe(1);
  vi.setSystemTime(Date.now() + 23 * HOUR);
  G.town.openBuilding("s");
  vi.mocked(Math.random).mockReturnValue(0.2);
  press("ATTEMPT RITE");
  expect(G.$$(".toast").at(-1)!.textContent).toContain("The ritual is silent");
});

test("the Sanctum grows for gold alone, level by level", () => {
  // Enough for exactly two upgrades: the third press leaves the level at 3 and the gold at 0.
  G.state.player.gold = 300_000;
  G.town.openBuilding("s");
  G.ui.modalTab("options");
  for (const _level of [2, 3, 4]) press("UPGRADE");
  expect([G.state.buildings[0].level, G.state.player.gold]).toEqual([3, 0]);
});

test("three spare charms make a Remembrance; what is worn, locked or left over stays", () => {
  own("abcdefghi");
  G.state.echoEquipped = "a";
  G.state.echoCharms[1].locked = true;
  const before = structuredClone(G.state);
  // With a worn and b locked, only c and d are usable. That is less than a set, and the state must
  // stay wholly unchanged.
  G.echoConvert(["a", "b", "c", "d"]);
  expect(G.state).toEqual(before);
  // Seven of the nine are usable, which makes two sets. The charm left over is i, although it was
  // named first.
  G.echoConvert([..."ihgfedcba"]);
  expect(G.state.echoCharms.map(({ uid }) => uid)).toEqual(["a", "b", "i"]);
  expect([remembrances(), G.state.proofs]).toEqual([2, { remembrance: 4 }]);

  // Two copies of one save fuse the same charms independently. Merged, they must hold 2
  // Remembrances and not 4.
  const one = G.state;
  G.state = structuredClone(before);
  G.echoConvert([..."cdefghi"]);
  const merged = mergeHeroes(before, one, G.state) as typeof one;
  expect([merged.consumables.mnemonic, merged.proofs]).toEqual([2, { remembrance: 4 }]);
});

test("a charm that was put on after it was chosen is not fused", () => {
  own("abcd");
  G.ui._echoTempleSub = "recollection";
  G.town.openBuilding("s");
  press("Select All");
  // The charm is still among the chosen uids, but no longer spare. The redrawn window therefore
  // fuses the other three and leaves it on the hero.
  G.state.echoEquipped = "a";
  G.ui.rerender();
  press("Fuse 3");
  expect([G.state.echoCharms.map(({ uid }) => uid), remembrances()]).toEqual([["a"], 1]);
});
