/**
 * A hero in catacombs that the test has drawn, without a picture of them: "#" wall, "L" lever, "D" the door of the
 * vault, "S" the vault with its Archon and the exit (on the last floor also the boss), "m" monster, "a" one that asks,
 * "c" chest, "@" the hero, who looks to the north. Everything around is wall.
 */
import { type CatacombEntity, CELL, cellAt, SIZE } from "../src/dungeons/catacombs/floor";
import type { Step } from "../src/dungeons/catacombs/walking";
import { G } from "../src/registry";
import { endFight, luck } from "./new-fight";
import { type GameOptions, newGame, play } from "./new-game";
import { newRun } from "./new-run";

const WALLS: Record<string, number> = { "#": CELL.wall, L: CELL.lever, D: CELL.door };
const WHO: Record<string, Partial<CatacombEntity>> = {
  m: { k: "m", mid: "wolf", ask: 0 },
  a: { k: "m", mid: "lich", ask: 1 },
  c: { k: "c" },
};

type Run = NonNullable<Parameters<typeof newRun>[0]>;

export async function newFloor(rows: string[], { cleared = 0, ...run }: Run = {}, game: GameOptions = {}) {
  newGame({ level: 60, catalogue: {}, ...game });
  G.battle.sleep = async () => {};
  const begun = newRun({ dtype: "crawl", cleared, ...run });
  G.crawl.gen(begun);
  const floor = begun.crawl!;
  Object.assign(floor, { g: new Array(SIZE * SIZE).fill(CELL.wall), ents: [], seen: [], lever: null });
  for (const [row, letters] of rows.entries()) {
    for (const [column, letter] of [...letters].entries()) {
      const [x, y] = [column + 1, row + 1];
      const cell = cellAt(x, y);
      floor.g[cell] = WALLS[letter] ?? CELL.open;
      if (letter === "@") Object.assign(floor, { x, y });
      if (letter === "L") floor.lever = cell;
      if (letter === "D") Object.assign(floor, { vault: cell, vaultKind: "door" });
      if (WHO[letter]) floor.ents.push({ ...WHO[letter], x, y } as CatacombEntity);
      if (letter !== "S") continue;
      floor.vaultGoal = cell;
      floor.ents.push({ k: "statue", x, y });
      if (cleared === 2) floor.ents.push({ k: "b", x, y, mid: "hydra", hidden: 1 });
      floor.ents.push({ k: "s", x, y, locked: 1 });
    }
  }
  G.dungeon.next(begun);
  const ask = () => G.$("#crawl .ask");
  return {
    G,
    floor: () => G.state.runs!.d1.crawl!,
    /** One step or turn each: forward, left, right, back. */
    async walk(ways: string) {
      for (const way of ways as Iterable<Step>) {
        G.crawl.hold(way);
        G.crawl.release(way);
        await play(400);
      }
    },
    words: () => G.$$("#crawl .words").at(-1)?.textContent,
    question: () => ask()?.querySelector(".question")?.textContent,
    /** Answers the riddle, or turns back. */
    async answer(how: "right" | "wrong" | "Turn back") {
      const [, right, wrong] = G.RIDDLES.find(
        ([question]) => question === G.$(".ask .question")!.textContent,
      )!;
      const label = how === "right" ? right : how === "wrong" ? wrong[0] : how;
      [...ask()!.querySelectorAll<HTMLElement>(".btn")]
        .find(({ textContent }) => textContent === label)!
        .click();
      await play(800);
    },
    fight: endFight,
    luck,
  };
}
