/** What raises and lowers the stats of a fighter: one entry a source, for some of its turns. */
import { clamp, round } from "../../basics/numbers";
import { entriesOf, own } from "../../basics/own-rows";
import { statName } from "../../data/gear-quality";
import { type StatSteps, stepText, wholeSteps } from "../../data/skills";
import { G, provide } from "../../registry";
import type { BattleActor, BuffEntry } from "./actors";
import { MOST_STEPS } from "./battle-formulas";

declare module "../../registry" {
  interface Battle {
    /** How many turns an entry lasts, unless its skill says otherwise. */
    BUFF_TURNS: number;
    /** A source counts once: again, it replaces its steps and keeps the longer time. */
    applyBuffs(unit: BattleActor, mods?: StatSteps | null, source?: string | null, turns?: number): void;
    recalcBuffs(unit: BattleActor): void;
    /** A turn of the unit begins. */
    tickBuffs(unit: BattleActor): void;
    /** Takes off whatever lowers a stat. */
    clearDebuffs(unit: BattleActor): void;
    /** "Greymaw: Attack ↑↑, Defense ↓" */
    buffText(mods?: StatSteps | null, who?: string): string;
  }
}

export function install() {
  provide(G.battle, { BUFF_TURNS: 4, applyBuffs, recalcBuffs, tickBuffs, clearDebuffs, buffText });
}

const stepsOf = (mods: StatSteps) => entriesOf(mods);

/**
 * Writes one entry for one source and then sums up anew. Missing mods, or mods whose steps all
 * come to zero, change nothing.
 */
function applyBuffs(
  unit: BattleActor,
  mods?: StatSteps | null,
  source?: string | null,
  turns = G.battle.BUFF_TURNS,
) {
  if (!unit || !mods) return;
  // Shares become whole steps before the limit is applied, and zeros are dropped, so a stored
  // entry has at least one step. tickBuffs relies on that.
  const steps = stepsOf(mods)
    .map(([stat, step]) => [stat, clamp(wholeSteps(step), -MOST_STEPS, MOST_STEPS)] as const)
    .filter(([, step]) => step);
  if (!steps.length) return;

  // Without a source the steps themselves make the key. Sorting them lets { dex: 1, res: -1 } and
  // { res: -1, dex: 1 } share "misc:dex1,res-1" and count once.
  const key = source || `misc:${steps.map(([stat, step]) => stat + step).sort()}`;
  let time = turns || G.battle.BUFF_TURNS;
  const { bDur = 0, dFade = 0 } = unit.gear ?? {};
  // Gear changes the time of the whole entry, and a mixed one meets both rules: 4 turns with bDur
  // 0.5 and dFade 1 become 6, then 3.
  if (bDur && steps.some(([, step]) => step > 0)) time = Math.max(1, round(time * (1 + bDur)));
  if (dFade && steps.some(([, step]) => step < 0)) time = Math.max(1, round(time / (1 + dFade)));

  unit.buffSrc ??= {};
  const left = own(unit.buffSrc, key)?.turns ?? 0;
  unit.buffSrc[key] = { mods: Object.fromEntries(steps), turns: Math.max(time, left) };
  G.battle.recalcBuffs(unit);
}

/**
 * Builds buffs from buffSrc, so every change to the entries has to end here. The limit is put on
 * the finished sum and the entries stay uncut: 2 + 2 gives 3, and when one source ends the other
 * still gives 2.
 */
function recalcBuffs(unit: BattleActor) {
  const sums: StatSteps = {};
  for (const { mods } of Object.values(unit.buffSrc ?? {})) {
    for (const [stat, step] of stepsOf(mods)) sums[stat] = (sums[stat] ?? 0) + step;
  }
  for (const [stat, sum] of stepsOf(sums)) sums[stat] = clamp(sum, -MOST_STEPS, MOST_STEPS);
  unit.buffs = sums;
}

/**
 * Counts all entries down first, then takes off the spent ones together, so the sums are made at
 * most once.
 */
function tickBuffs(unit: BattleActor) {
  for (const entry of Object.values(unit.buffSrc ?? {})) entry.turns--;
  for (const { mods } of takeOff(unit, ({ turns }) => turns <= 0)) {
    // The first step picks the word for the whole entry: { att: 2, def: -1 } wears off as a buff.
    const [[, first]] = stepsOf(mods);
    const stats = Object.keys(mods).map(statName).join(", ");
    G.battle.say(`${unit.name}: ${stats} ${first > 0 ? "buff" : "debuff"} wears off.`, "sys");
  }
}

function clearDebuffs(unit: BattleActor) {
  takeOff(unit, ({ mods }) => stepsOf(mods).some(([, step]) => step < 0));
}

/**
 * Removes the entries that fit and returns them, so that the caller can still tell what they held.
 */
function takeOff(unit: BattleActor, goes: (entry: BuffEntry) => boolean) {
  const gone = Object.entries(unit.buffSrc ?? {}).filter(([, entry]) => goes(entry));
  for (const [source] of gone) delete unit.buffSrc![source];
  if (gone.length) G.battle.recalcBuffs(unit);
  return gone.map(([, entry]) => entry);
}

function buffText(mods?: StatSteps | null, who?: string) {
  if (!mods) return "";
  const pieces = stepsOf(mods).map(([stat, steps]) => stepText(stat, steps));
  return (who ? `${who}: ` : "") + pieces.join(", ");
}
