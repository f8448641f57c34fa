// The walls of the five spires, eight cells long and two high. The game shows the whole height or the lower half alone, so
// both storeys end in a ledge. Pillars stand every two cells; between them is what each spire is known for.

import { mix, smoothstep } from "../sculptor/maths";
import { courses, weather } from "./masonry";
import { dice, type Outline, Relief, type Skin } from "./relief";
import { skull } from "./remains";
import { arch, disc, lancet, line, oblong, type Point, rim, star, without } from "./shapes";

/**
 * Cells are the unit of all outlines here, and y grows downward: 0 to 1 is the upper storey, 1 to
 * 2 the lower. MIDDLES and the list of pillars in wall() are written out for eight cells, so a new
 * length must change them too.
 */
const LONG = 8;
/**
 * This gives 64 pixels to a cell across (512 / 8) but 128 down (256 / 2).
 */
const SIZE = { width: 512, height: 256, across: LONG, down: 2 };
const MIDDLES = [1, 3, 5, 7];

interface Walls {
  stone: Skin[];
  /** ledges and pillars */
  trim: Skin;
  mortar?: Skin;
  /**
   * Heights in cells, from the top down. The default has a course ending at exactly 1, so the
   * lower storey shown alone begins with a whole course.
   */
  rows?: number[];
  counts?: number[];
  worn?: number;
  /**
   * Goes both to the Relief and to courses(); each spire has its own, from 31 to 35.
   */
  seed: number;
  /** what has grown on the blocks */
  growth?: (relief: Relief) => void;
}

const darkness: Skin = { light: "#1c1822", dark: "#0a080d", grain: 4, rough: 0 };

/** Blocks, pillars and ledges. `bay` draws what stands between two pillars. */
function wall(
  {
    stone,
    trim,
    mortar = darkness,
    rows = [0.34, 0.66, 1, 1.34, 1.66, 2],
    counts = [10],
    worn = 0.02,
    seed,
    growth,
  }: Walls,
  bay: (relief: Relief, middle: number) => void,
) {
  const relief = new Relief(SIZE, seed);
  // An outline is positive inside its shape, so a constant 1 covers the whole picture. The mortar
  // must come first: it shows only where the blocks laid over it leave gaps.
  relief.lay(() => 1, mortar, { lift: 0 });
  courses(relief, stone, { rows, counts, lift: 0.05, gap: 0.012, worn, seed });
  // Pits and cracks come before the bays, pillars and ledges, which are then laid over the
  // weathered blocks.
  weather(relief, { pits: 0.3, cracks: 0.5, fine: 0.6 });
  // This is the option, not the function growth() further down; a spire that gives none goes on
  // with bare blocks.
  growth?.(relief);
  // Bays come before pillars and ledges, which cover whatever reaches too far. Between two pillars
  // a bay has x - 0.83 to x + 0.83 free, and x - 0.78 to x + 0.78 beside their collars.
  for (const middle of MIDDLES) bay(relief, middle);
  // The pillars at 0 and 8 stand on the picture's edges, half of each inside, so that copies set
  // side by side meet in a whole pillar.
  for (const x of [0, 2, 4, 6, 8]) {
    for (const top of [0, 1]) {
      // Each shaft runs 0.1 past its storey, so the upper one ends under the ledge that is laid
      // from 1 to 1.11 afterwards.
      relief.lay(oblong(x - 0.17, top, x + 0.17, top + 1.1), trim, {
        lift: 0.13,
        soft: 0.05,
        round: true,
        level: true,
      });
      relief.lay(oblong(x - 0.22, top + 0.1, x + 0.22, top + 0.26), trim, {
        lift: 0.18,
        soft: 0.03,
        level: true,
      });
    }
  }
  for (const top of [0, 1]) {
    // Starting a cell before the picture and ending a cell after it keeps the soft, rounded ends
    // of the ledge out of sight.
    relief.lay(oblong(-1, top, LONG + 1, top + 0.11), trim, {
      lift: 0.2,
      soft: 0.04,
      round: true,
      level: true,
    });
  }
  // With its light tone set to the dark one, the foot of the wall has a single dark colour. It
  // comes last and so runs across the pillars.
  relief.lay(
    oblong(-1, 1.82, LONG + 1, 2),
    { ...trim, light: trim.dark },
    { lift: 0.16, soft: 0.03, level: true },
  );
  return relief;
}

const gold: Skin = { light: "#f0c264", dark: "#94601f", grain: 8, rough: 0.004, shine: 0.6 };

