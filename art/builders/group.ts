// Several creatures and things in one picture: rats with one knot of tails, a queen and her guard, a bed and its guest.

import { tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { make, type Place, type ThingPiece } from "../kit/pieces";
import { type Kindred, whole } from "../recipes/kinds";
import { combine, plus, type Rotation, rotate, times, turning, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { BATCH, type Frame, Points, type Shape } from "../sculptor/solids";
import { type Adorned, adorn } from "./adorn";
import { type Sculpture, sculpt } from "./index";

/**
 * The place is optional in each pair; without it a guest stands at the origin, unturned and at
 * full size.
 */
export interface Group extends Adorned {
  colours?: string;
  creatures?: [Sculpture | Kindred, Place?][];
  things?: [ThingPiece, Place?][];
  seed?: number;
}

export function group({
  colours = "gold wine sun",
  creatures = [],
  things = [],
  seed = 1,
  ...adorned
}: Group) {
  const { main, second, glow } = tones(colours);
  const m = new Model(seed);
  // Look for the things and the adornments. The creatures are sculpted from their own recipes and
  // take nothing from it.
  const look = {
    ...LOOK,
    trim: `gold ${main}`,
    cloth: `cloth ${second}`,
    glow,
    eyes: `glow ${glow}`,
    ...adorned.look,
  };
  // A creature is finished as a model of its own first and then copied in, while a thing is drawn
  // straight into this one.
  for (const [creature, place] of creatures) take(m, sculpt(whole(creature) as Sculpture), place);
  for (const [thing, { at = [0, 0, 0], turn = [], size = 1 } = {}] of things)
    m.place(at as Vector, turn, size, () => make(m, look, thing));
  adorn(m, { ...adorned, look }, { head: { at: [0, 1.3, 0], size: 0.25 }, back: [0.1, 1, 0] });
  return m;
}

/** Takes a finished model into another one. */
function take(m: Model, guest: Model, { at = [0, 0, 0], turn = [], size = 1 }: Place = {}) {
  // Copies parts and fires into the host. Points are turned, then scaled, then shifted: unturned,
  // with size 2 at [0, 1, 0], the point [1, 0, 0] lands on [2, 1, 0]. Lengths such as melt, reach
  // and width take the size too, or blends and flames would not match the grown shapes. New
  // objects are made, so the guest's own lists stay as they were.
  const turned = turning(turn);
  const moved = <Thing extends { turn: Rotation }>(thing: Thing) => ({
    ...thing,
    turn: combine(turned, thing.turn),
  });
  const there = (point: Vector) => plus(at, times(rotate(turned, point), size));
  for (const part of guest.parts) {
    m.parts.push({
      ...moved(part),
      origin: there(part.origin),
      melt: part.melt * size,
      size: part.size * size,
      solids: part.solids.map((solid) => ({
        ...moved(solid),
        origin: there(solid.origin),
        melt: solid.melt * size,
        shape: new Grown(solid.shape, size),
      })),
      sprays: part.sprays.map((spray) => ({
        ...moved(spray),
        at: there(spray.at),
        reach: times(spray.reach, size),
      })),
    });
  }
  for (const fire of guest.fires) {
    const strokes = fire.strokes.map((stroke) =>
      stroke.map((stop) => ({ at: there(stop.at), width: stop.width * size })),
    );
    m.fires.push({ ...fire, strokes });
  }
}

/**
 * Scratch space shared by all grown shapes, to spare an allocation per call. It has room for one
 * batch, so no call may bring more points than that.
 */
const near = new Points(BATCH);

/** A shape in another size. */
class Grown implements Shape {
  shape: Shape;
  factor: number;
  low: Vector;
  high: Vector;
  heart?: Vector;

  constructor(shape: Shape, factor: number) {
    this.shape = shape;
    this.factor = factor;
    this.low = times(shape.low, factor);
    this.high = times(shape.high, factor);
    // A shape without a heart stays without one.
    this.heart = shape.heart && times(shape.heart, factor);
  }

  /**
   * Measures at the old size and scales the answer. With factor 2 and a ball of radius 1, a point
   * 3 away is asked for at 1.5, yields 0.5 and returns 1. The factor must be above zero. A grown
   * shape inside another receives near as its own points; that works because each value is read
   * before it is overwritten and not needed afterwards.
   */
  distance(points: Points, { origin, axes }: Frame, out: Float64Array) {
    const { factor } = this;
    const back = 1 / factor;
    near.count = points.count;
    for (let i = 0; i < points.count; i++) {
      near.x[i] = points.x[i] * back;
      near.y[i] = points.y[i] * back;
      near.z[i] = points.z[i] * back;
    }
    // The origin shrinks along with the points; the axes are directions and stay.
    this.shape.distance(near, { origin: times(origin, back), axes }, out);
    for (let i = 0; i < points.count; i++) out[i] *= factor;
  }
}
