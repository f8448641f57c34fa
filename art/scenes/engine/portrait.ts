// Pictures of single places for the map: seen from above at a slant, without perspective, on a clear background.
// Light, rim and ink line follow the creature pictures, so that both can stand side by side on the map.

import { clamp, each, smoothstep, type Vector } from "../../sculptor/maths";
import { blur } from "./blur";
import { flatCamera } from "./cameras";
import { paintFlames } from "./flames";
import { findHollows } from "./hollows";
import { rasterise } from "./raster";
import { makeShader } from "./shade";
import { castShadows } from "./shadows";
import type { Triangles } from "./triangles";

/** So many samples across and down in every element. */
const FINE = 3;
/** The share of the picture that stays free on each side. */
const MARGIN = 0.025;
/** The same below, where the place touches the ground. */
const FOOT = 0.01;
const INK = [0.004, 0.003, 0.007];

export interface Stand {
  width?: number;
  height?: number;
  /** radians: where the viewer stands, around the place and above it */
  turn?: number;
  pitch?: number;
  /** So many metres fit across, and the origin lies in the middle of the lower edge; otherwise the place fills it. */
  span?: number;
  /** The game turns the colours of this place: its shadows must not be blue, or they turn, too. */
  tinted?: boolean;
}

/** Gives red, green, blue and alpha. The place stands on the lower edge of the picture and fills it. */
export function renderPlace(
  mesh: Triangles,
  { width = 320, height = 320, turn = 0.62, pitch = 0.5, span, tinted = false }: Stand = {},
) {
  const ahead: Vector = [
    Math.sin(turn) * Math.cos(pitch),
    -Math.sin(pitch),
    Math.cos(turn) * Math.cos(pitch),
  ];
  const frame = { width: width * FINE, height: height * FINE, ahead };
  const { camera, centre, reach } = span ? stand(span, frame) : fit(mesh, frame);
  const fromViewer = (right: number, up: number, away: number) =>
    each((i) => camera.right[i] * right + camera.above[i] * up + camera.ahead[i] * away);
  const towards = fromViewer(-0.55, 0.72, -0.52);
  const lit = castShadows(mesh, towards, { centre, span: reach * 2.3, size: 1024 });
  const shade = makeShader({
    mesh,
    camera,
    lit,
    softness: reach * 0.012,
    step: reach * 0.012,
    rim: 0.5,
    key: { towards, colour: "#ffe6c0", power: 2 },
    sky: { colour: tinted ? "#a89a94" : "#8490dc", power: 0.58 },
    ground: { colour: "#7a6470", power: 0.28 },
    back: { towards: fromViewer(0.85, 0.35, 0.5), colour: tinted ? "#c8b4a8" : "#8fb4ff", power: 1.1 },
  });
  const { near, seen } = rasterise(mesh, camera);
  const hollows = findHollows(near, camera, { fine: 1, reach: reach * 0.15, depth: 0.7 });
  const picture = {
    light: new Float32Array(width * height * 3),
    glow: new Float32Array(width * height * 3),
    cover: new Float32Array(width * height),
  };
  const one = new Float32Array(6);
  const share = 1 / (FINE * FINE);
  for (let row = 0; row < camera.height; row++) {
    for (let column = 0; column < camera.width; column++) {
      const at = row * camera.width + column;
      if (seen[at] < 0) continue;
      shade(seen[at], column + 0.5, row + 0.5, near[at], hollows[at], one);
      const glows = one[3] + one[4] + one[5] > 0.2;
      const ink = !glows && standsBehind(near, at, camera.width, reach * 0.07) ? 0.4 : 1;
      const to = Math.floor(row / FINE) * width + Math.floor(column / FINE);
      for (let c = 0; c < 3; c++) {
        picture.light[to * 3 + c] += tone(one[c] * ink) * share;
        picture.glow[to * 3 + c] += one[3 + c] * share;
      }
      picture.cover[to] += share;
    }
  }
  paintFlames(mesh.flames, camera, near, (column, row, flame, cover) => {
    const to = Math.floor(row / FINE) * width + Math.floor(column / FINE);
    for (let c = 0; c < 3; c++) {
      picture.light[to * 3 + c] += (tone(flame[c] * 0.8) - picture.light[to * 3 + c]) * cover * share;
      picture.glow[to * 3 + c] += flame[c] * cover * share * 0.16;
    }
    picture.cover[to] += (1 - picture.cover[to]) * cover * share;
  });
  enliven(picture);
  return compose(picture, width, height);
}

