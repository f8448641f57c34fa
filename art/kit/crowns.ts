// What grows from a head of radius 1 at the origin or shines around it.

import { BOTH, type Vector } from "../sculptor/maths";
import type { FireColours, Model } from "../sculptor/model";
import type { Look } from "./look";

/**
 * Builds headgear and the things that shine behind a head, for a face that looks towards negative
 * x. This helper gives evenly spaced angles, from which most of the round pieces take their
 * points, spikes and rays; the first angle is not repeated at the end, and a count of 0 gives
 * none. Materials come from the look, often with a second choice when the look does not name one.
 * Large wheels are drawn flat and then set upright by place, while paired pieces are drawn once
 * for each side with z mirrored.
 */
const round = (count: number, turn = 0) =>
  Array.from({ length: count }, (_, i) => (i / count) * 2 * Math.PI + turn);

/**
 * spread moves the horns sideways only, and curl pulls the tips forward and down. With the other
 * values left alone, a curl of 0 puts the tip at 0.55 + 1.9 = 2.45, and a curl of 0.5 puts it at
 * 1.45. Above 0.55 the tip drops below the bend before it.
 */
export function horns(m: Model, look: Look, { spread = 1, size = 1, curl = 0, at = [0, 0.55, 0.75] } = {}) {
  m.part(look.horn ?? "horn", 0.03);
  const [x, y, z] = at;
  for (const side of BOTH) {
    const path: Vector[] = [
      [x, y, side * z],
      [x + 0.25 * size, y + 0.45 * size, side * (z + 0.75 * spread * size)],
      [x - 0.1 * size, y + (1.35 - curl) * size, side * (z + 0.9 * spread * size)],
      [x - (0.3 + curl) * size, y + (1.9 - 2 * curl) * size, side * (z + 0.7 * spread * size)],
    ];
    m.tube(path, [0.26 * size, 0.22 * size, 0.14 * size, 0.02], 12);
  }
}

export function antlers(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.horn ?? "horn", 0.04);
  for (const side of BOTH) {
    // Only the way from the root is scaled. The root itself, at height 0.6 and 0.35 to the side,
    // stays on the head for every size.
    const at = (x: number, y: number, z: number): Vector => [
      x * size,
      0.6 + y * size,
      side * (0.35 + z * size),
    ];
    m.tube(
      [at(0, 0, 0), at(0.3, 0.8, 0.5), at(0.1, 1.6, 0.95), at(-0.3, 2.2, 1.1)],
      [0.17, 0.14, 0.1, 0.02],
      10,
    );
    // The three branches start on the main beam or close to it, the last one exactly on its third
    // point. When the beam is moved, they have to move too.
    m.tube([at(0.22, 0.6, 0.4), at(-0.2, 1.0, 0.4), at(-0.45, 1.4, 0.35)], [0.12, 0.09, 0.02], 5);
    m.tube([at(0.25, 1.1, 0.7), at(0.55, 1.5, 1.1), at(0.5, 2.0, 1.4)], [0.1, 0.08, 0.02], 5);
    m.tube([at(0.1, 1.6, 0.95), at(-0.25, 1.7, 0.75), at(-0.6, 2.0, 0.7)], [0.09, 0.06, 0.02], 4);
  }
}

/** One straight horn at the brow. */
export function spire(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.horn ?? "horn #f4e8cc", 0.004).limb([-0.5, 0.55, 0], [-1.3 * size, 2.1 * size, 0], 0.17, 0.01);
  // The rings climb along the horn and shrink with it, from 0.125 to 0.037. Their tilt of 0.48
  // fits the lean of a horn of size 1, which goes 0.8 forward while it rises 1.55.
  for (let turn = 0; turn < 5; turn++) {
    m.ring([-0.58 - turn * 0.14 * size, 0.7 + turn * 0.27 * size, 0], 0.125 - turn * 0.022, 0.035, {
      turn: [0.2, 0, 0.48],
    });
  }
}

/** The high crown of the river kings, between two feathers. */
export function tallCrown(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.crown ?? look.trim, 0.06);
  // size stretches the height alone. The widths stay, so a larger crown is taller but still fits
  // the band at its foot.
  m.tube(
    [
      [0.05, 0.55, 0],
      [0.16, 1.3 * size, 0],
      [0.3, 2.0 * size, 0],
      [0.34, 2.25 * size, 0],
    ],
    [0.78, 0.62, 0.32, 0.2],
    10,
  );
  m.part({ is: "feather", colour: look.glow }, 0.004);
  for (const side of BOTH)
    m.leaf([0.1, 0.7, side * 0.66], [0.34, 2.1 * size, side * 0.86], 0.26, {
      thick: 0.05,
      face: [-1, 0, side * 0.5],
    });
  m.part(look.trim, 0.02)
    .ring([0.05, 0.62, 0], 0.84, 0.09)
    .tube(
      [
        [-0.78, 0.62, 0],
        [-1.0, 0.9, 0],
        [-0.86, 1.15, 0],
      ],
      [0.09, 0.08, 0.05],
      6,
    );
}

