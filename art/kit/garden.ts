// What grows in gardens, and what is put into them: roses, hedges, hives, pedestals. Each stands on the origin, for a man
// of 1.55, and looks to the left.

import type { Vector } from "../sculptor/maths";
import { BOTH, curveThrough, plus } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { lit, shaded } from "./colours";
import type { Look } from "./look";

/**
 * Builds plants and garden things by adding shapes to the model handed in. A call to part sets the
 * material for what follows, so builders set it again after a step that changed it, such as a rose
 * drawn in between. Rings of petals, leaves, branches and fruit mostly take their places from one
 * helper, which spaces points evenly on a level circle. The rose is itself a piece of the hedge
 * and of the ladder, moved there by an outer place. Places follow from indices and fixed angles,
 * not from chance, so equal arguments lead to equal calls.
 */
const around = (count: number, far: number, y = 0, start = 0): Vector[] =>
  Array.from({ length: count }, (_, index): Vector => {
    // The index stops short of `count`, so the circle closes without a doubled point: four points
    // stand at 0, 90, 180 and 270 degrees, plus `start`. A count of 0 gives an empty list.
    const angle = (index / count) * 2 * Math.PI + start;
    return [Math.cos(angle) * far, y, Math.sin(angle) * far];
  });

/** Petals around petals; the bloom looks to the player. */
export function rose(m: Model, look: Look, { size = 1, petal = "" } = {}) {
  const colour = petal || look.accent;
  // The bloom is modelled facing up and tilted as a whole, so the petal sums below can treat y as
  // its axis.
  m.place([0, 0, 0], [0.9, 0, 0.5], size, () => {
    // Rings hold 5, 6 and 7 petals, with tips at 0.24, 0.19 and 0.14, so the outer ones lie more
    // open. The start angle of ring * 0.7 keeps petals of neighbouring rings from standing in
    // line.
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
    for (const [x, , z] of around(5, 0.24, 0, 0.3))
      m.leaf([0, -0.02, 0], [x * 1.2, -0.02, z * 1.2], 0.06, { thick: 0.016, face: [0, 1, 0] });
  });
}

/** A hedge that let in a hundred princes, and let out none. */
export function thornHedge(m: Model, look: Look) {
  for (let runner = 0; runner < 9; runner++) {
    // Dividing by 8, the last index of nine runners, spreads them from -0.8 to 0.8 with both ends
    // reached.
    const z = (runner / 8 - 0.5) * 1.6;
    const x = 0.34 + 0.1 * (runner % 3);
    const road: Vector[] = [
      [x, 0, z],
      [x - 0.2, 0.5, z * 0.8 + 0.12],
      [x + 0.1, 1.0, z * 0.9 - 0.12],
      [x - 0.1, 1.3 + 0.16 * (runner % 4), z * 0.7],
    ];
    m.part("bark #6a4438", 0.006).tube(road, [0.07, 0.06, 0.05, 0.01], 12);
    for (const [index, at] of road.entries()) {
      // Two thorns at each point of the runner. The index changes the slant of the first, from
      // 0.05 at the ground to -0.04 at the top.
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
      // Back to bark for the thorns of the next point, which are drawn before any other part call
      // and would otherwise turn into leaf.
      m.part("bark #6a4438", 0.006);
    }
  }
  // A rose is always built around the origin, so an outer place carries it here. Its own size then
  // shrinks the bloom without pulling it from its spot.
  for (const [x, y, z] of [
    [0.16, 1.2, -0.46],
    [0.2, 0.9, 0.62],
    [0.14, 1.5, 0.2],
  ])
    m.place([x, y, z], [0, 0, 0], 1, () => rose(m, look, { size: 0.62 }));
}

