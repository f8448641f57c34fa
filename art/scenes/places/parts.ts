// Small things that several places share.

import { chance, type Vector } from "../../sculptor/maths";
import type { Mesh } from "../engine/mesh";
import { stuff as s } from "../kit/stuff";
import { addLeaves, tree } from "../kit/trees";

/**
 * Made once, when the module loads; a place puts a scaled copy into its own mesh.
 */
export const smallTree = tree({ bark: s.bark, leaf: s.leaf, seed: 2, leaves: 260, leafSize: 0.6 });
/**
 * The seed comes from x alone, so x = 2.5 gives 254.5, and two shrubs at the same x share one
 * seed.
 */
export const shrub = (mesh: Mesh, at: Vector, size = 0.4, leaf = s.leaf) =>
  addLeaves(mesh, leaf, {
    at,
    size: [size, size * 0.8, size],
    count: 90,
    leafSize: size * 0.34,
    random: chance(at[0] * 99 + 7),
  });

/** A flat disc that faces the viewer. */
export const disc = (mesh: Mesh, at: Vector, radius: number, thick = 0.08) =>
  mesh.at({ at, tilt: Math.PI / 2 }, () =>
    mesh.turned(28, [0, -thick], [radius, -thick], [radius, thick], [0, thick]),
  );
