// The horned heads of dragons, for dragons and for whoever else dares to have one. A skull is about 0.2 wide at the
// origin and looks to the left.

import type { Paint } from "../sculptor/materials";
import { BOTH, type Vector } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import { lit, shaded } from "./colours";
import type { Look } from "./look";

/**
 * Everything jawedHead needs to build one head. A null frill or breath, a beard of 0 and a false
 * crown each leave that piece out, while the horns are drawn at any length.
 */
interface DragonHead {
  scales: Paint;
  dark: string;
  belly: string;
  horn: Paint;
  eyes: Paint;
  breath: FireColours | null;
  /** how long its horns and its beard are */
  horns: number;
  beard: number;
  frill: Paint | null;
  crown: boolean;
}

/** Skull, long jaws and brows. */
function skull(m: Model, { scales, dark, belly }: DragonHead) {
  // The paint set here covers every shape up to the next call of part, so both jaws, the brows and
  // the cheeks share the scales.
  m.part({ is: scales, top: dark }, 0.05);
  m.blob([0.02, 0.03, 0], [0.2, 0.15, 0.17]);
  m.limb([-0.1, 0.04, 0], [-0.46, -0.02, 0], 0.125, 0.085);
  m.blob([-0.48, 0.03, 0], [0.08, 0.07, 0.085]);
  m.melt(0.03);
  m.limb([0.0, -0.1, 0], [-0.36, -0.25, 0], 0.08, 0.05);
  for (const side of BOTH) {
    m.limb([-0.3, 0.11, side * 0.05], [-0.02, 0.16, side * 0.13], 0.04, 0.055);
    m.blob([0.04, -0.02, side * 0.14], [0.1, 0.1, 0.06]);
    m.spray([-0.17, 0.08, side * 0.13], [0.12, 0.08, 0.08], "#14060a", 0.95);
    m.spray([-0.5, 0.06, side * 0.08], [0.05, 0.04, 0.04], "#14060a", 0.9);
  }
  m.spray([-0.2, -0.2, 0], [0.26, 0.1, 0.16], belly, 0.7);
}

function teeth(m: Model) {
  m.part({ is: "hide", colour: "#7a1420" }, 0.02).limb([-0.02, -0.06, 0], [-0.34, -0.12, 0], 0.055, 0.035);
  m.part("tooth", 0.003);
  for (const side of BOTH) {
    for (let tooth = 0; tooth < 6; tooth++) {
      // The six upper teeth run from x -0.13 to -0.46, where the upper jaw ends, and move inwards
      // by 0.006 each because the snout narrows. The last one is the long fang.
      const x = -0.13 - tooth * 0.066;
      const long = tooth === 5 ? 0.11 : 0.06;
      m.limb(
        [x, -0.045, side * (0.095 - tooth * 0.006)],
        [x - 0.01, -0.045 - long, side * (0.09 - tooth * 0.006)],
        0.018,
        0.003,
      );
      // The lower jaw is shorter and gets five teeth: the fifth stands at about -0.364, right at
      // the jaw's tip of -0.36, and a sixth would hang in the air.
      if (tooth < 5) {
        m.limb(
          [x + 0.03, -0.15 - tooth * 0.02, side * 0.055],
          [x + 0.02, -0.09 - tooth * 0.02, side * 0.06],
          0.014,
          0.003,
        );
      }
    }
  }
}

function hornsOf(m: Model, { horn, horns }: DragonHead) {
  m.part(horn, 0.006);
  for (const side of BOTH) {
    // Length moves the tip alone: 1 puts it at [0.5, 0.4] and 1.2 at [0.6, 0.48], with root and
    // bend fixed. Below about 0.6 the tip would fall short of the bend and the horn would fold
    // back on itself.
    m.tube(
      [
        [0.08, 0.12, side * 0.09],
        [0.3, 0.22, side * 0.17],
        [0.5 * horns, 0.4 * horns, side * 0.16],
      ],
      [0.06, 0.046, 0.004],
      9,
    );
    m.limb([0.1, 0.0, side * 0.14], [0.3, -0.02, side * 0.25], 0.045, 0.004);
    m.limb([0.06, -0.08, side * 0.12], [0.2, -0.16, side * 0.2], 0.035, 0.004);
    // Long-horned heads get a second, upright pair of fixed size, so it does not grow any further
    // with the length.
    if (horns > 1.15) {
      m.tube(
        [
          [0.02, 0.15, side * 0.05],
          [0.16, 0.34, side * 0.09],
          [0.14, 0.56, side * 0.08],
        ],
        [0.045, 0.034, 0.004],
        8,
      );
    }
  }
  // Outside the loop over the sides, so this is a single horn in the middle of the snout.
  m.limb([-0.42, 0.07, 0], [-0.46, 0.19, 0], 0.035, 0.004);
}

