// Loudness as ears hear it (ITU-R BS.1770), and hands on the faders.

import { filter, RATE, type Sound } from "./filter";

const toLufs = (power: number) => -0.691 + 10 * Math.log10(power + 1e-12);
export const mean = (values: number[]) =>
  values.reduce((sum, value) => sum + value, 0) / (values.length || 1);

/** Of the whole in LUFS, and its course: windows of 3 s, one a second. */
export function loudness(left: Sound, right: Sound) {
  const heard = [left, right].map((side) =>
    filter(filter(side.slice(), "high-shelf", 1682, 4), "high-pass", 38, 0, 0.5),
  );
  const step = RATE / 10;
  const powers: number[] = [];
  for (let start = 0; start + step <= left.length; start += step) {
    let sum = 0;
    for (let at = start; at < start + step; at++) sum += heard[0][at] ** 2 + heard[1][at] ** 2;
    powers.push(sum / step);
  }
  const windows = (length: number, hop: number) => {
    const means: number[] = [];
    for (let at = 0; at + length <= powers.length; at += hop) means.push(mean(powers.slice(at, at + length)));
    return means;
  };
  const blocks = windows(4, 1).filter((power) => toLufs(power) > -70);
  const gate = toLufs(mean(blocks)) - 10;
  return {
    lufs: toLufs(mean(blocks.filter((power) => toLufs(power) > gate))),
    course: windows(30, 10).map(toLufs),
  };
}

/** Brings the quiet pages up and the loud ones down a little, so that both survive a street. */
export function ride(left: Sound, right: Sound, loops: boolean, share = 0.5) {
  const { course } = loudness(left, right);
  const { length } = course;
  if (!length) return;
  const place = (nth: number) => (loops ? (nth + length) % length : Math.max(0, Math.min(length - 1, nth)));
  const middle = mean(course.filter((lufs) => lufs > -60));
  const gains = course.map((_, second) => {
    const near = [-3, -2, -1, 0, 1, 2, 3].map((by) => Math.max(course[place(second + by)], middle - 18));
    return mean(near.map((lufs) => Math.max(-7, Math.min(7, (middle - lufs) * share))));
  });
  for (let at = 0; at < left.length; at++) {
    const second = at / RATE - 1.5;
    const from = Math.floor(second);
    const [a, b] = [gains[place(from)], gains[place(from + 1)]];
    const gain = 10 ** ((a + (b - a) * (second - from)) / 20);
    left[at] *= gain;
    right[at] *= gain;
  }
}

/** Keeps single strokes below the ceiling; gives the share of samples that were above it. */
export function limit(left: Sound, right: Sound, ceiling = 0.86) {
  const ahead = 220;
  const most = new Float32Array(left.length).fill(1);
  let above = 0;
  for (let at = 0; at < left.length; at++) {
    const peak = Math.max(Math.abs(left[at]), Math.abs(right[at]));
    if (peak <= ceiling) continue;
    above++;
    const gain = ceiling / peak;
    for (let near = Math.max(0, at - ahead); near <= at; near++) if (most[near] > gain) most[near] = gain;
  }
  if (!above) return 0;
  let gain = 1;
  for (let at = 0; at < left.length; at++) {
    gain += (most[at] - gain) * (most[at] < gain ? 0.03 : 0.0003);
    for (const side of [left, right]) side[at] = Math.max(-0.95, Math.min(0.95, side[at] * gain));
  }
  return above / left.length;
}
