// Paints the surfaces as one paints a miniature: base colour, dark wash in the crevices, light edges, a warm main
// light with a soft but clear border, cool shadows and a coloured light from behind that frees the figure.

import type { SeenPart } from "./field";
import {
  clamp,
  combine,
  dot,
  inverse,
  light,
  minus,
  mix,
  type Rotation,
  rotate,
  smoothstep,
  times,
  unit,
  type Vector,
} from "./maths";
import { noise, PATTERNS } from "./patterns";
import type { Samples } from "./samples";
import type { Frame } from "./solids";
import { hits, type Look } from "./trace";

const SUN: Vector = [2.5, 2.2, 1.78];
const SKY: Vector = [0.2, 0.23, 0.44];
const GROUND: Vector = [0.14, 0.08, 0.08];

/** Airbrush strokes as the camera sees them. */
export interface PaintedPart extends SeenPart {
  strokes: SeenSpray[];
  number: number;
}

interface SeenSpray extends Frame {
  reach: Vector;
  tone: Vector;
  strength: number;
}

export function seenSprays(part: SeenPart, camera: Rotation): SeenSpray[] {
  return part.sprays.map(({ at, turn, reach, colour, strength }) => ({
    reach,
    strength,
    tone: light(colour),
    origin: rotate(camera, at),
    axes: inverse(combine(camera, turn)),
  }));
}

/** The present point's paint, before light falls on it. */
const colour: Vector = [0, 0, 0];

function tint(tone: Vector, share: number) {
  for (let channel = 0; channel < 3; channel++) colour[channel] = mix(colour[channel], tone[channel], share);
}

/**
 * The pattern's height at a point, how patchy the paint is there, and the normal as the pattern bends it.
 * @param finest the scale above which a picture shows only noise: hair on a small head gets broader strands
 */
function texture({ material, axes, origin, size }: SeenPart, point: Vector, normal: Vector, finest: number) {
  const [x, y, z] = rotate(axes, minus(point, origin));
  const fine = material.scale / size;
  const scale = material.relief ? fine : Math.min(fine, finest);
  const heightAt = PATTERNS[material.pattern];
  const height = heightAt(x * scale, y * scale, z * scale);
  // Large soft patches, as a brush leaves them, keep wide surfaces alive.
  const patch = noise(x * 5, y * 5, z * 5) * 0.65 + noise(x * 13, y * 13, z * 13) * 0.35 - 0.42;
  const warmth = (noise(x * 3 + 4, y * 3, z * 3 + 8) - 0.5) * material.patchy;
  if (material.bump === 0) return { height, patch, warmth, normal };
  const near = 0.3;
  const slope: Vector = [
    heightAt(x * scale + near, y * scale, z * scale) - height,
    heightAt(x * scale, y * scale + near, z * scale) - height,
    heightAt(x * scale, y * scale, z * scale + near) - height,
  ];
  const bent = rotate(inverse(axes), slope);
  const depth = material.bump * 1.6 * Math.sqrt(scale / fine);
  return { height, patch, warmth, normal: unit(minus(normal, times(bent, depth))) };
}

/** Base colour, tones that look up or down, and the airbrush. */
function mixPaint({ material, strokes }: PaintedPart, point: Vector, normal: Vector) {
  for (let channel = 0; channel < 3; channel++) colour[channel] = material.colour[channel];
  if (material.top) tint(material.top, smoothstep(0.1, 0.75, normal[1]) * 0.9);
  if (material.under) tint(material.under, smoothstep(0.1, 0.8, -normal[1]) * 0.85);
  for (const stroke of strokes) {
    const [x, y, z] = rotate(stroke.axes, minus(point, stroke.origin));
    const [rx, ry, rz] = stroke.reach;
    const away = Math.sqrt((x / rx) ** 2 + (y / ry) ** 2 + (z / rz) ** 2);
    if (away < 1) tint(stroke.tone, stroke.strength * smoothstep(1, 0.35, away));
  }
}

