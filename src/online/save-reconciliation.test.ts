/*
 * Checks how the hero here and the server's copy become one. Most tests prepare a record and its
 * _known states, change one or both sides, and hand a copy to applyServerSnapshot. That drops a
 * late copy, replaces another hero, or merges both sides against the last common state. The last
 * two tests go in through refreshEntitlements and syncProgress, with fetch stubbed. Revisions
 * matter throughout: for the same hero, a copy whose _sync_rev is not above the one here is passed
 * over before anything is compared.
 */
import { expect, test, vi } from "vitest";
import { newClimb } from "../../tests/new-climb";
import { newGame } from "../../tests/new-game";
import type { Item } from "../bag/item-model";
import { h } from "../basics/page-elements";
import { weekMark } from "../basics/time";
import type { ServerPlayerRecord } from "./session";

const sword = (uid: string, acq?: number): Item => ({ uid, type: "sword", tier: 1, q: 1, lvl: 1, acq });

test("the further hero wins, then the one with more kills, then the one with a newer find", () => {
  // Each call starts a new game, so no case sees the one before. The 99 is a revision, which the
  // rule ignores. The newest find lies in the storage, since both the bag and the storage are
  // searched.
  const keeps = (server: ServerPlayerRecord | null, options = {}) => {
    const G = newGame({ level: 3 });
    Object.assign(G.state.player, { exp: 10 });
    G.state.player.stats.kills = 5;
    Object.assign(G.state, { inventory: [], storage: [sword("a", 10_000)] });
    return G.auth.shouldKeepLocalOverServer(server, 99, options);
  };
  const equal = { name: "Ariston", level: 3, exp: 10, stats: { kills: 5 } } as ServerPlayerRecord;
  expect(keeps({ ...equal, exp: 9 })).toBe(true);
  expect(keeps({ ...equal, exp: 11 })).toBe(false);
  expect(keeps({ ...equal, level: 2, exp: 0 })).toBe(true);
  expect(keeps({ ...equal, stats: undefined, public: { kills: 4 }, inv_t: 10_000 })).toBe(true);
  // A find here must be newer by more than 1000: 10000 is above 8500 + 1000, but in the next case
  // not above 9100 + 1000.
  expect(keeps({ ...equal, inv_t: 8500 })).toBe(true);
  expect(keeps({ ...equal, inv_t: 9100 })).toBe(false);
  // More kills on the server do not decide against the copy here; the question just passes on to
  // the finds.
  expect(keeps({ ...equal, public: { kills: 9 }, inv_t: 8500 })).toBe(true);
  expect(keeps({ ...equal, name: "Zoe", exp: 0 })).toBe(false);
  // The nickname goes before the name in the record, so this counts as another hero although the
  // names in both records agree.
  expect(keeps({ ...equal, exp: 0 }, { nickname: "Zoe" })).toBe(false);
  expect(keeps({ ...equal, exp: 0 }, { isNew: true })).toBe(false);
  expect(keeps(null)).toBe(false);
});

