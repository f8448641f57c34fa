// The house's instruments, and where they sit.

export interface Instrument {
  /** preset of the sound bank; `kit` is its orchestral percussion */
  bank: number;
  program: number;
  kit?: boolean;
  /** what a player reaches, as keys */
  low: number;
  high: number;
  /** -1 left … 1 right */
  seat: number;
  /** share of the hall */
  room: number;
  /** ms the sample needs to speak out of silence: measured, so that half of its sound is there on the beat */
  early: number;
  /** the same, when another note leads into it; `early` when missing */
  joined?: number;
  /** balance at the same mark */
  db: number;
  /** Hz below which the part leaves room for others */
  cut: number;
  /** bow or breath: loudness moves while a note sounds */
  sustains?: boolean;
  /** keys of one chord */
  voices?: number;
  /** ms between the keys of a chord, from the lowest up */
  spread?: number;
  /** always played short */
  short?: boolean;
  /** the key that a stroke plays */
  drum?: number;
  /** a pinch of another preset that lets each note speak at once */
  bite?: [bank: number, program: number];
  /** desks that share a chord, top voice first; the rest of the row is theirs */
  desks?: string[];
}

type More = Partial<Instrument>;

function instrument(
  [bank, program]: [number, number],
  [low, high]: [number, number],
  [seat, room]: [number, number],
  [early, db, cut]: [number, number, number],
  more: More = {},
): Instrument {
  return { bank, program, low, high, seat, room, early, db, cut, ...more };
}

const held: More = { sustains: true };
const chords: More = { sustains: true, voices: 3 };
const choirs: More = { sustains: true, voices: 4 };

