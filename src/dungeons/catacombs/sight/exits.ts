/** The exit of a floor: closed, while it opens, and open. */
import type { CatacombEntity, ExitKind } from "../floor";
import { type Rgb, rgb } from "./brush";
import { LIGHTS } from "./exit-lights";
import { type Box, drawSparks, isSeen, type Scene, type Size, since, upright, WING } from "./scene";

const OPENING_MS = 1600;
const TURN_MS = 900;
const NO_LIGHT: Rgb = [0, 0, 0];
const FULL_LIGHT: Rgb = [1, 1, 1];

/**
 * The abyss grows from a scale of 0.75 to 1.2 as it opens. Portals and stairs are faint instead
 * while closed, with an alpha of 0.45.
 */
function sizeOf(kind: ExitKind, power: number, t: number): Size {
  const faint = { alpha: 0.45 + 0.55 * power };
  if (kind === "abyss")
    return { ratio: 0.8, scale: 0.75 + 0.45 * power + 0.02 * Math.sin(t / 700), lift: 0.18 };
  if (kind === "gate") return { ratio: 0.8, scale: 1.3 };
  if (kind === "portal") return { ratio: 0.96, scale: 1 + 0.1 * power + 0.02 * Math.sin(t / 600), ...faint };
  return { ratio: 1, scale: 1.1, ...faint };
}

/**
 * The brush keeps the order of these calls, so they go from back to front: glow on the ground,
 * halo, the exit itself, its frame, and last the small lights and sparks.
 */
export function drawExit(scene: Scene, { locked, appear }: CatacombEntity, x: number, far: number) {
  const { view, brush, pictures, floor } = scene;
  const { t } = view;
  const { kind, col } = floor.exit;
  // Half open 800 milliseconds after `appear`, and 1 from 1600 on. A locked exit stays at 0, which
  // also leaves out both glows, as the brush skips spots without strength.
  const power = locked ? 0 : Math.min(1, since(appear) / OPENING_MS);
  const box = upright(view, x, far, sizeOf(kind, power, t));
  if (!box) return;
  const color = rgb(col);
  const ground = { x, y: view.horizon + (0.5 * view.height) / far, radius: 0.9 * box.width, flat: 0.22 };
  brush.spot({ ...ground, color, strength: 0.35 * power });
  if (isSeen(view, x, far, WING)) {
    const radius = 0.85 * box.width * (1 + 0.12 * Math.sin(t / 450));
    brush.spot({ x, y: box.top + 0.55 * box.height, radius, color, strength: 0.3 * power });
  }
  if (kind === "portal") {
    const picture = pictures.portal(col);
    // While the picture is missing, the glows and sparks are drawn without it.
    if (picture) brush.figure({ ...box, picture, light: FULL_LIGHT, rim: NO_LIGHT, spin: t / TURN_MS });
  } else {
    brush.exit({ ...box, kind, color, power });
    const frame = kind !== "abyss" && pictures.frame(kind);
    // The lamp's share fades with distance, but 0.3 always remains: at a distance of 5 it is about
    // 0.2 + 0.3 = 0.5, before the exit adds its own colour.
    const lit = (part: number) =>
      Math.min(1.2, 0.55 * Math.exp(-0.2 * far) + 0.3 + color[part] * 0.22 * power);
    if (frame) brush.figure({ ...box, picture: frame, light: [lit(0), lit(1), lit(2)], rim: color });
  }
  LIGHTS[kind]?.(lightsOn(scene, box), color, power, t);
  if (power > 0) drawSparks(scene, box, color);
}

/** Small lights on a picture of 160 x 200 units. */
function lightsOn({ view, brush }: Scene, { left, top, width, height, far, alpha }: Box) {
  // Each light is tested at its own column, so a wall that hides half of the exit hides just the
  // lights on that half. The radius follows the width alone, and a faint exit dims its lights
  // through `alpha`.
  return (x: number, y: number, radius: number, color: Rgb, strength: number) => {
    const column = left + (x / 160) * width;
    if (!isSeen(view, column, far, WING)) return;
    const place = { x: column, y: top + (y / 200) * height, radius: (radius / 160) * width };
    brush.spot({ ...place, color, strength: strength * alpha });
  };
}
