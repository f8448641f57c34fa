// What stands by the road: milestones, signs, stages, gallows. Each stands on the origin, for a man of 1.55,
// and looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, GOLD, STONE, WOOD } from "./stuff";

/** A stone that knows how far it is, or says so. */
export function milestone(m: Model, look: Look) {
  m.part(STONE, 0.03)
    .box([0, 0.4, 0], [0.22, 0.4, 0.3], { round: 0.09 })
    .blob([0, 0.8, 0], [0.21, 0.24, 0.29]);
  // The dark strokes lie at x -0.235, and the face of the stone at -0.22. With a thickness of
  // 0.018 they are partly sunk in it and still show.
  m.part("void", 0.002);
  m.limb([-0.235, 0.34, -0.16], [-0.235, 0.22, 0.1], 0.018).limb(
    [-0.235, 0.24, -0.16],
    [-0.235, 0.34, 0.12],
    0.018,
  );
  m.part({ is: "glow", colour: look.accent, glow: 0.2 }, 0.002);
  for (const z of [-0.1, 0, 0.1]) m.limb([-0.24, 0.16, z], [-0.24, 0.06, z], 0.016);
}

/** Four arms, each of which knows better. */
export function signpost(m: Model, look: Look) {
  m.part(WOOD, 0.01)
    .tube(
      [
        [0.04, 0, 0],
        [-0.02, 0.7, 0],
        [0.03, 1.7, 0],
      ],
      [0.085, 0.07, 0.05],
      8,
    )
    .blob([0, 0.03, 0], [0.2, 0.06, 0.16]);
  // Height, turn to the side, and the way it points. A back of -1 mirrors the outline, so that the
  // tip lies at -0.66 and not at 0.66, and mirrors the tilt of 0.12 as well. The boards alternate,
  // so those pointing the same way also share a colour.
  for (const [index, [y, turn, back]] of [
    [1.5, -0.5, 1],
    [1.24, -0.7, -1],
    [0.96, -0.35, 1],
    [0.7, -0.8, -1],
  ].entries()) {
    m.part({ is: "wood", colour: index % 2 ? "#e8d8b0" : look.accent }, 0.004).plate(
      [0, y, 0],
      [
        [-0.12 * back, 0.09],
        [0.5 * back, 0.09],
        [0.66 * back, 0],
        [0.5 * back, -0.09],
        [-0.12 * back, -0.09],
      ],
      { thick: 0.034, bevel: 0.02, turn: [0, turn, back * 0.12] },
    );
  }
}

/** The bracket of an inn, and the chains of its sign. */
export function innSign(m: Model, _look: Look) {
  m.part("iron #4a4658", 0.006)
    .limb([0.72, -0.05, -0.2], [0.72, 1.9, -0.2], 0.035)
    .limb([0.72, 1.84, -0.2], [-0.5, 1.84, 0.1], 0.028);
  // The brace ends on the arm: at x 0.4 that has come forward from z -0.2 to about -0.12. Moving
  // either end of the arm means moving this point too.
  m.tube(
    [
      [0.72, 1.5, -0.2],
      [0.5, 1.56, -0.16],
      [0.4, 1.84, -0.12],
    ],
    0.022,
    8,
  );
  // Each link is turned a quarter against the last. They hang 0.07 apart but are 0.092 high, so
  // they reach into each other. The last one ends near 1.57, and the board itself is not drawn
  // here.
  for (const x of [-0.4, 0.16])
    for (let link = 0; link < 3; link++)
      m.ring([x, 1.76 - link * 0.07, 0.05], 0.034, 0.012, { turn: [link % 2 ? 0 : Math.PI / 2, 0.6, 0] });
}

/** A post, a beam, and a rope that is too short by now. */
export function gallows(m: Model, _look: Look) {
  m.part(WOOD, 0.006)
    .limb([0.6, -0.05, -0.1], [0.6, 1.95, -0.1], 0.05)
    .limb([0.6, 1.88, -0.1], [-0.1, 1.88, 0], 0.045);
  m.limb([0.6, 1.5, -0.1], [0.3, 1.88, -0.06], 0.03);
  // The noose has its middle at 1.06 and a radius of 0.13, so its top at 1.19 meets the end of the
  // rope at 1.2. A larger noose has to hang lower by as much.
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004)
    .limb([0, 1.88, 0], [0, 1.2, 0], 0.026)
    .ring([0, 1.06, 0], 0.13, 0.028, { turn: [Math.PI / 2, 0, 0] });
}

