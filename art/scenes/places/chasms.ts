// The seven chasms of hell: a torn ring of rock, and in it what its lord is made of.

import { chance, each, mix, type Vector } from "../../sculptor/maths";
import { type Material, material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { fbm } from "../engine/noise";
import * as patterns from "../engine/patterns";
import { bramble, skull, spike, sword } from "../kit/remains";
import { wing } from "../kit/statues";
import { stuff as s } from "../kit/stuff";
import type { Places } from "./place";

/**
 * Fills a mesh with one pit for each lord: every build first lays the ring and pool through chasm,
 * with its own rock, liquid, seed and jaggedness, and then sets its centrepiece inside. The pool's
 * surface lies near -0.5, and things that rise from it start at or below that height. Paint stays
 * on the mesh until the next paint, so the order of calls decides what each shape is made of. The
 * viewer looks from negative z, which is why fronts are kept low. The last statement gives the
 * places a common view.
 */
const pool = (light: string, dark: string, glow: number) =>
  material({
    light,
    dark,
    glow,
    pattern: patterns.crust,
    size: 0.9,
    relief: 0.3,
    shine: 0.8,
    gloss: 30,
    noShadow: true,
  });
/**
 * Used for both the ring and the tongue of one chasm, so that the pit itself reads as a mouth.
 */
const flesh = material({
  light: "#74303e",
  dark: "#260a14",
  pattern: patterns.flesh,
  size: 1.1,
  relief: 0.8,
  shine: 0.25,
  gloss: 16,
});
/**
 * Shares its pattern with the coins below; the missing metal, the cooler colours and the larger
 * shine turn the same discs into wet skin.
 */
const scales = material({
  light: "#5ab4b4",
  dark: "#14404c",
  pattern: patterns.coins,
  size: 3,
  relief: 0.5,
  shine: 1,
  gloss: 16,
});
const coins = material({
  light: "#ffcf60",
  dark: "#8a4c10",
  pattern: patterns.coins,
  size: 4,
  relief: 0.6,
  metal: 0.9,
  shine: 0.8,
});
const thorn = material({
  light: "#7a4448",
  dark: "#2c1418",
  pattern: patterns.bark,
  size: 2,
  relief: 0.5,
  shine: 0.2,
});

/** The torn ring and the pool inside it. */
function chasm(
  mesh: Mesh,
  { rock, fill, seed = 1, jagged = 1 }: { rock: Material; fill: Material; seed?: number; jagged?: number },
) {
  // u runs around the ring and v from the outer foot inwards, so the slope, the crest and the pit
  // wall are one surface without joints.
  mesh.paint(rock, 0.5).sheet(80, 22, (u, v) => {
    const angle = u * 6.2832;
    const [c, d] = [Math.cos(angle), Math.sin(angle)];
    // Read on a circle, so that the two ends of the sheet meet. The seed shifts the place in the
    // noise and gives each chasm its own outline.
    const torn = fbm(c * 2.2 + seed * 5, d * 2.2, seed, 4);
    // from the outer foot over the crest down into the pit
    const r = mix(3.7, 1.55, v) * (0.86 + 0.28 * torn);
    // A bell around v = 0.6. At the outer foot it has faded to about 0.0001 of its height, which
    // leaves the ring flat on the ground. Noise above 0.38 raises peaks: 0.6 with jagged 1 gives
    // 0.3 + 0.66 = 0.96, and jagged 0 leaves an even rim of 0.3.
    const crest = Math.exp(-(((v - 0.6) / 0.2) ** 2)) * (0.3 + 1.5 * Math.max(0, torn - 0.38) * jagged * 2);
    // The check is needed as well as the shape: below 0.72 the base would be negative, and a
    // broken power of it is NaN. From there the wall falls to 1.3 at the inner edge.
    const pit = v > 0.72 ? ((v - 0.72) / 0.28) ** 1.3 * 1.3 : 0;
    return [c * r, crest - pit + 0.02, d * r];
  });
  // The disc is wider than the pit at this depth, so its rim disappears into the rock and no gap
  // shows.
  mesh.paint(fill).turned(40, [2.1, -0.55], [0, -0.5]);
  const random = chance(seed * 5 + 2);
  // The spacing stays at a thirteenth of the circle whatever jagged is. A value of 0.6 gives 8
  // spikes, which start at angle 0 and cover mainly the back; 1.3 gives 17, the last four doubling
  // the first; 0 gives none.
  for (let i = 0; i < 13 * jagged; i++) {
    const angle = (i / 13) * 6.2832 + random() * 0.3;
    // Spikes at the front get 0.4 of the height, 0.36 to 0.96 instead of 0.9 to 2.4, so that they
    // don't hide the pool.
    const back = Math.sin(angle) > -0.35 ? 1 : 0.4;
    const [c, d] = [Math.cos(angle), Math.sin(angle)];
    const high = (0.9 + random() * 1.5) * back;
    spike(mesh, rock, {
      from: [c * 2.5, -0.1, d * 2.5],
      to: [c * 2.75, high, d * 2.75],
      thick: 0.42 + random() * 0.25,
      bend: 0.1,
      sides: 6,
    });
  }
}

/**
 * These entries hold just their builders; the view is added in the export at the end.
 */
const lords: Places = {
  chasm_leviathan: {
    build(mesh) {
      chasm(mesh, { rock: s.darkStone, fill: pool("#2aa8e0", "#7a1424", 0.5), seed: 3 });
      // Draws a length of body and sets eight fins along it, at ninths of the path, so that both
      // ends stay free for the water or the head.
      const coil = (path: Vector[], thick: number[]) => {
        mesh.paint(scales).tube(path, thick, 16, 50);
        for (let i = 1; i < 9; i++) {
          // Splits the position into a segment and a rest. With five points, i = 5 lies at 2.22,
          // so it is 0.22 of the way from point 2 to point 3. The cap keeps k + 1 inside the path.
          const k = Math.min(path.length - 2, Math.floor((i / 9) * (path.length - 1)));
          const t = (i / 9) * (path.length - 1) - k;
          const at = each((axis) => mix(path[k][axis], path[k + 1][axis], t));
          spike(mesh, s.rose, {
            from: [at[0], at[1] + 0.2, at[2]],
            to: [at[0] + 0.06, at[1] + 0.72, at[2]],
            thick: 0.1,
            sides: 5,
          });
        }
      };
      // Both ends lie at -0.7, below the pool, so the arch seems to dive in and out of it.
      coil(
        [
          [-1.5, -0.7, 0.9],
          [-1.2, 1.6, 0.9],
          [0, 2.7, 0.8],
          [1.0, 1.6, 0.7],
          [1.0, -0.7, 0.6],
        ],
        [0.35, 0.5, 0.52, 0.45, 0.3],
      );
      // it looks over the rim, its jaws open
      coil(
        [
          [0.5, -0.7, -0.6],
          [0.2, 1.2, -0.3],
          [-0.3, 2.8, -0.2],
          [-0.4, 4.0, -0.6],
          [-0.2, 4.2, -1.3],
        ],
        [0.5, 0.55, 0.5, 0.48, 0.42],
      );
      // Sits just beyond the last point of the neck, so the two must be moved together. Inside,
      // the head looks along negative z.
      mesh.at({ at: [-0.2, 4.2, -1.4], turn: 0.1 }, () => {
        mesh.paint(scales, 0.7).rock([0, 0.1, -0.1], [0.56, 0.44, 0.7], { cuts: 0, rough: 0.1 });
        mesh.rod([0.4, 0.3, 0.1], [0, 0.15, -0.4], [0, 0.2, -1.0], [0, 0.05, -1.6]);
        // The lower jaw falls to -0.8 while the upper ends at 0.05, which leaves the mouth 0.85
        // open at the tip. It still has the paint of the scales.
        mesh.rod([0.32, 0.22, 0.08], [0, -0.25, -0.3], [0, -0.6, -0.8], [0, -0.8, -1.3]);
        for (const side of [-1, 1]) {
          mesh.paint(s.rose).rock([side * 0.4, 0.3, -0.5], [0.12, 0.1, 0.14], { detail: 5 });
          spike(mesh, s.bone, {
            from: [side * 0.3, 0.3, 0.1],
            to: [side * 1.0, 1.1, 0.9],
            thick: 0.18,
            sides: 6,
          });
        }
      });
    },
  },
  chasm_mammon: {
    build(mesh) {
      chasm(mesh, { rock: s.earth, fill: pool("#ffc040", "#d07010", 1.1), seed: 5, jagged: 0.7 });
      // x also serves as the seed, so the three heaps differ in shape.
      for (const [x, z, size] of [
        [-2.2, -1.3, 0.9],
        [2.3, -1.0, 1.0],
        [0.2, -2.7, 0.7],
      ])
        mesh
          .paint(coins)
          .rock([x * 1.1, 0.2, z], [size, size * 0.6, size], { seed: x, detail: 14, cuts: 0, rough: 0.2 });
      // A crown drawn small and scaled by 2.6: its outer radius of 0.8 becomes 2.08. The prongs
      // start at 0.2, below the band's upper edge at 0.3, so their feet are hidden in the gold,
      // and they lean outwards.
      mesh.at({ at: [0, 1.2, 0.2], lean: 0.2, size: 2.6 }, () => {
        mesh.paint(s.gold).turned(26, [0.72, 0], [0.8, 0], [0.8, 0.3], [0.72, 0.3]);
        for (let i = 0; i < 7; i++) {
          const angle = (i / 7) * 6.2832;
          mesh.rod(
            [0.2, 0.02],
            [Math.cos(angle) * 0.76, 0.2, Math.sin(angle) * 0.76],
            [Math.cos(angle) * 0.9, 0.95, Math.sin(angle) * 0.9],
          );
        }
      });
    },
  },
  chasm_azazel: {
    build(mesh) {
      chasm(mesh, { rock: s.ash, fill: pool("#ff4a1a", "#7a0c08", 1.3), seed: 7, jagged: 1.3 });
      // The flames start at the height of the pool. Adding 5 to x gives seeds 5, 4.1 and 5.9, so
      // no two burn alike.
      for (const [x, z, size] of [
        [0, 0.3, 2.6],
        [-0.9, -0.2, 1.6],
        [0.9, -0.1, 1.8],
      ])
        mesh.burn({ at: [x, -0.5, z], size, seed: x + 5 });
      // The great sword stands 7 x 0.85 = 5.95 high and behind the flames; the two at the sides
      // come to 2.94 and lean in opposite directions.
      mesh.at({ at: [0, -0.4, 0.9], turn: 0.5, size: 0.85 }, () =>
        sword(mesh, { blade: s.iron, grip: s.copper }, { height: 7, wide: 0.75 }),
      );
      for (const [x, z, lean] of [
        [-2.3, -1.2, 0.35],
        [2.4, -0.8, -0.3],
      ])
        mesh.at({ at: [x, 0, z], lean, size: 0.42 }, () =>
          sword(mesh, { blade: s.iron, grip: s.darkTile }, { height: 7, wide: 0.7 }),
        );
    },
  },
  chasm_belphegor: {
    build(mesh) {
      chasm(mesh, { rock: s.ash, fill: pool("#6ae03a", "#1c5a14", 0.8), seed: 9, jagged: 0.6 });
      mesh.at({ at: [0.2, 1.3, 0.3], turn: 0.5, lean: 0.2, size: 1.6 }, () =>
        skull(mesh, s.bone, { jaw: false }),
      );
      // Four pairs of ribs from front to back. Each starts at the pool, swings out to 1.45 times
      // its x and closes to 1.1 times at the top: the first pair goes 1.5, 2.18, 1.65. The shade
      // also steps by 0.25 from pair to pair.
      for (let i = 0; i < 4; i++) {
        for (const side of [-1, 1]) {
          const x = side * (1.5 + i * 0.12);
          mesh
            .paint(s.bone, i * 0.25)
            .rod(
              [0.17, 0.14, 0.04],
              [x, -0.5, -0.9 + i * 0.7],
              [x * 1.45, 1.6, -0.9 + i * 0.7],
              [x * 1.1, 3.0, -0.9 + i * 0.7],
            );
        }
      }
      // Bubbles: the lowest point of each is within about 0.02 of the pool's surface, so a new
      // radius needs a new y as well.
      for (const [x, y, z, r] of [
        [-0.8, -0.3, -1.0, 0.24],
        [0.9, -0.25, -0.9, 0.3],
        [0.3, -0.35, -1.3, 0.17],
      ])
        mesh.paint(s.jade).rock([x, y, z], [r, r, r], { cuts: 0, rough: 0, detail: 8 });
    },
  },
  chasm_asmodeus: {
    build(mesh) {
      chasm(mesh, { rock: s.darkStone, fill: pool("#ffd890", "#ff6a1a", 0.9), seed: 11, jagged: 0.8 });
      // Sizes repeat as 1.2, 1.7 and 2.2, which keeps the ring of fire uneven.
      for (let i = 0; i < 7; i++) {
        const angle = (i / 7) * 6.2832;
        mesh.burn({
          at: [Math.cos(angle) * 1.1, -0.5, Math.sin(angle) * 1.1],
          size: 1.2 + (i % 3) * 0.5,
          seed: i + 2,
        });
      }
      // a heart of thorns, burning
      mesh.at({ at: [0, 1.1, 0.3], turn: 0.5 }, () => {
        for (const side of [-1, 1]) {
          const path = Array.from({ length: 9 }, (_, i): Vector => {
            const t = (i / 8) * Math.PI;
            // The well-known heart curve, half of it for each side. At t = 0 the sum is 5 and at t
            // = pi it is -17, so a half runs from 2.05 in the notch to -0.37 at the tip. x is 0 at
            // both ends, where the halves meet.
            const high = 13 * Math.cos(t) - 5 * Math.cos(2 * t) - 2 * Math.cos(3 * t) - Math.cos(4 * t);
            return [side * 1.75 * Math.sin(t) ** 3, 1.5 + high * 0.11, 0];
          });
          bramble(mesh, thorn, { path, thick: 0.24, thorns: 18, seed: side + 9, size: 0.5 });
        }
      });
      for (const side of [-1, 1]) {
        const path = Array.from({ length: 8 }, (_, i): Vector => {
          // Each vine starts 0.3 to one side of the front and runs round to 3.1, almost the back,
          // so the pair leaves a gap in front of the heart.
          const angle = -Math.PI / 2 + side * (0.3 + i * 0.4);
          return [Math.cos(angle) * 2.75, 0.5 + 0.35 * Math.sin(i * 2.1), Math.sin(angle) * 2.75];
        });
        bramble(mesh, thorn, { path, thick: 0.2, thorns: 22, seed: side + 4, size: 0.42 });
        // Roses sit on every other point of the vine, a little above it. These indices must stay
        // below the eight points of the path.
        for (const k of [1, 3, 5, 7]) {
          mesh.paint(s.red).rock([path[k][0], path[k][1] + 0.2, path[k][2]], [0.42, 0.36, 0.42], {
            seed: k,
            detail: 9,
            rough: 0.7,
          });
        }
      }
    },
  },
  chasm_beelzebub: {
    build(mesh) {
      // With jagged 0 the rim is even and has no rock spikes, which leaves the place to the teeth.
      chasm(mesh, { rock: flesh, fill: pool("#8a2c48", "#200a14", 0.2), seed: 13, jagged: 0 });
      for (let ring = 0; ring < 2; ring++) {
        // 17 teeth outside and 14 inside; the inner ring is also turned by half a step, so its
        // teeth don't line up with the outer ones.
        const count = 17 - ring * 3;
        for (let i = 0; i < count; i++) {
          const angle = ((i + ring * 0.5) / count) * 6.2832;
          const [c, d] = [Math.cos(angle), Math.sin(angle)];
          const r = 2.3 - ring * 0.42;
          // Teeth at the back reach 2.6 and 1.6, those in front 1.2 and 0.7, so the view into the
          // throat stays free. Each tip lies nearer the middle than its root, more so in the inner
          // ring.
          spike(mesh, s.bone, {
            from: [c * r, 0.25 - ring * 0.4, d * r],
            to: [c * r * (0.95 - ring * 0.3), d > 0 ? 2.6 - ring : 1.2 - ring * 0.5, d * r * 0.85],
            thick: 0.26,
            bend: 0.05,
            sides: 7,
          });
        }
      }
      // The tongue starts under the pool and bends over towards the viewer.
      mesh.paint(flesh, 0.9).tube(
        [
          [0, -0.6, 0.6],
          [0.2, 0.8, 0.3],
          [-0.2, 1.7, -0.4],
          [0.3, 1.9, -1.2],
        ],
        [0.55, 0.5, 0.38, 0.14],
        14,
        24,
      );
      const random = chance(6);
      for (let i = 0; i < 12; i++) {
        const angle = random() * 6.28;
        const r = 0.6 + random() * 1.6;
        const at: Vector = [Math.cos(angle) * r, 2 + random() * 2.2, Math.sin(angle) * r];
        // Body and wings share one turned frame, so the wings stay on the body whatever way the
        // fly faces.
        mesh.at({ at, turn: random() * 3 }, () => {
          mesh.paint(s.black).rock([0, 0, 0], [0.2, 0.13, 0.13], { detail: 5, cuts: 0 });
          mesh.paint(s.cream);
          for (const side of [-1, 1])
            mesh.triangle([0, 0.05, 0], [0.3, 0.28, side * 0.3], [0.05, 0.3, side * 0.36]);
        });
      }
    },
  },
  chasm_lucifer: {
    build(mesh) {
      chasm(mesh, { rock: s.darkStone, fill: pool("#ffd060", "#5a2c08", 1.0), seed: 17, jagged: 0.4 });
      mesh.paint(s.gold).hoop([0, 0.34, 0], 3.15, 0.11);
      // The studs lie at 0.45, the hoop's height plus its thickness (0.34 + 0.11), and turn with
      // their place on the circle.
      for (let i = 0; i < 12; i++) {
        const angle = (i / 12) * 6.2832 + 0.13;
        mesh
          .paint(s.sun)
          .at({ at: [Math.cos(angle) * 3.15, 0.45, Math.sin(angle) * 3.15], turn: -angle }, () =>
            mesh.box([0, 0, 0], [0.16, 0.05, 0.07], 0),
          );
      }
      // the eclipse, and the wings that hold it up
      mesh.paint(s.black).rock([0, 2.5, 0], [0.95, 0.95, 0.95], { cuts: 0, rough: 0, detail: 18 });
      // The halo sits a little behind the black ball. Its inner radius of 0.9 is less than the
      // ball's 0.95, so no sky shows between them.
      mesh.at({ at: [0, 2.5, 0.25], turn: 0.62, tilt: 0.5 }, () => {
        mesh
          .paint(s.sun)
          .at({ tilt: Math.PI / 2 }, () => mesh.turned(48, [0.9, 0], [1.16, 0.02], [0.9, 0.06]));
        // The rays begin at 1.1, inside the halo's edge at 1.16, and alternate between long and
        // short. They keep the paint of the halo, so nothing may be painted in between.
        for (let i = 0; i < 16; i++) {
          mesh.at({ lean: (i / 16) * 6.2832 }, () =>
            mesh.rod([0.1, 0.01], [0, 1.1, 0], [0, i % 2 ? 1.5 : 1.9, 0]),
          );
        }
      });
      mesh.at({ turn: 0.5 }, () => {
        for (const side of [-1, 1])
          wing(mesh, s.darkStone, { side, span: 2.9, root: [side * 0.9, 1.3, 0.6] });
      });
    },
  },
};

/**
 * The shared view comes first, so a place that brings its own replaces it whole, pitch included,
 * because the spread does not merge nested objects. None of the seven does so now, and all are
 * seen at 0.7.
 */
export const chasms: Places = Object.fromEntries(
  Object.entries(lords).map(([name, place]) => [name, { view: { pitch: 0.7 }, ...place }]),
);
