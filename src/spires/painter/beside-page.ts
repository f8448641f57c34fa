/** Paints a floor on a thread of its own, so that the page goes on answering. */

import type { PaintingOrder } from "./order";
import { paintFloorPicture } from "./painting";

addEventListener("message", ({ data }: MessageEvent<PaintingOrder>) => {
  const work = paintFloorPicture(data);
  let step = work.next();
  while (!step.done) step = work.next();
  const picture = (step.value as unknown as OffscreenCanvas).transferToImageBitmap();
  postMessage(picture, { transfer: [picture] });
});
