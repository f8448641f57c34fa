/** The tab of the Trial Path: the chosen day, the ten days, and the reward at their end. */

import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { DAY, utcDay } from "../../basics/time";
import { inOwnWords, type OwnText } from "../../lang/own-texts";
import { G } from "../../registry";
import {
  bar,
  button,
  buttonRow,
  dialog,
  lookPicture,
  niche,
  picture,
  timeUntil,
  wayOut,
} from "../../ui/parts";
import {
  claimDay,
  claimFinalReward,
  DAY_TASKS,
  dayReward,
  ensureEP,
  finalReward,
  isTrialDay,
  POINTS_NEEDED,
  progressForTask,
  trialRank,
} from "./trial-path";
import { currentEventDay, eventTimeRemaining } from "./world-trials";

declare module "../../registry" {
  interface Ui {
    /** The day of the Trial Path on which the player looks. */
    _trialDay?: number;
  }
}

/** Short enough for a fifth of a small phone. */
const TO_COME = { locked: ["LOCKED", "PÓŹNIEJ", "ЗАКРЫТО", "未解锁"] } satisfies Record<string, OwnText>;

/**
 * Drawing has an effect: ensureEP begins the path if none runs and takes the hero's counters as
 * its base. Deeds done before that first look do not count towards the tasks.
 */
export function renderTrialPath(body: HTMLElement) {
  const { ap: points, exp, finalClaimed } = ensureEP();
  const { id, pathTitle, finalSprite } = G.events.currentEvent();
  // Days count from 1, the rows of DAY_TASKS from 0; dayCard takes the one off again.
  const days = DAY_TASKS.map((_, i) => i + 1);
  // Filled only while unset, so a redraw keeps the day the player tapped. It must be set before
  // the tiles are drawn, since they compare themselves with it.
  const day = (G.ui._trialDay ??= currentEventDay());
  body.append(
    h(
      "div",
      { class: `trial-path ${id}` },
      h(
        "header",
        {},
        h("h2", { class: "leaf" }, pathTitle),
        h(
          "p",
          { class: "dim" },
          today(() => `Ends ${eventTimeRemaining()} · Rank ${trialRank()}`),
        ),
        h("span", { class: "chip" }, `Points: ${points} / ${POINTS_NEEDED}`),
        h("span", { class: "chip" }, `Trial XP: ${exp}`),
      ),
      dayCard(day),
      h("div", { class: "ep-grid" }, days.map(tile)),
      h(
        "section",
        { class: "card goal" },
        niche(lookPicture(finalSprite)),
        h("h3", {}, `FINAL REWARD (${points}/${POINTS_NEEDED} Points)`),
        bar(points / POINTS_NEEDED, null, "exp"),
        button(
          finalClaimed ? "Final Reward Claimed ✓" : "Inspect / Claim Final Reward",
          inspectFinalModal,
          "wide",
        ),
      ),
    ),
  );
}

/** What is true today. When the day turns, the window is drawn anew. */
export function today(tell: () => string) {
  // The moment is the start of the next UTC day: today's number plus one, times the length of a
  // day. The text comes as a function so that it can be told again later.
  return timeUntil((utcDay() + 1) * DAY, tell);
}

/**
 * Shows the same conditions that claimDay checks again at the click. An odd day has one claim,
 * which needs its task; an even day has a free claim and a bonus that needs the task.
 */
