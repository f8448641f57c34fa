// From a line to a monster: its build gives the HP, its tiers the ranks of its skills, its family what it resists.

import { round } from "../../src/basics/numbers";
import type { CodexMonsterRow } from "../../src/bestiary/species";
import type { CodexSpellRow } from "../../src/catalogue/spells";
import { readLines, row, words } from "../lines";

type Hpf = CodexMonsterRow["hpf"];

/** HP base, HP a level, the tier's own scalar, defence. The base lets a first foe live to strike back. */
const BUILDS: Record<string, Hpf> = {
  swarm: [90, 5.6, null, 0.55],
  skirmisher: [105, 6.6, null, 0.6],
  soldier: [115, 7.1, null, 0.7],
  brute: [140, 9, null, 0.75],
  shell: [130, 8.5, null, 1],
  caster: [95, 5.9, null, 0.6],
  boss: [110, 32, null, 0.7],
  "boss shell": [140, 38, null, 0.95],
  raid: [110, 32, null, 0.7],
};

/** The HP of a raid by tier, of which each takes its own share. */
const RAID_HP = [
  ...[150_000, 220_000, 306_000, 410_000, 2_000_000, 2_300_000],
  ...[3_000_000, 4_860_000, 5_280_000, 13_020_000],
];

/** How hard a monster may strike without a warning: dungeons send it to heroes of every level. */
const MOST_POWER = { monster: 1.6, boss: 2, raid: 2 };
const MOST_POWER_ON_ALL = 1.3;

const PROOF_BY_FAMILY: Record<string, string[]> = {
  undead: ["poison", "toxic", "bleed"],
  construct: ["poison", "toxic", "bleed", "asleep"],
  spirit: ["bleed"],
};
const PROOF_BY_ELEMENT: Record<string, string[]> = {
  fire: ["burn"],
  water: ["frozen"],
  lightning: ["paralyzed"],
};

export function monsters(
  spells: Map<string, CodexSpellRow[]>,
  gear: Map<string, string[]>,
): CodexMonsterRow[] {
  const lines = readLines("monsters", [
    ...(["key", "name", "family", "el", "tiers", "build", "rar", "kit", "drops"] as const),
  ]);
  return lines.map(({ key, name, family, el, tiers: range, build, rar, kit, drops }) => {
    const [kind, share] = build.startsWith("raid") ? words(build) : [build, ""];
    const cat = kind.startsWith("boss") ? "boss" : kind === "raid" ? "raid" : "monster";
    const tiers = range.split("-").map(Number) as [number, number];
    const proof = new Set([...(PROOF_BY_FAMILY[family] ?? []), ...(PROOF_BY_ELEMENT[el] ?? [])]);
    const carried = [...(gear.get(key) ?? []), ...words(drops)];
    return row({
      id: `x_${key}`,
      name,
      family,
      tiers,
      el: el === "physical" ? undefined : el,
      hpf: BUILDS[kind],
      sk: words(kit).map((line) => fitting(spells.get(line) ?? [], cat, tiers[0], `${key}: ${line}`)),
      sImm: proof.size ? [...proof] : undefined,
      cat,
      rar,
      rhp: share ? raidHp(tiers, Number(share)) : undefined,
      dr: carried.length ? carried : undefined,
    } satisfies CodexMonsterRow);
  });
}

/** The highest rank of a spell that suits the monster. */
function fitting(ranks: CodexSpellRow[], cat: CodexMonsterRow["cat"], tier: number, place: string) {
  const suits = ({ tier: needed = 1, pow = 0, hits = 1, aoe, bossCharge }: CodexSpellRow) =>
    needed <= tier && (bossCharge || pow * hits <= (aoe ? MOST_POWER_ON_ALL : MOST_POWER[cat ?? "monster"]));
  const spell = ranks.findLast(suits) ?? ranks[0];
  if (!spell) throw new Error(`No such spell: ${place}`);
  return spell.id;
}

function raidHp([lowest, highest]: [number, number], share: number) {
  const tiers = Array.from({ length: highest - lowest + 1 }, (_, i) => lowest + i);
  return Object.fromEntries(tiers.map((tier) => [tier, round((RAID_HP[tier - 1] * share) / 1000) * 1000]));
}
