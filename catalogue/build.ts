// The whole catalogue from its lines. No chance has a part in it: the same lines give the same rows.

import type { Catalogue } from "../src/catalogue/catalogue";
import { classes } from "./rules/classes";
import { gear } from "./rules/gear";
import { materials } from "./rules/materials";
import { monsters } from "./rules/monsters";
import { spellLines } from "./rules/spells";

export type Sections = Omit<Catalogue, "v">;

export function buildSections(): Sections {
  const lines = spellLines();
  const { items, carried } = gear();
  return {
    classes: classes(lines),
    items,
    mats: materials(),
    monsters: monsters(lines, carried),
    spells: [...lines.values()].flat(),
  };
}

/** A section as it is committed: one row a line. */
export function asText(section: Sections[keyof Sections]) {
  const isList = Array.isArray(section);
  const lines = Object.entries(section ?? {}).map(
    ([key, row]) => (isList ? "" : `${JSON.stringify(key)}: `) + JSON.stringify(row),
  );
  const [open, close] = isList ? "[]" : "{}";
  return `${open}\n${lines.join(",\n")}\n${close}\n`;
}
