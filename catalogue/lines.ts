// Reads the lists of short lines that people write: columns between bars, "-" for nothing, "#" for a remark.

import { existsSync, readdirSync, readFileSync } from "node:fs";
import { basename } from "node:path";
import * as v from "valibot";
import { keysOf } from "../src/basics/own-rows";
import { GEAR_SKILLS } from "../src/catalogue/gear-skills";
import { type Column, KNOWN } from "./columns";
import { LISTS, type Line, type ListName, type Place } from "./lists";
import { report, settle } from "./problems";
import { MOST_RANKS, rankOf } from "./rules/ranks";

interface RawLine extends Place {
  cells: string[];
}

/** All lists. What is wrong in any of them is told at once. */
export function readLists(): { [Name in ListName]: Line<Name>[] } {
  const names = keysOf(LISTS);
  const raw = names.map((name) => [name, rawLines(name)] as const);
  // The keys of all lists are gathered before a cell is parsed, since a list may name keys of a
  // later one, as monsters name spells. A key that stands twice vanishes in the set here; `parsed`
  // reports it.
  for (const [name, lines] of raw) KNOWN.set(name, new Set(lines.map(({ cells: [key] }) => key)));
  KNOWN.set("carriers", new Set([...KNOWN.get("monsters")!, "workshop"]));
  // Taken from the raw cells, because specializations and consumables name ranks and no spell is
  // parsed yet.
  const ranks = raw.find(([name]) => name === "spells")![1].flatMap(ranksOf);
  KNOWN.set("ranks", new Set(ranks.map(({ key }) => key)));
  KNOWN.set("skills", new Set([...ranks, ...Object.values(GEAR_SKILLS)].map(({ name }) => name)));
  const lists = raw.map(([name, lines]) => [name, parsed(lines, LISTS[name])]);
  // Throws if anything was reported, so half-parsed lines never reach a caller.
  settle();
  return Object.fromEntries(lists);
}

/** A list is one file, or a folder of them. */
function rawLines(name: ListName): RawLine[] {
  const folder = `catalogue/lines/${name}`;
  const files = existsSync(folder)
    ? readdirSync(folder).map((file) => `${folder}/${file}`)
    : [`${folder}.txt`];
  // Compares numbers as numbers: a file that begins with 10 comes after one that begins with 2.
  const inOrder = files.sort((a, b) => a.localeCompare(b, "en", { numeric: true }));
  return inOrder.flatMap((file) => {
    const lines = readFileSync(file, "utf8").split("\n");
    return lines.flatMap((line, i) => {
      // Skipped lines still count in `i`, so `at` gives the line number that an editor shows.
      if (!line.trim() || line.startsWith("#")) return [];
      // Only a cell that is nothing but a dash becomes empty; "1-3" keeps its own.
      const cells = line.split("|").map((cell) => cell.trim().replace(/^-$/, ""));
      return { at: `${file}:${i + 1}`, sphere: Number.parseInt(basename(file), 10), cells };
    });
  });
}

/** Every rank of a spell, as specializations, scrolls and gear name it. */
function ranksOf({ cells }: RawLine) {
  // The number of cells is not checked yet, so a short line must not fail here.
  const [key, name = "", , , tiers = ""] = cells;
  // Only the number of tiers matters: "1 3 5" gives the ranks 0, 1 and 2. An empty cell still
  // splits into one part, and gives one rank.
  return tiers.split(" ", MOST_RANKS).map((_, i) => rankOf(key, name, i));
}

function parsed(lines: RawLine[], columns: Record<string, Column>) {
  const names = Object.keys(columns);
  const places = new Map<string, string>();
  return lines.map(({ cells, ...place }) => {
    const [key] = cells;
    if (places.has(key)) report(place, "key", key, `stands already in ${places.get(key)}`);
    places.set(key, place.at);
    // Cells are matched to columns by position, so one bar too many would shift the rest. Such a
    // line is reported once and not parsed further.
    if (cells.length !== names.length) {
      report(place, "line", key, `has ${cells.length} columns, not ${names.length}: ${names.join(" | ")}`);
      return place;
    }
    const values = names.map((column, i) => {
      const { output, issues = [] } = v.safeParse(columns[column], cells[i]);
      for (const { input, message } of issues) report(place, column, input, message);
      return [column, output];
    });
    return { ...place, ...Object.fromEntries(values) };
  });
}
