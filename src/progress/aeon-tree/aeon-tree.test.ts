/*
 * Plays the Aeon Tree against a fresh game with a fixed clock: how a week's stars grow, what
 * lighting one costs and gives, and what happens when Saturday comes. Most tests set seeds, shards
 * or lit stars directly in G.state, call tryUnlock or grant, and then read the state or the newest
 * toast. Others go through the open window, or merge the saves of two devices that started from
 * one copy. The clock and G.state are shared by all of them, so each test relies on the new game
 * made before it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press } from "../../../tests/fingers";
import { newGame, play } from "../../../tests/new-game";
import { DAY, HOUR } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";
import type { SaveState } from "../../save/save-record";
import type { AeonReward } from "./star-gifts";
import { grant, label } from "./star-rewards";
import { type AeonStar, growTree } from "./stars";
import { stateOf, tryUnlock } from "./tree";

const WEEK = 20_806 * DAY; // begins on Saturday, the 19th of December 2026
/**
 * Asks for the tree anew each time, so the star belongs to the week that the clock shows at that
 * moment.
 */
const byId = (id: string) => G.aeon.tree().find((star) => star.id === id)!;
const told = () => G.$("#toasts")!.lastElementChild?.textContent;

beforeEach(() => {
  // Months count from 0, so this is noon on Monday, 21 December, well inside the week that ends on
  // the 26th.
  newGame({ now: new Date(2026, 11, 21, 12) });
  Object.assign(G.state.player.aeon, { seeds: 9, bonusShards: 9 });
});

test("the stars of a week stand where they always stood, and hold what they always held", () => {
  const stars = growTree(WEEK, 1);
  const row = ({ id, x, y, depth, rw, seeds }: AeonStar) => [
    id,
    x.toFixed(1),
    y.toFixed(1),
    depth,
    label(rw),
    seeds,
  ];
  // Pins exact places and gifts for one week. A change in the order or number of random draws
  // while the tree grows would show here, and would also move the stars under players in the
  // middle of a week.
  expect([...stars.slice(0, 2), stars.find(({ id }) => id === "wealthb1_0")!].map(row)).toEqual([
    ["wealtht0", "1115.1", "1115.1", 0, "Gnosis (11)", 1],
    ["wealtht1", "1072.3", "1043.5", 1, "+20% Gold (3h)", 1],
    ["wealthb1_0", "1111.8", "964.8", 2, "Gold (6140)", 1],
  ]);
  // Of all the stars in this tree just one asks for shards, three of them; the shard test below
  // leans on it.
  expect(stars.flatMap(({ id, shards }) => (shards ? [id, shards] : []))).toEqual(["avaricet8", 3]);
  // The same week grows a larger tree when the second argument is 10 instead of 1.
  expect([stars.length, growTree(WEEK, 10).length]).toEqual([77, 114]);
});

test("a star is lit from the one before it, for seeds, and stays lit until Saturday", () => {
  const [first, second] = [byId("wealtht0"), byId("wealtht1")];
  // The refusal gives back nothing and tells the reason in a toast. The missing parent is named
  // although there are seeds enough.
  expect([tryUnlock(second), told()]).toEqual([undefined, "Light the star before it first."]);
  G.state.player.aeon.seeds = 0;
  const noSeeds = "Needs 1 Aeon Seeds (you have 0). Claim your Daily Rewards.";
  expect([tryUnlock(first), told()]).toEqual([undefined, noSeeds]);

  G.aeon.addSeeds(2);
  const { orns } = G.state.player;
  expect(tryUnlock(first)).toMatchObject({ items: [{ label: "+11 Gnosis" }] });
  // Two seeds were added to none and one was spent, so one is left, and the next star has opened.
  expect([G.aeon.seeds(), G.state.player.orns - orns, stateOf(second)]).toEqual([1, 11, "open"]);
  expect(tryUnlock(first)).toBeUndefined();

  const states = () => {
    G.aeon.seeds();
    return [stateOf(first), stateOf(second)];
  };
  // The rows run in order on one state: a minute before midnight the star is still lit, on
  // Saturday it is out, and turning the clock back does not light it again.
  for (const [now, ...expected] of [
    [new Date(2026, 11, 25, 23, 59), "done", "open"],
    [new Date(2026, 11, 26), "open", "locked"],
    [new Date(2026, 11, 20), "open", "locked"], // set back: no week begins anew
  ] as const) {
    vi.setSystemTime(now);
    expect(states()).toEqual(expected);
  }
  // Seeds outlast the change of week; only the lit stars are lost.
  expect(G.aeon.seeds()).toBe(1);
});

