/*
 * Plays with two heroes at once, first as rivals in the arena and then as partners in the chat.
 * What one of them does is checked on the page of the other, so it has to pass through the server
 * or between the pages. The first test therefore saves both heroes before the duel, and the winner
 * again before the rankings are read.
 */
import { expect, test } from "vitest";
import { newHero, save, tap, win } from "./phone";

test("a duel with a real player's construct raises the rating, and a round of the Crucible leads into the next", async () => {
  const [ariston, phryne] = await Promise.all(["Ariston", "Phryne"].map((name) => newHero(name)));
  for (const phone of [ariston, phryne]) {
    await phone.page.evaluate(() => {
      Object.assign(G.state.player, { level: 60, hp: 5000 });
    });
    await save(phone);
  }
  const { page } = ariston;
  await page.evaluate(() => G.ui.open("arena"));
  await page.getByText("Rank: Bronze · 1000 pts").waitFor();
  await page.locator(".row", { hasText: "Phryne" }).getByText("Duel · 1 Sigil").tap();
  await page.locator("#battle.active").getByText("Phryne").first().waitFor();
  await win(ariston);
  await tap(ariston, "Continue");

  await page.evaluate(() => {
    G.state.buildings.push({ id: "k", type: "b_keep", stage: "castle", pos: G.geo.pos! });
    // After the duel 9 Sigils are left, and 11 more make exactly the 20 that the Crucible costs.
    // So 0 remain at the end.
    G.state.arenaTokens! += 11;
    G.coliseum.open();
  });
  await tap(ariston, "Enter the Grand Crucible · 20 Sigils (you have 20)");
  await win(ariston);
  await tap(ariston, "Round 2 ▸");
  await page.locator("#battle.active [data-act=attack]").waitFor();
  // Rounds count from 0, so 1 is the second round, which has just begun.
  expect(await page.evaluate(() => [G.coliseum.run()?.round, G.state.arenaTokens])).toEqual([1, 0]);

  await save(ariston);
  await phryne.page.evaluate(() => G.screens.chat("ranks"));
  await phryne.page.locator(".ranking .tabs").getByText("Arena").tap();
  // The rating was 1000 before the duel; the other phone now reads the raised one.
  await phryne.page.locator(".ranking .row", { hasText: "Ariston" }).getByText("⚔ 1028").waitFor();
  expect([ariston, phryne].flatMap(({ errors }) => errors)).toEqual([]);
});

test("two in one browser talk to each other, and whatever they write is text", async () => {
  const kleon = await newHero("Kleon");
  const lais = await newHero("Lais", { beside: kleon, starter: "mage" });
  const words = '<img src=x onerror="document.title=1"> Hail!';
  for (const { page } of [kleon, lais]) await page.evaluate(() => G.ui.open("chat"));
  await kleon.page.getByPlaceholder("Message Local...").fill(words);
  await tap(kleon, "Send");
  // Looks for the tag as readable words. Taken as markup, it would vanish from the text and
  // nothing would be found.
  await lais.page.locator(".feed article", { hasText: "Kleon" }).getByText(words).waitFor();
  await lais.page.getByPlaceholder("Message Local...").fill("Well met.");
  await tap(lais, "Send");
  await kleon.page.locator(".feed article", { hasText: "Lais" }).getByText("Well met.").waitFor();
  expect([kleon, lais].flatMap(({ errors }) => errors)).toEqual([]);
});
