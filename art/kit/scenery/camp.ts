// What an army carries, and what it leaves behind. Each stands on the origin, for a man of 1.55, and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { boot } from "../bodies";
import type { Look } from "../look";
import { around, IRON, STONE, WOOD } from "./stuff";

/** A fighting tower for the back of an elephant. They left in a hurry: the ladder is still down. */
export function howdah(m: Model, look: Look) {
  // A call to part chooses the stuff for the shapes after it, until the next such call. That is
  // why shapes can't be moved freely between the lines here.
  m.part({ is: "cloth", colour: look.accent }, 0.02).blob([0, 0, 0], [0.42, 0.12, 0.46]);
  m.part(WOOD, 0.006);
  // The posts lean outwards, from 0.27 at the foot to 0.3 at y 0.78, where the roof takes over.
  for (const x of BOTH)
    for (const z of BOTH) m.limb([x * 0.27, 0, z * 0.27], [x * 0.3, 0.78, z * 0.3], 0.045);
  // Box sizes are measured from the middle, so a rail of 0.06 is 0.12 high. With 0.15 from row to
  // row, a gap of 0.03 stays open between them.
  for (const y of [0.12, 0.27, 0.42])
    for (const side of BOTH) {
      m.box([0, y, side * 0.3], [0.32, 0.06, 0.03], { round: 0.012 });
      m.box([side * 0.3, y, 0], [0.03, 0.06, 0.32], { round: 0.012 });
    }
  // One pass fills two sides, because the second box swaps x and z. At the corners the two sets
  // overlap and close the parapet.
  for (const x of BOTH)
    for (const z of [-1, 0, 1]) {
      m.box([x * 0.31, 0.56, z * 0.24], [0.034, 0.09, 0.07], { round: 0.01 });
      m.box([z * 0.24, 0.56, x * 0.31], [0.07, 0.09, 0.034], { round: 0.01 });
    }
  // The roof runs from 0.76 to 1.08, so its hem hides the post ends at 0.78 and the gold ball at
  // 1.1 covers its tip.
  m.part({ is: "cloth", colour: look.accent }, 0.01).cone([0, 0.92, 0], 0.16, 0.44, 0.04);
  m.part("gold", 0.004).ball([0, 1.1, 0], 0.055);
  m.part("wood #d8b07a", 0.004);
  for (const x of BOTH) m.limb([x * 0.1 + 0.06, 0.46, 0.36], [x * 0.12 + 0.06, -0.86, 0.72], 0.028);
  // The factors 1.32 and 0.36 are the drop and the reach of the ladder's side rails above, from y
  // 0.46 to -0.86 and z 0.36 to 0.72. Rung 0 has share 0.08 and lies at y 0.35; rung 5 has 0.93
  // and lies at -0.77. Move the rails and these numbers must follow.
  for (let rung = 0; rung < 6; rung++) {
    const share = 0.08 + rung * 0.17;
    const [y, z] = [0.46 - share * 1.32, 0.36 + share * 0.36];
    m.limb([-0.05, y, z], [0.17, y, z], 0.02);
  }
}

/** Skin on both sides, cords between them, and the beat of somebody else's heart. */
export function drum(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [], size, () => {
    m.part({ is: "wood", colour: look.accent }, 0.01).cone([0, 0, 0], 0.2, 0.26, 0.26);
    m.part("gold", 0.004).ring([0, 0.2, 0], 0.26, 0.034).ring([0, -0.2, 0], 0.26, 0.034);
    m.part("hide #f0dcb8", 0.01).cone([0, 0.21, 0], 0.014, 0.245, 0.245);
    m.part("cloth #f8f0e0", 0.002);
    // The lower ring is turned by 0.39, about half of the eighth of a circle between two cords, so
    // each upper point hangs midway between two lower ones.
    const [high, low] = [around(8, 0.272, 0.18), around(8, 0.272, -0.18, 0.39)];
    // Each upper point is tied to its own lower point and to the one before it, which gives the
    // zigzag. Adding 7 modulo 8 steps back by one without going negative: cord 0 reaches low[7].
    for (const [cord, at] of high.entries())
      m.limb(at, low[cord], 0.014).limb(at, low[(cord + 7) % 8], 0.014);
  });
}

