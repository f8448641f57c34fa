// Hooded figures: guardians of stone, and the wanderer.

import { mix, type Vector } from "../../sculptor/maths";
import { type Material, material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";

/**
 * Almost black and without shine; it stands for the dark under a hood and for the eyes and mouth
 * of a bare head.
 */
const nothing = material({ light: "#040308", shine: 0 });

interface GuardianOptions {
  /**
   * The figure is modelled for 6 and scaled as a whole, so wings and sword grow with it.
   */
  height?: number;
  sword?: boolean;
  /** their span; 0 for none */
  wings?: number;
  /**
   * Drawn in addition to the hood or head; without it there are no glowing eyes.
   */
  eyes?: Material;
  /** its face and its hair; otherwise there is only darkness under a hood */
  face?: { skin: Material; hair: Material };
  /**
   * The plinth. Without it the figure is not lowered: the robe still begins at 0.85 of the model.
   */
  foot?: boolean;
}

/** A hooded guardian with hands folded on a sword: the silent figure of halls, gates and tombs. */
export function guardian(
  mesh: Mesh,
  stone: Material,
  { height = 6, sword = true, wings = 0, eyes, face, foot = true }: GuardianOptions = {},
) {
  mesh.at({ size: height / 6 }, () => {
    if (foot) {
      mesh.paint(stone, 0.5).box([0, 0.3, 0], [1.25, 0.3, 1.1], 0.08);
      mesh.box([0, 0.72, 0], [1.05, 0.14, 0.92], 0.06);
    }
    // The outline of the robe: about 1.01 at the hem, narrowest at 0.71 some two thirds up, and
    // wide again at 0.86 for the shoulders.
    const girth = (v: number) => 0.98 - 0.62 * v + 0.5 * v * v * v + 0.12 * Math.max(0, 0.25 - v);
    mesh.paint(stone, 0.5).sheet(72, 20, (u: number, v: number) => {
      const angle = u * Math.PI * 2;
      // Folds from two waves, nine and five around. Both must be whole numbers, or the cloth would
      // not meet where u goes from 1 back to 0. They fade to 15% towards the shoulders.
      const fold =
        0.13 * (1 - v * 0.85) * (Math.sin(angle * 9 + v * 1.5) * 0.6 + Math.sin(angle * 5 + 1) * 0.5);
      // From 0.86 up the robe rounds off into shoulders. At the top about 0.48 of the radius is
      // left, an opening that the hood or the neck fills.
      const shoulder = v > 0.86 ? Math.sqrt(Math.max(0, 1 - ((v - 0.86) / 0.16) ** 2)) : 1;
      const r = girth(v) * (1 + fold) * shoulder;
      return [Math.cos(angle) * r * 1.06, 0.85 + v * 4.1, Math.sin(angle) * r * 0.82];
    });
    for (const side of [-1, 1]) {
      mesh.tube(
        [
          [side * 0.6, 4.4, 0.05],
          [side * 0.98, 3.75, -0.1],
          [side * 0.72, 3.15, -0.62],
          [side * 0.12, 3.3, -0.95],
        ],
        [0.3, 0.36, 0.36, 0.17],
        12,
        14,
      );
      // The sleeve that hangs from the forearm, thinning to a tip.
      mesh.rod(
        [0.3, 0.24, 0.03],
        [side * 0.62, 3.2, -0.6],
        [side * 0.62, 2.6, -0.66],
        [side * 0.5, 1.9, -0.62],
      );
    }
    if (face) bareHead(mesh, face);
    else hood(mesh, stone);
    if (eyes) {
      for (const side of [-1, 1])
        mesh.paint(eyes).rock([side * 0.14, 5.12, -0.43], [0.06, 0.035, 0.03], { detail: 5 });
    }
    // The sword stands in front of the hands, point down. Its blade runs from 3.05 to 0.85, where
    // the robe begins too.
    if (sword) {
      mesh.paint(stone, 0.75).rod(0.07, [0, 3.3, -1.05], [0, 3.95, -1.05]);
      mesh.rock([0, 4.0, -1.05], [0.12, 0.12, 0.12], { detail: 6 });
      mesh.box([0, 3.1, -1.05], [0.52, 0.07, 0.08], 0.03);
      mesh.box([0, 1.95, -1.05], [0.14, 1.1, 0.045], 0.04);
    }
    // `wings` is switch and size at once: 0 draws none, any other number is the span in units of
    // the model.
    if (wings)
      for (const side of [-1, 1]) wing(mesh, stone, { side, span: wings, root: [side * 0.4, 4.2, 0.5] });
  });
  return mesh;
}

/** A hooded wanderer seen from behind, with a light on the staff; about six metres tall before it is resized. */
export function wanderer(
  mesh: Mesh,
  { cloak, wood, star }: { cloak: Material; wood: Material; star: Material },
) {
  mesh.paint(cloak, 0.5).sheet(80, 24, (u: number, v: number) => {
    const angle = u * Math.PI * 2;
    const fold = 0.16 * (1 - v * 0.8) * (Math.sin(angle * 8 + v * 2) * 0.6 + Math.sin(angle * 5 + 2) * 0.6);
    const shoulder = v > 0.88 ? Math.sqrt(Math.max(0, 1 - ((v - 0.88) / 0.14) ** 2)) : 1;
    const r = (1.25 - 0.72 * v + 0.3 * v ** 3) * (1 + fold) * shoulder;
    // Blows the hem aside: 0.9 at the ground, 0.23 halfway up, nothing at the neck, so that hood
    // and shoulders stay in place.
    const wind = 0.9 * (1 - v) ** 2;
    return [Math.cos(angle) * r + wind, v * 4.95, Math.sin(angle) * r * 0.8];
  });
  // The hood opens towards -z, the viewer; half a turn shows its back instead.
  mesh.at({ turn: Math.PI }, () => hood(mesh, cloak));
  mesh.paint(cloak, 0.5).tube(
    [
      [0.15, 4.3, 0],
      [0.85, 4.1, 0.15],
      [1.6, 3.6, 0.5],
    ],
    [0.3, 0.36, 0.3],
    12,
    10,
  );
  mesh.rod([0.3, 0.3, 0.04], [0.9, 3.9, 0.2], [1.35, 3.4, 0.4], [1.3, 2.7, 0.4]);
  mesh.paint(wood).rod([0.09, 0.11, 0.09], [1.75, 0, 0.5], [1.68, 3.5, 0.55], [1.62, 6.3, 0.5]);
  // The crook bends around the star, which hangs at a height of 6.95 between its two ends.
  mesh.rod([0.09, 0.07, 0.03], [1.62, 6.3, 0.5], [1.25, 6.9, 0.5], [1.6, 7.5, 0.5], [2.0, 7.1, 0.5]);
  return mesh.paint(star).rock([1.62, 6.95, 0.5], [0.2, 0.26, 0.2], { rough: 0, cuts: 4, detail: 7 });
}

/** A shell of cloth around nothing, open to the front. */
function hood(mesh: Mesh, stone: Material) {
  // Makes the surface of the hood at a given scale, so that cloth and lining share one shape and
  // can't drift apart.
  const shell =
    (grow: number) =>
    (u: number, v: number): Vector => {
      // Half the angle of the opening: 0.37 at the bottom, widest at 0.88 about halfway up, and
      // 0.2 at the crown.
      const open = 0.2 + 0.68 * Math.sin(Math.PI * (1 - v) ** 0.8 * 0.92);
      // Runs from one edge of the opening around the back to the other, leaving a gap centred on
      // -z.
      const angle = -Math.PI / 2 + open + u * (2 * Math.PI - 2 * open);
      const r =
        (v < 0.3 ? 0.74 - v * 0.75 : 0.515 * Math.sqrt(Math.max(0, 1 - ((v - 0.3) / 0.72) ** 2.4))) * grow;
      return [Math.cos(angle) * r, 4.5 + v * 1.42, Math.sin(angle) * r * 1.12 + 0.22 * v * v - 0.06];
    };
  mesh.paint(stone, 0.55).sheet(28, 16, shell(1));
  // The same shell a little smaller and dark, so that a look inside meets blackness instead of lit
  // cloth.
  mesh.paint(nothing).sheet(28, 16, shell(0.92));
  // Still in the dark paint: a body that fills the hood, so that nobody sees through to its back.
  mesh.rock([0, 5.05, 0.1], [0.38, 0.5, 0.36], { rough: 0, cuts: 0, detail: 8 });
}

/** A head that is seen from far below and from far above: large, with deep eyes. */
function bareHead(mesh: Mesh, { skin, hair }: { skin: Material; hair: Material }) {
  const smooth = { rough: 0, cuts: 0, detail: 12 };
  mesh.paint(skin, 0.4).rod(0.26, [0, 4.5, 0], [0, 5, 0]);
  // The features below are measured from the middle of the head and turn with it, a little to one
  // side.
  mesh.at({ at: [0, 5.35, -0.1], turn: 0.35 }, () => {
    mesh.rock([0, 0, 0], [0.56, 0.68, 0.56], smooth);
    mesh.rock([0, -0.06, -0.58], [0.08, 0.19, 0.12], smooth);
    for (const side of [-1, 1]) {
      mesh.paint(nothing).rock([side * 0.22, 0.1, -0.49], [0.13, 0.075, 0.08], smooth);
      mesh.paint(hair).rock([side * 0.22, 0.25, -0.52], [0.16, 0.035, 0.05], smooth);
    }
    mesh.paint(nothing).rock([0, -0.34, -0.47], [0.14, 0.03, 0.06], smooth);
    // Hair larger than the skull but set further back: its front is at -0.44, the face reaches
    // -0.56 and stays free.
    mesh.paint(hair, 0.4).rock([0, 0.24, 0.16], [0.66, 0.64, 0.6], smooth);
    for (const side of [-1, 1]) {
      // Five curls down each side, from 0.22 to -0.74, every second one further out so that the
      // outline is uneven.
      for (let curl = 0; curl < 5; curl++) {
        const out = 0.55 + (curl % 2) * 0.09;
        mesh.rock([side * out, 0.22 - curl * 0.24, 0.02 + curl * 0.05], [0.2, 0.2, 0.24], smooth);
      }
    }
  });
}

/** A raised wing of stone feathers. */
export function wing(
  mesh: Mesh,
  stone: Material,
  {
    side,
    span = 3,
    root,
    feathers = 11,
    lift = 1,
  }: { side: number; span?: number; root: Vector; feathers?: number; lift?: number },
) {
  // Feathers go from the root, i = 0, to the tip of the wing. There must be at least two, since
  // one would divide 0 by 0 and give NaN.
  for (let i = 0; i < feathers; i++) {
    const t = i / (feathers - 1);
    const from: Vector = [
      root[0] + side * span * 0.42 * t,
      root[1] + span * 0.62 * Math.sin(t * 1.7) * lift,
      root[2] + 0.1 * t,
    ];
    // The first feather hangs almost straight down, the last points up at about 54 degrees; the
    // ones between fan out evenly.
    const angle = mix(-1.45, 0.95, t);
    // Feathers grow towards the tip: with a span of 3 from 1.26 to 2.55.
    const length = span * mix(0.42, 0.85, t);
    const to: Vector = [
      from[0] + side * Math.cos(angle) * length,
      from[1] + Math.sin(angle) * length * lift,
      root[2] + 0.2,
    ];
    // Pushes the middle outwards and up, so that each feather is curved.
    const middle: Vector = [
      mix(from[0], to[0], 0.5) + side * 0.05 * span,
      mix(from[1], to[1], 0.5) + 0.04 * span,
      root[2],
    ];
    mesh
      .paint(stone, 0.35 + (i % 2) * 0.25)
      .tube([from, middle, to], [0.07 * span, 0.1 * span, 0.012 * span], 6, 6);
  }
  return mesh;
}
