/*
 * Checks how attempts are used up and come back, on a clock that the tests pass in as plain
 * numbers; they share one database and stay apart by the names they count for.
 */
import { afterAll, expect, test } from "vitest";
import { giveBack, tables, take } from "./allowances";
import { openData } from "./database";

const SECOND = 1000;
const guesses = { what: "guess", atOnce: 10, pause: 40 * SECOND };
const data = openData(undefined, tables);
afterAll(() => data.close());

/** How many of some attempts at one moment are let through. */
function passed(who: string, now: number, attempts: number) {
  let count = 0;
  for (let i = 0; i < attempts; i++) {
    try {
      take(data, now, guesses, who);
      count++;
    } catch {}
  }
  return count;
}

test("attempts come back one by one, and good ones at once", () => {
  expect(passed("quick", 0, 15)).toBe(10);
  expect(passed("somebody else", 0, 15)).toBe(10);
  // Ten attempts at 0 reach to 400 s. An eleventh would reach to 440 s, beyond the limit of 39 +
  // 400; at 80 s the limit is 480, so two fit.
  expect(passed("quick", 39 * SECOND, 5)).toBe(0);
  expect(passed("quick", 80 * SECOND, 5)).toBe(2);
  giveBack(data, guesses, "quick");
  expect(passed("quick", 80 * SECOND, 5)).toBe(1);
  expect(passed("quick", 3600 * SECOND, 15)).toBe(10);
});

test("whoever guesses every minute leaves enough for the owner, day after day", () => {
  for (let minute = 0; minute < 3000; minute++) expect(passed("patient", minute * 60 * SECOND, 1)).toBe(1);
  expect(passed("patient", 3000 * 60 * SECOND, 15)).toBe(10);
});

test("a clock that is set back locks nobody out", () => {
  passed("late", 1e12, 15);
  // The stored time lies beyond 1e11 plus the 400 s that ten attempts can reach, so the row is
  // dropped and counting starts afresh.
  expect(passed("late", 1e11, 15)).toBe(10);
});
