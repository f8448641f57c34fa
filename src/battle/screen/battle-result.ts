/** The end of a fight: what it brought, who rose a level, and where the way leads on. */

import type { Rewards } from "../../bag/purse";
import { rewardRows } from "../../bag/windows/reward-rows";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { $, $$, type Child, h } from "../../basics/page-elements";
import { MINUTE } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { rubric, wayOut } from "../../ui/parts";
import type { BattleOptions, SpireBattleOptions } from "../rules/actors";

/**
 * Shows how a fight ended and offers the ways on from it. showEnd waits out the last blow, then
 * passes the battle's options and foe to battleResult, which builds one result element and puts it
 * in a popup. That element lives as long as its `show` closure, so reopening brings back the same
 * one with fresh spoil rows. A level-up travels through G._pendingLevelUp: it is withheld during
 * the pause, put back, and then consumed by battleResult. The buttons that lead on are chosen from
 * `win`, tower and dungeon.
 */
declare module "../../registry" {
  interface Ui {
    /** Won, lost, or null for a flight; `ups` are the levels reached. */
    battleResult(
      win: boolean | null,
      rewards: Rewards,
      ups: number[],
      options: BattleOptions,
      ent: MapEntity,
    ): void;
  }
  interface Battle {
    /** After a moment for the last blow, the result. */
    showEnd(win: boolean | null, rewards: Rewards, ups: number[]): Promise<void>;
  }
}

interface Outcome {
  win: boolean | null;
  rewards: Rewards;
  ups: number[];
  options: BattleOptions;
  ent: MapEntity;
}

const LEVEL_UP_DELAY_MS = 180;

export function install() {
  G.ui.battleResult = battleResult;
  G.battle.showEnd = showEnd;
}

async function showEnd(win: boolean | null, rewards: Rewards, ups: number[]) {
  const { battle } = G;
  // The result window shows a new level; without it here, it would show at once.
  const levelUp = G._pendingLevelUp;
  G._pendingLevelUp = null;
  $("#battle-actions .channelled")?.remove(); // nobody channels any more
  // A flight is null and so waits as briefly as a defeat. battle.sleep may shorten either pause
  // further.
  await battle.sleep(win ? 700 : 400);
  // This has to be back before battleResult runs, since that reads it and clears it in the same
  // call.
  G._pendingLevelUp = levelUp;
  // Read after the pause but before the result opens, to remember a popup that is already up. It
  // is opened again below only if it was meant to lie over others and the result has taken its
  // place at the front.
  const early = $("#popup.open") && G.ui._popups[0];
  try {
    G.ui.battleResult(win, rewards, ups, battle.opts, battle.ent);
  } catch (error) {
    // Without this way out a failing result would leave the player in a finished fight with no
    // button to go on.
    console.error("Battle result error:", error);
    return G.ui.leaveFight(); // all is paid and saved
  }
  // What is to lie over the result may have come before it, on a slow phone.
  if (early?.options.over && G.ui._popups[0] !== early) G.ui.popup(early.build, early.options);
}

function battleResult(
  win: boolean | null,
  rewards: Rewards,
  ups: number[],
  options: BattleOptions,
  ent: MapEntity,
) {
  // Built once, outside `show`, so that what others add to it survives closing and reopening.
  const result = h("div", { class: "battle-result" }, content({ win, rewards, ups, options, ent }, show));
  show();
  G.ui.updateHud();
  const levelUp = G._pendingLevelUp;
  if (!levelUp) return;
  // Kept for the level lines, which open the same details again on a tap. The pending one is
  // cleared so that it is shown by itself only once.
  G._lastLevelUpInfo = levelUp;
  G._pendingLevelUp = null;
  setTimeout(() => G.ui.showLevelUpModal(levelUp), LEVEL_UP_DELAY_MS);

  /** Whatever is opened from the result comes back to it, and to all that others have added. */
  function show() {
    G.ui._battleResultRestore = show;
    G.ui.popup((body) => {
      // Renewed inside the builder, so that each opening lists the rewards as they stand then.
      renewSpoils(result, rewards);
      body.append(result);
    });
  }
}

/**
 * The reward list is left empty here; renewSpoils fills it when the result is shown. A defeat and
 * a flight get a single line of text in place of the sums, spoils and levels.
 */
function content(outcome: Outcome, show: () => void): Child[] {
  const { win, ups } = outcome;
  const told = win
    ? [
        currencies(outcome),
        rubric("Rewards & Spoils"),
        h("div", { class: "reward-list velmo-loot-list" }),
        ups.length > 0 && h("div", { class: "levels" }, ups.map(levelLine)),
      ]
    : [
        win === false
          ? h("p", { class: "fate" }, fallText(outcome))
          : h("p", { class: "fate dim" }, flightText(outcome)),
      ];
  return [heading(outcome), ...told, h("div", { class: "btn-row" }, logButton(show), waysOn(outcome))];
}

function heading({ win, options: { tower, dungeon }, ent }: Outcome) {
  // Compared with false itself, because null means a flight and gets its own heading below.
  if (win === false) {
    return h("h2", { class: "fallen" }, tower ? "💀 Fallen in the Spire" : "Defeated");
  }
  if (!win) return h("h2", {}, "Escaped");
  let text = "VICTORY!";
  // The order matters: the summit comes before a guardian, and a tower fight never takes the
  // dungeon or boss title. A boss in the tower that is neither summit nor guardian stays at
  // "VICTORY!".
  if (tower?.isSummit) text = "✨ TITAN DEFEATED!";
  else if (tower?.isGuardian) text = `👑 Floor ${tower.floor} Guardian Defeated!`;
  else if (!tower && dungeon) text = `Floor ${dungeon.floor} Cleared!`;
  else if (!tower && (ent.rank === "boss" || ent.type === "raid")) text = "BOSS DEFEATED!";
  return h("h2", { class: "leaf" }, text);
}

