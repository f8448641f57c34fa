/*
 * Plays both sides of a party dungeon in one page: the hero is real, and the other players are
 * messages spoken in their names. As leader he opens the lobby from the entrance, and the messages
 * he sends are checked; as member he gets the leader's messages, and his fights, rewards and
 * toasts are checked. Two helpers prepare these roles, and the one for a member builds on the one
 * for a party. The record of sent messages starts anew whenever it is read, so some tests read it
 * just to empty it.
 */
import { expect, test } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { newClimb } from "../../../tests/new-climb";
import { newGame, play } from "../../../tests/new-game";
import { joinChannel, meet, say } from "../../../tests/peers";
import { untranslated } from "../../../tests/untranslated";
import { DAY, HOUR, SECOND } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";

/**
 * Shared by all tests and changed in place by one of them, which has to put the dtype back. It has
 * no expiry; stand() adds one a day ahead, in a copy.
 */
const crypt = { id: "d1", type: "dungeon", dtype: "crypt", seed: 7, level: 30, pos: [50, 20] } as MapEntity;

/** A hero in a party with others, who play now. */
function newParty(others: string[], level = 30) {
  newGame({ level });
  // Waits inside a battle end at once, unless a test puts a real wait back.
  G.battle.sleep = async () => {};
  const { heard } = joinChannel();
  G.state.party = { id: "party", leader: "p1", members: ["p1", ...others] };
  // Meeting a player is what makes him one who plays now; being in the members' list is not
  // enough.
  for (const id of others) meet(id, { name: id, level });
  return { heard, stand: () => G.ui.openEntity({ ...crypt, exp: Date.now() + DAY }) };
}

const buttons = () => G.$$("#popup .btn").map(({ textContent }) => textContent!);
const accept = (id: string, level: number) => say(id, "dg-accept", { name: id, level });

test("a leader calls who plays now, and goes down with those who come", () => {
  const { heard, stand } = newParty(["p2", "p3", "p4", "p5", "p6"]);
  // He is a member but was never met, so neither the button nor the calls count him.
  G.state.party!.members.push("p7"); // away
  heard();
  stand();
  // Five others play, yet the label is capped at 1 + 3 = 4, and the calls go to the first three in
  // the order of the party.
  expect(buttons().filter((label) => label.includes("party"))).toEqual(["⚔ Continue with your party (4)"]);
  press("party");
  expect(heard("dg-invite").map(([, , to]) => to)).toEqual(["p2", "p3", "p4"]);
  accept("p6", 90); // nobody has called him
  // The uninvited acceptance has not been counted: joined is still empty, so Enter stays disabled.
  expect(G.$$<HTMLButtonElement>("#popup .btn").at(-1)!.disabled).toBe(true);
  accept("p2", 80);
  // The second acceptance is ignored, level and all. The run below therefore lies at max(30, 80,
  // 20) = 80 and not at 90.
  accept("p2", 90);
  accept("p3", 20);
  press("Enter");

  const { runs } = G.state;
  expect(runs!.d1).toMatchObject({ tier: 4, mode: "normal", ent: { level: 80 }, party: ["p2", "p3"] });
  expect([G.battle.ent.level, G.battle.foes.length]).toEqual([32, 5]);
  const said = heard();
  expect(said.filter(([type]) => type === "dg-start").map(([, , to]) => to)).toEqual(["p2", "p3"]);
  const [, floor] = said.find(([type]) => type === "dg-floor")!;
  expect(floor).toMatchObject({ dgId: "d1", bid: G.battle.netBid, pack: 5, floor: 1, floors: 13 });
  // The lobby is closed by now. "p4" was called but did not come in time and hears so; "p2" is
  // already among the joined and gets no answer. The party stays at two.
  accept("p4", 30);
  accept("p2", 80);
  expect([runs!.d1.party!.length, heard("dg-late")]).toEqual([2, [["dg-late", {}, "p4"]]]);
});

test("nobody is called where one goes alone, and a lobby can be given up", () => {
  const { heard, stand } = newParty(["p2"]);
  const isOffered = (change: () => void) => {
    change();
    stand();
    return buttons().some((label) => label.includes("party"));
  };
  // The kind "halls" has a grid, and such a dungeon is not offered to a party. stand() copies the
  // entity each time, so the change takes effect at once.
  expect(isOffered(() => (crypt.dtype = "halls"))).toBe(false);
  expect(isOffered(() => (crypt.dtype = "crypt"))).toBe(true);
  press("party");
  accept("p2", 30);
  // Empties the record, so that the cancel is the only message left to compare.
  heard();
  press("Cancel");
  expect([heard(), G.pdLobby.dg, G.$("#popup.open")]).toEqual([[["dg-cancel", {}, "p2"]], null, null]);
  // From here each step closes or opens one condition: a cooldown hides the button, clearing the
  // cooldowns brings it back, and without peers there is nobody to go with.
  expect(isOffered(() => G.dungeon.seal("d1"))).toBe(false);
  expect(isOffered(() => (G.state.dgCd = {}))).toBe(true);
  expect(isOffered(() => (G.net.peers = {}))).toBe(false);
});

