/*
 * Plays through the contest for the Strongholds in a whole game: fights for Seats, tributes,
 * wards, the duel at the gate, and what other players may send. Before each test, begin makes a
 * new hero at a fixed time who stands at the one Stronghold used here, with a Citadel, his consent
 * and forty Seals. The helpers read the present game through G, so a test that swaps the state or
 * begins again can go on using them. Time moves only when a test sets the clock or lets the game
 * play on, which makes daily payments and expiring wards exact.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { luck } from "../../../tests/new-fight";
import { newGame, play } from "../../../tests/new-game";
import { joinChannel, say } from "../../../tests/peers";
import { untranslated } from "../../../tests/untranslated";
import type { Position } from "../../basics/places";
import { DAY, HOUR } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import type { SettlementArea, SettlementSlot } from "./seats";

const HOME: Position = [50, 20];
const AREA: SettlementArea = { id: "settle:4166:1000", name: "Gloamwatch", pos: HOME, h: 4242 };
/**
 * Eight in the morning in UTC, sixteen hours before the day changes; the hours in the tests below
 * count from here.
 */
const MORNING = Date.UTC(2026, 4, 4, 8);

let G: ReturnType<typeof newGame>;
beforeEach(() => begin());

function begin(level = 160) {
  G = newGame({ level, now: MORNING });
  G.geo.pos = HOME;
  // The pauses of a battle are skipped, so its end is reached without moving the clock.
  G.battle.sleep = async () => {};
  G.state.buildings = [{ id: "c", type: "b_conqueror_guild", pos: HOME }];
  // The name in heldAs is the owner that hold writes, which is why isOwn takes those Seats for the
  // hero's.
  Object.assign(G.state, { conquestOptIn: true, heldAs: ["Ariston"] });
  G.state.proofs = { conquest: 40 };
}

const seat = (k = "b23") => G.settle.rec(AREA).slots[k];
const seals = () => G.state.proofs!.conquest;
const enter = () => G.ui.openEntity({ id: AREA.id, type: "settlement", pos: HOME, area: AREA });

/** The hero holds a Seat. */
function hold(k = "b23", more: Partial<SettlementSlot> = {}) {
  const now = Date.now();
  const held = { owner: "Ariston", name: "Ariston (Proxy)", level: 74, hp: 0.5, since: now, visit: now };
  // Written into the stored slot itself. What the test passes comes last and wins over the
  // defaults.
  return Object.assign(seat(k), held, more);
}

test("one fights for a Seat at its level, and takes it with the health that is left", async () => {
  const { player } = G.state;
  const ring = G.makeItem("ring", 6, { q: 3 });
  G.state.inventory.push(ring);
  player.equipped.acc1 = ring.uid;
  const before = G.calcStats();
  const [warden, , , , sovereign] = G.settle.BRACKETS;
  seat().hp = 0.4;
  player.hp = before.maxHp;

  G.settle.fight(AREA, warden);
  const { me, foe } = G.battle;
  // What the terms should make of the hero: level 74 instead of 160, no class and no ring. As a
  // copy it is not the hero's own object, so the layer leaves it alone and the two ways of
  // reckoning can be compared.
  const bare = { ...player, level: 74, classId: "__none__", equipped: { ...player.equipped, acc1: null } };
  expect(me.maxHp).toBe(G.calcStats(bare, "pvp").maxHp);
  expect([foe.name, foe.hp]).toEqual(["Warden Sentinel (Unclaimed Guard)", Math.round(foe.maxHp * 0.4)]);
  foe.hp = foe.maxHp * 0.1;
  await G.battle.end(null);
  // The foe had a tenth of his health left, and the Seat keeps that wound. The hero's stats and
  // health are as they were before the fight.
  expect([seat().hp, G.calcStats(), player.hp]).toEqual([0.1, before, before.maxHp]);

  G.settle.fight(AREA, warden);
  G.battle.me.hp = G.battle.me.maxHp / 2;
  // Each pause now lasts longer than the 900 ms after which the tribute is offered.
  G.battle.sleep = async () => play(1500); // on a slow phone
  await G.battle.end(true);
  expect(seat()).toMatchObject({
    owner: "Ariston",
    name: "Ariston (Proxy)",
    level: 74,
    hp: 0.5,
    reward: null,
  });
  // Three Seals on top of forty, and one crown, as the Warden's bracket is not the main one.
  expect([G.state.proofs, player.stats.conquests]).toEqual([{ conquest: 43, crown: 1, grace: 1 }, 1]);
  await play(1000);
  expect(G.$("#popup")!.textContent).toContain("Tribute Offer");

  // A hero without health cannot begin, and the terms must not outlive the attempt. The stats are
  // compared for that, and the wolf beaten afterwards must not win him the Sovereign's Seat.
  player.hp = 0;
  G.settle.fight(AREA, sovereign);
  player.hp = 100;
  expect([G.battle.active, G.calcStats()]).toEqual([false, before]);
  G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 1, tier: 1, rank: "normal", pos: HOME });
  await G.battle.end(true);
  expect(seat("b1011").owner).toBe("ai");
});

