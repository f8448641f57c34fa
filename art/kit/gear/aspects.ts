// How an element shows on a thing: flames, waves, bolts, a halo, dusk, thorns. Each clothes a path, from hilt to tip.

import { curveThrough, minus, plus, times, unit, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";

export type Aspect = keyof typeof ASPECTS;

export const ASPECT_COLOURS: Record<Aspect, string> = {
  fire: "#ff8a2a",
  water: "#48c4ff",
  lightning: "#b8a4ff",
  holy: "#ffe69a",
  dark: "#a458ff",
  earthen: "#a8d04a",
};

/** Points along the path with the direction across it. */
function stops(path: Vector[], count: number) {
  const line = curveThrough(path, count);
  return line.slice(0, -1).map((at, index) => {
    const [x, y] = unit(minus(line[index + 1], at));
    return { at, ahead: [x, y, 0] as Vector, aside: [y, -x, 0] as Vector, share: index / count };
  });
}

const ASPECTS = {
  fire(m: Model, path: Vector[], wide: number) {
    m.fire("ember", { wild: 1, glow: 0.5 });
    for (const [index, { at, ahead, aside, share }] of stops(path, 9).entries()) {
      const side = index % 2 ? 1 : -1;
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
  /** Crests that curl away from the edge, and drops. */
  water(m: Model, path: Vector[], wide: number) {
    m.part({ is: "slime", colour: "#2aa4ee", top: "#bdeeff", soft: 0.7 }, 0.02);
    for (const [index, { at, ahead, aside, share }] of stops(path, 5).entries()) {
      const side = index % 2 ? 1 : -1;
      const size = wide * (1.25 - 0.45 * share);
      const step = (out: number, up: number) =>
        plus(at, plus(times(aside, side * out * size), times(ahead, up * size)));
      m.tube(
        [step(0.2, -1), step(1.35, -0.3), step(1.9, 0.9), step(1.35, 1.6), step(0.95, 1.05)],
        [size * 0.5, size * 0.46, size * 0.34, size * 0.2, size * 0.08],
        12,
      );
      m.ball(step(2.3, 1.9), size * 0.17);
    }
  },
  lightning(m: Model, path: Vector[], wide: number) {
    m.fire("storm", { wild: 0.12, soft: 0.3, glow: 0.7 });
    for (const side of [1, -1]) {
      const bolt = stops(path, 8).map(({ at, aside }, index) =>
        plus(at, times(aside, side * wide * (index % 2 ? 2.1 : 0.6))),
      );
      m.flame(bolt, [wide * 0.34, wide * 0.26, wide * 0.1], { jagged: true });
    }
  },
  /** A ring of light around the middle, with rays. */
  holy(m: Model, path: Vector[], wide: number) {
    const { at } = stops(path, 4)[1];
    m.part({ is: "glow", colour: "#ffe9a0", glow: 1.1 }, 0.01);
    const far = wide * 2.6;
    m.ring([at[0], at[1], -0.02], far, wide * 0.17, { turn: [Math.PI / 2, 0, 0] });
    for (let ray = 0; ray < 12; ray++) {
      const angle = ((ray + 0.5) / 12) * 2 * Math.PI;
      const ahead: Vector = [Math.cos(angle), Math.sin(angle), 0];
      const out = (share: number) => plus([at[0], at[1], -0.02], times(ahead, far * share));
      m.limb(out(1.14), out(ray % 2 ? 1.36 : 1.6), wide * 0.15, wide * 0.02);
    }
  },
  dark(m: Model, path: Vector[], wide: number) {
    m.fire("void", { wild: 1.3, glow: 0.35, bright: 1 });
    for (const [index, { at, ahead, aside }] of stops(path, 7).entries()) {
      const side = index % 2 ? 1 : -1;
      m.flame(
        [
          plus(at, times(aside, side * wide * 0.5)),
          plus(plus(at, times(aside, side * wide * 1.7)), times(ahead, wide * -0.1)),
          plus(plus(at, times(aside, side * wide * 2.0)), times(ahead, wide * 1.4)),
        ],
        [wide * 0.7, wide * 0.45, wide * 0.04],
      );
    }
  },
  earthen(m: Model, path: Vector[], wide: number) {
    m.part({ is: "stone", colour: "#8a8468", top: "#7f9a3c", relief: 0.006 }, 0.01);
    for (const [index, { at, ahead, aside, share }] of stops(path, 6).entries()) {
      const side = index % 2 ? 1 : -1;
      const tip = plus(plus(at, times(aside, side * wide * (2.2 - share))), times(ahead, wide * 0.9));
      m.limb(at, tip, wide * 0.5, wide * 0.04);
    }
  },
};

/** Clothes the path in an element; `wide` is half as wide as the thing. */
export const aspect = (m: Model, kind: Aspect, path: Vector[], wide: number) => ASPECTS[kind](m, path, wide);
