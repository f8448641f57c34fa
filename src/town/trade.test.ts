/*
 * Works the trading houses through their windows: a house is opened, its buttons are pressed, and
 * then the gold, the bag and the house's own stock or queue are compared. The tests share the one
 * G, so `enter` resets purse, bag and materials and has to come before a test lays out its own
 * goods. What is changed behind an open window shows after a rerender or a new opening. Some tests
 * keep an old button or an old window on purpose, to prove that a deed counts once.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { HOME, newTown, visit } from "../../tests/new-town";
import type { Item } from "../bag/item-model";
import { DAY, HOUR } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import type { Building } from "../save/save-record";

/** A rich hero at the door of this house. */
function enter(type: string, more: Partial<Building> = {}) {
  // The house asked for is the second building of the new town, which is why the merged buildings
  // are read at index 1 further down.
  const [, house] = newTown({ type, ...more });
  Object.assign(G.state.player, { gold: 1e7, equipped: {} });
  Object.assign(G.state, { inventory: [], mats: {} });
  G.town.openBuilding(house.id);
  return house;
}

const stockOf = ({ stock }: Building) => stock as Item[];
/**
 * Two stocks count as equal by these three values; the `uid` and the rest of an item are left out.
 */
const wares = (shop: Building) => stockOf(shop).map(({ cid, tier, q }) => `${cid} ${tier} ${q}`);

test("a shop has the same stock all day, another one tomorrow, and tomorrow's at once for who pays", () => {
  const today = wares(enter("b_shop"));
  expect(today).toHaveLength(6);
  const shop = enter("b_shop");
  expect(wares(shop)).toEqual(today);
  press("Refresh Stock");
  const refreshed = wares(shop);
  expect([refreshed.length, G.state.player.gold]).toEqual([6, 1e7 - 5000 * 5]);
  expect(refreshed).not.toEqual(today);

  // Entered before the clock moves, so the rerender has to replace a stock that already lies in
  // the open window.
  const tomorrow = enter("b_shop");
  vi.setSystemTime(Date.now() + DAY);
  G.ui.rerender();
  expect(wares(tomorrow)).toEqual(refreshed);
  expect(wares(enter("b_grand_market"))).toHaveLength(14);
});

test("who pays gets the ware, and who can't pay gets nothing", () => {
  const shop = enter("b_shop");
  const [first] = stockOf(shop);
  const price = Math.round(G.itemValue(first) * 4);
  const buy = G.$<HTMLButtonElement>(".deeds .btn")!;
  G.state.player.gold = price - 1;
  buy.click();
  expect([G.state.inventory, toasts()]).toEqual([[], ["Not enough gold."]]);
  // Enough for two: the second click could be paid, so the gold that is left proves that it bought
  // nothing.
  G.state.player.gold = 2 * price;
  buy.click();
  buy.click(); // a second finger, before the window is drawn again
  expect([G.state.inventory, shop.stock!.length, G.state.player.gold]).toEqual([[first], 5, price]);
});

test("the counter buys what is neither worn nor locked", () => {
  const shop = enter("b_shop");
  const make = (q: number, more = {}) => Object.assign(G.makeItem("sword", 1, { q }), more);
  // The mark sends `junk` off in spite of its 1.5, and 0.9 goes for its low quality. The two at
  // 0.7 would go as well, were they not worn or locked. That makes the 2 on the button, and 1.2 is
  // left for the tick-box.
  const [worn, locked, junk, poor, fine] = [
    make(0.7),
    make(0.7, { locked: true }),
    make(1.5, { junk: true }),
    make(0.9),
    make(1.2),
  ];
  const { gold } = G.state.player;
  G.state.inventory = [worn, locked, junk, poor, fine];
  G.state.player.equipped = { weapon: worn.uid };
  G.town.openBuilding(shop.id);
  G.ui.modalTab("sell");
  press("SELL ALL JUNK (2)");
  expect(G.state.inventory).toEqual([worn, locked, fine]);
  G.$<HTMLInputElement>(".wares .tick-box")!.click();
  press("SELL SELECTED (1)");
  expect(G.state.inventory).toEqual([worn, locked]);
  const sum = [junk, poor, fine].reduce((total, item) => total + G.itemValue(item), 0);
  expect(G.state.player.gold - gold).toBe(sum);
});

