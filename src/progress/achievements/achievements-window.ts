/** What was achieved: the tracks with their medals, the hero's record, and the rankings. */

import { fmt } from "../../basics/numbers";
import { $, h } from "../../basics/page-elements";
import type { AchievementTrack } from "../../data/achievements";
import { G } from "../../registry";
import { bar, empty, medal, searchField, tabs, tick } from "../../ui/parts";
import { claimButton, done } from "../quests/quest-card";
import {
  claimStage,
  isDue,
  numeral,
  quoted,
  type Standing,
  stageColor,
  stageName,
  stageTitle,
  standing,
} from "./achievements";
import { renderPlayerRecord } from "./player-record";

/**
 * Adds this window's members to the shared registry types, so that other modules can reach them
 * through G without importing this file.
 */
declare module "../../registry" {
  interface Registry {
    /** The tracks of achievements, drawn into a window. */
    renderAchievements(body: HTMLElement): void;
    /** How the list of achievements is looked at, as long as the game runs. */
    _achUi: { search: string; hideDone: boolean; showStages: boolean };
    _achLbSub: "players" | "orders";
  }
  interface Screens {
    achievements(): void;
  }
}

export function install() {
  // This object is created once here and then changed in place, so search and ticks outlast
  // closing the window, but not a reload of the page.
  G._achUi = { search: "", hideDone: false, showStages: true };
  G._achLbSub = "players";
  G.renderAchievements = renderAchievements;
  G.screens.achievements = () => {
    // The wrapper looks up G.renderAchievements at each drawing, whereas the other two views are
    // bound to their functions here.
    const views = [
      { key: "ach", label: "Achievements", render: (body: HTMLElement) => G.renderAchievements(body) },
      { key: "record", label: "Player Record", render: renderPlayerRecord },
      { key: "ranks", label: "Leaderboards", render: renderRankings },
    ];
    G.ui.modal("Achievements", views, null, { nav: "status" });
    // Works only after the modal has been built, since it looks for a card already on the page. It
    // finds the first track with a stage to claim; if none is due, nothing scrolls.
    $("#modal .track.due")?.scrollIntoView({ block: "center" });
  };
}

/**
 * Builds the search row once and redraws only the list beneath it. The field being typed in is
 * never replaced, so it keeps its focus and cursor.
 */
function renderAchievements(body: HTMLElement) {
  const look = G._achUi;
  const list = h("div", { class: "tracks" });
  const draw = () => {
    const found = G.ACH.filter(isSought);
    list.replaceChildren(
      ...(found.length ? found.map(trackCard) : [empty("No achievements match the current filter.")]),
    );
  };
  // The text is stored before drawing, because isSought reads it from G._achUi and not from an
  // argument.
  const seek = (text: string) => {
    look.search = text;
    draw();
  };
  draw();
  body.append(
    h(
      "div",
      { class: "achievements" },
      h(
        "div",
        { class: "search-row" },
        searchField(look.search, seek, "Search achievements…"),
        tick("Hide completed", look.hideDone, (on) => {
          look.hideDone = on;
          draw();
        }),
        tick("Show completed tiers", look.showStages, (on) => {
          look.showStages = on;
          draw();
        }),
      ),
      list,
    ),
  );
}

/** By what the card says, in English and in the player's own language. */
function isSought(track: AchievementTrack) {
  const { search, hideDone } = G._achUi;
  const { got, next } = standing(track);
  // There is no next threshold once all stages are claimed. A track whose last stage is reached
  // but still unclaimed stays in sight.
  if (hideDone && !next) return false;
  const deed = next ? track.req(fmt(next)) : "";
  // Stage number got, counted from 0, is the one to be earned next, so a search finds the title
  // still to be won. On a finished track there is none, and the empty text stands in.
  const translated = [track.name, deed, stageTitle(track, got) ?? ""].map((text) => G.asShown(text));
  const words = [track.name, deed, track.titleBase ?? "", ...translated].join(" ");
  // An empty search is contained in every text, so it lets all tracks through.
  return words.toLowerCase().includes(search.trim().toLowerCase());
}

