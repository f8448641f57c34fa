/**
 * The passives of classes and of specializations, one row each: how the page of a class tells them, and what they
 * do. Most strengthen an effect that gear can have too.
 */
import { chance } from "../basics/chance";
import { fixed, round } from "../basics/numbers";
import type { FoeActor } from "../battle/rules/actors";
import { befall } from "../battle/rules/hits";
import { alive } from "../battle/rules/sides";
import type { StatSteps } from "../data/skills";
import { G } from "../registry";
import type { FIGHT_EFFECTS } from "./gear-effects";
import type { Deed, Moments } from "./moments";

/**
 * A row acts through the functions it holds under the names of moments. `asked` calls them with
 * the hero's own number first, then with whatever the moment passes along, and leaves a row out
 * while that number is 0 or absent, unless it is marked `always`. A row without such a function
 * does nothing through `asked`; it just carries its texts and the effects it joins.
 */
export interface PassiveRow<N = number> extends Moments<N> {
  /** Told among the effects of the class: "#" is the number. */
  line?: string;
  /** Its name, and what it does. */
  ability?: [name: string, text: string];
  /** The number is no share. */
  unit?: "turns" | "points";
  /** The effects of gear that it adds to. */
  joins?: (keyof typeof FIGHT_EFFECTS)[];
}

/**
 * Merged into the interface from here, so that the type of `px` stays beside the rows whose keys
 * it is built from. A class without passives leaves it out.
 */
declare module "../data/classes" {
  interface ClassDef {
    px?: ClassPassives;
  }
}

/**
 * Odds are shares, not percentages: ["blind", 1] is tried with certainty, 0.2 one time in five.
 */
type Chances = [status: string, odds: number][];
/**
 * The sign of the steps gives the direction: ["def", -1, 1] lowers Defense by one step at odds of
 * 1.
 */
type SteppedByChance = [stat: string, steps: number, odds: number][];

// biome-ignore format: one row a line
export const CLASS_PASSIVES = {
  crit: { line: "Crit Chance: +#%", ability: ["Keen Eye", "#% more of your blows are critical."], stats: (n, stats) => { stats.crit = fixed(stats.crit + n, 3); } },
  gold: { line: "Gold Bonus: +#%", ability: ["Light Fingers", "Won battles bring #% more gold."], stats: (n, stats) => { stats.goldBonus += n; } },
  ward: { line: "Max Ward: +#%", ability: ["Sworn Ward", "Your Ward holds #% more."], stats: (n, stats) => { stats.maxWard = round(stats.maxWard * (1 + n)); } },
  view: { line: "View Distance: +#%", stats: (n, stats) => { stats.viewBonus += n; } },

  sProt: { joins: ["sProt"], line: "Status Protection: +#%", ability: ["Star's Shelter", "Harmful statuses take hold of you #% less often."] },
  sCh: { joins: ["sCh"], line: "Status Effect Chance: +#%", ability: ["Ill Will", "Your statuses take hold #% more often."] },
  heal: { joins: ["heal"], line: "Healing: +#%", ability: ["Willing Flesh", "Healing restores #% more in battle."] },
  sum: { joins: ["sum"], line: "Summon Stats: +#%", ability: ["Resonance", "Your summons are #% stronger."] },
  sumProt: { joins: ["sumProt"], line: "Summon Protection: +#%", ability: ["Living Wall", "Summons step in front of you #% more often."] },
  decoys: { line: "Summon Decoys: +#%", ability: ["Long Reins", "Foes turn on your summons #% more often than on others'."] },
  fol: { joins: ["fol"], line: "Follower Stats: +#%", ability: ["Beast's Trust", "Your follower strikes #% harder."] },
  folAct: { joins: ["fol", "folAct"], line: "Follower Act: +#%", ability: ["Short Whistle", "Your follower acts #% more often."] },
  mpRed: { joins: ["mpRed"], line: "Mana Reduction: #%", ability: ["Price of Power", "Every skill costs more Mana."] },
  critD: { joins: ["critD"], line: "Crit Damage: #%", ability: ["Soft Heart", "Your critical blows hold back a little."] },
  wardStart: { joins: ["wardStart"], unit: "turns", line: "Ward Start: +# turns", ability: ["Raised Guard", "Your Ward is up for the first # turns."] },
  wardRec: { joins: ["wardRec"], line: "Ward Recovery/Turn: +#%", ability: ["Rising Echo", "Each turn #% of your Ward comes back."] },
  bDur: { joins: ["bDur"], line: "Buff Duration: +#%", ability: ["Long Blessing", "What strengthens you lasts #% longer."] },
  dFade: { joins: ["dFade"], line: "Debuff Fade: +#%", ability: ["Short Memory", "What weakens you fades #% faster."] },
  colC: { joins: ["colC"], line: "Collateral Chance: +#%", ability: ["Wide Arc", "#% of your blows also reach those who stand beside."] },
  colD: { joins: ["colD"], line: "Collateral Damage: +#%" },
  lSiph: { joins: ["lSiph"], line: "Life Siphon: +#%", ability: ["Life Siphon", "Your blows can give you back #% of what they take."] },
  avid: { joins: ["avid"], line: "Avidity Chance: +#%", ability: ["Avidity", "Now and then you act twice before anybody answers."] },
  hybrid: { joins: ["hybrid"], line: "Hybrid Damage: +#%", ability: ["Two Schools", "Steel and spell lend each other strength."] },
  lowHp: { joins: ["lowHp"], line: "Low HP Attack Stats: +#%", ability: ["Last Breath", "The less HP you have left, the harder you strike."] },
  lowMp: { joins: ["lowMp"], line: "Low Mana Attack Stats: +#%", ability: ["Dry Well", "The less Mana you have left, the harder you strike."] },
  weakD: { joins: ["elWeakD"], line: "Elemental Weaknesses: +#%", ability: ["Hairline Crack", "Foes that are weak to your element take #% more."] },

  mSiph: { line: "Mana Siphon: #%", ability: ["Mana Siphon", "#% of your skills cost no Mana."] },
  ctrC: { line: "Counter Chance: +#%", ability: ["Rim of the Shield", "#% of the blows that you take are answered at once."] },
  ctrD: { line: "Counter Damage: +#%" },
  immD: { line: "Immunity Damage: +#%", ability: ["Beyond the Element", "Immune foes still take #% of your blow."] },
  spellD: { line: "Magic Damage: #%", ability: ["Deaf to Magic", "Your spells deal less damage."], press: (n, { skill }) => (skill.type === "mag" ? 1 + n : 1) },
  maxDodge: { line: "Max Dodge: +#%", ability: ["Feather Step", "What you have lost makes you lighter, and harder to hit."] },
  rech: { line: "Recharge: #%", ability: ["Recharge", "A critical blow can give back HP and Mana."], hurt: recharge },
  sc: { line: "Second Chance: #%", ability: ["Second Chance", "Once in a battle, #% of deadly blows leave you standing."], withstand: secondChance },
  mRush: { unit: "points", line: "Mana Rush: # Mana", ability: ["Mana Rush", "Once in a battle a drop of Mana turns a deadly blow aside."], withstand: manaRush },
} satisfies Record<string, PassiveRow>;

