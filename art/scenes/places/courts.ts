// Where the fallen hold court: no chasms, but what is left of three thrones.

import { chance } from "../../sculptor/maths";
import { material } from "../engine/materials";
import * as patterns from "../engine/patterns";
import { steps, tower } from "../kit/forts";
import { wing } from "../kit/statues";
import { column, rubble } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { plot } from "../kit/yard";
import { disc } from "./parts";
import type { Places } from "./place";

const marble = material({
  light: "#ece4d8",
  dark: "#8a8088",
  pattern: patterns.marble,
  size: 0.9,
  relief: 0.15,
  shine: 0.3,
  gloss: 20,
});
const bronze = material({ light: "#c08a4a", dark: "#4a3420", metal: 0.9, shine: 0.6, gloss: 18 });
const lake = material({
  light: "#8a74a8",
  dark: "#2c2048",
  pattern: patterns.soil,
  size: 1.1,
  relief: 0.2,
  shine: 1.1,
  gloss: 40,
});
const yellow = material({ light: "#f0c040", dark: "#7a4c10", pattern: patterns.weave, size: 2, relief: 0.3 });
/**
 * The spread comes first so that the stone given here replaces the one in s. Every other material,
 * such as the bronze roof tile, still comes from s, and the towers below take the whole set.
 */
const gilded = {
  ...s,
  stone: material({ light: "#f0c468", dark: "#8a5a24", metal: 0.5, shine: 0.4, varied: 0.4 }),
};

