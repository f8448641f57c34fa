/*
 * Lets several players win the same Seat in turn and checks that each game ends up with the right
 * holder. They share one server but play one after the other: closeGame hands back a game's store,
 * and enter goes on from it later with what that player knew then. So a returning player may
 * believe in a Seat that is long lost, which is the case these tests are after.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { press } from "../../../tests/fingers";
import { closeGame, enterAs, playOnline, type Store } from "../../../tests/online";
import { type GameServer, startServer } from "../../../tests/server";
import { DAY } from "../../basics/time";
import { G } from "../../registry";
import type { SettlementArea } from "./seats";

/**
 * The id is the key in state.settlements and part of the server's path, where its colons are
 * encoded: settle%3A4171%3A996.
 */
const AREA: SettlementArea = { id: "settle:4171:996", name: "Gloamwatch", pos: [50.06, 19.93], h: 7 };

let server: GameServer;
beforeAll(async () => {
  // Date is looked up at each call, so the server follows when a test moves the clock.
  server = await startServer({ now: () => Date.now() });
});
afterAll(() => server.stop());

async function enter(player: string | Store) {
  enterAs(server, player);
  G.battle.sleep = async () => {};
  await playOnline(0);
}

const holder = () => G.settle.rec(AREA).slots.b23.name;
const look = () => G.settle.pullSettlementFromServer(AREA.id);
const letters = () =>
  (G.state.inbox ?? []).filter(({ type }) => type === "conquest").map(({ t, b }) => [t, b]);

/**
 * The slot read afterwards is b23, so the first bracket has to be that one. Level 60 comes back in
 * the loser's letter.
 */
async function win() {
  G.state.player.level = 60;
  G.settle.fight(AREA, G.settle.BRACKETS[0]);
  G.battle.foe.hp = 0;
  await G.battle.end(true);
  await playOnline(1000);
  G.ui.showBattle(false);
  G.ui.closePopup();
}

async function waitADay() {
  vi.setSystemTime(Date.now() + DAY);
  G.settle.payout();
  await playOnline(0);
}

async function chooseTribute() {
  const seat = G.settle.rec(AREA).slots.b23;
  [seat.reward] = G.settle.offers(seat);
  // This only notes and sends the claim; saving is left to the caller.
  G.settle.syncSettlementSlot(AREA.id, "b23");
  G.save();
  await playOnline(0);
}

test("a Seat won offline counts, and whoever takes it keeps it", async () => {
  await enter("Ariston");
  const back = server.trouble("/api", { status: 503, times: Number.POSITIVE_INFINITY });
  await win();
  await look();
  expect(holder()).toBe("Ariston (Proxy)");
  const away = closeGame();
  back();

  await enter(away); // the claim has waited in the closed game
  await look();
  expect([holder(), G.state.claims]).toEqual(["Ariston (Proxy)", []]);
  await chooseTribute();
  G.settle.payout();
  const ariston = closeGame();

  await enter("Phryne");
  // Not idle: an answer about a Stronghold without a record in the state is dropped, so the record
  // has to be there before look.
  G.settle.rec(AREA);
  await look();
  expect(holder()).toBe("Ariston (Proxy)");
  await win();
  const phryne = closeGame();

  await enter(ariston);
  // His late word about the tribute must not win the Seat back from Phryne.
  await chooseTribute(); // he has yet to hear of it
  await waitADay();
  expect(holder()).toBe("Phryne (Proxy)");
  expect(letters()).toEqual([
    ["Gloamwatch: Seat Lost", "Phryne (Proxy) (Lv 60) defeated your Astral Proxy."],
  ]);
  // A lost Seat yields nothing more, however many days pass.
  const tributes = G.state.pendingTributes.length;
  await waitADay();
  expect(G.state.pendingTributes).toHaveLength(tributes);

  await enter(phryne);
  // Changed here without telling the server. Its visit is no newer than this one, so learnNewer
  // keeps the rampart and the 5 days.
  Object.assign(G.settle.rec(AREA).slots.b23, {
    visit: Date.now(),
    rampart: Date.now() + DAY,
    accruedDay: 5,
  });
  await look();
  expect(G.settle.rec(AREA).slots.b23).toMatchObject({ rampart: Date.now() + DAY, accruedDay: 5 });
  expect(letters()).toEqual([]);
});

test("the Citadel lists no Seat that another player has taken, and keeps no Seals for it", async () => {
  await enter("Beroe");
  await win();
  await playOnline(0);
  const beroe = closeGame();
  await enter("Corinna");
  G.settle.rec(AREA);
  await look();
  await win();
  await playOnline(0);
  closeGame();

  await enter(beroe);
  G.state.buildings = [{ id: "c", type: "b_conqueror_guild", level: 1, pos: [50, 19] }];
  G.guilds.openHall("conquest");
  G.ui.modalTab("territories");
  const held = () => /Held Seats: (\d)/.exec(G.$("#modal-body")!.textContent!)![1];
  expect(held()).toBe("1");
  // Keeps the number 40 itself, which spending from the state can't change.
  const { conquest } = (G.state.proofs = { conquest: 40 });
  G.ui.rerender();
  press("Iron Palisade"); // before the server has answered
  await playOnline(0);
  expect([held(), G.state.proofs.conquest]).toEqual(["0", conquest]);
});
