/** Dungeons: their doors, floors and ends. */
import type { Screens, Shared } from "./shared";

/**
 * Brings up dungeon doors, walked boards, riddles and endings. Most of them start from runOf,
 * which registers a run under its dungeon type; the run is then either continued or finished.
 * Screens with a board go through onBoard and wait for its promise, because the board is built
 * asynchronously.
 */
export function dungeons({ foe, site }: Shared): Screens {
  // Runs are keyed by type, so a second call with the same type replaces the earlier run.
  const runOf = (dtype: string, cleared: number) => {
    const ent = { ...foe, type: "dungeon" as const, dtype, seed: 1 };
    const terms = { tier: 2, mode: "normal" as const, endless: false };
    const run = { id: dtype, ent, ...terms, cleared, gold: 12_345, exp: 6789, at: 1 };
    G.dungeon.runs()[dtype] = run;
    return run;
  };

  /** A floor of a dungeon that is walked, with the hero on a cell of it; shown when it is painted. */
  const onBoard = (dtype: string, cleared: number, pos?: number) => {
    const run = runOf(dtype, cleared);
    G.dgx.gen(run);
    // The maze exists after gen, so the position can be changed only now. Without a pos,
    // Object.assign gets undefined and leaves the generated position alone.
    Object.assign(G.dungeon.runs()[dtype].maze!, pos && { pos });
    return new Promise<void>((shown) => {
      const { build } = G.dgx;
      // The wrapper puts the original build back before calling it, so it works for one build. It
      // has to be in place before next is called, since the promise resolves only through it.
      G.dgx.build = async () => {
        G.dgx.build = build;
        await build();
        shown();
      };
      G.dungeon.next(run);
    });
  };

  return {
    "sealed dungeon": () => {
      G.dungeon.seal("x:dungeon");
      site("dungeon", { dtype: "crypt" })();
      // Lifts the seal once the door is shown, so it does not linger for later screens.
      delete G.dungeon.cds()["x:dungeon"];
    },
    "run to take up": async () => {
      await onBoard("halls", 1);
      G.dgx.close();
      G.dungeon.resume("halls");
    },
    "lobby of a party": () => {
      G.partyDungeon.openLobby({ ...foe, id: "x:lobby", type: "dungeon", dtype: "gods" });
      const names = ["Wandering Hypatia", "Phryne", "Anaximander of Miletus"];
      G.pdLobby.joined = names.map((name, i) => ({ id: `p${i}`, name, level: 112 }));
      G.partyDungeon.drawLobby();
    },
    halls: () => onBoard("halls", 0),
    "guardian of the halls": async () => {
      // The hero stands on cell 20 * 11 + 8 = 228 and the question concerns cell 217, which is 11
      // less.
      await onBoard("halls", 0, 20 * 11 + 8);
      G.dgx.ask(19 * 11 + 8);
    },
    labyrinth: () => onBoard("maze", 0, 5 * 15 + 13),
    catacombs: () => G.dungeon.next(runOf("crawl", 1)),
    "question of an Archon": () => {
      G.dungeon.next(runOf("crawl", 0));
      // Measures a riddle by all its texts joined, so the one that needs the most room is picked.
      const length = (nth: number) => G.RIDDLES[nth].flat().join("").length;
      const [longest] = [...G.RIDDLES.keys()].sort((a, b) => length(b) - length(a));
      G.crawl.riddle({ k: "statue", x: 1, y: 1, qi: longest });
    },
    "end of a monument": async () => {
      await onBoard("monument", 2);
      // The run is kept in a variable before the board closes, as it is still needed for the
      // ending.
      const run = G.dgx.run!;
      G.dgx.close();
      Object.assign(run, { cleared: 3, mode: "wrath" });
      G.dungeon.finish(run, true);
    },
  };
}
