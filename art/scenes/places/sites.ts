// What stands alone in the land: holy places, keeps, and what somebody left behind.

import { material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import { chest } from "../kit/chest";
import { steps, tower } from "../kit/forts";
import { windowAt } from "../kit/houses";
import { gableRoof, spireRoof } from "../kit/roofs";
import { pointedArch } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { crystal, plot } from "../kit/yard";
import { disc } from "./parts";
import type { Places } from "./place";

/** The game turns the colour of the shrine: from red, every blessing gets the colour that its name promises. */
const blushing = material({
  light: "#e6c2a4",
  dark: "#94624a",
  pattern: patterns.rock,
  size: 0.9,
  relief: 0.25,
  varied: 0.35,
});
/**
 * Not the `s.ember` of the shared stuff: this one belongs to the shrine, where it is both the fire
 * in the bowl and the crystal.
 */
const ember = material({ light: "#ff342c", glow: 1.25, noShadow: true });

export const sites: Places = {
  shrine: {
    view: { tinted: true },
    build(mesh) {
      plot(mesh, s.gravel, { radius: 3.2 });
      const top = steps(mesh, blushing, { radius: 1.9, count: 3 });
      // The angles run from 0.35 to 2.83, less than half a turn, so the columns stand in an arc
      // behind the bowl and leave the front open. The first four get a capital; the last and
      // lowest ends in a rough stump.
      [1.9, 2.5, 2.9, 2.5, 1.4].forEach((height, i) => {
        const angle = 0.35 + i * 0.62;
        mesh.at({ at: [Math.cos(angle) * 1.65, top, Math.sin(angle) * 1.65] }, () => {
          mesh.paint(blushing, 0.6).turned(12, [0.32, 0], [0.32, 0.12], [0.21, 0.22], [0.19, height]);
          if (i < 4)
            mesh.turned(12, [0.19, height], [0.31, height + 0.12], [0.31, height + 0.26], [0, height + 0.26]);
          else mesh.rock([0, height, 0], [0.19, 0.12, 0.19], { detail: 7 });
        });
      });
      mesh.at({ at: [0, top, -0.2] }, () => {
        mesh
          .paint(blushing, 0.7)
          .turned(
            20,
            [0.5, 0],
            [0.5, 0.12],
            [0.26, 0.24],
            [0.22, 0.7],
            [0.62, 1.0],
            [0.66, 1.14],
            [0.5, 1.1],
          );
        // The edge of the fire, 0.56, lies between the lip of the bowl at 0.5 and its wall at
        // about 0.64. It is tucked under the lip, so no dark gap can be seen around it.
        mesh.paint(ember).turned(20, [0.56, 1.06], [0, 1.1]);
      });
      // Bowl and columns are placed inside `mesh.at`, but this crystal and the hoops around it are
      // not. They repeat the -0.2 of the bowl by hand and have to move with it.
      crystal(mesh, ember, { at: [0, top + 1.45, -0.2], size: 0.82 });
      for (const [tilt, lean] of [
        [0.4, 0.3],
        [-0.5, -0.35],
      ]) {
        mesh
          .paint(s.gold)
          .at({ at: [0, top + 2.3, -0.2], tilt, lean }, () => mesh.hoop([0, 0, 0], 0.98, 0.05));
      }
    },
  },

  chest: {
    view: { turn: 0.5, pitch: 0.42 },
    build(mesh) {
      chest(mesh, { wood: s.plank, metal: s.gold });
    },
  },

  halls: {
    view: { tinted: true },
    build(mesh) {
      plot(mesh, s.gravel, { radius: 4.6 });
      mesh.paint(s.stone, 0.5).box([0, 1.5, 0.4], [2.1, 1.5, 1.7], 0.06);
      for (const [x, z] of [
        [-2.2, -1.4],
        [2.2, -1.4],
        [-2.2, 2.2],
        [2.2, 2.2],
      ]) {
        // The towers stand 0.1 outside the corners of the hall and cover its edges. The sum of x
        // and z gives four different seeds: -3.6, 0.8, 0 and 4.4.
        tower(mesh, s, {
          at: [x, 0, z],
          radius: 0.72,
          height: 3.4,
          roof: 1.9,
          tile: s.bronzeTile,
          seed: x + z,
        });
      }
      // The merlons reach from 2.95 to 3.35 and so sink slightly into the wall, which ends at 3.
      // The remainder spreads the shades without a random source: 0, 0.37, 0.74, 0.11, 0.48, 0.85.
      for (let i = 0; i < 6; i++) {
        mesh.paint(s.stone, (i * 0.37) % 1).box([-1.75 + i * 0.7, 3.15, -1.25], [0.2, 0.2, 0.16], 0.04);
      }
      for (let i = 0; i < 4; i++) {
        mesh.paint(s.stone, (i * 0.61) % 1).box([-2.0, 3.15, -0.6 + i * 0.75], [0.16, 0.2, 0.2], 0.04);
      }
      mesh.paint(s.paleStone, 0.45).box([0.2, 3.8, 0.7], [1.05, 1.1, 0.95], 0.06);
      mesh.at({ at: [0.2, 4.8, 0.7], turn: Math.PI / 4 }, () =>
        spireRoof(
          mesh,
          { tile: s.bronzeTile, gold: s.gold },
          { radius: 1.65, y: 0, height: 2.1, sides: 4, rows: 7 },
        ),
      );
      // The front of the upper storey is at z = 0.7 - 0.95 = -0.25. The windows are 0.03 before
      // it, and the side window keeps the same distance from x = -0.85. If the box changes, they
      // must follow, or they float or drown in the wall.
      for (const x of [-0.25, 0.65]) windowAt(mesh, s, { at: [x, 3.9, -0.28], size: 0.36 });
      windowAt(mesh, s, { at: [-0.88, 3.9, 0.7], size: 0.4, face: "side" });
      mesh.at({ at: [0, 0, -1.45] }, () =>
        pointedArch(mesh, s.paleStone, { width: 1.3, pier: 1.0, thick: 0.34, depth: 0.5, stones: 5 }),
      );
      mesh.paint(s.timber, 0.2).box([0, 0.95, -1.35], [0.64, 0.95, 0.06], 0);
      // The three treads rise towards the door, with tops at 0.12, 0.22 and 0.32. Each is 0.4 deep
      // but moves on by 0.2, so it overlaps the one before.
      for (let i = 0; i < 3; i++) {
        mesh.paint(s.paleStone, 0.5).box([0, 0.06 + i * 0.1, -2.1 + i * 0.2], [1.0, 0.06, 0.2], 0.02);
      }
    },
  },

  light_cathedral: {
    view: { tinted: true },
    build(mesh: Mesh) {
      plot(mesh, s.gravel, { radius: 4.2 });
      const wall = s.paleStone;
      mesh.paint(wall, 0.5).box([0, 1.6, 1.2], [1.25, 1.6, 2.2], 0.04);
      // The roof gets the wall material for its timber too, so nothing wooden shows on the stone
      // church. It starts at 3.2, exactly where the nave ends.
      mesh.at({ at: [0, 0, 1.2] }, () =>
        gableRoof(
          mesh,
          { tile: s.bronzeTile, timber: wall, wall },
          { width: 2.6, depth: 4.5, y: 3.2, rise: 1.5, along: "z", over: 0.15, rows: 7 },
        ),
      );
      for (const x of [-1.25, 1.25]) {
        mesh.paint(wall, 0.6).box([x, 2.5, -1.3], [0.55, 2.5, 0.55], 0.05);
        mesh.box([x, 5.05, -1.3], [0.65, 0.1, 0.65], 0.03);
        mesh.at({ at: [x, 5.1, -1.3], turn: Math.PI / 4 }, () =>
          spireRoof(
            mesh,
            { tile: s.bronzeTile, gold: s.gold },
            { radius: 0.98, y: 0, height: 2.9, sides: 4, rows: 7 },
          ),
        );
        // Lights on two faces of the tower, the front and the one towards negative x. The tower is
        // 0.55 to each side, so 0.57 puts them just outside the stone. The second box still uses
        // the sun paint of the first.
        mesh.paint(s.sun).box([x, 4.2, -1.87], [0.13, 0.4, 0.03], 0);
        mesh.box([x - 0.57, 4.2, -1.3], [0.03, 0.4, 0.13], 0);
      }
      mesh.paint(wall, 0.55).box([0, 1.9, -1.1], [0.8, 1.9, 0.3], 0.04);
      mesh.paint(s.sun);
      disc(mesh, [0, 2.75, -1.42], 0.52, 0.04);
      mesh.paint(s.gold).hoop([0, 2.75, -1.45], 0.56, 0.08, { upright: true });
      // Six spokes, 1.047 (a sixth of a turn) apart. The box is moved by half its length, so it
      // runs from the centre to 0.54 and ends under the gold hoop of radius 0.56.
      for (let i = 0; i < 6; i++) {
        mesh.at({ at: [0, 2.75, -1.48], lean: i * 1.047 }, () =>
          mesh.box([0.27, 0, 0], [0.27, 0.03, 0.03], 0),
        );
      }
      mesh.paint(s.timber, 0.2).box([0, 0.75, -1.42], [0.42, 0.75, 0.05], 0.02);
      // Windows and buttresses take turns along the nave: both advance by 0.85, and a buttress is
      // 0.42 before its window, about halfway to the one before. They are set on the side of
      // negative x.
      for (let i = 0; i < 4; i++) {
        mesh.paint(s.sun).box([-1.28, 1.9, 0.2 + i * 0.85], [0.03, 0.6, 0.14], 0);
        mesh.paint(wall, 0.7).box([-1.42, 1.3, -0.22 + i * 0.85], [0.2, 1.3, 0.1], 0.03);
      }
    },
  },
};
