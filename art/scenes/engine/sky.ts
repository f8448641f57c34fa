// Painted skies: a wash from the zenith to the horizon, suns and moons, stars, the spheres, clouds and vortices.

import { chance, clamp, light as lightOfHex, mix, smoothstep, type Vector } from "../../sculptor/maths";
import type { Frame } from "./cameras";
import { type Clouds, cloudLayer } from "./clouds";
import { fbm } from "./noise";

/** Places are shares of the picture's width and height, radii are shares of its height. */
export interface Sky {
  /** shares of the height with their colours, from the top down */
  stops: [number, string][];
  /** suns and moons; the first one lights the clouds */
  orbs?: Orb[];
  clouds?: Clouds;
  stars?: Stars;
  /** x, y and size */
  blackStars?: Vector[];
  spheres?: Spheres;
  vortex?: Vortex;
}

interface Orb {
  x: number;
  y: number;
  /** none for a light without a disc */
  radius?: number;
  colour: string;
  power?: number;
  halo?: number;
  haloPower?: number;
  /** how dark the moon's seas are */
  seas?: number;
}

/**
 * An orb with its halo defaults filled in and its colour already turned into light, so the loop
 * over the elements has nothing to parse.
 */
interface PaintedOrb extends Orb {
  halo: number;
  haloPower: number;
  light: Vector;
}

interface Stars {
  count: number;
  below: number;
  seed?: number;
  power?: number;
}

interface Spheres {
  x: number;
  y: number;
  radii: number[];
  power?: number;
  tone?: Vector;
}

interface Vortex {
  x: number;
  y: number;
  radius: number;
  arms?: number;
  twist?: number;
  core: string;
  body: string;
  edge: string;
  power?: number;
  seed?: number;
}

/** Paints the sky into a picture of light, three numbers per element. */
export function paintSky(sky: Sky, frame: Frame) {
  const { width, height } = frame;
  const shape = width / height;
  const out = new Float32Array(width * height * 3);
  const stops = sky.stops.map(([at, text]) => ({ at, light: lightOfHex(text) }));
  const orbs = (sky.orbs ?? []).map((orb) => ({
    halo: 6,
    haloPower: 0.5,
    ...orb,
    light: lightOfHex(orb.colour),
  }));
  const stars = sky.stars && scatterStars(sky.stars, width, height);
  const clouds = sky.clouds && cloudLayer(sky.clouds, orbs[0], frame);
  const vortex = sky.vortex && vortexPainter(sky.vortex);
  // One scratch colour serves the whole picture. The painters change it in place, and `out.set`
  // copies it before the next element starts afresh from the wash.
  const here: Vector = [0, 0, 0];
  for (let row = 0; row < height; row++) {
    const down = (row + 0.5) / height;
    const wash = washAt(stops, down);
    for (let column = 0; column < width; column++) {
      const across = (column + 0.5) / width;
      const at = row * width + column;
      // Painting goes from back to front, so the order matters: a disc hides the stars because it
      // comes later, and a black star dims whatever is there by then.
      for (let c = 0; c < 3; c++) here[c] = wash[c] + (stars ? stars[at] * STARLIGHT[c] : 0);
      // Sideways distances are scaled to picture heights, the unit of `down`, or circles would
      // turn into ellipses: at 1600 by 900, 0.1 across becomes 0.178.
      for (const orb of orbs) paintOrb(orb, here, (across - orb.x) * shape, down - orb.y);
      if (sky.spheres)
        paintSpheres(sky.spheres, here, (across - sky.spheres.x) * shape, down - sky.spheres.y);
      for (const star of sky.blackStars ?? []) {
        paintBlackStar(star[2], here, (across - star[0]) * shape, down - star[1]);
      }
      if (clouds) clouds(here, across, down);
      if (sky.vortex && vortex) vortex(here, (across - sky.vortex.x) * shape, down - sky.vortex.y);
      out.set(here, at * 3);
    }
  }
  return out;
}

const STARLIGHT = [0.85, 0.92, 1];

/**
 * Needs at least two stops in rising order. With stops at 0, 0.5 and 1, a `down` of 0.7 passes 0.5
 * and blends the last two; the limit of `length - 2` keeps `stops[i + 1]` inside the list.
 */
function washAt(stops: { at: number; light: Vector }[], down: number) {
  let i = 0;
  while (i < stops.length - 2 && down > stops[i + 1].at) i++;
  const t = smoothstep(stops[i].at, stops[i + 1].at, down);
  return stops[i].light.map((part, c) => mix(part, stops[i + 1].light[c], t));
}

function paintOrb(
  { radius = 0, halo, haloPower, power = 1.4, seas = 0, light }: PaintedOrb,
  here: Vector,
  dx: number,
  dy: number,
) {
  const distance = Math.hypot(dx, dy);
  const shine = (Math.exp(-distance * halo) + Math.exp(-distance * halo * 5)) * haloPower;
  // The edges run from high to low, which gives 1 inside, 0 outside and a thin soft rim. A radius
  // of 0 stays 0 here, so only the halo is painted and `face` never divides by it.
  const disc = radius && smoothstep(radius * 1.03, radius * 0.97, distance);
  const face =
    disc && seas ? 1 - seas * smoothstep(0.42, 0.62, fbm(dx / radius + 3, dy / radius + 9, 4, 4)) : 1;
  for (let c = 0; c < 3; c++) here[c] = mix(here[c] + light[c] * shine, light[c] * power * face, disc);
}

