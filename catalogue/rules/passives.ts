// What the passives of classes are called, and what they do, in the words that the class page shows.

import { fixed } from "../../src/basics/numbers";
import type { Line } from "../lists";
import type { ClassAbility, ClassPassivesRow } from "../rows";

type PassiveLine = Line<"classes">["passives"];
type Simple = Exclude<keyof PassiveLine, "feather" | "el" | "causes" | "gives" | "debuff">;

interface Passive {
  /** How the number is meant: a share unless it says otherwise. */
  unit?: "turns" | "points";
  /** "#" is the number. */
  line: string;
  ability?: [name: string, text: string];
}

// biome-ignore format: one row a line
const PASSIVES: Record<Simple, Passive> = {
  crit: { line: "Crit Chance: +#%", ability: ["Keen Eye", "#% more of your blows are critical."] },
  gold: { line: "Gold Bonus: +#%", ability: ["Light Fingers", "Won battles bring #% more gold."] },
  ward: { line: "Max Ward: +#%", ability: ["Sworn Ward", "Your Ward holds #% more."] },
  sProt: { line: "Status Protection: +#%", ability: ["Star's Shelter", "Harmful statuses take hold of you #% less often."] },
  sCh: { line: "Status Effect Chance: +#%", ability: ["Ill Will", "Your statuses take hold #% more often."] },
  heal: { line: "Healing: +#%", ability: ["Willing Flesh", "Healing restores #% more in battle."] },
  sum: { line: "Summon Stats: +#%", ability: ["Resonance", "Your summons are #% stronger."] },
  sumProt: { line: "Summon Protection: +#%", ability: ["Living Wall", "Summons step in front of you #% more often."] },
  fol: { line: "Follower Stats: +#%", ability: ["Beast's Trust", "Your follower strikes #% harder."] },
  folAct: { line: "Follower Act: +#%", ability: ["Short Whistle", "Your follower acts #% more often."] },
  mpRed: { line: "Mana Reduction: #%", ability: ["Price of Power", "Every skill costs more Mana."] },
  critD: { line: "Crit Damage: #%", ability: ["Soft Heart", "Your critical blows hold back a little."] },
  wardStart: { unit: "turns", line: "Ward Start: +# turns", ability: ["Raised Guard", "Your Ward is up for the first # turns."] },
  wardRec: { line: "Ward Recovery: +#%", ability: ["Rising Echo", "Each turn #% of your Ward comes back."] },
  bDur: { line: "Buff Duration: +#%", ability: ["Long Blessing", "What strengthens you lasts #% longer."] },
  dFade: { line: "Debuff Fade: +#%", ability: ["Short Memory", "What weakens you fades #% faster."] },
  colC: { line: "Collateral Chance: +#%", ability: ["Wide Arc", "#% of your blows also reach those who stand beside."] },
  colD: { line: "Collateral Damage: +#%" },
  lSiph: { line: "Life Siphon: +#%", ability: ["Life Siphon", "Your blows can give you back #% of what they take."] },
  avid: { line: "Avidity Chance: +#%", ability: ["Avidity", "Now and then you act twice before anybody answers."] },
  hybrid: { line: "Hybrid Damage: +#%", ability: ["Two Schools", "Steel and spell lend each other strength."] },
  lowHp: { line: "Low HP Attack Stats: +#%", ability: ["Last Breath", "The less HP you have left, the harder you strike."] },
  lowMp: { line: "Low Mana Attack Stats: +#%", ability: ["Dry Well", "The less Mana you have left, the harder you strike."] },
  weakD: { line: "Elemental Weaknesses: +#%", ability: ["Hairline Crack", "Foes that are weak to your element take #% more."] },
  mSiph: { line: "Mana Siphon: #%", ability: ["Mana Siphon", "#% of your skills cost no Mana."] },
  ctrC: { line: "Counter Chance: +#%", ability: ["Rim of the Shield", "#% of the blows that you take are answered at once."] },
  ctrD: { line: "Counter Damage: +#%" },
  immD: { line: "Immunity Damage: +#%", ability: ["Beyond the Element", "Immune foes still take #% of your blow."] },
  spellD: { line: "Magic Damage: #%", ability: ["Deaf to Magic", "Your spells deal less damage."] },
  maxDodge: { line: "Max Dodge: +#%", ability: ["Feather Step", "What you have lost makes you lighter, and harder to hit."] },
  rech: { line: "Recharge: #%", ability: ["Recharge", "A critical blow can give back HP and Mana."] },
  sc: { line: "Second Chance: #%", ability: ["Second Chance", "Once in a battle, #% of deadly blows leave you standing."] },
  mRush: { unit: "points", line: "Mana Rush: # Mana", ability: ["Mana Rush", "Once in a battle a drop of Mana turns a deadly blow aside."] },
  view: { line: "View Distance: +#%" },
};

