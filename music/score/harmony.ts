// Chords by name, and the way from one to the next.

export interface Chord {
  name: string;
  /** pitch classes, C is 0 */
  root: number;
  /**
   * Differs from the root after a slash: C/E has root 0 and bass 4.
   */
  bass: number;
  tones: number[];
  /** half steps above the root */
  kind: number[];
}

const STEPS: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/**
 * The order of the steps counts: `voicingsOf` leaves out the third entry, the fifth in chords of
 * four, when voices are scarce.
 */
const KINDS: Record<string, number[]> = {
  "": [0, 4, 7],
  m: [0, 3, 7],
  5: [0, 7],
  6: [0, 4, 7, 9],
  7: [0, 4, 7, 10],
  m6: [0, 3, 7, 9],
  m7: [0, 3, 7, 10],
  M7: [0, 4, 7, 11],
  m7b5: [0, 3, 6, 10],
  sus2: [0, 2, 7],
  sus4: [0, 5, 7],
  add9: [0, 4, 7, 14],
  madd9: [0, 3, 7, 14],
  dim: [0, 3, 6],
  dim7: [0, 3, 6, 9],
  aug: [0, 4, 8],
};

/** "F#" → 6; may lie outside of 0 to 11: "Cb" → -1. */
export function stepOf(name: string) {
  const count = (sign: RegExp) => name.slice(1).match(sign)?.length ?? 0;
  return STEPS[name[0]] + count(/#/g) - count(/b/g);
}

/**
 * Adding 24 keeps the remainder positive down to two octaves below: -1 becomes 11.
 */
const within = (pitch: number) => (pitch + 24) % 12;

export function chordOf(name: string): Chord {
  // Without a slash `bass` is undefined and the root stands in. A name that doesn't match leaves
  // `root` undefined, which raises the error below.
  const [, root, kind, bass] = /^([A-G][#b]?)([^/]*)(?:\/([A-G][#b]?))?$/.exec(name) ?? [];
  if (!root || !KINDS[kind]) throw new Error(`unknown chord ${name}`);
  return chord(name, within(stepOf(root)), within(stepOf(bass ?? root)), KINDS[kind]);
}

function chord(name: string, root: number, bass: number, kind: number[]): Chord {
  return { name, root, bass, kind, tones: kind.map((step) => (root + step) % 12) };
}

export function transpose({ name, root, bass, kind }: Chord, up: number) {
  // The new name matters, since `layOut` compares names to see whether the harmony has changed: Dm
  // moved up 2 is "Dm+2".
  return chord(up ? `${name}${up > 0 ? "+" : ""}${up}` : name, within(root + up), within(bass + up), kind);
}

/** Half steps above the root for 1 3 5 7 8 as the chord has them, and for 2 4 6 beside them. */
export function degree({ kind }: Chord, number: number) {
  // Compares within one octave, so an added ninth, 14, is found as 2.
  const oneOf = (...steps: number[]) => kind.find((step) => steps.includes(step % 12));
  // Indexed by the written number. Where the chord lacks a tone a neighbour stands in: 3 in a sus4
  // gives 5, and 7 in a plain triad gives the octave, 12.
  const degrees = [
    0,
    0,
    14,
    oneOf(3, 4) ?? oneOf(5, 2) ?? 7,
    5,
    oneOf(7, 6, 8) ?? 7,
    9,
    oneOf(10, 11, 9) ?? 12,
    12,
  ];
  return degrees[number];
}

export interface Block {
  beat: number;
  chord: Chord;
  octave: number;
  /** found by `lead` */
  keys: number[];
}

interface Voicing {
  keys: number[];
  cost: number;
  before?: Voicing;
}

/** Lays out every chord: of all ways, the chain that moves least and hides no parallel fifths or octaves. */
export function lead(blocks: Block[], voices: number, low: number, high: number) {
  // Sorts the caller's array itself. There must be at least one block.
  const order = blocks.sort((a, b) => a.beat - b.beat);
  let reached: Voicing[] = [];
  const column = order.map((block, nth) => {
    const voicings = voicingsOf(block, voices, low, high);
    if (nth) {
      // Each voicing keeps only the cheapest chain that leads to it. That is enough because
      // `moving` looks at two neighbouring chords, so what came earlier can't change a later cost.
      for (const voicing of voicings) {
        let best = Number.POSITIVE_INFINITY;
        for (const before of reached) {
          const cost = before.cost + moving(before.keys, voicing.keys, order[nth - 1].chord, block.chord);
          if (cost < best) {
            best = cost;
            voicing.before = before;
          }
        }
        voicing.cost += best;
      }
    }
    return (reached = voicings);
  });
  // The cheapest ending fixes the whole chain, which is then followed backwards through `before`.
  let voicing = column.at(-1)!.reduce((best, other) => (other.cost < best.cost ? other : best));
  for (const block of order.toReversed()) {
    block.keys = voicing.keys;
    voicing = voicing.before ?? voicing;
  }
}

function voicingsOf({ chord, octave }: Block, voices: number, low: number, high: number): Voicing[] {
  // Octave 4 gives key 67, and the reach of 14 half steps runs from 53 to 81 before `low` and
  // `high` narrow it.
  const middle = 12 * (octave + 1) + 7;
  const reach: number[] = [];
  for (let key = Math.max(low, middle - 14); key <= Math.min(high, middle + 14); key++) {
    if (chord.tones.includes(key % 12)) reach.push(key);
  }
  const { tones } = chord;
  const different = Math.min(voices, tones.length);
  // C7 for three voices drops the fifth and needs C, E and B flat.
  const vital = (tones.length <= voices ? tones : tones.filter((_, nth) => nth !== 2)).slice(0, voices);
  const found: Voicing[] = [];
  const add = (keys: number[], from: number) => {
    if (keys.length === voices) {
      const sounding = new Set(keys.map((key) => key % 12));
      // Below four voices the bass tone may be absent, so E, G and B flat also pass for C7: three
      // different tones, and only the bass missing.
      const isWhole = vital.every((tone) => sounding.has(tone) || (voices < 4 && tone === chord.bass));
      if (sounding.size >= different && isWhole) found.push({ keys, cost: spread(keys, middle) });
      return;
    }
    for (let nth = from; nth < reach.length; nth++) {
      // Going on from nth + 1 keeps the keys rising without repeats; neighbours are at most 10
      // half steps apart.
      if (!keys.length || reach[nth] - keys.at(-1)! <= 10) add([...keys, reach[nth]], nth + 1);
    }
  };
  add([], 0);
  if (!found.length) throw new Error(`no voicing for ${chord.name}`);
  return found;
}

/** Far from the middle, close in the depth and half steps between neighbours cost. */
function spread(keys: number[], middle: number) {
  const mean = keys.reduce((sum, key) => sum + key, 0) / keys.length;
  // With a single voice `keys[1]` is undefined and the comparison is simply false.
  const isMuddy = keys[1] - keys[0] < 7 && keys[0] < 50;
  const rubs = keys.some((key, nth) => keys[nth + 1] - key === 1);
  return Math.abs(mean - middle) * 0.5 + (isMuddy ? 12 : 0) + (rubs ? 14 : 0);
}

function moving(from: number[], to: number[], before: Chord, after: Chord) {
  let cost = 0;
  from.forEach((key, nth) => {
    const step = Math.abs(key - to[nth]);
    // Leaps cost extra: 5 half steps cost 5, but 7 cost 11.
    cost += step + (step > 5 ? 4 : 0);
  });
  const a = [before.bass, ...from];
  const b = [after.bass, ...to];
  for (let low = 0; low < a.length; low++) {
    // A lower voice that stays on its tone can't move in parallel.
    if (a[low] % 12 === b[low] % 12) continue;
    for (let high = low + 1; high < a.length; high++) {
      const interval = (a[high] - a[low] + 120) % 12;
      const isHollow = interval === 7 || interval === 0;
      // C and G going to D and A are 7 apart both times and cost 9. That is dear but not
      // forbidden, so a chain is found even when parallels can't be avoided.
      if (isHollow && interval === (b[high] - b[low] + 120) % 12) cost += 9;
    }
  }
  return cost;
}
