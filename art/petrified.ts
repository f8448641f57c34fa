// Figures turned to stone: the Archon who bars the way in the depths, and the gargoyles beside the stairs of the spires.

import { type Sculpture, sculpt } from "./builders";
import { toFittedPng } from "./fitted";
import type { Picture } from "./picture";
import { celestials } from "./recipes/creatures/celestials";
import { whole } from "./recipes/kinds";
import { material, type Paint } from "./sculptor/materials";
import { times } from "./sculptor/maths";
import { render } from "./sculptor/render";
import type { Recipe } from "./sculptures";

export const petrified: Picture[] = [
  // the game turns its colour to that of the floor's exit, so it has one
  statue("dungeon/statue", celestials.archon_hierophant, "stone #8fb4c4", { size: 320, yaw: 1.35 }),
  statue("tower/props/gargoyle", { builder: "gargoyle" }, "stone #c4bcae", { size: 224, yaw: 0.9 }),
];

function statue(name: string, figure: Recipe, stone: Paint, camera: { size: number; yaw: number }): Picture {
  const carve = () => {
    const model = sculpt(whole(figure) as Sculpture);
    for (const part of model.parts) {
      if (part.material.glow > 1) continue; // eyes and lights go on watching
      // what was dark stays darker, or nobody would know it again
      const [red, green, blue] = part.material.colour;
      const tone = 0.45 + 0.75 * Math.sqrt(red * 0.3 + green * 0.5 + blue * 0.2);
      const made = material(stone);
      Object.assign(part, {
        material: { ...made, colour: times(made.colour, tone), relief: 0.01 },
        sprays: [],
      });
    }
    model.fires = [];
    model.part(stone, 0.01).box([0, -0.06, 0], [0.44, 0.07, 0.44], { round: 0.02 });
    return model.box([0, -0.18, 0], [0.52, 0.07, 0.52], { round: 0.02 });
  };
  return {
    file: `${name}.png`,
    sheet: "chambers",
    code: ["sculptor", "petrified.ts"],
    recipe: carve,
    paint() {
      const { data, size } = render(carve(), { ...camera, ground: 0, rim: "#9fb8e8" });
      return toFittedPng({ data, width: size, height: size });
    },
  };
}
