/** The special effects of gear and gems, one row each: how a text calls it, what it does, and how that is told. */
import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import type { FightingStat } from "../battle/rules/battle-formulas";
import type { HeroStats } from "../hero/hero-stats";
import { G } from "../registry";
import * as deeds from "./deeds";
import type { Moments } from "./moments";

/** Each counts at a moment of its own, or where rules read it. */
export type EffectRow = Effect & (WithMoment | { byRules: true });

type WithMoment = { [Name in keyof Moments]-?: Required<Pick<Moments, Name>> }[keyof Moments];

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
  /** What it changes; the number says in which direction. */
  told: string;
}

const adds =
  (stat: "luck" | "expBonus" | "goldBonus" | "gnosisBonus" | "viewBonus" | "dropQual") =>
  (n: number, stats: HeroStats) => {
    stats[stat] += n;
  };
const raises =
  (names: string, by: (n: number, stats: HeroStats) => number) => (n: number, stats: HeroStats) => {
    const factor = 1 + by(n, stats);
    for (const name of names.split(" ") as FightingStat[]) stats[name] = round(stats[name] * factor);
  };
const trade = (n: number, stats: HeroStats) => {
  const { def, res } = stats;
  stats.def = round(def * (1 - n) + res * n);
  stats.res = round(res * (1 - n) + def * n);
};