test("what was done here and elsewhere since the last common state comes together", () => {
  const G = newGame();
  const { player } = G.state;
  Object.assign(player, { _sync_rev: 3, gold: 500, recentSkills: [] });
  Object.assign(player.aeon, { week: weekMark(), seeds: 5, nodes: ["a"] });
  Object.assign(G.state, {
    inventory: [sword("known"), sword("sold here"), sword("sold there"), sword("put away there")],
    storage: [sword("taken out here")],
    mats: { ore: 50, crystal: 0 },
    activeFollower: "f_wolf",
    towerRuns: { spire_a: newClimb() },
  });
  G.save({ noSync: true });
  // A known state names only what differs from the record here. An empty one, set right after the
  // save, makes this very moment the common state.
  G.state._known = [{ texts: {} }];
  // A deep copy, so that the changes made below do not slip into what the other device starts
  // from.
  const common = structuredClone(G.state);

  player.gold += 30;
  player.aeon.seeds -= 2;
  player.aeon.nodes.push("b");
  G.state.mats.ore -= 10;
  G.state.settings.keepAwake = false;
  G.state.inventory = [
    ...["known", "sold there", "put away there", "found here", "taken out here"].map((uid) => sword(uid)),
  ];
  G.state.storage = [];
  // The same object is kept for the comparison at the end. The other side sends its towerRuns
  // unchanged, so nothing may replace it.
  const climb = G.state.towerRuns.spire_a;
  climb.unbankedShards = 9;

  const there = common.player;
  there.aeon.seeds += 1;
  // This is the form in which a copy travels: the player's fields on top, his bag beside them, and
  // the other keys, storage among them, in _ext.
  G.auth.applyServerSnapshot({
    ...there,
    _sync_rev: 4,
    gold: 400,
    level: 2,
    exp: 5,
    inv_srv: true,
    inventory: ["known", "sold here", "found there"].map((uid) => sword(uid)),
    _ext: {
      mats: { ore: 52, crystal: 1 },
      activeFollower: null,
      towerRuns: common.towerRuns,
      storage: ["taken out here", "put away there"].map((uid) => sword(uid)),
      settings: { keepAwake: true },
    },
  });

  const { state } = G;
  // Gear is merged as one list of bag and storage: what either side sold is gone, what either side
  // found is there, and a moved sword keeps its new place.
  expect(state.inventory.map(({ uid }) => uid).sort()).toEqual([
    "found here",
    "found there",
    "known",
    "taken out here",
  ]);
  expect(state.storage!.map(({ uid }) => uid)).toEqual(["put away there"]);
  // Amounts add up both changes: 50 ore, less 10 here, plus 2 there, makes 42.
  expect(state).toMatchObject({
    mats: { ore: 42, crystal: 1 },
    activeFollower: null,
    settings: { keepAwake: false },
  });
  // Gold was 500, with 30 earned here and 100 spent there: 430. The revision is the server's, so
  // the same copy coming again would count as late.
  expect(state.player).toMatchObject({ gold: 430, level: 2, exp: 5, _sync_rev: 4 });
  expect(state.player.aeon).toMatchObject({ seeds: 4, nodes: ["a", "b"] });
  expect(state.towerRuns.spire_a).toBe(climb); // the spire on the screen goes on
  for (const key of ["inventory", "inv_t", "_ext", "cosm"]) expect(state.player).not.toHaveProperty(key);
  expect(JSON.parse(localStorage.halvenir_save_v1).player.gold).toBe(430);
});

test("what the server has corrected is not taken away again with its next copy", () => {
  const G = newGame();
  Object.assign(G.state.player, { gold: 1000, _sync_rev: 3 });
  G.save({ noSync: true });
  G.state._known = [{ texts: {} }];
  // Copied before the guard acts, so the 100 here stands for the server's own correction of the
  // 1000.
  const corrected = { ...structuredClone(G.state.player), gold: 100, _sync_rev: 4 };
  G.auth.applyGuard({ gold: 900 });
  G.state.player.gold += 7;
  G.auth.applyServerSnapshot(corrected);
  // The 900 may count only once: the server's 100 and the 7 earned since make 107.
  expect(G.state.player.gold).toBe(107);
});

test("a copy that comes late changes nothing; without a common state the leading one stands alone", () => {
  const meet = (_sync_rev: number, exp: number) => {
    const G = newGame();
    Object.assign(G.state.player, { _sync_rev: 4, exp: 10 });
    G.auth.applyServerSnapshot({ ...structuredClone(G.state.player), _sync_rev, exp, gold: 77 });
    return [G.state.player.exp, G.state.player.gold];
  };
  // Revision 4 is already here, so the copy is dropped although it has more experience.
  expect(meet(4, 20)).toEqual([10, 500]);
  expect(meet(5, 20)).toEqual([20, 77]);
  // Here the record leads and no common state is known, so the server's copy itself serves as the
  // starting point and brings no news.
  expect(meet(5, 5)).toEqual([10, 500]);
});

test.each([{}, { _last_nonce: "n2" }])("what a server by somebody else may know counts once: %o", (told) => {
  const G = newGame();
  const { player } = G.state;
  G.save({ noSync: true });
  G.state._known = [{ mark: "n1", texts: {} }];
  player.gold += 100;
  G.save({ noSync: true });
  G.state._known.push({ mark: "n2", texts: {}, isOpen: true });
  G.auth.applyServerSnapshot({ ...structuredClone(player), _sync_rev: 9, ...told });
  // Both copies hold the same 100 earned. Measured against n1 they would be added twice and make
  // 700. With n2 named, that state is the common one; with no mark, the open n2 leaves it unclear
  // and the leading copy stands alone.
  expect(player.gold).toBe(600);
});

