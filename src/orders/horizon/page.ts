/** What is behind "Explore": the hero's way of today and of this week, and what it brings. */

import { fmt, roman, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { bar, button, dialog, facts, forToday, picture, section, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { plaque } from "../overview";
import { held } from "../seals";
import { explorationSection } from "./exploration-section";
import type { ImprintSlot } from "./record";
import { awaken } from "./sworn-shades";
import { type HorizonGoal, stepsOf } from "./walking";

declare module "../../registry" {
  interface Traveler {
    /** The personal page, in its window. */
    open(): void;
    /**
     * Draws into the element it is given and opens no window, as does `renderMilestones`.
     */
    renderPersonal(body: HTMLElement): void;
    renderMilestones(body: HTMLElement): void;
  }
  interface Screens {
    traveler(): void;
  }
}

/**
 * 5,000 steps count as 200 calories.
 */
const CALORIES_PER_STEP = 0.04;

export function install() {
  // `openExplore` is wrapped in a function, so it is looked up when the page is opened and need
  // not exist yet when this is installed.
  provide(G.traveler, { open: () => G.openExplore(), renderPersonal, renderMilestones });
  G.screens.traveler = () => G.traveler.open();
}

function renderPersonal(body: HTMLElement) {
  // Comes before anything is read, so that goals, rank and slots all show the state after this
  // call.
  G.traveler.syncWalked(true);
  const order = G.traveler.state();
  order.opened = true;
  // These are called without `G.traveler` in front, so `claimDaily` and `claimWeekly` must not
  // rely on `this`.
  const { DAILY_GOALS, WEEKLY_GOAL, claimDaily, claimWeekly } = G.traveler;
  // The record counts in metres and the goals in steps, so both sums are converted once and used
  // for the goals and for the facts.
  const [today, week] = [stepsOf(order.dailyMeters), stepsOf(order.weeklyMeters)];
  // The index ties a goal to its place in `dailyClaimed` and to the claim, so the order of
  // `DAILY_GOALS` matters. A new record has an empty list there; a missing entry counts as not yet
  // claimed.
  const goals = DAILY_GOALS.map((goal, i) =>
    goalRow(goal, today, order.dailyClaimed[i], () => claimDaily(i)),
  );
  body.append(
    h(
      "div",
      { class: "house order distance horizon" },
      h("div", { class: "today" }, section(forToday("DAILY OBJECTIVES"), goals), rankPlate()),
      section(
        `ASPECTS (Owned: ${order.aspectsInv})`,
        h("div", { class: "three" }, order.slots.map(slotPlace)),
      ),
      section("DAILY PROGRESS", walkedFacts(today)),
      explorationSection(),
      section("WEEKLY OBJECTIVE", goalRow(WEEKLY_GOAL, week, order.weeklyClaimed, claimWeekly)),
      section(
        "WEEKLY PROGRESS",
        walkedFacts(
          week,
          ["Distance (m)", fmt(round(order.weeklyMeters))],
          ["Aspects Charged", order.aspectsCharged],
        ),
      ),
      h(
        "p",
        { class: "dim" },
        "For the most accurate step & exploration tracking, keep Halvenir active while exploring.",
      ),
    ),
  );
}

/**
 * The extra pairs follow the steps and the calories; only the week passes some.
 */
function walkedFacts(steps: number, ...more: (readonly [string, string | number])[]) {
  const counted = facts([
    ["Steps", fmt(steps)],
    ["Calories", fmt(round(steps * CALORIES_PER_STEP))],
    ...more,
  ]);
  // Assigning `className` replaces any class that `facts` may have set; it doesn't add to it.
  counted.className = "counted";
  return counted;
}

// ---------- Goals ----------

function goalRow(goal: HorizonGoal, walked: number, isPaid: boolean, claim: () => boolean) {
  const { title, steps, tip } = goal;
  // The result of the claim isn't looked at. The redraw follows in any case and shows what the
  // record says now.
  const take = () => {
    claim();
    G.ui.rerender();
  };
  return h(
    "div",
    { class: "goal" },
    h("b", {}, title),
    h("button", { class: "orb", title: tip, "aria-label": title, onclick: () => tellOf(goal) }, "?"),
    bar(walked / steps, `${fmt(Math.min(walked, steps))} / ${fmt(steps)} steps`, "exp"),
    isPaid
      ? h("span", { class: "paid" }, "✓ Claimed")
      : walked >= steps && button("Claim", take, "green wide"),
  );
}

function tellOf({ title, tip, buffDesc }: HorizonGoal) {
  dialog("asked order horizon", () => [
    h("h2", {}, title.toUpperCase()),
    h("p", {}, tip),
    buffDesc.map((line) => h("p", { class: "gain" }, `✦ ${line}`)),
    wayOut("Close", "wide"),
  ]);
}

// ---------- The rank ----------

/** What was earned since the last rank, of what the next one takes. */
export function rankShare() {
  // `guildXp` counts from the last rank and not from the start. With 149.8 of 200 it tells
  // "149/200" and the share is 0.745: rounding down keeps the text from claiming a point that
  // isn't fully earned.
  const { guildLvl, guildXp } = G.traveler.state();
  const [earned, needed] = [Math.floor(guildXp), G.traveler.xpForLevel(guildLvl)];
  return { rank: guildLvl, share: earned / needed, told: `${earned}/${needed}` };
}

/**
 * The plate is itself the button to the list of milestones, and takes its numbers from `rankShare`
 * as the hall does, so the two can't differ.
 */
function rankPlate() {
  const { rank, share, told } = rankShare();
  return h(
    "button",
    { class: "rank-plate", title: "View Order Milestones", onclick: openMilestones },
    crest(rank),
    h("b", {}, "ORDER RANK"),
    bar(share, `${told} XP`, "exp"),
    h("span", { class: "badge" }, `Stride Seals: ${held("distance")}`),
  );
}

/**
 * The number of letters goes to the stylesheet as `--letters`, because Roman numerals differ in
 * length: rank 8 is VIII with 4 letters, rank 10 only X with 1.
 */
export function crest(rank: number) {
  const letters = roman(rank);
  return h("b", { class: "crest", "data-noi18n": true, style: { "--letters": letters.length } }, letters);
}

/** The first milestones of the Order, or all of them. */
export function milestones(count?: number) {
  // At rank 5 the milestones of ranks 2, 3 and 5 are lit and the one of rank 7 is not. Without a
  // count, `slice(0, undefined)` gives the whole list.
  const { rank } = rankShare();
  return h(
    "div",
    { class: "plaques" },
    G.traveler.ALLEGIANCE_UNLOCKS.slice(0, count).map(({ lvl, name, img }) =>
      plaque({ lvl, img }, [name], lvl <= rank ? "lit open" : ""),
    ),
  );
}

export function openMilestones() {
  // Read once on opening, so the line with rank and experience keeps these numbers, while
  // `milestones` asks for the rank anew whenever `draw` runs.
  const { rank, told } = rankShare();
  const draw = () => [
    h("h2", {}, "Order Milestones"),
    h("p", {}, `Current Horizon Rank: ${rank} (${told} XP)`),
    milestones(),
  ];
  dialog("asked order horizon", draw, WITH_WAY_OUT);
}

function renderMilestones(body: HTMLElement) {
  const { rank, told } = rankShare();
  // The hero's whole way from his statistics, unlike the metres of the day and the week in the
  // Order's record.
  const walked = fmt(round(G.state.player.stats.walked));
  body.append(
    h(
      "div",
      { class: "house order horizon" },
      h("p", {}, `Order Rank ${rank} · ${told} XP · Total Walked ${walked}m`),
      milestones(),
    ),
  );
}

// ---------- Imprints ----------

function slotPlace(slot: ImprintSlot | null, place: number) {
  // Used by an empty slot and by one that isn't ready to awaken. `place` counts from 0, and the
  // label adds 1.
  const pick = () => G.traveler.openPicker(place);
  if (!slot)
    return h(
      "button",
      { class: "slot", onclick: pick },
      h("i", { class: "ring" }, "+"),
      h("b", {}, `Aspect #${place + 1}`),
      h("small", {}, "Tap to slot"),
    );
  const { name, img, steps, reqSteps } = slot;
  // A tap tries to awaken first. If `awaken` returns nothing, the picker opens instead. Otherwise
  // it returns the celebration as a function, which runs last: the result is saved and the page
  // redrawn before anything is shown on top of it.
  const tap = () => {
    const celebrate = awaken(place);
    if (!celebrate) return pick();
    G.save();
    G.ui.rerender();
    celebrate();
  };
  // 1,500 of 3,000 steps give 50. Steps may run past what is needed, and the limit keeps the ring
  // and the text at 100 then, while the count of steps beside it is told in full.
  const percent = Math.min(100, round((100 * steps) / reqSteps));
  return h(
    "button",
    { class: "slot lit", onclick: tap },
    h("i", { class: "ring", style: { "--full": `${percent}%` } }, picture(img)),
    h("b", {}, name),
    h("small", {}, `${fmt(round(steps))}/${fmt(reqSteps)} (${percent}%)`),
  );
}