test("the counter pays for nothing that another device has sold meanwhile", () => {
  const shop = enter("b_shop");
  const [sold, left] = ["sold", "left"].map((uid) => ({ ...G.makeItem("sword", 1, { q: 0.9 }), uid }));
  G.state.inventory = [sold, left];
  G.town.openBuilding(shop.id);
  G.ui.modalTab("sell");
  // The window still offers both swords while the bag has lost one: payment must follow the bag.
  // The second press finds nothing more to pay for.
  G.state.inventory = [left];
  const { gold } = G.state.player;
  for (const _twice of [1, 2]) press("SELL ALL JUNK");
  expect([G.state.player.gold - gold, G.state.inventory]).toEqual([G.itemValue(left), []]);
});

test("ten of a material melt for two hours, and come out once", () => {
  const crucible = enter("b_refinery");
  G.state.mats = { ore: 35, coral: 10 };
  G.ui.rerender();
  // Three batches fill the crucible. The fourth press takes nothing, though 35 - 2 × 10 = 15 ore
  // would be enough for it.
  for (const label of ["Smelt 10 Ore", "Smelt 10 Reef Amber", "Smelt 10 Ore", "Smelt 10 Ore"]) {
    press(label);
    // Gives the batches different times.
    vi.setSystemTime(Date.now() + 1);
  }
  expect([crucible.queue!.length, G.state.mats]).toEqual([3, { ore: 15, coral: 0 }]);
  press("Collect");
  expect(crucible.queue).toHaveLength(3);
  vi.setSystemTime(Date.now() + 2 * HOUR);
  G.ui.rerender();
  // Held for both clicks, so that the second falls on the button of a batch that is already out.
  const collect = G.$$(".btn.gold").find(({ textContent }) => textContent === "Collect")!;
  collect.click();
  collect.click();
  // Chance stands at a half: two draws of two pieces of wood.
  expect([crucible.queue!.length, G.state.mats.wood]).toEqual([2, 4]);
  press("Collect");
  expect(G.state.mats.wood).toBe(12); // Reef Amber gives twice as much

  // In a town that he visits, the hero can't feed the fire: his ore stays at 15.
  visit({ id: "v", type: "b_refinery", pos: HOME });
  G.town.openBuilding("v");
  press("Smelt");
  expect(G.state.mats.ore).toBe(15);
});

test("a batch that two devices take out of the fire comes out once", () => {
  const crucible = enter("b_refinery");
  // `at` is when the batch is done, not when it was begun, so this one can be collected at once.
  crucible.queue = [{ k: "ore", n: 10, at: Date.now() }];
  const before = structuredClone(G.state);
  const [one, other] = [0, 1].map(() => {
    // Both devices start from the same copy, and neither sees what the other collects.
    G.state = structuredClone(before);
    G.ui.rerender();
    press("Collect");
    return structuredClone(G.state);
  });
  expect(one.mats.wood - before.mats.wood).toBe(4);
  // The merged materials must equal those of one device, not the gains of both added up.
  const { mats, buildings } = mergeHeroes(before, one, other);
  expect([mats, buildings![1].queue]).toEqual([one.mats, []]);
});

test("the evaluator stamps a piece once, for a lens or for gold", () => {
  const evaluator = enter("b_appraiser");
  const items = [1.234, 0.8].map((q) => G.makeItem("sword", 3, { q }));
  const atTheSmith = Object.assign(G.makeItem("sword", 3), { forging: { toLvl: 2 } });
  G.state.inventory = [...items, atTheSmith];
  G.state.consumables.appraiser_loupe = 1;
  const { gold } = G.state.player;
  G.town.openBuilding(evaluator.id);
  press("Lens");
  press("●");
  // Nothing is left to stamp here, as the sword with `forging` is passed over. So gold is paid for
  // one piece, and the lens for the other.
  press("●");
  expect(G.state.inventory.map(({ assessed }) => !!assessed)).toEqual([true, true, false]);
  expect([gold - G.state.player.gold, G.state.consumables.appraiser_loupe]).toEqual([500 * items[0].tier, 0]);
  expect(toasts().at(-1)).toContain("123% (Fine)");
});

test("the Lapidary cuts the plain gems for the hero's tier", () => {
  enter("b_jeweller");
  expect(G.$$(".gallery article")).toHaveLength(6);
  press("●");
  // A cut gem is a count under its key in `adorns`, not an item in the bag.
  expect([G.state.adorns, 1e7 - G.state.player.gold]).toEqual([{ "bloodstone:5": 1 }, 100_000]);
});
