/** A reward once in 24 hours: an entry of the tablet, a bonus that grows with the streak, and a free gift. */

import type { Finds } from "../../bag/purse";
import { fmt, GOLD_SCALE } from "../../basics/numbers";
import { $ } from "../../basics/page-elements";
import { DAY, dayText, knownTime } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import { amountOf } from "../../lang/amounts";
import { G, provide } from "../../registry";
import type { FoundCard } from "../../ui/windows/celebrations";

declare module "../../registry" {
  interface Registry {
    isDailyRewardReady(): boolean;
    /** Grants the reward that is due; null when there is none. */
    claimDailyReward(): DailyClaim | null;
    /** Claims what is due and shows it, as soon as the player is free to look. */
    checkAutoDailyReward(): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    daily?: DailyRewardState;
  }
}

export interface DailyRewardState {
  /** 0 before the first claim. */
  lastClaimAt: number;
  /** The day that is claimed next. It grows with every claim, however many days were missed. */
  streak: number;
  /** The place on the tablet of what was granted last. */
  pickedIdx: number;
  lastDay?: string;
  lastFreeGiftAt?: number;
}

interface DailyClaim {
  claimedDay: number;
  found: FoundCard[];
}

interface TabletEntry {
  label: string;
  /** Below assets/. */
  icon: string;
  /** Things are made when they are given. */
  finds: Finds | (() => Finds);
}

const RELIC_QUALITY = 1.85;
const GOLD_COLOR = "#ffd36b";

const gearPicture = (name: string) => `assets/items/gear/${name}.png`;

export function install() {
  provide(G, { isDailyRewardReady, claimDailyReward, checkAutoDailyReward });
}

export function dailyRecord(): DailyRewardState {
  G.state.daily ??= { lastClaimAt: 0, streak: 1, pickedIdx: -1 };
  const { daily } = G.state;
  daily.streak ||= 1; // older records know only the day of the last claim
  for (const time of ["lastClaimAt", "lastFreeGiftAt"] as const) daily[time] = knownTime(daily[time]);
  return daily;
}

/** Milliseconds until 24 hours have passed since `at`. */
export function dayLeft(at = 0) {
  return Math.max(0, at + DAY - Date.now());
}

function isDailyRewardReady() {
  if (!G.state?.player) return false;
  const daily = dailyRecord();
  if (!daily.lastClaimAt && daily.lastDay === dayText()) daily.lastClaimAt = Date.now();
  return !dayLeft(daily.lastClaimAt);
}

export function tablet(): TabletEntry[] {
  const tier = heroTier();
  const gold = 250 * tier ** 2 * GOLD_SCALE;
  const gnosis = 120 * tier;
  const ore = 5 + 2 * tier;
  const crystals = 2 + Math.ceil(tier / 2);
  const entry = (label: string, icon: string, finds: Finds | (() => Finds)) => ({
    label,
    icon: `items/gear/${icon}`,
    finds,
  });
  const item = (label: string, icon: string, id: string, count = 1) =>
    entry(amountOf(label, count), icon, { consumables: { [id]: count } });
  return [
    entry(`${fmt(gold)} Gold`, "cons_coin_gold", { gold }),
    entry(`${fmt(gnosis)} Gnosis`, "mat_crystal_purple", { orns: gnosis }),
    entry(amountOf("Iron Ore", ore), "mat_ore_iron", { mats: { ore } }),
    entry(amountOf("Power Crystals", crystals), "mat_crystal_blue", { mats: { crystal: crystals } }),
    item("Sealbreaker Key", "key_sealbreaker", "sealbreaker"),
    entry(amountOf("Spire Key", 1), "rune_light", { towerKeys: 1 }),
    item("Clouded Remembrance", "amulet_15", "mnemonic"),
    item("Summoning Writ", "cons_writ", "summon_scroll"),
    item("Pleromic Silver Coin", "cons_coin_silver", "silver_coin"),
    item("Honing Stone", "cons_whetstone", "whetstone"),
    item("Fine Honing Stone", "mat_stone", "fine_whetstone"),
    item("Fiend Remains", "cons_remains", "monster_remains"),
    item("Greater Life Draughts", "cons_hp_l", "hp_l", 3),
    item("Greater Mana Draughts", "cons_mp_l", "mp_l", 3),
    item("Panaceas", "cons_panacea", "cure", 2),
    entry(`Exalted T${tier} Relic`, "cel_greatsword", () => ({
      items: [G.makeItem(G.randomItemType(Math.random), tier, { q: RELIC_QUALITY })],
    })),
  ];
}

