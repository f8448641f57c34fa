/*
 * Plays through the life of an Order: quests, raids, the Trials, research, the treasury and
 * donations, and at last a merge of two devices. Most tests open a page of the Order, press its
 * buttons by their labels and then read the state, the toasts or the page. Opening a page matters
 * in itself, since quests and raids are made and renewed by it. Days and cooldowns pass by moving
 * the clock, so a page must be opened again after a jump unless the test is about its own
 * redrawing.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { toasts } from "../../tests/fingers";
import { newFight } from "../../tests/new-fight";
import { newGame, play } from "../../tests/new-game";
import type { Rewards } from "../bag/purse";
import { DAY, HOUR } from "../basics/time";
import type { BattleOptions } from "../battle/rules/actors";
import type { MapEntity } from "../bestiary/map-entity";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import { fightOrderRaid, getOrderRaidCatalog } from "./raids";

/**
 * The label must match exactly, and place picks among buttons that share it. A missing button
 * makes the click throw, so each press also checks that the button is there.
 */
const press = (label: string, place = 0) =>
  G.$$("#modal .btn")
    .filter(({ textContent }) => textContent === label)
    [place].click();
/**
 * Read anew at each call, because tests replace both G.state and the kingdom.
 */
const order = () => G.state.kingdom!;
const show = (tab: string) => G.ui.open("kingdom", tab);

/** In an Order as a new member has it: what nobody has touched is not there. */
function enlist(level = 100) {
  newGame({ level });
  // Takes the pauses out of the fights, so that awaiting their end does not wait on the clock.
  G.battle.sleep = async () => {};
  G.state.kingdom = { id: "o1", name: "Wolves" };
}

/** Ends the fight that runs, or another one. */
async function win(ent?: Partial<MapEntity>, opts?: BattleOptions) {
  // What is passed in overrides the wolf, so a test names just the rank or type it cares about.
  // Without an argument the running fight is ended instead. The rewards are read from the second
  // argument of the last call to battleResult, so the spy has to be set before the fight ends.
  const wolf: MapEntity = { id: "m", type: "monster", mid: "wolf", level: 9, tier: 1, pos: [0, 0], ...ent };
  if (ent) G.battle.start(wolf, opts);
  const shown = vi.spyOn(G.ui, "battleResult");
  for (const foe of G.battle.foes) foe.hp = 0;
  await G.battle.end(true);
  return shown.mock.lastCall![1] as Rewards;
}

beforeEach(() => enlist());

test("accepted quests advance with what they ask for, are turned in once, and go with the day", async () => {
  show("quests");
  press("ACCEPT QUEST");
  press("ACCEPT QUEST"); // the second one, now that the first is active
  // Only the first two are accepted, which is why the dungeon boss below leaves the third at 0.
  const [kills, bosses, dungeons] = order().quests!;
  kills.prog = 18;
  await win({ rank: "boss" });
  await win({ rank: "raid", type: "raid" });
  await win({ rank: "dungeonBoss", final: true }, { dungeon: {} });
  expect([kills.prog, bosses.prog, dungeons.prog]).toEqual([20, 2, 0]);
  expect(order()).toMatchObject({ orns: 590, myContrib: 590, florens: 7400 });

  const { orns } = G.state.player;
  show("quests");
  press("Turn In");
  // Turning in pays the Order 120 orns (590 to 710) and 1500 florens (7400 to 8900), and the hero
  // 60 orns of his own.
  expect([order().orns, order().florens, G.state.player.orns]).toEqual([710, 8900, orns + 60]);
  // The second quest is accepted but not yet fulfilled, so it has no button; what remains belongs
  // to the third.
  expect(G.$$("#modal .btn").map(({ textContent }) => textContent)).toEqual(["ACCEPT QUEST"]);
  expect(toasts()).toContain(`Order Quest #${kills.num} complete!`);

  vi.setSystemTime(Date.now() + DAY);
  show("quests");
  expect(order().quests!.map(({ prog, accepted, num }) => [prog, accepted, num === kills.num])[0]).toEqual([
    0,
    false,
    false,
  ]);
  vi.setSystemTime(Date.now() - DAY); // a clock that is set back brings no second reward
  // A mark to tell the lists apart: a newly made quest would stand at 0 again.
  G.state.kingdom!.quests![0].prog = 3;
  show("quests");
  expect(order().quests![0].prog).toBe(3);
});

// Tiers 3 to 10 stand at 25 levels per tier, from 75 to 250, and an empty catalogue changes
// nothing.
test("the lords of an Order are eight, whoever lives in the world", () => {
  const tiers = () => getOrderRaidCatalog().map(({ tier, level }) => [tier, level]);
  const all = [3, 4, 5, 6, 7, 8, 9, 10].map((tier) => [tier, 25 * tier]);
  expect(tiers()).toEqual(all);
  newGame({ catalogue: {} });
  expect(tiers()).toEqual(all);
});

