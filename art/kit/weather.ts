// What hangs in the air around a creature: storms, whirls, moons, swarms. Made for a figure of 1.55.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Body } from "./figure";
import type { Look } from "./look";

/**
 * Adds weather and other surroundings to a model that the caller passes in, straight into the
 * model and with nothing returned. The functions do not read the body they are handed, so
 * positions are fixed numbers around the origin and only the options change them. Paint comes
 * first: a call to part or fire chooses the material, and the shapes after it take that material
 * until the next choice. The helper here gives a point on a level circle from an angle in radians,
 * a distance and a height, and most of the scattering below goes through it.
 */
const turn = (step: number, far: number, y: number): Vector => [
  Math.cos(step) * far,
  y,
  Math.sin(step) * far,
];

/** A roof of black clouds, and lightning out of it. */
export function thunder(
  m: Model,
  _body: Body,
  _look: Look,
  { colour = "#5a5a78", bolts = "gold" as FireColours } = {},
) {
  m.part({ is: "cloth", pattern: "plain", colour, dark: "#1c1a30", soft: 0.25 }, 0.12);
  for (let ball = 0; ball < 15; ball++) {
    // A step of 2.4 radians is close to the golden angle, so the balls scatter without forming
    // spokes. From first to last the distance grows from 0.2 to 0.788 while the radius shrinks
    // from 0.23 to 0.146, which thins the roof towards its rim.
    const [x, , z] = turn(ball * 2.4, 0.2 + ball * 0.042, 0);
    m.ball([x + 0.1, 1.78 + 0.06 * (ball % 3), z], 0.23 - ball * 0.006);
  }
  m.fire(bolts, { wild: 0.15, soft: 0.3, bright: 1.5, glow: 0.5 });
  // The third number is the height where a bolt ends. Bolts start at 1.7, above the undersides of
  // the lowest balls, so that they seem to come out of the cloud.
  for (const [x, z, low] of [
    [-0.42, 0.5, 0.5],
    [0.6, 0.36, 0.2],
    [0.34, -0.66, 0.5],
  ]) {
    m.flame(
      [
        [x, 1.7, z],
        [x - 0.12, 1.3, z],
        [x + 0.05, 1.24, z],
        [x - 0.08, low, z],
      ],
      [0.05, 0.05, 0.04, 0.006],
      { jagged: true },
    );
  }
}

/** Wind that carries everything away. */
export function whirlwind(
  m: Model,
  _body: Body,
  _look: Look,
  { colours = ["#ffffff", "#b8d0e8", "#6a8ab8"] as FireColours, wide = 1 } = {},
) {
  m.fire(colours, { wild: 0.4, thick: 0.75, soft: 0.5, glow: 0.1 });
  // A ring climbs 13 * 0.022 = 0.286, just short of the 0.3 where the next begins, and covers 5.46
  // radians, not quite a full turn. The radius grows with height, which makes the funnel.
  for (let ring = 0; ring < 5; ring++) {
    const path = Array.from({ length: 14 }, (_, step) => {
      const up = ring * 0.3 + step * 0.022;
      return turn(ring * 2.2 + step * 0.42, (0.28 + up * 0.34) * wide, 0.06 + up);
    });
    m.flame(path, [0.01, 0.05, 0.07, 0.05, 0.01]);
  }
  m.part("leaf #a88a4a", 0.004);
  for (let leaf = 0; leaf < 9; leaf++) {
    // `wide` moves the leaves outward only; their heights stay at 0.2 to 1.4.
    const at = turn(leaf * 2.4, 0.62 * wide, 0.2 + leaf * 0.15);
    m.leaf(at, plus(at, [0.1, 0.05, 0.04]), 0.035, { thick: 0.01, face: [-0.5, 0.3, 0.8] });
  }
}

/** A moon or a sun that has come too near; `dark` eclipses it. */
export function moon(m: Model, _body: Body, look: Look, { size = 0.42, up = 1.02, dark = false } = {}) {
  const at: Vector = [0.7, up, -0.1];
  // The black ball covers a slightly larger glowing one that is shifted away, so light shows as a
  // rim on one side. At size 0.42 the glow reaches x 1.249 and the black 1.12, while on the left
  // the black stands further out.
  if (dark) {
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.01).ball(plus(at, [0.1, 0, -0.05]), size * 1.07);
    m.part("void", 0.01).ball(at, size);
    return;
  }
  m.part({ is: "skin", colour: look.glow, scale: 4, bump: 0.3, glow: 0.5, patchy: 0.8 }, 0.02).ball(at, size);
  // Offsets scale with `size` and put the spots 0.89 to 0.98 of a radius from the centre, just
  // under the surface on the left side.
  for (const [y, z, r] of [
    [0.2, 0.24, 0.16],
    [-0.18, 0.36, 0.11],
    [0.3, -0.1, 0.09],
  ]) {
    m.spray(plus(at, [-size * 0.74, y * size * 1.6, z * size * 1.6]), r * size * 1.8, "#8a7a9a", 0.5);
  }
}

/** A ring of fire on the ground. */
export function blaze(
  m: Model,
  _body: Body,
  _look: Look,
  { colours = "ember" as FireColours, high = 0.5 } = {},
) {
  m.fire(colours, { wild: 1.3, glow: 0.45 });
  // 19 * 0.331 is about a full turn, so changing the count means changing the step too. With the
  // default height the front tongues reach 0.147 to 0.252, the others 0.35 to 0.6.
  for (let tongue = 0; tongue < 19; tongue++) {
    const [x, , z] = turn(tongue * 0.331, 0.72, 0);
    // Low in front, so that it hides nothing.
    const tall = high * (x < 0.1 && z > -0.2 ? 0.42 : 1) * m.some(0.7, 1.2);
    m.flame(
      [
        [x, 0.02, z],
        [x * 1.05, tall * 0.5, z * 1.05],
        [x + 0.06, tall, z],
      ],
      [0.1, 0.085, 0.01],
    );
  }
}