/** For hedges, for roses, and for one surprised gardener. */
export function shears(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    // Both halves come from the same numbers with the signs flipped. The blades are set 0.02 to
    // either side in z, and so lie one behind the other at the pivot.
    for (const side of BOTH) {
      m.part("steel", 0.002).plate(
        [0, 0.72, side * 0.02],
        [
          [side * -0.05, -0.1],
          [side * 0.12, 0],
          [side * 0.3, 0.78],
          [side * 0.12, 0.6],
        ],
        { thick: 0.035, bevel: 0.05, turn: [0, -0.6, 0] },
      );
      m.part("wood #b8643a", 0.01).tube(
        [
          [0, 0.7, 0],
          [side * 0.14, 0.4, side * -0.1],
          [side * 0.2, 0.05, side * -0.16],
        ],
        [0.04, 0.05, 0.055],
        8,
      );
    }
    m.part("gold", 0.004).ball([-0.02, 0.7, 0.05], 0.07);
  });
}

/** Red ones, that grow where somebody bled. */
export function anemones(m: Model, _look: Look, { count = 8, long = 0.9 } = {}) {
  for (let bloom = 0; bloom < count; bloom++) {
    // Spreads the stems over `long`, from -0.45 to 0.45 by default. It needs a count of 2 or more,
    // since a single bloom would divide 0 by 0.
    const x = (bloom / (count - 1) - 0.5) * long;
    const z = bloom % 2 ? 0.08 : -0.06;
    const top: Vector = [x + 0.05, 0.2 + 0.07 * (bloom % 3), z];
    m.part({ is: "leaf", colour: "#5a9a3a" }, 0.004).limb([x, -0.1, z], top, 0.016);
    // The same remainder sets the height, so the brighter red falls on the shortest stems, those
    // of height 0.2.
    m.part({ is: "feather", colour: bloom % 3 ? "#e01c34" : "#ff4a5a" }, 0.004);
    // Stands the level circle upright: its z value is taken as height, so that the flower opens to
    // the side and not to the sky.
    for (const [a, b] of around(6, 0.12).map(([a, , b]) => [a, b]))
      m.leaf(top, plus(top, [a * 0.8 - 0.02, b * 0.9 + 0.03, 0.04 + b * 0.3]), 0.055, {
        thick: 0.02,
        face: [-0.5, 0.2, 0.8],
      });
    m.part("void", 0.002).ball(plus(top, [-0.02, 0.02, 0.05]), 0.034);
  }
}

/** Straw, wound up, with a hole and a good many opinions inside. */
export function hive(m: Model, _look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "bark", colour: "#e0b050", scale: 20 }, 0.006);
    // The cosine closes the dome: the radius falls from 0.27 in the lowest row to about 0.1 in the
    // seventh.
    for (let row = 0; row < 7; row++) m.ring([0, 0.06 + row * 0.085, 0], 0.27 * Math.cos(row * 0.2), 0.055);
    // Fills the inside, so that no light falls through between the rings of straw, and adds the
    // knob on top.
    m.blob([0, 0.32, 0], [0.26, 0.32, 0.26]).ball([0, 0.66, 0], 0.05);
    m.part("void", 0.002).ball([-0.22, 0.18, 0.18], 0.075);
    for (let bee = 0; bee < 7; bee++) {
      const angle = bee * 2.4;
      // At 0.46 from the axis the bees keep clear of the straw, which ends at 0.325. Steps of 2.4
      // radians scatter them while they climb from 0.2 to 0.68.
      const at: Vector = [Math.cos(angle) * 0.46, 0.2 + bee * 0.08, Math.sin(angle) * 0.46];
      m.part({ is: "fur", colour: bee % 2 ? "#f0b02a" : "#3a2a1c" }, 0.004).blob(at, [0.045, 0.03, 0.03]);
      m.part("glow #f4f8ff", 0.002).leaf(at, plus(at, [0.03, 0.07, 0.02]), 0.02, { thick: 0.008 });
    }
    m.part({ is: "slime", colour: "#f0a020", glow: 0.2 }, 0.01).limb(
      [-0.26, 0.12, 0.2],
      [-0.28, -0.06, 0.22],
      0.04,
      0.024,
    );
  });
}

