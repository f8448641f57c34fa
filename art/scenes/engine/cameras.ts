// Where points of the world are drawn.
import { cross, unit, type Vector } from "../../sculptor/maths";

export interface Camera {
  width: number;
  height: number;
  /** Writes column, row and nearness of a point; false when it can't be seen. */
  project(x: number, y: number, z: number, out: Vector): boolean;
  /** Writes the point behind an element of the picture. */
  unproject(column: number, row: number, near: number, out: Vector): void;
  /** Writes the direction from a point to the eye; gives the distance. */
  towards(x: number, y: number, z: number, out: Vector): number;
  /** How many elements of the picture a metre covers. */
  metre(near: number): number;
  depth(near: number): number;
}

export interface View {
  /** share of the picture's height, from the top */
  horizon: number;
  /** focal length in picture heights */
  lens: number;
  /** metres above the ground */
  eye: number;
}

export interface Frame extends View {
  width: number;
  height: number;
}

/**
 * A standing camera, as painters of stages use it: it never tilts, so towers and trunks stay upright. The picture is
 * shifted instead, which puts the horizon where the scene wants it.
 */
export function standingCamera({ width, height, horizon, lens, eye }: Frame): Camera {
  const focal = lens * height;
  const middle = width / 2;
  const level = horizon * height;
  return {
    width,
    height,
    project(x, y, z, out) {
      if (z < 0.4) return false;
      const near = 1 / z;
      out[0] = middle + x * focal * near;
      out[1] = level - (y - eye) * focal * near;
      out[2] = near;
      return true;
    },
    unproject(column, row, near, out) {
      const z = 1 / near;
      out[0] = ((column - middle) * z) / focal;
      out[1] = eye - ((row - level) * z) / focal;
      out[2] = z;
    },
    towards(x, y, z, out) {
      const length = Math.sqrt(x * x + (y - eye) * (y - eye) + z * z);
      out[0] = -x / length;
      out[1] = (eye - y) / length;
      out[2] = -z / length;
      return length;
    },
    metre: (near) => focal * near,
    depth: (near) => 1 / near,
  };
}

interface FlatCamera extends Camera {
  right: Vector;
  above: Vector;
  ahead: Vector;
}

/** The point at distance z that a backdrop shows at these shares of its width and height. */
export const pointAt = ({ horizon, lens, eye }: View, across: number, down: number, z: number): Vector => [
  ((across - 0.5) * (768 / 1376) * z) / lens,
  eye + ((horizon - down) * z) / lens,
  z,
];

/** The same camera looking at the world below a mirror that lies on the ground. */
export const mirrored = (makeCamera: (frame: Frame) => Camera) => (frame: Frame) => {
  const camera = makeCamera(frame);
  return {
    ...camera,
    project: (x: number, y: number, z: number, out: Vector) => y > -0.05 && camera.project(x, -y, z, out),
    unproject(column: number, row: number, near: number, out: Vector) {
      camera.unproject(column, row, near, out);
      out[1] = -out[1];
    },
    towards(x: number, y: number, z: number, out: Vector) {
      const length = camera.towards(x, -y, z, out);
      out[1] = -out[1];
      return length;
    },
  };
};

/**
 * Looks along the direction `ahead` without perspective, `centre` in the middle and `span` metres across the picture:
 * pictures for the map and shadows are drawn this way.
 */
export function flatCamera({
  width,
  height,
  ahead,
  up = [0, 1, 0],
  centre,
  span,
  reach = 1000,
}: {
  width: number;
  height: number;
  ahead: Vector;
  up?: Vector;
  centre: Vector;
  span: number;
  reach?: number;
}): FlatCamera {
  const f = unit(ahead);
  const r = unit(cross(up, f));
  const u = cross(f, r);
  const size = width / span;
  const [cx, cy, cz] = centre;
  return {
    width,
    height,
    right: r,
    above: u,
    ahead: f,
    project(x, y, z, out) {
      const dx = x - cx;
      const dy = y - cy;
      const dz = z - cz;
      out[0] = width / 2 + (dx * r[0] + dy * r[1] + dz * r[2]) * size;
      out[1] = height / 2 - (dx * u[0] + dy * u[1] + dz * u[2]) * size;
      out[2] = reach - (dx * f[0] + dy * f[1] + dz * f[2]);
      return true;
    },
    unproject(column, row, near, out) {
      const a = (column - width / 2) / size;
      const b = (height / 2 - row) / size;
      const c = reach - near;
      for (let i = 0; i < 3; i++) out[i] = centre[i] + a * r[i] + b * u[i] + c * f[i];
    },
    towards(_x, _y, _z, out) {
      for (let i = 0; i < 3; i++) out[i] = -f[i];
      return 1;
    },
    metre: () => size,
    depth: (near) => reach - near,
  };
}
