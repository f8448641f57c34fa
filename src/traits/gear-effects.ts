/** The special effects of gear and gems, one row each: how a text calls it, and what it does. */
import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import type { FightingStat } from "../battle/rules/battle-formulas";
import type { HeroStats } from "../hero/hero-stats";
import { G } from "../registry";
import * as deeds from "./deeds";
import type { Moments } from "./moments";

/** Each counts at a moment of its own, or where rules read it. */
export type EffectRow = Effect & (WithMoment | { byRules: true });

/**
 * Builds one object type for each moment, with that moment required, and joins them into a union;
 * "-?" keeps undefined out of it. Together with "satisfies" on the tables this makes the compiler
 * refuse a row that does nothing: a label alone fails, while a label with "strike" or with
 * "byRules: true" passes. A row may still have several moments, as the Manaflask Charge has
 * "begin" and "cast".
 */
type WithMoment = { [Name in keyof Moments]-?: Required<Pick<Moments, Name>> }[keyof Moments];

/**
 * A number found by label is a share and arrives divided by 100, one found by form arrives as
 * written unless "worth" converts it: "Luck Bonus: +10%" gives 0.1, "Ward Start: 2 turns" gives 2.
 * So a form that shows a percent has to divide by itself. The form becomes the source of a regular
 * expression, in which "turns?" also takes "turn" and brackets need escaping. Forms are tried
 * before labels, which is how "Status Effect Duration: +1 turn" and the same name with "+50%"
 * reach different rows.
 */
interface Effect extends Moments {
  /** Its name before a share: "Crit Damage: +5%". "…" stands for any text, "|" parts two names. */
  label?: string;
  /** A form of its own: "#" is the number, and anything may follow. */
  form?: string;
  /** What the number in such a form is worth. */
  worth?(number: number): number;
  /** Its shares count without their sign. */
  unsigned?: true;
  /** It adds up to no more than this. */
  most?: number;
  /** Nothing adds up: the largest counts, or this where all are smaller. */
  largest?: number;
  /** It does something also where nothing has raised it. */
  always?: true;
  /** Rules of the game read its number by name, where it counts. */
  byRules?: true;
}

/**
 * For stats that are themselves shares. The number is added as it comes, without rounding or a
 * limit, so gear and class can add to the same stat in either order: 0.1 and 0.1 make 0.2. The
 * list of names keeps a row from adding a share to a stat such as att, where it would hardly show.
 */
const adds =
  (stat: "luck" | "expBonus" | "goldBonus" | "gnosisBonus" | "viewBonus" | "dropQual") =>
  (n: number, stats: HeroStats) => {
    // The stat must already hold a number, as adding to undefined gives NaN.
    stats[stat] += n;
  };
/**
 * For stats in whole points, which grow by a factor. "by" is asked when the stats are calculated,
 * not when the table is built, so it sees the follower and the anguish of that moment; where it
 * returns 0 the factor is 1 and nothing changes. Rows that raise the same stat multiply, with
 * rounding in between: 100 att with 6% from anguish is 106, and 10% for having no follower then
 * makes 117, not 116.
 */
const raises =
  (names: string, by: (n: number, stats: HeroStats) => number) => (n: number, stats: HeroStats) => {
    // Worked out once before the loop, so that every named stat gets the same factor, even if "by"
    // reads a stat that the loop is about to change.
    const factor = 1 + by(n, stats);
    // The names are parted by single spaces. The cast hides a misspelt one from the compiler; it
    // would read undefined and write NaN under the wrong name.
    for (const name of names.split(" ") as FightingStat[]) stats[name] = round(stats[name] * factor);
  };
/**
 * Moves each of the two stats towards the other by the share n. With def 120, res 80 and n = 0.25,
 * def becomes 90 + 20 = 110 and res 60 + 30 = 90; at 0.5 both are 100, at 1 they have changed
 * places. Apart from rounding the sum stays the same. The share has to lie between 0 and 1, which
 * is why the row is unsigned and has a "most" of 1: at 1.5 the same def would overshoot to 60.
 */
