/** The popup behind the two buttons of the header: everybody's numbers, the whole log, the switches. */
import { fmt, round } from "../../basics/numbers";
import { nameIn } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { flip, isOn } from "../../save/preferences";
import { button, buttonRow, dot, heroPicture, picture, row, tabs, wayOut } from "../../ui/parts";
import type { BattleActor, FoeActor, FollowerActor, HeroActor, LogClass, SummonActor } from "../rules/actors";
import { alive } from "../rules/sides";
import { summonLook } from "./formation";
import { elementMark, enrageOf, openCodexEntry } from "./readouts";

declare module "../../registry" {
  interface Battle {
    openLogModal(tab?: InfoTab, mode?: InfoMode): void;
  }
}

type InfoTab = "overview" | "log" | "options";

/**
 * Without these the popup has its tabs and a "Close" button.
 */
interface InfoMode {
  /** The log alone, without tabs. */
  only?: boolean;
  /** Where "Back" leads. */
  onClose?(): void;
}

const TABS: { key: InfoTab; label: string }[] = [
  { key: "overview", label: "OVERVIEW" },
  { key: "log", label: "LOG" },
  { key: "options", label: "OPTIONS" },
];
/**
 * The entry for "" also serves a class that has no sign of its own.
 */
const SIGNS: Record<LogClass, string> = { me: "🗡", foe: "💥", sys: "⚡", "": "•" };
const COLORS = { hero: "#9fe3ff", follower: "#4ade80", summon: "#c084fc", foe: "#ff6b6b" };

export function install() {
  G.battle.openLogModal = openLogModal;
}

/**
 * `only` hides the tabs and changes the heading but does not choose the content: whoever wants the
 * log alone must pass "log" as well. `tab` is more than a start value; show() overwrites it, so
 * each redraw stays on the tab chosen last.
 */
function openLogModal(tab: InfoTab = "overview", { only = false, onClose }: InfoMode = {}) {
  G.ui.popup(draw, { dim: true, x: !onClose });

  function draw(body: HTMLElement) {
    // Builds everything anew in the same body, so a switch shows its new state without the popup
    // being opened again.
    const redraw = () => draw(body);
    const content = h("div", { class: "info-content" }, fill(tab, redraw));
    const leave = onClose ?? (() => G.ui.closePopup());
    body.replaceChildren(
      h(
        "div",
        { class: "battle-info" },
        h(
          "header",
          {},
          h("h3", {}, only ? "📜 Combat Log" : "⚙ Battle Info & Options"),
          h("span", { class: "dim" }, `Turn ${Math.max(1, G.battle.turn)}`),
        ),
        !only && tabs(TABS, tab, show),
        content,
        buttonRow(wayOut(onClose ? "Back" : "Close", "", leave)),
      ),
    );
    // The newest entries stand at the bottom. The height is read a moment later, when the new
    // content is in the page and laid out.
    if (tab === "log") setTimeout(() => content.scrollTo(0, content.scrollHeight), 20);

    function show(key: InfoTab) {
      tab = key;
      redraw();
    }
  }
}

/**
 * Only the options get `redraw`, as only they change what they show.
 */
function fill(tab: InfoTab, redraw: () => void): Child[] {
  if (tab === "overview") return overview();
  if (tab === "log") return log();
  return options(redraw);
}

function log() {
  const { history } = G.battle;
  if (!history.length) return [h("p", { class: "dim" }, "No combat log entries yet.")];
  // A heading stands wherever the turn differs from that of the entry before. Turns 1, 1, 2 give
  // headings before the first and the third; the first entry has none before it, so it gets one as
  // well.
  return history.flatMap(({ turn, msg, cls }, i) => [
    turn !== history[i - 1]?.turn && h("h4", {}, `--- TURN ${turn} ---`),
    h("p", { class: `told ${cls}` }, `${SIGNS[cls] ?? SIGNS[""]} `, msg),
  ]);
}

/**
 * Reads the settings at each drawing, which is why both switches redraw after they have flipped:
 * the labels and colours come from here.
 */
function options(redraw: () => void) {
  const { musicOff } = G.state;
  const isFast = isOn("fastAnim");
  const toggleMusic = () => {
    G.music.toggle();
    redraw();
  };
  const toggleFast = () => {
    flip("fastAnim");
    redraw();
  };
  return [
    option(
      "Battle Audio / Music",
      "Mute or unmute combat soundtrack and effects.",
      musicOff ? "MUTED" : "ON",
      toggleMusic,
      !musicOff,
    ),
    option(
      "Fast Combat Animations",
      "Shorten spell and attack delays in battle.",
      isFast ? "ON" : "OFF",
      toggleFast,
      isFast,
    ),
    option("Codex Entry", "View the primary target's Codex knowledge.", "📖 Open Codex", () =>
      openCodexEntry(G.battle.foe),
    ),
  ];
}

/**
 * `on` only colours the button green; it does not affect what a tap does.
 */
function option(title: string, text: string, label: string, act: () => void, on = false) {
  return row({ name: title, note: text, deed: button(label, act, on ? "green" : "") });
}

/**
 * The hero is listed even with no HP left, while fallen summons and foes drop out.
 */
