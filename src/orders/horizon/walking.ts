/** Walked steps: the goals of the day and of the week, and what a Horned Hare finds on the way. */

import { chance, pick } from "../../basics/chance";
import { fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { HOUR } from "../../basics/time";
import { G, provide } from "../../registry";
import { type HorizonReward, note, reward } from "./standing";
import { chargeImprints } from "./sworn-shades";

declare module "../../registry" {
  interface Traveler {
    DAILY_GOALS: HorizonGoal[];
    WEEKLY_GOAL: HorizonGoal;
    /** Counts what was walked since the last time; `silent` celebrates no Shade that awakens. */
    syncWalked(silent?: boolean): void;
    /** Counts metres as if they had been walked. */
    addBonusMeters(metres: number, reason?: string): void;
    /** Pays a goal that was reached, once; false when there is nothing to pay. */
    claimDaily(goal: number): boolean;
    claimWeekly(): boolean;
    /** What the blessings of the goals add to the hero's view. */
    viewBonus(): number;
  }
}

export interface HorizonGoal {
  title: string;
  steps: number;
  /** How it is told, and what it gives, line by line. */
  tip: string;
  buffDesc: string[];
  /** The blessing, and how many hours it lasts. */
  buff: Record<string, number>;
  durH: number;
  rw: HorizonReward;
}

const STEPS_PER_M = 1.35;

// biome-ignore format: a goal in four lines
const DAILY_GOALS: HorizonGoal[] = [
  { title: "Horizon Bonus I", steps: 3000, durH: 12, buff: { view: 0.1, exp: 0.25 },
    tip: "Walk 3,000 steps today (~2.2 km) to unlock +10% View Distance & +25% EXP for 12h, Order EXP, Stride Seals, and an Aeon Seed.",
    buffDesc: ["+10% View Distance (12h)", "+25% Battle EXP (12h)", "+2 Stride Seals · +1 Aeon Seed"],
    rw: { guildXp: 5, proofsDist: 2, seeds: 1, gold: 15_600, orns: 35 } },
  { title: "Horizon Bonus II", steps: 6000, durH: 12, buff: { view: 0.15, gold: 0.25, orns: 0.25 },
    tip: "Walk 6,000 steps today (~4.4 km) to unlock +15% View Distance & +25% Gnosis/Gold for 12h, Order EXP, Stride Seals, and a Monster Aspect.",
    buffDesc: ["+15% View Distance (12h)", "+25% Gold & Gnosis (12h)", "+3 Stride Seals · +1 Monster Aspect"],
    rw: { guildXp: 8, proofsDist: 3, aspects: 1, gold: 32_500, orns: 60 } },
  { title: "Horizon Bonus III", steps: 10_000, durH: 12, buff: { luck: 0.25 },
    tip: "Walk 10,000 steps today (~7.4 km) for mastery rewards: +25% Drop Luck for 12h, Order EXP, Stride Seals, Monster Aspect, and Aeon Seeds.",
    buffDesc: ["+25% Item Drop Luck (12h)", "+5 Stride Seals · +2 Aeon Seeds", "+1 Monster Aspect"],
    rw: { guildXp: 12, proofsDist: 5, seeds: 2, aspects: 1, gold: 65_000, orns: 100 } },
];

// biome-ignore format: as above
const WEEKLY_GOAL: HorizonGoal = {
  title: "Horizon Weekly Bonus", steps: 40_000, durH: 72, buff: { gold: 0.25, exp: 0.25, luck: 0.15 },
  tip: "Walk 40,000 steps this week (~29.6 km) to unlock a 72-hour +50% Horizon Rewards Surge, +12 Stride Seals, +4 Aeon Seeds & +2 Monster Aspects.",
  buffDesc: ["+50% Horizon Exploration Surge (72h)", "+12 Stride Seals · +4 Aeon Seeds", "+2 Monster Aspects"],
  rw: { guildXp: 25, proofsDist: 12, seeds: 4, aspects: 2, gold: 195_000, orns: 300 },
};

/** The goals' blessings. */
const DAILY_IDS = DAILY_GOALS.map((_, goal) => `tv_daily_${goal}`);
const WEEKLY_ID = "tv_weekly";
const BLESSINGS = [...DAILY_IDS, WEEKLY_ID];

/** The more a hare has seen of the world, the sooner it finds something. */
const HARES = [
  ..."f_wolpertinger f_traveled_wolpertinger f_experienced_wolpertinger f_worldly_wolpertinger".split(" "),
];
const FINDS = ["wood", "stone", "ore", "hide", "crystal"];

export function install() {
  provide(G.traveler, { DAILY_GOALS, WEEKLY_GOAL, syncWalked, addBonusMeters });
  provide(G.traveler, { claimDaily, claimWeekly, viewBonus });
  G.bus.on("pos", () => G.traveler.syncWalked());
}

export function stepsOf(metres: number) {
  return round(metres * STEPS_PER_M);
}

/** Runs with every step of the hero on the map: it only adds up, and saves nothing. */
function syncWalked(silent = false) {
  if (!G.state?.player) return;
  const order = G.traveler.state();
  const { walked } = G.state.player.stats;
  const metres = walked - order.lastWalked!;
  order.lastWalked = walked;
  for (const celebrate of metres > 0 ? walk(metres) : []) if (!silent) G.ui.whenFree(celebrate);
}

/** Gives what celebrates the Shades that awaken on the way. */
function walk(metres: number) {
  const order = G.traveler.state();
  order.dailyMeters += metres;
  order.weeklyMeters += metres;
  const steps = metres * STEPS_PER_M * (1 + G.events.boosterMul("steps"));
  const awakened = chargeImprints(steps);
  scout(metres);
  return awakened;
}

function scout(metres: number) {
  const { traveler: order, followers, player } = G.state;
  const tier = 1 + HARES.findLastIndex((hare) => followers.includes(hare));
  if (!tier) return;
  const way = Math.max(180, 420 - 45 * tier);
  order.wolpProgM += metres;
  for (; order.wolpProgM >= way; order.wolpProgM -= way) {
    const gold = round((250 + 18 * player.level) * tier * GOLD_SCALE);
    const material = pick(FINDS);
    const count = tier + (chance(0.45) ? 1 : 0);
    const proofsDist = chance(0.28 + 0.08 * tier) ? 1 : 0;
    G.gain({ gold, mats: { [material]: count }, proofs: { distance: proofsDist } });
    const seal = proofsDist ? " · +1 Stride Seal" : "";
    note(`Horned Hare scouted region: +${fmt(gold)}● · +${count} ${material}${seal}`);
  }
}

function addBonusMeters(metres: number, reason?: string) {
  if (!(metres > 0)) return;
  const order = G.traveler.state();
  order.lastWalked = G.state.player.stats.walked += metres;
  const awakened = walk(metres);
  if (reason) note(`${reason}: +${stepsOf(metres)} steps mapped.`);
  G.save();
  const [first, ...others] = awakened;
  first?.(); // the player has asked for it, also in a window
  for (const celebrate of others) G.ui.whenFree(celebrate);
}

// ---------- Goals ----------

function claimDaily(index: number) {
  const { dailyMeters, dailyClaimed, day } = G.traveler.state();
  const goal = DAILY_GOALS[index];
  if (!goal || dailyClaimed[index] || stepsOf(dailyMeters) < goal.steps) return false;
  dailyClaimed[index] = true;
  pay(goal, DAILY_IDS[index], day);
  return true;
}

function claimWeekly() {
  const order = G.traveler.state();
  if (order.weeklyClaimed || stepsOf(order.weeklyMeters) < WEEKLY_GOAL.steps) return false;
  order.weeklyClaimed = true;
  pay(WEEKLY_GOAL, WEEKLY_ID, order.week);
  return true;
}

function pay({ title, rw, buff, durH }: HorizonGoal, id: string, time: string | number) {
  reward(rw, `${id} ${time}`);
  G.bless({ id, name: title, buff, lasts: durH * HOUR });
  G.save();
  G.ui.showQuestCompletedModal(title, rw);
}

function viewBonus() {
  const now = Date.now();
  return G.state.buffs
    .filter(({ id = "", until = 0 }) => until > now && BLESSINGS.includes(id))
    .reduce((sum, { buff }) => sum + (buff.view ?? 0), 0);
}