/** What is left of somebody's justice: iron bars in the shape of a man. */
export function gibbet(m: Model, _look: Look, { high = 1.62 } = {}) {
  m.part("iron #5a6074", 0.006);
  // With a radius of 1 the places on the circle serve as directions, and each height multiplies
  // them by its own width. The start of 0.2 keeps a bar from standing exactly in front. Only the
  // last point follows high, which should stay above 1.3 or the bars bend down again.
  for (const [x, , z] of around(8, 1, 0, 0.2))
    m.tube(
      [
        [x * 0.26, 0.34, z * 0.26],
        [x * 0.42, 0.9, z * 0.42],
        [x * 0.36, 1.3, z * 0.36],
        [x * 0.04, high, z * 0.04],
      ],
      0.019,
      12,
    );
  // The hoops are a little wider than the bars at the same height, as 0.27 against 0.26 at the
  // bottom, so they lie around them.
  for (const [y, r] of [
    [0.34, 0.27],
    [0.72, 0.39],
    [1.16, 0.4],
  ])
    m.ring([0, y, 0], r, 0.026);
  m.ring([0, high + 0.08, 0], 0.07, 0.022, { turn: [Math.PI / 2, 0, 0] });
}

/** It folds, in case the first customers come back. */
export function stage(m: Model, look: Look) {
  m.part(WOOD, 0.006);
  // Boards of 0.16 every 0.17 leave a narrow gap. Their upper side is at -0.015, so whoever stands
  // on the origin stands on the stage, and all the rest hangs below.
  for (let plank = -3; plank <= 3; plank++)
    m.box([0, -0.06, plank * 0.17], [0.62, 0.045, 0.08], { round: 0.012 });
  // The foot goes past the middle, from 0.5 to -0.1 and from -0.5 to 0.1, so the two legs of each
  // side cross like those of a folding table.
  for (const x of BOTH)
    for (const side of BOTH) m.limb([x * 0.5, -0.08, side * 0.5], [x * -0.1, -0.42, side * 0.5], 0.03);
  m.part({ is: "cloth", colour: look.accent }, 0.006);
  for (let flag = 0; flag < 6; flag++)
    m.web(
      [-0.63, -0.08, -0.58 + flag * 0.2],
      [-0.63, -0.08, -0.38 + flag * 0.2],
      [-0.64, -0.28, -0.48 + flag * 0.2],
      0.014,
    );
}

/** A plank door with a heart cut in it, a little open. */
export function privyDoor(m: Model, _look: Look, { heart = true } = {}) {
  m.part(WOOD, 0.004);
  // The bit test gives 1 for -1 as well as for 1, where a remainder would give -1. So the second
  // and fourth planks are both longer, by 0.02 at either end.
  for (let plank = -2; plank <= 2; plank++)
    m.box([0, 0.74, plank * 0.19], [0.035, 0.74 + 0.02 * (plank & 1), 0.09], { round: 0.012 });
  for (const y of [0.3, 1.2]) m.box([-0.05, y, 0], [0.02, 0.06, 0.45], { round: 0.01 });
  // Without the heart the door gets a knob, and the method ends here.
  if (!heart) {
    m.part("gold", 0.004).ball([-0.06, 0.74, 0.34], 0.045);
    return;
  }
  // A plate is drawn in x and y, so it takes a quarter turn to lie on the door's left face. The
  // heart reaches from 0.86 to 1.13 and just fits under the upper crossbar, which begins at 1.14.
  m.place([-0.05, 1.0, 0], [0, -Math.PI / 2, 0], 1, () =>
    m.part("void", 0.002).plate(
      [0, 0, 0],
      [
        [0, -0.14],
        [-0.14, 0.03],
        [-0.12, 0.12],
        [-0.05, 0.13],
        [0, 0.07],
        [0.05, 0.13],
        [0.12, 0.12],
        [0.14, 0.03],
      ],
      { thick: 0.03, bevel: 0.01 },
    ),
  );
}

/** One of those by which people cross, if he lets them. */
export function steppingStone(m: Model, _look: Look) {
  m.part({ is: "stone", colour: "#9a94a4", top: "#7a9a5a" }, 0.04).blob([0.08, 0.1, 0], [0.34, 0.16, 0.36]);
  m.blob([-0.62, 0, 0.3], [0.22, 0.08, 0.2]).blob([0.66, 0, -0.3], [0.22, 0.08, 0.2]);
}