/** What a day of the streak adds to the tablet. */
export function streakBonus(day: number) {
  return {
    gold: (100 + 15 * G.state.player.level) * day * GOLD_SCALE,
    gnosis: (25 + 20 * heroTier()) * day,
    seeds: 4 + Math.min(3, Math.floor(day / 3)),
  };
}

function claimDailyReward(): DailyClaim | null {
  if (!G.isDailyRewardReady()) return null;
  const daily = dailyRecord();
  const day = daily.streak;
  const entries = tablet();
  const place = (day - 1) % entries.length;
  const bonus = streakBonus(day);
  const withGift = !dayLeft(daily.lastFreeGiftAt);

  const now = Date.now();
  // The claim stands in the record before anything is granted: whatever happens now, nothing is granted twice.
  Object.assign(daily, { lastDay: dayText(), lastClaimAt: now, pickedIdx: place, streak: day + 1 });
  if (withGift) daily.lastFreeGiftAt = now;

  const { icon, label, finds } = entries[place];
  const found: FoundCard[] = [
    { ico: `assets/${icon}.png`, label, sub: `Day ${day} Tablet Reward`, color: GOLD_COLOR },
    ...[
      { ico: gearPicture("cons_coin_gold"), label: `${fmt(bonus.gold)} Gold`, color: GOLD_COLOR },
      { ico: gearPicture("mat_crystal_purple"), label: `${fmt(bonus.gnosis)} Gnosis`, color: "#d78bff" },
    ].map((card) => ({ ...card, sub: "Streak Bonus" })),
    { ico: "assets/aeon/seed.png", label: `${bonus.seeds} Aeon Seeds`, sub: "Aeon Tree", color: "#a5b4fc" },
  ];
  const once = `daily reward ${day}`; // another device may have claimed this day, too
  G.gain(typeof finds === "function" ? finds() : finds, once);
  G.gain({ gold: bonus.gold, orns: bonus.gnosis }, once);
  if (withGift) found.push(...grantFreeGift(once));
  G.save();
  G.aeon.addSeeds(bonus.seeds, once);
  G.ui.updateHud();
  return { claimedDay: day, found };
}

function grantFreeGift(once: string) {
  const tier = heroTier();
  const gold = 350 * tier * GOLD_SCALE;
  const gnosis = 65 * tier;
  G.gain({ gold, orns: gnosis, consumables: { hp_s: 5, mp_s: 5, torch: 1 } }, once);
  return [
    { icon: "cons_hp_s", label: "Small Life Draught ×5", color: "#7df9a0" },
    { icon: "cons_mp_s", label: "Small Mana Draught ×5", color: "#60a5fa" },
    { icon: "cons_torch", label: "Watchman's Torch ×1", color: GOLD_COLOR },
    { icon: "cons_coin_silver", label: `${fmt(gold)} Gold & ${fmt(gnosis)} Gnosis`, color: GOLD_COLOR },
  ].map(({ icon, ...card }) => ({ ...card, ico: gearPicture(icon), sub: "Free Daily Gift" }));
}

function checkAutoDailyReward() {
  if (!G.state?.player || G.ui.blocking()) return;
  if ($("#velmo-levelup-overlay, #velmo-found-overlay")) return;
  const claim = G.claimDailyReward();
  if (!claim) return;
  G.ui.open("daily");
  G.ui.showFoundModal("You have found...", `Daily Reward · Day ${claim.claimedDay}`, claim.found);
}
