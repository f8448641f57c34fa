/** The monsters, bosses and raid bosses of the catalogue, beside the base species. */
import type { CodexMonsterRow } from "../../catalogue/rows";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { MonsterDef } from "../data/monster-species";
import { G, layer } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The species of the catalogue alone, in its order: the spawn roll draws from them. */
    CODEX_MONSTERS: MonsterDef[];
  }
}

declare module "../data/monster-species" {
  interface MonsterDef {
    /** Of the catalogue. */
    codex?: boolean;
    cat?: "monster" | "boss" | "raid";
    /** Drawn by raids only. */
    ev?: 1;
    rar?: string;
    /** What it may drop: ids of gear, "m:" a material, "u:" a consumable, "a:" a gem. */
    dr?: string[];
    /** The HP of its raids by tier. */
    rhp?: Record<string, number>;
    /** Can become a follower. */
    fol?: 1;
    /** Notes on its abilities, and what they do. */
    ab?: unknown[];
  }
}

export function install() {
  const { monsters } = G.CODEX;
  G.CODEX_MONSTERS = monsters.length ? monsters.map(speciesOf) : baseSpecies();
  if (!monsters.length) return;
  for (const species of G.CODEX_MONSTERS) {
    if (own(G.MONSTERS, species.id)) species.id += "_x";
    G.MONSTERS[species.id] = species;
  }
}

/** Who roams the world where the catalogue names nobody. */
function baseSpecies(): MonsterDef[] {
  return Object.values(G.MONSTERS).flatMap((species) =>
    species.titan ? [] : { ...species, cat: species.raid ? "raid" : species.boss ? "boss" : "monster" },
  );
}

function speciesOf(row: CodexMonsterRow): MonsterDef {
  const { id, el = "physical", sk, sImm = [], cat, dr = [] } = row;
  const opposite = own(G.OPPOSITE, el);
  return {
    sprite: `cm_${id}`,
    ...row,
    filter: "none",
    el,
    weak: el !== "physical" && opposite ? [opposite] : [],
    resist: el !== "physical" ? [el] : [],
    immune: [],
    sImm,
    sk: sk.filter((skill) => own(G.MSKILLS, skill)),
    boss: cat !== "monster",
    raid: cat === "raid",
    dr,
    codex: true,
  };
}

/** Raid bosses of the catalogue have HP of their own; the Ward stays as it was. */
export function giveRaidsTheirHp() {
  layer(G, "monsterStats", (earlier) => (ent) => {
    const stats = earlier(ent);
    const table = ent.rank === "raid" ? G.monsterDef(ent.mid)?.rhp : undefined;
    const tiers = Object.keys(table ?? {}).map(Number);
    if (!table || tiers.length === 0) return stats;
    const tier = ent.tier ?? Math.min(...tiers);
    // The nearest; of two, the lower one.
    const source = tiers.sort((a, b) => Math.abs(a - tier) - Math.abs(b - tier) || a - b)[0];
    const known = table[source];
    const scaled = source === tier ? known : round((known * G.raidHp(tier)) / G.raidHp(source));
    const hp = scaled * (ent.kingdom ? 2 : 1);
    return { ...stats, hp, maxHp: hp };
  });
}
