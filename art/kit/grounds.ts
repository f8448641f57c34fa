// What a creature stands on or comes out of: bones, gold, graves, a wreck. Made for a figure of 1.55 that stands on the
// origin; what reaches below it lifts the figure up.

import { BOTH, plus, times, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Body } from "./figure";
import type { Look } from "./look";
import { sword } from "./weapons";

/** Places around the origin, never in front of the feet of a figure that looks to the left. */
const around = (count: number, far: number, squeeze = 1): Vector[] =>
  Array.from({ length: count }, (_, index) => {
    // Steps by the golden angle, about 137.5 degrees, so neighbours in the list lie far apart and
    // no rows appear. The count plays no part in it: a higher one adds places and leaves the
    // earlier ones where they were.
    const angle = index * 2.39996 + 0.6;
    // Multiplying by 7 modulo 5 gives 0, 2, 4, 1, 3, so the distances run through 0.72, 0.86, 1,
    // 0.79 and 0.93 of `far`. It looks scattered but is the same each time.
    const out = far * (0.72 + (0.28 * ((index * 7) % 5)) / 4);
    return [Math.cos(angle) * out, 0, Math.sin(angle) * out * squeeze];
  });

/** A boulder to look down from. */
export function rock(m: Model, _body: Body, look: Look, { high = 0.34 } = {}) {
  // The look's stone is spread last and replaces just the kind; the colour and the empty `top`
  // remain.
  m.part({ is: "stone", colour: "#8a8494", top: null, ...(look.stone ? { is: look.stone } : {}) }, 0.03);
  // Centre and half height are both 0.62 of `high`, so the top stays at 0, under the figure's
  // feet, whatever the height. The other lumps are lower in the same proportion.
  m.blob([0.02, -high * 0.62, 0], [0.5, high * 0.62, 0.44]).blob(
    [0.3, -high * 0.75, 0.12],
    [0.34, high * 0.48, 0.34],
  );
  m.blob([-0.32, -high * 0.8, -0.1], [0.28, high * 0.4, 0.3]);
  for (const [x, , z] of around(7, 0.62)) m.ball([x, -high + 0.05, z], m.some(0.07, 0.13));
  // The cut begins at -`high` and goes down from there, which gives the boulder a flat foot. At
  // 0.34 the main lump would otherwise reach -0.42. It comes last so that it trims the pebbles as
  // well.
  m.box([0, -high - 0.4, 0], [1.5, 0.4, 1.5], { carve: true, melt: 0.01 });
}

/** Skulls and bones of earlier guests. */
export function ossuary(m: Model, _body: Body, look: Look, { high = 0.16 } = {}) {
  // The heap rises just above 0, to 0.016 at the default height, so the figure's feet touch bone.
  m.part(look.bone ?? "bone", 0.02).blob([0, -high * 0.5, 0], [0.6, high * 0.6, 0.56]);
  for (const [index, at] of around(15, 0.58).entries()) {
    const y = -high + 0.06 + m.some(0, 0.07);
    // Half a bone as a vector. It is added and subtracted around the middle, so the shaft and its
    // knuckles share the same two ends; 1.9 radians from one bone to the next keeps them from
    // lying parallel.
    const way: Vector = [Math.cos(index * 1.9) * 0.17, 0.05, Math.sin(index * 1.9) * 0.17];
    const middle: Vector = [at[0], y, at[2]];
    m.limb(plus(middle, way), plus(middle, times(way, -1)), 0.028)
      .ball(plus(middle, way), 0.045)
      .ball(plus(middle, times(way, -1)), 0.045);
  }
  for (const [x, z, turn] of [
    [-0.44, 0.34, 0.2],
    [0.1, 0.6, -0.4],
    [0.5, 0.4, -0.8],
  ]) {
    // The skull is modelled about 1 in size and shrunk to 0.14, so the numbers inside are in head
    // units. Its sockets lie at -x, the way the figure looks.
    m.place([x, -high + 0.13, z], [0, turn, 0.1], 0.14, () => {
      m.part(look.bone ?? "bone", 0.08)
        .blob([0.1, 0.15, 0], [0.9, 0.85, 0.8])
        .blob([-0.45, -0.4, 0], [0.5, 0.45, 0.5]);
      m.part("void", 0.02);
      for (const side of BOTH) m.blob([-0.72, 0.05, side * 0.34], [0.2, 0.24, 0.2]);
    });
  }
}

