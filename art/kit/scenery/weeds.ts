// What nobody planted. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, between, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { shaded } from "../colours";
import type { Look } from "../look";
import { around } from "./stuff";

/** Runners that arch and root, root and arch. */
export function brambleArch(m: Model, _look: Look, { flower = "#3a1a4a" } = {}) {
  // Four runners, given as root, crown and root. In all four the crown's x lies between those of
  // its roots, and the shoulder offsets below count on that order from left to right. The cast is
  // needed because TypeScript would otherwise infer plain number arrays instead of vectors.
  for (const [from, top, to] of [
    [
      [-0.8, 0, 0.3],
      [-0.1, 1.3, 0.2],
      [0.6, 0, 0.5],
    ],
    [
      [-0.6, 0, -0.4],
      [0, 1.1, -0.2],
      [0.85, 0, -0.2],
    ],
    [
      [-0.7, 0, 0],
      [0.1, 1.5, 0.05],
      [0.8, 0, 0.2],
    ],
    [
      [-0.2, 0, 0.62],
      [0.05, 0.95, 0.1],
      [0.3, 0, -0.6],
    ],
  ] as [Vector, Vector, Vector][]) {
    // Two shoulders are worked out between the given points. They sit above the straight line from
    // root to crown and are pushed 0.08 outwards, so the runner bows like an arch and not like a
    // tent. For the first arch the left shoulder is x = (-0.8 - 0.1) / 2 - 0.08 = -0.53 and y =
    // 1.3 * 0.72 = 0.936, where a straight line would give 0.65.
    const path: Vector[] = [
      from,
      [(from[0] + top[0]) / 2 - 0.08, top[1] * 0.72, (from[2] + top[2]) / 2],
      top,
      [(to[0] + top[0]) / 2 + 0.08, top[1] * 0.7, (to[2] + top[2]) / 2],
      to,
    ];
    m.part("bark #8a4a3a", 0.006).tube(path, [0.012, 0.06, 0.075, 0.06, 0.012], 18);
    for (let thorn = 0; thorn < 9; thorn++) {
      // The index runs 1, 2, 3 and round again, so thorns gather at the two shoulders and the
      // crown, three at each, and the roots at 0 and 4 stay bare.
      const at = path[1 + (thorn % 3)];
      const [x, y, z] = [at[0] + m.some(-0.16, 0.16), at[1] + m.some(-0.12, 0.06), at[2]];
      m.limb([x, y, z], [x + m.some(-0.12, 0.12), y + 0.12, z + m.some(-0.08, 0.12)], 0.03, 0.002);
      m.part({ is: "leaf", colour: thorn % 2 ? "#5a9a3a" : "#3a7a34" }, 0.004).leaf(
        [x, y, z],
        [x + m.some(-0.2, 0.2), y + m.some(-0.05, 0.2), z + 0.12],
        0.07,
        {
          thick: 0.016,
          face: [-0.4, 0.5, 0.7],
        },
      );
      // The leaf has just replaced the current part, and the next thorn is drawn without naming
      // one. Without this line the thorns after the first would come out as leaf.
      m.part("bark #8a4a3a", 0.006);
    }
  }
  m.part({ is: "gem", colour: flower, glow: 0.1 }, 0.01);
  // Three blossoms of six petals. The third coordinate of the ring is added to the height, so the
  // petals stand upright, 0.04 in front of the centre, instead of lying flat.
  for (const [x, y, z] of [
    [-0.36, 1.0, 0.3],
    [0.42, 0.9, 0.34],
    [0.3, 1.3, 0.2],
  ])
    for (const [a, b, c] of around(6, 0.05)) m.ball([x + a, y + c + b, z + 0.04], 0.042);
}

