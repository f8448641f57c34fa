/*
 * Plays the inventory through its buttons: lists and sorting, deeds for many, the page of one
 * thing, popups and the drawer of items. `open` starts a fresh game with a known bag and `press`
 * clicks a button by its exact label, after which the tests read both the drawn text and the saved
 * state. Several tests swap part of the state while a page or question is open, to check that a
 * click acts on what is true at that moment.
 */
import { expect, test } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import type { Item } from "../item-model";
import { sorted } from "./inventory-entries";

/** A game whose bag holds these things only, the last found last. */
function open(category: string, ...things: Partial<Item>[]) {
  // Uids follow the order of the arguments, and the sword, axe or other thing given first is `i0`,
  // which is worn. A category without gear can leave the things out; `i0` then names nothing.
  const G = newGame({ catalogue: {}, level: 10 });
  G.state.inventory = things.map((marks, i) => ({
    uid: `i${i}`,
    type: "sword",
    tier: 1,
    q: 1,
    lvl: 1,
    ...marks,
  }));
  G.state.player.equipped = { weapon: "i0" };
  G.ui._inv2.cat = category;
  G.ui.open("inventory");
  return G;
}

/**
 * Buttons of an open popup come first, so its answer wins over a button of the same label on the
 * page beneath. Case matters: "DROP" asks the question and "Drop" answers it. A label that is not
 * there makes the test fail with an error.
 */
const press = async (label: string) => {
  const buttons = [...G.$$("#popup.open button"), ...G.$$("#modal button")];
  buttons.find(({ textContent }) => textContent === label)!.click();
  await play(0);
};
const names = () => G.$$(".things .row .name").map(({ textContent }) => textContent!);
const uids = (items?: Item[]) => items?.map(({ uid }) => uid).join(" ");

test("things are found by kind, order and name", async () => {
  open(
    "weapon",
    { type: "axe", tier: 2 },
    { lvl: 3 },
    { type: "ring" },
    { type: "bow", junk: true },
    { locked: true },
  );
  // The ring belongs to another slot and the bow is junk, so three remain, the last found first.
  expect(names()).toEqual(["Wooden Sword 🔒", "Wooden Sword +2", "Bronze Axe E"]);
  await press("Recent ▾");
  await press("Tier");
  // The two swords are equal in tier and quality, so they keep the order of the bag, not the one
  // just shown.
  expect(names()).toEqual(["Bronze Axe E", "Wooden Sword +2", "Wooden Sword 🔒"]);
  const search = G.$<HTMLInputElement>(".search")!;
  search.value = " SWORD +";
  search.dispatchEvent(new Event("input"));
  expect(names()).toEqual(["Wooden Sword +2"]);
  // The box must be the same element after the list is redrawn, or the player would lose the focus
  // while typing.
  expect(G.$(".search")).toBe(search);
});

test("sorting keeps what is equal in its order", () => {
  open("weapon", { type: "dagger" }, { type: "sword" }, { type: "staff" }, { type: "axe" });
  const entries = G.state.inventory.map((it) => ({
    key: it.uid,
    kind: "gear" as const,
    name: it.type,
    count: 1,
    it,
  }));
  const order = (sort: string) =>
    sorted(entries, sort)
      .map(({ name }) => name)
      .join(" ");
  expect(order("power")).toBe("staff axe dagger sword"); // 17, 12.5 rounded, 11, 10: shares and losses count nothing
  // Nothing here has more crit than what stands before it, so the order of the bag is left as it
  // was.
  expect(order("crit")).toBe("dagger sword staff axe");
  expect(order("name")).toBe("axe dagger staff sword");
  expect(order("recent")).toBe("axe staff sword dagger");
});

