// Cut stone in courses.

import { mix, smoothstep } from "../sculptor/maths";
import { dice, type Relief, type Skin } from "./relief";

interface Courses {
  /** the lower edge of each course; the last is the foot of the wall */
  rows: number[];
  /** blocks in a course, used in turn */
  counts: number[];
  lift?: number;
  gap?: number;
  /** how much blocks differ */
  varied?: number;
  /** how far chips bite into the edges */
  worn?: number;
  /** Surfaces of another number have other blocks, but share those at the edges: any two can stand side by side. */
  kind?: number;
  seed?: number;
}

export function courses(
  relief: Relief,
  skins: Skin[],
  { rows, counts, lift = 0.05, gap = 0.012, varied = 0.5, worn = 0.03, kind = 0, seed = 1 }: Courses,
) {
  const { across } = relief.size;
  let top = 0;
  for (const [row, low] of rows.entries()) {
    const count = counts[row % counts.length];
    const wide = across / count;
    const high = low - top;
    for (let index = 0; index < count; index++) {
      const left = (index + (row % 2 ? 0.5 : 0.12)) * wide;
      const atEdge = left + wide > across || index === 0;
      const own = (salt: number) => dice(row * 97 + index, (atEdge ? 0 : kind) * 13 + salt, seed);
      const [lean, turned] = [(own(1) - 0.5) * 0.05, (own(2) - 0.5) * 0.05];
      const ceiling = top;
      const block = (x: number, y: number) => {
        // edges worn uneven, corners worn round
        const bent = (relief.grain(x, y, 5, 3) - 0.5) * worn * 2;
        const [a, b] = [Math.min(x - left, left + wide - x), Math.min(y - ceiling, low - y)];
        const round = worn * 1.5;
        const corner = Math.hypot(Math.min(0, a - gap - round), Math.min(0, b - gap - round));
        return Math.min(round, a - gap, b - gap) - Math.max(0, corner - round * 0.8) + bent;
      };
      const skin = skins[Math.floor(own(3) * skins.length)];
      const box: [number, number, number, number] = [left, top, left + wide, low];
      relief.lay(block, skin, {
        lift: lift * mix(0.7, 1.2, own(4)),
        soft: 0.035,
        tone: 0.5 + (own(5) - 0.5) * varied,
        box,
      });
      relief.each(box, (x, y, at) => {
        const depth = Math.min(1, Math.max(0, block(x, y) / 0.035));
        relief.high[at] += depth * ((x - left - wide / 2) * turned * 2 + (y - ceiling - high / 2) * lean * 2);
      });
    }
    top = low;
  }
}

/** What the years did: pits with sharp rims, and here and there a crack. */
export function weather(relief: Relief, { pits = 0.6, cracks = 0.5, dirt = "#15111a", fine = 1 } = {}) {
  const stain = relief.painter({ light: dirt, dark: dirt, rough: 0 }, { stain: true });
  const { across, down } = relief.size;
  relief.each([0, 0, across, down], (x, y, at) => {
    const pit = smoothstep(0.64, 0.7, relief.grain(x + 0.37, y + 0.11, 11 * fine)) * pits;
    const torn = smoothstep(0.5, 0.66, relief.grain(x + 0.71, y, 2 * fine, 2)) * cracks;
    const crack = smoothstep(0.014, 0.004, Math.abs(relief.grain(x, y + 0.53, 3 * fine) - 0.5)) * torn;
    relief.high[at] -= pit * 0.022 + crack * 0.03;
    stain(x, y, at, 0.5, pit * 0.35 + crack * 0.7);
  });
}
