// Halls of the Orders that live by the sword, and the lodge where they find work.

import { rampart, tower } from "../kit/forts";
import { windowAt } from "../kit/houses";
import { sword } from "../kit/remains";
import { gableRoof, spireRoof } from "../kit/roofs";
import { rubble } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { banner, hanging, plot } from "../kit/yard";
import type { Places } from "./place";

export const fighters: Places = {
  bld_kings_guard: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 4.1 });
      mesh.paint(s.paleStone, 0.5).box([0, 1.2, 0.6], [1.9, 1.2, 1.0], 0.06);
      // The wall ends at x -1.9 and 1.9, inside the towers at -2.1 and 2.1 with their radius of
      // 0.75, so its ends are hidden.
      rampart(mesh, s.paleStone, { from: -1.9, to: 1.9, z: -0.6, height: 2.4, depth: 0.4 });
      for (const x of [-2.1, 2.1]) {
        tower(mesh, s, {
          at: [x, 0, -0.5],
          radius: 0.75,
          height: 2.9,
          roof: 1.9,
          wall: s.paleStone,
          tile: s.blueTile,
          seed: x,
        });
      }
      mesh.paint(s.black).box([0, 0.7, -0.84], [0.6, 0.72, 0.04], 0);
      for (const x of [-1.1, 1.1]) hanging(mesh, s.blue, { at: [x, 2.2, -0.84], width: 0.55, long: 1.4 });
      // the crown above the gate
      mesh.at({ at: [0, 2.85, -0.3], size: 1.35 }, () => {
        // The profile never reaches radius 0, so the band stays open above and below, and the
        // cushion can show through.
        mesh.paint(s.gold).turned(28, [0.78, 0], [0.86, 0.0], [0.86, 0.32], [0.78, 0.32]);
        for (let i = 0; i < 8; i++) {
          const angle = (i / 8) * 6.2832 + 0.2;
          const [x, z] = [Math.cos(angle), Math.sin(angle)];
          // Even points are tall, 1.05, and odd ones short, 0.72. The bead that follows tests i in
          // the same way, so that it sits on its own tip; change both tests together.
          mesh.rod([0.22, 0.03], [x * 0.82, 0.2, z * 0.82], [x * 0.93, i % 2 ? 0.72 : 1.05, z * 0.93]);
          mesh.rock([x * 0.94, i % 2 ? 0.78 : 1.1, z * 0.94], [0.09, 0.09, 0.09], {
            rough: 0,
            cuts: 0,
            detail: 5,
          });
        }
        // At 0.68 the cushion stays within the band's inner radius of 0.78.
        mesh.paint(s.red).rock([0, 0.3, 0], [0.68, 0.42, 0.68], { rough: 0.05, cuts: 0, detail: 10 });
        mesh.paint(s.rose).rock([-0.4, 0.16, -0.76], [0.13, 0.13, 0.08], { detail: 5 });
      });
    },
  },

  bld_blades_guild: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.9 });
      for (let tier = 0; tier < 3; tier++) {
        // The tiers start at radius 1.6, 2.1 and 2.6, with their seats at 0.35, 0.8 and 1.25.
        const [inner, y] = [1.6 + tier * 0.5, 0.35 + tier * 0.45];
        mesh.paint(s.stone, 0.3 + tier * 0.2).sheet(44, 3, (u: number, v: number) => {
          const angle = -0.55 + u * 4.25;
          // The first third of v climbs the riser and the rest runs outwards as the seat. The seat
          // is 0.66 * 0.8, about 0.53 deep, slightly more than the 0.5 between tiers, so no gap
          // opens. At v 0.34 both branches give the same point.
          return v < 0.34
            ? [Math.cos(angle) * inner, (v / 0.34) * y, Math.sin(angle) * inner]
            : [Math.cos(angle) * (inner + (v - 0.34) * 0.8), y, Math.sin(angle) * (inner + (v - 0.34) * 0.8)];
        });
      }
      // The outer wall repeats the start and sweep of the tiers, -0.55 and 4.25. That leaves about
      // 2 radians open, centred on the front. Its radius of 3.15 just encloses the last seat,
      // which ends near 3.13.
      mesh
        .paint(s.stone, 0.4)
        .sheet(44, 2, (u: number, v: number) => [
          Math.cos(-0.55 + u * 4.25) * 3.15,
          v * 1.95,
          Math.sin(-0.55 + u * 4.25) * 3.15,
        ]);
      for (let i = 0; i < 9; i++) {
        // Dividing by 8 for nine pillars puts one at either end of the arc, at -0.5 and 3.65, a
        // little inside the ends of the wall.
        const angle = -0.5 + (i / 8) * 4.15;
        mesh
          .paint(s.stone, 0.7)
          .at({ at: [Math.cos(angle) * 3.1, 0, Math.sin(angle) * 3.1] }, () =>
            mesh.turned(8, [0.2, 0], [0.2, 2.5], [0.28, 2.6], [0, 2.7]),
          );
      }
      // The sand reaches radius 1.6, exactly where the lowest tier begins.
      mesh.paint(s.sand).turned(30, [1.6, 0.08], [0, 0.1]);
      for (const side of [-1, 1]) {
        // Leaning by a half turn plus or minus 0.7 turns the swords over and crosses them. The z
        // offsets of 0.12 to either side keep one blade in front of the other.
        mesh.at(
          { at: [side * 0.1, 2.75, -0.2 + side * 0.12], lean: Math.PI + side * 0.7, size: 0.62 },
          () => {
            // Shifting the sword down by 3.4 of its height of 6 makes it turn about a point along
            // its length and not about its foot. The shift is scaled by 0.62 with the rest.
            mesh.at({ at: [0, -3.4, 0] }, () =>
              sword(mesh, { blade: s.steel, grip: s.gold }, { height: 6, wide: 0.6, point: true }),
            );
          },
        );
      }
      // These places lie about 3.05 to 3.1 from the centre, and y 1.9 is just under the wall's
      // upper edge, so the banners rise from the wall.
      for (const [x, z] of [
        [-1.2, 2.85],
        [1.2, 2.85],
        [-2.7, 1.4],
        [2.7, 1.4],
      ])
        banner(mesh, { ...s, cloth: s.red }, { at: [x, 1.9, z], height: 1.9, width: 1.0, long: 0.9 });
    },
  },

  bld_titanfelled_guild: {
    build(mesh) {
      plot(mesh, s.ash, { radius: 4.2 });
      // a spire's broken stump, its top lying beside it, and the sword that did it
      for (let i = 0; i < 5; i++) {
        // A course ends where the next begins: the first closes at radius 1.35 and height 0.55,
        // which is the start of the second. The step of 0.55 and the narrowing of 0.1 must
        // therefore match in all three points.
        mesh
          .paint(s.violetTile, (i * 0.6) % 1)
          .turned(
            10,
            [1.45 - i * 0.1, i * 0.55],
            [1.45 - i * 0.1, i * 0.55 + 0.48],
            [1.35 - i * 0.1, i * 0.55 + 0.55],
          );
      }
      mesh.paint(s.darkStone).rock([0.05, 2.85, 0], [1.0, 0.55, 1.0], { seed: 7, detail: 10, rough: 0.7 });
      // A lean of -1.35, about 77 degrees, lays the fallen top on its side.
      mesh.at({ at: [1.7, 0.75, -1.6], lean: -1.35, turn: 0.6 }, () => {
        spireRoof(
          mesh,
          { tile: s.violetTile, gold: s.gold },
          { radius: 0.95, y: 0.2, height: 2.3, sides: 9 },
        );
        // The piece of wall ends at radius 0.95 and y 0.2, the same values the roof starts from,
        // so the two stay joined.
        mesh.paint(s.darkStone).turned(10, [0.85, -0.5], [0.95, 0.2]);
      });
      // The sword starts at 1.9, well below the break at about 2.75, so it seems driven into the
      // stump.
      mesh.at({ at: [0, 1.9, 0], lean: 0.12, size: 0.86 }, () =>
        sword(mesh, { blade: s.iron, grip: s.gold }, { height: 4.6, wide: 0.46 }),
      );
      mesh.paint(s.black).box([-0.15, 0.6, -1.36], [0.4, 0.6, 0.08], 0.05);
      mesh.paint(s.amethyst).rod(0.05, [-0.9, 1.6, -1.08], [-0.5, 2.0, -1.12], [-0.7, 2.5, -0.98]);
      rubble(mesh, s.darkStone, { at: [-1.8, -1.4], spread: [1.2, 0.8], count: 14, size: 0.34, seed: 3 });
      for (const x of [-2.2]) {
        banner(mesh, { ...s, cloth: s.violet }, { at: [x, 0, 0.2], height: 3.2, width: 1.1, long: 1.2 });
      }
    },
  },

  bld_seekers_lodge: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 4.0 });
      mesh.at({ at: [0.4, 0, 0.7] }, () => {
        for (let i = 0; i < 5; i++) {
          const y = 0.2 + i * 0.34;
          mesh.paint(s.timber, 0.3 + (i % 2) * 0.3);
          // The long logs pass the corners at x 2.0 by 0.2, and the short ones pass z 1.2 by 0.25.
          // The short ones also lie 0.12 higher, so the ends cross as in a log house.
          for (const z of [-1.2, 1.2]) mesh.rod(0.19, [-2.2, y, z], [2.2, y, z]);
          for (const x of [-2.0, 2.0]) mesh.rod(0.19, [x, y + 0.12, -1.45], [x, y + 0.12, 1.45]);
        }
        // The highest log lies at 0.2 + 4 * 0.34 + 0.12 = 1.68, so the roof at 1.75 rests just
        // above it. More logs would need a higher roof.
        gableRoof(
          mesh,
          { tile: s.greenTile, timber: s.timber, wall: s.plank },
          { width: 4.2, depth: 2.7, y: 1.75, rise: 1.7, over: 0.5, seed: 4 },
        );
        windowAt(mesh, s, { at: [-1.2, 1.0, -1.42], size: 0.5 });
        mesh.paint(s.timber, 0.1).box([1.2, 0.75, -1.42], [0.4, 0.75, 0.05], 0.03);
      });
      // the quill that signs every commission
      mesh.at({ at: [1.1, 3.0, 0.7], lean: -0.4, turn: 0.5 }, () => {
        mesh.paint(s.cream).sheet(8, 40, (u, v) => {
          // Seven notches run along the feather. They take up to 0.3 of the width at the edge and
          // nothing at the shaft, where u is 0.5.
          const torn = 1 - 0.3 * ((v * 7) % 1) * Math.abs(u * 2 - 1);
          // The width is 0 at both ends. The power of 0.8 moves the widest place down from the
          // middle to about v 0.42.
          const wide = 0.72 * Math.sin(Math.PI * v ** 0.8) ** 0.7 * torn;
          // The feather bends sideways with the square of v, and its edges stand up to 0.25 above
          // the middle, so the barbs slant upwards.
          return [(u * 2 - 1) * wide + 0.5 * v * v, 0.5 + v * 3.1 + Math.abs(u * 2 - 1) * 0.25, 0];
        });
        // The shaft follows that same bend to x 0.5 and lies at z -0.05, in front of the feather.
        // A change to the curve has to be repeated here.
        mesh.paint(s.gold).rod([0.05, 0.09, 0.03], [0, -0.3, -0.05], [0.1, 1.6, -0.05], [0.5, 3.5, -0.05]);
      });
      // the board with its papers
      mesh.at({ at: [-1.5, 0, -1.9], turn: 0.12 }, () => {
        for (const x of [-0.95, 0.95]) mesh.paint(s.timber, 0.7).rod(0.1, [x, 0, 0], [x, 2.1, 0]);
        mesh.paint(s.plank, 0.4).box([0, 1.35, 0], [0.95, 0.62, 0.06], 0.03);
        const papers: [number, number][] = [
          [-0.6, 1.55],
          [0.0, 1.6],
          [0.58, 1.5],
          [-0.42, 1.08],
          [0.25, 1.1],
        ];
        for (const [i, [x, y]] of papers.entries()) {
          mesh.paint(i === 3 ? s.yellow : s.cream);
          // The lean goes through -0.12, 0 and 0.12 in turn, and z -0.1 keeps the papers clear of
          // the board.
          mesh.at({ at: [x, y, -0.1], lean: ((i % 3) - 1) * 0.12 }, () =>
            mesh.box([0, 0, 0], [0.22, 0.2, 0.015], 0),
          );
        }
        // The quarter turn brings the depth of 2.2 across the board, so the little roof reaches
        // past both posts, which stand 1.9 apart.
        mesh.at({ at: [0, 2.1, 0], turn: Math.PI / 2 }, () =>
          gableRoof(
            mesh,
            { tile: s.greenTile, timber: s.timber, wall: s.plank },
            { width: 0.34, depth: 2.2, y: 0.02, rise: 0.24, along: "z", over: 0.06, rows: 2 },
          ),
        );
      });
    },
  },
};