/** A weed with its leaves on its hips. */
export function nettleStalk(m: Model, _look: Look) {
  m.part({ is: "leaf", colour: "#5a8a3a" }, 0.02).tube(
    [
      [0.02, 0, 0],
      [0, 0.7, 0],
      [0, 1.4, 0],
    ],
    [0.07, 0.06, 0.04],
    9,
  );
  // Five pairs, 0.27 apart from 0.14 up to 1.22, which leaves the end of the stem at 1.4 free for
  // the pale shoots.
  for (let pair = 0; pair < 5; pair++) {
    const y = 0.14 + pair * 0.27;
    // Longest near the middle and shorter to both ends: pair 0 gives 0.5 - 1.6 * 0.09 = 0.356,
    // pair 2 gives 0.464, and pair 4 drops to 0.284.
    const long = 0.5 - Math.abs(pair - 1.6) * 0.09;
    for (const side of BOTH) {
      // Neighbouring pairs are turned one radian apart, so that leaves do not hang straight above
      // those of the next pair. Multiplying by side puts the two leaves of a pair opposite each
      // other.
      const turn = pair % 2 ? 1.2 : 0.2;
      const way: Vector = [Math.sin(turn) * side, 0, Math.cos(turn) * side];
      // The middle pair droops by 0.2 while the others rise by 0.1; these are the arms set on the
      // hips.
      const tip: Vector = [way[0] * long, y + (pair === 2 ? -0.2 : 0.1), way[2] * long];
      m.part({ is: "leaf", colour: pair % 2 ? "#6aa840" : "#4a8a38", under: "#2a5a30" }, 0.004).leaf(
        [0, y, 0],
        tip,
        0.13,
        { thick: 0.02, face: [-0.3, 1, 0.4] },
      );
      // Teeth stand at a quarter, a half and three quarters of the leaf's length. Swapping the two
      // parts of the direction and negating one turns it by a right angle, so the teeth point
      // sideways from the leaf and not along it.
      for (let tooth = 1; tooth < 4; tooth++) {
        const [x, z] = [way[0] * long * tooth * 0.25, way[2] * long * tooth * 0.25];
        for (const out of BOTH)
          m.limb([x, y + 0.02, z], [x + way[2] * out * 0.16, y + 0.03, z - way[0] * out * 0.16], 0.03, 0.003);
      }
    }
  }
  m.part({ is: "leaf", colour: "#b8d86a" }, 0.004);
  // The shoots begin at 1.36, a little below the end of the stem, so that they grow out of it
  // without a gap.
  for (const [x, , z] of around(7, 0.09)) m.limb([0, 1.36, 0], [x, 1.6, z], 0.03, 0.01);
}

/** A tall mushroom: a wet bell on it, or a striped cap with a tassel. */
export function tallMushroom(
  m: Model,
  look: Look,
  { cap = "bell" as "bell" | "nightcap", flesh = "#f0e4d0" } = {},
) {
  m.part({ is: "hide", colour: flesh, soft: 0.2 }, 0.05).tube(
    [
      [0, 0.04, 0],
      [0.02, 0.5, 0],
      [0, 0.95, 0],
    ],
    [0.25, 0.17, 0.15],
    9,
  );
  // The foot is drawn while the flesh is still the current part, and so takes its colour from the
  // stem.
  m.blob([0, 0.08, 0], [0.3, 0.12, 0.3]);
  // The bell is finished here and returns early, so nothing below runs for it. It takes no colour
  // from the look; the striped cap does, through its accent.
  if (cap === "bell") {
    m.part({ is: "slime", colour: "#5a6a34", scale: 9 }, 0.02).tube(
      [
        [0, 0.9, 0],
        [0, 1.08, 0],
        [0.03, 1.34, 0],
      ],
      [0.46, 0.36, 0.1],
      9,
    );
    // Drips hang from just inside the rim, which is 0.46 wide, and end at uneven heights between
    // 0.5 and 0.68. They use the same slime as the bell, so they read as part of it.
    for (const [x, , z] of around(9, 0.44))
      m.limb([x, 0.8, z], [x * 1.05, m.some(0.5, 0.68), z * 1.1], 0.04, 0.024);
    return;
  }
  // The cap climbs to 1.52 and then tips over to 1.08, which makes it hang to one side.
  const road: Vector[] = [
    [0, 0.92, 0],
    [0, 1.24, 0],
    [0.2, 1.52, 0.06],
    [0.56, 1.46, 0.2],
    [0.72, 1.08, 0.3],
  ];
  // Five points on the road give four bands. Each band starts as wide as the one before it ended:
  // 0.38 to 0.3, then 0.3 to 0.22, and so on down to 0.06. A fifth band would need a sixth point
  // and other widths, since its end would fall below zero.
  for (let band = 0; band < 4; band++) {
    m.part({ is: "cloth", colour: band % 2 ? "#f4ecdc" : look.accent }, 0.02);
    m.tube([road[band], road[band + 1]], [0.38 - band * 0.08, 0.3 - band * 0.08], 4);
  }
  // The tassel hangs 0.1 below the last point of the road and is 0.1 in radius, so it just meets
  // the tip. Move it together with that point.
  m.part({ is: "fur", colour: "#ffe9a0" }, 0.02).ball([0.73, 0.98, 0.31], 0.1);
  m.part({ is: "cloth", colour: "#f4ecdc" }, 0.02).ring([0, 0.9, 0], 0.34, 0.07);
}

