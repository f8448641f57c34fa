/*
 * Checks what the player sees when a fight is over, by reading the page and tapping its buttons.
 * ended() sets up a finished fight and shows its result; the tests then compare headings, rewards
 * and ways on. They also follow the order of the layers: the level celebration lies over the
 * result, the log and other popups give way to it again, and only leaving it ends it. Two cases go
 * without ended(): a result in a game without a fight, and a finished quest.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { newGame, play } from "../../../tests/new-game";
import type { Rewards } from "../../bag/purse";
import type { MapEntity } from "../../bestiary/map-entity";
import type { LevelUpInfo } from "../../hero/experience";
import type { SpireRun } from "../../save/save-record";
import type { BattleOptions, SpireBattleOptions } from "../rules/actors";
import { noRewards } from "../rules/rewards";

const texts = (selector: string) =>
  [...document.querySelectorAll(selector)].map(({ textContent }) => textContent);
/**
 * Takes the last button with exactly this text, so with several alike the one latest in the page
 * is tapped. If there is none, the test fails here with an error.
 */
const tap = (label: string) =>
  [...document.querySelectorAll<HTMLElement>("button")]
    .findLast(({ textContent }) => textContent === label)!
    .click();

const run = { startedAt: 1 } as SpireRun;

/** A fight that has just ended so. */
function ended(
  win: boolean | null,
  options: BattleOptions = {},
  ent: Partial<MapEntity> = {},
  rewards: Partial<Rewards> = {},
) {
  // `show` is handed back too, so a test can show the same ending again, with or without
  // level-ups, after changing the state.
  const fight = newFight({ opts: options, ent });
  const { G, battle, site } = fight;
  battle.active = false;
  // Only "dawn" has a run. The summit case below uses the tower "gone", which has none, and must
  // still get its heading and its way out.
  G.state.towerRuns = { dawn: run };
  const show = (ups: number[] = []) =>
    G.ui.battleResult(win, { ...noRewards(), ...rewards }, ups, options, site);
  show();
  return { ...fight, show };
}

// In the table true is won, false lost and null fled. Each row then gives the options, the
// monster, the heading, the words on the hero's fate and the buttons.
test("each ending has its words and its ways on", () => {
  const climb: SpireBattleOptions = { towerId: "dawn", floor: 4, run };
  // Being there at all is what counts: a won floor with `next` offers "Leave" and "Next floor ▸",
  // one without it only "Continue".
  const next = () => {};
  // biome-ignore format: one ending a line
  const endings: [boolean | null, BattleOptions, Partial<MapEntity>, string, string, string[]][] = [
    [true, {}, {}, "VICTORY!", "", ["Continue"]],
    [true, {}, { rank: "boss" }, "BOSS DEFEATED!", "", ["Continue"]],
    [true, { dungeon: { floor: 2, next } }, { rank: "boss" }, "Floor 2 Cleared!", "", ["Leave", "Next floor ▸"]],
    [true, { dungeon: { floor: 3 } }, {}, "Floor 3 Cleared!", "", ["Continue"]],
    [null, { dungeon: { floor: 3 } }, {}, "Escaped", "Floor 3 is kept. Tap Continue on the map to return.", ["Continue"]],
    [true, { tower: { ...climb, isGuardian: true } }, {}, "👑 Floor 4 Guardian Defeated!", "", ["Return to the Floor ▸"]],
    [true, { tower: { ...climb, towerId: "gone", isSummit: true } }, {}, "✨ TITAN DEFEATED!", "", ["Leave the Spire (shards banked)"]],
    [false, {}, {}, "Defeated", "Nothing is lost. You rise again, weakened.", ["Continue"]],
    [false, { dungeon: { floor: 2, next } }, {}, "Defeated", "You perished on floor 2. The run is lost - you must start over. The entrance is sealed for 60 minutes.", ["Continue"]],
    [false, { tower: { ...climb, unbankedShards: 31, keptShards: 15 } }, {}, "💀 Fallen in the Spire", "You perished on Floor 4 of the Spire. Half of your 31 unbanked Spire Shards were lost - 15 ✨ were saved. Your climb boons are gone.", ["Exit Spire"]],
    [null, { tower: climb }, {}, "Escaped", "You retreated back to Floor 4. The guardian stands firm.", ["Back to Chamber"]],
    [null, {}, {}, "Escaped", "", ["Continue"]],
  ];
  for (const [win, options, ent, heading, told, ways] of endings) {
    ended(win, options, ent);
    expect(texts("#popup h2")).toEqual([heading]);
    expect(texts(".fate").join()).toBe(told);
    // The log button comes first after every ending, so the rows list only what follows it.
    expect(texts("#popup .btn")).toEqual(["📜 Battle Log", ...ways]);
  }
});

test("the result and the question before a flight need no fight", () => {
  // A game in which no fight was started: the result has to manage with its arguments alone.
  const G = newGame();
  for (const [win, heading] of [
    [true, "VICTORY!"],
    [false, "Defeated"],
  ] as const) {
    G.ui.battleResult(win, noRewards(), [], {}, { id: "m:1", type: "monster", pos: [0, 0] });
    expect(texts("#popup h2")).toEqual([heading]);
    tap("Continue");
  }
  const fled = vi.fn();
  G.ui.fleeConfirm(fled);
  expect(texts("#popup .question")).toEqual(["Are you sure you would like to flee from this battle?"]);
  tap("Yes");
  // "Yes" calls the given function once and closes the question.
  expect([fled.mock.calls.length, texts("#popup.open")]).toEqual([1, []]);
});

