/*
 * Fights on the map with several foes, and checks what happens during a fight and after it. Each
 * fight begins with a foe set beside the hero and ends with the return to the map, which must be
 * free again before the next foe can be tapped. Where a test needs a certain outcome, it changes
 * health, experience or chance inside the page instead of hoping for it. The layout is measured in
 * real pixels, since these tests run in a browser.
 */
import { expect, test } from "vitest";
import { deed, fightOn, leaveFight, newHero, open, type Phone, tapTwice, win } from "./phone";

/** A foe stands beside the hero, and nothing else. */
async function meet({ page }: Phone, mid: string, level = 1) {
  await page.evaluate(
    ([mid, level]) => {
      const [lat, lng] = G.geo.pos!;
      // The time makes each foe a new one, so a second wolf is not taken for the one already
      // beaten.
      const id = `m:${mid}:${Date.now()}`;
      const tier = G.tierForLevel(level);
      // Replaces what the world offers until the page is loaded again, so each later call of meet
      // puts its own foe in place of the last.
      G.world.entitiesAround = () => [
        { id, type: "monster", rank: "normal", pos: [lat, lng + 0.0007], mid, level, tier },
      ];
      G.map.refreshSpawns(true);
    },
    [mid, level] as const,
  );
  // Passes over a marker that is vanishing; otherwise the foe of the last fight could match as
  // well, and a tap needs exactly one target.
  await page.locator(".ent-monster:not(.vanish)").tap();
  await page.locator("#popup").getByText("Battle", { exact: true }).tap();
  await page.locator("#battle.active").waitFor();
}

/** Chance must not end the story. */
const mend = ({ page }: Phone) => page.evaluate(() => (G.battle.me.hp = G.battle.me.maxHp));

async function backToMap(phone: Phone) {
  await leaveFight(phone);
  // Something may still cover the map after the fight is left, and a tap on the next foe would
  // then miss it.
  await phone.page.waitForFunction(() => !G.ui.blocking());
}

test("a new hero beats a wolf of the map, sees the loot, and does it again, faster and with a new level", async () => {
  const phone = await newHero("Theseus", { isLively: true });
  const { page } = phone;
  await meet(phone, "wolf");
  await fightOn(phone, () => mend(phone));
  await page.getByText("VICTORY!").waitFor();
  const loot = page.locator(".velmo-loot-row");
  expect(await loot.count()).toBeGreaterThan(2);
  await page.getByText("Battle Log").tap();
  await page.getByText("--- TURN 1 ---").waitFor();
  await page.getByText("Back", { exact: true }).tap();
  await backToMap(phone);

  await meet(phone, "wolf");
  await page.locator("#btn-battle-opts").tap();
  await page.getByText("OPTIONS", { exact: true }).tap();
  await page.locator(".battle-info .row", { hasText: "Fast Combat" }).locator("button").tap();
  await page.locator(".battle-info").getByText("Close").tap();
  await page.evaluate(() => {
    // Leaves the hero one point short of the next level, so whatever experience the wolf gives is
    // enough.
    G.state.player.exp = G.expForLevel(G.state.player.level) - 1;
  });
  await fightOn(phone, () => mend(phone));
  await page.getByText("LEVEL 2", { exact: true }).waitFor();
  await tapTwice(phone, page.getByText("CONTINUE", { exact: true })); // and opens nothing that lay beneath
  await page.getByText("You reached Level 2").waitFor();
  await backToMap(phone);
  expect(await page.locator("#hud-lvl").textContent()).toBe("Lv 2");
});

test("a beaten wisp joins the hero, and mends him in his next fight", async () => {
  const phone = await newHero("Theseus");
  const { page } = phone;
  await page.evaluate(() => {
    let draws = 0;
    // The values stay between 0.01 and 0.01996: the first draw gives 0.01001, and after 996 draws
    // the count returns to 0. They still differ from call to call, unlike a constant.
    Math.random = () => 0.01 + (draws = (draws + 1) % 997) / 1e5; // whoever may join does, and always acts
  });
  await meet(phone, "x_little_wisp");
  await win(phone);
  await page.getByText("Little Wisp joined you!").waitFor();
  await backToMap(phone);
  await page.evaluate(() => G.ui.open("followers"));
  await page.locator(".followers-window .row", { hasText: "Little Wisp" }).locator("button").tap();
  await page.getByText("● Active").waitFor();
  await page.locator("#modal-close").tap();

  // Wounds the hero before the fight, so that there is something to heal.
  await page.evaluate(() => (G.state.player.hp = 20));
  await meet(phone, "wolf");
  await page.locator("#summon-wrap").getByText("Little Wisp").waitFor();
  // Defending passes the turn without harming the wolf, which leaves the fight open for the
  // follower to act.
  await deed(phone, "defend").tap();
  await page
    .locator("#battle-log")
    .getByText(/Little Wisp heals you for \d+ HP/)
    .waitFor();
});

