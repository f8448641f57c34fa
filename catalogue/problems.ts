// What is wrong in the lines is gathered, and told at once.

import * as v from "valibot";
import type { Place } from "./lists";

const problems: string[] = [];

export class WrongLines extends Error {}

export function report({ at }: Place, column: string, word: unknown, message: string) {
  problems.push(`${at} ${column} "${word}" ${message}`);
}

/** Stops where anything was reported. */
export function settle() {
  if (problems.length) throw new WrongLines(`\n${problems.splice(0).join("\n")}\n`);
}

/** Every line through its rule. What the rule makes must have the form of its rows. */
export function rowsOf<L extends Place & { key: string }, Row>(
  lines: L[],
  form: v.GenericSchema<Row>,
  rule: (line: L) => NoInfer<Row> | NoInfer<Row>[],
): Row[] {
  return lines.flatMap((line) => {
    try {
      const rows = [rule(line)].flat() as Row[];
      for (const row of rows) {
        for (const { path, input, message } of v.safeParse(form, row).issues ?? []) {
          report(line, v.getDotPath({ path } as v.BaseIssue<unknown>) ?? "", input, message);
        }
      }
      return rows;
    } catch (error) {
      report(line, "key", line.key, (error as Error).message);
      return [];
    }
  });
}

/** A record without its empty fields, as a row is stored. */
export function row<Fields extends object>(fields: Fields): Fields {
  const filled = Object.entries(fields).filter(([, value]) => value !== undefined && value !== "");
  return Object.fromEntries(filled) as Fields;
}
