// The round and square shapes that everything is built from; the thin ones stand in thin-solids.ts. Each knows how far many
// points at once are from its surface.

import { type Rotation, times, type Vector } from "./maths";

const { abs, atan2, max, min, PI, sin, sqrt } = Math;

/** Many points at once, as three columns of numbers. */
export class Points {
  x: Float64Array;
  y: Float64Array;
  z: Float64Array;
  count = 0;

  constructor(capacity: number) {
    this.x = new Float64Array(capacity);
    this.y = new Float64Array(capacity);
    this.z = new Float64Array(capacity);
  }
}

/** Where a shape stands: its origin, and the rows that turn a point into its own directions. */
export interface Frame {
  origin: Vector;
  axes: Rotation;
}

export interface Shape {
  /** bounding corners */
  low: Vector;
  high: Vector;
  /** a point that is surely inside */
  heart?: Vector;
  /** Writes how far each point is from the surface, negative inside. */
  distance(points: Points, frame: Frame, out: Float64Array): void;
}

/** The most points that are measured together. */
export const BATCH = 256;

const local = new Points(BATCH);

/** The same points as a shape sees them; only good until the next call. */
export function enterFrame(points: Points, { origin, axes }: Frame) {
  const [ox, oy, oz] = origin;
  const [a, b, c, d, e, f, g, h, i] = axes;
  const { x, y, z } = local;
  const { count } = points;
  for (let p = 0; p < count; p++) {
    const px = points.x[p] - ox;
    const py = points.y[p] - oy;
    const pz = points.z[p] - oz;
    x[p] = a * px + b * py + c * pz;
    y[p] = d * px + e * py + f * pz;
    z[p] = g * px + h * py + i * pz;
  }
  local.count = count;
  return local;
}

export const MIDDLE: Vector = [0, 0, 0];

export class Ellipsoid implements Shape {
  low: Vector;
  high: Vector;
  radii: Vector;
  heart = MIDDLE;

  constructor(radii: Vector) {
    this.radii = radii;
    this.high = radii;
    this.low = times(radii, -1);
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const [a, b, c] = this.radii.map((radius) => 1 / radius);
    for (let i = 0; i < at.count; i++) {
      const x = at.x[i] * a;
      const y = at.y[i] * b;
      const z = at.z[i] * c;
      const place = sqrt(x * x + y * y + z * z);
      const slope = sqrt(x * x * a * a + y * y * b * b + z * z * c * c);
      out[i] = slope < 1e-9 ? -1 / max(a, b, c) : (place * (place - 1)) / slope;
    }
  }
}

/** A bone with two round ends of different size, from the origin up the y axis. */
export class Limb implements Shape {
  low: Vector;
  high: Vector;
  length: number;
  from: number;
  to: number;
  heart = MIDDLE;

  constructor(length: number, from: number, to: number) {
    this.length = length;
    this.from = from;
    this.to = to;
    const wide = max(from, to);
    this.low = [-wide, min(-from, length - to), -wide];
    this.high = [wide, max(from, length + to), wide];
  }

  /** A limb is round, so it needs only its axis and not the whole frame. */
  distance(points: Points, { origin, axes }: Frame, out: Float64Array) {
    const { length, from, to } = this;
    const [ox, oy, oz] = origin;
    const [, , , ax, ay, az] = axes;
    const lean = (from - to) / length;
    const upright = sqrt(max(0, 1 - lean * lean));
    const end = upright * length;
    const { x, y, z } = points;
    for (let i = 0; i < points.count; i++) {
      const px = x[i] - ox;
      const py = y[i] - oy;
      const pz = z[i] - oz;
      const up = px * ax + py * ay + pz * az;
      const away = px * px + py * py + pz * pz;
      const side = sqrt(max(0, away - up * up));
      const along = upright * up - lean * side;
      if (along < 0) out[i] = sqrt(away) - from;
      else if (along > end) out[i] = sqrt(side * side + (up - length) * (up - length)) - to;
      else out[i] = side * upright + up * lean - from;
    }
  }
}

export class Box implements Shape {
  low: Vector;
  high: Vector;
  round: number;
  heart = MIDDLE;

  /** @param half half the size along each axis, rounding included */
  constructor(half: Vector, round: number) {
    this.high = half;
    this.low = times(half, -1);
    this.round = min(round, ...half);
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const { round } = this;
    const [hx, hy, hz] = this.high.map((size) => size - round);
    for (let i = 0; i < at.count; i++) {
      const x = abs(at.x[i]) - hx;
      const y = abs(at.y[i]) - hy;
      const z = abs(at.z[i]) - hz;
      const ox = Math.max(x, 0);
      const oy = Math.max(y, 0);
      const oz = Math.max(z, 0);
      out[i] = sqrt(ox * ox + oy * oy + oz * oz) + min(max(x, y, z), 0) - round;
    }
  }
}

/** A ring in the plane across the y axis; `arc` leaves only a part of it, centred on the x axis. */
export class Ring implements Shape {
  low: Vector;
  high: Vector;
  radius: number;
  thickness: number;
  arc: number;
  constructor(radius: number, thickness: number, arc = PI) {
    this.radius = radius;
    this.thickness = thickness;
    this.arc = arc;
    const wide = radius + thickness;
    this.low = [-wide, -thickness, -wide];
    this.high = [wide, thickness, wide];
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const { radius, thickness, arc } = this;
    const endX = Math.cos(arc) * radius;
    const endZ = sin(arc) * radius;
    for (let i = 0; i < at.count; i++) {
      const x = at.x[i];
      const y = at.y[i];
      const z = abs(at.z[i]);
      const open = arc < PI && atan2(z, x) > arc;
      const side = open
        ? sqrt((x - endX) * (x - endX) + (z - endZ) * (z - endZ))
        : sqrt(x * x + z * z) - radius;
      out[i] = sqrt(side * side + y * y) - thickness;
    }
  }
}

/** A cut cone along the y axis, centred. */
export class Cone implements Shape {
  low: Vector;
  high: Vector;
  half: number;
  bottom: number;
  top: number;
  round: number;
  heart = MIDDLE;

  constructor(half: number, bottom: number, top: number, round: number) {
    this.half = half;
    this.bottom = bottom;
    this.top = top;
    this.round = round;
    const wide = max(bottom, top) + round;
    this.low = [-wide, -half - round, -wide];
    this.high = [wide, half + round, wide];
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const { half, bottom, top, round } = this;
    const narrowing = top - bottom;
    const slant = 1 / (narrowing * narrowing + 4 * half * half);
    for (let i = 0; i < at.count; i++) {
      const y = at.y[i];
      const side = sqrt(at.x[i] * at.x[i] + at.z[i] * at.z[i]);
      const capX = side - min(side, y < 0 ? bottom : top);
      const capY = abs(y) - half;
      const up = max(0, min(1, ((top - side) * narrowing + (half - y) * 2 * half) * slant));
      const wallX = side - top + narrowing * up;
      const wallY = y - half + 2 * half * up;
      const near = sqrt(min(capX * capX + capY * capY, wallX * wallX + wallY * wallY));
      out[i] = (wallX < 0 && capY < 0 ? -near : near) - round;
    }
  }
}
