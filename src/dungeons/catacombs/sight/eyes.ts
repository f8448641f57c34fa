/** What the hero sees: the view, drawn anew for each frame, and the small map of where he was. */
import { h } from "../../../basics/page-elements";
import { G, provide } from "../../../registry";
import { isShown } from "../../../ui/windows/window-shell";
import type { CatacombFloor } from "../floor";
import { drawFireflies, drawTorchlight, type Firefly, scatterFireflies } from "./air";
import { type Brush, rgb, type View } from "./brush";
import { chipBrush } from "./chip-brush";
import { drawThings } from "./figures";
import { type Firelight, firelight } from "./firelight";
import { newPictures, type Pictures } from "./pictures";
import { plainBrush } from "./plain-brush";
import { type Columns, castRays, lensOf, newColumns } from "./rays";
import { type Scene, since } from "./scene";
import { drawMap, MAP_SIZE } from "./small-map";
import { paintSurfaces, type Surfaces } from "./surfaces";

declare module "../../../registry" {
  interface Crawl {
    /** The view and the small map of the floor on show; from now on they live. */
    openEyes(): HTMLCanvasElement[];
    closeEyes(): void;
    /** One frame of the page: moves the eyes, and draws what they see. */
    frame(t: number): void;
    render(t: number): void;
    drawFlies(scene: Scene, flies: readonly Firefly[]): void;
    /** The small map of what he has seen. */
    drawMini(): void;
    /** The surfaces of walls, floor and vault. They are painted once, while the view is open. */
    tex(): Surfaces;
    /** The light of the floor has changed. */
    relight(): void;
  }
}

interface Eyes {
  brush: Brush;
  map: HTMLCanvasElement;
  pictures: Pictures;
  flies: Firefly[];
  floor?: CatacombFloor;
  light?: Firelight;
  columns: Columns;
  /** Frames that came late; many in time make up for one. */
  late: number;
}

const WIDTH = 360;
const [LEAST, MOST] = [240, 470];
/** The pad has its place under the view. */
const PAD_HEIGHT = 170;
const LEAST_SHOWN = 260;
/** Who stands still sees fire and fireflies move, half as often as he could. */
const RESTING_MS = 33;
/** From the finest to the plainest. Where one can't keep pace with the screen, the next is used. */
const WAYS = [
  { newBrush: chipBrush, fineness: 2 },
  { newBrush: chipBrush, fineness: 1.4 },
  { newBrush: chipBrush, fineness: 1 },
  { newBrush: plainBrush, fineness: 1 },
];
const TOO_OFTEN_LATE = 8;
const MAKE_UP = 40;
/** A quick screen needs no more than 60 frames a second. One that saves its battery shows 30. */
const [QUICK_MS, SLOW_MS] = [16, 34];
/** So many frames are not drawn at first: they tell the pace of the screen. */
const TO_HEAR = 8;

