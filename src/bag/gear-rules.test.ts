/*
 * Runs the rules for wearing, comparing and labelling gear against a fresh game with an empty
 * catalogue, so plain gear alone is at work. The rules read and change the registry's shared game
 * state, which makes the order of calls inside a test matter: each wear moves the slots that the
 * next expectation reads. The comparison test builds bare items outside the bag, since those
 * functions need no owned item.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { takeOff } from "../hero/worn-gear";
import { dayFound, levelCap, statLines, targetSlot, usableBy, wear, wornInstead } from "./gear-rules";
import type { Item } from "./item-model";

function gameWithBag(...types: string[]) {
  const G = newGame({ level: 10, catalogue: {} });
  const items = types.map((type) => G.makeItem(type, 1, { q: 1 }));
  G.state.inventory.push(...items);
  return { G, items };
}

test("a third ring replaces the first; the same ring never sits in two places", () => {
  const { G, items } = gameWithBag("ring", "ring", "amulet");
  const [first, second, third] = items;
  // The place is read before the item is put on, as afterwards wornInstead would find the item
  // worn and give undefined.
  const places = items.map((item) => {
    const place = [targetSlot(item), wornInstead(item)];
    wear(item);
    return place;
  });
  expect(places).toEqual([
    ["acc1", undefined],
    ["acc2", undefined],
    ["acc1", first],
  ]);
  // Second leaves acc2 and pushes third out of acc1, so acc2 is the free place that third is
  // offered next.
  wear(second, "acc1");
  expect(G.state.player.equipped).toMatchObject({ acc1: second.uid, acc2: null });
  expect(targetSlot(third)).toBe("acc2");
});

test("what the world sees him wear, the default preset tells; the arena keeps its own", () => {
  const { G, items } = gameWithBag("armor", "ring");
  const [armor, ring] = items;
  const { player } = G.state;
  const before = { ...player.equipped };
  player.hp = 9999;

  // Only a change to the default preset caps the bars, so the excessive HP outlives this call and
  // falls to the maximum with the ring below.
  expect(wear(armor, "body", "pvp")).toBe(true);
  expect(player.equipped).toEqual(before);
  expect(player.presets!.pvp).toEqual({ ...before, body: armor.uid });
  expect(player.hp).toBe(9999);

  wear(ring);
  expect(player.hp).toBe(G.calcStats().maxHp);
  takeOff("body");
  expect(player.equipped).toEqual({ ...before, body: null, acc1: ring.uid });
  expect(player.presets!.default).toEqual(player.equipped);
  expect(player.presets!.pvp!.body).toBe(armor.uid);
});

test("nobody wears what he does not have or cannot hold", () => {
  const { G, items } = gameWithBag("staff", "sword");
  const [staff, sword] = items;
  const worn = { ...G.state.player.equipped };
  // Never put into the bag, so wear cannot find its uid. The staff is owned but fails canEquip,
  // and the sword is held back by its forging.
  const ware = G.makeItem("sword", 1);
  sword.forging = { toLvl: 2 };
  expect([ware, staff, sword].map((item) => wear(item))).toEqual([false, false, false]);
  expect(G.state.player.equipped).toEqual(worn);
});

test("a comparison names gains, losses and what would be missed", () => {
  const G = newGame({ catalogue: {} });
  const gear = (type: string, marks = {}): Item => ({ uid: "i", type, tier: 1, q: 1, lvl: 1, ...marks });
  const changes = (item: Item, other: Item) =>
    statLines(item, other).map(({ stat, value, change, better }) => [stat, value, change, better]);
  // The dagger's own stats come first, then those that only the staff has, with value 0: mag goes
  // from 11 to 0, hence -11.
  expect(changes(gear("dagger"), gear("staff"))).toEqual([
    ["att", "7", "+7", true],
    ["dex", "4", "+4", true],
    ["crit", "3.0%", "+3.0%", true],
    ["mag", "0", "-11", false],
    ["mp", "0", "-6", false],
  ]);
  expect(changes(gear("dagger"), gear("dagger"))[2]).toEqual(["crit", "3.0%", undefined, undefined]);
  expect(usableBy(gear("ring"))).toBe("All classes");
  expect(usableBy(gear("sword"))).toBe("Discipline of Valor, Discipline of Shadows");
  // The highest mark decides and marks do not add up: masterforged with demonforged gives 12, not
  // 13.
  const marks = [{}, { masterforged: true }, { masterforged: true, demonforged: true }, { godforged: true }];
  expect(marks.map((mark) => levelCap(gear("ring", mark)))).toEqual([10, 11, 12, 13]);
  expect([dayFound(gear("ring")), dayFound(G.makeItem("ring", 1))]).toEqual(["-", "04/05/2026"]);
});
