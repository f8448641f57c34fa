/*
 * Walks one fight through the lessons in their order, taking away the reason for each so that the
 * next one shows, until none is left.
 */
import { expect, test } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { lesson } from "./advice";

test("after a defeat the first thing that would have helped is told, and nothing that was done", async () => {
  const { G, battle, foe, hero, act } = newFight();
  G.state.followers = ["f_wolf"];
  foe.resist = [hero.weaponEl!];
  foe.pendingSkill = G.MSKILLS.m_heavy;
  await act("attack");
  battle.hpAtStart = 0.2 * hero.maxHp;
  expect(lesson()).toMatch(/wounded/);
  battle.hpAtStart = hero.maxHp;
  expect(lesson()).toMatch(/announced/);
  await act("attack");
  expect(lesson()).toMatch(/feels that element/);
  battle.deeds.push("s_fireball");
  expect(lesson()).toMatch(/draughts/);
  // The draught lesson needs a turn above 1, so on turn 1 the next in line is told although no
  // draught was drunk.
  battle.turn = 1;
  expect(lesson()).toMatch(/alone/);
  battle.turn = 2;
  battle.deeds.push("hp_s");
  expect(lesson()).toMatch(/alone/);
  G.state.followers = [];
  expect(lesson()).toMatch(/unguarded/);
  battle.deeds.push("defend");
  expect(lesson()).toBeUndefined();
});
