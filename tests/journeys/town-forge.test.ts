/*
 * Follows one sword and some wares through a town of finished buildings. The first test upgrades
 * the sword level by level and then forges it twice, the second sets a gem into it and takes it
 * out, and the third buys and sells in the shop. Before each test the hero gets the same
 * buildings, gold, materials, sword and gem, so every check can start from known numbers. The shop
 * test goes on to reopen the game and to compare with a second phone.
 */
import { beforeEach, expect, test } from "vitest";
import { anotherPhone, newHero, now, open, type Phone, save, told } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Ariston", { time: now() });
  await phone.page.evaluate(() => {
    G.state.buildings = ["b_keep", "b_blacksmith", "b_shop"].map((type, i) => ({
      id: `b${i}`,
      type,
      level: 10,
      stage: "castle",
      pos: G.offsetM(G.geo.pos!, 20 * i, 10),
    }));
    const sword = { uid: "sword", type: "sword", tier: 1, q: 1.3, lvl: 1 };
    // The sword has a fixed uid, by which the tests find it again after each change.
    G.gain({ gold: 1e6, orns: 5000, mats: { ore: 200, crystal: 100 }, items: [sword] });
    G.addAdorn("archon_fang", 1);
    G.checkAutoDailyReward = () => {}; // days go by in the fire
  });
});

const enter = ({ page }: Phone, type: string) => page.evaluate((type) => G.town.openBuilding(type), type);
const sword = ({ page }: Phone) => page.evaluate(() => G.itemByUid("sword")!);

test("a sword goes nine times into the fire, and is crowned twice", async () => {
  const { page } = phone;
  const bench = page.locator(".wares .row", { hasText: "Wooden Sword" });
  // Looks only inside what is open and takes the first match, as labels may occur more than once.
  const tap = (label: string) => page.locator(".open .btn", { hasText: label }).first().tap();
  await enter(phone, "b_blacksmith");
  // Nine rounds: the sword enters at level 1, and each round must end exactly one level higher, up
  // to 10.
  for (let level = 2; level <= 10; level++) {
    await page.locator(".strip button", { hasText: "All" }).tap();
    await bench.getByText("UPGRADE").tap();
    await page.getByText("YES", { exact: true }).tap();
    await page.locator(".job .bar").waitFor();
    // The bar shows that the job has begun. Only then may the clock jump 18 hours, which is enough
    // for each of the nine upgrades.
    await page.clock.fastForward("18:00:00");
    await tap("Retrieve All");
    // An empty anvil means that the sword is back, so its level can be read.
    await page.locator("#modal-body", { hasText: "A cold anvil" }).waitFor();
    expect((await sword(phone)).lvl).toBe(level);
  }

  await enter(phone, "b_demonforge");
  await bench.getByText("Masterforge").last().tap();
  await tap("Upgrade to Lv 2");
  await bench.getByText("Demonforge").last().tap();
  await page.getByText("Pinnacle Demonforged").waitFor();
  // The fire gave level 10, and the two forgings bring it to 12.
  expect(await sword(phone)).toMatchObject({ lvl: 12, masterforged: true, demonforged: true });
});

test("a gem is set into it, felt, and taken out again", async () => {
  const { page } = phone;
  const attack = () => page.evaluate(() => G.itemStats(G.itemByUid("sword")!).att!);
  // Taken before the gem is set, as the measure for both later checks.
  const plain = await attack();
  await enter(phone, "b_blacksmith");
  await page.locator("#modal-tabs button", { hasText: "Adorn" }).tap();
  await page.locator(".wares .row", { hasText: "Wooden Sword" }).getByText("Socket / Smelt").tap();
  const socket = page.locator(".sockets button").first();
  await socket.tap();
  await page
    .locator(".gem-picker .row", { hasText: "Archon Fang" })
    .getByText("Socket", { exact: true })
    .tap();
  await socket.getByText("+4 Attack").waitFor();
  expect(await attack()).toBe(plain + 4);
  await socket.tap();
  await page.getByText("Smelt (5000●)").tap();
  await socket.getByText("Empty").waitFor();
  // The attack falls back to its old value and the gem returns to the store, whose keys join name
  // and level. The whole object is compared, so nothing else may be left in it.
  expect([await attack(), await page.evaluate(() => G.state.adorns)]).toEqual([
    plain,
    { "archon_fang:1": 1 },
  ]);
});

test("gear is bought and sold for its price, and a second phone finds the same", async () => {
  const { page } = phone;
  const trade = ({ page }: Phone) =>
    page.evaluate(() => [G.state.player.gold, G.state.inventory.length, G.state.buildings[2].stock?.length]);
  await enter(phone, "b_shop");
  const [gold, items] = (await trade(phone)) as number[];
  const ware = page.locator(".shop .row", { has: page.locator(".deeds") }).first();
  // The bare name is needed twice, in the message and in the search field of the Sell tab.
  const name = (await ware.locator(".name").textContent())!.replace(/\s[✕▲]/, ""); // the mark behind it
  await ware.locator(".btn").tap();
  await told(phone, `Bought ${name}`);
  const [afterwards] = (await trade(phone)) as number[];
  // One item more and five wares left. The price is unknown here, so the gold must merely have
  // fallen.
  expect([(await trade(phone)).slice(1), afterwards < gold]).toEqual([[items + 1, 5], true]);

  await page.locator("#modal-tabs button", { hasText: "Sell" }).tap();
  await page.locator(".search").fill(name);
  await page.locator(".wares .row").first().tap();
  await page.getByText("SELL SELECTED (1)").tap();
  const sold = await trade(phone);
  // The sale returns a quarter of the price paid, rounded: a ware bought for 130 gives 32.5, so
  // 33. The number of items is back where it began.
  expect([sold[1], sold[0]! - afterwards]).toEqual([items, Math.round((gold - afterwards) / 4)]);

  await open(phone);
  expect(await trade(phone)).toEqual(sold);
  await save(phone);
  const other = await anotherPhone("Ariston");
  // The sword was not the thing sold: the second phone still finds it at level 1.
  expect([await trade(other), (await sword(other)).lvl]).toEqual([sold, 1]);
  expect(phone.errors).toEqual([]);
});
