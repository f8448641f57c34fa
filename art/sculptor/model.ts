// A model is a list of parts. The solids of one part melt into each other like clay and share one material; different
// parts only touch. Builders place solids in the frame that `place` has set. Everything looks to the left (-x), y is
// up, the near side is +z, and a grown man is about 1.6 high.

import type { FIRES } from "./fires";
import { type Material, material, type Paint } from "./materials";
import {
  along,
  chance,
  combine,
  curveThrough,
  facing,
  length,
  minus,
  mix,
  plus,
  type Rotation,
  rotate,
  STRAIGHT,
  times,
  turning,
  upTo,
  type Vector,
} from "./maths";
import { Box, Cone, Ellipsoid, Limb, Ring, type Shape } from "./solids";
import { Cloth, type ClothOptions, Leaf, Plate, Web } from "./thin-solids";

export interface Solid {
  shape: Shape;
  origin: Vector;
  turn: Rotation;
  melt: number;
  /** cuts away instead of adding */
  carve: boolean;
  /** Solids of one piece, as the steps of a tube, lie against each other without a bulge. */
  piece: number;
}

/** An airbrush stroke. */
export interface Spray {
  at: Vector;
  turn: Rotation;
  reach: Vector;
  colour: string;
  strength: number;
}

export interface Part {
  material: Material;
  melt: number;
  solids: Solid[];
  sprays: Spray[];
  origin: Vector;
  turn: Rotation;
  size: number;
  layer: string;
}

/** The name of a fire, or its core, middle and edge colours. */
export type FireColours = keyof typeof FIRES | [string, string, string];

const FIRE = {
  /** how far its edges lick */
  wild: 1,
  thick: 1,
  soft: 0.12,
  bright: 1.25,
  /** light that it gives to the air around it */
  glow: 0.4,
  seed: 0,
};

export type FireOptions = Partial<typeof FIRE>;

export type Fire = typeof FIRE & {
  colours: FireColours;
  strokes: { at: Vector; width: number }[][];
  layer: string;
};

/** Angles about x, y and z, in that order. */
export type Angles = number[];

export interface Options {
  carve?: boolean;
  melt?: number;
}

interface Turned extends Options {
  turn?: Angles;
}

export class Model {
  parts: Part[] = [];
  fires: Fire[] = [];
  /** Parts of one layer can be painted alone, for figures that move a weapon: see `layer` in render.ts. */
  layer = "body";
  random: () => number;
  private frame: { origin: Vector; turn: Rotation; size: number } = {
    origin: [0, 0, 0],
    turn: STRAIGHT,
    size: 1,
  };
  private current!: Part;
  private pieces = 0;
  /** the piece that a tube is */
  private curve = 0;

  constructor(seed = 1) {
    this.random = chance(seed);
  }

  /** Starts a new part: its material, and how softly its solids melt together. */
  part(look: Paint, melt = 0.03) {
    const { origin, turn, size } = this.frame;
    const part = { material: material(look), melt: melt * size, solids: [], sprays: [], layer: this.layer };
    this.current = { ...part, origin, turn, size };
    this.parts.push(this.current);
    return this;
  }

  /** Changes how softly the following solids of this part melt. */
  melt(amount: number) {
    this.current.melt = amount * this.frame.size;
    return this;
  }

  /** Builds inside a frame of its own: moved to `at`, turned and resized. */
  place(at: Vector, turn: Angles | Rotation, size: number, build: () => void) {
    const outer = this.frame;
    this.frame = {
      origin: this.world(at),
      turn: combine(outer.turn, turn.length === 9 ? turn : turning(turn)),
      size: outer.size * size,
    };
    build();
    this.frame = outer;
    return this;
  }

  /** A point of the present frame in the model's own space. */
  world(point: Vector) {
    const { origin, turn, size } = this.frame;
    return plus(origin, times(rotate(turn, point), size));
  }

  private add(shape: Shape, at: Vector, turn: Rotation, { carve = false, melt }: Options = {}) {
    this.current.solids.push({
      shape,
      origin: this.world(at),
      turn: combine(this.frame.turn, turn),
      melt: melt === undefined ? this.current.melt : melt * this.frame.size,
      carve,
      piece: this.curve || ++this.pieces,
    });
    return this;
  }

  ball(at: Vector, radius: number, options?: Turned) {
    return this.blob(at, [radius, radius, radius], options);
  }

  /** An ellipsoid. */
  blob(at: Vector, radii: Vector, { turn, ...options }: Turned = {}) {
    return this.add(new Ellipsoid(times(radii, this.frame.size)), at, turning(turn), options);
  }