test("deeds for many spare what is worn or locked", async () => {
  open("weapon", {}, { locked: true }, {}, {});
  await press("MORE");
  // Nothing is ticked yet, so this must change nothing.
  await press("JUNK");
  expect(G.state.inventory.some(({ junk }) => junk)).toBe(false);
  for (const box of G.$$<HTMLInputElement>(".tick input")) box.click();
  expect(G.$(".selected")!.textContent).toBe("Selected: 4");
  await press("STORAGE");
  // All four were ticked, but `moveGear` leaves the worn one in the bag. A lock does not hinder a
  // move.
  expect([uids(G.state.inventory), uids(G.state.storage)]).toEqual(["i0", "i1 i2 i3"]);

  await press("Storage");
  await press("SELECT ALL");
  await press("DROP");
  // Three are selected and one of them is locked, so the question counts two.
  expect(G.$("#popup .question")!.textContent).toBe("Drop 2 items? They are gone for good.");
  await press("Drop");
  expect(uids(G.state.storage)).toBe("i1");
  for (const box of G.$$<HTMLInputElement>(".tick input")) box.click();
  await press("TAKE OUT");
  expect([uids(G.state.inventory), uids(G.state.storage)]).toEqual(["i0 i1", ""]);
});

test("the page of a thing follows it from kind to kind, and closes when it is gone", async () => {
  open("weapon", {}, { locked: true }, { junk: true, type: "axe" }, {});
  const view = G.ui._inv2;
  // The key is that of `InventoryEntry`: "g:" and the uid. The axe is junk and thus not on the
  // list of weapons, yet its page opens.
  view.page = "g:i2";
  G.ui.rerender();
  expect(G.$(".item-page h2")!.textContent).toBe("Wooden Axe");
  await press("EQUIP");
  // Putting it on clears the junk mark, and the choice is written to the default preset as well as
  // to what is worn.
  expect(G.state.inventory[2]).toMatchObject({ junk: false, seen: true });
  expect(G.state.player).toMatchObject({
    equipped: { weapon: "i2" },
    presets: { default: { weapon: "i2" } },
  });
  await press("‹ Back");
  // The first such button belongs to the row on top, which is the last found weapon, `i3`.
  await press("VIEW");
  await press("MARK AS JUNK");
  // As junk it leaves the weapons, but its page stays open.
  expect([view.page, G.state.inventory[3].junk]).toEqual(["g:i3", true]);
  await press("LOCK");
  expect(G.state.inventory[3]).toMatchObject({ locked: true, junk: false });

  G.state.inventory = []; // the server's copy won
  // The button was drawn for a thing that no longer exists; the click has to find that out and
  // close the page.
  await press("UNLOCK");
  expect(view.page).toBeNull();
  expect(G.$(".things")!.textContent).toBe("Empty.");
});

test("the last potion closes its page, whether it is drunk or dropped", async () => {
  open("cur");
  G.state.consumables = { hp_s: 2, mp_s: 1 };
  G.state.player.hp = 1;
  G.ui._inv2.page = "c:hp_s";
  G.ui.rerender();
  await press("USE");
  expect([G.$(".item-page h2")!.textContent, G.state.consumables.hp_s]).toEqual([
    "Minor Health Draught (1)",
    1,
  ]);
  await press("USE");
  // At a count of 0 the potion is no longer an entry, so its page has nothing to show. The id
  // itself stays in the record with a 0.
  expect(G.ui._inv2.page).toBeNull();
  // The health draught is used up, so the one row left is that of `mp_s`.
  await press("VIEW");
  await press("DROP");
  await press("Drop");
  expect([G.ui._inv2.page, G.state.consumables]).toEqual([null, { hp_s: 0, mp_s: 0 }]);
});

