// The shapes of which everything is built.
import { cross, each, minus, mix, plus, times, unit, type Vector } from "../../sculptor/maths";
import { fbm } from "./noise";
import { Triangles } from "./triangles";

/** Radius and height of a point of a turned shape. */
export type Turn = [number, number];

interface Corner {
  point: Vector;
  normal: Vector;
}

export class Mesh extends Triangles {
  /** A box with softened edges: the thin bright line on an edge is what makes stone and wood look real. */
  box([x, y, z]: Vector, [w, h, d]: Vector, soft = 0.03) {
    const edge = Math.min(soft, w * 0.49, h * 0.49, d * 0.49);
    const middle = [x, y, z];
    const half = [w, h, d];
    const corner = (signs: Vector, axis: number) =>
      each((i) => middle[i] + signs[i] * (i === axis ? half[i] : half[i] - edge));
    const signed = (axis: number, side: number, u = 0, a = 0, v = 0, b = 0) => {
      const signs: Vector = [0, 0, 0];
      signs[axis] = side;
      if (a) signs[u] = a;
      if (b) signs[v] = b;
      return signs;
    };
    for (let axis = 0; axis < 3; axis++) {
      const u = (axis + 1) % 3;
      const v = (axis + 2) % 3;
      for (const side of [-1, 1]) {
        const normal = signed(axis, side);
        const at = (a: number, b: number) => corner(signed(axis, side, u, a, v, b), axis);
        this.quad(at(-1, -1), at(1, -1), at(1, 1), at(-1, 1), [normal, normal, normal, normal]);
        if (!edge) continue;
        // the bevel towards the next axis
        for (const other of [-1, 1]) {
          const next = signed(u, other);
          const [low, high] = [-1, 1].map((end) => signed(axis, side, u, other, v, end));
          const edges = [normal, normal, next, next];
          this.quad(corner(low, axis), corner(high, axis), corner(high, u), corner(low, u), edges);
        }
      }
    }
    if (!edge) return this;
    for (const a of [-1, 1]) {
      for (const b of [-1, 1]) {
        for (const c of [-1, 1]) {
          const signs: Vector = [a, b, c];
          this.triangle(
            corner(signs, 0),
            corner(signs, 1),
            corner(signs, 2),
            [a, 0, 0],
            [0, b, 0],
            [0, 0, c],
          );
        }
      }
    }
    return this;
  }

  /** A surface given by a function of two numbers from 0 to 1; the normals follow its shape. */
  sheet(across: number, along: number, shape: (u: number, v: number) => Vector) {
    const rows: Corner[][] = [];
    const step = 0.001;
    for (let j = 0; j <= along; j++) {
      const row: Corner[] = [];
      for (let i = 0; i <= across; i++) {
        const u = i / across;
        const v = j / along;
        const point = shape(u, v);
        // look a little inwards at the borders, so that shapes need not be defined beyond them
        const du = u > 0.5 ? -step : step;
        const dv = v > 0.5 ? -step : step;
        const right = times(minus(shape(u + du, v), point), 1 / du);
        const up = times(minus(shape(u, v + dv), point), 1 / dv);
        row.push({ point, normal: unit(cross(right, up)) });
      }
      rows.push(row);
    }
    for (let j = 0; j < along; j++) {
      for (let i = 0; i < across; i++) {
        this.patch(rows[j][i], rows[j][i + 1], rows[j + 1][i + 1], rows[j + 1][i]);
      }
    }
    return this;
  }

