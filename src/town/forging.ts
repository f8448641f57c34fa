/**
 * The smith's work: it raises gear level by level, and takes from minutes to days. The work is written on the
 * item itself, so that every Blacksmith knows it, and nothing is lost when the game closes.
 */

import { wornSlot } from "../bag/gear-rules";
import type { Item } from "../bag/item-model";
import { smithAsks } from "../bag/materials-and-drops";
import { lackText } from "../bag/prices";
import type { Amounts } from "../bag/purse";
import { round } from "../basics/numbers";
import { HOUR, knownTime, MINUTE } from "../basics/time";
import { takeOff } from "../hero/worn-gear";
import { G, provide } from "../registry";
import type { Building } from "../save/save-record";
import { buildingOf } from "./town-record";

declare module "../registry" {
  interface Town {
    /** How long one upgrade from its present level takes, with the hammers that swing now. */
    getForgeDurationMs(item: Item): ForgeDuration;
    /** "2d 3h", or that it is ready. */
    fmtForgeTime(ms: number): string;
    /** Takes an item of the bag off, and its price, and begins. */
    upgradeGear(smithy: Building, uid: string): void;
    /** Takes back what is done: one item, or all of them. */
    collectForged(smithy?: Building, uid?: string): void;
  }
}

declare module "../bag/item-model" {
  interface Item {
    forging?: ForgeJob;
  }
}

interface ForgeJob {
  toLvl: number;
  endsAt?: number;
  startedAt?: number;
  fromLvl?: number;
  /** How long it takes without hammers, and with those that swung. */
  baseMs?: number;
  reducedMs?: number;
}

interface ForgeDuration {
  baseMs: number;
  finalMs: number;
  hasGalar: boolean;
  hasMyrk: boolean;
  /** What the hammers leave of the time. */
  mul: number;
}

/** By the level from which the item rises. */
const HOURS = [1, 2, 3, 6, 12, 24, 24, 48, 72];
const MOST_HOURS = 72;
/** The first tiers are quick work. */
const TIER_SHARE = [0.25, 0.5];

export function install() {
  provide(G.town, { getForgeDurationMs, fmtForgeTime, upgradeGear, collectForged });
}

export function forgePrice({ tier, lvl = 1 }: Item): Amounts {
  const crystal = smithAsks(Math.max(0, Math.floor((lvl - 4) / 2)));
  return { gold: round(50 * tier ** 2 * lvl), mats: { ore: smithAsks(lvl), ...(crystal && { crystal }) } };
}

function getForgeDurationMs({ tier, lvl = 1 }: Item): ForgeDuration {
  const baseMs = (HOURS[lvl - 1] ?? MOST_HOURS) * HOUR * (TIER_SHARE[tier - 1] ?? 1);
  const hasGalar = G.boost("forge_galar") > 0;
  const hasMyrk = G.boost("forge_myrkheim") > 0;
  const mul = (hasGalar ? 0.5 : 1) * (hasMyrk ? 0.25 : 1);
  return { baseMs, finalMs: Math.max(MINUTE, round(baseMs * mul)), hasGalar, hasMyrk, mul };
}

function fmtForgeTime(ms: number) {
  const minutes = Math.ceil(Math.max(0, ms) / MINUTE);
  const parts = [
    [Math.floor(minutes / 1440), "d"],
    [Math.floor(minutes / 60) % 24, "h"],
    [minutes % 60, "m"],
  ] as const;
  const first = parts.findIndex(([count]) => count);
  if (first < 0) return "Ready!";
  const told = parts.slice(first, first + 2).filter(([count]) => count);
  return told.map(([count, unit]) => count + unit).join(" ");
}

/** Why this smith does not raise the item, whatever is paid. */
export function smithRefusal({ level = 1 }: Building, { lvl = 1 }: Item) {
  if (lvl >= G.MAX_ITEM_LVL) return "Item has reached Level 10! Visit The Demonforge to Masterforge.";
  return lvl >= level && `Upgrade Blacksmith to level ${lvl + 1} first!`;
}

function upgradeGear({ id }: Building, uid: string) {
  const smithy = buildingOf(id);
  const item = G.itemByUid(uid);
  if (!smithy || !item || item.forging) return;
  const { lvl: fromLvl = 1 } = item;
  const price = forgePrice(item);
  const refusal = smithRefusal(smithy, item);
  if (refusal || !G.pay(price, `${uid} level ${fromLvl + 1}`))
    return G.toast(refusal || lackText(price), "bad");

  takeOff(wornSlot(item));
  const { baseMs, finalMs } = G.town.getForgeDurationMs(item);
  const startedAt = Date.now();
  item.forging = {
    startedAt,
    endsAt: startedAt + finalMs,
    fromLvl,
    toLvl: fromLvl + 1,
    baseMs,
    reducedMs: finalMs,
  };
  G.save();
  G.town._smithFilter.slot = "upgrading";
  G.town._reopen(smithy);
  const time = G.town.fmtForgeTime(finalMs);
  G.toast(`Your upgrade has begun (${G.itemName(item)} → Lv ${fromLvl + 1}, ${time}).`, "good");
}

/** Before the smithy comes down: what is done is handed out, and the rest comes back as it was, with its price. */
export function emptyForge(smithy: Building) {
  if (forgeJobs().some(({ left }) => !left)) G.town.collectForged(smithy);
  for (const { item, toLvl } of forgeJobs()) {
    G.gain(forgePrice(item), `${item.uid} level ${toLvl} undone`);
    delete item.forging;
  }
}

/** What lies at the smith's, the next to be done first. */
export function forgeJobs() {
  return G.state.inventory
    .flatMap((item) => (item.forging ? [{ item, ...item.forging, left: timeLeft(item.forging) }] : []))
    .sort((a, b) => a.left - b.left);
}

const timeLeft = ({ endsAt }: ForgeJob) => Math.max(0, knownTime(endsAt) - Date.now());

function collectForged(_smithy?: Building, uid?: string) {
  const done = forgeJobs().filter(({ item, left }) => !left && (!uid || item.uid === uid));
  if (!done.length) return G.toast("No finished items ready to collect yet.", "warn");
  for (const { item, toLvl } of done) {
    item.lvl = toLvl;
    delete item.forging;
  }
  G.state.player.stats.upgrades += done.length;
  G.save();
  G.ui.rerender();
  G.toast(`Collected ${done.length} upgraded item(s) from the Blacksmith!`, "good");
}