/** As large as its thrower's head. */
export function boulder(m: Model, _look: Look, { size = 1 } = {}) {
  // The underside lies at 0.28 - 0.32 = -0.04 times the size, so the stone sits slightly in the
  // ground and does not balance on a point.
  m.part({ is: "stone", colour: "#9a8c84", scale: 5, relief: 0.03 }, 0.06)
    .blob([0, 0.28 * size, 0], [0.36 * size, 0.32 * size, 0.34 * size])
    .ball([0.16 * size, 0.4 * size, 0.08], 0.22 * size);
}

/** A small tree, and golden apples which are not for you. */
export function appleTree(m: Model, look: Look, { fruit = "#ffc02a" } = {}) {
  m.part("bark #7a5638", 0.03).tube(
    [
      [0, 0, 0],
      [0.05, 0.6, 0],
      [-0.03, 1.1, 0],
      [0.04, 1.5, 0],
    ],
    [0.17, 0.11, 0.1, 0.06],
    12,
  );
  // Branches start at 0.96, inside the trunk, and keep its bark because no other part is set.
  // Their ends lie within the three lower balls of leaves below, so move both together.
  for (const [x, z] of [
    [-0.36, 0.2],
    [0.4, 0.2],
    [0.1, -0.4],
  ])
    m.tube(
      [
        [0, 0.96, 0],
        [x * 0.7, 1.3, z * 0.7],
        [x, 1.56, z],
      ],
      [0.08, 0.055, 0.03],
      7,
    );
  for (const [x, y, z, r] of [
    [0, 1.86, 0, 0.38],
    [-0.4, 1.62, 0.2, 0.3],
    [0.42, 1.66, 0.14, 0.3],
    [0.08, 1.6, -0.4, 0.3],
  ]) {
    m.part(
      { is: "leaf", colour: "#3e8a3e", under: "#1e5030", relief: 0.03, pattern: "scales", scale: 9 },
      0.06,
    ).ball([x, y, z], r);
    m.part({ is: "gold", colour: fruit, glow: 0.5 }, 0.004);
    // Three apples to a ball of leaves. The start angle depends on x, so that the groups differ.
    // Adding r * 0.72 to z brings them out on the viewer's side, and the circle's own z is used to
    // vary their height.
    for (const [a, b, c] of around(3, r * 0.72, 0, x * 3))
      m.ball([x - 0.1 + a * 0.5, y - r * 0.4 + b + c * 0.4, z + r * 0.72], 0.075);
  }
  m.part(look.trim, 0.004);
}

