/** The health of a raid boss, which the game and the server both hold to. */
import { clamp, round } from "../basics/numbers";

const BY_TIER = [
  150_000, 220_000, 306_000, 410_000, 2_000_000, 2_300_000, 3_000_000, 4_860_000, 5_280_000, 13_020_000,
  20_000_000,
];

export const raidHp = (tier: number) => byTier(BY_TIER, tier);

export function byTier(table: number[], tier: number) {
  return table[clamp(round(tier), 1, table.length) - 1];
}
