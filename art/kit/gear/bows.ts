// Bows and crossbows for the bag. They stand upright around the origin; the arrow would fly to the left.

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";

/** Half a bow, from the grip to the tip: [away from the string, up]. */
const LIMBS: Record<string, [number, number][]> = {
  long: [
    [0.26, 0],
    [0.25, 0.16],
    [0.16, 0.42],
    [0, 0.66],
  ],
  recurve: [
    [0.2, 0],
    [0.29, 0.17],
    [0.2, 0.42],
    [0, 0.56],
    [0.08, 0.7],
  ],
  double: [
    [0.14, 0],
    [0.3, 0.14],
    [0.3, 0.34],
    [0.08, 0.54],
    [0, 0.6],
    [0.1, 0.72],
  ],
  horn: [
    [0.24, 0],
    [0.16, 0.1],
    [0.3, 0.3],
    [0.2, 0.5],
    [0, 0.64],
    [0.02, 0.76],
  ],
  angular: [
    [0.3, 0],
    [0.29, 0.12],
    [0.18, 0.34],
    [0.12, 0.44],
    [0, 0.68],
  ],
};

export function bow(
  m: Model,
  look: Look,
  {
    limb = "long",
    thick = 0.045,
    /** what stands out from the back of the limbs */
    back = "none" as "none" | "spikes" | "feathers" | "blades" | "thorns" | "scales",
    bands = 2,
    arrow = null as Paint | null,
    gem = false,
    element = null as Aspect | null,
  } = {},
) {
  // `limb` must be a key of LIMBS: its type lets any string through, and an unknown one gives
  // undefined, which throws as soon as the tip is read.
  const half = LIMBS[limb];
  // Minus x puts the back of the bow to the left, where the arrow goes; `up` is 1 or -1 and
  // mirrors the half.
  const path = (up: number) => half.map(([x, y]): Vector => [-x, y * up, 0]);
  const tip = half.at(-1)!;
  m.part(look.shaft ?? "wood", 0.001);
  for (const up of BOTH) m.tube(path(up), [thick * 1.05, thick, thick * 0.8, thick * 0.34], 16);
  if (back !== "none") {
    for (const up of BOTH) {
      for (let piece = 1; piece <= 4; piece++) {
        // Walks the limb by its points: on a long bow, piece 2 is at place 1.24, thus 0.24 of the
        // way from point 1 to point 2, at x -0.228 and y 0.222. The limit keeps `index + 1` in the
        // list; it would first matter for a limb of three points.
        const place = Math.min(half.length - 1.01, piece * 0.62);
        const index = Math.floor(place);
        const share = place - index;
        const x = -(half[index][0] + (half[index + 1][0] - half[index][0]) * share);
        const y = (half[index][1] + (half[index + 1][1] - half[index][1]) * share) * up;
        const long = 0.2 - piece * 0.025;
        if (back === "feathers") {
          m.part(look.wing ?? look.trim, 0.006).leaf(
            [x, y, 0],
            [x - long * 0.9, y + up * long * 1.3, 0],
            0.05,
            { thick: 0.016 },
          );
        } else if (back === "blades") {
          m.part(look.blade ?? "steel", 0.004).leaf(
            [x + 0.02, y - up * 0.05, 0],
            [x - long * 0.7, y + up * long * 1.1, 0],
            0.036,
            { thick: 0.018 },
          );
        } else {
          m.part(look.trim, 0.01).limb(
            [x, y, 0],
            [x - long * 1.1, y + up * long * (back === "thorns" ? 0.9 : 0.3), 0],
            0.05,
            0.003,
          );
        }
      }
    }
  }
  m.part(look.leather, 0.004).limb([-half[0][0], -0.1, 0], [-half[0][0], 0.1, 0], thick * 1.35);
  m.part(look.trim, 0.008);
  for (const up of BOTH) {
    m.ring([-half[0][0], up * 0.11, 0], thick * 1.2, 0.02);
    m.ball([-tip[0], tip[1] * up, 0], thick * 0.62);
  }
  // Point 0 is under the grip, so bands start at 1 and the default 2 gives one knob on each limb.
  // The limit stays off the tip, which has its ball already; surplus bands land on the same point.
  for (let band = 1; band < bands; band++) {
    const [x, y] = half[Math.min(band, half.length - 2)];
    for (const up of BOTH) m.ball([-x, y * up, 0], thick * 1.2);
  }
  m.part({ is: "cloth", colour: "#e8e2d0", glow: 0.15 }, 0.001);
  // Without an arrow both halves of the string meet in line with the tips and look straight. An
  // arrow draws them back to 0.16, the same x at which its nock is placed below, so the two must
  // change together.
  const nock: Vector = arrow ? [0.16, 0, 0] : [-tip[0], 0, 0];
  for (const up of BOTH) m.limb([-tip[0], tip[1] * up, 0], nock, 0.011);
  if (gem)
    m.part({ is: "gem", colour: look.glow, glow: 0.7 }, 0.002).blob(
      [-half[0][0] - 0.01, 0, 0.06],
      [0.036, 0.055, 0.03],
    );
  if (arrow) arrowAt(m, look, [0.16, 0, 0.03], 0.82, arrow);
  if (!element) return;
  // Each half is clothed by itself from grip to tip, so holy gives two halos.
  for (const up of BOTH) aspect(m, element, path(up), thick * 1.3);
}

/** An arrow that flies to the left from its nock. */
function arrowAt(m: Model, look: Look, [x, y, z]: Vector, long: number, point: Paint) {
  m.part("wood", 0.002).limb([x, y, z], [x - long, y, z], 0.015);
  // The point reaches 0.12 past the shaft; the corner at 0.03 notches its back, which leaves two
  // barbs.
  m.part(point, 0.002).plate(
    [x - long, y, z],
    [
      [0.06, 0.055],
      [-0.12, 0],
      [0.06, -0.055],
      [0.03, 0],
    ],
    { thick: 0.018, bevel: 0.04 },
  );
  m.part({ is: "feather", colour: look.accent }, 0.002);
  for (const up of BOTH) m.leaf([x - 0.15, y, z], [x + 0.03, y + up * 0.05, z], 0.026, { thick: 0.008 });
}
