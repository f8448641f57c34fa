// What the class page tells of a line's passives.

import { fixed } from "../../src/basics/numbers";
import { keysOf } from "../../src/basics/own-rows";
import { CLASS_PASSIVES, LISTED_PASSIVES, type PassiveRow } from "../../src/traits/class-passives";
import type { Line } from "../lists";
import type { ClassAbility, ClassPassivesRow } from "../rows";

/**
 * Turns a class line's passives into two things at once: a row with figures for the program and
 * plain sentences in raw, and a list of abilities to show by name. The words of the line are
 * walked in the order keysOf gives. A few words have their own branch, and the rest take their
 * wording from the CLASS_PASSIVES table.
 */
type PassiveLine = Line<"classes">["passives"];

const FAMILIES: Record<string, string> = {
  melee: "melee",
  warrior: "warrior",
  thief: "thief",
  mage: "magic",
  summoner: "summoner",
};
const STATUSES: Record<string, string> = {
  burn: "Burning",
  blind: "Blind",
  rot: "Withering",
  bleed: "Bleeding",
  poison: "Poisoned",
  asleep: "Asleep",
  lulled: "Dazed",
  cursed: "Hexed",
};
const STATS: Record<string, string> = {
  all: "All stats",
  att: "Attack",
  mag: "Magic",
  def: "Defense",
  res: "Resistance",
  dex: "Dexterity",
};

/** "avid 15 causes burn:5,rot:5 feather hp" */
export function readPassives(line: PassiveLine, fam: string[]) {
  const gear = fam.map((family) => FAMILIES[family]);
  const px: ClassPassivesRow = { raw: [] };
  const ab: ClassAbility[] = [{ n: "Training", d: `Wears ${gear.join(" and ")} gear.` }];
  // Only the first "#" of a description gives way to the value.
  const tell = ([n, d]: string[], value = 0) => ab.push({ n, d: d.replace("#", `${value}`) });
  const part = (share: number) => fixed(share / 100, 3);
  for (const word of keysOf(line)) {
    if (word === "feather") px.feather = line.feather;
    else if (word === "el") {
      // Shares are written in percent but stored as fractions: 15 becomes 0.15 in the row, while
      // the sentence keeps "+15%".
      px.el = Object.fromEntries(line.el!.map(([element, share]) => [element, part(share)]));
      px.raw.push(...line.el!.map(([element, share]) => `${capital(element)} Damage: +${share}%`));
    } else if (word === "causes") {
      px.causes = line.causes!.map(([status, share]) => [status, part(share)]);
      // A status without an entry in STATUSES is shown by its own word with a capital.
      const told = line.causes!.map(
        ([status, share]) => `${STATUSES[status] ?? capital(status)} (${share}%)`,
      );
      px.raw.push(`Causes: ${told.join(", ")}`);
    } else if (word === "gives" || word === "debuff") {
      px[word] = line[word]!.map(([stat, steps, share]) => [stat, steps, part(share)]);
      const about = word === "gives" ? "Gives" : "Lowers";
      for (const [stat, steps, share] of line[word]!) {
        // A negative step brings its own minus sign, so only a positive one needs the plus.
        px.raw.push(`${about}: ${STATS[stat]} ${steps > 0 ? "+" : ""}${steps} (${share}%)`);
      }
    } else {
      const { unit, line: told = "", ability }: PassiveRow = CLASS_PASSIVES[word];
      const value = line[word]!;
      // Values with a unit are stored as written; those without are percentages and become
      // fractions.
      px[word] = unit ? value : part(value);
      const spent = word === "maxDodge" ? ` by lost ${line.feather === "mp" ? "Mana" : "HP"}` : "";
      px.raw.push(told.replace("#", `${value}`) + spent);
      if (ability) tell(ability, value);
    }
    // Stands outside the branches, so a word may add a listed ability besides what its branch did.
    if (word in LISTED_PASSIVES) tell(LISTED_PASSIVES[word as keyof typeof LISTED_PASSIVES].ability);
  }
  // Feather alone writes no sentence, so a line with nothing else still ends up with the gear
  // sentence here.
  if (px.raw.length === 0) px.raw.push(`Gear: ${gear.map(capital).join(", ")}`);
  return { px, ab };
}

const capital = (word: string) => word[0].toUpperCase() + word.slice(1);
