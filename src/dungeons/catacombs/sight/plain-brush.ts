/** Draws without a graphics chip: a plainer picture of the same floor. Nothing on a page without pictures. */
import { h } from "../../../basics/page-elements";
import type { Brush, Drawable, Exit, Figure, Rgb, Spot, View } from "./brush";
import { EXIT_UNITS, paintExit } from "./painted-exits";
import { inDark } from "./pictures";
import { plainStone } from "./plain-stone";
import { WING } from "./scene";
import { useSurfaces } from "./surfaces";

const GLOW = 32;
const SHADES = 6;

/**
 * Gives undefined where the page has no 2D context. Otherwise setSize and setFloor must come
 * before drawStone, and drawStone before spots, figures and exits, which read the view it keeps.
 */
export function plainBrush(): Brush | undefined {
  const canvas = h("canvas");
  const x = canvas.getContext("2d", { alpha: false });
  if (!x) return undefined;
  const stone = plainStone();
  useSurfaces(stone.setSurfaces);
  // One canvas serves all exits in turn, since paintExit clears it and `upright` copies it out at
  // once.
  const through = h("canvas", { width: EXIT_UNITS, height: EXIT_UNITS });
  const glows = new Map<string, HTMLCanvasElement>();
  // Held weakly, so the dark copies of a picture can go when the picture itself is no longer used.
  const shades = new WeakMap<Drawable, Drawable[]>();
  let image: ImageData;
  let pixels: Int32Array;
  let edges: HTMLCanvasElement;
  let view: View;

  // Light is added to what is there, while a negative strength lays a shadow over it. With radius
  // 40, flat 0.25 and stretch 1 the spot is 80 wide and 20 tall, centred on its place.
  function spot({ x: middle, y, radius, color, strength, flat = 1 }: Spot) {
    const tall = (radius * flat) / view.stretch;
    x!.globalCompositeOperation = strength < 0 ? "source-over" : "lighter";
    x!.globalAlpha = Math.min(1, Math.abs(strength));
    x!.drawImage(glowOf(glows, color, strength < 0), middle - radius, y - tall, 2 * radius, 2 * tall);
  }

  /** As far as nearer walls let it be seen. */
  function upright(
    picture: Drawable,
    { left, top, width, height, far, alpha }: Figure | Exit,
    mirrored = false,
  ) {
    const [first, end] = [Math.max(0, Math.floor(left)), Math.min(view.width, Math.ceil(left + width))];
    x!.save();
    x!.beginPath();
    // Gathers neighbouring columns in which the figure is nearer than the wall. Between 10 and 16,
    // with 12 and 13 hidden, it clips to 10-11 and 14-15; `++to` steps over the column that ended
    // a run. If all are hidden the path is empty and nothing is drawn.
    for (let from = first, to = first; from < end; from = ++to) {
      while (to < end && far - WING < view.columns.far[to]) to++;
      if (to > from) x!.rect(from, 0, to - from, view.height);
    }
    x!.clip();
    x!.globalCompositeOperation = "source-over";
    x!.globalAlpha = alpha;
    // Only after the clip, whose columns are counted on the screen. With the origin in the
    // figure's middle, mirroring turns it on the spot.
    x!.translate(left + width / 2, top);
    if (mirrored) x!.scale(-1, 1);
    x!.drawImage(picture, -width / 2, 0, width, height);
    x!.restore();
  }

  return {
    canvas,
    setSize(width, height) {
      Object.assign(canvas, { width, height });
      image = x.createImageData(width, height);
      // Shares the memory of `image`, one number for a pixel, so what the stone writes here is
      // what putImageData shows. The two must be made together.
      pixels = new Int32Array(image.data.buffer);
      edges = darkEdges(width, height);
    },
    setFloor: stone.setFloor,
    drawStone(now) {
      view = now;
      stone.fill(pixels, view);
      // Overwrites the whole canvas regardless of blending or alpha, so it has to be the first
      // step of a frame.
      x.putImageData(image, 0, 0);
    },
    spot,
    figure(figure) {
      const { picture, light, mirrored, reflected } = figure;
      if (!reflected) upright(shaded(shades, picture, Math.max(...light)), figure, mirrored);
    },
    exit(exit) {
      paintExit(through.getContext("2d")!, exit, view.t);
      upright(through, exit);
    },
    drawThings() {
      // Spots leave their own blending and alpha behind, which would spoil the dark edges.
      x.globalCompositeOperation = "source-over";
      x.globalAlpha = 1;
      x.drawImage(edges, 0, 0);
    },
    free() {},
  };
}

function darkEdges(width: number, height: number) {
  const canvas = h("canvas", { width, height });
  const x = canvas.getContext("2d")!;
  const [x0, y0] = [width / 2, height / 2];
  const verge = x.createRadialGradient(x0, y0, 0.25 * height, x0, y0, 0.85 * height);
  // At a height of 600 the foot darkens from 558 down, and the verge from 150 to 510 pixels away
  // from the middle.
  const foot = x.createLinearGradient(0, 0.93 * height, 0, height); // the pad lies in the dark
  for (const [dark, strength] of [
    [verge, 0.75],
    [foot, 1],
  ] as const) {
    dark.addColorStop(0, "transparent");
    dark.addColorStop(1, `rgba(0,0,0,${strength})`);
    x.fillStyle = dark;
    x.fillRect(0, 0, width, height);
  }
  return canvas;
}

/** A copy of the picture as dark as its place, in so many steps. */
function shaded(shades: WeakMap<Drawable, Drawable[]>, picture: Drawable, light: number) {
  // Light 0.4 gives step 2, a copy two thirds dark. The lowest step is 1, so even without light a
  // sixth remains.
  const step = Math.min(SHADES, Math.max(1, Math.round(light * SHADES)));
  const known = shades.get(picture) ?? [];
  shades.set(picture, known);
  // Full light needs no copy: the picture itself takes the last place, and the line below leaves
  // it there.
  known[SHADES] = picture;
  known[step] ??= inDark(picture, 1 - step / SHADES);
  return known[step];
}

/** White in the middle, then its colour; a shadow has none. */
function glowOf(known: Map<string, HTMLCanvasElement>, color: Rgb, isShadow: boolean) {
  const [red, green, blue] = color.map((part) => Math.round(part * 255));
  const key = `${red},${green},${blue}`;
  if (!known.has(key)) {
    const canvas = h("canvas", { width: GLOW, height: GLOW });
    const x = canvas.getContext("2d")!;
    const light = x.createRadialGradient(GLOW / 2, GLOW / 2, 0, GLOW / 2, GLOW / 2, GLOW / 2);
    light.addColorStop(0, isShadow ? "#000" : "#fff");
    light.addColorStop(0.22, `rgb(${key})`);
    // The rim keeps its colour and loses only its opacity; fading to transparent black would make
    // it dirty.
    light.addColorStop(1, `rgba(${key},0)`);
    x.fillStyle = light;
    x.fillRect(0, 0, GLOW, GLOW);
    known.set(key, canvas);
  }
  return known.get(key)!;
}