test("over the open tree the stars of the next week rise", async () => {
  // Two seconds before the week ends, so the three seconds played below cross midnight while the
  // window is open. About one second of the new week has then passed, hence 6d 23h.
  vi.setSystemTime(new Date(2026, 11, 25, 23, 59, 58));
  tryUnlock(byId("wealtht0"));
  G.ui.open("aeon");
  expect(G.$(".at-node.done")).not.toBeNull();
  await play(3000);
  expect([G.$(".at-node.done"), G.$(".at-fade")!.textContent]).toEqual([
    null,
    expect.stringContaining("fade in 6d 23h"),
  ]);
});

test("a star that has faded while the player looked at it takes no seeds", () => {
  G.ui.open("aeon");
  G.$('.at-node[data-star="wealtht0"]')!.click();
  // The clock jumps while the leaf is still open, so its button holds a star of the old week.
  // Pressing it must close the leaf and leave all nine seeds.
  vi.setSystemTime(new Date(2026, 11, 26));
  press("Light the star");
  expect([G.aeon.seeds(), G.state.player.aeon.nodes, G.$("#popup.open")]).toEqual([9, [], null]);
});

test("Star Shards come from bosses and dungeons, and only the rarest stars cost them", () => {
  const { stats, aeon } = G.state.player;
  const relic = byId("avaricet8");
  // The star before it is entered as lit and the bonus shards are removed, so that only the shards
  // from deeds decide.
  Object.assign(aeon, { nodes: [relic.parent.id], bonusShards: 0 });
  Object.assign(stats, { bosses: 0, dungeons: 1 });
  const tooFew = "Needs 3 Star Shards (you have 2). Defeat bosses and clear dungeons.";
  expect([tryUnlock(relic), told(), aeon.seeds]).toEqual([undefined, tooFew, 9]);
  // One dungeon gave 2 shards above; three bosses and two dungeons give 3 + 4 = 7. The star takes
  // 3 and leaves 4.
  Object.assign(stats, { bosses: 3, dungeons: 2 });
  expect(G.aeon.shards()).toBe(7);
  expect(tryUnlock(relic)).toHaveProperty("item");
  expect(G.aeon.shards()).toBe(4);

  // Without a baseline the bosses and dungeons already beaten count for nothing, and just the two
  // bonus shards remain.
  Object.assign(aeon, { shBase: undefined, shSpent: 0, bonusShards: 2 }); // who comes without a baseline
  expect(G.aeon.shards()).toBe(2);
});

// biome-ignore format: one gift a line
const GIFTS: AeonReward[] = [
  { k: "gold", n: 900 }, { k: "orns", n: 30 }, { k: "mats", m: "wood", n: 4 }, { k: "boost", b: "luck", v: 0.05 },
  { k: "chest", luck: 1.5 }, { k: "key" }, { k: "exalt", p: 0.5, rare: true }, { k: "cons", n: 4 },
];

/** All that a star can give. */
function holdings({ player, mats, consumables, inventory }: Partial<SaveState>) {
  const gear = inventory!.map(({ uid, cid, q }) => [uid, cid, q]);
  return { gold: player!.gold, orns: player!.orns, mats, consumables, gear };
}

test.each(GIFTS)("two devices that light one star pay once, and get once what it holds: $k", (rw) => {
  // Keeps the place, parent and price of the dearest star but swaps its gift, so each kind of
  // reward runs through the same payment.
  const star = { ...byId("avaricet8"), rw };
  G.state.player.aeon.nodes = [star.parent.id];
  const before = structuredClone(G.state);
  const [one, other] = [0, HOUR].map((later) => {
    vi.setSystemTime(before.lastTick + later);
    // The two devices get different luck and light the star an hour apart, so a gift that hung on
    // either would not come out the same after the merge.
    vi.mocked(Math.random).mockReturnValue(later ? 0.9 : 0.1);
    G.state = structuredClone(before);
    G.state.player.aeon.seeds = star.seeds; // all that he has
    expect(tryUnlock(star)).toBeDefined();
    return structuredClone(G.state);
  });
  // The common ancestor holds exactly the price as well. Each copy spent it once; adding up both
  // losses would end below zero instead of at 0.
  before.player.aeon.seeds = star.seeds;
  // Merged in both orders, since the result must not depend on which device comes first.
  for (const copies of [
    [one, other],
    [other, one],
  ] as const) {
    const merged = mergeHeroes(before, ...copies);
    const { aeon } = merged.player!;
    expect(holdings(merged)).toEqual(holdings(one));
    expect(aeon).toMatchObject({ seeds: 0, shSpent: star.shards, nodes: one.player.aeon.nodes });
    // A blessing must be there once and not twice, and the other gifts must leave none behind.
    expect(aeon.boosts.map(({ v }) => v)).toEqual(rw.k === "boost" ? [rw.v] : []);
  }
});

