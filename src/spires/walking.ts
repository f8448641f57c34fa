/** The hero's ways over a floor: a tap leads him by the shortest one, and to whatever was tapped. */

import { fmt } from "../basics/numbers";
import { $, h } from "../basics/page-elements";
import { type Direction, KEYS, WAYS } from "../dungeons/boards/walking";
import { hurt, steerByKeys } from "../dungeons/floor-screen";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { climbing } from "./climbs";
import { type Cell, isWay } from "./floor/cells";
import { roomAt, type SpireDoor, type SpireEntity, type SpireGroup } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    /** Who or what stands on a cell. */
    occ: Map<number, SpireEntity>;
    /** 1 looks to the right, -1 to the left. */
    face: number;
    idx(x: number, y: number): number;
    entByid(id?: string): SpireEntity | undefined;
    /** The group has fallen. */
    isDead(group: SpireGroup): boolean;
    doorOpen(door: SpireDoor): boolean;
    rebuildOcc(): void;
    passable(cell: number): boolean;
    /** The cells from the first step to the nearest goal; null where no way leads there. */
    bfs(start: number, isGoal: (cell: number) => boolean): number[] | null;
    tapCell(x: number, y: number): void;
    tapEntity(thing: SpireEntity): void;
    /** `blocked` is what the hero can't reach. */
    interact(thing: SpireEntity, blocked?: boolean): void;
    stepDirection(direction: Direction): void;
    /** Light spreads from a cell that was tapped. */
    ripple(x: number, y: number): void;
    walk(path: number[], done?: () => void): void;
    stopWalk(): void;
    /** Off the stairs, to where he came from. */
    stepBack(): void;
    /** Brings the board under the hero. */
    placeHero(): void;
    /** What a cell does to who steps on it; true ends his walk. */
    onStep(cell: number): boolean;
    enterRoomCheck(silent?: boolean): void;
  }
}

const STEP_MS = 150;
const WITH_CAPITALS: typeof KEYS = { ...KEYS, W: "u", A: "l", S: "d", D: "r" };
const SPIKES_SHARE = 0.04;
/** Cells beyond the edge of the screen: whoever is farther away is not drawn. */
const MARGIN = 3;

export function install() {
  provide(G.tower, { occ: new Map(), face: 1 });
  provide(G.tower, {
    idx,
    entByid,
    isDead,
    doorOpen,
    ripple,
    rebuildOcc,
    passable,
    bfs,
    tapCell,
    tapEntity,
    interact,
    stepDirection,
  });
  provide(G.tower, { ...walker(), placeHero, onStep, enterRoomCheck: roomTeller() });
  addEventListener("resize", () => G.tower.placeHero(), { signal: G.signal });
}

/** Leads the hero along a path, a step at a time. */
function walker() {
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Where he stood before his last step. */
  let before: Cell | null = null;
  let held: Direction | null = null;

  steerByKeys("tower-screen", WITH_CAPITALS, {
    hold(direction) {
      held = direction;
      G.tower.stepDirection(direction);
    },
    release(direction) {
      if (held === direction) held = null;
    },
  });

  function walk(path: number[], done?: () => void) {
    clearTimeout(timer);
    const run = climbing();
    if (!run?.hero || G.tower.busy) return;
    const [next, ...others] = path;
    if (next === undefined) {
      rest();
      if (done) done();
      else if (held) G.tower.stepDirection(held);
      return;
    }
    const { cols } = G.tower.M!;
    const cell = { x: next % cols, y: Math.floor(next / cols) };
    if (cell.x !== run.hero.x) G.tower.face = cell.x > run.hero.x ? 1 : -1;
    before = run.hero;
    run.hero = cell;
    hero()?.classList.add("walks");
    G.tower.placeHero();
    G.tower.enterRoomCheck();
    if (G.tower.onStep(next)) rest();
    else timer = setTimeout(() => G.tower.walk(others, done), STEP_MS);
  }

  /** On his way only what he does is written at once: a full bag takes longer than a frame. */
  function rest() {
    hero()?.classList.remove("walks");
    G.save();
  }

  function stopWalk() {
    clearTimeout(timer);
    held = null;
  }

  function stepBack() {
    const run = climbing();
    if (!run || !before) return;
    run.hero = before;
    G.tower.placeHero();
  }

  return { walk, stopWalk, stepBack };
}

