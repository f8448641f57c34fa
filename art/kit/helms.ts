// Helmets that leave the face free, and what stands on top of a helmet. Closed ones are in helmets.ts.

import type { Vector } from "../sculptor/maths";
import { BOTH } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";

/** Covers brow, cheeks and neck. */
export function sallet(m: Model, look: Look, { brim = 0, cheeks = true } = {}) {
  m.part(look.metal, 0.06);
  m.blob([0.1, 0.34, 0], [1.0, 0.98, 0.96]);
  m.tube(
    [
      [0.55, 0.1, 0],
      [0.72, -0.5, 0],
      [0.98, -0.8, 0],
    ],
    [0.78, 0.66, 0.5],
    4,
  );
  if (cheeks)
    for (const side of BOTH) m.limb([-0.3, 0.1, side * 0.78], [-0.42, -0.62, side * 0.6], 0.22, 0.14);
  // Cut after shell, neck and cheek pieces, so that all three give way to the face. The brim is
  // added afterwards.
  m.box([-1.0, -0.4, 0], [0.85, 0.82, 0.6], { round: 0.12, carve: true });
  // Inside this function `brim` is the radius from the options and hides the exported function of
  // that name. Zero means no brim.
  if (brim) m.cone([0.06, 0.5, 0], 0.035, brim, brim * 0.86, { round: 0.04, turn: [0, 0, -0.08] });
  m.part(look.trim, 0.02);
  // The band bends around the brow as a parabola: x is -0.9 in the middle and -0.28 at the ends,
  // where z is 0.9 to either side.
  const brow = [-1, -0.6, 0, 0.6, 1].map((z): Vector => [-0.9 + 0.62 * z * z, 0.47, z * 0.9]);
  m.tube(brow, 0.075, 10);
  m.tube(
    [
      [-0.9, 0.5, 0],
      [-0.6, 1.04, 0],
      [0.1, 1.34, 0],
      [0.85, 1.0, 0],
    ],
    0.07,
    9,
  );
}

/** A bucket of steel with a cross for its eyes and mouth. */
export function greatHelm(m: Model, look: Look) {
  // The second argument is half the height, so the bucket runs from y -0.84 to 0.96. The two trim
  // rings at the end lie just inside those edges.
  m.part(look.metal, 0.05).cone([0, 0.06, 0], 0.9, 0.8, 0.9, { round: 0.14 });
  m.limb([-0.9, 0.9, 0], [-0.98, -0.8, 0], 0.1);
  // The slit shares y 0.12 with the eyes. The bar of the cross runs above it at 0.3, so a taller
  // slit would soon run under the trim.
  m.box([-0.95, 0.12, 0], [0.4, 0.09, 0.7], { carve: true, round: 0.02 });
  m.part("void", 0.01).cone([0.02, 0.1, 0], 0.7, 0.74, 0.84);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.82, 0.12, side * 0.32], [0.08, 0.07, 0.16]);
  m.part(look.trim, 0.02);
  m.limb([-1.03, 0.95, 0], [-1.04, -0.85, 0], 0.075);
  for (const side of BOTH) {
    m.tube(
      [
        [-1.04, 0.3, 0],
        [-0.86, 0.3, side * 0.52],
        [-0.3, 0.3, side * 0.94],
      ],
      0.065,
      6,
    );
  }
  m.ring([0, 0.9, 0], 0.87, 0.06).ring([0, -0.76, 0], 0.82, 0.06);
}

/** Horsehair that stands up and falls over the neck. */
export function plume(m: Model, look: Look, { up = 0, fall = 1, wide = 1 } = {}) {
  // `up` lifts only the two points at the top, and `fall` moves only the last one, so the root
  // stays in its socket. With `fall` at 0 the end hangs no lower than y 0.
  const path: Vector[] = [
    [-0.35, 1.2, 0],
    [0.1, 1.85 + up, 0],
    [0.95, 1.75 + up, 0],
    [1.6, 0.85, 0],
    [1.75, -0.4 * fall, 0],
  ];
  m.part(look.trim, 0.02).limb([0, 1.1, 0], [0.1, 1.5, 0], 0.16, 0.1);
  m.part({ is: "fur", colour: look.accent, scale: 9 }, 0.12);
  // One radius for each point of the path. The last is not multiplied by `wide`, so even a broad
  // plume ends thin.
  m.tube(path, [0.14 * wide, 0.36 * wide, 0.4 * wide, 0.34 * wide, 0.04], 16);
}

