/*
 * Walks through three houses of a small town: a follower is adopted, a fish is caught, and the
 * fish goes into a draught. The order matters, since the herbalist needs what the fishing hut
 * yields. At the end the same five values are read on this phone and on a second one, after a
 * save.
 */
import { beforeEach, expect, test } from "vitest";
import { anotherPhone, newHero, now, type Phone, save, stopTime, told } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Ariston", { time: now() });
  await phone.page.evaluate(() => {
    G.state.buildings = ["b_keep", "b_bestiary", "b_fishing_hut", "b_herbalist"].map((type, i) => ({
      id: `b${i}`,
      type,
      level: 1,
      pos: G.offsetM(G.geo.pos!, 20 * i, 10),
    }));
    // Bottle and mandrake are given here, while the fish has to be caught.
    G.gain({ gold: 10_000, mats: { bottle_small: 1, cm_mandrake: 1 } });
  });
});

const enter = ({ page }: Phone, type: string) => page.evaluate((type) => G.town.openBuilding(type), type);

test("a follower is adopted, a fish caught and a draught brewed from it", async () => {
  const { page } = phone;
  await enter(phone, "b_bestiary");
  await page.locator(".gallery .btn", { hasText: "Adopt" }).first().tap();
  await page.locator(".gallery .here .btn", { hasText: "Dismiss" }).first().waitFor();

  await enter(phone, "b_fishing_hut");
  await page.getByText("Buy Hemp Twine").tap();
  await page.evaluate(() => {
    // A fixed roll makes the catch the same in every run, and it stays fixed for this page.
    Math.random = () => 0.5; // a tench
  });
  // With the clock stopped, exactly 2000 ms are played, and the bite then stays until the tap,
  // however slow the browser is.
  await stopTime(phone); // a fish bites for two seconds
  await page.locator(".angling .btn").tap();
  await page.clock.runFor(2000);
  await page.locator(".angling.bite").waitFor();
  await page.locator(".scene").tap(); // the water answers like the button
  await page.clock.resume();
  await page.locator(".trophy", { hasText: "Gloom Tench" }).waitFor();

  await enter(phone, "b_herbalist");
  const brew = page.locator(".herbalist .card", { hasText: "All-Purge Draught" }).locator(".hold-btn");
  const spot = (await brew.boundingBox())!;
  await page.mouse.move(spot.x + 20, spot.y + 20);
  await page.mouse.down();
  // The mouse stays down until the brewing is reported, as this button works by holding.
  await told(phone, "Brewed All-Purge Draught ×1!");
  await page.mouse.up();
  const kept = ({ page }: Phone) =>
    page.evaluate(() => {
      const { followers, activeFollower, consumables, mats, fishing } = G.state;
      return [followers.length, activeFollower, consumables.u_cure_all, mats.fish_carp, fishing.totalCaught];
    });
  const [, follower] = await kept(phone);
  // In order: one follower, the active one, one draught, no fish left, one fish caught. Which
  // follower it was is read here and must be the same on the second phone.
  expect(await kept(phone)).toEqual([1, follower, 1, 0, 1]);
  expect(phone.errors).toEqual([]);

  await save(phone);
  const other = await anotherPhone("Ariston");
  expect(await kept(other)).toEqual([1, follower, 1, 0, 1]);
});
