/** Memories: their hunts, and the Soul-Charms that they leave. */
import type { Screens, Shared } from "./shared";

/**
 * Stages a memory hunt at any point: a fragment being met, the hunt ending, or the charms that
 * come out of it. hunt writes a fresh memory into the state, and the endings then call finish on
 * it. ownCharms does the same for a collection of charms.
 */
export function memories({ enter }: Shared): Screens {
  /** A hunt with fragments of one kind; without a kind all are resolved. */
  const hunt = (kind?: "riddle" | "battle" | "vision") => {
    // Without a kind, the four fragments become relics with done set to true; with one, they are
    // all still open.
    const echoes = [0, 1, 2, 3].map(
      (i) => ({ i, kind: kind ?? "relic", pos: G.geo.pos!, done: !kind }) as const,
    );
    const now = Date.now();
    G.state.memory = { seed: 7, started: now, until: now + 4e7, echoes: [...echoes] };
    if (kind) G.ui.openEntity({ id: "echo:0", type: "echo", pos: G.geo.pos! });
  };

  const ownCharms = () => {
    let draw = 0;
    // A fixed sequence replaces chance: 0.37, 0.74, 0.11, 0.48 and so on. draw is shared by the
    // six charms, so each continues where the last stopped.
    const charms = Array.from({ length: 6 }, () => G.rollCharm(() => (draw += 0.37) % 1));
    charms[1].locked = true;
    Object.assign(G.state, { echoCharms: charms, echoEquipped: charms[0].uid });
    return charms;
  };

  return {
    Oracle: () => {
      G.state.seeressMet = false;
      G.bus.emit("beat", 4);
    },
    "memories stir": () => {
      G.state.memory = null;
      G.useConsumable("mnemonic");
    },
    "riddle of a memory": () => hunt("riddle"),
    "remembered foe": () => hunt("battle"),
    vision: () => hunt("vision"),
    "last memory": () => {
      hunt();
      G.memories.finish();
    },
    "Soul-Charms to choose from": () => {
      hunt();
      // Must come after hunt, which replaces the whole memory object, and before finish, which is
      // to find the path.
      Object.assign(G.state.memory!, { seed: 5, path: 1 });
      G.memories.finish();
    },
    "Soul-Charms": () => {
      hunt();
      ownCharms();
      G.ui.modal("Soul-Charms", [{ key: "charms", label: "Soul-Charms", render: G.renderEchoes }]);
    },
    "memory fusion": () => {
      // Skips the first two of the six charms, the equipped one and the locked one, and chooses
      // the other four.
      for (const { uid } of ownCharms().slice(2)) G.ui._fusion.chosen.add(uid);
      G.ui._echoTempleSub = "recollection";
      enter("b_echo_temple")();
    },
  };
}
