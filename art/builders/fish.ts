// What swims: deep-sea fish with lamps, and eels that move through the air as if it were water.

import { shaded, tones } from "../kit/colours";
import { LOOK } from "../kit/look";
import type { Paint } from "../sculptor/materials";
import type { Vector } from "../sculptor/maths";
import { along, BOTH, curveThrough, plus } from "../sculptor/maths";
import type { FireColours } from "../sculptor/model";
import { Model } from "../sculptor/model";
import { type Adorned, adorn } from "./adorn";

const FISH = {
  seed: 11,
  /** scales, fins and eyes, where they are not named apart */
  colours: null as string | null,
  scales: "scales #3f6a8c" as Paint,
  dark: "#142438",
  belly: "#c8d0b8",
  fin: "membrane #4a90a8" as Paint,
  eyes: "glow #e8ff8a" as Paint,
  lamp: "#8affe0" as string | null,
  eel: false,
  bolts: null as FireColours | null,
};

/** The recipe, and what follows from it. */
type Fish = typeof FISH & { back: Vector[]; road: Vector[]; widths: number[] };

function head(m: Model, { scales, dark, belly, eyes }: Fish, size: number) {
  m.part({ is: scales, top: dark }, 0.05);
  m.blob([0.02, 0.06, 0], [0.32, 0.24, 0.22]).blob([-0.2, -0.2, 0], [0.28, 0.12, 0.2]);
  // The mouth is cut out of skull and jaw, so both must stand before it; the dark red blob added
  // afterwards fills the back of the gap.
  m.blob([-0.34, -0.05, 0], [0.26, 0.12, 0.19], { carve: true, melt: 0.05 });
  m.spray([-0.2, -0.26, 0], [0.4, 0.14, 0.3], belly, 0.85);
  for (const side of BOTH) m.spray([-0.16, 0.14, side * 0.2], [0.13, 0.13, 0.1], "#050c14", 0.95);
  m.part({ is: "hide", colour: "#6a1a34" }, 0.02).blob([-0.1, -0.06, 0], [0.2, 0.1, 0.15]);
  m.part("tooth", 0.003);
  for (let tooth = 0; tooth < 11; tooth++) {
    // Teeth stand on an arc that is open to the back: tooth 0 is at -1.15 radians, tooth 5 at 0,
    // straight ahead, and tooth 10 at 1.15.
    const angle = (tooth / 10 - 0.5) * 2.3;
    const at = (far: number, y: number): Vector => [
      -0.12 - Math.cos(angle) * far * 1.2,
      y,
      Math.sin(angle) * far,
    ];
    // One random length serves an upper and a lower tooth, the lower 1.2 times as long. size
    // changes the teeth alone; the head as a whole gets its scale from place in headAndLamp.
    const long = m.some(0.1, 0.17) * size;
    m.limb(at(0.17, 0.06), at(0.165, 0.06 - long), 0.016, 0.002);
    m.limb(at(0.175, -0.15), at(0.18, -0.15 + long * 1.2), 0.016, 0.002);
  }
  m.part(eyes, 0.004);
  for (const side of BOTH) m.ball([-0.17, 0.14, side * 0.185], 0.055);
  m.part("void", 0.002);
  // The 0.032 is not mirrored, so both pupils shift toward positive z and the eyes look the same
  // way.
  for (const side of BOTH) m.ball([-0.2, 0.14, side * 0.185 + 0.032], 0.033);
}

function trunk(m: Model, { eel, scales, road, widths }: Fish) {
  m.part(scales, 0.05).tube(road, widths, eel ? 34 : 12);
}

function fins(m: Model, { fin, eel, road, widths, back }: Fish) {
  m.part(fin, 0.008);
  // The upper edge of the fin: the body's width at that point, plus a sine arch that starts at 0
  // by the head and reaches its full 0.1 or 0.17 halfway along.
  const raised = back.map((at: Vector, index: number) =>
    plus(at, [
      0.03,
      along(widths, index / back.length) + (eel ? 0.1 : 0.17) * Math.sin((index / back.length) * Math.PI),
      0,
    ]),
  );
  // Two triangles close the gap between one ray and the next, so the loop stops one point early.
  for (let ray = 0; ray < back.length - 1; ray++) {
    m.web(back[ray], raised[ray], raised[ray + 1], 0.01).web(back[ray], raised[ray + 1], back[ray + 1], 0.01);
    m.limb(back[ray], raised[ray], 0.018, 0.006);
  }
  const end = road[road.length - 1];
  for (const [y, z] of eel
    ? [[0.16, 0.0]]
    : [
        [0.34, 0.05],
        [-0.3, 0.08],
        [0.05, 0.06],
      ]) {
    m.leaf(plus(end, [-0.06, 0, 0]), plus(end, [0.3, y, z]), 0.1, { thick: 0.012 });
  }
  for (const side of BOTH) {
    const root: Vector = eel ? [-0.16, 0.98, side * 0.14] : [-0.02, 0.5, side * 0.26];
    for (const [x, y, z] of [
      [0.3, 0.05, 0.3],
      [0.3, -0.12, 0.26],
      [0.2, -0.24, 0.2],
    ]) {
      m.leaf(root, plus(root, [x, y, side * z]), 0.065, { thick: 0.01, face: [0, 1, side] });
    }
  }
}