/** A burnt ring in the grass. */
export function scorchedRing(m: Model, _look: Look, { wide = 0.8 } = {}) {
  m.part({ is: "stone", colour: "#3a3034", relief: 0.02 }, 0.03).cone([0, -0.03, 0], 0.02, wide, wide * 0.96);
  m.part("leaf #7aa83a", 0.004);
  // The blades root just outside the burnt disc, at 1.02 of its width, and lean away from the
  // centre. With the width at 0.8 they run from about 0.82 to 0.9. Their bases are sunk to -0.04,
  // so none starts above the ground.
  for (const [x, , z] of around(24, wide * 1.02))
    m.leaf([x, -0.04, z], [x * 1.1, m.some(0.1, 0.2), z * 1.1], 0.04, { thick: 0.014, face: [x, 0, z] });
}

/** Something clear that fell from the sky. */
export function lump(m: Model, look: Look) {
  // A tall body and a flat, wider skirt in one part, so that it looks slumped under its own
  // weight.
  m.part({ is: "slime", colour: "#a8c0f0", soft: 0.5, glow: 0.15 }, 0.06)
    .blob([0, 0.44, 0], [0.56, 0.46, 0.52])
    .blob([0, 0.1, 0], [0.66, 0.13, 0.62]);
  // The glints take their colour from the look, while the body keeps its own. All three sit at
  // positive z, towards the front.
  m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.004);
  for (const [x, y, z] of [
    [-0.36, 0.2, 0.4],
    [0.1, 0.74, 0.36],
    [-0.1, 0.3, 0.52],
  ])
    m.ball([x, y, z], 0.024);
}

/** Ripe corn, higher than children should go. */
export function cornfield(m: Model, _look: Look) {
  for (let stalk = 0; stalk < 54; stalk++) {
    // The root makes the steps outwards smaller and smaller, so the outer stalks do not thin out.
    // The distance runs from 0.3 to just under 0.8. The 2.4 radians between stalks is close to the
    // golden angle, which keeps them from lining up in rows.
    const far = 0.3 + 0.5 * Math.sqrt(stalk / 54);
    const [x, z] = [Math.cos(stalk * 2.4) * far, Math.sin(stalk * 2.4) * far];
    // The sum measures how far a stalk stands towards the left and front. Past 0.05 it stays low,
    // 0.5 to 0.66, and elsewhere it grows to between 1.0 and 1.3, so the field is open on that
    // side. Stalk 0 at (0.3, 0) gives -0.17 and is 1.0 high; stalk 1 at about (-0.27, 0.25) gives
    // 0.36 and is 0.58 high.
    const high = x * -0.56 + z * 0.83 > 0.05 ? 0.5 + 0.08 * (stalk % 3) : 1.0 + 0.1 * (stalk % 4);
    const top: Vector = [x + 0.06, high, z + 0.02];
    m.part("horn #d8a83a", 0.004).limb([x, -0.02, z], top, 0.016);
    m.part("gold #f0b83a", 0.006).blob(plus(top, [0.02, 0.07, 0]), [0.036, 0.1, 0.036]);
    // Every sixth stalk has a poppy beside it, nine in all, at four fifths of its own height so
    // that low stalks get low poppies.
    if (stalk % 6 === 0)
      m.part({ is: "feather", colour: "#e0242c" }, 0.01).ball([x - 0.04, high * 0.8, z + 0.06], 0.06);
  }
}

/** Seven tails that nobody will ever sort out. */
export function knotOfTails(m: Model, _look: Look, { count = 7, wide = 0.95 } = {}) {
  m.part({ is: "skin", colour: "#d88a80" }, 0.006);
  for (let tail = 0; tail < count; tail++) {
    // The tails share the circle evenly, so any count fits; with seven they are about 0.9 radians
    // apart. A count of zero draws nothing, and the division is not reached.
    const angle = (tail / count) * 2 * Math.PI + 0.25;
    // A point at a distance from the middle and a height, with an extra turn around it. The cosine
    // is negated, so an angle of zero points left.
    const at = (far: number, y: number, turn = 0): Vector => [
      -Math.cos(angle + turn) * far,
      y,
      Math.sin(angle + turn) * far,
    ];
    // The tail comes in from the edge, climbs over the middle at 0.34 and dives to 0.14 on nearly
    // the opposite side, since a turn of 3 is almost half a circle. All tails follow the same
    // winding, so neighbours cross over and under one another, and that makes the knot.
    m.tube(
      [at(wide, 0.2), at(wide * 0.55, 0.1, 0.25), at(0.16, 0.2, -0.6), at(0.17, 0.34, 1.6), at(0.2, 0.14, 3)],
      [0.06, 0.055, 0.05, 0.014],
      16,
    );
  }
}

