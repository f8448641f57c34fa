import { afterAll, beforeAll, expect, test } from "vitest";
import { BAD, type Device, GOOD, newWorld, stories } from "../../tests/devices";
import { DEEDS, prepare } from "../../tests/paid-once";
import { anotherDevice, newPlayer } from "../../tests/players";
import { type GameServer, startServer } from "../../tests/server";
import { pick, type Random, randInt, rng } from "../basics/chance";
import { HOUR, MINUTE, SECOND } from "../basics/time";
import type { HorizonReward } from "../orders/horizon/standing";
import { stateOf, tryUnlock } from "../progress/aeon-tree/tree";
import { G } from "../registry";

let server: GameServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

/** What the hero did at once, and left a sign of: "deed-7;" among his followers. */
interface Deed {
  sign: string;
  gold: number;
  ore: number;
  exp: number;
  /** The way to it, in metres. */
  way: number;
  found?: string;
  gone?: string;
  /** What he also did, though it pays only once; with what it has paid here. */
  once?: ReturnType<typeof doOnce>;
}

function act(r: Random, number: number): Deed {
  if (r() < 0.4) tryUnlock(pick(openStars(), r)); // another device may light the same one
  const once = r() < 0.5 ? doOnce(r) : undefined;
  const { player, mats, followers } = G.state;
  const bag = G.state.inventory;
  const deed: Deed = {
    sign: `deed-${number};`,
    gold: randInt(-40, 60, r),
    ore: randInt(-2, 3, r),
    exp: randInt(0, 9, r),
    way: randInt(0, 900, r),
    once,
  };
  walk(deed.way, r);
  const finds = bag.filter(({ uid }) => uid.startsWith("find"));
  const what = finds.length ? r() : 0;
  const thing = finds.length ? pick(finds, r) : undefined;
  if (what < 0.5) {
    deed.found = `find-${number}`;
    bag.push({ ...G.makeItem("sword", 1, { q: 1 }), uid: deed.found });
  } else if (what < 0.9) {
    G.state.inventory = bag.filter((item) => item !== thing);
    if (what < 0.75) deed.gone = thing!.uid;
    else (G.state.storage ??= []).push(thing!);
  } else {
    thing!.lvl++;
  }
  player.gold += deed.gold;
  player.exp += deed.exp;
  player.stats.kills++;
  mats.ore += deed.ore;
  followers.push(deed.sign);
  G.save();
  return deed;
}

/** Another device may do the same, as long as it has not heard of it. */
function doOnce(r: Random) {
  const what = pick(Object.keys(DEEDS), r);
  if (G.state.followers.includes(what)) return undefined;
  const before = hero();
  DEEDS[what]();
  G.ui.closePopup();
  G.state.followers.push(what);
  const after = hero();
  const [gold, exp, ore, kills] = (["gold", "exp", "ore", "kills"] as const).map(
    (key) => after[key] - before[key],
  );
  return { what, gold, exp, ore, kills };
}

const openStars = () => G.aeon.tree().filter((star) => stateOf(star) === "open");

/** What was paid for the lit stars, and what they held of gold and ore. */
function ofStars() {
  const lit = G.aeon.tree().filter((star) => stateOf(star) === "done");
  const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);
  return {
    seeds: sum(lit.map(({ seeds }) => seeds)),
    gold: sum(lit.map(({ rw }) => (rw.k === "gold" ? rw.n! : 0))),
    ore: sum(lit.map(({ rw }) => (rw.m === "ore" ? rw.n! : 0))),
  };
}

/** On the way he may claim a goal or beat a group, which another device does too. */
function walk(way: number, r: Random) {
  for (const metres of [0, way]) {
    G.state.player.stats.walked += metres;
    G.traveler.syncWalked();
  }
  G.ui.showQuestCompletedModal = () => {};
  if (r() < 0.4) for (const goal of [0, 1, 2]) G.traveler.claimDaily(goal);
  if (r() < 0.4) G.traveler.markExplorationCleared(`area ${randInt(1, 6, r)}`, "East Dale");
}

