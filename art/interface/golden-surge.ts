// The golden aura of a hero: two sheets of moments that the game shows one after the other, seven in a second. In every
// cell the hero stands in the middle, feet at 92 % of the height.
import sharp from "sharp";
import type { Picture } from "../picture";
import type { Chance } from "../scenes/engine/maths";
import { noise } from "../scenes/engine/noise";
import { chance, clamp, mix, smoothstep } from "../sculptor/maths";

const CELL = 320;
const FEET = 0.92;

/** Red, green, blue and opacity, all from 0 to 1. */
type Paint = [number, number, number, number];

export const goldenSurge: Picture[] = [sheet("gold", 3, flames), sheet("bolts", 4, bolts)];

function sheet(name: string, across: number, moment: (index: number, count: number) => Painter): Picture {
  return {
    file: `cosmetics/golden_surge_${name}.png`,
    sheet: "aura",
    code: ["interface/golden-surge.ts", "scenes/engine/noise.ts"],
    recipe: () => across,
    paint() {
      const side = CELL * across;
      const data = Buffer.alloc(side * side * 4);
      for (let index = 0; index < across * across; index++) {
        const paint = moment(index, across * across);
        const left = (index % across) * CELL;
        const top = Math.floor(index / across) * CELL;
        for (let y = 0; y < CELL; y++) {
          for (let x = 0; x < CELL; x++) {
            const at = ((top + y) * side + left + x) * 4;
            const painted = paint((x + 0.5) / CELL, (y + 0.5) / CELL);
            // nothing may be cut off by the border of its cell
            painted[3] *= smoothstep(0, 0.08 * CELL, Math.min(x, y, CELL - 1 - x, CELL - 1 - y));
            painted.forEach((part, i) => {
              data[at + i] = Math.round(255 * clamp(part));
            });
          }
        }
      }
      return sharp(data, { raw: { width: side, height: side, channels: 4 } })
        .png({ palette: true, quality: 90, effort: 10 })
        .toBuffer();
    },
  };
}

/** Says what a place of a cell shows; x and y are shares of its width and height. */
type Painter = (x: number, y: number) => Paint;

/** From the rim of a flame to its heart. */
const GOLD: Paint[] = [
  [0.62, 0.2, 0.02, 0],
  [0.9, 0.42, 0.04, 0.5],
  [1, 0.68, 0.16, 0.85],
  [1, 0.88, 0.46, 0.95],
  [1, 0.98, 0.86, 1],
];

/** Flames that rise around the hero, higher behind the head. */
function flames(index: number, count: number): Painter {
  const time = index / count;
  return (x, y) => {
    const up = (FEET - y) / FEET;
    const aside = Math.abs(x - 0.5) * 2;
    // the flow sways as it rises
    const sway = (rising(x * 4 + 7, up * 3, time, 3) - 0.5) * 0.5 * clamp(up * 1.4);
    const out = Math.abs((x - 0.5) * 2 + sway) / (0.62 - 0.34 * clamp(up) ** 1.5);
    const licks =
      rising(x * 8, up * 4, time, 4) * 0.5 +
      rising(x * 17 + 3, up * 8, time, 8) * 0.33 +
      rising(x * 34 + 5, up * 16, time, 16) * 0.17;
    const shape = 1 - out ** 2.2 - clamp(up / 0.92) ** 3;
    const heat =
      clamp(shape * 0.75 + (licks - 0.5) * 2.4 * (0.35 + clamp(up)) + 0.02) * smoothstep(-0.06, 0.06, up);
    const ring = Math.exp(-(((Math.hypot(aside / 0.6, up / 0.07) - 1) / 0.2) ** 2)) * (0.35 + 0.5 * licks);
    return blend(GOLD, Math.max(heat, ring));
  };
}

/**
 * Noise that flows upwards by `period` of its rows while the time goes from 0 to 1, and repeats after as many: the last
 * moment leads to the first.
 */
function rising(across: number, up: number, time: number, period: number) {
  const row = up - time * period + 8 * period;
  const first = Math.floor(row);
  const share = row - first;
  const at = (line: number) => noise(across, (line % period) + 0.5, period + 0.5);
  return mix(at(first), at(first + 1), share * share * (3 - 2 * share));
}

function blend(tones: Paint[], value: number): Paint {
  const at = clamp(value) * (tones.length - 1.001);
  const [low, high] = [tones[Math.floor(at)], tones[Math.floor(at) + 1]];
  return low.map((part, i) => mix(part, high[i], at % 1)) as Paint;
}

interface Stroke {
  from: [number, number];
  to: [number, number];
  power: number;
}

/** Lightning that runs up the hero's outline. */
function bolts(index: number): Painter {
  const random = chance(index * 77 + 5);
  const strokes: Stroke[] = [];
  for (let bolt = 0; bolt < 4; bolt++) {
    const side = bolt % 2 ? 1 : -1;
    const foot = 0.5 + side * mix(0.12, 0.3, random());
    const top = 0.5 + side * mix(0.02, 0.3, random());
    const [low, high] =
      bolt < 2 ? [FEET, mix(0.1, 0.4, random())] : [mix(0.4, 0.85, random()), mix(0.05, 0.3, random())];
    crack([foot, low], [top, high], { power: bolt < 2 ? 1 : 0.7, random, strokes });
  }
  return (x, y) => {
    let light = 0;
    for (const stroke of strokes) {
      const far = distance(x, y, stroke) * CELL;
      if (far < 40)
        light = Math.max(light, stroke.power * (1.4 / (1 + (far / 1.3) ** 3) + 0.34 * Math.exp(-far / 7)));
    }
    const core = smoothstep(0.5, 1.3, light);
    return [mix(0.2, 0.95, core), mix(0.78, 1, core), 1, clamp(light * 1.1)];
  };
}

/** Breaks a line in two again and again; some of its knees throw a branch. */
function crack(
  from: [number, number],
  to: [number, number],
  bolt: { power: number; random: Chance; strokes: Stroke[] },
) {
  const { power, random, strokes } = bolt;
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  if (length < 0.028) {
    strokes.push({ from, to, power });
    return;
  }
  const bend = (random() - 0.5) * length * 0.5;
  const knee: [number, number] = [
    (from[0] + to[0]) / 2 + ((to[1] - from[1]) / length) * bend,
    (from[1] + to[1]) / 2 - ((to[0] - from[0]) / length) * bend,
  ];
  crack(from, knee, bolt);
  crack(knee, to, bolt);
  if (length > 0.12 && random() < 0.4) {
    const reach = length * mix(0.35, 0.6, random());
    const angle =
      Math.atan2(to[1] - from[1], to[0] - from[0]) + (random() < 0.5 ? -1 : 1) * mix(0.4, 0.9, random());
    const end: [number, number] = [knee[0] + Math.cos(angle) * reach, knee[1] + Math.sin(angle) * reach];
    crack(knee, end, { ...bolt, power: power * 0.55 });
  }
}

function distance(x: number, y: number, { from, to }: Stroke) {
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const along = clamp(((x - from[0]) * dx + (y - from[1]) * dy) / (dx * dx + dy * dy));
  return Math.hypot(x - from[0] - dx * along, y - from[1] - dy * along);
}
