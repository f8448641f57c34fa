/*
 * Plays the chat through its real window and its channel and then looks at three places: the drawn
 * feed, what the peers heard, and the saved chatLog. A new game comes before each test, so no line
 * of one test is counted in the next.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { joinChannel, say } from "../../tests/peers";
import { HOUR } from "../basics/time";
import { G } from "../registry";

// Vitest takes a function returned from beforeEach as a cleanup; void keeps the result of newGame
// from it.
beforeEach(() => void newGame());

const feed = () => G.$$(".feed article").map(({ textContent }) => textContent);

async function write(text: string) {
  const field = G.$<HTMLInputElement>(".say input")!;
  field.value = text;
  G.$<HTMLFormElement>(".say")!.requestSubmit();
  await play(0);
}

test("one says something, and the others hear it as he has written it", async () => {
  const { heard } = joinChannel();
  G.screens.chat();
  await play(0);
  expect(G.$(".feed")!.textContent).toBe("No messages yet in this real-player channel.");
  // Blank text is trimmed to nothing and not sent, so the peers hear just one message below.
  await write("   ");
  await write(" <b>Hail</b> ");
  expect(heard("chat")).toEqual([
    ["chat", { chan: "local", who: "Ariston", txt: "<b>Hail</b>", order: null }, null],
  ]);
  // A message that comes in refills the feed alone, so half a word in the field has to outlive it.
  G.$<HTMLInputElement>(".say input")!.value = "half a word";
  say("p2", "chat", { chan: "local", who: "<img src=x>", txt: "<i>Hail!</i>" });
  expect(feed()).toEqual(["AristonJust now<b>Hail</b>", "<img src=x>Just now<i>Hail!</i>"]);
  expect(G.$<HTMLInputElement>(".say input")!.value).toBe("half a word");
  expect(G.state.chatLog!.local.map(({ me }) => me)).toEqual([true, false]);

  await play(2 * HOUR);
  // The time of a line is worked out when it is drawn, so the old "Just now" needs a new drawing.
  G.ui.rerender();
  await play(0);
  expect(feed()[0]).toMatch(/^Ariston10:00/);
});

test("party and Order keep to themselves, and nobody can fill the log", () => {
  joinChannel();
  vi.spyOn(console, "warn").mockReturnValue();
  const hear = (from: string, chan: string, more = {}) =>
    say(from, "chat", { chan, who: from, txt: "Hail", ...more });
  G.state.party = { id: "a", leader: "p1", members: ["p1", "p2"] };
  G.state.kingdom = { id: "Wolves", name: "Wolves" };
  for (const from of ["p2", "p3"]) hear(from, "party");
  // Just "Wolves" equals the hero's Order; another id and a missing one are both dropped.
  for (const order of ["Wolves", "Ravens", undefined]) hear("p2", "kingdom", { order });
  for (let i = 0; i < 250; i++) hear("p2", "local", { txt: `${i}` });
  hear("p2", "local", { txt: "x".repeat(9999) });
  hear("p2", "constructor");
  const { local, party, kingdom } = G.state.chatLog!;
  expect([party.length, kingdom.length, local.length, local.at(-1)!.txt]).toEqual([1, 1, 200, "249"]);
});
