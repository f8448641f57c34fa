// Mammon: gold that has grown fat. He sits on his hoard and holds on to it with four hands.

import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";

/**
 * The casts to Paint let a caller give a material object where the default is a string. Keep three
 * jewels, because the hoard and the hands pick from them with % 3.
 */
const MAMMON = {
  seed: 13,
  skin: "gold #d07f28" as Paint,
  cloth: "cloth #7a1424" as Paint,
  horn: "horn #3a2a22" as Paint,
  glow: "#ffb01e",
  jewels: ["#ff3a4a", "#4aff9a", "#5ab0ff"],
};

/** The recipe, and what follows from it. */
type Mammon = typeof MAMMON & { gold: Paint };

/**
 * No material is chosen here; the coins take whichever part the caller set last, so hoard sets
 * gold first.
 */
function coins(m: Model) {
  for (let coin = 0; coin < 130; coin++) {
    // The fixed angle step keeps neighbours in the count far apart, and the square root stops the
    // coins from crowding in the middle. Distance runs from 0.35 to about 0.97, and x is squeezed
    // to 0.62 of it to match the long mound.
    const angle = coin * 2.39996;
    const far = 0.35 + 0.62 * Math.sqrt(coin / 130);
    const [x, z] = [Math.cos(angle) * far * 0.62 - 0.05, Math.sin(angle) * far];
    // The heap falls away outwards: before the random lift, the first coin lies at 0.271 and the
    // last at about 0.06.
    const y = 0.05 + 0.34 * (1 - far) + m.some(0, 0.05);
    m.cone([x, Math.max(0.03, y), z], 0.007, 0.055, 0.055, {
      round: 0.006,
      turn: [m.some(-0.9, 0.9), 0, m.some(-0.9, 0.9)],
    });
  }
}

/** The seat: a broken treasury. */
function throne(m: Model, { gold }: Mammon) {
  m.part({ is: "stone", colour: "#5a4a52" }, 0.02);
  // Boxes take a centre and half sizes, so this back stands from the floor to 1.56. It is at +x
  // because he faces -x.
  m.box([0.42, 0.78, 0], [0.12, 0.78, 0.5], { round: 0.04 });
  for (const side of BOTH) {
    m.box([0.4, 1.5, side * 0.42], [0.1, 0.2, 0.09], { round: 0.03 });
    m.box([0.1, 0.34, side * 0.62], [0.34, 0.32, 0.11], { round: 0.03 });
  }
  m.part(gold, 0.01);
  for (const side of BOTH) {
    // The gilded plate spans 0.66 to 0.72 and so rests exactly on the armrest, whose top is 0.34 +
    // 0.32 = 0.66. Change one and the other has to follow.
    m.ball([0.38, 1.76, side * 0.42], 0.09).box([0.1, 0.69, side * 0.62], [0.36, 0.03, 0.13], {
      round: 0.02,
    });
  }
  m.tube(
    [
      [0.36, 1.6, -0.34],
      [0.36, 1.8, 0],
      [0.36, 1.6, 0.34],
    ],
    0.05,
    10,
  );
}

function hoard(m: Model, { jewels, gold }: Mammon) {
  m.part({ is: "gold", colour: "#c98f2a" }, 0.06);
  // Solid mounds in a darker gold lie under the loose coins, so gaps between them show more gold
  // and not the seat.
  m.blob([0.0, 0.04, 0], [0.6, 0.17, 0.98])
    .blob([-0.2, 0.1, 0.5], [0.26, 0.16, 0.3])
    .blob([-0.2, 0.08, -0.52], [0.26, 0.16, 0.3]);
  m.part(gold, 0.001);
  coins(m);
  const stones: Vector[] = [
    [-0.4, 0.2, 0.42],
    [-0.42, 0.16, -0.5],
    [-0.3, 0.2, 0.72],
    [-0.36, 0.22, -0.22],
    [-0.3, 0.17, -0.78],
  ];
  for (const [index, at] of stones.entries()) {
    // The five stones take jewels 0, 1, 2, 0, 1.
    m.part({ is: "gem", colour: jewels[index % 3], glow: 0.5 }, 0.002).cone(at, 0.035, 0.055, 0.03, {
      round: 0.004,
      turn: [0.4, 0, 0.5],
    });
  }
}

function body(m: Model, { skin }: Mammon) {
  m.part(skin, 0.06);
  m.blob([-0.08, 0.72, 0], [0.44, 0.42, 0.52]).blob([0, 1.14, 0], [0.3, 0.22, 0.44]);
  for (const side of BOTH) {
    m.blob([-0.2, 1.08, side * 0.2], [0.16, 0.12, 0.18]);
    // Thigh and shin share the knee point, so move both ends together or the leg comes apart.
    m.limb([-0.1, 0.44, side * 0.36], [-0.5, 0.42, side * 0.44], 0.2, 0.16).limb(
      [-0.5, 0.42, side * 0.44],
      [-0.46, 0.16, side * 0.46],
      0.13,
      0.1,
    );
    m.blob([-0.54, 0.1, side * 0.48], [0.16, 0.07, 0.11]);
  }
}

