/** Samples a second, of all that sounds here. */
export const RATE = 44_100;

export type Sound = Float32Array;

type Kind = "high-pass" | "high-shelf";

/** Filters in place. */
export function filter(sound: Sound, kind: Kind, hz: number, db = 0, q = Math.SQRT1_2) {
  // The frequency goes in as radians per sample.
  const [b0, b1, b2, a0, a1, a2] = coefficients(kind, (2 * Math.PI * hz) / RATE, db, q);
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  for (let at = 0; at < sound.length; at++) {
    const x = sound[at];
    const y = (b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2) / a0;
    // The older values move first; the other way round, both would hold the newest sample.
    x2 = x1;
    x1 = x;
    y2 = y1;
    y1 = y;
    sound[at] = y;
  }
  return sound;
}

function coefficients(kind: Kind, turn: number, db: number, q: number) {
  const cos = Math.cos(turn);
  const width = Math.sin(turn) / 2 / q;
  if (kind === "high-pass") return [(1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + width, -2 * cos, 1 - width];
  // Divided by 40, not 20, because the shelf reaches the square of this gain: 4 dB gives 1.26 here
  // and 1.58 in the treble. The high-pass returns earlier and ignores db.
  const gain = 10 ** (db / 40);
  const root = 2 * Math.sqrt(gain) * width;
  const [more, less] = [gain + 1, gain - 1];
  return [
    gain * (more + less * cos + root),
    -2 * gain * (less + more * cos),
    gain * (more + less * cos - root),
    more - less * cos + root,
    2 * (less - more * cos),
    more - less * cos - root,
  ];
}
