/** The status window: the hero's banner, every stat with its meaning, his blessings and his class. */

import { fmt, round, withCommas } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { shortTime } from "../../basics/time";
import { FACTION_LEVEL } from "../../data/factions";
import { G } from "../../registry";
import { button, dot, picture, row, section, wayOut } from "../../ui/parts";
import { runningBlessings } from "../blessings";
import { bonusTexts, weaponNames } from "../class-change";
import type { StatMode } from "../worn-gear";
import type { BlessingInfo } from "./blessing-details";

declare module "../../registry" {
  interface Screens {
    status(tab?: string): void;
  }
}

const HOME_HINT = "Origin Town +10% bonus";

const HELP = {
  EXP: "Experience earned at this level.",
  "NEXT LEVEL": "Experience needed to reach the next level.",
  HP: "Health. When it reaches 0 you are defeated (2x in PvP).",
  MANA: "Spent to cast spells.",
  WARD: "Max Ward = (HP/2 + Mana/2) x Ward bonus. Only active after you cast a Ward spell; it absorbs a % of each hit for a few turns.",
  ATTACK: "Physical damage dealt.",
  DEFENSE: "Reduces physical damage taken.",
  MAGIC: "Magical damage dealt and summon power.",
  RESISTANCE: "Reduces magical damage taken.",
  DEXTERITY: "Chance to dodge and to strike critically.",
  FORESIGHT: "Turn priority order in party and raid encounters.",
  CRIT: "Chance to deal a critical hit.",
  "VIEW DISTANCE": "World visibility radius from your character in meters.",
  ELEMENT: "Element of your basic attack (from your weapon).",
  FACTION:
    "Chosen at level 10. Skills of your faction's element deal +25% damage and you take 20% less damage from that element.",
};
type StatRow = keyof typeof HELP;

export function install() {
  G.screens.status = (tab?: string) =>
    G.ui.modal(
      "Status",
      [
        { key: "default", label: "World", render: (body) => render(body, "default") },
        { key: "pvp", label: "PvP", render: (body) => render(body, "pvp") },
      ],
      tab === "pvp" ? "pvp" : "default",
      { nav: "status" },
    );
}

function render(body: HTMLElement, mode: StatMode) {
  body.append(
    h(
      "div",
      { class: "status-window" },
      banner(mode),
      shortcuts(),
      badges(),
      section("Stats", sheet(mode)),
      callings(),
      activeBlessings(),
      classBonus(),
    ),
  );
}

function banner(mode: StatMode) {
  const { player } = G.state;
  const hero = G.classDef(player.classId);
  const calling = [hero?.name, G.specDef(player)?.name, G.stars(hero?.tier ?? 1)];
  return h(
    "header",
    { class: "banner" },
    h("span", { class: "niche" }, G.cosm.figure("mid")),
    h(
      "div",
      {},
      G.cosm.titleBadge(G.cosm.st().title),
      h("h2", { "data-noi18n": true }, player.name),
      h("p", {}, calling.filter(Boolean).join(" · ")),
      h("p", { class: "dim" }, `Level ${player.level}${mode === "pvp" ? " · PvP Profile" : ""}`),
    ),
  );
}

function shortcuts() {
  return h(
    "div",
    { class: "ways" },
    button("Change Class", () => G.ui.open("classes", "c")),
    button("Specialization", () => G.ui.open("classes", "specs")),
    button("Equipment", () => G.ui.open("equipment")),
    button("Spells", () => G.ui.open("spells")),
    button("Follower", () => G.ui.open("followers")),
    button("Appearance", () => G.ui.open("appearance")),
    button("Soul-Charms", openCharms),
    button("Companions & Badges", () => G.companions.open()),
  );
}

function openCharms() {
  const render = (body: HTMLElement) => G.renderEchoes(body);
  G.ui.modal("Soul-Charms", [{ key: "charms", label: "Soul-Charms", render }]);
}

