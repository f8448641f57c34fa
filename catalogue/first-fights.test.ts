import { expect, test, vi } from "vitest";
import { rng } from "../src/basics/chance";
import type { StrikeDef } from "../src/battle/rules/battle-formulas";
import { newGame } from "../tests/new-game";

const STARTERS = ["warrior", "mage", "thief"];

/** The smallest share of HP that a new hero keeps on the way to level 5, with the luck of a seed. */
async function closestFight(hero: string, seed: number) {
  const G = newGame({ hero: null });
  const luck = rng(seed);
  vi.mocked(Math.random).mockImplementation(luck);
  G.newState("Ariston", hero);
  const { battle, state } = G;
  const { player } = state;
  const [spell] = player.learned;
  battle.sleep = async () => {};
  G.ui.battleResult = () => {};
  G.$("#battle")!.replaceChildren(); // the rules alone

  const left: number[] = [];
  while (player.level < 5) {
    const { maxHp, maxMp } = G.calcStats();
    Object.assign(player, { hp: maxHp, mp: maxMp });
    battle.start({ id: "m:1", type: "monster", pos: [0, 0], ...G.rollMonster(luck, player.level, 1) });
    while (battle.active) await battle.act(battle.me.mp < G.SKILLS[spell].mp! ? "attack" : "skill", spell);
    left.push(player.hp / maxHp);
  }
  return Math.min(...left);
}

test.each(STARTERS)("a new %s wins the first fights without a potion", async (hero) => {
  const left: number[] = [];
  for (let seed = 1; seed <= 9; seed++) left.push(await closestFight(hero, seed));
  left.sort();
  expect(left[0]).toBeGreaterThan(0.2);
  expect(left[4]).toBeGreaterThan(0.5);
});

test.each(STARTERS)("the first skill of a %s is worth its mana, and the first foe is felt", (hero) => {
  const G = newGame({ hero });
  G.battle.start({ id: "m:1", type: "monster", pos: [0, 0], mid: "x_walking_dead", level: 1, tier: 1 });
  const { me, foe } = G.battle;
  const damage = (strike: StrikeDef) => G.battle.calcDamage(me, foe, strike).dmg * (strike.hits ?? 1);
  const blow: StrikeDef = { type: "phys", el: "physical", basic: true };
  expect(damage(G.SKILLS[G.state.player.learned[0]])).toBeGreaterThan(damage(blow));
  expect(damage(blow)).toBeLessThan(foe.hp); // which lives to strike back
  expect(G.battle.calcDamage(foe, me, blow).dmg).toBeGreaterThan(0);
});
