/**
 * Fourier transform that overwrites its real and imaginary arrays, which must be equally long. It
 * first puts the values in bit-reversed order, then joins neighbouring transforms into ones twice
 * as long until one spans the whole. Sines, cosines and that order are worked out once per length
 * and kept for later calls.
 */
interface Tables {
  cos: Float64Array;
  sin: Float64Array;
  turned: Uint32Array;
}

const tables = new Map<number, Tables>();

/** Takes a sound of 2, 4, 8 … samples apart into its tones, in place; or back again. */
export function fourier(re: Float64Array, im: Float64Array, back = false) {
  const { cos, sin, turned } = tablesFor(re.length);
  for (let at = 0; at < re.length; at++) {
    const other = turned[at];
    // Swaps a pair once; a second swap would undo it.
    if (other <= at) continue;
    [re[at], re[other]] = [re[other], re[at]];
    [im[at], im[other]] = [im[other], im[at]];
  }
  for (let size = 2; size <= re.length; size *= 2) {
    const half = size / 2;
    const step = re.length / size;
    for (let start = 0; start < re.length; start += size) {
      for (let nth = 0; nth < half; nth++) {
        const c = cos[nth * step];
        const s = back ? sin[nth * step] : -sin[nth * step];
        const a = start + nth;
        const b = a + half;
        const x = re[b] * c - im[b] * s;
        const y = re[b] * s + im[b] * c;
        re[b] = re[a] - x;
        im[b] = im[a] - y;
        re[a] += x;
        im[a] += y;
      }
    }
  }
  if (!back) return;
  // Dividing by the length makes forth and back return the original values.
  for (let at = 0; at < re.length; at++) {
    re[at] /= re.length;
    im[at] /= re.length;
  }
}

function tablesFor(length: number) {
  let found = tables.get(length);
  if (!found) {
    const half = Array.from({ length: length / 2 }, (_, nth) => (2 * Math.PI * nth) / length);
    const turned = new Uint32Array(length);
    const bits = Math.log2(length);
    // Builds on the entry for half the index, so it must run upwards: with 8 samples, 3 (011)
    // takes 4 from entry 1, halves it to 2, adds 4 and gives 6 (110).
    for (let at = 0; at < length; at++) turned[at] = (turned[at >> 1] >> 1) | ((at & 1) << (bits - 1));
    found = { cos: Float64Array.from(half, Math.cos), sin: Float64Array.from(half, Math.sin), turned };
    tables.set(length, found);
  }
  return found;
}
