// The thin shapes: blades and plates, feathers, skins, and cloth.

import type { Vector } from "./maths";
import { enterFrame, type Frame, MIDDLE, type Points, type Shape } from "./solids";

const { abs, atan2, max, min, PI, sin, sqrt } = Math;

/** A flat outline in the x-y plane, thick along z and thinner towards its edge: blades, shields, plates, leaves. */
export class Plate implements Shape {
  low: Vector;
  high: Vector;
  outline: number[];
  thick: number;
  bevel: number;
  constructor(outline: [number, number][], thick: number, bevel: number) {
    this.outline = outline.flat();
    this.thick = thick;
    this.bevel = bevel;
    const xs = outline.map((corner) => corner[0]);
    const ys = outline.map((corner) => corner[1]);
    this.low = [min(...xs), min(...ys), -thick];
    this.high = [max(...xs), max(...ys), thick];
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const { outline, thick, bevel } = this;
    for (let i = 0; i < at.count; i++) {
      const edge = this.edge(outline, at.x[i], at.y[i]);
      const depth = edge < 0 ? min(1, -edge / bevel) : 0;
      const across = abs(at.z[i]) - thick * (0.2 + 0.8 * sqrt(depth));
      const outX = Math.max(edge, 0);
      const outZ = Math.max(across, 0);
      out[i] = (min(max(edge, across), 0) + sqrt(outX * outX + outZ * outZ)) * 0.8;
    }
  }

  /** Distance to the outline in its plane, negative inside. */
  edge(outline: number[], x: number, y: number) {
    let nearest = 1e9;
    let inside = false;
    let fromX = outline[outline.length - 2];
    let fromY = outline[outline.length - 1];
    for (let corner = 0; corner < outline.length; corner += 2) {
      const toX = outline[corner];
      const toY = outline[corner + 1];
      const edgeX = fromX - toX;
      const edgeY = fromY - toY;
      const px = x - toX;
      const py = y - toY;
      const share = max(0, min(1, (px * edgeX + py * edgeY) / (edgeX * edgeX + edgeY * edgeY)));
      const offX = px - edgeX * share;
      const offY = py - edgeY * share;
      nearest = min(nearest, offX * offX + offY * offY);
      if (toY > y !== fromY > y && px < (edgeX * py) / edgeY) inside = !inside;
      fromX = toX;
      fromY = toY;
    }
    return inside ? -sqrt(nearest) : sqrt(nearest);
  }
}

/** A flat leaf, pointed at both ends, from the origin up the y axis: feathers, leaves, fins. Its face looks to z. */
export class Leaf implements Shape {
  low: Vector;
  high: Vector;
  heart: Vector;
  half: number;
  width: number;
  thick: number;
  constructor(length: number, width: number, thick: number) {
    this.half = length / 2;
    this.width = width;
    this.thick = thick;
    this.heart = [0, length / 2, 0];
    this.low = [-width - thick, -thick, -thick];
    this.high = [width + thick, length + thick, thick];
  }

  /** Both edges are arcs of a large circle. */
  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const { half, width, thick } = this;
    const offset = (half * half - width * width) / (2 * width);
    for (let i = 0; i < at.count; i++) {
      const up = abs(at.y[i] - half);
      const side = abs(at.x[i]);
      const isTip = half * side < offset * (up - half);
      const edge = isTip
        ? sqrt((up - half) * (up - half) + side * side)
        : sqrt(up * up + (side + offset) * (side + offset)) - offset - width;
      const across = abs(at.z[i]);
      const outside = Math.max(edge, 0);
      out[i] = sqrt(outside * outside + across * across) - thick;
    }
  }
}

/** A thin skin between three corners: wing membranes, fins, torn cloth. */
export class Web implements Shape {
  low: Vector;
  high: Vector;
  corners: Vector[];
  thick: number;
  heart = MIDDLE;

  constructor(a: Vector, b: Vector, c: Vector, thick: number) {
    this.corners = [a, b, c];
    this.thick = thick;
    const reach = (pick: typeof min, axis: number) => pick(a[axis], b[axis], c[axis]);
    this.low = [reach(min, 0) - thick, reach(min, 1) - thick, reach(min, 2) - thick];
    this.high = [reach(max, 0) + thick, reach(max, 1) + thick, reach(max, 2) + thick];
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const [a, b, c] = this.corners;
    const edges = [a, b, c].map((from, index) => {
      const to = [b, c, a][index];
      const edge = [to[0] - from[0], to[1] - from[1], to[2] - from[2]];
      return [...from, ...edge, 1 / (edge[0] ** 2 + edge[1] ** 2 + edge[2] ** 2)];
    });
    const [ux, uy, uz] = edges[0].slice(3);
    const [vx, vy, vz] = edges[2].slice(3);
    const nx = uz * vy - uy * vz;
    const ny = ux * vz - uz * vx;
    const nz = uy * vx - ux * vy;
    const size = 1 / (nx * nx + ny * ny + nz * nz);
    for (let i = 0; i < at.count; i++) {
      let within = 0;
      let nearest = 1e9;
      for (let side = 0; side < 3; side++) {
        const edge = edges[side];
        const px = at.x[i] - edge[0];
        const py = at.y[i] - edge[1];
        const pz = at.z[i] - edge[2];
        const ex = edge[3];
        const ey = edge[4];
        const ez = edge[5];
        if ((ey * nz - ez * ny) * px + (ez * nx - ex * nz) * py + (ex * ny - ey * nx) * pz <= 0) within++;
        const share = max(0, min(1, (px * ex + py * ey + pz * ez) * edge[6]));
        const dx = px - ex * share;
        const dy = py - ey * share;
        const dz = pz - ez * share;
        nearest = min(nearest, dx * dx + dy * dy + dz * dz);
      }
      if (within === 3 || within === 0) {
        const height = (at.x[i] - a[0]) * nx + (at.y[i] - a[1]) * ny + (at.z[i] - a[2]) * nz;
        nearest = height * height * size;
      }
      out[i] = sqrt(nearest) - this.thick;
    }
  }
}

