/** A fight in a fresh game, without a screen and without waiting. */
import type { BattleOptions, FollowerActor } from "../src/battle/actors";
import type { MapEntity } from "../src/world/map-entity";
import { type GameOptions, newGame } from "./new-game";

interface FightOptions extends GameOptions {
  /** The species of the foe, and more of its record. */
  foe?: string;
  ent?: Partial<MapEntity>;
  opts?: BattleOptions;
  follower?: FollowerActor["id"];
}

export function newFight({ foe = "wolf", ent, opts, follower, ...game }: FightOptions = {}) {
  const G = newGame(game);
  const { battle } = G;
  battle.sleep = async () => {};
  if (follower) Object.assign(G.state, { followers: [follower], activeFollower: follower });
  const level = game.level ?? 1;
  const site: MapEntity = {
    ...{ id: "m:1", type: "monster", pos: [0, 0], mid: foe },
    ...{ level, tier: G.tierForLevel(level), rank: "normal", ...ent },
  };
  battle.start(site, opts);
  return {
    G,
    site,
    hero: battle.me,
    foe: battle.foe,
    act: battle.act,
    /** The foe uses a skill on the hero. */
    foeUses: (id: string) => battle.useSkill(battle.foe, battle.me, G.MSKILLS[id]),
    /** What the log has told since the last question. */
    told: () => battle.history.splice(0).map(({ msg }) => msg),
  };
}
