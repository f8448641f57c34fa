// The stone of the catacombs. A wall is one cell wide and, as a phone shows it, 2.45 cells high. All walls share what lies
// at their edges, so that any two can stand side by side.

import { mix, smoothstep } from "../sculptor/maths";
import { courses, weather } from "./masonry";
import { dice, type Outline, Relief, type Skin } from "./relief";
import { boneEnd, skull } from "./remains";
import { arch, disc, line, oblong, type Point, rim, star, without } from "./shapes";

const TALL = 2.45;
/**
 * The axes differ in density: 384 / 1 = 384 steps to a unit across, but 768 / 2.45, about 313,
 * down.
 */
const WALL = { width: 384, height: 768, across: 1, down: TALL };
const FLAT = { width: 384, height: 384, across: 1, down: 1 };

const mortar: Skin = { light: "#2a262e", dark: "#0e0b12", grain: 20 };
const stones: Skin[] = [
  { light: "#9c96a4", dark: "#46404e", grain: 12, rough: 0.05 },
  { light: "#9e9290", dark: "#4c4242", grain: 14, rough: 0.05 },
  { light: "#8e94a2", dark: "#3e4250", grain: 10, rough: 0.05 },
];
const carved: Skin = { light: "#a8a2ac", dark: "#56505c", grain: 16, rough: 0.02 };
const dark: Skin = { light: "#1a141c", dark: "#070509", grain: 6, rough: 0 };
const oak: Skin = { light: "#8a5f40", dark: "#3a2418", grain: 20, rough: 0.02 };
const iron: Skin = { light: "#8c8896", dark: "#34303a", grain: 24, rough: 0.012, shine: 0.7 };
const brass: Skin = { light: "#e0ac58", dark: "#7c4c1c", grain: 20, rough: 0.008, shine: 0.8 };

/**
 * An outline is positive inside its shape and negative outside, so a constant 1 covers the whole
 * surface.
 */
const everywhere = () => 1;

/**
 * The base that the other walls carve into. Relief gets the same 3 and the courses the same rows
 * for each of them; `kind` goes to `courses` alone. A change here shows in all the sides.
 */
function wall(kind = 0) {
  const relief = new Relief(WALL, 3);
  relief.lay(everywhere, mortar, { lift: 0 });
  // Each number in `rows` pairs with the one at the same place in `counts`, so both lists need
  // eight entries, and the rows must rise and end at TALL.
  const rows = [0.3, 0.62, 0.92, 1.24, 1.54, 1.86, 2.14, TALL];
  courses(relief, stones, { rows, counts: [2, 2, 3, 2, 2, 3, 2, 2], kind });
  weather(relief);
  // a moulding under the vault, and damp that climbs from the floor
  relief.lay(oblong(-1, 0.13, 2, 0.24), carved, { lift: 0.12, soft: 0.05, round: true, level: true });
  const damp = relief.painter({ light: "#3c4a3a", dark: "#141a18", rough: 0 });
  const moss = relief.painter({ light: "#7c9a4c", dark: "#33482a", grain: 30, rough: 0.02 });
  relief.each([0, 1, 1, TALL], (x, y, at) => {
    // Grain moves the damp line up or down, so that it is no straight edge. At 0.5 it moves
    // nothing: at the floor `climbed` is then 2.45, and the damp is laid at about 0.4 strength.
    const climbed = y + (relief.grain(x, y, 4) - 0.5) * 1.6;
    damp(x, y, at, 0.5, smoothstep(1.6, 2.8, climbed) * 0.5);
    // The two factors are multiplied, so moss needs both a patch of high grain and a place low
    // enough to be damp.
    moss(
      x,
      y,
      at,
      0.5,
      smoothstep(0.58, 0.7, relief.grain(x + 0.3, y, 7)) * smoothstep(1.6, 2.4, climbed) * 0.7,
    );
  });
  return relief;
}

/** An opening in a wall, with a frame of cut stone. */
function opening(relief: Relief, inside: Outline, depth = 0.13) {
  // Adding 0.05 to an outline widens its shape by that much. The hollow has to come second,
  // because it covers the middle of this slab and leaves its margin standing as the frame.
  relief.lay((x, y) => inside(x, y) + 0.05, carved, { lift: 0.08, soft: 0.02, level: true });
  relief.lay(inside, dark, { lift: -depth, soft: 0.02, level: true });
}

