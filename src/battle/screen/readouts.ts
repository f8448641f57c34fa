/** What the player reads off the fight: bars, the foe's header, chips, and whose turn it is. */
import { clamp, fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { $, $$, h, show } from "../../basics/page-elements";
import { statName } from "../../data/gear-quality";
import { type StatSteps, stepText } from "../../data/skills";
import { G, provide } from "../../registry";
import { codexEntry } from "../../save/shared-lookups";
import type { FoeActor, HeroActor } from "../rules/actors";
import { fillHpBar } from "./hp-bar";
import { drawTurns } from "./turn-strip";

/**
 * Writes the state of the fight onto the page. render is the way in after a blow: it updates the
 * bars, the turns and both rows of chips, and has the stage laid out again on the next frame while
 * the fight is active. The parts read G.battle anew at each call and reach one another through it.
 * The foe's header is drawn apart from this, by drawHeader.
 */
declare module "../../registry" {
  interface Battle {
    /** Everything that changes with each blow. */
    render(): void;
    /**
     * The bars of both sides, with the raid's extra readouts and the hero's ward bubble.
     */
    renderBars(): void;
    /** `label` stands in place of the value. */
    setBar(id: string, value: number, max: number, label?: string): void;
    /** The bars of a pack, each under its foe. */
    updatePack(): void;
    /** What the hero has done to a raid boss, and how it rages. */
    updateRaidMeta(): void;
    /**
     * The hero's own chips come first, then the statuses, then the raised and lowered stats.
     */
    statusChips(unit: HeroActor | FoeActor): HTMLElement[];
    /** The portraits in acting order, the round, and the light on who acts. */
    renderTurns(): void;
  }
}

const RANK_TAGS: Record<string, string> = {
  boss: " · BOSS",
  raid: " · RAID",
  dungeonBoss: " · GUARDIAN",
  berserk: " · BERSERK",
  risen: " · RISEN",
};

const LONG_NAME = 15;

export function install() {
  provide(G.battle, { render, renderBars, setBar, updatePack, updateRaidMeta, statusChips });
  G.battle.renderTurns = drawTurns;
}

function render() {
  const { battle } = G;
  battle.renderBars();
  battle.renderTurns();
  $("#foe-status")?.replaceChildren(...battle.statusChips(battle.foe));
  $("#me-status")?.replaceChildren(...battle.statusChips(battle.me));
  // Translated, the header may be higher: it is measured just before it is painted.
  if (battle.active) requestAnimationFrame(() => battle.layoutStage());
}

const isRaid = () => G.battle.ent.rank === "raid";

function renderBars() {
  const { battle } = G;
  const { me, foe } = battle;
  // Asked once, so that the class on the bars and the bubble always agree.
  const warded = battle.wardOn(me);
  battle.setBar("foe-hp", foe.hp, foe.maxHp);
  battle.updatePack();
  // A raid boss has a second bar, labelled with both current and full health.
  if (isRaid()) {
    battle.setBar("raid-hp", foe.hp, foe.maxHp, `${fmt(round(foe.hp))} / ${fmt(foe.maxHp)}`);
    battle.updateRaidMeta();
  }
  battle.setBar("me-hp", me.hp, me.maxHp);
  battle.setBar("me-mp", me.mp, me.maxMp);
  battle.setBar("me-ward", me.ward, me.maxWard);
  $("#side-me .bars")?.classList.toggle("has-ward", warded);
  G.fx.wardBubble(me, warded);
}

function setBar(id: string, value: number, max: number, label = fmt(round(value))) {
  const fill = $(`#${id}`);
  if (!fill) return;
  // A maximum of 0 gives an empty bar instead of a division by zero.
  fill.style.width = `${max > 0 ? clamp((value / max) * 100, 0, 100) : 0}%`;
  show($(`#${id}-t`), label);
}

function updatePack() {
  const { foes } = G.battle;
  // A lone foe is served by the header's bar.
  if (foes.length < 2) return;
  for (const bar of $$("#foe-row .foe .bar")) {
    const card = bar.closest<HTMLElement>(".foe")!;
    // The uid on the card is text, so the foe's must be made text before they are compared.
    const foe = foes.find(({ uid }) => String(uid) === card.dataset.uid);
    if (foe) fillHpBar(bar, foe);
  }
}

/** The name, level and nature of the target. */
export function drawHeader() {
  const { foe } = G.battle;
  const { ent } = foe;
  // Weaknesses are named only when the foe has some and the codex counts it as known.
  const known = foe.weak.length > 0 && G.codexKnown(ent.mid ?? "", isRaid());
  const name = $("#foe-name");
  name?.replaceChildren(foe.name);
  name?.classList.toggle("long", foe.name.length > LONG_NAME);
  // A boss of level 7 reads "Level 7 · BOSS". A rank without a tag adds nothing, and a missing
  // level counts as 1.
  $("#foe-sub")?.replaceChildren(
    `Level ${ent.level ?? 1}${own(RANK_TAGS, ent.rank) ?? ""}`,
    elementMark(foe.element),
    known ? h("span", { class: "weak" }, `Weak: ${foe.weak.map(iconOf).join(" ")}`) : "",
  );
}

/** Its sign and its name, in its colour. */
export function elementMark(id?: string) {
  // An unknown or missing element is shown as physical.
  const { color, icon, name } = own(G.ELEMENTS, id) ?? G.ELEMENTS.physical;
  return h("span", { class: "element", style: { "--c": color } }, `${icon} ${name}`);
}

const iconOf = (element: string) => own(G.ELEMENTS, element)?.icon ?? "";

function updateRaidMeta() {
  const { foe, raidSessionDmg } = G.battle;
  const info = $("#battle .foe-info");
  let line = $("#foe-raid-meta");
  // Also takes away the line that a raid has left behind once another kind of fight is on.
  if (!info || !isRaid() || !foe) return line?.remove();
  // The line is made once, above the foe's chips, and afterwards only its content is replaced.
  if (!line) info.insertBefore((line = h("p", { id: "foe-raid-meta" })), $("#foe-status"));
  line.replaceChildren(
    h("span", {}, `Damage: ${fmt(round(raidSessionDmg))}`),
    h("span", {}, `Enraged: ${enrageOf(foe)}%`),
    h("button", { class: "chip", onclick: () => openCodexEntry(foe) }, "📖 Codex"),
  );
}

/**
 * The rage is a factor, so 1.25 is shown as 25.
 */
export const enrageOf = (foe: FoeActor) => round((G.battle.raidEnrage(foe) - 1) * 100);

export function openCodexEntry({ ent }: FoeActor) {
  const species = G.monsterDef(ent.mid);
  if (species) G.ui.monsterCodexPopup(species, codexEntry(ent.mid));
}

function statusChips(unit: HeroActor | FoeActor) {
  // A status that the table doesn't know gets no chip.
  const statuses = Object.entries(unit.st).flatMap(([id, turns]) => {
    const status = own(G.STATUSES, id);
    return status ? [chip(`${status.icon} ${turns}`, status.desc, { "--c": status.color })] : [];
  });
  // A stat that is back at 0 stays out.
  const steps = Object.entries(unit.buffs).filter(([, step]) => step);
  return [
    ...(unit.side === "me" ? heroChips(unit) : []),
    ...statuses,
    ...steps.map(([stat, step]) => stepChip(unit, stat as keyof StatSteps, step)),
  ];
}

function chip(text: string, title?: string, style = {}, kind = "") {
  return h("span", { class: `chip ${kind}`.trim(), title, style }, text);
}

function heroChips(me: HeroActor) {
  const { channel, bannerRunes, bannerRunesMax, wardTurns, absorb } = me;
  const runes = `${bannerRunes}/${bannerRunesMax}`;
  // An absorption of 0.4 reads 40; one that rounds to 0 is shown as 25.
  const share = round(absorb * 100) || 25;
  // Conditions that fail leave a false or empty entry, which the filter at the end drops.
  return [
    channel && chip(`CASTING ${channel.done}/${channel.need}`, undefined, {}, "ward"),
    bannerRunesMax > 0 && chip(`🚩 ${runes}`, `Banner Runes (${runes}) for Herald's Muster`),
    G.battle.wardOn(me) &&
      chip(
        `🛡 ${wardTurns}t · ${share}%`,
        `Active Ward: ${wardTurns} turns, ${share}% absorption`,
        {},
        "ward",
      ),
  ].filter((one) => !!one);
}

function stepChip(unit: HeroActor | FoeActor, stat: keyof StatSteps, step: number) {
  const name = statName(stat);
  const steps = Math.abs(step);
  const up = step > 0;
  // The tables hold factors, looked up by the number of steps without its sign. A factor of 1.5
  // upwards reads as 50%, one of 0.75 downwards as 25%.
  const change = round(up ? (G.BUFF_UP[steps] - 1) * 100 : (1 - G.BUFF_DOWN[steps]) * 100);
  // Only sources that push the same way as the total count: with a step of 2, one that gives -1 is
  // passed over.
  const sources = Object.values(unit.buffSrc ?? {}).filter(({ mods }) => (mods[stat] ?? 0) * step > 0);
  // The longest source decides, so 2 and 4 turns give 4. The leading 0 keeps the result from being
  // minus infinity when there is no source.
  const left = Math.max(0, ...sources.map(({ turns }) => turns));
  const title = `${name} ${up ? "+" : "-"}${change}% for ${left} more turn(s)`;
  const element = chip(stepText(stat, step), title, {}, up ? "up" : "down");
  if (left > 0) element.append(h("small", {}, left));
  return element;
}
