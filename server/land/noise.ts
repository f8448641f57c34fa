import { rng } from "../../src/basics/chance";

/** The land lies on a net of cells, this many around the globe: a tile of zoom 14 is four cells wide. */
export const ROUND = 65536;

/** Of many lands this one is a good walk around the place where the game starts without a position. */
const SEED = 2411300;

/** A number in [0, 1) that belongs to a cell and a purpose. */
export function draw(i: number, j: number, purpose: number) {
  return scramble(i & (ROUND - 1), j, purpose) / 2 ** 32 + 0.5;
}

/** A generator for everything that stands in one cell. */
export function dice(i: number, j: number, purpose: number) {
  return rng(scramble(i & (ROUND - 1), j, purpose));
}

/** Soft hills and hollows from -1 to 1; `wave`, in cells, is a power of two, so that they close around the globe. */
export function noise(x: number, y: number, wave: number, purpose: number) {
  const i = Math.floor(x / wave);
  const j = Math.floor(y / wave);
  const u = ease(x / wave - i);
  const v = ease(y / wave - j);
  const last = ROUND / wave - 1;
  const north = mix(scramble(i & last, j, purpose), scramble((i + 1) & last, j, purpose), u);
  const south = mix(scramble(i & last, j + 1, purpose), scramble((i + 1) & last, j + 1, purpose), u);
  return mix(north, south, v) / 2 ** 31;
}

/** Keeps what a pure function of a cell made, and forgets everything once there are `limit` answers. */
export function remember<T>(limit: number, make: (i: number, j: number) => T) {
  const known = new Map<number, T>();
  return (i: number, j: number) => {
    const key = j * 4 * ROUND + i;
    let made = known.get(key);
    if (made === undefined) {
      made = make(i, j);
      if (known.size >= limit) known.clear();
      known.set(key, made);
    }
    return made;
  };
}

const ease = (t: number) => t * t * (3 - 2 * t);
const mix = (a: number, b: number, t: number) => a + (b - a) * t;

/** A whole number of 32 bits, with its sign: the engine keeps these without a box. */
function scramble(a: number, b: number, purpose: number) {
  let x = Math.imul(a, 0x165667b1) + Math.imul(b, 0x27d4eb2f) + Math.imul(purpose + SEED, 0x9e3779b1);
  x = Math.imul(x ^ (x >>> 15), 0x85ebca6b);
  x = Math.imul(x ^ (x >>> 13), 0xc2b2ae35);
  return x ^ (x >>> 16);
}