function headAndLamp(m: Model, look: Fish) {
  const { lamp, eel, scales } = look;
  // The places of head, crown and skull belong to the first point of the road; if the road moves,
  // they have to move with it.
  m.place(eel ? [-0.52, 1.1, 0.05] : [-0.34, 0.62, 0], [0, 0, eel ? 0.15 : 0.05], eel ? 0.95 : 1.35, () =>
    head(m, { ...look, scales }, 1),
  );
  if (lamp) {
    const crown: Vector = eel ? [-0.5, 1.3, 0.05] : [-0.3, 0.92, 0];
    const tip = plus(crown, [-0.38, 0.18, 0.02]);
    m.part(scales, 0.01).tube(
      [crown, plus(crown, [-0.06, 0.3, 0]), plus(crown, [-0.3, 0.34, 0]), tip],
      [0.034, 0.024, 0.016, 0.02],
      12,
    );
    m.part({ is: "glow", colour: lamp, glow: 1.5 }).ball(tip, 0.07);
  }
}

function arcs(m: Model, { bolts, back }: Fish) {
  if (!bolts) return;
  m.fire(bolts, { wild: 0.2, soft: 0.3, bright: 1.5, glow: 0.5 });
  // Every fourth point carries an arc, and arc % 8 flips its side: 3 goes to positive z, 7 to
  // negative, 11 to positive again. Both ends of the back stay free.
  for (let arc = 3; arc < back.length - 2; arc += 4) {
    const at = back[arc];
    const side = arc % 8 < 4 ? 1 : -1;
    m.flame(
      [
        at,
        plus(at, [0.08, 0.2, 0.08 * side]),
        plus(at, [-0.02, 0.26, 0.2 * side]),
        plus(at, [0.1, 0.42, 0.26 * side]),
      ],
      [0.022, 0.024, 0.006],
      { jagged: true },
    );
  }
}

function painted(colours?: string | null): Partial<typeof FISH> {
  if (!colours) return {};
  const { main, second, glow } = tones(colours);
  return { scales: `scales ${main}`, dark: shaded(main), fin: `membrane ${second}`, eyes: `glow ${glow}` };
}

export function fish(given: Partial<typeof FISH> & Adorned) {
  // The caller's keys win over those from colours. painted sets neither belly nor lamp, so these
  // keep their defaults unless the caller names them.
  const recipe = { ...FISH, ...painted(given.colours), ...given };
  const { eel, belly, dark } = recipe;
  const m = new Model(recipe.seed);
  const scales = { is: recipe.scales, top: dark, under: belly };
  const road: Vector[] = eel
    ? [
        [-0.42, 1.1, 0.05],
        [-0.05, 1.06, -0.05],
        [0.3, 0.74, -0.2],
        [0.1, 0.4, 0.1],
        [-0.28, 0.36, 0.35],
        [-0.2, 0.1, 0.5],
        [0.3, 0.12, 0.5],
        [0.66, 0.3, 0.4],
      ]
    : [
        [-0.2, 0.6, 0],
        [0.1, 0.62, 0],
        [0.45, 0.6, 0.04],
        [0.72, 0.64, 0.12],
      ];
  // One width belongs to each point of the road, from head to tail: eight for the eel, four for
  // the fish. Adding a point means adding a width.
  const widths = eel ? [0.17, 0.17, 0.16, 0.14, 0.12, 0.09, 0.06, 0.015] : [0.3, 0.28, 0.15, 0.06];
  // A finer sampling of the same road, on which fins and arcs stand; trunk uses the road itself.
  const back = curveThrough(road, eel ? 26 : 9);
  const look = { ...recipe, scales, road, widths, back };
  trunk(m, look);
  fins(m, look);
  headAndLamp(m, look);
  arcs(m, look);
  const skull: Vector = eel ? [-0.5, 1.16, 0.05] : [-0.3, 0.72, 0];
  adorn(
    m,
    { ...recipe, look: { ...LOOK, ...recipe.look } },
    { head: { at: skull, size: 0.28 }, back: [0.1, 0.9, 0] },
  );
  return m;
}
