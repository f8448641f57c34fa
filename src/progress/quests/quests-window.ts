/** The quests of the day and of the week, and beside them the goals of the story. */

import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { daysAndHours, hoursAndMinutes, MINUTE, tomorrow, weekEnd } from "../../basics/time";
import type { DailyQuest } from "../../hero/daily-quests";
import { expText } from "../../hero/experience";
import { G } from "../../registry";
import { button, card, picture, section, timeUntil } from "../../ui/parts";
import { openCompletedQuests } from "./completed-quests";
import { canLocate, claimDaily, dailyReward, locateTarget } from "./daily-quests";
import { claimButton, done, questCard, rewardLine } from "./quest-card";
import { claimWeekly, isWeeklyDue, type WeeklyQuest, weeklyQuests, weeklyRecord } from "./weekly-quests";

declare module "../../registry" {
  interface Screens {
    quests(): void;
  }
}

/**
 * Keyed by the id of a daily quest; the weekly card borrows the row of the boss. The type admits
 * any string, so a new kind of quest without a row here compiles and leaves its card with no
 * picture path.
 */
const IMAGES: Record<string, string> = {
  kill: "monsters/wolf",
  boss: "monsters/lich",
  walk: "items/legs",
  shrine: "places/shrine",
  dungeon: "places/dungeon",
  chest: "places/chest",
  gather: "items/ore",
};

export function install() {
  G.screens.quests = () => {
    const tabs = [
      { key: "quests", label: "Quests", render },
      { key: "goals", label: "Goals", render: renderGoals },
    ];
    G.ui.modal("Quests", tabs, null, { nav: "quests" });
  };
}

function render(body: HTMLElement) {
  // This has to come before the cards are built: the list is read further down with a `!`, which
  // relies on the quests being there by then.
  G.renewQuests();
  // Walking is reported here from the hero's running total, before the list is drawn, so that the
  // card of a walking quest shows the distance as it stands now.
  G.questProgress("walk", G.state.player.stats.walked);
  body.append(
    h(
      "div",
      { class: "quests" },
      h(
        "div",
        { class: "log" },
        h("p", {}, `Completed log: ${G.state.completedQuests.length}`),
        viewCompleted(),
      ),
      weekendBanner(),
      section(
        "DAILY QUESTS",
        h("div", { class: "log" }, resetsIn(tomorrow(), hours), treeButton()),
        G.state.quests!.list.map(dailyCard),
      ),
      section(
        "WEEKLY QUESTS",
        h(
          "div",
          { class: "log" },
          resetsIn(weekEnd(), days),
          h("span", { class: "chip" }, `★ ${G.aeon.shards()} Star Shards`),
        ),
        weeklyQuests().map(weeklyCard),
      ),
      card(
        h("p", {}, "Stuck on a quest? Somebody in the community has finished it already, and likes to tell."),
        h(
          "a",
          { class: "btn wide", href: G.CONFIG.communityLink, target: "_blank", rel: "noopener" },
          "Open the community",
        ),
      ),
    ),
  );
}

function renderGoals(body: HTMLElement) {
  body.append(
    h(
      "div",
      { class: "quests" },
      h(
        "div",
        { class: "log" },
        h("p", {}, "Story chapters & progression milestones"),
        treeButton(),
        viewCompleted(),
      ),
    ),
  );
  G.renderStory(body);
}

const viewCompleted = () => button("VIEW COMPLETED", openCompletedQuests);

/**
 * Built anew on each call, since both tabs hold one and an element can stand in only one place of
 * the page. The count is that of the moment of drawing.
 */
function treeButton() {
  const open = () => {
    G.ui.closeModal();
    G.ui.open("aeon");
  };
  // Seeds can be fractions, and just whole ones are shown: 3.7 reads 3. With 0.9 the floor is 0,
  // and the count stays blank instead of showing a zero.
  const seeds = Math.floor(G.state.player.aeon.seeds);
  const tree = button(
    [picture("aeon/seed"), h("span", {}, "Aeon Tree"), h("b", { class: "count" }, seeds || "")],
    open,
  );
  tree.title = "Open Aeon Tree";
  return tree;
}