/** The words by which the catalogue's lines call them. */
export const PASSIVE_WORDS = Object.keys(CLASS_PASSIVES) as (keyof typeof CLASS_PASSIVES)[];

/** Only specializations have them. */
export const CALLING_PASSIVES = {
  pactPow: { joins: ["pactPow"] },
  acc: { joins: ["acc"] },
  baseAbsorb: {},
  fastSummon: {},
  lull: { forestall: lull },
  stasisCh: { forestall: holdStill },
} satisfies Record<string, PassiveRow>;

/** Those that are lists. */
// biome-ignore format: one row a line
export const LISTED_PASSIVES = {
  causes: { ability: ["Bad Company", "Your blows can leave something behind."], hurt: afflict },
  debuff: { ability: ["Open Seam", "Your blows can lower the target's Defense."], hurt: weaken },
  gives: { ability: ["Crowned Hour", "A turn can begin with a sudden rise of your strength."], turn: rise },
  el: { ability: ["Two Wings", "Light and shadow both strike harder from your hand."] },
};

/** What the classes and the specialization of a hero add up to. */
export interface ClassPassives
  extends Partial<Record<keyof typeof CLASS_PASSIVES | keyof typeof CALLING_PASSIVES, number>> {
  /** The lines of the class page. */
  raw?: string[];
  /**
   * By element, the share added to the damage: { fire: 0.5 } makes a fire blow 1.5 times as
   * strong.
   */
  el?: Record<string, number>;
  /** What the dodge of `maxDodge` follows: lost HP, or spent Mana. */
  feather?: "hp" | "mp";
  /**
   * Each pair is tried separately on every bodily blow, so one blow can leave several statuses.
   */
  causes?: Chances;
  debuff?: SteppedByChance;
  /**
   * The stat may also be "all", which `rise` turns into five stats under a single draw.
   */
  gives?: SteppedByChance;
}

// ---------- A deadly blow ----------

