/** Torment: who asks for stronger monsters is paid better, and finds gear that lives on it. */

import { SHARES } from "../bag/item-model";
import type { Rewards } from "../bag/purse";
import { chance, randInt } from "../basics/chance";
import { clamp, round } from "../basics/numbers";
import { add, entriesOf } from "../basics/own-rows";
import type { MapEntity } from "../bestiary/map-entity";
import { G, layer } from "../registry";

/**
 * Other code reads and changes Torment through this handle, so that clamping and saving stay in
 * one place.
 */
declare module "../registry" {
  interface Registry {
    anguish: {
      /** The Torment that the player has chosen, 0 to 10. */
      level(): number;
      set(level: number): void;
    };
  }
}

/**
 * Optional, because a hero who has never chosen has no entry; `level()` reads that as 0.
 */
declare module "../save/save-record" {
  interface SaveState {
    /** The Torment that the player has chosen. */
    anguish?: number;
  }
}

/**
 * `set` clamps to this, which also bounds the factors below: at 10 a monster has three times its
 * health and twice its attack, and rewards grow by half before gear bonuses.
 */
export const MOST_TORMENT = 10;
/** Gear of this quality comes out tormented. */
const TORMENTED_QUALITY = 1.7;

/**
 * Each layer runs the earlier function first and then works on its result, so it must be installed
 * after whatever it is meant to raise.
 */
export function install() {
  G.anguish = {
    level: () => G.state?.anguish ?? 0, // also before there is a hero
    set(level) {
      // Needs a loaded hero, unlike `level()`. Values outside the range are pulled to its nearest
      // end.
      G.state.anguish = clamp(level, 0, MOST_TORMENT);
      G.save();
    },
  };
  layer(G, "monsterStats", (earlier) => (ent) => {
    const stats = earlier(ent);
    const torment = G.anguish.level();
    if (!torment || ent.champ) return stats;
    // Also becomes `maxHp`, so a monster starts with full health. At Torment 5, 100 becomes 200.
    const hp = round(stats.hp * (1 + 0.2 * torment));
    const stronger = (value: number) => round(value * (1 + 0.1 * torment));
    return { ...stats, hp, maxHp: hp, att: stronger(stats.att), mag: stronger(stats.mag) };
  });
  layer(G, "makeItem", (earlier) => (...args) => {
    const item = earlier(...args);
    // The mark is set only when the piece is made. Raising Torment later doesn't mark older gear,
    // and lowering it leaves the mark but takes away its effect.
    if (G.anguish.level() && item.q >= TORMENTED_QUALITY) item.anguished = true;
    return item;
  });
  layer(G, "itemStats", (earlier) => (item) => {
    const stats = earlier(item);
    // 1 for unmarked gear and at Torment 0, in which case the earlier stats are returned as they
    // are. At Torment 10 it is 1.3.
    const factor = 1 + 0.03 * (item.anguished ? G.anguish.level() : 0);
    if (factor === 1) return stats;
    // Builds a new object, so the result of the earlier layers isn't changed. Stats in `SHARES`
    // are neither raised nor rounded.
    return Object.fromEntries(
      entriesOf(stats).map(([stat, value]) => [stat, SHARES.includes(stat) ? value : round(value * factor)]),
    );
  });
  // Works on `rewards` in place and returns nothing. The catch from water comes before the early
  // return, so it depends neither on Torment nor on the kind of fight.
  layer(G, "boostRewards", (earlier) => (rewards, ent, options) => {
    earlier(rewards, ent, options);
    if (isOfWater(ent)) fishOut(rewards);
    const torment = G.anguish.level();
    if (!torment || options?.pvp) return;
    const { shackledLv, shackledRw } = G.gearBonus();
    // Shackled levels add to the chosen ones, while the shackled share multiplies the sum: levels
    // 4 and 2 with a share of 0.1 give 1.3 * 1.1 = 1.43. Materials aren't multiplied.
    const factor = (1 + (torment + shackledLv) * 0.05) * (1 + shackledRw);
    for (const gain of ["exp", "gold", "orns"] as const) rewards[gain] = round(rewards[gain] * factor);
  });
}

/**
 * The element on the entity itself is enough; otherwise the definition of its kind decides, and a
 * kind without one counts as not of water.
 */
function isOfWater({ element, mid }: Partial<MapEntity>) {
  return element === "water" || G.monsterDef(mid)?.el === "water";
}

/**
 * Two separate draws, so one monster can give both, either or nothing. `mats` is changed in place.
 */
function fishOut({ mats }: Rewards) {
  if (chance(0.35)) add(mats, "fish", randInt(1, 3));
  if (chance(0.12)) add(mats, "coral");
}
