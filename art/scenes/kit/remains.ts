// What hell is furnished with: skulls, ribs, thorns, chains and swords.

import { chance, clamp, each, mix, type Vector } from "../../sculptor/maths";
import { type Material, material } from "../engine/materials";
import type { Mesh } from "../engine/mesh";

/**
 * Almost black and without shine, so that a solid body painted with it reads as a hole.
 */
const nothing = material({ light: "#040308", shine: 0 });

/** A skull that looks towards the viewer, about two metres high; `eyes` may glow. */
export function skull(
  mesh: Mesh,
  bone: Material,
  { eyes, jaw = true }: { eyes?: Material; jaw?: boolean } = {},
) {
  // A soft bump on the unit sphere: 1 where `d` meets `at`, about 0.37 at a distance of `width`,
  // and soon next to nothing. Added to the radius it raises the bone, subtracted it hollows it.
  const pit = (d: Vector, at: Vector, width: number) =>
    Math.exp(-((d[0] - at[0]) ** 2 + (d[1] - at[1]) ** 2 + (d[2] - at[2]) ** 2) / width ** 2);
  mesh.paint(bone, 0.5).sheet(64, 44, (u: number, v: number) => {
    // Stops just short of both poles, where the whole ring would shrink to a single point. v runs
    // from the bottom of the skull to its top.
    const polar = mix(0.002, 0.998, v) * Math.PI;
    const angle = u * Math.PI * 2;
    const d: Vector = [
      Math.sin(polar) * Math.cos(angle),
      -Math.cos(polar),
      Math.sin(polar) * Math.sin(angle),
    ];
    // `front` grows towards -z, the viewer's side; `low` begins a little below the middle, at d[1]
    // of about -0.13, and grows downwards.
    const front = clamp(-d[2]);
    const low = clamp(-d[1] * 1.5 - 0.2);
    let r = 1 + 0.06 * front * (1 - low);
    for (const side of [-1, 1]) {
      // The four changes on each side are the eye socket, the brow above it, the cheekbone and the
      // hollow behind the cheek. Their places are directions on the unit sphere, not points of the
      // finished skull.
      r -= 0.42 * pit(d, [side * 0.38, -0.1, -0.92], 0.26);
      r += 0.13 * pit(d, [side * 0.36, 0.2, -0.91], 0.18);
      r += 0.17 * pit(d, [side * 0.64, -0.34, -0.68], 0.2);
      r -= 0.2 * pit(d, [side * 0.86, -0.42, -0.25], 0.26);
    }
    r -= 0.26 * pit(d, [0, -0.34, -0.93], 0.11);
    r += 0.16 * front * low;
    // Narrows x alone, by up to 34%, so the lower face becomes slim without losing depth.
    const narrow = 1 - 0.34 * low;
    return [d[0] * r * 0.86 * narrow, d[1] * r * 0.98, d[2] * r * 1.02];
  });
  // Dark bodies fill the sockets. The glowing eyes reach to z = -0.85, just in front of the dark
  // at -0.82; further back they would vanish inside it.
  for (const side of [-1, 1]) {
    mesh
      .paint(nothing)
      .rock([side * 0.31, -0.07, -0.6], [0.28, 0.24, 0.22], { rough: 0, cuts: 0, detail: 8 });
    if (eyes)
      mesh.paint(eyes).rock([side * 0.29, -0.08, -0.8], [0.06, 0.05, 0.05], { rough: 0, cuts: 0, detail: 6 });
  }
  mesh.paint(nothing).rock([0, -0.37, -0.76], [0.09, 0.13, 0.1], { rough: 0, cuts: 0, detail: 6 });
  for (let i = -4; i <= 4; i++) {
    const x = i * 0.095;
    // The teeth follow a curve: the middle one stands at z = -0.93, the outermost, at x = 0.38, at
    // about -0.80.
    const z = -0.93 + 0.9 * x * x;
    mesh.paint(bone, 0.75).box([x, -0.74, z], [0.044, 0.1, 0.05], 0.025);
    if (jaw) mesh.box([x * 0.95, -0.98, z + 0.06], [0.042, 0.09, 0.05], 0.025);
  }
  if (jaw) {
    // Half of the jaw, from the hinge to the chin. The other half is its mirror image without the
    // chin point, which would otherwise occur twice; that makes seven points for the seven
    // thicknesses below.
    const line: Vector[] = [
      [-0.62, -0.45, -0.1],
      [-0.55, -1.0, -0.35],
      [-0.25, -1.16, -0.8],
      [0, -1.18, -0.88],
    ];
    const path = [
      ...line,
      ...line
        .slice(0, 3)
        .reverse()
        .map(([x, y, z]): Vector => [-x, y, z]),
    ];
    mesh.paint(bone, 0.45).tube(path, [0.1, 0.16, 0.15, 0.17, 0.15, 0.16, 0.1], 9, 26);
  }
  return mesh;
}

