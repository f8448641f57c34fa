/*
 * Checks how charged Path Imprints turn into Sworn Shades and how three of them fare in the
 * Trials, with exact sums expected for the rewards. A helper slots an Imprint, fills it up and
 * walks one bonus metre, so that the ordinary charging path calls the Shade, while a mocked
 * monster roll fixes its species and tier. The game is made anew before each test; within a test
 * the steps build on the Shades and the experience that earlier ones left.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";
import type { MonsterRoll } from "../../bestiary/spawn-roll";
import { G } from "../../registry";
import { slotImprint } from "./sworn-shades";

beforeEach(() => {
  newGame({ level: 100, chance: 0.1 });
  G.ui.showQuestCompletedModal = vi.fn();
  G.toast = vi.fn();
});

const roll: MonsterRoll = {
  mid: "wolf",
  level: 90,
  tier: 4,
  rank: "normal",
  variant: "fire",
  element: "fire",
};

/** An Imprint is charged to the end, and calls somebody of this species. */
function awaken(mid: string, tier = 4) {
  vi.spyOn(G, "rollMonster").mockReturnValue({ ...roll, mid, tier });
  const { traveler } = G.state;
  traveler.aspectsInv++;
  slotImprint(0, { name: "Monster Aspect", tier: null, img: "aeon/luck" });
  traveler.slots[0]!.steps = traveler.slots[0]!.reqSteps;
  G.traveler.addBonusMeters(1);
}

test("a charged Imprint calls a Shade, or makes the one of that species stronger", () => {
  const { gold, orns } = G.state.player;
  awaken("wolf");
  const { traveler } = G.state;
  // Tier 4 gives a might of 1 + 0.35 · 3 = 2.05, so hp is 160 · 2.05 = 328 and atk 45.1, rounded
  // to 45; spd grows by tier instead, 10 + 2 · 4.
  expect(traveler.manifests).toMatchObject([
    { mid: "wolf", tier: 4, lvl: 1, hp: 328, atk: 45, def: 25, spd: 18 },
  ]);
  expect(G.state).toMatchObject({
    player: { gold: gold + 49_400, orns: orns + 83 },
    proofs: { distance: 3 },
  });
  expect(traveler).toMatchObject({ guildLvl: 2, guildXp: 0, aspectsCharged: 1, slots: [null, null, null] });

  awaken("wolf");
  // Strengthening works on the rounded values: 328 · 1.18 + 20 = 407.04 and 45 · 1.16 + 4 = 56.2.
  expect(traveler.manifests).toMatchObject([{ lvl: 2, hp: 407, atk: 56, def: 32 }]);
  expect(G.ui.showQuestCompletedModal).toHaveBeenLastCalledWith(
    `${G.monsterDef("wolf")!.name} — Sworn Shade Lv 1 → 2`,
    expect.objectContaining({ exp: 22_450 }),
  );
  // With the wolf these are four Shades, and a new one joins the party only while it has fewer
  // than three, so the imp stays at home.
  for (const mid of ["bat", "rat", "imp"]) awaken(mid, 1);
  expect(traveler.party).toEqual(traveler.manifests.slice(0, 3).map(({ id }) => id));
});

test("Shades that awaken at the same step are celebrated one after the other", () => {
  newGame({ level: 100 });
  const species = ["wolf", "bat", "rat"];
  const rolls = vi.spyOn(G, "rollMonster");
  // The queued rolls are used up when the slots are charged, in order of place, not when the
  // Imprints are slotted.
  for (const [place, mid] of species.entries()) {
    rolls.mockReturnValueOnce({ ...roll, mid });
    slotImprint(place, { name: "Monster Aspect", tier: null, img: "aeon/luck" });
  }
  G.traveler.addBonusMeters(3000);
  for (const mid of species) {
    expect(G.$(".velmo-full-overlay h1")?.textContent).toBe(`${G.monsterName({ mid })} Awakened!`);
    G.$(".velmo-full-overlay .btn")!.click();
    G.bus.emit("beat", 1);
  }
});

test("three Shades win or lose a Trial, and each stage pays once", () => {
  G.traveler.runTrial();
  expect(G.toast).toHaveBeenCalledWith(expect.stringContaining("assign 3 Sworn Shades"), "warn");
  for (const mid of ["bat", "rat", "imp"]) awaken(mid, 1);
  const { traveler } = G.state;
  traveler.guildXp = 0;

  vi.mocked(Math.random).mockReturnValue(0.19); // 328.8 against 390 · 0.8465
  G.traveler.runTrial();
  expect(traveler).toMatchObject({ trialStage: 1, guildXp: 3 });
  // Now 390 · 0.8395 is 327.4, just below the party's 328.8. The win adds 10 + 3 · 1 experience to
  // the 3 of the defeat.
  vi.mocked(Math.random).mockReturnValue(0.17);
  G.traveler.runTrial();
  expect(traveler).toMatchObject({ trialStage: 2, guildXp: 16 });

  for (const shade of traveler.manifests) shade.atk = 999;
  const { gold, orns, aeon } = G.state.player;
  const { seeds } = aeon;
  G.traveler.runTrial();
  // Stage 2 pays (1500 + 700 · 2) · 13 gold, and a seed because its number is even.
  expect(G.state.player).toMatchObject({ gold: gold + 37_700, orns: orns + 70, aeon: { seeds: seeds + 1 } });
  expect(traveler.manifests.map(({ wins }) => wins)).toEqual([2, 2, 2]);
});

test("a higher hall makes the way of new Imprints shorter", () => {
  // Level 0 stands for no hall at all. Each level takes off 4%, so level 10 leaves 60% of 3000,
  // still above the lower limit of 55%.
  const steps = [0, 1, 5, 10].map((lvl) => {
    G.state.buildings = lvl ? [{ id: "h", type: "b_traveler_guild", pos: [50, 20], lvl }] : [];
    return G.traveler.reqStepsForAspect();
  });
  expect(steps).toEqual([3000, 2880, 2400, 1800]);
});
