// Horses, winged or horned or burning, and centaurs: a horse's body under a rider's chest.

import { bare } from "../kit/bodies";
import { horns } from "../kit/crowns";
import * as faces from "../kit/faces";
import { type PoseChoice, skeleton } from "../kit/figure";
import { tufts } from "../kit/fur";
import { LOOK, type Look } from "../kit/look";
import { type BodyPiece, type HandPiece, hold, wear } from "../kit/pieces";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, curveThrough, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";

/**
 * Takes the place of the horse's neck and head when set. Only `near`, the piece for the near hand,
 * is required: the pose falls back to "strike", `wear` to nothing, and `horns` is a size, so 0 or
 * absent gives none.
 */
interface Rider {
  look?: Partial<Look>;
  pose?: PoseChoice;
  wear?: BodyPiece[];
  near: HandPiece;
  horns?: number;
}

/**
 * Defaults that `horse` spreads under the caller's recipe. The merge is shallow, so a given
 * `rider` or `winged` replaces the whole value. A null switches its part off, and the casts keep
 * `typeof HORSE` wide enough for other paints and for real objects in place of those nulls.
 */
const HORSE = {
  seed: 9,
  coat: "hide #6a4a38" as Paint,
  dark: "#1e1418",
  mane: "fur #1e1418" as Paint,
  eyes: "glow #ffb04a" as Paint,
  hoof: "horn #1c1618" as Paint,
  horn: null as Paint | null,
  /** colours of its wings */
  winged: null as { feathers: Paint; tips?: string } | null,
  burning: null as FireColours | null,
  /** a man whose chest grows where the neck would be */
  rider: null as Rider | null,
};

type Horse = typeof HORSE;
/** A burning horse has no mane. */
type Neck = Omit<Horse, "mane"> & { mane: Paint | null };

/**
 * Builds body and legs with the front towards -x, and returns the hide so that the neck, or the
 * seam under a rider, is painted with the same material.
 */
function trunk(m: Model, { coat, dark, hoof }: Horse) {
  const hide = { is: coat, patchy: 0.5, bump: 0.15, shine: 0.3 };
  m.part(hide, 0.09);
  m.blob([-0.24, 0.72, 0], [0.25, 0.25, 0.2])
    .blob([0.06, 0.7, 0], [0.34, 0.21, 0.19])
    .blob([0.34, 0.74, 0], [0.24, 0.24, 0.21]);
  // One row per leg: x and z of its root, how far the foot reaches along x, and how high the leg
  // is lifted. Only the first, a foreleg, is raised, which gives the horse its step.
  const steps = [
    [-0.34, 0.13, -0.16, 0.16],
    [-0.2, -0.13, 0.06, 0],
    [0.4, 0.14, 0.08, 0],
    [0.3, -0.14, -0.1, 0],
  ];
  for (const [x, z, reach, lift] of steps) {
    const back = x > 0;
    // The knee takes 0.6 of the reach, plus a shift that bends hind legs backwards. The first row
    // gives a knee at x -0.34 - 0.096 - 0.02 = -0.456 and y 0.56, and a foot at x -0.436 and y
    // 0.228. The third gives a hock at x 0.528 behind a foot at x 0.48.
    const knee: Vector = [x + reach * 0.6 + (back ? 0.08 : -0.02), 0.4 + lift, z * 1.05];
    const foot: Vector = [x + reach + (back ? 0 : lift * 0.4), 0.1 + lift * 0.8, z * 1.05];
    m.melt(0.04);
    m.limb([x, 0.66, z], knee, back ? 0.125 : 0.1, 0.058)
      .ball(knee, 0.06)
      .limb(knee, foot, 0.046, 0.04);
    m.spray(foot, 0.26, dark, 0.85);
    m.part(hoof, 0.01).cone(plus(foot, [-0.015, -0.06, 0]), 0.032, 0.06, 0.045, { round: 0.012 });
    // Goes back to the hide after the hoof, or the next leg would be made of horn.
    m.part(hide, 0.04);
  }
  return hide;
}

function neckAndHead(m: Model, hide: Paint, { mane, eyes, dark, horn }: Neck) {
  const arch: Vector[] = [
    [-0.36, 0.86, 0],
    [-0.5, 1.12, 0],
    [-0.58, 1.34, 0],
  ];
  m.part(hide, 0.07).tube(arch, [0.19, 0.135, 0.11], 8);
  // The head has its own frame just beyond the last point of the neck. A positive turn about z
  // lowers what lies towards -x, so the muzzle, built almost level here, points down, and eyes,
  // ears and horn tilt with it.
  m.place([-0.62, 1.36, 0], [0, 0, 0.62], 1, () => {
    m.blob([0.02, 0.02, 0], [0.16, 0.13, 0.115])
      .limb([-0.06, 0, 0], [-0.36, -0.03, 0], 0.115, 0.075)
      .blob([-0.4, -0.03, 0], [0.07, 0.07, 0.065]);
    m.melt(0.02);
    for (const side of BOTH) {
      m.limb([0.06, 0.09, side * 0.07], [0.1, 0.27, side * 0.1], 0.05, 0.006);
      m.spray([-0.08, 0.05, side * 0.11], [0.08, 0.06, 0.06], "#0c0608", 0.95);
      m.spray([-0.44, -0.0, side * 0.05], 0.04, "#0c0608", 0.95);
    }
    m.spray([-0.4, -0.04, 0], 0.16, dark, 0.7);
    m.part(eyes, 0.004);
    for (const side of BOTH) m.blob([-0.085, 0.05, side * 0.1], [0.036, 0.026, 0.024]);
    if (horn) m.part(horn, 0.004).limb([-0.1, 0.12, 0], [-0.24, 0.6, 0], 0.036, 0.003);
  });
  // A burning horse arrives with a null mane and stops here; `horse` later sets flames along
  // nearly the same curve.
  if (!mane) return;
  m.part(mane, 0.02);
  for (const [index, at] of curveThrough(
    [
      [-0.64, 1.52, 0],
      [-0.44, 1.42, 0],
      [-0.32, 1.18, 0],
      [-0.16, 0.96, 0],
    ],
    10,
  ).entries()) {
    // Three locks at each point fall left, middle and right. The `index` term makes them hang a
    // little lower towards the withers.
    for (const side of [-1, 0, 1]) {
      m.limb(
        at,
        plus(at, [m.some(0.16, 0.26), m.some(-0.12, 0.02) - index * 0.01, side * 0.09]),
        0.055,
        0.005,
      );
    }
  }
}

