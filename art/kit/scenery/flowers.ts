// What blooms, climbs and stings. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, curveThrough, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { lit, shaded } from "../colours";
import type { Look } from "../look";
import { around } from "./stuff";

/** Petals around petals; the bloom looks to the player. */
export function rose(m: Model, look: Look, { size = 1, petal = "" } = {}) {
  const colour = petal || look.accent;
  // The bloom is built round the origin and tipped over towards the player. It has no position of
  // its own, so a caller who wants it elsewhere wraps it in another place.
  m.place([0, 0, 0], [0.9, 0, 0.5], size, () => {
    // Three rings of five, six and seven petals. The outer ones reach further and less high, 0.24,
    // 0.19 and 0.14, so the rose is closed in the middle and open at the edge. The middle ring has
    // the plain colour, the other two a lighter one.
    for (const [ring, far] of [0.09, 0.17, 0.26].entries()) {
      m.part(
        { is: "feather", colour: ring % 2 ? colour : lit(colour, 0.15), under: shaded(colour, 0.4) },
        0.004,
      );
      for (const [x, , z] of around(5 + ring, far, 0, ring * 0.7))
        m.leaf([x * 0.3, 0, z * 0.3], [x * 1.15, 0.24 - ring * 0.05, z * 1.15], 0.13, {
          thick: 0.03,
          face: [x, 0.2, z],
        });
    }
    m.part({ is: "feather", colour: shaded(colour, 0.3) }, 0.01).ball([0, 0.08, 0], 0.08);
    m.part({ is: "leaf", colour: "#5a9a3a" }, 0.004);
    // The green leaves lie under the bloom and reach 0.288, a little less than the outer petals
    // with 0.299.
    for (const [x, , z] of around(5, 0.24, 0, 0.3))
      m.leaf([0, -0.02, 0], [x * 1.2, -0.02, z * 1.2], 0.06, { thick: 0.016, face: [0, 1, 0] });
  });
}

/** A hedge that let in a hundred princes, and let out none. */
export function thornHedge(m: Model, look: Look) {
  for (let runner = 0; runner < 9; runner++) {
    // Nine runners share eight gaps, from -0.8 to 0.8. Depth repeats after three and height after
    // four, so neighbours differ and the hedge doesn't look combed.
    const z = (runner / 8 - 0.5) * 1.6;
    const x = 0.34 + 0.1 * (runner % 3);
    const road: Vector[] = [
      [x, 0, z],
      [x - 0.2, 0.5, z * 0.8 + 0.12],
      [x + 0.1, 1.0, z * 0.9 - 0.12],
      [x - 0.1, 1.3 + 0.16 * (runner % 4), z * 0.7],
    ];
    m.part("bark #6a4438", 0.006).tube(road, [0.07, 0.06, 0.05, 0.01], 12);
    // Every point of the runner, the one on the ground included, gets two thorns and a leaf. The
    // index turns the first thorn a little, from 0.05 to -0.04 along z.
    for (const [index, at] of road.entries()) {
      m.limb(at, plus(at, [-0.16, 0.08, 0.05 - 0.03 * index]), 0.034, 0.002).limb(
        at,
        plus(at, [0.05, 0.14, -0.13]),
        0.03,
        0.002,
      );
      m.part({ is: "leaf", colour: index % 2 ? "#4a8a3a" : "#2e6a34" }, 0.004).leaf(
        at,
        plus(at, [-0.1, 0.12, 0.16]),
        0.075,
        { thick: 0.018, face: [-0.6, 0.3, 0.7] },
      );
      // Back to bark, because the thorns of the next point are drawn with whatever part is
      // current. Without this they would be leaf.
      m.part("bark #6a4438", 0.006);
    }
  }
  for (const [x, y, z] of [
    [0.16, 1.2, -0.46],
    [0.2, 0.9, 0.62],
    [0.14, 1.5, 0.2],
  ])
    m.place([x, y, z], [0, 0, 0], 1, () => rose(m, look, { size: 0.62 }));
}

