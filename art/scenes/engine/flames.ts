// Fire is painted, not built: tongues of light that lick upwards, laid over what stands behind them.

import { between, chance, clamp, mix, smoothstep, type Vector } from "../../sculptor/maths";
import type { Camera } from "./cameras";
import { noise } from "./noise";

/** Its foot stands at `at`; it is about one and a half times as high as its size. */
export interface Flame {
  at: Vector;
  size: number;
  seed: number;
  /** Where a fire that moves stands in its round, from 0 to 1. */
  beat?: number;
}

interface Tongue {
  /** where it starts, how high it is and how far its tip leans, in sizes of the flame */
  aside: number;
  high: number;
  lean: number;
  girth: number;
}

const EDGE: Vector = [1.5, 0.22, 0.025];
const BODY: Vector = [2.3, 0.8, 0.1];
const HEART: Vector = [3.2, 2.1, 0.62];

/**
 * `near` tells how near the things in the camera's picture are. `lay` gets column and row in that picture, the light and
 * how much it covers.
 */
export function paintFlames(
  flames: Flame[],
  camera: Camera,
  near: Float32Array,
  lay: (column: number, row: number, light: Vector, cover: number) => void,
) {
  const foot: Vector = [0, 0, 0];
  const top: Vector = [0, 0, 0];
  for (const { at, size, seed, beat = 0 } of flames) {
    if (!camera.project(at[0], at[1], at[2], foot)) continue;
    camera.project(at[0], at[1] + size, at[2], top);
    const scale = Math.hypot(top[0] - foot[0], top[1] - foot[1]);
    const down = top[1] < foot[1] ? 1 : -1;
    const tongues = grow(seed);
    const reach = Math.ceil(scale * 1.8);
    for (let row = Math.floor(foot[1]) - reach; row <= foot[1] + reach; row++) {
      for (let column = Math.floor(foot[0]) - reach; column <= foot[0] + reach; column++) {
        if (row < 0 || column < 0 || row >= camera.height || column >= camera.width) continue;
        const up = ((foot[1] - row) / scale) * down;
        if (
          up < -0.25 ||
          camera.depth(near[row * camera.width + column]) < camera.depth(foot[2]) - size * 0.4
        )
          continue;
        const heat = heatAt(tongues, (column - foot[0]) / scale, up, { seed, beat });
        if (heat <= 0) continue;
        const hot = smoothstep(0.15, 0.62, heat);
        const light = between(between(EDGE, BODY, hot), HEART, smoothstep(0.5, 1, heat));
        lay(column, row, light, smoothstep(0, 0.3, heat));
      }
    }
  }
}

function grow(seed: number) {
  const random = chance(seed * 31 + 11);
  return [0, -0.17, 0.16, -0.3, 0.31].map((aside, i): Tongue => {
    const high = (i ? 1.12 - Math.abs(aside) * 1.9 : 1.55) * mix(0.82, 1.12, random());
    return {
      aside,
      high,
      lean: (random() - 0.5) * 0.4,
      girth: (i ? 0.15 : 0.24) * mix(0.85, 1.15, random()),
    };
  });
}

/** 0 outside, 1 in the heart. */
function heatAt(
  tongues: Tongue[],
  across: number,
  level: number,
  { seed, beat }: { seed: number; beat: number },
) {
  const round = beat * Math.PI * 2;
  // the foot is round
  const up = level - across * across * 1.1 + 0.03;
  const lick =
    (noise(across * 3.1 + seed * 5 + Math.cos(round) - 1, up * 2.6 - Math.sin(round), seed) - 0.5) *
    0.3 *
    clamp(up + 0.15);
  let body = 0;
  for (const { aside, high, lean, girth } of tongues) {
    const t = (up + 0.12) / (high + 0.12);
    if (t <= 0 || t >= 1) continue;
    const sway = Math.sin(t * 4.2 + seed * 3 + aside * 9 - round) * 0.075 * t + lean * t * t;
    const wide = girth * 2.05 * t ** 0.42 * (1 - t) ** 0.8 + 0.004;
    const out = Math.abs(across + lick - aside * (1 - t * 0.55) - sway) / wide;
    // tongues that meet melt together
    body += Math.max(0, 1 - out * out) ** 1.3 * (1.08 - 0.62 * t);
  }
  return clamp(body * 1.05) * smoothstep(-0.12, 0.04, up);
}