  /** A turned shape, as from a lathe: pairs of radius and height, from the foot to the top. Sharp bends stay sharp. */
  lathe(profile: Turn[], sides = 16, { flutes = 0, depth = 0.04 } = {}) {
    const slopes: Turn[] = [];
    for (let j = 0; j + 1 < profile.length; j++) {
      const [r0, y0] = profile[j];
      const [r1, y1] = profile[j + 1];
      const length = Math.hypot(r1 - r0, y1 - y0) || 1;
      slopes.push([(y1 - y0) / length, (r0 - r1) / length]);
    }
    const bend = (j: number, next: number): Turn => {
      const other = slopes[next];
      if (!other || other[0] * slopes[j][0] + other[1] * slopes[j][1] < 0.8) return slopes[j];
      return [slopes[j][0] + other[0], slopes[j][1] + other[1]];
    };
    for (let j = 0; j < slopes.length; j++) {
      const [lower, upper] = [bend(j, j - 1), bend(j, j + 1)];
      for (let i = 0; i < sides; i++) {
        const point = ([r, y]: Turn, k: number): Vector => {
          const angle = (k / sides) * Math.PI * 2;
          const groove = flutes ? 1 - depth * Math.abs(Math.sin((angle * flutes) / 2)) ** 0.6 : 1;
          return [Math.cos(angle) * r * groove, y, Math.sin(angle) * r * groove];
        };
        const normal = ([out, up]: Turn, k: number) => {
          const angle = (k / sides) * Math.PI * 2;
          const sway = flutes
            ? 0.55 * Math.cos((angle * flutes) / 2) * Math.sign(Math.sin((angle * flutes) / 2))
            : 0;
          return unit([Math.cos(angle + sway) * out, up, Math.sin(angle + sway) * out]);
        };
        const [from, to] = [profile[j], profile[j + 1]];
        this.quad(point(from, i), point(from, i + 1), point(to, i + 1), point(to, i), [
          normal(lower, i),
          normal(lower, i + 1),
          normal(upper, i + 1),
          normal(upper, i),
        ]);
      }
    }
    return this;
  }

  /** The same with its pairs written out one by one. */
  turned(sides: number, ...profile: Turn[]) {
    return this.lathe(profile, sides);
  }

  /** A tube through points written out one by one; two points make a straight pole. */
  rod(thick: number | number[], ...path: Vector[]) {
    return this.tube(path, thick, 7, path.length === 2 ? 2 : path.length * 4);
  }

  /** A bent, tapering tube through the given points: branches, roots, tentacles, horns, ribs, chains. */
  tube(path: Vector[], radii: number | number[], sides = 8, steps = path.length * 4) {
    const rings: Corner[][] = [];
    let side: Vector | null = null;
    for (let i = 0; i <= steps; i++) {
      const t = i / steps;
      const centre = curve(path, t);
      const ahead = unit(minus(curve(path, Math.min(1, t + 0.01)), curve(path, Math.max(0, t - 0.01))));
      side ??= unit(cross(ahead, Math.abs(ahead[1]) > 0.9 ? [1, 0, 0] : [0, 1, 0]));
      side = unit(minus(side, times(ahead, side[0] * ahead[0] + side[1] * ahead[1] + side[2] * ahead[2])));
      const other = cross(ahead, side);
      const radius = along(radii, t);
      const ring: Corner[] = [];
      for (let k = 0; k <= sides; k++) {
        const angle = (k / sides) * Math.PI * 2;
        const normal = plus(times(side, Math.cos(angle)), times(other, Math.sin(angle)));
        ring.push({ point: plus(centre, times(normal, radius)), normal });
      }
      rings.push(ring);
    }
    for (let i = 0; i < steps; i++) {
      for (let k = 0; k < sides; k++) {
        this.patch(rings[i][k], rings[i][k + 1], rings[i + 1][k + 1], rings[i + 1][k]);
      }
    }
    return this;
  }

  /** A ring. It lies flat, or stands and faces the viewer; `stretch` makes it longer in depth. */
  hoop([x, y, z]: Vector, radius: number, thick: number, { upright = false, stretch = 1, steps = 72 } = {}) {
    const path = Array.from({ length: 37 }, (_, i): Vector => {
      const angle = (i / 36) * Math.PI * 2;
      const [across, along] = [Math.cos(angle) * radius, Math.sin(angle) * radius * stretch];
      return upright ? [x + across, y + along, z] : [x + across, y, z + along];
    });
    return this.tube(path, thick, 7, steps);
  }

