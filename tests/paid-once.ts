/** What pays a hero once, though two of his devices may both do it before they hear of each other. */
import { sellGear } from "../src/bag/gear-rules";
import type { Position } from "../src/basics/places";
import type { MapEntity, SiteType } from "../src/bestiary/map-entity";
import { G } from "../src/registry";
import { renderDuelCard } from "../src/world/strongholds/gate-duel";
import { press } from "./fingers";
import { newClimb } from "./new-climb";

const HERE: Position = [50, 20];
const GEAR = ["to sell", "to melt"];

/**
 * The id follows from the type alone, so a vein is "node1" each time, and a deed done again meets
 * the same place.
 */
const site = (type: SiteType, more: Partial<MapEntity> = {}): MapEntity => {
  return { id: `${type}1`, type, pos: HERE, seed: 1, level: 1, ...more };
};

/** What the deeds need. */
export function prepare() {
  const { inventory, towerRuns, mats } = G.state;
  // `uid` stands after the spread and replaces the one from `makeItem`, because the deeds ask for
  // these two pieces by name.
  inventory.push(...GEAR.map((uid) => ({ ...G.makeItem("sword", 3, { q: 1.3 }), uid })));
  towerRuns.spire_dawn = newClimb();
  for (const id of ["wood", "stone", "hide", "ore"]) mats[id] = 10_000;
}

/**
 * Selling, melting and the spire's chest rest on what `prepare()` has put into the state, so it
 * goes first.
 */
export const DEEDS: Record<string, () => void> = {
  "sells gear": () => sellGear([G.itemByUid("to sell")!]),
  "melts gear down": () => G.town.salvage("to melt"),
  "empties a vein"() {
    G.ui.openEntity(site("node", { node: "ore", left: 3 }));
    press("Gather all");
  },
  "clears a dungeon"() {
    const { next } = G.dungeon;
    // Skips the floors: the run goes straight to its end as won, with 99 cleared. `next` is put
    // back right after `run()`, so this works only for a call made before `run()` returns.
    G.dungeon.next = (run) => G.dungeon.finish(Object.assign(run, { cleared: 99 }), true);
    G.dungeon.run(site("dungeon", { dtype: "crypt" }));
    G.dungeon.next = next;
  },
  "beats a raid"() {
    G.battle.start(site("raid", { mid: "wolf", rank: "raid" }));
    for (const foe of G.battle.foes) foe.hp = 0;
    // Nobody waits for this promise here; what `end()` does later needs time from the caller.
    void G.battle.end(true);
  },
  "opens a chest in a spire"() {
    G.tower.run = G.state.towerRuns.spire_dawn;
    G.tower.openChest({ id: "chest", t: "chest", tier: "gold", x: 1, y: 1 });
  },
  "does a job for an inn"() {
    G.ui.openEntity(site("inn"));
    press("Turn in");
  },
  "duels at a gate"() {
    const gate = renderDuelCard({ id: "settle:1", name: "Gloamwatch", pos: HERE, h: 1 });
    gate.querySelector<HTMLElement>("[data-move=sword]")!.click();
  },
};
