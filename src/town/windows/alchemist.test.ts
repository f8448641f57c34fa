/*
 * Drives the laboratory window through its buttons and, where a button would be off, through the
 * calls on G.town. Each test enters a new town and then writes the stock it needs straight into
 * G.state. Buttons are judged when they are drawn, so a test that presses them redraws the window
 * first. Results are read back from the state and from the toasts.
 */
import { expect, test } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { newTown } from "../../../tests/new-town";
import { G } from "../../registry";

/**
 * The level is written after the window has opened, so the window must be drawn again to show it.
 */
function enter(level: number) {
  const [keep] = newTown();
  Object.assign(keep, { stage: "fortress" });
  G.state.inventory = [];
  G.town.openBuilding("b_alchemist");
  G.state._fortressAlch!.level = level;
  G.ui.rerender();
}

const brews = () =>
  G.$$<HTMLButtonElement>("#modal-body .btn").filter(({ textContent }) => textContent!.startsWith("Brew"));

test("the laboratory learns with its level, and a draught takes exactly its price", () => {
  const known = [1, 3, 9].map((level) => {
    enter(level);
    return brews().length;
  });
  expect(known).toEqual([2, 4, 10]);
  G.state.player.gold = 120;
  G.state.mats = { ore: 3, crystal: 2 };
  G.ui.rerender();
  const elixirOfLife = G.town.BREW_RECIPES.find(({ id }) => id === "elixir_life")!;
  // Index 7 is the Elixir of Life: at level 9 all ten recipes have a button, in the order of the
  // table.
  brews()[7].click();
  expect([G.state.player.gold, G.state.mats, G.state.consumables.elixir_life]).toEqual([
    0,
    { ore: 0, crystal: 0 },
    1,
  ]);
  expect(brews()[7].disabled).toBe(true);
  G.town.brew(elixirOfLife);
  G.state.player.gold = 120;
  G.town.brew(elixirOfLife);
  expect(toasts()).toEqual([
    "Brewed 1x Elixir of Life!",
    "Not enough gold (120 required)",
    "Not enough ore (3 required)",
  ]);
});

test("five ore make a crystal, but a crystal gives back only three", () => {
  enter(1);
  G.state.mats = { ore: 9 };
  G.ui.rerender();
  // From 9 ore, the first press leaves 4 and one crystal, the second finds too little ore, the
  // third turns the crystal back for 7 ore, and the fourth finds no crystal.
  for (const label of ["5 Ore", "5 Ore", "1 Crystal ➔", "1 Crystal ➔"]) press(label);
  expect(G.state.mats).toEqual({ ore: 7, crystal: 0 });
  G.town.transmute("crystal_to_ore");
  expect(toasts().at(-1)).toBe("Requires 1 Power Crystal to transmute into 3 Ore.");
});

test("a purge burns the gems of a piece for a fee, and never a piece without any", () => {
  enter(1);
  const item = G.makeItem("sword", 7, { q: 1.8 });
  item.adorn = [{ id: "bloodstone", t: 7 }, null, { id: "bloodstone", t: 1 }];
  G.gain({ items: [item] });
  G.state.player.gold = 3499;
  const purge = () => {
    G.town.purgeSockets(item.uid);
    // A refused purge may leave no popup to confirm, hence the optional click.
    G.$<HTMLButtonElement>("#popup.open .btn.gold")?.click();
    return toasts().at(-1);
  };
  expect(purge()).toBe("Purging sockets costs 3500 gold.");
  G.state.player.gold = 3500;
  expect(purge()).toBe("Adornment sockets cleansed!");
  expect([item.adorn, G.state.player.gold, G.state.adorns]).toEqual([[], 0, undefined]);
  expect(purge()).toBe("This item has no socketed adornments.");
});
