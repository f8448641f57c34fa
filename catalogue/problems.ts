// What is wrong in the lines is gathered, and told at once.

import * as v from "valibot";
import type { Place } from "./lists";

const LONGEST_TOLD = 48;

const problems: string[] = [];
/** Where each id and each name of a section stands. */
const names = new Map<unknown, Map<string, string>>();

export class WrongLines extends Error {}

export function report({ at }: Place, column: string, word: unknown, message: string) {
  const told = [word].flat().join(" ");
  const short = told.length > LONGEST_TOLD ? `${told.slice(0, LONGEST_TOLD)}...` : told;
  problems.push(`${at} ${column}: "${short}" ${message}`);
}

/** Stops where anything was reported. */
export function settle() {
  names.clear();
  if (problems.length) throw new WrongLines(`\n${problems.splice(0).join("\n")}\n`);
}

/** Every line through its rule. What the rule makes must have the form of its rows, and a name of its own. */
export function rowsOf<L extends Place & { key: string }, Row extends { id?: string; name: string }>(
  lines: L[],
  form: v.GenericSchema<Row>,
  rule: (line: L) => NoInfer<Row> | NoInfer<Row>[],
): Row[] {
  const taken = names.get(form) ?? new Map<string, string>();
  names.set(form, taken);
  return lines.flatMap((line) => {
    const rows = [rule(line)].flat() as Row[];
    for (const row of rows) {
      for (const issue of v.safeParse(form, row).issues ?? []) {
        report(line, v.getDotPath(issue) ?? "", issue.input, issue.message);
      }
      for (const word of [row.name, row.id ?? row.name]) {
        const first = taken.get(word) ?? line.at;
        if (first !== line.at) report(line, "name", word, `stands already in ${first}`);
        taken.set(word, first);
      }
    }
    return rows;
  });
}

/** A record without its empty fields, as a row is stored. */
export function row<Fields extends object>(fields: Fields): Fields {
  const filled = Object.entries(fields).filter(([, value]) => value !== undefined && value !== "");
  return Object.fromEntries(filled) as Fields;
}
