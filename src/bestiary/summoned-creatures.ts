/** The creatures of the catalogue's summoning spells. Their monster gives them picture, element and skills. */
import { clamp, fixed } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { MonsterDef } from "../data/monster-species";
import type { SkillDef } from "../data/skills";
import type { SummonDef } from "../data/summons";
import { G } from "../registry";

declare module "../data/summons" {
  interface SummonDef {
    id?: string;
    tier?: number;
    /** Weights of its HP, and of its attack and magic. */
    hpWeight?: number;
    offWeight?: number;
    statusImmune?: string[];
  }
}

const FAMILIES: [picture: string, words: RegExp][] = [
  ["dragon", /dragon|wyrm|guivre|fafnir|hydra/],
  ["harpy", /griffin|harpy|cockatrice|crow|raven|pegasus/],
  ["golem", /golem|guardian|colossus|chimera/],
  ["lich", /skeleton|lich|undead|dead|ghost|spirit|scary/],
  ["demon", /demon|fiend|oni|cthulhu|gazer|eye|mimic/],
  ["wolf", /anubis|pharaoh|sphinx|fenrir|wolf|warg|garm|bear|lion|cerberus|kelpie|stallion/],
  ["spider", /spider|arachne/],
  ["worm", /worm|basilisk|snake|serpent|naga/],
];

/** Spells that do not bear their monster's name, without "x_summon_" and "x_". */
const SUMMON_MON_ALIAS: Record<string, string> = {
  great_hydra: "hydra",
  great_golem: "golem",
  ancient_dragon: "great_ancient_dragon",
  dragon: "arcane_dragon",
  slime: "mighty_slime",
  wyvern: "great_wyvern",
  beithir_ii: "beithir",
  troll_2: "troll",
  kheper_swarm: "kheper",
  kheper_swarm_2: "kheper",
  timber: "timber_the_beaver",
  dead: "walking_dead",
  earth_disciple: "disciple_of_destructive_quakes",
  fire_disciple: "disciple_of_magmic_forces",
  ice_disciple: "disciple_of_oceans_combined",
  storm_disciple: "disciple_of_tempests_abound",
  judges: "arisen_rift_judgement",
  judges_2: "arisen_rift_judgement",
  natureblight: "great_anguish",
  natureblight_ii: "great_anguish",
  final_bloom: "great_anguish",
};

const TANK_SUMMONS = "hydra great_hydra colossus great_golem anubis tower_guardian bone_mammoth".split(" ");
/** Frail, and hard hitters. */
const GLASS_SUMMONS = "buggane ancient_jinn very_scary_skeleton onryo".split(" ");
const HYDRA_STIMM = ["burn", "frozen"];
const PREFIX = "x_summon_";

/** The creature of a summoning spell, before its monster is known. */
export function summonedCreature({
  id,
  name,
  tier = 7,
  el = "physical",
  st = [],
}: SkillDef & { id: string }) {
  const [picture] = FAMILIES.find(([, words]) => words.test(id.toLowerCase())) ?? ["wraith"];
  return {
    id,
    name: name.replace(/^(summon|call|invoke)\b:?\s*/i, "").trim(),
    sprite: `monsters/${picture}`,
    filter: "none",
    tier,
    pow: fixed(1.2 + 0.26 * tier, 2),
    el,
    scaleMag: 0.9,
    scaleWard: 0.7,
    wardRegen: /guardian|golem|colossus/.test(id) ? 0.12 : 0,
    st,
    sk: [],
  } satisfies SummonDef;
}

/** Gives every summoned creature what its monster has. */
export function enrich() {
  const weightOf = hpWeights();
  for (const [spell, creature] of Object.entries(G.SUMMONS)) {
    if (!spell.startsWith(PREFIX)) continue;
    const key = spell.slice(PREFIX.length);
    const monster = monsterOf(key);
    const sturdy = TANK_SUMMONS.includes(key);
    const glass = GLASS_SUMMONS.includes(key);
    const proof = key.includes("hydra") ? HYDRA_STIMM : [];
    if (!monster) {
      creature.hpWeight = sturdy ? 1.45 : glass ? 0.9 : 1;
      creature.offWeight = glass ? 1.2 : 1;
      creature.statusImmune = [...proof];
      creature.sk = [];
      continue;
    }
    let weight = weightOf(monster);
    if (sturdy) weight = Math.max(weight, key === "great_hydra" ? 1.55 : 1.45);
    if (glass) weight = Math.min(weight, 0.95);
    creature.sprite = `monsters/${monster.sprite}`;
    creature.el = monster.el || creature.el;
    creature.sk = monster.sk.filter((id) => {
      const skill = own(G.SKILLS, id);
      return skill && skill.type !== "summon" && !skill.bossCharge;
    });
    creature.hpWeight = fixed(weight, 2);
    creature.offWeight = glass ? 1.22 : key === "hydra" || key === "great_hydra" ? 0.95 : 1;
    creature.statusImmune = [...monster.sImm, ...proof];
  }
}

function monsterOf(key: string) {
  const alias = own(SUMMON_MON_ALIAS, key);
  return (
    (alias && own(G.MONSTERS, `x_${alias}`)) ||
    own(G.MONSTERS, `x_${key}`) ||
    own(G.MONSTERS, `x_${key.replace(/_2$/, "")}`)
  );
}

/** Weighs the HP of a monster at level 100 against the catalogue's medians. */
function hpWeights() {
  const measured = G.CODEX_MONSTERS.flatMap(({ hpf }) => (hpf ? [hpf] : []));
  const middle = (place: 0 | 1) => {
    const sorted = measured.map((hpf) => hpf[place] ?? 0).sort((a, b) => a - b);
    return sorted[Math.floor(sorted.length / 2)] || 1;
  };
  const usual = middle(0) + 100 * middle(1);
  return ({ hpf, cat }: MonsterDef) => {
    if (!hpf) return cat === "boss" ? 1.25 : 0.95;
    return clamp(((hpf[0] ?? 0) + 100 * (hpf[1] ?? 0)) / usual, 0.7, 1.55);
  };
}
