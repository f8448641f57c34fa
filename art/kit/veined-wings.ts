// The clear and the painted wings of insects and fairies.

import type { Paint } from "../sculptor/materials";
import { curveThrough, facing, length, minus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";

/** Outlines from the root to the tip: share of the length, and how far the front and the back edge stand off. */
const CUTS = {
  /** wasps, bees and cicadas */
  clear: [
    [0.06, 0.03, 0.03],
    [0.3, 0.07, 0.09],
    [0.6, 0.09, 0.17],
    [0.82, 0.07, 0.17],
    [0.95, 0.03, 0.1],
  ],
  /** gnats and midges */
  narrow: [
    [0.08, 0.02, 0.02],
    [0.35, 0.06, 0.07],
    [0.7, 0.08, 0.1],
    [0.92, 0.05, 0.06],
  ],
  /** dragonflies */
  long: [
    [0.04, 0.03, 0.04],
    [0.2, 0.05, 0.09],
    [0.55, 0.06, 0.1],
    [0.85, 0.06, 0.1],
    [0.97, 0.03, 0.05],
  ],
  /** flies, and the hind wings of most others */
  round: [
    [0.06, 0.04, 0.06],
    [0.25, 0.12, 0.2],
    [0.55, 0.18, 0.28],
    [0.8, 0.16, 0.24],
    [0.95, 0.08, 0.12],
  ],
  /** moths: wide triangles */
  broad: [
    [0.06, 0.05, 0.06],
    [0.3, 0.13, 0.18],
    [0.6, 0.2, 0.34],
    [0.8, 0.2, 0.44],
    [0.93, 0.14, 0.3],
  ],
  /** butterflies: the edge has bays */
  scalloped: [
    [0.05, 0.05, 0.07],
    [0.28, 0.15, 0.2],
    [0.5, 0.22, 0.3],
    [0.6, 0.24, 0.42],
    [0.72, 0.24, 0.36],
    [0.84, 0.2, 0.38],
    [0.92, 0.14, 0.24],
  ],
  /** hind wings that end in a tail */
  tailed: [
    [0.05, 0.04, 0.06],
    [0.25, 0.14, 0.22],
    [0.5, 0.2, 0.3],
    [0.66, 0.14, 0.26],
    [0.76, 0.05, 0.14],
    [0.9, 0.03, 0.05],
  ],
} satisfies Record<string, [number, number, number][]>;

export type Cut = keyof typeof CUTS;

interface Veined {
  cut?: Cut;
  skin: Paint;
  vein: Paint;
  /** colour along the edge, and that of an eye in the middle */
  edge?: string | null;
  spot?: string | null;
  /** where its flat side looks; usually at the viewer */
  face?: Vector;
}

const VIEWER: Vector = [-0.5, 0.1, 0.85];

/** One wing from its root to its tip; the front edge is the one that lies nearer to the head. */
export function veined(
  m: Model,
  root: Vector,
  tip: Vector,
  { cut = "clear", skin, vein, edge, spot, face = VIEWER }: Veined,
) {
  const way = minus(tip, root);
  const frame = facing(way, face);
  // The front edge lies on the side of the head, which is at -x.
  const front = frame[0] < 0 ? 1 : -1;
  m.place(root, frame, length(way), () => {
    const rows = CUTS[cut];
    const corners: Vector[] = [
      [0, 0, 0],
      ...rows.map(([up, ahead]): Vector => [front * ahead, up, 0]),
      [0, 1, 0],
      ...rows.map(([up, , behind]): Vector => [-front * behind, up, 0]).reverse(),
      [0, 0, 0],
    ];
    const outline = curveThrough(corners, corners.length * 3 - 2).map(([x, y]): [number, number] => [x, y]);
    outline.pop();
    m.part(skin, 0.002).plate([0, 0, 0], outline, { thick: 0.014, bevel: 0.03 });
    if (edge) {
      for (const [x, y] of corners) if (y > 0.3) m.spray([x, y, 0], 0.13, edge, 0.95);
    }
    if (spot) {
      m.spray([-front * 0.08, 0.62, 0], 0.15, spot, 1).spray([-front * 0.08, 0.62, 0], 0.075, "#140c18", 1);
    }
    m.part(vein, 0.004).limb([0, 0, 0.004], [front * 0.05, 0.9, 0.004], 0.02, 0.008);
    for (const [up, , behind] of rows.slice(1)) {
      m.limb([0, up * 0.45, 0.008], [-front * behind * 0.92, up, 0.008], 0.011, 0.006);
    }
  });
}
