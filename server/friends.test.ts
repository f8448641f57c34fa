/*
 * Plays friendships, profiles, parties and shared experience through the HTTP API, as several
 * players against one running server. Before each test three new players are made, and helpers
 * bring them to the wanted state by the same requests that a client would send. What came of it is
 * mostly read from the social state of the player concerned. The server takes its time from a
 * variable here, so minutes pass only when a test moves it on.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { anotherDevice, newPlayer, type Player } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

const MINUTE = 60_000;
let server: GameServer;
let now = Date.now();
/**
 * Counts the tests to give nicknames a new ending each time, such as Ariston1 and then Ariston2.
 * The tests share one database, so a repeated name would meet the friends and parties of an
 * earlier test.
 */
let made = 0;
beforeAll(async () => {
  server = await startServer({ now: () => now });
});
afterAll(() => server.stop());

/** Each test has players of its own. */
let ariston: Player;
let phryne: Player;
let thais: Player;
beforeEach(async () => {
  made++;
  const names = ["Ariston", "Phryne", "Thais"];
  [ariston, phryne, thais] = names.map((name) => newPlayer(server, `${name}${made}`));
});

/**
 * `paid` is the whole query string, such as "?paid=12". Reading is not without effect: it can hand
 * out experience shares, so a second call may answer differently.
 */
const state = async (player: Player, paid = "") => (await player.ask(`GET /api/social/state${paid}`)).body;
/**
 * Takes the test's number off again, so that Phryne12 is compared as Phryne.
 */
const names = (cards: { name: string }[]) => cards.map(({ name }) => name.replace(/\d+$/, ""));

/** The answer, or the words of the refusal. */
async function does(player: Player, deed: string, body: object = {}) {
  // A refusal comes back as a plain string instead of being thrown. Setup steps that ignore the
  // result therefore go on silently after a refusal.
  const { body: answer } = await player.ask(`POST /api/${deed}`, body);
  return answer.error ?? answer;
}

const add = (player: Player, other: Player) =>
  does(player, "social/friends/add", { name: other.user.nickname });

/**
 * Takes each pair once and lets both sides ask: three players make three pairs and six requests.
 */
async function befriend(...players: Player[]) {
  for (const [i, one] of players.entries()) {
    for (const other of players.slice(i + 1)) {
      await add(one, other);
      await add(other, one);
    }
  }
}

/**
 * Makes everybody friends with everybody, not just with the leader. The others join one after
 * another in the order given, and that order later decides who leads. The first invitation in the
 * list is accepted, so a guest should hold no other one.
 */
async function gather(leader: Player, ...others: Player[]) {
  await befriend(leader, ...others);
  for (const other of others) {
    await does(leader, "party/invite", { id: other.user.id });
    const [{ party_id }] = (await state(other)).invites;
    await does(other, "party/respond", { party_id, accept: true });
  }
}

test("two players are friends once each has asked the other", async () => {
  expect(await add(ariston, phryne)).toEqual({ status: "sent" });
  expect(await add(ariston, phryne)).toBe("Friend request already sent.");
  expect(names((await state(ariston)).outgoing)).toEqual(["Phryne"]);
  expect(names((await state(phryne)).incoming)).toEqual(["Ariston"]);
  // The nickname is found in capitals, too.
  const name = ariston.user.nickname.toUpperCase();
  expect(await does(phryne, "social/friends/add", { name })).toEqual({ status: "accepted" });
  expect(await add(phryne, ariston)).toBe("You are already friends.");
  for (const player of [ariston, phryne]) {
    const { friends, incoming, outgoing } = await state(player);
    expect([friends.length, incoming, outgoing]).toEqual([1, [], []]);
  }
  // Removing a friend has to delete both directions. If only Phryne's own row went, Ariston's
  // would be left standing as a request to her.
  await does(phryne, "social/friends/remove", { id: ariston.user.id });
  expect(await state(ariston)).toMatchObject({ friends: [], incoming: [], outgoing: [] });
});