test("an open window shows what another device has done, but not under a finger that writes", () => {
  const G = newGame();
  Object.assign(G.state.player, { _sync_rev: 4, gold: 5 });
  const render = (body: HTMLElement) => body.append(`${G.state.player.gold} gold`, h("input"));
  G.ui.modal("Purse", [{ key: "purse", label: "Purse", render }]);
  // Experience rises with the gold, so the arriving copy leads.
  const bring = (_sync_rev: number, gold: number, more = {}) =>
    G.auth.applyServerSnapshot({ ...structuredClone(G.state.player), _sync_rev, gold, exp: gold, ...more });
  const field = () => G.$<HTMLInputElement>("#modal-body input")!;
  bring(5, 70);
  expect(G.$("#modal-body")!.textContent).toBe("70 gold");
  const drawn = field();
  Object.assign(G.state, { _device: "d", _known: [{ mark: "n1", texts: {} }] });
  // The copy names this device's newest mark as the last one written, so join reports no news and
  // the window is not redrawn.
  bring(6, 70, { _last_nonce: "n1", _ext: { _devices: { d: "n1 5" } } }); // his own copy comes back
  expect(field()).toBe(drawn);
  field().focus();
  // The field has the focus now; after the blur below it is the text in it that holds back the
  // redraw.
  bring(7, 80);
  field().blur();
  field().value = "Phryne";
  bring(8, 90);
  expect([field().value, G.$("#modal-body")!.textContent]).toEqual(["Phryne", "70 gold"]);
});

test("a damaged copy keeps nobody from playing, and takes nothing away", () => {
  const G = newGame();
  vi.spyOn(console, "error").mockReturnValue();
  G.save({ noSync: true });
  G.state._known = [{ texts: {} }];
  G.state.inventory = [sword("mine")];
  const copy = { ...structuredClone(G.state.player), _sync_rev: 5, inv_srv: true, inventory: [] };
  // A number cannot be merged as a list of items. The news is worked out in full before any of it
  // is written, so the failure leaves the record untouched.
  expect(G.auth.applyServerSnapshot({ ...copy, _ext: { storage: 5 } })).toBe(true);
  expect(G.state.inventory.map(({ uid }) => uid)).toEqual(["mine"]);
});

test("another hero leaves nothing of the one before", () => {
  const G = newGame();
  // A find this new would let the hero here lead if the two were compared, but another name rules
  // that out.
  G.state.inventory.push(sword("fresh", Date.now()));
  const zoe: ServerPlayerRecord = {
    name: "Zoe",
    classId: "thief",
    inv_srv: true,
    inventory: [sword("hers")],
  };
  expect(G.auth.applyServerSnapshot(zoe)).toBe(true);
  expect(G.state.player).toMatchObject({ name: "Zoe", classId: "thief" });
  expect(G.state.inventory.map(({ uid }) => uid)).toEqual(["hers"]);
});

test("an account without a character begins a hero where there is none", () => {
  const G = newGame({ hero: null });
  // With no player here, an empty answer is enough; once there is one, as below, it is refused.
  expect(G.auth.applyServerSnapshot(null, { nickname: "Zoe", classId: "mage" })).toBe(true);
  expect(G.state.player).toMatchObject({ name: "Zoe", classId: "mage", level: 1 });
  expect(G.state.consumables.hp_s).toBe(30);
  expect(G.auth.applyServerSnapshot(null, { nickname: "Ada" })).toBe(false);
  expect(G.state.player.name).toBe("Zoe");
});

test("on return another device's progress is taken over, but not into a fight", async () => {
  const G = newGame({ stored: { halvenir_token: "t" } });
  // The revision stands beside the data and is put into the copy on arrival. Without it the copy
  // would count as revision 0, and so as late.
  const answer = { data: { name: "Ariston", gold: 9, exp: 0 }, sync_rev: 5, nickname: "Ariston" };
  vi.stubGlobal("fetch", async () => Response.json(answer));
  G.state.player._sync_rev = 4;
  // Experience and kills are equal, so a new find in the bag could make this copy lead and keep
  // its 500 gold.
  G.state.inventory = [];
  const sync = vi.spyOn(G.auth, "scheduleSync");
  G.battle.active = true;
  await G.auth.refreshEntitlements();
  expect([G.state.player.gold, sync.mock.calls.length]).toEqual([500, 0]);
  G.battle.active = false;
  await G.auth.refreshEntitlements();
  expect(G.state.player.gold).toBe(9);
});

test("a hero of another account is never sent in the place of this one's", async () => {
  const G = newGame({ level: 9, stored: { halvenir_token: "t" } });
  const answer = { data: { name: "Zoe", classId: "thief", level: 2, exp: 0 }, sync_rev: 5, nickname: "Zoe" };
  const line = vi.fn(async (_path: string) => Response.json(answer));
  vi.stubGlobal("fetch", line);
  // Higher than the answer's 5, as is the level. Neither matters, because the name is compared
  // before the revision.
  G.state.player._sync_rev = 70;
  G.auth._needsServerHydrate = true;
  await G.auth.syncProgress();
  expect(G.state.player).toMatchObject({ name: "Zoe", level: 2 });
  expect(line.mock.calls.map(([path]) => path)).toEqual(["/api/player/me"]);
});
