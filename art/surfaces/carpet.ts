// The runner of the spires, seen from above; it is ten cells long. The game cuts a strip from its gold border and one from
// its field, turns their colour for each spire, and lays them in paths. So every cell holds one whole flower, which is the
// same upside down.

import { smoothstep } from "../sculptor/maths";
import { Relief, type Skin } from "./relief";
import { oblong, star } from "./shapes";

const LONG = 10;
const [LEFT, RIGHT] = [3, 7];
const BORDER = 0.45;

export function carpet() {
  const relief = new Relief({ width: 512, height: 512, across: LONG, down: LONG }, 41);
  const wool: Skin = { light: "#b83440", dark: "#5c1020", grain: 12, rough: 0.01 };
  const flower: Skin = { light: "#e4b05c", dark: "#94541c", grain: 12, rough: 0.01 };
  const braid: Skin = { light: "#f4cc74", dark: "#a86c24", grain: 12, rough: 0.01, shine: 0.3 };
  relief.lay(oblong(LEFT, -1, RIGHT, LONG + 1), wool, { lift: 0.02, soft: 0.04 });
  for (let x = LEFT + 0.5; x < RIGHT; x++) {
    for (let y = 0.5; y < LONG; y++) {
      const box: [number, number, number, number] = [x - 0.5, y - 0.5, x + 0.5, y + 0.5];
      relief.lay(star(x, y, 0.4, 4, 0.62), flower, { lift: 0.02, soft: 0.03, tone: 0.5, box });
      relief.lay(star(x, y, 0.26, 8, 0.5), wool, { lift: 0.01, soft: 0.02, tone: 0.25, box });
      relief.lay(star(x, y, 0.13, 4, 0.4, Math.PI / 4), flower, { lift: 0.02, soft: 0.03, tone: 0.8, box });
    }
  }
  for (const left of [LEFT, RIGHT - BORDER]) {
    relief.lay(oblong(left, -1, left + BORDER, LONG + 1), braid, { lift: 0.03, soft: 0.03 });
  }
  // threads: along the length in the field, twisted in the border
  const shade = relief.painter({ light: "#3c1018", dark: "#3c1018", rough: 0 });
  relief.each([LEFT, 0, RIGHT, LONG], (x, y, at) => {
    const aside = Math.min(x - LEFT, RIGHT - x);
    const thread = aside < BORDER ? Math.sin((aside * 2.5 + y) * Math.PI * 12) : Math.sin(y * Math.PI * 24);
    relief.high[at] += thread * 0.004;
    shade(x, y, at, 0.5, smoothstep(0.2, 1, -thread) * 0.22);
  });
  return relief;
}