/** More gold than anybody can count. */
export function hoard(m: Model, _body: Body, look: Look, { high = 0.2 } = {}) {
  m.part("gold", 0.03).blob([0.02, -high * 0.55, 0], [0.68, high * 0.62, 0.6]);
  // The same gold again, as a part of its own: the coins take 0.002 where the mound has 0.03.
  m.part("gold", 0.002);
  for (let coin = 0; coin < 60; coin++) {
    const angle = coin * 2.39996;
    // The square root spreads the coins evenly over the area; without it they would crowd in the
    // middle. It runs from 0.09 for the first coin to 0.996 for the last.
    const far = Math.sqrt((coin + 0.5) / 60);
    // The height follows a dome over the mound: at the default the first coin lies at about 0.015
    // and the last at about -0.18. The factor 0.98 keeps the value under the root above 0.
    const at: Vector = [
      Math.cos(angle) * far * 0.74,
      -high * 1.1 + high * 1.18 * Math.sqrt(1 - far * far * 0.98),
      Math.sin(angle) * far * 0.66,
    ];
    m.cone(at, 0.01, 0.05, 0.05, { round: 0.004, turn: [m.some(-0.7, 0.7), 0, m.some(-0.7, 0.7)] });
  }
  for (const [x, z, colour] of [
    [-0.4, 0.36, "#ff4a5a"],
    [0.2, 0.56, "#4ac8ff"],
    [0.56, 0.2, "#5af08a"],
  ] as [number, number, string][]) {
    m.part({ is: "gem", colour }, 0.004).ball([x, -high * 0.4, z], 0.06);
  }
  // The sword comes last because the gold and the gems have to be finished before it paints its
  // own parts.
  m.place([0.42, -0.04, 0.34], [0.35, 0, -0.5], 0.6, () => sword(m, look, {}));
}

/** A nest with eggs. */
export function nest(m: Model, _body: Body, look: Look, { eggs = 4, up = 0 } = {}) {
  // A raised nest draws itself once more inside a lifted frame. `up` is not passed on, so the
  // inner call takes 0 and goes straight to the twigs; any new option would have to be passed on
  // here.
  if (up) return m.place([0, up, 0], [], 1, () => nest(m, _body, look, { eggs }));
  m.part({ is: "bark", colour: "#8a6238" }, 0.006);
  for (let twig = 0; twig < 54; twig++) {
    const angle = twig * 0.42;
    // The distance sways between 0.41 and 0.59, so the ring gets a ragged width and not a clean
    // edge.
    const far = 0.5 + 0.09 * Math.sin(twig * 1.7);
    const at = (turn: number, up: number): Vector => [
      Math.cos(angle + turn) * far,
      up,
      Math.sin(angle + turn) * far * 0.92,
    ];
    // Six layers from -0.12 to 0.105. Each twig spans 0.66 radians and the next begins 0.42
    // further on, so they overlap, and the random ends make them cross.
    const y = -0.12 + (twig % 6) * 0.045;
    m.limb(at(-0.32, y + m.some(-0.03, 0.03)), at(0.34, y + m.some(-0.03, 0.06)), 0.026, 0.012);
  }
  m.part({ is: "skin", colour: look.belly ?? "#e8e0c8" }, 0.002);
  // `slice` caps the eggs at the four places listed; 0 gives an empty nest. The x also serves as
  // the lean, so eggs to the left and right tilt opposite ways.
  for (const [x, z] of [
    [-0.3, 0.26],
    [-0.08, 0.38],
    [0.2, 0.36],
    [0.36, 0.12],
  ].slice(0, eggs))
    m.blob([x, 0.05, z], [0.1, 0.135, 0.1], { turn: [0.2, 0, x] });
}

