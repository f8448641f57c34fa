/*
 * Turns the lines of materials into a record of rows by key, the same keys that gear lists in
 * `mat`.
 */
import type { Line } from "../lists";
import { row, rowsOf } from "../problems";
import { type CodexMaterialRow, mats } from "../rows";

export function materials(lines: Line<"materials">[]): Record<string, CodexMaterialRow> {
  const rows = rowsOf(lines, mats, ({ name, tier, rare }) => row({ name, tier, x: rare ? 1 : undefined }));
  // Rows carry no key, so they are matched to lines by position: there must be one for each line,
  // in the same order.
  return Object.fromEntries(lines.map(({ key }, i) => [key, rows[i]]));
}