test("a popup sells what is in the bag, once, and nothing else", async () => {
  open("weapon", {}, { locked: true }, {});
  const [worn, locked, spare] = G.state.inventory;
  const buttons = (item: Item) => {
    G.itemPopup(item);
    return G.$$(".item-popup .btn").map(({ textContent }) => textContent);
  };
  // It was made but never put into the bag, so it can be neither worn nor sold.
  expect(buttons(G.makeItem("sword", 1))).toEqual(["Close"]); // a ware of a shop
  expect(buttons(worn)).toEqual(["Unequip", "Close"]);
  expect(buttons(locked)).toEqual(["Equip", "Locked", "Close"]);
  expect(buttons(spare)).toEqual(["Equip", "Sell 15●", "Close"]);

  const { player } = G.state;
  const gold = player.gold;
  await press("Sell 15●");
  // The button is held on to, so the second click hits it after the sale is done. The gold may
  // rise by 15 once, not by 30.
  const sell = G.$$("#popup .btn")[1];
  sell.click();
  sell.click();
  expect([uids(G.state.inventory), player.gold]).toEqual(["i0 i1", gold + 15]);

  locked.forging = { toLvl: 2, endsAt: Date.now() + 90_000 };
  G.itemPopup(locked);
  // 90 seconds are told as 2 minutes. While the smith has it, nothing but closing is offered.
  expect(G.$(".item-popup .btn-row")!.textContent).toBe("🔨 Forging (2m left)Close");
});

test("what is no longer worn takes nothing else off", async () => {
  const G = open("weapon", {}, {});
  const { player } = G.state;
  G.ui._inv2.page = "g:i0";
  G.ui.rerender();
  player.equipped = { weapon: "i1" }; // the server's copy won
  await press("UNEQUIP");
  // This also checks the step before: had the page taken `i1` off, the popup would offer "Equip"
  // and the next press would find no button.
  G.itemPopup(G.state.inventory[1]);
  player.equipped = { weapon: "i0" };
  await press("Unequip");
  expect(player.equipped).toEqual({ weapon: "i0" });
});

test("what another device has put on or locked, while the question was open, is not dropped", async () => {
  const G = open("weapon", {}, {}, {});
  // `meanwhile` runs between the question and its answer, so a check made only when the question
  // opens would miss the change.
  const drop = async (uid: string, meanwhile: () => void) => {
    G.ui._inv2.page = `g:${uid}`;
    G.ui.rerender();
    await press("DROP");
    meanwhile();
    await press("Drop");
  };
  await drop("i1", () => (G.state.player.equipped = { weapon: "i1" }));
  await drop("i2", () => (G.state.inventory[2].locked = true));
  expect(uids(G.state.inventory)).toBe("i0 i1 i2");
});

test("a choice of the drawer is drunk at once and shown anew", async () => {
  open("cur");
  G.state.consumables = { hp_s: 2, sealbreaker: 1, whetstone: 1, bind_i: 1, torch: 1 };
  const tiles = () => G.$$(".tile").map(({ textContent }) => textContent);
  G.ui.open("items");
  G.$$(".tile")[1].click();
  expect(G.$("#toasts")!.textContent).toBe("Minor Health Draught used (+0 HP)");
  // The sealbreaker, the whetstone and `bind_i` get no tile. The number before a name is its
  // count, down from 2 to 1.
  expect(tiles()).toEqual(["Auto-heal", "1Minor Health Draught", "1Watchman's Torch"]);
  // Tiles are looked up again for each click, since the drawer is drawn anew after each use.
  G.$$(".tile")[1].click();
  expect(tiles()).toEqual(["Auto-heal", "1Watchman's Torch"]);
  await press("Auto-dismantle");
  await press("≤ Fine");
  // Two buttons are marked after one press, because `lowerOnly` is on by default.
  expect(G.$$(".auto-dismantle .on").map(({ textContent }) => textContent)).toEqual([
    "≤ Fine",
    "✓ Only tiers below mine",
  ]);
  G.ui.open("items");
  // No tab is named, so the drawer comes back on the one used last.
  expect(G.$(".auto-dismantle")).not.toBeNull();
});

test("a shard of the drawer leads into its fight, and nothing lies over it", () => {
  open("cur");
  G.ui.closeModal();
  G.state.consumables = { mnemonic_event: 2, mnemosyne_key: 1, yelbeghen_key: 1 };
  G.ui.open("items", "items");
  // The last tile is the event's, although two keys follow it in the record; its count falls from
  // 2 to 1 as the fight begins.
  G.$$(".tile").at(-1)!.click();
  expect([G.battle.active, G.state.consumables.mnemonic_event, G.$("#popup.open")]).toEqual([true, 1, null]);
});