interface Frame {
  width: number;
  height: number;
  ahead: Vector;
}

const probeOf = (ahead: Vector) =>
  flatCamera({ width: 0, height: 0, ahead, centre: [0, 0, 0], span: 1, reach: 0 });

function stand(span: number, { width, height, ahead }: Frame) {
  const { above } = probeOf(ahead);
  const centre = each((i) => (above[i] * span * height) / width / 2);
  return { camera: flatCamera({ width, height, ahead, centre, span }), centre, reach: span / 2 };
}

/** Chooses the view so that the place fills the picture and stands on its lower edge. */
function fit(mesh: Triangles, { width, height, ahead }: Frame) {
  const probe = probeOf(ahead);
  const size = { x0: 1e9, x1: -1e9, y0: 1e9, y1: -1e9 };
  const include = (x: number, y: number, z: number) => {
    const across = x * probe.right[0] + y * probe.right[1] + z * probe.right[2];
    const up = x * probe.above[0] + y * probe.above[1] + z * probe.above[2];
    size.x0 = Math.min(size.x0, across);
    size.x1 = Math.max(size.x1, across);
    size.y0 = Math.min(size.y0, up);
    size.y1 = Math.max(size.y1, up);
  };
  const { points } = mesh;
  for (let i = 0; i < mesh.count * 9; i += 3) include(points[i], points[i + 1], points[i + 2]);
  for (const { at, size: high } of mesh.flames) include(at[0], at[1] + high * 1.7, at[2]);
  const shape = width / height;
  const room = 1 - 2 * MARGIN;
  const span = Math.max((size.x1 - size.x0) / room, ((size.y1 - size.y0) / room) * shape);
  const across = (size.x0 + size.x1) / 2;
  const up = size.y0 - (FOOT * span) / shape + span / shape / 2;
  const centre = each((i) => probe.right[i] * across + probe.above[i] * up);
  const reach = Math.max(size.x1 - size.x0, size.y1 - size.y0) / 2;
  return { camera: flatCamera({ width, height, ahead, centre, span }), centre, reach };
}

/** Lines of ink are drawn where one thing stands clearly behind another. */
function standsBehind(near: Float32Array, at: number, width: number, step: number) {
  for (const next of [at + 1, at - 1, at + width, at - width]) if (near[next] > near[at] + step) return true;
  return false;
}

const tone = (value: number) => (value / (value * 0.55 + 0.62)) * 1.08;

/** Clear light and pure colours, so that a place the size of a thumbnail can be told from its ground. */
function enliven({ light, cover }: { light: Float32Array; cover: Float32Array }) {
  for (let at = 0; at < light.length; at += 3) {
    const covered = cover[at / 3];
    if (!covered) continue;
    const grey = (light[at] * 0.3 + light[at + 1] * 0.6 + light[at + 2] * 0.1) / covered;
    const gain = 0.92 + 0.5 * smoothstep(0.04, 0.35, grey) - 0.36 * smoothstep(0.35, 0.9, grey);
    for (let c = at; c < at + 3; c++) {
      light[c] = Math.max(0, grey * covered + (light[c] - grey * covered) * 1.3) * gain;
    }
  }
}

/** Lays the ink rim under the picture and the glow over it. */
function compose(
  { light, glow, cover }: Record<"light" | "glow" | "cover", Float32Array>,
  width: number,
  height: number,
) {
  const wide = Float32Array.from({ length: width * height * 3 }, (_, i) => cover[Math.floor(i / 3)]);
  const rim = blur(wide, width, height, Math.max(1, Math.round(width / 220)));
  const halo = blur(glow, width, height, Math.round(width * 0.02));
  const broad = blur(glow, width, height, Math.round(width * 0.05));
  const data = new Uint8Array(width * height * 4);
  for (let i = 0; i < width * height; i++) {
    const ink = clamp(rim[i * 3] * 2.4) * (1 - cover[i]) * 0.9;
    const shine = [0, 1, 2].map((c) => halo[i * 3 + c] * 0.9 + broad[i * 3 + c] * 0.8);
    const covered = cover[i] + ink;
    const alpha = clamp(covered + clamp(Math.max(...shine) * 1.5) * (1 - covered));
    if (alpha < 0.004) continue;
    for (let c = 0; c < 3; c++) {
      const value = (light[i * 3 + c] + INK[c] * ink + shine[c]) / alpha;
      data[i * 4 + c] = Math.round(255 * clamp(value) ** (1 / 2.2));
    }
    data[i * 4 + 3] = Math.round(alpha * 255);
  }
  return { data, width, height };
}
