// Signs that hang in the air behind a hero: constellations, circles of power, wheels.

import type { Vector } from "../sculptor/maths";
import { minus, plus } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Body } from "./figure";
import type { Look } from "./look";

/**
 * Stars of the sky's figures, drawn around a head at [0, 0]: to the side and up, in heads. Each line joins stars by
 * their numbers.
 */
const SKY = {
  hercules: {
    stars: "-2.6,-0.7 -1.8,0.6 -1.1,1.9 1.1,1.9 1.8,0.6 2.6,-0.7 -2.3,2.7 2.3,2.7",
    lines: "0-1-2-3-4-5 2-6 3-7",
  },
  ursa: { stars: "-2.9,0.2 -2.3,1.4 -1.2,2.2 0.2,2.4 0.9,3.1 2.4,2.7 2.0,1.7", lines: "0-1-2-3-4-5-6-3" },
  antlia: { stars: "-2.7,0.3 -1.6,2.2 0.9,2.7 2.8,0.9", lines: "0-1-2-3" },
  ara: { stars: "-2.2,0.2 -1.9,1.7 -2.5,2.7 0,2.3 2.5,2.7 1.9,1.7 2.2,0.2", lines: "0-1-2 1-3-5 4-5-6" },
  corvus: { stars: "-2.8,1.2 -1.7,2.3 1.2,2.6 2.3,1.1 2.9,2.3", lines: "0-1-2-3 2-4" },
  dorado: { stars: "-2.9,0.5 -2.0,1.8 -0.4,2.6 1.3,2.2 2.5,2.9 2.6,1.3", lines: "0-1-2-3-4-5-3" },
  auriga: { stars: "-2.3,0.4 -2.2,2.0 0,2.9 2.2,2.0 2.3,0.4", lines: "0-1-2-3-4" },
  hydrus: { stars: "-2.8,0 -2.1,1.2 -2.6,2.3 -0.9,2.7 0.6,2.1 2.0,2.7 2.7,1.5", lines: "0-1-2-3-4-5-6" },
};

/** The stars that a hero of the sky is named after. */
export function constellation(
  m: Model,
  body: Body,
  look: Look,
  { of = "ursa" as keyof typeof SKY, size = 1, back = 0.3 } = {},
) {
  // Turns the text into pairs of side and up, in the order that the lines count them from 0. A
  // line must not name a number beyond the last star, or its position cannot be worked out.
  const stars = SKY[of].stars.split(" ").map((star) => star.split(",").map(Number));
  const unit = body.head * size;
  // Side becomes z and up becomes y, flattened to 0.84. The first star of hercules, -2.6,-0.7,
  // lands 2.6 heads to the side and 0.588 heads below the crown.
  const at = (star: number) => plus(body.crown, [back, stars[star][1] * unit * 0.84, stars[star][0] * unit]);
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
  // Each group is one unbroken stroke: "0-1-2" gives two limbs, and a star may appear in several
  // groups where strokes meet.
  for (const line of SKY[of].lines.split(" ")) {
    const path = line.split("-").map((star) => at(Number(star)));
    for (let step = 1; step < path.length; step++) m.limb(path[step - 1], path[step], 0.009);
  }
  // A stronger glow than that of the lines, so that the stars stand out from them.
  m.part({ is: "glow", colour: look.glow, glow: 1.15 }, 0.002);
  for (let star = 0; star < stars.length; star++) {
    const bright = (star % 2 ? 0.06 : 0.08) * size;
    // Two thin leaves cross at each star, one upright and one sideways. Each reaches equally far
    // both ways, so an even star spans 0.16 at size 1.
    for (const way of [
      [0, bright, 0],
      [0, 0, bright],
    ] as Vector[]) {
      m.leaf(plus(at(star), way), plus(at(star), way.map((x) => -x) as Vector), bright * 0.26, {
        thick: 0.012,
        face: [-1, 0, 0],
      });
    }
    m.ball(at(star), bright * 0.3);
  }
}

/** A circle of power that stands behind the back, with a star and runes in it. */
export function circle(
  m: Model,
  body: Body,
  look: Look,
  { radius = 0.62, points = 6, up = 0, back = 0.32, bright = 1 } = {},
) {
  // Spaces points evenly on an upright circle, the first at the top unless turn shifts it. They
  // all have x 0 and so share one plane.
  const round = (count: number, far: number, turn = 0) =>
    Array.from({ length: count }, (_, i): Vector => {
      const angle = (i / count) * 2 * Math.PI + turn;
      return [0, Math.cos(angle) * far, Math.sin(angle) * far];
    });
  m.place(plus(body.ribs, [back, 0.12 + up, 0]), [], 1, () => {
    m.part({ is: "glow", colour: look.glow, glow: bright }, 0.003);
    for (const [far, thick] of [
      [1, 0.02],
      [0.8, 0.011],
    ]) {
      // The quarter turn stands the ring upright, in the same plane as the points.
      m.ring([0, 0, 0], radius * far, thick, { turn: [0, 0, Math.PI / 2] });
    }
    const corners = round(points, radius * 0.8);
    // Joining every second corner makes a star: six points give two triangles, five a single
    // stroke. With four or fewer, neighbours are joined, as skipping one would only draw lines
    // across the middle.
    const step = points > 4 ? 2 : 1;
    for (const [index, corner] of corners.entries()) m.limb(corner, corners[(index + step) % points], 0.01);
    // At 0.9 the runes sit midway between the two rings, two for each point of the star.
    for (const rune of round(points * 2, radius * 0.9, 0.2)) m.ball(rune, 0.02);
    m.part(look.trim, 0.004);
    for (const knob of round(points, radius)) m.ball(knob, 0.042);
  });
}

