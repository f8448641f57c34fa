/*
 * Takes a phone through the beginning of the game: title, splash, registration, and starts on
 * which files or phrases fail to arrive. Each test makes its own phone, so no state passes between
 * them. Routes and listeners are set before the load they are to catch, as they see only later
 * requests. Where page time is stopped, the test must move it on by hand.
 */
import type { Route } from "playwright-core";
import { expect, test } from "vitest";
import { newPhone, now, open, register, start, stopTime, told } from "./phone";

test("a small window shows the whole title", async () => {
  const phone = await newPhone({ language: null, width: 360, height: 500 });
  await start(phone);
  const edges = () =>
    phone.page.evaluate(() => {
      const { top, bottom } = G.$(".title-inner")!.getBoundingClientRect();
      return top >= 0 && bottom <= innerHeight;
    });
  await expect.poll(edges).toBe(true);
  await phone.page.locator(".languages .btn").first().tap();
  await phone.page.locator(".starter").first().waitFor();
  await expect.poll(edges).toBe(true);
});

test("the opening clip plays until the first tap", async () => {
  const phone = await newPhone({ time: now() });
  const { page, context, errors } = phone;
  const path = "public/assets/branding/splash.mp4";
  await context.route("**/splash.mp4", (route) => route.fulfill({ path }));
  await stopTime(phone); // or the splash would go by itself
  await page.goto("/game.html");
  await page.clock.runFor(100); // the first frames
  // Zero counts as false, so the wait ends only when the clip has moved past its start.
  await page.waitForFunction(() => document.querySelector("video")!.currentTime);
  const splash = page.locator("#splash-screen");
  await splash.tap();
  expect(await splash.getAttribute("class")).toBe("fade-out");
  await page.clock.runFor(300);
  await splash.waitFor({ state: "detached" });
  expect(errors).toEqual([]);
});

test("a new player chooses a language, registers, reads the story and stands on the map", async () => {
  const phone = await newPhone({ language: null, isLively: true });
  const { page } = phone;
  const files: string[] = [];
  page.on("response", (file) => file.ok() && files.push(new URL(file.url()).pathname));
  await start(phone);
  await page.locator(".languages .btn").first().tap();
  await register(phone, "Ariston");
  await page.getByText("You have awakened").waitFor();
  await page.getByText("Go forth").tap();
  expect(await page.locator("#hud-name").textContent()).toContain("Ariston");
  await page.waitForFunction(() => G.map.ready);
  // Keeps second and later arrivals: in a, b, a the last has index 2 but is first found at 0. Only
  // pathnames are compared, so a different query does not hide a repeat.
  const twice = files.filter((file, i) => /^\/(built|assets)\//.test(file) && files.indexOf(file) < i);
  expect(twice).toEqual([]);

  await open(phone);
  expect(await page.evaluate(() => G.state.player.name)).toBe("Ariston");
  expect(phone.errors).toEqual([]);
});

test("a start that has lost its code or its styles on the way begins again by itself, when the server answers", async () => {
  const { page, context } = await newPhone({ time: now() });
  // Each poll moves page time on by 30 seconds, so that waiting timers fire. The styles are known
  // by a custom property, which reads as an empty string while no stylesheet sets it.
  const isWhole = async () => {
    await page.clock.fastForward(30_000);
    const hasStyles = await page.evaluate(
      () => getComputedStyle(document.body).getPropertyValue("--gold") !== "",
    );
    return hasStyles && (await page.getByText("Create Account").first().isVisible());
  };
  for (const lost of ["**/game-*.js*", "**/game-*.css*"]) {
    await context.route(lost, (route) => route.abort());
    await page.goto("/game.html");
    // The page's next load fails as well, and only then is the lost file let through, so one retry
    // is not enough. The route is set after goto, or it would stop the first load instead.
    const failOnce = async (route: Route) => {
      await route.abort();
      await context.unroute(lost);
    };
    await context.route("**/game.html", failOnce, { times: 1 });
    await expect.poll(isWhole).toBe(true);
  }
});

test("nobody waits for phrases, and a language chosen in a dead spot comes with the connection", async () => {
  const phone = await newPhone({ language: null });
  const { page, context } = phone;
  // A handler that neither answers nor aborts leaves the request pending, so the account screen
  // has to come without the phrases.
  await context.route("**/phrases-*", () => {}); // the answer never comes
  await start(phone);
  await page.getByText("Русский").first().tap();
  await page.getByText("Create Account").waitFor();

  await context.unroute("**/phrases-*");
  await context.route("**/phrases-*", (route) => route.abort());
  await start(phone);
  await page.getByText("Polski").first().tap();
  await told(phone, "Brak połączenia");
  expect(await page.locator("#left-col [data-open=chat] span").textContent()).toBe("Chat"); // no Polish amid English
  // Nothing is tapped after this: the Polish text must come by itself once requests pass again.
  await context.unroute("**/phrases-*");
  await page.getByText("Załóż konto").first().waitFor();
});
