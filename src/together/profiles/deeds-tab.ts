/** A player's journal, and his medals. */

import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { empty, medal, section } from "../../ui/parts";
import type { PlayerProfile, PublicProfile } from "./profile-form";

/**
 * The order counts: the entry at index n belongs to n + 1 steps reached, so a medal with got = 3
 * is Gold.
 */
const METALS = [
  ["Bronze", "#cd7f32"],
  ["Silver", "#cfd8dc"],
  ["Gold", "#ffd36b"],
  ["Aeonic", "#d78bff"],
  ["Stage V", "#60a5fa"],
  ["Stage VI", "#4ade80"],
  ["Stage VII", "#fb923c"],
  ["Stage VIII", "#f472b6"],
  ["Stage IX", "#38bdf8"],
  ["Stage X", "#ff3a3a"],
];
const FEWEST_MARKS = 4;

export function deedsTab({ achievements = {}, medals = [], joined }: PlayerProfile) {
  // Medals with nothing reached must go before they are drawn, because earnedMedal would look up
  // METALS at -1 and fail to take the result apart.
  const earned = medals.filter(({ got }) => got > 0);
  return [
    section("Journal", journal(achievements, joined)),
    earned.length
      ? section(
          `Earned Achievements (${earned.length})`,
          h("div", { class: "medals" }, earned.map(earnedMedal)),
        )
      : section("Achievements", empty("No achievements earned yet.")),
  ];
}

function journal(done: PublicProfile["achievements"], joined?: string | null) {
  // A count that is missing from the record reads as 0. Classes are the exception below: missing
  // or 0, they show as 1.
  const { kills = 0, bosses = 0, dungeons = 0, walked = 0, groups = 0, caches = 0, deaths = 0 } = done;
  const rows: [string, string][] = [
    ["Monsters slain", fmt(kills)],
    ["Bosses slain", fmt(bosses)],
    ["Dungeons cleared", fmt(dungeons)],
    ["Distance walked", `${(walked / 1000).toFixed(2)} km`],
    ["Hordes broken", fmt(groups)],
    ["Caches opened", fmt(caches)],
    ["Classes unlocked", fmt(done.classes || 1)],
    ["Cosmetics owned", fmt(done.cosmetics ?? 0)],
    ["Defeats", fmt(deaths)],
  ];
  // Ten characters keep the day of an ISO date, so "2026-08-14T09:30" becomes "2026-08-14".
  if (joined) rows.push(["Wanderer since", joined.slice(0, 10)]);
  return h(
    "dl",
    { class: "journal" },
    rows.map(([name, value]) => h("div", {}, h("dt", {}, name), h("dd", {}, value))),
  );
}

function earnedMedal({ name, got }: PublicProfile["medals"][number]) {
  // Counts beyond the list stay at its last entry. With got = 2 the medal is Silver and shows four
  // marks, two of them lit; with got = 12 it is Stage X and all ten are lit.
  const reached = Math.min(got, METALS.length);
  const [metal, colour] = METALS[reached - 1];
  const marks = METALS.slice(0, Math.max(FEWEST_MARKS, reached));
  return h(
    "article",
    { style: { "--c": colour } },
    medal(G.ACH.find((track) => track.name === name)?.sign ?? "✦", colour),
    h("b", {}, name),
    h("small", {}, `${metal} earned`),
    h(
      "span",
      { class: "marks" },
      marks.map(([, c], i) => h("i", { class: i < reached && "lit", style: { "--c": c } }, "✦")),
    ),
  );
}
