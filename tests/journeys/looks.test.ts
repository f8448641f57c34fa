/*
 * Plays three journeys on a phone: buying and wearing looks, settings and progress that have to
 * survive a restart or a log-out, and the deletion of an account. Each test gets its hero from
 * `newHero`, changes `G.state` directly where playing would take long, and taps through the real
 * windows for the rest. `effectsOn` turns the painted canvases into percentages, so that an
 * animated effect can be judged by how much it covers and not by its exact picture.
 */
import { expect, test } from "vitest";
import { untranslated } from "../untranslated";
import { askToComeIn, newHero, open, type Phone, signIn } from "./phone";

/** How much of a figure's two canvases is painted, in percent. */
function effectsOn({ page }: Phone, selector: string) {
  return page.evaluate((selector) => {
    return G.$$<HTMLCanvasElement>(`${selector} > canvas`).map((canvas) => {
      const brush = canvas.getContext("2d")!;
      // A blend mode or an alpha left behind by the last drawing gives NaN. It passes neither a
      // greater-than nor a less-than check, and `Math.max` hands it on.
      if (brush.globalCompositeOperation !== "source-over" || brush.globalAlpha !== 1) return Number.NaN;
      const { data } = brush.getImageData(0, 0, canvas.width, canvas.height);
      let painted = 0;
      // Each pixel takes four bytes, and the fourth is its alpha: anything above 0 counts as
      // painted.
      for (let i = 3; i < data.length; i += 4) if (data[i]) painted++;
      // The data is four times as long as the pixels are many, hence 400 and not 100: 50 painted
      // of 200 pixels give 20000 / 800 = 25.
      return (400 * painted) / data.length;
    });
  }, selector);
}

test("a look is bought and worn, and lives on the map, in the hub and in a fight", async () => {
  const phone = await newHero("Hypatia", { isLively: true });
  const { page } = phone;
  await page.evaluate(() => {
    // Enough for both purchases, 1200 and 600.
    G.state.cosm.ichor = 2500;
    G.ui.open("appearance");
  });
  await page.locator("#modal-tabs").getByText("Auras").tap();
  await page.locator(".look", { hasText: "Wrath of the Storm" }).tap();
  // Only the first of the two canvases is looked at here. The effect moves, so its share is polled
  // until it is large enough.
  await expect.poll(() => effectsOn(phone, ".mirror").then(([back]) => back)).toBeGreaterThan(20);
  await page.getByText("Buy · 1200 Ichor").tap();
  await page.locator("#popup .btn.gold").tap();
  await page.locator("#modal-tabs").getByText("Add-ons").tap();
  await page.locator(".look", { hasText: "Murder of Crows" }).tap();
  await page.getByText("Buy · 600 Ichor").tap();
  await page.locator("#popup .btn.gold").tap();
  expect(await page.evaluate(untranslated)).toEqual([]);
  await page.locator("#modal-tabs").getByText("Titles").tap();
  await page.locator(".title-card", { hasText: "Herald of the Archons" }).tap();
  expect(await page.evaluate(untranslated)).toEqual([]);
  await page.locator("#modal-close").tap();

  expect(await page.locator(".player-icon").getAttribute("class")).toContain("aura-storm");
  // The larger share of the two canvases counts, whichever of them the effect is painted on.
  const most = (selector: string) => effectsOn(phone, selector).then((shares) => Math.max(...shares));
  await expect.poll(() => most(".player-icon")).toBeGreaterThan(0.5); // crows, and no storm
  expect(await most(".player-icon")).toBeLessThan(15);
  await page.evaluate(() =>
    G.battle.start({ id: "w", type: "monster", mid: "wolf", level: 1, pos: G.geo.pos! }),
  );
  await expect.poll(() => most("#hero-fighter")).toBeGreaterThan(20);
  expect(phone.errors).toEqual([]);
});

test("settings outlast a new start, and so does what was done before a log-out", async () => {
  const phone = await newHero("Hypatia");
  const { page } = phone;
  await page.evaluate(() => G.ui.open("menu"));
  for (const group of ["Gameplay", "Legal", "Audio", "Notifications", "Account", "Graphics"]) {
    await page.locator(".groups").getByText(group).tap();
    expect(await page.evaluate(untranslated)).toEqual([]);
  }
  await page.getByTitle("Larger text").tap();
  await page.getByTitle("High contrast").tap();
  // The page is loaded anew, so both settings have to come from what was stored.
  await open(phone);
  // Runs inside the page. The last number is 0 when the enlarged body still ends exactly at the
  // lower edge of the window.
  const fits = () => [
    getComputedStyle(document.documentElement).zoom,
    getComputedStyle(document.documentElement).filter,
    Math.round(document.body.getBoundingClientRect().height - innerHeight),
  ];
  expect(await page.evaluate(fits)).toEqual(["1.08", "contrast(1.12)", 0]);

  // Nothing here asks for a save: the log-out itself has to bring these values to the server.
  await page.evaluate(() => {
    G.state.player.gold = 777;
    Object.assign(G.state.cosm, { aura: "storm", ichor: 700 });
    G.ui.open("menu");
  });
  await page.locator(".groups").getByText("Account").tap();
  await page.locator("#modal-body").getByText("Log Out").last().tap();
  await page.getByText("Log out now").tap();
  await page.locator("input[type=password]").waitFor();
  await page.evaluate(() => localStorage.removeItem("halvenir_save_v1")); // somebody else played here
  await signIn(phone, "Hypatia");
  const hero = () => [G.state.player.gold, G.state.cosm.aura, G.state.cosm.ichor];
  expect(await page.evaluate(hero)).toEqual([777, "storm", 700]);
  expect(phone.errors).toEqual([]);
});

test("a deleted account is gone from the phone and from the server", async () => {
  const phone = await newHero("Hypatia");
  const { page } = phone;
  await page.evaluate(() => G.ui.open("menu"));
  await page.locator(".groups").getByText("Account").tap();
  await page.locator(".danger-zone .btn").tap();
  // Backing out once shows that the account is still there to be deleted afterwards.
  await page.getByText("Cancel (Keep Account)").tap();
  await page.locator(".danger-zone .btn").tap();
  await page.getByText("YES, PERMANENTLY").tap();
  await page.locator("input[type=password]").waitFor();
  expect(await page.evaluate(() => localStorage.getItem("halvenir_save_v1"))).toBeNull();
  // `signIn` would wait for a game that does not open, so only the form is sent, and the answer
  // has to be an error with text in it.
  await askToComeIn(phone, "Hypatia");
  await page.locator(".error:not(:empty)").waitFor();
});
