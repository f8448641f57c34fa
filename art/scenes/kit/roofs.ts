// Roofs that read at the size of a thumb nail: few rows, each tile a little different.

import { chance, each, mix, type Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh, Turn } from "../engine/mesh";

/** A gable roof over a box; the ridge runs along x, or along z when `along` says so. */
export function gableRoof(
  mesh: Mesh,
  { tile, timber, wall }: { tile: Material; timber: Material; wall: Material },
  {
    width,
    depth,
    y,
    rise,
    over = 0.35,
    along = "x",
    rows = 6,
    seed = 1,
    sag = 0.06,
  }: {
    width: number;
    depth: number;
    /**
     * The height of the top of the walls, where the slopes cross them.
     */
    y: number;
    rise: number;
    /**
     * How far the roof reaches beyond the walls, at the eaves and at the gables.
     */
    over?: number;
    along?: "x" | "z";
    rows?: number;
    seed?: number;
    /**
     * How far the middle of the ridge cap sinks; the tiled slopes stay straight.
     */
    sag?: number;
  },
) {
  const turned = along === "z";
  // The roof is modelled with its ridge along x. For z the sizes change places and the whole is
  // turned a quarter: a width of 3 and a depth of 2.6 become w = 1.3 and d = 1.5.
  const [w, d] = turned ? [depth / 2, width / 2] : [width / 2, depth / 2];
  mesh.at({ at: [0, y, 0], turn: turned ? Math.PI / 2 : 0 }, () => {
    // The overhang keeps the pitch of the roof, so the slope meets the top edge of the wall
    // exactly. With d = 1.3, a rise of 1.7 and 0.35 over, the eaves hang 0.46 lower. The depth
    // must not be 0.
    const drop = (over / d) * rise;
    for (const side of [-1, 1]) {
      const low = [-drop, side * (d + over)];
      const corners: Record<"lowLeft" | "lowRight" | "highLeft" | "highRight", Vector> = {
        lowLeft: [-w - over, low[0], low[1]],
        lowRight: [w + over, low[0], low[1]],
        highLeft: [-w - over, rise, 0],
        highRight: [w + over, rise, 0],
      };
      // The side goes into the seed so that the two slopes don't get the same tiles. A narrow roof
      // still has four columns.
      tileSlope(mesh, tile, {
        ...corners,
        rows,
        columns: Math.max(4, Math.round(w * 3.4)),
        seed: seed + side,
      });
      // Boards along the slanting edges, just inside the ends of the tiles.
      for (const end of [-1, 1]) {
        const x = end * (w + over * 0.92);
        mesh.paint(timber, 0.6).rod(0.1, [x, low[0] - 0.05, low[1]], [x, rise - 0.05, 0]);
      }
    }
    mesh
      .paint(tile, 0.3)
      .rod(0.13, [-w - over, rise + 0.1, 0], [0, rise + 0.1 - sag, 0], [w + over, rise + 0.1, 0]);
    // Closes the gables in the plane of the walls, not at the overhang.
    for (const end of [-1, 1])
      mesh.paint(wall, 0.5).triangle([end * w, 0, -d], [end * w, 0, d], [end * w, rise, 0]);
  });
  return mesh;
}

/** A slope of tiles: rows that overlap, each tile a little different. The slope lies between four corners. */
function tileSlope(
  mesh: Mesh,
  tile: Material,
  {
    lowLeft,
    lowRight,
    highLeft,
    highRight,
    rows = 6,
    columns = 8,
    thick = 0.12,
    seed = 1,
  }: {
    lowLeft: Vector;
    lowRight: Vector;
    highLeft: Vector;
    highRight: Vector;
    rows?: number;
    columns?: number;
    thick?: number;
    seed?: number;
  },
) {
  const random = chance(seed * 91);
  // A point on the slope: u runs from left to right, v from the eaves to the ridge. `lift` goes
  // straight up, not at right angles to the slope.
  const point = (u: number, v: number, lift: number) => {
    const at = each((i) => mix(mix(lowLeft[i], lowRight[i], u), mix(highLeft[i], highRight[i], u), v));
    at[1] += lift;
    return at;
  };
  // A backing sheet just under the tiles, so that the narrow gaps between them don't open into the
  // roof.
  mesh.paint(tile, 0.05).quad(point(0, 0, -0.02), point(1, 0, -0.02), point(1, 1, -0.02), point(0, 1, -0.02));
  for (let row = 0; row < rows; row++) {
    const shift = row % 2 ? 0.5 : 0;
    // One column more than `columns`, because shifted rows start and end with half a tile. With
    // eight columns a shifted row ends with 0.9375 to 1; in an unshifted row the extra tile has no
    // width and is skipped.
    for (let column = 0; column <= columns; column++) {
      const a = Math.max(0, (column - shift) / columns);
      const b = Math.min(1, (column + 1 - shift) / columns);
      if (b <= a) continue;
      const low = row / rows;
      // Each tile reaches a quarter of a row under the next one; the last row is cut off at the
      // ridge.
      const high = (row + 1.25) / rows;
      const gap = 0.012;
      mesh.paint(tile, random());
      const lift = thick * (0.85 + random() * 0.3);
      const [left, right] = [point(a + gap, low, lift), point(b - gap, low, lift)];
      const top = Math.min(1, high);
      // The lower edge is raised and the upper one lies almost flat, so the raised edge of the
      // next row covers it.
      mesh.quad(left, right, point(b - gap, top, 0.02), point(a + gap, top, 0.02));
      // The front of the tile, which gives it a visible thickness.
      mesh.quad(point(a + gap, low, -0.02), point(b - gap, low, -0.02), right, left);
    }
  }
}

