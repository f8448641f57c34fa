/*
 * Plays the phone's side of the app update: a stubbed bridge, user agent and `fetch` make the page
 * believe that it runs in the app. Each test then looks at the wall that the checks put up, or
 * calls `G.update` as the app would.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";
import { install } from "./app-update";

/** Opens the game in the app of a build; the server answers with `info`. */
async function openApp(build: number, info: object, language = "en") {
  newGame({ stored: { halvenir_lang: language } });
  const app = { versionCode: () => build, updateApp: vi.fn() };
  vi.stubGlobal("HalvenirNative", app);
  vi.spyOn(navigator, "userAgent", "get").mockReturnValue("Android HalvenirNativeApp");
  // A new Response for each call, because a body can be read only once.
  const line = vi.fn(async () => new Response(JSON.stringify(info)));
  vi.stubGlobal("fetch", line);
  install(); // it asks at its start where it runs
  // Long enough for both early checks, at 700 and 2500 ms.
  await play(3000);
  return { app, line };
}

const wall = () => G.$("#upd-wall");
const buttons = () => G.$$("#upd-wall button").map(({ textContent }) => textContent);

// A lone `code` of 59 is both newest and least, so build 58 gets no "Later". Between 55 and 60 it
// may wait; an equal build, or the unknown build 0, sees no wall.
test("the app is stopped below the least build, and asked below the newest", async () => {
  const cases: [number, object, string[]][] = [
    [58, { code: 59 }, ["Update now"]],
    [58, { latest_code: 60, min_code: 55 }, ["Update now", "Later"]],
    [60, { latest_code: 60 }, []],
    [0, { code: 59 }, []],
  ];
  for (const [build, info, shown] of cases) {
    const { line } = await openApp(build, info);
    // `info` stands on both sides only so that a failure names its case.
    expect([info, buttons()]).toEqual([info, shown]);
    expect(line).toHaveBeenCalledTimes(2); // and there is one wall
  }
  await openApp(58, { latest_code: 60, min_code: 55 }, "ru");
  expect(buttons()).toEqual(["Обновить", "Позже"]);
  G.$$("#upd-wall button")[1].click();
  expect(wall()).toBeNull();
});

test("a browser never asks", async () => {
  newGame();
  await play(3000);
  expect(fetch).not.toHaveBeenCalled();
});

test("the app reports how far it is, and may be asked again", async () => {
  const { app } = await openApp(58, {
    code: 59,
    apk_url: "https://halvenir.example/new.apk",
    notes: "<b>New</b>",
  });
  const [go] = G.$$<HTMLButtonElement>("#upd-wall button");
  const told = () => [G.$("#upd-wall .status")!.textContent, go.textContent, go.disabled];
  go.click();
  expect(app.updateApp).toHaveBeenCalledWith("https://halvenir.example/new.apk");
  expect(told()).toEqual(["Downloading update…", "Update now", true]);
  // The bar's width is held between 2 and 100, while the text gives the number as reported.
  const filled = (percent: number) => {
    G.update.progress(percent);
    return [G.$<HTMLElement>("#upd-wall .bar > i")!.style.getPropertyValue("--full"), told()[0]];
  };
  expect(filled(0)).toEqual(["2%", "Downloading update… 0%"]);
  expect(filled(130)).toEqual(["100%", "Downloading update… 130%"]);
  G.update.needPermission();
  expect(told()[2]).toBe(false);
  G.update.done();
  expect(told()).toEqual(["Download complete. Tap Install.", "Install", false]);
  // After the download the same button hands the package to the app once more.
  go.click();
  expect(app.updateApp).toHaveBeenCalledTimes(2);
  G.update.failed("no space");
  expect(told()[0]).toBe("Download failed. Opening the website…");
  // Tags in the notes come out as text, not as markup.
  expect(G.$("#upd-wall .notes")!.textContent).toBe("<b>New</b>");
});

test("the app gets no package from a line that others can write on", async () => {
  const usual = "https://halvenir.example/Halvenir.apk";
  // Plain http passes for the own machine only; other schemes, and an empty address that can't be
  // parsed, give the usual package.
  const addresses = {
    "http://halvenir.example/a.apk": usual,
    "javascript:alert(1)": usual,
    "file:///sdcard/a.apk": usual,
    "": usual,
    "http://localhost:8080/a.apk": "http://localhost:8080/a.apk",
  };
  for (const [apk_url, given] of Object.entries(addresses)) {
    const { app } = await openApp(58, { code: 59, apk_url });
    G.$("#upd-wall button")!.click();
    expect(app.updateApp).toHaveBeenCalledWith(given);
  }
});
