// What the engine hands on to the finish.

/** Three numbers of light an element; `glow` is the part that things shine by themselves. */
export interface Rendering {
  width: number;
  height: number;
  light: Float32Array;
  glow: Float32Array;
  /** metres to what is seen */
  far: Float32Array;
}
