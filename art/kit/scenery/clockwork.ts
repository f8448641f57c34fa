// The works behind the sky: brass, iron, oil, and what has come loose. Each stands on the origin, for a man of 1.55, and
// looks to the left.

import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, BRASS, FLAT, GOLD, IRON, PAPER } from "./stuff";

/** A ring with teeth, large enough to run in. */
export function cogRing(m: Model, _look: Look, { far = 0.8, teeth = 15, turn = -0.6 } = {}) {
  // A tooth reaches 1.18 times far from the middle, while the middle is 1.12 times far above the
  // floor. The lowest teeth therefore dip in slightly, by 0.05 at most for the usual 0.8.
  m.place([0, far * 1.12, 0], [0, turn, 0], 1, () => {
    m.part(GOLD, 0.006).ring([0, 0, 0], far, far * 0.12, { turn: FLAT });
    // The carving is deeper than the disc, 0.3 against 0.12, and goes right through. It ends at
    // 0.86 of far, just inside the round ring, whose inner edge is at 0.88.
    m.cone([0, 0, 0], 0.12, far * 1.02, far * 1.02, { turn: FLAT }).cone(
      [0, 0, 0],
      0.3,
      far * 0.86,
      far * 0.86,
      { turn: FLAT, carve: true, melt: 0.004 },
    );
    // Each tooth is turned by its own angle on the circle, so it points outwards. Its width
    // depends on far and not on the number of teeth; at about 40 teeth they would touch.
    for (const [tooth, [x, , y]] of around(teeth, far * 1.08).entries())
      m.box([x, y, 0], [far * 0.1, far * 0.085, 0.1], {
        round: 0.015,
        turn: [0, 0, (tooth / teeth) * 2 * Math.PI],
      });
  });
}

/** A spare one, with a leaf of the calendar on its long tooth. */
export function leapCog(m: Model, look: Look) {
  m.place([0, 0.72, 0], [0, -0.6, 0], 1, () => {
    m.part(GOLD, 0.006).cone([0, 0, 0], 0.11, 0.5, 0.5, { turn: FLAT, round: 0.02 });
    // The quarter turn puts tooth 0 at the very top, under the long one, and the same quarter is
    // added to the turn of every tooth. Change one and the teeth stand crooked. Tooth 0 is a
    // little narrower than the rest.
    for (const [tooth, [x, , y]] of around(12, 0.56, 0, Math.PI / 2).entries())
      m.box([x, y, 0], [0.08, tooth ? 0.09 : 0.08, 0.1], {
        round: 0.02,
        turn: [0, 0, (tooth / 12) * 2 * Math.PI + Math.PI / 2],
      });
    m.box([0, 0.78, 0], [0.075, 0.26, 0.1], { round: 0.02 });
    m.part(BRASS, 0.004).ring([0, 0, 0.1], 0.4, 0.03, { turn: FLAT });
    for (const [x, , y] of around(6, 0.42)) m.ball([x, y, 0.12], 0.035);
    // From here on the layers stack in z: the paper at 0.14, the coloured strip at 0.16, the
    // figures at 0.165. Paper and strip need the same tilt of -0.16.
    m.part(PAPER, 0.004).box([0.04, 0.88, 0.14], [0.2, 0.2, 0.012], { round: 0.008, turn: [0, 0, -0.16] });
    m.part({ is: "cloth", colour: look.accent }, 0.002).box([0.07, 1.04, 0.16], [0.2, 0.045, 0.01], {
      round: 0.006,
      turn: [0, 0, -0.16],
    });
    m.part("void", 0.002);
    // A 2 and a 9.
    m.tube(
      [
        [-0.07, 0.92, 0.165],
        [-0.02, 0.96, 0.165],
        [0.01, 0.9, 0.165],
        [-0.07, 0.8, 0.165],
        [0.02, 0.79, 0.165],
      ],
      0.014,
      12,
    );
    // A ring and a slanting stroke make the second figure.
    m.ring([0.1, 0.88, 0.165], 0.035, 0.013, { turn: FLAT }).limb(
      [0.13, 0.88, 0.165],
      [0.11, 0.76, 0.165],
      0.013,
    );
  });
}