test("the end of a run is told once to each who went along", () => {
  const end = (cleared: number, win: boolean) => {
    const { heard, stand } = newParty(["p2"]);
    stand();
    press("party");
    accept("p2", 30);
    press("Enter");
    heard();
    G.battle.active = false;
    const run = G.state.runs!.d1;
    run.cleared = cleared;
    // The second call must send nothing more, since the first has already ended the run wherever
    // it was won or lost.
    for (let again = 0; again < 2; again++) G.dungeon.finish(run, win);
    return heard().filter(([type]) => String(type).startsWith("dg"));
  };
  const victory = { dgId: "d1", tier: 2, level: 30, floors: 13, name: "Crypt" };
  expect(end(13, true)).toEqual([["dg-done", victory, "p2"]]);
  // Winning a fight at 4 of 13 floors finishes nothing: the run is saved for later, and the
  // members hear neither a victory nor a failure.
  expect(end(4, true)).toEqual([]);
  expect(end(4, false)).toEqual([["dg-fail", { dgId: "d1" }, "p2"]]);
});

/**
 * What a leader says when a floor opens. Tests spread it and change the floor or bid where they
 * need another one.
 */
const FLOOR = {
  dgId: "d1",
  bid: "b-p2",
  pack: 2,
  floor: 3,
  floors: 13,
  ent: { id: "d1:f3", type: "monster", mid: "wolf", level: 32, tier: 2, rank: "normal", pos: [50, 20] },
  members: [
    { mid: "wolf", level: 32, rank: "normal" },
    { mid: "imp", level: 31, rank: "normal" },
  ],
};

/** A hero who follows the player "p2" down. */
function newMember() {
  // Goes through the whole handshake: call, acceptance, start. Afterwards asMember holds "d1" with
  // its name and 13 floors.
  const party = newParty(["p2"]);
  say("p2", "dg-invite", { ent: crypt, name: "Ζήνων", dt: "Crypt" });
  press("Join lobby");
  say("p2", "dg-start", { dgId: "d1", name: "Crypt", floors: 13 });
  return party;
}

test("who follows stands beside the leader on every floor, as soon as his hands are free", async () => {
  const { heard } = newMember();
  G.tower.run = newClimb(); // he has left a spire for a while
  expect(heard("dg-accept")).toEqual([["dg-accept", { name: "Ariston", level: 30 }, "p2"]]);
  // A fight of his own keeps him busy while two calls arrive. It must not be broken off, and of
  // the two floors only the later one counts.
  G.battle.start({ ...crypt, type: "monster", mid: "wolf", tier: 2 });
  say("p2", "dg-floor", { ...FLOOR, floor: 2, bid: "b-0" });
  say("p2", "dg-floor", FLOOR); // the others were faster
  await play(3 * SECOND);
  expect(G.battle.opts.dungeon).toBeUndefined();
  heard();
  // The end of the fight and the clock must run together: end() is awaited while play() moves the
  // time on. Awaiting end() first could wait for a timer that nobody advances.
  await Promise.all([G.battle.end(null), play(SECOND)]); // its result is still open
  const { netBid, foes, opts, netAllies } = G.battle;
  expect([netBid, opts.dungeon!.floor, foes.map(({ ent }) => ent.mid)]).toEqual(["b-p2", 3, ["wolf", "imp"]]);
  expect(netAllies.map(({ name }) => name)).toEqual(["p2"]);
  // One join for two calls: the floor that the party has already left is not entered.
  expect(heard("battle-join")).toHaveLength(1);
  expect(G.$("#popup.open")).toBeNull();

  // He falls, and the run goes on.
  await Promise.all([G.battle.end(false), play(SECOND)]);
  expect(G.$(".battle-result")!.textContent).toContain("You perished on floor 3.");
  press("Continue");
  // The run is the leader's, so the member's own runs stay empty. His fall costs him no cooldown
  // and leaves the membership, which is why the next floor can call him again.
  expect([G.state.runs, G.dungeon.cdLeft("d1"), G.pdLobby.asMember?.dgId]).toEqual([{}, 0, "d1"]);
  say("p2", "dg-floor", { ...FLOOR, bid: "b-9" });
  await play(SECOND);
  expect(G.battle.netBid).toBe("b-9");
});

test("who has just won sees what it has brought before his party calls him on", async () => {
  newMember();
  // Puts a wait by the clock in place of the instant one from newParty, or else the victory popup
  // would be gone before it could be seen.
  G.battle.sleep = (ms) => new Promise((wake) => setTimeout(wake, ms));
  G.battle.start({ ...crypt, type: "monster", mid: "wolf", tier: 2 });
  say("p2", "dg-floor", FLOOR);
  G.battle.foe.hp = 0;
  G.battle.end(true);
  await play(750);
  // The party's floor is already waiting at 750 ms, but the victory still stands. One second later
  // the popup has closed and the party's battle has begun.
  expect([G.$("#popup.open h2")!.textContent, G.battle.active]).toEqual(["VICTORY!", false]);
  await play(SECOND);
  expect([G.$("#popup.open"), G.battle.netBid]).toEqual([null, "b-p2"]);
});

