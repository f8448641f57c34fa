// The lever in the wall of the catacombs, as it waits and when it is pulled. The game hangs it before its plate.

import { toFittedPng } from "./fitted";
import { skull } from "./kit/gear/hafted";
import type { Picture } from "./picture";
import type { Vector } from "./sculptor/maths";
import { Model } from "./sculptor/model";
import { render } from "./sculptor/render";

export const levers: Picture[] = [lever("lever", 1, "#ff5a3a"), lever("lever_pulled", -1, "#5dff7a")];

/** `up` is 1 or -1. Its skull watches, and one sees in which colour. */
function lever(name: string, up: number, eyes: string): Picture {
  const sculpt = () => {
    const model = new Model(7);
    const at = (share: number): Vector => [0, up * 0.92 * share, 0.5 * share];
    model.part("iron", 0.02).cone([0, 0, 0], 0.09, 0.15, 0.15, { turn: [0, 0, Math.PI / 2] });
    model.part("iron", 0.01).limb(at(0), at(1), 0.07, 0.055);
    model.part("bronze", 0.005);
    for (const share of [0.3, 0.72]) model.limb(at(share), at(share + 0.05), 0.088, 0.084);
    const [x, y, z] = at(1.1);
    skull(model, [x, y, z], 0.24, "bone #9c8a6c");
    model.part({ is: "bone", colour: eyes, glow: 2 }, 0.01);
    for (const side of [-1, 1]) model.ball([x + side * 0.09, y + 0.005, z + 0.155], 0.05);
    return model;
  };
  return {
    file: `dungeon/${name}.png`,
    sheet: "chambers",
    code: ["sculptor", "levers.ts"],
    recipe: sculpt,
    paint() {
      const { data, size } = render(sculpt(), { size: 256, yaw: 0, pitch: 0, ground: 0, rim: "#ffb46a" });
      return toFittedPng({ data, width: size, height: size });
    },
  };
}
