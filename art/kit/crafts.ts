// What smiths, soldiers and makers of worlds work with. Built like weapons, see weapons.ts.

import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** Tongs, and what is still too hot to be held. */
export function tongs(m: Model, look: Look, { holds = "bolt" as "bolt" | "ember" } = {}) {
  m.part("iron #5a6074", 0.006);
  for (const side of BOTH)
    m.tube(
      [
        [side * 0.03, -0.16, 0],
        [side * -0.04, 0.2, 0],
        [side * 0.09, 0.36, 0],
        [side * 0.03, 0.5, 0],
      ],
      0.024,
      9,
    );
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.004);
  if (holds === "ember") m.ball([0, 0.52, 0], 0.09);
  else
    m.plate(
      [0, 0.5, 0],
      [
        [0.1, -0.16],
        [-0.14, 0.16],
        [0.02, 0.16],
        [-0.12, 0.5],
        [0.2, 0.08],
        [0.05, 0.08],
        [0.18, -0.16],
      ],
      { thick: 0.04, bevel: 0.04 },
    );
}

/** For the fire, and for those who whistle indoors. */
export function poker(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("iron #5a6074", 0.004).limb([0, -0.3, 0], [0, 0.6, 0], 0.03);
    m.tube(
      [
        [0, 0.4, 0],
        [-0.12, 0.44, 0],
        [-0.16, 0.56, 0],
      ],
      [0.03, 0.026, 0.012],
      7,
    );
    m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.004).limb([0, 0.5, 0], [0, 0.7, 0], 0.038, 0.02);
  });
}

/** A stone as long as an oar, for an axe that nobody has seen yet. */
export function hone(m: Model, _look: Look, { size = 1 } = {}) {
  m.part({ is: "stone", colour: "#7a8aa8", relief: 0.006, shine: 0.4 }, 0.01)
    .box([0, 0.34 * size, 0], [0.12 * size, 0.62 * size, 0.09 * size], { round: 0.04 })
    .box([0.13 * size, 0.4 * size, 0], [0.05 * size, 0.4 * size, 0.2 * size], {
      round: 0.04,
      carve: true,
      melt: 0.02,
    });
  m.part("leather #6a4028", 0.004);
  for (const y of [-0.16, -0.08, 0, 0.08])
    m.box([0, y * size, 0], [0.13 * size, 0.03 * size, 0.1 * size], { round: 0.02 });
}

/** For spheres that have come loose. Righty, tighty. */
export function wrench(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "steel", colour: "#a8b8d0" }, 0.03)
      .limb([0, -0.3, 0], [0, 0.72, 0], 0.055)
      .ring([0, -0.38, 0], 0.09, 0.04, { turn: [Math.PI / 2, 0, 0] });
    m.blob([0, 0.88, 0], [0.22, 0.2, 0.07]);
    m.box([0.02, 1.02, 0], [0.075, 0.14, 0.2], { carve: true, melt: 0.01, turn: [0, 0, -0.25] });
  });
}

/** For circles, and for worlds that are nearly circles. */
export function compasses(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part(look.trim, 0.006).ball([0, 0.62, 0], 0.09).limb([0, 0.66, 0], [0, 0.82, 0], 0.03);
    for (const side of BOTH) {
      m.limb([0, 0.62, 0], [side * 0.2, 0.0, 0], 0.038, 0.03);
      m.part("steel", 0.004).limb([side * 0.2, 0.0, 0], [side * 0.28, -0.3, 0], 0.028, 0.004);
      m.part(look.trim, 0.006);
    }
    m.tube(
      [
        [-0.13, 0.24, 0],
        [0, 0.19, 0],
        [0.13, 0.24, 0],
      ],
      0.016,
      7,
    );
  });
}

/** A toy musket, as long as its owner. It has never been loaded. */
export function musket(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("wood #8a5230", 0.02)
      .limb([0.06, -0.62, 0], [0.02, -0.3, 0], 0.1, 0.055)
      .limb([0.02, -0.3, 0], [0, 0.5, 0], 0.05, 0.036);
    m.part(look.metal, 0.006)
      .limb([-0.02, -0.2, 0], [-0.02, 0.95, 0], 0.03)
      .limb([-0.02, 0.95, 0], [-0.02, 1.24, 0], 0.026, 0.003);
    m.ball([-0.05, -0.18, 0.04], 0.05);
    m.part("gold", 0.004);
    for (const y of [0.1, 0.48]) m.ring([-0.005, y, 0], 0.05, 0.016);
  });
}

/** A small door, bolted, for whoever stands behind it. */
export function doorShield(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("wood #9a5a34", 0.004);
    for (const plank of [-1.5, -0.5, 0.5, 1.5])
      m.box([plank * 0.12, 0, 0], [0.056, 0.44, 0.03], { round: 0.012 });
    m.part("iron #5a6074", 0.004);
    for (const y of [-0.28, 0.28]) m.box([0, y, 0.035], [0.25, 0.035, 0.012], { round: 0.008 });
    m.part(look.trim, 0.006)
      .limb([-0.2, 0.02, 0.06], [0.16, 0.02, 0.06], 0.03)
      .ball([-0.2, 0.02, 0.08], 0.045)
      .ring([0.16, -0.08, 0.06], 0.05, 0.014, { turn: [Math.PI / 2, 0, 0] });
  });
}