test("what one device has spent and lit stays so on the other, which has found more seeds", () => {
  const before = structuredClone(G.state);
  tryUnlock(byId("wealtht0"));
  const lit = structuredClone(G.state);
  G.state = structuredClone(before);
  G.aeon.addSeeds(5);
  tryUnlock(byId("powert0"));
  // Starting from 9 seeds, one device spent 1, the other found 5 and spent 1: 9 - 1 + 5 - 1 = 12.
  const { aeon } = mergeHeroes(before, G.state, lit).player!;
  expect(aeon).toMatchObject({ seeds: 12, nodes: expect.arrayContaining(["wealtht0", "powert0"]) });
});

test("blessings of one kind add up, run for three hours from the last, and are felt", async () => {
  const bare = G.calcStats();
  const luck = (v: number, star: string) => grant({ k: "boost", b: "luck", v }, star);
  luck(0.03, "one");
  await play(HOUR);
  luck(0.05, "other");
  // 3% and 5% make one blessing of 8%. Its end is counted from the second gift, so the first,
  // already an hour old, is prolonged too.
  expect(G.aeon.getBuffObjects()).toMatchObject([
    { id: "aeon_luck", bonusText: "+8% Item Drop Luck", until: Date.now() + 3 * HOUR },
  ]);
  expect(G.calcStats().luck - bare.luck).toBeCloseTo(0.08);

  grant({ k: "boost", b: "weapon", v: 0.1 }, "third");
  G.bless({ id: "oil", boosts: { weapon: 0.05 }, lasts: HOUR });
  // Boosts from different sources are added before they multiply: 10% and 5% give 1.15 and not 1.1
  // × 1.05 = 1.155.
  expect(G.calcStats().att).toBe(Math.round(bare.att * 1.15));
  vi.setSystemTime(Date.now() + 3 * HOUR);
  expect([G.aeon.getBuffObjects(), G.calcStats().att, G.boost("luck")]).toEqual([[], bare.att, 0]);
});

test.each([
  ["a beginner's", 1, [1]],
  ["a tier 5", 120, [4, 5]],
  ["the highest", 300, [9, 10]],
])("%s gear from stars fits who lit them", (_case, level, tiers) => {
  G.state.player.level = level;
  // Set beforehand to show that a gift leaves this shared value as it found it.
  G._dropMid = "wolf";
  const top = tiers.at(-1);
  // Even turns grant an exalt, which must be of the highest tier listed; odd turns open a chest,
  // which may hold any listed tier. The star's name changes each time, so the forty gifts are not
  // one and the same.
  for (let i = 0; i < 40; i++) {
    const found = grant(i % 2 ? { k: "chest", luck: 1.5 } : { k: "exalt", p: 0.5, rare: true }, `star ${i}`);
    const { item } = found as Extract<typeof found, { item: unknown }>;
    expect(i % 2 ? tiers : [top]).toContain(item.tier);
    expect(G.canEquip(item, G.state.player)).toEqual({ ok: true });
    const { wtype } = G.ITEM_TYPES[item.type];
    // Only pieces with a weapon type are checked against the warrior's weapons.
    if (wtype) expect(G.classDef("warrior")!.weapons).toContain(wtype);
  }
  expect(G._dropMid).toBe("wolf");
});

test("without a catalogue a star still holds gear", () => {
  // Starts over with an empty catalogue, so the gear has to come about without any entry to pick
  // from.
  newGame({ catalogue: {}, level: 30 });
  expect(grant({ k: "exalt", p: 1 }, "star")).toMatchObject({ item: { tier: 2, q: 2 } });
});
