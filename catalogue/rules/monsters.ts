// From a line to a monster: its build gives the HP, its tiers the ranks of its skills, its family what it resists.

import { fixed, round } from "../../src/basics/numbers";
import { entriesOf } from "../../src/basics/own-rows";
import type { Line } from "../lists";
import { report, row, rowsOf } from "../problems";
import { type CodexMonsterRow, type CodexSpellRow, monsters as form } from "../rows";
import type { Carried } from "./gear";
import type { Ranks } from "./spells";

type MonsterLine = Line<"monsters">;
type Status = NonNullable<CodexMonsterRow["sImm"]>[number];
type Passives = NonNullable<CodexMonsterRow["apx"]>;
type Category = CodexMonsterRow["cat"];

/**
 * The HP of a soldier by the tier of his species: at level 0, and at home, twelve levels into that tier. Between them
 * they grow evenly, and Crypts send every species to heroes of every level: more at home is a long fight for the young.
 */
const SOLDIERS: [born: number, atHome: number][] = [
  [410, 700],
  [400, 1350],
  [200, 3050],
  [150, 4750],
  [150, 6450],
  [150, 7900],
  [150, 10_250],
  [60, 10_000],
  [60, 11_700],
  [60, 12_500],
];
const FIRST_HOME = 12;
const LEVELS_A_TIER = 25;
/** Lords grow at least by so much a level: they outlast what leads to them, whatever sphere it is from. */
const LORDS_HP_A_LEVEL = 36;
/** What the defence of those in the last sphere is multiplied by, where the forge makes four blows of one. */
const LAST_LORDS_DEFENCE = 2.6;
/** How much harder a lord strikes with his last HP, by that tier: nobody outlasts him with draughts. */
const LORDS_RAGE = [4.6, 3.7, 3.2, 2.6, 1.7, 2.2, 1.8, 2.4, 1.7, 2.1];
/** By that tier, a factor on the defence of all others. It stops a plain attack far better than a spell. */
const DEFENCE = [1, 1.4, 1.9, 1.9, 1.3, 1.2, 1.15, 1.05, 0.95, 1.2];

/** Shares of both. Lords are armour more than flesh: a trained blow goes through it, a plain one gets stuck. */
const BUILDS: Record<MonsterLine["build"][0] | "shelled boss", [hp: number, defence: number]> = {
  swarm: [0.82, 0.8],
  skirmisher: [0.92, 0.85],
  soldier: [1, 1],
  brute: [1.2, 1.05],
  shell: [1.05, 1.4],
  caster: [0.86, 0.85],
  boss: [0.9, 2.2],
  "shelled boss": [0.9, 2.75],
  raid: [1, 1],
  event: [1, 1],
};
const RAIDS: (keyof typeof BUILDS)[] = ["raid", "event"];
const LORDS = [...RAIDS, "boss", "shelled boss"];

/** What an ordinary build does besides its skills: its share at tiers 1 and 10. */
const HABITS: Partial<Record<MonsterLine["build"][0], [keyof Passives, low: number, high: number]>> = {
  skirmisher: ["maxDodge", 0.1, 0.4],
  brute: ["lowHp", 0.1, 0.6],
  shell: ["sProt", 0.1, 0.5],
};

const LAST_SPHERE = 10;
/** Nobody dodges for ever with his last HP. */
const MOST_DODGED = 0.4;

/** The HP of a raid by tier, of which each takes its own share. */
const RAID_HP = [
  150_000, 220_000, 306_000, 410_000, 2_000_000, 2_300_000, 3_000_000, 4_860_000, 5_280_000, 13_020_000,
];

/** How hard a monster may strike without a warning: dungeons send it to heroes of every level. */
const MOST_POWER = { monster: 2.1, boss: 2.5, raid: 2.5 };
const MOST_POWER_ON_ALL = 1.6;
/** And with one, when he is a raid: those strike harder the longer it takes. */
const MOST_ANNOUNCED_BY_RAIDS = 3.5;

const PROOF_BY_FAMILY: Partial<Record<MonsterLine["family"], Status[]>> = {
  undead: ["poison", "toxic", "bleed"],
  construct: ["poison", "toxic", "bleed", "asleep"],
  spirit: ["bleed"],
};
const PROOF_BY_ELEMENT: Partial<Record<MonsterLine["element"], Status[]>> = {
  fire: ["burn"],
  water: ["frozen"],
  lightning: ["paralyzed"],
};

const USELESS: CodexSpellRow["type"][] = ["ward", "summon"];

const ORDER: Category[] = ["monster", "boss", "raid"];

