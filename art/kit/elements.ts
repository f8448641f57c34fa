// Elements that surround a body: fire and water that wind around it, lightning, stones, leaves.

import type { Vector } from "../sculptor/maths";
import { minus, plus, times } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Body } from "./figure";
import type { Look } from "./look";

/** A point of a spiral around the body, from the ground to above the shoulders. */
function winding(body: Body, share: number, { turns = 1.4, start = 0, wide = 0.5, low = 0.08, high = 1.3 }) {
  // A share of 0 is the foot of the spiral and 1 its top. With 1.4 turns, a share of 0.5 lies 0.7
  // of a turn past the start.
  const angle = start + share * turns * 2 * Math.PI;
  // The spiral is drawn in by a quarter at half height: a width of 0.5 shrinks to 0.375 there and
  // is whole again at both ends.
  const far = wide * (1 - 0.25 * Math.sin(share * Math.PI));
  // Low and high are multiples of the neck's height, so one setting fits bodies of different size;
  // values above 1 end over the neck.
  const y = (low + (high - low) * share) * body.neck;
  return [Math.cos(angle) * far, y, Math.sin(angle) * far * 1.12] as Vector;
}

/** Ribbons of fire, water or air that wind around a hero. */
export function wreath(
  m: Model,
  body: Body,
  _look: Look,
  {
    colours = "ember" as FireColours,
    ribbons = 2,
    turns = 0.9,
    start = 0.6,
    wide = 0.56,
    thick = 0.1,
    low = 0.05,
    high = 1.2,
    wild = 0.9,
  } = {},
) {
  for (let ribbon = 0; ribbon < ribbons; ribbon++) {
    m.fire(colours, { wild, glow: 0.35 });
    // Ribbons start evenly spaced around the body; two of them lie half a turn apart.
    const from = start + (ribbon / ribbons) * 2 * Math.PI;
    const steps = 14;
    // Dividing by one less than the number of steps lets the last point reach a share of exactly
    // 1, the full height.
    const path = Array.from({ length: steps }, (_, step) =>
      winding(body, step / (steps - 1), { turns, start: from, wide, low, high }),
    );
    // Five widths serve fourteen points, so they describe the taper along the whole ribbon and not
    // one width per point.
    m.flame(path, [thick * 0.3, thick, thick * 0.9, thick * 0.6, 0.01]);
  }
}

/** Lightning that leaps around a hero. */
export function bolts(
  m: Model,
  body: Body,
  _look: Look,
  { colours = "storm" as FireColours, count = 5, wide = 0.62, thick = 0.03 } = {},
) {
  m.fire(colours, { wild: 0.1, glow: 0.7, soft: 0.3 });
  for (let bolt = 0; bolt < count; bolt++) {
    const angle = 0.9 + (bolt / count) * 2 * Math.PI;
    const way: Vector = [Math.cos(angle), 0, Math.sin(angle)];
    const height = body.neck * m.some(0.95, 1.35);
    const path: Vector[] = [];
    for (let step = 0; step <= 6; step++) {
      // Odd steps lie further out than even ones, 0.713 against 0.527 at the default width before
      // the random factor, which gives the bolt its zigzag.
      const far = wide * (0.85 + 0.3 * (step % 2)) * m.some(0.85, 1.1);
      // Dividing by 6.5 and not 6 keeps the last point at about 8% of the bolt's height, just
      // above the ground.
      path.push([way[0] * far, height * (1 - step / 6.5), way[2] * far + m.some(-0.06, 0.06)]);
    }
    m.flame(path, [thick * 0.4, thick, thick * 0.8, 0.006], { jagged: true });
  }
}

/** Broken stones, held in the air. */
export function stones(m: Model, body: Body, look: Look, { count = 9, size = 1, wide = 0.6 } = {}) {
  for (let stone = 0; stone < count; stone++) {
    // Half a step of offset keeps stones away from both ends of the spiral: nine of them run from
    // a share of 0.056 to 0.944.
    const share = (stone + 0.5) / count;
    const at = winding(body, share, { turns: 2.3, start: 0.9, wide, low: 0.1, high: 1.25 });
    const half = m.some(0.045, 0.085) * size;
    // Every third stone, beginning with the first, is a glowing gem; nine stones hold three.
    m.part(stone % 3 ? (look.stone ?? "stone #8a7a66") : { is: "gem", colour: look.glow, glow: 0.7 }, 0.004);
    m.box(at, [half, half * 1.2, half * 0.9], { round: half * 0.3, turn: [stone, stone * 2, 0.5] });
  }
}

/** Leaves or petals that drift around a hero. */
export function leaves(m: Model, body: Body, look: Look, { count = 18, size = 1, wide = 0.56 } = {}) {
  m.part(look.weed ?? "leaf #d8922a", 0.002);
  for (let leaf = 0; leaf < count; leaf++) {
    const at = winding(body, leaf / count, {
      turns: 3.4,
      wide: wide * m.some(0.85, 1.2),
      low: 0.1,
      high: 1.3,
    });
    // This is half a leaf: it is taken from the middle point for one end and added for the other,
    // so the leaf stays centred on the spiral. The upward range is wider than the downward one.
    const way = times([m.some(-1, 1), m.some(-0.6, 1), m.some(-1, 1)], 0.06 * size);
    m.leaf(minus(at, way), plus(at, way), 0.04 * size, { thick: 0.012, face: [-0.8, 0.3, 0.5] });
  }
}

