import type { CodexMaterialRow } from "../../src/bag/materials-and-drops";
import { readLines, row } from "../lines";

export function materials(): Record<string, CodexMaterialRow> {
  const lines = readLines("materials", ["key", "name", "tier", "rare"]);
  return Object.fromEntries(
    lines.map(({ key, name, tier, rare }) => [
      key,
      row({ name, tier: Number(tier), x: rare ? (1 as const) : undefined }),
    ]),
  );
}
