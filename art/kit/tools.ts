// What the callings carry besides weapons and shields. Built like weapons, see weapons.ts.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Look } from "./look";
import { gem, shaft } from "./weapons";

/** A bow; it bends away from the body. */
export function longbow(m: Model, look: Look, { size = 1 } = {}) {
  // Only y takes the sign of the side. Both halves therefore start at the grip and bend towards
  // -x, ending at [-0.19, 0.66] and [-0.19, -0.66] for size 1.
  const half = (side: number): Vector[] =>
    [
      [0, 0],
      [-0.02, 0.2],
      [-0.14, 0.44],
      [-0.22, 0.56],
      [-0.19, 0.66],
    ].map(([x, y]) => [x * size, side * y * size, 0]);
  m.part(look.shaft ?? "wood #a8683a", 0.01);
  for (const side of BOTH) m.tube(half(side), [0.04, 0.036, 0.028, 0.014], 12);
  m.part(look.trim, 0.006);
  for (const side of BOTH) {
    // The ball caps the end of the limb, so its place must stay equal to the last point in half.
    m.limb([0, side * 0.08, 0], [-0.01, side * 0.13, 0], 0.048).ball(
      [-0.19 * size, side * 0.66 * size, 0],
      0.032,
    );
  }
  m.part({ is: "glow", colour: look.glow, glow: 0.7 }, 0.002);
  // The string stands apart from the limbs at x -0.21, just beyond their tips at -0.19, and is
  // scaled with them so that it still meets them at other sizes.
  m.limb([-0.21 * size, -0.62 * size, 0], [-0.21 * size, 0.62 * size, 0], 0.009);
}

/** An arrow in the fist. */
export function arrow(m: Model, look: Look, { size = 1 } = {}) {
  m.part("wood #d8b07a", 0.002).limb([0, -0.34 * size, 0], [0, 0.34 * size, 0], 0.015);
  // The head starts at 0.32, a little below the end of the wood at 0.34, so no gap can open
  // between the two.
  m.part(look.blade ?? "steel", 0.002).limb([0, 0.32 * size, 0], [0, 0.48 * size, 0], 0.045, 0.002);
  m.part({ is: "feather", colour: look.accent }, 0.002);
  for (const side of BOTH)
    m.leaf([0, -0.2 * size, 0], [side * 0.07, -0.38 * size, 0], 0.04, { thick: 0.016 });
}

/** A thin blade with a basket around the hand. */
export function rapier(m: Model, look: Look, { length = 0.9 } = {}) {
  // The length is the height of the point above the fist, not the length of the steel: 0.9 leaves
  // 0.82 of blade, as it starts at 0.08.
  m.part(look.blade ?? "steel", 0.002).limb([0, 0.08, 0], [0, length, 0], 0.022, 0.004);
  m.part(look.trim, 0.008).blob([0, 0.09, 0], [0.1, 0.03, 0.1]).ball([0, -0.13, 0], 0.036);
  // The bow of the basket runs from the guard at y 0.09 down to the pommel at -0.13; move either
  // and these ends must follow.
  m.tube(
    [
      [-0.08, 0.09, 0],
      [-0.12, -0.02, 0],
      [-0.02, -0.13, 0],
    ],
    0.014,
    8,
  );
  m.limb([-0.15, 0.07, 0], [0.15, 0.1, 0], 0.015);
}

/** Sand that runs through time. */
export function hourglass(m: Model, look: Look, { size = 1 } = {}) {
  // Numbers inside the block are for size 1, since place scales them. The offset itself lies
  // outside that scale and has to be multiplied by hand.
  m.place([0, 0.14 * size, 0], [], size, () => {
    m.part(look.trim, 0.006);
    for (const side of BOTH) m.cone([0, side * 0.21, 0], 0.022, 0.135, 0.135);
    for (let post = 0; post < 4; post++) {
      const angle = (post + 0.5) * (Math.PI / 2);
      const [x, z] = [Math.cos(angle) * 0.115, Math.sin(angle) * 0.115];
      m.limb([x, -0.2, z], [x, 0.2, z], 0.013);
    }
    m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.01);
    // The wide and narrow ends swap with the side, so both bulbs are 0.018 thin where they face
    // each other, at y 0.015 and -0.015, and 0.09 wide at the plates.
    for (const side of BOTH)
      m.cone([0, side * 0.1, 0], 0.085, side > 0 ? 0.018 : 0.09, side > 0 ? 0.09 : 0.018);
  });
}

