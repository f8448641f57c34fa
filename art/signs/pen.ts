/** Turns the drawn lines of a sign into one closed outline, as a scribe's broad nib would leave it on vellum. */
import startSkia, { type Path, type PathOp } from "canvaskit-wasm";
import type { Sign } from "./drawings";

const skia = await startSkia();

/** The nib: an ellipse, wide along its edge and narrow across it, held at a slant. */
const NIB = { slant: (40 * Math.PI) / 180, across: 0.62 };
const WIDTH = { pen: 2.5, fine: 1.55, cut: 1.35 };

/** How many numbers follow each command of a path: move, line, quad, conic (with a weight), cubic, close. */
const NUMBERS = [2, 2, 4, 5, 6, 0];

/** Applies [a b c d] to every point of a path. */
function bend(path: Path, [a, b, c, d]: number[]) {
  const commands = Array.from(path.toCmds());
  for (let i = 0; i < commands.length; ) {
    const count = NUMBERS[commands[i]];
    for (let j = i + 1; j + 1 <= i + count; j += 2) {
      const [x, y] = [commands[j], commands[j + 1]];
      commands[j] = a * x + b * y;
      commands[j + 1] = c * x + d * y;
    }
    i += count + 1;
  }
  return skia.Path.MakeFromCmds(commands)!;
}

/** Draws a line with the slanted nib: squeeze the world, use a round pen, and stretch it back. */
function ink(d: string, width: number) {
  const [c, s, k] = [Math.cos(NIB.slant), Math.sin(NIB.slant), NIB.across];
  const stretch = [c * c + k * s * s, c * s * (k - 1), c * s * (k - 1), s * s + k * c * c];
  const q = 1 / k;
  const squeeze = [c * c + q * s * s, c * s * (q - 1), c * s * (q - 1), s * s + q * c * c];
  const line = bend(skia.Path.MakeFromSVGString(d)!, squeeze);
  const round = { cap: skia.StrokeCap.Round, join: skia.StrokeJoin.Round, precision: 8 };
  return bend(line.makeStroked({ width, ...round })!, stretch);
}

/** The outline as path commands. */
export function outline(sign: Sign): number[] {
  let shape = skia.Path.MakeFromSVGString("M0 0Z")!;
  const join = (part: Path, how: PathOp) => {
    shape = skia.Path.MakeFromOp(shape, part, how)!;
  };
  if (sign.pen) join(ink(sign.pen, WIDTH.pen), skia.PathOp.Union);
  if (sign.fine) join(ink(sign.fine, WIDTH.fine), skia.PathOp.Union);
  if (sign.fill) join(skia.Path.MakeFromSVGString(sign.fill)!, skia.PathOp.Union);
  if (sign.cut) join(ink(sign.cut, WIDTH.cut), skia.PathOp.Difference);
  return Array.from(shape.makeAsWinding()!.toCmds()); // fonts know only the winding rule
}
