/*
 * Drives the equipment screen and its slot picker through real clicks and events, then reads the
 * saved player and the drawn text. The bag is filled by `withRings`, whose uids follow the order
 * of its arguments, so `r0` is the first ring. The last test calls the picker's scoring and
 * comparing functions directly.
 */
import { expect, test } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import type { Item } from "../item-model";
import { fullStatDiff, itemPowerScore, pickForSlot } from "./slot-picker";

function withRings(...rings: Partial<Item>[]) {
  const G = newGame({ catalogue: {}, level: 60 });
  G.state.inventory.push(
    ...rings.map((marks, i) => ({ uid: `r${i}`, type: "ring", tier: 1, q: 1, lvl: 1, ...marks })),
  );
  return G;
}

test("a set for the arena is chosen, switched on, and changes the numbers of its fights only", async () => {
  const G = withRings({}, { tier: 2 });
  const { player } = G.state;
  const { att } = G.calcStats();
  G.ui.open("equipment");
  G.ui.modalTab("pvp");
  G.$<HTMLButtonElement>(".acc2 .stone")!.click();
  G.$<HTMLButtonElement>(".slot-picker .btn.green")!.click(); // the better one stands first
  await play(0);
  // The choice went into the arena set, and what is worn in the world is untouched.
  expect([player.presets!.pvp!.acc2, player.equipped.acc2]).toEqual(["r1", null]);
  expect(G.$(".acc2 .name")!.textContent).toBe("Bronze Ring");
  // While the set is switched off, the arena still counts the default gear.
  expect(G.calcStats(player, "pvp").att).toBe(att);
  G.$<HTMLInputElement>(".use input")!.click();
  expect(G.calcStats(player, "pvp").att).toBeGreaterThan(att);
  expect(G.calcStats().att).toBe(att);

  // No tab is named: drawing the arena tab stored it in `player.preset`, so the next click reaches
  // the arena's stone.
  G.ui.open("equipment"); // on the set that was looked at last
  G.$<HTMLButtonElement>(".acc2 .stone")!.click();
  G.$<HTMLButtonElement>(".slot-picker .btn.danger")!.click();
  expect(player.presets!.pvp!.acc2).toBeNull();
});

test("the picker puts what is worn first, then favourites, and remembers the chosen order", () => {
  const G = withRings({ q: 1.2 }, { tier: 2 }, { tier: 3, lvl: 4 }, { type: "amulet", tier: 2, q: 0.8 });
  G.state.player.equipped.acc1 = "r0";
  const names = () => G.$$(".slot-picker .name").map(({ textContent }) => textContent);
  pickForSlot("acc1");
  expect(names()).toEqual(["Wooden Ring", "Iron Ring +3", "Bronze Ring", "Bronze Amulet"]);
  // The last row is the amulet. As a favourite it moves up, but stays behind the worn ring.
  G.$$<HTMLButtonElement>(".flag").at(-1)!.click();
  expect(names()).toEqual(["Wooden Ring", "Bronze Amulet", "Iron Ring +3", "Bronze Ring"]);

  const sort = G.$<HTMLSelectElement>(".slot-picker select")!;
  sort.value = "name";
  sort.dispatchEvent(new Event("change"));
  pickForSlot("acc2");
  // The wooden ring is worn in `acc1`, not in the slot asked for, so it gets no first place here.
  expect(names()).toEqual(["Bronze Amulet", "Bronze Ring", "Iron Ring +3", "Wooden Ring"]);
  const search = G.$<HTMLInputElement>(".slot-picker .search")!;
  search.value = " T2";
  search.dispatchEvent(new Event("input"));
  // No name contains "T2", so the search must look at the tier too.
  expect(names()).toEqual(["Bronze Amulet", "Bronze Ring"]);
});

test("the power of a thing, and its stats beside another's", () => {
  const G = withRings({});
  const bare: Item = { uid: "x", type: "nothing", tier: 1, q: 1, lvl: 1 };
  const ring = G.state.inventory.at(-1)!;
  // Both have the same tier, quality and level, so the 12 points between them come from the type.
  expect([itemPowerScore(bare), itemPowerScore(ring)]).toEqual([53, 65]);
  const amulet = { ...bare, type: "amulet" };
  // Each line tells the ring's value and, in brackets, its distance from the amulet's. A stat the
  // ring lacks is listed as 0, so that the loss is seen.
  expect(fullStatDiff(ring, amulet).textContent).toBe(
    "Attack: 2 (+2)Magic: 2 (+2)Crit: 2.0% (+2.0%)HP: 0 (-10)Resistance: 0 (-2)Ward: 0.0% (-4.0%)",
  );
});