/** Black wings that turn around a figure. */
export function flock(m: Model, _body: Body, look: Look, { count = 11, size = 1 } = {}) {
  for (let bird = 0; bird < count; bird++) {
    // Height depends on bird / count, so more birds fill the same band from 0.5 to below 1.8 more
    // densely.
    const at = turn(bird * 2.4, 0.72 + 0.05 * (bird % 3), 0.5 + (bird / count) * 1.3);
    m.place(at, [0, m.some(-0.6, 0.6), m.some(-0.3, 0.3)], size, () => {
      m.part(look.wing ?? "feather #2a2638", 0.01).limb([-0.07, 0.01, 0], [0.08, -0.01, 0], 0.034, 0.012);
      // Odd birds hold their wings high and even ones nearly flat, so the flock is not caught in
      // one beat.
      const lift = bird % 2 ? 0.1 : 0.02;
      for (const side of BOTH) {
        m.leaf([-0.02, 0, 0], [0.02, lift, side * 0.12], 0.035, { thick: 0.01, face: [-0.3, 1, 0] });
        // The outer half starts a little inside the tip of the inner one, so that no gap opens at
        // the joint.
        m.leaf([0.01, lift * 0.9, side * 0.1], [0.07, lift * 0.6, side * 0.22], 0.03, {
          thick: 0.01,
          face: [-0.3, 1, 0],
        });
      }
    });
  }
}

/** A wave that rises behind a figure and breaks over it. */
export function wave(
  m: Model,
  _body: Body,
  look: Look,
  { colour = "#2a86c0", top = "#9adcf0", high = 1 } = {},
) {
  // A look with `stone` set uses its own glow colour, and the `colour` option is then ignored.
  m.part({ is: "slime", colour: look.stone ? look.glow : colour, dark: "#123a70", top }, 0.05);
  // Seven tubes 0.22 apart merge into one sheet. They rise behind the figure at x 0.78 and curl
  // forward to 0.22, from 1.25 high in the middle to 0.86 at the ends.
  for (let fold = -3; fold <= 3; fold++) {
    const z = fold * 0.22;
    const tall = high * (1.25 - Math.abs(fold) * 0.13);
    m.tube(
      [
        [0.5, -0.02, z],
        [0.78, tall * 0.5, z],
        [0.66, tall, z],
        [0.36, tall * 1.06, z * 1.05],
        [0.22, tall * 0.84, z * 1.05],
      ],
      [0.2, 0.17, 0.13, 0.09, 0.03],
      12,
    );
  }
  m.blob([0.06, -0.02, 0], [0.74, 0.07, 0.78]);
  m.part({ is: "skin", colour: "#f4fbff", soft: 0.4 }, 0.03);
  for (let foam = 0; foam < 15; foam++) {
    const z = (foam / 14 - 0.5) * 1.5;
    // The slope of 0.6 follows the folds, which lose 0.13 for 0.22 of z; change one and the foam
    // leaves the crest.
    const tall = high * (1.25 - Math.abs(z) * 0.6);
    m.ball([0.24 + m.some(-0.05, 0.08), tall * 0.88 + m.some(0, 0.1), z], m.some(0.04, 0.075));
    m.ball([-0.5 + Math.abs(z) * 0.4, 0.03, z * 1.05], m.some(0.035, 0.06));
  }
}

/** Snow in the air, and what has settled. */
export function snowfall(m: Model, _body: Body, _look: Look, { count = 46 } = {}) {
  m.part({ is: "skin", colour: "#f6fbff", glow: 0.35, soft: 0.4 }, 0.02);
  m.blob([0, -0.02, 0], [0.7, 0.055, 0.66]);
  m.melt(0.004);
  for (let flake = 0; flake < count; flake++) {
    // The remainder runs 0, 2, 4, 1, 3, so neighbouring flakes differ in distance: flake 1 gives
    // 0.45 + 0.4 * 2 * 0.25 = 0.65.
    const far = 0.45 + 0.4 * ((flake * 7) % 5) * 0.25;
    m.ball(turn(flake * 2.4, far, 0.1 + (flake / count) * 1.6), m.some(0.018, 0.036));
  }
}

/** A hole in the sea, and all the water on its way into it. */
export function whirlpool(m: Model, _body: Body, _look: Look, { colour = "#2a7ab8", wide = 0.95 } = {}) {
  m.part({ is: "slime", colour, dark: "#123a6a", patchy: 0.4 }, 0.02);
  // Five arms 1.257 radians apart make a full turn. Each winds inward to 0.52 of `wide` and sinks
  // to -0.196, where the disc at -0.2 closes the bottom.
  for (let arm = 0; arm < 5; arm++) {
    const path = Array.from({ length: 9 }, (_, step) =>
      turn(arm * 1.257 + step * 0.34, wide * (1 - step * 0.06), -0.02 - step * 0.022),
    );
    m.tube(path, [0.02, 0.12, 0.12, 0.1, 0.04], 14);
  }
  m.cone([0, -0.2, 0], 0.03, wide * 0.7, wide * 0.78);
  m.part({ is: "skin", colour: "#f4fbff", soft: 0.4 }, 0.02);
  for (let foam = 0; foam < 26; foam++)
    m.ball(turn(foam * 0.2417, wide * m.some(0.98, 1.08), m.some(0, 0.07)), m.some(0.03, 0.06));
}
