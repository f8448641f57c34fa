/** The pieces that move in front of a painted ground. They loop by themselves; the style sheet knows how. */
import { type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { BackdropTheme, Disc, Drift, Glow, Place, Range, Swarm } from "./backdrop-themes";

/** How the picture covers the screen: its scale, its corner, and the size of the screen. */
export interface Geometry {
  s: number;
  ox: number;
  oy: number;
  W: number;
  H: number;
}

/** Where the falling ones reach the ground. */
const HORIZON = 0.46;
const TORCH_SECONDS = 2;
/** The picture is taller than it looks: what rises or falls goes a little further. */
const DEPTH = 1.4;

export const pictureOf = (theme: string) => `url("/assets/battle/${theme}.jpg")`;

/** All pieces of a scene, back to front. */
export function layersOf(theme: BackdropTheme): Child[] {
  const { hell, swirl, sway, bloodSplash, glows = [], torches = [], particles = [] } = theme;
  const { fallingBodies, bloodRain, goreMist, flySwarm, goldSparks } = theme;
  const g = G.battleBg.geom();
  return [
    hell && piece("hell-vignette", {}),
    swirl && vortex(g, swirl),
    sway && grass(g, sway),
    glows.map((one) => glow(g, one)),
    torches.map((place) => torch(g, place)),
    fallingBodies && many(g, fallingBodies, body),
    bloodRain && many(g, bloodRain, drop),
    goreMist && many(g, goreMist, mist),
    bloodSplash && oval("blood-splash", at(g, bloodSplash), radius(g, bloodSplash), 0.3),
    flySwarm && many(g, flySwarm, fly),
    goldSparks && many(g, goldSparks, drifting("gold-spark", goldSparks)),
    particles.map((layer) => many(g, layer, drifting(layer.cls, layer))),
  ];
}

type Style = Record<string, string | number>;

const piece = (look: string, style: Style) => h("i", { class: look, style });
const px = (length: number) => `${length}px`;
const at = (g: Geometry, { x, y }: Place) => G.battleBg.pt(g, x, y);
const radius = (g: Geometry, { r }: Disc) => r * G.battleBg.IW * g.s;
const within = ([low, high]: Range) => low + Math.random() * (high - low);

/** An ellipse around a point; `flatness` is its height by its width. */
function oval(look: string, centre: Place, r: number, flatness = 1, style: Style = {}) {
  return piece(look, {
    left: px(centre.x - r),
    top: px(centre.y - r * flatness),
    width: px(2 * r),
    height: px(2 * r * flatness),
    ...style,
  });
}

/** Starts somewhere in its cycle, so that a scene has always been there. */
const loop = (seconds: number, head = seconds) => ({
  "--every": `${seconds}s`,
  "--since": `${-Math.random() * head}s`,
});

/** Shows exactly what the picture has beneath the piece. */
function picture({ s, ox, oy }: Geometry, left: number, top: number) {
  const { IW, IH, theme } = G.battleBg;
  return {
    backgroundImage: pictureOf(theme),
    backgroundSize: `${IW * s}px ${IH * s}px`,
    backgroundPosition: `${ox - left}px ${oy - top}px`,
  };
}

function vortex(g: Geometry, swirl: Disc & { dur: number }) {
  const centre = at(g, swirl);
  const r = radius(g, swirl);
  const painted = picture(g, centre.x - r, centre.y - r);
  return [
    oval("bg-swirl", centre, r, 1, { ...painted, "--every": `${swirl.dur}s` }),
    oval("bg-swirl back", centre, r, 1, { ...painted, "--every": `${0.6 * swirl.dur}s` }),
  ];
}

function grass(g: Geometry, { y0, y1 }: { y0: number; y1: number }) {
  const top = at(g, { x: 0, y: y0 }).y;
  const height = px(at(g, { x: 0, y: y1 }).y - top);
  return piece("bg-sway", { top: px(top), height, ...picture(g, 0, top) });
}

function glow(g: Geometry, one: Glow) {
  const look = one.flat ? "bg-glow flat" : "bg-glow";
  const style = { "--c": one.color, animation: `${one.anim} ease-in-out infinite` };
  return oval(look, at(g, one), radius(g, one), one.flat ? 0.45 : 1, style);
}

function torch(g: Geometry, place: Place) {
  const flame = at(g, place);
  const spark = () =>
    piece("ember small torch-spark", {
      left: px(flame.x + within([-6, 6])),
      top: px(flame.y - 6),
      "--dx": px(within([-14, 14])),
      "--dy": px(within([-70, -35])),
      ...loop(within([1, 2]), TORCH_SECONDS),
    });
  const light = oval("bg-torch", flame, radius(g, { ...place, r: 0.11 }), 1, loop(1.4, TORCH_SECONDS));
  return [light, Array.from({ length: 5 }, spark)];
}

type Draw = (start: Place, seconds: number, g: Geometry, nth: number) => HTMLElement;

function many(g: Geometry, { n, x, y, dur }: Swarm, draw: Draw) {
  return Array.from({ length: n }, (_, i) => draw(at(g, { x: within(x), y: within(y) }), within(dur), g, i));
}

/** A piece that starts at a point, and moves by `dx` and `dy`. */
function mover(look: string, { x, y }: Place, seconds: number, style: Style) {
  return piece(look, { left: px(x), top: px(y), ...loop(seconds), ...style });
}

const drifting =
  (look: string, { dx, dy }: Drift): Draw =>
  (start, seconds, { s }) =>
    mover(look, start, seconds, {
      ...(dx && { "--dx": px(within(dx)) }),
      ...(dy && { "--dy": px(within(dy) * s * DEPTH) }),
    });

const body: Draw = (start, seconds, g, nth) =>
  mover("hell-body", start, seconds, {
    "--dy": px(at(g, { x: 0, y: HORIZON }).y - start.y + within([20, 60])),
    "--spin": `${within([180, 520])}deg`,
    "--form": nth % 3,
    "--size": within([0.7, 1.3]),
  });

const drop: Draw = (start, seconds, { H }) =>
  mover("blood-drop", start, seconds, { height: px(within([8, 18])), "--dy": px(0.55 * H) });

const mist: Draw = (centre, seconds) =>
  oval("gore-mist", centre, within([40, 90]), 0.3, { ...loop(seconds), "--dy": px(-within([20, 50])) });

const fly: Draw = (start, seconds) =>
  mover("hell-fly", start, seconds, { "--dx": px(within([-50, 50])), "--dy": px(within([-40, 40])) });