/** A window with a frame; its light comes from behind. */
function windowAt(relief: Relief, inside: Outline, { frame, glow }: { frame: Skin; glow: Skin }) {
  // Adding 0.07 to the outline widens it by that much on every side. The frame is a solid shape,
  // so the pane has to follow it: in the other order the frame would cover the pane.
  relief.lay((x, y) => inside(x, y) + 0.07, frame, { lift: 0.12, soft: 0.03, level: true });
  relief.lay(inside, glow, { lift: -0.02, soft: 0.03, level: true });
}

/** White and gold: a sun over every window. */
const dawn = () =>
  wall(
    {
      stone: [{ light: "#efe4cc", dark: "#a39478", grain: 5, rough: 0.02 }],
      trim: { light: "#f4e8cc", dark: "#a08a64", grain: 6, rough: 0.01 },
      mortar: { light: "#a8834c", dark: "#5c4424", grain: 6 },
      worn: 0.012,
      seed: 31,
    },
    (relief, x) => {
      const glow: Skin = { light: "#ffe9a4", dark: "#f4a840", grain: 2, rough: 0, glow: 0.3 };
      for (const side of [-0.42, 0.42])
        windowAt(relief, arch(x + side, 0.42, 0.13, 0.86), { frame: gold, glow });
      relief.lay(star(x, 0.55, 0.28, 12, 0.45), gold, { lift: 0.1, soft: 0.04, level: true });
      relief.lay(
        disc(x, 0.55, 0.11),
        { ...gold, light: "#fff0b8" },
        { lift: 0.13, soft: 0.1, round: true, level: true },
      );
      // The panel fits between the pillars' collars, which end at 1.26, and the foot of the wall,
      // which begins at 1.82.
      const panel = oblong(x - 0.68, 1.28, x + 0.68, 1.72);
      relief.lay(rim(panel, 0.035), gold, { lift: 0.03, soft: 0.015 });
    },
  );

/** Coral and weed on the foot of the wall and on its ledge. */
function growth(relief: Relief) {
  const coral = relief.painter({ light: "#e08a7c", dark: "#7c3444", grain: 14, rough: 0.05 });
  const weed = relief.painter({ light: "#6ca45c", dark: "#24503c", grain: 12, rough: 0.04 });
  relief.each([0, 0, LONG, 2], (x, y, at) => {
    // Counts afresh in each storey, from -0.35 at its top to 0.65 at its foot. The jump at y = 1
    // falls under the middle ledge.
    const low = (y % 1) - 0.35;
    // Height shifts the odds: at y = 1.9 low is 0.55 and adds 0.121, so a grain of 0.61 already
    // gives full coral. At y = 1.1 it takes 0.055 away, and the grain must reach about 0.79.
    const patch = relief.grain(x, y, 1.7, 4) + low * 0.22;
    coral(x, y, at, 0.5, smoothstep(0.68, 0.73, patch) * 0.9);
    // The shifted place and the other scale keep the weed's patches from following the coral's.
    // Weed is painted second, at 0.7 at most, so coral still shows through where both grow.
    weed(x, y, at, 0.5, smoothstep(0.63, 0.72, relief.grain(x + 0.5, y + 0.2, 1.4, 4) + low * 0.2) * 0.7);
  });
}

