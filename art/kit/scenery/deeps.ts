// The sea, and what it does with those who are on it. Each stands on the origin, for a man of 1.55, and looks to the
// left.

import type { Paint } from "../../sculptor/materials";
import { BOTH, plus, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { around, IRON, WOOD } from "./stuff";

/** A ship with a dragon's neck, shields along its side, and somewhere to be. */
export function longship(
  m: Model,
  _look: Look,
  { hull = WOOD as Paint, sail = "#c02a2a", oars = true, rounds = true } = {},
) {
  // Nine points along one plank, from x = from to x = to. The fourth power keeps the middle nearly
  // flat and lifts only the ends, while 1 - ends draws the two sides together at x = ±1. Row 3
  // goes from y 0.4 and z 0.38 amidships to y 0.78 and z 0 at the tip.
  const side = (z: number, row: number, from = -1, to = 1): Vector[] =>
    Array.from({ length: 9 }, (_, step): Vector => {
      const x = from + (step / 8) * (to - from);
      const ends = x ** 4;
      return [
        x * (1.0 + row * 0.03),
        0.1 + row * 0.1 + ends * (0.2 + row * 0.06),
        z * (1 - ends) * (0.2 + row * 0.06),
      ];
    });
  m.part(hull, 0.006);
  for (let row = 0; row < 4; row++)
    for (const z of BOTH) m.tube(side(z, row), [0.04, 0.066, 0.066, 0.04], 14);
  m.blob([0, 0.14, 0], [0.86, 0.1, 0.2]);
  m.tube(
    [
      [-0.98, 0.4, 0],
      [-1.22, 0.7, 0],
      [-1.12, 1.05, 0],
      [-1.26, 1.26, 0],
    ],
    [0.1, 0.085, 0.075, 0.08],
    12,
  );
  m.tube(
    [
      [0.98, 0.4, 0],
      [1.24, 0.7, 0],
      [1.16, 1.0, 0],
      [0.98, 0.96, 0],
      [1.02, 0.82, 0],
    ],
    [0.1, 0.075, 0.06, 0.04, 0.02],
    14,
  );
  // The shields reuse the top plank's curve, cut short at ±0.62, so they follow the hull if side
  // changes. Odd places are skipped, which leaves five: 0, 4 and 8 take the sail's colour, 2 and 6
  // are yellow.
  if (rounds)
    for (const z of BOTH)
      for (const [place, at] of side(z, 3, -0.62, 0.62).entries()) {
        if (place % 2) continue;
        m.part({ is: "wood", colour: place % 4 ? "#e8b03a" : sail }, 0.004);
        m.cone(plus(at, [0, 0.02, z * 0.07]), 0.02, 0.13, 0.13, { turn: [Math.PI / 2, 0, 0] });
        m.part(IRON, 0.004).ball(plus(at, [0, 0.02, z * 0.1]), 0.04);
      }
  if (oars) {
    m.part("wood #d8a868", 0.004);
    for (const x of [-0.5, -0.2, 0.1, 0.4])
      m.limb([x, 0.34, 0.3], [x + 0.26, -0.1, 0.78], 0.02).blob([x + 0.28, -0.13, 0.81], [0.05, 0.1, 0.06]);
  }
  m.part(WOOD, 0.006)
    .limb([0.05, 0.2, 0], [0.05, 1.62, 0], 0.04)
    .limb([0.03, 1.46, -0.5], [0.03, 1.46, 0.5], 0.03);
  // Neighbouring tubes are 0.14 apart with a radius of 0.078, so the seven overlap into one sail.
  // A negative odd stripe leaves -1, which still counts as true, so -3, -1, 1 and 3 take the
  // sail's colour.
  for (let stripe = -3; stripe <= 3; stripe++) {
    m.part({ is: "cloth", colour: stripe % 2 ? sail : "#f4e8d0", soft: 0.25 }, 0.004);
    m.tube(
      [
        [0.02, 1.44, stripe * 0.14],
        [-0.16, 1.06, stripe * 0.15],
        [-0.05, 0.7, stripe * 0.14],
      ],
      0.078,
      7,
    );
  }
}

/** She was always thirsty. The ring of teeth is new. */
export function thirstyMaw(m: Model, look: Look, { wide = 0.95 } = {}) {
  const turn = (angle: number, far: number, y: number): Vector => [
    Math.cos(angle) * far,
    y,
    Math.sin(angle) * far,
  ];
  m.part({ is: "slime", colour: "#2a7ab8", dark: "#0e2c5c", patchy: 0.4 }, 0.02);
  // 0.8976 is a seventh of a full turn. Each arm winds on by 2.4 radians while it closes from 1.05
  // to 0.65 of wide and climbs from 0.1 to 0.34, which brings its inner end to the lip ring at
  // 0.66.
  for (let arm = 0; arm < 7; arm++)
    m.tube(
      Array.from({ length: 9 }, (_, step) =>
        turn(arm * 0.8976 + step * 0.3, wide * (1.05 - step * 0.05), 0.1 + step * 0.03),
      ),
      [0.03, 0.14, 0.15, 0.12, 0.05],
      14,
    );
  m.part({ is: "hide", colour: "#8a2038", shine: 0.9 }, 0.03).ring([0, 0.3, 0], wide * 0.66, 0.1);
  m.part("void", 0.01).cone([0, 0.18, 0], 0.08, wide * 0.5, wide * 0.62);
  m.part("tooth", 0.004);
  // Roots sit on the lip, and the tips lean in to 0.62 of that radius, at heights of 0.56 and 0.66
  // by turns.
  for (const [tooth, at] of around(17, wide * 0.64, 0.36).entries())
    m.limb(at, [at[0] * 0.62, 0.56 + (tooth % 2) * 0.1, at[2] * 0.62], 0.085, 0.005);
  m.part({ is: "skin", colour: "#f4fbff", soft: 0.4 }, 0.02);
  for (let foam = 0; foam < 30; foam++)
    m.ball(turn(foam * 0.2094, wide * m.some(1.04, 1.16), m.some(0.06, 0.16)), m.some(0.035, 0.07));
  m.part(look.eyes, 0.004);
  // The pair is centred on z 0.3 and not on the middle, so the eyes land at 0.14 and 0.46. Only
  // their x follows wide.
  for (const side of BOTH) m.blob([-wide * 0.86, 0.34, side * 0.16 + 0.3], [0.05, 0.06, 0.08]);
}

/** All of it, up to the edge. */
export function openSea(m: Model, _look: Look, { wide = 1.1, colour = "#2a5a9a" } = {}) {
  m.part({ is: "slime", colour, dark: "#0e2450", patchy: 0.5 }, 0.03).cone([0, 0, 0], 0.05, wide, wide, {
    round: 0.03,
  });
  for (const [swell, [x, , z]] of around(9, wide * 0.6).entries())
    m.blob([x, 0.04, z], [0.24, 0.05 + (swell % 3) * 0.015, 0.12]);
  m.part({ is: "skin", colour: "#f4fbff", soft: 0.4 }, 0.02);
  for (const [x, , z] of around(40, wide * 1.01)) m.ball([x, 0.03, z], m.some(0.03, 0.06));
}
