/*
 * Plays the game against a stubbed `fetch` and checks what it makes of the server's word on
 * friends and party. A test usually signs in with one state, polls to fill `G.social.st`, then
 * stubs another answer and polls again, since news is the difference between two answers. `answer`
 * and `signIn` return a function that finds the requests by a part of their path; it knows just
 * the calls of its own stub, so a new stub counts from zero.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { friend, newSocialState } from "../../tests/friends";
import { newGame, play } from "../../tests/new-game";
import { joinChannel, meet } from "../../tests/peers";
import { SECOND } from "../basics/time";
import { G } from "../registry";
import type { SocialState } from "./social";

/** The server answers with this state from now on, and refuses deeds with `refusal`. */
function answer(state: SocialState, refusal?: string) {
  const line = vi.fn(async (path: string, _options?: RequestInit) => {
    const isRefused = refusal && !path.includes("/state");
    return new Response(JSON.stringify(isRefused ? { error: refusal } : state), {
      status: isRefused ? 409 : 200,
    });
  });
  vi.stubGlobal("fetch", line);
  return (part: string) => line.mock.calls.filter(([path]) => path.includes(part));
}

function signIn(state: SocialState) {
  newGame({ stored: { halvenir_token: "t" } });
  return answer(state);
}

const hypatia = friend("Hypatia");

test("the server is asked more often while the window of the friends is open, and never by a sleeping page", async () => {
  const asked = signIn(newSocialState());
  G.main.startGame(false);
  // With the window closed 25 seconds lie between two questions, so 51 seconds hold the first one
  // and two more.
  await play(51 * SECOND);
  expect(asked("/social/state")).toHaveLength(3);
  G.ui.open("friends");
  await play(12 * SECOND);
  expect(asked("/social/state")).toHaveLength(6);
  vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  await play(60 * SECOND);
  expect(asked("/social/state")).toHaveLength(6);
});

test("whoever asks while the server is being asked waits for the same answer", async () => {
  const asked = signIn(newSocialState());
  // This call sets `running` before it gives up control, so the next one finds it and awaits the
  // same promise instead of sending a second request.
  void G.social.poll();
  await G.social.poll();
  expect([G.social.st?.me, asked("/social/state").length]).toEqual(["1", 1]);
});

test("the hero hears what is new, once, and the button counts", async () => {
  signIn(
    newSocialState({ friends: [hypatia, friend("Zeno", { online: false })], incoming: [friend("Thales")] }),
  );
  // There is no earlier state to compare with, so Thales is not announced, yet the button counts
  // him: one waiting request gives `!1`.
  await G.social.poll();
  expect([toasts(), G.$("#party-n")!.textContent]).toEqual([[], "!1"]);
  const from = friend("Hypatia");
  answer(
    newSocialState({
      friends: [hypatia, friend("Zeno")],
      incoming: [friend("Bias")],
      invites: [{ party_id: "a", from }],
    }),
  );
  await G.social.poll();
  // The same state comes a second time. Ids are compared with the answer before, so nothing is
  // told again; Hypatia was online from the start and is never announced.
  await G.social.poll();
  expect(toasts()).toEqual([
    "Bias wants to be your friend",
    "Hypatia invites you to a party",
    "Zeno is online",
  ]);
  vi.stubGlobal("fetch", async () => new Response("Bad gateway", { status: 502 }));
  await G.social.poll();
  expect(G.social.pending()).toBe(2);
});

test("whoever leaves a party hears it once", async () => {
  signIn(newSocialState({ members: [hypatia, friend("Ariston", { id: "1" })] }));
  await G.social.poll();
  G.ui.open("party");
  await play(0);
  answer(newSocialState());
  press("Leave party");
  await play(0);
  expect([toasts(), G.social.st!.party]).toEqual([["You left the party"], null]);
});

test("of a strange player only what can be true is taken over", async () => {
  // A bad part costs just that part: the level falls back to 1, tier and look are dropped, the
  // class name is cut from 200 characters to 40. A name that is no text costs the whole card, so
  // Hypatia is missing below.
  const strange = { level: 1e9, tier: 2.5, className: "x".repeat(200), look: { sprite: "../x", filter: "" } };
  signIn(newSocialState({ friends: [friend("Zeno", strange), { ...hypatia, name: 5 as never }] }));
  await G.social.poll();
  const known = { id: "Zeno", name: "Zeno", classId: "mage", online: true, active: true };
  expect(G.social.st!.friends).toEqual([{ ...known, level: 1, className: "x".repeat(40) }]);
});

test("who has won more than the server takes at once still hears of his friends", async () => {
  signIn(newSocialState());
  // `ask` delivers waiting shares before it fetches the state. The refused share has to stay in
  // `expGiven` for a later try, and must not keep the state from being fetched.
  answer(newSocialState({ friends: [hypatia] }), "Too many attempts. Try again in a minute.");
  G.state.expGiven = [{ id: "a", exp: 5, to: ["Hypatia"] }];
  await G.social.poll();
  expect([G.social.st!.friends.length, G.state.expGiven.length]).toEqual([1, 1]);
});

