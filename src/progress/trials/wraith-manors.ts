/** Wraith Manors: haunted houses that stand on the map for a day, the same for every player; a Void Wisp shows more. */

import { type Rewards, wasGiven } from "../../bag/purse";
import { hash, rng } from "../../basics/chance";
import { distM, type Position } from "../../basics/places";
import { DAY, utcDay } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { button, wayOut } from "../../ui/parts";
import { front, sitePopup } from "../../world/sites/site-popup";
import { addSites } from "../../world/spawns/map-contents";
import { type Cell, cellsAround, type Grid, spotIn } from "../../world/spawns/seeded-grid";

/**
 * In degrees. At 50° north a cell measures roughly 420 m by 410 m. Other sizes would move the
 * manors, since the cell goes into seed, id and spot.
 */
const GRID: Grid = { height: 0.0038, width: 0.0057, margin: 0.22 };
const SIGHT_M = 1200;
/** Of a thousand cells. */
const MANORS = { usual: 85, vigil: 190 };
/**
 * The lord's level is the hero's, but at least this, plus `LORD_LEAD`: a hero of level 8 meets
 * level 18, one of level 40 meets 43.
 */
const LEAST_LEVEL = 15;
const LORD_LEAD = 3;
const SEALS = 4;
const ORDER_EXP = 10;
/**
 * Multiplied by the hero's tier, while seals and Order experience are handed on as they stand.
 */
const GNOSIS = 75;

export function install() {
  // Before there is a hero the list is empty, because `manorIn` needs his companion and boosts.
  addSites((pos) => (G.state.player ? cellsAround(GRID, pos, 1).flatMap((cell) => manorIn(cell, pos)) : []));
  G.screens.ent_haunted_house = (manor) =>
    sitePopup(
      { dim: true },
      front(
        manor,
        "Wraith Manor",
        "Spectral wraiths haunt this estate. Purge the manor for bonus Gnosis, Chronicle Seals & Mythic spoils!",
        "rgb(80 230 170 / 0.4)",
      ),
      button("👻 Purge Wraith Manor", () => purge(manor), "red big wide"),
      wayOut("Leave", "wide"),
    );
}

/** A house that was purged stays empty, on the hero's other devices too. */
const isPurged = (id: string) => G.world.isUsed(id) || wasGiven(id);

/**
 * Gives one manor or none. Cell and day alone make the seed, so the draw and the spot come out the
 * same at each call and nothing has to be stored.
 */
function manorIn(cell: Cell, hero: Position): MapEntity[] {
  const day = utcDay();
  const seed = hash("wraith_manor", ...cell, day);
  const isVigil = G.events.currentEvent().id === "ev_hollow";
  const { manors: drawn = 0 } = G.companions.active()?.bonus ?? {};
  // A larger share adds houses and moves none. A cell that draws 100 is empty at the usual 85, but
  // holds a manor at 85 × 1.5 = 127.5, until that boost ends.
  const share = (isVigil ? MANORS.vigil : MANORS.usual) * (1 + drawn + G.boost("event_enc"));
  if (seed % 1000 >= share) return [];
  const id = `hh:${cell.join(":")}:${day}`;
  const pos = spotIn(GRID, cell, rng(seed));
  if (distM(hero, pos) > SIGHT_M || isPurged(id)) return [];
  const look = { sprite: "bld_haunted_house", filter: "saturate(1.25) brightness(1.08)" };
  return [{ id, type: "haunted_house", pos, seed, ...look }];
}

/**
 * Marking and paying wait for `onWin`, so starting a fight does not use the manor up. They go by
 * the manor's own id, not by the `_boss` id of the lord.
 */
function purge({ id, pos }: MapEntity) {
  const { level } = G.state.player;
  const tier = G.tierForLevel(level);
  const lord = G.rollMonster(Math.random, Math.max(LEAST_LEVEL, level) + LORD_LEAD, tier, "boss");
  const onWin = (rewards: Rewards) => {
    G.world.markUsed(id, DAY);
    G.guilds.findSeals("monument", SEALS, id);
    G.guilds.addXp("monument", ORDER_EXP, id);
    rewards.orns += GNOSIS * tier;
  };
  G.ui.closePopup();
  G.battle.start({ ...lord, id: `${id}_boss`, type: "monster", pos }, { monument: true, onWin });
}