/** A fan of bristles from ear to ear, as captains wore it. */
export function brush(m: Model, look: Look, { height = 0.75 } = {}) {
  m.part({ is: "fur", colour: look.accent, scale: 8 }, 0.05);
  for (let hair = 0; hair < 17; hair++) {
    // The angles run from 0.3 to 2.84, evenly about the upright, which keeps both ears alike. The
    // cosine goes to z here, so the fan stands across the head and not along it.
    const angle = 0.3 + (hair / 16) * 2.54;
    const [z, y] = [Math.cos(angle), Math.sin(angle)];
    m.limb([0.1, 0.3 + y * 0.95, z * 0.95], [0.1, 0.3 + y * (1.05 + height), z * (1.0 + height)], 0.12, 0.18);
  }
  m.part(look.trim, 0.02);
  // The quarter turn about z stands the ring upright in the plane of the fan, where it hides the
  // roots of the bristles.
  m.ring([0.1, 0.32, 0], 1.0, 0.09, { turn: [0, 0, Math.PI / 2] });
}

/** Small wings at the temples. */
export function templeWings(m: Model, look: Look, { size = 1 } = {}) {
  for (const side of BOTH) {
    // Chosen anew for each side, because the boss at the end of the first pass leaves the trim as
    // the current part.
    m.part(look.wing ?? "feather #f4efe4", 0.004);
    for (let quill = 0; quill < 6; quill++) {
      // The first quill is nearly upright and the longest. By the sixth the angle is 1.75, just
      // past level, and the length has dropped from 1.75 to 0.9. Roots ignore `size`, so the wing
      // stays fixed to the temple.
      const turn = 0.25 + quill * 0.3;
      const long = (1.75 - quill * 0.17) * size;
      const from: Vector = [0.05 + quill * 0.08, 0.35 - quill * 0.06, side * (0.95 + quill * 0.01)];
      const tip: Vector = [
        from[0] + Math.sin(turn) * long * 0.75,
        from[1] + Math.cos(turn) * long,
        side * (1.05 + 0.55 * size * Math.sin(turn + 0.4)),
      ];
      m.leaf(from, tip, 0.2 * size, { thick: 0.05, face: [-0.8, 0, side * 0.6] });
    }
    m.part(look.trim, 0.02).blob([0.02, 0.32, side * 0.98], [0.24, 0.24, 0.1]);
  }
}

/** Three webbed fins, from a helmet for the deep. */
export function fins(m: Model, look: Look, { size = 1 } = {}) {
  const fin = look.fin ?? { is: "membrane", colour: look.accent };
  // Builds one fin from two functions that give the root and tip of a rib by its number. Five ribs
  // bound four panels, and each panel is two triangles that share the edge from one tip to the
  // next root. Both functions must therefore work for steps 0 to 4.
  const spread = (root: (step: number) => Vector, tip: (step: number) => Vector) => {
    m.part(fin, 0.01);
    for (let rib = 0; rib < 4; rib++) {
      m.web(root(rib), tip(rib), root(rib + 1), 0.03).web(tip(rib), tip(rib + 1), root(rib + 1), 0.03);
    }
    m.part(look.trim, 0.01);
    for (let rib = 0; rib < 5; rib++) m.limb(root(rib), tip(rib), 0.06, 0.015);
  };
  // A point in the middle plane, `far` from the centre of the helmet. Steps 0 to 4 go from the
  // brow, angle 2.5, over the top to the back, angle 0.3.
  const along = (step: number, far: number): Vector => {
    const angle = 2.5 - step * 0.55;
    return [0.05 + Math.cos(angle) * far, 0.25 + Math.sin(angle) * far, 0];
  };
  // Tips use a step 0.3 smaller than their roots, which leans the ribs towards the brow. The
  // longest lie around step 1.5, and `size` scales only what goes beyond 1.15.
  spread(
    (step) => along(step, 0.95),
    (step) => along(step - 0.3, 1.15 + size * (1.05 - Math.abs(step - 1.5) * 0.2)),
  );
  for (const side of BOTH) {
    // x grows with `far`, so the side fins sweep backwards as they spread. `side` mirrors z alone.
    const ear = (step: number, far: number): Vector => {
      const angle = 1.35 - step * 0.42;
      return [0.15 + far * 0.3, 0.1 + Math.sin(angle) * far, side * (0.75 + Math.cos(angle) * far * 0.9)];
    };
    spread(
      (step) => ear(step, 0.3),
      (step) => ear(step, 0.3 + size * (1.15 - Math.abs(step - 1) * 0.17)),
    );
  }
}