/** Steps around a cloth for which its folds and its torn hem are worked out beforehand. */
const AROUND = 512;

const CLOTH = {
  height: 1,
  /** radius at the hem and at the top */
  hem: 0.4,
  top: 0.15,
  folds: 7,
  /** how deep the folds are, and how torn the hem is */
  depth: 0.1,
  ragged: 0.06,
  /** how far it reaches around from the +x axis to each side; PI closes it into a full skirt */
  spread: PI,
  thick: 0.02,
  /** squeezes it along z */
  flat: 1,
  /** blows the hem along x */
  sway: 0,
  /** opens it late */
  flare: 0.5,
  /** turns the folds, so that two cloths do not hang alike */
  phase: 0,
};

export type ClothOptions = Partial<typeof CLOTH>;

/** Hanging cloth around the y axis, from the hem at y = 0 up to its height: robes, skirts, capes, veils. */
export class Cloth implements Shape {
  low: Vector;
  high: Vector;
  cut: typeof CLOTH;
  waves: Float64Array;
  tears: Float64Array;

  constructor(options: ClothOptions) {
    this.cut = { ...CLOTH, ...options };
    const { height, folds, depth, ragged, phase, hem, top, thick, flat, sway } = this.cut;
    const wide = max(hem, top) * (1 + depth) + thick;
    this.low = [-wide + min(0, sway), -0.02 * height, -wide * flat];
    this.high = [wide + max(0, sway), height + thick, wide * flat];

    const round = Array.from({ length: AROUND + 1 }, (_, step) => (step / AROUND) * 2 * PI - PI);
    const whole = Math.round(folds);
    // Folds are round in front and sharp behind, and no two are equally wide.
    const crease = (angle: number) => 2 * abs(sin(angle / 2)) - 1;
    const fold = (angle: number) => {
      const uneven =
        angle +
        0.5 * sin(angle * 2 + phase) * (3 / (whole + 3)) +
        0.3 * sin(angle * 3 + phase * 2) * (3 / (whole + 3));
      return 0.8 * crease(uneven * whole + phase) + 0.2 * sin(angle * (2 * whole + 1) + phase * 2);
    };
    const tear = (angle: number) =>
      0.5 + 0.35 * sin(angle * Math.round(folds * 1.6) + phase * 3) + 0.15 * sin(angle * 23);
    this.waves = Float64Array.from(round, (angle) => fold(angle) * depth);
    this.tears = Float64Array.from(round, (angle) => tear(angle) * ragged * height);
  }

  /** For its fingerprint; the folds follow from the cut. */
  toJSON() {
    return this.cut;
  }

  distance(points: Points, frame: Frame, out: Float64Array) {
    const at = enterFrame(points, frame);
    const { waves, tears } = this;
    const { height, hem, top, depth, spread, thick, flat, sway, flare } = this.cut;
    const open = spread < PI;
    const toStep = AROUND / (2 * PI);
    for (let i = 0; i < at.count; i++) {
      const y = at.y[i];
      const fall = max(0, min(1, 1 - y / height));
      const x = at.x[i] - sway * fall * fall;
      const z = at.z[i] / flat;
      const away = sqrt(x * x + z * z);
      const radius = top + (hem - top) * fall * (1 - flare + flare * fall);
      const gap = max(away - radius * (1 + depth), y - height, -y);
      if (gap > 0.06 * height) {
        // Too far away for the folds to matter.
        out[i] = gap * 0.7;
        continue;
      }
      const angle = atan2(z, x);
      const place = (angle + PI) * toStep;
      const step = min(AROUND - 1, place | 0);
      const share = place - step;
      const wave = waves[step] + (waves[step + 1] - waves[step]) * share;
      const torn = tears[step] + (tears[step + 1] - tears[step]) * share;
      const side = away - radius * (1 + wave * fall);
      const wall = abs(side) - thick;
      let edge = max(y - height, torn - y);
      if (open) edge = max(edge, (abs(angle) - spread) * radius);
      const outX = Math.max(wall, 0);
      const outY = Math.max(edge, 0);
      out[i] = (min(max(wall, edge), 0) + sqrt(outX * outX + outY * outY)) * 0.7;
    }
  }
}
