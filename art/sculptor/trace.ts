// Follows rays from the viewer to the surfaces and feels around there: which way a surface looks, whether it is an
// edge or a crevice, how open it is, and whether the light reaches it. Rays run along -z in the camera's space.

import { bounds, farthest, measure, partsWithin, type SeenPart } from "./field";
import type { Vector } from "./maths";
import { BATCH, Points } from "./solids";

/** How a picture is looked at: where the light stands, its colour from behind, the size of a sample and of all. */
export interface Look {
  lightFrom: Vector;
  rim: Vector;
  step: number;
  size: number;
}

const MOST_STEPS = 60;
const SHADOW_STEPS = 14;

/** How sharp the border of a shadow is. */
const SHARPNESS = 6;
const FOUR_WAYS = [
  [1, -1, -1],
  [-1, -1, 1],
  [-1, 1, -1],
  [1, 1, 1],
];

const rays = new Points(BATCH);
const probes = new Points(BATCH);
const distance = new Float64Array(BATCH);
/** Which sample each ray belongs to. */
const belongs = new Int32Array(BATCH);
const beams = new Points(BATCH);
const beamOf = new Int32Array(BATCH);

/** What is known about every surface point that the last rays have met. */
export const hits = {
  count: 0,
  sample: new Int32Array(BATCH),
  points: new Points(BATCH),
  owner: new Int32Array(BATCH),
  normalX: new Float64Array(BATCH),
  normalY: new Float64Array(BATCH),
  normalZ: new Float64Array(BATCH),
  /** above 0 on edges, below 0 in crevices */
  curve: new Float64Array(BATCH),
  /** 1 in the open, 0 in a hole */
  open: new Float64Array(BATCH),
  /** 1 in the light, 0 in the shadow */
  lit: new Float64Array(BATCH),
};

/** Notes where the aimed rays meet a surface. */
function march(parts: SeenPart[], near: number, far: number, precision: number) {
  const { x, y, z } = rays;
  z.fill(near, 0, rays.count);
  let reach = farthest(parts, rays);
  for (let step = 0; rays.count > 0 && step < MOST_STEPS; step++) {
    measure(parts, rays, reach, distance);
    let kept = 0;
    reach = 0;
    const last = step === MOST_STEPS - 1;
    for (let i = 0; i < rays.count; i++) {
      const gap = distance[i];
      if (gap < precision || (last && gap < precision * 8)) {
        const hit = hits.count++;
        hits.points.x[hit] = x[i];
        hits.points.y[hit] = y[i];
        hits.points.z[hit] = z[i];
        hits.sample[hit] = belongs[i];
        continue;
      }
      const next = z[i] - gap * 0.95;
      if (next < far) continue;
      x[kept] = x[i];
      y[kept] = y[i];
      z[kept] = next;
      belongs[kept] = belongs[i];
      kept++;
      if (gap * 2 > reach) reach = gap * 2;
    }
    rays.count = kept;
  }
  hits.points.count = hits.count;
}

/** The depth range of some parts. */
function depth(parts: SeenPart[]) {
  let near = -1e9;
  let far = 1e9;
  for (const part of parts) {
    for (const solid of part.solids) {
      if (solid.carve) continue;
      near = Math.max(near, solid.high[2] + part.relief);
      far = Math.min(far, solid.low[2] - part.relief);
    }
  }
  return { near: near + 1e-3, far: far - 1e-3 };
}

/** Moves the probes to the hits plus a step in some direction. */
function probe(stepX: number, stepY: number, stepZ: number) {
  const { points, count } = hits;
  for (let i = 0; i < count; i++) {
    probes.x[i] = points.x[i] + stepX;
    probes.y[i] = points.y[i] + stepY;
    probes.z[i] = points.z[i] + stepZ;
  }
  probes.count = count;
}

/** Which way the surfaces look and how they curve, from four measurements around every hit. */
function feelShape(parts: SeenPart[], step: number, unit: number) {
  const { count, normalX, normalY, normalZ, curve } = hits;
  probe(0, 0, 0);
  measure(parts, probes, step, distance, hits.owner);
  for (let i = 0; i < count; i++) {
    normalX[i] = normalY[i] = normalZ[i] = 0;
    curve[i] = -4 * distance[i];
  }
  for (const [x, y, z] of FOUR_WAYS) {
    probe(x * step, y * step, z * step);
    measure(parts, probes, step * 3, distance);
    for (let i = 0; i < count; i++) {
      normalX[i] += x * distance[i];
      normalY[i] += y * distance[i];
      normalZ[i] += z * distance[i];
      curve[i] += distance[i];
    }
  }
  const toCurve = unit / (4 * step * step);
  for (let i = 0; i < count; i++) {
    const size = 1 / Math.max(1e-9, Math.hypot(normalX[i], normalY[i], normalZ[i]));
    normalX[i] *= size;
    normalY[i] *= size;
    normalZ[i] *= size;
    curve[i] *= toCurve;
  }
}

