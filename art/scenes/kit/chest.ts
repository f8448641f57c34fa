// A bound chest with a round lid.

import type { Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";
import { stuff } from "./stuff";

interface Chest {
  wood: Material;
  metal: Material;
  /** Somebody was here before. */
  open?: boolean;
}

/**
 * Places along x shared by the straps of the body and of the lid, so that they line up when the
 * chest is shut.
 */
const BANDS = [-1.15, 0, 1.15];
/** Where the lid turns. */
const HINGE: Vector = [0, 1.28, 0.86];

export function chest(mesh: Mesh, { wood, metal, open = false }: Chest) {
  mesh.paint(wood, 0.5).box([0, 0.62, 0], [1.35, 0.62, 0.88], 0.05);
  mesh.paint(metal, 0.5);
  for (const x of BANDS) mesh.box([x, 0.62, -0.9], [0.13, 0.64, 0.05], 0.02);
  for (const y of [0.06, 1.22]) mesh.box([0, y, -0.92], [1.4, 0.06, 0.05], 0.02);
  mesh.box([-1.38, 0.62, 0], [0.04, 0.6, 0.14], 0.02);
  if (open) mesh.paint(stuff.black).box([0, 1.25, 0], [1.22, 0.02, 0.74], 0);
  // The outer move puts the origin on the hinge and tilts; the inner one takes the hinge off
  // again, so `lid` can draw in the chest's own coordinates. Shut, the two cancel out. Open, the
  // front edge at y 1.34, z -0.9 swings to about y 3.0, z 1.23.
  mesh.at({ at: HINGE, tilt: open ? 1.75 : 0 }, () =>
    mesh.at({ at: [0, -HINGE[1], -HINGE[2]] }, () => lid(mesh, { wood, metal, open })),
  );
  if (open) return;
  mesh.paint(stuff.iron, 0.3).box([0, 1.14, -1.0], [0.26, 0.3, 0.08], 0.06);
  mesh.paint(stuff.window).rock([0, 1.2, -1.08], [0.08, 0.08, 0.04], { detail: 5 });
  mesh.box([0, 1.06, -1.08], [0.03, 0.1, 0.02], 0);
}

function lid(mesh: Mesh, { wood, metal, open }: Chest) {
  // Spreads parts over half an ellipse from the front (-z) across the top to the back, each tilted
  // to follow the curve. The fourth of seven has an angle of 90 degrees: it lies level at z 0.
  const along = (parts: number, reach: [number, number], draw: (index: number) => void) => {
    for (let i = 0; i < parts; i++) {
      const angle = ((i + 0.5) / parts) * Math.PI;
      const at: Vector = [0, 1.31 + Math.sin(angle) * reach[0], -Math.cos(angle) * reach[1]];
      mesh.at({ at, tilt: angle - Math.PI / 2 }, () => draw(i));
    }
  };
  along(7, [0.56, 0.78], (i) =>
    mesh.paint(wood, 0.3 + (i % 3) * 0.2).box([0, 0, 0], [1.33, 0.06, 0.19], 0.03),
  );
  for (const x of [-1.28, 1.28]) {
    const side = Array.from({ length: 9 }, (_, i) => [
      Math.cos((i / 8) * Math.PI) * 0.82,
      1.28 + Math.sin((i / 8) * Math.PI) * 0.58,
    ]);
    mesh.paint(wood, 0.35).at({ at: [x, 0, 0], turn: Math.PI / 2 }, () => mesh.plate(side, 0.06, [0, 1.4]));
  }
  if (open) mesh.paint(wood, 0).box([0, 1.32, 0], [1.2, 0.02, 0.7], 0);
  mesh.paint(metal, 0.5);
  // The reach is a little larger than that of the planks, so the metal lies on top of the wood.
  for (const x of BANDS) along(12, [0.65, 0.88], () => mesh.box([x, 0, 0], [0.13, 0.045, 0.135], 0.02));
  mesh.box([0, 1.34, -0.9], [1.4, 0.06, 0.05], 0.02);
}
