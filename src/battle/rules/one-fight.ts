/** A fight whose caller hears of its end. */
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import type { BattleOptions } from "./actors";

/** Tells whether the fight has begun; one that is refused has no end either. */
export function fightOnce(ent: MapEntity, opts: BattleOptions, atEnd: (win: boolean | null) => void) {
  G.battle.start(ent, opts);
  if (!G.battle.active) return false;
  const leave = G.bus.on("fightEnd", (win) => {
    leave();
    atEnd(win);
  });
  return true;
}
