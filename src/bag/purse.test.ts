/*
 * Checks that gains reach their places in the record, and that paying takes everything or nothing.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

test("a price is paid whole or not at all, and a refusal names what is missing", () => {
  const G = newGame();
  const { player, mats } = G.state;
  Object.assign(player, { gold: 100, orns: 5 });
  G.gain({ gold: 20, ichor: 3, towerKeys: 1, mats: { ore: 4, silk: 2 }, runes: { fire: 1 } });
  expect([player.gold, G.state.cosm.ichor, G.state.towerKeys, mats]).toEqual([
    120,
    3,
    6,
    { ore: 4, crystal: 0, silk: 2 },
  ]);

  const price = { gold: 50, orns: 6, mats: { ore: 9 } };
  // Only what is missing is listed, coins and materials side by side: 6 - 5 orns and 9 - 4 ore.
  expect([G.shortOf(price), G.pay(price)]).toEqual([{ orns: 1, ore: 5 }, false]);
  expect([player.gold, player.orns, mats.ore]).toEqual([120, 5, 4]);
  expect([G.pay({ gold: 120, mats: { ore: 4 }, consumables: { hp_s: 1 } }), player.gold, mats.ore]).toEqual([
    true,
    0,
    0,
  ]);
  // NaN is no payable amount, and a name that plain objects inherit must not pass for an owned
  // consumable.
  expect([G.pay({ gold: Number.NaN }), G.pay({ consumables: { constructor: 1 } }), player.gold]).toEqual([
    false,
    false,
    0,
  ]);
});