function scatterStars({ count, below, seed = 3, power = 1 }: Stars, width: number, height: number) {
  const random = chance(seed);
  const out = new Float32Array(width * height);
  for (let i = 0; i < count; i++) {
    // Columns stay between 1 and `width - 2` and rows start at 1, so the cross of a bright star
    // cannot wrap into a neighbouring row. The order of the draws fixes the picture: one more draw
    // per star would move the others.
    const column = 1 + Math.floor(random() * (width - 2));
    const row = 1 + Math.floor(random() ** 1.3 * below * height);
    // The sixth power makes bright stars rare: a draw of 0.5 gives 0.175, one near 1 almost 1.75.
    // At power 1 about one star in five passes 0.6 and gets a cross.
    const bright = power * (0.15 + random() ** 6 * 1.6);
    const at = row * width + column;
    out[at] += bright;
    if (bright > 0.6) for (const next of [at - 1, at + 1, at - width, at + width]) out[next] += bright * 0.3;
  }
  return out;
}

/** A star that takes light instead of giving it, in a faint ring. */
function paintBlackStar(size: number, here: Vector, dx: number, dy: number) {
  const distance = Math.hypot(dx, dy) / size;
  if (distance > 6) return;
  // `dx * dy` is zero along both axes, so the darkness reaches out in four rays. At 6 sizes they
  // have faded below 0.004, which hides the cut above.
  const rays = Math.exp((-Math.abs(dx * dy) / (size * size)) * 30) * Math.exp(-distance * 0.9) * 0.7;
  const dark = clamp(Math.exp(-distance * distance) + rays);
  const ring = Math.exp(-((distance - 2.1) ** 2) * 3) * 0.16;
  for (let c = 0; c < 3; c++) here[c] *= 1 - dark + ring;
}

/** The spheres of ascent: fine rings around one light, each with a wanderer of its own. */
function paintSpheres(
  { radii, power = 0.5, tone = [1, 0.86, 0.6] }: Spheres,
  here: Vector,
  dx: number,
  dy: number,
) {
  const distance = Math.hypot(dx, dy);
  const angle = Math.atan2(dy, dx);
  radii.forEach((radius, i) => {
    const away = Math.abs(distance - radius);
    // The wanderer sits on its ring, so a point this far from the ring is at least as far from the
    // wanderer and both can be skipped.
    if (away > 0.03) return;
    const notches = 0.75 + 0.25 * Math.sign(Math.sin(angle * (24 + i * 12)));
    const line = Math.exp(-((away / 0.0011) ** 2)) * notches + Math.exp(-away * 220) * 0.22;
    const place = 2.2 + i * 2.399;
    const toWanderer = Math.hypot(dx - Math.cos(place) * radius, dy - Math.sin(place) * radius);
    const ball =
      Math.exp(-((toWanderer / (0.004 + i * 0.0008)) ** 4)) * 2.4 + Math.exp(-toWanderer * 110) * 0.9;
    for (let c = 0; c < 3; c++) here[c] += tone[c] * power * (line + ball);
  });
}

/** A maelstrom in the sky. It is the same all the way round, so that the game may turn it. */
function vortexPainter({ radius, arms = 3, twist = 2.6, core, body, edge, power = 1, seed = 1 }: Vortex) {
  const [hot, warm, cold] = [core, body, edge].map(lightOfHex);
  return (here: Vector, dx: number, dy: number) => {
    const distance = Math.hypot(dx, dy) / radius;
    if (distance > 1.9) return;
    // The logarithm winds the arms into a spiral, and 0.06 keeps it finite at the centre. `arms`
    // must be a whole number, or a seam shows where `atan2` jumps by a full turn.
    const spin = Math.atan2(dy, dx) + Math.log(distance + 0.06) * twist;
    const depth = Math.log(distance + 0.05) * 2.2;
    const cloudAt = (angle: number, inwards: number) =>
      fbm(Math.cos(angle) * 1.9 + seed * 5, Math.sin(angle) * 1.9, depth - inwards + seed, 5);
    const cloud = cloudAt(spin, 0);
    // Compares the cloud with a spot slightly further round and inwards, which shades it like a
    // relief: no difference gives 0.5, a rise of 0.05 gives 0.725.
    const lit = clamp(0.5 + (cloudAt(spin + 0.12, 0.2) - cloud) * 4.5);
    const arm = 0.5 + 0.5 * Math.cos(spin * arms + cloud * 3);
    const mass = smoothstep(0.3, 0.72, cloud * 0.75 + arm * 0.3);
    const glow = Math.exp(-distance * 3.2);
    const heart = Math.exp(-((distance / 0.13) ** 2));
    // Reaches 0 at 1.85 radii, just before the early return at 1.9, so the vortex has no visible
    // rim.
    const fade = smoothstep(1.85, 0.75, distance);
    for (let c = 0; c < 3; c++) {
      const tone = mix(cold[c], warm[c], clamp(glow * 1.8 + lit * 0.45));
      const onCloud = tone * (0.3 + 1.1 * lit) + hot[c] * glow * lit * 1.6;
      const between = cold[c] * 0.25 + warm[c] * glow * 1.4;
      here[c] = mix(here[c], mix(between, onCloud, mass) * power, fade) + hot[c] * heart * 2.2 * power;
    }
  };
}