test("only the leader whom he follows can call, pay or dismiss him, and only once", async () => {
  const { heard } = newMember();
  const done = { dgId: "d1", tier: 2, level: 30, floors: 13, name: "Crypt" };
  const { player, inventory } = G.state;
  // The spread copies the sums as they are now, while player remains the live record, so gained()
  // gives the difference at the time of each call.
  const before = { ...player, items: inventory.length };
  const gained = () => [
    player.gold - before.gold,
    player.orns - before.orns,
    inventory.length - before.items,
  ];
  // The first four come from "p3", whom the hero does not follow; the fifth comes from his leader
  // but names another dungeon. None may start a fight, pay or end the membership.
  say("p3", "dg-floor", FLOOR);
  say("p3", "dg-cancel", {});
  say("p3", "dg-fail", { dgId: "d1" });
  say("p3", "dg-done", done);
  say("p2", "dg-done", { ...done, dgId: "d2" });
  await play(SECOND);
  expect([G.battle.active, gained(), G.pdLobby.asMember?.dgId]).toEqual([false, [0, 0, 0], "d1"]);

  say("p2", "dg-done", done);
  say("p2", "dg-done", done);
  // Gold is (50 + 30 × 15) × 13 floors × 0.6 × the gold scale of 13 = 50,700. Gnosis for tier 2 is
  // 13 × 1.5 × 1.35 = 26.3, rounded to 26. The repeated message adds nothing, because the first
  // one cleared asMember.
  expect(gained()).toEqual([(50 + 30 * 15) * 13 * 0.6 * 13, 26, 1]);
  expect([player.stats.dungeons, G.dungeon.cdLeft("d1"), G.pdLobby.asMember]).toEqual([1, HOUR, null]);
  expect(G.$("#popup h2")!.textContent).toBe("Crypt cleared with your party!");
  // Even his former leader can no longer call him once the run is paid.
  say("p2", "dg-floor", FLOOR);
  await play(SECOND);
  expect([G.battle.active, heard("battle-join")]).toEqual([false, []]);
});

test("who comes too late for a lobby hears it, and follows nobody", () => {
  newParty(["p2"]);
  say("p2", "dg-invite", { ent: crypt, name: "Ζήνων", dt: "Crypt" });
  press("Join lobby");
  // The answer can only undo the membership because joining had set it before the acceptance was
  // sent.
  say("p2", "dg-late", {});
  expect([toasts(), G.pdLobby.asMember]).toEqual([
    ["You joined the lobby.", "The lobby has closed: you come too late."],
    null,
  ]);
});

test("when the party has fallen, nobody waits for its next floor", async () => {
  newMember();
  // Too weak for floor 3, he stays out with a warning. Once healed he is called to floor 4, but
  // the failure arrives before that fight opens and must take the waiting call with it.
  G.state.player.hp = 0.4;
  say("p2", "dg-floor", FLOOR);
  await play(SECOND);
  G.state.player.hp = 50;
  say("p2", "dg-floor", { ...FLOOR, floor: 4 });
  say("p2", "dg-fail", { dgId: "d1" });
  await play(SECOND);
  // The failure of the whole party seals the dungeon for the member too, unlike his own fall,
  // after which no cooldown is left.
  expect([G.battle.active, G.dungeon.cdLeft("d1") > 0]).toEqual([false, true]);
  expect(toasts()).toEqual([
    "You joined the lobby.",
    "Crypt: the party descends!",
    "Floor 3: your party engages!",
    "You are too weak to fight - heal to rejoin your party.",
    "Floor 4: your party engages!",
    "Your party fell - the dungeon run is lost.",
  ]);
});

test("nothing that a party says below stays English", async () => {
  const english = new Set<string>();
  const look = async () => {
    // The texts add up over all the screens, so one comparison at the end names everything that is
    // left in English.
    for (const text of await untranslated()) english.add(text);
  };
  const { stand } = newParty(["p2"]);
  stand();
  await look();
  press("party");
  await look();
  accept("p2", 30);
  await look();
  press("Cancel");
  newMember();
  await look();
  say("p2", "dg-cancel", {});
  say("p2", "dg-invite", { ent: crypt, name: "Ζήνων", dt: "Crypt" });
  // Looks before the button is pressed, while the call itself is on the screen.
  await look();
  press("Join lobby");
  say("p2", "dg-late", {});
  await look();
  say("p2", "dg-invite", { ent: crypt, name: "Ζήνων", dt: "Crypt" });
  press("Join lobby");
  say("p2", "dg-floor", FLOOR);
  await look();
  say("p2", "dg-done", { dgId: "d1", tier: 2, level: 30, floors: 13, name: "Crypt" });
  await look();
  expect([...english]).toEqual([]);
});