/** A hood of black feathers with the beak of a raven over the brow. */
export function beak(m: Model, look: Look, { long = 1 } = {}) {
  m.part(look.hood ?? "feather #2a2638", 0.12);
  m.blob([0.2, 0.36, 0], [1.05, 0.96, 0.98]).blob([0.3, -0.6, 0], [0.8, 0.7, 0.95]);
  m.blob([-1.0, -0.35, 0], [0.8, 0.78, 0.62], { carve: true, melt: 0.08 });
  m.melt(0.01);
  for (let row = 0; row < 3; row++) {
    for (let lock = 0; lock < 9; lock++) {
      // z runs from -1 to 1 across the nine feathers. Its square lowers the outer roots by up to
      // 0.5, so each row follows the curve of the head.
      const z = (lock / 8 - 0.5) * 2;
      const from: Vector = [0.2 + row * 0.35, 1.15 - row * 0.35 - z * z * 0.5, z * 0.85];
      m.leaf(from, [from[0] + 0.75, from[1] + 0.28 - row * 0.12, z * 1.2], 0.2, {
        thick: 0.06,
        face: [0, 1, z],
      });
    }
  }
  m.part(look.horn ?? "horn #e0a53c", 0.06);
  // `long` moves only the two front points. Below about 0.71 the third would fall behind the
  // second, at x -1.1, and the beak would fold back on itself.
  m.tube(
    [
      [-0.35, 0.9, 0],
      [-1.1, 0.92, 0],
      [-1.55 * long, 0.5, 0],
      [-1.6 * long, 0.1, 0],
    ],
    [0.46, 0.32, 0.18, 0.02],
    9,
  );
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.blob([-0.55, 0.98, side * 0.48], [0.16, 0.13, 0.1]);
}

/** A wide brim of metal around a helmet. */
export function brim(m: Model, look: Look, { size = 1.6 } = {}) {
  // The upper radius is smaller than the lower, so the metal slopes down towards its edge.
  m.part(look.trim, 0.02).cone([0.08, 0.52, 0], 0.05, size, size * 0.72, {
    round: 0.04,
    turn: [0, 0, -0.08],
  });
}

/** Scales and spikes that run over a helmet like the back of a dragon. */
export function dragonCrest(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.fin ?? look.trim, 0.01);
  for (let spike = 0; spike < 6; spike++) {
    // Six spikes from the brow, angle 2.3, to the back, angle 0.2.
    const angle = 2.3 - spike * 0.42;
    const at = (far: number, turn = 0): Vector => [
      0.1 + Math.cos(angle - turn) * far,
      0.3 + Math.sin(angle - turn) * far,
      0,
    ];
    // The tip is turned 0.25 further than the root, so the spikes lean backwards. The second and
    // third are the longest, reaching 1.935 at size 1, against 1.545 for the last.
    m.leaf(at(0.85), at(1.15 + size * (0.85 - Math.abs(spike - 1.5) * 0.13), 0.25), 0.24, {
      thick: 0.09,
      face: [0, 0, 1],
    });
  }
}

/** The skull of a dragon, worn as a helmet. */
export function dragonHelm(m: Model, look: Look) {
  m.part(look.bone ?? "bone", 0.1);
  m.blob([0.12, 0.5, 0], [1.05, 0.92, 0.98]).limb([-0.5, 0.9, 0], [-1.35, 0.72, 0], 0.48, 0.28);
  for (const side of BOTH) {
    m.limb([-0.3, 0.1, side * 0.76], [-0.75, -0.5, side * 0.6], 0.24, 0.1);
    m.limb([-0.85, 1.22, side * 0.26], [-0.3, 1.32, side * 0.55], 0.16, 0.2);
  }
  m.blob([-1.0, -0.35, 0], [0.85, 0.72, 0.62], { carve: true, melt: 0.05 });
  m.part("void", 0.01);
  // Sockets and nostrils are dark shapes set into the bone, not cuts. The eyes sit slightly
  // forward of the socket centres so that they show.
  for (const side of BOTH) m.blob([-0.8, 1.06, side * 0.4], [0.2, 0.14, 0.12]);
  for (const side of BOTH) m.blob([-1.56, 0.8, side * 0.14], [0.1, 0.08, 0.07]);
  m.part(look.eyes, 0.01);
  for (const side of BOTH) m.ball([-0.88, 1.08, side * 0.43], 0.1);
  m.part("tooth", 0.01);
  // The two rows move apart towards the back, from z 0.2 to 0.44 at the roots, as the snout
  // widens.
  for (let tooth = 0; tooth < 5; tooth++) {
    for (const side of BOTH) {
      const x = -1.5 + tooth * 0.2;
      m.limb([x, 0.5, side * (0.2 + tooth * 0.06)], [x, 0.24, side * (0.22 + tooth * 0.06)], 0.08, 0.01);
    }
  }
  m.part(look.horn ?? "horn", 0.03);
  for (const side of BOTH) {
    // The horns sweep back to x 1.1, then return to 0.8 at the tips, which gives them their hook.
    m.tube(
      [
        [0.2, 0.95, side * 0.6],
        [0.8, 1.35, side * 1.0],
        [1.1, 2.0, side * 1.15],
        [0.8, 2.6, side * 1.1],
      ],
      [0.26, 0.22, 0.15, 0.02],
      10,
    );
    m.limb([0.1, 0.4, side * 0.9], [0.7, 0.5, side * 1.65], 0.18, 0.02);
  }
}
