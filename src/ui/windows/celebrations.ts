/** What is celebrated over the whole screen until the player goes on: a level, a find, a finished quest. */

import type { Item } from "../../bag/item-model";
import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { $, type Child, h } from "../../basics/page-elements";
import type { LevelUpInfo } from "../../hero/experience";
import { heroPicture } from "../../hud/hud";
import { G, provide } from "../../registry";
import { button, cell, glory, niche, picture, rubric } from "../parts";

declare module "../../registry" {
  interface Registry {
    /** The level shown last; the result of a fight shows it again. */
    _lastLevelUpInfo?: LevelUpInfo | null;
  }
  interface Ui {
    /** Shows for a moment what was given; it asks for nothing, and goes by itself. */
    showGift(image: HTMLElement, name: Child, light?: string): void;
    showLevelUpModal(info?: LevelUpInfo | null): void;
    showFoundModal(
      title?: string | null,
      subtitle?: string | null,
      items?: FoundCard[],
      onDone?: () => void,
      prize?: Prize,
    ): void;
    /** A quest that gives an item can end at a place of its own, a backdrop of the battles. */
    showQuestCompletedModal(
      quest: string,
      rewards: QuestRewards,
      extraItem?: Item | null,
      place?: string,
    ): void;
  }
}

export interface FoundCard {
  /** A picture, or a sign in its place. */
  ico?: string;
  glyph?: string;
  label: string;
  sub?: string;
  color?: string;
  filter?: string;
}

/** What floats in the light of a place, over everything else that was found there. */
interface Prize {
  image: HTMLElement;
  place: string;
}

type QuestRewards = Partial<
  Record<"gold" | "exp" | "orns" | "seeds" | "shards" | "proofsDist" | "aspects" | "guildXp", number>
>;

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

const GIFT_MS = 1900;

const plural = (word: string) => (n: number) => `${n} ${word}${n > 1 ? "s" : ""}`;

// biome-ignore format: one row a line
const REWARDS: [key: keyof QuestRewards, ico: string, label: (n: number) => string, sub: string, color: string][] = [
  ["gold", "aeon/gold", (n) => `${fmt(n)} Gold`, "Currency", "#ffd36b"],
  ["exp", "aeon/tome", (n) => `${fmt(n)} EXP`, "Experience", "#7df9a0"],
  ["orns", "aeon/gnosis", (n) => `${fmt(n)} Gnosis`, "Currency", "#d78bff"],
  ["seeds", "aeon/seed", plural("Aeon Seed"), "Aeon Tree", "#a5b4fc"],
  ["shards", "aeon/shard", plural("Star Shard"), "Aeon Tree", "#8fd3ff"],
  ["proofsDist", "places/bld_traveler_guild", plural("Stride Seal"), "Order of the Horizon", "#6ee7b7"],
  ["aspects", "aeon/luck", plural("Path Imprint"), "Order of the Horizon", "#7dd3fc"],
  ["guildXp", "aeon/tome", (n) => `${n} Order XP`, "Order of the Horizon", "#fcd34d"],
];

export function install() {
  provide(G.ui, { showGift, showLevelUpModal, showFoundModal, showQuestCompletedModal });
}

function show(id: string, content: Child, onDone?: () => void, place?: string) {
  $(`#${id}`)?.remove();
  const done = () => {
    overlay.remove();
    onDone?.();
  };
  const way = button("CONTINUE", done, "gold big");
  const overlay = h(
    "div",
    {
      id,
      class: place ? "velmo-full-overlay at-a-place" : "velmo-full-overlay",
      role: "dialog",
      "aria-modal": "true",
      style: place ? { "--place": `url("/assets/battle/${place}.jpg")` } : {},
    },
    h("div", { class: "celebrated" }, content),
    way,
  );
  document.body.append(overlay);
  way.focus({ preventScroll: true });
}

function showGift(image: HTMLElement, name: Child, light?: string) {
  const gift = h("div", { class: "given" }, glory(image, light), h("h2", { class: "leaf" }, name));
  document.body.append(gift);
  setTimeout(() => gift.remove(), GIFT_MS);
}

function showLevelUpModal(info?: LevelUpInfo | null) {
  if (!info) return;
  G._lastLevelUpInfo = info;
  show("velmo-levelup-overlay", [
    h("p", { class: "lead" }, "You have reached..."),
    h("h1", { class: "leaf" }, `LEVEL ${info.level}`),
    niche(heroPicture()),
    learnedBox(info.learned),
    statTable(info),
  ]);
}

function learnedBox(learned: string[] = []) {
  const skills = learned.flatMap((id) => own(G.SKILLS, id) ?? []);
  if (!skills.length) return null;
  return h(
    "section",
    { class: "learned" },
    rubric("You have learned:"),
    skills.map(({ name, el }) => {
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

function showFoundModal(
  title?: string | null,
  subtitle?: string | null,
  items: FoundCard[] = [],
  onDone?: () => void,
  prize?: Prize,
) {
  const content = [
    h("p", { class: "lead" }, title || "You have found..."),
    subtitle && h("h1", { class: "leaf" }, subtitle),
    prize && h("span", { class: "prize" }, prize.image),
    h("div", { class: "finds" }, items.map(findCard)),
  ];
  const goOn = () => {
    onDone?.();
    const levelUp = G._pendingLevelUp;
    G._pendingLevelUp = null;
    G.ui.showLevelUpModal(levelUp);
  };
  show("velmo-found-overlay", content, goOn, prize?.place);
}

function findCard({ ico, glyph = "✦", label, sub, color = "#f3e6d0", filter }: FoundCard) {
  return h(
    "div",
    { class: "velmo-loot-row", style: { "--q": color } },
    cell(ico ? picture(ico, [], filter) : glyph),
    h("span", {}, h("b", { class: "name" }, label), sub && h("small", {}, sub)),
  );
}

function showQuestCompletedModal(
  quest: string,
  rewards: QuestRewards = {},
  extraItem?: Item | null,
  place?: string,
) {
  const cards: FoundCard[] = REWARDS.flatMap(([key, ico, label, sub, color]) => {
    const amount = rewards[key];
    return amount ? [{ ico: `assets/${ico}.png`, label: label(amount), sub, color }] : [];
  });
  if (extraItem) {
    const { name, color } = G.qualityOf(extraItem.q);
    const sub = `Tier ${extraItem.tier} · ${name}`;
    cards.push({ ico: G.itemIconSrc(extraItem), label: G.itemName(extraItem), sub, color });
  }
  const prize = extraItem && place ? { image: picture(G.itemIconSrc(extraItem)), place } : undefined;
  G.ui.showFoundModal("Quest Completed", quest, cards, undefined, prize);
}
