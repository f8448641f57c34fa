// Turns a score into played notes: phrases that breathe, strong and weak beats, seconds in place of beats.

import { band, type Instrument } from "./band";
import { type Block, lead } from "./harmony";
import type { Note, Score } from "./notation";

export interface Played extends Note {
  /**
   * Settled by seat: a chord's key, the note's own, the player's drum, or 60 when none is given.
   */
  key: number;
  /** place in its chord, from the lowest up, and how many there are */
  voice: number;
  of: number;
  /** the line of the score that it was read from; desks share one */
  line: string;
  /** in seconds */
  on: number;
  off: number;
  /**
   * Written length in seconds, untouched by the early start and the overlap.
   */
  full: number;
  /** 0 … 1 */
  level: number;
  /** follows the note before it without a new stroke */
  slur: boolean;
  /** ends its phrase */
  last: boolean;
}

/** Seconds that a slurred note sounds into the next one: no gap, and no bump either. */
const OVERLAP = 0.03;

export interface Performance {
  parts: Map<string, Played[]>;
  /** length without the hall's echo */
  end: number;
  secondsAt(beat: number): number;
  levelAt(line: string, beat: number): number;
}

export function perform(score: Score): Performance {
  const secondsAt = clockOf(score);
  const levelAt = (line: string, beat: number) => levelOf(score, line, beat);
  const parts = new Map<string, Played[]>();
  for (const line of new Set(score.notes.map(({ part }) => part))) {
    for (const note of seat(score, line)) {
      // Keyed by the part that seat gave the note, which may be a desk, so several lines can meet
      // in one part.
      if (!parts.has(note.part)) parts.set(note.part, []);
      parts.get(note.part)!.push(note);
    }
  }
  for (const [name, notes] of parts) {
    // shapePhrases and play look at neighbours in this list, so beats must rise; within a chord
    // the lowest key leads.
    notes.sort((a, b) => a.beat - b.beat || a.key - b.key);
    const shapes = shapePhrases(notes);
    notes.forEach((note, nth) => {
      // The level must stand before play, which adds the stress to it.
      note.level = levelAt(note.line, note.beat) * shapes[nth];
      play(notes, nth, band[name], score.meter, secondsAt);
    });
  }
  return { parts, end: secondsAt(score.beats), secondsAt, levelAt };
}

/** Slows down or speeds up evenly within a section. */
function clockOf({ tempo, beats }: Score) {
  // Adds up the sections passed, whole or in part. Tempo is linear in beats, so time is a
  // logarithm: from 60 to 120 over 4 beats the slope is 15 and the section takes 60 / 15 * ln 2,
  // about 2.77 s. A slope of 0 would divide by zero, hence the plain division.
  return (beat: number) => {
    let seconds = 0;
    for (const part of tempo) {
      const gone = Math.min(part.beats, beat - part.beat);
      if (gone <= 0) break;
      const slope = (part.to - part.from) / part.beats;
      seconds += slope
        ? (60 / slope) * Math.log((part.from + slope * gone) / part.from)
        : (60 * gone) / part.from;
    }
    return seconds + (Math.max(0, beat - beats) * 60) / tempo.at(-1)!.to;
  };
}

function levelOf({ loudness }: Score, line: string, beat: number) {
  const marks = loudness[line];
  // The small margin lets a beat with a rounding error still reach its mark; before the first
  // mark, the first one counts.
  const nth = Math.max(
    0,
    marks.findLastIndex((mark) => mark.beat <= beat + 1e-6),
  );
  const [now, next] = [marks[nth], marks[nth + 1]];
  if (!now.glide || !next) return now.level;
  const share = (beat - now.beat) / (next.beat - now.beat);
  return now.level + (next.level - now.level) * Math.max(0, Math.min(1, share));
}

/** Finds the keys of a line's chords, and who plays which. */
function seat(score: Score, line: string): Played[] {
  const player = band[line];
  if (!player) throw new Error(`nobody plays ${line}`);
  const notes = score.notes.filter(({ part }) => part === line);
  const blocks = new Map<Note, Block>();
  // lead works on copies with key lists of their own, so the score's blocks keep theirs.
  for (const note of notes) if (note.block) blocks.set(note, { ...note.block, beat: note.beat, keys: [] });
  if (blocks.size) lead([...blocks.values()], player.voices ?? 3, Math.max(48, player.low), player.high);
  return notes.flatMap((note) => {
    const keys = blocks.get(note)?.keys ?? [note.key ?? player.drum ?? 60];
    // The top voice takes the first desk: of three keys, voice 2 gets desk 0 and voice 0 gets desk
    // 2.
    return keys.map((key, voice) => ({
      ...note,
      key,
      voice,
      of: keys.length,
      line,
      part: player.desks?.[note.block ? keys.length - 1 - voice : 0] ?? line,
      on: 0,
      off: 0,
      full: 0,
      level: 0,
      slur: false,
      last: false,
    }));
  });
}

