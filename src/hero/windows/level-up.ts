/** A level is celebrated: what it added, and what the hero has learned on the way. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { heroPicture, niche, rubric } from "../../ui/parts";
import { celebrate } from "../../ui/windows/celebrations";
import type { LevelUpInfo } from "../experience";

declare module "../../registry" {
  interface Registry {
    /** The level shown last; the result of a fight shows it again. */
    _lastLevelUpInfo?: LevelUpInfo | null;
  }
  interface Ui {
    showLevelUpModal(info?: LevelUpInfo | null): void;
  }
}

const STATS = [
  ["hp", "HP"],
  ["mp", "Mana"],
  ["att", "Attack"],
  ["mag", "Magic"],
  ["def", "Defense"],
  ["res", "Resistance"],
  ["dex", "Dexterity"],
  ["fs", "Foresight"],
] as const;

export function install() {
  G.ui.showLevelUpModal = showLevelUpModal;
}

function showLevelUpModal(info?: LevelUpInfo | null) {
  if (!info) return;
  G._lastLevelUpInfo = info;
  celebrate("velmo-levelup-overlay", [
    h("p", { class: "lead" }, "You have reached..."),
    h("h1", { class: "leaf" }, `LEVEL ${info.level}`),
    niche(heroPicture()),
    learnedBox(info.learned),
    statTable(info),
  ]);
}

function learnedBox(learned: string[] = []) {
  const known = learned.filter((id) => own(G.SKILLS, id));
  if (!known.length) return null;
  return h(
    "section",
    { class: "learned" },
    rubric("You have learned:"),
    known.map((id) => {
      const { name, el } = G.SKILLS[id];
      const { icon, color } = own(G.ELEMENTS, el) ?? { icon: "✦", color: "#ffd36b" };
      return h("p", {}, h("i", { class: "orb", style: { "--c": color } }, icon), name);
    }),
  );
}

function statTable({ deltas = {}, totals = {} }: LevelUpInfo) {
  const now = G.calcStats();
  return h(
    "dl",
    { class: "gains" },
    STATS.map(([stat, name]) => [
      h("dt", {}, name),
      h("dd", {}, `+${fmt(deltas[stat] ?? 2)}`),
      h("dd", {}, fmt(totals[stat] ?? now[stat])),
    ]),
  );
}