function tail(m: Model, mane: Paint) {
  m.part(mane, 0.02);
  for (let hair = 0; hair < 9; hair++) {
    // Runs from -0.12 for the first strand through 0 for the fifth to 0.12 for the last. All
    // strands share one root and fan out as the factor grows, up to 0.36 to each side at the tips.
    const spread = (hair - 4) * 0.03;
    m.tube(
      [
        [0.54, 0.84, 0],
        [0.74, 0.8, spread],
        [0.82, 0.52, spread * 2.2],
        [0.78 + m.some(0, 0.12), m.some(0.2, 0.32), spread * 3],
      ],
      [0.05, 0.05, 0.045, 0.005],
      8,
    );
  }
}

/**
 * The trunk comes first because the later steps need its hide. Then either a rider or a neck and
 * head is set on it, and wings and fire are added last.
 */
export function horse(given: Partial<typeof HORSE>) {
  const recipe = { ...HORSE, ...given };
  const { mane, winged, burning, rider, eyes, seed } = recipe;
  const m = new Model(seed);
  const hide = trunk(m, recipe);
  if (!burning) tail(m, mane);
  if (rider) {
    // The rider takes the horse's eye colour unless his own look names another, since the later
    // spread wins.
    const look = { ...LOOK, eyes, ...rider.look };
    // The man is built without legs in a slightly shrunken frame, placed so that his trunk rises
    // where the neck would start. Clothes, head and weapon stay inside this frame to keep his
    // scale and position.
    m.place([-0.36, 0.36, 0], [], 0.92, () => {
      const body = skeleton({ is: "hero", shoulder: 0.27 }, rider.pose ?? "strike");
      bare(m, body, look, { legs: false });
      for (const piece of rider.wear ?? []) wear(m, body, look, piece);
      m.place(body.crown, [], body.head, () => {
        faces.human(m, look, { beard: 0.5 });
        if (rider.horns) horns(m, look, { size: rider.horns, curl: 0.4 });
      });
      hold(m, body.arms.near.hand, look, rider.near, 1);
    });
    // Back in the horse's own frame, a lump of hide joins the man's waist to the shoulders, and a
    // ring of mane tufts falls over the join. This uses `mane` itself, so a burning centaur keeps
    // these tufts though he has no fur tail.
    m.part(hide, 0.1).blob([-0.34, 0.84, 0], [0.17, 0.15, 0.18]);
    m.part(mane, 0.02);
    tufts(m, [-0.34, 0.88, 0], [0.17, 0.1, 0.19], {
      count: 40,
      flow: [0.2, -1, 0],
      length: 0.13,
      width: 0.035,
    });
  } else neckAndHead(m, hide, burning ? { ...recipe, mane: null } : recipe);
  if (winged) {
    for (const side of BOTH) {
      // The root is mirrored through `side`. The colours in `winged` are spread last, over the
      // fixed span, lift and sweep.
      wings.feathered(m, side, [-0.12, 0.86, side * 0.12], { span: 0.95, lift: 1, back: 0.6, ...winged });
    }
  }
  if (burning) {
    m.fire(burning, { wild: 1.2 });
    // Follows the course of the mane a few hundredths lower at its upper end. Each tongue starts
    // on the neck and sweeps back and up, with a random height at its tip.
    for (const at of curveThrough(
      [
        [-0.66, 1.5, 0],
        [-0.44, 1.4, 0],
        [-0.3, 1.16, 0],
        [-0.16, 0.96, 0],
      ],
      8,
    )) {
      m.flame([at, plus(at, [0.14, 0.12, 0]), plus(at, [0.34, m.some(0.16, 0.3), 0])], [0.11, 0.09, 0.01]);
    }
    // Stands in for the tail skipped above, starting almost at the same root; the shorter flame
    // after it licks upwards from the same rump.
    m.flame(
      [
        [0.54, 0.86, 0],
        [0.76, 0.9, 0],
        [0.86, 0.62, 0],
        [1.06, 0.5, 0],
      ],
      [0.1, 0.12, 0.1, 0.01],
    );
    m.flame(
      [
        [0.7, 0.86, 0],
        [0.9, 0.96, 0],
        [1.06, 0.9, 0],
      ],
      [0.09, 0.07, 0.01],
    );
  }
  return m;
}
