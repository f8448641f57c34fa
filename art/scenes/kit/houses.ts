// Timber-framed houses with lit windows.

import type { Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { gableRoof } from "./roofs";
import type { Stuff } from "./stuff";

/** A timber-framed house. Its front looks at the viewer, its left side is seen at a slant. */
export function house(
  mesh: Mesh,
  stuff: Stuff,
  {
    at = [0, 0, 0],
    turn = 0,
    width = 3,
    depth = 2.6,
    height = 1.6,
    floors = 1,
    rise = 1.7,
    tile = stuff.redTile,
    wall = stuff.plaster,
    chimney = true,
    along = "x",
    door = true,
    seed = 1,
    windows = 2,
    base = stuff.stone,
    jut = 0.14,
    beams = true,
    light = stuff.window,
  }: {
    /**
     * The middle of the house at ground level; walls, roof and chimney are placed relative to it
     * and turn with it.
     */
    at?: Vector;
    turn?: number;
    width?: number;
    depth?: number;
    /** of a floor */
    height?: number;
    /**
     * With 0 no walls are drawn; from 1 on, each floor adds `height` to the walls.
     */
    floors?: number;
    /** of the roof */
    rise?: number;
    tile?: Material;
    wall?: Material;
    chimney?: boolean;
    along?: "x" | "z";
    door?: boolean;
    seed?: number;
    /**
     * How many on the front of each floor; the left side gets one more per floor whatever this
     * says.
     */
    windows?: number;
    base?: Material;
    /**
     * How far each floor stands out beyond the one below it, on all four sides.
     */
    jut?: number;
    beams?: boolean;
    light?: Material;
  },
) {
  // A copy with its own `window`, so that `light` can change one house while the caller's `stuff`
  // stays as it is.
  const parts = { ...stuff, window: light };
  mesh.at({ at, turn }, () => {
    // Boxes take their middle and half their size, so this base runs from -0.12 to 0.40. The walls
    // start at 0.3, inside it, and no gap shows between them.
    mesh.paint(base, 0.5).box([0, 0.14, 0], [width / 2 + 0.1, 0.26, depth / 2 + 0.1], 0.06);
    let y = 0.3;
    for (let floor = 0; floor < floors; floor++) {
      const [w, d] = [width / 2 + jut * floor, depth / 2 + jut * floor];
      mesh.paint(wall, 0.5).box([0, y + height / 2, 0], [w, height / 2, d], 0.02);
      if (beams) frame(mesh, stuff.timber, { w, d, y, height });
      for (let i = 0; i < windows; i++) {
        // Spreads the windows evenly over 86% of the front. With two windows and w = 1.5 they
        // stand at -0.645 and 0.645.
        const x = ((i + 0.5) / windows - 0.5) * 2 * w * 0.86;
        // An odd number puts a window at x = 0, where the door is, so that one is left out on the
        // ground floor. With three windows and w = 1.5 the others stand at 0.86 to either side and
        // stay.
        if (door && floor === 0 && Math.abs(x) < 0.7 && windows % 2) continue;
        windowAt(mesh, parts, { at: [x, y + height * 0.56, -d - 0.03], size: Math.min(0.5, w * 0.36) });
      }
      windowAt(mesh, parts, { at: [-w - 0.03, y + height * 0.56, 0], size: 0.45, face: "side" });
      if (door && floor === 0) doorAt(mesh, stuff, { at: [0, 0.28, -d - 0.05], height: height * 0.82 });
      // After the last floor `y` is the top of the walls, and the roof and the chimney both start
      // from it.
      y += height;
    }
    // The roof must fit the top floor, not the ground floor: a width of 3 with two floors and a
    // jut of 0.14 gives 3.28.
    const grown = { width: width + jut * 2 * (floors - 1), depth: depth + jut * 2 * (floors - 1) };
    gableRoof(mesh, { tile, timber: stuff.timber, wall }, { ...grown, y, rise, along, seed });
    if (chimney) {
      // Ends 0.35 above the ridge. The shaft starts at the top of the walls, so its lower part is
      // hidden in the roof.
      const top = y + rise + 0.35;
      mesh
        .paint(stuff.stone, 0.4)
        .box([width * 0.28, (y + top) / 2, depth * 0.12], [0.22, (top - y) / 2, 0.22], 0.04);
      mesh.box([width * 0.28, top, depth * 0.12], [0.28, 0.07, 0.28], 0.03);
    }
  });
  return mesh;
}

/**
 * Draws the timbers of one floor on the faces of its wall box, whose half sizes are `w` and `d`.
 * The thickness of the beams makes them stand out from the plaster.
 */
function frame(
  mesh: Mesh,
  timber: Material,
  { w, d, y, height }: { w: number; d: number; y: number; height: number },
) {
  const beam = 0.075;
  mesh.paint(timber, 0.5);
  for (const x of [-w, 0, w]) {
    // The test leaves out the middle post of the front (x = 0, z = -d), which would run through
    // the door; the back keeps its own.
    for (const z of [-d, d]) if (x || z > 0) mesh.box([x, y + height / 2, z], [beam, height / 2, beam], 0.02);
  }
  for (const level of [y + 0.05, y + height - 0.05]) {
    // Longer than the wall by one beam, so that the corners close where the beams of two sides
    // meet.
    for (const z of [-d, d]) mesh.box([0, level, z], [w + beam, beam, beam], 0.02);
    for (const x of [-w, w]) mesh.box([x, level, 0], [beam, beam, d + beam], 0.02);
  }
  // Slanting braces, on the front only: from the foot of each corner post inwards to 55% of the
  // half width at the top.
  for (const side of [-1, 1]) {
    mesh.rod(0.06, [side * w, y + 0.1, -d - 0.03], [side * w * 0.55, y + height - 0.1, -d - 0.03]);
  }
}

/** A lit window in a frame. `face` is 'front' (towards the viewer) or 'side' (to the viewer's left). */
export function windowAt(
  mesh: Mesh,
  { window, timber }: { window: Material; timber: Material },
  {
    at,
    size = 0.45,
    tall = 1.35,
    face = "front",
  }: { at: Vector; size?: number; tall?: number; face?: "front" | "side" },
) {
  // The window is modelled facing -z, around its own middle; a quarter turn makes it serve the
  // side wall.
  mesh.at({ at, turn: face === "side" ? Math.PI / 2 : 0 }, () => {
    mesh.paint(window).box([0, 0, 0], [size * 0.5, size * tall * 0.5, 0.05], 0);
    mesh.paint(timber, 0.6);
    for (const side of [-1, 1])
      mesh.box([side * size * 0.55, 0, -0.05], [0.06, size * tall * 0.6, 0.07], 0.02);
    for (const side of [-1, 1])
      mesh.box([0, side * size * tall * 0.56, -0.05], [size * 0.68, 0.06, 0.08], 0.02);
    // The bar down the middle lies in front of the pane, which reaches only to z = -0.05.
    mesh.box([0, 0, -0.06], [0.035, size * tall * 0.5, 0.03], 0);
  });
  return mesh;
}

/**
 * A plank door with posts, lintel and knob. Here `at` is the middle of the threshold and the door
 * rises from it, whereas `windowAt` takes the middle of the pane.
 */
export function doorAt(
  mesh: Mesh,
  { plank, timber, iron }: { plank: Material; timber: Material; iron: Material },
  {
    at,
    width = 0.8,
    height = 1.4,
    face = "front",
  }: { at: Vector; width?: number; height?: number; face?: "front" | "side" },
) {
  mesh.at({ at, turn: face === "side" ? Math.PI / 2 : 0 }, () => {
    mesh.paint(plank, 0.25).box([0, height / 2, 0], [width / 2, height / 2, 0.05], 0.02);
    mesh.paint(timber, 0.7);
    for (const side of [-1, 1]) {
      mesh.box([side * width * 0.58, height / 2, -0.04], [0.09, height / 2 + 0.05, 0.1], 0.03);
    }
    mesh.box([0, height + 0.08, -0.04], [width * 0.72, 0.1, 0.12], 0.03);
    mesh.paint(iron).rock([width * 0.3, height * 0.45, -0.09], [0.05, 0.05, 0.05], { detail: 4 });
  });
  return mesh;
}
