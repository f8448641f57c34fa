import { RATE, type Sound } from "./filter";
import { fourier } from "./fourier";

/** Seconds until the first wall answers. */
const FIRST_WALL = 0.024;

/** Single walls near the players: seconds, and how loud they come from the left and the right. */
const WALLS = [
  [0.011, 0.5, 0.3],
  [0.017, 0.25, 0.5],
  [0.023, 0.4, 0.2],
  [0.031, 0.18, 0.38],
  [0.041, 0.3, 0.22],
];

const SIZE = 262_144;

/** What a stone hall answers to a sound, left and right: a tail that darkens as it dies. The same hall every time. */
export function hall(dry: Sound, seconds: number): [Sound, Sound] {
  const [left, right] = answerOfHall(seconds);
  fourier(left, right);
  const wet: [Sound, Sound] = [new Float32Array(dry.length), new Float32Array(dry.length)];
  const re = new Float64Array(SIZE);
  const im = new Float64Array(SIZE);
  for (let start = 0; start < dry.length; start += SIZE / 2) {
    re.fill(0);
    im.fill(0);
    re.set(dry.subarray(start, start + SIZE / 2));
    fourier(re, im);
    for (let tone = 0; tone < SIZE; tone++) {
      const x = re[tone] * left[tone] - im[tone] * right[tone];
      im[tone] = re[tone] * right[tone] + im[tone] * left[tone];
      re[tone] = x;
    }
    fourier(re, im, true);
    for (let at = 0; at < SIZE && start + at < dry.length; at++) {
      wet[0][start + at] += re[at];
      wet[1][start + at] += im[at];
    }
  }
  return wet;
}

function answerOfHall(seconds: number) {
  const length = Math.min(SIZE / 2, Math.floor(seconds * 1.15 * RATE));
  const first = Math.floor(FIRST_WALL * RATE);
  let seed = 7;
  const noise = () => (seed = (Math.imul(seed, 1_664_525) + 1_013_904_223) >>> 0) / 2 ** 31 - 1;
  const sides = [new Float64Array(SIZE), new Float64Array(SIZE)];
  for (const side of sides) {
    let dark = 0;
    for (let at = first; at < length; at++) {
      const time = (at - first) / RATE;
      const openness = 0.62 * Math.exp(-time * 1.5) + 0.07;
      dark += openness * (noise() - dark);
      side[at] = (dark / Math.sqrt(openness)) * 10 ** ((-3 * time) / seconds) * Math.min(1, time / 0.035);
    }
  }
  for (const [time, ...loudness] of WALLS) {
    sides.forEach((side, nth) => {
      side[Math.floor(time * RATE)] += loudness[nth] * 9;
    });
  }
  const energy = sides.flatMap((side) => [...side.subarray(0, length)]).reduce((sum, x) => sum + x * x, 0);
  for (const side of sides) for (let at = 0; at < length; at++) side[at] /= Math.sqrt(energy / 2);
  return sides;
}
