// Reads a score written as text. One word is one beat; what stands in a word shares the beat.
//   D A - GF     quarter, half, two eighths         .   rest       -  hold (also over the bar line)
//   Bb F# D' A,  flat, sharp, octave up, down       (DFA) together    %  the bar before again   ...  and so on
//   1 3 5 7 8    root, third … of the chord that sounds        *  the whole chord, its voices led from the last one
//   x X          a drum, soft and hard              D! accent   D^ short   D/ rolled
//   == B like A without flute up 2 tempo 90>80      a section: the same again, with changes, higher, slowing down
//   pp p mp mf f ff   loudness from here on; < or > from here: swell or fade to the next mark

import { type Chord, chordOf, degree, stepOf, transpose } from "./harmony";

export interface Note {
  part: string;
  section: string;
  /** in beats from the beginning */
  beat: number;
  length: number;
  /** belongs to the first line of its section, which carries the tune */
  isTune: boolean;
  accent: boolean;
  short: boolean;
  roll: boolean;
  /** A note is a key, a stroke on a drum, or a whole chord whose keys are still to be found. */
  key?: number;
  block?: { chord: Chord; octave: number };
}

/** A loudness that holds, or glides to the next one. */
interface Mark {
  beat: number;
  level: number;
  glide?: string;
}

interface Section {
  name: string;
  bar: number;
  bars: number;
}

export interface Score {
  /** the lines above the first section: title, tempo, key to the balance of single parts … */
  head: Record<string, string>;
  meter: number;
  bars: number;
  beats: number;
  sections: Section[];
  notes: Note[];
  loudness: Record<string, Mark[]>;
  harmony: { beat: number; chord: Chord }[];
  tempo: { beat: number; beats: number; from: number; to: number }[];
}

interface Line {
  octave: number;
  bars: string[];
  where: string;
}

interface Written {
  name: string;
  lines: Map<string, Line>;
  chords: string[];
  up: number;
  tempo?: [number, number];
}

const LOUDNESS: Record<string, number> = {
  ppp: 0.1,
  pp: 0.2,
  p: 0.33,
  mp: 0.46,
  mf: 0.6,
  f: 0.75,
  ff: 0.89,
  fff: 1,
};
const isSign = (word: string) => word in LOUDNESS || word === "<" || word === ">";

const SECTION =
  /^==\s*(\S+)(?:\s+like\s+(\S+))?(?:\s+without\s+([\w ,]+?))?(?:\s+up\s+(-?\d+))?(?:\s+tempo\s+(\d+)(?:>(\d+))?)?$/;
