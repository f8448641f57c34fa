/*
 * Plays a mage through three journeys: lighting a star for seeds, moving and zooming the sky by
 * touch, and finishing a ten-day trial in one sitting. Each test bends the game state through G
 * inside the page, then taps as a player would, and reads the outcome from the screen or from G. A
 * new hero before each test keeps them independent. Where a result must last, the game is opened
 * again before the second look.
 */
import { beforeEach, expect, test } from "vitest";
import { newHero, open, openFromMap, type Phone, touch } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Urania", { starter: "mage" });
});

const star = (id: string) => phone.page.locator(`.at-node[data-star="${id}"]`);

test("seeds of the day light a star under the finger, and its blessing is felt after a reload", async () => {
  const { page, errors } = phone;
  const id = await page.evaluate(() => {
    G.state.daily!.lastClaimAt = 0; // yesterday's
    delete G.state.daily!.lastDay;
    // In some weeks no blessing hangs on the core: then the way to the next one has been lit.
    const { id, parent } = G.aeon.tree().find(({ rw, seeds }) => rw.b === "luck" && seeds < 4)!;
    // Only the parent is lit, so the star that was found comes next. It costs less than 4 seeds,
    // and the check below for more than 3 makes sure that it can be paid.
    G.state.player.aeon.nodes = [parent.id];
    G.claimDailyReward();
    return id;
  });
  await openFromMap(phone, "aeon");
  const seeds = page.locator(".at-head .seed b");
  const before = Number(await seeds.textContent());
  expect(before).toBeGreaterThan(3);
  const luck = await page.evaluate(() => G.calcStats().luck);

  await star(id).evaluate((node) => node.scrollIntoView({ block: "center", inline: "center" }));
  await star(id).tap();
  await page.getByRole("button", { name: "Light the star" }).tap();
  // Both locators must match the same element, so another star that is done cannot satisfy the
  // wait.
  await star(id).and(page.locator(".done")).waitFor();
  await page.getByRole("button", { name: "CONTINUE" }).tap();
  expect(Number(await seeds.textContent())).toBeLessThan(before);

  await open(phone);
  expect(await page.evaluate(() => G.calcStats().luck)).toBeGreaterThan(luck);
  await openFromMap(phone, "aeon");
  await star(id).and(page.locator(".done")).waitFor();
  await page.locator(".aeon-tree .row", { hasText: "Item Drop Luck" }).waitFor();
  expect(errors).toEqual([]);
});

test("one finger moves the sky, two bring it nearer, and it stays where it was left", async () => {
  const { page } = phone;
  await openFromMap(phone, "aeon");
  const steps = Array.from({ length: 11 }, (_, step) => step);
  const place = () => page.evaluate(() => ({ ...G.ui._sky }));

  const before = await place();
  // One finger goes from x = 200 to x = 100 in eleven moments. The left edge must follow by more
  // than 50 pixels, which leaves room for the way lost before the drag is recognised.
  await touch(phone, ...steps.map((step): [number, number][] => [[200 - 10 * step, 400]]));
  await expect.poll(async () => (await place()).left! - before.left!).toBeGreaterThan(50);

  // The fingers start 100 pixels apart (150 and 250) and end 140 apart (130 and 270), hence the
  // factor of 1.4 below, give or take 0.05.
  await touch(
    phone,
    ...steps.map((step): [number, number][] => [
      [150 - 2 * step, 400],
      [250 + 2 * step, 400],
    ]),
  );
  const { zoom } = await place();
  expect(zoom / before.zoom).toBeCloseTo(1.4, 1);
  await page.evaluate(() => G.ui.open("aeon"));
  await expect
    .poll(() => page.locator(".at-map").evaluate((map) => map.style.transform))
    .toBe(`scale(${zoom})`);
});

test("the steps of a trial are walked, and its reward is taken once", async () => {
  const { page, errors } = phone;
  await page.locator("#btn-event").tap();
  await page.getByRole("button", { name: "View Trial Path" }).tap();
  const gear = await page.evaluate(() => {
    // His last day, and all deeds done since he set out.
    const tenDays = 864e6;
    // Rounds up to the end of the current ten-day span since the epoch and steps back 6e6 ms,
    // which is 100 minutes. On day 20003 that gives day 20010 less 100 minutes. The page's clock
    // then stands still there.
    const now = Math.ceil(Date.now() / tenDays) * tenDays - 6e6;
    Date.now = () => now;
    const { player, inventory } = G.state;
    for (const deed of ["kills", "bosses", "dungeons", "walked"] as const) player.stats[deed] += 2000;
    G.ui.rerender();
    // Counted before any reward is taken, as the measure for the last check.
    return inventory.length;
  });
  for (let day = 1; day <= 10; day++) {
    await page
      .locator(".ep-tile")
      .nth(day - 1)
      .tap();
    await page.getByRole("button", { name: /^(Complete Trial|Claim Cache)$/ }).tap();
    // The next tile is tapped only after this day shows as taken, or the taps would overtake the
    // claims.
    await page.locator(".day .taken").waitFor();
  }
  await page.getByText("Points: 10 / 10").waitFor();
  await page.getByRole("button", { name: "Inspect / Claim Final Reward" }).tap();
  await page.getByRole("button", { name: "Claim Final Reward!" }).tap();
  // A tap on the claimed reward must not bring the claim button back.
  await page.getByRole("button", { name: "Final Reward Claimed" }).tap();
  expect(await page.getByRole("button", { name: "Claim Final Reward!" }).count()).toBe(0);

  await open(phone);
  const { titles, count } = await page.evaluate(() => ({
    titles: G.state.cosm.owned,
    count: G.state.inventory.length,
  }));
  // Ten steps and the final reward together leave exactly one title and one more item than before.
  expect([titles.filter((id) => id.startsWith("title:")).length, count]).toEqual([1, gear + 1]);
  expect(errors).toEqual([]);
});
