/*
 * Follows things from drop or bag to the fight in which they count. Each test gets a new hero, and
 * the helpers below work on that shared phone. Some steps go through the screen as a player would,
 * while rare luck is arranged straight in the game's state. The attack value read in a fight, not
 * the one on a window, shows whether a weapon is really worn.
 */
import { beforeEach, expect, test } from "vitest";
import { untranslated } from "../untranslated";
import { deed, heroInFight, newHero, type Phone, win } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Atalanta");
});

/**
 * The exact match keeps "EQUIP" from finding "UNEQUIP". Of several visible matches the last in the
 * document is taken.
 */
const tap = (text: string) =>
  phone.page.getByText(text, { exact: true }).filter({ visible: true }).last().tap();
const translated = async () => expect(await phone.page.evaluate(untranslated)).toEqual([]);

const attackIn = async (options = {}) => (await heroInFight(phone, options)).att;

test("a drop is compared, worn in the world and in the arena, and felt in the next fights", async () => {
  const { page } = phone;
  const plain = await attackIn();
  await page.evaluate(() => {
    // The guide speaks in every language, too.
    for (const window of ["item_bag", "equipment"]) delete G.state.seenHints![window];
    // Whatever drops is a fine sword that a new fighter can hold.
    const make = G.makeItem;
    const fits = { ty: "sword", fam: "warrior", tier: 1 };
    const { id: cid } = Object.values(G.CODEX_ITEMS).find(
      (row) => row.ty === fits.ty && row.fam === fits.fam && row.tier === fits.tier && row.st.att! > 0,
    )!;
    // The asked type and tier are ignored, and cid and q come after the spread so that they win
    // over the caller's options. This has to be in place before the fight that makes the drop.
    G.makeItem = (_type, _tier, options) => make("sword", 1, { ...options, cid, q: 1.9 });
    G.battle.start({ id: "m:0", type: "monster", pos: [0, 0], mid: "wolf", level: 1, rank: "normal" });
  });
  await win(phone);
  await page.locator(".velmo-loot-row.click").first().tap();
  await page.locator(".item-popup").getByText("Compared to: ").waitFor();
  await translated();
  await tap("Close");
  await tap("Continue");

  await page.locator("#bottom-nav .nb-hero").tap();
  await page.locator(".wn", { hasText: "Inventory" }).tap();
  await tap("NEXT");
  await tap("FINISH");
  await translated();
  await page.locator(".kinds").getByText("Weapons").tap();
  await page.locator(".things .row", { hasText: "Exalted" }).first().getByText("VIEW").tap();
  await page.locator(".gain").first().waitFor();
  await tap("EQUIP");
  await page.getByText("UNEQUIP").waitFor();
  await translated();
  const better = await attackIn();
  expect(better).toBeGreaterThan(plain);

  await page.evaluate(() => G.ui.open("equipment"));
  await tap("NEXT");
  await tap("FINISH");
  await tap("PvP");
  await page.locator(".weapon .stone").tap();
  await translated();
  await page.locator(".slot-picker .card", { hasText: "Common" }).getByText("Equip", { exact: true }).tap();
  expect(await attackIn({ pvp: true })).toBe(better); // the set is not switched on yet
  await page.getByText("Active for PvP").tap();
  await page.getByText("Equipped in pvp battles").waitFor();
  await translated();
  // The Common weapon brings the arena back to the attack of the beginning, while other fights
  // keep the better one: the two sets do not touch each other.
  expect(await attackIn({ pvp: true })).toBe(plain);
  expect(await attackIn()).toBe(better);
  await page.locator("#modal-close").tap();
});

test("the effect of a find is read, worn, and seen in the next fight", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    // The amulet is looked up by its traits, so the test does not hang on a certain id.
    const { id: cid } = Object.values(G.CODEX_ITEMS).find(
      ({ ty, fam, tier, fx }) => ty === "amulet" && fam === "all" && tier === 1 && fx?.includes("HP Regen"),
    )!;
    G.state.inventory.push({ uid: "find", type: "amulet", tier: 1, q: 1, lvl: 1, cid });
    Object.assign(G.ui._inv2, { cat: "acc", page: null });
    G.ui.open("inventory");
  });
  await page.locator(".things").getByText("VIEW").last().tap();
  await page.locator(".fx", { hasText: "HP Regen" }).waitFor();
  await translated();
  await tap("EQUIP");
  await page.getByText("UNEQUIP").waitFor();
  await page.evaluate(() => {
    G.ui.closeModal();
    // Leaves the hero room to heal, as the log line below must name a gain in HP.
    G.state.player.hp -= 5;
    G.battle.start({ id: "m:2", type: "monster", pos: [0, 0], mid: "wolf", level: 1, rank: "normal" });
  });
  await deed(phone, "attack").tap();
  await page.locator("#battle-log p", { hasText: /HP Regen: \+\d+ HP/ }).waitFor();
});

test("junk is marked and cleared among thousands of things, and the list keeps its place", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    // The tiers run from 1 to 10 and begin again: i = 9 gives 10, i = 10 gives 1.
    for (let i = 0; i < 2000; i++) G.state.inventory.push(G.makeItem("axe", 1 + (i % 10)));
    G.ui._inv2.cat = "weapon";
    G.ui.open("inventory");
  });
  const things = page.locator(".things");
  await things.evaluate((list) => {
    // At 86 pixels a row this is 129,000 pixels down, which puts a row exactly on the upper edge
    // of the list.
    list.scrollTop = 86 * 1500;
  });
  const inView = things.locator(".row").filter({ has: page.locator(".name") });
  // Gives the distance from the upper edge of the list to the first named row that does not begin
  // above it: tops of -86, 0 and 86 give 0. It is -1 when no such row is drawn.
  const first = () =>
    inView.evaluateAll((rows) => {
      const { top } = rows[0].closest(".things")!.getBoundingClientRect();
      return Math.round(rows.map((row) => row.getBoundingClientRect().top - top).find((y) => y >= 0) ?? -1);
    });
  await expect.poll(first).toBe(0);
  expect(await page.locator(".things .row").count()).toBeLessThan(150); // only what is near is drawn

  await tap("MORE");
  // Read once, without polling: the list must not have moved when the ticks came.
  expect(await first()).toBe(0);
  await page.locator(".tick:visible").nth(12).tap();
  await page.getByText("Selected: 1").waitFor();
  await tap("JUNK");
  await page.locator(".kinds").getByText("Junk").tap();
  // All is selected while only junk is shown, so the question that follows must speak of 1 item
  // and not of the thousands in the bag.
  await tap("SELECT ALL");
  await tap("DROP");
  await page.getByText("Drop 1 items? They are gone for good.").waitFor();
  await page.locator("#popup .btn.gold").tap();
  await page.getByText("Nothing marked as junk.").waitFor();
  await page.locator("#modal-close").tap();
  expect(phone.errors).toEqual([]);
});
