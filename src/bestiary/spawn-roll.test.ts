import { expect, test } from "vitest";
import type { CodexMonsterRow } from "../../catalogue/rows";
import { newGame } from "../../tests/new-game";
import type { Catalogue } from "../catalogue/rows";
import type { RollOptions } from "./spawn-roll";

const species = (
  id: string,
  tiers: [number, number],
  more: Partial<CodexMonsterRow> = {},
): CodexMonsterRow => ({ id: `x_${id}`, name: id, family: "beast", tiers, sk: [], cat: "monster", ...more });

// biome-ignore format: one row a line
const BESTIARY: Partial<Catalogue> = {
  monsters: [
    species("mouse", [1, 1]),
    species("fox", [2, 2], { el: "fire" }),
    species("elk", [3, 3]),
    species("wyrm", [1, 3], { cat: "boss" }),
    species("old_wyrm", [5, 9], { cat: "boss" }),
    species("mammon", [1, 10], { cat: "boss" }),
    species("giant", [1, 10], { cat: "raid" }),
    species("feast_giant", [1, 10], { cat: "raid", ev: 1 }),
  ],
};

/** Rolls with a list of draws, and tells what came and how many were taken. */
function roll(
  draws: number[],
  level: number,
  ...[tier, rank, lower, options]: [
    tier?: number,
    rank?: "normal" | "boss" | "raid",
    lower?: boolean,
    RollOptions?,
  ]
) {
  let taken = 0;
  const { mid, ...rest } = G.rollMonster(() => draws[taken++] ?? 0.5, level, tier, rank, lower, options);
  const { level: rolled, tier: rolledTier, variant } = rest;
  return `${mid.slice(2)} L${rolled} T${rolledTier} ${rest.rank}${variant ? ` ${variant}` : ""}, ${taken} draws`;
}

const G = newGame({ catalogue: BESTIARY, level: 60 });

test("each draw has its fixed place", () => {
  // Species, level, rank, variant; from tier 2 on first whether a lower tier comes, and which.
  expect(roll([0, 0.99, 0.5, 0.5], 1, 1)).toBe("mouse L3 T1 normal, 4 draws");
  expect(roll([0, 0, 0.5, 0.5], 1, 1)).toBe("mouse L1 T1 normal, 4 draws");
  expect(roll([0.5, 0, 0.99, 0.5, 0.5], 60, 3)).toBe("elk L62 T3 normal, 5 draws");
  expect(roll([0.49, 0.99, 0, 0.99, 0.5, 0.5], 60, 3)).toBe("fox L49 T2 normal, 6 draws");
  expect(roll([0, 0.99, 0.5, 0.5], 60, 3, undefined, false)).toBe("elk L62 T3 normal, 4 draws");
  expect(roll([0.1, 0, 0.5, 0.5, 0.5], 60, 3, undefined, true)).toBe("mouse L13 T1 normal, 5 draws");
  // The tier follows the drawn level, also across its border.
  expect(roll([0, 0, 0.5, 0.5], 26, 2, undefined, false)).toBe("fox L24 T1 normal, 4 draws");
});

test("ranks and variants wait for the hero's level", () => {
  const ranks = (level: number, q: number) => roll([0, 0.5, q, 0.5], level, 1, undefined, false);
  expect([4, 5, 9, 10].map((level) => ranks(level, 0.01).split(" ")[3])).toEqual(
    "normal, berserk, berserk, risen,".split(" "),
  );
  expect(ranks(10, 0.075)).toContain("normal");
  expect(roll([0, 0.5, 0.5, 0.07, 0.99], 8, 1)).toBe("mouse L8 T1 normal arcane, 5 draws");
  expect(roll([0, 0.5, 0.5, 0.07, 0.99], 7, 1)).toBe("mouse L7 T1 normal, 4 draws");
  // Who asks for a rank gets it, and takes the same draws.
  expect(roll([0, 0.5, 0.01, 0.5], 10, 1, "normal")).toBe("mouse L10 T1 normal, 4 draws");
});

test("bosses stay within reach, raids don't", () => {
  const boss = (draws: number[], playerLevel: number) =>
    roll(draws, playerLevel, 10, "boss", undefined, { anyLevel: true, playerLevel });
  expect(boss([0.99, 0, 0.99, 0.5], 30)).toBe("wyrm L50 T3 boss, 4 draws");
  expect(boss([0.99, 0, 0.99, 0.5], 1)).toBe("wyrm L21 T1 boss, 4 draws");
  // Tier 4 is nobody's home, and the old wyrm's is out of reach: another comes at a tier of its own.
  expect(boss([0.99, 0, 0, 0.99, 0.5], 60)).toBe("wyrm L24 T1 boss, 5 draws");
  const raid = (draws: number[]) => roll(draws, 9, 10, "raid", undefined, { anyLevel: true });
  expect(raid([0.99, 0, 0.99, 0.5])).toBe("giant L249 T10 raid, 4 draws");
  expect(raid([0, 0.99, 0, 0.5])).toBe("feast_giant L1 T1 raid, 4 draws");
});

test("monster power turns ordinary monsters berserk", () => {
  const until = Date.now() + 1000;
  G.state.boosts = { mpow: { v: 1, until, src: "" } };
  expect(roll([0, 0.5, 0.5, 0.5, 0.34], 1, 1)).toBe("mouse L1 T1 berserk, 5 draws");
  expect(roll([0, 0.5, 0.5, 0.5, 0.35], 1, 1)).toBe("mouse L1 T1 normal, 5 draws");
  expect(roll([0, 0.5, 0.5, 0.5, 0], 1, 1, "normal")).toBe("mouse L1 T1 normal, 4 draws");
  G.state.boosts = {};
});
