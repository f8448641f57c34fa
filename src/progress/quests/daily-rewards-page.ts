/** The page of the daily rewards: the tablet, the next bonus, and the time until then. */

import { fmt } from "../../basics/numbers";
import { h, whileOpen } from "../../basics/page-elements";
import { countdown, SECOND } from "../../basics/time";
import { G } from "../../registry";
import { button, dot, picture } from "../../ui/parts";
import { dailyRecord, dayLeft, streakBonus, tablet } from "./daily-rewards";

declare module "../../registry" {
  interface Screens {
    daily(): void;
  }
}

export function install() {
  G.screens.daily = () =>
    G.ui.modal(
      "Daily Rewards",
      [{ key: "daily", label: "Daily Rewards", render: renderDailyRewards }],
      null,
      {
        sub: "Login Bonus",
      },
    );
}

/** Grants a reward that is due, without a word, and shows where the hero stands. */
export function renderDailyRewards(body: HTMLElement) {
  // The claim has stamped its time by now, so the redrawing finds nothing due and goes on to build
  // the page. Returning here keeps this pass from appending a second one.
  if (G.claimDailyReward()) return G.ui._rerender!(); // the purse above was drawn before
  const daily = dailyRecord();
  // The streak is the day that is claimed next, so this is the coming bonus. The heading takes one
  // off to name the day claimed last, and shows at least 1 for a record whose streak is still 1.
  const { gold, gnosis, seeds } = streakBonus(daily.streak);
  body.append(
    h(
      "div",
      { class: "daily-rewards" },
      h("h2", {}, `Daily Rewards · Day ${Math.max(1, daily.streak - 1)}`),
      h("p", { class: "dim" }, "Rewards are granted automatically every 24 hours."),
      nextReward(),
      h(
        "div",
        { class: "tablet" },
        tablet().map(({ label, icon }, i) =>
          h(
            "div",
            { class: i === daily.pickedIdx ? "picked" : "" },
            h("small", {}, `Day ${i + 1}`),
            picture(icon, "places/chest"),
            h("span", {}, label),
          ),
        ),
      ),
      h(
        "p",
        { class: "card" },
        [`Next Streak Bonus: +${fmt(gold)}● Gold`, dot(), `+${fmt(gnosis)}◆ Gnosis`, dot()],
        `+${seeds} Aeon Seeds`,
      ),
      h(
        "div",
        { class: "card gift" },
        picture("places/chest"),
        h(
          "p",
          {},
          h("b", {}, "Free Daily Gift"),
          h("small", {}, `Received automatically. Next Free Gift in ${timeUntil(daily.lastFreeGiftAt)}`),
        ),
      ),
      button("CONTINUE", () => G.ui.closeModal(), "gold wide big"),
    ),
  );
}

/**
 * Without a time, dayLeft() counts from 0 and nothing is left to wait.
 */
const timeUntil = (at?: number) => countdown(dayLeft(at), 2);

function nextReward() {
  const line = h("p", { class: "next" });
  const draw = () => {
    // Read anew on each tick, so a claim made meanwhile moves the countdown.
    const at = dailyRecord().lastClaimAt;
    line.textContent = `Next Daily Reward in ${timeUntil(at)}`;
    if (dayLeft(at)) return;
    // The ticking ends before the claim is tried, because a claim opens the daily window again,
    // with a line and a timer of its own.
    stop();
    G.checkAutoDailyReward();
  };
  // This must come before the first draw(), which may already call stop(). Drawing at once also
  // spares the line an empty first second.
  const stop = whileOpen(line, SECOND, draw);
  draw();
  return line;
}