/** Copper, a skin, and downhill. */
export function kettledrum(m: Model, _look: Look) {
  m.place([0, 0.62, 0], [0.25, 0.5, 0.95], 1, () => {
    // The carving box covers y 0 to 1 and is wider than the copper, so it takes off the whole
    // upper half and leaves a bowl. The skin further down lies from 0 to 0.04, right on that cut.
    m.part({ is: "gold", colour: "#d8703a", dark: "#5a1c10" }, 0.02)
      .blob([0, -0.02, 0], [0.56, 0.6, 0.56])
      .box([0, 0.5, 0], [0.8, 0.5, 0.8], { carve: true, melt: 0.01 });
    m.part(IRON, 0.004).ring([0, 0.0, 0], 0.57, 0.05);
    // The points of around lie level, and their height is skipped here because each peg sets its
    // own. At 0.6 they stand just outside the iron ring of 0.57.
    for (const [x, , z] of around(9, 0.6))
      m.limb([x, 0.05, z], [x, -0.16, z], 0.034).ball([x, 0.07, z], 0.05);
    m.part("hide #f0dcb8", 0.01).cone([0, 0.02, 0], 0.02, 0.55, 0.55);
  });
}

/** Four points, and one of them is always up. */
export function caltrop(m: Model, look: Look) {
  m.part(look.metal, 0.05).ball([0, 0.56, 0], 0.2);
  // These are directions, scaled by 0.62 sideways and 0.72 in height. The three lower ones share
  // -0.42, so their tips end level at 0.56 - 0.30 = 0.26; the fourth ends at 1.28.
  for (const [x, y, z] of [
    [0.05, 1, -0.05],
    [0.8, -0.42, 0.42],
    [-0.78, -0.42, 0.5],
    [-0.05, -0.42, -0.9],
  ])
    m.limb([0, 0.56, 0], [x * 0.62, 0.56 + y * 0.72, z * 0.62], 0.17, 0.008);
  m.part("hide #a8442a", 0.01).ball([0.03, 1.2, -0.03], 0.035);
}

/** Edge to edge, and nobody behind them. */
export function shieldRow(m: Model, _look: Look) {
  for (const [place, colour] of ["#c02a2a", "#e8b03a", "#2a5ac0"].entries()) {
    // The places 0, 1 and 2 become z 0.62, 0 and -0.62. A shield is 0.8 across, so neighbours
    // overlap by about 0.18.
    const z = (1 - place) * 0.62;
    m.part("leather #5a3a2a", 0.015);
    for (const side of BOTH) {
      const ankle: Vector = [side * 0.1 + 0.08, 0.07, z + side * 0.15];
      // The leg stops 0.1 above the ankle, and the boot is given the same ankle, so the two stay
      // joined when the foot is moved.
      m.limb([0.1, 0.5, z + side * 0.14], plus(ankle, [0, 0.1, 0]), 0.075, 0.06);
      boot(m, { ankle }, 1.1);
    }
    // Only the middle shield has an odd place, so it alone moves 0.06 forward and its rim passes
    // in front of the others. The quarter turn points the local z axis to the left; inside, a
    // larger z means nearer to the enemy.
    m.place([-0.06 * (place % 2), 0.72, z], [0, -Math.PI / 2, 0], 1, () => {
      m.part(WOOD, 0.004).cone([0, 0, -0.02], 0.03, 0.4, 0.4, { turn: [Math.PI / 2, 0, 0] });
      m.part({ is: "wood", colour }, 0.004);
      // The planks get shorter towards the edge to fit the round rim: half heights of 0.36 in the
      // middle, then 0.305, then 0.25.
      for (const plank of [-2, -1, 0, 1, 2])
        m.box([plank * 0.14, 0, 0.03], [0.064, 0.36 - Math.abs(plank) * 0.055, 0.02], { round: 0.01 });
      m.part(IRON, 0.01)
        .ring([0, 0, 0.01], 0.4, 0.036, { turn: [Math.PI / 2, 0, 0] })
        .blob([0, 0, 0.06], [0.13, 0.13, 0.1]);
      for (const [x, y] of around(9, 0.4)) m.ball([x, y, 0.05], 0.024);
      for (const [x, , y] of around(9, 0.4)) m.ball([x, y, 0.05], 0.028);
    });
  }
}