/** A staff with a clock for its head. */
export function clockStaff(m: Model, look: Look, { low = 0.75, high = 0.62, size = 1 } = {}) {
  // The caller gives low as a positive depth below the fist, so it is negated here.
  shaft(m, look, -low, high, 0.028);
  // The dial has a radius of 0.2, so lifting its centre by 0.2 * size keeps the middle of the rim
  // on the end of the shaft at any size.
  m.place([0, high + 0.2 * size, 0], [], size, () => {
    m.part(look.trim, 0.008).ring([0, 0, 0], 0.2, 0.032, { turn: [Math.PI / 2, 0, 0] });
    for (let hour = 0; hour < 12; hour++) {
      const angle = (hour / 12) * 2 * Math.PI;
      // Hours 0, 3, 6 and 9 leave no remainder and get the large studs, 0.032 against 0.016 for
      // the other eight.
      m.ball([Math.cos(angle) * 0.2, Math.sin(angle) * 0.2, 0.03], hour % 3 ? 0.016 : 0.032);
    }
    m.part({ is: "marble", colour: "#f4ecd8", glow: 0.25 }, 0.004).blob([0, 0, 0], [0.18, 0.18, 0.026]);
    m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.002);
    // The dial is 0.026 deep on either side, so hands at 0.034 lie just above it, one pair on each
    // face.
    for (const z of [0.034, -0.034])
      m.limb([0, 0, z], [0, 0.14, z], 0.016, 0.006).limb([0, 0, z], [0.1, -0.04, z], 0.018, 0.008);
  });
}

/** An axe and a spear in one. */
export function halberd(m: Model, look: Look, { low = 0.72, high = 0.62, size = 1 } = {}) {
  shaft(m, look, -low, high, 0.028);
  // Only the head is scaled, around the end of the shaft, so size never changes the reach of the
  // pole. The spear point ends at high + 0.45 * size, or 1.07 by default.
  m.place([0, high, 0], [], size, () => {
    m.part(look.blade ?? "steel", 0.002);
    // The axe lies on the -x side; the spear and the hook towards +x follow as shapes of their
    // own.
    m.plate(
      [0, 0, 0],
      [
        [-0.03, -0.06],
        [-0.2, -0.16],
        [-0.3, 0.02],
        [-0.2, 0.18],
        [-0.03, 0.08],
      ],
      { thick: 0.03, bevel: 0.1 },
    );
    m.plate(
      [0, 0, 0],
      [
        [-0.05, 0.05],
        [0, 0.45],
        [0.05, 0.05],
      ],
      { thick: 0.026, bevel: 0.05 },
    );
    m.limb([0.03, 0.02, 0], [0.2, -0.05, 0], 0.036, 0.003);
  });
  // This part stands outside the scaled block, so the socket has to multiply its own height. It
  // covers the place where axe, spear and hook meet; the ball closes the lower end of the pole.
  m.part(look.trim, 0.008)
    .box([0, high, 0], [0.045, 0.09 * size, 0.045], { round: 0.014 })
    .ball([0, -low, 0], 0.034);
}

/** A bolt of lightning, ready to be thrown. */
export function thunderbolt(m: Model, look: Look, { size = 1 } = {}) {
  // The corners climb the left edge to the point at [0.02, 0.82] and come down the right one. Both
  // ends lie at y -0.02, just past the middle, so that the two halves overlap in the fist.
  const half: [number, number][] = [
    [-0.05, -0.02],
    [-0.13, 0.24],
    [-0.02, 0.2],
    [-0.1, 0.52],
    [0.02, 0.46],
    [0.02, 0.82],
    [0.14, 0.38],
    [0.04, 0.42],
    [0.12, 0.12],
    [0.02, 0.16],
    [0.05, -0.02],
  ];
  m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.002);
  // The side flips x and y together, which is a half turn and no mirror: the second point lands at
  // [-0.02, -0.82] and the bolt keeps its zigzag through the grip.
  for (const side of BOTH) {
    m.plate(
      [0, 0, 0],
      half.map(([x, y]): [number, number] => [x * side * size, y * side * size]),
      { thick: 0.03, bevel: 0.05 },
    );
  }
}

