// How a sculpture is looked at.

export const CAMERA = {
  size: 256,
  /** turns the figure, which is built looking to the left, towards the viewer */
  yaw: 0.6,
  pitch: 0.12,
  roll: 0,
  /** share of the picture that stays empty under the feet; null centres the figure */
  ground: 0.019 as number | null,
  /** share that stays empty at the other three sides */
  margin: 0.015,
  /** where the light stands: -1 on the left, 1 on the right */
  lightSide: -1,
  rim: "#8fb4ff",
  ink: 1,
  glow: 1,
  /** paints only the parts of this layer, in the same place as in the whole picture */
  layer: null as string | null,
};

export type Camera = typeof CAMERA;