/** In a fight. Where several count at one moment, they do so in this order. */
// biome-ignore format: one row a line
export const FIGHT_EFFECTS = {
  // Statuses, and what raises or lowers stats.
  sProt: { label: "Status Protection", most: 0.9, byRules: true, told: "How rarely harmful statuses take hold of you and your summons." },
  sCh: { label: "Status Effect Chance", byRules: true, told: "How often your statuses take hold." },
  sDur: { label: "Status Effect Duration", byRules: true, told: "How long your statuses last." },
  sDurTurns: { form: "Status Effect Duration: # turns?", byRules: true, told: "How long your statuses last." },
  sReflect: { label: "Status Reflection", byRules: true, told: "How often a status goes back to the foe." },
  allyEffCh: { label: "Ally Effect Chance", byRules: true, told: "How often the statuses of your companions take hold." },
  bDur: { label: "Buff Duration", byRules: true, told: "How long you keep what strengthens you." },
  dFade: { label: "Debuff Fade", byRules: true, told: "How fast you shake off what weakens you." },

  // Critical hits.
  critD: { label: "Crit Damage", told: "How hard critical hits strike.", strike: (n, { hit }) => (hit.crit ? Math.max(0.25, (1.5 + n) / 1.5) : 1) },
  critCh: { label: "Crit Chance", told: "How often you land a critical hit.", strike: deeds.luckyStrike },
  critChain: { label: "Critical Chain", told: "What each critical hit in a row adds, up to the fifth.", strike: deeds.critChain },
  critChainAvid: { label: "Crit Chain …Avidity Chance", told: "How often a row of critical hits earns you an extra turn.", strike: deeds.chainedTurn },

  // The hero's blows.
  twoH: { label: "Two-handed Power", told: "How hard you strike with nothing in the off-hand.", strike: (n) => (n > 0 && deeds.offhandIsFree() ? 1 + n : 1) },
  multiD: { label: "Multi-target Damage", told: "How hard skills strike that hit more than once, or all foes.", strike: (n, { skill }) => (skill.aoe || (skill.hits ?? 1) > 1 ? 1 + n : 1) },
  wardPow: { label: "Ward Power", told: "How hard skills strike that draw on your Ward.", strike: (n, { skill }) => (skill.scale === "ward" ? 1 + n : 1) },
  facElDmg: { label: "Faction Element Damage", told: "How hard you strike with your weapon's element.", strike: (n, { hit, attacker }) => (hit.el && hit.el === attacker.weaponEl ? 1 + n : 1) },
  debuffD: { label: "Extra Damage per Debuff", told: "What each affliction of the target adds to your blows.", strike: (n, { target }) => 1 + n * Math.min(8, deeds.afflictions(target)) },
  wepPow: { label: "Weapon Power", told: "How hard plain attacks strike.", strike: (n, { skill }) => (skill.basic ? 1 + n : 1) },
  attLowDef: { label: "Attack from Low Defense", told: "How hard you strike while your Defense is lowered.", strike: (n, { attacker }) => 1 + n * Math.max(0, -(attacker.buffs.def ?? 0)) },
  frenzy: { label: "Frenzy", told: "How hard you strike while Frenzied.", strike: (n, { attacker }) => (attacker.st.berserk ? 1 + n : 1) },
  dotToStats: { label: "Damage per Turn …Stats", told: "How hard you strike while a status eats at you.", strike: (n, { attacker }) => (deeds.suffers(attacker) ? 1 + n : 1) },
  apexPow: { always: true, label: "Apex Power", told: "What a full Apex meter adds to your blows.", strike: (n) => 1 + (G.battle.me.apex ?? 0) * (0.15 + n) },
  flaskPow: { always: true, label: "Manaflask Power", told: "What a full Manaflask adds to your spells.", strike: (n, { skill }) => (skill.type === "mag" ? 1 + (G.battle.me.flask ?? 0) * (0.1 + n) : 1) },
  dmgLim: { label: "Damage Limit Break", told: "How hard your mightiest skills strike.", strike: (n, { skill }) => (n > 0 && (skill.pow ?? 1) >= 1.5 ? 1 + Math.min(0.45, n * 0.25) : 1) },
  lowHp: { label: "Low HP …Stats", told: "The less HP you have left, the harder you strike.", press: (n, { attacker }) => 1 + n * (1 - attacker.hp / attacker.maxHp) },
  lowMp: { label: "Low Mana …Stats", told: "The less Mana you have left, the harder you strike.", press: (n) => 1 + n * deeds.manaSpent() },
  elWeakD: { label: "Elemental Weaknesses", told: "How hard you strike those who are weak to your element.", press: (n, { hit }) => (hit.em > 1 ? 1 + n : 1) },
  hybrid: { label: "Hybrid Damage", told: "Steel and spell lend each other half of it.", press: (n) => 1 + n * 0.5 },
  pen: { label: "Def/Res Penetration", byRules: true, told: "How much of a foe's defense your blows ignore." },
  acc: { label: "Accuracy", byRules: true, told: "How often you hit those who had dodged." },
  wardBypass: { label: "Ward Bypass", byRules: true, told: "How much of your blows goes past a foe's Ward." },
  dmgToWard: { label: "Damage to Ward", byRules: true, told: "How fast your blows wear down a foe's Ward." },
  effD: { label: "Effect Damage", byRules: true, told: "How much statuses eat away from your foes." },

  // What comes of a blow.
  apexRate: { label: "Apex Rate", told: "How much each blow fills the Apex meter, which strengthens the next.", cast: deeds.fillApex },
  apexSaver: { label: "Apex Saver Chance", byRules: true, told: "How often a blow leaves the Apex meter as it is." },
  flaskChg: { label: "Manaflask Charge", told: "How much each spell fills the Manaflask, which strengthens the next.", begin: deeds.bringFlask, cast: deeds.fillFlask },
  flaskSaver: { label: "Flask Saver Chance", byRules: true, told: "How often a spell leaves the Manaflask as it is." },
  lSiph: { label: "Life Siphon", told: "What half of your blows give back to you, as HP.", hurt: deeds.siphonLife },
  dmgToDot: { label: "Damage to Damage per Turn", told: "How often your blows leave a foe bleeding.", hurt: deeds.openVein },
  turnDelay: { label: "Turn Delay Chance", told: "How often your blows stagger a foe.", hurt: deeds.stagger },
  disperseCh: { label: "Disperse Status Effect Chance", told: "How often a foe's status spreads to all others when you strike.", hurt: deeds.spreadStatus },
  khRitual: { label: "Kharos Ritual Chance", told: "How often a blow restores Ward and raises Attack and Magic.", hurt: deeds.kharosRitual },
  colC: { always: true, label: "Collateral Chance", told: "How often your blows also hurt everybody beside the target.", hurt: deeds.collateral },
  colD: { label: "Collateral Damage", byRules: true, told: "How hard your blows hurt those beside the target." },
  spikedCol: { label: "Spiked Shield Collateral Chance / Damage", byRules: true, told: "The same, for skills that draw on your Ward." },
  chainC: { label: "Chain Damage Chance", told: "How often your blows leap on to another foe.", hurt: deeds.chain },
  flaskOnKill: { label: "Flask Charge on Defeat", told: "How much a fallen foe fills the Manaflask.", hurt: deeds.drainFallen },
  plToFolCh: { label: "Player …Follower Ability Chance", told: "How often your follower joins in when you strike.", hurt: deeds.followUp },

  // Blows that the hero takes.
  dodge: { label: "Dodge Chance", byRules: true, told: "How often you slip past a blow." },
  ultDef: { label: "Ult Defense", told: "How well you withstand the mightiest blows.", endure: (n, { skill }) => (skill.bossCharge || (skill.pow ?? 1) >= 2 ? Math.max(0.35, 1 - Math.min(0.65, n)) : 1) },
  defPow: { label: "Defend Power", told: "How much it helps to defend.", endure: (n, { target }) => (target.st.defending ? 1 / (1 + n) : 1) },
  elTaken: { label: "Elemental Damage Taken", unsigned: true, told: "How hard the elements strike you.", endure: (n, { hit }) => (deeds.isElemental(hit) ? Math.max(0.4, 1 - n) : 1) },
  facElRes: { label: "Faction Element Resistance", told: "How well you withstand your weapon's own element.", endure: (n, { hit, target }) => (deeds.isElemental(hit) && hit.el === target.weaponEl ? Math.max(0.4, 1 - n) : 1) },
  selfDmgRed: { label: "Self Damage Reduction", unsigned: true, most: 0.9, byRules: true, told: "How little statuses eat away from you." },
  dmgProt: { form: "Damage Protect: 100% Max HP Damage(?: \\(#% chance\\))?", worth: (n) => n / 100, most: 0.75, told: "How often a deadly blow leaves you standing.", withstand: deeds.damageProtect },

  // Ward, HP and Mana.
  wardStart: { form: "Ward Start: # turns?", told: "How long your Ward is up when a fight begins.", begin: deeds.raiseWard },
  wardRec: { form: "Ward Recovery/Turn: #", worth: (n) => n / 100, told: "How much of your Ward comes back each turn, in percent.", turn: deeds.mendWard },
  wardRecBoost: { label: "Ward Recovery", byRules: true, told: "How much Ward you regain, whatever restores it." },
  wardAbsorb: { label: "Ward Absorption", byRules: true, told: "How much of a hit your Ward takes." },
  hpWardRec: { label: "HP-Ward Recovery", told: "What comes back as HP when your Ward takes a hit.", warded: deeds.wardToHp },
  mpWardRec: { label: "Mana-Ward Recovery", told: "What comes back as Mana when your Ward takes a hit.", warded: deeds.wardToMana },
  heal: { label: "Healing", byRules: true, told: "How much healing gives you." },
  hpRegen: { label: "HP Regen", told: "How much HP comes back each turn.", turn: deeds.regainHp },
  mpRegen: { label: "Mana Regen", told: "How much Mana comes back each turn.", turn: deeds.regainMana },
  mpRed: { label: "Mana Reduction", byRules: true, told: "How much Mana your skills save." },
  multiMpRed: { label: "Multi-target Mana Reduction", byRules: true, told: "How much Mana skills save that strike all foes." },
  mpOverspend: { label: "Mana Overspend Chance", told: "How often a skill takes a little more Mana, and strikes harder.", strike: () => (G.battle._mpOver ? 1.25 : 1) },

  // Turns.
  avid: { label: "Avidity Chance", byRules: true, told: "How often you act again before the foes do." },
  maxAvid: { label: "Max Avidity", byRules: true, told: "How far your Avidity Chance can rise above 15%." },
  actFirst: { label: "Act First Chance…", told: "How often you begin a fight with more Dexterity.", begin: (n) => chance(n) && G.battle.applyBuffs(G.battle.me, { dex: 1 }, "Swift Initiative", 2) },
  apexStart: { label: "Apex Start", told: "How full the Apex meter is when a fight begins.", begin: (n) => { G.battle.me.apex = Math.min(1, n); } },
  turnRed: { label: "Turn Reduction", byRules: true, told: "How often a long spell is done a turn sooner." },
  animTime: { label: "Battle Animation Time", byRules: true, told: "How long a fight pauses between blows." },

  // Who fights beside the hero.
  sum: { label: "Summon Stats", byRules: true, told: "How strong a summoner's creatures are." },
  sumProt: { label: "Summon Protection", byRules: true, told: "How often a summon steps in front of you." },
  sumDmgRed: { label: "Follower/Summon Damage Taken", unsigned: true, most: 0.65, byRules: true, told: "How hard foes strike your summons." },
  sumTurnsRed: { form: "Summon Turns: #", worth: (n) => Math.max(0, -n), byRules: true, told: "How long it takes to summon." },
  instSum: { label: "Instant Summon Chance", byRules: true, told: "How often a long summoning takes a single turn." },
  dblSum: { label: "Double Summon Chance", byRules: true, told: "How often two creatures answer one call." },
  sumStart: { label: "Summon Spell Start", told: "How often a summoner begins a fight with a creature at his side.", begin: deeds.callFirst },
  pactPow: { label: "Summon Pact Power", byRules: true, told: "How much power a pact draws from your summons." },
  folAi: { label: "Follower/Summon AI", byRules: true, told: "How often your summons use their skills." },
  fol: { label: "Follower Stats", byRules: true, told: "How hard your follower strikes." },
  folAct: { label: "Follower Act", byRules: true, told: "How often your follower acts." },
  folTurnCh: { label: "Follower Turn Chance", byRules: true, told: "How often your follower acts, also one that hardly ever strikes." },
  bestial: { label: "Bestial Bond", form: "Bestial Bond: Level #", worth: (n) => n * 0.15, byRules: true, told: "How often your follower acts, and how hard it strikes." },

  spriteSize: { form: "Sprite Size: #x", largest: 1, byRules: true, told: "How large you stand in a fight." },
} satisfies Record<string, EffectRow>;

