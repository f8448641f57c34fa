/*
 * Plays a whole memory hunt: the Oracle's gift, the fragments one after another, the choice of a
 * charm, and its effect in a fight. `resolve` walks to a fragment and answers it according to its
 * kind. The kinds and the seed are fixed in the game's state before they are used, so that the
 * hunt asks for known things and its first charm strengthens life. Two calls of `heroInFight`,
 * before and after equipping, give the numbers that are compared.
 */
import { expect, test } from "vitest";
import { goTo, heroInFight, leaveFight, newHero, type Phone, win } from "./phone";

/** Walks to a fragment, touches it, and does what it asks for. */
async function resolve(phone: Phone, fragment: number) {
  const { page } = phone;
  const { pos, kind } = await page.evaluate((i) => G.memories.active()!.echoes[i], fragment);
  await goTo(phone, pos);
  // The marker may appear late or still count as far, so its nearness is awaited before it is
  // clicked.
  await page.waitForFunction((i) => {
    const marker = G.map.markers.get(`echo:${i}`);
    return marker && G.distM(G.geo.pos!, marker.ent.pos) < 5 && !marker.el.matches(".far");
  }, fragment);
  await page.evaluate((i) => G.map.markers.get(`echo:${i}`)!.el.click(), fragment);
  const popup = page.locator("#popup.open");
  // A relic has no branch of its own: after the click nothing more is done for it.
  if (kind === "riddle") {
    const right = await page.evaluate(() => {
      const asked = G.$("#popup .question")!.textContent;
      // The question on the screen is looked up word for word, and the second entry of its riddle
      // is the answer to tap.
      return G.RIDDLES.find(([question]) => question === asked)![1];
    });
    await popup.getByText(right, { exact: true }).tap();
  } else if (kind === "vision") await popup.getByText("Remember").tap();
  else if (kind === "battle") {
    await popup.getByText("Fight", { exact: true }).tap();
    await win(phone);
    await leaveFight(phone);
  }
}

test("a memory is walked from its first fragment to a Soul-Charm, which is felt in the next fight", async () => {
  const hero = await newHero("Mnemon");
  const { page, errors } = hero;
  await page.evaluate(() => {
    G.ui.showLevelUpModal = () => {};
    G.state.player.level = 80;
    // Set after the level, because the greatest health is calculated from it.
    G.state.player.hp = G.calcStats().maxHp;
    // `newHero` marks her as met, and then she would not come.
    G.state.seeressMet = false;
  });
  await page.getByText("Accept", { exact: true }).tap(); // the Oracle comes by herself
  const openCharms = async () => {
    await page.evaluate(() => G.ui.open("status"));
    await page.locator("#modal").getByText("Soul-Charms", { exact: true }).tap();
  };
  await openCharms();
  await page.getByText("Use Remembrance (1)").tap();
  await page.getByText("Begin the hunt").tap();

  const count = await page.evaluate(() => {
    const { echoes } = G.memories.active()!;
    const kinds = ["riddle", "vision", "relic", "battle", "battle"] as const; // they differ from hour to hour
    // Each fragment takes the kind at its own index, so the list serves five of them.
    for (const echo of echoes) echo.kind = kinds[echo.i];
    return echoes.length;
  });
  for (let i = 0; i < count; i++) await resolve(hero, i);

  // A seed whose first charm strengthens the body.
  const life = await page.evaluate(() => {
    const hunt = G.state.memory!;
    const first = () => G.rollCharm(G.rng(hunt.seed + 77 + 1009 * 2)).traits[0];
    // Counts the seed up until the first trait is "hp": a seed of 5 is rolled with 5 + 77 + 2018 =
    // 2100, the next with 2101. This has to happen before a path is chosen.
    while (first().k !== "hp") hunt.seed++;
    return first().v;
  });
  await page.getByText("Path of Silence").tap();
  await page.locator("#popup .echo-choice").first().tap();

  const bodyInFight = async () => (await heroInFight(hero)).maxHp;
  const without = await bodyInFight();
  await openCharms();
  await page.locator("#modal .soul-charm").getByText("Equip", { exact: true }).tap();
  await page.locator("#modal .soul-charm.here").waitFor();
  await page.evaluate(() => G.ui.closeModal());
  // A trait of 0.1 has to turn 1000 health into 1100, a ratio of 1.1, give or take 0.005.
  expect((await bodyInFight()) / without).toBeCloseTo(1 + life, 2);
  expect(errors).toEqual([]);
});
