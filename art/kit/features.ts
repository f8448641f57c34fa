// What is added to any face of radius 1 at the origin: tongues, moustaches, more eyes, songs.

import { BOTH, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import type { Look } from "./look";
import { oneEye } from "./stares";

/** A tongue that hangs down to the chest. */
export function tongue(m: Model, _look: Look, { long = 1 } = {}) {
  // Long stretches the last three points alone; the root in the mouth and the first bend stay.
  // Under about 0.55 the third point rises above the bend at -0.6, and the tongue no longer simply
  // hangs. The growing z lets it swing to one side.
  m.part({ is: "slime", colour: "#e0304a", dark: "#6a0c1c" }, 0.02).tube(
    [
      [-0.7, -0.42, 0],
      [-1.15, -0.6, 0.04],
      [-1.2, -1.1 * long, 0.1],
      [-1.05, -1.6 * long, 0.2],
      [-1.3, -1.95 * long, 0.3],
    ],
    [0.2, 0.21, 0.19, 0.15, 0.02],
    14,
  );
}

/** Eyes that stand out of any face. */
export function bulgingEyes(m: Model, look: Look, { size = 0.3, at = [-0.72, 0.42, 0.42] } = {}) {
  const [x, y, z] = at;
  m.part("marble #fff6e4", 0.01);
  // Three balls are nested, and each must come out in front of the last: measured from the centre
  // they reach 1, 1.12 and 1.17 times size. Whoever changes a radius or an offset has to keep that
  // order.
  for (const side of BOTH) m.ball([x, y, side * z], size);
  m.part(look.eyes, 0.004);
  // The z offset is the same for both eyes, not mirrored, so they look in one direction. The
  // pupils go farther the same way.
  for (const side of BOTH) m.ball([x - size * 0.5, y, side * z + size * 0.25], size * 0.62);
  m.part("void", 0.004);
  for (const side of BOTH) m.ball([x - size * 0.85, y, side * z + size * 0.42], size * 0.32);
}

/** Feathers that frame a face as an owl's do. */
export function owlHood(m: Model, look: Look) {
  m.part(look.hood ?? "feather #a8845a", 0.01);
  // The front of the hood ends at x -0.54, so a face of radius 1 still looks out of it.
  m.blob([0.32, 0.16, 0], [0.86, 1.02, 0.96]);
  for (let quill = 0; quill < 22; quill++) {
    const angle = (quill / 22) * 2 * Math.PI;
    // Angle 0 points straight up here, and the factor 0.92 makes the ring slightly narrower than
    // high.
    const at = (far: number, x: number): Vector => [
      x,
      0.08 + Math.cos(angle) * far,
      Math.sin(angle) * far * 0.92,
    ];
    // Roots lie at x -0.3 and tips at 0.14, so the feathers sweep back from the face like a dish.
    m.leaf(at(0.72, -0.3), at(1.24, 0.14), 0.17, { thick: 0.05, face: [-1, 0, 0.3] });
  }
}

/** It was the whole disguise. */
export function moustache(m: Model, look: Look, { size = 1 } = {}) {
  m.part(look.beard ?? "fur #2a1c18", 0.04);
  // Size widens the moustache but leaves heights and thickness alone: the ends go from z 0.84 to
  // 1.68 at size 2, still turned up to 0.14.
  for (const side of BOTH)
    m.tube(
      [
        [-1.02, -0.2, side * 0.04],
        [-1.04, -0.26, side * 0.36 * size],
        [-0.86, -0.12, side * 0.72 * size],
        [-0.8, 0.14, side * 0.84 * size],
      ],
      [0.13, 0.15, 0.09, 0.02],
      9,
    );
}

/** One stone at the brow, and it sees. */
export function browGem(m: Model, look: Look, { size = 0.34, colour = "#ff2a4a" } = {}) {
  m.part(look.trim, 0.02).ring([-0.62, 0.62, 0.1], size, 0.07, { turn: [0.2, 0, 0.9] });
  // The stone is a little smaller than its ring, and moved 0.06 forwards and up, so that it bulges
  // out of the setting. Both scale with size, but the ring's thickness does not.
  m.part({ is: "gem", colour, glow: 0.8 }, 0.01).ball([-0.68, 0.68, 0.1], size * 0.95);
}

/** Smoke out of both ears: it thinks. */
export function smokingEars(m: Model, _look: Look) {
  m.fire("smoke", { wild: 1.4, soft: 0.6, bright: 2.2, glow: 0 });
  for (const side of BOTH)
    m.flame(
      [
        [0.1, 0.1, side * 0.85],
        [0.2, 0.5, side * 1.25],
        [0.1, 0.95, side * 1.35],
        [0.4, 1.4, side * 1.5],
      ],
      [0.1, 0.2, 0.24, 0.03],
    );
}

/** Eyes where others have hair; half of them sleep. */
export function manyBrows(m: Model, look: Look) {
  for (let eye = 0; eye < 11; eye++) {
    // The eyes wind round the head in steps of 0.45 radians, while eye % 3 runs through the
    // heights 0.5, 0.74 and 0.98, so that neighbours do not stand in a line.
    const [angle, up] = [2.0 + eye * 0.45, 0.5 + (eye % 3) * 0.24];
    // Higher eyes sit closer to the axis, as on a ball: 0.92 out at the lowest height, 0.37 at the
    // highest. The floor of 0.1 keeps the root real should a height go beyond 1.05.
    const out = Math.sqrt(Math.max(0.1, 1.1 - up * up));
    oneEye(
      m,
      look,
      [0.04 + Math.cos(angle) * out * 0.86, 0.2 + up * 0.8, Math.sin(angle) * out * 0.8],
      0.15,
      eye % 2 > 0,
    );
  }
}

/** Pursed, and waiting. */
export function lips(m: Model, _look: Look) {
  m.part({ is: "skin", colour: "#e02a4a", shine: 1 }, 0.04);
  // Here BOTH means upper and lower, not left and right. The two tubes share their corners and
  // part by 0.12 in the middle, where they are thickest.
  for (const y of BOTH)
    m.tube(
      [
        [-1.0, -0.14, -0.26],
        [-1.3, -0.14 + y * 0.12, 0],
        [-1.0, -0.14, 0.3],
      ],
      [0.05, 0.14, 0.05],
      8,
    );
}

/** Water, in a bow that the architect was proud of. */
export function spout(m: Model, _look: Look) {
  m.part({ is: "slime", colour: "#8ad0f0", glow: 0.25, soft: 0.4 }, 0.02).tube(
    [
      [-0.85, -0.4, 0],
      [-1.7, 0.3, 0],
      [-2.5, -0.3, 0],
      [-2.9, -2.2, 0],
      [-3.0, -4.4, 0],
    ],
    [0.16, 0.15, 0.16, 0.18, 0.1],
    22,
  );
  // Loose drops beside the jet. At z 0.2 with a radius of 0.09 they reach out to 0.29, beyond the
  // water's thickness, and so stay visible.
  for (const [x, y] of [
    [-2.4, -0.05],
    [-2.75, -1.0],
    [-3.15, -2.6],
    [-2.7, -3.4],
  ])
    m.ball([x, y, 0.2], 0.09);
}

/** All the teeth, on show. */
export function yawn(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#a8303c" }, 0.03).blob([-0.92, -0.5, 0], [0.24, 0.34, 0.34]);
  // The dark comes 0.04 farther forward than the hide, -1.2 against -1.16, but is 0.1 smaller all
  // round, which leaves a rim of gum.
  m.part("void", 0.01).blob([-1.04, -0.5, 0], [0.16, 0.24, 0.24]);
  m.part("tooth", 0.006);
  // Upper fangs end at -0.56 and lower ones at -0.52, so they pass each other; the lower pair
  // stands 0.04 closer to the middle to make room.
  for (const side of BOTH) {
    m.limb([-1.08, -0.22, side * 0.24], [-1.12, -0.56, side * 0.24], 0.08, 0.008);
    m.limb([-1.04, -0.8, side * 0.2], [-1.1, -0.52, side * 0.2], 0.07, 0.008);
  }
  for (let tooth = -1; tooth <= 1; tooth++)
    m.limb([-1.12, -0.24, tooth * 0.1], [-1.13, -0.36, tooth * 0.1], 0.04, 0.01);
  m.part({ is: "slime", colour: "#f06a7a" }, 0.02).blob([-1.1, -0.7, 0], [0.16, 0.07, 0.14]);
}

/** Arrows that bent, clubs that broke. */
export function stuckArrows(m: Model, _look: Look) {
  for (let arrow = 0; arrow < 8; arrow++) {
    // Eight arrows run from -0.4 to 3.24 radians: from just below one side, over the crown, to the
    // other side. None sticks out under the chin.
    const angle = -0.4 + arrow * 0.52;
    const at = (far: number, back: number): Vector => [
      0.2 + back,
      0.1 + Math.sin(angle) * far,
      Math.cos(angle) * far * 0.95,
    ];
    // Shafts bend in turns: odd ones end 0.9 back, even ones 0.2 forwards, past the straight part
    // that they share.
    m.part("wood #d8b07a", 0.004).tube(
      [at(0.9, 0), at(1.9, 0.2), at(2.4, arrow % 2 ? 0.9 : -0.2)],
      [0.05, 0.05, 0.045],
      7,
    );
    // The vane uses the same odd and even choice as the shaft, so it follows the bend; a change to
    // one needs the other.
    m.part({ is: "feather", colour: arrow % 2 ? "#d8283a" : "#f4f0e4" }, 0.006).leaf(
      at(2.1, arrow % 2 ? 0.5 : 0),
      at(2.7, arrow % 2 ? 1.2 : -0.3),
      0.16,
      { thick: 0.05, face: [-1, 0, 0.4] },
    );
  }
}

/** Two rows of them, and a third for funerals. */
export function pearls(m: Model, _look: Look) {
  m.part({ is: "marble", colour: "#fff8f0", shine: 1.4, polish: 50 }, 0.006);
  // Each row is the radius of a string and its height.
  for (const [far, low] of [
    [0.95, -0.9],
    [1.2, -1.3],
  ])
    for (let pearl = 0; pearl < 15; pearl++) {
      // The string is centred on the front, at pi, and reaches 1.7 radians to each side. Dividing
      // by 14 for 15 pearls puts one at either end.
      const angle = Math.PI + (pearl / 14 - 0.5) * 3.4;
      m.ball(
        [0.2 + Math.cos(angle) * far, low - Math.cos(pearl / 14 - 0.5) * 0.2, Math.sin(angle) * far],
        0.12,
      );
    }
}

/** It sings at sunrise, and the light comes out with it. */
export function songOfLight(m: Model, _look: Look) {
  m.part({ is: "glow", colour: "#fff0b0", glow: 1.4 }, 0.01).blob([-0.86, -0.42, 0], [0.1, 0.16, 0.15]);
  m.fire("gold", { wild: 0.5, soft: 0.6, glow: 0.5, bright: 1.1 });
  // The first number lifts or lowers a ray and the second spreads it. They grow along the way: the
  // top ray ends at y 0.13, the bottom one at -1.3, all from the same mouth.
  for (const [y, z] of [
    [0.5, 0],
    [-0.1, 0.5],
    [-0.1, -0.5],
    [-0.8, 0.1],
  ])
    m.flame(
      [
        [-0.9, -0.42, 0],
        [-1.8, -0.42 + y * 0.5, z * 0.6],
        [-3.0, -0.42 + y * 1.1, z * 1.3],
      ],
      [0.1, 0.2, 0.03],
    );
}

/** A mane for those who have another face. */
export function lionRuff(m: Model, look: Look) {
  m.part(look.mane ?? "feather #8a3a1e", 0.01);
  // There is no inner ring in front as in a full lion's head, and roots start at 0.6, which leaves
  // room for the other face. Depth doubles as the turn of each ring.
  for (const [far, count, back] of [
    [1.8, 17, 0.55],
    [1.45, 15, 0.3],
  ])
    for (let leaf = 0; leaf < count; leaf++) {
      const angle = (leaf / count) * 2 * Math.PI + back;
      const at = (out: number, x: number): Vector => [x, 0.1 + Math.sin(angle) * out, Math.cos(angle) * out];
      m.leaf(at(0.6, back), at(far, back + 0.25), 0.22, { thick: 0.05, face: [-1, 0, 0] });
    }
}

/** It opens from ear to ear, and flies are advised to stay at home. */
export function gape(m: Model, _look: Look) {
  m.part({ is: "hide", colour: "#e8808a", dark: "#7a1c34" }, 0.03).blob([-0.62, -0.42, 0], [0.5, 0.42, 0.78]);
  // The dark stands 0.1 in front of the hide, or it would be buried; being 0.2 narrower on each
  // side, it leaves broad lips.
  m.part("void", 0.02).blob([-0.86, -0.42, 0], [0.36, 0.3, 0.58]);
  m.part("horn #2a2024", 0.006);
  // Five bristles on each side start close together, 0.06 apart, and fan out to 0.26 apart at the
  // tips, from y 0.2 down to -0.84.
  for (const side of BOTH)
    for (let hair = 0; hair < 5; hair++)
      m.limb(
        [-0.7, -0.05 - hair * 0.06, side * 0.6],
        [-1.5, 0.2 - hair * 0.26, side * (0.9 + hair * 0.08)],
        0.04,
        0.006,
      );
}
