// Wings. The root is where they grow from the back; `side` is 1 on the near and -1 on the far side.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, between, cross, minus, plus, times, unit } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";
import { type Cut, veined } from "./veined-wings";

/** How wings are held; `lift` of them. A flying creature beats between up and down. */
export type Beat = "up" | "level" | "down";

interface Wing {
  span?: number;
  /** 1 for raised and about -0.6 for lowered wings */
  lift?: number;
  /** how far they are swept back */
  back?: number;
}

interface Leather extends Wing {
  skin: Paint;
  bone: Paint;
  fingers?: number;
}

interface Feathered extends Wing {
  feathers: Paint;
  /** colour of the tips */
  tips?: string | null;
  quills?: number;
  /** share of the feathers that are missing */
  ragged?: number;
  broad?: number;
}

interface Insect extends Wing {
  skin: Paint;
  vein: Paint;
  leaves?: number;
  wide?: number;
  /** an eye on each leaf */
  spots?: string | null;
  /** turns each leaf from up to outward */
  spread?: number[];
}

/** Leathery wings: an arm, long fingers and skin between them. */
export function leather(
  m: Model,
  side: number,
  root: Vector,
  { span = 1.2, lift = 1, back = 0.5, skin, bone, fingers = 4 }: Leather,
) {
  const at = (x: number, y: number, z: number) => plus(root, [x * span, y * span, side * z * span]);
  const elbow = at(back * 0.3, 0.42 * lift + 0.05, 0.3);
  const wrist = at(back * 0.05, 0.8 * lift, 0.52);
  const tips = Array.from({ length: fingers }, (_, finger) => {
    const share = finger / (fingers - 1);
    const fold: Vector = [back * (0.3 + 1.0 * share), 0.32 - 0.85 * share, 0.62 - 0.62 * share];
    return plus(wrist, times([fold[0], fold[1] * (lift > 0 ? 1 : 0.7), side * fold[2]], span));
  });
  m.part(bone, 0.02);
  m.limb(root, elbow, 0.065 * span, 0.05 * span).limb(elbow, wrist, 0.05 * span, 0.036 * span);
  for (const tip of tips) m.limb(wrist, tip, 0.03 * span, 0.007);
  m.limb(wrist, plus(wrist, [-0.1 * span, 0.1 * span, 0]), 0.03 * span, 0.004);
  m.part(skin, 0.012);
  const sag = (a: Vector, b: Vector) => between(between(a, b, 0.5), wrist, 0.22);
  for (let finger = 0; finger < fingers - 1; finger++) {
    const middle = sag(tips[finger], tips[finger + 1]);
    m.web(wrist, tips[finger], middle, 0.008).web(wrist, middle, tips[finger + 1], 0.008);
  }
  const last = tips[fingers - 1];
  const flank = at(back * 0.75, -0.1, 0.05);
  const middle = between(between(last, flank, 0.5), elbow, 0.22);
  m.web(wrist, last, elbow, 0.008)
    .web(elbow, last, middle, 0.008)
    .web(elbow, middle, flank, 0.008)
    .web(elbow, flank, root, 0.008);
}

/** Feathered wings: long quills below, two rows of shorter ones over them. */
export function feathered(
  m: Model,
  side: number,
  root: Vector,
  { span = 1.1, lift = 1, back = 0.35, feathers, tips, quills = 12, ragged = 0, broad = 1 }: Feathered,
) {
  const at = (x: number, y: number, z: number) => plus(root, [x * span, y * span, side * z * span]);
  const elbow = at(back * 0.9, 0.34 * lift, 0.24);
  const wrist = at(back * 0.5, 0.74 * lift, 0.55);
  const look = cross(minus(wrist, root), [back, -1, 0]);
  const rows = [
    { long: 0.82, wide: 0.075, push: 0 },
    { long: 0.5, wide: 0.07, push: 0.025 },
    { long: 0.27, wide: 0.06, push: 0.05 },
  ];
  for (const { long, wide, push } of rows) {
    m.part(feathers, 0.002);
    for (let quill = 0; quill < quills; quill++) {
      const share = quill / (quills - 1);
      const from = share < 0.5 ? between(wrist, elbow, share * 2) : between(elbow, root, share * 2 - 1);
      if (ragged && m.random() < ragged) continue;
      const reach = long * (1 - 0.45 * share) * span * (ragged ? m.some(0.55, 1) : 1);
      const rise = lift > 0 ? 0.42 - 1.4 * share : -0.5 - 0.4 * share;
      const way = unit([back * (0.6 + 0.4 * share), rise, side * (0.85 - 0.8 * share)]);
      // Later rows lie on the front of the wing, and each feather half under its neighbour.
      const out = plus(from, [-push * span - quill * 0.002, push * 0.2, 0]);
      const tip = plus(out, times(way, reach));
      m.leaf(minus(out, times(way, reach * 0.12)), tip, wide * span * broad, {
        thick: 0.011 * span,
        face: look,
      });
      if (tips && push === 0) m.spray(tip, reach * 0.45, tips, 0.85);
    }
  }
  m.part(feathers, 0.03)
    .limb(root, elbow, 0.062 * span, 0.056 * span)
    .limb(elbow, wrist, 0.056 * span, 0.036 * span);
}

