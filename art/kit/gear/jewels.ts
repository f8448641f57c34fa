// Rings and amulets for the bag, around the origin, looking to the player (+z).

import type { Paint } from "../../sculptor/materials";
import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";

const stone = (look: Look, glow = 0.5): Paint => ({ is: "gem", colour: look.glow, glow });

const PENDANTS = {
  drop: (m: Model, look: Look) => {
    m.part(look.trim, 0.01)
      .blob([0, -0.24, 0], [0.19, 0.24, 0.06])
      .limb([0, -0.06, 0], [0, 0.04, 0], 0.09, 0.04);
    m.part(stone(look), 0.002).blob([0, -0.26, 0.05], [0.13, 0.17, 0.08]);
  },
};

/** A chain with something on it. */
export function necklace(
  m: Model,
  look: Look,
  {
    chain = "links" as "links" | "cord" | "beads" | "plates",
    pendant = "drop" as keyof typeof PENDANTS,
    size = 1.35,
  } = {},
) {
  const links = chain === "plates" ? 13 : chain === "beads" ? 19 : 25;
  const at = (share: number): Vector => {
    const angle = (share - 0.5) * 5.3;
    return [
      Math.sin(angle) * 0.4 * (1 - 0.12 * Math.cos(angle)),
      0.3 + Math.cos(angle) * 0.33,
      -Math.cos(angle) * 0.1,
    ];
  };
  m.part(chain === "cord" ? look.leather : look.metal, 0.004);
  if (chain === "cord") {
    m.tube(
      Array.from({ length: 12 }, (_, i) => at(i / 11)),
      0.024,
      30,
    );
  } else {
    for (let link = 0; link <= links; link++) {
      const [x, y, z] = at(link / links);
      if (chain === "links") m.blob([x, y, z], link % 2 ? [0.036, 0.036, 0.02] : [0.024, 0.024, 0.036]);
      else if (chain === "beads") m.ball([x, y, z], 0.04);
      else m.box([x, y, z], [0.045, 0.07, 0.02], { round: 0.012, turn: [0, 0, -(link / links - 0.5) * 5.3] });
    }
  }
  for (const side of BOTH) m.limb([side * 0.13, -0.0, 0.08], [0, -0.03, 0.06], 0.022);
  m.place([0, 0, 0.08], [], size, () => PENDANTS[pendant](m, look));
}