/** A collar with spikes, for beasts that serve. */
export function spikedCollar(m: Model, look: Look, { spikes = 11 } = {}) {
  const turn = [0, 0, 0.9];
  m.part(look.leather, 0.02).ring([0.95, -0.5, 0], 0.98, 0.2, { turn });
  m.part(look.metal, 0.01);
  // The spikes use the centre and the turn of the leather ring, and so can be laid out on a flat
  // circle. They start at 1.1, inside the leather that reaches 0.98 + 0.2, and none of them
  // floats.
  m.place([0.95, -0.5, 0], turn, 1, () => {
    for (const angle of round(spikes)) {
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      m.limb([x * 1.1, 0, z * 1.1], [x * 1.62, 0, z * 1.62], 0.13, 0.01);
    }
  });
}

/** A circlet with points; every second one is taller. */
export function crown(
  m: Model,
  look: Look,
  { points = 9, height = 0.7, wide = 0.86, at = 0.72, gems = true } = {},
) {
  m.part(look.crown ?? look.trim, 0.03);
  m.ring([0.05, at, 0], wide, 0.1).ring([0.05, at + 0.16, 0], wide, 0.06);
  // Starting at half a turn puts the first point at the brow, and it is a tall one. With the usual
  // values the tall tips are at 0.72 + 0.7 + 0.2 = 1.62 and the short ones at 1.375. They lean
  // outwards, as the tips are 1.15 times as far out as the band.
  for (const [index, angle] of round(points, Math.PI).entries()) {
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    const top = height * (index % 2 ? 0.65 : 1);
    m.limb(
      [0.05 + x * wide, at + 0.1, z * wide],
      [0.05 + x * wide * 1.15, at + top + 0.2, z * wide * 1.15],
      0.11,
      0.015,
    );
  }
  if (!gems) return;
  m.part({ is: "gem", colour: look.glow });
  // The stones also begin at the brow. At 1.06 times the width they sit on the outside of the
  // band, where they can be seen.
  for (const angle of round(5, Math.PI)) {
    m.ball([0.05 + Math.cos(angle) * wide * 1.06, at + 0.06, Math.sin(angle) * wide * 1.06], 0.1);
  }
}

/** A wreath of leaves. */
export function laurel(m: Model, look: Look) {
  m.part(look.crown ?? look.trim, 0.02).ring([0.05, 0.6, 0], 0.9, 0.05);
  for (const angle of round(18)) {
    // One helper gives both the ends of a leaf and the way it faces. The extra 0.2 of angle at the
    // tip makes all the leaves sweep the same way round.
    const at = (far: number, y: number, turn = 0): Vector => [
      0.05 + Math.cos(angle + turn) * far,
      y,
      Math.sin(angle + turn) * far,
    ];
    m.leaf(at(0.9, 0.56), at(1.02, 0.98, 0.2), 0.13, { thick: 0.035, face: at(1, 0) });
  }
}

/** A shining ring behind the head, with rays. */
export function halo(
  m: Model,
  look: Look,
  { radius = 1.7, rays = 0, back = 0.75, up = 0.35, ray = 0.5 } = {},
) {
  // Inside place the halo lies flat, with y as its axis. The quarter turn about z sets it upright
  // behind the head, so what is drawn here needs no turn of its own.
  m.place([back, up, 0], [0, 0, Math.PI / 2], 1, () => {
    m.part(look.halo ?? { is: "glow", colour: look.glow, glow: 1.1 }, 0.02).ring([0, 0, 0], radius, 0.07);
    m.part(look.trim, 0.02).ring([0.0, 0, 0], radius * 0.86, 0.05);
    // With rays at 0, as it is unless asked for, the list of angles is empty and only the two
    // rings are left.
    for (const angle of round(rays)) {
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      m.limb([x * radius, 0, z * radius], [x * (radius + ray), 0, z * (radius + ray)], 0.09, 0.01);
    }
  });
}

