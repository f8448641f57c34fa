/** Walls, floor and vault on the graphics chip: every pixel by itself, and beforehand what a column has in common. */
import { hash, rng } from "../../../basics/chance";
import type { CatacombFloor } from "../floor";
import type { View } from "./brush";
import { type Chip, layeredTexture, newTexture, newVertices, PLACE, type Programs, UNITS } from "./chip";
import { packColumns, ROWS } from "./column-data";
import { type Firelight, SPAN } from "./firelight";
import stone from "./shaders/stone.glsl?raw";
import { useSurfaces } from "./surfaces";
import { cutShapes, MOST_NUMBERS, SHAPE_KINDS } from "./wall-shapes";

/**
 * The one attribute is a pair of numbers, which matches the `[2]` of the `shapes` vertices.
 */
const CORNERS = `
layout(location = 0) in vec2 corner;
${PLACE}
void main() { gl_Position = place(corner); }`;

/**
 * One shader source serves five programs, told apart by their flags, so that torch code runs only
 * where it is wanted. `setWidth` and `setFloor` must both have been called before `drawStone`,
 * which needs the column data and the floor.
 */
export function stonePainter(chip: Chip, programs: Programs) {
  const kinds = {
    vault: programs.begin(CORNERS, stone, "VAULT"),
    floor: programs.begin(CORNERS, stone, "FLOOR"),
    torchFloor: programs.begin(CORNERS, stone, "FLOOR", "TORCH"),
    wall: programs.begin(CORNERS, stone, "WALL"),
    torchWall: programs.begin(CORNERS, stone, "WALL", "TORCH"),
  };
  const shapes = newVertices(chip, MOST_NUMBERS, [2]);
  const columns = newTexture(chip, UNITS.cols, chip.NEAREST);
  let data = new Float32Array();
  for (const unit of [UNITS.glow, UNITS.aim]) newTexture(chip, unit, chip.LINEAR);
  let surfaces: WebGLTexture | null = null;
  // Pictures may come again, so the earlier texture is deleted first; on the first call it is
  // null, which WebGL ignores.
  useSurfaces((pictures) => {
    if (chip.isContextLost()) return;
    chip.deleteTexture(surfaces);
    surfaces = layeredTexture(chip, pictures);
  });
  let floor: CatacombFloor;
  let light: Firelight;

  function setWidth(width: number) {
    data = new Float32Array(4 * ROWS * width);
    chip.activeTexture(chip.TEXTURE0 + UNITS.cols);
    chip.bindTexture(chip.TEXTURE_2D, columns);
    // Only reserves the room; `drawStone` fills it anew for each picture.
    chip.texImage2D(chip.TEXTURE_2D, 0, chip.RGBA32F, width, ROWS, 0, chip.RGBA, chip.FLOAT, null);
  }

  function setFloor(newFloor: CatacombFloor, newLight: Firelight) {
    [floor, light] = [newFloor, newLight];
    putLight(UNITS.glow, light.glow, 3, puddles(floor.floor));
    putLight(UNITS.aim, light.aim, 2);
  }

  // Spreads a map of two or three parts over points of four. With three parts, point 10 takes
  // numbers 30 to 32 into 40 to 42, and `last` goes into 43. Parts that are not given stay 0. It
  // binds no texture itself and relies on the one left bound to the unit.
  function putLight(unit: number, map: Float32Array, parts: number, last?: Float32Array) {
    const points = new Float32Array(SPAN * SPAN * 4);
    for (let point = 0; point < SPAN * SPAN; point++) {
      for (let part = 0; part < parts; part++) points[4 * point + part] = map[parts * point + part];
      if (last) points[4 * point + 3] = last[point];
    }
    chip.activeTexture(chip.TEXTURE0 + unit);
    chip.texImage2D(chip.TEXTURE_2D, 0, chip.RGBA16F, SPAN, SPAN, 0, chip.RGBA, chip.FLOAT, points);
  }

  function drawStone(view: View) {
    const { width, cam, lens, horizon, lure } = view;
    packColumns(data, view, floor, light);
    chip.activeTexture(chip.TEXTURE0 + UNITS.cols);
    chip.bindTexture(chip.TEXTURE_2D, columns);
    chip.texSubImage2D(chip.TEXTURE_2D, 0, 0, 0, width, ROWS, chip.RGBA, chip.FLOAT, data);
    const ranges = cutShapes(shapes.data, view);
    // Two numbers for each corner. `torchWall` has to be the last range, or corners behind its end
    // would not be sent.
    shapes.send(2 * ranges.torchWall.end);
    // Stone replaces the pixels of the picture before, so nothing may shine through.
    chip.disable(chip.BLEND);
    for (const kind of SHAPE_KINDS) {
      const { first, end } = ranges[kind];
      if (first === end) continue;
      const at = programs.use(kinds[kind], view);
      // Uniforms belong to a program, so each kind needs them set again.
      chip.uniform2f(at.cam, cam.x, cam.y);
      chip.uniform2f(at.dir, lens.dx, lens.dy);
      chip.uniform2f(at.plane, lens.px, lens.py);
      chip.uniform1f(at.horizon, horizon);
      chip.uniform3f(at.lure, lure.x, lure.y, lure.power);
      chip.uniform3f(at.lureTint, ...lure.color);
      chip.drawArrays(chip.TRIANGLES, first, end - first);
    }
  }

  return { setWidth, setFloor, drawStone };
}

/** Where water may stand: soft spots of about half a cell, from 0 to 1. */
function puddles(floor: number) {
  // Drawn from the floor's number alone: the same depth has the same puddles at every entrance.
  const r = rng(hash("water", floor));
  // A point and its eight neighbours in a map that is stored row by row.
  const around = [-SPAN - 1, -SPAN, -SPAN + 1, -1, 0, 1, SPAN - 1, SPAN, SPAN + 1];
  const count = SPAN * SPAN;
  let water = Float32Array.from({ length: count }, r);
  for (let round = 0; round < 5; round++) {
    // `map` reads the old array to its end while it fills a new one, so a round never mixes with
    // itself. Adding `count` keeps the index from going negative at the start of the map.
    water = water.map((_, at) => around.reduce((sum, off) => sum + water[(at + off + count) % count], 0) / 9);
  }
  // Averaging draws the values close to 0.5, so they are spread five times and cut off: 0.45
  // becomes 0.25, and 0.4 or less becomes 0, dry.
  return water.map((depth) => Math.min(1, Math.max(0, 0.5 + (depth - 0.5) * 5)));
}