/** An anvil on its block; what is struck on it shines. */
export function anvil(m: Model, look: Look, { work = true } = {}) {
  m.part("bark #7a5638", 0.01).cone([0, 0.16, 0], 0.17, 0.25, 0.22);
  // Waist and face overlap a little, 0.31 to 0.49 and 0.47 to 0.61, so no gap shows. The horn
  // thins from 0.09 to 0.012 towards the left.
  m.part(IRON, 0.03)
    .box([0, 0.4, 0], [0.14, 0.09, 0.1], { round: 0.03 })
    .box([0.02, 0.54, 0], [0.25, 0.07, 0.13], { round: 0.02 })
    .limb([-0.2, 0.55, 0], [-0.52, 0.59, 0], 0.09, 0.012);
  // Without work the anvil stays bare. Whatever belongs to the anvil itself has to be drawn before
  // this line.
  if (!work) return;
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.004);
  // The bar is 0.03 thick from its middle, so at y 0.64 it lies exactly on the face, whose top is
  // at 0.61.
  m.limb([0.2, 0.64, 0.03], [-0.24, 0.64, -0.02], 0.03);
}

/** Stacked by length; he has been told to count them. */
export function boneTable(m: Model, _look: Look) {
  m.part(WOOD, 0.006);
  for (const plank of [-1, 0, 1]) m.box([0, 0.56, plank * 0.2], [0.36, 0.035, 0.09], { round: 0.012 });
  // Each leg ends on the other side from where it began, x 0.26 above and -0.2 below, so the pairs
  // cross like a trestle at a height of about 0.23.
  m.place([0, 0, 0], [0, 0, 0], 1, () => {
    for (const z of BOTH)
      for (const x of BOTH) m.limb([x * 0.26, 0.54, z * 0.26], [x * -0.2, 0, z * 0.28], 0.032);
  });
  m.part("bone", 0.01);
  // Rows of four, three, two and one make ten bones.
  for (let row = 0; row < 4; row++)
    for (let bone = 0; bone < 4 - row; bone++) {
      // A row moves 0.06 along, about half the spacing of 0.125, so its bones lie over the gaps
      // below. The half length falls from 0.26 to 0.155 at the top.
      const [x, y, long] = [-0.2 + bone * 0.125 + row * 0.06, 0.64 + row * 0.1, 0.26 - row * 0.035];
      m.limb([x, y, -long], [x, y, long], 0.034);
      // Two knobs side by side at either end, thicker than the shaft, make it read as a bone. The
      // lowest ones dip to 0.586 and so touch the planks, whose top is at 0.595.
      for (const end of BOTH)
        for (const knob of BOTH) m.ball([x + knob * 0.025, y + knob * 0.012, end * long], 0.042);
    }
}