/** Names each room that the hero enters, and remembers that he has seen it. */
function roomTeller() {
  /** The room that was named last, with its climb and floor. */
  let named = "";
  return (silent = false) => {
    const run = climbing();
    const room = run?.hero && roomAt(G.tower.M!, run.hero);
    const name = room && [run.startedAt, run.floor, room.id].join("|");
    if (!name || name === named) return;
    named = name;
    run.fs.seen[room.id] = true;
    $("#tower-screen .room")?.replaceWith(h("p", { class: "room new" }, room.name));
    if (!silent) G.tower.say(`📍 ${room.name}`);
    G.tower.drawMinimap();
  };
}

const hero = () => $("#tower-screen .hero");
const idx = (x: number, y: number) => y * G.tower.M!.cols + x;
const entByid = (id?: string) => G.tower.M!.ents.find((thing) => thing.id === id);
const isDead = ({ id }: SpireGroup) => !!climbing()?.fs.cleared[id];
const doorOpen = ({ id }: SpireDoor) => !!climbing()?.fs.open[id];

// ---------- What stands in the way ----------

/** Stairs, the fallen and open doors do not. */
function rebuildOcc() {
  const { fs } = climbing()!;
  const { cols, ents } = G.tower.M!;
  const standing = ents.filter(({ id, t }) => t !== "stairs" && !fs.cleared[id] && !fs.open[id]);
  G.tower.occ = new Map(standing.flatMap((thing) => cellsOf(thing, cols).map((cell) => [cell, thing])));
}

function cellsOf(thing: SpireEntity, cols: number) {
  return thing.t === "door" ? thing.cells : [thing.y * cols + thing.x];
}

function passable(cell: number) {
  return isWay(G.tower.M!.grid[cell]) && !G.tower.occ.has(cell);
}

function neighbours(cell: number) {
  const { cols } = G.tower.M!;
  return [cell - cols, cell + cols, cell - 1, cell + 1]; // around every floor lies rock
}

function bfs(start: number, isGoal: (cell: number) => boolean) {
  const from = new Map([[start, start]]);
  for (const cell of from.keys()) {
    if (cell !== start && isGoal(cell)) return pathTo(cell);
    for (const next of neighbours(cell)) if (!from.has(next) && G.tower.passable(next)) from.set(next, cell);
  }
  return null;

  function pathTo(end: number) {
    const path: number[] = [];
    for (let cell = end; cell !== start; cell = from.get(cell)!) path.unshift(cell);
    return path;
  }
}

// ---------- What a tap does ----------

function tapCell(x: number, y: number) {
  const { cols, rows } = G.tower.M!;
  const run = climbing();
  if (!run?.hero || x < 0 || y < 0 || x >= cols || y >= rows) return;
  const cell = G.tower.idx(x, y);
  const thing = G.tower.occ.get(cell);
  if (thing) return G.tower.tapEntity(thing);
  if (!G.tower.passable(cell) || cell === heroCell(run)) return;
  G.tower.ripple(x, y);
  const path = G.tower.bfs(heroCell(run), (at) => at === cell);
  if (path) G.tower.walk(path);
  else G.tower.say("No path there.");
}

const heroCell = ({ hero }: SpireRun) => G.tower.idx(hero!.x, hero!.y);

function ripple(x: number, y: number) {
  const light = h("i", { class: "ripple", style: { "--x": x, "--y": y } });
  G.tower.board?.append(light);
  setTimeout(() => light.remove(), 600);
}

