/*
 * Wins a fight of each kind and compares the hero's whole record of seals with the row's, so a
 * seal too many fails as well as one too few. The last test loses a fight instead.
 */
import { expect, test } from "vitest";
import { newFight } from "../../tests/new-fight";

type Fight = Parameters<typeof newFight>[0];

const fights: [string, Fight, object][] = [
  ["a foe of a dungeon", { opts: { dungeon: {} } }, { delve: 1 }],
  ["its guardian", { opts: { dungeon: {} }, ent: { rank: "dungeonBoss" } }, { delve: 3, anguish: 1 }],
  ["another player", { opts: { pvp: true } }, { grace: 1 }],
  ["a round of the Grand Crucible", { opts: { pvp: true, coliseum: true } }, { grace: 2 }],
  ["a summit's titan", { opts: { tower: { towerId: "spire_dawn", isSummit: true } } }, { monument: 10 }],
  ["a boss under Torment", { ent: { rank: "boss", tier: 1 } }, { anguish: 1 }],
  ["a boss of a lower tier", { ent: { rank: "boss", tier: 1 }, level: 60 }, {}],
  ["a beast by the road", {}, {}],
];

test.each(fights)("%s earns its seals, once", async (_, fight, seals) => {
  const { G, battle } = newFight({
    ...fight,
    before: (G) => Object.assign(G.state, { anguish: 60 }),
  });
  // Both calls start before either is awaited, so the second must find the fight already ending.
  await Promise.all([battle.end(true), battle.end(true)]);
  expect(G.state.proofs).toEqual(seals);
});

test("a lost fight earns none", async () => {
  const { G, battle } = newFight({ opts: { dungeon: {} } });
  await battle.end(false);
  // Not even an empty record, since a loss gains nothing.
  expect(G.state.proofs).toBeUndefined();
});
