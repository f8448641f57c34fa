/*
 * Plays random stories on four devices against a real server and checks that no share of
 * experience is lost or paid twice. Every story draws from a generator seeded with its number, so
 * a failing one can be played again. While devices win, ask, go dark and wake up under changing
 * network fates, `won` keeps the books of what each account must have in the end.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { BAD, type Device, GOOD, newWorld, stories, type World } from "../../tests/devices";
import { anotherDevice, newPlayer } from "../../tests/players";
import { type GameServer, startServer } from "../../tests/server";
import { pick, randInt, rng } from "../basics/chance";
import type { ServerId } from "../basics/forms";
import { MINUTE, SECOND } from "../basics/time";
import { G } from "../registry";

let server: GameServer;
let world: World | undefined;
beforeAll(async () => {
  // The server starts once, before any world exists, so its clock looks up the current `world` at
  // each call.
  server = await startServer({ now: () => world?.now() ?? Date.now() });
});
afterAll(() => server.stop());

const idOf = ({ store }: Device): string => JSON.parse(store.halvenir_user).id;

/** Friends, and a party of them all, with the first as its leader. */
function gather(players: string[]) {
  for (const one of players) {
    server.data.run`INSERT INTO partyMembers (account, party) VALUES (${one}, ${players[0]})`;
    for (const other of players) {
      if (one !== other) server.data.run`INSERT INTO friendships (account, friend) VALUES (${one}, ${other})`;
    }
  }
}

/** Wins a fight. Gives what everybody has to get for it: up to four share it without a remainder. */
function win(exp = 120) {
  const mates = G.social.sharingMates().map(({ id }) => id);
  const rewards = { exp, gold: 0, orns: 0, items: [], mats: {}, cons: {}, follower: null };
  G.boostRewards(rewards, { type: "monster" });
  G.gainExp(rewards.exp);
  G.save();
  // An unchanged reward means that nobody shared it, so the mates get nothing. Shared by three,
  // 120 leaves 40 for each.
  return { own: rewards.exp, mates: rewards.exp < exp ? mates : [] };
}

test.each(stories)("story %i ends with each share paid once", async (number) => {
  const r = rng(number);
  world = newWorld(server, r);
  const { on, open, close, live } = world;
  const wake = async (device: Device) => {
    await open(device);
    on(device, () => setInterval(() => G.social.tick(), MINUTE));
  };
  const devices: Device[] = [];
  for (const [signIn, name] of [
    [newPlayer, "Ann"],
    [newPlayer, "Bea"],
    [newPlayer, "Cyr"],
    [anotherDevice, "Bea"],
  ] as const) {
    const { store } = signIn(server, `${name}${number}x`);
    const device = { store, clock: randInt(-9, 9, r) * MINUTE };
    devices.push(device);
    await wake(device);
    await live(5 * SECOND);
  }
  // Four devices, but three accounts: Bea plays on two, and both have to end with the same total.
  const players = [...new Set(devices.map(idOf))];
  gather(players);
  const won = new Map<ServerId, number>(players.map((id) => [id, 0]));
  // The books hold a tenth more than the bare share: 40 count as 44.
  const give = (id: ServerId, exp: number) => won.set(id, won.get(id)! + 1.1 * exp);
  const story: string[] = [];

  for (let i = 0; i < 25; i++) {
    world.fates = r() < 0.3 ? BAD : [...GOOD, ...BAD];
    const device = pick(devices, r);
    const event = r();
    let what = "opens the game";
    if (!device.game) await wake(device);
    else if (!on(device, () => G.auth._loopStarted)) what = "waits for the server";
    else if (event < 0.45) {
      const { own, mates } = on(device, () => win());
      for (const id of [idOf(device), ...mates]) give(id, own);
      what = `wins ${own}, and as much for ${mates}`;
    } else if (event < 0.85) {
      what = "asks how the others are";
      // Not awaited, so that later events can fall into the middle of this question.
      void on(device, () => G.social.poll());
    } else {
      what = "goes dark";
      close(device);
    }
    story.push(`device ${devices.indexOf(device)} ${what}`);
    await live(pick([0, 400, 3 * SECOND, 30 * SECOND, 2 * MINUTE], r));
  }

  world.fates = GOOD;
  await live(2 * MINUTE);
  // Twice round, because a share that a later device delivers in the first round can be fetched by
  // an earlier one in the second.
  for (const device of [...devices, ...devices]) {
    if (!device.game) await wake(device);
    await live(5 * SECOND);
    void on(device, () => G.social.poll());
    await live(5 * SECOND);
    void on(device, () => G.auth.refreshEntitlements());
    await live(25 * SECOND);
  }
  for (const device of devices) {
    const { player, expGiven = [] } = on(device, () => G.state);
    // `won` adds up over all levels, so level and experience are turned into one total before they
    // are compared.
    const exp = on(device, () => G.auth._totalExpOf(player.level, player.exp));
    const told = [...story, `device ${devices.indexOf(device)}`].join("\n");
    expect([exp, expGiven], told).toEqual([Math.round(won.get(idOf(device))!), []]);
  }
});
