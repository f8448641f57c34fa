/*
 * Opens the ranking window against a stubbed fetch and checks the names in the order they are
 * drawn. The look helper starts a game, answers or fails the request and hands back the mock, so
 * that a test can also count how often the server was asked. The last test holds the answer back
 * itself, to change the order while the request is still open.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newSocialState } from "../../tests/friends";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";
import type { LeaderboardRow } from "./rankings";

const player = (name: string, more: Partial<LeaderboardRow> = {}) => ({ id: name, name, level: 1, ...more });

/** The hero looks at the ranking; the server knows these players, or gives no answer. */
async function look(players?: LeaderboardRow[]) {
  newGame({ level: 9 });
  // Without players the body is an empty object and the status 500. Each call makes a new
  // Response, as a body can be read only once.
  const ask = vi.fn(async () => new Response(JSON.stringify({ players }), { status: players ? 200 : 500 }));
  vi.stubGlobal("fetch", ask);
  G.screens.chat("ranks");
  await play(100);
  return ask;
}

const rows = () => G.$$(".ranking .row").map((row) => G.$(".name", row)!.textContent);

function sortBy(label: string) {
  G.$$(".ranking .tabs button")
    .find(({ textContent }) => textContent === label)!
    .click();
  return rows();
}

// ARISTON is the hero himself, so the server's level 200 is ignored; the later phryne replaces
// Phryne, and the empty name is skipped.
test("players are ranked by what they have done, each of them once", async () => {
  const ask = await look([
    player("ARISTON", { id: "7", level: 200 }),
    player("Phryne", { level: 3 }),
    player("Thais", { level: 9, exp: 1, bosses: 2, kills: 10, rating: 900 }),
    player("Myrto", { kills: 100, spire: 12, rating: 1300 }),
    player("phryne", { id: "8", level: 4 }),
    player(""),
  ]);
  expect(rows()).toEqual(["Thais", "Ariston (You)", "phryne", "Myrto"]);
  // Two bosses and ten kills are worth 2 * 50 + 10 = 110, just above Myrto's 100 kills.
  expect(sortBy("Slayer").slice(0, 2)).toEqual(["Thais", "Myrto"]);
  // Ariston and phryne stand equal at FIRST_RATING, and the stable sort keeps the hero first.
  expect(sortBy("Arena")).toEqual(["Myrto", "Ariston (You)", "phryne", "Thais"]);
  expect(sortBy("Spire")[0]).toBe("Myrto");
  expect(ask).toHaveBeenCalledTimes(1);

  G.$$(".ranking .row")[0].click();
  expect(toasts().at(-1)).toBe("Sign in online to inspect other players.");
  const open = vi.spyOn(G.social, "openProfile").mockResolvedValue();
  G.auth.setSession("token", null);
  G.$$(".ranking .row")[0].click();
  expect(open).toHaveBeenCalledWith("Myrto");
});

test("without the server the hero stands alone, and the next look asks again", async () => {
  const ask = await look();
  expect(rows()).toEqual(["Ariston (You)"]);
  G.ui.rerender();
  expect(ask).toHaveBeenCalledTimes(2);
  // The failed request must end first, or Refresh would wait on it instead of sending a third.
  await play(0);
  press("↻ Refresh");
  await play(0);
  expect([ask.mock.calls.length, toasts()]).toEqual([3, []]);
  const open = vi.spyOn(G.social, "openProfile").mockResolvedValue();
  G.$(".ranking .row")!.click();
  G.social.st = newSocialState();
  expect(open).toHaveBeenCalledWith("self");
});

test("the players appear, even where the list was drawn anew before the server's answer", async () => {
  newGame({ level: 9 });
  let answer!: (response: Response) => void;
  vi.stubGlobal("fetch", () => new Promise<Response>((resolve) => (answer = resolve)));
  G.screens.chat("ranks");
  sortBy("Arena");
  answer(Response.json({ players: [player("Myrto", { rating: 1300 })] }));
  await play(100);
  expect(rows()).toEqual(["Myrto", "Ariston (You)"]);
});