test("the spoils: the best gear first, what was sold is gone, unknown things are named or left out", () => {
  const { G, show } = ended(true);
  // Deliberately out of order: the 155% sword must be listed before the 80% one.
  const items = [0.8, 1.55, 1].map((q) => G.makeItem("sword", 1, { q }));
  // The third sword is among the rewards but not in the bag, as if sold already, so no row may
  // appear for it.
  G.state.inventory.push(items[0], items[1]);
  // `moonwine` has no name to show and appears under its id; `moon` is left out, so `ore` gives
  // the only material row.
  const rewards = { exp: 12, items, mats: { ore: 5, moon: 1 }, cons: { moonwine: 1 }, follower: "f_wolf" };
  G.ui.battleResult(true, { ...noRewards(), ...rewards }, [2], {}, G.battle.ent);
  expect(texts(".currency")).toEqual(["✦ +12 EXP"]);
  expect(texts(".velmo-loot-row small")).toEqual([
    "Tier 1 · Mythic (155%)",
    "Tier 1 · Poor (80%)",
    "Consumable",
    "Crafting Material",
    "New Companion unlocked",
  ]);
  // A single piece gets no count, so the last part of the moonwine row is its text, while five ore
  // end in "×5".
  expect(texts(".velmo-loot-row > :last-child").slice(0, 4)).toEqual(["ⓘ", "ⓘ", "moonwineConsumable", "×5"]);
  expect(texts(".level-up")).toEqual(["★ LEVEL UP! You reached Level 2 (Tap for details)"]);
  // The same ending without rewards: the list is empty and its heading is gone.
  show();
  expect([texts(".reward-list"), texts("#popup .rubric")]).toEqual([[""], []]);
});

test("the result stays until the player leaves it, and nothing brings it back then", async () => {
  const { G, show } = ended(true);
  const info: LevelUpInfo = {
    oldLevel: 1,
    level: 2,
    deltas: { hp: 9 },
    totals: { hp: 70 },
    learned: ["gone"],
  };
  // Must be set before the result is shown, which picks it up from here and leaves null behind.
  G._pendingLevelUp = info;
  show([2]);
  await play(200);
  expect(texts(".velmo-full-overlay h1")).toEqual(["LEVEL 2"]);
  const press = (key: string) =>
    document.body.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true }));
  // Enter must not reach the "Continue" beneath: the result is still open, and the gains of the
  // celebration can still be read.
  press("Enter");
  expect(texts("#popup.open h2")).toEqual(["VICTORY!"]); // the way on lies under the celebration
  // Name, gain 9 and total 70 run together as "HP+970". A mana entry follows although `info` has
  // none; the cut after 12 characters leaves out the rest.
  expect(texts(".gains").join().slice(0, 12)).toBe("HP+970Mana+2");
  // The learned id "gone" belongs to no known spell, so nothing is listed for it.
  expect([texts(".learned"), G._pendingLevelUp]).toEqual([[], null]);
  press("Escape"); // one step back leaves the celebration only
  expect([texts(".velmo-full-overlay"), texts("#popup.open h2")]).toEqual([[], ["VICTORY!"]]);

  // A mark put in by hand. If it is still there after the log and "Back", the same content has
  // returned and was not built anew.
  G.$("#popup .reward-list")!.append("a Sigil");
  tap("📜 Battle Log");
  expect(texts("#popup h3")).toEqual(["📜 Combat Log"]);
  tap("Back");
  expect(texts("#popup :is(h2, .reward-list)")).toEqual(["VICTORY!", "a Sigil"]);
  // Another popup over the result: closing it must bring the result back.
  G.ui.popup((body) => body.append("a sword"));
  G.ui.closePopup();
  expect(texts("#popup h2")).toEqual(["VICTORY!"]);

  tap("Continue");
  expect(document.querySelectorAll("#popup.open, #battle.active").length).toBe(0);
  // Once the player has gone on, closing a popup must no longer bring the result back.
  G.ui.closePopup();
  expect(document.querySelector("#popup.open")).toBeNull();
});

test("a finished quest shows its rewards, then the level that it brought", () => {
  const { G } = newFight();
  G._pendingLevelUp = { oldLevel: 1, level: 2, deltas: {}, totals: {}, learned: [] };
  // Gold of 0 gets no line, and the words follow the number: 1 "Seed", 2 "Seals".
  G.ui.showQuestCompletedModal("Teeth in the Dark", { gold: 0, seeds: 1, proofsDist: 2 });
  expect(texts(".velmo-full-overlay :is(.lead, h1, .name)")).toEqual([
    "Quest Completed",
    "Teeth in the Dark",
    "1 Aeon Seed",
    "2 Stride Seals",
  ]);
  // The first tap leaves the quest for the waiting level, the second leaves nothing open.
  tap("CONTINUE");
  expect(texts(".velmo-full-overlay h1")).toEqual(["LEVEL 2"]);
  tap("CONTINUE");
  expect(texts(".velmo-full-overlay")).toEqual([]);
});
