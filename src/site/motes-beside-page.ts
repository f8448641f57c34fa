/** The motes on a thread of their own, so that the page scrolls as if there were none. */
import { type Fall, fall, type Size } from "./motes";

let fit: (size: Size) => void;

addEventListener("message", ({ data }: MessageEvent<Size | (Fall & { canvas: OffscreenCanvas })>) => {
  if ("canvas" in data) fit = fall(data.canvas, data);
  else fit(data);
});
