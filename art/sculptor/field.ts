// Answers one question for many points at once: how far is the nearest surface? Solids that cannot matter are
// skipped by their boxes, so a model may have hundreds of them.

import { combine, inverse, minus, plus, type Rotation, rotate, times, type Vector } from "./maths";
import type { Model, Part, Solid } from "./model";
import { PATTERNS } from "./patterns";
import { BATCH, enterFrame, type Frame, type Points } from "./solids";

const solidDistance = new Float64Array(BATCH);
const pieceDistance = new Float64Array(BATCH);
const partDistance = new Float64Array(BATCH);

export interface SeenSolid extends Omit<Solid, "turn">, Frame {
  heart?: Vector;
  low: Vector;
  high: Vector;
}

export interface SeenPart extends Omit<Part, "solids">, Frame {
  solids: SeenSolid[];
  relief: number;
  isCarved: boolean;
}

/** A solid as the camera sees it: x to the right, y up, z towards the viewer. */
function seen(solid: Solid, camera: Rotation): SeenSolid {
  const turn = combine(camera, solid.turn);
  const origin = rotate(camera, solid.origin);
  const { low, high } = solid.shape;
  const half = times(minus(high, low), 0.5);
  const middle = plus(origin, rotate(turn, plus(low, half)));
  const reach = rotate(turn.map(Math.abs), half);
  return {
    shape: solid.shape,
    melt: Math.max(1e-4, solid.melt),
    piece: solid.piece,
    heart: solid.shape.heart && plus(origin, rotate(turn, solid.shape.heart)),
    carve: solid.carve,
    origin,
    axes: inverse(turn),
    low: minus(middle, reach),
    high: plus(middle, reach),
  };
}

/** All parts of a model as the camera sees them. */
export function seenParts(model: Pick<Model, "parts">, camera: Rotation): SeenPart[] {
  return model.parts.map((part) => ({
    ...part,
    relief: part.material.relief * part.size,
    isCarved: part.solids.some((solid) => solid.carve),
    solids: part.solids.map((solid) => seen(solid, camera)),
    axes: inverse(combine(camera, part.turn)),
    origin: rotate(camera, part.origin),
  }));
}

/** The parts, and the solids of each, that reach into a box. */
export function partsWithin<P extends SeenPart>(parts: P[], low: number[], high: number[], margin: number) {
  const result: P[] = [];
  for (const part of parts) {
    const solids = part.solids.filter((solid) => {
      const edge = margin + part.relief + solid.melt;
      for (let axis = 0; axis < low.length; axis++) {
        if (solid.low[axis] - edge > high[axis] || solid.high[axis] + edge < low[axis]) return false;
      }
      return true;
    });
    if (solids.some((solid) => !solid.carve)) result.push({ ...part, solids });
  }
  return result;
}

const low: Vector = [0, 0, 0];
const high: Vector = [0, 0, 0];

/** The box around some points; it is only good until the next call. */
export function bounds(points: Points) {
  const columns = [points.x, points.y, points.z];
  for (let axis = 0; axis < 3; axis++) {
    const column = columns[axis];
    let least = column[0];
    let most = column[0];
    for (let i = 1; i < points.count; i++) {
      const value = column[i];
      if (value < least) least = value;
      else if (value > most) most = value;
    }
    low[axis] = least;
    high[axis] = most;
  }
  return { low, high };
}

/** Whether a solid's box is farther than `reach` from all points. */
function isOut(solid: SeenSolid, reach: number) {
  let gap = 0;
  for (let axis = 0; axis < 3; axis++) {
    const below = solid.low[axis] - high[axis];
    const above = low[axis] - solid.high[axis];
    const apart = Math.max(below, above);
    if (apart > 0) gap += apart * apart;
  }
  return gap > reach * reach;
}

/** How far the nearest surface is from any of the points at most: as far as the heart of the nearest solid. */
export function farthest(parts: SeenPart[], points: Points) {
  bounds(points);
  const [x, y, z] = [0, 1, 2].map((axis) => (low[axis] + high[axis]) / 2);
  let nearest = 1e9;
  for (const part of parts) {
    if (part.isCarved) continue;
    for (const { heart } of part.solids) {
      if (!heart) continue;
      const away = (heart[0] - x) ** 2 + (heart[1] - y) ** 2 + (heart[2] - z) ** 2;
      if (away < nearest) nearest = away;
    }
  }
  return Math.sqrt(nearest) + Math.hypot(high[0] - low[0], high[1] - low[1], high[2] - low[2]) / 2;
}

/** Melts a piece into its part, or carves it out. */
function blend(count: number, { melt, carve }: SeenSolid) {
  const quarter = 0.25 / melt;
  for (let i = 0; i < count; i++) {
    const part = partDistance[i];
    const solid = carve ? -pieceDistance[i] : pieceDistance[i];
    const apart = part - solid;
    const overlap = melt - (apart < 0 ? -apart : apart);
    const soft = overlap > 0 ? overlap * overlap * quarter : 0;
    if (carve) partDistance[i] = (apart > 0 ? part : solid) + soft;
    else partDistance[i] = (apart < 0 ? part : solid) - soft;
  }
}

/** Raises and lowers the surface by the material's pattern, where a point is close enough to notice. */
function raise(points: Points, part: SeenPart) {
  const { relief, material, size } = part;
  const height = PATTERNS[material.pattern];
  const scale = material.scale / size;
  const local = enterFrame(points, part);
  for (let i = 0; i < points.count; i++) {
    if (partDistance[i] > relief * 2) partDistance[i] -= relief * 0.5;
    else
      partDistance[i] -= relief * (height(local.x[i] * scale, local.y[i] * scale, local.z[i] * scale) - 0.5);
  }
}

/**
 * Writes the distance of every point to the nearest surface, or `reach` where nothing is nearer.
 * @param reach the smaller, the faster
 * @param owner when given, receives the index of the nearest part
 */
export function measure(
  parts: SeenPart[],
  points: Points,
  reach: number,
  out: Float64Array,
  owner?: Int32Array,
) {
  const { count } = points;
  out.fill(reach, 0, count);
  bounds(points);
  for (let index = 0; index < parts.length; index++) {
    const part = parts[index];
    let begun = false;
    let piece: SeenSolid | undefined;
    const add = () => {
      if (!piece) return;
      if (begun) blend(count, piece);
      else if (!piece.carve) partDistance.set(pieceDistance);
      begun ||= !piece.carve;
    };
    for (const solid of part.solids) {
      if (isOut(solid, reach + solid.melt + part.relief)) continue;
      if (solid.piece === piece?.piece) {
        solid.shape.distance(points, solid, solidDistance);
        for (let i = 0; i < count; i++) {
          if (solidDistance[i] < pieceDistance[i]) pieceDistance[i] = solidDistance[i];
        }
        continue;
      }
      add();
      piece = solid;
      solid.shape.distance(points, solid, pieceDistance);
    }
    add();
    if (!begun) continue;
    if (part.relief) raise(points, part);
    for (let i = 0; i < count; i++) {
      if (partDistance[i] < out[i]) {
        out[i] = partDistance[i];
        if (owner) owner[i] = index;
      }
    }
  }
}
