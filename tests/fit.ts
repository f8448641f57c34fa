/** Opens every screen of the game on the smallest phone, and looks whether all texts and buttons have their place. */
import { expect, test } from "vitest";
import { HOUR } from "../src/basics/time";
import { clashes } from "./clashes";
import { everyScreen } from "./every-screen";
import { closeEverything } from "./every-screen/close";
import type { Screens } from "./every-screen/shared";
import { MORNING, newPhone } from "./journeys/phone";
import { untranslated } from "./untranslated";

declare global {
  var screens: Screens;
  var drawAnew: () => void;
  var answers: () => Promise<void>;
  var faults: () => Promise<string[]>;
}

/** SHOTS=<folder> keeps a picture of each view that has a fault. */
const { SHOTS } = process.env;

/** A file for each language, so that they are looked at beside each other. */
export function everythingFits(language: string) {
  test(`on the smallest phone every text and button has its place: ${language}`, () =>
    fits({ width: 360, height: 640, language }));
}

/** Of all screens, or of some. */
export async function fits(phone: { width: number; height: number; language?: string }, only?: string[]) {
  const { language } = phone;
  const { page } = await newPhone({ ...phone, time: MORNING });
  await page.addInitScript(prepare);
  await page.goto("/game.html?test=112");
  // The code of the game comes after its splash.
  await page.waitForFunction(() => globalThis.G?.state?._dev && G.map.markers.size > 3);
  // Time passes only here, and the hero comes once more: with the same things in each run.
  await page.clock.pauseAt(MORNING + HOUR);
  await page.evaluate(() => {
    drawAnew();
    delete (G as Partial<typeof G>).state;
  });
  await page.clock.runFor(5000);
  await page.evaluate(() => {
    G.state.daily = { lastClaimAt: Date.now(), streak: 2, pickedIdx: 0 };
  });
  await page.evaluate(`
      globalThis.screens = (${everyScreen})();
      globalThis.faults = async () => [
        ...(${clashes})(),
        ...(${language === "ru"} ? await (${untranslated})() : []).map((text) => '"' + text + '" stays English'),
      ];`);
  // All is there to be seen, and only for a picture is it painted.
  const clip = SHOTS ? "none" : "inset(100%)";
  await page.addStyleTag({ content: `html { opacity: 1 !important; clip-path: ${clip} }` });

  const all: string[] = [];
  for (const name of only ?? (await page.evaluate(() => Object.keys(screens)))) {
    await page.evaluate(closeEverything);
    const tabs = await page.evaluate(show, name);
    for (let tab = 0; tab < tabs; tab++) {
      if (tab) await page.evaluate(turnTo, tab);
      await page.clock.runFor(1000); // also for what comes a moment later
      const found = await page.evaluate(() => faults());
      if (found.length && SHOTS) await page.screenshot({ path: `${SHOTS}/${name}-${tab}-${language}.png` });
      all.push(...found.map((fault) => `${name}${tab ? `, tab ${tab + 1}` : ""}: ${fault}`));
    }
  }
  expect(all).toEqual([]);
}

// The rest works inside the page.

/** The same luck in each run, and a way to wait for all that was asked for. */
function prepare() {
  let draw = 1;
  Math.random = () => (draw = (draw * 16_807) % 2_147_483_647) / 2_147_483_647;
  globalThis.drawAnew = () => {
    draw = 1;
  };

  const asked = new Set<Promise<unknown>>();
  const { fetch } = globalThis;
  globalThis.fetch = (...request) => {
    const answer = fetch(...request);
    const read: Promise<unknown> = answer
      .then((response) => response.clone().text())
      .catch(() => {})
      .finally(() => asked.delete(read));
    asked.add(read);
    return answer;
  };
  globalThis.answers = async () => {
    while (asked.size) await Promise.all(asked);
  };
}

/** Gives the number of tabs. */
async function show(name: string) {
  drawAnew();
  await screens[name]();
  await answers();
  return Math.max(1, G.$$("#modal.open #modal-tabs:not([hidden]) button").length);
}

function turnTo(tab: number) {
  G.$$("#modal-tabs button")[tab].click();
  return answers();
}
