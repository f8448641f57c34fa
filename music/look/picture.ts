// Draws a piece: piano roll on top, loudness below it (gold above -18 LUFS), then the spectrum.

import sharp from "sharp";
import { band } from "../score/band";
import type { Score } from "../score/notation";
import { type Played, perform } from "../score/perform";
import { COLUMNS, HIGHEST, LOWEST, ROWS } from "./spectrum";

const WIDTH = 1400;
/**
 * Keys 26 to 99 share 440 pixels, so a key is about 5.9 pixels high.
 */
const ROLL = { top: 40, height: 440, low: 26, high: 100 };
const LOUDNESS = { top: 490, height: 60 };
const TONES = { top: 560, height: 320 };
const HEIGHT = TONES.top + TONES.height;

const COLOURS =
  `f4c55c 70beff ff806e 7ede96 cd96ff ffa8d6 78e2e0 d6e278 ff9e48 96a0ff c8c8c8 aa825a 5aa06e be6e82
  6482aa e6e6ff`.split(/\s+/);

export async function draw(score: Score, course: number[], tones: number[][], seconds: number) {
  const x = (second: number) => (second / seconds) * WIDTH;
  const { parts, secondsAt } = perform(score);
  // The place of a part in `parts` sets its colour, its label and its drum lane. There are 16
  // colours, so a seventeenth part gets the first one again.
  const players = [...parts].map(([part, notes], nth) => {
    const colour = `#${COLOURS[nth % COLOURS.length]}`;
    const boxes = notes.map((note) => noteBox(part, note, nth, x));
    const name = `<text x="${4 + nth * 66}" y="12">${part}</text>`;
    return `<g fill="${colour}">${name}${boxes.join("")}</g>`;
  });
  const bars = Array.from({ length: score.bars }, (_, bar) =>
    line(x(secondsAt(bar * score.meter)), "#222430"),
  );
  const sections = score.sections.map(({ name, bar }) => {
    const left = x(secondsAt(bar * score.meter));
    return `${line(left, "#969bab")}<text x="${left + 3}" y="${ROLL.top - 6}" fill="#c8ccd8">${name}</text>`;
  });
  const windows = course.map((lufs, second) => {
    // -36 LUFS is the floor and -10 fills the strip: -23 gives 13 / 26 * 60 = 30 pixels. The
    // minimum of 1 keeps quieter windows visible as a thin line.
    const height = Math.max(1, ((lufs + 36) / 26) * LOUDNESS.height);
    const top = LOUDNESS.top + LOUDNESS.height - height;
    // Entry n is drawn from second n + 1 to n + 2, the middle of a three-second window that begins
    // at n.
    return box(x(second + 1), top, x(1) - 1, height, lufs > -18 ? "#f4c55c" : "#969bab");
  });
  const marks = [60, 150, 500, 2000, 8000].map((hz) => {
    // Same logarithmic scale as the rows of `levelOf`, so labels meet their tones: 700 Hz would
    // lie exactly halfway, at y = 720.
    const share = Math.log(hz / LOWEST) / Math.log(HIGHEST / LOWEST);
    return `<text x="2" y="${HEIGHT - share * TONES.height}" fill="#c8ccd8">${hz}</text>`;
  });
  const svg = (inside: string[]) =>
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}"
      font-family="sans-serif" font-size="11">${inside.join("")}</svg>`);
  // Later shapes cover earlier ones, so bar lines lie beneath the notes. The frequency marks need
  // a layer of their own, because the opaque spectrum would hide them.
  return sharp(svg([box(0, 0, WIDTH, HEIGHT, "#12131b"), ...bars, ...players, ...sections, ...windows]))
    .composite([{ input: await heat(tones), left: 0, top: TONES.top }, { input: svg(marks) }])
    .png({ palette: true })
    .toBuffer();
}

function noteBox(part: string, note: Played, nth: number, x: (second: number) => number) {
  const row = ROLL.height / (ROLL.high - ROLL.low);
  const isDrum = band[part].kit || band[part].drum;
  // Strokes get one of five lanes, 4 to 16 pixels above the bottom, instead of a height by key.
  // Elsewhere the + 1 is there because y is the upper edge: key 26 then stands on the bottom line.
  const top = ROLL.top + ROLL.height - (isDrum ? 4 + (nth % 5) * 3 : (note.key - ROLL.low + 1) * row);
  // A note may begin before second 0; it is cut at the left edge, and its width is counted from
  // there.
  const left = x(Math.max(0, note.on));
  const opacity = note.isTune ? 1 : 0.25 + 0.6 * note.level;
  // Half a pixel is left free so that repeated notes stay apart, and very short ones still get
  // 1.5. The missing fill lets the box inherit the colour of its part's group.
  return box(
    left,
    top,
    Math.max(1.5, x(note.off) - left - 0.5),
    note.isTune ? row : row * 0.7,
    undefined,
    opacity,
  );
}

function box(x: number, y: number, width: number, height: number, fill?: string, opacity = 1) {
  const place = [x, y, width, height].map((value) => value.toFixed(1));
  const look = `${fill ? ` fill="${fill}"` : ""}${opacity < 1 ? ` opacity="${opacity.toFixed(2)}"` : ""}`;
  return `<rect x="${place[0]}" y="${place[1]}" width="${place[2]}" height="${place[3]}"${look}/>`;
}

const line = (x: number, colour: string) => box(x, ROLL.top, 1, ROLL.height, colour);

function heat(tones: number[][]) {
  const pixels = Buffer.alloc(COLUMNS * ROWS * 3);
  tones.forEach((column, x) => {
    column.forEach((db, row) => {
      // -8 dB and less is 0, 46 dB and more is 1; 19 dB gives 0.5.
      const warmth = Math.max(0, Math.min(1, (db + 8) / 54));
      // At warmth 0 this is 18, 19, 27, the background #12131b, so silence melts into the picture.
      // Blue swells in the middle, and red and green take over towards the top.
      const colour = [
        18 + 237 * warmth ** 1.1,
        19 + 200 * warmth ** 1.9,
        27 + 110 * Math.sin(warmth * Math.PI) + 90 * warmth ** 4,
      ];
      // Row 0 holds the lowest tone, but an image starts at its top, so the rows are turned over.
      pixels.set(colour.map(Math.round), ((ROWS - 1 - row) * COLUMNS + x) * 3);
    });
  });
  return sharp(pixels, { raw: { width: COLUMNS, height: ROWS, channels: 3 } })
    .resize(WIDTH, TONES.height, { kernel: "nearest" })
    .png()
    .toBuffer();
}
