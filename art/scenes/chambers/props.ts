// What stands around in the chambers of spires and dungeons. The game sets each on its lower edge and paints its shadow.

import type { Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import { chest } from "../kit/chest";
import { brazier, torch } from "../kit/fire";
import { skull, spike } from "../kit/remains";
import { column, rubble } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { barrel, crate, crystal } from "../kit/yard";
import type { Places } from "../places/place";

const coin = material({
  light: "#ffcf60",
  dark: "#8a4c10",
  pattern: patterns.coins,
  size: 5,
  relief: 0.6,
  metal: 0.9,
  shine: 0.8,
});
/** The game turns the colour of chests to brown, silver or gold. */
const greyWood = material({
  light: "#a8a096",
  dark: "#54504c",
  pattern: patterns.plank,
  size: 4,
  relief: 0.25,
});
const greyMetal = material({ light: "#dcd8d0", dark: "#6c6862", metal: 0.8, shine: 0.6, gloss: 20 });
const clay = material({ light: "#4c78a4", dark: "#1c3050", shine: 0.5, gloss: 24 });
const gloom = material({
  light: "#7c6c68",
  dark: "#2c2024",
  pattern: patterns.rock,
  size: 1.4,
  relief: 0.4,
  shine: 0.2,
});

const rune = material({ light: "#ffcf7a", glow: 0.5, noShadow: true });

/**
 * Shared by nearly all entries; column and torch spread it and override some fields, so a change
 * here moves them too.
 */
const view = { width: 224, height: 224, turn: 0.3, pitch: 0.36 };

/** A long bone with its two knuckles at either end. */
function bone(mesh: Mesh, from: Vector, to: Vector, thick = 0.12) {
  // The shaft narrows at its middle: with thick at 0.12 the radii are 0.132, 0.096 and 0.132. The
  // paint stays in force for the knuckles below, which set none of their own.
  mesh.paint(s.bone, 0.5).rod([thick * 1.1, thick * 0.8, thick * 1.1], from, midway(from, to), to);
  for (const end of [from, to]) {
    for (const side of [-1, 1]) {
      // The two knuckles are parted along the world's y axis, not across the shaft. That suits
      // bones lying nearly level; on an upright one they would line up along its length.
      const at: Vector = [end[0], end[1] + side * thick * 0.8, end[2] - thick * 0.3];
      mesh.rock(at, [thick * 1.35, thick * 1.2, thick * 1.2], { rough: 0.1, cuts: 0, detail: 7 });
    }
  }
}

/**
 * Defined after bone, which is fine because bone runs only from a build function, when this
 * constant has long been set.
 */
const midway = (a: Vector, b: Vector): Vector => [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2, (a[2] + b[2]) / 2];

export const props: Places = {
  skulls: {
    view,
    build(mesh) {
      for (const [x, y, z, turn, lean, size] of [
        [-0.85, 0.62, 0.1, 0.45, 0.2, 0.6],
        [0.85, 0.6, 0.25, -0.6, -0.25, 0.58],
        [0.05, 0.7, -0.65, 0.05, 0, 0.66],
        [0.0, 1.42, 0.05, 0.3, 0.1, 0.6],
      ]) {
        // The list gives three skulls at about 0.6 to 0.7 high as a base, and the fourth at 1.42
        // rests on them.
        mesh.at({ at: [x, y, z], turn, lean, size }, () => skull(mesh, s.bone, { jaw: false }));
      }
    },
  },
  bones: {
    view,
    build(mesh) {
      bone(mesh, [-1.5, 0.2, 0.5], [1.1, 0.35, -0.3]);
      bone(mesh, [-0.9, 0.25, -0.6], [1.5, 0.2, 0.5], 0.13);
      bone(mesh, [-0.5, 0.45, 0.4], [0.5, 0.55, -0.7], 0.1);
      // Three ribs stand 0.36 apart, with tips at 1.25, 1.10 and 0.95, so the row falls away to
      // the right.
      for (let i = 0; i < 3; i++) {
        const x = 0.5 + i * 0.36;
        mesh
          .paint(s.bone, 0.3 + i * 0.2)
          .rod([0.07, 0.09, 0.03], [x, 0, 0.6], [x + 0.25, 0.75, 0.5], [x - 0.1, 1.25 - i * 0.15, 0.1]);
      }
      mesh.at({ at: [-0.7, 0.7, 0.35], turn: 0.4, lean: 0.35, size: 0.5 }, () =>
        skull(mesh, s.bone, { jaw: false }),
      );
    },
  },
  barrel: { view, build: (mesh) => barrel(mesh, s, { at: [0, 0, 0], size: 1 }) },
  crate: { view, build: (mesh) => crate(mesh, s, { at: [0, 0, 0], size: 1 }) },
  gold: {
    view,
    build(mesh) {
      // v runs from the rim at radius 1.6 to the peak at 0.95. Halfway, r is 0.8 and the height
      // about 0.64. Depth is squeezed to 0.8, which makes the heap an oval.
      mesh.paint(coin).sheet(48, 12, (u, v) => {
        const r = 1.6 * (1 - v);
        const angle = u * Math.PI * 2;
        return [Math.cos(angle) * r, 0.95 * (1 - (r / 1.6) ** 1.6), Math.sin(angle) * r * 0.8];
      });
      for (let i = 0; i < 26; i++) {
        // 2.4 radians is close to the golden angle, so successive coins spread round the heap
        // without forming spokes.
        const angle = i * 2.4;
        const far = 0.55 + 0.3 * ((i * 0.37) % 1) + i * 0.036;
        // Repeats the height formula of the heap, so a coin lies 0.04 above its surface; change
        // both together. Coin 24 gets far = 1.678, past the rim of 1.6, where the formula turns
        // negative. The floor of 0.03 keeps it at 0.07 instead of under the ground.
        const high = Math.max(0.03, 0.95 * (1 - (far / 1.6) ** 1.6)) + 0.04;
        mesh.at(
          {
            at: [Math.cos(angle) * far, high, Math.sin(angle) * far * 0.8],
            tilt: 0.35 * Math.sin(i),
            lean: 0.4 * Math.cos(i * 2),
          },
          () => mesh.paint(s.gold, 0.6).turned(12, [0, -0.03], [0.15, -0.03], [0.15, 0.03], [0, 0.03]),
        );
      }
      // The profile climbs the outside to the rim at 1.0, then turns back down to 0.6, which
      // hollows the cup. Its foot at 0.8 is just under the heap, which is about 0.83 high there.
      mesh.at({ at: [-0.35, 0.8, -0.2], lean: 0.5 }, () =>
        mesh
          .paint(s.gold)
          .turned(
            16,
            [0.24, 0],
            [0.07, 0.14],
            [0.07, 0.4],
            [0.28, 0.62],
            [0.34, 1.0],
            [0.28, 0.98],
            [0.1, 0.6],
          ),
      );
      // Both gems start about 0.1 below the surface of the heap at their spot, so they look half
      // buried.
      crystal(mesh, s.rose, { at: [0.55, 0.55, -0.45], size: 0.24, lean: -0.6 });
      crystal(mesh, s.cyan, { at: [-0.85, 0.3, -0.6], size: 0.2, lean: 0.7 });
    },
  },
  urn: {
    view,
    build(mesh) {
      // The second profile begins at the point where the first ends, [0.32, 2.4], so lip and neck
      // join without a gap. It closes on the axis at 2.3, below the lip, leaving a shallow mouth.
      mesh
        .paint(clay, 0.5)
        .turned(
          24,
          [0.42, 0],
          [0.46, 0.1],
          [0.3, 0.25],
          [0.72, 0.85],
          [0.86, 1.35],
          [0.72, 1.8],
          [0.34, 2.15],
          [0.32, 2.4],
        )
        .turned(24, [0.32, 2.4], [0.52, 2.55], [0.5, 2.62], [0.3, 2.58], [0, 2.3]);
      mesh.paint(s.gold, 0.5);
      // Hoop radii follow the clay at their height: 0.87 against 0.86 at the belly. Reshaping the
      // body means adjusting these as well, or the bands sink in or float.
      for (const [r, y] of [
        [0.87, 1.35],
        [0.75, 1.78],
        [0.46, 0.07],
        [0.5, 2.57],
      ])
        mesh.hoop([0, y, 0], r, 0.05);
      // The handles keep the gold set for the hoops. They end at 0.76, slightly inside the body at
      // that height, so no gap shows.
      for (const side of [-1, 1])
        mesh.rod(
          0.07,
          [side * 0.33, 2.3, 0],
          [side * 0.95, 2.35, 0],
          [side * 1.02, 1.75, 0],
          [side * 0.76, 1.6, 0],
        );
    },
  },
  brazier: { view, build: (mesh) => void brazier(mesh, s.iron, { at: [0, 0, 0], size: 1, seed: 5 }) },
  candles: {
    view,
    build(mesh) {
      mesh.paint(s.copper).turned(24, [0.95, 0], [1.1, 0.1], [1.14, 0.2], [1.04, 0.14], [0, 0.14]);
      for (const [i, [x, z, high]] of [
        [-0.55, -0.05, 1.0],
        [0.0, 0.3, 1.6],
        [0.55, 0.05, 1.2],
        [0.05, -0.5, 0.65],
      ].entries()) {
        // The candles start at 0.12, a little below the dish floor at 0.14, so they don't hover.
        mesh.at({ at: [x, 0.12, z] }, () => {
          mesh
            .paint(s.cream, 0.6)
            .turned(
              12,
              [0.34, 0],
              [0.24, 0.12],
              [0.21, high * 0.6],
              [0.22, high],
              [0.1, high - 0.05],
              [0, high],
            );
          // Wax runs down from the top edge to 55 percent of the height, which scales the drips
          // with the candle.
          for (const angle of [0.5, 2.4, 4.4])
            mesh.rod(
              [0.07, 0.05],
              [Math.cos(angle) * 0.2, high, Math.sin(angle) * 0.2],
              [Math.cos(angle) * 0.23, high * 0.55, Math.sin(angle) * 0.23],
            );
        });
        // This stands outside the local frame above, so it must add the base again: a candle 1.6
        // high burns at 1.72.
        mesh.burn({ at: [x, 0.12 + high, z], size: 0.42, seed: i + 2 });
      }
    },
  },
  crystal: {
    view,
    build(mesh) {
      const gem = material({ light: "#b4c8ff", dark: "#5a48c0", glow: 0.1, shine: 0.9, gloss: 30 });
      rubble(mesh, s.darkStone, { at: [0, 0], spread: [1.0, 0.6], count: 12, size: 0.34, seed: 4 });
      // Away from the centre, lean has the opposite sign to x and is strongest for the outermost
      // crystal, so the cluster splays outwards.
      for (const [x, z, size, lean] of [
        [0, 0.1, 1.25, 0.05],
        [-0.5, 0, 0.85, 0.42],
        [0.52, 0, 0.95, -0.38],
        [0.15, -0.5, 0.6, -0.12],
        [-0.75, -0.35, 0.45, 0.75],
      ])
        crystal(mesh, gem, { at: [x, 0, z], size, lean });
    },
  },
  column: {
    view: { ...view, height: 288, turn: 0, pitch: 0.3 },
    build: (mesh) => void column(mesh, s.paleStone, { height: 4.6, radius: 0.62, flutes: 9 }),
  },
  chest_closed: { view, build: (mesh) => chest(mesh, { wood: greyWood, metal: greyMetal }) },
  chest_open: { view, build: (mesh) => chest(mesh, { wood: greyWood, metal: greyMetal, open: true }) },
  tablet: {
    view,
    build(mesh) {
      mesh.paint(s.stone, 0.6).box([0, 0.14, 0], [1.0, 0.14, 0.5], 0.05);
      const outline = [
        [0.72, 0.2],
        [0.78, 1.9],
        [0.5, 2.35],
        [0.05, 2.5],
        [-0.42, 2.38],
        [-0.76, 1.85],
        [-0.72, 0.2],
      ];
      // The slab starts at 0.2 while the base reaches 0.28, so it is sunk 0.08 into it.
      mesh.paint(s.stone, 0.4).plate(outline, 0.4, [0, 1.3]);
      mesh.paint(rune);
      const marks = [
        [-0.4, 1.9, 0.3, 0],
        [0.15, 1.9, 0.26, 0.8],
        [-0.3, 1.5, 0.2, -0.8],
        [0.3, 1.5, 0.28, 0],
        [-0.38, 1.1, 0.24, 0.6],
        [0.12, 1.1, 0.3, -0.5],
        [-0.2, 0.7, 0.28, 0],
        [0.34, 0.7, 0.2, 0.9],
      ];
      for (const [x, y, long, lean] of marks) {
        // Boxes take half sizes, hence long / 2: a mark of 0.3 reaches 0.15 either way.
        mesh.at({ at: [x, y, -0.22], lean }, () => mesh.box([0, 0, 0], [long / 2, 0.03, 0.03], 0));
        // The second stroke crosses the first at 1.3 radians, about 74 degrees, and is two thirds
        // as long. Its shift of 0.04 runs along its own slant.
        mesh.at({ at: [x, y, -0.22], lean: lean + 1.3 }, () =>
          mesh.box([0.04, 0, 0], [long / 3, 0.026, 0.03], 0),
        );
      }
    },
  },
  rubble: {
    view,
    build(mesh) {
      rubble(mesh, s.stone, { at: [0, 0], spread: [1.3, 0.6], count: 40, size: 0.5, seed: 6 });
      // The profile starts at radius 0.5, not on the axis, so the lower end of this broken piece
      // has no cap. Turning it over would show the opening.
      mesh.at({ at: [0.1, 0.75, 0.2], lean: 1, turn: 0.4, size: 0.8 }, () =>
        mesh
          .paint(s.paleStone, 0.6)
          .turned(14, [0.5, -0.6], [0.5, 0.5], [0.62, 0.6], [0.62, 0.75], [0, 0.75]),
      );
    },
  },
  demonskull: {
    view,
    build(mesh) {
      // Skull and horns share this frame, so moving or turning it keeps them attached.
      mesh.at({ at: [0, 1.02, 0], turn: 0.1 }, () => {
        skull(mesh, gloom, { eyes: s.ember });
        for (const side of [-1, 1]) {
          spike(mesh, gloom, {
            from: [side * 0.55, 0.6, -0.1],
            to: [side * 1.25, 1.9, -0.1],
            thick: 0.28,
            bend: -0.6,
          });
          spike(mesh, gloom, { from: [side * 0.7, 0.2, 0.1], to: [side * 1.5, 0.45, 0.2], thick: 0.18 });
        }
      });
    },
  },
  torch: {
    view: { ...view, pitch: 0.2, turn: 0.2 },
    build(mesh) {
      torch(mesh, { iron: s.iron, wood: s.timber }, { at: [0, 1.6, 0], size: 1, seed: 4 });
    },
  },
};
