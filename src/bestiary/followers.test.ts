/*
 * Checks how followers enter a game and what one does in its turn. The first two tests build a
 * game from a small catalogue and read the entries left in G.FOLLOWERS and G.FOLLOWER_FROM. The
 * last drives followerTurn within one fight, whose hero keeps his HP, curse and gear from step to
 * step, so its expectations hold only in the order written.
 */
import { expect, test } from "vitest";
import type { CodexFollowerRow, CodexMonsterRow, CodexSpellRow } from "../../catalogue/rows";
import { newFight } from "../../tests/new-fight";
import { newGame } from "../../tests/new-game";

const follower = (id: string, more: Partial<CodexFollowerRow> = {}): CodexFollowerRow => ({
  id: `f_${id}`,
  name: id,
  tier: 7,
  rar: "Cryptid",
  r: {},
  sk: [],
  bond: ["1", "2", "3"],
  ev: 0,
  ...more,
});
const monster: CodexMonsterRow = {
  id: "x_imp",
  name: "Imp",
  family: "demon",
  tiers: [1, 2],
  sk: [],
  cat: "monster",
  el: "fire",
};
const spell = (id: string, type: CodexSpellRow["type"], more: Partial<CodexSpellRow>): CodexSpellRow => ({
  id,
  name: id,
  type,
  el: "holy",
  ...more,
});

const CATALOGUE = {
  monsters: [monster],
  spells: [
    spell("mend", "heal", { heal: 0.2 }),
    spell("cheer", "buff", { self: { att: 1, dex: 2 } }),
    spell("jeer", "debuff", { foe: { def: -1 } }),
    spell("spark", "mag", { pow: 1 }),
  ],
};

test("followers are tamed monsters or characters of their own, and join after the base ones", () => {
  // Both imp rows have the id f_imp, and the later replaces the earlier: tier 7 gives pow 0.3 +
  // 0.035 * 7 = 0.545.
  const rows = [
    follower("imp", { mid: "x_imp", tier: 1, r: { debuff: 0.1, spell: 0.04 }, sk: ["gone", "spark"] }),
    follower("imp", { mid: "x_imp", r: { debuff: 0.1, spell: 0.04 }, sk: ["gone", "spark"] }),
    follower("hare", { spr: "wolf", tier: 10 }),
  ];
  const G = newGame({ catalogue: { ...CATALOGUE, fols: rows } });
  const { f_imp, f_x_imp, f_hare } = G.FOLLOWERS;
  expect(f_imp).toMatchObject({
    sprite: "monsters/cm_x_imp",
    pow: 0.545,
    el: "fire",
    sk: ["spark"],
    tier: 7,
    desc: "Tier 7 Cryptid follower. Debuff 10%, Spell 4%",
  });
  // The entry under the monster's id is a marked copy, while FOLLOWER_FROM leads to the follower's
  // own id.
  expect([f_x_imp, G.FOLLOWER_FROM.x_imp]).toEqual([{ ...f_imp, alias: true }, "f_imp"]);
  expect(f_hare).toMatchObject({
    sprite: "monsters/f_hare",
    spare: "monsters/wolf",
    pow: 0.65,
    el: "physical",
  });
  expect(f_hare.desc).toBe("Tier 10 Cryptid follower. Rarely acts.");
});

test("without rows of followers, tamed monsters strike beside the hero", () => {
  // The id made from the species is already f_x_imp, so no alias is added.
  const G = newGame({ catalogue: { monsters: [{ ...monster, fol: 1 } as CodexMonsterRow] } });
  expect(G.FOLLOWERS.f_x_imp).toMatchObject({
    pow: 0.335,
    desc: "Strikes foes with fire every turn. Tier 1.",
  });
  expect([G.FOLLOWER_FROM.x_imp, G.FOLLOWERS.f_x_imp.rates]).toEqual(["f_x_imp", undefined]);
});

test("a follower does the first thing that it has a mind to, and can do", async () => {
  const skills = ["mend", "cheer", "jeer", "spark"];
  const { battle, hero, foe, told, luck } = newFight({
    level: 60,
    catalogue: { ...CATALOGUE, fols: [follower("hare", { spr: "wolf", r: { att: 1 } })] },
    follower: "f_hare",
  });
  const turn = async (r: CodexFollowerRow["r"], sk = skills) => {
    // Called for its effect alone, so that the lines returned below belong to this turn.
    told();
    await battle.followerTurn({ ...battle.follower!, rates: r, sk });
    return told().map((line) => line.replace(/\d+/g, "#"));
  };
  Object.assign(hero, { hp: 100, maxHp: 1000, att: 900, mag: 900 });
  Object.assign(foe, { hp: 1e6, maxHp: 1e6 });
  expect(await turn({ heal: 1, att: 1 })).toEqual(["hare heals you for # HP."]);
  // The array is evaluated from left to right: 300 is the HP after the turn above, where mend gave
  // 0.2 of 1000, and is read before this turn adds its 150.
  expect([hero.hp, await turn({ heal: 1 }, [])]).toEqual([300, ["hare heals you for # HP."]]);
  expect(hero.hp).toBe(450);
  hero.st.cursed = 2;
  expect(await turn({ heal: 1 })).toEqual(["hare heals you."]);
  hero.hp = hero.maxHp;
  // With a chance of 1, a kind is passed over only when it has nothing to do: no wound to heal, or
  // no known skill of its type.
  const passedOn: [CodexFollowerRow["r"], string[], string][] = [
    [{ heal: 1, att: 1 }, skills, "hare attacks: #"],
    [{ buff: 1 }, skills, "hare uses cheer. Attack ↑, Dexterity ↑↑"],
    [{ buff: 1, debuff: 1 }, ["jeer"], "hare uses jeer. Greymaw: Defense ↓"],
    [{ debuff: 1, spell: 1 }, ["mend", "spark"], "hare uses spark: #"],
    [{ spell: 1 }, ["mend"], "hare attacks: #"],
  ];
  for (const [rates, known, line] of passedOn) expect(await turn(rates, known)).toEqual([line]);

  // A chance of exactly 0.6 fails here; the same chance succeeds once the gear carries folAct.
  luck(0.6);
  expect(await turn({ att: 0.6 })).toEqual([]);
  hero.gear = { ...hero.gear, px: { folAct: 1 } };
  expect(await turn({ att: 0.6 })).toHaveLength(1);
});
