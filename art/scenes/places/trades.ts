// Workshops: each shows its craft larger than its house.

import { house, windowAt } from "../kit/houses";
import { stuff as s } from "../kit/stuff";
import { barrel, crate, crystal, plot } from "../kit/yard";
import { disc, shrub } from "./parts";
import type { Places } from "./place";

/**
 * Models six workshops, each a small building with an oversized sign or tool of its trade. A build
 * places the ground and the house first, then adds the craft in front, beside or on the roof,
 * often in a local frame so that a whole object can be moved or tilted by one line. Repeated
 * pieces come from short loops that derive position and paint from the index, so the result is the
 * same at every run.
 */
export const trades: Places = {
  bld_blacksmith: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.5 });
      house(mesh, s, {
        at: [0.6, 0, 0.7],
        width: 3,
        depth: 2.2,
        height: 1.5,
        rise: 1.3,
        tile: s.darkTile,
        wall: s.stone,
        beams: false,
        chimney: false,
        door: false,
        windows: 0,
        seed: 3,
      });
      // The house has neither door nor windows because this dark opening takes up its front, lying
      // just over the wall at z = -0.4. The embers sit farther forward and lower, leaving darkness
      // above the glow.
      mesh.paint(s.black).box([0.5, 0.85, -0.42], [1.0, 0.7, 0.05], 0);
      mesh.paint(s.ember).box([0.5, 0.55, -0.47], [0.8, 0.3, 0.03], 0);
      for (let i = 0; i < 6; i++) {
        // The chimney narrows by 0.05 a block, from 0.72 to 0.47. Blocks are 0.66 tall but set
        // 0.68 apart, which leaves thin joints; the last one ends at 4.08, just above the fire
        // placed at 4.0.
        const wide = 0.72 - i * 0.05;
        // The remainder keeps the second paint value below 1 and makes neighbours differ: 0, 0.37,
        // 0.74, 0.11 and so on.
        mesh.paint(s.stone, (i * 0.37) % 1).box([-1.7, 0.35 + i * 0.68, 0.3], [wide, 0.33, wide], 0.06);
      }
      mesh.paint(s.black).box([-1.7, 0.65, -0.42], [0.34, 0.36, 0.05], 0.02);
      mesh.burn({ at: [-1.7, 0.35, -0.5], size: 0.75, seed: 2 });
      mesh.burn({ at: [-1.7, 4.0, 0.3], size: 0.8, seed: 4 });
      mesh.at({ at: [0.4, 0, -1.9] }, () => {
        mesh.paint(s.timber).turned(10, [0.42, 0], [0.38, 0.5], [0, 0.5]);
        mesh.paint(s.iron, 0.4).box([0, 0.66, 0], [0.26, 0.17, 0.2], 0.05);
        // Still in iron: this block starts at 0.80, inside the foot that ends at 0.83. The horn
        // after it also begins within the block, at x = -0.5, before it tapers out.
        mesh.box([0.05, 0.95, 0], [0.62, 0.15, 0.26], 0.05);
        mesh.rod([0.16, 0.03], [-0.5, 0.98, 0], [-1.0, 1.02, 0]);
      });
      // the great hammer on the ridge
      mesh.at({ at: [0.9, 2.9, 0.6], lean: -0.22, turn: 0.4 }, () => {
        mesh.paint(s.timber, 0.8).rod([0.17, 0.14], [0, 0, 0], [0, 2.3, 0]);
        mesh.paint(s.iron, 0.7).box([0, 2.3, 0], [0.78, 0.42, 0.44], 0.1);
        mesh.paint(s.gold);
        // The bands are taller and deeper than the head and reach from 0.70 to 0.94, across its
        // end at 0.78, so they wrap the edges instead of lying inside.
        for (const side of [-1, 1]) mesh.box([side * 0.82, 2.3, 0], [0.12, 0.5, 0.52], 0.08);
      });
      barrel(mesh, s, { at: [2.3, 0, -1.0], size: 0.3 });
    },
  },

  bld_refinery: {
    build(mesh) {
      plot(mesh, s.ash, { radius: 3.6 });
      mesh.at({ at: [0.2, 0, 0.6] }, () => {
        for (let i = 0; i < 8; i++) {
          // Each ring goes straight up, then slopes in. The first narrows from 1.75 to 1.62 and
          // the next begins at 1.60, which leaves a small ledge; the eighth ends with radius 0.57
          // at height 4.0.
          const [low, high] = [1.75 - i * 0.15, 1.62 - i * 0.15];
          mesh
            .paint(s.stone, (i * 0.61) % 1)
            .turned(18, [low, i * 0.5], [low, i * 0.5 + 0.44], [high, i * 0.5 + 0.5]);
        }
        // Radius 0.6 is a little more than the furnace's upper opening of 0.57, so the glow closes
        // it completely.
        mesh.paint(s.ember).turned(12, [0.6, 4.0], [0, 4.02]);
        mesh.burn({ at: [0, 3.9, 0], size: 1.2, seed: 5 });
      });
      mesh.paint(s.stone, 0.7).box([0, 0.75, -1.25], [0.8, 0.75, 0.3], 0.08);
      mesh.paint(s.ember).box([0, 0.62, -1.56], [0.45, 0.45, 0.04], 0.02);
      // Keeps the ember paint, so the stream glows like the mouth it leaves. Three radii go with
      // three points while it runs down and forward.
      mesh.rod([0.2, 0.17, 0.24], [0, 0.3, -1.5], [0.1, 0.14, -2.1], [0.7, 0.1, -2.6]);
      for (const { x, z, gem } of [
        { x: -2.3, z: -1.1, gem: s.copper },
        { x: 2.4, z: -0.9, gem: s.iron },
      ]) {
        // Steps of 2.4 radians, close to the golden angle, keep the lumps from lining up. Lump 0
        // lies in the middle at 0.45; lump 8 lies about 0.59 out at 0.17, which gives a heap.
        for (let i = 0; i < 9; i++) {
          mesh
            .paint(gem, (i * 0.37) % 1)
            .rock(
              [
                x + Math.cos(i * 2.4) * 0.13 * i ** 0.6 * 1.3,
                0.45 - i * 0.035,
                z + Math.sin(i * 2.4) * 0.13 * i ** 0.6 * 1.3,
              ],
              [0.28, 0.24, 0.28],
              { seed: i, detail: 6 },
            );
        }
      }
      mesh.paint(s.copper).rod(0.22, [1.3, 2.4, 0.4], [2.3, 2.5, 0.5], [2.5, 1.2, 0.6], [2.5, 0, 0.6]);
    },
  },

  bld_herbalist: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 3.5 });
      mesh.at({ at: [0.5, 0, 0.7] }, () => {
        mesh.paint(s.plaster).turned(22, [1.5, 0], [1.45, 1.6], [1.4, 1.7]);
        for (let i = 0; i < 9; i++) {
          // 0.698 is a ninth of a full circle in radians, so it must change together with the
          // number of posts.
          const angle = i * 0.698;
          mesh
            .paint(s.timber)
            .rod(
              0.08,
              [Math.cos(angle) * 1.53, 0, Math.sin(angle) * 1.53],
              [Math.cos(angle) * 1.48, 1.7, Math.sin(angle) * 1.48],
            );
        }
        // The thatch begins at 1.25, lower than the wall's top at 1.7, and reaches far beyond it,
        // so the eaves hide the joint.
        mesh
          .paint(s.thatch, 0.4)
          .turned(26, [2.2, 1.25], [2.25, 1.45], [1.6, 2.3], [0.9, 3.4], [0.35, 4.3], [0.03, 4.7]);
        mesh.paint(s.thatch, 0.9).turned(22, [1.0, 3.3], [1.04, 3.42], [0.66, 3.9]);
        mesh.paint(s.timber, 0.2).box([-0.55, 0.7, -1.42], [0.36, 0.7, 0.08], 0.04);
        windowAt(mesh, s, { at: [0.62, 1.0, -1.36], size: 0.45 });
      });
      mesh.at({ at: [-1.9, 0, -1.3] }, () => {
        mesh
          .paint(s.iron, 0.2)
          .turned(18, [0.3, 0.2], [0.62, 0.45], [0.7, 0.8], [0.56, 1.06], [0.66, 1.14], [0.5, 1.1]);
        // The brew fits the pot's neck, 0.55 against 0.56 at the same height. The bubbles below
        // reuse this paint.
        mesh.paint(s.jade).turned(16, [0.55, 1.06], [0, 1.1]);
        for (const [x, y, r] of [
          [0.15, 1.25, 0.14],
          [-0.2, 1.45, 0.1],
          [0.05, 1.75, 0.08],
        ])
          mesh.rock([x, y, 0], [r, r, r], { detail: 6, cuts: 0, rough: 0 });
        mesh.burn({ at: [0, 0, 0], size: 0.35, seed: 3 });
      });
      for (const [x, z, r] of [
        [2.5, -1.0, 0.5],
        [2.0, -1.7, 0.38],
        [-2.6, 0.4, 0.45],
      ])
        shrub(mesh, [x, r * 0.6, z], r);
      for (const [x, z, size] of [
        [1.1, -2.2, 0.5],
        [1.6, -2.4, 0.34],
        [-0.4, -2.3, 0.38],
      ]) {
        mesh.at({ at: [x, 0, z], size }, () => {
          mesh.paint(s.cream).turned(8, [0.2, 0], [0.16, 0.8]);
          // The cap starts at 0.7 while the stem goes on to 0.8, so the stem ends hidden inside
          // it.
          mesh.paint(s.red).turned(14, [0.75, 0.7], [0.62, 1.05], [0.3, 1.3], [0, 1.38]);
        });
      }
    },
  },

  bld_jeweller: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.2 });
      house(mesh, s, {
        at: [0, 0, 0.5],
        width: 3,
        depth: 2.4,
        height: 1.6,
        rise: 1.1,
        tile: s.violetTile,
        wall: s.paleStone,
        beams: false,
        chimney: false,
        seed: 5,
        light: s.cyan,
      });
      // The wall of 1.6 and the rise of 1.1 bring the ridge to about 2.7, so crystals set at 2.5
      // grow out of the roof.
      crystal(mesh, s.cyan, { at: [0, 2.5, 0.4], size: 1.35 });
      crystal(mesh, s.amethyst, { at: [-0.75, 2.5, 0.4], size: 0.85, lean: 0.35 });
      crystal(mesh, s.rose, { at: [0.78, 2.5, 0.4], size: 0.75, lean: -0.38 });
      for (const { x, z, gem, size } of [
        { x: -1.9, z: -1.5, gem: s.amethyst, size: 0.5 },
        { x: -2.3, z: -1.1, gem: s.cyan, size: 0.35 },
        { x: 1.9, z: -1.5, gem: s.rose, size: 0.45 },
        { x: 2.3, z: -1.0, gem: s.jade, size: 0.32 },
      ])
        crystal(mesh, gem, { at: [x, -0.05, z], size, lean: x * 0.06 });
    },
  },

  bld_appraiser: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.2 });
      house(mesh, s, {
        at: [0.3, 0, 0.6],
        width: 2.6,
        depth: 2.2,
        height: 1.5,
        rise: 1.3,
        tile: s.blueTile,
        seed: 8,
        chimney: false,
      });
      // the great lens
      mesh.at({ at: [0.2, 4.0, -0.3], lean: -0.5 }, () => {
        // The glass, with radius 1.08, ends within the thickness of the gold ring, and the handle
        // starts there too. All three share one frame and tilt together.
        mesh.paint(s.gold).hoop([0, 0, 0], 1.15, 0.19, { upright: true });
        mesh.paint(s.water, 0.9);
        disc(mesh, [0, 0, 0], 1.08, 0.05);
        mesh.paint(s.timber, 0.5).rod([0.17, 0.2], [0, -1.2, 0], [0, -2.7, 0]);
      });
      // The paint is chosen outside the callback and still holds within it.
      mesh
        .paint(s.cream)
        .at({ at: [-1.8, 0, -1.5] }, () => mesh.turned(12, [0.28, 0], [0.4, 0.5], [0.22, 0.9], [0.3, 1.05]));
      crate(mesh, s, { at: [2.1, 0, -1.2], size: 0.34 });
    },
  },
};
