/*
 * Lets two kinds of player fight through the first levels with each starting class and compares
 * them by averages, then weighs one plain blow in each direction. The first suite fills its shared
 * record in a hook, before its tests read it; the last test builds a game of its own.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { newGame } from "../tests/new-game";
import { firstLevels, type Outcome, openArena } from "./careers/fights";
import type { PlayerKind } from "./careers/players";

const SEEDS = [1, 2, 3, 4];
const STARTERS = ["warrior", "mage", "thief"];

describe.each(STARTERS)("the first ten levels of a %s", (hero) => {
  const careers = {} as Record<PlayerKind, Outcome[]>;
  // With no outcomes this is 0 / 0, NaN, which fails each comparison below.
  const mean = (kind: PlayerKind, of: "rounds" | "lost") =>
    careers[kind].reduce((sum, outcome) => sum + outcome[of], 0) / careers[kind].length;
  const fallen = (kind: PlayerKind) => careers[kind].filter(({ won }) => !won).length;

  beforeAll(async () => {
    openArena();
    for (const kind of ["hasty", "wise"] as const) {
      careers[kind] = [];
      for (const seed of SEEDS) careers[kind].push(...(await firstLevels(hero, kind, seed)));
    }
  });

  test("who chooses well hardly ever falls, and no fight is over at once", () => {
    // One defeat in the fights of all four seeds together, not one for each seed.
    expect(fallen("wise")).toBeLessThanOrEqual(1);
    expect(mean("wise", "rounds")).toBeGreaterThan(2.5);
  });

  test("who only attacks feels it", () => {
    // If the wise need 4 rounds on average, the hasty must need more than 4.4.
    expect(mean("hasty", "rounds")).toBeGreaterThan(mean("wise", "rounds") * 1.1);
    expect(mean("hasty", "lost")).toBeGreaterThan(mean("wise", "lost") * 1.3);
  });
});

test.each(STARTERS)("a new %s has different tools, and the first foe is felt", (hero) => {
  const G = newGame({ hero });
  const tools = G.battleLoadout().map((id) => G.SKILLS[id].type);
  expect(tools.length).toBeGreaterThanOrEqual(3);
  // Equal types fall together: phys, phys, mag are three tools but two types.
  expect(new Set(tools).size).toBeGreaterThanOrEqual(2);

  G.battle.start({ id: "m:1", type: "monster", pos: [0, 0], mid: "x_walking_dead", level: 1, tier: 1 });
  const { me, foe } = G.battle;
  const blow = { type: "phys", el: "physical", basic: true } as const;
  expect(G.battle.calcDamage(me, foe, blow).dmg).toBeLessThan(foe.hp / 2);
  expect(G.battle.calcDamage(foe, me, blow).dmg).toBeGreaterThan(0);
});
