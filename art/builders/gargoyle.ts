// Gargoyles and dreadwings: lean winged hunters that crouch on the ledges of the spires.

import { shaded, tones } from "../kit/colours";
import { horns } from "../kit/crowns";
import * as faces from "../kit/faces";
import { ridge } from "../kit/fur";
import { LOOK } from "../kit/look";
import * as wings from "../kit/wings";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { BOTH, plus } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

/**
 * These values are the lowest layer of the recipe. The wing paint doubles as the membrane, while
 * the skin paint also covers the wing bones.
 */
const DREADWING = {
  seed: 31,
  /** skin, wings and eyes, where they are not named apart */
  colours: null as string | null,
  skin: "hide #575078" as Paint,
  wing: "membrane #4a2a78" as Paint,
  horn: "horn #a89cc0" as Paint,
  eyes: "glow #ff7ae0" as Paint,
  mane: "fur #1f1a30" as Paint,
  ledge: "stone #6a6478" as Paint,
};

type Gargoyle = typeof DREADWING;

/** Crouching on all fours, ready to jump. */
function body(m: Model, { skin }: Gargoyle) {
  m.part(skin, 0.05);
  m.blob([0, 0.6, 0], [0.2, 0.24, 0.23], { turn: [0, 0, 0.5] }).blob([0.14, 0.34, 0], [0.17, 0.18, 0.18]);
  m.tube(
    [
      [0.26, 0.28, 0],
      [0.54, 0.12, 0.06],
      [0.62, -0.12, 0.2],
      [0.46, -0.2, 0.32],
    ],
    [0.08, 0.055, 0.035, 0.02],
    12,
  );
  m.limb([-0.06, 0.74, 0], [-0.24, 0.88, 0], 0.13, 0.1);
  for (const side of BOTH) {
    m.melt(0.03);
    // The hand lies at x -0.25 on the positive side and at -0.3 on the other, so the pose is not
    // mirrored. The forearm ends at this point and the paw is centred on it, which keeps them
    // joined.
    const hand: Vector = [-0.3 + (side > 0 ? 0.05 : 0), 0.05, side * 0.24];
    m.ball([-0.06, 0.72, side * 0.23], 0.1);
    m.limb([-0.06, 0.72, side * 0.23], [-0.02, 0.4, side * 0.36], 0.08, 0.06).limb(
      [-0.02, 0.4, side * 0.36],
      hand,
      0.062,
      0.045,
    );
    m.limb([0.12, 0.34, side * 0.16], [-0.1, 0.38, side * 0.34], 0.12, 0.075).limb(
      [-0.1, 0.38, side * 0.34],
      [0.16, 0.1, side * 0.33],
      0.07,
      0.045,
    );
    m.blob([0.08, 0.04, side * 0.33], [0.11, 0.045, 0.06]);
    m.blob(hand, [0.07, 0.045, 0.065]);
  }
  m.spray([0, 0.1, 0], [0.6, 0.3, 0.6], "#0c0814", 0.6);
}

function claws(m: Model) {
  m.part("horn #15101a", 0.004);
  for (const side of BOTH) {
    // Three claws per paw, fanning outwards: the outer ones start 0.045 from the paw's middle line
    // and end 0.06 from it.
    for (let claw = -1; claw <= 1; claw++) {
      m.tube(
        [
          [-0.33, 0.05, side * 0.24 + claw * 0.045],
          [-0.42, 0.06, side * 0.24 + claw * 0.055],
          [-0.46, 0.0, side * 0.24 + claw * 0.06],
        ],
        [0.026, 0.022, 0.003],
      );
      m.limb([-0.01, 0.04, side * 0.33 + claw * 0.04], [-0.09, 0.0, side * 0.33 + claw * 0.05], 0.022, 0.003);
    }
  }
}

function headAndWings(m: Model, look: Gargoyle) {
  const { skin, wing, mane } = look;
  // The kit's face and horns need a complete look, so LOOK fills in whatever this recipe lacks and
  // the gargoyle's own paints win.
  const dressed = { ...LOOK, ...look };
  m.part(mane, 0.01);
  ridge(
    m,
    [
      [-0.16, 0.98, 0],
      [-0.06, 0.92, 0],
      [0.04, 0.82, 0],
      [0.13, 0.7, 0],
      [0.2, 0.56, 0],
      [0.26, 0.42, 0],
    ],
    { flow: [1, 0.5, 0], length: 0.2, width: 0.05 },
  );
  m.place([-0.3, 0.96, 0], [0, 0, 0.12], 0.19, () => {
    faces.fiend(m, dressed, { horns: 0, beard: 0 });
    horns(m, dressed, { size: 1.1, spread: 0.7 });
  });
  for (const side of BOTH) {
    wings.leather(m, side, plus([0.1, 0.74, 0], [0, 0, side * 0.1]), {
      span: 1.0,
      lift: 0.95,
      back: side > 0 ? 0.25 : wings.FAR_SWEEP,
      skin: wing,
      bone: skin,
      fingers: 4,
    });
  }
}

/**
 * Returns an empty object when there are no colours, so spreading it changes nothing. With
 * colours, skin, wings and mane all turn to stone, the mane being a darker shade of the skin. Horn
 * and ledge keep their own paint.
 */
function painted(colours?: string | null): Partial<typeof DREADWING> {
  if (!colours) return {};
  const { main, second, glow } = tones(colours);
  return {
    skin: `stone ${main}`,
    wing: `stone ${second}`,
    mane: `stone ${shaded(main, 0.4)}`,
    eyes: `glow ${glow}`,
  };
}

export function gargoyle(given: Partial<typeof DREADWING> & Adorned) {
  // Later spreads win: defaults, then paints derived from colours, then what the caller named.
  // With both colours and skin given, the skin is the caller's and the wings still follow the
  // colours.
  const look = { ...DREADWING, ...painted(given.colours), ...given };
  const { ledge } = look;
  const m = new Model(look.seed);
  // The sizes are half extents. The lower slab reaches y 0.2, the upper one runs from 0.18 to
  // 0.28, so they overlap by 0.02 and the top is at 0.28.
  if (ledge) {
    m.part(ledge, 0.01)
      .box([0.05, 0.1, 0], [0.42, 0.1, 0.4], { round: 0.03 })
      .box([0.05, 0.23, 0], [0.36, 0.05, 0.34], { round: 0.02 });
  }
  // Body, claws and head use coordinates that start at the ground. This frame lifts them together
  // onto the ledge's top, or leaves them at 0 without one.
  m.place([0, ledge ? 0.28 : 0, 0], [], 1, () => {
    body(m, look);
    claws(m);
    headAndWings(m, look);
  });
  // The adornments are placed outside the lifted frame, so their anchors need the same height
  // added: the head's 0.98 becomes 1.26 on a ledge. Change this together with the 0.28 above.
  const foot = ledge ? 0.28 : 0;
  const made = { ...LOOK, skin: look.skin, eyes: look.eyes, ...given.look };
  adorn(
    m,
    { ...given, look: made },
    { head: { at: [-0.32, 0.98 + foot, 0], size: 0.19 }, back: [0.1, 0.74 + foot, 0] },
  );
  return m;
}
