// Many small things that hunt as one: locusts, bats, fish, or the souls of birds.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

const SWARM = {
  body: "horn #2a2030" as Paint,
  wing: { is: "membrane", colour: "#8a9a8a", patchy: 0.2 } as Paint,
  eyes: "#ff4a3a",
  mist: "shade" as FireColours | null,
  count: 44,
  size: 1,
  seed: 20,
};

export function swarm(given: Partial<typeof SWARM>) {
  const { body, wing, eyes, mist, count, size, seed } = { ...SWARM, ...given };
  const m = new Model(seed);

  // Their cloud is shaped like a beast that leaps to the left.
  const ways: [number, number][] = [
    [-0.5, 0.95],
    [-0.34, 1.02],
    [-0.1, 0.86],
    [0.16, 0.72],
    [0.42, 0.56],
    [0.62, 0.34],
    [0.5, 0.14],
  ];
  if (mist) {
    m.fire(mist, { wild: 1.9, thick: 0.7, soft: 0.8, bright: 0.8, glow: 0.1 });
    m.flame(
      ways.map(([x, y]): Vector => [x, y, 0]),
      [0.14, 0.3, 0.32, 0.26, 0.2, 0.12, 0.03],
    );
    m.flame(
      [
        [-0.3, 0.8, 0],
        [-0.46, 0.56, 0.1],
        [-0.62, 0.34, 0.1],
      ],
      [0.2, 0.12, 0.02],
    );
  }
  for (let one = 0; one < count; one++) {
    const place = ways[one % ways.length];
    const far = m.some(0.05, 0.4);
    const angle = one * 2.4;
    const at: Vector = [
      place[0] + Math.cos(angle) * far * 0.7,
      Math.max(0.1, place[1] + Math.sin(angle) * far * 0.7),
      m.some(-0.42, 0.42),
    ];
    const grown = size * m.some(0.7, 1.25);
    m.place(at, [m.some(-0.5, 0.5), m.some(-0.6, 0.6), m.some(-0.3, 0.5)], grown, () => {
      m.part(body, 0.02).limb([-0.06, 0, 0], [0.08, -0.01, 0], 0.034, 0.012).ball([-0.075, 0.008, 0], 0.03);
      m.part(wing, 0.004);
      const lift = one % 2 ? 0.12 : -0.02;
      for (const side of BOTH) {
        m.leaf([-0.02, 0.02, side * 0.02], [0.05, 0.03 + lift, side * 0.15], 0.04, {
          thick: 0.005,
          face: [0, 1, -side * 0.5],
        });
      }
      m.part({ is: "glow", colour: eyes }, 0.002);
      for (const side of BOTH) m.ball(plus([-0.095, 0.014, 0], [0, 0, side * 0.018]), 0.012);
    });
  }
  return m;
}