/** A ball of smoke and embers on chains. */
export function thurible(m: Model, look: Look, { size = 1, colours = "ember" as FireColours } = {}) {
  m.part(look.trim, 0.008).ring([0, 0.02, 0], 0.035, 0.012, { turn: [Math.PI / 2, 0, 0] });
  // All three chains start at one point under the ring and spread to the lid at y -0.28; only
  // their lower ends follow the size.
  for (const x of [-0.07, 0, 0.07]) m.limb([0, -0.03, 0], [x * size, -0.28 * size, 0.03], 0.009);
  m.blob([0, -0.38 * size, 0], [0.11 * size, 0.085 * size, 0.11 * size]).cone(
    [0, -0.28 * size, 0],
    0.03,
    0.09 * size,
    0.02,
  );
  // At this height the bowl is about 0.103 wide, so a band of radius 0.108 stands slightly out of
  // it and can be seen all round.
  m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.004).ring([0, -0.35 * size, 0], 0.108 * size, 0.016);
  // The fire starts inside the bowl and moves with its size, but the upper points are fixed, so
  // the flame still licks past the hand at y 0.12.
  m.fire(colours, { wild: 0.9 }).flame(
    [
      [0, -0.3 * size, 0.02],
      [0.08, -0.1, 0.04],
      [0.02, 0.12, 0.06],
    ],
    [0.08 * size, 0.05, 0.006],
  );
}

/** A whip that curls through the air. */
export function whip(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.trim, 0.006).ball([0, -0.12, 0], 0.036).ring([0, 0.1, 0], 0.03, 0.014);
  m.part(look.whip ?? look.leather, 0.004).limb([0, -0.1, 0], [0, 0.12, 0], 0.03);
  // The lash begins at y 0.1, inside the handle that ends at 0.12, which hides the joint at size
  // 1.
  const path: Vector[] = [
    [0, 0.1, 0],
    [-0.06, 0.42, 0],
    [0.14, 0.62, 0],
    [0.32, 0.42, 0.02],
    [0.2, 0.2, 0.03],
    [0.3, -0.05, 0.03],
    [0.48, 0.0, 0.03],
  ];
  m.tube(
    path.map(([x, y, z]): Vector => [x * size, y * size, z]),
    [0.03, 0.026, 0.02, 0.014, 0.004],
    26,
  );
}

/** A small stick with a star of light. */
export function wand(m: Model, look: Look, { length = 0.42 } = {}) {
  // The length is the height of the tip, and the star below uses the same value, so a longer wand
  // carries its light along.
  m.part(look.shaft ?? "wood", 0.006).limb([0, -0.14, 0], [0, length, 0], 0.024, 0.014);
  m.part(look.trim, 0.006).ball([0, -0.14, 0], 0.03).ring([0, 0.09, 0], 0.022, 0.012);
  m.part({ is: "glow", colour: look.glow, glow: 1.3 }, 0.002).ball([0, length, 0], 0.05);
  for (let ray = 0; ray < 6; ray++) {
    const angle = (ray / 6) * 2 * Math.PI;
    // Sine for x and cosine for y make the first ray point straight up: with length 0.42 it ends
    // at [0, 0.56, 0], and the others follow every 60 degrees.
    const at: Vector = [Math.sin(angle) * 0.14, length + Math.cos(angle) * 0.14, 0];
    m.limb([0, length, 0], at, 0.022, 0.002);
  }
}