/** Crooked stones with names that nobody reads. */
export function graves(m: Model, _body: Body, look: Look) {
  const stone = { is: "stone", colour: "#8c8a9a", top: "#5f7a44", ...(look.stone ? { is: look.stone } : {}) };
  // The outline reaches 0.1 below the ground, so a leaning stone shows no gap at its foot.
  const slab: [number, number][] = [
    [-0.15, -0.1],
    [-0.15, 0.28],
    [-0.1, 0.38],
    [0, 0.42],
    [0.1, 0.38],
    [0.15, 0.28],
    [0.15, -0.1],
  ];
  for (const [x, z, lean, size] of [
    [0.34, -0.62, 0.2, 1.15],
    [0.52, 0.5, -0.24, 1],
    [-0.34, 0.66, 0.14, 0.7],
  ]) {
    // Size scales the outline but not the thickness: 1.15 gives a top at 0.483, while the slab
    // stays 0.05 thick.
    m.part(stone, 0.004).plate(
      [x, 0, z],
      slab.map(([a, b]): [number, number] => [a * size, b * size]),
      { thick: 0.05, bevel: 0.03, turn: [0, -0.5, lean] },
    );
  }
  // The two beams share a frame, so the cross leans as one piece.
  m.place([0.5, 0, -0.12], [0, -0.5, -0.12], 1, () => {
    m.part(stone, 0.01)
      .box([0, 0.3, 0], [0.045, 0.32, 0.045], { round: 0.015 })
      .box([0, 0.42, 0], [0.17, 0.045, 0.045], { round: 0.015 });
  });
  m.part({ is: "stone", colour: "#5a4a3a", relief: 0.02 }, 0.04).blob([0, -0.03, 0], [0.62, 0.06, 0.66]);
}

/** The ribs of a ship, and a mast with what is left of its sail. */
export function wreck(m: Model, _body: Body, look: Look) {
  const planks = { is: "wood", colour: "#7a5a44", dark: "#2a1a1c" };
  m.part(planks, 0.01);
  for (let rib = 0; rib < 5; rib++) {
    const x = 0.62 - rib * 0.24;
    for (const side of BOTH) {
      // The ribs on the +z side are lower, 0.4 against 0.74, so they hide less of the figure. The
      // second factor is greatest between ribs 1 and 2, at 0.94 for both, and falls to 0.7 at the
      // last, which gives the hull its curve.
      const top = (side > 0 ? 0.4 : 0.74) * (1 - Math.abs(rib - 1.5) * 0.12);
      m.tube(
        [
          [x, -0.08, side * 0.2],
          [x + 0.02, 0.08, side * 0.58],
          [x + 0.06, top, side * 0.7],
        ],
        [0.045, 0.045, 0.022],
        8,
      );
    }
  }
  // Each plank higher up is also further out and shorter, with half lengths 0.62, 0.5 and 0.38, so
  // the side flares like the ribs and breaks off in steps.
  for (let plank = 0; plank < 3; plank++) {
    for (const side of BOTH) {
      const y = 0.02 + plank * 0.13;
      m.box([0.2, y, side * (0.55 + plank * 0.05)], [0.62 - plank * 0.12, 0.05, 0.018], {
        round: 0.008,
        turn: [side * 0.3, 0, m.some(-0.04, 0.04)],
      });
    }
  }
  m.tube(
    [
      [0.42, 0, -0.12],
      [0.5, 0.8, -0.2],
      [0.62, 1.62, -0.28],
    ],
    [0.06, 0.05, 0.035],
    6,
  ).limb([0.52, 1.3, -0.72], [0.6, 1.24, 0.3], 0.03);
  m.part(look.banner ?? "cloth #c8c0b0", 0.01);
  for (const [z, low] of [
    [-0.66, 0.7],
    [-0.4, 0.5],
    [-0.14, 0.82],
    [0.12, 0.62],
  ]) {
    // Two webs share the edge from the yard to the lowest point. A strip is 0.26 wide and the next
    // starts 0.26 further on, so they join at the top, while the different `low` values leave a
    // torn hem.
    m.web([0.53, 1.28, z], [0.58, 1.25, z + 0.26], [0.6, low, z + 0.14], 0.012).web(
      [0.53, 1.28, z],
      [0.6, low, z + 0.14],
      [0.57, low + 0.24, z - 0.02],
      0.012,
    );
  }
}