/** As large as a dog, and missed by something important. */
export function looseScrew(m: Model, _look: Look) {
  m.part({ is: "steel", colour: "#a8b4cc" }, 0.01)
    .cone([0, 0.56, 0], 0.46, 0.02, 0.2)
    .cone([0, 1.18, 0], 0.18, 0.2, 0.2);
  // The thread climbs from 0.16 to 1.14 while it widens from 0.04 to 0.27, staying just outside
  // the core. With 0.9 radians a step, seven points make a turn and the whole gives about six.
  // Larger steps would cut the corners of the spiral.
  m.tube(
    Array.from({ length: 44 }, (_, step): Vector => {
      const share = step / 43;
      const far = 0.04 + share * 0.23;
      return [Math.cos(step * 0.9) * far, 0.16 + share * 0.98, Math.sin(step * 0.9) * far];
    }),
    0.034,
    150,
  );
  m.part({ is: "steel", colour: "#c0cadc" }, 0.02).cone([0, 1.44, 0], 0.1, 0.3, 0.44, { round: 0.03 });
  // The slot begins at 1.49 in a head that ends at 1.54, so it is 0.05 deep.
  m.box([0, 1.56, 0], [0.6, 0.07, 0.06], { carve: true, melt: 0.004, turn: [0, -0.5, 0] });
}

/** A rod, a disc, and an edge that should not be there. */
export function pendulumDisc(m: Model, _look: Look) {
  // The origin is the pivot, and everything hangs down from it, so the tilt of 0.32 swings rod and
  // disc together. The tilt also keeps the edge off the floor: it ends about 1.93 below a pivot at
  // 1.95. Hanging straight it would need 2.0.
  m.place([0, 1.95, 0], [0, -0.6, 0.32], 1, () => {
    m.part(GOLD, 0.006).ball([0, 0, 0], 0.07).limb([0, 0, 0], [0, -1.2, 0], 0.032);
    m.part({ is: "bronze", colour: "#d8904a" }, 0.01).cone([0, -1.46, 0], 0.1, 0.38, 0.38, {
      turn: FLAT,
      round: 0.05,
    });
    m.part("steel", 0.004).ring([0, -1.46, 0], 0.41, 0.045, { turn: FLAT });
    m.plate(
      [0, -1.46, 0],
      Array.from({ length: 40 }, (_, step): [number, number] => {
        // Every second point lies 0.02 further out, at 0.54 instead of 0.52. Forty points
        // therefore make a saw of twenty teeth, well outside the steel ring.
        const angle = (step / 40) * 2 * Math.PI;
        const far = 0.52 + (step % 2) * 0.02;
        return [Math.cos(angle) * far, Math.sin(angle) * far];
      }),
      { thick: 0.05, bevel: 0.12 },
    );
  });
}

/** An iron post, and four arms wherever the way is. */
export function turnstilePost(m: Model, look: Look) {
  m.part(IRON, 0.01)
    .cone([0, 0.06, 0], 0.06, 0.34, 0.28)
    .limb([0, 0.06, 0], [0, 1.4, 0], 0.15, 0.13)
    .ball([0, 1.44, 0], 0.2);
  m.part(GOLD, 0.004).ring([0, 1.3, 0], 0.16, 0.03).ring([0, 0.5, 0], 0.16, 0.03);
  // Four arms at right angles, turned by 0.35 so that none lies straight along an axis.
  for (const [x, , z] of around(4, 0.95, 0, 0.35)) {
    // The brace comes down from 1.1 and meets the arm at 0.6 of its length. The iron is chosen
    // anew for each arm because the grip at the end changes the stuff.
    m.part(IRON, 0.01)
      .limb([0, 0.84, 0], [x, 0.84, z], 0.06)
      .limb([0, 1.1, 0], [x * 0.6, 0.86, z * 0.6], 0.03);
    m.part({ is: "hide", colour: look.accent, shine: 0.8 }, 0.006)
      .limb([x * 0.84, 0.84, z * 0.84], [x, 0.84, z], 0.075)
      .ball([x, 0.84, z], 0.08);
  }
}

