// Halls of the Orders. Each carries its emblem large enough to be known at the size of a thumb nail.

import { brazier } from "../kit/fire";
import { tower } from "../kit/forts";
import { house } from "../kit/houses";
import { skull } from "../kit/remains";
import { gableRoof } from "../kit/roofs";
import { pointedArch } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { banner, barrel, hanging, plot } from "../kit/yard";
import { disc } from "./parts";
import type { Places } from "./place";

export const orders: Places = {
  bld_spelunking_guild: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.6 });
      mesh.paint(s.mossy).rock([0.3, 1.1, 1.0], [2.7, 2.5, 1.9], { seed: 5, detail: 18, rough: 0.3 });
      // The smaller rock has no paint of its own and stays mossy.
      mesh.rock([-1.7, 0.6, 0.4], [1.3, 1.3, 1.2], { seed: 8, detail: 12 });
      mesh.at({ at: [0, 0, -1.0] }, () =>
        pointedArch(mesh, s.stone, { width: 1.5, pier: 0.9, thick: 0.38, depth: 0.7, stones: 6, seed: 2 }),
      );
      // The dark stands at z -0.75, behind the centre of the arch at -1.0, so the stones frame it.
      mesh.paint(s.black).box([0, 0.85, -0.75], [0.72, 0.95, 0.1], 0.02);
      mesh.at({ at: [0.1, 4.0, -0.4], size: 0.85, tilt: 0.1 }, () =>
        skull(mesh, s.bone, { eyes: s.amethyst, jaw: false }),
      );
      for (const side of [-1, 1]) {
        // The picks lean 0.7 to opposite sides and so cross. At z -0.1 they lie behind the skull,
        // which is at -0.4.
        mesh.at({ at: [0.1 + side * 0.55, 4.1, -0.1], lean: side * 0.7, size: 1.6 }, () => {
          mesh.paint(s.timber).rod(0.08, [0, -1.1, 0], [0, 1.1, 0]);
          // The head is thick in the middle and thins to 0.02 at both tips. Its highest point,
          // 1.08, meets the upper end of the handle at 1.1.
          mesh.paint(s.iron).rod([0.02, 0.13, 0.02], [-0.72, 0.78, 0], [0, 1.08, 0], [0.72, 0.78, 0]);
        });
        brazier(mesh, s.iron, { at: [side * 1.7, 0, -1.7], size: 0.62, seed: side + 3 });
      }
    },
  },

  bld_traveler_guild: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 3.7 });
      house(mesh, s, {
        at: [0.2, 0, 0.6],
        width: 3.4,
        depth: 2.4,
        height: 1.5,
        rise: 1.9,
        tile: s.greenTile,
        along: "z",
        seed: 3,
        chimney: false,
      });
      // the rising sun with its eight directions
      mesh.at({ at: [0.2, 4.3, -0.9], turn: 0.3, size: 1.15 }, () => {
        mesh.paint(s.gold);
        disc(mesh, [0, 0, 0], 0.62, 0.1);
        for (let i = 0; i < 8; i++) {
          // One upright ray is turned about the centre of the sun for all eight directions. Even
          // rays reach 1.6 and odd ones 1.15, so long and short alternate. They start at 0.5,
          // inside the disc's 0.62, which hides their roots.
          mesh.at({ lean: (i / 8) * 6.2832 }, () =>
            mesh.rod([0.2, 0.01], [0, 0.5, 0], [0, i % 2 ? 1.15 : 1.6, 0]),
          );
        }
        mesh.paint(s.sun);
        // The smaller disc is brought forward to z -0.14, or the gold one would swallow it.
        disc(mesh, [0, 0, -0.14], 0.36, 0.03);
      });
      mesh.at({ at: [-2.2, 0, -1.4] }, () => {
        mesh.paint(s.timber).rod(0.09, [0, 0, 0], [0, 2.4, 0]);
        // side sets both the direction in which a board is shifted and the way it is turned, so
        // the boards point right, left and right again from top to bottom.
        for (const [y, side] of [
          [2.05, 1],
          [1.6, -1],
          [1.15, 1],
        ]) {
          mesh
            .paint(s.plank, 0.6 + y * 0.1)
            .at({ at: [side * 0.4, y, -0.05], turn: side * 0.2 }, () =>
              mesh.box([0, 0, 0], [0.6, 0.15, 0.05], 0.03),
            );
        }
      });
      barrel(mesh, s, { at: [2.3, 0, -1.2], size: 0.3 });
    },
  },

  bld_conqueror_guild: {
    build(mesh) {
      plot(mesh, s.ash, { radius: 4.2 });
      mesh.paint(s.darkStone, 0.5).box([0, 1.5, 0.6], [1.7, 1.5, 1.4], 0.08);
      mesh.box([0, 3.3, 0.8], [1.15, 0.6, 0.95], 0.08);
      // The rear pair is taller, 3.7 against 3.2, and so can be seen above the front pair.
      for (const [x, z, high] of [
        [-1.8, -0.8, 3.2],
        [1.8, -0.8, 3.2],
        [-1.8, 2, 3.7],
        [1.8, 2, 3.7],
      ]) {
        tower(mesh, s, {
          at: [x, 0, z],
          radius: 0.62,
          height: high,
          wall: s.darkStone,
          sides: 8,
          light: s.ember,
          windows: 1,
          seed: x,
        });
        for (let i = 0; i < 4; i++) {
          // 1.571 is a quarter turn and 0.785 half of that, so the spikes stand on the diagonals.
          // They start at 0.6, within the tower's radius of 0.62, and splay to 0.8. Their height
          // is counted from high, so they follow the tower.
          const angle = i * 1.571 + 0.785;
          mesh
            .paint(s.iron)
            .rod(
              [0.12, 0.01],
              [x + Math.cos(angle) * 0.6, high + 0.5, z + Math.sin(angle) * 0.6],
              [x + Math.cos(angle) * 0.8, high + 1.5, z + Math.sin(angle) * 0.8],
            );
        }
      }
      mesh.at({ at: [0, 0, -0.85] }, () =>
        pointedArch(mesh, s.stone, { width: 1.1, pier: 0.9, thick: 0.3, depth: 0.4, stones: 5 }),
      );
      mesh.paint(s.black).box([0, 0.75, -0.82], [0.52, 0.75, 0.06], 0);
      for (const x of [-1.05, 1.05]) hanging(mesh, s.red, { at: [x, 2.8, -0.86], width: 0.6, long: 1.9 });
      // The keep's side wall lies at x -1.7, so -1.74 hangs the cloth just outside it, and face
      // turns it to that side.
      hanging(mesh, s.red, { at: [-1.74, 2.8, 0.7], width: 1.0, long: 2.0, face: "side" });
      // The banner's foot at 3.9 is the top of the upper block, 3.3 + 0.6.
      banner(mesh, { ...s, cloth: s.red }, { at: [0, 3.9, 0.8], height: 2.3, width: 1.5, long: 0.9 });
    },
  },

  bld_monumental_guild: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.9 });
      for (let i = 0; i < 3; i++) {
        // Each slab is 0.2 higher and 0.25 smaller than the one below. The top comes to 0.6, which
        // is the y the columns stand on.
        mesh
          .paint(s.paleStone, 0.4 + 0.2 * (i % 2))
          .box([0, 0.1 + i * 0.2, 0.2], [2.6 - i * 0.25, 0.1, 2.0 - i * 0.25], 0.03);
      }
      mesh.paint(s.darkStone).box([0, 1.7, 0.6], [1.55, 1.1, 1.1], 0.03);
      for (const z of [-1.15, 0.2, 1.5]) {
        for (let i = 0; i < 5; i++) {
          // Only the front row at z -1.15 gets all five columns. The rows behind keep just i 0, at
          // x -1.8, which makes seven in all.
          if (z > -1 && i > 0) continue;
          // A column ends at 0.6 + 2.22 = 2.82, where the slab above, centred on 2.95 and 0.14 to
          // either side, begins at 2.81.
          mesh.at({ at: [(i - 2) * 0.9, 0.6, z] }, () =>
            mesh
              .paint(s.paleStone, 0.6)
              .turned(12, [0.24, 0], [0.17, 0.14], [0.15, 2.0], [0.26, 2.14], [0.26, 2.22]),
          );
        }
      }
      mesh.paint(s.paleStone, 0.65).box([0, 2.95, 0.2], [2.15, 0.14, 1.6], 0.04);
      // paint returns the mesh, so the colour is set in the same breath as the mesh is handed
      // over.
      gableRoof(
        mesh.paint(s.paleStone),
        { tile: s.blueTile, timber: s.paleStone, wall: s.paleStone },
        { width: 4.2, depth: 3.0, y: 3.1, rise: 1.0, along: "z", over: 0.2 },
      );
      // the open chronicle
      mesh.at({ at: [0, 4.9, -0.5], size: 1.9, turn: 0.3, tilt: -0.95 }, () => {
        for (const side of [-1, 1]) {
          // side mirrors the page. Both pages begin at u 0 on the spine, at x 0 and y 0, swell to
          // 0.22 near u 0.65 and drop to about 0.15 at the outer edge.
          mesh
            .paint(s.cream)
            .sheet(10, 2, (u: number, v: number) => [
              side * u * 0.95,
              0.22 * Math.sin(u * 2.4),
              (v - 0.5) * 1.3,
            ]);
          // The cover uses the same curve 0.09 lower, so it never cuts through the page, and its
          // larger factors, 1.02 and 1.42, leave a violet rim. A new curve for the page is needed
          // here too.
          mesh
            .paint(s.violet)
            .sheet(6, 2, (u: number, v: number) => [
              side * u * 1.02,
              0.22 * Math.sin(u * 2.4) - 0.09,
              (v - 0.5) * 1.42,
            ]);
          for (let i = 0; i < 4; i++) {
            // The lines of writing lie at 0.24, just above the highest part of the page, so the
            // swelling cannot hide them.
            mesh.paint(s.sun).box([side * 0.5, 0.24, -0.42 + i * 0.27], [0.28, 0.015, 0.04], 0);
          }
        }
      });
      for (const side of [-1, 1]) {
        mesh.at({ at: [side * 2.8, 0, -1.8] }, () =>
          mesh.paint(s.darkStone).turned(4, [0.42, 0], [0.3, 2.1], [0.01, 2.6]),
        );
        for (let i = 0; i < 3; i++) {
          // Each mark moves back by 0.03 as it rises by 0.5, which follows the taper of the stone:
          // 0.42 to 0.3 over a height of 2.1 is about 0.029 for each half unit.
          mesh.paint(s.sun).box([side * 2.8 - 0.1, 0.6 + i * 0.5, -2.1 + i * 0.03], [0.08, 0.1, 0.03], 0);
        }
      }
    },
  },
};