/** A cone of leaves and ribbons; somebody dances under it. */
export function leafCone(m: Model, _look: Look) {
  // A solid core up to 1.48, so that gaps between the leaves show green and not the other side.
  m.part({ is: "leaf", colour: "#3a7a34" }, 0.03).cone([0, 0.74, 0], 0.74, 0.5, 0.1, { round: 0.04 });
  for (let row = 0; row < 10; row++) {
    const y = 0.06 + row * 0.15;
    const far = 0.55 - row * 0.045;
    m.part({ is: "leaf", colour: ["#5aa83a", "#4a9434", "#7ac04a"][row % 3], under: "#2a5a2c" }, 0.004);
    // Each row has one leaf fewer than the row below, 17 down to 8. A leaf hangs by 0.2 while rows
    // are 0.15 apart, so each row covers the top of the one beneath it like shingles.
    for (const [x, , z] of around(17 - row, far, 0, row * 0.3))
      m.leaf([x * 0.9, y + 0.14, z * 0.9], [x * 1.22, y - 0.06, z * 1.22], 0.085, {
        thick: 0.02,
        face: [x, 0.5, z],
      });
  }
  for (let ribbon = 0; ribbon < 9; ribbon++) {
    // The angles run from 2.95 to 7.91, which is 1.63 after a full turn. That leaves a gap of 1.32
    // radians, twice the usual 0.62, on the left towards the viewer.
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
    const long = 0.75 + 0.16 * (frond % 3);
    // A frond climbs steeply, bends over at 1.12 or 1.24 and droops to 0.9 at its tip. Multiplying
    // by `long` changes its reach but not its height.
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
      // Leaflets are short at the stem, longest a little past the middle and shorter again at the
      // tip: 0.05 at share 0, 0.29 at 0.6 and 0.17 at 1.
      const wide = 0.24 * Math.sin(share * 2.6) + 0.05;
      // [-z, x] is square to the frond's direction [x, z], so the pair points to both sides; the
      // 0.08 along [x, z] sweeps it towards the tip.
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
  // The kind of fire has to be set before the flames that use it. All seven start at the top of
  // the stem, swell to 0.12 and end in a point.
  m.fire("ember", { wild: 0.9, glow: 0.7 });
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

/** All its eyes, and all of them narrowed. */
export function peacockFan(m: Model, look: Look) {
  m.place([0.2, 0.5, 0], [0, 0, -0.12], 1, () => {
    for (const [ring, far] of [1.2, 0.86].entries()) {
      for (let quill = 0; quill < 15 - ring * 2; quill++) {
        // 14 and 12 are the last indices of rings with 15 and 13 quills, so both rings spread from
        // -1.45 to 1.45 radians, a little short of level on either side.
        const angle = (quill / (14 - ring * 2) - 0.5) * 2.9;
        // The fan stands upright in y and z. The inner ring is moved 0.05 to the left so that it
        // lies in front of the outer one.
        const at = (out: number): Vector => [-ring * 0.05, Math.cos(angle) * out, Math.sin(angle) * out];
        m.part({ is: "feather", colour: ring ? "#2a9a8a" : "#1e7a9a" }, 0.004).leaf(at(0.1), at(far), 0.13, {
          thick: 0.02,
          face: [-1, 0, 0.2],
        });
        const eye = at(far * 0.84);
        m.part({ is: "gem", colour: "#e0b02a", glow: 0.15 }, 0.002).blob(
          plus(eye, [-0.03, 0, 0]),
          [0.02, 0.085, 0.085],
        );
        // Set further forward than the gold, to -0.066 against -0.05, or it would be buried in it.
        // Its height is half its width, which narrows the eye.
        m.part({ is: "gem", colour: "#2a4ac8", glow: 0.2 }, 0.002).blob(
          plus(eye, [-0.05, 0, 0]),
          [0.016, 0.03, 0.06],
        );
      }
    }
  });
  m.part(look.trim, 0.004);
}

/** A birch, and its door is open. */
export function birch(m: Model, _look: Look, { high = 1.9 } = {}) {
  // Only the top follows `high`; the middle point stays at 0.8, so the height must remain well
  // above that.
  m.part({ is: "hide", colour: "#f0ece0", bump: 0.3 }, 0.03).tube(
    [
      [0.16, 0, 0],
      [0.12, 0.8, 0],
      [0.2, high, 0],
    ],
    [0.26, 0.2, 0.12],
    10,
  );
  // The marks climb to 0.1 + 12 * 0.14 = 1.78, which suits the default height of 1.9. They do not
  // follow `high`.
  for (let scar = 0; scar < 13; scar++)
    m.spray(
      [0.14 + Math.cos(scar * 2.1) * 0.2, 0.1 + scar * 0.14, Math.sin(scar * 2.1) * 0.2],
      [0.1, 0.022, 0.14],
      "#2a2428",
      1,
    );
  m.part({ is: "leaf", colour: "#9ac84a", under: "#4a7a30" }, 0.004);
  for (let leaf = 0; leaf < 60; leaf++) {
    // The square root spreads leaves evenly over the area instead of crowding them in the middle.
    // The remainder makes three passes of twenty from the inside out, while the height keeps
    // rising.
    const far = 0.2 + 0.42 * Math.sqrt((leaf % 20) / 20);
    const at: Vector = [
      0.2 + Math.cos(leaf * 2.4) * far,
      high - 0.3 + (leaf / 60) * 0.7,
      Math.sin(leaf * 2.4) * far,
    ];
    m.leaf(at, plus(at, [0.05, -0.14, 0.03]), 0.05, { thick: 0.014, face: [-0.5, 0.2, 0.8] });
  }
  m.part("bark #7a6a5c", 0.004);
  for (const [x, , z] of around(6, 0.5))
    m.tube(
      [
        [0.18, high - 0.5, 0],
        [0.2 + x * 0.6, high - 0.1, z * 0.6],
        [0.2 + x, high + 0.05, z],
      ],
      [0.05, 0.03, 0.008],
      6,
    );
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
  for (const [x, , z] of around(5, 0.5))
    m.leaf([0.1, 0.03, 0], [0.1 + x, 0.2, z], 0.13, { thick: 0.02, face: [x, 1.2, z] });
  m.part({ is: "hide", colour: "#f0c02a", shine: 0.8, soft: 0.2 }, 0.05)
    .blob([-0.26, 0.8, 0.02], [0.4, 0.26, 0.27])
    .blob([0.02, 0.92, 0], [0.2, 0.2, 0.2]);
  // Opens the shoe from above. It comes after both blobs because it cuts into the two of them
  // where they meet.
  m.blob([-0.06, 1.08, 0], [0.2, 0.2, 0.16], { carve: true, melt: 0.03 });
  m.part("tooth", 0.004);
  // Teeth around the opening; the upper ends are drawn in to 0.8 of the circle, so they lean
  // inwards over the hole.
  for (const [x, , z] of around(13, 0.17))
    m.limb([-0.06 + x, 1.0, z * 0.9], [-0.06 + x * 0.8, 1.12, z * 0.72], 0.024, 0.003);
  m.part({ is: "feather", colour: "#a83a6a" }, 0.006);
  for (const [y, z] of [
    [1.66, 0],
    [1.36, 0.62],
    [1.3, -0.6],
    [0.62, 0.5],
  ])
    m.leaf([0.06, 1.02, 0], [0.14, y, z], 0.13, { thick: 0.03, face: [-1, 0, 0.4] });
}

/** It came up the ladder, thorn by thorn. */
export function ladderRose(m: Model, look: Look) {
  m.part("wood #a8784a", 0.006);
  for (const side of BOTH) m.limb([0.3, 0, side * 0.24], [0, 1.7, side * 0.18], 0.034);
  // Rungs move back by 0.042 for each 0.23 of height, which follows the slope of the rails: the
  // last is at x 0.018 and height 1.54, where a rail is at 0.028.
  for (let rung = 0; rung < 7; rung++)
    m.limb(
      [0.27 - rung * 0.042, 0.16 + rung * 0.23, -0.22],
      [0.27 - rung * 0.042, 0.16 + rung * 0.23, 0.22],
      0.024,
    );
  // z changes sign from point to point while x leans with the ladder, so the stem winds from side
  // to side on its way up.
  const road: Vector[] = [
    [0.34, 0, 0.3],
    [0.1, 0.36, -0.2],
    [0.2, 0.74, 0.24],
    [-0.02, 1.08, -0.18],
    [0.0, 1.4, 0.12],
    [-0.24, 1.66, 0],
  ];
  m.part({ is: "bark", colour: "#5a7a3a" }, 0.006).tube(road, [0.06, 0.055, 0.05, 0.045, 0.04, 0.04], 22);
  // Leaves out the first point, where the stem leaves the ground. The leaf material is set anew in
  // each pass, as the rose at its end leaves another one behind.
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

/** Red, shining, and one bite missing. */
export function apple(m: Model, _look: Look, { size = 1, colour = "#d8242c", bitten = false } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "hide", colour, shine: 1.3, polish: 40, bump: 0.03 }, 0.05)
      .blob([0, 0, 0], [0.2, 0.18, 0.2])
      .blob([0, 0.2, 0], [0.05, 0.07, 0.05], { carve: true, melt: 0.05 });
    if (bitten)
      m.ball([0.1, 0.1, 0.18], 0.1, { carve: true, melt: 0.01 }).ball([0.16, 0.0, 0.17], 0.08, {
        carve: true,
        melt: 0.01,
      });
    // The stalk starts at 0.13, which is the bottom of the hollow carved around 0.2 with a depth
    // of 0.07. Change one and the other has to follow.
    m.part("wood #5a3a24", 0.004).tube(
      [
        [0, 0.13, 0],
        [0.01, 0.22, 0],
        [0.05, 0.29, 0],
      ],
      0.018,
      5,
    );
    m.part("leaf #5aa83a", 0.004).leaf([0.01, 0.21, 0], [0.17, 0.27, 0.03], 0.045, {
      thick: 0.016,
      face: [0, 0.5, 0.9],
    });
    // Pale flesh for the bites to lay bare. It is added after the carving, in a material of its
    // own, and only when there is a bite.
    if (bitten) m.part({ is: "skin", colour: "#f8ecc0" }, 0.02).ball([0.06, 0.04, 0.06], 0.12);
  });
}

