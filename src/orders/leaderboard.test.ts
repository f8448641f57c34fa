/*
 * Checks the leaderboard of Orders through the page it draws: how rows are merged and sorted, how
 * the picker works in its own window and in a hall, and what a player without an account sees. A
 * stubbed `fetch` stands for the server and notes each path asked. The helpers read whatever
 * window is open, so a test must open one before it calls them.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

const lines = () => G.$$("#modal-body .row").map(({ textContent }) => textContent);
const look = { sprite: "mage", filter: "none" };
const player = { id: "7", classId: "mage", look, title: "Mage", lvl: 9, guildLvl: 3, metric: "5 seals" };

function pick(order: string) {
  const picker = G.$<HTMLSelectElement>("#modal-body select")!;
  picker.value = order;
  picker.dispatchEvent(new Event("change"));
}

test("real players stand in the order of their ranks, the hero once among them", async () => {
  newGame({ level: 9 });
  vi.spyOn(G.auth, "getToken").mockReturnValue("token");
  // Each row tries one rule. ARISTON matches the hero's name in another case, so the hero's own
  // row with rank 3 wins over the server's rank 1. The nameless row drops out in spite of its rank
  // 99. Diotima leads with rank 4; the other three share rank 3, so Hypatia's level 10 puts her
  // next. The hero and Phryne tie at level 9 as well, and the stable sort leaves him first, since
  // his row went in first.
  const rows = [
    { ...player, id: "1", name: "ARISTON", guildLvl: 1 },
    { ...player, id: "2", name: "Phryne", badges: ["b_wharf", "b_unknown", "b_slayer"] },
    { ...player, id: "3", name: "Hypatia", lvl: 10 },
    { ...player, id: "4", name: "", guildLvl: 99 },
    { ...player, id: "5", name: "Diotima", guildLvl: 4 },
  ];
  const asked: string[] = [];
  vi.stubGlobal("fetch", async (path: string) => {
    asked.push(path);
    return new Response(JSON.stringify({ rows }));
  });
  G.guilds.ensure("delve").lvl = 3;
  G.screens.leaderboards("delve");
  // The window is drawn before the answer comes, with the hero's own row alone.
  expect(lines()).toEqual([expect.stringMatching(/^#1Ariston \(You\)/)]);
  await play(0);
  expect(lines()).toEqual([
    expect.stringMatching(/^#1Diotima/),
    expect.stringMatching(/^#2Hypatia/),
    expect.stringMatching(/^#3Ariston \(You\)Lv 9 · .*Order Rank 3 · 0 seals/),
    expect.stringMatching(/^#4Phryne💀🎣Lv 9 · MageOrder Rank 3 · 5 seals/),
  ]);

  pick("seer");
  await play(0);
  expect(lines()).toHaveLength(4);
  pick("delve"); // what was told holds
  expect(asked).toEqual(["delve", "seer"].map((order) => G.apiUrl(`/leaderboards/guilds?guild=${order}`)));
});

test("in a hall, the picker leads through the halls of all Orders", () => {
  newGame();
  G.guilds.openHall("delve", null, "lb");
  pick("seer");
  G.$("#modal-body .strip button")!.click();
  expect(G.$("#modal-body")!.textContent).toContain("CONCLAVE OF VISIONS RANK");
  // Picking another Order changes the list, while the title still names the hall that was opened.
  expect(G.$(".win-title")!.textContent).toBe("Crypt-Wardens' Pact");
  G.ui.rerender();
  expect(G.$("#modal-body")!.textContent).toContain("CONCLAVE OF VISIONS RANK");
  G.guilds.openHall("delve");
  expect(G.$("#modal-body")!.textContent).toContain("CRYPT-WARDENS' PACT RANK");
});

test("without an account the hero stands alone, and hears how to find the others", () => {
  newGame();
  G.screens.leaderboards("angler");
  expect(lines()).toEqual([expect.stringContaining("Ariston (You)")]);
  expect(G.$("#modal-body")!.textContent).toContain("Sign in online to compare");
  expect(fetch).not.toHaveBeenCalled();
});