/** A round head of a nail. */
function stud(relief: Relief, [x, y]: Point, size: number, skin: Skin) {
  // One size serves as radius, height and softness, which makes the head a dome rather than a flat
  // disc.
  relief.lay(disc(x, y, size), skin, { lift: size, soft: size, round: true, tone: 0.8 });
}

function niche() {
  const relief = wall(1);
  opening(relief, arch(0.5, 1.0, 0.34, 1.64));
  // Just in front of the back of the opening, which lies at the default depth of 0.13.
  const floor = -0.12;
  for (let row = 0; row < 3; row++) {
    // Rows of 7, 6 and 7 are piled upwards. The middle row starts half a step further right, at
    // 0.25 instead of 0.2, so its ends lie in the gaps of the row below.
    for (let i = 0; i < 7 - (row % 2); i++) {
      const at: Point = [0.2 + (row % 2) * 0.05 + i * 0.1, 1.6 - row * 0.066];
      boneEnd(relief, at, { size: 0.054, out: floor + row * 0.01, tone: 0.4 + 0.4 * dice(row, i, 5) });
    }
  }
  // The skulls go from back to front: the upper pair, the lower pair, then the middle one, which
  // stands 0.03 further out and has the highest tone.
  skull(relief, { at: [0.41, 1.03], size: 0.1, turn: -0.4, lean: -0.16, out: floor, tone: 0.38 });
  skull(relief, { at: [0.6, 1.05], size: 0.095, turn: 0.6, lean: 0.2, out: floor, tone: 0.32, jaw: false });
  skull(relief, { at: [0.29, 1.27], size: 0.115, turn: 0.5, lean: 0.12, out: floor, tone: 0.5 });
  skull(relief, { at: [0.71, 1.29], size: 0.11, turn: -0.7, lean: -0.1, out: floor, tone: 0.46, jaw: false });
  skull(relief, { at: [0.5, 1.25], size: 0.135, turn: 0.1, out: floor + 0.03, tone: 0.62 });
  return relief;
}

/** The dead as masonry: rows of skulls between rows of bone ends. No two of them are alike. */
function bones() {
  const relief = wall(2);
  opening(relief, oblong(0.085, 0.4, 0.915, 2.12), 0.1);
  const back = -0.09;
  let y = 0.45;
  // Both branches must move `y` on by 0.24 (one row of skulls, or three rows of ends at 0.08), or
  // the bands would overlap. Seven bands from 0.45 end at 2.13; the last bone ends sit at 2.05,
  // inside the opening that closes at 2.12.
  for (let band = 0; band < 7; band++) {
    if (band % 2) {
      for (let i = 0; i < 4; i++) {
        // Each property rolls with its own salt, so that size, turn, tone and the rest vary
        // independently. Reusing a salt would tie two of them together.
        const own = (salt: number) => dice(band, i, salt);
        skull(relief, {
          at: [0.198 + i * 0.201 + (own(1) - 0.5) * 0.03, y + 0.08 + (own(2) - 0.5) * 0.02],
          size: mix(0.095, 0.115, own(3)),
          turn: (own(4) - 0.5) * 1.8,
          lean: (own(5) - 0.5) * 0.7,
          jaw: own(6) > 0.4,
          out: back + 0.02,
          tone: mix(0.3, 0.65, own(7)),
        });
      }
      y += 0.24;
    } else {
      for (let row = 0; row < 3; row++, y += 0.08) {
        for (let i = 0; i < 8; i++) {
          // One roll sets both depth and tone, so an end that sticks out further is also lighter.
          const own = dice(row, i, band);
          const x = 0.15 + i * 0.1 + (row % 2) * 0.045;
          // The shifted middle row would put its eighth end at 0.15 + 0.7 + 0.045 = 0.895, too
          // near the frame, so it gets seven.
          if (x < 0.88)
            boneEnd(relief, [x, y], { size: 0.06, out: back + own * 0.03, tone: 0.3 + 0.5 * own });
        }
      }
    }
  }
  return relief;
}

