/*
 * Raises a hero in an Order by dungeon fights, spends what he has earned, and checks that a
 * claimed milestone stays claimed. `holdings` reads the outcome from the game's state, while
 * `inWindow` finds the same things as the player sees them. One snapshot is compared on the first
 * phone, after its restart and on a second phone, so the save has to come before both. At the end
 * another player looks at the ranking.
 */
import { expect, test } from "vitest";
import { anotherPhone, endFight, leaveFight, newHero, open, type Phone, save, told } from "./phone";

const inWindow = ({ page }: Phone, label: string) =>
  page.locator("#modal-body, #modal-tabs").getByText(label);

/** What the Pact, and what it has given, look like from here. */
const holdings = ({ page }: Phone) =>
  page.evaluate(() => {
    const { consumables, proofs } = G.state;
    const { lvl, claimed } = G.guilds.ensure("delve");
    return { lvl, claimed, torches: consumables.u_magenta_spelunking_torch, seals: proofs?.delve };
  });

async function enterPact({ page }: Phone) {
  await page.evaluate(() => G.town.openBuilding("b_spelunking_guild"));
}

/** A lord of a dungeon falls. */
async function winInDungeon(phone: Phone) {
  await phone.page.evaluate(() => {
    // The rank and the dungeon passed below make this a lord's fall in a dungeon and not a fight
    // on the map.
    const lord = { id: "d", type: "monster", mid: "wolf", rank: "dungeonBoss", level: 5, tier: 1 } as const;
    G.battle.start({ ...lord, pos: G.geo.pos! }, { dungeon: {} });
  });
  await endFight(phone);
  await leaveFight(phone);
}

test("deeds raise a hero in his Order, and what it gives once, no second phone gets again", async () => {
  const phone = await newHero("Ariston");
  await phone.page.evaluate(() => {
    G.ui.showLevelUpModal = () => {};
    // Gold enough for the upgrade, so that it can't fail for want of it.
    Object.assign(G.state.player, { level: 30, gold: 1e6 });
    G.state.buildings = [{ id: "p", type: "b_spelunking_guild", level: 1, pos: G.geo.pos! }];
    G.guilds.addXp("delve", 50); // of earlier days
  });
  for (const _ of [1, 2]) await winInDungeon(phone);
  await enterPact(phone);
  await inWindow(phone, "Next rank: 37/43 reputation").waitFor();

  await inWindow(phone, "Options").tap();
  await inWindow(phone, "UPGRADE").last().tap();
  await inWindow(phone, "2 (Max: 10)").waitFor();
  await phone.page.locator("#modal-tabs").getByText("Crypt-Wardens' Pact").tap();
  await inWindow(phone, "(Claim)").tap();
  await told(phone, "Claimed milestone: Violet Crypt Torch ×2!");
  // Once claimed, the offer has to leave the window.
  await inWindow(phone, "(Claim)").waitFor({ state: "detached" });

  await inWindow(phone, "Order Shop").tap();
  await inWindow(phone, "3 Seals").tap();
  await inWindow(phone, "Crypt Seals: 3").waitFor();
  // What the deeds, the milestone and the purchase leave behind: the milestone alone accounts for
  // two of the torches.
  const now = { lvl: 3, claimed: { torch_m_2: true }, torches: 3, seals: 3 };
  expect(await holdings(phone)).toEqual(now);

  // The second phone gets its hero from the server and would otherwise start from an older state.
  await save(phone);
  await open(phone);
  const other = await anotherPhone("Ariston");
  for (const one of [phone, other]) {
    await enterPact(one);
    await inWindow(one, "ORDER MILESTONES").waitFor();
    // Counted only after the milestones are on the screen, since in a window still empty the count
    // would be 0 anyway.
    expect(await inWindow(one, "(Claim)").count()).toBe(0);
    expect(await holdings(one)).toEqual(now);
  }

  const phryne = await newHero("Phryne");
  await phryne.page.evaluate(() => G.screens.leaderboards("delve"));
  await inWindow(phryne, "Order Rank 3 · 3 seals").waitFor();
  // Compares the whole list: exactly two rows, with Ariston above the one who looks.
  expect(await phryne.page.locator("#modal-body .row").allTextContents()).toEqual([
    expect.stringContaining("Ariston"),
    expect.stringContaining("Phryne (You)"),
  ]);
  expect([...phone.errors, ...other.errors, ...phryne.errors]).toEqual([]);
});