  /** A lump: a ball pushed in and out by noise, with some sides cut flat as broken stone has them. */
  rock(
    [x, y, z]: Vector,
    [w, h, d]: Vector,
    { seed = 1, rough = 0.35, cuts = 7, detail = 14, grain = 1.6 } = {},
  ) {
    const planes: { normal: Vector; distance: number }[] = [];
    for (let i = 0; i < cuts; i++) {
      const angle = i * 2.4 + seed * 1.7;
      const up = Math.sin(i * 1.9 + seed * 3.1) * 0.8;
      const flat = Math.sqrt(1 - up * up);
      const normal: Vector = [Math.cos(angle) * flat, up, Math.sin(angle) * flat];
      planes.push({ normal, distance: 0.68 + 0.24 * Math.abs(Math.sin(i * 5.3 + seed * 2.3)) });
    }
    const shape = (u: number, v: number): Vector => {
      const polar = v * Math.PI;
      const angle = u * Math.PI * 2;
      const unit = [Math.sin(polar) * Math.cos(angle), -Math.cos(polar), Math.sin(polar) * Math.sin(angle)];
      let reach = 1;
      for (const { normal, distance } of planes) {
        const towards = unit[0] * normal[0] + unit[1] * normal[1] + unit[2] * normal[2];
        if (towards > 0) reach = Math.min(reach, distance / towards);
      }
      const bumps = fbm(unit[0] * grain + seed * 3.3, unit[1] * grain + 5, unit[2] * grain, 4) - 0.5;
      reach *= 1 + rough * bumps * 2;
      return [x + unit[0] * w * reach, y + unit[1] * h * reach, z + unit[2] * d * reach];
    };
    return this.sheet(detail * 2, detail, (u, v) => shape(1 - u, mix(0.003, 0.997, v)));
  }

  /** A flat outline with some thickness, standing upright and facing the viewer. Outlines must be star-shaped. */
  plate(outline: number[][], thickness: number, centre = [0, 0]) {
    const half = thickness / 2;
    for (let i = 0; i < outline.length; i++) {
      const [ax, ay] = outline[i];
      const [bx, by] = outline[(i + 1) % outline.length];
      const [cx, cy] = centre;
      this.triangle([cx, cy, -half], [bx, by, -half], [ax, ay, -half], [0, 0, -1], [0, 0, -1], [0, 0, -1]);
      this.triangle([cx, cy, half], [ax, ay, half], [bx, by, half], [0, 0, 1], [0, 0, 1], [0, 0, 1]);
      const normal = unit([by - ay, ax - bx, 0]);
      const side = [normal, normal, normal, normal];
      this.quad([ax, ay, -half], [bx, by, -half], [bx, by, half], [ax, ay, half], side);
    }
    return this;
  }

  private patch(a: Corner, b: Corner, c: Corner, d: Corner) {
    return this.quad(a.point, b.point, c.point, d.point, [a.normal, b.normal, c.normal, d.normal]);
  }
}

/** A point on the smooth curve through the given points, t from 0 to 1. */
export function curve(path: Vector[], t: number) {
  const last = path.length - 1;
  const at = Math.min(last - 1e-6, Math.max(0, t * last));
  const i = Math.floor(at);
  const f = at - i;
  const [a, b, c, d] = [path[Math.max(0, i - 1)], path[i], path[i + 1], path[Math.min(last, i + 2)]];
  return each((axis) => {
    const [p, q, r, s] = [a[axis], b[axis], c[axis], d[axis]];
    return (
      0.5 * (2 * q + (r - p) * f + (2 * p - 5 * q + 4 * r - s) * f * f + (3 * q - p - 3 * r + s) * f ** 3)
    );
  });
}

function along(values: number | number[], t: number) {
  if (!Array.isArray(values)) return values;
  const at = t * (values.length - 1);
  const i = Math.min(values.length - 2, Math.floor(at));
  return mix(values[i], values[i + 1], at - i);
}