/** The belly is a second mouth, and it glows with molten coins. */
function bellyMouth(m: Model, { glow }: Mammon) {
  // This cut comes before a new part is chosen, so it still works in the skin that body left set;
  // keep the two calls in that order. It reaches in to x -0.28 from a belly whose front is at
  // -0.52.
  m.blob([-0.48, 0.72, 0], [0.2, 0.13, 0.3], { carve: true, melt: 0.05 });
  // The glow ends at x -0.44, well behind the lips, so it is seen deep in the mouth.
  m.part({ is: "glow", colour: glow, glow: 1.1 }, 0.02).blob([-0.34, 0.7, 0], [0.1, 0.1, 0.26]);
  m.part("tooth", 0.004);
  for (let tooth = -4; tooth <= 4; tooth++) {
    const z = tooth * 0.064;
    const x = -0.515 + Math.abs(tooth) * 0.011;
    // The gum line follows an ellipse. At the middle tooth edge is 0.105, so the upper tooth runs
    // from 0.835 to 0.735 and the lower from 0.605 to 0.69, leaving a slit. At the outermost it is
    // about 0.058, and there the two rows overlap. Dividing by 4.8 instead of 4 keeps the corners
    // from closing to nothing.
    const edge = 0.105 * Math.sqrt(Math.max(0, 1 - (tooth / 4.8) ** 2));
    m.limb([x, 0.73 + edge, z], [x + 0.02, 0.73 + edge - 0.1, z], 0.026, 0.004).limb(
      [x, 0.71 - edge, z],
      [x + 0.02, 0.71 - edge + 0.085, z],
      0.024,
      0.004,
    );
  }
}

/** Four arms: sceptre, goblet, and two that count. */
function arms(m: Model, { skin, glow, jewels, gold }: Mammon) {
  // Filled in the order of the loops, raised hand before lowered one on each side. Both the jewel
  // choice and the sceptre and goblet below depend on that order.
  const hands = [];
  for (const side of BOTH) {
    for (const [shoulder, elbow, hand] of [
      [
        [0, 1.22, 0.4],
        [-0.04, 1.0, 0.74],
        [-0.16, 1.34, 0.88],
      ],
      [
        [0, 1.04, 0.42],
        [-0.14, 0.76, 0.7],
        [-0.46, 0.74, 0.54],
      ],
    ]) {
      // The points are written for one side and mirrored through z.
      const [a, b, c] = [shoulder, elbow, hand].map(([x, y, z]): Vector => [x, y, side * z]);
      m.part(skin, 0.05).ball(a, 0.16).limb(a, b, 0.14, 0.11).limb(b, c, 0.11, 0.075);
      // The skin stays, but with a much smaller melt than the arm's 0.05, so that the thin fingers
      // do not run together.
      m.melt(0.012).blob(c, [0.08, 0.075, 0.085]);
      for (let finger = -1; finger <= 1; finger++) {
        m.blob(plus(c, [-0.07, 0.02, finger * 0.055]), [0.045, 0.055, 0.026]);
      }
      // Adding 1 to side keeps the index from going negative, since % keeps the sign in
      // JavaScript. With side -1 and two hands done, it picks (0 + 2) % 3 = 2.
      m.part({ is: "gem", colour: jewels[(side + 1 + hands.length) % 3] }, 0.002).ball(
        plus(c, [-0.1, 0.05, 0]),
        0.03,
      );
      m.part(gold, 0.01).ring(plus(b, [0, 0.02, 0]), 0.125, 0.028, { turn: [side * 0.4, 0, 0.3] });
      hands.push(c);
    }
  }
  m.part(gold, 0.01);
  // Entries 0 and 2 are the raised hands of the two sides; the skipped entry 1 is a lowered one.
  const [sceptre, , goblet] = hands;
  m.limb(plus(sceptre, [-0.04, -0.24, 0.02]), plus(sceptre, [-0.04, 0.46, -0.02]), 0.03);
  // Six leaves rise from just below the rod's end at 0.46 to 0.68 and form a cage around the gem,
  // which is added at 0.54.
  for (let rib = 0; rib < 6; rib++) {
    const angle = (rib / 6) * 2 * Math.PI;
    m.leaf(
      plus(sceptre, [-0.04, 0.42, -0.02]),
      plus(sceptre, [-0.04 + Math.cos(angle) * 0.02, 0.68, Math.sin(angle) * 0.02 - 0.02]),
      0.1,
      { thick: 0.02, face: [Math.cos(angle), 0, Math.sin(angle)] },
    );
  }
  m.cone(plus(goblet, [-0.05, 0.06, 0]), 0.05, 0.02, 0.025).cone(
    plus(goblet, [-0.05, 0.17, 0]),
    0.07,
    0.05,
    0.1,
  );
  m.part({ is: "gem", colour: jewels[0], glow: 0.8 }).ball(plus(sceptre, [-0.07, 0.54, -0.02]), 0.055);
  // The molten gold lies level with the goblet's rim, at 0.17 + 0.07 = 0.24, and is slightly
  // narrower than the rim's 0.1 so that the cup still holds it.
  m.part({ is: "glow", colour: glow }).blob(plus(goblet, [-0.05, 0.24, 0]), [0.095, 0.02, 0.095]);
}

