// The scene as the key light sees it. What the light does not see lies in shadow.

import { times, unit, type Vector } from "../../sculptor/maths";
import { flatCamera } from "./cameras";
import { materials } from "./materials";
import { rasterise } from "./raster";
import type { Triangles } from "./triangles";

/** The part of a scene that has shadows. */
export interface Area {
  centre: Vector;
  /** metres */
  span: number;
  /** elements of the shadow map */
  size?: number;
}

/**
 * 1 in full light, 0 in shadow. `blur` (metres) softens the edge, `turn` picks other spots for each point, `lift`
 * keeps a surface from shading itself.
 */
export type Lit = (
  x: number,
  y: number,
  z: number,
  edge: { blur: number; turn?: number; taps?: number; lift?: number },
) => number;

export function castShadows(mesh: Triangles, towards: Vector, { centre, span, size = 2048 }: Area): Lit {
  const ahead = times(unit(towards), -1);
  const up: Vector = Math.abs(ahead[1]) > 0.98 ? [0, 0, 1] : [0, 1, 0];
  const camera = flatCamera({ width: size, height: size, ahead, up, centre, span });
  const noShadow = materials.map((made) => made.noShadow);
  const { near } = rasterise(mesh, camera, noShadow);
  const spot: Vector = [0, 0, 0];
  return (x, y, z, { blur, turn = 0, taps = 6, lift = 0.12 }) => {
    camera.project(x, y, z, spot);
    const reach = (blur * size) / span;
    let sum = 0;
    for (let i = 0; i < taps; i++) {
      const angle = turn * 6.283 + i * 2.39996;
      const out = Math.sqrt((i + 0.5) / taps) * reach;
      const column = (spot[0] + Math.cos(angle) * out) | 0;
      const row = (spot[1] + Math.sin(angle) * out) | 0;
      const outside = column < 0 || row < 0 || column >= size || row >= size;
      if (outside || near[row * size + column] < spot[2] + lift) sum++;
    }
    return sum / taps;
  };
}
