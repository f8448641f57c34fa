/*
 * Brings fights to their end, by `battle.end` or by a player's action, and compares what is left
 * in the saved state, the log and the result window. `newFight` supplies a running fight, and its
 * `before` callback changes the game ahead of it. Victories are mostly read through `spoils`,
 * which catches the rewards on their way to the window. Later tests start further fights in the
 * same game, since what one fight stores decides how the next begins.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { newGame, play } from "../../../tests/new-game";
import type { Rewards } from "../../bag/purse";
import { DAY, HOUR } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import type { Registry } from "../../registry";
import type { SpireRun } from "../../save/save-record";
import type { SpireBattleOptions } from "./actors";

const raid: Partial<MapEntity> = { id: "r:1", type: "raid", rank: "raid" };

/** Wins a fight, and gives what the result window hears. */
async function spoils(options: Parameters<typeof newFight>[0]) {
  const fight = newFight(options);
  const { G, battle } = fight;
  const shown = vi.fn();
  // The window has to be replaced before `end` runs, as the rewards are taken from the second
  // argument of its first call.
  G.ui.battleResult = shown;
  await battle.end(true);
  return { ...fight, rewards: shown.mock.calls[0][1] as Rewards };
}

test("every victory brings gear, materials, gold and Gnosis", async () => {
  const { G, rewards, site } = await spoils({ level: 3, chance: 0.9 });
  const { player, mats, inventory, codex, battleLog } = G.state;
  expect(rewards.items.map(({ tier }) => tier)).toEqual([1, 1, 1, 1]);
  // New gear goes to the end of the bag, in the order in which the rewards list it.
  expect(inventory.slice(-4)).toEqual(rewards.items);
  expect(rewards.mats).toEqual({ wood: 5, stone: 5, hide: 5, ore: 2 });
  expect(mats).toMatchObject(rewards.mats);
  const { gold, orns, exp } = rewards; // each as the result tells it
  // A new hero owns 500 gold and 1000 `orns` and has no experience, so the sums show that the
  // rewards are paid once and in full.
  expect([player.gold, player.orns, player.exp]).toEqual([500 + gold, 1000 + orns, exp]);
  expect([player.stats.kills, codex.wolf, battleLog?.length]).toEqual([1, { seen: 1, kills: 1 }, 1]);
  // The victory is written to storage by the time `end` resolves, without a separate save.
  expect(JSON.parse(localStorage.getItem(G.CONFIG.saveKey)!).player.gold).toBe(player.gold);
  expect(G.state.raids[site.id]).toBeUndefined();
});

test("a boss above the hero leaves gear that he can wear, and a gem of its own tier", async () => {
  const options = {
    chance: 0.1,
    level: 30,
    ent: { rank: "boss", tier: 8 } as const,
    before: (G: ReturnType<typeof newFight>["G"]) => {
      const { bloodstone, eos_spark } = G.ADORNS;
      // With two gems left in the table, the outcome of the gem draw can be named exactly.
      G.ADORNS = { bloodstone, eos_spark };
      G.world.markUsed = vi.fn();
      Object.assign(G.itemByUid(G.state.player.equipped.weapon)!, { demonforged: true });
    },
  };
  const { G, rewards } = await spoils(options);
  // The boss has tier 8, but gear and runes follow the tier for level 30. The gem alone keeps the
  // 8, as its key `bloodstone:8` shows.
  const tier = G.tierForLevel(30);
  expect(new Set(rewards.items.map((item) => item.tier))).toEqual(new Set([tier]));
  expect(G.state.adorns).toEqual({ "bloodstone:8": 1 });
  expect(Object.keys(rewards.runes!)).toEqual([expect.stringMatching(`:${tier}$`)]);
  // The win also turns the worn `demonforged` weapon into a `godforged` one at level 13.
  expect(G.itemByUid(G.state.player.equipped.weapon)).toMatchObject({ godforged: true, lvl: 13 });
  expect([G.state.player.stats.bosses, G.state.quests]).toEqual([1, expect.anything()]);
  expect(G.world.markUsed).toHaveBeenCalledWith("m:1", 6 * HOUR);
});

