// What the rays have found out about a picture before it is finished: four samples for each pixel.

/** A square cut out of the camera's plane. */
export interface View {
  left: number;
  top: number;
  size: number;
}

/** The four samples of a pixel lie in the corners of a small square; there are two rows of them for each row. */
export class Samples {
  view: View;
  /** samples along a side */
  samples: number;
  /** size of a sample in the camera's plane */
  step: number;
  colour: Float32Array;
  glow: Float32Array;
  depth: Float32Array;
  cover: Uint8Array;
  /** number of the part that is seen */
  owner: Uint16Array;
  flame: Float32Array;
  flameGlow: Float32Array;

  constructor(size: number, view: View) {
    this.view = view;
    this.samples = size * 2;
    this.step = view.size / this.samples;
    const count = this.samples ** 2;
    this.colour = new Float32Array(count * 3);
    this.glow = new Float32Array(count * 3);
    this.depth = new Float32Array(count);
    this.cover = new Uint8Array(count);
    this.owner = new Uint16Array(count);
    this.flame = new Float32Array(count * 4);
    this.flameGlow = new Float32Array(count);
  }

  /** Gives a sample the look of another one. */
  copy(from: number, to: number) {
    for (let channel = 0; channel < 3; channel++) {
      this.colour[to * 3 + channel] = this.colour[from * 3 + channel];
      this.glow[to * 3 + channel] = this.glow[from * 3 + channel];
    }
    this.depth[to] = this.depth[from];
    this.cover[to] = this.cover[from];
    this.owner[to] = this.owner[from];
  }

  /** Whether the neighbours of a pixel's first sample look so different that the pixel needs all its samples. */
  isDetailed(sample: number) {
    const { samples, cover, owner, depth, colour, view } = this;
    for (const next of [sample + 2, sample - 2, sample + 2 * samples, sample - 2 * samples]) {
      if (cover[next] !== cover[sample]) return true;
      if (!cover[sample]) continue;
      if (owner[next] !== owner[sample]) return true;
      if (Math.abs(depth[next] - depth[sample]) > view.size * 0.01) return true;
      if (Math.abs(colour[next * 3 + 1] - colour[sample * 3 + 1]) > 0.09) return true;
    }
    return false;
  }
}
