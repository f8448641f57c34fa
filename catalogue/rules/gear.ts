// From a line to pieces of gear: the type gives the stats, the archetype the way to fight.

import type { CodexItemDef } from "../../src/bag/named-gear";
import { hash } from "../../src/basics/chance";
import { fixed, round } from "../../src/basics/numbers";
import { readLines, row, words } from "../lines";

type Stats = Record<string, number>;

/** The main stat of a weapon or of body armour, by tier. */
const MAIN = [21, 28, 72, 84, 98, 130, 143, 158, 236, 285];
/** Low spheres hit softly: there a full suit must not stop every blow, and gives HP for what it lets through. */
const GUARD = [0.1, 0.5, 0.4, 0.6, 0.85, 1, 1, 1, 1, 1];
const GUARDING = ["def", "res"];
const RARITIES: Record<string, { stats: number; sockets: number }> = {
  Common: { stats: 0.85, sockets: 2 },
  Rare: { stats: 1, sockets: 3 },
  Famed: { stats: 1.1, sockets: 4 },
  Legendary: { stats: 1.2, sockets: 3 },
  Celestial: { stats: 1.27, sockets: 4 },
};

/** Shares of the main stat. */
const TYPES: Record<string, Stats> = {
  sword: { att: 1 },
  axe: { att: 1.1, dex: -0.1 },
  mace: { att: 0.95, def: 0.15 },
  dagger: { att: 0.9, dex: 0.15 },
  bow: { att: 0.95, dex: 0.1 },
  staff: { mag: 1, mp: 0.8 },
  helmet: { def: 0.9, res: 0.4, hp: 0.8 },
  armor: { def: 1, res: 0.5, hp: 1.4 },
  legs: { def: 0.9, res: 0.3, hp: 0.6 },
  shield: { def: 1, res: 0.7 },
  focus: { mag: 0.8, res: 0.6, mp: 0.6 },
  ring: { att: 0.25, mag: 0.25 },
  amulet: { hp: 0.5, res: 0.25 },
};
const LEAST_ON_JEWELS = 10;
const JEWELS = ["ring", "amulet"];

interface Archetype {
  /** Added shares; `crit` and `ward` as they are, and negative ones as a drawback. */
  stats?: Stats;
  /** Label, value at tier 1 and at tier 10. A piece has two of them, by its type. */
  effects: [label: string, low: number, high: number][];
}

// biome-ignore format: one row a line
const ARCHETYPES: Record<string, Archetype> = {
  plain: { effects: [] },
  bulwark: { stats: { hp: 0.5 }, effects: [["Defend Power", 8, 60], ["Ward Recovery", 4, 30], ["Ult Defense", 3, 25]] },
  duellist: { stats: { dex: 0.25, crit: 0.01 }, effects: [["Crit Damage", 5, 40], ["Avidity Chance", 1, 8], ["Critical Chain", 2, 10]] },
  reaver: { stats: { att: 0.2, def: -0.35 }, effects: [["Low HP Attack Stats", 5, 50], ["Frenzy", 3, 25], ["Attack from Low Defense", 3, 20]] },
  plague: { stats: { dex: 0.25 }, effects: [["Status Effect Chance", 4, 30], ["Effect Damage", 5, 40], ["Damage to Damage per Turn", 4, 30]] },
  elementalist: { stats: { mag: 0.15 }, effects: [["<Element> Damage", 4, 35], ["<Element> Res", 5, 30], ["Elemental Weaknesses", 3, 20]] },
  wellspring: { stats: { mp: 0.6 }, effects: [["Mana Reduction", 2, 15], ["Mana Regen", 2, 12], ["Manaflask Charge", 5, 40]] },
  conjurer: { stats: { mag: 0.15, ward: 0.04 }, effects: [["Summon Stats", 5, 40], ["Summon Protection", 2, 12], ["Summon Pact Power", 4, 30]] },
  beastfriend: { stats: { hp: 0.4 }, effects: [["Follower Stats", 5, 45], ["Follower Act", 1, 7], ["Bestial Bond", 2, 15]] },
  veilwarden: { stats: { res: 0.2, ward: 0.05 }, effects: [["HP-Ward Recovery", 2, 15], ["Ward Absorption", 2, 15], ["Ward Power", 4, 30]] },
  sentinel: { stats: { res: 0.25 }, effects: [["Status Protection", 5, 35], ["Debuff Fade", 5, 40], ["Status Reflection", 2, 20]] },
  executioner: { stats: { att: 0.15, dex: -0.15 }, effects: [["Def/Res Penetration", 2, 20], ["Two-handed Power", 4, 30], ["Extra Damage per Debuff", 1, 8]] },
  tempest: { stats: { dex: 0.3 }, effects: [["Chain Damage Chance", 3, 25], ["Collateral Chance", 3, 20], ["Collateral Damage", 5, 45]] },
  prospector: { effects: [["Luck Bonus", 3, 15], ["Gold Bonus", 3, 15], ["Exp Bonus", 3, 15]] },
  wayfinder: { stats: { dex: 0.1 }, effects: [["View Distance", 3, 15], ["Dungeon Cooldown", -3, -15], ["Tower Shards", 3, 15]] },
};

const ELEMENTS: Record<string, string> = {
  ...{ fire: "Fire", water: "Water", lightning: "Lightning", earthen: "Earthen" },
  ...{ holy: "Holy", dark: "Dark", arcane: "Arcane", dragon: "Dragon" },
};

