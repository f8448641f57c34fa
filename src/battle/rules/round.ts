/** One action of the player is one round: everybody has a turn, until a side is down. */
import { chance } from "../../basics/chance";
import { round as whole } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { hasBossRank } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import type { ActionKind, ActionOptions, BattleActor } from "./actors";
import { RAID_TOUGHNESS } from "./battle-formulas";
import { actions } from "./hero-actions";
import { alive, buryFallen, summonFalls } from "./sides";

declare module "../../registry" {
  interface Battle {
    /** Plays a round; `arg` is the id of a skill or a consumable. Ignored while another round runs. */
    act(kind: ActionKind, arg?: string | null, options?: ActionOptions): Promise<void>;
    /** Whether the fighter loses its turn. */
    startTurn(unit: BattleActor): Promise<boolean>;
  }
}

/**
 * Both steps are put on the battle, and the round calls startTurn from there rather than the
 * function below, so that a layer laid over it is reached.
 */
export function install() {
  provide(G.battle, { act, startTurn });
}

/**
 * busy is set before the first await, so a second tap in the same moment is already turned away.
 * An error in the round is caught, and release then decides how things go on. When the fight is
 * over busy stays set; the next start clears it.
 */
async function act(kind: ActionKind, arg?: string | null, options: ActionOptions = {}) {
  const { battle } = G;
  if (battle.busy || !battle.active || battle._ending) return;
  battle.busy = true;
  try {
    if (kind === "skill") battle.pushRecentSkill(arg!);
    battle.showActions("main");
    battle.lockPanel(kind, kind === "skill" ? arg! : undefined);
    // Others may have felled the last foe since the round before.
    if (!battle.checkFoes()) await playRound(kind, arg ?? "", options);
  } catch (error) {
    console.error("Battle act error:", error);
    G.toast(`Action interrupted: ${(error as Error)?.message || "error"}`, "bad");
  }
  await release();
}

/** Whatever has happened, the fight ends here or takes the next action. */
async function release() {
  const { battle } = G;
  battle.actor = "me";
  if (battle._ending || !battle.active) return;
  // Defeat is asked first: if the hero and the last foe are both down after the same step, the
  // fight counts as lost.
  if ((await lost()) || (await won())) return;
  battle.busy = false;
  battle.render();
  battle.unlockPanel();
}

/**
 * True also while the end is already under way, so that the caller stops and end is not called a
 * second time.
 */
async function lost() {
  if (G.battle._ending) return true;
  if (alive(G.battle.me)) return false;
  G.battle.render(); // the wound that felled him, too
  await G.battle.end(false);
  return true;
}

async function won() {
  if (G.battle._ending) return true;
  // checkFoes is true when no foe is left standing.
  if (!G.battle.checkFoes()) return false;
  await G.battle.end(true);
  return true;
}

/** Breaks off as soon as the fight has ended. */
async function playRound(kind: ActionKind, arg: string, options: ActionOptions) {
  const { battle } = G;
  if (await heroTurn(kind, arg, options)) return;
  if (await summonTurns()) return;
  if (battle.follower) {
    await turnOf("fol", 300);
    await battle.followerTurn(battle.follower);
    battle.render();
    if (await won()) return;
  }
  if (await foeTurns()) return;
  // The foe's companion belongs to the first foe and stops acting when that one has fallen, even
  // if the rest of the pack still fights.
  if (battle.foeFollower && alive(battle.foes[0])) {
    await turnOf("ffol", 300);
    await battle.foeFollowerAct(battle.foes[0], battle.foeFollower);
    battle.render();
    if ((await lost()) || (await won())) return;
  }
  // Reached only when nobody has won and the action was accepted, so a refused action costs no
  // turn of a Ward.
  closeRound();
}

async function turnOf(actor: string, wait: number) {
  // The wait comes before the change of marker: the earlier fighter stays marked during the pause.
  await G.battle.sleep(wait);
  G.battle.actor = actor;
  G.battle.renderTurns();
}

/** True also when the action was refused: then nobody else acts, and the round does not count. */
async function heroTurn(kind: ActionKind, arg: string, options: ActionOptions) {
  const { battle } = G;
  battle.turn++;
  battle.actor = "me";
  const skipped = await battle.startTurn(battle.me);
  // Poison may have felled the hero before he could act.
  if ((await lost()) || (await won())) return true;
  if (!skipped) {
    const figure = battle.actorNode(battle.me);
    if (figure) G.cosm.burst(figure);
    if ((await own(actions, kind)?.(arg, options)) === "refused") {
      // Only the count is taken back. Buffs and statuses have already moved on by one turn.
      battle.turn--;
      return true;
    }
    // The action itself may have ended the fight, as a flight does.
    if (battle._ending) return true;
  }
  battle.render();
  return won();
}

