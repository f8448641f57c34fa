/*
 * Checks that the hero's windows are translated, that a new class counts in fights as the status
 * window says, and that the daily reward is paid once. Each test starts with a new mage. Stats are
 * read from the text on the screen and compared with the hero of a real fight, so the two cannot
 * drift apart unseen.
 */
import { beforeEach, expect, test } from "vitest";
import { untranslated } from "../untranslated";
import { heroInFight, newHero, open, type Phone } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Hypatia", { starter: "mage" });
});

/** The number behind a stat of the status window. */
const stat = async (name: string) => {
  // The name must begin the row, so a mention further on does not match. parseInt stops at the
  // first sign that is no digit: "1,200" would give 1.
  const row = phone.page.locator(".sheet > div", { hasText: new RegExp(`^${name}`) });
  return Number.parseInt((await row.locator("dd").textContent())!, 10);
};

test("every screen speaks the player's language", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    // Opening the next screen replaces the last, so copies are kept and searched for English in
    // one go.
    const copies = G.h("div", { id: "copies" });
    for (const screen of [
      "character",
      "status",
      "spells",
      "followers",
      "codex",
      "classes",
      "daily",
      "inbox",
    ] as const) {
      G.ui.open(screen);
      copies.append(...G.$("#modal-body")!.cloneNode(true).childNodes);
    }
    for (const row of [G.TREE_CLASSES[3], G.TREE_CLASSES.at(-1)!]) {
      G.openClassPreview(row);
      for (const tab of [0, 1]) {
        G.$$(".class-page .tabs button")[tab].click();
        copies.append(G.$(".class-page")!.cloneNode(true));
      }
    }
    G.ui.closePopup();
    document.body.append(copies);
  });
  expect(await page.evaluate(untranslated)).toEqual([]);
  await page.evaluate(() => G.$("#copies")!.remove());
  await page.evaluate(() => G.ui.closeModal());
});

test("a class that is unlocked shows in the hub, in the stats and in the next fight", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    // The class costs 10,000, so 2000 of these 12,000 must be left at the end.
    Object.assign(G.state.player, { level: 25, orns: 12_000 });
    G.ui.updateHud();
  });
  await page.locator(".nb-hero").tap();
  await page.locator(".way", { hasText: "Status" }).tap();
  const before = { maxHp: await stat("HP"), mag: await stat("MAGIC") };
  // The fighter may carry more fields than these two; only maxHp and mag have to agree.
  expect(await heroInFight(phone)).toMatchObject(before);

  await page.getByRole("button", { name: "Change Class" }).tap();
  await page.locator(".class-card", { hasText: "Archmagister" }).tap();
  await page.getByRole("button", { name: "UNLOCK · 10.0k Gnosis" }).tap();
  await page.locator(".class-card", { hasText: "Archmagister" }).getByText("EQUIPPED").waitFor();
  await page.locator("#modal-close").tap();
  const after = { maxHp: await stat("HP"), mag: await stat("MAGIC") };
  expect(after.mag).toBeGreaterThan(before.mag);
  expect(await heroInFight(phone)).toMatchObject(after);
  expect(await page.evaluate(() => G.state.player.orns)).toBe(2000);
});

test("a due reward comes by itself, and only once", async () => {
  const { page } = phone;
  const gold = () => page.evaluate(() => G.state.player.gold);
  await page.evaluate(() => {
    // One millisecond after the start of 1970 is long past, so a reward is due.
    G.state.daily!.lastClaimAt = 1;
    G.save();
  });
  const before = await gold();
  await page.getByText("Daily Reward · Day 2").waitFor(); // the beat of the game looks every five seconds
  const after = await gold();
  expect(after).toBeGreaterThan(before);
  await open(phone); // before anything was tapped
  // Asks for the reward directly after the new start; equal gold shows that the claim was kept and
  // is not paid again.
  await page.evaluate(() => G.checkAutoDailyReward());
  expect(await gold()).toBe(after);
  expect(phone.errors).toEqual([]);
});