/** Somebody's last drop of Evening in Gehenna. */
export function perfume(m: Model, look: Look) {
  m.part({ is: "gem", colour: "#f0a8d0", glow: 0.3 }, 0.01).box([0, 0.18, 0], [0.22, 0.17, 0.12], {
    round: 0.05,
  });
  // Two slabs that stand out 0.025 beyond the front and back of the bottle and give the glass its
  // facets.
  for (const side of BOTH) m.box([side * 0.14, 0.18, 0], [0.06, 0.14, 0.145], { round: 0.03 });
  m.part(look.trim, 0.006).cone([0, 0.38, 0], 0.035, 0.075, 0.06);
  m.part({ is: "cloth", colour: look.accent }, 0.01)
    .tube(
      [
        [0.04, 0.4, 0],
        [0.26, 0.36, 0.04],
        [0.4, 0.16, 0.08],
      ],
      0.02,
      7,
    )
    .ball([0.42, 0.12, 0.08], 0.08);
}

/** Velvet, and far too small. */
export function cushion(m: Model, look: Look, { wide = 0.55 } = {}) {
  // The origin lies inside the cushion, near its top: it reaches from -0.17 to 0.07. Rounding
  // equal to half its height leaves no flat edge.
  m.part({ is: "cloth", colour: look.accent, shine: 0.3 }, 0.08).box(
    [0, -0.05, 0],
    [wide, 0.12, wide * 0.85],
    { round: 0.12 },
  );
  m.part("gold", 0.006);
  for (const x of BOTH)
    for (const z of BOTH) {
      m.ball([x * wide * 0.98, -0.05, z * wide * 0.84], 0.055);
      m.limb([x * wide * 1.0, -0.06, z * wide * 0.86], [x * wide * 1.12, -0.2, z * wide * 0.96], 0.045, 0.02);
    }
}