export function install() {
  let eyes: Eyes | undefined;
  let surfaces: Surfaces | undefined;
  let loop = 0;
  let drawnAt = 0;
  let seenAt = 0;
  let [heard, beat] = [0, SLOW_MS];
  let way = 0;

  function takeBrush() {
    for (; way < WAYS.length; way++) {
      const brush = WAYS[way].newBrush();
      if (!brush) continue;
      // The system may take the chip away at any time, and gives it to a new canvas.
      brush.canvas.addEventListener("webglcontextlost", () => brush === eyes?.brush && changeBrush(eyes));
      return brush;
    }
    return undefined;
  }

  function changeBrush(eyes: Eyes) {
    const [before, brush] = [eyes.brush, takeBrush()];
    if (!brush) return;
    brush.canvas.className = before.canvas.className;
    before.canvas.replaceWith(brush.canvas);
    before.free();
    eyes.brush = brush;
    setSize(eyes, WAYS[way].fineness);
    G.crawl.relight();
  }

  function keepPace(eyes: Eyes, gap: number) {
    const isLate = gap > 1.3 * beat;
    eyes.late = Math.max(0, eyes.late + (isLate ? 1 : -1 / MAKE_UP));
    if (eyes.late < TOO_OFTEN_LATE || way === WAYS.length - 1) return;
    const { newBrush } = WAYS[way++];
    if (newBrush === WAYS[way].newBrush) setSize(eyes, WAYS[way].fineness);
    else changeBrush(eyes);
  }

  function openEyes() {
    if (!eyes) {
      const brush = takeBrush();
      eyes = brush && newEyes(brush, WAYS[way].fineness);
      [heard, beat] = [0, SLOW_MS];
    }
    const floor = G.crawl.run!.crawl!;
    drawnAt = 0;
    cancelAnimationFrame(loop);
    loop = requestAnimationFrame(G.crawl.frame);
    if (!eyes) return [];
    eyes.flies = scatterFireflies(floor);
    G.crawl.relight(); // what was done on another device may have changed the same floor
    eyes.brush.canvas.className = "view";
    return [eyes.brush.canvas, eyes.map];
  }

  function closeEyes() {
    cancelAnimationFrame(loop);
    eyes?.brush.free();
    eyes = surfaces = undefined;
  }

  function frame(t: number) {
    if (!G.crawl.run || !isShown("crawl")) return;
    loop = requestAnimationFrame(G.crawl.frame);
    const gap = t - seenAt;
    const walks = !!G.crawl.anim;
    G.crawl.moveTo(t);
    beat = G.clamp(gap, QUICK_MS, beat);
    if (eyes && seenAt === drawnAt) keepPace(eyes, gap);
    seenAt = t;
    if (heard < TO_HEAR) heard++;
    else if (walks || t - drawnAt >= RESTING_MS) {
      drawnAt = t;
      G.crawl.render(t);
    }
  }

  function relight() {
    if (!eyes) return;
    eyes.floor = G.crawl.run!.crawl!;
    eyes.light = firelight(eyes.floor.g);
    eyes.brush.setFloor(eyes.floor, eyes.light);
  }

  provide(G.crawl, { openEyes, closeEyes, frame, relight, render: (t) => eyes && look(eyes, t) });
  provide(G.crawl, {
    drawFlies: drawFireflies,
    drawMini: () => eyes?.floor && drawMap(eyes.map.getContext("2d")!, eyes.floor, G.crawl.cam),
    tex: () => (surfaces ??= paintSurfaces()),
  });
}

function newEyes(brush: Brush, fineness: number): Eyes {
  const map = h("canvas", { class: "map", width: MAP_SIZE, height: MAP_SIZE });
  const eyes = { brush, map, pictures: newPictures(), flies: [], columns: newColumns(0), late: 0 };
  setSize(eyes, fineness);
  return eyes;
}

function setSize(eyes: Eyes, fineness: number) {
  const { clientWidth, clientHeight } = document.body;
  const shown = Math.max(LEAST_SHOWN, clientHeight - PAD_HEIGHT);
  const width = Math.round(WIDTH * fineness);
  const height = Math.round(G.clamp((WIDTH * shown) / clientWidth, LEAST, MOST) * fineness);
  eyes.brush.setSize(width, height);
  Object.assign(eyes, { columns: newColumns(width), late: 0 });
}

function look({ brush, columns, pictures, floor, light, flies }: Eyes, t: number) {
  if (!floor || !light) return;
  const { cam, bob } = G.crawl;
  const { width, height, clientWidth, clientHeight } = brush.canvas;
  const lens = lensOf(cam);
  castRays(floor.g, cam, lens, columns);
  const view: View = {
    ...{ t, cam, lens, columns, width, height },
    grain: width / WIDTH,
    horizon: height / 2 + (bob * width) / WIDTH,
    stretch: clientHeight / height / (clientWidth / width) || 1,
    flicker: 0.85 + 0.06 * Math.sin(t / 90) + 0.05 * Math.sin(t / 37),
    lure: lureOf(floor, t),
  };
  const scene = { view, brush, floor, light, pictures };
  brush.drawStone(view);
  drawTorchlight(scene);
  drawThings(scene);
  G.crawl.drawFlies(scene, flies);
  brush.drawThings(view);
  G.crawl.drawMini();
}

/** The Archon lights its vault, and later the open exit does. */
function lureOf({ ents, exit }: CatacombFloor, t: number) {
  const way = ents.find(({ k }) => k === "s")!;
  const { x, y, ox = 0, oy = 0 } = way.locked ? ents.find(({ k }) => k === "statue")! : way;
  const power = way.locked ? 0.3 : Math.min(1, since(way.appear) / 1600);
  return {
    ...{ x: x + 0.5 + ox * 0.8, y: y + 0.5 + oy * 0.8, color: rgb(exit.col) },
    power: power * (0.85 + 0.15 * Math.sin(t / 420)),
  };
}
