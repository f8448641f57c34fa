/*
 * Plays the windows, popups and keys together on a new game and checks what is left on screen. The
 * tests open windows with made-up tabs, step back by the close button or by key, and read the
 * body's text, which names the window and tab on show. Time counts here: two steps back less than
 * 300 ms apart are taken for one, so a test that wants two has to let time pass between them.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { newRun } from "../../../tests/new-run";
import { G } from "../../registry";

/**
 * Without keys the window gets a single tab, "only".
 */
const open = (title: string, ...keys: string[]) =>
  G.ui.modal(
    title,
    (keys.length ? keys : ["only"]).map((key) => ({
      key,
      label: key,
      render: (body) => body.append(`${title}/${key}`),
    })),
  );
/**
 * A closed window gives null, whatever its body still holds.
 */
const shown = () => (G.$("#modal")!.matches(".open") ? G.$("#modal-body")!.textContent : null);
const press = (selector: string) => G.$(selector)!.click();
/**
 * Goes out from the body and bubbles to the document, where the keys are heard. As the target is
 * no button, Enter isn't left to the focused element.
 */
const key = (name: string) =>
  document.body.dispatchEvent(new KeyboardEvent("keydown", { key: name, bubbles: true, cancelable: true }));

/**
 * Exactly 300 ms is enough, since a step is dropped only while less than that has gone by.
 */
async function back() {
  await play(300);
  press("#modal-close");
  return shown();
}

test("the close button steps back through the windows, each on its tab", async () => {
  newGame();
  open("A", "a1", "a2");
  G.ui.modalTab("a2");
  open("B", "b1", "b2");
  press('[data-tab="b2"]');
  open("C");
  open("C"); // draws itself anew
  open("D");
  // Opening B, C and D put A on a2, B on b2 and C on the stack; the second C had the title of the
  // one on screen and added nothing. The fourth step finds the stack empty and closes the window.
  expect([await back(), await back(), await back(), await back()]).toEqual(["C/only", "B/b2", "A/a2", null]);

  for (let i = 1; i <= 27; i++) open(`W${i}`);
  // W27 is on screen with 26 windows below it. One more than the stack holds, so the oldest, W1,
  // has dropped out.
  expect(G.ui._stack.map(({ title }) => title)).toEqual(Array.from({ length: 25 }, (_, i) => `W${i + 2}`));
});

test("one tap is one step, though it ends as a touch and as a click", async () => {
  newGame();
  for (const title of ["A", "B", "C"]) open(title);
  await play(300);
  G.ui.back();
  press("#modal-close");
  expect(shown()).toBe("B/only");
});

test("the navigation row replaces the window on screen", async () => {
  newGame();
  G.screens.inventory = () =>
    G.ui.modal("Inventory", [{ key: "bag", label: "Bag", render: (body) => body.append("bag") }], null, {
      nav: "inventory",
    });
  open("Below");
  G.ui.modal("Status", [{ key: "s", label: "", render: () => {} }], "", { nav: "status" });
  const [status, inventory] = G.$$(".wn");
  expect(status.matches(".on")).toBe(true);
  // The marked entry opens nothing, so no screen name is set.
  status.click();
  expect(G.ui.current).toBeNull();
  // The tap is noticed before the button's own handler runs, so Inventory takes the place of
  // Status and isn't stacked on it. Below is still the newest entry on the stack.
  inventory.click();
  expect([shown(), G.ui.current]).toEqual(["bag", "inventory"]);
  await play(0);
  expect(await back()).toBe("Below/only");
});

test("a step back leaves the popup first, then the item page, then the window", async () => {
  newGame();
  G.ui.updateHud = vi.fn();
  G.screens.inventory = () => open("Inventory");
  open("Below");
  G.ui.open("inventory");
  G.ui._inv2.page = "an item";
  G.ui.popup(() => {});
  await back();
  expect(G.$("#popup")!.matches(".open")).toBe(false);
  expect(G.ui._inv2.page).toBe("an item");
  // The popup is gone, so this step only clears the item's page and draws Inventory again; the
  // stack stays as it was. The next one takes Below from it.
  expect(await back()).toBe("Inventory/only");
  expect(G.ui._inv2.page).toBeNull();
  expect(await back()).toBe("Below/only");
  expect(await back()).toBeNull();
  expect(G.ui.current).toBeNull();
});

