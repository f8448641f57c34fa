/*
 * Checks that an answer which comes late does not redraw the input the player has moved on to.
 * Each row of the table asks something of the game, and the player goes elsewhere before the
 * stubbed server is heard. The very same input element must still be in the page afterwards.
 */
import { expect, test, vi } from "vitest";
import { friend, newSocialState } from "../../tests/friends";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

const place = { id: "settle:4171:996", name: "Gloamwatch", pos: [50.06, 19.93], h: 7 };
const seat = { owner: "p2", name: "Phryne", level: 9, hp: 1, since: 5 };
/**
 * The first key contained in the address wins, so /leaderboards/ has to stand before /leaderboard,
 * which would match it too.
 */
const ANSWERS = {
  "/leaderboards/": { rows: [{ name: "Phryne", title: "Mage", lvl: 9, guildLvl: 3, metric: "5 seals" }] },
  "/roster": { roster: [{ name: "Phryne", role: "Initiate", lvl: 9, cls: "Mage", contrib: 5 }] },
  "/settlements/": { slots: { b23: seat } },
  "/leaderboard": { players: [friend("Phryne")] },
  "/social/state": newSocialState(),
};

/** What is asked, and where the player writes when the answer comes. */
test.each<[string, ask: () => void, goOn?: () => void]>([
  ["the ranking of an Order", () => G.screens.leaderboards("delve")],
  ["the ranking of the players", () => G.ui.open("chat", "ranks")],
  ["the members of his Order", () => G.ui.open("kingdom"), () => G.ui.modalTab("options")],
  ["the Seats of a Stronghold", () => void G.settle.pullSettlementFromServer(place.id)],
  ["a friendship", () => void G.social.act("/social/friends/respond", { id: "2", accept: true })],
])("the answer to a question for %s leaves alone what is being typed elsewhere", async (_, ask, goOn) => {
  newGame({ level: 100, stored: { halvenir_token: "t" } });
  G.state.kingdom = { id: "o1", name: "Wolves", role: "Arch-Magister" };
  G.settle.rec(place as never);
  vi.stubGlobal("fetch", async (url: string) => {
    const [, answer] = Object.entries(ANSWERS).find(([path]) => url.includes(path)) ?? [];
    return new Response(JSON.stringify(answer ?? {}));
  });
  ask();
  if (goOn) goOn();
  else G.ui.open("chat", "local");
  // Taken before the answer is let in: a redraw would put a new input in its place and leave this
  // one disconnected.
  const field = G.$("#modal-body input")!;
  await play(100);
  expect(field.isConnected).toBe(true);
});
