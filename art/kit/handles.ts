// Poles, handles, and what is at the end of them. Built like weapons, see weapons.ts.

import { plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { lit } from "./colours";
import type { Look } from "./look";
import { lantern } from "./props";
import { shaft } from "./weapons";

/** Birch twigs, bound for those who were not good. */
export function rods(m: Model, look: Look, { size = 1 } = {}) {
  m.part({ is: "bark", colour: "#a07040" }, 0.006);
  for (let twig = 0; twig < 15; twig++) {
    const out = 0.05 + 0.16 * Math.sqrt(twig / 15);
    const tip: Vector = [Math.cos(twig * 2.4) * out, 0.56 + 0.1 * (twig % 3), Math.sin(twig * 2.4) * out];
    m.limb([0, -0.16, 0], [tip[0] * size, tip[1] * size, tip[2] * size], 0.02, 0.007);
  }
  m.part({ is: "cloth", colour: look.accent }, 0.004).ring([0, 0.08, 0], 0.036, 0.022);
}

/** Thread on a stick, thick in the middle. */
export function spindle(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part("wood #c89a5a", 0.004).limb([0, -0.24, 0], [0, 0.6, 0], 0.018, 0.008);
    m.cone([0, 0.1, 0], 0.02, 0.1, 0.1);
    m.part({ is: "fur", colour: look.accent, scale: 20 }, 0.01).blob([0, 0.28, 0], [0.085, 0.16, 0.085]);
  });
}

/** A rod, a line, and patience. */
export function fishingRod(m: Model, look: Look, { size = 1 } = {}) {
  const tip: Vector = [-0.3 * size, 1.35 * size, 0];
  m.part(look.shaft ?? "wood #b8864a", 0.004).tube(
    [[0, -0.4, 0], [0, 0.4 * size, 0], tip],
    [0.03, 0.022, 0.01],
    10,
  );
  m.part("horn #f0f0f0", 0.002).limb(tip, plus(tip, [-0.26, -0.7, 0]), 0.006);
  m.part({ is: "gem", colour: look.accent }, 0.002).ball(plus(tip, [-0.26, -0.72, 0]), 0.034);
}

/** A beam as it was felled, with its twigs. */
export function trunkOfTree(m: Model, look: Look, { size = 1 } = {}) {
  shaft(m, { ...look, shaft: "bark #7a5638" }, -0.3, 0.9 * size, 0.07 * size);
  m.part({ is: "leaf", colour: "#6a9a3a", under: "#2a5a2c" }, 0.02);
  for (let tuft = 0; tuft < 9; tuft++)
    m.ball(
      [Math.cos(tuft * 2.4) * 0.15, (0.82 + 0.05 * (tuft % 4)) * size, Math.sin(tuft * 2.4) * 0.13],
      0.12 * size,
    );
}

/** A pestle, as long as a hare. */
export function pestle(m: Model, _look: Look, { size = 1 } = {}) {
  m.part("wood #c89a6a", 0.02).tube(
    [
      [0, -0.5, 0],
      [0, -0.1, 0],
      [0, 0.2, 0],
      [0, 0.5, 0],
    ],
    [0.1 * size, 0.036, 0.036, 0.1 * size],
    12,
  );
}

/** For graves, for gardens, and for what lies between. */
export function spade(m: Model, look: Look, { low = 0.5, high = 0.45, size = 1 } = {}) {
  shaft(m, look, -low, high, 0.028);
  m.limb([-0.09, -low, 0], [0.09, -low, 0], 0.026);
  m.part(look.blade ?? "iron #7a8294", 0.004).plate(
    [0, high, 0],
    [
      [-0.13 * size, 0],
      [-0.15 * size, 0.28 * size],
      [0, 0.42 * size],
      [0.15 * size, 0.28 * size],
      [0.13 * size, 0],
    ],
    { thick: 0.03, bevel: 0.05 },
  );
}

/** It held him up, and can hold you down. */
export function crutch(m: Model, look: Look, { size = 1 } = {}) {
  shaft(m, look, -0.4, 0.62 * size, 0.036);
  m.part(look.shaft ?? "wood", 0.01).limb([-0.2 * size, 0.7 * size, 0], [0.2 * size, 0.7 * size, 0], 0.055);
  m.part("cloth #c8b08a", 0.01).limb([-0.15 * size, 0.7 * size, 0], [0.15 * size, 0.7 * size, 0], 0.075);
}