/** A wall that gives way: a fissure with a breath of violet behind it. */
function crack() {
  const relief = wall(3);
  // The points stray at most 0.13 from the middle, and the last lies at 0.12 + 2.35 = 2.47, just
  // below the wall, so the fissure runs out through the floor.
  const path: Point[] = Array.from({ length: 15 }, (_, i) => [
    0.5 + (dice(i, 1, 11) - 0.5) * 0.26,
    0.12 + (i / 14) * 2.35,
  ]);
  // With no width of its own, the line gives 0 on the path and falls below it with distance; `gap`
  // adds the width.
  const way = line(path, 0);
  const gap: Outline = (x, y) => {
    // The grain is read at a fixed x, so the width changes with height alone. It starts near 0.01
    // at the top and can open to 0.06 from y = 1.2 downwards.
    const wide = 0.01 + 0.05 * relief.grain(0.3, y, 5) * smoothstep(0.1, 1.2, y);
    const torn = (relief.grain(x, y, 12) - 0.5) * 0.045;
    // finer cracks leave it to both sides
    const branch = 0.012 * smoothstep(-0.32, 0, way(x, y)) - Math.abs(relief.grain(x, y, 3.5) - 0.5) * 0.22;
    // The larger of two outlines joins them. A branch opens where the grain is within about 0.055
    // of 0.5 (0.012 / 0.22), and less and less of it until 0.32 from the path, where it ends.
    return Math.max(way(x, y) + wide + torn, branch);
  };
  relief.lay(gap, dark, { lift: -0.14, soft: 0.03 });
  const breath = relief.painter({ light: "#a06cff", dark: "#7034f0", glow: 1, rough: 0 });
  // The light starts at a depth of 0.014. Branches reach 0.012 at most, so they stay dark and the
  // glow keeps to the main fissure.
  relief.each([0, 0, 1, TALL], (x, y, at) => breath(x, y, at, 0.5, smoothstep(0.014, 0.05, gap(x, y)) * 0.8));
  return relief;
}

/** The door of the vault: oak, iron, and a warning. */
function gate() {
  const relief = wall(4);
  // The foot lies 0.1 below the wall, so that no frame runs along the floor.
  const door = arch(0.5, 0.84, 0.38, TALL + 0.1);
  opening(relief, door);
  // Smaller than the opening by 0.02, which leaves a dark slit around the door.
  const leaf: Outline = (x, y) => door(x, y) - 0.02;
  const middles = Array.from({ length: 8 }, (_, i) => 0.185 + i * 0.09);
  for (const [i, middle] of middles.entries()) {
    // The smaller of two outlines keeps what they share, so planks follow the arch. Each is 0.086
    // wide at a spacing of 0.09, and the remaining 0.004 shows as a dark joint.
    const plank: Outline = (x, y) => Math.min(leaf(x, y), 0.043 - Math.abs(x - middle));
    relief.lay(plank, oak, { lift: -0.06, soft: 0.012, level: true, tone: 0.35 + 0.35 * dice(i, 1, 3) });
  }
  const veins = relief.painter({ light: "#2c1a12", dark: "#2c1a12", rough: 0 });
  relief.each([0.14, 0.46, 0.86, TALL], (x, y, at) => {
    if (leaf(x, y) < 0.01) return;
    // The grain is read 18 times faster across than down, which draws it out into upright streaks.
    // The same value cuts and darkens the wood, and the iron laid afterwards covers it.
    const vein = smoothstep(0.56, 0.7, relief.grain(x * 9, y * 0.5, 6, 3));
    relief.high[at] -= vein * 0.008;
    veins(x, y, at, 0.5, vein * 0.5);
  });
  for (const level of [0.72, 1.16, 1.72, 2.2]) {
    const band: Outline = (x, y) => Math.min(leaf(x, y), 0.05 - Math.abs(y - level));
    relief.lay(band, iron, { lift: -0.02, soft: 0.012, level: true });
    // A nail needs 0.03 of door around it, more than its radius of 0.02, so none hangs over the
    // edge where the arch curves in.
    for (const x of middles) if (leaf(x, level) > 0.03) stud(relief, [x, level], 0.02, iron);
  }
  // The seam comes after the bands, so that it parts them too, and before the round shield, which
  // closes over it.
  relief.lay(oblong(0.495, 0.48, 0.505, TALL + 1), dark, { lift: -0.05, soft: 0.005 });
  relief.lay(disc(0.5, 1.43, 0.17), iron, { lift: 0.01, soft: 0.015, level: true });
  skull(relief, { at: [0.5, 1.42], size: 0.13, out: 0.01, tone: 0.6 });
  for (const x of [0.33, 0.67]) {
    relief.lay(rim(disc(x, 1.96, 0.08), 0.022), brass, { lift: 0.04, soft: 0.011, round: true });
    // The stud sits at 1.96 - 0.08 = 1.88, the top of the ring, which seems to hang from it.
    stud(relief, [x, 1.88], 0.03, iron);
  }
  return relief;
}

