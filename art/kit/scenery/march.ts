// What rolls or trots to war with nobody at the reins. Each stands on the origin, for a man of 1.55, and looks
// to the left.

import type { Paint } from "../../sculptor/materials";
import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, IRON, WOOD } from "./stuff";

/** A wheel that stands along the road, with its spokes. */
export function spokedWheel(m: Model, at: Vector, far: number, rim: Paint = IRON) {
  // Both rings are turned a quarter about x so that they stand in the plane of x and y, where the
  // spokes are laid out too. The wooden ring, at 0.86 of the radius, lies just within the rim and
  // is where the spokes end.
  m.part(rim, 0.006).ring(at, far, far * 0.1, { turn: [Math.PI / 2, 0, 0] });
  m.part(WOOD, 0.006).ring(at, far * 0.86, far * 0.11, { turn: [Math.PI / 2, 0, 0] });
  // Eight steps of 0.785 make one full turn of about 6.28, and the 0.2 keeps the spokes from
  // standing exactly upright or level.
  for (let spoke = 0; spoke < 8; spoke++) {
    const angle = spoke * 0.785 + 0.2;
    m.limb(at, plus(at, [Math.cos(angle) * far * 0.86, Math.sin(angle) * far * 0.86, 0]), far * 0.075);
  }
  // The hub goes back to the rim's paint, and that paint is still current when the wheel is done.
  // A caller has to call part again before it draws anything of its own.
  m.part(rim, 0.006).blob(at, [far * 0.2, far * 0.2, far * 0.24]);
}

/** Two wheels, blades at the hubs, and nobody at the reins. */
export function scythedCart(m: Model, look: Look) {
  m.part(WOOD, 0.01)
    .box([0.1, 0.48, 0], [0.36, 0.035, 0.34], { round: 0.02 })
    .limb([-0.24, 0.48, 0], [-1.0, 0.62, 0], 0.036)
    .limb([-1.0, 0.62, -0.26], [-1.0, 0.62, 0.26], 0.03);
  m.part({ is: "wood", colour: look.accent }, 0.006);
  for (let panel = 0; panel < 9; panel++) {
    // Angles run from about 1.59 to 4.69, so the breastwork bulges towards -x and stays open
    // behind. Panel 0 stands at z 0.36, panel 4 at x -0.26 right in front, panel 8 at z -0.36.
    // Turning each box by -angle keeps its thin side pointing outwards.
    const angle = Math.PI + (panel / 8 - 0.5) * 3.1;
    m.box([0.14 + Math.cos(angle) * 0.4, 0.82, Math.sin(angle) * 0.36], [0.03, 0.32, 0.085], {
      round: 0.02,
      turn: [0, -angle, 0],
    });
  }
  m.part("gold", 0.01).tube(
    Array.from({ length: 9 }, (_, panel): Vector => {
      // This must stay the same formula as for the panels, or the rail leaves their tops. Its
      // height of 1.15 sits just over 0.82 + 0.32 = 1.14.
      const angle = Math.PI + (panel / 8 - 0.5) * 3.1;
      return [0.14 + Math.cos(angle) * 0.4, 1.15, Math.sin(angle) * 0.36];
    }),
    0.036,
    16,
  );
  for (const side of BOTH) {
    // The wheel's centre is as high as its radius, 0.4, which brings the rim down to the ground.
    // Change both numbers together.
    spokedWheel(m, [0.14, 0.4, side * 0.5], 0.4);
    m.part(IRON, 0.01).limb([0.14, 0.4, side * 0.5], [0.14, 0.4, side * 0.68], 0.06);
    // Both show the viewer their flat side.
    m.part("steel", 0.002).plate(
      side > 0 ? [0.14, 0.4, 0.68] : [0.02, 0.42, -0.66],
      [
        [0.1, -0.06],
        [0.06, 0.12],
        [-0.3, 0.26],
        [-0.62, 0.2],
        [-0.9, 0.02],
        [-0.58, 0.08],
        [-0.3, 0.06],
      ],
      { thick: 0.045, bevel: 0.06, turn: [0, -0.6, side > 0 ? 0.1 : -0.5] },
    );
  }
}

/** A crossbow for walls. It comes when it is called, and loaded. */
export function ballista(m: Model, look: Look) {
  m.part(WOOD, 0.01).box([0.02, 0.42, 0], [0.5, 0.05, 0.2], { round: 0.02 });
  for (const x of BOTH) for (const side of BOTH) spokedWheel(m, [x * 0.4, 0.24, side * 0.3], 0.24);
  // Everything in this callback is measured from the pivot at 0.78, so the one turn of -0.3 tilts
  // stock, bow, string and bolt together and they stay aligned.
  m.place([0.06, 0.78, 0], [0, 0, -0.3], 1, () => {
    m.part(WOOD, 0.01)
      .box([0.05, 0, 0], [0.74, 0.06, 0.09], { round: 0.02 })
      .limb([0.1, -0.02, 0], [0.2, -0.4, 0], 0.08)
      .limb([-0.3, -0.02, 0], [-0.24, -0.3, 0], 0.07);
    m.part(IRON, 0.02).box([-0.5, -0.06, 0], [0.11, 0.22, 0.2], { round: 0.03 });
    m.part({ is: "wood", colour: look.accent }, 0.01);
    for (const side of BOTH)
      m.tube(
        [
          [-0.52, 0.06, side * 0.14],
          [-0.6, 0.08, side * 0.5],
          [-0.4, 0.1, side * 0.86],
          [-0.2, 0.1, side * 0.98],
        ],
        [0.08, 0.066, 0.05, 0.03],
        10,
      );
    m.part("cloth #f4e8cc", 0.002);
    // Each half of the string runs from a tip of the bow back to x 0.42, where the shaft of the
    // bolt begins. That V is what makes the bow look drawn, so the two ends have to move together.
    for (const side of BOTH) m.limb([-0.2, 0.1, side * 0.97], [0.42, 0.12, 0], 0.017);
    m.part("wood #e0b878", 0.004).limb([0.42, 0.13, 0], [-0.86, 0.13, 0], 0.036);
    // The head starts at -0.82, a little inside the shaft that ends at -0.86, so no gap shows
    // between them.
    m.part("steel", 0.002).limb([-0.82, 0.13, 0], [-1.2, 0.13, 0], 0.1, 0.004);
    m.part({ is: "feather", colour: look.accent }, 0.002);
    for (const up of BOTH) m.leaf([0.2, 0.13, 0], [0.44, 0.13 + up * 0.13, 0.04], 0.07, { thick: 0.02 });
  });
}

