// The doors of spires and dungeons, seen from the front: one in iron that somebody guards, one that asks a riddle.

import type { Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { sword } from "../kit/remains";
import { pointedArch } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { disc } from "../places/parts";
import type { Places } from "../places/place";

const seal = material({ light: "#5a6890", dark: "#242c4c", shine: 0.2 });
const magic = material({ light: "#8ae4ff", glow: 0.8, noShadow: true });
/**
 * Both doors share this view, so they come out at the same size and angle.
 */
const view = { width: 288, height: 288, turn: 0, pitch: 0.16 };

/** A gateway of pale stone, as it suits every spire, on a threshold. */
function gateway(mesh: Mesh) {
  // Boxes take a centre and half extents, so the top of the threshold is at 0.24. Pillars, arch
  // and door planks all start from that height.
  mesh.paint(s.paleStone, 0.4).box([0, 0.12, -0.3], [2.75, 0.12, 0.75], 0.05);
  for (const side of [-1, 1]) {
    mesh.at({ at: [side * 2.3, 0.24, 0] }, () => {
      mesh.paint(s.paleStone, 0.5).box([0, 0.2, 0], [0.42, 0.2, 0.6], 0.05);
      // Each block is 0.52 high in a step of 0.54, which leaves a thin joint. The sixth ends at
      // 3.64, exactly where the capital begins, so the count, the step and the capital have to
      // change together. The factor 0.37 modulo 1 scatters the shades, so that neighbours differ.
      for (let i = 0; i < 6; i++)
        mesh.paint(s.paleStone, (i * 0.37) % 1).box([0, 0.68 + i * 0.54, 0], [0.33, 0.26, 0.5], 0.05);
      mesh.paint(s.paleStone, 0.7).box([0, 3.8, 0], [0.45, 0.16, 0.62], 0.05);
      // The cap carries no paint call of its own and takes the stone of the capital before it; it
      // must therefore come before the gold ball.
      mesh.turned(4, [0.46, 3.96], [0.02, 4.9]);
      mesh.paint(s.gold).rock([0, 4.9, 0], [0.14, 0.14, 0.14], { rough: 0, cuts: 0, detail: 7 });
    });
  }
  mesh.at({ at: [0, 0.24, 0] }, () =>
    pointedArch(mesh, s.paleStone, {
      width: 3.2,
      pier: 1.9,
      thick: 0.42,
      depth: 0.7,
      stones: 6,
      point: 0.12,
      seed: 3,
    }),
  );
}

/** How high the opening is at x. */
const head = (x: number) => 2.14 + Math.sqrt(Math.max(0, 1.98 ** 2 - (Math.abs(x) + 0.38) ** 2));

export const doors: Places = {
  door_guard: {
    view,
    build(mesh) {
      gateway(mesh);
      const plank = 0.32;
      // Ten planks of 0.32 fill the opening of 3.2 exactly.
      for (let i = 0; i < 10; i++) {
        const x = (i - 4.5) * plank;
        // The plank is cut to the arch at its middle. head() describes arcs of radius 1.98 whose
        // centres lie 0.38 beyond the middle: at x 0 it gives about 4.08, and at x 1.6 it gives
        // 2.14, the top of the pier (0.24 + 1.9). The Math.max there keeps the root real beyond
        // the opening.
        const top = head(x);
        mesh
          .paint(s.timber, 0.35 + ((i * 0.37) % 1) * 0.5)
          .box([x, (top + 0.24) / 2, 0.1], [plank / 2 - 0.01, (top - 0.24) / 2, 0.1], 0.03);
      }
      for (const y of [0.7, 2.1, 3.3]) {
        // At height 3.3 the arch is only about 1.22 wide to each side, so the full band of 1.56
        // would run into the stone.
        const wide = y > 3 ? 1.1 : 1.56;
        mesh.paint(s.iron, 0.4).box([0, y, -0.03], [wide, 0.12, 0.07], 0.03);
        for (let x = -wide + 0.16; x < wide; x += 0.34)
          mesh.paint(s.iron, 0.9).rock([x, y, -0.12], [0.055, 0.055, 0.05], { detail: 5, rough: 0 });
      }
      mesh.paint(s.black).box([0, 2, -0.02], [0.02, 1.8, 0.04], 0);
      // two swords behind a shield: somebody keeps this door
      for (const side of [-1, 1]) {
        // The inner shift by 3.2, half the sword's height, makes it turn about its middle instead
        // of its end. The outer lean turns it upside down and tips it by 0.72 to its side, so the
        // two cross. Their depths differ by 0.1, which keeps one blade in front of the other.
        mesh.at({ at: [0, 1.9, -0.2 - side * 0.05], lean: Math.PI + side * 0.72, size: 0.42 }, () =>
          mesh.at({ at: [0, -3.2, 0] }, () =>
            sword(mesh, { blade: s.iron, grip: s.gold }, { height: 6.4, wide: 0.42 }),
          ),
        );
      }
      const outline = [
        [0.68, 0.62],
        [0.66, -0.1],
        [0.4, -0.62],
        [0, -0.92],
        [-0.4, -0.62],
        [-0.66, -0.1],
        [-0.68, 0.62],
        [0, 0.74],
      ];
      mesh.at({ at: [0, 1.95, -0.38] }, () => {
        mesh.paint(s.gold, 0.5).plate(outline, 0.1);
        // Smaller than the gold plate but thicker, so the gold is left as a rim around the red.
        mesh.paint(s.red, 0.8).plate(
          outline.map(([x, y]) => [x * 0.85, y * 0.86]),
          0.16,
        );
        mesh
          .paint(s.gold)
          .box([0, -0.02, -0.1], [0.08, 0.55, 0.03], 0.02)
          .box([0, 0.16, -0.1], [0.42, 0.08, 0.03], 0.02);
      });
    },
  },
  door_puzzle: {
    view,
    build(mesh) {
      gateway(mesh);
      for (let i = 0; i < 16; i++) {
        // Sixteen strips of 0.2 touch without gaps and read as one slab; being narrow, they follow
        // the arch more closely than the planks of the other door.
        const x = (i - 7.5) * 0.2;
        const top = head(x);
        mesh.paint(seal, 0.5).box([x, (top + 0.24) / 2, 0.1], [0.1, (top - 0.24) / 2, 0.1], 0);
      }
      // rings that turn against each other, with a star in their middle
      mesh.at({ at: [0, 2.0, -0.06] }, () => {
        // Paint holds until the next call of paint, so the order of the following blocks decides
        // their material.
        mesh.paint(s.blueTile, 0.7);
        disc(mesh, [0, 0, 0], 1.42, 0.06);
        mesh.paint(s.gold);
        for (const [radius, thick] of [
          [1.42, 0.08],
          [1.02, 0.05],
          [0.6, 0.05],
        ])
          mesh.hoop([0, 0, -0.08], radius, thick, { upright: true });
        mesh.paint(magic);
        // The signs sit at 1.22, halfway between the rings of 1.42 and 1.02. The extra lean
        // changes in threes and the cross stroke in twos, so the pattern repeats only after six
        // signs.
        for (let i = 0; i < 12; i++) {
          const angle = (i / 12) * Math.PI * 2;
          mesh.at(
            { at: [Math.cos(angle) * 1.22, Math.sin(angle) * 1.22, -0.1], lean: angle + (i % 3) * 0.7 },
            () => {
              mesh.box([0, 0, 0], [0.1, 0.025, 0.02], 0);
              if (i % 2) mesh.box([0.03, 0, 0], [0.025, 0.08, 0.02], 0);
            },
          );
        }
        for (let i = 0; i < 6; i++) {
          // 0.52 is about half of the step between two studs, which turns the six so that none
          // stands straight to the side. Their radius of 0.81 is midway between the rings of 1.02
          // and 0.6.
          const angle = (i / 6) * Math.PI * 2 + 0.52;
          mesh.rock([Math.cos(angle) * 0.81, Math.sin(angle) * 0.81, -0.1], [0.09, 0.09, 0.05], {
            detail: 6,
            rough: 0,
          });
        }
        const star: Vector[] = [];
        for (let i = 0; i < 8; i++) {
          // Eight points with alternating reach give a star of four rays, and 0.52 keeps it inside
          // the ring of 0.6.
          const reach = i % 2 ? 0.16 : 0.52;
          star.push([Math.sin((i / 8) * Math.PI * 2) * reach, Math.cos((i / 8) * Math.PI * 2) * reach, 0]);
        }
        mesh.at({ at: [0, 0, -0.12] }, () =>
          mesh.plate(
            star.reverse().map(([x, y]) => [x, y]),
            0.06,
          ),
        );
      });
    },
  },
};