/** The plate behind the lever; the game draws the handle over it. */
function plate() {
  // Built from the outside in, each piece smaller than the last, so that a margin of the one below
  // stays visible. The slot comes last, since it must cut through the iron.
  const relief = wall(5);
  relief.lay(oblong(0.25, 0.88, 0.75, 1.46), dark, { lift: 0.04, soft: 0.02, level: true });
  relief.lay(oblong(0.27, 0.9, 0.73, 1.44), brass, { lift: 0.1, soft: 0.02, level: true });
  relief.lay(oblong(0.315, 0.945, 0.685, 1.395), iron, { lift: 0.07, soft: 0.012, level: true, tone: 0.35 });
  relief.lay(rim(oblong(0.335, 0.965, 0.665, 1.375), 0.008), brass, { lift: 0.01, soft: 0.004 });
  for (const x of [0.36, 0.64]) for (const y of [0.99, 1.35]) stud(relief, [x, y], 0.022, brass);
  relief.lay(oblong(0.465, 1.0, 0.535, 1.34), dark, { lift: -0.04, soft: 0.01, level: true });
  return relief;
}

function floor() {
  const relief = new Relief(FLAT, 8);
  relief.lay(everywhere, mortar, { lift: 0 });
  // The last row ends at 1, the full depth of FLAT; the three rows hold 2, 3 and 2 stones.
  courses(relief, stones, { rows: [0.34, 0.64, 1], counts: [2, 3, 2], lift: 0.035, worn: 0.022, gap: 0.008 });
  weather(relief, { pits: 0.5, cracks: 0.9 });
  const moss = relief.painter({ light: "#6c8048", dark: "#2c3c28", grain: 30, rough: 0.01 });
  relief.each([0, 0, 1, 1], (x, y, at) =>
    moss(x, y, at, 0.5, smoothstep(0.56, 0.72, relief.grain(x + 0.4, y + 0.9, 4)) * 0.55),
  );
  return relief;
}

/** A coffer of the vault: ribs around a hollow, and a gilded rose in its depth. */
function ceiling() {
  const relief = new Relief(FLAT, 9);
  relief.lay(everywhere, { ...carved, light: "#8a8494", dark: "#45404e" }, { lift: 0 });
  // Three steps lead inwards, each deeper and darker than the one before: the tones are 0.36, 0.32
  // and 0.26. Laid in another order, a wider step would cover the narrower ones.
  for (const [edge, lift] of [
    [0.09, -0.05],
    [0.13, -0.1],
    [0.19, -0.2],
  ]) {
    const inside = oblong(edge, edge, 1 - edge, 1 - edge);
    relief.lay(inside, { ...carved, light: "#76707e" }, { lift, soft: 0.02, tone: 0.45 - edge, level: true });
  }
  relief.lay(oblong(0.2, 0.2, 0.8, 0.8), dark, { lift: -0.22, soft: 0.03, tone: 0.8, level: true });
  // Weathering comes before the rose, so that pits and cracks mark the stone and not the gilding.
  weather(relief, { pits: 0.4, cracks: 0.7 });
  // Eight points stand 45° apart; turning the heart by half of that, π/8, sets its points between
  // those of the rose.
  const [rose, heart] = [star(0.5, 0.5, 0.21, 8, 0.42), star(0.5, 0.5, 0.12, 8, 0.4, Math.PI / 8)];
  relief.lay(
    rose,
    { ...brass, light: "#b48848", dark: "#5c3c1c" },
    {
      lift: -0.13,
      soft: 0.08,
      round: true,
      level: true,
    },
  );
  relief.lay(heart, { ...brass, light: "#c89a54", dark: "#5c3c1c" }, { lift: 0.05, soft: 0.06, round: true });
  relief.lay(disc(0.5, 0.5, 0.035), brass, { lift: 0.04, soft: 0.035, round: true });
  return relief;
}

/** How near the next joint is, in parts of a stone, where so many of them make up the whole. */
const joint = (share: number, stones: number) => 0.5 - Math.abs(((share * stones) % 1) - 0.5);

