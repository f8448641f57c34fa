/** A new hero: what he begins with. */

import type { ClassDef } from "../data/classes";
import type { Slot } from "../data/gear-quality";
import { G } from "../registry";
import { COUNTERS, type SaveState } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** Builds a new record and makes it `G.state`. The caller saves. */
    newState(name: string, classId: string): SaveState;
  }
}

/**
 * Applies to `hp_s` and `mp_s` alike, so a new record holds 60 potions.
 */
const STARTING_POTIONS = 30;

export function install() {
  G.newState = newState;
}

/**
 * The steps build on each other through the global record: state, gear, full bars, then quests.
 * The former `G.state` is replaced at once.
 */
function newState(name: string, classId: string) {
  const now = Date.now();
  // An unknown class id still gives a hero: he gets s_bash and a sword, while the record keeps the
  // id as passed.
  const { skills, weapons }: Pick<ClassDef, "skills" | "weapons"> = G.classDef(classId) ?? {
    skills: ["s_bash"],
    weapons: ["sword"],
  };
  // Making items and computing stats read the state, so it stands before the hero has either.
  G.state = {
    ...G.newStateDefaults(),
    created: now,
    lastTick: now,
    consumables: { hp_s: STARTING_POTIONS, mp_s: STARTING_POTIONS, torch: 2 },
    _starterPotions30: true,
    player: {
      name,
      classId,
      level: 1,
      exp: 0,
      gold: 500,
      orns: 1000,
      godMode: false,
      ownedClasses: [classId],
      learned: [skills[0] ?? "s_bash"],
      equipped: { weapon: null, head: null, body: null, legs: null, offhand: null, acc1: null, acc2: null },
      hp: 1,
      mp: 1,
      lastPos: null,
      stats: { ...noughts(), visits: 1 },
      _starterPotions30: true,
      aeon: { week: 0, nodes: [], seeds: 0, shBase: 0, shSpent: 0, bonusShards: 0, boosts: [] },
    },
  };

  // ["staff"] gives a focus; ["staff", "sword"] or ["sword"] gives a shield.
  const castsOnly = weapons.includes("staff") && !weapons.includes("sword");
  wearNew("weapon", weapons[0] ?? "sword");
  wearNew("head", "helmet");
  wearNew("body", "armor");
  wearNew("legs", "legs");
  wearNew("offhand", castsOnly ? "focus" : "shield");

  const { player } = G.state;
  // Computed once the gear is on, so the maxima are those of the dressed hero; hp and mp stood at
  // 1 until here.
  const { maxHp, maxMp } = G.calcStats(player);
  Object.assign(player, { hp: maxHp, mp: maxMp });
  G.newQuests();
  return G.state;
}

/** Nothing is counted yet. */
function noughts() {
  return Object.fromEntries(COUNTERS.map((name) => [name, 0])) as Record<(typeof COUNTERS)[number], number>;
}

/**
 * The inventory holds the item and the slot just its uid, so both writes are needed for him to
 * wear it.
 */
function wearNew(slot: Slot, type: string) {
  const item = G.makeItem(type, 1, { q: 1 });
  delete item.el;
  G.state.inventory.push(item);
  G.state.player.equipped[slot] = item.uid;
}
