// How an element shows on a thing: flames, waves, bolts, a halo, dusk. Each clothes a path, from hilt to tip.

import { curveThrough, minus, plus, times, unit, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";

export type Aspect = keyof typeof ASPECTS;

/** Points along the path with the direction across it. */
function stops(path: Vector[], count: number) {
  const line = curveThrough(path, count);
  return line.slice(0, -1).map((at, index) => {
    // The direction comes from the next point, which is why the last point is no stop itself. A
    // path that climbs gives ahead [0, 1, 0] and aside [1, 0, 0], so a positive aside is to the
    // right of an upright blade.
    const [x, y] = unit(minus(line[index + 1], at));
    return { at, ahead: [x, y, 0] as Vector, aside: [y, -x, 0] as Vector, share: index / count };
  });
}

const ASPECTS = {
  fire(m: Model, path: Vector[], wide: number) {
    m.fire("ember", { wild: 1, glow: 0.5 });
    for (const [index, { at, ahead, aside, share }] of stops(path, 9).entries()) {
      const side = index % 2 ? 1 : -1;
      // Flames get shorter towards the tip: with wide 0.1, far is 0.15 at the root and 0.125
      // halfway.
      const far = wide * (1.5 - 0.5 * share);
      const root = plus(at, times(aside, side * wide * 0.7));
      m.flame(
        [
          root,
          plus(plus(root, times(ahead, far * 1.1)), times(aside, side * far * 0.55)),
          plus(plus(root, times(ahead, far * 2.4)), times(aside, side * far * 0.35)),
        ],
        [wide * 0.75, wide * 0.6, wide * 0.05],
      );
    }
  },
  /** A ribbon of water that winds around, and drops. */
  water(m: Model, path: Vector[], wide: number) {
    m.fire(["#e4fbff", "#3cbcff", "#1450c8"], { wild: 0.3, soft: 0.2, glow: 0.3, bright: 1.1 });
    const line = stops(path, 26);
    // Two strands, half a turn apart. Sine moves a strand aside and cosine moves it in depth, so
    // it passes before and behind the thing; a share of 1 would be 9 radians, about 1.4 turns.
    for (const turn of [0, Math.PI]) {
      const ribbon = line.map(({ at, aside, share }): Vector => {
        const angle = share * 9 + turn;
        const out = plus(at, times(aside, Math.sin(angle) * wide * (1.9 - 0.7 * share)));
        return [out[0], out[1], at[2] + Math.cos(angle) * wide * 1.5];
      });
      const thick = Math.min(wide, 0.12);
      m.flame(ribbon, [thick * 0.1, thick * 0.5, thick * 0.42, thick * 0.3, thick * 0.04]);
    }
    m.part({ is: "gem", colour: "#7ad8ff", glow: 0.3 }, 0.002);
    for (const [index, { at, aside }] of stops(path, 5).entries()) {
      m.ball(
        plus(at, times(aside, (index % 2 ? 1 : -1) * wide * 2.5)),
        Math.min(wide, 0.14) * (index % 3 ? 0.15 : 0.22),
      );
    }
  },
  /** Bolts that jump from one side to the other. */
  lightning(m: Model, path: Vector[], wide: number) {
    m.fire("storm", { wild: 0.1, soft: 0.3, glow: 0.6 });
    for (const side of [1, -1]) {
      // Even points stay near the middle and odd ones jump 1.6 to 2.6 half-widths out, which makes
      // the zigzag. The shift in depth keeps one bolt before the thing and the other behind it.
      const bolt = stops(path, 7).map(({ at, aside }, index): Vector => {
        const out = plus(at, times(aside, side * wide * (index % 2 ? m.some(1.6, 2.6) : m.some(-0.6, 0.4))));
        return [out[0], out[1], at[2] + side * wide * 0.7];
      });
      m.flame(bolt, [wide * 0.24, wide * 0.2, wide * 0.05], { jagged: true });
      // A side branch leaves an outer corner, goes 40% of the way to the next outer one and is
      // pushed further out. It reads index 5, so the bolt needs at least six stops.
      const [from, to] = [bolt[3], bolt[5]];
      const far = plus(from, times(minus(to, from), 0.4));
      m.flame(
        [from, plus(far, times(stops(path, 7)[3].aside, side * wide * 1.1))],
        [wide * 0.16, wide * 0.03],
        { jagged: true },
      );
    }
  },
  /** A ring of light around the middle, with rays. */
  holy(m: Model, path: Vector[], wide: number) {
    const { at } = stops(path, 10)[4];
    m.part({ is: "glow", colour: "#ffe9a0", glow: 1.1 }, 0.01);
    const far = wide * 2.6;
    m.ring([at[0], at[1], -0.02], far, wide * 0.17, { turn: [Math.PI / 2, 0, 0] });
    for (let ray = 0; ray < 12; ray++) {
      // Half a step of offset puts the first ray at 15 degrees, so none lies along an axis. With
      // wide 0.1 the ring has a radius of 0.26, and the rays start outside it at 0.296 and end at
      // 0.416 or 0.354 by turns.
      const angle = ((ray + 0.5) / 12) * 2 * Math.PI;
      const ahead: Vector = [Math.cos(angle), Math.sin(angle), 0];
      const out = (share: number) => plus([at[0], at[1], -0.02], times(ahead, far * share));
      m.limb(out(1.14), out(ray % 2 ? 1.36 : 1.6), wide * 0.15, wide * 0.02);
    }
  },
  // Each wisp first leaves almost straight sideways, then bends along the path. Its size does not
  // depend on the share, so unlike fire it stays the same up to the tip.
  dark(m: Model, path: Vector[], wide: number) {
    m.fire("void", { wild: 1.3, glow: 0.35, bright: 1 });
    for (const [index, { at, ahead, aside }] of stops(path, 7).entries()) {
      const side = index % 2 ? 1 : -1;
      m.flame(
        [
          plus(at, times(aside, side * wide * 0.5)),
          plus(plus(at, times(aside, side * wide * 1.3)), times(ahead, wide * 0.1)),
          plus(plus(at, times(aside, side * wide * 1.7)), times(ahead, wide * 1.7)),
        ],
        [wide * 0.6, wide * 0.4, wide * 0.04],
      );
    }
  },
};

/** Clothes the path in an element; `wide` is half as wide as the thing. */
export const aspect = (m: Model, kind: Aspect, path: Vector[], wide: number) => ASPECTS[kind](m, path, wide);