/** High as a wall, hollow, and much too quiet. */
export function woodenHorse(m: Model, look: Look) {
  const plank = (from: Vector, to: Vector, wide: number) => m.limb(from, to, wide, wide * 0.95);
  m.part(WOOD, 0.006).box([0, 0.3, 0], [0.86, 0.06, 0.4], { round: 0.02 });
  for (const x of BOTH) for (const side of BOTH) spokedWheel(m, [x * 0.6, 0.2, side * 0.46], 0.2);
  m.part({ is: "wood", colour: "#b8804a", dark: "#3a2018" }, 0.004);
  for (const x of BOTH)
    for (const side of BOTH) {
      // Two planks make one leg. The second is always set towards -x, by 0.1 at the foot and 0.08
      // at the top, for fore and hind legs alike.
      plank([x * 0.46, 0.36, side * 0.24], [x * 0.38, 0.98, side * 0.2], 0.085);
      plank([x * 0.46 - 0.1, 0.36, side * 0.24], [x * 0.38 - 0.08, 0.98, side * 0.2], 0.06);
    }
  // The barrel: planks all round, with gaps for whoever is inside.
  for (const [, y, z] of around(14, 1).map(([a, , b]): Vector => [0, a, b]))
    m.box([0, 1.2 + y * 0.33, z * 0.32], [0.66, 0.028, 0.058], {
      round: 0.012,
      turn: [Math.atan2(y, z) * -1 + Math.PI / 2, 0, 0],
    });
  // The dark core measures 0.29 by 0.28 across, inside the planks at 0.33 by 0.32, so the gaps
  // between them show black instead of daylight.
  m.part("void", 0.004).blob([0, 1.2, 0], [0.62, 0.29, 0.28]);
  m.part({ is: "wood", colour: "#a06c3c", dark: "#3a2018" }, 0.004);
  for (const x of [-0.6, -0.1, 0.5]) m.ring([x, 1.2, 0], 0.35, 0.04, { turn: [0, 0, Math.PI / 2] });
  // Four boxes climb from x -0.62, y 1.5 to x -0.92, y 2.01 and shrink a little each time, leading
  // up to the head that is placed at -1.0, 2.16.
  for (const row of [0, 1, 2, 3])
    m.box([-0.62 - row * 0.1, 1.5 + row * 0.17, 0], [0.2 - row * 0.012, 0.075, 0.17 - row * 0.012], {
      round: 0.02,
      turn: [0, 0, -0.35],
    });
  m.place([-1.0, 2.16, 0], [0, 0, 0.35], 1, () => {
    m.box([0, 0.02, 0], [0.2, 0.13, 0.13], { round: 0.03 }).box([-0.3, -0.03, 0], [0.2, 0.09, 0.1], {
      round: 0.03,
    });
    for (const side of BOTH) m.limb([0.14, 0.1, side * 0.08], [0.17, 0.32, side * 0.1], 0.05, 0.01);
    m.part(look.eyes, 0.004);
    for (const side of BOTH) m.blob([-0.08, 0.06, side * 0.13], [0.05, 0.04, 0.02]);
  });
  m.part({ is: "cloth", colour: look.accent }, 0.01);
  // The mane climbs by nearly the same steps as the neck, 0.22 behind it. Its cloth stays current
  // for the tail below.
  for (const row of [0, 1, 2, 3, 4])
    m.box([-0.4 - row * 0.1, 1.6 + row * 0.16, 0], [0.1, 0.09, 0.035], { round: 0.03, turn: [0, 0, -0.6] });
  m.tube(
    [
      [0.66, 1.3, 0],
      [0.92, 1.2, 0],
      [0.94, 0.8, 0],
    ],
    [0.07, 0.09, 0.02],
    8,
  );
  // Each row is the place where a spear leaves the barrel, and then its rise. A rise of 0.4 takes
  // the spear from y 1.44 to 1.84, and the point on to 2.04; the -0.06 makes the last one dip.
  for (const [x, y, z, up] of [
    [-0.3, 1.34, 0.2, 0.1],
    [0.05, 1.2, 0.24, 0.02],
    [0.34, 1.38, 0.18, 0.2],
    [-0.1, 1.44, 0.1, 0.4],
    [0.3, 1.1, 0.24, -0.06],
  ]) {
    m.part("wood #e0b878", 0.002).limb([x, y, z], [x - 0.1, y + up, z + 0.34], 0.018);
    m.part("steel", 0.002).limb(
      [x - 0.1, y + up, z + 0.32],
      [x - 0.16, y + up * 1.5, z + 0.54],
      0.048,
      0.003,
    );
  }
}