function badges() {
  const worn = G.companions.equippedBadges();
  if (!worn.length) return null;
  return h(
    "div",
    { class: "badges" },
    worn.map(({ icon, name }) => h("span", { class: "chip" }, `${icon} ${name}`)),
  );
}

function sheet(mode: StatMode) {
  return h("dl", { class: "sheet" }, statRows(mode).map(statRow));
}

function statRows(mode: StatMode): [name: StatRow, value: Child, atHome?: number][] {
  const { level, exp } = G.state.player;
  const stats = G.calcStats(G.state.player, mode);
  const need = G.expForLevel(level);
  const raised = (name: StatRow, stat: "att" | "def" | "mag" | "res" | "dex") =>
    [name, fmt(stats[stat]), stats.homeBonus > 0 ? stats.otBonus[stat] : 0] as [StatRow, string, number];
  return [
    ["EXP", `${withCommas(exp)} / ${withCommas(need)} XP`],
    ["NEXT LEVEL", `${withCommas(Math.max(0, need - exp))} XP to go`],
    ["HP", fmt(stats.maxHp)],
    ["MANA", fmt(stats.maxMp)],
    ["WARD", `${fmt(stats.maxWard)} (${stats.wardPct < 0 ? "" : "+"}${round(stats.wardPct * 100)}%)`],
    raised("ATTACK", "att"),
    raised("DEFENSE", "def"),
    raised("MAGIC", "mag"),
    raised("RESISTANCE", "res"),
    raised("DEXTERITY", "dex"),
    ["FORESIGHT", fmt(stats.fs || level * 3)],
    ["CRIT", `${round(stats.crit * 100)}%`],
    ["VIEW DISTANCE", `${G.viewRange()} m`],
    ["ELEMENT", own(G.ELEMENTS, stats.weaponEl)?.name],
    ["FACTION", G.factionLabel()],
  ];
}

function statRow([name, value, atHome]: ReturnType<typeof statRows>[number]) {
  return h(
    "div",
    {},
    h("dt", {}, name),
    h("dd", {}, value, !!atHome && h("span", { class: "gain", title: HOME_HINT }, ` (+${fmt(atHome)})`)),
    h("button", { class: "help", "aria-label": name, onclick: () => explain(name) }, h("span", {}, "?")),
  );
}

function explain(name: StatRow) {
  G.ui.popup((body) =>
    body.append(h("h2", {}, name), h("p", { class: "story" }, HELP[name]), wayOut("OK", "wide")),
  );
}

/** What the hero may still join. */
function callings() {
  const { level } = G.state.player;
  const leaveFor = (open: () => void) => () => {
    G.ui.closeModal();
    open();
  };
  return [
    !G.myFaction() &&
      level >= FACTION_LEVEL &&
      button(
        "⚔ Join a Faction",
        leaveFor(() => G.chooseFaction()),
        "wide",
      ),
    button(
      "🧭 Order of the Horizon",
      leaveFor(() => G.traveler.open()),
      "wide",
    ),
  ];
}

function activeBlessings() {
  const infos = [...runningBlessings(), ...G.aeon.getBuffObjects()].flatMap(
    (blessing) => G.getBuffInfo(blessing) ?? [],
  );
  return !!infos.length && section("Active Blessings", infos.map(blessingRow));
}

function blessingRow({ raw, icon, filter, title, bonusText, permanent, minLeft }: BlessingInfo) {
  return row({
    image: picture(icon, [], filter),
    name: title,
    note: bonusText,
    deed: !permanent && h("span", { class: "dim" }, shortTime(minLeft)),
    onTap: () => G.inspectBuff(raw),
  });
}

function classBonus() {
  const hero = G.classDef(G.state.player.classId);
  return section(
    "Class bonus",
    h(
      "p",
      { class: "bonus" },
      bonusTexts(hero?.bonus, "−").map((text, i) => [i > 0 && dot(), h("span", {}, text)]),
    ),
    h("p", { class: "bonus dim" }, `Weapons: ${weaponNames(hero?.weapons)}`),
  );
}
