/*
 * These tests drive the drawing loop by hand, calling `G.cosm.frame` with chosen times instead of
 * waiting for the display. `figure` sets up a page with fixed sizes and renderers that only record
 * their frames. The tests then compare clocks, positions and the pending frame request with what
 * the loop should have done. Calls within a test build on each other, as looks and times carry
 * over.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";
import type { EffectFrame, Renderer } from "./cosmetic-canvas";

/** A hero on the map whose effects only note what they are told. */
function figure() {
  newGame();
  vi.spyOn(HTMLElement.prototype, "clientWidth", "get").mockReturnValue(400);
  vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(330);
  const brush = { setTransform() {}, clearRect() {} };
  vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(brush as never);
  const told: (Partial<EffectFrame> & { drawn: number })[] = [];
  // The count lives in the renderer's state, so a 1 after earlier frames shows that the look began
  // anew.
  const note: Renderer = (_back, _front, frame, state) => {
    state.drawn = (state.drawn ?? 0) + 1;
    told.push({ ...frame, drawn: state.drawn });
  };
  G.cosm.R = { fire: note, moth: note, moon: note };
  G.$("#game")!.classList.add("active");
  const host = G.h("div", {}, G.h("img"));
  G.$("#game")!.append(host);
  // Reading also empties the list, so the next call tells only of later frames.
  return { host, told: () => told.splice(0) };
}

test("each effect lives by its own clock, and the same look never starts anew", () => {
  const { host, told } = figure();
  G.cosm.attach(host, "fire", ["moth", null, "moon"]);
  G.cosm.frame(10_000);
  // A width of 400 gives `u` 200, and 330 * 150 / 165 puts the ground at 300. The null is dropped,
  // which makes "moon" the second add-on, 2.3 seconds ahead.
  expect(told()).toMatchObject([
    { t: 10, dt: 0, u: 200, cx: 200, foot: 300, cy: 210 },
    { t: 10, dt: 0 },
    { t: 12.3, dt: 0 },
  ]);

  G.cosm.attach(host, "fire", ["moth", "moon"]);
  G.cosm.burst(host);
  G.cosm.frame(10_020);
  expect(told()[0]).toMatchObject({ drawn: 2, kick: true, dt: expect.closeTo(0.02) });
  G.cosm.frame(11_500); // the phone was busy
  const [after] = told();
  // The gap of 1.48 seconds counts as 0.05, so the flare has sunk for 0.02 + 0.05 seconds in all.
  expect(after).toMatchObject({ kick: false, dt: 0.05, burst: expect.closeTo(1.25 - 0.85 * 0.07) });

  G.cosm.attach(host, "fire", "moth");
  G.cosm.frame(11_516);
  expect(told().map(({ drawn, dt }) => [drawn, dt])).toEqual([
    [1, 0],
    [1, 0],
  ]);
  G.cosm.attach(host, "constructor", ["moth"]); // worn on another device, and unknown here
  G.cosm.frame(11_532);
  expect(told()).toHaveLength(1);
});

test("effects stand around the body", () => {
  const { host, told } = figure();
  vi.spyOn(G, "spriteLean").mockReturnValue(-0.1); // a lance on his right
  vi.spyOn(HTMLElement.prototype, "clientWidth", "get").mockReturnValue(100);
  vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(82.5);
  G.cosm.attach(host, "fire");
  G.cosm.frame(1000);
  // Mirroring turns the lean of -10 px into 10. It is noticed because more than 500 ms pass before
  // the next frame, and the figure is measured again.
  G.$("img", host)!.style.scale = "-1 1";
  G.cosm.frame(2000);
  const size = { W: 100, H: 82.5, u: 50, foot: expect.closeTo(75) };
  expect(told()).toMatchObject([
    { ...size, cx: 40 },
    { ...size, cx: 60 },
  ]);
});

test("the loop draws what is seen, at the pace it was given, and stops when nothing is left", () => {
  const { host, told } = figure();
  G.cosm.attach(host, "fire", null, { fps: 15 });
  for (let now = 1000; now < 2000; now += 20) G.cosm.frame(now);
  // At 15 frames a second 66.7 ms must pass, which steps of 20 reach after 80: from 1000 to 1960
  // that makes 13.
  expect(told()).toHaveLength(13);

  G.$("#game")!.classList.add("dim"); // a fight covers the map
  G.cosm.frame(3000);
  expect([told().length, G.cosm.raf > 0]).toEqual([0, true]);
  G.$("#game")!.classList.remove("dim");
  G.cosm.attach(host, null, []);
  G.cosm.frame(4000);
  expect([told().length, G.cosm.raf]).toEqual([0, 0]);

  G.cosm.attach(host, "fire");
  expect(G.cosm.raf).toBeGreaterThan(0);
  const hidden = vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  G.cosm.frame(5000);
  expect([told().length, G.cosm.raf]).toEqual([0, 0]);
  hidden.mockReturnValue(false);
  document.dispatchEvent(new Event("visibilitychange"));
  expect(G.cosm.raf).toBeGreaterThan(0);
  host.remove();
  G.cosm.frame(6000);
  expect([G.cosm.list.has(G.cosm.attach(host, null)), G.cosm.raf]).toEqual([true, 0]);
  // Attaching again after removal finds the known instance, so no second pair of canvases is
  // added.
  expect(G.$$("canvas", host)).toHaveLength(2);
});

test("who has left the page is forgotten, also where nobody wears a look", async () => {
  const gone = figure().host;
  G.cosm.attach(gone, null);
  gone.remove();
  const here = G.$("#nav-fig")!;
  G.cosm.attach(here, null);
  // Even a plain figure asks for one frame when first fastened, and that frame drops the removed
  // host.
  await play(100);
  expect([...G.cosm.list].map(({ host }) => host)).toEqual([here]);
});
