/*
 * Checks that gold, level and rings survive a lost connection, a logout, a switch of apps and play
 * on two devices. The tests change the state inside the page, save it, and then read it back from
 * the same phone, from another one or from the server. Saving is a step of its own, and its order
 * matters: what was not saved before a phone is opened elsewhere can't be expected there.
 */
import { expect, test } from "vitest";
import { anotherDevice } from "../players";
import {
  anotherPhone,
  newHero,
  newPhone,
  now,
  open,
  type Phone,
  save,
  server,
  signIn,
  start,
  switchAway,
} from "./phone";

/**
 * Reduces the hero to a few plain values, so that they can leave the page and be compared; of the
 * items only the types are kept.
 */
const hero = ({ page }: Phone) =>
  page.evaluate(() => {
    const { gold, level } = G.state.player;
    return { gold, level, bag: G.state.inventory.map((item) => item.type) };
  });

/** Plays on: the hero finds gold and a ring, and grows. */
const findTreasure = ({ page }: Phone, gold: number, exp: number) =>
  page.evaluate(
    ([gold, exp]) => {
      // Both numbers arrive in one array, because evaluate hands a single argument to the page and
      // the function can't see variables of the test.
      G.state.player.gold += gold;
      G.gainExp(exp);
      G.state.inventory.push(G.makeItem("ring", 1));
    },
    [gold, exp],
  );

test("without the game server the hero goes on from this device, and catches up later", async () => {
  const phone = await newHero("Berenike");
  await findTreasure(phone, 100, 10);
  await save(phone);

  // The first treasure has reached the server by now. From here on each call to it fails, so the
  // 600 gold after reopening must come from the device.
  await phone.context.route("**/api/**", (route) => route.abort());
  await open(phone);
  expect(await hero(phone)).toMatchObject({ gold: 600 });
  await findTreasure(phone, 50, 10);
  await phone.context.unroute("**/api/**");
  await save(phone);

  // This phone has not seen the hero before, so its 650 (600 and the 50 found offline) shows that
  // the later save arrived.
  const other = await anotherPhone("Berenike");
  expect(await hero(other)).toMatchObject({ gold: 650 });
});

test("whoever returns to the title comes back in, or leaves his account there", async () => {
  const { page } = await newHero("Xanthippe");
  const toTitle = async () => {
    await page.evaluate(() => G.ui.open("menu", "main"));
    await page.getByText("Return to Title Screen", { exact: true }).tap();
    // Needs the exact match: "Return to Title" is also part of the label tapped just before.
    await page.getByText("Return to Title", { exact: true }).tap();
  };
  await toTitle();
  await page.getByText("Enter Halvenir").tap();
  await page.locator("#game.active").waitFor();
  await toTitle();
  await page.locator("#title-menu").getByText("Log Out").tap();
  await page.getByText("Log out now").tap();
  await page.locator("input[type=email]").waitFor();
});

test("a switch to another app and back sets nothing back", async () => {
  const phone = await newHero("Kallias");
  await findTreasure(phone, 100, 10);
  await save(phone);
  await phone.page.evaluate(() => {
    G.state.player.gold += 7; // not sent yet when the app goes away
  });
  const { me } = anotherDevice(server, "Kallias");
  // While the app is away, the server is asked as another device would ask, until it has 600 + 7
  // gold.
  await switchAway(phone, () => expect.poll(async () => (await me()).data.gold).toBe(607));
  await phone.page.evaluate(() => {
    G.state.player.gold += 1;
    return G.auth.refreshEntitlements();
  });
  await save(phone);
  expect(await hero(phone)).toMatchObject({ gold: 608 });
});

test("two devices play one hero: what both have done counts", async () => {
  const first = await newHero("Theano", { starter: "mage" });
  await findTreasure(first, 10, 10);
  await save(first);

  const second = await newPhone();
  await start(second);
  await signIn(second, "Theano");
  // The second device starts from what the first has saved, and then finds far more than the first
  // will know of.
  await findTreasure(second, 1000, 5000);
  await save(second);
  await second.page.close();

  await findTreasure(first, 1, 1);
  await save(first);
  const merged = await hero(first);
  // The sum is 500 to begin with, then 10 and 1 found here and 1000 found there. Each of the three
  // finds also brought a ring.
  expect(merged).toMatchObject({ gold: 1511, level: 2 });
  expect(merged.bag.filter((type) => type === "ring")).toHaveLength(3);
});

test("a tablet that lies open takes nothing back, and says nothing", async () => {
  const phone = await newHero("Philon", { time: now() });
  const tablet = await anotherPhone("Philon", { time: now() });
  // Moves both clocks in turns of 5 seconds, so that neither device runs ahead of the other by
  // more than one step.
  const pass = async (seconds: number) => {
    for (let second = 0; second < seconds; second += 5) {
      for (const { page } of [phone, tablet]) await page.clock.fastForward(5000);
    }
  };
  await pass(10);

  const before = await phone.page.evaluate(() => G.state.player.gold);
  for (let bought = 1; bought <= 20; bought++) {
    await phone.page.evaluate(() => {
      G.pay({ gold: 5 });
      G.gain({ consumables: { torch: 1 } });
      G.save();
    });
    await pass(15);
  }
  const bag = ({ page }: Phone) => page.evaluate(() => [G.state.player.gold, G.state.consumables.torch]);
  // Twenty purchases at 5 gold make 100, and their 20 torches come on top of the 2 he had.
  expect(await bag(phone)).toEqual([before - 100, 22]);
  expect(tablet.messages).toEqual([]);
  await switchAway(tablet);
  await expect.poll(() => bag(tablet)).toEqual([before - 100, 22]);
});
