// Crossbows for the bag. They shoot upwards (+y), so that they lie aslant like swords.

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";

/** Half the bow across the front: [aside, up]. */
const BOWS: Record<string, [number, number][]> = {
  plain: [
    [0, 0.42],
    [0.28, 0.36],
    [0.48, 0.2],
  ],
  recurve: [
    [0, 0.42],
    [0.26, 0.46],
    [0.44, 0.26],
    [0.56, 0.32],
  ],
  wings: [
    [0, 0.38],
    [0.2, 0.52],
    [0.44, 0.4],
    [0.56, 0.08],
    [0.62, 0.14],
  ],
  crescent: [
    [0, 0.34],
    [0.3, 0.34],
    [0.5, 0.5],
    [0.6, 0.2],
    [0.52, 0.02],
  ],
};

/**
 * The element comes last and returns early when it is null, so whatever every crossbow must have
 * belongs above that test.
 */
export function crossbow(
  m: Model,
  look: Look,
  {
    bow = "plain" as keyof typeof BOWS,
    thick = 0.05,
    spikes = 0,
    stirrup = false,
    bolt = "steel" as Paint,
    gem = true,
    element = null as Aspect | null,
  } = {},
) {
  const half = BOWS[bow];
  const tip = half.at(-1)!;
  m.part(look.shaft ?? "wood", 0.02).box([0, 0, 0], [0.065, 0.46, 0.07], { round: 0.025 });
  m.limb([0, -0.4, 0], [0.04, -0.62, 0], 0.085, 0.115).limb([0.03, -0.2, 0], [0.17, -0.32, 0], 0.04, 0.03);
  m.part(look.blade ?? "wood #6a4628", 0.001);
  for (const side of BOTH) {
    // Each outline in BOWS starts at x = 0, so the two mirrored halves meet in the middle of the
    // stock without a gap.
    const path = half.map(([x, y]): Vector => [side * x, y, 0.02]);
    // The four thicknesses stay the same however many points the bow has, three in plain or five
    // in crescent. At 0.05 they are 0.0575, 0.05, 0.035 and 0.018.
    m.tube(path, [thick * 1.15, thick, thick * 0.7, thick * 0.36], 14);
    for (let spike = 1; spike <= spikes; spike++) {
      // Spikes start at point 1, so none stands on the stock. The index is held at the last point:
      // with plain and three spikes, the third falls on the second, at the tip.
      const [x, y] = half[Math.min(spike, half.length - 1)];
      m.limb([side * x, y, 0.02], [side * (x + 0.06), y + 0.17, 0.02], 0.036, 0.003);
    }
  }
  m.part({ is: "cloth", colour: "#e8e2d0", glow: 0.15 }, 0.001);
  // Both halves of the string end at y = -0.1, where the bolt also begins, so the bow looks drawn.
  for (const side of BOTH) m.limb([side * tip[0], tip[1], 0.05], [0, -0.1, 0.09], 0.012);
  m.part(look.trim, 0.01).box([0, 0.38, 0.01], [0.09, 0.055, 0.09], { round: 0.02 });
  m.box([0, -0.12, 0.04], [0.08, 0.05, 0.07], { round: 0.02 });
  for (const side of BOTH) m.ball([side * tip[0], tip[1], 0.02], thick * 0.8);
  // The stirrup takes the trim paint set above; below the next part call it would turn to wood.
  if (stirrup) m.ring([0, 0.53, 0], 0.085, 0.022, { turn: [Math.PI / 2, 0, 0] });
  m.part("wood #c8a070", 0.002).limb([0, -0.1, 0.1], [0, 0.6, 0.1], 0.018);
  m.part(bolt, 0.002).plate(
    [0, 0.58, 0.1],
    [
      [-0.07, -0.05],
      [0, 0.17],
      [0.07, -0.05],
      [0, 0],
    ],
    { thick: 0.026, bevel: 0.05 },
  );
  m.part({ is: "feather", colour: look.accent }, 0.002);
  for (const side of BOTH) m.leaf([0, 0.08, 0.1], [side * 0.05, -0.1, 0.1], 0.028, { thick: 0.008 });
  if (gem)
    m.part({ is: "gem", colour: look.glow, glow: 0.6 }, 0.002).blob([0.02, -0.5, 0.1], [0.04, 0.06, 0.03]);
  if (!element) return;
  for (const side of BOTH)
    aspect(
      m,
      element,
      half.map(([x, y]): Vector => [side * x, y, 0]),
      0.07,
    );
}
