/** The story as a book: chapters that were read lie over the open page, and reached goals stay as their wax. */

import { fmt } from "../../basics/numbers";
import { $, h } from "../../basics/page-elements";
import { metricSign } from "../../data/lifetime-metrics";
import type { GoalMilestone, StoryChapter } from "../../data/story";
import { G } from "../../registry";
import { button, picture } from "../../ui/parts";
import { claimButton, questCard, rewardLine } from "./quest-card";
import { chapterReward, claimGoal, completeChapter, deedsOf, isFinished } from "./story";

declare module "../../registry" {
  interface Registry {
    /** The goals and the story, drawn into a window. */
    renderStory(body: HTMLElement): void;
  }
}

/**
 * Picture paths by goal id, read both by the card of an open goal and by the seal of a reached
 * one.
 */
const SEALS: Record<string, string> = {
  aeon_intro: "aeon/seed",
  tier2: "items/sword",
  traveler_intro: "places/bld_traveler_guild",
};

export function install() {
  G.renderStory = renderStory;
}

/**
 * The number `ch` counts the chapters that are done and is also the index of the open one. With ch
 * = 2 the slice gives read pages 1 and 2, and STORY[2] becomes the open page, Chapter 3. Nothing
 * is cleared here: the chronicle is appended to whatever the body holds.
 */
function renderStory(body: HTMLElement) {
  const { ch, goals } = G.state.progress;
  // A goal whose check passes but which has no mark in progress.goals is not reached yet. It stays
  // among the cards, since its claim button is there.
  const reached = G.GOAL_MILESTONES.filter(({ id }) => goals[id]);
  // Past the last chapter the index yields undefined. The cast makes the compiler admit that, and
  // theEnd() is then drawn in place of an open page.
  const open = G.STORY[ch] as StoryChapter | undefined;
  // Kept in a variable because it is scrolled to later, once it hangs in the body.
  const page = open && openPage(open, ch + 1);
  body.append(
    h(
      "div",
      { class: "chronicle" },
      reached.length < G.GOAL_MILESTONES.length &&
        h(
          "div",
          { class: "goals" },
          G.GOAL_MILESTONES.filter((goal) => !reached.includes(goal)).map(goalCard),
        ),
      reached.length > 0 && h("div", { class: "seals" }, reached.map(seal)),
      !open && theEnd(),
      G.STORY.slice(0, ch).map(({ t }, place) => readPage(t, place + 1)),
      page,
    ),
  );
  // The book opens where it was left, unless something else waits.
  if (ch && !$(".goals .due", body)) page?.scrollIntoView({ block: "center" });
}

/**
 * The check runs anew with each drawing. Its one answer sets the tick, the choice between claim
 * button and "In progress", and whether the card is due, so these three cannot disagree.
 */
function goalCard(goal: GoalMilestone) {
  const { id, title, lore, reqLbl, check, prog, rw } = goal;
  const isMet = check();
  // A goal may leave amounts out. Zero stands in for them, so no text reads "undefined"; missing
  // aspects stay undefined and produce no text at all.
  const { gold = 0, orns = 0, seeds = 0, aspects } = rw;
  return questCard({
    image: SEALS[id],
    cat: "Goal",
    title,
    desc: lore,
    progress: prog(),
    tell: (numbers) => `(${numbers})`,
    reward: [
      h("p", { class: isMet ? "deed met" : "deed" }, isMet ? "✓" : "•", " ", h("span", {}, reqLbl)),
      rewardLine(`${fmt(gold)}●`, `${fmt(orns)}◆`, `${seeds} Aeon Seeds`, aspects && `${aspects} Aspect`),
    ],
    deed: isMet ? claimButton(() => claimGoal(goal)) : h("em", {}, "In progress"),
    isDue: isMet,
  });
}

function seal({ id, title }: GoalMilestone) {
  return h(
    "article",
    {},
    h("span", { class: "wax" }, picture(SEALS[id])),
    h("small", {}, "Goal"),
    h("b", {}, title),
    h("em", {}, "✓ Completed"),
  );
}

function theEnd() {
  return h(
    "article",
    { class: "page" },
    h("small", {}, "Story complete"),
    h("p", { class: "lore" }, "You have returned to the Source. New chapters will be written..."),
  );
}

function readPage(title: string, number: number) {
  return h(
    "article",
    { class: "page read" },
    h("small", {}, `Chapter ${number}`),
    h("h3", {}, title),
    h("em", {}, "✓ Completed"),
  );
}

/**
 * The number counts from 1 and also picks the reward, so it must be ch + 1 and not the index. The
 * button appears once isFinished() holds for the chapter.
 */
function openPage(chapter: StoryChapter, number: number) {
  const deeds = deedsOf(chapter);
  const { gold, orns, item } = chapterReward(number);
  return h(
    "article",
    { class: "page", style: { "--place": `url("/assets/battle/${chapter.place}.jpg")` } },
    h("header", {}, h("small", {}, `Chapter ${number}`), h("h3", {}, chapter.t)),
    h("p", { class: "lore" }, chapter.lore),
    h("ul", {}, deeds.map(deedLine)),
    rewardLine(`${fmt(gold)}●`, `${fmt(orns)}◆`, `Tier ${item} relic`),
    isFinished(chapter)
      ? button("Complete chapter", completeChapter, "gold big")
      : h("p", { class: "state" }, "In progress"),
  );
}

/**
 * The tick and the "met" class need a share of exactly 1. A share of 0.25 draws the bar at 25%.
 */
function deedLine({ name, value, target, share }: ReturnType<typeof deedsOf>[number]) {
  const { label, image } = metricSign(name);
  return h(
    "li",
    { class: share === 1 && "met" },
    picture(image ?? "aeon/tome"),
    h("span", {}, share === 1 ? "✓" : "•", " ", `${label} ${fmt(target)}`),
    h("b", {}, `(${fmt(value)}/${fmt(target)})`),
    h("i", { style: { "--full": `${share * 100}%` } }),
  );
}
