/*
 * Opens the windows for friends, party and profiles in a game with a stubbed server, and compares
 * the text on the page, the requests sent and the toasts. `signIn` puts the state straight into
 * `G.social.st`, so a window can be drawn without a poll, and its stub notes in `sent` what is
 * posted. Answers come later than the taps: `play(0)` lets them arrive, and some tests do
 * something in between on purpose.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { friend, newSocialState } from "../../tests/friends";
import { newGame, play } from "../../tests/new-game";
import { joinChannel, meet, say } from "../../tests/peers";
import { untranslated } from "../../tests/untranslated";
import { HOUR } from "../basics/time";
import { G } from "../registry";
import type { PlayerProfile } from "./profiles/profile-form";
import type { SocialState } from "./social";

const me = friend("Ariston", { id: "1" });
let sent: [path: string, body: unknown][] = [];
let profile: Partial<PlayerProfile> = {};

/** A game that is signed in, with these friends. */
function signIn(state: SocialState) {
  newGame({ stored: { halvenir_token: "t" } });
  sent = [];
  // Requests without a body are answered but not noted, so questions for the state never show up
  // in `sent`. `profile` is read when the answer is made; a test may set it after signing in.
  vi.stubGlobal("fetch", async (path: string, { body }: RequestInit = {}) => {
    if (body) sent.push([path.replace("/api", ""), JSON.parse(String(body))]);
    const answer = path.includes("/state")
      ? state
      : path.includes("/profile/")
        ? profile
        : { status: "sent", bio: "Hi" };
    return new Response(JSON.stringify(answer));
  });
  G.social.st = state;
}

beforeEach(() => {
  // `signIn` empties `sent` but leaves `profile` as it is, so without this a profile would reach
  // into the next test.
  profile = {};
});

/**
 * A `.soul` inside another one is skipped, as its text is already part of the outer row. The
 * search starts at the parent because `closest` would otherwise find the row itself.
 */
const rows = () =>
  G.$$(".company .soul").flatMap((row) => (row.parentElement!.closest(".soul") ? [] : row.textContent));

test("friends are listed, the present ones first, and each shows when he was here", () => {
  newGame(); // sets the clock
  const ago = (hours: number) => ({ online: false, last_seen: Date.now() - hours * HOUR });
  // Just being online moves a friend up: Thales comes first, the others keep the order given here,
  // whenever they were last seen. Times are rounded down to one unit, so 1.5 hours read `1 h` and
  // 50 hours `2 d`. Crates has no time at all and is merely `Offline`.
  const friends = [
    friend("Zeno", ago(1.5)),
    friend("Bias", ago(50)),
    friend("Solon", ago(0.2)),
    friend("Thales"),
  ];
  signIn(newSocialState({ friends: [...friends, friend("Crates", { online: false })] }));
  G.ui.open("friends");
  expect(rows()).toEqual([
    "AristonYour profile · tap to view",
    "ThalesLv 1 · AdeptOnline+",
    "ZenoLv 1 · AdeptSeen 1 h ago+",
    "BiasLv 1 · AdeptSeen 2 d ago+",
    "SolonLv 1 · AdeptSeen 12 min ago+",
    "CratesLv 1 · AdeptOffline+",
  ]);
});

test("what waits for an answer is shown first, and answered with one tap", async () => {
  const invites = [{ party_id: "a", from: friend("Zeno") }];
  signIn(newSocialState({ incoming: [friend("Bias")], outgoing: [friend("Solon")], invites }));
  G.ui.open("friends");
  expect(G.$("#modal-tabs .on")!.textContent).toBe("Requests (2)");
  // All three are pressed before any answer is in. The count of 2 is the invitation and the
  // incoming request; Solon, whom the player has asked himself, isn't counted, and taking that
  // back brings no toast.
  for (const label of ["Join", "Accept", "Cancel"]) press(label);
  await play(0);
  expect(sent).toEqual([
    ["/party/respond", { party_id: "a", accept: true }],
    ["/social/friends/respond", { id: "Bias", accept: true }],
    ["/social/friends/remove", { id: "Solon" }],
  ]);
  expect(toasts()).toEqual(["You joined the party!", "You and Bias are now friends!"]);
  expect(G.$("#modal-tabs .on")!.textContent).toBe("Requests (2)"); // he may have more to answer

  G.social.st = newSocialState();
  G.ui.rerender();
  expect(G.$$("#modal-tabs button").at(-1)!.textContent).toBe("Requests");
});

