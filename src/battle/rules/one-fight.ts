/** A fight whose caller hears of its end before everybody else. */
import { guarded } from "../../basics/guarded";
import { G, layer } from "../../registry";
import type { MapEntity } from "../../world/map-entity";
import type { BattleOptions } from "./actors";

type Hear = (win: boolean | null) => void;

/** Tells whether the fight has begun; one that is refused has no end either. `atResult` hears when that is shown. */
export function fightOnce(ent: MapEntity, opts: BattleOptions, atEnd: Hear, atResult?: Hear) {
  G.battle.start(ent, opts);
  if (!G.battle.active) return false;
  const leave = layer(G.battle, "end", (earlier) => async (win) => {
    leave();
    guarded(() => atEnd(win));
    await earlier(win);
    atResult?.(win);
  });
  return true;
}
