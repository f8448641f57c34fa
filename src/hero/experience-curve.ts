/** What a level costs, what a monster pays towards it, and how quest rewards keep pace. */

import { clamp, GOLD_SCALE, round } from "../basics/numbers";
import { G, layer, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Experience from this level to the next. Beyond 32 bits from level 214 on. */
    expForLevel(level: number): number;
    /** How many normal monsters of a level pay for that level. */
    killsPerLevel(level: number): number;
    monsterExp(level: number): number;
  }
}

// biome-ignore format: ten levels a line
const FIRST_LEVELS = [
  500, 580, 650, 710, 766, 816, 873, 938, 1013, 1093,
  1184, 1282, 1390, 1506, 1634, 1772, 1922, 2085, 2262, 2453,
  2660, 2884, 3127, 3390, 3674, 3980, 4314, 4672, 5060, 5480,
  5933, 6422, 6952, 7523, 8140, 8807, 9526, 10253, 11191, 12047,
  13023, 14078, 15215, 16443, 17767, 19197, 20737, 22401, 24193, 26128,
];
const TOP_LEVEL = 300;
const AT_50 = 26_128;
const AT_100 = 1_112_312;

/** Level and kills; between them the number grows by a constant factor. */
const KILLS: [level: number, kills: number][] = [
  [1, 6.5],
  [25, 9.5],
  [50, 14],
  [100, 26],
  [150, 60],
  [200, 520],
  [250, 1300],
  [300, 2600],
];

export function install() {
  provide(G, { expForLevel, killsPerLevel, monsterExp });
}

/** After the base rewards of quests: scales them to the hero's level and tier. */
export function scaleQuestRewards() {
  layer(G, "questReward", (earlier) => (quest) => {
    const reward = earlier(quest);
    const { level } = G.state.player;
    const tier = G.tierForLevel(level);
    return {
      ...reward,
      exp: round((reward.exp / 30) * G.monsterExp(level)),
      gold: round((reward.gold / 15) * (6 + 3 * level) * G.tierMul(tier) * 0.5 * GOLD_SCALE),
      orns: round(reward.orns * G.ornsFor(tier)),
    };
  });
}

export function expForLevel(level: number) {
  if (level <= 50) return FIRST_LEVELS[Math.max(1, level) - 1];
  if (level <= 100) return round(AT_50 * (AT_100 / AT_50) ** ((level - 50) / 50));
  if (level <= 200) return round(AT_100 * Math.exp(0.0718 * (level - 100)));
  return round(AT_100 * Math.exp(7.18) * Math.exp(0.08 * (level - 200)));
}

function killsPerLevel(level: number) {
  const next = KILLS.findIndex(([anchor]) => level <= anchor);
  if (next < 0) return KILLS[KILLS.length - 1][1];
  const [l0, k0] = KILLS[Math.max(0, next - 1)];
  const [l1, k1] = KILLS[Math.max(1, next)];
  return k0 * (k1 / k0) ** ((Math.max(1, level) - l0) / (l1 - l0));
}

export function monsterExp(level: number) {
  return Math.max(5, round(expForLevel(level) / killsPerLevel(level)));
}

/** All that a hero of this level has ever gained. */
export function totalExp(level: unknown, exp: unknown) {
  const reached = clamp(Math.floor(Number(level)) || 1, 1, TOP_LEVEL);
  let total = Math.max(0, Math.floor(Number(exp)) || 0);
  for (let l = 1; l < reached; l++) total += G.expForLevel(l);
  return total;
}

export function levelAt(total: number) {
  let level = 1;
  let exp = Math.floor(total);
  while (level < TOP_LEVEL && exp >= G.expForLevel(level)) exp -= G.expForLevel(level++);
  return { level, exp };
}
