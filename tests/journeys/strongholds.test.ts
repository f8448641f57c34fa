/*
 * Lets two heroes take one Seat from each other and counts the tributes it pays. Each phone enters
 * the settlement, challenges the holder, wins, and delivers its claim, and only then does the
 * other phone look who holds the Seat. Tributes are then collected today and a day later, after a
 * restart, and on a second phone of the same hero, to show that no day pays twice.
 */
import { expect, test } from "vitest";
import { anotherPhone, endFight, leaveFight, newHero, open, type Phone, save } from "./phone";

/** Before the gate of Embermark. */
const position = { latitude: 50.02344, longitude: 19.93273 };

/** A hero of level 60 who has a Dominion Citadel at home. */
async function newRegent(name: string) {
  const phone = await newHero(name, { position });
  await phone.page.evaluate(() => {
    G.state.player.level = 60;
    G.state.buildings = [{ id: "c", type: "b_conqueror_guild", level: 1, pos: G.geo.pos! }];
    // Both become functions that do nothing, so the jump to level 60 cannot open them over the
    // map.
    G.chooseFaction = G.ui.showLevelUpModal = () => {};
    G.save();
  });
  return phone;
}

async function enter({ page }: Phone) {
  await page.evaluate(() => G.ui.closeModal());
  // The event goes straight to the element, so it arrives even if something on the map lies over
  // it.
  await page.locator(".ent-settlement:not(.far)").dispatchEvent("click");
}

const holder = ({ page }: Phone) => page.locator(".seat figcaption b").last();

/** Holds the red button, and leaves the rest to the stronger arm. */
async function takeSeat(phone: Phone) {
  const { page } = phone;
  const challenge = page.getByText("HOLD TO CHALLENGE");
  await challenge.scrollIntoViewIfNeeded();
  const spot = (await challenge.boundingBox())!;
  await page.mouse.move(spot.x + 30, spot.y + 20);
  // The button has to be held: the mouse is released only once the battle is active.
  await page.mouse.down();
  await page.locator("#battle.active").waitFor();
  await page.mouse.up();
  await endFight(phone);
  await page.locator(".carts .btn").first().tap();
  await leaveFight(phone);
  // Awaited, so that the claim is delivered before the other phone enters.
  await page.evaluate(() => G.settle.deliverClaims());
}

/** The tributes that wait in the Citadel. */
async function collect({ page }: Phone, daysLater = 0) {
  return page.evaluate((days) => {
    const now = Date.now;
    // Moves the page's clock ahead by whole days for this one visit. The real function is kept in
    // now and put back before returning, or the shifts would add up from call to call.
    Date.now = () => now() + days * 86_400_000;
    G.town.openBuilding("b_conqueror_guild");
    G.ui.modalTab("territories");
    // Counted before collecting, since collecting changes what waits.
    const waiting = G.state.pendingTributes.length;
    G.settle.collectRewards();
    G.ui.closePopup();
    G.ui.closeModal();
    Date.now = now;
    return waiting;
  }, daysLater);
}

test("one takes a Seat, the other sees it and takes it back, and each day pays once", async () => {
  const [ariston, phryne] = await Promise.all([newRegent("Ariston"), newRegent("Phryne")]);
  await enter(ariston);
  await ariston.page.getByText("Opt In & Claim!").tap();
  await takeSeat(ariston);

  await enter(phryne);
  await phryne.page.getByText("Opt In & Claim!").tap();
  await holder(phryne).getByText("Ariston (Proxy)").waitFor();
  await takeSeat(phryne);

  await enter(ariston);
  await holder(ariston).getByText("Phryne (Proxy)").waitFor();
  await takeSeat(ariston);
  await enter(phryne);
  await holder(phryne).getByText("Ariston (Proxy)").waitFor();

  // The calls run in order: one tribute today, none on asking again, one for tomorrow.
  expect([await collect(ariston), await collect(ariston), await collect(ariston, 1)]).toEqual([1, 0, 1]);
  await save(ariston);
  await open(ariston);
  // Today and tomorrow are already paid, and the restart must not forget it. Phryne has lost the
  // Seat and gets nothing.
  expect([await collect(ariston), await collect(ariston, 1), await collect(phryne)]).toEqual([0, 0, 0]);
  const other = await anotherPhone("Ariston", { position });
  expect([await collect(other), await collect(other, 1)]).toEqual([0, 0]);
  await enter(other);
  await other.page.getByText("Held by").waitFor();
  expect([ariston, phryne, other].flatMap(({ errors }) => errors)).toEqual([]);
});