function dayCard(day: number) {
  const task = DAY_TASKS[day - 1];
  // A day without a claim has no record yet. Drawing reads it as empty and leaves it to claimDay
  // to create one.
  const { freeDone, sealDone } = ensureEP().days[day] ?? {};
  const isLocked = day > currentEventDay();
  const isTrial = isTrialDay(day);
  // Capped at the target, so 30 kills on day 1 read 12/12, and being equal to the target is enough
  // to count as met.
  const value = Math.min(task.target, progressForTask(task));
  const isMet = value === task.target;
  const progress = `${value}/${task.target}`;
  // These are the amounts of the day's own claim, not of the bonus. At tier 3, day 1 shows 180
  // Gnosis and 4 seals, day 2 the same Gnosis and 2 seals.
  const { orns, seals } = dayReward(day);
  const reward = `Reward: +1 Trial Point · +${fmt(orns)} Gnosis · +${seals} Chronicle Seals`;
  // On day 2 with 0 of 2 bosses the cache can be claimed while the bonus cannot. When a claim is
  // barred, its button gets false in place of an action.
  const canClaim = !isLocked && (isMet || !isTrial);
  return h(
    "section",
    { class: isLocked ? "card day locked" : "card day" },
    h(
      "header",
      {},
      h("b", {}, `DAY #${day} · ${isTrial ? "Path Trial" : "Daily Reward"}`),
      h("span", {}, isLocked ? `Unlocks Day ${day}` : isTrial ? progress : !freeDone && "Ready"),
    ),
    h("p", {}, isTrial ? task.label : "Claim Daily Supply Cache (+1 Trial Point & Gnosis)"),
    isTrial && bar(value / task.target, null, "exp"),
    h("p", { class: "dim" }, reward, task.told && [" + ", h("span", {}, task.told)]),
    buttonRow(
      freeDone
        ? h("b", { class: "taken" }, "✓ Claimed")
        : button(isTrial ? "Complete Trial" : "Claim Cache", canClaim && (() => claimDay(day)), "gold"),
      !isTrial &&
        (sealDone
          ? h("b", { class: "taken" }, "✓ Pathward Claimed")
          : button(`Pathward Bonus (${progress})`, !isLocked && isMet && (() => claimDay(day, true)))),
    ),
  );
}

function tile(day: number) {
  const isTrial = isTrialDay(day);
  // The day's own claim makes a tile done; an open Pathward Bonus does not hold it back.
  const isDone = !!ensureEP().days[day]?.freeDone;
  const isLocked = day > currentEventDay();
  const look = (day: number) => {
    G.ui._trialDay = day;
    G.ui.rerender();
  };
  // The caption asks for done before locked, so a claimed day still reads DONE ✓ when the clock is
  // set back. A locked tile can be tapped too, and its card then tells when it unlocks.
  return h(
    "button",
    {
      class: ["ep-tile", day === G.ui._trialDay && "on", isDone && "done", isLocked && "locked"]
        .filter(Boolean)
        .join(" "),
      onclick: () => look(day),
    },
    h("b", {}, `DAY ${day}`),
    picture(isTrial ? "aeon/tome" : "places/chest"),
    h("small", {}, isDone ? "DONE ✓" : isLocked ? inOwnWords(TO_COME).locked : isTrial ? "TRIAL" : "REWARD"),
  );
}

function inspectFinalModal() {
  const { ap: points, finalClaimed } = ensureEP();
  const { pathTitle, finalTitle, finalSprite } = G.events.currentEvent();
  const { orns, ichor } = finalReward();
  const isWon = points >= POINTS_NEEDED;
  // The popup closes first, then claimFinalReward tests the points and the earlier claim once
  // more, pays, and redraws the tab behind it.
  const claim = () => {
    G.ui.closePopup();
    claimFinalReward();
  };
  // Gnosis and Starshards come from finalReward, but the 185% is plain text. It repeats the least
  // quality of 1.85 in trial-path.ts, so the two must be changed together.
  const rewards = [
    `Title: ${finalTitle.name}`,
    "Guaranteed Tier-Matched Mythic/Exalted (185%+) Relic",
    `${fmt(orns)} Gnosis`,
    `Pathward Bonus: +${ichor} Cosmetic Starshards ✓`,
  ];
  dialog("path-end", () => [
    niche(lookPicture(finalSprite)),
    h("h2", {}, pathTitle),
    h("h3", {}, "Final Reward"),
    isWon
      ? h("p", { class: "won" }, `✓ UNLOCKED (${POINTS_NEEDED}/${POINTS_NEEDED} Points)`)
      : h("p", { class: "error" }, `🔒 LOCKED (${points}/${POINTS_NEEDED} Trial Points Required)`),
    rewards.map((reward) => h("p", {}, "• ", h("span", {}, reward))),
    buttonRow(isWon && !finalClaimed && button("Claim Final Reward!", claim, "gold"), wayOut()),
  ]);
}
