// Behind the first page of the web site: the same valley at night, wide, and calm in the middle where the text stands.
import type { Scene } from "../engine/scene";
import { valley } from "./valley";

export const size = { width: 1920, height: 1080 };

/**
 * The picture comes from valley(), which builds the land, the wood and the spires in one mesh;
 * only the view, sky, light, air and grade are set here.
 */
export function landing(): Scene {
  // `wide` is three times valley's default of 0.7 and 2600 trees are nearly three times its
  // default of 900, so the wood keeps about the same density. Change the two together.
  const mesh = valley({
    trees: 2600,
    wide: 2.1,
    seed: 8,
    stands: [
      ["spire_dawn", 0, 900, 12],
      ["spire_tides", -190, 560, 6.6],
      ["spire_embers", 205, 580, 7],
      ["spire_order", -430, 820, 10],
      ["spire_twilight", 440, 830, 10.4],
    ],
  });
  // The orb and the rings of `spheres` share the centre 0.5, 0.36, and the last sky stop equals
  // the horizon, 0.74. Each pair has to move together.
  return {
    mesh,
    view: { horizon: 0.74, lens: 1.25, eye: 6 },
    sky: {
      stops: [
        [0, "#060818"],
        [0.4, "#16183c"],
        [0.64, "#4a3a68"],
        [0.74, "#b8807c"],
      ],
      stars: { count: 2600, below: 0.7, power: 0.9 },
      orbs: [{ x: 0.5, y: 0.36, colour: "#ffd28c", halo: 5, haloPower: 0.12 }],
      spheres: {
        x: 0.5,
        y: 0.36,
        radii: [0.17, 0.24, 0.32, 0.41, 0.51, 0.62, 0.74],
        power: 0.3,
        tone: [1, 0.78, 0.44],
      },
      clouds: { light: "#b8889c", dark: "#1e1c40", cover: 0.34, seed: 78, depth: 1.1, base: 0.5, top: 3 },
    },
    light: {
      key: { towards: [0.2, 0.55, 0.8], colour: "#ffd0b0", power: 1.1 },
      sky: { colour: "#6a74c0", power: 0.45 },
      ground: { colour: "#6a4a68", power: 0.2 },
      area: { centre: [0, -10, 400], span: 1400, size: 3072 },
      softness: 0.8,
    },
    air: {
      thickness: 0.0009,
      tint: "#54487c",
      tintShare: 0.65,
      start: 60,
      low: 0.006,
      lowHeight: 9,
      lowFrom: -52,
    },
    grade: { exposure: 0.95, contrast: 1.1, rim: 0.5, bloom: 0.6, rimCentre: [0.5, 0.6], saturation: 1.1 },
  };
}