test("a request can be declined, taken back, and answered only while it stands", async () => {
  const answer = (accept: boolean) => does(phryne, "social/friends/respond", { id: ariston.user.id, accept });
  await add(ariston, phryne);
  // Declining deletes Ariston's row, so the acceptance after it finds no request to answer.
  await answer(false);
  expect(await answer(true)).toBe("Player not found.");
  await add(ariston, phryne);
  await does(ariston, "social/friends/remove", { id: phryne.user.id });
  expect((await state(phryne)).incoming).toEqual([]);
  await add(ariston, phryne);
  await answer(true);
  // Both rows exist by now, and a refusal deletes the request only while it is unanswered. The
  // friendship stays.
  await answer(false); // late, from another device
  expect((await state(phryne)).friends).toHaveLength(1);

  expect(await does(ariston, "social/friends/add", { name: " " })).toBe("Enter a player name.");
  // The quote travels as a bound value, so this is merely a nickname that nobody has.
  expect(await does(ariston, "social/friends/add", { name: "' OR 1=1" })).toBe("Player not found.");
  expect(await add(ariston, ariston)).toBe("That is you!");
});

const home = { originTown: { name: "Wolf", lat: 50.1, lng: 20.1 }, buildings: [] };
/**
 * A profile that the server accepts. The test of hostile clients spoils one part of it at a time,
 * so that nothing else can be the reason for a rejection.
 */
const profile = {
  v: 1,
  t: 5,
  className: "Mage",
  tier: 2,
  spec: null,
  title: null,
  faction: null,
  ...home,
  look: { sprite: "mage", filter: "hue-rotate(40deg)" },
  stats: { hp: 80 },
  equipment: [],
  achievements: { kills: 3 },
  medals: [],
};

test("friends see where somebody is and lives, and nobody else does", async () => {
  await phryne.sync({ level: 9, stats: { kills: 3, bosses: 1, dungeons: 0 }, public: profile });
  await phryne.ask("POST /api/player/badges", { badges: ["b_slayer"] });
  await add(thais, phryne);
  // Thais has asked but got no answer, so she sees Phryne's card as a stranger does.
  const [stranger] = (await state(thais)).outgoing;
  expect(stranger).toMatchObject({ level: 9, className: "Mage", look: profile.look, kills: 3, online: true });
  await befriend(ariston, phryne);
  const [friend] = (await state(ariston)).friends;
  // Phryne has sent no position, yet a friend's card has the key `lat`, with null in it. That is
  // why strangers are checked below for the missing key and not for an empty value.
  expect(friend).toMatchObject({ lat: null, ...home });
  const { body: seen } = await thais.ask(`GET /api/social/profile/${phryne.user.id}`);
  expect(seen).toMatchObject({ level: 9, stats: { hp: 80 }, relation: "sent", friends: 1, bio: "" });
  expect(seen.badges).toEqual(["b_slayer"]);
  for (const card of [stranger, seen]) {
    for (const secret of ["lat", "originTown", "buildings", "email"]) expect(card).not.toHaveProperty(secret);
  }

  // Phryne sends nothing in these two minutes. She goes offline, and `last_seen` stays at the
  // moment before the clock was moved.
  now += 2 * MINUTE;
  expect((await state(ariston)).friends[0]).toMatchObject({ online: false, last_seen: now - 2 * MINUTE });
});

test("what a hostile client says of itself reaches nobody", async () => {
  await befriend(ariston, phryne);
  // Puts the profile and the friend's card into one string, so that a single search covers all
  // their fields, however deep.
  const seen = async () => {
    const { body } = await ariston.ask(`GET /api/social/profile/${phryne.user.id}`);
    return JSON.stringify([body, (await state(ariston)).friends]);
  };
  // A good profile has to be there first. When `stats` itself is spoiled, the 80 looked for below
  // can only come from this one.
  await phryne.sync({ public: profile });
  for (const evil of [
    { look: { sprite: "../../evil", filter: "none" } },
    { look: { sprite: "mage", filter: "url(//evil)" } },
    { className: "evil".repeat(1000) },
    { buildings: Array(31).fill({ id: "evil", type: "b_shop", level: 1, pos: [50, 20] }) },
    { stats: { hp: "evil" } },
    { equipment: [{ slot: "head", icon: "evil/../x" }] },
  ]) {
    await phryne.sync({ public: { ...profile, ...evil }, cosm: { outfit: "../evil" }, evil: "evil" });
    expect(await seen()).toContain('"hp":80');
    expect(await seen()).not.toContain("evil");
  }
  // Values that make no sense are read as a beginner's: level -5 shows as 1, and the unusable
  // stats as 0 kills.
  await phryne.sync({ level: -5, stats: "evil", _ext: { arena: [], towerBestFloors: { s: -1 } } });
  expect((await state(ariston)).friends[0]).toMatchObject({ level: 1, kills: 0, rating: 1000, spire: 0 });

  const note = `  <img src=x onerror="alert(1)"> ${"x".repeat(200)}`;
  const { bio } = await does(phryne, "social/bio", { bio: note });
  // The leading spaces are trimmed and the rest is cut to 160 characters. The markup comes back
  // unchanged, as mere text.
  expect([bio.length, bio.slice(0, 4)]).toEqual([160, "<img"]);
});

