// Weather with a will of its own: clouds that grin, blow, rain and strike.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, facing, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Builds a cloud with a face from one recipe. cloud() splits the colours, then adds the billows,
 * the face and whatever falls from it to one Model, and lastly the adornments. Mood and falls
 * choose between shapes inside their builders, while tower moves both the upper billows and the
 * points where hats and riders sit. The face has a fixed place, so the billows leave room for it.
 */
const CLOUD = {
  seed: 35,
  /** top, belly and eyes */
  colours: "silver storm sun",
  mood: "grin" as "grin" | "blow" | "calm",
  falls: "bolts" as "bolts" | "rain" | "snow" | "fire" | "nothing",
  /** hands of mist */
  arms: false,
  /** how high it towers */
  tower: 0.5,
  /** it has met the roof of the sky */
  flat: false,
};

type Cloud = typeof CLOUD;

function billows(m: Model, { tower, arms, flat }: Cloud, main: string, second: string) {
  m.part(
    {
      is: "cloth",
      pattern: "plain",
      colour: main,
      under: second,
      dark: shaded(second, 0.4),
      soft: 0.35,
      patchy: 0.5,
    },
    0.13,
  );
  m.blob([0, 0.98, 0], [0.46, 0.3, 0.4]);
  for (let ball = 0; ball < 15; ball++) {
    // Turning 2.4 radians each time, close to the golden angle, while moving outwards spreads the
    // balls in a spiral without visible rows.
    const angle = ball * 2.4;
    const far = 0.2 + 0.03 * ball;
    // Every third ball rises, the most near the middle: with tower 0.5 the first is lifted by
    // 0.37, the twelfth after it by 0.23. The others stay near the belly line.
    const up = ball % 3 === 0 ? 0.2 + tower * 0.34 * (1 - ball / 15) : ball % 3 === 1 ? 0.05 : -0.08;
    m.ball(
      [Math.cos(angle) * far, 1 + up, Math.sin(angle) * far * 0.8],
      m.some(0.16, 0.25) * (1.1 - ball * 0.02),
    );
  }
  m.melt(0.05);
  for (let puff = 0; puff < 26; puff++) {
    const angle = puff * 2.4 + 0.7;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // Without this, puffs would cover the eyes and mouth that face() puts near [-0.46, 1, 0.2].
    if (x < -0.35 && z > -0.5) continue; // the face is free
    m.ball([x * 0.66, 0.94 + (puff % 5) * 0.09, z * 0.54], m.some(0.08, 0.13));
  }
  m.melt(0.1);
  // A column of shrinking balls. At tower 0.5 they sit at 1.2, 1.36 and 1.52; at 0 they share one
  // height and add no tower.
  for (let ball = 0; ball < 3; ball++)
    m.ball([0.1 + ball * 0.02, 1.2 + ball * 0.16 * tower * 2, 0.04], 0.24 - ball * 0.05);
  if (flat) {
    m.ball([0.04, 1.34, 0], 0.36)
      .cone([0.04, 1.6, 0], 0.12, 0.5, 0.74, { round: 0.09 })
      .limb([-0.3, 1.62, 0.1], [-0.98, 1.7, 0.2], 0.15, 0.05);
  }
  // Arms are the last thing built here; a shape added below this line would be missing from clouds
  // without them.
  if (!arms) return;
  for (const side of BOTH) {
    for (const [x, y, z, r] of [
      [-0.1, 0.9, 0.62, 0.15],
      [-0.3, 0.82, 0.74, 0.14],
      [-0.5, 0.92, 0.74, 0.17],
    ])
      m.ball([x, y, side * z], r);
    for (let finger = -1; finger <= 1; finger++)
      m.limb(
        [-0.56, 0.94, side * 0.74],
        [-0.74, 0.9 + finger * 0.05, side * 0.74 + finger * 0.1],
        0.075,
        0.035,
      );
  }
}

