// The night behind the Aeon Tree: dust and clouds, most of them in the river of stars that crosses the sky. The game shows
// it 2,400 pixels wide, with the constellations above it.
import sharp from "sharp";
import type { Picture } from "../picture";
import { chance } from "../sculptor/maths";

const SIDE = 2400;
const CLOUDS = 150;
const DUST = 5200;
const MISTS = ["#9682ff", "#608cff", "#ff96dc", "#bec8ff"];
const LIGHTS = ["#fff", "#cfe0ff", "#ffe9c4", "#e5d0ff"];

export const starrySky: Picture[] = [
  {
    file: "aeon/sky.webp",
    sheet: "sky",
    code: ["interface/starry-sky.ts"],
    // One number is enough here, because `code` names this very file and any edit to it changes
    // the fingerprint.
    recipe: () => SIDE,
    paint: () => sharp(Buffer.from(drawing())).resize(2000).webp({ quality: 74, effort: 6 }).toBuffer(),
  },
];

function drawing() {
  // A fixed seed gives the same sky at each painting. Clouds and dust draw from one sequence, so
  // one more call to random shifts everything that comes after it.
  const random = chance(7);
  // The river runs along the diagonal from the lower left to the upper right, a little past both
  // corners. Three random numbers added up gather around the middle, so the banks thin out: with a
  // width of 420 nothing lies farther than about 630 from the centre line. The factor 0.7, about
  // 1/√2, on both axes steps straight across the river.
  const inRiver = (width: number) => {
    const along = random() * 2600 - 100;
    const aside = (random() + random() + random() - 1.5) * width;
    return [along + aside * 0.7, SIDE - along + aside * 0.7];
  };

  // every fifth cloud is dark and lies in the middle, as in the real river
  const clouds = Array.from({ length: CLOUDS }, (_, i) => {
    const isDark = i % 5 === 0;
    const [x, y] = inRiver(isDark ? 150 : 420);
    const mist = isDark ? "dark" : `mist${Math.floor(random() * MISTS.length)}`;
    return circle(x, y, 70 + random() * 190, `url(#${mist})`);
  });
  const dust = Array.from({ length: DUST }, (_, i) => {
    const [x, y] = i % 4 ? inRiver(440) : [random() * SIDE, random() * SIDE];
    // The twelfth power keeps nearly all stars tiny: 0.5 gives a size of 0.70, 0.95 gives 2.32.
    // About one in twelve passes 1.8 and gets a glow.
    const size = 0.7 + random() ** 12 * 3;
    const light = Math.floor(random() * LIGHTS.length);
    const opacity = Math.min(1, 0.2 + random() * 0.45 + size * 0.14);
    const glow = size > 1.8 ? circle(x, y, size * 5, `url(#light${light})`) : "";
    return glow + circle(x, y, size * 0.8, LIGHTS[light], opacity);
  });
  // What comes later covers what came before: night, quarters, clouds, dust. QUARTERS is a
  // constant declared further down, which works because drawing runs in paint, after the module
  // has loaded.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">
    <defs>
      ${MISTS.map((tint, i) => gradient(`mist${i}`, [0, tint, 0.085], [1, tint, 0])).join("")}
      ${LIGHTS.map((tint, i) => gradient(`light${i}`, [0, tint, 0.7], [0.35, tint, 0.16], [1, tint, 0])).join("")}
      ${gradient("dark", [0, "#06091e", 0.2], [1, "#06091e", 0])}
      ${gradient("night", [0, "#131f57", 1], [0.65, "#0a1136", 1], [1, "#050920", 1])}
      ${QUARTERS.map(([, , , tint, opacity], i) => gradient(`quarter${i}`, [0, tint, opacity], [1, tint, 0])).join("")}
    </defs>
    <rect width="100%" height="100%" fill="url(#night)"/>
    ${QUARTERS.map(([x, y, r], i) => circle(x * SIDE, y * SIDE, r, `url(#quarter${i})`)).join("")}
    ${clouds.join("")}${dust.join("")}
  </svg>`;
}

/** Each constellation lights its own quarter, and the seed the middle. */
const QUARTERS: [x: number, y: number, r: number, tint: string, opacity: number][] = [
  [0.31, 0.31, 620, "#c98a1e", 0.24],
  [0.69, 0.31, 620, "#c2389a", 0.23],
  [0.31, 0.69, 620, "#1f7fd6", 0.25],
  [0.69, 0.69, 620, "#c9421e", 0.24],
  [0.5, 0.5, 260, "#ffdf9a", 0.27],
];

function circle(x: number, y: number, r: number, fill: string, opacity = 1) {
  const at = [x, y, r].map((n) => n.toFixed(1));
  return `<circle cx="${at[0]}" cy="${at[1]}" r="${at[2]}" fill="${fill}" opacity="${opacity.toFixed(2)}"/>`;
}

/**
 * The ids must match the url(#…) fills above. A radial gradient spans the box of the shape it
 * fills, so one definition serves circles of every size.
 */
function gradient(id: string, ...stops: [at: number, tint: string, opacity: number][]) {
  const steps = stops.map(
    ([at, tint, opacity]) => `<stop offset="${at}" stop-color="${tint}" stop-opacity="${opacity}"/>`,
  );
  return `<radialGradient id="${id}">${steps.join("")}</radialGradient>`;
}
