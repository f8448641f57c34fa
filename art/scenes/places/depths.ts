// Ways into the dark.

import { material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import { torch } from "../kit/fire";
import { crag } from "../kit/ground";
import { house } from "../kit/houses";
import { skull } from "../kit/remains";
import { gableRoof, spireRoof } from "../kit/roofs";
import { pointedArch, rubble } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { tree } from "../kit/trees";
import { crystal, plot } from "../kit/yard";
import { shrub } from "./parts";
import type { Places } from "./place";

/**
 * Grown once when the module loads and then copied into the scene of the haunted house. There the
 * size of 0.2 brings its height of 13 down to 2.6.
 */
const deadTree = tree({ bark: s.bark, leaf: s.leaf, seed: 9, leaves: 0, lobes: 7, height: 13, width: 11 });

/** The game turns the colour of the dungeon for its many kinds: warm rock becomes ice, moss or amethyst. */
const sandstone = material({
  light: "#c08c5e",
  dark: "#5a3828",
  pattern: patterns.rock,
  size: 0.9,
  relief: 0.5,
  shine: 0.06,
  varied: 0.4,
});

export const depths: Places = {
  dungeon: {
    view: { tinted: true },
    build(mesh) {
      plot(mesh, s.gravel, { radius: 3.6 });
      crag(mesh, sandstone, {
        at: [0.4, -0.3, 1.5],
        height: 4.6,
        width: 5.4,
        seed: 3,
        sharp: 0.45,
        detail: 26,
      });
      mesh.paint(sandstone).rock([-1.9, 0.7, 0.9], [1.4, 1.5, 1.2], { seed: 4, detail: 12 });
      mesh.rock([2.2, 0.6, 0.7], [1.2, 1.3, 1.1], { seed: 6, detail: 12 });
      // The arch, the dark behind it, the bars and the steps all share the centre line x 0.1. Move
      // one and the others must follow.
      mesh.at({ at: [0.1, 0, -0.75] }, () =>
        pointedArch(mesh, sandstone, { width: 2.0, pier: 1.3, thick: 0.46, depth: 0.9, stones: 6, seed: 4 }),
      );
      // The black lies at z -0.45, behind the bars at -0.72. Smaller z is nearer the viewer.
      mesh.paint(s.black).box([0.1, 1.35, -0.45], [0.98, 1.4, 0.1], 0);
      // Five bars stand 0.36 apart, from x -0.62 to 0.82. They begin at 1.35 and not at the
      // ground, so the grating hangs half raised and the way in stays open.
      for (let i = -2; i <= 2; i++) {
        mesh.paint(s.iron).rod([0.05, 0.07], [0.1 + i * 0.36, 1.35, -0.72], [0.1 + i * 0.36, 2.9, -0.72]);
      }
      // The cross bars take the iron left by the loop above, so no other paint may come between.
      for (const y of [1.75, 2.3]) mesh.rod(0.05, [-0.85, y, -0.72], [1.05, y, -0.72]);
      // The steps climb towards the door, with y 0.1, 0.23, 0.36 and z -1.9, -1.6, -1.3, and
      // narrow a little as they go.
      for (let i = 0; i < 3; i++) {
        mesh
          .paint(sandstone, 0.4 + i * 0.15)
          .box([0.1, 0.1 + i * 0.13, -1.9 + i * 0.3], [1.25 - i * 0.06, 0.1, 0.22], 0.03);
      }
      // side + 5 gives the torches the seeds 4 and 6, so the two do not share one.
      for (const side of [-1, 1]) {
        torch(
          mesh,
          { iron: s.iron, wood: s.timber },
          { at: [0.1 + side * 1.75, 1.75, -1.5], size: 0.72, seed: side + 5 },
        );
      }
    },
  },

  crypt: {
    view: { tinted: true },
    build(mesh) {
      plot(mesh, s.gravel, { radius: 3.7 });
      mesh.paint(s.darkStone, 0.5).box([0.2, 0.15, 0.6], [2.0, 0.15, 2.0], 0.05);
      mesh.paint(s.stone, 0.4).box([0.2, 1.35, 0.7], [1.55, 1.1, 1.6], 0.05);
      // The piers stand 1.6 to either side of x 0.2, the middle line of the crypt.
      for (const x of [-1.4, 1.8]) {
        for (const z of [-1.0, 2.3]) mesh.paint(s.stone, 0.7).box([x, 1.4, z], [0.2, 1.2, 0.2], 0.05);
      }
      mesh.paint(s.stone, 0.6).box([0.2, 2.55, 0.6], [1.95, 0.13, 1.95], 0.05);
      mesh.at({ at: [0.2, 0, 0.6] }, () =>
        gableRoof(
          mesh,
          { tile: s.darkTile, timber: s.stone, wall: s.stone },
          { width: 3.5, depth: 3.5, y: 2.65, rise: 1.25, along: "z", over: 0.2 },
        ),
      );
      // Door and glow are set at z -0.92 and -0.95, each a little nearer the viewer than what it
      // covers. On one plane they would fight for the same surface.
      mesh.paint(s.black).box([0.2, 1.05, -0.92], [0.62, 0.95, 0.04], 0);
      mesh.paint(s.ember).box([0.2, 0.42, -0.95], [0.5, 0.07, 0.02], 0);
      // These two lights keep the ember paint of the line before.
      for (const x of [-0.62, 1.02])
        mesh.rock([x, 1.75, -1.05], [0.13, 0.2, 0.13], { cuts: 0, rough: 0.2, detail: 6 });
      mesh.at({ at: [0.2, 4.3, -1.0], size: 0.85 }, () => skull(mesh, s.bone, { jaw: false }));
      // Turning a profile with only four sides makes a square, tapering spike. At y 2.6 it stands
      // on the roof slab.
      for (const x of [-1.6, 2.0]) {
        mesh.at({ at: [x, 2.6, -1.1] }, () =>
          mesh.paint(s.stone, 0.6).turned(4, [0.34, 0], [0.26, 1.1], [0.01, 1.8]),
        );
      }
      for (const [x, z, lean] of [
        [-2.4, -1.3, 0.16],
        [-1.5, -2.2, -0.12],
        [2.6, -1.2, -0.2],
        [1.8, -2.2, 0.08],
      ]) {
        mesh.at({ at: [x, 0, z], lean }, () => {
          mesh.paint(s.stone, 0.55).box([0, 0.4, 0], [0.3, 0.45, 0.1], 0.05);
          // A flat disc, tipped a quarter turn to face the front, rounds off the headstone. Its
          // centre, 0.85, is 0.4 + 0.45 of the slab, and its radius 0.3 and half thickness 0.1
          // repeat the slab's sizes, so the two must change together.
          mesh.at({ at: [0, 0.85, 0], tilt: Math.PI / 2 }, () =>
            mesh.turned(14, [0, -0.1], [0.3, -0.1], [0.3, 0.1], [0, 0.1]),
          );
        });
      }
    },
  },

  crawl: {
    view: { pitch: 0.66 },
    build(mesh) {
      plot(mesh, s.ash, { radius: 3.8 });
      // stairs that sink into the dark, under a ribbed vault of bones
      mesh.paint(s.black).box([0, 0.04, 0.3], [1.1, 0.03, 1.9], 0);
      for (let i = 0; i < 6; i++) {
        // open is state on the mesh and stays as set. It falls from 1 at the first stair to 0.2 at
        // the sixth, and has to go back to 1 after the loop or the walls and bones would be drawn
        // with the last value.
        mesh.open = 1 - i * 0.16;
        // Each stair is 0.07 lower and 0.42 farther back than the one before, from y 0.42 down to
        // 0.07.
        mesh.paint(s.stone, 0.5).box([0, 0.42 - i * 0.07, -1.5 + i * 0.42], [1.05, 0.05, 0.22], 0.02);
      }
      mesh.open = 1;
      for (const side of [-1, 1]) {
        for (let i = 0; i < 6; i++) {
          // The remainder scatters the shades without a random generator: 0, 0.37, 0.74, 0.11,
          // 0.48, 0.85.
          mesh
            .paint(s.darkStone, (i * 0.37) % 1)
            .box([side * 1.35, 0.3, -1.5 + i * 0.75], [0.26, 0.36, 0.36], 0.06);
        }
      }
      mesh.paint(s.darkStone, 0.5).box([0, 0.35, 2.5], [1.6, 0.42, 0.3], 0.06);
      for (let i = 0; i < 4; i++) {
        const z = -0.7 + i * 0.95;
        for (const side of [-1, 1]) {
          // Both halves of a rib end at x 0 and y 2.75, so left and right close into one arch. The
          // four thicknesses belong to the four points, thinning towards the top.
          mesh
            .paint(s.bone, (i * 0.4) % 1)
            .rod(
              [0.2, 0.17, 0.13, 0.1],
              [side * 1.5, 0.4, z],
              [side * 1.6, 1.6, z],
              [side * 0.9, 2.5, z],
              [0, 2.75, z],
            );
        }
      }
      // The skull hangs at z -1.15, in front of the first rib at -0.7 and just under the height
      // where the ribs meet.
      mesh.at({ at: [0, 2.7, -1.15], size: 0.62, tilt: 0.15 }, () =>
        skull(mesh, s.bone, { eyes: s.ember, jaw: false }),
      );
      rubble(mesh, s.bone, { at: [-2.3, -1.4], spread: [0.8, 0.6], count: 9, size: 0.22, seed: 3 });
      rubble(mesh, s.darkStone, { at: [2.3, -1.0], spread: [0.7, 0.9], count: 9, size: 0.3, seed: 5 });
    },
  },

  maze: {
    view: { pitch: 0.72 },
    build(mesh) {
      plot(mesh, s.earth, { radius: 4.6 });
      // '#' is hedge; the way in lies towards the viewer
      const rows = [
        "#########",
        "#...#...#",
        "#.#.#.#.#",
        "#.#...#.#",
        "#.##*##.#",
        "#.#...#.#",
        "#.#.###.#",
        "#...#...#",
        "####.####",
      ];
      // Any sign but '#' leaves open ground. The '*' marks the middle for the reader only: the
      // pillar below is placed at the origin by its own numbers, so moving the sign would not move
      // it.
      for (const [j, row] of rows.entries()) {
        for (const [i, sign] of [...row].entries()) {
          if (sign !== "#") continue;
          // The middle cell, i 4 and j 4, lands on the origin. j is subtracted so that the last
          // row comes to the front: its gap at i 4 lies at x 0, z -2.88, between the two posts at
          // z -3.1. Rows of another length would need another middle.
          const [x, z] = [(i - 4) * 0.72, (4 - j) * 0.72];
          // i * 9 + j is different for every cell of the nine by nine grid, so no two hedge blocks
          // share a seed.
          mesh
            .paint(s.leaf, 0.35)
            .rock([x, 0.55, z], [0.46, 0.62, 0.46], { seed: i * 9 + j, detail: 8, rough: 0.25, cuts: 4 });
          shrub(mesh, [x, 0.72, z], 0.42);
        }
      }
      mesh.paint(s.stone, 0.7).turned(8, [0.5, 0], [0.36, 2.0], [0.5, 2.2], [0, 2.2]);
      crystal(mesh, s.amethyst, { at: [0, 2.4, 0], size: 1.7 });
      for (const x of [-0.75, 0.75]) {
        mesh.at({ at: [x, 0, -3.1] }, () =>
          mesh.paint(s.stone).turned(8, [0.3, 0], [0.24, 1.5], [0.34, 1.6], [0, 1.75]),
        );
      }
    },
  },

  bld_haunted_house: {
    build(mesh: Mesh) {
      plot(mesh, s.ash, { radius: 3.9 });
      // The same kit with planks in place of plaster. It is a copy, so s stays as it is for the
      // other scenes.
      const boards = { ...s, plaster: s.plank };
      mesh.at({ at: [0.3, 0, 0.7], lean: -0.04 }, () => {
        house(mesh, boards, {
          width: 3.2,
          depth: 2.4,
          height: 1.35,
          floors: 2,
          rise: 2.1,
          tile: s.violetTile,
          light: s.jade,
          seed: 6,
          wall: s.darkTile,
          windows: 2,
          base: s.darkStone,
        });
      });
      // The turret leans by 0.07 and the house by -0.04, so they tip in opposite directions.
      mesh.at({ at: [-1.5, 0, -0.6], lean: 0.07 }, () => {
        mesh.paint(s.darkTile, 0.6).turned(8, [0.72, 0], [0.7, 3.4], [0.8, 3.5]);
        // The roof begins at 3.45, just below the wall's upper edge at 3.5, which leaves no gap,
        // and its radius of 1.08 overhangs the wall's 0.8. Iron is handed in where the roof asks
        // for gold.
        spireRoof(
          mesh,
          { tile: s.violetTile, gold: s.iron },
          { radius: 1.08, y: 3.45, height: 2.5, sides: 8 },
        );
        mesh.paint(s.jade).box([-0.1, 2.7, -0.68], [0.16, 0.3, 0.06], 0.02);
        mesh.box([-0.62, 1.5, -0.3], [0.06, 0.3, 0.14], 0.02);
      });
      mesh.at({ at: [2.7, 0, -0.9], size: 0.2 }, () => mesh.copy(deadTree));
      for (let i = 0; i < 9; i++) {
        const x = -2.7 + i * 0.62;
        // Leaving out the pales at x -0.22 and 0.4 opens a gate between -0.84 and 1.02.
        if (i === 4 || i === 5) continue;
        // The fence bends back towards its ends, from z -2.2 at the middle to about -1.88 at x
        // -2.7. The sine gives each pale a fixed slant of at most 0.1.
        mesh
          .paint(s.iron, 0.2)
          .at({ at: [x, 0, -2.2 + Math.abs(x) * 0.12], lean: Math.sin(i * 4) * 0.1 }, () =>
            mesh.rod([0.05, 0.06, 0.01], [0, 0, 0], [0, 0.75, 0], [0, 1.0, 0]),
          );
      }
    },
  },
};
