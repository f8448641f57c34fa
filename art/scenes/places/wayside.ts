// What one comes upon on the road: rest, trade, learning, the fallen, and the hunt.

import type { Vector } from "../../sculptor/maths";
import { steps, tower } from "../kit/forts";
import { house } from "../kit/houses";
import { skull } from "../kit/remains";
import { guardian } from "../kit/statues";
import { pointedArch, rubble } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { awning, banner, barrel, crate, plot } from "../kit/yard";
import { shrub, smallTree } from "./parts";
import type { Places } from "./place";

/**
 * Models the stops along a road, from an inn and a bazaar to a watch fire, one entry per place.
 * Each build works down from the ground plot to the large shapes and then to small props, writing
 * everything to the given mesh. Heights build on each other: what stands on steps, a plinth or
 * legs uses numbers that follow from the part beneath. Curved and round things are computed from
 * angles or from u and v, so their constants belong together.
 */
export const wayside: Places = {
  inn: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 4.3 });
      // What both houses have in common. It is spread last in each call, so a depth, height, tile
      // or seed written before it would be overridden.
      const wing = { depth: 2.3, height: 1.25, tile: s.thatch, seed: 6 };
      house(mesh, s, { at: [0.5, 0, 0.6], width: 3.4, floors: 2, rise: 1.9, windows: 3, ...wing });
      house(mesh, s, { at: [-2.1, 0, 1.1], width: 1.9, rise: 1.2, along: "z", door: false, ...wing });
      // the mug that everybody sees from the last hill
      mesh.at({ at: [2.4, 0, -1.9], size: 1.3 }, () => {
        mesh.paint(s.timber).rod([0.16, 0.13], [0, 0, 0], [0, 2.5, 0]);
        // The profile starts on the axis, which closes the bottom, and ends at radius 0.55, which
        // leaves the top open for the foam. The post reaches 0.1 into it.
        mesh.paint(s.plank, 0.7).turned(18, [0, 2.4], [0.72, 2.4], [0.66, 3.75], [0.55, 3.7]);
        mesh.paint(s.iron).turned(18, [0.7, 2.55], [0.77, 2.55], [0.75, 2.75], [0.7, 2.75]);
        mesh.turned(18, [0.68, 3.4], [0.74, 3.4], [0.72, 3.58], [0.66, 3.58]);
        // Centred at 0.95 with radius 0.42, the hoop's inner side lies at 0.53, within the mug's
        // wall, so just the outer part shows as a handle.
        mesh
          .paint(s.iron, 0.7)
          .at({ at: [0.95, 3.08, 0], turn: 0 }, () => mesh.hoop([0, 0, 0], 0.42, 0.1, { upright: true }));
        // The lumps go round at a fixed distance of 0.42, with heights cycling through 3.86, 3.93
        // and 4.00. With their own 0.3 they spill past the rim; the last rock fills the middle.
        for (let i = 0; i < 9; i++) {
          const [x, z] = [Math.cos(i * 2.4) * 0.42, Math.sin(i * 2.4) * 0.42];
          mesh
            .paint(s.cream, 0.9)
            .rock([x, 3.86 + (i % 3) * 0.07, z], [0.3, 0.26, 0.3], { seed: i, detail: 7, cuts: 0 });
        }
        mesh.rock([0, 4.05, 0], [0.4, 0.3, 0.4], { detail: 8, cuts: 0 });
      });
      barrel(mesh, s, { at: [-0.9, 0, -1.5], size: 0.34 });
      barrel(mesh, s, { at: [-1.6, 0, -1.2], size: 0.3 });
      mesh.paint(s.plank, 0.4).box([0.3, 0.42, -2.2], [0.8, 0.06, 0.24], 0.03);
      for (const x of [-0.3, 0.9]) mesh.paint(s.timber).rod(0.08, [x, 0, -2.2], [x, 0.4, -2.2]);
      mesh.at({ at: [-3.3, 0, 2.5], size: 0.3 }, () => mesh.copy(smallTree));
    },
  },

  bazaar: {
    build(mesh) {
      plot(mesh, s.sand, { radius: 4.4 });
      // The function is declared at the end of this build; declarations are hoisted, so it can be
      // called here, and it draws on the same mesh.
      pavilion([0.5, 0, 1], 1.75, 2.3, [s.violet, s.yellow]);
      pavilion([-2.1, 0, -0.1], 1.05, 1.5, [s.red, s.cream]);
      mesh.at({ at: [2.5, 0, -0.9], turn: -0.35 }, () => {
        // The posts differ by 0.4, from 1.75 down to 1.35, to match the awning's drop. Change both
        // together.
        for (const x of [-0.8, 0.8]) {
          mesh.paint(s.timber).rod(0.07, [x, 0, 0.4], [x, 1.75, 0.4]);
          mesh.rod(0.07, [x, 0, -0.6], [x, 1.35, -0.6]);
        }
        awning(mesh, [s.cream, s.blue], { at: [0, 1.75, 0.5], width: 2.0, depth: 1.25, drop: 0.4 });
        mesh.paint(s.plank).box([0, 0.62, -0.2], [0.85, 0.06, 0.4], 0.02);
        const wares = [s.gold, s.cyan, s.copper, s.rose, s.gold];
        for (const [i, ware] of wares.entries())
          mesh
            .paint(ware)
            .rock([-0.64 + i * 0.32, 0.82, -0.3 + (i % 2) * 0.2], [0.14, 0.15, 0.14], { seed: i, detail: 7 });
      });
      // the rug at the door, and what has come by camel
      mesh.paint(s.red, 0.6).box([-0.2, 0.05, -1.9], [0.75, 0.05, 1.0], 0.02);
      mesh.paint(s.yellow).box([-0.2, 0.07, -1.9], [0.5, 0.05, 0.75], 0.02);
      mesh.paint(s.violet).box([-0.2, 0.09, -1.9], [0.3, 0.05, 0.5], 0.02);
      crate(mesh, s, { at: [-1.7, 0, -1.9], size: 0.3 });
      crate(mesh, s, { at: [-2.35, 0, -1.7], size: 0.26, turn: 0.7 });
      mesh
        .paint(s.copper)
        .turned(14, [0.1, 0], [0.3, 0.2], [0.34, 0.5], [0.16, 0.85], [0.22, 1.0], [0.14, 1.0]);

      // Raises a round tent from strips of cloth in two alternating colours. Its heights are
      // shares of wall and its widths shares of radius, so both tents keep the same shape at
      // different sizes.
      function pavilion(at: Vector, radius: number, wall: number, cloths: [typeof s.red, typeof s.red]) {
        mesh.at({ at }, () => {
          // Must stay even, or two strips of the same colour would meet where the circle closes.
          const strips = 16;
          for (let i = 0; i < strips; i++) {
            // Where one strip ends the next begins. Strip 0 spans 0.2 to about 0.593 radians, and
            // strip 15 ends a full circle after 0.2, which closes the ring.
            const [a, b] = [i, i + 1].map((k) => (k / strips) * Math.PI * 2 + 0.2);
            const edge = (angle: number, r: number, y: number): Vector => [
              Math.cos(angle) * r,
              y,
              Math.sin(angle) * r,
            ];
            mesh.paint(cloths[i % 2]);
            mesh.quad(
              edge(a, radius, 0),
              edge(b, radius, 0),
              edge(b, radius * 0.97, wall * 0.62),
              edge(a, radius * 0.97, wall * 0.62),
            );
            // The roof starts lower and wider than the wall's top. For a wall of 2.3 and a radius
            // of 1.75 the cloth wall ends at about 1.43, while the eaves hang at 1.29 and 2.1 out.
            mesh.quad(
              edge(a, radius * 1.2, wall * 0.56),
              edge(b, radius * 1.2, wall * 0.56),
              edge(b, radius * 0.5, wall * 1.08),
              edge(a, radius * 0.5, wall * 1.08),
            );
            mesh.triangle(edge(a, radius * 0.5, wall * 1.08), edge(b, radius * 0.5, wall * 1.08), [
              0,
              wall * 1.75,
              0,
            ]);
          }
          mesh.paint(s.gold).rod([0.06, 0.02], [0, wall * 1.7, 0], [0, wall * 2.1, 0]);
          mesh.rock([0, wall * 1.78, 0], [0.16, 0.16, 0.16], { detail: 8, cuts: 0 });
          // an entrance full of lamplight
          mesh
            .paint(s.window)
            .box([-0.35 * radius, wall * 0.26, -radius * 0.94], [radius * 0.28, wall * 0.26, 0.05], 0.02);
        });
      }
    },
  },

  arcanist: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 3.7 });
      house(mesh, s, {
        at: [0.5, 0, 0.8],
        ...{ width: 3, depth: 2.3, height: 1.7, rise: 1.1, seed: 4, windows: 2 },
        ...{ tile: s.blueTile, wall: s.paleStone, beams: false, chimney: false, light: s.cyan },
      });
      tower(mesh, s, { at: [-1.7, 0, 1.2], radius: 0.7, height: 3.6, roof: 1.7, tile: s.blueTile, seed: 2 });
      // the open book on the ridge, and the feather over it
      mesh.at({ at: [0.55, 3.35, 0.35], turn: 0.5, tilt: -0.5 }, () => {
        // Mirrors one half of the book to the other. At u = 0 both lie at x = 0, so they meet at
        // the spine.
        for (const side of [-1, 1]) {
          mesh
            .paint(s.violet, 0.5)
            .sheet(10, 4, (u: number, v: number) => [
              side * u * 1.45,
              0.26 * Math.sin(u * 2.6) - 0.08,
              (v - 0.5) * 1.95,
            ]);
          // The pages are smaller than the cover, which leaves a rim, and their curve has a higher
          // base, 0.06 against -0.08, so the cover does not poke through.
          mesh
            .paint(s.cream, 0.9)
            .sheet(10, 4, (u: number, v: number) => [
              side * u * 1.3,
              0.3 * Math.sin(u * 2.6) + 0.06,
              (v - 0.5) * 1.75,
            ]);
          for (let line = 0; line < 5; line++) {
            // The lines are flat while the page is curved. A height of 0.37 keeps them just above
            // its crest, at 0.3 + 0.06 = 0.36.
            mesh.paint(s.cyan).box([side * 0.68, 0.37, -0.6 + line * 0.3], [0.42, 0.02, 0.05], 0);
          }
        }
      });
      mesh.at({ at: [1.7, 3.9, -0.1], lean: -0.5 }, () => {
        mesh.paint(s.gold).rod([0.03, 0.06], [0, -0.75, 0], [0, 0.2, 0]);
        // The sine shapes the feather's width. For v from 0 to 1 its angle runs from 0.15 to 3.05
        // and stays short of pi; beyond that the sine would be negative and the power 0.7 would
        // give NaN. The squared term bends both edges the same way.
        mesh
          .paint(s.cream, 0.8)
          .sheet(8, 12, (u: number, v: number) => [
            (u - 0.5) * 0.75 * Math.sin(v * 2.9 + 0.15) ** 0.7,
            v * 1.7,
            (u - 0.5) ** 2 * 0.5,
          ]);
      });
      [s.red, s.green, s.blue, s.yellow].forEach((cover, i) => {
        // Books are 0.2 thick and rise by 0.21, so they never cut into each other, and each is
        // turned half a radian more than the one below.
        mesh.at({ at: [-1.3, 0.1 + i * 0.21, -1.5], turn: 0.3 + i * 0.5 }, () => {
          mesh.paint(cover, 0.6).box([0, 0, 0], [0.5, 0.1, 0.36], 0.03);
          // Thinner than the cover and shifted sideways: the paper shows at 0.52, past the cover's
          // 0.50, but stays hidden at the opposite end.
          mesh.paint(s.cream).box([0.04, 0, -0.02], [0.48, 0.07, 0.35], 0.01);
        });
      });
      shrub(mesh, [2.6, 0.3, -0.6], 0.45);
    },
  },

  monument: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 4.2 });
      // The returned height carries plinth, statue and doorway, which share the frame that
      // follows.
      const top = steps(mesh, s.darkStone, { radius: 2.5, count: 3, rise: 0.22, sides: 8 });
      mesh.at({ at: [0, top, 0.7] }, () => {
        // The plinth is 1.9 tall, and the statue below is set at exactly that height; the two must
        // change together.
        mesh.paint(s.paleStone, 0.4).box([0, 0.95, 0.2], [1.5, 0.95, 1.0], 0.08);
        mesh.at({ at: [0, 1.9, 0.2] }, () =>
          guardian(mesh, s.paleStone, {
            height: 4.6,
            wings: 2.8,
            face: { skin: s.cream, hair: s.gold },
            foot: false,
          }),
        );
        mesh.paint(s.gold).hoop([0, 6.1, 0.6], 0.95, 0.08, { upright: true });
        mesh.at({ at: [0, 0, -0.95] }, () =>
          pointedArch(mesh, s.paleStone, { width: 1.1, pier: 0.75, thick: 0.28, depth: 0.5, stones: 5 }),
        );
        mesh.paint(s.black).box([0, 0.7, -0.82], [0.55, 0.7, 0.05], 0);
        // Lies in front of the dark panel and is narrower and lower, so a dark edge remains around
        // the glow.
        mesh.paint(s.amethyst).box([0, 0.45, -0.88], [0.4, 0.45, 0.03], 0.02);
      });
      for (const [x, z, height] of [
        [-2.3, -0.9, 2.1],
        [2.3, -0.9, 1.2],
      ]) {
        // Only the last two profile points use the height, so the tall and the short column have
        // identical bases. The final point lies on the axis and closes the top.
        mesh.at({ at: [x, 0, z] }, () =>
          mesh
            .paint(s.paleStone, 0.6)
            .turned(12, [0.38, 0], [0.38, 0.2], [0.25, 0.32], [0.23, height], [0, height + 0.08]),
        );
      }
      rubble(mesh, s.paleStone, { at: [2.3, -1.7], spread: [0.9, 0.5], count: 7, size: 0.3 });
    },
  },

  hunting_site: {
    build(mesh) {
      plot(mesh, s.earth, { radius: 3.1 });
      // Four angles a quarter circle apart, all offset by 0.5 so that the legs do not stand on the
      // axes. Legs and rails both use them.
      const feet = [0, 1, 2, 3].map((i) => i * 1.571 + 0.5);
      for (const angle of feet) {
        const [x, z] = [Math.cos(angle), Math.sin(angle)];
        mesh.paint(s.timber, 0.6).rod([0.17, 0.12], [x * 1.65, 0, z * 1.65], [x * 0.42, 3.6, z * 0.42]);
      }
      // Height and radius of the rails follow the leaning legs: at 2.3 a leg has come in to about
      // 1.65 - 1.23 × 2.3 / 3.6 ≈ 0.86.
      for (const [y, r] of [
        [1.1, 1.32],
        [2.3, 0.86],
      ]) {
        for (const [i, angle] of feet.entries()) {
          // The remainder leads from the last leg back to the first, which closes the ring.
          const next = feet[(i + 1) % 4];
          mesh
            .paint(s.timber, 0.4)
            .rod(
              0.08,
              [Math.cos(angle) * r, y, Math.sin(angle) * r],
              [Math.cos(next) * r, y, Math.sin(next) * r],
            );
        }
      }
      // The legs end at 3.6, so they reach 0.1 into the bowl, where its wall is about 0.43 out,
      // close to their 0.42.
      mesh.at({ at: [0, 3.5, 0] }, () => {
        mesh.paint(s.iron, 0.6).turned(16, [0.3, 0], [0.75, 0.35], [0.95, 0.85], [0.99, 0.95], [0.86, 0.9]);
        for (let i = 0; i < 10; i++) {
          // A tenth of a full circle; it depends on the count of ten spikes.
          const angle = i * 0.628;
          mesh.rod(
            [0.07, 0.02],
            [Math.cos(angle) * 0.95, 0.85, Math.sin(angle) * 0.95],
            [Math.cos(angle) * 1.1, 1.4, Math.sin(angle) * 1.1],
          );
        }
        mesh.paint(s.ember).turned(14, [0.85, 0.82], [0, 0.95]);
      });
      mesh.burn({ at: [0, 4.2, 0], size: 2.3, seed: 3 });
      mesh.at({ at: [0, 1.55, -1.35], size: 0.62 }, () => skull(mesh, s.bone));
      // The spread makes a new object, so the red cloth applies to this banner and the shared
      // stuff stays unchanged.
      banner(mesh, { ...s, cloth: s.red }, { at: [-1.7, 0, -1.2], height: 2.8, width: 1.0, long: 1.0 });
    },
  },
};