/** Earth that was ploughed for teeth. */
export function furrow(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#7a4c34", dark: "#2a1418", relief: 0.05, scale: 6 }, 0.06);
  for (const row of [-1, 0, 1]) {
    // One thickness for each point of the path: thin at the ends, thick in the middle, so the
    // ridge runs out into the ground.
    m.tube(
      [
        [-0.95, 0, row * 0.42],
        [-0.3, 0.07, row * 0.44],
        [0.3, 0.06, row * 0.42],
        [0.95, 0, row * 0.4],
      ],
      [0.08, 0.17, 0.18, 0.08],
      9,
    );
  }
  // The clods lie on a circle pressed to 0.8 in z, which puts them between and across the ridges.
  for (const [x, , z] of around(11, 0.44)) m.ball([x, 0.1, z * 0.8], 0.13);
  m.part("tooth", 0.004);
  // The teeth stand in the two outer ridges. They start at 0.08, inside the earth, so that no root
  // shows.
  for (const [x, z] of [
    [-0.7, 0.46],
    [0.62, 0.42],
    [-0.6, -0.4],
  ]) {
    m.limb([x, 0.08, z], [x - 0.03, 0.36, z], 0.075, 0.006);
  }
}

/** What is left of a tower when the ground gets up, and its flag. */
export function brokenTower(m: Model, look: Look) {
  m.part(STONE, 0.006);
  // From row 3 on, blocks facing the tail are left out, and the limit drops by 0.45 with each row:
  // 0.75, 0.3, -0.15. That leaves out two blocks, then three, then four of nine.
  for (let row = 0; row < 6; row++) {
    for (let block = 0; block < 9; block++) {
      // Odd rows are turned by half a block, so the joints do not run through from one row to the
      // next.
      const angle = ((block + (row % 2) * 0.5) / 9) * 2 * Math.PI;
      // It broke off towards the tail.
      if (row > 2 && Math.cos(angle) > 1.2 - (row - 2) * 0.45) continue;
      // The minus sign turns the thin side of the block, 0.06, outwards and its long side along
      // the wall. About 0.21 of wall falls to each block of 0.2, so the ring is nearly closed.
      m.box([Math.cos(angle) * 0.3, row * 0.15, Math.sin(angle) * 0.3], [0.06, 0.07, 0.1], {
        round: 0.02,
        turn: [0, -angle, 0],
      });
    }
  }
  m.part("void", 0.004).blob([-0.3, 0.46, 0.2], [0.08, 0.12, 0.06]);
  m.part(WOOD, 0.004).limb([-0.12, 0.3, 0.05], [-0.16, 1.5, 0.05], 0.025);
  // The outline starts at the pole, and the third point, drawn back to 0.36, cuts the swallowtail.
  m.part({ is: "cloth", colour: look.accent }, 0.004).plate(
    [-0.16, 1.48, 0.06],
    [
      [0, 0],
      [0.5, -0.06],
      [0.36, -0.18],
      [0.52, -0.32],
      [0, -0.34],
    ],
    { thick: 0.024, bevel: 0.02, turn: [0, -0.5, 0] },
  );
}

/** Leather on a back, and boots in the stirrups with their heels ahead. */
export function emptySaddle(m: Model, look: Look) {
  m.part({ is: "cloth", colour: look.accent }, 0.03).blob([0, -0.08, 0], [0.3, 0.1, 0.27]);
  m.part("leather #8a4a2a", 0.03)
    .blob([0, 0, 0], [0.22, 0.06, 0.16])
    .blob([-0.2, 0.06, 0], [0.05, 0.07, 0.07])
    .blob([0.2, 0.05, 0], [0.06, 0.07, 0.15]);
  for (const side of BOTH) {
    m.part("leather #5a3420", 0.01).limb([0, -0.02, side * 0.2], [0.02, -0.34, side * 0.34], 0.02);
    // The foot is centred at x 0.1 and reaches to 0.25, so the toes point to the tail while
    // everything here looks to the left.
    m.part("leather #2e2430", 0.03)
      .limb([0.02, -0.2, side * 0.36], [0.02, -0.52, side * 0.37], 0.085, 0.06)
      .blob([0.1, -0.56, side * 0.37], [0.15, 0.055, 0.065]);
    m.part("gold", 0.004).ring([0.06, -0.52, side * 0.37], 0.085, 0.016, {
      turn: [Math.PI / 2, Math.PI / 2, 0],
    });
  }
}

