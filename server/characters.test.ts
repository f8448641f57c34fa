/*
 * Plays heroes against a running server to pin down which syncs are accepted, refused or passed
 * over as old news. The tests share one server, so each plays under a name of its own. A new hero
 * starts at revision 1 and each accepted sync here adds one, which gives the expected numbers.
 * What was stored is then read back as a device would see it, or straight from the database.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { correctNext, playElsewhere } from "../tests/levers";
import { anotherDevice, newPlayer } from "../tests/players";
import { type GameServer, startServer } from "../tests/server";

let server: GameServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.stop());

test("two devices play one hero, and the one that is behind gets to know it", async () => {
  const phone = newPlayer(server, "Ariston");
  const bow = { uid: "bow", acq: 1000 };
  const sent = { level: 2, exp: 40, inventory: [bow], _ext: { storage: [] }, cosm: { ichor: 3 } };
  const profile = { t: 1234 };
  expect(await phone.sync({ ...sent, public: profile })).toEqual({ status: 200, body: { sync_rev: 2 } });

  const tablet = anotherDevice(server, "Ariston");
  // The profile is left out of the hero that is read back; only its time returns, as inv_t.
  expect(tablet.hero).toEqual({
    name: "Ariston",
    classId: "mage",
    ...sent,
    _sync_rev: 2,
    _last_nonce: expect.any(String),
    inv_srv: true,
    inv_t: profile.t,
  });
  expect((await tablet.sync({ exp: 60 })).body.sync_rev).toBe(3);

  // The phone still stands at revision 2 while the tablet has made 3, so it is refused and handed
  // the newer hero.
  expect(await phone.sync({ exp: 50 })).toEqual({
    status: 409,
    body: {
      error: expect.any(String),
      stale: true,
      character: expect.objectContaining({ exp: 60, _sync_rev: 3 }),
      nickname: "Ariston",
      sync_rev: 3,
      level: 2,
      class_id: "mage",
    },
  });
  expect((await phone.me()).data.exp).toBe(60);
  // By naming revision 3 the phone may overwrite what it has been shown: its 50 replaces the 60.
  expect((await phone.sync({ _sync_rev: 3 })).body.sync_rev).toBe(4);
  expect((await phone.me()).data.exp).toBe(50);
});

test("a device that never saw the answer to its last sync is up to date all the same", async () => {
  const phone = newPlayer(server, "Phryne");
  await phone.sync({ exp: 10, _client_nonce: "leaving", _sync_rev: 1 });
  const back = { exp: 20, _client_nonce: "back", _unacked_nonces: ["leaving"], _sync_rev: 1 };
  // Revision 1 is behind the stored 2, but the last accepted nonce, "leaving", is among the
  // unacknowledged ones, so the phone has missed nothing but an answer.
  expect((await phone.sync(back)).body.sync_rev).toBe(3);

  playElsewhere(server.data, "Phryne", { exp: 15 });
  // Naming "back" no longer helps once another sync has been accepted after it.
  expect((await phone.sync({ ...back, _client_nonce: "later", _unacked_nonces: ["back"] })).status).toBe(409);
});

test("a sync that comes twice, or after a later one of the same device, changes nothing", async () => {
  const phone = newPlayer(server, "Thais");
  const slow = { exp: 10, _client_nonce: "slow", _unacked_nonces: [], _sync_rev: 1 };
  const quick = { exp: 20, _client_nonce: "quick", _unacked_nonces: ["slow"], _sync_rev: 1 };
  // The first sync stores the nonce "slow" beside its own, so the repeat and the latecomer are
  // both recognised and get the unchanged revision.
  for (const sync of [quick, quick, slow]) expect((await phone.sync(sync)).body).toEqual({ sync_rev: 2 });
  expect((await phone.me()).data).toMatchObject({ exp: 20, _last_nonce: "quick" });
});

test("what is in the bag is as old as the phone's clock says", async () => {
  const phone = newPlayer(server, "Aspasia");
  // Without a time in the profile, inv_t is read from the eight base-36 digits after "n_".
  await phone.sync({ _client_nonce: `n_${(1_700_000_000_000).toString(36)}_x7f2` });
  expect((await phone.me()).data.inv_t).toBe(1_700_000_000_000);
});

test("battles are counted once, however often they are sent", async () => {
  const phone = newPlayer(server, "Diotima");
  const battles = [{ t1: 100 }, { t1: 200 }];
  const counted = () => server.data.row`SELECT battles FROM characters WHERE name = 'Diotima'`;
  expect((await phone.sync({ battles })).body.battlesAck).toBe(200);
  // Only battles that end after the acknowledged 200 are news: three are sent, one is added to the
  // two.
  expect((await phone.sync({ battles: [...battles, { t1: 300 }] })).body.battlesAck).toBe(300);
  expect(counted()).toMatchObject({ battles: 3 });
  expect((await phone.sync({ battles: [] })).body).toEqual({ sync_rev: 4 });
  expect((await phone.me()).data.battles).toBeUndefined();
});

test("a correction reaches the stored hero and the player, once", async () => {
  const phone = newPlayer(server, "Hypatia");
  // The guard goes into the answer and the outcome into the stored hero: of 1000 sent, 100 stay.
  // Taking a correction deletes it, so the next answer has no guard.
  correctNext(server.data, "Hypatia", { exp: 900 }, { exp: 100 });
  expect((await phone.sync({ exp: 1000 })).body).toEqual({ sync_rev: 2, guard: { exp: 900 } });
  expect((await phone.me()).data.exp).toBe(100);
  expect((await phone.sync({ exp: 100 })).body).toEqual({ sync_rev: 3 });
});