/** The iron arrow of a church roof, and the four winds below it. */
export function vane(m: Model, look: Look) {
  m.part(look.metal, 0.008).limb([-0.95, -0.05, 0], [0.85, -0.05, 0], 0.035);
  m.part(look.trim, 0.004);
  m.plate(
    [-0.95, -0.05, 0],
    [
      [-0.34, 0],
      [0.06, 0.17],
      [0, 0],
      [0.06, -0.17],
    ],
    { thick: 0.03, bevel: 0.05 },
  );
  m.plate(
    [0.85, -0.05, 0],
    [
      [-0.1, 0],
      [0.12, 0.19],
      [0.34, 0.19],
      [0.22, 0],
      [0.34, -0.19],
      [0.12, -0.19],
    ],
    { thick: 0.026, bevel: 0.04 },
  );
  // The rod hangs from the arrow down to -0.8, so the origin is up at the arrow and not at the
  // foot.
  m.part(look.metal, 0.008)
    .limb([0, -0.05, 0], [0, -0.8, 0], 0.034)
    .ball([0, -0.2, 0], 0.075)
    .ball([0, -0.62, 0], 0.06);
  // Two pairs of opposite arms at right angles to each other, turned some 40 degrees away from the
  // arrow.
  for (const [x, z] of [
    [-0.4, 0.34],
    [0.4, -0.34],
    [0.34, 0.4],
    [-0.34, -0.4],
  ]) {
    m.part(look.metal, 0.006).limb([0, -0.45, 0], [x, -0.45, z], 0.02);
    m.part(look.trim, 0.004).ball([x, -0.45, z], 0.05);
  }
}

/** Round, walled, and older than the village. */
export function villagePond(m: Model, _look: Look, { wide = 0.78, colour = "#3a8aa0" } = {}) {
  m.part({ is: "slime", colour, patchy: 0.4 }, 0.01).cone([0, 0.1, 0], 0.04, wide, wide);
  m.part({ is: "stone", colour: "#9a94a0", top: "#7a8a5a" }, 0.012);
  for (let block = 0; block < 22; block++) {
    const angle = (block / 22) * 2 * Math.PI;
    // The blocks stand on 1.05 of the water's radius, and each is turned by its own angle so that
    // its narrow side points outward. Length and spacing both grow with wide, about 0.276 against
    // 0.3 of it, so the joints stay narrow at any size, but not with another number of blocks.
    m.box(
      [Math.cos(angle) * wide * 1.05, 0.09, Math.sin(angle) * wide * 1.05],
      [0.09, 0.11, 0.115 * wide * 1.2],
      {
        round: 0.035,
        turn: [0, -angle, 0],
      },
    );
  }
  m.part("leaf #7ab04a", 0.004);
  // The places grow with the pond, the leaves do not. At 0.15 they float just above the water,
  // whose surface is at 0.14.
  for (const [x, z] of [
    [-0.5, 0.3],
    [0.2, 0.62],
    [-0.2, 0.55],
  ])
    m.cone([x * wide * 1.2, 0.15, z * wide * 1.2], 0.008, 0.1, 0.1, { round: 0.004 });
}

/** Ships are tied to it, and sometimes other things. */
export function bollard(m: Model, _look: Look) {
  m.part("stone #8a8494", 0.02).box([0, -0.09, 0], [0.7, 0.09, 0.6], { round: 0.03 });
  m.part("iron #4a5064", 0.03).cone([-0.1, 0.2, 0], 0.22, 0.2, 0.15).blob([-0.1, 0.42, 0], [0.28, 0.1, 0.28]);
  m.part({ is: "bark", colour: "#d0a868", scale: 24 }, 0.004);
  // The coils are 0.07 apart and 0.036 thick to either side, so they touch.
  for (const y of [0.12, 0.19, 0.26]) m.ring([-0.1, y, 0], 0.21, 0.036, { turn: [0.05, 0, 0] });
}

/** Somebody has just stepped out of them, or never in. */
export function oldBoots(m: Model, look: Look) {
  for (const [x, y, z, lean] of [
    [-0.34, 0.14, -0.22, 0.28],
    [0.26, 0, 0.2, -0.12],
  ]) {
    // The measures inside are enlarged by 1.4. A positive lean does more than tilt the boot:
    // further down it also decides which one gets teeth at the toe.
    m.place([x, y, z], [0, 0, lean], 1.4, () => {
      m.part("leather #7a4a2e", 0.04)
        .limb([0.08, 0.1, 0], [0.1, 0.6, 0], 0.115, 0.14)
        .blob([-0.08, 0.07, 0], [0.24, 0.085, 0.11]);
      m.part("void", 0.004).cone([0.1, 0.72, 0], 0.02, 0.125, 0.13);
      m.part("leather #a86a3e", 0.01)
        .ring([0.1, 0.68, 0], 0.135, 0.036)
        .box([-0.03, -0.01, 0], [0.24, 0.024, 0.105], { round: 0.02 });
      m.part({ is: "cloth", colour: look.accent }, 0.004);
      for (let lace = 0; lace < 4; lace++)
        m.limb(
          [-0.06 + lace * 0.01, 0.2 + lace * 0.09, -0.08],
          [-0.06 + lace * 0.01, 0.26 + lace * 0.09, 0.08],
          0.014,
        );
      m.limb([-0.03, 0.52, 0.08], [-0.14, 0.34, 0.15], 0.013);
      m.part("tooth", 0.003);
      if (lean > 0)
        for (const tooth of [-1, 0, 1])
          m.limb([-0.32, 0.03, tooth * 0.05], [-0.33, -0.02, tooth * 0.05], 0.018, 0.003);
    });
  }
}

