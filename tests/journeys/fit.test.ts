/*
 * Opens one screen after another on a small phone, once per language, and gathers what clashes
 * there. The helpers are put into the page first; then each screen is opened from a cleared state
 * and each of its tabs is measured. Faults are collected and compared at the end, so one failure
 * lists them all.
 */
import { expect, test } from "vitest";
import { clashes } from "../clashes";
import { everyScreen } from "../every-screen";
import type { Screens } from "../every-screen/shared";
import { untranslated } from "../untranslated";
import { newPhone } from "./phone";

declare global {
  var screens: Screens;
}

test.concurrent.each(["en", "pl", "ru", "zh"])(
  "on the smallest phone every text and button has its place: %s",
  async (language) => {
    const { page, context } = await newPhone({ width: 360, height: 640, language });
    await page.addInitScript(() => {
      // Each draw follows from the one before: 1 gives 16807, or about 0.000008, and the next is
      // about 0.13. It must be in place before the game's own code draws.
      let draw = 1; // the same things and foes in each run
      Math.random = () => (draw = (draw * 16_807) % 2_147_483_647) / 2_147_483_647;
    });
    await page.goto("/game.html?test=112");
    // The code of the game comes after its splash.
    await page.waitForFunction(() => globalThis.G?.state?._dev && G.map.markers.size > 3);
    await page.evaluate(() => {
      G.state.daily = { lastClaimAt: Date.now(), streak: 2, pickedIdx: 0 };
    });
    // The functions travel as source text, so they can use nothing from their own modules.
    await page.evaluate(`globalThis.clashes = ${clashes}; globalThis.screens = (${everyScreen})();`);

    const faults: string[] = [];
    for (const name of await page.evaluate(() => Object.keys(screens))) {
      const tabs = await page.evaluate(async (name) => {
        G.$(".velmo-full-overlay")?.remove();
        G.ui._battleResultRestore = null;
        G.battle.active = false;
        G.ui.showBattle(false);
        G.cancelPlacing();
        if (G.dgx.run) G.dgx.close();
        if (G.crawl.run) G.crawl.close();
        G.tower.closeFloorScreen();
        G.ui.closePopup();
        G.ui.closeModal();
        await screens[name]();
        // Without an open window that shows tabs the count is 0, and the 1 still lets the view be
        // measured once.
        return Math.max(1, G.$$("#modal.open #modal-tabs:not([hidden]) button").length);
      }, name);
      for (let tab = 0; tab < tabs; tab++) {
        if (tab) await page.evaluate((tab) => G.$$("#modal-tabs button")[tab].click(), tab);
        await page.waitForTimeout(60); // translated, and laid out
        const found = await page.evaluate<string[]>("clashes()");
        if (found.length && process.env.SHOTS) {
          await page.screenshot({ path: `${process.env.SHOTS}/${name}-${tab}-${language}.png` });
        }
        if (language === "ru") {
          const english = await page.evaluate(untranslated);
          found.push(...english.map((text) => `"${text}" stays English`));
        }
        // Tabs count from 0 but are named from 1, so index 1 reads "tab 2" and the first has no
        // mark.
        faults.push(...found.map((fault) => `${name}${tab ? `, tab ${tab + 1}` : ""}: ${fault}`));
      }
    }
    await context.close();
    expect(faults).toEqual([]);
  },
  240_000, // some hundred views
);
