// What the Keep grows into, the Strongholds of the wild, and the hall to which the villagers carry their gifts.

import type { Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { rampart, steps, tower } from "../kit/forts";
import { windowAt } from "../kit/houses";
import { spireRoof } from "../kit/roofs";
import { pointedArch } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import { banner, barrel, crate, hanging, plot } from "../kit/yard";
import type { Places } from "./place";

/** A gate between two towers, in a wall around a square yard. */
function wardedYard(mesh: Mesh, { half = 3.4, height = 1.7, roof = 0, z = 0.4 }) {
  for (const side of [-1, 1]) {
    // The front wall is built in two halves that stop at 0.95 on either side of the gate. The gate
    // towers stand on these ends, so the 0.95 here and in their position must stay equal.
    rampart(mesh, s.stone, {
      from: side < 0 ? -half : 0.95,
      to: side < 0 ? -0.95 : half,
      z: z - half,
      height,
    });
    mesh.at({ at: [side * half, 0, z], turn: Math.PI / 2 }, () =>
      rampart(mesh, s.stone, { from: -half, to: half, height, seed: 5 + side }),
    );
    for (const end of [-1, 1]) {
      // The seeds come out as -4, 2, -2 and 4, so no two corners share one. Walls, towers and gate
      // are all measured from `half` and `z`, so a yard can grow without other changes.
      tower(mesh, s, {
        at: [side * half, 0, z + end * half],
        radius: 0.62,
        height: height + 0.9,
        roof,
        tile: s.bronzeTile,
        windows: 1,
        seed: side + end * 3,
      });
    }
    tower(mesh, s, {
      at: [side * 0.95, 0, z - half - 0.1],
      radius: 0.5,
      height: height + 0.5,
      windows: 1,
      merlons: 6,
      seed: side,
    });
  }
  mesh.at({ at: [0, 0, z - half] }, () =>
    pointedArch(mesh, s.paleStone, { width: 1.0, pier: 0.8, thick: 0.3, depth: 0.5, stones: 5 }),
  );
  // The passage is no hole: a black panel just behind the arch passes for the dark inside.
  mesh.paint(s.black).box([0, 0.75, z - half + 0.1], [0.5, 0.75, 0.05], 0);
}

/** Tied up with a string of gold. */
function sack(mesh: Mesh, cloth: Material) {
  // The profile narrows to 0.14 at the neck, flares out to 0.26 and then folds back down to the
  // axis, which closes the sack. The gold hoop has a radius of 0.15 at the same height, so it fits
  // tightly around the neck.
  mesh
    .paint(cloth, 0.5)
    .turned(14, [0.3, 0], [0.5, 0.18], [0.5, 0.44], [0.14, 0.78], [0.26, 0.98], [0.2, 0.96], [0, 0.8]);
  mesh.paint(s.gold).hoop([0, 0.78, 0], 0.15, 0.04);
}

/** A chair for somebody who wants to be seen from the next valley. */
function throne(mesh: Mesh) {
  mesh.paint(s.darkStone, 0.5).box([0, 0.35, 0], [0.5, 0.35, 0.42], 0.05);
  mesh.paint(s.paleStone, 0.6).box([0, 1.3, 0.36], [0.46, 1.3, 0.11], 0.05);
  mesh.at({ at: [0, 2.6, 0.36] }, () =>
    mesh.paint(s.paleStone, 0.7).turned(4, [0.5, 0], [0.34, 0.3], [0, 0.85]),
  );
  for (const x of [-0.5, 0.5]) {
    mesh.paint(s.paleStone, 0.4).box([x, 0.62, 0], [0.09, 0.62, 0.4], 0.03);
    // The copper also colours the ball on the back further down, which has no paint of its own. A
    // paint put in between would change it.
    mesh.paint(s.copper).rock([x, 1.34, -0.3], [0.13, 0.13, 0.13], { detail: 6, cuts: 0 });
  }
  mesh.rock([0, 3.5, 0.36], [0.17, 0.17, 0.17], { detail: 6, cuts: 0 });
  mesh.paint(s.red, 0.6).box([0, 0.78, -0.04], [0.4, 0.08, 0.34], 0.05);
  // The back of the throne has its front at z = 0.36 - 0.11 = 0.25, so the cloth hangs 0.03 before
  // it.
  hanging(mesh, s.red, { at: [0, 2.5, 0.22], width: 0.56, long: 1.5 });
}

export const strongholds: Places = {
  // Five Seats are its crown. They turn to gold when the game tints them, so they are red and copper.
  settlement: {
    build(mesh) {
      plot(mesh, s.gravel, { radius: 3.9 });
      // Used twice, for the height of the tower and for the floor of the thrones, so they rise and
      // sink together.
      const top = 2.3;
      tower(mesh, s, {
        at: [0, 0, 0.5],
        radius: 2.55,
        height: top,
        windows: 0,
        merlons: 20,
        sides: 30,
        flare: 1.1,
      });
      for (const side of [-1, 1]) {
        tower(mesh, s, {
          at: [side * 0.95, 0, -2.1],
          radius: 0.46,
          height: 2.1,
          windows: 1,
          light: s.ember,
          merlons: 6,
          seed: side,
        });
      }
      mesh.at({ at: [0, 0, -2.25] }, () =>
        pointedArch(mesh, s.paleStone, { width: 1.0, pier: 0.8, thick: 0.3, depth: 0.5, stones: 5 }),
      );
      mesh.paint(s.black).box([0, 0.75, -2.15], [0.5, 0.75, 0.05], 0);
      for (let i = 0; i < 5; i++) {
        const angle = 0.95 + (i - 2) * 0.82; // open to who looks up at them
        const reach = 1.85;
        // This turn is half a circle away from the one that faces outwards, so the thrones show
        // their backs to the rim and look to the middle of the platform. The ring is centred on z
        // = 0.5 like the tower, and its reach of 1.85 stays within the radius of 2.55. The throne
        // in the middle of the row is the largest.
        mesh.at(
          {
            at: [Math.cos(angle) * reach, top + 0.4, 0.5 + Math.sin(angle) * reach],
            turn: Math.PI / 2 - angle,
            size: i === 2 ? 1.3 : 1.05,
          },
          () => throne(mesh),
        );
      }
    },
  },

  fortress: {
    build(mesh) {
      plot(mesh, s.gravel, { radius: 5.4 });
      wardedYard(mesh, {});
      mesh.paint(s.stone, 0.5).box([0, 1.9, 1.1], [1.5, 1.9, 1.3], 0.06);
      // A cornice from 3.78 to 4.22. It overlaps the top of the keep at 3.8 and the foot of the
      // roof at 4.2, so neither joint can gape.
      mesh.paint(s.paleStone, 0.5).box([0, 4.0, 1.1], [1.66, 0.22, 1.46], 0.05);
      mesh.at({ at: [0, 4.2, 1.1], turn: Math.PI / 4 }, () =>
        spireRoof(
          mesh,
          { tile: s.bronzeTile, gold: s.gold },
          { radius: 2.1, y: 0, height: 2.2, sides: 4, rows: 7 },
        ),
      );
      for (const x of [-0.7, 0.1, 0.9]) windowAt(mesh, s, { at: [x, 2.7, -0.22], size: 0.36 });
      windowAt(mesh, s, { at: [-1.52, 2.7, 1.1], size: 0.42, face: "side" });
      tower(mesh, s, { at: [1.5, 0, 2.1], radius: 0.7, height: 5, roof: 1.9, tile: s.bronzeTile, seed: 4 });
      // The cloth hangs between two windows, at -0.7 and 0.1, and a touch further forward than
      // they are, so it stays in front of the wall.
      hanging(mesh, s.red, { at: [-0.3, 2.2, -0.24], width: 0.7, long: 1.3 });
    },
  },

  castle: {
    build(mesh) {
      plot(mesh, s.gravel, { radius: 5.8 });
      wardedYard(mesh, { half: 3.7, height: 1.6, roof: 1.5 });
      mesh.paint(s.paleStone, 0.4).box([0, 2.1, 1.2], [2.1, 2.1, 1.7], 0.06);
      for (const [x, z, radius, height] of [
        [-2.1, -0.4, 0.66, 4.6],
        [2.1, -0.4, 0.66, 4.6],
        [-2.1, 2.8, 0.72, 5.6],
        [2.1, 2.8, 0.72, 5.6],
      ]) {
        // The two spreads merely group the options. They have no name in common, so their order
        // does not matter.
        tower(mesh, s, {
          ...{ at: [x, 0, z], radius, height, roof: 2.2 },
          ...{ wall: s.paleStone, tile: s.bronzeTile, seed: x + z },
        });
      }
      // The upper keep starts at 3.7, half a unit inside the lower one, which ends at 4.2. Its
      // front is at z = 0.4, and its windows are placed 0.04 before that.
      mesh.paint(s.paleStone, 0.6).box([0, 5.3, 1.4], [1.05, 1.6, 1.0], 0.06);
      mesh.at({ at: [0, 6.8, 1.4], turn: Math.PI / 4 }, () =>
        spireRoof(
          mesh,
          { tile: s.bronzeTile, gold: s.gold },
          { radius: 1.75, y: 0, height: 2.9, sides: 4, rows: 8 },
        ),
      );
      for (const x of [-0.45, 0.45]) windowAt(mesh, s, { at: [x, 5.5, 0.36], size: 0.4 });
      for (const x of [-1.1, 0, 1.1]) windowAt(mesh, s, { at: [x, 2.9, -0.54], size: 0.4 });
      windowAt(mesh, s, { at: [-1.07, 5.5, 1.4], size: 0.42, face: "side" });
      for (const x of [-1.1, 1.1]) hanging(mesh, s.red, { at: [x, 4.2, -0.56], width: 0.6, long: 1.1 });
      // Stands over the rear corner tower on the right: x is the `half` of 3.7 given to the yard,
      // and z is that plus its default 0.4. A yard of another size needs a new place for the
      // banner.
      banner(mesh, { ...s, cloth: s.red }, { at: [3.7, 4.6, 4.1], height: 1.6, width: 1.2, long: 0.7 });
    },
  },

  bld_citadel: {
    build(mesh) {
      plot(mesh, s.grass, { radius: 4.4 });
      const top = steps(mesh, s.paleStone, { radius: 2.6, count: 5, rise: 0.24 });
      for (let i = 0; i < 6; i++) {
        const angle = 0.5 + (i / 6) * Math.PI * 2;
        tower(mesh, s, {
          at: [Math.cos(angle) * 2.2, top, Math.sin(angle) * 2.2],
          ...{ radius: 0.3, height: 2.2, roof: 0.9, windows: 0 },
          ...{ wall: s.paleStone, tile: s.violetTile, seed: i },
        });
      }
      // the bowl of the gifts
      mesh
        .paint(s.gold)
        .turned(
          28,
          [0.9, top],
          [0.34, top + 0.5],
          [0.3, top + 1.1],
          [1.5, top + 1.9],
          [1.62, top + 2.15],
          [1.45, top + 2.1],
        );
      // The glow ends just under the lip of the bowl and rises slightly to the middle, so it fills
      // the bowl from edge to edge.
      mesh.paint(s.ember).turned(24, [1.46, top + 2.06], [0, top + 2.12]);
      // The first sack lies in the middle and higher, at 2.3; its reach is 0, so its angle has no
      // effect. The other five form a ring, 1.257 (a fifth of a turn) apart. Their feet at 1.95
      // are below the glow, so they look sunk into it.
      [s.cream, s.sand, s.red, s.cream, s.violet, s.sand].forEach((cloth, i) => {
        const angle = i * 1.257 + 0.6;
        const reach = i ? 0.8 : 0;
        const at: Vector = [Math.cos(angle) * reach, top + (i ? 1.95 : 2.3), Math.sin(angle) * reach];
        mesh.at({ at, size: 0.95 }, () => sack(mesh, cloth));
      });
      // The height 0.24 is the rise of one step, so this crate is set one step up, while the other
      // one and the barrel stand at 0.
      crate(mesh, s, { at: [2.6, 0.24, -2.1], size: 0.36 });
      crate(mesh, s, { at: [3.3, 0, -1.7], size: 0.3 });
      barrel(mesh, s, { at: [-2.9, 0, -2.2], size: 0.34 });
    },
  },
};