// The wound is kept twice: dmgDealt counts up for the Order, while G.state.raids holds the health
// that is left. Both must agree for the next attempt to begin where the last one ended.
test("a raid keeps its wounds between attempts, and its fall pays the Order and the hero", async () => {
  show("raids");
  const { ent } = order().raids![3];
  const { maxHp } = G.monsterStats(ent);
  fightOrderRaid(3);
  G.battle.foes[0].hp -= 100_000;
  await G.battle.end(null);
  await play(500);
  expect(toasts().at(-1)).toBe("Order Raid attempt ended. Damage persisted: 100.0k");
  expect([order().raids![3].dmgDealt, G.state.raids[ent.id]]).toEqual([100_000, maxHp - 100_000]);

  show("raids");
  expect(G.$("#modal .lord")!.textContent).toContain(`${G.fmt(maxHp - 100_000)} / ${G.fmt(maxHp)}`);
  fightOrderRaid(3);
  expect([G.battle.active, toasts().at(-1)]).toEqual([false, "Raid cooldown: 60m remaining"]);
  vi.setSystemTime(Date.now() + HOUR);
  // The hour has passed, so now the cap alone stands in the way: the 100,000 already dealt reach a
  // tenth of the lord's health.
  order().raidCap = 10;
  fightOrderRaid(3);
  expect([G.battle.active, toasts().at(-1)]).toEqual([
    false,
    "Damage cap reached (10% of raid HP). Rally real Order allies or raise cap!",
  ]);

  // The clock has not moved since the refusal, so an attempt turned away by the cap starts no new
  // cooldown.
  order().raidCap = 100;
  fightOrderRaid(3);
  expect(G.battle.foes[0].hp).toBe(maxHp - 100_000);
  const rewards = await win();
  expect(rewards.gold).toBeGreaterThan(225_000);
  // The 2200 orns are 1800 for the raid, as the letter says, and 400 for the victory itself.
  expect(order()).toMatchObject({ orns: 2200, florens: 5000, myContrib: 1150, raidsSlain: 1 });
  // The fall clears the raid, its remaining health and its cooldown together.
  expect([order().raids![3], G.state.raids[ent.id], G.state.raidCd![ent.id]]).toEqual(
    Array(3).fill(undefined),
  );
  const name = G.monsterDef(ent.mid)!.name;
  expect(G.state.inbox!.at(-1)).toMatchObject({
    type: "kingdom",
    t: `Order Raid Slain: ${name} (T3)`,
    b: `Damage Contributed: ${G.fmt(maxHp)} (100%)\nOrder Gnosis Earned: +1800\nPersonal Vault Spoils Credited.`,
  });
  await play(900);
  expect(G.$("#popup")!.textContent).toContain("Order Raid Defeated!");

  // The place stays empty for the rest of the day, and the next day brings a lord with another id.
  show("raids");
  expect(order().raids![3]).toBeUndefined();
  vi.setSystemTime(Date.now() + DAY);
  show("raids");
  expect(order().raids![3].ent.id).not.toBe(ent.id);
});

// The same lord under another id is somebody else's fight: it neither touches the hero's raid nor
// counts as slain. When the hero's own lord stands at 0 without his having won, opening the page
// replaces it on the same day.
test("a raid that has fallen to friends makes room for the next, and theirs is not the hero's", async () => {
  show("raids");
  const { ent } = order().raids![4];
  await win({ ...ent, id: "of a friend" });
  expect([order().raids![4].ent, order().raidsSlain]).toEqual([ent, undefined]);
  G.state.raids[ent.id] = 0;
  show("raids");
  expect(order().raids![4].ent.id).not.toBe(ent.id);
});

test("five guardians fall in their order, and the Trials close for a day", async () => {
  for (let stage = 1; stage <= 5; stage++) {
    show("gauntlet");
    press(`Fight Stage ${stage}`);
    const { ent } = G.battle;
    expect(ent.rank).toBe(stage === 5 ? "boss" : "normal");
    // A defeat in the middle must bring back the very same guardian, not a new one and not the
    // first stage. The hero gets his health back by hand so that he can try again.
    if (stage === 3) {
      await G.battle.end(false);
      G.state.player.hp = 100;
      show("gauntlet");
      press("Fight Stage 3");
      expect(G.battle.ent).toEqual(ent);
    }
    await win();
  }
  // Four plain victories at 25 and one over a boss at 95 make 195. With 4 × 150 and 1500 for the
  // stages, the Order holds 2295.
  const ofVictories = 4 * 25 + 95;
  expect(order()).toMatchObject({
    gauntletClears: 1,
    orns: 4 * 150 + 1500 + ofVictories,
    gauntlet: { floor: 1 },
  });
  show("gauntlet");
  expect(G.$("#modal .rest")!.textContent).toBe("Clears: 1 · Next trial opens in 24h 0m.");
  // The page is not opened again here: it has to turn to the first stage by itself when the wait
  // is over.
  await play(DAY);
  expect(G.$("#modal")!.textContent).toContain("Stage 1 / 5");
});