/** What polished metal mirrors: a dark horizon, a bright sky just above it, a dim ground. */
function mirrored(up: number) {
  const sky = smoothstep(0, 0.32, up) * (1 - 0.55 * smoothstep(0.4, 1, up));
  return 0.1 + sky * 0.95 + smoothstep(-0.15, -0.8, up) * 0.22;
}

/** Paints the last hits into the picture; `parts` are those that the hits' owners count. */
export function paintHits(parts: PaintedPart[], picture: Samples, { lightFrom, rim }: Look) {
  const { view } = picture;
  const half = unit([lightFrom[0], lightFrom[1], lightFrom[2] + 1]);
  const finest = 28 / view.size;
  const back: Vector = [-Math.sign(lightFrom[0]) * 0.8, 0.25, -0.2];
  for (let i = 0; i < hits.count; i++) {
    const part = parts[hits.owner[i]];
    const { dark, bump, patchy, shine, polish, metal, soft, glow } = part.material;
    const point: Vector = [hits.points.x[i], hits.points.y[i], hits.points.z[i]];
    const { height, patch, warmth, normal } = texture(
      part,
      point,
      [hits.normalX[i], hits.normalY[i], hits.normalZ[i]],
      finest,
    );
    mixPaint(part, point, normal);
    // No paint is of one colour: some places are warmer, others cooler.
    colour[0] *= 1 + warmth * 0.5;
    colour[2] *= 1 - warmth * 0.6;

    // Wash runs into what is hollow, the dry brush catches what stands out.
    const open = clamp(hits.open[i]);
    const edge = smoothstep(0.25, 1.4, hits.curve[i]);
    const crevice = clamp(smoothstep(0.1, -1.2, hits.curve[i]) * 0.7 + (1 - open) * 0.55);
    const wash = clamp(crevice + (0.5 - height) * (0.35 + bump * 0.9) + patch * patchy);

    const facing = dot(normal, lightFrom);
    const lit = clamp(facing) * (0.1 + 0.9 * hits.lit[i]);
    const sun = lit * 0.4 + (smoothstep(0.08, 0.3, lit) * 0.45 + smoothstep(0.5, 0.75, lit) * 0.5) * 0.6;
    const up = normal[1] * 0.5 + 0.5;
    const behind = clamp(dot(normal, back) + 0.1) * (1 - clamp(normal[2])) ** 3 * (0.3 + 0.7 * open);
    const gleam = clamp(dot(normal, half)) ** polish * shine * (0.25 + 0.75 * hits.lit[i]);
    const sheen = mirrored(2 * normal[2] * normal[1] + lightFrom[0] * normal[0] * 0.5);
    const polished = metal * sheen * (0.3 + 0.7 * open) * (0.4 + 0.6 * hits.lit[i]) * 2.2;
    // The feet are darker than the head.
    const tall = 0.68 + 0.42 * smoothstep(0, 0.8, 1 - (view.top - point[1]) / view.size);

    const sample = hits.sample[i];
    for (let channel = 0; channel < 3; channel++) {
      const base = mix(colour[channel], dark[channel], wash * (1 - glow * 0.5));
      const raised = base + (colour[channel] * 0.55 + 0.06) * edge * (1 - crevice);
      const around = (SKY[channel] * up + GROUND[channel] * (1 - up)) * open;
      const direct = (SUN[channel] * sun + around + soft * (facing * 0.5 + 0.5)) * (1 - 0.72 * metal);
      const shown = raised * (direct + polished) * tall + gleam * (0.5 + 0.5 * base) * 0.9;
      const own = glow * colour[channel];
      picture.colour[sample * 3 + channel] = shown + rim[channel] * behind * (0.5 + raised * 1.6) + own;
      picture.glow[sample * 3 + channel] = glow > 0.3 ? own : 0;
    }
    picture.depth[sample] = point[2];
    picture.cover[sample] = 1;
    picture.owner[sample] = part.number;
  }
}