export function monsters(lines: MonsterLine[], ranks: Ranks, carried: Carried): CodexMonsterRow[] {
  const rows = rowsOf(lines, form, (line) => {
    const { key, name, family, element, tiers, rarity, skills, passives, drops, sphere } = line;
    const [build, more] = line.build;
    if (tiers[0] !== sphere) {
      report(line, "tiers", tiers.join("-"), `does not begin at ${sphere}, its file's sphere`);
    }
    const cat = build === "boss" ? build : build === "raid" || build === "event" ? "raid" : "monster";
    if (passives.avid && skills.some((spell) => ranks.get(spell)![0].bossCharge)) {
      report(line, "passives", "avid", "lets it strike in the turn of its warning");
    }
    for (const spell of skills) {
      const all = ranks.get(spell)!;
      if (USELESS.includes(all[0].type)) {
        report(line, "skills", spell, `is a ${all[0].type} spell, which no monster can use`);
      } else if (!all.some((rank) => isMild(rank, cat))) {
        report(line, "skills", spell, `strikes too hard for a ${cat}`);
      }
    }
    const proof = new Set([
      ...(PROOF_BY_FAMILY[family] ?? []),
      ...(PROOF_BY_ELEMENT[element] ?? []),
      ...(passives.proof ?? []),
    ]);
    const dr = [...(carried.get(key) ?? []), ...drops.map(([mark, what]) => PREFIX[mark] + what)];
    return row<CodexMonsterRow>({
      id: `x_${key}`,
      name,
      family,
      tiers,
      el: element === "physical" ? undefined : element,
      hpf: toughness(more === "shell" ? "shelled boss" : build, tiers[0]),
      sk: skills.map((spell) => fitting(ranks.get(spell)!, cat, tiers[0])),
      sImm: proof.size ? [...proof] : undefined,
      sprite: passives.looks,
      cat,
      ev: build === "event" ? 1 : undefined,
      rar: rarity,
      rhp: typeof more === "number" ? raidHp(tiers, more) : undefined,
      dr: dr.length ? dr : undefined,
      apx: habits(line),
    });
  });
  return rows.sort((a, b) => ORDER.indexOf(a.cat) - ORDER.indexOf(b.cat));
}

const PREFIX = { m: "m:", u: "u:u_", t: "u:", a: "a:ca_" };

/** The highest rank of a spell that suits the monster, else the lowest that is mild enough. */
function fitting(ranks: CodexSpellRow[], cat: Category, tier: number) {
  if (cat === "boss" && ranks[0].type === "heal") return ranks[0].id; // nobody likes to begin anew
  const mild = ranks.filter((rank) => isMild(rank, cat));
  return (mild.findLast(({ tier: needed = 1 }) => needed <= tier) ?? mild[0] ?? ranks[0]).id;
}

function isMild({ pow = 0, hits = 1, aoe, bossCharge, execute }: CodexSpellRow, cat: Category) {
  if (bossCharge) return cat !== "raid" || pow <= MOST_ANNOUNCED_BY_RAIDS;
  return pow * hits * (execute ? 2 : 1) <= (aoe ? MOST_POWER_ON_ALL : MOST_POWER[cat]);
}

function toughness(build: keyof typeof BUILDS, tier: number): CodexMonsterRow["hpf"] {
  const [hp, guard] = BUILDS[build];
  const isLord = LORDS.includes(build);
  const ofLords = tier === LAST_SPHERE ? LAST_LORDS_DEFENCE : 1;
  const defence = guard * (isLord ? ofLords : DEFENCE[tier - 1]);
  const [born, atHome] = SOLDIERS[tier - 1];
  const ofSphere = (atHome - born) / (FIRST_HOME + LEVELS_A_TIER * (tier - 1));
  const aLevel = isLord ? Math.max(LORDS_HP_A_LEVEL, ofSphere) : ofSphere;
  return [round(born * hp), fixed(aLevel * hp, 1), null, fixed(defence, 2)];
}

function habits({ build: [build], tiers: [lowest, highest], passives }: MonsterLine) {
  const { causes, proof, looks, ...shares } = passives;
  const result: Passives = {};
  const add = (word: keyof typeof shares, share: number) => {
    result[word] = fixed((result[word] ?? 0) + share, 3);
  };
  const habit = HABITS[build];
  if (habit) {
    const [word, low, high] = habit;
    add(word as keyof typeof shares, fixed(low + ((high - low) * (lowest - 1)) / 9, 2));
  }
  if (build === "boss") add("lowHp", LORDS_RAGE[lowest - 1]);
  if (highest === LAST_SPHERE && !RAIDS.includes(build)) {
    add("sc", 1); // he has seen worse than a deadly blow, however strong a hero has become
    if (build !== "boss" && lowest === LAST_SPHERE) add("maxDodge", MOST_DODGED);
  }
  for (const [word, share] of entriesOf(shares)) add(word, share / 100);
  if (result.maxDodge) result.maxDodge = Math.min(result.maxDodge, MOST_DODGED);
  if (causes) result.causes = causes.map(([status, share]) => [status, fixed(share / 100, 3)]);
  return Object.keys(result).length ? result : undefined;
}

function raidHp([lowest, highest]: [number, number], share: number) {
  const tiers = Array.from({ length: highest - lowest + 1 }, (_, i) => lowest + i);
  return Object.fromEntries(tiers.map((tier) => [tier, round((RAID_HP[tier - 1] * share) / 1000) * 1000]));
}
