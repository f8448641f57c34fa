/*
 * Plays small boards drawn as text, from the hero's step towards a foe to what the fight leaves in
 * the run, in the saved game and on the screen. In the rows, @ is the hero, m, g and b are foes, #
 * is a wall, and G and O are a shut and an open gate. A test walks, answers the question where one
 * is asked, and ends the fight with true for a victory, false for a defeat or null for neither.
 */
import { expect, test } from "vitest";
import { newBoard } from "../../../tests/new-board";
import { play } from "../../../tests/new-game";
import { HOUR } from "../../basics/time";

/**
 * The label must be the button's whole text; if no button has it, the test breaks off with an
 * error.
 */
const press = (label: string, root = "#dgx .ask") =>
  [...document.querySelectorAll<HTMLElement>(`${root} .btn`)]
    .find(({ textContent }) => textContent === label)!
    .click();

test("a guardian is asked, and its fall opens the gate behind it, whenever the hero comes back", async () => {
  const { G, walk, seen, fight } = await newBoard(["#G#", "mg.", ".@."], { level: 47, tier: 2, cleared: 2 });
  const hidden = () => G.$("#dgx")!.style.display;
  await walk("u");
  press("Back");
  await walk("u");
  press("Fight");
  expect(G.battle.ent).toMatchObject({ mid: "wolf", rank: "berserk", level: 49, tier: 2, final: false });
  expect([hidden(), G.ui.blocking()]).toEqual(["none", true]);
  await fight(null);
  expect([hidden(), seen()]).toEqual(["block", ["#G#", "mg.", ".@."]]);

  await walk("u");
  press("Fight");
  await fight(true);
  // The hero moves from cell 7 to the guardian's cell 4, and the gate one row up, at 4 - 3 = 1,
  // opens. The monster beside him is untouched.
  expect([hidden(), seen()]).toEqual(["block", ["#O#", "m@.", "..."]]);
  expect(G.state.runs!.d1.exp).toBeGreaterThan(0);
  expect(JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!).runs).toEqual(G.state.runs);
});

test("who goes on tapping is asked once, and only a tap that has begun on an answer gives it", async () => {
  const { G, walk, seen } = await newBoard(["m..", "@.."]);
  // The first step brings up the question; the second must not ask again, and the third must not
  // move the hero.
  await walk("uur");
  expect([G.$$("#dgx .ask").length, seen()[1]]).toEqual([1, "@.."]);
  const answer = G.$$("#dgx .ask .btn").at(-1)!;
  const lift = () => answer.dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 1 }));
  lift();
  expect(G.battle.active).toBe(false);
  answer.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
  lift();
  expect(G.battle.active).toBe(true);
});

test("monsters of the labyrinth strike from the dark, unless the hero has left", async () => {
  const { G, walk, fight, seen } = await newBoard(["m.", "@."], { dtype: "maze" });
  await walk("u");
  await walk("r"); // too late to run
  G.dgx.close();
  await play(650);
  expect(G.battle.active).toBe(false);
  G.dungeon.next(G.state.runs!.d1);
  // The board is built asynchronously, and only its end sets `busy` to false again, which the
  // broken-off ambush had left true.
  await play(0);
  await walk("u");
  await play(650);
  expect(G.battle.active).toBe(true);
  await fight(true);
  expect(seen()).toEqual(["@.", ".."]);
});

test("the last lord's fall ends the run, once, whether or not its result is seen", async () => {
  const board = () => newBoard(["#G#", ".b.", ".@."], { cleared: 4, level: 60, tier: 3 });
  const { G, walk, fight } = await board();
  await walk("u");
  press("Fight");
  // A lord stands 2 levels above his floor, here 60 + 2.
  expect(G.battle.ent).toMatchObject({ rank: "dungeonBoss", final: true, level: 62 });
  await fight(true);
  expect([G.state.runs, G.dgx.run, G.$("#dgx")]).toEqual([{}, null, null]);
  expect([G.state.player.stats.dungeons, G.$("#popup h2")!.textContent]).toEqual([
    1,
    "Warded Halls cleared!",
  ]);

  const again = await board();
  await again.walk("u");
  press("Fight");
  for (const foe of G.battle.foes) foe.hp = 0;
  await Promise.all([G.battle.end(true), play(1000)]);
  // From here only what was saved counts: resuming must neither bring the run back nor count the
  // dungeon a second time.
  G.state = JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!); // the page was loaded anew
  G.dungeon.resume("d1");
  expect([G.state.runs, G.state.player.stats.dungeons]).toEqual([{}, 1]);
});

test("who falls loses the run, and who is too weak to fight stays on the board", async () => {
  const { G, walk, fight } = await newBoard(["m.", "@."]);
  G.state.player.hp = 0.4;
  await walk("u");
  press("Fight");
  // The fight is refused, so the floor must not stay hidden behind a battle that has not begun.
  expect([G.battle.active, G.$("#dgx")!.style.display]).toEqual([false, "block"]);
  G.state.player.hp = 50;
  await play(0);
  await walk("u");
  press("Fight");
  await fight(false);
  expect([G.state.runs, G.dgx.run, G.dungeon.cdLeft("d1")]).toEqual([{}, null, HOUR]);
});

test("every victory in a monument earns proofs", async () => {
  const seals = async (matchFac: boolean) => {
    const { G, walk, fight } = await newBoard(["m.", "@."], { dtype: "monument", ent: { matchFac } });
    await walk("u");
    press("Fight");
    await fight(true);
    return G.state.proofs!.monument;
  };
  // A plain monster is enough to earn them: 2 proofs, or 3 if the entrance has `matchFac`.
  expect([await seals(false), await seals(true)]).toEqual([2, 3]);
});
