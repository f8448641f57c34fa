// Poles, handles, and what is at the end of them. Built like weapons, see weapons.ts.

import { BOTH, plus, type Vector } from "../sculptor/maths";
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

/** A rib. It had 23 others. */
export function rib(m: Model, _look: Look, { size = 1 } = {}) {
  m.part("bone", 0.01)
    .tube(
      [
        [0.02, -0.14, 0],
        [0, 0.12, 0],
        [-0.1, 0.34, 0],
        [-0.28, 0.44, 0],
      ].map(([x, y, z]): Vector => [x * size, y * size, z]),
      [0.05 * size, 0.036 * size, 0.034 * size, 0.024 * size],
      12,
    )
    .ball([0.02 * size, -0.15 * size, 0], 0.055 * size);
}

/** A shirt, twisted as if it could tell something; what runs out is not the river. */
export function wrungShirt(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "cloth", colour: "#c81a28" }, 0.01);
    const twist = (turn: number): Vector[] =>
      Array.from({ length: 9 }, (_, step): Vector => {
        const share = step / 8 - 0.5;
        const bow = Math.cos(share * 2.6) * 0.035 + 0.02;
        return [Math.cos(turn + step) * bow, share * 0.62, Math.sin(turn + step) * bow];
      });
    for (const turn of [0, 2.1, 4.2]) m.tube(twist(turn), 0.044, 22);
    for (const end of BOTH)
      m.blob([-0.02, end * 0.42, 0], [0.1, 0.12, 0.06]).blob([0.05, end * 0.48, 0], [0.07, 0.1, 0.05]);
  });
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

/** A fennel stalk, a pine cone, and ivy; it has split skulls and rocks. */
export function thyrsus(m: Model, look: Look, { low = 0.65, high = 0.65 } = {}) {
  shaft(m, look, -low, high);
  m.part({ is: "scales", colour: "#9a5a2a", scale: 24 }, 0.02).blob([0, high + 0.14, 0], [0.12, 0.2, 0.12]);
  m.part("leaf #5a9a3a", 0.004);
  for (let leaf = 0; leaf < 9; leaf++) {
    const [angle, y] = [leaf * 2.4, high - leaf * 0.11];
    m.leaf([0, y, 0], [Math.cos(angle) * 0.15, y + 0.05, Math.sin(angle) * 0.15], 0.06, { thick: 0.02 });
  }
}

/** Painted, quick, and between you and whatever is behind it. */
export function foldingFan(m: Model, look: Look, { size = 1 } = {}) {
  for (let fold = 0; fold < 9; fold++) {
    const angle = (fold / 8 - 0.5) * 2.5;
    const tip: Vector = [
      Math.sin(angle) * 0.42 * size,
      0.02 + Math.cos(angle) * 0.42 * size,
      (fold % 2) * 0.02,
    ];
    m.part({ is: "cloth", colour: fold % 2 ? look.accent : "#fff6e4" }, 0.002).leaf(
      [0, 0, 0],
      tip,
      0.085 * size,
      { thick: 0.02 },
    );
    m.part(look.trim, 0.002).limb([0, 0, 0.02], plus(tip, [0, 0, 0.03]), 0.008);
  }
  m.part(look.trim, 0.004).ball([0, 0, 0.02], 0.035);
}

/** Seeds in a gourd, or rain that is not here yet. */
export function rattle(m: Model, look: Look, { size = 1 } = {}) {
  m.part("wood #8a5a34", 0.004).limb([0, -0.18, 0], [0, 0.2, 0], 0.03);
  m.part({ is: "hide", colour: "#e0983a", bump: 0.1 }, 0.02).blob(
    [0, 0.32 * size, 0],
    [0.16 * size, 0.2 * size, 0.16 * size],
  );
  m.part({ is: "feather", colour: look.accent }, 0.004);
  for (const side of BOTH) m.leaf([0, 0.14, 0], [side * 0.2, -0.04, 0], 0.05, { thick: 0.02 });
}

/** It was on somebody's head until a moment ago. */
export function tornVeil(m: Model, look: Look, { size = 1 } = {}) {
  m.part({ is: "cloth", colour: "#f8f4f0", soft: 0.4 }, 0.02).ball([0, 0, 0], 0.1 * size);
  for (let fold = -2; fold <= 2; fold++)
    m.tube(
      [
        [0, 0, 0],
        [fold * 0.07, -0.3 * size, 0.03],
        [fold * 0.15 + 0.04, (-0.62 - (fold % 2) * 0.16) * size, 0],
      ],
      [0.07, 0.09, 0.01],
      8,
    );
  m.part({ is: "feather", colour: look.accent }, 0.004);
  for (const x of [-0.07, 0, 0.07]) m.ball([x, 0.07, 0.05], 0.045);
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

/** He looks at you, and at the tape, and nods. */
export function tapeMeasure(m: Model, _look: Look) {
  m.part({ is: "cloth", colour: "#f8d84a" }, 0.004).tube(
    [
      [0, 0.06, 0],
      [-0.2, 0.22, 0.02],
      [-0.5, 0.1, 0.04],
      [-0.66, 0.34, 0.06],
      [-0.9, 0.26, 0.08],
    ],
    0.035,
    18,
  );
  m.tube(
    [
      [0, 0.04, 0],
      [0.06, -0.3, 0],
      [-0.04, -0.62, 0.02],
      [0.08, -0.86, 0.02],
    ],
    0.035,
    12,
  );
  m.part("void", 0.002);
  for (let mark = 0; mark < 6; mark++)
    m.ball([0.05 - 0.04 * Math.sin(mark), -0.1 - mark * 0.12, 0.034], 0.014);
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

/** A measuring rod and a ring of rope: whoever holds them decides. */
export function ringAndRod(m: Model, look: Look) {
  m.part(look.trim, 0.006)
    .limb([0.05, -0.22, 0], [0.05, 0.42, 0], 0.026)
    .ring([-0.05, 0.2, 0.03], 0.14, 0.034, { turn: [Math.PI / 2, 0, 0] });
}

/** A very long black plait. It was somebody's strength. */
export function plait(m: Model, _look: Look, { size = 1 } = {}) {
  m.part({ is: "fur", colour: "#2a2230", bump: 0.3 }, 0.02);
  for (let knot = 0; knot < 15; knot++) {
    const share = knot / 14;
    const x = 0.22 - share * 0.3 + Math.sin(share * 3) * -0.16;
    m.blob(
      [x * size, (0.16 - share * 1.1) * size, 0.03 * (knot % 2)],
      [0.085 * (1.1 - share * 0.5), 0.065, 0.07],
      { turn: [0, 0, knot % 2 ? 0.6 : -0.6] },
    );
  }
  m.part({ is: "cloth", colour: "#e03a4a" }, 0.004).ball([-0.1 * size, -0.94 * size, 0], 0.05);
}
