/*
 * Walks through the dungeon windows, the boards and the catacombs in one long pass and gathers
 * every text that untranslated() reports. The steps build on each other: runs are begun, left,
 * resumed, failed and won so that the entrance and the quick window show their different states.
 * Nothing is judged until the end, so one failure lists all the texts found.
 */
import { expect, test } from "vitest";
import { newBoard } from "../../tests/new-board";
import { newFloor } from "../../tests/new-floor";
import { newGame, play } from "../../tests/new-game";
import { newRun } from "../../tests/new-run";
import { untranslated } from "../../tests/untranslated";
import { keysOf } from "../basics/own-rows";
import { DAY } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";

test("nothing below stays English", async () => {
  const english = new Set<string>();
  const look = async () => {
    for (const text of await untranslated()) english.add(text);
  };
  let G = newGame({ level: 60 });
  const entrance = { id: "d1", type: "dungeon", dtype: "crypt", level: 60, pos: [50, 20] } as MapEntity;
  // The end is reckoned anew at each call, a day ahead, and the copy takes whatever dtype the
  // entrance has by then.
  const atEntrance = () => G.ui.openEntity({ ...entrance, exp: Date.now() + DAY });
  for (const { id } of G.DUNGEON_TYPES) {
    entrance.dtype = id;
    atEntrance();
    await look();
  }
  G.ui.open("dungeon_quick");
  await look();
  for (const mode of keysOf(G.DUNGEON_MODES)) {
    G.$$("#modal .modes button")
      .find(({ textContent }) => textContent!.startsWith(G.DUNGEON_MODES[mode].name))!
      .click();
    await look();
    // Sets the mode directly, whatever the click has chosen. Endless asks for level 125 while this
    // hero has 60, and Wrath costs a key, so refusals are looked at as well.
    G._dMode = mode;
    G.dungeon.run({ ...entrance, dtype: "crypt" }); // refused, or a fight
    await look();
  }
  G.battle.active = false;
  G.ui.showBattle(false);
  // A result of null means that the hero leaves, neither winning nor falling.
  G.dungeon.finish(newRun({ cleared: 4, hard: true }), null);
  atEntrance();
  await look();
  G.dungeon.resume("d1");
  await look();
  newRun({ id: "personal:dun", mode: "endless", cleared: 2, hard: true });
  for (const tab of ["enter", "runs"] as const) {
    G.ui.open("dungeon_quick", tab);
    await look();
  }
  G.$$("#modal .btn")[0].click();
  await look();
  G.dungeon.fail(newRun());
  G.dungeon.fail(G.state.runs!["personal:dun"]);
  G.state.consumables.sealbreaker = 1;
  atEntrance();
  await look();
  G.dungeon.run(entrance);
  G.$$("#popup .btn.gold")[0].click();
  await look();
  G.ui.open("dungeon_quick");
  await look();
  const theme = { name: "Monument of the Sunpyre", buffName: "Blessing of Ignis", buff: { att: 0.15 } };
  G.dungeon.finish(newRun({ dtype: "monument", cleared: 3, mode: "wrath", ent: { monTheme: theme } }), true);
  await look();
  G.$$("#popup .btn")[0].click();
  await look();

  const rooms = [
    ["G.l", "g@x", "mcb"],
    ["ml.", "@.e", "b.."],
  ];
  // The index picks the room and also the cleared floors, so the halls show floor 1 and the maze
  // floor 2.
  for (const [i, dtype] of ["halls", "maze"].entries()) {
    const board = await newBoard(rooms[i], { dtype, cleared: i });
    // The board brings its own game; G must follow it, or the search for the question below would
    // use the earlier one.
    G = board.G;
    await look();
    for (const way of "lrdulru") {
      await board.walk(way);
      await look();
      // Takes the question away unanswered, since whoever is asked stands still and the next step
      // would do nothing.
      G.$("#dgx .ask")?.remove();
    }
    await play(1000);
  }

  for (const [rows, ways] of [
    [["L", "@D"], "rflff"],
    [["c@m"], "lfbff"],
  ] as const) {
    const { walk } = await newFloor([...rows]);
    for (const way of ways) {
      await walk(way);
      await look();
    }
  }
  for (const kind of ["abyss", "gate", "portal", "down", "up"] as const) {
    for (const archon of ["a", "S"]) {
      const { floor, walk, answer } = await newFloor([archon, "@"]);
      // The kind is changed before the first step, so each of the five exits is seen with both
      // layouts, ten floors in all.
      floor().exit.kind = kind;
      await walk("f");
      await look();
      await answer("right");
      await look();
      await play(1000);
      await look();
      await walk("f");
      await look();
    }
  }
  expect([...english]).toEqual([]);
});
