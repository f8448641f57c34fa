/** A dungeon under the hero's own house: it is there for him alone, and always the same. */

import { hash } from "../basics/chance";
import { DAY } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import { G } from "../registry";
import { here } from "../world/position-engine";

declare module "../registry" {
  interface Town {
    /** Opens its entrance from anywhere. */
    privateDungeon(): void;
  }
}

const ID = "own:dungeon";
const LASTS = 3650 * DAY;

export function install() {
  G.town.privateDungeon = privateDungeon;
}

function privateDungeon() {
  const { world, created, player } = G.state;
  const entrance = (world.persist[ID] ?? {
    id: ID,
    type: "dungeon",
    dtype: "crypt",
    seed: hash("own", created),
    exp: Date.now() + LASTS,
    pos: here(),
  }) as MapEntity;
  entrance.level = player.level;
  world.persist[ID] = entrance;
  G.save();
  G.ui.closeModal(); // or it would lie over the fights below
  G.ui.openEntity(entrance);
}