test("a party is led by whoever has been in it longest, and one player is none", async () => {
  expect(await does(ariston, "party/invite", { id: phryne.user.id })).toBe("You can only invite friends.");
  await gather(ariston, phryne, thais);
  // Without a party there are no members to read, and the list is empty.
  const members = async () => names((await state(thais)).party?.members ?? []);
  expect(await members()).toEqual(["Ariston", "Phryne", "Thais"]);
  expect(await does(phryne, "party/kick", { id: thais.user.id })).toBe("Only the party leader can do that.");
  // Phryne joined before Thais, so the lead passes to her.
  await does(ariston, "party/leave");
  expect([await members(), (await state(thais)).party.leader]).toEqual([["Phryne", "Thais"], phryne.user.id]);
  // This leaves Phryne alone, which ends the party for her as well: her state shows null and not a
  // party of one.
  await does(phryne, "party/kick", { id: thais.user.id });
  expect([await members(), (await state(phryne)).party]).toEqual([[], null]);
});

test("invitations that cross make one party, and an old one opens none", async () => {
  await befriend(ariston, phryne, thais);
  expect(await does(ariston, "party/invite", { id: phryne.user.id })).toEqual({ status: "sent" });
  // Ariston's invitation is still open, so inviting him back accepts it and founds no second
  // party.
  expect(await does(phryne, "party/invite", { id: ariston.user.id })).toEqual({ status: "accepted" });
  expect(names((await state(phryne)).party.members)).toEqual(["Ariston", "Phryne"]);

  await does(phryne, "party/invite", { id: thais.user.id });
  const [{ party_id, from }] = (await state(thais)).invites;
  expect(names([from])).toEqual(["Phryne"]);
  // Phryne sent this invitation, but Ariston can withdraw it.
  await does(ariston, "party/cancel", { id: thais.user.id });
  const accept = () => does(thais, "party/respond", { party_id, accept: true });
  expect(await accept()).toBe("Invitation expired.");
  // Once both have left, the same answer is refused for another reason: the party itself is gone.
  await does(ariston, "party/leave");
  await does(phryne, "party/leave");
  expect(await accept()).toBe("This party no longer exists.");
});

test("a party holds six", async () => {
  const others = [1, 2, 3, 4].map((n) => newPlayer(server, `Muse${n}x${made}`));
  await befriend(ariston, thais);
  // Thais is invited while there is room and does not answer yet. Ariston, Phryne and the four
  // others then make six, and her invitation is still open.
  await does(ariston, "party/invite", { id: thais.user.id });
  await gather(ariston, phryne, ...others);
  const { invites } = await state(thais);
  // An open invitation can be accepted in two ways, by inviting back or by responding, and both
  // must count the members at that moment.
  const late = [
    await does(thais, "party/invite", { id: ariston.user.id }),
    await does(thais, "party/respond", { party_id: invites[0].party_id, accept: true }),
  ];
  expect(late).toEqual(["The party is full (6).", "The party is full (6)."]);

  // While the invitation stood, inviting Ariston counted as accepting it. Only after it is
  // withdrawn do both sides get the refusals for a new invitation.
  await does(ariston, "party/cancel", { id: thais.user.id });
  expect(await does(ariston, "party/invite", { id: thais.user.id })).toBe("Your party is full (6).");
  expect(await does(thais, "party/invite", { id: ariston.user.id })).toBe(
    "This player is already in a party.",
  );
});