test("a name is sent by Enter, and stays in its field when it is refused", async () => {
  signIn(newSocialState());
  G.ui.open("friends");
  const field = G.$<HTMLInputElement>(".add input")!;
  const send = () => G.$(".add")!.dispatchEvent(new Event("submit", { cancelable: true }));
  // The field is still empty, so nothing may be sent. The stub of `signIn` is still in place here
  // and would note a request in `sent`.
  send();
  field.value = " Zeno ";
  vi.stubGlobal("fetch", async () => new Response('{"error":"Player not found."}', { status: 404 }));
  send();
  await play(0);
  expect([field.value, toasts(), sent]).toEqual([" Zeno ", ["Player not found."], []]);
});

test("the party shows who shares, who is near, and what its leader can do", () => {
  const here = { lat: 50, lon: 20 };
  // Bias is 39 levels above the hero and gets no share, which leaves two players with 50% each.
  // Zeno is both member and friend but has one row; Solon, a friend outside the party, can be
  // invited.
  const members = [me, friend("Zeno", here), friend("Bias", { level: 40 })];
  signIn({ ...newSocialState({ members, friends: [members[1], friend("Solon")] }), me: "1" });
  G.state.player.level = 1;
  G.geo.pos = [50, 20];
  G.ui.open("party");
  expect(G.$(".terms")!.textContent).toBe(
    "EXP share: 50% each (2 players)Party bonus active: +10% all stats",
  );
  expect(rows()).toEqual([
    "Ariston♛ LeaderYouLv 1 · AdeptOnline",
    "ZenoNearbyLv 1 · AdeptOnlineRemove",
    "Bias>25 lv: no EXP shareLv 40 · AdeptOnlineRemove",
    "SolonLv 1 · AdeptOnlineInvite",
  ]);
});

const phryne: PlayerProfile = {
  id: "2",
  name: "Phryne",
  level: 9,
  classId: "mage",
  cosm: null,
  badges: ["b_wharf", "b_slayer"],
  online: true,
  relation: "none",
  friends: 3,
  joined: "2026-08-14",
  bio: "<b>Hi</b>",
  className: "Mage",
  tier: 2,
  spec: null,
  title: null,
  look: { sprite: "mage", filter: "none" },
  stats: { hp: 12_345, crit: 0.07, el: "Fire" },
  equipment: [
    {
      slot: "head",
      type: "helmet",
      cid: null,
      name: "Cap",
      icon: "helmet",
      q: "Fine",
      color: "#4ade80",
      tier: 2,
      el: null,
      stats: { def: 12, crit: 0.05 },
    },
  ],
  achievements: { walked: 12_340, kills: 5 },
  medals: [
    { name: "Slayer of the Kenoma", got: 6 },
    { name: "Bane of the Archons", got: 2 },
    { name: "The Endless", got: 0 },
  ],
};

test("a profile shows what its player has synced, and what to do next with him", async () => {
  signIn(newSocialState());
  profile = phryne;
  await G.social.openProfile("2");
  const text = () => G.$(".public-profile")!.textContent;
  // The tags of the note appear as plain characters in `textContent`, which shows that the note is
  // put in as text and not as markup.
  expect(text()).toMatch(
    /Phryne.*Mage · ★★.*Level 9Online3 friends💀 Abyss Slayer🎣 Reef-Caster.*<b>Hi<\/b>\+ Add friend.*HP12.3kCRIT7%ELEMENTFire/,
  );
  press("+ Add friend");
  await play(0);
  // The request carries the player's name, not the id by which the profile was opened.
  expect([sent, text()]).toEqual([
    [["/social/friends/add", { name: "Phryne" }]],
    expect.stringContaining("Request sent"),
  ]);

  G.ui.modalTab("eq");
  expect(G.$$(".slot").map(({ textContent }) => textContent)[0]).toBe("HeadCap");
  G.$("button.slot")!.click();
  expect(G.$("#popup-body")!.textContent).toBe("CapFine · T2 · HeadDefense12Crit5%OK");

  G.ui.modalTab("ac");
  expect(text()).toMatch(
    /Distance walked12\.34 km.*Earned Achievements \(2\).*Stage VI earned.*Silver earned/,
  );
  // One row for each medal that has been earned: all 6 marks lit for the first, 2 of 4 for the
  // second. The third has `got: 0` and no row, which is also why the heading counts 2.
  const marks = G.$$(".marks").map((row) => [row.children.length, row.querySelectorAll(".lit").length]);
  expect(marks).toEqual([
    [6, 6],
    [4, 2],
  ]);
});