async function summonTurns() {
  const { battle } = G;
  // filter makes a new list, so the row may change during the loop. The check inside then passes
  // over those who have fallen since.
  for (const summon of battle.summons.filter(alive)) {
    if (!alive(summon)) continue;
    await turnOf(`s:${summon.uid}`, 320);
    const skipped = await battle.startTurn(summon);
    // A summon can die of its own poison at the start of its turn; then it is told here and does
    // not act.
    if (!alive(summon)) summonFalls(summon);
    else if (!skipped) await battle.summonAct(summon);
    // Leaves the loop instead of the function, so that the fallen are still cleared from the row
    // below.
    if (battle.checkFoes()) break;
  }
  buryFallen();
  battle.render();
  return won();
}

async function foeTurns() {
  const { battle } = G;
  for (const foe of battle.foes.filter(alive)) {
    if (!alive(foe)) continue;
    // A pack of three takes 450 + 300 + 300 ms of waiting.
    await turnOf(`f:${foe.uid}`, foe === battle.foes[0] ? 450 : 300);
    const skipped = await battle.startTurn(foe);
    battle.render();
    if (await won()) return true;
    // This foe may have died of poison while others of its pack still stand; then won() was false,
    // but it must not strike.
    if (alive(foe) && !skipped) await battle.foeAct(foe);
    battle.render();
    if ((await lost()) || (await won())) return true;
  }
  return false;
}

/** Wards run out, a banner charges. */
function closeRound() {
  const { battle } = G;
  const { me } = battle;
  for (const unit of [me, ...battle.summons, ...battle.foes.filter(alive)]) {
    // A Ward of 3 turns goes 3, 2, 1 and is dropped at the third close. One of a single turn still
    // covers the foes' turns of the round it was cast in.
    if (unit.wardTurns > 1) unit.wardTurns--;
    else if (unit.wardTurns > 0) battle.dropWard(unit, unit === me ? "Your Ward fades." : null, true);
  }
  battle.renderSummons();
  // Without a banner both numbers are 0, so nothing is rolled and the fallback of 0.65 does not
  // matter.
  if (me.bannerRunes < me.bannerRunesMax && chance(me.bannerFillCh || 0.65)) {
    me.bannerRunes++;
    battle.say(`Banner Rune charged (${me.bannerRunes}/${me.bannerRunesMax}).`, "sys");
  }
}

/**
 * Buffs tick first, then each status works and afterwards loses a turn, so one that stands at 1
 * still has its effect. The ids are taken as a list beforehand, which lets the loop delete them.
 */
async function startTurn(unit: BattleActor) {
  const { battle } = G;
  battle.tickBuffs(unit);
  let skipped = false;
  for (const id of Object.keys(unit.st)) {
    const status = own(G.STATUSES, id);
    if (status?.dot) suffer(unit, status.dot, status.name);
    if (status?.hot) {
      const healed = battle.heal(unit, unit.maxHp * status.hot);
      if (healed) {
        battle.say(`${unit.name} regenerates ${healed} HP.`, "me");
        battle.pop(unit, `+${healed}`, "heal");
      }
    }
    if (status?.skip && chance(status.skip)) {
      skipped = true;
      battle.say(`${unit.name} is ${status.name.toLowerCase()} and cannot act!`, "sys");
      battle.pop(unit, `${status.name.toUpperCase()}!`, "miss");
      battle.banner(unit.name, `${status.name} (Turn Skipped)`);
    }
    if (unit.st[id] > 1) unit.st[id]--;
    else delete unit.st[id];
  }
  // One pause, even if two statuses have both cost the turn.
  if (skipped) await battle.sleep(400);
  return skipped;
}

/** Damage over time goes past the Ward, and bosses feel little of it. */
function suffer(unit: BattleActor, share: number, status: string) {
  const { battle } = G;
  const { me } = battle;
  const hero = unit.side === "me";
  if (hero && (me.godMode || G.state.player.godMode)) return;
  // effD from the hero's gear strengthens what the other side suffers; selfDmgRed, below, protects
  // the hero alone and not his summons.
  const { effD = 0 } = (!hero && me.gear) || {};
  const { selfDmgRed = 0 } = (unit === me && me.gear) || {};
  const toughness = unit.rank === "raid" ? RAID_TOUGHNESS : hasBossRank(unit) ? 4 : 1;
  let damage = Math.max(1, whole((unit.maxHp * share) / toughness));
  // With 1000 HP and a share of 0.08 the first step gives 80, or 20 for a boss. An effD of 0.5
  // makes 30 of those 20. For the hero a selfDmgRed of 0.95 still leaves a tenth, 8 of 80, and no
  // bite is below 1.
  damage = Math.max(1, whole(damage * (1 + effD) * Math.max(0.1, 1 - selfDmgRed)));
  unit.hp = Math.max(0, unit.hp - damage);
  battle.say(`${unit.name} takes ${damage} damage from ${status.toLowerCase()}.`, hero ? "foe" : "me");
  battle.pop(unit, `-${damage}`);
}
