// A mesh is a long list of triangles. Shapes are added with the current material at the current place.
// x points right, y up, z away from the viewer; lengths are metres.

import { cross, each, minus, unit, type Vector } from "../../sculptor/maths";
import type { Flame } from "./flames";
import type { Material } from "./materials";

export interface Place {
  at?: Vector;
  /** angles about the upright axis, the axis across and the axis ahead */
  turn?: number;
  tilt?: number;
  lean?: number;
  size?: number | Vector;
}

interface Frame {
  /** nine numbers, row by row */
  turn: number[];
  size: Vector;
  shift: Vector;
}

const START = 4096;

export class Triangles {
  count = 0;
  points = new Float32Array(9 * START);
  normals = new Float32Array(9 * START);
  materials = new Uint16Array(START);
  /** A number of its own for each triangle: it makes one leaf, brick or plank differ from the next. */
  tints = new Float32Array(START);
  /** How much light of the sky reaches a triangle: low inside a crown or a hollow. */
  openness = new Float32Array(START);
  flames: Flame[] = [];
  /** the openness of what is added next */
  open = 1;
  private material = 0;
  private tint = 0.5;
  private frames: Frame[] = [{ turn: [1, 0, 0, 0, 1, 0, 0, 0, 1], size: [1, 1, 1], shift: [0, 0, 0] }];

  /** All that is added from now on is made of this. */
  paint(material: Material, tint = 0.5) {
    this.material = material.id;
    this.tint = tint;
    return this;
  }

  /** Runs `build` with everything moved to `at`, turned about the upright axis, tilted, leaned and resized. */
  at({ at = [0, 0, 0], turn = 0, tilt = 0, lean = 0, size = 1 }: Place, build: () => unknown) {
    const outer = this.frames.at(-1)!;
    this.frames.push({
      turn: multiply(outer.turn, rotation(turn, tilt, lean)),
      size: each((axis) => (typeof size === "number" ? size : size[axis]) * outer.size[axis]),
      shift: this.toWorld(at),
    });
    build();
    this.frames.pop();
    return this;
  }

  /** Fire, its foot at the given point. */
  burn({ at, size, ...fire }: Flame) {
    this.flames.push({ at: this.toWorld(at), size: size * this.frames.at(-1)!.size[1], ...fire });
    return this;
  }

  private toWorld(point: Vector): Vector {
    const { turn: m, size: s, shift } = this.frames.at(-1)!;
    const x = point[0] * s[0];
    const y = point[1] * s[1];
    const z = point[2] * s[2];
    return [
      m[0] * x + m[1] * y + m[2] * z + shift[0],
      m[3] * x + m[4] * y + m[5] * z + shift[1],
      m[6] * x + m[7] * y + m[8] * z + shift[2],
    ];
  }

  private normalToWorld(normal: Vector) {
    const { turn: m, size: s } = this.frames.at(-1)!;
    const x = normal[0] / s[0];
    const y = normal[1] / s[1];
    const z = normal[2] / s[2];
    return unit([
      m[0] * x + m[1] * y + m[2] * z,
      m[3] * x + m[4] * y + m[5] * z,
      m[6] * x + m[7] * y + m[8] * z,
    ]);
  }

  /** One triangle; without normals it is flat. */
  triangle(a: Vector, b: Vector, c: Vector, na?: Vector, nb?: Vector, nc?: Vector) {
    const flat = na ?? unit(cross(minus(b, a), minus(c, a)));
    const corners = [this.toWorld(a), this.toWorld(b), this.toWorld(c)];
    const normals = [
      this.normalToWorld(flat),
      this.normalToWorld(nb ?? flat),
      this.normalToWorld(nc ?? flat),
    ];
    return this.push(corners, normals);
  }

  private push(corners: Vector[], normals: Vector[]) {
    if (this.count === this.tints.length) this.grow();
    const at = this.count * 9;
    for (let corner = 0; corner < 3; corner++) {
      for (let axis = 0; axis < 3; axis++) {
        this.points[at + corner * 3 + axis] = corners[corner][axis];
        this.normals[at + corner * 3 + axis] = normals[corner][axis];
      }
    }
    this.materials[this.count] = this.material;
    this.tints[this.count] = this.tint;
    this.openness[this.count] = this.open;
    this.count++;
    return this;
  }

  private grow(wanted = this.tints.length * 2) {
    const larger = (old: Float32Array, parts: number) => {
      const made = new Float32Array(wanted * parts);
      made.set(old);
      return made;
    };
    this.points = larger(this.points, 9);
    this.normals = larger(this.normals, 9);
    this.tints = larger(this.tints, 1);
    this.openness = larger(this.openness, 1);
    const materials = new Uint16Array(wanted);
    materials.set(this.materials);
    this.materials = materials;
  }

  /** Copies another mesh to the current place: a wood needs only a few grown trees. */
  copy(other: Triangles, shiftTint = 0) {
    const room = this.count + other.count;
    if (room > this.tints.length) this.grow(Math.max(room, this.tints.length * 2));
    const { turn: m, size: s, shift } = this.frames.at(-1)!;
    const start = this.count * 9;
    for (let i = 0; i < other.count * 9; i += 3) {
      const x = other.points[i] * s[0];
      const y = other.points[i + 1] * s[1];
      const z = other.points[i + 2] * s[2];
      const u = other.normals[i] / s[0];
      const v = other.normals[i + 1] / s[1];
      const w = other.normals[i + 2] / s[2];
      const unit = 1 / Math.sqrt(u * u + v * v + w * w || 1);
      for (let axis = 0; axis < 3; axis++) {
        const row = axis * 3;
        this.points[start + i + axis] = m[row] * x + m[row + 1] * y + m[row + 2] * z + shift[axis];
        this.normals[start + i + axis] = (m[row] * u + m[row + 1] * v + m[row + 2] * w) * unit;
      }
    }
    this.materials.set(other.materials.subarray(0, other.count), this.count);
    this.openness.set(other.openness.subarray(0, other.count), this.count);
    for (let i = 0; i < other.count; i++) this.tints[this.count + i] = other.tints[i] + shiftTint;
    this.count = room;
    return this;
  }

  quad(a: Vector, b: Vector, c: Vector, d: Vector, normals: Vector[] = []) {
    this.triangle(a, b, c, normals[0], normals[1], normals[2]);
    return this.triangle(a, c, d, normals[0], normals[2], normals[3]);
  }
}

function rotation(turn: number, tilt: number, lean: number) {
  const [ct, st, cx, sx, cz, sz] = [turn, tilt, lean].flatMap((angle) => [Math.cos(angle), Math.sin(angle)]);
  return multiply(multiply([ct, 0, st, 0, 1, 0, -st, 0, ct], [1, 0, 0, 0, cx, -sx, 0, sx, cx]), [
    cz,
    -sz,
    0,
    sz,
    cz,
    0,
    0,
    0,
    1,
  ]);
}

function multiply(a: number[], b: number[]) {
  const out: number[] = [];
  for (let row = 0; row < 9; row += 3) {
    for (let column = 0; column < 3; column++) {
      out.push(a[row] * b[column] + a[row + 1] * b[3 + column] + a[row + 2] * b[6 + column]);
    }
  }
  return out;
}
