/** Draws on the graphics chip. Nothing where none can. */
import { h } from "../../../basics/page-elements";
import type { Brush } from "./brush";
import { newPrograms } from "./chip";
import { stonePainter } from "./chip-stone";
import { thingPainter } from "./chip-things";

export function chipBrush(): Brush | undefined {
  const canvas = h("canvas");
  // There is no depth buffer, so what is drawn later covers what came before.
  const chip = canvas.getContext("webgl2", { alpha: false, antialias: false, depth: false });
  if (!chip) return undefined;
  const programs = newPrograms(chip);
  const stone = stonePainter(chip, programs);
  const things = thingPainter(chip, programs);
  // Asked only after both painters have begun their programs, so that one answer covers them all.
  if (!programs.areSound()) return undefined;
  return {
    canvas,
    ...stone,
    ...things,
    // The stone keeps data for each column of the picture, so it must learn a new width too.
    setSize(width, height) {
      Object.assign(canvas, { width, height });
      programs.setSize(width, height);
      stone.setWidth(width);
    },
    free: () => chip.getExtension("WEBGL_lose_context")?.loseContext(),
  };
}