/** A flag that has seen better wind. */
export function tornFlag(m: Model, look: Look) {
  m.part(WOOD, 0.004).limb([0.42, -0.02, 0], [0.3, 1.84, 0], 0.042, 0.034);
  m.part("gold", 0.006).ball([0.3, 1.88, 0], 0.075).limb([0.3, 1.9, 0], [0.29, 2.1, 0], 0.045, 0.004);
  m.part({ is: "cloth", colour: look.accent, soft: 0.25 }, 0.004);
  // Measured from the corner at the pole. Far and near points take turns and make the rags: -1.02,
  // -0.82, -1.06, -0.78. The last point lies 0.06 to the right because the pole leans; 0.86
  // further down it stands at x 0.36 instead of 0.3.
  const edge: [number, number][] = [
    [0, 0],
    [-0.42, -0.06],
    [-1.02, 0.04],
    [-0.82, -0.16],
    [-1.06, -0.3],
    [-0.78, -0.42],
    [-0.98, -0.62],
    [-0.66, -0.66],
    [-0.7, -0.9],
    [-0.36, -0.78],
    [0.06, -0.86],
  ];
  m.plate([0.3, 1.76, 0.02], edge, { thick: 0.05, bevel: 0.04, turn: [0, 0.35, 0] });
}

/** What comes out at the end that one should not stand behind. */
export function blast(m: Model, _look: Look) {
  // As part does for solid shapes, fire sets the kind for the flames that follow. The smoke swells
  // from 0.06 to 0.2 along its way; the embers below thin out to 0.01.
  m.fire("smoke", { wild: 1.5, soft: 0.5, bright: 3, glow: 0 });
  for (const [x, y] of [
    [-0.75, 0.42],
    [-0.95, 0.16],
    [-0.8, 0.7],
  ])
    m.flame(
      [
        [0, 0.1, 0],
        [x * 0.5, y * 0.6, 0],
        [x, y, 0],
      ],
      [0.06, 0.17, 0.2],
    );
  m.fire("ember", { wild: 1.4, glow: 0.6 });
  for (const y of [-0.06, 0.12, 0.3])
    m.flame(
      [
        [0.05, 0, 0.02],
        [-0.3, y, 0.05],
        [-0.62, y * 1.6, 0.05],
      ],
      [0.1, 0.13, 0.01],
    );
}

/** Whoever hunted it left something in its back. */
export function spearBristles(m: Model, _look: Look) {
  for (let spear = 0; spear < 15; spear++) {
    // Three rows of five: the remainder gives the place along the back, the quotient the row, with
    // z at -0.17, 0 or 0.17.
    const [x, z] = [-0.34 + (spear % 5) * 0.17, (Math.floor(spear / 5) - 1) * 0.17];
    // The outer rows splay to z 0.48 either way and end about 0.14 lower, so the spears fan out
    // over a rounded back. Every shaft leans 0.2 to 0.36 towards the tail.
    const tip: Vector = [x + 0.26 + m.some(-0.06, 0.1), m.some(0.62, 0.86) - Math.abs(z) * 0.8, z * 2.8];
    m.part("wood #d8a868", 0.002).limb([x, 0, z], tip, 0.02);
    const end = plus(tip, [0.06, 0.16, z * 0.6]);
    // Spears 0, 4, 8 and 12 have lost their heads. The wood is chosen afresh in each round because
    // the steel would otherwise carry over to the next shaft.
    if (spear % 4) m.part("steel", 0.002).limb(tip, end, 0.055, 0.003);
  }
  m.fire("storm", { wild: 0.2, soft: 0.3, bright: 1.5, glow: 0.6 });
  for (const [x, y] of [
    [-0.94, -0.1],
    [-0.98, 0.04],
  ])
    m.flame(
      [
        [x, y, 0.34],
        [x - 0.16, y + 0.1, 0.22],
        [x + 0.04, y + 0.02, 0.1],
        [x - 0.12, y + 0.14, -0.1],
      ],
      [0.03, 0.04, 0.03, 0.01],
      { jagged: true },
    );
}

