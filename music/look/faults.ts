// Reads the played notes like a teacher of counterpoint: what is out of reach, in parallel, in a muddle, or wrong by chance.

import { band } from "../score/band";
import type { Score } from "../score/notation";
import { type Played, perform } from "../score/perform";

/**
 * Plays a score through perform and turns what sounds into lines of text, one per finding,
 * followed by a measure of repetition. Parts without pitches are dropped first, since the tests
 * compare keys. The tests work independently on the same notes and share placeOf, which names a
 * beat by section, bar and beat. Beats are fractions, so comparisons allow a small tolerance.
 */
const NAMES = "C C# D Eb E F F# G Ab A Bb B".split(" ");
/**
 * Key 60 gives C4: 60 % 12 is 0, and 60 / 12 - 1 is 4.
 */
const nameOf = (key: number) => NAMES[key % 12] + (Math.floor(key / 12) - 1);

const hasKeys = (part: string) => !band[part].kit && !band[part].drum;
/**
 * A note that ends on the beat no longer counts, so a voice isn't heard on two keys when one note
 * follows another.
 */
const isSounding = (note: Played, beat: number) =>
  note.beat <= beat + 0.01 && note.beat + note.length > beat + 0.02;
/**
 * The beats both notes share; negative when there is a gap between them.
 */
const together = (a: Played, b: Played) =>
  Math.min(a.beat + a.length, b.beat + b.length) - Math.max(a.beat, b.beat);

export function listFaults(score: Score) {
  const parts = [...perform(score).parts].filter(([part]) => hasKeys(part));
  const notes = parts.flatMap(([, played]) => played);
  // Sections must be in order of bar, with one starting at or before the beat. In a meter of 4,
  // beat 37 in a section that starts at bar 8 lies 5 beats in, so it reads 2.2: second bar, second
  // beat.
  const placeOf = (beat: number) => {
    const section = score.sections.findLast(({ bar }) => bar * score.meter <= beat + 0.001)!;
    const within = beat + 0.001 - section.bar * score.meter;
    return `${section.name}:${1 + Math.floor(within / score.meter)}.${1 + Math.floor(within % score.meter)}`;
  };
  // The shortest clash and foreign note that count grow with the pulse, so fast scores aren't
  // flagged for passing notes.
  const pulse = Number(score.head.tempo) > 220 ? 2 : 1; // some scores count in eighths
  const faults = [
    ...outOfRange(notes, placeOf),
    ...parts.flatMap(([part, played]) => leaps(part, played, placeOf)),
    ...parallels(notes, score.meter, placeOf),
    ...clashes(notes, pulse, placeOf),
    ...foreign(notes, score, 2 * pulse, placeOf),
    ...muddle(notes, placeOf),
  ];
  return [
    `\n${score.head.title}: ${score.bars} bars`,
    ...faults.map((fault) => `  ${fault}`),
    `  repeats   ${repeats(score, notes)}`,
  ];
}

type Place = (beat: number) => string;

function outOfRange(notes: Played[], placeOf: Place) {
  return notes
    .filter(({ key, part }) => key < band[part].low || key > band[part].high)
    .map(({ key, part, beat }) => `range     ${placeOf(beat)} ${part} ${nameOf(key)}`);
}

/** Within a phrase, what no singer would like: more than a sixth, and the tritone. */
function leaps(part: string, notes: Played[], placeOf: Place) {
  const { sustains, short } = band[part];
  if (!sustains || short) return [];
  return notes.flatMap((note, nth) => {
    const before = notes[nth - 1];
    if (!before || note.block || before.block || note.accent || before.section !== note.section) return [];
    // Only notes that follow without a rest are compared; notes struck together are no step.
    const isJoined = note.beat > before.beat && note.beat - before.beat - before.length < 0.01;
    const step = Math.abs(note.key - before.key);
    // Up to 9 half steps, a major sixth, is fine except 6, the tritone. The octave, 12, is allowed
    // too, while 10, 11 and anything above 12 are reported.
    if (!isJoined || (step <= 9 && step !== 6) || step === 12) return [];
    return `leap      ${placeOf(note.beat)} ${part} ${nameOf(before.key)} → ${nameOf(note.key)}`;
  });
}