test("bosses are counted by where they stood", async () => {
  const counted = async (ent: Partial<MapEntity>) => {
    const { G } = await spoils({ ent });
    // `lords` can be absent from the stats until something has been counted there, hence the
    // default.
    const { bosses, lords = 0 } = G.state.player.stats;
    return [bosses, lords];
  };
  expect(await counted({ rank: "boss" })).toEqual([1, 0]);
  expect(await counted({ rank: "dungeonBoss" })).toEqual([0, 1]);
  expect(await counted(raid)).toEqual([0, 1]);
});

test("hooks change the rewards in their order, and one that fails costs nothing", async () => {
  const seen: [string, number][] = [];
  const hook = (name: string) => (rewards: Rewards) => {
    seen.push([name, rewards.exp]);
    // Each hook changes the rewards first and throws afterwards, so its 10 must survive its own
    // failure and reach the next hook.
    rewards.exp += 10;
    throw new Error(name);
  };
  const { G, rewards, battle } = await spoils({
    opts: {
      pack: 1,
      lootMul: 2,
      dungeon: { onWin: hook("floor") },
      onWin: hook("caller"),
      tower: { towerId: "dawn", onWin: hook("spire") },
    },
    before: (game) => {
      vi.spyOn(console, "error").mockReturnValue();
      game.boostRewards = hook("boost");
    },
  });
  const exp = Math.round(battle.foe.exp * (1 + G.calcStats().expBonus));
  // `lootMul` doubles the experience after the floor's hook and before `boostRewards`. With 100 to
  // begin with, the hooks see 100, then 2 × 110 = 220, then 230, then 240.
  expect(seen).toEqual([
    ["floor", exp],
    ["boost", 2 * (exp + 10)],
    ["caller", 2 * (exp + 10) + 10],
    ["spire", 2 * (exp + 10) + 20],
  ]);
  // The payment still takes place after all four hooks have thrown.
  expect(G.state.player.gold).toBe(500 + rewards.gold);
});

test("a spire pays shards by the terms of the fight, into the climb if there is one", async () => {
  const earned = async (terms: Partial<SpireBattleOptions>, boost = 0) => {
    const run = { unbankedShards: 7 } as SpireRun;
    // `terms` is spread last, so an explicit `run: undefined` takes the climb away. The end writes
    // `shardsEarned` into this same object, which is why the test can read it back.
    const tower: SpireBattleOptions = { towerId: "dawn", run, ...terms };
    const before = (game: Registry) => {
      game.boost = (key) => (key === "tower_shards" ? boost : 0);
    };
    await spoils({ opts: { tower }, before });
    return [tower.shardsEarned, run.unbankedShards];
  };
  // 40 × 1.5 = 60, added to the 7 shards not yet banked. The terms below name no reward, so the
  // summit, the guardian and the ordinary group fall back to 5000, 120 and 35.
  expect(await earned({ shardsReward: 40 }, 0.5)).toEqual([60, 67]);
  expect(await earned({ isSummit: true })).toEqual([5000, 5007]);
  expect(await earned({ isGuardian: true })).toEqual([120, 127]);
  // Without a climb the 35 are still noted on the terms, while the detached `run` stays at 7.
  expect(await earned({ run: undefined })).toEqual([35, 7]);
});

test("who fails to hear of the end costs no other his share, and is reported", async () => {
  const reported = vi.fn();
  const heard = vi.fn();
  const { G, battle } = newFight({
    before(game) {
      vi.spyOn(console, "error").mockImplementation(reported);
      // The failing listener is registered first, so the second one hears the end only if the bus
      // carries on past an error.
      game.bus.on("fightEnd", () => {
        throw new Error("a broken listener");
      });
      game.bus.on("fightEnd", heard);
    },
  });
  const { gold } = G.state.player;
  await battle.end(true);
  // A second call must do nothing: the listener hears one end, and one error is reported.
  await battle.end(true);
  expect(heard.mock.calls).toEqual([[true]]);
  expect(G.state.player.gold).toBeGreaterThan(gold);
  expect(reported.mock.calls).toEqual([[expect.any(String), new Error("a broken listener")]]);
});