/** A disc of rays, long and short by turns. */
export function sunburst(
  m: Model,
  look: Look,
  { radius = 1.5, rays = 16, ray = 1.1, back = 0.7, up = 0.15, disc = true } = {},
) {
  m.place([back, up, 0], [0, 0, Math.PI / 2], 1, () => {
    m.part(look.halo ?? look.trim, 0.02);
    if (disc) m.ring([0, 0, 0], radius * 0.92, 0.1).ring([0, 0, 0], radius * 0.7, 0.05);
    for (const [index, angle] of round(rays).entries()) {
      // Even rays reach the full length and odd ones 0.6 of it: 2.6 and 2.16 with the usual
      // values. An even number of rays keeps this up all the way round.
      const far = radius + ray * (index % 2 ? 0.6 : 1);
      const at = (out: number): Vector => [Math.cos(angle) * out, 0, Math.sin(angle) * out];
      // The leaves begin at 0.8 of the radius, inside the outer ring, which hides the gaps between
      // their roots. They face along the axis, so they show their broad side.
      m.leaf(at(radius * 0.8), at(far), 0.17, { thick: 0.035, face: [0, 1, 0] });
    }
  });
}

/** A crescent that stands behind the head with its horns up. */
export function crescent(m: Model, look: Look, { radius = 1.9, back = 0.8, up = 0.5, glow = 0.9 } = {}) {
  m.part(look.halo ?? { is: "glow", colour: look.glow, glow }, 0.02);
  m.blob([back, up, 0], [0.1, radius, radius]);
  // The cut comes second, as it takes away from the disc above. It is moved up by 0.42 of the
  // radius and is 0.82 of it wide, so it passes the upper edge and opens the top, but leaves 0.6
  // of the radius at the bottom. Its depth of 1 goes right through the thin disc.
  m.blob([back, up + radius * 0.42, 0], [1, radius * 0.82, radius * 0.82], { carve: true, melt: 0.02 });
}

/** A black sun with a burning rim behind the head. */
export function eclipse(
  m: Model,
  look: Look,
  { radius = 2.3, back = 1.3, up = 0.5, colours = "gold" as FireColours } = {},
) {
  m.fire(colours, { wild: 1.2, glow: 0.45 });
  for (const angle of round(26)) {
    // These points are upright already, in y and z, so no place is needed. They lie 0.2 behind the
    // disc, and the flames start at 0.86 of the radius, so its edge at 0.95 covers their roots.
    const at = (far: number): Vector => [back + 0.2, up + Math.sin(angle) * far, Math.cos(angle) * far];
    const far = radius * m.some(1.18, 1.42);
    m.flame([at(radius * 0.86), at(radius * 1.05), at(far)], [0.42, 0.3, 0.03]);
  }
  m.part({ is: "void", colour: "#08060a" }, 0.02).blob([back, up, 0], [0.12, radius * 0.95, radius * 0.95]);
  m.part(look.trim, 0.02).ring([back - 0.1, up, 0], radius * 0.93, 0.07, { turn: [0, 0, Math.PI / 2] });
}

/** A head that burns instead of wearing a crown. */
export function burning(m: Model, _look: Look, { colours = "ember" as FireColours, height = 1.6 } = {}) {
  m.fire(colours, { wild: 1.2, glow: 0.4 });
  for (let tongue = 0; tongue < 9; tongue++) {
    // Each tongue goes 2.4 radians further round and a little further out, from 0.25 to 0.73,
    // which spreads nine of them without rows. The outer ones are also shorter, down to 0.52 of
    // the height, so the fire is highest in the middle.
    const angle = tongue * 2.4;
    const far = 0.25 + 0.06 * tongue;
    const [x, z] = [Math.cos(angle) * far, Math.sin(angle) * far];
    const tall = height * m.some(0.6, 1) * (1 - 0.06 * tongue);
    m.flame(
      [
        [x + 0.1, 0.7, z],
        [x * 1.2 + 0.2, 0.9 + tall * 0.5, z * 1.1],
        [x + 0.5, 0.9 + tall, z],
      ],
      [0.42, 0.34, 0.03],
    );
  }
}

