/** A fight whose caller hears of its end before everybody else. */
import { guarded } from "../../basics/guarded";
import type { MapEntity } from "../../bestiary/map-entity";
import { G, layer } from "../../registry";
import type { BattleOptions } from "./actors";

/** Tells whether the fight has begun; one that is refused has no end either. */
export function fightOnce(ent: MapEntity, opts: BattleOptions, atEnd: (win: boolean | null) => void) {
  G.battle.start(ent, opts);
  if (!G.battle.active) return false;
  const leave = layer(G.battle, "end", (earlier) => async (win) => {
    leave();
    guarded(() => atEnd(win));
    await earlier(win);
  });
  return true;
}
