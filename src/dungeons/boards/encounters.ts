/** Who stands on the board: some wait to be asked, some strike from the dark. */

import { h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { button, buttonRow, niche, picture, wayOut } from "../../ui/parts";
import { fightOnFloor, onFloorAfter } from "../floor-fights";
import { alarm, ask as askOnFloor } from "../floor-screen";
import { type DungeonRun, onceIn } from "../runs";
import { type CellKind, monsterDraw } from "./plan";

declare module "../../registry" {
  interface Dgx {
    /** Offers the fight with whoever stands on a cell. */
    ask(at: number): void;
    /** He strikes without asking. */
    ambush(at: number): void;
    /**
     * Starts the fight at once; both the answer to `ask` and the end of an `ambush` lead here.
     */
    fight(at: number): void;
  }
}

/**
 * Both the alarm and the wait before the fight last this long, so the blow falls as the alarm
 * ends.
 */
const AMBUSH_MS = 650;

interface Encounter {
  title: string;
  told: string;
  /** Levels above the floor's. */
  above: number;
}

/**
 * `ask` and `fight` look up a cell's kind here without a check, so they may be called only for
 * cells of these kinds; any other would throw.
 */
const ENCOUNTERS: Partial<Record<CellKind, Encounter>> = {
  m: { title: "Monster", told: "Optional fight - more loot and EXP.", above: 0 },
  g: { title: "Gate Guardian", told: "Defeat it to open the gate behind it.", above: 1 },
  b: { title: "FINAL BOSS", told: "The hardest fight of this dungeon.", above: 2 },
};

export function install() {
  provide(G.dgx, { ask, ambush, fight });
}

function ask(at: number) {
  const { t, mid } = G.dgx.run!.maze!.cells[at];
  const { title, told } = ENCOUNTERS[t]!;
  const row = G.monsterDef(mid);
  const question = askOnFloor(
    "dgx",
    h("p", { class: t === "b" ? "kind lord" : "kind" }, title),
    niche(picture(`monsters/${row?.sprite ?? mid}`, "monsters/imp", G.variantFilter({ mid }))),
    h("h2", {}, row?.name ?? "?"),
    h("p", {}, told),
    buttonRow(
      wayOut("Back", "", () => question.remove()),
      button(
        "Fight",
        () => {
          // Removed before the fight is tried: a hero too weak for it stays on the board, and the
          // question must not stay with him.
          question.remove();
          G.dgx.fight(at);
        },
        "red",
      ),
    ),
  );
}

/**
 * Holds the hero with `busy` until the blow falls. The font size is one cell, so an em is a cell:
 * with 15 columns, a foe on 204 and the hero on 219 give an offset of 0em and -1em, one cell up.
 */
function ambush(at: number) {
  G.dgx.busy = true;
  const { TS, run } = G.dgx;
  const { pos, cols } = run!.maze!;
  const [dx, dy] = [(at % cols) - (pos % cols), Math.floor(at / cols) - Math.floor(pos / cols)];
  const place = { fontSize: `${TS}px`, translate: `${dx}em ${dy}em` };
  Object.assign(alarm("dgx", AMBUSH_MS).style, place);
  G.dgx.say("Something lunges from the dark!");
  // If the hero leaves the floor in the meantime, no fight follows; `busy` then stays true until
  // the board is built again.
  onFloorAfter(AMBUSH_MS, "dgx", () => {
    G.dgx.busy = false;
    G.dgx.fight(at);
  });
}

function fight(at: number) {
  const { cells, floor } = G.dgx.run!.maze!;
  const { t, mid } = cells[at];
  const isLord = t === "b";
  // The place joins floor and cell, such as `z2:15`, so the same cell on another floor has another
  // name. A foe without a `mid` is drawn only now, by plain chance and not from the entrance's
  // seed.
  fightOnFloor("dgx", {
    place: `z${floor}:${at}`,
    mid: mid ?? monsterDraw(Math.random)(isLord),
    rank: isLord ? "dungeonBoss" : t === "g" ? "berserk" : undefined,
    above: ENCOUNTERS[t]!.above,
    final: isLord,
    won: (now) => clear(now, at),
  });
}

/** The hero stands where his foe stood, and the gate behind it is open. */
function clear(run: DungeonRun, at: number) {
  const { maze, ent } = run;
  if (ent.dtype === "monument") {
    const seals = G.guilds.findSeals("monument", ent.matchFac ? 3 : 2, onceIn(run, run.cleared + 1, at));
    G.toast(`+${seals} Proofs of Monument (◈)`, "good");
  }
  // The proofs above are given even if the run has no board any more; only the changes below need
  // one.
  if (!maze) return;
  const { cells, cols } = maze;
  cells[at] = { t: "f" };
  maze.pos = at;
  // One row up is `cols` less: with 11 columns, a foe beaten on 15 opens the gate on 4. In the
  // first row the index is negative and finds nothing.
  const gate = cells[at - cols];
  if (gate?.t === "gc") gate.t = "go";
}