/** It ends in a lamb, which can graze as far as it reaches. */
export function lambStalk(m: Model, _look: Look) {
  m.part({ is: "leaf", colour: "#5a9a3a" }, 0.02).tube(
    [
      [0.1, 0, 0],
      [0.2, 0.3, 0],
      [0.06, 0.62, 0],
      [0.08, 0.86, 0],
    ],
    [0.09, 0.07, 0.07, 0.1],
    10,
  );
  // The leaves are centred on x = 0.1, where the stalk leaves the ground. Odd ones rise to 0.26
  // and even ones to 0.16, which gives two layers.
  for (const [index, [x, , z]] of around(8, 0.6).entries()) {
    m.part({ is: "leaf", colour: index % 2 ? "#6aa840" : "#4a8a38" }, 0.004);
    m.leaf([0.1, 0.03, 0], [0.1 + x, 0.16 + 0.1 * (index % 2), z], 0.13, { thick: 0.02, face: [x, 1.4, z] });
  }
}

/** It stands guard, and nobody relieves it. */
export function tallThistle(m: Model, look: Look) {
  m.part({ is: "leaf", colour: "#6a9a5a", under: "#34563c" }, 0.01).tube(
    [
      [0.05, 0, 0],
      [0, 0.5, 0],
      [0, 0.95, 0],
    ],
    [0.075, 0.06, 0.055],
    7,
  );
  // Leaves wind up the stem as they shrink: the height goes from 0.08 to 0.675 while the length
  // goes from 0.62 to 0.27.
  for (let leaf = 0; leaf < 8; leaf++) {
    const [angle, y] = [leaf * 2.4, 0.08 + leaf * 0.085];
    // Places a point by its distance from the stem and its height above this leaf's root, along
    // the leaf's own direction.
    const out = (far: number, up: number): Vector => [Math.cos(angle) * far, y + up, Math.sin(angle) * far];
    const long = 0.62 - leaf * 0.05;
    m.part({ is: "leaf", colour: "#7aa86a", under: "#34563c" }, 0.004);
    m.leaf(out(0.03, 0), out(long, 0.16), 0.08, { thick: 0.02, face: [0, 1, 0.4] });
    // Thorns sit at three shares of the leaf's length, with the rise of 0.16 scaled by the same
    // share to keep them on its line. The tip goes 0.12 of the length further out, 0.08 higher and
    // 0.3 to the side. That sideways reach is fixed and does not shrink with the upper leaves.
    for (const thorn of [0.35, 0.6, 0.85])
      for (const side of [-0.3, 0.3])
        m.limb(
          out(long * thorn, 0.16 * thorn),
          plus(out(long * (thorn + 0.12), 0.16 * thorn + 0.08), [
            Math.sin(angle) * side,
            0,
            -Math.cos(angle) * side,
          ]),
          0.03,
          0.002,
        );
  }
  m.part({ is: "leaf", colour: "#5a8a5a", under: "#2a4a34" }, 0.01).ball([0, 1.1, 0], 0.25);
  m.part("horn #d8e0a8", 0.002);
  for (let thorn = 0; thorn < 44; thorn++) {
    // Runs from 0.75 down to about -0.81, which leaves the crown free for the tuft. It must stay
    // between -1 and 1, or the root below gives NaN.
    const up = 0.75 - (thorn / 44) * 1.6;
    const out = Math.sqrt(1 - up * up);
    const way: Vector = [Math.cos(thorn * 2.4) * out, up, Math.sin(thorn * 2.4) * out];
    // The direction has length one, so the thorns start at 0.24, just inside the head's radius of
    // 0.25, and end at 0.35. A larger head needs both numbers raised.
    m.limb(
      [way[0] * 0.24, 1.1 + way[1] * 0.24, way[2] * 0.24],
      [way[0] * 0.35, 1.1 + way[1] * 0.35, way[2] * 0.35],
      0.022,
      0.002,
    );
  }
  m.part({ is: "feather", colour: look.accent }, 0.004);
  for (let tuft = 0; tuft < 46; tuft++) {
    // The half keeps the first hair off the axis, at about 0.035; the last is at about 0.338.
    const far = 0.34 * Math.sqrt((tuft + 0.5) / 46);
    const [x, z] = [Math.cos(tuft * 2.4) * far, Math.sin(tuft * 2.4) * far];
    // At the base the hairs are drawn in to half their distance, which keeps them inside the head
    // at this height. At the tip they spread to 1.25 times, and the outer ones end lower, so the
    // tuft is domed.
    m.limb([x * 0.5, 1.28, z * 0.5], [x * 1.25, 1.66 - far * 0.4, z * 1.25], 0.032, 0.01);
  }
}