test("a new level heals after the wounds were kept, and waits for the result window", async () => {
  const { G, battle, hero } = newFight();
  const shown: unknown[] = [];
  G.ui.showLevelUpModal = () => shown.push("level");
  G.ui.battleResult = (_win, _rewards, ups) => shown.push([ups, G._pendingLevelUp?.level]);
  battle.sleep = play;
  hero.hp = 3;
  // One point short of the next level, so any experience at all raises the hero to 2.
  G.state.player.exp = G.expForLevel(1) - 1;
  await battle.end(true);
  // "level" is missing from the list: the end leaves the level in `_pendingLevelUp` for later and
  // does not open the modal itself.
  expect(shown).toEqual([[[2], 2]]);
  // Were the 3 HP of the fight written back after the healing, they would overwrite the full bar.
  expect(G.state.player.hp).toBe(G.calcStats().maxHp);
});

test("a fall costs nothing", async () => {
  const { G, act, hero, told } = newFight();
  const { player } = G.state;
  const { gold, exp, orns } = player;
  hero.hp = 1;
  hero.st.burn = 1;
  await act("attack");
  expect(told().at(-1)).toBe("You have fallen...");
  // The fallen hero is left with 1 HP, not 0, so he meets the minimum for another fight.
  expect(player).toMatchObject({ hp: 1, gold, exp, orns });
  expect(player.stats.deaths).toBe(1);
});

test("a lone monster keeps its wounds for a day", async () => {
  const { G, battle, act, foe, site } = newFight({ level: 30 });
  foe.hp = foe.maxHp * 0.4;
  await act("flee");
  // Wounds are kept by the entity's id as a share of the bar, with the time at which they were
  // stored.
  expect(G.state.mobHp).toEqual({ "m:1": { f: 0.4, t: Date.now() } });
  const meets = (opts = {}) => {
    battle.start(site, opts);
    return battle.foe.hp / battle.foe.maxHp;
  };
  // The order matters: the floor and the duel ignore the stored wounds, and the last fight proves
  // that they have not erased them either.
  expect([meets({ dungeon: {} }), meets({ pvp: true }), meets()]).toEqual([1, 1, 0.4]);
  G.state.mobHp!["m:1"].f = 0;
  // A stored share of 0 still gives the monster 1 HP, so no fight begins with a dead foe.
  expect(meets() * foe.maxHp).toBe(1);
  await act("flee");
  await play(DAY + 1);
  battle.start({ ...site, id: "m:2" }, { pack: 2 });
  await act("flee");
  // Two things are shown at once: the entry of `m:1` has expired after a day, and a pack of two
  // leaves no wounds behind.
  expect(G.state.mobHp).toEqual({});
});

test("a raid boss keeps every wound until it falls, and closes behind those who leave", async () => {
  const { G, battle, act, foe, site, told } = newFight({ level: 60, ent: raid });
  expect(G.state.raids["r:1"]).toBe(foe.maxHp);
  battle.applyDamage(foe, 1000);
  expect(battle.raidSessionDmg).toBe(1000);
  G.state.raidCd = { "r:0": Date.now() - 1 };
  await act("flee");
  expect(told().at(-1)).toBe("You withdraw from the raid.");
  // Raid HP is stored as an absolute number, unlike the share kept for ordinary monsters.
  expect(G.state.raids["r:1"]).toBe(foe.maxHp - 1000);
  expect(G.state.raidCd).toEqual({ "r:1": Date.now() + G.raidLeaveCd(site) }); // what is over is forgotten

  const reported = vi.fn();
  G.world.damagePublicRaid = reported;
  G.world.isPublicRaid = () => true;
  G.world._publicRaids = { "r:1": { ...site, hp: 5000 } };
  battle.start(site);
  // The public raid's 5000 wins over the `maxHp - 1000` saved by the withdrawal.
  expect(battle.foe.hp).toBe(5000);
  battle.foe.hp = 0;
  const forgotten = vi.fn();
  G.world.markUsed = forgotten;
  await act("attack");
  // What is reported is the loss since the HP last known from the public raid: 5000 - 0.
  expect(reported).toHaveBeenCalledWith("r:1", 5000);
  expect(forgotten).toHaveBeenCalledWith("r:1", 3 * HOUR);

  // Somebody else has felled it, and its marker still stands.
  battle.active = false;
  G.world._publicRaids = { "r:1": { ...site, hp: 0 } };
  battle.start(site);
  expect([battle.active, G.$(".toast.warn")?.textContent]).toEqual([
    false,
    "This raid boss has already fallen.",
  ]);
  // The refused start marks the raid as used once more, so the marker that was left standing goes
  // too.
  expect(forgotten).toHaveBeenCalledTimes(2);
});

