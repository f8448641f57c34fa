// Finds for every element of the picture which triangle is seen there, and how near it is.

import type { Vector } from "../../sculptor/maths";
import type { Camera } from "./cameras";
import type { Triangles } from "./triangles";

/**
 * Gives for every element the nearness, which grows towards the viewer, and the triangle, or -1. `skip` says of each
 * material by its number whether it is left out.
 */
export function rasterise(mesh: Triangles, camera: Camera, skip?: boolean[]) {
  const { width, height } = camera;
  const near = new Float32Array(width * height);
  const seen = new Int32Array(width * height).fill(-1);
  const a: Vector = [0, 0, 0];
  const b: Vector = [0, 0, 0];
  const c: Vector = [0, 0, 0];
  const points = mesh.points;
  for (let triangle = 0, i = 0; triangle < mesh.count; triangle++, i += 9) {
    if (skip?.[mesh.materials[triangle]]) continue;
    if (!camera.project(points[i], points[i + 1], points[i + 2], a)) continue;
    if (!camera.project(points[i + 3], points[i + 4], points[i + 5], b)) continue;
    if (!camera.project(points[i + 6], points[i + 7], points[i + 8], c)) continue;
    const area = (b[0] - a[0]) * (c[1] - a[1]) - (b[1] - a[1]) * (c[0] - a[0]);
    if (area === 0) continue;
    const left = Math.max(0, Math.ceil(Math.min(a[0], b[0], c[0]) - 0.5));
    const right = Math.min(width - 1, Math.floor(Math.max(a[0], b[0], c[0]) - 0.5));
    const top = Math.max(0, Math.ceil(Math.min(a[1], b[1], c[1]) - 0.5));
    const bottom = Math.min(height - 1, Math.floor(Math.max(a[1], b[1], c[1]) - 0.5));
    if (left > right || top > bottom) continue;
    // the shares of the corners b and c, and how they change from one column or row to the next
    const bAcross = (c[1] - a[1]) / area;
    const bDown = -(c[0] - a[0]) / area;
    const cAcross = -(b[1] - a[1]) / area;
    const cDown = (b[0] - a[0]) / area;
    const bNear = b[2] - a[2];
    const cNear = c[2] - a[2];
    const dx = left + 0.5 - a[0];
    for (let row = top; row <= bottom; row++) {
      const dy = row + 0.5 - a[1];
      let shareB = dx * bAcross + dy * bDown;
      let shareC = dx * cAcross + dy * cDown;
      for (let at = row * width + left, end = row * width + right; at <= end; at++) {
        if (shareB >= 0 && shareC >= 0 && shareB + shareC <= 1) {
          const here = a[2] + shareB * bNear + shareC * cNear;
          if (here > near[at]) {
            near[at] = here;
            seen[at] = triangle;
          }
        }
        shareB += bAcross;
        shareC += cAcross;
      }
    }
  }
  return { near, seen };
}