/** White bark, small leaves, and some years ahead of it. */
export function youngBirch(m: Model, _look: Look, { high = 1, leaf = "#8ac04a" } = {}) {
  const top: Vector = [0.06, high, 0];
  m.part({ is: "bark", colour: "#f0ece4", dark: "#3a3440", scale: 5 }, 0.01).tube(
    [[0, -0.1, 0], [-0.03, high * 0.5, 0], top],
    [0.06, 0.045, 0.02],
    9,
  );
  for (let twig = 0; twig < 7; twig++) {
    const angle = twig * 2.4;
    // The roots go from 0.42 to 0.9 of the height and follow it, but the twigs keep their reach of
    // 0.3 and rise of 0.16 whatever the height.
    const from: Vector = [0, high * (0.42 + twig * 0.08), 0];
    const tip = plus(from, [Math.cos(angle) * 0.3, 0.16, Math.sin(angle) * 0.3]);
    m.part({ is: "bark", colour: "#d8d0c8" }, 0.004).limb(from, tip, 0.02, 0.008);
    m.part({ is: "leaf", colour: twig % 2 ? leaf : shaded(leaf, 0.2), under: shaded(leaf, 0.5) }, 0.004);
    for (let spray = 0; spray < 7; spray++) {
      // The shares are 0.5, 0.67, 0.84 and 1.01, so the inner half of the twig stays bare. The
      // twig's number is added to the angle below, so that no two twigs carry the same spray.
      const at = between(from, tip, 0.5 + (spray % 4) * 0.17);
      m.leaf(
        at,
        plus(at, [
          Math.cos(spray * 2.4 + twig) * 0.14,
          -0.02 + (spray % 3) * 0.06,
          Math.sin(spray * 2.4 + twig) * 0.14,
        ]),
        0.055,
        { thick: 0.018, face: [-0.5, 0.4, 0.8] },
      );
    }
  }
}

/** Older than flowers, and as high as a house once. */
export function fernFrond(m: Model, _look: Look) {
  const road: Vector[] = [
    [0.5, 0, 0.1],
    [0.2, 0.2, 0.1],
    [-0.3, 0.26, 0.1],
    [-0.8, 0.1, 0.12],
  ];
  m.part({ is: "leaf", colour: "#4a8a3a" }, 0.004).tube(road, [0.034, 0.028, 0.01], 14);
  for (let leaf = 0; leaf < 13; leaf++) {
    const share = leaf / 13;
    // Follows the bent rib without a curve function. The first point moves along the first stretch
    // and stops at its end after a third; the second waits at the start of the last stretch until
    // two thirds; the share blends the two. At leaf 6 the share is 0.46, both are at rest, and the
    // result is about x = -0.03, y = 0.23.
    const at = between(
      between(road[0], road[1], Math.min(1, share * 3)),
      between(road[2], road[3], Math.max(0, share * 3 - 2)),
      share,
    );
    // Leaflets go up and down from the rib and sweep 0.1 towards the tip. They shrink from 0.22 at
    // the root to about 0.08 at the last one.
    for (const side of BOTH)
      m.leaf(at, plus(at, [-0.1, side * 0.22 * (1 - share * 0.7), side * 0.12]), 0.04, { thick: 0.014 });
  }
}

/** A cedar, where others have a tuft. */
export function youngCedar(m: Model, _look: Look) {
  m.part("bark #8a6244", 0.01).limb([0, -0.1, 0], [0, 1.25, 0], 0.08, 0.02);
  for (let tier = 0; tier < 5; tier++) {
    // Tiers narrow from 0.42 to 0.14 as they climb from 0.34 to 1.14. The boughs start 0.1 higher
    // than they end, so they droop, and the top tier leaves the trunk at 1.24, just under its end
    // at 1.25. More tiers would need a taller trunk.
    const [y, wide] = [0.34 + tier * 0.2, 0.42 - tier * 0.07];
    m.part({ is: "leaf", colour: tier % 2 ? "#3a7a4a" : "#2e6a44", under: "#1c4030" }, 0.02);
    for (const [x, , z] of around(9, wide, 0, tier)) m.limb([0, y + 0.1, 0], [x, y, z], 0.085, 0.03);
  }
}
