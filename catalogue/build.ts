// The whole catalogue from its lines. No chance has a part in it: the same lines give the same rows.

import type { Catalogue } from "../src/codex/catalogue";
import { classes } from "./rules/classes";
import { monsters } from "./rules/monsters";
import { spellLines } from "./rules/spells";

export type Sections = Omit<Catalogue, "v">;

export function buildSections(): Sections {
  const lines = spellLines();
  return {
    classes: classes(lines),
    monsters: monsters(lines),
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