/** Clear wings of flies, wasps and moths: broad leaves with veins. */
export function insect(
  m: Model,
  side: number,
  root: Vector,
  { span = 1, skin, vein, leaves = 2, wide = 0.24, back = 0.2, spots, spread = [0.75, 1.5] }: Insect,
) {
  for (let leaf = 0; leaf < leaves; leaf++) {
    const long = span * (1 - leaf * 0.24);
    const [up, out] = [Math.cos(spread[leaf]), Math.sin(spread[leaf])];
    const tip = plus(root, [back * long, up * long, side * out * long]);
    const across: Vector = [0, out, -side * up];
    const face = cross(minus(tip, root), across);
    m.part(skin, 0.004);
    m.leaf(root, tip, wide * long, { thick: 0.008, face });
    m.leaf(
      between(root, tip, 0.2),
      plus(between(root, tip, 0.94), times(across, -0.06 * long)),
      wide * long * 1.15,
      { thick: 0.008, face },
    );
    const eye = between(root, tip, 0.66);
    if (spots) m.spray(eye, 0.22 * long, spots).spray(eye, 0.11 * long, "#140c18");
    m.part(vein, 0.006).limb(root, tip, 0.024 * span, 0.01);
    for (let branch = 1; branch < 5; branch++) {
      const from = between(root, tip, branch * 0.17);
      for (const turn of [-1, 1]) {
        const reach = wide * long * (1.05 - Math.abs(branch - 2.4) * 0.16) * turn;
        m.limb(
          from,
          plus(between(root, tip, branch * 0.17 + 0.2), times(across, reach)),
          0.014 * span,
          0.011,
        );
      }
    }
  }
}

interface Fairy extends Wing {
  skin: Paint;
  vein: Paint;
  cut?: Cut;
  edge?: string;
  spot?: string;
}

/** The painted wings of fairies, both turned to the viewer. */
export function fairy(
  m: Model,
  side: number,
  root: Vector,
  { span = 1, skin, vein, cut = "scalloped", edge, spot }: Fairy,
) {
  const paint = { skin, vein, edge, spot };
  const [high, low]: Vector[] =
    side > 0
      ? [
          [0.62, 0.52, 0.42],
          [0.56, -0.26, 0.46],
        ]
      : [
          [0.1, 0.9, -0.5],
          [0.42, 0.62, -0.6],
        ];
  veined(m, root, plus(root, times(low, span * 0.8)), { ...paint, cut: "tailed" });
  veined(m, root, plus(root, times(high, span)), { ...paint, cut });
}

/** Swept back, the far wing of a figure that looks to the left would be seen from its edge. */
export const FAR_SWEEP = -0.35;

const WINGS = { feathered, insect, leather, fairy };

export type WingPairs = keyof typeof WINGS | [keyof typeof WINGS, WingOptions];

interface WingOptions {
  cut?: Cut;
  edge?: string;
  spot?: string;
  span?: number;
  lift?: number;
  back?: number;
  fingers?: number;
  quills?: number;
  ragged?: number;
  broad?: number;
  tips?: string;
  leaves?: number;
  wide?: number;
  /** several pairs, `up` higher or lower on the back; `only` gives one side */
  pairs?: (Omit<WingOptions, "pairs"> & { up?: number; only?: number })[];
}

/** Pairs of wings on a back, coloured as the creature is; `forward` sweeps the far ones ahead, where they are seen. */
export function growWings(m: Model, root: Vector, look: Look, wanted: WingPairs, forward = false) {
  const [name, { pairs = [{}], ...options }] = typeof wanted === "string" ? [wanted, {}] : wanted;
  const wing = look.wing ?? look.skin;
  const stuff = { skin: wing, bone: look.skin, feathers: wing, vein: look.trim, ...options };
  for (const pair of pairs) {
    for (const side of BOTH) {
      if (pair.only && pair.only !== side) continue;
      const sweep = forward && side < 0 ? { back: FAR_SWEEP } : {};
      WINGS[name](m, side, plus(root, [0, pair.up ?? 0, side * 0.08]), { ...stuff, ...pair, ...sweep });
    }
  }
}
