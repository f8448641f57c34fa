/*
 * Pins the small helpers to exact values: rounding, texts of amounts, hashing, seeded and weighted
 * draws, page elements, toasts and the text of a day. Draws are fed by hand where a result depends
 * on them, so each case can be followed on paper.
 */
import { expect, test } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { hash, randInt, rng, shuffled, weighted } from "./chance";
import { fixed, fmt, round } from "./numbers";
import { dayText } from "./time";

test("rounds halves upwards, also below zero", () => {
  // The -0.2 guards against -0, which `toEqual` tells apart from 0.
  expect([2.5, -2.5, -2.51, 2.4999, -0.2].map(round)).toEqual([3, -2, -3, 2, 0]);
  // -0.25 lies exactly half-way and goes up to -0.2; -0.26 does not and goes to -0.3.
  expect([0.25, -0.25, -0.26, 1.005, 0.55].map((x) => fixed(x, 1))).toEqual([0.3, -0.2, -0.3, 1, 0.6]);
});

test("texts of amounts", () => {
  // Each key is the text expected for its value. 999,999 is still below a million, so it rounds to
  // "1000.0k"; -5.5 is floored to -6.
  const texts = {
    "9999": 9999.99,
    "10.0k": 10_000,
    "10.4k": 10_350,
    "1000.0k": 999_999,
    "1.0M": 1_000_000,
    "1.2B": 1_150_000_000,
    "-15000": -15_000,
    "-6": -5.5,
  };
  expect(Object.values(texts).map(fmt)).toEqual(Object.keys(texts));
});

test("seeds give the published hash and generator", () => {
  expect(hash("foobar")).toBe(0xbf9cf968);
  expect(hash("q", 12, 0.5)).toBe(hash("q|12|0.5"));
  expect(hash("a", undefined, "b")).toBe(hash("a||b"));
  const r = rng(12345);
  expect([r(), r(), r()]).toEqual([0.9797282677609473, 0.3067522644996643, 0.484205421525985]);
  // Seeds are cut to 32 bits, so 2 ** 32 is the same seed as 0.
  expect(rng(0)()).toBe(rng(2 ** 32)());
});

test("weights count down to zero and no further", () => {
  // The weights add up to 15. A draw of 0.4 gives 6, and 6 - 2 - 4 = 0 stops at the second entry;
  // 0.41 gives 6.15 and reaches the third.
  const list = [2, 4, 5, 3, 1].map((w) => ({ w }));
  expect(weighted(list, () => 0.4)).toBe(list[1]);
  expect(weighted(list, () => 0.41)).toBe(list[2]);
  expect(randInt(1, 6, () => 0.999999)).toBe(6);
});

test("a shuffle walks each item forward while the draw is above a half", () => {
  const draws = [0.9, 0.2, 0.6, 0.7, 0.8];
  const r = () => draws.shift()!;
  // b passes a; c stays; d passes c, a and b.
  expect(shuffled(["a", "b", "c", "d"], r)).toEqual(["d", "b", "a", "c"]);
  // Exactly five draws were used; one more or less would shift whatever is drawn next from the
  // same seed.
  expect(draws).toEqual([]);
});

test("elements are built from attributes and texts, never from markup in a text", () => {
  const G = newGame();
  const button = G.h(
    "button",
    { class: "btn", disabled: false, value: 0, hidden: true, style: { color: "red", "--q": 2 } },
    ["<b>", null, [0, false, true]],
  );
  // False attributes and null or false children vanish, while 0 stays in both.
  expect(button.outerHTML).toBe(
    '<button class="btn" value="0" hidden="" style="color: red; --q: 2;">&lt;b&gt;0true</button>',
  );
});

test("a toast fades and goes", async () => {
  const G = newGame();
  G.toast("The seal breaks", "good");
  expect(G.$("#toasts .toast.good")?.textContent).toBe("The seal breaks");
  await play(3100);
  expect(G.$("#toasts .toast")).toBeNull();
});

test("a day has one text", () => {
  // Months count from 0, so 11 is December. A minute before midnight shows that the local day
  // counts.
  expect(dayText(new Date(2025, 11, 20, 23, 59))).toBe("Sat Dec 20 2025");
});