const trade = (n: number, stats: HeroStats) => {
  // Both old values are needed for both lines. If the second line read the new def, a full swap
  // would leave 80 and 80 instead of 80 and 120.
  const { def, res } = stats;
  stats.def = round(def * (1 - n) + res * n);
  stats.res = round(res * (1 - n) + def * n);
};

/** In a fight. Where several count at one moment, they do so in this order. */
// biome-ignore format: one row a line
export const FIGHT_EFFECTS = {
  // Statuses, and what raises or lowers stats.
  sProt: { label: "Status Protection", most: 0.9, byRules: true },
  sCh: { label: "Status Effect Chance", byRules: true },
  sDur: { label: "Status Effect Duration", byRules: true },
  sDurTurns: { form: "Status Effect Duration: # turns?", byRules: true },
  sReflect: { label: "Status Reflection", byRules: true },
  allyEffCh: { label: "Ally Effect Chance", byRules: true },
  bDur: { label: "Buff Duration", byRules: true },
  dFade: { label: "Debuff Fade", byRules: true },

  // Critical hits.
  critD: { label: "Crit Damage", strike: (n, { hit }) => (hit.crit ? Math.max(0.25, (1.5 + n) / 1.5) : 1) },
  critCh: { label: "Crit Chance", strike: deeds.luckyStrike },
  critChain: { label: "Critical Chain", strike: deeds.critChain },
  critChainAvid: { label: "Crit Chain …Avidity Chance", strike: deeds.chainedTurn },

  // The hero's blows.
  twoH: { label: "Two-handed Power", strike: (n) => (n > 0 && deeds.offhandIsFree() ? 1 + n : 1) },
  multiD: { label: "Multi-target Damage", strike: (n, { skill }) => (skill.aoe || (skill.hits ?? 1) > 1 ? 1 + n : 1) },
  wardPow: { label: "Ward Power", strike: (n, { skill }) => (skill.scale === "ward" ? 1 + n : 1) },
  facElDmg: { label: "Faction Element Damage", strike: (n, { hit, attacker }) => (hit.el && hit.el === attacker.weaponEl ? 1 + n : 1) },
  debuffD: { label: "Extra Damage per Debuff", strike: (n, { target }) => 1 + n * Math.min(8, deeds.afflictions(target)) },
  wepPow: { label: "Weapon Power", strike: (n, { skill }) => (skill.basic ? 1 + n : 1) },
  attLowDef: { label: "Attack from Low Defense", strike: (n, { attacker }) => 1 + n * Math.max(0, -(attacker.buffs.def ?? 0)) },
  frenzy: { label: "Frenzy", strike: (n, { attacker }) => (attacker.st.berserk ? 1 + n : 1) },
  dotToStats: { label: "Damage per Turn …Stats", strike: (n, { attacker }) => (deeds.suffers(attacker) ? 1 + n : 1) },
  apexPow: { always: true, label: "Apex Power", strike: (n) => 1 + (G.battle.me.apex ?? 0) * (0.15 + n) },
  flaskPow: { always: true, label: "Manaflask Power", strike: (n, { skill }) => (skill.type === "mag" ? 1 + (G.battle.me.flask ?? 0) * (0.1 + n) : 1) },
  dmgLim: { label: "Damage Limit Break", strike: (n, { skill }) => (n > 0 && (skill.pow ?? 1) >= 1.5 ? 1 + Math.min(0.45, n * 0.25) : 1) },
  lowHp: { label: "Low HP …Stats", press: (n, { attacker }) => 1 + n * (1 - attacker.hp / attacker.maxHp) },
  lowMp: { label: "Low Mana …Stats", press: (n) => 1 + n * deeds.manaSpent() },
  elWeakD: { label: "Elemental Weaknesses", press: (n, { hit }) => (hit.em > 1 ? 1 + n : 1) },
  hybrid: { label: "Hybrid Damage", press: (n) => 1 + n * 0.5 },
  pen: { label: "Def/Res Penetration", byRules: true },
  acc: { label: "Accuracy", byRules: true },
  wardBypass: { label: "Ward Bypass", byRules: true },
  dmgToWard: { label: "Damage to Ward", byRules: true },
  effD: { label: "Effect Damage", byRules: true },

  // What comes of a blow.
  apexRate: { label: "Apex Rate", cast: deeds.fillApex },
  apexSaver: { label: "Apex Saver Chance", byRules: true },
  flaskChg: { label: "Manaflask Charge", begin: deeds.bringFlask, cast: deeds.fillFlask },
  flaskSaver: { label: "Flask Saver Chance", byRules: true },
  lSiph: { label: "Life Siphon", hurt: deeds.siphonLife },
  dmgToDot: { label: "Damage to Damage per Turn", hurt: deeds.openVein },
  turnDelay: { label: "Turn Delay Chance", hurt: deeds.stagger },
  disperseCh: { label: "Disperse Status Effect Chance", hurt: deeds.spreadStatus },
  khRitual: { label: "Kharos Ritual Chance", hurt: deeds.kharosRitual },
  colC: { always: true, label: "Collateral Chance", hurt: deeds.collateral },
  colD: { label: "Collateral Damage", byRules: true },
  spikedCol: { label: "Spiked Shield Collateral Chance / Damage", byRules: true },
  chainC: { label: "Chain Damage Chance", hurt: deeds.chain },
  flaskOnKill: { label: "Flask Charge on Defeat", hurt: deeds.drainFallen },
  plToFolCh: { label: "Player …Follower Ability Chance", hurt: deeds.followUp },

  // Blows that the hero takes.
  dodge: { label: "Dodge Chance", byRules: true },
  ultDef: { label: "Ult Defense", endure: (n, { skill }) => (skill.bossCharge || (skill.pow ?? 1) >= 2 ? Math.max(0.35, 1 - Math.min(0.65, n)) : 1) },
  defPow: { label: "Defend Power", endure: (n, { target }) => (target.st.defending ? 1 / (1 + n) : 1) },
  elTaken: { label: "Elemental Damage Taken", unsigned: true, endure: (n, { hit }) => (deeds.isElemental(hit) ? Math.max(0.4, 1 - n) : 1) },
  facElRes: { label: "Faction Element Resistance", endure: (n, { hit, target }) => (deeds.isElemental(hit) && hit.el === target.weaponEl ? Math.max(0.4, 1 - n) : 1) },
  selfDmgRed: { label: "Self Damage Reduction", unsigned: true, most: 0.9, byRules: true },
  dmgProt: { form: "Damage Protect: 100% Max HP Damage(?: \\(#% chance\\))?", worth: (n) => n / 100, most: 0.75, withstand: deeds.damageProtect },

  // Ward, HP and Mana.
  wardStart: { form: "Ward Start: # turns?", begin: deeds.raiseWard },
  wardRec: { form: "Ward Recovery/Turn: #", worth: (n) => n / 100, turn: deeds.mendWard },
  wardRecBoost: { label: "Ward Recovery", byRules: true },
  wardAbsorb: { label: "Ward Absorption", byRules: true },
  hpWardRec: { label: "HP-Ward Recovery", warded: deeds.wardToHp },
  mpWardRec: { label: "Mana-Ward Recovery", warded: deeds.wardToMana },
  heal: { label: "Healing", byRules: true },
  hpRegen: { label: "HP Regen", turn: deeds.regainHp },
  mpRegen: { label: "Mana Regen", turn: deeds.regainMana },
  mpRed: { label: "Mana Reduction", byRules: true },
  multiMpRed: { label: "Multi-target Mana Reduction", byRules: true },
  mpOverspend: { label: "Mana Overspend Chance", strike: () => (G.battle._mpOver ? 1.25 : 1) },

  // Turns.
  avid: { label: "Avidity Chance", byRules: true },
  maxAvid: { label: "Max Avidity", byRules: true },
  actFirst: { label: "Act First Chance…", begin: (n) => chance(n) && G.battle.applyBuffs(G.battle.me, { dex: 1 }, "Swift Initiative", 2) },
  apexStart: { label: "Apex Start", begin: (n) => { G.battle.me.apex = Math.min(1, n); } },
  turnRed: { label: "Turn Reduction", byRules: true },
  animTime: { label: "Battle Animation Time", byRules: true },

  // Who fights beside the hero.
  sum: { label: "Summon Stats", byRules: true },
  sumProt: { label: "Summon Protection", byRules: true },
  sumDmgRed: { label: "Follower/Summon Damage Taken", unsigned: true, most: 0.65, byRules: true },
  sumTurnsRed: { form: "Summon Turns: #", worth: (n) => Math.max(0, -n), byRules: true },
  instSum: { label: "Instant Summon Chance", byRules: true },
  dblSum: { label: "Double Summon Chance", byRules: true },
  sumStart: { label: "Summon Spell Start", begin: deeds.callFirst },
  pactPow: { label: "Summon Pact Power", byRules: true },
  folAi: { label: "Follower/Summon AI", byRules: true },
  fol: { label: "Follower Stats", byRules: true },
  folAct: { label: "Follower Act", byRules: true },
  folTurnCh: { label: "Follower Turn Chance", byRules: true },
  bestial: { label: "Bestial Bond", form: "Bestial Bond: Level #", worth: (n) => n * 0.15, byRules: true },

  spriteSize: { form: "Sprite Size: #x", largest: 1, byRules: true },
} satisfies Record<string, EffectRow>;

