// What mages hold in the other hand: books, orbs, glasses and signs. Around the origin, looking to the player (+z).

import { BOTH, type Vector } from "../../sculptor/maths";
import type { Model } from "../../sculptor/model";
import type { Look } from "../look";
import { type Aspect, aspect } from "./aspects";
import { skull } from "./hafted";
import { at, FLAT, round, star, stone } from "./rounds";

/**
 * Signs for the front of a book, drawn around their own origin and facing +z; tome moves, tilts
 * and enlarges them. Each sets its own paint, so none depends on what was drawn before. The keys
 * are also the values that the cover option accepts.
 */
const COVERS = {
  /** a plain sign of four arms */
  knot: (m: Model, look: Look) => {
    m.part(look.trim, 0.001).ring([0, 0, 0], 0.16, 0.026, { turn: FLAT });
    for (const angle of round(4)) m.limb([0, 0, 0], at(angle, 0.25), 0.024).ball(at(angle, 0.25), 0.04);
  },
  moon: (m: Model, look: Look) => {
    // A disc with a second, shifted one carved out leaves the crescent. The carving blob is 0.2
    // deep against 0.04, so it goes right through and leaves no thin skin behind.
    m.part(look.trim, 0.004)
      .blob([0, 0.02, 0], [0.2, 0.2, 0.04])
      .blob([0.07, 0.07, 0], [0.16, 0.16, 0.2], { carve: true, melt: 0.005 });
    m.part(stone(look), 0.002);
    for (const [x, y, size] of [
      [0.1, 0.08, 0.05],
      [0.02, 0.17, 0.026],
      [0.14, -0.06, 0.024],
    ]) {
      m.ball([x, y, 0.02], size);
    }
  },
  eye: (m: Model, look: Look) => {
    m.part(look.trim, 0.006).leaf([-0.23, 0.02, 0], [0.23, 0.02, 0], 0.16, { thick: 0.03 });
    m.part(stone(look, 1), 0.002).blob([0, 0.02, 0.03], [0.11, 0.11, 0.05]);
    // Narrow and tall, 0.022 by 0.09, this makes a slit pupil. Its z of 0.07 brings it out in
    // front of the iris at 0.03.
    m.part("void", 0.002).blob([0, 0.02, 0.07], [0.022, 0.09, 0.02]);
  },
  sun: (m: Model, look: Look) => {
    m.part(look.trim, 0.006);
    // Long and short rays take turns by index. The number of rays must stay even, or two long ones
    // would meet where the circle closes.
    for (const [index, angle] of round(12).entries())
      m.limb(at(angle, 0.08, 0.01), at(angle, index % 2 ? 0.17 : 0.25), 0.03, 0.004);
    m.part(stone(look, 1), 0.002).blob([0, 0, 0.03], [0.09, 0.09, 0.05]);
  },
};

/** A thick book that stands on its edge. */
export function tome(
  m: Model,
  look: Look,
  { cover = "knot" as keyof typeof COVERS, corners = true, clasps = 0, ribbon = null as string | null } = {},
) {
  // Everything inside the callback shares this slight turn, so covers, pages, clasps and sign stay
  // together as one book.
  m.place([0, 0, 0], [0, -0.35, -0.08], 1, () => {
    m.part(look.cloth, 0.006);
    for (const side of BOTH) m.box([0, 0, side * 0.13], [0.36, 0.48, 0.026], { round: 0.02 });
    m.part(look.cloth, 0.02).box([-0.35, 0, 0], [0.036, 0.48, 0.14], { round: 0.035 });
    for (const y of [-0.3, 0, 0.3]) m.box([-0.38, y, 0], [0.03, 0.03, 0.12], { round: 0.02 });
    // The pages are smaller than the boards, 0.335 by 0.45 against 0.36 by 0.48, so the covers
    // stand out past them.
    m.part({ is: "bone", colour: "#f4e6c4", pattern: "bark", bump: 0.5 }, 0.004).box(
      [0.0, 0, 0],
      [0.335, 0.45, 0.11],
      { round: 0.01 },
    );
    m.part(look.trim, 0.004);
    // Corners go on the front board alone, as z stays at 0.135 for all four.
    if (corners) {
      for (const x of BOTH) {
        for (const y of BOTH) m.box([x * 0.29, y * 0.41, 0.135], [0.075, 0.075, 0.036], { round: 0.025 });
      }
    }
    for (let clasp = 0; clasp < clasps; clasp++) {
      // A single clasp sits in the middle; two sit at -0.22 and 0.22. The step of 0.44 is laid out
      // for no more than two.
      const y = clasps === 1 ? 0 : clasp * 0.44 - 0.22;
      m.box([0.34, y, 0], [0.045, 0.055, 0.175], { round: 0.02 });
    }
    // Placed inside the book's own place, the sign takes on the same tilt. At z = 0.17 it stands
    // clear of the front board, whose middle is at 0.13.
    m.place([0.03, 0, 0.17], [], 1.1, () => COVERS[cover](m, look));
    // The ribbon is a colour that goes into the paint text, not a flag; null leaves it out. It
    // hangs from behind the lower edge of the book.
    if (ribbon)
      m.part(`cloth ${ribbon}`, 0.004).box([0.12, -0.55, 0.02], [0.045, 0.12, 0.012], { turn: [0, 0, 0.1] });
  });
}

