// Plays a score and tells what nobody here can hear, in numbers and as a picture.

import { band } from "../score/band";
import type { Score } from "../score/notation";
import { perform } from "../score/perform";
import { filter, RATE, type Sound } from "../sound/filter";
import { loudness, mean } from "../sound/loudness";
import { record } from "../sound/mix";
import { toMp3 } from "../sound/mp3";
import { listFaults } from "./faults";
import { draw } from "./picture";
import { spectrum } from "./spectrum";

interface Share {
  lufs: number;
  course: number[];
}

/**
 * The tiny addend makes silence -180 dB instead of minus infinity.
 */
const decibels = (value: number) => 20 * Math.log10(value + 1e-9);

export async function study(score: Score) {
  // Filled part by part while `record` runs, so it is complete only after the await.
  const shares = new Map<string, Share>();
  const { left, right, loops, limited } = await record(score, (part, ...sides) => {
    shares.set(part, loudness(...sides));
  });
  const { lufs, course } = loudness(left, right);
  // The minimum leaves out the first window and the last three, so that the start and the dying
  // away don't pass for the quietest place.
  const range = `${Math.min(...course.slice(1, -3)).toFixed(0)} … ${Math.max(...course).toFixed(0)}`;
  const peak = decibels(Math.max(peakOf(left), peakOf(right)));
  const { bass, octaves, tones } = spectrum(left, right);
  // Filtering copies keeps `left` and `right` whole for the mp3 and the picture. Two passes cut
  // more steeply than one.
  const small = [left, right].map((side) => filter(filter(side.slice(), "high-pass", 350), "high-pass", 350));
  const onPhone = loudness(small[0], small[1]).lufs - lufs;
  const balance = [...shares].sort(([, a], [, b]) => b.lufs - a.lufs);
  const mp3 = await toMp3(left, right);
  const report = [
    ...listFaults(score),
    `  length    ${(left.length / RATE).toFixed(1)} s, ${Math.round(mp3.length / 1024)} kB`,
    `  loudness  ${lufs.toFixed(1)} LUFS, 3 s windows ${range}, peak ${peak.toFixed(1)} dB, ${(limited * 100).toFixed(3)} % limited`,
    `  seam      ${seam(left, right, loops)}`,
    `  bass      ${Math.round(100 * mean(bass))} % of the sound below 150 Hz, ${onPhone.toFixed(1)} LU lost on a phone's loudspeaker`,
    `  colour    ${octaves.map(({ hz, db }) => `${hz}: ${db.toFixed(0)}`).join("  ")}   (dB an octave, against 500 Hz)`,
    `  balance   ${balance.map(([part, share]) => `${part} ${share.lufs.toFixed(0)}`).join("  ")}`,
    `  tune      ${tuneAgainstRest(score, shares)}   (dB above all the rest together)`,
  ];
  return { report: report.join("\n"), mp3, picture: await draw(score, course, tones, left.length / RATE) };
}

function peakOf(sound: Sound) {
  // Spreading a whole recording into Math.max would exceed the number of arguments a call can
  // take.
  return sound.reduce((peak, value) => Math.max(peak, Math.abs(value)), 0);
}

/** What a listener meets between the end and the beginning. */
function seam(left: Sound, right: Sound, loops: boolean) {
  const level = (from: number, ms: number) => {
    // Root mean square over the samples of both sides together.
    const part = [left, right].flatMap((side) => [...side.slice(from, from + (ms * RATE) / 1000)]);
    return `${decibels(Math.sqrt(mean(part.map((value) => value ** 2)))).toFixed(0)} dB`;
  };
  const end = (ms: number) => level(left.length - (ms * RATE) / 1000, ms);
  if (!loops) return `rings out: last 300 ms ${end(300)}, first 200 ms ${level(0, 200)}`;
  // The jump that the left side makes when the last sample is followed by the first: 0.01 reads as
  // -40 dB.
  const step = decibels(Math.abs(left[0] - left[left.length - 1])).toFixed(0);
  return `closes: last 60 ms ${end(60)}, first 60 ms ${level(0, 60)}, step ${step} dB`;
}

function tuneAgainstRest(score: Score, shares: Map<string, Share>) {
  const { parts, secondsAt } = perform(score);
  return score.sections
    .map(({ name, bar, bars }) => {
      const [from, to] = [bar * score.meter, (bar + bars) * score.meter];
      // The tolerance of 0.01 beats keeps a note on the border in its section when fractions of
      // beats don't add up exactly.
      const here = [...parts].map(([part, notes]) => ({
        part,
        notes: notes.filter(({ beat }) => beat >= from - 0.01 && beat < to - 0.01),
      }));
      // Octaves are dropped so that doublings match: keys 62 and 74 on beat 4 both give "4.0 2".
      const keyOf = ({ beat, key }: { beat: number; key: number }) => `${beat.toFixed(1)} ${key % 12}`;
      const tune = new Set(here.flatMap(({ notes }) => notes.filter(({ isTune }) => isTune).map(keyOf)));
      let [sung, rest] = [1e-9, 1e-9];
      for (const { part, notes } of here) {
        if (!notes.length) continue;
        const { course } = shares.get(part)!;
        // Assumes three-second windows, one a second: a section from 10 s to 30 s takes entries 9
        // to 27, and the last of them ends at 30 s.
        const seconds = course.slice(
          Math.max(0, Math.round(secondsAt(from) - 1)),
          Math.max(1, Math.round(secondsAt(to) - 2)),
        );
        // Averages power, not decibels: -20 and -30 LUFS make about -22.6, not -25.
        const power = mean(seconds.map((lufs) => 10 ** (lufs / 10)));
        // A part counts as tune when over 70 % of its notes fall together with tune notes, so of
        // ten notes it needs eight. This also catches doublings on lines that aren't marked
        // `isTune`.
        const isSinging =
          !band[part].drum && notes.filter((note) => tune.has(keyOf(note))).length > 0.7 * notes.length;
        if (isSinging) sung += power;
        else rest += power;
      }
      return `${name} ${(10 * Math.log10(sung / rest)).toFixed(0)}`;
    })
    .join("  ");
}
