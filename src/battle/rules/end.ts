/** How a fight closes: wounds, rewards, what follows to the next floor, the map, the save, the result. */
import { chance } from "../../basics/chance";
import { guarded } from "../../basics/guarded";
import { round } from "../../basics/numbers";
import { $ } from "../../basics/page-elements";
import { HOUR, MINUTE } from "../../basics/time";
import { G } from "../../registry";
import { endClimb } from "../../spires/climbs";
import { lockPanel } from "../screen/panel-lock";
import type { Rewards } from "./actors";
import { gather, noRewards, pay } from "./rewards";
import { hideRaid } from "./set-up";
import { alive } from "./sides";
import { isFloor, keepWounds } from "./wounds";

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

/** Ends the fight with everything that others have put around the end, and without it where that fails. */
export async function closeFight(win: boolean | null) {
  try {
    await G.battle.end(win);
  } catch (error) {
    console.error("Battle end error:", error);
    // Once the end has begun, only the result can have failed: all is paid and saved.
    if (G.battle._ending) G.ui.showBattle(false);
    else await end(win);
  }
}

/** A step that fails holds up none of the others: the player always gets his due, and back to the map. */
async function end(win: boolean | null) {
  const { battle } = G;
  if (battle._ending) return;
  Object.assign(battle, { _ending: true, active: false, busy: true });
  lockPanel();

  const rewards = noRewards();
  let ups: number[] = [];
  guarded(keepBars);
  guarded(() => keepWounds(!!win));
  if (win) guarded(() => triumph(rewards));
  else if (win === false) guarded(fall);
  guarded(() => {
    ups = rewards.exp > 0 ? G.gainExp(rewards.exp) : [];
  });
  guarded(() => pay(rewards));
  guarded(() => carrySummons(!!win));
  if (win && !battle.opts.dungeon) guarded(clearSite);
  guarded(() => {
    G.save();
    G.auth.scheduleSync(350);
  });

  // The result window shows a new level; without it here, it would show at once.
  const levelUp = G._pendingLevelUp;
  G._pendingLevelUp = null;
  await battle.sleep(win ? 700 : 400);
  G._pendingLevelUp = levelUp;
  battle.active = false;
  const early = $("#popup.open") && G.ui._popups[0];
  G.ui.battleResult(win, rewards, ups, battle.opts, battle.ent);
  // What is to lie over the result may have come before it, on a slow phone.
  if (early?.options.over && G.ui._popups[0] !== early) G.ui.popup(early.build, early.options);
}

function keepBars() {
  const { me } = G.battle;
  Object.assign(G.state.player, { hp: Math.max(0, round(me.hp)), mp: Math.max(0, round(me.mp)) });
}

function triumph(rewards: Rewards) {
  G.fx.die("foe");
  const companion = G.battle.foeFollower && $("#foe-row .foe-fol");
  if (companion) G.fx.die(companion);
  const [leader, ...others] = G.battle.foes;
  // In a pack the fall of each has been told when it came.
  if (!others.length || !leader.dead) G.battle.say(`${leader.name} is defeated!`, "sys");
  gather(rewards);
}

/** A fall costs nothing but the climb of a spire, and half of its shards. */
function fall() {
  const { player } = G.state;
  const { tower } = G.battle.opts;
  G.battle.say("You have fallen...", "sys");
  player.hp = 1;
  player.stats.deaths++;
  if (!tower) return;
  tower.unbankedShards = tower.run?.unbankedShards ?? 0;
  tower.keptShards = Math.floor(tower.unbankedShards / 2);
  if (tower.run) endClimb(tower.run, tower.keptShards);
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
