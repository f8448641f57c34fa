/** Motes of light that drift down over the landing page. */

interface Mote {
  x: number;
  y: number;
  radius: number;
  /**
   * Drawing pixels per frame, not per second: a screen with more frames lets the motes fall
   * faster.
   */
  speed: number;
  /**
   * An angle in radians that grows by 0.004 each frame; its sine pushes the mote left or right.
   */
  sway: number;
  swayBy: number;
  /**
   * Radians per second of the glimmer, which follows the clock and not the frames; `phase` shifts
   * it so that the motes do not pulse together.
   */
  rate: number;
  phase: number;
  hue: number;
  glints: boolean;
}

const GOLD = 44;
const VIOLET = 270;
/** Drawing pixels beyond an edge. */
const OUTSIDE = 12;

/** In drawing pixels. */
export type Size = readonly [width: number, height: number];
type Canvas = HTMLCanvasElement | OffscreenCanvas;

export interface Fall {
  count: number;
  /** Drawing pixels for one of the page. */
  ratio: number;
  size: Size;
}

/** Older browsers count no frames beside the page. */
const nextFrame =
  globalThis.requestAnimationFrame ??
  ((draw: FrameRequestCallback) => setTimeout(() => draw(performance.now()), 16));

/** Goes on for the life of the page; returns what fits the canvas to another size. */
export function fall(canvas: Canvas, { count, ratio, size }: Fall) {
  // Setting the width or height of a canvas also empties it; the next frame paints everything
  // anew.
  const fit = ([width, height]: Size) => void Object.assign(canvas, { width, height });
  const pen = canvas.getContext("2d") as CanvasRenderingContext2D | null;
  // Without a 2D context nothing is drawn, but the caller still gets a function it can call on
  // every resize.
  if (!pen) return fit;
  fit(size);

  const glows = new Map([GOLD, VIOLET].map((hue) => [hue, glow(pen, hue)]));
  // The height is left to the caller: anywhere on the canvas at the start, just above the top for
  // a replacement.
  const newMote = (y: number): Mote => ({
    x: Math.random() * canvas.width,
    y,
    radius: (Math.random() * 1.7 + 0.35) * ratio,
    speed: (Math.random() * 0.16 + 0.05) * ratio,
    sway: Math.random() * 6.28,
    swayBy: Math.random() * 0.6 + 0.2,
    rate: Math.random() * 1.1 + 0.45,
    phase: Math.random() * 6.28,
    hue: Math.random() < 0.78 ? GOLD : VIOLET,
    glints: Math.random() < 0.12,
  });
  const motes = Array.from({ length: count }, () => newMote(Math.random() * canvas.height));

  const start = performance.now();
  const draw = (now: number) => {
    pen.clearRect(0, 0, canvas.width, canvas.height);
    for (const [i, mote] of motes.entries()) {
      mote.y += mote.speed;
      mote.sway += 0.004;
      mote.x += Math.sin(mote.sway) * mote.swayBy * 0.45 * ratio;
      // A mote that has left at the bottom gives its place in the list to a new one above the top,
      // so the count stays the same.
      if (mote.y > canvas.height + OUTSIDE) motes[i] = newMote(-OUTSIDE);
      else paint(pen, mote, glows.get(mote.hue)!, (now - start) / 1000, ratio);
    }
    nextFrame(draw);
  };
  nextFrame(draw);
  return fit;
}

export const moteCount = (width: number) => Math.min(110, Math.round(width / 5));

function paint(
  pen: CanvasRenderingContext2D,
  mote: Mote,
  glow: CanvasGradient,
  seconds: number,
  ratio: number,
) {
  const { x, y, radius, hue } = mote;
  // Runs from 0.12 to 1, so a mote never goes out entirely; the power keeps it dim for longer and
  // makes the bright moments short.
  const light = 0.12 + 0.88 * Math.abs(Math.sin(seconds * mote.rate + mote.phase)) ** 2.2;
  const size = radius * 4.2;
  pen.globalAlpha = light;
  pen.fillStyle = glow;
  // Moves and stretches the gradient of radius 1 to the place and size of this mote; the square
  // from -1 to 1 then just covers it.
  pen.setTransform(size, 0, 0, size, x, y);
  pen.fillRect(-1, -1, 2, 2);
  // The cross below is measured in drawing pixels and would otherwise be stretched as well.
  pen.resetTransform();
  if (!mote.glints || light <= 0.55) return;
  // The rays grow with the light: at radius 1 and light 0.8 they reach 7.2 pixels to each side.
  const reach = radius * 9 * light;
  pen.globalAlpha = light * 0.8;
  pen.fillStyle = `hsl(${hue} 100% 85%)`;
  pen.fillRect(x - reach, y - 0.4 * ratio, 2 * reach, 0.8 * ratio);
  pen.fillRect(x - 0.4 * ratio, y - reach, 0.8 * ratio, 2 * reach);
}

/** Of radius 1: one gradient serves all motes of its hue. */
function glow(pen: CanvasRenderingContext2D, hue: number) {
  // The colour ends fully transparent at radius 1, so the corners of the painted square stay
  // invisible.
  const light = pen.createRadialGradient(0, 0, 0, 0, 0, 1);
  light.addColorStop(0, `hsl(${hue} 95% 78%)`);
  light.addColorStop(0.35, `hsl(${hue} 90% 62% / 0.45)`);
  light.addColorStop(1, `hsl(${hue} 90% 50% / 0)`);
  return light;
}
