/*
 * Plays the halls of the Orders as a player would, by clicking in the drawn windows, and then
 * compares the saved state. Before each test a new town with two halls and a hero of level 180 is
 * set up, so ranks, seals and goods are put straight into the state by the test that needs them.
 * Questions of two devices are settled by running the same clicks on separate copies of one state
 * and merging them with that state as the common start. The first two tests click nothing and
 * compare the tables of rewards and prices with each other.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newTown } from "../../tests/new-town";
import { DAY, HOUR } from "../basics/time";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import { BOUNTIES, priceOf } from "../world/hunts/royal-bounties";
import { RECIPES } from "./enclave";
import { ORDERS } from "./orders";

const rise = (order: string, lvl: number) => Object.assign(G.guilds.ensure(order), { lvl, xp: 0 });
const orders = () => Object.values(G.guilds.GUILDS);
/**
 * The good is spread after its currency, so a good that names its own cur keeps it and the others
 * fall back to the seal of their Order. An Order without a shop adds nothing.
 */
const goods = () =>
  orders().flatMap(({ proofKey, shop }) => shop?.().map((g) => ({ cur: proofKey, ...g })) ?? []);
/**
 * The label must match in full, and a missing tab throws here instead of letting the test go on in
 * the wrong room.
 */
const room = (label: string) => {
  G.$$("#modal-body .strip button")
    .find(({ textContent }) => textContent === label)!
    .click();
};
const milestones = () => G.$$<HTMLButtonElement>("#modal-body .plaque.open");
const text = () => G.$("#modal-body")!.textContent;

beforeEach(() => {
  newTown({ type: "b_monumental_guild" }, { type: "b_spelunking_guild" });
  G.state.player.level = 180;
});

test("all that the Orders give is something that the game knows", () => {
  const rewards = [
    ...orders().flatMap(({ unlocks }) => unlocks.map(({ grant }) => grant)),
    ...goods().map(({ buy }) => buy),
  ];
  // A reward without consumables counts as an empty record, so titles, followers and the like add
  // no ids here.
  const supplies = rewards.flatMap(({ consumables = {} }) => Object.keys(consumables));
  const known = { ...G.CONSUMABLES, ...G.FOLLOWERS };
  const given = [
    ...supplies,
    ...RECIPES.map(({ out }) => out),
    ...rewards.flatMap(({ follower }) => follower ?? []),
  ];
  expect(given.filter((id) => !Object.hasOwn(known, id))).toEqual([]);
  // A title is a pair of id and shown name, and the name written in the reward has to agree with
  // the table.
  for (const { title } of rewards) if (title) expect(G.TITLES[title[0]].name).toBe(title[1]);
});

test("whatever an Order pays can be spent", () => {
  const prices = [
    ...goods().map(({ cur }) => cur),
    ...BOUNTIES.flatMap((bounty) => Object.keys(priceOf(bounty).proofs)),
    "coral",
    "distance", // at the wharf, and in the exchange of the Horizon
  ];
  // An Order without a second kind of seal lists its first one twice, which does no harm to a
  // search for seals that nothing asks for.
  const seals = Object.values(ORDERS).flatMap(({ proofKey, altProofKey }) => [
    proofKey,
    altProofKey ?? proofKey,
  ]);
  expect(seals.filter((seal) => !prices.includes(seal))).toEqual([]);
});

test("a milestone is claimed once, on however many devices, and waits for its rank", () => {
  // One rank short of 15, so that the milestone of that rank is still closed while the lower ones
  // can be claimed.
  rise("delve", 14);
  G.state.consumables = {};
  const before = structuredClone(G.state);
  const copies = [0, HOUR].map((later) => {
    G.state = structuredClone(before);
    // The second device does the same an hour later, so the merge can't rely on equal times to see
    // that the claims are the same.
    vi.setSystemTime(before.lastTick + later);
    G.town.openBuilding("b_spelunking_guild");
    // The list is searched anew after each click, because a claim changes which plaques are open.
    // The loop ends when none is left.
    while (milestones().length) milestones()[0].click();
    // This window also shows plaques that are claimed or still closed. Clicking them all brings up
    // both refusals that are expected below.
    G.guilds.openMilestonesModal("delve");
    for (const plaque of G.$$("#popup-body .plaque")) plaque.click();
    return structuredClone(G.state);
  });
  expect(toasts()).toEqual(expect.arrayContaining(["Already claimed.", "Requires Order Rank 15"]));
  const { consumables, cosm, guilds } = mergeHeroes(before, copies[0], copies[1]);
  // Each copy claimed the same rewards from an empty bag. Adding up both devices would give 4
  // torches and 10 sealbreakers.
  expect(consumables).toEqual({ u_magenta_spelunking_torch: 2, sealbreaker: 5 });
  expect(cosm!.owned).toEqual(["title:deep_delver"]);
  expect(guilds!.delve.claimed).toEqual({ torch_m_2: true, t_crypt: true, seal_5: true });
});

