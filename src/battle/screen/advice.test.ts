import { expect, test } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { lesson } from "./advice";

test("after a defeat the first thing that would have helped is told, and nothing that was done", () => {
  const { G, battle, foe, hero } = newFight();
  G.state.followers = ["f_wolf"];
  foe.resist = [hero.weaponEl!];
  battle.deeds.push("attack");
  battle.hpAtStart = 0.2 * hero.maxHp;
  expect(lesson()).toMatch(/wounded/);
  battle.hpAtStart = hero.maxHp;
  expect(lesson()).toMatch(/feels that element/);
  battle.deeds.push("s_fireball");
  expect(lesson()).toMatch(/draughts/);
  battle.deeds.push("hp_s");
  expect(lesson()).toMatch(/alone/);
  G.state.followers = [];
  expect(lesson()).toMatch(/unguarded/);
  battle.deeds.push("defend");
  expect(lesson()).toBeUndefined();
});