test("names that people have chosen stay as they are in every language, also when they are words", async () => {
  newGame({ name: "Slayer" });
  joinChannel();
  meet("p2", { name: "Spirit" });
  G.social.st = newSocialState({ friends: [friend("Legendary")] });
  await G.setLanguage("pl");
  const told = ["Slayer attacks: 7", "Legendary is online", "Spirit joins the battle!"].map((text) =>
    G.tr(text),
  );
  expect(told).toEqual(["Slayer atakuje: 7", "Legendary jest online", "Spirit dołącza do walki!"]);
});

test("a deed is shown at once, and a refusal in the server's words", async () => {
  const asked = signIn(newSocialState());
  // The answer to this question may be older than the deed that follows. `act` therefore waits for
  // it and then asks again, which makes two questions.
  void G.social.poll();
  void G.social.act("/party/leave", {}, "You left the party"); // by a thumb that taps twice
  // Path and body make the same key in `underWay`, so this tap gets the promise of the first: one
  // request, one toast.
  expect(await G.social.act("/party/leave", {}, "You left the party")).not.toBeNull();
  expect([asked("/social/state").length, asked("/party/leave").length]).toEqual([2, 1]);
  answer(newSocialState(), "Your friend list is full.");
  expect(await G.social.act("/social/friends/add", { name: "Zeno" })).toBeNull();
  expect(toasts()).toEqual(["You left the party", "Your friend list is full."]);
  vi.stubGlobal("fetch", async () => new Response("<h1>Hotel wifi</h1>"));
  expect(await G.social.act("/party/leave", {}, "You left the party")).toBeNull();
  expect(toasts().at(-1)).toBe("Server connection error. Please try again.");
});

const rewards = (exp: number) => ({ exp, gold: 0, orns: 0, items: [], mats: {}, cons: {}, follower: null });
const win = (exp: number) => {
  const won = rewards(exp);
  G.boostRewards(won, { type: "monster" });
  return won.exp;
};

test("a victory is shared with the members who play and are near in level", async () => {
  const me = friend("Ariston", { id: "1" });
  // The hero is one of the sharers. He shares with Zeno, 25 levels above him, but not with Bias at
  // 26 above, nor with Solon, who isn't active: four are left.
  const members = [me, hypatia, friend("Zeno", { level: 26 }), friend("Thales")];
  const others = [friend("Bias", { level: 27 }), friend("Solon", { active: false })];
  const asked = signIn(newSocialState({ members: [...members, ...others] }));
  expect(win(1000)).toBe(1000); // the server has not told of anybody yet
  await G.social.poll();
  // 1000 / 4 = 250. Of 3 less than 1 would fall to each, so the hero keeps it whole and no second
  // share is sent.
  expect([win(1000), win(3)]).toEqual([250, 3]);
  await play(0);
  const [[, { body }], ...rest] = asked("/party/exp") as [string, { body: string }][];
  expect([JSON.parse(body), rest]).toEqual([{ exp: 250, to: ["Hypatia", "Zeno", "Thales"] }, []]);
  expect(G.state.expGiven).toEqual([]);
  await play(150 * SECOND);
  expect(win(1000)).toBe(1000); // nobody knows any more who still plays
});

test("a share waits for the network, and one that has come is credited once", async () => {
  signIn(newSocialState({ members: [friend("Ariston", { id: "1" }), hypatia] }));
  await G.social.poll();
  vi.stubGlobal("fetch", async () => Promise.reject(new TypeError("no network")));
  win(1000);
  await G.social.poll();
  expect(G.state.expGiven).toMatchObject([{ exp: 500, to: ["Hypatia"] }]);
  const exp = [
    { id: 7, exp: 100, from: "Hypatia" },
    { id: 9, exp: 20, from: "Hypatia" },
  ];
  const asked = answer({ ...newSocialState(), exp });
  await G.social.poll();
  // The same entries come again but are not credited again: the first poll has raised `expPaid` to
  // 9, the higher id, and this one sends it as `paid=9`. The 120 of both entries become 132, a
  // tenth more, in one toast.
  await G.social.poll();
  expect([G.state.player.exp, G.state.expGiven, toasts()]).toEqual([132, [], ["Party EXP +132 (Hypatia)"]]);
  expect(asked("/social/state").map(([path]) => path.split("?")[1])).toEqual(["paid=0", "paid=9"]);
});

test("a near member strengthens the hero, whichever party he is in, and two parties not twice", async () => {
  const { att } = newGame().calcStats();
  const here = { lat: 50, lon: 20 };
  const bonus = () => [G.activeBuffs().att ?? 0, G.boost("enc")];
  G.geo.pos = [50, 20];
  joinChannel();
  expect(bonus()).toEqual([0, 0]);
  G.social.st = newSocialState({ members: [friend("Ariston", { id: "1", ...here }), friend("Zeno", here)] });
  expect(bonus()).toEqual([0.1, 0.5]);
  expect(G.calcStats().att).toBeGreaterThan(att);
  G.state.party = { id: "party-1", leader: "p1", members: ["p1", "p2"] };
  // A tenth of a degree of latitude is about 11 km. Zeno still stands beside the hero, yet `enc`
  // drops to 0: with a party on the channel, its members decide. At 0.004 degrees, some 445 m, p2
  // is near enough.
  meet("p2", { pos: [50.1, 20] });
  expect(bonus()).toEqual([0.1, 0]);
  meet("p2", { pos: [50.004, 20] });
  expect(bonus()).toEqual([0.1, 0.5]);
  G.social.st = null;
  expect(bonus()).toEqual([0.1, 0.5]);
});
