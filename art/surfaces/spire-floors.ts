// The floors of the five spires, seen from above; a picture shows four cells each way. That of the tides is also the water
// in every spire, that of the twilight the starry void.

import { clamp, mix, smoothstep } from "../sculptor/maths";
import { courses, weather } from "./masonry";
import { dice, type Outline, Relief, type Skin } from "./relief";
import { disc, line, oblong, type Point, rim, star } from "./shapes";

const SIZE = { width: 256, height: 256, across: 4, down: 4 };
/**
 * Must span the same four cells as SIZE, or the loops that use it would miss points or visit some
 * twice.
 */
const ALL: [number, number, number, number] = [0, 0, 4, 4];
/**
 * An outline with no border: its depth of 1 is beyond any `soft` used here, so a base laid with it
 * covers the whole picture.
 */
const everywhere = () => 1;

/** Veins as marble has them: thin and bent, some of them strong. */
function veins(relief: Relief, skin: Skin, { fine = 0.9, wide = 0.035, share = 0.6 } = {}) {
  const paint = relief.painter({ ...skin, rough: 0 });
  relief.each(ALL, (x, y, at) => {
    const bend = (relief.grain(x, y, 1.5, 3) - 0.5) * 1.2;
    // A vein runs where the noise crosses 0.5. `wide` is therefore a step of the noise, not a
    // length, and veins broaden where the noise changes slowly.
    const vein = Math.abs(relief.grain(x + bend, y - bend, fine, 4) - 0.5);
    paint(x, y, at, 0.5, smoothstep(wide, 0, vein) * share * relief.grain(x + 0.5, y, 1, 2));
  });
}

/** White stone with gold in its joints, and a sun where four paths meet. */
function dawn() {
  const relief = new Relief(SIZE, 21);
  const gold: Skin = { light: "#dcb064", dark: "#8a5c24", grain: 10, rough: 0.005, shine: 0.5 };
  const stone: Skin = { light: "#e4d8be", dark: "#a3977f", grain: 3, rough: 0.015 };
  // The gold must lie first: the joints are merely where the stones laid next leave it bare.
  relief.lay(everywhere, gold, { lift: 0 });
  // Four blocks over four cells make each one cell wide. Every second course is shifted, and the
  // block that runs out at the right comes in at the left.
  courses(relief, [stone], {
    rows: [1, 2, 3, 4],
    counts: [4, 4],
    lift: 0.03,
    gap: 0.018,
    worn: 0.012,
    varied: 0.3,
    seed: 4,
  });
  veins(relief, { light: "#8c7a64", dark: "#8c7a64" }, { share: 0.5 });
  const [x, y] = [2, 2];
  // Level, so that the joints and tilted blocks beneath don't show through the disc. The star and
  // the small disc after it aren't level and rise from this one.
  relief.lay(disc(x, y, 0.72), { ...stone, light: "#c0b090" }, { lift: 0.04, soft: 0.03, level: true });
  relief.lay(rim(disc(x, y, 0.72), 0.05), gold, { lift: 0.045, soft: 0.02, level: true });
  relief.lay(star(x, y, 0.6, 16, 0.42), gold, { lift: 0.01, soft: 0.03 });
  relief.lay(disc(x, y, 0.2), stone, { lift: 0.01, soft: 0.02, tone: 0.8 });
  weather(relief, { pits: 0, cracks: 0.6, dirt: "#6a5844", fine: 0.4 });
  return relief;
}

