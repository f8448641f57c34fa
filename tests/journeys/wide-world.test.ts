import { afterAll, beforeAll, expect, test } from "vitest";
import { type GameServer, startServer } from "../../server/game-server";
import { newHero, type Phone, putAwayPhones } from "./phone";

let server: GameServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => putAwayPhones(server));

const sharedRaid = async ({ page }: Phone) => {
  await page.evaluate(() => G.world.syncPublicRaids(true));
  return page.evaluate(() => Object.values(G.world._publicRaids)[0]?.hp);
};

/** Taps the raid on the map, wounds the boss, and leaves the fight or wins it. */
async function fight({ page }: Phone, wound: number) {
  await page.evaluate(() => {
    G.state.raidCd = {};
    [...G.map.markers.values()].find(({ ent }) => ent.id.startsWith("pub:raid:"))!.el.id = "raid";
  });
  await page.locator("#raid").dispatchEvent("click");
  await page.locator("#popup", { hasText: "Summoned by Ariston" }).getByText("Battle", { exact: true }).tap();
  await page.locator("#battle.active").waitFor();
  await page.evaluate(async (wound) => {
    const { battle } = G;
    battle.foe.hp = Math.max(0, battle.foe.hp - wound);
    await battle.end(battle.foe.hp ? null : true);
  }, wound);
  await page.evaluate(() => {
    G.ui._battleResultRestore = null;
    G.ui.showBattle(false);
    G.ui.closePopup();
    G.ui.closeModal();
  });
}

test("two players wound one raid, one of them out of reach of the network in between", async () => {
  const [ariston, phryne] = await Promise.all([newHero(server, "Ariston"), newHero(server, "Phryne")]);
  await ariston.page.evaluate(() => {
    G.state.consumables.summon_scroll = 1;
    G.useConsumable("summon_scroll");
  });
  await ariston.page.getByText("Public World Raid").tap();
  await ariston.page.getByText("(Public, 31 days)!").waitFor();
  const whole = (await sharedRaid(ariston))!;
  expect(await sharedRaid(phryne)).toBe(whole);

  await fight(ariston, 100);
  await phryne.context.setOffline(true);
  await fight(phryne, 30);
  expect(await sharedRaid(phryne)).toBe(whole - 30); // of the other blow she cannot know yet
  expect(await sharedRaid(ariston)).toBe(whole - 100);
  await phryne.context.setOffline(false);
  expect(await sharedRaid(phryne)).toBe(whole - 130);
  expect(await sharedRaid(ariston)).toBe(whole - 130);

  await fight(phryne, whole);
  expect(await sharedRaid(ariston)).toBeUndefined();
  const shown = () => [...G.map.markers.keys()].filter((id) => id.startsWith("pub:raid:"));
  expect([await ariston.page.evaluate(shown), await phryne.page.evaluate(shown)]).toEqual([[], []]);
  expect(
    [...ariston.errors, ...phryne.errors].filter((error) => !/ERR_FAILED|ERR_INTERNET/.test(error)),
  ).toEqual([]);
});
