/** Lightning, sparks and light: the strokes that the effects around a hero share. */
import { G, provide } from "../registry";
import type { Brush, EffectFrame } from "./cosmetic-canvas";

declare module "./hero-look" {
  interface Cosmetics {
    /** A jagged line between two points. */
    bolt(x1: number, y1: number, x2: number, y2: number, rough: number, depth?: number): Point[];
    /**
     * With a `glow` a wide, faint stroke goes under the line; without one only the line is drawn.
     */
    strokePts(brush: Brush, points: Point[], width: number, color: string, glow?: string): void;
    /** Ages the arcs and draws those that still burn. */
    arcDraw(
      back: Brush,
      front: Brush,
      frame: EffectFrame,
      state: Storm,
      outer: string,
      core: string,
      glow: string,
    ): void;
    /** Throws sparks; without a side each takes its own. */
    sparkEmit(
      state: Storm,
      x: number,
      y: number,
      n: number,
      u: number,
      front?: boolean,
      power?: number,
    ): void;
    sparkDraw(back: Brush, front: Brush, frame: EffectFrame, state: Storm, core: string, glow: string): void;
    /** One element for each path, kept as long as the page. */
    getImg(path: string): HTMLImageElement;
  }
}

export type Point = [x: number, y: number];

export interface Arc {
  pts: Point[];
  /** Seconds left. */
  life: number;
  /**
   * Width of the bright core in px; the halo is a multiple of it.
   */
  w: number;
  front: boolean;
}

interface Spark {
  x: number;
  y: number;
  vx: number;
  vy: number;
  age: number;
  life: number;
  front: boolean;
}

/** Arcs and sparks in flight. */
export interface Storm {
  arcs?: Arc[];
  sparks?: Spark[];
}

export const TURN = 2 * Math.PI;
/**
 * Multiplied by `u`, so sparks fall alike on small and large figures.
 */
const GRAVITY = 7;

export function install() {
  const images = new Map<string, HTMLImageElement>();
  provide(G.cosm, { bolt, strokePts, arcDraw, sparkEmit, sparkDraw });
  G.cosm.getImg = (path) => {
    // The element is returned before it has loaded, so callers must check `naturalWidth` before
    // drawing it.
    const image = images.get(path) ?? Object.assign(new Image(), { src: path });
    images.set(path, image);
    return image;
  };
}

/** Evenly between -d and d. */
export function within(d: number) {
  return (2 * Math.random() - 1) * d;
}

export function chance(probability: number) {
  return Math.random() < probability;
}

/** An ellipse of light that fades towards its edge; within `from` it stays even. */
export function glow(brush: Brush, [x, y]: Point, [rx, ry]: Point, stops: Record<number, string>, from = 0) {
  // The gradient is a circle around the origin; moving and squeezing the brush turns it into an
  // ellipse at its place. `rx` must not be 0, as the squeeze divides by it.
  const light = brush.createRadialGradient(0, 0, from, 0, 0, rx);
  // Whole-number keys are listed first, so 1 comes before 0.45. That does no harm, as a gradient
  // orders its stops by their offset.
  for (const [at, color] of Object.entries(stops)) light.addColorStop(Number(at), color);
  brush.save();
  brush.translate(x, y);
  brush.scale(1, ry / rx);
  brush.fillStyle = light;
  oval(brush, 0, 0, rx, rx);
  brush.restore();
}

export function oval(brush: Brush, x: number, y: number, rx: number, ry: number) {
  brush.beginPath();
  brush.ellipse(x, y, rx, ry, 0, 0, TURN);
  brush.fill();
}

/**
 * Each pass puts a bent midpoint into every segment, which gives 2 ** depth + 1 points: 33 by
 * default. The two ends stay where they were.
 */