/** A poppy with a helmet for a flower pot. It looks through the eyehole. */
export function poppyHelm(m: Model, look: Look) {
  m.place([0, 0.44, 0], [0, -0.9, 0.1], 1, () => {
    m.part(look.metal, 0.05)
      .blob([0, 0.06, 0], [0.42, 0.44, 0.42])
      .cone([0, -0.2, 0], 0.24, 0.44, 0.4, { round: 0.03 });
    // The slit is cut on the local front, z 0.22 and beyond. The dark blob that follows is smaller
    // than the shell, 0.36 against 0.42, and shows only as blackness behind the opening.
    m.box([0, 0.02, 0.42], [0.26, 0.07, 0.2], { carve: true, melt: 0.01 });
    m.part("void", 0.01).blob([0, 0.02, 0], [0.36, 0.3, 0.36]);
    m.part("gold", 0.004).ring([0, -0.4, 0], 0.43, 0.04).limb([0, 0.14, 0.42], [0, 0.5, 0.06], 0.034);
    for (const [x, , z] of around(9, 0.43, 0)) m.ball([x, 0.2, z], 0.03);
  });
  // The stalk ends here and the flower is placed here, so both move together.
  const top: Vector = [-0.42, 1.18, 0.46];
  m.part({ is: "leaf", colour: "#5a9a3a" }, 0.004).tube(
    [[-0.24, 0.46, 0.2], [-0.56, 0.54, 0.46], [-0.46, 0.86, 0.5], top],
    0.036,
    12,
  );
  m.leaf([-0.5, 0.6, 0.46], [-0.86, 0.74, 0.5], 0.08, { thick: 0.02 }).leaf(
    [-0.5, 0.7, 0.48],
    [-0.16, 0.92, 0.66],
    0.07,
    { thick: 0.02 },
  );
  m.place(top, [0, -0.6, 0], 1, () => {
    // Numbers 0 to 4 are the outer petals; from 5 on come the four inner ones, brighter, narrower,
    // 0.05 further forward and turned by 0.5 to fill the gaps. The third coordinate of around
    // serves as height, which stands the level circle upright.
    for (const [petal, [x, , y]] of [...around(5, 0.36), ...around(4, 0.26, 0, 0.5)].entries())
      m.part({ is: "feather", colour: petal > 4 ? "#ff4a3a" : "#d81a28" }, 0.01).leaf(
        [0, 0, petal > 4 ? 0.05 : 0],
        [x, y, 0.1],
        petal > 4 ? 0.2 : 0.28,
        { thick: 0.03 },
      );
    m.part("void", 0.01).ball([0, 0, 0.1], 0.12);
    m.part(look.eyes, 0.004);
    // The eyes lie almost exactly on the surface of the dark ball, which is at z 0.205 in that
    // place. Further back they would sink into it.
    for (const side of BOTH) m.ball([side * 0.055, 0.02, 0.2], 0.032);
  });
}

/** For something that nobody wants to remember, on a ribbon. */
export function medal(m: Model, look: Look, { size = 1 } = {}) {
  m.place([0, 0, 0], [0, -0.6, 0], size, () => {
    m.part({ is: "cloth", colour: look.accent }, 0.004).box([0, 0.16, 0], [0.055, 0.11, 0.014], {
      round: 0.006,
    });
    m.part("gold", 0.01);
    // The quarter turn makes the first ray point straight up, into the ribbon. Without it the star
    // would lie on its side.
    for (const [x, , y] of around(5, 0.13, 0, Math.PI / 2)) m.limb([0, 0, 0.02], [x, y, 0.02], 0.055, 0.012);
    m.ball([0, 0, 0.03], 0.055);
  });
}
