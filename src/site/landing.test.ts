/*
 * Opens the real landing page in a simulated browser and checks which language it speaks, which
 * install guide it shows and how many motes it gets. Every test starts from a fresh body, an empty
 * store and fake timers, and calls `open` itself once its surroundings are set. A later visit is
 * played by putting the body back and opening again while the store keeps its entries.
 */
import { readFileSync } from "node:fs";
import type { DetachedWindowAPI } from "happy-dom";
import { beforeEach, expect, test, vi } from "vitest";
import { open } from "./landing";
import { moteCount } from "./motes";

/**
 * The `s` flag lets the dot run across line breaks, so everything up to the opening tag and from
 * the closing tag on is cut away.
 */
const page = readFileSync("index.html", "utf8").replace(/.*<body>|<\/body>.*/gs, "");
const text = (key: string) => document.querySelector(`[data-t=${key}]`)!.innerHTML;
const guide = () => document.querySelector<HTMLElement>("[data-pane].on")!.dataset.pane;

beforeEach(() => {
  (globalThis as unknown as { happyDOM: DetachedWindowAPI }).happyDOM.setURL("https://halvenir.example/");
  vi.unstubAllGlobals(); // another test may have put a place of its own here
  // Blinking and the late switch of the guide hang on timers; with fake ones they run only when a
  // test moves the clock.
  vi.useFakeTimers();
  localStorage.clear();
  document.body.innerHTML = page;
  // Vitest runs a function returned from `beforeEach` as the cleanup after the test.
  return () => {
    vi.useRealTimers();
    location.hash = "";
  };
});

test("the first visit speaks English, the next one what was chosen", () => {
  open();
  expect(text("dl")).toBe("DOWNLOAD FOR ANDROID");
  document.querySelector<HTMLElement>("[data-l=zh]")!.click();
  expect(text("dl")).toBe("下载安卓版");
  expect(document.documentElement.lang).toBe("zh-CN");
  document.querySelector<HTMLElement>("[data-l=en]")!.click();
  expect(text("i1")).toContain(`<b>${location.host}/game.html</b>`);
  document.querySelector<HTMLElement>("[data-l=pl]")!.click();

  document.body.innerHTML = page;
  open();
  expect(text("dl")).toBe("POBIERZ NA ANDROIDA");
  // A stored code that is not on offer counts as none, so the page falls back to English.
  localStorage.setItem("halvenir_site_lang", "xx");
  document.body.innerHTML = page;
  open();
  expect(text("dl")).toBe("DOWNLOAD FOR ANDROID");
});

test("the guide is that of the phone in the hand, or of the link", () => {
  open();
  expect(guide()).toBe("android");
  document.querySelector<HTMLElement>("#iosln")!.click();
  // The link switches the guide only after 50 ms.
  vi.advanceTimersByTime(50);
  expect(guide()).toBe("ios");

  location.hash = "#ios";
  open();
  expect(guide()).toBe("ios");
  location.hash = "";
  // An iPad can report itself as a Mac; more than one touch point gives it away.
  vi.spyOn(navigator, "platform", "get").mockReturnValue("MacIntel");
  vi.spyOn(navigator, "maxTouchPoints", "get").mockReturnValue(5);
  open();
  expect(guide()).toBe("ios");
});

// A fifth of the width, rounded: 547 / 5 = 109.4 gives 109, 548 / 5 = 109.6 gives 110, and 1920
// would give 384 but stops at 110.
test.each([
  [300, 60],
  [547, 109],
  [548, 110],
  [1920, 110],
])("a window of %i pixels has %i motes", (width, count) => expect(moteCount(width)).toBe(count));