/**
 * One card, drawn for the stage being worked on. A track that is due also gets the class that the
 * window scrolls to, and a button that claims a single stage; claimStage then redraws the window.
 */
function trackCard(track: AchievementTrack) {
  const now = standing(track);
  const { value, got, next, share } = now;
  const isWaiting = isDue(track);
  const { name, sign, tiers, req } = track;
  // With two stages claimed the card has the colour of the third, at index 2. A finished track
  // keeps the colour of its last stage, as got would then point one past the end.
  const color = stageColor(next ? got : tiers.length - 1);
  return h(
    "article",
    { class: isWaiting ? "aim track due" : "aim track", style: { "--c": color } },
    medal(sign, color, share),
    h(
      "div",
      { class: "what" },
      h("b", {}, next ? stageName(track, got) : `${name} · Completed`),
      h("p", {}, next ? req(fmt(next)) : `Completed all ${tiers.length} stages (${fmt(value)})`),
      next && bar(share),
      next ? nextStage(track, now) : done("✓ All tiers earned"),
      marks(track, got),
    ),
    isWaiting && claimButton(() => claimStage(track)),
    G._achUi.showStages && got > 0 && stages(track, got),
  );
}

/**
 * Called only while a stage remains; the 0 for next merely satisfies the optional type.
 */
function nextStage(track: AchievementTrack, { value, got, next = 0 }: Standing) {
  const title = stageTitle(track, got);
  // The value may be far past the threshold, since stages are claimed one by one. It is capped, so
  // 130 on the way to 100 reads 100/100.
  return h(
    "p",
    { class: "note" },
    `${fmt(Math.min(value, next))}/${fmt(next)}`,
    " · ",
    h("span", {}, "Reward:"),
    " ◆ ",
    `${fmt(track.rewards[got])} Gnosis`,
    title && [" + ", quoted(title)],
  );
}

/**
 * One small star for each stage, with its threshold and reward as a tooltip. With got at 2, places
 * 0 and 1 are lit.
 */
function marks({ tiers, rewards }: AchievementTrack, got: number) {
  return h(
    "p",
    { class: "marks" },
    tiers.map((threshold, place) =>
      h(
        "i",
        {
          class: place < got && "lit",
          style: { "--c": stageColor(place) },
          title: `Stage ${numeral(place)}: ${fmt(threshold)} (${fmt(rewards[place])} Gnosis)`,
        },
        "✦",
      ),
    ),
  );
}

/**
 * The claimed stages are the first got entries, because stages can only be claimed in order. The
 * caller leaves this out while nothing is claimed.
 */
function stages({ tiers, rewards }: AchievementTrack, got: number) {
  return h(
    "p",
    { class: "stages" },
    tiers
      .slice(0, got)
      .map((threshold, place) =>
        h(
          "span",
          { class: "chip", style: { "--c": stageColor(place) } },
          `✓ ${numeral(place)} (${fmt(threshold)}): +${fmt(rewards[place])}◆`,
        ),
      ),
  );
}

function renderRankings(body: HTMLElement) {
  // The choice must be stored before the redraw, as the new drawing reads it to mark the tab and
  // pick the list.
  const choose = (sub: typeof G._achLbSub) => {
    G._achLbSub = sub;
    G.ui.rerender();
  };
  const list = h("div", { class: G._achLbSub === "orders" && "house order" });
  body.append(
    tabs(
      [
        { key: "players", label: "Player Rankings" },
        { key: "orders", label: "Order Leaderboards" },
      ] as const,
      G._achLbSub,
      choose,
    ),
    list,
  );
  // Both renderers fill the same element, which is already in the body by then.
  if (G._achLbSub === "orders") G.guilds.renderLeaderboard(list);
  else G.renderLeaderboards(list);
}
