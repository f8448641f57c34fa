/** Potions, candles, horns and letters of the catalogue: what they look like, cost and say. */
import type { CodexConsumableRow } from "../../catalogue/rows";
import { round } from "../basics/numbers";
import { nameIn, own } from "../basics/own-rows";
import type { ConsumableDef } from "../data/consumables";
import { type StatSteps, stepText } from "../data/skills";
import { boostName } from "../hero/timed-boosts";
import { G } from "../registry";

declare module "../data/consumables" {
  interface ConsumableDef {
    /** Of the catalogue: its row says what it does. */
    cx?: Partial<CodexConsumableRow>;
    /** Shops sell it, although it is the catalogue's. */
    shop?: 1;
    rar?: string;
    /** It cures, and does nothing else. */
    curesOnly?: boolean;
  }
}

const CALLS = {
  boss: () => "Calls a boss to your location",
  raid: () => `Calls a raid boss to your location for ${G.RAID_SUMMON_DAYS} days (Public or Private)`,
  follower: () => "Calls a new follower to your side",
};
/** Of a restoring draught, while nobody is there to drink it. */
const UNKNOWN_SHARE = 0.1;

export function install() {
  for (const row of G.CODEX.cons) G.CONSUMABLES[row.id] = supply(row);
}

function supply(row: CodexConsumableRow): ConsumableDef {
  const { id, name, tier, rar, shop, hpN, hpP, mpN, mpP, cures, buff, selfSt, boost, teach, summon } = row;
  const heals = !!(hpN || hpP);
  const onMap = !!(boost || teach || summon);
  const inFights = !!(buff || selfSt);
  const def: ConsumableDef = {
    name,
    tier,
    rar,
    shop,
    cx: row,
    desc: describe(row),
    icon: summon || teach ? "crystal" : (heals || cures) && !mpN ? "potion_hp" : "potion_mp",
    filter: `hue-rotate(${G.hashStr(id) % 360}deg) saturate(1.4)`,
    price: round(40 * tier ** 1.7),
    use: onMap,
    cleanse: !!cures,
    mapOnly: !(heals || mpN || cures || inFights),
    battleOnly: inFights && !(heals || mpN || cures || onMap),
    curesOnly: !!cures && !(heals || mpN || onMap),
  };
  if (heals) restores(def, "heal", () => hpP ?? shareOf(hpN!, "maxHp"));
  if (mpN || mpP) restores(def, "mana", () => mpP ?? shareOf(mpN!, "maxMp"));
  return def;
}

/** What a draught of so many points is worth changes with the hero, so it is worked out when it is asked. */
function restores(def: ConsumableDef, field: "heal" | "mana", get: () => number) {
  Object.defineProperty(def, field, { get, enumerable: true });
}

function shareOf(points: number, most: "maxHp" | "maxMp") {
  return G.state?.player ? Math.min(1, points / G.calcStats()[most]) : UNKNOWN_SHARE;
}

function describe({
  hpN,
  mpN,
  hpP,
  mpP,
  cures,
  buff,
  selfSt = [],
  boost,
  hrs,
  teach,
  summon,
}: CodexConsumableRow) {
  const sentences = [
    hpN && `Restores ${hpN} HP`,
    mpN && `Restores ${mpN} Mana`,
    hpP ? `Restores ${round(hpP * 100)}% HP and Mana` : mpP && `Restores ${round(mpP * 100)}% Mana`,
    cures && `Cures ${cures.map(ailmentName).join(", ")}`,
    buff && `In battle: ${stepsText(buff)}`,
    selfSt.length > 0 && `Grants ${selfSt.map(([id]) => ailmentName(id)).join(", ")}`,
    boost && `${Object.entries(boost).map(boostText).join(", ")} for ${hrs} h`,
    own(G.SKILLS, teach) && `Read it to learn the skill ${G.SKILLS[teach!].name}`,
    summon && CALLS[summon](),
  ];
  return `${sentences.filter(Boolean).join(". ")}.`;
}

function boostText([key, share]: [string, number]) {
  return `${boostName(key)} ${share > 0 ? "+" : ""}${round(share * 100)}%`;
}

/** What can be cured: a status, or lowered stats. */
function ailmentName(id: string) {
  return id === "debuffs" ? "lowered stats" : nameIn(G.STATUSES, id);
}

/** "Attack ↑↑ Defense ↓" */
export function stepsText(mods: StatSteps) {
  return Object.entries(mods)
    .map(([stat, steps]) => stepText(stat, steps))
    .join(" ");
}
