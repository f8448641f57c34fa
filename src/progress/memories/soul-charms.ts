/**
 * Soul-Charms: what is left of a memory that was walked to its end. The hero wears one of them at a time. The same
 * seed and the same tier give the same charm.
 */

import { type Random, randInt, weighted } from "../../basics/chance";
import { fixed, round } from "../../basics/numbers";
import { heroTier } from "../../data/tiers";
import { blessWith } from "../../hero/blessings";
import { G, layer } from "../../registry";

declare module "../../registry" {
  interface Registry {
    /** Draws a charm for a hero of this level. */
    rollCharm(r: Random): SoulCharm;
    /** What the worn charm gives of a trait; 0 without it. */
    echoTrait(key: string): number;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** Oldest first. */
    echoCharms: SoulCharm[];
    /** The uid of the one that is worn. */
    echoEquipped: string | null;
  }
}

export interface SoulCharm {
  uid: string;
  name: string;
  /** Its rarity, and the colour of that. */
  rar: string;
  color: string;
  /** What it gives, and then at most one drawback. */
  traits: CharmTrait[];
  /** No fusion takes it. */
  locked?: boolean;
}

export interface CharmTrait {
  k: string;
  n: string;
  /** A share, where it isn't `flat`. */
  v: number;
  /** Whole turns. */
  flat?: true;
}

/** How often, how many traits, and how much of their highest value. They are not the rarities of gear. */
// biome-ignore format: one row a line
const RARITY = [
  { id: "Common", w: 50, n: [1, 1], m: 0.25, c: "#e8e8e8" },
  { id: "Rare", w: 30, n: [1, 2], m: 0.45, c: "#4ade80" },
  { id: "Famed", w: 15, n: [2, 2], m: 0.7, c: "#38bdf8" },
  { id: "Legendary", w: 5, n: [2, 3], m: 1, c: "#c084fc" },
];

/** `v` is the highest that a trait can have. The order is that of the draws. */
// biome-ignore format: one row a line
const TRAITS: CharmTrait[] = [
  { k: "crit", n: "Critical chance", v: 0.4 },
  { k: "att", n: "Attack", v: 0.2 },
  { k: "mag", n: "Magic", v: 0.2 },
  { k: "def", n: "Defense", v: 0.2 },
  { k: "res", n: "Resistance", v: 0.2 },
  { k: "dex", n: "Dexterity", v: 0.2 },
  { k: "hp", n: "HP", v: 0.15 },
  { k: "mp", n: "Mana", v: 0.2 },
  { k: "ward", n: "Ward", v: 0.1 },
  { k: "exp", n: "EXP", v: 1 },
  { k: "luck", n: "Item luck", v: 1 },
  { k: "orns", n: "Gnosis", v: 1 },
  { k: "gold", n: "Gold", v: 1 },
  { k: "regen_hp", n: "HP recovered each turn", v: 0.05 },
  { k: "regen_mp", n: "Mana recovered each turn", v: 0.05 },
  { k: "regen_ward", n: "Ward recovered each turn", v: 0.05 },
  { k: "low_hp", n: "Damage while below 50% HP", v: 0.4 },
  { k: "full_hp", n: "Damage while at full HP", v: 0.25 },
  { k: "status_res", n: "Resist negative statuses", v: 0.5 },
  { k: "summon", n: "Summon & follower damage", v: 0.5 },
  { k: "buff_dur", n: "Positive status duration", v: 0.5 },
  { k: "block", n: "Block chance", v: 0.2 },
  { k: "ward_turns", n: "Ward turns", v: 5, flat: true },
  ...["Fire", "Water", "Lightning", "Earthen", "Dark", "Holy", "Arcane", "Dragon"].map((element) => (
    { k: `el_${element.toLowerCase()}`, n: `${element} damage`, v: 0.3 }
  )),
];