  /** A tapering limb from one point to another. */
  limb(from: Vector, to: Vector, fromRadius: number, toRadius = fromRadius, options?: Options) {
    const { size } = this.frame;
    const way = minus(to, from);
    const shape = new Limb(Math.max(1e-4, length(way) * size), fromRadius * size, toRadius * size);
    return this.add(shape, from, upTo(way), options);
  }

  /** A smooth curve through points; the radii are spread evenly along it. */
  tube(points: Vector[], radii: number | number[], steps = points.length * 3, options?: Options) {
    const path = curveThrough(points, steps);
    this.curve = ++this.pieces;
    for (let step = 0; step < steps; step++) {
      const [from, to] = [along(radii, step / steps), along(radii, (step + 1) / steps)];
      this.limb(path[step], path[step + 1], from, to, options);
    }
    this.curve = 0;
    return this;
  }

  /** `half` is half the size along each axis. */
  box(at: Vector, half: Vector, { round = 0.02, turn, ...options }: Turned & { round?: number } = {}) {
    const { size } = this.frame;
    return this.add(new Box(times(half, size), round * size), at, turning(turn), options);
  }

  /** A cut cone along the y axis, `half` its height up and down. */
  cone(
    at: Vector,
    half: number,
    bottom: number,
    top: number,
    { round = 0.01, turn, ...options }: Turned & { round?: number } = {},
  ) {
    const { size } = this.frame;
    return this.add(
      new Cone(half * size, bottom * size, top * size, round * size),
      at,
      turning(turn),
      options,
    );
  }

  ring(
    at: Vector,
    radius: number,
    thickness: number,
    { arc, turn, ...options }: Turned & { arc?: number } = {},
  ) {
    const { size } = this.frame;
    return this.add(new Ring(radius * size, thickness * size, arc), at, turning(turn), options);
  }

  /** A flat outline, [x, y] corners, thick in the middle and thin at the edge. */
  plate(
    at: Vector,
    outline: [number, number][],
    { thick = 0.03, bevel = 0.05, turn, ...options }: Turned & { thick?: number; bevel?: number } = {},
  ) {
    const { size } = this.frame;
    const corners = outline.map(([x, y]): [number, number] => [x * size, y * size]);
    return this.add(new Plate(corners, thick * size, bevel * size), at, turning(turn), options);
  }

  /** A feather or a leaf from one point to another; `face` is where its flat side looks. */
  leaf(
    from: Vector,
    to: Vector,
    width: number,
    { thick = 0.01, face = [0, 0, 1], ...options }: Options & { thick?: number; face?: Vector } = {},
  ) {
    const { size } = this.frame;
    const way = minus(to, from);
    return this.add(
      new Leaf(length(way) * size, width * size, thick * size),
      from,
      facing(way, face),
      options,
    );
  }

  /** A thin skin between three corners. */
  web(a: Vector, b: Vector, c: Vector, thick = 0.01, options?: Options) {
    const { size } = this.frame;
    const corner = (point: Vector) => times(minus(point, a), size);
    return this.add(new Web(corner(a), corner(b), corner(c), thick * size), a, STRAIGHT, options);
  }

  /** Hanging cloth with its hem at `at`. */
  cloth(at: Vector, { turn, carve, melt, ...cut }: ClothOptions & Turned) {
    const shape = { ...cut };
    for (const key of ["height", "hem", "top", "thick", "sway"] as const) {
      if (shape[key]) shape[key] *= this.frame.size;
    }
    return this.add(new Cloth(shape), at, turning(turn), { carve, melt });
  }

  /** Airbrush: tints the surface of the present part around a point. */
  spray(at: Vector, radii: number | Vector, colour: string, strength = 1) {
    const reach = times(typeof radii === "number" ? [radii, radii, radii] : radii, this.frame.size);
    this.current.sprays.push({ at: this.world(at), turn: this.frame.turn, reach, colour, strength });
    return this;
  }

  /** Starts a painted fire: light on the picture, not clay. */
  fire(colours: FireColours, options: FireOptions = {}) {
    const own = { seed: this.fires.length, ...options };
    this.fires.push({ ...FIRE, ...own, colours, strokes: [], layer: this.layer });
    return this;
  }

  /** A tongue of the present fire along a path; `jagged` keeps its corners, as lightning has them. */
  flame(points: Vector[], widths: number | number[], { jagged = false } = {}) {
    const path = jagged ? points : curveThrough(points, points.length * 3);
    const { size } = this.frame;
    const stops = path.map((point, step) => ({
      at: this.world(point),
      width: along(widths, step / (path.length - 1)) * size,
    }));
    this.fires.at(-1)!.strokes.push(stops);
    return this;
  }

  /** A number between two bounds from the model's own chance. */
  some(from: number, to: number) {
    return mix(from, to, this.random());
  }
}
