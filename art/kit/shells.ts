// Houses that are carried on the back. Each stands on the origin, is about 0.8 wide and opens to the left.

import { BOTH, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { shaded } from "./colours";
import type { Look } from "./look";
import { drownedEngine } from "./scenery/clockwork";
import { headstone } from "./scenery/graveyard";

/** Horn or stone in the second colour of the creature. */
const hard = (look: Look) => ({
  is: "hide",
  colour: look.belly ?? "#a8744a",
  shine: 0.8,
  polish: 26,
  scale: 6,
});

/**
 * Each key is a kind of shell, and ShellKind is read from these keys. Several entries begin by
 * calling another one through SHELLS and then build on top of it, so a change to dome also reaches
 * spikes, chalked, strung, bazaar and crystals, and a change to spiral reaches doorstep.
 */
const SHELLS = {
  /** plates in rings, like those of a turtle */
  dome(m: Model, look: Look) {
    m.part(hard(look), 0.012).blob([0, 0.1, 0], [0.48, 0.13, 0.44]);
    // One row for each ring, from the crown down: distance from the middle, height, number of
    // plates and size of a plate. Plates get smaller as the rings get wider and lower.
    for (const [far, up, count, size] of [
      [0, 0.4, 1, 0.2],
      [0.25, 0.31, 6, 0.17],
      [0.4, 0.16, 10, 0.13],
    ]) {
      for (let plate = 0; plate < count; plate++) {
        // The counts 1, 6 and 10 all leave a remainder when divided by 4, so the rings start half
        // a plate round: the ring of six at 30 degrees, the ring of ten at 18.
        const angle = ((plate + (count % 4 ? 0.5 : 0)) / count) * 2 * Math.PI;
        // The 0.92 flattens the rings in z about as much as the base is flattened, which is 0.44
        // deep against 0.48 wide.
        const at: Vector = [Math.cos(angle) * far, up, Math.sin(angle) * far * 0.92];
        // The tilt grows with the distance from the middle, so the plates follow the curve of the
        // dome. The crown has far 0 and lies flat; plates in the outer ring tip by 0.4 * 1.7 =
        // 0.68 radians.
        m.blob(at, [size, 0.11, size], {
          turn: [-Math.sin(angle) * far * 1.7, 0, -Math.cos(angle) * far * 1.7],
          melt: 0.004,
        });
      }
    }
  },
  /** a snail's */
  spiral(m: Model, look: Look) {
    // The centre line runs from the mouth of the shell inwards. 25 steps of 0.5 radians make 12.5,
    // nearly two full turns, while z slides from 0 to 0.2 so that the inner coils stand out
    // towards the viewer.
    const turns = Array.from({ length: 26 }, (_, step): Vector => {
      const angle = -0.5 - step * 0.5;
      // At step 25 the bracket is exactly 0 and the spiral ends in its centre. The 25 must stay
      // one below the length of the array: a further step would raise a negative number to the
      // power 0.9, which gives NaN.
      const far = 0.36 * (1 - step / 25) ** 0.9;
      return [0.04 + Math.cos(angle) * far, 0.42 + Math.sin(angle) * far, (step / 25) * 0.2];
    });
    m.part(hard(look), 0.004).tube(turns, [0.17, 0.165, 0.14, 0.11, 0.07, 0.04], 60);
    // The bands sit on every second point, 0 to 16, so they mark the outer coils and leave the
    // innermost points plain. The list of turns needs at least 17 points for this.
    for (let band = 0; band < 9; band++)
      m.spray(turns[band * 2], [0.035, 0.4, 0.4], shaded(look.belly ?? "#a8744a", 0.5), 0.8);
  },
  /** a tall turret */
  turret(m: Model, look: Look) {
    m.part(hard(look), 0.01);
    for (let ring = 0; ring < 7; ring++) {
      // Dividing by 7.4 and not by 7 keeps the last ring open: for ring 6 the width is 0.34 * (1 -
      // 0.81), about 0.064. With more than seven rings it would soon fall below zero.
      const wide = 0.34 * (1 - ring / 7.4);
      // The blob shares the centre of its ring and fills the hole. Each storey climbs 0.13 and
      // moves back 0.07, so the turret leans away from the head.
      m.ring([0.05 + ring * 0.07, 0.14 + ring * 0.13, 0], wide * 0.62, wide * 0.44, {
        turn: [0.15, 0, -0.5],
      }).blob([0.05 + ring * 0.07, 0.14 + ring * 0.13, 0], [wide * 0.7, wide * 0.4, wide * 0.7]);
    }
    // The point starts a little beyond the centre of the last storey, which is at [0.47, 0.92],
    // and carries the same lean on.
    m.limb([0.5, 1.0, 0], [0.62, 1.22, 0], 0.06, 0.005);
  },
  spikes(m: Model, look: Look) {
    SHELLS.dome(m, look);
    // This has to follow the dome, which chooses a part of its own; the spikes would otherwise
    // come out in the colour of the plates.
    m.part(look.horn ?? "horn", 0.006);
    for (let spike = 0; spike < 13; spike++) {
      const angle = spike * 2.4;
      // The square root together with steps of 2.4 radians spreads the spikes evenly, without
      // rows. The last one, spike 12, stands about 0.39 out, still inside the base of 0.48.
      const far = 0.09 * Math.sqrt(spike) * 1.25;
      // The roots sink with the square of the distance to stay near the dome: 0.44 high in the
      // middle, about 0.27 for the outermost. The spikes then point outwards, with 0.05 more
      // towards the back.
      const at: Vector = [Math.cos(angle) * far, 0.44 - far * far * 1.1, Math.sin(angle) * far];
      m.limb(
        at,
        plus(at, [Math.cos(angle) * far * 0.9 + 0.05, 0.24, Math.sin(angle) * far * 0.9]),
        0.06,
        0.004,
      );
    }
  },
  /** shields over shields, and spears through the gaps */
  shields(m: Model, look: Look) {
    m.part("leather #5a3a2a", 0.03).blob([0, 0.14, 0], [0.44, 0.3, 0.4]);
    for (const [far, up, count] of [
      [0.4, 0.2, 8],
      [0.12, 0.46, 3],
    ]) {
      for (let one = 0; one < count; one++) {
        const angle = ((one + 0.5) / count) * 2 * Math.PI;
        // In radians: the lower ring leans back by about 26 degrees and stands like a wall, while
        // the upper three lean by about 72 and close the top like a roof.
        const lean = far > 0.2 ? 0.45 : 1.25;
        // The outer place moves the shield and turns its front, local +z, away from the middle;
        // the inner one tips it about its own sideways axis. In one step the lean would have to be
        // worked out anew for each angle.
        m.place([Math.cos(angle) * far, up, Math.sin(angle) * far], [0, Math.PI / 2 - angle, 0], 1, () =>
          m.place([0, 0, 0], [-lean, 0, 0], 1, () => {
            m.part("gold", 0.004).box([0, 0, 0], [0.17, 0.21, 0.02], { round: 0.02 });
            // The board is 0.025 smaller on each side than the gold behind it and sits 0.014
            // further forward, so the gold shows as a rim.
            m.part({ is: "wood", colour: look.accent }, 0.004).box([0, 0, 0.014], [0.145, 0.185, 0.02], {
              round: 0.02,
            });
            m.part("gold", 0.004)
              .ball([0, 0, 0.034], 0.05)
              .limb([-0.1, -0.12, 0.034], [0.1, 0.12, 0.034], 0.014);
            // The second bar mirrors the first and makes the cross. It needs no part call, because
            // gold is still in use.
            m.limb([0.1, -0.12, 0.034], [-0.1, 0.12, 0.034], 0.014);
          }),
        );
      }
    }
    for (const [x, y, z] of [
      [-0.8, 0.52, 0.36],
      [-0.66, 0.86, -0.1],
      [-0.3, 0.84, 0.6],
      [0.5, 0.86, 0.36],
    ]) {
      // The shafts all start deep in the leather core, so that they seem to come out between the
      // shields.
      m.part("wood #e0b878", 0.002).limb([0, 0.24, 0], [x, y, z], 0.018);
      // The head begins where the shaft ends and goes on in nearly the same direction: from [-0.8,
      // 0.52, 0.36] the point lands at about [-1.04, 0.585, 0.468].
      m.part("steel", 0.002).limb([x, y, z], [x * 1.3, y * 1.24 - 0.06, z * 1.3], 0.045, 0.003);
    }
  } /** the dates are blank */,
  headstone(m: Model, look: Look) {
    m.part(look.skin, 0.05).blob([0.04, 0.02, 0], [0.36, 0.12, 0.3]);
    // The bare name here is the imported function and not this method, since a method of an object
    // is reached only through the object. So there is no endless recursion.
    m.place([0.06, 0.04, 0], [0, 0.75, 0.08], 1.05, () => headstone(m, look));
  },
  /** half the way, then half of what is left, then half of that */
  chalked(m: Model, look: Look) {
    SHELLS.dome(m, look);
    m.part({ is: "cloth", colour: "#fffaf0", glow: 0.3 }, 0.004);
    for (let mark = 0; mark < 6; mark++) {
      // Each gap is 0.62 of the one before. The angles run 0.5, 1.30, 1.79, 2.10, 2.29, 2.41 and
      // would never reach 2.6, however many marks were added.
      const angle = 0.5 + 2.1 * (1 - 0.62 ** mark);
      // The minus puts the first mark at the left, by the head, and lets the row go backwards. As
      // the angles stay below pi, z stays positive and the marks remain on the viewer's side.
      const [x, z] = [-Math.cos(angle) * 0.44, Math.sin(angle) * 0.44];
      m.tube(
        [
          [x, 0.14, z * 1.05],
          [x * 0.84, 0.32, z * 0.9],
          [x * 0.6, 0.45, z * 0.62],
        ],
        0.026,
        7,
      );
    }
  } /** cogs, dials, and two thousand years of shells */,
  engine(m: Model, look: Look) {
    // The engine is a piece of scenery, moved and shrunk a little here to serve as a shell.
    m.place([0.04, 0.02, 0], [], 0.95, () => drownedEngine(m, look));
  },
  /** so old that a tree stands on it */
  island(m: Model, look: Look) {
    m.part({ is: "stone", colour: "#8a8070", top: "#6a9a3a" }, 0.06)
      .blob([0, 0.16, 0], [0.5, 0.24, 0.46])
      .blob([0.1, 0.34, 0.06], [0.26, 0.14, 0.24]);
    m.part("bark", 0.02).tube(
      [
        [0.08, 0.4, 0.02],
        [0.12, 0.66, 0.02],
        [0.05, 0.86, 0.04],
      ],
      [0.07, 0.05, 0.03],
      6,
    );
    m.part({ is: "leaf", colour: "#6aa83a", under: "#2a5a2c" }, 0.03);
    // The first ball surrounds the upper end of the trunk at [0.05, 0.86, 0.04]; the two others
    // make the crown uneven.
    for (const [x, y, z, r] of [
      [0.05, 0.96, 0.04, 0.22],
      [-0.16, 0.84, 0.1, 0.15],
      [0.26, 0.86, -0.02, 0.17],
    ])
      m.ball([x, y, z], r);
    // The rim is the one piece of the island that takes its colour from the creature.
    m.part(hard(look), 0.01).ring([0, 0.08, 0], 0.45, 0.05);
  },
  /** china with a gold rim */
  teacup(m: Model, look: Look) {
    // Everything inside is written for an upright cup around its own middle; the 0.5 radians tip
    // it as a whole, with handle, rings and roses.
    m.place([0.08, 0.36, 0], [0, 0, 0.5], 1, () => {
      m.part({ is: "marble", colour: "#f8f4ec", shine: 1.2, polish: 50 }, 0.02).cone(
        [0, 0, 0],
        0.3,
        0.2,
        0.44,
        { round: 0.05 },
      );
      m.part("gold", 0.004).ring([0, 0.33, 0], 0.47, 0.024).ring([0, -0.31, 0], 0.24, 0.03);
      // The handle is still gold, as no new part was begun. Its first and last points lie close to
      // the wall of the cup, so the ends join it.
      m.tube(
        [
          [0.4, 0.2, 0.1],
          [0.74, 0.22, 0.16],
          [0.66, -0.12, 0.14],
          [0.28, -0.14, 0.08],
        ],
        0.045,
        14,
      );
      m.part({ is: "cloth", colour: look.accent }, 0.004);
      // Seven steps of 0.9 are 6.3, almost exactly a full turn, so the roses are evenly spaced. At
      // this height the wall is about 0.33 from the axis, and balls set at 0.35 are half sunk in
      // it.
      for (let rose = 0; rose < 7; rose++)
        m.ball([Math.cos(rose * 0.9) * 0.35, 0.02, Math.sin(rose * 0.9) * 0.35], 0.06);
    });
  },
  /** the full one */
  fullMoon(m: Model, look: Look) {
    m.part({ is: "skin", colour: "#f4ecd0", scale: 5, bump: 0.3, glow: 0.4, patchy: 0.7 }, 0.02).ball(
      [0.06, 0.5, 0],
      0.5,
    );
    // The spots have no depth of their own: all are sprayed at z 0.44, the side that the viewer
    // sees. This must happen before the next part call, while the moon is being worked on.
    for (const [x, y, r] of [
      [-0.14, 0.72, 0.13],
      [0.24, 0.56, 0.16],
      [-0.06, 0.36, 0.1],
      [0.3, 0.84, 0.08],
    ])
      m.spray([x, y, 0.44], r, "#a8a0b8", 0.7);
    m.part(look.skin, 0.05).blob([0, 0.04, 0], [0.4, 0.1, 0.36]);
  },
  /** stamped and tied up; delivery next spring */
  parcel(m: Model, look: Look) {
    m.place([0.06, 0.36, 0], [0, 0.2, 0.12], 1, () => {
      m.part({ is: "cloth", colour: "#c8965a", pattern: "skin" }, 0.01).box([0, 0, 0], [0.36, 0.34, 0.34], {
        round: 0.03,
      });
      m.part({ is: "bark", colour: "#f0e0b8", scale: 24 }, 0.004);
      for (const [a, b] of [
        [0, 0.35],
        [0.35, 0],
      ])
        for (const side of BOTH) {
          // The pairs swap a and b to choose the faces. With a 0 and b 0.35 the string crosses the
          // top and bottom; with a 0.35 and b 0 it crosses front and back. The box ends at 0.34,
          // so the string lies just on its surface.
          m.limb([-0.37, side * b, side * a], [0.37, side * b, side * a], 0.02);
          m.limb([0, -0.35, side * 0.35], [0, 0.35, side * 0.35], 0.02);
        }
      for (const side of BOTH) m.ring([side * 0.1, 0.4, 0], 0.09, 0.02, { turn: [Math.PI / 2, 0.3, 0] });
      // The stamp and the label below it are centred at z 0.35, barely in front of the box, whose
      // face is at 0.34.
      m.part({ is: "cloth", colour: "#d8304a" }, 0.002).box([-0.2, 0.2, 0.35], [0.08, 0.09, 0.012], {
        round: 0.004,
      });
      m.part({ is: "cloth", colour: "#fdf6e4" }, 0.002).box([0.12, -0.08, 0.35], [0.16, 0.1, 0.012], {
        round: 0.004,
      });
      m.part(look.eyes, 0.002);
    });
  },
  /** seven strings, and it hums while it walks */
  strung(m: Model, look: Look) {
    SHELLS.dome(m, look);
    m.part("gold", 0.01);
    for (const side of BOTH)
      m.tube(
        [
          [-0.3, 0.3, side * 0.3],
          [-0.34, 0.72, side * 0.42],
          [-0.2, 1.04, side * 0.3],
        ],
        [0.05, 0.045, 0.036],
        9,
      );
    // The bar joins the two horns, and the box is the bridge on the dome. Its top is at 0.42 +
    // 0.05 = 0.47, which is the height where the strings end.
    m.limb([-0.22, 0.98, -0.4], [-0.22, 0.98, 0.4], 0.036).box([0.28, 0.42, 0], [0.04, 0.05, 0.28], {
      round: 0.02,
    });
    m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.002);
    // The strings fan out upwards: the outermost is at z 0.255 on the bar and 0.21 on the bridge.
    // Both stay within the 0.4 and 0.28 to which these reach.
    for (let string = -3; string <= 3; string++)
      m.limb([-0.22, 0.98, string * 0.085], [0.28, 0.47, string * 0.07], 0.011);
  },
  /** a whole market, with lamps and stairs */
  bazaar(m: Model, look: Look) {
    SHELLS.dome(m, look);
    // Draws one stall with its floor at y 0, so that the caller gives only the spot on the dome,
    // the size, the main colour of the awning and the turn.
    const stall = (x: number, y: number, z: number, size: number, cloth: string, turn: number) =>
      m.place([x, y, z], [0, turn, 0], size, () => {
        m.part("wood #a8703c", 0.006).box([0, 0.1, 0], [0.13, 0.1, 0.16], { round: 0.01 });
        for (const a of BOTH)
          for (const b of BOTH) m.limb([a * 0.13, 0.1, b * 0.16], [a * 0.13, 0.42, b * 0.16], 0.016);
        for (let stripe = -2; stripe <= 2; stripe++) {
          // Works for negative stripes too: -1 % 2 is -1, which counts as true. So stripes -1 and
          // 1 are cream, while -2, 0 and 2 have the colour of the stall.
          m.part({ is: "cloth", colour: stripe % 2 ? "#f8ecd0" : cloth }, 0.002).box(
            [-0.04, 0.46, stripe * 0.08],
            [0.24, 0.018, 0.04],
            { round: 0.008, turn: [0, 0, 0.3] },
          );
        }
        // The index minus 1 centres the three wares on the counter, at z -0.1, 0 and 0.1.
        for (const [ware, colour] of ["#f0a02a", "#d8304a", "#4ab05a"].entries())
          m.part({ is: "gem", colour, glow: 0.2 }, 0.002).ball([-0.06, 0.23, (ware - 1) * 0.1], 0.045);
        m.part({ is: "glow", colour: "#ffd86a", glow: 1.2 }, 0.002).ball([-0.26, 0.34, 0.14], 0.04);
      });
    stall(-0.28, 0.3, 0.2, 1, "#c8283a", -0.5);
    stall(0.22, 0.32, 0.26, 0.95, "#2a7ac0", -0.9);
    stall(0.32, 0.32, -0.14, 0.95, "#2a9a6a", 0);
    // The largest stall stands highest, in the middle, and its roof is at about 0.48 + 0.46 * 1.15
    // = 1.01. The marble drum below rests on it, so the two have to move together.
    stall(-0.02, 0.48, -0.02, 1.15, "#8a3ac0", -0.6);
    m.part("marble #e8dcc8", 0.01).cone([0.1, 1.14, -0.08], 0.15, 0.1, 0.09);
    m.part("gold", 0.01)
      .blob([0.1, 1.34, -0.08], [0.14, 0.14, 0.14])
      .limb([0.1, 1.44, -0.08], [0.1, 1.62, -0.08], 0.03, 0.004);
    m.part("wood #c89a5a", 0.004);
    // Each step rises 0.05 and goes 0.05 further in, from [-0.46, 0.06, 0.3] up to [-0.36, 0.31,
    // 0.05].
    for (let step = 0; step < 6; step++)
      m.box([-0.46 + step * 0.02, 0.06 + step * 0.05, 0.3 - step * 0.05], [0.05, 0.02, 0.05], {
        round: 0.006,
      });
  },
  /** hundreds of quills, and what got stuck on them */
  quills(m: Model, look: Look) {
    m.part({ is: "fur", colour: shaded(look.belly ?? "#a8744a", 0.4) }, 0.02).blob(
      [0.02, 0.2, 0],
      [0.46, 0.32, 0.4],
    );
    m.part({ is: "horn", colour: look.belly ?? "#d8c09a" }, 0.002);
    for (let quill = 0; quill < 130; quill++) {
      // Runs from almost 1, straight up, to about -0.1, so the quills cover the upper half and a
      // little more, and none grow on the underside.
      const up = 1 - ((quill + 0.5) / 130) * 1.1;
      // Completes `up` to a direction of length 1. The max keeps the root real should `up` ever
      // leave the range from -1 to 1.
      const around = Math.sqrt(Math.max(0, 1 - up * up));
      const way: Vector = [Math.cos(quill * 2.39996) * around, up, Math.sin(quill * 2.39996) * around];
      // The factors are 0.02 smaller than the radii of the body, which hides the roots in the fur.
      const root: Vector = [0.02 + way[0] * 0.44, 0.2 + way[1] * 0.3, way[2] * 0.38];
      // The added 0.1 in x and 0.03 in y comb all quills backwards and slightly up.
      m.limb(root, plus(root, [way[0] * 0.15 + 0.1, way[1] * 0.17 + 0.03, way[2] * 0.17]), 0.026, 0.003);
    }
    for (const [x, y, z] of [
      [-0.02, 0.66, 0.08],
      [0.28, 0.54, 0.22],
      [0.14, 0.56, -0.24],
    ]) {
      m.part({ is: "hide", colour: "#d8302a", shine: 0.9, bump: 0.05 }, 0.01).ball([x, y, z], 0.1);
      m.part("leaf #6aa83a", 0.002).leaf([x, y + 0.08, z], [x + 0.1, y + 0.18, z], 0.03, { thick: 0.012 });
    }
  },
  /** a snail's, with a front door and a mat */
  doorstep(m: Model, look: Look) {
    SHELLS.spiral(m, look);
    // The door has its own place in front of the outer coil, turned a little, so its parts can be
    // measured from the doorstep.
    m.place([-0.06, 0.12, 0.34], [0, -0.15, 0], 1, () => {
      m.part("wood #3a7a5a", 0.006).box([0, 0.2, 0], [0.11, 0.18, 0.03], { round: 0.03 });
      m.part("wood #f0e0b8", 0.006).box([0, 0.41, 0.01], [0.15, 0.03, 0.05], { round: 0.01 });
      // The posts share the pale wood of the lintel. They start at 0.135 - 0.024 = 0.111, right
      // beside the door, which is 0.11 wide to each side.
      for (const side of BOTH) m.box([side * 0.135, 0.2, 0.01], [0.024, 0.2, 0.035], { round: 0.01 });
      m.part("gold", 0.004).ball([0.07, 0.18, 0.04], 0.022);
      m.part({ is: "cloth", colour: "#c8603a" }, 0.004).box([0, -0.02, 0.12], [0.15, 0.02, 0.09], {
        round: 0.01,
      });
    });
  },
  /** sailors have landed on it: palms, a hut, and their fire */
  isle(m: Model, look: Look) {
    m.part({ is: "stone", colour: "#c8a870", top: "#7aa04a" }, 0.06)
      .blob([0, 0.16, 0], [0.54, 0.24, 0.5])
      .blob([0.14, 0.3, -0.04], [0.3, 0.16, 0.3]);
    for (const [x, z, lean, high] of [
      [0.24, -0.1, 0.12, 0.5],
      [0.06, -0.22, -0.16, 0.4],
    ]) {
      // A signed lean bends one palm backwards and the other forwards. Only 0.3 of it is used up
      // at half height, so the trunk curves more towards the top.
      m.part("bark #a07a4a", 0.01).tube(
        [
          [x, 0.36, z],
          [x + lean * 0.3, 0.4 + high * 0.5, z],
          [x + lean, 0.4 + high, z],
        ],
        [0.036, 0.028, 0.024],
        8,
      );
      for (let fan = 0; fan < 8; fan++) {
        // Eight steps of 0.785, a quarter of pi, go once round. The tips end 0.04 below the top of
        // the trunk, so the fronds droop.
        const angle = fan * 0.785;
        m.part({ is: "leaf", colour: fan % 2 ? "#5aa83a" : "#7ac04a" }, 0.004).leaf(
          [x + lean, 0.4 + high, z],
          [x + lean + Math.cos(angle) * 0.26, 0.36 + high, z + Math.sin(angle) * 0.26],
          0.05,
          { thick: 0.014, face: [0, 1, 0.5] },
        );
      }
    }
    m.part("wood #a8743c", 0.01).box([-0.1, 0.44, 0.2], [0.1, 0.08, 0.09], { round: 0.01 });
    m.part("bark #d8b060", 0.006).cone([-0.1, 0.58, 0.2], 0.07, 0.17, 0.01);
    // A dark slab on the left wall, which is at -0.1 - 0.1 = -0.2, stands for the doorway.
    m.part("void", 0.002).box([-0.2, 0.42, 0.2], [0.01, 0.05, 0.03]);
    // Chosen before the flames, which are drawn with it; the torch at the end of a tail keeps the
    // same order.
    m.fire("ember", { wild: 1, glow: 0.5 });
    // The distance from -0.3 lowers the outer tips: 0.56, 0.62 and 0.56.
    for (const x of [-0.36, -0.3, -0.24])
      m.flame(
        [
          [x, 0.34, 0.02],
          [x + 0.02, 0.46, 0.02],
          [x + 0.05, 0.62 - Math.abs(x + 0.3), 0.02],
        ],
        [0.07, 0.06, 0.006],
      );
    m.part(hard(look), 0.01).ring([0, 0.08, 0], 0.5, 0.05);
  },
  /** somebody's head, long ago */
  skull(m: Model, look: Look) {
    m.part(look.bone ?? "bone", 0.05)
      .blob([0.05, 0.42, 0], [0.42, 0.38, 0.36])
      .blob([-0.22, 0.2, 0], [0.2, 0.2, 0.22]);
    // The sockets and the nose are cut while the bone is being worked on, before eyes and teeth
    // begin parts of their own.
    for (const side of BOTH)
      m.blob([-0.33, 0.42, side * 0.16], [0.14, 0.12, 0.11], { carve: true, melt: 0.03 });
    m.blob([-0.42, 0.26, 0], [0.08, 0.08, 0.06], { carve: true, melt: 0.02 });
    m.part(look.eyes, 0.004);
    // Set further back than the middle of the sockets, so the eyes look out from inside the skull.
    for (const side of BOTH) m.ball([-0.26, 0.41, side * 0.15], 0.05);
    m.part("tooth", 0.006);
    // The absolute value bends the row: the middle tooth is at x -0.4, the outer ones at -0.36.
    for (let tooth = -2; tooth <= 2; tooth++)
      m.box([-0.4 + Math.abs(tooth) * 0.02, 0.08, tooth * 0.075], [0.03, 0.06, 0.03], { round: 0.015 });
  },
  /** a pot that fitted */
  pot(m: Model, look: Look) {
    m.part({ is: "hide", colour: "#b86a3a", bump: 0.15 }, 0.03).blob([0.06, 0.36, 0], [0.4, 0.36, 0.38]);
    m.cone([0.06, 0.72, 0], 0.06, 0.2, 0.27, { round: 0.03 });
    m.part(look.trim, 0.006).ring([0.06, 0.44, 0], 0.4, 0.024).ring([0.06, 0.3, 0], 0.4, 0.018);
  },
  crystals(m: Model, look: Look) {
    SHELLS.dome(m, look);
    m.part({ is: "gem", colour: look.glow, glow: 0.45 }, 0.003);
    for (const [x, z, tall, lean] of [
      [0, 0, 0.62, 0],
      [0.24, 0.1, 0.44, -0.5],
      [-0.2, 0.12, 0.4, 0.45],
      [0.06, -0.26, 0.46, 0],
      [0.1, 0.28, 0.36, -0.2],
    ]) {
      // Each crystal is a shaft from 0 to 0.8 of its height and a tip from 0.79 to 1.05,
      // overlapping so that no gap shows. The foot is at 0.3, sunk in the dome.
      m.place([x, 0.3, z], [z * 1.4, 0, lean], 1, () =>
        m
          .cone([0, tall * 0.4, 0], tall * 0.4, 0.085, 0.07)
          .cone([0, tall * 0.92, 0], tall * 0.13, 0.072, 0.003),
      );
    }
  },
};

export type ShellKind = keyof typeof SHELLS;

/**
 * All entries take the same arguments, so a new shell needs an entry in SHELLS and nothing here.
 */
export const shell = (m: Model, look: Look, kind: ShellKind) => SHELLS[kind](m, look);
