/*
 * Checks how the page's windows behave for one hero: texts after a switch of language, ways of
 * closing, the phone's back step, and where a scrolled view opens. Most journeys run on a clock
 * the test can move, as some texts change with time and two quick steps back count as one slip.
 * Small helpers are shared by the tests: one compares the whole text of the page through all
 * languages, others pass time or stop key events. Windows made just for a test are registered in
 * the page under the names declared below.
 */
import { expect, test } from "vitest";
import { untranslated } from "../untranslated";
import { newHero, newPhone, now, type Phone, register, start, stopTime, told, touch } from "./phone";

/**
 * Merges two names into the registry's interface for the type checker alone; the functions
 * themselves are set in the page by openWindows.
 */
declare module "../../src/registry" {
  interface Screens {
    lamp(): void;
    shelf(): void;
  }
}

/** Switches there and back, and looks for texts that stayed English. */
async function switchLanguages(phone: Phone) {
  const { page } = phone;
  // The clock stands still from here until resume, or a running countdown would make the English
  // text at the end differ from the one read now.
  await stopTime(phone);
  await page.clock.runFor(5000); // no message is left
  const english = await page.locator("body").innerText();
  for (const [code, sample] of [
    ["pl", /[ąćęłńóśźż]/],
    ["ru", /[а-я]/],
    ["zh", /[\u4e00-\u9fff]/],
  ] as const) {
    await page.evaluate((code) => G.setLanguage(code), code);
    await expect.poll(() => page.locator("html").getAttribute("data-lang")).toBe(code);
    if (code !== "pl") expect(await page.evaluate(untranslated)).toEqual([]); // it looks for Latin letters
    expect(await page.locator("body").innerText()).toMatch(sample);
  }
  await page.evaluate(() => G.setLanguage("en"));
  // Going back must restore the page to the letter, so a text that was translated but not set
  // again in English is caught here too.
  expect(await page.locator("body").innerText()).toBe(english);
  await page.clock.resume();
}

test("a switch of language changes every text of the title, the story and the map", async () => {
  const phone = await newPhone({ time: now() });
  await start(phone);
  await switchLanguages(phone);
  await register(phone, "Hypatia");
  await phone.page.evaluate(() => {
    G.checkAutoDailyReward = () => {}; // its window counts the seconds
  });
  await phone.page.getByText("Go forth").waitFor();
  await switchLanguages(phone);
  await phone.page.getByText("Go forth").tap();
  await switchLanguages(phone);
});

/** A second step back at once would be a slip. */
const aMomentLater = ({ page }: Phone) => page.clock.fastForward(1000);

/** A phone's back key asks the page to close what is open, and sends no key of its own. */
const silenceKeys = ({ page }: Phone) =>
  page.evaluate(() =>
    addEventListener("keydown", (event) => event.stopImmediatePropagation(), { capture: true }),
  );

test("windows, popups and questions go by tap and by key", async () => {
  const phone = await newHero("Hypatia", { time: now() });
  const { page } = phone;
  const openWindows = () =>
    page.evaluate(() => {
      G.screens.lamp = () =>
        G.ui.modal("Lamp", [{ key: "oil", label: "Oil", render: (body) => body.append("Lit") }]);
      G.screens.shelf = () =>
        G.ui.modal("Shelf", [
          { key: "top", label: "Top", render: (body) => body.append("Scrolls") },
          { key: "low", label: "Low", render: (body) => body.append("Dust") },
        ]);
      G.ui.open("shelf");
    });
  await openWindows();
  await page.locator("#modal-tabs").getByText("Low").tap();
  await page.getByText("Dust").waitFor();
  // The lamp now lies over the shelf, whose second tab is open. Closing the lamp must bring back
  // "Dust"; "Scrolls" would mean that the shelf forgot its tab.
  await page.evaluate(() => G.ui.open("lamp"));
  await page.getByText("Lit").waitFor();

  const { x, y } = (await page.locator("#modal-close").boundingBox())!;
  // The finger lands on the close button, moves 40 pixels up and lifts where it began. Start and
  // end alone look like a tap; the way between makes it a scroll.
  await touch(phone, [[x + 20, y + 20]], [[x + 20, y - 20]], [[x + 20, y + 20]]); // who scrolls closes nothing
  await page.getByText("Lit").waitFor();
  await page.locator("#modal-close").tap(); // one tap, one step: back to the tab that was open
  await page.getByText("Dust").waitFor();
  await page.evaluate(() => G.ui.confirm("Blow it out?", () => G.toast("Dark")));
  await aMomentLater(phone);
  await page.keyboard.press("Escape");
  await page.getByText("Blow it out?").waitFor({ state: "hidden" });
  await page.evaluate(() => G.ui.confirm("Blow it out?", () => G.toast("Dark")));
  await page.getByText("Yes").tap();
  await told(phone, "Dark");

  await aMomentLater(phone);
  await page.keyboard.press("Escape");
  await page.locator("#modal.open").waitFor({ state: "hidden" });

  await silenceKeys(phone);
  // The shelf is opened afresh and no tab is tapped, so the step back from the lamp shows its
  // first tab, "Scrolls".
  await openWindows();
  await page.evaluate(() => G.ui.open("lamp"));
  await aMomentLater(phone);
  await page.keyboard.press("Escape");
  await page.getByText("Scrolls").waitFor();
  await aMomentLater(phone);
  await page.keyboard.press("Escape");
  await page.locator("#modal.open").waitFor({ state: "hidden" });
});