function tapEntity(thing: SpireEntity) {
  const run = climbing();
  if (!run?.hero || G.tower.busy) return;
  const start = heroCell(run);
  /** He stands still for it: a way that he was on would lead him into something else meanwhile. */
  const meet = (one: SpireEntity, blocked?: boolean) =>
    G.tower.walk([], () => G.tower.interact(one, blocked));
  if (thing.t === "stairs") {
    const guards = G.tower.entByid(thing.groupId) as SpireGroup | undefined;
    if (guards && !G.tower.isDead(guards)) return meet(guards);
    const path = G.tower.bfs(start, (cell) => cell === G.tower.idx(thing.x, thing.y));
    if (path) G.tower.walk(path);
    return;
  }
  const beside = new Set(cellsOf(thing, G.tower.M!.cols).flatMap(neighbours).filter(G.tower.passable));
  if (beside.has(start)) return meet(thing);
  const path = G.tower.bfs(start, (cell) => beside.has(cell));
  if (path) {
    const [end, { cols }] = [path.at(-1)!, G.tower.M!];
    G.tower.ripple(end % cols, Math.floor(end / cols));
    G.tower.walk(path, () => G.tower.interact(thing));
  } else {
    G.tower.say("You cannot reach that from here.");
    meet(thing, true);
  }
}

function interact(thing: SpireEntity, blocked = false) {
  const run = climbing();
  if (!run || G.tower.busy) return;
  if (thing.t === "group") G.tower.openEncounterPreview(thing);
  else if (thing.t === "door") {
    if (G.tower.doorOpen(thing)) return;
    const wardens = G.tower.entByid(thing.groupId) as SpireGroup | undefined;
    if (thing.kind === "puzzle") G.tower.openPuzzle(thing);
    else if (wardens && !G.tower.isDead(wardens)) G.tower.openEncounterPreview(wardens, thing);
    else G.tower.openDoor(thing);
  } else if (blocked) return;
  else if (thing.t === "chest") G.tower.openChest(thing);
  else if (thing.t === "spring") G.tower.useSpring(thing);
  else if (thing.t === "altar") G.tower.openAltar(thing);
}

function stepDirection(direction: Direction) {
  const hero = climbing()?.hero;
  const [dx, dy] = WAYS[direction];
  if (hero && !G.tower.busy) G.tower.tapCell(hero.x + dx, hero.y + dy);
}

// ---------- What a step does ----------

function placeHero() {
  const { board, figures, face, M } = G.tower;
  const { TS } = G.TOWER_CFG;
  const at = climbing()?.hero;
  const figure = hero();
  if (!board || !at || !figure) return;
  board.style.translate = `${-(at.x + 0.5) * TS}px ${-(at.y + 0.5) * TS}px`;
  figure.style.translate = `${(at.x - 0.25) * TS}px ${(at.y - 0.6) * TS}px`;
  figure.style.zIndex = String(at.y);
  figure.style.setProperty("--face", String(face));
  const { clientWidth, clientHeight } = document.body;
  const far = Math.max(clientWidth, clientHeight) / 2 / TS + MARGIN;
  for (const { id, x, y } of M!.ents) {
    figures.get(id)!.classList.toggle("far", Math.max(Math.abs(x - at.x), Math.abs(y - at.y)) > far);
  }
}

function onStep(cell: number) {
  const run = climbing()!;
  const { grid, decor } = G.tower.M!;
  if (!run.fs.trap[cell] && decor.traps.some(({ x, y }) => G.tower.idx(x, y) === cell)) {
    run.fs.trap[cell] = true;
    const damage = fmt(hurt(SPIKES_SHARE));
    G.save();
    G.tower.updateBars();
    G.tower.say(`🗡️ Spikes! -${damage} HP`);
    G.toast(`Spike trap! -${damage} HP`, "warn");
  }
  if (grid[cell] === G.TG.DOWN) G.tower.openFleeAndBankModal();
  else if (grid[cell] === G.TG.UP) G.tower.openAscentModal();
  else return false;
  return true;
}