function bolt(x1: number, y1: number, x2: number, y2: number, rough: number, depth = 5) {
  let points: Point[] = [
    [x1, y1],
    [x2, y2],
  ];
  for (let i = 0; i < depth; i++) {
    const finer: Point[] = [points[0]];
    for (let k = 1; k < points.length; k++) {
      const [[ax, ay], [bx, by]] = [points[k - 1], points[k]];
      // The midpoint moves at right angles to its segment by up to half of `rough` times its
      // length. From 0,0 to 100,0 with 0.4 it lies at most 20 px off the line. Later segments are
      // shorter, so their bends shrink too.
      const bend = (Math.random() - 0.5) * rough;
      finer.push([(ax + bx) / 2 - (by - ay) * bend, (ay + by) / 2 + (bx - ax) * bend], points[k]);
    }
    points = finer;
  }
  return points;
}

function strokePts(brush: Brush, points: Point[], width: number, color: string, glow?: string) {
  brush.lineJoin = brush.lineCap = "round";
  brush.beginPath();
  // On an empty path the first `lineTo` only sets the starting point, so no `moveTo` is needed.
  for (const [x, y] of points) brush.lineTo(x, y);
  if (glow) {
    brush.globalAlpha = 0.45;
    brush.lineWidth = 2.5 * width;
    brush.strokeStyle = glow;
    brush.stroke();
  }
  // The core needs full opacity again after the halo, and so does whatever is drawn next.
  brush.globalAlpha = 1;
  brush.lineWidth = width;
  brush.strokeStyle = color;
  brush.stroke();
}

/** Lowers the life of all, and keeps who is left. */
export function burning<T extends { life: number }>(all: T[] = [], dt: number) {
  // The entries themselves are changed, but the survivors come back in a new array, which the
  // caller has to store. A missing list gives an empty one.
  for (const one of all) one.life -= dt;
  return all.filter(({ life }) => life > 0);
}

function arcDraw(
  back: Brush,
  front: Brush,
  { dt }: EffectFrame,
  state: Storm,
  outer: string,
  core: string,
  glow: string,
) {
  state.arcs = burning(state.arcs, dt);
  for (const { pts, w, front: isFront } of state.arcs) {
    const brush = isFront ? front : back;
    // The halo of the outer stroke is 2.5 times as wide again, so it spans 7 times `w`.
    G.cosm.strokePts(brush, pts, 2.8 * w, outer, glow);
    G.cosm.strokePts(brush, pts, w, core, glow);
  }
}

/**
 * Speeds run from 0.8 to 3.2 times `u` a second, times `power`. The upward push of 0.8 * `u` is
 * added afterwards and does not grow with `power`.
 */
function sparkEmit(state: Storm, x: number, y: number, n: number, u: number, front?: boolean, power = 1) {
  state.sparks ??= [];
  for (let i = 0; i < n; i++) {
    const angle = Math.random() * TURN;
    const speed = (0.8 + 2.4 * Math.random()) * u * power;
    state.sparks.push({
      x,
      y,
      vx: speed * Math.cos(angle),
      vy: speed * Math.sin(angle) - 0.8 * u,
      age: 0,
      life: 0.18 + 0.35 * Math.random(),
      front: front ?? chance(0.5),
    });
  }
}

function sparkDraw(
  back: Brush,
  front: Brush,
  { dt, u }: EffectFrame,
  state: Storm,
  core: string,
  glow: string,
) {
  // Ageing comes before drawing, so `left` below stays above 0 for those that are kept.
  state.sparks = (state.sparks ?? []).filter((spark) => (spark.age += dt) < spark.life);
  for (const spark of state.sparks) {
    spark.vy += GRAVITY * u * dt;
    spark.x += spark.vx * dt;
    spark.y += spark.vy * dt;
    const brush = spark.front ? front : back;
    const left = 1 - spark.age / spark.life;
    brush.beginPath();
    brush.moveTo(spark.x, spark.y);
    // The tail points back along the flight, 0.035 seconds long: at 400 px a second that is 14 px.
    brush.lineTo(spark.x - 0.035 * spark.vx, spark.y - 0.035 * spark.vy);
    // Stroking keeps the path, so the thin core can follow on the same line, over the glow.
    streak(brush, 2.4, glow, 0.45 * left);
    streak(brush, 1.1, core, left);
  }
}

function streak(brush: Brush, width: number, color: string, opacity: number) {
  brush.globalAlpha = opacity;
  brush.lineWidth = width;
  brush.strokeStyle = color;
  brush.stroke();
  brush.globalAlpha = 1;
}