/** A ball of glass, about 0.3 wide. */
const ball = (m: Model, look: Look, y = 0.1, size = 0.3) => {
  m.part({ is: "gem", colour: look.glow, glow: 0.28, soft: 0.5 }, 0.004).ball([0, y, 0], size);
  // The white glint is measured in shares of size. Its offsets 0.42, 0.44 and 0.78 make a length
  // of about 0.99, so it lies on the surface of the glass however large the ball is.
  m.part({ is: "glow", colour: "#ffffff", glow: 0.4 }, 0.002).blob(
    [-size * 0.42, y + size * 0.44, size * 0.78],
    [size * 0.16, size * 0.09, size * 0.05],
    { turn: [0, 0, 0.7] },
  );
};

/**
 * Each entry draws one whole focus and sets its own paints. The satisfies at the end checks every
 * signature and still keeps the exact keys, which focus uses as the type of kind; a plain Record
 * type would let any string through.
 */
const FOCI = {
  /** a bundle of feathers, bones and herbs */
  charm: (m: Model, look: Look) => {
    m.part("wood #a5764a", 0.001).ring([0, 0.14, 0], 0.3, 0.04, { turn: FLAT });
    m.part("cloth #e8dcc0", 0.001);
    // Each thread joins two points 2.5 radians apart, nearly two of the five steps of 1.257, so
    // the five threads cross as a star. The map lifts only y by 0.14, to the middle of the ring;
    // the cast is needed because map returns a plain number array.
    for (const angle of round(5))
      m.limb(
        at(angle, 0.29, 0).map((v, i) => (i === 1 ? v + 0.14 : v)) as Vector,
        at(angle + 2.5, 0.29, 0).map((v, i) => (i === 1 ? v + 0.14 : v)) as Vector,
        0.012,
      );
    m.part(stone(look, 0.5), 0.002).ball([0, 0.14, 0.02], 0.08);
    for (const [x, colour, long] of [
      [-0.2, "#c8583a", 0.42],
      [0, "#f0e2c0", 0.5],
      [0.2, "#4a8aa8", 0.42],
    ] as const) {
      m.part({ is: "feather", colour }, 0.002).leaf([x, -0.16, 0], [x * 1.35, -0.16 - long, 0], 0.075, {
        thick: 0.014,
      });
      m.part("bone", 0.002).ball([x, -0.16, 0.02], 0.045);
    }
  },
  /** a ball of glass on three feet */
  globe: (m: Model, look: Look) => {
    ball(m, look);
    m.part(look.trim, 0.001).ring([0, -0.1, 0], 0.26, 0.036);
    for (const angle of round(3, 0.5)) {
      // The feet stand around the upright axis, so the angle sets x and z while y is given apart.
      // Each foot starts at 0.26, the radius of the ring, draws in to 0.2 and spreads to 0.36 at
      // the ground.
      const out = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
      m.tube([out(0.26, -0.08), out(0.2, -0.3), out(0.36, -0.46)], [0.04, 0.036, 0.055], 9);
    }
  },
  prism: (m: Model, look: Look) => {
    m.part(stone(look, 0.5), 0.002);
    // As with the crystals among the finds, three plates 60 degrees apart make six sides. The
    // added 0.2 turns an edge away from the front.
    for (let turn = 0; turn < 3; turn++) {
      m.plate(
        [0, 0.02, 0],
        [
          [0, -0.5],
          [-0.24, -0.08],
          [-0.2, 0.22],
          [0, 0.52],
          [0.2, 0.22],
          [0.24, -0.08],
        ],
        { thick: 0.13, bevel: 0.24, turn: [0, (turn * Math.PI) / 3 + 0.2, 0] },
      );
    }
    m.part(look.trim, 0.001).ring([0, 0.02, 0], 0.42, 0.032, { turn: [0.45, 0, 0.5] });
    m.ball([0.36, 0.22, 0.1], 0.05).ball([-0.36, -0.18, 0.1], 0.05);
  },
  /** an eye that looks back */
  eye: (m: Model, look: Look) => {
    m.part("marble #f4ecd8", 0.004).ball([0, 0.04, 0], 0.34);
    // White, iris and pupil are set further and further to +z, at 0, 0.25 and 0.35, so that each
    // shows on top of the one before.
    m.part(stone(look, 0.7), 0.002).blob([0, 0.06, 0.25], [0.18, 0.18, 0.12]);
    m.part("void", 0.002).blob([0, 0.06, 0.35], [0.04, 0.13, 0.03]);
    m.part(look.trim, 0.001);
    for (const side of BOTH) {
      m.tube(
        [
          [0, -0.42, 0],
          [side * 0.36, -0.28, 0.04],
          [side * 0.46, 0.06, 0.06],
          [side * 0.3, 0.38, 0.1],
          [side * 0.1, 0.46, 0.12],
        ],
        [0.08, 0.07, 0.055, 0.045, 0.006],
        18,
      );
    }
    // The spike starts at -0.4, above the -0.42 where the two arms begin, so it overlaps their
    // joint.
    m.limb([0, -0.4, 0], [0, -0.58, 0], 0.08, 0.01);
  },
  hourglass: (m: Model, look: Look) => {
    m.part(look.trim, 0.008);
    for (const side of BOTH) m.cone([0, side * 0.48, 0], 0.04, 0.31, 0.31, { round: 0.03 });
    for (const angle of round(4, 0.75))
      m.limb(
        [Math.cos(angle) * 0.27, -0.46, Math.sin(angle) * 0.27],
        [Math.cos(angle) * 0.27, 0.46, Math.sin(angle) * 0.27],
        0.034,
      );
    // The two cones have their radii swapped, 0.05 and 0.2, so the narrow ends face each other at
    // the waist.
    m.part({ is: "gem", colour: "#cfe8f4", glow: 0.05, soft: 0.3 }, 0.03)
      .cone([0, 0.24, 0], 0.17, 0.05, 0.2, { round: 0.02 })
      .cone([0, -0.24, 0], 0.17, 0.2, 0.05, { round: 0.02 });
    // The sand is set forward in the glass, at z = 0.06 and 0.05, and the falling thread comes
    // forward to 0.16 so that it can be seen.
    m.part({ is: "glow", colour: look.glow, glow: 0.8 }, 0.004)
      .cone([0, -0.32, 0.06], 0.09, 0.17, 0.05)
      .cone([0, 0.16, 0.05], 0.09, 0.05, 0.14)
      .limb([0, 0.1, 0.07], [0, -0.2, 0.16], 0.014);
  },
  /** the spheres of the sky */
  spheres: (m: Model, look: Look) => {
    m.part(look.trim, 0.001);
    for (const turn of [
      [0.3, 0, 0.2],
      [1.2, 0, -0.6],
      [1.5, 0.8, 0.7],
    ])
      m.ring([0, 0.08, 0], 0.38, 0.03, { turn });
    // The rod's ends have their midpoint at [0, 0.08, 0], the middle of the three rings, so it
    // runs through the central ball like an axis. Move the rings and this must move too.
    m.limb([-0.24, 0.5, 0], [0.24, -0.34, 0], 0.02)
      .limb([0, -0.32, 0], [0, -0.5, 0], 0.045, 0.05)
      .cone([0, -0.54, 0], 0.03, 0.2, 0.13);
    m.part(stone(look, 0.8), 0.002).ball([0, 0.08, 0], 0.15);
    // The two small balls get a copy of the look with the accent in place of the glow; the
    // caller's look is left as it was.
    m.part(stone({ ...look, glow: look.accent }, 0.8), 0.002)
      .ball([0.34, 0.2, 0.08], 0.06)
      .ball([-0.22, -0.2, 0.2], 0.05);
  },
  /** a heart of crystal, held by roots of metal */
  heart: (m: Model, look: Look) => {
    // Two balls and two limbs that meet at [0, -0.3, 0] form the heart. They need to run together
    // into one body, hence 0.05 here where the metal has 0.001.
    m.part(stone(look, 0.45), 0.05);
    for (const side of BOTH)
      m.ball([side * 0.15, 0.14, 0], 0.2).limb([side * 0.15, 0.1, 0], [0, -0.3, 0], 0.18, 0.03);
    m.part(look.trim, 0.001);
    for (const side of BOTH) {
      m.tube(
        [
          [side * 0.04, -0.5, 0.02],
          [side * 0.3, -0.2, 0.1],
          [side * 0.42, 0.12, 0.04],
          [side * 0.26, 0.44, 0.02],
          [side * 0.4, 0.56, 0],
        ],
        [0.06, 0.045, 0.04, 0.034, 0.004],
        18,
      );
      m.tube(
        [
          [0, -0.44, 0.06],
          [side * 0.08, -0.12, 0.2],
          [side * 0.02, 0.12, 0.2],
        ],
        [0.04, 0.03, 0.004],
        8,
      );
    }
  },
  /** a star between wings */
  star: (m: Model, look: Look) => {
    m.part(look.wing ?? look.trim, 0.006);
    for (const side of BOTH) {
      for (let feather = 0; feather < 6; feather++) {
        m.leaf(
          [side * 0.06, -0.2 + feather * 0.01, -0.04],
          [side * (0.34 + 0.07 * feather - 0.012 * feather * feather), 0.56 - feather * 0.17, -0.08],
          0.075,
          { thick: 0.018 },
        );
      }
    }
    m.part(stone(look, 0.8), 0.002);
    m.plate([0, 0.1, 0.06], star(0.12, 0.22, 0.36), { thick: 0.1, bevel: 0.14 });
    m.part(look.trim, 0.01).limb([0, -0.24, 0], [0, -0.5, 0], 0.08, 0.02).ball([0, -0.22, 0.02], 0.09);
  },
  orb: (m: Model, look: Look) => {
    ball(m, look, 0.04, 0.27);
    m.part(look.metal, 0.001);
    // These two prongs and the front one below all start at [0, -0.42, 0], so they read as one
    // claw. The lower and smaller ball, 0.27 at y = 0.04, is fitted to them.
    for (const side of BOTH)
      m.tube(
        [
          [0, -0.42, 0],
          [side * 0.3, -0.24, 0.04],
          [side * 0.36, 0.04, 0.06],
        ],
        [0.075, 0.055, 0.006],
        12,
      );
    m.tube(
      [
        [0, -0.42, 0],
        [0, -0.28, 0.3],
        [0, -0.04, 0.32],
      ],
      [0.07, 0.05, 0.006],
      10,
    );
  },
  skull: (m: Model, look: Look) => {
    // Inside this method the name means the imported function, not the entry itself, so nothing
    // calls itself here.
    skull(m, [0, 0.02, 0], 0.34, look.bone ?? "bone");
    m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.002);
    for (const side of BOTH) m.ball([side * 0.13, 0.03, 0.26], 0.055);
    m.part(look.trim, 0.004).ring([0, 0.17, 0], 0.3, 0.03, { turn: [0.1, 0, 0] });
    // Five points stand on the ring at angles from -1 to 1 radian. The map sets every foot to y =
    // 0.18, and the tips go from 0.42 in the middle to 0.34 at the sides.
    for (let point = -2; point <= 2; point++)
      m.limb(
        at(point * 0.5, 0.26, 0.14).map((v, i) => (i === 1 ? 0.18 : v)) as Vector,
        [Math.sin(point * 0.5) * 0.33, 0.42 - Math.abs(point) * 0.04, 0.14],
        0.04,
        0.004,
      );
  },
} satisfies Record<string, (m: Model, look: Look) => void>;