function currencies({ rewards: { exp, gold, orns }, options: { tower } }: Outcome) {
  return h(
    "p",
    { class: "currency" },
    exp !== 0 && h("span", { class: "exp-sum" }, `✦ +${fmt(exp)} EXP`),
    gold !== 0 && h("span", { class: "gold-sum" }, `● +${fmt(gold)} Gold`),
    orns !== 0 && h("span", { class: "gnosis-sum" }, `◆ +${fmt(orns)} Gnosis`),
    !!tower?.shardsEarned && h("span", { class: "star-sum" }, `✨ +${tower.shardsEarned} Shards`),
  );
}

/** What was sold meanwhile is gone. The list stands there even when it is empty: others add to it. */
function renewSpoils(result: HTMLElement, rewards: Rewards) {
  const rows = rewardRows(rewards);
  for (const row of $$(".velmo-loot-row", result)) row.remove();
  // Only the loot rows were taken out, so these go back in front of whatever else stands in the
  // list. After a defeat or a flight there is no list, and nothing is added.
  $(".reward-list", result)?.prepend(...rows);
  if (!rows.length) $(".rubric", result)?.remove();
}

function levelLine(level: number) {
  // Read at the tap and not now, because battleResult sets it only after this line is built. With
  // levels 4 and 5 reached, both buttons open the same details.
  const again = () => G._lastLevelUpInfo && G.ui.showLevelUpModal(G._lastLevelUpInfo);
  const text = `★ LEVEL UP! You reached Level ${level} (Tap for details)`;
  return h("button", { class: "level-up", onclick: again }, text);
}

const raidMinutes = (ent: MapEntity) => round(G.raidLeaveCd(ent) / MINUTE);

function fallText({ options: { tower, dungeon }, ent }: Outcome) {
  if (tower) {
    // Nothing is halved here: both shard counts come with the options and are only put into words.
    const { floor = 0, name = "the Spire", unbankedShards = 0, keptShards = 0 } = tower;
    const lost = `Half of your ${unbankedShards} unbanked Spire Shards were lost - ${keptShards} ✨ were saved.`;
    return `You perished on Floor ${floor} of ${name}. ${lost} Your climb boons are gone.`;
  }
  if (dungeon) {
    const sealed = `The entrance is sealed for ${round(G.DUNGEON_CD / MINUTE)} minutes.`;
    return `You perished on floor ${dungeon.floor}. The run is lost - you must start over. ${sealed}`;
  }
  if (ent.type === "raid") {
    const wait = `you may strike again in ${raidMinutes(ent)} minutes.`;
    return `Nothing is lost. The raid keeps its wounds - ${wait}`;
  }
  return "Nothing is lost. You rise again, weakened.";
}

function flightText({ options: { tower, dungeon }, ent }: Outcome) {
  if (tower) return `You retreated back to Floor ${tower.floor}. The guardian stands firm.`;
  if (dungeon) return `Floor ${dungeon.floor} is kept. Tap Continue on the map to return.`;
  if (ent.type !== "raid") return "";
  return `The raid keeps its wounds. You may return in ${raidMinutes(ent)} minutes.`;
}

function logButton(show: () => void) {
  // An empty log gets no button. Closing the log calls `show`, which brings the result back.
  if (!G.battle.history.length) return null;
  const open = () => G.battle.openLogModal("log", { only: true, onClose: show });
  return h("button", { class: "btn", onclick: open }, "📜 Battle Log");
}

/** A step back takes the first one that isn't `primary`. */
function way(label: string, go: () => void, primary = true) {
  const leave = () => {
    // The fight is left first, so that whatever `go` opens or starts comes after it.
    G.ui.leaveFight();
    go();
  };
  return wayOut(label, primary ? "gold" : "", leave);
}

function waysOn({ win, options: { tower, dungeon } }: Outcome): Child {
  // Every defeat or flight in a tower goes this way, but a win only when it belongs to a run. A
  // win without one falls through to the plain "Continue".
  if (tower && (!win || tower.run)) return wayInSpire(win, tower);
  if (win && dungeon?.next) {
    return [way("Leave", () => dungeon.leave?.(), false), way("Next floor ▸", () => dungeon.next!())];
  }
  // Also serves a dungeon's last floor, a defeat and a flight there, so `finish` may receive true,
  // false or null.
  return way("Continue", () => dungeon?.finish?.(win));
}

function wayInSpire(win: boolean | null, { run, towerId }: SpireBattleOptions) {
  if (win === null) return way("Back to Chamber", toFloor, false);
  if (!win) return way("Exit Spire", exit, false);
  // The second button has nothing left to do, since `way` already leaves the fight.
  return climb() ? way("Return to the Floor ▸", toFloor) : way("Leave the Spire (shards banked)", () => {});

  /** As the record has it now, unless the climb is over. */
  function climb() {
    // The start time tells one climb from another in the same tower. If this run started at 100
    // and the record says 200, the record belongs to another climb and does not count.
    const kept = own(G.state.towerRuns, towerId);
    return run && kept?.startedAt === run.startedAt ? kept : undefined;
  }

  function toFloor() {
    // The record is preferred to the run that the fight was started with, which serves only when
    // the climb is no longer on record.
    if (run) G.tower.openFloor(climb() ?? run);
  }

  function exit() {
    // Deletes the record only if it is still this climb, so another one in the same tower is left
    // alone. The save follows in either case.
    if (climb()) delete G.state.towerRuns[towerId];
    G.save();
  }
}