/** Figs, grapes, and something that moved. */
export function fruitBasket(m: Model, _look: Look) {
  m.part({ is: "bark", colour: "#c8965a" }, 0.004);
  for (let row = 0; row < 5; row++)
    m.ring([0, row * 0.075, 0], 0.4 + row * 0.035, 0.04, { turn: [row % 2 ? 0.03 : -0.03, 0, 0] });
  m.cone([0, 0.04, 0], 0.04, 0.36, 0.4);
  // Nine fruits outside, then five inside. An index above 8 therefore means the inner ring, which
  // is raised by 0.1 to heap the basket.
  for (const [index, [x, , z]] of [...around(9, 0.34), ...around(5, 0.17, 0, 0.4)].entries()) {
    m.part(
      { is: "hide", colour: ["#6a3a6a", "#8ab03a", "#d8602a"][index % 3], shine: 0.8, bump: 0.05 },
      0.004,
    ).ball([x, 0.36 + (index > 8 ? 0.1 : 0), z], 0.13);
  }
}

/** Velvet to look round. */
export function curtain(m: Model, look: Look) {
  m.part("gold", 0.006)
    .limb([0.3, 1.9, -0.9], [0.3, 1.9, 0.8], 0.03)
    .ball([0.3, 1.9, -0.92], 0.06)
    .ball([0.3, 1.9, 0.82], 0.06);
  m.part({ is: "cloth", colour: look.accent }, 0.03);
  // The folds start at z 0.1 while the rod begins at -0.9, so more than half of it stays open.
  // They are 0.12 apart at the rod and 0.15 at the floor, which makes the cloth spread.
  for (let fold = 0; fold < 6; fold++)
    m.tube(
      [
        [0.3, 1.86, 0.1 + fold * 0.12],
        [0.26, 1.0, 0.14 + fold * 0.12],
        [0.24, 0.04, 0.06 + fold * 0.15],
      ],
      [0.075, 0.08, 0.1],
      8,
    );
  m.part("gold", 0.004).limb([0.16, 0.9, 0.1], [0.16, 0.86, 0.86], 0.026);
}