/** How much room there is in front of every surface point. */
function feelOpenness(parts: SeenPart[], size: number) {
  const { points, count, normalX, normalY, normalZ, open } = hits;
  open.fill(1, 0, count);
  let weight = 0.5;
  for (const share of [0.012, 0.035, 0.075]) {
    const step = share * size;
    for (let i = 0; i < count; i++) {
      probes.x[i] = points.x[i] + normalX[i] * step;
      probes.y[i] = points.y[i] + normalY[i] * step;
      probes.z[i] = points.z[i] + normalZ[i] * step;
    }
    probes.count = count;
    measure(parts, probes, step, distance);
    for (let i = 0; i < count; i++) open[i] -= weight * Math.max(0, 1 - distance[i] / step);
    weight *= 0.75;
  }
}

/** Walks from the surfaces towards the light; near misses leave half-shadow. */
function feelLight(parts: SeenPart[], [lightX, lightY, lightZ]: Vector, size: number) {
  const { points, count, normalX, normalY, normalZ, lit } = hits;
  const start = size * 0.012;
  let kept = 0;
  for (let i = 0; i < count; i++) {
    const facing = normalX[i] * lightX + normalY[i] * lightY + normalZ[i] * lightZ;
    lit[i] = facing > -0.1 ? 1 : 0;
    if (facing <= -0.1) continue;
    beams.x[kept] = points.x[i] + normalX[i] * start * 0.5 + lightX * start;
    beams.y[kept] = points.y[i] + normalY[i] * start * 0.5 + lightY * start;
    beams.z[kept] = points.z[i] + normalZ[i] * start * 0.5 + lightZ * start;
    beamOf[kept] = i;
    kept++;
  }
  beams.count = kept;
  let way = start;
  for (let step = 0; beams.count > 0 && step < SHADOW_STEPS; step++) {
    // Only what is close to the ray can shade it.
    measure(parts, beams, way / (2 * SHARPNESS), distance);
    const stride = size * (0.014 + 0.006 * step);
    way += stride;
    kept = 0;
    for (let i = 0; i < beams.count; i++) {
      const index = beamOf[i];
      const clear = 0.5 + (distance[i] * SHARPNESS) / way;
      if (clear < lit[index]) lit[index] = Math.max(0, clear);
      if (clear <= 0) continue;
      beams.x[kept] = beams.x[i] + lightX * stride;
      beams.y[kept] = beams.y[i] + lightY * stride;
      beams.z[kept] = beams.z[i] + lightZ * stride;
      beamOf[kept] = index;
      kept++;
    }
    beams.count = kept;
  }
  for (let i = 0; i < count; i++) lit[i] = lit[i] * lit[i] * (3 - 2 * lit[i]);
}

/** Adds a ray through a place of the picture; `sample` is the number by which its hit is known later. */
export function aim(x: number, y: number, sample: number) {
  rays.x[rays.count] = x;
  rays.y[rays.count] = y;
  belongs[rays.count] = sample;
  rays.count++;
}

/** Follows the aimed rays; returns the parts that they may meet. */
export function follow<P extends SeenPart>(parts: P[], precision: number): P[] {
  hits.count = 0;
  hits.points.count = 0;
  if (rays.count === 0) return [];
  const { low, high } = bounds(rays);
  const here = partsWithin(parts, low.slice(0, 2), high.slice(0, 2), precision * 8);
  if (here.length > 0) {
    const { near, far } = depth(here);
    march(here, near, far, precision);
  }
  rays.count = 0;
  return here;
}

/** Completes the last hits. `here` are the parts that they lie on, `all` those that can throw a shadow. */
export function feelSurfaces(here: SeenPart[], all: SeenPart[], { step, size, lightFrom }: Look) {
  if (hits.count === 0) return;
  feelShape(here, step * 1.5, size * 0.02);
  feelOpenness(all, size);
  feelLight(all, lightFrom, size);
}
