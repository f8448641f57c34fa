/** The floor in small: what the hero has seen of it, and the ways that are known from the start. */

import { $, h } from "../basics/page-elements";
import { G } from "../registry";
import type { SpireRun } from "../save/save-record";
import { climbing } from "./climbs";
import type { Cell } from "./floor/cells";
import { roomAt, type SpireEntity, type SpireFloorMap } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    drawMinimap(): void;
  }
}

/** The width of a cell, in points. */
const POINT = 3;
const GROUND = {
  seen: "rgb(210 190 150 / 0.75)",
  unseen: "rgb(110 100 90 / 0.35)",
  way: "rgb(150 135 110 / 0.45)",
};
const COLORS: Record<string, string> = {
  group: "#ff4a4a",
  chest: "#ffd24a",
  puzzle: "#8ad4ff",
  guard: "#ff9a4a",
  up: "#6dff9a",
  down: "#ffffff",
  spring: "#46c6ff",
  altar: "#d79bff",
};

export function install() {
  G.tower.drawMinimap = drawMinimap;
}

/**
 * The canvas comes back blank: drawMinimap finds it by its selector once the frame stands in the
 * tower screen. The floor must be loaded by then, as the size is taken from G.tower.M. `turn`
 * names `frame` before it is declared, which works because it runs only on a click.
 */
export function minimap() {
  const { cols, rows } = G.tower.M!;
  const map = h("canvas", { width: cols * POINT, height: rows * POINT });
  const turn = () => frame.classList.toggle("large");
  const frame = h(
    "button",
    { class: "minimap", title: "Minimap", "aria-label": "Minimap", onclick: turn },
    map,
  );
  return frame;
}

function drawMinimap() {
  const run = climbing();
  const map = G.tower.M;
  const brush = $<HTMLCanvasElement>("#tower-screen .minimap canvas")?.getContext("2d");
  // Without a climb, a floor or a canvas on the page there is nothing to draw, so a call at any
  // moment does no harm.
  if (!run || !map || !brush) return;
  const { cols, rows, grid, ents } = map;
  const dot = ({ x, y }: Cell, size: number, color: string) => {
    // A dot wider than its cell stays centred on it: size 5 gives an edge of 1, so cell 10 is
    // painted from 29 to 34 instead of from 30 to 33.
    const edge = (size - POINT) / 2;
    brush.fillStyle = color;
    brush.fillRect(x * POINT - edge, y * POINT - edge, size, size);
  };
  // The backdrop is translucent, so without clearing it would grow darker with each drawing.
  brush.clearRect(0, 0, cols * POINT, rows * POINT);
  brush.fillStyle = "rgb(6 4 10 / 0.82)";
  brush.fillRect(0, 0, cols * POINT, rows * POINT);
  for (const [at, code] of grid.entries()) {
    if (code === G.TG.WALL) continue;
    // The grid lies row by row: with 40 columns, index 85 is x 5, y 2.
    const cell = { x: at % cols, y: Math.floor(at / cols) };
    const room = roomAt(map, cell);
    dot(cell, POINT, GROUND[!room ? "way" : run.fs.seen[room.id] ? "seen" : "unseen"]);
  }
  // Marks come after the ground because they reach a point into the neighbouring cells, which
  // would otherwise paint over them.
  for (const thing of ents) if (isMarked(thing, map, run)) dot(thing, 5, COLORS[colorOf(thing)]);

  const { x, y } = run.hero!;
  brush.beginPath();
  // The half cell moves the centre to the middle of the hero's cell, and 7 is a little more than a
  // full turn in radians, so the circle closes.
  brush.arc((x + 0.5) * POINT, (y + 0.5) * POINT, 4, 0, 7);
  brush.fillStyle = G.tower.resolveTower(run.towerId).color;
  brush.fill();
  brush.stroke();
}

function colorOf(thing: SpireEntity) {
  if (thing.t === "stairs") return thing.dir;
  return thing.t === "door" ? thing.kind : thing.t;
}

/** What is done is gone from it; ways are always known, all else as soon as its room was entered. */
function isMarked({ id, t, x, y }: SpireEntity, { rooms }: SpireFloorMap, { fs }: SpireRun) {
  if (fs.cleared[id] || fs.looted[id] || fs.open[id]) return false;
  if (t === "stairs" || t === "door") return true;
  // Things may stand in the walls above and below a room, so its rows are widened: one with y0 10
  // and y1 15 takes in rows 7 to 17. The first room that fits decides.
  const room = rooms.find(({ x0, y0, x1, y1 }) => x >= x0 && x <= x1 && y >= y0 - 3 && y <= y1 + 2);
  return !!room && !!fs.seen[room.id];
}
