/*
 * Builds games from a small invented catalogue and checks what is derived from its rows. Monster
 * and spell rows go in through `newGame`, and the results are read from the tables on `G` or from
 * `monsterStats`. The rows share one set of spells, so a change to a spell can affect several
 * tests.
 */
import { expect, test } from "vitest";
import type { CodexMonsterRow, CodexSpellRow } from "../../catalogue/rows";
import { newGame } from "../../tests/new-game";

/**
 * Of the four default skills only the bite is kept: the others are a summon, a Ward and an id that
 * no spell has.
 */
const monster = (id: string, more: Partial<CodexMonsterRow> = {}): CodexMonsterRow => ({
  id,
  name: id,
  family: "beast",
  tiers: [1, 3],
  sk: ["x_bite", "x_call", "x_wall", "x_nothing"],
  cat: "monster",
  ...more,
});
const spell = (
  id: string,
  type: CodexSpellRow["type"],
  more: Partial<CodexSpellRow> = {},
): CodexSpellRow => ({ id, name: id, type, ...more });

const SPELLS = [
  spell("x_bite", "phys", { el: "physical", pow: 1 }),
  spell("x_great_fireball", "mag", { el: "fire", pow: 2, bossCharge: 2 }),
  spell("x_wall", "ward"),
  spell("x_mend", "heal", { recoverOnly: true }),
  spell("x_great", "summon", {
    name: "Summon: Great Hydra",
    tier: 9,
    summon: "x_great",
    calls: "x_hydra",
    creature: { sturdy: 1.55, offWeight: 0.95, proof: ["burn"] },
  }),
  spell("x_frail", "summon", {
    name: "invoke Onryo",
    summon: "x_frail",
    calls: "x_troll",
    creature: { frail: 0.9 },
  }),
  spell("x_troll_2", "summon", { name: "Callous Troll", summon: "x_troll_2", calls: "x_troll" }),
  spell("x_call", "summon", { summon: "x_call", calls: "x_nobody" }),
];

test("a species takes its weaknesses from its element and its skills from what monsters can do", () => {
  const G = newGame({
    catalogue: {
      spells: SPELLS,
      monsters: [
        monster("x_plain"),
        monster("x_lamp", { el: "holy" }),
        monster("x_wyrm", { el: "dragon", cat: "boss" }),
        monster("x_lord", { sprite: "mammon" }),
        monster("wolf"),
      ],
    },
  });
  // The id `wolf` is already taken by a species of the game, so the catalogue's wolf is stored as
  // `wolf_x` and the first one stays untouched.
  const { x_plain, x_lamp, x_wyrm, x_lord, wolf_x } = G.MONSTERS;
  expect(x_plain).toMatchObject({ el: "physical", weak: [], resist: [], sk: ["x_bite"], boss: false });
  expect([x_lamp.weak, x_lamp.resist, x_wyrm.weak, x_wyrm.boss]).toEqual([
    ["dark"],
    ["holy"],
    ["dragon"],
    true,
  ]);
  expect([x_lord.sprite, wolf_x.sprite]).toEqual(["mammon", "cm_wolf"]);
  expect(G.MONSTERS.wolf.codex).toBeUndefined();
});

test("raid bosses have HP of their own, scaled from the nearest tier", () => {
  const G = newGame({
    catalogue: { monsters: [monster("x_giant", { cat: "raid", rhp: { 5: 1000, 8: 9000 } })] },
  });
  const hp = (tier: number | undefined, more = {}) =>
    G.monsterStats({ mid: "x_giant", level: 100, tier, rank: "raid", ...more });
  // Tier 6 is nearest to 5 and gets 1000 x 1.15 = 1150. Tier 7 is nearest to 8 and is scaled down
  // from 9000. Without a tier the result equals that of tier 5.
  expect([5, 6, 7, undefined].map((tier) => hp(tier).maxHp)).toEqual([1000, 1150, 5556, 1000]);
  expect(hp(5, { kingdom: true })).toMatchObject({ hp: 2000, ward: 1_000_000 });
  // With another rank the raid table no longer applies, although the tier is the same.
  expect(hp(5, { rank: "boss" }).maxHp).toBeGreaterThan(3000);
});

test("a summoned creature takes after its monster", () => {
  const hydra = monster("x_hydra", {
    el: "water",
    hpf: [50, 7, null, 0.7],
    sk: ["x_great_fireball", "x_bite"],
    sImm: ["poison"],
  });
  const monsters = [
    hydra,
    monster("x_troll", { hpf: [100, 14, null, 0.7] }),
    monster("x_mouse", { hpf: [50, 7, null, 0.7] }),
  ];
  const G = newGame({ catalogue: { spells: SPELLS, monsters } });
  // Element and skills come from the hydra, the weights from the spell, and the immunities from
  // both. The name loses its "Summon: ".
  expect(G.SUMMONS.x_great).toMatchObject({
    name: "Great Hydra",
    sprite: "monsters/cm_x_hydra",
    el: "water",
    pow: 3.54,
    sk: ["x_bite"],
    hpWeight: 1.55,
    offWeight: 0.95,
    statusImmune: ["poison", "burn"],
  });
  expect(G.SUMMONS.x_frail).toMatchObject({ name: "Onryo", pow: 3.02, hpWeight: 0.9 }); // without a tier
  // "Callous" merely begins like "Call" and must not be cut. Without values of its own the
  // creature gets the weights 1.55 and 1.
  expect(G.SUMMONS.x_troll_2).toMatchObject({ name: "Callous Troll", hpWeight: 1.55, offWeight: 1 });
  // It calls a monster that is not in the catalogue, so no creature is made.
  expect(G.SUMMONS.x_call).toBeUndefined();
  expect(["x_bite", "x_mend", "x_wall"].filter((id) => G.MSKILLS[id])).toEqual(["x_bite"]);
});