/** Drowned stone under coral: shells, and a cold light behind round panes. */
const tides = () =>
  wall(
    {
      stone: [
        { light: "#6c9c9c", dark: "#2a4c58", grain: 5, rough: 0.03 },
        { light: "#7a98a4", dark: "#30465c", grain: 5, rough: 0.03 },
      ],
      trim: { light: "#9cc0b8", dark: "#40686c", grain: 8, rough: 0.02 },
      mortar: { light: "#1c3440", dark: "#0c1a24" },
      worn: 0.03,
      seed: 32,
      growth,
    },
    (relief, x) => {
      const glow: Skin = { light: "#b4fbff", dark: "#2fa8cc", grain: 2, rough: 0, glow: 0.3 };
      const pearl: Skin = { light: "#f4ecdc", dark: "#a89ca4", grain: 4, rough: 0, shine: 0.6 };
      windowAt(relief, disc(x, 0.54, 0.24), {
        frame: { light: "#c4a878", dark: "#5c4c38", shine: 0.4 },
        glow,
      });
      // The ring follows the outer edge of the frame: 0.24 for the pane and 0.07 for the border
      // make 0.31.
      relief.lay(rim(disc(x, 0.54, 0.31), 0.02), pearl, { lift: 0.03, soft: 0.01 });
      // a shell opens over every pane of the lower storey
      const shell: Outline = (px, py) => {
        // Measured at the hinge (x, 1.68), with 0 pointing straight up.
        const angle = Math.atan2(px - x, 1.68 - py);
        // Scallops the edge into five lobes: straight up the radius is 0.36 * 1.07 = 0.385, and 18
        // degrees aside, where the cosine is 0, it falls back to 0.36.
        const rib = 1 + 0.07 * Math.abs(Math.cos(angle * 5));
        // The -1 puts all below 1.69 outside, which cuts the shell flat at its hinge.
        return py > 1.69 ? -1 : 0.36 * rib - Math.hypot(px - x, (py - 1.68) * 1.05);
      };
      relief.lay(shell, pearl, { lift: 0.11, soft: 0.2, round: true, level: true });
      // Seven grooves, 0.4 radians apart, fan out from the hinge. They are 0.33 long and so stop
      // short of the edge.
      for (let i = -3; i <= 3; i++) {
        const rib: Point[] = [
          [x, 1.67],
          [x + Math.sin(i * 0.4) * 0.33, 1.68 - Math.cos(i * 0.4) * 0.33],
        ];
        relief.lay(
          line(rib, 0.012),
          { light: "#8c7c8c", dark: "#5c5064", rough: 0 },
          { lift: -0.03, soft: 0.01 },
        );
      }
    },
  );

/** Black blocks whose joints still burn, and furnaces behind iron bars. */
const embers = () =>
  wall(
    {
      stone: [
        { light: "#6c5c60", dark: "#261c22", grain: 5, rough: 0.07, shine: 0.2 },
        { light: "#5c5058", dark: "#1e1820", grain: 5, rough: 0.07, shine: 0.2 },
      ],
      trim: { light: "#7c6c70", dark: "#2e2428", grain: 6, rough: 0.04, shine: 0.2 },
      mortar: { light: "#f4641c", dark: "#2c0a08", grain: 1.1, rough: 0, glow: 0.2 },
      worn: 0.035,
      seed: 33,
    },
    (relief, x) => {
      const iron: Skin = { light: "#8c8490", dark: "#2c262e", grain: 10, shine: 0.6 };
      const glow: Skin = { light: "#ffd06c", dark: "#e0440c", grain: 2, rough: 0, glow: 0.35 };
      const mouth = lancet(x, 0.46, 0.3, 0.9);
      windowAt(relief, mouth, { frame: { light: "#5c4c50", dark: "#1c1418", rough: 0.03 }, glow });
      for (const side of [-0.18, -0.06, 0.06, 0.18]) {
        // The smaller of two outlines is what both have in common: an upright strip 0.044 wide,
        // cut to the mouth. The added 0.03 lets its ends reach onto the frame, which is 0.07 wide.
        const bar: Outline = (px, py) => Math.min(mouth(px, py) + 0.03, 0.022 - Math.abs(px - x - side));
        relief.lay(bar, iron, { lift: 0.06, soft: 0.02, round: true, level: true });
      }
      // The disc taken away sits 0.1 higher and is slightly smaller, which leaves a crescent open
      // at the top: 0.12 thick at the bottom, with its tips near y = 1.25. The skull comes
      // afterwards, over its lower part.
      const horns = without(disc(x, 1.36, 0.33), disc(x, 1.26, 0.31));
      relief.lay(horns, iron, { lift: 0.1, soft: 0.05, round: true, level: true });
      skull(relief, { at: [x, 1.53], size: 0.17, out: 0.08, tone: 0.4 });
    },
  );