/** Ice that grew in one night. */
export function iceSpikes(m: Model, _body: Body, look: Look, { colour = "#9fe0ff", count = 13 } = {}) {
  // A look with its own stone takes its glow colour here, even when the caller has given a colour.
  m.part({ is: "gem", colour: look.stone ? look.glow : colour, glow: 0.15 }, 0.004);
  for (const [index, at] of around(count, 0.66).entries()) {
    // The multiplication mixes the heights: 0.2, 0.455, 0.285, 0.54, 0.37. Spikes at positive x,
    // behind a figure that looks left, gain another 0.14.
    const tall = 0.2 + (0.34 * ((index * 3) % 5)) / 4 + (at[0] > 0 ? 0.14 : 0);
    // The foot is pulled in to 0.94 and the tip pushed out to 1.3, so the spikes lean away from
    // the figure.
    m.limb([at[0] * 0.94, -0.04, at[2] * 0.94], [at[0] * 1.3, tall, at[2] * 1.3], 0.1, 0.004);
  }
}

/** Earth that has opened, and what glows below. */
export function lavaPool(m: Model, _body: Body, look: Look) {
  m.part({ is: "glow", colour: look.glow, glow: 1 }, 0.02).cone([0, -0.06, 0], 0.02, 0.66, 0.66);
  m.part({ is: "stone", colour: "#3c3238" }, 0.01);
  for (const [index, [x, , z]] of around(18, 0.7).entries()) {
    // The index is used as an angle in radians, which turns each block differently without a
    // table.
    m.box([x, -0.02, z], [0.11, 0.05, 0.1], {
      round: 0.02,
      turn: [m.some(-0.3, 0.3), index, m.some(-0.3, 0.3)],
    });
  }
  m.fire("ember", { wild: 1, glow: 0.4 });
  for (const [x, , z] of around(7, 0.5))
    m.flame(
      [
        [x, -0.02, z],
        [x + 0.03, 0.12, z],
        [x, m.some(0.2, 0.34), z],
      ],
      [0.06, 0.05, 0.006],
    );
}

/** Still water with reeds and leaves on it. */
export function pond(m: Model, _body: Body, look: Look, { colour = "#3a8ab0" } = {}) {
  m.part({ is: "slime", colour: look.stone ? look.glow : colour, patchy: 0.4 }, 0.01).cone(
    [0, -0.03, 0],
    0.02,
    0.72,
    0.7,
    { round: 0.02 },
  );
  m.part({ is: "leaf", colour: "#6a9a3c" }, 0.004);
  for (const [x, z] of [
    [-0.5, 0.3],
    [0.16, 0.56],
    [0.5, 0.34],
  ])
    m.cone([x, 0, z], 0.008, 0.12, 0.12, { round: 0.004 });
  for (let reed = 0; reed < 9; reed++) {
    // The roots stay at positive x and negative z, and the remainder by 4 keeps them out of one
    // straight row. The remainder by 3 below bends the tips back, upright or forward.
    const root: Vector = [0.34 + 0.06 * (reed % 4), 0, -0.5 + reed * 0.06];
    const tip = plus(root, [0.08 * ((reed % 3) - 1), 0.7 + 0.12 * (reed % 4), 0.04]);
    // The leaf part begins anew for each reed, because an odd reed leaves fur as the present part
    // and the next stalk would grow in it.
    m.part("leaf #7a9a44", 0.004).limb(root, tip, 0.018, 0.008);
    if (reed % 2) m.part("fur #6a4024", 0.004).limb(plus(tip, [0, -0.12, 0]), plus(tip, [0, 0.06, 0]), 0.036);
  }
}

