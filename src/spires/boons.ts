/** Boons: what a climb adds to the hero's stats, for as long as it lasts. */

import { fixed, fmt, round } from "../basics/numbers";
import { add, entriesOf } from "../basics/own-rows";
import { $, h } from "../basics/page-elements";
import type { SpireBoonDef } from "../data/spires";
import type { BuffTotals } from "../hero/blessings";
import type { HeroStats } from "../hero/hero-stats";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { facts } from "../ui/parts";
import { climbing } from "./climbs";

declare module "../registry" {
  interface Tower {
    boonDef(id: string): SpireBoonDef | undefined;
    /** Gives what could be added; null when the boon is at its limit. */
    addBoon(run: SpireRun, def: SpireBoonDef, val: number): number | null;
    boonChips(run: SpireRun): HTMLElement;
    /** On the floor, after a new boon. */
    renderChips(): void;
    /** By stat. */
    runBuffTotals(): BuffTotals;
    /** The hero's stats, and what the boons give of them. */
    statTable(): HTMLElement;
  }
}

type Stat = keyof HeroStats & ("hp" | "mp" | "att" | "mag" | "def" | "res" | "dex");

const STATS: Record<Stat, string> = {
  hp: "❤️ HP",
  mp: "💧 MP",
  att: "⚔️ ATT",
  mag: "🔮 MAG",
  def: "🛡️ DEF",
  res: "✨ RES",
  dex: "💨 DEX",
};

export function install() {
  let areCounted = true;
  provide(G.tower, { boonDef, addBoon, boonChips, renderChips, runBuffTotals, statTable });

  function runBuffTotals() {
    const boons = (areCounted && climbing()?.buffs) || [];
    const totals: BuffTotals = {};
    for (const { stat, val } of boons) add(totals, stat, val);
    return totals;
  }

  function statTable() {
    const now = G.calcStats();
    const before = statsWithoutBoons();
    const rows = facts(
      entriesOf(STATS).map(([stat, label]) => {
        const gain = now[stat] - before[stat];
        return [label, [h("b", {}, fmt(now[stat])), gain > 0 && h("em", {}, `+${fmt(gain)}`)]];
      }),
    );
    return h("div", { class: "spire-stats" }, rows);
  }

  function statsWithoutBoons() {
    areCounted = false;
    try {
      return G.calcStats();
    } finally {
      areCounted = true;
    }
  }
}

function boonDef(id: string) {
  return G.TOWER_BUFFS.find((row) => row.id === id);
}

function addBoon(run: SpireRun, { id, stat }: SpireBoonDef, val: number) {
  const known = run.buffs.find((boon) => boon.id === id);
  const added = Math.min(val, G.TOWER_BUFF_CAP - (known?.val ?? 0));
  if (added <= 0) return null;
  if (known) known.val = fixed(known.val + added, 3);
  else run.buffs.push({ id, stat, val: fixed(added, 3) });
  G.tower.renderChips();
  return added;
}

/** What a find adds: higher floors give stronger boons, and all are measured in halves of a percent. */
export function boonShare({ base }: SpireBoonDef, { floor }: SpireRun, strength: number) {
  return round(base * strength * (1 + floor / 55) * 200) / 200;
}

/** "+7.4%" */
export function shareText(share: number) {
  return `+${fixed(share * 100, 1)}%`;
}

function boonChips({ buffs }: SpireRun) {
  const chips = buffs.flatMap(({ id, val }) => {
    const boon = G.tower.boonDef(id);
    if (!boon) return [];
    return [h("span", { title: boon.name }, `${boon.icon} `, `${shareText(val)} ${boon.lbl}`)];
  });
  const none = h("span", { class: "none" }, "No boons yet - open chests & altars!");
  return h("div", { class: "boons" }, chips.length ? chips : none);
}

function renderChips() {
  const run = climbing();
  if (run) $("#tower-screen .boons")?.replaceWith(G.tower.boonChips(run));
}
