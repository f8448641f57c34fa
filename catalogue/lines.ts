// Reads the tables of short lines that people write: columns between bars, "-" for nothing, "#" for a remark.

import { readFileSync } from "node:fs";

export function readLines<Column extends string>(theme: string, columns: Column[]): Record<Column, string>[] {
  const file = `catalogue/lines/${theme}.txt`;
  const lines = readFileSync(file, "utf8").split("\n");
  const rows: Record<Column, string>[] = [];
  for (const [index, line] of lines.entries()) {
    if (!line.trim() || line.startsWith("#")) continue;
    const cells = line.split("|").map((cell) => cell.trim());
    if (cells.length !== columns.length) {
      throw new Error(`${file}:${index + 1} has ${cells.length} columns, not ${columns.length}: ${line}`);
    }
    const row = columns.map((column, i) => [column, cells[i] === "-" ? "" : cells[i]]);
    rows.push(Object.fromEntries(row) as Record<Column, string>);
  }
  return rows;
}

/** The words of a cell. */
export const words = (cell: string) => cell.split(/\s+/).filter(Boolean);

/** A record without its empty fields, as a row is stored. */
export function row<Row extends object>(fields: Row): Row {
  const filled = Object.entries(fields).filter(([, value]) => value !== undefined && value !== "");
  return Object.fromEntries(filled) as Row;
}
