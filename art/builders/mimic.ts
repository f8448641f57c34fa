// Boxes that were never boxes: a lid for a jaw, a tongue, and far too many teeth.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import { BOTH, plus, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * The gape is an angle in radians, so 0.75 opens the lid by about 43 degrees and 0 shuts it. With
 * 0 eyes no stalks are drawn.
 */
const MIMIC = {
  seed: 36,
  /** wood, fittings and eyes */
  colours: "rust gold venom",
  kind: "chest" as keyof typeof KINDS,
  /** how far it gapes */
  gape: 0.75,
  tongue: true,
  /** eyes on stalks inside, or in the lid */
  eyes: 3,
  feet: true,
  /** what it still holds to tempt guests */
  gold: true,
};

/** Half sizes of the body, and how high its lid is. */
const KINDS = {
  chest: { half: [0.34, 0.22, 0.5], lid: 0.2, round: 0.04, bands: 3 },
  coffin: { half: [0.3, 0.16, 0.72], lid: 0.08, round: 0.03, bands: 2 },
  tome: { half: [0.4, 0.09, 0.5], lid: 0.09, round: 0.03, bands: 0 },
  basket: { half: [0.34, 0.28, 0.36], lid: 0.12, round: 0.2, bands: 4 },
};

type Mimic = typeof MIMIC;

/**
 * The height top is the rim of the box. The body hangs below it, and lid, teeth and lining are
 * placed from it, so the whole chest rises or sinks with this one number.
 */
function boxAndLid(m: Model, { kind, gape }: Mimic, main: string, second: string, top: number) {
  const { half, lid, round, bands } = KINDS[kind];
  const [x, y, z] = half;
  const wood = { is: kind === "tome" ? "leather" : "wood", colour: main, dark: shaded(main, 0.7) };
  const metal = { is: "gold", colour: second };
  m.part(wood, 0.01).box([0, top - y, 0], [x, y, z], { round });
  // The box is solid. This slab of hide reaches 0.02 above the rim and passes for a lined inside.
  m.part({ is: "hide", colour: "#7a1a34" }, 0.02).box([0, top - 0.03, 0], [x * 0.9, 0.05, z * 0.93], {
    round: 0.02,
  });
  // Spreads the bands evenly from -0.8 to 0.8 of the half length: three bands on a chest land at z
  // -0.4, 0 and 0.4. A single band would divide by zero, so it goes in the middle.
  const strap = (band: number) => (bands > 1 ? ((band / (bands - 1)) * 2 - 1) * z * 0.8 : 0);
  m.part(metal, 0.006);
  for (let band = 0; band < bands; band++)
    m.box([0, top - y, strap(band)], [x + 0.02, y + 0.005, 0.05], { round: 0.01 });
  m.box([0, top - 0.02, 0], [x + 0.02, 0.025, z + 0.02], { round: 0.01 });
  // The lid turns on its back edge.
  m.place([x, top, 0], [0, 0, -gape], 1, () => {
    // From here x counts from the hinge, so the lid runs from 0 at the back to -2x at the front.
    // For a chest with the default gape, the front edge rises by 0.68 · sin 0.75, about 0.46.
    m.part(wood, 0.01);
    if (kind === "chest") {
      // The chest's lid is a barrel laid along z, with its lower half cut off by the next box,
      // which is made larger than the barrel so that nothing is left at the ends. The other kinds
      // get a plain slab standing on the rim.
      m.cone([-x, 0, 0], z - 0.02, x, x, { round: 0.02, turn: [Math.PI / 2, 0, 0] });
      m.box([-x, -0.42, 0], [x * 2, 0.42, z * 2], { carve: true, melt: 0.01 });
    } else m.box([-x, lid * 0.6, 0], [x, lid * 0.6, z], { round });
    m.part({ is: "hide", colour: "#7a1a34" }, 0.02).box([-x, 0.0, 0], [x * 0.9, 0.025, z * 0.93], {
      round: 0.02,
    });
    m.part(metal, 0.006).box([-x, 0.01, 0], [x + 0.02, 0.025, z + 0.02], { round: 0.01 });
    for (let band = 0; band < bands; band++) {
      if (kind === "chest")
        m.ring([-x, 0, strap(band)], x + 0.005, 0.028, {
          arc: Math.PI / 2,
          turn: [Math.PI / 2, 0, Math.PI / 2],
        });
      else m.box([-x, lid * 0.6, strap(band)], [x + 0.02, lid * 0.6 + 0.012, 0.05], { round: 0.01 });
    }
    m.box([-x * 2 - 0.02, 0.0, 0], [0.035, 0.09, 0.08], { round: 0.02 });
    // Called inside the turned frame, so these teeth swing with the lid, and -1 points them down.
    // Their edge, -2x + 0.04 from the hinge, is the lower row's -x + 0.04 once the lid is shut.
    teeth(m, [-x * 2 + 0.04, -0.02, 0], z, x, -1);
  });
  teeth(m, [-x + 0.04, top, 0], z, x, 1);
}