/** The hero out of two copies, on both of which the same was done. */
function onTwoDevices(act: () => void) {
  const before = structuredClone(G.state);
  // The numbers only make the act run twice, each time on its own clone of the same start.
  // Afterwards G.state is still the second device's state, not the merged one, and a test may go
  // on from there.
  const [one, other] = [1, 2].map(() => {
    G.state = structuredClone(before);
    act();
    return structuredClone(G.state);
  });
  return mergeHeroes(before, one, other);
}

test("relics of a milestone are the same piece on both devices, and at least as good as promised", () => {
  rise("anguish", 10);
  const known = G.state.inventory.length;
  const { inventory } = onTwoDevices(() => {
    G.guilds.openHall("anguish");
    while (milestones().length) milestones()[0].click();
  });
  // What the hero had before stands first, so the slice holds just what the milestones brought.
  // Two entries here would mean that the devices had made different pieces.
  const [relic, ...others] = inventory!.slice(known);
  expect(others).toEqual([]);
  expect(relic).toMatchObject({ anguished: true, tier: G.tierForLevel(180) });
  expect(relic.q).toBeGreaterThanOrEqual(1.78);
});

test("a shop sells to the rank and the seals it asks for, and shows the same shelf again", () => {
  G.state.proofs = { delve: 15 };
  G.state.consumables = {};
  G.town.openBuilding("b_spelunking_guild");
  room("Order Shop");
  // Both presses come too early for the rank, though 15 seals would pay for either, so the purse
  // must stay at 15.
  press("15 Seals"); // from rank 15
  press("8 Seals"); // from rank 5
  expect(G.state.proofs.delve).toBe(15);
  press("4 Seals");
  // This also sets the experience to 0, so that the sum at the end covers just the purchases made
  // from here on.
  rise("delve", 5);
  // The rank was changed behind the window's back, so it has to be drawn again. It must come back
  // in the shop and not in the first room, or the next press would find no such price.
  G.ui.rerender();
  press("8 Seals");
  press("3 Seals");
  // The purse went 15 - 4 = 11, 11 - 8 = 3 and 3 - 3 = 0, so this last press has nothing to pay
  // with and must change nothing.
  press("3 Seals");
  expect(G.state.proofs.delve).toBe(0);
  expect(G.state.consumables).toEqual({ sealbreaker: 1, codex_kit: 1, u_magenta_spelunking_torch: 1 });
  expect(text()).toContain("Crypt Seals: 0");
  expect(G.guilds.ensure("delve").xp).toBe(3 + 2);
});

test("nobody pays for a companion that he has", () => {
  Object.assign(G.state, { proofs: { conquest: 40 }, followers: [] });
  rise("conquest", 10);
  G.guilds.openHall("conquest", null, "shop");
  press("20 Seals");
  // The 20 seals left would pay for a second one, so it is the follower already owned that must
  // stop this press.
  press("20 Seals");
  expect([G.state.followers, G.state.proofs]).toEqual([["f_amarok"], { conquest: 20 }]);
});

test("a specialization that was bought is there after a reload", () => {
  G.state.proofs = { grace: 15 };
  rise("grace", 10);
  G.guilds.openHall("grace", null, "shop");
  press("15 Seals");
  expect(G.SPECS.sp_blades_grace.name).toBe("Crimson Blade");
  delete G.SPECS.sp_blades_grace; // as the catalogue builds the table anew
  // The beat has to put the bought specialization back into the table from what the hero has,
  // without a second purchase.
  G.bus.emit("beat", 1);
  expect(G.SPECS.sp_blades_grace.name).toBe("Crimson Blade");
});

test("the Enclave takes relics that nobody wears, and remembers who brings them", () => {
  const relic = (tier: number, q: number, more = {}) => ({ ...G.makeItem("ring", tier), q, ...more });
  const [worn, ...gifts] = [
    relic(9, 1.9),
    relic(7, 1.2),
    relic(10, 1.9),
    relic(5, 1.7),
    relic(1, 1.5),
    relic(6, 1.45),
    relic(9, 1.9, { locked: true }),
    relic(9, 1.9, { forging: { endsAt: 1 } }),
  ];
  G.state.inventory = [worn, ...gifts];
  G.state.player.equipped = { acc1: worn.uid };
  G.guilds.ensure("monument").karmaAt = Date.now() - 8 * DAY;
  G.town.openBuilding("b_monumental_guild");
  room("Offer Artifacts");
  // Each press opens a popup, and its gold button completes the gift. The four gifts bring 2 + 8 +
  // 3 + 1 = 14 Shards.
  for (const worth of [2, 8, 3, 1]) {
    press(`+${worth} Shards`);
    G.$("#popup-body .gold")!.click();
  }
  // Eight relics less four gifts: the worn, the locked and the one in the forge must be among
  // those that stay.
  expect(G.state.inventory).toHaveLength(4);
  expect(G.state.proofs).toEqual({ avarice: 14 });
  // The gifts earn 3 experience a Shard, 42 in all. Of these 25 go into the step to level 2, which
  // leaves 17.
  expect(G.guilds.ensure("monument")).toMatchObject({
    karma: 8,
    karmaAt: Date.now(),
    lvl: 2,
    xp: 3 * 14 - 25,
  });

  G.state.proofs = { monument: 5, avarice: 1 };
  room("Relic Forging");
  press("Forge");
  press("Forge");
  expect([G.state.proofs, G.state.consumables.monumental_candle]).toEqual([{ monument: 0, avarice: 0 }, 2]);
});

