// What the seven hells share: the stage with its calm floor, the crags that frame it, and the way it is lit.

import { chance, mix, smoothstep } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";
import { crag } from "../kit/ground";
import { rubble } from "../kit/stonework";

/** The horizon lies where the game lets its blood splash and mist rise. */
export const hellView = { horizon: 0.44, lens: 1.2, eye: 5 };

/** A floor that stays even where the fighters stand and breaks up towards the sides and the far edge. */
export function hellStage({
  floor,
  rock,
  edge = 50,
  far = 300,
  drop = 3,
  rough = 1,
  seed = 1,
}: {
  floor: Material;
  rock: Material;
  edge?: number;
  far?: number;
  drop?: number;
  rough?: number;
  seed?: number;
}) {
  const mesh = new Mesh();
  const ground = (x: number, z: number) => {
    const side = smoothstep(6.5, 15, Math.abs(x) - z * 0.04);
    const bumps = (fbm(x * 0.16 + seed, z * 0.16, seed, 4) - 0.42) * 5 * side * rough;
    return bumps - smoothstep(edge - 4, edge + 8, z + (noise(x * 0.2, 4, seed) - 0.5) * 10) * drop;
  };
  mesh.paint(floor).sheet(110, 150, (u, v) => {
    const z = 4 * (far / 4) ** v;
    const x = (u - 0.5) * (z * 1.3 + 10);
    return [x, ground(x, z), z];
  });
  rubble(mesh, rock, { at: [-8.5, 36], spread: [3.5, 9], count: 40, size: 0.5, seed, ground });
  rubble(mesh, rock, { at: [8.5, 36], spread: [3.5, 9], count: 40, size: 0.5, seed: seed + 1, ground });
  return { mesh, ground, random: chance(seed * 19) };
}

/** Crags on both sides, tallest at the picture's rim, so that the eye is led to the middle. */
export function framingCrags(
  mesh: Mesh,
  rock: Material,
  { seed = 1, near = 40, height = 20, sharp = 0.9, width = 6, count = 5, gap = 8.5, lean = 0.04 },
) {
  const random = chance(seed * 47);
  for (let i = 0; i < count * 2; i++) {
    const side = i % 2 ? 1 : -1;
    const step = i >> 1;
    const z = near + step * 9 + random() * 4;
    const x = side * (gap + step * 2.2 + random() * 2.5 + (z - near) * 0.1);
    const size = mix(0.75, 1.25, random());
    crag(mesh, rock, {
      at: [x, -4, z],
      height: (height + 4) * size,
      width: width * size,
      sharp,
      seed: seed + i * 1.7,
      lean: -side * lean,
      detail: 30,
    });
  }
}

/** A row of far peaks, pale in the smoke. */
export function farPeaks(
  mesh: Mesh,
  rock: Material,
  { seed = 1, z = 170, height = 50, width = 30, count = 9, sharp = 1, low = 0.35 },
) {
  const random = chance(seed * 29);
  for (let i = 0; i < count; i++) {
    const t = i / (count - 1) - 0.5;
    const high = height * mix(low, 1, Math.min(1, Math.abs(t) * 2.4)) * (0.75 + random() * 0.5);
    crag(mesh, rock, {
      at: [t * z * 0.9 + random() * 8, -8, z + random() * 40],
      height: high,
      width: width * (0.8 + random() * 0.5),
      sharp,
      seed: seed + i,
      detail: 26,
    });
  }
}