/** An open roll of parchment with signs. */
export function scroll(m: Model, look: Look, { size = 1 } = {}) {
  m.part("bone #f0e0b8", 0.004).box([0, 0, 0], [0.15 * size, 0.2 * size, 0.012], { round: 0.006 });
  for (const side of BOTH)
    m.limb([-0.16 * size, side * 0.21 * size, 0.01], [0.16 * size, side * 0.21 * size, 0.01], 0.034);
  m.part(look.trim, 0.004);
  // The knobs sit at x 0.19, past the rolls that end at 0.16, one for each of the four ends.
  for (const y of BOTH) for (const x of BOTH) m.ball([x * 0.19 * size, y * 0.21 * size, 0.01], 0.03);
  m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.002);
  // The bit test gives 1 for -1 as well as for 1, so both odd lines stop short at 0.06 while the
  // even ones run to 0.1. A remainder would be -1 for line -1 and make it longer instead.
  for (let line = -2; line <= 2; line++)
    m.limb(
      [-0.1 * size, line * 0.055 * size, 0.016],
      [(0.1 - (line & 1) * 0.04) * size, line * 0.055 * size, 0.016],
      0.011,
    );
  // The seal hangs at y -0.15, below the last line of writing at -0.11.
  m.part(gem(look)).ball([0.08 * size, -0.15 * size, 0.02], 0.026);
}

/** An iron fist, as large as a head. */
export function gauntlet(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.metal, 0.02).box([0, 0, 0], [0.1 * size, 0.09 * size, 0.1 * size], { round: 0.05 });
  // Starting at a half gives four fingers with the gap in the middle: x is -0.078, -0.026, 0.026
  // and 0.078 for size 1.
  for (let finger = -1.5; finger <= 1.5; finger++)
    m.blob([finger * 0.052 * size, 0.075 * size, 0.05], [0.03 * size, 0.055 * size, 0.07 * size]);
  m.part(look.trim, 0.004);
  // The studs count like the fingers, so one stands on each; the slightly larger factor at their
  // points makes them spread.
  for (let stud = -1.5; stud <= 1.5; stud++)
    m.limb([stud * 0.052 * size, 0.11 * size, 0.05], [stud * 0.056 * size, 0.17 * size, 0.05], 0.026, 0.004);
  m.ring([0, -0.08 * size, 0], 0.09 * size, 0.022);
}

/** A hook of steel for harvests. */
export function sickle(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.shaft ?? "wood", 0.006).limb([0, -0.14, 0], [0, 0.12, 0], 0.028);
  // The outline climbs the outer edge to the point at [-0.2, 0.55] and returns along the inner
  // one. Keep the corners in this order, or the edges cross.
  const blade: [number, number][] = [
    [0.03, 0.08],
    [0.15, 0.2],
    [0.17, 0.38],
    [0.04, 0.53],
    [-0.2, 0.55],
    [0.0, 0.45],
    [0.07, 0.35],
    [0.06, 0.24],
    [-0.03, 0.12],
  ];
  m.part(look.blade ?? "steel", 0.002).plate(
    [0, 0, 0],
    blade.map(([x, y]): [number, number] => [x * size, y * size]),
    { thick: 0.028, bevel: 0.05 },
  );
  // The upper ball hides the joint, where the root of the blade crosses the end of the handle.
  m.part(look.trim, 0.006).ball([0, 0.11, 0], 0.042).ball([0, -0.15, 0], 0.032);
}

/** Ripe ears, bound to a sheaf. */
export function sheaf(m: Model, look: Look, { size = 1 } = {}) {
  for (let ear = 0; ear < 9; ear++) {
    // A step of 2.4 radians is about 137.5 degrees, so neighbours land far apart and none of the
    // nine ears shares a direction.
    const angle = ear * 2.4;
    // Later ears lean out more and stand lower, which rounds the top: the first leans 0.05 at
    // height 0.42, the last 0.21 at 0.324.
    const lean = 0.05 + ear * 0.02;
    const top: Vector = [
      Math.cos(angle) * lean * 1.3 * size,
      (0.42 - ear * 0.012) * size,
      Math.sin(angle) * lean * size,
    ];
    // The stalks start in a tight circle that ignores the size, so the band at y 0.02 still fits
    // around them when the ears grow.
    m.part("horn #e0b04a", 0.004).limb([Math.cos(angle) * 0.03, -0.18, Math.sin(angle) * 0.03], top, 0.014);
    m.part("gold #f0b83a", 0.006).blob(
      [top[0], top[1] + 0.05, top[2]],
      [0.032 * size, 0.085 * size, 0.032 * size],
    );
  }
  m.part(look.trim, 0.004).ring([0, 0.02, 0], 0.055, 0.022);
}

