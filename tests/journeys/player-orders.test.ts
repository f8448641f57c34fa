/*
 * Plays one long story on two phones: Ariston founds an Order and pays into it, Phryne joins and
 * then hunts, raids and researches. Levels, gold, quest progress and cooldowns are written
 * straight into the page's state, while the deeds under test go through taps and are checked by
 * the text that follows. The steps build on one another in this order, and a wait that finds
 * nothing fails the journey on the spot.
 */
import { expect, test } from "vitest";
import { leaveFight, newHero, open, openFromMap, type Phone, save, tap, told, win, wound } from "./phone";

const sees = ({ page }: Phone, text: string) =>
  page.locator("#modal-body, #popup-body, #toasts").getByText(text).first().waitFor();

async function grow({ page }: Phone, level: number) {
  await page.evaluate((level) => {
    G.ui.showLevelUpModal = () => {};
    // Level and gear go in before calcStats, so that the maxima put into hp and mp below are those
    // of the grown hero without gear.
    Object.assign(G.state.player, { level, gold: 250_000, equipped: {} }); // first gear is drawn by lot
    const { maxHp, maxMp } = G.calcStats();
    Object.assign(G.state.player, { hp: maxHp, mp: maxMp });
    G.ui.updateHud();
  }, level);
}

const enterHall = (phone: Phone) => openFromMap(phone, "kingdom");

test("two players share an Order: a quest, a raid worn down, and research that is felt in a fight", async () => {
  const [ariston, phryne] = await Promise.all([newHero("Ariston"), newHero("Phryne")]);
  await Promise.all([grow(ariston, 100), grow(phryne, 60)]);

  await enterHall(ariston);
  await tap(ariston, "+ Found Order (Lv 100)");
  await ariston.page.getByPlaceholder("Order Name...").fill("Wolves & <b>Ravens</b>");
  await tap(ariston, "Found Order (100,000●)");
  await told(ariston, "Founded");
  await tap(ariston, "Donate 100k● (+500 Gnosis)");
  await sees(ariston, "Donate in 24h 0m");
  await save(ariston);

  await enterHall(phryne);
  // The name must show letter for letter. Were it put into the page as markup, the tags would be
  // gone from the text and this wait would time out.
  await phryne.page.locator("#ord-dir-grid h3").getByText("Wolves & <b>Ravens</b>").waitFor();
  await tap(phryne, "Join");
  await sees(phryne, "◆ Order Gnosis: 500");
  for (const phone of [ariston, phryne]) {
    await phone.page.evaluate(() => G.ui.closeModal());
    await enterHall(phone);
    await phone.page.waitForFunction(() => {
      G.ui.rerender(); // until the roster has come
      return G.$$("#modal .row").length === 2;
    });
    const rows = await phone.page.locator("#modal .row .name").allTextContents();
    // On Ariston's phone the rows read "Ariston (You) · Arch-Magister" and "Phryne · Initiate"; on
    // Phryne's the mark moves to the second row.
    const you = (one: Phone) => (one === phone ? " (You)" : "");
    expect(rows).toEqual([`Ariston${you(ariston)} · Arch-Magister`, `Phryne${you(phryne)} · Initiate`]);
  }

  // A contract that only needs its last prey.
  const { page } = phryne;
  await tap(phryne, "Quests");
  await tap(phryne, "ACCEPT QUEST");
  await page.evaluate(() => {
    // Accepting has to come first, for it puts the quest at index 0. With 19 counted, the one wolf
    // below completes it.
    G.state.kingdom!.quests![0].prog = 19;
    G.ui.closeModal();
    G.battle.start({ id: "m", type: "monster", mid: "wolf", level: 9, tier: 1, pos: G.geo.pos! });
  });
  await win(phryne);
  await leaveFight(phryne);
  await enterHall(phryne);
  await tap(phryne, "Quests");
  await tap(phryne, "Turn In");
  await sees(phryne, "✓ Turned In");

  await tap(phryne, "Raids");
  await tap(phryne, "Battle Raid");
  await wound(phryne, 400_000);
  await sees(phryne, "Damage persisted: 400.0k");
  await leaveFight(phryne);
  await page.evaluate(() => {
    G.state.raidCd = {}; // an hour later
  });
  await save(phryne);
  await open(phryne);
  // The stub set in grow is gone once the game is opened anew.
  await page.evaluate(() => {
    G.ui.showLevelUpModal = () => {};
  });
  await enterHall(phryne);
  await tap(phryne, "Raids");
  await sees(phryne, "Your Damage: 400.0k");
  await tap(phryne, "Battle Raid");
  // This second 400,000 fells the raid only together with the 400,000 saved before the restart.
  await wound(phryne, 400_000);
  await sees(phryne, "Order Raid Defeated!");
  await tap(phryne, "Claim & View Inbox");
  await leaveFight(phryne);
  await enterHall(phryne);
  await sees(phryne, "🛡 Raids Slain: 1");

  const strength = () => page.evaluate(() => G.calcStats().att);
  const before = await strength();
  await page.evaluate(() => Object.assign(G.state.kingdom!, { orns: 3000 }));
  await tap(phryne, "Research");
  await tap(phryne, "Temples");
  await page.locator("#modal .row", { hasText: "Brazier of Might" }).locator(".btn").tap();
  await sees(phryne, "Burning");
  await tap(phryne, "Trials");
  await tap(phryne, "Fight Stage 1");
  const att = await page.evaluate(() => G.battle.me.att);
  // The fighter's own att is compared, not calcStats, so the bonus must have reached the battle.
  // One point is left for rounding: 1000 before allows 1049 to 1051.
  expect(Math.abs(att - before * 1.05)).toBeLessThanOrEqual(1);
  await win(phryne);
  await leaveFight(phryne);
  expect(await page.evaluate(() => G.state.kingdom!.gauntlet!.floor)).toBe(2);

  // What one has earned is his own; the other sees his share of it.
  expect(await ariston.page.evaluate(() => G.state.kingdom!.raidsSlain)).toBe(0);
  expect([...ariston.errors, ...phryne.errors]).toEqual([]);
});
