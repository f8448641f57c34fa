import { afterAll, beforeAll, expect, test } from "vitest";
import { type GameServer, startServer } from "../../server/game-server";
import { newHero, newPhone, type Phone, putAwayPhones, signIn, start } from "./phone";

let server: GameServer;
let phone: Phone;
beforeAll(async () => {
  server = await startServer();
  phone = await newHero(server, "Ariston");
  await phone.page.evaluate(() => {
    G.showGuideHint = () => {};
    G.state.buildings = ["b_keep", "b_bestiary", "b_fishing_hut", "b_herbalist"].map((type, i) => ({
      id: `b${i}`,
      type,
      level: 1,
      pos: G.offsetM(G.geo.pos!, 20 * i, 10),
    }));
    G.gain({ gold: 10_000, mats: { bottle_small: 1, cm_mandrake: 1 } });
  });
});
afterAll(() => putAwayPhones(server));

const enter = ({ page }: Phone, type: string) => page.evaluate((type) => G.town.openBuilding(type), type);

test("a follower is adopted, a fish caught and a draught brewed from it", async () => {
  const { page } = phone;
  await enter(phone, "b_bestiary");
  await page.locator(".gallery .btn", { hasText: "Adopt" }).first().tap();
  await page.locator(".gallery .here .btn", { hasText: "Dismiss" }).first().waitFor();

  await enter(phone, "b_fishing_hut");
  await page.getByText("Buy Hemp Twine").tap();
  await page.evaluate(() => {
    Math.random = () => 0.5; // a tench
  });
  await page.locator(".angling .btn").tap();
  await page.locator(".angling.bite").waitFor();
  await page.locator(".scene").tap(); // the water answers like the button
  await page.locator(".trophy", { hasText: "Gloom Tench" }).waitFor();

  await enter(phone, "b_herbalist");
  const brew = page.locator(".herbalist .card", { hasText: "All-Purge Draught" }).locator(".hold-btn");
  const spot = (await brew.boundingBox())!;
  await page.mouse.move(spot.x + 20, spot.y + 20);
  await page.mouse.down();
  await page.getByText("Brewed All-Purge Draught ×1!").waitFor();
  await page.mouse.up();
  const kept = ({ page }: Phone) =>
    page.evaluate(() => {
      const { followers, activeFollower, consumables, mats, fishing } = G.state;
      return [followers.length, activeFollower, consumables.u_cure_all, mats.fish_carp, fishing.totalCaught];
    });
  const [, follower] = await kept(phone);
  expect(await kept(phone)).toEqual([1, follower, 1, 0, 1]);
  expect(phone.errors).toEqual([]);

  await page.evaluate(() => G.auth.syncProgress());
  const other = await newPhone(server);
  await start(other);
  await signIn(other, "Ariston");
  expect(await kept(other)).toEqual([1, follower, 1, 0, 1]);
});