/** A column of stone, used as a club. */
export function column(m: Model, look: Look, { length = 0.75, size = 1, grip = true } = {}) {
  const stone = look.stone ?? "marble";
  m.part(look.trim, 0.01);
  if (grip) m.limb([0, -0.2, 0], [0, 0.16, 0], 0.036).ball([0, -0.22, 0], 0.05);
  // The shaft spans 0.26 to 0.98 of the length, 0.195 to 0.735 by default. It widens upwards, so
  // the heavy end is away from the fist.
  m.part(stone, 0.01).cone([0, length * 0.62, 0], length * 0.36, 0.1 * size, 0.115 * size);
  for (let flute = 0; flute < 9; flute++) {
    const angle = (flute / 9) * 2 * Math.PI;
    const [x, z] = [Math.cos(angle) * size, Math.sin(angle) * size];
    // The ribs use the same radii as the shaft, 0.1 below and 0.115 above, so they stay half sunk
    // in its surface. Change both together.
    m.limb([x * 0.1, length * 0.3, z * 0.1], [x * 0.115, length * 0.94, z * 0.115], 0.022);
  }
  m.part(look.trim, 0.008);
  for (const [y, wide] of [
    [0.25, 0.14],
    [0.98, 0.17],
  ]) {
    m.cone([0, length * y, 0], 0.035, wide * size, wide * size * 1.08, { round: 0.012 });
  }
  // The slab lies above the given length: with 0.75 its centre is at about 0.80 and its top near
  // 0.84.
  m.part(stone, 0.01).box([0, length * 1.07, 0], [0.16 * size, 0.035, 0.16 * size], { round: 0.01 });
}

/** The head of a slain beast, carried by its horns. */
export function beastHead(m: Model, look: Look, { size = 1 } = {}) {
  // The horns meet at y 0.26 inside the block, so this drop of 0.24 brings their arch to 0.02 *
  // size, right into the fist.
  m.place([0, -0.24 * size, 0.05], [0, 0, 0], size, () => {
    m.part("hide #5a7a68", 0.03);
    m.blob([0, 0, 0], [0.16, 0.15, 0.14]).blob([0, -0.1, 0.09], [0.1, 0.09, 0.11]);
    m.part("void", 0.004).blob([0, -0.14, 0.16], [0.07, 0.035, 0.05]);
    m.part({ is: "glow", colour: "#e8402a" }, 0.004);
    for (const side of BOTH)
      m.blob([side * 0.065, 0.03, 0.13], [0.03, 0.016, 0.02], { turn: [0, 0, side * 0.4] });
    m.part("tooth", 0.004);
    for (const side of BOTH) m.limb([side * 0.05, -0.15, 0.19], [side * 0.055, -0.08, 0.21], 0.018, 0.003);
    m.part(look.horn ?? "horn", 0.008);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.1, 0.1, 0],
          [side * 0.22, 0.18, 0],
          [side * 0.12, 0.32, 0],
          [0, 0.26, 0],
        ],
        [0.045, 0.036, 0.02],
        9,
      );
    }
  });
}

/** Five cards in a fan, each with a sign. */
export function cards(m: Model, look: Look, { size = 1 } = {}) {
  for (let card = 0; card < 5; card++) {
    // The leans run 0.6, 0.3, 0, -0.3, -0.6. Each card turns around a point below its lower edge,
    // which opens the fan instead of spinning the cards on the spot.
    const lean = (2 - card) * 0.3;
    // Each card lies 0.012 nearer to +z than the one before, which settles which one covers its
    // neighbour.
    m.place([0, -0.02, card * 0.012], [0, 0, lean], size, () => {
      m.part(card % 2 ? { is: "cloth", colour: look.accent } : "bone #f8f0dc", 0.002).box(
        [0, 0.24, 0],
        [0.07, 0.12, 0.007],
        {
          round: 0.012,
        },
      );
      m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002).blob(
        [0, 0.25, 0.008],
        [0.03, 0.045, 0.006],
      );
    });
  }
}