function secondChance(n: number): boolean {
  // Only a success sets `_sc`. A failed draw leaves it unset, so a later deadly blow in the same
  // battle is drawn again. After a success no more draws are made, and the answer is false for the
  // rest of the fight.
  const { battle } = G;
  if (battle._sc || !chance(n)) return false;
  battle._sc = true;
  battle.say("Second Chance! You refuse to fall.", "sys");
  return true;
}

function manaRush(points: number): boolean {
  const { battle } = G;
  // No draw here: the Mana decides. Having exactly `points` is enough, and a hero who has less
  // keeps the rescue for a later blow. `points` is an amount and not a share, so 0.5 takes 100
  // Mana down to 99.5.
  if (battle._rush || battle.me.mp < points) return false;
  battle._rush = true;
  battle.me.mp -= points;
  battle.say(`Mana Rush! ${points} mana keeps you standing.`, "sys");
  return true;
}

// ---------- What comes of a blow ----------

function recharge(n: number, { crit }: Deed): void {
  // Blows that are not critical give nothing back, whatever the number is.
  if (!crit) return;
  const { battle } = G;
  const { me } = battle;
  // `heal` answers with the HP to be told, so the line below need not equal the plain share of the
  // maximum.
  const healed = battle.heal(me, me.maxHp * n);
  // The share is taken of the maximum, not of what is missing, and the sum stops at the maximum.
  // With 100 as the maximum and n = 0.25, 50 Mana becomes 75, but 90 becomes 100.
  me.mp = Math.min(me.maxMp, me.mp + round(me.maxMp * n));
  battle.say(`Recharge: +${healed} HP and mana.`, "me");
}

/**
 * A basic attack counts as bodily whatever its type; other skills count only if they are physical.
 * Spells therefore leave no status and lower no stat through `afflict` and `weaken`.
 */
const isBodily = ({ skill }: Deed) => !!skill.basic || skill.type === "phys";

function afflict(chances: Chances, deed: Deed): void {
  const { target } = deed;
  // A target that the blow has felled is left alone, so nothing is told about a fallen foe.
  if (!isBodily(deed) || !alive(target)) return;
  // The odds are handed on rather than drawn here: `befall` decides for each status.
  for (const [id, odds] of chances) befall(target, id, odds, 3);
}

function weaken(chances: SteppedByChance, deed: Deed): void {
  const { target } = deed;
  if (!isBodily(deed) || !alive(target)) return;
  for (const [stat, steps, odds] of chances) {
    // Each entry has its own draw, and a failed one skips just that entry. Unlike `afflict`, the
    // draw is made here, before the target's stats are touched.
    if (!chance(odds)) continue;
    G.battle.applyBuffs(target, { [stat]: steps });
    G.battle.say(G.battle.buffText({ [stat]: steps }, target.name), "sys");
  }
}

function rise(chances: SteppedByChance): void {
  const { me } = G.battle;
  for (const [stat, steps, odds] of chances) {
    if (!chance(odds)) continue;
    // All five get the same number of steps. They are gathered into one set of changes, so ["all",
    // 1, 1] needs one draw, one call and one line, and cannot raise some of the stats and miss
    // others.
    const all = ["att", "mag", "def", "res", "dex"].map((name) => [name, steps]);
    const mods: StatSteps = stat === "all" ? Object.fromEntries(all) : { [stat]: steps };
    G.battle.applyBuffs(me, mods);
    G.battle.say(G.battle.buffText(mods, me.name), "me");
  }
}

// ---------- A foe that does not come to act ----------

function lull(n: number, foe: FoeActor): boolean {
  // The draw comes first, so a failed one never touches the foe. Where the status does not take
  // hold, the answer is false too and nothing is told: the foe loses its turn only together with
  // the status.
  if (!chance(n) || !G.battle.tryStatus(foe, "paralyzed", 1, 2)) return false;
  return missTurn(foe, `${foe.name} is stunned! (Lull)`, "LULL!", "Lull — Stunned!");
}

function holdStill(n: number, foe: FoeActor): boolean {
  // Works like `lull`, but asks for 1 where that asks for 2, and the foe's `st` holds that number
  // after the missed turn.
  if (!chance(n) || !G.battle.tryStatus(foe, "stasis", 1, 1)) return false;
  return missTurn(foe, `${foe.name} is frozen in temporal stasis!`, "STASIS!", "Temporal Stasis!");
}

/**
 * Call it only once the status has taken hold, as it tests nothing itself. It always answers true,
 * so that the callers can pass its answer straight on as "this turn is lost".
 */
function missTurn(foe: FoeActor, told: string, word: string, headline: string) {
  G.battle.say(told, "me");
  G.battle.pop(foe, word, "miss");
  G.battle.banner(foe.name, headline);
  return true;
}
