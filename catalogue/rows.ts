// The form of every row. The build holds what the rules make against it, and the game takes its types from here.
// A flag is the number 1. Names stay below 32 letters, so that they fit a phone.

import * as v from "valibot";
import { PASSIVE_WORDS } from "../src/traits/class-passives";
import { MONSTER_WORDS } from "../src/traits/monster-passives";
import {
  BOOSTS,
  ELEMENTS,
  FAMILIES,
  FOLLOWER_RARITIES,
  GEAR_TYPES,
  HARMFUL,
  HELPFUL,
  MONSTER_RARITIES,
  PATHS,
  POINTS,
  RARITIES,
  SHARES,
  STEPPED,
  WEARERS,
} from "./words";

const flag = v.literal(1);
const name = v.pipe(
  v.string(),
  v.maxLength(32, ({ input }) => `has ${input.length} letters; a name has at most 32`),
);
const number = v.pipe(v.number(), v.finite());
const whole = v.pipe(v.number(), v.integer());
const tier = v.pipe(whole, v.minValue(1), v.maxValue(10));
const ids = v.array(v.string());
const el = v.picklist(ELEMENTS);
const status = v.picklist([...HARMFUL, ...HELPFUL]);
const statusTry = v.tuple([status, number, whole]);
/** Each of the words may have a number. */
const numbers = <const Word extends string>(words: readonly Word[]) =>
  v.partial(
    v.strictObject(Object.fromEntries(words.map((word) => [word, number])) as Record<Word, typeof number>),
  );
const steps = numbers(STEPPED);
/** At quality 1.00 and level 1; `ward` and `crit` are shares. */
const stats = numbers([...POINTS, ...SHARES]);
const gearStats = numbers([...POINTS, ...SHARES, "fs"]);
const ability = v.strictObject({ n: v.string(), d: v.string() });

export type CalledCreature = v.InferOutput<typeof creature>;
const creature = v.strictObject({
  /** Bounds of its weight of HP, and the weight of its attack and magic. */
  sturdy: v.optional(number),
  frail: v.optional(number),
  offWeight: v.optional(number),
  /** The share of the hero's Ward that comes back after each of its turns. */
  wardRegen: v.optional(number),
  /** Statuses that never take on it. */
  proof: v.optional(v.array(status)),
});

export type CodexSpellRow = v.InferOutput<typeof spells>;
export const spells = v.strictObject({
  id: v.string(),
  name,
  tier: v.optional(tier),
  kind: v.optional(v.picklist(["Spell", "Skill"])),
  type: v.picklist(["phys", "mag", "buff", "debuff", "heal", "ward", "summon"]),
  mp: v.optional(whole),
  el: v.optional(el),
  /** 1 is shown as 1000. */
  pow: v.optional(number),
  hits: v.optional(whole),
  /** Worth its mana beside the plain attack: what a hero learns of weapons. */
  trained: v.optional(flag),
  /** Below this share of its HP the target takes double damage. */
  execute: v.optional(number),
  aoe: v.optional(flag),
  /** Tried on the target, and taken on by the caster. */
  st: v.optional(v.array(statusTry)),
  selfSt: v.optional(v.array(statusTry)),
  self: v.optional(steps),
  foe: v.optional(steps),
  heal: v.optional(number),
  cleanse: v.optional(v.literal(true)),
  /** The share of the Ward that comes back, its turns, and the share of each hit that it takes. */
  ward: v.optional(number),
  turns: v.optional(whole),
  absorb: v.optional(number),
  /** The Ward only comes back, and may be that of a summon. */
  recoverOnly: v.optional(v.literal(true)),
  allyTarget: v.optional(v.literal(true)),
  /** After its damage the hero's Ward comes back by this share. */
  wardGain: v.optional(number),
  /** A summoner's pact, the share of HP that a blood pact takes from each summon, and of Ward that a rhada pact gives. */
  pactKind: v.optional(v.picklist(["blood", "life", "rhada", "sacrifice"])),
  pactDrain: v.optional(number),
  pactWard: v.optional(number),
  /** The creature that comes, its monster, and what it has besides. */
  summon: v.optional(v.string()),
  calls: v.optional(v.string()),
  creature: v.optional(creature),
  /** Joins a summoner who knows nobody to call. */
  uncalled: v.optional(v.literal(true)),
  cast: v.optional(whole),
  /** Stands after the caster's name while it is channelled. */
  channelMsg: v.optional(v.string()),
  bossCharge: v.optional(whole),
  chargeMsg: v.optional(v.string()),
  desc: v.optional(v.string()),
});

const steppedByChance = v.array(v.tuple([v.picklist([...STEPPED, "all"]), whole, number]));

/** Numbers by name, and how they are told. The battle reads them. */
export type ClassPassivesRow = v.InferOutput<typeof passives>;
const passives = v.strictObject({
  raw: v.array(v.string()),
  ...numbers(PASSIVE_WORDS).entries,
  /** Statuses that blows may cause, and stats that they may lower, with their chances. */
  causes: v.optional(v.array(v.tuple([status, number]))),
  debuff: v.optional(steppedByChance),
  /** What a turn may begin with. */
  gives: v.optional(steppedByChance),
  el: v.optional(numbers(ELEMENTS)),
  feather: v.optional(v.picklist(["hp", "mp"])),
});