test("a share is credited once: by the first device that asks, however often it is sent or read", async () => {
  await gather(ariston, phryne, thais);
  // Level 60 puts Thais too far above the others to get a share.
  await thais.sync({ level: 60 });
  // The giver names himself, too, and must get nothing from it.
  const to = [ariston, phryne, thais].map(({ user }) => user.id);
  const give = (mark: string) =>
    ariston.ask("POST /api/party/exp", { exp: 250, to }, { "Idempotency-Key": mark });
  now += 5 * MINUTE; // Phryne has vanished meanwhile
  // Mark "a" is sent twice at once and then again, "b" once. Four requests make two shares.
  await Promise.all([give("a"), give("a"), give("b")]);
  await give("a");

  // The phone asks first and so holds the shares. It gets the same ones again until it names the
  // last id as paid, while the tablet gets none of them.
  const tablet = anotherDevice(server, phryne.user.nickname);
  const exp = async (player: Player, paid: number) => (await state(player, `?paid=${paid}`)).exp;
  const shares = await exp(phryne, 0);
  expect(shares).toMatchObject([
    { exp: 250, from: ariston.user.nickname },
    { exp: 250, from: ariston.user.nickname },
  ]);
  expect(await exp(phryne, 0)).toEqual(shares); // the answer was lost
  expect(await exp(tablet, 0)).toEqual([]);
  expect(await exp(phryne, shares[1].id)).toEqual([]);
  for (const other of [ariston, thais]) expect(await exp(other, 0)).toEqual([]); // the giver, and who is too strong

  await give("c");
  // Without `paid` a client cannot confirm anything, so a share is handed out once and is gone at
  // the next reading.
  expect([(await state(phryne)).exp.length, (await state(phryne)).exp.length]).toEqual([1, 0]);

  // Sets the id counter back, as an older copy of the data would. New ids must still lie above
  // those that the phone has already confirmed.
  server.data.run`UPDATE sqlite_sequence SET seq = 0 WHERE name = 'expShares'`; // a backup was restored
  now += MINUTE;
  await give("d");
  const [later] = await exp(phryne, shares[1].id);
  expect(later.id).toBeGreaterThan(shares[1].id); // or her phone would take it for credited
  for (const exp of [0, -5, 0.5, 1e300]) {
    expect((await ariston.ask("POST /api/party/exp", { exp, to })).status).toBe(400);
  }
});

test("one member raises another neither at once nor far above what he wins himself", async () => {
  await gather(ariston, phryne);
  const given = async (exp: number) => {
    const statuses = [];
    // The clock stands still during the hundred requests, so no allowance grows back between them.
    for (let i = 0; i < 100; i++) {
      statuses.push((await ariston.ask("POST /api/party/exp", { exp, to: [phryne.user.id] })).status);
    }
    return statuses.filter((status) => status === 200).length;
  };
  // The first gift is accepted but cut to 77,000, and it uses up the allowance: the other 99 are
  // refused.
  expect(await given(1e12)).toBe(1);
  expect((await state(phryne)).exp).toMatchObject([{ exp: 77_000 }]);
  now += 5 * MINUTE;
  // Five minutes later there is room for 50 gifts of 231, which is 11,550 in all.
  expect(await given(77 * 3)).toBe(50); // three monsters each
});

test("however many small gifts the others make, they lift a beginner by no more than fifty levels at once", async () => {
  await gather(ariston, phryne);
  // `paid=0` confirms nothing, so shares that were handed out before are counted as well.
  const levels = async () => (await state(phryne, "?paid=0")).exp.length;
  for (let i = 0; i < 80; i++) await ariston.ask("POST /api/party/exp", { exp: 500, to: [phryne.user.id] });
  expect(await levels()).toBe(50);
});

test("a deleted account leaves lists and parties", async () => {
  await gather(ariston, phryne);
  // An open request to the account has to vanish with it, just as the friendship does.
  await add(thais, ariston);
  await ariston.ask("DELETE /api/player/account");
  expect(await state(phryne)).toMatchObject({ friends: [], party: null });
  const late = { exp: 250, to: [ariston.user.id] }; // won before she knew
  // A recipient who no longer exists is passed over; the gift does not fail.
  expect((await phryne.ask("POST /api/party/exp", late)).status).toBe(200);
  expect((await state(thais)).outgoing).toEqual([]);
});
