// Soft blurs for pictures with three numbers per element, and a small one for single numbers.
import { within } from "./maths";

/** Three running means in both directions come close to a true soft blur. */
export function blur(
  picture: Float32Array,
  width: number,
  height: number,
  radius: number,
  radiusDown = radius,
) {
  let from = picture;
  for (let pass = 0; pass < 3; pass++) {
    // Rows first, then columns: the same routine serves both by swapping step and lineStep. The
    // caller's picture stays untouched, since a new array comes back.
    from = runningMean(from, { length: width, count: height, radius, step: 3, lineStep: width * 3 });
    from = runningMean(from, {
      length: height,
      count: width,
      radius: radiusDown,
      step: width * 3,
      lineStep: 3,
    });
  }
  return from;
}

function runningMean(
  from: Float32Array,
  {
    length,
    count,
    radius,
    step,
    lineStep,
  }: Record<"length" | "count" | "radius" | "step" | "lineStep", number>,
) {
  // A separate target is needed, because the sum later subtracts source values that writing in
  // place would have replaced.
  const to = new Float32Array(from.length);
  const taps = radius * 2 + 1;
  for (let line = 0; line < count; line++) {
    for (let c = 0; c < 3; c++) {
      const start = line * lineStep + c;
      let sum = 0;
      // Beyond the edge the end value repeats: radius 2 starts with elements 0, 0, 0, 1, 2. The
      // radius must be whole, or the indices miss.
      for (let i = -radius; i <= radius; i++) sum += from[start + within(i, 0, length - 1) * step];
      for (let i = 0; i < length; i++) {
        to[start + i * step] = sum / taps;
        // Sliding the window costs one addition and one subtraction whatever the radius. Clamping
        // matches the first sum, so taps stays the right divisor.
        const entering = Math.min(length - 1, i + radius + 1);
        const leaving = Math.max(0, i - radius);
        sum += from[start + entering * step] - from[start + leaving * step];
      }
    }
  }
  return to;
}

/** Mean of the 25 numbers around each. */
export function soften(values: Float32Array, width: number, height: number) {
  const out = new Float32Array(values.length);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      let sum = 0;
      // Near the border fewer neighbours exist, 9 in a corner, and dividing by the real count
      // keeps edges from darkening.
      let count = 0;
      for (let y = Math.max(0, row - 2); y <= Math.min(height - 1, row + 2); y++) {
        for (let x = Math.max(0, column - 2); x <= Math.min(width - 1, column + 2); x++) {
          sum += values[y * width + x];
          count++;
        }
      }
      out[row * width + column] = sum / count;
    }
  }
  return out;
}