export const band: Record<string, Instrument> = {
  // Woodwind
  piccolo: instrument([17, 72], [74, 108], [-0.1, 0.34], [62, -6, 400], held),
  flute: instrument([17, 73], [60, 96], [-0.15, 0.34], [45, -3, 220], held),
  recorder: instrument([17, 74], [60, 91], [0.1, 0.3], [30, -2, 220], { ...held, joined: 16 }),
  whistle: instrument([17, 78], [67, 96], [0.05, 0.36], [65, -6, 300], { ...held, joined: 30 }),
  oboe: instrument([17, 68], [58, 91], [0.12, 0.32], [28, -4, 200], { ...held, joined: 57 }),
  corAnglais: instrument([17, 69], [52, 81], [0.16, 0.34], [17, 2, 150], { ...held, joined: 41 }),
  clarinet: instrument([17, 71], [50, 91], [0.2, 0.32], [28, -2, 140], held),
  bassoon: instrument([17, 70], [34, 74], [0.25, 0.3], [32, -2, 70], held),
  // Brass
  horn: instrument([17, 60], [41, 77], [-0.35, 0.42], [55, 0, 110], chords),
  trumpet: instrument([17, 56], [55, 82], [0.3, 0.36], [15, 0, 180], { ...chords, joined: 28 }),
  trombone: instrument([17, 57], [40, 72], [0.38, 0.38], [43, -5, 80], { ...chords, joined: 55 }),
  tuba: instrument([17, 58], [28, 58], [0.42, 0.3], [32, -2, 40], { ...held, joined: 58 }),
  // Voices and organs
  choir: instrument([17, 52], [43, 81], [0, 0.55], [115, 5, 130], choirs),
  voices: instrument([17, 53], [43, 81], [0, 0.6], [80, 2, 130], choirs),
  organ: instrument([18, 19], [36, 96], [0, 0.45], [37, -7, 45], { ...choirs, joined: 68 }),
  reeds: instrument([17, 20], [36, 89], [0.1, 0.36], [27, -5, 80], { ...choirs, joined: 42 }),
  // Strings
  violin: instrument([17, 40], [55, 100], [-0.3, 0.32], [80, 0, 190], held),
  cello: instrument([17, 42], [36, 76], [0.3, 0.3], [72, -1, 65], held),
  violins: instrument([21, 48], [55, 98], [-0.5, 0.36], [125, 3, 190], { ...chords, joined: 76 }),
  // the violins when they run
  fiddles: instrument([21, 48], [55, 98], [-0.5, 0.32], [57, 2, 190], { ...held, bite: [20, 45] }),
  strings: instrument([21, 48], [50, 88], [0, 0], [0, 0, 0], {
    voices: 3,
    desks: ["violins", "violins2", "violas"],
  }),
  violins2: instrument([26, 48], [55, 93], [-0.2, 0.36], [125, 2, 170], { ...held, joined: 75 }),
  violas: instrument([31, 48], [48, 84], [0.2, 0.36], [122, 1, 120], { ...chords, joined: 76 }),
  celli: instrument([41, 48], [36, 76], [0.45, 0.32], [77, 4, 60], chords),
  basses: instrument([51, 48], [24, 60], [0.55, 0.22], [90, 0, 32], { ...held, joined: 103 }),
  // short celli and short violas: bow and a pinch of pizzicato
  spiccato: instrument([17, 42], [36, 76], [0.3, 0.26], [17, 2, 70], {
    ...held,
    short: true,
    bite: [40, 45],
  }),
  chop: instrument([17, 41], [48, 84], [-0.25, 0.28], [50, 3, 130], { ...held, short: true, bite: [30, 45] }),
  tremolo: instrument([17, 44], [48, 91], [-0.1, 0.38], [105, 3, 150], { ...chords, joined: 54 }),
  // What is plucked or struck
  pizzicato: instrument([0, 45], [38, 88], [0.15, 0.34], [10, 5, 70], { voices: 3 }),
  harp: instrument([0, 46], [24, 100], [-0.45, 0.36], [0, 1, 80], { voices: 4, spread: 22 }),
  lute: instrument([0, 24], [40, 84], [0.28, 0.26], [0, 2, 90], { voices: 4, spread: 16 }),
  mandolin: instrument([16, 25], [55, 88], [-0.2, 0.28], [0, -2, 180], { voices: 3, spread: 12 }),
  harpsichord: instrument([0, 6], [36, 89], [0.1, 0.3], [0, -3, 90], { voices: 4, spread: 14 }),
  dulcimer: instrument([0, 15], [48, 91], [0.35, 0.34], [0, 4, 160], { voices: 3, spread: 12 }),
  celesta: instrument([0, 8], [60, 108], [-0.3, 0.42], [0, 6, 250], { voices: 3, spread: 14 }),
  glocken: instrument([0, 9], [79, 108], [0.3, 0.45], [0, -2, 500]),
  xylophone: instrument([0, 13], [65, 108], [0.35, 0.34], [0, -4, 300]),
  marimba: instrument([0, 12], [45, 96], [0.3, 0.36], [0, 0, 100], { voices: 3 }),
  bells: instrument([0, 14], [60, 84], [0.25, 0.5], [0, -2, 200]),
  churchbell: instrument([8, 14], [43, 72], [-0.1, 0.55], [0, 1, 60]),
  // Drums
  timpani: instrument([0, 47], [36, 57], [0.2, 0.34], [0, 2, 40]),
  taiko: instrument([0, 116], [36, 60], [-0.15, 0.32], [0, 3, 55], { drum: 45 }),
  bigdrum: instrument([8, 116], [36, 40], [0, 0.36], [0, 4, 40], { drum: 36 }),
  frame: instrument([0, 48], [0, 127], [0.2, 0.26], [0, -3, 80], { kit: true, drum: 47 }),
  snare: instrument([0, 48], [0, 127], [0.12, 0.3], [0, 0, 160], { kit: true, drum: 38 }),
  cymbal: instrument([0, 48], [0, 127], [0.25, 0.4], [0, -4, 300], { kit: true, drum: 57 }),
  shaker: instrument([0, 48], [0, 127], [-0.3, 0.2], [0, -11, 800], { kit: true, drum: 54 }),
  // Fire and wind
  gust: instrument([0, 119], [24, 96], [0, 0.4], [0, 2, 120]),
  surf: instrument([0, 122], [24, 96], [0, 0.3], [0, 4, 40]),
  blast: instrument([0, 127], [24, 96], [0, 0.4], [0, 4, 35]),
};
