/*
 * Ends made-up fights and checks what they leave in the hero's state: seals in proofs, experience
 * in guilds, and towerShards. Every test builds its own game and battle with newFight and changes
 * state or boosts before battle.end, because the credit is worked out only when the fight ends.
 * The expected numbers follow from the base amounts and the rounding in creditOrders and
 * findSeals.
 */
import { expect, test } from "vitest";
import { newFight } from "../../tests/new-fight";

type Fight = Parameters<typeof newFight>[0];

/**
 * Name, fight, seals by proofKey, reputation by Order. Anguish appears among the seals alone,
 * because it is earned without reputation.
 */
const fights: [string, Fight, object, object][] = [
  ["a foe of a dungeon", { opts: { dungeon: {} } }, { delve: 1 }, { delve: 2 }],
  [
    "its guardian",
    { opts: { dungeon: {} }, ent: { rank: "dungeonBoss" } },
    { delve: 3, anguish: 1 },
    { delve: 6 },
  ],
  ["a keeper of a monument", { opts: { monument: true } }, { monument: 1 }, { monument: 2 }],
  [
    "its lord",
    { opts: { monument: true }, ent: { rank: "boss" } },
    { monument: 4, anguish: 1 },
    { monument: 8 },
  ],
  ["another player", { opts: { pvp: true } }, { grace: 1 }, { grace: 3 }],
  ["a round of the Grand Crucible", { opts: { pvp: true, coliseum: true } }, { grace: 2 }, { grace: 5 }],
  ["a foe of a spire", { opts: { tower: { towerId: "spire_dawn" } } }, { falling: 1 }, { falling: 2 }],
  [
    "a gatekeeper high in a spire",
    { opts: { tower: { towerId: "spire_dawn", isGuardian: true, isHigh: true } } },
    { falling: 3 },
    { falling: 6 },
  ],
  [
    "a summit's titan",
    { opts: { tower: { towerId: "spire_dawn", isSummit: true } } },
    { falling: 8, monument: 15 },
    { falling: 16, monument: 10 },
  ],
  ["a boss under Torment", { ent: { rank: "boss", tier: 1 } }, { anguish: 1 }, {}],
  ["a boss of a lower tier", { ent: { rank: "boss", tier: 1 }, level: 60 }, {}, {}],
  ["a beast by the road", {}, {}, {}],
];

test.each(fights)("%s earns its seals and a better name, once", async (_, fight, seals, reputation) => {
  const { G, battle } = newFight({
    ...fight,
    // The anguish seal is drawn with a chance that grows with this level. Standing after the
    // spread, it would replace a before given in a row.
    before: (G) => Object.assign(G.state, { anguish: 60 }),
  });
  // Two ends overlap and a third comes late; if each paid, the guardian's 3 seals would become 9.
  await Promise.all([battle.end(true), battle.end(true)]);
  await battle.end(true);
  expect(G.state.proofs ?? {}).toEqual(seals);
  // Orders without experience are dropped, so a row names only those that earned some.
  const earned = Object.entries(G.state.guilds).flatMap(([order, { xp }]) => (xp ? [[order, xp]] : []));
  expect(Object.fromEntries(earned)).toEqual(reputation);
});

test("what makes spires give more shards, gives some for each fight", async () => {
  const { G, battle } = newFight({ opts: { tower: { towerId: "spire_dawn" } } });
  G.boost = (key) => (key === "spire_rw" ? 0.5 : 0);
  await battle.end(true);
  // With a bonus of 0.5, 15 * 0.5 = 7.5 is rounded to 8.
  expect(G.state.towerShards).toBe(8);
});

test("an Aeon Mint Coin brings half as many Colossus Shards more", async () => {
  const { G, battle } = newFight({ opts: { tower: { towerId: "spire_dawn", isSummit: true } } });
  G.state.consumables = { olympian_coin: 1 };
  G.useConsumable("olympian_coin");
  await battle.end(true);
  // 8 + 8 * 0.5 = 12, with no fraction left to chance; monument has no entry in MORE and stays at
  // 15.
  expect(G.state.proofs).toMatchObject({ falling: 12, monument: 15 });
});

test("the Vault Bounty raises what a dungeon earns by half", async () => {
  const { G, battle } = newFight({ opts: { dungeon: {} }, ent: { rank: "dungeonBoss" } });
  G.events.boosterMul = (stat) => (stat === "delve" ? 0.5 : 0);
  await battle.end(true);
  // 3 * 0.5 adds 1.5: one for certain, and a second only if chance(0.5) succeeds, which 4 rules
  // out.
  expect(G.state.proofs).toMatchObject({ delve: 4 });
});

test("a lost fight earns none", async () => {
  const { G, battle } = newFight({ opts: { dungeon: {} } });
  await battle.end(false);
  expect(G.state.proofs).toBeUndefined();
});
