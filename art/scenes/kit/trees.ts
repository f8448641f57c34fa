// Grown things: broad trees, firs, and the leaves they share.

import { chance, clamp, cross, each, minus, mix, plus, times, unit, type Vector } from "../../sculptor/maths";
import type { Material } from "../engine/materials";
import { type Chance, within } from "../engine/maths";
import { curve, Mesh } from "../engine/mesh";
import { noise } from "../engine/noise";

/**
 * A broad tree: a bent trunk, a few great limbs, and on every limb a lobe of the crown. The lobes give the outline
 * that people recognise as a tree; leaves are only the paint on them.
 */
export function tree({
  bark,
  leaf,
  height = 14,
  width = 11,
  seed = 1,
  lobes = 9,
  leaves = 420,
  leafSize = 0.34,
  girth = 0.62,
  crown = 0.42,
  lean = 0,
}: {
  bark: Material;
  leaf: Material;
  height?: number;
  width?: number;
  seed?: number;
  /**
   * Needs to be 2 or more for a crown, because the height of a lobe is i / (lobes - 1), and a
   * single lobe would divide zero by zero.
   */
  lobes?: number;
  /**
   * An amount for each lobe, not for the whole tree. It is shared among 9 bunches with half as
   * much again: 420 gives 70 leaves a bunch, so 630 a lobe. Zero makes a bare tree with twigs.
   */
  leaves?: number;
  leafSize?: number;
  girth?: number;
  crown?: number;
  lean?: number;
}) {
  // One seeded stream feeds the whole tree, and addLeaves and twigs draw from it too. An extra
  // draw anywhere shifts all later ones and so changes the shape of existing trees.
  const random = chance(seed * 101 + 7);
  const mesh = new Mesh();
  const between = (low: number, high: number) => mix(low, high, random());
  const fork = height * crown * 0.8;
  const sway = between(-0.6, 0.6) + lean;
  const trunk: Vector[] = [
    [0, -0.4, 0],
    [sway * 0.5, fork * 0.5, between(-0.3, 0.3)],
    [sway * 1.4, fork, 0],
    [sway * 1.8, height * 0.7, 0],
  ];
  mesh.paint(bark, 0.5).tube(trunk, [girth * 1.25, girth * 0.9, girth * 0.72, girth * 0.3], 12, 14);
  // The seven roots stay apart without a check: steps of 0.9 with up to 0.5 of jitter leave at
  // least 0.4 between neighbours, and the last ends at 5.9, short of a full turn.
  for (let i = 0; i < 7; i++) {
    const angle = i * 0.9 + random() * 0.5;
    const reach = girth * between(2.2, 3.6);
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    // Starts inside the trunk and ends below the ground, so neither end of the root shows.
    const root: Vector[] = [
      [x * girth * 0.3, girth * 1.7, z * girth * 0.3],
      [x * girth * 1.2, girth * 0.35, z * girth * 1.2],
      [x * reach, -0.3, z * reach],
    ];
    mesh.tube(root, [girth * 0.55, girth * 0.38, girth * 0.1], 7, 7);
  }
  // Halfway between the foot of the crown and the top of the tree, 9.94 for the default sizes. The
  // leaves of every lobe take it as their centre, which lights the lobes as one crown instead of
  // separate balls.
  const middle: Vector = [sway * 1.6, height * (crown + 1) * 0.5, 0];
  for (let i = 0; i < lobes; i++) {
    const up = i / (lobes - 1);
    // Steps of the golden angle, about 137.5 degrees, keep successive lobes from standing above
    // each other.
    const angle = i * 2.39996 + between(-0.3, 0.3);
    // The crown is widest at up = 0.28, where the bracket is zero, and narrows to about 0.44 of
    // that at the top. The bracket runs from -0.35 to 0.9, so the root never sees a negative
    // number.
    const reach = (width / 2) * Math.sqrt(1 - (up * 1.25 - 0.35) ** 2) * between(0.6, 0.8);
    const at: Vector = [
      middle[0] + Math.cos(angle) * reach,
      height * mix(crown + 0.08, 0.86, up),
      middle[2] + Math.sin(angle) * reach,
    ];
    const size = width * between(0.19, 0.27) * (1 - up * 0.15);
    const start = curve(trunk, mix(0.55, 0.95, up * random()));
    // The height goes 0.42 of the way while the sides go half, so the limb first reaches outwards
    // and then bends up.
    const knee: Vector = [mix(start[0], at[0], 0.5), mix(start[1], at[1], 0.42), mix(start[2], at[2], 0.5)];
    mesh.paint(bark, 0.45).tube([start, knee, at], [girth * 0.4, girth * 0.24, girth * 0.07], 7, 9);
    if (!leaves) {
      twigs(mesh, { from: knee, to: at, girth: girth * 0.2, random });
      continue;
    }
    // a dark heart keeps the sky from shining through
    mesh.open = 0.4;
    const heart: Vector = [size * 0.62, size * 0.42, size * 0.62];
    mesh.paint(leaf, 0.2).rock(at, heart, { seed: seed + i, detail: 10, cuts: 0, rough: 0.6, grain: 2.4 });
    mesh.open = 1;
    // the foliage hangs in bunches of all sizes, so that the outline is torn
    const bunches = 9;
    for (let k = 0; k < bunches; k++) {
      // A share of the lobe's height, hiding the tree's height inside this loop. It runs from
      // about -0.46 to 0.91, which leaves the underside of the lobe open.
      const height = mix(-0.55, 1, (k + 0.5) / bunches);
      const round = Math.sqrt(1 - height * height * 0.9);
      const turn = k * 2.39996 + seed + i;
      const out = size * between(0.55, 0.95);
      const own = size * between(0.3, 0.58);
      addLeaves(mesh, leaf, {
        at: [
          at[0] + Math.cos(turn) * round * out,
          at[1] + height * out * 0.72,
          at[2] + Math.sin(turn) * round * out,
        ],
        size: [own, own * 0.62, own],
        centre: middle,
        count: Math.ceil((leaves / bunches) * 1.5),
        leafSize,
        random,
      });
    }
  }
  return mesh;
}

