// What a hero is told before a fight, beside how it then goes.

import { expect, test } from "vitest";
import { CLOSE, FAIR, prospect } from "../../src/battle/rules/prospects";
import type { MapEntity, MonsterRank } from "../../src/bestiary/map-entity";
import { G } from "../../src/registry";
import { fight, openArena } from "./fights";
import { become, classesAt } from "./heroes";

/**
 * The second number is added to the hero's level: for a hero of level 10, the row normal, 5, 1
 * brings one foe of level 15.
 */
const FOES: [rank: MonsterRank, above: number, foes: number][] = [
  ["normal", 0, 1],
  ["normal", 5, 1],
  ["boss", 0, 1],
  ["normal", 0, 3],
  ["normal", 0, 5],
];

test("who is called ready mostly wins, and who is warned mostly falls", async () => {
  openArena();
  const ready: boolean[] = [];
  const warned: boolean[] = [];
  for (const path of ["warrior", "mage", "thief"]) {
    for (const own of [2, 10, 60, 120]) {
      for (const [rank, above, foes] of FOES) {
        for (const hero of classesAt(path, own).slice(0, 2)) {
          // Must come before the forecast and the fight, as neither is handed the hero: it sets
          // class, level and gear in the shared state and refills health, Mana and draughts.
          become(hero, own);
          const level = own + above;
          const tier = G.tierForLevel(level);
          const ent = { ...G.rollMonster(Math.random, level, tier, rank, false), level, tier } as MapEntity;
          const hope = prospect(ent, foes);
          const { won } = await fight("steady", ent, { pack: foes });
          if (hope >= FAIR) ready.push(won);
          // A hope from CLOSE up to just below FAIR is counted on neither side.
          if (hope < CLOSE) warned.push(won);
        }
      }
    }
  }
  // An empty list gives 0 / 0, which is NaN and fails both comparisons, so a side without a single
  // fight cannot pass.
  const share = (outcomes: boolean[]) => outcomes.filter(Boolean).length / outcomes.length;
  expect(share(ready)).toBeGreaterThan(0.75);
  expect(share(warned)).toBeLessThan(0.4);
});