/** A water snake that winds around a hero and looks over the shoulder. */
export function serpent(m: Model, body: Body, look: Look, { size = 1 } = {}) {
  const steps = 15;
  const path = Array.from({ length: steps }, (_, step) =>
    winding(body, step / (steps - 1), { turns: 1.55, start: 2.6, wide: 0.37, low: 0.06, high: 1.12 }),
  );
  const neck = path[steps - 1];
  // The head goes to the side where the spiral ends, so that the neck need not cross the body. If
  // start or turns change above, the side follows by itself.
  const head = plus(body.crown, [-0.06, 0.16, neck[2] < 0 ? -0.42 : 0.42]);
  const skin = look.serpent ?? "scales #1fa8b8";
  // The point behind and below the head bends the neck up into it. Size thickens the body and
  // enlarges the head, but the spiral keeps its width.
  m.part(skin, 0.02).tube(
    [...path, plus(head, [0.12, -0.12, 0]), head],
    [0.02, 0.06, 0.075, 0.07, 0.06].map((x) => x * size),
    46,
  );
  // Inside, positions are relative to the head and scaled by size, and the snout points towards
  // negative x.
  m.place(head, [], size, () => {
    m.part(skin, 0.03)
      .blob([-0.04, 0.03, 0], [0.12, 0.075, 0.09])
      .limb([-0.06, 0.02, 0], [-0.19, -0.01, 0], 0.062, 0.04);
    m.part(look.fin ?? { is: "membrane", colour: look.accent }, 0.006);
    for (const side of [1, -1])
      m.leaf([0.02, 0.0, side * 0.05], [0.12, 0.1, side * 0.2], 0.09, { thick: 0.012, face: [-1, 0.2, 0] });
    m.leaf([0.0, 0.05, 0], [0.14, 0.22, 0], 0.08, { thick: 0.012 });
    m.part(look.eyes, 0.004);
    for (const side of [1, -1]) m.ball([-0.11, 0.06, side * 0.055], 0.026);
  });
}

/** Sparks that rise from a hero's cloak. */
export function embers(m: Model, body: Body, look: Look, { count = 16 } = {}) {
  m.part({ is: "glow", colour: look.glow, glow: 1.4 }, 0.002);
  for (let spark = 0; spark < count; spark++) {
    // The share stops short of 1, so the last of sixteen sparks sits at 15/16 of the way up.
    const at = winding(body, spark / count, {
      turns: 4.4,
      wide: 0.55 * m.some(0.75, 1.15),
      low: 0.05,
      high: 1.35,
    });
    m.ball(at, m.some(0.01, 0.024));
  }
}

/** Fire, water, earth and storm as four small worlds around a head. */
export function elementalOrbs(m: Model, body: Body, look: Look, { radius = 0.66, size = 1 } = {}) {
  const worlds = ["#ff7a2a", "#3ab8ff", "#8ad03a", "#b88aff"];
  for (const [index, colour] of worlds.entries()) {
    // Centres the four on the line straight up: the angles are -1.08, -0.36, 0.36 and 1.08.
    const angle = (index - 1.5) * 0.72;
    const at = plus(body.crown, [0.16, Math.cos(angle) * radius * 0.8, Math.sin(angle) * radius]);
    m.part({ is: "glow", colour, glow: 1.1 }).ball(at, 0.075 * size);
    m.part(look.trim, 0.004).ring(at, 0.11 * size, 0.012, { turn: [0.5 + index, 0, 0.7] });
  }
}

/** Signs of light on the hem and the chest of a robe. */
export function runes(m: Model, _body: Body, look: Look) {
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.002);
  for (let rune = 0; rune < 11; rune++) {
    // The sixth rune faces straight ahead and the others spread 2.1 to either side, which leaves a
    // gap at the back.
    const angle = Math.PI + (rune - 5) * 0.42;
    const at = (up: number, turn: number): Vector => {
      // The radius shrinks with height to follow a skirt that narrows upwards: 0.373 at 0.08 and
      // 0.325 at 0.22. These are fixed measures, not taken from the body.
      const far = 0.4 - up * 0.34;
      return [Math.cos(angle + turn) * far, up, Math.sin(angle + turn) * far];
    };
    // A stem with a branch that changes sides from rune to rune; the extra stroke below skips
    // every third, so neighbours differ.
    m.limb(at(0.08, 0), at(0.22, 0.03), 0.014).limb(at(0.16, 0.01), at(0.22, rune % 2 ? 0.2 : -0.16), 0.012);
    if (rune % 3) m.limb(at(0.1, 0), at(0.14, 0.18), 0.012);
  }
}