/** A lock without a door. There is an eye on the other side all the same. */
export function lockPlate(m: Model, _look: Look) {
  m.place([0, 0.95, 0], [0, -0.6, 0], 1, () => {
    m.part(BRASS, 0.01).plate(
      [0, 0, 0],
      [
        [0, 0.86],
        [0.2, 0.66],
        [0.46, 0.6],
        [0.44, 0.2],
        [0.54, 0],
        [0.44, -0.2],
        [0.46, -0.6],
        [0.2, -0.66],
        [0, -0.86],
        [-0.2, -0.66],
        [-0.46, -0.6],
        [-0.44, -0.2],
        [-0.54, 0],
        [-0.44, 0.2],
        [-0.46, 0.6],
        [-0.2, 0.66],
      ],
      { thick: 0.14, bevel: 0.07 },
    );
    // The ball reaches down to -0.11 and the wedge begins at 0.1, so the two run together into one
    // keyhole. The gold ring follows the ball alone and has to share its middle at y 0.16.
    m.part("void", 0.004)
      .ball([0, 0.16, 0.04], 0.27)
      .plate(
        [0, 0, 0.07],
        [
          [-0.1, 0.1],
          [0.1, 0.1],
          [0.2, -0.46],
          [-0.2, -0.46],
        ],
        { thick: 0.1, bevel: 0.02 },
      );
    m.part(GOLD, 0.01).ring([0, 0.16, 0.08], 0.29, 0.035, { turn: FLAT });
    for (const x of BOTH) for (const y of BOTH) m.ball([x * 0.34, y * 0.5, 0.08], 0.055);
  });
}

/** A can on legs. It has a beak for everything that squeaks. */
export function oilCan(m: Model, look: Look) {
  m.part({ is: "steel", colour: "#9aa8c0" }, 0.01)
    .cone([0.06, 0.86, 0], 0.26, 0.36, 0.24, { round: 0.03 })
    .cone([0.06, 1.16, 0], 0.05, 0.24, 0.12);
  m.part({ is: "hide", colour: look.accent, shine: 0.9 }, 0.006)
    .ring([0.06, 0.66, 0], 0.35, 0.04)
    .ring([0.06, 1.08, 0], 0.27, 0.034);
  // The last thickness, 0.12, widens the neck into the head, and the ball covers the joint. The
  // beak narrows from there to 0.016.
  m.part({ is: "steel", colour: "#b8c4d8" }, 0.02)
    .tube(
      [
        [0.0, 1.16, 0],
        [-0.1, 1.5, 0],
        [-0.02, 1.86, 0],
        [-0.26, 2.0, 0],
      ],
      [0.085, 0.065, 0.06, 0.12],
      14,
    )
    .ball([-0.26, 2.0, 0], 0.15)
    .limb([-0.3, 1.99, 0], [-0.92, 1.84, 0], 0.075, 0.016);
  for (const side of BOTH) {
    // The knee lies at x 0.14, behind both hip and foot, so the legs bend backwards like a bird's.
    // The hips start at 0.6, where the can ends.
    m.part(IRON, 0.006)
      .limb([0.06, 0.6, side * 0.12], [0.14, 0.3, side * 0.14], 0.034)
      .limb([0.14, 0.3, side * 0.14], [0.04, 0.02, side * 0.16], 0.03);
    for (const toe of [-1, 0, 1])
      m.limb([0.04, 0.02, side * 0.16], [-0.18, 0.015, side * 0.16 + toe * 0.09], 0.026, 0.008);
    m.part({ is: "steel", colour: "#8494b0" }, 0.004).leaf(
      [-0.02, 1.0, side * 0.34],
      [0.6, 0.72, side * 0.36],
      0.16,
      { thick: 0.03, face: [0, 0.2, side] },
    );
  }
  m.part(look.eyes, 0.004);
  // The eyes sit on the surface of the head, and the pupils further down on the surface of the
  // eyes. If the head moves, all of them must move with it.
  for (const side of BOTH) m.ball([-0.3, 2.05, side * 0.12], 0.055);
  m.part("void", 0.002);
  for (const side of BOTH) m.ball([-0.34, 2.06, side * 0.15], 0.024);
  // One drop hangs below the tip of the beak and a second is already falling beneath it.
  m.part({ is: "slime", colour: "#3a2a10", shine: 2 }, 0.01)
    .blob([-0.95, 1.68, 0], [0.045, 0.075, 0.045])
    .ball([-0.96, 1.36, 0], 0.03);
}