test("a holder who claims more health than there is has no more than others", () => {
  // Multiplied by the foe's health as it stands, this would overflow to infinity; it has to be cut
  // to 1 first.
  seat().hp = 1e308;
  G.settle.fight(AREA, G.settle.BRACKETS[0]);
  expect(G.battle.foe.hp).toBe(G.battle.foe.maxHp);
});

test("a Seat yields once a day, and pays once, whatever the clock does", () => {
  const { player } = G.state;
  hold("b23", { reward: "gold" });
  G.state.originTown = { lat: HOME[0], lng: HOME[1] };
  const worth = 4500 * 3 * 13;
  const gold = player.gold;
  const collected = () => {
    G.settle.collectRewards();
    // Counts the tributes paid since the start of the test, not those of the last call, so a call
    // that pays nothing repeats the number.
    return Math.round((player.gold - gold) / worth);
  };
  expect([collected(), collected()]).toEqual([1, 1]);
  // Hours from the morning, and the tributes paid by then. 16 and 40 are midnights and bring one
  // each; a clock set back brings none. A year ahead pays once, and the return to hour 41 pays
  // nothing more.
  for (const [hours, times] of [
    [15, 1],
    [16, 2], // midnight in UTC
    [-30, 2],
    [39, 2],
    [40, 3],
    [24 * 365, 4],
    [41, 4], // that was a wrong clock
  ]) {
    vi.setSystemTime(MORNING + hours * HOUR);
    // Looked after just now, so that neglect does not lessen the tribute and blur the count.
    seat().visit = Date.now();
    expect([hours, collected()]).toEqual([hours, times]);
  }
  // The next midnight after the clock was put right. The payment of a year ahead must not lock the
  // Seat until then.
  vi.setSystemTime(MORNING + 64 * HOUR);
  expect(collected()).toBe(5);
});

test("whoever holds a Seat hears once a day that its tribute is there", () => {
  hold("b23", { reward: "gold" });
  const heard = () => {
    G.bus.emit("beat", 60);
    // The toasts add up over the test, so the second beat of a day still gives 1.
    return toasts().filter((text) => text.includes("tributes")).length;
  };
  expect([heard(), heard()]).toEqual([1, 1]);
  vi.setSystemTime(Date.now() + DAY);
  expect(heard()).toBe(2);
});

test.each<[days: number, far: number, warded: boolean, share: number]>([
  [0, 0, false, 1],
  [1, 0, false, 1],
  [3, 0, false, 0.7],
  [9, 0, false, 0.25],
  [9, 0, true, 1],
  [0, 2000, false, 1.16],
  [0, 20_000, false, 1.85],
])("after %i days, %i m from home, warded %s: %f of the tribute", (days, far, warded, share) => {
  const now = Date.now();
  hold("b45", { reward: "orns", visit: now - days * DAY, rampart: warded ? now + HOUR : 0 });
  // A degree of latitude is about 111,195 m, so 20,000 m moves the home town by some 0.18 degrees.
  G.state.originTown = { lat: HOME[0] + far / 111_195, lng: HOME[1] };
  G.settle.payout();
  // The full tribute here has the factor 5; after three days without a visit 0.7 of it is left,
  // which makes 3.5.
  expect(G.state.pendingTributes[0].mult).toBeCloseTo(5 * share, 3);
});

