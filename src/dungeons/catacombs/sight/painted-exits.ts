/**
 * Exits by code alone, on a square of 100 units: what is seen through their frames where no graphics chip draws it, and
 * the frames for as long as their pictures are missing.
 */
import { h } from "../../../basics/page-elements";
import type { ExitKind } from "../floor";
import type { Exit } from "./brush";

type Paint = CanvasRenderingContext2D;

/**
 * Painters below reckon in these units, whatever the canvas: a canvas of this size needs no
 * scaling, while paintedFrame doubles them for its 200 pixels.
 */
export const EXIT_UNITS = 100;
const STEPS = 9;

/**
 * The state is saved before the clip and restored after it, since a clip left in force would cut
 * the clearRect of the next picture. Time moves the vortex alone. Power strengthens the vortex or
 * opens the gate; the steps ignore it.
 */
export function paintExit(
  x: Paint,
  { kind, color, power }: Pick<Exit, "kind" | "color" | "power">,
  t: number,
) {
  const [red, green, blue] = color.map((part) => Math.round(part * 255));
  const tint = (alpha: number) => `rgba(${red},${green},${blue},${alpha})`;
  x.clearRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  x.save();
  // Without power a quarter of the strength remains; power 0.5 gives 0.625.
  if (kind === "abyss") paintVortex(x, tint, 0.25 + 0.75 * power, t);
  else {
    const { wide, spring } = openingOf(kind);
    arch(x, wide, spring);
    x.clip();
    if (kind === "gate") paintGlory(x, tint, power, wide);
    else paintSteps(x, tint, kind === "up");
  }
  x.restore();
}

/** Half of its width, and where its round top begins. */
const openingOf = (kind: ExitKind) => (kind === "gate" ? { wide: 24, spring: 35 } : { wide: 28, spring: 43 });

/**
 * Sets a path without drawing it, for the caller to fill or clip; both close its open left side.
 * The gate's opening runs from x = 26 to 74, with its crown at y = 11.
 */
function arch(x: Paint, wide: number, spring: number) {
  x.beginPath();
  x.arc(50, spring, wide, Math.PI, 0);
  x.lineTo(50 + wide, EXIT_UNITS);
  x.lineTo(50 - wide, EXIT_UNITS);
}

/** Stones around an opening, in which `light` may shine. */
export function paintedFrame(kind: ExitKind, light?: (x: Paint) => void) {
  const canvas = h("canvas", { width: 200, height: 200 });
  const x = canvas.getContext("2d")!;
  x.scale(2, 2);
  const { wide, spring } = openingOf(kind);
  arch(x, wide + 12, spring);
  x.fillStyle = "#2a2630";
  x.fill();
  // Nine round stones, 22.5 degrees apart, sit on the middle line of the ring. Their radius of 6
  // fills its width of 12.
  for (let nth = 0; nth < 9; nth++) {
    const angle = Math.PI * (1 + nth / 8);
    x.fillStyle = nth % 2 ? "#3d3846" : "#4d4858";
    x.beginPath();
    x.arc(50 + (wide + 6) * Math.cos(angle), spring + (wide + 6) * Math.sin(angle), 6, 0, 2 * Math.PI);
    x.fill();
  }
  x.fillStyle = "#3a3542";
  for (const left of [50 - wide - 12, 50 + wide]) x.fillRect(left, spring, 12, EXIT_UNITS);
  arch(x, wide, spring);
  x.clip();
  // The clip confines the clearing to the opening, so the stones around it survive and the hole is
  // transparent. It stays in force for `light`, which therefore cannot paint over the frame.
  x.clearRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  light?.(x);
  return canvas;
}

export function paintedPortal(color: string) {
  return paintedFrame("portal", (x) => {
    const storm = x.createRadialGradient(50, 58, 2, 50, 58, 48);
    for (const [at, shine] of ["#fff", color, "#05030a"].entries())
      storm.addColorStop([0, 0.3, 1][at], shine);
    x.fillStyle = storm;
    x.fillRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  });
}

function paintVortex(x: Paint, tint: (alpha: number) => string, strength: number, t: number) {
  const haze = x.createRadialGradient(50, 50, 8, 50, 50, 50);
  for (const [at, alpha] of [
    [0, 0.9],
    [0.35, 0.45],
    [1, 0],
  ]) {
    haze.addColorStop(at, tint(alpha * strength));
  }
  x.fillStyle = haze;
  x.fillRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  x.strokeStyle = tint(0.7 * strength);
  x.lineWidth = 2.5;
  for (let arm = 0; arm < 6; arm++) {
    x.beginPath();
    // An arm winds inwards from 48 units to about 9.6, so its end lies under the black disc of
    // radius 11, which has to be drawn afterwards.
    for (let turn = 0; turn < 10; turn += 0.25) {
      // The six arms start 60 degrees apart. Time lowers the angle, a full turn taking about 4.1
      // seconds.
      const [out, angle] = [48 * Math.exp(-0.165 * turn), (arm * Math.PI) / 3 - t / 650 + turn];
      x.lineTo(50 + out * Math.cos(angle), 50 + 0.88 * out * Math.sin(angle));
    }
    x.stroke();
  }
  x.fillStyle = "#000";
  x.strokeStyle = "#fff";
  x.beginPath();
  x.arc(50, 50, 11, 0, 2 * Math.PI);
  x.fill();
  x.stroke();
}

/** Light between two doors that draw apart. */
function paintGlory(x: Paint, tint: (alpha: number) => string, power: number, wide: number) {
  const light = x.createRadialGradient(50, 60, 2, 50, 60, 50);
  light.addColorStop(0, "#fff");
  light.addColorStop(0.3, tint(1));
  light.addColorStop(1, "#0a0514");
  x.fillStyle = light;
  x.fillRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  x.fillStyle = "#2c2636";
  // The leaves shrink towards the outer edges. With `wide` at 24 and no power they are 23.5 wide
  // and leave a slit of one unit; at full power their width is 0.
  const leaf = (wide - 0.5) * (1 - power);
  for (const left of [50 - wide, 50 + wide - leaf]) x.fillRect(left, 0, leaf, EXIT_UNITS);
}

function paintSteps(x: Paint, tint: (alpha: number) => string, up: boolean) {
  const shaft = x.createLinearGradient(0, 15, 0, EXIT_UNITS);
  for (const [at, color] of up
    ? ["#fff", tint(1), "#1a1424"].entries()
    : ["#000", "#140f1c", tint(1)].entries()) {
    shaft.addColorStop(at / 2, color);
  }
  x.fillStyle = shaft;
  x.fillRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  // From the lowest step upwards they narrow and rise: the first is 60 wide at y = 94, the ninth
  // 18.4 wide at about y = 41. The clip trims the first one, which is wider than the opening.
  for (let step = 0; step < STEPS; step++) {
    const share = step / STEPS;
    const half = 30 - 2.6 * step;
    const top = 94 - 6.6 * step;
    x.fillStyle = `rgba(95,85,110,${1 - (up ? 0.5 : 0.85) * share})`;
    x.fillRect(50 - half, top, 2 * half, 4);
    x.fillStyle = up ? `rgba(255,255,255,${0.12 + 0.45 * share})` : `rgba(0,0,0,${0.45 + 0.5 * share})`;
    x.fillRect(50 - half, top + 4, 2 * half, 2.4);
  }
}
