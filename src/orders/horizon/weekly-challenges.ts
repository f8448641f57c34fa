/** Three challenges of the week. They count from the first look at them. */

import { clamp } from "../../basics/numbers";
import { isPastWeek, utcWeek } from "../../basics/time";
import { G } from "../../registry";
import { button, row, section } from "../../ui/parts";
import type { WeeklyGoal } from "./record";
import { reward } from "./standing";

interface Challenge {
  /**
   * One key reaches into three records: the deeds of now, the base of the week and the claims in
   * `done`.
   */
  key: WeeklyGoal;
  label: string;
  /**
   * In the unit that deeds() counts: whole kilometres for `km`, single kills for the other two.
   */
  target: number;
  /** Stride Seals. */
  seals: number;
}

const CHALLENGES: Challenge[] = [
  { key: "km", label: "Walk", target: 10, seals: 5 },
  { key: "kills", label: "Slay monsters", target: 50, seals: 5 },
  { key: "bosses", label: "Slay bosses", target: 10, seals: 8 },
];

export function weeklyChallenges() {
  return section("Weekly Horizon Challenges", CHALLENGES.map(challengeRow));
}

function thisWeek() {
  const { trials } = G.state;
  if (trials && !isPastWeek(trials.wk)) return trials;
  // The first call in a new week replaces the whole record, so progress starts at zero again and
  // the old claims go. Drawing a row is enough to cause this. deeds() returns a new object of
  // numbers, so the base stays put while the stats grow.
  return (G.state.trials = { wk: utcWeek(), base: deeds(), done: {} });
}

function deeds(): Record<WeeklyGoal, number> {
  const { walked, kills, bosses } = G.state.player.stats;
  return { km: Math.floor(walked / 1000), kills, bosses };
}

function progressOf({ key, target }: Challenge) {
  // With 12,400 m walked at the base and 15,900 m now, this gives 15 - 12 = 3. Deeds beyond the
  // target don't count: 60 kills read 50/50.
  return clamp(deeds()[key] - thisWeek().base[key], 0, target);
}

function challengeRow(challenge: Challenge) {
  const { key, label, target, seals } = challenge;
  const progress = progressOf(challenge);
  const isPaid = thisWeek().done[key];
  return row({
    name: `${label} (${progress}/${target})`,
    note: `Reward: +${seals} Stride Seals`,
    deed: isPaid ? "✓" : button("Claim", progress >= target && (() => claim(challenge)), "green"),
  });
}

function claim(challenge: Challenge) {
  const { key, target, seals } = challenge;
  const { wk, done } = thisWeek();
  if (done[key] || progressOf(challenge) < target) return; // the week may have turned since it was drawn
  // `done` belongs to the record in the state, so the mark stands there before the reward is paid
  // and the game is saved.
  done[key] = true;
  reward({ proofsDist: seals, guildXp: 8 }, `horizon challenge ${key} ${wk}`);
  G.save();
  G.ui.rerender();
}