/** Phrases run from breath to breath; each grows towards its highest note and eases at its end. */
function shapePhrases(notes: Played[]) {
  const shapes: number[] = [];
  let phrase: Played[] = [];
  const close = () => {
    const top = phrase.reduce((highest, note) => (note.key > highest.key ? note : highest));
    const from = phrase[0].beat;
    const last = phrase.at(-1)!;
    const to = last.beat + last.length;
    // Kept 0.01 inside both ends, so that neither division below meets a zero.
    const peak = Math.max(from + 0.01, Math.min(to - 0.01, top.beat + top.length / 2));
    for (const { beat } of phrase) {
      // In a phrase from beat 0 to 8 with its peak at 5, a note at 0 gets 0.93, one at 4 climbs
      // 0.8 and gets 1.01, one at 6 gets about 1.
      const climb = beat < peak ? (beat - from) / (peak - from) : 1 - (beat - peak) / (to - peak);
      shapes.push(0.93 + 0.1 * climb);
    }
    last.last = true;
    phrase = [];
  };
  for (const note of notes) {
    const before = phrase.at(-1);
    const breathes = before && note.beat - before.beat - before.length > 0.01;
    if (before && (breathes || note.section !== before.section)) close();
    phrase.push(note);
  }
  // Without this the closing phrase would have no shapes, and its levels would become NaN.
  if (phrase.length) close();
  return shapes;
}

function play(
  notes: Played[],
  nth: number,
  player: Instrument,
  meter: number,
  secondsAt: (beat: number) => number,
) {
  const note = notes[nth];
  const { sustains, early, joined = early, spread = 0 } = player;
  const stress = stressOf(note.beat, meter) * (sustains ? 0.5 : 1) + (note.accent ? 0.13 : 0);
  const crowd = sustains && note.of > 2 ? 0.74 : 1;
  // The crowd factor comes after the limits, so a thick sustained chord may fall below 0.08.
  note.level = Math.max(0.08, Math.min(1.08, note.level + stress)) * crowd;

  const before = notes[nth - 1];
  const isJoined = before && Math.abs(note.beat - before.beat - before.length) < 0.01;
  const isPlain = sustains && !note.accent && !note.block && !player.short;
  // A repeated key needs a new stroke to be heard as two notes, so it is not slurred.
  note.slur = Boolean(isPlain && isJoined && note.key !== before.key);
  const leaps = before && note.isTune && !note.block && sustains && Math.abs(note.key - before.key) > 6;
  note.on =
    secondsAt(note.beat) -
    (isJoined ? joined : early) / 1000 +
    (spread / 1000) * note.voice +
    (leaps ? 0.012 : 0);
  note.full = secondsAt(note.beat + note.length) - secondsAt(note.beat);
  // Must be set before soundingFor reads it; a short mark from the score stays, whatever the
  // length.
  note.short ||= Boolean(player.short) && note.length <= 1;
  note.off = note.on + soundingFor(notes, nth, player);
}

/**
 * In a meter of 4, beat 0 gives 0.05, beat 2 gives 0.02, beats 1 and 3 give 0, and 2.5 gives
 * -0.05.
 */
function stressOf(beat: number, meter: number) {
  const pulse = beat % meter;
  if (pulse === 0) return 0.05;
  if (pulse % 2 === 0 && meter % 2 === 0) return 0.02;
  return Number.isInteger(beat) ? 0 : -0.05;
}

function soundingFor(notes: Played[], nth: number, { sustains }: Instrument) {
  const { beat, length, full, short, key } = notes[nth];
  if (short) return Math.min(full * 0.5, 0.16);
  if (!sustains) return Math.max(full, 0.5);
  // Skips the other notes of the same chord, which share the beat.
  const next = notes.find((note, other) => other > nth && note.beat > beat + 0.01);
  if (!next || Math.abs(next.beat - beat - length) >= 0.01) return full * 0.94;
  // The same key must be let go first, or the next stroke would fall into a note still held.
  if (next.key === key) return full - 0.05;
  return full + (next.accent ? 0.02 : OVERLAP);
}
