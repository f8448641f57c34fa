/** Makes one painting of it all: strokes in the colours that lie beneath them, and darkness towards the edges. */

import { glow, newSurface, type Stop } from "../../dungeons/brush";
import type { Painting } from "./order";

/** One point for so many, and one stroke for so many. */
const REDUCED = 10;
const AREA = 420;
/** Of red, green and blue together: on the rock around the rooms no stroke is seen. */
const DARK = 150;

export function layStrokes(painting: Painting) {
  const { brush, width, height, r } = painting;
  const colors = colorsOf(painting);
  for (let i = 0; colors && i < Math.floor((width * height) / AREA); i++) {
    const [x, y] = [r() * width, r() * height];
    const at = 4 * (Math.floor(y / REDUCED) * colors.width + Math.floor(x / REDUCED));
    const bright = 1 + (r() - 0.5) * 0.35;
    const angle = 0.5 + (r() - 0.5) * 0.9 + 0.35 * Math.sin(0.004 * x + 0.003 * y);
    const length = 8 + 22 * r();
    const [share, thick] = [0.09 + 0.08 * r(), 3 + 5 * r()];
    const light = (channel: number) => Math.min(255, Math.floor(colors.data[at + channel] * bright));
    const [red, green, blue] = [light(0), light(1), light(2)];
    if (red + green + blue < DARK) continue;
    brush.globalAlpha = share;
    brush.strokeStyle = `#${((red << 16) | (green << 8) | blue).toString(16).padStart(6, "0")}`;
    brush.lineWidth = thick;
    brush.beginPath();
    brush.moveTo(x, y);
    brush.lineTo(x + length * Math.cos(angle), y + length * Math.sin(angle));
    brush.stroke();
  }
  brush.globalAlpha = 1;
  brush.drawImage(darkEdges(width / REDUCED, height / REDUCED), 0, 0, width, height);
}

function darkEdges(width: number, height: number) {
  const [edges, brush] = newSurface(width, height);
  const [inner, outer] = [0.25 * Math.min(width, height), 0.75 * Math.max(width, height)];
  const dark: Stop[] = [
    [0, "rgb(0 0 0 / 0)"],
    [1, "rgb(0 0 0 / 0.55)"],
  ];
  glow(brush, width / 2, height / 2, inner, outer, dark, [0, 0, width, height]);
  return edges;
}

/** Nothing where the page may not read its own pictures, as from a file. */
function colorsOf({ brush, width, height }: Painting) {
  const [small, onSmall] = newSurface(Math.ceil(width / REDUCED), Math.ceil(height / REDUCED));
  onSmall.drawImage(brush.canvas, 0, 0, small.width, small.height);
  try {
    return onSmall.getImageData(0, 0, small.width, small.height);
  } catch {
    return null;
  }
}
