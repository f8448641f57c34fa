/** What is seen through the frame of an exit where no graphics chip draws it, on a square of 100 units. */
import type { Exit } from "./brush";

type Paint = CanvasRenderingContext2D;

export const EXIT_UNITS = 100;
const STEPS = 9;

export function paintExit(
  x: Paint,
  { kind, color, power }: Pick<Exit, "kind" | "color" | "power">,
  t: number,
) {
  const [red, green, blue] = color.map((part) => Math.round(part * 255));
  const tint = (alpha: number) => `rgba(${red},${green},${blue},${alpha})`;
  x.clearRect(0, 0, EXIT_UNITS, EXIT_UNITS);
  x.save();
  if (kind === "abyss") paintVortex(x, tint, 0.25 + 0.75 * power, t);
  else {
    // The opening of the arch or the gate.
    const wide = kind === "gate" ? 24 : 28;
    const spring = kind === "gate" ? 35 : 43;
    x.beginPath();
    x.arc(50, spring, wide, Math.PI, 0);
    x.lineTo(50 + wide, EXIT_UNITS);
    x.lineTo(50 - wide, EXIT_UNITS);
    x.clip();
    if (kind === "gate") paintGlory(x, tint, power, wide);
    else paintSteps(x, tint, kind === "up");
  }
  x.restore();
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
    for (let turn = 0; turn < 10; turn += 0.25) {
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