/** What the Order of the Horizon has paid. */
function ofWalks() {
  const { dailyClaimed, explored, unlockedAllegiance } = G.state.traveler;
  const goals = G.traveler.DAILY_GOALS.filter((_, goal) => dailyClaimed[goal]).map(({ rw }) => rw);
  const ranks = G.traveler.ALLEGIANCE_UNLOCKS.filter(({ lvl }) => unlockedAllegiance.includes(lvl));
  const groups = Object.keys(explored?.cleared ?? {}).map(() => ({ proofsDist: 3, guildXp: 6 }));
  const all: HorizonReward[] = [...goals, ...groups, ...ranks.map(({ rw }) => rw)];
  const sum = (key: keyof HorizonReward) => all.reduce((total, one) => total + (one[key] ?? 0), 0);
  return { gold: sum("gold"), seeds: sum("seeds"), seals: sum("proofsDist"), fame: sum("guildXp") };
}

/** All experience that he has in the Order. */
function fame() {
  const { guildLvl, guildXp } = G.state.traveler;
  let sum = guildXp;
  for (let rank = 1; rank < guildLvl; rank++) sum += G.traveler.xpForLevel(rank);
  return sum;
}

/** What counts of the hero on a device. */
function hero() {
  const { player, mats, inventory, storage = [], followers } = G.state;
  const gear = [...inventory, ...storage].map(({ uid }) => uid).filter((uid) => uid.startsWith("find"));
  return {
    gold: player.gold,
    exp: G.auth._totalExpOf(player.level, player.exp),
    kills: player.stats.kills,
    ore: mats.ore,
    seeds: player.aeon.seeds,
    seals: G.state.proofs?.distance ?? 0,
    fame: fame(),
    way: Math.round(G.state.traveler.weeklyMeters),
    gear: gear.sort(),
    signs: followers.filter((name) => name.startsWith("deed")).sort(),
  };
}