/** The frame of stairs and portals: clear where there is no stone. */
function frame() {
  const relief = new Relief({ width: 320, height: 320, across: 1, down: 1 }, 12);
  const spring = 0.43;
  // The inner arch reaches down to 2, past the image, so the passage stays open at the foot.
  const stone = without(arch(0.5, spring, 0.415, 0.995), arch(0.5, spring, 0.285, 2));
  // Above the spring the joints fan out by angle, from 0 at the left to 1 at the right; below it
  // they lie level. An odd 13 puts a whole stone at the crown. The factors 0.1 and 0.14 turn parts
  // of a stone into lengths, and taking off 0.003 bares the mortar.
  const wedge: Outline = (x, y) => {
    const gap =
      y < spring
        ? joint(Math.atan2(x - 0.5, spring - y) / Math.PI + 0.5, 13) * 0.1
        : joint(y - spring, 7) * 0.14;
    return Math.min(stone(x, y), gap) - 0.003;
  };
  relief.lay(stone, mortar, { lift: 0.03, soft: 0.01 });
  relief.lay(wedge, carved, { lift: 0.08, soft: 0.035, round: true });
  skull(relief, { at: [0.5, 0.09], size: 0.08, out: 0.1, tone: 0.65 });
  return relief;
}

/** The frame of the gate of light: pillars, an arch with a keystone, and ruled gold. */
function colossus() {
  const relief = new Relief({ width: 400, height: 500, across: 1, down: 1.25 }, 13);
  const spring = 0.4375;
  const foot = 1.24;
  const night: Skin = { light: "#8a7aa8", dark: "#3c3054", grain: 12, rough: 0.02 };
  const pale: Skin = { light: "#b4a4d0", dark: "#685884", grain: 14, rough: 0.01 };
  const stone = without(arch(0.5, spring, 0.385, foot), arch(0.5, spring, 0.24, 2));
  const wedge: Outline = (x, y) => {
    const gap =
      y < spring
        ? joint(Math.atan2(x - 0.5, spring - y) / Math.PI + 0.5, 11) * 0.1
        : joint(y - spring, 7.5) * 0.13;
    return Math.min(stone(x, y), gap) - 0.003;
  };
  relief.lay(stone, mortar, { lift: 0.03, soft: 0.01 });
  relief.lay(wedge, night, { lift: 0.06, soft: 0.03 });
  // Laid over the finished stones, so that the gold edge runs unbroken across their joints.
  relief.lay(rim(stone, 0.024), brass, { lift: 0.12, soft: 0.012, round: true, level: true });
  // The middles of the pillars: the left one reaches from 0.5 - 0.385 = 0.115 to 0.5 - 0.24 =
  // 0.26, halfway 0.1875.
  for (const x of [0.1875, 0.8125]) {
    relief.lay(oblong(x - 0.125, 0.4, x + 0.125, 0.47), pale, { lift: 0.16, soft: 0.02, level: true });
    relief.lay(oblong(x - 0.11, 0.47, x + 0.11, 0.49), brass, {
      lift: 0.13,
      soft: 0.01,
      round: true,
      level: true,
    });
    relief.lay(oblong(x - 0.13, 1.17, x + 0.13, foot), pale, { lift: 0.16, soft: 0.02, level: true });
  }
  // A wedge from y = 0.015 to 0.225, whose half width shrinks from 0.085 to about 0.058. It stands
  // out above and below the arch, whose crown lies between 0.0525 and 0.1975.
  const key: Outline = (x, y) =>
    Math.min(y - 0.015, 0.225 - y, 0.085 - (y - 0.015) * 0.13 - Math.abs(x - 0.5));
  relief.lay(key, brass, { lift: 0.18, soft: 0.02, level: true });
  relief.lay(disc(0.5, 0.115, 0.045), pale, { lift: 0.05, soft: 0.045, round: true, tone: 1.4 });
  return relief;
}

/**
 * Makers by name; nothing is drawn until one is called. `wall` is wrapped so that no argument of a
 * caller can reach `kind`.
 */
export const sides = {
  crawl_wall: () => wall(),
  crawl_niche: niche,
  crawl_bones: bones,
  crack,
  gate,
  plate,
};

export const flats = { crawl_floor: floor, crawl_ceil: ceiling };

/** These are clear around what they show. */
export const frames = { arch: frame, colossus };