test("what two devices have collected apart is paid once, and nothing waits that one of them has collected", () => {
  for (const [i, reward] of ["gold", "mats", "crown", "sigils"].entries()) {
    hold(G.settle.BRACKETS[i].k, { reward });
  }
  const before = structuredClone(G.state);
  const collect = () => {
    // Both devices start from the same state and collect without knowing of each other.
    G.state = structuredClone(before);
    G.settle.collectRewards();
    return structuredClone(G.state);
  };
  const [one, two] = [collect(), collect()];
  const merged = mergeHeroes(before, one, two);
  const purse = ({ player, mats, proofs, arenaTokens }: Partial<typeof one>) => [
    player!.gold,
    mats,
    proofs,
    arenaTokens,
  ];
  // Makes sure that something was paid at all; otherwise the next comparison would hold even if
  // nothing had happened.
  expect(purse(one)).not.toEqual(purse(before));
  expect(purse(merged)).toEqual(purse(one));

  G.state = structuredClone(before);
  G.settle.payout();
  // One device has collected and the other has only laid the tributes aside. After the merge none
  // may be waiting, so collecting again leaves the gold as it is.
  Object.assign(G.state, mergeHeroes(before, one, structuredClone(G.state)));
  const { gold } = G.state.player;
  G.settle.collectRewards();
  expect([G.state.player.gold, toasts().at(-1)]).toEqual([gold, "No daily tributes ready to collect yet."]);
});

test("tributes that another game has laid aside are all paid, though they bear no names", () => {
  const tribute = { title: "Warden of Gloamwatch", rwKey: "crown", mult: 4, distMult: "1.00" };
  // Two tributes alike in every field and without an id: a merge that took equal ones for the same
  // would lose one. Four crowns in the end mean that both were paid, two for each.
  G.state.pendingTributes = [tribute, { ...tribute }];
  G.save();
  G.load();
  const stored = structuredClone(G.state);
  Object.assign(G.state, mergeHeroes(stored, structuredClone(stored), stored));
  G.settle.collectRewards();
  expect(G.state.proofs!.crown).toBe(4);
});

test("the Gate-Champion is beaten once in two hours, and a tie costs nothing", async () => {
  enter();
  const strike = (foe: "sword" | "axe" | "shield") => {
    // Sets the draw to 0, 1/3 or 2/3, the start of the third that belongs to the foe's weapon. The
    // hero always plays the sword.
    luck(["sword", "axe", "shield"].indexOf(foe) / 3);
    G.$("[data-move=sword]")!.click();
    return [seals(), G.$(".outcome b")?.textContent];
  };
  expect(strike("sword")).toEqual([40, "STALEMATE!"]);
  expect(strike("axe")).toEqual([43, "VICTORY!"]);
  // He rests after his defeat, so a second strike neither pays nor changes the outcome on show.
  expect(strike("axe")).toEqual([43, "VICTORY!"]);
  expect(await untranslated()).toEqual([]);
  vi.setSystemTime(Date.now() + 2 * HOUR);
  G.ui.rerender();
  expect(strike("shield")).toEqual([43, "DEFEAT."]);
  expect(await untranslated()).toEqual([]);
});

test("wards are paid in Seals, last on top of each other, and the imperial one begins anew", () => {
  const now = Date.now();
  hold("b23", { rampart: now + 10 * HOUR });
  hold("b45", { rampart: now + 30 * DAY });
  enter();
  // What is left of each ward, counted from the start of the test; 30 days are 720 hours.
  const hours = () => ["b23", "b45"].map((k) => (seat(k).rampart! - now) / HOUR);
  const ward = (label: string) => {
    G.ui.modalTab("rewards");
    press(label);
    return [seals(), ...hours()];
  };
  // Five Seals add 24 hours to the 10 that were left, and the Bulwark then adds 12 more for
  // twenty.
  expect(ward("Iron Palisade")).toEqual([35, 34, 720]);
  expect(ward("Bulwark")).toEqual([15, 46, 720]);
  expect([seat().hp, seat("b45").hp]).toEqual([1, 0.5]);
  expect(ward("6 Seals")).toEqual([9, 46, 720]);
  // Nine Seals are too few for a Bulwark, so nothing is taken and nothing changes.
  expect(ward("Bulwark")).toEqual([9, 46, 720]);
  G.state.consumables.crownguard_e = 1;
  // Sets both Seats to 168 hours from now instead of adding to them, even where 720 were left. The
  // one signet is then spent, and pressing again does nothing.
  expect([...ward("Imperial"), seat("b45").hp]).toEqual([9, 168, 168, 1]);
  expect(ward("Imperial")).toEqual([9, 168, 168]);
});