/** It came up the ladder, thorn by thorn. */
export function ladderRose(m: Model, look: Look) {
  // The rails lean to the left as they rise, from 0.3 to 0, and come closer together, from 0.24 to
  // 0.18 on either side.
  m.part("wood #a8784a", 0.006);
  for (const side of BOTH) m.limb([0.3, 0, side * 0.24], [0, 1.7, side * 0.18], 0.034);
  // The rungs follow that lean with steps of 0.042 to the left for 0.23 up. The last is at 0.018
  // and 1.54, about a centimetre from the line of the rails.
  for (let rung = 0; rung < 7; rung++)
    m.limb(
      [0.27 - rung * 0.042, 0.16 + rung * 0.23, -0.22],
      [0.27 - rung * 0.042, 0.16 + rung * 0.23, 0.22],
      0.024,
    );
  // The stem swings from one side of the ladder to the other as it climbs. Leaves and blooms are
  // hung on these same points, so they move with it.
  const road: Vector[] = [
    [0.34, 0, 0.3],
    [0.1, 0.36, -0.2],
    [0.2, 0.74, 0.24],
    [-0.02, 1.08, -0.18],
    [0.0, 1.4, 0.12],
    [-0.24, 1.66, 0],
  ];
  m.part({ is: "bark", colour: "#5a7a3a" }, 0.006).tube(road, [0.06, 0.055, 0.05, 0.045, 0.04, 0.04], 22);
  // The first point is on the ground and stays bare. The leaf part is chosen afresh in every
  // round, because the rose at the end of the round leaves its own part behind.
  for (const at of road.slice(1)) {
    m.part({ is: "leaf", colour: "#4a8a38" }, 0.004);
    for (const side of BOTH)
      m.leaf(at, plus(at, [-0.16, 0.06, side * 0.26]), 0.09, { thick: 0.018, face: [-0.5, 0.6, 0.6] });
    m.place(plus(at, [-0.1, 0.02, 0.08]), [], 1, () => rose(m, look, { size: 0.55 }));
  }
  for (const side of BOTH)
    m.part({ is: "bark", colour: "#5a7a3a" }, 0.006).tube(
      [
        [0, 1.2, 0],
        [-0.2, 1.1, side * 0.4],
        [-0.5, 1.3, side * 0.5],
      ],
      [0.036, 0.03, 0.012],
      8,
    );
  m.place([-0.3, 1.72, 0.04], [], 1, () => rose(m, look, { size: 1.25 }));
}

/** Red ones, that grow where somebody bled. */
export function anemones(m: Model, _look: Look, { count = 8, long = 0.9 } = {}) {
  for (let bloom = 0; bloom < count; bloom++) {
    // The blooms are spread over count - 1 gaps with the middle at 0: eight of them at 0.9 go from
    // -0.45 to 0.45. It takes at least two for that.
    const x = (bloom / (count - 1) - 0.5) * long;
    const z = bloom % 2 ? 0.08 : -0.06;
    const top: Vector = [x + 0.05, 0.2 + 0.07 * (bloom % 3), z];
    m.part({ is: "leaf", colour: "#5a9a3a" }, 0.004).limb([x, -0.1, z], top, 0.016);
    m.part({ is: "feather", colour: bloom % 3 ? "#e01c34" : "#ff4a5a" }, 0.004);
    // The level circle is tipped up to face the player: its second coordinate becomes height, and
    // a third of it also goes into depth. The petals at the top therefore lean forward.
    for (const [a, b] of around(6, 0.12).map(([a, , b]) => [a, b]))
      m.leaf(top, plus(top, [a * 0.8 - 0.02, b * 0.9 + 0.03, 0.04 + b * 0.3]), 0.055, {
        thick: 0.02,
        face: [-0.5, 0.2, 0.8],
      });
    m.part("void", 0.002).ball(plus(top, [-0.02, 0.02, 0.05]), 0.034);
  }
}

/** A cone of leaves and ribbons; somebody dances under it. */
export function leafCone(m: Model, _look: Look) {
  // A dark core, so that one sees green and not daylight between the leaves.
  m.part({ is: "leaf", colour: "#3a7a34" }, 0.03).cone([0, 0.74, 0], 0.74, 0.5, 0.1, { round: 0.04 });
  for (let row = 0; row < 10; row++) {
    const y = 0.06 + row * 0.15;
    const far = 0.55 - row * 0.045;
    m.part({ is: "leaf", colour: ["#5aa83a", "#4a9434", "#7ac04a"][row % 3], under: "#2a5a2c" }, 0.004);
    // Each row has one leaf fewer, from 17 down to 8, as the cone narrows. A leaf hangs from 0.14
    // above its row to 0.06 below, 0.2 in all on a step of 0.15, so the rows overlap like
    // shingles.
    for (const [x, , z] of around(17 - row, far, 0, row * 0.3))
      m.leaf([x * 0.9, y + 0.14, z * 0.9], [x * 1.22, y - 0.06, z * 1.22], 0.085, {
        thick: 0.02,
        face: [x, 0.5, z],
      });
  }
  for (let ribbon = 0; ribbon < 9; ribbon++) {
    // Nine ribbons with 0.62 between them end at 7.91 radians. The first comes round again at
    // 9.23, which leaves a gap of 1.32, twice the usual, to the left and front.
    const angle = 2.95 + ribbon * 0.62; // the face stays free
    m.part({ is: "cloth", colour: ["#e0304a", "#f0c02a", "#3a7ad8"][ribbon % 3] }, 0.004).tube(
      [
        [0, 1.54, 0],
        [Math.cos(angle) * 0.34, 1.1, Math.sin(angle) * 0.34],
        [Math.cos(angle + 0.3) * 0.62, 0.55, Math.sin(angle + 0.3) * 0.62],
        [Math.cos(angle + 0.2) * 0.7, 0.14, Math.sin(angle + 0.2) * 0.7],
      ],
      [0.03, 0.036, 0.03, 0.012],
      12,
    );
  }
  m.place([0, 1.6, 0], [], 1, () => {
    for (const [x, y, z] of around(6, 0.1))
      m.part({ is: "feather", colour: x > 0 ? "#ff8ab0" : "#fff0d8" }, 0.01).ball([x, y, z], 0.08);
  });
}

