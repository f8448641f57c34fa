// Stairs that lead up to a gateway. Their steps, the opening and the pedestals lie where the game lays runes, a whirl of
// stars and two fires over them: a unit is a tenth of the picture.

import { type Material, material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { column, pointedArch } from "../kit/stonework";
import { stuff as s } from "../kit/stuff";
import type { Places } from "../places/place";

const STEPS = 9;
const [RISE, RUN] = [0.36, 0.483];
/** Where the lowest step begins. */
const START = 2.88;
const view = { width: 352, height: 352, turn: 0, pitch: 0.5, span: 10 };
const light = material({ light: "#ffe2a4", glow: 0.55, noShadow: true });

function ascent(mesh: Mesh) {
  mesh.paint(s.paleStone, 0.35).box([0, -0.12, START - 0.9], [2.9, 0.12, 1.1], 0.05);
  for (let i = 0; i < STEPS; i++) {
    const [wide, z] = [2.1 - i * 0.068, START + i * RUN];
    const top = (i + 1) * RISE;
    mesh
      .paint(s.paleStone, 0.35 + 0.2 * (i % 2))
      .box([0, top / 2, z + RUN / 2], [wide, top / 2, RUN / 2], 0.03);
    for (const side of [-1, 1]) {
      mesh
        .paint(s.stone, (i * 0.37 + side * 0.2 + 0.3) % 1)
        .box([side * (wide + 0.2), top / 2 + 0.14, z + RUN / 2], [0.2, top / 2 + 0.14, RUN / 2], 0.04);
    }
  }
  mesh.at({ at: [0, STEPS * RISE, START + STEPS * RUN] }, () => {
    pointedArch(mesh, s.paleStone, {
      width: 3.2,
      pier: 1.65,
      thick: 0.36,
      depth: 0.7,
      stones: 6,
      point: 0,
      seed: 5,
    });
    for (const side of [-1, 1]) {
      mesh.paint(s.stone, 0.5).box([side * 2.12, -1.2, 0.1], [0.3, 2.2, 0.4], 0.05);
    }
  });
}

/** What one sees through the gateway. */
function beyond(mesh: Mesh, what: Material) {
  const head = Array.from({ length: 13 }, (_, i) => {
    const angle = (i / 12) * Math.PI;
    return [Math.cos(angle) * 1.62, 1.65 + Math.sin(angle) * 1.62];
  });
  mesh.at({ at: [0, STEPS * RISE, START + STEPS * RUN + 0.2] }, () =>
    mesh.paint(what).plate([[-1.62, 0], [1.62, 0], ...head], 0.05, [0, 1.5]),
  );
}

export const stairs: Places = {
  tile_stairs_up: {
    view,
    build(mesh) {
      ascent(mesh);
      beyond(mesh, s.black);
      for (const x of [-3.27, 3.36]) {
        mesh.at({ at: [x, 0, 2.73] }, () => {
          mesh.paint(s.stone, 0.4).box([0, 0.12, 0], [0.62, 0.12, 0.5], 0.04);
          mesh.paint(s.paleStone, 0.4).box([0, 0.7, 0], [0.46, 0.5, 0.38], 0.05);
          mesh.paint(s.stone, 0.6).box([0, 1.24, 0], [0.6, 0.1, 0.48], 0.04);
        });
      }
    },
  },
  /** The game shows the middle three quarters of its width. */
  oil_stairs_up: {
    view: { ...view, width: 384, height: 292, span: 13.15 },
    build(mesh) {
      ascent(mesh);
      beyond(mesh, light);
      for (const x of [-3.7, 3.7]) {
        mesh.at({ at: [x, 0, 3.4] }, () =>
          column(mesh, s.paleStone, { height: 5.2, radius: 0.5, flutes: 9 }),
        );
      }
    },
  },
};