/** Teeth for hay and for embers. */
export function rake(m: Model, look: Look, { low = 0.6, high = 0.62 } = {}) {
  shaft(m, look, -low, high);
  m.part(look.shaft ?? "wood", 0.006).limb([-0.24, high, 0], [0.24, high, 0], 0.034);
  m.part(look.metal, 0.004);
  for (let tooth = -3; tooth <= 3; tooth++)
    m.limb([tooth * 0.075, high, 0], [tooth * 0.075 - 0.02, high + 0.17, 0.03], 0.018, 0.004);
}

/** A light at the end of a long pole: for lamps, or for ships that should have stayed out. */
export function lampPole(m: Model, look: Look, { low = 0.7, high = 0.95, open = false } = {}) {
  shaft(m, look, -low, high, 0.024);
  if (open) {
    m.part(look.metal, 0.004).cone([0, high, 0], 0.06, 0.03, 0.07);
    m.fire("ember", { wild: 0.9, glow: 0.6 }).flame(
      [
        [0, high, 0],
        [0.02, high + 0.16, 0],
        [0.05, high + 0.36, 0],
      ],
      [0.09, 0.08, 0.006],
    );
    return;
  }
  m.part(look.shaft ?? "wood", 0.004).limb([0, high, 0], [-0.24, high + 0.04, 0], 0.02);
  m.place([-0.24, high + 0.02, 0], [], 1.2, () => lantern(m, look));
}

/** Feathers on a stick, against dust and admirers. */
export function duster(m: Model, look: Look, { size = 1 } = {}) {
  m.part("wood", 0.004).limb([0, -0.2, 0], [0, 0.3 * size, 0], 0.022);
  m.part({ is: "feather", colour: look.accent }, 0.006);
  for (let quill = 0; quill < 18; quill++) {
    const out = 0.05 + 0.15 * Math.sqrt(quill / 18);
    m.leaf(
      [0, 0.26 * size, 0],
      [Math.cos(quill * 2.4) * out * size, (0.68 - out * 0.5) * size, Math.sin(quill * 2.4) * out * size],
      0.045,
      { thick: 0.02 },
    );
  }
}

/** Six holes, and a tune that nobody can help following. */
export function flute(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.shaft ?? "wood #d8b070", 0.004).limb([0, -0.2 * size, 0], [0, 0.42 * size, 0], 0.03, 0.034);
  m.part(look.trim, 0.002)
    .ring([0, -0.18 * size, 0], 0.03, 0.012)
    .ring([0, 0.4 * size, 0], 0.034, 0.014);
  m.part("void", 0.002);
  for (let hole = 0; hole < 5; hole++) m.ball([0, (hole * 0.08 - 0.06) * size, 0.03], 0.012);
}

/** Against rain, sun and suitors. */
export function umbrella(m: Model, look: Look, { size = 1, open = true } = {}) {
  m.part(look.shaft ?? "wood", 0.004)
    .limb([0, -0.35, 0], [0, 0.8 * size, 0], 0.02)
    .tube(
      [
        [0, -0.34, 0],
        [0.03, -0.43, 0],
        [0.1, -0.38, 0],
      ],
      0.024,
      6,
    );
  const far = open ? 0.55 * size : 0.09;
  const low = open ? 0.5 * size : 0.1;
  for (let panel = 0; panel < 8; panel++) {
    const [from, to] = [panel, panel + 1].map((at) => (at / 8) * 2 * Math.PI);
    m.part({ is: "cloth", colour: panel % 2 ? look.accent : lit(look.accent, 0.25), soft: 0.15 }, 0.004);
    m.web(
      [0, 0.82 * size, 0],
      [Math.cos(from) * far, low, Math.sin(from) * far],
      [Math.cos(to) * far, low, Math.sin(to) * far],
      0.02,
    );
  }
  m.part(look.trim, 0.004).limb([0, 0.8 * size, 0], [0, 0.94 * size, 0], 0.02, 0.004);
  for (let rib = 0; rib < 8; rib++)
    m.ball([Math.cos(rib * 0.785) * far, low, Math.sin(rib * 0.785) * far], 0.024);
}