/** A fern as high as a house, and the one flower that nobody ever saw. */
export function fernFlower(m: Model, _look: Look) {
  for (let frond = 0; frond < 11; frond++) {
    const angle = (frond / 11) * 2 * Math.PI + 0.2;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // Three lengths, 0.75, 0.91 and 1.07, and two heights for the bend. Each frond rises past 1.1
    // and then drops to 0.9 at its end.
    const long = 0.75 + 0.16 * (frond % 3);
    const road: Vector[] = [
      [0, 0.04, 0],
      [x * long * 0.36, 0.74, z * long * 0.36],
      [x * long * 0.8, 1.12 + 0.12 * (frond % 2), z * long * 0.8],
      [x * long * 1.15, 0.9, z * long * 1.15],
    ];
    const green = frond % 2 ? "#3e9a44" : "#5ab04a";
    m.part({ is: "leaf", colour: green }, 0.004).tube(road, [0.036, 0.03, 0.02, 0.006], 12);
    for (const [pair, at] of curveThrough(road, 10).entries()) {
      const share = pair / 10;
      // The leaflets are 0.05 long at the root, grow to 0.29 at about six tenths of the way, and
      // shrink to 0.17 at the end.
      const wide = 0.24 * Math.sin(share * 2.6) + 0.05;
      // Taking -z and x for x and z gives the direction square to the frond, and side sends one
      // leaflet each way. The 0.08 draws them on towards the tip.
      for (const side of BOTH)
        m.leaf(at, plus(at, [-z * side * wide + x * 0.08, -0.03, x * side * wide + z * 0.08]), 0.035, {
          thick: 0.014,
          face: [0, 1, 0.3],
        });
    }
  }
  m.part({ is: "leaf", colour: "#8ac04a" }, 0.01).tube(
    [
      [0, 0.1, 0],
      [0.03, 0.8, 0],
      [-0.04, 1.36, 0.04],
    ],
    [0.06, 0.045, 0.04],
    8,
  );
  m.fire("ember", { wild: 0.9, glow: 0.7 });
  // The petals are flames, and all seven start where the stem ends, at -0.04, 1.36 and 0.04. Those
  // numbers return in each point, so a moved stem means changes here too.
  for (const [x, , z] of around(7, 0.26, 0, 0.2))
    m.flame(
      [
        [-0.04, 1.36, 0.04],
        [x * 0.8 - 0.04, 1.5, z * 0.8 + 0.04],
        [x * 1.1 - 0.04, 1.8, z * 1.1 + 0.04],
      ],
      [0.08, 0.12, 0.006],
    );
  m.part({ is: "glow", colour: "#fff4c0", glow: 1.4 }, 0.004).ball([-0.06, 1.46, 0.08], 0.1);
}

/** An orchid in the form of a shoe. Do not try it on. */
export function slipperOrchid(m: Model, _look: Look) {
  m.part({ is: "leaf", colour: "#5a9a3a" }, 0.01).tube(
    [
      [0.1, 0, 0],
      [0.24, 0.5, 0],
      [0.1, 1.0, 0],
    ],
    [0.07, 0.05, 0.05],
    9,
  );
  // The 0.1 is the x of the stem's foot, so the leaves grow from there and not from the origin.
  for (const [x, , z] of around(5, 0.5))
    m.leaf([0.1, 0.03, 0], [0.1 + x, 0.2, z], 0.13, { thick: 0.02, face: [x, 1.2, z] });
  m.part({ is: "hide", colour: "#f0c02a", shine: 0.8, soft: 0.2 }, 0.05)
    .blob([-0.26, 0.8, 0.02], [0.4, 0.26, 0.27])
    .blob([0.02, 0.92, 0], [0.2, 0.2, 0.2]);
  // The opening is cut while the shoe is still the current part, and after both blobs, toe and
  // heel, are in place.
  m.blob([-0.06, 1.08, 0], [0.2, 0.2, 0.16], { carve: true, melt: 0.03 });
  m.part("tooth", 0.004);
  // The teeth stand round the opening, with the same middle at -0.06. They lean inwards: at the
  // tip both x and z are 0.8 of what they are at the root.
  for (const [x, , z] of around(13, 0.17))
    m.limb([-0.06 + x, 1.0, z * 0.9], [-0.06 + x * 0.8, 1.12, z * 0.72], 0.024, 0.003);
  m.part({ is: "feather", colour: "#a83a6a" }, 0.006);
  // Height and depth of the four tips: one petal up, two to the sides, one down. They share a root
  // behind the shoe.
  for (const [y, z] of [
    [1.66, 0],
    [1.36, 0.62],
    [1.3, -0.6],
    [0.62, 0.5],
  ])
    m.leaf([0.06, 1.02, 0], [0.14, y, z], 0.13, { thick: 0.03, face: [-1, 0, 0.4] });
}