const NOTE = /([A-G][#b]*[',]*|[1-8][',]*|\([^)]*\)|[xX*.-])([!^/]*)/gy;

export function read(text: string, file: string): Score {
  const head: Record<string, string> = {};
  const written = new Map<string, Written>();
  let now: Written | undefined;
  text.split("\n").forEach((raw, nth) => {
    const where = `${file}:${nth + 1}`;
    const line = raw.replace(/(^|\s)\/\/.*/, "").trim();
    if (!line) return;
    if (line.startsWith("==")) {
      now = open(line, written, where);
      written.set(now.name, now);
    } else if (line.includes("|")) {
      if (!now) throw new Error(`${where}: a line before the first section`);
      addLine(line, now, where);
    } else {
      const [, word, rest] = /^(\w+)\s+(.*)$/.exec(line) ?? [];
      if (!word) throw new Error(`${where}: not understood`);
      head[word] = rest;
    }
  });
  return layOut(head, written, file);
}

function open(line: string, written: Map<string, Written>, where: string): Written {
  const match = SECTION.exec(line);
  if (!match) throw new Error(`${where}: not understood`);
  const [, name, model, without, up, from, to] = match;
  const earlier = written.get(model);
  if (model && !earlier) throw new Error(`${where}: no section ${model}`);
  const lines = new Map(earlier?.lines);
  for (const part of without?.split(/[ ,]+/) ?? []) {
    if (!lines.delete(part)) throw new Error(`${where}: ${part} does not play in ${model}`);
  }
  const tempo: [number, number] | undefined = from ? [Number(from), Number(to ?? from)] : undefined;
  return { name, lines, chords: earlier?.chords ?? [], up: Number(up ?? 0), tempo };
}

function addLine(line: string, section: Written, where: string) {
  const [label, ...bars] = line.split("|").map((cell) => cell.trim());
  if (bars.at(-1) === "") bars.pop();
  const [part, octave] = label.split(/\s+/);
  if (part === "chords") section.chords = bars;
  else section.lines.set(part, { octave: Number(octave ?? 4), bars, where });
}

function layOut(head: Record<string, string>, written: Map<string, Written>, file: string): Score {
  const meter = Number(head.meter ?? 4);
  const score: Score = {
    head,
    meter,
    bars: 0,
    beats: 0,
    sections: [],
    notes: [],
    loudness: {},
    harmony: [],
    tempo: [],
  };
  const errors: Error[] = [];
  for (const name of head.form.split(/\s+/)) {
    const section = written.get(name);
    if (!section) throw new Error(`${file}: the form names ${name}, which is not written`);
    const bars = section.chords.length;
    const [from, to] = section.tempo ?? [Number(head.tempo), Number(head.tempo)];
    score.sections.push({ name, bar: score.bars, bars });
    score.tempo.push({ beat: score.beats, beats: bars * meter, from, to });
    const chords = chordsByBeat(section, meter);
    chords.forEach((written, beat) => {
      const chord = transpose(written, section.up);
      if (score.harmony.at(-1)?.chord.name !== chord.name)
        score.harmony.push({ beat: score.beats + beat, chord });
    });
    let isTune = true;
    for (const [part, line] of section.lines) {
      const where = `${line.where}: ${part} in ${name}`;
      const marks = (score.loudness[part] ??= [{ beat: 0, level: LOUDNESS.mf }]);
      try {
        readLine({ score, section, part, line, chords, isTune, marks, held: [], where });
      } catch (error) {
        errors.push(error as Error);
      }
      isTune = false;
    }
    score.bars += bars;
    score.beats += bars * meter;
  }
  if (errors.length) throw new Error(errors.map(({ message }) => message).join("\n"));
  return score;
}

/** The chords as they are written, before the section is moved up. */
function chordsByBeat({ chords }: Written, meter: number) {
  const beats: Chord[] = [];
  for (const bar of chords) {
    const inBar = bar === "%" ? [beats.at(-1)!] : bar.split(/\s+/).map(chordOf);
    for (let beat = 0; beat < meter; beat++) beats.push(inBar[Math.floor((beat * inBar.length) / meter)]);
  }
  return beats;
}

/** One line of a section on its way into notes and marks of the score. */
interface Reading {
  score: Score;
  section: Written;
  part: string;
  line: Line;
  /** one a beat */
  chords: Chord[];
  isTune: boolean;
  marks: Mark[];
  /** the notes that a "-" makes longer */
  held: Note[];
  where: string;
}

function readLine(reading: Reading) {
  const { score, chords, marks, where } = reading;
  const count = chords.length / score.meter;
  const bars = unfold(reading.line.bars, count);
  if (bars.length !== count) throw new Error(`${where}: ${bars.length} bars, the chords have ${count}`);
  bars.forEach((bar, nth) => {
    const words = bar.split(/\s+/).filter(Boolean);
    if (words.filter((word) => !isSign(word)).join() === ".") words.push(...Array(score.meter - 1).fill("."));
    let beat = nth * score.meter;
    for (const word of words) {
      if (isSign(word)) addMark(marks, word, score.beats + beat);
      else readBeat(reading, word, beat++);
    }
    const beats = beat - nth * score.meter;
    if (beats !== score.meter) {
      throw new Error(`${where}, bar ${nth + 1}: ${beats} beats instead of ${score.meter}: ${bar}`);
    }
  });
  // A swell without an aim ends one mark further, with its section.
  const last = marks.at(-1)!;
  if (last.glide && last.beat >= score.beats) {
    const level = last.glide === "<" ? Math.min(1, last.level + 0.14) : last.level * 0.62;
    marks.push({ beat: score.beats + chords.length - 0.02, level });
  }
}

/** "..." repeats all bars before it, "%" the notes of the last one. */
function unfold(bars: string[], count: number) {
  const pattern = bars.at(-1) === "..." ? bars.slice(0, -1) : undefined;
  const whole = pattern ? Array.from({ length: count }, (_, nth) => pattern[nth % pattern.length]) : bars;
  let notes = "";
  return whole.map((bar) => {
    const text = bar.replace(/%$/, notes);
    notes = text
      .split(/\s+/)
      .filter((word) => !isSign(word))
      .join(" ");
    return text;
  });
}

function addMark(marks: Mark[], sign: string, beat: number) {
  const last = marks.at(-1)!;
  if (sign in LOUDNESS) marks.push({ beat, level: LOUDNESS[sign] });
  else if (last.beat < beat) marks.push({ beat, level: last.level, glide: sign });
  else last.glide = sign;
}

function readBeat(reading: Reading, word: string, beat: number) {
  const { score, section, part, isTune, chords, where } = reading;
  const items = [...word.matchAll(NOTE)];
  if (items.map(([text]) => text).join("") !== word) throw new Error(`${where}: "${word}" not understood`);
  const length = 1 / items.length;
  items.forEach(([, what, how], nth) => {
    if (what === "-") {
      for (const note of reading.held) note.length += length;
      return;
    }
    const note: Note = {
      part,
      section: section.name,
      beat: score.beats + beat + nth * length,
      length,
      isTune,
      accent: how.includes("!") || what === "X",
      short: how.includes("^"),
      roll: how.includes("/"),
    };
    reading.held = soundsOf(reading, what, chords[beat]).map((sound) => ({ ...note, ...sound }));
    score.notes.push(...reading.held);
  });
}

function soundsOf(reading: Reading, what: string, chord: Chord): Pick<Note, "key" | "block">[] {
  const { section, line } = reading;
  if (what === ".") return [];
  if (/[xX]/.test(what)) return [{}];
  if (what === "*") return [{ block: { chord: transpose(chord, section.up), octave: line.octave } }];
  if (what[0] === "(") {
    const inside = what.slice(1, -1).match(/[A-G1-8][#b]*[',]*/g) ?? [];
    return inside.flatMap((each) => soundsOf(reading, each, chord));
  }
  const count = (sign: RegExp) => what.match(sign)?.length ?? 0;
  const base = 12 * (line.octave + 1 + count(/'/g) - count(/,/g)) + section.up;
  if (what[0] === "1") return [{ key: base + chord.bass }];
  if (/\d/.test(what)) return [{ key: base + chord.root + degree(chord, Number(what[0])) }];
  return [{ key: base + stepOf(what) }];
}