/** Planks, wheels, and people who pull. */
export function smallCart(m: Model, look: Look) {
  m.part("wood #a8703c", 0.008)
    .box([0.02, -0.08, 0], [0.7, 0.05, 0.32], { round: 0.02 })
    .limb([-0.68, -0.08, 0], [-1.0, 0.06, 0.05], 0.026);
  for (const x of BOTH)
    for (const side of BOTH) {
      // The quarter turn lays the wheel's axis across the cart. The wheels reach down to -0.36, so
      // the origin is above the load bed and not on the road.
      m.part({ is: "wood", colour: look.accent }, 0.006).cone(
        [x * 0.44, -0.2, side * 0.36],
        0.03,
        0.16,
        0.16,
        { turn: [Math.PI / 2, 0, 0] },
      );
      m.part(GOLD, 0.004).ball([x * 0.44, -0.2, side * 0.4], 0.05);
    }
}

/** Three fires and a knife, all of them in the air. */
export function juggled(m: Model, _look: Look) {
  // Each row is the point where flame and handle meet, so a torch is moved by its row alone.
  for (const [x, y, z] of [
    [-0.7, 1.46, 0.1],
    [-0.32, 1.86, 0.1],
    [0.5, 1.5, 0.2],
  ]) {
    m.part("wood", 0.004).limb([x, y, z], [x + 0.08, y - 0.24, z], 0.024);
    m.fire("ember", { wild: 1, glow: 0.6 }).flame(
      [
        [x, y, z],
        [x - 0.02, y + 0.13, z],
        [x + 0.04, y + 0.3, z],
      ],
      [0.085, 0.075, 0.006],
    );
  }
  m.part("steel", 0.002).plate(
    [0.16, 1.84, 0.1],
    [
      [-0.05, 0],
      [0, 0.36],
      [0.05, 0],
    ],
    { thick: 0.024, bevel: 0.04, turn: [0, -0.5, -0.9] },
  );
  // Blade and handle share the point 0.16, 1.84, but the blade gets its slant from a turn of -0.9
  // and the handle from its far end, set by hand to lie opposite. Change one and the other must
  // follow.
  m.part("wood #7a3a2a", 0.004).limb([0.16, 1.84, 0.1], [0.03, 1.74, 0.1], 0.028);
}

/** Twice his size, and he is proud of it. */
export function dungBall(m: Model, _look: Look, { size = 1 } = {}) {
  // The middle is as high as the radius, so the ball rests on the ground at any size.
  m.part({ is: "stone", colour: "#7a5234", scale: 9, relief: 0.04 }, 0.05).ball(
    [0, 0.55 * size, 0],
    0.55 * size,
  );
  m.part({ is: "bark", colour: "#d8b060" }, 0.004);
  for (let straw = 0; straw < 14; straw++) {
    // From straw to straw up falls from 1 to -0.8, while 2.4 turns each well away from the last,
    // so they wind down the ball without forming rows. The lowest part stays bare.
    const [up, turn] = [1 - (straw / 13) * 1.8, straw * 2.4];
    // The width of the ball at that height: 0 at the top, 1 at the middle. The floor of 0 keeps
    // the root from failing if up ever passes 1.
    const out = Math.sqrt(Math.max(0, 1 - up * up));
    const at: Vector = [
      Math.cos(turn) * out * 0.55 * size,
      (0.55 + up * 0.55) * size,
      Math.sin(turn) * out * 0.55 * size,
    ];
    m.limb(at, plus(at, [0.1, 0.05, -0.08]), 0.014);
  }
}

/** As large as its thrower's head. */
export function boulder(m: Model, _look: Look, { size = 1 } = {}) {
  // The stone reaches 0.04 * size below the ground, so it looks bedded in and not balanced on a
  // point.
  m.part({ is: "stone", colour: "#9a8c84", scale: 5, relief: 0.03 }, 0.06)
    .blob([0, 0.28 * size, 0], [0.36 * size, 0.32 * size, 0.34 * size])
    .ball([0.16 * size, 0.4 * size, 0.08], 0.22 * size);
}