export const courts: Places = {
  chasm_fallen_angel: {
    view: { pitch: 0.6 },
    build(mesh) {
      plot(mesh, s.gravel, { radius: 4 });
      // steps hands back the height of its top, which becomes the y of the throne group, so a
      // change to count or rise carries the throne along.
      const top = steps(mesh, marble, { radius: 2.5, count: 3, rise: 0.22, run: 0.34 });
      // the throne, and over it the wings of its emperor, one of them broken
      mesh.at({ at: [0.2, top, 0.9], turn: 0.35 }, () => {
        mesh.paint(marble, 0.6).box([0, 0.35, 0], [0.75, 0.35, 0.6], 0.06);
        // There is no paint call here: the back and the armrests keep the marble set on the line
        // above, so they must be drawn before the switch to gold.
        mesh.box([0, 1.3, 0.5], [0.75, 1.3, 0.14], 0.06);
        for (const side of [-1, 1]) mesh.box([side * 0.66, 0.85, 0], [0.12, 0.2, 0.55], 0.05);
        mesh.paint(s.gold);
        disc(mesh, [0, 2.1, 0.3], 0.42);
        // The two roots mirror each other at x -0.5 and 0.5. Only the span tells the whole wing,
        // 2.7, from the broken one, 1.5.
        wing(mesh, marble, { side: -1, span: 2.7, root: [-0.5, 1.5, 0.6] });
        wing(mesh, marble, { side: 1, span: 1.5, root: [0.5, 1.5, 0.6] });
      });
      for (const [x, z, broken] of [
        [-2.7, -0.6, 0.75],
        [-2.2, 1.8, 1],
        [2.6, 1.6, 0.5],
        [2.5, -1.0, 0.3],
      ]) {
        mesh.at({ at: [x, 0, z] }, () =>
          column(mesh, bronze, { height: 3.3, radius: 0.3, broken, flutes: 10 }),
        );
      }
      // A lean just short of a quarter turn, about 87 degrees, lays this column down. Its y of 0.3
      // is close to its radius of 0.28, so it rests on the ground instead of sinking halfway in.
      mesh.at({ at: [0.7, 0.3, -3.0], lean: Math.PI / 2 - 0.05, turn: 0.25 }, () =>
        column(mesh, bronze, { height: 2.6, radius: 0.28, broken: 0.8, flutes: 10 }),
      );
      rubble(mesh, marble, { at: [-1.6, -2.7], spread: [1, 0.5], count: 9, size: 0.26, seed: 4 });
    },
  },

  chasm_king_in_yellow: {
    view: { pitch: 0.6 },
    build(mesh) {
      plot(mesh, s.sand, { radius: 4.2 });
      // The profile rises from the rim to 0.06 at radius 0, which closes the surface, and the
      // whole lake is lifted by 0.03 to stay clear of the sand.
      mesh.paint(lake).at({ at: [0.3, 0.03, 0.2] }, () => mesh.turned(44, [3.1, 0], [2.9, 0.05], [0, 0.06]));
      // the twin suns sink, and a veil stands on the water
      for (const [x, y, size] of [
        [-1.5, 2.6, 0.72],
        [1.9, 1.7, 0.5],
      ]) {
        mesh.at({ at: [x, y, 1.6], turn: 0.62 }, () => {
          mesh.paint(s.sun);
          disc(mesh, [0, 0, 0], size, 0.05);
          // The ring scales with its sun: 0.72 gives a radius of about 0.88, and 0.5 gives 0.61.
          mesh.paint(s.gold).hoop([0, 0, 0], size * 1.22, 0.05, { upright: true });
        });
      }
      mesh.at({ at: [0.2, 0, 0.1], turn: 0.62 }, () => {
        mesh.paint(yellow).sheet(60, 30, (u, v) => {
          const angle = u * 2 * Math.PI;
          // The 9 must stay a whole number, or the folds at u 0 and u 1 would not meet and the
          // veil would show a seam. The factor (1 - v) smooths the folds away towards the top.
          const folds = 1 + 0.16 * Math.sin(angle * 9 + v * 2) * (1 - v);
          // Without folds the radius is 1.34 at the hem. Above v 0.86 the last factor draws the
          // veil in, starting from 1 so that there is no jump, and at the top it is 0.3, leaving a
          // radius of about 0.1.
          const r = (0.34 + 1.0 * (1 - v) ** 1.7) * folds * (v > 0.86 ? 1 - (v - 0.86) * 5 : 1);
          // The hem ripples by 0.12 in nine waves, and the cube makes that die out quickly with
          // height. The top lies at 3.35.
          return [
            Math.cos(angle) * r,
            0.05 + v * 3.3 + 0.12 * Math.sin(angle * 9) * (1 - v) ** 3,
            Math.sin(angle) * r,
          ];
        });
        mesh.paint(s.black).rock([0, 2.62, -0.3], [0.25, 0.36, 0.2], { cuts: 0, rough: 0, detail: 8 });
        mesh.paint(s.gold);
        // Seven prongs splay outwards, from 0.27 at the foot to about 0.38 at the tip. Their feet
        // at 3.15 start below the top of the veil.
        for (let i = 0; i < 7; i++) {
          const angle = (i / 7) * 2 * Math.PI;
          const [c, d] = [Math.cos(angle) * 0.27, Math.sin(angle) * 0.27];
          mesh.rod([0.07, 0.01], [c, 3.15, d], [c * 1.4, 3.8, d * 1.4]);
        }
      });
      const random = chance(4);
      // Each pass draws twice from the same generator, first the height and then the shade, so one
      // more draw anywhere would change the stones after it.
      for (let i = 0; i < 7; i++) {
        // The angle runs from 0.2 to about 2.5, where the sine stays positive, so the stones stand
        // in an arc behind the veil and leave the front open.
        const angle = 0.2 + (i / 7) * 2.7;
        const place = { at: [Math.cos(angle) * 3.2, 0, Math.sin(angle) * 3.2] as [number, number, number] };
        const high = 1 + random() * 1.5;
        mesh.at(place, () =>
          mesh.paint(s.darkStone, random()).turned(7, [0.26, 0], [0.18, high], [0, high + 0.7]),
        );
      }
    },
  },

  chasm_hildread: {
    view: { pitch: 0.5 },
    build(mesh) {
      plot(mesh, s.sand, { radius: 3.4 });
      tower(mesh, gilded, {
        at: [0, 0, 0.2],
        radius: 1.0,
        height: 4.4,
        roof: 3,
        tile: s.bronzeTile,
        windows: 3,
      });
      for (const [x, z, height, roof] of [
        [-1.6, -0.2, 2.6, 1.7],
        [1.6, 0, 3.1, 1.9],
        [-0.7, 1.8, 3.5, 2],
        [0.9, -1.4, 1.8, 1.4],
      ]) {
        // The four x values differ, so using x as the seed gives each small tower its own.
        const side = { radius: 0.5, windows: 2, tile: s.bronzeTile, seed: x };
        tower(mesh, gilded, { at: [x, 0, z], height, roof, ...side });
      }
      // the sign that must not be read
      mesh.at({ at: [-0.55, 3.1, -0.95], turn: 0.5 }, () => {
        mesh.paint(s.black);
        disc(mesh, [0, 0, 0], 0.62, 0.05);
        mesh.paint(s.sun);
        for (let arm = 0; arm < 3; arm++) {
          const angle = arm * 2.094 + 0.4;
          // Turns a distance and an angle into a point on the face of the disc. The z of -0.12
          // holds the strokes in front of the black.
          const at = (far: number, bend: number): [number, number, number] => [
            Math.cos(angle + bend) * far,
            Math.sin(angle + bend) * far,
            -0.12,
          ];
          // Distance and bend grow together, so an arm curls as it leaves the centre. It ends at
          // 0.5, inside the disc's 0.62. The three arms stand 2.094 apart, a third of a circle.
          mesh.rod([0.09, 0.08, 0.03], at(0, 0), at(0.25, 0.3), at(0.45, 1), at(0.5, 1.7));
        }
      });
    },
  },
};