/** A drowned mosaic: what one sees of it is the light that dances on the water. */
function tides() {
  const relief = new Relief(SIZE, 22);
  // No skin here has any roughness and the lift is 0, so the floor stays quite flat; all that is
  // seen is colour.
  const deep: Skin = { light: "#3a8c98", dark: "#123f54", grain: 2, rough: 0 };
  const tesserae = relief.painter({ light: "#5aa8a4", dark: "#1c5468", grain: 5, rough: 0 });
  const light = relief.painter({ light: "#c4f4ec", dark: "#7fd0d2", grain: 4, rough: 0 });
  relief.lay(everywhere, deep, { lift: 0 });
  relief.each(ALL, (x, y, at) => {
    const sway = (relief.grain(x, y, 1.1, 2) - 0.5) * 0.5;
    const stone = relief.cells(x + sway * 0.3, y + sway * 0.3, 6);
    const far = Math.hypot(x - 2 + sway * 0.2, y - 2 + sway * 0.2);
    // Light rings are 0.785 apart: from about 0.03 to 0.37, from 0.81 to 1.15, and from 1.6 on.
    // The last is cut at 1.75, before the rings could meet the edge of the picture and show a
    // seam.
    const band = Math.sin(far * 8) > 0.2 && far < 1.75 ? 0.75 : 0.35;
    tesserae(x, y, at, band * mix(0.6, 1.2, stone.own), smoothstep(0.04, 0.16, stone.gap) * 0.55);
    // two nets of light, one behind the other
    const near = relief.cells(x + sway, y - sway, 1.75, 3).gap;
    const back = relief.cells(x - sway, y + sway, 3, 4).gap;
    // The gap is 0 on the border between two cells, so the borders shine. Squaring thins them: at
    // a gap of 0.1 the nearer net gives 0.155 instead of 0.31.
    const shine = smoothstep(0.2, 0, near) ** 2 * 0.62 + smoothstep(0.16, 0, back) ** 2 * 0.25;
    light(x, y, at, 0.6, clamp(shine));
  });
  return relief;
}

/** Slabs of basalt over a fire that never went out. */
function embers() {
  const relief = new Relief(SIZE, 23);
  const fire: Skin = { light: "#ff8a34", dark: "#a0280c", grain: 2, rough: 0, glow: 0.3 };
  const cold: Skin = { light: "#2c2024", dark: "#120b10", grain: 8, rough: 0 };
  const basalt = relief.painter({ light: "#6e6064", dark: "#2c2428", grain: 7, rough: 0.07, shine: 0.15 });
  relief.lay(everywhere, cold, { lift: 0 });
  const [hot, ash] = [
    relief.painter(fire),
    relief.painter({ light: "#8a7c78", dark: "#5a4c4c", grain: 9, rough: 0.01 }),
  ];
  relief.each(ALL, (x, y, at) => {
    const bend = (relief.grain(x, y, 3, 2) - 0.5) * 0.16;
    const slab = relief.cells(x + bend, y - bend, 1.25);
    // Picks the patches where the fire shows. Where this noise is under 0.5 the joints keep the
    // cold colour.
    const awake = smoothstep(0.5, 0.66, relief.grain(x + 0.3, y, 0.75, 2));
    // Above 0 on a slab, below 0 in a joint. The noise eats between 0.05 and 0.1 from the gap,
    // which makes the rims ragged.
    const edge = slab.gap - 0.05 - relief.grain(x, y, 6) * 0.05;
    hot(x, y, at, smoothstep(0.04, -0.05, edge), awake);
    // Has to follow the fire: basalt has no glow, and painting it also puts out the glow that was
    // laid under it.
    basalt(x, y, at, mix(0.25, 0.75, slab.own), smoothstep(0, 0.03, edge));
    ash(
      x,
      y,
      at,
      0.5,
      smoothstep(0.56, 0.75, relief.grain(x, y + 0.5, 1.4)) * 0.4 * smoothstep(0, 0.1, edge),
    );
    // Painters add only roughness to the height, so the slabs are raised by hand, over the same
    // edge that coloured them.
    relief.high[at] += 0.06 * smoothstep(0, 0.08, edge);
  });
  weather(relief, { pits: 0.6, cracks: 0.4 });
  return relief;
}