/** A dial, and its needle is in the red. */
export function dial(m: Model, _look: Look, { size = 1, hands = false } = {}) {
  // The dial has its middle on the origin, not its foot, and turns itself by -0.6. Whoever places
  // it gives a spot and a size and need not turn it again.
  m.place([0, 0, 0], [0, -0.6, 0], size, () => {
    m.part(GOLD, 0.006)
      .cone([0, 0, -0.02], 0.05, 0.3, 0.3, { turn: FLAT, round: 0.02 })
      .ring([0, 0, 0.04], 0.29, 0.035, { turn: FLAT });
    // The face ends at z 0.046. The marks and the red arc at 0.05 and the needle at 0.06 lie over
    // it in that order.
    m.part("marble #fbf4e4", 0.002).cone([0, 0, 0.03], 0.016, 0.26, 0.26, { turn: FLAT });
    m.part({ is: "hide", colour: "#e0302a" }, 0.002).tube(
      [
        [0.13, 0.19, 0.05],
        [0.2, 0.1, 0.05],
        [0.22, -0.02, 0.05],
      ],
      0.026,
      8,
    );
    m.part("void", 0.002);
    for (const [x, , y] of around(12, 0.2)) m.ball([x, y, 0.05], 0.014);
    // The needle points about 25 degrees above the level, and the red arc runs from about 56 above
    // to 5 below, so it stays in the red at any size.
    m.limb([0, 0, 0.06], [0.17, 0.08, 0.06], 0.02, 0.006).ball([0, 0, 0.06], 0.035);
    // The second hand is a little shorter than the first and points up to the left. It is still
    // made of the dark stuff chosen above.
    if (hands) m.limb([0, 0, 0.06], [-0.06, 0.16, 0.06], 0.018, 0.006);
  });
}

/** It was straight until he sat on it. */
export function bentAxle(m: Model, _look: Look) {
  m.part(IRON, 0.01).tube(
    [
      [-0.95, 0.5, 0.1],
      [-0.4, 0.42, 0.05],
      [0, 0.26, 0],
      [0.4, 0.42, -0.05],
      [0.95, 0.52, -0.1],
    ],
    0.075,
    16,
  );
  for (const side of BOTH) {
    // The axle runs aslant, z 0.1 on the left and -0.1 on the right, and the negated side keeps
    // each wheel on its end. The 0.12 in the turn tips the two wheels in opposite directions.
    m.part(GOLD, 0.006).cone([side * 0.88, 0.5, side * -0.1], 0.05, 0.44, 0.44, {
      turn: [0, 0, Math.PI / 2 + side * 0.12],
    });
    // The wheel stands upright, so the first coordinate of around is used as height here and the
    // last one as depth.
    for (const [x, , z] of around(11, 0.47)) m.ball([side * 0.88, 0.5 + x, z + side * -0.1], 0.075);
  }
}

/** Iron that somebody once closed, and ivy that has the key. */
export function ivyGate(m: Model, _look: Look) {
  m.place([0, 0, 0], [0, -0.6, 0], 1, () => {
    m.part("iron #4a5064", 0.004);
    for (let bar = -3; bar <= 3; bar++) {
      // The cosine makes the arch: the middle bar is 1.72 high, the outermost ones about 1.55. The
      // spike starts at the same height, so it follows the arch by itself.
      const high = 1.5 + 0.22 * Math.cos(bar * 0.45);
      m.limb([bar * 0.16, 0.16, 0], [bar * 0.16, high, 0], 0.026).limb(
        [bar * 0.16, high, 0],
        [bar * 0.16, high + 0.2, 0],
        0.045,
        0.003,
      );
    }
    for (const y of [0.3, 1.2]) m.limb([-0.56, y, 0], [0.56, y, 0], 0.034);
    for (const side of BOTH) m.ring([side * 0.2, 0.74, 0], 0.16, 0.022, { turn: FLAT });
    m.part("bark #5a6a3a", 0.004);
    const vines: Vector[][] = [
      [
        [-0.6, 0, 0.06],
        [-0.3, 0.4, 0.05],
        [-0.5, 0.9, 0.06],
        [-0.1, 1.3, 0.05],
        [-0.3, 1.75, 0.04],
      ],
      [
        [0.6, 0, 0.06],
        [0.4, 0.5, 0.05],
        [0.1, 0.8, 0.06],
        [0.46, 1.2, 0.05],
        [0.2, 1.7, 0.04],
      ],
    ];
    for (const vine of vines) m.tube(vine, 0.03, 20);
    // The remainders by 2 and by 5 share no factor, so ten leaves in a row visit all ten points of
    // the two vines, and 46 leaves cover each at least four times. This relies on two vines of
    // five points; with fewer, the lookup would find nothing.
    for (let leaf = 0; leaf < 46; leaf++) {
      const vine = vines[leaf % 2];
      // Leaves are scattered freely in x and y, but in z only forwards, so that they do not slip
      // behind the vine and the bars.
      const at = plus(vine[leaf % 5], [m.some(-0.2, 0.2), m.some(-0.18, 0.2), m.some(0, 0.06)]);
      m.part({ is: "leaf", colour: ["#4a9a3a", "#6ab04a", "#3a7a3a"][leaf % 3], under: "#24502c" }, 0.004);
      // Three small blades from one spot, the outer ones 0.9 radians to either side of upright,
      // make one ivy leaf.
      for (const way of [-0.9, 0, 0.9])
        m.leaf(at, plus(at, [Math.sin(way) * 0.1, Math.cos(way) * 0.1, 0.01]), 0.045, { thick: 0.016 });
    }
  });
}

