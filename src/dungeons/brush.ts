/** Strokes from which grounds are painted that are seen from above. */

import { h } from "../basics/page-elements";

export type Brush = CanvasRenderingContext2D;
export type Picture = HTMLImageElement | ImageBitmap;
export type Stop = [at: number, color: string];
export type Box = [x: number, y: number, width: number, height: number];

/** Where there is no page, it is no element of one. */
export function newSurface(width: number, height: number) {
  const isBesidePage = typeof document === "undefined";
  const surface = isBesidePage
    ? (new OffscreenCanvas(width, height) as unknown as HTMLCanvasElement)
    : h("canvas", { width, height });
  return [surface, surface.getContext("2d")!] as const;
}

/** Nothing can be painted on it any more: so the page does not look at all of it whenever something moves. */
export function stillPicture(picture: ImageBitmap) {
  const { width, height } = picture;
  const canvas = h("canvas", { width, height });
  canvas.getContext("bitmaprenderer")!.transferFromImageBitmap(picture); // not copied: there is one of it
  return canvas;
}

/** Light, or its absence, around a point; `within` bounds it. */
export function glow(
  brush: Brush,
  x: number,
  y: number,
  inner: number,
  outer: number,
  stops: Stop[],
  within?: Box,
) {
  const light = brush.createRadialGradient(x, y, inner, x, y, outer);
  for (const [at, color] of stops) light.addColorStop(at, color);
  brush.fillStyle = light;
  brush.fillRect(...(within ?? [x - outer, y - outer, 2 * outer, 2 * outer]));
}

/** Light that adds to what is there. */
export function shine(brush: Brush, paint: () => void) {
  brush.globalCompositeOperation = "lighter";
  paint();
  brush.globalCompositeOperation = "source-over";
}

/** Black that changes from the upper edge to the lower one. */
export function shade(brush: Brush, [x, y, width, height]: Box, ...shares: number[]) {
  const dark = brush.createLinearGradient(0, y, 0, y + height);
  for (const [i, share] of shares.entries())
    dark.addColorStop(i / (shares.length - 1), `rgb(0 0 0 / ${share})`);
  brush.fillStyle = dark;
  brush.fillRect(x, y, width, height);
}

/** A picture in its own proportions, its foot at a point. */
export function stand(brush: Brush, picture: Picture, x: number, foot: number, height: number) {
  const width = (height * picture.width) / picture.height;
  brush.drawImage(picture, x - width / 2, foot - height, width, height);
}

/** A picture in other colours: by a filter, or by `color` where a browser knows no filters here. */
export function tinted(picture: Picture, filter: string, color: string) {
  const [surface, brush] = newSurface(picture.width, picture.height);
  const knowsFilters = Object.hasOwn(Object.getPrototypeOf(brush), "filter");
  brush.filter = filter;
  brush.drawImage(picture, 0, 0);
  if (knowsFilters || filter === "none") return surface;
  brush.globalCompositeOperation = "color";
  brush.fillStyle = color;
  brush.fillRect(0, 0, surface.width, surface.height);
  return surface;
}
