/** What glimmers around an exit, on a picture of 160 x 200 units. */
import { hash, rng } from "../../../basics/chance";
import type { ExitKind } from "../floor";
import type { Rgb } from "./brush";

type Light = (x: number, y: number, radius: number, color: Rgb, strength: number) => void;
type Point = [x: number, y: number];

/**
 * A portal has no entry, so callers must expect to find nothing. Times are in milliseconds, and
 * power runs from 0, closed, to 1, open.
 */
export const LIGHTS: Partial<Record<ExitKind, (light: Light, color: Rgb, power: number, t: number) => void>> =
  { abyss: lightVortex, gate: lightGate, up: lightArch, down: lightArch };

const WHITE: Rgb = [1, 1, 1];
const TURN = 2 * Math.PI;
/**
 * The three tables below draw from this one series in turn: one more draw in a table changes all
 * that come after it.
 */
const r = rng(hash("ctex", "exits"));

/**
 * Speed is the share of the way covered in a millisecond: at power 0 the slowest mote needs about
 * 5.6 seconds, and an open vortex doubles the pace.
 */
const SWALLOWED = Array.from({ length: 170 }, (_, nth) => ({
  ...{
    start: r(),
    speed: 0.00018 + 0.00028 * r(),
    from: TURN * r(),
    size: 0.5 + r(),
    isWhite: nth % 3 === 0,
  },
}));
const RISING = Array.from({ length: 40 }, () => ({
  ...{ x: 44 + 72 * r(), start: r(), speed: 0.00012 + 0.0002 * r(), size: 0.6 + r() },
}));
/** Three strokes each. */
const RUNES = Array.from({ length: 14 }, (_, nth) => {
  // The first seven runes stand on the left from x 26, the others on the right from x 126, in rows
  // 17 units apart.
  const end = (): Point => [(nth < 7 ? 26 : 126) + 8 * r(), 84 + 17 * (nth % 7) + 8 * r()];
  return [0, 1, 2].flatMap(() => line(end(), end()));
});

/** Lights so close to one another that they are one line. */
function line([x0, y0]: Point, [x1, y1]: Point): Point[] {
  // Steps are at most 1.2 units long, and both ends are included: a line of 10 units gets 9 steps
  // and 10 lights. The ends must differ, since `last` divides.
  const last = Math.ceil(Math.hypot(x1 - x0, y1 - y0) / 1.2);
  return Array.from({ length: last + 1 }, (_, nth) => [
    x0 + ((x1 - x0) * nth) / last,
    y0 + ((y1 - y0) * nth) / last,
  ]);
}

/** Motes fall into it, and when it is open it crackles. */
function lightVortex(light: Light, color: Rgb, power: number, t: number) {
  const strength = 0.25 + 0.75 * power;
  for (const { start, speed, from, size, isWhite } of SWALLOWED) {
    const way = (t * speed * (1 + power) + start) % 1;
    // From 95 units away at the start down to 13 at the end. The sine in the strength is 0 at
    // both, so nobody sees a mote jump back to the rim.
    const out = 82 * (1 - way) ** 1.25 + 13;
    const angle = from - (1.4 * t) / 650 - 11 * way ** 2;
    const [x, y] = [80 + out * Math.cos(angle), 100 + 0.88 * out * Math.sin(angle)];
    const radius = (0.7 + 1.3 * size) * (0.35 + 0.9 * (1 - way));
    light(x, y, radius, isWhite ? WHITE : color, Math.sin(way * Math.PI) * strength);
  }
  // The sine is this high for about 73 of every 609 milliseconds. Each frame in that time gets a
  // new bolt.
  if (power > 0.5 && Math.sin(t / 97) > 0.93) strikeLightning(light, t % TURN);
}

function strikeLightning(light: Light, from: number) {
  let angle = from;
  // Each call turns `angle` further, so the bends must be made in order, from the outside in.
  const point = (out: number): Point => {
    angle += 0.35 + 0.3 * Math.random();
    const shift = () => 4 * Math.random();
    return [80 + out * Math.cos(angle) + shift(), 100 + out * Math.sin(angle) + shift()];
  };
  const bends = [70, 61, 52, 43, 34, 25, 16].map(point);
  // Without its first bend the list is shifted by one: `bends[nth]` is the one before `bend`.
  // Seven bends make six strokes.
  for (const [nth, bend] of bends.slice(1).entries()) {
    for (const [x, y] of line(bends[nth], bend)) light(x, y, 1.3, WHITE, 0.6);
  }
}

/** Runes and a keystone burn on its frame; once it opens, motes rise in it, and lights circle over it. */
function lightGate(light: Light, color: Rgb, power: number, t: number) {
  // A closed gate counts as a quarter open here, so its gem still pulses between about 0.34 and
  // 0.48.
  const gem = 0.3 + 0.7 * Math.max(power, 0.25) * (0.6 + 0.4 * Math.sin(t / 420));
  light(80, 19, 26, color, gem);
  for (const [nth, points] of RUNES.entries()) {
    const burns = (0.35 + 0.65 * Math.max(power, 0.2)) * (0.55 + 0.45 * Math.sin(t / 300 + 1.3 * nth));
    for (const [x, y] of points) light(x, y, 1.3, color, 0.7 * burns * (0.4 + 0.6 * gem));
  }
  for (const { x, start, speed, size } of RISING) {
    const way = (t * speed + start) % 1;
    const swayed = x + 3 * Math.sin(t / 500 + 9 * start);
    // Motes show only in the gap, which widens from the middle: at power 0.5 from 61 to 99, at
    // power 0 nowhere.
    const isBetweenDoors = Math.abs(swayed - 80) < 38 * power;
    if (isBetweenDoors)
      light(swayed, 196 - 170 * way, 1.5 + 2 * size, WHITE, Math.sin(way * Math.PI) * power);
  }
  for (let nth = 0; nth < 12; nth++) {
    const angle = t / 1400 + (nth * TURN) / 12;
    const [x, y] = [80 + 70 * Math.cos(angle), 26 + 10 * Math.sin(angle)];
    // The ring is seen from the side: its lights are brightest at the front, where y is greatest,
    // and go out at the back.
    const strength = (0.5 + 0.5 * Math.sin(angle)) * power;
    light(x, y, 3 + 2 * Math.sin(t / 200 + nth), nth % 2 ? WHITE : color, strength);
  }
}

/** Marks in its stones, beside the skull. */
function lightArch(light: Light, color: Rgb) {
  // Seven places share the half circle. The middle one, 3, is left out: the skull is there.
  for (const nth of [0, 1, 2, 4, 5, 6]) {
    const angle = Math.PI + ((nth + 0.5) * Math.PI) / 7;
    const [x, y] = [80 + 56 * Math.cos(angle), 84 + 70 * Math.sin(angle)];
    light(x, y, 10, color, 0.3);
    for (const up of [-3, 0, 3]) light(x, y + up, 2.5, color, 0.8);
  }
}