test("the arena stands still while lists open, and every target is large enough for a thumb", async () => {
  const phone = await newHero("Theseus");
  const { page } = phone;
  // Fills the bag, so that the list of items has rows whose buttons can be measured.
  await page.evaluate(() => Object.assign(G.state.consumables, { elixir: 2, panacea: 1, ward_p: 1 }));
  await meet(phone, "goblin");
  const hero = page.locator("#hero-fighter");
  const places = async () => [await hero.boundingBox(), await page.locator("#foe-fighter").boundingBox()];
  // Gives the labels of visible buttons whose shorter side is below 42 pixels. One of 40 by 60
  // would be named, one of 42 by 42 would not; an empty list means that all pass.
  const small = () =>
    page
      .locator("#battle button:visible")
      .evaluateAll((buttons) =>
        buttons
          .filter((button) => Math.min(button.clientWidth, button.clientHeight) < 42)
          .map((button) => button.textContent),
      );
  const before = (await places()).map((box) => box!.x);
  const floor = await page.locator("#side-me").boundingBox();
  for (const opener of [deed(phone, "spells"), page.getByText("Items (")]) {
    await opener.tap();
    await page.locator(".list").waitFor();
    expect(await small()).toEqual([]);
    expect(await page.locator("#side-me").boundingBox()).toEqual(floor);
    await page.locator(".list-x").tap();
  }
  expect(await small()).toEqual([]);
  // Compares only the left edges of the two fighters, which must be the same as before the lists
  // were opened.
  expect((await places()).map((box) => box!.x)).toEqual(before);

  await deed(phone, "flee").tap();
  // "No" has to leave the fight as it was: the next line can only tap the same button if it is
  // still there.
  await page.locator("#popup").getByText("No", { exact: true }).tap();
  await deed(phone, "flee").tap();
  await page.locator("#popup").getByText("Yes", { exact: true }).tap();
  await page.getByText("Escaped", { exact: true }).waitFor();
  await backToMap(phone);
});

test("on a short phone the banner leaves room for the numbers that rise from a tall foe", async () => {
  const phone = await newHero("Theseus");
  const { page } = phone;
  await page.setViewportSize({ width: 360, height: 640 });
  await page.evaluate(() => {
    const boss = { id: "m:boss", type: "monster", mid: "x_hydra", rank: "boss", level: 60 } as const;
    G.battle.start({ ...boss, pos: G.geo.pos! });
  });
  // The width of the foe depends on its picture, so measuring before that has loaded would give a
  // wrong middle.
  await page.waitForFunction(() => G.$<HTMLImageElement>("#foe-fighter img")?.complete);
  const { banner, foe } = await page.evaluate(() => {
    G.battle.banner("Theseus", "Attack"); // for a second
    // Measured in the same call that shows the banner, because a second trip to the page might
    // come after it has gone.
    const [banner, foe] = ["#cast-banner.on", "#foe-fighter"].map((one) => G.$(one)!.getBoundingClientRect());
    return { banner: banner.right, foe: foe.left + foe.width / 2 };
  });
  // With the middle of the foe at 270, for example, the banner has to end before 205.
  expect(banner).toBeLessThan(foe - 65); // half of "12345", and its sway
});

test("a hard foe beats the hero, and the game goes on; so it does after a reload in the middle of a fight", async () => {
  const phone = await newHero("Theseus");
  const { page } = phone;
  // A foe of level 60 against a new hero, and this time nobody mends him, so he loses.
  await meet(phone, "ogre", 60);
  await fightOn(phone);
  await page.getByText("Defeated", { exact: true }).waitFor();
  await backToMap(phone);
  expect(await page.evaluate(() => G.state.player.hp)).toBeGreaterThanOrEqual(1);

  await meet(phone, "wolf");
  await deed(phone, "defend").tap();
  // Loads the page anew while the fight is running. The foe set up by meet is lost with the old
  // page, so the wolf has to be placed again below.
  await open(phone);
  await page.locator("#battle").waitFor({ state: "hidden" });
  await meet(phone, "wolf");
  await deed(phone, "attack").waitFor();
  expect(phone.errors).toEqual([]);
});