test("a relic that two devices offer is paid once", () => {
  G.state.inventory = [{ ...G.makeItem("ring", 10), q: 1.9 }];
  const { proofs, inventory } = onTwoDevices(() => {
    G.guilds.openHall("monument", null, "forfeit");
    press("+8 Shards");
    G.$("#popup-body .gold")!.click();
  });
  // Both devices gave away the same ring, so the merge must come to 8 Shards and not 16.
  expect([proofs, inventory]).toEqual([{ avarice: 8 }, []]);
});

test("a chisel puts Torment into gear, and makes nothing worse", () => {
  G.state.inventory = [1.98, 2.025, 1.2].map((q) => ({
    ...G.makeItem("ring", 5),
    q,
    lvl: 1,
    anguished: false,
  }));
  G.state.consumables = { godmaking_tools: 2 };
  for (let i = 0; i < 3; i++) {
    G.guilds.openAbaddonTools();
    // There are two tools for three rounds, so a round may find no button that can be pressed, and
    // then it does nothing.
    G.$("#popup-body .row .btn:not(:disabled)")?.click();
  }
  // The piece at 1.98 is lifted to 2, while the one at 2.025 is already above that and must not be
  // lowered to it.
  expect(G.state.inventory.map(({ q, anguished }) => [q, anguished])).toEqual([
    [2, true],
    [2.025, true],
    [1.2, false],
  ]);
});

test("a hall grows for gold up to level 10, and is pulled down at a tap", () => {
  // The hall stands second in the list. The object is kept, so the changes made to it further down
  // reach the state as well.
  const [, hall] = G.state.buildings;
  const options = () => G.ui.modalTab("options");
  G.state.player.gold = 100_000;
  G.town.openBuilding("b_monumental_guild");
  options();
  press("UPGRADE");
  // The first step costs 1 × 100,000 and empties the purse. The second would cost 200,000 and must
  // be refused.
  press("UPGRADE");
  expect([hall.level, hall.lvl, G.state.player.gold]).toEqual([2, 2, 0]);
  expect(toasts().at(-1)).toBe("Not enough gold.");
  Object.assign(hall, { lvl: 10, level: 10 });
  G.ui.rerender();
  expect(text()).toContain("Maximum level reached!");
  press("DEMOLISH");
  expect(G.state.buildings.map(({ type }) => type)).not.toContain("b_monumental_guild");
});

test("a hall that another device has raised keeps its level, and no level is paid twice", () => {
  G.state.player.gold = 1_000_000;
  const openOptions = () => {
    G.town.openBuilding("b_monumental_guild");
    G.ui.modalTab("options");
  };
  const { buildings, player, guilds } = onTwoDevices(() => {
    openOptions();
    press("UPGRADE");
  });
  // Each device paid 100,000 for the same step to level 2. Counted twice, the merge would show
  // 800,000 gold and 20 experience.
  expect([buildings![1].level, player!.gold, guilds!.monument.xp]).toEqual([2, 900_000, 10]);

  // The state is still the second device's, with the hall at level 2, and the window is drawn for
  // that level.
  openOptions();
  const raisedElsewhere = structuredClone(G.state);
  Object.assign(raisedElsewhere.buildings[1], { lvl: 7, level: 7 });
  // The state is replaced without drawing the window again, so its button still offers the step
  // from 2 to 3 while the hall stands at 7.
  G.state = raisedElsewhere;
  press("UPGRADE");
  expect(G.state.buildings[1]).toMatchObject({ lvl: 7, level: 7 });
  expect([G.state.player.gold, text()]).toEqual([900_000, expect.stringContaining("7 (Max: 10)")]);
});

test("the hall of the Horizon grows for gold, also in the eyes of the town, and makes ways shorter", () => {
  newTown({ type: "b_town_hall" }, { type: "b_traveler_guild" });
  Object.assign(G.state.player, { level: 180, gold: 300_000 });
  G.town.openBuilding("b_traveler_guild");
  G.ui.modalTab("options");
  press("UPGRADE");
  press("UPGRADE");
  // The steps from 1 to 2 and from 2 to 3 cost 100,000 and 200,000, which is all the gold there
  // was.
  expect([G.state.player.gold, G.traveler.reqStepsForAspect()]).toEqual([0, 2640]);
  G.town.openBuilding("b_town_hall");
  expect(text()).toContain("Order of the Horizon Lv 3");
});