/** The fine crooked end of a bare limb. */
function twigs(
  mesh: Mesh,
  {
    from,
    to,
    girth,
    random,
    level = 0,
  }: { from: Vector; to: Vector; girth: number; random: Chance; level?: number },
) {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1], to[2] - from[2]) * 0.55;
  // Fewer twigs grow at each level: 4, then 3, then 2. One limb thus carries 4 + 12 + 24 = 40, and
  // the check on level below ends the recursion.
  for (let i = 0; i < 4 - level; i++) {
    const start = each((axis) => mix(from[axis], to[axis], 0.25 + 0.24 * i + random() * 0.1));
    const ahead = unit(minus(to, from));
    // The upward part is never negative, so the sideways push can lift a twig but not press it
    // down.
    const side: Vector = [(random() - 0.5) * 2.2, random() * 0.7 * 2.2, (random() - 0.5) * 2.2];
    const end = plus(start, times(unit(plus(ahead, side)), length * (0.6 + random() * 0.6)));
    const bent = each((axis) => mix(start[axis], end[axis], 0.5) + (random() - 0.4) * length * 0.22);
    mesh.tube([start, bent, end], [girth * 0.6, girth * 0.36, girth * 0.08], 5, 6);
    if (level < 2) twigs(mesh, { from: bent, to: end, girth: girth * 0.55, random, level: level + 1 });
  }
}

