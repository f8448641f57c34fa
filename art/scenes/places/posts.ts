// Places at the edge of a town: the water, the cage, the border, the way beyond.

import { chance, type Vector } from "../../sculptor/maths";
import { colonnade, steps } from "../kit/forts";
import { house } from "../kit/houses";
import { spireRoof } from "../kit/roofs";
import { stuff as s } from "../kit/stuff";
import { banner, crystal, plot } from "../kit/yard";
import { disc, shrub, smallTree } from "./parts";
import type { Places } from "./place";

export const posts: Places = {
  bld_fishing_hut: {
    build(mesh) {
      plot(mesh, s.water, { radius: 3.9, depth: 0.3 });
      // Boxes take a centre and half sizes, so the deck below spans y 0.77 to 0.93. These piles
      // end at 0.9, inside it, and start below zero so that their feet are under the water.
      for (const x of [-0.9, 0.9, 2.3]) {
        for (const z of [-0.9, 1.6]) mesh.paint(s.timber).rod(0.11, [x, -0.2, z], [x, 0.9, z]);
      }
      mesh.paint(s.plank).box([0.7, 0.85, 0.3], [1.9, 0.08, 1.6], 0.03);
      mesh.paint(s.plank, 0.7).box([-2.0, 0.62, -0.9], [1.4, 0.07, 0.45], 0.03);
      // The landing stage lies lower than the deck, with its top at 0.69. These four posts go up
      // to 0.9 and so stick out above the boards.
      for (const x of [-3.1, -2.1]) {
        for (const z of [-1.3, -0.5]) mesh.paint(s.timber).rod(0.09, [x, -0.2, z], [x, 0.9, z]);
      }
      house(mesh, s, {
        at: [0.8, 0.75, 0.6],
        width: 2.3,
        depth: 1.9,
        height: 1.25,
        rise: 1.3,
        tile: s.blueTile,
        wall: s.plank,
        seed: 5,
        chimney: false,
        beams: false,
        windows: 1,
        door: false,
      });
      mesh.paint(s.timber).rod(0.08, [0.8, 3.2, 0.5], [0.8, 4.3, 0.5]);
      mesh.at({ at: [0.8, 4.7, 0.5], turn: 0.4, lean: -0.35, size: 1.7 }, () => {
        // The body of the fish: v runs along its length and u around it. The sine gives half a
        // height of 0.45 in the middle and 0.03 at the ends, and the depth is 0.35 of that. The
        // sine has a broken power, so v must stay within 0 to 1; a negative base would give NaN.
        mesh.paint(s.gold).sheet(16, 12, (u: number, v: number) => {
          const body = Math.sin(v * Math.PI) ** 0.7 * 0.42 + 0.03;
          return [(v - 0.5) * 1.7, Math.cos(u * 6.283) * body, Math.sin(u * 6.283) * body * 0.35];
        });
        // The tail starts at x = 0.75 while the body reaches 0.85, so the two overlap and no gap
        // shows.
        mesh.triangle([0.75, 0, 0], [1.3, 0.42, 0], [1.3, -0.42, 0]);
        mesh.paint(s.black).rock([-0.55, 0.1, -0.14], [0.07, 0.07, 0.05], { detail: 4 });
      });
      mesh.at({ at: [-1.7, 0.12, -2.2], turn: 0.35 }, () => {
        // The boat: u runs from end to end, v from rim to rim. The keel is at 0 in the middle, the
        // rim there at 0.32, and the ends lift both by 0.12. The floor of 0.02 under the root
        // leaves the ends about 0.07 wide to each side instead of letting them shrink to a point.
        mesh.paint(s.plank, 0.35).sheet(18, 8, (u: number, v: number) => {
          const x = (u - 0.5) * 2.3;
          const wide = 0.48 * Math.sqrt(Math.max(0.02, 1 - (u * 2 - 1) ** 2));
          return [x, 0.32 * Math.abs(v * 2 - 1) ** 1.6 + 0.12 * (u * 2 - 1) ** 2, (v * 2 - 1) * wide];
        });
        mesh.paint(s.timber).rod(0.04, [-0.3, 0.3, -0.6], [0.5, 0.5, 0.5]);
      });
    },
  },

  bld_bestiary: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 3.5 });
      const top = steps(mesh, s.stone, { radius: 2.3, count: 2 });
      mesh.at({ at: [0, top, 0] }, () => {
        // Sixteen bars rise straight to 1.5, then bend inwards and meet at one point, [0, 3.6].
        // The knob turned from 3.5 upwards hides that joint, and the upper ring sits where the
        // bend begins.
        for (let i = 0; i < 16; i++) {
          const angle = (i / 16) * Math.PI * 2;
          const bar = [
            [2.1, 0],
            [2.1, 1.5],
            [1.85, 2.4],
            [1.15, 3.2],
            [0, 3.6],
          ].map(([r, y]): Vector => [Math.cos(angle) * r, y, Math.sin(angle) * r]);
          mesh.paint(s.gold).tube(bar, 0.075, 6, 14);
        }
        mesh.turned(32, [2.1, 0], [2.22, 0], [2.22, 0.16], [2.1, 0.16]);
        mesh.turned(32, [2.08, 1.5], [2.2, 1.5], [2.2, 1.64], [2.08, 1.64]);
        mesh.turned(10, [0.26, 3.5], [0.3, 3.7], [0.03, 4.2]);
        mesh.at({ at: [0.6, 0, 0.5], size: 0.17 }, () => mesh.copy(smallTree));
        // something sleeps in there, and something else watches
        mesh.paint(s.violet, 0.6).rock([-0.6, 0.55, -0.5], [0.75, 0.5, 0.6], { detail: 10, cuts: 0 });
        // No new paint here: a paint stays in force until the next one, so the head has the violet
        // of the body. The eyes are set at z = -1.16 so that they just break through its front,
        // which ends near -1.19.
        mesh.rock([-1.15, 0.62, -0.85], [0.36, 0.32, 0.34], { detail: 9, cuts: 0 });
        for (const x of [-1.32, -1.05])
          mesh.paint(s.sun).rock([x, 0.7, -1.16], [0.07, 0.07, 0.05], { detail: 5 });
      });
      shrub(mesh, [2.5, 0.3, -1.6], 0.5);
      shrub(mesh, [-2.7, 0.3, -0.6], 0.4);
    },
  },

  bld_outpost: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.7 });
      const random = chance(4);
      for (let i = 0; i < 40; i++) {
        const angle = (i / 40) * Math.PI * 2;
        // Leaves the gate open. The stakes are 0.157 apart, so exactly two fall out, those at 4.40
        // and 4.56. They are skipped before anything is drawn from `random`, so a wider gap also
        // changes the height and shade of the stakes after it.
        if (Math.abs(angle - 4.45) < 0.2) continue;
        const [x, z, high] = [Math.cos(angle) * 3.0, Math.sin(angle) * 2.7, 1.25 + random() * 0.3];
        // Three radii for three points: the last one, 0.01, sharpens the top 0.35 of the stake.
        mesh.paint(s.timber, random()).rod([0.21, 0.2, 0.01], [x, 0, z], [x, high, z], [x, high + 0.35, z]);
      }
      mesh.at({ at: [0.5, 0, 0.5] }, () => {
        for (const x of [-0.8, 0.8]) {
          for (const z of [-0.8, 0.8])
            mesh.paint(s.timber, 0.7).rod(0.13, [x * 1.35, 0, z * 1.35], [x, 3.4, z]);
        }
        // The crossed braces follow the slant of the front legs. A leg goes from 1.08 at the
        // ground to 0.8 at 3.4, which is about 1.05 at height 0.4 and 0.84 at 2.9, so the ends of
        // the braces must move with the legs.
        for (const side of [-1, 1]) mesh.rod(0.08, [side * 1.05, 0.4, -1.05], [-side * 0.85, 2.9, -0.88]);
        mesh.paint(s.plank).box([0, 3.4, 0], [1.15, 0.09, 1.15], 0.03);
        for (const z of [-1.1, 1.1]) mesh.paint(s.plank, 0.7).box([0, 3.75, z], [1.15, 0.3, 0.06], 0.03);
        for (const x of [-1.1, 1.1]) mesh.box([x, 3.75, 0], [0.06, 0.3, 1.15], 0.03);
        for (const x of [-0.95, 0.95]) {
          for (const z of [-0.95, 0.95]) mesh.paint(s.timber).rod(0.07, [x, 3.4, z], [x, 4.9, z]);
        }
        // The eighth of a turn brings the four-sided roof in line with the square platform. It
        // starts at 4.8, a little below the tops of its posts at 4.9, so they end inside it.
        mesh.at({ turn: Math.PI / 4 }, () =>
          spireRoof(
            mesh,
            { tile: s.redTile, gold: s.gold },
            { radius: 1.9, y: 4.8, height: 1.5, sides: 4, rows: 5, ball: false },
          ),
        );
      });
      // The spread makes a new set of stuff with red cloth for this one call; the shared `s` stays
      // as it is.
      banner(mesh, { ...s, cloth: s.red }, { at: [-1.6, 0, -0.6], height: 3.6, width: 1.2, long: 0.9 });
    },
  },

  bld_wayvessel: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.6 });
      const top = steps(mesh, s.darkStone, { radius: 2.2, count: 3 });
      // The centre is one ring radius above the steps, so the ring stands on them. Whoever changes
      // 1.75 must change it here, in the hoop and in the places of the gold blocks.
      mesh.at({ at: [0, top + 1.75, 0], turn: 0.35 }, () => {
        mesh.paint(s.stone, 0.6).hoop([0, 0, 0], 1.75, 0.3, { upright: true });
        for (let i = 0; i < 8; i++) {
          const angle = (i / 8) * 6.2832;
          mesh
            .paint(s.gold)
            .at({ at: [Math.cos(angle) * 1.75, Math.sin(angle) * 1.75, 0], lean: angle }, () =>
              mesh.box([0, 0, 0], [0.38, 0.16, 0.36], 0.06),
            );
        }
        mesh.paint(s.cyan);
        disc(mesh, [0, 0, 0.05], 1.5, 0.03);
        // Three arms, a third of a turn (2.094) apart. A point is 0.165 further out and 0.5
        // radians further round than the one before, so the last is at 1.32, still within the disc
        // of 1.5. They lie at z = -0.06, before the front of the disc at 0.02; on its own plane
        // they would sink into it.
        for (let arm = 0; arm < 3; arm++) {
          const path = Array.from(
            { length: 9 },
            (_, i): Vector => [
              Math.cos(arm * 2.094 + i * 0.5) * i * 0.165,
              Math.sin(arm * 2.094 + i * 0.5) * i * 0.165,
              -0.06,
            ],
          );
          mesh.paint(s.sun).tube(path, [0.13, 0.02], 6, 24);
        }
      });
      for (const [x, z] of [
        [-2.3, -1.3],
        [2.3, -1.3],
        [2.4, 1.5],
      ]) {
        mesh.at({ at: [x, 0, z] }, () =>
          mesh.paint(s.stone).turned(8, [0.3, 0], [0.2, 1.3], [0.32, 1.4], [0, 1.4]),
        );
        crystal(mesh, s.cyan, { at: [x, 1.5, z], size: 0.42 });
      }
    },
  },

  bld_oracle_temple: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 3.6 });
      const top = steps(mesh, s.paleStone, { radius: 2.2, count: 4 });
      mesh.at({ at: [0, top, 0] }, () => {
        colonnade(mesh, s.paleStone, { radius: 1.8, height: 1.9, count: 9, thick: 0.17 });
        // The profile ends at radius 0.85 and not at 0, so the roof stays open in the middle,
        // under the eye.
        mesh
          .paint(s.violetTile)
          .turned(32, [2.15, 2.12], [1.7, 2.55], [1.05, 2.85], [1.05, 2.95], [0.85, 2.95]);
        mesh.paint(s.amethyst).turned(12, [0.5, 0], [0.4, 0.5], [0, 0.55]);
      });
      // the eye that sees
      mesh.at({ at: [0, top + 4.15, -0.1], turn: 0.62, tilt: 0.3 }, () => {
        // White, iris and pupil are nested, and each comes a little further forward than the last:
        // their fronts are at z = -0.82, -0.90 and -0.94. A smaller step or a thinner iris would
        // let it vanish inside the white.
        mesh.paint(s.cream).rock([0, 0, 0], [1.05, 0.82, 0.82], { rough: 0, cuts: 0, detail: 18 });
        mesh.paint(s.amethyst).rock([0, 0, -0.6], [0.5, 0.5, 0.3], { rough: 0, cuts: 0, detail: 12 });
        mesh.paint(s.black).rock([0, 0, -0.84], [0.17, 0.34, 0.1], { rough: 0, cuts: 0, detail: 8 });
        for (const [tilt, lean] of [
          [1.3, 0.2],
          [1.75, -0.25],
        ])
          mesh.paint(s.gold).at({ tilt, lean }, () => mesh.hoop([0, 0, 0], 1.5, 0.06, { upright: true }));
      });
    },
  },
};