test.each(stories)("story %i ends with one hero who has done everything once", async (number) => {
  const r = rng(number);
  const world = newWorld(server, r);
  const devices: Device[] = [];
  const deeds: Deed[] = [];
  const story: string[] = [];
  const signsIn = (text = "") => text.match(/deed-\d+;/g) ?? [];
  /** Signs of deeds that were written down when a device went dark. */
  const kept: string[] = [];

  while (devices.length <= number % 3) {
    const { store } = (devices.length ? anotherDevice : newPlayer)(server, `Hero${number}x`);
    const device = { store, clock: pick([0, 0, -3 * HOUR, 2 * MINUTE, 5 * HOUR], r) };
    devices.push(device);
    await world.open(device);
    await world.live(5 * SECOND);
    if (devices.length > 1) continue;
    world.on(device, () => {
      G.state.player.gold = 100_000;
      G.state.mats.ore = 10_000;
      G.state.player.aeon.seeds = 100;
      prepare();
      G.save();
    });
    await world.live(5 * SECOND);
  }

  for (let i = 0; i < 30; i++) {
    world.fates = r() < 0.3 ? BAD : [...GOOD, ...BAD];
    const device = pick(devices, r);
    const event = r();
    let what = "opens the game";
    if (!device.game) {
      await world.open(device);
    } else if (event < 0.8 && !world.on(device, () => G.auth._loopStarted)) {
      what = "waits for the server";
    } else if (event < 0.6) {
      const deed = world.on(device, () => act(r, deeds.length));
      deeds.push(deed);
      what = JSON.stringify(deed);
    } else if (event < 0.7) {
      what = "is put away";
      void world.on(device, () => G.auth.syncProgress({ keepalive: true, forceFlush: true }));
    } else if (event < 0.8) {
      what = "is looked at again";
      void world.on(device, () => G.auth.refreshEntitlements());
    } else if (event < 0.92) {
      what = "goes dark";
      kept.push(...signsIn(device.store.halvenir_save_v1));
      world.close(device);
    } else {
      device.isFull = !device.isFull;
      what = device.isFull ? "is full" : "has room again";
    }
    story.push(`device ${devices.indexOf(device)} ${what}`);
    await world.live(pick([0, 400, 3 * SECOND, 30 * SECOND, 2 * MINUTE], r));
  }

  world.fates = GOOD;
  await world.live(2 * MINUTE);
  for (const device of [...devices, ...devices]) {
    if (!device.game) await world.open(device);
    await world.live(5 * SECOND);
    void world.on(device, () => G.auth.refreshEntitlements());
    await world.live(30 * SECOND);
  }

  const [first, ...others] = devices.map((device) => world.on(device, hero));
  const told = story.join("\n");
  for (const other of others) expect(other, told).toEqual(first);
  // A full device that goes dark may forget what nobody else has heard of.
  expect(first.signs, told).toEqual(expect.arrayContaining([...kept, ...signsIn(world.accepted)]));
  const done = deeds.filter(({ sign }) => first.signs.includes(sign));
  const sum = (key: "gold" | "ore" | "exp" | "way") => done.reduce((total, deed) => total + deed[key], 0);
  const gone = done.map((deed) => deed.gone);
  const onceDone = done.flatMap(({ once }) => once ?? []);
  /** Where devices have drawn different amounts, the higher one counts. */
  const paid = (key: "gold" | "ore" | "exp") =>
    [...new Set(onceDone.map(({ what }) => what))].reduce(
      (total, one) =>
        total + Math.max(...onceDone.filter(({ what }) => what === one).map((deed) => deed[key])),
      0,
    );
  const stars = world.on(devices[0], ofStars);
  const walks = world.on(devices[0], ofWalks);
  expect(first, told).toEqual({
    gold: 100_000 + sum("gold") + paid("gold") + stars.gold + walks.gold,
    exp: sum("exp") + paid("exp"),
    kills: done.length + onceDone.reduce((total, { kills }) => total + kills, 0),
    ore: 10_000 + sum("ore") + paid("ore") + stars.ore,
    seeds: 100 - stars.seeds + walks.seeds,
    seals: walks.seals,
    fame: walks.fame,
    way: sum("way"),
    gear: done.flatMap(({ found }) => (found && !gone.includes(found) ? found : [])).sort(),
    signs: done.map(({ sign }) => sign).sort(),
  });
});

test("a server that was restored from a backup takes nothing from devices that know more", async () => {
  for (const first of [0, 1]) {
    const world = newWorld(server, rng(1));
    const name = `Restored${first}`;
    const enter = [newPlayer, anotherDevice];
    const devices: Device[] = enter.map((enter) => ({ store: enter(server, name).store, clock: 0 }));
    const doOn = async (device: Device, ...deeds: string[]) => {
      void world.on(device, () => G.auth.refreshEntitlements());
      await world.live(5 * SECOND);
      world.on(device, () => {
        G.state.player.exp += deeds.length;
        G.state.followers.push(...deeds);
        G.save();
      });
      await world.live(5 * SECOND);
    };
    for (const device of devices) await world.open(device);
    const [phone, tablet] = devices;
    await doOn(phone, "yesterday");
    const backup = server.data.row<{ sent: string; revision: number; nonces: string }>`
      SELECT sent, revision, nonces FROM characters WHERE name = ${name}`!;
    await doOn(tablet, "this morning");
    await doOn(phone, "at noon", "at one", "at two", "at three");
    server.data.run`UPDATE characters SET
      sent = ${backup.sent}, revision = ${backup.revision}, nonces = ${backup.nonces} WHERE name = ${name}`;

    for (const deed of ["at four", "at five"]) await doOn(devices[first], deed);
    for (const device of [...devices.reverse(), ...devices]) await doOn(device);
    const known = ["yesterday", "this morning", "at noon", "at one", "at two", "at three"];
    for (const device of devices) {
      const done = world.on(device, () => G.state.followers);
      expect([first, done]).toEqual([first, expect.arrayContaining(known)]);
    }
  }
});