export type ClassAbility = v.InferOutput<typeof ability>;
export type CodexClassRow = v.InferOutput<typeof classes>;
export const classes = v.strictObject({
  id: v.string(),
  name,
  tier,
  cost: v.optional(whole),
  path: v.picklist(PATHS),
  fam: v.array(v.picklist(WEARERS)),
  skills: ids,
  /** The level at which each of them is learned. */
  skLv: v.optional(v.record(v.string(), whole)),
  desc: v.optional(v.string()),
  ab: v.optional(v.array(ability)),
  px: v.optional(passives),
  /** How many summons join a fight by themselves; of a part of one, its chance. */
  uncalled: v.optional(number),
  /** Shares by which it changes the hero's stats. */
  prof: v.optional(numbers(POINTS)),
  slots: v.optional(whole),
  celestial: v.optional(flag),
  quest: v.optional(flag),
  req: v.optional(ids),
});

export type CodexMonsterRow = v.InferOutput<typeof monsters>;
export const monsters = v.strictObject({
  id: v.string(),
  name,
  family: v.picklist(FAMILIES),
  tiers: v.tuple([tier, tier]),
  el: v.optional(el),
  /** HP base, HP a level, scalar of its tier, factor of its defence: in place of the common curves. */
  hpf: v.optional(v.tuple([number, number, v.null(), number])),
  sk: ids,
  sImm: v.optional(v.array(status)),
  /** In place of a picture of its own. */
  sprite: v.optional(v.string()),
  cat: v.picklist(["monster", "boss", "raid"]),
  /** Drawn by raids only. */
  ev: v.optional(flag),
  rar: v.optional(v.picklist(MONSTER_RARITIES)),
  /** The HP of its raids by tier. */
  rhp: v.optional(v.record(v.string(), whole)),
  /** What it may drop: ids of gear, "m:" a material, "u:" a consumable, "a:" a gem. */
  dr: v.optional(ids),
  /** What it does besides its skills, in shares. */
  apx: v.optional(
    v.strictObject({
      ...numbers(MONSTER_WORDS).entries,
      causes: v.optional(v.array(v.tuple([status, number]))),
    }),
  ),
});

export type CodexItemRow = v.InferOutput<typeof items>;
export const items = v.strictObject({
  id: v.string(),
  name,
  tier,
  rar: v.picklist(RARITIES),
  /** Its type of gear, and the family of classes that wears it. */
  ty: v.picklist(GEAR_TYPES),
  fam: v.picklist(WEARERS),
  /** `fs` is Foresight, which gear alone can give. */
  st: gearStats,
  /** Its own gem sockets. */
  ad: v.optional(whole),
  el: v.optional(el),
  /** Special effects, as a text. */
  fx: v.optional(v.string()),
  /** Immunities, as status words. */
  imm: v.optional(ids),
  /** Exotic: comes from drop lists only. */
  ex: v.optional(flag),
  /** Materials of its upgrades. */
  mat: v.optional(v.pipe(ids, v.maxLength(4, "are more than four materials"))),
  /** Celestial gear of the spires. */
  cel: v.optional(flag),
});

export type CodexMaterialRow = v.InferOutput<typeof mats>;
export const mats = v.strictObject({
  name,
  tier: v.optional(tier),
  /** Comes from its carriers only. */
  x: v.optional(flag),
});

export type CodexFollowerRow = v.InferOutput<typeof fols>;
export const fols = v.strictObject({
  id: v.string(),
  name,
  tier,
  rar: v.picklist(FOLLOWER_RARITIES),
  /** How often it does what, by turn. */
  r: numbers(["att", "heal", "buff", "debuff", "spell", "prot"]),
  sk: ids,
  /** What the first three levels of its bond bring. */
  bond: v.tuple([v.string(), v.string(), v.string()]),
  ev: v.picklist([0, 1]),
  /** The monster that it is, or the base picture that it borrows. */
  mid: v.optional(v.string()),
  spr: v.optional(v.string()),
});

export type CodexGemRow = v.InferOutput<typeof adorns>;
export const adorns = v.strictObject({
  id: v.string(),
  name,
  tier,
  rar: v.picklist(RARITIES),
  st: stats,
  fx: v.optional(v.string()),
  /** Fits only Celestial weapons. */
  aug: v.optional(flag),
});

export type CodexConsumableRow = v.InferOutput<typeof cons>;
export const cons = v.strictObject({
  id: v.string(),
  name,
  /** Its price, and the tier of what it calls. */
  tier,
  rar: v.picklist(RARITIES),
  /** HP and Mana restored, in points or as shares. */
  hpN: v.optional(whole),
  mpN: v.optional(whole),
  hpP: v.optional(number),
  mpP: v.optional(number),
  /** Statuses; "debuffs" stands for lowered stats. */
  cures: v.optional(v.array(v.picklist([...HARMFUL, "debuffs"]))),
  buff: v.optional(steps),
  selfSt: v.optional(v.array(statusTry)),
  boost: v.optional(numbers(BOOSTS)),
  /** Hours of the boosts. */
  hrs: v.optional(whole),
  /** The spell that it teaches. */
  teach: v.optional(v.string()),
  summon: v.optional(v.picklist(["raid", "boss", "follower"])),
  /** The traveller sells it. */
  shop: v.optional(flag),
});

export type CodexSpecRow = v.InferOutput<typeof specs>;
export const specs = v.strictObject({
  id: v.string(),
  name,
  tier,
  level: whole,
  cost: whole,
  /** Shares by which it changes the hero's stats. */
  stats: numbers(POINTS),
  /** Spell slots besides those of the class. */
  slots: v.optional(whole),
  skills: ids,
  skLv: v.record(v.string(), whole),
  desc: v.string(),
  ab: v.array(ability),
  px: v.strictObject({ raw: v.array(v.string()) }),
});

const place = { id: v.string(), name, desc: v.string() };
export type CodexBuildingRow = v.InferOutput<typeof buildings>;
export const buildings = v.strictObject({ ...place, tags: v.array(v.literal("Buildable")) });
export type CodexDungeonRow = v.InferOutput<typeof dungeons>;
export const dungeons = v.strictObject({ ...place, tags: v.tuple([]) });