export function focus(
  m: Model,
  look: Look,
  { kind = "globe" as keyof typeof FOCI, element = null as Aspect | null } = {},
) {
  // The kind is looked up without a test, so it must be a key of FOCI; the type sees to that. The
  // element is added afterwards, on an upright path slightly behind the focus.
  FOCI[kind](m, look);
  if (element)
    aspect(
      m,
      element,
      [
        [0, -0.2, -0.04],
        [0, 0.04, -0.04],
        [0, 0.36, -0.04],
      ],
      0.2,
    );
}

/** A seal that binds what it names. */
export function seal(m: Model, look: Look) {
  // From here each layer lies a little nearer to the player: rings at 0.05 and 0.06, studs at
  // 0.07, star at 0.075 and stone at 0.08. Keep that order, or the disc swallows the finer marks.
  m.part(look.metal, 0.004).cone([0, 0, 0], 0.035, 0.46, 0.46, { round: 0.03, turn: FLAT });
  m.part(look.trim, 0.001)
    .ring([0, 0, 0.05], 0.45, 0.05, { turn: FLAT })
    .ring([0, 0, 0.06], 0.29, 0.022, { turn: FLAT });
  for (const angle of round(8, 0.39)) m.ball(at(angle, 0.45, 0.07), 0.05);
  m.part({ is: "glow", colour: look.glow, glow: 0.9 }, 0.002);
  // A step of 4π/5 is 144 degrees, two fifths of the circle, so every line skips one point and the
  // five make a star, not a pentagon.
  for (const angle of round(5))
    m.limb(at(angle, 0.28, 0.075), at(angle + (4 * Math.PI) / 5, 0.28, 0.075), 0.02);
  // The ticks run from 0.34 to 0.39, between the two rings, and the extra 0.08 radians makes them
  // slant.
  for (const angle of round(10, 0.3)) m.limb(at(angle, 0.34, 0.07), at(angle + 0.08, 0.39, 0.07), 0.018);
  m.part(stone(look, 1), 0.002).blob([0, 0, 0.08], [0.08, 0.08, 0.05]);
}