test("the own profile opens without the server, and another one says why it can't", async () => {
  newGame();
  await G.social.openProfile("self");
  expect(G.$(".public-profile")!.textContent).toContain("Tap Edit to write something about yourself.");
  G.ui.closeModal();
  await G.social.openProfile("2");
  signIn(newSocialState());
  // This comes with status 200, so the refusal has to be recognised by the body. The cast is
  // needed because a profile has no `error`.
  profile = { error: "Player not found." } as typeof profile;
  await G.social.openProfile("2");
  expect([G.$("#modal.open"), toasts()]).toEqual([null, ["Player not found."]]);
});

test("a profile that comes late does not push aside what its player has gone on to", async () => {
  signIn(newSocialState({ friends: [friend("Phryne")] }));
  profile = phryne;
  // Both ways of going on are tried, to another window and to none. `goOn` runs before `play(0)`,
  // so the profile arrives when the player has already left. The last row is Phryne; the first is
  // the player himself.
  for (const goOn of [() => G.ui.open("inventory"), () => G.ui.closeModal()]) {
    G.ui.open("friends");
    G.$$(".company button.soul").at(-1)!.click();
    goOn();
    await play(0);
    expect(G.$(".public-profile")).toBe(null);
  }
});

test("a note that the server refuses stays in its field, and a late answer closes no other popup", async () => {
  signIn(newSocialState());
  profile = { ...phryne, relation: "self" };
  await G.social.openProfile("2");
  press("Edit");
  const answer = fetch;
  vi.stubGlobal("fetch", async () => new Response('{"error":"Too many requests at once."}', { status: 429 }));
  G.$<HTMLTextAreaElement>(".own-note textarea")!.value = "I walk at night.";
  press("Save");
  await play(0);
  // The popup has to be still open with the text in it, so that the player can save again without
  // writing it anew.
  expect(G.$<HTMLTextAreaElement>("#popup.open textarea")?.value).toBe("I walk at night.");

  vi.stubGlobal("fetch", answer);
  press("Save");
  // Opened while the second saving is under way. Its answer would normally close the popup of the
  // note, but now another one stands in its place and has to stay.
  G.ui.open("help");
  await play(0);
  expect(G.$("#popup.open")!.textContent).toContain("How to play");
  expect(G.$("blockquote")!.textContent).toContain("Hi");
});

test("nothing of all that stays in English", async () => {
  // A set, because the same text turns up in many windows and one mention is enough in the failure
  // message.
  const english = new Set<string>();
  const look = async () => {
    for (const text of await untranslated()) english.add(text);
  };
  const lookAtTabs = async () => {
    for (const tab of G.$$("#modal-tabs button")) {
      tab.click();
      await look();
    }
  };
  newGame();
  joinChannel();
  meet("p2", { name: "Ann", classId: "mage" });
  G.ui.open("friends");
  await lookAtTabs();
  const members = [me, friend("Zeno", { level: 40, online: false })];
  const invites = [{ party_id: "a", from: friend("Zeno") }];
  // First the empty lists with their hints, then every list filled. Zeno at level 40 and offline
  // also brings up the texts for somebody who gets no share.
  for (const state of [
    newSocialState(),
    newSocialState({ members, invites, friends: members, incoming: members, outgoing: [friend("Ann")] }),
  ]) {
    signIn(state);
    joinChannel();
    G.ui.open("friends");
    await lookAtTabs();
  }
  G.ui.modalTab("f");
  G.$(".company .orb")!.click();
  await look();
  press("Remove friend");
  await look();
  // The relation decides what the profile offers, so each one is opened to bring up its own
  // buttons. `profile` has to be set before the opening, which fetches it.
  for (const relation of ["none", "sent", "received", "friend", "self"] as const) {
    profile = { ...phryne, relation };
    await G.social.openProfile("2");
    await lookAtTabs();
  }
  G.ui.modalTab("pr");
  press("Edit");
  await look();
  say("p2", "party-invite", { party: "party-2", leader: "p2", name: "Ann", members: ["p2"] });
  await look();
  G.party.accept({ party: "party-2", leader: "p2", name: "Ann", members: ["p2"] });
  // p2 announces the same party id that has just been accepted, so that the party window has a
  // second member to show.
  meet("p2", { name: "Ann", classId: "mage", party: "party-2" });
  G.ui.open("party");
  await look();
  G.netMap.open("p2");
  await look();
  expect([...english]).toEqual([]);
});
