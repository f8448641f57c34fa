/** The short texts of the codex, and the colours of what is rare. */
import type { CodexItemRow } from "../../catalogue/rows";
import { SHARES } from "../bag/item-model";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { statName } from "../data/gear-quality";
import { G } from "../registry";
import { picture } from "../ui/parts";

/** Whole phrases in one line: "T3 · Sword". */
export function line(...phrases: (string | false | undefined)[]) {
  return phrases.filter(Boolean).join(" · ");
}

export function rarityColor(rarity?: string) {
  return own(G.RARITY, rarity)?.color ?? "#ddd";
}

/** Who walks a path: "Warrior", "Summoner". */
export function pathName(path: string) {
  const walked = path === "elysian" ? "summoner" : path;
  return G.TREE_CLASSES.find((row) => row.path === walked)?.role ?? path;
}

/** "Attack 12 · Ward 3%" */
export function statLine(stats: CodexItemRow["st"]) {
  const told = Object.entries(stats).map(([stat, value]) => {
    const amount = SHARES.includes(stat) ? `${round(value * 100)}%` : round(value);
    return `${statName(stat)} ${amount}`;
  });
  return line(...told);
}

export function gearPicture({ id, ty, tier }: CodexItemRow) {
  return picture(G.itemIconSrc({ cid: id, type: ty, tier }), `items/${G.ITEM_TYPES[ty].icon}`);
}
