/** The nine patterns that the ground of the map is painted with: the same pixels on every device. */
import { hash, rng } from "../../basics/chance";
import { G } from "../../registry";

declare module "../../registry" {
  interface MapView {
    /** Gives the patterns to the map view, in place of earlier ones. */
    addPatterns(): void;
  }
}

export function install() {
  G.map.addPatterns = addPatterns;
}

/**
 * Does nothing while there is no land to draw on, so it has to be called again once there is one.
 */
function addPatterns() {
  const land = G.map.map?.land;
  if (!land) return;
  for (const [name, { size, draw }] of Object.entries(PATTERNS)) {
    // MapLibre does not accept a second image under a name in use, so the earlier one has to go
    // first.
    if (land.hasImage(name)) land.removeImage(name);
    land.addImage(name, { width: size, height: size, data: paint(name, size, draw) }, { pixelRatio: 1 });
  }
}

type Brush = (color: string, x: number, y: number, width: number, height: number) => void;
type Draw = (fill: Brush, random: () => number) => void;

/** Writes the pixels itself: a canvas may give back other ones, where a browser hides what device it runs on. */
function paint(name: string, size: number, draw: Draw) {
  // Four bytes a pixel, all zero and thus transparent at first; each pattern therefore begins with
  // a fill of its whole square.
  const pixels = new Uint8Array(size * size * 4);
  const fill: Brush = (color, left, top, width, height) => {
    const [red, green, blue] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
    // What reaches over an edge is cut off and does not come in again on the other side: the upper
    // part of a tuft at y = 0 would cover rows -2 and -1, so it is not drawn.
    for (let y = Math.max(0, top); y < Math.min(size, top + height); y++)
      for (let x = Math.max(0, left); x < Math.min(size, left + width); x++)
        pixels.set([red, green, blue, 255], (y * size + x) * 4);
  };
  // The seed comes from the name alone, so renaming a pattern moves its dots, while adding another
  // leaves them in place.
  draw(fill, rng(hash(name)));
  return pixels;
}

const PATTERNS: Record<string, { size: number; draw: Draw }> = {
  "pat-grass": {
    size: 64,
    draw(fill, random) {
      fill("#274231", 0, 0, 64, 64);
      // The bands stop short of the top and bottom rows, so the base colour meets itself where the
      // tiles join.
      fill("#2c4a37", 0, 6, 64, 18);
      fill("#2c4a37", 0, 38, 64, 16);
      for (let tuft = 0; tuft < 6; tuft++) {
        // Each spot takes two random numbers, x before y; one more draw in between would shift
        // everything after it.
        const [x, y] = spot(30, random);
        const color = tuft % 2 ? "#203828" : "#355842";
        fill(color, x, y, 2, 2);
        fill(color, x + 2, y - 2, 2, 2);
      }
    },
  },
  "pat-meadow": {
    size: 64,
    draw(fill, random) {
      fill("#2c4a37", 0, 0, 64, 64);
      fill("#355842", 0, 12, 64, 20);
      fill("#355842", 0, 44, 64, 14);
      for (let dot = 0; dot < 5; dot++) fill("#3f684e", ...spot(30, random), 2, 2);
    },
  },
  "pat-forest": {
    size: 64,
    draw(fill) {
      fill("#1d3325", 0, 0, 64, 64);
      const trees = [
        [16, 16],
        [48, 14],
        [32, 42],
        [12, 48],
        [52, 48],
      ];
      for (const [x, y] of trees) {
        // The shadow comes first, then the crown in three steps, each narrower, higher and lighter
        // than the one it partly covers.
        fill("#132419", x - 7, y + 5, 14, 4);
        fill("#254330", x - 7, y - 3, 14, 9);
        fill("#2e523b", x - 5, y - 7, 10, 6);
        fill("#386347", x - 3, y - 9, 6, 3);
      }
    },
  },
  "pat-water": {
    size: 64,
    draw(fill) {
      fill("#1c5274", 0, 0, 64, 64);
      fill("#25678f", 0, 12, 64, 12);
      fill("#25678f", 0, 42, 64, 10);
      const waves = [
        [10, 16],
        [38, 30],
        [20, 50],
        [48, 10],
      ];
      for (const [x, y] of waves) fill("#62b3d4", x, y, 10, 2);
    },
  },
  "pat-sand": {
    size: 32,
    draw(fill, random) {
      fill("#8f8a66", 0, 0, 32, 32);
      for (let dot = 0; dot < 12; dot++) fill("#97916c", ...spot(15, random), 2, 2);
    },
  },
  "pat-farm": {
    size: 32,
    draw(fill) {
      fill("#385239", 0, 0, 32, 32);
      // The furrows lie 8 pixels apart, which divides 32, so their rhythm runs on across the
      // tiles.
      for (let y = 0; y < 32; y += 8) fill("#314832", 0, y, 32, 2);
    },
  },
  "pat-town": { size: 32, draw: (fill) => fill("#294433", 0, 0, 32, 32) },
  "pat-cobble": { size: 32, draw: (fill) => fill("#2d4636", 0, 0, 32, 32) },
  "pat-grave": {
    size: 32,
    draw(fill) {
      fill("#233b2c", 0, 0, 32, 32);
      const stones = [
        [6, 6],
        [20, 10],
        [10, 22],
        [24, 24],
      ];
      for (const [x, y] of stones) {
        fill("#6f7b70", x, y, 4, 6);
        fill("#87938a", x, y, 4, 2);
      }
    },
  },
};

/**
 * Gives even coordinates from 0 to 2 * (steps - 1). With 30 steps the highest is 58, so even a
 * tuft, 4 pixels wide, stays inside 64.
 */
function spot(steps: number, random: () => number): [x: number, y: number] {
  return [2 * Math.floor(steps * random()), 2 * Math.floor(steps * random())];
}
