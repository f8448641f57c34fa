// Brings all parts together in the hall, at the house's loudness.

import { band } from "../score/band";
import type { Score } from "../score/notation";
import { perform } from "../score/perform";
import { filter, RATE, type Sound } from "./filter";
import { hall } from "./hall";
import { limit, loudness, ride } from "./loudness";
import { LEAD_IN, playPart } from "./sampler";

/** Seconds below which a piece needs no hand on the fader. */
const SHORT = 15;

/** LUFS of every track, so that the game plays them all at one volume. */
const LOUDNESS = -18;

interface Recording {
  left: Sound;
  right: Sound;
  loops: boolean;
  /** share of samples that the limiter held back */
  limited: number;
}

/** `listen` hears every part alone, as it is in the mix but without the hall. */
export async function record(score: Score, listen?: (part: string, left: Sound, right: Sound) => void) {
  const { head } = score;
  const loops = head.end === "loop";
  const performance = perform(score);
  const before = Math.floor(LEAD_IN * RATE);
  const length = before + Math.ceil((performance.end + (loops ? 6 : 3.2)) * RATE);
  const mix: [Sound, Sound] = [new Float32Array(length), new Float32Array(length)];
  const toHall = new Float32Array(length);
  for (const [part, notes] of performance.parts) {
    const player = band[part];
    const sides = await playPart(player, notes, performance, length);
    const gain = 10 ** ((player.db + Number(head[part] ?? 0)) / 20);
    const angle = ((player.seat * 0.8 + 1) * Math.PI) / 4;
    const seats = [Math.cos(angle), Math.sin(angle)].map((share) => share * Math.SQRT2 * 0.8);
    for (let at = 0; at < length; at++) {
      const middle = ((sides[0][at] + sides[1][at]) / 2) * gain;
      toHall[at] += middle * player.room;
      sides.forEach((side, nth) => {
        side[at] = middle * seats[nth] + side[at] * gain * 0.2;
        mix[nth][at] += side[at];
      });
    }
    listen?.(part, ...sides);
  }
  filter(filter(toHall, "high-pass", 170), "high-pass", 120);
  const echo = hall(toHall, Number(head.hall ?? 2.2));
  mix.forEach((side, nth) => {
    for (let at = 0; at < length; at++) side[at] += echo[nth][at] * 1.25;
    filter(filter(side, "high-pass", 30), "high-shelf", 5000, 3.5);
  });
  return master(mix, loops, before, Math.round(performance.end * RATE), Number(head.seconds ?? Infinity));
}

function master(
  mix: [Sound, Sound],
  loops: boolean,
  before: number,
  body: number,
  seconds: number,
): Recording {
  const from = before - Math.floor(0.15 * RATE);
  let [left, right] = mix.map((side) => (loops ? bendToRing(side, before, body) : side.slice(from)));
  if (body > SHORT * RATE) ride(left, right, loops);
  const gain = 10 ** ((LOUDNESS - loudness(left, right).lufs) / 20);
  for (const side of [left, right]) for (let at = 0; at < side.length; at++) side[at] *= gain;
  if (!loops) [left, right] = ringOut(left, right, Math.round(seconds * RATE));
  return { left, right, loops, limited: limit(left, right) };
}

/** What still rings after the last beat sounds into the first, and what speaks early into the last. */
function bendToRing(sound: Sound, before: number, body: number) {
  const ring = sound.slice(before, before + body);
  for (let at = before + body; at < sound.length; at++) ring[at - before - body] += sound[at];
  for (let at = 0; at < before; at++) ring[body - before + at] += sound[at];
  return ring;
}

/** No dead air before the next track: stops where the hall is barely heard. */
function ringOut(left: Sound, right: Sound, longest: number) {
  let last = Math.min(left.length, longest - 2000) - 1;
  while (Math.abs(left[last]) + Math.abs(right[last]) < 0.008) last--;
  const fade = RATE * 0.6;
  return [left, right].map((side) => {
    const whole = side.slice(0, last + 2000);
    for (let at = 0; at < fade; at++) whole[whole.length - 1 - at] *= at / fade;
    return whole;
  });
}
