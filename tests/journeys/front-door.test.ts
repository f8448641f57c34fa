/*
 * Loads the pages around the game in each language and measures their width, then follows the
 * download button into the game.
 */
import { expect, test } from "vitest";
import { newPhone } from "./phone";

test("the pages around the game fit the smallest phone in every language", async () => {
  const { page, errors } = await newPhone({ width: 360, height: 640 });
  const widths: Record<string, number> = {};
  for (const name of ["index", "privacy", "terms"]) {
    for (const language of ["en", "pl", "ru", "zh"]) {
      await page.goto(`/${name}.html?lang=${language}`);
      widths[`${name} ${language}`] = await page.evaluate(async () => {
        // Text set in a fallback font could have another width.
        await document.fonts.ready;
        return document.documentElement.scrollWidth;
      });
    }
  }
  // Only pages that are too wide remain, so a failure names page, language and width.
  expect(Object.entries(widths).filter(([, width]) => width > 360)).toEqual([]);
  expect(errors).toEqual([]);
});

test("where no package lies beside the page, its button opens the game", async () => {
  const { page } = await newPhone();
  await page.goto("/");
  await page.locator("header .download").tap();
  await page.waitForURL("**/game.html");
});
