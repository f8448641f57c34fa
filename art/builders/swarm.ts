// Many small things that hunt as one: locusts, bats, fish, skulls, or the souls of birds.

import { tones } from "../kit/colours";
import type { Paint } from "../sculptor/materials";
import { BOTH, mix, plus, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const SWARM = {
  seed: 20,
  /** bodies, wings and eyes */
  colours: "night ash red",
  of: "locusts" as keyof typeof ONES,
  mist: "shade" as FireColours | null,
  form: "beast" as keyof typeof FORMS,
  count: 90,
  grown: 1,
};

/** A limb of the cloud: the way along which they fly, and how far they spread from it. */
interface Limb {
  /**
   * At least two points, since placeOn reads a point and the one after it.
   */
  way: [number, number][];
  wide: number;
}

/** The corners are written one after the other: x, y, x, y ... */
const limb = (wide: number, ...corners: number[]): Limb => ({
  wide,
  way: Array.from({ length: corners.length / 2 }, (_, at) => [corners[at * 2], corners[at * 2 + 1]]),
});

/**
 * Step 26 comes back to the place of step 0, so 27 points close the outline. The notch at angle 0
 * lies at 1.1 + 5 * 0.06 = 1.4, and the tip at half a turn at 1.1 - 17 * 0.06 = 0.08.
 */
const heart = Array.from({ length: 27 }, (_, step) => {
  const angle = (step / 26) * 2 * Math.PI;
  const up = 13 * Math.cos(angle) - 5 * Math.cos(2 * angle) - 2 * Math.cos(3 * angle) - Math.cos(4 * angle);
  return [Math.sin(angle) ** 3 * 0.95, 1.1 + up * 0.06];
});

/** What the cloud looks like from afar, and where its eyes are. */
const FORMS: Record<"beast" | "man" | "hand" | "heart" | "whirl", { limbs: Limb[]; eyes?: Vector }> = {
  /** leaps to the left */
  beast: {
    limbs: [
      limb(0.1, -0.86, 1.02, -0.6, 1.12),
      limb(0.03, -0.5, 1.24, -0.42, 1.42),
      limb(0.19, -0.48, 1.08, -0.1, 0.98, 0.36, 0.74),
      limb(0.06, -0.4, 0.92, -0.72, 0.7, -0.92, 0.72),
      limb(0.06, -0.24, 0.84, -0.5, 0.54, -0.68, 0.52),
      limb(0.07, 0.4, 0.66, 0.5, 0.4, 0.74, 0.14),
      limb(0.07, 0.28, 0.6, 0.3, 0.34, 0.46, 0.1),
      limb(0.05, 0.5, 0.8, 0.78, 0.92, 1.02, 1.2),
    ],
    eyes: [-0.68, 1.14, 0.3],
  },
  /** stands like a man, and points at somebody */
  man: {
    limbs: [
      limb(0.15, -0.06, 1.5, -0.02, 1.52),
      limb(0.2, 0, 1.2, 0.02, 0.76),
      limb(0.07, -0.16, 1.2, -0.46, 1.16, -0.8, 1.28),
      limb(0.07, 0.2, 1.2, 0.4, 0.96, 0.36, 0.66),
      limb(0.08, -0.08, 0.7, -0.2, 0.4, -0.2, 0.08),
      limb(0.08, 0.12, 0.7, 0.22, 0.4, 0.3, 0.08),
    ],
    eyes: [-0.1, 1.52, 0.3],
  },
  /** five fingers, spread */
  hand: {
    limbs: [
      limb(0.24, 0.02, 0.98, 0.02, 0.72),
      limb(0.14, 0.04, 0.5, 0.06, 0.1),
      limb(0.06, -0.2, 0.72, -0.5, 0.84, -0.76, 1.06),
      limb(0.05, -0.2, 1.14, -0.44, 1.6),
      limb(0.05, -0.03, 1.2, -0.08, 1.84),
      limb(0.05, 0.14, 1.16, 0.34, 1.72),
      limb(0.045, 0.28, 1.04, 0.7, 1.42),
    ],
  },
  heart: { limbs: [limb(0.12, ...heart.flat())] },
  whirl: { limbs: [limb(0.1, -0.6, 1.5, 0.5, 1.4, -0.44, 1.06, 0.36, 0.86, -0.2, 0.6, 0.16, 0.4, 0, 0.12)] },
};

interface Stuff {
  body: Paint;
  wing: Paint;
  eyes: string;
}

/**
 * Opens a part of its own, so it has to be the last step of each creature; shapes added after it
 * would glow like the eyes.
 */
function eyePair(m: Model, eyes: string, x: number, y: number, apart: number, size: number) {
  m.part({ is: "glow", colour: eyes }, 0.002);
  for (const side of BOTH) m.ball([x, y, side * apart], size);
}

/** Each looks to the left and is about 0.2 long. */
const ONES = {
  locusts(m: Model, { body, wing, eyes }: Stuff, one: number) {
    m.part(body, 0.02).limb([-0.06, 0, 0], [0.08, -0.01, 0], 0.034, 0.012).ball([-0.075, 0.008, 0], 0.03);
    m.part(wing, 0.004);
    // Odd ones raise their wings and even ones lower them, so that neighbours along a limb are
    // caught at different beats.
    const lift = one % 2 ? 0.12 : -0.02;
    for (const side of BOTH)
      m.leaf([-0.02, 0.02, side * 0.02], [0.05, 0.03 + lift, side * 0.15], 0.04, {
        thick: 0.005,
        face: [0, 1, -side * 0.5],
      });
    eyePair(m, eyes, -0.095, 0.014, 0.018, 0.012);
  },
  bats(m: Model, { body, wing, eyes }: Stuff, one: number) {
    m.part(body, 0.01).ball([0, 0, 0], 0.042);
    for (const side of BOTH) m.limb([0, 0.02, side * 0.02], [0.01, 0.075, side * 0.035], 0.016, 0.003);
    const lift = one % 2 ? 0.07 : -0.01;
    m.part(wing, 0.004);
    // The two webs share the edge from the wing tip to the point at z 0.1, so together they make
    // one wing without a gap.
    for (const side of BOTH)
      m.web([0, 0.02, side * 0.03], [0, lift + 0.03, side * 0.2], [0.03, -0.04, side * 0.1], 0.006).web(
        [0, lift + 0.03, side * 0.2],
        [0.03, -0.04, side * 0.1],
        [0.02, -0.03, side * 0.19],
        0.006,
      );
    eyePair(m, eyes, -0.038, 0.01, 0.016, 0.009);
  },
  skulls(m: Model, { body, eyes }: Stuff) {
    m.part(body, 0.02)
      .blob([0, 0.02, 0], [0.075, 0.07, 0.062])
      .blob([-0.04, -0.035, 0], [0.036, 0.035, 0.036]);
    m.part("void", 0.004);
    for (const side of BOTH) m.ball([-0.06, 0.015, side * 0.026], 0.02);
    eyePair(m, eyes, -0.074, 0.013, 0.026, 0.009);
  },
  fish(m: Model, { body, wing, eyes }: Stuff) {
    m.part(body, 0.01).blob([0, 0, 0], [0.1, 0.045, 0.026]);
    m.part(wing, 0.004)
      .leaf([0.08, 0, 0], [0.17, 0.05, 0], 0.03, { thick: 0.006 })
      .leaf([0.08, 0, 0], [0.17, -0.05, 0], 0.03, { thick: 0.006 });
    eyePair(m, eyes, -0.06, 0.012, 0.02, 0.012);
  },
  birds(m: Model, { body, wing, eyes }: Stuff, one: number) {
    m.part(body, 0.01)
      .limb([-0.07, 0.012, 0], [0.08, -0.01, 0], 0.034, 0.014)
      .limb([-0.09, 0.01, 0], [-0.13, 0, 0], 0.014, 0.003);
    m.part(wing, 0.004);
    const lift = one % 2 ? 0.1 : 0.01;
    for (const side of BOTH) {
      m.leaf([-0.01, 0, side * 0.02], [0.03, lift, side * 0.14], 0.034, { thick: 0.008, face: [-0.2, 1, 0] });
      m.leaf([0.02, lift * 0.9, side * 0.12], [0.08, lift * 0.6, side * 0.24], 0.028, {
        thick: 0.008,
        face: [-0.2, 1, 0],
      });
    }
    eyePair(m, eyes, -0.088, 0.022, 0.016, 0.008);
  },
};

export function swarm(given: Partial<typeof SWARM> & Adorned) {
  const recipe = { ...SWARM, ...given };
  const { of, mist, form, count, grown } = recipe;
  const { main, second, glow } = tones(recipe.colours);
  const stuff = {
    body: of === "skulls" ? "bone" : `horn ${main}`,
    wing: { is: "membrane", colour: second, patchy: 0.2 },
    eyes: glow,
  };
  const m = new Model(recipe.seed);
  const { limbs, eyes } = FORMS[form];
  if (mist) {
    m.fire(mist, { wild: 0.8, thick: 0.85, soft: 0.5, bright: 0.8, glow: 0.1 });
    // The mist follows the same ways, half as wide again, and stands 0.15 behind the plane of the
    // swarm.
    for (const { way, wide } of limbs)
      m.flame(
        way.map(([x, y]): Vector => [x + 0.1, y, -0.15]),
        wide * 1.5,
      );
  }
  // Longer and wider limbs need more of them.
  const rooms = limbs.map(({ way, wide }) => (lengthOf(way) + wide) * (0.06 + wide));
  const room = rooms.reduce((sum, one) => sum + one);
  for (const [which, { way, wide }] of limbs.entries()) {
    // Rounded limb by limb, so the total can miss count by a few. A limb that rounds to 0 skips
    // the loop, and with it the division by members.
    const members = Math.round((count * rooms[which]) / room);
    for (let one = 0; one < members; one++) {
      // Each member has its own slot along the way and moves at random within it: the fourth of
      // ten lands between 0.3 and 0.4. Free draws could leave bare stretches.
      const [x, y] = placeOn(way, (one + m.some(0, 1)) / members);
      const angle = one * 2.4;
      // The root spreads them evenly over the round cross-section; without it they would crowd in
      // the middle. With wide 0.2, a draw of 0.25 gives 0.1.
      const far = wide * Math.sqrt(m.some(0, 1));
      const at: Vector = [x + Math.cos(angle) * far, y + Math.sin(angle) * far, m.some(-0.1, 0.1)];
      const turn = [m.some(-0.5, 0.5), m.some(-0.6, 0.6), m.some(-0.3, 0.5)];
      m.place(at, turn, grown * m.some(0.8, 1.2), () => ONES[of](m, stuff, one));
    }
  }
  // Hand, heart and whirl have no eyes. The pair lies around z 0.3, in front of the members, whose
  // centres stay within 0.1 of the plane.
  if (eyes) {
    m.part({ is: "glow", colour: glow }, 0.002);
    for (const side of BOTH) m.blob(plus(eyes, [0, 0, side * 0.09]), [0.05, 0.035, 0.05]);
  }
  // The first point of the first limb stands for the head, so the order of limbs matters. For
  // beast the head lands at [-0.86, 1.12, 0].
  const [x, y] = limbs[0].way[0];
  adorn(m, recipe, { head: { at: [x, y + 0.1, 0], size: 0.22 }, back: [0.1, 0.9, 0] });
  return m;
}

/**
 * Since slice drops the first point, way[step] is the one before [x, y].
 */
const lengthOf = (way: Limb["way"]) =>
  way.slice(1).reduce((sum, [x, y], step) => sum + Math.hypot(x - way[step][0], y - way[step][1]), 0);

function placeOn(way: Limb["way"], share: number) {
  // Each stretch between corners gets the same share, however long it is. With three points a
  // share of 0.75 gives 1.5: step 1, rest 0.5. The minimum keeps a share of 1 on the last stretch,
  // where there would otherwise be no second corner.
  const step = Math.min(way.length - 2, Math.floor(share * (way.length - 1)));
  const rest = share * (way.length - 1) - step;
  const [from, to] = [way[step], way[step + 1]];
  return [mix(from[0], to[0], rest), mix(from[1], to[1], rest)];
}