/** A tear in the air behind a hero, with the night of another world in it. */
export function rift(
  m: Model,
  body: Body,
  _look: Look,
  { colours = "void" as FireColours, wide = 0.56, high = 0.82, back = 0.42 } = {},
) {
  const middle = plus(body.ribs, [back, 0, 0]);
  // Positions on an ellipse around the middle: far is 1 at the rim, and an angle of 0 points up.
  const at = (angle: number, far: number) =>
    plus(middle, [0, Math.cos(angle) * high * far, Math.sin(angle) * wide * far]);
  m.fire(colours, { wild: 1, glow: 0.4 });
  for (let tongue = 0; tongue < 30; tongue++) {
    const angle = (tongue / 30) * 2 * Math.PI;
    // Each tongue leans 0.3 along the rim while the next starts 0.21 further, so they overlap and
    // the rim has no gaps. The roots at 0.9 lie within the dark blob, which reaches 0.95.
    m.flame(
      [at(angle, 0.9), at(angle + 0.12, 1.0), at(angle + 0.3, m.some(1.08, 1.2))],
      [0.08, 0.075, 0.006],
    );
  }
  m.part({ is: "void", colour: "#0c0820" }, 0.01).blob(middle, [0.02, high * 0.95, wide * 0.95]);
  m.part({ is: "glow", colour: "#e8dcff", glow: 1.4 }, 0.002);
  for (let star = 0; star < 26; star++) {
    // Steps of 2.4, close to the golden angle, with the square root for distance, scatter the
    // stars evenly over the area. They stay within 0.86 of the rim and are moved forward by 0.03,
    // as the blob is 0.02 deep and would swallow them.
    m.ball(plus(at(star * 2.4, Math.sqrt((star + 0.5) / 27) * 0.88), [-0.03, 0, 0]), m.some(0.005, 0.013));
  }
}

/** Blades of light that float behind a hero like the feathers of a peacock. */
export function blades(
  m: Model,
  body: Body,
  look: Look,
  { count = 6, length = 0.56, inner = 0.42, back = 0.3, spread = 2.3 } = {},
) {
  for (let blade = 0; blade < count; blade++) {
    // The first and last blade mark the ends of the fan, so count has to be at least two. At a
    // spread of 2.3 the angles run from -1.15 to 1.15.
    const angle = (blade / (count - 1) - 0.5) * spread;
    const at = (far: number) => plus(body.ribs, [back, 0.1 + Math.cos(angle) * far, Math.sin(angle) * far]);
    m.part({ is: "glow", colour: look.glow, glow: 0.85 }, 0.002);
    // The blade starts 0.03 inside the end of the grip, so that no gap shows between them.
    m.leaf(at(inner - 0.03), at(inner + length), 0.046, { thick: 0.02, face: [-1, 0, 0] });
    m.part(look.trim, 0.004).limb(at(inner - 0.12), at(inner), 0.016);
    // At right angles to the blade within the same plane, which makes the guard 0.12 wide at any
    // angle.
    const across: Vector = [0, -Math.sin(angle) * 0.06, Math.cos(angle) * 0.06];
    m.limb(plus(at(inner), across), minus(at(inner), across), 0.016);
  }
}

/** Golden rings within rings behind the shoulders, with the planets on their ways. */
export function astrolabe(m: Model, body: Body, look: Look, { radius = 0.62, back = 0.34, up = 0.26 } = {}) {
  m.place(plus(body.ribs, [back, up, 0]), [], 1, () => {
    const planets = ["#ff8a4a", "#6ad0ff", "#ffe27a", "#c08aff"];
    for (const [index, colour] of planets.entries()) {
      // The rings shrink by 0.17 of the radius each, to 1, 0.83, 0.66 and 0.49; the outermost is
      // twice as thick.
      const far = radius * (1 - index * 0.17);
      // A quarter turn stands the ring up, and 0.22 more or less, in turn, tilts neighbours
      // against each other so that they do not lie flat in one plane.
      const lean = [0.1 + index * 0.16, 0, Math.PI / 2 + (index % 2 ? 0.22 : -0.22)];
      m.part(look.trim, 0.004).ring([0, 0, 0], far, index ? 0.013 : 0.026, { turn: lean });
      const angle = 0.7 + index * 1.5;
      m.part({ is: "glow", colour, glow: 1.1 }).ball(
        [-0.03, Math.cos(angle) * far, Math.sin(angle) * far],
        0.055,
      );
    }
    m.part(look.trim, 0.006);
    for (let mark = 0; mark < 24; mark++) {
      const angle = (mark / 24) * 2 * Math.PI;
      const at = (far: number): Vector => [0, Math.cos(angle) * far, Math.sin(angle) * far];
      // Every sixth mark is longer, which puts the long ones at the top, the bottom and both
      // sides.
      m.limb(at(radius), at(radius * (mark % 6 ? 1.07 : 1.2)), 0.013, 0.004);
    }
  });
}
