/*
 * Runs the game against a stubbed fetch whose answers differ in form from what the windows show:
 * nulls, a number for a boolean, an overlong letter, numeric ids. signIn starts a game with a
 * stored token, puts the stub in place and returns the list of posted bodies; the tests then open
 * windows, press buttons and compare texts, toasts and that list. The answers are fixed, so a deed
 * never changes what a later question brings.
 */
import { expect, test, vi } from "vitest";
import { press, texts, toasts } from "../../tests/fingers";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

const eve = { id: 7, name: "Eve", level: 12, classId: "mage", online: true, last_seen: null, active: true };
/**
 * Differs from Eve in what a server may do otherwise: online is the number 1, and look is null and
 * not left out.
 */
const ann = { ...eve, id: 8, name: "Ann", online: 1, look: null };
const me = { ...eve, id: 1, name: "Ariston" };
const raid = { id: "pub:raid:a", mid: "dragon", level: 40, tier: 4, hp: 900, pos: [50, 20], exp: 4e12 };

/** A server by somebody else: it counts its players, leaves out what it needn't tell, and has words of its own. */
const answers: Record<string, unknown> = {
  "/social/state": {
    me: 1,
    friends: [eve],
    incoming: [ann],
    outgoing: [],
    invites: [{ party_id: 5, from: ann }],
    party: { leader: 1, max: 6, members: [me, eve] },
  },
  "/social/friends/add": { status: "pending" },
  "/social/friends/respond": true,
  "/party/leave": { status: "left" },
  "/social/profile/7": { id: 7, name: "Eve", level: 12, relation: "friend", stats: { hp: 90, ward: null } },
  "/leaderboard": { players: [{ ...eve, exp: 5, rating: null }, ann] },
  "/leaderboards/guilds": { rows: [{ id: 7, name: "Eve", lvl: 12, guildLvl: 3, metric: "9 seals" }] },
  "/orders": { orders: [{ id: 3, name: "Ravens", lang: "Français", min_lvl: null }] },
  "/orders/join": null,
  "/orders/3/roster": { roster: [{ name: "Eve", role: "Officer", lvl: 12, cls: "Seer", contrib: 4 }] },
  "/arena/ranked": { challengers: [{ id: 7, name: "Eve", level: 1, sprite: "mage", rating: null }] },
  "/inbox": { messages: [{ t: "News", b: "x".repeat(6000), at: 5, read: true }] },
  "/raids/nearby": { ok: true, raids: [{ ...raid, rune: null, born: "yesterday" }] },
};

function signIn() {
  newGame({ level: 30, stored: { halvenir_token: "t" } });
  const sent: [path: string, body: unknown][] = [];
  // Only requests with a body are noted, so plain questions for a state don't get in among the
  // deeds.
  vi.stubGlobal("fetch", async (url: string, { body }: RequestInit = {}) => {
    // Cuts the leading /api and everything from the question mark on: "/api/leaderboard?by=exp"
    // becomes "/leaderboard", the form of the keys above.
    const path = url.replace(/^\/api|\?.*/g, "");
    if (body) sent.push([path, JSON.parse(String(body))]);
    // Asks whether the path is there and not whether its answer is truthy, since "/orders/join"
    // answers null and still has to succeed. Unlisted paths get a 404.
    return path in answers ? Response.json(answers[path]) : new Response(null, { status: 404 });
  });
  return sent;
}

test("friends and a party are there on any server, and each deed is told by what it is", async () => {
  const sent = signIn();
  // The state has to be there before the window opens, or the tabs would have no friends and
  // requests to draw.
  await G.social.poll();
  G.ui.open("friends", "f");
  expect(texts(".company .soul b:first-child")).toContain("Eve");
  G.$<HTMLInputElement>(".add input")!.value = "Zeno";
  // The event must be cancelable, or preventDefault in the form's handler would have no effect.
  G.$(".add")!.dispatchEvent(new Event("submit", { cancelable: true }));
  await play(0);
  G.ui.modalTab("r");
  press("Accept");
  await play(0);
  G.ui.modalTab("p");
  // Both numbers come from the answer: two members, and its max of 6.
  expect(G.$("#modal-body")!.textContent).toMatch(/Party \(2\/6\).*♛ LeaderYou/);
  press("Leave party");
  await play(0);
  expect(toasts()).toEqual([
    "Friend request sent to Zeno",
    "You and Ann are now friends!",
    "You left the party",
  ]);
  // Ann's request is accepted by her number, 8, though the toast tells her name.
  expect(sent).toContainEqual(["/social/friends/respond", { id: 8, accept: true }]);
  await G.social.openProfile(7);
  // The text ends with the HP, so the ward that came as null leaves no row behind.
  expect(G.$(".public-profile")!.textContent).toMatch(/Level 12.*HP90$/);
});

test("its rankings, challengers, raids and letters are shown as far as they can be", async () => {
  signIn();
  const shown = async (open: () => void) => {
    open();
    await play(0);
    return G.$("#modal-body")!.textContent;
  };
  expect(await shown(() => G.ui.open("chat", "ranks"))).toMatch(/Real Players \(3\).*Eve.*Ann/);
  expect(await shown(() => G.ui.open("leaderboards", "watch"))).toMatch(/Eve.*Order Rank 3 · 9 seals/);
  // Eve's rating came as null, and 1000 is shown in its place.
  expect(await shown(() => G.ui.open("arena"))).toMatch(/Eve.*Rating 1000/);
  G.ui.open("inbox");
  await play(0);
  // The letter came with 6000 characters and is kept with its first 5000, not refused.
  expect(G.state.inbox!.at(-1)).toEqual({ t: "News", b: "x".repeat(5000), at: 5, read: true });
  // The hero is put on the very place of the raid, so distance can't be what hides it.
  G.geo.pos = [50, 20];
  await G.world.syncPublicRaids(true);
  // A null rune and a word for born must not cost the whole raid.
  expect(G.world.entitiesAround([50, 20])).toContainEqual(expect.objectContaining({ id: "pub:raid:a" }));
});

test("its Orders are joined by their numbers, and each member keeps his role", async () => {
  const sent = signIn();
  G.openKingdomDirectory();
  await play(0);
  // The Order came with min_lvl null; the list shows 25 for it.
  expect(G.$("#ord-dir-grid")!.textContent).toMatch(/Ravens.*Français.*Min Lv 25/);
  press("Join");
  await play(0);
  // The number 3 goes back to the server as it came, while the hero's own record keeps the id as
  // the text "3".
  expect([sent.at(-1), G.state.kingdom!.id]).toEqual([["/orders/join", { orderId: 3 }], "3"]);
  expect(G.$("#modal-body")!.textContent).toContain("Eve · OfficerLv 12 Seer◆ 4");
});
