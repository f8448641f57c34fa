/** Turns and steps through the catacombs, as the hero's eyes see them, and what stops him. */
import { G, provide } from "../../registry";
import { isAsked, pad, say, steerByKeys } from "../floor-screen";
import { type CatacombFloor, CELL, cellAt, DIRS, standingAt } from "./floor";

declare module "../../registry" {
  interface Crawl {
    cam: Camera;
    /** The step or turn that goes on. */
    anim: Movement | null;
    /** What is held. */
    want: Step | null;
    /** Something strikes or the floor changes: no step is taken. */
    blocked: boolean;
    /** How far the horizon sways, in pixels of the view. */
    bob: number;
    /** Puts the eyes where the hero stands. */
    stand(): void;
    hold(step: Step): void;
    release(step: Step): void;
    tryMove(): void;
    /** Moves the eyes to where they are at this time of the page. */
    moveTo(t: number): void;
  }
}

/** Forward, and turns to the left, to the right and back. */
export type Step = "f" | "l" | "r" | "b";

/** A place in cells, and a direction: 0 is east, then clockwise. */
export interface Camera {
  x: number;
  y: number;
  a: number;
}

interface Movement {
  t0: number;
  dur: number;
  from: Camera;
  to: Camera;
  /** He runs against it, and stands where he stood. */
  bump?: boolean;
  arrive?: () => void;
}

const STEP_MS = 260;
const BUMP_MS = 220;
const BUMP_DEPTH = 0.18;
const SWAY = 3;
const TURNS: Partial<Record<Step, { quarters: number; dur: number }>> = {
  l: { quarters: -1, dur: 240 },
  r: { quarters: 1, dur: 240 },
  b: { quarters: 2, dur: 360 },
};
const KEYS: Record<string, Step> = {
  ...{ ArrowUp: "f", ArrowLeft: "l", ArrowRight: "r", ArrowDown: "b" },
  ...{ w: "f", a: "l", d: "r", s: "b" },
};
const REFUSALS: Record<number, string> = {
  [CELL.cracked]: "The wall here is cracked... something is hidden behind it. Find the lever!",
  [CELL.door]: "A sealed iron door burning with Archon runes. Somewhere a lever opens it...",
  [CELL.pulled]: "The lever is pulled. The way to the Archon is open.",
};

export function install() {
  provide(G.crawl, { cam: { x: 0, y: 0, a: 0 }, anim: null, want: null, blocked: false, bob: 0 });
  provide(G.crawl, { stand, hold, release, tryMove, moveTo });
  steerByKeys("crawl", KEYS, G.crawl);
}

export function stepPad() {
  return pad<Step>(
    [
      ["f", "▲", "forward"],
      ["l", "↶", "turn"],
      ["b", "↻", "back"],
      ["r", "↷", "turn"],
    ],
    G.crawl,
  );
}

function stand() {
  const { x, y, dir } = G.crawl.run!.crawl!;
  const cam = { x: x + 0.5, y: y + 0.5, a: ((dir - 1) * Math.PI) / 2 };
  provide(G.crawl, { cam, anim: null, want: null, blocked: false, bob: 0 });
}

function hold(step: Step) {
  G.crawl.want = step;
  G.crawl.tryMove();
}

function release(step: Step) {
  if (G.crawl.want === step) G.crawl.want = null;
}

function tryMove() {
  const { want, anim, blocked, run } = G.crawl;
  const floor = run?.crawl;
  if (!floor || !want || anim || blocked || isAsked("crawl")) return;
  if (want === "f") stepForward(floor);
  else turn(floor, TURNS[want]!);
}

/** A held turn turns once. */
function turn(floor: CatacombFloor, { quarters, dur }: { quarters: number; dur: number }) {
  G.crawl.want = null;
  floor.dir = (floor.dir + quarters + DIRS.length) % DIRS.length;
  G.crawl.mark(floor);
  begin({ a: G.crawl.cam.a + (quarters * Math.PI) / 2 }, dur);
}

function stepForward(floor: CatacombFloor) {
  const [dx, dy] = DIRS[floor.dir];
  const [x, y] = [floor.x + dx, floor.y + dy];
  const code = floor.g[cellAt(x, y)];
  const ahead = standingAt(floor, x, y);
  const { cam } = G.crawl;
  if (code !== CELL.open) {
    G.crawl.want = null;
    begin({ x: cam.x + dx * BUMP_DEPTH, y: cam.y + dy * BUMP_DEPTH }, BUMP_MS, { bump: true });
    if (code === CELL.lever) G.crawl.pull();
    else if (REFUSALS[code]) say("crawl", REFUSALS[code]);
  } else if (ahead && ahead.k !== "s" && ahead.k !== "c") {
    G.crawl.want = null;
    if (ahead.k === "statue") G.crawl.riddle(ahead);
    else G.crawl.encounter(ahead);
  } else {
    Object.assign(floor, { x, y });
    G.crawl.mark(floor);
    begin({ x: x + 0.5, y: y + 0.5 }, STEP_MS, {
      arrive: () => ahead && G.crawl.arrive(ahead),
    });
  }
}

function begin(change: Partial<Camera>, dur: number, more: Partial<Movement> = {}) {
  const { cam } = G.crawl;
  G.crawl.anim = { t0: performance.now(), dur, from: cam, to: { ...cam, ...change }, ...more };
}

function moveTo(t: number) {
  const { anim } = G.crawl;
  if (!anim) return;
  const { t0, dur, from, to, bump, arrive } = anim;
  const done = G.clamp((t - t0) / dur, 0, 1);
  const wave = Math.sin(done * Math.PI);
  const share = bump ? wave : done < 0.5 ? 2 * done ** 2 : 1 - (2 - 2 * done) ** 2 / 2;
  const between = (axis: keyof Camera) => from[axis] + (to[axis] - from[axis]) * share;
  const walks = !bump && from.a === to.a;
  provide(G.crawl, {
    cam: { x: between("x"), y: between("y"), a: between("a") },
    bob: walks ? SWAY * wave : 0,
  });
  if (done < 1) return;
  provide(G.crawl, { cam: bump ? from : to, anim: null, bob: 0 });
  arrive?.();
  setTimeout(goOn);
}

/** While he walks, only what he does on his way is written at once: a full bag takes longer than a frame. */
function goOn() {
  G.crawl.tryMove();
  if (!G.crawl.anim) G.save();
}
