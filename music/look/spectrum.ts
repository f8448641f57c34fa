/*
 * Measures how the power of a stereo recording is spread over pitch and time. `spectrum` moves a
 * window across the sum of both sides, lets `fourier` transform it, and takes from the same powers
 * the picture's levels, the bass share of each column and the totals by octave. `levelOf` turns
 * evenly spaced tones into logarithmic rows. The two buffers serve all columns, so both are
 * refilled before each transform.
 */
import { RATE, type Sound } from "../sound/filter";
import { fourier } from "../sound/fourier";

/** Size of the picture of tones; its lowest row is LOWEST Hz, its highest HIGHEST. */
export const COLUMNS = 700;
export const ROWS = 160;
export const LOWEST = 35;
export const HIGHEST = 14_000;

const WINDOW = 8192;
const hzOf = (tone: number) => (tone * RATE) / WINDOW;

export function spectrum(left: Sound, right: Sound) {
  /** dB for each column and row, from the lowest row up */
  const tones: number[][] = [];
  const bass: number[] = [];
  const octaves = [63, 125, 250, 500, 1000, 2000, 4000, 8000].map((hz) => ({ hz, power: 1e-9 }));
  const re = new Float64Array(WINDOW);
  const im = new Float64Array(WINDOW);
  for (let column = 0; column < COLUMNS; column++) {
    // The window is centred on its column, so the first starts at -4096; samples outside the
    // recording count as silence.
    const start = Math.floor((column / COLUMNS) * left.length) - WINDOW / 2;
    for (let at = 0; at < WINDOW; at++) {
      const sum = (left[start + at] ?? 0) + (right[start + at] ?? 0);
      // Fading the window to zero at its edges keeps the cut from smearing power over all tones.
      re[at] = sum * (0.5 - 0.5 * Math.cos((2 * Math.PI * at) / WINDOW));
    }
    im.fill(0);
    fourier(re, im);
    const powers = Array.from({ length: WINDOW / 2 }, (_, tone) => re[tone] ** 2 + im[tone] ** 2);
    tones.push(Array.from({ length: ROWS }, (_, row) => levelOf(powers, row)));
    let [low, all] = [0, 1e-9];
    // Tone 0 is a constant offset, not sound, and has no logarithm.
    for (let tone = 1; tone < powers.length; tone++) {
      all += powers[tone];
      if (hzOf(tone) < 150) low += powers[tone];
      // 1000 Hz gives log2(16) = 4, the fifth entry. Tones beyond the list find no octave and are
      // passed over.
      const octave = octaves[Math.round(Math.log2(hzOf(tone) / 62.5))];
      if (octave) octave.power += powers[tone];
    }
    bass.push(low / all);
  }
  const middle = octaves[3].power;
  return {
    tones,
    bass,
    octaves: octaves.map(({ hz, power }) => ({ hz, db: 10 * Math.log10(power / middle) })),
  };
}

function levelOf(powers: number[], row: number) {
  const hz = LOWEST * (HIGHEST / LOWEST) ** (row / ROWS);
  const from = Math.max(1, Math.floor((hz * WINDOW) / RATE));
  // Rows lie 3.8 % apart, so 4 % leaves no gap between them. Deep rows can be narrower than one
  // tone, hence the minimum of one.
  const to = Math.max(from + 1, Math.floor((hz * 1.04 * WINDOW) / RATE));
  const loudest = Math.max(...powers.slice(from, to));
  return 10 * Math.log10(loudest + 1e-9) + 3.5 * Math.log2(hz / 500); // high tones are weaker by nature
}