/** Green marble and bronze, measured with a rule. */
function order() {
  const relief = new Relief(SIZE, 24);
  const bronze: Skin = { light: "#b08c54", dark: "#5c4020", grain: 10, rough: 0.004, shine: 0.5 };
  const green: Skin = { light: "#5f8f7a", dark: "#284c42", grain: 2.4, rough: 0.006, shine: 0.12 };
  const pale: Skin = { light: "#b4b8a4", dark: "#787c6c", grain: 3, rough: 0.01 };
  relief.lay(everywhere, bronze, { lift: 0 });
  for (let i = -1; i < 4; i++) {
    for (let j = -1; j < 4; j++) {
      // The numbers go round after four, so slabs at -1 and 3, which fall on the same points,
      // share one tone.
      const own = dice((i + 4) % 4, (j + 4) % 4, 3);
      // A square with its corners cut off, around i + 1, j + 1. The cuts leave room for the studs:
      // 0.22 from the point where four slabs meet, of which a stud takes 0.17 and bronze the other
      // 0.05.
      const slab: Outline = (x, y) =>
        Math.min(
          oblong(i + 0.5, j + 0.5, i + 1.5, j + 1.5)(x, y) - 0.02,
          0.78 - Math.abs(x - i - 1) - Math.abs(y - j - 1),
        );
      const box: [number, number, number, number] = [i + 0.5, j + 0.5, i + 1.5, j + 1.5];
      relief.lay(slab, green, { lift: 0.025, soft: 0.02, tone: 0.4 + own * 0.25, box });
      const stud: Outline = (x, y) => 0.17 - Math.abs(x - i - 0.5) - Math.abs(y - j - 0.5);
      relief.lay(stud, pale, {
        lift: 0.03,
        soft: 0.02,
        tone: 0.5,
        box: [i + 0.2, j + 0.2, i + 0.8, j + 0.8],
      });
    }
  }
  // Colour without height, laid last so that the veins run on from slab to slab.
  veins(relief, { light: "#a8c4ac", dark: "#a8c4ac" }, { fine: 1.2, share: 0.55 });
  weather(relief, { pits: 0, cracks: 0.6, dirt: "#1c2c28", fine: 0.4 });
  return relief;
}

/** Polished night: clouds of dust, stars, and constellations drawn in silver. */
function twilight() {
  const relief = new Relief(SIZE, 25);
  const night: Skin = { light: "#4c3a78", dark: "#1a1234", grain: 1, rough: 0 };
  const silver: Skin = { light: "#a89cd0", dark: "#6c5c9c", grain: 9, rough: 0, shine: 0.2 };
  const light: Skin = { light: "#f4ecff", dark: "#b48cf4", grain: 2, rough: 0, glow: 0.25 };
  relief.lay(everywhere, night, { lift: 0, tone: 0.45 });
  const dust = relief.painter({ light: "#9a6cc4", dark: "#5a3c94", grain: 2, rough: 0 });
  const cold = relief.painter({ light: "#4c7cc0", dark: "#2c4484", grain: 2, rough: 0 });
  relief.each(ALL, (x, y, at) => {
    // The two clouds are pushed opposite ways by one drift, so their shapes don't follow each
    // other.
    const drift = (relief.grain(x, y, 1, 3) - 0.5) * 1.4;
    dust(x, y, at, 0.5, smoothstep(0.5, 0.75, relief.grain(x + drift, y, 0.75, 4)) * 0.6);
    cold(x, y, at, 0.5, smoothstep(0.54, 0.75, relief.grain(x - drift, y + 0.5, 1, 4)) * 0.45);
  });
  // Points are joined in their order. A figure closes only if it ends on its first point, as the
  // first one does.
  const figures: Point[][] = [
    [
      [0.5, 0.6],
      [1.1, 0.35],
      [1.55, 0.8],
      [1.3, 1.4],
      [0.7, 1.3],
      [0.5, 0.6],
    ],
    [
      [2.4, 0.5],
      [2.9, 0.9],
      [3.5, 0.75],
      [3.3, 1.5],
    ],
    [
      [0.6, 2.5],
      [1.2, 2.7],
      [1.5, 3.3],
      [2.2, 3.4],
      [2.5, 2.8],
    ],
    [
      [3.1, 2.3],
      [3.5, 2.8],
      [3.2, 3.4],
    ],
  ];
  for (const figure of figures) {
    relief.lay(line(figure, 0.011), silver, { lift: 0, soft: 0.01 });
    // Sizes go round in threes: 0.09, 0.075, 0.06. The stars come after the line and so cover its
    // corners.
    for (const [i, [x, y]] of figure.entries())
      relief.lay(star(x, y, 0.09 - (i % 3) * 0.015, 4, 0.72), light, { lift: 0 });
  }
  const far = relief.painter({ ...light, glow: 0.1 });
  relief.each(ALL, (x, y, at) => {
    // One possible star in each of 18 by 18 cells. Only those whose number is over 0.7 are drawn,
    // roughly three in ten, and the same number sets how bright they are.
    const spot = relief.cells(x, y, 4.5, 9);
    if (spot.own > 0.7) far(x, y, at, 0.5, smoothstep(0.16, 0.02, spot.middle) * spot.own);
  });
  return relief;
}

/**
 * The keys become the names of the picture files.
 */
export const spireFloors = {
  dawn_floor: dawn,
  tides_floor: tides,
  embers_floor: embers,
  order_floor: order,
  twilight_floor: twilight,
};