test("a Stronghold opens to who has a Citadel, shows his own rank first, and lets nobody fight above it", () => {
  G.state.buildings = [];
  enter();
  expect([toasts(), !!G.$("#modal.open")]).toEqual([
    ["Build a Dominion Citadel in your Origin Town first."],
    false,
  ]);
  const ranks = (level: number) => {
    begin(level);
    enter();
    return G.settle.BRACKETS.map(() => {
      const shown = G.$(".brackets b")!.textContent;
      const fights = !!G.$("#modal-body .red");
      // The second arrow leads onward, so five turns show each rank once, beginning with the one
      // that was opened.
      G.$$(".brackets .orb")[1].click();
      return `${shown} ${fights}`;
    });
  };
  const [w, a, p, r, s] = ["WARDEN", "ARCHON-ELECT", "PREFECT", "REGENT", "SOVEREIGN"];
  expect(ranks(10)).toEqual([w, a, p, r, s].map((rank) => `${rank} false`));
  // At level 130 the hero opens on the Prefect. The two ranks above offer no fight, and past the
  // last the arrows come round to those he has outgrown.
  expect(ranks(130)).toEqual([`${p} true`, `${r} false`, `${s} false`, `${w} true`, `${a} true`]);
});

test("names and messages of other players are text", () => {
  const evil = "<img src=x onerror=alert(1)>";
  Object.assign(seat("b67"), { owner: "p2", name: evil });
  G.settle.rec(AREA).messages = [{ by: evil, text: evil, at: 1 }];
  enter();
  const texts = [G.$(".them b")!.textContent];
  G.ui.modalTab("messages");
  texts.push(...G.$$("blockquote > *").map(({ textContent }) => textContent));
  expect(texts).toEqual([evil, evil, evil]);
  // The text alone could match while an element had been made too, so the page is also searched
  // for one with the handler.
  expect(G.$("#modal-body [onerror]")).toBeNull();
});

test("a signet strengthens the defence of the hero's Seats for a while", () => {
  hold();
  G.state.consumables.crownguard_c = 1;
  expect(G.useConsumable("crownguard_c")).toBe(true);
  const defence = () => {
    Object.assign(seat(), { owner: "p2" }); // as another player sees it
    G.settle.fight(AREA, G.settle.BRACKETS[0]);
    // Ends the fight by hand, so that the second call can begin another.
    G.battle.active = false;
    return G.battle.foe.def;
  };
  const strong = defence();
  vi.setSystemTime(Date.now() + DAY);
  // The signet adds 0.3 to the defence; a day later it has run out and the same foe stands at his
  // plain value.
  expect(strong).toBe(Math.round(1.3 * defence()));
});

test("another player in this browser can take a Seat, but neither in the hero's name nor where there is none", () => {
  joinChannel();
  const { since } = hold();
  const claim = (id: string) => {
    // The slot names the hero as its owner, but the Seat must go to p2, who sent the message.
    const slot = { owner: "Ariston", name: "Phryne (Proxy)", level: 60, hp: 1, since, accruedDay: 1e6 };
    say("p2", "settle-claim", { id, name: AREA.name, k: "b23", slot });
  };
  claim("settle:1:1");
  // A claim on a Stronghold at an unfounded place adds no record and leaves the hero's Seat alone.
  expect([Object.keys(G.state.settlements), seat().owner]).toEqual([[AREA.id], "Ariston"]);
  claim(AREA.id);
  expect(seat()).toMatchObject({ owner: "p2", name: "Phryne (Proxy)" });
});