function weekendBanner() {
  return G.isWeekendBonus()
    ? h("p", { class: "q-weekend-banner active" }, "Weekend Bonus active. Aeon Seeds earned are doubled.")
    : h(
        "p",
        { class: "q-weekend-banner" },
        "Weekend Bonus (Fri–Sun): Aeon Seeds earned from Daily Quests are doubled!",
      );
}

/**
 * The two helpers take different units: hoursAndMinutes wants minutes, daysAndHours the
 * milliseconds themselves. Rounding down keeps the time that is left from being overstated, so
 * 90.9 minutes are told as 90.
 */
const hours = (ms: number) => hoursAndMinutes(Math.floor(ms / MINUTE), ", ");
const days = (ms: number) => daysAndHours(ms, ", ");

function resetsIn(moment: number, tell: (ms: number) => string) {
  return h("p", {}, h("span", {}, "These quests will reset in:"), " ", timeUntil(moment, tell));
}

/**
 * `place` is the index that `map` hands over, and dailyReward reckons with it. Whoever filters or
 * sorts the list before drawing it changes the place of a quest, and with it what dailyReward is
 * asked.
 */
function dailyCard(quest: DailyQuest, place: number) {
  const { id, n, prog, done: isDone, claimed } = quest;
  // Reckoned once for the card: the claim button gets this same object, so the amounts handed to
  // claimDaily are those the player has read.
  const reward = dailyReward(quest, place);
  const { gold = 0, exp, orns, seeds } = reward;
  const isDue = isDone && !claimed;
  // Made for each card, but put on it only while the quest is open and canLocate agrees. A claimed
  // quest shows its tick, a due one the claim button, and any other that cannot be located has no
  // deed.
  const locate = button("🎯 Locate", () => locateTarget(quest));
  locate.title = "Locate on map";
  return questCard({
    image: IMAGES[id],
    cat: "Daily quest",
    title: G.questText(quest),
    reward: rewardLine(`${fmt(gold)}●`, expText(exp), `${orns}◆`, `Aeon Seed ×${seeds}`),
    progress: [prog, n],
    // With 3 of 10 done this reads "(3/10) · 30%". The card caps the first number at the target,
    // so 12 of 10 still reads 10/10 and 100%.
    tell: (numbers, percent) => `(${numbers}) · ${percent}`,
    deed: claimed
      ? done("✓ Done")
      : isDue
        ? claimButton(() => claimDaily(id, reward))
        : canLocate(quest) && locate,
    isDue,
  });
}

function weeklyCard(quest: WeeklyQuest) {
  const { id, title, desc, prog, n, reward } = quest;
  // Claimed and due are two questions: a quest that is neither has no deed on its card, since
  // there is nothing to locate for a weekly one.
  const isClaimed = weeklyRecord().claimed[id];
  const isDue = isWeeklyDue(quest);
  // claimWeekly asks once more whether the quest is due, so a second press finds the claim already
  // in the record and pays nothing.
  const claim = claimButton(() => claimWeekly(quest));
  // Becomes the attribute data-weekly-claim, by which the button of one certain quest can be found
  // in the page.
  claim.dataset.weeklyClaim = id;
  return questCard({
    image: id === "wk_boss" ? IMAGES.boss : "aeon/shard",
    cat: "Weekly quest",
    title,
    desc,
    reward: rewardLine(`★ Star Shard ×${reward.shards}`, `${fmt(reward.orns!)}◆`),
    progress: [prog, n],
    tell: (numbers, percent) => `${numbers} · ${percent}`,
    deed: isClaimed ? done("✓ Done") : isDue && claim,
    isDue,
  });
}