test("who enters a fight", () => {
  const { G, battle, hero, site, told } = newFight({
    hero: "mage",
    level: 30,
    follower: "f_wolf",
    opts: { pack: 3 },
  });
  expect(told()).toEqual([
    "A pack of 3 foes led by Greymaw (Lv 30) appears! Tap a foe to target it.",
    "Gravehound fights by your side.",
  ]);
  // The sightings are summed over all species, since a pack need not consist of one.
  expect(Object.values(G.state.codex).reduce((sum, { seen }) => sum + seen, 0)).toBe(3);
  // The Ward's pool is full from the start, but with 0 turns it is not yet on.
  expect(hero).toMatchObject({ ward: hero.maxWard, wardTurns: 0, bannerRunesMax: 0 });
  battle.active = false;
  // Less than one whole HP counts as too weak, and the start is refused.
  G.state.player.hp = 0.5;
  battle.start(site);
  expect([battle.active, G.$(".toast.bad")?.textContent]).toEqual([
    false,
    "You are too weak to fight. Rest or drink a potion.",
  ]);
});

test("a duel has longer bars, which are as full as the hero's own, before and after it", async () => {
  const { G, battle, site } = newFight({ level: 40 });
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats(player, "default");
  battle.start(site, { pvp: true });
  // HP is doubled for the duel, MP is not.
  expect(battle.me).toMatchObject({ hp: 2 * maxHp, maxHp: 2 * maxHp, mp: maxMp });
  battle.me.hp /= 4;
  await battle.end(null);
  // The share is carried over, not the number: with 400 HP the duel has 800, and 200 left there
  // become 100 outside. Two decimals leave room for rounding.
  expect(player.hp / maxHp).toBeCloseTo(1 / 4, 2);
  battle.start(site, { pvp: true });
  expect(battle.me.hp / battle.me.maxHp).toBeCloseTo(1 / 4, 2);
});

test("the fall of each foe of a pack is told once", async () => {
  const { battle, act, told } = newFight({ opts: { pack: 3 } });
  // All three fall at the same moment, so one pass has to announce each of them without repeating
  // any.
  for (const foe of battle.foes) foe.hp = 0;
  await act("attack");
  expect(told().filter((line) => line.endsWith("is defeated!"))).toHaveLength(3);
});

test("fast animations and quick gear shorten every pause", async () => {
  const G = newGame();
  const lasts = async (fastAnim: boolean, animTime: number) => {
    G.state.settings.fastAnim = fastAnim;
    Object.assign(G.battle, { me: { gear: { animTime } } });
    const began = Date.now();
    const pause = G.battle.sleep(400);
    // The clock is a fake one, so it has to be run before the pause is awaited; otherwise the
    // await would never finish.
    await vi.runAllTimersAsync();
    await pause;
    return Date.now() - began;
  };
  // Fast animations leave 0.4 of a pause: 400 × 0.4 = 160. Gear can take away 0.65 at most, so
  // -0.8 gives 400 × 0.35 = 140. Both multiply to 56.
  expect([await lasts(true, 0), await lasts(false, -0.8), await lasts(true, -0.8)]).toEqual([160, 140, 56]);
});