/** A ring of toadstools, which nobody should have entered. */
export function toadstools(m: Model, _body: Body, look: Look, { count = 9 } = {}) {
  for (const [index, [x, , z]] of around(count, 0.66).entries()) {
    // The sizes run through 0.7, 1.2, 1.03 and 0.87. Stem and cap heights scale alike, so the
    // stem's top at 0.15 stays inside the cap at 0.17.
    const size = 0.7 + (0.5 * ((index * 3) % 4)) / 3;
    m.part("hide #e0d4b8", 0.02).limb([x, -0.02, z], [x, 0.15 * size, z], 0.04 * size, 0.03 * size);
    m.part({ is: "hide", colour: look.accent }, 0.02).blob(
      [x, 0.17 * size, z],
      [0.12 * size, 0.085 * size, 0.12 * size],
    );
    for (const side of BOTH)
      m.spray([x - 0.07 * size, 0.2 * size, z + side * 0.05], 0.035 * size, "#f8f0dc", 1);
  }
}

/** Weapons that nobody came back for. */
export function battlefield(m: Model, _body: Body, look: Look) {
  for (const [x, z, lean, size] of [
    [0.46, -0.5, 0.25, 1],
    [0.62, 0.26, -0.3, 0.85],
    [0.16, 0.66, 0.2, 0.66],
    [-0.36, -0.6, -0.2, 0.72],
  ]) {
    // Half a circle plus the lean turns the sword over. The height scales with its size, so a
    // small one sinks into the ground by about the same share of its length.
    m.place([x, 0.66 * size, z], [Math.PI + lean, 0.6, 0], size, () => sword(m, look, {}));
  }
  m.part("wood #7a5a3a", 0.01).limb([0.66, 0, -0.2], [0.8, 1.25, -0.26], 0.024);
  m.part(look.banner ?? "cloth #8a2a2a", 0.01);
  m.web([0.78, 1.2, -0.26], [0.76, 0.8, -0.25], [0.8, 1.0, 0.24], 0.012).web(
    [0.78, 1.2, -0.26],
    [0.8, 1.0, 0.24],
    [0.82, 1.16, 0.1],
    0.012,
  );
}

/** Tall stones in a half circle, and a lintel on two of them. */
export function stoneCircle(m: Model, _body: Body, look: Look) {
  m.part({ is: "stone", colour: "#9a94a0", top: "#6a7a4a", ...(look.stone ? { is: look.stone } : {}) }, 0.01);
  for (const [x, z, high] of [
    [0.6, -0.42, 0.78],
    [0.6, 0.3, 0.78],
    [0.2, -0.8, 0.5],
    [0.24, 0.76, 0.34],
    [-0.3, -0.74, 0.3],
  ]) {
    // `high` is half the stone's height: the foot is at -0.04 whatever the value, and 0.78 puts
    // the top at 1.52.
    m.box([x, high - 0.04, z], [0.1, high, 0.14], {
      round: 0.05,
      turn: [m.some(-0.05, 0.05), 0, m.some(-0.06, 0.06)],
    });
  }
  // The underside at 1.46 sinks 0.06 into the two tall stones, which hides their slight random
  // tilt. Change their 0.78 and this height must follow.
  m.box([0.6, 1.56, -0.06], [0.13, 0.1, 0.56], { round: 0.05, turn: [0.03, 0, 0] });
}

/** A web, as large as its maker's patience. */
export function web(m: Model, _body: Body, look: Look, { size = 1 } = {}) {
  m.part({ is: "horn", colour: look.belly ?? "#e8e8f4" }, 0.004);
  // Converts a ray and a distance into a place. The web stands behind the figure and bends back
  // slightly towards its edge; `size` widens it but leaves the centre at height 0.78.
  const at = (ray: number, far: number): Vector => {
    const angle = (ray / 11) * 2 * Math.PI;
    return [0.55 + 0.06 * far, 0.78 + Math.sin(angle) * far * size, Math.cos(angle) * far * size];
  };
  for (let ray = 0; ray < 11; ray++) {
    m.limb(at(ray, 0), at(ray, 0.95 + (ray % 3) * 0.07), 0.013);
    // The last ray asks for ray 11, which is a full circle and so the same place as ray 0; that
    // closes the rings.
    for (const far of [0.24, 0.44, 0.62, 0.8]) m.limb(at(ray, far), at(ray + 1, far), 0.01);
  }
}