/** Along the front edge and a little way around its corners. */
function teeth(m: Model, edge: Vector, wide: number, deep: number, up: number) {
  m.part("tooth", 0.004);
  for (let tooth = -4; tooth <= 4; tooth++) {
    const at = plus(edge, [0, 0, (tooth / 4) * wide * 0.9]);
    // Even teeth are 0.17 long and odd ones 0.11. Negative odd numbers leave -1, which also counts
    // as true, so both halves of the row match.
    m.limb(at, plus(at, [-0.03, up * (tooth % 2 ? 0.11 : 0.17), 0]), 0.045, 0.004);
  }
  for (const side of BOTH) {
    for (const back of [0.3, 0.62]) {
      // The side teeth stand 0.48 and 0.99 half depths behind the front edge, so the back half of
      // the box stays bare.
      const at = plus(edge, [back * deep * 1.6, 0, side * wide * 0.94]);
      m.limb(at, plus(at, [0, up * 0.11, 0]), 0.036, 0.004);
    }
  }
}

export function mimic(given: Partial<typeof MIMIC> & Adorned) {
  const recipe = { ...MIMIC, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { kind, eyes, tongue, feet, gold, gape } = recipe;
  const m = new Model(recipe.seed);
  const [x, y, z] = KINDS[kind].half;
  // The box is twice its half height, plus 0.2 for legs: a chest's rim is at 0.64 with feet and
  // 0.44 without.
  const top = y * 2 + (feet ? 0.2 : 0);
  boxAndLid(m, recipe, main, second, top);
  if (gold) {
    m.part("gold", 0.004);
    for (let coin = 0; coin < 18; coin++) {
      const angle = coin * 2.4;
      // The square root spreads the coins evenly over the area. Scaling by x and z keeps their
      // centres inside the rim for each of the kinds.
      const far = Math.sqrt(coin / 18);
      m.cone(
        [0.06 + Math.cos(angle) * far * x * 0.7, top + 0.05, Math.sin(angle) * far * z * 0.8],
        0.01,
        0.055,
        0.055,
        { round: 0.004, turn: [m.some(-0.6, 0.6), 0, m.some(-0.6, 0.6)] },
      );
    }
  }
  if (tongue) {
    m.part({ is: "slime", colour: "#d83a5a", dark: "#5a0c24" }, 0.03);
    // It starts inside, passes over the front edge just above the rim, then hangs down the outside
    // and drifts to one side.
    m.tube(
      [
        [0.05, top + 0.04, 0.06],
        [-x, top + 0.07, 0.08],
        [-x - 0.2, top - 0.12, 0.12],
        [-x - 0.22, top - 0.36, 0.16],
        [-x - 0.36, top - 0.44, 0.22],
      ],
      [0.09, 0.1, 0.1, 0.085, 0.02],
      16,
    );
  }
  for (let eye = 0; eye < eyes; eye++) {
    // Centres the row whatever the count: three eyes on a chest sit at -0.25, 0 and 0.25. Odd ones
    // are 0.12 higher, and a wider gape lifts them all a little.
    const aside = (eye - (eyes - 1) / 2) * z * 0.5;
    const at: Vector = [0.02, top + 0.26 + gape * 0.1 + (eye % 2) * 0.12, aside];
    m.part({ is: "slime", colour: "#a83a5a" }, 0.02).tube(
      [[0.1, top, aside * 0.6], [0.12, top + 0.14, aside], at],
      [0.05, 0.036, 0.036],
      6,
    );
    m.part("marble #f8f0dc", 0.004).ball(at, 0.085);
    // Iris and pupil are shifted along nearly the same line, towards -x and +z, each reaching
    // further out than the layer before, so the eyes look at the viewer.
    m.part(`glow ${glow}`, 0.004).ball(plus(at, [-0.045, 0, 0.025]), 0.056);
    m.part("void", 0.004).ball(plus(at, [-0.085, 0, 0.045]), 0.026);
  }
  if (feet) {
    m.part({ is: "hide", colour: shaded(main, 0.3) }, 0.03);
    for (const side of BOTH) {
      for (const back of BOTH) {
        // The legs start at 0.24, a little above the box's underside at 0.2, so they are sunk into
        // it and leave no gap.
        const root: Vector = [back * x * 0.7, 0.24, side * z * 0.75];
        m.limb(root, [back * x * 0.85, 0.06, side * z * 0.85], 0.085, 0.06);
        for (const toe of [-1, 0, 1])
          m.limb(
            [back * x * 0.85, 0.05, side * z * 0.85],
            [back * x * 0.85 - 0.12, 0.02, side * z * 0.85 + toe * 0.06],
            0.04,
            0.01,
          );
      }
    }
  }
  // Here eyes is a paint for adorn, while the recipe's eyes is a count. The caller's look comes
  // last and wins.
  const look = { ...LOOK, glow, eyes: `glow ${glow}`, ...recipe.look };
  adorn(m, { ...recipe, look }, { head: { at: [0.1, top + 0.4, 0], size: 0.34 }, back: [0.2, top, 0] });
  return m;
}