/** A cage of ribs along z, as a beast of that length leaves it. */
export function ribs(
  mesh: Mesh,
  bone: Material,
  { count = 7, width = 5, height = 7, gap = 2.4, thick = 0.32, seed = 1, sunk = 0.2 },
) {
  // Each rib draws twice, for the break and for the tint, so another draw in this loop would
  // change all later ribs of the same seed.
  const random = chance(seed * 41);
  for (let i = 0; i < count; i++) {
    // The cage swells towards the middle: of seven ribs the first and last have about 0.76 of the
    // full size, the fourth all of it.
    const size = 0.65 + 0.35 * Math.sin((Math.PI * (i + 0.8)) / (count + 0.6));
    const z = i * gap;
    for (const side of [-1, 1]) {
      // About one rib in five is broken: it loses its last point and ends at half height instead
      // of going into the ground.
      const cut = random() < 0.2 ? 0.6 : 1;
      // `w` carries the sign of the side, so one path serves left and right.
      const [w, h] = [(width / 2) * size * side, height * size];
      const path: Vector[] = [
        [w * 0.1, h, z + 0.4],
        [w * 0.75, h * 0.93, z],
        [w * 1.15, h * 0.5, z - 0.3],
        [w * 0.95, -h * sunk, z - 0.1],
      ];
      mesh
        .paint(bone, random())
        .tube(path.slice(0, cut < 1 ? 3 : 4), [thick * 0.8, thick, thick * 0.85, thick * 0.4], 8, 14);
    }
    // A vertebra where the two ribs of a pair meet at the top.
    mesh.paint(bone, 0.5).rock([0, height * size + 0.1, z + 0.4], [thick * 1.7, thick * 1.9, gap * 0.36], {
      detail: 7,
      seed: i,
    });
  }
  return mesh;
}

/** A crooked horn, thorn or tooth from one point towards another. */
export function spike(
  mesh: Mesh,
  stuff: Material,
  {
    from,
    to,
    thick = 0.4,
    bend = 0.25,
    sides = 7,
  }: { from: Vector; to: Vector; thick?: number; bend?: number; sides?: number },
) {
  // The middle is pushed aside in x and z by a share of the rise, while y stays halfway. `i - 1 ||
  // 1` gives -1 for x and 1 for z: a rise of 10 with a bend of 0.25 moves it by -0.75 in x and
  // 0.75 in z. A level spike stays straight.
  const middle = each(
    (i) => mix(from[i], to[i], 0.5) + (i === 1 ? 0 : bend * (to[1] - from[1]) * 0.3 * (i - 1 || 1)),
  );
  return mesh.paint(stuff, 0.5).tube([from, middle, to], [thick, thick * 0.62, thick * 0.03], sides, 8);
}