/** What the smith needs, by tier. */
const MATERIALS = [
  ..."tin_nail,bone silver,waterstone quicksilver,silk copper,hide amber,scale".split(" "),
  ..."blood_iron,platinum storm_tin,mythril basalt,soul star_iron,cursed_ortanite first_light,greater_soul".split(
    " ",
  ),
];

/** Gear that the rules of the battle name by its id. */
const FIXED_IDS: Record<string, string> = {
  heralds_pole: "ca965eef",
  muster_of_dawn: "c9407707",
  saltmarsh_kris: "c980fc47",
};

const COMMON_PIECES = 5;

export interface Gear {
  items: CodexItemDef[];
  /** By monster: the treasure that it alone carries, and ordinary pieces. */
  carried: Map<string, string[]>;
}

export function gear(): Gear {
  const items: CodexItemDef[] = [];
  const carried = new Map<string, string[]>();
  for (const house of readLines("houses", ["key", "name", "tier", "fam", "archetype", "el", "pieces"])) {
    const rar = house.archetype === "plain" ? "Common" : "Rare";
    for (const [name, ty] of words(house.pieces).map((piece) => piece.split("="))) {
      const key = `${house.key}_${name.toLowerCase()}`;
      items.push(piece({ ...house, key, name: `${house.name} ${name}`, ty, rar }));
    }
  }
  const treasures = readLines("treasures", [
    ...(["key", "name", "tier", "ty", "fam", "rar", "archetype", "el", "more", "imm", "from"] as const),
  ]);
  for (const { from, ...line } of treasures) {
    const item = piece(line);
    items.push(row({ ...item, ex: from ? 1 : undefined, cel: from === "workshop" ? 1 : undefined }));
    if (!from || from === "workshop") continue;
    carried.set(from, [...(carried.get(from) ?? []), item.id, ...common(items, item)]);
  }
  const ids = items.map(({ id }) => id);
  const twice = items.find(({ id }, i) => ids.indexOf(id) !== i);
  if (twice) throw new Error(`Two pieces of gear have the id of ${twice.name}`);
  return { items, carried };
}

/** With nothing else on him he would leave his treasure after every fight, and twice: he carries some like it. */
function common(items: CodexItemDef[], { tier, fam }: CodexItemDef) {
  const ofTier = items.filter((item) => item.tier === tier && !item.ex);
  const alike = ofTier.filter((item) => item.fam === fam);
  const plain = ofTier.filter((item) => item.rar === "Common");
  return (alike.length ? alike : plain).slice(0, COMMON_PIECES).map(({ id }) => id);
}

interface PieceLine {
  key: string;
  name: string;
  tier: string;
  ty: string;
  fam: string;
  rar: string;
  archetype: string;
  el: string;
  more?: string;
  imm?: string;
}

function piece({ key, name, tier: level, ty, fam, rar, archetype, el, more, imm }: PieceLine): CodexItemDef {
  const tier = Number(level);
  const { stats = {}, effects } = ARCHETYPES[archetype];
  const first = Object.keys(TYPES).indexOf(ty);
  const chosen = effects.length ? [effects[first % 3], effects[(first + 1) % 3]] : [];
  const clauses = chosen.map(([label, low, high]) => {
    const value = round(low + ((high - low) * (tier - 1)) / 9);
    return `${label.replace("<Element>", ELEMENTS[el])}: ${value > 0 ? "+" : ""}${value}%`;
  });
  return row({
    id: FIXED_IDS[key] ?? `c${(hash("gear", key) & 0xfffffff).toString(16).padStart(7, "0")}`,
    name,
    tier,
    rar,
    ty,
    fam,
    st: statsOf(ty, tier, RARITIES[rar].stats, stats, ["mage", "summoner"].includes(fam)),
    ad: RARITIES[rar].sockets,
    el: el || undefined,
    fx: [...clauses, more].filter(Boolean).join("; "),
    imm: imm ? words(imm) : undefined,
    mat: MATERIALS[tier - 1].split(","),
  });
}

function statsOf(ty: string, tier: number, factor: number, added: Stats, cloth: boolean) {
  const jewel = JEWELS.includes(ty);
  const stats: Stats = {};
  const main = MAIN[tier - 1] * factor;
  const shares: Stats = { ...TYPES[ty] };
  if (cloth && shares.def) {
    // Cloth protects the mind more than the skin.
    [shares.def, shares.res] = [shares.def * 0.8, shares.def];
    shares.mp = 0.4;
  }
  for (const [stat, share] of Object.entries(added)) {
    if (stat === "crit" || stat === "ward") stats[stat] = fixed(share * (1 + tier / 10), 3);
    else shares[stat] = (shares[stat] ?? 0) + share * (jewel ? 0.25 : 1);
  }
  if (shares.def > 0 && !jewel) shares.hp = (shares.hp ?? 0) + shares.def * (1 - GUARD[tier - 1]);
  const points = Object.entries(shares).map(([stat, share]): [string, number] => {
    const value = round(main * share * (GUARDING.includes(stat) ? GUARD[tier - 1] : 1));
    return [stat, jewel && value > 0 ? Math.max(LEAST_ON_JEWELS, value) : value];
  });
  return { ...Object.fromEntries(points.filter(([, value]) => value)), ...stats };
}
