// Birds, from the wren to the phoenix: a head of the kit, a neck, a tail, and how they hold their wings.

import { tones } from "../kit/colours";
import { tufts } from "../kit/fur";
import { LOOK, type Look } from "../kit/look";
import { type HeadPiece, putOn } from "../kit/pieces";
import { tail as beastTail } from "../kit/tails";
import { FAR_SWEEP, feathered, leather } from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import { BOTH, between, minus, plus, times, type Vector } from "../sculptor/maths";
import { type FireColours, Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * Builds birds and wyverns from one recipe. bird() first works out hips, chest and skull from the
 * pose and the proportions, then puts them with the recipe and the split colours into one record
 * that the builders read. Trunk, tail, feet, wings, head pieces, fire and adornments are added to
 * the same Model in that order. The coat decides between feathers and skin for the tail and for
 * open wings, and the pose decides whether wings are open or folded. Ahead is -x, and the feet of
 * a standing bird are at height 0.
 */
const BIRD = {
  seed: 28,
  /** plumage, belly and the tips of the wings, eyes */
  colours: "night slate red",
  beak: "horn #e0a040" as Paint,
  face: ["raven"] as HeadPiece[],
  head: 0.19,
  neck: 0.2,
  /** how far it stretches its neck ahead, or draws it back */
  stretch: 0,
  fat: 1,
  /** its breast, where that is of another colour */
  breast: null as string | null,
  legs: 0.26,
  pose: "fly" as keyof typeof POSES,
  span: 1,
  /** wyverns have scales, skin between their fingers, and a real tail */
  coat: "feather" as "feather" | "iron" | "scales" | "hide",
  /** share of the feathers that are missing */
  ragged: 0,
  tail: "wedge" as keyof typeof TAILS,
  tailed: 1,
  burning: null as FireColours | null,
};

/** How steep the body is, how wings are lifted and swept back, and where the feet are, from the hips. */
const POSES = {
  fly: { pitch: 0.35, lift: 1, back: 0.36, feet: [0.3, -0.55] },
  swoop: { pitch: 0.05, lift: 1.15, back: 0.75, feet: [0.5, -0.3] },
  strike: { pitch: 0.85, lift: 1.05, back: 0.5, feet: [-0.75, -0.75] },
  stand: { pitch: 0.62, lift: 0, back: 0, feet: [-0.05, -1] } /** as straight as it can */,
  erect: { pitch: 1.3, lift: 0, back: 0, feet: [-0.05, -1] },
  /** on the water */
  float: { pitch: 0.06, lift: 0, back: 0, feet: [-0.05, -1] },
  threat: { pitch: 0.75, lift: 0.35, back: 0.25, feet: [-0.1, -1] },
};

/** Feathers from the middle to the edge: their length, how far they spread, and how much shorter the middle ones are. */
const TAILS = {
  wedge: { long: 0.45, spread: 0.1, fork: -0.04, quills: 3, wide: 0.065 },
  fork: { long: 0.5, spread: 0.13, fork: 0.09, quills: 3, wide: 0.05 },
  fan: { long: 0.5, spread: 0.2, fork: -0.015, quills: 4, wide: 0.08 },
  train: { long: 1.1, spread: 0.1, fork: -0.08, quills: 3, wide: 0.05 },
  short: { long: 0.22, spread: 0.06, fork: 0, quills: 2, wide: 0.06 },
};

/** The recipe, and what follows from it. */
type Bird = typeof BIRD & {
  /**
   * The first two tones of the recipe's colours; the third, for the eyes, goes into the look of
   * the head instead.
   */
  main: string;
  second: string;
  down: Paint;
  /**
   * The joints everything else is hung from. Each is derived from the one before: hips from the
   * legs, chest from the hips, skull from the chest.
   */
  chest: Vector;
  hips: Vector;
  skull: Vector;
};

function body(m: Model, { down, chest, hips, skull, fat, head, breast }: Bird) {
  m.part(down, 0.08).limb(chest, hips, 0.23 * fat, 0.17 * fat);
  if (breast)
    m.spray(plus(between(chest, hips, 0.3), [-0.2 * fat, 0, 0.06]), [0.22 * fat, 0.3, 0.26 * fat], breast, 1);
  const throat = between(chest, plus(skull, [0.04, -0.06, 0]), 0.45);
  // It ends within the head, also where that is the narrow one of a woman.
  m.tube([chest, throat, skull], [0.2 * fat, head * 0.62, head * 0.44], 7);
  m.melt(0.03);
  // Shared by breast and neck, so the tufts of both point backwards and down and no seam shows
  // where they meet.
  const locks = { flow: [0.8, -0.7, 0] as Vector, length: 0.15, width: 0.05, lift: 0.15 };
  tufts(m, between(chest, hips, 0.3), [0.24 * fat, 0.23 * fat, 0.22 * fat], { ...locks, count: 54 });
  tufts(m, between(chest, skull, 0.5), [head * 0.9, head * 0.9, head * 0.9], { ...locks, count: 26 });
}

function tailFeathers(m: Model, { hips, tail, tailed, main, second, coat }: Bird, way: Vector) {
  const { long, spread, fork, quills, wide } = TAILS[tail];
  m.part({ is: coat, colour: main }, 0.003);
  for (let quill = -quills; quill <= quills; quill++) {
    // A negative fork shortens the outer feathers, a positive one lengthens them. At tailed 1 a
    // wedge goes from 0.45 in the middle to 0.33 at the edge, a fork from 0.5 to 0.77.
    const reach = (long + Math.abs(quill) * fork) * tailed;
    const tip = plus(hips, plus(times(way, 0.14 + reach), [0, 0, quill * spread * (0.5 + reach * 0.6)]));
    // Width grows more slowly than length: tailed 2 doubles the reach but makes the feathers only
    // 1.3 times as wide.
    m.leaf(plus(hips, [0, 0, quill * 0.02]), tip, wide * (0.7 + tailed * 0.3), {
      thick: 0.012,
      face: [0.3, 1, 0.35],
    });
    m.spray(tip, 0.16 + reach * 0.2, second, 0.9);
  }
}

function feet(m: Model, { beak, hips, fat, legs, pose, down }: Bird) {
  const [ahead, low] = POSES[pose].feet;
  // An exact match with the table in POSES. A new pose that should stand needs -1 there; -0.95
  // would count as flying and close the claws.
  const stands = low === -1;
  for (const side of BOTH) {
    const root = plus(hips, [-0.1, -0.06, side * 0.11 * fat]);
    // For a standing bird the leg length cancels out: hips at 0.16 + legs, less 0.06, less legs,
    // less 0.1, gives height 0. Change one of these numbers and the feet leave the ground. The
    // shift by side puts one foot slightly ahead of the other.
    const foot: Vector = plus(root, [
      ahead * legs + (stands ? side * -0.06 : 0),
      low * legs - 0.1,
      side * 0.03,
    ]);
    const knee = plus(between(root, foot, 0.4), [-0.03, 0, 0]);
    m.part(down, 0.05).limb(root, knee, 0.1 * fat, 0.045);
    m.part(beak, 0.01).limb(knee, foot, 0.034, 0.028);
    // Claws close in the air and lie flat on the ground.
    for (const [x, z] of [
      [-0.13, -0.07],
      [-0.16, 0],
      [-0.13, 0.07],
      [0.1, 0],
    ]) {
      const curl = stands ? -0.035 : -0.11;
      m.tube(
        [foot, plus(foot, [x * 0.7, stands ? 0 : -0.02, z]), plus(foot, [x, curl, z * 1.3])],
        [0.028, 0.025, 0.003],
      );
    }
  }
}

/** Wings at rest lie along the flanks. */
function foldedWings(m: Model, { chest, hips, fat, main, second, coat }: Bird, way: Vector) {
  for (const side of BOTH) {
    const root = plus(chest, [0, 0.05, side * 0.18 * fat]);
    for (let quill = 0; quill < 8; quill++) {
      m.part({ is: coat, colour: main }, 0.003);
      // Later quills start further back, higher and closer to the body, and their tips reach
      // further along the tail, so the eight overlap like tiles.
      const from = plus(root, [quill * 0.03, -0.16 + quill * 0.035, side * (0.05 - quill * 0.004)]);
      const tip = plus(plus(hips, times(way, 0.12 + quill * 0.035)), [
        0,
        -0.1 + quill * 0.02,
        side * (0.16 - quill * 0.008),
      ]);
      m.leaf(from, tip, 0.075, { thick: 0.016, face: [0.1, 0.2, side] }).spray(tip, 0.14, second, 0.8);
    }
  }
}

function fire(m: Model, { burning, hips, chest, tailed, span }: Bird, way: Vector) {
  if (!burning) return;
  m.fire(burning, { wild: 1.3, glow: 0.4 });
  for (const side of BOTH) {
    for (let tongue = 0; tongue < 7; tongue++) {
      // Tongues start from 0.16 to 0.58 of the span away from the chest and climb as they go out,
      // along the line of a raised wing.
      const out = (0.16 + tongue * 0.07) * span;
      const at = plus(chest, [0.1 + out * 0.3, out * 1.1, side * out]);
      m.flame(
        [at, plus(at, [0.05, 0.1, side * 0.02]), plus(at, [0.14, m.some(0.2, 0.32), side * 0.06])],
        [0.085, 0.065, 0.008],
      );
    }
  }
  for (let quill = -2; quill <= 2; quill++) {
    // Three points along the tail, spread wider the further they are. The quill shifts the phase
    // of the sine, so neighbouring flames don't wave in step.
    const road = [0.1, 0.45, 0.9].map((far) =>
      plus(
        hips,
        plus(times(way, far * (0.5 + tailed * 0.5)), [
          0,
          Math.sin(far * 4 + quill) * 0.04,
          quill * 0.13 * far,
        ]),
      ),
    );
    m.flame(road, [0.1, 0.085, 0.01]);
  }
}

export function bird(given: Partial<typeof BIRD> & Adorned) {
  const recipe = { ...BIRD, ...given };
  const { main, second, glow } = tones(recipe.colours);
  const { pitch, lift, back } = POSES[recipe.pose];
  const m = new Model(recipe.seed);
  // A vector of length 1, so the factors below are true distances. At pitch 0.35 it is about
  // [-0.94, 0.34, 0].
  const ahead: Vector = [-Math.cos(pitch), Math.sin(pitch), 0];
  const hips: Vector = [0.12, 0.16 + recipe.legs, 0];
  const chest = plus(hips, times(ahead, 0.3 * recipe.fat));
  const { neck, stretch } = recipe;
  // Pythagoras keeps the neck about equally long however it is stretched: 0 gives a rise of 0.28,
  // 0.6 gives 0.24 with the head further ahead. Stretch must stay between -1 and 1, or the root is
  // NaN.
  const rise = neck * Math.sqrt(1 - stretch ** 2) + 0.08;
  const skull = plus(chest, plus(times(ahead, 0.1), [-neck * (0.25 + stretch), rise, 0]));
  const down = { is: recipe.coat, colour: main, under: second };
  const look: Bird = { ...recipe, main, second, down, hips, chest, skull };
  // Points backwards and down, at 0.8 of the pitch, so the tail hangs a little flatter than the
  // body.
  const tailWay: Vector = [Math.cos(pitch * 0.8), -Math.sin(pitch * 0.8), 0];
  body(m, look);
  const scaly = recipe.coat === "scales" || recipe.coat === "hide";
  if (scaly) beastTail(m, plus(hips, [0.08, 0, 0]), "taper", { size: recipe.tailed * 1.1, skin: down });
  else tailFeathers(m, look, tailWay);
  feet(m, look);
  const wing = { feathers: { is: recipe.coat, colour: main }, tips: second, ragged: recipe.ragged };
  const root = (side: number) => plus(chest, [0.02, 0.1, side * 0.13 * recipe.fat]);
  const skin = { skin: { is: "membrane", colour: second }, bone: down, fingers: 5 };
  // A lift of 0 empties this loop and calls foldedWings() below instead, so a bird gets one kind
  // of wings or the other.
  for (const side of lift ? BOTH : []) {
    // The sweep of the pose reaches only the wing on the positive side; the other takes FAR_SWEEP
    // whatever the pose.
    const spread = { span: recipe.span, lift, back: side > 0 ? back : FAR_SWEEP };
    if (scaly) leather(m, side, root(side), { ...skin, ...spread });
    else feathered(m, side, root(side), { ...wing, ...spread });
  }
  if (!lift) foldedWings(m, look, tailWay);
  // Used for head pieces and adornments. The caller's look comes last and wins, but it doesn't
  // repaint body, tail or feet, which read the recipe's colours.
  const made: Look = {
    ...LOOK,
    skin: { is: recipe.coat, colour: main, scale: 14 },
    eyes: `glow ${glow}`,
    glow,
    belly: second,
    horn: recipe.beak,
    mane: { is: "feather", colour: second },
    ...recipe.look,
  };
  // Shared with adorn() below, so what is worn on the head follows its position and size.
  const place = { at: plus(skull, [-0.02, 0.04, 0]), size: recipe.head };
  m.place(place.at, [], place.size, () => {
    for (const piece of recipe.face) putOn(m, made, piece);
  });
  fire(m, look, tailWay);
  // Taking away -0.1 raises the point: the back is 0.1 above the chest.
  adorn(m, { ...recipe, look: made }, { head: place, back: minus(chest, [0, -0.1, 0]) });
  return m;
}
