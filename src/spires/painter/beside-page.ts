/** Paints a floor on a thread of its own, so that the page goes on answering. */

import type { PaintingOrder } from "./order";
import { paintFloorPicture } from "./painting";

addEventListener("message", ({ data }: MessageEvent<PaintingOrder>) => {
  const surface = paintFloorPicture(data) as unknown as OffscreenCanvas;
  const picture = surface.transferToImageBitmap();
  postMessage(picture, { transfer: [picture] });
});