function face(m: Model, mood: Cloud["mood"], eyes: string, second: string) {
  // Turns the frame so that x runs across the face and z points out of it, ahead and to one side.
  // That is why side multiplies x here, not z.
  m.place([-0.46, 1.0, 0.2], facing([0, 1, 0], [-0.88, 0, 0.46]), 1, () => {
    m.part({ is: "void", colour: shaded(second, 0.85) }, 0.01);
    for (const side of BOTH)
      m.blob([side * 0.15, 0.08, 0], [0.085, 0.075, 0.08], {
        turn: [0, 0, mood === "calm" ? 0 : side * 0.4],
      });
    if (mood === "blow") m.ball([0, -0.14, 0.03], 0.075);
    else if (mood === "calm")
      m.tube(
        [
          [-0.1, -0.1, 0.05],
          [0, -0.14, 0.07],
          [0.1, -0.1, 0.05],
        ],
        0.022,
        6,
      );
    else {
      // Goes once round the mouth: five points along the upper edge, then three back along the
      // lower. Out of order, the outline would cross itself.
      const grin: [number, number][] = [
        [-0.22, 0.02],
        [-0.12, -0.04],
        [0, -0.06],
        [0.12, -0.04],
        [0.22, 0.02],
        [0.13, -0.13],
        [0, -0.17],
        [-0.13, -0.13],
      ];
      m.plate([0, -0.06, 0.04], grin, { thick: 0.05, bevel: 0.03 });
    }
    m.part({ is: "glow", colour: eyes, glow: 1.3 }, 0.004);
    // The pupils reach 0.096 outwards and the sockets 0.08, so they just stand out of the dark.
    for (const side of BOTH) m.ball([side * 0.15, 0.08, 0.06], 0.036);
  });
  if (mood !== "blow") return;
  m.fire(["#ffffff", "#d8ecff", "#8ab0e0"], { wild: 0.8, thick: 0.8, soft: 0.4, glow: 0.15 });
  for (const [y, z, long] of [
    [0, 0, 0.6],
    [0.1, 0.1, 0.45],
    [-0.1, -0.06, 0.5],
  ]) {
    // Back in the coordinates of the whole cloud, so the breath has to be moved by hand if the
    // face is.
    m.flame(
      [
        [-0.56, 0.86, 0.26],
        [-0.76, 0.86 + y, 0.34 + z],
        [-0.6 - long, 0.9 + y * 2, 0.4 + z * 2],
      ],
      [0.05, 0.075, 0.01],
    );
  }
}

function weather(m: Model, falls: Cloud["falls"], second: string) {
  if (falls === "nothing") return;
  if (falls === "bolts" || falls === "fire") {
    const burns = falls === "fire";
    m.fire(burns ? "ember" : "gold", { wild: burns ? 1 : 0.15, soft: 0.3, bright: 1.5, glow: 0.5 });
    for (const [x, z, low] of [
      [-0.24, 0.2, 0.1],
      [0.16, 0.26, 0],
      [0.36, -0.1, 0.2],
    ]) {
      if (burns)
        m.flame(
          [
            [x, 0.8, z],
            [x + 0.04, 0.5, z],
            [x, low + 0.1, z],
          ],
          [0.1, 0.08, 0.01],
        );
      else
        m.flame(
          [
            [x, 0.82, z],
            [x - 0.14, 0.52, z],
            [x + 0.04, 0.5, z],
            [x - 0.12, low, z],
          ],
          [0.05, 0.05, 0.042, 0.006],
          { jagged: true },
        );
    }
    return;
  }
  const snows = falls === "snow";
  m.part(snows ? "glow #f4faff" : { is: "gem", colour: second, glow: 0.3 }, 0.002);
  for (let drop = 0; drop < 18; drop++) {
    // The height comes from the counter, in six steps from 0.04 to 0.64, so the drops fill the
    // whole fall; only x and z are drawn by chance.
    const at: Vector = [m.some(-0.5, 0.5), 0.04 + (drop % 6) * 0.12, m.some(-0.35, 0.4)];
    if (snows) m.ball(at, 0.034);
    else m.limb(at, plus(at, [0.05, 0.14, 0]), 0.026, 0.004);
  }
}

export function cloud(given: Partial<typeof CLOUD> & Adorned) {
  const recipe = { ...CLOUD, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  billows(m, recipe, main, second);
  face(m, recipe.mood, glow, second);
  weather(m, recipe.falls, second);
  const look = { ...LOOK, glow, ...recipe.look };
  // Head and saddle rise with the tower: at 0.5 they are at 1.22 and 1.45.
  adorn(
    m,
    { ...recipe, look },
    {
      head: { at: [0, 1.12 + recipe.tower * 0.2, 0], size: 0.36 },
      back: [0.2, 1.1, 0],
      saddle: [0.06, 1.3 + recipe.tower * 0.3, 0],
    },
  );
  return m;
}