const DRAWBACKS: CharmTrait[] = [
  { k: "def", n: "Defense", v: -0.08 },
  { k: "res", n: "Resistance", v: -0.08 },
  { k: "mp", n: "Mana", v: -0.1 },
  { k: "dex", n: "Dexterity", v: -0.08 },
  { k: "hp", n: "HP", v: -0.06 },
];
const DRAWBACK_CHANCE = 0.45;

/** In the order of the draws, each with the jewel that it looks like. */
const NAMES = [
  ["Whisper of the First Light", "amulet_15"],
  ["Ashen Whisper", "amulet_2"],
  ["Tear of Sophia", "amulet_11"],
  ["Grave-Sung Hymn", "amulet_12"],
  ["Shard of Forgotten Dawn", "amulet_10"],
  ["Lament of the Kenoma", "amulet_9"],
  ["Breath of the Aeon", "amulet_8"],
  ["Veil-Thread", "amulet_13"],
  ["Ember of a Lost Name", "amulet_16"],
  ["Pleroma's Sigh", "amulet_3"],
  ["Mourning Star", "amulet_14"],
  ["Silent Source Fragment", "amulet_5"],
] as const;

export function install() {
  G.rollCharm = rollCharm;
  G.echoTrait = (key) => worn()?.traits.find(({ k }) => k === key)?.v ?? 0;
  blessWith(() => worn()?.traits.map(({ k, v }) => [k, v] as const) ?? []);
  // These read the whole totals: whatever else gives such a share comes to count here, too.
  layer(G, "calcStats", (earlier) => (...hero) => {
    const stats = earlier(...hero);
    stats.crit = fixed(stats.crit + (G.activeBuffs().crit ?? 0), 3);
    return stats;
  });
  layer(G, "boostRewards", (earlier) => (rewards, ...fight) => {
    earlier(rewards, ...fight);
    const { orns = 0, gold = 0 } = G.activeBuffs();
    rewards.orns = round(rewards.orns * (1 + orns));
    rewards.gold = round(rewards.gold * (1 + gold));
  });
}

function worn() {
  return G.state.echoCharms.find(({ uid }) => uid === G.state.echoEquipped);
}

/** Neither worn nor locked. */
export function spareCharms() {
  return G.state.echoCharms.filter(({ uid, locked }) => !locked && uid !== G.state.echoEquipped);
}

/** Every draw has its place, also the one for a count that is certain. */
function rollCharm(r: Random): SoulCharm {
  const { id, n: [fewest, most], m, c } = weighted(RARITY, r); // biome-ignore format: one row
  const count = randInt(fewest, most, r);
  const power = m * (0.5 + heroTier() / 20);
  const left = [...TRAITS];
  const traits = Array.from({ length: count }, () => {
    const [trait] = left.splice(Math.floor(r() * left.length), 1);
    const v = Math.min(trait.v, trait.v * power * (0.85 + r() * 0.3));
    return { ...trait, v: trait.flat ? Math.max(1, round(v)) : fixed(v, 3) };
  });
  if (r() < DRAWBACK_CHANCE) {
    const fitting = DRAWBACKS.filter(({ k }) => !traits.some((trait) => trait.k === k));
    const drawback = fitting[Math.floor(r() * fitting.length)];
    traits.push({ ...drawback, v: fixed(drawback.v * (0.8 + r() * 0.4), 3) });
  }
  const [name] = NAMES[Math.floor(r() * NAMES.length)];
  return { uid: G.uid(), name, rar: id, color: c, traits };
}

/** "+12.5% Attack", "+3 Ward turns" */
export function traitTxt({ n, v, flat }: CharmTrait) {
  if (flat) return `+${v} ${n}`;
  return `${v > 0 ? "+" : ""}${fixed(v * 100, 1)}% ${n}`;
}

export function jewelOf({ name }: SoulCharm) {
  const [, jewel] = NAMES.find(([known]) => known === name) ?? NAMES[0];
  return `items/gear/${jewel}`;
}