/** A branch over the water. */
export function willowBranch(m: Model, _look: Look, { y = 0.5 } = {}) {
  m.part("bark #6a5a40", 0.02).tube(
    [
      [0.95, y - 0.36, -0.4],
      [0.5, y - 0.06, -0.12],
      [0, y - 0.04, 0],
      [-0.62, y + 0.1, 0.16],
    ],
    [0.16, 0.12, 0.1, 0.03],
    12,
  );
  m.part({ is: "leaf", colour: "#8ab04a" }, 0.004);
  for (let strand = 0; strand < 9; strand++) {
    const x = 0.8 - strand * 0.17;
    // z is taken as -0.3 of x to keep the strands close to the slanting branch; each hangs 0.34 to
    // 0.48 below `y`.
    const at: Vector = [x, y, x * -0.3];
    m.tube(
      [at, plus(at, [0.03, -0.2, 0.06]), plus(at, [0, -0.34 - 0.07 * (strand % 3), 0.08])],
      [0.022, 0.028, 0.006],
      6,
    );
  }
}

/** Marble, with a name that is not hers. */
export function pedestal(m: Model, look: Look, { high = 0.34 } = {}) {
  // Built downwards from the origin: the top slab ends at about 0 and the foot at about -high, so
  // what stands on the origin stands on the marble.
  m.part("marble #d8ccc0", 0.01).box([0, -high * 0.5, 0], [0.36, high * 0.5, 0.36], { round: 0.02 });
  m.box([0, -0.03, 0], [0.42, 0.035, 0.42], { round: 0.015 }).box([0, -high + 0.03, 0], [0.46, 0.045, 0.46], {
    round: 0.015,
  });
  m.part(look.trim, 0.004).box([-0.37, -high * 0.5, 0], [0.01, 0.05, 0.2], { round: 0.006 });
}

/** Who lives in the apple. */
export function wormlet(m: Model, _look: Look) {
  // The body begins below the origin, so its lower end can vanish in whatever it is placed on. It
  // thickens again to 0.08 at the last point, which is the head.
  m.part({ is: "hide", colour: "#8ac83a", shine: 0.8, bump: 0.1 }, 0.02).tube(
    [
      [0, -0.1, -0.06],
      [0, 0.08, 0.06],
      [-0.05, 0.26, 0.08],
      [-0.16, 0.3, 0.12],
    ],
    [0.075, 0.075, 0.07, 0.08],
    10,
  );
  m.part("void", 0.002);
  for (const side of BOTH) m.ball([-0.22, 0.34, 0.13 + side * 0.045], 0.02);
  // The middle point is lower than both ends, 0.25 against 0.28, and that makes the smile. It
  // shares the black of the eyes.
  m.tube(
    [
      [-0.24, 0.28, 0.08],
      [-0.25, 0.25, 0.13],
      [-0.23, 0.28, 0.18],
    ],
    0.009,
    5,
  );
}

/** They came with the honey. */
export function bees(m: Model, _look: Look, { count = 13 } = {}) {
  for (let bee = 0; bee < count; bee++) {
    const angle = bee * 2.4;
    // A flattened spiral: steps of 2.4 radians keep neighbours apart, and bee / count stays below
    // 1, so with 13 bees the highest flies at about 1.13.
    const at: Vector = [Math.cos(angle) * 0.72, 0.3 + (bee / count) * 0.9, Math.sin(angle) * 0.62];
    m.part({ is: "fur", colour: bee % 2 ? "#3a2a1c" : "#e8481e" }, 0.004).blob(at, [0.065, 0.042, 0.042]);
    m.part("glow #f4f8ff", 0.002);
    for (const side of BOTH) m.leaf(at, plus(at, [0.05, 0.1, side * 0.05]), 0.03, { thick: 0.008 });
  }
}

