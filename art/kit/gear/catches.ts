// What hangs on a line, and what swims over it. Fish look to the left; lengths are shares of a body of length 1.

import { mix, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import { lit, shaded } from "../colours";
import type { Look } from "../look";

interface Fish {
  /** Half the height of its body. */
  high: number;
  /** How far the mouth reaches before the eye. */
  snout: number;
  /** Where the fin on its back begins and ends, and how high it stands. */
  fin: [from: number, to: number, high: number];
  /** A forked tail, or a round one. */
  forked?: boolean;
  spines?: boolean;
  barbels?: boolean;
  stripes?: boolean;
}

const FISHES = {
  carp: { high: 0.27, snout: 0.12, fin: [0.32, 0.72, 0.2], forked: true, barbels: true },
  tench: { high: 0.23, snout: 0.1, fin: [0.42, 0.66, 0.22] },
  snapper: { high: 0.34, snout: 0.16, fin: [0.24, 0.82, 0.24], forked: true, spines: true },
  pike: { high: 0.15, snout: 0.26, fin: [0.66, 0.84, 0.2], forked: true, stripes: true },
} satisfies Record<string, Fish>;

const LONG = 1.24;

/** A fish, just out of the water: it bends. */
export function fresh(m: Model, look: Look, { kind = "carp" as keyof typeof FISHES } = {}) {
  const fish: Fish = FISHES[kind];
  const { high, snout, forked, spines, barbels, stripes } = fish;
  const colour = look.glow;
  /** A point of its middle line, from the mouth to the root of the tail, and a height over it. */
  const at = (share: number, up = 0, near = 0): Vector => [
    (share - 0.56) * LONG,
    0.2 * (share - 0.45) ** 2 * 4 - 0.06 + up,
    near,
  ];
  const heightAt = (share: number) =>
    share < 0.34
      ? mix(high * 0.3, high, Math.sin((share / 0.34) * (Math.PI / 2)))
      : mix(high, 0.055, ((share - 0.34) / 0.66) ** 1.35);
  m.place([0, -0.04, 0], [0, 0, 0.32], 1.06, () => {
    const fins = { is: "membrane", colour: look.accent, soft: 0.4 };
    m.part(fins, 0.006);
    const tail = at(1);
    for (const [x, y] of forked
      ? [
          [0.32, 0.3],
          [0.27, 0.16],
          [0.27, -0.1],
          [0.32, -0.24],
        ]
      : [
          [0.24, 0.2],
          [0.3, 0.08],
          [0.3, -0.05],
          [0.24, -0.17],
        ])
      m.leaf([tail[0] - 0.06, tail[1], 0], [tail[0] + x, tail[1] + y, 0], 0.1, { thick: 0.022 });
    const [from, to, stands] = fish.fin;
    const rays = spines ? 9 : 7;
    for (let ray = 0; ray < rays; ray++) {
      const share = mix(from, to, ray / (rays - 1));
      const foot = at(share, heightAt(share) * 0.8);
      const tip = at(
        share + 0.1,
        heightAt(share) * 0.86 + stands * Math.sin(((ray + 1.4) / (rays + 1)) * 2.6),
      );
      if (spines) m.limb(foot, tip, 0.034, 0.006);
      else m.leaf(foot, tip, 0.07, { thick: 0.02 });
    }
    for (const [share, size] of [
      [0.36, 0.22],
      [0.68, 0.17],
    ])
      for (const spread of [0, 0.35])
        m.leaf(
          at(share, -heightAt(share) * 0.7, 0.05),
          at(share + 0.14 + spread * 0.16, -heightAt(share) - size * (1 - spread), 0.12),
          0.07,
          { thick: 0.02 },
        );

    m.part({ is: "scales", colour, top: shaded(colour), under: "#f0e4c8", scale: 17, shine: 0.9 }, 0.07);
    for (let slice = 0; slice <= 14; slice++) {
      const share = slice / 14;
      const tall = heightAt(share);
      m.blob(at(share), [0.1, tall, Math.max(0.05, tall * 0.56)]);
    }
    for (let slice = 3; slice <= 12; slice++) {
      const share = slice / 14;
      const low = -heightAt(share) * 0.86;
      m.spray(at(share, low, heightAt(share) * 0.4), [0.09, heightAt(share) * 0.5, 0.2], "#f4e6c8", 0.75);
    }
    if (stripes)
      for (let stripe = 0; stripe < 6; stripe++) {
        const share = 0.36 + stripe * 0.1;
        m.spray(at(share, 0.03, heightAt(share) * 0.5), [0.026, high * 0.7, 0.12], look.trim as string, 0.9);
      }
    // a smooth head, with a mouth that has something to say
    const cheek = snout + 0.1;
    const wide = heightAt(cheek);
    m.part({ is: "hide", colour: lit(colour, 0.12), under: "#f0dcb8", shine: 0.9, polish: 30 }, 0.06);
    m.blob(at(cheek, -0.005), [0.12, wide * 1.04, wide * 0.68]);
    m.blob(at(cheek * 0.45), [0.13 + snout * 0.3, wide * 0.7, wide * 0.56]);
    if (snout > 0.2) m.limb(at(0.14, 0.01), at(-0.12, -0.02), 0.095, 0.05);
    const lips = at(snout > 0.2 ? -0.14 : -0.05, -0.045);
    const corner: Vector = [lips[0] + 0.06 + snout * 0.7, lips[1] - 0.05, wide * 0.5];
    m.limb(lips, corner, 0.022, 0.014, { carve: true, melt: 0.012 });
    m.spray(corner, [0.04, 0.02, 0.06], "#3a1420", 0.9);

    if (barbels)
      m.part(fins, 0.004).tube(
        [lips, [lips[0] - 0.05, lips[1] - 0.1, 0.08], [lips[0] + 0.02, lips[1] - 0.17, 0.1]],
        [0.02, 0.008],
      );

    const eye = at(snout + 0.03, high * 0.26, heightAt(snout + 0.03) * 0.46);
    m.part({ is: "marble", colour: lit(look.accent), shine: 1 }, 0.002).ball(eye, 0.062);
    m.part("void", 0.002).blob([eye[0] - 0.012, eye[1], eye[2] + 0.042], [0.034, 0.036, 0.03]);
  });
}

/** It swims, it waits, and then it does not. */
export function angleFloat(m: Model, look: Look) {
  m.part("wood #e8c88a", 0.002)
    .limb([0, 0.1, 0], [0, 0.78, 0], 0.045, 0.03)
    .limb([0, -0.5, 0], [0, -0.76, 0], 0.04, 0.026);
  m.part({ is: "skin", colour: "#fff4e0", shine: 1.2, polish: 40 }, 0.01).blob(
    [0, -0.14, 0],
    [0.34, 0.44, 0.34],
  );
  m.part({ is: "skin", colour: look.accent, shine: 1.2, polish: 40 }, 0.01)
    .blob([0, -0.14, 0], [0.352, 0.452, 0.352])
    .box([0, -0.56, 0], [0.6, 0.4, 0.6], { carve: true, melt: 0.002 });
  m.part({ is: "skin", colour: look.accent, shine: 1 }, 0.002).limb([0, 0.62, 0], [0, 0.8, 0], 0.056);
  m.part("gold", 0.002).ring([0, -0.16, 0], 0.35, 0.022);
}