/** Outside of fights; a fight begins with the stats that they have changed. */
// biome-ignore format: one row a line
export const ROAD_EFFECTS = {
  luck: { label: "Luck Bonus", told: "How rare the things are that you find.", stats: adds("luck") },
  exp: { label: "EXP Bonus|Experience Bonus", told: "How much EXP won battles bring.", stats: adds("expBonus") },
  gold: { label: "Gold Bonus", told: "How much gold won battles bring.", stats: adds("goldBonus") },
  gnosis: { label: "Gnosis Bonus|Keis Bonus", told: "How much Gnosis won battles bring.", stats: adds("gnosisBonus") },
  viewDist: { label: "View Distance", told: "How far you see on the map.", stats: adds("viewBonus") },
  dropQual: { label: "Item Drop Quality Bonus", told: "How well made the gear is that you find.", stats: adds("dropQual") },
  anguishStat: { form: "Stat Bonus: #%/Anguish Level", worth: (n) => n / 100, told: "What each level of Torment adds to your stats.", stats: raises("att mag def res dex", (n) => n * G.anguish.level()) },
  noFol: { label: "No Follower Bonus", told: "How strong you are without a follower.", stats: raises("att mag def res", (n) => (G.state.activeFollower ? 0 : n)) },
  areaDef: { label: "Settlement/Area Defense", told: "How well you are protected at home.", stats: raises("def res", (n, { homeBonus }) => (homeBonus > 0 ? n : 0)) },
  swapDefRes: { label: "Swap Defense/Resistance", unsigned: true, most: 1, told: "How much of Defense and Resistance trades places.", stats: trade },

  encounters: { label: "Monster Encounters", byRules: true, told: "How many monsters roam around you." },
  berserkEnc: { label: "Berserk Encounters", byRules: true, told: "How often a monster goes berserk." },
  monPow: { label: "Monster Power", byRules: true, told: "How often the monsters around you go berserk." },
  horde: { label: "Dungeon Horde Bonus", byRules: true, told: "How many monsters a dungeon holds." },
  dungCd: { label: "Dungeon Cooldown", byRules: true, told: "How long a dungeon stays closed behind you." },
  memRewards: { label: "Memory Hunting Rewards", byRules: true, told: "How much a memory hunt brings." },
  towerShards: { label: "Tower Shards", byRules: true, told: "How many shards the spires give." },
  questRewards: { label: "Quest Rewards", byRules: true, told: "How much daily quests pay." },
  fishCatch: { label: "Fishing Line Catches", byRules: true, told: "How much a fishing line catches." },
  shackledRw: { label: "Shackled Rewards", byRules: true, told: "How much more Torment pays." },
  shackledLv: { form: "Bonus Shackled Ascension Levels: #", byRules: true, told: "Levels of Torment that are paid without being suffered." },
} satisfies Record<string, EffectRow>;

/** Both tables, row by row. */
export const EFFECTS: [field: string, row: EffectRow][] = Object.entries({
  ...FIGHT_EFFECTS,
  ...ROAD_EFFECTS,
});

/** Those that have an element: one name for each. */
export const ELEMENT_EFFECTS = {
  el: { label: "Damage", told: "How hard you strike with this element." },
  elResPct: { label: "Res|Resistance", told: "How well you withstand this element." },
};
export const ELEMENT_WORDS = "Fire Water Lightning Earthen Earth Holy Dark Arcane Dragon Physical".split(" ");

/** Those that have no number: "+Arch-Alchemy". */
export const GIFTS = {
  archAlch: { label: "Arch-Alchemy", told: "What you drink in a fight works better." },
  wepProf: { label: "Weapon Proficiency", told: "You handle every weapon like one of your own." },
  instProf: { label: "Instrument Proficiency", told: "You handle every staff like one of your own." },
};
