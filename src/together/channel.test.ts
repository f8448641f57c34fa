/*
 * Plays the other games by sending messages as named peers, with this game as "p1", and checks
 * what reaches its listeners, its list of peers and its party. Messages pass the envelope check in
 * `recv` first and the form of their own type after that. Some cases let time pass, because
 * joining, signs of life and forgetting hang on timers.
 */
import * as v from "valibot";
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { joinChannel, meet, say } from "../../tests/peers";
import { hear } from "../basics/hear";
import { G } from "../registry";

test("a message reaches whom it is for, in the form that he expects, whatever another listener does", () => {
  newGame();
  joinChannel();
  vi.spyOn(console, "warn").mockReturnValue();
  const heard = vi.fn();
  // Registered first on purpose: its error must be caught for the second listener to hear
  // anything.
  G.net.on("greeting", () => {
    throw new Error("deaf");
  });
  hear("greeting", v.object({ text: v.string() }), ({ text }, from) => heard(text, from));
  say("p2", "greeting", { text: "to all" });
  say("p2", "greeting", { text: "to me" }, "p1");
  say("p2", "greeting", { text: "to another" }, "p3");
  say("p1", "greeting", { text: "my own" });
  // This name does not begin with "p", so the envelope is refused. The number sent next passes the
  // envelope and fails only at the listener's own form.
  say("__proto__", "greeting", { text: "from nobody" });
  say("p2", "greeting", { text: 5 });
  G.net.recv(null);
  expect(heard.mock.calls).toEqual([
    ["to all", "p2"],
    ["to me", "p2"],
  ]);
});

test("a game tells of its hero again and again, and forgets who is silent", async () => {
  newGame({ name: "Hypatia", level: 7 });
  G.net.beat(); // before it has joined, nothing is said
  G.main.startGame(false);
  // The first beat comes after one second and joins the channel, which gives the hero his lasting
  // name there.
  await play(1000);
  expect(G.state.netId).toBe(G.net.id);
  const { heard } = joinChannel();
  G.geo.pos = [50, 20];
  await play(5000);
  const told = heard("presence");
  // One sign of life every 2500 ms makes two in 5000.
  expect(told).toHaveLength(2);
  expect(told[0][1]).toMatchObject({ id: "p1", name: "Hypatia", level: 7, pos: [50, 20], battle: null });

  meet("p2");
  // Silence is allowed for 9 seconds: p2 is still listed now and gone one second later.
  await play(9000);
  expect(Object.keys(G.net.peers)).toEqual(["p2"]);
  await play(1000);
  expect(G.net.peers).toEqual({});
});

test("who was saved in no party is in none, and can be invited", async () => {
  const { state } = newGame();
  // A party without an id has to be read as no party at all, or the invitation below would meet a
  // hero who seems to have one.
  const none = JSON.stringify({ ...state, party: { id: null, leader: null, members: [] } });
  newGame({ hero: null, stored: { halvenir_save_v1: none } });
  G.load();
  G.net.init();
  expect([G.state.party, G.net.me().party]).toEqual([undefined, null]);
  say("p2", "party-invite", { party: "party-2", leader: "p2", name: "Ann", members: ["p2"] });
  expect(G.$("#popup.open")!.textContent).toContain("Ann invites you to a party.");
});

test("of a hostile neighbour nothing is taken over that could do harm", () => {
  newGame();
  joinChannel();
  vi.spyOn(console, "warn").mockReturnValue();
  // One wrong field is enough to keep a peer out altogether; the rest of the message is not used
  // without it.
  meet("p2", { sprite: "../../evil" });
  meet("p3", { filter: "url(https://evil.example/a.svg)" });
  meet("p4", { pos: [Number.NaN, 20] });
  meet("p5", { name: "x".repeat(1e6) });
  const foe = { id: "m:1", type: "monster", pos: [50, 20], mid: "wolf", level: 1e9 } as const;
  meet("p7", {
    battle: { bid: "b", ent: { ...foe, pos: [50, 20] }, opts: null, foes: [{ hp: 0, maxHp: 1 }] },
  });
  expect(G.net.peers).toEqual({});
  // The counterpart: angle brackets in a name and a filter of plain colour functions are no reason
  // to refuse a peer.
  meet("p6", { name: "<img src=x>", filter: "hue-rotate(-40deg) saturate(1.2)" });
  expect(Object.keys(G.net.peers)).toEqual(["p6"]);
});