const FAMILIES: Record<string, string> = {
  melee: "melee",
  warrior: "warrior",
  thief: "thief",
  mage: "magic",
  summoner: "summoner",
};
const STATUSES: Record<string, string> = {
  ...{ burn: "Burning", blind: "Blinded", rot: "Withering", bleed: "Bleeding" },
  ...{ poison: "Poisoned", asleep: "Asleep", lulled: "Dazed", cursed: "Hexed" },
};
const STATS: Record<string, string> = {
  ...{ all: "All stats", att: "Attack", mag: "Magic" },
  ...{ def: "Defense", res: "Resistance", dex: "Dexterity" },
};

/** "avid 15 causes burn:5,rot:5 feather hp" */
export function readPassives(line: PassiveLine, fam: string[]) {
  const gear = fam.map((family) => FAMILIES[family]);
  const px: ClassPassivesRow = { raw: [] };
  const ab: ClassAbility[] = [{ n: "Training", d: `Wears ${gear.join(" and ")} gear.` }];
  const part = (share: number) => fixed(share / 100, 3);
  for (const word of Object.keys(line) as (keyof PassiveLine)[]) {
    if (word === "feather") {
      px.feather = line.feather;
      px.raw.push(line.feather === "hp" ? "Feather: HP" : "Feather: Mana");
    } else if (word === "el") {
      px.el = Object.fromEntries(line.el!.map(([element, share]) => [element, part(share)]));
      px.raw.push(...line.el!.map(([element, share]) => `${capital(element)} Damage: +${share}%`));
      ab.push({ n: "Two Wings", d: "Light and shadow both strike harder from your hand." });
    } else if (word === "causes") {
      px.causes = line.causes!.map(([status, share]) => [status, part(share)]);
      px.raw.push(
        ...line.causes!.map(
          ([status, share]) => `Causes: ${STATUSES[status] ?? capital(status)} (${share}%)`,
        ),
      );
      ab.push({ n: "Bad Company", d: "Your blows can leave something behind." });
    } else if (word === "gives" || word === "debuff") {
      px[word] = line[word]!.map(([stat, steps, share]) => [stat, steps, part(share)]);
      const about = word === "gives" ? "Gives" : "Lowers";
      for (const [stat, steps, share] of line[word]!) {
        px.raw.push(`${about}: ${STATS[stat]} ${steps > 0 ? "+" : ""}${steps} (${share}%)`);
      }
      ab.push(
        word === "gives"
          ? { n: "Crowned Hour", d: "A turn can begin with a sudden rise of your strength." }
          : { n: "Open Seam", d: "Your blows can lower the target's Defense." },
      );
    } else {
      const { unit, line: told, ability } = PASSIVES[word];
      const value = line[word]!;
      px[word] = unit ? value : part(value);
      px.raw.push(told.replace("#", `${value}`));
      if (ability) ab.push({ n: ability[0], d: ability[1].replace("#", `${value}`) });
    }
  }
  if (px.raw.length === 0) px.raw.push(`Gear: ${gear.map(capital).join(", ")}`);
  return { px, ab };
}

const capital = (word: string) => word[0].toUpperCase() + word.slice(1);
