/*
 * Checks the path from written text to notes, and the leading of chords, on small examples that
 * can be worked out by hand. The first two tests share one score: one reads it whole, the other
 * spoils two of its lines and expects both complaints in a single error. The last calls `lead`
 * directly and looks for parallels by its own count.
 */
import { expect, test } from "vitest";
import { type Block, chordOf, lead } from "./harmony";
import { read } from "./notation";

const SCORE = `
title  Three steps
tempo  60
form   A B

== A  // the flute sings, the harp repeats its pattern
chords  | Dm          | C/E G   |
flute 4 | p D A! - GF | < E - . C' |
harp  3 | 1 5 3 8     | ...     |

== B like A without harp up 2 tempo 60>30
horn  3 | (DF) - - -  | %       |
`;

test("a score is read as it is written", () => {
  const { notes, bars, loudness, harmony } = read(SCORE, "steps");
  const of = (part: string, section: string) =>
    notes
      .filter((note) => note.part === part && note.section === section)
      .map(({ beat, length, key }) => [beat, length, key]);
  expect(bars).toBe(4);
  expect(of("flute", "A")).toEqual([
    [0, 1, 62],
    [1, 2, 69],
    [3, 0.5, 67],
    [3.5, 0.5, 65],
    [4, 2, 64],
    [7, 1, 72],
  ]);
  // The repeated bar follows the new chords: over C/E the 1 is the bass, 52, and over G the 3 is
  // 48 + 7 + 4 = 59.
  expect(of("harp", "A").map(([, , key]) => key)).toEqual([50, 57, 53, 62, 52, 55, 59, 67]);
  expect(of("harp", "B")).toEqual([]);
  expect(of("horn", "B")).toEqual([
    [8, 4, 52],
    [8, 4, 55],
    [12, 4, 52],
    [12, 4, 55],
  ]);
  expect(harmony.map(({ chord }) => chord.root)).toEqual([2, 0, 7, 4, 2, 9]);
  // Skips the starting mark that every part gets. The open swell ends just before beat 8, at 0.33
  // + 0.14 = 0.47.
  expect(loudness.flute.slice(1, 4)).toMatchObject([
    { beat: 0, level: 0.33 },
    { beat: 4, glide: "<" },
    { beat: 7.98, level: expect.closeTo(0.47) },
  ]);
});

test("what can't be played is named with its place, all at once", () => {
  const wrong = SCORE.replace("D A! - GF", "D A! GF").replace("3 8     ", "3 H     ");
  expect(() => read(wrong, "steps")).toThrow(
    /steps:8: flute in A, bar 1: 3 beats instead of 4.*\n.*steps:9: harp in A: "H" not understood/s,
  );
});

test("chords are led without parallel fifths and octaves", () => {
  const blocks = "Dm C Bb A".split(" ").map((name, beat): Block => {
    return { beat, chord: chordOf(name), octave: 4, keys: [] };
  });
  lead(blocks, 3, 48, 88);
  // Adds the bass below the voices, since parallels with it count as well.
  const voices = blocks.map(({ chord, keys }) => [36 + chord.bass, ...keys]);
  const parallels = voices.slice(1).flatMap((now, nth) => {
    const was = voices[nth];
    const pairs = now.flatMap((_, low) => now.slice(low + 1).map((__, more) => [low, low + 1 + more]));
    return pairs.filter(([low, high]) => {
      const interval = (now[high] - now[low]) % 12;
      return now[low] !== was[low] && interval % 7 === 0 && interval === (was[high] - was[low]) % 12;
    });
  });
  expect(parallels).toEqual([]);
});