/** Somebody's roof is on fire. */
export function roofFire(m: Model, _look: Look) {
  m.fire("ember", { wild: 1.2, glow: 0.5 });
  for (const [x, , z] of around(7, 0.3))
    m.flame(
      [
        [x, 0.1, z],
        [x, 0.5, z],
        [x + 0.1, 0.95, z],
      ],
      [0.17, 0.14, 0.01],
    );
}

/** A pin along the back; it also holds a shawl. */
export function broochPin(m: Model, _look: Look) {
  // The pin thins from 0.022 to 0.006 towards the back; the ring at its thick end is turned a
  // quarter to stand upright.
  m.part("gold", 0.004)
    .limb([-0.9, 0.2, 0.62], [0.95, 0.24, 0.5], 0.022, 0.006)
    .ring([-0.94, 0.2, 0.62], 0.06, 0.02, { turn: [Math.PI / 2, 0, 0] });
}

/** White fur with black tails on it, over a red back. */
export function ermine(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.05).blob([0.1, 0.5, 0], [0.5, 0.44, 0.54]);
  m.part({ is: "fur", colour: "#f8f4ec" }, 0.04).tube(
    [
      [-0.3, 0.3, -0.46],
      [-0.28, 0.82, -0.2],
      [-0.2, 0.92, 0.06],
      [-0.32, 0.74, 0.4],
      [-0.3, 0.2, 0.5],
    ],
    0.1,
    16,
  );
  m.ring([0.12, 0.12, 0], 0.56, 0.09);
  m.part("void", 0.004);
  // The tails share the centre of the fur hem, x 0.12, and lie at 0.64, just within its outer edge
  // of 0.56 + 0.09, so they show on the surface.
  for (const [x, , z] of around(11, 0.64, 0, 0.3))
    m.limb([0.12 + x, 0.17, z], [0.12 + x, 0.08, z], 0.02, 0.005);
}

/** From behind she is a hollow tree. */
export function hollow(m: Model, _look: Look) {
  m.part("bark #6a4a34", 0.02)
    .tube(
      [
        [0.04, -0.5, -0.1],
        [0.1, 0, -0.17],
        [0.05, 0.36, -0.1],
      ],
      0.06,
      9,
    )
    .tube(
      [
        [0.04, -0.5, 0.1],
        [0.1, 0, 0.17],
        [0.05, 0.36, 0.1],
      ],
      0.06,
      9,
    );
  // The dark filling is 0.13 wide to each side and ends between the two strips of bark, which bow
  // out to 0.17 and form the edges of the hole.
  m.part("void", 0.004).blob([0.04, -0.05, 0], [0.05, 0.36, 0.13]);
}

/** The only one he has. */
export function nail(m: Model, _look: Look) {
  // The head is tipped by -1.35 radians, which brings its upright axis to about 0.22 above level,
  // close to the 0.21 slope of the shaft. Tilt both together.
  m.part("iron #8a94a8", 0.004)
    .limb([-0.16, 0, 0], [0.08, 0.05, 0], 0.045)
    .cone([0.1, 0.055, 0], 0.02, 0.1, 0.1, { turn: [0, 0, -1.35] });
}

/** Seeds that are counted. */
export function pomegranate(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#c8242e", shine: 0.9, bump: 0.1 }, 0.03)
    .ball([0, 0.14, 0], 0.14)
    .cone([0, 0.29, 0], 0.035, 0.03, 0.06);
  m.ball([-0.08, 0.16, 0.12], 0.1, { carve: true, melt: 0.01 });
  m.part({ is: "gem", colour: "#ff3a5a", glow: 0.5 }, 0.004);
  // The seeds come after the carving so that it does not cut them. They lie at z 0.06 to 0.084,
  // inside a hole whose back is at 0.12 - 0.1 = 0.02.
  for (let seed = 0; seed < 13; seed++)
    m.ball(
      [-0.045 + Math.cos(seed * 2.4) * 0.05, 0.15 + Math.sin(seed * 2.4) * 0.05, 0.06 + (seed % 3) * 0.012],
      0.022,
    );
}