/** A bramble: a winding stem with thorns. */
export function bramble(
  mesh: Mesh,
  stem: Material,
  {
    path,
    thick = 0.3,
    thorns = 22,
    seed = 1,
    size = 0.9,
  }: { path: Vector[]; thick?: number; thorns?: number; seed?: number; size?: number },
) {
  const random = chance(seed * 83);
  mesh.paint(stem, 0.5).tube(path, [thick, thick * 0.9, thick * 0.35], 9, path.length * 8);
  for (let i = 0; i < thorns; i++) {
    // One thorn in each equal share of the path, at a random spot within it. The whole part of
    // `at` picks the segment, the rest the place on it: with four points, 22 thorns, i = 10 and a
    // draw of 0.5 it is 1.43, so 0.43 along the second segment.
    const at = ((i + random()) / thorns) * (path.length - 1);
    // Capped so that `path[k + 1]` exists; the path needs at least two points.
    const k = Math.min(path.length - 2, Math.floor(at));
    const from = each((axis) => mix(path[k][axis], path[k + 1][axis], at - k));
    const angle = random() * 6.28;
    // Thorns point around the stem in the plane of the picture and lean a little towards the
    // viewer.
    const to: Vector = [
      from[0] + Math.cos(angle) * size,
      from[1] + Math.sin(angle) * size,
      from[2] - 0.3 * size * random(),
    ];
    spike(mesh, stem, { from, to, thick: thick * 0.5, bend: 0.1, sides: 5 });
  }
  return mesh;
}

/** A hanging or lying chain of single links. */
export function chain(
  mesh: Mesh,
  iron: Material,
  { from, to, sag = 0, link = 0.45 }: { from: Vector; to: Vector; sag?: number; link?: number },
) {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1], to[2] - from[2]);
  // Counted along the straight line, so `sag` adds no links but draws them apart. A length of 6
  // with links of 0.45 gives 10; a distance below half a step gives none.
  const count = Math.round(length / (link * 1.35));
  for (let i = 0; i < count; i++) {
    const t = (i + 0.5) / count;
    // The sag is a parabola, 0 at both ends and full in the middle: a sag of 2 lowers the chain by
    // 1.5 at a quarter of the way.
    const at = each((axis) => mix(from[axis], to[axis], t) - (axis === 1 ? sag * 4 * t * (1 - t) : 0));
    const lean = Math.atan2(to[1] - from[1], to[0] - from[0]);
    // Every second link is tilted a quarter turn, so that neighbours interlock.
    mesh.at({ at, lean, tilt: (i % 2) * 1.571 }, () => {
      mesh.paint(iron, 0.3 + (i % 3) * 0.2);
      // Flattens the round hoop into an oval that is longer along the chain.
      mesh.at({ size: [1, 0.62, 1] }, () =>
        mesh.hoop([0, 0, 0], link, link * 0.17, { upright: true, steps: 14 }),
      );
    });
  }
  return mesh;
}

/** A sword stuck in the ground, its point below. */
export function sword(
  mesh: Mesh,
  { blade, grip }: { blade: Material; grip: Material },
  /** one that stands in the ground needs no point */
  { height = 7, wide = 0.5, point = false },
) {
  // Heights count from the ground at y = 0; the blade goes down to -0.8, so its open end stays
  // buried.
  const guard = height * 0.74;
  const [w, t] = [wide, wide * 0.22];
  mesh.paint(blade, 0.6);
  for (const side of [-1, 1]) {
    // Two sides times two faces give four slopes around a middle ridge, a diamond in section with
    // sharp edges left and right.
    for (const face of [-1, 1]) {
      const ridge = face * t;
      const edge: Vector = [side * w * 0.82, -0.8, 0];
      mesh.quad([0, -0.8, ridge], edge, [side * w, guard, 0], [0, guard, ridge]);
      if (point) mesh.triangle([0, -0.8, ridge], edge, [0, -0.8 - w * 2, 0]);
    }
  }
  mesh.paint(grip, 0.5).box([0, guard, 0], [w * 2.7, w * 0.26, w * 0.4], 0.08);
  mesh.rod(w * 0.27, [0, guard, 0], [0, height * 0.95, 0]);
  return mesh.rock([0, height * 0.98, 0], [w * 0.48, w * 0.48, w * 0.4], { detail: 8, rough: 0.1 });
}