function stole(m: Model, { cloth }: Mammon) {
  m.part(cloth, 0.02);
  m.blob([0.12, 1.3, 0], [0.18, 0.13, 0.46]);
  for (const side of BOTH) {
    // Each end of the stole drifts outwards from z 0.28 to 0.5 on its way down, which takes it
    // past the belly mouth instead of across it.
    m.tube(
      [
        [0.0, 1.36, side * 0.28],
        [-0.24, 1.14, side * 0.34],
        [-0.4, 0.92, side * 0.4],
        [-0.36, 0.6, side * 0.5],
      ],
      [0.09, 0.08, 0.07, 0.05],
      8,
    );
  }
}

/** A toad's grin under bull's horns. */
function head(m: Model, { skin, horn, glow, gold }: Mammon) {
  // Everything inside is drawn about one unit large and shrunk to 0.27: the muzzle at x -1 ends up
  // at -0.16 - 0.27 = -0.43.
  m.place([-0.16, 1.52, 0], [], 0.27, () => {
    m.part(skin, 0.12);
    m.blob([0.05, 0.2, 0], [0.84, 0.74, 0.88])
      .blob([-0.25, -0.38, 0], [0.74, 0.5, 1.05])
      .blob([0.0, -0.85, 0], [0.75, 0.4, 1.0]);
    m.melt(0.06);
    // Both brows come down to the same middle point, from 0.44 to 0.28, and that makes the scowl.
    m.limb([-0.72, 0.44, -0.6], [-0.84, 0.28, 0], 0.15).limb([-0.72, 0.44, 0.6], [-0.84, 0.28, 0], 0.15);
    m.blob([-0.92, 0.04, 0], [0.17, 0.17, 0.28]);
    m.blob([-1.0, -0.36, 0], [0.3, 0.09, 0.74], { carve: true, melt: 0.05 });
    // The carved mouth and the eye sockets are darkened so that the gold teeth and the glowing
    // eyes stand out from golden skin.
    m.spray([-0.95, -0.36, 0], [0.4, 0.14, 0.9], "#2a0c04", 0.95);
    for (const side of BOTH) m.spray([-0.82, 0.18, side * 0.38], [0.3, 0.16, 0.24], "#2a0c04", 0.95);
    m.part(`glow ${glow}`, 0.01);
    for (const side of BOTH)
      m.blob([-0.82, 0.19, side * 0.38], [0.09, 0.08, 0.15], { turn: [side * 0.35, 0, 0] });
    m.part({ is: "gold", colour: "#ffe08a" }, 0.01);
    for (let tooth = -4; tooth <= 4; tooth++) {
      m.box([-0.86 + Math.abs(tooth) * 0.04, -0.36, tooth * 0.135], [0.05, 0.075, 0.055], { round: 0.02 });
    }
    m.part(horn, 0.03);
    for (const side of BOTH) {
      m.tube(
        [
          [0, 0.5, side * 0.7],
          [0.05, 0.65, side * 1.4],
          [-0.1, 1.2, side * 1.95],
          [-0.2, 1.8, side * 1.8],
        ],
        [0.27, 0.26, 0.17, 0.02],
        12,
      );
    }
    m.part(gold, 0.03).ring([0, 0.72, 0], 0.72, 0.12);
    for (let point = 0; point < 9; point++) {
      // The added π puts the first point of the crown at -x, right over the face.
      const angle = (point / 9) * 2 * Math.PI + Math.PI;
      const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.limb(at(0.74, 0.75), at(0.9, 1.35), 0.12, 0.05).ball(at(0.92, 1.42), 0.09);
    }
    for (const side of BOTH) m.ring([-0.96, -0.16, 0], 0.12, 0.035, { turn: [0, side, Math.PI / 2] });
  });
}

export function mammon(given: Partial<typeof MAMMON>) {
  const recipe = { ...MAMMON, ...given };
  const m = new Model(recipe.seed);
  // One gold is shared by throne, hoard, arms and crown. It is joined on after the recipe, which
  // has no key for it.
  const gold = { is: "gold", colour: "#f0b83a" };
  const look = { ...recipe, gold };
  throne(m, look);
  hoard(m, look);
  body(m, look);
  bellyMouth(m, look);
  arms(m, look);
  stole(m, look);
  head(m, look);
  return m;
}
