/*
 * Covers what a hero earns later on: the pay for a chapter, a title, and a specialization with its
 * songs. The needed level and deeds are written into the state, and the claims are then made by
 * tapping. Holdings are compared as whole snapshots before a claim, after it and after a new
 * start, so a reward that is paid twice or lost shows up as a difference.
 */
import { beforeEach, expect, test } from "vitest";
import { newHero, open, openFromMap, type Phone } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Hypatia");
});

const holdings = () =>
  phone.page.evaluate(() => {
    const { player, inventory, progress } = G.state;
    return { gold: player.gold, orns: player.orns, gear: inventory.length, chapters: progress.ch };
  });

test("a finished chapter pays once, and a title that was won is still worn after a new start", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    // Level, kills and distance are set so that the chapter can be completed without playing
    // through it.
    G.state.player.level = 5;
    Object.assign(G.state.player.stats, { kills: 15, walked: 1000 });
  });
  const before = await holdings();
  const openStory = async () => {
    await openFromMap(phone, "quests");
    await page.locator("#modal-tabs").getByText("Goals").tap();
  };
  await openStory();
  await page.getByText("Complete chapter").tap();
  await page.getByText("Chapter 1: The Spark Awakens").waitFor();
  await page.getByText("CONTINUE", { exact: true }).tap();
  const after = await holdings();
  // The sums are exact, so any other gain or loss between the snapshots fails as well.
  expect(after).toEqual({
    gold: before.gold + 19_500,
    orns: before.orns + 120,
    gear: before.gear + 1,
    chapters: 1,
  });
  await page.getByText("Ashes of the First Gate").waitFor();
  // The next chapter is shown by now, and with its goals still open there must be no button to
  // claim again.
  expect(await page.getByText("Complete chapter").count()).toBe(0);

  await page.evaluate(() => G.ui.open("achievements"));
  await page.locator(".track", { hasText: "Slayer of the Kenoma" }).getByText("Claim").tap();
  await page.evaluate(() => G.ui.open("appearance"));
  await page.locator("#modal-tabs").getByText("Titles").tap();
  await page.locator(".title-card", { hasText: "Kenoma Slayer I" }).tap();

  await open(phone);
  // The only change since the chapter is the 20 orns that came with the achievement; the new start
  // neither repeats nor loses the chapter's pay.
  expect(await holdings()).toEqual({ ...after, orns: after.orns + 20 });
  await openStory();
  expect(await page.getByText("Complete chapter").count()).toBe(0);
  await page.evaluate(() => G.ui.open("achievements"));
  await page.locator("#modal-tabs").getByText("Player Record").tap();
  await page.locator(".player-record").getByText("★ Kenoma Slayer I").waitFor();
});

test("a specialization gives the hero its looks and its songs, and a foe stops to listen", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    G.state.player.level = 150;
    G.ui.open("classes", "specs");
  });
  const bard = page.locator(".calling", { hasText: "Aeon Bard" });
  await bard.getByText("Free (1st)").tap();
  await bard.getByText("✓ Wearing Look").waitFor();
  await page.locator("#modal-close").tap();

  await page.evaluate(() => {
    // Every draw now gives 0.1, so chance cannot make the fight differ from run to run. It is set
    // before the fight begins.
    Math.random = () => 0.1;
    const pos = G.geo.pos!;
    G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 150, tier: 7, rank: "normal", pos });
  });
  // The picture's file name shows that the fighter wears the look of the chosen calling.
  await page.locator('#hero-fighter img[src*="sp_bard"]').waitFor();
  await page.locator("[data-act=spells]").tap();
  await page.locator(".list").getByText("Song of Power").waitFor();
  await page.locator(".list-x").tap();
  await page.locator("[data-act=defend]").tap();
  // The song shows its effect in the log after a turn of defence, with no attack made.
  await page.locator("#battle-log").getByText("(Lull)").waitFor();
  expect(phone.errors).toEqual([]);
});
