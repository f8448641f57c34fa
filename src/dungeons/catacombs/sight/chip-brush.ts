/** Draws on the graphics chip. Nothing where none can. */
import { h } from "../../../basics/page-elements";
import type { Brush } from "./brush";
import { newPrograms } from "./chip";
import { stonePainter } from "./chip-stone";
import { thingPainter } from "./chip-things";

export function chipBrush(): Brush | undefined {
  const canvas = h("canvas");
  const options: WebGLContextAttributes = { alpha: false, antialias: false, depth: false };
  const swift = canvas.getContext("webgl2", { ...options, failIfMajorPerformanceCaveat: true });
  const chip = swift ?? canvas.getContext("webgl2", options);
  if (!chip) return undefined;
  const programs = newPrograms(chip);
  const stone = stonePainter(chip, programs);
  return {
    canvas,
    isSwift: !!swift,
    ...stone,
    ...thingPainter(chip, programs),
    setSize(width, height) {
      Object.assign(canvas, { width, height });
      programs.setSize(width, height);
      stone.setWidth(width);
    },
    free: () => chip.getExtension("WEBGL_lose_context")?.loseContext(),
  };
}
