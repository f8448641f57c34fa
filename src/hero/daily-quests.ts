/** Four quests a day, drawn from seven kinds by the day and the character. */

import { hash, type Random, randInt, rng, shuffled } from "../basics/chance";
import { round } from "../basics/numbers";
import { dayText, isPastDay } from "../basics/time";
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    QUEST_POOL: QuestKind[];
    /** Draws today's board into the save record. The caller saves. */
    newQuests(): void;
    /** Draws it where there is none, or one of an earlier day. */
    renewQuests(): void;
    questText(quest: DailyQuest): string;
    questReward(quest: DailyQuest): QuestReward;
    /** Advances today's quests of one kind: walk by lifetime metres, gather by an amount, others by one. */
    questProgress(kind: string, value?: number): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    quests: QuestBoard | null;
  }
}

export interface QuestBoard {
  /** The day it was drawn for. */
  day: string;
  list: DailyQuest[];
}

export interface DailyQuest {
  id: string;
  /** The target. */
  n: number;
  prog: number;
  done: boolean;
  claimed: boolean;
  /** Lifetime metres when the board was drawn. */
  start: number;
}

interface QuestKind {
  id: string;
  target(r: Random): number;
  text(n: number): string;
  gold(n: number): number;
  exp(n: number): number;
  orns: number;
}

interface QuestReward {
  gold: number;
  exp: number;
  orns: number;
}

// biome-ignore format: one kind a line
const QUEST_POOL: QuestKind[] = [
  { id: "kill", target: (r) => randInt(10, 20, r), text: (n) => `Defeat ${n} monsters`, gold: (n) => 25 * n, exp: (n) => 18 * n, orns: 25 },
  { id: "boss", target: (r) => randInt(1, 2, r), text: (n) => `Defeat ${n} map boss${n > 1 ? "es" : ""}`, gold: (n) => 200 * n, exp: (n) => 180 * n, orns: 50 },
  { id: "walk", target: (r) => round(randInt(1000, 2500, r) / 100) * 100, text: (n) => `Walk ${n} m`, gold: (n) => round(n / 4), exp: (n) => round(n / 6), orns: 35 },
  { id: "shrine", target: (r) => randInt(2, 3, r), text: (n) => `Visit ${n} shrines`, gold: (n) => 60 * n, exp: (n) => 65 * n, orns: 25 },
  { id: "dungeon", target: (r) => randInt(1, 1, r), text: (n) => `Clear ${n} dungeon`, gold: () => 300, exp: () => 260, orns: 60 },
  { id: "chest", target: (r) => randInt(2, 4, r), text: (n) => `Open ${n} caches`, gold: (n) => 50 * n, exp: (n) => 45 * n, orns: 25 },
  { id: "gather", target: (r) => randInt(5, 10, r), text: (n) => `Gather ${n} ore or crystals`, gold: (n) => 30 * n, exp: (n) => 30 * n, orns: 25 },
];

export function install() {
  G.QUEST_POOL = [...QUEST_POOL];
  G.newQuests = newQuests;
  G.renewQuests = () => {
    if (isPastDay(G.state.quests?.day)) G.newQuests();
  };
  G.questText = (quest) => kindOf(quest).text(quest.n);
  provide(G, { questReward, questProgress });
}

function kindOf({ id }: DailyQuest) {
  return G.QUEST_POOL.find((kind) => kind.id === id) ?? G.QUEST_POOL[0];
}

function newQuests() {
  const day = dayText();
  const r = rng(hash("q", day, G.state.created));
  const start = G.state.player?.stats?.walked ?? 0;
  const list = shuffled(G.QUEST_POOL, r)
    .slice(0, 4)
    .map(({ id, target }) => ({ id, n: target(r), prog: 0, done: false, claimed: false, start }));
  G.state.quests = { day, list };
}

/** The base reward; the balance layer scales it to the hero's level. */
function questReward(quest: DailyQuest) {
  const kind = kindOf(quest);
  const mostExp = Math.max(40, round(0.35 * G.expForLevel(G.state?.player?.level ?? 1)));
  const reward = {
    gold: kind.gold(quest.n),
    exp: Math.min(mostExp, kind.exp(quest.n)),
    orns: kind.orns,
  };
  const bonus = G.boost("quest") + G.events.boosterMul("quest") + G.gearBonus().questRewards;
  if (!bonus) return reward;
  const raised = (amount: number) => round(amount * (1 + bonus));
  return { gold: raised(reward.gold), exp: raised(reward.exp), orns: raised(reward.orns) };
}

function questProgress(kind: string, value = 1) {
  G.renewQuests(); // what is done after midnight counts for the new day
  for (const quest of G.state.quests?.list ?? []) {
    if (quest.id !== kind) continue;
    if (kind === "walk") quest.prog = Math.max(quest.prog, Math.floor(value - quest.start));
    else quest.prog += kind === "gather" ? value : 1;
    if (quest.prog >= quest.n) quest.done = true;
  }
}
