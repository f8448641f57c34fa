// What tells one calling from another: boots, sashes, scarves. More clothes stand in clothes.ts.

import { between, plus, type Vector } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { boot } from "./bodies";
import type { Body } from "./figure";
import { limbsOf, SIDES } from "./figure";
import type { Look } from "./look";

/** High boots with a turned-down top. */
export function boots(m: Model, body: Body, look: Look, { high = 0.28 } = {}) {
  // The square root damps the body's girth, so boots thicken less than the rest: a girth of 1.44
  // gives 1.2 here, and a girth of 1 changes nothing.
  const g = body.girth ** 0.5;
  m.part(look.boots ?? look.leather, 0.012);
  for (const { leg } of limbsOf(body)) {
    const top = between(leg.knee, leg.ankle, high);
    m.limb(top, leg.ankle, 0.09 * g, 0.07 * g);
    boot(m, leg, 1.06 * g);
    // The cuff starts at the same top as the shaft but is wider, 0.112 against 0.09, and stops
    // 0.16 further along the knee-to-ankle fraction, at 0.44 by default.
    m.limb(top, between(leg.knee, leg.ankle, high + 0.16), 0.112 * g, 0.1 * g);
    m.blob(plus(leg.ankle, [0.0, -0.055, 0]), [0.1 * g, 0.022, 0.07 * g]);
  }
}

/** Two pillars on the back, which hold up the sky. */
export function pillars(m: Model, body: Body, look: Look, { height = 1.05 } = {}) {
  const stone = look.stone ?? "marble";
  for (const [, side] of SIDES) {
    m.place(plus(body.throat, [0.24, -0.5, side * body.shoulder * 1.12]), [side * 0.16, 0, 0], 1, () => {
      // Centre and half height are both height / 2, so the column stands from 0 to height. A
      // taller pillar therefore grows upwards and its foot stays put.
      m.part(stone, 0.008).cone([0, height / 2, 0], height / 2, 0.085, 0.075);
      for (let flute = 0; flute < 10; flute++) {
        const angle = (flute / 10) * 2 * Math.PI;
        // The ribs start at 0.08, just within the column's foot radius of 0.085, and lean in by
        // 0.92 on the way up because the column narrows too. They take the stone chosen above, so
        // no other paint may be picked before this loop ends.
        const [x, z] = [Math.cos(angle) * 0.08, Math.sin(angle) * 0.08];
        m.limb([x, 0.05, z], [x * 0.92, height - 0.06, z * 0.92], 0.014);
      }
      m.part(look.trim, 0.008).cone([0, height, 0], 0.03, 0.085, 0.125).cone([0, 0, 0], 0.03, 0.12, 0.1);
      m.part(stone, 0.008).box([0, height + 0.05, 0], [0.13, 0.028, 0.13], { round: 0.01 });
    });
  }
}

/** A heart of light in the breastplate. */
export function core(m: Model, body: Body, look: Look, { size = 1 } = {}) {
  const { ribs, girth: g } = body;
  // Negative x is the front of the body, and the offset grows with girth so that the ring stays on
  // the surface of a broad chest.
  const at = plus(ribs, [-0.165 * g, 0.03, 0]);
  m.part(look.trim, 0.006).ring(at, 0.078 * size, 0.018, { turn: [0, 0, Math.PI / 2 + 0.1] });
  // At size 1 the ring's 0.078 less its 0.018 leaves 0.06, just the radius of the light. Size
  // widens ring and light but leaves the four rays below as they are.
  m.part({ is: "glow", colour: look.glow, glow: 1.4 }, 0.006).blob(at, [0.035, 0.06 * size, 0.06 * size]);
  for (const [, side] of SIDES) {
    m.limb(plus(at, [0.01, 0.05, side * 0.08]), plus(at, [0.05, 0.09, side * 0.17 * g]), 0.014, 0.006);
    m.limb(plus(at, [0.01, -0.06, side * 0.05]), plus(at, [0.03, -0.17, side * 0.09]), 0.014, 0.006);
  }
}

/** A strap with bottles across the chest. */
export function bandolier(m: Model, body: Body, look: Look) {
  const { ribs, girth: g } = body;
  // Girth stretches x and z but not y, so strap and bottles move outwards on a stout body and keep
  // their heights. With a girth of 1.5, (-0.17, 0.06, -0.08) becomes an offset of (-0.255, 0.06,
  // -0.12).
  const on = (x: number, y: number, z: number) => plus(ribs, [x * g, y, z * g]);
  const strap = [on(-0.05, 0.17, -0.2), on(-0.17, 0.06, -0.08), on(-0.17, -0.08, 0.08), on(-0.1, -0.2, 0.17)];
  m.part(look.leather, 0.006).tube(strap, 0.032, 8);
  for (const [x, y, z] of [
    [-0.18, 0.1, -0.1],
    [-0.2, 0.01, 0.0],
    [-0.19, -0.08, 0.09],
  ]) {
    m.part({ is: "gem", colour: look.glow, glow: 0.9 }, 0.004).blob(
      on(x, y - 0.02, z),
      [0.032, 0.045, 0.032],
    );
    m.part(look.trim, 0.004).ball(on(x, y + 0.035, z), 0.02);
  }
}

