/** Steps on the board: what stops the hero, and what he finds, suffers and opens on his way. */

import { wasGiven } from "../../bag/purse";
import { chance } from "../../basics/chance";
import { fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { $ } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { flash, hurt, isAsked, pad, showHp, steerByKeys } from "../floor-screen";
import { type DungeonRun, onceIn, tierOf } from "../runs";
import type { GridBoard } from "./board";

declare module "../../registry" {
  interface Dgx {
    /** The direction that is held. */
    dir: Direction | null;
    /** Pressed while a step was under way: it is walked, even if it is not held that long. */
    wish: Direction | null;
    /** 1 looks to the right, -1 to the left. */
    face: number;
    /** The floor changes or something strikes: no step is taken. */
    busy: boolean;
    /** The next step, as long as the hero walks. */
    timer?: ReturnType<typeof setTimeout>;
    hold(direction: Direction): void;
    release(direction: Direction): void;
    loop(): void;
    /** One step, or what stands in its way. */
    step(direction: Direction): void;
    /** A tap on the stairs. */
    tapStairs(at: number, stairs: HTMLElement): void;
    nextFloor(): void;
  }
}

export type Direction = "u" | "d" | "l" | "r";

const STEP_MS = 210;
const FADE_MS = 320;
const TRAP_SHARE = 0.06;
export const WAYS: Record<Direction, [dx: number, dy: number]> = {
  u: [0, -1],
  d: [0, 1],
  l: [-1, 0],
  r: [1, 0],
};
export const KEYS: Record<string, Direction> = {
  ArrowUp: "u",
  ArrowDown: "d",
  ArrowLeft: "l",
  ArrowRight: "r",
  w: "u",
  s: "d",
  a: "l",
  d: "r",
};
const REFUSALS: Record<string, string> = {
  l: "Molten ground - you cannot pass",
  gc: "The gate is sealed - defeat its guardian",
};

export function install() {
  provide(G.dgx, {
    dir: null,
    wish: null,
    face: 1,
    busy: false,
    hold,
    release,
    loop,
    step,
    tapStairs,
    nextFloor,
  });
  steerByKeys("dgx", KEYS, G.dgx);
}

export function boardPad() {
  return pad<Direction>(
    [
      ["u", "▲"],
      ["l", "◀"],
      ["r", "▶"],
      ["d", "▼"],
    ],
    G.dgx,
  );
}

function hold(direction: Direction) {
  G.dgx.dir = G.dgx.wish = direction;
  if (!G.dgx.timer) G.dgx.loop();
}

function release(direction: Direction) {
  if (G.dgx.dir === direction) G.dgx.dir = null;
}

function loop() {
  const { wish, busy, run } = G.dgx;
  const dir = G.dgx.dir ?? wish;
  G.dgx.wish = null;
  const walks = !!dir && !busy && !!run && !isAsked("dgx");
  const hasWalked = !!G.dgx.timer;
  $("#dgx .hero")?.classList.toggle("walks", walks);
  G.dgx.timer = walks ? setTimeout(G.dgx.loop, STEP_MS) : undefined;
  if (walks) G.dgx.step(dir);
  // While he walks, only what he does on his way is written at once: a full bag takes longer than a frame.
  else if (hasWalked) G.save();
}

function step(direction: Direction) {
  const run = G.dgx.run!;
  const board = run.maze!;
  if (direction === "l") G.dgx.face = -1;
  if (direction === "r") G.dgx.face = 1;
  const [dx, dy] = WAYS[direction];
  const [x, y] = [(board.pos % board.cols) + dx, Math.floor(board.pos / board.cols) + dy];
  const isOutside = x < 0 || y < 0 || x >= board.cols || y >= board.rows;
  const at = y * board.cols + x;
  const kind = isOutside ? "w" : board.cells[at].t;
  if (kind === "w") return G.dgx.place(); // he turns at least
  if (REFUSALS[kind]) return G.dgx.say(REFUSALS[kind]);
  if (kind === "m" || kind === "g" || kind === "b") {
    G.dgx.dir = null;
    if (kind === "m" && board.mode === "maze") G.dgx.ambush(at);
    else G.dgx.ask(at);
    return;
  }
  board.pos = at;
  G.dgx.place();
  if (kind === "x") spikes();
  if (kind === "c") openChest(run, board);
  if (kind === "x" || kind === "c") G.save();
  if (kind === "e" || (kind === "go" && y === 0)) G.dgx.nextFloor();
}

function spikes() {
  const damage = hurt(TRAP_SHARE);
  showHp("dgx");
  flash("dgx", "var(--hp)", 260);
  G.dgx.say(`Spike trap! -${fmt(damage)} HP`);
}

function openChest(run: DungeonRun, board: GridBoard) {
  board.cells[board.pos] = { t: "f" };
  G.dgx.ents.get(board.pos)?.remove();
  G.dgx.ents.delete(board.pos);
  const once = onceIn(run, board.floor, board.pos);
  if (wasGiven(once)) return G.dgx.say("The chest is empty.");
  const gold = round((20 + (run.ent.level ?? 1) * 6) * (0.8 + Math.random() * 0.4) * GOLD_SCALE);
  const items = chance(0.5) ? [G.makeItem(G.randomItemType(), tierOf(run), { luck: 1.2 })] : [];
  G.gain({ gold, items }, once);
  const found = [`Chest: +${fmt(gold)} gold`, ...items.map((item) => G.itemName(item))].join(" + ");
  G.dgx.say(found);
  G.toast(found, "good");
}

function tapStairs(at: number, stairs: HTMLElement) {
  if (G.dgx.busy || !stairs.matches(".near")) return;
  stairs.classList.add("surge");
  G.dgx.run!.maze!.pos = at;
  G.dgx.place();
  G.dgx.say("Ascending the Astral Stairwell...");
  G.dgx.nextFloor();
}

/** The floor counts at once; the next one is shown when the light is gone. */
function nextFloor() {
  const run = G.dgx.run!;
  provide(G.dgx, { dir: null, busy: true });
  run.cleared = run.maze!.floor;
  G.save();
  $("#dgx .board")!.classList.add("leaving");
  setTimeout(() => {
    if (G.dgx.run === run) G.dgx.open(run);
  }, FADE_MS);
}