function overview() {
  const { me, follower, summons, foes } = G.battle;
  return [
    card(me, heroRole(), COLORS.hero, heroPicture(), numbers(me)),
    follower && followerCard(follower),
    ...summons.filter(alive).map(summonCard),
    ...foes.filter(alive).map(foeCard),
  ];
}

/**
 * The element may stand in either field; card() takes `element` first and `el` only if that is
 * missing.
 */
interface Titled {
  name: string;
  element?: string;
  el?: string;
}

/** Each phrase stands in a text node of its own, so that it is translated. */
function card(unit: Titled, role: Child, color: string, image: Child, lines: Child[] = []) {
  // The hero's name gets a span marked `data-noi18n`, apart from the other names, which are plain
  // text. Falsy lines are skipped, so callers may pass the result of a condition.
  return h(
    "article",
    { class: "unit-card", style: { "--c": color } },
    image,
    h(
      "div",
      {},
      h(
        "header",
        {},
        h(
          "b",
          {},
          unit === G.battle.me ? h("span", { "data-noi18n": true }, unit.name) : unit.name,
          " (",
          role,
          ")",
        ),
        elementMark(unit.element ?? unit.el),
      ),
      lines.map((line) => line && h("p", {}, line)),
    ),
  );
}

function heroRole() {
  const { player } = G.state;
  if (!player) return "Hero";
  const names = [`Lv ${player.level}`, G.classDef(player.classId)?.name, G.specDef(player)?.name];
  // Missing names are dropped before the dots are set, so a hero without a specialisation has one
  // dot, between level and class, and none at the end.
  return names.filter(Boolean).map((name, i) => [i > 0 && dot(), name]);
}

/**
 * No numbers are passed, so a follower's card has a head and a picture only.
 */
function followerCard(follower: FollowerActor) {
  const role = `Follower · Tier ${follower.tier ?? 1}`;
  return card(follower, role, COLORS.follower, picture(follower.sprite));
}

function summonCard(summon: SummonActor) {
  const image = picture(summonLook(summon).sprite);
  return card(summon, `Level ${summon.level ?? 1}`, COLORS.summon, image, numbers(summon));
}

function foeCard(foe: FoeActor) {
  const { ent, rank } = foe;
  const raid = rank === "raid";
  // Decides whether the last line tells weaknesses and resistances or says that they are unknown.
  // A foe without `mid` is looked up under an empty id.
  const known = G.codexKnown(ent.mid ?? "", raid);
  // An empty list joins to an empty string, which becomes "None".
  const names = (elements: string[]) => elements.map((id) => nameIn(G.ELEMENTS, id)).join(", ") || "None";
  return card(
    foe,
    `Lv ${ent.level ?? 1} ${raid ? "Raid" : "Foe"}`,
    COLORS.foe,
    picture(G.spriteUrl(G.monsterDef(ent.mid)?.sprite)),
    [
      ...numbers(foe),
      raid && `Total damage: ${fmt(round(G.battle.raidSessionDmg))} · Enraged: ${enrageOf(foe)}%`,
      known ? [`Weak: ${names(foe.weak)}`, " · ", `Resists: ${names(foe.resist)}`] : G.t("codex_unknown"),
    ],
  );
}

/**
 * Lines for the hero, a summon or a foe. Fields that only some of them have are tested with `in`
 * first; what does not apply becomes a falsy entry, which card() leaves out.
 */
function numbers(unit: BattleActor): Child[] {
  const { hp, maxHp, ward, maxWard, buffs, st } = unit;
  // The value is kept from going below 0: a unit struck to -4 of 30 reads 0, not -4.
  const of = (value: number, most: number) => `${fmt(Math.max(0, round(value)))} / ${fmt(round(most))}`;
  // Mana is part of the HP line, not a line of its own, and is left out for a unit that has none.
  const mana = "maxMp" in unit && unit.maxMp > 0 ? ` · Mana: ${of(unit.mp, unit.maxMp)}` : "";
  const runes = "bannerRunesMax" in unit && unit.bannerRunesMax > 0;
  const changes = G.battle.buffText(buffs);
  // The turns are told only above 1: a status with 3 left gets " (3t)", one with 1 left only its
  // name.
  const statuses = Object.entries(st).map(
    ([id, turns]) => nameIn(G.STATUSES, id) + (turns > 1 ? ` (${turns}t)` : ""),
  );
  return [
    maxHp > 0 && `HP: ${of(hp, maxHp)}${mana}`,
    maxWard > 0 && `Ward: ${of(ward, maxWard)}${wardState(unit)}`,
    runes && `Banner Runes: ${(unit as HeroActor).bannerRunes} / ${(unit as HeroActor).bannerRunesMax}`,
    changes && `Buffs/Debuffs: ${changes}`,
    statuses.length > 0 && `Statuses: ${statuses.join(", ")}`,
  ];
}

function wardState(unit: BattleActor) {
  if (!G.battle.wardOn(unit)) return " · Inactive";
  // `absorb` is a fraction: 0.4 reads 40%. A share that comes to 0 is shown as 25%.
  return ` · Absorption: ${round(unit.absorb * 100) || 25}% · Turns: ${unit.wardTurns}`;
}