/** Green marble in bronze frames, and a line that turns by the rule. */
const order = () =>
  wall(
    {
      stone: [{ light: "#c0c8b4", dark: "#788070", grain: 5, rough: 0.015 }],
      trim: { light: "#d4d8c4", dark: "#80887a", grain: 6, rough: 0.01 },
      mortar: { light: "#5c6858", dark: "#343c34" },
      worn: 0.01,
      seed: 34,
    },
    (relief, x) => {
      const bronze: Skin = { light: "#d0a05c", dark: "#6c4620", grain: 8, rough: 0.004, shine: 0.6 };
      const marble: Skin = { light: "#5cb48c", dark: "#17503f", grain: 1.7, rough: 0.003, shine: 0.3 };
      for (const [top, low] of [
        [0.3, 0.88],
        [1.42, 1.74],
      ]) {
        const panel = oblong(x - 0.66, top, x + 0.66, low);
        // As in windowAt(), the solid bronze goes first and the marble leaves 0.05 of it as a
        // border.
        relief.lay((px, py) => panel(px, py) + 0.05, bronze, { lift: 0.1, soft: 0.02, level: true });
        relief.lay(panel, marble, { lift: 0.05, soft: 0.03, level: true, tone: 0.55 });
      }
      // the scales
      const pose: Point[] = [
        [x - 0.3, 0.66],
        [x - 0.3, 0.44],
        [x + 0.3, 0.44],
        [x + 0.3, 0.66],
      ];
      relief.lay(line(pose, 0.016), bronze, { lift: 0.04, soft: 0.01 });
      relief.lay(oblong(x - 0.025, 0.36, x + 0.025, 0.82), bronze, { lift: 0.05, soft: 0.015 });
      for (const side of [-0.3, 0.3]) {
        // Only the part below 0.64 counts, and the factor 1.6 flattens it: a bowl 0.26 wide and
        // about 0.08 deep. The cords end at 0.66, just inside it.
        const pan: Outline = (px, py) =>
          Math.min(py - 0.64, 0.13 - Math.hypot(px - x - side, (py - 0.64) * 1.6));
        relief.lay(pan, bronze, { lift: 0.07, soft: 0.04, round: true });
      }
      // Four hooks, each 0.24 wide at steps of 0.35, leave gaps of 0.11. They lie between the
      // middle ledge and the lower panel's frame, which begins at 1.37.
      for (let i = 0; i < 4; i++) {
        const left = x - 0.7 + i * 0.35;
        const key: Point[] = [
          [left, 1.3],
          [left, 1.18],
          [left + 0.24, 1.18],
          [left + 0.24, 1.26],
          [left + 0.12, 1.26],
        ];
        relief.lay(line(key, 0.016), bronze, { lift: 0.03, soft: 0.01 });
      }
    },
  );

/** Violet stone, pointed windows on the night, and the moon in all her phases. */
const twilight = () =>
  wall(
    {
      stone: [
        { light: "#9484b8", dark: "#443660", grain: 5, rough: 0.025 },
        { light: "#8478ac", dark: "#3a3058", grain: 5, rough: 0.025 },
      ],
      trim: { light: "#b4a8d0", dark: "#5c4c80", grain: 7, rough: 0.012 },
      mortar: { light: "#2a2044", dark: "#140e24" },
      worn: 0.018,
      seed: 35,
    },
    (relief, x) => {
      const silver: Skin = { light: "#e4e0f4", dark: "#8478a4", grain: 8, rough: 0.004, shine: 0.5 };
      const glow: Skin = { light: "#dcb4ff", dark: "#7440cc", grain: 2, rough: 0, glow: 0.3 };
      for (const side of [-0.42, 0, 0.42]) {
        const frame = { frame: silver, glow };
        // A side of 0 counts as false, so the middle window gets 0.42 and stands higher than its
        // neighbours.
        windowAt(relief, lancet(x + side, side ? 0.5 : 0.42, 0.12, 0.88), frame);
      }
      // The middles 1, 3, 5 and 7 give the phases 0, 1, 2 and 3.
      const phase = (Math.round(x - 1) / 2) % 4;
      const moon = disc(x, 1.47, 0.2);
      // The shadow moves right as the phase grows, by 0.12, 0.18 and 0.24, so the silver left of
      // it widens from 0.15 to 0.21 and 0.27. Phase 3 leaves the shadow out and shows the full
      // disc.
      const shadow = disc(x + mix(0.12, 0.3, phase / 3), 1.44, 0.17);
      relief.lay(phase === 3 ? moon : without(moon, shadow), silver, { lift: 0.07, soft: 0.06, round: true });
      for (const side of [-0.48, 0.48]) {
        const size = 0.09 + 0.03 * dice(x, side > 0 ? 1 : 0, 2);
        relief.lay(star(x + side, 1.47, size, 4, 0.65), silver, { lift: 0.05, soft: 0.03 });
      }
    },
  );

/**
 * Holds functions, not finished pictures: a wall is drawn when its entry is called, anew each
 * time. The keys are the wall names that art/to-come.ts lists under "tower/themes", so the two
 * must change together.
 */
export const spireWalls = {
  dawn_wall: dawn,
  tides_wall: tides,
  embers_wall: embers,
  order_wall: order,
  twilight_wall: twilight,
};