/** Long hair that falls over the back. */
export function mane(m: Model, look: Look, { length = 1.8, locks = 18 } = {}) {
  m.part(look.hair ?? "fur #2a2024", 0.05).blob([0.2, 0.4, 0], [0.86, 0.84, 0.86]);
  for (let lock = 0; lock < locks; lock++) {
    // The angles run from -2 to 2 around the back of the head, which leaves the face free. There
    // must be at least two locks, as a single one would divide 0 by 0.
    const angle = (lock / (locks - 1) - 0.5) * 4.0;
    const [x, z] = [Math.cos(angle), Math.sin(angle)];
    const fall = length * m.some(0.8, 1.1);
    m.tube(
      [
        [0.2 + x * 0.55, 0.7, z * 0.6],
        [0.25 + x * 0.95, 0, z * 0.95],
        [0.35 + x * 1.05, -fall, z * 1.15],
      ],
      [0.26, 0.24, 0.02],
      5,
    );
  }
}

/** A beard of feelers. */
export function tentacles(m: Model, look: Look) {
  m.part(look.beard ?? look.skin, 0.05);
  for (let arm = 0; arm < 9; arm++) {
    // The arms stand 0.17 apart, from -0.68 to 0.68. The middle one is 1.7 long and the outer ones
    // about 1.29. z * z sets the outer roots further back, round the jaw, and the growing factors
    // of z spread the arms as they fall.
    const z = (arm - 4) * 0.17;
    const long = 1.7 - Math.abs(z) * 0.6;
    const curl = arm % 2 ? 0.3 : -0.2;
    const path: Vector[] = [
      [-0.7 + z * z * 0.3, -0.45, z],
      [-1.0, -0.8 - long * 0.2, z * 1.4],
      [-0.85, -0.8 - long * 0.6, z * 1.7],
      [-1.05 + curl, -0.8 - long, z * 1.9],
    ];
    m.tube(path, [0.2, 0.17, 0.11, 0.02], 9);
  }
}

/** The wheel of a chariot behind the head. */
export function wheel(m: Model, look: Look, { radius = 2.1, spokes = 8, back = 1.0, up = 0.4 } = {}) {
  m.place([back, up, 0], [0, 0, Math.PI / 2], 1, () => {
    m.part(look.halo ?? look.trim, 0.02)
      .ring([0, 0, 0], radius, 0.14)
      .ring([0, 0, 0], radius * 0.84, 0.06);
    m.ring([0, 0, 0], 0.4, 0.12);
    for (let spoke = 0; spoke < spokes; spoke++) {
      // Half a step is added here but not for the nails below, so each nail sits midway between
      // two spokes: with eight, spokes at 22.5 degrees and nails at 0 and 45.
      const angle = ((spoke + 0.5) / spokes) * 2 * Math.PI;
      const at = (far: number): Vector => [Math.cos(angle) * far, 0, Math.sin(angle) * far];
      m.limb(at(0.3), at(radius), 0.1, 0.075).limb(at(radius), at(radius * 1.17), 0.13, 0.05);
    }
    m.part({ is: "glow", colour: look.glow, glow: 1.1 }, 0.01);
    for (let nail = 0; nail < spokes; nail++) {
      const angle = (nail / spokes) * 2 * Math.PI;
      m.ball([Math.cos(angle) * radius, -0.12, Math.sin(angle) * radius], 0.11);
    }
  });
}

/** An altar for a crown: horned stone at the brow, and a fire that never goes out. */
export function altar(m: Model, look: Look, { height = 1.5 } = {}) {
  m.part(look.crown ?? look.trim, 0.03);
  m.cone([0.08, 0.78, 0], 0.14, 0.86, 1.02, { round: 0.04 }).cone([0.08, 1.02, 0], 0.07, 1.18, 1.18, {
    round: 0.04,
  });
  // The block is centred on x = 0.08, and so -0.75 and 0.9 are about equally far from its middle.
  // The four horns lean out from the corners.
  for (const x of [-0.75, 0.9]) {
    for (const z of [-0.8, 0.8]) m.limb([x, 1.0, z], [x * 1.25, 1.6, z * 1.25], 0.2, 0.03);
  }
  m.part({ is: "gem", colour: look.glow, glow: 0.9 }).blob([-0.9, 0.78, 0], [0.1, 0.15, 0.15]);
  m.fire("ember", { wild: 1.1, glow: 0.45 });
  for (let tongue = -2; tongue <= 2; tongue++) {
    // The middle tongue has the full height, and each step to the side takes off a fifth: 1.5, 1.2
    // and 0.9. All start at 1.0, within the upper slab.
    const tall = height * (1 - Math.abs(tongue) * 0.2);
    const z = tongue * 0.34;
    m.flame(
      [
        [0.08, 1.0, z],
        [0.14, 1.1 + tall * 0.5, z * 1.1],
        [0.4, 1.1 + tall, z * 0.7],
      ],
      [0.4, 0.32, 0.03],
    );
  }
}
