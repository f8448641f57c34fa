/*
 * Lets two heroes wound one public raid and follows its remaining health on both phones. One of
 * them strikes while offline, so her blow must be kept and added to the other's once the network
 * is back. The last blow ends the raid, which must then vanish from the server's answer and from
 * both maps.
 */
import { expect, test } from "vitest";
import { leaveFight, newHero, type Phone, told, wound } from "./phone";

/** What is left of the raid. The server is asked twice: the first question may have been on its way for a while. */
const sharedRaid = ({ page }: Phone) =>
  page.evaluate(async () => {
    await G.world.syncPublicRaids(true);
    await G.world.syncPublicRaids(true);
    // Undefined when no raid is left, which the end of the test relies on.
    return Object.values(G.world._publicRaids)[0]?.hp;
  });

/** Taps the raid on the map, and wounds its lord. */
async function strike(phone: Phone, damage: number) {
  const { page } = phone;
  await page.evaluate(() => {
    // Clears the cooldowns, as Phryne strikes twice. The marker then gets an id by which the
    // locator can find it.
    G.state.raidCd = {};
    [...G.map.markers.values()].find(({ ent }) => ent.id.startsWith("pub:raid:"))!.el.id = "raid";
  });
  await page.locator("#raid").dispatchEvent("click");
  await page.locator("#popup", { hasText: "Summoned by Ariston" }).getByText("Battle", { exact: true }).tap();
  await wound(phone, damage);
  await leaveFight(phone);
}

test("two players wound one raid, one of them out of reach of the network in between", async () => {
  const [ariston, phryne] = await Promise.all([newHero("Ariston"), newHero("Phryne")]);
  await ariston.page.evaluate(() => {
    G.state.consumables.summon_scroll = 1;
    G.useConsumable("summon_scroll");
  });
  await ariston.page.getByText("Public World Raid").tap();
  await told(ariston, "(Public, 31 days)!");
  const whole = (await sharedRaid(ariston))!;
  expect(await sharedRaid(phryne)).toBe(whole);

  await strike(ariston, 100);
  await phryne.context.setOffline(true);
  await strike(phryne, 30);
  expect(await sharedRaid(phryne)).toBe(whole - 30); // of the other blow she cannot know yet
  expect(await sharedRaid(ariston)).toBe(whole - 100);
  await phryne.context.setOffline(false);
  // Both blows count, 100 and 30, though they were struck without knowledge of each other.
  expect(await sharedRaid(phryne)).toBe(whole - 130);
  expect(await sharedRaid(ariston)).toBe(whole - 130);

  // More than the raid has left, so it falls.
  await strike(phryne, whole);
  expect(await sharedRaid(ariston)).toBeUndefined();
  // Runs inside the page, so it may use nothing from the test around it.
  const shown = () => [...G.map.markers.keys()].filter((id) => id.startsWith("pub:raid:"));
  expect([await ariston.page.evaluate(shown), await phryne.page.evaluate(shown)]).toEqual([[], []]);
  // Requests made while offline fail, and those errors are expected. Others still fail the test.
  expect(
    [...ariston.errors, ...phryne.errors].filter((error) => !/ERR_FAILED|ERR_INTERNET/.test(error)),
  ).toEqual([]);
});
