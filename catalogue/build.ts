// The whole catalogue from its lines. No chance has a part in it: the same lines give the same rows.

import type { Catalogue } from "../src/catalogue/rows";
import { readLists } from "./lines";
import { settle } from "./problems";
import { classes } from "./rules/classes";
import { followers } from "./rules/followers";
import { gear } from "./rules/gear";
import { materials } from "./rules/materials";
import { monsters } from "./rules/monsters";
import { buildings, consumables, dungeons, gems, specializations } from "./rules/small-lists";
import { askForCasters, spells } from "./rules/spells";

export type Sections = Omit<Catalogue, "v">;

export function buildSections(): Sections {
  const lists = readLists();
  const ranks = spells(lists.spells);
  const { items, carried } = gear(lists);
  const bestiary = monsters(lists.monsters, ranks, carried);
  const sections = {
    adorns: gems(lists.gems),
    buildings: buildings(lists.buildings),
    classes: classes(lists.classes, ranks),
    cons: consumables(lists.consumables),
    dungeons: dungeons(lists.dungeons),
    fols: followers(lists.followers, ranks, bestiary),
    items,
    mats: materials(lists.materials),
    monsters: bestiary,
    specs: specializations(lists.specializations),
    spells: [...ranks.values()].flat(),
  };
  askForCasters(lists.spells, ranks, sections);
  settle();
  return sections;
}

/** A section as it is committed: one row a line, commas first, so that rows from two sides merge by themselves. */
export function asText(section: Sections[keyof Sections]) {
  const isList = Array.isArray(section);
  const lines = Object.entries(section ?? {}).map(
    ([key, row]) => (isList ? "" : `${JSON.stringify(key)}: `) + JSON.stringify(row),
  );
  const [open, close] = isList ? "[]" : "{}";
  return `${open}\n${lines.join("\n,")}\n${close}\n`;
}
