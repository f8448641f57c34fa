/*
 * Checks how each kind of value merges when two copies of a save have gone apart. A case gives the
 * common base, the leading copy, the other copy and the result, so that a change can be told from
 * what was there before. Where both have changed a plain value, the leading one wins.
 */
import { expect, test } from "vitest";
import {
  amount,
  counts,
  done,
  highest,
  type Kind,
  names,
  places,
  record,
  table,
  text,
  things,
} from "./kinds";

/**
 * Matched by `uid`. A thing that the base had and one copy lacks counts as given away, even if the
 * other copy has changed it.
 */
const thing = things<{ uid: string; lvl?: number; fav?: boolean }>();
/**
 * `prog` and `claimed` belong to their `day`. On the same day progress adds up from the base, 3 +
 * 2 - 1 = 4; on a new day the base no longer counts, 3 + 2 = 5, and a copy still on the old day
 * adds nothing.
 */
const board = record<{ day: string; prog?: number; claimed?: string[] }>(
  { day: text.or(""), prog: amount, claimed: names },
  { day: ["prog", "claimed"] },
);
const monday = "Mon May 04 2026";
const tuesday = "Tue May 05 2026";

// biome-ignore format: one case a line
test.each<[string, Kind<unknown>, base: unknown, leading: unknown, other: unknown, merged: unknown]>([
  ["both have earned", amount, 100, 150, 130, 180],
  ["both have spent", amount, 100, 40, 30, 0],
  ["one has found the first", counts, { ore: 1 }, { ore: 0 }, { ore: 3, coal: 2 }, { ore: 2, coal: 2 }],
  ["the better result", table(highest), { a: 3 }, { a: 5 }, { a: 4, b: 1 }, { a: 5, b: 1 }],
  ["only the other has changed it", text, "a", "a", "b", "b"],
  ["both have changed it", text, "a", "c", "b", "c"],
  ["learned apart, forgotten in one", names, ["a", "b"], ["a", "b", "c"], ["b", "d"], ["b", "c", "d"]],
  ["sold in one, found in the other", thing, [{ uid: "a" }, { uid: "b" }], [{ uid: "b" }], [{ uid: "a" }, { uid: "b" }, { uid: "c" }], [{ uid: "b" }, { uid: "c" }]],
  ["sold in one, forged in the other", thing, [{ uid: "a" }], [], [{ uid: "a", lvl: 2 }], []],
  ["forged in one, marked in the other", thing, [{ uid: "a" }], [{ uid: "a", lvl: 2 }], [{ uid: "a", fav: true }], [{ uid: "a", lvl: 2, fav: true }]],
  ["the same day", board, { day: monday, prog: 1 }, { day: monday, prog: 3 }, { day: monday, prog: 2, claimed: ["kill"] }, { day: monday, prog: 4, claimed: ["kill"] }],
  ["only one has seen the new day", board, { day: monday, prog: 1 }, { day: monday, prog: 9, claimed: ["kill"] }, { day: tuesday, prog: 2 }, { day: tuesday, prog: 2 }],
  ["both have, apart", board, { day: monday, prog: 9 }, { day: tuesday, prog: 3 }, { day: tuesday, prog: 2 }, { day: tuesday, prog: 5 }],
  ["done in one, in a new week for both", record<{ wk?: string; won: boolean }>({ wk: text, won: done.or(false) }, { wk: ["won"] }), { wk: monday, won: true }, { wk: tuesday, won: false }, { wk: tuesday, won: true }, { wk: tuesday, won: true }],
  ["each place by itself", places(3, done.or(false)), undefined, [true, false], [false, false, true], [true, false, true]],
  ["begun in one only", board.or(null), null, null, { day: monday }, { day: monday }],
])("two copies become one: %s", (_story, kind, base, leading, other, merged) => {
  // Amounts add both changes to the base: 150 + 130 - 100 = 180. With 40 and 30 the sum would be
  // -30, and it stops at 0.
  expect(kind.merge(base, leading, other)).toEqual(merged);
});