/** Outside of fights; a fight begins with the stats that they have changed. */
// biome-ignore format: one row a line
export const ROAD_EFFECTS = {
  luck: { label: "Luck Bonus", stats: adds("luck") },
  exp: { label: "EXP Bonus|Experience Bonus", stats: adds("expBonus") },
  gold: { label: "Gold Bonus", stats: adds("goldBonus") },
  gnosis: { label: "Gnosis Bonus|Keis Bonus", stats: adds("gnosisBonus") },
  viewDist: { label: "View Distance", stats: adds("viewBonus") },
  dropQual: { label: "Item Drop Quality Bonus", stats: adds("dropQual") },
  anguishStat: { form: "Stat Bonus: #%/Anguish Level", worth: (n) => n / 100, stats: raises("att mag def res dex", (n) => n * G.anguish.level()) },
  noFol: { label: "No Follower Bonus", stats: raises("att mag def res", (n) => (G.state.activeFollower ? 0 : n)) },
  areaDef: { label: "Settlement/Area Defense", stats: raises("def res", (n, { homeBonus }) => (homeBonus > 0 ? n : 0)) },
  swapDefRes: { label: "Swap Defense/Resistance", unsigned: true, most: 1, stats: trade },

  encounters: { label: "Monster Encounters", byRules: true },
  berserkEnc: { label: "Berserk Encounters", byRules: true },
  monPow: { label: "Monster Power", byRules: true },
  horde: { label: "Dungeon Horde Bonus", byRules: true },
  dungCd: { label: "Dungeon Cooldown", byRules: true },
  memRewards: { label: "Memory Hunting Rewards", byRules: true },
  towerShards: { label: "Tower Shards", byRules: true },
  questRewards: { label: "Quest Rewards", byRules: true },
  fishCatch: { label: "Fishing Line Catches", byRules: true },
  shackledRw: { label: "Shackled Rewards", byRules: true },
  shackledLv: { form: "Bonus Shackled Ascension Levels: #", byRules: true },
} satisfies Record<string, EffectRow>;

/** Both tables, row by row. */
export const EFFECTS: [field: string, row: EffectRow][] = Object.entries({
  ...FIGHT_EFFECTS,
  ...ROAD_EFFECTS,
});

/** Those that have an element: one name for each. */
export const ELEMENT_EFFECTS = {
  el: { label: "Damage" },
  elResPct: { label: "Res|Resistance" },
};
/**
 * Each word is joined with each name of the element effects, so "Fire" gives "Fire Damage", "Fire
 * Res" and "Fire Resistance", and the ten words give thirty names. "Earth" and "Earthen" are two
 * spellings of one element, "earthen"; the other words become the element's id by lower case
 * alone. A new word must therefore match its id in this way, or get a case of its own where the
 * ids are made. Single spaces part the words; a double one would add an empty word.
 */
export const ELEMENT_WORDS = "Fire Water Lightning Earthen Earth Holy Dark Arcane Dragon Physical".split(" ");

/** Those that have no number: "+Arch-Alchemy". */
export const GIFTS = {
  archAlch: { label: "Arch-Alchemy" },
  wepProf: { label: "Weapon Proficiency" },
  instProf: { label: "Instrument Proficiency" },
};
