/** How a fight closes: wounds, rewards, what follows to the next floor, the map, the save, the result. */

import type { Rewards } from "../../bag/purse";
import { chance } from "../../basics/chance";
import { guarded } from "../../basics/guarded";
import { HOUR, MINUTE } from "../../basics/time";
import { expGain } from "../../hero/experience";
import { G } from "../../registry";
import { gather, noRewards, pay } from "./rewards";
import { hideRaid } from "./set-up";
import { alive } from "./sides";
import { isFloor, keepHero, keepWounds } from "./wounds";

declare module "../../registry" {
  interface Battle {
    /** Won, lost, or null for a flight. It runs once a fight. */
    end(win: boolean | null): Promise<void>;
  }
}

const BOSS_GOES_CHANCE = 0.2;

export function install() {
  G.battle.end = end;
}

/** A step that fails holds up none of the others: the player always gets his due, and back to the map. */
async function end(win: boolean | null) {
  const { battle } = G;
  if (battle._ending) return;
  Object.assign(battle, { _ending: true, busy: true });
  battle.lockPanel();

  const rewards = noRewards();
  let ups: number[] = [];
  guarded(keepHero);
  guarded(() => keepWounds(!!win));
  G.bus.emit("fightEnd", win);
  battle.active = false;
  if (win) guarded(() => triumph(rewards));
  else if (win === false) guarded(fall);
  if (win && battle.ent.type === "raid") rewards.once ??= `fall of ${battle.ent.id}`;
  guarded(() => {
    const gained = expGain(rewards.exp);
    ups = pay(rewards);
    rewards.exp = gained;
  });
  guarded(() => carrySummons(!!win));
  if (win && !battle.opts.dungeon) guarded(clearSite);
  guarded(() => {
    G.save();
    G.auth.scheduleSync(350);
  });
  await battle.showEnd(win, rewards, ups);
}

function triumph(rewards: Rewards) {
  G.battle.lastFoeDies();
  const [leader, ...others] = G.battle.foes;
  // In a pack the fall of each has been told when it came.
  if (!others.length || !leader.dead) G.battle.say(`${leader.name} is defeated!`, "sys");
  G._dropMid = G.battle.ent.mid; // what is made now may come from the beaten monster's own list
  guarded(() => gather(rewards));
  G._dropMid = null;
}

/** A fall itself costs nothing. */
function fall() {
  const { player } = G.state;
  G.battle.say("You have fallen...", "sys");
  player.hp = 1;
  player.stats.deaths++;
}

function carrySummons(won: boolean) {
  const { battle } = G;
  const follow = won && isFloor(battle.opts) && G.isSummonerClass(G.state.player.classId);
  const living = follow ? battle.summons.filter(alive) : [];
  battle._carriedSummons = living.length
    ? living.map((summon) => ({ ...summon, st: {}, buffs: {}, buffSrc: {} }))
    : null;
}

/** What was beaten leaves the map for a while. */
function clearSite() {
  const { ent } = G.battle;
  if (ent.type === "raid") hideRaid(ent);
  else if (ent.rank === "boss") {
    G.world.markUsed(ent.id, 6 * HOUR);
    if (chance(BOSS_GOES_CHANCE)) delete G.state.world.persist[ent.id];
  } else G.world.markUsed(ent.id, G.CONFIG.monsterSlotMin * MINUTE);
  G.map.refreshSpawns(true);
}