test("research and braziers are felt in a fight, for a day", () => {
  const { att: plain, expBonus } = newFight({ level: 100 }).hero;
  // The purchases are made before the fight begins, since the hero's values are taken at its
  // start. Place counts the row buttons of the chosen room. The four cost 10,000 together and
  // leave 2000.
  const { G, hero, battle, site } = newFight({
    level: 100,
    before: (game) => {
      game.state.kingdom = { id: "o1", name: "Wolves", orns: 12_000 };
      for (const [room, place] of [
        ["temples", 4],
        ["temples", 0],
        ["blessings", 0],
        ["hexes", 1],
      ] as const) {
        game._kResTab = room;
        game.ui.open("kingdom", "research");
        game.$$("#modal .row .btn")[place].click();
      }
      game.ui.closeModal();
    },
  });
  expect(G.state.kingdom!.orns).toBe(12_000 - 3000 - 2000 - 2500 - 2500);
  expect(Math.abs(hero.att - 1.05 * plain)).toBeLessThan(1);
  expect(G.calcStats().expBonus).toBeCloseTo(expBonus + 0.22);
  expect(G.boost("dungeon")).toBeCloseTo(0.12);
  vi.setSystemTime(Date.now() + DAY);
  // A new fight is needed to read the values again, now that a day has ended what was bought.
  battle.start(site);
  expect([battle.me.att, G.calcStats().expBonus, G.boost("dungeon")]).toEqual([plain, expBonus, 0]);
});

test("the treasury turns into gold once a day, also for who has left and come back", () => {
  const { player } = G.state;
  Object.assign(player, { gold: 0, orns: 0 });
  order().florens = 200_000;
  show("research");
  press("200.0k Fl.");
  expect([player.gold, player.orns, order().florens, order().orns]).toEqual([1_560_000, 240, 0, 1200]);
  // The new membership has a full treasury and no memory, yet the exchange already used still
  // waits. Its mark must therefore lie outside the kingdom record. The smaller exchange has a wait
  // of its own and stays open.
  G.state.kingdom = { id: "o1", name: "Wolves", florens: 200_000 };
  show("research");
  expect(G.$$("#modal .row .btn").map(({ textContent }) => textContent)).toEqual(["50.0k Fl.", "24h 0m"]);
});

// One gold short takes nothing and does not use up the day, as the second press shows: 300,000
// falls to 200,000 and the Order gets 100,000 florens and 500 orns.
test("a donation is taken once a day, and only in full", () => {
  const { player } = G.state;
  player.gold = 99_999;
  show("citadel");
  press("Donate 100k● (+500 Gnosis)");
  expect([player.gold, toasts().at(-1)]).toEqual([99_999, "Requires 100,000 Gold."]);
  player.gold = 300_000;
  press("Donate 100k● (+500 Gnosis)");
  expect([player.gold, order()]).toMatchObject([200_000, { florens: 100_000, orns: 500, myContrib: 500 }]);
  expect(G.$<HTMLButtonElement>("#modal .btn")).toMatchObject({
    disabled: true,
    textContent: "Donate in 24h 0m",
  });
});

test("what two devices have done apart pays once", async () => {
  Object.assign(order(), { florens: 300_000, orns: 9000 });
  G.state.player.gold = 500_000;
  show("quests");
  Object.assign(order().quests![0], { accepted: true, prog: 20 });
  const before = structuredClone(G.state);
  // One round of things that pay once: a donation, a quest, an exchange, a brazier and a raid. It
  // returns the four balances that the merge is measured against.
  const deeds = async () => {
    show("citadel");
    press("Donate 100k● (+500 Gnosis)");
    show("quests");
    press("Turn In");
    G._kResTab = "basic";
    show("research");
    press("200.0k Fl.");
    G._kResTab = "temples";
    show("research");
    press("Light · ◆ 2000");
    show("raids"); // each device meets a lord of its own
    fightOrderRaid(3);
    await win();
    const { player, kingdom } = G.state;
    return { gold: player.gold, own: player.orns, orns: kingdom!.orns, florens: kingdom!.florens };
  };
  const once = await deeds();
  const one = G.state;
  // The second device starts from the same point as the first and knows nothing of its deeds.
  // Merged, the balances must match a single round, apart from 400 orns and 5000 florens for the
  // second victory.
  G.state = structuredClone(before);
  vi.setSystemTime(Date.now() + HOUR);
  await deeds();
  const { player, kingdom } = mergeHeroes(before, one, G.state);
  const { orns, florens } = kingdom!;
  // The victories themselves were two.
  expect({ gold: player!.gold, own: player!.orns, orns: orns! - 400, florens: florens! - 5000 }).toEqual(
    once,
  );
});
