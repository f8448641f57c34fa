/** Shows the board on which the hero walks: he stays in the middle of the screen, and the board moves under him. */

import { $, $$, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { picture } from "../../ui/parts";
import {
  announceFloor,
  closeFloor,
  floorHead,
  foeFigure,
  heroFigure,
  showFloor,
  uncoverFloor,
} from "../floor-screen";
import type { DungeonRun } from "../runs";
import { type GridBoard, kindOf } from "./board";
import { type BoardLook, lookOf } from "./ground";
import type { CellKind, GridCell } from "./plan";
import { boardPad } from "./walking";

declare module "../../registry" {
  interface Dgx {
    /** The width of a cell, in px. */
    TS: number;
    /** What stands on the board and can be seen, by its cell. */
    ents: Map<number, HTMLElement>;
    /** Draws the board of the run anew. */
    build(): Promise<void>;
    /** Brings the board under the hero, and out of the dark what is near him. */
    place(): void;
  }
}

const HALLS = { across: 6.2, widest: 92 };
const LABYRINTH = { across: 5.2, widest: 96 };
/** A ground that is painted finer than this only costs. */
const FINEST = 1.5;
/** Cells beyond the edge of the screen. */
const FAR = 8;
/** How much larger than a cell they are. */
const SIZES: Partial<Record<CellKind, number>> = { m: 1.15, g: 1.35, b: 1.7 };
const LOOKS: Partial<Record<CellKind, string>> = { m: "foe", g: "foe guard", b: "foe lord" };

export function install() {
  provide(G.dgx, { run: null, TS: 0, ents: new Map(), open, close, build, place });
}

function open(run: DungeonRun) {
  const { maze } = run;
  if (maze?.floor !== run.cleared + 1 || maze.mode !== kindOf(run) || !maze.cols) G.dgx.gen(run);
  G.save();
  provide(G.dgx, { run, busy: true, dir: null }); // nobody walks on what he does not see
  uncoverFloor("dgx");
  G.dgx.build();
}

function close() {
  G.dgx.run = null;
  closeFloor("dgx");
}

async function build() {
  const run = G.dgx.run!;
  const board = run.maze!;
  const look = lookOf(board);
  const isHalls = board.mode === "halls";
  const { across, widest } = isHalls ? HALLS : LABYRINTH;
  const ts = Math.floor(Math.min(document.body.clientWidth / across, widest));
  const ground = await groundOf(run, ts, look).catch((error) => {
    if (G.dgx.run === run) G.dgx.close(); // there is no way out of the dark
    throw error;
  });
  if (G.dgx.run !== run || run.maze !== board) return;

  const things = board.cells.flatMap((cell, at) => {
    const thing = thingOn(cell, at, board, ts);
    return thing ? [[at, thing] as const] : [];
  });
  provide(G.dgx, { TS: ts, ents: new Map(things), face: 1, busy: false });
  const isNew = $("#dgx .board")?.dataset.floor !== String(board.floor);
  showFloor(
    "dgx",
    h(
      "div",
      {
        class: `board ${board.mode} ${isNew ? "new" : ""}`,
        "data-floor": board.floor,
        style: { "--ts": `${ts}px`, "--cols": board.cols },
      },
      h("div", { class: "ground" }, ground),
      h("i", { class: "dark" }),
      isHalls ? null : h("i", { class: "fog" }),
      h("div", { class: "crowd" }, ...G.dgx.ents.values()),
      heroFigure(),
    ),
    floorHead(
      run,
      (floor) => [isHalls ? `${look.name} Halls` : look.name, " · ", floor],
      () => G.dgx.close(),
    ),
    boardPad(),
  );
  G.dgx.place();
  if (isNew) announceFloor("dgx", board.floor);
}

/** Painted once: a fight changes nothing of it but a gate. */
async function groundOf({ id, at, maze }: DungeonRun, ts: number, look: BoardLook) {
  const board = maze!;
  const fine = ts * Math.min(FINEST, Math.ceil(devicePixelRatio));
  const openGates = board.cells.filter(({ t }) => t === "go").length;
  const painted = [id, at, board.floor, fine, openGates].join();
  const before = $("#dgx canvas[data-painted]");
  if (before?.dataset.painted === painted) return before;
  const ground = await G.dgx.composeBoard(board, fine, look, await G.dgx.loadArt(look.tex));
  ground.dataset.painted = painted;
  return ground;
}

function thingOn({ t, mid }: GridCell, at: number, { cols, mode }: GridBoard, ts: number) {
  const [x, y] = [at % cols, Math.floor(at / cols)];
  if (t === "e") return G.dgx.makeStairsEl(at, x * ts, y * ts, ts);
  const place = (size: number) => ({ "--x": x, "--y": y, "--size": size });
  if (t === "c") {
    const chest = picture("tower/props/chest_closed", "places/chest");
    return h("span", { class: "ent chest", style: place(1) }, chest);
  }
  const size = SIZES[t];
  if (!size || (t === "m" && mode === "maze")) return null;
  return h("span", { class: `ent ${LOOKS[t]}`, style: place(size) }, foeFigure({ mid }));
}

function place() {
  const { maze } = G.dgx.run!;
  const { pos, cols, mode } = maze!;
  const [x, y] = [pos % cols, Math.floor(pos / cols)];
  const translate = `${-(x + 0.5) * G.dgx.TS}px ${-(y + 0.5) * G.dgx.TS}px`;
  for (const part of $$("#dgx :is(.ground, .crowd)")) part.style.translate = translate;
  $("#dgx .hero")!.style.setProperty("--face", String(G.dgx.face));
  for (const [at, thing] of G.dgx.ents) {
    const down = Math.floor(at / cols) - y;
    const distance = Math.hypot((at % cols) - x, down);
    thing.classList.toggle("near", distance <= 1.5);
    thing.classList.toggle("far", distance > FAR);
    thing.classList.toggle("below", down > 0);
    if (mode === "maze") thing.style.opacity = String(clearness(distance));
  }
}

/** How much of a thing shows in the dark: only the cells around the hero have any light. */
function clearness(distance: number) {
  if (distance <= 1.25) return 1;
  return distance <= 1.85 ? Math.round((1.9 - distance) * (100 / 0.65)) / 100 : 0;
}