/** A green bronze box, and nobody knows any more what it was right about. */
export function drownedEngine(m: Model, look: Look) {
  m.part({ is: "bronze", colour: "#5a9a80", dark: "#1c3a34" }, 0.01)
    .box([0, 0.42, 0], [0.46, 0.4, 0.34], { round: 0.03 })
    .box([0, 0.86, 0], [0.52, 0.05, 0.4], { round: 0.02 });
  // The dial places itself again inside this placing, so the two add up: this one brings the spot
  // and the size, the dial its own turn. The gears below have to bring the same -0.6 themselves to
  // face the same way.
  m.place([-0.3, 0.44, 0.38], [], 1.05, () => dial(m, look));
  m.place([0.3, 0.34, 0.4], [], 0.7, () => dial(m, look, { hands: true }));
  // Both wheels reach below the lid, whose top is at 0.91, so they look half sunk in the box.
  // Balls on the rim do for teeth.
  for (const [x, y, r] of [
    [0.2, 1.06, 0.26],
    [-0.2, 1.0, 0.19],
  ])
    m.place([x, y, 0], [0, -0.6, 0], 1, () => {
      m.part(BRASS, 0.004).cone([0, 0, 0], 0.05, r, r, { turn: FLAT });
      for (const [a, , b] of around(9, r)) m.ball([a, b, 0], 0.05);
    });
  m.part("bone #f0e4d8", 0.01);
  for (const [x, y, z] of [
    [-0.44, 0.8, 0.3],
    [0.44, 0.66, 0.34],
    [0.06, 0.1, 0.36],
    [-0.46, 0.16, 0.1],
  ])
    for (let shell = 0; shell < 3; shell++)
      m.cone([x + shell * 0.06, y + (shell % 2) * 0.06, z], 0.045, 0.06, 0.03);
}

/** Leather in folds, with a brass rim. It breathes in, and the fire waits. */
export function pleats(m: Model, _look: Look) {
  // The folds are thicker than their spacing, 0.15 against 0.13, so no gap opens between them. The
  // middle two are widest at 0.45 and the outermost narrowest at 0.41, which gives the leather its
  // belly.
  for (let fold = 0; fold < 6; fold++) {
    m.part({ is: "leather", colour: fold % 2 ? "#8a4a2a" : "#5a2e20" }, 0.02).ring(
      [-0.34 + fold * 0.13, 0, 0],
      0.46 - Math.abs(fold - 2.5) * 0.02,
      0.075,
      { turn: [0, 0, Math.PI / 2 + 0.1] },
    );
  }
  // The rims are wider than the folds next to them and close both ends. They lean by the same 0.1
  // as the folds; if one of these turns is changed, all have to be.
  m.part(GOLD, 0.004)
    .ring([-0.42, 0, 0], 0.47, 0.035, { turn: [0, 0, Math.PI / 2 + 0.1] })
    .ring([0.42, 0.04, 0], 0.44, 0.035, { turn: [0, 0, Math.PI / 2 + 0.1] });
}