/** A mantle of black feathers. */
export function plumage(m: Model, body: Body, look: Look, { long = 0.3 } = {}) {
  const { throat, shoulder, girth: g } = body;
  m.part(look.wing ?? "feather #2a2638", 0.004);
  for (let row = 2; row >= 0; row--) {
    for (let quill = 0; quill < 16; quill++) {
      // Quills stand 22.5 degrees apart, and row 1 is shifted by half of that to cover the gaps of
      // its neighbours. Row 2 is shifted by a whole step and so lines up with row 0 again.
      const angle = ((quill + row * 0.5) / 16) * 2 * Math.PI;
      const [x, z] = [Math.cos(angle), Math.sin(angle)];
      const wide = 1 + row * 0.14;
      const from = plus(throat, [x * 0.13 * g * wide, 0.01 - row * 0.05, z * shoulder * 0.8 * wide]);
      // Tips lie further out than roots, which makes the mantle flare. With the default length, a
      // draw of 0.4 adds 0.12 to the drop and a draw of 0.7 adds 0.21.
      const tip = plus(throat, [
        x * 0.27 * g * wide,
        -0.1 - row * 0.06 - long * m.some(0.4, 0.7),
        z * shoulder * 1.3 * wide,
      ]);
      m.leaf(from, tip, 0.075, { thick: 0.018, face: [x, 0.6, z] });
    }
  }
}

/** The pipes of an organ on the back, through which the wind sings. */
export function pipes(m: Model, body: Body, look: Look, { count = 7 } = {}) {
  for (let pipe = 0; pipe < count; pipe++) {
    // This spreads the pipes from -1 to 1; seven of them give -1, -0.67, -0.33, 0 and so on. The
    // divisor is count - 1, so count must be at least 2.
    const side = (pipe / (count - 1)) * 2 - 1;
    const from = plus(body.ribs, [0.24, -0.1, side * 0.36]);
    // The middle pipe rises 0.62 above the throat and the outermost only 0.28, which gives the row
    // its peak.
    const top = plus(body.throat, [0.3, 0.62 - Math.abs(side) * 0.34, side * 0.56]);
    m.part(look.trim, 0.004).limb(from, top, 0.048, 0.056);
    m.part(look.stole ?? look.metal, 0.004).limb(between(from, top, 0.9), top, 0.075);
    m.part("void", 0.004).ball(plus(top, [0, 0.045, 0]), 0.055);
    m.fire(["#ffffff", "#c8f8f4", "#6ac0c8"], { wild: 0.8, glow: 0.3 });
    m.flame(
      [top, plus(top, [0.03, 0.08, side * 0.03]), plus(top, [0.02, 0.17, side * 0.08])],
      [0.05, 0.04, 0.005],
    );
  }
}

/** Arrows over the shoulder. */
export function quiver(m: Model, body: Body, look: Look, { side = -1 } = {}) {
  const low = plus(body.ribs, [0.2, -0.14, -side * 0.05]);
  const top = plus(body.throat, [0.19, 0.02, side * 0.2]);
  m.part(look.leather, 0.01).limb(low, top, 0.07, 0.085);
  m.part(look.trim, 0.006).limb(between(low, top, 0.94), top, 0.095);
  for (let arrow = 0; arrow < 5; arrow++) {
    // Steps of 2.4 radians, about 137 degrees, scatter the arrows round the mouth instead of
    // lining them up. At 0.05 from the middle they stay inside the quiver's 0.085.
    const out: Vector = [Math.cos(arrow * 2.4) * 0.05, 0, Math.sin(arrow * 2.4) * 0.05];
    const from = plus(top, out);
    const tip = plus(from, [0.02, 0.23 + (arrow % 2) * 0.04, side * 0.1]);
    m.part("wood #d8b07a", 0.002).limb(from, tip, 0.011);
    m.part({ is: "feather", colour: look.accent }, 0.002);
    m.leaf(between(from, tip, 0.55), plus(tip, [0, 0.03, 0]), 0.036, { thick: 0.016, face: [-1, 0, 0.3] });
  }
}

/** A round stage of black glass with a rim of runes. */
export function platform(m: Model, _body: Body, look: Look, { radius = 0.56, high = 0.07 } = {}) {
  m.part({ is: "marble", colour: "#2c2440", shine: 1.2, polish: 50 }, 0.01);
  // The centre lies one half height down, so the top is at y = 0, where the feet stand, and the
  // bottom at -2 * high.
  m.cone([0, -high, 0], high, radius * 1.1, radius, { round: 0.02 });
  m.part(look.trim, 0.006)
    .ring([0, 0, 0], radius, 0.02)
    .ring([0, -high * 1.9, 0], radius * 1.1, 0.024);
  m.part({ is: "glow", colour: look.glow, glow: 1.2 }, 0.002);
  for (let rune = 0; rune < 18; rune++) {
    const angle = (rune / 18) * 2 * Math.PI;
    // Runes sit at 1.07 of the radius, between the rim's 1 at the top and 1.1 at the bottom. The
    // extra turn slants a stroke along the rim, one way for odd runes and the other for even ones.
    const at = (y: number, turn = 0): Vector => [
      Math.cos(angle + turn) * radius * 1.07,
      y,
      Math.sin(angle + turn) * radius * 1.07,
    ];
    m.limb(at(-high * 0.5), at(-high * 1.4, rune % 2 ? 0.09 : -0.05), 0.011);
  }
}
