// What holds a fire.

import type { Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";

/** A torch in an iron ring: the foot of the flame is at the given point. */
export function torch(
  mesh: Mesh,
  { iron, wood }: { iron: Material; wood: Material },
  { at, size = 1, seed = 1 }: { at: Vector; size?: number; seed?: number },
) {
  mesh.at({ at, size }, () => {
    mesh.paint(wood).rod([0.07, 0.11], [0, -1.35, 0.12], [0, -0.1, 0]);
    mesh.paint(iron).turned(10, [0.1, -0.3], [0.24, -0.05], [0.26, 0.04], [0.2, 0.04]);
    mesh.rod([0.05, 0.05], [0, -0.9, 0.05], [0, -1.0, 0.45]);
  });
  return mesh.burn({ at, size: size * 0.95, seed });
}

/** A bowl of fire on three legs. */
export function brazier(
  mesh: Mesh,
  iron: Material,
  { at, size = 1, seed = 1, beat }: { at: Vector; size?: number; seed?: number; beat?: number },
) {
  mesh.at({ at, size }, () => {
    mesh.paint(iron).turned(14, [0.08, 0.7], [0.42, 0.95], [0.58, 1.25], [0.62, 1.3], [0.5, 1.28]);
    for (let i = 0; i < 3; i++) {
      const [x, z] = [Math.cos(i * 2.094 + 0.5), Math.sin(i * 2.094 + 0.5)];
      mesh.rod(0.045, [x * 0.5, 0, z * 0.5], [x * 0.12, 0.6, z * 0.12], [x * 0.4, 1.1, z * 0.4]);
    }
  });
  return mesh.burn({ at: [at[0], at[1] + 1.25 * size, at[2]], size: size * 1.15, seed, beat });
}
