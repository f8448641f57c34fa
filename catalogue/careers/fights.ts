// Fights in the real game, without a screen and without waiting.

import { vi } from "vitest";
import { randInt, rng } from "../../src/basics/chance";
import { MINUTE } from "../../src/basics/time";
import type { BattleOptions } from "../../src/battle/rules/actors";
import type { MapEntity } from "../../src/bestiary/map-entity";
import { G } from "../../src/registry";
import { newGame } from "../../tests/new-game";
import { wearBest } from "./heroes";
import { PLAYERS, type PlayerKind } from "./players";

export interface Outcome {
  won: boolean;
  rounds: number;
  /** The share of his HP that the fight took, and of its own that is left to the first foe. */
  lost: number;
  left: number;
}

/** After so many rounds he leaves. */
const PATIENCE = 60;
/** He drinks below these shares. */
const THIRST = { hp: 0.5, mp: 0.35 };

export function openArena() {
  const game = newGame();
  game.battle.sleep = async () => {};
  // The rules alone, for speed.
  game.save = game.toast = game.ui.showBattle = game.ui.battleResult = game.ui.updateHud = () => {};
  document.body.replaceChildren();
  vi.spyOn(console, "error").mockImplementation((_, error) => {
    throw error;
  });
  Math.random = rng(1); // the test's own notes every draw, and here are millions
}

export async function fight(
  kind: PlayerKind,
  foe: Partial<MapEntity>,
  opts?: BattleOptions,
): Promise<Outcome> {
  Object.assign(G.state, { mobHp: {}, raids: {} });
  G.battle.start({ id: "m:1", type: "monster", pos: [0, 0], ...foe }, opts);
  return playOut(kind);
}

async function playOut(kind: PlayerKind): Promise<Outcome> {
  const { battle } = G;
  const { me, foes } = battle;
  const { hp } = me;
  let rounds = 0;
  while (battle.active && rounds++ < PATIENCE) {
    const [deed, what] = me.channel ? (["channel"] as const) : PLAYERS[kind]();
    await battle.act(deed, what);
  }
  if (battle.active) await battle.end(null);
  const won = foes.every((one) => one.hp <= 0);
  const [first] = foes;
  return { won, rounds, lost: (hp - me.hp) / me.maxHp, left: first.hp / first.maxHp };
}

/** A Crypt to its end: its last fight. The run waits for him, and so he rests before each floor. */
export async function crypt(kind: PlayerKind, tier: number): Promise<Outcome> {
  const { battle, dungeon, state } = G;
  const { player } = state;
  Object.assign(state, { runs: {}, dgCd: {} });
  dungeon.run({ id: "crypt", type: "dungeon", dtype: "crypt", seed: randInt(1, 1e9), pos: [0, 0] }, tier);
  for (;;) {
    const { next } = battle.opts.dungeon!;
    const outcome = await playOut(kind);
    if (!outcome.won || !next) return outcome;
    const { maxHp, maxMp } = G.calcStats();
    Object.assign(player, { hp: maxHp, mp: maxMp });
    next();
  }
}

/** From the registration to level 10: with the Mana that comes back on the road, and what he finds. */
export async function firstLevels(hero: string, kind: PlayerKind, seed: number) {
  Math.random = rng(seed);
  const { player } = G.newState("Ariston", hero);
  const outcomes: Outcome[] = [];
  while (player.level < 10) {
    const before = player.level;
    outcomes.push(await fight(kind, G.rollMonster(Math.random, before, 1)));
    if (player.level > before) wearBest(G.state.inventory);
    walk(kind);
  }
  return outcomes;
}

/** A minute to the next monster, and longer when there is nothing to drink. */
function walk(kind: PlayerKind) {
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  const weak = () => player.hp < maxHp * THIRST.hp;
  const thirsty = kind !== "hasty" && player.mp < maxMp * THIRST.mp;
  const rest = () => {
    G.state.lastTick = Date.now() - MINUTE;
    G.tickRegen();
  };
  rest();
  if (weak() || thirsty) G.autoHeal();
  while (weak()) rest();
}
