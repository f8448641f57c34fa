// Everything with fur on four legs, from the hare to the mammoth: proportions, a head of the kit, feet, a tail, a coat.

import { shaded, tones } from "../kit/colours";
import { ridge, tufts } from "../kit/fur";
import { type Legs, legs, STANCES } from "../kit/legs";
import { LOOK, type Look } from "../kit/look";
import { type HeadPiece, putOn } from "../kit/pieces";
import { type ShellKind, shell } from "../kit/shells";
import { type TailKind, tail } from "../kit/tails";
import type { Paint } from "../sculptor/materials";
import { between, curveThrough, minus, plus, times, unit, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";
import { figure, type Upright } from "./upright";

/**
 * Builds a four-legged animal from a recipe of proportions, materials and extras. It first works
 * out three points, the hips, the shoulders and the skull, and puts them with the derived colours
 * into one look that the drawing steps read. Trunk, markings, legs, tail, ridge, heads, house,
 * boils, fire and adornments then go into the same model in that order. The animal looks along
 * negative x, with y up. Materials and fire colours stay set in the model until the next call, so
 * each step sets its own before it draws.
 */
const BEAST = {
  seed: 3,
  /** coat, its lighter or darker parts, and eyes */
  colours: "slate bone amber",
  coat: "fur",
  /** what its head is made of, from the face to the horns */
  face: ["wolf"] as HeadPiece[],
  /** further heads, each on a neck of its own */
  others: [] as HeadPiece[][],
  head: 0.25,
  /** length of the legs and of the back */
  tall: 0.5,
  long: 0.72,
  /** radii of the body */
  chest: 0.28,
  belly: 0.2,
  rump: 0.22,
  hump: 0,
  neck: 0.3,
  /** the upper half of a man instead of its neck and head */
  torso: null as Upright | null,
  /** how high it carries its head: 0 ahead, 1 straight up */
  rise: 0.45,
  /** how strong its legs are */
  leg: 1,
  /** pairs of them */
  pairs: 2,
  feet: "paw" as Legs["feet"],
  hind: null as Legs["feet"] | null,
  pose: "stand" as Legs["pose"],
  tail: "brush" as TailKind,
  tailed: 1,
  /** locks over chest and flanks, and along the neck */
  shag: 0.5,
  mane: 0,
  marks: null as "stripes" | "spots" | "patches" | null,
  /** along the back */
  spines: null as Paint | null,
  plates: null as Paint | null,
  /** a house on its back, and how large it is */
  house: null as ShellKind | null,
  housed: 1,
  /** fire or smoke along neck and back */
  burning: null as FireColours | null,
  /** boils that shine */
  boils: null as string | null,
};

/** The recipe, and what follows from it. */
type Beast = typeof BEAST & {
  fur: Paint;
  main: string;
  second: string;
  /**
   * These three are centres in the middle plane, where z is 0. The radii of the body are laid
   * around them, so a change of stance moves all that is measured from them.
   */
  shoulders: Vector;
  hips: Vector;
  skull: Vector;
};

function trunk(
  m: Model,
  { fur, chest, belly, rump, hump, head, shoulders, hips, skull, shag, mane, torso }: Beast,
) {
  m.part(fur, 0.1);
  const middle = between(shoulders, hips, 0.5);
  // Points and radii pair up by position, from back to front. The hips must stay first as long as
  // the rump is the first radius.
  m.tube([hips, middle, shoulders], [rump, belly, chest], 6);
  // The blob tops out at exactly chest + hump above the shoulders. With chest 0.28 and hump 0.1
  // its centre is 0.14 up and its radius 0.24, which makes 0.38.
  if (hump) m.blob(plus(shoulders, [0.06, chest * 0.5, 0]), [chest, hump + chest * 0.5, chest * 0.7]);
  // A man's torso takes the place of the neck, so none is drawn for it.
  if (!torso) {
    m.tube(
      [plus(shoulders, [-chest * 0.2, chest * 0.2, 0]), between(shoulders, skull, 0.6), skull],
      [chest * 0.8, (chest + head) * 0.46, head * 0.74],
      5,
    );
  }
  if (shag) {
    m.melt(0.035);
    // Even a little shag gives locks of some length: 0.5 makes 0.16, and values near 0 still about
    // 0.06. They flow back and down. The filters below leave out the rear of the chest, the front
    // of the rump and the top of the belly.
    const locks = { flow: [1, -0.8, 0] as Vector, length: 0.2 * shag + 0.06, width: 0.07, lift: 0.12 };
    tufts(m, plus(shoulders, [0, -0.02, 0]), [chest * 1.02, chest, chest * 0.98], {
      ...locks,
      count: 56,
      where: ([x]) => x < 0.5,
    });
    tufts(m, hips, [rump, rump, rump * 0.95], { ...locks, count: 34, where: ([x]) => x > -0.3 });
    tufts(m, middle, [belly * 1.3, belly, belly * 0.95], { ...locks, count: 26, where: ([, y]) => y < 0.1 });
  }
  if (mane) {
    const way = unit(minus(skull, shoulders));
    // Goes along the neck by share, then out at a right angle to it. A neck straight ahead, way
    // [-1, 0], gives [0, 1], which is up; a neck straight up, [0, 1], gives [1, 0], which is
    // backwards. So the mane stays on the nape however the head is carried.
    const top = (share: number, far: number) =>
      plus(between(shoulders, skull, share), times([way[1], -way[0], 0], far));
    const crest = [
      top(1, head * 0.8),
      top(0.55, (chest + head) * 0.42),
      top(0.05, chest * 0.82),
      plus(middle, [0, belly * 0.9, 0]),
    ];
    ridge(m, curveThrough(crest, 12), { flow: [0.9, 0.4, 0], length: 0.24 * mane, width: 0.07 });
  }
}

function markings(m: Model, { marks, second, shoulders, hips, chest, rump, main }: Beast) {
  const dark = shaded(main, 0.75);
  if (marks === "stripes") {
    for (let stripe = 0; stripe < 9; stripe++) {
      // Nine stripes run from shoulders to hips at shares 0 to 1, the odd ones set back by 0.02.
      // Each spray is thin in x but larger than the chest in y and z, so it reaches around the
      // body.
      const at = plus(between(shoulders, hips, stripe / 8), [(stripe % 2) * 0.02, chest * 0.6, 0]);
      m.spray(at, [0.042, chest * 1.25, chest * 1.3], dark, 1);
    }
  }
  if (marks === "patches") {
    for (let patch = 0; patch < 9; patch++) {
      // Steps of 4 modulo 9 give 0, 4, 8, 3, 7, 2, 6, 1, 5: each place is used once, but patches
      // that follow each other lie far apart. The shares run from -0.2 to 1.16, so some lie beyond
      // the shoulders and the hips.
      const at = between(shoulders, hips, -0.2 + ((patch * 4) % 9) * 0.17);
      const angle = -0.3 + (patch % 4) * 0.5;
      m.spray(
        plus(at, [0, Math.sin(angle) * chest, Math.cos(angle) * rump * 1.05]),
        [0.15, 0.12 + (patch % 3) * 0.03, 0.16],
        second,
        1,
      );
    }
  }
  if (marks === "spots") {
    for (let spot = 0; spot < 34; spot++) {
      const at = between(shoulders, hips, m.some(-0.25, 1.2));
      // The angle climbs from just below the middle of the flank towards the spine. It stays under
      // a quarter turn, so the cosine is positive and the centres lie on the side of positive z.
      const angle = m.some(-0.3, 1.3);
      m.spray(
        plus(at, [0, Math.sin(angle) * chest * 0.9, Math.cos(angle) * rump]),
        m.some(0.045, 0.08),
        second,
        1,
      );
    }
  }
}

/** What grows or lies along the back. */
function ridgeOf(m: Model, { spines, plates, shoulders, hips, chest, rump, skull }: Beast) {
  // The line starts on the neck, 60% of the way from the skull to the shoulders, and ends low
  // behind the hips. Spines and plates both follow it, and a beast may have both.
  const line = curveThrough(
    [
      between(plus(skull, [0.1, 0.1, 0]), plus(shoulders, [0, chest, 0]), 0.6),
      plus(shoulders, [0.05, chest * 0.94, 0]),
      plus(hips, [0, rump * 0.9, 0]),
      plus(hips, [rump * 0.8, rump * 0.5, 0]),
    ],
    11,
  );
  if (spines) {
    m.part(spines, 0.004);
    for (const [index, at] of line.entries()) {
      // Spines are 0.12 tall at the start and swell to about 0.28 halfway. Their tips lean back by
      // 0.7 of the height.
      const tall = 0.12 + 0.16 * Math.sin((index / 11) * Math.PI);
      m.limb(plus(at, [0, -0.04, 0]), plus(at, [tall * 0.7, tall, 0]), 0.05, 0.004);
    }
  }
  if (!plates) return;
  m.part(plates, 0.006);
  for (const [index, at] of line.entries()) {
    if (index % 2)
      m.blob(plus(at, [0, -chest * 0.3, 0]), [0.13, chest * 0.5, chest * 0.92], { turn: [0, 0, -0.2] });
  }
}

function fire(m: Model, { burning, skull, shoulders, hips, chest, rump, head, torso }: Beast) {
  if (!burning) return;
  m.fire(burning, { wild: 1.4, thick: 0.9, soft: 0.25, glow: 0.35 });
  const nape = plus(between(shoulders, skull, 0.6), [chest * 0.4, head * 0.5, 0]);
  const crest = [
    plus(skull, [0, head * 0.8, 0]),
    nape,
    plus(shoulders, [0.1, chest * 0.9, 0]),
    plus(hips, [0, rump * 0.8, 0]),
  ];
  // With a torso the points at skull and nape are dropped, since that neck does not exist. Flames
  // shrink along the back: the scale is 0.34 at index 0 and 0.18 at index 10.
  for (const [index, at] of curveThrough(torso ? crest.slice(2) : crest, 12).entries()) {
    const high = 0.34 - index * 0.016;
    m.flame(
      [plus(at, [0, -0.05, 0]), plus(at, [0.13, 0.12, 0]), plus(at, [0.3, m.some(0.6, 1.1) * high, 0])],
      [0.1, 0.085, 0.01],
    );
  }
}

function sores(m: Model, { boils, shoulders, hips, chest, rump }: Beast) {
  if (!boils) return;
  m.part({ is: "slime", colour: boils, glow: 0.6 }, 0.02);
  // Seven boils stand from 10% to 100% of the way to the hips. Their angles repeat in threes, 0.5,
  // 0.92 and 1.34, which spreads them between flank and spine.
  for (let boil = 0; boil < 7; boil++) {
    const at = between(shoulders, hips, 0.1 + boil * 0.15);
    const angle = 0.5 + (boil % 3) * 0.42;
    m.ball(
      plus(at, [0, Math.sin(angle) * chest, Math.cos(angle) * (chest + rump) * 0.5]),
      m.some(0.045, 0.08),
    );
  }
}

/** The head, further ones, or a man. */
function heads(
  m: Model,
  look: Beast,
  made: Look,
  { at, turn, size }: { at: Vector; turn: number[]; size: number },
) {
  const { face, others, torso, shoulders, chest, fur } = look;
  // Gives back a function instead of drawing at once, because the pieces must be put on inside the
  // frame that m.place sets up.
  const put = (pieces: HeadPiece[]) => () => {
    for (const piece of pieces) putOn(m, made, piece);
  };
  // The figure is sunk well below the shoulders, by 0.616 for a chest of 0.28, so that only its
  // upper part rises from the animal. The face of the recipe is not drawn then.
  if (torso) m.place(plus(shoulders, [-0.04, chest * 0.3 - 0.7, 0]), [], 1.15, () => figure(m, torso));
  else m.place(at, turn, size, put(face));
  for (const [index, other] of others.entries()) {
    const side = index % 2 ? -1 : 1;
    // A single one looks over the shoulder.
    const aside: Vector = [0.16, side > 0 ? 0.06 : 0.24, side * (chest + size) * 0.8];
    const end = plus(at, others.length > 1 ? aside : [0.54, 0.3, 0.16]);
    const bend = between(shoulders, plus(end, [0.1, 0.1, 0]), 0.6);
    m.part(fur, 0.06).tube([shoulders, bend, end], [chest * 0.7, size * 0.9, size * 0.74], 5);
    m.place(end, [0, side * 0.25, 0.1], size * 0.94, put(other));
  }
}

function carriedHouse(m: Model, { house, housed, shoulders, hips, belly, long, chest }: Beast, made: Look) {
  if (!house) return;
  // The slope of the back: 0 when hips and shoulders are level, negative when the shoulders are
  // higher. The house tilts with it.
  const lean = Math.atan2(hips[1] - shoulders[1], hips[0] - shoulders[0]);
  const at = plus(between(shoulders, hips, 0.5), [0, belly * 0.35, 0]);
  m.place(at, [0, 0, lean], (long + chest) * housed, () => shell(m, made, house));
}

export function beast(given: Partial<typeof BEAST> & Adorned) {
  const recipe = { ...BEAST, ...given };
  const { tall, long, chest, rump, neck, rise, head, pose } = recipe;
  const { main, second, glow } = tones(recipe.colours);
  const m = new Model(recipe.seed);
  const stance = STANCES[pose];
  const hips: Vector = [long * 0.5, tall * stance.hips + rump * 0.5, 0];
  // The back keeps its length at any pitch, since cosine and sine share it out between x and y. At
  // pitch 0 each centre lies half its own radius above the height of the legs.
  const shoulders: Vector = [
    hips[0] - Math.cos(stance.pitch) * long,
    hips[1] + Math.sin(stance.pitch) * long + (chest - rump) * 0.5,
    0,
  ];
  // A rise of 1 without nod makes 1.5 radians, just short of straight up. The default 0.45 makes
  // 0.675.
  const angle = (rise + stance.nod) * 1.5;
  const skull = plus(shoulders, [
    -Math.cos(angle) * (neck + chest * 0.6),
    Math.sin(angle) * (neck + chest * 0.6) + chest * 0.25,
    0,
  ]);
  const fur: Paint = { is: recipe.coat, colour: main, under: second, top: shaded(main, 0.18) };
  const look: Beast = { ...recipe, fur, main, second, hips, shoulders, skull };
  trunk(m, look);
  markings(m, look);
  legs(m, look, fur, shaded(main, 0.55));
  tail(m, plus(hips, [rump * 0.75, rump * 0.3, 0]), recipe.tail, { size: recipe.tailed, skin: fur });
  ridgeOf(m, look);
  // The look of the caller comes last and so wins over what follows from the colours. The finished
  // look also goes to adorn, so that worn things match the head.
  const made: Look = {
    ...LOOK,
    skin: { is: recipe.coat, colour: main, scale: 16 },
    eyes: `glow ${glow}`,
    glow,
    belly: second,
    fur: `fur ${shaded(main, 0.3)}`,
    ...recipe.look,
  };
  // Shared by the head and by adorn, so that crowns and hats sit where the face is.
  const place = { at: plus(skull, [-head * 0.35, head * 0.2, 0]), turn: [0, 0, 0.1], size: head };
  heads(m, look, made, place);
  carriedHouse(m, look, made);
  sores(m, look);
  fire(m, look);
  adorn(
    m,
    { ...recipe, look: made },
    {
      head: place,
      back: plus(between(shoulders, hips, 0.2), [0, chest * 0.7, 0]),
      saddle: plus(between(shoulders, hips, 0.42), [0, (chest + recipe.belly) * 0.5, 0]),
    },
  );
  return m;
}
