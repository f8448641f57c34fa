import sharp from "sharp";

interface Image {
  /** red, green, blue and alpha */
  data: Uint8Array;
  width: number;
  height: number;
}

/** So many pixels stay clear above a thing and beside it. */
const MARGIN = 2;

/** A picture of what is seen and nothing else: the thing stands on the last row. */
export function toFittedPng({ data, width, height }: Image) {
  const box = { left: width, top: height, right: 0, bottom: 0 };
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const alpha = data[(y * width + x) * 4 + 3];
      // a glow may fade out beyond the ground, the thing itself may not
      if (alpha > 128) box.bottom = y;
      if (alpha < 12) continue;
      box.left = Math.min(box.left, x);
      box.right = Math.max(box.right, x);
      box.top = Math.min(box.top, y);
    }
  }
  const left = Math.max(0, box.left - MARGIN);
  const top = Math.max(0, box.top - MARGIN);
  return sharp(data, { raw: { width, height, channels: 4 } })
    .extract({
      left,
      top,
      width: Math.min(width, box.right + 1 + MARGIN) - left,
      height: box.bottom + 1 - top,
    })
    .png({ palette: true, quality: 90, effort: 10 })
    .toBuffer();
}
