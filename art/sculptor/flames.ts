// Fire, wisps, lightning and smoke are painted, not sculpted: strokes of heat that flow together, coloured from a
// white core to a dark edge. A stroke lies in front of or behind the figure by its own depth.

import { FIRES } from "./fires";
import { clamp, light, mix, type Rotation, rotate, smoothstep } from "./maths";
import type { Fire } from "./model";
import { noise } from "./patterns";
import type { Samples } from "./samples";

/** A stroke as the camera sees it, with the box outside of which it gives no heat. */
function seenStroke(stops: Fire["strokes"][0], camera: Rotation) {
  const path = stops.map(({ at, width }) => {
    const [x, y, z] = rotate(camera, at);
    return { x, y, z, width };
  });
  const edge = (side: "x" | "y", direction: number) =>
    Math.max(...path.map((stop) => stop[side] * direction + stop.width)) * direction;
  return { path, left: edge("x", -1), right: edge("x", 1), low: edge("y", -1), high: edge("y", 1) };
}

/** Heat and depth of a place on a stroke: 1 in its middle, 0 at its edge. */
function warm(
  path: { x: number; y: number; z: number; width: number }[],
  x: number,
  y: number,
  place: { heat: number; depth: number },
) {
  for (let stop = 1; stop < path.length; stop++) {
    const from = path[stop - 1];
    const to = path[stop];
    const dx = to.x - from.x;
    const dy = to.y - from.y;
    const px = x - from.x;
    const py = y - from.y;
    const share = clamp((px * dx + py * dy) / (dx * dx + dy * dy + 1e-12));
    const ox = px - dx * share;
    const oy = py - dy * share;
    const width = mix(from.width, to.width, share);
    if (ox * ox + oy * oy >= width * width) continue;
    const heat = 1 - Math.sqrt(ox * ox + oy * oy) / width;
    if (heat > place.heat) {
      place.depth = to.z;
      place.heat = heat + place.heat * 0.12;
    } else place.heat += heat * 0.12;
  }
}

/** Draws one fire into the picture's flame buffers. */
function paintFire(fire: Fire, picture: Samples, camera: Rotation) {
  const { samples, view, step } = picture;
  const tones = (typeof fire.colours === "string" ? FIRES[fire.colours] : fire.colours).map(light);
  const strokes = fire.strokes.map((stops) => seenStroke(stops, camera));
  const wild = fire.wild * view.size * 0.035;
  const bound = (value: number) => Math.max(0, Math.min(samples, Math.round(value)));
  const left = bound((Math.min(...strokes.map((stroke) => stroke.left)) - wild - view.left) / step);
  const right = bound((Math.max(...strokes.map((stroke) => stroke.right)) + wild - view.left) / step);
  const top = bound((view.top - wild - Math.max(...strokes.map((stroke) => stroke.high))) / step);
  const bottom = bound((view.top + wild - Math.min(...strokes.map((stroke) => stroke.low))) / step);
  const grain = 9 / view.size;
  const place = { heat: 0, depth: 0 };

  for (let v = top; v < bottom; v++) {
    for (let u = left; u < right; u++) {
      const x = view.left + (u + 0.5) * step;
      const y = view.top - (v + 0.5) * step;
      // Bending the place instead of the strokes makes their edges lick.
      const bentX = x + (noise(x * grain * 2, y * grain, fire.seed) - 0.5) * wild * 2;
      const bentY = y + (noise(x * grain * 3, y * grain * 1.5, fire.seed + 9) - 0.5) * wild;
      place.heat = 0;
      for (const stroke of strokes) {
        if (bentX < stroke.left || bentX > stroke.right || bentY < stroke.low || bentY > stroke.high)
          continue;
        warm(stroke.path, bentX, bentY, place);
      }
      const { heat, depth } = place;
      if (heat <= 0) continue;
      const sample = v * samples + u;
      if (picture.cover[sample] > 0 && picture.depth[sample] > depth) continue;
      const cover = smoothstep(0, fire.soft, heat) * fire.thick;
      const toMiddle = smoothstep(0.14, 0.46, heat);
      const toCore = smoothstep(0.62, 1.15, heat);
      for (let channel = 0; channel < 3; channel++) {
        const tone = mix(mix(tones[2][channel], tones[1][channel], toMiddle), tones[0][channel], toCore);
        const old = picture.flame[sample * 4 + channel];
        picture.flame[sample * 4 + channel] = mix(old, tone * fire.bright, cover);
      }
      const covered = picture.flame[sample * 4 + 3];
      picture.flame[sample * 4 + 3] = covered + (1 - covered) * cover;
      picture.flameGlow[sample] = Math.max(picture.flameGlow[sample], cover * fire.glow);
    }
  }
}

export function paintFlames(fires: Fire[], picture: Samples, camera: Rotation) {
  for (const fire of fires) if (fire.strokes.length > 0) paintFire(fire, picture, camera);
}
