/** The quests that were finished last. */

import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { dateText, empty } from "../../ui/parts";
import type { CompletedQuest } from "./quest-rewards";

const SHOWN = 40;

export function openCompletedQuests() {
  // Sorting works in place, so a copy is sorted and the log in the state keeps its order. The cut
  // comes after the sort, or newer quests could be lost.
  const newest = [...G.state.completedQuests].sort((a, b) => b.at - a.at).slice(0, SHOWN);
  const build = (body: HTMLElement) =>
    body.append(
      h("h2", {}, "Completed Quests"),
      newest.length
        ? h("div", { class: "completed-quests" }, newest.map(entry))
        : empty("No completed quests logged yet. Claim a quest or goal to record it here."),
    );
  G.ui.popup(build, { dim: true, x: true });
}

function entry({ title, cat, rw, at }: CompletedQuest) {
  const { gold, orns, seeds } = rw;
  // Amounts that are zero or missing drop out, so a reward of two seeds alone reads "2 Aeon
  // Seeds". The dots are set afterwards, before each part but the first.
  const parts = [
    gold && `${fmt(gold)} Gold`,
    orns && `${fmt(orns)} Gnosis`,
    seeds && `${seeds} Aeon Seed${seeds > 1 ? "s" : ""}`,
  ].filter(Boolean);
  return h(
    "article",
    {},
    h("small", {}, cat || "Quest"),
    h("time", {}, dateText(at)),
    h("b", {}, title),
    h(
      "p",
      { class: "note" },
      parts.map((part, i) => [i > 0 && " · ", part]),
    ),
  );
}