test("back closes layer after layer, throws nobody out of a fight, and leaves the game from the bare map", async () => {
  const phone = await newHero("Hypatia", { time: now() });
  const { page } = phone;
  await silenceKeys(phone);
  const game = page.url();
  // Lists what is open: the title of the window, the ids of popup and battle, and "spells" while
  // the skills panel shows. Stacked windows give one entry, as there is one title element.
  const layers = () =>
    page.evaluate(() => [
      ...G.$$("#modal.open #modal-title, #popup.open, #battle.active").map(({ id, textContent }) =>
        id === "modal-title" ? textContent : id,
      ),
      ...(G.battle._panelMode === "skills" ? ["spells"] : []),
    ]);
  const open = () =>
    page.evaluate(() => {
      G.ui.open("status");
      G.ui.open("followers");
      G.ui.popup((body) => body.append("A chest")); // shows no way out, and is left all the same
    });
  const fight = () =>
    page.evaluate(() => {
      G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 1, pos: G.geo.pos! });
      G.battle.showActions("skills");
    });
  const back = {
    gesture: () => page.keyboard.press("Escape"), // with all keys stopped, the browser makes it a close request
    history: () => page.evaluate(() => history.back()),
  };
  /** Whether a step back in the page's history stays in the game. */
  const guarded = (isIt: boolean) => page.waitForFunction((isIt) => !!history.state?.guard === isIt, isIt);
  // Both ways of going back must peel the same layers. Three are opened, so the popup goes first,
  // then Followers, then Status, and the bare map is left.
  for (const step of Object.values(back)) {
    const stepBack = async (...left: string[]) => {
      await aMomentLater(phone);
      await step();
      await expect.poll(layers).toEqual(left);
      // The guard has to follow the layers: present while something is open, gone on the bare map,
      // where the next step back may leave the page.
      await guarded(left.length > 0);
    };
    await open();
    await stepBack("Followers");
    await stepBack("Status");
    await stepBack();

    await fight();
    await stepBack("battle");
    // In a fight with no panel open, a step back brings up a popup instead of ending the fight,
    // and the next step takes that popup away again.
    await stepBack("battle", "popup");
    await stepBack("battle");
    // No step back ends the fight, so it is ended by hand; the second round must start from the
    // bare map.
    await page.evaluate(() => {
      G.battle.active = false;
      G.ui.showBattle(false);
    });
    await guarded(false);
  }
  expect(page.url()).toBe(game);
  await page.goBack();
  await expect.poll(() => page.url()).not.toBe(game);
  await page.goto(game);
  await page.locator("#game.active").waitFor();
});

test("a window and a popup open at their top, wherever the ones before were left", async () => {
  const phone = await newHero("Hypatia");
  const places = await phone.page.evaluate(() => {
    // Ninety lines make the content taller than its view; a short one could not be scrolled to 300
    // at all.
    const render = (body: HTMLElement) =>
      body.append(...Array.from({ length: 90 }, (_, line) => G.h("p", {}, `Line ${line}`)));
    const views = [
      ["#modal-body", () => G.ui.modal("Scroll", [{ key: "s", label: "Scroll", render }]), G.ui.closeModal],
      ["#popup .panel", () => G.ui.popup(render), G.ui.closePopup],
    ] as const;
    return views.map(([selector, open, close]) => {
      const view = G.$(selector)!;
      open();
      view.scrollTop = 300;
      // Read back because the browser clamps scrollTop. The 300 proves that the view had really
      // moved, without which the 0 found later would prove nothing.
      const left = view.scrollTop;
      close();
      open();
      const found = view.scrollTop;
      close();
      return [left, found];
    });
  });
  expect(places).toEqual([
    [300, 0],
    [300, 0],
  ]);
});