/** A clump of leaves: short dabs around a ball, darker underneath and inside. */
export function addLeaves(
  mesh: Mesh,
  leaf: Material,
  {
    at,
    size,
    centre = at,
    count,
    leafSize,
    random,
    droop = 0.25,
  }: {
    at: Vector;
    size: Vector;
    /**
     * Left out, the clump is lit as a ball of its own; a tree passes the middle of its crown.
     */
    centre?: Vector;
    count: number;
    leafSize: number;
    random: Chance;
    droop?: number;
  },
) {
  const own = random();
  const shape = random() * 50;
  for (let i = 0; i < count; i++) {
    // Spreads the leaves evenly from top to bottom. The half step keeps y off 1 and -1, so no leaf
    // sits on a pole, where the ring around it would shrink to nothing.
    const y = 1 - ((i + 0.5) / count) * 2;
    const angle = i * 2.39996 + random();
    const flat = Math.sqrt(1 - y * y);
    const ray: Vector = [Math.cos(angle) * flat, y, Math.sin(angle) * flat];
    const bulge = 0.74 + 0.42 * noise(ray[0] * 1.7 + shape, ray[1] * 1.7, ray[2] * 1.7);
    // About three quarters of the leaves lie on the bumpy surface; the rest sink to between 0.7
    // and 1 of it and give the clump depth.
    const depth = bulge * (random() < 0.75 ? 1 : 0.7 + 0.3 * random());
    const point = each((axis) => at[axis] + ray[axis] * size[axis] * depth);
    const crown = unit(minus(point, centre));
    const normal = unit(plus(plus(times(ray, 0.8), times(crown, 0.5)), [0, 0.25, 0]));
    // the dab lies on the crown's surface and hangs a little
    const side = unit(cross(normal, [random() - 0.5, random() - 0.2, random() - 0.5]));
    const ahead = unit(plus(cross(normal, side), [0, -droop, 0]));
    const length = leafSize * (0.55 + random() * 0.75);
    // How much open sky the leaf sees. On top of the crown and at the surface the sum is 0.42 +
    // 0.36 + 0.09 + 0.18 = 1.05, held to 1; at the bottom and deepest inside it is 0.42 - 0.18 =
    // 0.24.
    mesh.open = within(
      0.42 + 0.36 * (ray[1] * 0.5 + 0.5) + 0.3 * (depth / bulge - 0.7) + crown[1] * 0.18,
      0.15,
      1,
    );
    mesh.paint(leaf, clamp(0.2 + own * 0.3 + random() * 0.5));
    const tip = plus(point, times(ahead, length));
    const back = minus(point, times(ahead, length * 0.8));
    const left = plus(point, times(side, length * 0.55));
    const right = minus(point, times(side, length * 0.55));
    // The corners go round the diamond in order, or the quad would cross itself. All four share
    // the clump's normal, so the leaf is shaded as a part of the round mass and not as a loose
    // flat chip.
    mesh.quad(tip, left, back, right, [normal, normal, normal, normal]);
  }
  // The mesh keeps this value for whatever is drawn next, so it has to go back to 1 here.
  mesh.open = 1;
}

/** A fir: whorls of hanging boughs around a straight stem. */
export function fir({
  bark,
  leaf,
  height = 16,
  width = 5,
  seed = 1,
  whorls = 15,
  start = 0.12,
}: {
  bark: Material;
  leaf: Material;
  height?: number;
  width?: number;
  seed?: number;
  whorls?: number;
  start?: number;
}) {
  const random = chance(seed * 313 + 5);
  const mesh = new Mesh();
  mesh.paint(bark, 0.4).rod([height * 0.022, 0.04], [0, -0.3, 0], [0, height * 0.5, 0], [0, height, 0]);
  for (let w = 0; w < whorls; w++) {
    const up = w / whorls;
    const y = height * mix(start, 0.98, up);
    // The added 0.12 keeps a short tuft at the tip, where the rest of the formula runs towards
    // zero.
    const reach = (width / 2) * (1 - up) ** 0.85 * (0.8 + 0.4 * random()) + 0.12;
    const boughs = Math.round(mix(11, 5, up));
    for (let i = 0; i < boughs; i++) {
      const angle = (i / boughs) * 6.283 + w * 1.3 + random() * 0.4;
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      const out = reach * (0.75 + random() * 0.5);
      const drop = out * (0.42 + random() * 0.25);
      const wide = out * 0.34;
      const normal = unit([x * 0.7, 0.75, z * 0.7]);
      const parts = 4;
      for (let k = 0; k < parts; k++) {
        const a = k / parts;
        // Each piece reaches 0.35 of a step into the next, which hides the joints. The last runs
        // to 1.0875, a little past the nominal end of the bough.
        const b = (k + 1.35) / parts;
        // The drop grows with the square of the distance, so a bough leaves the stem level and
        // hangs more and more.
        const from: Vector = [x * out * a, y - drop * a * a, z * out * a];
        const to: Vector = [x * out * b, y - drop * b * b - 0.12, z * out * b];
        const spread = wide * (1 - a * 0.6);
        mesh.open = clamp(0.35 + 0.6 * a);
        mesh.paint(leaf, clamp(0.15 + 0.45 * a + random() * 0.35));
        // Both edges lie lower than the middle line, which folds the bough like a small roof.
        const left: Vector = [from[0] - z * spread, from[1] - 0.25 * spread, from[2] + x * spread];
        const right: Vector = [from[0] + z * spread, from[1] - 0.25 * spread, from[2] - x * spread];
        mesh.triangle(left, to, from, normal, normal, normal);
        mesh.triangle(right, to, from, normal, normal, normal);
      }
    }
  }
  mesh.open = 1;
  return mesh;
}
