// The Drowned Wharf: a bay in which half a town went under, and whose lamps are still lit.

import { chance } from "../../sculptor/maths";
import { material } from "../engine/materials";
import { Mesh } from "../engine/mesh";
import * as patterns from "../engine/patterns";
import type { Scene } from "../engine/scene";
import { torch } from "../kit/fire";
import { tower } from "../kit/forts";
import { crag } from "../kit/ground";
import { house } from "../kit/houses";
import { stuff } from "../kit/stuff";

const bay = material({ light: "#1c5a70", dark: "#0c2c40", mirror: 0.62, pattern: patterns.soil, size: 0.2 });

/** A jetty of old planks, from the viewer into the picture. */
function jetty(mesh: Mesh, x: number, [near, far]: [number, number], wide: number) {
  // Its own sequence keeps the planks from using up draws of wharf(), so a longer jetty leaves the
  // houses as they are.
  const random = chance(5);
  // Box sizes are half extents: each plank is 0.32 deep in a step of 0.36, which leaves gaps of
  // 0.04. From 2.6 to 15 that makes 35 planks.
  for (let z = near; z < far; z += 0.36)
    mesh
      .paint(stuff.plank, random())
      .box([x + (random() - 0.5) * 0.1, 0.7, z], [wide + random() * 0.08, 0.05, 0.16], 0.02);
  // Pairs of posts stand just outside the planks. They begin below the water at 0 and end above
  // the deck at 0.7, each at its own height.
  for (let z = near + 1; z < far; z += 2.4)
    for (const side of [-1, 1]) {
      const at = x + side * (wide + 0.05);
      mesh.paint(stuff.timber, random()).rod(0.11, [at, -0.6, z], [at, 0.95 + random() * 0.5, z]);
    }
}

/**
 * The water lies at height 0, and what should look sunken is simply placed with its base below
 * that.
 */
export function wharf(): Scene {
  const mesh = new Mesh();
  const random = chance(11);
  mesh.paint(bay).quad([-300, 0, 0.5], [300, 0, 0.5], [300, 0, 700], [-300, 0, 700]);
  jetty(mesh, -3.5, [2.6, 15], 0.8);
  torch(mesh, { iron: stuff.iron, wood: stuff.timber }, { at: [-2.6, 2.9, 9.2], size: 0.75, seed: 3 });
  // The pole that carries the torch: it rises from under the water beside the jetty, whose planks
  // end near x -2.7, and must share the torch's x.
  mesh.paint(stuff.timber).rod(0.1, [-2.6, -0.5, 9.3], [-2.6, 2.4, 9.3]);

  // roofs and upper floors look out of the water; whoever lives there has stayed
  const tiles = [stuff.blueTile, stuff.darkTile, stuff.redTile, stuff.violetTile, stuff.greenTile];
  // `sunk` is the depth of the base under water. It stays below the house height of 2.3, so that
  // some wall shows beneath each roof: 0.6 of the first 2.3 for the house at x -15. Eight houses
  // share five tiles, so the first three colours come twice. Turn and lean are drawn per house,
  // which makes them look adrift.
  for (const [i, [x, z, sunk]] of [
    [-15, 42, 1.7],
    [-9.6, 52, 1.1],
    [12.4, 40, 1.9],
    [17, 50, 1.2],
    [7.6, 58, 1.6],
    [-20, 58, 0.9],
    [24, 62, 1.3],
    [-3.4, 66, 1.9],
  ].entries())
    mesh.at({ at: [x, -sunk, z], turn: (random() - 0.5) * 0.9, lean: (random() - 0.5) * 0.14 }, () =>
      house(mesh, stuff, {
        ...{ width: 4.6, depth: 4, height: 2.3, rise: 2.7, seed: i + 2, door: false },
        ...{ tile: tiles[i % tiles.length], floors: i % 3 ? 1 : 2, along: i % 2 ? "x" : "z" },
      }),
    );
  mesh.at({ at: [3.4, -3, 78], lean: 0.05 }, () =>
    tower(mesh, stuff, { radius: 2.3, height: 13, roof: 8, wall: stuff.darkStone, windows: 4, sides: 10 }),
  );
  // The crags are 42 wide but only 26 apart, so they merge into one closed ridge behind the bay.
  // Their base at -4 hides the feet under the water.
  for (let i = 0; i < 12; i++)
    crag(mesh, stuff.darkStone, {
      ...{ at: [(i - 5.5) * 26, -4, 170 + random() * 20], height: 13 + random() * 17 },
      ...{ width: 42, sharp: 0.6, seed: i },
    });

  // The last sky stop equals the horizon, 0.4, so the brightest colour of the gradient meets the
  // water line.
  return {
    mesh,
    view: { horizon: 0.4, lens: 1.05, eye: 2.7 },
    sky: {
      stops: [
        [0, "#0c2248"],
        [0.2, "#23456e"],
        [0.33, "#b07a8c"],
        [0.4, "#ffc890"],
      ],
      orbs: [
        {
          x: 0.57,
          y: 0.2,
          radius: 0.05,
          colour: "#fff0d0",
          halo: 7,
          haloPower: 0.35,
          seas: 0.3,
          power: 1.5,
        },
      ],
      stars: { count: 220, below: 0.24 },
      clouds: { light: "#f0b8a0", dark: "#28375c", cover: 0.27, seed: 31 },
    },
    light: {
      key: { towards: [0.2, 0.5, 0.7], colour: "#ffdcb0", power: 1.5 },
      sky: { colour: "#7a8ac0", power: 0.55 },
      ground: { colour: "#3a5a6a", power: 0.25 },
      area: { centre: [0, 0, 45], span: 120 },
    },
    air: { thickness: 0.0034, tint: "#a87c90", tintShare: 0.5, start: 30, low: 0.004, lowHeight: 3 },
    grade: { exposure: 0.95, contrast: 1.12, rim: 0.5, saturation: 1.2 },
  };
}
