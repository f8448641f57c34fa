// The five spires. Tall pictures: the game draws them 190 px high, above everything else on the map.

import { chance, type Vector } from "../../sculptor/maths";
import { type Material, material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { noise } from "../engine/noise";
import * as patterns from "../engine/patterns";
import { crag } from "../kit/ground";
import { spike } from "../kit/remains";
import { rubble } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { crystal, plot } from "../kit/yard";
import { disc } from "./parts";
import type { Places } from "./place";

/**
 * Shared by the two marbles below. It is spread last there, so a value given here wins over one of
 * the same name written above the spread.
 */
const polished = { relief: 0.1, shine: 0.6, gloss: 24, varied: 0.5 };
const emerald = material({
  light: "#46a882",
  dark: "#0f4038",
  pattern: patterns.marble,
  size: 0.8,
  ...polished,
});
const moonstone = material({
  light: "#a284d4",
  dark: "#3c2468",
  pattern: patterns.marble,
  size: 0.9,
  ...polished,
});
const obsidian = material({
  light: "#544a54",
  dark: "#141016",
  pattern: patterns.rock,
  size: 0.6,
  relief: 0.6,
  shine: 0.25,
});

/**
 * One object for all five spires, so a change here changes every picture. The sun, the scales and
 * the moon on the tips have the same turn of 0.5 written out by hand.
 */
const view = { width: 256, height: 576, pitch: 0.3, turn: 0.5 };
const FULL = Math.PI * 2;

/** Runs `draw` at places around the spire; inside it, the viewer's side is the outside. */
function around(
  mesh: Mesh,
  { count, radius, y = 0, from = 0 }: { count: number; radius: number; y?: number; from?: number },
  draw: (index: number) => void,
) {
  for (let i = 0; i < count; i++) {
    // `from` counts in steps and not in radians: with a count of 4, a `from` of 0.5 puts the first
    // place at an eighth of a turn. The turn by -angle - π/2 makes local -z point away from the
    // axis, so whatever `draw` leans towards -z leans outwards.
    const angle = ((i + from) / count) * FULL;
    mesh.at({ at: [Math.cos(angle) * radius, y, Math.sin(angle) * radius], turn: -angle - Math.PI / 2 }, () =>
      draw(i),
    );
  }
}

/** A tall pointed window with a frame. */
function lancet(
  mesh: Mesh,
  { glow, frame }: { glow: Material; frame: Material },
  { wide = 0.15, tall = 0.9 },
) {
  // Goes up the right side, over the tip and down the mirrored left side. `reverse` changes
  // `right` itself, which does no harm because the first spread has already copied it. With 0.15,
  // 0.9 and no growth the points are (0.15, 0), (0.15, 0.63), (0.09, 0.81), (0, 0.9) and then the
  // mirror. `grow` also lowers the foot, so the frame shows below the pane too.
  const outline = (grow: number) => {
    const [w, h] = [wide + grow, tall + grow];
    const right: [number, number][] = [
      [w, -grow],
      [w, h * 0.7],
      [w * 0.6, h * 0.9],
    ];
    return [...right, [0, h], ...right.reverse().map(([x, y]) => [-x, y])];
  };
  mesh.paint(frame, 0.7).plate(outline(0.07), 0.1, [0, tall / 2]);
  // Thicker than the frame, 0.16 against 0.1, so the pane stands out from it. With equal depths
  // the two faces would lie in one plane.
  mesh.paint(glow).plate(outline(0), 0.16, [0, tall / 2]);
}

interface Walls {
  stone: Material;
  ledge: Material;
  glow: Material;
}

/**
 * Storeys of cut stone that grow narrower, each with a ledge and a row of lancets. There is one radius more than there
 * are storeys. Gives the height of the top.
 */
function storeys(
  mesh: Mesh,
  { stone, ledge, glow }: Walls,
  {
    radii,
    tall = 2.4,
    sides = 16,
    lights = 9,
    seed = 1,
  }: { radii: number[]; tall?: number; sides?: number; lights?: number; seed?: number },
) {
  const random = chance(seed);
  const courses = 5;
  let y = 0;
  // A storey needs its own radius and the next one, so the last radius is only aimed at. A list
  // with a single radius builds nothing and gives 0.
  for (let storey = 0; storey + 1 < radii.length; storey++) {
    // The top goes just 65% of the way to the next radius, which leaves a setback. From 1.6 to 1.3
    // the storey ends at 1.405, and the next begins at 1.3, further in.
    const [low, high] = [radii[storey], radii[storey] * 0.35 + radii[storey + 1] * 0.65];
    for (let i = 0; i < courses; i++) {
      const [a, b] = [i, i + 1].map((k) => low + ((high - low) * k) / courses);
      const [from, to] = [i, i + 1].map((k) => y + (tall * k) / courses);
      // Each course swells by 0.02 between its joints and draws back to the plain radius at both
      // ends, which leaves a groove from course to course. The shade is drawn once per course, so
      // the seed decides the whole pattern.
      mesh
        .paint(stone, 0.25 + random() * 0.5)
        .turned(sides, [a, from], [a + 0.02, from + 0.04], [b + 0.02, to - 0.04], [b, to]);
    }
    const top = y + tall;
    mesh
      .paint(ledge, 0.7)
      .turned(
        sides,
        [high, top],
        [high + 0.16, top + 0.12],
        [high + 0.16, top + 0.26],
        [high * 0.8, top + 0.34],
      );
    // The lancets hang at the mean radius, since they stand upright on a wall that slopes. Their
    // width follows the room: in the first storey of the dawn, a middle of 1.50 with 9 lights
    // gives 0.20 to each side, where the places are 1.05 apart.
    const middle = (low + high) / 2;
    around(mesh, { count: lights, radius: middle, y: y + tall * 0.32, from: 0.5 }, () => {
      lancet(mesh, { glow, frame: ledge }, { wide: (middle * 1.1) / lights + 0.02, tall: tall * 0.46 });
    });
    // The ledge closes at top + 0.34, so the next storey starts 0.04 inside it and no slit opens.
    // Each storey therefore adds `tall` + 0.3: four of 2.15 give a top of 9.8.
    y = top + 0.3;
  }
  return y;
}

export const spires: Places = {
  spire_dawn: {
    view,
    build(mesh) {
      plot(mesh, s.grass, { radius: 2.5 });
      const parts = { stone: s.paleStone, ledge: s.gold, glow: s.window };
      const top = storeys(mesh, parts, { radii: [1.6, 1.3, 1.02, 0.76, 0.5], tall: 2.15 });
      // buttresses that end in small needles
      around(mesh, { count: 8, radius: 1.75, from: 0.25 }, () => {
        mesh.paint(s.paleStone, 0.6).box([0, 1.1, 0], [0.15, 1.1, 0.24], 0.04);
        mesh.turned(4, [0.22, 2.2], [0.01, 3.1]);
      });
      // The foot, 0.52, is wider than the opening of about 0.47 that the last ledge leaves, and so
      // covers it.
      mesh.paint(s.gold).turned(12, [0.52, top], [0.3, top + 0.9], [0.03, top + 2.4]);
      // the sun it was built for
      mesh.at({ at: [0, top + 1.85, -0.1], turn: 0.5 }, () => {
        mesh.paint(s.sun);
        disc(mesh, [0, 0, 0], 0.6, 0.1);
        mesh.paint(s.gold).hoop([0, 0, 0], 0.84, 0.11, { upright: true });
        for (let i = 0; i < 12; i++) {
          mesh.at({ lean: (i / 12) * FULL }, () =>
            mesh.rod([0.12, 0.01], [0, 0.9, 0], [0, i % 2 ? 1.25 : 1.6, 0]),
          );
        }
      });
    },
  },

  spire_tides: {
    view,
    build(mesh) {
      plot(mesh, s.water, { radius: 2.6, depth: 0.3 });
      // a shell wound around a needle of crystal
      const coils = 74;
      // Each lump is 0.35 radians further round and 0.15 higher than the one below, far less than
      // its own height, so they merge into one winding of about four turns. `t` never reaches 1,
      // and `r` shrinks from 1.6 to about 0.15. The tiles change colour after every third lump.
      for (let i = 0; i < coils; i++) {
        const t = i / coils;
        const r = 1.5 * (1 - t) ** 0.8 + 0.1;
        const at: Vector = [Math.cos(t * 26) * r * 0.45, 0.4 + t * 11.2, Math.sin(t * 26) * r * 0.45];
        const size: Vector = [r * 0.95, 0.4 + r * 0.2, r * 0.95];
        mesh.paint(i % 6 < 3 ? s.blueTile : s.greenTile, 0.4 + 0.5 * noise(i, 1, 2));
        mesh.rock(at, size, { seed: i, detail: 9, cuts: 0, rough: 0.14 });
        // a seam of pearls follows the winding
        const out = r * 1.42;
        const pearl = 0.06 + r * 0.05;
        const seam: Vector = [Math.cos(t * 26) * out, at[1] - 0.05, Math.sin(t * 26) * out];
        mesh.paint(s.cream).rock(seam, [pearl, pearl, pearl], { detail: 5, cuts: 0, rough: 0 });
      }
      crystal(mesh, s.cyan, { at: [0, 11.2, 0], size: 1.25 });
      around(mesh, { count: 9, radius: 1.75, from: 0.3 }, (i: number) => {
        crystal(mesh, s.cyan, {
          at: [0, -0.1, 0],
          size: 0.45 + (i % 3) * 0.22,
          lean: (i % 2 ? 1 : -1) * 0.2,
        });
      });
      around(mesh, { count: 7, radius: 2.0, from: 0.1 }, (i: number) => {
        mesh
          .paint(s.red, i / 7)
          .rod([0.12, 0.1, 0.05], [0, 0, 0], [0.2, 0.6, 0], [0.05, 1.1 + (i % 3) * 0.2, 0]);
        // The side branch starts at [0.16, 0.5], which lies on the lower part of the main stem,
        // and so it grows out of it.
        mesh.rod([0.09, 0.04], [0.16, 0.5, 0], [-0.25, 0.95, 0]);
      });
    },
  },

  spire_embers: {
    view,
    build(mesh) {
      plot(mesh, s.ash, { radius: 2.5 });
      crag(mesh, obsidian, {
        at: [0, -0.3, 0],
        height: 12.4,
        width: 5.0,
        seed: 8,
        sharp: 0.72,
        detail: 46,
        ledges: 6,
        flat: 0.95,
      });
      // Heights repeat after three: 3, 4.7 and 6.4. The tips lean to -0.35 in z, which is outwards
      // here, and the feet are below the ground.
      around(mesh, { count: 7, radius: 1.5, from: 0.4 }, (i: number) => {
        const high = 3 + (i % 3) * 1.7;
        spike(mesh, obsidian, {
          from: [0, -0.2, 0],
          to: [0.1, high, -0.35],
          thick: 0.5,
          bend: 0.1,
          sides: 6,
        });
      });
      // veins of fire, some of them hidden in the clefts
      for (let i = 0; i < 5; i++) {
        // Nine points climb from 0.3 to 10.7 while the radius shrinks with the rock, from about
        // 1.75 to 0.34. The sines make the vein waver to the side and in and out, which is what
        // takes it into the clefts. The factor 0.9 keeps the base of the power at 0.1 or more.
        const vein = Array.from({ length: 9 }, (_, k): Vector => {
          const t = k / 8;
          const angle = 3.3 + i * 0.5 + Math.sin(k * 1.9 + i * 2) * 0.3;
          const r = 1.72 * (1 - t * 0.9) ** 0.75 + 0.03 + 0.1 * Math.sin(k * 2.3 + i);
          return [Math.cos(angle) * r, 0.3 + t * 10.4, Math.sin(angle) * r];
        });
        mesh.paint(s.ember).tube(vein, [0.14, 0.1, 0.04], 6, 44);
      }
      mesh.burn({ at: [0.05, 11.0, 0], size: 2.6, seed: 5 });
      rubble(mesh, obsidian, { at: [-0.4, -1.9], spread: [1.6, 0.4], count: 9, size: 0.3, seed: 2 });
    },
  },

  spire_order: {
    view,
    build(mesh) {
      plot(mesh, s.earth, { radius: 2.5 });
      const parts = { stone: emerald, ledge: s.gold, glow: s.jade };
      const top = storeys(mesh, parts, {
        radii: [1.5, 1.28, 1.06, 0.84, 0.66],
        tall: 2.25,
        sides: 8,
        lights: 8,
        seed: 4,
      });
      around(mesh, { count: 8, radius: 1.72 }, () => {
        mesh.paint(s.paleStone, 0.6).turned(10, [0.2, 0], [0.15, 0.12], [0.13, 2.2], [0.2, 2.32], [0, 2.32]);
      });
      // A slab with as many sides as the tower. It rests on the columns, whose tops are at 2.32,
      // and its inner edge of 1.4 disappears in the first ledge, so it looks joined to the wall.
      mesh.paint(s.paleStone, 0.7).turned(8, [1.4, 2.3], [1.98, 2.32], [1.98, 2.5], [1.4, 2.66]);
      // the scales of the law
      mesh.at({ at: [0, top, 0], turn: 0.5 }, () => {
        mesh.paint(s.gold).turned(10, [0.45, 0], [0.16, 0.3], [0.1, 1.6]);
        mesh.rod(0.09, [-1.25, 1.45, 0], [0, 1.72, 0], [1.25, 1.45, 0]);
        mesh.rock([0, 1.95, 0], [0.24, 0.24, 0.24], { rough: 0, cuts: 0, detail: 8 });
        for (const side of [-1, 1]) {
          const arm = side * 1.25;
          // The cords run from just under the end of the beam to y = 0.62. That is the height of
          // the rim of the pan, 0.4 + 0.22, and 0.36 is still inside its radius of 0.42.
          for (const out of [-0.36, 0.36]) mesh.rod(0.025, [arm, 1.42, 0], [arm + out, 0.62, 0]);
          mesh.at({ at: [arm, 0.4, 0] }, () =>
            mesh.turned(16, [0, 0], [0.3, 0.05], [0.46, 0.22], [0.42, 0.24]),
          );
        }
      });
    },
  },

  spire_twilight: {
    view,
    build(mesh) {
      plot(mesh, s.ash, { radius: 2.5 });
      const parts = { stone: moonstone, ledge: s.darkTile, glow: s.amethyst };
      const top = storeys(mesh, parts, {
        radii: [1.5, 1.12, 0.84, 0.6, 0.34],
        tall: 2.2,
        sides: 12,
        lights: 7,
        seed: 9,
      });
      // The rows are 2.5 apart because a storey takes 2.2 and its ledge 0.3, so each ring of
      // thorns grows from a ledge. The radii are slightly larger than the storey tops, 1.25 for
      // the first. Another `tall` or other radii above need new numbers here.
      for (const [radius, y, high] of [
        [1.28, 2.2, 1.6],
        [0.98, 4.7, 1.4],
        [0.72, 7.2, 1.2],
        [0.5, 9.7, 0.9],
      ]) {
        around(mesh, { count: 6, radius, y, from: 0.5 }, () => {
          spike(mesh, s.darkTile, {
            from: [0, 0, 0],
            to: [0, high, -0.42],
            thick: 0.15,
            bend: 0.05,
            sides: 5,
          });
        });
      }
      // the moon is caught on its tip
      mesh.at({ at: [0, top + 0.9, 0], turn: 0.5, lean: 0.35 }, () => {
        // The arc covers 4.1 of 6.28 radians and leaves the rest open, towards positive x before
        // the lean. The five thicknesses swell from 0.01 to 0.27 in the middle and back, which
        // makes horns of both ends.
        const crescent = Array.from({ length: 17 }, (_, i): Vector => {
          const angle = 1.1 + (i / 16) * 4.1;
          return [Math.cos(angle) * 0.95, Math.sin(angle) * 0.95, 0];
        });
        mesh.paint(s.cream).tube(crescent, [0.01, 0.17, 0.27, 0.17, 0.01], 9, 40);
        mesh.paint(s.amethyst).rock([0.1, 0, 0], [0.2, 0.28, 0.2], { rough: 0, cuts: 5, detail: 6 });
      });
      for (const [x, y, z, size] of [
        [-1.8, 6.2, -0.3, 0.36],
        [1.6, 8, -0.2, 0.3],
        [-1.4, 9.6, 0, 0.24],
        [1.8, 4.4, -0.6, 0.3],
      ]) {
        crystal(mesh, s.amethyst, { at: [x, y, z], size });
      }
    },
  },
};
