/** A hero on a board that the test has drawn, without pictures: a letter for each kind of cell, "@" for the hero. */
import type { CellKind } from "../src/dungeons/boards/plan";
import { G } from "../src/registry";
import { endFight, luck } from "./new-fight";
import { newGame, play } from "./new-game";
import { newRun } from "./new-run";

const LETTERS: Record<string, CellKind> = { ".": "f", "#": "w", G: "gc", O: "go", "@": "f" };

type Run = NonNullable<Parameters<typeof newRun>[0]>;

export async function newBoard(rows: string[], { dtype = "halls", cleared = 0, ...run }: Run = {}) {
  newGame({ level: 60, catalogue: {} });
  G.battle.sleep = async () => {};
  const drawn = rows.join("");
  const cells = [...drawn].map((letter) => {
    const t = LETTERS[letter] ?? (letter as CellKind);
    return { t, ...("mgb".includes(t) && { mid: t === "b" ? "hydra" : "wolf" }) };
  });
  const board = { cols: rows[0].length, rows: rows.length, cells, pos: drawn.indexOf("@") };
  const mode = dtype === "maze" ? ("maze" as const) : ("halls" as const);
  const maze = { ...board, floor: cleared + 1, mode, theme: cleared % 3 };
  G.dungeon.next(newRun({ dtype, cleared, maze, ...run }));
  await play(0);
  return {
    G,
    /** One step each, by letters: up, down, left, right. */
    async walk(ways: string) {
      for (const way of ways as Iterable<"u" | "d" | "l" | "r">) {
        G.dgx.hold(way);
        G.dgx.release(way);
        await play(210);
      }
    },
    /** Where the hero stands, and the board as it was drawn. */
    seen() {
      const { cells, cols, pos } = G.state.runs!.d1.maze!;
      const letter = (t: string) => Object.keys(LETTERS).find((one) => LETTERS[one] === t) ?? t;
      const text = cells.map(({ t }, at) => (at === pos ? "@" : letter(t))).join("");
      return text.match(new RegExp(`.{${cols}}`, "g"))!;
    },
    fight: endFight,
    luck,
  };
}
