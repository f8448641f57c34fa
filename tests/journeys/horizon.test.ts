/*
 * Walks a hero to a group of foes, claims the goal of the day on the way, wins the fight and
 * compares the gains after a new start and on a second phone. The order matters: the goal is just
 * short at first, and the walk itself has to fill it. The snapshot from holdings is taken once
 * after the win and must then be the same everywhere.
 */
import { expect, test } from "vitest";
import type { Position } from "../../src/basics/places";
import { anotherPhone, goTo, leaveFight, newHero, open, openFromMap, type Phone, save, win } from "./phone";

const explore = (phone: Phone) => openFromMap(phone, "explore");
const leave = ({ page }: Phone) => page.evaluate(() => G.ui.closeModal());
const holdings = ({ page }: Phone) =>
  page.evaluate(() => {
    const { traveler, proofs, player } = G.state;
    const { dailyClaimed, guildXp, weeklyMeters } = traveler;
    return { dailyClaimed, guildXp, weeklyMeters, seals: proofs?.distance, groups: player.stats.groups };
  });

/** Goes on foot to the nearest group that is some way off; gives the id of its site. */
async function walkToGroup(phone: Phone) {
  const { page } = phone;
  const { id, pos } = await page.evaluate(() => {
    const groups = G.traveler.worldEntitiesAround(G.geo.pos!);
    const { id, pos } = groups.find(({ pos }) => G.distM(pos, G.geo.pos!) > 100)!;
    return { id, pos };
  });
  const from = await page.evaluate(() => G.geo.pos!);
  // Both shares count from the starting point: halfway first, then 97 percent. For a site 200 m
  // off that is 100 m, then 194 m, which leaves 6 m.
  for (const share of [0.5, 0.97])
    await goTo(phone, from.map((degrees, i) => degrees + (pos[i] - degrees) * share) as Position);
  return id;
}

test("a walk fills the goal of the day, which pays once, and leads to a group on the map", async () => {
  const phone = await newHero("Ariston");
  const { page, errors } = phone;
  const inWindow = (label: string) => page.locator("#modal-body").getByText(label, { exact: true });
  await page.evaluate(() => {
    // A window for a new level could otherwise cover what is tapped next.
    G.ui.showLevelUpModal = () => {};
    // 2140 m show as 2889 steps, or 1.35 a metre. The missing 111 steps are about 82 m, which the
    // walk covers, since 97 percent of more than 100 m is at least 97.
    G.traveler.state().dailyMeters = 2140; // of this morning
  });
  await explore(phone);
  await inWindow("2889 / 3000 steps").waitFor();
  expect(await inWindow("Claim").count()).toBe(0);
  await leave(phone);

  const group = await walkToGroup(phone);
  await explore(phone);
  await inWindow("Claim").tap();
  await page.locator(".velmo-full-overlay", { hasText: "2 Stride Seals" }).getByText("CONTINUE").tap();
  await inWindow("✓ Claimed").waitFor();
  expect(await inWindow("Claim").count()).toBe(0);
  await leave(phone);

  await page.evaluate((id) => G.map.markers.get(id)!.el.click(), group);
  await page.locator("#popup").getByText("Battle", { exact: true }).tap();
  await page.locator("#battle.active").waitFor();
  expect(await page.evaluate(() => G.battle.foes.length)).toBeGreaterThan(1);
  await win(phone);
  await leaveFight(phone);
  // The site leaves the map once its group is beaten, and the window then lists it as cleared.
  await page.waitForFunction((id) => !G.map.markers.has(id), group);
  await explore(phone);
  await inWindow("Cleared today").waitFor();

  const now = await holdings(phone);
  expect(now).toMatchObject({ dailyClaimed: [true, false, false], guildXp: 11, seals: 5, groups: 1 });
  expect(now.weeklyMeters).toBeGreaterThan(90);
  // Saved before the new start and before the second phone is made, as both must show these gains.
  await save(phone);
  await open(phone);
  const other = await anotherPhone("Ariston");
  for (const one of [phone, other]) {
    await explore(one);
    await one.page.locator("#modal-body").getByText("Cleared today").waitFor();
    expect(await one.page.locator("#modal-body").getByText("Claim", { exact: true }).count()).toBe(0);
    expect(await holdings(one)).toEqual(now);
  }
  expect([...errors, ...other.errors]).toEqual([]);
});