/** What tells one dragon from another: beard, crown and frill. */
function ornaments(m: Model, { beard, crown, frill, horn }: DragonHead) {
  if (beard) {
    m.part(horn, 0.006);
    for (let lock = -2; lock <= 2; lock++) {
      // Five locks fan out from under the jaw. The middle one starts furthest forward, and the
      // beard's length reaches only the drop of the tips.
      m.limb(
        [-0.24 + Math.abs(lock) * 0.04, -0.22, lock * 0.03],
        [-0.12, -0.28 - beard * m.some(0.7, 1.1), lock * 0.07],
        0.04,
        0.004,
      );
    }
  }
  if (crown) {
    m.part("gold", 0.006);
    // The middle point rises to 0.32 and the outer two to 0.24.
    for (let point = -2; point <= 2; point++) {
      m.limb([-0.02, 0.14, point * 0.055], [0.0, 0.32 - Math.abs(point) * 0.04, point * 0.08], 0.028, 0.004);
    }
  }
  if (frill) {
    m.part(frill, 0.01);
    for (const side of BOTH) {
      const rays: Vector[] = [
        [0.3, 0.34, 0.22],
        [0.4, 0.14, 0.34],
        [0.38, -0.1, 0.32],
        [0.24, -0.28, 0.22],
      ].map(([x, y, z]): Vector => [x, y, side * z]);
      // Four rays enclose three webs, hence the limit of 3; each web joins two neighbours at the
      // root behind the cheek.
      for (let ray = 0; ray < 3; ray++) m.web([0.04, 0.02, side * 0.13], rays[ray], rays[ray + 1], 0.01);
      for (const ray of rays) m.limb([0.04, 0.02, side * 0.13], ray, 0.022, 0.005);
    }
  }
}

export function jawedHead(m: Model, look: DragonHead) {
  const { eyes, breath } = look;
  skull(m, look);
  teeth(m);
  hornsOf(m, look);
  ornaments(m, look);
  m.part(eyes, 0.003);
  for (const side of BOTH) m.blob([-0.17, 0.085, side * 0.12], [0.048, 0.028, 0.03], { turn: [0, 0, -0.35] });
  // Fire has to stay last, since a head without breath ends here.
  if (!breath) return;
  m.fire(breath, { wild: 1.0, glow: 0.35, bright: 1.4 });
  m.flame(
    [
      [-0.2, -0.12, 0],
      [-0.36, -0.14, 0.02],
      [-0.5, -0.08, 0.03],
    ],
    [0.045, 0.055, 0.01],
  );
  m.flame(
    [
      [-0.3, -0.13, 0],
      [-0.44, -0.2, 0.02],
      [-0.56, -0.2, 0.03],
    ],
    [0.045, 0.04, 0.01],
  );
}

/** The same as a piece: radius 1 at the origin. */
export function wyrm(
  m: Model,
  look: Look,
  { horns = 1, beard = 0, frill = false, crown = false, breath = null as FireColours | null } = {},
) {
  const belly = look.belly ?? "#e0a860";
  // The dark top and the light throat both come from the one belly colour, so changing it shifts
  // the two together, and the default frill as well.
  const made = {
    scales: look.skin,
    dark: shaded(belly, 0.7),
    belly: lit(belly, 0.2),
    horn: look.horn ?? "horn #e2cfa0",
  };
  const skin = frill ? (look.fin ?? { is: "membrane", colour: belly }) : null;
  // The head is modelled small and enlarged here: the skull's 0.2 becomes 0.92, close to the
  // radius of 1 that a piece has.
  m.place([0.1, 0, 0], [], 4.6, () =>
    jawedHead(m, { ...made, eyes: look.eyes, breath, horns, beard, frill: skin, crown }),
  );
}
