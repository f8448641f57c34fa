// The valley of the five spires, shared by the title screen and the landing page.

import { chance, smoothstep } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import { fbm } from "../engine/noise";
import * as patterns from "../engine/patterns";
import { fir } from "../kit/trees";
import { spires } from "../places/spires";

const earth = material({
  light: "#4a5868",
  dark: "#1c2436",
  pattern: patterns.soil,
  size: 0.04,
  relief: 0.4,
});
const needle = material({ light: "#3a5450", dark: "#101c22", varied: 0.7 });
const bark = material({ light: "#5a4a44", dark: "#221a1c" });

export const firs = [1, 2, 3].map((seed) => fir({ bark, leaf: needle, seed }));

const ground = (x: number, z: number) =>
  -64 +
  44 * fbm(x * 0.005 + 5, z * 0.005, 2, 5) +
  smoothstep(500, 1300, z) * 60 * fbm(x * 0.003, z * 0.003 + 9, 4, 4);

/** `wide` is how far the wood reaches to the sides, as a share of the distance; `stands` places the spires. */
export function valley({
  stands,
  trees = 900,
  wide = 0.7,
  seed = 21,
}: {
  /** the spires with x, z and size */
  stands: [string, number, number, number][];
  trees?: number;
  wide?: number;
  seed?: number;
}) {
  const mesh = new Mesh();
  const random = chance(seed);
  mesh.paint(earth).sheet(120, 130, (u, v) => {
    const z = 60 * 26 ** v;
    const x = (u - 0.5) * z * wide * 1.6;
    return [x, ground(x, z), z];
  });
  for (const [name, x, z, size] of stands) {
    mesh.at({ at: [x, ground(x, z) - 2, z], size, turn: -0.5 }, () => spires[name].build(mesh));
  }
  for (let i = 0; i < trees; i++) {
    const z = 90 + random() ** 1.4 * 460;
    const x = (random() - 0.5) * z * wide;
    mesh.at({ at: [x, ground(x, z) - 1, z], size: 0.7 + random() * 0.8 }, () =>
      mesh.copy(firs[i % 3], random() * 0.2 - 0.1),
    );
  }
  return mesh;
}