test("drawing a window again keeps its tab and its place, and shows the purse of now", () => {
  newGame();
  open("A", "a1", "a2");
  G.ui.modalTab("a2");
  const body = G.$("#modal-body")!;
  // Showing a tab sets the body back to its top, so the place must be read before the drawing and
  // restored after it.
  body.scrollTop = 120;
  G.state.player.gold = 12_345;
  G.ui.rerender();
  expect([shown(), body.scrollTop]).toEqual(["A/a2", 120]);
  expect(G.$("#win-head")!.textContent).toContain("● 12.3k");

  open("One tab");
  expect(G.$("#modal-tabs")!.hidden).toBe(true);
  G.ui.modal(
    "Clean",
    [1, 2].map((n) => ({ key: `${n}`, label: "", render: () => {} })),
    "9",
    { clean: true },
  );
  // Two tabs, yet a clean window draws no row for them. No tab has the key "9", so the first one
  // is shown.
  expect([G.$("#modal-tabs")!.hidden, G.$("#win-head")!.hidden, G.ui._activeTab]).toEqual([true, true, "1"]);
});

test("a window closes the popup and gives up a building that is being placed", () => {
  newGame();
  G.groundPlan = { centre: [50, 20], ghosts: [], tell() {} };
  G.cancelPlacing = vi.fn();
  G.ui.popup(() => {}, { x: true, dim: true });
  expect(G.$("#popup-x")!.hidden).toBe(false);
  open("A");
  expect(G.cancelPlacing).toHaveBeenCalledOnce();
  expect(G.$("#popup")!.matches(".open")).toBe(false);
  // The cross and the dimming belong to the popup that asked for them and must not pass to the
  // next.
  G.ui.popup(() => {});
  expect([G.$("#popup-x")!.hidden, G.$("#popup")!.matches(".dim")]).toEqual([true, false]);
});

test("while a battle result waits, every popup returns to it", async () => {
  newGame();
  const result = vi.fn(() => G.ui.popup((body) => body.append("result")));
  G.ui.showBattle(true);
  expect(G.$("#game")!.matches(".dim")).toBe(true);
  G.ui._battleResultRestore = result;
  G.ui.popup((body) => body.append("an item"));
  // The close button is pressed though no window is open: a step back turns to the popup first,
  // and closing that one calls the waiting result.
  await back();
  expect(G.$("#popup-body")!.textContent).toBe("result");

  // The result's own way out: then the battle screen goes with the popup.
  G.ui._battleResultRestore = null;
  G.ui.closePopup();
  expect(result).toHaveBeenCalledOnce();
  expect(G.$("#battle")!.matches(".active")).toBe(false);
  expect(G.$("#game")!.matches(".dim")).toBe(false);
});

test("nothing interrupts a player who is busy", () => {
  newGame();
  // Each pair starts one thing and ends it before the next begins, so every cause of blocking is
  // tried by itself.
  const cases: [() => void, () => void][] = [
    [() => open("A"), () => G.ui.closeModal()],
    [() => G.ui.popup(() => {}), () => G.ui.closePopup()],
    [() => (G.battle.active = true), () => (G.battle.active = false)],
    [() => G.ui.showBattle(true), () => G.ui.showBattle(false)],
    [() => (G.dgx.run = newRun()), () => (G.dgx.run = null)],
    [
      () => document.body.append(G.h("div", { id: "crawl", style: { display: "block" } })),
      () => G.$("#crawl")!.remove(),
    ],
  ];
  for (const [start, end] of cases) {
    start();
    expect(G.ui.blocking()).toBe(true);
    end();
    expect(G.ui.blocking()).toBe(false);
  }
  // Every plain object inherits a "constructor", which must not be taken for a screen: the name is
  // noted, but nothing opens.
  G.ui.open("constructor" as "help");
  expect([G.ui.current, G.ui.blocking()]).toEqual(["constructor", false]);
});

test("keys answer a question, and leave only what shows a way out", async () => {
  newGame();
  const yes = vi.fn();
  open("A");
  G.ui.confirm("Leave?", yes);
  expect(G.$("#modal")!.hasAttribute("inert")).toBe(true);
  key("Escape");
  expect([yes.mock.calls.length, shown(), G.$("#modal")!.hasAttribute("inert")]).toEqual([
    0,
    "A/only",
    false,
  ]);

  G.ui.confirm("Leave?", yes);
  // Enter presses the gold or red button only when the popup has exactly one that can be pressed.
  key("Enter");
  expect(yes).toHaveBeenCalledOnce();

  G.ui.popup((body) => body.append("must be answered"), { firm: true });
  key("Escape");
  expect(G.$("#popup")!.matches(".open")).toBe(true);
  G.ui.closePopup();
  // Sets the next Escape apart from the earlier ones, or it would count as the same tap and leave
  // A open.
  await play(300);
  key("Escape");
  expect(shown()).toBeNull();
});
