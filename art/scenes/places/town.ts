// Where people live, meet and trade.

import { colonnade, rampart, steps, tower } from "../kit/forts";
import { house } from "../kit/houses";
import { dome, spireRoof } from "../kit/roofs";
import { stuff as s } from "../kit/stuff";
import { awning, barrel, crate, hanging, plot } from "../kit/yard";
import { disc, smallTree } from "./parts";
import type { Places } from "./place";

/**
 * Models a walled town and four single buildings from simple solids, one entry per place. Each
 * build draws straight onto the mesh it is handed and returns nothing, and the entries share no
 * state. Within a build the order counts: the paint chosen last colours the shapes after it, and
 * shapes inside an at callback are placed relative to that spot. Fronts look towards negative z.
 */
export const town: Places = {
  town: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 5.6 });
      const homes = [
        { x: -1.9, z: 0.4, tile: s.redTile, floors: 1 },
        { x: 1.9, z: 0.6, tile: s.blueTile, floors: 1 },
        { x: -0.2, z: 2.4, tile: s.redTile, floors: 2 },
        { x: 2.6, z: 2.9, tile: s.redTile, floors: 1 },
        { x: -2.8, z: 2.7, tile: s.greenTile, floors: 1 },
      ];
      // The index varies houses that share one size: seeds run from 1 to 5 and the direction
      // alternates. The third, i = 2, gets seed 3, runs along x and, having two floors, gets no
      // door.
      homes.forEach(({ x, z, tile, floors }, i) => {
        const size = { width: 1.7, depth: 1.5, height: 1.0, rise: 1.15 };
        house(mesh, s, {
          at: [x, 0, z],
          ...size,
          seed: i + 1,
          tile,
          floors,
          door: floors < 2,
          along: i % 2 ? "z" : "x",
        });
      });
      tower(mesh, s, { at: [0.9, 0, 1.9], radius: 0.55, height: 4.3, roof: 1.9 });
      // The front walls stop at -0.9 and 0.9. The gate towers at ±0.85 with radius 0.44 swallow
      // those ends and leave about 0.41 free on either side of the middle.
      rampart(mesh, s.stone, { from: -4, to: -0.9, z: -2.1, height: 1.2 });
      rampart(mesh, s.stone, { from: 0.9, to: 4, z: -2.1, height: 1.2, seed: 2 });
      // A quarter turn sends this wall along z. It covers 0.6 ± 2.7, so it runs from -2.1 to 3.3
      // and meets the front wall at the corner tower.
      mesh.at({ at: [-4, 0, 0.6], turn: Math.PI / 2 }, () =>
        rampart(mesh, s.stone, { from: -2.7, to: 2.7, height: 1.2, seed: 3 }),
      );
      for (const x of [-0.85, 0.85]) {
        tower(mesh, s, { at: [x, 0, -2.1], radius: 0.44, height: 2.0, windows: 1, merlons: 6 });
      }
      for (const x of [-4, 4])
        tower(mesh, s, { at: [x, 0, -2.1], radius: 0.55, height: 1.9, roof: 1.3, windows: 1 });
      mesh.paint(s.stone, 0.6).box([0, 1.75, -2.1], [0.9, 0.3, 0.3], 0.05);
      // Fills the gateway with darkness. Its sides at ±0.5 run into both towers and its top at 1.5
      // ends inside the lintel, which begins at 1.45, so no gap shows.
      mesh.paint(s.black).box([0, 0.75, -2.0], [0.5, 0.75, 0.2], 0);
    },
  },

  bld_residence: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 3.1 });
      house(mesh, s, {
        at: [0, 0, 0.2],
        width: 3,
        depth: 2.5,
        height: 1.5,
        rise: 1.9,
        tile: s.redTile,
        seed: 4,
      });
      mesh.at({ at: [2.5, 0, 0.6], size: 0.3 }, () => mesh.copy(smallTree));
      barrel(mesh, s, { at: [-1.9, 0, -1.5], size: 0.28 });
    },
  },

  bld_town_hall: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 4.2 });
      house(mesh, s, {
        at: [0, 0, 0.9],
        width: 4.6,
        depth: 2.5,
        height: 1.5,
        floors: 2,
        rise: 1.6,
        tile: s.blueTile,
        wall: s.plaster,
        windows: 4,
        chimney: false,
        seed: 3,
        door: false,
      });
      mesh.paint(s.paleStone, 0.5).box([0, 2.5, -0.9], [0.95, 2.5, 0.95], 0.06);
      mesh.paint(s.paleStone, 0.75).box([0, 5.05, -0.9], [1.1, 0.12, 1.1], 0.05);
      // The eighth turn sets the four flat sides parallel to the slab below. With 1.6 to the
      // corners they lie 1.6 × 0.707 ≈ 1.13 out, just past the slab's 1.1.
      mesh.at({ at: [0, 5.1, -0.9], turn: Math.PI / 4 }, () =>
        spireRoof(
          mesh,
          { tile: s.blueTile, gold: s.gold },
          { radius: 1.6, y: 0, height: 2.7, sides: 4, rows: 7 },
        ),
      );
      // Puts a clock on the front and on one side. Both turn about the tower's own axis, so one
      // set of offsets serves; disc, hoop and hands lie at -0.98, -1.05 and -1.1, each in front of
      // the last.
      for (const turn of [0, Math.PI / 2]) {
        mesh.at({ at: [0, 4.1, -0.9], turn }, () => {
          mesh.paint(s.cream);
          disc(mesh, [0, 0, -0.98], 0.66);
          mesh.paint(s.gold);
          mesh.hoop([0, 0, -1.05], 0.68, 0.09, { upright: true });
          mesh.paint(s.black).box([0, 0.2, -1.1], [0.05, 0.24, 0.03], 0);
          mesh.box([0.16, 0, -1.1], [0.2, 0.05, 0.03], 0);
        });
      }
      mesh.paint(s.timber, 0.3).box([0, 0.8, -1.86], [0.42, 0.8, 0.06], 0.03);
      hanging(mesh, s.red, { at: [-1.65, 3.2, -0.42], width: 0.6, long: 1.8 });
      hanging(mesh, s.red, { at: [1.65, 3.2, -0.42], width: 0.6, long: 1.8 });
    },
  },

  bld_shop: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.4 });
      house(mesh, s, {
        at: [0.2, 0, 0.5],
        width: 3.4,
        depth: 2.4,
        height: 1.9,
        rise: 1.5,
        tile: s.greenTile,
        seed: 7,
        door: false,
        windows: 0,
        chimney: false,
      });
      mesh.paint(s.black).box([0.2, 1.25, -0.72], [1.3, 0.55, 0.05], 0);
      mesh.paint(s.plank, 0.6).box([0.2, 0.7, -1.05], [1.45, 0.1, 0.35], 0.04);
      mesh.paint(s.timber).box([0.2, 0.35, -0.95], [1.35, 0.35, 0.2], 0.03);
      awning(mesh, [s.cream, s.red], { at: [0.2, 2.35, -0.75], width: 3.5, depth: 1.15, stripes: 9 });
      // Centres run from -0.85 to 1.23, which keeps the row in the middle of the counter. Their
      // undersides at 0.75 sink a little into its top at 0.8.
      [s.red, s.yellow, s.green, s.red, s.blue].forEach((cloth, i) => {
        mesh
          .paint(cloth)
          .rock([-0.85 + i * 0.52, 0.95, -1.1], [0.2, 0.2, 0.2], { detail: 6, cuts: 0, rough: 0.1 });
      });
      // the purse on the ridge
      mesh.at({ at: [0.2, 3.5, 0.4], size: 1.05 }, () => {
        // Points are radius and height. The second profile starts at [0.3, 1.62], where the first
        // ends, so the neck has no gap; it then folds inwards to close the mouth.
        mesh
          .paint(s.sand, 0.6)
          .turned(18, [0.5, 0], [0.95, 0.2], [1.08, 0.62], [0.85, 1.15], [0.34, 1.5], [0.3, 1.62])
          .turned(18, [0.3, 1.62], [0.6, 2.05], [0.5, 2.02], [0, 1.7]);
        mesh.paint(s.red).hoop([0, 1.56, 0], 0.34, 0.09);
        mesh.paint(s.gold);
        mesh.at({ at: [0, 0.68, 0], turn: 0.5 }, () => disc(mesh, [0, 0, -1.0], 0.5));
      });
      crate(mesh, s, { at: [-2.0, 0, -1.4], size: 0.32 });
      barrel(mesh, s, { at: [2.3, 0, -1.2], size: 0.3 });
    },
  },

  bld_grand_market: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 4.8 });
      // The height of the topmost step is handed back, and everything above stands on it, so the
      // steps can change without moving the hall by hand.
      const top = steps(mesh, s.paleStone, { radius: 2.5, count: 3 });
      mesh.at({ at: [0, top, 0] }, () => {
        colonnade(mesh, s.paleStone, { radius: 2.1, height: 2.0, count: 12, thick: 0.17 });
        mesh.paint(s.window).turned(20, [1.1, 0], [1.1, 1.9]);
        dome(mesh, { shell: s.copper, gold: s.gold }, { at: [0, 2.3, 0], radius: 2.1, height: 1.9 });
      });
      const tents = [
        { x: -3.3, z: -1.5, cloth: s.red },
        { x: 3.2, z: -1.9, cloth: s.blue },
        { x: -0.3, z: -3.7, cloth: s.yellow },
        { x: 3.9, z: 0.9, cloth: s.green },
        { x: -3.9, z: 1.0, cloth: s.violet },
      ];
      for (const { x, z, cloth } of tents) {
        for (const [dx, dz] of [
          [-0.6, -0.5],
          [0.6, -0.5],
          [-0.6, 0.5],
          [0.6, 0.5],
        ]) {
          mesh.paint(s.timber).rod(0.05, [x + dx, 0, z + dz], [x + dx, 1.1, z + dz]);
        }
        mesh.paint(s.plank).box([x, 0.4, z], [0.6, 0.3, 0.4], 0.05);
        // Turning the four-cornered cloth by an eighth brings its corners out over the posts. It
        // starts at 1.05, below the post tops at 1.1, so the two join.
        mesh.at({ at: [x, 1.05, z], turn: Math.PI / 4 }, () =>
          mesh.paint(cloth).turned(4, [1.15, 0], [0.5, 0.42], [0.02, 1.0]),
        );
      }
    },
  },
};