/** A pointed roof for round or square towers. */
export function spireRoof(
  mesh: Mesh,
  { tile, gold }: { tile: Material; gold: Material },
  {
    radius,
    y,
    height,
    sides = 10,
    rows = 6,
    ball = true,
    seed = 1,
  }: {
    radius: number;
    y: number;
    height: number;
    sides?: number;
    rows?: number;
    ball?: boolean;
    seed?: number;
  },
) {
  const random = chance(seed * 13);
  for (let row = 0; row < rows; row++) {
    const [low, high] = [row / rows, (row + 1.2) / rows];
    // Slightly hollow: halfway up, the radius is 0.45 of that at the foot instead of 0.5.
    const curve = (v: number) => (1 - v) ** 1.15;
    for (let side = 0; side < sides; side++) {
      // Odd rows are shifted by half a tile, but only with more than six sides. On a square tower
      // the shift would turn the rows against each other and break the corners.
      const [a, b] = [side, side + 1].map(
        (k) => ((k + (sides > 6 ? (row % 2) * 0.5 : 0)) / sides) * Math.PI * 2,
      );
      // v is capped at 1 because the top row overlaps beyond the tip, to 1.03 with six rows; there
      // `curve` would raise a negative number to a broken power and give NaN.
      const at = (angle: number, v: number, out: number): Vector => [
        Math.cos(angle) * (radius * curve(Math.min(1, v)) + out),
        y + height * Math.min(1, v),
        Math.sin(angle) * (radius * curve(Math.min(1, v)) + out),
      ];
      // Only the lower edge stands out, by 0.07, so that each row hangs over the one below.
      mesh.paint(tile, random()).quad(at(a, low, 0.07), at(b, low, 0.07), at(b, high, 0), at(a, high, 0));
    }
  }
  if (ball) {
    mesh.paint(gold).rod([0.06, 0.02], [0, y + height * 0.94, 0], [0, y + height * 1.12, 0]);
    mesh.rock([0, y + height * 1.01, 0], [0.13, 0.13, 0.13], { rough: 0, cuts: 0, detail: 6 });
  }
  return mesh;
}

/** A dome with ribs. */
export function dome(
  mesh: Mesh,
  { shell, gold }: { shell: Material; gold: Material },
  {
    at = [0, 0, 0],
    radius = 1.5,
    height = radius,
    ribs = 10,
    lantern = true,
  }: { at?: Vector; radius?: number; height?: number; ribs?: number; lantern?: boolean },
) {
  return mesh.at({ at }, () => {
    // The radius stops at an angle of 1.5, a little short of a quarter circle, so the profile ends
    // in a small ring of 0.07 of the radius, while the height comes up to its full value.
    const profile = Array.from(
      { length: 11 },
      (_, i): Turn => [Math.cos((i / 10) * 1.5) * radius, Math.sin((i / 10) * 1.5708) * height],
    );
    mesh.paint(shell, 0.5).lathe(profile, 30);
    for (let i = 0; i < ribs; i++) {
      const angle = (i / ribs) * Math.PI * 2;
      // Follows the profile of the shell, 0.02 outside it so that the ribs are not swallowed.
      const path = profile.map(
        ([r, y]): Vector => [Math.cos(angle) * (r + 0.02), y, Math.sin(angle) * (r + 0.02)],
      );
      mesh.paint(gold, 0.5).tube(path, radius * 0.032, 5, 14);
    }
    // No paint is set here or for the lantern, so both keep the gold of the ribs.
    mesh.turned(30, [radius * 1.06, -0.06], [radius * 1.08, 0.04], [radius, 0.12]);
    if (lantern) {
      mesh.turned(
        10,
        [0.2, height - 0.04],
        [0.16, height + 0.24],
        [0.24, height + 0.28],
        [0.02, height + 0.72],
      );
    }
  });
}