/** Tune against bass, wherever both move. A run of octaves is a doubling, a single one a slip. */
function parallels(notes: Played[], meter: number, placeOf: Place) {
  const faults: string[] = [];
  let run: string[] = [];
  // An octave is reported only if it stands alone in its run, while fifths are reported however
  // many follow each other.
  const close = () => {
    if (run.length === 1 || run[0]?.includes("fifths")) faults.push(...run);
    run = [];
  };
  let was: { tune: number; bass: number; beat: number } | undefined;
  // Snapping to 1/24 of a beat merges starts that differ by a hair, so one moment isn't examined
  // twice.
  const beats = [...new Set(notes.map(({ beat }) => Math.round(beat * 24) / 24))].sort((a, b) => a - b);
  for (const beat of beats) {
    // Sorted by key, so the last tune note is the highest and the first note of all is the bass.
    const sounding = notes.filter((note) => isSounding(note, beat)).sort((a, b) => a.key - b.key);
    const tune = sounding.findLast((note) => note.isTune && !note.block);
    const [bass] = sounding;
    if (!tune || tune.part === bass.part) {
      was = undefined;
      continue;
    }
    const now = { tune: tune.key, bass: bass.key, beat };
    // Both voices must have moved, and within a bar's length of the last moment compared.
    if (was && now.tune !== was.tune && now.bass !== was.bass && beat - was.beat <= meter) {
      // The bass is the lowest note, so the difference is never negative. Octaves are removed:
      // bass C3 (48) under G4 (67) is 19, which leaves 7, a fifth.
      const interval = (now.tune - now.bass) % 12;
      const isSame = interval === (was.tune - was.bass) % 12 && (interval === 0 || interval === 7);
      // Reaching the same interval by moving in opposite directions is no parallel.
      const isAlong = Math.sign(now.tune - was.tune) === Math.sign(now.bass - was.bass);
      if (isSame && isAlong) {
        const move = `${nameOf(was.tune)}/${nameOf(was.bass)} → ${nameOf(now.tune)}/${nameOf(now.bass)}`;
        run.push(`parallel  ${placeOf(beat)} ${interval ? "fifths" : "octaves"} ${move}`);
      } else close();
    }
    was = now;
  }
  // The last run has no later move to end it, so it is settled here.
  close();
  return faults;
}

/** Half steps that stay for a pulse. An accent means it. */
function clashes(notes: Played[], pulse: number, placeOf: Place) {
  const faults = new Map<string, string>();
  for (const a of notes) {
    for (const b of notes) {
      // Taking only pairs with a below b visits each pair once. A remainder of 1 also catches the
      // half step widened by octaves, but not the major seventh, 11.
      if (a.key >= b.key || (b.key - a.key) % 12 !== 1 || a.accent || b.accent) continue;
      const length = together(a, b);
      if (length < 0.9 * pulse) continue;
      const where = `${placeOf(Math.max(a.beat, b.beat))} ${a.part}/${b.part}`;
      const pair = `${nameOf(a.key)}–${nameOf(b.key)} for ${length.toFixed(1)} beats`;
      // One line per place and pair of parts: the first clash found stays.
      if (!faults.has(where)) faults.set(where, `clash     ${where} ${pair}`);
    }
  }
  return [...faults.values()];
}

function foreign(notes: Played[], { harmony }: Score, shortest: number, placeOf: Place) {
  return notes.flatMap(({ beat, length, key, part, block, accent }) => {
    if (length < shortest || block || accent) return [];
    // The note is measured against the chord at its start, even if the harmony changes while it is
    // held. Harmony must be in order of beat and begin no later than the notes.
    const { chord } = harmony.findLast((each) => each.beat <= beat + 0.01)!;
    // The chord's bass is accepted even when it isn't among its tones.
    if (chord.tones.includes(key % 12) || chord.bass === key % 12) return [];
    return `foreign   ${placeOf(beat)} ${part} ${nameOf(key)} over ${chord.name} for ${length.toFixed(1)} beats`;
  });
}

function muddle(notes: Played[], placeOf: Place) {
  const places = new Set<string>();
  for (const a of notes) {
    for (const b of notes) {
      // Both notes lie below 50, which is D3, and are at most 6 half steps apart.
      const isClose = b.key > a.key && b.key < 50 && b.key - a.key < 7;
      if (isClose && together(a, b) > 0.8) {
        places.add(`${placeOf(Math.max(a.beat, b.beat))} ${nameOf(a.key)}–${nameOf(b.key)}`);
      }
    }
  }
  const shown = [...places].slice(0, 12).join(", ");
  const more = places.size > 12 ? ` and ${places.size - 12} more` : "";
  return places.size ? [`muddle    close low notes: ${shown}${more}`] : [];
}

/** How much comes back note for note: a loop of chords shows here. */
function repeats({ bars, meter }: Score, notes: Played[]) {
  const inBar = (bar: number, some: Played[]) =>
    some.filter(({ beat }) => beat >= bar * meter - 0.01 && beat < (bar + 1) * meter - 0.01);
  const share = (write: (bar: number) => string) => {
    // Empty bars are left out, so rests don't count as repetition. If 8 bars hold 6 different
    // texts, 1 - 6/8 gives 25 %.
    const written = Array.from({ length: bars }, (_, bar) => write(bar)).filter(Boolean);
    return `${Math.round(100 * (1 - new Set(written).size / written.length))} %`;
  };
  const tune = notes.filter(({ isTune }) => isTune);
  const whole = (some: Played[]) => (bar: number) =>
    inBar(bar, some)
      .map(({ beat, part, key }) => `${(beat - bar * meter).toFixed(2)}${part}${key}`)
      .sort()
      .join();
  // Keys are written relative to the bar's first tune note, so a transposed bar gives the same
  // text. A bar with a single tune note gives an empty text and drops out.
  const shape = (bar: number) => {
    const [first, ...rest] = inBar(bar, tune);
    return rest.map(({ beat, key }) => `${(beat - bar * meter).toFixed(2)} ${key - first.key}`).join();
  };
  return `${share(whole(notes))} of the bars, ${share(whole(tune))} of the tune's, ${share(shape)} of its shapes in any key`;
}
