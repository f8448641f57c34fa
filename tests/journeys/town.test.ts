/*
 * Founds a town and places its houses by touch, then raises the Keep to a Castle and collects its
 * income. The first test compares positions before and after each drag, waiting for the camera to
 * rest so that pixels mean something. The second moves the clock by a day in both directions and
 * changes phones, and expects the income of one day to be paid once only. Saving and reopening in
 * between show that houses and payments are kept.
 */
import { beforeEach, expect, test } from "vitest";
import { anotherPhone, newHero, now, open, openFromMap, type Phone, save, told, touch } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Ariston");
});

const button = ({ page }: Phone, label: string | RegExp) => page.locator(".open .btn", { hasText: label });
/** The camera has come to where it glides: its first moments move nothing by a whole pixel. */
const atRest = ({ page }: Phone) =>
  page.evaluate(async () => {
    let before: unknown;
    do {
      before = G.map.map!.camera;
      // The resolver itself is handed over as the frame callback, so each promise lasts until the
      // next frame. The camera is compared by identity: two frames without a new camera object
      // count as rest.
      for (const _frame of [1, 2]) await new Promise(requestAnimationFrame);
    } while (before !== G.map.map!.camera);
  });
const gold = ({ page }: Phone) => page.evaluate(() => G.state.player.gold);

test("a town is founded, and its houses stand where the finger puts them", async () => {
  const { page } = phone;
  await openFromMap(phone, "build");
  await page.evaluate(() => {
    // Forgets that this hint was seen, so that the guide appears and can be walked through.
    delete G.state.seenHints!.area_dev;
  });
  await button(phone, "ESTABLISH ORIGIN TOWN HERE").tap();
  for (const step of ["NEXT", "FINISH"]) await page.locator("#velmo-guide-hint").getByText(step).tap();

  await page.evaluate(() => G.gain({ gold: 2000, mats: { wood: 100, stone: 100 } }));
  // Goods given through G do not show by themselves in the open gallery, so it is drawn again.
  await page.evaluate(() => G.ui.rerender());
  await page.locator(".gallery article", { hasText: "Town Hall" }).getByText("Build").tap();
  await touch(phone, [[206, 300]], [[150, 320]], [[120, 330]]);
  await page.locator("#place-bar").getByText("Place Here").tap();
  await told(phone, "Town Hall constructed!");
  // The Town Hall is the second building, hence index 1.
  const placeOf = () => page.evaluate(() => G.state.buildings[1].pos);
  const before = await placeOf();

  // A house is moved by its own picture, and a second finger zooms without losing it.
  await page.evaluate(() => G.moveBuilding(G.state.buildings[1].id));
  await atRest(phone);
  const ghost = await page.locator(".place-ghost").boundingBox();
  // The finger lands inside the picture and goes 60 pixels to the right at the same height. So the
  // longitude must grow, while the latitude stays the same to within 0.000005 degrees, about half
  // a metre.
  await touch(phone, [[ghost!.x + 50, ghost!.y + 40]], [[ghost!.x + 110, ghost!.y + 40]]);
  await page.locator("#place-bar").getByText("Move Here").tap();
  await told(phone, "Town Hall moved!");
  const [[lat, lon], [latBefore, lonBefore]] = [await placeOf(), before];
  expect(lon).toBeGreaterThan(lonBefore);
  expect(lat).toBeCloseTo(latBefore, 5);

  // Beside the houses of a whole layout the finger moves the map.
  await page.evaluate(() => G.rearrangeTown());
  const hall = page.locator(".place-ghost").last();
  await atRest(phone);
  const at = await hall.boundingBox();
  await touch(phone, [[40, 160]], [[70, 180]], [[100, 210]]);
  const moved = await hall.boundingBox();
  // The finger went from (40, 160) to (100, 210), and the hall must travel with the map by the
  // same 60 and 50 pixels.
  expect([moved!.x - at!.x, moved!.y - at!.y].map(Math.round)).toEqual([60, 50]);
  // Cancelled, so the hall must still stand where it was moved before.
  await page.locator("#place-bar").getByText("Cancel").tap();

  await page.locator(".ent-building").first().waitFor();
  await open(phone);
  expect(await placeOf()).toEqual([lat, lon]);
  expect(phone.errors).toEqual([]);
});

test("the Keep becomes a Castle, and pays each day once", async () => {
  const { page } = phone;
  await page.evaluate(() => {
    G.state.buildings = ["b_keep", "b_town_hall"].map((type, i) => {
      return { id: `b${i}`, type, level: 1, pos: G.offsetM(G.geo.pos!, 20 * i, 10) };
    });
    G.gain({ gold: 1e8, orns: 11e6, mats: { wood: 2000, stone: 2000, ore: 2000, crystal: 500 } });
    G.state.player.level = 225;
    G.state.daily!.lastClaimAt = Date.now() + 864e5; // tomorrow's reward would cover the window
    G.town.openBuilding("b_keep");
  });
  for (const stage of ["The Fortress", "The Castle"]) {
    await page.evaluate(() => {
      // Skips to level 9, so one upgrade reaches 10 and the evolution is offered. The new stage
      // starts again at level 1, hence the second round.
      G.state.buildings[0].level = 9;
      G.ui.rerender();
    });
    await button(phone, "Upgrade to Lv 10").tap();
    await button(phone, `Evolve into ${stage}`).tap();
    await page.locator(".rubric", { hasText: `${stage} · Level 1` }).waitFor();
  }

  const due = { b_keep: /Collect daily tribute/, b_town_hall: /Collect Taxes/ };
  /** In thousands: taxes grow by the second. */
  const collectAll = async (phone: Phone) => {
    const before = await gold(phone);
    for (const [type, label] of Object.entries(due)) {
      await phone.page.evaluate((type) => G.town.openBuilding(type), type);
      const collect = button(phone, label);
      // A missing or disabled button means that nothing is due. Without this check the tap would
      // wait until it timed out, instead of the sum coming out as 0.
      if ((await collect.count()) && (await collect.isEnabled())) await collect.tap();
    }
    // Rounding hides the taxes of a few seconds: anything below 500 gold counts as 0.
    return Math.round(((await gold(phone)) - before) / 1000);
  };
  const setClock = ({ context }: Phone, days: number) =>
    context.clock.install({ time: now() + days * 864e5 });

  await setClock(phone, 1);
  await open(phone);
  // In thousands: 1300 plus 24 hours at 3.25, which is 78, makes 1378.
  expect(await collectAll(phone)).toBe(1300 + 24 * 3.25);
  expect(await collectAll(phone)).toBe(0);
  await save(phone);
  await open(phone);
  expect(await collectAll(phone)).toBe(0);

  // The second phone stands on the same day, so it must know from the save that this day is paid.
  const other = await anotherPhone("Ariston", { time: now() + 864e5 });
  expect(await other.page.evaluate(() => G.state.buildings[0].stage)).toBe("castle");
  expect(await collectAll(other)).toBe(0);

  // Turning the clock back to yesterday must not make a day payable again.
  await setClock(phone, -1);
  await open(phone);
  expect(await collectAll(phone)).toBe(0);
});
